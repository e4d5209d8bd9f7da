// The materials, rates and prices that a workshop shows.
#include <algorithm>

#include "character/MainDataUpgrade.h"
#include "character/ScreenUpgrade.h"
#include "game/Interface_Game.h"
#include "items/MainMaterial.h"
#include "platform/FrameImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/MyHashTable.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "world/MainObject.h"

namespace {

// The risk starts here, and setRotCap() takes off what the materials in the slots are worth.
constexpr int superRisk = 80;  // the risk that a failed super upgrade costs a level, in percent
// Percentage points taken off for each piece in the insurance slot, so three pieces lower the risk
// by 45.
constexpr int lessRiskPerInsurance = 15;
constexpr int lessRiskWithShield = 20;
// An item that has reached this level does not fall below it.
constexpr int safeLevel = 10;

std::string percent(int value) { return std::to_string(value) + "%"; }

}  // namespace

// Makes a separate object for a slot, with its own count. A slot can thus show one piece of a
// stack of twenty, and the verdict's animation can hide the slot's item or change its count
// without touching the bag's. The item must not be null.
Ref<MainItem> ScreenUpgrade::slotCopy(const Ref<MainItem>& item, int16_t count) {
    return make<MainItem>(item->typeObject, item->ID, item->idIcon, count, item->colorName, item->LvUpgrade);
}

// Fills the slots from firstMaterial on with what the main item needs at its present level. Slots
// 0 to 2 keep their content. With no main item nothing changes; with a level outside the table the
// material slots end up empty.
void ScreenUpgrade::setDataUpgrade() {
    constexpr int firstMaterial = 3;
    constexpr int8_t category = MainObject::CAT_POTION_MATERIAL;
    const auto item = slot(SLOT_MAIN);
    if (!item) return;
    // Cleared before the level is checked, since a recipe with fewer materials would otherwise
    // leave some of the last one behind it.
    for (int i = firstMaterial; i < mItemUpgrade.size(); i++) mItemUpgrade[i] = nullptr;
    const int level = item->LvUpgrade;
    if (level < 0 || level >= mTemMaterialUpgrade.size() || !mTemMaterialUpgrade[level]) return;
    int next = firstMaterial;
    for (const auto& [id, needed, color] : mTemMaterialUpgrade[level]->mMaterial) {
        const auto known = MainItem::hashMaterialTem->get(id);
        // A colour of -1 suits every item; any other must equal the main item's. Materials that
        // are unknown or find no free slot are passed over, and next does not advance, so no gaps
        // appear.
        if ((color != -1 && color != item->colorName) || !known || next >= mItemUpgrade.size()) continue;
        const auto held = MainItem::getItemVec(category, id, vecInventory);
        const int8_t shownColor = held && held->numPotion >= needed ? COLOR_YELLOW : COLOR_RED;
        // The count shown is the one needed, not the one held: with 5 needed and 3 in the bag, the
        // slot shows 5 in red.
        mItemUpgrade[next++] = make<MainItem>(category, known->ID, known->idIcon, needed, shownColor, int8_t(0));
    }
}

// Works out the risk of losing a level from the slots, so it has to run again when they change.
// For a super upgrade with two pieces of insurance and a shield it is 80 - 30 - 20 = 30. Six
// pieces would give -10, which becomes 0.
void ScreenUpgrade::setRotCap() {
    const auto item = slot(SLOT_MAIN), insurance = slot(SLOT_INSURANCE);
    const bool isDial = typeRebuild == RE_CUONG_HOA_DIAL;
    // Only the exact level is free of risk: an item at level 11 can still fall to 10. A dial at
    // level 0 has nothing to lose.
    const bool isSafe = item && (item->LvUpgrade == safeLevel || (isDial && item->LvUpgrade == 0));
    const int risk = isDial ? valueTileRotCap - valueBaoHiem
                            : superRisk - lessRiskPerInsurance * (insurance ? insurance->numPotion : 0);
    valueRotCap = isSafe ? 0 : std::max(risk - (slot(SLOT_SHIELD) ? lessRiskWithShield : 0), 0);
}

void ScreenUpgrade::setInfo_money(int tile, int peso, int ruby, int topaz) {
    valueTile = tile;
    valueMonney_1 = peso;
    valueMonney_2 = ruby;
    valueMonney_3 = topaz;
}

void ScreenUpgrade::setInfo(const Slots& listItem) {
    // The next verdict lets items fly from this slot on, so it must start again at the first.
    indexStep = 0;
    mItemUpgrade = listItem;
}

void ScreenUpgrade::paintTiLe(mGraphics& g) {
    const auto item = slot(SLOT_MAIN);
    if (joinsMaterials() || typeRebuild == RE_CUONG_HOA_DIAL) {
        // The two texts mean opposite things: joining shows the chance of success, a dial the risk
        // of falling.
        paintRate(g, joinsMaterials() ? T::tile + percent(valueTile) : T::tilerot + percent(valueRotCap));
        paintPrices(g, yInven + hInven - 20);
    } else if (item && typeRebuild == RE_SIEU_NANGCAPITEM) {
        paintRate(g, T::tilerot + percent(valueRotCap));
    } else if (item && item->LvUpgrade >= 0 && item->LvUpgrade < mTileUpdate.size()) {
        // The division drops the remainder, so 255 is shown as 25%.
        const int rate = mTileUpdate[item->LvUpgrade];  // in tenths of a percent
        // The smaller valueLucky is, the more luck adds to the chance.
        paintRate(g, T::tile + percent(rate / 10) + (slot(SLOT_LUCKY) ? " + " + percent(quot(rate, valueLucky)) : ""));
    }
}

void ScreenUpgrade::paintRate(mGraphics& g, const std::string& text, int line) {
    mFont::sans_7b_black->drawString(g, text, xTiLe, yInven + line * GameCanvas::hText, mFont::LEFT);
}

void ScreenUpgrade::paintPrices(mGraphics& g, int top) {
    struct Price {
        int frame, dx, dy;
        const Ref<mFont>& font;
        std::string text;
    };
    // The box stands 20 pixels right of the bag, but moves left where needed to stay 7 pixels
    // inside the window.
    const int wBox = Interface_Game::wMoneyEff - 50, xBox = std::min(xInven + wInven + 20, x + w - wBox - 7);
    const int wCoin = fraMoney ? fraMoney->frameWidth : 0;
    paintRect(g, xBox, top, wBox, 30, BOR_WHITE, 4);
    for (const auto& price : {Price{0, 0, 0, mFont::sans_7_yellow, getMoneyShortText(valueMonney_1)},     // peso
                              Price{1, 48, 0, mFont::sans_7_red, getDotNumber(valueMonney_2)},            // ruby
                              Price{7, 0, 15, mFont::sans_7_green, getMoneyShortText(valueMonney_3)}}) {  // topaz
        // The coin is drawn by its centre, hence the half width here, while the text starts after
        // its full width.
        const int from = xBox + Interface_Game::mini - 3 + price.dx;
        paintFrame(g, fraMoney, price.frame, from + wCoin / 2, top + 9 + price.dy, mGraphics::TRANS_NONE, anchorCentre);
        price.font->drawString(g, " " + price.text, from + wCoin - 1, top + 4 + price.dy, mFont::LEFT);
    }
}
