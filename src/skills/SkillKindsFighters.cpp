// The fighter's skills: blows, a charge through the target, and fists that fly.
#include "game/GameScreen.h"
#include "skills/HeroKit.h"
#include "world/Player.h"

using namespace herokit;

namespace {

// -- First skill: blows from close by --------------------------------------------------------------------------------

// Where a blow strikes: at the height of the caster's fist, whatever the target's size.
Spot strikePoint(const E& e) { return spotOf(target(e)) + Spot{0, -caster(e)->hOne / 2}; }
// The caster's own fist, 28 pixels in front of him at waist height. Effects shown here need no
// target, so callers may use it when the target has left the map.
Spot fist(const E& e) { return atWaist(e, ahead(e, 28)); }

// A blow of the low levels. `force` is 2 for EFF_FIGHTER_S1_L2 and 0 otherwise, and serves both as
// the strength of the knock and as the look of END_FIGHTER_6, so a change to it alters both.
void punch(E& e) {
    const int force = e.typeEffect == E::EFF_FIGHTER_S1_L2 ? 2 : 0;
    if (force > 0 && isTargetOnMap(e)) show(e, End::END_NAVIGATOR_3, 0, middle(target(e)));
    knockBack(e, force);
    e.addSound(Sound_Key::SOUND_EFF_DAM_TAY);
    // The side comes from the caster's own Dir: the rows of `kinds` that lead here have no create
    // function that would call faceAsCaster for the effect.
    const Spot spot = atWaist(e, caster(e)->Dir == MainObject::DIR_LEFT ? -28 : 28);
    if (e.typeEffect == E::EFF_AGENT2_1) {
        showFacing(e, End::END_AGENT2_1, 0, spot + Spot{-8 * e.am_duong, -5}, caster(e)->Dir);
        show(e, End::END_SWORDMAN_3, 0, torsoOf(target(e)));
    } else {
        show(e, End::END_FIGHTER_6, force, spot);
        show(e, End::END_EFFECT_SKILL_1, 0, spot);
    }
}
void updateFighterS1(E& e) {
    // With the 8 ticks given in `kinds`, the blows fall at ticks 0 and 5. A blow whose tick passes
    // before the picture has come is left out, not made up for later.
    if (e.f % 5 == 0 && target(e)->hOne > 0) punch(e);  // hOne is -1 until the target's picture has come
    if (areTicksOver(e) && e.typeEffect == E::EFF_AGENT2_1) show(e, End::END_SWORDMAN_3, 0, torsoOf(target(e)));
    endWhenTicksOver(e);
}

void createSparkling(E& e) {
    e.fraImgEff = strip(61, 24, 30);
    faceAsCaster(e);
}
// Moves the sparks that exist and, at ticks divisible by three, adds one that drifts sideways by
// at most a pixel and rises.
void sparkle(E& e) {
    moveAndDropOld(e.VecSubEff);
    // No spark is added once the ticks are over, because the callers end the effect when VecSubEff
    // is empty and new sparks would put that off. With low graphics the list stays empty, so the
    // effect ends on time.
    if (e.f % 3 != 0 || areTicksOver(e) || GameCanvas::lowGraphic) return;
    const auto spark = add(e.VecSubEff, around(here(e) + Spot{0, 15}, 14, 4));
    spark->vx = randomSigned(1);
    spark->vy = -CRes::random(1, 4);
    spark->fRe = CRes::random(10, 14);
}

// A light blow. Unlike punch and heavyBlow it does not call knockBack: it sets the target's dy
// itself and puts a monster into AC_AVA. The flash at the caster's fist appears even without a
// target on the map.
void jab(E& e) {
    e.addSound(Sound_Key::SOUND_EFF_DAM_TAY);
    if (isTargetOnMap(e)) {
        const auto& obj = target(e);
        e.setDy(-6, obj);
        // A monster that is already in AC_DIE keeps that action. Setting AC_AVA here would break
        // off its death.
        if (obj->typeObject == MainObject::CAT_MONSTER && obj->Action != MainObject::AC_DIE)
            obj->Action = MainObject::AC_AVA;
        show(e, End::END_NAVIGATOR_3, 0, strikePoint(e));
    }
    show(e, End::END_FIGHTER_6, 2, fist(e));
}
// Announces a heavy blow with a gong and an effect 15 pixels behind the caster. The heavy blow
// itself follows some ticks later, at a time the caller sets.
void windUp(E& e, int endEffect) {
    e.addSound(Sound_Key::SOUND_EFF_FIGHTER_GONG);
    show(e, endEffect, 0, here(e) + forward(e, -15));
}
// The hard blow shared by the higher levels. It shows nothing at the fist, since that look differs
// from level to level and is added by the callers.
void heavyBlow(E& e) {
    e.addSound(Sound_Key::SOUND_EFF_DAM_MANH);
    shakeScreenSometimes(e);
    knockBack(e, farBack);
    if (isTargetOnMap(e)) show(e, End::END_NAVIGATOR_3, 0, strikePoint(e));
}

// Runs three levels on one timetable: a jab at tick 4, the wind-up at 5, then heavy blows.
// EFF_FIGHTER_S1_L3 has one blow at tick 15, the other two levels strike at 13 and 17.
void updateFighterS1_L3_SHORT(E& e) {
    if (e.f == 4) jab(e);
    if (e.f == 5) windUp(e, End::END_LINE_IN);
    const bool isSingle = e.typeEffect == E::EFF_FIGHTER_S1_L3, sparkles = e.typeEffect == E::EFF_FIGHTER_S1_L5;
    if (sparkles) sparkle(e);
    if (isSingle ? e.f == 15 : atTick(e, {13, 17})) {
        heavyBlow(e);
        if (isTargetOnMap(e)) show(e, End::END_PARTICAL_VL, 0, strikePoint(e));
        show(e, End::END_FIGHTER_6, 2, fist(e));
        const int lookOfLast = sparkles ? 9 : 6;
        // The look tells the blows apart: 0 for the single blow, 7 for the first of two, and for
        // the second 9 with sparks or 6 without.
        show(e, End::END_FIGHTER_S1_FINAL, isSingle ? 0 : e.f == 13 ? 7 : lookOfLast, fist(e));
    }
    // For the levels without sparks nothing is added to VecSubEff here, so they end as soon as
    // their ticks are over. With sparks the effect lives on until the last one is gone.
    if (isEmpty(e.VecSubEff)) endWhenTicksOver(e);
}

// After the 15 ticks this still runs until the sparks have died. The numbered ticks have passed by
// then, so no blow is repeated and sparkle just moves what is left.
void update_Fighter_S1_L6(E& e) {
    if (areTicksOver(e) && isEmpty(e.VecSubEff)) return e.removeEff();
    if (e.f == 1) windUp(e, End::END_GONG_DAM);
    if (e.f == 10) {
        heavyBlow(e);
        if (isTargetOnMap(e)) show(e, End::END_PARTICAL_VL, 5, strikePoint(e));
        show(e, End::END_FIGHTER_S1_FINAL, 5, fist(e));
        show(e, End::END_FIGHTER_S1_S4, 3, middle(caster(e)) + Spot{20 * e.am_duong, 2});
    }
    if (e.f == 14) show(e, End::END_FIGHTER_S1_FINAL, 6, fist(e));
    sparkle(e);
}

void updateFighterS1_NEW(E& e) {
    // Four quick jabs come first, then the wind-up at 20 and the heavy blow at 32, the last tick
    // before the 33 given in `kinds`.
    if (atTick(e, {0, 5, 10, 15})) jab(e);
    if (e.f == 20) windUp(e, End::END_GONG_DAM);
    if (e.f == 32) {
        heavyBlow(e);
        show(e, End::END_FIGHTER_S1_FINAL, 2, fist(e));
    }
    endWhenTicksOver(e);
}

// -- Second skill: the charge ----------------------------------------------------------------------------------------

// Holds the camera still, or lets it follow the hero again.
void holdCamera(E& e, bool isHeld) {
    // The flag is a static member of GameScreen and so is shared by all effects. Without the
    // isMine test, another fighter's charge would take hold of this player's camera.
    if (isMine(e)) GameScreen::isMoveCamEff = isHeld;
}
// Puts the caster `far` pixels behind the target, seen in the direction of the charge, so that
// running ahead brings him to it. The camera is held before he is moved, so that it does not jump
// with him.
void takeRunUp(E& e, int far) {
    holdCamera(e, true);
    e.fraImgEff = strip(4, 20, 20);
    // This sheet serves several painters: the take-off, the blurs left on the way and, at high
    // levels, the vanishing.
    e.fraImgSubEff = stripWithLowGraphicsVersion(8, 40, 47, 40, 47);
    put(*caster(e), spotOf(target(e)) + forward(e, -far));
}
constexpr bool lowLevel = false, highLevel = true;  // values of isHighLevel
// Returns true when the effect has been removed. The callers must then return at once, or they
// would go on to set the caster's speed and show effects for a charge that has ended.
bool endChargeWhenOver(E& e, bool isHighLevel) {
    if (!areTicksOver(e)) return false;
    e.removeEff();
    // At a high level the camera stays still. Player::update releases it when the hero's cast ends.
    holdCamera(e, isHighLevel);
    return true;
}
// The blur lies half a step behind the caster: at a vx of 18 it is 9 pixels back. vx must
// therefore be set before this is called in a tick, as both callers do.
void leaveBlur(E& e) { e.addPoint(caster(e)->x - caster(e)->vx / 2, caster(e)->y); }
void ram(E& e) {
    show(e, End::END_FIGHTER_2, 0, chest(e, 20));
    e.addSound(Sound_Key::SOUND_EFF_DAM_TAY_NHANH);
}

void createFighter6(E& e) { takeRunUp(e, 21 * caster(e)->vMax); }  // he charges for 7 ticks, at 3 * vMax
void updateFighter6(E& e) {
    if (endChargeWhenOver(e, lowLevel)) return;
    // Ticks 0 to 6 make 7 steps of 3 * vMax, which is the whole run-up of 21 * vMax. At tick 7 he
    // stands where the target was when the charge began, stops and strikes.
    caster(e)->vx = e.f < 7 ? ahead(e, 3 * caster(e)->vMax) : 0;
    if (e.f != 7) return;
    knockBack(e, moderatelyBack);
    show(e, End::END_CHEF_1, 0, somewhereOnTarget(e));
    show(e, End::END_EFFECT_SKILL_1, 0, somewhereOnTarget(e));
    ram(e);
}
// Uses the same run-up as updateFighter6 but charges for 6 ticks, so he covers 18 * vMax of the 21
// * vMax and strikes 3 * vMax short of the target's place.
void updateFighter_S2_L2(E& e) {
    if (endChargeWhenOver(e, lowLevel)) return;
    caster(e)->vx = e.f < 6 ? ahead(e, 3 * caster(e)->vMax) : 0;
    if (e.f < 6 && e.f % 2 == 1) leaveBlur(e);
    // Blurs are kept up to age 5 because paintBlurs shows a frame for two ticks: ages 0 to 5 give
    // frames 0, 0, 1, 1, 2, 2.
    agePointsAndDropOlderThan(e.VecEff, 5);
    if (e.f != 6) return;
    knockBack(e, farBack);
    show(e, End::END_NAVIGATOR_3, 0, strikePoint(e));
    ram(e);
}

// The run-up is a mere 30 pixels, since here the fighter strikes first and does his long charge on
// the way back.
void createFighter_New2_SHORT(E& e) {
    takeRunUp(e, 30);
    e.fraImgSub2Eff = strip(11, 40, 50);
    // For the other levels this sheet stays null. updateFighterS2_NEW_SHORT tests it before it
    // adds a shadow.
    if (is(e, {E::EFF_FIGHTER_S2_L5, E::EFF_FIGHTER_S2_L6})) e.fraImgSub3Eff = strip(316, 44, 47);
}
void createFighter_New2(E& e) {
    showGatheringLines(e, here(e) + forward(e, -15));
    createFighter_New2_SHORT(e);
}

// The fighter strikes, vanishes, appears again on the other side, and charges back for six ticks.
struct ReturnPlan {
    // The ticks depend on each other: `strike` comes before `blink`, which turns him round, and
    // `blink` lies between `vanish` and `charge`, so the leap is not seen. `charge` + 6 must be
    // less than the effect's number of ticks, or Player::isSendMove would not be set to true
    // again.
    int strike, vanish;  // the ticks in which he does this
    int blink, far;      // the tick in which he is moved `far` pixels ahead, unseen
    int charge;          // the tick in which he is visible again and charges
};
void strikeAndReturn(E& e, const ReturnPlan& plan) {
    const auto& fighter = caster(e);
    // Set anew in each tick from the plan, so he becomes visible by himself at plan.charge.
    fighter->isTanHinh = during(e, plan.vanish, plan.charge - 1);
    // While the player's own hero is hidden, his moves are not to be sent. The flag stays false
    // through the charge and is set back in the first tick after it.
    if (fighter->isTanHinh && isMine(e)) Player::isSendMove = false;
    if (e.f == plan.blink) {
        // The order matters. The leap uses the old direction, then the effect follows to the new
        // place so that paintBlink draws the return there, and turnAbout comes last. Facing right
        // at x = 100 with `far` = 320, he lands at 420 and then faces left.
        fighter->x += ahead(e, plan.far);
        e.x = fighter->x;
        turnAbout(e);
    }
    if (e.f == plan.strike) {
        e.setDy(-10, target(e));
        ram(e);
    }
    if (e.f < plan.charge) return;
    // Six ticks at 4 * vMax carry him back over 24 * vMax, toward and past the place of the first
    // strike. From the seventh tick on his speed is 0.
    const bool charges = e.f < plan.charge + 6;
    fighter->vx = charges ? ahead(e, 4 * fighter->vMax) : 0;
    if (charges && e.f % 2 == 0) leaveBlur(e);
    if (!charges && isMine(e)) Player::isSendMove = true;
    agePointsAndDropOlderThan(e.VecEff, 5);
}
void crash(E& e) {
    shakeScreenSometimes(e);
    knockBack(e, farBack);
    if (isTargetOnMap(e)) show(e, End::END_NAVIGATOR_3, 0, middle(target(e)));
    ram(e);
}

void updateFighterS2_NEW(E& e) {
    if (endChargeWhenOver(e, highLevel)) return;
    // He charges during ticks 21 to 26 and stands still from 27, so the crash at 29 comes when he
    // has stopped.
    strikeAndReturn(e, {.strike = 12, .vanish = 12, .blink = 16, .far = 220, .charge = 21});
    if (e.f == 29) crash(e);
}
// The same manoeuvre in 24 ticks instead of 34, for four levels: charge from 12 to 17, crash at
// 20. The levels differ in the effects that go with the crash.
void updateFighterS2_NEW_SHORT(E& e) {
    if (endChargeWhenOver(e, highLevel)) return;
    strikeAndReturn(e, {.strike = 3, .vanish = 4, .blink = 7, .far = 320, .charge = 12});
    const bool isTop = e.typeEffect == E::EFF_FIGHTER_S2_L6;
    if (e.f == 20) {
        crash(e);
        if (isTargetOnMap(e)) show(e, End::END_PARTICAL_VL, isTop ? 3 : 5, middle(target(e)));
        // EFF_FIGHTER_S2_L6 gets look 4, L5 look 3 and L4 look 0. L3 has no stroke, so its value
        // goes unused.
        const int lookOfStroke = isTop ? 4 : e.typeEffect == E::EFF_FIGHTER_S2_L5 ? 3 : 0;
        if (e.typeEffect != E::EFF_FIGHTER_S2_L3) show(e, End::END_FIGHTER_S1_S4, lookOfStroke, chest(e, 10));
    }
    if (e.f == 22 && isTop) show(e, End::END_RONG_TAP, 0, chest(e, 10));
    // These are the six ticks of the charge. If plan.charge changes from 12, this range and the 12
    // in the frame below must change with it.
    if (during(e, 12, 17)) {
        const Spot feet = spotOf(caster(e));
        show(e, End::END_PARTICAL_DUST, 0, feet + Spot{0, 5});
        // The frame is fixed when the shadow is made: 0, 0, 1, 1, 2, 2 over the six ticks, held to
        // the last frame of the sheet if it has fewer. Without the sheet VecSubEff stays empty, so
        // the painter has nothing to draw from a null sheet.
        if (const auto& shadows = e.fraImgSub3Eff)
            add(e.VecSubEff, feet + Spot{0, 2})->frame = std::min((e.f - 12) / 2, shadows->nFrame - 1);
    }
    agePointsAndDropOlderThan(e.VecSubEff, 4);
}

void paintFist(E& e, mGraphics& g, int lift = 0) { draw(g, e.fraImgEff, 2, chest(e, 16) + Spot{0, -lift}, e.Dir); }
void paintTakeOff(E& e, mGraphics& g) {
    // Drawn where the effect began, not at the caster, whom takeRunUp has already moved. Half his
    // height is added to get from the effect's place down to the ground.
    draw(g, e.fraImgSubEff, 0, here(e) + Spot{0, caster(e)->hOne / 2}, e.Dir, anchorFoot);
}
void paintBlurs(E& e, mGraphics& g) {
    each<Point>(e.VecEff, [&](const auto& p) { draw(g, e.fraImgSubEff, p->f / 2, spotOf(p), e.Dir, anchorFoot); });
}
// Paints how the fighter vanishes, and how he appears again. Each takes four ticks.
void paintBlink(E& e, mGraphics& g, int vanishStart, int appearStart) {
    // Each frame lasts two ticks: with a start of 12, ticks 12 and 13 show frame 0, and 14 and 15
    // show frame 1.
    if (during(e, vanishStart, vanishStart + 3)) draw(g, e.fraImgSubEff, (e.f - vanishStart) / 2, here(e), e.Dir);
    if (during(e, appearStart, appearStart + 3)) draw(g, e.fraImgSub2Eff, (e.f - appearStart) / 2, here(e), e.Dir);
    paintBlurs(e, g);
}

void paintFighter6(E& e, mGraphics& g) {
    if (e.f == 0) paintTakeOff(e, g);
    if (e.f == 1) draw(g, e.fraImgSubEff, 1, spotOf(caster(e)), e.Dir, anchorFoot);
    if (e.f >= 7) paintFist(e, g);
}
void paintFighter_S2_L2(E& e, mGraphics& g) {
    if (e.f == 0) paintTakeOff(e, g);
    if (e.f >= 5) paintFist(e, g);
    paintBlurs(e, g);
}
void paintFighter_New2(E& e, mGraphics& g) {
    if (e.f == 1) paintTakeOff(e, g);
    if (during(e, 9, 11) || during(e, 26, 32)) paintFist(e, g);
    // The return is painted in ticks 17 to 20, after the leap at 16 and just before he becomes
    // visible at 21. These numbers must agree with the plan in updateFighterS2_NEW.
    paintBlink(e, g, 12, 17);
}
void paintFighter_New2_SHORT(E& e, mGraphics& g) {
    // The fist is raised by the caster's dy, so it stays with him when he is off the ground.
    if (during(e, 2, 3) || during(e, 17, 21)) paintFist(e, g, caster(e)->dy);
    paintBlink(e, g, 3, 8);
    each<Point>(e.VecSubEff, [&](const auto& p) { draw(g, e.fraImgSub3Eff, p->frame, spotOf(p), e.Dir, anchorFoot); });
}

// -- Third skill: flying fists. At higher levels, doubles of the fighter throw them as well --------------------------

// Calls `run` for each place from which fists fly: the caster's own hand, and that of each double.
template <class Do>
void eachFist(E& e, Do run) {
    run(atWaist(e, ahead(e, 12)), true /* isOwn */);
    // The points of the doubles are on the ground, so half the caster's height is taken off to
    // reach their hands, 32 pixels ahead.
    each<Point>(e.VecSubEff, [&](const auto& p) { run(spotOf(p) + forward(e, 32, -caster(e)->hOne / 2), false); });
}
// The next target is fetched once, outside eachFist, so the caster and his doubles aim at the same
// one and a volley uses up a single target. When none is left nothing is thrown.
void shootAtNextTarget(E& e, int look) {
    const auto obj = nextTarget(e);
    if (!obj) return;
    eachFist(e, [&](Spot from, bool) {
        showWithTarget(e, End::END_FIGHTER_1, look, from, obj, directionFromTo(spotOf(caster(e)), spotOf(obj)));
    });
}
// Each hand decides for itself whether to throw, with a chance of one in three, so a volley of
// strays is ragged. The goals are scattered around a point 120 pixels ahead.
void shootAtRandom(E& e, int look) {
    eachFist(e, [&](Spot from, bool isOwn) {
        const Spot far = from + Spot{120 * e.am_duong, isOwn ? -caster(e)->hOne / 2 : 0};
        if (chance(3)) showWithTarget(e, End::END_FIGHTER_1, look, from, around(far, 19, 79));
    });
}

void createFighter1(E& e) {
    // One target is served in every third tick, so the length grows with their number: 5 targets
    // give 21 ticks, while 1 or 2 give the minimum of 12. This replaces the number from `kinds`.
    e.fRemove = std::max(3 * countTargets(e) + 6, 12);
    e.fraImgEff = strip(1, 80, 40);
    if (e.typeEffect == E::EFF_FIGHTER_S3_L2) e.fraImgSubEff = strip(27, 24, 32);
    e.x += ahead(e, 20);
    e.addSound(Sound_Key::SOUND_EFF_DAM_DA_LIEN_HOAN);
}
void updateFighter1(E& e) {
    const bool crackles = e.typeEffect == E::EFF_FIGHTER_S3_L2;
    if (e.f % 3 == 0) shootAtNextTarget(e, crackles ? 2 : 0);
    // Points stop being added when the ticks are over, so that the list can run empty and let the
    // effect end.
    if (crackles && e.f % 2 == 0 && !areTicksOver(e)) add(e.VecEff, around(here(e), 14, 19));
    endWhenTicksOverAndEmpty(e);
    agePointsAndDropOlderThan(e.VecEff, 2);
}
void paintFighter1(E& e, mGraphics& g) {
    paintPlain(e, g);
    each<Point>(e.VecEff, [&](const auto& p) { drawLooped(g, e.fraImgSubEff, p->f, spotOf(p), e.Dir); });
}

void createFighter_New3(E& e) {
    const bool flies = is(e, {E::EFF_FIGHTER_S3_L5, E::EFF_FIGHTER_S3_L6});
    // Sheet 1 has smaller frames than the other two. The three cases are L3, the two levels in
    // which he flies, and L4.
    e.fraImgEff = e.typeEffect == E::EFF_FIGHTER_S3_L3 ? strip(1, 80, 40) : strip(flies ? 317 : 276, 90, 50);
    e.fraImgSub2Eff = stripWithLowGraphicsVersion(8, 40, 47, 40, 47);
    e.levelPaint = flies ? 0 : -1;
    faceAsCaster(e);
}
// Shoots fists at one target after the other. With `goesOn`, stray fists then fly to random places.
void shootFists(E& e, int look, int lookOfStrays, bool goesOn) {
    if (atTick(e, {22, 25})) e.addSound(Sound_Key::SOUND_EFF_DAM_DA_LIEN_HOAN);
    // With 30 ticks there are volleys at 18, 21, 24 and 27. With two targets the first two volleys
    // go to them and, if `goesOn` is set, the last two are strays.
    if (e.f >= 18 && e.f % 3 == 0) {
        if (hasNextTarget(e))
            shootAtNextTarget(e, look);
        else if (goesOn)
            shootAtRandom(e, lookOfStrays);
    }
    if (e.f >= 18) e.addVir(15, 5, 10, true);
    // The doubles are aged but not dropped. Their age tells paintFighter_New3 whether they are
    // still appearing, and they vanish with the effect.
    each<Point>(e.VecSubEff, [](const auto& p) { p->f++; });
}
void updateFighterS3_New(E& e) {
    if (areTicksOver(e)) return e.removeEff();
    // A double is a fixed point, measured from the caster in the tick in which it is added. All
    // three are there before the first volley at tick 18.
    const auto addDouble = [&](int far, int down) { add(e.VecSubEff, spotOf(caster(e)) + forward(e, far, down)); };
    if (e.f == 5) addDouble(-30, 0);
    if (e.f == 10) addDouble(10, -35);
    if (e.f == 15) addDouble(10, 35);
    const bool isThirdLevel = e.typeEffect == E::EFF_FIGHTER_S3_L3;
    const int look = isThirdLevel ? 2 : 3, lookOfStrays = isThirdLevel ? 0 : 3;
    shootFists(e, look, lookOfStrays, true /* goesOn */);
}

// Lifts the fighter, holds him in the air and lets him down in time for the end. In ticks 0 to 3
// dy grows by 20, 17, 14 and 11, which makes 62 from the ground, and is then held at 60.
void soar(E& e) {
    const auto& fighter = caster(e);
    if (e.f < 4) {
        fighter->vx = -7 * e.am_duong;
        fighter->dy += 20 - 3 * e.f;
    } else if (e.f <= e.fRemove - 4) {
        fighter->vx = 0;
        fighter->dy = 60;
    } else {
        // With 30 ticks, the descent runs through 27, 28 and 29: 60 becomes 20, then 6, then 0.
        // Without this he would be left in the air, since nothing sets dy after the effect is
        // removed.
        fighter->dy = fighter->dy <= 10 ? 0 : fighter->dy / 3;
    }
}
void updateFighterS3_L5(E& e) {
    if (areTicksOver(e)) return e.removeEff();
    soar(e);
    const auto addDouble = [&](int back, int down) { add(e.VecSubEff, feetOf(caster(e)) + forward(e, -back, down)); };
    const bool isTop = e.typeEffect == E::EFF_FIGHTER_S3_L6;
    if (e.f == 5) addDouble(40, 0);
    if (e.f == 10) addDouble(15, -45);
    // The top level brings this double forward to tick 10 and uses tick 15 for two more, so it has
    // five doubles and the level below has three.
    if (e.f == (isTop ? 10 : 15)) addDouble(15, 45);
    if (e.f == 15 && isTop)
        for (const int down : {-90, 90}) addDouble(40, down);
    const int look = isTop ? 5 : 4;
    shootFists(e, look, look, !GameCanvas::lowGraphic);
}
void paintFighter_New3(E& e, mGraphics& g) {
    const auto& fighter = caster(e);
    each<Point>(e.VecSubEff, [&](const auto& p) {
        // A new double appears by running the sheet of vanishing backward, ending with frame 0.
        // From age 3 on it is drawn as the fighter's body in his present frame, so it copies his
        // pose.
        if (p->f < 3)
            draw(g, e.fraImgSub2Eff, 2 - p->f, spotOf(p), e.Dir, anchorFoot);
        else
            fighter->paintBody(g, p->x, p->y, fighter->frame, fighter->Dir, true);
        if (e.f > 20) drawLooped(g, e.fraImgEff, e.f, spotOf(p) + forward(e, 20, -fighter->hOne / 2), e.Dir);
    });
    if (e.f > 20) paintPlain(e, g);
}

// -- At sea: fists across the water ----------------------------------------------------------------------------------

void createFighterSea(E& e) {
    e.fraImgEff = strip(193, 25, 15);
    // L1 has no large sheet and must not throw large fists. That holds because throwPair asks for
    // them at L3, and the other large throw is in updateFighterSea2, which L1 does not use.
    if (e.typeEffect != E::EFF_FIGHTER_SEA_L1) e.fraImgSub2Eff = grid(194, 48, 34, 1);
    if (e.typeEffect == E::EFF_FIGHTER_SEA_L3) e.fraImgSub3Eff = strip(30, 38, 38);
    e.vMax = 18;
}
// Reads the target's place, so the callers check isTargetOnMap first. `dis` keeps the direction of
// the throw, so a fist in flight stays turned the way it was thrown.
void throwFist(E& e, Spot from, int looks, bool isLarge) {
    const auto shot = shoot(e, e.VecEff, from, middle(target(e)));
    shot->frame = CRes::random(looks);
    shot->dis = e.Dir;
    shot->maxdis = isLarge;  // 1: paintFighterSea takes the larger sheet
}
void throwPair(E& e) {
    e.addSound(Sound_Key::SOUND_EFF_FIGHTER_HET);
    for (int i = 0; i < 2 && isTargetOnMap(e); i++) throwFist(e, here(e), 3, e.typeEffect == E::EFF_FIGHTER_SEA_L3);
}
void updateFighterSea1(E& e) {
    flyUntilHit(e.VecEff, [&](const auto& shot) {
        show(e, End::END_EFFECT_SKILL_1, 0, spotOf(shot));
        show(e, End::END_NAVIGATOR_3, 0, spotOf(shot));
    });
    if (atTick(e, {3, 11})) throwPair(e);
    endWhenTicksOverAndEmpty(e);
}
void updateFighterSea2(E& e) {
    flyUntilHit(e.VecEff, [&](const auto& shot) {
        show(e, End::END_NAVIGATOR_3, 0, spotOf(shot));
        show(e, End::END_PARTICAL_VL, 4, spotOf(shot));
    });
    if (e.fraImgSub3Eff) each<Point_Focus>(e.VecEff, [&](const auto& shot) { add(e.VecSubEff, spotOf(shot)); });
    agePointsAndDropOlderThan(e.VecSubEff, 3);
    // The height is the least of a climb, a ceiling and a fall: 8 at tick 10, 32 from 13 to 16, 24
    // at 17 and 0 at 20.
    if (during(e, 10, 20)) caster(e)->dy = std::min({8 * (e.f - 9), 32, 8 * (20 - e.f)});  // a jump
    if (atTick(e, {3, 6})) throwPair(e);
    if (e.f == 12) e.addSound(Sound_Key::SOUND_EFF_FIGHTER_GONG);
    // At tick 15 he is 32 pixels up, so the large fist starts that much higher than here(e).
    if (e.f == 15 && isTargetOnMap(e)) throwFist(e, here(e) + Spot{0, -caster(e)->dy}, 4, true);
    endWhenTicksOverAndEmpty(e);
    if (e.isStop) caster(e)->dy = 0;
}
void paintFighterSea(E& e, mGraphics& g) {
    each<Point>(e.VecSubEff, [&](const auto& p) { draw(g, e.fraImgSub3Eff, p->f / 2 + 1, spotOf(p), 0); });
    each<Point_Focus>(e.VecEff, [&](const auto& shot) {
        // The trembling is added while painting and does not touch the shot's own place, so it has
        // no influence on the flight.
        const Spot spot = around(spotOf(shot), e.typeEffect == E::EFF_FIGHTER_SEA_L1 ? 2 : 4);
        if (shot->maxdis == 1)
            drawLooped(g, e.fraImgSub2Eff, shot->frame, spot, shot->dis);
        else
            drawLooped(g, e.fraImgEff, shot->frame + shot->f / 2, spot, shot->dis);
    });
}

// Each row gives a type, its number of ticks and its create, update and paint functions, with
// nullptr or nothing where one is not needed. The tick numbers written in the update functions
// must stay below a row's number, or those steps would be cut off.
constexpr SkillKind kinds[] = {
    {E::EFF_FIGHTER_S1_L1, 8, nullptr, updateFighterS1},
    {E::EFF_FIGHTER_S1_L2, 8, nullptr, updateFighterS1},
    {E::EFF_AGENT2_1, 8, nullptr, updateFighterS1},
    {E::EFF_FIGHTER_S1_L3, 16, faceAsCaster, updateFighterS1_L3_SHORT},
    {E::EFF_FIGHTER_S1_L3_OLD, 33, nullptr, updateFighterS1_NEW},
    {E::EFF_FIGHTER_S1_L4, 20, faceAsCaster, updateFighterS1_L3_SHORT},
    {E::EFF_FIGHTER_S1_L5, 20, createSparkling, updateFighterS1_L3_SHORT, paintSparks},
    {E::EFF_FIGHTER_S1_L6, 15, createSparkling, update_Fighter_S1_L6, paintSparks},

    {E::EFF_FIGHTER_S2_L1, 11, createFighter6, updateFighter6, paintFighter6},
    {E::EFF_FIGHTER_S2_L2, 11, createFighter6, updateFighter_S2_L2, paintFighter_S2_L2},
    {E::EFF_FIGHTER_S2_L3_OLD, 34, createFighter_New2, updateFighterS2_NEW, paintFighter_New2},
    {E::EFF_FIGHTER_S2_L3, 24, createFighter_New2_SHORT, updateFighterS2_NEW_SHORT, paintFighter_New2_SHORT},
    {E::EFF_FIGHTER_S2_L4, 24, createFighter_New2_SHORT, updateFighterS2_NEW_SHORT, paintFighter_New2_SHORT},
    {E::EFF_FIGHTER_S2_L5, 24, createFighter_New2_SHORT, updateFighterS2_NEW_SHORT, paintFighter_New2_SHORT},
    {E::EFF_FIGHTER_S2_L6, 24, createFighter_New2_SHORT, updateFighterS2_NEW_SHORT, paintFighter_New2_SHORT},

    {E::EFF_FIGHTER_S3_L1, 12, createFighter1, updateFighter1, paintFighter1},
    {E::EFF_FIGHTER_S3_L2, 12, createFighter1, updateFighter1, paintFighter1},
    {E::EFF_FIGHTER_S3_L3, 30, createFighter_New3, updateFighterS3_New, paintFighter_New3},
    {E::EFF_FIGHTER_S3_L4, 30, createFighter_New3, updateFighterS3_New, paintFighter_New3},
    {E::EFF_FIGHTER_S3_L5, 30, createFighter_New3, updateFighterS3_L5, paintFighter_New3},
    {E::EFF_FIGHTER_S3_L6, 30, createFighter_New3, updateFighterS3_L5, paintFighter_New3},

    {E::EFF_FIGHTER_SEA_L1, 15, createFighterSea, updateFighterSea1, paintFighterSea},
    {E::EFF_FIGHTER_SEA_L2, 20, createFighterSea, updateFighterSea2, paintFighterSea},
    {E::EFF_FIGHTER_SEA_L3, 20, createFighterSea, updateFighterSea2, paintFighterSea},
};

}  // namespace

// `kinds` has static storage, so it outlives this call. It is in an unnamed namespace, which lets
// another source file have a table of the same name.
SkillKind::Family SkillKind::ofFighters() { return kinds; }
