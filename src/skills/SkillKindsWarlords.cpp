// The skills of the warlord and his officers, of the bosses from the sea, and of monsters that spit like those bosses.
#include "skills/BeastKit.h"

using namespace beastkit;

namespace {

// -- Shield and tonfa ------------------------------------------------------------------------------------------------

void createShieldman_1(E& e) {
    gather(e, inFront(e, -15), 300);
    advance(e, 15);
}
void bash(E& e) {
    if (!isOver(e)) return;
    e.addSound(Sound_Key::SOUND_EFF_DA);
    e.addVir(3, 5, 10, false);
    show(e, End::END_CHEF_3, 0, here(e));
    knockBack(e, 1);
    e.removeEff();
}

void createShieldman_2(E& e) {
    e.fraImgEff = strip(78, 22, 28);
    e.fraImgSubEff = strip(20, 10, 10);
    e.vMax = 12;
    for (const int side : {-18, 18}) add(e.VecEff, here(e) + Spot{side, -10})->frame = CRes::random(3);
}
void throwEmber(E& e) {
    e.addSound(Sound_Key::SOUND_EFF_TRUNG_DON);
    Missile ember;
    if (hasNextTarget(e)) {
        if (const auto obj = nextTarget(e)) ember = shootAt(e, e.VecSubEff, here(e), obj);
    } else if (hasTarget(e)) {
        ember = shoot(e, e.VecSubEff, here(e), around(middle(e.objBeFireMain), 29, 29));
    }
    if (ember) ember->frame = CRes::random(3);
}
void updateShieldman_2(E& e) {
    if (e.f > 10 && e.f % 4 == 0 && !isOver(e)) throwEmber(e);
    fly(e.VecSubEff, [&](const Missile& ember) {
        if (const auto& obj = ember->objMain)
            sendTo(e, End::END_SHIELDMAN_2, 0, middle(obj), obj, e.Dir);
        else
            show(e, End::END_SHIELDMAN_2, 0, spotOf(ember));
    });
    if (isEmpty(e.VecSubEff)) endWithLife(e);
}
void paintShieldman_2(E& e, mGraphics& g) {
    if (e.f < 10 || e.f % 4 >= 2)
        each<Point>(e.VecEff, [&](const Mote& p) { draw(g, e.fraImgEff, (p->frame + e.f / 2) % 3, spotOf(p), e.Dir); });
    each<Point_Focus>(e.VecSubEff, [&](const Missile& ember) {
        draw(g, e.fraImgEff, (e.f + ember->frame) % 3, spotOf(ember) + Spot{0, -4}, e.Dir);
        if (ember->f % 2 == 0) draw(g, e.fraImgSubEff, 0, spotOf(ember) + Spot{0, 4}, e.Dir);
    });
}

void createTonfa_1(E& e) {
    e.fraImgEff = strip(132, 60, 35);
    advance(e, 25, 10);
}
void paintTonfa_1(E& e, mGraphics& g) {
    if (e.f <= 3) draw(g, e.fraImgEff, e.f / 2, here(e), e.Dir, anchorFoot);
}

// The boss's two sticks spin. Each frame shows for `dis` ticks. From tick 12 on, the sticks drag the boss along.
void createTonfa_2(E& e) {
    e.fraImgEff = strip(133, 36, 44);
    e.vx = ahead(e, 8);
    e.objFireMain->isPaintWeapon = false;
    for (const int side : {-1, 1}) {
        const auto stick = add(e.VecEff, here(e) + Spot{15 * side, ahead(e, 3) * side});
        stick->dis = 4;
        stick->frame = side > 0;
    }
}
void updateTonfa_2(E& e) {
    const auto &boss = e.objFireMain, &target = e.objBeFireMain;
    if (at(e, {1, 8})) e.addSound(Sound_Key::SOUND_EFF_CHEM_XOAY);
    each<Point>(e.VecEff, [&](const Mote& stick) {
        if (e.f == 4) stick->dis = 2;
        if (e.f == 12) {
            put(*stick, spotOf(boss) + Spot{-ahead(e, 20), 4 * stick->frame - 28});
            stick->vx = e.vx;
        }
        stick->update();
        if (stick->frame != 0 || e.f % 4 != 0 || !hasTarget(e) || CRes::abs(stick->x - target->x) > 29) return;
        flash(e, middle(target), 4);
        knockBack(e, 0);
    });
    if (e.f >= 12) boss->vx = isOver(e) ? 0 : e.vx;
    if (isOver(e)) boss->isPaintWeapon = true;
    endWithLife(e);
}
void paintTonfa_2(E& e, mGraphics& g) {
    each<Point>(e.VecEff,
                [&](const Mote& p) { drawLooped(g, e.fraImgEff, p->frame + quot(e.f, p->dis), spotOf(p), e.Dir); });
}

// -- The warlord -----------------------------------------------------------------------------------------------------

constexpr int shotsInVolley = 8;

void mountGun(E& e) {
    e.fraImgEff = strip(134, 30, 42);
    e.x1000 = ahead(e, 15);
    e.xplus = -ahead(e, 10);
    advance(e, 10, -5);
}
// Draws the gun, which opens, kicks back and closes. `open` is the frame that shows its barrels.
void drawGun(E& e, mGraphics& g, int x, int open) {
    if (isOver(e)) return;
    const int frame = e.f < 4 ? e.f / 2 : e.f <= 16 ? 2 : 22 - e.f;
    const int kicks = e.f >= 21 ? 2 : during(e, 10, 12) || e.f >= 19;
    draw(g, e.fraImgEff, frame == 2 ? open : frame, {x + kicks * e.xplus, e.y}, e.Dir);
}
void pierceAll(E& e, const Particles& list, int further) {
    flyThrough(list, further, [&](const Missile& shot) {
        if (!shot->objMain) return;
        flash(e, spotOf(shot), 4);
        e.setAva(0, shot->objMain);
    });
}

void createWarlord_1(E& e) {
    mountGun(e);
    e.fraImgSubEff = strip(135, 20, 20);
    e.vMax = 12;
}
// Fires a shot at `obj`. If `obj` is empty, the shot flies to a random place ahead.
Missile fireBarrel(E& e, const Figure& obj) {
    const Spot from = saved(e) + Spot{-ahead(e, CRes::random(10)), about(24)};
    const auto shot = obj ? shoot(e, e.VecEff, from, middle(obj)) : shootWide(e, from);
    shot->frame = e.setFrameAngle(CRes::angle(shot->toX - from.x, shot->toY - from.y));
    show(e, End::END_GUNNER_1, 0, from);
    return shot;
}
void updateWarlord_1(E& e) {
    if (e.f == 2) {
        e.x += e.x1000;
        remember(e, here(e));
    }
    if (e.f == 10) {
        e.addSound(Sound_Key::SOUND_EFF_BAN_RA);
        eachTarget(e, [&](const Figure& obj) {
            fireBarrel(e, obj)->objMain = obj;
            fireBarrel(e, obj);
        });
        while (e.VecEff->size() < shotsInVolley) fireBarrel(e, nullptr);
    }
    pierceAll(e, e.VecEff, 11);
    endWhenSpent(e);
}
void paintWarlord_1(E& e, mGraphics& g) {
    drawGun(e, g, e.x, 2);
    each<Point_Focus>(e.VecEff,
                      [&](const Missile& q) { e.paint_Bullet(g, e.fraImgSubEff, q->frame, q->x, q->y, false, 0); });
}

void createWarlord_2(E& e) {
    mountGun(e);
    e.fraImgSubEff = strip(136, 16, 12);
    e.fraImgSub2Eff = strip(131, 20, 10);
    e.vMax = 8;
    e.xArchor = e.x;
    e.yArchor = e.y;
}
void burstShell(E& e, const Missile& shell) {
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
    if (e.f == 10 && hasTarget(e)) {
        e.addVir(3, 5, 10, false);
        shootAt(e, e.objBeFireMain);
        show(e, End::END_GUNNER_4, 1, here(e));
    }
    fly(e.VecEff, [&](const Missile& shell) { burstShell(e, shell); });
    pierceAll(e, e.VecSubEff, 9);
    endWhenBothSpent(e);
}
void paintWarlord_2(E& e, mGraphics& g) {
    drawGun(e, g, e.xArchor, 3);
    drawShots(g, e.fraImgSubEff, e.VecEff, 0, e.Dir);
    each<Point_Focus>(e.VecSubEff, [&](const Missile& q) { drawLooped(g, e.fraImgSub2Eff, q->f, spotOf(q), e.Dir); });
}

Spot offset(const E& e, int row) { return here(e) + Spot{e.plusxy[row][0], e.plusxy[row][1]}; }

void createWarlord_3(E& e) {
    e.fraImgEff = strip(137, 75, 65);
    e.plusxy = {{0, -37}, {ahead(e, 28), -28}};
    gather(e, inFront(e, -25), 300);
}
void updateWarlord_3(E& e) {
    if (e.f == 18) {
        e.addSound(Sound_Key::SOUND_EFF_DA_LUA);
        show(e, End::END_WARLORD_2, 0, inFront(e, 45, 12));
    }
    if (at(e, {20, 26})) e.addSound(Sound_Key::SOUND_EFF_DA);
    if (during(e, 19, 27) && e.f % 2 == 1) {
        const Spot spot = inFront(e, 70 + 30 * ((e.f - 18) / 2), 30);
        show(e, End::END_WARLORD_3, 0, spot);
        show(e, End::END_ROCK, 0, spot);
        e.addVir(2, 5, 10, false);
    }
    endWithLife(e);
}
void paintWarlord_3(E& e, mGraphics& g) {
    const int stage = e.f >= 13;
    if (during(e, 11, 17)) draw(g, e.fraImgEff, stage, offset(e, stage), e.Dir);
}

// -- The octopus -----------------------------------------------------------------------------------------------------

void createOctopus_1(E& e) {
    e.fraImgEff = e.typeEffect == E::EFF_FLURRY ? cut(427, 4) : strip(140, 70, 70);
    e.numNextFrame = 2;
    advance(e, 20);
}
void updateOctopus_1(E& e) {
    if (e.f == 1) e.addSound(Sound_Key::SOUND_EFF_DAM_DA_LIEN_HOAN);
    if (at(e, {0, 3, 6, 9})) {
        knockBack(e, 0);
        flash(e, goal(e), 14);
        e.addVir(3, 5, 10, false);
    }
    endWithLife(e);
}

bool isJet(const E& e) { return e.typeEffect >= E::EFF_MON_26; }

void createOctopus_2(E& e) {
    const bool isBoss = e.typeEffect == E::EFF_OCTOPUS_2;
    e.fraImgEff = isBoss ? strip(81, 24, 24) : isJet(e) ? strip(80, 30, 15) : strip(83, 14, 14);
    if (isJet(e)) e.frame = e.typeEffect - E::EFF_MON_26;
    e.vMax = isBoss ? 14 : 16;
    if (isBoss) {
        gather(e, inFront(e, 0, -10), 600);
        e.addSound(Sound_Key::SOUND_EFF_BAN_RA);
    }
    advance(e, -10, -10);
}
void updateOctopus_2(E& e) {
    if (e.f == e.fRemove - 4 && hasTarget(e)) shootAt(e, e.objBeFireMain);
    fly(e.VecEff, [&](const Missile& shot) {
        if (!isJet(e)) return show(e, End::END_OCTOPUS_2, e.typeEffect == E::EFF_MON_25, spotOf(shot));
        show(e, End::END_THUY_QUAI_2, 0, spotOf(shot));
        show(e, End::END_THUY_QUAI_1, e.frame, spotOf(shot));
    });
    endWhenSpent(e);
}
void paintOctopus_2(E& e, mGraphics& g) {
    drawShots(g, e.fraImgEff, e.VecEff, isJet(e) ? e.f / 2 % 2 + 3 * e.frame : looped(e.fraImgEff, e.f), e.Dir);
}

// -- The spitter -----------------------------------------------------------------------------------------------------

void createSpitter_1(E& e) {
    e.fraImgEff = strip(20, 10, 10);
    e.vMax = 14;
    advance(e, -10, -5);
}
void updateSpitter_1(E& e) {
    if (at(e, {10, 14, 18})) {
        e.addSound(Sound_Key::SOUND_EFF_BAN_DAN);
        if (hasTarget(e)) shootAt(e, e.objBeFireMain);
    }
    fly(e.VecEff, [&](const Missile& drop) {
        show(e, End::END_SPITTER_1, 0, spotOf(drop));
        if (chance(3)) knockBack(e, 0);
    });
    endWhenSpent(e);
}
void paintSpitter(E& e, mGraphics& g) { drawShots(g, e.fraImgEff, e.VecEff, 4, e.Dir); }

void createSpitter_2(E& e) {
    createSpitter_1(e);
    gather(e, here(e), 300);
}
void spit(E& e) {
    if (e.f % 8 != 0 || !hasNextTarget(e)) {
        for (int i = 0; i < 2; i++) shootWide(e, here(e));
        return;
    }
    e.addSound(Sound_Key::SOUND_EFF_BAN_DAN);
    if (const auto obj = nextTarget(e)) shootAt(e, obj);
    e.addVir(3, 5, 10, false);
}
void updateSpitter_2(E& e) {
    if (e.f > 9 && e.f % 4 == 0 && !isOver(e)) spit(e);
    fly(e.VecEff, [&](const Missile& drop) {
        show(e, End::END_SPITTER_1, 0, spotOf(drop));
        e.setAva(0, drop->objMain);
    });
    endWhenSpent(e);
}

// -- The finman ------------------------------------------------------------------------------------------------------

void punch(E& e, int lower, int level) {
    if (!hasTarget(e)) return;
    show(e, End::END_FIGHTER_6, 0, spotOf(e.objBeFireMain) + Spot{0, lower - e.objBeFireMain->hOne / 3 * 2});
    knockBack(e, level);
}

void createFinman_1(E& e) {
    e.fraImgEff = strip(144, 37, 55);
    e.y -= 5;
    e.x1000 = ahead(e, 30);
    gather(e, here(e), 300);
}
void updateFinman_1(E& e) {
    if (at(e, {12, 27})) {
        e.addSound(Sound_Key::SOUND_EFF_DA_NHANH);
        if (hasTarget(e)) e.addVir(2, 5, 10, false);
        punch(e, 10, 0);
    }
    if (e.f == 15) gather(e, here(e), 300);
    endWithLife(e);
}
void paintFinman_1(E& e, mGraphics& g) {
    for (const int from : {11, 26})
        if (during(e, from, from + 5)) draw(g, e.fraImgEff, (e.f - from) / 3, {e.x + e.x1000, e.y}, e.Dir);
}

void createFinman_2(E& e) {
    e.fraImgEff = strip(144, 37, 55);
    remember(e, {ahead(e, 25), -25});
    e.vx = (e.toX - e.x - e.x1000) / 5;
    gather(e, here(e), 300);
}
void updateFinman_2(E& e) {
    const auto& boss = e.objFireMain;
    if (during(e, 10, 15)) {
        boss->dy = 10 * std::min(e.f - 10, 16 - e.f);
        boss->vx = e.vx;
    }
    if (e.f == 18) gather(e, inFront(e, 0, 10), 200);
    if (e.f == 26) e.addSound(Sound_Key::SOUND_EFF_DAM_MANH);
    if (e.f == 26 && hasTarget(e)) e.addVir(2, 5, 10, false);
    if (at(e, {16, 26})) {
        boss->dy = boss->vx = 0;
        punch(e, e.f == 16 ? 10 : 5, 1);
    }
    endWithLife(e);
}
void paintFinman_2(E& e, mGraphics& g) {
    const Spot fist = spotOf(e.objFireMain) + saved(e);
    if (during(e, 15, 20)) draw(g, e.fraImgEff, (e.f - 11) / 3, fist, e.Dir);
    if (during(e, 25, 30)) draw(g, e.fraImgEff, (e.f - 25) / 3, fist + Spot{0, 10}, e.Dir);
}

// -- The sawfish -----------------------------------------------------------------------------------------------------

void createSawfish_1(E& e) {
    e.fraImgEff = strip(145, 80, 80, 60, 60);
    hideCaster(e, false);
    if (countTargets(e) <= 1) return advance(e, 15, -10);
    eachTarget(e, [&](const Figure& obj) { add(e.VecEff, middle(obj))->dis = towards(here(e), spotOf(obj)); });
}
void updateSawfish_1(E& e) {
    each<Point>(e.VecEff, [](const Mote& jaws) { jaws->f++; });
    if (e.f == 6) {
        e.addSound(Sound_Key::SOUND_EFF_CAN);
        e.addVir(3, 5, 10, false);
        if (countTargets(e) <= 1)
            show(e, End::END_NAVIGATOR_3, 0, goal(e));
        else
            eachTarget(e, [&](const Figure& obj) { show(e, End::END_NAVIGATOR_3, 0, middle(obj)); });
        knockAllBack(e, 1);
    }
    endWithLife(e);
}
void paintSawfish_1(E& e, mGraphics& g) {
    if (countTargets(e) <= 1) return draw(g, e.fraImgEff, e.f / 2, here(e), e.Dir);
    each<Point>(e.VecEff, [&](const Mote& jaws) {
        if (jaws->f / 2 < e.fraImgEff->nFrame) draw(g, e.fraImgEff, jaws->f / 2, spotOf(jaws), jaws->dis);
    });
}

// While the boss dashes he is hidden, and a shot is drawn with his picture instead. The shot flies through the target,
// then through it again from behind, and then back to the place where the boss started.
enum Pass { THROUGH, AGAIN, HOME };

void createSawfish_2(E& e) {
    e.fraImgEff = strip(146, 96, 24);
    e.fraImgSubEff = strip(147, 48, 12);
    e.fraImgSub2Eff = strip(256, 80, 40);
    e.vMax = 30;
    hideCaster(e, false);
}
void dash(E& e, Pass pass, Spot from) {
    if (pass == HOME) e.vMax = 20;
    const auto boss = shoot(e, e.VecEff, from, pass == HOME ? here(e) : middle(e.objBeFireMain));
    boss->frame = pass;
    boss->dis = pass == AGAIN ? opposite(e.Dir) : e.Dir;
}
bool stepDash(E& e, const Missile& boss) {
    boss->update_Vx_Vy();
    if (boss->frame == HOME) {
        if (boss->f < boss->fRe) return false;
        hideCaster(e, false);
        holdCast(e, false);
        return true;
    }
    if (boss->f == boss->fRe) {
        show(e, End::END_NAVIGATOR_3, 0, goal(e));
        knockBack(e, 1);
    }
    if (boss->f < (boss->frame == THROUGH ? 8 : 22)) return false;
    dash(e, Pass(boss->frame + 1), spotOf(boss));
    return true;
}
void updateSawfish_2(E& e) {
    if ((isOver(e) && isEmpty(e.VecEff)) || !hasTarget(e)) {
        holdCast(e, false);
        return e.removeEff();
    }
    if (at(e, {2, 12, 22})) e.addSound(Sound_Key::SOUND_EFF_TRUNG_DON);
    if (e.f == 2) {
        e.addVir(3, 5, 10, false);
        hideCaster(e, true);
        holdCast(e, true);
        dash(e, THROUGH, here(e));
    }
    sweep<Point_Focus>(e.VecEff, [&](const Missile& boss) { return stepDash(e, boss); });
}
void paintSawfish_2(E& e, mGraphics& g) {
    each<Point_Focus>(e.VecEff, [&](const Missile& boss) {
        draw(g, e.fraImgEff, 0, spotOf(boss), boss->dis);
        draw(g, e.fraImgSubEff, 0, spotOf(boss) + Spot{0, 30}, boss->dis);
        if (e.f % 2 == 0)
            draw(g, e.fraImgSub2Eff, CRes::random(2), spotOf(boss) + Spot{boss->dis ? 25 : -25, 0}, boss->dis);
    });
}

void createSawfish_3(E& e) {
    e.fraImgEff = strip(148, 104, 85);
    e.fraImgSubEff = strip(149, 73, 73);
    e.fraImgSub2Eff = strip(150, 66, 70, 42, 45);
    hideCaster(e, false);
    e.plusxy = {{ahead(e, 15), -30}, {ahead(e, 30), 10}, {-ahead(e, 38), -30}, {ahead(e, 30), -20}, {ahead(e, 20), 20}};
    gather(e, offset(e, 2), 350);
}
void updateSawfish_3(E& e) {
    const Spot ground{offset(e, 4).x, e.y + 30};
    if (e.f == 12) {
        e.addSound(Sound_Key::SOUND_EFF_DA_LUA);
        knockAllBack(e, 1);
        show(e, End::END_NAVIGATOR_3, 0, goal(e));
        emit(e.VecEff, ground, 12, ahead(e, 10));
    }
    if (at(e, {18, 22})) e.addSound(Sound_Key::SOUND_EFF_DA);
    if (e.f == 13) {
        e.addVir(1, 6, 12, false);
        sendTo(e, End::END_NUC_DAT, 0, ground, ground + Spot{ahead(e, 120), 0});
    }
    sweep<Point>(e.VecEff, [&](const Mote& wave) {
        wave->update();
        wave->frame = wave->f < wave->fRe - 2 ? CRes::random(2) : 2;
        if (e.f % 3 == 0) show(e, End::END_ROCK, 0, spotOf(wave));
        return wave->f >= wave->fRe;
    });
    endWhenSpent(e);
}
void paintSawfish_3(E& e, mGraphics& g) {
    if (e.f < 10) draw(g, e.fraImgSubEff, 0, offset(e, 2), e.Dir);
    if (during(e, 10, 13)) {
        const int stage = (e.f - 10) / 2;
        draw(g, e.fraImgEff, stage, offset(e, stage), e.Dir);
        draw(g, e.fraImgSubEff, stage + 1, offset(e, stage + 3), e.Dir);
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
