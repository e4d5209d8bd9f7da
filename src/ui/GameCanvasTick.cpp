// What the canvas does in each tick, how it paints the screen, the time of day, and lost connections.
#include <algorithm>
#include <ctime>
#include <utility>

#include "engine/Clock.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "items/TabInventory.h"
#include "net/GlobalService.h"
#include "net/Net.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "platform/mSystem.h"
#include "social/ChatTextField.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/MainDialog.h"
#include "ui/MainScreen.h"
#include "ui/Menu.h"
#include "ui/T.h"
#include "ui/TField.h"
#include "world/Player.h"

void GameCanvas::update() {
    gameTick = gameTick >= 12000 ? 0 : gameTick + 1;
    gameTickChia4 = gameTick / 4;
    if (tickAction > 0) tickAction--;
    if (gameTick % 5 == 0) timeNow = mSystem::currentTimeMillis();
    if (hLoad > 0) hLoad -= h / 10;

    guarded("notices", [] {
        // Notices pass twice as fast while the panel with two fighters is shown.
        for (int times = GameScreen::isPvPNew ? 2 : 1; times > 0; times--) {
            Interface_Game::updateShowEvent();
            Interface_Game::updateInfoServer();
        }
    });
    guarded("input", [this] { updateInput(); });
    // The input may have changed `percent`, by which figures walk faster. updateSpeed must adapt their speeds before
    // the screen's update.
    guarded("speed", [] { updateSpeed(); });
    TField::isCovered = isDialogOrMenuShow() || ChatTextField::isShow;
    guarded("screen", [] {
        if (const auto screen = currentScreen) screen->update();
    });
    TField::isCovered = false;
    TField::dropUnusedKeyboard();

    // A tap lasts for one tick, whether it was used or not.
    isPointerClick = false;
    if (GameScreen::timeResetCam > 0 && --GameScreen::timeResetCam == 0) GameScreen::isMoveCamera = false;
    isPointerSelect = false;
    guarded("boxes", [] { TabInventory::cShowQuickOpenPotion(); });
    guarded("web", [] { Net::update(); });
    if (tickSelectChar > 0) tickSelectChar--;
}

// Gives the keys and taps of this tick to the first of these that is open: the dialog, the menu, the sub-dialog, the
// chat line, the screen. That one may close itself, so a local handle keeps it alive.
void GameCanvas::updateInput() {
    const auto hero = GameScreen::player;
    if (hero && (isMenuShow() || !(frontReceiver() == gameScr))) hero->stopWalkingByKeys();
    if (const auto dialog = currentDialog) {
        dialog->age++;
        dialog->update();
        return;
    }
    guarded("help", [this] { Interface_Game::UpdateShowHelp(*g); });
    if (isMenuShow()) {
        const auto shown = menuCur;
        shown->updateMenu();
        shown->updateMenuKey();
    } else if (const auto dialog = subDialog) {
        dialog->age++;
        dialog->update();
    } else if (const auto front = frontReceiver()) {
        front->updatekey();
        front->updatePointer();
    }
}

Ref<AvMain> GameCanvas::frontReceiver() {
    if (currentDialog) return currentDialog;
    if (subDialog) return subDialog;
    if (ChatTextField::isShow) return ChatTextField::gI();
    return currentScreen;
}

void GameCanvas::updateSpeed() {
    if (percent == percentTemp) return;
    // setSpeed has added the old percentage, and rounded down. This takes the old percentage off, and rounds up.
    const auto withoutOld = [](int speed) { return quot(speed * 100 + percentTemp + 99, percentTemp + 100); };
    for (int i = 0; i < GameScreen::vecPlayers->size(); i++)
        if (const auto& obj = GameScreen::vecPlayers->elementAt(i))
            obj->setSpeed(withoutOld(obj->vMax), withoutOld(obj->vMaxYSea));  // adds the new percentage
    hardcodeSpeedUp = percent != 0 ? hardcodeSpeedUpFinal : 0;
    percentTemp = percent;
}

// -- Paint -----------------------------------------------------------------------------------------------------------

void GameCanvas::paint(mGraphics&) {
    auto& gr = *g;
    const auto layer = [&](const char* what, auto&& work) {
        guarded(what, work);
        resetTrans(gr);
    };
    resetTrans(gr);
    if (isTaiTho) {  // on a screen with a notch
        gr.setColor(0);
        gr.fillRect(0, 0, w, h);
    }
    layer("paint screen", [&] {
        if (const auto screen = currentScreen) screen->paint(gr);
    });
    if (GameScreen::h12plus > 0) layer("paint top bar", [&] { paintTopBar(gr); });
    if (const auto dialog = subDialog) layer("paint sub-dialog", [&] { dialog->paint(gr); });
    if (const auto dialog = currentDialog) {
        layer("paint dialog", [&] { dialog->paint(gr); });
    } else {
        if (isMenuShow())
            layer("paint menu", [&] { menuCur->paintMenu(gr); });
        else if (ChatTextField::isShow)
            layer("paint chat line", [&] { ChatTextField::gI()->paint(gr); });
        layer("paint help", [&] { Interface_Game::paintShowHelp(gr, false /* without the hints on the map */); });
    }
    if (!GameScreen::getIsOffAdmin(GameScreen::ADMIN_OFF_CHAT))
        layer("paint notices", [&] {
            Interface_Game::paintShowEvent(gr);
            if (GameScreen::player) Interface_Game::paintInfoServer(gr);
        });
    if (hLoad > 0) {  // shortly after a change of map
        gr.setColor(0);
        gr.fillRect(0, 0, w, h);
    }
    if (GameScreen::isShowText) layer("paint developer lines", [&] { paintTest(gr); });
}

// Draws the bar with the warning about playing for too long.
void GameCanvas::paintTopBar(mGraphics& gr) {
    gr.setColor(0);
    gr.fillRect(0, 0, w, GameScreen::h12plus);
    if (AvMain::imgPlus12_2)
        gr.drawImage(AvMain::imgPlus12_2, 0, 0, 0);
    else
        AvMain::imgPlus12_2 = mImage::createImage("/interface/plus12_2.png");
    if (mFont::sans_7_white) mFont::sans_7_white->drawString(gr, T::plus12, xPlus12 + 13, 1, mFont::LEFT);
}

// Draws the lines of addTest: the first twenty from the lower left corner upwards, the others from the lower right one.
void GameCanvas::paintTest(mGraphics& gr) {
    for (int i = 0; i < int(vecTest.size()); i++) {
        const auto& line = vecTest[size_t(i)];
        const bool isLeft = i < 20;
        const int x = isLeft ? 0 : w, y = h - hText * (isLeft ? i + 1 : i - 19);
        const int align = isLeft ? mFont::LEFT : mFont::RIGHT;
        mFont::sans_7b_black->drawString(gr, line, x, y, align);
        mFont::sans_7b_white->drawString(gr, line, x - 1, y - 1, align);
    }
}

void GameCanvas::resetTrans(mGraphics& g) {
    g.translate(-g.getTranslateX(), -g.getTranslateY());
    g.setClip(0, 0, w, h);
}

// -- Clocks ----------------------------------------------------------------------------------------------------------

int8_t GameCanvas::get_Day_Night() {
    const std::time_t now = engine::Clock::date() / 1000;
    const int hour = std::localtime(&now)->tm_hour;
    return hour >= 6 && hour <= 17 ? DAY : NIGHT;
}

int GameCanvas::getHourTime() { return int((engine::Clock::date() / 3'600'000 + 7) % 24); }

std::string GameCanvas::getTextTime() {
    return std::to_string(getHourTime()) + "h " + std::to_string(engine::Clock::date() / 60'000 % 60) + "'";
}

// -- Lost connection -------------------------------------------------------------------------------------------------

// The screen that downloads the pictures handles a lost connection itself.
void GameCanvas::dialogDisconect() {
    if (!isLoadImage) isDisConnect = true;
}

bool GameCanvas::isPastLogin() {
    return currentScreen && !(currentScreen == loginScr) && !(currentScreen == fristLoginScr) &&
           !(currentScreen == updateImageAndroidScr);
}

void GameCanvas::checkDisconnect() {
    if (isDisConnect.exchange(false)) return stopAndShowDisconnect();
    if (textDisconnect.empty()) return;
    if (!isPastLogin() || GlobalService::gI()->isConnected())
        textDisconnect.clear();
    else if (!currentDialog || !(currentDialog == disconnectDialog.get()))
        openDisconnectDialog();
}

void GameCanvas::stopAndShowDisconnect() {
    // Only a text of more than ten characters replaces the standard one.
    const auto characters = std::ranges::count_if(infoDisConnect, [](char c) { return (c & 0xC0) != 0x80; });
    textDisconnect = characters > 10 ? std::exchange(infoDisConnect, "") : T::disconnect;
    GameScreen::stopAutoPlay();
    if (currentScreen) currentScreen->stopRoutines();
    openDisconnectDialog();
}

void GameCanvas::openDisconnectDialog() {
    const bool canReconnect =
        GameScreen::cmdReConnect && !(currentScreen == loginScr) && !(currentScreen == loadMapScr);
    const auto commands = make<mVector<iCommand>>();
    if (canReconnect) commands->addElement(GameScreen::cmdReConnect);
    if (gameScr && gameScr->cmdExit) commands->addElement(gameScr->cmdExit);
    // Before beginGame neither button exists, and the dialog needs another one that closes it.
    const bool isCmdClose = commands->size() == 0;
    if (canReconnect)
        Start_ReConect_DiaLog(textDisconnect, commands, isCmdClose);
    else
        Start_Normal_DiaLog(textDisconnect, commands, isCmdClose);
    disconnectDialog = currentDialog;
}
