/*
 * Lets a companion trail its owner, ride along on the owner's ship and show the owner's name above
 * itself. setDataPet sets general values and looks for the owner, then the kind of pet replaces
 * some of these values. After that, update picks new goals near the owner, and paint cuts the
 * current frame out of one picture. All of this hangs on objMainFocus: while it is null, the pet
 * neither moves nor appears, and update repeats the search at intervals.
 */
#include "world/Pet.h"

#include "game/GameScreen.h"
#include "game/ObjectData.h"
#include "map/LoadMap.h"
#include "platform/CRes.h"
#include "platform/MainImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "ui/GameCanvas.h"
#include "world/Boat.h"
#include "world/MonsterWalk.h"
#include "world/Player.h"

namespace {

bool isAtSea() { return LoadMap::specMap == LoadMap::MAP_SEA; }

}  // namespace

void Pet::create(int16_t ID, int16_t idMain, int16_t idImage, int8_t type) {
    MainMonster::create(ID, idMain, idImage, type);
    // Has to be set before setDataPet, which looks for the owner by this ID.
    IDMainShiper = idMain;
    setDataPet(ID, idImage, type);
}

void Pet::setDataPet(int16_t id, int16_t idImage, int8_t type) {
    ID = id;
    IdIcon = idImage;
    typePet = type;
    typeObject = CAT_PET;
    // -1 means that the size is not known yet; paint measures it once the picture is there.
    hOne = wOne = -1;
    colorName = COLOR_YELLOW;
    f = dyMain = dyMovePet = 0;
    Action = AC_STAND;
    setSpeed(5, 5);
    typeShadow = 1;
    // Has to follow the line that sets colorName, because the player's own pet gets its white name
    // in here.
    findOwner();
    chooseFrames();
}

// Chooses the frames for the kind of pet. A pet of a kind that this client does not know has no frames, and is not
// drawn.
void Pet::chooseFrames() {
    const auto take = [&](const Array<Array<int>>& table, int frames) {
        mActionMonSter = table;
        mActionStandMonSter = table[AC_STAND];
        nFrame = frames;
    };
    switch (typePet) {
        case PET_CUB:
            take(mCub, 9);
            // Has to follow take, which puts the ordinary standing row into this field.
            mActionStandMonSter = mPlayStandCub;
            return;
        case PET_SEAL:
            return take(MonsterWalk::mMonKungfu, 9);
        case PET_HOUND:
            return take(mHound, 5);
        case PET_GHOST:
        case PET_GHOST_BONES:
            setSpeed(3, 3);
            typeShadow = -1;
            dyMain = 3;
            dyMovePet = 10;
            return take(mGhost, 6);
        case PET_BAT:
            dyMain = 20;
            dyMovePet = 15;
            return take(mBat, 3);
        case MONSTER_PET_DOG:
            // The special standing row of these two dogs uses frames 5 and 6, so their picture is
            // divided into 7 parts instead of 5.
            take(mDog, isVipDog(IdIcon) ? 7 : 5);
            if (isVipDog(IdIcon)) mActionStandMonSter = mPlayStandDogVip;
            if (IdIcon == bigVipDog) typeShadow = 0;
            return setSpeed(6, 6);
        default:
            mActionMonSter = {};
            mActionStandMonSter = {};
    }
}

void Pet::findOwner() {
    objMainFocus = get_Object(IDMainShiper, CAT_PLAYER);
    if (objMainFocus) setInfoObjMain();
}

// objMainFocus must not be null here.
void Pet::setInfoObjMain() {
    const auto& owner = objMainFocus;
    x = toX = owner->x;
    y = toY = owner->y - dyMovePet;
    owner->isPet = true;
    if (owner == GameScreen::player) colorName = COLOR_WHITE;
}

void Pet::setPetActionFire() {
    // f is an index into the row of the current action, so the attack has to begin at 0.
    f = 0;
    Action = AC_FIRE;
}

// -- What happens in each tick ---------------------------------------------------------------------------------------

void Pet::update() {
    // Lets go of an owner who has left the world. The search below can then find him again under
    // the same ID.
    if (objMainFocus && objMainFocus->isRemove) objMainFocus = nullptr;
    if (!objMainFocus) {
        if (GameCanvas::gameTick % 100 == 0) findOwner();
        return;
    }
    // Drawn anew whenever the standing row begins, so a special row is not broken off in the
    // middle.
    if (f == 0 && Action == AC_STAND) isPlayStand = CRes::random(6) == 0;
    x += vx;
    y += vy;
    updateActionMonSter(true);
    move_to_XY_Normal();
    // A new goal may be chosen up to 24 pixels before the old one is reached, so that the pet can
    // follow without a halt.
    if (Action == AC_STAND || (Action == AC_MOVE && getDistance(x, y, toX, toY) <= 24)) setBeginMove();
    if (Action != AC_STAND) isPlayStand = false;
}

void Pet::setBeginMove() {
    const auto& owner = *objMainFocus;
    if (owner.typeActionBoat != ACTIONBOAT_NORMAL) return;
    if (isAtSea()) return rideAlong();
    // The nearer the owner, the less likely a walk is. Beyond 100 the pet always sets off, and
    // faster beyond 150 and 250. At a distance of 80 it goes only if chance is below 25, and at 40
    // only if it is below 2.
    const int distance = getDistance(x, y, owner.x, owner.y), chance = CRes::random(100);
    if (distance > 250)
        setSpeed(14, 14);
    else if (distance > 150)
        setSpeed(8, 8);
    else if (distance <= 100 && chance >= (distance <= 48 ? 2 : 25))
        return;
    // Takes the first point that lies on ground or in shallows. A pet that is already walking
    // tries 12 above its owner four times and then 12 below. If all ten attempts fail, the last
    // point remains the goal.
    for (int attempt = 0; attempt < 10; attempt++) {
        toX = owner.x + CRes::random_Am(12, 48);
        toY = owner.y + (Action != AC_MOVE ? CRes::random_Am(12, 24) : attempt < 4 ? -12 : 12);
        constexpr int ground = 0, shallows = 2;
        const int tile = GameCanvas::loadmap->getTile(toX, toY);
        if (tile == ground || tile == shallows) return;
    }
}

// On a ship the pet sits in the stern.
void Pet::rideAlong() {
    if (const auto& ship = objMainFocus->boatSea) {
        // The stern is opposite to the ship's direction: for a ship at x = 400 that faces left,
        // the pet sits at 430, otherwise at 370. Setting the goal as well leaves it nothing to
        // walk.
        x = toX = ship->x + (ship->Dir == DIR_LEFT ? 30 : -30);
        y = toY = ship->y + 1;
        dy = 5;
        Dir = ship->Dir;
    }
    // Only walking is stopped, so a pet in the posture of an attack keeps it on board.
    if (Action != AC_MOVE) return;
    Action = AC_STAND;
    vx = vy = 0;
}

// -- Drawing ---------------------------------------------------------------------------------------------------------

void Pet::paint(mGraphics& g) {
    if (mActionMonSter.empty()) return;
    const auto sheet = ObjectData::getImageAll(IdIcon, ObjectData::HashImageMonster, ObjectData::MONSTER);
    const auto& owner = objMainFocus;
    if (!owner) return;
    if (!isAtSea() && typeShadow >= 0) paintShadowMonster(g, x, -3, typeShadow);
    if (isAtSea() && owner->Action == AC_DIE) return;
    // An action without a row of its own is shown as standing.
    const auto& frames = isPlayStand && Action == AC_STAND
                             ? mActionStandMonSter
                             : mActionMonSter[Action < mActionMonSter.size() ? Action : AC_STAND];
    if (f >= frames.size()) f = 0;
    if (sheet && sheet->img) {
        // The picture may arrive later than the pet, so its size is taken here, and only once. A
        // picture 90 high with nFrame = 3 gives hOne = 30.
        if (wOne < 0) {
            hOne = mImage::getImageHeight(sheet->img->image) / nFrame;
            wOne = mImage::getImageWidth(sheet->img->image);
        }
        if (Action != AC_DIE)
            g.drawRegion(sheet->img, 0, frames[f] * hOne, wOne, hOne,
                         Dir == DIR_RIGHT ? mGraphics::TRANS_MIRROR : mGraphics::TRANS_NONE, float(x),
                         float(y - owner->dySea / 10 - dyMain), anchorFoot);
    }
    // With y = 200, dyMain = 20 and hOne = 30, the name is painted at 139.
    if (!isAtSea()) FontBorderSmall(g, owner->name, x, y - dyMain - hOne - 11, mFont::CENTER, colorName);
}
