// News of fights: attacks, deaths and revivals, experience, hit points and mana, and who may fight whom.
#include "effects/Effect_End.h"
#include "effects/EffectNum.h"
#include "game/Camera.h"
#include "game/GameScreen.h"
#include "game/InfoShowNotify.h"
#include "game/Interface_Game.h"
#include "game/ObjectData.h"
#include "map/LoadMap.h"
#include "map/LoadMapScreen.h"
#include "net/GlobalService.h"
#include "net/Message.h"
#include "platform/CRes.h"
#include "platform/mFont.h"
#include "platform/mSound.h"
#include "platform/Sound_Key.h"
#include "readers/Fighters.h"
#include "readers/ReadMessenge.h"
#include "social/ChatTabScreen.h"
#include "social/InfoMemList.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/T.h"
#include "world/MainMonster.h"
#include "world/Player.h"

namespace {

using namespace fighters;
using S = GameScreen;
using Obj = MainObject;

Array<int16_t> readShorts(myReader& in) {
    Array<int16_t> list(in.checkedCount(in.readByte(), 2));
    for (auto& one : list) one = in.readShort();
    return list;
}

// Queues an attack for the world's next tick. Drops it if the new map has not been read yet. When more than 1,000
// attacks wait (20 with low graphics), drops the second oldest.
void queueAttack(const Ref<Message>& msg) {
    const int mostWaiting = GameCanvas::lowGraphic ? 20 : 1000;
    if (!LoadMapScreen::isNextMap) return;
    if (S::vecObjFire->size() > mostWaiting) S::vecObjFire->removeElementAt(1);
    S::vecObjFire->addElement(msg);
}

void showExperience(const Ref<Obj>& obj, int gained, int8_t colour, const char* label) {
    const bool isHero = obj == S::player;
    if (isHero || !GameCanvas::lowGraphic) {
        const auto text = std::to_string(gained) + "xp";
        const int y = obj->y - obj->hOne;
        S::addEffectNum(text, EffectNum::xBesideOthers(text, obj->x, y, colour), y, colour);
    }
    if (isHero && S::isShowTextTab)
        GameCanvas::chatTabScr->addNewChat(T::tabTestAdmin, "", label + std::to_string(gained), 1, false);
}

// Hit points or mana in a message: the most that the figure can have, what it has now, and the change.
struct Gauge {
    int most = 0, now = 0, change = 0;
};

Gauge readGauge(myReader& in) {
    Gauge gauge;
    gauge.most = in.readInt();
    gauge.now = in.readInt();
    gauge.change = in.readInt();
    return gauge;
}

// Shows a change as a floating number: a change of hit points at the figure's left, a change of mana at its right.
void showChange(const Obj& obj, int change, int8_t colour, int lift) {
    if (change == 0) return;
    const int aside = colour == EffectNum::COLOR_PLUS_HP ? -12 : 12;
    S::addEffectNum(withSign(change), obj.x + aside, obj.y - lift - obj.hOne / 4 * 3, colour);
}

void updatePartyMember(const Obj& obj, int hp) {
    if (obj.typeObject != Obj::CAT_PLAYER) return;
    if (const auto member = InfoMemList::getMem(obj.ID, Player::vecParty)) member->updateHP(hp, obj.maxHp, obj.Lv);
}

// The numbers of successive messages float at three heights by turns, so that they do not cover each other.
int nextLift(int lift) { return lift >= 20 ? 0 : lift + 10; }

// Tells the player when the mode in which the hero attacks other players freely (PK_DOSAT) begins or ends. On a map for
// duels, confirms the new mode to the server.
void announceFightMode(int8_t before, int8_t now) {
    const bool attacksFreely = now == Obj::PK_DOSAT;
    GameCanvas::gameScr->cmdSetDosat->caption = attacksFreely ? T::tatDosat : T::Dosat;
    if (LoadMap::specMap == LoadMap::MAP_THACH_DAU) GlobalService::gI()->Set_PK(now, GlobalService::PK_CONFIRM);
    if (attacksFreely != (before == Obj::PK_DOSAT))
        Interface_Game::addInfoPlayerNormal(attacksFreely ? T::batdosat : T::tatdosat, mFont::sans_7_yellow);
}

}  // namespace

// -- Attacks ---------------------------------------------------------------------------------------------------------

void ReadMessenge::Fire_Object(const Ref<Message>& msg) {
    msg->isOld = 1;  // the older layout: its hits have no field for magic damage
    queueAttack(msg);
}

void ReadMessenge::Fire_Object_NEW(const Ref<Message>& msg) { queueAttack(msg); }

// Lets a monster give up its target. An attack that it was about to make is shown at once.
void ReadMessenge::MonsterNoneFocus(const Ref<Message>& msg) {
    const auto monster = as<MainMonster>(Obj::get_Object(msg->reader().readShort(), Obj::CAT_MONSTER));
    if (!isPresent(monster)) return;
    if (monster->Action == Obj::AC_DIE) {
        if (monster->timeRevice < 0) return;
        monster->Reveive();
    }
    if (monster->skillCurrent) monster->beginFire();
    monster->posTransRoad = {};
    monster->objMainFocus = nullptr;
    monster->isRunAttack = false;
}

void ReadMessenge::Teleport_Boss(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto obj = readObject(in);
    const auto x = in.readShort();
    const auto y = in.readShort();
    if (isPresent(obj))
        S::addEffectEnd_ObjTo(Effect_End::END_TELEPORT_BOSS, 0, x, y, obj->ID, obj->typeObject, int8_t(obj->Dir), obj);
}

// -- Dying and coming back -------------------------------------------------------------------------------------------

void ReadMessenge::diePlayer(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto killer = readObject(in);
    const auto victim = readObject(in);
    const auto pkPoints = in.readShort();
    if (isPresent(killer) && killer->typeObject == Obj::CAT_PLAYER) killer->pointPk = pkPoints;
    if (!isPresent(victim)) return;
    const bool wasDead = victim->Hp < 1;
    victim->setHpUnlessOutdated(0, msg->number);
    if (wasDead) return;
    victim->beginDie(killer);
    if (victim != S::player && (victim->typeObject != Obj::CAT_PLAYER || CRes::random(3) != 0)) return;
    const bool isWoman = victim->clazz == Obj::CLASS_NAVIGATOR;
    mSound::playSound(isWoman ? Sound_Key::SOUND_EFF_GAI_CHET : Sound_Key::SOUND_EFF_TRAI_CHET);
}

// Kills a monster that is beyond the left or right edge of the screen. Any other monster dies when the blow that kills
// it is shown.
void ReadMessenge::MonsterDie(const Ref<Message>& msg) {
    const auto monster = Obj::get_Object(msg->reader().readShort(), Obj::CAT_MONSTER);
    const int left = MainScreen::cameraMain->xCam;
    if (!monster || (monster->x >= left && monster->x <= left + MotherCanvas::w)) return;
    monster->setHpUnlessOutdated(0, msg->number);
    monster->beginDie(nullptr);
}

void ReadMessenge::Revice_Player(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto obj = readObject(in);
    if (!isPresent(obj)) return;
    obj->maxHp = in.readInt();
    obj->maxMp = in.readInt();
    obj->Reveive();
    obj->setHpUnlessOutdated(obj->maxHp, msg->number);
}

void ReadMessenge::Auto_Revice(const Ref<Message>& msg) {
    auto& in = msg->reader();
    if (in.readByte() != AU_REVICE) return;
    const auto obj = readObject(in);
    const auto seconds = in.readInt();
    if (!obj) return;
    if (obj == S::player && Player::AutoFireCur == 0) Player::AutoFireCur = 1;  // the hero fights on by himself
    obj->timeSafe = seconds;
    obj->timeBeginSafe = GameCanvas::timeNow;
}

// Turns the hero into a ghost or back. The server's picture shows the keys that turn him back. The keys differ each
// time, so the last picture is dropped.
void ReadMessenge::ghost(const Ref<Message>& msg) {
    const auto& hero = S::player;
    Player::isGhost = msg->reader().readByte() >= 1;
    ObjectData::hashImageItemOther->remove(ObjectData::GHOST);
    if (!Player::isGhost)
        return S::addEffectEnd(Effect_End::END_GET_UP, 0, hero->x, hero->y - 70, int8_t(hero->Dir), hero);
    hero->resetAction();
    Player::vecGhostInput.clear();
    const auto notice = make<InfoShowNotify>(T::ghost, InfoShowNotify::INFO_NOR);
    notice->setValue(setTextColor(COLOR_WHITE));
    Interface_Game::addInfoServer(notice);
    ObjectData::getImageAll(ObjectData::GHOST, ObjectData::hashImageItemOther, ObjectData::ITEM_OTHER);
}

// -- Experience ------------------------------------------------------------------------------------------------------

void ReadMessenge::Set_XP(const Ref<Message>& msg) {
    constexpr int highestLevel = 100;
    auto& in = msg->reader();
    const auto obj = readPlayer(in);
    const auto percent = in.readShort();
    const auto gained = in.readInt();
    if (!isPresent(obj)) return;
    if (obj->Lv == highestLevel)
        obj->percentThongThao = percent;
    else
        obj->percentLv = percent;
    showExperience(obj, gained, EffectNum::COLOR_XP, "+Xp: ");
}

void ReadMessenge::Set_XP_Skill(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto obj = readPlayer(in);
    const auto gained = in.readInt();
    if (isPresent(obj)) showExperience(obj, gained, EffectNum::COLOR_XP_SKILL, "+XpSkill: ");
}

void ReadMessenge::Get_Xp_Map_Train(const Ref<Message>& msg) {
    LoadMap::currentXp = msg->reader().readInt();
    LoadMap::maxXp = msg->reader().readInt();
}

void ReadMessenge::Skill_Map_Train(const Ref<Message>& msg) {
    if (const auto obj = readPlayer(msg->reader())) obj->mSkillMapTrain = readShorts(msg->reader());
}

// -- Hit points and mana ---------------------------------------------------------------------------------------------

void ReadMessenge::update_MP_HP(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto obj = readObject(in);
    if (!isPresent(obj)) return;
    const bool isHero = obj == S::player;
    const auto hp = readGauge(in);
    obj->maxHp = hp.most;
    obj->setHpUnlessOutdated(hp.now, msg->number);
    if (isHero) showChange(*obj, hp.change, EffectNum::COLOR_PLUS_HP, lechYNum);
    reviveIfHealed(*obj);
    updatePartyMember(*obj, hp.now);
    if (obj->typeObject != Obj::CAT_MONSTER) {
        const auto mp = readGauge(in);
        obj->maxMp = mp.most;
        obj->Mp = mp.now;
        if (isHero) showChange(*obj, mp.change, EffectNum::COLOR_PLUS_MP, lechYNum);
    }
    lechYNum = nextLift(lechYNum);
}

// Shows the changes over any figure; update_MP_HP shows only the hero's.
void ReadMessenge::update_MP_HP_Eff(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto obj = readObject(in);
    const auto style = in.readByte();
    if (!isPresent(obj)) return;
    const auto hp = readGauge(in);
    obj->maxHp = hp.most;
    if (hp.change != 0) obj->setHpUnlessOutdated(hp.now, msg->number);
    if (hp.change != 0 && style == EFF_MP_HP_PHAN_DAM)  // reflected damage
        S::addEffectNumBig_NEW_AP(hp.change, 0, obj->x, obj->y - obj->hOne, EffectNum::COLOR_BIG_NUMBER_SMALL_G);
    else
        showChange(*obj, hp.change, EffectNum::COLOR_PLUS_HP, lechYNum);
    reviveIfHealed(*obj);
    updatePartyMember(*obj, hp.now);
    if (obj->typeObject != Obj::CAT_MONSTER) {
        const auto mp = readGauge(in);
        obj->maxMp = mp.most;
        if (mp.change != 0) obj->Mp = mp.now;
        showChange(*obj, mp.change, EffectNum::COLOR_PLUS_MP, lechYNum);
    }
    lechYNum = nextLift(lechYNum);
}

// -- Who may fight whom ----------------------------------------------------------------------------------------------

void ReadMessenge::update_PK(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto obj = readPlayer(in);
    const auto flag = in.readByte();
    const auto pirate = in.readByte();
    const auto hidesHat = in.readByte();
    if (!isPresent(obj)) return;
    if (obj == S::player) announceFightMode(obj->typePK, flag);
    obj->typePK = flag;
    obj->typePirate = pirate;
    obj->isDonotShowHat = hidesHat;
    in.readShort();  // not used
    obj->isDonotShowWeaponF = in.readByte();
    obj->typeColor7 = in.readByte();
}

// Reads the list of players whom the mode PK_SATNHAN lets the hero attack.
void ReadMessenge::update_List_Pk(const Ref<Message>& msg) {
    Player::msattam = readShorts(msg->reader());
    // The next tick copies msattam to mSatnhan, but it skips an empty list.
    if (Player::msattam.empty()) Player::mSatnhan = {};
}

void ReadMessenge::update_Pk_Point(const Ref<Message>& msg) { S::player->pointPk = msg->reader().readInt(); }
