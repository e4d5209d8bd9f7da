// The skills of the warlord, the shieldman and the tonfa fighter, of the bosses from the sea, and of monsters that spit
// like the octopus. EFF_FLURRY is a hero's skill, but strikes like the octopus.
#include "skills/BeastKit.h"

using namespace beastkit;

namespace {

// -- Shield and tonfa ------------------------------------------------------------------------------------------------

void createShieldman_1(E& e) {
    showGatheringLines(e, spotAhead(e, -15));
    moveAhead(e, 15);
}
// Strikes the target in the skill's last tick.
void bash(E& e) {
    if (!areTicksOver(e)) return;
    e.addSound(Sound_Key::SOUND_EFF_DA);
    e.addVir(3, 5, 10, false);
    show(e, End::END_CHEF_3, 0, here(e));
    knockBack(e, moderatelyBack);
    e.removeEff();
}

// Two flames burn beside the boss. From tick 12 on he throws embers: first one at each target, then more near the main
// target.
void createShieldman_2(E& e) {
    e.fraImgEff = strip(78, 22, 28);
    e.fraImgSubEff = strip(20, 10, 10);
    e.vMax = 12;
    for (const int x : {-18, 18}) add(e.VecEff, here(e) + Spot{x, -10})->frame = CRes::random(3);
}
void throwEmber(E& e) {
    e.addSound(Sound_Key::SOUND_EFF_TRUNG_DON);
    Shot ember;  // stays empty if the next target has left the map, or there is no target at all
    if (hasNextTarget(e)) {
        if (const auto obj = nextTarget(e)) ember = shootAt(e, e.VecSubEff, here(e), obj);
    } else if (isTargetOnMap(e)) {
        ember = shoot(e, e.VecSubEff, here(e), around(middle(e.objBeFireMain), 29, 29));
    }
    if (ember) ember->frame = CRes::random(3);
}
void updateShieldman_2(E& e) {
    if (e.f > 10 && e.f % 4 == 0 && !areTicksOver(e)) throwEmber(e);
    flyUntilHit(e.VecSubEff, [&](const Shot& ember) {
        if (const auto& obj = ember->objMain)
            showWithTarget(e, End::END_SHIELDMAN_2, 0, middle(obj), obj, e.Dir);
        else
            show(e, End::END_SHIELDMAN_2, 0, spotOf(ember));
    });
    if (isEmpty(e.VecSubEff)) endWhenTicksOver(e);
}
void paintShieldman_2(E& e, mGraphics& g) {
    const bool areFlamesSeen = e.f < 10 || e.f % 4 >= 2;
    if (areFlamesSeen)
        each<Point>(e.VecEff, [&](const Particle& flame) {
            draw(g, e.fraImgEff, (flame->frame + e.f / 2) % 3, spotOf(flame), e.Dir);
        });
    each<Point_Focus>(e.VecSubEff, [&](const Shot& ember) {
        draw(g, e.fraImgEff, (e.f + ember->frame) % 3, spotOf(ember) + Spot{0, -4}, e.Dir);
        if (ember->f % 2 == 0) draw(g, e.fraImgSubEff, 0, spotOf(ember) + Spot{0, 4}, e.Dir);
    });
}

void createTonfa_1(E& e) {
    e.fraImgEff = strip(132, 60, 35);
    moveAhead(e, 25, 10);
}
void paintTonfa_1(E& e, mGraphics& g) {
    if (e.f <= 3) draw(g, e.fraImgEff, e.f / 2, here(e), e.Dir, anchorFoot);
}

// The boss's two sticks spin. From tick 12 on, the boss dashes ahead, and the sticks fly with him.
void createTonfa_2(E& e) {
    e.fraImgEff = strip(133, 36, 44);
    e.vx = ahead(e, 8);
    e.objFireMain->isPaintWeapon = false;
    for (const int side : {-1, 1}) {
        const auto stick = add(e.VecEff, here(e) + Spot{15 * side, ahead(e, 3) * side});
        stick->dis = 4;           // ticks for which each frame is shown
        stick->frame = side > 0;  // the first frame: 0 for the left stick, 1 for the right one
    }
}
void updateTonfa_2(E& e) {
    const auto &boss = e.objFireMain, &target = e.objBeFireMain;
    if (atTick(e, {1, 8})) e.addSound(Sound_Key::SOUND_EFF_CHEM_XOAY);
    each<Point>(e.VecEff, [&](const Particle& stick) {
        if (e.f == 4) stick->dis = 2;
        if (e.f == 12) {
            put(*stick, spotOf(boss) + Spot{-ahead(e, 20), 4 * stick->frame - 28});
            stick->vx = e.vx;
        }
        stick->update();
        const bool isLeftStick = stick->frame == 0;
        if (!isLeftStick || e.f % 4 != 0 || !isTargetOnMap(e) || CRes::abs(stick->x - target->x) > 29) return;
        flash(e, middle(target), 4);
        knockBack(e, upOnly);
    });
    if (e.f >= 12) boss->vx = areTicksOver(e) ? 0 : e.vx;
    if (areTicksOver(e)) boss->isPaintWeapon = true;
    endWhenTicksOver(e);
}
void paintTonfa_2(E& e, mGraphics& g) {
    each<Point>(e.VecEff,
                [&](const Particle& p) { drawLooped(g, e.fraImgEff, p->frame + quot(e.f, p->dis), spotOf(p), e.Dir); });
}

// -- The warlord -----------------------------------------------------------------------------------------------------

constexpr int shotsInVolley = 8;

void mountGun(E& e) {
    e.fraImgEff = strip(134, 30, 42);
    e.x1000 = ahead(e, 15);   // how far the gun moves forwards in tick 2
    e.xplus = -ahead(e, 10);  // how far it jumps back when it fires
    moveAhead(e, 10, -5);
}
enum Inside { BARRELS = 2, MORTAR = 3 };  // frames that show what is inside the open gun
// Draws the gun, which opens, fires and closes.
void drawGun(E& e, mGraphics& g, int x, Inside inside) {
    if (areTicksOver(e)) return;
    // While it closes, even the gun with the barrels shows the mortar for one tick.
    const int frame = e.f < 4 ? e.f / 2 : e.f <= 16 ? 2 : 22 - e.f;
    const int recoil = e.f >= 21 ? 2 : during(e, 10, 12) || e.f >= 19;
    draw(g, e.fraImgEff, frame == 2 ? inside : frame, {x + recoil * e.xplus, e.y}, e.Dir);
}
// Moves shots. When one arrives, its target flinches, and the shot flies on for `further` ticks.
void moveShots(E& e, const Particles& list, int further) {
    flyThrough(list, further, [&](const Shot& shot) {
        if (!shot->objMain) return;
        flash(e, spotOf(shot), 4);
        e.setAva(upOnly, shot->objMain);
    });
}

void createWarlord_1(E& e) {
    mountGun(e);
    e.fraImgSubEff = strip(135, 20, 20);
    e.vMax = 12;
}
// Fires a shot that flies to `obj` or, if `obj` is empty, to a random place ahead.
Shot fireBarrel(E& e, const Figure& obj) {
    const Spot from = saved(e) + Spot{-ahead(e, CRes::random(10)), randomSigned(24)};
    const auto shot = obj ? shoot(e, e.VecEff, from, middle(obj)) : shootWide(e, from);
    shot->frame = e.setFrameAngle(CRes::angle(shot->toX - from.x, shot->toY - from.y));
    show(e, End::END_GUNNER_1, 0, from);
    return shot;
}
void updateWarlord_1(E& e) {
    if (e.f == 2) {
        e.x += e.x1000;
        setSaved(e, here(e));  // the place of the barrels
    }
    if (e.f == 10) {
        e.addSound(Sound_Key::SOUND_EFF_BAN_RA);
        // Two shots fly to each target. Only the first one, which knows its target, makes it flinch.
        eachTarget(e, [&](const Figure& obj) {
            fireBarrel(e, obj)->objMain = obj;
            fireBarrel(e, obj);
        });
        while (e.VecEff->size() < shotsInVolley) fireBarrel(e, nullptr);
    }
    moveShots(e, e.VecEff, 11);
    endWhenTicksOverAndEmpty(e);
}
void paintWarlord_1(E& e, mGraphics& g) {
    drawGun(e, g, e.x, BARRELS);
    each<Point_Focus>(e.VecEff,
                      [&](const Shot& q) { e.paint_Bullet(g, e.fraImgSubEff, q->frame, q->x, q->y, false, 0); });
}

// The mortar fires a shell at the main target. There it bursts into shots, which fly to all targets and around.
void createWarlord_2(E& e) {
    mountGun(e);
    e.fraImgSubEff = strip(136, 16, 12);
    e.fraImgSub2Eff = strip(131, 20, 10);
    e.vMax = 8;
    e.xArchor = e.x;  // the place of the gun, as the effect itself moves to the burst
    e.yArchor = e.y;
}
void burstShell(E& e, const Shot& shell) {
    put(e, spotOf(shell));
    eachTarget(e, [&](const Figure& obj) {
        e.vMax = CRes::random(8, 13);
        shootAt(e, e.VecSubEff, here(e), obj);
    });
    show(e, End::END_WARLORD_2, 0, here(e));
    while (e.VecSubEff->size() < shotsInVolley) {
        e.vMax = CRes::random(8, 13);
        shoot(e, e.VecSubEff, here(e), around(here(e), 119, 49));
    }
}
void updateWarlord_2(E& e) {
    if (e.f == 2) e.xArchor += e.x1000;
    if (e.f == 10) e.addSound(Sound_Key::SOUND_EFF_BAN_RA);
    if (e.f == 10 && isTargetOnMap(e)) {
        e.addVir(3, 5, 10, false);
        shootAt(e, e.objBeFireMain);
        show(e, End::END_GUNNER_4, 1, here(e));
    }
    flyUntilHit(e.VecEff, [&](const Shot& shell) { burstShell(e, shell); });
    moveShots(e, e.VecSubEff, 9);
    endWhenTicksOverAndBothListsEmpty(e);
}
void paintWarlord_2(E& e, mGraphics& g) {
    drawGun(e, g, e.xArchor, MORTAR);
    drawShots(g, e.fraImgSubEff, e.VecEff, 0, e.Dir);
    each<Point_Focus>(e.VecSubEff, [&](const Shot& q) { drawLooped(g, e.fraImgSub2Eff, q->f, spotOf(q), e.Dir); });
}

// Returns the place whose distance from the effect stands in a row of `plusxy`.
Spot atOffset(const E& e, int row) { return here(e) + Spot{e.plusxy[row][0], e.plusxy[row][1]}; }

// The boss strikes the ground, and five explosions run ahead.
void createWarlord_3(E& e) {
    e.fraImgEff = strip(137, 75, 65);
    e.plusxy = {{0, -37}, {ahead(e, 28), -28}};
    showGatheringLines(e, spotAhead(e, -25));
}
void updateWarlord_3(E& e) {
    if (e.f == 18) {
        e.addSound(Sound_Key::SOUND_EFF_DA_LUA);
        show(e, End::END_WARLORD_2, 0, spotAhead(e, 45, 12));
    }
    if (atTick(e, {20, 26})) e.addSound(Sound_Key::SOUND_EFF_DA);
    if (during(e, 19, 27) && e.f % 2 == 1) {
        const Spot spot = spotAhead(e, 70 + 30 * ((e.f - 18) / 2), 30);
        show(e, End::END_WARLORD_3, 0, spot);
        show(e, End::END_ROCK, 0, spot);
        e.addVir(2, 5, 10, false);
    }
    endWhenTicksOver(e);
}
void paintWarlord_3(E& e, mGraphics& g) {
    const int stage = e.f >= 13;  // the frame of the slash
    if (during(e, 11, 17)) draw(g, e.fraImgEff, stage, atOffset(e, stage), e.Dir);
}

// -- The octopus -----------------------------------------------------------------------------------------------------

void createOctopus_1(E& e) {
    e.fraImgEff = e.typeEffect == E::EFF_FLURRY ? stripOfFrames(427, 4) : strip(140, 70, 70);
    e.numNextFrame = 2;
    moveAhead(e, 20);
}
void updateOctopus_1(E& e) {
    if (e.f == 1) e.addSound(Sound_Key::SOUND_EFF_DAM_DA_LIEN_HOAN);
    if (atTick(e, {0, 3, 6, 9})) {
        knockBack(e, upOnly);
        flash(e, goal(e), 14);
        e.addVir(3, 5, 10, false);
    }
    endWhenTicksOver(e);
}

// The boss and EFF_MON_25 spit bubbles. The other monsters spit fish.
bool spitsFish(const E& e) { return e.typeEffect >= E::EFF_MON_26; }

void createOctopus_2(E& e) {
    const bool isBoss = e.typeEffect == E::EFF_OCTOPUS_2;
    e.fraImgEff = isBoss ? strip(81, 24, 24) : spitsFish(e) ? strip(80, 30, 15) : strip(83, 14, 14);
    if (spitsFish(e)) e.frame = e.typeEffect - E::EFF_MON_26;  // which of the three fish
    e.vMax = isBoss ? 14 : 16;
    if (isBoss) {
        showGatheringLines(e, spotAhead(e, 0, -10));
        e.addSound(Sound_Key::SOUND_EFF_BAN_RA);
    }
    moveAhead(e, -10, -10);
}
void updateOctopus_2(E& e) {
    if (e.f == e.fRemove - 4 && isTargetOnMap(e)) shootAt(e, e.objBeFireMain);
    flyUntilHit(e.VecEff, [&](const Shot& shot) {
        const bool isSmallBubble = e.typeEffect == E::EFF_MON_25;
        if (!spitsFish(e)) return show(e, End::END_OCTOPUS_2, isSmallBubble, spotOf(shot));
        show(e, End::END_THUY_QUAI_2, 0, spotOf(shot));
        show(e, End::END_THUY_QUAI_1, e.frame, spotOf(shot));
    });
    endWhenTicksOverAndEmpty(e);
}
void paintOctopus_2(E& e, mGraphics& g) {
    const int frameOfFish = 3 * e.frame + e.f / 2 % 2;  // each fish has three frames, and two are used here
    drawShots(g, e.fraImgEff, e.VecEff, spitsFish(e) ? frameOfFish : looped(e.fraImgEff, e.f), e.Dir);
}

// -- The spitter -----------------------------------------------------------------------------------------------------

void createSpitter_1(E& e) {
    e.fraImgEff = strip(20, 10, 10);
    e.vMax = 14;
    moveAhead(e, -10, -5);
}
void updateSpitter_1(E& e) {
    if (atTick(e, {10, 14, 18})) {
        e.addSound(Sound_Key::SOUND_EFF_BAN_DAN);
        if (isTargetOnMap(e)) shootAt(e, e.objBeFireMain);
    }
    flyUntilHit(e.VecEff, [&](const Shot& drop) {
        show(e, End::END_SPITTER_1, 0, spotOf(drop));
        if (chance(3)) knockBack(e, upOnly);
    });
    endWhenTicksOverAndEmpty(e);
}
void paintSpitter(E& e, mGraphics& g) { drawShots(g, e.fraImgEff, e.VecEff, 4, e.Dir); }

void createSpitter_2(E& e) {
    createSpitter_1(e);
    showGatheringLines(e, here(e));
}
void spit(E& e) {
    const bool hitsNobody = e.f % 8 != 0 || !hasNextTarget(e);
    if (hitsNobody) {
        for (int i = 0; i < 2; i++) shootWide(e, here(e));
        return;
    }
    e.addSound(Sound_Key::SOUND_EFF_BAN_DAN);
    if (const auto obj = nextTarget(e)) shootAt(e, obj);
    e.addVir(3, 5, 10, false);
}
void updateSpitter_2(E& e) {
    if (e.f > 9 && e.f % 4 == 0 && !areTicksOver(e)) spit(e);
    flyUntilHit(e.VecEff, [&](const Shot& drop) {
        show(e, End::END_SPITTER_1, 0, spotOf(drop));
        e.setAva(upOnly, drop->objMain);
    });
    endWhenTicksOverAndEmpty(e);
}

// -- The finman ------------------------------------------------------------------------------------------------------

// Shows a punch `down` pixels below the target's chest, and knocks the target back.
void punch(E& e, int down, int push) {
    if (!isTargetOnMap(e)) return;
    show(e, End::END_FIGHTER_6, 0, spotOf(e.objBeFireMain) + Spot{0, down - e.objBeFireMain->hOne / 3 * 2});
    knockBack(e, push);
}

void createFinman_1(E& e) {
    e.fraImgEff = strip(144, 37, 55);
    e.y -= 5;
    e.x1000 = ahead(e, 30);  // how far ahead his fist is
    showGatheringLines(e, here(e));
}
void updateFinman_1(E& e) {
    if (atTick(e, {12, 27})) {
        e.addSound(Sound_Key::SOUND_EFF_DA_NHANH);
        if (isTargetOnMap(e)) e.addVir(2, 5, 10, false);
        punch(e, 10, upOnly);
    }
    if (e.f == 15) showGatheringLines(e, here(e));
    endWhenTicksOver(e);
}
void paintFinman_1(E& e, mGraphics& g) {
    for (const int from : {11, 26})
        if (during(e, from, from + 5)) draw(g, e.fraImgEff, (e.f - from) / 3, {e.x + e.x1000, e.y}, e.Dir);
}

// The boss leaps at the target, and punches it when he lands and ten ticks later.
void createFinman_2(E& e) {
    e.fraImgEff = strip(144, 37, 55);
    setSaved(e, {ahead(e, 25), -25});  // how far his fist is from his feet
    e.vx = (e.toX - e.x - saved(e).x) / 5;
    showGatheringLines(e, here(e));
}
void updateFinman_2(E& e) {
    const auto& boss = e.objFireMain;
    if (during(e, 10, 15)) {
        boss->dy = 10 * std::min(e.f - 10, 16 - e.f);
        boss->vx = e.vx;
    }
    if (e.f == 18) showGatheringLines(e, spotAhead(e, 0, 10));
    if (e.f == 26) e.addSound(Sound_Key::SOUND_EFF_DAM_MANH);
    if (e.f == 26 && isTargetOnMap(e)) e.addVir(2, 5, 10, false);
    if (atTick(e, {16, 26})) {
        boss->dy = boss->vx = 0;
        punch(e, e.f == 16 ? 10 : 5, moderatelyBack);
    }
    endWhenTicksOver(e);
}
void paintFinman_2(E& e, mGraphics& g) {
    const Spot fist = spotOf(e.objFireMain) + saved(e);
    if (during(e, 15, 20)) draw(g, e.fraImgEff, (e.f - 11) / 3, fist, e.Dir);
    if (during(e, 25, 30)) draw(g, e.fraImgEff, (e.f - 25) / 3, fist + Spot{0, 10}, e.Dir);
}

// -- The sawfish -----------------------------------------------------------------------------------------------------

void createSawfish_1(E& e) {
    e.fraImgEff = stripWithLowGraphicsVersion(145, 80, 80, 60, 60);
    setCasterHidden(e, false);
    // Jaws snap in front of the boss or, if he has several targets, over each of them.
    if (countTargets(e) <= 1) return moveAhead(e, 15, -10);
    eachTarget(e, [&](const Figure& obj) { add(e.VecEff, middle(obj))->dis = directionFromTo(here(e), spotOf(obj)); });
}
void updateSawfish_1(E& e) {
    each<Point>(e.VecEff, [](const Particle& jaws) { jaws->f++; });
    if (e.f == 6) {
        e.addSound(Sound_Key::SOUND_EFF_CAN);
        e.addVir(3, 5, 10, false);
        if (countTargets(e) <= 1)
            show(e, End::END_NAVIGATOR_3, 0, goal(e));
        else
            eachTarget(e, [&](const Figure& obj) { show(e, End::END_NAVIGATOR_3, 0, middle(obj)); });
        knockAllBack(e, moderatelyBack);
    }
    endWhenTicksOver(e);
}
void paintSawfish_1(E& e, mGraphics& g) {
    if (countTargets(e) <= 1) return draw(g, e.fraImgEff, e.f / 2, here(e), e.Dir);
    each<Point>(e.VecEff, [&](const Particle& jaws) {
        if (jaws->f / 2 < e.fraImgEff->nFrame) draw(g, e.fraImgEff, jaws->f / 2, spotOf(jaws), jaws->dis);
    });
}

// While the boss dashes he is hidden, and a streak flies in his place: through the target, then through it again from
// behind, and then back to where the boss started.
enum Pass { THROUGH, AGAIN, HOME };

void createSawfish_2(E& e) {
    e.fraImgEff = strip(146, 96, 24);
    e.fraImgSubEff = strip(147, 48, 12);
    e.fraImgSub2Eff = strip(256, 80, 40);
    e.vMax = 30;
    setCasterHidden(e, false);
}
void dash(E& e, Pass pass, Spot from) {
    if (pass == HOME) e.vMax = 20;
    const auto streak = shoot(e, e.VecEff, from, pass == HOME ? here(e) : middle(e.objBeFireMain));
    streak->frame = pass;
    streak->dis = pass == AGAIN ? opposite(e.Dir) : e.Dir;
}
// Moves a streak. Returns true when its pass is over: then the next one has begun, or the boss has appeared again.
bool stepDash(E& e, const Shot& streak) {
    streak->update_Vx_Vy();
    if (streak->frame == HOME) {
        if (streak->f < streak->fRe) return false;
        setCasterHidden(e, false);
        setCastPaused(e, false);
        return true;
    }
    if (streak->f == streak->fRe) {
        show(e, End::END_NAVIGATOR_3, 0, goal(e));
        knockBack(e, moderatelyBack);
    }
    const int ticksOfPass = streak->frame == THROUGH ? 8 : 22;
    if (streak->f < ticksOfPass) return false;
    dash(e, Pass(streak->frame + 1), spotOf(streak));
    return true;
}
void updateSawfish_2(E& e) {
    if ((areTicksOver(e) && isEmpty(e.VecEff)) || !isTargetOnMap(e)) {
        setCastPaused(e, false);
        return e.removeEff();
    }
    if (atTick(e, {2, 12, 22})) e.addSound(Sound_Key::SOUND_EFF_TRUNG_DON);
    if (e.f == 2) {
        e.addVir(3, 5, 10, false);
        setCasterHidden(e, true);
        setCastPaused(e, true);
        dash(e, THROUGH, here(e));
    }
    dropIf<Point_Focus>(e.VecEff, [&](const Shot& streak) { return stepDash(e, streak); });
}
void paintSawfish_2(E& e, mGraphics& g) {
    each<Point_Focus>(e.VecEff, [&](const Shot& streak) {
        draw(g, e.fraImgEff, 0, spotOf(streak), streak->dis);
        draw(g, e.fraImgSubEff, 0, spotOf(streak) + Spot{0, 30}, streak->dis);
        if (e.f % 2 == 0)
            draw(g, e.fraImgSub2Eff, CRes::random(2), spotOf(streak) + Spot{streak->dis ? 25 : -25, 0}, streak->dis);
    });
}

// The boss raises a great saw and brings it down, and a wave runs ahead over the ground.
void createSawfish_3(E& e) {
    e.fraImgEff = strip(148, 104, 85);
    e.fraImgSubEff = strip(149, 73, 73);
    e.fraImgSub2Eff = stripWithLowGraphicsVersion(150, 66, 70, 42, 45);
    setCasterHidden(e, false);
    // The places of the slash's two frames, then those of the saw's three frames.
    e.plusxy = {{ahead(e, 15), -30}, {ahead(e, 30), 10}, {-ahead(e, 38), -30}, {ahead(e, 30), -20}, {ahead(e, 20), 20}};
    showGatheringLines(e, atOffset(e, 2));
}
void updateSawfish_3(E& e) {
    const Spot ground{atOffset(e, 4).x, e.y + 30};
    if (e.f == 12) {
        e.addSound(Sound_Key::SOUND_EFF_DA_LUA);
        knockAllBack(e, moderatelyBack);
        show(e, End::END_NAVIGATOR_3, 0, goal(e));
        emit(e.VecEff, ground, 12, ahead(e, 10));
    }
    if (atTick(e, {18, 22})) e.addSound(Sound_Key::SOUND_EFF_DA);
    if (e.f == 13) {
        e.addVir(1, 6, 12, false);
        showWithTarget(e, End::END_NUC_DAT, 0, ground, ground + Spot{ahead(e, 120), 0});
    }
    dropIf<Point>(e.VecEff, [&](const Particle& wave) {
        wave->update();
        wave->frame = wave->f < wave->fRe - 2 ? CRes::random(2) : 2;
        if (e.f % 3 == 0) show(e, End::END_ROCK, 0, spotOf(wave));
        return wave->f >= wave->fRe;
    });
    endWhenTicksOverAndEmpty(e);
}
void paintSawfish_3(E& e, mGraphics& g) {
    if (e.f < 10) draw(g, e.fraImgSubEff, 0, atOffset(e, 2), e.Dir);
    if (during(e, 10, 13)) {
        const int stage = (e.f - 10) / 2;
        draw(g, e.fraImgEff, stage, atOffset(e, stage), e.Dir);
        draw(g, e.fraImgSubEff, stage + 1, atOffset(e, stage + 3), e.Dir);
    }
    drawOwnFrames(g, e.fraImgSub2Eff, e.VecEff, e.Dir, anchorFoot);
}

constexpr SkillKind kinds[] = {
    {E::EFF_SHIELDMAN_1, 10, createShieldman_1, bash},
    {E::EFF_SHIELDMAN_2, 34, createShieldman_2, updateShieldman_2, paintShieldman_2},
    {E::EFF_TONFA_1, 6, createTonfa_1, bash, paintTonfa_1},
    {E::EFF_TONFA_2, 30, createTonfa_2, updateTonfa_2, paintTonfa_2},
    {E::EFF_WARLORD_1, 22, createWarlord_1, updateWarlord_1, paintWarlord_1},
    {E::EFF_WARLORD_2, 22, createWarlord_2, updateWarlord_2, paintWarlord_2},
    {E::EFF_WARLORD_3, 30, createWarlord_3, updateWarlord_3, paintWarlord_3},
    {E::EFF_OCTOPUS_1, 15, createOctopus_1, updateOctopus_1, paintPlain},
    {E::EFF_FLURRY, 15, createOctopus_1, updateOctopus_1, paintPlain},
    {E::EFF_OCTOPUS_2, 24, createOctopus_2, updateOctopus_2, paintOctopus_2},
    {E::EFF_MON_25, 8, createOctopus_2, updateOctopus_2, paintOctopus_2},
    {E::EFF_MON_26, 8, createOctopus_2, updateOctopus_2, paintOctopus_2},
    {E::EFF_MON_27, 8, createOctopus_2, updateOctopus_2, paintOctopus_2},
    {E::EFF_MON_28, 8, createOctopus_2, updateOctopus_2, paintOctopus_2},
    {E::EFF_SPITTER_1, 20, createSpitter_1, updateSpitter_1, paintSpitter},
    {E::EFF_SPITTER_2, 40, createSpitter_2, updateSpitter_2, paintSpitter},
    {E::EFF_FINMAN_1, 32, createFinman_1, updateFinman_1, paintFinman_1},
    {E::EFF_FINMAN_2, 30, createFinman_2, updateFinman_2, paintFinman_2},
    {E::EFF_SAWFISH_1, 12, createSawfish_1, updateSawfish_1, paintSawfish_1},
    {E::EFF_SAWFISH_2, 40, createSawfish_2, updateSawfish_2, paintSawfish_2},
    {E::EFF_SAWFISH_3, 20, createSawfish_3, updateSawfish_3, paintSawfish_3},
};

}  // namespace

SkillKind::Family SkillKind::ofWarlords() { return kinds; }
