#pragma once
#include "platform/handles.h"

// For lists that a server can fill: beyond `most` entries the oldest go.
template <class T, class U>
void addWithin(int most, const Ref<mVector<T>>& list, const Ref<U>& entry) {
    list->addElement(entry);
    while (list->size() > most) list->removeElementAt(0);
}
