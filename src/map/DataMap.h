#pragma once
#include <cstdint>
#include <string>

#include "platform/MyHashTable.h"
#include "platform/myReader.h"

class Message;
class Point;

// A map that was visited before, so that the server need not send it again.
class DataMap : public Object {
public:
    void create();
    void setDataMap(const Bytes& data) { dataMap = data; }
    void setDataItemMap(const Bytes& data) { dataItemMap = data; }
    void setAddVecPointMap(const Ref<Message>& msg);

    // By map id. Made with LoadMap's tables.
    inline static ofRun<Made<MyHashTable<DataMap>>> hashDataMap;
    Bytes dataItemMap;
    Bytes dataMap;
    // All the ways out, and those with an arrow.
    Ref<mVector<Point>> vecPointMap, vecPointShown;
    int16_t hBack = 0;
    int8_t IdBack = 0;
    std::string nameMap;
};
