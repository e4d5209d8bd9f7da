// Fills and places a menu: `GameCanvas::menu`, which serves for all lists and talks, or the one inside a tab.
#include <algorithm>
#include <utility>

#include "game/GameScreen.h"
#include "platform/FrameImage.h"
#include "platform/mFont.h"
#include "platform/MotherCanvas.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/MainTab.h"
#include "ui/Menu.h"
#include "ui/MenuCommands.h"
#include "ui/RunWord.h"
#include "ui/T.h"
#include "world/Player.h"

namespace {

using C = GameCanvas;

// Pixels between two buttons of a talk, sideways as well as between rows. startAt_NPC_Quest also
// leaves this much between the box and the close button above it.
constexpr int gap = 6;

int widthOf(const std::string& text) { return mFont::sans_7b_white->getWidthExactOf(text); }

}  // namespace

// The callers assign `menuItems` after this call, because the old and the new list are compared
// here. Emptying the old list also empties it for whoever else holds it.
void Menu::beginMenu(const Ref<mVector<iCommand>>& next) {
    if (menuItems && menuItems == next)
        menuItems->removeElement(cmdClose);  // the same list opens again, and gets a new close button
    else if (menuItems)
        menuItems->removeAllElements();
    // Made after the removal above, which needs the old button to find it in the list.
    cmdClose = backCMD = make<iCommand>(T::close, menus::CMD_CLOSE, self(this));
    owners.clear();
    waitToPerform = 0;
    runText = nullptr;
    right = nullptr;
    menuSelectedItem = 0;
    isLoadData = false;
}

void Menu::keepOwnerAlive(const Ref<iCommand>& cmd) {
    const auto owner = cmd->Pointer.get();
    if (owner && !(owner == self(this))) owners.push_back(owner);
}

// Forgets the pull and the delayed choice that belong to the list shown before. Otherwise a row
// chosen there could still be performed on the new list.
void Menu::resetBegin() {
    endPull();
    pointerDownLastX.fill(0);
    pointerDownFirstX = 0;
    isDownWhenRunning = false;
    waitToPerform = 0;
    cmRun = 0;
    if (const auto player = GameScreen::player) player->resetAction();
}

// The last step for lists and talks, once size and place are known. It shows the shared menu, so
// startTabMenu does the other steps itself. An index of -1 means that no row is selected yet.
void Menu::show() {
    menuSelectedItem = C::isTouchNoOrPC() ? 0 : -1;
    isLoadData = true;
    resetBegin();
    C::ShowMenu(C::menu);
}

// -- Lists -----------------------------------------------------------------------------------------------------------

void Menu::beginList(const Ref<mVector<iCommand>>& items, int p, const std::string& name) {
    beginMenu(items);
    nameMenu = name;
    pos = p;
    isNPCMenu = NORMAL;
    menuItems = items;
    if (!items) {
        // There is nothing to choose from, and a menu that isn't seen must not take keys and taps.
        isShowMenu = false;
        isLoadData = true;
        return;
    }
    isShowMenu = true;
    menuW = C::isTouch ? 32 : C::hCommand;
    // Three quarters of the screen in whole rows, less one. A screen 320 high with rows of 32
    // gives 240 / 32 - 1 = 6.
    sizeMenu = MotherCanvas::h / 4 * 3 / menuW - 1;
    hPlus = C::hCommand;
    cmtoX = cmx = 0;
}

// On touch devices a cross in the title closes the list, on all others its last row does.
void Menu::showList(int crossFromRight) {
    if (C::isTouch)
        right = cmdClose;
    else
        menuItems->addElement(cmdClose);
    const int n = menuItems->size();
    for (int i = 0; i < n; i++) keepOwnerAlive(menuItems->elementAt(i));
    wUni = std::min(wUni, MotherCanvas::w - 2 * miniItem);
    // With 10 rows of 32 pixels and room for 6, the height is 6 * 32 + 8 = 200, and the list
    // scrolls by up to 4 * 32 = 128.
    menuH = std::min(n, sizeMenu) * menuW + 8;
    cmxLim = menuW * std::max(n - sizeMenu, 0);
    setPos();
    menuTemY = menuY;
    if (C::isTouch) {
        const auto& cross = MainTab::fraCloseTab;
        cmdClose->setPos(menuX + wUni - crossFromRight, menuY + C::hCommand / 2 - hPlus + 4, cross,
                         cross ? "" : T::close);
    }
    show();
}

void Menu::startAt(const Ref<mVector<iCommand>>& items, int p, const std::string& name) {
    beginList(items && items->size() > 0 ? items : Ref<mVector<iCommand>>(), p, name);
    if (!menuItems) return;  // nothing to choose from
    wUni = std::max({MotherCanvas::w / 3, widthOf(name) + 30, 120});
    for (int i = 0; i < items->size(); i++) {
        const auto& cmd = items->elementAt(i);
        wUni = std::max(wUni, widthOf(cmd->caption) + 30 + cmd->wimgCaption);
    }
    showList(11);
}

void Menu::setinfoDynamic(const Ref<mVector<iCommand>>& menulist, int p, int idmenu, int idnpc,
                          const std::string& name) {
    beginList(menulist, p, name);
    if (!menuItems) return;
    IdMenu = idmenu;
    IdNpc = idnpc;
    wUni = std::max(120, widthOf(name) + 45);
    for (int i = 0; i < menulist->size(); i++) {
        const auto& cmd = menulist->elementAt(i);
        // Leads the row back to this menu instead of its own owner. This changes the caller's
        // commands, and it must come before showList, which collects the owners.
        cmd->Pointer = self(this);
        cmd->indexMenu = menus::CMD_SEND_SELECTED;
        wUni = std::max(wUni, widthOf(cmd->caption) + 30 + (cmd->fraImgCaption ? cmd->fraImgCaption->frameWidth : 0) +
                                  (cmd->item ? 20 : 0));
    }
    showList(8);
}

// Places the list so that the paper behind it, which is larger, fits the screen.
void Menu::setPos() {
    const int side = 2 + miniItem, low = MotherCanvas::h - menuH - 2 - C::hCommand;
    switch (pos) {
        case 0:  // bottom left
            menuX = side;
            menuY = low;
            break;
        case 1:  // bottom right
            menuX = MotherCanvas::w - wUni - side;
            menuY = low;
            break;
        case CENTRED:
        case 4:  // in the middle
            menuX = MotherCanvas::hw - wUni / 2;
            menuY = MotherCanvas::h / 2 + menuW / 2 - menuH / 2 - C::hCommand / 2 + 4;
            break;
        case 3:  // top left
            menuX = side;
            menuY = side + C::hCommand;
            break;
        default:
            break;
    }
}

// `menuW` and `menuH` must be set before, as the number of visible rows comes from them. beginMenu
// is not called, so the former list keeps its rows and no close button is made.
void Menu::startTabMenu(const Ref<mVector<iCommand>>& items) {
    menuItems = items;
    owners.clear();
    const int n = items ? items->size() : 0;
    for (int i = 0; i < n; i++) keepOwnerAlive(items->elementAt(i));
    menuSelectedItem = C::isTouchNoOrPC() ? 0 : -1;
    isShowMenu = true;
    isNPCMenu = NORMAL;
    cmtoX = cmx = 0;
    sizeMenu = quot(menuH, menuW);
    hPlus = C::hCommand;
    // Scrolls by the pixels that stick out, not by whole rows as in showList. With a height of 200
    // and rows of 32, six rows fit, and seven give 224 - 200 = 24.
    cmxLim = n > sizeMenu - 1 ? std::max(0, n * menuW - menuH) : 0;
    isLoadData = true;
    resetBegin();
}

// -- The box in which a figure talks ---------------------------------------------------------------------------------

void Menu::beginTalk(const Ref<mVector<iCommand>>& items, const std::string& text, int idNPC, int8_t type, int archor) {
    beginMenu(items);
    isShowMenu = true;
    isNPCMenu = NPC_MENU;
    // Without a list an empty one is made, because the code that follows loops over it and adds
    // buttons without a check.
    menuItems = items ? items : make<mVector<iCommand>>();
    nameMenu = text;
    IdNpc = IdNPCLast = idNPC;
    typeO = type;
    archorRunText = archor;
    cmxLim = 0;
}

void Menu::wrapTalk(const std::string& text, int linesLeast, int hRest) {
    const int wMost = MotherCanvas::w - 10;
    wUni = std::min(wMost, 300);
    // Breaks the text anew for the present `wUni`, so `mStrTalk` changes with each call. Two lines
    // are added to the height beyond those of the text.
    const auto height = [&] {
        mStrTalk = mFont::sans_7_black->splitFontArray(text, wUni - 20);
        return hRest + C::hText * (std::max(mStrTalk.size(), linesLeast) + 2);
    };
    menuH = height();
    // A text that is too long even for the widest box gets that box at once. Trying all the others would take long.
    if (menuH > MotherCanvas::h - 20) {
        const int wFirst = std::exchange(wUni, wMost), hFirst = menuH;
        menuH = height();
        // The first box was too small for the text and the widest is not, so the loop runs at
        // least once and replaces the lines that were broken for the widest box.
        if (const bool fitsWidest = menuH <= MotherCanvas::h - 20; fitsWidest) {
            // Back to the first box. The loop below widens it until the text fits.
            wUni = wFirst;
            menuH = hFirst;
        }
    }
    while (menuH > MotherCanvas::h - 20 && wUni < wMost) {
        wUni = std::min(wUni + 20, wMost);
        menuH = height();
    }
    menuY = menuTemY = MotherCanvas::h - menuH - 10;
    menuX = MotherCanvas::hw - wUni / 2;
}

void Menu::revealTalk(const std::string& text) {
    runText = make<RunWord>();
    runText->startDialogChain(text, 0, menuX + 10, menuY + C::hText + 10, wUni - 20, mFont::sans_7_white);
}

void Menu::startAt_NPC(const Ref<mVector<iCommand>>& items, const std::string& name, int idNPC, int8_t type_,
                       bool isHelp, int archor, bool isDynamic) {
    beginTalk(items, name, idNPC, type_, archor);
    for (int i = 0; i < menuItems->size(); i++) {
        const auto& cmd = menuItems->elementAt(i);
        if (!isHelp) cmd->setTypeSpec();
        if (isDynamic) {
            cmd->Pointer = self(this);
            cmd->indexMenu = menus::CMD_SEND_SUB_INDEX;
            cmd->subIndex = i;
        }
        keepOwnerAlive(cmd);
    }
    if (!isHelp) cmdClose->setTypeSpec();
    menuItems->addElement(cmdClose);
    const int hBut = iCommand::hButtonCmdSpec;
    // buttonsInRow depends on `wUni`, so the width from which wrapTalk starts is set early. If
    // wrapTalk widens the box, a row holds no fewer buttons, and the height reserved here is still
    // enough.
    wUni = std::min(MotherCanvas::w - 10, 300);
    // Rounds up: 7 buttons with 4 in a row give 6 / 4 + 1 = 2 rows.
    const int rows = (menuItems->size() - 1) / buttonsInRow() + 1;
    wrapTalk(name, 0, rows * (hBut + gap) - gap + 5);
    revealTalk(name);
    setPosNPC(hBut);
    show();
}

// The last button needs no gap behind it, so one gap is added to the width. With buttons 70 wide,
// a box of 300 holds 306 / 76 = 4. The result is at least 1, since the callers divide by it.
int Menu::buttonsInRow() const { return std::max(1, (wUni + gap) / (iCommand::wButtonCmd + gap)); }

// Places the buttons in the middle of the box's lower edge, and in rows above when there are too many for one.
void Menu::setPosNPC(int hBut) {
    const int n = menuItems->size(), inRow = buttonsInRow(), rows = (n - 1) / inRow + 1;
    const int wB = iCommand::wButtonCmd;
    for (int i = 0; i < n; i++) {
        const auto& cmd = menuItems->elementAt(i);
        const int row = i / inRow, inThis = std::min(inRow, n - row * inRow);
        // Half the width of this row: three buttons of 70 give 3 * 38 - 3 = 111, half of 222. A
        // last row with fewer buttons is centred by itself.
        xBegin = inThis * ((wB + gap) / 2) - gap / 2;
        cmd->setPos(menuX + wB / 2 + wUni / 2 + i % inRow * (wB + gap) - xBegin,
                    menuY + menuH - 5 - hBut / 2 - (rows - 1 - row) * (hBut + gap), nullptr, cmd->caption);
        cmd->isSelect = i == 0 && C::isTouchNoOrPC();
    }
}

void Menu::startAt_NPC_Quest(const Ref<mVector<iCommand>>& items, const std::string& name, int idNPC, int8_t type_,
                             bool isQuest, int archor) {
    beginTalk(items, name, idNPC, type_, archor);
    const int wB = iCommand::wButtonCmd, hB = iCommand::hButtonCmdNor;
    wrapTalk(name, isQuest ? 3 : 0, hB / 2);
    const int y = menuY + menuH - hB / 2;
    for (int i = 0; i < menuItems->size(); i++) {
        const auto& cmd = menuItems->elementAt(i);
        cmd->setPos(menuX + wUni - wB / 2, y, nullptr, cmd->caption);
        cmd->setTypeNone(menuX, menuY, wUni, menuH);
        cmd->isEffText = true;
        keepOwnerAlive(cmd);
    }
    if (!isQuest) {
        // The whole box is one button (setTypeNone), so the close button stands above it.
        cmdClose->setTypeSpec();
        cmdClose->setPos(menuX + wUni - wB / 2, menuY - iCommand::hButtonCmdSpec / 2 - gap, nullptr, T::close);
        menuItems->addElement(cmdClose);
    }
    revealTalk(name);
    show();
}
