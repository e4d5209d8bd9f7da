// Shops: what a trader offers, and his answers.
#include "effects/EffectNum.h"
#include "game/GameScreen.h"
#include "items/Item.h"
#include "items/ItemBoat.h"
#include "items/ItemFashion.h"
#include "items/ItemHair.h"
#include "items/MainMaterial.h"
#include "items/Potion.h"
#include "items/TabChest.h"
#include "items/TabInventory.h"
#include "items/TabShop.h"
#include "net/GlobalService.h"
#include "net/Message.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "ui/MsgDialog.h"
#include "ui/T.h"
#include "ui/TabScreen.h"
#include "world/DataHairServer.h"
#include "world/Player.h"

namespace {

using C = GameCanvas;
using O = MainObject;

// That the window exists does not mean that the player is looking at it, so it must also be the
// current screen.
bool isShopOpen() { return C::tabShopScr && C::currentScreen == C::tabShopScr; }

// -- Prices, and the mark of things that the player already owns ------------------------------------------------------

void markAsOwned(MainItem& item, bool isWorn) {
    // Blue stands for a thing in use and green for one that is merely owned. The line added to the
    // description gets the same colour as the name.
    item.colorName = isWorn ? AvMain::COLOR_BLUE : AvMain::COLOR_GREEN;
    item.addInfoFrist(isWorn ? T::daTrangBi : T::dasuhuu, item.colorName);
}

// The two prices follow directly after the fields of the thing itself, so this must run right
// after the reader of that thing. Equipment has another layout, with one price and its currency.
void readPrices(myReader& in, MainItem& item) {
    item.price = in.readInt();
    item.priceRuby = in.readShort();
}

// -- Rows ------------------------------------------------------------------------------------------------------------

Ref<MainItem> readEquipment(ReadMessenge& reader, const Ref<Message>& msg) {
    // The fields of the item come first, then the currency and one price. Currency 0 means peso
    // and any other value means ruby, so 0 and 500 are shown as 500 peso.
    const auto item = reader.readUpdateItem(msg, false);
    const auto currency = msg->reader().readByte();
    item->price = msg->reader().readInt();
    Potion::addPrice(*item, item->price, currency == 0 ? T::peso : T::ruby);
    return item;
}

// These rows carry no price, so none is added to the description.
Ref<MainItem> readEventPotion(myReader& in) {
    const auto item = make<MainItem>();
    item->ID = in.readShort();
    item->typeObject = in.readByte();
    item->name = item->namepaint = in.text();
    item->idIcon = in.readShort();
    item->isShop = true;
    item->setInfoPotion(in.description());
    return item;
}

Ref<MainItem> readBoatPart(ReadMessenge& reader, const Ref<Message>& msg) {
    const auto item = reader.readUpdateItemBoat(msg);
    readPrices(msg->reader(), *item);
    if (Potion::addPrice(*item)) return item;  // has a price, so the player does not own it yet
    const auto& ship = GameScreen::player->myBoat;
    // myBoat holds the fitted part for each typeBoat. With typeBoat 2 and idPart 7, the part
    // counts as fitted if ship[2] is 7. A typeBoat outside the list counts as owned but not
    // fitted, and the range is tested before the list is read.
    markAsOwned(*item, item->typeBoat >= 0 && item->typeBoat < ship.size() && ship[item->typeBoat] == item->idPart);
    item->colorName = AvMain::COLOR_GREEN;
    return item;
}

Ref<MainItem> readHair(ReadMessenge& reader, const Ref<Message>& msg, int8_t category) {
    const auto item = reader.readUpdateItemHair(msg, category);
    readPrices(msg->reader(), *item);
    item->isShop = true;
    // The row brings no description of its own that is used here: it is taken from the first known
    // record with the same ID. Without such a record, the item stays as readUpdateItemHair made
    // it.
    for (const auto& known : O::dataInfoHair) {
        if (!known || known->id != item->ID) continue;
        item->info = known->info;
        item->setInfoPotion(item->info);
        break;
    }
    const auto& hero = *GameScreen::player;
    // Without a price the player already owns it. Whether he wears it is told by idIcon, not by
    // ID, and it is compared with his hair or his head according to the category.
    if (!Potion::addPrice(*item))
        markAsOwned(*item, item->idIcon == (category == O::CAT_ITEM_HAIR ? hero.hair : hero.head));
    return item;
}

Ref<MainItem> readOutfit(ReadMessenge& reader, const Ref<Message>& msg, int8_t shop) {
    // These are special values of the price, looked at only when addPrice has reported that there
    // is no price to show.
    constexpr int notForSale = -1, aGift = -2;
    const auto item = reader.readUpdateItemFashion(msg);
    readPrices(msg->reader(), *item);
    // This byte belongs to every outfit, so it is read before the return for outfits with a price.
    // Otherwise the next row would start one byte too early.
    item->LvUpgrade = msg->reader().readByte();
    if (Potion::addPrice(*item)) return item;
    if (item->price == notForSale) {
        item->colorName = AvMain::COLOR_RED;
        item->addInfoFrist(T::chuaban, AvMain::COLOR_RED);
    } else if (item->price == aGift) {
        item->addInfoFrist(T::gift, AvMain::COLOR_YELLOW);
    } else {
        // Any other value that gets here means owned. In the shop FASHION_GIFT_EVENT even the
        // outfit that the hero has on is marked as owned, not as worn.
        markAsOwned(*item, item->ID == Player::idFashion && shop != ReadMessenge::FASHION_GIFT_EVENT);
    }
    return item;
}

// Each value is read in a statement of its own, because C++ does not fix the order in which the
// arguments of a call are evaluated. Reading them inside make could mix up the fields.
Ref<MainItem> readFlag(myReader& in) {
    const auto id = in.readShort();
    const auto image = in.readShort();
    const auto name = in.text();
    const auto info = in.description();
    const auto ruby = in.readShort();
    const auto item = make<Potion>(id, image, name, info, ruby);
    Potion::addPrice(*item);
    return item;
}

// Reads what is offered in one row. Returns nothing for a thing that this game does not know.
Ref<MainItem> readRow(ReadMessenge& reader, const Ref<Message>& msg, int8_t category, int8_t shop) {
    // The category is given once for the whole message, not in each row. Each case must read
    // exactly one row, since the next row starts where this one stops. An unknown category reads
    // nothing, so the shop then has no rows.
    switch (category) {
        case O::CAT_ITEM:
            return readEquipment(reader, msg);
        case O::CAT_POTION:
        case O::CAT_POTION_CLAN: {
            const auto item = reader.readUpdatePotion(msg, true, category);
            if (item) Potion::addPrice(*item);
            return item;
        }
        case O::CAT_POTION_MATERIAL: {
            const auto item = reader.readUpdateMaterial(msg, true);
            // When addPrice finds no price in the usual way, the ruby price is written instead.
            if (item && !Potion::addPrice(*item)) Potion::addPrice(*item, item->priceRuby, T::ruby);
            return item;
        }
        case O::CAT_POTION_EVENT:
            return readEventPotion(msg->reader());
        case O::CAT_ITEM_BOAT:
            return readBoatPart(reader, msg);
        case O::CAT_ITEM_HAIR:
        case O::CAT_ITEM_HEAD:
            return readHair(reader, msg, category);
        case O::CAT_ITEM_FASHION:
            return readOutfit(reader, msg, shop);
        case O::CAT_ICON_CLAN:
            return readFlag(msg->reader());
        default:
            return {};
    }
}

// -- The window ------------------------------------------------------------------------------------------------------

void showShop(int8_t shop, const std::string& name, int8_t category, const Ref<mVector<MainItem>>& rows) {
    // The shop decides whether this is the chest, but the category decides whether flags are sold.
    // The chest shows Player::vecChest and makes no use of the rows.
    const bool isChest = shop == ReadMessenge::CHEST, isFlags = category == O::CAT_ICON_CLAN;
    const auto window = make<TabScreen>(MainTab::xTab, MainTab::PAPER_NORMAL);
    C::tabShopScr = window;
    const auto pages = make<mVector<MainTab>>();
    // A clan pays for its flags. Only the first flag is paid by the hero who founds the clan.
    window->isShopClan = shop == ReadMessenge::INVEN_CLAN || (isFlags && GameScreen::player->clan);
    // The first page is what the buyer owns: the clan's things for INVEN_CLAN, otherwise the
    // hero's. A shop for flags outside INVEN_CLAN goes without this page.
    if (shop == ReadMessenge::INVEN_CLAN) {
        C::tabInvenClan =
            make<TabInventory>(T::tabInven, Player::vecInvenClan, MainTabShop::INVENTORY_CLAN, MainTab::xTab);
        C::tabInvenClan->initCmd();
        pages->addElement(C::tabInvenClan);
    } else if (!isFlags) {
        pages->addElement(C::tabInven);
    }
    // tabInven is one shared page that outlives this window, so its type is set at each opening.
    // It must exist even when it is not among the pages.
    C::tabInven->setTypeInven(isChest ? MainTabShop::INVENTORY_CHEST : MainTabShop::INVENTORY_SHOP);
    if (isChest) {
        const auto chest = make<TabChest>(name, Player::vecChest, MainTab::xTab);
        chest->initCmd();
        pages->addElement(chest);
    } else {
        pages->addElement(make<TabShop>(name, rows, shop, MainTab::xTab));
    }
    window->addVecTab(pages);
    // The index depends on the pages added above. With the hero's things at 0, the shop or chest
    // is at 1. A shop for flags has a single page, so 1 would point past its end.
    window->idSelect = isFlags ? 0 : 1;
    window->Show(C::gameScr);
    window->typeCurrent = isChest ? TabScreen::TAB : TabScreen::INFO;
}

}  // namespace

void ReadMessenge::Shop_NPC(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto shop = in.readByte();
    const auto name = in.text();
    const auto category = in.readByte();
    const auto rows = make<mVector<MainItem>>();
    // Rows that come back empty are left out, so the window can hold fewer than the message
    // announced. All rows share one position in the message.
    for (int left = in.readShort(); left > 0; left--)
        if (const auto row = readRow(*this, msg, category, shop)) rows->addElement(row);
    // The marks for fitted parts were made while the rows were read, from myBoat as it was then.
    if (category == O::CAT_ITEM_BOAT) GlobalService::gI()->Update_Part_Boat();
    showShop(shop, name, category, rows);
}

void ReadMessenge::Buy_Item_Shop(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto id = in.readShort();
    const auto category = in.readByte();
    if (!isShopOpen()) return;
    const auto& pages = C::tabShopScr->vecTabs;
    // All pages are told, because the thing bought can matter to the page of the shop as well as
    // to the page of what the buyer owns.
    for (int i = 0; i < pages->size(); i++) pages->elementAt(i)->updateBuyItem(id, category);
}

void ReadMessenge::Buy_Potion_Ok(const Ref<Message>& msg) {
    const auto text = msg->reader().text();
    MsgDialog::addEff(make<EffectNum>(text, 0, 0, EffectNum::COLOR_EFF_CRI));
}

// Reads news of the cargo that the hero is to carry.
void ReadMessenge::Ship(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto action = in.readByte();
    const auto text = in.readUTF();
    // Actions outside this range are dropped before any screen or dialog changes.
    if (action < GlobalService::SHIP_CHANGE || action > GlobalService::SHIP_ERROR) return;
    if (action == GlobalService::SHIP_START && isShopOpen()) C::gameScr->Show();
    C::Start_Normal_Only_CmdClose_DiaLog(text);
    // Only SHIP_CHANGE is followed by one more short, for the new cargo. The cargo is kept even
    // when no shop is open, but the flag for the shop's pages is raised only when one is.
    if (action != GlobalService::SHIP_CHANGE) return;
    MainTabShop::itemShipCur = make<MainItem>(O::CAT_POTION, int16_t(-1), in.readShort());
    if (isShopOpen()) MainTabShop::isUpdateItemShip = true;
}
