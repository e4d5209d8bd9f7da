/*
 * Runs the bag page in its variants: the plain bag, the clan's, the market's, badges and pets.
 * create stores the variant and initCmd makes the commands for it, so they must run in that order.
 * getMenuActionItem turns the selection into itemCur and its buttons. commandPointer offers each
 * command first to performOnBag, then to performAnswerAboutItem, then to performOnItem, which
 * fixes itemInQuestion for the dialogs that follow. Most actions end in a request to the server,
 * and opening many boxes goes on step by step through cShowQuickOpenPotion.
 */
#include "items/TabInventory.h"

#include <algorithm>
#include <limits>

#include "game/GameMidlet.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "game/SaveRms.h"
#include "items/infoShow.h"
#include "items/Item.h"
#include "items/ItemQuickOpen.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "platform/CRes.h"
#include "platform/mFont.h"
#include "platform/mSystem.h"
#include "platform/MyHashTable.h"
#include "platform/Rms.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/T.h"
#include "ui/TField.h"
#include "ui/WindowKit.h"
#include "world/Player.h"

using C = GameCanvas;

namespace {

// The commands. "Put" means into the chest, "Offer" means on the market.
enum {
    // A new number must also differ from CMD_MENU, which performOnBag handles in the same switch
    // as these.
    CMD_USE = 0,
    CMD_HOT_KEY_MENU = 1,
    CMD_HOT_KEY = 2,
    CMD_WEAR = 7,
    CMD_ASK_TO_CONFIRM_SALE = 8,
    CMD_SELL = 9,
    CMD_PUT_ONE = 11,
    CMD_ASK_AMOUNT_TO_PUT = 12,
    CMD_PUT_TYPED = 13,
    CMD_SELL_WHITE = 14,
    CMD_SELL_WHITE_GREEN = 15,
    CMD_SELL_MANY = 16,
    CMD_SELL_MANY_MENU = 17,
    CMD_UPGRADE = 18,
    CMD_ASK_AUTO_PUT = 19,
    CMD_AUTO_PUT = 20,
    // Puts the only piece; if there are more, opens a dialog with CMD_PUT_ALL and CMD_ASK_AMOUNT_TO_PUT.
    CMD_PUT_OR_ASK = 21,
    CMD_PUT_ALL = 22,
    CMD_CHEST_MENU = 23,
    CMD_THROW_MENU = 24,
    CMD_SELL_MENU = 25,
    CMD_BEGIN_SALE = 26,
    CMD_OFFER = 27,
    CMD_PUT_ALL_OF_KIND = 28,
    CMD_OFFER_PESO = 29,
    CMD_OFFER_TYPED = 30,
    CMD_COMPARE = 31,
    CMD_BADGE_ON = 32,
    CMD_BADGE_OFF = 33,
    CMD_PET_ON = 34,
    CMD_PET_OFF = 35,
    CMD_ASK_HOW_MANY_TO_OPEN = 36,
    CMD_OPEN_MANY = 37
};
// Values of subIndex. Each line ends with the commands that use them. For CMD_HOT_KEY it is the index of a hot key.
enum { sale = 0, throwAway = 1 };                           // CMD_BEGIN_SALE, CMD_ASK_TO_CONFIRM_SALE, CMD_SELL
enum { ofPeso = 0, ofItem = 1 };                            // CMD_OFFER_TYPED
enum { allMaterials = 0, allStones = 1 };                   // CMD_PUT_ALL_OF_KIND
// The first three work as bits: both is materials | stones, and setAutoMaterial tests each bit by
// itself. neither is only the number of a button and is stored as 0.
enum { materials = 1, stones = 2, both = 3, neither = 4 };  // CMD_AUTO_PUT

auto server() { return GlobalService::gI(); }

bool isEquipment(const Ref<MainItem>& item) { return item->typeObject == MainObject::CAT_ITEM; }

// Limits the amount before narrowing it: 40000 becomes 32767, where a bare cast would give -25536.
// There is no lower limit.
int16_t asCount(int amount) { return int16_t(std::min<int>(amount, std::numeric_limits<int16_t>::max())); }

// Returns whether the player has put work into a piece of equipment, or has recorded it in a set.
bool isValued(const MainItem& item) {
    // For valueKickAn and indexUniform 0 is already a real value, as sets are numbered from 0, so
    // these two are tested with >= 0 and the others against 0 or 1.
    return item.LvUpgrade > 0 || item.numLoKham > 0 || item.valueCheTac > 0 || item.isHoanMy == 1 ||
           item.valueKickAn >= 0 || item.indexUniform >= 0;
}

// Asks the player whether to sell all plain equipment up to the colour `bestColor`. Special equipment, such as hearts,
// is left out.
void askToSell(const Ref<mVector<MainItem>>& vec, int bestColor, const std::string& colors, const std::string& none) {
    // The list is shared with SellMore through vecsell, which reads it when the player confirms.
    // Each question starts a new list, so items from an earlier one that was closed can't be sold
    // with it.
    const auto chosen = make<mVector<MainItem>>();
    TabInventory::vecsell = chosen;
    for (int i = 0; i < vec->size(); i++) {
        const auto& item = vec->elementAt(i);
        // Colours are compared by their number, so COLOR_GREEN as the limit takes in white items
        // too. The limit on typeEquip is what leaves special equipment out.
        if (isEquipment(item) && item->colorName <= bestColor && item->typeEquip <= MainObject::WEAR_LEG &&
            !isValued(*item))
            chosen->addElement(item);
    }
    if (chosen->size() == 0) return C::Start_Normal_Only_CmdClose_DiaLog(none);
    C::Start_Normal_DiaLog(T::muonban + std::to_string(chosen->size()) + " " + T::vatpham + " " + colors + "?",
                           TabInventory::cmdSellMore, C::withCloseButton);
}

Ref<MainItem> wornInPlaceOf(const Ref<MainItem>& item) {
    const auto& hero = GameScreen::player;
    // A charClass below 1 fits every class. An item for another class has nothing to be compared
    // with, so the result is null, just as for an empty slot; callers must expect that.
    if (!item || !isEquipment(item) || (item->charClass >= 1 && item->charClass != hero->clazz)) return {};
    return hero->hashEquip->get(item->typeEquip);
}

std::string plus(int level) { return "  +" + std::to_string(level); }

}  // namespace

void TabInventory::create(const std::string& name, const Ref<mVector<MainItem>>& vec, int type, int xWindow) {
    MainTabShop::create(name, vec, Player::maxInventory, xWindow);
    typeInventory = type;
}

void TabInventory::initCmd() {
    // The select button exists in every variant. The special variants return early from the switch
    // below and make only the few commands they need.
    cmdMenu = command(T::select, CMD_MENU);
    switch (typeInventory) {
        case INVENTORY_CLAN:
            cmdUsePotion = command(T::cmdUse, CMD_USE);
            return;
        case INVENTORY_MARKET:
            cmdSellMarket = command(T::sell, CMD_OFFER);
            cmdSellPeso = command(T::sellPeso, CMD_OFFER_PESO);
            return;
        case INVENTORY_HUYHIEU:
            // Badges and pets reuse cmdUsePotion and cmdDonotUse with actions of their own, so
            // what the use button does depends on the variant for which initCmd ran last on these
            // commands.
            cmdUsePotion = command(T::cmdUse, CMD_BADGE_ON);
            cmdDonotUse = command(T::thaora, CMD_BADGE_OFF);
            return;
        case INVENTORY_PET:
            cmdUsePotion = command(T::cmdUse, CMD_PET_ON);
            cmdDonotUse = command(T::thaora, CMD_PET_OFF);
            return;
        default:
            break;
    }
    cmdUsePotion = command(T::cmdUse, CMD_USE);
    cmdSetHotKey = command(T::cmdHotKey, CMD_HOT_KEY_MENU);
    cmdUseItem = command(T::cmdUse, CMD_WEAR);
    cmdSellItem = command(T::sell, CMD_BEGIN_SALE, sale);
    cmdRemoveItem = command(T::remove, CMD_BEGIN_SALE, throwAway);
    cmdSellAll = command(T::sellAll, CMD_SELL_MANY_MENU);
    cmdSetChestItem = command(T::cmdset, CMD_PUT_ONE, 0);
    cmdSetChestPotion = command(T::cmdset, CMD_PUT_OR_ASK, 0);
    cmdUpgradeItem = command(T::Upgrade, CMD_UPGRADE);
    cmdAutoMaterial = command(T::autoMaterial, CMD_ASK_AUTO_PUT);
    cmdAllMaterial = command(T::cattatca, CMD_PUT_ALL_OF_KIND, allMaterials);
    cmdAllDiamond = command(T::cattatcaDa, CMD_PUT_ALL_OF_KIND, allStones);
    cmdChucnang = command(T::cmdChucNang, CMD_CHEST_MENU);
    cmdMenuMaterial = command(T::select, CMD_THROW_MENU);
    cmdMenuSellShop = command(T::select, CMD_SELL_MENU);
    cmdSellWhite = command(T::itemWhite, CMD_SELL_WHITE);
    cmdSell_W_G = command(T::itemWhiteGreen, CMD_SELL_WHITE_GREEN);
    cmdSellMore = command(T::sell, CMD_SELL_MANY);
    cmdPlusItem = command(T::plus, CMD_COMPARE);
    cmdUseFastPotion = command(T::cmdQuickOpen, CMD_ASK_HOW_MANY_TO_OPEN, 10);
}

void TabInventory::resize(int max) {
    // The scroller is placed again because it has to follow the new number of cells.
    maxSize = max;
    placeScroller();
}

void TabInventory::Use(int16_t idIcon) {
    // Goes through all items, since the one marked before has to lose its mark. An idIcon that
    // fits no item therefore clears all marks.
    for (int i = 0; i < vecShop->size(); i++) {
        const auto& item = vecShop->elementAt(i);
        // Pets are told apart by their ID, all others by their icon.
        const bool isUsed = (typeInventory == INVENTORY_PET ? item->ID : item->idIcon) == idIcon;
        const auto first = item->vecInfo->elementAt(0);
        // The mark is the first info line. Removing it before adding it again keeps it from
        // appearing twice when the same item is used repeatedly.
        if (first && first->strShow == T::daTrangBi) item->vecInfo->removeElementAt(0);
        if (isUsed) item->addInfoFrist(T::daTrangBi, COLOR_GREEN);
        // The number of lines may just have changed, so the height is worked out again.
        item->updateHInfo();
        item->colorName = isUsed ? COLOR_GREEN : COLOR_WHITE;
        if (isUsed) IdSelect = i;
    }
    isShowInfo = false;
    // The selection may have moved to the used item, so its buttons are built anew.
    setPosCmd(getMenuActionItem());
}

MainItem::Commands TabInventory::getMenuActionItem() {
    const auto item = vecShop->elementAt(IdSelect);
    // On an empty cell there are no buttons at all, not even the one for offering peso on the
    // market.
    if (!item) return {};
    const auto& quick = GameScreen::vecQuickOpenPotion;
    // The flag is set before getActionInven is asked for the buttons below. The list may still be
    // null, hence the test in the loop's condition.
    for (int i = 0; quick && i < quick->size(); i++)
        if (quick->elementAt(i)->idItemQuickOpen == item->ID) item->isQuickOpen = true;
    itemCur = item;
    auto offered = item->getActionInven(int8_t(typeInventory));
    // Only the plain bag compares items; elsewhere null drops a comparison left from before.
    vecInfoSS = typeInventory == INVENTORY ? MainItem::getInfoSS(item) : nullptr;
    if (typeInventory == INVENTORY_MARKET) {
        // An item without actions of its own may come back with no list, but the market page still
        // has to add its peso button.
        if (!offered) offered = make<mVector<iCommand>>();
        offered->addElement(cmdSellPeso);
    }
    return offered;
}

// -- Commands --------------------------------------------------------------------------------------------------------

void TabInventory::commandPointer(int index, int subIndex) {
    // The order matters. Answers to dialogs must be tried before performOnItem, which overwrites
    // itemInQuestion with the current selection, so an answer would otherwise apply to whatever is
    // selected by then.
    if (performOnBag(index, subIndex)) return;
    if (itemInQuestion && performAnswerAboutItem(index, subIndex)) return;
    if (itemCur) performOnItem(index, subIndex);
}

// Performs a command that needs no selected item. Returns false for all others.
bool TabInventory::performOnBag(int index, int subIndex) {
    switch (index) {
        case CMD_MENU:
            showMenu(getMenuActionItem(), T::menu);
            break;
        case CMD_SELL_MANY_MENU:
            showMenu(commandList({cmdSellWhite, cmdSell_W_G}), T::sellAll);
            break;
        case CMD_SELL_WHITE:
            Sell_W(vecShop);
            break;
        case CMD_SELL_WHITE_GREEN:
            Sell_W_G(vecShop);
            break;
        case CMD_SELL_MANY:
            SellMore();
            break;
        case CMD_CHEST_MENU:
            showMenu(commandList({cmdAllMaterial, cmdAllDiamond, cmdAutoMaterial}), T::menu);
            break;
        case CMD_ASK_AUTO_PUT:
            askAutoMaterial();
            break;
        case CMD_AUTO_PUT:
            setAutoMaterial(subIndex);
            break;
        case CMD_PUT_ALL_OF_KIND:
            if (subIndex == allStones)
                Player::SetDiamondToChest();
            else
                Player::SetMaterialToChest(MainObject::CAT_POTION_MATERIAL);
            break;
        case CMD_OFFER_PESO:
            askAmount(command(T::sell, CMD_OFFER_TYPED, ofPeso), T::nhapsoluongPeso, T::peso);
            break;
        case CMD_OFFER_TYPED:
            // Both kinds of typed offer share this command. Peso need no item and are handled
            // here; false passes an offer of an item on to performAnswerAboutItem.
            if (subIndex != ofPeso) return false;
            offerPeso();
            break;
        default:
            return false;
    }
    return true;
}

// Performs a command that is the answer to a dialog about itemInQuestion. Returns false for all others.
bool TabInventory::performAnswerAboutItem(int index, int subIndex) {
    switch (index) {
        case CMD_ASK_TO_CONFIRM_SALE:
            askToConfirmSale(subIndex);
            break;
        case CMD_SELL:
            // subIndex tells the server whether to sell or to throw away. numSell was fixed by
            // askToConfirmSale, so the amount sent is the one the player saw in the question.
            server()->Sell_Item(int8_t(subIndex), itemInQuestion->ID, itemInQuestion->typeObject, numSell);
            C::end_Dialog();
            break;
        case CMD_ASK_AMOUNT_TO_PUT:
            askAmountToMove(GlobalService::SET_INVEN_TO_CHEST, command(T::cmdset, CMD_PUT_TYPED));
            break;
        case CMD_PUT_TYPED:
            moveItemInQuestion(GlobalService::SET_INVEN_TO_CHEST, typedAmount());
            break;
        case CMD_PUT_ALL:
            moveItemInQuestion(GlobalService::SET_INVEN_TO_CHEST, itemInQuestion->numPotion);
            break;
        case CMD_OFFER_TYPED:
            // A refused press still counts as handled: it returns true so that performOnItem
            // doesn't get the command, and the dialog stays open.
            if (!OnePress::acceptPress(OnePress::Market, itemInQuestion->ID)) return true;
            // The amount can't exceed the pile: 50 typed for a pile of 20 offers 20.
            server()->Market(GlobalService::MARKET_SELL_ANY_ITEM_FORM_INVEN, indexMarket, itemInQuestion->ID,
                             itemInQuestion->typeObject,
                             asCount(std::min<int>(typedAmount(), itemInQuestion->numPotion)));
            C::end_Dialog();
            break;
        case CMD_OPEN_MANY:
            beginQuickOpen();
            break;
        default:
            return false;
    }
    return true;
}

void TabInventory::performOnItem(int index, int subIndex) {
    // Fixes the item for the dialogs this command may open; a later change of the selection then
    // doesn't change what they are about.
    itemInQuestion = itemCur;
    const auto item = itemInQuestion;
    const bool isPotion = item->typeObject == MainObject::CAT_POTION;
    switch (index) {
        case CMD_USE:
            // Equipment and other kinds are ignored here; equipment goes through CMD_WEAR instead.
            if (!isPotion && item->typeObject != MainObject::CAT_POTION_CLAN) return;
            if (OnePress::acceptPress(OnePress::Click)) item->Use_Item();
            return;
        case CMD_HOT_KEY_MENU:
            return getMenuHotKey();
        case CMD_HOT_KEY:
            if (!isPotion) return;
            GameScreen::player->setHotKey(subIndex, nullptr, item);
            Interface_Game::timePaintIconSkill = 100;
            return;
        case CMD_WEAR:
            if (!OnePress::acceptPress(OnePress::Click)) return;
            return server()->Use_Item(item->ID, item->typeObject);
        case CMD_PUT_ONE:
            if (!OnePress::acceptPress(OnePress::Click)) return;
            return server()->Chest(GlobalService::SET_INVEN_TO_CHEST, item->ID, item->typeObject, 1);
        case CMD_PUT_OR_ASK:
            return moveOrAsk(GlobalService::SET_INVEN_TO_CHEST, T::muoncatbaonhieu, CMD_PUT_ALL, CMD_ASK_AMOUNT_TO_PUT);
        case CMD_UPGRADE:
            return server()->Upgrade_Item(ReadMessenge::UPGRADE_STEP_HOI, item->ID, 0);
        case CMD_THROW_MENU:
            return showMenu(commandList({cmdRemoveItem}), T::menu);
        case CMD_SELL_MENU:
            return showMenu(commandList({cmdSellItem}), T::menu);
        case CMD_BEGIN_SALE:
            // Equipment is a single piece and goes straight to the confirmation. For a pile the
            // amount is asked first, and that dialog's button leads back to askToConfirmSale with
            // the same subIndex, so selling and throwing away stay apart.
            if (isEquipment(item)) return askToConfirmSale(subIndex);
            return askAmount(command(subIndex == sale ? T::sell : T::remove, CMD_ASK_TO_CONFIRM_SALE, subIndex));
        case CMD_OFFER:
            // A pile leads to a dialog and is sent later by performAnswerAboutItem; a piece of
            // equipment is sent at once with the amount 1.
            if (!isEquipment(item)) return askAmount(command(T::sell, CMD_OFFER_TYPED, ofItem));
            if (!OnePress::acceptPress(OnePress::Market)) return;
            return server()->Market(GlobalService::MARKET_SELL_ANY_ITEM_FORM_INVEN, indexMarket, item->ID,
                                    item->typeObject, 1);
        case CMD_COMPARE:
            return compare();
        case CMD_BADGE_ON:
        case CMD_BADGE_OFF:
            // Putting on and taking off share one request; the comparison supplies the flag that
            // tells them apart.
            return server()->Huy_hieu(ReadMessenge::ACTION_USE, index == CMD_BADGE_ON, item->idIcon);
        case CMD_PET_ON:
        case CMD_PET_OFF:
            return server()->Send_Pet(ReadMessenge::PET_USE, index == CMD_PET_ON, item->ID);
        case CMD_ASK_HOW_MANY_TO_OPEN:
            return askAmount(command(T::confirmYes, CMD_OPEN_MANY, 1));
        default:
            return;
    }
}

void TabInventory::getMenuHotKey() {
    const auto entries = make<mVector<iCommand>>();
    constexpr int slotsForPotions[] = {3, 4};
    // The slot travels as the button's subIndex and reaches setHotKey from there.
    for (const int slot : slotsForPotions)
        entries->addElement(command(T::keys + " " + Interface_Game::keyOf(slot), CMD_HOT_KEY, slot));
    showMenu(entries, T::cmdHotKey);
}

// -- Selling ---------------------------------------------------------------------------------------------------------

void TabInventory::askToConfirmSale(int way) {
    const auto& item = itemInQuestion;
    // Equipment counts as one piece, and so does anything when no input field exists. Otherwise
    // the typed amount is limited to the pile.
    numSell = isEquipment(item) || !input ? int16_t(1) : asCount(std::min<int>(typedAmount(), item->numPotion));
    C::end_Dialog();
    const auto count = std::to_string(numSell);
    if (way != sale)
        return C::Start_Normal_DiaLog(GameMidlet::format(T::HoiRemoveENG, std::vector{count, item->name}),
                                      command(T::remove, CMD_SELL, throwAway), C::withCloseButton);
    // For equipment with Lv_RQ 25, colorName 1 and a priceItemSell of 10, this is 10 * (2 + 2 + 1)
    // + 30 = 80, as 25 / 10 drops the remainder. The price only appears in the question; CMD_SELL
    // doesn't send it.
    const int price =
        isEquipment(item)
            ? std::min<int>(maxPriceItemSell, priceItemSell * (item->Lv_RQ / 10 + item->colorName * 2 + 1) + 30)
            : numSell * pricePotionSell;
    C::Start_Normal_DiaLog(
        GameMidlet::format(T::HoiSellENG, std::vector{count, item->name, std::to_string(price), T::peso}),
        command(T::sell, CMD_SELL, sale), C::withCloseButton);
}

void TabInventory::offerPeso() {
    const int millions = typedAmount(0);
    // The press is tried only for a usable number, so typing 0 gets its notice even when a press
    // would be refused. A refused press leaves the dialog open.
    if (millions > 0 && !OnePress::acceptPress(OnePress::Market)) return;
    // The input dialog has to close before the notice about a wrong number opens, or this call
    // would close the notice instead.
    C::end_Dialog();
    if (millions == 0) return C::Start_Normal_Only_CmdClose_DiaLog(T::checkNumber);
    // For the market, peso are the potion with the number 0.
    server()->Market(GlobalService::MARKET_SELL_ANY_ITEM_FORM_INVEN, indexMarket, 0, MainObject::CAT_POTION,
                     asCount(millions));
}

void TabInventory::Sell_W(const Ref<mVector<MainItem>>& vec) {
    askToSell(vec, COLOR_WHITE, T::itemWhite, T::noItemWhite);
}

void TabInventory::Sell_W_G(const Ref<mVector<MainItem>>& vec) {
    askToSell(vec, COLOR_GREEN, T::itemWhiteGreen, T::noItemWhiteGreen);
}

void TabInventory::SellMore() {
    // vecsell is null until a question has been asked. Each item is looked up in the bag again,
    // and those no longer there are skipped; the rest go out as one request apiece.
    for (int i = 0; vecsell && i < vecsell->size(); i++) {
        const auto& asked = vecsell->elementAt(i);
        // The server may have told of an upgrade or of the player's sets since the question.
        const auto item = MainItem::getItemVec(asked->typeObject, asked->ID, Player::vecInventory);
        if (item && !isValued(*item)) server()->Sell_Item(sale, item->ID, item->typeObject, 1);
    }
    C::end_Dialog();
}

// -- Materials that go into the chest by themselves ------------------------------------------------------------------

void TabInventory::askAutoMaterial() {
    // The dialog has no close button, so one of the four answers has to be chosen; off is the way
    // to decline.
    const auto choices =
        commandList({command(T::cmdNguyenlieu, CMD_AUTO_PUT, materials), command(T::cmdDaKham, CMD_AUTO_PUT, stones),
                     command(T::cmdCaHai, CMD_AUTO_PUT, both), command(T::off, CMD_AUTO_PUT, neither)});
    C::Start_Normal_DiaLog(T::hoiAutoMaterial, choices, C::withoutCloseButton);
}

void TabInventory::setAutoMaterial(int choice) {
    // The choice both is 3, so 3 & 1 and 3 & 2 both hold and both kinds move. neither becomes 0
    // and moves nothing. What already lies in the bag is moved right away, and the choice is
    // saved.
    Player::isAutoMaterial = int8_t(choice == neither ? 0 : choice);
    if (Player::isAutoMaterial & materials) Player::SetMaterialToChest(MainObject::CAT_POTION_MATERIAL);
    if (Player::isAutoMaterial & stones) Player::SetDiamondToChest();
    SaveRms::SaveAutoMaterial();
    C::end_Dialog();
}

// -- Comparing an item with what the hero wears ----------------------------------------------------------------------

// The plus button shows the item as if it had the upgrade level of the worn piece. A second press undoes this.
Ref<iCommand> TabInventory::makeButtonPlus(const Ref<MainTab>& page, const Ref<MainItem>& item, int action) {
    // A new button starts with subIndex 0, the item's own level, so the level shared with the
    // display must go back to 0 with it.
    LvUpgradeSS = 0;
    const auto button = make<iCommand>(T::plus, action, 0, page);
    const auto worn = wornInPlaceOf(item);
    // The button is of use only if the levels differ. It is still returned otherwise, since
    // compare hands it to switchLevelAndCompare, which changes its subIndex and caption.
    if (worn && worn->LvUpgrade != item->LvUpgrade)
        button->setPos(page->xInfo + item->wInfo - 10, page->yInfo + item->hInfo - item->hRunInfo - 10, fraPlus,
                       plus(worn->LvUpgrade));
    else
        button->setPos(-50, -50, fraPlus, "");  // off the screen
    return button;
}

Ref<mVector<infoShow>> TabInventory::switchLevelAndCompare(const Ref<iCommand>& button, const Ref<MainItem>& item) {
    // With nothing worn in that place the comparison is null and the button stays unchanged.
    const auto worn = wornInPlaceOf(item);
    if (!worn) return {};
    // The button's subIndex is 1 while the item is shown at the worn piece's level, else 0.
    const bool toWornLevel = button->subIndex == 0;
    button->subIndex = toWornLevel;
    // The caption names the level that the next press brings. For an item at +3 and a worn piece
    // at +7, the button first says +7; one press sets LvUpgradeSS to 7 and the caption to +3, and
    // the next press sets them back to 0 and +7.
    button->caption = plus(toWornLevel ? item->LvUpgrade : worn->LvUpgrade);
    LvUpgradeSS = toWornLevel ? worn->LvUpgrade : 0;
    return toWornLevel ? MainItem::getInfoSS(item, worn->LvUpgrade) : MainItem::getInfoSS(item);
}

void TabInventory::addButtonPlus() {
    // Has to be read before cmdPlusItem is replaced below, because the new button always begins at
    // subIndex 0.
    const bool isShownAtWornLevel = cmdPlusItem && cmdPlusItem->subIndex == 1;
    if (isShownAtWornLevel) vecInfoSS = MainItem::getInfoSS(itemCur);  // compares the item at its own level again
    cmdPlusItem = makeButtonPlus(self(this), itemCur, CMD_COMPARE);
}

void TabInventory::compare() {
    if (!C::isSSItem) {  // explains the button when it is pressed for the first time
        C::Start_Normal_Only_CmdClose_DiaLog(T::huongdanss);
        // Stored as a setting as well as in the variable, so that the explanation isn't tied to
        // this run of the game. The first press still does the comparison after it.
        Rms::saveSetting("SUB_SSITEM", {1});
        C::isSSItem = 1;
    }
    vecInfoSS = switchLevelAndCompare(cmdPlusItem, itemCur);
}

// -- Opening many boxes, one after the other -------------------------------------------------------------------------

void TabInventory::beginQuickOpen() {
    C::end_Dialog();
    const auto text = input->getText();
    // Text that isn't a number becomes -1 and leads to a new question. A number is limited to the
    // pile: 12 typed for 5 boxes gives 5. With 0 nothing is opened, as cShowQuickOpenPotion
    // returns at once.
    numPotionInput = std::min<int>(CRes::checkNumber(text) ? std::stoi(text) : -1, itemInQuestion->numPotion);
    if (numPotionInput < 0) {
        askAmount(command(T::confirmYes, CMD_OPEN_MANY, 1));
        return C::Start_Normal_Only_CmdClose_DiaLog(T::checkNumber);
    }
    // numPotionInput keeps the amount asked for, while numPotionTemp counts down the boxes still
    // to open.
    numPotionTemp = numPotionInput;
    focusIDItem = itemInQuestion->ID;
    showQuickOpenPotion();
}

void TabInventory::showQuickOpenPotion() {
    // A time of 0 has always passed, so the first box opens without waiting.
    timeNextOpen = 0;
    cShowQuickOpenPotion();
}

void TabInventory::cShowQuickOpenPotion() {
    // Opens at most one box per call and does nothing until the wait is over, so it can be called
    // again and again while a run is going on.
    if (numPotionTemp <= 0 || mSystem::currentTimeMillis() < timeNextOpen) return;
    // The room in the bag is checked before each box, as the earlier ones may have filled it.
    // checkFullItem shows its own notice, so the run ends here without the message from
    // stopQuickOpen.
    if (checkFullItem() || focusIDItem == -1) {
        numPotionTemp = 0;
        return;
    }
    // The pile may have been used up or moved away since the run began; then there is nothing left
    // to open.
    if (!MainItem::getItemVec(MainObject::CAT_POTION, focusIDItem, Player::vecInventory)) return stopQuickOpen();
    OnePress::notePress(OnePress::Potion, focusIDItem);
    server()->Use_Potion(focusIDItem);
    // Counts the requests sent, not the server's answers. The wait set next is 300000 / 100 = 3000
    // ms at percent 0 and 300000 / 150 = 2000 ms at 50; the lower bound of 1 prevents a division
    // by zero at -100.
    numPotionTemp--;
    // The next box opens after three seconds, or sooner when the player has set a higher speed.
    timeNextOpen = mSystem::currentTimeMillis() + 300000 / std::max(100 + C::percent, 1);
}

void TabInventory::stopQuickOpen() {
    // The message appears only if boxes were still waiting, so a call while no run is going on
    // stays silent.
    if (numPotionTemp > 0) Interface_Game::addInfoPlayerNormal(T::offQuickOpen, mFont::sans_7_yellow);
    numPotionTemp = 0;
}

bool TabInventory::checkFullItem() {
    constexpr int cellsForGifts = 3;
    // Exactly three free cells are enough. With maxInventory 42 and 40 items only 2 are free, so
    // the notice opens and the run ends.
    if (Player::maxInventory - Player::vecInventory->size() >= cellsForGifts) return false;
    C::Start_Normal_Only_CmdClose_DiaLog(T::fullItemQuickOpen);
    return true;
}
