/*
 * Runs a trader's page, from selecting a thing and trying it on to sending the purchase to the
 * server. `create` stores the kind of shop first, since the commands, the questions and the figure
 * depend on it. `getMenuActionItem` then keeps the selected thing in `itemCur`, and
 * `commandPointer` acts on `itemCur` when a command is pressed. Sending a purchase marks nothing
 * as owned: `updateBuyItem` does that by setting both prices to zero, and `updateTrangBi` relies
 * on these zeros. The figure and the commands are static, so the pages share them.
 */
#include "items/TabShop.h"

#include "character/ScreenUpgrade.h"
#include "game/GameScreen.h"
#include "items/ItemBoat.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "platform/mGraphics.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/Player.h"

using C = GameCanvas;

namespace {

// The numbers of the commands (commandPointer).
enum {
    // New numbers must differ from each other and from CMD_MENU, because one switch in
    // `commandPointer` handles them all.
    CMD_ASK_TO_CONFIRM = 3,
    CMD_ASK_QUANTITY = 4,
    CMD_BUY = 5,
    CMD_SET_OFF_WITH_CARGO = 11,
    CMD_CHANGE_CARGO = 12,
    CMD_USE = 13,
    CMD_QUICK_BUY = 14,
    CMD_WORKSHOP = 15,
    CMD_STONE_WORKSHOP_MENU = 16,
    CMD_OPEN_STONE_WORKSHOP = 17
};
// What the player is about to buy, as the sub-index of CMD_ASK_TO_CONFIRM. A look is an outfit, hair or a head.
enum { aThing = 0, aLook = 1, aFlag = 2, aGift = 3 };

// Given to addWearingHair() and addWearingFashion() instead of a slot: dresses the shop's figure like the hero.
constexpr int ownLook = -1;
// One kind of hair changes its colour. It has a number for each of its three colours: this one and the next two.
constexpr int16_t changingHair = 772;

auto server() { return GlobalService::gI(); }

std::string amountOf(int amount, const std::string& currency) { return std::to_string(amount) + " " + currency; }

// Peso goes before ruby: with a price of 500 and a ruby price of 3 this gives 500 peso. If both
// are 0 it gives 0 ruby, so `askToConfirmPurchase` checks for a price before it shows the cost.
std::string priceOf(const MainItem& item) {
    return item.price > 0 ? amountOf(item.price, T::peso) : amountOf(item.priceRuby, T::ruby);
}

// Lets the description of an item begin with the words that the hero owns it, or that he wears it.
void markOwned(MainItem& item, bool isWorn) {
    // `updateTrangBi` can mark the same item many times. The old lines go first, so that "worn"
    // and "owned" do not pile up.
    item.vecInfo->removeAllElements();
    item.colorName = isWorn ? AvMain::COLOR_BLUE : AvMain::COLOR_GREEN;
    item.addInfoFrist(isWorn ? T::daTrangBi : T::dasuhuu, item.colorName);
    item.isShop = true;
    item.setInfoPotion(item.info);
}

// Leaves the hat alone, so each caller sets it. Without a hero the figure keeps the look it had.
void dressLikeHero(MainObject& figure) {
    const auto& hero = GameScreen::player;
    if (!hero) return;
    figure.sethead(hero->head);
    figure.sethair(hero->hair);
    figure.body = hero->body;
    figure.leg = hero->leg;
    figure.weapon = hero->weapon;
    figure.clazz = hero->clazz;
    figure.nFrameEffHair = figure.nFrameEffHead = 0;
    figure.setHeadBigBody();
}

// Opens the workshop for dials or super upgrades if the player was there last, otherwise the one for plain upgrades.
void openWorkshop() {
    if (ScreenUpgrade::curTypeShop == ScreenUpgrade::RE_CUONG_HOA_DIAL)
        server()->Upgrade_Dial(ReadMessenge::UPGRADE_STEP_OPEN_UPGRADE, 0, 0, 0);
    else if (ScreenUpgrade::curTypeShop == ScreenUpgrade::RE_SIEU_NANGCAPITEM)
        server()->Upgrade_Super_Item(ReadMessenge::UPGRADE_STEP_OPEN_UPGRADE, 0, 0, 0);
    else
        server()->Upgrade_Item(ReadMessenge::UPGRADE_STEP_OPEN_UPGRADE, 0, 0);
}

}  // namespace

// `typeNPCShop` must be set before `tryOn` and `initCmd`, which both read it. The figure is made
// only once and then reused, so `tryOn(nullptr)` is needed to remove what an earlier page left on
// it.
void TabShop::create(const std::string& name, const Ref<mVector<MainItem>>& vec, int8_t typeShop, int xWindow) {
    typeNPCShop = typeShop;
    MainTabShop::create(name, vec, vec->size(), xWindow);
    indexIconTab = typeShop == SHOP_MATERIALS ? MATERIALS_ICON : EQUIPMENT_ICON;
    if (!objPaint) objPaint = make<MainObject>();
    tryOn(nullptr);
    cmdShip = command(T::ship, CMD_SET_OFF_WITH_CARGO);
    cmdChangeShip = command(T::changeship, CMD_CHANGE_CARGO);
    cmdUse = command(T::cmdUse, CMD_USE);
    cmdDonotUse = command(T::thaora, CMD_USE);
    initCmd();
    beginFocus();
}

// Replaces the static commands, whose targets and sub-indexes then fit this shop. The kind of shop
// matters for `cmdBuyHair`: its sub-index decides whether the question mentions the cost.
void TabShop::initCmd() {
    const bool isGift = typeNPCShop == SHOP_FASHION_EVENT || typeNPCShop == SHOP_FASHION_GIFT;
    cmdMenu = command(T::select, CMD_MENU);
    cmdBuyHair = command(T::select, CMD_ASK_TO_CONFIRM, isGift ? aGift : aLook);
    cmdBuyPotion = command(T::cmdBuy, CMD_ASK_QUANTITY);
    cmdBuyItem = command(T::cmdBuy, CMD_ASK_TO_CONFIRM, aThing);
    cmdBuyIconClan = command(T::select, CMD_ASK_TO_CONFIRM, aFlag);
    cmdOpenRebuildItem = command(T::Upgrade, CMD_WORKSHOP);
    cmdOpenMenuDaKham = command(T::menu, CMD_STONE_WORKSHOP_MENU);
}

bool TabShop::sellsOutfits() const {
    return typeNPCShop == SHOP_FASHION || typeNPCShop == SHOP_FASHION_EVENT || typeNPCShop == SHOP_FASHION_GIFT;
}

// Besides returning the commands, this changes `itemCur` and the figure. An empty place keeps the
// previous `itemCur`, but gives the figure the hero's own look again.
MainItem::Commands TabShop::getMenuActionItem() {
    const auto item = vecShop->elementAt(IdSelect);
    if (item) itemCur = item;
    // Where things can only be looked at, the item still becomes `itemCur`, but it offers no
    // commands and is not tried on.
    if (item && !isSelect) return {};
    tryOn(item);
    return item ? item->getActionShop(typeNPCShop) : Commands();
}

Ref<iCommand> TabShop::getCmdLeft() {
    return typeNPCShop == SHOP_STONES      ? cmdOpenMenuDaKham
           : typeNPCShop == SHOP_MATERIALS ? cmdOpenRebuildItem
                                           : nullptr;
}

// -- Buying ----------------------------------------------------------------------------------------------------------

void TabShop::commandPointer(int index, int subIndex) {
    switch (index) {
        case CMD_ASK_TO_CONFIRM:
            if (itemCur) askToConfirmPurchase(subIndex);
            return;
        case CMD_ASK_QUANTITY:
            if (itemCur) {
                // An exchange always hands out one piece, so the choice of a quantity is skipped.
                if (isExchange())
                    askToConfirmPurchase(aThing);
                else
                    askQuantity();
            }
            return;
        case CMD_BUY:
            if (!itemCur) return;
            buy(1);
            return C::Start_Waiting_DiaLog(T::pleaseWaiting, C::withCloseButton);
        case CMD_QUICK_BUY:
            // A press is dropped while `tickbuy` is 1 or more. As this button buys without a
            // further question, a quick second press could otherwise buy again.
            if (!itemCur || tickbuy >= 1 || !OnePress::acceptPress(OnePress::Purchase)) return;
            tickbuy = 5;
            return buy(subIndex);  // the quantity
        // `cmdUse` and `cmdDonotUse` both arrive here and send the same request; only their labels
        // differ.
        case CMD_USE:
            if (!itemCur) return;
            server()->Use_Item(itemCur->ID, itemCur->typeObject);
            return C::Start_Normal_Only_CmdClose_DiaLog(T::pleaseWaiting);
        case CMD_MENU:
            return showMenu(getMenuActionItem(), T::menu);
        case CMD_SET_OFF_WITH_CARGO:
            if (!OnePress::acceptPress(OnePress::Cargo)) return;
            return server()->Ship(GlobalService::SHIP_START);
        case CMD_CHANGE_CARGO:
            if (!OnePress::acceptPress(OnePress::Cargo)) return;
            return server()->Ship(GlobalService::SHIP_CHANGE);
        case CMD_WORKSHOP:
            return openWorkshop();
        case CMD_STONE_WORKSHOP_MENU:
            return getMenuDaKham();
        case CMD_OPEN_STONE_WORKSHOP:
            return server()->Upgrade_Item(int8_t(subIndex), 0, 0);  // subIndex says which workshop
        default:
            return;
    }
}

// `itemCur` must not be null; `commandPointer` checks it before each call. The count is sent as 16
// bits, so entries of `mNumBuyRuby` must not exceed 32767.
void TabShop::buy(int count) {
    server()->Buy_Item_Potion(typeNPCShop, itemCur->ID, int16_t(count), itemCur->typeObject);
}

// Needs a non-null `itemCur`. Every question leads to CMD_BUY, which buys one piece.
void TabShop::askToConfirmPurchase(int what) {
    const auto& item = *itemCur;
    const auto ask = [&](const std::string& question, const std::string& button) {
        C::Start_Normal_DiaLog(question, command(button, CMD_BUY, 1), C::withCloseButton);
    };
    const auto choice = T::banmuonchon + item.namepaint;
    // Stays empty for a thing without a price, so that no cost of 0 is shown.
    const auto cost = item.price > 0 || item.priceRuby > 0 ? T::price + " " + priceOf(item) + "." : "";
    // Must come before the tests of `what`: an exchange has its own wording and button, whatever
    // `what` says.
    if (isExchange()) return ask(choice + ".", T::doiqua);
    if (what == aGift) return ask(choice + "?", T::select);
    if (what == aFlag) return ask(choice + T::lamcohieu + (cost.empty() ? "" : " " + cost), T::select);
    if (what == aLook) return ask(T::hoiMuaItem + item.namepaint + "?\n" + cost, T::cmdBuy);
    ask(T::hoiMuaItem + "1 " + item.namepaint + "?", T::cmdBuy);
}

void TabShop::askQuantity() {
    const auto buttons = make<mVector<iCommand>>();
    // Each quantity travels as the sub-index of its button. With {1, 10} the buttons read x1 and
    // x10, and the second one makes CMD_QUICK_BUY call `buy(10)`.
    for (const int count : mNumBuyRuby) {
        const auto button = command("x" + std::to_string(count), CMD_QUICK_BUY, count);
        if (C::isTouch) button->levelSmall = 3;  // narrower than others
        buttons->addElement(button);
    }
    C::Start_Normal_DiaLog_New(T::hoiMua + "\n(" + priceOf(*itemCur) + " / 1 " + T::mon + ")", buttons,
                               C::withCloseButton, itemCur->name);
}

// The sub-index of each entry is the step that CMD_OPEN_STONE_WORKSHOP passes on to the server, so
// it must fit into 8 bits.
void TabShop::getMenuDaKham() {
    showMenu(commandList({command(T::tabkhamda, CMD_OPEN_STONE_WORKSHOP, ReadMessenge::UPGRADE_STEP_OPEN_KHAM),
                          command(T::tabupgradeDa, CMD_OPEN_STONE_WORKSHOP, ReadMessenge::UPGRADE_STEP_OPEN_GHEP_DA),
                          command(T::tabdutlo, CMD_OPEN_STONE_WORKSHOP, ReadMessenge::UPGRADE_STEP_OPEN_DUT),
                          command(T::tablayda, CMD_OPEN_STONE_WORKSHOP, ReadMessenge::UPGRADE_STEP_OPEN_TACH_DA)}),
             T::menu);
}

// -- What the player owns --------------------------------------------------------------------------------------------

void TabShop::updateBuyItem(int16_t id, int8_t type) {
    const auto item = MainItem::getItemVec(type, id, vecShop);
    if (!item) return;
    // Zero in both prices is the mark of ownership that `updateTrangBi` looks for. With one price
    // left, the item would count as unsold there.
    item->price = item->priceRuby = 0;
    markOwned(*item, false /* not worn */);
    // The commands on screen belong to `itemCur`, so they are fetched anew only if that item has
    // changed.
    if (item == itemCur) setPosCmd(getMenuActionItem());
}

// Needs a hero. Goes through the whole shop, because putting one thing on also takes the mark
// "worn" from another.
void TabShop::updateTrangBi() {
    const auto& hero = *GameScreen::player;
    for (int i = 0; i < vecShop->size(); i++) {
        auto& item = *vecShop->elementAt(i);
        // What the player owns has no price.
        if (item.price != 0 || item.priceRuby != 0) continue;
        // `typeBoat` is the place of the part in the ship and serves as an index into `myBoat`,
        // hence the range check. A part outside the range stays unmarked.
        if (typeNPCShop == SHOP_BOAT && item.typeBoat >= 0 && item.typeBoat < hero.myBoat.size())
            markOwned(item, hero.myBoat[item.typeBoat] == item.idPart);
        else if (typeNPCShop == SHOP_HAIR || typeNPCShop == SHOP_HEAD)
            markOwned(item, item.idIcon == (typeNPCShop == SHOP_HAIR ? hero.hair : hero.head));
        else if (typeNPCShop == SHOP_FASHION || typeNPCShop == SHOP_FASHION_EVENT)
            markOwned(item, item.ID == Player::idFashion);
    }
    setPosCmd(getMenuActionItem());
}

// -- Trying on -------------------------------------------------------------------------------------------------------

void TabShop::tryOn(const Ref<MainItem>& item) {
    // Outfits consist of several parts and take their own way; hair and heads are a single number,
    // `idIcon`. In shops without a figure nothing happens.
    if (sellsOutfits()) {
        // addWearingFashion() only asks whether its first argument is ownLook, so any slot will do.
        if (item) return addWearingFashion(MainObject::WEAR_HAIR, item->mWearing);
        return addWearingFashion(ownLook, {});
    }
    if (!hasFigure()) return;
    if (!item) return addWearingHair(ownLook, 0);
    addWearingHair(typeNPCShop == SHOP_HAIR ? MainObject::WEAR_HAIR : MainObject::WEAR_HEAD, item->idIcon);
}

void TabShop::addWearingHair(int type, int16_t value) {
    auto& figure = *objPaint;
    // Returns before `hairEff` is touched, since a head has no changing colours.
    if (type == MainObject::WEAR_HEAD) return figure.sethead(value);
    hairEff = type == ownLook ? int16_t(-1) : value;
    if (type == ownLook) {
        // The figure is shared, so it may still wear the hat that `addWearingFashion` gave it.
        figure.hat = -1;
        return dressLikeHero(figure);
    }
    figure.resetPart();
    figure.sethair(value);
    figure.nFrameEffHair = figure.nFrameEffHead = 0;
}

// Starts from the hero's look each time; otherwise parts of the outfit tried before could remain
// under the new one.
void TabShop::addWearingFashion(int type, const Array<int16_t>& mwearing) {
    auto& figure = *objPaint;
    dressLikeHero(figure);
    if (GameScreen::player) figure.hat = GameScreen::player->hat;
    if (type == ownLook) return;
    figure.setWearingIsNull(mwearing);
    // Repeated because `dressLikeHero` did this before the outfit was put on.
    figure.setHeadBigBody();
}

// The hat changes every 100 ticks, so on and off together take 200.
void TabShop::updateInshop() {
    if (!hasFigure() || !objPaint) return;
    // The figure takes its hat off and puts it on again, so that the player sees the hair.
    if (C::gameTick % 100 == 0) objPaint->isDonotShowHat = !objPaint->isDonotShowHat;
    if (typeNPCShop != SHOP_HAIR || hairEff != changingHair || C::gameTick % 60 != 0) return;
    // `hairEff` stays 772 while the figure's hair changes, so the test above keeps holding. With
    // `demhairEff` at 2 the figure gets 774, and (2 + 1) % 3 makes 772 the next.
    objPaint->sethair(int16_t(changingHair + demhairEff));
    objPaint->nFrameEffHair = 0;
    demhairEff = int16_t((demhairEff + 1) % 3);
}

void TabShop::paintShowBoat(mGraphics& g, int x, int y) {
    if (hasFigure()) {
        objPaint->paintShadow(g, x, y + 4);
        objPaint->paintCharShow(g, x, y + 4, MainObject::DIR_LEFT, true);
        return;
    }
    // The hero's own ship, with the selected part in its place.
    const auto& parts = GameScreen::player->myBoat;
    if (typeNPCShop != SHOP_BOAT || parts.empty()) return;
    // The given `x` is only for the figure. The ship stands midway between the page's left border
    // and `xCurBegin`.
    x = (xTab + wLeftBorder + xCurBegin) / 2;
    for (int i = 0; i < parts.size(); i++) {
        // Only the part in the same place as the selected one is exchanged; the other places show
        // what the hero owns.
        const bool isTriedOn = itemCur && itemCur->typeBoat == i;
        ItemBoat::paintPartBoat(g, isTriedOn ? itemCur->idPart : parts[i], i, x, y, 0, 0);
    }
    // A pirate flag flies from the mast. The shop always shows the same one.
    ItemBoat::paintPartBoat(g, 0 /* not used for a flag */, ItemBoat::firstPirateFlag, x, y, 0, 0);
}

void TabShop::paintItemCur(mGraphics& g, const Ref<MainItem>& item, int x, int y) {
    // Marks the cargo that the hero is to carry.
    const auto& cargo = itemShipCur;
    // Compares type and id, not the objects themselves, so the mark also appears when the cargo is
    // a different object for the same thing.
    if (typeNPCShop == SHOP_CARGO && cargo && cargo->typeObject == item->typeObject && cargo->ID == item->ID)
        g.drawImage(imgcheck, x, y, anchorBottomRight);
}
