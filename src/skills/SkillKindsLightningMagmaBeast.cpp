// The powers of lightning, magma, bird, beast and earthquake.
#include <algorithm>

#include "effects/MainBuff.h"
#include "game/Camera.h"
#include "game/GameScreen.h"
#include "map/LoadMap.h"
#include "skills/BeastKit.h"
#include "world/Player.h"

using namespace beastkit;

namespace {

// Whether the power is at its second level.
bool isSecondLevel(const E& e) { return e.typeEffect >= E::EFF_SET_1_L2; }

// Returns the number of the caster's first buff that is among `wanted`, or 0 if he has none of these.
int firstBuff(const E& e, std::initializer_list<int> wanted) {
    const auto& buffs = e.objFireMain->vecBuffCur;
    for (int i = 0; buffs && i < buffs->size(); i++)
        if (const auto& buff = buffs->elementAt(i); buff && std::ranges::count(wanted, buff->IdBuff) > 0)
            return buff->IdBuff;
    return 0;
}

// Shakes the screen, and throws up pieces of the ground. `debris` is the end effect that shows them.
void tremble(E& e, int debris) {
    shakeScreen(rumble);
    show(e, debris, 0, around(spotAhead(e, 0, 5), 14, 4));
}

// -- Lightning -------------------------------------------------------------------------------------------------------

// Moves the pillars of lightning in VecSubEff, whose places are in tenths of a pixel. They scorch the ground every
// `ticks` ticks.
void movePillars(E& e, int ticks) {
    dropIf<Point>(e.VecSubEff, [&](const Particle& p) {
        p->update();
        if (p->f % ticks == 0 && isWalkable(pixelOf(p, 10))) show(e, End::END_NO_DAT, 0, pixelOf(p, 10));
        return p->f >= p->fRe;
    });
}
// Draws a pillar of lightning. `frame` of `p` is the pillar's colour.
void drawLightningPillar(mGraphics& g, const Sheet& foot, const Sheet& shaft, const Particle& p) {
    draw(g, foot, GameCanvas::gameTick / 2 % foot->maxNumFrame + p->frame * foot->maxNumFrame, pixelOf(p, 10), 0);
    drawPillar(g, shaft, p->frame * shaft->maxNumFrame, pixelOf(p, 10), anchorFoot);
}

// Pillars of lightning run around the target, and a beam comes down on it.
void createSet_1(E& e) {
    e.fraImgEff = grid(240, 30, 73, 1);
    e.fraImgSubEff = grid(241, 40, 27, 2);
    e.fraImgSub2Eff = strip(104, 30, 30);
    e.fraImgSub3Eff = grid(242, 49, 28, 2);
    e.fraImgSub4Eff = strip(243, 36, 39);
    put(e, spotOf(e.objBeFireMain));
    e.y1000 = 240;  // how far the beam is above the ground at first
}
void addPillars(E& e) {
    // How far from the target each pillar starts, in which direction it runs, and its lowest speed along each axis.
    constexpr struct {
        Spot from, way, least;
    } pillars[] = {{{-80, 0}, {1, 1}, {30, 30}},
                   {{0, -40}, {-1, 1}, {40, 20}},
                   {{0, 40}, {1, -1}, {40, 25}},
                   {{80, 0}, {-1, -1}, {30, 30}}};
    e.addSound(Sound_Key::SOUND_EFF_SET_THUNDERER);
    for (int i = 0; i < 4; i++) {
        const auto& [from, way, least] = pillars[i];
        const auto p = emit(e.VecSubEff, scaled(here(e) + from, 10), 22, way.x * (least.x + CRes::random(20)));
        p->vy = way.y * (least.y + CRes::random(20));
        // At the second level, every other pillar has the second colour.
        const bool isOdd = i % 2 == 1, isFirstCall = e.f == 10;
        p->frame = isSecondLevel(e) && isOdd == isFirstCall;
    }
}
void updateSet_1(E& e) {
    if (e.f == 10 || (e.f == 16 && isSecondLevel(e))) addPillars(e);
    if (e.f == e.fRemove - 5) {
        knockBack(e, farBack);
        show(e, End::END_BIG_NO_DAT, 0, spotAhead(e, 0, 10));
    }
    if (areTicksOver(e) && isEmpty(e.VecEff)) return e.removeEff();
    agePointsAndDropOlderThan(e.VecEff, 2 * e.fraImgSub2Eff->nFrame - 1);
    movePillars(e, 5);
    if (e.f == 16) e.addSound(Sound_Key::SOUND_EFF_SAM);
    lowerBeam(e);
    const bool isBeamDown = during(e, 18, e.fRemove - 1);
    if (!isBeamDown) return;
    show(e, End::END_PARTICAL_VL, 6, spotAhead(e, 0, -CRes::random(240)));
    if (chance(2)) add(e.VecEff, around(spotAhead(e, 0, 5), 19, 9));
    if (e.f % 4 == 0) tremble(e, End::END_ROCK_NEW);
}
void paintSet_1(E& e, mGraphics& g) {
    // Half of the pillars are drawn behind the beam, the others in front of it.
    const auto drawEveryOtherPillar = [&](int first) {
        for (int i = first; i < e.VecSubEff->size(); i += 2)
            drawLightningPillar(g, e.fraImgSubEff, e.fraImgEff, as<Point>(e.VecSubEff->elementAt(i)));
    };
    drawGatheringSparks(e, g);
    drawEveryOtherPillar(1);
    drawBeam(e, g, {0x0637E1, 0x007CEF, 0xB1EEFC, 0x007CEF, 0xB1EEFC, 0xFBFEFE});
    drawParticlesOnce(g, e.fraImgSub2Eff, e.VecEff, 2);
    drawEveryOtherPillar(0);
}

void createSet_2(E& e) {
    e.fraImgEff = grid(244, 20, 37, 3);
    e.fraImgSub2Eff = grid(240, 30, 73, 1);
    e.fraImgSub3Eff = grid(241, 40, 27, 2);
    e.fraImgSub4Eff = strip(243, 36, 39);
    e.vMax = 30;
    e.addSoundBuffShort();
}
// Throws a spear of lightning from the sky. It lands at most `wide` pixels beside `obj`, and `high` above or below.
Shot hurlSpear(E& e, const Figure& obj, int wide, int high) {
    const auto spear = shoot(e, e.VecEff, spotOf(obj) + Spot{-ahead(e, 300), -400}, around(spotOf(obj), wide, high));
    spear->dis = CRes::random(16, 30);     // how many ticks it stays in VecEff after it has landed
    spear->maxdis = CRes::random(10, 25);  // how many pixels of it are then seen
    spear->frame = CRes::random(e.fraImgEff->maxNumFrame);
    spear->typeSpec = isSecondLevel(e) && chance(2);  // its colour
    return spear;
}
constexpr int alwaysRaisesPillar = 1;  // the `goc` of a spear that raises a pillar for sure
// Throws one or two spears: at the next target or, when none is left, around the main one.
void hurlSpears(E& e) {
    if (!hasNextTarget(e)) {
        for (int i = chance(4) ? 2 : 1; i > 0 && isTargetOnMap(e); i--) hurlSpear(e, e.objBeFireMain, 159, 79);
    } else if (const auto obj = nextTarget(e)) {
        hurlSpear(e, obj, 19, 9)->goc = alwaysRaisesPillar;
        if (chance(2)) hurlSpear(e, obj, 19, 9);
    }
}
// Puts a spear into the ground. Returns false when there is no ground to stick in.
bool landSpear(E& e, const Shot& spear) {
    const Spot spot{spear->toX, spear->toY};
    put(*spear, spot);
    spear->vx = spear->vy = 0;
    const bool raisesPillar = spear->goc == alwaysRaisesPillar || chance(3);
    if (raisesPillar) {
        const Spot speed = around({}, 29, 29);
        emit(e.VecSubEff, scaled(spot, 10), CRes::random(14, 20), speed.x, speed.y)->frame = spear->typeSpec;
        show(e, End::END_ROCK, 0, spot);
    }
    if (tileAt(spot) == LoadMap::T_MAP_NULL) return false;
    show(e, End::END_NO_DAT, 0, spot);
    return true;
}
void updateSet_2(E& e) {
    if (atTick(e, {12, 15, 18})) e.addSound(Sound_Key::SOUND_EFF_SET);
    if (during(e, 10, 20)) hurlSpears(e);
    dropIf<Point_Focus>(e.VecEff, [&](const Shot& spear) {
        spear->update_Vx_Vy();
        if (spear->f == spear->fRe && !landSpear(e, spear)) return true;
        if (spear->f % 2 == 0) spear->frame = (spear->frame + 1) % e.fraImgEff->maxNumFrame;
        return spear->f >= spear->dis + spear->fRe;
    });
    movePillars(e, 8);
    endWhenTicksOverAndBothListsEmpty(e);
}
void paintSet_2(E& e, mGraphics& g) {
    const auto& sheet = e.fraImgEff;
    drawGatheringSparks(e, g);
    each<Point_Focus>(e.VecEff, [&](const Shot& q) {
        // A spear flickers, and vanishes eight ticks after it has landed.
        if (q->f % 5 == 2 || q->f > q->fRe + 7) return;
        const bool isFlying = q->f < q->fRe;
        if (isFlying) return draw(g, sheet, q->frame + q->typeSpec * sheet->maxNumFrame, spotOf(q), e.Dir);
        drawPiece(g, sheet, {q->typeSpec * sheet->frameWidth, q->frame * sheet->frameHeight}, sheet->frameWidth,
                  q->maxdis, spotOf(q), e.Dir, anchorFoot);
    });
    each<Point>(e.VecSubEff, [&](const Particle& p) { drawLightningPillar(g, e.fraImgSub3Eff, e.fraImgSub2Eff, p); });
}

// -- Magma -----------------------------------------------------------------------------------------------------------

// The ground erupts in rings. At first each ring is narrower than the one before, and they close in on the target.
// Later they get wider and spread from it.
enum Eruption { CLOSING_IN, SPREADING };

void drawGlow(E& e, mGraphics& g, const Sheet& sheet) {
    if (e.f <= 19 && !during(e, 9, 12) && isCasterOnMap(e))
        drawLooped(g, sheet, e.f / 2, spotOf(e.objFireMain) + Spot{0, e.objFireMain->dy}, e.Dir, anchorFoot);
}

void createNamThach_1(E& e) {
    e.fraImgEff = stripWithLowGraphicsVersion(118, 62, 64, 47, 48);
    e.fraImgSubEff = strip(174, 40, 40);
    e.fraImgSub2Eff = strip(247, 49, 28);
    e.fraImgSub3Eff = strip(254, 30, 40);
    put(e, spotOf(e.objBeFireMain));
    e.vMax = 16;
}
// Adds a ring of four eruptions, about `steps` times vMax pixels away from the effect. At the second level the ring is
// turned by `turn` degrees.
void erupt(E& e, Eruption sort, std::array<int, 4> angles, int turn, int steps, bool leavesCraters) {
    for (int i = 0; i < 4; i++) {
        const int a = CRes::fixangle(angles[size_t(i)] + (isSecondLevel(e) ? turn : 0));
        // The place of an eruption counts in thousandths of a pixel.
        const auto p = add(e.VecEff, scaled(here(e), 1000) +
                                         scaled({CRes::getcos(a) * e.vMax, CRes::getsin(a) * (e.vMax - 4)}, steps));
        p->frame = sort;
        p->fSmall = i;  // its number in the ring
        p->dis = leavesCraters;
    }
}
// Lets an eruption grow older, and returns whether it is over.
bool stepEruption(E& e, const Particle& p) {
    if (p->f++ == 0) {
        const Spot spot = pixelOf(p, 1000);
        const bool leavesCrater = p->dis != 0;
        p->isRemove = leavesCrater && !isWalkable(spot);
        if (leavesCrater && !p->isRemove) show(e, End::END_NO_DAT, p->frame == SPREADING ? 3 : 0, spot);
        if (chance(6)) show(e, End::END_ROCK_NEW, p->frame, spot);
    }
    return p->isRemove || p->f / 2 >= e.fraImgEff->nFrame;
}
void updateNamThach_1(E& e) {
    dropIf<Point>(e.VecEff, [&](const Particle& p) { return stepEruption(e, p); });
    if (e.f <= 6) erupt(e, CLOSING_IN, {35, 145, 215, 325}, 10 * e.f, 6 - e.f, e.f % 2 == 0);
    if (atTick(e, {2, 6})) e.addSound(Sound_Key::SOUND_EFF_DAM_DA_LIEN_HOAN);
    if (e.f == 7 && isTargetOnMap(e)) e.addSound(Sound_Key::SOUND_EFF_BOOM_2);
    if (atTick(e, {7, e.fRemove - 5})) knockBack(e, farBack);
    if (during(e, 7, 19)) {
        show(e, End::END_PARTICAL_VL, 7, spotAhead(e, 0, -CRes::random(240)));
        if (chance(3)) show(e, End::END_ROCK_NEW, 1, here(e));
        e.y1000 = std::min(e.y1000 + 60, 480);
        if (e.f % 2 == 1)
            erupt(e, SPREADING, {0, 90, 180, 270}, (e.f - 7) / 2 * 5, (e.f - 5) / 2, ++e.disHard % 2 == 0);
    }
    if (e.f == e.fRemove - 5) show(e, End::END_BIG_NO_DAT, 1, here(e));
    if (areTicksOver(e)) return e.removeEff();
    if (e.f % 4 == 0) tremble(e, End::END_ROCK);
}
// Draws the eruptions behind the column of magma, or those in front of it.
void drawEruptions(E& e, mGraphics& g, bool behind) {
    for (int i = e.VecEff->size() - 1; i >= 0; i--) {
        const auto p = as<Point>(e.VecEff->elementAt(i));
        // The first eruptions of a ring are in front of the column, the last ones behind it.
        const int numberInRing = p->fSmall, countInFront = p->frame == SPREADING ? 3 : 2;
        if (behind == (numberInRing >= countInFront))
            drawLooped(g, p->frame == SPREADING ? e.fraImgSubEff : e.fraImgEff, p->f / 2, pixelOf(p, 1000), 0,
                       anchorFoot);
    }
}
void paintNamThach_1(E& e, mGraphics& g) {
    drawGlow(e, g, e.fraImgSub3Eff);
    drawEruptions(e, g, true);
    if (during(e, 7, e.fRemove - 1)) {
        drawLooped(g, e.fraImgSub2Eff, GameCanvas::gameTick / 3, spotAhead(e, 0, -3), 0);
        drawStripedColumn(g, {0xFF2A00, 0xFF8400, 0xFFD100, 0xFF8400, 0xFFD100, 0xFFFF7D}, e.x, e.y - e.y1000, e.y1000);
    }
    drawEruptions(e, g, false);
}

void createNham_thach_2(E& e) {
    e.fraImgEff = strip(254, 30, 40);
    e.addSoundBuffShort();
}
void update_Nham_thach_2(E& e) {
    if (atTick(e, {12, 15, 18, 21})) {
        if (!hasNextTarget(e)) {
            if (chance(2)) show(e, End::END_LAVA_1, isSecondLevel(e), around(spotOf(e.objBeFireMain), 159, 79));
        } else if (const auto obj = nextTarget(e)) {
            show(e, End::END_LAVA_1, isSecondLevel(e), spotOf(obj));
            e.setAva(farBack, obj);
        }
        if (e.f % 6 == 0) e.addSound(Sound_Key::SOUND_EFF_DA_LUA);
        e.addVir(3, 5, 10, false);
    }
    endWhenTicksOver(e);
}
void paintNham_thach_2(E& e, mGraphics& g) { drawGlow(e, g, e.fraImgEff); }

// -- The bird, which burns if the caster has BUFF_BIRD ---------------------------------------------------------------

bool burns(const E& e) { return e.frame == 1; }

// The caster turns into a bird, and swoops down on the target.
void createBird_1(E& e) {
    e.frame = firstBuff(e, {MainBuff::BUFF_BIRD}) != 0;
    e.step = isSecondLevel(e);  // the colour of the flames
    e.fraImgEff = burns(e) ? strip(267, 46, 53) : strip(10, 40, 47);
    e.fraImgSubEff = burns(e) ? strip(270, 80, 47) : grid(260, 54, 54, 1);
    if (!burns(e)) return;
    e.fraImgSub2Eff = grid(271, 130, 80, 3);
    e.fraImgSub3Eff = strip(272, 50, 24);
    if (isSecondLevel(e)) e.fraImgSub4Eff = strip(224, 22, 28);
}
// Leaves a trail: two sparks if the bird burns, otherwise an image of the bird.
void leaveTrail(E& e, const Particle& bird, int vyBeforeMove) {
    if (!burns(e)) emit(e.VecSubEff, spotOf(bird), 3)->frame = CRes::random(3);  // it is drawn only if this is 0
    for (int i = 0; burns(e) && i < 2; i++) {
        const auto spark = emit(e.VecSubEff, around(spotOf(bird) + Spot{bird->vx, vyBeforeMove + 5}, 4, 14), 10);
        spark->vx = randomSigned(1);
        spark->vy = CRes::random_Am(2, 5);
    }
}
void update_Bird_1(E& e) {
    setCasterHidden(e, during(e, 2, 25));
    moveAndDropOld(e.VecSubEff);
    if (burns(e)) each<Point>(e.VecSubEff, [](const Particle& spark) { spark->frame = CRes::random(2); });
    dropIf<Point>(e.VecEff, [&](const Particle& bird) {
        const int vyBeforeMove = bird->vy;
        if (const bool strikes = moveAndCheckStrike(*bird); strikes && isTargetOnMap(e)) {
            show(e, burns(e) ? End::END_BIRD_1 : End::END_CHEF_1, 0, middle(e.objBeFireMain));
            if (burns(e)) show(e, End::END_FIGHTER_S1_FINAL, 0, middle(e.objBeFireMain));
            knockBack(e, farBack);
        }
        if (isSecondLevel(e)) leaveTrail(e, bird, vyBeforeMove);
        return bird->f >= bird->fRe;
    });
    if (e.f == 4) {
        e.addSound(burns(e) ? Sound_Key::SOUND_EFF_PHUONG_HOANG : Sound_Key::SOUND_EFF_DA_NHANH);
        beginSwoop(e);
    }
    endWhenTicksOverAndEmpty(e);
}
// Draws the parts of the trail whose `frame` is `layer`: 0 is behind the bird, 1 in front of it.
void drawTrail(E& e, mGraphics& g, int layer) {
    each<Point>(e.VecSubEff, [&](const Particle& p) {
        if (p->frame == layer)
            drawLooped(g, burns(e) ? e.fraImgSub4Eff : e.fraImgSubEff, burns(e) ? p->f / 2 : p->f, spotOf(p), p->dis);
    });
}
void paintBird_1(E& e, mGraphics& g) {
    if (atTick(e, {1, 2, 24, 25})) draw(g, e.fraImgEff, 0, spotAhead(e, 5), e.Dir);
    drawTrail(e, g, 0);
    each<Point>(e.VecEff, [&](const Particle& bird) {
        drawLooped(g, e.fraImgSubEff, bird->f, spotOf(bird), bird->dis);
        if (!burns(e)) return;
        const int rows = e.fraImgSub2Eff->maxNumFrame;
        draw(g, e.fraImgSub3Eff, 0, spotOf(bird) + Spot{0, 60}, bird->dis);
        if (bird->f % 2 == 0)
            draw(g, e.fraImgSub2Eff, bird->f / 3 % rows + e.step * rows, spotOf(bird) + Spot{ahead(e, 10), 5},
                 bird->dis);
    });
    if (burns(e)) drawTrail(e, g, 1);
}

// -- The beast -------------------------------------------------------------------------------------------------------

// How the caster slashes: with BUFF_BEAST or BUFF_HUOU the slash crackles, with BUFF_SOI it is a wolf's, otherwise it
// is plain. These numbers are also the subtypes of END_BEAST_1 and END_BEAST_L2.
enum Slash { PLAIN = 0, CRACKLING = 1, WOLFISH = 3 };
// The first frame of the slash in its sheet.
constexpr int firstSlash = 6;

void create_Eff_Beast_1(E& e) {
    e.fraImgEff = grid(274, 23, 74, 3);
    e.x1000 = e.x;
    e.vx = ahead(e, 12);
    const int height = middle(e.objFireMain).y;
    showGatheringLines(e, {spotAhead(e, 20).x, height});
    moveAhead(e, -24);
    e.addSound(Sound_Key::SOUND_EFF_TELE);
    e.addSoundBuffShort();
    const int buff = firstBuff(e, {MainBuff::BUFF_BEAST, MainBuff::BUFF_HUOU, MainBuff::BUFF_SOI});
    e.frame = buff == 0 ? PLAIN : buff == MainBuff::BUFF_SOI ? WOLFISH : CRACKLING;
    if (buff != 0) {
        e.fraImgSubEff = grid(273, 24, 24, 4);
        e.mframe = {1, 0, 1, 0, 1, 0, 0, 1, 2, 2, 3, 3, 4, 4, 4, 4, 4, 4, 4, 4};
    } else {
        e.mframe = {1, 0, 1, 0, 1, 0, 0, 1, 1, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2};
    }
    if (isSecondLevel(e)) show(e, End::END_BEAST_L2, e.frame, {spotAhead(e, 120).x, height});
}
// Leaves afterimages of the slash. Those of a crackling slash form a column, which gets taller from frame to frame.
void leaveAfterimages(E& e, int slashFrame) {
    for (int i = 0; e.frame == CRACKLING && i <= slashFrame; i++)
        emit(e.VecEff, spotAhead(e, 0, 20 * i - 10 * slashFrame), 2 + 2 * std::min(i, slashFrame - i));
    if (e.frame != CRACKLING && slashFrame == 2) emit(e.VecEff, here(e), 4)->frame = 1;
}
void update_Beast_1(E& e) {
    if (atTick(e, {2, 4, 6})) e.x = e.x1000 - ahead(e, 24);
    if (e.f == 6) e.addSound(Sound_Key::SOUND_EFF_BEAST);
    if (e.f == 6 && e.frame == CRACKLING) e.addSound(Sound_Key::SOUND_EFF_SET);
    if (e.f >= 7 && CRes::abs(e.vx) < 21) e.vx += ahead(e, 2);
    if (e.f == 8) {
        knockBack(e, farBack);
        show(e, End::END_BEAST_1, e.frame, {spotAhead(e, 10).x, middle(e.objFireMain).y - 5});
    }
    moveAndDropOld(e.VecEff);
    each<Point>(e.VecEff, [&](const Particle& p) {
        if (e.frame == PLAIN && p->f == 2) p->frame = 0;
    });
    if (!areTicksOver(e)) leaveAfterimages(e, e.mframe[e.f]);
    endWhenTicksOverAndEmpty(e);
}
void paintBeast_1(E& e, mGraphics& g) {
    const auto& caster = e.objFireMain;
    // At the second level a double of the caster strikes from the other side.
    if (isSecondLevel(e) && e.f <= 10 && isCasterOnMap(e))
        caster->paintBody(g, caster->x + ahead(e, 120), caster->y, caster->frame, opposite(caster->type_left_right),
                          true);
    each<Point>(e.VecEff, [&](const Particle& p) {
        if (e.frame == CRACKLING) draw(g, e.fraImgSubEff, CRes::random(e.fraImgSubEff->maxNumFrame), spotOf(p), 0);
        draw(g, e.fraImgEff, firstSlash + p->frame, spotOf(p), 0);
    });
    if (during(e, 0, e.fRemove - 1)) draw(g, e.fraImgEff, firstSlash + e.mframe[e.f], here(e), e.Dir);
}

// -- The earthquake --------------------------------------------------------------------------------------------------

// Strength gathers in both fists of the caster.
void clenchFists(E& e) {
    for (const int x : {10, -10}) showGatheringLines(e, {e.x + x, middle(e.objFireMain).y});
    e.addSoundBuffShort();
}

void create_Eff_Dong_Dat_1(E& e) {
    if (isMine(e)) e.fRemove = 70;  // the player sees the cracks of his own quake longer
    e.fraImgEff = strip(310, 73, 59);
    e.fraImgSubEff = strip(311, 149, 179);
    clenchFists(e);
}
// Opens two cracks in the screen itself. From here on, here(e) and saved(e) are places on the screen, not on the map.
void crackScreen(E& e) {
    const auto& caster = e.objFireMain;
    const auto& hero = GameScreen::player;
    e.addSound(Sound_Key::SOUND_EFF_KINH_VO);
    e.addSound(Sound_Key::SOUND_EFF_BOOM);
    put(e, around({caster->x - hero->x + MotherCanvas::hw + 30, (caster->y - hero->y) / 2 + MotherCanvas::hh}, 9, 9));
    setSaved(e, around(here(e) + Spot{-90, 0}, 9, 9));
}
// Breaks the ground open: at the first call below all targets, later at a random place near the caster.
void burstGround(E& e) {
    bool isMolten = false;
    const auto burst = [&](Spot spot) {
        isMolten = isMolten || (isSecondLevel(e) && chance(2));
        show(e, End::END_DONG_DAT_2, isMolten, spot);
    };
    if (!hasNextTarget(e)) burst(spotOf(e.objFireMain) + Spot{CRes::random_Am(110, 140), CRes::random_Am(10, 40)});
    eachTargetNotYetAttacked(e, [&](const Figure& obj) {
        e.setAva(farBack, obj);
        burst(spotOf(obj));
    });
}
void update_Dong_Dat_1(E& e) {
    if (during(e, 2, 22)) e.addVir(2, 5, 12, true);
    if (e.f == 15) crackScreen(e);
    if (e.f == 22) {
        show(e, End::END_DONG_DAT_1, 0, spotOf(e.objFireMain));
        if (isSecondLevel(e)) show(e, End::END_LAVA_1, 2, spotOf(e.objFireMain));
        e.objFireMain->y += 3;
    }
    if (during(e, 22, 32) && e.f % 2 == 0) burstGround(e);
    endWhenTicksOver(e);
}
void paint_Dong_Dat_1(E& e, mGraphics& g) {
    if (e.f < 21) return;
    // The cracks open sideways: at first the middle third of their picture is seen, then the middle half, then all.
    const int divisor = e.f < 24 ? 3 : e.f < 27 ? 2 : 1;
    const Spot view{MainScreen::cameraMain->xCam, MainScreen::cameraMain->yCam};
    const auto spread = [&](const Sheet& sheet, Spot spot) {
        const int w = sheet->frameWidth;
        drawPiece(g, sheet, {w / 2 - w / (2 * divisor), 0}, w / divisor, sheet->frameHeight, view + spot, 0,
                  anchorCentre);
    };
    spread(e.fraImgEff, here(e));
    spread(e.fraImgSubEff, saved(e));
}

void create_Eff_Dong_Dat_2(E& e) {
    e.fraImgEff = strip(118, 62, 64);
    if (isSecondLevel(e)) e.fraImgSubEff = strip(138, 62, 64);
    clenchFists(e);
    e.y = e.objFireMain->y;
}
// Breaks the ground open in arcs, left and right in turn, ever further out.
void burstArc(E& e) {
    const bool isLeft = e.f % 4 == 0;
    const int ring = (e.f - 12) / 4, count = ring + 4;
    const int between = 100 / count, half = count * between / 2;  // in degrees
    const int radius = ring * 35 + (isLeft ? 30 : 45);
    for (int i = 0; i < count; i++) {
        const int angle = isLeft ? 180 + half - i * between : 360 - half + i * between;
        const Spot spot = onEllipse(here(e), angle, radius, radius);
        if (!isWalkable(spot)) continue;
        add(e.VecSubEff, spot)->frame = isSecondLevel(e);  // 1: it will burst a second time
        if (i % 2 == 0) show(e, End::END_ROCK_NEW, 0, spot);
        show(e, End::END_NO_DAT, 0, spot + Spot{0, 5});
    }
    if (isLeft) e.addSound(Sound_Key::SOUND_EFF_BOOM);
}
void update_Dong_Dat_2(E& e) {
    agePointsAndDropOlderThan(e.VecSubEff, 11);
    // A burst with frame 1 begins anew after five ticks.
    each<Point>(e.VecSubEff, [](const Particle& burst) {
        if (burst->frame == 1 && burst->f > 5) burst->frame = burst->f = 0;
    });
    if (during(e, 12, 30) && e.f % 2 == 0) burstArc(e);
    endWhenTicksOverAndBothListsEmpty(e);
}
void paint_Dong_Dat_2(E& e, mGraphics& g) {
    each<Point>(e.VecSubEff, [&](const Particle& p) {
        drawLooped(g, isSecondLevel(e) && p->frame == 0 ? e.fraImgSubEff : e.fraImgEff, p->f / 3, spotOf(p), e.Dir,
                   anchorFoot);
    });
}

constexpr SkillKind kinds[] = {
    {E::EFF_SET_1, 33, createSet_1, updateSet_1, paintSet_1},
    {E::EFF_SET_1_L2, 33, createSet_1, updateSet_1, paintSet_1},
    {E::EFF_SET_2, 43, createSet_2, updateSet_2, paintSet_2},
    {E::EFF_SET_2_L2, 43, createSet_2, updateSet_2, paintSet_2},
    {E::EFF_NHAM_THACH_1, 24, createNamThach_1, updateNamThach_1, paintNamThach_1},
    {E::EFF_NHAM_THACH_1_L2, 24, createNamThach_1, updateNamThach_1, paintNamThach_1},
    {E::EFF_NHAM_THACH_2, 24, createNham_thach_2, update_Nham_thach_2, paintNham_thach_2},
    {E::EFF_NHAM_THACH_2_L2, 24, createNham_thach_2, update_Nham_thach_2, paintNham_thach_2},
    {E::EFF_BIRD_1, 26, createBird_1, update_Bird_1, paintBird_1},
    {E::EFF_BIRD_1_L2, 26, createBird_1, update_Bird_1, paintBird_1},
    {E::EFF_BEAST_1, 20, create_Eff_Beast_1, update_Beast_1, paintBeast_1},
    {E::EFF_BEAST_1_L2, 20, create_Eff_Beast_1, update_Beast_1, paintBeast_1},
    {E::EFF_DONG_DAT_1, 50, create_Eff_Dong_Dat_1, update_Dong_Dat_1, paint_Dong_Dat_1},
    {E::EFF_DONG_DAT_1_L2, 50, create_Eff_Dong_Dat_1, update_Dong_Dat_1, paint_Dong_Dat_1},
    {E::EFF_DONG_DAT_2, 30, create_Eff_Dong_Dat_2, update_Dong_Dat_2, paint_Dong_Dat_2},
    {E::EFF_DONG_DAT_2_L2, 30, create_Eff_Dong_Dat_2, update_Dong_Dat_2, paint_Dong_Dat_2},
};

}  // namespace

SkillKind::Family SkillKind::ofLightningMagmaBeast() { return kinds; }
