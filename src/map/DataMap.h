#pragma once
#include <cstdint>
#include <string>

#include "platform/MyHashTable.h"
#include "platform/myReader.h"

class Message;
class Point;

// A map that the server has sent before, kept so that it need not be sent again.
class DataMap : public Object {
public:
    void create();
    void setDataMap(const Bytes& data) { dataMap = data; }
    void setDataItemMap(const Bytes& data) { dataItemMap = data; }
    void setAddVecPointMap(const Ref<Message>& msg);

    // All such maps, by map id.
    inline static ofRun<Made<MyHashTable<DataMap>>> hashDataMap;
    Bytes dataItemMap;  // the scenery, such as houses
    Bytes dataMap;      // the tiles of the map
    // All exits, and those that are shown with an arrow.
    Ref<mVector<Point>> vecPointMap, vecPointShown;
    int16_t hBack = 0;  // how many pixels the background is raised
    int8_t IdBack = 0;  // the background's number
    std::string nameMap;
};
