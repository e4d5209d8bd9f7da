/*
 * Runs a challenge in which a row of arrows is answered with direction keys before the time is
 * over. touch turns a tap on the movement pad into a held key, answer sends a direction to the
 * server, and paint shows the time left and the row. The state is static and shared with other
 * classes, so clear must reset all of it together.
 */
#include "map/KeyChallenge.h"

#include <algorithm>

#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "items/Potion.h"
#include "map/MapOff_Strait.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/mGraphics.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "world/Player.h"

namespace {

using HUD = Interface_Game;

const Array<Ref<mImage>>& arrows() { return ReadMessenge::mImgCapStrait; }

// Returns the arrow of the pad at an angle. 0: left, 1: right, 2: up, 3: down.
int padIndex(int angle) { return angle < 46 || angle > 315 ? 1 : angle < 136 ? 3 : angle < 226 ? 0 : 2; }

}  // namespace

void KeyChallenge::clear() {
    isRunning = false;
    ReadMessenge::mImgCapStrait = {};
    MapOff_Strait::timebegin = 0;
    MapOff_Strait::timeStrait = MapOff_Strait::tickSendDie = 0;
    // -1 means that no arrow has been answered, since paintRow covers the arrows up to and
    // including this index.
    Player::indexRhythm = -1;
}

// With a start of 10000, a duration of 5000 and the clock at 12000, 3000 is left. The result is
// negative once the time is over, so paint raises it to 0.
int64_t KeyChallenge::timeLeft() { return MapOff_Strait::timeStrait + MapOff_Strait::timebegin - GameCanvas::timeNow; }

void KeyChallenge::answer(int8_t kind) {
    for (const int direction :
         {MainObject::DIR_UP, MainObject::DIR_RIGHT, MainObject::DIR_DOWN, MainObject::DIR_LEFT}) {
        if (!GameCanvas::keyMove(direction)) continue;
        GlobalService::gI()->Strait(kind, int8_t(direction));
        // Without this the same press could be sent again by the next call. Each call sends at
        // most one direction, the first in the order of the list.
        GameCanvas::ClearkeyMove(direction);
        Player::indexRhythm++;
        return;
    }
}

void KeyChallenge::touch() {
    if (!GameCanvas::isPointerSelect) return;
    const int x = HUD::xPointMove, y = HUD::yPointMove, padRadius = 2 * HUD::wArrowMove;
    if (std::abs(GameCanvas::pxLast - x) > padRadius || std::abs(GameCanvas::pyLast - y) > padRadius) return;
    const int slot = GameScreen::interfaceGame->mKeyMove[padIndex(CRes::angle(GameCanvas::px - x, GameCanvas::py - y))];
    // Must come before the chosen slot is set below, or it would erase that key too.
    GameCanvas::clearKeyHold();
    GameCanvas::isPointerSelect = false;
    GameCanvas::isPointerDown = true;
    HUD::timePointer = 3;
    HUD::keyPoint = slot;
    GameCanvas::keyMyHold[slot] = true;
}

void KeyChallenge::update() {
    if (HUD::timePointer > 0) HUD::timePointer--;
}

void KeyChallenge::paint(mGraphics& g, int y) {
    if (!isRunning) return;
    const int hw = MotherCanvas::hw;
    g.setColor(0);
    g.drawRect(hw - 41, y - 21, 81, 8);
    const auto timeLeftToShow = int(std::max<int64_t>(timeLeft(), 0));
    HUD::PaintHPMP(g, Potion::POTION_HP, timeLeftToShow, MapOff_Strait::timeStrait, hw - 40, y - 20, 0, 7, 80,
                   HUD::VALUE);
    paintRow(g, y);
}

void KeyChallenge::paintRow(mGraphics& g, int y) {
    // x is the middle of a cell. With 5 arrows, n / 2 is 2, so the first is two cells left of the
    // centre and the third is on it.
    const int n = arrows().size(), w = HUD::wComboSkill, left = MotherCanvas::w / 2 - n / 2 * w;
    for (int i = 0; i < n; i++) {
        const int x = left + i * w, piece = i == 0 ? 0 : i == n - 1 ? 2 : 1;
        const auto cell = [&](const Ref<mImage>& img, int x0) {
            g.drawRegion(img, x0, 0, w, w, 0, float(x - w / 2), float(y - w / 2), 0);
        };
        cell(AvMain::imgCombo, piece * w);
        g.drawImage(arrows()[i], x, y, anchorCentre);
        if (i <= Player::indexRhythm) cell(AvMain::imgDelay, 0);
    }
}

void KeyChallenge::paintPad(mGraphics& g) {
    if (!GameCanvas::isTouch || HUD::imgMove.empty()) return;
    g.drawImage(HUD::imgMove[0], HUD::xPointMove, HUD::yPointMove, anchorCentre);
    if (HUD::timePointer <= 0) return;
    const auto& panels = GameScreen::interfaceGame;
    for (int i = 0; i < panels->mKeyMove.size(); i++)
        if (panels->mKeyMove[i] == HUD::keyPoint) panels->paintMoveTouch(g, i);
}
