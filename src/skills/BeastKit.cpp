/*
 * Fills particle lists for skills, moves a few of the things in them and draws them. The helpers
 * keep no state of their own: what must last from tick to tick stays in the effect and its
 * particles. A skill's step adds particles or lowers the beam, and its painting then reads the
 * same lists and `y1000`.
 */
#include "skills/BeastKit.h"

#include "game/GameScreen.h"
#include "map/LoadMap.h"

namespace beastkit {

void showOwnedBy(E& e, const Figure& owner, int type, int subtype, Spot spot) {
    GameScreen::addEffectEnd(int16_t(type), subtype, spot.x, spot.y, e.Dir, owner);
}

void shakeScreen(int repaints) { LoadMap::timeVibrateScreen = repaints; }

Particle emit(const Particles& list, Spot spot, int life, int vx, int vy) {
    const auto p = add(list, spot);
    p->fRe = life;
    p->vx = vx;
    p->vy = vy;
    return p;
}

Shot shootAt(E& e, const Particles& list, Spot from, const Figure& obj) {
    const auto shot = shoot(e, list, from, middle(obj));
    // The flight is aimed at a spot, so the shot also keeps the figure for whoever handles the
    // strike.
    shot->objMain = obj;
    return shot;
}

void beginSwoop(E& e) {
    const Spot aim = isTargetOnMap(e) ? middle(e.objBeFireMain) : goal(e);
    // Ten ticks at 24 pixels cover the 240 behind the target. Meanwhile the fall slows from 9 to
    // 0, which adds up to 45 of the 55 pixels of height.
    emit(e.VecEff, aim + Spot{-ahead(e, 240), -55}, 20, ahead(e, 24), 9)->dis = e.Dir;
}

bool moveAndCheckStrike(Point& bird) {
    bird.update();
    bird.vy -= bird.f > 10 ? 2 : 1;
    // True in a single tick only, so call this once per tick.
    return bird.f == 10;
}

void endWhenTicksOverAndBothListsEmpty(E& e) {
    if (isEmpty(e.VecSubEff)) endWhenTicksOverAndEmpty(e);
}

void drawPiece(mGraphics& g, const Sheet& sheet, Spot corner, int w, int h, Spot spot, int trans, int anchor) {
    if (const auto& picture = sheet->getImageFrame())
        g.drawRegion(picture, corner.x, corner.y, w, h, trans, float(spot.x), float(spot.y), anchor);
}

void drawSunk(mGraphics& g, const Sheet& sheet, int frame, int rows, Spot spot) {
    // Frames lie one below the other: frame 2 of height 40 without 10 rows is read from rows 80 to
    // 109.
    drawPiece(g, sheet, {0, frame * sheet->frameHeight}, sheet->frameWidth, sheet->frameHeight - rows, spot, 0,
              anchorFoot);
}

void drawParticlesLooped(mGraphics& g, const Sheet& sheet, const Particles& list, int ticks, int trans, int anchor) {
    each<Point>(list, [&](const Particle& p) { drawLooped(g, sheet, p->f / ticks, spotOf(p), trans, anchor); });
}

void drawParticlesOnce(mGraphics& g, const Sheet& sheet, const Particles& list, int ticks, int trans, int anchor) {
    each<Point>(list, [&](const Particle& p) { draw(g, sheet, p->f / ticks, spotOf(p), trans, anchor); });
}

void drawOwnFrames(mGraphics& g, const Sheet& sheet, const Particles& list, int trans, int anchor) {
    each<Point>(list, [&](const Particle& p) { draw(g, sheet, p->frame, spotOf(p), trans, anchor); });
}

void drawShots(mGraphics& g, const Sheet& sheet, const Particles& list, int frame, int trans, int anchor) {
    each<Point_Focus>(list, [&](const Shot& shot) { draw(g, sheet, frame, spotOf(shot), trans, anchor); });
}

void drawPillar(mGraphics& g, const Sheet& sheet, int frame, Spot foot, int anchor) {
    for (int i = 0; i < 4; i++) draw(g, sheet, frame, foot + Spot{0, -73 * i}, randomMirror(), anchor);
}

void drawStripedColumn(mGraphics& g, const Stripes& colours, int x, int top, int height) {
    for (int i = 0; i < int(colours.size()); i++) {
        // Wide stripes come first and narrower ones cover their middle. Half widths are 16, 14,
        // 12, then 10, 8, 6, or 8, 6, 4 on odd ticks.
        const int half = 16 - 2 * i - (i > 2 ? GameCanvas::gameTick % 2 * 2 : 0);
        g.setColor(colours[size_t(i)]);
        g.fillRect(x - half, top, 2 * half, height);
    }
}

void lowerBeam(E& e) {
    // Stops at exactly 0, which `drawBeam` takes as having landed.
    if (e.f >= 17) e.y1000 = std::max(e.y1000 - 120, 0);
}

void drawBeam(E& e, mGraphics& g, const Stripes& colours) {
    if (e.f < 17) return;
    if (e.y1000 == 0) drawLooped(g, e.fraImgSub3Eff, GameCanvas::gameTick / 3, here(e) + Spot{0, 7}, 0);
    // The lower end is 10 pixels below the beam's current height, as 360 - 350 = 10.
    drawStripedColumn(g, colours, e.x, e.y - e.y1000 - 350, 360);
}

void drawGatheringSparks(E& e, mGraphics& g) {
    if (e.f <= 20 && isCasterOnMap(e)) drawRandomFrame(g, e.fraImgSub4Eff, middle(e.objFireMain) + Spot{0, 3}, 0);
}

}  // namespace beastkit
