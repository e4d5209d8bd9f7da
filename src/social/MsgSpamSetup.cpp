/*
 * Lets the player flip seven switches and answers, for incoming messages and invitations, whether
 * they are refused. The switches live in the static `valueSetup`, which `setinfo` fills on the
 * first opening and `isCheckSpam` reads. To tell strangers from friends, `isCheckSpam` may have to
 * request the list of friends; until it comes, `holdBack` can keep the refused private messages.
 */
#include "social/MsgSpamSetup.h"

#include <utility>

#include "net/GlobalService.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/Rms.h"
#include "social/FriendList.h"
#include "social/InfoMemList.h"
#include "social/SocialKit.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/MainTab.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/Player.h"

using C = GameCanvas;

void MsgSpamSetup::setinfo() {
    beginDia();
    // Later openings keep the switches as the player left them. At first BLOCK_ALL is off and the
    // other six are on, so nothing is refused.
    if (valueSetup.empty()) {
        valueSetup = {0, 1, 1, 1, 1, 1, 1};
        // The device stores only whether this dialog opens after each start of the game.
        if (const auto kept = Rms::loadSetting("SUB_SPAM"); kept && !kept->empty())
            valueSetup[SHOW_AT_START] = kept->front() == 1;
    }
    wItem = 20;
    wDia = maxWShow = 180;
    hDia = 190;
    xDia = MotherCanvas::hw - wDia / 2;
    yDia = MotherCanvas::hh - 85;
    cmdClose = make<iCommand>(T::xong, CMD_CLOSE_MSG_SPAM, self(this));
    if (C::isTouch) {
        miniItem = 28;
        cmdClose->setPos(xDia + wDia + 3, yDia - 5, MainTab::fraCloseTab, "");
        backCMD = cmdClose;
    } else {
        right = setPosCMD(cmdClose, POS_RIGHT);
    }
    cmdList->addElement(cmdClose);
}

void MsgSpamSetup::saveClose() {
    // If the dialog was never opened there is no state to store, and the setting on the device
    // stays untouched.
    if (!valueSetup.empty()) Rms::saveSetting("SUB_SPAM", {int8_t(valueSetup[SHOW_AT_START])});
}

bool MsgSpamSetup::isCheckSpam(int index, const std::string& name) {
    // Before the first opening the array is empty, so every index ends here and nothing is
    // refused.
    if (index < 0 || index >= valueSetup.size()) return false;
    if (valueSetup[BLOCK_ALL] == 1) return true;
    if (valueSetup[index] == 1) return false;
    // For the other kinds an off switch is enough: PARTIES at 0 refuses the invitation whoever
    // sent it.
    if (index != STRANGERS) return true;
    if (!FriendList::isGetListFriend) {
        // `exchange` sets the flag and returns its old value, so a second message that arrives
        // during the wait does not request the list again. Both are refused for now.
        if (!std::exchange(isDontShowFriendList, true)) GlobalService::gI()->Friend(GlobalService::FRIEND_LIST, 0);
        return true;
    }
    for (int i = 0; i < Player::vecFriendList->size(); i++)
        if (Player::vecFriendList->elementAt(i)->name == name) return false;
    return true;
}

void MsgSpamSetup::holdBack(const std::string& name, const std::string& text) {
    constexpr size_t mostMessages = 100;
    // Works only after `isCheckSpam` has set the flag. Once 100 messages are kept, further ones
    // are dropped.
    if (isDontShowFriendList && heldBack.size() < mostMessages) heldBack.emplace_back(name, text);
}

void MsgSpamSetup::flip(int index) {
    idSelect = index;
    // Relies on the values being 0 or 1: 1 - 0 gives 1, and 1 - 1 gives 0.
    valueSetup[index] = 1 - valueSetup[index];
    setInfoHelp(T::mHelpSpam[index]);
}

void MsgSpamSetup::update() {
    updateInfoHelp();
    MsgDialog::update();
}

void MsgSpamSetup::updatekey() {
    idSelect = resetSelect(idSelect + arrows::upDown(), SWITCHES - 1, false);
    if (C::keyMyHold[C::NEW_CENTER]) {
        // Cleared before the flip, or a key held down would flip the switch again at the next
        // update.
        C::clearKeyHold(C::NEW_CENTER);
        flip(idSelect);
    }
    updatekeyCMD();
    updatekeyPC();
}

void MsgSpamSetup::updatePointer() {
    // Seven rows of 24 pixels less one make 167, so the division below gives at most 6, the last
    // switch. A tap 50 pixels below the first row's top gives 50 / 24 = 2, which is FRIENDS.
    if (!C::isPointSelect(xDia + 5, yDia + 5, wDia - 25, SWITCHES * hItem - 1)) return MsgDialog::updatePointer();
    C::isPointerSelect = false;
    flip((C::py - yDia - 5) / hItem);
}

// `y` belongs to the first row; the selected row's offset is added here.
void MsgSpamSetup::paintSelect(mGraphics& g, int x, int y, int w) {
    AvMain::paintSelect(g, x, y + idSelect * hItem, w, hItem);
}

void MsgSpamSetup::paint(mGraphics& g) {
    C::resetTrans(g);
    const int xPaper = MotherCanvas::hw - wShowPaper / 2, top = yDia + hItem / 2;
    paintPaper(g, xPaper, yDia - 7, wShowPaper, hDia, maxWShow, PAPER_NORMAL);
    g.setClip(xPaper, 0, wShowPaper, MotherCanvas::h);
    if (C::isTouchNoOrPC()) paintSelect(g, xDia + 18 - miniItem, top - hItem / 4 - 1, wDia - 36 + 2 * miniItem);
    for (int i = 0; i < SWITCHES; i++) {
        const int y = top + i * hItem;
        mFont::sans_7b_black->drawString(g, T::mSpam[i], xDia + 34, y, mFont::LEFT);
        g.drawRegion(imgDaKham, 0, 0, wItem, wItem, 0, xDia + 20, y + 6, anchorCentre);
        paintFrame(g, fraCheck, valueSetup[i] == 1 ? 2 : 1, xDia + 20, y + 5, 0, anchorCentre);
    }
    C::resetTrans(g);
    paintInfoHelp(g);
    cmdClose->paint(g, cmdClose->xCmd, cmdClose->yCmd);
}
