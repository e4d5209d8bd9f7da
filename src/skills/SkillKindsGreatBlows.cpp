// The greatest blows: storms, strikes from the sky, black holes, and blasts whose animations the server sends.
#include <cmath>
#include <numbers>

#include "effects/DataSkillEff.h"
#include "game/GameScreen.h"
#include "map/LoadMap.h"
#include "platform/mImage.h"
#include "platform/mSound.h"
#include "platform/mSystem.h"
#include "skills/BeastKit.h"
#include "skills/Object_Effect_Skill.h"
#include "world/Player.h"

using namespace beastkit;

namespace {

// Numbers of skill effects that have no name in Effect_Skill.h.
constexpr int greatBlast = 404, blastOnAll = 405, chainOfAuras = 407, greatBolt = 800, fallingPillar = 801,
              leapOnAll = 810, leapInPlace = 811;

Sheet sheetFromFile(const std::string& path, int frames) { return make<FrameImage>(picture(path), frames); }
// A package is an animation that the server sends. This plays one at a place of the map.
void play(int package, Spot spot) { GameScreen::addHightDataeff(int16_t(package), spot.x, spot.y); }
void scatterDebris(E& e, const Figure& obj, int wide, int high) {
    showOwnedBy(e, obj, End::END_PARTICAL_VL, 5, spotOf(obj) + Spot{randomSigned(wide), -CRes::random(high)});
}

// -- The storm: bolts that strike around the target ------------------------------------------------------------------

// A bolt strikes this many times. Each time it is followed by a pause.
constexpr int strikesOfFirstBolts = 5, strikesOfLaterBolts = 4;
constexpr int pauseMilliseconds = 300;

void createEffThunderFalls(E& e) {
    e.fImg = e.fSub = e.fSub2 = e.fSub3 = -1;
    e.fraImgEff = sheetFromFile("/test_eff/skill1/eff1.png", 4);
    e.fraImgSubEff = sheetFromFile("/test_eff/skill1/eff2.png", 4);
    e.fraImgSub2Eff = sheetFromFile("/test_eff/skill1/eff3.png", 4);
    put(e, spotOf(e.objBeFireMain));
    e.xLech = {-50, 70, 55, -30};
    e.yLech = {-30, -20, 30, 20};
    e.addSound(Sound_Key::SOUND_EFF_SET);
}
Spot strikePoint(const E& e, int i) { return here(e) + Spot{e.xLech[i], e.yLech[i]}; }
// Shows a bolt's next frame if `advances` is true. The bolt has struck when its four frames are over, and then pauses.
// Returns true in every tick of the pause.
bool stepBolt(bool advances, int& frame, int& strikes, bool& isPaused, int64_t& pausedSince) {
    const auto now = mSystem::currentTimeMillis();
    if (advances && !isPaused && ++frame > 3) {
        frame = 0;
        strikes++;
        isPaused = true;
        pausedSince = now;
    }
    const bool wasPaused = isPaused;
    if (now - pausedSince >= pauseMilliseconds) isPaused = false;
    return wasPaused;
}
void updateEffThunderFall(E& e) {
    put(e, spotOf(e.objBeFireMain));
    // A bolt that would strike where nobody can walk moves to the other side of the target.
    for (int i = 0; i < e.xLech.size(); i++)
        if (tileAt(strikePoint(e, i)) == LoadMap::T_MAP_STAND) e.yLech[i] = CRes::random(10, 20) - e.yLech[i];
    const bool advances = e.f % 3 == 0;
    if (e.indexImg < strikesOfFirstBolts &&
        stepBolt(advances, e.fImg, e.indexImg, e.isPauseImgEff, e.timeStartPauseImgEff)) {
        show(e, End::END_NO_DAT, 0, here(e));
        show(e, End::END_ROCK, 0, here(e));
    }
    // The later bolts begin when the first ones have struck once.
    const bool laterAdvance = advances && e.indexImg > 0;
    if (e.indexSub < strikesOfLaterBolts)
        stepBolt(laterAdvance, e.fSub, e.indexSub, e.isPauseSubEff, e.timeStartPauseSubEff);
    if (e.indexSub2 < strikesOfLaterBolts)
        stepBolt(laterAdvance, e.fSub2, e.indexSub2, e.isPauseSub2Eff, e.timeStartPauseSub2Eff);
    if (e.indexImg == strikesOfFirstBolts && e.indexSub == strikesOfLaterBolts && e.indexSub2 == strikesOfLaterBolts)
        e.removeEff();
}
void paintEffThunderFall(E& e, mGraphics& g) {
    const bool hasMoreBolts = e.typeEffect == E::EFF_THUNDER_FALLS_2;
    if (!e.isPauseImgEff) {
        if (hasMoreBolts) draw(g, e.fraImgEff, e.fImg, strikePoint(e, 0), 0, anchorFoot);
        draw(g, e.fraImgSub2Eff, e.fImg, here(e), 0, anchorFoot);
        draw(g, e.fraImgSubEff, e.fImg, strikePoint(e, 1), 0, anchorFoot);
    }
    if (!e.isPauseSubEff && hasMoreBolts) draw(g, e.fraImgEff, e.fSub, strikePoint(e, 2), 0, anchorFoot);
    if (!e.isPauseSub2Eff) draw(g, e.fraImgSubEff, e.fSub2, strikePoint(e, 3), 0, anchorFoot);
}

// -- A burst of fire that holds the player's hero --------------------------------------------------------------------

// Lets the hero walk again when it is destroyed. The effect keeps a Fetter among its particles. So the hero is free
// when the effect is gone, even if he has died or the map has changed.
struct Fetter : Object {
    ~Fetter() override { Player::isBlock = false; }
};

void createEffFireExplore(E& e) {
    e.addSound(Sound_Key::SOUND_EFF_BOOM_2);
    e.fraImgEff = sheetFromFile("/test_eff/skill2/eff.png", 18);
    put(e, {GameScreen::player->x, GameScreen::player->y});
    e.VecEff->addElement(make<Fetter>());
    Player::isBlock = true;
}
void updateEffFireExplore(E& e) {
    if (e.f % 3 == 0) e.fImg++;
    Player::isBlock = e.fImg <= 18;
    if (e.fImg > 18) e.removeEff();
}
void paintEffFireExplore(E& e, mGraphics& g) {
    if (e.fImg < e.fraImgEff->nFrame) draw(g, e.fraImgEff, e.fImg, spotAhead(e, 0, -22), 0);
}

// -- Strikes from the sky --------------------------------------------------------------------------------------------

void createSkyStrike(E& e) {
    e.fraImgSubEff = e.typeEffect == greatBolt ? grid(470, 170, 301, 5) : grid(474, 167, 202, 12);
    e.fraImgSub4Eff = strip(243, 36, 39);
    put(e, spotOf(e.objBeFireMain));
}
void strikeGround(E& e) {
    knockBack(e, farBack);
    show(e, End::END_BIG_NO_DAT, 0, spotAhead(e, 0, 10));
}
void updateGreatBolt(E& e) {
    // In one tick, up to six impacts appear around the target.
    for (int i = 0; e.f == e.fRemove - 16 && i < 6; i++) {
        const double angle = CRes::random(3600) * std::numbers::pi / 1800;
        const int far = CRes::random(40, 61);
        const Spot spot =
            here(e) + Spot{int(std::lrint(far * std::cos(angle))), int(std::lrint(far * std::sin(angle)))};
        if (isWalkable(spot)) show(e, End::END_NO_DAT, 0, spot);
    }
    if (e.f == e.fRemove - 10) strikeGround(e);
    // The second half of the animation is on another sheet.
    if (e.f == 19) e.fraImgSub2Eff = grid(471, 170, 301, 5);
    endWhenTicksOver(e);
}
void paintGreatBolt(E& e, mGraphics& g) {
    drawGatheringSparks(e, g);
    draw(g, e.f < 20 ? e.fraImgSubEff : e.fraImgSub2Eff, e.f % 20 / 4, spotAhead(e, 0, -3 * e.objBeFireMain->hOne), 0);
}
void updateFallingPillar(E& e) {
    if (e.f == e.fRemove / 2) strikeGround(e);
    endWhenTicksOver(e);
}
void paintFallingPillar(E& e, mGraphics& g) {
    drawGatheringSparks(e, g);
    draw(g, e.fraImgSubEff, e.f / 4, spotAhead(e, 0, -2 * e.objBeFireMain->hOne), 0);
}

// -- Black holes -----------------------------------------------------------------------------------------------------

// The black hole itself is package 4 or, at the higher level, package 8.
void createBlackHole2(E& e) {
    put(e, spotOf(e.objBeFireMain));
    e.levelPaint = 1;
    play(e.typeEffect == E::EFF_BLACK_HOLE_2 ? 4 : 8, here(e));
    show(e, End::END_NO_DAT, 0, here(e));
    show(e, End::END_ROCK_NEW, 0, here(e));
    shakeScreen(CRes::random(1, 5));
    e.removeEff();
}

// Sends `shots` lights at each target. They are only for show, and hurt nobody.
void shower(E& e, int shots) {
    for (int i = 0; i < countTargets(e) * shots; i++) {
        const Spot from = here(e) + Spot{E::posSmock[CRes::random(6)], CRes::random_Am(-10, 10) - 200};
        const auto& hit = e.vecObjsBeFire->elementAt(i / shots);
        GameScreen::addEffectSkill2(E::EFF_DAN_FOCUS, e.objFireMain, make<Object_Effect_Skill>(hit->ID, hit->tem),
                                    from.x, from.y);
    }
}
// EFF_RELIC_HO_DEN_VU_TRU: a dark beam comes down on the first target, and lights rain on all targets.
void createHoDen(E& e) {
    e.fraImgSub3Eff = grid(242, 49, 28, 2);
    put(e, spotOf(e.objBeFireMain));
    e.y1000 = 240;  // how far the beam is above the ground at first
    shower(e, 3);
    show(e, End::END_BIG_NO_DAT, 0, spotAhead(e, 0, 10));
}
void updateHoDen(E& e) {
    if (GameCanvas::gameTick % 20 == 0) shower(e, 2);
    if (e.f == 16) show(e, End::END_EF_RELIC_VU_TRU, 0, here(e));
    if (areTicksOver(e) && isEmpty(e.VecEff)) return e.removeEff();
    agePointsAndDropOlderThan(e.VecEff, 5);
    lowerBeam(e);
    if (!during(e, 18, e.fRemove - 1)) return;
    if (chance(2)) add(e.VecEff, around(spotAhead(e, 0, 5), 19, 9));
    if (e.f % 4 == 0) shakeScreen(rumble);
}
void paintHoDen(E& e, mGraphics& g) { drawBeam(e, g, {0x17181C, 0x1D1E20, 0x6B6F70, 0x26282B, 0x919495, 0xFBFEFE}); }

// EFF_RELIC_HO_DEN_VU_TRU_3: a growing ring around the first target. Its end effects have no picture, so nobody sees
// it.
void showDarkRing(E& e, int turn) {
    for (const int angle : E::radian)
        show(e, End::END_EF_FASHION_DARK_RING_2, 0,
             here(e) + Spot{CRes::getcos(angle + turn) * e.CR * 2 / 1024, CRes::getsin(angle + turn) * e.CR / 1024});
}
void create_ho_den_vu_tru(E& e) {
    if (const auto obj = targetAt(e, 0)) put(e, spotOf(obj));
    showDarkRing(e, 0);
}
void update_ho_den_vu_tru(E& e) {
    e.CR += 5;
    if (e.f % 2 == 1) showDarkRing(e, e.f / 2 * 15);
    endWhenTicksOver(e);
}

// -- Blasts made of the server's packages ----------------------------------------------------------------------------

// Returns how many ticks a package lasts, or 16 if the server has not sent it yet.
int ticksOf(int package) {
    const auto effect = make<DataSkillEff>(int16_t(package), 0);
    return effect->isLoadData ? effect->sequence.size() : 16;
}

constexpr int once = 0;  // for addDataEff, instead of milliseconds

// Packages 13 to 16 play on the caster, 17 and 18 at the target. Package 17 begins in tick mframe[0], so that it ends
// together with package 16.
void createGreatBlast(E& e) {
    e.fRemove = ticksOf(16);
    e.mframe = {e.fRemove - ticksOf(17)};
    for (const auto& [package, milliseconds] : {std::pair{14, 2000}, {15, 2000}, {16, once}, {13, once}})
        e.objMainEff->addDataEff(int16_t(package), milliseconds);
    shakeScreen(CRes::random(6, 20));
    show(e, End::END_BIG_NO_DAT, 0, spotOf(e.objMainEff));
}
void updateGreatBlast(E& e) {
    if (e.f > e.fRemove) return e.removeEff();
    const auto& target = e.objBeFireMain;
    if (e.f == e.mframe[0])
        for (const int package : {17, 18}) play(package, spotOf(target));
    if (e.f > e.mframe[0] + 6) {
        scatterDebris(e, target, 59, 30);
        showOwnedBy(e, target, End::END_BIG_NO_DAT, 0, spotOf(target));
        shakeScreen(CRes::random(6, 20));
    }
    e.addSound(Sound_Key::SOUND_EFF_SET_THUNDERER);
}

// Package 29 plays on the caster, then package 30, then 31 and 32 together. When the last two begin, package 33 begins
// at the target.
void createChainOfAuras(E& e) {
    const int secondBegins = ticksOf(29) + 2;
    e.mframe = {secondBegins, secondBegins + ticksOf(30) + 1};
    e.fRemove = e.mframe[1] + ticksOf(33);
    e.objMainEff->addDataEff(29, once);
}
void updateChainOfAuras(E& e) {
    if (e.f > e.fRemove) return e.removeEff();
    if (e.f == e.mframe[0]) e.objMainEff->addDataEff(30, once);
    if (e.f != e.mframe[1]) return;
    e.objMainEff->addDataEff(31, once);
    e.objMainEff->addDataEff(32, once);
    play(33, spotOf(e.objBeFireMain));
}

// Prepares some packages that play one after the other at each target. mframe gets the tick at which each package
// begins, and the tick at which the last one ends.
void beginStages(E& e, int firstPackage, int stages) {
    e.mframe = Array<int>(stages + 1);
    for (int i = 0; i < stages; i++) e.mframe[i + 1] = e.mframe[i] + ticksOf(firstPackage + i) + 1;
    for (int i = 0; i < countTargets(e); i++)
        if (const auto obj = targetAt(e, i)) {
            const auto p = emit(e.VecEff, {}, e.mframe[stages]);
            p->obj = obj;
            p->f = -5 * i;  // at each further target everything begins five ticks later
        }
}
// Plays each package when its tick has come, and then calls `onBegin`. `stage` is 0 for the first package, 1 for the
// second, and so on.
void stepStages(E& e, int firstPackage, void (*onBegin)(E&, const Figure&, int stage)) {
    const int stages = e.mframe.size() - 1;
    dropIf<Point>(e.VecEff, [&](const Particle& p) {
        for (int stage = 0; stage < stages; stage++)
            if (p->f == e.mframe[stage]) {
                play(firstPackage + stage, spotOf(p->obj));
                onBegin(e, p->obj, stage);
            }
        if (p->f > e.mframe[1] && p->f % 3 == 0) {
            scatterDebris(e, p->obj, 9, 240);
            mSound::playSound(Sound_Key::SOUND_EFF_SET);
        }
        if (p->f > e.mframe[stages - 1] + 4) scatterDebris(e, p->obj, 59, 30);
        return ++p->f >= p->fRe;
    });
}
void breakGround(E& e, const Figure& obj, int repaintsToShake) {
    showOwnedBy(e, obj, End::END_ROCK_NEW, 0, around(spotOf(obj), 14, 4));
    showOwnedBy(e, obj, End::END_BIG_NO_DAT, 0, spotOf(obj));
    shakeScreen(repaintsToShake);
}

// Packages 19 to 22 play at each target.
void createBlastOnAll(E& e) { beginStages(e, 19, 4); }
void updateBlastOnAll(E& e) {
    stepStages(e, 19, [](E& e, const Figure& obj, int stage) {
        if (stage == 1) breakGround(e, obj, CRes::random(1, 5));
        if (stage != 3) return;
        shakeScreen(CRes::random(6, 20));
        showOwnedBy(e, obj, End::END_BIG_NO_DAT, 0, spotOf(obj));
    });
    endWhenTicksOverAndEmpty(e);
}

// For leapOnAll, packages 40 to 42 play at each target.
void createLeap(E& e) {
    e.toY = e.objBeFireMain->y;
    showGatheringLines(e, here(e));
    if (e.typeEffect == leapOnAll) beginStages(e, 40, 3);
}
void endLeapWhenOver(E& e) {
    if (e.f <= e.fRemove) return;
    setCasterHidden(e, false);
    e.removeEff();
}
// The caster rises, is hidden for ten ticks, and comes down again.
void updateLeapOnAll(E& e) {
    stepStages(e, 40, [](E& e, const Figure& obj, int stage) {
        if (stage != 2) return;
        breakGround(e, obj, CRes::random(6, 11));
        play(43, spotOf(obj));
    });
    if (e.f > 10 && e.f % 4 == 0) shakeScreen(CRes::random(2, 7));
    if (during(e, 4, 9)) e.objFireMain->dy = 30 * e.f - 120;
    if (during(e, 10, 25)) setCasterHidden(e, e.f < 20);
    if (during(e, 20, 25)) e.objFireMain->dy = 500 - 20 * e.f;
    endLeapWhenOver(e);
}
void updateLeapInPlace(E& e) {
    const auto& caster = e.objFireMain;
    if (e.f == 0) play(55, spotOf(caster));
    if (e.f % 10 == 0) shakeScreen(CRes::random(2, 6));
    if (e.f % 4 == 0) {
        scatterDebris(e, caster, 299, 300);
        mSound::playSound(Sound_Key::SOUND_EFF_SET);
    }
    if (during(e, 2, 7)) caster->dy = 20 * e.f - 40;
    if (during(e, 8, 19)) setCasterHidden(e, e.f < 14);
    if (during(e, 14, 19)) caster->dy = 290 - 15 * e.f;
    endLeapWhenOver(e);
}

// Each row: the skill effect's number, its life in ticks, and the functions that make, move and draw it.
constexpr SkillKind kinds[] = {
    {E::EFF_THUNDER_FALLS_1, 24, createEffThunderFalls, updateEffThunderFall, paintEffThunderFall},
    {E::EFF_THUNDER_FALLS_2, 24, createEffThunderFalls, updateEffThunderFall, paintEffThunderFall},
    {E::EFF_FIRE_EXPLORE, 0, createEffFireExplore, updateEffFireExplore, paintEffFireExplore},
    {greatBolt, 40, createSkyStrike, updateGreatBolt, paintGreatBolt},
    {fallingPillar, 48, createSkyStrike, updateFallingPillar, paintFallingPillar},
    {E::EFF_BLACK_HOLE_2, 0, createBlackHole2, nullptr},
    {E::EFF_BLACK_HOLE_2_LV5, 0, createBlackHole2, nullptr},
    {E::EFF_RELIC_HO_DEN_VU_TRU, 33, createHoDen, updateHoDen, paintHoDen},
    {E::EFF_RELIC_HO_DEN_VU_TRU_3, 4, create_ho_den_vu_tru, update_ho_den_vu_tru},
    {greatBlast, 0, createGreatBlast, updateGreatBlast},
    {blastOnAll, 0, createBlastOnAll, updateBlastOnAll},
    {chainOfAuras, 0, createChainOfAuras, updateChainOfAuras},
    {leapOnAll, 42, createLeap, updateLeapOnAll},
    {leapInPlace, 52, createLeap, updateLeapInPlace},
};

}  // namespace

SkillKind::Family SkillKind::ofGreatBlows() { return kinds; }
