/*
 * Builds, slides, scrolls and draws the strip of quick buttons. startAt makes the commands and the
 * scrolling list and hands the one instance to GameCanvas as the open menu. From then on
 * updateMenu moves the strip, and a tap or the centre key leads to choose, which performs the
 * button's command; commandPointer then passes it on to a command of the game screen. Two flags
 * end the strip: isClose lets it slide out first, isShowMenu takes it away at once.
 */
#include "ui/QuickMenu.h"

#include "game/GameScreen.h"
#include "platform/FrameImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "platform/MotherCanvas.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/Player.h"

namespace {

using C = GameCanvas;

}  // namespace

const Ref<QuickMenu>& QuickMenu::gI() {
    if (!instance) instance = make<QuickMenu>();
    return instance;
}

void QuickMenu::loadImages() {
    if (!fraQuickMenu.empty()) return;
    fraQuickMenu = Array<Ref<FrameImage>>(16);
    for (int i = 0; i < fraQuickMenu.size(); i++)
        fraQuickMenu[i] = make<FrameImage>(mImage::createImage("/point/quick_" + std::to_string(i) + ".png"), 30, 30);
    imgNenMenu = mImage::createImage("/point/nenmenu.png");
    imgTamGiac = mImage::createImage("/point/tamgiac.png");
}

const std::string& QuickMenu::getTextCmd(int index) {
    return index >= 0 && index < T::mQuickMenu.size() ? T::mQuickMenu.list()[size_t(index)] : T::select;
}

// The order matters: addButtons takes its pictures from what loadImages has loaded, and the list's
// scroll limit needs the finished menuItems. With 12 buttons on a screen 320 high that limit is 12
// * 50 - 320 = 280.
void QuickMenu::startAt() {
    loadImages();
    beginMenu();
    isClose = false;
    cmdClose = backCMD = make<iCommand>("", CMD_CLOSE, self(this));
    addButtons();
    // With a speed of 10 the strip needs four ticks from -40 to exactly 0. paintMenu takes just 0
    // for open, so the start must be a multiple of the speed.
    xEff = -40;
    wUni = 60;
    menuW = 50;
    menuX = C::isTaiTho ? 30 : 0;  // beside a notch
    menuY = 0;
    // 0, 0: the height and number of the rows, which the list would need only if it read the keys itself.
    list = make<ListNew>(menuX, 0, menuW, MotherCanvas::h, 0, 0, menuItems->size() * menuW - MotherCanvas::h, true);
    resetBegin();
    menuSelectedItem = C::isTouchNoOrPC() ? 0 : -1;  // only keys need a selected button
    isLoadData = true;
    isShowMenu = true;
    C::ShowMenu(gI());
}

void QuickMenu::addButtons() {
    menuItems = make<mVector<iCommand>>();
    for (const auto& [function, picture] : mValueCmd) {
        // Without a party its button is left out and the ones below move up. Rows are therefore
        // looked up in menuItems, not in mValueCmd.
        if (function == CMD_PARTY && Player::vecParty->size() == 0) continue;
        const auto cmd = make<iCommand>(getTextCmd(function), function, self(this));
        cmd->setFraCaption(fraQuickMenu[picture]);
        menuItems->addElement(cmd);
    }
}

void QuickMenu::openMenuOfTwo(const std::string& title, const Ref<iCommand>& first, const Ref<iCommand>& second) {
    const auto rows = make<mVector<iCommand>>();
    for (const auto& cmd : {first, second})
        if (cmd) rows->addElement(cmd);
    C::menu->startAt(rows, Menu::CENTRED, title);
}

void QuickMenu::commandPointer(int index, int subIndex) {
    const auto& world = *C::gameScr;
    Ref<iCommand> cmd;
    switch (index) {
        case CMD_CLOSE:
            isClose = true;
            return;
        case CMD_LISTS:
            return openMenuOfTwo(T::danhsach, world.cmdFriendList, world.cmdBlackList);
        case CMD_BLACK_LIST:
            cmd = world.cmdBlackList;
            break;
        case CMD_SETTINGS:
            cmd = world.cmdAuto;
            break;
        case CMD_PK_MENU:
            return openMenuOfTwo(T::chonco, world.cmdSetPk, world.cmdSetDosat);
        case CMD_PK_MODE:
            cmd = world.cmdSetDosat;
            break;
        case CMD_LAYOUT:
            cmd = world.cmdChangeTouch;
            break;
        case CMD_PARTY:
            cmd = world.cmdParty;
            break;
        case CMD_QUICK_CHAT:
            cmd = world.cmdQuickChat;
            break;
        case CMD_LOG_OUT:
            cmd = world.cmdLogOut;
            break;
        case CMD_WORLD_CHAT:
            cmd = world.cmdShowWC;
            break;
        case CMD_CLAN:
            cmd = world.cmdClan;
            break;
        case CMD_BUY_GEMS:
            // On iOS this button does nothing. There only the server opens the purchases (ReadMessenge::Nap_The).
            if (!C::isIos()) cmd = world.cmdBuyGem;
            break;
        case CMD_CHANGE_EQUIPMENT:
            cmd = world.cmdUniform;
            break;
        case CMD_AUCTION:
            cmd = world.cmdDauGia;
            break;
        case CMD_CREW:
            cmd = world.cmdSudo;
            break;
        case CMD_PETS:
            cmd = world.cmdPet;
            break;
        default:
            break;
    }
    if (cmd) cmd->perform();
}

void QuickMenu::choose(int row) {
    const auto cmd = menuItems->elementAt(row);
    if (!cmd) return;
    // The strip is hidden before the command runs, so that a command that opens it again is not
    // undone here.
    isShowMenu = false;
    cmd->perform();
}

void QuickMenu::updateMenu() {
    if (isClose) {
        xEff -= speed;
        // From 0 the strip reaches -60 after six ticks and is hidden on the seventh, at -70. The
        // return below keeps taps from having an effect meanwhile.
        if (xEff < -wUni) isShowMenu = false;
        return;
    }
    if (xEff < 0) xEff += speed;
    list->moveCamera();
    updatePointer();
}

void QuickMenu::updatePointer() {
    if (C::isPointerSelect) {
        // The scroll offset is added to the tap: at cmx 120 a tap at y 95 hits row 215 / 50 = 4,
        // the fifth button. A tap beside the strip closes it.
        if (C::isPoint(menuX, menuY, menuW, MotherCanvas::h))
            choose((list->cmx + C::py) / menuW);
        else
            isClose = true;
    }
    // choose may just have hidden the strip, and then it must not scroll or take further taps.
    if (!isShowMenu) return;
    list->update_Pos_UP_DOWN();
    Menu::updatePointer();
}

void QuickMenu::updateMenuKey() {
    if (!isShowMenu) return;
    int now = menuSelectedItem;
    for (const bool isNext : {false, true}) {
        const int sideways = isNext ? arrows::RIGHT : arrows::LEFT, upOrDown = isNext ? arrows::DOWN : arrows::UP;
        if (!C::keyMove(sideways) && !C::keyMove(upOrDown)) continue;
        now += isNext ? 1 : -1;
        C::ClearkeyMove(sideways);
        C::ClearkeyMove(upOrDown);
        break;
    }
    now = resetSelect(now, menuItems->size() - 1, false);
    // Aims the scroll so that the selected button's lower edge is at half the screen's height: for
    // row 6 and a height of 320, 50 * 7 - 160 = 190.
    if (now != menuSelectedItem && C::isTouchNoOrPC()) list->setToX(menuW * (now + 1) - MotherCanvas::h / 2);
    menuSelectedItem = now;
    if (C::keyMyHold[C::NEW_CENTER]) {
        // The press is used up before the command runs, so that a menu opened by it does not see
        // the same press.
        C::clearKeyHold(C::NEW_CENTER);
        choose(menuSelectedItem);
    }
    updatekeyPC();
}

void QuickMenu::paintMenu(mGraphics& g) {
    C::resetTrans(g);
    const int x = menuX + xEff, h = MotherCanvas::h, hTab = 24;
    for (int i = 0; i <= h / wUni; i++) {
        g.drawImage(imgNenMenu, x, wUni * i, 0);
        // Beside a notch the strip goes on to the edge of the display.
        if (C::isTaiTho) g.drawImage(imgNenMenu, x - 60, wUni * i, 0);
    }
    // The strip's right edge: two lines, and in their middle a tab with an arrow.
    const bool isOpen = xEff == 0;
    // The picture holds two arrows, one above the other. The open strip shows the upper one, a
    // sliding strip the lower.
    g.drawRegion(imgTamGiac, 0, isOpen ? 0 : hTab, 13, hTab, 0, x + wUni, h / 2 - hTab / 2, 0);
    g.setColor(color[isOpen ? 0 : 2]);
    g.fillRect(x + wUni + 1, 0, 1, h / 2 - 12);
    g.fillRect(x + wUni + 1, h / 2 + 12, 1, h / 2 - 12);
    g.setColor(color[isOpen ? 1 : 3]);
    g.fillRect(x + wUni, 0, 1, h / 2 - 11);
    g.fillRect(x + wUni, h / 2 + 11, 1, h / 2 - 11);

    g.translate(0, -list->cmx);
    for (int i = 0; i < menuItems->size(); i++) {
        const auto& cmd = menuItems->elementAt(i);
        const int y = menuY + menuW / 2 + i * menuW;
        cmd->paintOnlyImage(g, x + wUni / 2, y - 5, i == menuSelectedItem);
        mFont::sans_7_white->drawString(g, cmd->caption, x + wUni / 2, y + 7, mFont::CENTER);
    }
    C::resetTrans(g);
}
