// What happens when the player presses a hot key: the hero casts a skill, and the server answers with its results.
#include <algorithm>

#include "character/MainHelp.h"
#include "character/MainQuest.h"
#include "character/MainSkill.h"
#include "character/Skill_Info.h"
#include "effects/DataSkillEff.h"
#include "effects/Effect_Spec.h"
#include "game/DelaySkill.h"
#include "game/GameScreen.h"
#include "game/Hotkey.h"
#include "game/Interface_Game.h"
#include "game/SaveRms.h"
#include "map/LoadMap.h"
#include "net/GlobalService.h"
#include "platform/mFont.h"
#include "skills/Effect_Skill.h"
#include "skills/Object_Effect_Skill.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "world/Player.h"
#include "world/Start_Skill.h"

namespace {

using S = GameScreen;
using Info = Skill_Info;
using Targets = Ref<mVector<Object_Effect_Skill>>;

constexpr int buffKeys = 6;

bool isDead(const Player& hero) { return hero.Action == Player::AC_DIE || hero.Hp < 1; }

bool isBusy(const Player& hero) { return hero.Action == Player::AC_FIRE || isDead(hero); }

Ref<Info> skillOn(const Ref<Hotkey>& hot) { return hot && hot->skill ? Info::getSkillFromID(hot->skill->ID) : nullptr; }

bool isReady(const Info& info) { return DelaySkill::getDelay(info.indexHotKey)->isCoolDown(); }

// The ship's attacks work only at sea, the hero's own attacks only on land, and buffs everywhere.
bool fitsMap(const Info& info) {
    return info.typeSkill != (LoadMap::specMap == LoadMap::MAP_SEA ? Info::SKILL_ACTIVE : Info::SKILL_ACTIVE_SEA);
}

// Lets the hero keep to the focus that the player has chosen, even if he was going back to where he began to fight.
void keepToFocus(Player& hero) {
    hero.objAutoFrist = S::objFocus;
    Player::isBack = false;
}

bool refuse(const std::string& why) {
    Interface_Game::addInfoPlayerNormal(why, mFont::sans_7_white);
    return false;
}

// While the hero is a ghost, pressed hot keys are only sent to the server. After the right keys the server makes him
// human again. vecGhostInput keeps the last four keys, but the game does not use them.
void sendGhostKey(int key) {
    constexpr size_t mostKeys = 4;
    auto& keys = Player::vecGhostInput;
    keys.push_back(key);
    if (keys.size() > mostKeys) keys.erase(keys.begin());
    GlobalService::gI()->ghost(int8_t(key));
}

// On the training map the client makes up the hits itself: each takes a tenth of the target's maxHp.
void makeUpHits(const Targets& targets) {
    for (int i = 0; i < targets->size(); i++) {
        const auto& hit = targets->elementAt(i);
        if (const auto obj = MainObject::get_Object(hit->ID, hit->tem))
            hit->setHP(obj->maxHp / 10, int(int64_t(obj->Hp) - obj->maxHp / 10), 0);
    }
}

void countKills(const Targets& targets) {
    for (int i = 0; i < targets->size() && targets->elementAt(i)->tem == MainObject::CAT_MONSTER; i++)
        if (const auto hit = targets->elementAt(i); hit->hpLast < 1)
            guarded("a kill for a quest", [&] { MainQuest::updateDataQuestKillMon(hit->ID); });
}

// Returns the running effect of the hero's skill that still waits for its results from the server.
Ref<MainEffect> waitingEffect(int type) {
    for (int i = 0; i < S::VecEffect->size(); i++) {
        const auto& eff = S::VecEffect->elementAt(i);
        if (eff && eff->valueEffect == MainEffect::EFFECT_SKILL && !eff->isAddHP && !eff->isStop &&
            eff->typeEffect == type && eff->timeAddNum == -1 && eff->objFireMain == S::player)
            return eff;
    }
    return {};
}

}  // namespace

// -- Hot keys --------------------------------------------------------------------------------------------------------

void Player::setActionHotKey(int index) {
    constexpr int noKey = 999;
    GameCanvas::clearAll();
    if (index == noKey) return;
    if (isGhost) return sendGhostKey(index);
    const auto hot = hotkeyPlayer[currentTab][index];
    if (const auto& hud = S::interfaceGame; hud->timeMove > 0 && hot->skill && !hot->skill->isBuff) {
        // The player has just tapped the ground or an exit, and now wants to fight on instead.
        hud->forgetTouch();
        if (Action == AC_FIRE) setStart_EndAutoFire(true);
    }
    if (isBusy(*this)) return;
    if (const auto item = hot->itemcur)
        item->Use_Item();
    else if (hot->skill && hot->skill->isBuff && !GameCanvas::loadmap->mapLang() && setSkillBuff(0, hot))
        beginPlayerFire(0, hot);
    else if (const auto focus = S::objFocus)
        focus->setFireObject(index);
}

void Player::setActionHotKeyBuff(int index) {
    GameCanvas::clearAll();
    if (isBusy(*this) || GameCanvas::loadmap->mapLang()) return;
    if (const auto hot = hotkeyBuffPlayer[index]; setSkillBuff(0, hot)) beginPlayerFire(0, hot);
}

// Returns whether the hot key has a buff that can be cast now. `index` is not used.
bool Player::setSkillBuff(int index, const Ref<Hotkey>& hot) {
    const auto info = skillOn(hot);
    if (!info || info->typeSkill != Info::SKILL_BUFF) return false;
    return info->typeBuff == Info::BUFF_ME || info->typeBuff == Info::BUFF_ME_FRIEND ||
           (info->typeBuff == Info::BUFF_ENEMY && setFightPk(S::objFocus));
}

void Player::setHotKey(int index, const Ref<MainSkill>& skill, const Ref<MainItem>& item) {
    const auto& hot = hotkeyPlayer[currentTab][index];
    if (skill)
        hot->setSkill(skill, skill->idIcon);
    else if (item)
        hot->setPotion(item);
    // At sea the hot keys hold the skills of the ship. Saving those would overwrite the skills for the land.
    if (LoadMap::specMap != LoadMap::MAP_SEA) SaveRms::saveHotKey();
}

void Player::setHotKeyBuff() {
    if (!GameCanvas::isTouch || !vecListSkill) return;
    hotkeyBuffPlayer = Array<Ref<Hotkey>>(buffKeys);
    for (int i = 0, key = 0; i < vecListSkill->size() && key < buffKeys; i++) {
        const auto& info = vecListSkill->elementAt(i);
        if (info->Lv_RQ < 0 || info->typeSkill != Info::SKILL_BUFF) continue;
        const auto skill = make<MainSkill>(info->ID, info->typeEffSkill);
        skill->indexHotKey = info->indexHotKey;
        const auto hot = make<Hotkey>();
        hotkeyBuffPlayer[key++] = hot;
        hot->setSkill(skill, info->idIcon);
    }
}

// -- Casting ---------------------------------------------------------------------------------------------------------

void Player::beginPlayerFire(int index) { beginPlayerFire(index, hotkeyPlayer[currentTab][index]); }

void Player::beginPlayerFire(int index, const Ref<Hotkey>& hot) { beginPlayerFire(skillOn(hot)); }

// Begins to fight the focus, with a hot key whose skill is ready and for which the hero has enough mana. The third key,
// which normally holds the basic attack, is tried first. If no skill is ready, he strikes as soon as one is.
void Player::beginPlayerFirePoint() {
    if (isDead(*this) || typeActionBoat != ACTIONBOAT_NORMAL) return;
    setStart_EndAutoFire(true);
    keepToFocus(*this);
    for (const int key : {Hotkey::mainAttack, 0, 1, 3, 4, 5}) {
        const auto hot = hotkeyPlayer[currentTab][key];
        const auto info = skillOn(hot);
        if (info && isReady(*info) && getManaNeedUse(info->manaLost) <= Mp) return beginPlayerFire(0, hot);
    }
}

bool Player::beginPlayerFire(const Ref<Skill_Info>& info) {
    if (!info || typeActionBoat != ACTIONBOAT_NORMAL) return false;
    setStart_EndAutoFire(true);
    if (info->typeSkill == Info::SKILL_ACTIVE || info->typeSkill == Info::SKILL_ACTIVE_SEA) keepToFocus(*this);
    if (!isReady(*info)) return false;
    if (!fitsMap(*info)) return refuse(T::khongdungduocmapnay);
    if (Mp < getManaNeedUse(info->manaLost)) return refuse(T::manaLost);
    if (check_Fire_EffSpec()) return false;  // he is stunned or dazzled
    const auto targets = setSkillLan(info);
    if (targets->size() == 0) return false;
    if (LoadMap::specMap == LoadMap::MAP_TRAIN) makeUpHits(targets);
    const auto start = make<Start_Skill>(self(this), targets, createSkill(info));
    skillCurrent = start;
    start->setMoveFire();  // begins the cast, or lets the hero walk to his target first
    // With bound feet he cannot walk there, and the start is cancelled. A cast that has already begun goes on.
    if (checkEffSpec(Effect_Spec::TROI_CHAN)) start->isRemove = true;
    return true;
}

// Returns whom a skill strikes or helps. An attack also strikes others of the same category near the focus.
Targets Player::setSkillLan(const Ref<Skill_Info>& info) {
    constexpr int mostDistance = 120;
    const auto targets = make<mVector<Object_Effect_Skill>>();
    const auto add = [&](const MainObject& obj) {
        targets->addElement(make<Object_Effect_Skill>(obj.ID, obj.typeObject));
    };
    const auto focus = S::objFocus;
    if (info->typeSkill == Info::SKILL_BUFF) {
        const bool isShared = info->typeBuff == Info::BUFF_ME_FRIEND;
        if (isShared || info->typeBuff == Info::BUFF_ME) add(*this);
        if (focus && (info->typeBuff == Info::BUFF_ENEMY || (isShared && focus->typeObject == CAT_PLAYER))) add(*focus);
        return targets;
    }
    if (!focus) return targets;
    add(*focus);
    for (int i = 0; i < S::vecPlayers->size() && targets->size() < info->nTarget; i++) {
        const auto& obj = S::vecPlayers->elementAt(i);
        if (setFightPk(obj) && obj != focus && obj->typeObject == focus->typeObject &&
            getDistance(focus->x, focus->y, obj->x, obj->y) <= mostDistance)
            add(*obj);
    }
    return targets;
}

Ref<MainSkill> Player::createSkill(const Ref<Skill_Info>& info) {
    const auto skill = make<MainSkill>(info->ID, info->typeEffSkill);
    if (info->typeSkill == Info::SKILL_BUFF) skill->setTypeBuff(MainSkill::BUFF_NOR, Effect_Skill::EFF_BUFF, 0);
    skill->timeDelay = info->timeDelay;
    skill->indexHotKey = info->indexHotKey;
    skill->range = info->range;
    skill->mana = info->manaLost;
    skill->typeRelic = info->typeRelic;
    skill->lvRelic = info->LvRelicSkill;
    return skill;
}

bool Player::check_Fire_EffSpec() {
    if (checkEffSpec(Effect_Spec::CHOANG) || checkEffSpec(Effect_Spec::HOA_MAT)) return true;
    for (int i = 0; i < vecDataEff->size(); i++)
        if (const auto& eff = vecDataEff->elementAt(i); eff && eff->typeMove == DataSkillEff::CHOANG) return true;
    return false;
}

// Takes the results of a cast from the server. The hero has shown the cast already.
void Player::addSkillFire(const Ref<MainSkill>& skill, const Targets& vec) {
    constexpr int ticksUntilPlaceIsSent = 70;  // then the server is told where the hero stands
    tickAfterSkill = ticksUntilPlaceIsSent;
    if (S::indexHelp == MainHelp::HOT_KEY) MainHelp::setNextHelp(false);
    countKills(vec);
    const auto running = waitingEffect(skill->typeEffSkill);
    if (running) {
        running->replaceHP(vec);
        running->isAddHP = true;
        running->isEff = false;
    }
    // A running effect shows the damage itself, when it ends.
    Effect_Skill::setHP_New(vec, self(this), !running);
}

void Player::TestSkill(int typeEffSkill) {
    const auto info = skillOn(hotkeyPlayer[0][Hotkey::mainAttack]);
    if (!info) return;
    info->typeEffSkill = int16_t(typeEffSkill);
    beginPlayerFire(info);
}

// -- What a cast costs -----------------------------------------------------------------------------------------------

int Player::getManaNeedUse(int mana) { return mana + int(int64_t(mana) * TangManaUseSkill / 1000); }

void Player::setUseMana(int mana) {
    Mp = int(std::clamp<int64_t>(int64_t(Mp) - getManaNeedUse(mana), INT32_MIN, INT32_MAX));
}

void Player::SetGiamCountDown() {
    if (vecParty->size() == 0) giamCountDownParty = 0;
    GiamCountDownCur = int16_t(giamCountDownParty + giamCountDownAtt);
}
