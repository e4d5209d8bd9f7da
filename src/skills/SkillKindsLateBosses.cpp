// The skills of the last bosses, of the soldiers of the sky, and of the towers.
#include "skills/BeastKit.h"

using namespace beastkit;

namespace {

// Fires at least five shots: one at each target, the others to random places.
template <class RandomWay>
void fireVolley(E& e, Spot from, int leastTicks, RandomWay randomWay) {
    // The shots at targets go out first. They carry their target in objMain, which the callers'
    // update functions use to decide whom to hit.
    eachTargetNotYetAttacked(e, [&](const Figure& obj) {
        const auto shot = shootAt(e, e.VecEff, from, obj);
        // fRe is the age at which a shot arrives. Raising it to the caller's least value keeps a
        // shot at a very near target in flight long enough to be seen.
        shot->fRe = std::max(shot->fRe, leastTicks);
    });
    // The count starts at the number of targets, so two targets leave three random shots, and five
    // or more leave none.
    for (int i = countTargets(e); i < 5; i++) {
        const auto shot = shoot(e, e.VecEff, from, from + randomWay());
        // Random shots have their own minimum of three ticks, whatever leastTicks is: the mud
        // passes 1 for its targets, but its random shots still last 3.
        shot->fRe = std::max(shot->fRe, 3);
    }
}
// A way to the left or to the right, for fireVolley.
Spot toEitherSide() { return {CRes::random_Am(60, 140), randomSigned(59)}; }

// -- The thunderer ---------------------------------------------------------------------------------------------------

void createThunderer_1(E& e) {
    e.fraImgEff = strip(238, 30, 73);
    e.fraImgSubEff = strip(195, 40, 27);
    showGatheringLines(e, {spotAhead(e, -20).x, middle(e.objFireMain).y - 5});
}
// Bolts wander over the ground. Their places are kept in tenths of a pixel.
void update_Thunderer_1(E& e) {
    // Old bolts move before new ones are added, so a new bolt is first painted at the very spot
    // where it appeared.
    moveAndDropOld(e.VecEff);
    const auto bolt = [&](Spot spot, int life) {
        // The speed is in tenths as well, so a part of 29 is just under three pixels a tick.
        const Spot speed = around({}, 29, 29);
        // Whole pixels become tenths here, and the paint function turns them back with pixelOf.
        // The random addition to the life keeps the bolts from vanishing all together.
        emit(e.VecEff, scaled(spot, 10), life + CRes::random(6), speed.x, speed.y);
    };
    if (e.f > 10 && e.f % 2 == 0 && !areTicksOver(e)) {
        // Each target is struck once. After that, bolts appear near the main target.
        if (!hasNextTarget(e)) bolt(around(spotOf(e.objBeFireMain), 99, 79), 10);
        // This comes after the check for a next target, so a tick that still has targets to strike
        // adds no random bolt.
        eachTargetNotYetAttacked(e, [&](const Figure& obj) {
            slashAt(e, obj);
            e.setAva(farBack, obj);
            bolt(spotOf(obj) + Spot{0, 4}, 15);
        });
    }
    endWhenTicksOverAndEmpty(e);
}
void paintThunderer_1(E& e, mGraphics& g) {
    each<Point>(e.VecEff, [&](const Particle& p) {
        // The pillar is raised by 73, the height of its frame, so that its foot stands on the
        // bolt's place.
        drawPillar(g, e.fraImgEff, 0, pixelOf(p, 10) + Spot{0, -73}, 0);
        // The mirroring is chosen anew at each painting, which makes the sparks at the foot
        // flicker.
        drawLooped(g, e.fraImgSubEff, p->f / 2, pixelOf(p, 10) + Spot{15, 4}, randomMirror(), anchorFoot);
    });
}

void createThunderer_2(E& e) {
    e.fraImgEff = strip(225, 24, 32);
    e.fraImgSubEff = strip(286, 50, 100);
    e.fraImgSub2Eff = strip(98, 78, 70);
    showGatheringLines(e, {e.x, middle(e.objFireMain).y});
}
// Rings of points widen around the effect twice, a last and largest ring comes with the burst,
// then the globe follows, and only at tick 22 are the targets thrown back. The ticks must stay
// below the life of 25 in the table, because the first line ends the effect without waiting for
// its particles.
void update_Thunderer_2(E& e) {
    if (areTicksOver(e)) return e.removeEff();
    // Points live so briefly that a ring is gone about when the next, wider one appears three
    // ticks later. The eye sees one ring spreading.
    agePointsAndDropOlderThan(e.VecEff, 2);
    moveAndDropOld(e.VecSubEff);
    // The points stand at equal steps in whole degrees: 45 for 8 points, 30 for 12 and 22 for 16.
    const auto ring = [&](int count, int rx, int ry) {
        for (int i = 0; i < count; i++) add(e.VecEff, onEllipse(here(e), 360 / count * i, rx, ry));
    };
    if (atTick(e, {0, 9})) ring(8, 30, 25);
    if (atTick(e, {3, 12})) ring(12, 40, 30);
    if (e.f == 15) ring(16, 55, 35);
    // First a burst (frame 0), then a globe of light (frame 1).
    if (atTick(e, {15, 18})) emit(e.VecSubEff, here(e), 4)->frame = e.f == 18;
    if (e.f != 22) return;
    knockAllBack(e, farBack);
    show(e, End::END_THUNDERER_1, 0, here(e));
}
void paintThunderer_2(E& e, mGraphics& g) {
    drawParticlesLooped(g, e.fraImgEff, e.VecEff, 1, e.Dir);
    each<Point>(e.VecSubEff, [&](const Particle& p) {
        if (p->frame == 0) return drawLooped(g, e.fraImgSub2Eff, p->f, spotOf(p), e.Dir);
        // The picture holds only half of the globe, 50 wide and 100 high. It is drawn left of the
        // centre, then mirrored on the right, and both are raised by 50 to centre the globe on the
        // particle.
        drawLooped(g, e.fraImgSubEff, p->f / 2, spotOf(p) + Spot{-50, -50}, 0, 0);
        drawLooped(g, e.fraImgSubEff, p->f / 2, spotOf(p) + Spot{0, -50}, mGraphics::TRANS_MIRROR, 0);
    });
}

void createThunderer_3(E& e) {
    e.fraImgEff = strip(287, 76, 27);
    moveAhead(e, 20, -10);
}
// All targets are hit on the tick when the wave starts to move, however far away they stand.
void update_Thunderer_3(E& e) {
    if (e.f == 4) {
        e.vx = ahead(e, 8);
        eachTarget(e, [&](const Figure& obj) {
            e.setAva(farBack, obj);
            showOwnedBy(e, obj, End::END_NAVIGATOR_8, 0, spotOf(obj));
        });
    }
    endWhenTicksOver(e);
}
void paintThunderer_3(E& e, mGraphics& g) {
    // The visible width grows by 15 every two ticks: 30, 45, 60, 75. It stops at 76, the full
    // width of the frame, because there is no more picture to cut from.
    const int w = std::min(30 + 15 * (e.f / 2), 76);
    // Facing left, the piece starts at x - w, so its near end stays at the effect and it grows to
    // the left. 13 is half the height of 27.
    drawPiece(g, e.fraImgEff, {}, w, 27, {e.Dir == MainObject::DIR_LEFT ? e.x - w : e.x, e.y - 13}, e.Dir, 0);
}

// -- Orbs, mud, and a blink ------------------------------------------------------------------------------------------

void createSphere_1(E& e) {
    e.fraImgEff = strip(288, 30, 30);
    e.vMax = 12;
    moveAhead(e, 25);
}
void update_Sphere_1(E& e) {
    flyUntilHit(e.VecEff, [&](const Shot& orb) { show(e, End::END_SPHERE_1, 0, spotOf(orb)); });
    // The random orbs all go roughly 110 pixels ahead, unlike the volleys that use toEitherSide.
    if (e.f == 8) fireVolley(e, here(e), 3, [&] { return around({ahead(e, 110), 0}, 49, 39); });
    endWhenTicksOverAndEmpty(e);
}
void paintSphere_1(E& e, mGraphics& g) {
    // The orb charges for eight ticks, with frame 0 up to tick 3 and frame 1 up to tick 7. The
    // volley leaves on tick 8.
    if (e.f <= 7) draw(g, e.fraImgEff, e.f / 4, here(e), e.Dir);
    each<Point_Focus>(e.VecEff,
                      [&](const Shot& orb) { draw(g, e.fraImgEff, orb->f == 0 ? 1 : orb->f % 2 + 2, spotOf(orb), 0); });
}

// In a blink the boss vanishes and appears beside his target.
void createBlink(E& e) {
    e.fraImgEff = e.typeEffect == E::EFF_SPHERE_2 ? strip(291, 47, 48) : strip(296, 36, 63);
    // The effect stands at the boss's feet, because blinkTo gives both the same spot and the puff
    // is painted with a foot anchor.
    e.y = e.objFireMain->y;
    // This gives saved(e) a valid place from the start. If the target is off the map at tick 2 but
    // on it at tick 11, update_Sphere_2 returns the boss to this spot.
    setSaved(e, spotOf(e.objFireMain));
}
// The effect must move along with the boss, since the puff is painted at the effect's place.
void blinkTo(E& e, Spot spot) {
    put(*e.objFireMain, spot);
    put(e, spot);
}
// The spot is 30 pixels short of the target, seen in the direction the boss faces. Facing right
// with the target at x = 200, he lands at 170 and still looks at it.
Spot besideTarget(const E& e) { return spotOf(e.objBeFireMain) + Spot{-ahead(e, 30), 0}; }
// Strikes the target, with a burst `higher` pixels above its middle.
void smite(E& e, int subtype, int higher) {
    show(e, End::END_SUPER_ATTACK, subtype, around(middle(e.objBeFireMain) + Spot{0, -higher}, 14, 14));
    knockBack(e, farBack);
}
// Paints a puff in place of the boss while he is hidden.
void paintBlink(E& e, mGraphics& g) {
    if (isCasterOnMap(e) && e.objFireMain->isTanHinh) draw(g, e.fraImgEff, 0, here(e), e.Dir, anchorFoot);
}

// Both jumps, at ticks 2 and 11, fall within the hidden spans 0 to 3 and 9 to 12, so the boss is
// not seen to slide. He is visible when he strikes at tick 7. Keep the jumps inside the spans when
// changing either.
void update_Sphere_2(E& e) {
    setCasterHidden(e, e.f < 4 || during(e, 9, 12));
    if (e.f == 2 && isTargetOnMap(e)) {
        // The place is saved again just before the jump, as the boss may have moved since the
        // effect was created.
        setSaved(e, spotOf(e.objFireMain));
        blinkTo(e, besideTarget(e));
    }
    if (e.f == 7) smite(e, 1, 10);
    if (e.f == 11 && isTargetOnMap(e)) blinkTo(e, saved(e));  // back to his place
    endWhenTicksOver(e);
}

// Unlike update_Sphere_2, this has only one jump: the boss stays beside his target afterwards. The
// strike comes at tick 14, after ten ticks in plain sight.
void update_Swamper_2(E& e) {
    setCasterHidden(e, e.f < 4);
    if (e.f == 2 && isTargetOnMap(e)) {
        blinkTo(e, besideTarget(e));
        showGatheringLines(e, middle(e.objFireMain) + Spot{0, -10});
    }
    if (e.f == 14) smite(e, 0, 15);
    endWhenTicksOver(e);
}

void createSwamper_1(E& e) {
    e.fraImgEff = strip(295, 34, 24);
    e.vMax = 12;
    showGatheringLines(e, {e.x, e.objFireMain->y - e.objFireMain->hOne - 10});
}
// The mud sticks to its target for a moment, and then bursts.
void update_Swamper_1(E& e) {
    dropIf<Point_Focus>(e.VecEff, [&](const Shot& mud) {
        mud->update_Vx_Vy();
        if (mud->f < mud->fRe) return false;
        // From its arrival on, the mud is put back on its target every tick, so it follows a
        // target that walks.
        if (mud->objMain) put(*mud, middle(mud->objMain));
        // With fRe = 8 the mud arrives at age 8, sticks through age 13 and bursts at 14. Mud
        // without a target skips this and bursts on arrival.
        if (mud->objMain && mud->f <= mud->fRe + 5) return false;
        show(e, End::END_SUPER_ATTACK, 0, spotOf(mud));
        e.setAva(farBack, mud->objMain);
        return true;
    });
    if (e.f == 11) fireVolley(e, middle(e.objFireMain) + Spot{ahead(e, 30), -10}, 1, toEitherSide);
    endWhenTicksOverAndEmpty(e);
}
void paintSwamper_1(E& e, mGraphics& g) {
    each<Point_Focus>(e.VecEff, [&](const Shot& mud) { draw(g, e.fraImgEff, mud->f / 2 % 2, spotOf(mud), 0); });
    if (!isCasterOnMap(e)) return;
    const auto& boss = e.objFireMain;
    // The ball forms above the boss's head, passing through frames 0 to 4 for two ticks each.
    if (e.f < 10) draw(g, e.fraImgEff, e.f / 2, {e.x, boss->y - boss->hOne - 15}, 0);
    if (atTick(e, {10, 11})) draw(g, e.fraImgEff, 2, {spotAhead(e, 20).x, middle(boss).y - 20}, 0);
}

// -- The fencer ------------------------------------------------------------------------------------------------------

void createFencer_1(E& e) {
    // The direction is taken from the boss first, because am_duong, the muzzle place and the
    // blades' random spots all depend on it.
    e.Dir = int8_t(e.objFireMain->type_left_right);
    e.am_duong = ahead(e, 1);
    e.fraImgEff = strip(292, 78, 24);
    e.fraImgSubEff = strip(293, 50, 14);
    e.vMax = 10;
    moveAhead(e, 30, -5);
    e.objFireMain->isPaintWeapon = false;  // until tick 20 a whirling blade is drawn in its place
    showGatheringLines(e, here(e));
}
void update_Fencer_1(E& e) {
    flyThrough(e.VecEff, 3, [&](const Shot& blade) {
        // Blades sent to random places have no target, so they pass without a burst or a hit.
        if (!blade->objMain) return;
        show(e, End::END_SUPER_ATTACK, 3, spotOf(blade));
        e.setAva(farBack, blade->objMain);
    });
    if (during(e, 10, 18) && e.f % 2 == 0) {
        // At first a blade flies at each target. Later single blades fly to random places.
        if (!hasNextTarget(e)) {
            const auto blade = shoot(e, around(spotAhead(e, 150), 49, 39));
            blade->frame = CRes::random(4);
            // Five more ticks carry the blade beyond the random spot it was aimed at.
            blade->fRe += 5;
        }
        // The random frame is a starting offset for the looped picture, so that the blades do not
        // spin in step.
        eachTargetNotYetAttacked(e, [&](const Figure& obj) { shootAt(e, obj)->frame = CRes::random(4); });
    }
    // The life in the table is only 16 ticks. Tick 20 is reached because the blades thrown at
    // ticks 16 and 18 are still in VecEff. If the throwing stopped earlier, the effect could end
    // with the weapon still hidden.
    if (e.f == 20) e.objFireMain->isPaintWeapon = true;
    endWhenTicksOverAndEmpty(e);
}
void paintFencer_1(E& e, mGraphics& g) {
    // The whirling blade shakes: its height changes by three pixels every two ticks.
    if (e.f <= 19) drawLooped(g, e.fraImgSubEff, e.f / 2, spotAhead(e, 4, e.f % 4 < 2 ? 2 : -1), e.Dir);
    each<Point_Focus>(e.VecEff, [&](const Shot& blade) {
        drawLooped(g, e.fraImgEff, blade->f + blade->frame, spotOf(blade), e.Dir);
    });
}

// The table has no paint function for this skill. The blades show themselves only through the
// effects that update_Fencer_2 leaves along their way.
void createFencer_2(E& e) {
    e.vMax = 10;
    showGatheringLines(e, here(e));
    // The gathering lines are shown before this, at the effect's first height. Only then does it
    // go down to the boss's feet, where the blades start.
    e.y = e.objFireMain->y;
}
// The blades run under the ground.
void update_Fencer_2(E& e) {
    dropIf<Point_Focus>(e.VecEff, [&](const Shot& blade) {
        blade->update_Vx_Vy();
        if (blade->f % 2 == 1) show(e, End::END_NO_DAT_NHO, 0, spotOf(blade));
        if (blade->f < blade->fRe) return false;
        // The blades come out only where one can walk, but the target is hit in either case.
        if (isWalkable(spotOf(blade))) {
            show(e, End::END_FENCER_1_1, 0, spotOf(blade));
            show(e, End::END_FENCER_1_2, 0, spotOf(blade) + Spot{0, 8});
        }
        e.setAva(farBack, blade->objMain);
        return true;
    });
    if (e.f == 10) fireVolley(e, here(e), 3, toEitherSide);
    endWhenTicksOverAndEmpty(e);
}

// -- The lancer ------------------------------------------------------------------------------------------------------

void createLancer_1(E& e) {
    e.fraImgSubEff = strip(297, 83, 47);
    e.fraImgSub2Eff = strip(272, 50, 24);
}
// A bird swoops down, strikes the target and climbs away.
void update_Lancer_1(E& e) {
    dropIf<Point>(e.VecEff, [&](const Particle& bird) {
        // The call moves the bird as well as testing for the strike, so it stands before the test
        // of the target: the bird flies on even when the target has left the map.
        if (const bool strikes = moveAndCheckStrike(*bird); strikes && isTargetOnMap(e)) {
            show(e, End::END_SUPER_ATTACK, 0, middle(e.objBeFireMain));
            knockBack(e, farBack);
        }
        return bird->f >= bird->fRe;
    });
    if (e.f == 10) beginSwoop(e);
    endWhenTicksOverAndEmpty(e);
}
void paintLancer_1(E& e, mGraphics& g) {
    each<Point>(e.VecEff, [&](const Particle& bird) {
        drawLooped(g, e.fraImgSubEff, bird->f, spotOf(bird), bird->dis);
        draw(g, e.fraImgSub2Eff, 0, spotOf(bird) + Spot{0, 60}, bird->dis);
    });
}

// Returns the place of the flame that flies around the effect in growing circles. saved(e) is the flame's distance
// from the effect, in thousandths of a pixel.
Spot spiralHead(const E& e) { return here(e) + Spot{saved(e).x / 1000, saved(e).y / 1000}; }
void createLancer_2(E& e) { e.fraImgEff = strip(224, 22, 28); }
void update_Lancer_2(E& e) {
    moveAndDropOld(e.VecEff);
    if (e.f == 10) {
        moveAhead(e, e.Dir == MainObject::DIR_LEFT ? 50 : 20);
        e.vMax = 5;
        e.vx = ahead(e, e.vMax);
    }
    if (e.f > 10) {
        // The angle goes back by 30 degrees a tick, a full turn in 12 ticks. The radius grows by 3
        // every four ticks, from 32 at tick 11 to 71 at tick 60.
        const int angle = CRes::fixangle(360 - e.f % 12 * 30), radius = e.f / 4 * 3 + 26;
        // The width is two thirds of the height: a radius of 32 gives 21 pixels sideways. The
        // products stay undivided here, since spiralHead does the division.
        setSaved(e, {CRes::getcos(angle) * (radius * 2 / 3), CRes::getsin(angle) * radius});
        // A trail particle lives for 12 ticks, as long as one turn, so the trail is about one full
        // circle.
        if (!areTicksOver(e)) emit(e.VecEff, spiralHead(e), 12);
    }
    if (e.f == 20) knockAllBack(e, moderatelyBack);
    endWhenTicksOverAndEmpty(e);
}
void paintLancer_2(E& e, mGraphics& g) {
    // Before tick 11 no distance has been computed, so the flame is not painted yet.
    if (during(e, 11, e.fRemove)) draw(g, e.fraImgEff, 0, spiralHead(e), 0);
    // Frame 0 is the flame itself. The trail goes through frames 1 to 4, three ticks each.
    each<Point>(e.VecEff, [&](const Particle& p) { draw(g, e.fraImgEff, p->f / 3 + 1, spotOf(p), 0); });
}

// -- Soldiers and towers ---------------------------------------------------------------------------------------------

// There are two kinds of soldiers of the sky (`Linh_Troi`): one shoots arrows, the other bullets.
bool shootsArrows(const E& e) { return e.typeEffect == E::EFF_LINH_TROI_1; }

void createLinh_Troi(E& e) {
    e.setAngle();
    e.fraImgEff = shootsArrows(e) ? strip(305, 16, 12) : strip(20, 10, 10);
    e.fraImgSubEff = strip(304, 10, 7);
    fireBullet(e, 16, 30, 6);
    // This is computed after fireBullet, from the place where the bullet then is, so that the
    // picture points along its path.
    e.frame = e.setFrameAngle(CRes::angle(e.toX - e.x, e.toY - e.y));
}
void update_Linh_Troi(E& e) {
    moveAndDropOld(e.VecEff);
    // The trail grows only until the hit. After that the effect lives on until the last particles
    // have faded.
    if (e.f < e.fPlayFrameSuper) emit(e.VecEff, here(e), 6);
    if (e.f == e.fPlayFrameSuper) flash(e, goal(e), 11);
    endWhenTicksOverAndEmpty(e);
}
void paintLinh_Troi(E& e, mGraphics& g) {
    if (e.f < e.fPlayFrameSuper && shootsArrows(e))
        e.paint_Bullet(g, e.fraImgEff, e.frame, e.x, e.y, false, 0);
    else if (e.f < e.fPlayFrameSuper)
        draw(g, e.fraImgEff, 3, here(e), 0);
    drawParticlesLooped(g, e.fraImgSubEff, e.VecEff, 2, 0);
}

void create_Eff_Tru(E& e) {
    e.fraImgEff = strip(100, 15, 20);
    e.vMax = 20;
    // Height and speed must be set before flyTo, which works out the flight from them.
    e.y = e.objFireMain->y - 55;
    flyTo(e, goal(e));
}
void update_Tru_1(E& e) {
    moveAndDropOld(e.VecEff);
    if (!areTicksOver(e)) emit(e.VecEff, here(e), 5);
    // The test is for one exact tick, because the effect may outlive fRemove while its trail
    // fades, and the impact must show only once.
    if (e.f == e.fRemove) show(e, End::END_FIGHTER_6, 4, goal(e));
    endWhenTicksOverAndEmpty(e);
}
void paintEffTru(E& e, mGraphics& g) {
    if (e.f <= e.fRemove) draw(g, e.fraImgEff, 0, here(e), 0);
    drawParticlesOnce(g, e.fraImgEff, e.VecEff, 1);
}

void create_Eff_Tru_2(E& e) {
    constexpr int tallTower = 58;
    const bool isTall = e.objFireMain->IdIcon == tallTower;
    e.fraImgEff = strip(isTall ? 366 : 100, 15, 20);
    e.y = e.objFireMain->y - (isTall ? 80 : 55);
    e.vMax = 20;
    // Each target gets a shot of its own. Its direction is kept in dis, so that the impact can be
    // shown facing the right way.
    eachTarget(e, [&](const Figure& obj) { shootAt(e, obj)->dis = directionFromTo(here(e), spotOf(obj)); });
}
void update_Tru_2(E& e) {
    moveAndDropOld(e.VecSubEff);
    flyUntilHit(e.VecEff, [&](const Shot& shot) { showFacing(e, End::END_FIGHTER_6, 4, spotOf(shot), shot->dis); });
    // Shots that have hit are already gone from the list, so only those still flying leave a
    // trail.
    each<Point_Focus>(e.VecEff, [&](const Shot& shot) { emit(e.VecSubEff, spotOf(shot), 5); });
    // The shots and their trails are in separate lists, and both must be empty. Otherwise the last
    // sparks would vanish with the last shot.
    endWhenTicksOverAndBothListsEmpty(e);
}
void paintEffTru2(E& e, mGraphics& g) {
    drawShots(g, e.fraImgEff, e.VecEff, 0, 0);
    drawParticlesOnce(g, e.fraImgEff, e.VecSubEff, 1);
}

// A life of 0 means that the table sets no duration: it follows from the flight. For the second
// tower the two lists alone keep the effect alive.
constexpr SkillKind kinds[] = {
    {E::EFF_THUNDERER_1, 20, createThunderer_1, update_Thunderer_1, paintThunderer_1},
    {E::EFF_THUNDERER_2, 25, createThunderer_2, update_Thunderer_2, paintThunderer_2},
    {E::EFF_THUNDERER_3, 8, createThunderer_3, update_Thunderer_3, paintThunderer_3},
    {E::EFF_SPHERE_1, 20, createSphere_1, update_Sphere_1, paintSphere_1},
    {E::EFF_SPHERE_2, 16, createBlink, update_Sphere_2, paintBlink},
    {E::EFF_FENCER_1, 16, createFencer_1, update_Fencer_1, paintFencer_1},
    {E::EFF_FENCER_2, 16, createFencer_2, update_Fencer_2},
    {E::EFF_SWAMPER_1, 16, createSwamper_1, update_Swamper_1, paintSwamper_1},
    {E::EFF_SWAMPER_2, 16, createBlink, update_Swamper_2, paintBlink},
    {E::EFF_LANCER_1, 26, createLancer_1, update_Lancer_1, paintLancer_1},
    {E::EFF_LANCER_2, 60, createLancer_2, update_Lancer_2, paintLancer_2},
    {E::EFF_LINH_TROI_1, 0, createLinh_Troi, update_Linh_Troi, paintLinh_Troi},
    {E::EFF_LINH_TROI_2, 0, createLinh_Troi, update_Linh_Troi, paintLinh_Troi},
    {E::EFF_TRU_1, 0, create_Eff_Tru, update_Tru_1, paintEffTru},
    {E::EFF_TRU_2_LAN, 0, create_Eff_Tru_2, update_Tru_2, paintEffTru2},
};

}  // namespace

SkillKind::Family SkillKind::ofLateBosses() { return kinds; }
