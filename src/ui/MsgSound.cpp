/*
 * Lets the player switch music and sound effects, and brings the playing music into line when the
 * dialog closes. setinfoSound() notes whether music was on, and flip() then changes the settings
 * in mSound directly, from a key or a tap. "Done" saves both values, and stopMusic() compares the
 * music setting with the noted one.
 */
#include "ui/MsgSound.h"

#include "map/LoadMapScreen.h"
#include "platform/mFont.h"
#include "platform/mSound.h"
#include "platform/Rms.h"
#include "platform/Sound_Key.h"
#include "ui/GameCanvas.h"
#include "ui/LoginScreen.h"
#include "ui/T.h"

void MsgSound::setinfoSound() {
    // Must be read before the player can flip anything, since stopMusic() needs the value from the
    // opening.
    isMusicCur = mSound::isMusic;
    beginSettings(T::amthanh, CMD_CLOSE_SOUND, 2, 100, 130, 70);
    okCMD = cmdList->firstElement();
}

void MsgSound::paintRows(mGraphics& g) {
    paintSelect(g, xDia + 20 + miniItem / 2 - hItem / 2, yRowTop(idSelect) - 1, hItem + 58 - miniItem / 2, hItem);
    for (const int row : {0, 1}) {
        paintCheck(g, row == 0 ? mSound::isMusic : mSound::isSound, xDia + 20, yContent(row));
        mFont::sans_7b_black->drawString(g, row == 0 ? T::nhacnen : T::hieuung, xDia + 32, yContent(row) - 5,
                                         mFont::LEFT);
    }
}

void MsgSound::flip(int row) {
    // A reference to the live setting: the change holds at once, but is stored only when the
    // dialog closes.
    bool& isOn = row == 0 ? mSound::isMusic : mSound::isSound;
    isOn = !isOn;
}

// A setting has two states, so left and right do the same and delta is not needed.
void MsgSound::setSelect(int delta) { flip(idSelect); }

void MsgSound::updatePointer() {
    for (const int row : {0, 1})
        if (takeTap(xDia + 10, yRowTop(row), 80, hItem)) flip(row);
    // Comes after the rows, so a tap that hit a row is already used up here.
    MsgDialog::updatePointer();
}

void MsgSound::commandPointer(int index, int subIndex) {
    if (index != CMD_CLOSE_SOUND) return;
    Rms::saveSetting("MAIN_SOUND", {mSound::isMusic, mSound::isSound});
    stopMusic();
    isClose = true;
}

void MsgSound::stopMusic() {
    // Music that is off stops everything. Music switched on in this dialog is started, on the
    // login screens with the login track. If it was on before and still is, nothing happens and
    // the track plays on.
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
