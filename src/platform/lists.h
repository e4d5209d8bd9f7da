#pragma once
#include "platform/handles.h"
#include "platform/MyHashTable.h"

// Adds an entry to a list that a server can fill. Beyond `most` entries the oldest are removed.
template <class T, class U>
void addWithin(int most, const Ref<mVector<T>>& list, const Ref<U>& entry) {
    list->addElement(entry);
    while (list->size() > most) list->removeElementAt(0);
}

// Puts an entry into a table that a server can fill. A table with `most` entries is emptied first, so use this only for
// what the game asks the server for again when it is missing.
template <class T, class U>
void putWithin(int most, const Ref<MyHashTable<T>>& table, int key, const Ref<U>& entry) {
    if (table->size() >= most && !table->containsKey(key)) table->clear();
    table->put(key, entry);
}
