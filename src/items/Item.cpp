/*
 * Turns data about equipment and chests into an item that can be described, painted and acted
 * upon. The order matters: create() sets the name and icon from which setDataItem() derives the
 * painted name and the heart's colour, and setInfoItem() then reads the levels and hidden power
 * stored there. setInfoItem() also keeps its arguments, so that CheckAddDataKichAn() can write the
 * description again once a missing text is known. Chests take a shorter path: their create()
 * starts the countdown that paintRuong() shows.
 */
#include "items/Item.h"

#include <algorithm>

#include "character/ScreenUpgrade.h"
#include "character/SplitScreen.h"
#include "game/GameScreen.h"
#include "game/ObjectData.h"
#include "items/infoShow.h"
#include "items/MainInfoItem.h"
#include "items/TabChest.h"
#include "items/TabInventory.h"
#include "items/TabShop.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/MyHashTable.h"
#include "ui/AvMain.h"
#include "ui/CountDownTicket.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/Player.h"

void Item::create(int8_t typeItem, int16_t ID, int16_t idIcon, const std::string& name, int8_t isTrade) {
    MainItem::create(typeItem, ID, idIcon, name, isTrade);
    indexSort = 3;
}

void Item::create(int8_t typeItem, int16_t ID, int16_t idIcon, const std::string& name, int16_t timeUse,
                  int16_t maxTimeUse, int16_t ruby) {
    MainItem::create(typeItem, ID, idIcon, name, 0);
    this->timeUse = timeUse;
    // Only a running time is turned into seconds, so 30 minutes become 1800. The values 0 and -1
    // stay as they are, because paintRuong() tells an openable and an untouched chest by them.
    if (timeUse > 0) setTimeMarket(timeUse * 60);
    priceRuby = ruby;
    this->maxTimeUse = maxTimeUse;
}

void Item::setDataItem(int16_t Lv, int8_t charClass, int8_t colorName, int timeUse, int8_t typeEquip, int8_t LvUp,
                       int8_t numLoKham, const Array<int16_t>& mdakham, int16_t valueChetac, int8_t isHoanMy,
                       int8_t valueKichAn) {
    Lv_RQ = Lv;
    this->charClass = charClass;
    this->colorName = colorName;
    this->timeUse = timeUse;
    this->typeEquip = typeEquip;
    LvUpgrade = LvUp;
    this->numLoKham = numLoKham;
    mDaKham = mdakham;
    valueCheTac = valueChetac;
    this->isHoanMy = isHoanMy;
    valueKickAn = valueKichAn;
    // Starts from the plain name each time, so a second call doesn't append the level twice. Level
    // 0 gets no suffix.
    namepaint = name;
    if (LvUp > 0) namepaint += " +" + std::to_string(LvUp);
    constexpr int heart = 242;
    // Only a heart without a colour of its own goes on from here.
    if (colorName != 0 || idIcon != heart) return;
    typeSpec = SPEC_HEART;
    // A heart's colour is the tens digit of its level: level 37 gives 3. Levels from 100 on are
    // held at 9.
    this->colorName = LvUp < 100 ? int8_t(LvUp / 10) : int8_t(9);
}

void Item::setInfoItem(const Array<Ref<MainInfoItem>>& mInfoItem, int sizeMainInfo) {
    using Line = infoShow;
    // The description may be written more than once for the same item, so the old lines have to go
    // first.
    vecInfo->removeAllElements();
    constexpr int indentWithPicture = 16;  // the picture of a hidden power stands before its text
    // A negative number means that the item has no hidden power. The text is broken at a width
    // reduced by the picture, or its lines would run past the edge.
    if (valueKickAn >= 0)
        for (const auto& line :
             mFont::sans_7_black->splitFontArray(getDataKichAn(self(this)), wInfo - indentWithPicture))
            if (!line.empty()) addInfo(line, AvMain::COLOR_VIOLET);
    const bool isHeart = typeSpec == SPEC_HEART;
    const auto title = [&](const std::string& text) {
        addInfo(text, AvMain::COLOR_YELLOW, Line::HARDCODE_PAINT_CENTER);
    };

    title(T::thongtincoban);
    constexpr int slotWithoutLevel = 10;
    if (typeEquip != slotWithoutLevel && !isHeart) {
        // The hero's level is read when the description is written, and the colour is chosen from
        // it.
        const bool isTooHigh = GameScreen::player->Lv < Lv_RQ;
        addInfo(T::Lv + ": " + std::to_string(Lv_RQ), isTooHigh ? AvMain::COLOR_ORANGE : AvMain::COLOR_BLUE,
                Line::HARDCODE_CHECK_LVRQ);
    }
    addInfo(T::chetac + std::to_string(valueCheTac), AvMain::COLOR_WHITE);
    if (isTrade == 2) addInfo(T::khoagiaodich, AvMain::COLOR_ORANGE);

    // Hearts are left out because their LvUpgrade counts on a different scale, up to 100 and more,
    // and would pass through this range by chance.
    if (LvUpgrade >= 11 && LvUpgrade <= 15 && !isHeart) {
        title(T::thongtinfullset);
        // Level 11 plus 90 is HARDCODE_CHECK_FULLSET_1, level 15 plus 90 is HARDCODE_CHECK_FULLSET_5.
        addInfo(T::fullset + std::to_string(LvUpgrade), AvMain::COLOR_BLACK, int8_t(LvUpgrade + 90));
        // The last bonus of a full set has two lines.
        const int last = LvUpgrade - 11;
        // Level 13 gives last = 2 and so the texts 0 to 2. Level 15 gives last = 4 and the texts 0
        // to 5, where min() lets the sixth text share the code of the fifth.
        for (int k = 0; k <= (last == 4 ? 5 : last); k++) {
            // Widens the description where a bonus needs more room, with 8 pixels to spare. It
            // never gets narrower here.
            wInfo = std::max(wInfo, mFont::sans_7_black->getWidth(T::mFullSet[k]) + 8);
            addInfo(T::mFullSet[k], AvMain::COLOR_BLACK, int8_t(Line::HARDCODE_CHECK_FULLSET_1 + std::min(k, 4)));
        }
    }

    addInfo(T::thongtinchiso, AvMain::COLOR_YELLOW, Line::HARDCODE_PAINT_CENTER_CHI_SO);
    for (int i = 0; i < mInfoItem.size(); i++) {
        // With five attributes and sizeMainInfo 3, the title comes before index 3. It is left out
        // when there are no stone attributes, since the loop ends first, and also when
        // sizeMainInfo is 0.
        if (i > 0 && i == sizeMainInfo) title(T::thongtindakham);
        MainItem::addInfo(mInfoItem[i]->id, mInfoItem[i]->value, mInfoItem[i]->colorMain);
    }
    mInfoItemSave = mInfoItem;
    sizeMainInfoSave = sizeMainInfo;
}

// Unlike setInfoItem(), this doesn't empty vecInfo. The class is named only when the item demands
// one that the hero doesn't have; the level is shown in either case, in red when the hero's is too
// low.
void Item::setInfoItemSell(const Array<Ref<MainInfoItem>>& mInfoItem) {
    const auto& hero = GameScreen::player;
    if (charClass > 0 && !hero->isClazz(charClass)) addInfo(T::mClazz[charClass], AvMain::COLOR_RED);
    addInfo(T::Lv + std::to_string(Lv_RQ), hero->Lv < Lv_RQ ? AvMain::COLOR_RED : AvMain::COLOR_BLUE);
    for (const auto& attribute : mInfoItem) addInfoSell(attribute->id, attribute->value);
}

void Item::CheckAddDataKichAn() {
    // Returning true takes the item off the waiting list. An item whose text is still absent or
    // empty stays on it for the next call.
    vecItemKichAnCheckInfo->removeIf([](const Ref<Item>& item) {
        const auto text = hashAttriKichAn->get(item->valueKickAn);
        if (!text || text->str.empty()) return false;
        // setInfoItem() assigns to mInfoItemSave at its end, so it is handed a separate Array
        // object and not the member itself.
        item->setInfoItem(Array<Ref<MainInfoItem>>(item->mInfoItemSave), item->sizeMainInfoSave);
        return true;
    });
}

void Item::setTimeMarket(int time) { MainItem::setTimeMarket(time); }

// -- Pictures --------------------------------------------------------------------------------------------------------

Ref<MainImage> Item::getImage() { return ObjectData::getImageAll(idIcon, ObjectData::hashImageItem, ObjectData::ITEM); }

Ref<MainImage> Item::getImageRuong() {
    return ObjectData::getImageAll(idIcon, ObjectData::HashImageOtherNew, ObjectData::IMAGE_OTHER_NEW);
}

// Paints a bounty hunter's chest. The text over it says how long opening will take or, once the player has begun to
// open the chest, how much of that time is left; when the time is over, the text is "Open".
void Item::paintRuong(mGraphics& g, int x, int y, int w) {
    constexpr int side = 11;
    paintPicture(g, getImageRuong(), x, y);
    // From here on y is the upper edge of the cell, so that the plate, the hourglass and the text
    // sit over the chest.
    y -= w / 2;
    const auto& pictures = AvMain::mImgRoomW;
    if (!GameCanvas::lowGraphic) g.drawImage(AvMain::piece(pictures, 3), x, y, anchorCentre);
    if (timeUse == 0) return mFont::sans_7b_yellow->drawString(g, T::open, x, y - 5, mFont::CENTER);
    if (timeUse < 0) {
        // A whole time of 90 minutes reads 1h30', one of 120 minutes just 2h.
        auto text = std::to_string(maxTimeUse / 60) + "h";
        if (maxTimeUse % 60 != 0) text += std::to_string(maxTimeUse % 60) + "'";
        return mFont::sans_7b_white->drawString(g, text, x, y - 5, mFont::CENTER);
    }
    // The picture holds four frames of 11 pixels, one below the other. Each is shown for 12 ticks,
    // so a full turn takes 48.
    if (const auto& hourglass = AvMain::piece(pictures, 2); hourglass && !GameCanvas::lowGraphic)
        g.drawRegion(hourglass, 0, side * (GameCanvas::gameTick / 12 % 4), side, side, mGraphics::TRANS_NONE,
                     float(x - 22), float(y), anchorCentre);
    // Only a positive timeUse gets this far, which is the case where create() has called
    // setTimeMarket().
    marketTime->paintCountDownTicketHour(g, mFont::sans_7_white, x - 6, y - 5, 0);
}

// -- Commands that equipment offers ----------------------------------------------------------------------------------

MainItem::Commands Item::getActionInven(int8_t type) {
    // The same bag is shown beside different screens, and `type` tells which one; a kind not
    // listed here offers no commands.
    const auto& bag = GameCanvas::tabInven;
    switch (type) {
        case MainTabShop::INVENTORY:
            return commandList({bag->cmdUseItem, bag->cmdRemoveItem});
        case MainTabShop::INVENTORY_SHOP:
            return commandList({bag->cmdSellItem, bag->cmdSellAll});
        case MainTabShop::INVENTORY_CHEST:
            return commandList({bag->cmdSetChestItem});
        case MainTabShop::INVENTORY_MARKET:
            return commandList({GameCanvas::tabInvenMarket->cmdSellMarket});
        default:
            return commandList({});
    }
}

MainItem::Commands Item::getActionShop(int8_t typeShop) { return commandList({TabShop::cmdBuyItem}); }

MainItem::Commands Item::getActionChest() { return commandList({TabChest::cmdGetItem, TabChest::cmdUpgrade}); }

MainItem::Commands Item::getActionUpgrade() {
    // The command belongs to the screen object, so without one the list is empty.
    const auto& screen = ScreenUpgrade::instance;
    return screen ? commandList({screen->cmdBovao}) : commandList({});
}

MainItem::Commands Item::getActionSplit() {
    // As in getActionUpgrade(), no screen means no command.
    const auto& screen = SplitScreen::instance;
    return screen ? commandList({screen->cmdBovao}) : commandList({});
}
