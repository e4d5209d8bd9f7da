#include "readers/ReadMessenge.h"

void ReadMessenge::Item_Drop(const Ref<Message>& msg) { PENDING("something drops"); }

void ReadMessenge::GetItemMap(const Ref<Message>& msg) { PENDING("an item is picked up"); }

void ReadMessenge::GetItemMapGlade(const Ref<Message>& msg) { PENDING("an item of the glade is picked up"); }

void ReadMessenge::remove_Obj(const Ref<Message>& msg) { PENDING("an object leaves the map"); }

void ReadMessenge::TimeItemDrop(const Ref<Message>& msg) { PENDING("how long a drop stays"); }
