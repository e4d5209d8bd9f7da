/*
 * Runs the window in which the hero and a partner trade items and money. Presses send requests to
 * the server, and setItem changes the two offers when its news arrives. Each side's isTrade goes
 * from OPEN through LOCKED to CONFIRMED, and nextSteps derives the hero's buttons from his own
 * state. The selection is a pair: indexAreaSellect says whether IdSelect is an index in the bag or
 * one of the eight slots, of which the first four are the hero's. After the selection changes,
 * getMenuActionItem must run to bring itemCur up to date, and setPosCmd then rebuilds the buttons.
 * setStart creates both sides and the commands, so it comes before everything else.
 */
#include "character/TradeScreen.h"

#include <utf8.h>

#include <algorithm>
#include <cstdlib>

#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "items/MainItem.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "platform/CRes.h"
#include "platform/lists.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "platform/mSystem.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/ListNew.h"
#include "ui/MainTab.h"
#include "ui/Menu.h"
#include "ui/T.h"
#include "ui/TField.h"
#include "ui/WindowKit.h"
#include "world/Player.h"
#include "world/PopupChat.h"

namespace {

using C = GameCanvas;
using R = ReadMessenge;

// The CMD_ASK commands open an input dialog, and answer handles its confirmation as CMD_AMOUNT or
// CMD_CHAT. These numbers share a switch with the inherited CMD_CLOSE and must differ from it.
enum { CMD_PUT, CMD_LOCK, CMD_ASK_MONEY, CMD_AMOUNT, CMD_AGREE, CMD_CANCEL, CMD_ASK_CHAT, CMD_CHAT, CMD_MENU };
enum { ofMoney, ofItem };  // sub-indexes of CMD_AMOUNT: the amount of money, or of an item
enum { onBag, onSlots };
// The values go to keyMove and ClearkeyMove, so their order must stay that of the direction keys
// there.
enum { toLeft, up, toRight, down };

constexpr int slotsEach = 4;

// Requests that consist only of `what`, such as locking or cancelling, leave the rest at the
// defaults.
void send(int8_t what, int16_t id = 0, int8_t category = 0, int count = 1, const std::string& text = "") {
    GlobalService::gI()->Trade(what, id, category, count, text);
}

void advance(int8_t step) {
    // For half a second CMD_CANCEL is refused. The server's answer puts the button "Cancel" where the pressed button
    // was, and the second half of a double press must not cancel the trade.
    OnePress::notePress(OnePress::Click);
    // The press was noted before this test, so even a repeated press that is refused here holds
    // off CMD_CANCEL.
    if (OnePress::acceptPress(OnePress::TradeStep, step)) send(step);
}

std::string shortened(const std::string& name) {
    // Counts characters and not bytes, so accented letters are not cut in half. Up to 12
    // characters stay whole; "Constantinople" has 14 and becomes "Constant...". The unchecked
    // functions need valid UTF-8.
    if (utf8::unchecked::distance(name.begin(), name.end()) <= 12) return name;
    auto end = name.begin();
    utf8::unchecked::advance(end, 8);
    return std::string(name.begin(), end) + "...";
}

}  // namespace

void TradeScreen::setStart(int8_t, int) {
    wItem = std::min(wItem, (w - 30) / 8);
    // The bag gets only as many columns as the slots leave room for.
    maxNumItemW = std::min(wInven, x + w - xInven - slotsEach * (wItem + 2) - 8) / wItem;
    // Narrows the bag to whole columns: with 200 pixels and cells of 24, 8 columns fit and take
    // 192. The position of the slots below depends on this width.
    wInven = maxNumItemW * wItem;
    list = scrollerFor(yInven, Player::maxInventory);
    // Even in a narrow window the slots begin to the right of the bag.
    xtest = std::max(xButtons() - 2 * wItem + 1, xInven + wInven + 4);
    ytest = yInven;
    // In order: the hero's name and money, then the partner's name and money.
    posName_Money = {
        {xtest, ytest}, {xtest, ytest + wItem + 19}, {xtest, ytest + wItem + 31}, {xtest, ytest + 2 * wItem + 51}};
    // Two rows of four cells, the hero's above the partner's. With a wItem of 24, slot 5 is column
    // 1 of the second row, at xtest + 26 and ytest + 15 + 54.
    posUp = Array<Spot>(2 * slotsEach);
    for (int k = 0; k < posUp.size(); k++)
        posUp[k] = {xtest + k % slotsEach * (wItem + 2), ytest + 15 + k / slotsEach * (wItem + 30)};
    makeEmptySlots();
    objMain = make<MainObject>();
    objMain->name = shortened(GameScreen::player->name);
    objTrade = make<MainObject>();
    nameScreen = T::trade;

    backCMD = cmdClose = command(T::close, CMD_CLOSE);
    menuCMD = cmdBovao = command(T::bovao, CMD_PUT);
    okCMD = cmdMenu = command(T::menu, CMD_MENU);
    cmdLock = command(T::strlock, CMD_LOCK);
    cmdTradeMoney = command(T::tradeMoney, CMD_ASK_MONEY);
    cmdTrade = command(T::trade, CMD_AGREE);
    cmdCancel = command(T::cancel, CMD_CANCEL);
    cmdChat = command(T::TroChuyen, CMD_ASK_CHAT);
    // Must follow the commands and the hero's name, as the chat button is placed by the width of
    // that name.
    if (C::isTouch) placeButtons();
    setPosCmd(nullptr);
}

void TradeScreen::placeButtons() {
    const int half = iCommand::wButtonCmd / 2, bottom = y + h - iCommand::hButtonCmdNor / 2 - 5;
    // Lock and Cancel share nearly one place, and so do the money and trade buttons, because
    // nextSteps offers only one of the two pairs at a time. With a half of 35, Lock is at +38 and
    // Cancel at +36, the money button at -24 and Trade at -26.
    for (const auto& [button, dx] :
         {std::pair{cmdLock, half + 3}, {cmdTradeMoney, 11 - half}, {cmdCancel, half + 1}, {cmdTrade, 9 - half}})
        button->setPos(xButtons() + dx, bottom, nullptr, button->caption);
    cmdClose->setPos(x + w - 15, y + 3, MainTab::fraCloseTab, "");
    cmdChat->setPos(xtest + mFont::sans_7b_black->getWidth(objMain->name) + 17, ytest + 4,
                    piece(Interface_Game::imgOther, 1), "", 2);
}

// -- News from the server --------------------------------------------------------------------------------------------

void TradeScreen::setNameObjTrade(const std::string& name) {
    objTrade->name = name;
    // The selection starts in the bag. On touch devices nothing is chosen until the first tap.
    indexAreaSellect = onBag;
    IdSelect = C::isTouchNoOrPC() ? 0 : -1;
    setPosCmd(getMenuActionItem());
}

void TradeScreen::setItem(int8_t ai, int8_t action, const Ref<MainItem>& item) {
    // 0 stands for the hero's own offer, other values for the partner's.
    const auto& offer = (ai == 0 ? objMain : objTrade)->vecTrade;
    // Every other action takes the item back. The loop removes all entries with the same type and
    // ID, not just the first.
    if (action == R::TRADE_ACTION_SET)
        addWithin(INT8_MAX, offer, item);
    else
        while (const auto same = MainItem::getItemVec(item->typeObject, item->ID, offer)) offer->removeElement(same);
    // The description must not go on showing what the partner has taken back.
    if (ai == 0 || indexAreaSellect == onSlots) updateNewUpgrade();
}

void TradeScreen::partnerChangedOffer() {
    // agree() ignores presses right after this. While the player's own offer is open, he cannot agree anyway.
    if (objMain->isTrade != OPEN) timePartnerChanged = mSystem::currentTimeMillis();
}

// The buttons follow from objMain->isTrade, so the new state must be set before this call. The
// same holds for setTrade.
void TradeScreen::setLock() { setPosCmd(nullptr); }

void TradeScreen::setTrade() {
    // Once the hero has agreed, Cancel is the only step left, so it moves to the middle between
    // the two places.
    if (C::isTouch) cmdCancel->setPosXY(xButtons(), cmdCancel->yCmd);
    setPosCmd(nullptr);
}

// -- Commands --------------------------------------------------------------------------------------------------------

TradeScreen::Commands TradeScreen::nextSteps() const {
    if (objMain->isTrade == OPEN) return commandList({cmdTradeMoney, cmdLock});
    // While the hero's offer is locked he can agree or cancel; after he has agreed he can only
    // cancel.
    return commandList({objMain->isTrade == LOCKED ? cmdTrade : nullptr, cmdCancel});
}

// Takes the commands for the chosen item, of which only the first is used. Without touch it goes
// to the centre key, and the next steps are reached through cmdMenu. With touch they are all
// buttons.
void TradeScreen::setPosCmd(const Commands& commands) {
    const auto first = commands ? commands->elementAt(0) : nullptr;
    vecCmd = make<mVector<iCommand>>();
    if (!C::isTouch) {
        center = first;
        left = cmdMenu;
        right = cmdClose;
        return;
    }
    vecCmd = nextSteps();
    if (first) vecCmd->addElement(setPosCMD(first, POS_LEFT));
    vecCmd->addElement(cmdClose);
    vecCmd->addElement(cmdChat);
    setSmallCmd();
}

void TradeScreen::setSmallCmd() {
    for (int i = 0; i < vecCmd->size(); i++) vecCmd->elementAt(i)->levelSmall = 1;
}

void TradeScreen::getMenu() {
    const auto entries = nextSteps();
    // A new command, because placeButtons gives cmdChat an icon and an empty caption, which would
    // leave the menu entry without text.
    entries->insertElementAt(command(T::TroChuyen, CMD_ASK_CHAT), 0);
    C::menu->startAt(entries, Menu::CENTRED, T::cmdChucNang);
}

void TradeScreen::commandPointer(int index, int subIndex) {
    switch (index) {
        case CMD_PUT:
            if (!itemCur || indexAreaSellect != onBag) return;
            // An item of CAT_ITEM is offered whole, and one that is already in the offer is taken
            // back, so neither needs an amount. For other things the player is asked how many.
            if (itemCur->typeObject == MainObject::CAT_ITEM || setCurrentInTrade(itemCur)) {
                // The same request also takes an item back out of the offer, so a double press must not send it twice.
                if (OnePress::acceptPress(OnePress::Offer, itemCur->ID))
                    send(R::TRADE_SET_ITEM, itemCur->ID, itemCur->typeObject);
                return;
            }
            // Kept apart from itemCur, which can change while the dialog is open.
            itemInQuestion = itemCur;
            return ask(T::nhapsoluongmuongiaodich, command(T::strconfirm, CMD_AMOUNT, ofItem), true, T::vatpham);
        case CMD_ASK_MONEY:
            return ask(T::nhapsotien, command(T::strconfirm, CMD_AMOUNT, ofMoney), true, T::tradeMoney);
        case CMD_ASK_CHAT:
            return ask(T::nhapNoiDung, command(T::chat, CMD_CHAT), false, T::TroChuyen);
        case CMD_AMOUNT:
        case CMD_CHAT:
            return answer(index, subIndex);
        case CMD_LOCK:
            return advance(R::TRADE_LOCK);
        case CMD_AGREE:
            return agree();
        case CMD_MENU:
            return getMenu();
        case CMD_CANCEL:
            // Only Cancel is held off after a step. The close button skips this test but ends the
            // trade in the same way.
            if (!OnePress::acceptPress(OnePress::Click)) return;
            [[fallthrough]];
        case CMD_CLOSE:
            send(R::TRADE_CANCEL);
            return leave();
        default:
            return;
    }
}

// Agrees to the partner's offer. The partner must have locked it: otherwise he could change it while the agreement is
// on its way. A press right after a change is ignored, as it was meant for the offer before the change.
void TradeScreen::agree() {
    if (objTrade->isTrade == OPEN) return C::Start_Normal_Only_CmdClose_DiaLog(T::partnerNotLocked);
    // The absolute value matters when the clock is set back. A difference of minus one minute
    // would otherwise count as too early, and presses would be ignored until the clock had caught
    // up.
    if (std::abs(mSystem::currentTimeMillis() - timePartnerChanged) >= OnePress::doubleClick) advance(R::TRADE_OK);
}

void TradeScreen::ask(const std::string& question, const Ref<iCommand>& confirm, bool isNumber,
                      const std::string& title) {
    C::Start_Current_Dialog(newInput(question, confirm, isNumber, title));
}

void TradeScreen::answer(int index, int subIndex) {
    // Read before the dialog closes, as the text field belongs to it.
    const auto text = input.get()->tfInput->getText();
    C::end_Dialog();
    // Text that is not a number and negative numbers both count as 0.
    const int amount = CRes::checkNumber(text) ? std::max(std::stoi(text), 0) : 0;
    if (index == CMD_CHAT && !text.empty()) {
        // The hero's own words appear without waiting for the server: the next update turns this
        // text into a popup.
        objMain->strChatPopup = text;
        send(R::TRADE_CHAT, 0, 0, 1, text);
    } else if (index == CMD_AMOUNT && subIndex == ofItem &&
               OnePress::acceptPress(OnePress::Offer, itemInQuestion->ID)) {
        // CMD_PUT uses the same Offer key and item ID, so a repeat is recognised whichever way the
        // item was sent.
        send(R::TRADE_SET_ITEM, itemInQuestion->ID, itemInQuestion->typeObject, amount);
    } else if (index == CMD_AMOUNT && subIndex == ofMoney) {
        send(R::TRADE_SET_ITEM, 0, MainObject::CAT_MONEY, amount);
    }
}

// -- Selection -------------------------------------------------------------------------------------------------------

Ref<MainItem> TradeScreen::offered(int k) const {
    // Slot 6 is the partner's third item, at index 2. Slots beyond the end of an offer give null,
    // which the callers test for.
    return (k < slotsEach ? objMain : objTrade)->vecTrade->elementAt(k % slotsEach);
}

// Changes nothing, in spite of its name: it tells whether the hero's offer holds an item of the
// same type and ID.
bool TradeScreen::setCurrentInTrade(const Ref<MainItem>& item) {
    return item && MainItem::getItemVec(item->typeObject, item->ID, objMain->vecTrade);
}

TradeScreen::Commands TradeScreen::getMenuActionItem() {
    // Sets itemCur as a side effect, also for a slot, whose item can be described but has no
    // commands.
    itemCur = indexAreaSellect == onBag ? vecInventory->elementAt(IdSelect) : offered(IdSelect);
    if (!itemCur || indexAreaSellect != onBag) return {};
    setPutOrTakeCommand(setCurrentInTrade(itemCur));
    return itemCur->getActionTrade();
}

void TradeScreen::getItemCurNew() {
    isShowInfo = false;
    if (indexAreaSellect == onBag) {
        IdSelect = resetSelect(IdSelect, vecInventory->size() - 1, false);
        // Scrolls by rows of the grid: with 8 columns, item 19 is in row 2.
        if (C::isTouchNoOrPC()) list->setToX(wItem * (IdSelect / maxNumItemW + 1) - h / 2);
    }
    setPosCmd(getMenuActionItem());
}

void TradeScreen::setPosInfo() {
    if (indexAreaSellect == onBag) return ScreenUpgrade::setPosInfo();
    // The box ends at the right edge of the bag, so it covers the bag and leaves the slots in
    // view.
    setPosInfo(itemCur, xInven + wInven - itemCur->wInfo, ytest + 19 + IdSelect / slotsEach * (wItem + 30));
}

// Handles the keys that ScreenUpgrade doesn't: those that move among the slots, and between them and the bag.
void TradeScreen::updatekey() {
    // The bag is left from its last column or its last item. With 8 columns and 19 items these are
    // the indexes 7, 15 and 18.
    const bool isAtEdge = IdSelect % maxNumItemW == maxNumItemW - 1 || IdSelect >= vecInventory->size() - 1;
    for (const int dir : {toLeft, toRight, up, down}) {
        if (!C::keyMove(dir) || (indexAreaSellect == onBag && !(dir == toRight && isAtEdge))) continue;
        // Otherwise ScreenUpgrade::updatekey below would act on the same key once more.
        C::ClearkeyMove(dir);
        moveSelection(dir);
        getItemCurNew();
    }
    ScreenUpgrade::updatekey();
}

void TradeScreen::moveSelection(int dir) {
    const int column = IdSelect % slotsEach;
    // From the bag only toRight gets here, as updatekey leaves the other directions to
    // ScreenUpgrade. A change of area starts at its first cell.
    if (indexAreaSellect == onBag || (dir == toLeft && column == 0)) {
        indexAreaSellect = indexAreaSellect == onBag ? onSlots : onBag;
        IdSelect = 0;
    } else if (dir == up || dir == down) {
        // Down leads from slot 2 to slot 6, and up leads back. Up from the hero's row or down from
        // the partner's stays in place.
        IdSelect = column + (dir == down ? slotsEach : 0);
    } else if (dir == toLeft || column < slotsEach - 1) {
        IdSelect += dir == toLeft ? -1 : 1;
    }
}

void TradeScreen::updatePointer() {
    // A slot's number means nothing in the bag, so it is dropped. The tap itself is kept for
    // ScreenUpgrade::updatePointer, which runs at the end.
    if (C::isPointSelect(xInven, yInven, wInven, hInven) && std::exchange(indexAreaSellect, onBag) != onBag)
        IdSelect = -1;
    for (int k = 0; k < posUp.size(); k++) {
        if (!C::isPointSelect(posUp[k].x, posUp[k].y, wItem, wItem)) continue;
        // Uses up the tap, so that ScreenUpgrade::updatePointer does not take it as well.
        C::isPointerSelect = false;
        indexAreaSellect = onSlots;
        IdSelect = k;
        getItemCurNew();
    }
    ScreenUpgrade::updatePointer();
}

// -- Chat ------------------------------------------------------------------------------------------------------------

void TradeScreen::update() {
    ScreenUpgrade::update();
    updateChatPopup(objMain);
    updateChatPopup(objTrade);
}

void TradeScreen::updateChatPopup(const Ref<MainObject>& side) {
    // The exchange empties the text, so each message makes its popup only once.
    if (!side->strChatPopup.empty()) addChat(std::exchange(side->strChatPopup, ""), side);
    if (side->chat && side->chat->setOff()) side->chat = nullptr;
}

void TradeScreen::addChat(const std::string& text, const Ref<MainObject>& side) {
    // A popup that is still showing is reused, so a new message replaces the old one.
    if (!side->chat) side->chat = make<PopupChat>();
    side->chat->setChat(text, true);
    // Spots 0 and 2 are the two names, so the popup goes with the name of the one who speaks.
    side->chat->updatePos(xtest + side->chat->w / 2, posName_Money[side == objMain ? 0 : 2].y - 5);
}

// -- Paint -----------------------------------------------------------------------------------------------------------

void TradeScreen::paintChat(mGraphics& g) {
    for (const auto& side : {objMain, objTrade})
        if (side->chat) side->chat->paint(g);
}

// Paints names, money and frames: a red one when the offer is locked, a blue one around it when its owner agrees.
void TradeScreen::paintTrade(mGraphics& g) {
    constexpr int wCoin = 12;
    for (const int i : {0, 1}) {
        const auto& side = *(i == 0 ? objMain : objTrade);
        const Spot name = posName_Money[2 * i], money = posName_Money[2 * i + 1], slots = posUp[i * slotsEach];
        mFont::sans_7b_black->drawString(g, side.name, name.x, name.y, mFont::LEFT);
        paintFrame(g, fraMoney, 0, money.x + wCoin / 2, money.y + 5, 0, anchorCentre);
        mFont::sans_7_black->drawString(g, getDotNumber(side.peso), money.x + wCoin + 1, money.y, mFont::LEFT);
        // Draws one frame for each state reached: none for an open offer, red for a locked one,
        // red and blue for a confirmed one. Each is larger than the one before, so both stay
        // visible.
        for (int state = LOCKED; state <= std::min(side.isTrade, CONFIRMED); state++) {
            g.setColor(state == LOCKED ? 0xFF0000 : 0x0000FF);
            g.drawRect(slots.x - 1 - state, slots.y - 1 - state, 4 * wItem + 10 + 2 * state, wItem + 2 + 2 * state);
        }
    }
}

void TradeScreen::paintPosItem(mGraphics& g) {
    for (int k = 0; k < posUp.size(); k++) {
        paintRect(g, posUp[k].x, posUp[k].y, wItem, wItem, BOR_WHITE, 3);
        if (const auto item = offered(k)) {
            const auto at = middleOf(k);
            // The coloured ground must come before the icon, or it would cover it.
            if (item->typeObject == MainObject::CAT_ITEM) item->paintColor(g, at.x, at.y, wItem);
            item->paint(g, at.x, at.y, wItem);
        }
        if (indexAreaSellect == onSlots && k == IdSelect) paintSelected(g, posUp[k].x, posUp[k].y);
    }
}

void TradeScreen::paintIconUpgrade(mGraphics& g, int px, int py, const Ref<MainItem>& item) {
    // Marks the things in the bag that the hero has already offered.
    if (!setCurrentInTrade(item)) return;
    if (!imgTrade2) imgTrade2 = mImage::createImage("/interface/icontrade2.png");
    g.drawImage(imgTrade2, px, py, anchorBottomLeft);
}

void TradeScreen::paintlockTrade(mGraphics& g, const Ref<MainItem>& item, int px, int py) {
    // This isTrade belongs to the item and has nothing to do with the state of a side. Any value
    // but 0 covers the cell with imgDelay.
    if (item->isTrade != 0)
        g.drawRegion(imgDelay, 0, 0, wItem, wItem, mGraphics::TRANS_NONE, float(px), float(py), anchorCentre);
}
