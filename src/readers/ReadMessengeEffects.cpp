// What the server shows on somebody: single effects, buffs, special skills, combos, and the hidden powers of equipment.
#include <vector>

#include "character/MainSkill.h"
#include "effects/Effect_End.h"
#include "effects/Effect_Spec.h"
#include "effects/EffectNum.h"
#include "effects/MainBuff.h"
#include "effects/Point_Focus.h"
#include "game/DelaySkill.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "items/Item_Skill_Eff.h"
#include "items/MainInfoItem.h"
#include "map/LoadMap.h"
#include "net/GlobalService.h"
#include "net/Message.h"
#include "platform/lists.h"
#include "readers/Fighters.h"
#include "readers/ReadMessenge.h"
#include "skills/Effect_Skill.h"
#include "skills/Object_Effect_Skill.h"
#include "social/MainClan.h"
#include "ui/GameCanvas.h"
#include "world/Player.h"

namespace {

using namespace fighters;
using S = GameScreen;
using R = ReadMessenge;
using End = Effect_End;
using Obj = MainObject;

// For effects that need no subtype, no duration or no direction.
constexpr int noSubtype = 0, noTime = 0;
constexpr int8_t noDirection = 0;

// -- Single effects --------------------------------------------------------------------------------------------------

// Many kinds of messages only show an effect at a figure's feet. These flags say how an effect is shown.
enum Manner {
    PLAIN = 0,
    FACING = 1,        // it faces the same way as the figure
    TIMED = 2,         // it lasts as long as the message says
    AT_OTHER = 4,      // it flies to another figure, which the message names
    WITH_SUBTYPE = 8,  // the message has the subtype of the effect
    CLOSES_TABS = 16   // the bag closes
};
constexpr struct {
    int8_t kind;
    int16_t effect;
    int manner;
} plainKinds[] = {
    {R::EFF_SET_NAVIGATOR, End::END_SKILL_CLASS_NAVIGATOR, FACING},
    {R::EFF_BOOM_GUNNER, End::END_SKILL_CLASS_GUNNER, FACING | TIMED | AT_OTHER},
    {R::EFF_PHAN_DAM_SWORDMAN, End::END_SKILL_CLASS_SWORDMAN, FACING | TIMED | AT_OTHER},
    {R::EFF_GLADE_BUFF_HP, End::END_CUB_BUFF, PLAIN},
    {R::EFF_GLADE_BUFF_HP_BOSS, End::END_GLADE_HP_BOSS, WITH_SUBTYPE},
    {R::EFF_GLADE_DAM_BOSS, End::END_GLADE_DAM_BOSS, WITH_SUBTYPE},
    {R::EFF_GLUTTON, End::END_GLUTTON, PLAIN},
    {R::EFF_TOWER_TRU_TREN, End::END_TOWER_TRU_TREN, TIMED},
    {R::EFF_TOWER_TRU_DUOI, End::END_TOWER_TRU_DUOI, TIMED},
    {R::EFF_THA_DEN, End::END_THA_DEN, CLOSES_TABS},
    {R::EFF_TU_CHOI_TU_THAN, End::END_TU_CHOI_TU_THAN, TIMED},
    {R::EFF_LIGHTING_RED, End::END_LIGHTING_RED, FACING},
    {R::EFF_THA_PHAO_HOA, End::END_THA_PHAO_HOA, CLOSES_TABS},
    {R::EFF_GOAL, End::END_GOAL, CLOSES_TABS},
};

// The id and category of the figure that an effect flies to. The effect looks the figure up itself.
struct Aim {
    int16_t id = 0;
    int8_t category = 0;
};

Aim readAim(myReader& in) {
    Aim aim;
    aim.id = in.readShort();
    aim.category = in.readByte();
    return aim;
}

void showOn(const Ref<Obj>& obj, int16_t effect, int dir = noDirection, int time = noTime, int subtype = noSubtype) {
    S::addEffectEnd_Time(effect, subtype, obj->x, obj->y, obj->ID, obj->typeObject, int8_t(dir), obj, time);
}

// Closes the bag, so that the player sees the effect of the item that he has used there.
void closeTabs() {
    const auto& shown = GameCanvas::currentScreen;
    if (shown && (shown == GameCanvas::tabAllScr || shown == GameCanvas::tabShopScr)) GameCanvas::gameScr->Show();
}

// Reads a message that only shows an effect. `manner` has the flags of the effect.
void readPlain(myReader& in, const Ref<Obj>& obj, int16_t effect, int manner, int time) {
    if (manner & CLOSES_TABS) closeTabs();
    if (!obj) return;
    const auto aim = manner & AT_OTHER ? readAim(in) : Aim{obj->ID, obj->typeObject};
    const int subtype = manner & WITH_SUBTYPE ? in.readByte() : noSubtype;
    S::addEffectEnd_Time(effect, subtype, obj->x, obj->y, aim.id, aim.category,
                         int8_t(manner & FACING ? obj->Dir : noDirection), obj, manner & TIMED ? time : noTime);
}

// Reads the power that a clan uses in the fight for an island. One kind shields the clan's members. The others stun or
// tire everybody else. `tenths` is the time in tenths of a second.
void readClanPower(myReader& in, int8_t kind, int tenths) {
    const auto clan = in.readShort();
    const bool isForMembers = kind == R::EFF_BAT_TU;
    for (int i = 0; i < S::vecPlayers->size(); i++) {
        const auto obj = S::vecPlayers->elementAt(i);
        if (!obj || obj->typeObject != Obj::CAT_PLAYER) continue;
        const bool isMember = obj->clan && obj->clan->ID == clan;
        if (isMember != isForMembers) continue;
        if (kind == R::EFF_CHOANG) {
            obj->addEffSpec(Effect_Spec::CHOANG, tenths);
            showOn(obj, End::END_CHOANG_SERVER, noDirection, tenths);
        } else if (kind == R::EFF_KIET_SUC) {
            const int seconds = tenths / 10;
            showOn(obj, End::END_BEGIN_EFF_CHIEM_DAO, noDirection, tenths);
            showOn(obj, End::END_KIET_SUC_SERVER, noDirection, seconds);
        } else {
            constexpr int shielding = 1;
            showOn(obj, End::END_BEGIN_EFF_CHIEM_DAO, noDirection, tenths, shielding);
            obj->addEffSpec(Effect_Spec::EFF_BAT_TU, tenths);
        }
    }
}

// A trap is thrown at an animal, which is then caught or gets away. Returns the subtype of the effect that shows the
// throw. `thrown` is the server's number for the trap.
int subtypeOfThrow(int thrown, bool isCaught) {
    constexpr int traps[] = {180, 181, 182, 193, 233, 234, 235, 577};  // in the order of the pictures
    constexpr int getsAway = 10;                                       // added to the picture
    constexpr int explosive = 611, explodes = 24;
    if (thrown == explosive) return explodes;
    int picture = 0;
    for (int i = 0; i < int(std::size(traps)); i++)
        if (traps[i] == thrown) picture = i;
    return isCaught ? picture : picture + getsAway;
}

void readThrow(myReader& in, const Ref<Obj>& obj, int8_t kind) {
    const auto aim = readAim(in);
    const auto thrown = in.readShort();
    if (kind != R::EFF_EVENT_CATCH)
        return S::addEffectEnd_ObjTo(End::END_CATCH_BEGIN, subtypeOfThrow(thrown, kind == R::EFF_NEM_CATCH_OK), obj->x,
                                     obj->y, aim.id, aim.category, noDirection, obj);
    constexpr int ignoredSubtype = 10;
    S::addEffectEnd_ObjTo(End::END_EVENT_CATCH, ignoredSubtype, obj->x, obj->y, aim.id, aim.category, thrown,
                          noDirection, obj);
    showOn(obj, End::END_LIGHTING_RED, obj->Dir);
}

void readAuras(myReader& in, Obj& obj) {
    for (int n = in.readShort(); n > 0; n--) {
        const auto id = in.readShort();
        const auto time = in.readInt();
        obj.addDataEff(id, time);
    }
}

// Reads a message that does more than show an effect. The unit of `time` depends on the kind.
void readSpecial(myReader& in, const Ref<Obj>& obj, int8_t kind, int time) {
    constexpr int tenthsInSecond = 10, millisecondsInTenth = 100;
    switch (kind) {
        case R::EFF_LV_UP:
            return showOn(obj, End::END_UP_LV, obj->Dir);
        case R::EFF_HOA_THU:
            if (obj == S::player) closeTabs();
            return obj->addEffBuff(MainSkill::BUFF_SHOW, Effect_Skill::EFF_BUFF_2, noTime);
        case R::EFF_GET_MONEY_VUON_CAM:
            obj->x = in.readShort() * LoadMap::wTile;
            obj->y = in.readShort() * LoadMap::wTile;
            return obj->addEffBuff(MainSkill::BUFF_SHOW, Effect_Skill::EFF_GET_MONEY, time);
        case R::EFF_BI_BE:
            return S::addEffectEnd(End::END_EFF_BI_BE, noSubtype, obj->x, obj->y, noTime, noDirection, obj);
        case R::EFF_NEM_CATCH_OK:
        case R::EFF_NEM_CATCH_FAIL:
        case R::EFF_EVENT_CATCH:
            return readThrow(in, obj, kind);
        case R::EFF_KHANG_TAT_CA:
            S::addEffectEnd(End::END_TELEPORT, noSubtype, obj->x, obj->y - obj->hOne / 2, noDirection, nullptr);
            return showOn(obj, End::END_KHANG_TAT_CA_SERVER, noDirection, time / tenthsInSecond);
        case R::EFF_HEART_CUBE:
            return S::addEffectEnd_ObjTo(End::END_EF_HEART_CUBE, noSubtype, obj->x, obj->y - 2, obj->ID,
                                         obj->typeObject, noDirection, obj);
        case R::EFF_DECREASE_POWER:
            return S::addEffectBuffNew(obj, MainBuff::BUFF_DECREASE_DAMAGE, time * millisecondsInTenth);
        case R::EFF_AURA:
            return readAuras(in, *obj);
        case R::EFF_TEST_SKILL_ID:
            if (obj == S::player) closeTabs();
            return S::addEffectSkill(make<MainSkill>(int16_t(402), int16_t(0)), obj);  // skill 402 with the effect 0
        default:
            return;
    }
}

// -- Buffs and powers ------------------------------------------------------------------------------------------------

void readAttributes(myReader& in, const Ref<mVector<MainInfoItem>>& list) {
    for (int n = in.readByte(); n > 0; n--) {
        const auto id = in.readByte();
        const auto value = in.readShort();
        list->addElement(make<MainInfoItem>(id, int(value)));
    }
}

Ref<mVector<Point_Focus>> readSpots(myReader& in) {
    const auto spots = make<mVector<Point_Focus>>();
    for (int n = in.readByte(); n > 0; n--) {
        const int x = in.readShort();
        const int y = in.readShort();
        spots->addElement(make<Point_Focus>(x, y));
    }
    return spots;
}

Ref<Item_Skill_Eff> iconOfPower(int8_t power) {
    constexpr int firstIcon = 400;
    return make<Item_Skill_Eff>(int16_t(firstIcon + power), int16_t(power), Player::HARDCODE_INDEX_EFF_SPEC);
}

// Shows the sign of a hidden power over its owner. If he is the player's hero, the power's icon counts down its time.
void announcePower(const Ref<Obj>& owner, int8_t power, int seconds) {
    constexpr int overHead = 50;
    S::addEffectEnd(End::END_KICH_AN, power, owner->x, owner->y - overHead, noDirection, owner);
    if (owner != S::player) return;
    S::interfaceGame->addEffCurrent(iconOfPower(power));
    constexpr bool isNotCooldown = true, isSkill = false;
    S::player->setDelaySkill(Player::HARDCODE_INDEX_EFF_SPEC + power, seconds * 1000, isNotCooldown, isSkill);
}

void showBigNumber(const Ref<Obj>& obj, int64_t value, int8_t colour) {
    if (obj) S::addEffectNumBig_NEW_AP(int(value), 0, obj->x, obj->y - obj->hOne, colour);
}

// Adds a state to a figure, even if another of the same kind still lasts.
void addState(const Ref<Obj>& obj, int16_t state, int time) {
    constexpr int mostStates = 32;
    if (obj) addWithin(mostStates, obj->vecEffspec, make<Effect_Spec>(obj, state, time));
}

void endSkillCooldowns() {
    constexpr int8_t ofSkill = 1;
    for (const auto& [key, delay] : *Player::delaySkill)
        if (delay && delay->typeSkill == ofSkill) delay->value = 0;
}

}  // namespace

void ReadMessenge::Effect_Obj(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto kind = in.readByte();
    const auto obj = readObject(in);
    const auto time = in.readShort();
    for (const auto& plain : plainKinds)
        if (plain.kind == kind) return readPlain(in, obj, plain.effect, plain.manner, time);
    if (kind == EFF_CHOANG || kind == EFF_KIET_SUC || kind == EFF_BAT_TU) return readClanPower(in, kind, time);
    if (kind == EFF_CUB_BUFF) {
        if (const auto healed = readObject(in))
            S::addEffectEnd_ObjTo(End::END_CUB_BUFF, noSubtype, healed->x, healed->y, healed->ID, healed->typeObject,
                                  noDirection, obj);
        if (obj) obj->setPetActionFire();
        return;
    }
    if (kind == EFF_LV_UP && obj == S::player) {
        setHelp();
        setUpLv();
    }
    if (obj) readSpecial(in, obj, kind, time);
}

void ReadMessenge::Buff(const Ref<Message>& msg) {
    constexpr int8_t otherShape = 3;
    auto& in = msg->reader();
    const bool isShown = in.readByte() == 1;
    const auto type = in.readShort();
    const auto caster = readObject(in);
    const auto icon = in.readShort();
    const auto effect = in.readShort();
    const auto duration = in.readInt();
    const auto category = in.readByte();
    const auto count = in.readByte();
    // The player's own hero begins his casts by himself.
    if (isShown && caster && caster != S::player) caster->addEffBuff(MainSkill::BUFF_NOR, effect, noTime);
    std::vector<std::pair<Ref<Obj>, Ref<MainBuff>>> bearers;
    for (int i = 0; i < count; i++) {
        const auto target = Obj::get_Object(in.readShort(), category);
        if (!target) continue;
        // Each bearer needs a MainBuff of his own, which moves the particles around him.
        const auto buff = make<MainBuff>(type);
        buff->setTimeBuff(duration);
        buff->setData(icon);
        if (target == S::player) readAttributes(in, buff->vecInfoAtt);
        buff->setObjc(target);
        target->AddBuff(buff);
        bearers.emplace_back(target, buff);
    }
    if (in.readByte() != otherShape) return;
    // While the buff lasts, its bearers have this shape.
    const auto head = in.readShort();
    const auto body = in.readShort();
    const auto leg = in.readShort();
    for (const auto& [bearer, buff] : bearers) {
        buff->setRelicBuff(head, body, leg);
        bearer->checkBuffRelic();
    }
}

void ReadMessenge::SkillSpec(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto obj = readObject(in);
    if (!isPresent(obj)) return;
    const auto effect = in.readShort();
    const auto duration = in.readShort();
    const auto facing = in.readByte();
    const auto showAt = [&](int16_t end, int x, int y) {
        S::addEffectEnd_ObjTo(end, noSubtype, x, y, obj->ID, obj->typeObject, int8_t(obj->Dir), obj);
    };
    // This effect is drawn around the figure, so it needs no place.
    if (effect == Effect_Skill::EFF_SWAYER_2) return showAt(End::END_SWAYER_2, 0, 0);
    const auto x = in.readShort();
    const auto y = in.readShort();
    const auto spots = readSpots(in);
    if (effect == Effect_Skill::EFF_SWAYER_4) {
        for (int i = 0; i < spots->size(); i++)
            showAt(End::END_SWAYER_4, spots->elementAt(i)->x, spots->elementAt(i)->y);
        return;
    }
    const auto skill = make<MainSkill>(int16_t(-1), effect);
    skill->setTypeBuff(MainSkill::BUFF_SPEC, 0, duration);
    skill->setPos(x, y, spots, facing == Obj::DIR_RIGHT ? facing : int8_t(Obj::DIR_LEFT));
    const auto onlyCaster = make<mVector<Object_Effect_Skill>>();
    onlyCaster->addElement(make<Object_Effect_Skill>(obj->ID, obj->typeObject));
    obj->addSkillFire(skill, onlyCaster);
}

void ReadMessenge::addHP_EffSkill(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto obj = readObject(in);
    if (!isPresent(obj)) return;
    const auto hp = in.readInt();
    obj->maxHp = in.readInt();
    if (hp != obj->Hp)
        S::addEffectNum(withSign(int64_t(hp) - obj->Hp), obj->x, obj->y - obj->hOne / 4 * 3, EffectNum::COLOR_PLUS_HP);
    obj->setHpUnlessOutdated(hp, msg->number);
    reviveIfHealed(*obj);
    const auto state = in.readShort();
    const auto time = in.readShort();
    constexpr int noState = -1;
    if (state != noState) obj->addEffSpec(int8_t(state), time);
    // If the state holds the hero where he is, he sends no more positions. So the server gets this one now.
    if (obj == S::player && !S::player->moves.isMovedBySkill) S::player->moves.sendPlace(obj->x, obj->y);
}

void ReadMessenge::comboSkill(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto count = in.readByte();
    Player::indexCombo = Interface_Game::indexEffCombo = -1;
    Interface_Game::isCombo = count > 0;
    if (count < 1) return;
    Player::mComboSkill = Array<int16_t>(count);
    for (auto& skill : Player::mComboSkill) skill = in.readShort();
    constexpr int ticksOfLight = 30;  // a light runs over the new combo
    Interface_Game::timeCombo = ticksOfLight;
}

void ReadMessenge::Party_Buff(const Ref<Message>& msg) {
    const auto& attributes = S::player->vecAllInfoParty;
    Player::giamCountDownParty = 0;
    attributes->removeAllElements();
    readAttributes(msg->reader(), attributes);
    for (int i = 0; i < attributes->size(); i++)
        if (const auto& attribute = attributes->elementAt(i); attribute->id == MainInfoItem::SHORTER_COOLDOWNS)
            Player::giamCountDownParty = int16_t(attribute->value);
    S::player->SetGiamCountDown();
}

void ReadMessenge::Eff_Kich_An(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto power = in.readByte();
    const auto seconds = in.readShort();
    const auto owner = readObject(in);
    in.readByte();                          // the owner's state, which follows from the power
    const auto ownersValue = in.readInt();  // a time or hit points, depending on the power
    if (owner && power != EFF_KICK_NGUOI_BAT_TU) announcePower(owner, power, seconds);
    const auto target = readObject(in);
    const auto state = in.readByte();
    const auto targetsValue = in.readInt();  // a time, hit points or mana, depending on the power
    switch (power) {
        case EFF_KICK_BAT_TU:
            return addState(owner, Effect_Spec::EFF_BAT_TU, ownersValue);
        case EFF_KICK_TAP_TRUNG_CAO_DO:
            return addState(owner, Effect_Spec::EFF_CRITICAL_LT, ownersValue);
        case EFF_KICK_LOI_CAM_ON:
        case EFF_KICK_MA_CA_RONG:
        case EFF_KICK_NGUOI_BAT_TU:
            return showBigNumber(owner, ownersValue, EffectNum::COLOR_BIG_NUMBER_SMALL_EFF_R);
        case EFF_KICK_LA_CHAN:
        case EFF_KICK_GIAI_PHONG_NANG_LUONG:
            if (target) target->addEffSpec(state, targetsValue);
            return;
        case EFF_KICK_KHOA_NANG_LUONG:
            return showBigNumber(target, -int64_t(targetsValue), EffectNum::COLOR_BIG_NUMBER_SMALL_EFF_B);
        case EFF_KICK_BOC_PHA:
            return showBigNumber(target, -int64_t(targetsValue), EffectNum::COLOR_BIG_NUMBER_SMALL_EFF_R);
        case EFF_KICK_RESET_COUNTDOWN_KICK:
        case EFF_KICK_RESET_COUNTDOWN_AVA:
            if (owner == S::player) endSkillCooldowns();
            return;
        default:
            return;
    }
}

void ReadMessenge::Count_Kick_Ava(const Ref<Message>& msg) {
    constexpr int mostCounters = 20;
    auto& in = msg->reader();
    const auto power = in.readByte();
    const auto count = in.readByte();
    auto& counters = Interface_Game::mCountKichAn;
    if (counters.empty()) counters = Array<Ref<Item_Skill_Eff>>(mostCounters);
    // The power keeps the counter that it has. A new power gets the first free one.
    for (auto& counter : counters) {
        if (!counter) {
            counter = iconOfPower(power);
            counter->setColorKickAn();
        }
        if (counter->ID != power) continue;
        counter->numPotion = count;
        return;
    }
}
