// The bosses of the first islands: brawlers, circus folk and prowlers.
#include "skills/BeastKit.h"

using namespace beastkit;

namespace {

// Shows a flash where the target stood when the boss aimed, at the height where the target is now.
void flashAtTarget(E& e) {
    if (hasTarget(e)) flash(e, {e.toX, middle(e.objBeFireMain).y}, 4);
}

// -- Mace, axe and cadet ---------------------------------------------------------------------------------------------

void createMace1(E& e) {
    e.fraImgEff = strip(116, 38, 53);
    advance(e, 26, -15);
    e.addSound(Sound_Key::SOUND_EFF_DAM_TAY);
}
void updateMace1(E& e) {
    if (!isOver(e)) return;
    show(e, End::END_NAVIGATOR_3, 0, goal(e));
    e.removeEff();
}

void createMace2(E& e) {
    e.fraImgEff = strip(116, 38, 53);
    e.fraImgSubEff = strip(117, 38, 22);
    advance(e, 30, -15);
    gather(e, inFront(e, -45, -30), 300);
}
void updateMace2(E& e) {
    if (e.f == 7) {
        e.addSound(Sound_Key::SOUND_EFF_DA);
        show(e, End::END_MACE_1, 0, inFront(e, 15, 20));
        e.vy = 6;
    }
    if (!isOver(e)) return;
    e.addVir(3, 5, 10, false);
    eachTarget(e, [&](const Figure& obj) {
        show(e, End::END_MACE_2, 0, spotOf(obj) + Spot{0, 10});
        show(e, End::END_NAVIGATOR_3, 0, middle(obj));
    });
    e.removeEff();
}
void paintMace2(E& e, mGraphics& g) {
    if (e.f < 8) return;
    draw(g, e.fraImgEff, 0, here(e), e.Dir);
    draw(g, e.fraImgSubEff, 0, inFront(e, 0, 15), e.Dir);
}

void chop(E& e, int subtype, std::initializer_list<Spot> edges) {
    for (const auto edge : edges)
        show(e, End::END_SWORDMAN_5, subtype, liftedMiddle(e.objFireMain) + Spot{ahead(e, edge.x), edge.y});
    knockBack(e, 1);
    if (hasTarget(e)) slashAt(e, e.objBeFireMain);
    e.removeEff();
}
void createAxeman_1(E& e) {
    gather(e, inFront(e, 0, -30), 300);
    e.addSound(Sound_Key::SOUND_EFF_DAM_TAY_NHANH);
}
void updateAxeman_1(E& e) {
    if (!isOver(e)) return;
    if (hasTarget(e)) e.addVir(3, 5, 10, false);
    chop(e, 1, {{20, -10}, {13, -10}, {5, -10}});
}
void createAxeman_2(E& e) {
    gather(e, inFront(e, -20), 300);
    e.addSound(Sound_Key::SOUND_EFF_CHEM);
}
void updateAxeman_2(E& e) {
    const bool isLeft = e.Dir == MainObject::DIR_LEFT;
    if (isOver(e)) chop(e, 0, {{20, -10}, {isLeft ? 13 : 15, -7}, {isLeft ? 5 : 10, -4}});
}

void updateCadet(E& e) {
    if (e.f <= e.fRemove) return;
    e.addSound(Sound_Key::SOUND_EFF_DAM_TAY);
    show(e, End::END_GUNNER_1, 0, goal(e));
    e.removeEff();
}

// -- The tamer -------------------------------------------------------------------------------------------------------

void createTamer_1(E& e) {
    e.fraImgEff = strip(8, 40, 47, 40, 47);
    e.toY = e.objBeFireMain->y;
}
void updateTamer_1(E& e) {
    hideCaster(e, during(e, 3, 11) || during(e, 26, 30));
    if (e.f == 8) put(*e.objFireMain, goal(e) + Spot{-ahead(e, 20), 0});
    if (at(e, {12, 16})) e.addSound(Sound_Key::SOUND_EFF_CHEM);
    if (at(e, {12, 20})) flash(e, goal(e) + Spot{0, -5}, 9);
    if (e.f == 20) knockBack(e, 0);
    if (e.f == 30) put(*e.objFireMain, here(e));
    endWithLife(e);
}
void paintTamer_1(E& e, mGraphics& g) {
    const int frame = during(e, 3, 5) ? e.f - 3 : during(e, 9, 11) ? 11 - e.f : during(e, 27, 28) ? e.f - 27 : -1;
    draw(g, e.fraImgEff, frame, spotOf(e.objFireMain) + Spot{0, -10}, e.Dir, anchorFoot);
}

void createTamer_2(E& e) {
    e.fraImgEff = strip(120, 50, 25);
    advance(e, 25, 10);
}
void updateTamer_2(E& e) {
    if (e.f == 2) e.addSound(Sound_Key::SOUND_EFF_CHEM);
    if (at(e, {2, 6})) {
        flash(e, goal(e), 9);
        knockBack(e, 0);
    }
    endWithLife(e);
}
void paintTamer_2(E& e, mGraphics& g) {
    if (e.f <= 7) draw(g, e.fraImgEff, e.f % 4 / 2, here(e), e.f <= 3 ? e.Dir : opposite(e.Dir), anchorFoot);
}

// -- The juggler -----------------------------------------------------------------------------------------------------

enum Throw { OUT = 1, BACK };

void createJuggler_1(E& e) {
    e.fraImgEff = strip(124, 27, 22);
    advance(e, 25);
    e.vMax = 10;
}
// The boss stands still until the club has come back to him.
void updateJuggler_1(E& e) {
    if (e.f == 2) {
        e.addSound(Sound_Key::SOUND_EFF_TRUNG_DON);
        holdCast(e, true);
        shoot(e, goal(e))->frame = OUT;
    }
    fly(e.VecEff, [&](const Missile& club) {
        if (club->frame != OUT) return;
        e.addSound(Sound_Key::SOUND_EFF_CHEM);
        show(e, End::END_CHEF_1, 0, goal(e));
        knockBack(e, 1);
        e.setPosition(e.toX, e.toY, e.x, e.y);
        shoot(e, goal(e))->frame = BACK;
    });
    if (!isOver(e) || !isEmpty(e.VecEff)) return;
    holdCast(e, false);
    e.removeEff();
}
void paintJuggler_1(E& e, mGraphics& g) {
    if (e.f <= 1) draw(g, e.fraImgEff, e.f, inFront(e, 0, 3), e.Dir);
    each<Point_Focus>(e.VecEff, [&](const Missile& club) { draw(g, e.fraImgEff, club->frame, spotOf(club), e.Dir); });
}

// x1000 and y1000 hold the place of the cannon's muzzle.
void createJuggler_2(E& e) {
    e.fraImgEff = strip(125, 60, 44, 60, 44);
    e.fraImgSubEff = strip(126, 45, 45);
    e.fraImgSub2Eff = strip(3, 30, 50);
    e.fraImgSub3Eff = strip(128, 16, 16);
    e.vMax = 24;
    remember(e, inFront(e, 14, 14));
}
void updateJuggler_2(E& e) {
    if (e.f == 18) gather(e, saved(e), 300);
    if (e.f == 28) {
        e.addSound(Sound_Key::SOUND_EFF_DA_LUA);
        e.addVir(2, 6, 10, false);
        shoot(e, e.VecEff, {e.x, e.y1000}, {inFront(e, 260).x, e.y1000});
    }
    endWhenSpent(e);
    fly(e.VecEff, [](const Missile&) {});
    if (e.f < 29) return;
    e.addSound(Sound_Key::SOUND_EFF_TRUNG_DON);
    if (e.f % 2 != 0) return;
    if (const auto obj = nextTarget(e)) {
        e.setAva(1, obj);
        show(e, End::END_GUNNER_9, 1, middle(obj));
    }
}
void paintJuggler_2(E& e, mGraphics& g) {
    const int recoil = e.f < 28 ? 0 : e.f == 28 ? 5 : 10;
    each<Point_Focus>(e.VecEff, [&](const Missile& ball) {
        const int length = CRes::abs(ball->x - e.x1000);
        const int left = e.x1000 - (e.Dir == MainObject::DIR_LEFT ? length : recoil);
        for (const auto& [colour, half] : {std::pair{0xF37A18, 7}, {0xF3EB0B, 6}, {0xFDFDFD, 4}}) {
            g.setColor(colour);
            g.fillRect(left, e.y1000 - half, length + recoil, 2 * half);
        }
        draw(g, e.fraImgSub3Eff, 0, spotOf(ball), e.Dir);
    });
    if (during(e, 9, 41))
        draw(g, e.fraImgSubEff,
             e.f < 16   ? 2
             : e.f < 18 ? 1
                        : 0,
             inFront(e, -recoil, e.f == 28 ? 32 : 38), e.Dir, anchorFoot);
    if (during(e, 18, 20)) drawLooped(g, e.fraImgSub2Eff, e.f, saved(e), e.Dir);
    const bool flutters = during(e, 2, 9) || during(e, 41, 46);
    if (e.f <= 11 || e.f >= 41) draw(g, e.fraImgEff, flutters ? e.f / 2 % 2 + 1 : 0, here(e), e.Dir, anchorTop);
}

// -- The acrobat and the ringman -------------------------------------------------------------------------------------

void beginThrow(E& e) {
    e.fraImgSub2Eff = strip(120, 50, 25);
    e.vMax = 14;
    advance(e, 14);
}
void updateAcrobat_1(E& e) {
    fly(e.VecEff, [&](const Missile& shot) { flash(e, middle(shot->objMain), 4); });
    if (e.f == 2) {
        e.addSound(Sound_Key::SOUND_EFF_BUNGMERANG);
        eachTarget(e, [&](const Figure& obj) { shootAt(e, obj)->frame = CRes::random(2); });
    }
    endWhenSpent(e);
}
void drawThrow(E& e, mGraphics& g) {
    if (e.f <= 3) draw(g, e.fraImgSub2Eff, e.f, here(e), e.Dir);
}

void createAcrobat_1(E& e) {
    e.fraImgEff = strip(186, 19, 22);
    e.fraImgSubEff = strip(187, 20, 20);
    beginThrow(e);
}
void paintAcrobat_1(E& e, mGraphics& g) {
    drawThrow(e, g);
    each<Point_Focus>(e.VecEff, [&](const Missile& shot) {
        drawLooped(g, shot->frame != 0 ? e.fraImgSubEff : e.fraImgEff, e.f, spotOf(shot), e.Dir);
    });
}

void createRingman_1(E& e) {
    e.fraImgEff = strip(131, 20, 10);
    e.fraImgSubEff = strip(27, 12, 12);
    beginThrow(e);
}
void updateRingman_1(E& e) {
    each<Point_Focus>(e.VecEff,
                      [&](const Missile& ring) { add(e.VecSubEff, spotOf(ring))->frame = anyFrame(e.fraImgSubEff); });
    age(e.VecSubEff, 1);
    updateAcrobat_1(e);
}
void paintRingman_1(E& e, mGraphics& g) {
    drawThrow(e, g);
    each<Point_Focus>(e.VecEff, [&](const Missile& ring) { drawLooped(g, e.fraImgEff, ring->f, spotOf(ring), e.Dir); });
    each<Point>(e.VecSubEff, [&](const Mote& p) { drawLooped(g, e.fraImgSubEff, p->f + p->frame, spotOf(p), e.Dir); });
}

void createAcrobat_2(E& e) {
    e.fraImgEff = strip(129, 40, 80);
    e.fraImgSubEff = strip(76, 32, 70);
    e.toY = e.objBeFireMain->y;
}
void updateAcrobat_2(E& e) {
    const auto& boss = e.objFireMain;
    if (isOver(e)) {
        boss->toX = e.x;
        return e.removeEff();
    }
    if (e.f == 1) e.addSound(Sound_Key::SOUND_EFF_DAM_TAY_NHANH);
    if (e.f <= 13) boss->dy = std::min({70 * e.f, 330, 1430 - 110 * e.f});
    if (e.f == 10) put(*boss, goal(e));
    if (e.f != 13) return;
    e.addSound(Sound_Key::SOUND_EFF_DA_LUA);
    e.addVir(3, 5, 10, false);
    flashAtTarget(e);
    show(e, End::END_SWORDMAN_2, 0, goal(e));
    knockBack(e, 2);
    if (e.typeEffect == E::EFF_MON_LEAPER_2) show(e, End::END_MON_LEAPER, 0, goal(e) + Spot{0, 20});
}
void paintAcrobat_2(E& e, mGraphics& g) {
    if (hasCaster(e) && (e.f <= 4 || during(e, 10, 14)))
        drawLooped(g, e.f <= 4 ? e.fraImgSubEff : e.fraImgEff, e.f, liftedFeet(e.objFireMain), 0, anchorFoot);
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
    advance(e, 14);
}
void updateCatpair_1(E& e) {
    if (e.f == 2) e.addSound(Sound_Key::SOUND_EFF_CHEM_XOAY);
    if (at(e, {2, 8})) show(e, End::END_GUNNER_1, 0, goal(e));
    if (e.f <= e.fRemove) return;
    knockBack(e, 0);
    e.removeEff();
}
void paintCatpair_1(E& e, mGraphics& g) {
    if (e.f <= 7) drawScratch(e, g, e.f % 4, here(e));
}

void createCatpair_2(E& e) {
    e.fraImgEff = strip(130, 48, 39);
    e.vx = (e.toX - e.x) / 5;
}
void updateCatpair_2(E& e) {
    const auto& boss = e.objFireMain;
    if (e.f > e.fRemove) {
        boss->toX = e.x;
        boss->dy = 0;
        hideCaster(e, false);
        knockBack(e, 0);
        return e.removeEff();
    }
    if (e.f == 1) e.addSound(Sound_Key::SOUND_EFF_DAM_TAY_NHANH);
    if (e.f <= 5) {
        boss->dy = e.f < 5 ? 40 * e.f : 100;
        boss->vx = e.f < 5 ? e.vx : 0;
    }
    if (during(e, 5, 7)) hideCaster(e, true);
    if (e.f == 5) boss->x = e.toX;
    if (e.f != 6) return;
    e.addSound(Sound_Key::SOUND_EFF_DA);
    e.addVir(2, 5, 10, false);
    boss->dy = 0;
    knockBack(e, 1);
    flashAtTarget(e);
    if (hasTarget(e)) show(e, End::END_NAVIGATOR_2, 0, {e.toX, e.objBeFireMain->y + 10});
}
void paintCatpair_2(E& e, mGraphics& g) {
    if (during(e, 5, 11)) draw(g, e.fraImgEff, 0, spotOf(e.objFireMain), e.Dir, anchorFoot);
}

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
    if (at(e, {8, 13})) {
        e.addSound(Sound_Key::SOUND_EFF_CHEM);
        flashAtTarget(e);
    }
    if (e.f == 17) {
        boss->Dir = opposite(boss->Dir);
        e.vx = boss->Dir == MainObject::DIR_RIGHT ? 20 : -20;
        knockBack(e, 0);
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

// The looks of a cut, kept in the `frame` of its particle.
enum Cut { LOW, HIGH, UPRIGHT, LEVEL, BLUR };

void beginClaws(E& e) {
    e.fraImgEff = strip(45, 80, 25);
    e.fraImgSubEff = strip(8, 40, 47, 40, 47);
    e.y = e.objFireMain->y;
}

void createClawman_1(E& e) {
    beginClaws(e);
    e.toY = e.objBeFireMain->y;
    hideCaster(e, true);
}
void liftBoth(E& e) {
    const int height = std::min(e.f - 6, 5);
    e.objFireMain->dy = 10 * height;
    if (hasTarget(e)) e.objBeFireMain->dy = 12 * height;
    if (e.f >= 11) e.objFireMain->vx = -ahead(e, 5);
}
void updateClawman_1(E& e) {
    const auto& boss = e.objFireMain;
    if (e.f == 2) {
        put(e, goal(e) + Spot{-ahead(e, 14), -boss->hOne / 2});
        put(*boss, {e.x, e.toY});
    }
    if (e.f == 4) hideCaster(e, false);
    if (e.f == 5) {
        advance(e, 14);
        for (const int apart : {0, 7, 14}) emit(e.VecEff, inFront(e, apart), 5, 0, -10)->frame = UPRIGHT;
    }
    if (during(e, 6, 14)) liftBoth(e);
    if (at(e, {8, 13})) {
        e.addSound(Sound_Key::SOUND_EFF_CHEM);
        knockBack(e, e.f == 13);
    }
    drift(e.VecEff);
    if (e.f == 13)
        for (const int apart : {0, 7, 14})
            emit(e.VecEff, inFront(e, 0, apart - boss->dy), 4, -ahead(e, 3))->frame = LOW;
    if (!isOver(e) || !isEmpty(e.VecEff)) return;
    e.addVir(3, 5, 10, false);
    boss->dy = 0;
    e.removeEff();
}
void paintClawman_1(E& e, mGraphics& g) {
    if (e.f <= 3) draw(g, e.fraImgSubEff, 0, here(e), e.Dir, anchorFoot);
    each<Point>(e.VecEff, [&](const Mote& p) {
        draw(g, e.fraImgEff, p->frame, spotOf(p), p->frame == UPRIGHT ? int(mGraphics::TRANS_ROT90) : e.Dir);
    });
}

void createClawman_2(E& e) {
    beginClaws(e);
    remember(e, here(e));
}
// Adds cuts side by side. `type` is 0 for rising, 1 for level, 2 and 3 for slanted ones.
void createSkillClawman(E& e, int type, int x, int y, int size) {
    constexpr Cut looks[] = {UPRIGHT, LEVEL, LOW, HIGH};
    for (int i = 0; i < size; i++) {
        const auto cut = type == 0 ? emit(e.VecEff, {x + ahead(e, 7 * i), y}, 5, 0, -7)
                                   : emit(e.VecEff, {x, y + 7 * i}, type == 1 ? 5 : 4, type == 1 ? -5 : -ahead(e, 3));
        cut->frame = looks[type];
        cut->dis = anySide();
    }
}
void flicker(E& e) {
    if (e.f == 10 || e.f % 4 == 0) {
        const Spot spot = around(goal(e), 29, 29);
        const int type = e.f == 10 ? 0 : CRes::random(4);
        createSkillClawman(e, type, spot.x, spot.y - 10, CRes::random(2, 5));
        knockBack(e, 0);
    }
    if (e.objFireMain->isTanHinh) {
        hideCaster(e, !chance(5));
    } else if (chance(3)) {
        hideCaster(e, true);
        put(*e.objFireMain, around(goal(e), 29, 29));
    }
    if (!chance(5)) return;
    emit(e.VecEff, around(goal(e), 29, 29), 3)->frame = BLUR;
    e.addVir(3, 5, 10, false);
}
void updateClawman_2(E& e) {
    if (isOver(e)) hideCaster(e, false);
    if (e.f == e.fRemove) put(*e.objFireMain, saved(e));
    if (isOver(e) && isEmpty(e.VecEff)) return e.removeEff();
    if (at(e, {10, 24})) e.addSound(Sound_Key::SOUND_EFF_CHEM_XOAY);
    if (at(e, {18, 32})) e.addSound(Sound_Key::SOUND_EFF_CHEM);
    if (at(e, {0, 4})) e.objFireMain->x = e.x + 3;
    if (at(e, {2, 8})) e.objFireMain->x = e.x - 3;
    if (during(e, 9, e.fRemove - 1)) flicker(e);
    if (e.f == e.fRemove - 2) emit(e.VecEff, saved(e), 2)->frame = BLUR;
    drift(e.VecEff);
}
void paintClawman_2(E& e, mGraphics& g) {
    if (e.f <= 7 && e.f % 2 == 1) draw(g, e.fraImgSubEff, 0, here(e), e.Dir, anchorFoot);
    each<Point>(e.VecEff, [&](const Mote& p) {
        if (p->frame == BLUR)
            draw(g, e.fraImgSubEff, 0, spotOf(p), e.Dir, anchorFoot);
        else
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
