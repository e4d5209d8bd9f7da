#pragma once
#include "skills/SkillKit.h"

// What the skills of monsters, bosses and special powers have in common.
namespace beastkit {

using namespace skillkit;
using Figure = Ref<MainObject>;
using Particle = Ref<Point>;
using Shot = Ref<Point_Focus>;

// -- Places ----------------------------------------------------------------------------------------------------------

// The place `far` pixels ahead of the effect, in the direction that the effect faces, and `down` pixels below it.
inline Spot spotAhead(const E& e, int far, int down = 0) { return here(e) + Spot{ahead(e, far), down}; }
inline void moveAhead(E& e, int far, int down = 0) { put(e, spotAhead(e, far, down)); }
// The places of some particles are in tenths (`parts` is 10) or thousandths (1000) of a pixel. `scaled` converts a
// place in pixels for them, `pixelOf` returns the pixel where such a particle is.
inline Spot scaled(Spot spot, int parts) { return {spot.x * parts, spot.y * parts}; }
template <class T>
Spot pixelOf(const Ref<T>& particle, int parts) {
    return {particle->x / parts, particle->y / parts};
}
inline Spot onEllipse(Spot centre, int angle, int rx, int ry) {
    const int a = CRes::fixangle(angle);
    return centre + Spot{CRes::getcos(a) * rx / 1000, CRes::getsin(a) * ry / 1000};
}
// Returns at random TRANS_NONE or TRANS_MIRROR.
inline int randomMirror() { return CRes::random(2) * 2; }
inline void setGoal(E& e, Spot spot) {
    e.toX = spot.x;
    e.toY = spot.y;
}

// -- What a skill does -----------------------------------------------------------------------------------------------

// Ask this before you draw the caster: he may leave the map between a tick and the repaint.
inline bool isCasterOnMap(const E& e) { return isPresent(e.objFireMain); }
inline void setCasterHidden(E& e, bool isHidden) { e.objFireMain->isTanHinh = isHidden; }
inline void knockAllBack(E& e, int push) {
    eachTarget(e, [&](const Figure& obj) { e.setAva(push, obj); });
}
// Shows the usual flash of a blow, at most `stray` pixels away from the spot.
inline void flash(E& e, Spot spot, int stray) { show(e, End::END_CHEF_1, 0, around(spot, stray, stray)); }
inline void slashAt(E& e, const Figure& obj) { show(e, End::END_SWORDMAN_3, 0, torsoOf(obj)); }
// Shows an end effect that belongs to `owner`, not to the caster. When many effects already run, only those that belong
// to the player's hero are still shown.
void showOwnedBy(E& e, const Figure& owner, int type, int subtype, Spot spot);
// Shakes the screen for this many repaints. `rumble` is a special value: the screen shakes for a few repaints, and only
// up and down.
void shakeScreen(int repaints);
constexpr int rumble = 105;

// -- Particles -------------------------------------------------------------------------------------------------------

Particle emit(const Particles& list, Spot spot, int life, int vx = 0, int vy = 0);
Shot shootAt(E& e, const Particles& list, Spot from, const Figure& obj);
inline Shot shootAt(E& e, const Figure& obj) { return shootAt(e, e.VecEff, here(e), obj); }
// Fires a shot to a random place ahead. The shot hits nobody.
inline Shot shootWide(E& e, Spot from) {
    return shoot(e, e.VecEff, from, from + Spot{ahead(e, 120 + randomSigned(29)), randomSigned(49)});
}
// Moves the shots of a list. When a shot arrives, this calls `strike`, and the shot flies on for `further` ticks.
template <class Strike>
void flyThrough(const Particles& list, int further, Strike strike) {
    dropIf<Point_Focus>(list, [&](const Shot& shot) {
        shot->update_Vx_Vy();
        if (shot->f == shot->fRe) strike(shot);
        return shot->f >= shot->fRe + further;
    });
}
// Adds a bird that comes from far behind, reaches the target after ten ticks, and climbs away.
void beginSwoop(E& e);
// Moves the bird, and returns whether it strikes in this tick.
bool moveAndCheckStrike(Point& bird);

// Ends the skill if areTicksOver(e) and both VecEff and VecSubEff are empty.
void endWhenTicksOverAndBothListsEmpty(E& e);
// Calls `run` for each target that nextTarget() has not returned yet.
template <class Do>
void eachTargetNotYetAttacked(E& e, Do run) {
    while (hasNextTarget(e))
        if (const auto obj = nextTarget(e)) run(obj);
}

// -- Drawing ---------------------------------------------------------------------------------------------------------

// Draws a rectangle of a sheet's picture.
void drawPiece(mGraphics& g, const Sheet& sheet, Spot corner, int w, int h, Spot spot, int trans, int anchor);
// Draws a frame without its lowest `rows` rows, for a thing that sticks in the ground.
void drawSunk(mGraphics& g, const Sheet& sheet, int frame, int rows, Spot spot);
// Draws points, each of which plays the sheet round and round, `ticks` ticks a frame.
void drawParticlesLooped(mGraphics& g, const Sheet& sheet, const Particles& list, int ticks, int trans,
                         int anchor = anchorCentre);
// Draws points, each of which plays the sheet once.
void drawParticlesOnce(mGraphics& g, const Sheet& sheet, const Particles& list, int ticks, int trans = 0,
                       int anchor = anchorCentre);
// Draws points, each with its own frame.
void drawOwnFrames(mGraphics& g, const Sheet& sheet, const Particles& list, int trans, int anchor = anchorCentre);
void drawShots(mGraphics& g, const Sheet& sheet, const Particles& list, int frame, int trans,
               int anchor = anchorCentre);
// Draws a frame four times, one above the other.
void drawPillar(mGraphics& g, const Sheet& sheet, int frame, Spot foot, int anchor);
// The colours of a column: six stripes from the edge to the core, which flickers.
using Stripes = std::array<int, 6>;
void drawStripedColumn(mGraphics& g, const Stripes& colours, int x, int top, int height);
// A beam that comes down from the sky, from tick 17 on. y1000 is how many pixels it is still above the ground.
void lowerBeam(E& e);
void drawBeam(E& e, mGraphics& g, const Stripes& colours);
// Draws the sparks of fraImgSub4Eff around the caster while he gathers lightning.
void drawGatheringSparks(E& e, mGraphics& g);

template <int frame>
void paintFrame(E& e, mGraphics& g) {
    draw(g, e.fraImgEff, frame, here(e), e.Dir);
}

}  // namespace beastkit
