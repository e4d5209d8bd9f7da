#include "skills/Effect_Skill.h"

#include <algorithm>

#include "character/MainSkill.h"
#include "game/GameMidlet.h"
#include "game/GameScreen.h"
#include "map/LoadMap.h"
#include "map/LoadMapScreen.h"
#include "net/GlobalService.h"
#include "platform/mSound.h"
#include "platform/Sound_Key.h"
#include "skills/SkillKit.h"
#include "world/Player.h"

using namespace skillkit;

void Effect_Skill::makeLists() {
    VecEff = make<mVector<Object>>();
    VecSubEff = make<mVector<Object>>();
    vecPos = make<mVector<Point_Focus>>();
    f = timeAddNum = -1;
}

void Effect_Skill::create(const Ref<MainSkill>& skill, const Ref<MainObject>& objEffFire) {
    makeLists();
    // isNextMap is false while the game waits for a map. A skill gets no caster then, and CreateEffectSkill drops it.
    if (!LoadMapScreen::isNextMap) return;
    objFireMain = objBeFireMain = objEffFire;
    isEff = true;  // the skill shows no damage when it ends
    timeBegin = skill->timeBegin;
    typeEffect = skill->typeEffSkill;
    subType = skill->typeEffBuff;
}

void Effect_Skill::create(const Ref<MainSkill>& skill, const Ref<MainObject>& objEffFire, int x, int y,
                          const Ref<mVector<Point_Focus>>& vec) {
    create(skill, objEffFire);
    if (vec) vecPos = vec;
    const auto& first = vecPos->elementAt(0);
    setPosition(x, y, first ? first->x : x, first ? first->y : y);
    Dir = skill->Dirbuff;
    timeEnd = skill->timebuff;
}

void Effect_Skill::create(int typeKill, int subtype, const Ref<MainObject>& objEffFire,
                          const Ref<mVector<Object_Effect_Skill>>& vec) {
    const Spot from = objEffFire ? middle(objEffFire) : Spot{};
    create(typeKill, subtype, objEffFire, vec, from.x, from.y);
}

void Effect_Skill::create(int typeKill, int subtype, const Ref<MainObject>& objEffFire,
                          const Ref<mVector<Object_Effect_Skill>>& vec, int x, int y) {
    makeLists();
    if (!LoadMapScreen::isNextMap) return;
    typeEffect = typeKill;
    subType = subtype;
    vecObjsBeFire = vec;
    objFireMain = objEffFire;
    timeBegin = GameCanvas::timeNow;
    if (!objFireMain) return;
    // The player's hero strikes before the server has sent the results. On the training map the client makes them up.
    const bool waitsForServer = isMine(*this) && LoadMap::specMap != LoadMap::MAP_TRAIN;
    hasResultsToApply = !waitsForServer && hasResults(vec);
    // While isEff is true, the skill has no damage to show. Player::addSkillFire clears isEff when the results come.
    isEff = !hasResultsToApply;
    put(*this, {x, y});
    aim();
}

// Aims at the first target that is still on the map. The hits on targets before that one are dropped.
void Effect_Skill::aim() {
    objBeFireMain = firstTarget(vecObjsBeFire);
    if (!objBeFireMain) return;
    while (targetAt(*this, 0) != objBeFireMain) vecObjsBeFire->removeElementAt(0);
    const Spot to = middle(objBeFireMain);
    setPosition(x, y, to.x, to.y);
    if (objBeFireMain == objFireMain) return;
    setAngle();
    objFireMain->type_left_right = objFireMain->Dir = Dir;
}

// With low graphics, the skills of other figures are not always drawn.
bool Effect_Skill::isTooCostlyToDraw() const {
    const auto& hero = GameScreen::player;
    if (!GameCanvas::lowGraphic || isMine(*this)) return false;
    const bool isFar = MainObject::getDistance(objFireMain->x, objFireMain->y, hero->x, hero->y) > 120;
    const bool isHandsetBusy = GameMidlet::DEVICE == GameMidlet::JAVA && GameScreen::vecObjFire->size() > 30;
    return isFar || isHandsetBusy;
}

// Pushes away the monsters that the skill strikes, if they stand too close to the hero.
void Effect_Skill::shoveNearTargets() {
    eachTarget(*this, [&](const Ref<MainObject>& obj) {
        const int apart = CRes::abs(objFireMain->x - obj->x);
        if (obj->typeObject == MainObject::CAT_MONSTER && apart <= 31) {
            obj->x += am_duong * (apart - 22);
            obj->vXEffAva = am_duong * ((54 - apart) / 2);
            if (obj->Action == MainObject::AC_FIRE || obj->Action == MainObject::AC_DIE || obj->Hp < 1) {
                obj->dy = obj->vXEffAva = 0;
                return;
            }
            obj->f = 0;
            obj->Action = MainObject::AC_AVA;
            obj->resetAction();
        }
    });
}

// Lowers the targets' hit points. The damage is shown later, when the skill ends.
void Effect_Skill::applyResults() {
    if (hasResultsToApply && !isEff) setHP_New(vecObjsBeFire, objFireMain, false);
    hasResultsToApply = false;
}

bool Effect_Skill::CreateEffectSkill() {
    if (objFireMain && vecObjsBeFire && !isTargetOnMap(*this)) aim();
    if (checkNullObject(3)) {  // the caster or the target is gone
        // The caster may have left the map, but his hits still count.
        if (hasResultsToApply) removeEff();
        return false;
    }
    isAddSound = isMine(*this) || chance(3);
    am_duong = Dir == MainObject::DIR_RIGHT ? 1 : -1;
    objMainEff = objFireMain;
    if (isTooCostlyToDraw()) {
        removeEff();
        return true;
    }
    kind = SkillKind::find(typeEffect);
    if (kind) fRemove = kind->life;
    if (kind && kind->make) kind->make(*this);
    const bool isBuff = typeEffect == EFF_BUFF || typeEffect == EFF_BUFF_2 || typeEffect == EFF_END_BUFF_2 ||
                        typeEffect == EFF_GET_MONEY;
    const bool isOwnAttack = isMine(*this) && !isBuff;
    const bool isSceneDark = GameScreen::typePaintGameScreen == 1;  // then figures without isPaintSpec are hidden
    if (isOwnAttack && isSceneDark) eachTarget(*this, [](const auto& obj) { obj->isPaintSpec = true; });
    if (isOwnAttack && !isSceneDark) shoveNearTargets();
    applyResults();
    if (isEff || countTargets(*this) > 0) return true;
    isStop = true;
    return false;
}

void Effect_Skill::update() {
    if (objFireMain && (objFireMain->returnAction() || objFireMain->Action == MainObject::AC_DIE)) {
        // Some skills make their caster tremble by changing his dx, which must be 0 again afterwards.
        objFireMain->dx = 0;
        removeEff();
        return;
    }
    MainEffect::update();
    // Every skill must end, as only then its hits are shown. Without a working `step` it ends after `fRemove` ticks.
    const bool hasStepped = kind && kind->step && guarded("a skill", [&] { kind->step(*this); });
    if (!hasStepped) endWhenTicksOver(*this);
}

void Effect_Skill::paint(mGraphics& g) {
    if (kind && kind->paint) guarded("a skill, drawn", [&] { kind->paint(*this, g); });
}

void Effect_Skill::removeEff() {
    if (isStop) return;
    if (isMine(*this) && GameScreen::typePaintGameScreen == 1) GameScreen::isPaintNormal();
    // The skill may end before it has begun, but its hits count all the same.
    applyResults();
    if (!isEff && vecObjsBeFire) AddNumAndEffPlus(vecObjsBeFire);
    VecEff->removeAllElements();
    VecSubEff->removeAllElements();
    f = -1;
    isStop = true;
}

void Effect_Skill::addSound(int idS) {
    if (isAddSound) mSound::playSound(idS);
}

namespace {

void addSoundOfClass(Effect_Skill& e, const Array<int>& sounds) {
    const int index = e.objFireMain->clazz - 1;
    if (index >= 0 && index < sounds.size()) e.addSound(sounds[index]);
}

}  // namespace

void Effect_Skill::addSoundBuff() {
    addSoundOfClass(
        *this, {Sound_Key::SOUND_EFF_FIGHTER_GONG, Sound_Key::SOUND_EFF_SWORDMAN_GONG, Sound_Key::SOUND_EFF_CHEF_GONG,
                Sound_Key::SOUND_EFF_NAVIGATOR_GONG, Sound_Key::SOUND_EFF_GUNNER_GONG});
}

void Effect_Skill::addSoundBuffShort() {
    addSoundOfClass(*this, {Sound_Key::SOUND_EFF_FIGHTER_GONG_SHORT, Sound_Key::SOUND_EFF_SWORDMAN_GONG_SHORT,
                            Sound_Key::SOUND_EFF_CHEF_GONG_SHORT, Sound_Key::SOUND_EFF_NAVIGATOR_GONG,
                            Sound_Key::SOUND_EFF_GUNNER_GONG});
}

void Effect_Skill::addVir(int ran, int min, int max, bool isPlayer) {
    if (isPlayer && (checkNullObject(1) || !isMine(*this))) return;
    if (chance(ran)) LoadMap::timeVibrateScreen = CRes::random(min, max);
}

bool Effect_Skill::checkNullObject(int type) {
    const bool asksCaster = type == 1 || type == 3, asksTarget = type == 2 || type == 3;
    return (asksCaster && !isPresent(objFireMain)) || (asksTarget && !isPresent(objBeFireMain));
}

// Moves the caster. The server is told of a leap step by step, as if the hero had walked.
void Effect_Skill::sendMove(int x, int xto, int y, int yto) {
    put(*objFireMain, {xto, yto});
    if (!isMine(*this)) return;
    constexpr int mostSteps = 50;
    const int steps = std::clamp(std::max(CRes::abs(x - xto), CRes::abs(y - yto)) / 20, 1, mostSteps);
    auto& moves = GameScreen::player->moves;
    for (int i = 1; i <= steps; i++) moves.sendPlace(x + (xto - x) / steps * i, y + (yto - y) / steps * i);
    moves.sendPlace(xto, yto);
}

void Effect_Skill::addPoint(int x, int y) { add(VecEff, {x, y}); }
