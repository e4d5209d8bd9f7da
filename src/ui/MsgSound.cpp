#include "ui/MsgSound.h"

#include "map/LoadMapScreen.h"
#include "platform/CRes.h"
#include "platform/FrameImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "platform/mSound.h"
#include "platform/Sound_Key.h"
#include "ui/FristLoginScreen.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/LoginScreen.h"
#include "ui/T.h"

void MsgSound::setinfoSound() {
    beginDia();
    fontDia = mFont::sans_7_black;
    okCMD = make<iCommand>(T::xong, CMD_CLOSE_SOUND, self(this));
    cmdList->addElement(okCMD);
    wDia = maxWShow = 100;
    wShowPaper = 5;
    wItem = 28;
    hDia = 130;
    xDia = MotherCanvas::hw - 50;
    yDia = MotherCanvas::hh - 70;
    isMusicCur = mSound::isMusic;
    setPosCmdNew(-2, false);
}

void MsgSound::paint(mGraphics& g) {
    GameCanvas::resetTrans(g);
    const int left = MotherCanvas::hw - wShowPaper / 2;
    paintPaper(g, left, yDia, wShowPaper, hDia, maxWShow, PAPER_NORMAL);
    g.setClip(left, 0, wShowPaper, MotherCanvas::h);

    g.setColor(LOR_NEN_TIEU_DE);
    g.fillRoundRect(xDia + 10, yDia + 12, wDia - 20, 16, 4, 4);
    FontBorderColor(g, T::amthanh, xDia + wDia / 2, yDia + 15, mFont::CENTER, 6, 5);
    if (GameCanvas::isTouchNoOrPC())
        paintSelect(g, xDia + 20 + miniItem / 2 - wItem / 2, yDia + 15 + wItem - wItem / 4 - 1 + wItem * idSelect,
                    wItem + 58 - miniItem / 2, wItem);
    int y = yDia + 15 + wItem;
    for (const auto& [isOn, label] : {std::pair(mSound::isMusic, T::nhacnen), std::pair(mSound::isSound, T::hieuung)}) {
        g.drawImage(imgBorderCombo, xDia + 20, y, mGraphics::VCENTER | mGraphics::HCENTER);
        if (isOn && fraCheck) fraCheck->drawFrame(2, xDia + 20, y, 0, mGraphics::VCENTER | mGraphics::HCENTER, g);
        mFont::sans_7b_black->drawString(g, label, xDia + 32, y - 5, mFont::LEFT);
        y += wItem;
    }
    for (int i = 0; i < cmdList->size(); i++) {
        const auto cmd = cmdList->elementAt(i);
        cmd->paint(g, cmd->xCmd, cmd->yCmd);
    }
}

void MsgSound::paintSelect(mGraphics& g, int x, int y, int w, int h) {
    g.setColor(LOR_FOCUS);
    g.fillRect(x, y, w, h);
}

void MsgSound::update() {
    if (isClose) {
        updateClose();
        return;
    }
    updateOpen();
    if (GameCanvas::isTouchNoOrPC()) updatekey();
    updatePointer();
}

void MsgSound::setSelect(int row) {
    bool& isOn = row == 0 ? mSound::isMusic : mSound::isSound;
    isOn = !isOn;
}

void MsgSound::updatekey() {
    for (const int direction : {0, 1, 2, 3}) {
        if (!GameCanvas::keyMove(direction)) continue;
        if (direction == 1 || direction == 3)
            idSelect = direction == 1 ? 0 : 1;
        else
            setSelect(idSelect);
        GameCanvas::ClearkeyMove(direction);
    }
    if (GameCanvas::keyMyHold[5]) {
        GameCanvas::clearKeyHold(5);
        const auto cmd = cmdList->elementAt(idCommand);
        if (cmd) cmd->perform();
    }
}

void MsgSound::updatePointer() {
    for (const int row : {0, 1}) {
        if (!GameCanvas::isPointSelect(xDia + 10, yDia + 15 + wItem - wItem / 4 + row * wItem, 80, wItem)) continue;
        setSelect(row);
        GameCanvas::isPointerSelect = false;
    }
    MsgDialog::updatePointer();
}

void MsgSound::commandPointer(int index, int subIndex) {
    if (index != CMD_CLOSE_SOUND) return;
    CRes::saveRMS("MAIN_SOUND", {mSound::isMusic, mSound::isSound});
    stopMusic();
    isClose = true;
}

void MsgSound::stopMusic() {
    if (!mSound::isMusic) {
        mSound::stopAll();
    } else if (!isMusicCur) {
        mSound::idCurent = -1;
        const auto& screen = GameCanvas::currentScreen;
        if (screen == GameCanvas::loginScr || screen == GameCanvas::fristLoginScr)
            mSound::playMus(Sound_Key::MUSIC_LOGIN, mSound::volumeMusic, true);
        else
            LoadMapScreen::PlayMusicLang();
    }
}
