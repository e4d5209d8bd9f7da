// The gunner's skills: quick shots, a cannon shell, and fireworks over the targets. The table at the end
// says which functions belong to which skill and level: the levels in the functions' names are often others.
#include "skills/HeroKit.h"

using namespace herokit;

namespace {

// Puts the effect at the muzzle, `far` pixels ahead of its place. `speed` is that of the shots.
void goToMuzzleAndSetSpeed(E& e, int far, int speed) {
    put(e, here(e) + forward(e, far, -6));
    e.vMax = speed;
}
Spot aimedSpot(const Ref<Point_Focus>& shot) { return {shot->toX, shot->toY}; }
// Bullets are drawn in 24 directions. Returns the number of the one that leads to the spot.
int bulletDirection(E& e, Spot to) { return e.setFrameAngle(CRes::angle(to.x - e.x, to.y - e.y)); }
void paintBulletFacing(E& e, mGraphics& g, int direction, Spot spot) {
    e.paint_Bullet(g, e.fraImgEff, direction, spot.x, spot.y, false, 0);
}

// -- One bullet, which is the effect itself --------------------------------------------------------------------------

void createGunner2(E& e) {
    e.fraImgEff = strip(20, 10, 10);
    fireBullet(e, 24, 30, 6);
}
void updateGunner2(E& e) {
    if (atTick(e, {0, 3})) e.addSound(Sound_Key::SOUND_EFF_BAN_DAN);
    if (e.f == 3) show(e, End::END_GUNNER_1, 0, here(e));
    if (e.f == e.fRemove - 2 || areTicksOver(e)) {
        show(e, End::END_CHEF_1, 0, around(goal(e), 11));
        show(e, End::END_EFFECT_SKILL_1, 1, around(goal(e), 11));
    }
    endWhenTicksOver(e);
}
void updateGunner_Skill2(E& e) {
    if (e.f == 1) show(e, End::END_GUNNER_3, 0, here(e));
    if (e.f == 3) e.addSound(Sound_Key::SOUND_EFF_DAN_MANH);
    if (!areTicksOver(e)) return;
    const bool explodes = e.typeEffect == E::EFF_GUNNER_S2_L2;
    show(e, End::END_CHEF_1, 0, around(goal(e), 11));
    e.addSound(explodes ? Sound_Key::SOUND_EFF_DA : Sound_Key::SOUND_EFF_TRUNG_DON);
    if (explodes) knockBack(e, moderatelyBack);
    show(e, explodes ? End::END_GUNNER_2 : End::END_GUNNER_4, explodes ? 2 : 1, around(goal(e), 11));
    show(e, End::END_EFFECT_SKILL_1, 2, around(goal(e), 11));
    e.removeEff();
}
void paintGunner2(E& e, mGraphics& g) {
    if (e.f < e.fPlayFrameSuper) draw(g, e.fraImgEff, 0, here(e), 0);  // until it hits
}

// -- First skill from the second level on: shots too fast to be seen -------------------------------------------------

// The `frame` of a shot whose impact looks stronger than those of the others.
constexpr int heavy = 2;

void fire(E& e) {
    show(e, End::END_CHEF_1, 0, here(e));
    shoot(e, goal(e));
}
void createGunnerSkill1_Lv3(E& e) {
    e.fraImgEff = strip(53, 9, 9);
    goToMuzzleAndSetSpeed(e, 30, 24);
    fire(e);
}
void updateGunnerSkill1_Lv3(E& e) {
    endWhenTicksOverAndEmpty(e);
    if (atTick(e, {0, 3})) e.addSound(Sound_Key::SOUND_EFF_BAN_DAN);
    flyUntilHit(e.VecEff, [&](const auto&) {
        e.addSound(Sound_Key::SOUND_EFF_TRUNG_DON);
        show(e, End::END_CHEF_1, 0, around(goal(e), 19));
        show(e, End::END_CHEF_3, 0, goal(e));
    });
    if (e.f == 3) fire(e);
}
void paintMuzzle(E& e, mGraphics& g) { draw(g, e.fraImgEff, 2, here(e), 0); }

// The gunner shoots, vanishes, shoots from a place nearby, vanishes again, and is back where he was.
void createGunnerSkill1_Lv3_SHORT(E& e) {
    createGunnerSkill1_Lv3(e);
    e.fraImgSubEff = strip(183, 20, 54);
    e.xArchor = caster(e)->x;
    e.yArchor = caster(e)->y;
}
// Puts the gunner at a spot, and the effect at the muzzle of his gun.
void blinkTo(E& e, Spot spot) {
    put(*caster(e), spot);
    put(e, middle(caster(e)) + forward(e, 30, -6));
}
void updateGunnerSkill1_Lv3_SHORT(E& e) {
    endWhenTicksOverAndEmpty(e);
    if (e.isStop) return;
    const auto& gunner = caster(e);
    const bool isLong = e.typeEffect == E::EFF_GUNNER_S1_L3_OLD, isFourthLevel = e.typeEffect == E::EFF_GUNNER_S1_L4;
    if (atTick(e, {0, 3, 10, 13}) || (isLong && atTick(e, {20, 23}))) e.addSound(Sound_Key::SOUND_EFF_BAN_DAN);
    flyUntilHit(e.VecEff, [&](const auto& shot) {
        shakeScreenSometimes(e);
        show(e, isFourthLevel ? End::END_FIGHTER_6 : End::END_CHEF_1, isFourthLevel ? 4 : 0,
             around(aimedSpot(shot), 19));
        if (isFourthLevel || shot->frame == heavy)
            show(e, End::END_PARTICAL_VL, isFourthLevel ? 7 : 5, aimedSpot(shot));
        show(e, End::END_CHEF_3, 0, aimedSpot(shot));
    });
    if (atTick(e, {5, isLong ? 15 : 14})) gunner->isTanHinh = true;
    if (e.f == 7) blinkTo(e, spotOf(gunner) + forward(e, -10, CRes::random_Am(1, 2) * 20));
    if (e.f == (isLong ? 17 : 15)) blinkTo(e, {e.xArchor, e.yArchor});
    if (atTick(e, {9, isLong ? 19 : 15})) gunner->isTanHinh = false;
    if ((atTick(e, {3, 10, 13}) || (isLong && e.f == 20)) && isTargetOnMap(e)) {
        const auto shot = shoot(e, e.VecEff, middle(gunner) + forward(e, 30), middle(target(e)));
        if (!isLong && e.f == 10) shot->frame = heavy;
        show(e, End::END_CHEF_1, 0, here(e));
    }
}
void paintGunnerSkill1_Lv3_SHORT(E& e, mGraphics& g) {
    if (!isEmpty(e.VecEff)) paintMuzzle(e, g);
    if (caster(e)->isTanHinh) draw(g, e.fraImgSubEff, 0, feetOf(caster(e)), e.Dir, anchorFoot);
}

// The gunner is hidden, and his shape appears at six places around him, one after the other. These are their offsets.
// From tick 2 on, the shape stays at each place for two ticks. It shoots from all but the first.
constexpr Spot stations[] = {{-5, -15}, {5, 15}, {15, -5}, {-15, 5}, {-10, -10}, {10, 10}};

// At the top level, two streaks of light also fly ahead from the gunner.
constexpr int lastTickBeforeStreaks = 0;

void createGunnerS1_L5(E& e) {
    e.fraImgEff = strip(183, 20, 54);
    e.fraImgSubEff = strip(330, 46, 49);
    e.y = caster(e)->y;
    e.vMax = 24;
    if (e.typeEffect != E::EFF_GUNNER_S1_L6) return;
    e.fraImgSub2Eff = stripOfFrames(416, 4);
    addStreaks(e, caster(e)->hOne / 4 * 3, caster(e)->hOne / 2);
}
void updateGunnerS1_L5(E& e) {
    endWhenTicksOverAndEmpty(e);
    // The gunner is hidden from tick 2 to tick 15, or to the end of the effect.
    if (e.isStop || atTick(e, {2, 15})) caster(e)->isTanHinh = e.f == 2;
    if (atTick(e, {2, 6, 10, 14})) e.addSound(Sound_Key::SOUND_EFF_BAN_DAN);
    flyUntilHit(e.VecEff, [&](const auto& shot) {
        shakeScreenSometimes(e);
        show(e, End::END_FIGHTER_6, shot->frame == heavy ? 3 : 4, around(aimedSpot(shot), 19));
        show(e, End::END_PARTICAL_VL, 7, aimedSpot(shot));
        show(e, End::END_CHEF_3, 0, aimedSpot(shot));
    });
    if (e.f >= 4 && e.f % 2 == 0 && isTargetOnMap(e)) {
        if (e.f >= 14) return;
        const Spot from = middle(caster(e)) + forward(e, 25) + stations[e.f / 2 - 1];
        shoot(e, e.VecEff, from, middle(target(e)))->frame = e.f == 8 ? heavy : 1;
        show(e, End::END_CHEF_1, 0, from + Spot{0, -10});
    }
    eachFlyingShot(e, e.VecSubEff, lastTickBeforeStreaks, moveShot);
}
void paintGunnerS1_L5(E& e, mGraphics& g) {
    if (atTick(e, {1, 15})) draw(g, e.fraImgEff, 0, here(e), 0, anchorFoot);
    if (caster(e)->isTanHinh && during(e, 2, 13))
        drawLooped(g, e.fraImgSubEff, e.f / 2, here(e) + stations[e.f / 2 - 1], e.Dir, anchorFoot);
    eachFlyingShot(e, e.VecSubEff, lastTickBeforeStreaks,
                   [&](const auto& streak) { drawLooped(g, e.fraImgSub2Eff, e.f, spotOf(streak), opposite(e.Dir)); });
}

// -- Second skill from the third level on: a shell that flies through the target -------------------------------------

// The pictures are the charge at the muzzle (fraImgEff), the shell (fraImgSubEff) and the shell's shadow
// (fraImgSub2Eff). At the top level there is also the gunner's shape (fraImgSub3Eff).
void createGunnerS2_Le_New(E& e) {
    showGatheringLines(e, here(e) + forward(e, 25, -5));
    e.vMax = 12;
    e.fraImgSub2Eff = strip(251, 52, 21);
    e.mframe = {0, 1, 2, 1};
    switch (e.typeEffect) {
        case E::EFF_GUNNER_S2_L3:
            e.fraImgEff = strip(185, 55, 25);
            e.fraImgSubEff = stripWithLowGraphicsVersion(184, 111, 70, 79, 50);
            e.mframe = {0, 1};
            break;
        case E::EFF_GUNNER_S2_L4:
            e.fraImgEff = strip(185, 55, 25);
            e.fraImgSubEff = strip(285, 111, 90);
            break;
        case E::EFF_GUNNER_S2_L5:
            e.fraImgEff = strip(333, 55, 25);
            e.fraImgSubEff = strip(332, 111, 90);
            break;
        default:
            e.fraImgEff = stripOfFrames(419, 2);
            e.fraImgSubEff = stripOfFrames(404, 3);
            e.fraImgSub3Eff = stripOfFrames(405, 3);
            // The gunner's shape, which glides back.
            shoot(e, here(e) + forward(e, -50));
    }
}
void launchShell(E& e, int flash, int subtype) {
    e.addSound(Sound_Key::SOUND_EFF_PHUONG_HOANG);
    const Spot from = here(e) + forward(e, 30, -6), to = middle(target(e));
    e.setPosition(from.x, from.y, to.x, to.y);
    e.setAngle();
    e.vx = ahead(e, 12);
    e.vy = e.y < e.toY ? 2 : -2;
    show(e, flash, subtype, here(e));
    shakeScreenSometimes(e);
}
void scorchGround(E& e, int flames) {
    if (e.f > 15 && !GameCanvas::lowGraphic) show(e, flames, 0, here(e) + Spot{0, 40});
}
void shellHits(E& e) {
    knockBack(e, farBack);
    if (!isTargetOnMap(e)) return;
    show(e, End::END_GUNNER_2, 2, around(middle(target(e)), 11));
    show(e, End::END_PARTICAL_VL, 7, middle(target(e)));
}
void updateGunner_S2_L3_New(E& e) {
    if (areTicksOver(e)) return e.removeEff();
    if (e.f == 15) launchShell(e, End::END_WARLORD_2, 0);
    if (e.typeEffect == E::EFF_GUNNER_S2_L5) scorchGround(e, End::END_GUNNER_S2_L5);
    if (e.f == 24) shellHits(e);
}
void updateGunner_S2_L6(E& e) {
    caster(e)->isTanHinh = during(e, 3, 14);
    if (areTicksOver(e)) return e.removeEff();
    if (e.f == 15) launchShell(e, End::END_GUNNER_S3_LV6, 2);
    scorchGround(e, End::END_GUNNER_S2_L6);
    if (atTick(e, {18, 24})) shellHits(e);
    if (during(e, 3, 5)) each<Point_Focus>(e.VecEff, [](const auto& shape) { shape->update(); });
}
void paintGunnerS2(E& e, mGraphics& g) {
    if (during(e, 3, 14))  // only the top level has a shape
        each<Point_Focus>(e.VecEff, [&](const auto& shape) {
            draw(g, e.fraImgSub3Eff, std::min(e.f / 3, e.fraImgSub3Eff->nFrame - 1), spotOf(shape), opposite(e.Dir));
        });
    if (during(e, 7, 15)) drawLooped(g, e.fraImgEff, e.f / 2, middle(caster(e)) + Spot{40 * e.am_duong, -10}, e.Dir);
    if (e.f < 15) return;
    draw(g, e.fraImgSub2Eff, 0, here(e) + Spot{0, 50}, e.Dir);
    draw(g, e.fraImgSubEff, e.mframe[e.f / 2 % e.mframe.size()], here(e), e.Dir);
}

// -- Third skill: a rocket that bursts above the targets -------------------------------------------------------------

void createPhaohoa(E& e) {
    const bool isTop = e.typeEffect == E::EFF_GUNNER_S3_L6;
    e.fraImgEff = isTop ? stripOfFrames(418, 6) : stripWithLowGraphicsVersion(111, 40, 30, 40, 30);
    goToMuzzleAndSetSpeed(e, 30, 10);
    const Spot fuse{e.x, middle(caster(e)).y - 3};
    if (isTop) show(e, End::END_OPEN_BOX, 0, fuse);
    showGatheringLines(e, fuse);
    e.addSound(Sound_Key::SOUND_EFF_PHAO_BAY);
}
// Lets the rocket fly to a spot `above` pixels over the target's head, and returns that spot.
Spot launchRocket(E& e, int above) {
    const Spot to = goal(e) + Spot{0, -target(e)->hOne - above};
    flyTo(e, to);
    e.frame = bulletDirection(e, to);
    e.fRemove += e.f;  // flyTo counts the effect's life from now
    return to;
}
void burst(E& e) {
    const int type = e.typeEffect;
    if (type == E::EFF_GUNNER_S3_L1 || type == E::EFF_GUNNER_S3_L2)
        return show(e, End::END_GUNNER_9, type == E::EFF_GUNNER_S3_L2 /* subtype 1 is bigger */, here(e));
    const bool isFourthLevel = type == E::EFF_GUNNER_S3_L4;
    shakeScreenSometimes(e);
    for (const int side : {-1, 1}) {
        show(e, isFourthLevel ? End::END_GUNNER_S3_LV4 : End::END_GUNNER_9, 0,
             around(here(e) + Spot{30 * side, -30}, 9));
        if (isFourthLevel) show(e, End::END_GUNNER_S3_LV4, 0, around(here(e) + Spot{60 * side, 0}, 9));
    }
    show(e, End::END_GUNNER_9, 2, here(e));
}
// What happens at each target when the rocket has burst.
void rainFire(E& e, const Ref<MainObject>& obj) {
    if (e.typeEffect == E::EFF_GUNNER_S3_L3) {
        e.addSound(Sound_Key::SOUND_EFF_DA_LUA);
        if (obj == targetAt(e, 0))
            e.setAva(farBack, obj);
        else
            showWithTarget(e, End::END_GUNNER_10, 0, here(e), obj, e.Dir);
    } else if (e.typeEffect == E::EFF_GUNNER_S3_L2) {
        e.addSound(Sound_Key::SOUND_EFF_DA);
        e.setAva(moderatelyBack, obj);
        for (int i = 0; i < 2; i++) show(e, End::END_CHEF_1, 0, around(middle(obj), 9));
    } else if (e.typeEffect == E::EFF_GUNNER_S3_L1) {
        e.addSound(Sound_Key::SOUND_EFF_DA);
        e.setAva(upOnly, obj);
        show(e, End::END_CHEF_1, 0, middle(obj));
    }
    show(e, End::END_EFFECT_SKILL_1, 2, around(middle(obj), 9));
}
void updateGunnerSkill3(E& e) {
    if (e.f == 10 && isTargetOnMap(e)) launchRocket(e, 30);
    if (e.f == 10 && is(e, {E::EFF_GUNNER_S3_L1, E::EFF_GUNNER_S3_L2})) show(e, End::END_GUNNER_3, 0, here(e));
    if (!areTicksOver(e)) return;
    burst(e);
    eachTarget(e, [&](const auto& obj) { rainFire(e, obj); });
    e.removeEff();
}

// When the rocket arrives, it bursts. Then stars open to its left and right, in pairs, each further out than the last.
// mframeSuper has a row for each pair: how many pixels aside, how many pixels down (negative: up), and the stars' look.
// indexObjBefire is the number of the next pair.
void fireworks(E& e, int star, int burstLook) {
    if (e.f == e.fRemove) {
        shakeScreenSometimes(e);
        show(e, star, burstLook, here(e));
        eachTarget(e, [&](const auto& obj) {
            show(e, End::END_EFFECT_SKILL_1, 2, around(spotOf(obj) + Spot{0, -obj->hOne}, 9));
        });
        e.vx = e.vy = 0;
    }
    if (e.f <= e.fRemove || e.f % 2 == 0) return;
    const auto& row = e.mframeSuper[e.indexObjBefire++];
    if (!GameCanvas::lowGraphic)
        for (const int side : {1, -1}) show(e, star, row[2], here(e) + Spot{side * row[0], row[1]});
    if (e.indexObjBefire == e.mframeSuper.size()) e.removeEff();
}
void updateGunnerS3_L5(E& e) {
    if (e.f == 1) e.mframeSuper = {{34, -30, 1}, {67, -44, 1}, {100, -42, 2}, {126, -17, 1}};
    if (e.f == 10 && isTargetOnMap(e)) launchRocket(e, 50);
    fireworks(e, End::END_GUNNER_S3_LV4, 0);
}
void updateGunnerS3_L6(E& e) {
    if (e.f == 1)
        e.mframeSuper = {{40, -60, CRes::random(2, 4)},
                         {80, -25, CRes::random(1, 3)},
                         {120, -60, CRes::random(2, 4)},
                         {160, -25, CRes::random(2, 4)}};
    if (e.f == 10 && isTargetOnMap(e)) {
        const Spot to = launchRocket(e, 50);
        e.vMax = 14;
        // Two more rockets fly beside it.
        for (const int side : {80, -80}) shoot(e, to + Spot{side, 0})->frame = bulletDirection(e, to + Spot{side, 0});
    }
    if (during(e, 11, e.fRemove - 1)) each<Point_Focus>(e.VecEff, moveShot);
    fireworks(e, End::END_GUNNER_S3_LV6, 1);
}
void paintBullets(E& e, mGraphics& g) {
    each<Point_Focus>(e.VecEff, [&](const auto& shot) { paintBulletFacing(e, g, shot->frame, spotOf(shot)); });
}
void paintRockets(E& e, mGraphics& g) {
    if (!during(e, 10, e.fRemove)) return;
    paintBulletFacing(e, g, e.frame, here(e));
    paintBullets(e, g);
}

// -- At sea ----------------------------------------------------------------------------------------------------------

void takeAim(E& e) {
    if (isTargetOnMap(e)) e.setPosition(e.x, e.y, target(e)->x, middle(target(e)).y + randomSigned(7));
}
void fireAimed(E& e) {
    e.setAngle();
    caster(e)->Dir = e.Dir;
    shoot(e, goal(e))->frame = bulletDirection(e, goal(e));
}

void createGunnerSea1(E& e) {
    e.fraImgEff = strip(12, 15, 15);
    goToMuzzleAndSetSpeed(e, 20, 24);
    showGatheringLines(e, {e.x, middle(caster(e)).y});
}
void updateGunnerSea1(E& e) {
    if (atTick(e, {8, 12})) e.addSound(Sound_Key::SOUND_EFF_BAN_LIEN_TIEP);
    flyUntilHit(e.VecEff, [&](const auto& shot) { show(e, End::END_CHEF_1, 0, aimedSpot(shot)); });
    if (atTick(e, {10, 13, 15})) {
        takeAim(e);
        fireAimed(e);
        show(e, End::END_GUNNER_1, 0, here(e));
        show(e, End::END_EFFECT_SKILL_1, 2, here(e));
    }
    endWhenTicksOverAndEmpty(e);
}

void createGunnerSea2(E& e) {
    e.fraImgEff = strip(196, 15, 15);
    goToMuzzleAndSetSpeed(e, 20, 24);
}
void updateGunnerSea2(E& e) {
    if (atTick(e, {8, 12})) e.addSound(Sound_Key::SOUND_EFF_BAN_LIEN_TIEP);
    flyUntilHit(e.VecEff, [&](const auto& shot) {
        show(e, End::END_GUNNER_SEA_2, 0, aimedSpot(shot));
        show(e, End::END_CHEF_1, 0, aimedSpot(shot));
    });
    if (atTick(e, {4, 9, 14, 19})) {
        takeAim(e);
        if (isTargetOnMap(e)) put(e, middle(caster(e)) + forward(e, 22, -6));
        show(e, End::END_GUNNER_1, 0, here(e));
        fireAimed(e);
    }
    if (atTick(e, {9, 19})) {  // a second shot, from higher up
        e.y -= 10;
        fireAimed(e);
    }
    endWhenTicksOverAndEmpty(e);
}

void createGunnerSea3(E& e) {
    faceAsCaster(e);
    e.fraImgEff = strip(197, 15, 10);
    goToMuzzleAndSetSpeed(e, 20, 12);
    showGatheringLines(e, {e.x, middle(caster(e)).y});
}
// Fires a fan of pellets. Their places and speeds are in tenths of a pixel, so that the fan opens smoothly.
void fireFan(E& e) {
    show(e, End::END_GUNNER_1, 0, here(e));
    const int count = CRes::random(6, 9);
    for (int i = 0; i < count; i++) {
        const auto pellet = add(e.VecEff, {10 * e.x, 10 * e.y});
        pellet->fRe = 16;
        pellet->vx = randomSigned(6) + 10 * e.vMax * e.am_duong;
        pellet->vy = -13 * count / 2 + 13 * i;
    }
    shakeScreenSometimes(e);
}
void updateGunnerSea3(E& e) {
    if (atTick(e, {4, 8, 12, 16})) e.addSound(Sound_Key::SOUND_EFF_BAN_LIEN_TIEP);
    if (atTick(e, {8, 16})) e.addSound(Sound_Key::SOUND_EFF_DA_LUA);
    if (e.f == 10 && isTargetOnMap(e)) show(e, End::END_PARTICAL_VL, 1, middle(target(e)));
    moveAndDropOld(e.VecEff);
    if (atTick(e, {6, 9, 12, 15, 18})) fireFan(e);
    endWhenTicksOverAndEmpty(e);
}
void paintPellets(E& e, mGraphics& g) {
    each<Point>(e.VecEff, [&](const auto& p) { drawLooped(g, e.fraImgEff, e.f, {p->x / 10, p->y / 10}, e.Dir); });
}

// S1_L2 is the first skill at level 2; the number is the skill's life in ticks.
constexpr SkillKind kinds[] = {
    {E::EFF_GUNNER_S1_L1, 5, createGunner2, updateGunner2, paintGunner2},
    {E::EFF_GUNNER_S1_L2, 5, createGunnerSkill1_Lv3, updateGunnerSkill1_Lv3, paintMuzzle},
    {E::EFF_GUNNER_S1_L3_OLD, 25, createGunnerSkill1_Lv3_SHORT, updateGunnerSkill1_Lv3_SHORT,
     paintGunnerSkill1_Lv3_SHORT},
    {E::EFF_GUNNER_S1_L3, 16, createGunnerSkill1_Lv3_SHORT, updateGunnerSkill1_Lv3_SHORT, paintGunnerSkill1_Lv3_SHORT},
    {E::EFF_GUNNER_S1_L4, 16, createGunnerSkill1_Lv3_SHORT, updateGunnerSkill1_Lv3_SHORT, paintGunnerSkill1_Lv3_SHORT},
    {E::EFF_GUNNER_S1_L5, 18, createGunnerS1_L5, updateGunnerS1_L5, paintGunnerS1_L5},
    {E::EFF_GUNNER_S1_L6, 18, createGunnerS1_L5, updateGunnerS1_L5, paintGunnerS1_L5},

    {E::EFF_GUNNER_S2_L1, 5, createGunner2, updateGunner_Skill2, paintGunner2},
    {E::EFF_GUNNER_S2_L2, 5, createGunner2, updateGunner_Skill2, paintGunner2},
    {E::EFF_GUNNER_S2_L3, 34, createGunnerS2_Le_New, updateGunner_S2_L3_New, paintGunnerS2},
    {E::EFF_GUNNER_S2_L4, 34, createGunnerS2_Le_New, updateGunner_S2_L3_New, paintGunnerS2},
    {E::EFF_GUNNER_S2_L5, 40, createGunnerS2_Le_New, updateGunner_S2_L3_New, paintGunnerS2},
    {E::EFF_GUNNER_S2_L6, 34, createGunnerS2_Le_New, updateGunner_S2_L6, paintGunnerS2},

    {E::EFF_GUNNER_S3_L1, 20, createPhaohoa, updateGunnerSkill3, paintRockets},
    {E::EFF_GUNNER_S3_L2, 20, createPhaohoa, updateGunnerSkill3, paintRockets},
    {E::EFF_GUNNER_S3_L3, 20, createPhaohoa, updateGunnerSkill3, paintRockets},
    {E::EFF_GUNNER_S3_L4, 20, createPhaohoa, updateGunnerSkill3, paintRockets},
    {E::EFF_GUNNER_S3_L5, 20, createPhaohoa, updateGunnerS3_L5, paintRockets},
    {E::EFF_GUNNER_S3_L6, 20, createPhaohoa, updateGunnerS3_L6, paintRockets},

    {E::EFF_GUNNER_SEA_L1, 15, createGunnerSea1, updateGunnerSea1, paintBullets},
    {E::EFF_GUNNER_SEA_L2, 20, createGunnerSea2, updateGunnerSea2, paintBullets},
    {E::EFF_GUNNER_SEA_L3, 20, createGunnerSea3, updateGunnerSea3, paintPellets},
};

}  // namespace

SkillKind::Family SkillKind::ofGunners() { return kinds; }
