// The lines that describe an item: its attributes, its text, and how it compares with what the hero wears.
#include <algorithm>
#include <cstdlib>

#include "game/DataTable.h"
#include "game/GameScreen.h"
#include "items/infoShow.h"
#include "items/Item.h"
#include "items/MainInfoItem.h"
#include "items/Potion.h"
#include "net/GlobalService.h"
#include "platform/lists.h"
#include "platform/mFont.h"
#include "platform/MyHashTable.h"
#include "ui/AvMain.h"
#include "ui/GameCanvas.h"
#include "ui/MainTab.h"
#include "ui/T.h"
#include "world/Player.h"

namespace {

// Returns an attribute's row of mNameAttributes; empty if this device's copy of that table is older than the attribute.
Ref<MainInfoItem> attribute(int id) {
    const auto& all = MainItem::mNameAttributes;
    return id >= 0 && id < all.size() ? all[id] : Ref<MainInfoItem>();
}

// Returns an attribute's name and value, or only the value when the name isn't known. `percent` is the value's unit, as
// in MainInfoItem::ispercent; -1 stands for the attribute's own unit.
std::string textOf(int id, int value, int8_t percent = -1) {
    const auto known = attribute(id);
    if (percent < 0) percent = known ? known->ispercent : int8_t(0);
    const auto number = MainItem::strGetPercent(value, percent);
    return known ? known->name + " " + number : number;
}

int8_t colorOf(int id) {
    const auto known = attribute(id);
    return known ? known->color : AvMain::COLOR_WHITE;
}

// Returns how an item at the upgrade level `plus` (-1 for its own) differs from what the hero wears in its place.
Ref<mVector<infoShow>> compare(const MainItem& item, int plus) {
    const auto& hero = GameScreen::player;
    if (item.charClass > 0 && item.charClass != hero->clazz) return {};
    const auto worn = hero->hashEquip->get(item.typeEquip);
    if (!worn) return {};
    const auto wornValue = [&](int id) -> Ref<infoShow> {
        for (int i = 0; i < worn->vecInfo->size(); i++)
            if (worn->vecInfo->elementAt(i)->id == id) return worn->vecInfo->elementAt(i);
        return {};
    };
    const auto lines = make<mVector<infoShow>>();
    for (int i = 0; i < item.vecInfo->size(); i++) {
        const auto& own = item.vecInfo->elementAt(i);
        const bool isBasic = own->id >= 0 && own->colorMain == infoShow::HARDCODE_INFO_CO_BAN;
        const auto other = isBasic ? wornValue(own->id) : Ref<infoShow>();
        if (!other) {
            lines->addElement(make<infoShow>(-1, 0, "", AvMain::COLOR_WHITE, int8_t(-1)));
            continue;
        }
        const int value = plus < 0 ? own->value : MainItem::valueSameUpgrade(own->value, item.LvUpgrade, plus);
        const int difference = value - other->value;
        const auto known = attribute(own->id);
        const auto text = MainItem::strGetPercent(difference, known ? known->ispercent : int8_t(0));
        const bool isBetter = difference >= 0;
        lines->addElement(make<infoShow>(-1, difference, isBetter ? "+" + text : text,
                                         isBetter ? AvMain::COLOR_GREEN : AvMain::COLOR_RED, int8_t(-1)));
    }
    return lines;
}

}  // namespace

// -- The lines of a description --------------------------------------------------------------------------------------

void MainItem::addInfo(const std::string& str, int8_t color, int8_t colorMain) {
    vecInfo->addElement(make<infoShow>(-1, 0, str, color, colorMain));
    updateHInfo();
}

void MainItem::addInfoFrist(const std::string& str, int8_t color) {
    vecInfo->insertElementAt(make<infoShow>(-1, 0, str, color, int8_t(-1)), 0);
    updateHInfo();
}

void MainItem::addInfo(int16_t id, int value, int8_t colorMain, int8_t percent) {
    // The description is wider for an item with a lock, a class or an upgrade level, which stand beside its name.
    const int wLock = typelock == 1 ? 16 : 4, wClass = charClass > 0 ? 12 : 0, wLevel = LvUpgrade > 0 ? 16 : 0;
    wInfo = std::max(wInfo, mFont::sans_7b_black->getWidth(textOf(id, value, percent)) + wLock + wClass + wLevel);
    const bool isColor = colorMain >= 0 && colorMain <= AvMain::COLOR_BROWN;
    vecInfo->addElement(make<infoShow>(id, value, isColor ? colorMain : colorOf(id), colorMain));
    updateHInfo();
}

void MainItem::addInfoSell(int16_t id, int value) {
    wInfo = std::max(wInfo, mFont::sans_7_black->getWidth(textOf(id, value) + " + ?") + 10);
    vecInfo->addElement(make<infoShow>(id, value, colorOf(id), int8_t(-1)));
    updateHInfo();
}

void MainItem::setInfoPotion(const std::string& info) {
    if (info.empty()) return;
    constexpr int indent = 4;
    for (const auto& line : mFont::sans_7_white->splitFontArray(info, wInfo - indent))
        addInfo(line, AvMain::COLOR_WHITE);
    if (!isShop || numPotion > 1) addInfo(T::soluong + ": " + std::to_string(numPotion), AvMain::COLOR_WHITE);
}

bool MainItem::getInfoPotion(int16_t index) {
    if (info.empty()) {
        indexInfoPotion = index;
        // A negative number stands for no description, so there is nothing to wait for.
        if (index < 0) return true;
        info = GetInfoPotion(index);
    }
    if (info.empty()) return false;
    setInfoPotion(info);
    return true;
}

std::string MainItem::GetInfoPotion(int16_t index) {
    if (const auto& known = Potion::hashInfoPotion->get(index)) return known->str;
    clearIfFullAndPut(Potion::mostKinds, Potion::hashInfoPotion, index, make<Text>(""));
    GlobalService::gI()->getDataInfoPotion(index);
    return {};
}

// Works out the height of the description, and by how many pixels it is too high for the window.
void MainItem::updateHInfo() {
    const int lines = vecInfo ? vecInfo->size() : 0;
    hInfo = (lines + 1) * GameCanvas::hText + (numLoKham > 0 ? 22 : 0) + (isHoanMy == 1 ? 14 : 0);
    hRunInfo = std::max(0, hInfo - (MainTab::hTab - GameCanvas::hCommand * 3 / 2));
}

std::string MainItem::getDataKichAn(const Ref<Item>& item) {
    const int id = item->valueKickAn;
    if (!hashAttriKichAn->containsKey(id)) {
        hashAttriKichAn->put(id, make<Text>(""));
        GlobalService::gI()->GetTemplate(MainObject::CAT_DATA_ATTRI_KICH_AN, int16_t(id));
    }
    const auto text = hashAttriKichAn->get(id)->str;
    const auto& waiting = Item::vecItemKichAnCheckInfo;
    if (text.empty() && !waiting->contains(item)) addWithin(Potion::mostWaiting, waiting, item);
    return text;
}

// -- How values are written ------------------------------------------------------------------------------------------

std::string MainItem::strGetPercent(int value, int8_t isPer) {
    // Writes `value` as a decimal number. `value` counts tenths if `one` is 10, hundredths if `one` is 100.
    const auto withDecimals = [&](int one, int digits, const char* unit) {
        const auto rest = std::to_string(std::abs(int64_t(value)) % one);
        const std::string sign = value < 0 && value > -one ? "-" : "";
        return sign + std::to_string(value / one) + "," + std::string(size_t(digits) - rest.size(), '0') + rest + unit;
    };
    switch (isPer) {
        case 0:
            return std::to_string(value);
        case 1:
            return withDecimals(10, 1, "%");
        case 2:
            return withDecimals(100, 2, "%");
        case 10:
            return withDecimals(10, 1, "s");
        default:
            return {};
    }
}

std::string MainItem::valueWithUnit(int id, int value) {
    const auto known = attribute(id);
    return strGetPercent(value, known ? known->ispercent : int8_t(0));
}

std::string MainItem::getInfoEveryWhere(const Ref<MainInfoItem>& info) {
    return info && attribute(info->id) ? textOf(info->id, info->value) : "null";
}

std::string MainItem::getInfoAttriSS(int16_t id, int value, int valueLvUp, int valueLvCur) {
    return textOf(id, valueSameUpgrade(value, valueLvCur, valueLvUp));
}

// Converts a value from the upgrade level `cur` to the level `up`. Levels beyond the table count like its last one.
int MainItem::valueSameUpgrade(int value, int cur, int up) {
    if (cur == up) return value;
    const auto bonus = [](int level) { return mValueUpgrade[std::clamp(level, 0, 16)]; };
    const int64_t plain = int64_t(value) * 100 / (bonus(cur) + 100);
    return int(plain + plain * bonus(up) / 100);
}

std::string MainItem::getTimeDelay(int value) {
    return std::to_string(value / 1000) + "," + std::to_string(value % 1000 / 100) + "s";
}

void MainItem::LoadNameAttribute(const Ref<DataInputStream>& iss, bool isSave) {
    DataTable::attributes.read(iss, isSave, [](DataInputStream& in) {
        mNameAttributes = Array<Ref<MainInfoItem>>(in.r.checkedCount(in.readShort(), 4));
        for (auto& attribute : mNameAttributes) {
            const auto name = in.readUTF();
            const auto color = in.readByte();
            const auto percent = in.readByte();
            attribute = make<MainInfoItem>(name, color, percent);
        }
    });
}

// -- Comparing an item with what the hero wears ----------------------------------------------------------------------

Ref<mVector<infoShow>> MainItem::getInfoSS(const Ref<MainItem>& itemSet) {
    if (!itemSet || itemSet->typeObject != MainObject::CAT_ITEM) return {};
    return compare(*itemSet, -1);
}

Ref<mVector<infoShow>> MainItem::getInfoSS(const Ref<MainItem>& itemSet, int Plus) {
    return itemSet ? compare(*itemSet, Plus) : Ref<mVector<infoShow>>();
}
