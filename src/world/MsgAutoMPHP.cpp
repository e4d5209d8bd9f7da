/*
 * Lets the player set at what percentage of health and mana a potion is drunk, and whether smaller
 * or bigger ones come first. Keys, a finger on a bar and taps change the shared static settings at
 * once through setThreshold and setPriority; commandPointer then switches the automatic drinking
 * on and saves.
 */
#include "world/MsgAutoMPHP.h"

#include <algorithm>

#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "game/SaveRms.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "world/Player.h"

namespace {

enum Row { HEALTH, MANA, PRIORITY };
constexpr int wBar = 90;

// Returns a reference, so setThreshold can write through it. A row other than HEALTH gives mana.
int& thresholdOf(int row) { return row == HEALTH ? MsgAutoMPHP::hp : MsgAutoMPHP::mp; }

}  // namespace

void MsgAutoMPHP::setinfoAuto_MP_HP() { beginSettings(T::setting, CMD_OK_AUTO_MP_HP, PRIORITY + 1, 160, 160, 85); }

void MsgAutoMPHP::paintRows(mGraphics& g) {
    paintSelect(g, xDia + 16 + miniItem / 2, yRowTop(idSelect) - 1, 128 - miniItem / 2, hItem);
    for (const int row : {HEALTH, MANA}) {
        g.drawRegion(Interface_Game::imgIconMPHP, 0, 10 * row, 10, 10, 0, float(xDia + 34), float(yContent(row) + 6),
                     anchorCentre);
        Interface_Game::PaintHPMP(g, int8_t(1 + row), thresholdOf(row) * 10, 100, xDia + 40, yContent(row), 0, 12, wBar,
                                  Interface_Game::PERCENT);
    }
    mFont::sans_7b_black->drawString(g, T::uutien, xDia + 30, yContent(PRIORITY), mFont::LEFT);
    for (const int choice : {0, 1})
        paintChoice(g, choice, choice == typeUu, xDia + 85 + 30 * choice, yContent(PRIORITY) + 6);
}

void MsgAutoMPHP::setThreshold(int row, int percent) {
    thresholdOf(row) = std::clamp(percent, 0, 90);
    setInfoHelp(T::mHelpAutoMPHP[row] + std::to_string(thresholdOf(row)) + "%");
}

void MsgAutoMPHP::setPriority(int priority) {
    typeUu = priority;
    setInfoHelp(T::mHelpAutoMPHP[2 + typeUu]);
}

void MsgAutoMPHP::setSelect(int delta) {
    // There are two choices, so either direction swaps them.
    if (idSelect == PRIORITY) return setPriority(typeUu == 0);
    setThreshold(idSelect, thresholdOf(idSelect) + 10 * delta);
}

// The bars of health and mana follow a finger that was put down on them.
void MsgAutoMPHP::updatePointer() {
    using C = GameCanvas;
    const auto isHeld = [&](int row) {
        return (C::isPointerDown || C::isPointerMove) && C::isPointLast(xDia + 40, yRowTop(row), wBar, hItem);
    };
    // Nine pixels stand for 10 percent. The bar starts at xDia + 40, and taking off 35 instead
    // rounds to about the nearest step: at xDia + 80 it is 45 / 9 * 10 = 50. The right end gives
    // 100, which setThreshold cuts to 90.
    if (isHeld(HEALTH) || isHeld(MANA))
        setThreshold(isHeld(HEALTH) ? HEALTH : MANA, (C::px - xDia - 35) / 9 * 10);
    else if (takeTap(xDia + 70, yRowTop(PRIORITY), 60, hItem))
        setPriority(C::px >= xDia + 100);
    MsgDialog::updatePointer();
}

void MsgAutoMPHP::commandPointer(int index, int subIndex) {
    if (index != CMD_OK_AUTO_MP_HP) return;
    isClose = true;
    Player::isMPHP = true;
    // Empties both potion fields, so that nothing put there under the former settings stays.
    if (const auto hero = GameScreen::player) hero->hpPoi = hero->mpPoi = nullptr;
    SaveRms::SaveAutoMp_Hp();
}
