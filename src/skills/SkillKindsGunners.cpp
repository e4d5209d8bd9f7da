// The gunner's skills: quick shots, a cannon shell, and fireworks over the targets.
#include "skills/HeroKit.h"

using namespace herokit;

namespace {

void goToMuzzle(E& e, int far, int speed) {
    put(e, here(e) + forward(e, far, -6));
    e.vMax = speed;
}
Spot aimOf(const Ref<Point_Focus>& shot) { return {shot->toX, shot->toY}; }
// Returns which of a bullet's 24 directions leads to the spot.
int heading(E& e, Spot to) { return e.setFrameAngle(CRes::angle(to.x - e.x, to.y - e.y)); }
void paintHeaded(E& e, mGraphics& g, int direction, Spot spot) {
    e.paint_Bullet(g, e.fraImgEff, direction, spot.x, spot.y, false, 0);
}

// -- The skill's effect itself is the bullet -------------------------------------------------------------------------

void createGunner2(E& e) {
    e.fraImgEff = strip(20, 10, 10);
    fireBullet(e, 24, 30, 6);
}
void updateGunner2(E& e) {
    if (at(e, {0, 3})) e.addSound(Sound_Key::SOUND_EFF_BAN_DAN);
    if (e.f == 3) show(e, End::END_GUNNER_1, 0, here(e));
    if (e.f == e.fRemove - 2 || isOver(e)) {
        show(e, End::END_CHEF_1, 0, around(goal(e), 11));
        show(e, End::END_EFFECT_SKILL_1, 1, around(goal(e), 11));
    }
    endWithLife(e);
}
void updateGunner_Skill2(E& e) {
    if (e.f == 1) show(e, End::END_GUNNER_3, 0, here(e));
    if (e.f == 3) e.addSound(Sound_Key::SOUND_EFF_DAN_MANH);
    if (!isOver(e)) return;
    const bool explodes = e.typeEffect == E::EFF_GUNNER_S2_L2;
    show(e, End::END_CHEF_1, 0, around(goal(e), 11));
    e.addSound(explodes ? Sound_Key::SOUND_EFF_DA : Sound_Key::SOUND_EFF_TRUNG_DON);
    if (explodes) knockBack(e, 1);
    show(e, explodes ? End::END_GUNNER_2 : End::END_GUNNER_4, explodes ? 2 : 1, around(goal(e), 11));
    show(e, End::END_EFFECT_SKILL_1, 2, around(goal(e), 11));
    e.removeEff();
}
void paintGunner2(E& e, mGraphics& g) {
    if (e.f < e.fPlayFrameSuper) draw(g, e.fraImgEff, 0, here(e), 0);
}

// -- First skill: shots too fast to be seen, from changing places ----------------------------------------------------

// In each series of shots one strikes harder. Its `frame` has this value.
constexpr int heavy = 2;

void fire(E& e) {
    show(e, End::END_CHEF_1, 0, here(e));
    shoot(e, goal(e));
}
void createGunnerSkill1_Lv3(E& e) {
    e.fraImgEff = strip(53, 9, 9);
    goToMuzzle(e, 30, 24);
    fire(e);
}
void updateGunnerSkill1_Lv3(E& e) {
    endWhenSpent(e);
    if (at(e, {0, 3})) e.addSound(Sound_Key::SOUND_EFF_BAN_DAN);
    fly(e.VecEff, [&](const auto&) {
        e.addSound(Sound_Key::SOUND_EFF_TRUNG_DON);
        show(e, End::END_CHEF_1, 0, around(goal(e), 19));
        show(e, End::END_CHEF_3, 0, goal(e));
    });
    if (e.f == 3) fire(e);
}
void paintMuzzle(E& e, mGraphics& g) { draw(g, e.fraImgEff, 2, here(e), 0); }

void createGunnerSkill1_Lv3_SHORT(E& e) {
    createGunnerSkill1_Lv3(e);
    e.fraImgSubEff = strip(183, 20, 54);
    e.xArchor = caster(e)->x;
    e.yArchor = caster(e)->y;
}
void blinkTo(E& e, Spot spot) {
    put(*caster(e), spot);
    put(e, middle(caster(e)) + forward(e, 30, -6));
}
void updateGunnerSkill1_Lv3_SHORT(E& e) {
    endWhenSpent(e);
    if (e.isStop) return;
    const auto& gunner = caster(e);
    const bool isLong = e.typeEffect == E::EFF_GUNNER_S1_L3_OLD, isFourth = e.typeEffect == E::EFF_GUNNER_S1_L4;
    if (at(e, {0, 3, 10, 13}) || (isLong && at(e, {20, 23}))) e.addSound(Sound_Key::SOUND_EFF_BAN_DAN);
    fly(e.VecEff, [&](const auto& shot) {
        shake(e);
        show(e, isFourth ? End::END_FIGHTER_6 : End::END_CHEF_1, isFourth ? 4 : 0, around(aimOf(shot), 19));
        if (isFourth || shot->frame == heavy) show(e, End::END_PARTICAL_VL, isFourth ? 7 : 5, aimOf(shot));
        show(e, End::END_CHEF_3, 0, aimOf(shot));
    });
    if (at(e, {5, isLong ? 15 : 14})) gunner->isTanHinh = true;
    if (e.f == 7) blinkTo(e, spotOf(gunner) + forward(e, -10, CRes::random_Am(1, 2) * 20));
    if (e.f == (isLong ? 17 : 15)) blinkTo(e, {e.xArchor, e.yArchor});
    if (at(e, {9, isLong ? 19 : 15})) gunner->isTanHinh = false;
    if ((at(e, {3, 10, 13}) || (isLong && e.f == 20)) && hasTarget(e)) {
        const auto shot = shoot(e, e.VecEff, middle(gunner) + forward(e, 30), middle(target(e)));
        if (!isLong && e.f == 10) shot->frame = heavy;
        show(e, End::END_CHEF_1, 0, here(e));
    }
}
void paintGunnerSkill1_Lv3_SHORT(E& e, mGraphics& g) {
    if (!isEmpty(e.VecEff)) paintMuzzle(e, g);
    if (caster(e)->isTanHinh) draw(g, e.fraImgSubEff, 0, liftedFeet(caster(e)), e.Dir, anchorFoot);
}

// Where the gunner's shape flits, two ticks at each place from tick 2.
constexpr Spot stations[] = {{-5, -15}, {5, 15}, {15, -5}, {-15, 5}, {-10, -10}, {10, 10}};

void createGunnerS1_L5(E& e) {
    e.fraImgEff = strip(183, 20, 54);
    e.fraImgSubEff = strip(330, 46, 49);
    e.y = caster(e)->y;
    e.vMax = 24;
    if (e.typeEffect != E::EFF_GUNNER_S1_L6) return;
    e.fraImgSub2Eff = cut(416, 4);
    addStreaks(e, caster(e)->hOne / 4 * 3, caster(e)->hOne / 2);
}
void updateGunnerS1_L5(E& e) {
    endWhenSpent(e);
    if (e.isStop || at(e, {2, 15})) caster(e)->isTanHinh = e.f == 2;
    if (at(e, {2, 6, 10, 14})) e.addSound(Sound_Key::SOUND_EFF_BAN_DAN);
    fly(e.VecEff, [&](const auto& shot) {
        shake(e);
        show(e, End::END_FIGHTER_6, shot->frame == heavy ? 3 : 4, around(aimOf(shot), 19));
        show(e, End::END_PARTICAL_VL, 7, aimOf(shot));
        show(e, End::END_CHEF_3, 0, aimOf(shot));
    });
    if (e.f >= 4 && e.f % 2 == 0 && hasTarget(e)) {
        if (e.f >= 14) return;
        const Spot from = middle(caster(e)) + forward(e, 25) + stations[e.f / 2 - 1];
        shoot(e, e.VecEff, from, middle(target(e)))->frame = e.f == 8 ? heavy : 1;
        show(e, End::END_CHEF_1, 0, from + Spot{0, -10});
    }
    eachLaunched(e, e.VecSubEff, 0, moveShot);
}
void paintGunnerS1_L5(E& e, mGraphics& g) {
    if (at(e, {1, 15})) draw(g, e.fraImgEff, 0, here(e), 0, anchorFoot);
    if (caster(e)->isTanHinh && during(e, 2, 13))
        drawLooped(g, e.fraImgSubEff, e.f / 2, here(e) + stations[e.f / 2 - 1], e.Dir, anchorFoot);
    eachLaunched(e, e.VecSubEff, 0,
                 [&](const auto& ray) { drawLooped(g, e.fraImgSub2Eff, e.f, spotOf(ray), opposite(e.Dir)); });
}

// -- Second skill: a shell that skims through the target -------------------------------------------------------------

// fraImgEff is the charge at the muzzle, fraImgSubEff the shell, fraImgSub2Eff the shell's shadow and, at the top
// level, fraImgSub3Eff the gunner's shape.
void createGunnerS2_Le_New(E& e) {
    gather(e, here(e) + forward(e, 25, -5), 400);
    e.vMax = 12;
    e.fraImgSub2Eff = strip(251, 52, 21);
    e.mframe = {0, 1, 2, 1};
    switch (e.typeEffect) {
        case E::EFF_GUNNER_S2_L3:
            e.fraImgEff = strip(185, 55, 25);
            e.fraImgSubEff = strip(184, 111, 70, 79, 50);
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
            e.fraImgEff = cut(419, 2);
            e.fraImgSubEff = cut(404, 3);
            e.fraImgSub3Eff = cut(405, 3);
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
    shake(e);
}
void scorchGround(E& e, int look) {
    if (e.f > 15 && !GameCanvas::lowGraphic) show(e, look, 0, here(e) + Spot{0, 40});
}
void shellHits(E& e) {
    knockBack(e, 2);
    if (!hasTarget(e)) return;
    show(e, End::END_GUNNER_2, 2, around(middle(target(e)), 11));
    show(e, End::END_PARTICAL_VL, 7, middle(target(e)));
}
void updateGunner_S2_L3_New(E& e) {
    if (isOver(e)) return e.removeEff();
    if (e.f == 15) launchShell(e, End::END_WARLORD_2, 0);
    if (e.typeEffect == E::EFF_GUNNER_S2_L5) scorchGround(e, End::END_GUNNER_S2_L5);
    if (e.f == 24) shellHits(e);
}
void updateGunner_S2_L6(E& e) {
    caster(e)->isTanHinh = during(e, 3, 14);
    if (isOver(e)) return e.removeEff();
    if (e.f == 15) launchShell(e, End::END_GUNNER_S3_LV6, 2);
    scorchGround(e, End::END_GUNNER_S2_L6);
    if (at(e, {18, 24})) shellHits(e);
    if (during(e, 3, 5)) each<Point_Focus>(e.VecEff, [](const auto& shape) { shape->update(); });
}
void paintGunnerS2(E& e, mGraphics& g) {
    if (during(e, 3, 14))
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
    e.fraImgEff = isTop ? cut(418, 6) : strip(111, 40, 30, 40, 30);
    goToMuzzle(e, 30, 10);
    const Spot fuse{e.x, middle(caster(e)).y - 3};
    if (isTop) showFor(e, End::END_OPEN_BOX, 0, fuse, 300);
    gather(e, fuse, 300);
    e.addSound(Sound_Key::SOUND_EFF_PHAO_BAY);
}
Spot launchRocket(E& e, int above) {
    const Spot to = goal(e) + Spot{0, -target(e)->hOne - above};
    flyTo(e, to);
    e.frame = heading(e, to);
    e.fRemove += e.f;
    return to;
}
void burst(E& e) {
    const int type = e.typeEffect;
    if (type == E::EFF_GUNNER_S3_L1 || type == E::EFF_GUNNER_S3_L2)
        return show(e, End::END_GUNNER_9, type == E::EFF_GUNNER_S3_L2, here(e));
    const bool isFourth = type == E::EFF_GUNNER_S3_L4;
    shake(e);
    for (const int side : {-1, 1}) {
        show(e, isFourth ? End::END_GUNNER_S3_LV4 : End::END_GUNNER_9, 0, around(here(e) + Spot{30 * side, -30}, 9));
        if (isFourth) show(e, End::END_GUNNER_S3_LV4, 0, around(here(e) + Spot{60 * side, 0}, 9));
    }
    show(e, End::END_GUNNER_9, 2, here(e));
}
void rainFire(E& e, const Ref<MainObject>& obj) {
    if (e.typeEffect == E::EFF_GUNNER_S3_L3) {
        e.addSound(Sound_Key::SOUND_EFF_DA_LUA);
        if (obj == targetAt(e, 0))
            e.setAva(2, obj);
        else
            sendTo(e, End::END_GUNNER_10, 0, here(e), obj, e.Dir);
    } else if (e.typeEffect == E::EFF_GUNNER_S3_L2) {
        e.addSound(Sound_Key::SOUND_EFF_DA);
        e.setAva(1, obj);
        for (int i = 0; i < 2; i++) show(e, End::END_CHEF_1, 0, around(middle(obj), 9));
    } else if (e.typeEffect == E::EFF_GUNNER_S3_L1) {
        e.addSound(Sound_Key::SOUND_EFF_DA);
        e.setAva(0, obj);
        show(e, End::END_CHEF_1, 0, middle(obj));
    }
    show(e, End::END_EFFECT_SKILL_1, 2, around(middle(obj), 9));
}
void updateGunnerSkill3(E& e) {
    if (e.f == 10 && hasTarget(e)) launchRocket(e, 30);
    if (e.f == 10 && is(e, {E::EFF_GUNNER_S3_L1, E::EFF_GUNNER_S3_L2})) show(e, End::END_GUNNER_3, 0, here(e));
    if (!isOver(e)) return;
    burst(e);
    eachTarget(e, [&](const auto& obj) { rainFire(e, obj); });
    e.removeEff();
}

// Bursts the rocket, then opens pairs of stars, each pair further out than the last. A row of mframeSuper describes a
// pair: how many pixels the stars are to the left and right of the rocket, how many below it, and their look.
void fireworks(E& e, int star, int firstLook) {
    if (e.f == e.fRemove) {
        shake(e);
        show(e, star, firstLook, here(e));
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
    if (e.f == 10 && hasTarget(e)) launchRocket(e, 50);
    fireworks(e, End::END_GUNNER_S3_LV4, 0);
}
void updateGunnerS3_L6(E& e) {
    if (e.f == 1)
        e.mframeSuper = {{40, -60, CRes::random(2, 4)},
                         {80, -25, CRes::random(1, 3)},
                         {120, -60, CRes::random(2, 4)},
                         {160, -25, CRes::random(2, 4)}};
    if (e.f == 10 && hasTarget(e)) {
        const Spot to = launchRocket(e, 50);
        e.vMax = 14;
        for (const int side : {80, -80}) shoot(e, to + Spot{side, 0})->frame = heading(e, to + Spot{side, 0});
    }
    if (during(e, 11, e.fRemove - 1)) each<Point_Focus>(e.VecEff, moveShot);
    fireworks(e, End::END_GUNNER_S3_LV6, 1);
}
void paintBullets(E& e, mGraphics& g) {
    each<Point_Focus>(e.VecEff, [&](const auto& shot) { paintHeaded(e, g, shot->frame, spotOf(shot)); });
}
void paintRockets(E& e, mGraphics& g) {
    if (!during(e, 10, e.fRemove)) return;
    paintHeaded(e, g, e.frame, here(e));
    paintBullets(e, g);
}

// -- At sea ----------------------------------------------------------------------------------------------------------

void takeAim(E& e) {
    if (hasTarget(e)) e.setPosition(e.x, e.y, target(e)->x, middle(target(e)).y + about(7));
}
void fireAimed(E& e) {
    e.setAngle();
    caster(e)->Dir = e.Dir;
    shoot(e, goal(e))->frame = heading(e, goal(e));
}

void createGunnerSea1(E& e) {
    e.fraImgEff = strip(12, 15, 15);
    goToMuzzle(e, 20, 24);
    gather(e, {e.x, middle(caster(e)).y}, 300);
}
void updateGunnerSea1(E& e) {
    if (at(e, {8, 12})) e.addSound(Sound_Key::SOUND_EFF_BAN_LIEN_TIEP);
    fly(e.VecEff, [&](const auto& shot) { show(e, End::END_CHEF_1, 0, aimOf(shot)); });
    if (at(e, {10, 13, 15})) {
        takeAim(e);
        fireAimed(e);
        show(e, End::END_GUNNER_1, 0, here(e));
        show(e, End::END_EFFECT_SKILL_1, 2, here(e));
    }
    endWhenSpent(e);
}

void createGunnerSea2(E& e) {
    e.fraImgEff = strip(196, 15, 15);
    goToMuzzle(e, 20, 24);
}
void updateGunnerSea2(E& e) {
    if (at(e, {8, 12})) e.addSound(Sound_Key::SOUND_EFF_BAN_LIEN_TIEP);
    fly(e.VecEff, [&](const auto& shot) {
        show(e, End::END_GUNNER_SEA_2, 0, aimOf(shot));
        show(e, End::END_CHEF_1, 0, aimOf(shot));
    });
    if (at(e, {4, 9, 14, 19})) {
        takeAim(e);
        if (hasTarget(e)) put(e, middle(caster(e)) + forward(e, 22, -6));
        show(e, End::END_GUNNER_1, 0, here(e));
        fireAimed(e);
    }
    if (at(e, {9, 19})) {
        e.y -= 10;
        fireAimed(e);
    }
    endWhenSpent(e);
}

void createGunnerSea3(E& e) {
    faceAsCaster(e);
    e.fraImgEff = strip(197, 15, 10);
    goToMuzzle(e, 20, 12);
    gather(e, {e.x, middle(caster(e)).y}, 600);
}
// Fires a fan of pellets. Their places count in tenths of a pixel, so that the fan opens smoothly.
void fireFan(E& e) {
    show(e, End::END_GUNNER_1, 0, here(e));
    const int count = CRes::random(6, 9);
    for (int i = 0; i < count; i++) {
        const auto pellet = add(e.VecEff, {10 * e.x, 10 * e.y});
        pellet->fRe = 16;
        pellet->vx = about(6) + 10 * e.vMax * e.am_duong;
        pellet->vy = -13 * count / 2 + 13 * i;
    }
    shake(e);
}
void updateGunnerSea3(E& e) {
    if (at(e, {4, 8, 12, 16})) e.addSound(Sound_Key::SOUND_EFF_BAN_LIEN_TIEP);
    if (at(e, {8, 16})) e.addSound(Sound_Key::SOUND_EFF_DA_LUA);
    if (e.f == 10 && hasTarget(e)) show(e, End::END_PARTICAL_VL, 1, middle(target(e)));
    drift(e.VecEff);
    if (at(e, {6, 9, 12, 15, 18})) fireFan(e);
    endWhenSpent(e);
}
void paintPellets(E& e, mGraphics& g) {
    each<Point>(e.VecEff, [&](const auto& p) { drawLooped(g, e.fraImgEff, e.f, {p->x / 10, p->y / 10}, e.Dir); });
}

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
