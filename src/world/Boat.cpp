#include "world/Boat.h"

void Boat::create(int16_t ID, int x, int y, int dy, int8_t Dir) {
    MainItemMap::create();
    vecEff = make<mVector<Point>>();
    this->ID = ID;
    this->dy = dy;
    this->Dir = Dir == 2 ? 2 : 0;
    this->x = Dir == 2 ? x + wlech : x - wlech;
    this->y = y;
    ySort = y - 50;
    ysai = -50;
    vySea = 3;
    wOne = 100;
    hOne = 70;
    TypeItem = BOAT_MAP;
    setIconClan();
}

void Boat::letGo() {
    MainItemMap::letGo();
    vecEff->removeAllElements();
}

void Boat::paint(mGraphics& g) { PENDING("ships, drawn"); }

void Boat::update() { PENDING("ships at the harbour live on for a tick"); }

void Boat::updateDySea() { PENDING("ships bob"); }

bool Boat::isInScreen() {
    PENDING("whether the camera sees a ship");
    return {};
}

void Boat::setIconClan() { PENDING("the clan on the sail"); }

void Boat::updateXY(int x, int y, int dy, int8_t Dir) { PENDING("a ship follows its owner"); }

void Boat::boatSetVaCham(int vx, int vy) { PENDING("where a ship would be a step ahead"); }

void Boat::boatSetTouch() {
    const int ahead = 15 - wlech;
    xset = x + (Dir == DIR_RIGHT ? ahead : -ahead) - 14;
    yset = y - 6;
    wset = 90;
    hset = 12;
}

void Boat::addEffSea(int x, int y, int kind, int transform, int vx) { PENDING("foam"); }

void Boat::updateBoat() { PENDING("foam drifts away"); }

void Boat::setLevelPaint() { PENDING("foam behind a ship"); }

void Boat::resetY() { PENDING("a ship returns to the harbour"); }

void Boat::paintFrist(mGraphics& g) { PENDING("the hull behind the crew"); }

void Boat::paintBuom(mGraphics& g) { PENDING("the sail"); }

void Boat::paintBuom(mGraphics& g, int16_t iconClan) { PENDING("the sail of a clan"); }

void Boat::paintLast(mGraphics& g, int8_t day_night) { PENDING("the hull in front of the crew"); }

void Boat::paintLastInMap(mGraphics& g) { PENDING("the hull by the light of the map"); }

void Boat::paintHang(mGraphics& g) { PENDING("a ship as a silhouette"); }
