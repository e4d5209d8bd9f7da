#include "world/MainMonster.h"

#include "platform/CRes.h"

void MainMonster::create() {
    vecEffMapSea = make<mVector<Point>>();
    timeAutoAction = CRes::random(100, 150);
    MainObject::create();
}

void MainMonster::create(int16_t ID, int x, int y) {
    create();
    this->ID = ID;
    typeObject = CAT_MONSTER;
    toX = toXNew = x;
    toY = toYNew = y;
}

void MainMonster::letGo() {
    MainObject::letGo();
    vecEffMapSea->removeAllElements();
}

Ref<MainMonster> MainMonster::createMonster(int16_t ID, int x, int y, int IdCatMonster) {
    PENDING("a monster comes");
    return {};
}

Ref<CatalogyMonster> MainMonster::getCatalogyMonster(int id) {
    PENDING("looking up a monster's template");
    return {};
}

void MainMonster::update() { PENDING("monsters live on for a tick"); }

void MainMonster::paintOnlyShadown(mGraphics& g) { PENDING("monsters in a crowd"); }

void MainMonster::beginDie(const Ref<MainObject>& objFire) { PENDING("a monster dies"); }

void MainMonster::addSkillFire(const Ref<MainSkill>& skill, const Ref<mVector<Object_Effect_Skill>>& vec) {
    PENDING("a monster's attack");
}

void MainMonster::setDataBeginSkill(const Ref<MainSkill>& skill, const Ref<mVector<Object_Effect_Skill>>& vec) {
    PENDING("a monster strikes");
}

void MainMonster::Reveive() { PENDING("a monster comes back"); }

void MainMonster::setTouchPoint() { PENDING("touching a monster"); }

void MainMonster::setFireObject(int value) { PENDING("attacking a monster"); }

void MainMonster::updateActionFire() { PENDING("the frames of a monster's attack"); }

void MainMonster::updateEffMapSea() { PENDING("wakes of sea monsters"); }

void MainMonster::ReveiceMonster() { PENDING("a monster comes back where it lived"); }

void MainMonster::beginFire() { PENDING("a monster goes for its target"); }

void MainMonster::getInfo() { PENDING("asking what a monster is"); }

void MainMonster::setNextSkill() { PENDING("the next attack of a monster"); }

void MainMonster::auto_Move() { PENDING("a monster roams"); }

void MainMonster::setSpeed8Huong(int max) { PENDING("a monster's speed in eight directions"); }

void MainMonster::Move_to_Focus() { PENDING("a monster approaches"); }

void MainMonster::updateDieMonsterNormal() { PENDING("a dead monster vanishes"); }

void MainMonster::setRevice() { PENDING("when a monster comes back"); }

void MainMonster::updateEffElite() { PENDING("the effects of strong monsters"); }

void MainMonster::updateDirFocusPlayer() { PENDING("a monster faces its target"); }

void MainMonster::startMonDeadFly(const Ref<MainMonster>& m, int attacker, int typeDie) {
    PENDING("a monster flies off");
}

void MainMonster::DeadFly(int dx, int dy, int time, int vyStyle) { PENDING("the flight of a dead monster"); }

void MainMonster::paintEffBoss(mGraphics& g, int ylech) { PENDING("the aura of a boss"); }
