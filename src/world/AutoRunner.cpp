/*
 * Gives the automatic routines their shared tools for searching the map's objects, telling the
 * player something, and moving or stopping the hero. They work directly on GameScreen::player and
 * the open dialog and keep no state of their own.
 */
#include "world/AutoRunner.h"

#include "events/MsgShowGift.h"
#include "game/GameScreen.h"
#include "game/Hotkey.h"
#include "game/Interface_Game.h"
#include "platform/mFont.h"
#include "ui/GameCanvas.h"
#include "world/Player.h"

// The order of vecPlayers decides, not the distance. A caller who wants a target nearby has to
// test distanceTo() in `fits`.
Ref<MainObject> AutoRunner::first(const std::function<bool(const MainObject&)>& fits) {
    for (int i = 0; i < GameScreen::vecPlayers->size(); i++)
        if (const auto& obj = GameScreen::vecPlayers->elementAt(i); obj && fits(*obj)) return obj;
    return {};
}

Ref<MsgDialog> AutoRunner::noticeShown() {
    const auto dialog = as<MsgDialog>(GameCanvas::currentDialog);
    const bool onlyTells = dialog && !as<MsgShowGift>(dialog) && dialog->type == MsgDialog::NORMAL &&
                           dialog->cmdList->size() == 1 && dialog->cmdList->elementAt(0) == dialog->cmdClose;
    return onlyTells ? dialog : nullptr;
}

void AutoRunner::tell(const std::string& why) {
    // A notice asks nothing of the player, so a new one may take its place.
    if (GameCanvas::currentDialog && !noticeShown())
        Interface_Game::addInfoPlayerNormal(why, mFont::sans_7_yellow);
    else
        GameCanvas::Start_Normal_Only_CmdClose_DiaLog(why);
}

int AutoRunner::distanceTo(const MainObject& obj) {
    return getDistance(GameScreen::player->x, GameScreen::player->y, obj.x, obj.y);
}

bool AutoRunner::stopHeroIfDead() {
    auto& hero = *GameScreen::player;
    if (hero.Hp >= 1 && hero.Action != AC_DIE) return false;
    Player::AutoFireCur = 0;
    if (hero.isMoveNor) hero.vx = hero.vy = 0;
    hero.isMoveNor = false;
    return true;
}

int AutoRunner::walkToAndGetDistance(int x, int y) {
    auto& hero = *GameScreen::player;
    hero.moves.forbidLeavingMap();
    hero.toX = x;
    hero.toY = y;
    // The distance is measured before the hero is put on the spot. With a vMax of 6 and 10 pixels
    // to go, 10 < 12 moves him there, but 10 is returned; only the next call returns 0.
    const int distance = getDistance(hero.x, hero.y, x, y);
    if (distance < 2 * hero.vMax) {
        hero.x = x;
        hero.y = y;
    } else {
        hero.isMoveNor = true;
    }
    return distance;
}

void AutoRunner::attack() { GameScreen::player->beginPlayerFire(Hotkey::mainAttack); }

void AutoRunner::switchOnAutoFight() {
    if (!Interface_Game::isAutoFireInterface) GameScreen::interfaceGame->selectPointer(Interface_Game::AUTO_FIRE);
}
