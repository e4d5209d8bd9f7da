// The powers of fire, ice, smoke and sand, and the black hole that bursts like fire.
#include "game/GameScreen.h"
#include "skills/BeastKit.h"

using namespace beastkit;

namespace {

// The numbers of the powers' second levels begin at EFF_FIRE_1_L2.
bool isSecondLevel(const E& e) { return e.typeEffect >= E::EFF_FIRE_1_L2; }
// Whether the power is at its second level and drawn in full. With low graphics only a part of it is drawn.
bool isShownInFull(const E& e) { return isSecondLevel(e) && !GameCanvas::lowGraphic; }

// Adds a puff `down` pixels below the effect, and at most `wide` pixels beside it.
void puff(E& e, int wide, int down, int life) {
    // The puff drifts sideways by up to 2 pixels per tick and rises by 3 or more. Its `frame` is
    // left alone, so the painters take it for the enum value 0, PUFF or WISP.
    const auto p = emit(e.VecSubEff, here(e) + Spot{randomSigned(wide), down}, life, randomSigned(2));
    p->vy = -CRes::random(3, 7);
}
// Moves the effect down to the caster's ground line, from which the rings, puffs and spots ahead
// are then measured. The gathering lines still meet at the middle of his body.
void beginAtFeet(E& e) {
    e.addSoundBuff();
    e.y = e.objFireMain->y;
    showGatheringLines(e, {e.x, middle(e.objFireMain).y});
}
// Brings the caster back before the effect goes, so that he cannot remain hidden after it. Powers
// that do not hide him, such as update_Fire_2, end this way too.
void endAndShowCaster(E& e) {
    setCasterHidden(e, false);
    e.removeEff();
}

// -- Fire ------------------------------------------------------------------------------------------------------------

// Returns a sheet of fire, which has a column for each colour. e.frameSuper is the column to draw.
Sheet colouredSheet(const E& e, int id, int w, int h, int8_t rows) {
    // The colour is handed over when the sheet is made, so e.frameSuper must be set before this is
    // called. The create functions keep to that order.
    return make<FrameImage>(id, w, h, rows, e.frameSuper);
}
void drawColoured(mGraphics& g, const Sheet& sheet, int frame, Spot spot, int anchor = anchorCentre, int trans = 0) {
    // A negative frame means that nothing is drawn.
    if (frame >= 0) sheet->drawFrameNew_BeginSuper(frame, spot.x, spot.y, trans, anchor, g);
}

void create_Relic_FIRE1(E& e) {
    e.addSoundBuff();
    // Relies on the SUPER types having consecutive numbers: SUPER_1 gives column 1, SUPER_2 column
    // 2 and SUPER_3 column 3. The plain types leave frameSuper as it is.
    if (e.typeEffect >= E::EFF_FIRE_1_L2_SUPER_1) e.frameSuper = int8_t(e.typeEffect - E::EFF_FIRE_1_L2_SUPER_1 + 1);
    e.fraImgEff = colouredSheet(e, 7, 34, 64, 2);
    // The first level does without these two sheets. The steps that need them, in the update as in
    // the painter, ask isSecondLevel or go through a list that is empty at the first level.
    if (isSecondLevel(e)) {
        e.fraImgSubEff = colouredSheet(e, 336, 74, 30, 3);
        e.fraImgSub2Eff = colouredSheet(e, 78, 22, 28, 5);
    }
    showGatheringLines(e, here(e));
    e.toY = e.objBeFireMain->y;
}
// Chance thins out the noise and the debris, because several drops can land in one tick. Rocks and
// a crater come with one drop in two at the second level, and with one in four at the first.
void landFire(E& e, Spot spot) {
    if (chance(2)) e.addSound(Sound_Key::SOUND_EFF_DAM_MANH);
    if (isSecondLevel(e) && chance(2))
        show(e, End::END_FIRE_1_L2, e.frameSuper > 0 ? e.frameSuper + 1 : 0, spot);
    else
        show(e, End::END_FIRE_1, 0, spot);
    if (!chance(isSecondLevel(e) ? 2 : 4)) return;
    show(e, End::END_ROCK_NEW, 1, spot);
    show(e, End::END_NO_DAT, 0, spot + Spot{0, 5});
}
void rainFire(E& e) {
    for (int i = CRes::random(2, 4); i > 0; i--) {
        const int speed = CRes::random(25, 35);
        // The start is set back by three steps because a drop lives for three ticks. At a speed of
        // 30 it begins 85 pixels above its goal and ends 5 below it, so fast and slow drops land
        // after the same time.
        const Spot from = goal(e) + Spot{CRes::random_Am(0, 50), CRes::random_Am(0, 20) - 3 * speed + 5};
        emit(e.VecEff, from, 3, 0, speed)->frame = CRes::random(e.fraImgEff->maxNumFrame);
    }
}
// The caster leaps out of sight, and comes down after the rain of fire.
void update_Fire_1(E& e) {
    const auto& caster = e.objFireMain;
    moveAndDropOld(e.VecSubEff);
    dropIf<Point>(e.VecEff, [&](const Particle& drop) {
        // The spark is left before the drop moves, so it trails behind. At the first level
        // fraImgSub2Eff is null and must not be reached.
        if (isSecondLevel(e)) emit(e.VecSubEff, spotOf(drop) + Spot{0, -30}, e.fraImgSub2Eff->maxNumFrame, 0, -4);
        drop->update();
        if (drop->f >= drop->fRe) landFire(e, spotOf(drop));
        return drop->f >= drop->fRe;
    });
    // At the second level his legs are not painted from tick 4 to 26 and return at 27, the tick in
    // which he is shown again. Meanwhile paintFire_1 draws fire in their place until tick 12.
    if (isSecondLevel(e) && during(e, 4, 27)) caster->isPaintLeg = e.f == 27;
    // He climbs by the same amount in each of six ticks: from 30 to 180 pixels at the first level,
    // and from 40 to 240 at the second.
    if (during(e, 7, 12)) caster->dy = (isSecondLevel(e) ? 40 : 30) * (e.f - 6);
    // The aim is taken again shortly before the rain, since the target may have walked on. If it
    // has left the map the old goal stays.
    if (e.f == 14 && isTargetOnMap(e)) setGoal(e, spotOf(e.objBeFireMain));
    if (during(e, 14, 27)) setCasterHidden(e, e.f < 27);
    if (atTick(e, {20, 25})) e.addSound(Sound_Key::SOUND_EFF_DA_LUA);
    // Rain falls at the odd ticks 17, 19, 21, 23 and 25, and the last drops land three ticks after
    // they were made.
    if (during(e, 17, 25) && e.f % 2 == 1) rainFire(e);
    if (atTick(e, {19, 25})) {
        knockBack(e, upOnly);
        e.addVir(1, 6, 12, false);
    }
    // He comes back 80 pixels up at tick 27 and sinks by 20 a tick: 60 at 28, 40 at 29.
    if (during(e, 27, 30)) caster->dy = 620 - 20 * e.f;
    if (areTicksOver(e)) endAndShowCaster(e);
}
void paintFire_1(E& e, mGraphics& g) {
    each<Point>(e.VecSubEff, [&](const Particle& p) { drawColoured(g, e.fraImgSub2Eff, p->f, spotOf(p)); });
    each<Point>(e.VecEff,
                [&](const Particle& drop) { drawColoured(g, e.fraImgEff, drop->frame, spotOf(drop), anchorFoot); });
    if (isSecondLevel(e) && isCasterOnMap(e) && during(e, 4, 12))
        drawColoured(g, e.fraImgSubEff, e.f % e.fraImgSubEff->maxNumFrame,
                     feetOf(e.objFireMain) + Spot{-ahead(e, 20), -15}, anchorCentre, e.objFireMain->type_left_right);
}

// Kept in a particle's `frame`, which therefore says which sheet a flame uses and not which
// picture of it. paintRings works out the picture from the age.
enum Flame { SMALL, LARGE };
// Adds a ring of flames that run outward, and returns the angle for the next ring.
int addRing(E& e, Spot centre, int count, int angle, int life, Flame size) {
    // The step is a whole number of degrees, so a ring need not close exactly. With 16 flames it
    // is 22, and a start of 0 returns 352: the next ring is turned by 8 degrees. With 12, 20 or 24
    // flames the start angle comes back unchanged.
    for (int i = 0; i < count; i++, angle = (angle + 360 / count) % 360) {
        // Places and speeds are kept in thousandths of a pixel, so that slanting flames do not
        // lose their fractions. The vertical speed is half the horizontal one, which makes the
        // ring an ellipse, as if it lay on the ground.
        const auto p = emit(e.VecEff, scaled(centre, 1000), life, CRes::getcos(angle) * e.vMax,
                            CRes::getsin(angle) * (e.vMax / 2));
        p->frame = size;
        // A random start in the animation keeps the large flames from flickering in step.
        if (size == LARGE) p->fSmall = CRes::random(e.fraImgEff->maxNumFrame);
    }
    return angle;
}
// Compares the size of the list before and after, so one sound is played for a tick in which
// flames die, however many they are. New flames must not be added between the two measurements.
void spreadFire(E& e) {
    const int before = e.VecEff->size();
    moveAndDropOld(e.VecEff);
    if (e.VecEff->size() < before) e.addSound(Sound_Key::SOUND_EFF_DA_LUA);
}
void paintRings(E& e, mGraphics& g) {
    each<Point>(e.VecEff, [&](const Particle& p) {
        const auto& sheet = p->frame == LARGE ? e.fraImgEff : e.fraImgSubEff;
        // createBlackhole loads no sheet for small flames, though update_Blackhole adds some, so a
        // null sheet does occur here.
        if (!sheet) return;
        const int burning = p->frame == LARGE ? (p->f + p->fSmall) % 3 : p->f % 2;
        // In its last three ticks a flame plays the last three frames of its sheet. With 5 frames
        // and a life of 12, ages 9, 10 and 11 give frames 2, 3 and 4. Before that it loops through
        // the first three frames if large, or two if small.
        drawColoured(g, sheet, p->f < p->fRe - 3 ? burning : p->f + sheet->maxNumFrame - p->fRe, pixelOf(p, 1000));
    });
}

void create_Relic_FIRE2(E& e) {
    if (e.typeEffect >= E::EFF_FIRE_2_L2_SUPER_1) e.frameSuper = int8_t(e.typeEffect - E::EFF_FIRE_2_L2_SUPER_1 + 1);
    e.fraImgEff = colouredSheet(e, 32, 45, 45, 5);
    e.fraImgSubEff = colouredSheet(e, 78, 22, 28, 5);
    e.fraImgSub2Eff = colouredSheet(e, 224, 22, 28, 5);
    e.fraImgSub3Eff = colouredSheet(e, 38, 50, 80, 3);
    e.vMax = 12;
    beginAtFeet(e);
}
// PUFF is 0, the value that puff leaves in a new particle's `frame`. EMBER has to be set by hand.
enum Speck { PUFF, EMBER };
void dropEmber(E& e, const Particle& flame) {
    // Flames are in thousandths of a pixel and embers in whole pixels, hence the division. The
    // speed is added because spreadFire moves the flame later in the same tick, so the ember
    // appears where the flame will be.
    const auto ember = add(e.VecSubEff, {(flame->x + flame->vx) / 1000, (flame->y + flame->vy) / 1000});
    ember->frame = EMBER;
    ember->f = CRes::random(3);
    // The end is counted from the random starting age, so that this changes the first picture but
    // not the length of the ember's life.
    ember->fRe = ember->f + CRes::random(8, 10);
}
// Three waves run outward: small flames at 15, large ones at 20 and, at the second level, a third
// ring at 23. That ring lives for 16 ticks, past the 30 ticks of the power, which is why the end
// waits for both lists.
void update_Fire_2(E& e) {
    moveAndDropOld(e.VecSubEff);
    each<Point>(e.VecEff, [&](const Particle& flame) {
        if (e.f % 4 == 0 && flame->frame == LARGE) dropEmber(e, flame);
    });
    spreadFire(e);
    if (e.f <= 10 && chance(2)) puff(e, 9, -CRes::random(20) - 10, 10);
    const bool isOuterRing = e.f == 20 || (e.f == 23 && isSecondLevel(e));
    if (e.f == 15 || isOuterRing) e.addSound(Sound_Key::SOUND_EFF_DA_LUA);
    if (isOuterRing) e.addVir(1, 6, 12, true);
    if (e.f == 15) addRing(e, here(e), isSecondLevel(e) ? 16 : 12, 0, 7, SMALL);
    // The start angles of 0, 15 and 30 set the rings off against each other, and the later rings
    // have longer lives and so reach farther.
    if (e.f == 20) addRing(e, here(e), isSecondLevel(e) ? 20 : 16, 15, 12, LARGE);
    if (e.f == 23 && isSecondLevel(e)) addRing(e, here(e), 24, 30, 16, LARGE);
    if (e.f == 26) knockAllBack(e, moderatelyBack);
    if (areTicksOver(e) && isEmpty(e.VecEff) && isEmpty(e.VecSubEff)) endAndShowCaster(e);
}
void paintFire_2(E& e, mGraphics& g) {
    paintRings(e, g);
    each<Point>(e.VecSubEff, [&](const Particle& p) {
        if (p->frame == EMBER)
            drawColoured(g, e.fraImgSub2Eff, p->f / 2 % 3, spotOf(p), anchorFoot);
        else
            drawColoured(g, e.fraImgSubEff, p->f % e.fraImgSubEff->maxNumFrame, spotOf(p));
    });
    // A low fire burns at the caster's feet before and after the great one, which takes its place
    // from tick 13 to 23.
    if (during(e, 8, 12) || during(e, 24, 28)) drawColoured(g, e.fraImgEff, e.f % 5, spotAhead(e, 0, 3), anchorFoot);
    if (during(e, 13, 23)) drawColoured(g, e.fraImgSub3Eff, e.f / 2 % 3, spotAhead(e, 0, 8), anchorFoot);
}

// -- A black hole under every target. VecSubEff has a point for each hole --------------------------------------------

void openHoles(E& e) {
    // The recorded points stay where the targets stood at the start. For EFF_BLACK_HOLE_1 this is
    // all that happens: its row gives it 0 ticks, and the effects shown here carry on without it.
    eachTarget(e, [&](const Figure& obj) {
        GameScreen::addHightDataeff(2, obj->x, obj->y);  // a vortex
        shakeScreen(CRes::random(6, 20));
        show(e, End::END_BIG_NO_DAT, 0, spotOf(obj));
        add(e.VecSubEff, spotOf(obj));
    });
}
void createBlackhole(E& e) {
    openHoles(e);
    // A fixed colour column, set before the sheet is made because colouredSheet passes it on.
    e.frameSuper = 4;
    e.fraImgEff = colouredSheet(e, 32, 45, 45, 5);
    e.vMax = 12;
    e.y = e.objFireMain->y;
}
void update_Blackhole(E& e) {
    spreadFire(e);
    if (atTick(e, {7, 12})) e.addSound(Sound_Key::SOUND_EFF_DA_LUA);
    if (e.f == 12) e.addVir(1, 6, 12, true);
    // The angle is handed on from hole to hole. At tick 7 the rings of 16 flames start at 0, 352,
    // 344 and so on, so neighbouring holes differ. At tick 12 the rings of 20 all start at 15.
    int angle = e.f == 7 ? 0 : 15;
    each<Point>(e.VecSubEff, [&](const Particle& hole) {
        if (e.f == 7) angle = addRing(e, spotOf(hole), 16, angle, 7, SMALL);
        if (e.f == 12) angle = addRing(e, spotOf(hole), 20, angle, 12, LARGE);
    });
    if (e.f == 26) knockAllBack(e, moderatelyBack);
    // VecSubEff is not tested here: the holes' points are not aged, so waiting for that list to
    // empty would keep the power alive for good.
    if (areTicksOver(e) && isEmpty(e.VecEff)) endAndShowCaster(e);
}

// -- Ice -------------------------------------------------------------------------------------------------------------

enum Spike { FALLING, STUCK };

void create_Relic_ICE1(E& e) {
    e.fraImgEff = strip(37, 31, 74);
    e.fraImgSub2Eff = strip(40, 63, 20);
    e.fraImgSub3Eff = strip(41, 40, 40);
    beginAtFeet(e);
    // The frame of the ice under the caster for each tick: nothing for four ticks, then frames 0
    // to 2 for four ticks each, a long hold on frame 3 from tick 16, and the way back to 0.
    e.mframe = {-1, -1, -1, -1, 0, 0, 0, 0, 1, 1, 1, 1, 2, 2, 2, 2, 3, 3, 3, 3, 3,
                3,  3,  3,  3,  3, 3, 3, 3, 3, 3, 2, 2, 2, 2, 1, 1, 1, 0, 0, 0};
}
// Adds a spike of ice, which falls until it is `life` ticks old. After falling for four ticks it is at `spot`.
Particle dropSpike(E& e, Spot spot, int life) {
    const int speed = CRes::random(30, 40);
    // The start lies four steps above `spot`. At a speed of 35 that is 140 pixels. A life of more
    // than four ticks carries the spike farther down, which dropStraySpike makes use of.
    const auto spike = emit(e.VecEff, spot + Spot{0, -4 * speed}, life, 0, speed);
    spike->dis = CRes::random(25, 35);  // how many pixels deep it will stick in the ground
    return spike;
}
void dropStraySpike(E& e, int delay) {
    const Spot spot = spotOf(e.objFireMain) + Spot{randomSigned(MotherCanvas::w / 2 - 1), -60};
    // The life includes the delay, because a waiting spike ages as well. With a delay of 3 and a
    // draw of 6 it waits to age 3 and falls for 6 ticks. At a speed of 30 that is 180 pixels, from
    // 180 above the caster's ground line right down to it.
    dropSpike(e, spot, delay + CRes::random(5, 8))->fSmall = delay;  // the tick in which it begins to fall
}
// Takes a spike through waiting, falling and being stuck, and returns true when it has burst and
// is to be dropped from the list.
bool stepSpike(E& e, const Particle& spike) {
    // Ages the spike without moving it. paintIce_1 makes the same comparison and does not draw it
    // yet.
    if (spike->f < spike->fSmall) {
        spike->f++;
        return false;
    }
    if (isSecondLevel(e)) emit(e.VecSubEff, spotOf(spike) + Spot{0, -25}, 6, 0, -4)->f = CRes::random(2);
    spike->update();
    if (spike->f < spike->fRe) return false;
    if (spike->frame == STUCK) {
        show(e, End::END_ICE_1, 0, spotOf(spike));
        return true;
    }
    // The same particle begins a second life: its age starts again at 0, the delay is cleared so
    // that it does not wait once more, and without speed it stays in place until the new `fRe`.
    spike->frame = STUCK;
    spike->vy = spike->f = spike->fSmall = 0;
    spike->fRe = CRes::random(10, 12);
    show(e, End::END_ICE, CRes::random(20, 30), spotOf(spike));
    if (chance(2)) show(e, End::END_ROCK_NEW, 2, spotOf(spike));
    return false;
}
void update_Ice_1(E& e) {
    moveAndDropOld(e.VecSubEff);
    dropIf<Point>(e.VecEff, [&](const Particle& spike) { return stepSpike(e, spike); });
    if (e.f <= 25 && chance(4)) puff(e, 14, -CRes::random(20), 10);
    if (isSecondLevel(e) && during(e, 16, 19)) dropStraySpike(e, 10);
    if (e.f == 20) {
        e.addSound(Sound_Key::SOUND_EFF_DA_LUA);
        // These spikes are added after the list has been stepped, so they move first at tick 21.
        // With a life of 4 they strike at tick 24, together with the tremor and the knock below.
        eachTarget(e, [&](const Figure& obj) { dropSpike(e, spotOf(obj) + Spot{0, CRes::random(5)}, 4); });
        // The growing delays spread the stray spikes over time instead of letting them fall in one
        // sheet.
        for (const int delay : {0, 3, 6, 9, 12}) dropStraySpike(e, delay);
    }
    if (e.f == 24) {
        e.addVir(1, 6, 12, true);
        knockAllBack(e, moderatelyBack);
    }
    endWhenTicksOverAndEmpty(e);
}
void paintIce_1(E& e, mGraphics& g) {
    // The range keeps e.f inside the table. The power can outlast it: the spike with a delay of 12
    // falls until tick 37 or later and then sticks for at least 10 more.
    if (during(e, 0, e.mframe.size() - 1)) draw(g, e.fraImgSub2Eff, e.mframe[e.f], spotAhead(e, 0, 4), 0, anchorFoot);
    drawParticlesOnce(g, e.fraImgSub3Eff, e.VecSubEff, 2);
    each<Point>(e.VecEff, [&](const Particle& spike) {
        if (spike->frame == STUCK)
            drawSunk(g, e.fraImgEff, 0, spike->dis, spotOf(spike));
        else if (spike->f >= spike->fSmall)
            draw(g, e.fraImgEff, 0, spotOf(spike), 0);
    });
}

void create_Relic_ICE2(E& e) {
    e.fraImgEff = strip(5, 80, 50);
    e.fraImgSubEff = strip(43, 84, 110);
    e.fraImgSub3Eff = strip(41, 40, 40);
    e.vMax = 10;
    // The height of the lance follows the caster's head, whose offset is read once here. In the
    // middle stage it is a fixed 67 pixels up.
    const int head = e.objFireMain->lechYHead;
    e.plusxy = {{-40, head - 35}, {20, -67}, {47, head - 50}};  // where the lance is drawn in each stage
    beginAtFeet(e);
}
// Turns the lance into a block of ice. At the second level there are two smaller blocks: behind the big one or, if the
// target is near the caster, on both sides of it.
void shatterLance(E& e, const Shot& lance) {
    // The target's place is used for the distance alone, and after isTargetOnMap has been tested.
    // A target that is gone leads to the row of blocks behind the lance.
    const auto &caster = e.objFireMain, &target = e.objBeFireMain;
    const Spot foot = spotOf(lance) + Spot{0, 8};
    knockBack(e, moderatelyBack);
    if (isSecondLevel(e) && isTargetOnMap(e) &&
        MainObject::getDistance(caster->x, caster->y, target->x, target->y) < 60) {
        for (const int side : {-30, 30}) show(e, End::END_ICE_2_L2, 1, foot + Spot{side, 0});
    } else if (isSecondLevel(e)) {
        // Reduces the lance's vertical speed to -1, 0 or 1. If it flew downward the slope is 1,
        // and the smaller blocks lie 15 and 7 pixels higher, back along its path.
        const int slope = std::clamp(lance->vy, -1, 1);
        show(e, End::END_ICE_2_L2, 0, foot + Spot{-ahead(e, 40), -15 * slope});
        show(e, End::END_ICE_2_L2, 1, foot + Spot{-ahead(e, 20), -7 * slope});
    }
    show(e, End::END_ICE_2, 0, foot);
    e.addVir(2, 6, 12, true);
}
void update_Ice_2(E& e) {
    moveAndDropOld(e.VecSubEff);
    dropIf<Point_Focus>(e.VecEff, [&](const Shot& lance) {
        lance->update_Vx_Vy();
        emit(e.VecSubEff, spotOf(lance), 10, randomSigned(2))->vy = -CRes::random(3, 7);
        // On arrival the lance bursts, and the same comparison then drops it from the list, so
        // shatterLance runs once for a lance.
        if (lance->f >= lance->fRe) shatterLance(e, lance);
        return lance->f >= lance->fRe;
    });
    if (e.f <= 15 && chance(4)) puff(e, 14, -CRes::random(20), 10);
    if (e.f == 18) {
        if (isTargetOnMap(e)) setGoal(e, spotOf(e.objBeFireMain));
        // The flying lance starts 75 pixels ahead in the tick in which paintIce_2 changes to its
        // third stage.
        shoot(e, e.VecEff, spotAhead(e, 75), goal(e));
        e.addVir(2, 6, 12, true);
        for (int i = 0; i < 2; i++) show(e, End::END_ROCK_NEW, 2, spotAhead(e, 75));
    }
    endWhenTicksOverAndBothListsEmpty(e);
}
void paintIce_2(E& e, mGraphics& g) {
    drawParticlesLooped(g, e.fraImgSub3Eff, e.VecSubEff, 2, 0);
    if (!during(e, 10, 26)) return;
    // The stages are ticks 10 to 15, 16 to 17 and 18 to 26. The first two are frames 0 and 1 of
    // one sheet. The third has its own sheet and shows frames 0 to 2 for three ticks each.
    const int stage = e.f < 16 ? 0 : e.f < 18 ? 1 : 2;
    const Spot spot = spotAhead(e, e.plusxy[stage][0], e.plusxy[stage][1]);
    draw(g, stage < 2 ? e.fraImgEff : e.fraImgSubEff, stage < 2 ? stage : (e.f - 18) / 3, spot, e.Dir);
}

// -- Smoke -----------------------------------------------------------------------------------------------------------

enum Smoke { WISP, RING };

void fumeByChance(E& e, int oneIn) {
    if (!chance(oneIn)) return;
    // Drawn in a statement of its own, which fixes the order of the two random draws. Among the
    // arguments of a single call C++ would leave that order open.
    const int down = CRes::random(20);
    puff(e, 14, down, CRes::random(6, 10));
}
void drawSmoke(E& e, mGraphics& g, const Sheet& wisps, const Sheet& rings) {
    each<Point>(e.VecSubEff, [&](const Particle& p) {
        // Rings use frames 3 to 5 of their sheet. That sheet is loaded for the second level, and
        // rings are added when isShownInFull holds, which includes that level, so it is not null
        // when a ring is drawn.
        if (p->frame == RING)
            draw(g, rings, p->f % 3 + 3, spotOf(p), 0);
        else
            drawLooped(g, wisps, p->f, spotOf(p), 0);
    });
}

void create_Relic_Smoke1(E& e) {
    e.addSoundBuff();
    e.fraImgEff = strip(58, 40, 27);
    e.fraImgSubEff = stripWithLowGraphicsVersion(57, 42, 50, 32, 38);
    e.fraImgSub2Eff = strip(61, 24, 30);
    if (isSecondLevel(e)) e.fraImgSub3Eff = stripWithLowGraphicsVersion(85, 34, 34, 28, 28);
    e.vMax = 12;
}
// Moves a fist of smoke, and returns true when the fist hits. A fist that arrives early waits at its goal until half
// of its frames have been shown.
bool stepFist(E& e, const Shot& fist) {
    // The fist's `frame` counts ticks and is halved for painting. With a sheet of 6 frames, a fist
    // in flight is held at 10, the last frame, and one that arrives early waits until the count is
    // 6.
    const int frames = e.fraImgSubEff->nFrame;
    fist->update_Vx_Vy();
    if (isShownInFull(e) && e.f % 2 == 0) emit(e.VecSubEff, spotOf(fist), 7)->frame = RING;
    const auto wisp = add(e.VecSubEff, spotOf(fist) + Spot{randomSigned(4), 0});
    wisp->vy = -CRes::random(1, 4);
    wisp->fRe = CRes::random(4, 7);
    fist->frame++;
    if (fist->f < fist->fRe) {
        fist->frame = std::min(fist->frame, 2 * frames - 2);
        return false;
    }
    // A waiting fist is still moved by update_Vx_Vy at the start of each tick. Without speed, and
    // put on its goal again, it cannot drift past it.
    fist->vx = fist->vy = 0;
    put(*fist, {fist->toX, fist->toY});
    if (fist->frame < frames) return false;
    knockBack(e, farBack);
    e.addSound(Sound_Key::SOUND_EFF_DA_LUA);
    show(e, End::END_SMOKE_1, 0, spotOf(fist));
    show(e, End::END_PARTICAL_VL, 4, spotOf(fist));
    show(e, End::END_FIGHTER_S1_FINAL, 3, goal(e));
    if (isSecondLevel(e)) show(e, End::END_SMOKE_L2, 0, goal(e));
    return true;
}
void update_Smoke_1(E& e) {
    moveAndDropOld(e.VecSubEff);
    dropIf<Point_Focus>(e.VecEff, [&](const Shot& fist) { return stepFist(e, fist); });
    if (e.f <= 10 || during(e, 21, 25)) fumeByChance(e, 4);
    // The smoke is thickest between ticks 11 and 20, just before the fist is formed: larger drifts
    // with a chance of one in two, where fumeByChance above uses one in four.
    if (during(e, 11, 20) && chance(2)) {
        const auto cloud = add(e.VecSubEff, spotAhead(e, -10) + Spot{randomSigned(14), CRes::random(20)});
        cloud->vx = randomSigned(3);
        cloud->vy = -CRes::random(4, 8);
        cloud->fRe = CRes::random(8, 14);
    }
    if (e.f == 24) {
        e.addSound(Sound_Key::SOUND_EFF_BAN_RA);
        // Aims at the middle of the body rather than the feet. The blow's effects are later shown
        // at this goal, even if the target has moved on since.
        if (isTargetOnMap(e)) setGoal(e, middle(e.objBeFireMain));
        shoot(e, goal(e));
        e.addVir(5, 6, 12, true);
    }
    endWhenTicksOverAndBothListsEmpty(e);
}
void paintSmoke_1(E& e, mGraphics& g) {
    drawSmoke(e, g, e.fraImgSub2Eff, e.fraImgSub3Eff);
    // The fist is drawn in front of the caster for the four ticks before it is let go at tick 24.
    if (during(e, 20, 23)) draw(g, e.fraImgEff, 0, spotAhead(e, 15), e.Dir);
    each<Point_Focus>(e.VecEff,
                      [&](const Shot& fist) { draw(g, e.fraImgSubEff, fist->frame / 2, spotOf(fist), e.Dir); });
}

// Turns the caster to smoke and back again: at tick `legs` his legs vanish, at tick `body` the rest of him, and at tick
// `back` he is whole again.
void dissolve(E& e, int legs, int body, int back) {
    // One assignment serves both ends: at `legs` it stores false and at `back` true. `back` must
    // be less than the power's number of ticks, because these powers do not end with
    // endAndShowCaster and the caster would stay hidden.
    if (e.f == legs || e.f == back) e.objFireMain->isPaintLeg = e.f == back;
    if (e.f == body || e.f == back) setCasterHidden(e, e.f == body);
    if (e.f == back) e.objFireMain->dy = 0;
}
// The falling shots that two powers share. `strike` is called with the place of each landing and
// adds what is special to the power. With `hasRings` the caller must also have loaded a sheet for
// the rings.
template <class Strike>
void rainSmoke(E& e, bool hasRings, Strike strike) {
    moveAndDropOld(e.VecSubEff);
    dropIf<Point_Focus>(e.VecEff, [&](const Shot& shot) {
        shot->update_Vx_Vy();
        if (hasRings) emit(e.VecSubEff, spotOf(shot), 3)->frame = RING;
        const auto wisp = emit(e.VecSubEff, spotOf(shot), CRes::random(3, 6));
        wisp->vy = -CRes::random(1, 3);
        if (shot->f < shot->fRe) return false;
        show(e, End::END_SMOKE_1, 0, spotOf(shot));
        strike(spotOf(shot));
        return true;
    });
}
// Draws the smoke around the caster: a burst until the tick `lastOfBurst`, and a frame of his smoky shape (-1: none).
void drawShroud(E& e, mGraphics& g, int lastOfBurst, int frame) {
    if (!isCasterOnMap(e) || e.f < 7) return;
    // Each frame of the burst lasts two ticks, counted from tick 7. A sheet of 3 frames therefore
    // ends at tick 12, which is 6 + 2 * 3, the form in which paintSmoke_2 computes the limit.
    if (e.f <= lastOfBurst) draw(g, e.fraImgEff, (e.f - 7) / 2, spotOf(e.objFireMain), e.Dir, anchorFoot);
    draw(g, e.fraImgSubEff, frame, feetOf(e.objFireMain) + Spot{0, 5}, e.Dir, anchorFoot);
}
void beginSmokeRain(E& e) {
    e.fraImgEff = strip(64, 50, 45);
    e.fraImgSubEff = stripWithLowGraphicsVersion(63, 71, 60, 51, 43);
    e.fraImgSub3Eff = strip(61, 24, 30);
    e.vMax = 26;
}

void create_Relic_Smoke2(E& e) {
    e.addSoundBuff();
    beginSmokeRain(e);
    e.fraImgSub2Eff = strip(65, 59, 65);
    if (isSecondLevel(e)) e.fraImgSub4Eff = stripWithLowGraphicsVersion(85, 34, 34, 28, 28);
}
void update_Smoke_2(E& e) {
    rainSmoke(e, isShownInFull(e), [&](Spot spot) {
        shakeScreen(CRes::random(6, 12));
        show(e, End::END_NO_DAT, 0, spot);
        show(e, End::END_ROCK_NEW, 0, spot);
    });
    if (e.f <= 5) fumeByChance(e, 3);
    dissolve(e, 8, 10, 26);
    // Two volleys at the least. When the power is shown in full, two more at 12 and 17 fill the
    // gaps.
    if (atTick(e, {15, 20}) || (isShownInFull(e) && atTick(e, {12, 17}))) {
        e.addSound(Sound_Key::SOUND_EFF_DA_LUA);
        // Drawn once for a volley, so its shots leave from one cloud behind and above the caster
        // and fan out to the targets.
        const Spot from = around(spotAhead(e, -40, -160), 29, 19);
        eachTarget(e, [&](const Figure& obj) { shoot(e, e.VecEff, from, around(spotOf(obj), 14, 9)); });
    }
    endWhenTicksOverAndBothListsEmpty(e);
}
void paintSmoke_2(E& e, mGraphics& g) {
    // The shape forms with frames 0 to 2 while he vanishes. From tick 24 it runs from frame 6 down
    // to 3 (6, 5, 5, 4, 4, 3), around his return at tick 26.
    const int frame = during(e, 10, 16) ? std::max(e.f - 11, 0) / 2 : during(e, 24, 29) ? 6 - (e.f - 23) / 2 : -1;
    drawShroud(e, g, 6 + 2 * e.fraImgEff->nFrame, frame);
    drawSmoke(e, g, e.fraImgSub3Eff, e.fraImgSub4Eff);
    each<Point_Focus>(e.VecEff, [&](const Shot& q) { drawLooped(g, e.fraImgSub2Eff, q->f / 2, spotOf(q), e.Dir); });
}

void createSmoke1(E& e) {
    beginSmokeRain(e);
    e.fraImgSub2Eff = strip(86, 32, 79);
    showGatheringLines(e, here(e));
}
void update_Mon_Smoke_1(E& e) {
    // Has no sheet for rings, so it asks for none. The place of the landing is not needed either,
    // since the sound and the tremor belong to no particular spot.
    rainSmoke(e, false /* hasRings */, [&](Spot) {
        e.addSound(Sound_Key::SOUND_EFF_DAM_MANH);
        e.addVir(5, 5, 10, false);
    });
    if (e.f <= 7) fumeByChance(e, 4);
    dissolve(e, 9, 11, 18);
    if (e.f == 11) e.addSound(Sound_Key::SOUND_EFF_DAM_TAY_NHANH);
    if (e.f == 15) {
        // One height for all shots of the volley, while x is taken from each target, so they come
        // down almost straight.
        const int top = e.y + randomSigned(19) - 160;
        eachTarget(e, [&](const Figure& obj) { shoot(e, e.VecEff, {obj->x, top}, around(spotOf(obj), 14, 9)); });
    }
    endWhenTicksOverAndBothListsEmpty(e);
}
void paintMon_Smoke_1(E& e, mGraphics& g) {
    // The burst ends at tick 12. The smoky shape shows frames 0 to 2 as he vanishes at 9 to 11,
    // and 2 to 0 as he returns at 18 to 20.
    drawShroud(e, g, 12, during(e, 9, 11) ? e.f - 9 : during(e, 18, 20) ? 20 - e.f : -1);
    if (e.typeEffect == E::EFF_SNOW_DOWN)
        each<Point_Focus>(e.VecEff, [&](const Shot& q) { drawSunk(g, e.fraImgSub2Eff, 0, 17, spotOf(q)); });
    else
        drawShots(g, e.fraImgSub2Eff, e.VecEff, 0, e.Dir);
    drawParticlesLooped(g, e.fraImgSub3Eff, e.VecSubEff, 1, 0);
}

// The shots look like those of createSmoke1, but lie on their side: `frame` says how they are turned.
void createSmoke2(E& e) {
    e.fraImgEff = strip(86, 32, 79);
    e.fraImgSubEff = stripWithLowGraphicsVersion(87, 35, 35, 28, 28);
    e.vMax = 14;
    showGatheringLines(e, here(e));
    // The turn is chosen once from the direction at the start and holds for all shots, even for
    // those whose target stands on the other side.
    e.frame = e.Dir == MainObject::DIR_RIGHT ? mGraphics::TRANS_ROT270 : mGraphics::TRANS_ROT90;
}
void update_Mon_Smoke_2(E& e) {
    // The limit lets a trail play its sheet exactly once at two ticks a frame. With 4 frames the
    // oldest age is 7, which is frame 3, so the looping painter does not start over.
    agePointsAndDropOlderThan(e.VecSubEff, 2 * e.fraImgSubEff->nFrame - 1);
    dropIf<Point_Focus>(e.VecEff, [&](const Shot& shot) {
        shot->update_Vx_Vy();
        if (e.f % 2 == 0) add(e.VecSubEff, spotOf(shot));
        if (shot->f < shot->fRe) return false;
        e.addSound(Sound_Key::SOUND_EFF_DA);
        show(e, End::END_SMOKE_1, 0, spotOf(shot));
        return true;
    });
    if (e.f == 8) {
        e.addSound(Sound_Key::SOUND_EFF_TRUNG_DON);
        eachTarget(e, [&](const Figure& obj) { shootAt(e, obj); });
    }
    endWhenTicksOverAndBothListsEmpty(e);
}
void paintMon_Smoke_2(E& e, mGraphics& g) {
    drawParticlesLooped(g, e.fraImgSubEff, e.VecSubEff, 2, e.Dir);
    drawShots(g, e.fraImgEff, e.VecEff, 0, e.frame);
}

// -- Sand ------------------------------------------------------------------------------------------------------------

void create_Sand_1(E& e) {
    e.fraImgEff = stripWithLowGraphicsVersion(200, 54, 70, 40, 52);
    if (isSecondLevel(e)) e.fraImgSubEff = strip(118, 62, 64);
    // The shot that uses this speed counts in tenths of a pixel, so 120 is 12 pixels in a tick.
    e.vMax = 120;
    e.y = e.objFireMain->y;
    // He is hidden from the start. update_Sand_1 shows him again at tick 12, and endAndShowCaster
    // does so at the end in any case.
    setCasterHidden(e, true);
    e.addSound(Sound_Key::SOUND_EFF_TELE);
}
// Covers `obj` with sand. `craters` are places where the ground bursts, as distances from `obj` in pixels.
void bury(E& e, const Figure& obj, const Figure& ownerOfEffects, std::initializer_list<int> craters) {
    // The effects belong to `ownerOfEffects`: with several targets each one owns those at its own
    // feet, and with a single target they belong to the main object of the power.
    for (const int beside : craters) showOwnedBy(e, ownerOfEffects, End::END_NO_DAT, 0, spotOf(obj) + Spot{beside, 0});
    showOwnedBy(e, ownerOfEffects, End::END_SAND_1, 0, spotOf(obj) + Spot{0, 5});
    showOwnedBy(e, ownerOfEffects, End::END_ROCK_NEW, 0, spotOf(obj) + Spot{0, 5});
    showOwnedBy(e, ownerOfEffects, End::END_PARTICAL_VL, 5, middle(obj));
}
// With several targets each gets one crater and all are knocked back moderately. A single target
// gets three craters and a rock. Either way the main target is finally knocked far back. The
// caller must have checked that it is on the map.
void strikeWithSand(E& e) {
    const auto& target = e.objBeFireMain;
    e.addSound(Sound_Key::SOUND_EFF_DAM_MANH);
    e.addVir(10, 5, 10, true);
    if (countTargets(e) > 1) {
        eachTarget(e, [&](const Figure& obj) { bury(e, obj, obj, {10}); });
        knockAllBack(e, moderatelyBack);
    } else {
        bury(e, target, e.objMainEff, {0, -10, 10});
        show(e, End::END_ROCK, 0, spotOf(target) + Spot{0, 5});
    }
    if (isShownInFull(e)) show(e, End::END_FIGHTER_S1_FINAL, 10, spotOf(target));
    knockBack(e, farBack);
}
// An invisible shot leaves a trail of sand. The places of the shot and its trail are in tenths of a pixel.
void update_Sand_1(E& e) {
    moveAndDropOld(e.VecSubEff);
    dropIf<Point_Focus>(e.VecEff, [&](const Shot& shot) {
        shot->update_Vx_Vy();
        if (shot->f % 2 == 0) emit(e.VecSubEff, spotOf(shot), 4);
        return shot->f >= shot->fRe;
    });
    if (e.f == 9 && isTargetOnMap(e)) {
        // The caster comes to stand 48 pixels before the target, on the side from which he faces
        // it.
        const Spot to = spotOf(e.objBeFireMain) + Spot{-ahead(e, 48), 0};
        // Must come before the caster is moved, as the trail starts from his old place. Both ends
        // are scaled by 10 to match the speed, and paintSand1 scales the trail back.
        if (isShownInFull(e)) shoot(e, e.VecEff, scaled(spotOf(e.objFireMain), 10), scaled(to, 10));
        put(*e.objFireMain, to);
    }
    if (e.f == 12) setCasterHidden(e, false);
    // He has been visible again for three ticks when the blow falls. Without a target the power
    // runs to its end with no blow.
    if (e.f == 15 && isTargetOnMap(e)) strikeWithSand(e);
    if (areTicksOver(e)) endAndShowCaster(e);
}
void paintSand1(E& e, mGraphics& g) {
    each<Point>(e.VecSubEff,
                [&](const Particle& p) { drawLooped(g, e.fraImgSubEff, p->f, pixelOf(p, 10), 0, anchorFoot); });
    // The cloud unfolds with frames 0, 1, 2 in the first three ticks and folds up with 2, 1, 0 in
    // ticks 10 to 12. In between and afterwards -1 draws nothing.
    draw(g, e.fraImgEff, e.f <= 2 ? e.f : during(e, 10, 12) ? 12 - e.f : -1, here(e), 0, anchorFoot);
}

void create_Sand_2(E& e) {
    e.addVir(10, 5, 10, true);
    e.addSoundBuff();
    e.fraImgEff = strip(99, 32, 32);
    e.y = e.objFireMain->y;
}
void update_Sand_2(E& e) {
    // With 20 ticks the last grain is made at tick 16. The grains live for 10 ticks or more, so
    // the power goes on until the list is empty.
    if (e.f % 2 == 0 && e.f <= e.fRemove - 3) {
        const auto grain = add(e.VecEff, around(spotAhead(e, 0, 10), 9, 9));
        grain->vx = randomSigned(2);
        grain->vy = -CRes::random(3, 5);
        grain->fRe = CRes::random(10, 14);
    }
    if (areTicksOver(e) && isEmpty(e.VecEff)) return e.removeEff();
    moveAndDropOld(e.VecEff);
    if (e.f == 13) show(e, End::END_FIGHTER_S1_FINAL, isShownInFull(e) ? 11 : 1, middle(e.objFireMain));
    // All targets are struck in the same tick, and each is knocked back separately through setAva.
    if (e.f == 15)
        eachTarget(e, [&](const Figure& obj) {
            for (const int type : {End::END_NO_DAT, End::END_SAND_2, End::END_ROCK}) show(e, type, 0, spotOf(obj));
            e.setAva(moderatelyBack, obj);
        });
    if (atTick(e, {14, 17, 20})) e.addSound(Sound_Key::SOUND_EFF_DAM_MANH);
}
void paintSand2(E& e, mGraphics& g) {
    // Loops through frames 2 to 4 of the sheet. The first two are not used here.
    each<Point>(e.VecEff, [&](const Particle& p) { draw(g, e.fraImgEff, p->f % 3 + 2, spotOf(p), e.Dir, anchorFoot); });
}

// isSecondLevel compares type numbers, so a row for a first level needs a type below
// EFF_FIRE_1_L2, and one for a second level a type from there on. A power's two levels share their
// functions and rely on that test to tell them apart.
constexpr SkillKind kinds[] = {
    {E::EFF_FIRE_1, 30, create_Relic_FIRE1, update_Fire_1, paintFire_1},
    {E::EFF_FIRE_1_L2, 30, create_Relic_FIRE1, update_Fire_1, paintFire_1},
    {E::EFF_FIRE_1_L2_SUPER_1, 30, create_Relic_FIRE1, update_Fire_1, paintFire_1},
    {E::EFF_FIRE_1_L2_SUPER_2, 30, create_Relic_FIRE1, update_Fire_1, paintFire_1},
    {E::EFF_FIRE_1_L2_SUPER_3, 30, create_Relic_FIRE1, update_Fire_1, paintFire_1},
    {E::EFF_FIRE_2, 30, create_Relic_FIRE2, update_Fire_2, paintFire_2},
    {E::EFF_FIRE_2_L2, 30, create_Relic_FIRE2, update_Fire_2, paintFire_2},
    {E::EFF_FIRE_2_L2_SUPER_1, 30, create_Relic_FIRE2, update_Fire_2, paintFire_2},
    {E::EFF_FIRE_2_L2_SUPER_2, 30, create_Relic_FIRE2, update_Fire_2, paintFire_2},
    {E::EFF_FIRE_2_L2_SUPER_3, 30, create_Relic_FIRE2, update_Fire_2, paintFire_2},
    {E::EFF_BLACK_HOLE_1, 0, openHoles, endWhenTicksOver},
    {E::EFF_BLACK_HOLE_1_LV5, 30, createBlackhole, update_Blackhole, paintRings},
    {E::EFF_ICE_1, 30, create_Relic_ICE1, update_Ice_1, paintIce_1},
    {E::EFF_ICE_1_L2, 30, create_Relic_ICE1, update_Ice_1, paintIce_1},
    {E::EFF_ICE_2, 30, create_Relic_ICE2, update_Ice_2, paintIce_2},
    {E::EFF_ICE_2_L2, 30, create_Relic_ICE2, update_Ice_2, paintIce_2},
    {E::EFF_SMOKE_1, 30, create_Relic_Smoke1, update_Smoke_1, paintSmoke_1},
    {E::EFF_SMOKE_1_L2, 30, create_Relic_Smoke1, update_Smoke_1, paintSmoke_1},
    {E::EFF_SMOKE_2, 30, create_Relic_Smoke2, update_Smoke_2, paintSmoke_2},
    {E::EFF_SMOKE_2_L2, 30, create_Relic_Smoke2, update_Smoke_2, paintSmoke_2},
    {E::EFF_MON_SMOKE_1, 20, createSmoke1, update_Mon_Smoke_1, paintMon_Smoke_1},
    {E::EFF_SNOW_DOWN, 20, createSmoke1, update_Mon_Smoke_1, paintMon_Smoke_1},
    {E::EFF_MON_SMOKE_2, 20, createSmoke2, update_Mon_Smoke_2, paintMon_Smoke_2},
    {E::EFF_SAND_1, 20, create_Sand_1, update_Sand_1, paintSand1},
    {E::EFF_SAND_1_L2, 20, create_Sand_1, update_Sand_1, paintSand1},
    {E::EFF_SAND_2, 20, create_Sand_2, update_Sand_2, paintSand2},
    {E::EFF_SAND_2_L2, 20, create_Sand_2, update_Sand_2, paintSand2},
};

}  // namespace

// Hands out the table above, which is constant and lives as long as the program.
SkillKind::Family SkillKind::ofFireIceSmokeSand() { return kinds; }
