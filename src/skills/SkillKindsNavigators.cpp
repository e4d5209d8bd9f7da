// The navigator's skills: blows with a staff, throws of the staff, and weather of all kinds.
#include "game/GameScreen.h"
#include "skills/HeroKit.h"

using namespace herokit;

namespace {

constexpr bool slow = false, fast = true;  // how fast the staff twirls
// Returns the sheet of the twirling staff, and gives the effect the colour of the staff that the navigator carries.
Sheet prepareStaff(E& e, bool isFast) {
    // The colour is copied while the effect is being created. No update function here refreshes
    // it, so the staff keeps the look it had when the skill began.
    e.indexEff_1 = caster(e)->indexEff_1;
    return isFast ? grid(299, 26, 26, 2) : grid(298, 24, 24, 6);
}
Sheet sparks() { return strip(27, 24, 24); }
// Shows an end effect that belongs to the target `obj`, not to the caster.
void showOn(E& e, int type, int subtype, Spot spot, const Ref<MainObject>& obj) {
    GameScreen::addEffectEnd(int16_t(type), subtype, spot.x, spot.y, e.Dir, obj);
}
void thunder(E& e) {
    e.addSound(Sound_Key::SOUND_EFF_SET);
    shakeScreenSometimes(e);
}

// -- First skill -----------------------------------------------------------------------------------------------------

void createNavigatorSkill1(E& e) {
    e.fraImgSubEff = prepareStaff(e, slow);
    // The second sheet exists at the second level alone. paintNavigator4 tests for it to decide
    // whether to draw a fast staff over the slow one.
    if (e.typeEffect == E::EFF_NAVIGATOR_S1_L2) e.fraImgEff = prepareStaff(e, fast);
    e.x += ahead(e, 20);
    e.addSound(Sound_Key::SOUND_EFF_CHEM_XOAY);
}
// The effect ends as soon as its ticks are over, since no flying shots have to be waited for. With
// the 16 ticks given in `kinds`, the blows land in ticks 5, 10 and 15. The test for tick 0 is
// needed because 0 % 5 is 0 too, and would give a blow at the very start.
void updateNavigator4(E& e) {
    if (areTicksOver(e)) return e.removeEff();
    if (e.f == 8) e.addSound(Sound_Key::SOUND_EFF_CHEM_XOAY);
    if (e.f == 0 || e.f % 5 != 0 || !isTargetOnMap(e)) return;
    const bool isSecondLevel = e.typeEffect == E::EFF_NAVIGATOR_S1_L2;
    knockBack(e, isSecondLevel ? moderatelyBack : upOnly);
    show(e, isSecondLevel ? End::END_CHEF_1 : End::END_GUNNER_1, 0, somewhereOnTarget(e));
    show(e, End::END_EFFECT_SKILL_1, 1, somewhereOnTarget(e));
}
void paintNavigator4(E& e, mGraphics& g) {
    drawInColour(e, g, e.fraImgSubEff, e.f, here(e), e.Dir);
    // The frame is random instead of following e.f, so the fast staff flickers over the steady
    // turn of the slow one.
    if (e.fraImgEff) drawInColour(e, g, e.fraImgEff, CRes::random(e.fraImgEff->maxNumFrame), here(e), e.Dir);
}

// The sparks spread around the place where the effect began: going 20 back undoes the 20 ahead of
// createNavigatorSkill1_L3. Heights below 2 are replaced by a fixed 25, because 1 / 2 is 0 in
// whole numbers and the reach `high - 1` would become -1. A height of 50 gives 25 and a reach of
// 24.
Ref<Point> addSpark(E& e) {
    const int high = caster(e)->hOne < 2 ? 25 : caster(e)->hOne / 2;
    return add(e.VecEff, around(here(e) + forward(e, -20), 19, high - 1));
}
void createNavigatorSkill1_L3(E& e) {
    // The direction has to be set first, because the step ahead below depends on it.
    faceAsCaster(e);
    e.fraImgSubEff = prepareStaff(e, fast);
    e.fraImgEff = grid(273, 24, 24, 4);
    e.x += ahead(e, 20);
    // With low graphics these two sparks are the only ones, since the update then adds none.
    for (int i = 0; i < 2; i++) addSpark(e);
    e.addSound(Sound_Key::SOUND_EFF_CHEM_XOAY);
}
// Serves levels three to seven, which share one rhythm of blows in ticks 5, 10 and 15 and differ
// in the extras around them. Levels five and six mix two colours, and levels six and seven put an
// extra effect on the target in tick 5.
void updateNavigatorSkill1_Lv3(E& e) {
    if (areTicksOver(e)) return e.removeEff();
    const bool hasTwoColours = is(e, {E::EFF_NAVIGATOR_S1_L5, E::EFF_NAVIGATOR_S1_L6});
    // Each call draws a new random choice, so the bolt and the chips of the same blow can differ
    // in colour. Without two colours the result is false and the first look is taken.
    const auto picksOtherColour = [&] { return hasTwoColours && chance(2); };
    if (e.f == 8) e.addSound(Sound_Key::SOUND_EFF_CHEM_XOAY);
    if (atTick(e, {5, 15})) e.addSound(Sound_Key::SOUND_EFF_SET);
    if (e.f == 5 && is(e, {E::EFF_NAVIGATOR_S1_L6, E::EFF_NAVIGATOR_S1_L7}))
        showOn(e, e.typeEffect == E::EFF_NAVIGATOR_S1_L6 ? End::END_LOI_NGUC : End::END_LIGHTING_RED, 0,
               spotOf(target(e)), target(e));
    if (e.f > 0 && e.f % 5 == 0) {
        shakeScreenSometimes(e);
        knockBack(e, moderatelyBack);
        const int boltColour = picksOtherColour() ? 3 : 1, chipColour = picksOtherColour() ? 8 : 3;
        show(e, End::END_NAVIGATOR_4, boltColour, somewhereOnTarget(e));
        // Levels with two colours throw chips at each blow, the others at the middle one in tick
        // 10.
        if (e.f == 10 || hasTwoColours) show(e, End::END_PARTICAL_VL, chipColour, somewhereOnTarget(e));
    }
    // A second rhythm between the blows for levels four to six: ticks 6, 9, 12 and 15. In tick 15
    // it falls together with a blow.
    if (e.f > 4 && e.f % 3 == 0 && (hasTwoColours || e.typeEffect == E::EFF_NAVIGATOR_S1_L4)) {
        const int look = picksOtherColour() ? End::END_NAVIGATOR_S1_L5 : End::END_NAVIGATOR_4;
        show(e, look, 2, somewhereOnTarget(e));
    }
    if (!GameCanvas::lowGraphic) addSpark(e)->frame = picksOtherColour();  // 1: a blue spark, 0: a yellow one
    // The limit of 3 belongs to the four frames of a colour. An older spark would be painted with
    // a frame beyond its own colour.
    agePointsAndDropOlderThan(e.VecEff, 3);
}
void paintNavigatorSkill1_Lv3(E& e, mGraphics& g) {
    drawInColour(e, g, e.fraImgSubEff, e.f, here(e), e.Dir);
    constexpr int blue = 8, yellow = 12;  // the first of the four frames in that colour
    const bool isBlue = !is(e, {E::EFF_NAVIGATOR_S1_L3, E::EFF_NAVIGATOR_S1_L4}) && chance(2);
    draw(g, e.fraImgEff, CRes::random(4) + (isBlue ? blue : yellow), here(e), e.Dir);
    // `frame` shifts the spark by one colour, which is four frames. At age 2 a yellow spark shows
    // 12 + 2 - 0 = 14, and a blue one 12 + 2 - 4 = 10.
    each<Point>(e.VecEff, [&](const auto& p) { draw(g, e.fraImgEff, yellow + p->f - 4 * p->frame, spotOf(p), e.Dir); });
}

// -- Second skill: the staff is thrown -------------------------------------------------------------------------------

void paintThrown(E& e, mGraphics& g) {
    each<Point_Focus>(e.VecEff, [&](const auto& shot) {
        drawInColour(e, g, e.fraImgSubEff, shot->f, spotOf(shot), 0);
        drawRandomFrame(g, e.fraImgSub2Eff, spotOf(shot), 0);
    });
}
// The effect itself moves down by 5 and stays there, so a second throw leaves from 10 below the
// original height. The tick 22 must stay equal to the second tick in updateNavigator1_SHORT, or
// staffStrikes takes the second throw for a first one. A throw from createNavigator1 comes at
// creation and is not marked.
void throwStaff(E& e) {
    e.y += 5;
    shoot(e, goal(e))->frame = e.f == 22;  // 1 marks the second throw
    e.addSound(Sound_Key::SOUND_EFF_BUNGMERANG);
}

void createNavigator1(E& e) {
    e.fraImgEff = strip(22, 70, 50);
    e.fraImgSubEff = prepareStaff(e, slow);
    if (e.typeEffect != E::EFF_NAVIGATOR_S2_L1) e.fraImgSub2Eff = sparks();
    e.vMax = 12;
    throwStaff(e);
}
// The staff was already thrown at creation, but it is held still for two ticks while the navigator
// swings. Afterwards the effect lasts until the staff has hit, however long that takes: the number
// of ticks is not consulted here.
void updateNavigator1(E& e) {
    if (e.f < 2) return;
    flyUntilHit(e.VecEff, [&](const auto&) {
        const bool isFirstLevel = e.typeEffect == E::EFF_NAVIGATOR_S2_L1;  // !isFirstLevel serves as a subtype, 0 or 1
        e.addSound(Sound_Key::SOUND_EFF_TRUNG_DON);
        knockBack(e, moderatelyBack);
        if (e.typeEffect == E::EFF_NAVIGATOR_S2_L3_OLD) {
            thunder(e);
            show(e, End::END_NAVIGATOR_8, 0, goal(e));
        } else {
            show(e, isFirstLevel ? End::END_GUNNER_1 : End::END_NAVIGATOR_4, !isFirstLevel, goal(e));
        }
        show(e, End::END_NAVIGATOR_1, !isFirstLevel, goal(e));
        show(e, End::END_EFFECT_SKILL_1, 1, goal(e));
    });
    if (isEmpty(e.VecEff)) e.removeEff();
}
void paintNavigator1(E& e, mGraphics& g) {
    // Frames 0 to 2 show the swing. The staff in flight becomes visible from tick 3 on, one tick
    // after it starts to move.
    if (e.f < 3)
        draw(g, e.fraImgEff, e.f, here(e), e.Dir);
    else
        paintThrown(e, g);
}

// Creation, update and painting must all ask this same question, because fraImgSub3Eff is loaded
// only when the answer is true, and the update reads its number of frames.
bool leavesTrail(const E& e) { return is(e, {E::EFF_NAVIGATOR_S2_L5, E::EFF_NAVIGATOR_S2_L6}); }
void createNavigator1_SHORT(E& e) {
    e.fraImgEff = strip(leavesTrail(e) ? 324 : 22, 70, 50);
    e.fraImgSubEff = prepareStaff(e, e.typeEffect != E::EFF_NAVIGATOR_S2_L3);
    e.fraImgSub2Eff = sparks();
    if (leavesTrail(e)) e.fraImgSub3Eff = grid(326, 26, 26, 3);
    e.vMax = 12;
    e.addSound(Sound_Key::SOUND_EFF_NAVIGATOR_GONG);
    // Unlike createNavigator1, nothing is thrown yet. The update throws in ticks 12 and 22, which
    // leaves time for the lines to gather.
    showGatheringLines(e, Spot{e.x, middle(caster(e)).y} + forward(e, -15));
}
void staffStrikes(E& e, bool isSecondThrow) {
    // The strength is 1 at level three, 2 at level four, and 3 at levels five and six. It serves
    // as a subtype below and decides how rich the second strike looks.
    const int strength = leavesTrail(e) ? 3 : e.typeEffect == E::EFF_NAVIGATOR_S2_L4 ? 2 : 1;
    e.addSound(Sound_Key::SOUND_EFF_TRUNG_DON);
    knockBack(e, moderatelyBack);
    thunder(e);
    if (isSecondThrow) {
        if (strength > 1) show(e, End::END_PARTICAL_VL, 3, goal(e));
        show(e, End::END_FIGHTER_S1_FINAL, strength > 1 ? 8 : 2, goal(e));
    } else if (leavesTrail(e) && !GameCanvas::lowGraphic) {
        const bool isSixthLevel = e.typeEffect == E::EFF_NAVIGATOR_S2_L6;
        show(e, End::END_NAVIGATOR_S2_L5, isSixthLevel, isSixthLevel ? spotOf(target(e)) : goal(e));
    }
    show(e, End::END_NAVIGATOR_8, 0, goal(e));
    show(e, End::END_NAVIGATOR_1, strength, goal(e));
    show(e, End::END_PARTICAL_VL, 8, goal(e));
}
void updateNavigator1_SHORT(E& e) {
    if (atTick(e, {12, 22})) throwStaff(e);
    // A point of the trail shows each frame for two ticks, so its greatest age is twice the number
    // of frames, less one. With three frames, ages 0 to 5 give the frames 0, 0, 1, 1, 2, 2, and
    // age 6 would ask for a frame 3.
    if (leavesTrail(e)) agePointsAndDropOlderThan(e.VecSubEff, 2 * e.fraImgSub3Eff->nFrame - 1);
    dropIf<Point_Focus>(e.VecEff, [&](const auto& shot) {
        // The point is added before the staff moves, so the trail starts at the place of the throw
        // and stays behind the staff.
        if (leavesTrail(e) && !GameCanvas::lowGraphic) add(e.VecSubEff, spotOf(shot));
        shot->update_Vx_Vy();
        if (shot->f <= shot->fRe) return false;
        staffStrikes(e, shot->frame == 1);
        return true;
    });
    endWhenTicksOverAndEmpty(e);
}
void paintNavigator1_SHORT(E& e, mGraphics& g) {
    // e.f % 10 turns both spans into frames 0, 1 and 2, and the last frame falls on the tick of
    // the throw, 12 or 22.
    if (during(e, 10, 12) || during(e, 20, 22)) draw(g, e.fraImgEff, e.f % 10, here(e), e.Dir);
    each<Point>(e.VecSubEff, [&](const auto& p) { draw(g, e.fraImgSub3Eff, p->f / 2, spotOf(p), 0); });
    paintThrown(e, g);
}

// -- Third skill: bubbles, which become thunderclouds from the third level on ----------------------------------------

bool makesClouds(const E& e) { return !is(e, {E::EFF_NAVIGATOR_S3_L1, E::EFF_NAVIGATOR_S3_L2}); }
// The place is worked out from x1000, the x at creation, and not from the current x, so calling
// this in each tick does not make the staff drift. With x1000 at 100 it is 80 or 120. It follows
// the caster's direction, so the staff changes sides when he turns. x1000 must be set before the
// first call.
void moveToCastersSide(E& e) { e.x = e.x1000 + (caster(e)->Dir == MainObject::DIR_LEFT ? -20 : 20); }
Spot overhead(const Ref<MainObject>& obj) { return spotOf(obj) + Spot{0, -obj->hOne - 20}; }
// No bubble is blown after fRemove, so from then on the list can only shrink, and the effect waits
// for the last one to burst.
bool isOverAndEmpty(const E& e) { return e.f > e.fRemove && isEmpty(e.VecEff); }

void createNavigatorSkill3(E& e) {
    const bool isFirstLevel = e.typeEffect == E::EFF_NAVIGATOR_S3_L1;
    e.fraImgEff = isFirstLevel ? strip(83, 14, 14) : strip(81, 24, 24);
    e.fraImgSubEff = prepareStaff(e, !isFirstLevel);
    if (!isFirstLevel) e.fraImgSub2Eff = sparks();
    e.vMax = 10;
    e.x1000 = e.x;
    moveToCastersSide(e);
    if (makesClouds(e)) showGatheringLines(e, shoulders(e));
    e.addSound(Sound_Key::SOUND_EFF_CHEM_XOAY);
}
// Makes at most one bubble per call, for the next target. If that target is null, this turn yields
// none. Once the targets are used up, level five fills the sky with bubbles that have no objMain,
// and burstBubble therefore leaves their clouds where they burst.
void blowBubble(E& e) {
    if (hasNextTarget(e)) {
        if (const auto obj = nextTarget(e)) shoot(e, makesClouds(e) ? overhead(obj) : middle(obj))->objMain = obj;
    } else if (e.typeEffect == E::EFF_NAVIGATOR_S3_L5 && !GameCanvas::lowGraphic) {
        shoot(e, around(here(e) + Spot{0, -50}, 99, 59));
    }
}
void burstBubble(E& e, const Ref<Point_Focus>& bubble) {
    e.addSound(Sound_Key::SOUND_EFF_TRUNG_DON);
    if (makesClouds(e)) {
        thunder(e);
        const int look = e.typeEffect == E::EFF_NAVIGATOR_S3_L3 ? 0 : e.typeEffect == E::EFF_NAVIGATOR_S3_L4 ? 1 : 2;
        if (const auto& obj = bubble->objMain)
            showWithTarget(e, End::END_NAVIGATOR_5, look, overhead(obj), obj, 0);  // a cloud that stays over `obj`
        else
            show(e, End::END_NAVIGATOR_5, look, spotOf(bubble));
    } else {
        show(e, e.typeEffect == E::EFF_NAVIGATOR_S3_L1 ? End::END_NAVIGATOR_4 : End::END_NAVIGATOR_7, 0,
             spotOf(bubble));
    }
    show(e, End::END_EFFECT_SKILL_1, 1, spotOf(bubble));
}
void updateNavigator5(E& e) {
    moveToCastersSide(e);
    // Thunderclouds start later but also last longer, so the number of turns is the same. With the
    // lengths in `kinds` they are ticks 6, 9, 12, 15 and 18 out of 20, or 12, 15, 18, 21 and 24
    // out of 26. At most five targets can thus get a bubble.
    if (e.f % 3 == 0 && during(e, makesClouds(e) ? 12 : 6, e.fRemove)) blowBubble(e);
    flyUntilHit(e.VecEff, [&](const auto& bubble) { burstBubble(e, bubble); });
    if (isOverAndEmpty(e)) e.removeEff();
}
// Makes one great cloud in a ring of ten others. The bubbles of these ten are marked: they have an objMain.
void updateNavigator6(E& e) {
    moveToCastersSide(e);
    const Spot sky = here(e) + Spot{0, -caster(e)->hOne - 50};
    // In tick 10 two bubbles leave: the great one here, and the first of the ring below.
    if (e.f == 10) shoot(e, sky);
    if (during(e, 10, 19)) {
        // Ten ticks with steps of 36 degrees close the circle: tick 10 gives 0, tick 11 gives 36,
        // tick 19 gives 324. The ring is flattened, 100 wide but 30 high to each side. Multiplying
        // before dividing matters in whole numbers: 809 * 100 / 1000 is 80, while 809 / 1000 would
        // already be 0.
        const int angle = (e.f - 10) * 36;
        // The caster is stored merely as a mark, not as something to hit. The burst below reads it
        // to choose between look 2 for the ring and look 3 for the great cloud.
        shoot(e, sky + Spot{CRes::getcos(angle) * 100 / 1000, CRes::getsin(angle) * 30 / 1000})->objMain = caster(e);
    }
    flyUntilHit(e.VecEff, [&](const auto& bubble) {
        e.addSound(Sound_Key::SOUND_EFF_TRUNG_DON);
        thunder(e);
        show(e, End::END_NAVIGATOR_5, bubble->objMain ? 2 : 3, spotOf(bubble));
        show(e, End::END_EFFECT_SKILL_1, 1, spotOf(bubble));
    });
    if (!isOverAndEmpty(e)) return;
    // The targets are struck once, after the last cloud has formed, because the effect is removed
    // right afterwards.
    eachTarget(e, [&](const auto& obj) {
        for (const int type : {End::END_NAVIGATOR_8, End::END_NAVIGATOR_7, End::END_NAVIGATOR_3})
            showOn(e, type, 0, middle(obj), obj);
        showOn(e, End::END_PARTICAL_VL, 8, middle(obj), obj);
    });
    e.removeEff();
}
void paintNavigatorSkill3(E& e, mGraphics& g) {
    // The staff disappears when the ticks are over, while bubbles still in flight go on being
    // painted.
    if (!areTicksOver(e)) {
        drawInColour(e, g, e.fraImgSubEff, e.f, here(e), e.Dir);
        drawLooped(g, e.fraImgSub2Eff, e.f, here(e), e.Dir);
    }
    each<Point_Focus>(e.VecEff, [&](const auto& bubble) {
        drawLooped(g, e.fraImgEff, bubble->f, spotOf(bubble), e.Dir);
        drawLooped(g, e.fraImgSub2Eff, bubble->f, spotOf(bubble), e.Dir);
    });
}

// -- At sea: a waterspout, and a cloud over the target ---------------------------------------------------------------

// The staff twirls at (xplus, yplus). The effect itself is on the water in front of the staff.
void createNavigatorSea(E& e) {
    const bool isFirstLevel = e.typeEffect == E::EFF_NAVIGATOR_SEA_L1;
    e.fraImgSub2Eff = prepareStaff(e, slow);
    e.fraImgSub3Eff = isFirstLevel ? strip(13, 24, 24) : sparks();
    // The staff's place must be stored before put() moves the effect onto the water, or the staff
    // would twirl down there as well.
    e.xplus = e.x + ahead(e, 20);
    e.yplus = e.y;
    e.vMax = 12;
    put(e, here(e) + forward(e, 30, caster(e)->hOne / 2 /* down */));
    showGatheringLines(e, {e.x, middle(caster(e)).y});
    e.addSound(Sound_Key::SOUND_EFF_BUNGMERANG);
}
void createNavigatorSea1_2(E& e) {
    createNavigatorSea(e);
    e.fraImgEff = stripWithLowGraphicsVersion(28, 46, 50, 46, 50);
    e.fraImgSubEff = stripWithLowGraphicsVersion(29, 28, 30, 28, 30);
}
// The indices of the sheets in mImgframe.
enum { cloud, bolts, bubbles };
void createNavigatorSea3(E& e) {
    createNavigatorSea(e);
    // The order must match the enum above, since painting picks the sheets by those indices.
    e.mImgframe = {stripWithLowGraphicsVersion(25, 80, 40, 60, 30), strip(24, 15, 60), strip(81, 24, 24)};
}
// Moves the waterspout or the bubbles, and returns whether they burst over the target now.
bool moveWater(E& e) {
    // Nothing happens at the moment of the hit. The burst is reported later, when the ticks are
    // over and nothing flies any more, so a shot that arrives early still waits for the end. If
    // the target has left the map by then, the effect ends without a burst.
    flyUntilHit(e.VecEff, [](const auto&) {});
    return areTicksOver(e) && isEmpty(e.VecEff) && isTargetOnMap(e);
}
// The flag is written in each tick, and the weapon comes back from tick 17 on. The effect must
// live that long, or the weapon would stay hidden. The first level, with its 15 ticks, does not
// call this.
void hideWeaponWhileTwirling(E& e) { caster(e)->isPaintWeapon = !during(e, 2, 16); }

void updateNavigatorSea1(E& e) {
    if (e.f == 4) e.addSound(Sound_Key::SOUND_EFF_BUNGMERANG);
    const bool bursts = moveWater(e);
    if (bursts) {
        e.addSound(Sound_Key::SOUND_EFF_TRUNG_DON);
        show(e, End::END_NAVIGATOR_3, 0, middle(target(e)));
        show(e, End::END_EFFECT_SKILL_1, 1, middle(target(e)));
    }
    // The shot is made after moveWater has run, so it takes its first step in the next tick. It
    // flies to where the target stands now.
    if (e.f == 10 && isTargetOnMap(e)) shoot(e, spotOf(target(e)));
    endWhenTicksOverAndEmpty(e);
}
void updateNavigatorSea2(E& e) {
    hideWeaponWhileTwirling(e);
    if (e.f == 8) e.addSound(Sound_Key::SOUND_EFF_BUNGMERANG);
    const bool bursts = moveWater(e);
    if (bursts) {
        e.addSound(Sound_Key::SOUND_EFF_TRUNG_DON);
        show(e, End::END_NAVIGATOR_7, 0, middle(target(e)));
        show(e, End::END_NAVIGATOR_3, 0, middle(target(e)));
    }
    if (e.f == 14 && isTargetOnMap(e)) shoot(e, spotOf(target(e)));
    endWhenTicksOverAndEmpty(e);
}
void updateNavigatorSea3(E& e) {
    hideWeaponWhileTwirling(e);
    if (e.f == 2) e.addSound(Sound_Key::SOUND_EFF_BUNGMERANG);
    // While the cloud is dark, it rains on most ticks, one or two drops at a time, scattered to
    // both sides of the target.
    if (during(e, 24, 34) && isTargetOnMap(e) && !chance(4))
        for (int drops = CRes::random(1, 3); drops > 0; drops--)
            show(e, End::END_NAVIGATOR_2, 1, spotOf(target(e)) + Spot{CRes::random_Am(0, 25), -10});
    const bool bursts = moveWater(e);
    if (bursts) {
        thunder(e);
        show(e, End::END_NAVIGATOR_7, 0, middle(target(e)));
        show(e, End::END_NAVIGATOR_3, 0, middle(target(e)));
        show(e, End::END_PARTICAL_VL, 8, middle(target(e)));
    }
    // The bubbles start at the height of the navigator's middle.
    if (atTick(e, {10, 16}) && isTargetOnMap(e)) shoot(e, spotOf(target(e)) + Spot{0, -60})->y = middle(caster(e)).y;
    endWhenTicksOverAndEmpty(e);
}

// At sea the staff and its sparks sit in fraImgSub2Eff and fraImgSub3Eff, not in the fields used
// by the other skills, because the waterspout takes up fraImgEff and fraImgSubEff.
void paintTwirl(E& e, mGraphics& g) {
    drawInColour(e, g, e.fraImgSub2Eff, e.f, {e.xplus, e.yplus}, e.Dir);
    drawRandomFrame(g, e.fraImgSub3Eff, {e.xplus, e.yplus}, e.Dir);
}
void paintSpout(E& e, mGraphics& g) {
    const bool isFirstLevel = e.typeEffect == E::EFF_NAVIGATOR_SEA_L1;
    // The waiting waterspout stays for one tick after the launch, which comes in tick 10 at the
    // first level and in tick 14 at the second, so the two pictures overlap.
    if (isFirstLevel ? during(e, 4, 11) : during(e, 3, 15)) {
        paintTwirl(e, g);
        drawLooped(g, e.fraImgSubEff, e.f, here(e), 0, anchorFoot);
    }
    each<Point_Focus>(e.VecEff, [&](const auto& spout) {
        drawLooped(g, e.fraImgEff, spout->f, spotOf(spout), 0, anchorFoot);
        if (!isFirstLevel)
            drawRandomFrame(g, e.fraImgSub3Eff, spotOf(spout) + Spot{randomSigned(9), -CRes::random(10)}, 0,
                            anchorFoot);
    });
}
void paintNavigatorSea3(E& e, mGraphics& g) {
    if (during(e, 3, 17)) paintTwirl(e, g);
    each<Point_Focus>(e.VecEff, [&](const auto& p) { drawLooped(g, e.mImgframe[bubbles], p->f, spotOf(p), 0); });
    // The bolts are chosen anew at each painting, one to four of them, and so they flicker. They
    // are drawn before the cloud, which covers their upper ends.
    if (during(e, 32, 36) && isTargetOnMap(e) && !chance(4))
        for (int left = CRes::random(1, 5); left > 0; left--)
            drawRandomFrame(g, e.mImgframe[bolts], spotOf(target(e)) + Spot{CRes::random_Am(0, 25), -70}, 0, 0);
    // The cloud is painted from tick 20 to 38: frame 0 up to tick 23, frame 1 up to 27, frame 2 up
    // to 35, and frame 0 again at the end.
    const int darkness = during(e, 24, 27) ? 1 : during(e, 28, 35) ? 2 : 0;
    if (during(e, 20, 38)) draw(g, e.mImgframe[cloud], darkness, spotOf(target(e)) + Spot{0, -60}, 0, anchorFoot);
}

// Each row ties a type to its length in ticks and to its functions for creation, update and
// painting. The ticks written inside those functions must fit the length: the second throw in tick
// 22, for example, needs the 24 of its row. Levels that share functions are told apart by
// typeEffect.
constexpr SkillKind kinds[] = {
    {E::EFF_NAVIGATOR_S1_L1, 16, createNavigatorSkill1, updateNavigator4, paintNavigator4},
    {E::EFF_NAVIGATOR_S1_L2, 16, createNavigatorSkill1, updateNavigator4, paintNavigator4},
    {E::EFF_NAVIGATOR_S1_L3, 16, createNavigatorSkill1_L3, updateNavigatorSkill1_Lv3, paintNavigatorSkill1_Lv3},
    {E::EFF_NAVIGATOR_S1_L4, 16, createNavigatorSkill1_L3, updateNavigatorSkill1_Lv3, paintNavigatorSkill1_Lv3},
    {E::EFF_NAVIGATOR_S1_L5, 16, createNavigatorSkill1_L3, updateNavigatorSkill1_Lv3, paintNavigatorSkill1_Lv3},
    {E::EFF_NAVIGATOR_S1_L6, 16, createNavigatorSkill1_L3, updateNavigatorSkill1_Lv3, paintNavigatorSkill1_Lv3},
    {E::EFF_NAVIGATOR_S1_L7, 16, createNavigatorSkill1_L3, updateNavigatorSkill1_Lv3, paintNavigatorSkill1_Lv3},

    {E::EFF_NAVIGATOR_S2_L1, 10, createNavigator1, updateNavigator1, paintNavigator1},
    {E::EFF_NAVIGATOR_S2_L2, 10, createNavigator1, updateNavigator1, paintNavigator1},
    {E::EFF_NAVIGATOR_S2_L3_OLD, 10, createNavigator1, updateNavigator1, paintNavigator1},
    {E::EFF_NAVIGATOR_S2_L3, 24, createNavigator1_SHORT, updateNavigator1_SHORT, paintNavigator1_SHORT},
    {E::EFF_NAVIGATOR_S2_L4, 24, createNavigator1_SHORT, updateNavigator1_SHORT, paintNavigator1_SHORT},
    {E::EFF_NAVIGATOR_S2_L5, 24, createNavigator1_SHORT, updateNavigator1_SHORT, paintNavigator1_SHORT},
    {E::EFF_NAVIGATOR_S2_L6, 24, createNavigator1_SHORT, updateNavigator1_SHORT, paintNavigator1_SHORT},

    {E::EFF_NAVIGATOR_S3_L1, 20, createNavigatorSkill3, updateNavigator5, paintNavigatorSkill3},
    {E::EFF_NAVIGATOR_S3_L2, 20, createNavigatorSkill3, updateNavigator5, paintNavigatorSkill3},
    {E::EFF_NAVIGATOR_S3_L3, 26, createNavigatorSkill3, updateNavigator5, paintNavigatorSkill3},
    {E::EFF_NAVIGATOR_S3_L4, 26, createNavigatorSkill3, updateNavigator5, paintNavigatorSkill3},
    {E::EFF_NAVIGATOR_S3_L5, 26, createNavigatorSkill3, updateNavigator5, paintNavigatorSkill3},
    {E::EFF_NAVIGATOR_S3_L6, 26, createNavigatorSkill3, updateNavigator6, paintNavigatorSkill3},

    {E::EFF_NAVIGATOR_SEA_L1, 15, createNavigatorSea1_2, updateNavigatorSea1, paintSpout},
    {E::EFF_NAVIGATOR_SEA_L2, 20, createNavigatorSea1_2, updateNavigatorSea2, paintSpout},
    {E::EFF_NAVIGATOR_SEA_L3, 40, createNavigatorSea3, updateNavigatorSea3, paintNavigatorSea3},
};

}  // namespace

// The table has static storage, so what is returned here may go on referring to it for as long as
// the program runs.
SkillKind::Family SkillKind::ofNavigators() { return kinds; }
