// The swordman's skills: cuts in the air, dashes round the target, and one cut that hits many targets.
#include "game/GameScreen.h"
#include "map/LoadMap.h"
#include "skills/HeroKit.h"

using namespace herokit;

namespace {

// Where the blade is, `far` pixels ahead of the swordman.
Spot blade(const E& e, int far, int down) { return liftedMiddle(caster(e)) + forward(e, far, down); }
void swing(E& e, int look, Spot spot) { show(e, End::END_SWORDMAN_5, look, spot); }
void wound(E& e, int look) { show(e, look, 0, liftedMiddle(target(e))); }
void lift(E& e, int ofTarget, int ofCaster) {
    target(e)->dy = ofTarget;
    caster(e)->dy = ofCaster;
}
// Stops a shot at the feet of its target.
void stopAtFeet(const Ref<Point_Focus>& shot, const Ref<MainObject>& on) {
    shot->vx = shot->vy = 0;
    put(*shot, spotOf(on));
}
void paintGusts(E& e, mGraphics& g) {
    each<Point_Focus>(e.VecEff,
                      [&](const auto& q) { drawLooped(g, e.fraImgSub2Eff, q->f, spotOf(q), e.Dir, anchorFoot); });
}

// -- First skill: a whirlwind throws the target into the air, where the swordman cuts it -----------------------------

void updateSwordman3(E& e) {
    if (at(e, {5, 10, 15})) {
        const bool isLast = e.f == 15, isLow = e.f == 10;
        e.addSound(Sound_Key::SOUND_EFF_CHEM);
        knockBack(e, isLast ? 1 : 0);
        if (hasTarget(e)) {
            show(e, isLast ? End::END_SWORDMAN_7 : End::END_SWORDMAN_3, 0, middle(target(e)));
            show(e, End::END_EFFECT_SKILL_1, 0, middle(target(e)));
        }
        swing(e, isLow ? 2 : 1, Spot{e.x, middle(caster(e)).y} + (isLow ? forward(e, 30, 5) : forward(e, 20, -5)));
    }
    endWithLife(e);
}

void createSwordman_S1_L3_SHORT(E& e) {
    e.fraImgEff = strip(e.typeEffect == E::EFF_SWORDMAN_S1_L5 ? 319 : 88, 32, 70);
    e.vMax = 12;
    e.y = caster(e)->y;
}
void createSwordman_S1_L6(E& e) {
    e.fraImgEff = strip(422, 32, 70);
    e.fraImgSub2Eff = cut(417, 3);
    e.vMax = 18;
    e.y = caster(e)->y;
    addStreaks(e, caster(e)->hOne + 20, caster(e)->hOne + 15);
}

bool endInAir(E& e) {
    if (!isOver(e) && hasTarget(e)) return false;
    caster(e)->vx = caster(e)->dy = 0;
    e.removeEff();
    return true;
}
// Moves the whirlwinds. When they have reached the target, they last for `stay` more ticks, and rise by `rise` pixels
// in each.
void moveWhirlwinds(E& e, int stay, int rise, bool findsTarget = true) {
    sweep<Point_Focus>(e.VecEff, [&](const auto& wind) {
        wind->update_Vx_Vy();
        if (wind->f == wind->fRe + 1) {
            if (findsTarget) put(*wind, spotOf(target(e)));
            wind->vx = 0;
            wind->vy = -rise;
        }
        return wind->f > wind->fRe + stay;
    });
}
// From tick `first` on the target rises for six ticks; then swordman and target hang side by side.
void throwUp(E& e, int first, bool closesIn) {
    const int since = e.f - first;
    if (since < 0) return;
    if (since == 0) e.giatocFly = 12;
    if (since < 6) {
        target(e)->dy += e.giatocFly;
        e.giatocFly -= 2;
    }
    if (since > 0) knockBack(e, -1);
    if (since == 3 && closesIn) caster(e)->vx = (target(e)->x - ahead(e, 10) - caster(e)->x) / 4;
    if (since < 6) return;
    caster(e)->y = target(e)->y;
    caster(e)->vx = 0;
    lift(e, 45, 40);
}
void cutInAir(E& e) {
    e.addSound(Sound_Key::SOUND_EFF_CHEM);
    shake(e);
    knockBack(e, 1);
    wound(e, End::END_SWORDMAN_3);
    show(e, End::END_PARTICAL_VL, 2, blade(e, 20, -5));
}

void updateSwordman_S1_L3_SHORT(E& e) {
    if (endInAir(e)) return;
    const bool isFirst = e.typeEffect == E::EFF_SWORDMAN_S1_L3;
    moveWhirlwinds(e, isFirst ? 5 : 7, isFirst ? 0 : 4);
    if (e.f > 14) return;
    throwUp(e, 1, true);
    if (at(e, {8, 12})) {
        cutInAir(e);
        if (e.typeEffect == E::EFF_SWORDMAN_S1_L5)
            show(e, End::END_SWORDMAN_S1_L5, 0, blade(e, 20, 0));
        else
            swing(e, isFirst ? 1 : -1, blade(e, 20, -5));
    }
    if (e.f == 1) shoot(e, spotOf(target(e)));
}

void updateSwordman_S1_L6(E& e) {
    if (endInAir(e)) {
        caster(e)->isTanHinh = false;
        return;
    }
    moveWhirlwinds(e, 7, 4, false);
    if (e.f <= 14) throwUp(e, 1, false);
    if (at(e, {8, 12})) cutInAir(e);
    if (e.f == 1) {
        put(*shoot(e, {e.x, target(e)->y}), spotOf(target(e)));
        show(e, End::END_SWORDMAN_XOAY_NUOC, 0, spotOf(caster(e)) + forward(e, -5, 22));
    }
    eachLaunched(e, e.VecSubEff, 8, moveShot);
}

void updateSwordmanS1_New(E& e) {
    if (endInAir(e)) return;
    moveWhirlwinds(e, 10, 0);
    throwUp(e, 21, true);
    if (e.f == 12) gather(e, middle(caster(e)), 300);
    if (e.f == 22) e.addSound(Sound_Key::SOUND_EFF_SWORDMAN_GONG);
    if (!at(e, {5, 10, 22, 37, 42, 47})) return;
    e.addSound(Sound_Key::SOUND_EFF_CHEM);
    if (at(e, {5, 22, 37})) shake(e);
    if (e.f <= 22) knockBack(e, 0);
    wound(e, at(e, {22, 47}) ? End::END_SWORDMAN_7 : End::END_SWORDMAN_3);
    if (e.f == 22) {
        swing(e, 1, {e.x + ahead(e, 20), blade(e, 20, -5).y});
        shoot(e, spotOf(target(e)));
    } else if (at(e, {10, 42})) {
        swing(e, 2, blade(e, 30, 5));
    } else {
        swing(e, 1, blade(e, 20, -5));
    }
}

// Draws the whirlwinds, which grow out of the ground in their first two ticks.
void paintWhirlwinds(E& e, mGraphics& g) {
    const auto& sheet = e.fraImgEff;
    each<Point_Focus>(e.VecEff, [&](const auto& wind) {
        const int whole = sheet->frameHeight, high = std::min(whole, whole / 3 + wind->f * whole / 3);
        if (!sheet->imgFrame) return draw(g, sheet, 0, spotOf(wind), 0, anchorFoot);
        g.drawRegion(sheet->imgFrame, 0, (looped(sheet, wind->f) + 1) * whole - high, sheet->frameWidth, high, 0,
                     float(wind->x), float(wind->y), anchorFoot);
    });
    eachLaunched(e, e.VecSubEff, 8, [&](const auto& q) { drawLooped(g, e.fraImgSub2Eff, e.f, spotOf(q), e.Dir); });
}

// -- Second skill: through the target, later from side to side -------------------------------------------------------

void vanishIntoDash(E& e) {
    caster(e)->isTanHinh = true;
    holdCast(e, true);
}
void comeOutOfDash(E& e) {
    caster(e)->isTanHinh = false;
    holdCast(e, false);
}

void updateSwordmanS2_L1_NEW(E& e) {
    if (at(e, {1, 4})) e.addSound(Sound_Key::SOUND_EFF_CHEM);
    if (e.f == 1) swing(e, 0, blade(e, 0, 0));
    if (e.f == 4) swing(e, 1, blade(e, 10, 0));
    if (at(e, {2, 5})) showFacing(e, End::END_SWORDMAN_8, 1, spotOf(target(e)), e.f == 2 ? 0 : 2);
    endWithLife(e);
}

// The dash is always 90 pixels long, however near the target is.
void createSwordman8(E& e) {
    e.fraImgEff = strip(8, 40, 47, 40, 47);
    put(e, spotOf(caster(e)));
    e.vMax = 20;
    const int angle = CRes::angle(target(e)->x - e.x, target(e)->y - e.y);
    e.toX = e.x + CRes::getcos(angle) * 90 / 1000;
    e.toY = e.y + CRes::getsin(angle) * 90 / 1000;
    flyTo(e, goal(e));
    vanishIntoDash(e);
}
void updateSwordman8(E& e) {
    const auto& swordman = caster(e);
    const bool runs =
        !isOver(e) && !LoadMap::Tile_Stand(GameCanvas::loadmap->getTile(swordman->x + e.vx, swordman->y + e.vy));
    swordman->vx = runs ? e.vx : 0;
    swordman->vy = runs ? e.vy : 0;
    if (!isOver(e)) return;
    comeOutOfDash(e);
    e.addSound(Sound_Key::SOUND_EFF_CHEM_MANH);
    knockBack(e, 2);
    show(e, End::END_SWORDMAN_8, 0, spotOf(target(e)));
    show(e, End::END_EFFECT_SKILL_1, 0, middle(swordman) + forward(e, 30));
    e.removeEff();
}
void paintSwordman8(E& e, mGraphics& g) {
    drawLooped(g, e.fraImgEff, e.f, spotOf(caster(e)) + Spot{0, 5}, e.Dir, anchorFoot);
}

void createSwordman_New2_SHORT(E& e) {
    e.fraImgEff = strip(8, 40, 47, 40, 47);
    e.vMax = 12;
}
void drawSword(E& e, int milliseconds) {
    e.vMax = 12;
    e.addSound(Sound_Key::SOUND_EFF_SWORDMAN_GONG);
    gather(e, here(e), milliseconds);
}
void createSwordman_New2(E& e) {
    createSwordman_New2_SHORT(e);
    drawSword(e, 300);
}
void createSwordmanS2_L6(E& e) {
    e.fraImgEff = strip(413, 91, 73);
    e.fraImgSubEff = cut(415, 3);
    drawSword(e, 300);
}

// The swordman's cuts from changing sides are called a dance here. In the short dance everything happens ten ticks
// earlier.
int danceTick(const E& e) { return e.typeEffect == E::EFF_SWORDMAN_S2_L3_SHORT_OLD ? e.f + 10 : e.f; }
void flicker(E& e) {
    const int tick = danceTick(e);
    caster(e)->isTanHinh = (tick >= 13 && tick <= 19) || (tick >= 23 && tick <= 37 && (tick - 23) % 6 < 3);
}
// The target hops, and each cut takes the swordman and the target higher.
void climb(E& e) {
    const int tick = danceTick(e);
    if (tick == 17) {
        caster(e)->y = target(e)->y;
        e.giatocFly = 8;
    }
    if (tick >= 17 && tick <= 19) {
        target(e)->dy += e.giatocFly;
        e.giatocFly /= 2;
    }
    if (tick < 20 || tick > 32) return;
    const int high = 20 + (tick - 20) / 6 * 10;
    lift(e, high, high - 5);
}
// Cuts the target. `number` is 0 for the first cut, 1 for the second and 2 for the third. Each cut comes from the other
// side than the last.
void cutFromSide(E& e, int number, int gap) {
    e.addSound(Sound_Key::SOUND_EFF_CHEM);
    if (number < 2) shake(e);
    if (number > 0) turnAbout(e);
    put(*caster(e), goal(e) + forward(e, -gap, target(e)->hOne / 2));
    knockBack(e, 0);
    wound(e, number < 2 ? End::END_SWORDMAN_3 : End::END_SWORDMAN_7);
}
void halt(const Ref<MainObject>& obj) {
    obj->vx = obj->vy = 0;
    obj->toX = obj->x;
    obj->toY = obj->y;
}
void runBack(E& e, int tick) {
    const auto& swordman = caster(e);
    if (e.f == tick) {
        turnAbout(e);
        // (x, y) and (toX, toY) are at the height of a chest. The swordman runs on the ground below them.
        e.setPosition(e.toX, e.toY + target(e)->hOne / 2, e.x, e.y + swordman->hOne / 2);
        put(*swordman, here(e) + forward(e, -20));
        lift(e, 0, 0);
        const auto run = e.create_Speed(e.toX - swordman->x, e.toY - swordman->y, make<Point_Focus>());
        swordman->vx = run->vx;
        swordman->vy = run->vy;
        swordman->toX = e.toX;
        swordman->toY = e.toY;
    }
    if (e.f > tick && MainObject::getDistance(swordman->x, swordman->y, swordman->toX, swordman->toY) < e.vMax)
        halt(swordman);
}
void lastCut(E& e) {
    e.addSound(Sound_Key::SOUND_EFF_CHEM_MANH);
    if (!hasTarget(e)) return;
    knockBack(e, 2);
    wound(e, End::END_SWORDMAN_7);
}
void endDance(E& e, int look) {
    show(e, End::END_SWORDMAN_8, look, spotOf(target(e)));
    halt(caster(e));
    caster(e)->isTanHinh = false;
    e.removeEff();
}

void updateSwordmanS2_New(E& e) {
    const bool isFirst = e.typeEffect == E::EFF_SWORDMAN_S2_L3, isFifth = e.typeEffect == E::EFF_SWORDMAN_S2_L5;
    if (isOver(e) || !hasTarget(e)) {
        lastCut(e);
        return endDance(e, isFirst ? 0 : isFifth ? 3 : 2);
    }
    flicker(e);
    climb(e);
    if (at(e, {20, 26, 32})) {
        constexpr int gaps[] = {2, 30, 20}, reaches[] = {10, 15, 10};
        const int number = (e.f - 20) / 6, look = number == 1 ? 2 : 1;
        cutFromSide(e, number, gaps[number]);
        const Spot spot = blade(e, isFirst ? gaps[number] : reaches[number], number == 1 ? 5 : -5);
        swing(e, isFirst ? look : -look, spot);
        if (isFifth && number == 0) show(e, End::END_SWORDMAN_S2_L5, 0, spot);
    }
    runBack(e, 38);
}

void updateSwordmanS2_New_SHORT(E& e) {
    if (isOver(e) || !hasTarget(e)) {
        show(e, End::END_SWORDMAN_8, 0, spotOf(caster(e)) + forward(e, 30, -5));
        show(e, End::END_PARTICAL_VL, 3, spotOf(caster(e)) + forward(e, 30, -35));
        return endDance(e, 0);
    }
    flicker(e);
    climb(e);
    if (!at(e, {10, 16, 22})) return;
    const bool isLow = e.f == 16;
    cutFromSide(e, (e.f - 10) / 6, isLow ? 30 : 20);
    swing(e, isLow ? 2 : 1, isLow ? blade(e, 30, 5) : blade(e, 20, -5));
    if (e.f == 22) lastCut(e);
}

// The marks of a cut: two side by side that rise, or two flat ones above each other that slide.
constexpr int markUpright = 2, markFlat = 3;
void createSkillSwordman2(E& e, bool isFlat, Spot spot) {
    for (int i = 0; i < 2; i++) {
        const auto mark = add(e.VecEff, spot + (isFlat ? Spot{0, 15 * i} : forward(e, 15 * i)));
        mark->frame = isFlat ? markFlat : markUpright;
        mark->vx = isFlat ? -5 : 0;
        mark->vy = isFlat ? 0 : -7;
        mark->fRe = 4;
        mark->dis = CRes::random(2) * 2;
    }
}
void updateSwordmanS2_L6(E& e) {
    if (isOver(e) || !hasTarget(e)) {
        lastCut(e);
        return endDance(e, 4);
    }
    flicker(e);
    if (e.f == 17) caster(e)->y = target(e)->y;
    if (during(e, 16, 25)) {
        const int high = e.f < 22 ? 30 : e.f == 22 ? 40 : 20;
        lift(e, high, high - 5);
    }
    if (at(e, {10, 16, 22})) {
        cutFromSide(e, (e.f - 10) / 6, e.f == 16 ? 30 : 20);
        createSkillSwordman2(e, e.f != 16, goal(e) + Spot{about(4), -20});
    }
    runBack(e, 28);
    drift(e.VecEff);
}

void paintDance(E& e, mGraphics& g) {
    for (const int vanishes : {13, 23, 29, 35})
        if (const int frame = danceTick(e) - vanishes; frame == 0 || frame == 1)
            draw(g, e.fraImgEff, frame, spotOf(caster(e)) + Spot{0, -10}, e.Dir, anchorFoot);
    each<Point>(e.VecEff, [&](const auto& mark) {
        draw(g, e.fraImgSubEff, 2, spotOf(mark), mark->frame == markUpright ? mGraphics::TRANS_ROT90 : mark->dis);
    });
}

// -- Third skill: all targets are marked, then cut -------------------------------------------------------------------

void holdBladesOut(E& e) { put(e, here(e) + forward(e, 15, -5)); }
// Places the wind of the blades, which is drawn from its left edge.
void placeWind(E& e, int ifLeft, int ifRight) {
    e.x1000 = e.x + (e.Dir == MainObject::DIR_RIGHT ? ifRight : ifLeft);
    e.y1000 = caster(e)->y - 22;
}
void mark(const Ref<MainObject>& obj) {
    GameScreen::addEffectEnd_ObjTo(End::END_FOCUS_TOUCH, 0, obj->x, obj->y, obj->ID, obj->typeObject, 0, {});
}
void takeAim(E& e) {
    if (at(e, {13, 20})) e.addSound(Sound_Key::SOUND_EFF_CHEM_XOAY);
    if (e.f == 15) eachTarget(e, mark);
}
// Sends a gust to one target after the other. Each gust shakes its target in the air for `stay` ticks.
void sendGusts(E& e, int first, int stay) {
    if (e.f >= first && e.f % 3 == 0)
        if (const auto obj = nextTarget(e)) shoot(e, e.VecEff, {e.x, caster(e)->y}, spotOf(obj))->objMain = obj;
    sweep<Point_Focus>(e.VecEff, [&](const auto& gust) {
        gust->update_Vx_Vy();
        const int since = gust->f - gust->fRe;
        if (since == 0) {
            e.setAva(1, gust->objMain);
            stopAtFeet(gust, gust->objMain);
        }
        if (since > 0) gust->objMain->dy = CRes::random(20, 30);
        if (since > 0 && since < 4) e.setAva(-1, gust->objMain);
        return since >= stay;
    });
}

void createSwordmanS3_L1_New(E& e) {
    e.fraImgEff = strip(165, 27, 50);
    drawSword(e, 400);
    holdBladesOut(e);
}
void update_Swordman_s3_l1_New(E& e) {
    takeAim(e);
    if (e.f == 23)
        eachTarget(e, [&](const auto& obj) {
            show(e, End::END_SWORDMAN_4, 0, middle(obj));
            e.setAva(0, obj);
        });
    endWithLife(e);
}
void paintSwordmanS3_L1(E& e, mGraphics& g) {
    if (e.f >= 13) drawLooped(g, e.fraImgEff, e.f / 2, here(e), e.Dir);
}

void createSwordmanS3_L2_New(E& e) {
    e.fraImgEff = strip(165, 27, 50);
    e.fraImgSubEff = strip(167, 78, 22);
    e.fraImgSub2Eff = strip(166, 50, 60);
    drawSword(e, 500);
    placeWind(e, 15, -63);
    holdBladesOut(e);
}
void update_Swordman_s3_l2_New(E& e) {
    takeAim(e);
    sendGusts(e, 21, 8);
    endWithLife(e);
}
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
    const bool isTop = e.typeEffect == E::EFF_SWORDMAN_S3_L6;
    e.fraImgEff = e.typeEffect == E::EFF_SWORDMAN_S3_L3 ? strip(165, 27, 50) : grid(isTop ? 421 : 280, 50, 74, 2);
    e.fraImgSubEff = strip(167, 78, 22);
    e.fraImgSub2Eff = isTop ? cut(409, 4) : strip(16, 55, 55);
    e.fraImgSub3Eff = strip(17, 55, 55);
    e.fraImgSub4Eff = strip(8, 40, 47, 40, 47);
    e.vMax = 12;
    e.xArchor = caster(e)->x;
    e.yArchor = caster(e)->y;
    caster(e)->dy = 0;
    placeWind(e, -5, -73);
    holdBladesOut(e);
}
void runAndVanish(E& e) {
    const auto& swordman = caster(e);
    e.x1000 += e.vx;
    if (e.f == 6) e.vx = swordman->vx = ahead(e, 8);
    if (e.f == 10 && !GameCanvas::lowGraphic && is(e, {E::EFF_SWORDMAN_S3_L5, E::EFF_SWORDMAN_S3_L6}))
        show(e, End::END_SWORDMAN_S3_L5, e.typeEffect == E::EFF_SWORDMAN_S3_L6, spotOf(swordman) + Spot{0, 10});
    if (at(e, {12, 14})) swordman->isTanHinh = true;
    if (e.f == 14) e.vx = swordman->vx = 0;
    if (e.f == 20) eachTarget(e, [&](const auto& obj) { show(e, End::END_PARTICAL_VL, 1, middle(obj)); });
}
void comeBack(E& e) {
    const auto& swordman = caster(e);
    if (e.f == 24) {
        turnAbout(e);
        put(*swordman, {e.xArchor, e.yArchor});
        put(e, middle(swordman));
        placeWind(e, -15, -63);
        holdBladesOut(e);
    }
    if (e.f == 26) swordman->isTanHinh = false;
}
// Ends the skill: the cuts open when the sword is back in its sheath.
void sheathe(E& e) {
    e.addSound(Sound_Key::SOUND_EFF_CHEM_MANH);
    e.addVir(10, 5, 10, true);
    each<Point>(e.VecEff, [&](const auto& marker) {
        show(e, End::END_SWORDMAN_14, e.typeEffect == E::EFF_SWORDMAN_S3_L4, spotOf(marker));
        e.setAva(1, marker->obj);
    });
    each<Point_Focus>(e.VecEff, [&](const auto& gust) {
        show(e, End::END_SWORDMAN_14, 2, spotOf(gust) + Spot{0, -gust->objMain->hOne / 2});
        e.setAva(1, gust->objMain);
    });
    e.removeEff();
}
void update_Swordman_s3_l3_New(E& e) {
    if (isOver(e)) return sheathe(e);
    runAndVanish(e);
    if (e.f == 20) eachTarget(e, mark);
    if (e.f > 15 && e.f % 3 == 0)
        if (const auto obj = nextTarget(e)) add(e.VecEff, middle(obj))->obj = obj;
    each<Point>(e.VecEff, [](const auto& marker) {
        marker->f++;
        put(*marker, middle(marker->obj));
    });
    comeBack(e);
}
void update_Swordman_s3_l6(E& e) {
    if (isOver(e)) return sheathe(e);
    runAndVanish(e);
    sendGusts(e, 12, e.fRemove);
    comeBack(e);
}
void paintSwordmanLv3(E& e, mGraphics& g) {
    if (during(e, 9, 11) || during(e, 24, 26)) draw(g, e.fraImgSub4Eff, 0, spotOf(caster(e)), e.Dir, anchorFoot);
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
    each<Point>(e.VecEff, [&](const auto& p) {
        if (p->f >= 3 && p->f <= 8) draw(g, e.fraImgSub2Eff, (p->f - 3) / 2, spotOf(p), e.Dir);
        if (p->f <= 5) draw(g, e.fraImgSub3Eff, p->f / 2, spotOf(p), e.Dir);
    });
}

// -- At sea: cuts that fly -------------------------------------------------------------------------------------------

void doubleSwing(E& e, int lift) {
    e.addSound(Sound_Key::SOUND_EFF_SWORDMAN_HET);
    const Spot spot{e.x, middle(caster(e)).y - lift - 10};
    swing(e, 0, spot);
    swing(e, 1, spot + forward(e, 20));
}
void sendCut(E& e, int look) {
    if (hasTarget(e))
        sendTo(e, End::END_SWORDMAN_9, look, blade(e, 18, 0), target(e), towards(spotOf(caster(e)), spotOf(target(e))));
}
void endAtSea(E& e) {
    if (isOver(e)) show(e, End::END_CHEF_1, 0, goal(e));
    endWithLife(e);
}
void updateSwordmanSea1(E& e) {
    if (e.f == 1) gather(e, middle(caster(e)), 300);
    if (e.f == 11) doubleSwing(e, 0);
    if (e.f == 12) sendCut(e, 0);
    endAtSea(e);
}
void updateSwordmanSea2(E& e) {
    if (e.f == 7) gather(e, spotOf(caster(e)) + Spot{0, -caster(e)->hOne}, 250);
    if (at(e, {4, 16})) doubleSwing(e, 0);
    if (at(e, {5, 17})) sendCut(e, 1);
    endAtSea(e);
}
void createSwordman4(E& e) { e.fraImgEff = strip(88, 32, 70); }
void updateSwordmanSea3(E& e) {
    if (at(e, {4, 10})) gather(e, middle(caster(e)), 200);
    if (during(e, 1, 17)) caster(e)->dy = 14 * std::min({e.f, 4, 17 - e.f});
    if (at(e, {5, 11})) doubleSwing(e, caster(e)->dy);
    if (at(e, {6, 12}) && hasTarget(e)) {
        shake(e);
        sendCut(e, 2);
    }
    if (isOver(e)) caster(e)->dy = 0;
    endAtSea(e);
}
void paintSwordmanSea3(E& e, mGraphics& g) {
    if (during(e, 1, 12)) drawLooped(g, e.fraImgEff, e.f / 2, spotOf(caster(e)), 0, anchorFoot);
}

// -- A run and a leap to the target ----------------------------------------------------------------------------------

void createSwordman1(E& e) {
    e.fraImgEff = strip(10, 40, 47);
    const int way = CRes::abs(caster(e)->x - target(e)->x) - 24;
    e.fRemove = way > 26 ? 5 : way > 0 ? way / 5 : 1;
    e.vx = ahead(e, way > 26 ? way / 5 : way > 0 ? 5 : 0);
}
void updateSwordman1(E& e) {
    const auto& swordman = caster(e);
    const bool runs = !isOver(e);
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
    e.toX -= ahead(e, 30);
    vanishIntoDash(e);
}
void updateSwordman2(E& e) {
    if (e.f < 2) e.xplus = 3 * e.f - 3;
    if (e.f == 4) {
        if (isMine(e)) e.sendMove(e.x, e.toX, e.y, e.toY + e.fraImgEff->frameHeight / 2);
        put(e, goal(e));
    }
    if (e.f >= 6) e.xplus = 18 - 3 * e.f;
    if (!isOver(e)) return;
    comeOutOfDash(e);
    if (hasTarget(e)) show(e, End::END_SWORDMAN_2, 0, spotOf(target(e)) + Spot{0, 25});
    show(e, End::END_SWORDMAN_1, 0, here(e) + forward(e, 10, -25));
    e.removeEff();
}
void paintSwordman2(E& e, mGraphics& g) {
    const Spot spot = here(e) + Spot{e.xplus, 0};
    if (during(e, 2, 5))
        draw(g, e.fraImgSubEff, during(e, 3, 4), spot, 0);
    else
        drawLooped(g, e.fraImgEff, e.f, spot, e.Dir);
}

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

SkillKind::Family SkillKind::ofSwordmen() { return kinds; }
