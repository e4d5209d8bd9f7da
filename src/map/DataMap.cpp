/*
 * Makes the exit lists of a stored map and appends the exits that a message brings. create must
 * run first, because setAddVecPointMap adds to vecPointMap without making it.
 */
#include "map/DataMap.h"

#include "effects/Point.h"
#include "net/Message.h"

void DataMap::create() {
    vecPointMap = make<mVector<Point>>();
    vecPointShown = make<mVector<Point>>();
}

void DataMap::setAddVecPointMap(const Ref<Message>& msg) {
    guarded("ways out", [&] {
        auto& in = msg->reader();
        const int count = in.readByte();
        for (int i = 0; i < count; i++) {
            const auto name = in.text();
            const auto x = in.readShort();
            const auto y = in.readShort();
            const auto point = make<Point>(x, y);
            point->name = name;
            vecPointMap->addElement(point);
        }
    });
}
