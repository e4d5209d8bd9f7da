// The powers of stretching, knives, wax and weight.
#include "map/LoadMap.h"
#include "platform/mSound.h"
#include "skills/BeastKit.h"

using namespace beastkit;

namespace {

// In this file, all effects with numbers from EFF_DAO_1_L2 on are second levels.
bool isSecondLevel(const E& e) { return e.typeEffect >= E::EFF_DAO_1_L2 || e.typeEffect == E::EFF_STRETCH_1_L2; }

// Whether the target is near enough for the caster to appear beside it.
bool isTargetNear(const E& e) {
    const auto &caster = e.objFireMain, &target = e.objBeFireMain;
    return MainObject::getDistance(caster->x, caster->y, target->x, target->y) < 260;
}

// -- Stretching: a stream of blows -----------------------------------------------------------------------------------

// A blow looks like a single fist or, when its `dis` is 0, like a flurry of fists.
const Sheet& sheetOf(const E& e, const Particle& blow) { return blow->dis != 0 ? e.fraImgSubEff : e.fraImgEff; }

void addBlow(E& e) {
    const auto blow = add(e.VecEff, spotAhead(e, 15));
    blow->vx = ahead(e, CRes::random(5, 7));
    blow->vy = randomSigned(1);
    blow->fRe = CRes::random(6, 9);
    const bool isFlurry = chance(3);
    blow->dis = !isFlurry;
}
void createStretch_1(E& e) {
    e.fraImgEff = isSecondLevel(e) ? strip(317, 90, 50) : strip(1, 80, 40);      // a flurry of fists
    e.fraImgSubEff = isSecondLevel(e) ? strip(334, 75, 42) : strip(62, 48, 34);  // a fist
    put(*e.objFireMain, spotOf(e.objBeFireMain) + Spot{-ahead(e, 48), 0});
    put(e, middle(e.objFireMain));
    for (int i = 0; i < 2; i++) addBlow(e);
}
void updateStretch_1(E& e) {
    dropIf<Point>(e.VecEff, [&](const Particle& blow) {
        blow->update();
        if (blow->f >= blow->fRe && chance(2)) knockBack(e, upOnly);
        return blow->f >= blow->fRe;
    });
    if (e.f % 3 == 0 && e.f <= e.fRemove - 5) {
        addBlow(e);
        if (chance(2)) {
            e.addSound(Sound_Key::SOUND_EFF_DAM_DA_LIEN_HOAN);
            if (isTargetOnMap(e)) show(e, End::END_PARTICAL_VL, 1, middle(e.objBeFireMain));
        }
    }
    endWhenTicksOverAndEmpty(e);
}
void paintStretch_1(E& e, mGraphics& g) {
    each<Point>(e.VecEff, [&](const Particle& blow) { drawLooped(g, sheetOf(e, blow), blow->f, spotOf(blow), e.Dir); });
}

// -- Knives ----------------------------------------------------------------------------------------------------------

// Prepares four cuts of three ticks each.
void prepareCuts(E& e, int extraReach) {
    e.fraImgEff = grid(357, 100, 100, 2);
    moveAhead(e, 30);
    // A line for each cut. In it, for each tick: the frame, how far ahead it is drawn, and how far up.
    e.mframeSuper = {{0, 0, 0},   {0, 10, 0},  {0, 25 + extraReach, 0},   //
                     {1, 0, -15}, {1, 10, -5}, {1, 20 + extraReach, 5},   //
                     {2, 10, 0},  {2, 15, 5},  {2, 30 + extraReach, 15},  //
                     {3, 0, 0},   {3, 10, 0},  {3, 30 + extraReach, 0}};
}
// Draws one of these twelve ticks. `side` is 1 for a cut to the right, -1 for one to the left.
void drawCut(E& e, mGraphics& g, int tick, Spot from, int side, int trans) {
    const auto& row = e.mframeSuper[tick];
    const int frame = row[0], far = row[1] + 20, up = row[2];
    draw(g, e.fraImgEff, frame, from + Spot{side * far, -up}, trans);
}

// The caster vanishes, appears beside the target and cuts four times. At the second level both rise with each cut.
void createDao_1(E& e) {
    prepareCuts(e, 0 /* extraReach */);
    e.fraImgSubEff = strip(358, 51, 22);  // the blurred caster
}
void updateDao_1(E& e) {
    const auto &caster = e.objFireMain, &target = e.objBeFireMain;
    const auto blur = [&](int far) {
        emit(e.VecEff, middle(caster) + Spot{ahead(e, far), 0}, 6)->dis = caster->type_left_right;
    };
    moveAndDropOld(e.VecEff);
    if (atTick(e, {6, 8})) setCasterHidden(e, e.f == 6);
    if (e.f == 6) blur(30);
    if (e.f == 7 && isTargetOnMap(e) && isTargetNear(e)) {
        put(*caster, spotOf(target) + Spot{-ahead(e, 30), 0});
        blur(-30);
    }
    if (isSecondLevel(e) && during(e, 8, 20) && isTargetOnMap(e)) caster->dy = target->dy = (e.f - 8) / 3 * 12;
    if (atTick(e, {9, 12, 15, 18}) && isTargetOnMap(e)) {
        e.addSound(Sound_Key::SOUND_EFF_CHEM);
        slashAt(e, target);
        if (atTick(e, {9, 15})) knockBack(e, moderatelyBack);
    }
    endWhenTicksOverAndEmpty(e);
}
void paintDao_1(E& e, mGraphics& g) {
    if (isCasterOnMap(e) && during(e, 8, 19))
        drawCut(e, g, e.f - 8, torsoOf(e.objFireMain), ahead(e, 1), e.objFireMain->type_left_right);
    each<Point>(e.VecEff, [&](const Particle& p) { drawLooped(g, e.fraImgSubEff, p->f / 2, spotOf(p), p->dis); });
}

// The caster vanishes. A whirl of knives cuts at each target and, at the second level, lifts it up.
void createDao_2(E& e) {
    prepareCuts(e, 10 /* extraReach */);
    e.fraImgSubEff = strip(359, 64, 64);   // a whirl
    e.fraImgSub2Eff = strip(183, 20, 54);  // the caster as he vanishes
    e.addSoundBuffShort();
}
void addWhirl(E& e, const Figure& obj) {
    const int side = chance(2) ? 1 : -1;
    const auto whirl = emit(e.VecEff, middle(obj) + Spot{-30 * side, 0}, e.mframeSuper.size());
    whirl->fSmall = side;                // 1 when it cuts to the right, -1 when it cuts to the left
    whirl->dis = side + 1;               // how its frames are turned
    whirl->frame = 3 * CRes::random(4);  // the tick of mframeSuper with which it begins
    whirl->obj = obj;
}
void updateDao_2(E& e) {
    dropIf<Point>(e.VecEff, [&](const Particle& whirl) {
        // `limitY` is how high the whirl is now.
        if (isSecondLevel(e)) whirl->limitY = whirl->obj->dy = whirl->f / 3 * 12;
        whirl->f++;
        if (whirl->f % 3 == 1) slashAt(e, whirl->obj);
        if (whirl->f % 6 == 1) e.setAva(moderatelyBack, whirl->obj);
        return whirl->f >= whirl->fRe;
    });
    if (atTick(e, {7, 20})) setCasterHidden(e, e.f == 7);
    if (e.f == 8) eachTarget(e, [&](const Figure& obj) { addWhirl(e, obj); });
    if (atTick(e, {9, 12, 15, 18}) && isTargetOnMap(e)) {
        e.addSound(Sound_Key::SOUND_EFF_CHEM);
        if (chance(2)) mSound::playSound(Sound_Key::SOUND_EFF_CHEM_MANH);
    }
    endWhenTicksOverAndEmpty(e);
}
void paintDao_2(E& e, mGraphics& g) {
    if (isCasterOnMap(e) && atTick(e, {6, 8, 19, 21}))
        draw(g, e.fraImgSub2Eff, 0, spotOf(e.objFireMain), 0, anchorFoot);
    each<Point>(e.VecEff, [&](const Particle& whirl) {
        const Spot spot = spotOf(whirl) + Spot{0, -whirl->limitY};
        drawLooped(g, e.fraImgSubEff, whirl->f, spot, whirl->dis);
        drawCut(e, g, (whirl->f + whirl->frame) % e.mframeSuper.size(), spot, whirl->fSmall, whirl->dis);
    });
}

// -- Wax -------------------------------------------------------------------------------------------------------------

// Shards of wax fall on the targets, stick in the ground and melt. A shard's `frame` tells how far it has come.
enum Shard { FALLING, STUCK, SOFT, MELTED };

void createSap_1(E& e) {
    e.fraImgEff = strip(351, 35, 62);     // a shard
    e.fraImgSubEff = strip(354, 40, 47);  // the caster's aura
    e.addSoundBuffShort();
    showGatheringLines(e, here(e));
}
// Drops a shard, which lands on the spot after `ticks` ticks. Its lowest `depth` pixels will stick in the ground.
Particle dropShard(E& e, Spot spot, int ticks, int depth) {
    const int speed = CRes::random(30, 40);
    const auto shard = emit(e.VecEff, spot + Spot{0, -speed * ticks}, ticks, 0, speed);
    shard->dis = depth;
    return shard;
}
void dropShards(E& e) {
    e.addSound(Sound_Key::SOUND_EFF_DA);
    for (int i = 0; i < countTargets(e); i++) {
        const auto obj = targetAt(e, i);
        if (!obj) continue;
        const Spot spot = spotOf(obj) + Spot{0, CRes::random(5)};
        const int depth = CRes::random(14, 26);
        dropShard(e, spot, i + 4, depth)->obj = obj;
        for (int k = 0; isSecondLevel(e) && k < 2; k++)
            dropShard(e, spot + Spot{50 * k - 25, 0}, i + k + 5, depth + 10);
    }
    // One or two more shards fall near the target, where the ground is free.
    for (int i = 0, more = CRes::random(1, 3); i < more; i++) {
        const Spot spot = around(spotOf(e.objBeFireMain) + Spot{0, CRes::random(5)}, 99, 79);
        if (tileAt(spot) == LoadMap::T_MAP_NORMAL) dropShard(e, spot, i + countTargets(e) + 4, CRes::random(14, 26));
    }
}
// Returns true when the shard is gone.
bool stepShard(E& e, const Particle& shard) {
    shard->update();
    if (shard->f < shard->fRe) return false;
    if (shard->frame == FALLING) {
        shard->vy = 0;
        show(e, End::END_DONG_DAT_1, 1, spotOf(shard));
        show(e, End::END_ROCK, 0, spotOf(shard) + Spot{0, 5});
        e.setAva(moderatelyBack, shard->obj);
    }
    shard->f = 0;
    shard->frame++;
    shard->fRe = shard->frame == STUCK ? CRes::random(16, 24) : shard->frame == SOFT ? 4 : 2;
    return shard->frame > MELTED;
}
void updateSap_1(E& e) {
    dropIf<Point>(e.VecEff, [&](const Particle& shard) { return stepShard(e, shard); });
    if (e.f == 12) dropShards(e);
    endWhenTicksOverAndEmpty(e);
}
void paintSap_1(E& e, mGraphics& g) {
    if (during(e, 10, e.fRemove - 4) && e.f % 3 != 2) drawLooped(g, e.fraImgSubEff, e.f / 2, spotAhead(e, 0, 3), e.Dir);
    each<Point>(e.VecEff, [&](const Particle& shard) {
        if (shard->frame == FALLING)
            draw(g, e.fraImgEff, 0, spotOf(shard), 0);
        else
            drawSunk(g, e.fraImgEff, shard->frame - STUCK, shard->dis, spotOf(shard));
    });
}

// The caster throws two harpoons of wax. Their places are in tenths of a pixel.

// They leave drips and flames behind, all in VecSubEff. The life of such a particle, in ticks, tells which it is.
constexpr int dripLife = 4, flameLife = 5;

void createSap_2(E& e) {
    const auto& caster = e.objFireMain;
    e.fraImgEff = strip(352, 52, 15);      // a harpoon
    e.fraImgSubEff = strip(353, 9, 7);     // a drip
    e.fraImgSub2Eff = strip(355, 9, 10);   // a small flame at the caster's head
    e.fraImgSub3Eff = strip(224, 22, 28);  // a flame
    e.y = caster->y - caster->hOne + 8;
    e.vMax = 140;
    const bool isTooNear = CRes::abs(caster->x - e.objBeFireMain->x) <= 31;
    if (isTooNear) caster->x -= ahead(e, 32);
    showGatheringLines(e, here(e));
}
// Returns true when the harpoon is gone. It strikes at the tick `fRe`, and flies on for ten more.
bool stepHarpoon(E& e, const Shot& harpoon) {
    harpoon->update_Vx_Vy();
    if (harpoon->f >= harpoon->fRe + 10) return true;
    const Spot spot = pixelOf(harpoon, 10), behind = spot + Spot{-harpoon->vx / 10, -harpoon->vy / 10};
    for (int i = 0, drips = CRes::random(1, 4); i < drips; i++) {
        const int life = i == 0 && isSecondLevel(e) && chance(3) ? flameLife : dripLife;
        emit(e.VecSubEff, around(behind, 3, 3), life);
    }
    if (harpoon->f == harpoon->fRe && isTargetOnMap(e)) {
        knockBack(e, moderatelyBack);
        show(e, End::END_NAVIGATOR_3, 0, spot);
        if (isSecondLevel(e)) show(e, End::END_PARTICAL_VL, 1, spot + Spot{0, randomSigned(9)});
    }
    return false;
}
void updateSap_2(E& e) {
    moveAndDropOld(e.VecSubEff);
    dropIf<Point_Focus>(e.VecEff, [&](const Shot& harpoon) { return stepHarpoon(e, harpoon); });
    if (atTick(e, {10, 15})) {
        e.addSound(Sound_Key::SOUND_EFF_BUNGMERANG);
        const Spot aim = middle(e.objBeFireMain);
        if (isTargetOnMap(e))
            shoot(e, e.VecEff, scaled(here(e), 10), scaled(aim, 10))->Dir = int8_t(directionFromTo(here(e), aim));
    }
    endWhenTicksOverAndEmpty(e);
}
void paintSap_2(E& e, mGraphics& g) {
    const auto& sheet = e.fraImgEff;
    // The first harpoon takes shape, a quarter of its length in each tick.
    if (during(e, 5, 7))
        drawPiece(g, sheet, {}, (e.f - 4) * (sheet->frameWidth / 4), sheet->frameHeight, here(e), e.Dir, anchorCentre);
    if (atTick(e, {7, 8, 14, 15})) drawLooped(g, sheet, e.f < 14 ? e.f - 4 : 7, spotAhead(e, -14), e.Dir);
    if (isCasterOnMap(e) && atTick(e, {5, 6, 7, 8, 14, 15}))
        draw(g, e.fraImgSub2Eff, 0, {spotAhead(e, -10).x, e.objFireMain->y - e.objFireMain->hOne + 10}, e.Dir);
    each<Point_Focus>(e.VecEff, [&](const Shot& harpoon) {
        const auto flicker = [&](int far) {
            if (isSecondLevel(e) && chance(2))
                drawRandomFrame(g, e.fraImgSub3Eff, pixelOf(harpoon, 10) + Spot{ahead(e, far) + randomSigned(4), -8},
                                harpoon->Dir);
        };
        flicker(5);
        drawLooped(g, sheet, harpoon->f / 2, pixelOf(harpoon, 10), harpoon->Dir);
        flicker(20);
    });
    each<Point>(e.VecSubEff, [&](const Particle& p) {
        drawLooped(g, p->fRe == flameLife ? e.fraImgSub3Eff : e.fraImgSubEff, p->f, spotOf(p), 0);
    });
}

// -- Weight: the caster vanishes, and drops onto the target from above -----------------------------------------------

void createKilo_1(E& e) {
    e.fraImgEff = strip(356, 40, 80);     // the falling caster
    e.fraImgSubEff = strip(183, 20, 54);  // the caster as he vanishes
    e.toY = e.objBeFireMain->y;
}
void hitGround(E& e) {
    const Spot feet = spotOf(e.objFireMain);
    e.addSound(Sound_Key::SOUND_EFF_DAM_MANH);
    e.objFireMain->dy = 0;
    knockBack(e, moderatelyBack);
    show(e, End::END_KILO_L1, 0, feet);
    if (isSecondLevel(e)) show(e, End::END_FIGHTER_S1_FINAL, 12, feet);
    show(e, End::END_MON_LEAPER, 0, feet + Spot{0, 25});
}
void updateKilo_1(E& e) {
    const auto& caster = e.objFireMain;
    // He is hidden in tick 6, and again from tick 11 to tick 13.
    if (atTick(e, {6, 7, 11, 14})) setCasterHidden(e, atTick(e, {6, 11}));
    if (e.f == 12) e.addSound(Sound_Key::SOUND_EFF_ITEM_BIEN_MAT);
    if (e.f == 12 && isTargetNear(e)) {
        put(*caster, spotOf(e.objBeFireMain) + Spot{0, 5});
        caster->dy = 400;
    }
    if (e.f == 14) caster->dy = 400;
    if (during(e, 15, 19)) {
        for (int down = 0; isSecondLevel(e) && down <= 40; down += 40)
            show(e, End::END_PARTICAL_VL, 5, feetOf(caster) + Spot{0, down});
        if (caster->dy >= 0) caster->dy -= 80;
    }
    if (e.f == 19) hitGround(e);
    if (e.f > e.fRemove) e.removeEff();
}
void paintKilo_1(E& e, mGraphics& g) {
    if (!isCasterOnMap(e)) return;
    if (atTick(e, {5, 6, 10, 11, 14})) draw(g, e.fraImgSubEff, 0, feetOf(e.objFireMain), 0, anchorFoot);
    if (during(e, 15, 19)) drawLooped(g, e.fraImgEff, e.f / 2, feetOf(e.objFireMain), 0, anchorFoot);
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
