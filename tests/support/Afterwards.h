#pragma once
#include <algorithm>
#include <set>
#include <string>
#include <vector>

#include "effects/Point.h"
#include "engine/Input.h"
#include "game/Camera.h"
#include "game/GameScreenCommands.h"
#include "game/Interface_Game.h"
#include "map/DataMap.h"
#include "server/core/Accounts.h"
#include "social/ChatTextField.h"
#include "tests/support/Playing.h"
#include "ui/iCommand.h"
#include "ui/ListChar_ScreenCommands.h"
#include "ui/Menu.h"
#include "ui/MsgDialog.h"

// Checks that the hero is free again, whatever the player has done. Some time after the player has let go of all keys
// and of the screen, all of this must be true:
// 1. no map is loading, and the hero neither boards, lands nor casts a skill;
// 2. he stands still on his map and attacks nobody;
// 3. keys and taps move him, the game reports that to the server, and he can reach an exit;
// 4. the game and the server agree on his map and his hit points.
class Afterwards : public Playing {
protected:
    using Playing::Playing;

    // Returns an empty text if all four points are true. Otherwise the text says what is wrong and where the hero is.
    // `maps` are those on which he may be by now; without any, he may be on every map.
    std::string trouble(const std::set<int>& maps = {}) {
        releaseAll();
        tick();
        // If the player is out of the game now, he may be shown the login until he is back. Any other login is a fault.
        isLoginAllowed = !GlobalService::gI()->isConnected() || offersLogin();
        if (const auto why = comeToRest(); !why.empty()) return why + whereabouts();
        if (!maps.empty() && !maps.contains(GameCanvas::loadmap->idMap)) return "on another map" + whereabouts();
        if (const auto why = disagreement(); !why.empty()) return why + whereabouts();
        if (!canReachExit()) return "no exit can be reached" + whereabouts();
        if (!movesBy([this] { return walkByKey(); })) return "keys do not move him" + whereabouts();
        if (!movesBy([this] { return tapGround(); })) return "taps do not move him" + whereabouts();
        return "";
    }

    // Takes the hero to this point of a map.
    void bring(int map, int x, int y) {
        constexpr int harbour = 9;
        auto& serverHero = *server.hero(GameScreen::player->name);
        serverHero.x = x;
        serverHero.y = y;
        serverHero.numbers["fights.home"] = harbour;  // the village to which he returns after a death
        server.bring(GameScreen::player->name, map);
        until([] { return isLoading(); });
        until([&] { return isInWorld() && GameCanvas::loadmap->idMap == map; });
        wait(3);
    }

    // Lifts all keys and the finger, and stops the hero from fighting by himself.
    void releaseAll() {
        for (const int key : {engine::KeyLeft, engine::KeyUp, engine::KeyRight, engine::KeyDown})
            engine::App::key(key, false);
        if (engine::Input::held) sendFingerEvent(engine::Event::PointerUp, GameCanvas::px, GameCanvas::py);
        if (GameScreen::player) Player::setStart_EndAutoFire(false);
    }

    // Returns the server's record of the hero; nullptr when the server thinks that nobody plays him.
    const server::Hero* heroOnServer() const {
        return GameScreen::player ? server.hero(GameScreen::player->name) : nullptr;
    }
    int attacks() const { return int(server.requests(Op::PLAYER_FIRE).size()); }

    // Describes the state of the hero, in the game and on the server.
    std::string whereabouts() const {
        const auto& hero = GameScreen::player;
        std::string dialogText;
        for (const auto& line : GameCanvas::currentDialog ? GameCanvas::currentDialog->strinfo : Array<std::string>())
            dialogText += " " + line;
        if (!hero)
            return std::string(", and there is no hero") +
                   (GameCanvas::currentScreen == GameCanvas::loginScr    ? " at the login:"
                    : GameCanvas::currentScreen == ListChar_Screen::gI() ? " in the list:"
                                                                         : " elsewhere:") +
                   dialogText;
        const auto* serverHero = heroOnServer();
        const bool isMovedByGame = hero->isMoveNor;
        const auto numbers = [](std::initializer_list<int> all) {
            std::string text;
            for (const int n : all) text += (text.empty() ? "" : " ") + std::to_string(n);
            return text;
        };
        return ": map " + std::to_string(GameCanvas::loadmap->idMap) + (isLoading() ? " (loading)" : "") + " at " +
               numbers({hero->x, hero->y}) + ", hp " + std::to_string(hero->Hp) + ", action " +
               std::to_string(hero->Action) + ", ship " + numbers({hero->typeActionBoat, hero->stepUpboat}) +
               ", steps left " + std::to_string(hero->posTransRoad.size()) + (isMovedByGame ? ", pulled" : "") +
               (GameCanvas::currentDialog ? ", asked:" + dialogText : "") +
               (serverHero ? "; server: map " + std::to_string(serverHero->map) + " at " +
                                 numbers({serverHero->x, serverHero->y}) + ", hp " + std::to_string(serverHero->hp)
                           : "; not playing for the server");
    }

    static constexpr int tileSize = LoadMap::wTile;

    // Does what a player would do next: answer a question, close what is open, have the dead hero revived, or log in
    // again.
    void reactAsPlayer() {
        const auto& screen = GameCanvas::currentScreen;
        const auto& reconnect = GameScreen::cmdReConnect;
        if (GameCanvas::currentDialog) {
            const auto dialog = as<MsgDialog>(GameCanvas::currentDialog);
            if (dialog && reconnect && dialog->cmdList->contains(reconnect)) return reconnect->perform();
            if (const auto close = GameCanvas::currentDialog->backCMD) return close->perform();
            if (dialog && dialog->cmdList->size() > 0)
                dialog->cmdList->elementAt(dialog->cmdList->size() - 1)->perform();
        } else if (screen == GameCanvas::loginScr) {
            reconnect->perform();
        } else if (screen == ListChar_Screen::gI()) {
            ListChar_Screen::gI()->selectChar = 0;
            ListChar_Screen::gI()->commandPointer(choosing::CMD_SELECT, 0);
        } else if (!isInWorld() || !GameCanvas::getShowCmd() || ChatTextField::isShow) {
            engine::App::key(engine::KeyEscape, true);
            tick();
            engine::App::key(engine::KeyEscape, false);
        } else if (GameScreen::player->Action == MainObject::AC_DIE && GameScreen::player->isDie) {
            constexpr int toTheVillage = 2;
            GameCanvas::gameScr->commandPointer(playing::CMD_REVIVE, toTheVillage);
        }
    }

private:
    static bool isCalm() {
        const auto& hero = GameScreen::player;
        return isInWorld() && LoadMap::isOnlineMap && GameCanvas::getShowCmd() && !ChatTextField::isShow && hero &&
               hero->Hp > 0 && hero->Action == MainObject::AC_STAND && hero->posTransRoad.empty() && !hero->isMoveNor &&
               !hero->skillCurrent && !hero->plashNow && hero->vx == 0 && hero->vy == 0 &&
               hero->typeActionBoat == MainObject::ACTIONBOAT_NORMAL;
    }

    // Whether the game shows the login, or a dialog with a button that leads there. Such a dialog opens, for
    // example, when the connection is lost or a map does not come.
    static bool offersLogin() {
        const auto dialog = as<MsgDialog>(GameCanvas::currentDialog);
        return GameCanvas::currentScreen == GameCanvas::loginScr ||
               (dialog && (dialog->cmdList->contains(GameScreen::cmdReConnect) ||
                           dialog->cmdList->contains(GameCanvas::gameScr->cmdExit)));
    }

    // Waits until the hero has been calm for a while, and answers what the game asks meanwhile. Returns what is wrong;
    // an empty text if nothing is.
    std::string comeToRest() {
        constexpr int ticksToWait = 2400, ticksBetweenAnswers = 15, ticksToStayCalm = 90;
        int ticksCalm = 0, attacksBefore = 0;
        for (int ticks = 0; ticks < ticksToWait; ticks++) {
            tick();
            if (!offersLogin()) {
                const bool isStillOut = !GlobalService::gI()->isConnected() || (!isLoading() && !isInWorld());
                isLoginAllowed &= isStillOut;
            } else if (!isLoginAllowed) {
                return isLoading() ? "loading never ends" : "he would have to log in again";
            }
            if (!isCalm()) {
                ticksCalm = 0;
                if (ticks % ticksBetweenAnswers == 0) reactAsPlayer();
                continue;
            }
            if (++ticksCalm == 1) attacksBefore = attacks();
            if (ticksCalm >= ticksToStayCalm) return attacks() == attacksBefore ? "" : "he attacks";
        }
        return isLoading() ? "loading never ends" : "he never comes to rest";
    }

    // Returns an empty text as soon as the game and the server agree. They may differ for a while, because messages are
    // still on their way.
    std::string disagreement() {
        constexpr int ticksToWait = 300;
        const auto& hero = GameScreen::player;
        for (int ticks = 0; ticks < ticksToWait; ticks++, tick()) {
            const auto* serverHero = heroOnServer();
            if (serverHero && serverHero->map == GameCanvas::loadmap->idMap && serverHero->area == LoadMap::Area &&
                serverHero->arrived && serverHero->hp == hero->Hp)
                return "";
        }
        return "the server has it otherwise";
    }

    // Whether the hero can walk on this tile.
    static bool isFree(int column, int row) {
        const auto& map = *GameCanvas::loadmap;
        return column >= 0 && row >= 0 && column < map.mapW && row < map.mapH &&
               !LoadMap::Tile_Stand(map.getTile(column * tileSize, row * tileSize));
    }

    static int distanceToExit(int x, int y) {
        int nearest = 10'000;
        const auto map = DataMap::hashDataMap->get(GameCanvas::loadmap->idMap);
        for (int i = 0; map && i < map->vecPointMap->size(); i++) {
            const auto& exit = map->vecPointMap->elementAt(i);
            nearest = std::min(nearest, std::max(std::abs(exit->x - x), std::abs(exit->y - y)));
        }
        return nearest;
    }
    static bool isNearExit(int x, int y, int distance) { return distanceToExit(x, y) <= distance; }

    // Whether a tap at this place would choose somebody.
    static bool isSomebodyAt(int x, int y) {
        constexpr int pixelsAroundTap = 60;
        for (int i = 0; i < GameScreen::vecPlayers->size(); i++)
            if (const auto& obj = GameScreen::vecPlayers->elementAt(i);
                obj != GameScreen::player && MainObject::getDistance(x, y, obj->x, obj->y - 15) < pixelsAroundTap)
                return true;
        return false;
    }

    // Whether the hero can walk over free tiles to a place where the server lets him leave the map.
    static bool canReachExit() {
        constexpr int pixelsAround = 36;
        const auto& hero = GameScreen::player;
        std::vector<std::pair<int, int>> found{{hero->x / tileSize, hero->y / tileSize}};
        std::set<std::pair<int, int>> seen{found.front()};
        for (size_t i = 0; i < found.size(); i++) {
            const auto [column, row] = found[i];
            if (isNearExit(column * tileSize + tileSize / 2, row * tileSize + tileSize / 2, pixelsAround)) return true;
            for (const auto& next :
                 {std::pair{column + 1, row}, {column - 1, row}, {column, row + 1}, {column, row - 1}})
                if (isFree(next.first, next.second) && seen.insert(next).second) found.push_back(next);
        }
        return false;
    }

    // Whether `move` moves the hero, and the game reports that to the server. `move` gets several tries, because a
    // monster may stun or kill the hero.
    template <class Move>
    bool movesBy(Move move) {
        // When the hero has walked to a tapped place, the server may still have him up to 50 pixels away: the game does
        // not report shorter ways.
        constexpr int tries = 4, ticksToWait = 60, pixelsBetweenReports = 50;
        for (int i = 0; i < tries; i++) {
            const auto* before = heroOnServer();
            const int x = before ? before->x : 0, y = before ? before->y : 0;
            const bool hasMoved = move();
            releaseAll();
            for (int ticks = 0; ticks < ticksToWait; ticks++) {
                tick();
                const auto* serverHero = heroOnServer();
                if (hasMoved && isCalm() && serverHero && (serverHero->x != x || serverHero->y != y) &&
                    MainObject::getDistance(serverHero->x, serverHero->y, GameScreen::player->x,
                                            GameScreen::player->y) < pixelsBetweenReports)
                    return true;
            }
            comeToRest();
        }
        return false;
    }

    bool isLoginAllowed = false;  // see trouble()

    struct Way {
        int key, dx, dy;
    };
    static constexpr Way ways[] = {
        {engine::KeyLeft, -1, 0}, {engine::KeyRight, 1, 0}, {engine::KeyUp, 0, -1}, {engine::KeyDown, 0, 1}};

    // Walks with an arrow key, where there is room and no exit is near. Returns whether the hero has moved.
    bool walkByKey() {
        constexpr int leastPixelsPerTile = 5;
        const auto& hero = GameScreen::player;
        const int x = hero->x, y = hero->y;
        for (const int tiles : {4, 2, 1})
            for (const auto& way : ways) {
                const int toExit = distanceToExit(x + tiles * way.dx * tileSize, y + tiles * way.dy * tileSize);
                bool isOpen = toExit > 4 * tileSize || toExit > distanceToExit(x, y);
                for (int i = 1; i <= tiles; i++) isOpen &= isFree(x / tileSize + i * way.dx, y / tileSize + i * way.dy);
                if (!isOpen) continue;
                engine::App::key(way.key, true);
                wait(2 * tiles);
                engine::App::key(way.key, false);
                if ((hero->x - x) * way.dx + (hero->y - y) * way.dy >= leastPixelsPerTile * tiles) return true;
            }
        return false;
    }

    // Taps free places nearby, one after the other, until the hero moves. Returns whether he has moved.
    bool tapGround() {
        constexpr int leastPixels = 15, ticksToWait = 40, mostTiles = 5;
        const auto& hero = GameScreen::player;
        const auto& camera = MainScreen::cameraMain;
        const int x = hero->x, y = hero->y;
        for (int dx = -mostTiles; dx <= mostTiles; dx++)
            for (int dy = -mostTiles; dy <= mostTiles; dy++) {
                const int column = x / tileSize + dx, row = y / tileSize + dy;
                const int xTo = column * tileSize + tileSize / 2, yTo = row * tileSize + tileSize / 2;
                if (std::abs(dx) + std::abs(dy) < 3 || !isFree(column, row) || isNearExit(xTo, yTo, 3 * tileSize) ||
                    isSomebodyAt(xTo, yTo) || !isGround(xTo - camera->xCam, yTo - camera->yCam))
                    continue;
                tap(xTo - camera->xCam, yTo - camera->yCam);
                for (int ticks = 0; ticks < ticksToWait; ticks++) {
                    tick();
                    if (MainObject::getDistance(hero->x, hero->y, x, y) >= leastPixels) return true;
                }
            }
        return false;
    }
};
