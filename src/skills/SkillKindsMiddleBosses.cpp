// The skills of the glutton, the painter, the hare, the mole, the spiker and most of the agents.
#include "skills/BeastKit.h"
#include "ui/T.h"

using namespace beastkit;

namespace {

// Calls `run` for the newest particle first, so that the older ones are drawn over it.
template <class P, class Do>
void eachBackward(const Particles& list, Do run) {
    for (int i = list->size() - 1; i >= 0; i--)
        if (const auto p = as<P>(list->elementAt(i))) run(p);
}

// -- The glutton -----------------------------------------------------------------------------------------------------

// He charges at the target and leaves streaks behind him. A burst ends the charge. The `frame` of a particle tells
// which of the two it is.
enum Trace { STREAKS, BURST };

void createGlutton(E& e) {
    e.fraImgEff = strip(208, 50, 57);     // streaks
    e.fraImgSubEff = strip(144, 37, 55);  // a burst
    e.vMax = 14;
    e.y = e.objFireMain->y;
    e.toY = e.objBeFireMain->y;
    flyTo(e, goal(e));
    e.levelPaint = -1;
    setCastPaused(e, true);
}
void updateGlutton_1(E& e) {
    if (!areTicksOver(e)) {
        put(*e.objFireMain, here(e));
        e.objFireMain->dy = 4;
        if (e.f % 2 == 1) add(e.VecEff, here(e));
    }
    agePointsAndDropOlderThan(e.VecEff, 3);
    if (e.f == e.fRemove) {
        e.vx = e.vy = e.objFireMain->dy = 0;
        setCastPaused(e, false);
        add(e.VecEff, goal(e) + Spot{0, -24})->frame = BURST;
    }
    endWhenTicksOverAndEmpty(e);
}
void paintGlutton_1(E& e, mGraphics& g) {
    each<Point>(e.VecEff, [&](const Particle& p) {
        if (p->frame == STREAKS)
            draw(g, e.fraImgEff, 0, spotOf(p), e.Dir, anchorFoot);
        else
            drawLooped(g, e.fraImgSubEff, p->f / 2, spotOf(p), e.Dir, anchorFoot);
    });
}

// A cut that rises.
void createGlutton2(E& e) {
    e.fraImgEff = strip(209, 32, 46);
    moveAhead(e, 10, -5);
    e.vy = -3;
    e.numNextFrame = 2;
}
void updateGlutton_2(E& e) {
    if (areTicksOver(e)) knockBack(e, moderatelyBack);
    endWhenTicksOver(e);
}

// In every third tick he spits a ball at the next target. When no target is left, the balls hit nobody.
void createGlutton3(E& e) {
    e.fraImgEff = strip(20, 10, 10);
    e.vMax = 14;
    moveAhead(e, 5, 7);
}
void updateGlutton_3(E& e) {
    if (e.f == 4) showGatheringLines(e, here(e));
    if (during(e, 9, e.fRemove) && e.f % 3 == 0) {
        if (!hasNextTarget(e))
            shootWide(e, here(e));
        else if (const auto obj = nextTarget(e))
            shootAt(e, obj);
    }
    flyUntilHit(e.VecEff, [&](const Shot& ball) { show(e, End::END_WARLORD_2, 0, spotOf(ball)); });
    endWhenTicksOverAndEmpty(e);
}
void paintGlutton_3(E& e, mGraphics& g) { drawShots(g, e.fraImgEff, e.VecEff, 2, e.Dir, anchorFoot); }

// A beam that grows ahead for eight ticks, from x1000 to x.
void create_Glutton4(E& e) {
    e.vx = ahead(e, 48);
    moveAhead(e, 25, 7);
    e.x1000 = e.x;
}
void update_Glutton_4(E& e) {
    if (e.f == 5 && isTargetOnMap(e)) {
        show(e, End::END_WARLORD_2, 0, middle(e.objBeFireMain));
        knockBack(e, moderatelyBack);
    }
    if (e.f == 8) e.vx = 0;
    endWhenTicksOver(e);
}
void paintGlutton_4(E& e, mGraphics& g) {
    for (const auto& [colour, halfHeight] : {std::pair{0xF37A18, 3}, {0xF3EB0B, 2}, {0xFFFFFF, 1}}) {
        g.setColor(colour);
        g.fillRect(std::min(e.x, e.x1000), e.y - halfHeight, CRes::abs(e.x - e.x1000), 2 * halfHeight);
    }
}

// -- The third agent binds his targets and sets them alight ----------------------------------------------------------

void createAgent3_1(E& e) {
    e.fraImgEff = strip(211, 35, 22);
    e.vMax = 16;
    showGatheringLines(e, here(e));
}
// Throws a snare that binds `obj`, and flies to the spot `to`.
Shot throwSnare(E& e, const Figure& obj, Spot to) {
    const auto snare = shoot(e, to);
    snare->objMain = obj;
    snare->dis = e.Dir;
    return snare;
}
void updateAgent3_1(E& e) {
    flyUntilHit(e.VecEff, [&](const Shot& snare) {
        show(e, End::END_AGENT3_1, 0, {snare->toX, snare->toY});
        e.setAva(farBack, snare->objMain);
        showOwnedBy(e, snare->objMain, End::END_NAVIGATOR_3, 0, middle(snare->objMain));
    });
    if (e.f == 9 && isTargetOnMap(e)) {
        if (countTargets(e) > 1) {
            e.fRemove = 25;
            eachTarget(e, [&](const Figure& obj) { throwSnare(e, obj, spotOf(obj)); });
        } else {
            setGoal(e, spotOf(e.objBeFireMain) + Spot{-ahead(e, 10), 5});
            const int flight = throwSnare(e, e.objBeFireMain, goal(e))->fRe;
            e.fRemove = flight + 15;
        }
    }
    endWhenTicksOver(e);
}
void paintAgent3_1(E& e, mGraphics& g) { drawShots(g, e.fraImgEff, e.VecEff, 1, e.Dir); }

// First he throws a snare at each target, then a flame. VecEff has the shots, VecSubEff what they leave on the targets.
// The `frame` of a particle tells whether it is a snare or a flame.
enum Load { SNARE, FLAME };

void createAgent3_2(E& e) {
    e.fraImgEff = strip(211, 35, 22);                                  // snares
    e.fraImgSubEff = stripWithLowGraphicsVersion(32, 45, 45, 34, 34);  // fire on a target
    e.fraImgSub2Eff = strip(160, 9, 14);                               // a flame in flight
    e.vMax = 16;
}
void updateAgent3_2(E& e) {
    if (atTick(e, {1, 10}))
        eachTarget(e, [&](const Figure& obj) { shootAt(e, obj)->frame = e.f == 1 ? SNARE : FLAME; });
    if (e.f == 6) e.objFireMain->addChat(T::haha, true);
    flyUntilHit(e.VecEff, [&](const Shot& shot) {
        // A snare holds its target until the flame has come.
        const int life = shot->frame == FLAME ? CRes::random(12, 20) : 2 * shot->fRe + 10;
        const auto mark = emit(e.VecSubEff, {}, life);
        mark->frame = shot->frame;
        mark->obj = shot->objMain;
    });
    moveAndDropOld(e.VecSubEff);
    endWhenTicksOverAndBothListsEmpty(e);
}
void paintAgent3_2(E& e, mGraphics& g) {
    each<Point_Focus>(e.VecEff, [&](const Shot& shot) {
        const bool burns = shot->frame == FLAME;
        draw(g, burns ? e.fraImgSub2Eff : e.fraImgEff, burns ? shot->f / 2 % 3 : 0, spotOf(shot), shot->dis);
    });
    each<Point>(e.VecSubEff, [&](const Particle& mark) {
        if (!isPresent(mark->obj)) return;
        if (mark->frame == FLAME)
            drawLooped(g, e.fraImgSubEff, mark->f / 2, middle(mark->obj) + Spot{0, 5}, mark->dis, anchorFoot);
        else
            draw(g, e.fraImgEff, 2, middle(mark->obj), mark->dis);
    });
}

// -- The painter, the hare and the fourth agent ----------------------------------------------------------------------

// The painter's two skills each paint a sign on the target, in four steps. Then the sign blinks.
void createPainter_1(E& e) { e.fraImgEff = strip(212, 33, 24); }
void paintPainter_1(E& e, mGraphics& g) {
    if (isTargetOnMap(e) && (e.f < 6 || e.f % 4 < 2))
        draw(g, e.fraImgEff, std::min(e.f / 2, 3), middle(e.objBeFireMain), 0);
}
void paintPainter_2(E& e, mGraphics& g) {
    constexpr int secondSign = 4;
    if (isTargetOnMap(e) && (e.f < 9 || e.f % 4 < 3))
        draw(g, e.fraImgEff, std::min(e.f / 3, 3) + secondSign, middle(e.objBeFireMain), 0);
}

void createHare(E& e) {
    e.fraImgEff = strip(213, 15, 15);
    e.vMax = 16;
    flyTo(e, goal(e));
}
void updateHare(E& e) {
    if (areTicksOver(e)) show(e, End::END_OCTOPUS_2, 2, goal(e));
    endWhenTicksOver(e);
}

void createAgent4(E& e) {
    e.fraImgEff = strip(215, 60, 35);                                          // the swing of a bat
    if (e.typeEffect == E::EFF_AGENT4_2) e.fraImgSubEff = strip(216, 18, 18);  // a ball
    e.vMax = 16;
    moveAhead(e, 28, 13);
    e.levelPaint = -1;
}
void updateAgent4_1(E& e) {
    if (!areTicksOver(e)) return;
    e.addSound(Sound_Key::SOUND_EFF_DAM_MANH);
    e.addVir(3, 5, 10, false);  // one time in three, the screen shakes for 5 to 9 repaints
    for (const int type : {End::END_CHEF_3, End::END_XUYEN_GIAP, End::END_AGENT4_1}) show(e, type, 0, goal(e));
    knockBack(e, farBack);
    e.removeEff();
}
// The agent strikes a ball with his bat. From tick 4 on, the effect is this ball.
void updateAgent4_2(E& e) {
    if (e.f == 4) {
        moveAhead(e, 20, -10);
        flyTo(e, goal(e));  // sets fRemove to the ticks of the flight
        e.fRemove += 4;     // the ticks before the flight
    }
    if (areTicksOver(e)) show(e, End::END_GUNNER_2, 0, around(goal(e), 14, 14));
    endWhenTicksOver(e);
}
void paintAgent4(E& e, mGraphics& g) {
    if (e.f <= 3)
        draw(g, e.fraImgEff, e.f / 2, here(e), e.Dir, anchorFoot);
    else
        drawLooped(g, e.fraImgSubEff, e.f, here(e), e.Dir, anchorFoot);
}

// -- The mole --------------------------------------------------------------------------------------------------------

// He digs himself in, and breaks out of the ground under one target after the other. VecEff has the whirls of sand that
// he throws up, VecSubEff the holes that he leaves.
void createMole_1(E& e) {
    e.fraImgSubEff = stripWithLowGraphicsVersion(201, 64, 50, 45, 35);  // a cloud of sand
    e.fraImgSub2Eff = strip(217, 39, 18);                               // a hole that grows
    e.fraImgSub3Eff = make<FrameImage>(92, 64, 126, 45, 89, 1);         // a whirl of sand
    e.fraImgSub4Eff = strip(218, 64, 64);                               // earth that sprays up
    put(e, spotOf(e.objFireMain) + Spot{0, 10});
    setSaved(e, here(e));  // where he digs himself in
    e.levelPaint = -1;
}
void breakOutUnderNextTarget(E& e) {
    e.addSound(Sound_Key::SOUND_EFF_DA_LUA);
    if (const auto obj = nextTarget(e)) {
        emit(e.VecEff, spotOf(obj), 12);
        emit(e.VecSubEff, spotOf(obj) + Spot{0, 10}, 20);
        e.setAva(farBack, obj);
    }
    e.addVir(3, 5, 10, false);
}
void updateMole_1(E& e) {
    if (e.f >= 2) setCasterHidden(e, !areTicksOver(e));
    if (areTicksOver(e)) {
        // In this tick the mole is still half in the ground.
        e.objFireMain->isPaintLeg = false;
        e.objFireMain->dy = -20;
    }
    if (e.f > 7 && e.f % 5 == 0 && hasNextTarget(e)) breakOutUnderNextTarget(e);
    moveAndDropOld(e.VecEff);
    moveAndDropOld(e.VecSubEff);
    // Each hole opens, and closes again at the end of its life.
    each<Point>(e.VecSubEff, [](const Particle& hole) { hole->frame = std::min({hole->f, 2, hole->fRe - hole->f}); });
    endWhenTicksOver(e);
}
void paintMole_1(E& e, mGraphics& g) {
    drawOwnFrames(g, e.fraImgSub2Eff, e.VecSubEff, 0, anchorFoot);
    drawParticlesOnce(g, e.fraImgSub3Eff, e.VecEff, 3, 0, anchorFoot);
    if (atTick(e, {4, 5})) drawSunk(g, e.fraImgSub4Eff, 0, e.f == 5 ? e.fraImgSub4Eff->frameHeight / 2 : 0, saved(e));
    if (e.f >= 5) draw(g, e.fraImgSub2Eff, std::min(e.fRemove - e.f, 3), saved(e), 0, anchorFoot);
    if (e.f <= 7) draw(g, e.fraImgSubEff, e.f / 2, saved(e), 0, anchorFoot);
}

// -- The first agent -------------------------------------------------------------------------------------------------

int transOfCaster(const E& e) {
    return isCasterOnMap(e) && e.objFireMain->Dir == MainObject::DIR_RIGHT ? mGraphics::TRANS_MIRROR
                                                                           : mGraphics::TRANS_NONE;
}

// He cuts at all targets, again and again.
void createAgent1_1(E& e) {
    e.fraImgEff = grid(255, 42, 50, 3);
    e.y = e.objFireMain->y;
}
void update_Agent1_1(E& e) {
    if (areTicksOver(e)) return e.removeEff();
    if (e.f % 4 != 0) return;
    eachTarget(e, [&](const Figure& obj) {
        e.setAva(moderatelyBack, obj);
        if (isTargetOnMap(e)) flash(e, middle(obj), 9);
    });
}
void paintAgent1_1(E& e, mGraphics& g) {
    if (e.f > 11) return;
    const auto& [unused, side, down] = E::Agent1[e.f / 2];
    drawLooped(g, e.fraImgEff, e.f / 2, here(e) + Spot{transOfCaster(e) ? -side : side, down}, transOfCaster(e));
}

// He sends a wave through each target.
void createAgent1_2(E& e) {
    e.fraImgEff = strip(257, 15, 51);   // a wave
    e.fraImgSubEff = strip(3, 30, 50);  // the burst with which the waves begin
    e.vMax = 12;
    moveAhead(e, 30);
}
void update_Agent1_2(E& e) {
    flyThrough(e.VecEff, 6, [&](const Shot& wave) {
        flash(e, spotOf(wave), 9);
        e.setAva(moderatelyBack, wave->objMain);
    });
    if (e.f == 2) eachTarget(e, [&](const Figure& obj) { shootAt(e, obj); });
    endWhenTicksOverAndEmpty(e);
}
void paintEff_Agent1_2(E& e, mGraphics& g) {
    if (e.f <= 5) drawLooped(g, e.fraImgSubEff, e.f / 2, spotAhead(e, -10), transOfCaster(e));
    eachBackward<Point_Focus>(e.VecEff,
                              [&](const Shot& wave) { drawLooped(g, e.fraImgEff, wave->f / 2, spotOf(wave), e.Dir); });
}

// -- The spiker ------------------------------------------------------------------------------------------------------

// He runs forward with a dagger ahead of him.
void createSpiker_1(E& e) {
    e.fraImgEff = strip(219, 47, 7);
    e.vMax = 7;
}
void update_SPIKER_1(E& e) {
    e.objFireMain->vx = during(e, 4, 10) ? ahead(e, e.vMax) : 0;
    if (areTicksOver(e) && isTargetOnMap(e)) slashAt(e, e.objBeFireMain);
    endWhenTicksOver(e);
}
void paintSpiker_1(E& e, mGraphics& g) {
    const int frame = e.f < 6 ? 0 : 1;
    if (isCasterOnMap(e) && during(e, 4, e.fRemove))
        draw(g, e.fraImgEff, frame, spotOf(e.objFireMain) + Spot{ahead(e, 36), -25}, e.objFireMain->type_left_right);
}

// Spikes rise from the ground: one under each target, and four more nearby.
void createSpiker_2(E& e) {
    e.fraImgEff = strip(258, 35, 28);
    e.levelPaint = -1;
}
void update_SPIKER_2(E& e) {
    moveAndDropOld(e.VecEff);
    each<Point>(e.VecEff, [](const Particle& spike) {
        spike->frame = std::min({spike->f / 2, 2, spike->fRe - spike->f});
    });
    if (e.f == 2) {
        const auto raiseSpike = [&](Spot spot) { emit(e.VecEff, spot + Spot{0, 4}, CRes::random(30, 42)); };
        eachTarget(e, [&](const Figure& obj) {
            raiseSpike(spotOf(obj));
            slashAt(e, obj);
        });
        for (int i = 0; i < 4 && isTargetOnMap(e); i++) raiseSpike(around(spotOf(e.objBeFireMain), 159, 79));
    }
    endWhenTicksOverAndEmpty(e);
}
void paintEff_Spiker_2(E& e, mGraphics& g) {
    eachBackward<Point>(
        e.VecEff, [&](const Particle& spike) { draw(g, e.fraImgEff, spike->frame, spotOf(spike), e.Dir, anchorFoot); });
}

// -- Agent 0: four waves of sand that plough the ground --------------------------------------------------------------

// How the waves look, kept in the effect's `frame`.
enum Waves { UNSEEN = -1, FLAT, HIGH, SINKING };

void createAgent0_1(E& e) {
    e.fraImgEff = make<FrameImage>(266, 80, 100, 64, 80, 2);            // waves
    e.fraImgSubEff = stripWithLowGraphicsVersion(201, 64, 50, 45, 35);  // a cloud of sand
    showGatheringLines(e, {e.x, e.objFireMain->y - e.objFireMain->hOne});
    put(e, {spotAhead(e, -15).x, e.objFireMain->y});
    e.vMax = 10;
    e.frame = UNSEEN;
}
void update_Agent0_1(E& e) {
    if (e.f == 10 && isTargetOnMap(e)) e.vx = ahead(e, e.vMax);
    // At tick 15 each wave begins its furrow.
    for (int i = 0; e.f == 15 && i < 4; i++) {
        const Spot from = spotAhead(e, 10 * i, 10 * i - 30);
        showWithTarget(e, End::END_NUC_DAT, 0, from, {e.x + 20 * e.vx, from.y});
    }
    e.frame = e.f < 10 ? UNSEEN : e.f < 14 ? FLAT : e.f < 30 ? HIGH : SINKING;
    if (!areTicksOver(e)) return;
    e.removeEff();
    knockAllBack(e, farBack);
}
void paintEff_Agent0_1(E& e, mGraphics& g) {
    constexpr Spot gathered[] = {{-4, 2}, {4, 4}, {8, 6}, {12, 8}},
                   abreast[] = {{-5, -30}, {5, -19}, {15, -8}, {25, 3}};
    for (int i = 0; e.frame != UNSEEN && i < 4; i++) {
        const Spot place = (e.frame == FLAT ? gathered : abreast)[i];
        const int frame = e.frame == SINKING ? 0 : 4 - 2 * e.frame + i / 2;
        draw(g, e.fraImgEff, frame, spotAhead(e, place.x, place.y), e.Dir, anchorFoot);
    }
    if (during(e, 10, 13) && isCasterOnMap(e))
        draw(g, e.fraImgSubEff, (e.f - 10) / 2 + 2, spotOf(e.objFireMain) + Spot{ahead(e, 20), -50}, e.Dir);
}

constexpr SkillKind kinds[] = {
    {E::EFF_GLUTTON_1, 0, createGlutton, updateGlutton_1, paintGlutton_1},
    {E::EFF_GLUTTON_2, 4, createGlutton2, updateGlutton_2, paintPlain},
    {E::EFF_GLUTTON_3, 25, createGlutton3, updateGlutton_3, paintGlutton_3},
    {E::EFF_GLUTTON_4, 20, create_Glutton4, update_Glutton_4, paintGlutton_4},
    {E::EFF_AGENT3_1, 20, createAgent3_1, updateAgent3_1, paintAgent3_1},
    {E::EFF_AGENT3_2, 20, createAgent3_2, updateAgent3_2, paintAgent3_2},
    {E::EFF_PAINTER_1, 24, createPainter_1, endWhenTicksOver, paintPainter_1},
    {E::EFF_PAINTER_2, 24, createPainter_1, endWhenTicksOver, paintPainter_2},
    {E::EFF_HARE, 0, createHare, updateHare, paintPlain},
    {E::EFF_AGENT4_1, 6, createAgent4, updateAgent4_1, paintAgent4},
    {E::EFF_AGENT4_2, 6, createAgent4, updateAgent4_2, paintAgent4},
    {E::EFF_MOLE_1, 30, createMole_1, updateMole_1, paintMole_1},
    {E::EFF_AGENT1_1, 10, createAgent1_1, update_Agent1_1, paintAgent1_1},
    {E::EFF_AGENT1_2, 8, createAgent1_2, update_Agent1_2, paintEff_Agent1_2},
    {E::EFF_SPIKER_1, 12, createSpiker_1, update_SPIKER_1, paintSpiker_1},
    {E::EFF_SPIKER_2, 8, createSpiker_2, update_SPIKER_2, paintEff_Spiker_2},
    {E::EFF_AGENT0_1, 35, createAgent0_1, update_Agent0_1, paintEff_Agent0_1},
};

}  // namespace

SkillKind::Family SkillKind::ofMiddleBosses() { return kinds; }
