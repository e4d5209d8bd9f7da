#pragma once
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

inline int tick(const E& e) { return e.f / e.numNextFrame; }
inline bool isRight(const E& e) { return e.Dir == MainObject::DIR_RIGHT; }

// -- Points ----------------------------------------------------------------------------------------------------------

inline Ref<Point> add(E& e, int x, int y, int vx = 0, int vy = 0) {
    const auto p = Point::join(e.VecEff, x, y);
    p->vx = vx;
    p->vy = vy;
    return p;
}
// Adds a point at most `wide` and `high` pixels away from the effect.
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
// Drops the points for which `isOver` returns true. Entries that are not Points are dropped, too, so do not call this
// for a list of shots.
template <class Over>
void sweepPoints(const Ref<mVector<Object>>& list, Over isOver) {
    list->removeIf([&](const Ref<Object>& entry) {
        const auto p = as<Point>(entry);
        return !p || isOver(p);
    });
}
template <class Over>
void sweepPoints(E& e, Over isOver) {
    sweepPoints(e.VecEff, isOver);
}
inline bool isEmpty(const E& e) { return e.VecEff->size() == 0; }
// Lets the points grow older where they are, and drops those that are older than `longest` ticks.
inline void age(E& e, int longest) {
    sweepPoints(e, [&](const Ref<Point>& p) { return ++p->f > longest; });
}
inline void movePoints(E& e) {
    sweepPoints(e, [](const Ref<Point>& p) {
        p->update();
        return p->f >= p->fRe;
    });
}

// -- Further effects, and the target ---------------------------------------------------------------------------------

// Shows another end effect, which belongs to the same figure.
inline void addEffect(E& e, int16_t type, int subtype, int x, int y) {
    GameScreen::addEffectEnd(type, subtype, x, y, e.Dir, e.objMainEff);
}
inline int middle(const MainObject& obj) { return obj.y - obj.hOne / 2; }
inline void addEffectAtTarget(E& e, int16_t type, int subtype) {
    if (e.objTo) addEffect(e, type, subtype, e.objTo->x, middle(*e.objTo));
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

// Makes the effect fly to (toX, toY). Its life ends when it arrives.
inline void aim(E& e, int speed) {
    e.vMax = speed;
    e.create_Speed(e.toX - e.x, e.toY - e.y, {});
}
inline void move(E& e) {
    e.x += e.vx;
    e.y += e.vy;
}

// Throws the effect up into an arc. From here on its place counts in hundredths of a pixel.
inline void createEndBungmerang(E& e) {
    const bool isHigh = e.typeSub == 1;
    e.vMax = 100;
    e.x *= 100;
    e.y *= 100;
    e.vx = isHigh ? CRes::random_Am(200, 500) : CRes::random_Am(150, 400);
    e.vy = isHigh ? -CRes::random(750, 1100) : -CRes::random(700, 1000);
}

// -- Rings that swing between the target's feet and 30 pixels above --------------------------------------------------

inline void addSwinging(E& e, int count) {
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
inline bool swingForAWhile(E& e) {
    if (GameCanvas::timeNow - e.timeBegin >= e.timeEnd) e.removeEff();
    swing(e);
    return false;
}
inline void paintSwinging(E& e, mGraphics& g) {
    if (e.objTo)
        eachPoint(e, [&](const Ref<Point>& p) {
            e.fraImgEff->drawFrame(p->frame, e.objTo->x, e.objTo->y + p->y, e.Dir, anchorFoot, g);
        });
}

// -- Ways to draw and to end that many kinds share -------------------------------------------------------------------

inline void paintCentred(E& e, mGraphics& g) {
    e.fraImgEff->drawFrame(looped(e.fraImgEff, tick(e)), e.x, e.y, e.Dir, anchorCentre, g);
}
inline void paintStanding(E& e, mGraphics& g) {
    e.fraImgEff->drawFrame(looped(e.fraImgEff, tick(e)), e.x, e.y, e.Dir, anchorFoot, g);
}
// Draws the frames in the order that mPlayFrame gives.
inline void paintScript(E& e, mGraphics& g) {
    if (e.f >= 0 && e.f < e.mPlayFrame.size())
        e.fraImgEff->drawFrame(e.mPlayFrame[e.f], e.x, e.y, e.Dir, anchorCentre, g);
}
// Draws each point with its own frame.
inline void paintPoints(E& e, mGraphics& g) {
    eachPoint(e, [&](const Ref<Point>& p) { e.fraImgEff->drawFrame(p->frame, p->x, p->y, 0, anchorCentre, g); });
}
// Draws each point with the frames of a sheet, one after the other.
inline void paintTrail(E& e, mGraphics& g, const Ref<FrameImage>& sheet, int ticks = 1) {
    if (sheet)
        eachPoint(e, [&](const Ref<Point>& p) {
            sheet->drawFrame(looped(sheet, p->f / ticks), p->x, p->y, e.Dir, anchorCentre, g);
        });
}

inline bool rise(E& e) {
    e.y += e.vy;
    return true;
}
inline bool slide(E& e) {
    e.x += e.vx;
    return true;
}
inline bool endAfterLife(E& e) { return e.f > e.fRemove; }
// Moves the points, and ends the effect when none is left.
inline bool scatter(E& e) {
    movePoints(e);
    if (isEmpty(e)) e.removeEff();
    return false;
}
inline bool fall(E& e) {
    eachPoint(e, [](const Ref<Point>& p) {
        p->update();
        p->vy++;
    });
    return true;
}

}  // namespace endkit
