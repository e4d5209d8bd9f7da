// The results of a skill: lost hit points and the numbers that show them, states such as stunned, and deaths.
#include "effects/Effect_End.h"
#include "effects/Effect_Spec.h"
#include "effects/EffectNum.h"
#include "game/GameScreen.h"
#include "skills/Effect_Skill.h"
#include "skills/Object_Effect_Skill.h"
#include "social/ChatTabScreen.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "world/Player.h"

namespace {

using S = GameScreen;
using Hit = Object_Effect_Skill;  // a hit on one target; hasResults is false until its results are known
using Hits = Ref<mVector<Hit>>;
using Someone = Ref<MainObject>;

constexpr int codeOfTrueDamage = 12;

// Both ranges are needed because the state codes are not contiguous: TRUNG_DOC still counts,
// DEC_POWER no longer does. setAddEffPlus ignores a code that is neither a state nor one of its
// own cases.
bool isState(int code) {
    return (code >= Effect_Spec::CHOANG && code <= Effect_Spec::TRUNG_DOC) ||
           (code >= Effect_Spec::DEC_DAMAGE && code < Effect_Spec::DEC_POWER);
}

void burst(int16_t type, const Someone& target, const Someone& owner) {
    S::addEffectEnd(type, 0, target->x, yMiddle(*target), int8_t(target->Dir), owner);
}

// With low graphics, numbers are drawn only for blows that the player deals or takes. States and
// deaths must not depend on this test.
bool isWorthANumber(const Someone& firer, const Someone& target) {
    return !GameCanvas::lowGraphic || firer == S::player || target == S::player;
}

// The order of the colours matters: a miss outranks a critical hit, and a critical hit outranks
// the question of who dealt the blow.
void showDamage(const Hit& hit, const Someone& firer, const Someone& target, bool isCritical) {
    const bool isByMonster = firer->typeObject == MainObject::CAT_MONSTER;
    const bool isByHero = firer == S::player && !firer->returnAction();
    const int8_t colour = hit.hpShow == 0 ? EffectNum::COLOR_BIG_MISS
                          : isCritical    ? EffectNum::COLOR_BIG_CRI
                          : isByMonster   ? EffectNum::COLOR_BIG_NUMBER_SMALL_R
                          : isByHero      ? EffectNum::COLOR_BIG_NUMBER_SMALL_Y
                                          : EffectNum::COLOR_BIG_NUMBER_SMALL_W;
    // A monster's blow of 120 is drawn as -120. Negating in 64 bits avoids the overflow that the
    // smallest int would cause.
    const int value = isByMonster ? int(-int64_t(hit.hpShow)) : hit.hpShow;
    S::addEffectNumBig_NEW_AP(value, hit.hpMagic, target->x, target->y - target->hOne, colour);
}

void logDamage(const Hit& hit) {
    if (S::isShowTextTab)
        GameCanvas::chatTabScr->addNewChat(T::tabTestAdmin, "", "+DAM: " + std::to_string(hit.hpShow), 1, false);
}

// The test of Action keeps beginDie from being called for someone who is already dying, as when
// several hits in a list name the same target.
void dieIfOutOfHp(const Someone& obj, const Someone& killer) {
    if (obj->Hp < 1 && obj->Action != MainObject::AC_DIE) obj->beginDie(killer);
}

}  // namespace

// Goes by the order of the list and passes over empty entries, objects that get_Object does not
// find and those whose returnAction is true. The result is null if nobody remains or there is no
// list.
Someone Effect_Skill::firstTarget(const Hits& vec) {
    for (int i = 0; vec && i < vec->size(); i++) {
        const auto& hit = vec->elementAt(i);
        const auto target = hit ? MainObject::get_Object(hit->ID, hit->tem) : nullptr;
        if (target && !target->returnAction()) return target;
    }
    return {};
}

// One hit with results is enough; the others may still be waiting for theirs.
bool Effect_Skill::hasResults(const Hits& vec) {
    for (int i = 0; vec && i < vec->size(); i++)
        if (const auto& hit = vec->elementAt(i); hit && hit->hasResults) return true;
    return false;
}

// Lowers the targets' hit points and, if isAdd is set, also shows the hits and lets targets die.
// If two hits leave 70 and 40 hit points and the 40 is handled first, the 70 is passed over, as it
// is not below the current value. The caller's list is changed: hits whose target is not found are
// taken out.
void Effect_Skill::setHP_New(const Hits& vec, const Someone& objFire, bool isAdd) {
    for (int i = 0; vec && i < vec->size(); i++) {
        const auto hit = vec->elementAt(i);
        const auto target = MainObject::get_Object(hit->ID, hit->tem);
        // Stepping back makes the loop look at the entry that has moved up: after removing entry
        // 2, i is 1 and the loop raises it to 2 again.
        if (!target) vec->removeElementAt(i--);
        if (!target || !hit->hasResults || target->Action == MainObject::AC_DIE) continue;
        // Hits may show in another order than they were dealt, but none of them may heal the target.
        if (hit->hpLast < target->Hp) target->setHpUnlessOutdated(hit->hpLast, hit->messageNumber);
        if (!isAdd) continue;
        // This comes before the test for numbers because it also applies states, which are due
        // with low graphics, too.
        const bool isCritical = setAddEffPlus(hit, target, objFire, objFire);
        if (objFire == S::player) logDamage(*hit);
        if (isWorthANumber(objFire, target)) showDamage(*hit, objFire, target, isCritical);
        // Death is judged by the hit points set above, so this has to stay behind that update.
        dieIfOutOfHp(target, objFire);
    }
}

// Shows hits without touching hit points: whoever calls this must have set Hp before, as deaths
// are decided by it. hasResults is not tested either, and a hit that still waits has hpShow 0,
// which is drawn as a miss.
void Effect_Skill::AddNumAndEffPlus(const Hits& vec) {
    if (!vec || vec->size() == 0 || !objFireMain) return;
    for (int i = 0; i < vec->size(); i++) {
        const auto hit = vec->elementAt(i);
        const auto target = hit ? MainObject::get_Object(hit->ID, hit->tem) : nullptr;
        if (!target || target->returnAction()) continue;
        const bool isCritical = setAddEffPlus(hit, target, objFireMain, objMainEff);
        // Stands before the test for numbers, so that a target also dies when low graphics hide
        // the blow.
        dieIfOutOfHp(target, objFireMain);
        if (!isWorthANumber(objFireMain, target)) continue;
        showDamage(*hit, objFireMain, target, isCritical);
        // The index found among the codes also fits mEff_HP_Plus, since both arrays run in
        // parallel. An amount of 0 draws no number, though the burst has been shown by then.
        const int indexOfShield = HasHapThuEffPlus(hit, target, objFireMain, objMainEff);
        const int absorbed = indexOfShield >= 0 ? hit->mEff_HP_Plus[indexOfShield] : 0;
        if (absorbed > 0)
            S::addEffectNumBig_NEW_AP(absorbed, hit->hpMagic, target->x, target->y - target->hOne,
                                      EffectNum::COLOR_HAP_THU);
    }
    // A target may have reflected the blow and killed the caster.
    if (objFireMain != S::player) dieIfOutOfHp(objFireMain, objFireMain);
}

// Plays the effect of each code in turn and returns whether the hit counts as critical, which the
// callers need for the colour of the number. Effects are attached to OBJMainEff, which may differ
// from the caster objFire.
bool Effect_Skill::setAddEffPlus(const Ref<Hit>& objEff, const Someone& obj, const Someone& objFire,
                                 const Someone& OBJMainEff) {
    if (!objEff || !obj || !objFire) return false;
    bool isCritical = false;
    for (int i = 0; i < objEff->mEffTypePlus.size(); i++) {
        const int code = objEff->mEffTypePlus[i];
        switch (code) {
            case codeOfTrueDamage:
                S::addEffectNum(std::to_string(objEff->hpShow) + T::chuan, obj->x, obj->y - obj->hOne,
                                EffectNum::COLOR_FIRE_RED);
                break;
            case EFF_SPEC_CRI:
                // A critical hit needs at least 2 points of damage. Below that the method ends
                // here, without handling the codes further on in the list.
                if (objEff->hpShow < 2) return false;
                burst(Effect_End::END_CRI, obj, OBJMainEff);
                isCritical = true;
                break;
            case EFF_SPEC_GIAP:
                burst(Effect_End::END_XUYEN_GIAP, obj, OBJMainEff);
                break;
            case EFF_SPEC_PHAN:
                // Runs from the target back to the caster, as the damage is thrown back at him.
                S::addEffectEnd_ToX_ToY(Effect_End::END_PHAN_DAMAGE, 0, obj->x, yMiddle(*obj), objFire->x,
                                        yMiddle(*objFire), int8_t(obj->Dir), OBJMainEff);
                break;
            case EFF_SPEC_HUT_HP:
            case EFF_SPEC_HUT_MP:
                S::addEffectEnd_ObjTo(Effect_End::END_HUT_MP_HP, code == EFF_SPEC_HUT_HP ? 1 : 0, obj->x, yMiddle(*obj),
                                      objFire->ID, objFire->typeObject, int8_t(objFire->Dir), OBJMainEff);
                break;
            default:
                // The time is found under the same index as the code, so mEff_Time_Plus must reach
                // as far as mEffTypePlus.
                if (isState(code)) obj->addEffSpec(int8_t(code), int16_t(objEff->mEff_Time_Plus[i]));
        }
    }
    return isCritical;
}

// Returns the index of the first EFF_SPEC_HAP_THU, not the amount, and -1 if there is none. It is
// more than a query: finding the code also plays a burst on the target.
int Effect_Skill::HasHapThuEffPlus(const Ref<Hit>& objEff, const Someone& obj, const Someone& objFire,
                                   const Someone& OBJMainEff) {
    if (!objEff || !obj || !objFire) return -1;
    for (int i = 0; i < objEff->mEffTypePlus.size(); i++) {
        if (objEff->mEffTypePlus[i] != EFF_SPEC_HAP_THU) continue;
        burst(Effect_End::END_CRI, obj, OBJMainEff);
        return i;
    }
    return -1;
}

// Puts each result into vecObjsBeFire, in place of the hit that waits for it. Results for targets that the hero had not
// chosen are added, as the server may have hit others, too.
void Effect_Skill::replaceHP(const Hits& vec) {
    for (int k = 0; vecObjsBeFire && k < vec->size(); k++) {
        const auto& result = vec->elementAt(k);
        logDamage(*result);
        // ID and category must both match. Leaving out hits with results lets several results for
        // one target fill separate places: if a target is listed twice, its first result takes the
        // first place, the second result the next, and a third is added at the end.
        const auto waitsForIt = [&](const Ref<Hit>& own) {
            return own->ID == result->ID && own->tem == result->tem && !own->hasResults;
        };
        int place = 0;
        while (place < vecObjsBeFire->size() && !waitsForIt(vecObjsBeFire->elementAt(place))) place++;
        if (place < vecObjsBeFire->size())
            vecObjsBeFire->setElementAt(result, place);
        else
            vecObjsBeFire->addElement(result);
    }
}
