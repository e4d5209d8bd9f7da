// Handles touches while the world is shown: on buttons, and on the map, to walk, choose a figure or move the view.
#include "character/MainSkill.h"
#include "effects/Effect_End.h"
#include "effects/Point.h"
#include "game/Camera.h"
#include "game/GameScreen.h"
#include "game/Hotkey.h"
#include "game/Interface_Game.h"
#include "map/Ground.h"
#include "map/LoadMap.h"
#include "map/WaysOut.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/mFont.h"
#include "social/MainEvent.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/QuickMenu.h"
#include "ui/T.h"
#include "world/Player.h"
#include "world/Start_Skill.h"

namespace {

using C = GameCanvas;

constexpr int tileSize = LoadMap::wTile;

bool isPressed(int x, int y, int w, int h) { return (C::isPointerDown || C::isPointerMove) && C::isPoint(x, y, w, h); }

bool takeTap(int x, int y, int w, int h) {
    if (!C::isPointSelect(x, y, w, h)) return false;
    C::isPointerSelect = false;
    return true;
}

// Returns the index of the tile at which a hero who is already walking joins a new road. Tile 0 is the one where he is.
// He skips tile 1 unless something blocks the shortcut to tile 2.
int tileToJoin(int yOfHero, const Array<int16_t>& road) {
    if (road.size() <= 2) return 1;
    const int xOfTile2 = int8_t(road[2] >> 8) * tileSize + tileSize / 2;
    return LoadMap::Tile_Stand(C::loadmap->getTile(xOfTile2, yOfHero)) ? 1 : 2;
}

// Returns the tiles over which the hero walks from where he is to a place on the map; nothing if he is there already,
// or if no way of at most 100 tiles leads there.
Array<int16_t> roadTo(int x, int y) {
    constexpr int mostSteps = 100;
    const auto& hero = GameScreen::player;
    const auto road =
        C::loadmap->updateFindRoad(x / tileSize, y / tileSize, hero->x / tileSize, hero->y / tileSize, mostSteps, hero);
    return road.size() > mostSteps ? Array<int16_t>() : Array<int16_t>(road);
}

template <class F>
Ref<MainObject> firstFigure(F fits) {
    for (int i = 0; i < GameScreen::vecPlayers->size(); i++)
        if (const auto& obj = GameScreen::vecPlayers->elementAt(i);
            obj && !(obj == GameScreen::player) && !obj->returnAction() && fits(*obj))
            return obj;
    return {};
}

// Whether an NPC or a living monster stands at this point. A tap on one never means the exit behind it.
bool isOnNpcOrMonster(int x, int y) {
    return bool(firstFigure([&](const MainObject& obj) {
        const bool isMonster = obj.typeObject == MainObject::CAT_MONSTER && obj.Action != MainObject::AC_DIE;
        return (isMonster || obj.typeObject == MainObject::CAT_NPC) && CRes::abs(x - obj.x) <= obj.wOne / 2 &&
               y <= obj.y && y >= obj.y - obj.hOne;
    }));
}

// Returns the figure whose name is at this point, but no monster or pet.
Ref<MainObject> figureNamedAt(int x, int y) {
    constexpr int aboveHead = 18, heightOfName = 12;
    return firstFigure([&](const MainObject& obj) {
        const int belowTop = y - (obj.y - obj.dy - obj.hOne - aboveHead);
        return obj.typeObject != MainObject::CAT_MONSTER && obj.typeObject != MainObject::CAT_PET && belowTop >= 0 &&
               belowTop <= heightOfName && 2 * CRes::abs(x - obj.x) <= mFont::sans_7b_white->getWidth(obj.name);
    });
}

// The place on the map that a finger means. A tap on a name means the exit or the figure that it names.
struct Tap {
    int x = C::px + MainScreen::cameraMain->xCam, y = C::py + MainScreen::cameraMain->yCam;
    const Ref<Point> exit = isOnNpcOrMonster(x, y) ? nullptr : waysout::at(x, y);
    const Ref<MainObject> named = exit ? nullptr : figureNamedAt(x, y);

    Tap() {
        if (exit) {
            x = exit->x;
            y = exit->y;
        } else if (named) {
            x = named->x;
            y = named->y - named->hOne / 2;
        }
    }
};

bool isOnArrowPad() {
    using HUD = Interface_Game;
    return HUD::typeTouch == HUD::KEYPAD && C::isPointer(HUD::xPointMove - 50, HUD::yPointMove - 50, 100, 100);
}

// Shows a control as pressed. Interface_Game.h lists the controls' numbers at keyPoint.
void lightUp(int control) {
    Interface_Game::keyPoint = control;
    Interface_Game::timePointer = 3;
}

}  // namespace

void Interface_Game::updateInGame() {
    if (timePointer > 0) timePointer--;
    updateTouchVecNear();
    if (LoadMap::specMap != LoadMap::MAP_TRAIN) TouchMoveIngame();
}

void Interface_Game::TouchMoveIngame() {
    isMove = true;
    // Only the newest touch may lead to an exit.
    if (C::isPointerDown || C::isPointerClick || !Player::isSendMove) touched.isSet = false;
    updateShowTime();
    takeSideButtonTouch();
    constexpr int iconSize = 22;
    if (takeTap(xNumMess, yNumMess - 3, iconSize, iconSize)) {
        selectPointer(INBOX);
        isMove = false;
    } else if (isPressed(xNumMess, yNumMess - 3, iconSize, iconSize)) {
        lightUp(INBOX_ICON);
    }
    if (takeTap(xAutoFire, yAutoFire - 3, iconSize, iconSize)) {
        selectPointer(AUTO_FIRE);
        isMove = false;
    }
    const auto focus = GameScreen::objFocus;
    const bool canTalk =
        focus && (focus->typeObject == MainObject::CAT_PLAYER || focus->typeObject == MainObject::CAT_NPC);
    if (canTalk && takeTap(MotherCanvas::w - 74, 0, 74, 40)) focus->Giaotiep();  // the panel of the focus
    if (!isMove) return;
    takeHotKeyTouch();
    rememberTouch();
    if (typeTouch == TOUCH)
        moveTypeTouch();
    else
        moveTypeKeypad();
    checkChangeMapPoint();
}

void Interface_Game::takeSideButtonTouch() {
    for (int i = 0; i < int(mPosOther.size()); i++) {
        if (i == CLAN && !GameScreen::player->clan) continue;
        if (i == OTHER_HOT_KEYS && GameCanvas::loadmap->mapLang() && timePaintIconSkill <= 0) continue;
        const auto& [x, y] = mPosOther[size_t(i)];
        const auto& [w, h] = mSizeImgOther[size_t(i)];
        if (w <= 0 || h <= 0) continue;
        if (takeTap(x - 2, y - 2, w + 4, h + 4)) {
            selectPointer(i);
            isMove = false;
            return;
        }
        if (isPressed(x - 2, y - 2, w + 4, h + 4)) return lightUp(SIDE_BUTTON + i);
    }
}

void Interface_Game::takeHotKeyTouch() {
    const auto& hero = GameScreen::player;
    for (int i = 0; i < 6 && timeChangeTab == 0; i++) {
        const int x = mPosKillCur[size_t(i)][0] - wSkill / 2, y = mPosKillCur[size_t(i)][1] - wSkill / 2;
        if (C::isPointSelect(x, y, wSkill, wSkill)) {
            const auto& slot = Player::hotkeyPlayer[Player::currentTab][i];
            if (!GameScreen::objFocus && slot && slot->skill && !slot->skill->isBuff) hero->setFocus(true);
            Player::IndexFire = i;
            hero->setActionHotKey(i);
            break;
        }
        if (isPressed(x, y, wSkill, wSkill)) lightUp(mValueHotKey[size_t(i)]);
    }
    if (!C::isTouch || C::loadmap->mapLang() || !GameScreen::isShowSkillBuff) return;
    for (int i = 0; i < 6; i++) {
        const int x = mPosKillBuff[size_t(i)][0] - wSkill / 2, y = mPosKillBuff[size_t(i)][1] - wSkill / 2;
        if (!C::isPointSelect(x, y, wSkill, wSkill)) continue;
        hero->setActionHotKeyBuff(i);
        return lightUp(BUFF + i);
    }
}

void Interface_Game::selectPointer(int select) {
    const auto& world = C::gameScr;
    switch (select) {
        case HERO_PANEL:
            world->cmdInfoMe->perform();
            break;
        case CHAT:
            world->cmdChatPopup->perform();
            break;
        case OTHER_HOT_KEYS:
            slideHotKeys();
            break;
        case NEXT_FOCUS:
            world->cmdNextFocus->perform();
            break;
        case QUICK_MENU:
            startQuickMenu();
            break;
        case CLAN:
            world->cmdClan->perform();
            break;
        case AUTO_FIRE:
            if (!isAutoFireInterface && Player::typeAutoFireMain == -1)
                addInfoPlayerNormal(T::caidatauto, mFont::sans_7_yellow);
            else
                isAutoFireInterface = !isAutoFireInterface;
            break;
        case INBOX:
            if (C::eventScr) C::eventScr->Show(world);
            break;
        default:
            break;
    }
}

// Begins to change the row of hot keys. The row in use slides out of the screen, and the other row comes in: over the
// right edge if the hero walks with an arrow pad, else over the lower edge.
void Interface_Game::slideHotKeys() {
    if (timeChangeTab > 0 || Player::isGhost || GameScreen::player->Action == MainObject::AC_DIE) return;
    timeChangeTab = 1;
    const bool isSideways = C::isTouch && typeTouch == KEYPAD;
    for (size_t i = 0; i < mVChangTab.size(); i++) {
        const auto& [x, y] = mPosKillCur[i];
        // The other row waits beyond the edge, as far from the edge as this row. The two rows change places.
        const int way = 2 * (isSideways ? MotherCanvas::w - x : MotherCanvas::h - y);
        const int speed = way * 100 / maxTimeChange;  // in hundredths of a pixel per tick
        mVChangTab[i] = {isSideways ? speed : 0, isSideways ? 0 : speed};
    }
    C::clearAll();
}

void Interface_Game::startQuickMenu() { QuickMenu::gI()->startAt(); }

// -- Exits of the map ------------------------------------------------------------------------------------------------

// Remembers which place on the map was tapped, as the camera moves on while the hero walks there.
void Interface_Game::rememberTouch() {
    if (!C::isPointerSelect || !Player::isSendMove || isOnArrowPad()) return;
    const Tap tap;
    touched = {tap.x, tap.y, true};
    if (!tap.exit) return;
    // A tap on an exit ends the fight.
    Player::setStart_EndAutoFire(false);
    GameScreen::player->skillCurrent = nullptr;
}

void Interface_Game::forgetTouch() {
    touched.isSet = false;
    forgetWalk();
}

void Interface_Game::forgetWalk() {
    posTam = {};
    timeMove = 0;
}

void Interface_Game::checkChangeMapPoint() {
    constexpr int ticksToWait = 20, nearTouch = 27, besideHero = 47, aboveHero = 71;
    const auto& hero = GameScreen::player;
    // If the player has sent the hero to a fight after the tap, the tap no longer leads to an exit.
    if (timeMove == 0 && hero->skillCurrent && !hero->skillCurrent->isRemove) touched.isSet = false;
    if (tickCheckPoint >= 1) {
        tickCheckPoint--;
        return;
    }
    if (!touched.isSet || hero->Hp < 1 || hero->typeActionBoat != MainObject::ACTIONBOAT_NORMAL ||
        hero->Action != MainObject::AC_STAND)
        return;
    bool isBesideExit = false;
    for (int i = 0; i < LoadMap::vecPointChange->size(); i++) {
        const auto& exit = LoadMap::vecPointChange->elementAt(i);
        if (!exit || MainObject::getDistance(touched.x, touched.y, exit->x, exit->y) > nearTouch) continue;
        if (CRes::abs(hero->x - exit->x) > besideHero || CRes::abs(hero->y - exit->y) > aboveHero) continue;
        isBesideExit = true;
        tickCheckPoint = ticksToWait;
        // Reports that the hero is at the exit. The server then takes him to the next map, or asks the player first.
        GlobalService::gI()->Obj_Move(int16_t(exit->x), int16_t(exit->y));
    }
    if (!isBesideExit && timeMove == 0 && hero->posTransRoad.empty()) touched.isSet = false;
}

// -- Walking ---------------------------------------------------------------------------------------------------------

void Interface_Game::moveTypeTouch() {
    if (Player::isGhost || Player::isBlock) return;
    if (C::isPointerSelect) planWalk();
    if (timeMove > 0) {
        if (timeMove == 1) beginWalk();
        timeMove--;
    }
    updateMoveCamera();
}

void Interface_Game::planWalk() {
    const auto& hero = GameScreen::player;
    const auto& map = C::loadmap;
    const bool isDead = hero->Action == MainObject::AC_DIE;
    const Tap tap;
    int x = tap.x, y = tap.y;
    isFire = false;
    posTam = {};
    if (!tap.exit && (isDead || MainObject::getDistance(hero->x, hero->y, x, y) <= Player::wFocus - 15))
        if (const auto pick = setObjectNear(x, y)) choose(pick);

    const auto isBlocked = [&](int px, int py) { return LoadMap::Tile_Stand(map->getTile(px, py)); };
    if (tap.named && tap.named->typeObject == MainObject::CAT_NPC) {
        GameScreen::objFocus = tap.named;  // so that the talk key is for her, not for somebody whom he has just passed
        // Neither covers the other when he stands two tiles beside the NPC: on his own side of her, or else on the
        // other. If both places are taken, he stands further away or closer.
        const int feet = tap.named->y, aside = x < hero->x ? tileSize : -tileSize;
        const Ground ground(hero->x, hero->y);
        for (const int tiles : {2, -2, 3, -3, 1, -1}) {
            const int px = x + tiles * aside;
            if (!ground.contains(px, feet)) continue;
            x = px;
            y = feet;
            break;
        }
    }
    if (isBlocked(x, y)) {
        // Take a free tile in the row below instead. Near the lower edge of the map, take one in the row above.
        const int row = y > map->maxHMap - 140 ? y - tileSize : y + tileSize;
        for (const int px : {x - tileSize, x, x + tileSize}) {
            if (isBlocked(px, row)) continue;
            x = px;
            y = row;
            break;
        }
    }
    if (isDead || isBlocked(x, y)) {
        if (vecfocus->size() > 0) C::isPointerSelect = false;
        return;
    }
    const bool mayLeaveMap = !isFire && Player::isSendMove;
    if (!mayLeaveMap && Ground::isAtExit(x, y)) return;
    dirTam = hero->x < x ? MainObject::DIR_RIGHT : MainObject::DIR_LEFT;
    posTam = roadTo(x, y);
    xmovetam = x;
    ymovetam = y;
    timeMove = 2;
}

void Interface_Game::choose(const Ref<MainObject>& pick) {
    const auto& hero = GameScreen::player;
    if (pick->typeObject != MainObject::CAT_MONSTER) Player::setStart_EndAutoFire(false);
    GameScreen::objFocus = pick;
    if (hero->Action == MainObject::AC_DIE ||
        MainObject::getDistance(hero->x, hero->y, pick->x, pick->y) > Player::wFocus)
        return;
    C::isPointerSelect = false;
    pick->setTouchPoint();
    const bool isFoe = hero->setFightPk(pick);
    // A hero who goes to an opponent or an NPC beside an exit does not leave the map.
    if (isFoe || pick->typeObject == MainObject::CAT_NPC) touched.isSet = false;
    if (!isFoe) return;
    GameScreen::addEffectEnd_ObjTo(Effect_End::END_FOCUS_TOUCH, 0, pick->x, pick->y, pick->ID, pick->typeObject,
                                   int8_t(0), nullptr);
    isFire = true;
}

void Interface_Game::beginWalk() {
    const auto& hero = GameScreen::player;
    if (posTam.empty() || hero->Action == MainObject::AC_DIE || hero->typeActionBoat != MainObject::ACTIONBOAT_NORMAL)
        return;
    const bool isStriking = hero->Action == MainObject::AC_FIRE;
    if (isFire && isStriking) return;
    C::isPointerSelect = false;
    if (!isFire) {
        Player::setStart_EndAutoFire(false);
        hero->skillCurrent = nullptr;
    }
    if (isStriking) {
        timeMove++;  // he sets out after his blow
        return;
    }
    hero->xStopMove = hero->yStopMove = 0;
    hero->toX = hero->x;
    hero->toY = hero->y;
    // He may have gone on since the tap: a step, or much further while a talk or another window was open.
    posTam = roadTo(xmovetam, ymovetam);
    hero->countAutoMove = hero->posTransRoad.empty() ? 0 : tileToJoin(hero->y, posTam);
    hero->posTransRoad = posTam;
    hero->moves.setMayLeaveMap(!isFire && Ground::isAtExit(xmovetam, ymovetam));
    hero->isMoveNor = false;
    hero->timeStand = 0;
    hero->Dir = dirTam;
    setMoveTo(xmovetam, ymovetam);
    posTam = {};
}

void Interface_Game::moveTypeKeypad() {
    const auto& hero = GameScreen::player;
    const int padRadius = 2 * wArrowMove;
    if ((C::isPointerDown || C::isPointerMove) &&
        C::isPointLast(xPointMove - padRadius, yPointMove - padRadius, 2 * padRadius, 2 * padRadius)) {
        enum { LEFT, RIGHT, UP, DOWN };
        const int angle = CRes::angle(C::px - xPointMove, C::py - yPointMove);
        const int way = angle <= 45 || angle > 315 ? RIGHT : angle <= 135 ? DOWN : angle <= 225 ? LEFT : UP;
        C::clearKeyHold();
        C::isPointerSelect = false;
        C::isPointerDown = true;
        C::keyMyHold[mKeyMove[way]] = true;
        lightUp(mKeyMove[way]);
        Player::setStart_EndAutoFire(false);
        hero->skillCurrent = nullptr;
        return;
    }
    if (!C::isPointerSelect || isOnArrowPad()) return;
    const Tap tap;
    if (const auto pick = tap.exit ? nullptr : setObjectNear(tap.x, tap.y)) {
        GameScreen::objFocus = pick;
        pick->setTouchPoint();
    }
}

// -- Camera ----------------------------------------------------------------------------------------------------------

void Interface_Game::updateViewKhanGia() { updateMoveCamera(); }

void Interface_Game::updateMoveCamera() {
    constexpr int pixelsToDrag = 48;
    if (!(C::currentScreen == C::gameScr)) return;
    const auto& camera = MainScreen::cameraMain;
    if (C::isPointerMove) {
        const int dx = C::px - C::pxLast, dy = C::py - C::pyLast;
        if (CRes::abs(dx) > pixelsToDrag || CRes::abs(dy) > pixelsToDrag) GameScreen::isMoveCamera = true;
        GameScreen::timeResetCam = GameScreen::ticksUntilReturn;
        GameScreen::xMoveCam = dx;
        GameScreen::yMoveCam = dy;
    } else if (C::isPointerDown) {
        GameScreen::xCur = camera->xCam;
        GameScreen::yCur = camera->yCam;
        GameScreen::xMoveCam = GameScreen::yMoveCam = 0;
    }
}
