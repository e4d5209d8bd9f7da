#include "world/MonsterWalk.h"

void MonsterWalk::create(int16_t ID, int x, int y, const Ref<CatalogyMonster>& cata) {
    MainMonster::create(ID, x, y);
    PENDING("a beast comes");
    loadInfoAgain(cata);
}

void MonsterWalk::paint(mGraphics& g) { PENDING("beasts, drawn"); }

void MonsterWalk::update() { PENDING("beasts live on for a tick"); }

void MonsterWalk::loadInfoAgain(const Ref<CatalogyMonster>& cata) { PENDING("the template of a beast"); }

void MonsterWalk::paintFrame(mGraphics& g, const Ref<mImage>& img, int actest) { PENDING("one frame of a beast"); }

void MonsterWalk::addEff() { PENDING("ice and snow around a beast"); }

bool MonsterWalk::isMonsterCritter(int idMonster) {
    PENDING("which beasts can be caught");
    return {};
}
