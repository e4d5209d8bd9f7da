// The player's settings that the server keeps, each in a numbered slot: writes and reads their bytes.
#include <algorithm>
#include <array>
#include <utility>

#include "character/MainHelp.h"
#include "character/MainSkill.h"
#include "character/Skill_Info.h"
#include "game/GameScreen.h"
#include "game/Hotkey.h"
#include "game/Interface_Game.h"
#include "game/SaveRms.h"
#include "items/Uniform.h"
#include "map/LoadMap.h"
#include "map/LoadMapScreen.h"
#include "net/GlobalService.h"
#include "platform/DataOutputStream.h"
#include "platform/mFont.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "world/MsgAutoFire.h"
#include "world/MsgAutoGetItem.h"
#include "world/MsgAutoMPHP.h"
#include "world/Player.h"

namespace {

enum HotkeyKind { EMPTY = -1, ITEM = 0, SKILL = 1 };
constexpr int wearSlots = 8;

// The requests for one setting.
struct Requests {
    int unanswered = 0;
    bool areOutdated = false;  // the player has changed the setting since they were sent
};
auto& requestsOfSlots = spans::kept<std::array<Requests, SaveRms::RMS_SER_NHAN_VAT + 1>>(spans::Hero);

// Counts an answer that has just come. Returns true when the player has changed the setting since the request.
bool noteAnswerAndCheckOutdated(int slot) {
    if (slot < 0 || slot >= int(requestsOfSlots.size())) return false;
    auto& requests = requestsOfSlots[size_t(slot)];
    requests.unanswered = std::max(0, requests.unanswered - 1);
    return requests.unanswered > 0 ? requests.areOutdated : std::exchange(requests.areOutdated, false);
}

template <class F>
void store(int slot, F&& write) {
    auto& requests = requestsOfSlots.at(size_t(slot));
    requests.areOutdated = requests.unanswered > 0;
    guarded("storing a setting", [&] {
        DataOutputStream out;
        write(out);
        GlobalService::gI()->Save_RMS_Server(GlobalService::RMS_STORE, int8_t(slot), out.toByteArray());
    });
}

bool holdsShipWeapon(const Hotkey& hot) {
    const auto info = hot.skill ? Skill_Info::getSkillFromID(hot.skill->ID) : nullptr;
    return info && info->typeSkill == Skill_Info::SKILL_ACTIVE_SEA;
}

void readHotKey(DataInputStream& in, const Ref<Hotkey>& hot) {
    const auto kind = in.readByte();
    if (kind == EMPTY) return;
    const auto id = in.readShort();
    if (kind == ITEM) {
        if (const auto item = MainItem::getItemVec(MainObject::CAT_POTION, id, Player::vecInventory))
            hot->setPotion(item);
    } else if (kind == SKILL) {
        if (const auto info = Skill_Info::getSkillFromID(id)) hot->setSkill(info->forHotKey(), info->idIcon);
    }
}

void loadAutoMp_Hp(DataInputStream& in) {
    Player::isMPHP = in.readByte() == 1;
    if (!Player::isMPHP) return;
    MsgAutoMPHP::mp = in.readByte();
    MsgAutoMPHP::hp = in.readByte();
    MsgAutoMPHP::typeUu = in.readByte();
}

void loadAutoGetItem(DataInputStream& in) {
    Player::isGetItem = in.readByte() == 1;
    if (!Player::isGetItem) return;
    for (auto& value : MsgAutoGetItem::mValue) value = in.readByte();
}

void loadAutoFire(DataInputStream& in) {
    Player::typeAutoFireMain = in.readByte();
    if (Player::typeAutoFireMain == -1) Player::AutoFireCur = -1;
    Player::typeAutoBuff = 0;
    const int n = in.readByte();
    if (n > 0) {
        Array<Array<int16_t>> buffs(n);
        for (auto& buff : buffs) {
            const auto skill = in.readShort();
            const auto isOn = in.readByte();
            buff = {skill, isOn};
            if (isOn == 1) Player::typeAutoBuff = 1;
        }
        MsgAutoFire::value = buffs;
    }
    Player::AutoRevice = in.readByte();
}

void loadUniform(DataInputStream& in) {
    const auto& sets = Player::vecUniform;
    // If the player has recorded a set since the request, that is the one he wears.
    const bool hasNewer = sets->size() > 0;
    const int n = in.readByte();
    for (int i = 0; i < n; i++) {
        const auto set = make<Uniform>();
        set->index = in.readByte();
        set->isSet = in.readByte();
        if (hasNewer) set->isSet = 0;
        set->mIdUniform = Array<int16_t>(wearSlots);
        for (auto& id : set->mIdUniform) id = in.readShort();
        // A newer set with the same number stays.
        int place = 0;
        while (place < sets->size() && sets->elementAt(place)->index != set->index) place++;
        if (place == sets->size()) sets->addElement(set);
    }
}

// Sets how far the hero has come in the tutorial. The tutorial begins when the first map is shown. If the server's
// answer comes later than that, as on a slow network, the tutorial begins here.
void setTutorialStep(int step) {
    const bool isLate = GameScreen::vecHelp && GameScreen::indexHelp < 0;
    GameScreen::indexHelp = step;
    if (isLate) MainHelp::setNextHelp(false);
}

// Sets which village tip the player has seen last (0: none). If the server's answer comes only when the hero is
// already in a village, the tip for that village is shown here.
void setLastVillageTip(int number) {
    const bool isLoading = GameCanvas::currentScreen == GameCanvas::loadMapScr;
    const bool isLate = GameScreen::vecHelp && GameScreen::indexHDVaoLang < 0 && !isLoading;
    GameScreen::indexHDVaoLang = std::max(number, 0);
    if (isLate) GameCanvas::loadMapScr->CheckHuongDanVaoLang();
}

void read(int slot, DataInputStream& in) {
    switch (slot) {
        case SaveRms::RMS_SER_AUTO_MP_HP:
            return loadAutoMp_Hp(in);
        case SaveRms::RMS_SER_AUTO_GET_ITEM:
            return loadAutoGetItem(in);
        case SaveRms::RMS_SER_AUTO_MATERIAL:
            Player::isAutoMaterial = in.readByte();
            return;
        case SaveRms::RMS_SER_INDEX_HELP:
            return setTutorialStep(in.readShort());
        case SaveRms::RMS_SER_AUTO_FIRE:
            return loadAutoFire(in);
        case SaveRms::RMS_SER_UNIFORM:
            return loadUniform(in);
        case SaveRms::RMS_SER_SKILL_BUFF:
            GameScreen::isShowSkillBuff = in.readByte() == 1;
            return;
        case SaveRms::RMS_SER_INDEX_LANG:
            return setLastVillageTip(in.readByte());
        case SaveRms::RMS_SER_SKILL_PLAYER:
            GameScreen::isShowSkillPlayer = in.readByte() == 1;
            return;
        case SaveRms::RMS_SER_NHAN_VAT:
            GameScreen::isShowNhanVat = in.readByte() == 1;
            return;
        default:
            return;
    }
}

}  // namespace

void SaveRms::requestSetting(int slot) {
    requestsOfSlots.at(size_t(slot)).unanswered++;
    GlobalService::gI()->Save_RMS_Server(GlobalService::RMS_LOAD, int8_t(slot));
}

// -- To the server ---------------------------------------------------------------------------------------------------

void SaveRms::saveHotKey() {
    // At sea the hot keys hold the ship's weapon in place of the hero's attacks. The weapon is not to be saved.
    if (LoadMap::specMap == LoadMap::MAP_SEA) return;
    store(RMS_SER_SKILL, [](auto& out) {
        for (const auto& row : Player::hotkeyPlayer)
            for (const auto& hot : row) {
                out.writeByte(hot->getTypeHotKey());
                if (hot->itemcur) out.writeShort(hot->itemcur->ID);
                if (hot->skill) out.writeShort(hot->skill->ID);
            }
        datahotKeySkill = out.toByteArray();
    });
}

void SaveRms::SaveAutoMp_Hp() {
    store(RMS_SER_AUTO_MP_HP, [](auto& out) {
        out.writeByte(Player::isMPHP);
        if (!Player::isMPHP) return;
        out.writeByte(MsgAutoMPHP::mp);
        out.writeByte(MsgAutoMPHP::hp);
        out.writeByte(MsgAutoMPHP::typeUu);
    });
}

void SaveRms::SaveAutoGetItem() {
    store(RMS_SER_AUTO_GET_ITEM, [](auto& out) {
        out.writeByte(Player::isGetItem);
        if (!Player::isGetItem) return;
        for (const int value : MsgAutoGetItem::mValue) out.writeByte(value);
    });
}

void SaveRms::SaveAutoMaterial() {
    store(RMS_SER_AUTO_MATERIAL, [](auto& out) { out.writeByte(Player::isAutoMaterial); });
}

void SaveRms::SaveIndexHelp() {
    store(RMS_SER_INDEX_HELP, [](auto& out) { out.writeShort(GameScreen::indexHelp); });
}

void SaveRms::SaveAutoFire() {
    store(RMS_SER_AUTO_FIRE, [](auto& out) {
        out.writeByte(Player::typeAutoFireMain);
        out.writeByte(MsgAutoFire::value.size());
        for (const auto& buff : MsgAutoFire::value) {
            out.writeShort(buff[0]);
            out.writeByte(buff[1]);
        }
        out.writeByte(Player::AutoRevice);
    });
}

void SaveRms::SaveUniform() {
    store(RMS_SER_UNIFORM, [](auto& out) {
        out.writeByte(Player::vecUniform->size());
        for (int i = 0; i < Player::vecUniform->size(); i++) {
            const auto& set = Player::vecUniform->elementAt(i);
            out.writeByte(set->index);
            out.writeByte(set->isSet);
            for (int slot = 0; slot < wearSlots; slot++)
                out.writeShort(slot < set->mIdUniform.size() ? set->mIdUniform[slot] : -1);
        }
    });
}

void SaveRms::SaveShowSkillBuff() {
    store(RMS_SER_SKILL_BUFF, [](auto& out) { out.writeByte(GameScreen::isShowSkillBuff); });
}

void SaveRms::SaveShowSkillPlayer() {
    store(RMS_SER_SKILL_PLAYER, [](auto& out) { out.writeByte(GameScreen::isShowSkillPlayer); });
}

void SaveRms::SaveShowNhanVat() {
    store(RMS_SER_NHAN_VAT, [](auto& out) { out.writeByte(GameScreen::isShowNhanVat); });
}

// -- From the server -------------------------------------------------------------------------------------------------

void SaveRms::setLoadRMSServer(int id, const std::optional<Bytes>& data) {
    const bool isOutdated = noteAnswerAndCheckOutdated(id);
    if (id == RMS_SER_SKILL) {
        if (!isOutdated) datahotKeySkill = data;
        // At sea the ship's weapon lies on the hot keys, so the stored hot keys are applied only after the landing. But
        // right after a login the hot keys are still empty, and the stored ones are applied at once.
        const bool isAtSea = LoadMap::specMap == LoadMap::MAP_SEA;
        if (isAtSea && Player::hotkeyPlayer[0][Hotkey::mainAttack]->skill) return;
        // The player may have changed a key before the stored ones came. Then they fill the others.
        if (isOutdated) loadHotKey(data);
        loadHotKey(datahotKeySkill);
        if (isOutdated) saveHotKey();
        if (isAtSea) LoadMapScreen::goToMapSea();  // puts the ship's weapon on the hot keys
        return;
    }
    // The player may have recorded a set before the stored ones came. Then they are added. If he has deleted all sets,
    // none comes back.
    const bool addsSets = id == RMS_SER_UNIFORM && Player::vecUniform->size() > 0;
    if (isOutdated && !addsSets) return;
    if (!data) {  // nothing is stored yet
        if (id == RMS_SER_INDEX_HELP) setTutorialStep(0);
        if (id == RMS_SER_INDEX_LANG) setLastVillageTip(0);
        return;
    }
    guarded("a stored setting", [&] { read(id, *make<DataInputStream>(*data)); });
    if (id == RMS_SER_AUTO_FIRE && Player::AutoRevice == 1)
        Interface_Game::addInfoPlayerNormal(T::dangbatauto, mFont::sans_7_yellow);
    if (id != RMS_SER_UNIFORM) return;
    Uniform::checkIndexItem(false);
    // At the server the player's newer sets have replaced the stored ones. Now it gets them all.
    if (isOutdated) SaveUniform();
}

void SaveRms::loadHotKey(const std::optional<Bytes>& data) {
    for (const auto& row : Player::hotkeyPlayer)
        for (const auto& hot : row)
            if (holdsShipWeapon(*hot)) hot->skill = nullptr;
    if (data) {
        guarded("stored hot keys", [&] {
            const auto in = make<DataInputStream>(*data);
            for (const auto& row : Player::hotkeyPlayer)
                for (const auto& hot : row) readHotKey(*in, hot);
        });
    }
    // Whatever is stored, the third hot key of each row gets the hero's first skill, his basic attack.
    const auto& first = Player::vecListSkill->elementAt(0);
    if (!first) return;
    for (const auto& row : Player::hotkeyPlayer)
        if (const auto& hot = row[Hotkey::mainAttack]; !hot->skill || hot->skill->ID != first->ID)
            hot->setSkill(first->forHotKey(), first->idIcon);
}
