// The chef's skills: kicks from close by, kicks from both sides, and a hail of burning kicks.
#include "skills/HeroKit.h"

using namespace herokit;

namespace {

// Subtypes of END_FIGHTER_6, END_PARTICAL_VL and END_FIGHTER_S1_S4.
constexpr int redCrescent = 4;
constexpr int redChips = 0, orangeChips = 1, violetChips = 7;
// Each set of numbers belongs to one effect: `redCrescent` to END_FIGHTER_6, the chips to
// END_PARTICAL_VL, the strokes to END_FIGHTER_S1_S4. `redCrescent` and `orangeAndVioletStroke` are
// both 4 and still mean different looks.
constexpr int orangeStroke = 1, shortOrangeStroke = 2, orangeAndVioletStroke = 4;

// Where the chef's foot strikes.
Spot foot(const E& e) { return atWaist(e, 25 * e.am_duong); }
// The spot lies 5 pixels towards the chef, and its height is drawn anew at every call, so two
// effects shown in the same tick don't cover each other exactly.
Spot bellyOfTarget(const E& e) { return middle(target(e)) + Spot{-5 * e.am_duong, randomSigned(9)}; }
// Puts the chef right in front of the target.
void stepUpToTarget(E& e) { put(*caster(e), spotOf(target(e)) + Spot{-30 * e.am_duong, 0}); }
void changeSides(E& e) {
    // The turn must come first, because stepUpToTarget() picks the side by `am_duong`. With the
    // target at x = 200 and `am_duong` 1 the chef stands at 170; after the turn to -1 he is put at
    // 230.
    turnAbout(e);
    stepUpToTarget(e);
}
void bruise(E& e) {
    show(e, End::END_CHEF_1, 0, somewhereOnTarget(e));
    show(e, End::END_EFFECT_SKILL_1, 2, somewhereOnTarget(e));
}
// Loads the blur that paintBlur() draws where the chef moves too fast to be seen.
void createChef_s1_l3_SHORT(E& e) { e.fraImgEff = strip(e.typeEffect == E::EFF_AGENT2_2 ? 265 : 183, 20, 54); }
void paintBlur(E& e, mGraphics& g) { draw(g, e.fraImgEff, 0, feetOf(caster(e)), e.Dir, anchorFoot); }
// Ends the skill if its time is over or its target has left the map. Returns whether it has ended.
bool endIfDue(E& e) {
    if (!areTicksOver(e) && isTargetOnMap(e)) return false;
    // Several skills hide the chef while he leaps. The target may leave the map in just such a
    // tick, so he is shown again here, or he would stay hidden after the skill. A caller must
    // return at once on true, as the effect has been removed.
    caster(e)->isTanHinh = false;
    e.removeEff();
    return true;
}

// -- First skill -----------------------------------------------------------------------------------------------------

void updateChef4(E& e) {
    const bool isLevel2 = e.typeEffect == E::EFF_CHEF_S1_L2;
    // A monster's hOne is positive once its picture has come.
    if (target(e)->hOne > 0 && e.f == 1) e.addSound(Sound_Key::SOUND_EFF_DA_NHANH);
    // A kick lands on every fourth tick, such as 4 and 8. The target is looked up on the map again
    // after the knock-back, before each effect that is placed on it.
    if (target(e)->hOne > 0 && e.f % 4 == 0) {
        knockBack(e, isLevel2 ? moderatelyBack : upOnly);
        if (isTargetOnMap(e)) bruise(e);
        if (isLevel2 && isTargetOnMap(e)) show(e, End::END_CHEF_1, 0, somewhereOnTarget(e));
        if (isLevel2) show(e, End::END_CHEF_3, 0, foot(e));
    }
    endWhenTicksOver(e);
}

// As endIfDue(). Also stops the target, which the kicks may have thrown back.
bool endKicksIfDue(E& e) {
    if (!endIfDue(e)) return false;
    if (isTargetOnMap(e)) target(e)->vx = 0;
    return true;
}
void updateChef_S1_L3_SHORT(E& e) {
    if (endKicksIfDue(e)) return;
    if (e.f == 1) stepUpToTarget(e);
    // Three kicks, at ticks 7, 10 and 13. Everything below runs only in those ticks.
    if (!atTick(e, {7, 10, 13})) return;
    const bool isLevel4 = e.typeEffect == E::EFF_CHEF_S1_L4, isLevel5 = e.typeEffect == E::EFF_CHEF_S1_L5;
    e.addSound(Sound_Key::SOUND_EFF_DAM_TAY);
    knockBack(e, upOnly);
    // The flag doubles as the subtype of END_CHEF_4. Level 5 thus gives smoke, flame, smoke, and
    // the other levels three flames.
    const bool isSmoke = isLevel5 && e.f != 10;  // else a flame
    show(e, End::END_CHEF_4, isSmoke, foot(e));
    show(e, End::END_FIGHTER_6, isLevel4 ? redCrescent : 0, bellyOfTarget(e));
    // Only the middle kick throws chips and, at levels 4 and 5, draws a stroke.
    if (e.f != 10) return;
    show(e, End::END_PARTICAL_VL, violetChips, foot(e));
    if (isLevel4) show(e, End::END_FIGHTER_S1_S4, orangeStroke, chest(e, 25));
    if (isLevel5) show(e, End::END_FIGHTER_S1_S4, orangeAndVioletStroke, chest(e, 20));
}
void paintChef_S1_L3_SHORT(E& e, mGraphics& g) {
    if (during(e, 0, 5)) paintBlur(e, g);
}

void createChef_s1_l3_New(E& e) {
    createChef_s1_l3_SHORT(e);
    showGatheringLines(e, here(e));
}
void flashAtFoot(E& e) {
    if (e.typeEffect != E::EFF_AGENT2_2) return show(e, End::END_CHEF_4, 0, foot(e));
    show(e, End::END_SWORDMAN_7, 0, foot(e));
    show(e, End::END_PARTICAL_VL, orangeChips, foot(e));
}
// The chef kicks the target into the air. Then he appears up there, on its other side.
void kickUp(E& e) {
    constexpr int heights[] = {0, 35, 65, 90, 110, 125, 135}, top = 105;
    const auto& chef = caster(e);
    // The caller runs this from tick 20 to 40, so the index goes from 0 to 6 and stays inside the
    // table. The target shoots up to 135 by tick 26, then hangs at 105, level with the chef, until
    // the last kick.
    target(e)->dy = e.f < 27 ? heights[e.f - 20] : top;
    if (e.f >= 23) chef->dy = top;
    knockBack(e, flinchOnly);
    // He is hidden from tick 20 to 24. The jump to the other side at tick 23 falls into that time,
    // so nobody sees him change place.
    if (e.f == 20) chef->isTanHinh = true;
    if (e.f == 25) chef->isTanHinh = false;
    if (e.f != 23) return;
    // Changing sides also turns the effect about, so the gathering lines must come afterwards to
    // lie on his new front side.
    changeSides(e);
    showGatheringLines(e, torsoOf(chef) + forward(e, -5));
}
// The course in ticks: step up at 10, kicks from the ground at 12 and 17, kickUp() from 20 to 40,
// the last kick at 40, the fall from 41 to 46, and standstill from 48.
void updateChef_S1_L3_New(E& e) {
    if (endKicksIfDue(e)) return;
    if (e.f == 10) stepUpToTarget(e);
    if (atTick(e, {12, 17})) {
        e.addSound(Sound_Key::SOUND_EFF_DAM_TAY);
        flashAtFoot(e);
        show(e, End::END_FIGHTER_6, 0, bellyOfTarget(e));
    }
    if (during(e, 20, 40)) kickUp(e);
    if (e.f == 40) {
        e.addSound(Sound_Key::SOUND_EFF_DA_LUA);
        shakeScreenSometimes(e);
        flashAtFoot(e);
        if (e.typeEffect != E::EFF_AGENT2_2) show(e, End::END_CHEF_3, 0, torsoOf(target(e)) + forward(e, -5));
    }
    // The target falls down, away from the chef.
    if (during(e, 41, 46)) {
        // One height for each tick from 41 to 46; the last one, 0, sets the target back on the
        // ground. If you change the span of ticks, change the table with it. Since changeSides()
        // has turned the effect at tick 23, a chef who began facing right now throws the target to
        // the left, at -15.
        constexpr int heights[] = {110, 95, 75, 50, 20, 0};
        target(e)->dy = heights[e.f - 41];
        target(e)->vx = 15 * e.am_duong;
        caster(e)->updateDy();
    }
    // The speed set during the fall would otherwise carry the target on after it has landed.
    if (e.f >= 48) target(e)->vx = 0;
}
void paintChef_S1_L3_New(E& e, mGraphics& g) {
    if (during(e, 20, 25)) paintBlur(e, g);
}

// -- Second skill ----------------------------------------------------------------------------------------------------

void updateChef1(E& e) {
    const Spot from{e.x, middle(caster(e)).y};
    if (e.f == 1) {
        e.addSound(Sound_Key::SOUND_EFF_CHEF_GONG);
        showGatheringLines(e, from + forward(e, 15));
    }
    const bool isBurning = e.typeEffect == E::EFF_CHEF_S2_L2;
    // The hit effect is handed the target itself, so it is shown only while the target is still on
    // the map. `isBurning` serves as its subtype: 1 at level 2, else 0.
    if (e.f == 8 && isTargetOnMap(e))
        showWithTarget(e, End::END_CHEF_5, isBurning, from + forward(e, 27), target(e), e.Dir);
    if (areTicksOver(e)) caster(e)->dx = 0;
    endWhenTicksOver(e);
}

void createChef_s2_l3_New_SHORT(E& e) {
    createChef_s1_l3_SHORT(e);
    // From here on the effect's position is the place of the chef's feet at the start. leapBack()
    // and the sea skills put him back there, so their updates must leave `x` and `y` alone.
    e.y = caster(e)->y;
}
void createChef_s2_l3_New(E& e) {
    showGatheringLines(e, {e.x, middle(caster(e)).y});
    createChef_s2_l3_New_SHORT(e);
}
void sideKick(E& e, int look) {
    // Kicks come every fifth tick, but only every second one is heard: of those at 12, 17, 22 and
    // 27, the ones at 12 and 22.
    if (e.f % 10 == 2) e.addSound(Sound_Key::SOUND_EFF_DA);
    shakeScreenSometimes(e);
    show(e, End::END_CHEF_4, 0, foot(e));
    show(e, End::END_FIGHTER_6, look, bellyOfTarget(e));
    knockBack(e, upOnly);
}
// Brings the chef back to where he began the skill. The effect has stayed there.
void leapBack(E& e) {
    caster(e)->isTanHinh = true;
    // In updateChef_S2_L3_New_SHORT() this is the fourth turn, after the three of changeSides(),
    // so the chef faces the same way as when he began.
    turnAbout(e);
    put(*caster(e), here(e));
}
void updateChef_S2_L3_New_SHORT(E& e) {
    if (endIfDue(e)) return;
    // Worked out afresh in each tick. The hiding done by leapBack() at tick 22 therefore lasts for
    // that tick only, and he is seen again at 23.
    caster(e)->isTanHinh = atTick(e, {10, 11, 20, 21});
    if (atTick(e, {1, 10, 20})) changeSides(e);
    if (e.f % 5 == 2) {
        const bool isLevel4 = e.typeEffect == E::EFF_CHEF_S2_L4;
        if (isLevel4 || e.f % 10 == 2) show(e, End::END_PARTICAL_VL, violetChips, bellyOfTarget(e));
        sideKick(e, isLevel4 ? redCrescent : 0);
        if (isLevel4) showFacing(e, End::END_FIGHTER_S1_S4, shortOrangeStroke, chest(e, 25), caster(e)->Dir);
    }
    // Must stay behind the kick of the same tick: leapBack() turns the effect and moves the chef
    // away, and the kick's effects would then appear at his old place.
    if (e.f == 22) leapBack(e);
}
void updateChef_S2_L3_New(E& e) {
    if (endIfDue(e)) return;
    caster(e)->isTanHinh = atTick(e, {10, 11, 20, 21, 30, 31});
    if (e.f == 10) stepUpToTarget(e);
    if (atTick(e, {20, 30})) changeSides(e);
    // Six kicks, two from each stand: 12 and 17 after stepping up, 22 and 27 from the other side,
    // 32 and 37 from the first side again.
    if (during(e, 10, 39) && e.f % 5 == 2) sideKick(e, 0);
    if (e.f == 42) leapBack(e);
}
void paintWhileHidden(E& e, mGraphics& g) {
    // Reads the flag that the update has set for this tick, so the blur shows just when the chef
    // himself does not. New hidden ticks need no change here.
    if (caster(e)->isTanHinh) paintBlur(e, g);
}

// -- The highest levels of both skills: only a fiery shape of the chef is seen ---------------------------------------

// `postures` is a frame of the fiery shape for each tick; -1: nothing is seen.
void beginCombo(E& e, Array<int> postures) {
    e.fraImgEff = strip(323, 92, 64);
    e.fraImgSubEff = strip(183, 20, 54);
    // Taken before any jump, as it is the only record of where the chef stood. updateChef_S2_L5()
    // brings him back to it, and the paint methods draw a blur there.
    setSaved(e, spotOf(caster(e)));
    showGatheringLines(e, here(e) + forward(e, 15));
    e.mframe = std::move(postures);
}
void comboKicks(E& e) {
    // The ticks are shared by all three combos. The first skill's combo lasts 18 ticks, so the
    // kick at 20 belongs to the second skill's combos alone. Move these ticks and the posture
    // tables no longer match the blows.
    if (!atTick(e, {6, 11, 15, 20})) return;
    const bool isHardKick = atTick(e, {6, 15});
    if (isHardKick) e.addSound(Sound_Key::SOUND_EFF_DA);
    show(e, End::END_PARTICAL_VL, violetChips, bellyOfTarget(e));
    shakeScreenSometimes(e);
    show(e, End::END_CHEF_4, isHardKick, bellyOfTarget(e));  // smoke for a hard kick, else a flame
    show(e, End::END_FIGHTER_6, redCrescent, bellyOfTarget(e));
    knockBack(e, moderatelyBack);
}
void paintPosture(E& e, mGraphics& g, Spot feet) {
    // The bound lets a table be shorter than its skill: once the postures run out, nothing is
    // drawn. Level 5 of the second skill has 22 postures for 26 ticks.
    if (during(e, 0, e.mframe.size() - 1)) draw(g, e.fraImgEff, e.mframe[e.f], feet + Spot{0, 5}, e.Dir, anchorFoot);
}

void createChef_S1_L6(E& e) { beginCombo(e, {4, 4, 5, 5, 4, 4, 5, 5, 4, 4, 5, 5, 4, 4, 5, 5, 6, 6, 6, -1}); }
void updateChef_S1_L6(E& e) {
    if (endIfDue(e)) return;
    // The chef is only hidden here, never moved, so this combo needs no way back; endIfDue() shows
    // him again where he stood.
    if (atTick(e, {0, 8, 15})) {
        caster(e)->isTanHinh = true;
        caster(e)->Dir = e.Dir;
        put(e, spotOf(target(e)) + forward(e, 30));
    }
    if (atTick(e, {8, 15}))
        show(e, End::END_FIGHTER_S1_S4, orangeAndVioletStroke, middle(target(e)) + forward(e, 10, -5));
    comboKicks(e);
}
void paintChef_S1_L6(E& e, mGraphics& g) {
    if (e.f == 4) draw(g, e.fraImgSubEff, 0, saved(e), e.Dir, anchorFoot);
    // The place is taken from the target at every repaint, not from the effect, so the shape keeps
    // 30 pixels from a target that is being knocked back.
    paintPosture(e, g, spotOf(target(e)) + forward(e, -30));
}

void createChef_S2_L5(E& e) {
    // The first five entries keep the shape unseen until tick 5, when updateChef_S2_L5() first
    // jumps to the target.
    beginCombo(e, {-1, -1, -1, -1, -1, 0, 0, 1, 1, -1, 2, 2, 2, 4, 4, 5, 5, -1, 6, 6, 7, -1});
}
void updateChef_S2_L5(E& e) {
    if (endIfDue(e)) return;
    if (atTick(e, {5, 14})) jumpToTargetIfNear(e);
    if (atTick(e, {5, 9, 14, 19})) hideCasterAndPutEffectBesideTarget(e);
    comboKicks(e);
    // The last kick was at tick 20. The chef is shown and put back while the skill still runs, so
    // that paintChef_S2_L5() can draw the blur of his return at the same spot in this tick.
    if (e.f != 24) return;
    caster(e)->isTanHinh = false;
    put(*caster(e), saved(e));
}

void createChef_S2_L6(E& e) {
    beginCombo(e, {4, 4, 5, 5, 4, 4, 5, 5, 4, 4, 5, 5, 6, 6, 0, 0, 0, 0, 0, 0, 1, 1, 1, 1, 1, 1});
}
void updateChef_S2_L6(E& e) {
    if (endIfDue(e)) return;
    // Placing the effect comes before the leap below: at tick 15 it would otherwise wipe out the
    // first step upwards.
    if (atTick(e, {0, 8, 15, 25})) {
        jumpToTargetIfNear(e);
        hideCasterAndPutEffectBesideTarget(e);
    }
    // The shape leaps up, and comes down with a blow.
    if (during(e, 15, 24)) {
        // Ticks 15 to 19 rise by 12, 24, 36, 48 and 60 pixels, 180 in all, and ticks 20 to 24 sink
        // by the same amounts, so the shape ends at the height where it began. Both halves must
        // stay equal.
        e.y += e.f < 20 ? -12 * (e.f - 14) : 12 * (e.f - 19);
        caster(e)->isTanHinh = true;
    }
    if (e.f == 25) show(e, End::END_DAP_DAT, 0, {target(e)->x, e.y + 5});
    comboKicks(e);
}
void paintChef_S2_L5(E& e, mGraphics& g) {
    if (e.f == 4) draw(g, e.fraImgSubEff, 0, here(e), e.Dir);
    if (e.f == 24) draw(g, e.fraImgSubEff, 0, saved(e), e.Dir, anchorFoot);
    paintPosture(e, g, here(e));
}

// -- Third skill: the chef spins, and kicks fly at every target ------------------------------------------------------

bool isLevel5Or6(const E& e) { return is(e, {E::EFF_CHEF_S3_L5, E::EFF_CHEF_S3_L6}); }
// Where a kick goes: as far above the target's feet as the chef's middle is above his own.
Spot aimAt(const E& e, const Ref<MainObject>& obj) { return spotOf(obj) + Spot{0, -caster(e)->hOne / 2}; }
void tremble(E& e) {
    // The chef and the spin get the same offset, which paintSpin() reads from `xplus`. It stays
    // until the next draw, so endSpinIfDue() has to clear the chef's `dx` at the end.
    if (chance(2)) e.xplus = caster(e)->dx = randomSigned(1);
}
// Ends the skill if its time is over and none of these particles is left. Returns whether it has ended.
bool endSpinIfDue(E& e, const Particles& particles) {
    if (!areTicksOver(e) || !isEmpty(particles)) return false;
    caster(e)->dx = 0;
    e.removeEff();
    return true;
}
void beginSpin(E& e, int sheet) {
    e.fraImgEff = strip(sheet, 70, 70);
    e.numNextFrame = 2;
    e.vMax = 16;
    faceAsCaster(e);
    // Saved before the effect moves 16 pixels ahead: paintChef_3() draws the fire round the chef's
    // feet at this spot, while the spin is drawn at the effect's own position.
    setSaved(e, {e.x, caster(e)->y});
    e.x += ahead(e, 16);
    e.addSound(Sound_Key::SOUND_EFF_CHEF_GONG);
    showGatheringLines(e, shoulders(e));
}
void paintSpin(E& e, mGraphics& g) {
    // Each picture of the spin stays for `numNextFrame` = 2 ticks: ticks 4 and 5 show the first, 6
    // and 7 the second.
    if (during(e, 4, e.fRemove - 1))
        drawLooped(g, e.fraImgEff, (e.f - 4) / e.numNextFrame, here(e) + Spot{-e.xplus, 0}, e.Dir);
}

void createChefSkill3_Lv1(E& e) {
    beginSpin(e, 31);
    e.fraImgSubEff = strip(78, 22, 28);
    e.fraImgSub2Eff =
        e.typeEffect == E::EFF_CHEF_S3_L1 ? strip(102, 35, 19) : stripWithLowGraphicsVersion(103, 35, 19, 35, 19);
}
void updateChefSkill3_Lv1(E& e) {
    if (e.f >= 4) {
        e.addSound(Sound_Key::SOUND_EFF_DA_NHANH);
        tremble(e);
        // One kick every second tick, as long as there is a next target. Launching comes before
        // the check for the end, so a kick that has just left keeps the skill going until it has
        // hit. The random `frame` shifts the kick's second picture, so that not all kicks burn in
        // step.
        if (e.f % 2 == 0)
            if (const auto obj = nextTarget(e)) shoot(e, aimAt(e, obj))->frame = CRes::random(6);
    }
    if (endSpinIfDue(e, e.VecEff)) return;
    flyUntilHit(e.VecEff, [&](const auto& kick) {
        show(e, e.typeEffect == E::EFF_CHEF_S3_L2 ? End::END_CHEF_3 : End::END_CHEF_1, 0, spotOf(kick));
        show(e, End::END_EFFECT_SKILL_1, 2, spotOf(kick));
    });
}
void paintChefSkill3_Lv1(E& e, mGraphics& g) {
    paintSpin(e, g);
    each<Point_Focus>(e.VecEff, [&](const auto& kick) {
        drawLooped(g, e.fraImgSubEff, kick->f, spotOf(kick), e.Dir);
        drawLooped(g, e.fraImgSub2Eff, kick->f + kick->frame, spotOf(kick), e.Dir);
    });
}

// fraImgSubEff is the fire round the chef. fraImgSub2Eff is the front of a kick, and fraImgSub3Eff its trail. At the
// two highest levels every second kick has the trail fraImgSub4Eff.
void createChef2(E& e) {
    // Level 4 is the case that no condition names. It gets the spin 284, the fire 282, the front
    // 224 and the trail 283.
    const bool isLevel3 = e.typeEffect == E::EFF_CHEF_S3_L3, isLevel6 = e.typeEffect == E::EFF_CHEF_S3_L6;
    beginSpin(e, isLevel3 ? 31 : 284);
    e.fraImgSubEff = isLevel3 ? stripWithLowGraphicsVersion(77, 64, 75, 43, 50) : strip(isLevel6 ? 412 : 282, 64, 75);
    e.fraImgSub2Eff = isLevel6 ? strip(406, 42, 34) : isLevel5Or6(e) ? strip(325, 32, 31) : strip(224, 22, 28);
    e.fraImgSub3Eff = strip(isLevel3 ? 78 : 283, 22, 28);
    if (isLevel5Or6(e)) e.fraImgSub4Eff = strip(isLevel6 ? 283 : 224, 22, 28);
}
// Lets a kick fly at the next target. After the last target, further kicks fly past, but not with low graphics.
void launchKick(E& e) {
    const bool isAimed = hasNextTarget(e);
    Spot to;
    if (isAimed) {
        const auto obj = nextTarget(e);
        // A target may still be due in the list and yet not be found; then no kick flies this
        // time.
        if (!obj) return;
        to = aimAt(e, obj);
    } else {
        if (GameCanvas::lowGraphic) return;
        // Counted here as well, so that kicks flying past go on alternating between the two values
        // of `frame` set below.
        e.indexObjBefire++;
        to = around(here(e) + Spot{140 * e.am_duong, 0}, 19, 79);
    }
    const auto kick = shoot(e, to);
    kick->y += randomSigned(14);
    // Kept for updateChef2(): only a kick with `dis` 1 bursts on arrival; one that flies past just
    // disappears.
    kick->dis = isAimed;
    kick->maxdis = isLevel5Or6(e) ? 5 : 0;  // for how many ticks it flies on beyond the target
    kick->frame = e.indexObjBefire % 2;     // which trail it has
}
void updateChef2(E& e) {
    if (e.f == 4) shakeScreenSometimes(e);
    if (during(e, 6, e.fRemove)) {
        tremble(e);
        // With 24 ticks this gives at most seven kicks, at ticks 6, 9, 12 and so on up to 24.
        if (e.f % 3 == 0) {
            e.addSound(Sound_Key::SOUND_EFF_DA_LUA);
            launchKick(e);
        }
    }
    // Waits for the trails, not for the kicks. That covers both, since a kick that flew in the
    // last tick has left a point there.
    if (endSpinIfDue(e, e.VecSubEff)) return;
    // Old points must age before the kicks add new ones. A new point has to reach paintChef_3()
    // with age 0, because only such points show the front of a kick.
    agePointsAndDropOlderThan(e.VecSubEff, e.fraImgSub3Eff->nFrame - 1);
    dropIf<Point_Focus>(e.VecEff, [&](const auto& kick) {
        kick->update_Vx_Vy();
        add(e.VecSubEff, spotOf(kick))->frame = kick->frame;
        const bool isAimed = kick->dis == 1;
        if (kick->f == kick->fRe && isAimed) {
            show(e, End::END_CHEF_3, 0, spotOf(kick));
            show(e, End::END_PARTICAL_VL, e.typeEffect == E::EFF_CHEF_S3_L6 ? redChips : violetChips, spotOf(kick));
        }
        // Without extra ticks a kick is dropped on arrival. At levels 5 and 6 it bursts at tick
        // `fRe`, flies on through the target and is dropped 5 ticks later.
        return kick->f >= kick->fRe + kick->maxdis;
    });
}
void paintChef_3(E& e, mGraphics& g) {
    paintSpin(e, g);
    if (during(e, 2, e.fRemove - 2)) drawLooped(g, e.fraImgSubEff, e.f / 2, saved(e) + Spot{0, 5}, e.Dir, anchorFoot);
    const bool isHighLevel = isLevel5Or6(e);
    each<Point>(e.VecSubEff, [&](const auto& p) {
        // The newest point of each trail shows the kick itself.
        if (p->f != 0)
            draw(g, isHighLevel && p->frame != 0 ? e.fraImgSub4Eff : e.fraImgSub3Eff, p->f, spotOf(p), e.Dir);
        else if (isHighLevel)
            draw(g, e.fraImgSub2Eff, p->frame, spotOf(p) + Spot{5 * e.am_duong, 4}, e.Dir);
        else
            draw(g, e.fraImgSub2Eff, 0, spotOf(p), e.Dir);
    });
}

// -- At sea: the chef leaps over to the target's ship, and back to his own -------------------------------------------

void createChefSea(E& e) {
    // Also stores the chef's height on his own ship in the effect, which the updates need to bring
    // him back.
    createChef_s2_l3_New_SHORT(e);
    e.fraImgSubEff = stripWithLowGraphicsVersion(8, 40, 47, 40, 47);
}
void leapOnTargetsShip(E& e, int pixelsBeyond) {
    if (isTargetOnMap(e)) put(*caster(e), spotOf(target(e)) + forward(e, pixelsBeyond));
}
void updateChefSea1(E& e) {
    // He leaps at tick 2 and returns at tick 12, both while hidden, and is seen kicking in
    // between.
    caster(e)->isTanHinh = e.f <= 4 || during(e, 11, 15);
    if (e.f == 2) leapOnTargetsShip(e, -20);
    if (e.f == 12 || areTicksOver(e)) put(*caster(e), here(e));
    if (target(e)->hOne > 0 && e.f == 6) e.addSound(Sound_Key::SOUND_EFF_DAM_TAY);
    if (target(e)->hOne > 0 && atTick(e, {6, 9}) && isTargetOnMap(e)) bruise(e);
    endWhenTicksOver(e);
}
void kickOnDeck(E& e) {
    if (atTick(e, {4, 14})) e.addSound(Sound_Key::SOUND_EFF_DAM_TAY);
    if (!isTargetOnMap(e)) return;
    // Uses the direction of the chef, not of the effect: updateChefSea2() turns only him for the
    // second round, and the flame must come from his foot.
    if (caster(e)->hOne > 0) show(e, End::END_CHEF_4, 0, atWaist(e, caster(e)->Dir == MainObject::DIR_LEFT ? -25 : 25));
    if (e.typeEffect == E::EFF_CHEF_SEA_L2) return show(e, End::END_CHEF_1, 0, somewhereOnTarget(e));
    show(e, End::END_GUNNER_2, 0, somewhereOnTarget(e) + Spot{0, -10});
    shakeScreenSometimes(e);
}
void updateChefSea2(E& e) {
    const auto& chef = caster(e);
    chef->isTanHinh = e.f <= 4 || during(e, 8, 13) || e.f == 19;
    if (atTick(e, {2, 12}) && isTargetOnMap(e)) {
        // First he lands 20 pixels short of the target, then 20 pixels beyond it, facing back, so
        // he strikes from both sides.
        leapOnTargetsShip(e, e.f == 2 ? -20 : 20);
        chef->Dir = e.f == 2 ? e.Dir : opposite(e.Dir);
    }
    // Repeated in each tick from 19 on, so the skill can't end with him on the other ship or
    // turned the wrong way.
    if (e.f >= 19) {
        put(*chef, here(e));
        chef->Dir = e.Dir;
    }
    if (target(e)->hOne > 0 && atTick(e, {4, 6, 14, 16})) kickOnDeck(e);
    endWhenTicksOver(e);
}
void paintChefSea(E& e, mGraphics& g) {
    const bool isLevel1 = e.typeEffect == E::EFF_CHEF_SEA_L1;
    const Spot feet = spotOf(caster(e));
    // The ticks lie around the leaps of the two updates and must be changed together with them.
    // Both pictures are drawn at the chef's feet, so they appear on whichever ship the update has
    // put him.
    if (isLevel1 ? atTick(e, {4, 10, 14}) : atTick(e, {2, 13, 18})) draw(g, e.fraImgSubEff, 0, feet, e.Dir, anchorFoot);
    if (isLevel1 ? atTick(e, {1, 3, 11, 13}) : atTick(e, {3, 12, 19})) draw(g, e.fraImgEff, 0, feet, 0, anchorFoot);
}

// The number is the length in ticks and has to leave room for the last step of the update: 24 for
// EFF_CHEF_S2_L3 covers leapBack() at tick 22, and 26 for EFF_CHEF_S2_L5 covers the return at 24.
// Levels that share functions are told apart inside them by `typeEffect`.
constexpr SkillKind kinds[] = {
    {E::EFF_CHEF_S1_L1, 9, nullptr, updateChef4},
    {E::EFF_CHEF_S1_L2, 9, nullptr, updateChef4},
    {E::EFF_CHEF_S1_L3_OLD, 50, createChef_s1_l3_New, updateChef_S1_L3_New, paintChef_S1_L3_New},
    {E::EFF_AGENT2_2, 50, createChef_s1_l3_New, updateChef_S1_L3_New, paintChef_S1_L3_New},
    {E::EFF_CHEF_S1_L3, 16, createChef_s1_l3_SHORT, updateChef_S1_L3_SHORT, paintChef_S1_L3_SHORT},
    {E::EFF_CHEF_S1_L4, 16, createChef_s1_l3_SHORT, updateChef_S1_L3_SHORT, paintChef_S1_L3_SHORT},
    {E::EFF_CHEF_S1_L5, 16, createChef_s1_l3_SHORT, updateChef_S1_L3_SHORT, paintChef_S1_L3_SHORT},
    {E::EFF_CHEF_S1_L6, 18, createChef_S1_L6, updateChef_S1_L6, paintChef_S1_L6},

    {E::EFF_CHEF_S2_L1, 12, nullptr, updateChef1},
    {E::EFF_CHEF_S2_L2, 12, nullptr, updateChef1},
    {E::EFF_CHEF_S2_L3_OLD, 44, createChef_s2_l3_New, updateChef_S2_L3_New, paintWhileHidden},
    {E::EFF_CHEF_S2_L3, 24, createChef_s2_l3_New_SHORT, updateChef_S2_L3_New_SHORT, paintWhileHidden},
    {E::EFF_CHEF_S2_L4, 24, createChef_s2_l3_New_SHORT, updateChef_S2_L3_New_SHORT, paintWhileHidden},
    {E::EFF_CHEF_S2_L5, 26, createChef_S2_L5, updateChef_S2_L5, paintChef_S2_L5},
    {E::EFF_CHEF_S2_L6, 26, createChef_S2_L6, updateChef_S2_L6, paintChef_S2_L5},

    {E::EFF_CHEF_S3_L1, 16, createChefSkill3_Lv1, updateChefSkill3_Lv1, paintChefSkill3_Lv1},
    {E::EFF_CHEF_S3_L2, 16, createChefSkill3_Lv1, updateChefSkill3_Lv1, paintChefSkill3_Lv1},
    {E::EFF_CHEF_S3_L3, 24, createChef2, updateChef2, paintChef_3},
    {E::EFF_CHEF_S3_L4, 24, createChef2, updateChef2, paintChef_3},
    {E::EFF_CHEF_S3_L5, 24, createChef2, updateChef2, paintChef_3},
    {E::EFF_CHEF_S3_L6, 24, createChef2, updateChef2, paintChef_3},

    {E::EFF_CHEF_SEA_L1, 15, createChefSea, updateChefSea1, paintChefSea},
    {E::EFF_CHEF_SEA_L2, 20, createChefSea, updateChefSea2, paintChefSea},
    {E::EFF_CHEF_SEA_L3, 20, createChefSea, updateChefSea2, paintChefSea},
};

}  // namespace

SkillKind::Family SkillKind::ofChefs() { return kinds; }
