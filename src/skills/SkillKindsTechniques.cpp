// Techniques, which belong to no class, and the kick at the goal.
#include "platform/mImage.h"
#include "skills/HeroKit.h"

using namespace herokit;

namespace {

// -- Things that fly through the target ------------------------------------------------------------------------------

// Fires a shot for each entry of `slopes`, which says how many pixels the shot sinks while it flies 30 pixels. The
// shots start `startAhead` pixels ahead of the effect.
void shootFan(E& e, int startAhead, std::initializer_list<int> slopes) {
    // am_duong turns the fan to the side the effect faces, so faceAsCaster() has to come first.
    // Facing left from (100, 50), the slopes 0, -7 and 7 aim at (70, 50), (70, 43) and (70, 57).
    const Spot start = here(e) + Spot{startAhead * e.am_duong, 0};
    for (const int down : slopes) shoot(e, e.VecEff, start, start + Spot{30 * e.am_duong, down});
}
void showHit(E& e, int type, int subtype, int chipColour) {
    show(e, type, subtype, goal(e));
    show(e, End::END_PARTICAL_VL, chipColour, goal(e));
}
// Moves a shot, and returns true when it hits. Only the first shot of VecEff hits.
bool movesAndHits(E& e, const Ref<Point_Focus>& shot) {
    // The age equals the length of the flight on one tick only, so there is a single hit. The
    // first shot stays in the list for many ticks after it, and by the time another moves up to
    // its place, that one is past its own hitting tick.
    shot->update_Vx_Vy();
    return shot->f == shot->fRe && shot == e.VecEff->elementAt(0);
}
// Each shot vanishes `ticksBeyond` ticks after it has flown 30 pixels.
void endWhenFlown(E& e, int ticksBeyond) {
    // Dropping comes first, so that the test for an empty list already counts the shots that
    // vanished on this tick.
    dropIf<Point_Focus>(e.VecEff, [&](const auto& shot) { return shot->f >= shot->fRe + ticksBeyond; });
    if (areTicksOver(e) && isEmpty(e.VecEff)) show(e, End::END_CHEF_1, 0, goal(e));
    endWhenTicksOverAndEmpty(e);
}

constexpr int lastTickBeforeBlades = 3;

void createBlades(E& e) {
    faceAsCaster(e);
    e.fraImgEff = stripOfFrames(428, 1);
    e.vMax = 16;
    // The level blade comes first in the list because only the first one hits.
    shootFan(e, 0, {0, -7, 7});
}
void updateBlades(E& e) {
    if (e.f >= 3) e.addSound(Sound_Key::SOUND_EFF_DA_NHANH);
    // The painter uses the same limit, so the blades are seen from the tick on which they start to
    // move.
    eachFlyingShot(e, e.VecEff, lastTickBeforeBlades, [&](const auto& blade) {
        if (movesAndHits(e, blade)) showHit(e, End::END_SWORDMAN_7, 0, 8);
    });
    endWhenFlown(e, 15);
}
void paintBlades(E& e, mGraphics& g) {
    eachFlyingShot(e, e.VecEff, lastTickBeforeBlades,
                   [&](const auto& blade) { draw(g, e.fraImgEff, 0, spotOf(blade), e.Dir); });
}

void createPierce(E& e) {
    faceAsCaster(e);
    e.fraImgEff = stripOfFrames(75, 1);
    e.vMax = 17;
    shootFan(e, 0, {0});
    showGatheringLines(e, shoulders(e) + Spot{15 * e.am_duong, 0});
}
void updatePierce(E& e) {
    if (e.f >= 3) each<Point_Focus>(e.VecEff, moveShot);
    // Here the hit is bound to a tick and not to the flight. The shot moves at ticks 3 and 4 with
    // a speed of up to 17, which is about the 30 pixels it was aimed at.
    if (e.f == 4) showHit(e, End::END_CHEF_3, 0, 5);
    if (areTicksOver(e)) show(e, End::END_CHEF_1, 0, goal(e));
    endWhenTicksOver(e);
}
void paintPierce(E& e, mGraphics& g) {
    if (e.f >= 3) each<Point_Focus>(e.VecEff, [&](const auto& q) { draw(g, e.fraImgEff, 0, {q->x, q->y - 5}, e.Dir); });
}

void createSoi(E& e) {
    faceAsCaster(e);
    e.fraImgEff = stripOfFrames(e.typeEffect == E::EFF_SOI ? 429 : 430, 4);
    e.vMax = 12;
}
// The shots are wolves (soi): one pair, or two pairs at the second level, and then a single wolf.
void updateSoi(E& e) {
    const bool isFirstLevel = e.typeEffect == E::EFF_SOI;
    // At the first level a pair leaves at tick 2 and the single wolf at tick 4. At the second
    // level the wide pair leaves at 2, the narrow one at 4 and the single wolf at 6.
    const int lastPairTick = isFirstLevel ? 2 : 4;
    if (e.f >= 2) e.addSound(Sound_Key::SOUND_EFF_DA_NHANH);
    if (e.f == lastPairTick - 2 && !isFirstLevel) shootFan(e, 30, {-14, 14});
    if (e.f == lastPairTick) shootFan(e, 30, {-8, 8});
    if (e.f == lastPairTick + 2) shootFan(e, 30, {0});
    each<Point_Focus>(e.VecEff, [&](const auto& shot) {
        if (!movesAndHits(e, shot)) return;
        if (isFirstLevel)
            showHit(e, End::END_SUPER_ATTACK, 3, 3);
        else
            showHit(e, End::END_SWORDMAN_7, 0, 7);
    });
    endWhenFlown(e, 25);
}
void paintSoi(E& e, mGraphics& g) {
    each<Point_Focus>(e.VecEff, [&](const auto& q) { drawLooped(g, e.fraImgEff, q->f, spotOf(q), e.Dir); });
}

// -- Doors in the air ------------------------------------------------------------------------------------------------

void createDoor(E& e) {
    e.fraImgEff = stripOfFrames(426, 2);
    e.levelPaint = -1;
    e.x1000 = e.x;  // where the door stands
}
// The x counts from the target but the y from the effect, so a target in the air does not lift the
// door.
Spot byTarget(const E& e, int beyond, int down = 0) { return {target(e)->x + beyond * e.am_duong, e.y + down}; }
// Has to be followed by stepOut(), which shows the caster again.
void stepIn(E& e, Spot door) {
    caster(e)->isTanHinh = true;
    show(e, End::END_TELEPORT, 0, door);
}
void stepOut(E& e, int x) {
    // The way out lies behind the target, so the caster is turned round to face it.
    caster(e)->x = x;
    caster(e)->Dir = e.Dir = int8_t(opposite(e.Dir));
    caster(e)->isTanHinh = false;
    show(e, End::END_TELEPORT, 0, {x, e.y});
}
void strikeAndEnd(E& e) {
    if (e.f == 23) show(e, End::END_SUPER_ATTACK, 2, byTarget(e, 0));
    endWhenTicksOver(e);
}

void updateDoor(E& e) {
    // One door is used twice. It moves behind the target at tick 15, while paintDoor() does not
    // draw it, and the caster steps out of it at tick 20, before the strike at 23.
    if (e.f == 6) stepIn(e, {caster(e)->x, e.y});
    if (e.f == 15) e.x1000 = byTarget(e, 40).x;
    if (e.f == 20) stepOut(e, e.x1000);
    strikeAndEnd(e);
}
void paintDoor(E& e, mGraphics& g) {
    if (during(e, 2, 11) || during(e, 16, 25))
        draw(g, e.fraImgEff, GameCanvas::gameTickChia4 % 2, {e.x1000, e.y + 3}, 0);
}

void updateDoor2(E& e) {
    constexpr struct {
        int tick, beyond, down;
    } doors[] = {{6, 90, -60}, {8, -90, -60}, {12, 90, 60}, {16, -90, 60}, {20, 40, 0}};
    // This has to be the first entry of VecEff, because the doors are later picked by their
    // number: tick 4 takes entry 0, tick 8 entry 1 and tick 24 entry 5. Each door is added at
    // least four ticks before its turn, so a change to the ticks in the table must keep to that.
    if (e.f == 2) e.addPoint(e.x, e.y);
    for (const auto& door : doors)
        if (e.f == door.tick) add(e.VecEff, byTarget(e, door.beyond, door.down));
    // The caster goes through the next door every four ticks.
    if (during(e, 4, 24) && e.f % 4 == 0) stepIn(e, spotOf(as<Point>(e.VecEff->elementAt(e.f / 4 - 1))));
    // The same x as the last door, which stands 40 pixels beyond the target.
    if (e.f == 25) stepOut(e, byTarget(e, 40).x);
    strikeAndEnd(e);
}
void paintDoor2(E& e, mGraphics& g) {
    each<Point>(e.VecEff,
                [&](const auto& p) { draw(g, e.fraImgEff, GameCanvas::gameTickChia4 % 2, spotOf(p), e.Dir); });
}

// -- Soap bubbles that burst round the target ------------------------------------------------------------------------

void createXaPhong(E& e) { e.fraImgEff = stripOfFrames(431, 2); }
void pop(E& e, Spot spot) {
    // The look has to be 1, 2 or 3, since look - 1 picks one of three colours: look 2 gives the
    // colour 4.
    const int look = e.typeEffect == E::EFF_XA_PHONG ? 2 : CRes::random(1, 4);
    show(e, look == 2 ? End::END_MON_DANH_MANH : End::END_NAVIGATOR_4, look == 2 ? 0 : look, spot);
    constexpr int chipColours[] = {3, 4, 8};
    if (chance(4)) show(e, End::END_PARTICAL_VL, chipColours[look - 1], spot);
}
void updateXaPhong(E& e) {
    // The effect outlives its ticks until the last bubble has burst.
    if (areTicksOver(e) && isEmpty(e.VecSubEff)) return e.removeEff();
    dropIf<Point>(e.VecSubEff, [&](const auto& bubble) {
        bubble->update();
        if (bubble->f >= bubble->fRe) pop(e, spotOf(bubble));
        return bubble->f >= bubble->fRe;
    });
    // Two bubbles are born per tick, each with a life of its own. With low graphics there are
    // none, and the effect ends with its ticks.
    for (int i = 0; i < 2 && !areTicksOver(e) && !GameCanvas::lowGraphic; i++) {
        const auto bubble = add(e.VecSubEff, around(middle(target(e)), 14, 9));
        bubble->vx = randomSigned(3);
        bubble->vy = randomSigned(4);
        bubble->fRe = CRes::random(10, 14);
    }
}

// -- A rain on the target --------------------------------------------------------------------------------------------
// The places of drops and splashes count from the target's x and the effect's y. Their `dis` is their colour.

void createPointHuou(E& e, const Ref<Point>& drop) {
    // Also used to send a fallen drop back to the top. The random start, 10 to 69 pixels above the
    // effect, keeps the drops from falling in rows.
    const bool isWide = e.typeEffect == E::EFF_HUOU_L2;
    drop->frame = CRes::random(5);
    put(*drop, {randomSigned(isWide ? 59 : 39), -CRes::random(60) - 10});
    drop->dis = isWide ? CRes::random(6) : 2;
}
void createHuou(E& e) {
    e.fraImgEff = grid(176, 3, 25, 1);
    e.fraImgSubEff = grid(220, 9, 9, 4);
    e.size1 = GameCanvas::isLowGraOrWP_PvP() ? 10 : e.typeEffect == E::EFF_HUOU_L2 ? 60 : 30;
    for (int i = 0; i < e.size1; i++) createPointHuou(e, add(e.VecEff, {}));
}
void updateHuou(E& e) {
    if (e.f >= 4) e.addSound(Sound_Key::SOUND_EFF_DA_NHANH);
    if (e.f == 5) show(e, End::END_SWORDMAN_7, 0, middle(target(e)));
    each<Point>(e.VecEff, [&](const auto& drop) {
        // A drop that starts at -10 passes 10 and 30 and is sent back at 50. The number of drops
        // thus stays at size1.
        drop->y += 20;
        if (drop->y < 40) return;
        createPointHuou(e, drop);
        // The splash gets a random place of its own, not the one where the drop came down.
        const auto splash = add(e.VecSubEff, around({}, 39, 29));
        splash->dis = e.typeEffect == E::EFF_HUOU_L2 ? CRes::random(10) : 5;
    });
    agePointsAndDropOlderThan(e.VecSubEff, 2);
    endWhenTicksOver(e);
}
void paintHuou(E& e, mGraphics& g) {
    const Spot origin = byTarget(e, 0);
    // The sheet holds five frames for each colour, so frame 3 of colour 2 is number 13. The
    // splashes have four for each colour, picked by age.
    each<Point>(e.VecEff, [&](const auto& p) { draw(g, e.fraImgEff, p->frame + 5 * p->dis, origin + spotOf(p), 0); });
    each<Point>(e.VecSubEff, [&](const auto& p) { draw(g, e.fraImgSubEff, p->f + 4 * p->dis, origin + spotOf(p), 0); });
}

// -- A ball into a goal, which always stands to the right ------------------------------------------------------------

void createGoal(E& e) {
    e.fraImgEff = make<FrameImage>(picture("/eff/khungthanh.png"), 1);
    e.fraImgSubEff = make<FrameImage>(picture("/eff/ball.png"), 4);
    const auto& kicker = caster(e);
    // The goal stands 200 pixels to the right of the kicker and 30 above his y. The ball is aimed
    // up to 19 pixels higher.
    e.setPosition(kicker->x, kicker->y, kicker->x + 200, kicker->y - 30);
    e.vMax = 10;
    flyTo(e, goal(e) + Spot{0, -CRes::random(20)});
    // Set after flyTo(), so that the effect outlasts the flight: 200 pixels at a speed of 10 take
    // about 20 ticks, and the rest is left for the ball to drop.
    e.fRemove = 40;
    kicker->Dir = MainObject::DIR_RIGHT;
}
void updateGoal(E& e) {
    // The ball is held at the goal's x and sinks 5 pixels a tick until it is 20 below the goal's
    // y.
    if (e.x > e.toX) {
        e.x = e.toX;
        if (e.y < e.toY + 20) e.y += 5;
    }
    if (e.f == 10) show(e, End::END_FIGHTER_S1_S4, 4, middle(caster(e)) + Spot{20, 2});
    if (e.f == 15) show(e, End::END_GOAL, 0, goal(e) + Spot{0, -55});
    endWhenTicksOver(e);
}
void paintGoal(E& e, mGraphics& g) {
    // The ball is drawn first, so the frame of the goal covers it.
    drawLooped(g, e.fraImgSubEff, e.f, here(e), 0);
    draw(g, e.fraImgEff, 0, goal(e), 0);
}

// The fraction of a kind's life after its ticks, such as shots still flying or bubbles still
// rising, is not part of the number given here.
constexpr SkillKind kinds[] = {
    {E::EFF_BLADES, 22, createBlades, updateBlades, paintBlades},
    {E::EFF_PIERCE, 14, createPierce, updatePierce, paintPierce},
    {E::EFF_SOI, 20, createSoi, updateSoi, paintSoi},
    {E::EFF_SOI_L2, 20, createSoi, updateSoi, paintSoi},
    {E::EFF_DOOR, 26, createDoor, updateDoor, paintDoor},
    {E::EFF_DOOR_L2, 26, createDoor, updateDoor2, paintDoor2},
    {E::EFF_XA_PHONG, 15, createXaPhong, updateXaPhong, paintSparks},
    {E::EFF_XA_PHONG_L2, 15, createXaPhong, updateXaPhong, paintSparks},
    {E::EFF_HUOU, 20, createHuou, updateHuou, paintHuou},
    {E::EFF_HUOU_L2, 20, createHuou, updateHuou, paintHuou},
    {E::EFF_GOAL, 40, createGoal, updateGoal, paintGoal},
};

}  // namespace

// Gives other files their way to the table, which is hidden in the unnamed namespace.
SkillKind::Family SkillKind::ofTechniques() { return kinds; }
