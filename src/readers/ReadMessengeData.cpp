// The server's data tables and what else the client has to know before it can play: templates, names, lists, prices,
// the hero's skills and settings.
#include <algorithm>

#include "character/MainDataUpgrade.h"
#include "character/MainQuest.h"
#include "character/ScreenUpgrade.h"
#include "character/Skill_Info.h"
#include "game/CharPartInfo.h"
#include "game/DataTable.h"
#include "game/GameMidlet.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "game/SaveRms.h"
#include "items/Item.h"
#include "items/MainInfoItem.h"
#include "items/MainMaterial.h"
#include "items/Potion.h"
#include "items/TabInventory.h"
#include "map/LoadMap.h"
#include "map/LoadMapScreen.h"
#include "net/GlobalService.h"
#include "net/Message.h"
#include "platform/lists.h"
#include "platform/mSystem.h"
#include "platform/MyHashTable.h"
#include "readers/ReadMessenge.h"
#include "readers/readTime.h"
#include "skills/Plash.h"
#include "ui/GameCanvas.h"
#include "ui/LoginScreen.h"
#include "ui/T.h"
#include "ui/TabScreen.h"
#include "world/CatalogyMonster.h"
#include "world/DataHairServer.h"
#include "world/Player.h"

namespace {

// Takes the bytes not read yet and leaves the reader at the end. Whatever the caller needs itself,
// such as a leading kind byte, must be read before this.
Bytes restOf(const Ref<Message>& msg) {
    auto& in = msg->reader();
    return in.readBytes(in.available());
}

// A negative count is taken as 0 and gives an empty list. The count goes through checkedCount
// before the list is allocated, so a wrong one is dealt with before memory is reserved for it.
std::vector<int16_t> readShorts(myReader& in, int count) {
    std::vector<int16_t> list(size_t(in.checkedCount(std::max(count, 0), 2)));  // each has 2 bytes
    for (auto& n : list) n = in.readShort();
    return list;
}

// Texts vary in length, so the 2 bytes are a lower bound and the check on the count is looser than
// in readShorts.
std::vector<std::string> readTexts(myReader& in, int count) {
    std::vector<std::string> list(size_t(in.checkedCount(std::max(count, 0), 2)));  // each has at least 2 bytes
    for (auto& text : list) text = in.text();
    return list;
}

// Both hair lists begin an entry with a 4-byte id and differ in what follows, which `readRest`
// reads. It must consume exactly the rest of one entry, or the next id is read from the wrong
// place.
Array<Ref<DataHairServer>> readHairList(myReader& in, int count, auto readRest) {
    Array<Ref<DataHairServer>> list(in.checkedCount(std::max(count, 0), 6));  // each has at least 6 bytes
    for (auto& hair : list) {
        hair = make<DataHairServer>();
        hair->id = in.readInt();
        readRest(*hair);
    }
    return list;
}

// -- Lists without a version; the client asks for most of them in every run ------------------------------------------

void readMaterials(myReader& in) {
    for (int n = in.readByte(); n > 0; n--) {
        // The fields go into variables first because C++ does not fix the order in which arguments
        // of a call are evaluated. Reads placed directly in the call to make could take the bytes
        // in the wrong order.
        const auto id = in.readByte();
        const auto name = in.text();
        const auto type = in.readByte();
        const auto icon = in.readByte();
        const auto price = in.readInt();
        const auto ruby = in.readShort();
        const auto trade = in.readByte();
        MainItem::hashMaterialTem->put(id, make<MainMaterial>(id, name, type, icon, price, ruby, trade));
    }
    // Set after the loop, so a message that breaks off with an exception does not mark the
    // materials as received.
    GlobalService::isGetMaterial = true;
}

// A route is six shorts, which makes the 12 bytes given to checkedCount. The routes gather in a
// local list, so an exception on the way leaves the old table in place.
void readSeaRoutes(myReader& in) {
    std::vector<std::array<int16_t, 6>> routes;
    for (int left = in.checkedCount(in.readByte(), 12); left > 0; left--) {  // each has 12 bytes
        std::array<int16_t, 6> route{};
        for (auto& n : route) n = in.readShort();
        const auto howToLand = route[LoadMap::howToLand];
        const bool canLand = howToLand == MainObject::ACTIONBOAT_DOWN || howToLand == MainObject::ACTIONBOAT_DOWN_2;
        // A route with another way to land is dropped only after its six numbers have been read,
        // so the next one still starts at the right byte.
        if (canLand) routes.push_back(route);
    }
    LoadMap::mSea = routes;
}

void readHiddenPowers(myReader& in) {
    GlobalService::isGetKichAn = true;
    const int n = in.readByte();
    // The message has no ids: the position is the key, so three texts get the keys 0, 1 and 2.
    // getTemplate can later replace a single one by its id.
    for (int i = 0; i < n; i++) MainItem::hashAttriKichAn->put(i, make<MainItem::Text>(in.description()));
}

void readHairs(myReader& in) {
    // Replaced even by an empty list, unlike the descriptions below.
    MainObject::dataEffHair =
        readHairList(in, in.readShort(), [&](DataHairServer& hair) { hair.idIcon = int16_t(in.readInt()); });
    const int n = in.readShort();
    // With a count of 0 the descriptions received earlier are kept.
    if (n > 0)
        MainObject::dataInfoHair = readHairList(in, n, [&](DataHairServer& hair) { hair.info = in.description(); });
}

// Reads whether a bar along the top of the screen warns of playing for too long.
void readTopBar(myReader& in) {
    // Set before the two calls below, so that they run with the new height of the bar.
    GameScreen::h12plus = in.readByte() != 0 ? 12 : 0;
    Interface_Game::setYTouch();
    GameScreen::interfaceGame->loadPosTower();
}

// A mode touches one switch and leaves the other two as they were. Other values change nothing.
void readMapMode(myReader& in) {
    constexpr int namesHidden = 0, arena = 1, teamWar = 2;
    const auto mode = in.readByte();
    if (mode == namesHidden) GameScreen::isShowNameSUPER_BOSS = false;
    if (mode == arena) GameScreen::isShowNameXpArena = true;
    if (mode == teamWar) GameScreen::isShowNameWW = true;
}

void readRates(myReader& in) {
    // Each list has its own count in front. The count is an argument, so it is read before
    // readShorts starts on the numbers.
    ScreenUpgrade::mTileUpdate = readShorts(in, in.readByte());
    ScreenUpgrade::mTileGhepDa = readShorts(in, in.readByte());
}

void readSellPrices(myReader& in) {
    TabInventory::priceItemSell = in.readShort();
    TabInventory::maxPriceItemSell = in.readShort();
    TabInventory::pricePotionSell = in.readShort();
}

using Reader = ReadMessenge;
using Msg = Ref<Message>;
using Service = GlobalService;
// For the functions that load a table. When the table has just come from the server, they also store its version.
constexpr bool fromServer = true, fromDevice = false;
// Clan potions and ordinary ones go through the same functions; this value tells them which of the
// two tables is meant.
constexpr int8_t POTION = MainObject::CAT_POTION, CLAN = MainObject::CAT_POTION_CLAN;

// Maps the first byte of a data message to its reader. Some readers serve several kinds:
// Get_Potion_Tem has four rows, two for each type. A new kind needs just a row here. The lambdas
// must not capture anything, since they are stored as plain function pointers.
const struct {
    int8_t kind;
    void (*read)(Reader& reader, const Msg& msg);
} kinds[] = {
    // clang-format off
    {Service::DATA_NAME_ATTRIBUTES,     [](Reader& r, const Msg& m) { r.Get_Name_Attributes(m); }},
    {Service::DATA_SKILL,               [](Reader& r, const Msg& m) { r.Get_Skill_Player(m); }},
    {Service::DATA_LOCK_MAP,            [](Reader&, const Msg& m) { LoadMap::mLockMap = m->reader().readBytes(m->reader().readByte()); }},
    {Service::DATA_CHAR_PART,           [](Reader& r, const Msg& m) { r.Get_Data_Char_Part(m); }},
    {Service::DATA_NAME_MAP,            [](Reader& r, const Msg& m) { r.Get_Data_Name_Map(m); }},
    {Service::DATA_NAME_POTION_QUEST,   [](Reader& r, const Msg& m) { r.Get_Data_Name_Potion_Quest(m); }},
    {Service::DATA_SELL_SHOP,           [](Reader&, const Msg& m) { readSellPrices(m->reader()); }},
    {Service::DATA_ITEM_MAP,            [](Reader& r, const Msg& m) { r.Get_Data_Item_Map(m); }},
    {Service::DATA_MAP_LANG,            [](Reader&, const Msg& m) { LoadMap::mMapLang = readShorts(m->reader(), m->reader().readByte()); }},
    {Service::DATA_MATERIAL,            [](Reader&, const Msg& m) { readMaterials(m->reader()); }},
    {Service::DATA_UPGRADE,             [](Reader& r, const Msg& m) { r.Get_Data_Upgrade(m); }},
    {Service::DATA_SEA,                 [](Reader&, const Msg& m) { readSeaRoutes(m->reader()); }},
    {Service::DATA_MONSTER,             [](Reader& r, const Msg& m) { r.Get_Monster_Tem(m); }},
    {Service::DATA_CLOCK_SERVER,        [](Reader&, const Msg& m) { GameCanvas::clockServer = readTime(m->reader()) - GameCanvas::timeNow; }},
    {Service::DATA_POTION_CLAN,         [](Reader& r, const Msg& m) { r.Get_Potion_Tem(m, CLAN); }},
    {Service::DATA_TILE_CUONGHOA,       [](Reader&, const Msg& m) { readRates(m->reader()); }},
    {Service::DATA_END_TT,              [](Reader&, const Msg& m) { readTopBar(m->reader()); }},
    {Service::DATA_OFF_NAME,            [](Reader&, const Msg& m) { readMapMode(m->reader()); }},
    {Service::DATA_PART_IMAGE_NEW,      [](Reader& r, const Msg& m) { r.Get_Data_Char_Part(m); }},
    {Service::DATA_POTION,              [](Reader& r, const Msg& m) { r.Get_Potion_Tem(m, POTION); }},
    {Service::DATA_ATTRI_KICH_AN,       [](Reader&, const Msg& m) { readHiddenPowers(m->reader()); }},
    {Service::IS_CHIEM_DAO,             [](Reader&, const Msg& m) { GameScreen::isOpenDao = m->reader().readByte() == 1; }},
    {Service::UPDATE_DATA_POTION,       [](Reader& r, const Msg& m) { r.Get_Potion_Tem(m, POTION); }},
    {Service::UP_DATE_DATA_POTION_CLAN, [](Reader& r, const Msg& m) { r.Get_Potion_Tem(m, CLAN); }},
    {Service::UP_DATE_DATA_SKILL,       [](Reader&, const Msg& m) { T::mEffSpec = readTexts(m->reader(), m->reader().readByte()); }},
    {Service::DATA_EFF_HAIR,            [](Reader&, const Msg& m) { readHairs(m->reader()); }},
    // clang-format on
};

}  // namespace

// Reads the kind and hands the message, now standing just behind that byte, to the matching row. A
// kind without a row is ignored.
void ReadMessenge::getData(const Ref<Message>& msg) {
    try {
        const auto kind = msg->reader().readByte();
        for (const auto& row : kinds)
            if (row.kind == kind) return row.read(*this, msg);
    } catch (const std::exception& e) {
        mSystem::outz(std::string("info hair e::") + e.what());  // logged for all kinds of data, not only hair
        // The error is passed on after logging, so the caller still learns that the data was not
        // taken in completely.
        throw;
    }
}

// -- Tables with a version -------------------------------------------------------------------------------------------

void ReadMessenge::Get_Monster_Tem(const Ref<Message>& msg) {
    // The table is handed over as raw bytes; the lambda gets a stream over the data and does the
    // parsing. The other versioned tables below work in the same way and differ in the DataTable
    // and the loader.
    DataTable::monsters.storeAndLoad(restOf(msg), [](auto in) { CatalogyMonster::LoadDataMon(in, fromServer); });
}

// Any type other than CLAN goes to the ordinary potions. The lambda needs the type as well,
// because one loader fills both tables.
void ReadMessenge::Get_Potion_Tem(const Ref<Message>& msg, int8_t type) {
    (type == CLAN ? DataTable::clanPotions : DataTable::potions).storeAndLoad(restOf(msg), [&](auto in) {
        Potion::UpdateDataPotion(in, fromServer, type);
    });
}

void ReadMessenge::Get_Name_Attributes(const Ref<Message>& msg) {
    DataTable::attributes.storeAndLoad(restOf(msg), [](auto in) { MainItem::LoadNameAttribute(in, fromServer); });
}

// Two kinds of data message end up here. Check_Data_Ver does not check this table, nor the
// scenery.
void ReadMessenge::Get_Data_Char_Part(const Ref<Message>& msg) {
    DataTable::bodyPartPictures.storeAndLoad(restOf(msg),
                                             [](auto in) { CharPartInfo::LoadDataCharPart(in, fromServer); });
}

void ReadMessenge::Get_Data_Name_Map(const Ref<Message>& msg) {
    DataTable::mapNames.storeAndLoad(restOf(msg), [](auto in) { LoadMap::LoadNameMap(in, fromServer); });
}

void ReadMessenge::Get_Data_Name_Potion_Quest(const Ref<Message>& msg) {
    DataTable::questItems.storeAndLoad(restOf(msg), [](auto in) { MainQuest::LoadNamePotionQuest(in, fromServer); });
}

void ReadMessenge::Get_Data_Item_Map(const Ref<Message>& msg) {
    DataTable::scenery.storeAndLoad(restOf(msg), [](auto in) { LoadMap::load_Table_Map(in, fromServer); });
}

void ReadMessenge::Get_Data_Upgrade(const Ref<Message>& msg) {
    DataTable::upgrades.storeAndLoad(restOf(msg), [](auto in) { MainDataUpgrade::LoadDataUpgrade(in, fromServer); });
}

// Reads the versions of the server's tables. Tables that this device has in the same version are loaded, the others are
// asked for, and the login goes on.
void ReadMessenge::Check_Data_Ver(const Ref<Message>& msg) {
    // The versions come in a fixed order without labels. The two unused ones must still be read,
    // or the versions after them would be matched with the wrong tables.
    auto& in = msg->reader();
    const auto monsters = in.readShort();
    const auto potions = in.readShort();
    const auto attributes = in.readShort();
    in.readShort();  // unused
    const auto mapNames = in.readShort();
    const auto questItems = in.readShort();
    in.readShort();  // unused
    const auto pictures = in.readShort();
    const auto upgrades = in.readShort();
    const auto clanPotions = in.readShort();

    if (GameCanvas::lowGraphic) {
        // Nothing loads the monsters in this branch, so the flag is set by hand to keep the game
        // from waiting for them.
        LoadMapScreen::isLoadDataMon = true;  // low graphics need no tables of monsters and potions
    } else {
        // The lambda is for data that is already on the device, so it passes `fromDevice` and the
        // version is not stored again.
        DataTable::monsters.check(monsters, [](auto data) { CatalogyMonster::LoadDataMon(data, fromDevice); });
        DataTable::potions.check(potions, [](auto data) { Potion::UpdateDataPotion(data, fromDevice, POTION); });
    }
    DataTable::attributes.check(attributes, [](auto data) { MainItem::LoadNameAttribute(data, fromDevice); });
    DataTable::mapNames.check(mapNames, [](auto data) { LoadMap::LoadNameMap(data, fromDevice); });
    DataTable::questItems.check(questItems, [](auto data) { MainQuest::LoadNamePotionQuest(data, fromDevice); });
    DataTable::upgrades.check(upgrades, [](auto data) { MainDataUpgrade::LoadDataUpgrade(data, fromDevice); });
    DataTable::clanPotions.check(clanPotions, [](auto data) { Potion::UpdateDataPotion(data, fromDevice, CLAN); });
    // The pictures have one version for the whole lot. If 7 is saved and the server says 8, delRMS
    // runs and 8 is stored; if the saved value is -1, 8 is stored without deleting anything.
    if (pictures != GlobalService::VerImageSave) {
        if (GlobalService::VerImageSave != -1) GameMidlet::delRMS();
        GlobalService::VerImageSave = pictures;
        // Must stay after delRMS, so that the deletion cannot take the new version with it.
        SaveRms::saveVer(pictures, "VerdataImageSave");
    }

    // Set before the login goes on, so that continueLogin already finds the check marked as done.
    LoginScreen::isCheckData = true;
    GameCanvas::end_Dialog();
    GameCanvas::loginScr->continueLogin();
}

// -- Single templates ------------------------------------------------------------------------------------------------

void ReadMessenge::Update_Potion_Tem(const Ref<Message>& msg, int8_t type) {
    // A single template goes straight to the loader and not through DataTable as a whole table
    // does. CheckAddDataTemplate has to come second, when the new template is there to be used.
    Potion::LoadDataPotionTemplate(make<DataInputStream>(restOf(msg)), type);
    Potion::CheckAddDataTemplate();
}

// The first byte is the category and decides how the rest is read. Categories without a case are
// ignored. The branches that call restOf hand over what follows that byte.
void ReadMessenge::getTemplate(const Ref<Message>& msg) {
    auto& in = msg->reader();
    switch (in.readByte()) {
        case MainObject::CAT_MONSTER:
            return CatalogyMonster::LoadDataMonTemplate(make<DataInputStream>(restOf(msg)));
        case MainObject::CAT_POTION:
            return Update_Potion_Tem(msg, POTION);
        case MainObject::CAT_DATA_ATTRI_KICH_AN: {
            // Here the id is in the message, while readHiddenPowers counts the positions. Both
            // write to the same table, so this replaces the text of one entry.
            const auto id = in.readByte();
            MainItem::hashAttriKichAn->put(id, make<MainItem::Text>(in.description()));
            return Item::CheckAddDataKichAn();
        }
        case MainObject::CAT_DATA_PLASH:
            return Plash::readDataPlash(make<DataInputStream>(restOf(msg)));
        case MainObject::CAT_DATA_ITEM_MAP:
            // Called without `fromServer`, since this is a single template and not the whole table
            // with its version.
            LoadMap::load_Table_Map(make<DataInputStream>(restOf(msg)));
            timeLoadItemMap = 30;
            // The server may also send a template that the game has not asked for.
            if (LoadMap::demSendTem > 0) LoadMap::demSendTem--;
    }
}

// The text is stored under the potion's index for later use, and also given directly to
// checkVecNonInfo for potions that still lack a description. mostKinds limits how far the table
// can grow.
void ReadMessenge::getDataInfoPotion(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto index = in.readShort();
    const auto text = in.description();
    clearIfFullAndPut(Potion::mostKinds, Potion::hashInfoPotion, index, make<MainItem::Text>(text));
    Potion::checkVecNonInfo(index, text);
}

void ReadMessenge::infoFashion(const Ref<Message>& msg) {
    auto& in = msg->reader();
    // Reads one list with its own count in front. Calling it repeatedly walks through the lists in
    // the order of the message.
    const auto next = [&] { return readShorts(in, in.readShort()); };
    // An empty list leaves the current one untouched. Where next() is assigned directly, as in
    // cases 1 and 2, an empty list does empty the old one.
    const auto replace = [&](std::vector<int16_t>& list) {
        if (auto news = next(); !news.empty()) list = std::move(news);
    };
    switch (in.readByte()) {
        case 0:  // bodies that are tall
            return replace(MainObject::ListLechHEAD);
        case 1:  // what can be sold
            // The two reads are separate statements because their order matters: the potions' list
            // comes first in the message.
            MainItem::ID_POTION_CAN_SELL = next();
            MainItem::ID_MATERIAL_CAN_SELL = next();
            return;
        case 2:  // animated bodies and heads, and the weapons of outfits
            MainObject::idEffBody = next();
            MainObject::idPlayFrameHead = next();
            MainObject::idWeaponF = next();
            return;
        case 3:  // heads that do not sit higher on tall bodies
            return replace(MainObject::ListKoLechHEAD);
    }
}

// -- The hero's skills and settings ----------------------------------------------------------------------------------

void ReadMessenge::Get_Skill_Player(const Ref<Message>& msg) {
    // The list is rebuilt from nothing, so the numbering starts again too. Without the reset, a
    // second message would go on counting from where the first one stopped.
    indexHotKeySkill = 0;
    Player::vecListSkill->removeAllElements();
    for (int n = msg->reader().readByte(); n > 0; n--) {
        const auto skill = readSkillInfo(msg);
        if (!skill) continue;
        // Skills that could not be read use up no number. If the message ends inside the third
        // skill before its range, the first two have 0 and 1 and there is no gap.
        skill->indexHotKey = indexHotKeySkill++;
        Player::vecListSkill->addElement(skill);
        mSystem::outz("skill " + std::to_string(skill->ID) + " " + skill->name);
    }
    // Done after the numbering, so indexHotKey follows the order of the message and not that of
    // the sorted list.
    MainItem::SortVecItem(Player::vecListSkill);
    TabScreen::isRefresh = true;
    // Asked for once the list is filled, so that the answer finds the skills in place.
    SaveRms::requestSetting(SaveRms::RMS_SER_SKILL);
    // Worked out anew here because the skills in the list have just been replaced.
    Player::isSkillready = Skill_Info::canLearnAny();
    // The hero's skills may come before the hero himself.
    if (GameScreen::player) GameScreen::player->setHotKeyBuff();
}

// Reads a skill. If the message ends early, the skill lacks the rest. If it ends before `range`, nothing is returned.
Ref<Skill_Info> ReadMessenge::readSkillInfo(const Ref<Message>& msg) {
    auto& in = msg->reader();
    Ref<Skill_Info> skill;
    // An exception inside ends this block but not the function, so `skill` keeps what it had been
    // given by then. It is made as early as possible for that reason.
    guarded("a skill", [&] {
        const auto index = in.readShort();
        const auto id = in.readShort();
        const auto icon = in.readShort();
        const auto kind = in.readByte();
        const auto buff = in.readByte();
        const auto name = in.text();
        const auto effect = in.readShort();
        const auto range = in.readShort();
        skill = make<Skill_Info>(index, id, icon, kind, buff, name, effect, range, int16_t(0));

        // These ten values are collected first and set in one call. If the message ends among
        // them, getData is not reached and none of them is set.
        const auto targets = in.readByte();
        const auto splash = in.readShort();
        const auto damage = in.readInt();
        const auto mana = in.readShort();
        const auto delay = in.readInt();
        const auto hits = in.readByte();
        const auto info = in.description();
        const auto level = in.readByte();
        const auto progress = in.readShort();
        const auto relic = in.readByte();
        skill->getData(targets, splash, damage, mana, delay, hits, info, level, progress, relic);

        skill->vecAtt->removeAllElements();
        for (int n = in.readByte(); n > 0; n--) {
            // Read into variables for the sake of order, as in readMaterials: the attribute comes
            // before its value.
            const auto attribute = in.readByte();
            const auto value = in.readShort();
            skill->vecAtt->addElement(make<MainInfoItem>(attribute, value));
        }
        skill->idEffSpec = in.readByte();
        // The two numbers are in the message only if there is a special effect. Without one, the
        // next byte is already the relic level, so reading them regardless would shift what
        // follows.
        if (skill->idEffSpec > 0) {
            skill->perEffSpec = in.readShort();
            skill->timeEffSpec = in.readShort();
        }
        skill->LvRelicSkill = in.readByte();
        skill->phanTramRelicSkill = in.readByte();
    });
    return skill;
}

void ReadMessenge::Save_RMS_Server(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto slot = in.readByte();
    const auto length = in.readShort();
    // Stays without a value if the length is 0 or negative, so setLoadRMSServer can tell a slot
    // with nothing saved from one with data.
    std::optional<Bytes> data;
    if (length > 0) data = in.readBytes(length);
    SaveRms::setLoadRMSServer(slot, data);
}
