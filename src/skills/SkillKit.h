#pragma once
#include <algorithm>
#include <initializer_list>

#include "effects/Effect_End.h"
#include "effects/Point.h"
#include "effects/Point_Focus.h"
#include "effects/SheetKit.h"
#include "platform/CRes.h"
#include "platform/FrameImage.h"
#include "platform/mGraphics.h"
#include "platform/Sound_Key.h"
#include "skills/Effect_Skill.h"
#include "skills/SkillKind.h"
#include "ui/GameCanvas.h"
#include "world/MainObject.h"

// The functions from which the kinds of skills are put together.
namespace skillkit {

using namespace sheetkit;
using E = Effect_Skill;
using End = Effect_End;
using Particles = Ref<mVector<Object>>;

// -- Ticks and places ------------------------------------------------------------------------------------------------

inline bool at(const E& e, std::initializer_list<int> ticks) { return std::ranges::find(ticks, e.f) != ticks.end(); }
// Whether the effect is between these ticks, or at one of them.
inline bool during(const E& e, int first, int last) { return e.f >= first && e.f <= last; }
inline bool isOver(const E& e) { return e.f >= e.fRemove; }
// Whether the skill's time is over. For skills that last as many milliseconds as the server says.
inline bool isTimeUp(const E& e) { return GameCanvas::timeNow - e.timeBegin >= e.timeEnd; }

// Converts a distance ahead of the effect into an offset along the x axis, as the effect faces now.
inline int ahead(const E& e, int far) { return e.Dir == MainObject::DIR_LEFT ? -far : far; }
inline int opposite(int dir) { return dir == MainObject::DIR_LEFT ? MainObject::DIR_RIGHT : MainObject::DIR_LEFT; }
// A random number from -far to far, but not 0.
inline int about(int far) { return CRes::random_Am_0(far + 1); }
// Returns true one time in `oneIn`.
inline bool chance(int oneIn) { return CRes::random(oneIn) == 0; }
// A random place near a spot, at most `wide` pixels beside it and `high` pixels above or below it.
inline Spot around(Spot spot, int wide, int high) { return spot + Spot{about(wide), about(high)}; }
inline Spot around(Spot spot, int far) { return around(spot, far, far); }
inline int towards(Spot from, Spot to) { return from.x < to.x ? MainObject::DIR_RIGHT : MainObject::DIR_LEFT; }

inline Spot here(const E& e) { return {e.x, e.y}; }
inline Spot goal(const E& e) { return {e.toX, e.toY}; }
// A second place that many skills keep.
inline Spot saved(const E& e) { return {e.x1000, e.y1000}; }
// The place of a particle, or of a figure's feet.
template <class T>
Spot spotOf(const Ref<T>& thing) {
    return {thing->x, thing->y};
}
inline Spot middle(const Ref<MainObject>& obj) { return {obj->x, obj->y - obj->hOne / 2}; }
// Where a figure is drawn while it is off the ground.
inline Spot liftedFeet(const Ref<MainObject>& obj) { return {obj->x, obj->y - obj->dy}; }
inline Spot liftedMiddle(const Ref<MainObject>& obj) { return middle(obj) + Spot{0, -obj->dy}; }
template <class T>
void put(T& thing, Spot spot) {
    thing.x = spot.x;
    thing.y = spot.y;
}

// -- Caster and targets ----------------------------------------------------------------------------------------------

// In each of its ticks, an effect has a caster who is on the map, and a target, who may have left the map meanwhile.
inline bool isThere(const Ref<MainObject>& obj) { return obj && !obj->returnAction(); }
inline bool hasTarget(const E& e) { return isThere(e.objBeFireMain); }
// Whether the player's own hero has cast the skill.
bool isMine(const E& e);
// Knocks the target back. The level, from -1 to 2, says how far and how high.
inline void knockBack(E& e, int level) { e.setAva(level, e.objBeFireMain); }
// Stops the caster's cast at its posture, or lets it go on.
void holdCast(E& e, bool isHeld);
// Puts the caster where the target stands, if that is less than 160 pixels away.
void pullClose(E& e);
// Turns the effect and its caster the other way.
void turnAbout(E& e);
// Hides the caster, turns him and the effect about, and puts the effect beside the target.
void flipBehind(E& e);

int countTargets(const E& e);
// Returns an empty handle if this target has left the map.
Ref<MainObject> targetAt(const E& e, int index);
inline bool hasNextTarget(const E& e) { return e.indexObjBefire < countTargets(e); }
// Returns the next target at each call. The handle is empty if that target has left the map, and after the last target.
Ref<MainObject> nextTarget(E& e);
template <class Do>
void eachTarget(E& e, Do run) {
    for (int i = 0; i < countTargets(e); i++)
        if (const auto obj = targetAt(e, i)) run(obj);
}

// -- End effects, such as bursts. They face the same way as the skill, and belong to its caster ----------------------
// `subtype` chooses among the looks of an end effect. What it means for a type stands in that type's functions, in
// src/effects/EndKinds*.cpp.

void show(E& e, int type, int subtype, Spot spot);
void showFacing(E& e, int type, int subtype, Spot spot, int dir);
void showFor(E& e, int type, int subtype, Spot spot, int milliseconds);
// Shows lines that run together while the caster gathers strength.
inline void gather(E& e, Spot spot, int milliseconds) { showFor(e, End::END_LINE_IN, 0, spot, milliseconds); }
// Shows an end effect that flies to somebody, or to a place.
void sendTo(E& e, int type, int subtype, Spot from, const Ref<MainObject>& obj, int dir);
void sendTo(E& e, int type, int subtype, Spot from, Spot to);

// -- Particles: points, and shots that fly to a place ----------------------------------------------------------------

Ref<Point> add(const Particles& list, Spot spot);
// Fires a shot with the effect's speed vMax. The shot has arrived when its f reaches its fRe.
Ref<Point_Focus> shoot(E& e, const Particles& list, Spot from, Spot to);
inline Ref<Point_Focus> shoot(E& e, Spot to) { return shoot(e, e.VecEff, here(e), to); }
// Makes the effect itself fly to a place. The effect's life ends when it arrives.
inline void flyTo(E& e, Spot to) { e.create_Speed(to.x - e.x, to.y - e.y, {}); }
// Fires the effect itself like a bullet, from a muzzle `forward` pixels ahead of its place and `up` pixels above.
// fPlayFrameSuper is the tick of the hit, but the effect lives for at least 5 ticks.
void fireBullet(E& e, int speed, int forward, int up);

inline bool isEmpty(const Particles& list) { return list->size() == 0; }
// Calls `run` for the particles of the sort P, which is Point or Point_Focus.
template <class P, class Do>
void each(const Particles& list, Do run) {
    list->each([&](const Ref<Object>& entry) {
        if (const auto p = as<P>(entry)) run(p);
    });
}
// Drops the particles of the sort P for which `isDone` returns true. The others stay.
template <class P, class Done>
void sweep(const Particles& list, Done isDone) {
    list->removeIf([&](const Ref<Object>& entry) {
        const auto p = as<P>(entry);
        return p && isDone(p);
    });
}
// Lets points grow older where they are, and drops those that are older than `longest` ticks.
void age(const Particles& list, int longest);
// Moves points, and drops those whose own life is over.
void drift(const Particles& list);
// Moves shots. When a shot arrives, this calls `strike` and drops the shot.
template <class Strike>
void fly(const Particles& list, Strike strike) {
    sweep<Point_Focus>(list, [&](const Ref<Point_Focus>& shot) {
        shot->update_Vx_Vy();
        if (shot->f < shot->fRe) return false;
        strike(shot);
        return true;
    });
}

// -- Ways to end -----------------------------------------------------------------------------------------------------

// Ends the effect when its life is over.
void endWithLife(E& e);
// Ends the effect when its life is over and the last particle of VecEff is gone.
void endWhenSpent(E& e);
// Ends the effect when the time is up that the server has given.
void endWithTime(E& e);

// -- Drawing ---------------------------------------------------------------------------------------------------------

inline int anyFrame(const Sheet& sheet) { return CRes::random(sheet->nFrame); }
// Draws a frame of a strip or a grid. Without a sheet nothing is drawn.
void draw(mGraphics& g, const Sheet& sheet, int frame, Spot spot, int trans, int anchor = anchorCentre);
void drawLooped(mGraphics& g, const Sheet& sheet, int step, Spot spot, int trans, int anchor = anchorCentre);
// Draws a random frame with each repaint.
void drawSpark(mGraphics& g, const Sheet& sheet, Spot spot, int trans, int anchor = anchorCentre);
// Draws from a column of the grid: indexEff_1, the effect's colour, is the column's number.
void drawVariant(const E& e, mGraphics& g, const Sheet& sheet, int step, Spot spot, int trans);
// Plays fraImgEff at the effect's place.
void paintPlain(E& e, mGraphics& g);

}  // namespace skillkit
