// Makes the effects of the world.
#include "character/MainSkill.h"
#include "effects/DataSkillEff.h"
#include "effects/Effect_End.h"
#include "effects/EffectNum.h"
#include "effects/Lazer.h"
#include "effects/MainBuff.h"
#include "effects/Point.h"
#include "game/GameMidlet.h"
#include "game/GameScreen.h"
#include "platform/CRes.h"
#include "platform/lists.h"
#include "platform/MotherCanvas.h"
#include "skills/Effect_Skill.h"
#include "skills/Object_Effect_Skill.h"
#include "ui/GameCanvas.h"
#include "world/Player.h"

namespace {

using S = GameScreen;
// The figure to which an effect belongs; empty for an effect of nobody.
using Owner = Ref<MainObject>;

// The most effects at a time, far more than a screen can show.
constexpr int mostEffects = 2000;
// The `time` of end effects whose kind has a duration of its own.
constexpr int noTime = 0;

// Queues an effect, which GameScreen::update begins.
void queue(const Ref<MainEffect>& effect) {
    if (S::numEff + S::vecEffTam->size() < mostEffects) S::vecEffTam->addElement(effect);
}

// Queues an Effect_End. While many effects run, only those of the player's hero are made.
template <class... Args>
void queueEffectEnd(const Owner& objEff, const Args&... args) {
    const bool isOfHero = objEff && objEff == S::player;
    if (isOfHero || S::checkAddEff()) queue(make<Effect_End>(args...));
}

template <class... Args>
void showFloatingText(const Args&... args) {
    EffectNum::show(make<EffectNum>(args...), S::VecNum, mostEffects);
}

}  // namespace

bool GameScreen::checkAddEff() { return numEff <= (GameCanvas::lowGraphic ? 20 : 100); }

// -- Impacts and the like --------------------------------------------------------------------------------------------

void GameScreen::addEffectEnd(int16_t type, int subtype, int x, int y, int time, int8_t dir, const Owner& objEff) {
    queueEffectEnd(objEff, type, int8_t(subtype), x, y, time, dir, objEff);
}

void GameScreen::addEffectEnd(int16_t type, int subtype, int x, int y, int8_t dir, const Owner& objEff) {
    queueEffectEnd(objEff, type, int8_t(subtype), x, y, dir, objEff);
}

void GameScreen::addEffectEnd_ToX_ToY(int16_t type, int subtype, int x, int y, int xTo, int yTo, int8_t dir,
                                      const Owner& objEff) {
    queueEffectEnd(objEff, type, int8_t(subtype), x, y, xTo, yTo, dir, objEff);
}

void GameScreen::addEffectEnd_ObjTo(int16_t type, int subType, int x, int y, int16_t Id, int8_t cat, int8_t dir,
                                    const Owner& objEff) {
    addEffectEnd_Time(type, subType, x, y, Id, cat, dir, objEff, noTime);
}

void GameScreen::addEffectEnd_ObjTo(int16_t type, int subType, int x, int y, int16_t Id, int8_t cat, int16_t idImage,
                                    int8_t dir, const Owner& objEff) {
    queueEffectEnd(objEff, type, int8_t(subType), x, y, Id, cat, idImage, dir, objEff, noTime);
}

void GameScreen::addEffectEnd_Time(int16_t type, int subType, int x, int y, int16_t Id, int8_t cat, int8_t dir,
                                   const Owner& objEff, int time) {
    queueEffectEnd(objEff, type, int8_t(subType), x, y, Id, cat, dir, objEff, time);
}

// Leaves a burning footprint behind a hero who wears a certain full set of equipment. `subtype` is ignored.
void GameScreen::CreateEffOnMapFullset(int16_t type, int x, int y, int dir, int8_t subtype) {
    constexpr int onlySubtype = 0;
    addEffectEnd(type, onlySubtype, x, y, int8_t(dir), Owner());
}

// -- Skills ----------------------------------------------------------------------------------------------------------

void GameScreen::addEffectSkill(const Ref<MainSkill>& skill, const Owner& objkill) {
    queue(make<Effect_Skill>(skill, objkill));
}

void GameScreen::addEffectSkill(const Ref<MainSkill>& skill, const Owner& objkill,
                                const Ref<mVector<Object_Effect_Skill>>& vecObjsBeFire) {
    queue(make<Effect_Skill>(int(skill->typeEffSkill), int(skill->typeSub), objkill, vecObjsBeFire));
}

void GameScreen::addEffectSkill2(int16_t typeEffSkill, const Owner& objkill, const Ref<Object_Effect_Skill>& objbekill,
                                 int x, int y) {
    const auto targets = make<mVector<Object_Effect_Skill>>();
    targets->addElement(objbekill);
    constexpr int subtype = 0;
    queue(make<Effect_Skill>(int(typeEffSkill), subtype, objkill, targets, x, y));
}

void GameScreen::addEffectSkillSpec(const Ref<MainSkill>& skill, const Owner& objkill) {
    queue(make<Effect_Skill>(skill, objkill, skill->x, skill->y, skill->vecPos));
}

// Makes a laser of the usual kind, whatever `type` is.
void GameScreen::addLazer(int8_t type, int x, int y, int xto, int yto) {
    constexpr int8_t usualKind = 0;
    queue(make<Lazer>(usualKind, x, y, xto, yto));
}

void GameScreen::addHightDataeff(int16_t type, int x, int y) {
    addWithin(mostEffects, vecHighDataEff, make<DataSkillEff>(type, x, y));
}

void GameScreen::addEffectBuffNew(const Owner& obj, int16_t typeBuff, int time) {
    const auto buff = make<MainBuff>(typeBuff);
    buff->obj = obj;
    buff->setTimeBuff(time);
    obj->AddBuffNew2(buff);
}

// -- Footprints and speed lines --------------------------------------------------------------------------------------

// Leaves a footprint at (x, y). `subtype` is even for one foot and odd for the other.
void GameScreen::CreateEffOnMap(int8_t type, int x, int y, int dir, int8_t subtype) {
    const int printsOnMap = vecEffOnMap->size();
    if (GameCanvas::lowGraphic || printsOnMap > 100) return;
    const int xSpread = CRes::random_Am_0(2), ySpread = CRes::random_Am_0(2);
    const auto print = make<Point>(x + xSpread, y + ySpread);
    print->fSmall = type;  // always FOOT
    print->subType = subtype % 2;
    print->dis = dir;
    // `fRe` is how many ticks the footprint stays. When there are many footprints, new ones go sooner.
    const bool isMany = printsOnMap >= 50;
    if (GameMidlet::DEVICE != GameMidlet::JAVA)
        print->fRe = isMany ? CRes::random(20, 30) : CRes::random(50, 70);
    else
        print->fRe = isMany ? CRes::random(8, 15) : CRes::random(15, 25);
    vecEffOnMap->addElement(print);
}

// Gives a speed line another speed, length and colour. These lines fly past in the scene that paintSpec draws: a dark
// screen with a bright band across it.
Ref<Point> GameScreen::createPoint(const Ref<Point>& p) {
    p->vx = -CRes::random(25, 35);
    p->w = CRes::random(16, 30);
    p->h = CRes::random(2, 7) / 2;
    p->color = CRes::random(4) == 3 ? 0xF0F56B : 0xF3B1C1;
    const int middleOfBand = MotherCanvas::h / 4 * 3, halfOfBand = size + 12;
    const bool isOutsideBand = CRes::abs(p->y - middleOfBand) > halfOfBand;
    // paintRectSpec draws a line only if its `dis` is 0 or 1. So fewer lines are seen outside the bright band.
    p->dis = CRes::random(isOutsideBand ? 10 : 4);
    return p;
}

// -- Numbers and words -----------------------------------------------------------------------------------------------

void GameScreen::addEffectNum(const std::string& content, int x, int y, int8_t typeColor) {
    showFloatingText(content, x, y, int(typeColor));
}

void GameScreen::addEffectNumImage(const std::string& content, int x, int y, int8_t typeColor,
                                   const Ref<FrameImage>& fra, int frame) {
    showFloatingText(content, x, y, int(typeColor), fra, frame);
}

void GameScreen::addEffectNumBig_NEW_AP(int value, int valueAP, int x, int y, int8_t typeColor) {
    showFloatingText(value, valueAP, x, y, int(typeColor));
}

// -- Effects that the caller keeps -----------------------------------------------------------------------------------

Ref<MainEffect> GameScreen::CreateEffectEnd(int16_t type, int subtype, int x, int y, int8_t dir, const Owner& objEff) {
    return make<Effect_End>(type, int8_t(subtype), x, y, dir, objEff);
}

Ref<MainEffect> GameScreen::createEffEnd(int16_t type, int subtype, int x, int y, int xto, int yto) {
    return make<Effect_End>(type, int8_t(subtype), x, y, xto, yto, int8_t(0), Owner());
}

Ref<MainEffect> GameScreen::createEffectEndTime(int16_t type, int subtype, int x, int y, int time, int8_t dir,
                                                const Owner& objEff) {
    return make<Effect_End>(type, int8_t(subtype), x, y, time, dir, objEff);
}

Ref<MainEffect> GameScreen::createEffectEnd_ObjTo(int16_t type, int subType, int x, int y, int16_t Id, int8_t cat,
                                                  int8_t dir, const Owner& objEff) {
    return make<Effect_End>(type, int8_t(subType), x, y, Id, cat, dir, objEff, noTime);
}
