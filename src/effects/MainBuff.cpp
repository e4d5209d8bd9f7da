#include "effects/MainBuff.h"

void MainBuff::create(int16_t typeBuff) {
    IdBuff = typeBuff;
    vecInfoAtt = make<mVector<MainInfoItem>>();
    vecEffBuff = make<mVector<Point>>();
    PENDING("the picture of a buff");
}

void MainBuff::setTimeBuff(int timebuff) { PENDING("how long a buff lasts"); }

void MainBuff::setObjc(const Ref<MainObject>& obj) { PENDING("the effect from data that comes with a buff"); }

void MainBuff::setYlech(const Ref<MainObject>& obj) { PENDING("the height of a buff"); }

void MainBuff::update() { PENDING("a buff runs out"); }

void MainBuff::paint(mGraphics& g, int x, int y) { PENDING("a buff, drawn"); }

void MainBuff::paintLastSpec(mGraphics& g, int x, int y, const Ref<MainObject>& obj) {
    PENDING("the front of a buff, drawn");
}

void MainBuff::createCharTeleport() { PENDING("the lights of a buff"); }

void MainBuff::createPoint() { PENDING("the sparks of a buff"); }

Ref<Point> MainBuff::createPointNewBuff(const Ref<Point>& p) {
    PENDING("the next spark of a buff");
    return {};
}
