// The blows and shots of ordinary monsters.
#include "game/GameScreen.h"
#include "skills/BeastKit.h"

using namespace beastkit;

namespace {

// Shows the strike at the target. If the monster had thrown its weapon, the weapon is back in its hand.
void strike(E& e) {
    // The flag comes back here for each strike, since the same function serves thrown and unthrown
    // blows. createMon2 clears it for EFF_MON_23 alone.
    e.objFireMain->isPaintWeapon = true;
    flash(e, goal(e), 14);
}

// Serves the skills whose row in `kinds` gives 0 ticks: their create function calls flyTo, which
// sets fRemove to the length of the flight, so the strike falls on the arrival.
void strikeAtEnd(E& e) {
    if (!areTicksOver(e)) return;
    strike(e);
    e.removeEff();
}

// The ticks are template arguments, so that a row of `kinds` can name a ready function with its
// own rhythm. They have to fit into the ticks of that row: <2, 7, 12> goes with 14.
template <int... ticks>
void strikeAtTicks(E& e) {
    if (atTick(e, {ticks...})) strike(e);
    endWhenTicksOver(e);
}

template <int... ticks>
void biteAtTicks(E& e) {
    if (atTick(e, {ticks...})) show(e, End::END_NAVIGATOR_3, 0, around(goal(e), 14, 14));
    endWhenTicksOver(e);
}

void claw(E& e, int subtype) { show(e, End::END_MON_CHEM, subtype, {spotAhead(e, 20).x, middle(e.objFireMain).y}); }

void blastOn(E& e, const Figure& obj) {
    // The blast sits at least 10 above the figure's spot, and up to three quarters of its height
    // more. The division comes first and drops the remainder: a height of 42 gives 42 / 4 * 3 =
    // 30.
    show(e, End::END_GUNNER_2, 0, spotOf(obj) + Spot{randomSigned(14), -CRes::random(0, obj->hOne / 4 * 3) - 10});
}

// -- At close range --------------------------------------------------------------------------------------------------

void createMon_1(E& e) {
    e.fraImgEff = strip(114, 16, 13);
    e.fraImgSubEff = strip(35, 34, 27);
    // Saved before moveAhead, because spotAhead counts from the effect's present place. In the
    // other order the second picture would stand 20 farther ahead.
    setSaved(e, spotAhead(e, 10, -12));
    moveAhead(e, 20);
    e.vx = ahead(e, 3);
}
void updateMon_1(E& e) {
    if (!areTicksOver(e)) return;
    show(e, End::END_GUNNER_1, 0, here(e));
    e.removeEff();
}
void paintMon_1(E& e, mGraphics& g) {
    // The first picture drifts along with the effect. From tick 3 on, the second one stands still
    // at the saved spot.
    if (e.f <= 2)
        paintPlain(e, g);
    else
        draw(g, e.fraImgSubEff, 0, saved(e), e.Dir);
}

void createMon_4_5(E& e) {
    e.fraImgEff = strip(e.typeEffect == E::EFF_MON_4 ? 115 : 35, 34, 27);
    moveAhead(e, 14, -10);
}
void update_Mon_5(E& e) {
    // The claw comes halfway through the 6 ticks, and the strike follows at the end.
    if (e.f == 3) claw(e, 2);
    strikeAtEnd(e);
}
void paintMon_4_5(E& e, mGraphics& g) {
    if (e.f <= 1) paintFrame<0>(e, g);
}

void updateMon_Agent5_2(E& e) {
    if (atTick(e, {2, 7, 12})) {
        strike(e);
        // The strike needs just the goal, but blastOn reads the figure's place and height, so the
        // target has to be on the map.
        if (isTargetOnMap(e)) blastOn(e, e.objBeFireMain);
    }
    endWhenTicksOver(e);
}

void updateFighterMon16_17(E& e) {
    // The blows are tested before the end of the skill, so one that is due in the last tick still
    // lands. EFF_MON_16 has 6 ticks and gets the blows at 1 and 5; EFF_MON_17 has 10 and also gets
    // the third.
    if (atTick(e, {1, 5, 10})) {
        knockBack(e, upOnly);
        if (isTargetOnMap(e)) show(e, End::END_CHEF_3, 0, middle(e.objBeFireMain));
        claw(e, e.f == 5 ? 2 : 1);
    }
    endWhenTicksOver(e);
}

// -- Lunges ----------------------------------------------------------------------------------------------------------

bool isFiery(const E& e) { return e.typeEffect == E::EFF_MON_18 || e.typeEffect == E::EFF_MON_19; }

void beginLunge(E& e) {
    e.fraImgEff = isFiery(e)                      ? strip(2, 53, 29)
                  : e.typeEffect == E::EFF_MON_24 ? strip(68, 28, 44)
                                                  : strip(120, 50, 25);
    moveAhead(e, 10);
}
void landLunge(E& e) {
    e.objFireMain->vx = 0;
    // The plain lunges, EFF_MON_10 and EFF_MON_11, stop here with a flash and do not knock the
    // target back.
    if (!isFiery(e) && e.typeEffect != E::EFF_MON_24) return flash(e, goal(e), 14);
    show(e, isFiery(e) ? End::END_SWORDMAN_4 : End::END_NAVIGATOR_3, 0, around(goal(e), 4, 9));
    knockBack(e, upOnly);
}

void createMon_10(E& e) {
    beginLunge(e);
    e.vx = ahead(e, 8);
}
void updateMon10(E& e) {
    // The monster's own body moves here: forward before tick 2, then backward at the same speed
    // until landLunge stops it. The effect keeps its forward speed e.vx throughout.
    e.objFireMain->vx = e.f < 2 ? e.vx : -e.vx;
    if (!areTicksOver(e)) return;
    landLunge(e);
    e.removeEff();
}
void paintMon_24(E& e, mGraphics& g) { draw(g, e.fraImgEff, std::min(e.f, 2), here(e), e.Dir); }

void createMon_11(E& e) {
    beginLunge(e);
    e.vMax = 12;
    // Holds the speed of the monster's body, in plain units. It is kept apart from e.vx, which
    // serves the flight of the effect that flyTo starts.
    e.vx1000 = ahead(e, 12);
    flyTo(e, goal(e));
}
// The lunge does not end before the monster is back on its spot, however near the target is.
void updateMon11(E& e) {
    e.objFireMain->vx = e.f < 2 ? e.vx1000 : e.f < 5 ? -e.vx1000 : 0;
    // Equality makes the hit land once, although the effect may live on. With fRemove = 2 it lands
    // at tick 2, the body moves back at tick 3, and the effect goes at tick 4.
    if (e.f == e.fRemove) landLunge(e);
    if (e.f < std::max(e.fRemove, 4)) return;
    // Needed when the hit came before tick 4: the speed was set to backward again above, after
    // landLunge had cleared it, and the monster would keep sliding.
    e.objFireMain->vx = 0;
    e.removeEff();
}
void paintMon_11(E& e, mGraphics& g) {
    // After a short flight the effect outlives its arrival, so the picture is hidden from then on.
    if (e.f <= e.fRemove) paintPlain(e, g);
}

// -- Shots -----------------------------------------------------------------------------------------------------------

template <int picture, int w, int h>
void createMon2(E& e) {
    e.fraImgEff = strip(picture, w, h);
    e.vMax = 12;
    if (e.typeEffect == E::EFF_MON_23) {
        e.vMax = 14;
        e.numNextFrame = 2;
        // The weapon itself is now in flight. strikeAtEnd has to be the update function of this
        // skill, because strike gives the weapon back.
        e.objFireMain->isPaintWeapon = false;
    }
    // Comes last, as the flight depends on the speed and the start chosen before it.
    flyTo(e, goal(e));
}

void createMon3(E& e) {
    e.fraImgEff = strip(20, 10, 10);
    e.vMax = 14;
    moveAhead(e, 25);
    flyTo(e, goal(e));
    show(e, End::END_GUNNER_1, 0, here(e));
}

void createMon6(E& e) {
    e.fraImgEff = strip(47, 41, 14);
    e.fraImgSubEff = strip(35, 34, 27);
    e.vMax = 14;
    moveAhead(e, 14);
    // Taken after the step ahead, so this picture stays 14 ahead and 10 up while the shot flies
    // off.
    setSaved(e, spotAhead(e, 0, -10));
    flyTo(e, goal(e));
    e.frame = randomFrame(e.fraImgSubEff);
}
void paintMon6(E& e, mGraphics& g) {
    if (e.f <= 1) draw(g, e.fraImgSubEff, 0, saved(e), e.Dir);
    draw(g, e.fraImgEff, e.frame, here(e), e.Dir);
}

void createArcher(E& e) {
    e.fraImgEff = strip(205, 20, 20);
    e.fraImgSubEff = strip(206, 20, 20);
    e.vMax = 18;
    moveAhead(e, 10, -10);
    flyTo(e, goal(e));
    // The angle is measured from the place after moveAhead. The flight is straight, so one frame
    // serves for all of it.
    e.frame = e.setFrameAngle(CRes::angle(e.toX - e.x, e.toY - e.y));
}
void updateArcher(E& e) {
    if (!areTicksOver(e)) return;
    knockBack(e, upOnly);
    if (isTargetOnMap(e)) show(e, End::END_CHEF_4, 0, middle(e.objBeFireMain));
    e.removeEff();
}
void paintArcher(E& e, mGraphics& g) {
    // The two pictures alternate every two ticks: ticks 0 and 1 show the first, 2 and 3 the
    // second, 4 and 5 the first again.
    e.paint_Bullet(g, e.f % 4 < 2 ? e.fraImgEff : e.fraImgSubEff, e.frame, e.x, e.y, false, 0);
}

// A thorny ball, which flies to the target and sticks to its left or right side.
void createBurr(E& e) {
    e.fraImgEff = strip(207, 14, 14);
    e.vMax = 14;
    moveAhead(e, 5, -20);
    // The side is drawn once and kept: 0 aims 6 to the right of the goal, 1 aims 6 to the left.
    // updateBurr hands the same value to END_BURR, so the ball sticks where it arrived.
    e.subType = CRes::random(2);
    setGoal(e, {e.toX + (e.subType == 0 ? 6 : -6), middle(e.objBeFireMain).y + 14});
    flyTo(e, goal(e));
}
void updateBurr(E& e) {
    if (!areTicksOver(e)) return;
    knockBack(e, upOnly);
    // The first part merely binds a name; the condition is isTargetOnMap, and the target is read
    // only if that holds.
    if (const auto& target = e.objBeFireMain; isTargetOnMap(e))
        GameScreen::addEffectEnd_ObjTo(End::END_BURR, e.subType, e.toX, e.toY, target->ID, target->typeObject, e.Dir,
                                       nullptr);
    e.removeEff();
}
void paintBurr(E& e, mGraphics& g) { drawLooped(g, e.fraImgEff, e.f / 2, here(e), 0); }

void createMon_Agent5(E& e) {
    e.fraImgEff = strip(20, 10, 10);
    fireBullet(e, 18, 10, 5);
}
void update_Mon_Agent5(E& e) {
    if (!areTicksOver(e)) return;
    // The effect is still used below for its targets, so removeEff must not destroy it at once.
    e.removeEff();
    eachTarget(e, [&](const Figure& obj) {
        blastOn(e, obj);
        e.setAva(moderatelyBack, obj);
    });
}
void paintMon_Agent5(E& e, mGraphics& g) {
    if (e.f < e.fPlayFrameSuper) draw(g, e.fraImgEff, 3, here(e), 0);
}

// -- From the ground -------------------------------------------------------------------------------------------------

void createMon29(E& e) {
    e.fraImgEff = stripWithLowGraphicsVersion(118, 62, 64, 47, 48);
    // The picture is drawn at the goal, not at the effect's own place, so it is the goal that
    // moves 5 below the target's spot.
    e.toY = e.objBeFireMain->y + 5;
    e.numNextFrame = 2;
}
void paintMon29(E& e, mGraphics& g) { drawLooped(g, e.fraImgEff, e.f / e.numNextFrame, goal(e), 0, anchorFoot); }

void createMon_Leaper(E& e) {
    e.fraImgEff = stripWithLowGraphicsVersion(171, 153, 84, 100, 54);
    e.levelPaint = -1;
    showGatheringLines(e, {e.x, middle(e.objFireMain).y});
    e.y = e.objFireMain->y + 20;
}
void update_Mon_Leaper(E& e) {
    // All targets are hit in this single tick, just before the picture appears at tick 17.
    if (e.f == 16) {
        eachTarget(e, [&](const Figure& obj) {
            show(e, End::END_NO_DAT, 0, spotOf(obj));
            show(e, End::END_ROCK, 0, spotOf(obj));
            e.setAva(moderatelyBack, obj);
        });
        shakeScreen(10);
        e.objFireMain->y += 4;
    }
    endWhenTicksOver(e);
}
void paintMon_Leaper(E& e, mGraphics& g) {
    // Each frame lasts two ticks: tick 17 gives frame 0, tick 19 frame 1, tick 23 frame 3.
    if (during(e, 17, 24)) draw(g, e.fraImgEff, (e.f - 17) / 2, here(e), e.Dir, anchorFoot);
}

// Each row has the type, the ticks, and the functions that create, update and paint. Create may be
// nullptr and paint may be left out. Where create starts a flight, the ticks are 0 and are set
// there.
constexpr SkillKind kinds[] = {
    {E::EFF_MON_1, 6, createMon_1, updateMon_1, paintMon_1},
    {E::EFF_MON_2, 0, createMon2<114, 21, 14>, strikeAtEnd, paintPlain},
    {E::EFF_MON_3, 0, createMon3, strikeAtEnd, paintFrame<3>},
    {E::EFF_MON_4, 6, createMon_4_5, strikeAtTicks<0, 5>, paintMon_4_5},
    {E::EFF_MON_5, 6, createMon_4_5, update_Mon_5, paintMon_4_5},
    {E::EFF_MON_6, 0, createMon6, strikeAtEnd, paintMon6},
    {E::EFF_MON_7, 6, nullptr, strikeAtTicks<0, 5>},
    {E::EFF_MON_8, 8, nullptr, strikeAtTicks<0, 6>},
    {E::EFF_MON_9, 14, nullptr, strikeAtTicks<2, 7, 12>},
    {E::EFF_MON_10, 5, createMon_10, updateMon10, paintPlain},
    {E::EFF_MON_11, 0, createMon_11, updateMon11, paintMon_11},
    {E::EFF_MON_12, 0, createMon3, strikeAtEnd, paintFrame<3>},
    {E::EFF_MON_13, 10, nullptr, biteAtTicks<0, 8>},
    {E::EFF_MON_14, 16, nullptr, biteAtTicks<0, 8, 14>},
    {E::EFF_MON_15, 16, nullptr, biteAtTicks<0, 8, 14>},
    {E::EFF_MON_16, 6, nullptr, updateFighterMon16_17},
    {E::EFF_MON_17, 10, nullptr, updateFighterMon16_17},
    {E::EFF_MON_18, 5, createMon_10, updateMon10, paintPlain},
    {E::EFF_MON_19, 0, createMon_11, updateMon11, paintMon_11},
    {E::EFF_MON_20, 0, createMon2<60, 15, 15>, strikeAtEnd, paintPlain},
    {E::EFF_MON_21, 0, createMon2<59, 23, 23>, strikeAtEnd, paintPlain},
    {E::EFF_MON_22, 0, createMon2<20, 10, 10>, strikeAtEnd, paintFrame<5>},
    {E::EFF_MON_23, 0, createMon2<73, 20, 20>, strikeAtEnd, paintPlain},
    {E::EFF_MON_24, 5, createMon_10, updateMon10, paintMon_24},
    {E::EFF_MON_29, 8, createMon29, endWhenTicksOver, paintMon29},
    {E::EFF_MON_ARCHER, 0, createArcher, updateArcher, paintArcher},
    {E::EFF_MON_BURR, 0, createBurr, updateBurr, paintBurr},
    {E::EFF_MON_LEAPER, 24, createMon_Leaper, update_Mon_Leaper, paintMon_Leaper},
    {E::EFF_MON_AGENT5, 0, createMon_Agent5, update_Mon_Agent5, paintMon_Agent5},
    {E::EFF_MON_AGENT5_2, 14, nullptr, updateMon_Agent5_2},
    // These skills draw nothing. Their hits are shown when they end.
    {E::EFF_AGENT5_1, 20, nullptr, endWhenTicksOver},
    {E::EFF_THA_DEN, 0, nullptr, endWhenTicksOver},
    {E::EFF_THA_PHAO_HOA, 0, nullptr, endWhenTicksOver},
    {E::EFF_HEART_CUBE, 0, nullptr, endWhenTicksOver},
};

}  // namespace

// The table has static storage, so it outlives this call. Its name is local to this source file,
// which lets other families call their tables `kinds` too.
SkillKind::Family SkillKind::ofMonsters() { return kinds; }
