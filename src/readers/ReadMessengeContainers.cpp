// The bag, the chest and the clan store: the server keeps them, and tells what changes.
#include <algorithm>
#include <cstdlib>

#include "effects/EffectNum.h"
#include "events/QuayOcSenScreen.h"
#include "game/GameScreen.h"
#include "game/Hotkey.h"
#include "game/Interface_Game.h"
#include "items/AuctionScreen.h"
#include "items/Item.h"
#include "items/MainMaterial.h"
#include "items/Potion.h"
#include "items/Quest_Potion.h"
#include "items/TabInventory.h"
#include "items/Uniform.h"
#include "net/Message.h"
#include "platform/lists.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "ui/TabScreen.h"
#include "world/Player.h"

namespace {

using C = GameCanvas;
using HUD = Interface_Game;
using Items = Ref<mVector<MainItem>>;

// A null screen counts as not open, even when there is no current screen either, so callers need
// no null check of their own.
bool isOpen(const Ref<MainScreen>& screen) { return screen && C::currentScreen == screen; }
bool isHeroOrShopWindowOpen() { return isOpen(C::tabAllScr) || isOpen(C::tabShopScr); }

// Empties the slots but keeps the hot key objects, which can then take another item. The same id
// may sit in several slots, so the search goes on after a hit.
void clearHotKeysOf(int id) {
    for (const auto& row : Player::hotkeyPlayer)
        for (const auto& hot : row)
            if (hot && hot->itemcur && hot->itemcur->ID == id) hot->itemcur = nullptr;
}

// Lowers the flag but never raises it: with 30 of 30 places taken the flag stays as it was, with
// 29 of 30 it is cleared. Call it after the bag or its size has changed.
void noteFreeRoom() {
    if (Player::vecInventory->size() < Player::maxInventory) Player::isFullInven = false;
}

// Updates what depends on the bag: for equipment, the marks on items of the player's saved sets (Uniform); for
// potions, the hot keys that hold them.
void refreshMarksOrHotKeys(int8_t category) {
    const auto& bag = Player::vecInventory;
    if (category == MainObject::CAT_ITEM) Uniform::checkIndexItem(false);
    // The category is tested in the loop condition, so for anything but potions the bag is not
    // walked at all.
    for (int i = 0; category == MainObject::CAT_POTION && i < bag->size(); i++)
        if (bag->elementAt(i)->typeObject == category) Hotkey::checkUpdatePotion(bag->elementAt(i));
}

// The flag is set whichever screen is shown, but updateInfo runs only while the hero's window is
// the current screen.
void refreshPages() {
    TabScreen::isRefresh = true;
    if (isOpen(C::tabAllScr)) C::tabInven->updateInfo();
}

enum { moneyAndGems = 0, tickets = 1 };  // the contents of the panel that slides over the map
void slidePanelIn(int content) {
    HUD::typeShowMoney = content;
    // Starts the counter again from 40, also when the panel is already out.
    HUD::tickeffShowMoney = 40;
}

// -- Numbers that float up -------------------------------------------------------------------------------------------

constexpr int8_t colorOfMoney = 10;
using enum AvMain::MoneyFrame;

// Gives the signed difference, so 50 now and 80 before makes "-30". Equal amounts would give "-0",
// which is why the callers compare first.
std::string textOfChange(int64_t now, int64_t before) {
    // Subtracts the smaller from the larger as unsigned numbers, because the distance between two
    // int64_t values can be too big for an int64_t.
    const auto apart = uint64_t(std::max(now, before)) - uint64_t(std::min(now, before));
    return (now > before ? "+" : "-") + std::to_string(apart);
}

void floatOverHero(const std::string& text, int icon) {
    const auto& hero = GameScreen::player;
    // y has to be declared before x, since x is worked out from it.
    const int y = hero->y - hero->hOne, x = EffectNum::xBesideOthers(text, hero->x, y, colorOfMoney);
    GameScreen::addEffectNumImage(text, x, y, colorOfMoney, AvMain::fraMoney, icon);
}

// `dy` keeps the currencies apart when one message changes several: peso use 10, rubies 23, and
// topaz or points 36.
void floatOnPage(const std::string& text, int icon, int dy) {
    TabScreen::addEffectNumImage(text, MainTab::xMoney - 20, MainTab::yMoney + dy, colorOfMoney, AvMain::fraMoney,
                                 icon);
}

// Reads the hero's other currencies, which stand at the end of the message about any container's money.
void readOtherMoney(myReader& in) {
    // The hero is dereferenced without a test, so he must exist before a message about money is
    // read.
    auto& hero = *GameScreen::player;
    // For each of the three currencies the new amount is compared with the hero's old one before
    // it is stored. Stored first, the two would be equal and no number would appear.
    const auto topaz = in.readInt();
    if (topaz != hero.vnd && isOpen(C::tabMarketScr)) floatOnPage(textOfChange(topaz, hero.vnd), TOPAZ, 36);
    hero.vnd = topaz;
    const auto medals = in.readInt();
    // The value is read and stored whether or not a screen is open to show the change. Only the
    // floating number depends on the screen.
    if (medals != hero.bua && isOpen(AuctionScreen::instance))
        AuctionScreen::addEffectNumImage(textOfChange(medals, hero.bua), MainTab::xMoney - 10, MainTab::yMoney + 36,
                                         colorOfMoney, AvMain::fraMoney, MEDAL);
    hero.bua = medals;
    const auto points = in.readInt();
    if (points != hero.diemNap && isHeroOrShopWindowOpen()) floatOnPage(textOfChange(points, hero.diemNap), POINTS, 36);
    hero.diemNap = points;
}

void readMoneyOfHero(ReadMessenge& reader, myReader& in) {
    const auto peso = in.readLong();
    const auto ruby = in.readInt();
    const auto ticket = in.readShort();
    // Must come before the assignments below: updateMoney compares the new amounts with those
    // still held by the hero and Player, and stores nothing itself.
    reader.updateMoney(peso, ruby, ticket);
    GameScreen::player->peso = peso;
    GameScreen::player->gem = ruby;
    Player::ticket = ticket;
    Player::maxTicket = in.readShort();
    const auto arenaTickets = in.readByte();
    const auto maxArenaTickets = in.readByte();
    const auto keys = in.readByte();
    const auto maxKeys = in.readByte();
    // Compares before the new values are stored. A change in either direction brings the panel in,
    // but a change of just the maximum does not.
    if (arenaTickets != Player::PvPticket || keys != Player::keyBoss) slidePanelIn(tickets);
    Player::PvPticket = arenaTickets;
    Player::maxPvPticket = maxArenaTickets;
    Player::keyBoss = keys;
    Player::maxKeyboss = maxKeys;
}

void readMoney(ReadMessenge& reader, myReader& in, int8_t container) {
    if (container == ReadMessenge::INVEN) {
        readMoneyOfHero(reader, in);
    } else {
        // The clan store has these two values too, and they are dropped here. They must still be
        // read, or readOtherMoney would start 12 bytes too early.
        const auto peso = in.readLong();
        const auto ruby = in.readInt();
        if (container == ReadMessenge::CHEST) {
            Player::Chestpeso = peso;
            Player::Chestgem = ruby;
        }
    }
    readOtherMoney(in);
}

// -- Contents --------------------------------------------------------------------------------------------------------

bool isItemCategory(int8_t category) {
    using O = MainObject;
    // Acts as a gate before readItem, whose default branch would otherwise read an unknown
    // category as if it were a potion.
    return category == O::CAT_ITEM || category == O::CAT_POTION || category == O::CAT_POTION_CLAN ||
           category == O::CAT_POTION_QUEST || category == O::CAT_POTION_MATERIAL;
}

// Each category has its own layout in the message. Potions and clan potions share the default
// branch, which passes the category on. The result may be null, and the callers test for that.
Ref<MainItem> readItem(ReadMessenge& reader, const Ref<Message>& msg, int8_t category) {
    constexpr bool isShop = false;
    switch (category) {
        case MainObject::CAT_ITEM:
            return reader.readUpdateItem(msg, isShop);
        case MainObject::CAT_POTION_QUEST:
            return reader.readUpdateQuestPotion(msg);
        case MainObject::CAT_POTION_MATERIAL:
            return reader.readUpdateMaterial(msg, isShop);
        default:
            return reader.readUpdatePotion(msg, isShop, category);
    }
}

// An item is identified by category and id together. A known one is replaced at its old position,
// so the order of the list stays; a new one goes through addWithin with the limit. `item` must not
// be null.
void put(const Ref<MainItem>& item, const Items& vec) {
    constexpr int mostItems = 2000;
    const auto old = MainItem::getItemVec(item->typeObject, item->ID, vec);
    if (old)
        vec->set(vec->indexOf(old), item);
    else
        addWithin(mostItems, vec, item);
}

void remove(int8_t category, int id, const Items& vec, int8_t container) {
    if (const auto item = MainItem::getItemVec(category, int16_t(id), vec)) {
        // Other code may still hold a reference to the item after it leaves the list, so the
        // object itself is marked as gone and its count set to 0.
        item->isRemove = true;
        item->numPotion = 0;
        vec->removeElement(item);
    }
    // Restricted to the bag, because hot keys use potions from there: deleting a chest potion with
    // the same id must leave them alone. It runs even if the item was not found.
    if (container == ReadMessenge::INVEN && category == MainObject::CAT_POTION) clearHotKeysOf(id);
    refreshPages();
}

// For the clan store nothing is read and nothing changes.
void readSize(myReader& in, int8_t container) {
    if (container == ReadMessenge::CHEST) {
        Player::maxChest = in.readShort();
        // The new size is already stored at this point. What follows merely passes it to chest
        // tabs of a shop window that is open.
        if (!isOpen(C::tabShopScr)) return;
        const auto& tabs = C::tabShopScr->vecTabs;
        for (int i = 0; i < tabs->size(); i++)
            if (tabs->elementAt(i)->indexIconTab == MainTab::CHEST_ICON) tabs->elementAt(i)->maxSize = Player::maxChest;
    } else if (container == ReadMessenge::INVEN) {
        Player::maxInventory = in.readShort();
        // Either page may not have been made yet, hence the null test.
        for (const auto& bag : {C::tabInven, C::tabInvenMarket})
            if (bag) bag->resize(Player::maxInventory);
    }
}

}  // namespace

void ReadMessenge::update_Inventory(const Ref<Message>& msg) {
    update_InVen_Or_Chest(msg, Player::vecInventory, INVEN);
}

void ReadMessenge::update_Chest(const Ref<Message>& msg) { update_InVen_Or_Chest(msg, Player::vecChest, CHEST); }

void ReadMessenge::update_Inven_Clan(const Ref<Message>& msg) {
    update_InVen_Or_Chest(msg, Player::vecInvenClan, INVEN_CLAN);
}

// Handles the three containers alike. The message starts with an action and a category; the
// category is there for money and size as well, and the refresh at the end uses it whatever the
// action was.
void ReadMessenge::update_InVen_Or_Chest(const Ref<Message>& msg, const Ref<mVector<MainItem>>& vec,
                                         int8_t typeInvenOrChest) {
    auto& in = msg->reader();
    const auto action = in.readByte();
    const auto category = in.readByte();
    switch (action) {
        case UPDATE_ALL: {
            // Comes before the new items are read, so that it works on the old contents and not on
            // what the loop adds.
            MainItem::removeUpdateItemVec(category, vec);
            const auto n = in.readByte();
            // With an unknown category the loop does not start. An item that comes back null is
            // skipped, and reading goes on with the next.
            for (int i = 0; i < n && isItemCategory(category); i++)
                if (const auto item = readItem(*this, msg, category)) vec->addElement(item);
            break;
        }
        case ADD_REPLACE:
            if (isItemCategory(category)) {
                const auto item = readItem(*this, msg, category);
                // Nothing has changed in this case, so the sorting and refreshing below are left
                // out too.
                if (!item) return;
                put(item, vec);
            }
            MainTabShop::isSortInven = true;
            break;
        case DELETE:
            remove(category, in.readShort(), vec, typeInvenOrChest);
            break;
        case UPDATE_MONEY:
            readMoney(*this, in, typeInvenOrChest);
            break;
        case SIZE_CHEST:
            readSize(in, typeInvenOrChest);
            break;
        default:
            break;
    }
    TabScreen::isRefresh = true;
    if (typeInvenOrChest == INVEN) {
        // Comes after the switch because deleting, replacing the contents and enlarging the bag
        // can each make room.
        noteFreeRoom();
        refreshMarksOrHotKeys(category);
    }
    // Sorting is put off until the hero's or the shop window is open. If neither is, the flag
    // stays set after this message.
    if (MainTabShop::isSortInven && isHeroOrShopWindowOpen()) {
        MainItem::SortVecItem(vec);
        MainTabShop::isSortInven = false;
    }
}

// Reads how many are left of a potion that the hero has used.
void ReadMessenge::use_Potion(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto id = in.readShort();
    const auto& bag = Player::vecInventory;
    // If the bag has no such potion, the rest of the message is left unread.
    const auto potion = MainItem::getItemVec(MainObject::CAT_POTION, id, bag);
    if (!potion) return;
    potion->numPotion = in.readShort();
    // The description ends with the count, so it is made anew.
    potion->vecInfo->removeAllElements();
    potion->setInfoPotion(potion->info);
    // Stands before the test for an empty stack, so the effect also shows for the last potion.
    if (potion->Hp_Mp_Other == Potion::POTION_HP || potion->Hp_Mp_Other == Potion::POTION_MP)
        GameScreen::interfaceGame->addEffCurrent(potion);
    if (potion->numPotion > 0) return;
    // Both references are dropped, whichever potion ran out, so that neither can keep pointing at
    // the one removed next.
    GameScreen::player->hpPoi = GameScreen::player->mpPoi = nullptr;
    bag->removeElement(potion);
    // Needs the bag's new size, so it must follow the removal.
    noteFreeRoom();
    clearHotKeysOf(id);
    refreshPages();
}

// `xu` are the peso that the hero now has, `luong` his rubies.
void ReadMessenge::updateMoney(int64_t xu, int luong, int ticket) {
    // Only shows the changes; the caller stores the new amounts afterwards. The open screen
    // decides where a number floats: on the page in a window, over the hero on the map.
    const auto& hero = GameScreen::player;
    const bool isMapShown = isOpen(C::gameScr);
    if (xu != hero->peso) {
        const auto text = textOfChange(xu, hero->peso);
        if (isHeroOrShopWindowOpen()) floatOnPage(text, PESO, 10);
        if (isMapShown) floatOverHero(text, PESO);
    }
    if (luong != hero->gem) {
        const auto text = textOfChange(luong, hero->gem);
        if (isHeroOrShopWindowOpen()) floatOnPage(text, RUBY, 23);
        if (isMapShown) {
            floatOverHero(text, RUBY);
            // A change of rubies brings the panel in, while a change of peso alone just floats a
            // number.
            slidePanelIn(moneyAndGems);
        }
        if (const auto& wheel = QuayOcSenScreen::instance; isOpen(wheel))
            wheel->addEffectNumImage(text, MainTab::xMoney - 10, MainTab::yMoney + 36, colorOfMoney, AvMain::fraMoney,
                                     RUBY);
    }
    // Only a loss is shown: going from 5 tickets to 4 floats "-1", while a refill from 4 to 5
    // passes without a number.
    if (ticket < Player::ticket && isMapShown) {
        floatOverHero(textOfChange(ticket, Player::ticket), TICKET);
        slidePanelIn(tickets);
    }
}
