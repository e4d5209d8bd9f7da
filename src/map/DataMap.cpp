#include "map/DataMap.h"

void DataMap::create() { PENDING("DataMap.create"); }

void DataMap::setAddVecPointMap(const Ref<Message>& msg) { PENDING("DataMap.setAddVecPointMap"); }
