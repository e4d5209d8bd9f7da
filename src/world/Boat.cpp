/*
 * Places a ship relative to its owner, lets it bob on the water, and keeps its foam and the
 * rectangles used against other ships. The x given to create and updateXY is the owner's, and both
 * shift the ship towards its bow. At the harbour, update ages the foam, moves the ship up or down,
 * and returns it to the map's harbour line once its owner has stopped placing it.
 */
#include "world/Boat.h"

#include "effects/Point.h"
#include "game/Camera.h"
#include "platform/CRes.h"
#include "readers/ReadMessenge.h"
#include "social/MainClan.h"
#include "ui/GameCanvas.h"
#include "ui/ListChar_Screen.h"

void Boat::create(int16_t ID, int x, int y, int dy, int8_t Dir) {
    MainItemMap::create();
    vecEff = make<mVector<Point>>();
    this->ID = ID;
    this->dy = dy;
    // Any value but DIR_RIGHT counts as left, so ahead() has two cases. With wlech at 12, an owner
    // at x 100 gives a ship at 112 facing right or 88 facing left.
    this->Dir = Dir == DIR_RIGHT ? DIR_RIGHT : DIR_LEFT;
    this->x = x + ahead(wlech);
    this->y = y;
    ySort = y - 50;
    ysai = -50;
    vySea = 3;
    wOne = 100;
    hOne = 70;
    TypeItem = BOAT_MAP;
    setIconClan();
}

void Boat::releaseReferences() {
    MainItemMap::releaseReferences();
    vecEff->removeAllElements();
}

void Boat::setIconClan() {
    if (GameCanvas::listCharScr && GameCanvas::currentScreen == GameCanvas::listCharScr) return;
    // Without a known owner or clan, the old icon stays. ID must be set before this lookup.
    if (const auto owner = get_Object(ID, CAT_PLAYER); owner && owner->clan) idIconClan = owner->clan->idIcon;
}

void Boat::updateXY(int x, int y, int dy, int8_t Dir) {
    this->Dir = Dir == DIR_RIGHT ? DIR_RIGHT : DIR_LEFT;
    this->x = x + ahead(wlech);
    this->y = y;
    this->dy = dy;
    // Starts the wait anew, so update does not pull the ship to the harbour line while its owner
    // keeps placing it.
    tickDonotMove = 40;
    boatSetVaCham(0, 0);
}

void Boat::boatSetVaCham(int vx, int vy) {
    // x already includes wlech, so this centres the box 10 pixels ahead of the owner. Facing right
    // with the owner at 100, it reaches from 80 to 140.
    xset = vx + x + ahead(10 - wlech) - 30;
    yset = vy + y;
    wset = 60;
    hset = 8;
}

void Boat::boatSetTouch() {
    xset = x + ahead(15 - wlech) - 14;
    yset = y - 6;
    wset = 90;
    hset = 12;
}

bool Boat::isInScreen() {
    const int xCam = MainScreen::cameraMain->xCam, yCam = MainScreen::cameraMain->yCam;
    const int middle = x + dx, bottom = y + dy + 10;
    return middle + wOne / 2 >= xCam && middle - wOne / 2 <= xCam + MotherCanvas::w && bottom >= yCam &&
           bottom - hOne <= yCam + MotherCanvas::h;
}

// Called for a ship at the harbour. A ship that carries a figure is updated by that figure.
void Boat::update() {
    updateBoat();
    updateDySea();
    if (tickDonotMove < 1) resetY();
    // Comes after resetY, so that the sorting uses this tick's y.
    ySort = y + ysai;
}

void Boat::resetY() { y = ReadMessenge::yBoatMap; }

void Boat::updateDySea() {
    constexpr int tenthsPerTick = 3;
    if (CRes::random(40) == 0) vySea = CRes::random(2) == 0 ? tenthsPerTick : -tenthsPerTick;
    // dySea counts tenths of a pixel. Turning back here, after the random choice, keeps it between
    // -33 and 3 once it is in that range, so dy runs from -3 to 0.
    if (dySea >= 1 && vySea > 0)
        vySea = -tenthsPerTick;
    else if (dySea <= -31 && vySea < 0)
        vySea = tenthsPerTick;
    dySea += vySea;
    dy = dySea / 10;
}

// -- Foam ------------------------------------------------------------------------------------------------------------

void Boat::addEffSea(int x, int y, int kind, int transform, int vx) {
    constexpr int frames = 7;
    isSetLevelPaint = true;
    if (GameCanvas::lowGraphic) return;
    const int water = y + hlech + dy / 2;
    const auto foam = make<Point>(this->x, this->y);
    foam->frame = kind;
    foam->dis = transform;
    foam->vx = vx;
    foam->fSmall = kind == EFF_SONG_MANG_THUYEN_MOVE ? 2 : 3;
    // Seven frames of 2 or 3 ticks give a life of 14 or 21 ticks. updateBoat removes the foam at
    // that age, before paintFoam would begin the frames again.
    foam->fRe = frames * foam->fSmall;
    if (kind == EFF_SONG_MANG_THUYEN_MOVE) {
        foam->x = x + ahead(CRes::random(20, 48));
        foam->y = water - 3;
    } else if (kind == EFF_SONG_MANG_THUYEN_STAND) {
        foam->x = x + CRes::random_Am_0(30) + ahead(wlech);
        foam->y = water - 3;
    } else if (kind == EFF_VET_NUOC_MANG_THUYEN_STAND) {
        foam->x = x + ahead(wlech);
        foam->y = water - 4;
        foam->levelPaint = -1;
    }
    vecEff->addElement(foam);
}

void Boat::updateBoat() {
    if (tickDonotMove > 0) tickDonotMove--;
    // The test also moves and ages the foam, so it must run just once per piece in a tick.
    vecEff->removeIf([](const Ref<Point>& foam) {
        foam->x += foam->vx;
        return ++foam->f >= foam->fRe;
    });
}

void Boat::setLevelPaint() {
    if (!isSetLevelPaint) return;
    isSetLevelPaint = false;
    for (int i = 0; i < vecEff->size(); i++) vecEff->elementAt(i)->levelPaint = -1;
}
