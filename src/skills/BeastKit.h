#pragma once
#include "skills/SkillKit.h"

// What the skills of monsters, bosses and special powers have in common.
namespace beastkit {

using namespace skillkit;
using Figure = Ref<MainObject>;
using Mote = Ref<Point>;
using Missile = Ref<Point_Focus>;

// -- Places ----------------------------------------------------------------------------------------------------------

// From the effect on, the way it faces.
inline Spot inFront(const E& e, int far, int down = 0) { return here(e) + Spot{ahead(e, far), down}; }
inline void advance(E& e, int far, int down = 0) { put(e, inFront(e, far, down)); }
// Some particles count in tenths or thousandths of a pixel.
inline Spot finer(Spot spot, int parts) { return {spot.x * parts, spot.y * parts}; }
template <class T>
Spot pixelOf(const Ref<T>& particle, int parts) {
    return {particle->x / parts, particle->y / parts};
}
inline Spot onEllipse(Spot centre, int angle, int rx, int ry) {
    const int a = CRes::fixangle(angle);
    return centre + Spot{CRes::getcos(a) * rx / 1000, CRes::getsin(a) * ry / 1000};
}
inline int anySide() { return CRes::random(2) * 2; }
inline void setGoal(E& e, Spot spot) {
    e.toX = spot.x;
    e.toY = spot.y;
}
inline void remember(E& e, Spot spot) {
    e.x1000 = spot.x;
    e.y1000 = spot.y;
}

// -- Doings ----------------------------------------------------------------------------------------------------------

// For painters: the caster may leave the map between a tick and the repaint.
inline bool hasCaster(const E& e) { return isThere(e.objFireMain); }
inline void hideCaster(E& e, bool isHidden) { e.objFireMain->isTanHinh = isHidden; }
inline void knockAll(E& e, int level) {
    eachTarget(e, [&](const Figure& obj) { e.setAva(level, obj); });
}
// The usual flash of a blow, up to that far from the spot.
inline void flash(E& e, Spot spot, int stray) { show(e, End::END_CHEF_1, 0, around(spot, stray, stray)); }
inline void slashAt(E& e, const Figure& obj) { show(e, End::END_SWORDMAN_3, 0, liftedMiddle(obj)); }
// An end effect that belongs to `owner`, not to the caster. Those of the player's hero show even on a crowded screen.
void showAs(E& e, const Figure& owner, int type, int subtype, Spot spot);
// Shakes the screen for that many repaints; `rumble` stands for a short shake that only goes up and down.
void quake(int strength);
constexpr int rumble = 105;

// -- Particles -------------------------------------------------------------------------------------------------------

Mote emit(const Particles& list, Spot spot, int life, int vx = 0, int vy = 0);
Missile shootAt(E& e, const Particles& list, Spot from, const Figure& obj);
inline Missile shootAt(E& e, const Figure& obj) { return shootAt(e, e.VecEff, here(e), obj); }
// For the look of it: somewhere ahead, at nobody.
inline Missile shootWide(E& e, Spot from) {
    return shoot(e, e.VecEff, from, from + Spot{ahead(e, 120 + about(29)), about(49)});
}
// Shots strike when they arrive, and fly on for so many ticks.
template <class Strike>
void flyThrough(const Particles& list, int further, Strike strike) {
    sweep<Point_Focus>(list, [&](const Missile& shot) {
        shot->update_Vx_Vy();
        if (shot->f == shot->fRe) strike(shot);
        return shot->f >= shot->fRe + further;
    });
}
// Something winged comes from far behind, is on the target after ten ticks, and climbs away.
void beginSwoop(E& e);
// True in the tick in which it strikes.
bool swoop(Point& bird);

void endWhenBothSpent(E& e);
// The target cursor passes everybody who is left.
template <class Do>
void eachNextTarget(E& e, Do run) {
    while (hasNextTarget(e))
        if (const auto obj = nextTarget(e)) run(obj);
}

// -- Looks -----------------------------------------------------------------------------------------------------------

// A rectangle of a sheet's picture.
void drawPiece(mGraphics& g, const Sheet& sheet, Spot corner, int w, int h, Spot spot, int trans, int anchor);
// Without its lowest rows: it sticks in the ground.
void drawSunk(mGraphics& g, const Sheet& sheet, int frame, int rows, Spot spot);
// Every point runs round the sheet, so many ticks a frame.
void drawMotes(mGraphics& g, const Sheet& sheet, const Particles& list, int ticks, int trans,
               int anchor = anchorCentre);
// Every point runs through it once.
void drawFading(mGraphics& g, const Sheet& sheet, const Particles& list, int ticks, int trans = 0,
                int anchor = anchorCentre);
// Every point shows its own frame.
void drawOwnFrames(mGraphics& g, const Sheet& sheet, const Particles& list, int trans, int anchor = anchorCentre);
void drawShots(mGraphics& g, const Sheet& sheet, const Particles& list, int frame, int trans,
               int anchor = anchorCentre);
// Four pieces, one above the other.
void drawPillar(mGraphics& g, const Sheet& sheet, int frame, Spot foot, int anchor);
// Six stripes of colour, whose core flickers.
using Stripes = std::array<int, 6>;
void drawColumn(mGraphics& g, const Stripes& colours, int x, int top, int height);
// A beam that comes down from the sky, from tick 17 on; y1000 is how far it has to go.
void lowerBeam(E& e);
void drawBeam(E& e, mGraphics& g, const Stripes& colours);
// From the fourth sheet, while the caster gathers lightning.
void drawCharge(E& e, mGraphics& g);

template <int frame>
void paintFrame(E& e, mGraphics& g) {
    draw(g, e.fraImgEff, frame, here(e), e.Dir);
}

}  // namespace beastkit
