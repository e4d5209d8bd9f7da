#pragma once
#include <algorithm>

#include "skills/SkillKit.h"

// What the skills of the five classes and those of SkillKindsTechniques.cpp have in common.
namespace herokit {

using namespace skillkit;

inline const Ref<MainObject>& caster(const E& e) { return e.objFireMain; }
inline const Ref<MainObject>& target(const E& e) { return e.objBeFireMain; }
inline bool is(const E& e, std::initializer_list<int> types) {
    return std::ranges::find(types, e.typeEffect) != types.end();
}

inline void shakeScreenSometimes(E& e) { e.addVir(5, 5, 10, true); }
// The caster may have turned since the targets were picked.
inline void faceAsCaster(E& e) { e.Dir = int8_t(caster(e)->type_left_right); }

inline Spot forward(const E& e, int far, int down = 0) { return {ahead(e, far), down}; }
// The place `right` pixels to the right of the caster, at the height of his waist.
inline Spot atWaist(const E& e, int right) { return feetOf(caster(e)) + Spot{right, 10 - caster(e)->hOne / 3 * 2}; }
inline Spot chest(const E& e, int far) { return middle(caster(e)) + forward(e, far, 2); }  // `far` pixels ahead of him
inline Spot shoulders(const E& e) { return {e.x, caster(e)->y - caster(e)->hOne / 3 * 2}; }
inline Spot somewhereOnTarget(const E& e) {
    return spotOf(target(e)) + Spot{randomSigned(14), -CRes::random(0, target(e)->hOne / 4 * 3)};
}

// Adds two streaks of light to VecSubEff. `first` and `second` are how many pixels above the effect they start.
// eachFlyingShot lets them set out one after the other.
inline void addStreaks(E& e, int first, int second) {
    for (const int up : {first, second})
        shoot(e, e.VecSubEff, here(e) + Spot{0, -up}, here(e) + Spot{30 * e.am_duong, -up});
}
// Calls `run` for the shots of the list that are already on their way. The first sets out after the tick
// `lastTickBefore`, each further one four ticks later.
template <class Do>
void eachFlyingShot(const E& e, const Particles& list, int lastTickBefore, Do run) {
    for (int i = 0; i < list->size() && e.f > lastTickBefore + 4 * i; i++) run(as<Point_Focus>(list->elementAt(i)));
}
inline void moveShot(const Ref<Point_Focus>& shot) { shot->update_Vx_Vy(); }

// Draws the points of VecSubEff, each of which plays fraImgEff round and round.
inline void paintSparks(E& e, mGraphics& g) {
    each<Point>(e.VecSubEff, [&](const auto& p) { drawLooped(g, e.fraImgEff, p->f, spotOf(p), 0); });
}

}  // namespace herokit
