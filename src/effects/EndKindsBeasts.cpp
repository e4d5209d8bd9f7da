// End effects of beasts and great powers: earth, ice, sand and fire, and traces on the ground.
#include <algorithm>

#include "effects/EndKit.h"
#include "game/Camera.h"
#include "platform/MotherCanvas.h"
#include "ui/MainScreen.h"

using namespace endkit;

namespace {

// -- Debris: it flies up, lands, and lies there for a while ----------------------------------------------------------

// Throws up the pieces. A piece lands in the tick `fSmall` of its life, and vanishes in the tick `fRe`.
void createRock(E& e) {
    const bool isNew = e.typeEffect == E::END_ROCK_NEW, isBlood = e.typeEffect == E::END_AGENT4_1;
    const bool isWreck = e.typeEffect == E::END_EFF_BI_BE;
    if ((isNew || isWreck) && GameCanvas::isLowGraOrWP_PvP()) e.isStop = true;
    int count = CRes::random(4, 8);
    e.fRemove = CRes::random(34, 60);
    if (isWreck) {
        count = CRes::random(10, 14);
        e.fraImgEff = strip(262, 20, 15);
        e.fraImgSubEff = strip(261, 61, 33);
        e.fRemove = CRes::random(104, 130);
        e.levelPaint = -1;
    } else if (isNew) {
        e.fraImgEff = grid(227, 10, 10, 4);
        e.fraImgSubEff = grid(226, 13, 11, 3);
    } else if (isBlood) {
        e.fraImgEff = strip(162, 10, 20);
        count = CRes::random(3, 5);
        e.fRemove = CRes::random(10, 16);
    } else {
        e.fraImgEff = strip(139, 10, 10);
    }
    for (int i = 0; i < count; i++) {
        const auto p = addNear(e, 4, 6);
        p->frame = isNew ? CRes::random(4) : CRes::random(e.fraImgEff->nFrame);
        p->fSmall = CRes::random(12, 16);
        p->dis = CRes::random(2);
        p->vy = CRes::random_Am(2, 5) - (isBlood ? 0 : 6);
        p->vx = isBlood ? CRes::random(2, 5) : CRes::random(5);
        p->fRe = e.fRemove;
        if (isWreck) {
            p->y -= 15;
            p->frame = i == 0 ? 3 : CRes::random(3);
            p->fSmall = CRes::random(8, 12);
            p->fRe = p->fSmall + CRes::random(70, 100);
            p->vx = CRes::random(5) + 1;
        }
        if (i % 2 == 0) p->vx = -p->vx;
    }
}
// Once an effect is `fRemove` ticks old, it ends as soon as its `update` function returns true.
bool updateRock(E& e) {
    constexpr int mostTicks = 100;
    const bool waitsForPieces = e.typeEffect != E::END_ROCK;
    if (e.f == 10) e.levelPaint = -1;  // from now on the pieces lie under the figures
    dropPointsIf(e, [&](const Ref<Point>& p) {
        p->update();
        if (p->f < p->fSmall) p->vy++;
        if (p->f == p->fSmall) {
            p->vx = p->vy = 0;
            // Where nobody can walk, a piece vanishes at once. Some of the others break.
            if (!isWalkable({p->x, p->y}))
                p->f = mostTicks;
            else if (e.typeEffect == E::END_ROCK_NEW && p->frame >= 2 && CRes::random(2) == 0) {
                p->frame = 0;
                p->subType = 1;
            }
        }
        const bool isBroken = p->subType == 1;
        if (isBroken && p->f == p->fRe - 1) p->frame = 1;
        return p->f >= mostTicks || p->f >= p->fRe;
    });
    if (!waitsForPieces) return true;
    if (e.f > 79) e.removeEff();
    return isEmpty(e);
}
bool letPointsFly(E& e) {
    eachPoint(e, [](const Ref<Point>& p) { p->update(); });
    return true;
}
// typeSub is the colour of the pieces, which is a column of the sheet.
void paintNewRocks(E& e, mGraphics& g) {
    eachPoint(e, [&](const Ref<Point>& p) {
        const bool isBroken = p->subType == 1;
        if (isBroken)
            e.fraImgSubEff->drawFrameNew(p->frame + e.typeSub * 3, p->x, p->y, 0, anchorCentre, g);
        else
            e.fraImgEff->drawFrameNew(p->frame + e.typeSub * 4, p->x, p->y, 0, anchorCentre, g);
    });
}
void paintWreck(E& e, mGraphics& g) {
    e.fraImgSubEff->drawFrame(0, e.x, e.y, 0, anchorFoot, g);
    paintPoints(e, g);
}

// Throws up chips. typeSub is their colour, which is a column of the sheet.
void createPartical(E& e) {
    if (GameCanvas::isLowGraOrWP_PvP()) e.isStop = true;
    e.fraImgSubEff = grid(220, 9, 9, 4);
    e.fraImgEff = grid(221, 5, 5, 4);
    e.fRemove = CRes::random(12, 18);
    for (int i = 0, n = CRes::random(8, 12); i < n; i++) {
        const auto p = addNear(e, 2, 4);
        p->frame = CRes::random(4);
        p->dis = CRes::random(3);
        p->vy = CRes::random_Am_0(4) - 5;
        p->vx = CRes::random(6) * (i % 2 == 0 ? -1 : 1);
    }
}
bool updateChips(E& e) {
    eachPoint(e, [](const Ref<Point>& p) {
        if (p->f % 2 == 0) p->vy++;
        p->update();
    });
    return true;
}
void paintChips(E& e, mGraphics& g) {
    eachPoint(e, [&](const Ref<Point>& p) {
        (p->dis != 0 ? e.fraImgSubEff : e.fraImgEff)
            ->drawFrameNew(p->frame + e.typeSub * 4, p->x, p->y, 0, anchorCentre, g);
    });
}

void beginDust(E& e) {
    if (GameCanvas::isLowGraOrWP_PvP()) e.isStop = true;
    e.fRemove = 2 * e.fraImgEff->nFrame;
    e.y -= e.fraImgEff->frameHeight;
    if (facesRight(e)) e.x -= e.fraImgEff->frameWidth;
}
void paintDust(E& e, mGraphics& g) {
    e.fraImgEff->drawFrame(looped(e.fraImgEff, frameIndex(e)), e.x, e.y, e.Dir, 0, g);
}

// A splash with drops around it. typeSub tells which: ink (0), a small one of water (1), or a puff with grey drops (2).
void createOctopus2(E& e) {
    const bool isSmall = e.typeSub == 1, isPuff = e.typeSub == 2;
    e.fraImgSubEff = isSmall  ? strip(79, 25, 25)
                     : isPuff ? stripWithLowGraphicsVersion(87, 35, 35, 28, 28)
                              : stripWithLowGraphicsVersion(141, 50, 54, 36, 39);
    e.fraImgEff = isPuff ? strip(214, 8, 8) : strip(142, 10, 10);
    e.fRemove = isSmall ? CRes::random(6, 10) : CRes::random(10, 14);
    const int count = isSmall ? CRes::random(3, 7) : CRes::random(5, 9);
    for (int i = 0; i < count; i++) {
        const auto p = addNear(e, 19, 19);
        p->frame = CRes::random(e.fraImgEff->nFrame);
        p->dis = CRes::random(2);
        p->vy = CRes::random_Am_0(4);
        p->vx = CRes::random(1, 4) * (i % 2 == 0 ? -1 : 1);
    }
}
void paintSplat(E& e, mGraphics& g) {
    paintPoints(e, g);
    const int ticksOfSplash = e.typeSub == 2 ? e.fraImgSubEff->nFrame : 6;
    if (e.f < ticksOfSplash)
        e.fraImgSubEff->drawFrame(looped(e.fraImgSubEff, frameIndex(e)), e.x, e.y, e.Dir, anchorCentre, g);
}

// -- Traces on the ground --------------------------------------------------------------------------------------------

// A furrow runs over the ground, and grows by a piece in each odd tick.
void beginFurrow(E& e) {
    const bool isPaleGround = LoadMap::idTile == 2;
    e.fraImgEff = strip(isPaleGround ? 154 : 151, 20, 15);
    e.vx = e.toX < e.x ? -10 : 10;
    const int life = CRes::abs(e.toX - e.x) / 10 + 20;
    e.fRemove = life | 1;  // must be odd: the last piece is added 20 ticks earlier, in an odd tick
}
bool updateFurrow(E& e) {
    enum { BEGINNING, MIDDLE, END };  // frames
    const int last = e.fRemove - 20;
    if (e.f % 2 == 1 && e.f <= last) add(e, e.x, e.y)->frame = e.f == last ? END : e.f == 1 ? BEGINNING : MIDDLE;
    e.x += e.vx;
    return true;
}
void paintFurrow(E& e, mGraphics& g) {
    const int fading = e.f > e.fRemove - 4 ? 3 : 0;  // each frame has a faded one three further on
    eachPoint(
        e, [&](const Ref<Point>& p) { e.fraImgEff->drawFrame(p->frame + fading, p->x, p->y, e.Dir, anchorCentre, g); });
}
void beginPit(E& e) { e.fraImgEff = make<FrameImage>(246, 49, 21, 35, 15, 4); }
bool updatePit(E& e) {
    // The pit closes in its last six ticks.
    e.frame = e.f < e.fRemove - 6 ? 0 : 3 - (e.fRemove - e.f) / 2;
    return true;
}
void paintPit(E& e, mGraphics& g) {
    e.fraImgEff->drawFrameNew(e.frame + e.typeSub * 4, e.x, e.y, e.Dir, anchorCentre, g);
}
void beginQuake(E& e) {
    if (e.typeSub == 1) e.fraImgEff = strip(314, 96, 39);
}
void paintQuake(E& e, mGraphics& g) {
    const bool isOpen = e.f >= 2 && e.f <= e.fRemove - 3;
    e.fraImgEff->drawFrame(isOpen ? 1 : 0, e.x, e.y, 0, anchorCentre, g);
}
void beginGreatQuake(E& e) { e.fraImgSubEff = grid(315, 77, 54, 3); }
void paintGreatQuake(E& e, mGraphics& g) {
    const bool isOpen = e.f >= 2 && e.f <= e.fRemove - 3;
    e.fraImgEff->drawFrame(isOpen ? 1 : 0, e.x, e.y, 0, anchorCentre, g);
    if (isOpen)
        e.fraImgSubEff->drawFrameNew(CRes::random(3) + e.typeSub * e.fraImgSubEff->maxNumFrame, e.x - 38, e.y - 40, 0,
                                     0, g);
}
void paintStill(E& e, mGraphics& g) { e.fraImgEff->drawFrameNew(0, e.x, e.y, 0, anchorCentre, g); }

// -- Fire and lava ---------------------------------------------------------------------------------------------------

void beginFire(E& e) { e.fraImgSubEff = stripWithLowGraphicsVersion(32, 45, 45, 34, 34); }
void paintFire(E& e, mGraphics& g) {
    if (e.f <= 3) e.fraImgEff->drawFrame(e.f / 2, e.x, e.y - 5, 0, anchorCentre, g);
    e.fraImgSubEff->drawFrame(e.f, e.x, e.y, 0, anchorFoot, g);
}
// typeSub is the fire's colour, a column of the sheet.
void beginGreatFire(E& e) {
    e.frameSuper = e.typeSub;
    e.fraImgEff = make<FrameImage>(335, 80, 80, int8_t(2), e.typeSub);
}
void paintGreatFire(E& e, mGraphics& g) {
    const int step = frameIndex(e) % 4;
    if (step >= 2)  // the fire dies down, which looks the same for all colours
        e.fraImgEff->drawFrameNew(step, e.x, e.y, e.Dir, anchorFoot, g);
    else
        e.fraImgEff->drawFrameNew_BeginSuper(step, e.x, e.y, e.Dir, anchorFoot, g);
}

// Jets of lava rise from the ground. In each of the first seven ticks they form a wider ring.
void beginLava(E& e) {
    e.fraImgSubEff = grid(174, 40, 40, 4);
    e.vMax = e.typeSub == 2 ? 14 : 12;
    e.goc_Arc = CRes::random(90);
}
void addLavaRing(E& e) {
    const int count = e.typeSub == 1 ? 5 : e.typeSub == 2 ? 8 : 4;
    const int between = 360 / count, first = CRes::random(between);
    for (int i = 0; i < count; i++) {
        const int angle = CRes::fixangle(first + i * between) + 5 * e.f;
        // In thousandths of a pixel.
        const int x = 1000 * e.x + CRes::getcos(angle) * e.f * e.vMax;
        const int y = 1000 * e.y + CRes::getsin(angle) * e.f * (e.vMax - 4);
        const auto p = add(e, x, y);
        const bool isOrange = (e.typeSub == 1 && i == 0) || (e.typeSub == 2 && i % 2 == 0);
        if (isOrange) p->frame = 1;
    }
}
bool updateLava(E& e) {
    if (e.f == 1) addEffect(e, E::END_NO_DAT, 3 /* a glowing crater */, e.x, e.y);
    if (e.f <= 7) addLavaRing(e);
    dropPointsIf(e, [&](const Ref<Point>& p) {
        if (p->f++ == 0) {
            const int x = p->x / 1000, y = p->y / 1000, colour = p->frame == 1 ? 0 : 1;
            if (!isWalkable({x, y}))
                p->isRemove = true;
            else
                addEffect(e, E::END_NO_DAT_NHO, colour, x, y);
            if (CRes::random(6) == 0) addEffect(e, E::END_ROCK_NEW, colour, x, y);
        }
        return p->isRemove || p->f / 3 >= e.fraImgSubEff->maxNumFrame;
    });
    return isEmpty(e);
}
void paintLava(E& e, mGraphics& g) {
    const int rows = std::max(e.fraImgSubEff->maxNumFrame, 1);
    for (int i = e.VecEff->size() - 1; i >= 0; i--) {
        const auto p = as<Point>(e.VecEff->elementAt(i));
        e.fraImgSubEff->drawFrameNew(p->f / 3 % rows + p->frame * rows, p->x / 1000, p->y / 1000, 0, anchorFoot, g);
    }
    if (e.f / 3 < e.fraImgEff->nFrame) e.fraImgEff->drawFrame(e.f / 3, e.x, e.y, e.Dir, anchorFoot, g);
}

// -- Ice -------------------------------------------------------------------------------------------------------------

// For this effect, typeSub is the number of ticks that the ice lasts. Then it melts within six ticks.
void beginIce(E& e) { e.fRemove = e.typeSub; }
bool updateIce(E& e) { return e.f >= e.fRemove + 6; }
void paintIce(E& e, mGraphics& g) {
    const int frame = e.f < e.fRemove ? std::min(e.f, 2) : 2 - (e.f - e.fRemove) / 3;
    e.fraImgEff->drawFrame(frame, e.x, e.y, 0, anchorCentre, g);
}
void beginIceBlock(E& e) {
    if (e.typeEffect == E::END_ICE_2)
        e.mPlayFrame = {0, 0, 0, 1, 1, 1, 2, 2, 2, 2, 2, 2, 2, 3, 3, 3, 4, 4, 4, 4, 4};
    else if (e.typeSub == 1)
        e.mPlayFrame = {0, 0, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 4, 4};
    else
        e.mPlayFrame = {0, 0, 0, 0, 0, 0, 0, 0, 0, 4, 4};
    e.fRemove = e.mPlayFrame.size();
    addEffect(e, E::END_ICE, CRes::random(20, 30), e.x, e.y);
}
// In the last frame of its animation, the block sinks into the ground.
bool updateIceBlock(E& e) {
    e.y += e.vy;
    if (e.f < e.mPlayFrame.size() && e.mPlayFrame[e.f] == 4) e.vy = 3;
    return true;
}
// The frames of a block lie side by side. Of the last frame of END_ICE_2_L2 only the lower half is drawn.
void paintIceBlock(E& e, mGraphics& g) {
    const auto& sheet = e.fraImgEff;
    const auto& picture = sheet->getImageFrame();
    if (!picture || e.f < 0 || e.f >= e.mPlayFrame.size()) return;
    const int frame = e.mPlayFrame[e.f], h = sheet->frameHeight;
    const int rows = e.typeEffect == E::END_ICE_2_L2 && frame == 4 ? h / 2 : h;
    g.drawRegion(picture, frame * sheet->frameWidth, h - rows, sheet->frameWidth, rows, 0, float(e.x), float(e.y),
                 anchorFoot);
}
void beginSplinters(E& e) {
    if (e.typeSub == 1) e.levelPaint = -1;
}
bool updateSplinters(E& e) {
    movePoints(e);
    const auto splinter = [&](int wide, int leastTicks, int mostTicks) {
        const int x = e.x + CRes::random_Am_0(wide), y = e.y + CRes::random(20);
        const auto p = add(e, x, y);
        p->vx = CRes::random_Am_0(3);
        p->vy = -CRes::random(3, 7);
        p->fRe = CRes::random(leastTicks, mostTicks);
    };
    if (e.f >= e.fRemove) return isEmpty(e);
    if (e.f % 5 == 1 && CRes::random(2) == 0) splinter(10, 12, 18);
    if (e.f % 4 == 1) splinter(15, 4, 7);
    return false;
}
void paintSplinters(E& e, mGraphics& g) {
    eachPoint(e, [&](const Ref<Point>& p) {
        e.fraImgEff->drawFrame(looped(e.fraImgEff, p->f), p->x, p->y, 0, anchorCentre, g);
    });
}
void beginSnow(E& e) {
    e.frame = CRes::random(3) == 0 ? 1 : 0;  // paintSnow does not use this frame
    e.fRemove = CRes::random(16, 30);
}
void paintSnow(E& e, mGraphics& g) {
    const bool isLastTick = e.f == e.fRemove - 1;
    e.fraImgEff->drawFrame(isLastTick ? 1 : 0, e.x, e.y, 0, anchorCentre, g);
}

// -- Sand ------------------------------------------------------------------------------------------------------------

void beginSand(E& e) {
    e.fraImgEff = make<FrameImage>(92, 64, 126, 45, 89, 1);
    e.fraImgSubEff = strip(99, 32, 32);
}
void beginSandstorm(E& e) {
    e.fraImgSubEff = make<FrameImage>(202, 40, 92, 30, 69, 1);
    e.fraImgSub2Eff = strip(99, 32, 32);
}
bool updateSand(E& e) {
    if (e.f % 3 == 0 && e.f <= e.fRemove - 5) addNear(e, 29, 9);
    if (e.f >= e.fRemove && isEmpty(e)) e.removeEff();
    agePointsAndDropOlderThan(e, 4);
    return false;
}
void paintSand(E& e, mGraphics& g) {
    const bool isStorm = e.typeEffect == E::END_SAND_2;
    if (isStorm && e.f <= 7) {
        e.fraImgSubEff->drawFrameNew(e.f / 2, e.x, e.y, 0, anchorFoot, g);
        e.fraImgEff->drawFrame(e.f / 2, e.x, e.y, 0, anchorFoot, g);
    }
    if (!isStorm && e.f <= 11) e.fraImgEff->drawFrameNew(e.f / 3, e.x, e.y, 0, anchorFoot, g);
    const auto& grains = isStorm ? e.fraImgSub2Eff : e.fraImgSubEff;
    eachPoint(e, [&](const Ref<Point>& p) { grains->drawFrame(p->f % 5, p->x, p->y, 0, anchorCentre, g); });
}

// -- Held in swinging rings ------------------------------------------------------------------------------------------

// Puts rings around the target. (toX, toY) keeps the place where the effect began.
void createSwayer_4(E& e, int rings) {
    addSwingingRings(e, rings);
    e.toX = e.x;
    e.toY = e.y;
    standOnTarget(e);
}
void beginRings(E& e) {
    e.timeBegin = GameCanvas::timeNow;
    e.timeEnd = 3000;
    createSwayer_4(e, 2);
}
void beginPull(E& e) { createSwayer_4(e, 5); }
bool updatePull(E& e) {
    swing(e);
    // The rings pull the target to where the effect began.
    if (e.f == 30 && e.objTo) {
        e.objTo->x = e.toX;
        e.objTo->y = e.toY;
    }
    return true;
}

// -- Single beasts ---------------------------------------------------------------------------------------------------

void beginLobber(E& e) { addEffect(e, E::END_ROCK, 0, e.x, e.y - 10); }
void beginClaw(E& e) { e.vx = facesRight(e) ? 3 : -3; }
void paintClaw(E& e, mGraphics& g) { e.fraImgEff->drawFrame(CRes::abs(e.typeSub), e.x, e.y, e.Dir, anchorCentre, g); }

void beginFish(E& e) {
    e.fRemove = CRes::random(6, 12);
    createEndBungmerang(e);
}
bool updateFish(E& e) {
    move(e);
    e.vy += e.vMax;
    return true;
}
void paintFish(E& e, mGraphics& g) {
    const int frame = 3 * e.typeSub + 2;  // the last of this fish's three frames
    e.fraImgEff->drawFrame(frame, e.x / 100, e.y / 100, e.Dir, anchorCentre, g);
}

// A burr sticks to the target's left or right side, and goes up in flames after ten ticks.
void holdBurr(E& e) {
    if (!e.objTo) return;
    e.x = e.objTo->x + (e.typeSub == 0 ? 6 : -6);
    e.y = yMiddle(*e.objTo) + 14;
}
void createBurr(E& e) {
    e.fraImgSubEff = strip(78, 22, 28);
    holdBurr(e);
}
bool updateBurr(E& e) {
    holdBurr(e);
    return true;
}
void paintBurr(E& e, mGraphics& g) {
    if (e.f <= 9) return e.fraImgEff->drawFrame(looped(e.fraImgEff, e.f / 2), e.x, e.y, 0, anchorCentre, g);
    const int flame = e.f <= 25 ? e.f / 2 % 3 : 3 + e.f / 2 % 2;  // frames 0 to 2 in turn, later 3 and 4
    e.fraImgSubEff->drawFrame(flame, e.x, e.y, 0, anchorCentre, g);
}

void createAgent3_1(E& e) {
    e.mPlayFrame = {0, 0, 1, 1, 1, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 1, 1, 0, 0, 0};
    e.fRemove = e.mPlayFrame.size();
}
bool updateTrap(E& e) {
    if (e.f == 15) e.levelPaint = -1;  // from now on the trap lies under the figures
    return true;
}
void paintTrap(E& e, mGraphics& g) {
    if (e.f >= 0 && e.f < e.mPlayFrame.size())
        e.fraImgEff->drawFrame(e.mPlayFrame[e.f], e.x, e.y, e.Dir, anchorFoot, g);
}

// Lightning stands over the boss, and lights rise around him.
void addBossLights(E& e) {
    for (int i = 0; i < 3; i++) {
        const int x = CRes::random_Am_0(20), y = CRes::random(10) - 5;
        const auto p = add(e, x, y, 0, -CRes::random(12, 20));
        p->frame = CRes::random(e.fraImgSubEff->nFrame);
    }
}
void beginBoss(E& e) {
    e.fraImgSubEff = grid(67, 3, 25, 1);
    e.fraImgSub2Eff = strip(239, 38, 22);
    addBossLights(e);
}
bool updateBoss(E& e) {
    standOnTarget(e);
    dropPointsIf(e, [](const Ref<Point>& p) {
        p->update();
        return p->y < -210;
    });
    if (e.f % 2 == 1) addBossLights(e);
    return true;
}
void paintBoss(E& e, mGraphics& g) {
    for (int i = 0; i < 5; i++)
        e.fraImgEff->drawFrame(0, e.x, e.y - i * e.fraImgEff->frameHeight + 5, CRes::random(2) * 2, anchorFoot, g);
    e.fraImgSub2Eff->drawFrame(looped(e.fraImgSub2Eff, e.f / 2), e.x, e.y + 9, 0, anchorFoot, g);
    eachPoint(e, [&](const Ref<Point>& p) {
        e.fraImgSubEff->drawFrameNew(p->frame, e.x + p->x, e.y + p->y, e.Dir, anchorFoot, g);
    });
}

// A flash that lights up the whole screen. mPlayFrame has its colours, each for two ticks.
void beginFlash(E& e) { e.mPlayFrame = {0xE9E4E4, 0xF5F0F0, 0xFCF8F8, 0xFFFFFF, 0xFFFFFF}; }
void paintFlash(E& e, mGraphics& g) {
    e.frame = std::min(e.f / 2, e.mPlayFrame.size() - 1);
    if (e.f > 9 && e.f % 2 == 1) return;  // at the end it flickers
    g.setColor(e.mPlayFrame[e.frame]);
    g.fillRect(MainScreen::cameraMain->xCam, MainScreen::cameraMain->yCam, MotherCanvas::w, MotherCanvas::h);
}

void beginSphere(E& e) { e.fraImgEff = grid(289, 60, 60, 3); }
void beginSuperAttack(E& e) {
    e.fraImgEff = grid(290, 60, 60, 4);
    e.typeSub = std::min<int8_t>(e.typeSub, 3);
}
void paintSheetColumn(E& e, mGraphics& g) {
    const int column = e.typeEffect == E::END_SUPER_ATTACK ? e.typeSub : 0;
    e.fraImgEff->drawFrameNew(frameIndex(e) + column * e.fraImgEff->maxNumFrame, e.x, e.y, e.Dir, anchorCentre, g);
}

constexpr int wideOpen = 5;  // stands in mPlayFrame for the wide open hole, which has no frame of its own

void beginHole(E& e) {
    e.fraImgEff = grid(246, 49, 21, 4);
    e.mPlayFrame = {3, 1, 0, 5, 5, 5, 5, 5, 5, 5, 5, 5, 5, 5, 5, 5, 5, 5, 5, 5, 5, 5, 5, 5, 0, 1, 2, 3};
    e.fRemove = e.mPlayFrame.size();
}
void paintHole(E& e, mGraphics& g) {
    if (e.f < 0 || e.f >= e.mPlayFrame.size()) return;
    if (e.mPlayFrame[e.f] != wideOpen)
        return e.fraImgEff->drawFrameNew(e.mPlayFrame[e.f], e.x, e.y, 0, anchorCentre, g);
    // The wide open hole is put together from the left and the right end of frame 0.
    const auto& picture = e.fraImgEff->getImageFrame();
    if (!picture) return;
    g.drawRegion(picture, 0, 0, 30, 21, 0, float(e.x - 15), float(e.y), anchorCentre);
    g.drawRegion(picture, 19, 0, 30, 21, 0, float(e.x + 15), float(e.y), anchorCentre);
}
void beginCage(E& e) {
    e.fraImgEff = grid(294, 57, 57, 3);
    e.mPlayFrame = {0, 1, 2, 3, 4, 4, 4, 4, 4, 4, 4, 4, 4, 4, 3, 2, 1, 0};
    e.fRemove = e.mPlayFrame.size();
}
void paintCage(E& e, mGraphics& g) {
    if (e.f < 0 || e.f >= e.mPlayFrame.size()) return;
    const int shake = e.f < 3 || (e.f >= 11 && e.f <= 13) ? CRes::random_Am_0(3) : 0;
    e.fraImgEff->drawFrameNew(e.mPlayFrame[e.f], e.x + shake, e.y, 0, anchorFoot, g);
}

// The slash of a beast's claws. With typeSub 0 it soon vanishes, otherwise it flies far.
void beginBeast(E& e) {
    const bool fliesFar = e.typeSub != 0;
    e.fraImgEff = grid(309, 78, 70, 4);
    e.fRemove = fliesFar ? 16 : 4;
    e.vx = (fliesFar ? 16 : 6) * (facesRight(e) ? 1 : -1);
}
bool updateBeast(E& e) {
    e.x += e.vx;
    if (e.typeSub == 1 && !facesRight(e)) e.vx -= 2;  // only to the left it gets faster and faster
    return true;
}
void paintBeast(E& e, mGraphics& g) {
    const int firstOfColumn = e.typeSub * e.fraImgEff->maxNumFrame;
    const int step = e.typeSub == 1 ? CRes::random(3) : 3 - e.f;  // in any order, or backwards
    e.fraImgEff->drawFrameNew(firstOfColumn + step, e.x, e.y, 0, anchorCentre, g);
}

constexpr int firstSlash = 6;  // the first frame of the slash in its sheet

// A slash that flies back to the caster, and leaves images behind. With typeSub 1 it crackles.
void create_Beast_L2(E& e) {
    const bool crackles = e.typeSub == 1;
    e.fraImgEff = grid(274, 23, 74, 3);
    if (crackles) e.fraImgSubEff = grid(273, 24, 24, 4);
    e.am_duong = facesRight(e) ? -1 : 1;
    e.x1000 = e.x;
    e.x -= e.am_duong * 24;
    e.vx = e.am_duong * 12;
    e.frame = crackles ? 1 : 0;
    // The size of the slash in each tick.
    if (crackles)
        e.mframe = {1, 0, 1, 0, 1, 0, 0, 1, 2, 2, 3, 3, 4, 4, 4, 4, 4, 4, 4, 4};
    else
        e.mframe = {1, 0, 1, 0, 1, 0, 0, 1, 1, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2};
}
bool update_Beast_L2(E& e) {
    const bool crackles = e.frame == 1;
    move(e);
    // The slash jumps back to its start three times before it flies off.
    if (e.f == 2 || e.f == 4 || e.f == 6)
        e.x = e.x1000 - e.am_duong * 24;
    else if (e.f >= 7 && e.vx <= 20)
        e.vx += 2 * e.am_duong;
    dropPointsIf(e, [&](const Ref<Point>& p) {
        p->update();
        if (!crackles && p->f == 2) p->frame = 0;
        return p->f >= p->fRe;
    });
    if (e.f >= e.fRemove) return isEmpty(e);
    const int size = e.mframe[e.f];
    if (crackles) {
        // Leave a column of sparks. Its middle lasts longest.
        for (int i = 0; i <= size; i++) add(e, e.x, e.y - 10 * size + 20 * i)->fRe = 2 + 2 * std::min(i, size - i);
    } else if (size == 2) {
        const auto p = add(e, e.x, e.y);
        p->fRe = 4;
        p->frame = 1;
    }
    return false;
}
void paint_Beast_L2(E& e, mGraphics& g) {
    eachPoint(e, [&](const Ref<Point>& p) {
        if (e.fraImgSubEff)  // the slash crackles
            e.fraImgSubEff->drawFrameNew(CRes::random(e.fraImgSubEff->maxNumFrame), p->x, p->y, 0, anchorCentre, g);
        e.fraImgEff->drawFrameNew(p->frame + firstSlash, p->x, p->y, 0, anchorCentre, g);
    });
    if (e.f >= 0 && e.f < e.fRemove)
        e.fraImgEff->drawFrameNew(e.mframe[e.f] + firstSlash, e.x, e.y, e.Dir, anchorCentre, g);
}

// -- Rings that grow. The places of their points are in thousandths of a pixel ---------------------------------------

void addRay(E& e, int angle, int speedX, int speedY) {
    add(e, 1000 * e.x, 1000 * e.y, CRes::getcos(angle) * speedX, CRes::getsin(angle) * speedY);
}
void beginSmokeRing(E& e) {
    for (const int angle : {30, 150, 210, 330}) addRay(e, angle, 7, 7);
    for (const int angle : {0, 90, 180, 270}) addRay(e, angle, 12, 12);
}
void paintSmokeRing(E& e, mGraphics& g) {
    eachPoint(e, [&](const Ref<Point>& p) {
        e.fraImgEff->drawFrame(p->f % 3 + 3, p->x / 1000, p->y / 1000, e.Dir, anchorCentre, g);
    });
}
void create_Ice_Arc(E& e) {
    e.vMax = 5;
    for (int i = 0; i < 16; i++) addRay(e, i * 225 / 10, 2 * e.vMax, e.vMax);  // 22.5 degrees apart
}
// Moves the points while the effect lives. After that they stay where they are for ten more ticks.
bool updateRelic(E& e) {
    e.CFrame = (e.CFrame + 1) % 3;
    dropPointsIf(e, [&](const Ref<Point>& p) {
        if (p->f >= 10) return true;
        if (p->f >= 1) {
            p->f++;
        } else if (e.f < e.fRemove) {
            p->x += p->vx;
            p->y += p->vy;
        } else {
            p->f = 1;
        }
        return false;
    });
    if (isEmpty(e)) e.removeEff();
    return false;
}

// -- Elite monsters and others ---------------------------------------------------------------------------------------

// Streaks that rise again and again. The effect does not end by itself: whoever shows it has to drop it.
void beginElite(E& e) {
    for (int i = CRes::random(5, 8); i > 0; i--) {
        const int x = CRes::random_Am_0(20), y = CRes::random(10);
        add(e, x, y, 0, -CRes::random(2, 4))->y2 = y;
    }
}
bool updateElite(E& e) {
    eachPoint(e, [](const Ref<Point>& p) {
        p->update();
        if (p->y < p->y2 - 60) p->y = p->y2;
    });
    return false;
}

// Lets a dead target get up. For a moment it seems to attack, and then it stands.
bool reviveTarget(E& e) {
    constexpr int attacking = 10;  // a posture
    if (e.objTo && e.objTo->Action == MainObject::AC_DIE) {
        e.objTo->frame = attacking;
        e.objTo->Action = MainObject::AC_FIRE;
    }
    return true;
}

void paintSlowStrip(E& e, mGraphics& g) {
    e.fraImgEff->drawFrame(looped(e.fraImgEff, e.f / 2), e.x, e.y, 0, anchorFoot, g);
}
void paintBlow(E& e, mGraphics& g) { e.fraImgEff->drawFrameNew(e.f / 3, e.x, e.y, 0, anchorFoot, g); }
void paintDoor(E& e, mGraphics& g) { e.fraImgEff->drawFrame(e.f, e.x, e.y, e.Dir, anchorCentre, g); }

// -- The table of kinds ----------------------------------------------------------------------------------------------

// Three kinds have no `paint`. END_BIG_BOSS and END_EFFECT_ELITE are drawn by Effect_End::paint(g, x, y), and
// END_EF_RELIC_VU_TRU is never drawn.
// clang-format off
constexpr EndKind kinds[] = {
    {.type = E::END_FIRE_1, .sheet = {195, 40, 27}, .life = 5, .paint = paintFire, .begin = beginFire},
    {.type = E::END_ICE, .sheet = {39, 53, 28}, .level = -1, .paint = paintIce, .begin = beginIce, .update = updateIce},
    {.type = E::END_ROCK, .paint = paintPoints, .begin = createRock, .update = updateRock},
    {.type = E::END_OCTOPUS_2, .paint = paintSplat, .begin = createOctopus2, .update = letPointsFly},
    {.type = E::END_NUC_DAT, .level = -1, .paint = paintFurrow, .begin = beginFurrow, .update = updateFurrow},
    {.type = E::END_LOBBER_1, .sheet = {177, 48, 56}, .lowGraphicsSize = {40, 47}, .life = 8, .ticksPerFrame = 2,
     .paint = paintStanding, .begin = beginLobber},
    {.type = E::END_SWAYER_2, .sheet = {179, 54, 25},
     .paint = paintSwingingRings, .begin = beginRings, .update = swingForAWhile},
    {.type = E::END_SWAYER_4, .sheet = {179, 54, 25}, .life = 40,
     .paint = paintSwingingRings, .begin = beginPull, .update = updatePull},
    {.type = E::END_MON_CHEM, .sheet = {191, 60, 17}, .life = 3, .ticksPerFrame = 2,
     .paint = paintClaw, .begin = beginClaw, .update = slide},
    {.type = E::END_THUY_QUAI_1, .sheet = {80, 30, 15}, .ticksPerFrame = 2,
     .paint = paintFish, .begin = beginFish, .update = updateFish},
    {.type = E::END_ICE_2, .sheet = {46, 70, 100}, .lowGraphicsSize = {49, 70},
     .paint = paintIceBlock, .begin = beginIceBlock, .update = updateIceBlock},
    {.type = E::END_EFFECT_ELITE, .begin = beginElite, .update = updateElite},
    {.type = E::END_SAND_1, .life = 16, .paint = paintSand, .begin = beginSand, .update = updateSand},
    {.type = E::END_SAND_2, .sheet = {201, 64, 50}, .lowGraphicsSize = {45, 35}, .life = 12,
     .paint = paintSand, .begin = beginSandstorm, .update = updateSand},
    {.type = E::END_BIG_BOSS, .sheet = {144, 37, 55}, .life = 6, .ticksPerFrame = 3},
    {.type = E::END_BURR, .sheet = {207, 14, 14}, .life = 30,
     .paint = paintBurr, .begin = createBurr, .update = updateBurr},
    {.type = E::END_AGENT3_1, .sheet = {210, 63, 75}, .lowGraphicsSize = {44, 52},
     .paint = paintTrap, .begin = createAgent3_1, .update = updateTrap},
    {.type = E::END_GLUTTON, .sheet = {101, 40, 47}, .life = 10, .paint = paintSlowStrip, .update = reviveTarget},
    {.type = E::END_AGENT4_1, .paint = paintPoints, .begin = createRock, .update = letPointsFly},
    {.type = E::END_PARTICAL_VL, .paint = paintChips, .begin = createPartical, .update = updateChips},
    {.type = E::END_PARTICAL_DUST, .sheet = {223, 19, 15}, .ticksPerFrame = 2, .paint = paintDust, .begin = beginDust},
    {.type = E::END_ROCK_NEW, .paint = paintNewRocks, .begin = createRock, .update = updateRock},
    {.type = E::END_SUPER_BOSS, .sheet = {238, 30, 73}, .life = 60,
     .paint = paintBoss, .begin = beginBoss, .update = updateBoss},
    {.type = E::END_BIG_NO_DAT, .life = 40, .level = -1, .paint = paintPit, .begin = beginPit, .update = updatePit},
    {.type = E::END_LAVA_1, .sheet = {252, 62, 64}, .lowGraphicsSize = {40, 41}, .life = 10,
     .paint = paintLava, .begin = beginLava, .update = updateLava},
    {.type = E::END_EFF_BI_BE, .paint = paintWreck, .begin = createRock, .update = updateRock},
    {.type = E::END_EFF_ICE_GOLEM, .sheet = {268, 24, 32}, .life = 20,
     .paint = paintSplinters, .begin = beginSplinters, .update = updateSplinters},
    {.type = E::END_EFF_ICE_SNOW, .sheet = {269, 24, 10}, .level = -1, .paint = paintSnow, .begin = beginSnow},
    {.type = E::END_THUNDERER_1, .life = 16, .paint = paintFlash, .begin = beginFlash},
    {.type = E::END_SPHERE_1, .life = 10, .ticksPerFrame = 2, .paint = paintSheetColumn, .begin = beginSphere},
    {.type = E::END_SUPER_ATTACK, .life = 8, .ticksPerFrame = 2, .paint = paintSheetColumn, .begin = beginSuperAttack},
    {.type = E::END_FENCER_1_1, .level = -1, .paint = paintHole, .begin = beginHole},
    {.type = E::END_FENCER_1_2, .paint = paintCage, .begin = beginCage},
    {.type = E::END_BEAST_1, .paint = paintBeast, .begin = beginBeast, .update = updateBeast},
    {.type = E::END_DONG_DAT_1, .sheet = {312, 121, 77}, .life = 30, .level = -1,
     .paint = paintQuake, .begin = beginQuake},
    {.type = E::END_DONG_DAT_2, .sheet = {314, 96, 39}, .life = 30, .level = -1,
     .paint = paintGreatQuake, .begin = beginGreatQuake},
    {.type = E::END_FIRE_1_L2, .life = 8, .ticksPerFrame = 2, .paint = paintGreatFire, .begin = beginGreatFire},
    {.type = E::END_ICE_2_L2, .sheet = {46, 70, 100}, .lowGraphicsSize = {49, 70},
     .paint = paintIceBlock, .begin = beginIceBlock},
    {.type = E::END_SMOKE_L2, .sheet = {85, 34, 34}, .lowGraphicsSize = {28, 28}, .life = 10,
     .paint = paintSmokeRing, .begin = beginSmokeRing, .update = letPointsFly},
    {.type = E::END_BEAST_L2, .life = 20, .paint = paint_Beast_L2, .begin = create_Beast_L2, .update = update_Beast_L2},
    {.type = E::END_KILO_L1, .sheet = {312, 121, 77}, .life = 20, .level = -1, .paint = paintStill},
    {.type = E::END_EF_RELIC_VU_TRU, .life = 25, .level = -1, .begin = create_Ice_Arc, .update = updateRelic},
    {.type = E::END_DAP_DAT, .sheet = {402, 4}, .life = 12, .paint = paintBlow},
    {.type = E::END_DOOR, .sheet = {71, 5}, .life = 5, .paint = paintDoor},
};
// clang-format on

}  // namespace

std::span<const EndKind> EndKind::ofBeasts() { return kinds; }
