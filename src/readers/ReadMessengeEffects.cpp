// What the server shows on somebody: single effects, buffs, great powers of bosses, and the hidden powers of equipment.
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

// -- Single effects --------------------------------------------------------------------------------------------------

// The messages that only show an effect at somebody's feet, and how each effect is shown.
// An effect can face as the figure does, last as long as the message says, fly to another figure, have a subtype in the
// message, and close the bag.
enum Manner { PLAIN = 0, FACING = 1, TIMED = 2, AT_OTHER = 4, WITH_SUBTYPE = 8, CLOSES_TABS = 16 };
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

void showOn(const Ref<Obj>& obj, int16_t effect, int dir = 0, int time = 0, int subtype = 0) {
    S::addEffectEnd_Time(effect, subtype, obj->x, obj->y, obj->ID, obj->typeObject, int8_t(dir), obj, time);
}

// Closes the bag, so that the player sees the effect of the item that he has used there.
void closeTabs() {
    const auto& shown = GameCanvas::currentScreen;
    if (shown && (shown == GameCanvas::tabAllScr || shown == GameCanvas::tabShopScr)) GameCanvas::gameScr->Show();
}

void readPlain(myReader& in, const Ref<Obj>& obj, int16_t effect, int manner, int time) {
    if (manner & CLOSES_TABS) closeTabs();
    if (!obj) return;
    const auto aim = manner & AT_OTHER ? readAim(in) : Aim{obj->ID, obj->typeObject};
    const int subtype = manner & WITH_SUBTYPE ? in.readByte() : 0;
    S::addEffectEnd_Time(effect, subtype, obj->x, obj->y, aim.id, aim.category, int8_t(manner & FACING ? obj->Dir : 0),
                         obj, manner & TIMED ? time : 0);
}

// Reads a clan's power in the fight for an island: it stuns or tires all who are not members, or shields the members.
void readClanPower(myReader& in, int8_t kind, int time) {
    const auto clan = in.readShort();
    for (int i = 0; i < S::vecPlayers->size(); i++) {
        const auto obj = S::vecPlayers->elementAt(i);
        if (!obj || obj->typeObject != Obj::CAT_PLAYER) continue;
        const bool isMember = obj->clan && obj->clan->ID == clan;
        if (isMember != (kind == R::EFF_BAT_TU)) continue;
        if (kind == R::EFF_CHOANG) {
            obj->addEffSpec(Effect_Spec::CHOANG, time);
            showOn(obj, End::END_CHOANG_SERVER, 0, time);
        } else if (kind == R::EFF_KIET_SUC) {
            showOn(obj, End::END_BEGIN_EFF_CHIEM_DAO, 0, time);
            showOn(obj, End::END_KIET_SUC_SERVER, 0, time / 10);
        } else {
            showOn(obj, End::END_BEGIN_EFF_CHIEM_DAO, 0, time, 1);
            obj->addEffSpec(Effect_Spec::EFF_BAT_TU, time);
        }
    }
}

// Returns the subtype of the effect that throws a net: the net's number, plus 10 when the critter gets away. `code`
// says which net it is; 611 has the subtype 24 in both cases.
int netFor(int code, bool isCaught) {
    constexpr int codes[] = {180, 181, 182, 193, 233, 234, 235, 577};
    constexpr int alwaysTheSame = 611;
    if (code == alwaysTheSame) return 24;
    int net = 0;
    for (int i = 0; i < int(std::size(codes)); i++)
        if (codes[i] == code) net = i;
    return isCaught ? net : net + 10;
}

void readThrow(myReader& in, const Ref<Obj>& obj, int8_t kind) {
    const auto aim = readAim(in);
    const auto thrown = in.readShort();
    if (kind != R::EFF_EVENT_CATCH)
        return S::addEffectEnd_ObjTo(End::END_CATCH_BEGIN, netFor(thrown, kind == R::EFF_NEM_CATCH_OK), obj->x, obj->y,
                                     aim.id, aim.category, 0, obj);
    S::addEffectEnd_ObjTo(End::END_EVENT_CATCH, 10, obj->x, obj->y, aim.id, aim.category, thrown, 0, obj);
    showOn(obj, End::END_LIGHTING_RED, obj->Dir);
}

void readAuras(myReader& in, Obj& obj) {
    for (int n = in.readShort(); n > 0; n--) {
        const auto id = in.readShort();
        const auto time = in.readInt();
        obj.addDataEff(id, time);
    }
}

void readSpecial(myReader& in, const Ref<Obj>& obj, int8_t kind, int time) {
    switch (kind) {
        case R::EFF_LV_UP:
            return showOn(obj, End::END_UP_LV, obj->Dir);
        case R::EFF_HOA_THU:
            if (obj == S::player) closeTabs();
            return obj->addEffBuff(MainSkill::BUFF_SHOW, Effect_Skill::EFF_BUFF_2, 0);
        case R::EFF_GET_MONEY_VUON_CAM:
            obj->x = in.readShort() * LoadMap::wTile;
            obj->y = in.readShort() * LoadMap::wTile;
            return obj->addEffBuff(MainSkill::BUFF_SHOW, Effect_Skill::EFF_GET_MONEY, time);
        case R::EFF_BI_BE:
            return S::addEffectEnd(End::END_EFF_BI_BE, 0, obj->x, obj->y, 0, int8_t(0), obj);
        case R::EFF_NEM_CATCH_OK:
        case R::EFF_NEM_CATCH_FAIL:
        case R::EFF_EVENT_CATCH:
            return readThrow(in, obj, kind);
        case R::EFF_KHANG_TAT_CA:
            S::addEffectEnd(End::END_TELEPORT, 0, obj->x, obj->y - obj->hOne / 2, int8_t(0), nullptr);
            return showOn(obj, End::END_KHANG_TAT_CA_SERVER, 0, time / 10);
        case R::EFF_HEART_CUBE:
            return S::addEffectEnd_ObjTo(End::END_EF_HEART_CUBE, 0, obj->x, obj->y - 2, obj->ID, obj->typeObject, 0,
                                         obj);
        case R::EFF_DECREASE_POWER:
            return S::addEffectBuffNew(obj, MainBuff::BUFF_DECREASE_DAMAGE, time * 100);
        case R::EFF_AURA:
            return readAuras(in, *obj);
        case R::EFF_TEST_SKILL_ID:
            if (obj == S::player) closeTabs();
            return S::addEffectSkill(make<MainSkill>(int16_t(402), int16_t(0)), obj);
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

void announcePower(const Ref<Obj>& owner, int8_t power, int seconds) {
    S::addEffectEnd(End::END_KICH_AN, power, owner->x, owner->y - 50, int8_t(0), owner);
    if (owner != S::player) return;
    S::interfaceGame->addEffCurrent(iconOfPower(power));
    S::player->setDelaySkill(Player::HARDCODE_INDEX_EFF_SPEC + power, seconds * 1000, true, false);
}

void showBig(const Ref<Obj>& obj, int64_t value, int8_t colour) {
    if (obj) S::addEffectNumBig_NEW_AP(int(value), 0, obj->x, obj->y - obj->hOne, colour);
}

// Adds a state to a figure, even if another of the same kind still lasts.
void addState(const Ref<Obj>& obj, int16_t state, int time) {
    constexpr int mostStates = 32;
    if (obj) addWithin(mostStates, obj->vecEffspec, make<Effect_Spec>(obj, state, time));
}

void endSkillCooldowns() {
    for (const auto& [key, delay] : *Player::delaySkill)
        if (delay && delay->typeSkill == 1) delay->value = 0;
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
            S::addEffectEnd_ObjTo(End::END_CUB_BUFF, 0, healed->x, healed->y, healed->ID, healed->typeObject, 0, obj);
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
    if (isShown && caster && caster != S::player) caster->addEffBuff(MainSkill::BUFF_NOR, effect, 0);
    std::vector<std::pair<Ref<Obj>, Ref<MainBuff>>> bearers;
    for (int i = 0; i < count; i++) {
        const auto target = Obj::get_Object(in.readShort(), category);
        if (!target) continue;
        // Each figure has a buff of its own, as a buff moves its particles and knows where its bearer stands.
        const auto buff = make<MainBuff>(type);
        buff->setTimeBuff(duration);
        buff->setData(icon);
        if (target == S::player) readAttributes(in, buff->vecInfoAtt);
        buff->setObjc(target);
        target->AddBuff(buff);
        bearers.emplace_back(target, buff);
    }
    if (in.readByte() != otherShape) return;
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
    if (!isUsable(obj)) return;
    const auto effect = in.readShort();
    const auto duration = in.readShort();
    const auto facing = in.readByte();
    const auto showAt = [&](int16_t end, int x, int y) {
        S::addEffectEnd_ObjTo(end, 0, x, y, obj->ID, obj->typeObject, int8_t(obj->Dir), obj);
    };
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
    const auto itself = make<mVector<Object_Effect_Skill>>();
    itself->addElement(make<Object_Effect_Skill>(obj->ID, obj->typeObject));
    obj->addSkillFire(skill, itself);
}

void ReadMessenge::addHP_EffSkill(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto obj = readObject(in);
    if (!isUsable(obj)) return;
    const auto hp = in.readInt();
    obj->maxHp = in.readInt();
    if (hp != obj->Hp)
        S::addEffectNum(withSign(int64_t(hp) - obj->Hp), obj->x, obj->y - obj->hOne / 4 * 3, EffectNum::COLOR_PLUS_HP);
    obj->setHpUnlessOutdated(hp, msg->number);
    reviveIfHealed(*obj);
    const auto state = in.readShort();
    const auto time = in.readShort();
    if (state != -1) obj->addEffSpec(int8_t(state), time);
    // The state may hold the hero in a place that the server has not heard of yet.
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
    Interface_Game::timeCombo = 30;
}

void ReadMessenge::Party_Buff(const Ref<Message>& msg) {
    constexpr int8_t cooldownAttribute = 25;
    const auto& gifts = S::player->vecAllInfoParty;
    Player::giamCountDownParty = 0;
    gifts->removeAllElements();
    readAttributes(msg->reader(), gifts);
    for (int i = 0; i < gifts->size(); i++)
        if (const auto& gift = gifts->elementAt(i); gift->id == cooldownAttribute)
            Player::giamCountDownParty = int16_t(gift->value);
    S::player->SetGiamCountDown();
}

void ReadMessenge::Eff_Kich_An(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto power = in.readByte();
    const auto seconds = in.readShort();
    const auto owner = readObject(in);
    in.readByte();
    const auto ownersValue = in.readInt();
    if (owner && power != EFF_KICK_NGUOI_BAT_TU) announcePower(owner, power, seconds);
    const auto target = readObject(in);
    const auto state = in.readByte();
    const auto targetsValue = in.readInt();
    switch (power) {
        case EFF_KICK_BAT_TU:
            return addState(owner, Effect_Spec::EFF_BAT_TU, ownersValue);
        case EFF_KICK_TAP_TRUNG_CAO_DO:
            return addState(owner, Effect_Spec::EFF_CRITICAL_LT, ownersValue);
        case EFF_KICK_LOI_CAM_ON:
        case EFF_KICK_MA_CA_RONG:
        case EFF_KICK_NGUOI_BAT_TU:
            return showBig(owner, ownersValue, EffectNum::COLOR_BIG_NUMBER_SMALL_EFF_R);
        case EFF_KICK_LA_CHAN:
        case EFF_KICK_GIAI_PHONG_NANG_LUONG:
            if (target) target->addEffSpec(state, targetsValue);
            return;
        case EFF_KICK_KHOA_NANG_LUONG:
            return showBig(target, -int64_t(targetsValue), EffectNum::COLOR_BIG_NUMBER_SMALL_EFF_B);
        case EFF_KICK_BOC_PHA:
            return showBig(target, -int64_t(targetsValue), EffectNum::COLOR_BIG_NUMBER_SMALL_EFF_R);
        case EFF_KICK_RESET_COUNTDOWN_KICK:
        case EFF_KICK_RESET_COUNTDOWN_AVA:
            if (owner == S::player) endSkillCooldowns();
            return;
        default:
            return;
    }
}

void ReadMessenge::Count_Kick_Ava(const Ref<Message>& msg) {
    constexpr int slots = 20;
    auto& in = msg->reader();
    const auto power = in.readByte();
    const auto count = in.readByte();
    auto& counters = Interface_Game::mCountKichAn;
    if (counters.empty()) counters = Array<Ref<Item_Skill_Eff>>(slots);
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
