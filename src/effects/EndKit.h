#pragma once
#include <algorithm>

#include "effects/Effect_End.h"
#include "effects/EndKind.h"
#include "effects/Point.h"
#include "effects/SheetKit.h"
#include "game/GameScreen.h"
#include "map/LoadMap.h"
#include "platform/CRes.h"
#include "platform/FrameImage.h"
#include "platform/mGraphics.h"
#include "ui/GameCanvas.h"
#include "world/MainObject.h"

// The functions from which the kinds of Effect_End are put together.
namespace endkit {

using namespace sheetkit;
using E = Effect_End;

// The index of the frame to be drawn now. Each frame lasts numNextFrame ticks.
inline int frameIndex(const E& e) { return e.f / e.numNextFrame; }
inline bool facesLeft(const E& e) { return e.Dir == MainObject::DIR_LEFT; }
inline bool facesRight(const E& e) { return e.Dir == MainObject::DIR_RIGHT; }
// Shortens a time if the player has sped up the game's animations, but never below one tick.
inline int spedUp(int ticks) {
    const double timesFaster = 1 + (GameCanvas::percent + GameCanvas::hardcodeSpeedUp) / 100.0;
    return timesFaster > 0 ? std::max(1, int(ticks / timesFaster)) : ticks;
}

// -- Points ----------------------------------------------------------------------------------------------------------

inline Ref<Point> add(E& e, int x, int y, int vx = 0, int vy = 0) {
    const auto p = Point::addNewTo(e.VecEff, x, y);
    p->vx = vx;
    p->vy = vy;
    return p;
}
// Adds a point near the effect: at most `wide` pixels beside it, and `high` pixels above or below it.
inline Ref<Point> addNear(E& e, int wide, int high) {
    const int x = e.x + CRes::random_Am_0(wide + 1), y = e.y + CRes::random_Am_0(high + 1);
    return add(e, x, y);
}
template <class Do>
void eachPoint(const Ref<mVector<Object>>& list, Do run) {
    list->each([&](const Ref<Object>& entry) {
        if (const auto p = as<Point>(entry)) run(p);
    });
}
template <class Do>
void eachPoint(E& e, Do run) {
    eachPoint(e.VecEff, run);
}
// Drops the points for which `isOver` returns true, and everything in the list that is no Point. So this would empty a
// list of shots, which are of the class Point_Focus.
template <class Over>
void dropPointsIf(const Ref<mVector<Object>>& list, Over isOver) {
    list->removeIf([&](const Ref<Object>& entry) {
        const auto p = as<Point>(entry);
        return !p || isOver(p);
    });
}
template <class Over>
void dropPointsIf(E& e, Over isOver) {
    dropPointsIf(e.VecEff, isOver);
}
inline bool isEmpty(const E& e) { return e.VecEff->size() == 0; }
// Lets the points grow older where they are, and drops those that are older than `longest` ticks.
inline void agePointsAndDropOlderThan(E& e, int longest) {
    dropPointsIf(e, [&](const Ref<Point>& p) { return ++p->f > longest; });
}
// Moves the points, and drops those whose own life is over.
inline void movePoints(E& e) {
    dropPointsIf(e, [](const Ref<Point>& p) {
        p->update();
        return p->f >= p->fRe;
    });
}

// -- Further effects, and the target ---------------------------------------------------------------------------------

// Shows another end effect, which belongs to the same figure.
inline void addEffect(E& e, int16_t type, int subtype, int x, int y) {
    GameScreen::addEffectEnd(type, subtype, x, y, e.Dir, e.objMainEff);
}
inline void addEffectAtTarget(E& e, int16_t type, int subtype) {
    if (e.objTo) addEffect(e, type, subtype, e.objTo->x, yMiddle(*e.objTo));
}
inline void standOnTarget(E& e) {
    if (!e.objTo) return;
    e.x = e.objTo->x;
    e.y = e.objTo->y;
}
inline void hoverOverTarget(E& e) {
    if (!e.objTo) return;
    e.x = e.objTo->x;
    e.y = e.objTo->y - e.objTo->hOne - 20;
}

// -- Flights ---------------------------------------------------------------------------------------------------------

// Makes the effect fly to (toX, toY). The effect's life ends when it arrives.
inline void beginStraightFlight(E& e, int speed) {
    e.vMax = speed;
    e.create_Speed(e.toX - e.x, e.toY - e.y, {});
}
inline void move(E& e) {
    e.x += e.vx;
    e.y += e.vy;
}

// Throws the effect up into an arc. From now on its x and y, vx and vy are in hundredths of a pixel.
inline void createEndBungmerang(E& e) {
    const bool isHigh = e.typeSub == 1;
    e.vMax = 100;
    e.x *= 100;
    e.y *= 100;
    e.vx = isHigh ? CRes::random_Am(200, 500) : CRes::random_Am(150, 400);
    e.vy = isHigh ? -CRes::random(750, 1100) : -CRes::random(700, 1000);
}

// -- Rings that swing up and down around the target ------------------------------------------------------------------
// The y of such a ring is counted from the target's feet. The ring turns back when it has reached 0 or passed -29.

inline void addSwingingRings(E& e, int count) {
    for (int i = 0; i < count; i++) {
        const auto p = add(e, 0, -CRes::random(30));
        p->vy = CRes::random_Am(3, 8);
        p->frame = 3 + CRes::random(3);
    }
}
inline void swing(E& e) {
    eachPoint(e, [](const Ref<Point>& p) {
        if ((p->vy > 0 && p->y >= 0) || (p->vy < 0 && p->y < -29)) p->vy = -p->vy;
        p->y += p->vy;
    });
}
// For EndKind::update: ends the effect `timeEnd` milliseconds after `timeBegin`.
inline bool swingForAWhile(E& e) {
    if (GameCanvas::timeNow - e.timeBegin >= e.timeEnd) e.removeEff();
    swing(e);
    return false;  // the effect does not end after `fRemove` ticks
}
inline void paintSwingingRings(E& e, mGraphics& g) {
    if (e.objTo)
        eachPoint(e, [&](const Ref<Point>& p) {
            e.fraImgEff->drawFrame(p->frame, e.objTo->x, e.objTo->y + p->y, e.Dir, anchorFoot, g);
        });
}

// -- Drawing, for EndKind::paint -------------------------------------------------------------------------------------

inline void paintCentred(E& e, mGraphics& g) {
    e.fraImgEff->drawFrame(looped(e.fraImgEff, frameIndex(e)), e.x, e.y, e.Dir, anchorCentre, g);
}
inline void paintStanding(E& e, mGraphics& g) {
    e.fraImgEff->drawFrame(looped(e.fraImgEff, frameIndex(e)), e.x, e.y, e.Dir, anchorFoot, g);
}
// Draws the frame that mPlayFrame names for this tick.
inline void paintSequence(E& e, mGraphics& g) {
    if (e.f >= 0 && e.f < e.mPlayFrame.size())
        e.fraImgEff->drawFrame(e.mPlayFrame[e.f], e.x, e.y, e.Dir, anchorCentre, g);
}
// Draws each point with its own frame.
inline void paintPoints(E& e, mGraphics& g) {
    eachPoint(e, [&](const Ref<Point>& p) { e.fraImgEff->drawFrame(p->frame, p->x, p->y, 0, anchorCentre, g); });
}
// Draws the points. Each plays the sheet round and round, and shows a frame for `ticksPerFrame` ticks.
inline void paintTrail(E& e, mGraphics& g, const Ref<FrameImage>& sheet, int ticksPerFrame = 1) {
    if (sheet)
        eachPoint(e, [&](const Ref<Point>& p) {
            sheet->drawFrame(looped(sheet, p->f / ticksPerFrame), p->x, p->y, e.Dir, anchorCentre, g);
        });
}

// -- Moving and ending, for EndKind::update --------------------------------------------------------------------------
// Once an effect is `fRemove` ticks old, it ends as soon as its `update` function returns true.

inline bool moveVertically(E& e) {
    e.y += e.vy;
    return true;
}
inline bool slide(E& e) {
    e.x += e.vx;
    return true;
}
// At tick `fRemove` this returns false, so the effect ends one tick later.
inline bool endOneTickLate(E& e) { return e.f > e.fRemove; }
// Moves the points. The effect ends when no point is left, however long its life is.
inline bool scatter(E& e) {
    movePoints(e);
    if (isEmpty(e)) e.removeEff();
    return false;
}
// Lets the points fall faster and faster. The effect itself stays where it is.
inline bool fall(E& e) {
    eachPoint(e, [](const Ref<Point>& p) {
        p->update();
        p->vy++;
    });
    return true;
}

}  // namespace endkit
