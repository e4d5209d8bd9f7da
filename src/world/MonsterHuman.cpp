/*
 * Runs the monsters that are drawn from body parts, from their setup through each tick to
 * painting. An attack waits in skillCurrent while the monster walks to toX, toY; beginFire turns
 * it into plashNow and AC_FIRE. With no attack at hand the monster follows the places given by the
 * server. A return to life starts in ReveiceMonster, and while isXuatHien is set, update does
 * little more than the walk in.
 */
#include "world/MonsterHuman.h"

#include <algorithm>
#include <tuple>

#include "character/MainSkill.h"
#include "game/Camera.h"
#include "game/GameScreen.h"
#include "map/LoadMap.h"
#include "platform/CRes.h"
#include "platform/mGraphics.h"
#include "platform/MotherCanvas.h"
#include "skills/Object_Effect_Skill.h"
#include "skills/Plash.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "world/CatalogyMonster.h"
#include "world/Start_Skill.h"

namespace {
constexpr int usualSpeed = 5, entranceSpeed = 10;
}

void MonsterHuman::create(int16_t ID, int x, int y, const Ref<CatalogyMonster>& cata) {
    MainMonster::create(ID, x, y);
    setHomeAndKind(x, y, cata->idCat);
    hIconFocus = 0;
    timeMaxMoveAttack = 3000;
    const bool isAtSea = LoadMap::specMap == LoadMap::MAP_SEA;
    const int speed = LoadMap::specMap == LoadMap::MAP_PHO_BANG_VUON_CAM ? 3 : usualSpeed;
    if (isAtSea)
        setSpeed(4, 3);
    else
        setSpeed(speed, speed);
    // Together with hOne, this width goes into the tests of whether a place is on the screen, and
    // so helps decide when the monster jumps instead of walking.
    wOne = isAtSea ? 100 : 26;
    if (cata->isTemplate) loadInfoAgain(cata);
    setWName();
}

void MonsterHuman::loadInfoAgain(const Ref<CatalogyMonster>& cata) {
    // The numbers of the bodies that are broader than the others, and need a broader shadow.
    constexpr int broadBodies[] = {778, 781, 784, 788, 791, 794};
    typeMoveMonster = cata->typeMove;
    name = cata->name;
    // The name has just been taken afresh from the catalogue, so loading twice does not add the
    // level twice.
    if (LvThongThao > 0) name += T::bat + std::to_string(LvThongThao);
    Lv = cata->lv;
    maxHp = Hp = cata->maxHp;
    isHumanMonster = cata->isHumanPart;
    typeBossMonster = cata->typeMonster;
    hOne = cata->hOne;
    sethead(cata->head);
    sethair(cata->hair);
    setWearing(cata->mWearing);
    typeShadow = std::find(std::begin(broadBodies), std::end(broadBodies), body) != std::end(broadBodies) ? 4 : 0;
    isLoadTemplate = true;
}

// --- What happens in each tick ---

void MonsterHuman::update() {
    updateActionPerson();
    // During the entrance the rest of the tick is left out, which is why updateXuatHien adds vx
    // and vy itself.
    if (updateXuatHien()) return;
    // A timeBeFire of 3 holds the monster still for three ticks, in which moveOrAttack does not
    // run.
    if (timeBeFire >= 1) {
        vx = vy = 0;
        timeBeFire--;
    } else if (Action != AC_DIE) {
        moveOrAttack();
    }
    setEffDie();
    setRevice();
    MainMonster::update();
    updateDy();
    updatevXEffAva();
    if (LoadMap::specMap != LoadMap::MAP_PHO_BANG_VUON_CAM) updateDirFocusPlayer();
    updateEffElite();
}

void MonsterHuman::moveOrAttack() {
    if (const auto attack = skillCurrent) {
        if (Action != AC_FIRE) move_to_XY_Normal();
        // beginFire sets isRemove on an attack it has used, and this drops it in a later pass.
        // Otherwise the monster counts as arrived when both gaps are below vMax: with vMax 5, a
        // gap of 4 pixels is enough and 5 is not.
        if (attack->isRemove)
            skillCurrent = nullptr;
        else if (CRes::abs(x - toX) < vMax && CRes::abs(y - toY) < vMax)
            attack->setMonsterMoveFire();
    } else if (plashNow) {
        Action = AC_FIRE;
    } else if (Action != AC_FIRE && Action != AC_AVA) {
        moveToServerPlace();
    }
    // Action is tested again because the branches above may just have set AC_FIRE.
    if (Action != AC_FIRE && Action != AC_AVA) setMove(downSpeedWater, GameCanvas::loadmap->getTile(x + vx, y + vy));
}

// Moves the monster to the place that the server has given. If the player can see neither the monster nor that
// place, it jumps there, except on the map MAP_PHO_BANG_VUON_CAM.
void MonsterHuman::moveToServerPlace() {
    if (isInScreen(self(this)) || setIsInScreen(toX, toY, wOne, hOne) ||
        LoadMap::specMap == LoadMap::MAP_PHO_BANG_VUON_CAM)
        return Move_to_Focus_Person();
    vx = vy = 0;
    x = toX;
    y = toY;
    // The next place moves up: with toX 200 and toXNew 260, the monster now stands at 200 and has
    // 260 as its goal.
    toX = toXNew;
    toY = toYNew;
    Action = AC_STAND;
}

bool MonsterHuman::updateXuatHien() {
    if (!isXuatHien) {
        if (vMax > usualSpeed) setSpeed(usualSpeed, usualSpeed);
        return false;
    }
    move_to_XY_Normal();
    x += vx;
    y += vy;
    // Once the walk is over this returns false, so update goes on with the full tick at once.
    if (vx == 0 && vy == 0) {
        setSpeed(usualSpeed, usualSpeed);
        isXuatHien = false;
    }
    return isXuatHien;
}

void MonsterHuman::updateAva() {
    if (f < feAva.size()) {
        frame = feAva[f];
        return;
    }
    f = 0;
    Action = AC_STAND;
    frame = feRun[0];
}

// --- Attacks ---

void MonsterHuman::setDataBeginSkill(const Ref<MainSkill>& skill, const Ref<mVector<Object_Effect_Skill>>& vec) {
    // This has to run while plashNow still holds the previous attack.
    finishCast();
    plashNow = make<Plash>(skill, self(this), vec);
    resetBeginFire();
    Action = AC_FIRE;
}

// The local reference keeps the attack at hand whatever happens to skillCurrent during
// setDataBeginSkill. Setting isRemove makes a second call with the same attack do nothing.
void MonsterHuman::beginFire() {
    const auto attack = skillCurrent;
    if (!attack || attack->isRemove) return;
    setDataBeginSkill(attack->skill, attack->vecObjBeFire);
    attack->isRemove = true;
}

// --- Coming back to life ---

// Puts the monster near its home. If the player can see that place, it walks in from one side of the screen.
void MonsterHuman::ReveiceMonster() {
    constexpr int outside = 30;
    toXNew = x;
    toYNew = y;
    vx = vy = 0;
    std::tie(toX, toY) = findPlaceNearHome();
    isXuatHien = setIsInScreen(toX, toY, wOne, hOne);
    // Taking the goal's y at once makes the walk in purely sideways.
    y = toY;
    if (!isXuatHien) {
        setSpeed(usualSpeed, usualSpeed);
        x = toX;
        return;
    }
    setSpeed(entranceSpeed, entranceSpeed);
    const int left = MainScreen::cameraMain->xCam;
    x = CRes::random(2) == 0 ? left + MotherCanvas::w + outside : left - outside;
    // With xCam 400 and a screen 320 wide, x is 750 or 370 before this. With xCam 0, the left
    // start of -30 becomes 0. The inner max keeps the upper bound from falling below the lower
    // one, which std::clamp does not allow.
    x = std::clamp(x, 0, std::max(0, int(GameCanvas::loadmap->maxWMap)));
}

// --- Drawing ---

void MonsterHuman::paint(mGraphics& g) {
    if (!isLoadTemplate) {
        if (imgHinhnhan) g.drawImage(imgHinhnhan, x, y, anchorFoot);
        return;
    }
    if (isDie) return;
    // A dying body is drawn dyDie above its shadow, which stays at yDie.
    if (Action == AC_DIE) {
        paintShadowMonster(g, xDie - 1, yDie, typeShadow);
        return paintChar(g, xDie, yDie - dyDie);
    }
    paintEffBoss(g, 0);
    paintCharAllPart(g, typeShadow);
}
