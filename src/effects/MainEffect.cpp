/*
 * Moves effects and makes the figures they strike flinch. A straight flight gets its speed and its
 * number of ticks from create_Speed, and update then adds that speed on each call. A flight that
 * follows a target begins with setInfoNormal or setInfoNormalPhaoHoa, and updateAngleNormal then
 * moves it one step per call until it returns true. That method also reads vMax and fRemove, which
 * the two starting methods do not set. Straight flights count vMax in pixels per tick, the others
 * in 1/1024 of a pixel.
 */
#include "effects/MainEffect.h"

#include <algorithm>

#include "effects/Point_Focus.h"
#include "game/Camera.h"
#include "map/LoadMap.h"
#include "platform/CRes.h"
#include "platform/FrameImage.h"
#include "platform/mGraphics.h"
#include "platform/MotherCanvas.h"
#include "ui/MainScreen.h"
#include "world/MainMonster.h"

void MainEffect::update() {
    f++;
    x += vx;
    y += vy;
}

void MainEffect::setPosition(int x, int y, int xto, int yto) {
    this->x = x;
    this->y = y;
    toX = xto;
    toY = yto;
}

Ref<Point_Focus> MainEffect::create_Speed(int xdich, int ydich, const Ref<Point_Focus>& p) {
    return create_Speed(xdich, ydich, p, x, y, toX, toY);
}

Ref<Point_Focus> MainEffect::create_Speed(int xdich, int ydich, const Ref<Point_Focus>& p, int x, int y, int toX,
                                          int toY) {
    if (xdich == 0) xdich = 1;
    if (ydich == 0) ydich = 1;
    // Speeds are whole pixels, so a flight can end short of its goal: 100 pixels in 8 steps give
    // 12 per tick, 96 in all.
    const int steps = std::max(quot(MainObject::getDistance(xdich, ydich), vMax), 1);
    if (!p) {
        vx = xdich / steps;
        vy = ydich / steps;
        fRemove = steps;
        return {};
    }
    p->x = x;
    p->y = y;
    p->toX = toX;
    p->toY = toY;
    p->vx = xdich / steps;
    p->vy = ydich / steps;
    p->fRe = steps;
    return p;
}

void MainEffect::beginFlight() {
    life = 0;
    // Otherwise update would add the speed of an earlier straight flight to the steps of this one.
    vx = vy = 0;
    va = 4096;
    vx1000 = CRes::getcos(goc_Arc) * va >> 10;
    vy1000 = CRes::getsin(goc_Arc) * va >> 10;
}

void MainEffect::setInfoNormal(const Ref<MainObject>& objset) {
    // The index is Dir. As y grows downwards, 270 degrees points up.
    constexpr int headings[] = {180, 270, 0, 90};
    if (!objset)
        goc_Arc = 0;
    else if (objset->Dir >= MainObject::DIR_LEFT && objset->Dir <= MainObject::DIR_DOWN)
        goc_Arc = headings[objset->Dir];
    beginFlight();
}

void MainEffect::setInfoNormalPhaoHoa(const Ref<MainObject>& objset) {
    goc_Arc = 270;
    beginFlight();
}

// Turns the heading by at most 15 degrees towards `angle`, the shorter way round.
void MainEffect::turnTowards(int angle) {
    // From 350 to 10 degrees `by` is -340, so the heading gains 15 and passes through 360 instead
    // of swinging back.
    const int by = angle - goc_Arc;
    if (CRes::abs(by) < 15)
        goc_Arc = angle;
    else
        goc_Arc = CRes::fixangle(goc_Arc + ((by >= 0 && by < 180) || by <= -181 ? 15 : -15));
}

bool MainEffect::updateAngleNormal(const Ref<MainObject>& objset, int hPlus) {
    if (!objset) {
        stopUpdateNormal();
        return true;
    }
    life++;
    const int dx = objset->x - x;
    const int dy = objset->y - hPlus - (objset->hOne >> 1) - y;
    // With a vMax of 12000 the flight is over once both distances are below 12 pixels.
    const int reach = vMax / 1000;
    const bool isThere = CRes::abs(dx) < reach && CRes::abs(dy) < reach;
    if (isThere || life > fRemove) {
        stopUpdateNormal();
        return true;
    }
    // The effect does not turn back to a near target that it has passed, or it would go round in circles.
    const int angle = CRes::angle(dx, dy);
    const bool isFar = int64_t(dx) * dx + int64_t(dy) * dy > 64 * 64;
    if (isFar || CRes::abs(angle - goc_Arc) < 90) turnTowards(angle);
    // The step starts at 4096, about 4 pixels, and grows by 2 pixels a tick. It can pass vMax by
    // less than 2048.
    if (va < vMax) va += 2048;
    vx1000 = va * CRes::getcos(goc_Arc) >> 10;
    vy1000 = va * CRes::getsin(goc_Arc) >> 10;
    x += (vx1000 + dx) >> 10;
    y += (vy1000 + dy) >> 10;
    return false;
}

void MainEffect::setAva(int level, const Ref<MainObject>& obj) {
    if (!obj || obj->returnAction()) return;
    struct Blow {
        int level, push, hop;  // a push of -1 leaves vXEffAva as it is
    };
    constexpr Blow blows[] = {{flinchOnly, 0, 0}, {upOnly, -1, 12}, {moderatelyBack, 4, 16}, {farBack, 6, 20}};
    for (const auto& blow : blows) {
        if (blow.level != level) continue;
        // The push follows the Dir of the effect, not that of the target.
        if (blow.push >= 0) obj->vXEffAva = Dir == MainObject::DIR_LEFT ? -blow.push : blow.push;
        // A target that is already off the ground gets no second hop.
        if (obj->dy == 0) obj->dy = blow.hop;
    }
    const int moves = obj->typeObject == MainObject::CAT_MONSTER ? obj->getTypeMoveMonster() : -1;
    const bool isRooted = moves == MainMonster::MONSTER_MOVE_BUNHIN || moves == MainMonster::MONSTER_MOVE_0MOVE ||
                          moves == MainMonster::MONSTER_MOVE_TRU;
    // These targets lose only the sideways push and can still hop.
    if (isRooted || LoadMap::specMap == LoadMap::MAP_SEA) obj->vXEffAva = 0;
    if (obj->Action == MainObject::AC_FIRE || obj->Action == MainObject::AC_DIE || obj->Hp < 1) {
        obj->dy = obj->vXEffAva = 0;
        return;
    }
    obj->f = 0;
    obj->Action = MainObject::AC_AVA;
    obj->resetAction();
}

void MainEffect::setDy(int value, const Ref<MainObject>& obj) {
    if (!obj || obj->returnAction()) return;
    // Unlike setAva, this changes the height even of a figure that is casting or dead.
    obj->dy = value;
    if (obj->Action == MainObject::AC_FIRE || obj->Action == MainObject::AC_DIE) return;
    obj->f = 0;
    obj->Action = MainObject::AC_AVA;
}

int MainEffect::setFrameAngle(int goc) {
    // Angles on both sides of 0 share direction 12. Of the rest, 90 reads entry 6 and 345 reads
    // entry 23, the last.
    if (goc < 16 || goc > 345) return 12;
    return mpaintone_Bullet[size_t((goc - 15) / 15 + 1)];
}

void MainEffect::paint_Bullet(mGraphics& g, const Ref<FrameImage>& frm, int index, int x, int y, bool isMore,
                              int fbegin) {
    if (index < 0 || index >= int(mImageBullet.size())) return;
    frm->drawFrame(mImageBullet[size_t(index)], x, y, mXoayBullet[size_t(index)], anchorCentre, g);
}

bool MainEffect::isInScreen(int x, int y, int w, int h) {
    const auto& camera = MainScreen::cameraMain;
    return x >= camera->xCam - w && x <= camera->xCam + w + MotherCanvas::w && y >= camera->yCam - h &&
           y <= camera->yCam + h + MotherCanvas::h;
}
