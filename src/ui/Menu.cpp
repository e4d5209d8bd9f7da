// How a menu answers keys and the finger, and how it looks. MenuBuilders.cpp fills it.
#include "ui/Menu.h"

#include <algorithm>

#include "net/GlobalService.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/MotherCanvas.h"
#include "platform/mSound.h"
#include "platform/Sound_Key.h"
#include "ui/GameCanvas.h"
#include "ui/IAction.h"
#include "ui/iCommand.h"
#include "ui/MainScreen.h"
#include "ui/MenuCommands.h"
#include "ui/RunWord.h"
#include "ui/WindowKit.h"
#include "world/MainObject.h"

namespace {

using C = GameCanvas;

}  // namespace

// A menu that is no longer the current one leaves isShowMenu alone, so closing it late cannot hide
// its successor. The pointer's click and selection are used up in both cases, so the same tap is
// not answered twice.
void Menu::doCloseMenu() {
    if (C::menuCur == self(this)) isShowMenu = false;
    C::isPointerClick = false;
    C::isPointerEnd = true;
    C::isPointerSelect = false;
}

// The command may fill this menu with other rows, so nothing here may use the old ones afterwards.
void Menu::perform(const Ref<iCommand>& cmd) {
    if (!cmd) return;
    // An action goes first, then the owner, then the current screen. The screen gets the command
    // only if no owner was ever set: when an owner was set but is gone, nobody receives it, since
    // its numbers would mean something else to the screen.
    const auto owner = cmd->Pointer.get();
    if (const auto action = cmd->action)
        action->perform();
    else if (owner)
        owner->commandPointer(cmd->indexMenu, cmd->subIndex);
    else if (const auto screen = C::currentScreen; screen && !cmd->Pointer.isSet())
        screen->commandMenu(cmd->indexMenu, cmd->subIndex);
    C::isPointerSelect = false;
    mSound::playSound(Sound_Key::SOUND_EFF_CLICK);
}

// Both sending commands report a choice in this NPC's menu. One sends the highlighted row, the
// other the number stored in the command itself. The first works after choose() has closed the
// menu because closing leaves menuSelectedItem as it was.
void Menu::commandPointer(int index, int subIndex) {
    switch (index) {
        case menus::CMD_CLOSE:
            doCloseMenu();
            break;
        case menus::CMD_SEND_SELECTED:
        case menus::CMD_SEND_SUB_INDEX:
            GlobalService::gI()->Dynamic_Menu(int16_t(IdNpc), int8_t(IdMenu),
                                              int8_t(index == menus::CMD_SEND_SELECTED ? menuSelectedItem : subIndex));
            isShowMenu = false;
            C::isPointerSelect = false;
            break;
        default:
            break;
    }
}

// -- Keys ------------------------------------------------------------------------------------------------------------

void Menu::updateMenuKey() {
    if (!isPaint || !isShowMenu) return;
    if (timeShowSelect > 0) timeShowSelect--;
    if (isNPCMenu == NPC_MENU)
        updateTalkKeys();
    else
        updateListKeys();
    updatekey();
    updatekeyPC();
}

// Left and up go back, right and down go forward. At most one step is taken per tick, and back
// wins if both are pressed.
void Menu::updateTalkKeys() {
    int now = menuSelectedItem;
    for (const bool isNext : {false, true}) {
        const int leftOrRight = isNext ? arrows::RIGHT : arrows::LEFT, upOrDown = isNext ? arrows::DOWN : arrows::UP;
        if (!C::keyMove(leftOrRight) && !C::keyMove(upOrDown)) continue;
        now += isNext ? 1 : -1;
        C::ClearkeyMove(leftOrRight);
        C::ClearkeyMove(upOrDown);
        break;
    }
    const auto shown = menuItems;
    now = resetSelect(now, shown->size() - 1, false);
    if (now != menuSelectedItem && C::isTouchNoOrPC())
        for (int i = 0; i < shown->size(); i++) shown->elementAt(i)->isSelect = i == now;
    menuSelectedItem = now;
    // The key is released before the command runs, so holding it down does not perform the command
    // again on the next tick.
    if (!C::keyMyHold[C::NEW_CENTER]) return;
    C::clearKeyHold(C::NEW_CENTER);
    if (const auto cmd = shown->elementAt(now)) cmd->perform();
}

void Menu::updateListKeys() {
    for (const auto dir : {arrows::UP, arrows::DOWN}) {
        if (!arrows::take(dir)) continue;
        const int last = menuItems->size() - 1;
        menuSelectedItem = resetSelect(menuSelectedItem + (dir == arrows::UP ? -1 : 1), last, true);
        // `menuW` is the height of a row, despite its name. The target puts the lower edge of the
        // selected row at half the height of the list: with rows of 30 and a list of 120, row 5
        // gives 180 - 60 = 120.
        setToX((menuSelectedItem + 1) * menuW - menuH / 2);
        // At either end the list jumps to its target at once instead of gliding there.
        if (menuSelectedItem == 0 || menuSelectedItem == last) cmx = cmtoX;
        break;
    }
    updateListPointer();
    // A tap outside closes the menu. The area that counts as inside is 5 pixels larger on each
    // side and also takes in the title, which is `hPlus` high.
    if (C::isPointerSelect && C::menuCur == self(this) &&
        !C::isPoint(menuX - 5, menuTemY - hPlus - 5, wUni + 10, menuH + hPlus + 10))
        doCloseMenu();
}

// -- The finger on a list --------------------------------------------------------------------------------------------

void Menu::updateListPointer() {
    // Keys choose a row at once. The finger only marks a row and sets waitToPerform, and
    // updateMenu() performs it later, so the highlight can be seen first.
    const int p = C::py;
    if (C::keyMyPressed[C::NEW_CENTER] || C::keyMyPressed[C::OLD_LEFT]) {
        C::clearKeyHold();
        C::clearKeyPressed();
        if (menuSelectedItem >= 0) choose(menuSelectedItem);
        return;
    }
    if (C::isPointerDown && pull(p, menuX, menuY, wUni, menuH)) {
        if (isHeld(p, valueTime)) {
            menuSelectedItem = (p + cmtoX - menuY) / menuW;
            pointerDownFirstX = -1000;
        }
        // Dragging drops the selection. The -1 also tells the release below that the finger was
        // scrolling, not choosing.
        if (isMoving()) menuSelectedItem = -1;
    }
    // A quick tap may begin and end between two ticks.
    const bool isQuick = !pointerIsDowning && C::isPointSelect(menuX, menuY, wUni, menuH);
    if (C::isPointerClick && (pointerIsDowning || isQuick)) {
        C::isPointerClick = false;
        if (isQuick || isTap(p)) {
            stopHere();
            // The row is found from `cmx`, the offset with which the list is drawn. With cmx = 45,
            // p = 100, menuY = 40 and rows of 30, it is 105 / 30 = 3.
            menuSelectedItem = (cmx + p - menuY) / menuW;
            waitToPerform = 1;
        } else if (isDownWhenRunning) {
            // The tap has only stopped a coasting list.
        } else if (menuSelectedItem == -1) {
            timeShowSelect = 0;
            springOrCoast(p);
        } else if (pointerDownTime > valueTime) {
            waitToPerform = 1;
        }
        endPull();
    }
    if (menuSelectedItem >= 0 && C::isPointerDown && !C::isPointerMove) timeShowSelect = 5;
    // A release that did not count as a click must also end the pull, or the list would still
    // believe it is held.
    if (C::isPointerRelease && pointerIsDowning) endPull();
}

// The menu closes before the command runs, because the command may open a menu, which a later
// close would hide. The command is fetched first, since the rows may be replaced meanwhile. An
// empty row just closes the menu.
void Menu::choose(int row) {
    const auto cmd = menuItems->elementAt(row);
    if (!cmd || !cmd->isDonotCloseMenu) doCloseMenu();
    perform(cmd);
}

// -- Each tick -------------------------------------------------------------------------------------------------------

void Menu::updateMenu() {
    if (!isLoadData) return;
    moveCamera();
    if (isNPCMenu == NPC_MENU) {
        if (runText) runText->updateDlg();
        // Later buttons lie on top of earlier ones, so they get a tap first.
        const auto shown = menuItems;
        // The loop keeps its own handle to the list, so a button whose command puts another list
        // into menuItems does not change what is being walked.
        for (int i = shown->size() - 1; i >= 0; i--)
            if (const auto cmd = shown->elementAt(i)) cmd->updatePointer();
    }
    // The window slides up by half of the remaining way each tick, but at least one pixel, or it
    // would stop one short. From 9 pixels away it goes to 5, 3, 2, 1 and 0.
    if (menuTemY > menuY) menuTemY -= std::max(1, (menuTemY - menuY) / 2);
    if (waitToPerform > 0 && --waitToPerform == 0) {
        timeShowSelect = 5;
        choose(menuSelectedItem);
        // Input left over from the choice is dropped, so whatever the command has opened does not
        // react to it.
        C::clearKeyHold();
        C::clearKeyPressed();
        C::isPointerEnd = true;
        C::isPointerSelect = false;
    }
    updatePointer();
}

// -- Paint -----------------------------------------------------------------------------------------------------------

void Menu::paintMenu(mGraphics& g) {
    C::resetTrans(g);
    if (!isLoadData) return;
    if (isNPCMenu == NPC_MENU)
        paintTalk(g);
    else
        paintList(g);
}

void Menu::paintTalk(mGraphics& g) {
    paintRect(g, menuX, menuTemY, wUni, menuH, BOR_MENU, 4);
    // The speaker may have left the map.
    if (const auto speaker = MainObject::get_Object(int16_t(IdNpc), typeO))
        Font3dWhite(g, speaker->name, menuX + 16, menuY + 8, mFont::LEFT);
    if (runText) runText->paintText(g, archorRunText);
    C::resetTrans(g);
    for (int i = 0; i < menuItems->size(); i++) {
        const auto& cmd = menuItems->elementAt(i);
        cmd->paint(g, cmd->xCmd, cmd->yCmd);
    }
}

// The first row to paint. Together with endRow(), which is one past the last, it limits painting
// to rows in or near view. With rows of 30, cmx = 90, sizeMenu = 5 and 20 rows, they give 2 and 9.
// Near the end, at cmx = 450, they give 13 and 20, so still seven rows.
int Menu::firstRow() const { return std::min(std::max(0, cmx / menuW - 1), std::max(0, endRow() - sizeMenu - 2)); }

int Menu::endRow() const { return std::min(menuItems->size(), std::max(0, cmx / menuW - 1) + sizeMenu + 2); }

// The paper and title follow menuTemY and slide in, while the rows stay at menuY, their final
// place.
void Menu::paintList(mGraphics& g) {
    const int hBand = C::hCommand, h = miniItem + hBand + menuH;
    paintPaper_UpDown(g, menuX - miniItem, menuTemY - hBand, wUni + 2 * miniItem, h, h);
    g.setColor(LOR_NEN_TIEU_DE);
    g.fillRoundRect(menuX + miniItem, menuTemY + miniItem / 2 - hBand + 3, wUni - 2 * miniItem, 16, 4, 4);
    FontBorderColor(g, nameMenu, menuX + wUni / 2, menuTemY - hPlus + hBand / 4 + 4, mFont::CENTER, COLOR_RED,
                    COLOR_YELLOW);
    if (isPaint) {
        g.setClip(menuX + 3, menuY + 3, wUni - 6, menuH - 6);
        g.translate(0, -cmx);
        const bool isLined = pos == 0 || pos == CENTRED || pos == 4;
        const int align = pos == 1 ? mFont::RIGHT : pos == CENTRED ? mFont::CENTER : mFont::LEFT;
        const int x = pos == 1 ? menuX + wUni - 6 : pos == CENTRED ? menuX + wUni / 2 : menuX + 12;
        const int first = firstRow(), last = endRow();
        // The last row of the menu gets no line below it.
        for (int i = first; isLined && i < std::min(last, menuItems->size() - 1); i++) paintLine(g, i);
        // The highlight is painted before the captions so that it lies under the text.
        if (menuSelectedItem >= 0)
            paintSelect(g, menuX + 10, menuY + menuSelectedItem * menuW + 7, wUni - 20, menuW - 8);
        for (int i = first; i < last; i++)
            menuItems->elementAt(i)->paintCaptionImageMenu(g, x, menuY + menuW / 4 + i * menuW + 6, align,
                                                           i == menuSelectedItem);
    }
    C::resetTrans(g);
    paintCmd(g);
}

// The second bar is two pixels taller and two narrower than the first, which gives the line
// rounded ends.
void Menu::paintLine(mGraphics& g, int i) {
    const int y = menuY + menuW * (i + 1);
    g.setColor(colorMenu[4]);
    g.fillRect(menuX + 8, y + 2, wUni - 16, 2);
    g.fillRect(menuX + 9, y + 1, wUni - 18, 4);
}
