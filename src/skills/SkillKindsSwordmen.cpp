// The swordman's skills: cuts in the air, dashes round the target, and one cut that hits many targets.
#include "game/GameScreen.h"
#include "map/LoadMap.h"
#include "skills/HeroKit.h"

using namespace herokit;

namespace {

// The spot of the blade: `far` pixels ahead of the swordman's middle and `down` pixels below it.
Spot blade(const E& e, int far, int down) { return torsoOf(caster(e)) + forward(e, far, down); }
// Shows the arc of a swing. `look` is 0, 1 or 2, or for larger arcs -1 or -2.
void swing(E& e, int look, Spot spot) { show(e, End::END_SWORDMAN_5, look, spot); }
// Counts from the target's torso, while blade() counts from the swordman's, so a cut can show a
// hit and its arc at two different places.
void showOnTarget(E& e, int type) { show(e, type, 0, torsoOf(target(e))); }
// Sets how many pixels the target and the caster are above the ground.
void lift(E& e, int ofTarget, int ofCaster) {
    // The heights are set, not added to. Calling this on every tick therefore holds both figures
    // at a fixed height.
    target(e)->dy = ofTarget;
    caster(e)->dy = ofCaster;
}
// Stops a shot at the feet of its target.
void stopAtFeet(const Ref<Point_Focus>& shot, const Ref<MainObject>& on) {
    // Without clearing the speed, the next update_Vx_Vy() would carry the shot away from the feet
    // again.
    shot->vx = shot->vy = 0;
    put(*shot, spotOf(on));
}
// The frame comes from the gust's own age `f`, not from the effect's, so gusts sent later run
// through the same frames later. Kinds that send gusts must have loaded fraImgSub2Eff.
void paintGusts(E& e, mGraphics& g) {
    each<Point_Focus>(
        e.VecEff, [&](const auto& gust) { drawLooped(g, e.fraImgSub2Eff, gust->f, spotOf(gust), e.Dir, anchorFoot); });
}

// -- First skill: cuts. From the third level on, a whirlwind also throws the target into the air ---------------------

void updateSwordman3(E& e) {
    // The cuts stand before endWhenTicksOver(), so that a kind listed with 15 ticks can still make
    // its cut at tick 15. That third cut pushes the target back, while the first two only throw it
    // up.
    if (atTick(e, {5, 10, 15})) {
        const bool isLast = e.f == 15, isLow = e.f == 10;
        e.addSound(Sound_Key::SOUND_EFF_CHEM);
        knockBack(e, isLast ? moderatelyBack : upOnly);
        if (isTargetOnMap(e)) {
            show(e, isLast ? End::END_SWORDMAN_7 : End::END_SWORDMAN_3, 0, middle(target(e)));
            show(e, End::END_EFFECT_SKILL_1, 0, middle(target(e)));
        }
        // The low cut at tick 10 lies 30 pixels ahead and 5 below the middle, the other two 20
        // ahead and 5 above it. The x counts from the effect and the y from the swordman.
        swing(e, isLow ? 2 : 1, Spot{e.x, middle(caster(e)).y} + (isLow ? forward(e, 30, 5) : forward(e, 20, -5)));
    }
    endWhenTicksOver(e);
}

// Four kinds share this creator, and only the sheet differs between them. The effect takes the
// swordman's own y, so the whirlwinds belong to the ground he stands on and not to the middle of
// his body.
void createSwordman_S1_L3_SHORT(E& e) {
    e.fraImgEff = strip(e.typeEffect == E::EFF_SWORDMAN_S1_L5 ? 319 : 88, 32, 70);
    e.vMax = 12;
    e.y = caster(e)->y;
}

// At the top level, two streaks of light also fly ahead from the swordman.
constexpr int lastTickBeforeStreaks = 8;
// The two streaks are added here but stay still and undrawn until lastTickBeforeStreaks has
// passed. One starts 5 pixels higher than the other.
void createSwordman_S1_L6(E& e) {
    e.fraImgEff = strip(422, 32, 70);
    e.fraImgSub2Eff = stripOfFrames(417, 3);
    e.vMax = 18;
    e.y = caster(e)->y;
    addStreaks(e, caster(e)->hOne + 20, caster(e)->hOne + 15);
}

// Ends the skill when its ticks are over or the target has left the map. Callers must return at
// once when this is true, because the effect has been removed and the target may be gone. Clearing
// vx and dy stops a run and undoes the height that throwTargetUp() gave the swordman.
bool endAndLandIfOver(E& e) {
    if (!areTicksOver(e) && isTargetOnMap(e)) return false;
    caster(e)->vx = caster(e)->dy = 0;
    e.removeEff();
    return true;
}
// Moves the whirlwinds. After its flight a whirlwind stays for `stay` ticks, and rises by `rise` pixels a tick.
void moveWhirlwinds(E& e, int stay, int rise, bool putAtTargetAfterFlight = true) {
    // The callback both moves a whirlwind and tells whether to drop it. With a flight of 6 ticks
    // and a `stay` of 7, the whirlwind stops at its tick 7 and is dropped at its tick 14.
    dropIf<Point_Focus>(e.VecEff, [&](const auto& wind) {
        wind->update_Vx_Vy();
        // This is true on one tick only, the first after the flight. The whirlwind is then set on
        // the target's present place, since the target may have moved since the shot was aimed.
        if (wind->f == wind->fRe + 1) {
            if (putAtTargetAfterFlight) put(*wind, spotOf(target(e)));
            wind->vx = 0;
            wind->vy = -rise;
        }
        return wind->f > wind->fRe + stay;
    });
}
// Throws the target up at tick `first`. Six ticks later the target hangs in the air beside the swordman.
void throwTargetUp(E& e, int first, bool swordmanRunsToTarget) {
    // The rise slows down by 2 pixels a tick: 12, 10, 8, 6, 4 and 2 make 42 pixels in six ticks,
    // if the target starts on the ground. The fixed height of 45 that follows is close to this, so
    // the change is hardly seen. The method must be called on tick `first` itself, because
    // giatocFly gets its starting value there.
    const int since = e.f - first;
    if (since < 0) return;
    if (since == 0) e.giatocFly = 12;
    if (since < 6) {
        target(e)->dy += e.giatocFly;
        e.giatocFly -= 2;
    }
    if (since > 0) knockBack(e, flinchOnly);
    // The run is planned to take four ticks and to stop 10 pixels before the target. With the
    // target 90 pixels to the right, the speed is (90 - 10) / 4 = 20. Setting vx to 0 six ticks
    // after the throw ends the run.
    if (since == 3 && swordmanRunsToTarget) caster(e)->vx = (target(e)->x - ahead(e, 10) - caster(e)->x) / 4;
    if (since < 6) return;
    // From here on each call sets the same values again, so both figures hang still for as long as
    // the caller goes on calling.
    caster(e)->y = target(e)->y;
    caster(e)->vx = 0;
    lift(e, 45, 40);
}
// The part that is common to the cuts on a hanging target. The arc of the swing is left to the
// callers, since it differs with the level.
void cutInAir(E& e) {
    e.addSound(Sound_Key::SOUND_EFF_CHEM);
    shakeScreenSometimes(e);
    knockBack(e, moderatelyBack);
    showOnTarget(e, End::END_SWORDMAN_3);
    show(e, End::END_PARTICAL_VL, 2, blade(e, 20, -5));
}

// The throw starts at tick 1, so the target hangs from tick 7 on and both cuts, at ticks 8 and 12,
// meet it in the air. After tick 14 the heights are no longer renewed, and only the whirlwinds go
// on.
void updateSwordman_S1_L3_SHORT(E& e) {
    if (endAndLandIfOver(e)) return;
    const bool isLevel3 = e.typeEffect == E::EFF_SWORDMAN_S1_L3;
    // At level 3 the whirlwind stays where it stopped for 5 ticks. At the other levels it stays
    // for 7 and climbs 4 pixels a tick.
    moveWhirlwinds(e, isLevel3 ? 5 : 7, isLevel3 ? 0 : 4);
    if (e.f > 14) return;
    throwTargetUp(e, 1, true /* swordmanRunsToTarget */);
    if (atTick(e, {8, 12})) {
        cutInAir(e);
        if (e.typeEffect == E::EFF_SWORDMAN_S1_L5)
            show(e, End::END_SWORDMAN_S1_L5, 0, blade(e, 20, 0));
        else
            swing(e, isLevel3 ? 1 : -1, blade(e, 20, -5));
    }
    // The whirlwind is shot after moveWhirlwinds() has run, so it makes its first move on the next
    // tick.
    if (e.f == 1) shoot(e, spotOf(target(e)));  // a whirlwind
}

void updateSwordman_S1_L6(E& e) {
    if (endAndLandIfOver(e)) {
        // endAndLandIfOver() leaves this flag alone, so it is cleared here to make sure that the
        // swordman can be seen when the skill is over.
        caster(e)->isTanHinh = false;
        return;
    }
    // The whirlwind of this level flies on past the target. Putting it back after the flight would
    // make it jump.
    moveWhirlwinds(e, 7, 4, false /* putAtTargetAfterFlight */);
    if (e.f <= 14) throwTargetUp(e, 1, false /* swordmanRunsToTarget */);
    if (atTick(e, {8, 12})) cutInAir(e);
    if (e.f == 1) {
        // The shot is aimed from the effect's x at the target's own height, which makes its flight
        // level. Then it is moved to the target, so it starts there and keeps the speed that was
        // worked out for the way to it.
        put(*shoot(e, {e.x, target(e)->y}), spotOf(target(e)));  // a whirlwind
        show(e, End::END_SWORDMAN_XOAY_NUOC, 0, spotOf(caster(e)) + forward(e, -5, 22));
    }
    eachFlyingShot(e, e.VecSubEff, lastTickBeforeStreaks, moveShot);
}

// Two cuts on the ground come at ticks 5 and 10. The one at tick 22 goes with the throw that began
// at tick 21, and three more, at 37, 42 and 47, strike the target while it hangs.
void updateSwordmanS1_New(E& e) {
    if (endAndLandIfOver(e)) return;
    moveWhirlwinds(e, 10, 0);
    throwTargetUp(e, 21, true /* swordmanRunsToTarget */);
    if (e.f == 12) showGatheringLines(e, middle(caster(e)));
    if (e.f == 22) e.addSound(Sound_Key::SOUND_EFF_SWORDMAN_GONG);
    // The steps above must run on every tick, so they stand before this return. What follows
    // belongs to the six cuts.
    if (!atTick(e, {5, 10, 22, 37, 42, 47})) return;
    e.addSound(Sound_Key::SOUND_EFF_CHEM);
    if (atTick(e, {5, 22, 37})) shakeScreenSometimes(e);
    // Later cuts need no push of their own, because throwTargetUp() makes the hanging target
    // flinch on every tick.
    if (e.f <= 22) knockBack(e, upOnly);
    showOnTarget(e, atTick(e, {22, 47}) ? End::END_SWORDMAN_7 : End::END_SWORDMAN_3);
    if (e.f == 22) {
        swing(e, 1, {e.x + ahead(e, 20), blade(e, 20, -5).y});
        shoot(e, spotOf(target(e)));  // a whirlwind
    } else if (atTick(e, {10, 42})) {
        swing(e, 2, blade(e, 30, 5));
    } else {
        swing(e, 1, blade(e, 20, -5));
    }
}

// Draws the whirlwinds, which grow out of the ground in their first two ticks.
void paintWhirlwinds(E& e, mGraphics& g) {
    const auto& sheet = e.fraImgEff;
    each<Point_Focus>(e.VecEff, [&](const auto& wind) {
        // A third of the height is there at once, and another third is added per tick. A sheet
        // with frames 70 pixels high gives 23, 46 and 69 pixels, and then min() holds it at 70.
        const int whole = sheet->frameHeight, high = std::min(whole, whole / 3 + wind->f * whole / 3);
        // Without imgFrame there is no image to cut a region from, so the whole sheet is handed to
        // draw() instead.
        if (!sheet->imgFrame) return draw(g, sheet, 0, spotOf(wind), 0, anchorFoot);
        // The frames lie one below the other, and the lowest `high` rows of the frame are taken.
        // For frame 1 of 70 pixels and a height of 23, the region starts at 2 * 70 - 23 = 117. As
        // it is anchored at the foot, the whirlwind seems to grow upwards.
        g.drawRegion(sheet->imgFrame, 0, (looped(sheet, wind->f) + 1) * whole - high, sheet->frameWidth, high, 0,
                     float(wind->x), float(wind->y), anchorFoot);
    });
    // The limit is the same as in updateSwordman_S1_L6(), so the streaks appear when they begin to
    // move. The other kinds with this painter add no streaks and load no fraImgSub2Eff, so
    // VecSubEff must stay empty for them.
    eachFlyingShot(e, e.VecSubEff, lastTickBeforeStreaks,
                   [&](const auto& streak) { drawLooped(g, e.fraImgSub2Eff, e.f, spotOf(streak), e.Dir); });
}

// -- Second skill: two cuts; at the second level a dash; at higher levels cuts from changing sides -------------------

void vanishIntoDash(E& e) {
    // Every path that ends a dash has to call comeOutOfDash(), or the swordman would keep both the
    // flag and the pause.
    caster(e)->isTanHinh = true;
    setCastPaused(e, true);
}
void comeOutOfDash(E& e) {
    caster(e)->isTanHinh = false;
    setCastPaused(e, false);
}

void updateSwordmanS2_L1_NEW(E& e) {
    // Each swing is followed one tick later by its hit: 1 by 2, and 4 by 5. The two hits face
    // opposite ways.
    if (atTick(e, {1, 4})) e.addSound(Sound_Key::SOUND_EFF_CHEM);
    if (e.f == 1) swing(e, 0, blade(e, 0, 0));
    if (e.f == 4) swing(e, 1, blade(e, 10, 0));
    if (atTick(e, {2, 5}))
        showFacing(e, End::END_SWORDMAN_8, 1, spotOf(target(e)),
                   e.f == 2 ? MainObject::DIR_LEFT : MainObject::DIR_RIGHT);
    endWhenTicksOver(e);
}

// The dash is 90 pixels long, however near the target is. Only an obstacle ends it earlier.
void createSwordman8(E& e) {
    // The effect has to stand at the swordman before the angle is taken, because the angle and the
    // goal both count from the effect. getcos() and getsin() are scaled by 1000: for a target
    // straight to the right, 1000 * 90 / 1000 gives a goal 90 pixels to the right.
    e.fraImgEff = stripWithLowGraphicsVersion(8, 40, 47, 40, 47);
    put(e, spotOf(caster(e)));
    e.vMax = 20;
    const int angle = CRes::angle(target(e)->x - e.x, target(e)->y - e.y);
    e.toX = e.x + CRes::getcos(angle) * 90 / 1000;
    e.toY = e.y + CRes::getsin(angle) * 90 / 1000;
    // The table lists this kind with 0 ticks, so the length of the dash has to come from the
    // flight.
    flyTo(e, goal(e));
    vanishIntoDash(e);
}
void updateSwordman8(E& e) {
    const auto& swordman = caster(e);
    // The tile one step ahead is looked up before the swordman moves there. If he cannot enter it,
    // his speed becomes 0 for this tick, but the effect still runs to its last tick, and the cut
    // comes then.
    const bool runs =
        !areTicksOver(e) && !LoadMap::Tile_Stand(GameCanvas::loadmap->getTile(swordman->x + e.vx, swordman->y + e.vy));
    swordman->vx = runs ? e.vx : 0;
    swordman->vy = runs ? e.vy : 0;
    // When the ticks are over, `runs` is false, so the speed has already been cleared above before
    // the dash is closed.
    if (!areTicksOver(e)) return;
    comeOutOfDash(e);
    e.addSound(Sound_Key::SOUND_EFF_CHEM_MANH);
    knockBack(e, farBack);
    show(e, End::END_SWORDMAN_8, 0, spotOf(target(e)));
    show(e, End::END_EFFECT_SKILL_1, 0, middle(swordman) + forward(e, 30));
    e.removeEff();
}
void paintSwordman8(E& e, mGraphics& g) {
    // The picture follows the swordman and not the effect, since an obstacle may have stopped him.
    drawLooped(g, e.fraImgEff, e.f, spotOf(caster(e)) + Spot{0, 5}, e.Dir, anchorFoot);
}

void createSwordman_New2_SHORT(E& e) {
    e.fraImgEff = stripWithLowGraphicsVersion(8, 40, 47, 40, 47);
    e.vMax = 12;
}
// The dances with this opening make their first cut later than the short one, which leaves time
// for the sound and the gathering lines.
void unsheathe(E& e) {
    e.vMax = 12;
    e.addSound(Sound_Key::SOUND_EFF_SWORDMAN_GONG);
    showGatheringLines(e, here(e));
}
void createSwordman_New2(E& e) {
    createSwordman_New2_SHORT(e);
    unsheathe(e);
}
// The first sheet holds the two frames of vanishing, and the second one the crescents.
// paintDance() expects them in these two fields.
void createSwordmanS2_L6(E& e) {
    e.fraImgEff = strip(413, 91, 73);
    e.fraImgSubEff = stripOfFrames(415, 3);
    unsheathe(e);
}

// The cuts from changing sides are called a dance here. The short dance leaves out the first ten ticks.
int danceTick(const E& e) { return e.typeEffect == E::EFF_SWORDMAN_S2_L3_SHORT_OLD ? e.f + 10 : e.f; }
void flicker(E& e) {
    const int tick = danceTick(e);
    // The swordman is hidden at ticks 13 to 19, 23 to 25, 29 to 31 and 35 to 37. At tick 26, (26 -
    // 23) % 6 is 3, so he can be seen. The cuts of the full dance at 20, 26 and 32 thus fall on
    // the ticks at which he appears.
    caster(e)->isTanHinh = (tick >= 13 && tick <= 19) || (tick >= 23 && tick <= 37 && (tick - 23) % 6 < 3);
}
// The target hops, and each cut takes the swordman and the target higher.
void climb(E& e) {
    const int tick = danceTick(e);
    if (tick == 17) {
        caster(e)->y = target(e)->y;
        e.giatocFly = 8;
    }
    // The hop adds 8, 4 and 2 pixels, 14 in all, just before the fixed heights take over.
    if (tick >= 17 && tick <= 19) {
        target(e)->dy += e.giatocFly;
        e.giatocFly /= 2;
    }
    if (tick < 20 || tick > 32) return;
    // The whole-number division makes steps: ticks 20 to 25 give 20 pixels, 26 to 31 give 30, and
    // 32 gives 40. The swordman stays 5 pixels lower than the target.
    const int high = 20 + (tick - 20) / 6 * 10;
    lift(e, high, high - 5);
}
// Makes cut number 0, 1 or 2. The swordman stands `gap` pixels from the target, at cut 1 on its other side.
void cutFromSide(E& e, int number, int gap) {
    // The turn must come before the move, because forward() follows the way the effect faces. With
    // the goal at x 100 and the effect facing right, cut 0 with a gap of 20 puts the swordman at
    // 80. After the turn, cut 1 with a gap of 30 puts him at 130, facing left. Callers work out
    // the arc afterwards, from his new place.
    e.addSound(Sound_Key::SOUND_EFF_CHEM);
    if (number < 2) shakeScreenSometimes(e);
    if (number > 0) turnAbout(e);
    // The goal is half-way up the target, so half the target's height is added to bring the
    // swordman's feet to the ground.
    put(*caster(e), goal(e) + forward(e, -gap, target(e)->hOne / 2 /* down */));
    knockBack(e, upOnly);
    showOnTarget(e, number < 2 ? End::END_SWORDMAN_3 : End::END_SWORDMAN_7);
}
// The goal is moved to the present place as well, so no old goal is left to run to. A second call
// changes nothing, which lets runBackAtTick() call this tick after tick.
void halt(const Ref<MainObject>& obj) {
    obj->vx = obj->vy = 0;
    obj->toX = obj->x;
    obj->toY = obj->y;
}
// Swaps the start and the goal of the effect and lets the swordman run back to where the skill
// began. It has to come after the last cut, because cutFromSide() takes goal(e) for the target's
// place.
void runBackAtTick(E& e, int tick) {
    const auto& swordman = caster(e);
    if (e.f == tick) {
        turnAbout(e);
        // (x, y) and (toX, toY) are half-way up the figures. The swordman runs on the ground below them.
        e.setPosition(e.toX, e.toY + target(e)->hOne / 2, e.x, e.y + swordman->hOne / 2);
        put(*swordman, here(e) + forward(e, -20));
        lift(e, 0, 0);
        // The new Point_Focus is used just to get a speed. It is put in no list, so it is neither
        // moved nor drawn.
        const auto run = e.create_Speed(e.toX - swordman->x, e.toY - swordman->y, make<Point_Focus>());
        swordman->vx = run->vx;
        swordman->vy = run->vy;
        swordman->toX = e.toX;
        swordman->toY = e.toY;
    }
    // The swordman stops when less than one step is left. Waiting for a distance of exactly 0
    // could let him run past the goal.
    if (e.f > tick && MainObject::getDistance(swordman->x, swordman->y, swordman->toX, swordman->toY) < e.vMax)
        halt(swordman);
}
// The dances also call this when they end because the target has left the map. The sound is played
// even then, but the hit needs a target.
void lastCut(E& e) {
    e.addSound(Sound_Key::SOUND_EFF_CHEM_MANH);
    if (!isTargetOnMap(e)) return;
    knockBack(e, farBack);
    showOnTarget(e, End::END_SWORDMAN_7);
}
// The dance can be broken off while flicker() has the swordman hidden, or while he runs back. That
// is why both his speed and isTanHinh are reset here.
void endDance(E& e, int look) {
    show(e, End::END_SWORDMAN_8, look, spotOf(target(e)));
    halt(caster(e));
    caster(e)->isTanHinh = false;
    e.removeEff();
}

// Levels 3, 4 and 5 share this method. Level 4 has no flag of its own and gets the remaining
// choices, and so would a further kind that used it.
void updateSwordmanS2_New(E& e) {
    const bool isLevel3 = e.typeEffect == E::EFF_SWORDMAN_S2_L3, isLevel5 = e.typeEffect == E::EFF_SWORDMAN_S2_L5;
    if (areTicksOver(e) || !isTargetOnMap(e)) {
        lastCut(e);
        return endDance(e, isLevel3 ? 0 : isLevel5 ? 3 : 2);
    }
    flicker(e);
    climb(e);
    if (atTick(e, {20, 26, 32})) {
        constexpr int pixelsToTarget[] = {2, 30, 20}, pixelsToArc[] = {10, 15, 10};
        // Ticks 20, 26 and 32 give the numbers 0, 1 and 2. At tick 26 the gap is 30 and the look
        // 2, which becomes -2 above level 3, with the arc 15 pixels ahead and 5 below.
        const int number = (e.f - 20) / 6, look = number == 1 ? 2 : 1;
        cutFromSide(e, number, pixelsToTarget[number]);
        // At level 3, the arc of the swing is shown at the target.
        const Spot spot = blade(e, isLevel3 ? pixelsToTarget[number] : pixelsToArc[number], number == 1 ? 5 : -5);
        swing(e, isLevel3 ? look : -look, spot);
        if (isLevel5 && number == 0) show(e, End::END_SWORDMAN_S2_L5, 0, spot);
    }
    runBackAtTick(e, 38);
}

// Its ticks run 10 behind danceTick(), so the cuts at 10, 16 and 22 are the dance's 20, 26 and 32,
// and flicker() and climb() fit them without change.
void updateSwordmanS2_New_SHORT(E& e) {
    if (areTicksOver(e) || !isTargetOnMap(e)) {
        show(e, End::END_SWORDMAN_8, 0, spotOf(caster(e)) + forward(e, 30, -5));
        show(e, End::END_PARTICAL_VL, 3, spotOf(caster(e)) + forward(e, 30, -35));
        return endDance(e, 0);
    }
    flicker(e);
    climb(e);
    if (!atTick(e, {10, 16, 22})) return;
    const bool isLow = e.f == 16;
    cutFromSide(e, (e.f - 10) / 6, isLow ? 30 : 20);
    swing(e, isLow ? 2 : 1, isLow ? blade(e, 30, 5) : blade(e, 20, -5));
    // The third cut is also the last one, so its target gets the push far back on top of the push
    // up.
    if (e.f == 22) lastCut(e);
}

// The two sorts of crescents. A crescent's field `frame` holds its sort, not a frame of the sheet.
constexpr int uprightCrescent = 2, flatCrescent = 3;
// Shows two crescents where the sword has cut. Upright ones rise, flat ones slide to the left.
void createSkillSwordman2(E& e, bool isFlat, Spot spot) {
    // The second crescent lies 15 pixels below the first if they are flat, and 15 pixels ahead of
    // it if they are upright.
    for (int i = 0; i < 2; i++) {
        const auto crescent = add(e.VecEff, spot + (isFlat ? Spot{0, 15 * i} : forward(e, 15 * i)));
        crescent->frame = isFlat ? flatCrescent : uprightCrescent;
        crescent->vx = isFlat ? -5 : 0;
        crescent->vy = isFlat ? 0 : -7;
        crescent->fRe = 4;
        crescent->dis = CRes::random(2) * 2;  // TRANS_NONE or TRANS_MIRROR
    }
}
// This dance makes its cuts at the plain ticks 10, 16 and 22 but uses the same flicker(). The
// second cut therefore falls in the time when the swordman is hidden, and its crescents show it.
void updateSwordmanS2_L6(E& e) {
    if (areTicksOver(e) || !isTargetOnMap(e)) {
        lastCut(e);
        return endDance(e, 4);
    }
    flicker(e);
    if (e.f == 17) caster(e)->y = target(e)->y;
    if (during(e, 16, 25)) {
        // Sets its own heights in place of climb(): 30 pixels up to tick 21, a jump to 40 for the
        // last cut at tick 22, then 20. runBackAtTick() brings both figures down at tick 28.
        const int high = e.f < 22 ? 30 : e.f == 22 ? 40 : 20;
        lift(e, high, high - 5);
    }
    if (atTick(e, {10, 16, 22})) {
        cutFromSide(e, (e.f - 10) / 6, e.f == 16 ? 30 : 20);
        createSkillSwordman2(e, e.f != 16, goal(e) + Spot{randomSigned(4), -20});
    }
    runBackAtTick(e, 28);
    moveAndDropOld(e.VecEff);
}

void paintDance(E& e, mGraphics& g) {
    // These are the first ticks of the hidden spans in flicker(), and each span starts with two
    // frames of vanishing. If the spans there change, this list has to change too.
    for (const int tickOfVanishing : {13, 23, 29, 35})
        if (const int frame = danceTick(e) - tickOfVanishing; frame == 0 || frame == 1)
            draw(g, e.fraImgEff, frame, spotOf(caster(e)) + Spot{0, -10}, e.Dir, anchorFoot);
    // Only createSkillSwordman2() fills VecEff for this painter. The other dances leave it empty
    // and so can do without fraImgSubEff.
    each<Point>(e.VecEff, [&](const auto& crescent) {
        const bool isUpright = crescent->frame == uprightCrescent;
        draw(g, e.fraImgSubEff, 2, spotOf(crescent), isUpright ? mGraphics::TRANS_ROT90 : crescent->dis);
    });
}

// -- Third skill: cuts that strike all targets -----------------------------------------------------------------------

// Moves the effect to the swordman's blade, where the effect is drawn.
void moveToBlade(E& e) { put(e, here(e) + forward(e, 15, -5)); }
// Places the wind of the blade. The two numbers are the x of its left edge, counted from the effect.
void placeWind(E& e, int ifFacingLeft, int ifFacingRight) {
    // The sheet of the wind is 22 pixels high and is drawn from its top left corner, so 22 pixels
    // above the swordman's y puts its lower edge on his ground line. Callers place the wind before
    // moveToBlade(), since that shifts the x from which the numbers count.
    setSaved(e, {e.x + (e.Dir == MainObject::DIR_RIGHT ? ifFacingRight : ifFacingLeft), caster(e)->y - 22});
}
void mark(const Ref<MainObject>& obj) {
    GameScreen::addEffectEnd_ObjTo(End::END_FOCUS_TOUCH, 0, obj->x, obj->y, obj->ID, obj->typeObject, 0, {});
}
// Gives the warning before the hits: the targets are marked together at tick 15, and the first hit
// or gust comes at tick 21 or later.
void takeAim(E& e) {
    if (atTick(e, {13, 20})) e.addSound(Sound_Key::SOUND_EFF_CHEM_XOAY);
    if (e.f == 15) eachTarget(e, mark);
}
// Sends a gust to one target after the other. Each gust shakes its target in the air for `stay` ticks.
void sendGusts(E& e, int first, int stay) {
    // One gust leaves on every third tick, for example at 21, 24 and 27, until nextTarget() has no
    // more to give. The gust keeps its target in objMain, because by the time it arrives
    // nextTarget() has moved on.
    if (e.f >= first && e.f % 3 == 0)
        if (const auto obj = nextTarget(e)) shoot(e, e.VecEff, {e.x, caster(e)->y}, spotOf(obj))->objMain = obj;
    dropIf<Point_Focus>(e.VecEff, [&](const auto& gust) {
        gust->update_Vx_Vy();
        // Counts the ticks since the gust arrived. At 0 the target is pushed and the gust stops at
        // its feet. After that a new random height on each tick makes the shaking, and the target
        // flinches for the first three ticks.
        const int since = gust->f - gust->fRe;
        if (since == 0) {
            e.setAva(moderatelyBack, gust->objMain);
            stopAtFeet(gust, gust->objMain);
        }
        if (since > 0) gust->objMain->dy = CRes::random(20, 30);
        if (since > 0 && since < 4) e.setAva(flinchOnly, gust->objMain);
        return since >= stay;
    });
}

void createSwordmanS3_L1_New(E& e) {
    e.fraImgEff = strip(165, 27, 50);
    unsheathe(e);
    moveToBlade(e);
}
void update_Swordman_s3_l1_New(E& e) {
    takeAim(e);
    // The first level sends no gusts: it strikes every target on the same tick.
    if (e.f == 23)
        eachTarget(e, [&](const auto& obj) {
            show(e, End::END_SWORDMAN_4, 0, middle(obj));
            e.setAva(upOnly, obj);
        });
    endWhenTicksOver(e);
}
void paintSwordmanS3_L1(E& e, mGraphics& g) {
    if (e.f >= 13) drawLooped(g, e.fraImgEff, e.f / 2, here(e), e.Dir);
}

void createSwordmanS3_L2_New(E& e) {
    e.fraImgEff = strip(165, 27, 50);
    e.fraImgSubEff = strip(167, 78, 22);
    e.fraImgSub2Eff = strip(166, 50, 60);
    unsheathe(e);
    // Must come before moveToBlade(), which would shift the wind by another 15 pixels.
    placeWind(e, 15, -63);
    moveToBlade(e);
}
void update_Swordman_s3_l2_New(E& e) {
    takeAim(e);
    sendGusts(e, 21, 8);
    endWhenTicksOver(e);
}
// Two frames take turns, two ticks each: tick 16 gives 16 / 2 % 2 = 0, and tick 18 gives 1.
void paintWind(E& e, mGraphics& g) { draw(g, e.fraImgSubEff, e.f / 2 % 2, saved(e), e.Dir, 0); }
void paintSwordmanS3_L2(E& e, mGraphics& g) {
    if (e.f >= 16) {
        drawLooped(g, e.fraImgEff, e.f / 2, here(e), e.Dir);
        paintWind(e, g);
    }
    paintGusts(e, g);
}

void createSwordmanLv3(E& e) {
    faceAsCaster(e);
    const bool isLevel6 = e.typeEffect == E::EFF_SWORDMAN_S3_L6;
    e.fraImgEff = e.typeEffect == E::EFF_SWORDMAN_S3_L3 ? strip(165, 27, 50) : grid(isLevel6 ? 421 : 280, 50, 74, 2);
    e.fraImgSubEff = strip(167, 78, 22);
    // This field has two uses: at level 6 it holds the gusts for paintGusts(), at the lower levels
    // a part of the slashes.
    e.fraImgSub2Eff = isLevel6 ? stripOfFrames(409, 4) : strip(16, 55, 55);
    e.fraImgSub3Eff = strip(17, 55, 55);
    e.fraImgSub4Eff = stripWithLowGraphicsVersion(8, 40, 47, 40, 47);
    e.vMax = 12;
    // Remembers where the swordman stood, because runAndVanish() moves him and comeBack() needs
    // the place.
    e.xArchor = caster(e)->x;
    e.yArchor = caster(e)->y;
    caster(e)->dy = 0;
    placeWind(e, -5, -73);
    moveToBlade(e);
}
void runAndVanish(E& e) {
    const auto& swordman = caster(e);
    setSaved(e, saved(e) + Spot{e.vx, 0});  // the wind of the blade moves with the effect
    // The run lasts from here to tick 14. The wind is shifted 8 pixels on each of the ticks 7 to
    // 14, 64 in all.
    if (e.f == 6) e.vx = swordman->vx = ahead(e, 8);
    if (e.f == 10 && !GameCanvas::lowGraphic && is(e, {E::EFF_SWORDMAN_S3_L5, E::EFF_SWORDMAN_S3_L6}))
        show(e, End::END_SWORDMAN_S3_L5, e.typeEffect == E::EFF_SWORDMAN_S3_L6, spotOf(swordman) + Spot{0, 10});
    if (atTick(e, {12, 14})) swordman->isTanHinh = true;
    if (e.f == 14) e.vx = swordman->vx = 0;
    if (e.f == 20) eachTarget(e, [&](const auto& obj) { show(e, End::END_PARTICAL_VL, 1, middle(obj)); });
}
void comeBack(E& e) {
    const auto& swordman = caster(e);
    // The turn comes first, since placeWind() and moveToBlade() depend on the new direction. With
    // a wind 78 pixels wide, the numbers are mirror images: it reaches from -63 to 15 when facing
    // right and from -15 to 63 when facing left.
    if (e.f == 24) {
        turnAbout(e);
        put(*swordman, {e.xArchor, e.yArchor});
        put(e, middle(swordman));
        placeWind(e, -15, -63);
        moveToBlade(e);
    }
    if (e.f == 26) swordman->isTanHinh = false;
}
// VecEff holds slashes or gusts, depending on the update method, and the last cut goes to the
// targets that have one. A target whose turn did not come gets none.
void endWithLastCuts(E& e) {
    e.addSound(Sound_Key::SOUND_EFF_CHEM_MANH);
    e.addVir(10, 5, 10, true);
    each<Point>(e.VecEff, [&](const auto& slash) {
        show(e, End::END_SWORDMAN_14, e.typeEffect == E::EFF_SWORDMAN_S3_L4, spotOf(slash));
        e.setAva(moderatelyBack, slash->obj);
    });
    each<Point_Focus>(e.VecEff, [&](const auto& gust) {
        show(e, End::END_SWORDMAN_14, 2, spotOf(gust) + Spot{0, -gust->objMain->hOne / 2});
        e.setAva(moderatelyBack, gust->objMain);
    });
    e.removeEff();
}
void update_Swordman_s3_l3_New(E& e) {
    if (areTicksOver(e)) return endWithLastCuts(e);
    runAndVanish(e);
    if (e.f == 20) eachTarget(e, mark);
    // The first slash comes at tick 18, the next ones at 21, 24 and 27.
    if (e.f > 15 && e.f % 3 == 0)
        if (const auto obj = nextTarget(e)) add(e.VecEff, middle(obj))->obj = obj;  // a slash on the target
    // The slashes are moved by hand so that they stay on targets that walk. Their `f` must be
    // counted here, as the painter picks the frames by it.
    each<Point>(e.VecEff, [](const auto& slash) {
        slash->f++;
        put(*slash, middle(slash->obj));
    });
    comeBack(e);
}
void update_Swordman_s3_l6(E& e) {
    if (areTicksOver(e)) return endWithLastCuts(e);
    runAndVanish(e);
    // As `stay` is the length of the whole effect, no gust is dropped before the end, and
    // endWithLastCuts() still finds each of them.
    sendGusts(e, 12, e.fRemove);
    comeBack(e);
}
void paintSwordmanLv3(E& e, mGraphics& g) {
    if (during(e, 9, 11) || during(e, 24, 26)) draw(g, e.fraImgSub4Eff, 0, spotOf(caster(e)), e.Dir, anchorFoot);
    // The swordman is hidden for most of this time and is put back at tick 24, so neither blade
    // nor wind is drawn.
    if (!during(e, 12, 25)) {
        // The fifth and sixth levels use the second column of the sheet.
        const bool isHigh = is(e, {E::EFF_SWORDMAN_S3_L5, E::EFF_SWORDMAN_S3_L6});
        if (e.typeEffect == E::EFF_SWORDMAN_S3_L3)
            drawLooped(g, e.fraImgEff, e.f / 2, here(e), e.Dir);
        else
            draw(g, e.fraImgEff, e.f / 2 % 2 + (isHigh ? 2 : 0), here(e) + Spot{5 * e.am_duong, 0}, e.Dir);
        paintWind(e, g);
    }
    paintGusts(e, g);
    // Two pictures overlap: the first runs up to age 5 with the frames 0 to 2, the second from age
    // 3 to 8. At age 4 the frames are 2 and 0.
    each<Point>(e.VecEff, [&](const auto& slash) {
        if (slash->f >= 3 && slash->f <= 8) draw(g, e.fraImgSub2Eff, (slash->f - 3) / 2, spotOf(slash), e.Dir);
        if (slash->f <= 5) draw(g, e.fraImgSub3Eff, slash->f / 2, spotOf(slash), e.Dir);
    });
}

// -- At sea: cuts that fly -------------------------------------------------------------------------------------------

void doubleSwing(E& e, int up) {
    e.addSound(Sound_Key::SOUND_EFF_SWORDMAN_HET);
    const Spot spot{e.x, middle(caster(e)).y - up - 10};
    swing(e, 0, spot);
    swing(e, 1, spot + forward(e, 20));
}
void sendCut(E& e, int look) {
    // The cut is sent one tick after the swing that belongs to it, and its direction is worked out
    // anew from where both figures stand then.
    if (isTargetOnMap(e))
        showWithTarget(e, End::END_SWORDMAN_9, look, blade(e, 18, 0), target(e),
                       directionFromTo(spotOf(caster(e)), spotOf(target(e))));
}
void endAtSea(E& e) {
    // Must come before endWhenTicksOver(), which removes the effect.
    if (areTicksOver(e)) show(e, End::END_CHEF_1, 0, goal(e));
    endWhenTicksOver(e);
}
void updateSwordmanSea1(E& e) {
    if (e.f == 1) showGatheringLines(e, middle(caster(e)));
    if (e.f == 11) doubleSwing(e, 0);
    if (e.f == 12) sendCut(e, 0);
    endAtSea(e);
}
void updateSwordmanSea2(E& e) {
    if (e.f == 7) showGatheringLines(e, spotOf(caster(e)) + Spot{0, -caster(e)->hOne});
    if (atTick(e, {4, 16})) doubleSwing(e, 0);
    if (atTick(e, {5, 17})) sendCut(e, 1);
    endAtSea(e);
}
void createSwordman4(E& e) { e.fraImgEff = strip(88, 32, 70); }
void updateSwordmanSea3(E& e) {
    if (atTick(e, {4, 10})) showGatheringLines(e, middle(caster(e)));
    // Rises 14 pixels a tick to 56 at tick 4, stays there to tick 13, and sinks by the same steps
    // to 0 at tick 17. It is set before the swings, because doubleSwing() takes this height for
    // its arcs.
    if (during(e, 1, 17)) caster(e)->dy = 14 * std::min({e.f, 4, 17 - e.f});
    if (atTick(e, {5, 11})) doubleSwing(e, caster(e)->dy);
    if (atTick(e, {6, 12}) && isTargetOnMap(e)) {
        shakeScreenSometimes(e);
        sendCut(e, 2);
    }
    if (areTicksOver(e)) caster(e)->dy = 0;
    endAtSea(e);
}
void paintSwordmanSea3(E& e, mGraphics& g) {
    if (during(e, 1, 12)) drawLooped(g, e.fraImgEff, e.f / 2, spotOf(caster(e)), 0, anchorFoot);
}

// -- A run and a leap to the target ----------------------------------------------------------------------------------

void createSwordman1(E& e) {
    e.fraImgEff = strip(10, 40, 47);
    // The run stops 24 pixels before the target. A distance of 100 is run in 5 ticks of 20 pixels,
    // and one of 20 in 4 ticks of 5. If the swordman is already that near, he stands for one tick.
    // The number of ticks in the table is therefore 0.
    const int distance = CRes::abs(caster(e)->x - target(e)->x) - 24;
    e.fRemove = distance > 26 ? 5 : distance > 0 ? distance / 5 : 1;
    e.vx = ahead(e, distance > 26 ? distance / 5 : distance > 0 ? 5 : 0);
}
void updateSwordman1(E& e) {
    const auto& swordman = caster(e);
    const bool runs = !areTicksOver(e);
    swordman->isTanHinh = runs;
    swordman->Action = runs ? MainObject::AC_FIRE : MainObject::AC_STAND;
    swordman->vx = runs ? e.vx : 0;
    if (runs) return;
    show(e, End::END_SWORDMAN_1, 0, here(e) + forward(e, -20));
    show(e, End::END_SWORDMAN_2, 0, goal(e) + Spot{0, 25});
    e.removeEff();
}

void createSwordman2(E& e) {
    e.fraImgEff = strip(10, 40, 47);
    e.fraImgSubEff = strip(11, 40, 50);
    // The goal is pulled back so that the swordman ends up 30 pixels before the target.
    e.toX -= ahead(e, 30);
    vanishIntoDash(e);
}
void updateSwordman2(E& e) {
    // A small sway for the painter alone: -3 and 0 before the jump, then 0 and -3 at ticks 6 and
    // 7.
    if (e.f < 2) e.xplus = 3 * e.f - 3;
    if (e.f == 4) {
        // Must come before put(), as it reports the way from the old place to the new one. Half
        // the height of a frame turns the goal's y into that of the feet.
        if (isMine(e)) e.sendMove(e.x, e.toX, e.y, e.toY + e.fraImgEff->frameHeight / 2);
        put(e, goal(e));
    }
    if (e.f >= 6) e.xplus = 18 - 3 * e.f;
    if (!areTicksOver(e)) return;
    // The swordman is released before the target is looked for, so he comes out of the dash even
    // if the target has left the map.
    comeOutOfDash(e);
    if (isTargetOnMap(e)) show(e, End::END_SWORDMAN_2, 0, spotOf(target(e)) + Spot{0, 25});
    show(e, End::END_SWORDMAN_1, 0, here(e) + forward(e, 10, -25));
    e.removeEff();
}
void paintSwordman2(E& e, mGraphics& g) {
    const Spot spot = here(e) + Spot{e.xplus, 0};
    // The second sheet covers the jump at tick 4. The truth value serves as the frame: 0, 1, 1, 0
    // at ticks 2 to 5.
    if (during(e, 2, 5))
        draw(g, e.fraImgSubEff, during(e, 3, 4), spot, 0);
    else
        drawLooped(g, e.fraImgEff, e.f, spot, e.Dir);
}

// Each row gives the kind, its length in ticks and the methods that create, update and draw it. A
// length of 0 means that the creator works it out. Methods shared by several rows tell the levels
// apart by typeEffect, so a new row falls into their last `else`.
constexpr SkillKind kinds[] = {
    {E::EFF_SWORDMAN_S1_L1, 12, nullptr, updateSwordman3},
    {E::EFF_SWORDMAN_S1_L2, 15, nullptr, updateSwordman3},
    {E::EFF_SWORDMAN_S1_L3_OLD, 50, createSwordman_S1_L3_SHORT, updateSwordmanS1_New, paintWhirlwinds},
    {E::EFF_SWORDMAN_S1_L3, 16, createSwordman_S1_L3_SHORT, updateSwordman_S1_L3_SHORT, paintWhirlwinds},
    {E::EFF_SWORDMAN_S1_L4, 18, createSwordman_S1_L3_SHORT, updateSwordman_S1_L3_SHORT, paintWhirlwinds},
    {E::EFF_SWORDMAN_S1_L5, 18, createSwordman_S1_L3_SHORT, updateSwordman_S1_L3_SHORT, paintWhirlwinds},
    {E::EFF_SWORDMAN_S1_L6, 20, createSwordman_S1_L6, updateSwordman_S1_L6, paintWhirlwinds},

    {E::EFF_SWORDMAN_S2_L1, 6, nullptr, updateSwordmanS2_L1_NEW},
    {E::EFF_SWORDMAN_S2_L2, 0, createSwordman8, updateSwordman8, paintSwordman8},
    {E::EFF_SWORDMAN_S2_L3_SHORT_OLD, 24, createSwordman_New2_SHORT, updateSwordmanS2_New_SHORT, paintDance},
    {E::EFF_SWORDMAN_S2_L3, 44, createSwordman_New2, updateSwordmanS2_New, paintDance},
    {E::EFF_SWORDMAN_S2_L4, 44, createSwordman_New2, updateSwordmanS2_New, paintDance},
    {E::EFF_SWORDMAN_S2_L5, 44, createSwordman_New2, updateSwordmanS2_New, paintDance},
    {E::EFF_SWORDMAN_S2_L6, 34, createSwordmanS2_L6, updateSwordmanS2_L6, paintDance},

    {E::EFF_SWORDMAN_S3_L1, 30, createSwordmanS3_L1_New, update_Swordman_s3_l1_New, paintSwordmanS3_L1},
    {E::EFF_SWORDMAN_S3_L2, 36, createSwordmanS3_L2_New, update_Swordman_s3_l2_New, paintSwordmanS3_L2},
    {E::EFF_SWORDMAN_S3_L3, 30, createSwordmanLv3, update_Swordman_s3_l3_New, paintSwordmanLv3},
    {E::EFF_SWORDMAN_S3_L4, 30, createSwordmanLv3, update_Swordman_s3_l3_New, paintSwordmanLv3},
    {E::EFF_SWORDMAN_S3_L5, 30, createSwordmanLv3, update_Swordman_s3_l3_New, paintSwordmanLv3},
    {E::EFF_SWORDMAN_S3_L6, 30, createSwordmanLv3, update_Swordman_s3_l6, paintSwordmanLv3},

    {E::EFF_SWORDMAN_SEA_L1, 15, nullptr, updateSwordmanSea1},
    {E::EFF_SWORDMAN_SEA_L2, 20, nullptr, updateSwordmanSea2},
    {E::EFF_SWORDMAN_SEA_L3, 20, createSwordman4, updateSwordmanSea3, paintSwordmanSea3},

    {E::EFF_SWORDMAN_1, 0, createSwordman1, updateSwordman1, paintPlain},
    {E::EFF_DASHCUT_2, 7, createSwordman2, updateSwordman2, paintSwordman2},
};

}  // namespace

// The table lies in an unnamed namespace, so other files can reach it only through this method.
SkillKind::Family SkillKind::ofSwordmen() { return kinds; }
