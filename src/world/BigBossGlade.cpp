#include "world/BigBossGlade.h"

void BigBossGlade::create(int8_t type) {
    this->type = type;
    vecEff = make<mVector<MainEffect>>();
    PENDING("a giant of the glade comes");
}

void BigBossGlade::update() { PENDING("the giants of the glade live on for a tick"); }

void BigBossGlade::paint(mGraphics& g, int xCam) { PENDING("the giants of the glade, drawn"); }

void BigBossGlade::paintINFO(mGraphics& g) { PENDING("names and bars of the giants"); }

void BigBossGlade::setActionBigBoss(int action) { PENDING("what a giant does"); }

void BigBossGlade::addEffFire(const Ref<BigBossGlade>& obj) { PENDING("a giant's blow lands"); }
