// The powers of stretching, knives, wax and weight.
#include "map/LoadMap.h"
#include "platform/mSound.h"
#include "skills/BeastKit.h"

using namespace beastkit;

namespace {

// Whether the power is at its second level. All second levels but that of stretching have higher numbers than the first
// levels of this file.
bool isSecondLevel(const E& e) { return e.typeEffect >= E::EFF_DAO_1_L2 || e.typeEffect == E::EFF_STRETCH_1_L2; }

bool isInReach(const E& e) {
    const auto &caster = e.objFireMain, &target = e.objBeFireMain;
    return MainObject::getDistance(caster->x, caster->y, target->x, target->y) < 260;
}

// -- Stretching: a stream of blows in two looks ----------------------------------------------------------------------

const Sheet& lookOf(const E& e, const Mote& blow) { return blow->dis != 0 ? e.fraImgSubEff : e.fraImgEff; }

void throwBlow(E& e) {
    const auto blow = add(e.VecEff, inFront(e, 15));
    blow->vx = ahead(e, CRes::random(5, 7));
    blow->vy = about(1);
    blow->fRe = CRes::random(6, 9);
    blow->dis = !chance(3);
}
void createStretch_1(E& e) {
    e.fraImgEff = isSecondLevel(e) ? strip(317, 90, 50) : strip(1, 80, 40);
    e.fraImgSubEff = isSecondLevel(e) ? strip(334, 75, 42) : strip(62, 48, 34);
    put(*e.objFireMain, spotOf(e.objBeFireMain) + Spot{-ahead(e, 48), 0});
    put(e, middle(e.objFireMain));
    for (int i = 0; i < 2; i++) throwBlow(e);
}
void updateStretch_1(E& e) {
    sweep<Point>(e.VecEff, [&](const Mote& blow) {
        blow->update();
        if (blow->f >= blow->fRe && chance(2)) knockBack(e, 0);
        return blow->f >= blow->fRe;
    });
    if (e.f % 3 == 0 && e.f <= e.fRemove - 5) {
        throwBlow(e);
        if (chance(2)) {
            e.addSound(Sound_Key::SOUND_EFF_DAM_DA_LIEN_HOAN);
            if (hasTarget(e)) show(e, End::END_PARTICAL_VL, 1, middle(e.objBeFireMain));
        }
    }
    endWhenSpent(e);
}
void paintStretch_1(E& e, mGraphics& g) {
    each<Point>(e.VecEff, [&](const Mote& blow) { drawLooped(g, lookOf(e, blow), blow->f, spotOf(blow), e.Dir); });
}

// -- Knives ----------------------------------------------------------------------------------------------------------

// Prepares four cuts of three ticks each. A row of mframeSuper describes a tick: the frame, how many pixels ahead the
// frame is drawn, and how many pixels higher. Each cut ends `further` pixels further ahead.
void unsheathe(E& e, int further) {
    e.fraImgEff = grid(357, 100, 100, 2);
    advance(e, 30);
    e.mframeSuper = {{0, 0, 0},   {0, 10, 0},  {0, 25 + further, 0},   //
                     {1, 0, -15}, {1, 10, -5}, {1, 20 + further, 5},   //
                     {2, 10, 0},  {2, 15, 5},  {2, 30 + further, 15},  //
                     {3, 0, 0},   {3, 10, 0},  {3, 30 + further, 0}};
}
void drawCut(E& e, mGraphics& g, int pose, Spot from, int side, int trans) {
    const auto& row = e.mframeSuper[pose];
    draw(g, e.fraImgEff, row[0], from + Spot{side * (row[1] + 20), -row[2]}, trans);
}

void createDao_1(E& e) {
    unsheathe(e, 0);
    e.fraImgSubEff = strip(358, 51, 22);
}
void updateDao_1(E& e) {
    const auto &caster = e.objFireMain, &target = e.objBeFireMain;
    const auto blur = [&](int far) {
        emit(e.VecEff, middle(caster) + Spot{ahead(e, far), 0}, 6)->dis = caster->type_left_right;
    };
    drift(e.VecEff);
    if (at(e, {6, 8})) hideCaster(e, e.f == 6);
    if (e.f == 6) blur(30);
    if (e.f == 7 && hasTarget(e) && isInReach(e)) {
        put(*caster, spotOf(target) + Spot{-ahead(e, 30), 0});
        blur(-30);
    }
    if (isSecondLevel(e) && during(e, 8, 20) && hasTarget(e)) caster->dy = target->dy = (e.f - 8) / 3 * 12;
    if (at(e, {9, 12, 15, 18}) && hasTarget(e)) {
        e.addSound(Sound_Key::SOUND_EFF_CHEM);
        slashAt(e, target);
        if (at(e, {9, 15})) knockBack(e, 1);
    }
    endWhenSpent(e);
}
void paintDao_1(E& e, mGraphics& g) {
    if (hasCaster(e) && during(e, 8, 19))
        drawCut(e, g, e.f - 8, liftedMiddle(e.objFireMain), ahead(e, 1), e.objFireMain->type_left_right);
    each<Point>(e.VecEff, [&](const Mote& p) { drawLooped(g, e.fraImgSubEff, p->f / 2, spotOf(p), p->dis); });
}

void createDao_2(E& e) {
    unsheathe(e, 10);
    e.fraImgSubEff = strip(359, 64, 64);
    e.fraImgSub2Eff = strip(183, 20, 54);
    e.addSoundBuffShort();
}
// Adds a whirl of knives beside a target. fSmall is 1 if the whirl cuts to the right and -1 if it cuts to the left.
// limitY is how many pixels the whirl has lifted the target.
void beginWhirl(E& e, const Figure& obj) {
    const int side = chance(2) ? 1 : -1;
    const auto whirl = emit(e.VecEff, middle(obj) + Spot{-30 * side, 0}, e.mframeSuper.size());
    whirl->fSmall = side;
    whirl->dis = side + 1;
    whirl->frame = 3 * CRes::random(4);
    whirl->obj = obj;
}
void updateDao_2(E& e) {
    sweep<Point>(e.VecEff, [&](const Mote& whirl) {
        if (isSecondLevel(e)) whirl->limitY = whirl->obj->dy = whirl->f / 3 * 12;
        whirl->f++;
        if (whirl->f % 3 == 1) slashAt(e, whirl->obj);
        if (whirl->f % 6 == 1) e.setAva(1, whirl->obj);
        return whirl->f >= whirl->fRe;
    });
    if (at(e, {7, 20})) hideCaster(e, e.f == 7);
    if (e.f == 8) eachTarget(e, [&](const Figure& obj) { beginWhirl(e, obj); });
    if (at(e, {9, 12, 15, 18}) && hasTarget(e)) {
        e.addSound(Sound_Key::SOUND_EFF_CHEM);
        if (chance(2)) mSound::playSound(Sound_Key::SOUND_EFF_CHEM_MANH);
    }
    endWhenSpent(e);
}
void paintDao_2(E& e, mGraphics& g) {
    if (hasCaster(e) && at(e, {6, 8, 19, 21})) draw(g, e.fraImgSub2Eff, 0, spotOf(e.objFireMain), 0, anchorFoot);
    each<Point>(e.VecEff, [&](const Mote& whirl) {
        const Spot spot = spotOf(whirl) + Spot{0, -whirl->limitY};
        drawLooped(g, e.fraImgSubEff, whirl->f, spot, whirl->dis);
        drawCut(e, g, (whirl->f + whirl->frame) % e.mframeSuper.size(), spot, whirl->fSmall, whirl->dis);
    });
}

// -- Wax -------------------------------------------------------------------------------------------------------------

enum Rock { FALLING, STUCK, SOFT, MELTED };

void createSap_1(E& e) {
    e.fraImgEff = strip(351, 35, 62);
    e.fraImgSubEff = strip(354, 40, 47);
    e.addSoundBuffShort();
    gather(e, here(e), 400);
}
// Drops a rock, which lands on the spot after `ticks` ticks, and sinks in by `depth` pixels.
Mote dropRock(E& e, Spot spot, int ticks, int depth) {
    const int speed = CRes::random(30, 40);
    const auto rock = emit(e.VecEff, spot + Spot{0, -speed * ticks}, ticks, 0, speed);
    rock->dis = depth;
    return rock;
}
void dropRocks(E& e) {
    e.addSound(Sound_Key::SOUND_EFF_DA);
    for (int i = 0; i < countTargets(e); i++) {
        const auto obj = targetAt(e, i);
        if (!obj) continue;
        const Spot spot = spotOf(obj) + Spot{0, CRes::random(5)};
        const int depth = CRes::random(14, 26);
        dropRock(e, spot, i + 4, depth)->obj = obj;
        for (int k = 0; isSecondLevel(e) && k < 2; k++) dropRock(e, spot + Spot{50 * k - 25, 0}, i + k + 5, depth + 10);
    }
    // Up to two more rocks fall on free ground near the target.
    for (int i = 0, more = CRes::random(1, 3); i < more; i++) {
        const Spot spot = around(spotOf(e.objBeFireMain) + Spot{0, CRes::random(5)}, 99, 79);
        if (tileAt(spot) == LoadMap::T_MAP_NORMAL) dropRock(e, spot, i + countTargets(e) + 4, CRes::random(14, 26));
    }
}
bool stepRock(E& e, const Mote& rock) {
    rock->update();
    if (rock->f < rock->fRe) return false;
    if (rock->frame == FALLING) {
        rock->vy = 0;
        show(e, End::END_DONG_DAT_1, 1, spotOf(rock));
        show(e, End::END_ROCK, 0, spotOf(rock) + Spot{0, 5});
        e.setAva(1, rock->obj);
    }
    rock->f = 0;
    rock->frame++;
    rock->fRe = rock->frame == STUCK ? CRes::random(16, 24) : rock->frame == SOFT ? 4 : 2;
    return rock->frame > MELTED;
}
void updateSap_1(E& e) {
    sweep<Point>(e.VecEff, [&](const Mote& rock) { return stepRock(e, rock); });
    if (e.f == 12) dropRocks(e);
    endWhenSpent(e);
}
void paintSap_1(E& e, mGraphics& g) {
    if (during(e, 10, e.fRemove - 4) && e.f % 3 != 2) drawLooped(g, e.fraImgSubEff, e.f / 2, inFront(e, 0, 3), e.Dir);
    each<Point>(e.VecEff, [&](const Mote& rock) {
        if (rock->frame == FALLING)
            draw(g, e.fraImgEff, 0, spotOf(rock), 0);
        else
            drawSunk(g, e.fraImgEff, rock->frame - STUCK, rock->dis, spotOf(rock));
    });
}

// The places of harpoons count in tenths of a pixel. Harpoons leave drips and flames, both in VecSubEff. The number of
// ticks that such a particle lives tells which of the two it is.
constexpr int dripLife = 4, flameLife = 5;

void createSap_2(E& e) {
    const auto& caster = e.objFireMain;
    e.fraImgEff = strip(352, 52, 15);
    e.fraImgSubEff = strip(353, 9, 7);
    e.fraImgSub2Eff = strip(355, 9, 10);
    e.fraImgSub3Eff = strip(224, 22, 28);
    e.y = caster->y - caster->hOne + 8;
    e.vMax = 140;
    if (CRes::abs(caster->x - e.objBeFireMain->x) <= 31) caster->x -= ahead(e, 32);
    gather(e, here(e), 400);
}
bool stepHarpoon(E& e, const Missile& harpoon) {
    harpoon->update_Vx_Vy();
    if (harpoon->f >= harpoon->fRe + 10) return true;
    const Spot spot = pixelOf(harpoon, 10), behind = spot + Spot{-harpoon->vx / 10, -harpoon->vy / 10};
    for (int i = 0, drips = CRes::random(1, 4); i < drips; i++) {
        const int life = i == 0 && isSecondLevel(e) && chance(3) ? flameLife : dripLife;
        emit(e.VecSubEff, around(behind, 3, 3), life);
    }
    if (harpoon->f == harpoon->fRe && hasTarget(e)) {
        knockBack(e, 1);
        show(e, End::END_NAVIGATOR_3, 0, spot);
        if (isSecondLevel(e)) show(e, End::END_PARTICAL_VL, 1, spot + Spot{0, about(9)});
    }
    return false;
}
void updateSap_2(E& e) {
    drift(e.VecSubEff);
    sweep<Point_Focus>(e.VecEff, [&](const Missile& harpoon) { return stepHarpoon(e, harpoon); });
    if (at(e, {10, 15})) {
        e.addSound(Sound_Key::SOUND_EFF_BUNGMERANG);
        const Spot aim = middle(e.objBeFireMain);
        if (hasTarget(e)) shoot(e, e.VecEff, finer(here(e), 10), finer(aim, 10))->Dir = int8_t(towards(here(e), aim));
    }
    endWhenSpent(e);
}
void paintSap_2(E& e, mGraphics& g) {
    const auto& sheet = e.fraImgEff;
    if (during(e, 5, 7))
        drawPiece(g, sheet, {}, (e.f - 4) * (sheet->frameWidth / 4), sheet->frameHeight, here(e), e.Dir, anchorCentre);
    if (at(e, {7, 8, 14, 15})) drawLooped(g, sheet, e.f < 14 ? e.f - 4 : 7, inFront(e, -14), e.Dir);
    if (hasCaster(e) && at(e, {5, 6, 7, 8, 14, 15}))
        draw(g, e.fraImgSub2Eff, 0, {inFront(e, -10).x, e.objFireMain->y - e.objFireMain->hOne + 10}, e.Dir);
    each<Point_Focus>(e.VecEff, [&](const Missile& harpoon) {
        const auto flicker = [&](int far) {
            if (isSecondLevel(e) && chance(2))
                drawSpark(g, e.fraImgSub3Eff, pixelOf(harpoon, 10) + Spot{ahead(e, far) + about(4), -8}, harpoon->Dir);
        };
        flicker(5);
        drawLooped(g, sheet, harpoon->f / 2, pixelOf(harpoon, 10), harpoon->Dir);
        flicker(20);
    });
    each<Point>(e.VecSubEff, [&](const Mote& p) {
        drawLooped(g, p->fRe == flameLife ? e.fraImgSub3Eff : e.fraImgSubEff, p->f, spotOf(p), 0);
    });
}

// -- Weight: the caster vanishes, and drops onto the target from above -----------------------------------------------

void createKilo_1(E& e) {
    e.fraImgEff = strip(356, 40, 80);
    e.fraImgSubEff = strip(183, 20, 54);
    e.toY = e.objBeFireMain->y;
}
void crash(E& e) {
    const Spot feet = spotOf(e.objFireMain);
    e.addSound(Sound_Key::SOUND_EFF_DAM_MANH);
    e.objFireMain->dy = 0;
    knockBack(e, 1);
    show(e, End::END_KILO_L1, 0, feet);
    if (isSecondLevel(e)) show(e, End::END_FIGHTER_S1_FINAL, 12, feet);
    show(e, End::END_MON_LEAPER, 0, feet + Spot{0, 25});
}
void updateKilo_1(E& e) {
    const auto& caster = e.objFireMain;
    if (at(e, {6, 7, 11, 14})) hideCaster(e, at(e, {6, 11}));
    if (e.f == 12) e.addSound(Sound_Key::SOUND_EFF_ITEM_BIEN_MAT);
    if (e.f == 12 && isInReach(e)) {
        put(*caster, spotOf(e.objBeFireMain) + Spot{0, 5});
        caster->dy = 400;
    }
    if (e.f == 14) caster->dy = 400;
    if (during(e, 15, 19)) {
        for (int lower = 0; isSecondLevel(e) && lower <= 40; lower += 40)
            show(e, End::END_PARTICAL_VL, 5, liftedFeet(caster) + Spot{0, lower});
        if (caster->dy >= 0) caster->dy -= 80;
    }
    if (e.f == 19) crash(e);
    if (e.f > e.fRemove) e.removeEff();
}
void paintKilo_1(E& e, mGraphics& g) {
    if (!hasCaster(e)) return;
    if (at(e, {5, 6, 10, 11, 14})) draw(g, e.fraImgSubEff, 0, liftedFeet(e.objFireMain), 0, anchorFoot);
    if (during(e, 15, 19)) drawLooped(g, e.fraImgEff, e.f / 2, liftedFeet(e.objFireMain), 0, anchorFoot);
}

constexpr SkillKind kinds[] = {
    {E::EFF_STRETCH_1, 26, createStretch_1, updateStretch_1, paintStretch_1},
    {E::EFF_STRETCH_1_L2, 26, createStretch_1, updateStretch_1, paintStretch_1},
    {E::EFF_DAO_1, 22, createDao_1, updateDao_1, paintDao_1},
    {E::EFF_DAO_1_L2, 22, createDao_1, updateDao_1, paintDao_1},
    {E::EFF_DAO_2, 22, createDao_2, updateDao_2, paintDao_2},
    {E::EFF_DAO_2_L2, 22, createDao_2, updateDao_2, paintDao_2},
    {E::EFF_SAP_1, 26, createSap_1, updateSap_1, paintSap_1},
    {E::EFF_SAP_1_L2, 26, createSap_1, updateSap_1, paintSap_1},
    {E::EFF_SAP_2, 24, createSap_2, updateSap_2, paintSap_2},
    {E::EFF_SAP_2_L2, 24, createSap_2, updateSap_2, paintSap_2},
    {E::EFF_KILO_1, 22, createKilo_1, updateKilo_1, paintKilo_1},
    {E::EFF_KILO_1_L2, 22, createKilo_1, updateKilo_1, paintKilo_1},
};

}  // namespace

SkillKind::Family SkillKind::ofStretchKnifeWaxWeight() { return kinds; }
