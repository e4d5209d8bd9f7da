/*
 * Plays the timeline of a cast, a row of postures for the caster, and begins the skill itself at
 * the step fAddEff. One of the create methods has to come first; after that, each update moves one
 * step on and returns the posture to show, or -1 once the cast is over. Timelines are shared
 * through hashPlash, which readDataPlash fills and getPlashData searches.
 */
#include "skills/Plash.h"

#include <algorithm>

#include "character/MainSkill.h"
#include "game/GameScreen.h"
#include "net/GlobalService.h"
#include "platform/DataInputStream.h"
#include "skills/Effect_Skill.h"
#include "skills/Object_Effect_Skill.h"
#include "skills/Plashdata.h"
#include "ui/GameCanvas.h"
#include "ui/LoginScreen.h"
#include "world/MainObject.h"

namespace {

constexpr int over = -1;
constexpr int skillHasBegun = 10000;

// Returns the caster's posture, or `over` if the cast has no timeline. Before the first step and after the last one,
// this is the posture of the nearest step.
int posture(const Plash& cast) {
    // With three steps, f = -1 gives step 0 and f = 5 gives step 2. The test for an empty timeline
    // must come first, as clamp needs an upper bound that is not below the lower one.
    return cast.removef < 1 ? over : cast.plashdata->mDataPlash[std::clamp(cast.f, 0, cast.removef - 1)];
}

// Begins the skill itself.
void addSkillEffect(const Plash& cast) {
    // isShow outweighs the kind of skill, and the hits in vecObj are passed on only in the last
    // case.
    const auto caster = cast.objFire.get();
    if (cast.isShow)
        LoginScreen::addEffectEnd(cast.skill->typeEffSkill, 0, caster->x, caster->y, int8_t(caster->Dir), caster);
    else if (cast.skill->typeBuff == MainSkill::BUFF_SPEC)
        GameScreen::addEffectSkillSpec(cast.skill, caster);
    else
        GameScreen::addEffectSkill(cast.skill, caster, cast.vecObj);
}

}  // namespace

void Plash::create(const Ref<MainSkill>& skill, const Ref<MainObject>& obj,
                   const Ref<mVector<Object_Effect_Skill>>& vec) {
    if (vec && vec->size() > 0) {
        const auto target = Effect_Skill::firstTarget(vec);
        // No timeline is set here, so the cast ends with its first step.
        if (!target) return setCast(skill, obj, vec);
        // A caster who targets himself keeps his direction; a target at the same x makes him face
        // left.
        if (target != obj)
            obj->Dir = obj->type_left_right = obj->x >= target->x ? MainObject::DIR_LEFT : MainObject::DIR_RIGHT;
    }
    create(skill, obj, vec, false);
}

void Plash::create(const Ref<MainSkill>& skill, const Ref<MainObject>& obj,
                   const Ref<mVector<Object_Effect_Skill>>& vec, bool isShow) {
    setCast(skill, obj, vec);
    this->isShow = isShow;
    plashdata = getPlashData(getTypePlash(skill->typeEffSkill));
    // update raises f before using it, so the first update shows step 0.
    f = -1;
    removef = plashdata->mDataPlash.size();
}

void Plash::setCast(const Ref<MainSkill>& skill, const Ref<MainObject>& obj,
                    const Ref<mVector<Object_Effect_Skill>>& vec) {
    this->skill = skill;
    objFire = obj;
    vecObj = vec;
    timeEndPlash = skill->timebuff;
    timebeginSkill = skill->timeBegin != 0 ? skill->timeBegin : GameCanvas::timeNow;
}

// Never returns null: an unknown timeline is requested and an empty one stands in, which ends the
// cast at its first update. The empty one is not stored, so later casts look again.
Ref<Plashdata> Plash::getPlashData(int16_t index) {
    if (const auto& known = hashPlash->get(index)) return known;
    GlobalService::gI()->GetTemplate(MainObject::CAT_DATA_PLASH, index);
    return make<Plashdata>();
}

int Plash::update() {
    constexpr int mostTime = 31000;
    const int64_t timeSinceStart = GameCanvas::timeNow - timebeginSkill;
    // Tested before NEXT_STOP, so that even a halted cast ends, though only on every 25th tick.
    if (GameCanvas::gameTick % 25 == 0 && timeSinceStart >= mostTime) return over;
    if (isNextf == NEXT_STOP) return posture(*this);
    f++;
    if (isNextf == NEXT_AGAIN) {
        if (f >= removef) f = 0;
        // The division drops fractions: with timeEndPlash 5, a time of 5999 goes on and 6000 ends
        // the cast.
        if (timeSinceStart / 1000 > timeEndPlash) return over;
    }
    // A BUFF_SPEC skill holds its last posture until its time is up; others end here.
    if (f >= removef)
        return skill->typeBuff == MainSkill::BUFF_SPEC && timeSinceStart < timeEndPlash ? posture(*this) : over;
    if (f == fAddEff) {
        fAddEff = skillHasBegun;  // no step has this number, so the skill begins only once
        // After a failure the cast goes on, but the skill is not tried again, as fAddEff has
        // already changed.
        if (!guarded("a cast", [this] { addSkillEffect(*this); })) return 0;
    }
    return posture(*this);
}

bool Plash::hasAddedEffect() const { return fAddEff == skillHasBegun; }

void Plash::readDataPlash(const Ref<DataInputStream>& iss) {
    guarded("a timeline", [&] {
        const auto type = iss->readShort();
        const auto count = iss->readByte();
        const auto data = make<Plashdata>();
        data->mDataPlash = Array<int16_t>(count);
        for (auto& frame : data->mDataPlash) frame = iss->readByte();
        // Stored only after the last step is read, so a reading broken off by an exception leaves
        // hashPlash as it was.
        hashPlash->put(type, data);
    });
}
