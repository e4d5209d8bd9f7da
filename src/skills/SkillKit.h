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

inline bool atTick(const E& e, std::initializer_list<int> ticks) {
    return std::ranges::find(ticks, e.f) != ticks.end();
}
// Whether the effect is in one of the ticks from `first` to `last`.
inline bool during(const E& e, int first, int last) { return e.f >= first && e.f <= last; }
// Whether the effect has lived for its fRemove ticks.
inline bool areTicksOver(const E& e) { return e.f >= e.fRemove; }
// Whether the skill has lived for as many milliseconds as the server has set. Only some skills get such a time.
inline bool isDurationFromServerOver(const E& e) { return GameCanvas::timeNow - e.timeBegin >= e.timeEnd; }

// Returns `far` if the effect faces right, and -far if it faces left. `far` is a distance or a speed.
inline int ahead(const E& e, int far) { return e.Dir == MainObject::DIR_LEFT ? -far : far; }
inline int opposite(int dir) { return dir == MainObject::DIR_LEFT ? MainObject::DIR_RIGHT : MainObject::DIR_LEFT; }
// A random number from -far to far, but not 0.
inline int randomSigned(int far) { return CRes::random_Am_0(far + 1); }
// Returns true one time in `oneIn`.
inline bool chance(int oneIn) { return CRes::random(oneIn) == 0; }
// A random place near a spot, at most `wide` pixels beside it and `high` pixels above or below it.
inline Spot around(Spot spot, int wide, int high) { return spot + Spot{randomSigned(wide), randomSigned(high)}; }
inline Spot around(Spot spot, int far) { return around(spot, far, far); }
// Returns the direction in which `to` lies.
inline int directionFromTo(Spot from, Spot to) { return from.x < to.x ? MainObject::DIR_RIGHT : MainObject::DIR_LEFT; }

inline Spot here(const E& e) { return {e.x, e.y}; }
inline Spot goal(const E& e) { return {e.toX, e.toY}; }
// A second place that many skills keep.
inline Spot saved(const E& e) { return {e.x1000, e.y1000}; }
inline void setSaved(E& e, Spot spot) {
    e.x1000 = spot.x;
    e.y1000 = spot.y;
}
// The place of a particle, or the place on the ground below a figure.
template <class T>
Spot spotOf(const Ref<T>& thing) {
    return {thing->x, thing->y};
}
// A figure's middle while it stands on the ground.
inline Spot middle(const Ref<MainObject>& obj) { return {obj->x, obj->y - obj->hOne / 2}; }
// Where a figure's feet and torso are. `dy` is how high the figure is above the ground.
inline Spot feetOf(const Ref<MainObject>& obj) { return {obj->x, obj->y - obj->dy}; }
inline Spot torsoOf(const Ref<MainObject>& obj) { return middle(obj) + Spot{0, -obj->dy}; }
template <class T>
void put(T& thing, Spot spot) {
    thing.x = spot.x;
    thing.y = spot.y;
}

// -- Caster and targets ----------------------------------------------------------------------------------------------

// In each tick of an effect, its caster (objFireMain) is on the map. Its target (objBeFireMain) may have left the map,
// but the handle is never empty.

inline bool isTargetOnMap(const E& e) { return isPresent(e.objBeFireMain); }
// Whether the player's own hero has cast the skill.
bool isMine(const E& e);
inline void knockBack(E& e, int push) { e.setAva(push, e.objBeFireMain); }
// Keeps the caster in his present posture, or lets his cast go on.
void setCastPaused(E& e, bool isPaused);
// Puts the caster where the target stands, if that is less than 160 pixels away.
void jumpToTargetIfNear(E& e);
// Turns the effect and its caster the other way.
void turnAbout(E& e);
// Hides the caster, turns him and the effect about, and puts the effect beside the target.
void hideCasterAndPutEffectBesideTarget(E& e);

int countTargets(const E& e);
// Returns the target with this index. The handle is empty if there is none, or if it has left the map.
Ref<MainObject> targetAt(const E& e, int index);
inline bool hasNextTarget(const E& e) { return e.indexObjBefire < countTargets(e); }
// Returns the first target, at the next call the second, and so on. The handle is empty after the last target, and for
// one that has left the map.
Ref<MainObject> nextTarget(E& e);
template <class Do>
void eachTarget(E& e, Do run) {
    for (int i = 0; i < countTargets(e); i++)
        if (const auto obj = targetAt(e, i)) run(obj);
}

// -- End effects, such as bursts. They belong to the skill's caster --------------------------------------------------
// Without a `dir` they face the same way as the skill. `type` is one of the constants of Effect_End. `subtype` is one
// of the looks that this type has; see its functions in src/effects/EndKinds*.cpp.

void show(E& e, int type, int subtype, Spot spot);
void showFacing(E& e, int type, int subtype, Spot spot, int dir);
void showForMs(E& e, int type, int subtype, Spot spot, int milliseconds);
// Shows lines that run together while the caster gathers strength.
inline void showGatheringLines(E& e, Spot spot) { show(e, End::END_LINE_IN, 0, spot); }
// Shows an end effect that has a target: a figure or a place. Most such effects fly there.
void showWithTarget(E& e, int type, int subtype, Spot from, const Ref<MainObject>& obj, int dir);
void showWithTarget(E& e, int type, int subtype, Spot from, Spot to);

// -- Particles: points, and shots that fly to a place ----------------------------------------------------------------

Ref<Point> add(const Particles& list, Spot spot);
// Fires a shot with the effect's speed vMax. The shot has arrived when its f reaches its fRe.
Ref<Point_Focus> shoot(E& e, const Particles& list, Spot from, Spot to);
inline Ref<Point_Focus> shoot(E& e, Spot to) { return shoot(e, e.VecEff, here(e), to); }
// Makes the effect itself fly to a place. The effect's life ends when it arrives.
inline void flyTo(E& e, Spot to) { e.create_Speed(to.x - e.x, to.y - e.y, {}); }
// Fires the effect itself like a bullet. The muzzle is `forward` pixels ahead of the effect and `up` pixels above it.
// Sets fPlayFrameSuper to the tick of the hit. The effect lives for 5 ticks even if it hits earlier.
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
void dropIf(const Particles& list, Done isDone) {
    list->removeIf([&](const Ref<Object>& entry) {
        const auto p = as<P>(entry);
        return p && isDone(p);
    });
}
// Makes the points one tick older without moving them, and drops those that are older than `longest` ticks.
void agePointsAndDropOlderThan(const Particles& list, int longest);
// Moves the points, and drops those that have lived for their fRe ticks.
void moveAndDropOld(const Particles& list);
// Moves the shots. For each that arrives, this calls `strike` and drops it.
template <class Strike>
void flyUntilHit(const Particles& list, Strike strike) {
    dropIf<Point_Focus>(list, [&](const Ref<Point_Focus>& shot) {
        shot->update_Vx_Vy();
        if (shot->f < shot->fRe) return false;
        strike(shot);
        return true;
    });
}

// -- Ways to end -----------------------------------------------------------------------------------------------------

void endWhenTicksOver(E& e);            // ends the effect if areTicksOver(e)
void endWhenTicksOverAndEmpty(E& e);    // ends the effect if areTicksOver(e) and no particle of VecEff is left
void endAfterDurationFromServer(E& e);  // ends the effect if isDurationFromServerOver(e)

// -- Drawing ---------------------------------------------------------------------------------------------------------

inline int randomFrame(const Sheet& sheet) { return CRes::random(sheet->nFrame); }
// Draws a frame of a strip or a grid. Without a sheet nothing is drawn.
void draw(mGraphics& g, const Sheet& sheet, int frame, Spot spot, int trans, int anchor = anchorCentre);
// Draws the frame for a step of a sheet that is played round and round.
void drawLooped(mGraphics& g, const Sheet& sheet, int step, Spot spot, int trans, int anchor = anchorCentre);
// Draws a random frame with each repaint.
void drawRandomFrame(mGraphics& g, const Sheet& sheet, Spot spot, int trans, int anchor = anchorCentre);
// As drawLooped(), for a grid that has a column for each colour. indexEff_1 is the number of the effect's column.
void drawInColour(const E& e, mGraphics& g, const Sheet& sheet, int step, Spot spot, int trans);
// Plays fraImgEff round and round at the effect's place.
void paintPlain(E& e, mGraphics& g);

}  // namespace skillkit
