/*
 * Shared steps from which skills build their ticks: finding targets, moving or hiding the caster,
 * adding shots and points, ending the effect, and drawing. The state lives in the effect `E`, so a
 * skill's create, update and paint functions work together through its fields and lists. Shots
 * added by `shoot` stay in their list until an update drops them, and the ending helpers then
 * remove the effect. Drawing does nothing while a sheet is empty.
 */
#include "skills/SkillKit.h"

#include "game/GameScreen.h"
#include "skills/Object_Effect_Skill.h"
#include "skills/Plash.h"

namespace skillkit {

// Without the first test, an effect with no caster would count as the player's while there is no
// player.
bool isMine(const E& e) { return e.objFireMain && e.objFireMain == GameScreen::player; }

void setCastPaused(E& e, bool isPaused) {
    if (const auto& cast = e.objFireMain->plashNow) cast->isNextf = isPaused ? Plash::NEXT_STOP : Plash::NEXT_NORMAL;
}

void jumpToTargetIfNear(E& e) {
    const auto &caster = e.objFireMain, &target = e.objBeFireMain;
    if (MainObject::getDistance(caster->x, caster->y, target->x, target->y) < 160) put(*caster, spotOf(target));
}

// Caster and effect turn together, and `am_duong` is worked out again once `Dir` has changed.
void turnAbout(E& e) {
    e.Dir = int8_t(opposite(e.Dir));
    e.am_duong = ahead(e, 1);
    e.objFireMain->Dir = e.Dir;
}

void hideCasterAndPutEffectBesideTarget(E& e) {
    e.objFireMain->isTanHinh = true;
    turnAbout(e);
    // Comes after the turn, so the 30 pixels are measured in the new direction.
    put(e, spotOf(e.objBeFireMain) + Spot{ahead(e, 30), 0});
}

int countTargets(const E& e) { return e.vecObjsBeFire ? e.vecObjsBeFire->size() : 0; }

// Looks the target up afresh by its ID on each call, so the result can be empty even for a valid
// index.
Ref<MainObject> targetAt(const E& e, int index) {
    if (index >= countTargets(e)) return {};
    const auto& hit = e.vecObjsBeFire->elementAt(index);
    return hit ? MainObject::get_Object(hit->ID, hit->tem) : nullptr;
}

// The index moves on even if the lookup finds nobody, so an empty result doesn't mean that the
// list is at its end.
Ref<MainObject> nextTarget(E& e) { return hasNextTarget(e) ? targetAt(e, e.indexObjBefire++) : nullptr; }

void show(E& e, int type, int subtype, Spot spot) { showFacing(e, type, subtype, spot, e.Dir); }

void showFacing(E& e, int type, int subtype, Spot spot, int dir) {
    GameScreen::addEffectEnd(int16_t(type), subtype, spot.x, spot.y, int8_t(dir), e.objMainEff);
}

void showForMs(E& e, int type, int subtype, Spot spot, int milliseconds) {
    GameScreen::addEffectEnd(int16_t(type), subtype, spot.x, spot.y, milliseconds, e.Dir, e.objMainEff);
}

// `obj` must not be empty, as its ID is read here.
void showWithTarget(E& e, int type, int subtype, Spot from, const Ref<MainObject>& obj, int dir) {
    GameScreen::addEffectEnd_ObjTo(int16_t(type), subtype, from.x, from.y, obj->ID, obj->typeObject, int8_t(dir),
                                   e.objMainEff);
}

void showWithTarget(E& e, int type, int subtype, Spot from, Spot to) {
    GameScreen::addEffectEnd_ToX_ToY(int16_t(type), subtype, from.x, from.y, to.x, to.y, e.Dir, e.objMainEff);
}

// The first eight points of a list are added even when there are too many sparks, as a skill may need them.
Ref<Point> add(const Particles& list, Spot spot) { return Point::addNewTo(list, spot.x, spot.y, 8); }

Ref<Point_Focus> shoot(E& e, const Particles& list, Spot from, Spot to) {
    const auto shot = e.create_Speed(to.x - from.x, to.y - from.y, make<Point_Focus>(), from.x, from.y, to.x, to.y);
    list->addElement(shot);
    return shot;
}

void fireBullet(E& e, int speed, int forward, int up) {
    e.vMax = speed;
    put(e, here(e) + Spot{ahead(e, forward), -up});
    flyTo(e, goal(e));
    show(e, End::END_GUNNER_1, 0, here(e));
    // Keeps the value from before the minimum: if `fRemove` is 3, this becomes 3 and `fRemove` 5.
    e.fPlayFrameSuper = e.fRemove;
    e.fRemove = std::max(e.fRemove, 5);
}

// Points only age here and don't move. With `longest` 3, a new point whose `f` is 0 goes in the
// fourth call.
void agePointsAndDropOlderThan(const Particles& list, int longest) {
    dropIf<Point>(list, [&](const Ref<Point>& p) { return ++p->f > longest; });
}

void moveAndDropOld(const Particles& list) {
    dropIf<Point>(list, [](const Ref<Point>& p) {
        p->update();
        return p->f >= p->fRe;
    });
}

void endWhenTicksOver(E& e) {
    if (areTicksOver(e)) e.removeEff();
}

// Looks at `VecEff` alone; shots in `VecSubEff` don't delay the end.
void endWhenTicksOverAndEmpty(E& e) {
    if (areTicksOver(e) && isEmpty(e.VecEff)) e.removeEff();
}

void endAfterDurationFromServer(E& e) {
    if (isDurationFromServerOver(e)) e.removeEff();
}

void draw(mGraphics& g, const Sheet& sheet, int frame, Spot spot, int trans, int anchor) {
    if (sheet) sheet->drawFrameNew(frame, spot.x, spot.y, trans, anchor, g);
}

void drawLooped(mGraphics& g, const Sheet& sheet, int step, Spot spot, int trans, int anchor) {
    if (sheet) draw(g, sheet, looped(sheet, step), spot, trans, anchor);
}

void drawRandomFrame(mGraphics& g, const Sheet& sheet, Spot spot, int trans, int anchor) {
    if (sheet) draw(g, sheet, randomFrame(sheet), spot, trans, anchor);
}

// Each colour takes `maxNumFrame` frames in a row. With 3 frames, colour 2 and step 4, frame 1 + 2
// * 3 = 7 is drawn.
void drawInColour(const E& e, mGraphics& g, const Sheet& sheet, int step, Spot spot, int trans) {
    if (sheet) draw(g, sheet, mod(step, sheet->maxNumFrame) + e.indexEff_1 * sheet->maxNumFrame, spot, trans);
}

// `numNextFrame` is the number of ticks per frame and must not be 0.
void paintPlain(E& e, mGraphics& g) { drawLooped(g, e.fraImgEff, e.f / e.numNextFrame, here(e), e.Dir); }

}  // namespace skillkit
