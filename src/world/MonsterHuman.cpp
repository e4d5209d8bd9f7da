#include "world/MonsterHuman.h"

void MonsterHuman::create(int16_t ID, int x, int y, const Ref<CatalogyMonster>& cata) {
    MainMonster::create(ID, x, y);
    PENDING("an enemy of human shape comes");
    loadInfoAgain(cata);
}

void MonsterHuman::paint(mGraphics& g) { PENDING("enemies of human shape, drawn"); }

void MonsterHuman::update() { PENDING("enemies of human shape live on for a tick"); }

void MonsterHuman::setDataBeginSkill(const Ref<MainSkill>& skill, const Ref<mVector<Object_Effect_Skill>>& vec) {
    PENDING("an enemy of human shape casts");
}

void MonsterHuman::updateAva() { PENDING("an enemy of human shape is hit"); }

void MonsterHuman::loadInfoAgain(const Ref<CatalogyMonster>& cata) {
    PENDING("the template of an enemy of human shape");
}

void MonsterHuman::ReveiceMonster() { PENDING("an enemy of human shape comes back"); }

void MonsterHuman::beginFire() { PENDING("an enemy of human shape goes for its target"); }

bool MonsterHuman::updateXuatHien() {
    PENDING("an enemy of human shape walks in");
    return {};
}
