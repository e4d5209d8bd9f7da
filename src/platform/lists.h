#pragma once
#include "platform/handles.h"
#include "platform/MyHashTable.h"

// Adds an entry to a list that a server can fill. Beyond `mostEntries` entries the oldest are removed.
template <class T, class U>
void addWithin(int mostEntries, const Ref<mVector<T>>& list, const Ref<U>& entry) {
    list->addElement(entry);
    while (list->size() > mostEntries) list->removeElementAt(0);
}

// Puts an entry into a table that a server can fill. A table with `mostEntries` entries is emptied before it gets a new
// key, so use this only for what the game asks the server for again when it is missing.
template <class T, class U>
void clearIfFullAndPut(int mostEntries, const Ref<MyHashTable<T>>& table, int key, const Ref<U>& entry) {
    if (table->size() >= mostEntries && !table->containsKey(key)) table->clear();
    table->put(key, entry);
}
