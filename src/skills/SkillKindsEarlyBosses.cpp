// The skills of the first bosses: brawlers, circus folk and prowlers.
#include "skills/BeastKit.h"

using namespace beastkit;

namespace {

// Shows a flash where the boss has aimed, at the height of the target's middle.
void flashAtTarget(E& e) {
    if (isTargetOnMap(e)) flash(e, {e.toX, middle(e.objBeFireMain).y}, 4);
}

// -- Mace, axe and cadet ---------------------------------------------------------------------------------------------

void createMace1(E& e) {
    e.fraImgEff = strip(116, 38, 53);
    moveAhead(e, 26, -15);
    e.addSound(Sound_Key::SOUND_EFF_DAM_TAY);
}
void updateMace1(E& e) {
    if (!areTicksOver(e)) return;
    show(e, End::END_NAVIGATOR_3, 0, goal(e));
    e.removeEff();
}

// He strikes the ground, and the blow hits all targets.
void createMace2(E& e) {
    e.fraImgEff = strip(116, 38, 53);
    e.fraImgSubEff = strip(117, 38, 22);
    moveAhead(e, 30, -15);
    showGatheringLines(e, spotAhead(e, -45, -30));
}
void updateMace2(E& e) {
    if (e.f == 7) {
        e.addSound(Sound_Key::SOUND_EFF_DA);
        show(e, End::END_MACE_1, 0, spotAhead(e, 15, 20));
        e.vy = 6;
    }
    if (!areTicksOver(e)) return;
    e.addVir(3, 5, 10, false);  // one time in three, the screen shakes for 5 to 9 repaints
    eachTarget(e, [&](const Figure& obj) {
        show(e, End::END_MACE_2, 0, spotOf(obj) + Spot{0, 10});
        show(e, End::END_NAVIGATOR_3, 0, middle(obj));
    });
    e.removeEff();
}
void paintMace2(E& e, mGraphics& g) {
    if (e.f < 8) return;
    draw(g, e.fraImgEff, 0, here(e), e.Dir);
    draw(g, e.fraImgSubEff, 0, spotAhead(e, 0, 15), e.Dir);
}

// Ends the skill with a chop. `edges` are the places where the axe's edge is seen, counted from the boss's middle.
// `subtype` chooses the look of the edge.
void endWithChop(E& e, int subtype, std::initializer_list<Spot> edges) {
    for (const auto edge : edges)
        show(e, End::END_SWORDMAN_5, subtype, torsoOf(e.objFireMain) + Spot{ahead(e, edge.x), edge.y});
    knockBack(e, moderatelyBack);
    if (isTargetOnMap(e)) slashAt(e, e.objBeFireMain);
    e.removeEff();
}
void createAxeman_1(E& e) {
    showGatheringLines(e, spotAhead(e, 0, -30));
    e.addSound(Sound_Key::SOUND_EFF_DAM_TAY_NHANH);
}
void updateAxeman_1(E& e) {
    if (!areTicksOver(e)) return;
    if (isTargetOnMap(e)) e.addVir(3, 5, 10, false);
    endWithChop(e, 1, {{20, -10}, {13, -10}, {5, -10}});
}
void createAxeman_2(E& e) {
    showGatheringLines(e, spotAhead(e, -20));
    e.addSound(Sound_Key::SOUND_EFF_CHEM);
}
void updateAxeman_2(E& e) {
    const bool isLeft = e.Dir == MainObject::DIR_LEFT;
    if (areTicksOver(e)) endWithChop(e, 0, {{20, -10}, {isLeft ? 13 : 15, -7}, {isLeft ? 5 : 10, -4}});
}

void updateCadet(E& e) {
    if (e.f <= e.fRemove) return;
    e.addSound(Sound_Key::SOUND_EFF_DAM_TAY);
    show(e, End::END_GUNNER_1, 0, goal(e));
    e.removeEff();
}

// -- The tamer -------------------------------------------------------------------------------------------------------

// He vanishes, strikes twice beside the target, and vanishes again to return to his place.
void createTamer_1(E& e) {
    e.fraImgEff = stripWithLowGraphicsVersion(8, 40, 47, 40, 47);
    e.toY = e.objBeFireMain->y;
}
void updateTamer_1(E& e) {
    setCasterHidden(e, during(e, 3, 11) || during(e, 26, 30));
    if (e.f == 8) put(*e.objFireMain, goal(e) + Spot{-ahead(e, 20), 0});
    if (atTick(e, {12, 16})) e.addSound(Sound_Key::SOUND_EFF_CHEM);
    if (atTick(e, {12, 20})) flash(e, goal(e) + Spot{0, -5}, 9);
    if (e.f == 20) knockBack(e, upOnly);
    if (e.f == 30) put(*e.objFireMain, here(e));
    endWhenTicksOver(e);
}
// Draws the streaks with which he vanishes and appears.
void paintTamer_1(E& e, mGraphics& g) {
    const int frame = during(e, 3, 5) ? e.f - 3 : during(e, 9, 11) ? 11 - e.f : during(e, 27, 28) ? e.f - 27 : -1;
    draw(g, e.fraImgEff, frame, spotOf(e.objFireMain) + Spot{0, -10}, e.Dir, anchorFoot);
}

// He strikes twice from where he stands. The second sweep is the first one mirrored.
void createTamer_2(E& e) {
    e.fraImgEff = strip(120, 50, 25);
    moveAhead(e, 25, 10);
}
void updateTamer_2(E& e) {
    if (e.f == 2) e.addSound(Sound_Key::SOUND_EFF_CHEM);
    if (atTick(e, {2, 6})) {
        flash(e, goal(e), 9);
        knockBack(e, upOnly);
    }
    endWhenTicksOver(e);
}
void paintTamer_2(E& e, mGraphics& g) {
    if (e.f <= 7) draw(g, e.fraImgEff, e.f % 4 / 2, here(e), e.f <= 3 ? e.Dir : opposite(e.Dir), anchorFoot);
}

// -- The juggler -----------------------------------------------------------------------------------------------------

// He throws his clubs at the target, and stands still until they have come back to him. OUT and BACK tell where they
// fly, and are also the frames that show them on their way.
enum Throw { OUT = 1, BACK };

void createJuggler_1(E& e) {
    e.fraImgEff = strip(124, 27, 22);
    moveAhead(e, 25);
    e.vMax = 10;
}
void updateJuggler_1(E& e) {
    if (e.f == 2) {
        e.addSound(Sound_Key::SOUND_EFF_TRUNG_DON);
        setCastPaused(e, true);
        shoot(e, goal(e))->frame = OUT;
    }
    flyUntilHit(e.VecEff, [&](const Shot& clubs) {
        if (clubs->frame != OUT) return;
        e.addSound(Sound_Key::SOUND_EFF_CHEM);
        show(e, End::END_CHEF_1, 0, goal(e));
        knockBack(e, moderatelyBack);
        // The way back begins at the goal, and leads to the place of the throw.
        e.setPosition(e.toX, e.toY, e.x, e.y);
        shoot(e, goal(e))->frame = BACK;
    });
    if (!areTicksOver(e) || !isEmpty(e.VecEff)) return;
    setCastPaused(e, false);
    e.removeEff();
}
void paintJuggler_1(E& e, mGraphics& g) {
    if (e.f <= 1) draw(g, e.fraImgEff, e.f, spotAhead(e, 0, 3), e.Dir);
    each<Point_Focus>(e.VecEff, [&](const Shot& clubs) { draw(g, e.fraImgEff, clubs->frame, spotOf(clubs), e.Dir); });
}

// He lifts a cloth off a cannon, fires one ball at all targets, and covers the cannon again.
void createJuggler_2(E& e) {
    e.fraImgEff = stripWithLowGraphicsVersion(125, 60, 44, 60, 44);  // the cloth
    e.fraImgSubEff = strip(126, 45, 45);                             // the cannon: level, raised, raised higher
    e.fraImgSub2Eff = strip(3, 30, 50);                              // a burst at the muzzle
    e.fraImgSub3Eff = strip(128, 16, 16);                            // the ball
    e.vMax = 24;
    setSaved(e, spotAhead(e, 14, 14));  // the muzzle
}
void updateJuggler_2(E& e) {
    if (e.f == 18) showGatheringLines(e, saved(e));
    if (e.f == 28) {
        e.addSound(Sound_Key::SOUND_EFF_DA_LUA);
        e.addVir(2, 6, 10, false);
        shoot(e, e.VecEff, {e.x, saved(e).y}, {spotAhead(e, 260).x, saved(e).y});
    }
    endWhenTicksOverAndEmpty(e);
    flyUntilHit(e.VecEff, [](const Shot&) {});
    // The ball itself hits nobody. While it flies, the targets are struck one after the other.
    if (e.f < 29) return;
    e.addSound(Sound_Key::SOUND_EFF_TRUNG_DON);
    if (e.f % 2 != 0) return;
    if (const auto obj = nextTarget(e)) {
        e.setAva(moderatelyBack, obj);
        show(e, End::END_GUNNER_9, 1, middle(obj));
    }
}
void paintJuggler_2(E& e, mGraphics& g) {
    const int recoil = e.f < 28 ? 0 : e.f == 28 ? 5 : 10;
    each<Point_Focus>(e.VecEff, [&](const Shot& ball) {
        // A stripe of fire reaches from the muzzle to the ball.
        const int length = CRes::abs(ball->x - saved(e).x);
        const int left = saved(e).x - (e.Dir == MainObject::DIR_LEFT ? length : recoil);
        for (const auto& [colour, halfHeight] : {std::pair{0xF37A18, 7}, {0xF3EB0B, 6}, {0xFDFDFD, 4}}) {
            g.setColor(colour);
            g.fillRect(left, saved(e).y - halfHeight, length + recoil, 2 * halfHeight);
        }
        draw(g, e.fraImgSub3Eff, 0, spotOf(ball), e.Dir);
    });
    const int tilt = e.f < 16 ? 2 : e.f < 18 ? 1 : 0;
    if (during(e, 9, 41)) draw(g, e.fraImgSubEff, tilt, spotAhead(e, -recoil, e.f == 28 ? 32 : 38), e.Dir, anchorFoot);
    if (during(e, 18, 20)) drawLooped(g, e.fraImgSub2Eff, e.f, saved(e), e.Dir);
    const bool clothFlutters = during(e, 2, 9) || during(e, 41, 46);
    if (e.f <= 11 || e.f >= 41) draw(g, e.fraImgEff, clothFlutters ? e.f / 2 % 2 + 1 : 0, here(e), e.Dir, anchorTop);
}

// -- The acrobat and the ringman -------------------------------------------------------------------------------------

// Both throw something at each target.
void beginThrow(E& e) {
    e.fraImgSub2Eff = strip(120, 50, 25);  // the sweep of the arm
    e.vMax = 14;
    moveAhead(e, 14);
}
void updateAcrobat_1(E& e) {
    flyUntilHit(e.VecEff, [&](const Shot& shot) { flash(e, middle(shot->objMain), 4); });
    if (e.f == 2) {
        e.addSound(Sound_Key::SOUND_EFF_BUNGMERANG);
        eachTarget(e, [&](const Figure& obj) { shootAt(e, obj)->frame = CRes::random(2); });
    }
    endWhenTicksOverAndEmpty(e);
}
void drawSweepOfArm(E& e, mGraphics& g) {
    if (e.f <= 3) draw(g, e.fraImgSub2Eff, e.f, here(e), e.Dir);
}

void createAcrobat_1(E& e) {
    e.fraImgEff = strip(186, 19, 22);     // an orange
    e.fraImgSubEff = strip(187, 20, 20);  // an apple
    beginThrow(e);
}
void paintAcrobat_1(E& e, mGraphics& g) {
    drawSweepOfArm(e, g);
    each<Point_Focus>(e.VecEff, [&](const Shot& shot) {
        const bool isApple = shot->frame != 0;
        drawLooped(g, isApple ? e.fraImgSubEff : e.fraImgEff, e.f, spotOf(shot), e.Dir);
    });
}

void createRingman_1(E& e) {
    e.fraImgEff = strip(131, 20, 10);    // a ring
    e.fraImgSubEff = strip(27, 12, 12);  // the sparks behind it
    beginThrow(e);
}
void updateRingman_1(E& e) {
    each<Point_Focus>(e.VecEff,
                      [&](const Shot& ring) { add(e.VecSubEff, spotOf(ring))->frame = randomFrame(e.fraImgSubEff); });
    agePointsAndDropOlderThan(e.VecSubEff, 1);
    updateAcrobat_1(e);
}
void paintRingman_1(E& e, mGraphics& g) {
    drawSweepOfArm(e, g);
    each<Point_Focus>(e.VecEff, [&](const Shot& ring) { drawLooped(g, e.fraImgEff, ring->f, spotOf(ring), e.Dir); });
    each<Point>(e.VecSubEff, [&](const Particle& spark) {
        drawLooped(g, e.fraImgSubEff, spark->f + spark->frame, spotOf(spark), e.Dir);
    });
}

// He leaps off the screen, and comes down on the target.
void createAcrobat_2(E& e) {
    e.fraImgEff = strip(129, 40, 80);    // the fall
    e.fraImgSubEff = strip(76, 32, 70);  // the leap
    e.toY = e.objBeFireMain->y;
}
void updateAcrobat_2(E& e) {
    const auto& boss = e.objFireMain;
    if (areTicksOver(e)) {
        boss->toX = e.x;
        return e.removeEff();
    }
    if (e.f == 1) e.addSound(Sound_Key::SOUND_EFF_DAM_TAY_NHANH);
    // How high he is: he rises to 330 pixels, and falls from tick 10 to tick 13.
    if (e.f <= 13) boss->dy = std::min({70 * e.f, 330, 1430 - 110 * e.f});
    if (e.f == 10) put(*boss, goal(e));
    if (e.f != 13) return;
    e.addSound(Sound_Key::SOUND_EFF_DA_LUA);
    e.addVir(3, 5, 10, false);
    flashAtTarget(e);
    show(e, End::END_SWORDMAN_2, 0, goal(e));
    knockBack(e, farBack);
    if (e.typeEffect == E::EFF_MON_LEAPER_2) show(e, End::END_MON_LEAPER, 0, goal(e) + Spot{0, 20});
}
void paintAcrobat_2(E& e, mGraphics& g) {
    if (isCasterOnMap(e) && (e.f <= 4 || during(e, 10, 14)))
        drawLooped(g, e.f <= 4 ? e.fraImgSubEff : e.fraImgEff, e.f, feetOf(e.objFireMain), 0, anchorFoot);
}

// -- The two cats ----------------------------------------------------------------------------------------------------

// Draws the scratches of two paws, one from above and one from below.
void drawScratch(E& e, mGraphics& g, int frame, Spot spot) {
    const int flipped = e.Dir == MainObject::DIR_RIGHT ? mGraphics::TRANS_ROT180 : mGraphics::TRANS_MIRROR_ROT180;
    draw(g, e.fraImgEff, frame, spot + Spot{0, 5 - 2 * frame}, e.Dir);
    draw(g, e.fraImgEff, frame, spot + Spot{0, -15 - 2 * frame}, flipped);
}

void createCatpair_1(E& e) {
    e.fraImgEff = strip(120, 50, 25);
    moveAhead(e, 14);
}
void updateCatpair_1(E& e) {
    if (e.f == 2) e.addSound(Sound_Key::SOUND_EFF_CHEM_XOAY);
    if (atTick(e, {2, 8})) show(e, End::END_GUNNER_1, 0, goal(e));
    if (e.f <= e.fRemove) return;
    knockBack(e, upOnly);
    e.removeEff();
}
void paintCatpair_1(E& e, mGraphics& g) {
    if (e.f <= 7) drawScratch(e, g, e.f % 4, here(e));
}

// They jump onto the target, and raise a cloud of dust in which they cannot be seen.
void createCatpair_2(E& e) {
    e.fraImgEff = strip(130, 48, 39);
    e.vx = (e.toX - e.x) / 5;
}
void updateCatpair_2(E& e) {
    const auto& boss = e.objFireMain;
    if (e.f > e.fRemove) {
        boss->toX = e.x;
        boss->dy = 0;
        setCasterHidden(e, false);
        knockBack(e, upOnly);
        return e.removeEff();
    }
    if (e.f == 1) e.addSound(Sound_Key::SOUND_EFF_DAM_TAY_NHANH);
    if (e.f <= 5) {
        boss->dy = e.f < 5 ? 40 * e.f : 100;
        boss->vx = e.f < 5 ? e.vx : 0;
    }
    if (during(e, 5, 7)) setCasterHidden(e, true);
    if (e.f == 5) boss->x = e.toX;
    if (e.f != 6) return;
    e.addSound(Sound_Key::SOUND_EFF_DA);
    e.addVir(2, 5, 10, false);
    boss->dy = 0;
    knockBack(e, moderatelyBack);
    flashAtTarget(e);
    if (isTargetOnMap(e)) show(e, End::END_NAVIGATOR_2, 0, {e.toX, e.objBeFireMain->y + 10});
}
void paintCatpair_2(E& e, mGraphics& g) {
    if (during(e, 5, 11)) draw(g, e.fraImgEff, 0, spotOf(e.objFireMain), e.Dir, anchorFoot);
}

// They jump at the target, scratch it and jump back. x1000 is how far ahead of them their scratches are drawn.
void createCatpair_3(E& e) {
    e.fraImgEff = strip(120, 50, 25);
    e.x1000 = ahead(e, 15);
    e.vx = (e.toX - e.x1000 - e.x) / 5;
}
void updateCatpair_3(E& e) {
    const auto& boss = e.objFireMain;
    if (e.f > e.fRemove) {
        boss->toX = e.x;
        boss->dy = boss->vx = 0;
        return e.removeEff();
    }
    if (e.f <= 6) {
        boss->dy = 10 * std::min(e.f, 6 - e.f);
        boss->vx = e.f < 6 ? e.vx : 0;
    }
    if (atTick(e, {8, 13})) {
        e.addSound(Sound_Key::SOUND_EFF_CHEM);
        flashAtTarget(e);
    }
    if (e.f == 17) {
        boss->Dir = opposite(boss->Dir);
        e.vx = boss->Dir == MainObject::DIR_RIGHT ? 20 : -20;
        knockBack(e, upOnly);
    }
    if (during(e, 18, 25)) {
        boss->vx = e.vx;
        boss->dy = 5 * std::min(e.f - 17, 25 - e.f);
    }
}
void paintCatpair_3(E& e, mGraphics& g) {
    if (during(e, 6, 15)) drawScratch(e, g, (e.f - 2) % 4, middle(e.objFireMain) + Spot{e.x1000, 0});
}

// -- The clawman -----------------------------------------------------------------------------------------------------

// How his cuts look, kept in the `frame` of a particle. A particle with BLUR is the boss himself, blurred.
enum Cut { SLOPES_DOWN, SLOPES_UP, UPRIGHT, LEVEL, BLUR };

void beginClaws(E& e) {
    e.fraImgEff = strip(45, 80, 25);                                  // cuts
    e.fraImgSubEff = stripWithLowGraphicsVersion(8, 40, 47, 40, 47);  // the blurred boss
    e.y = e.objFireMain->y;
}

// He appears beside the target, rises into the air with it, and strikes it down.
void createClawman_1(E& e) {
    beginClaws(e);
    e.toY = e.objBeFireMain->y;
    setCasterHidden(e, true);
}
void liftBoth(E& e) {
    const int height = std::min(e.f - 6, 5);
    e.objFireMain->dy = 10 * height;
    if (isTargetOnMap(e)) e.objBeFireMain->dy = 12 * height;
    if (e.f >= 11) e.objFireMain->vx = -ahead(e, 5);
}
void updateClawman_1(E& e) {
    const auto& boss = e.objFireMain;
    if (e.f == 2) {
        put(e, goal(e) + Spot{-ahead(e, 14), -boss->hOne / 2});
        put(*boss, {e.x, e.toY});
    }
    if (e.f == 4) setCasterHidden(e, false);
    if (e.f == 5) {
        moveAhead(e, 14);
        for (const int apart : {0, 7, 14}) emit(e.VecEff, spotAhead(e, apart), 5, 0, -10)->frame = UPRIGHT;
    }
    if (during(e, 6, 14)) liftBoth(e);
    if (atTick(e, {8, 13})) {
        e.addSound(Sound_Key::SOUND_EFF_CHEM);
        knockBack(e, e.f == 13 ? moderatelyBack : upOnly);
    }
    moveAndDropOld(e.VecEff);
    if (e.f == 13)
        for (const int apart : {0, 7, 14})
            emit(e.VecEff, spotAhead(e, 0, apart - boss->dy), 4, -ahead(e, 3))->frame = SLOPES_DOWN;
    if (!areTicksOver(e) || !isEmpty(e.VecEff)) return;
    e.addVir(3, 5, 10, false);
    boss->dy = 0;
    e.removeEff();
}
void paintClawman_1(E& e, mGraphics& g) {
    if (e.f <= 3) draw(g, e.fraImgSubEff, 0, here(e), e.Dir, anchorFoot);
    each<Point>(e.VecEff, [&](const Particle& p) {
        draw(g, e.fraImgEff, p->frame, spotOf(p), p->frame == UPRIGHT ? int(mGraphics::TRANS_ROT90) : e.Dir);
    });
}

// He trembles, and then flickers around the target and cuts at it.
void createClawman_2(E& e) {
    beginClaws(e);
    setSaved(e, here(e));  // the place to which he returns
}
// Adds `size` equal cuts, 7 pixels apart. `type` chooses one of the four looks. Upright cuts stand side by side and
// rise; the others lie one below the other and move sideways.
void createSkillClawman(E& e, int type, int x, int y, int size) {
    constexpr Cut looks[] = {UPRIGHT, LEVEL, SLOPES_DOWN, SLOPES_UP};
    for (int i = 0; i < size; i++) {
        const auto cut = type == 0 ? emit(e.VecEff, {x + ahead(e, 7 * i), y}, 5, 0, -7)
                                   : emit(e.VecEff, {x, y + 7 * i}, type == 1 ? 5 : 4, type == 1 ? -5 : -ahead(e, 3));
        cut->frame = looks[type];
        cut->dis = randomMirror();
    }
}
// One tick in which he may cut, vanish, appear elsewhere, or leave a blurred picture of himself.
void flicker(E& e) {
    if (e.f == 10 || e.f % 4 == 0) {
        const Spot spot = around(goal(e), 29, 29);
        const int type = e.f == 10 ? 0 : CRes::random(4);
        createSkillClawman(e, type, spot.x, spot.y - 10, CRes::random(2, 5));
        knockBack(e, upOnly);
    }
    if (e.objFireMain->isTanHinh) {
        setCasterHidden(e, !chance(5));
    } else if (chance(3)) {
        setCasterHidden(e, true);
        put(*e.objFireMain, around(goal(e), 29, 29));
    }
    if (!chance(5)) return;
    emit(e.VecEff, around(goal(e), 29, 29), 3)->frame = BLUR;
    e.addVir(3, 5, 10, false);
}
void updateClawman_2(E& e) {
    if (areTicksOver(e)) setCasterHidden(e, false);
    if (e.f == e.fRemove) put(*e.objFireMain, saved(e));
    if (areTicksOver(e) && isEmpty(e.VecEff)) return e.removeEff();
    if (atTick(e, {10, 24})) e.addSound(Sound_Key::SOUND_EFF_CHEM_XOAY);
    if (atTick(e, {18, 32})) e.addSound(Sound_Key::SOUND_EFF_CHEM);
    // He trembles.
    if (atTick(e, {0, 4})) e.objFireMain->x = e.x + 3;
    if (atTick(e, {2, 8})) e.objFireMain->x = e.x - 3;
    if (during(e, 9, e.fRemove - 1)) flicker(e);
    if (e.f == e.fRemove - 2) emit(e.VecEff, saved(e), 2)->frame = BLUR;
    moveAndDropOld(e.VecEff);
}
void paintClawman_2(E& e, mGraphics& g) {
    if (e.f <= 7 && e.f % 2 == 1) draw(g, e.fraImgSubEff, 0, here(e), e.Dir, anchorFoot);
    each<Point>(e.VecEff, [&](const Particle& p) {
        if (p->frame == BLUR)
            draw(g, e.fraImgSubEff, 0, spotOf(p), e.Dir, anchorFoot);
        else  // an upright cut is a level one, turned by 90 degrees
            draw(g, e.fraImgEff, std::min(p->frame, 2), spotOf(p),
                 p->frame == UPRIGHT ? mGraphics::TRANS_ROT90 : p->dis);
    });
}

constexpr SkillKind kinds[] = {
    {E::EFF_MACE_1, 2, createMace1, updateMace1, paintPlain},
    {E::EFF_MACE_2, 10, createMace2, updateMace2, paintMace2},
    {E::EFF_AXEMAN_1, 8, createAxeman_1, updateAxeman_1},
    {E::EFF_AXEMAN_2, 8, createAxeman_2, updateAxeman_2},
    {E::EFF_CADET_1, 1, nullptr, updateCadet},
    {E::EFF_CADET_2, 1, nullptr, updateCadet},
    {E::EFF_TAMER_1, 32, createTamer_1, updateTamer_1, paintTamer_1},
    {E::EFF_TAMER_2, 8, createTamer_2, updateTamer_2, paintTamer_2},
    {E::EFF_JUGGLER_1, 5, createJuggler_1, updateJuggler_1, paintJuggler_1},
    {E::EFF_JUGGLER_2, 49, createJuggler_2, updateJuggler_2, paintJuggler_2},
    {E::EFF_ACROBAT_1, 5, createAcrobat_1, updateAcrobat_1, paintAcrobat_1},
    {E::EFF_ACROBAT_2, 15, createAcrobat_2, updateAcrobat_2, paintAcrobat_2},
    {E::EFF_MON_LEAPER_2, 15, createAcrobat_2, updateAcrobat_2, paintAcrobat_2},
    {E::EFF_CATPAIR_1, 10, createCatpair_1, updateCatpair_1, paintCatpair_1},
    {E::EFF_CATPAIR_2, 12, createCatpair_2, updateCatpair_2, paintCatpair_2},
    {E::EFF_CATPAIR_3, 27, createCatpair_3, updateCatpair_3, paintCatpair_3},
    {E::EFF_RINGMAN_1, 5, createRingman_1, updateRingman_1, paintRingman_1},
    {E::EFF_CLAWMAN_1, 18, createClawman_1, updateClawman_1, paintClawman_1},
    {E::EFF_CLAWMAN_2, 38, createClawman_2, updateClawman_2, paintClawman_2},
};

}  // namespace

SkillKind::Family SkillKind::ofEarlyBosses() { return kinds; }
