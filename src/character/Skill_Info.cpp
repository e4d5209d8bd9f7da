#include "character/Skill_Info.h"

#include "character/TabSkill.h"
#include "game/GameScreen.h"
#include "game/ObjectData.h"
#include "items/MainInfoItem.h"
#include "platform/FrameImage.h"
#include "platform/mGraphics.h"
#include "world/Player.h"

namespace {

constexpr int centred = mGraphics::HCENTER | mGraphics::VCENTER;

// A skill with a relic has a ring for each of the relic's levels.
void paintRelic(mGraphics& g, int x, int y, int level) {
    const auto& rings = AvMain::fraBorderSkill;
    if (rings && level > 0 && level <= rings->nFrame)
        AvMain::paintFrame(g, rings, level - 1, x, y, mGraphics::TRANS_NONE, centred);
}

}  // namespace

void Skill_Info::create(int16_t Index, int16_t Id, int16_t IdImage, int8_t type, int8_t typeBuff,
                        const std::string& name, int16_t typeEff, int16_t range, int16_t Lv) {
    vecAtt = make<mVector<MainInfoItem>>();
    MainItem::create();
    typeSkill = type;
    this->typeBuff = typeBuff;
    idIcon = IdImage;
    ID = Id;
    indexSkillInServer = Index;
    this->range = range;
    this->name = namepaint = name;
    indexSort = type == SKILL_ACTIVE_SEA ? SKILL_ACTIVE : type;
    typeEffSkill = typeEff;
    Lv_RQ = Lv;
    PENDING("the postures of a skill are asked for");
}

void Skill_Info::getData(int8_t nTarget, int16_t rangeLan, int Damage, int16_t Manacost, int CoolDown, int8_t nkick,
                         const std::string& Description, int8_t LvCur, int16_t percentLv, int8_t typeRelic) {
    this->nTarget = nTarget;
    this->rangeLan = rangeLan;
    damage = Damage;
    manaLost = Manacost;
    timeDelay = CoolDown;
    nKick = nkick;
    info = Description;
    Lv_RQ = LvCur;
    this->percentLv = percentLv;
    this->typeRelic = typeRelic;
}

Ref<Skill_Info> Skill_Info::getSkillFromID(int16_t Id) {
    for (int i = 0; i < Player::vecListSkill->size(); i++) {
        const auto& skill = Player::vecListSkill->elementAt(i);
        if (skill && skill->ID == Id) return skill;
    }
    return {};
}

bool Skill_Info::isOneReady() {
    const bool hasRoom = TabSkill::numPassiveSkill < Player::numPassive;
    for (int i = 0; i < Player::vecListSkill->size(); i++) {
        const auto& skill = Player::vecListSkill->elementAt(i);
        const bool isLimited = skill->typeSkill == SKILL_PASSIVE || skill->typeSkill == SKILL_JOB;
        if (skill->Lv_RQ == -1 && (!isLimited || hasRoom)) return true;
    }
    return false;
}

void Skill_Info::setVecInfo(int w) { PENDING("the description of a skill"); }

Ref<MainImage> Skill_Info::getImage(int16_t icon) {
    return ObjectData::getImageAll(icon, ObjectData::hashImageSkill, ObjectData::SKILL);
}

MainItem::Commands Skill_Info::getActionInven() {
    PENDING("a skill for a hot key");
    return {};
}

void Skill_Info::paint(mGraphics& g, int x, int y) {
    const bool isThere = paintPicture(g, getImage(idIcon), x, y);
    // Not for the hero yet.
    if (isThere && GameScreen::player->Lv < Lv_RQ)
        g.drawRegion(AvMain::imgDelay, 0, 0, 20, 20, mGraphics::TRANS_NONE, float(x), float(y), centred);
    paintRelic(g, x, y, LvRelicSkill);
}

void Skill_Info::paintIcon(mGraphics& g, int x, int y, int16_t icon, int8_t lvRelic) {
    paintPicture(g, getImage(icon), x, y);
    paintRelic(g, x, y, lvRelic);
}

std::string Skill_Info::getStrType() {
    PENDING("the kind of a skill as a text");
    return {};
}
