#pragma once
#include "platform/handles.h"
#include "platform/MyHashTable.h"

// For lists that a server can fill: beyond `most` entries the oldest go.
template <class T, class U>
void addWithin(int most, const Ref<mVector<T>>& list, const Ref<U>& entry) {
    list->addElement(entry);
    while (list->size() > most) list->removeElementAt(0);
}

// The same for tables of what the game asks for again when it misses it: one that is full is emptied.
template <class T, class U>
void putWithin(int most, const Ref<MyHashTable<T>>& table, int key, const Ref<U>& entry) {
    if (table->size() >= most && !table->containsKey(key)) table->clear();
    table->put(key, entry);
}
