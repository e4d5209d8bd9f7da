// Reads the attacks that have waited for the next tick, and hands each to its attacker.
#include "character/MainSkill.h"
#include "game/GameScreen.h"
#include "map/LoadMapScreen.h"
#include "net/Message.h"
#include "skills/Object_Effect_Skill.h"
#include "ui/GameCanvas.h"
#include "world/Player.h"

namespace {

Ref<Object_Effect_Skill> readHit(Message& msg) {
    auto& in = msg.reader();
    const bool hasMagic = msg.isOld == 0;
    const auto id = in.readShort();
    const auto category = in.readByte();
    const auto damage = in.readInt();
    const auto magicDamage = hasMagic ? in.readInt() : 0;
    const auto hpLeft = in.readInt();
    const int extras = in.checkedCount(in.readByte(), 6);
    const auto hit = make<Object_Effect_Skill>(id, category);
    hit->setHP(damage, hpLeft, magicDamage);
    hit->messageNumber = msg.number;
    hit->mEffTypePlus = hit->mEff_HP_Plus = hit->mEff_Time_Plus = Array<int>(extras);
    for (int i = 0; i < extras; i++) {
        hit->mEffTypePlus[i] = in.readShort();
        hit->mEff_HP_Plus[i] = in.readShort();
        hit->mEff_Time_Plus[i] = in.readShort();
    }
    return hit;
}

// With low graphics only the fights near the hero are shown.
bool isTooFar(const Ref<MainObject>& attacker) {
    constexpr int pixelsInSight = 240;
    const auto& hero = GameScreen::player;
    return GameCanvas::lowGraphic &&
           MainObject::getDistance(attacker->x, attacker->y, hero->x, hero->y) >= pixelsInSight;
}

void readAttack(Message& msg) {
    auto& in = msg.reader();
    const auto id = in.readShort();
    const auto category = in.readByte();
    const auto attacker = MainObject::get_Object(id, category);
    if (!attacker || isTooFar(attacker)) return;
    attacker->goOnGuard();
    const auto hp = in.readInt();
    const auto mp = in.readInt();
    // The attacker may have died or been healed while this message waited. A dead attacker must not come back to life.
    if (attacker->Action != MainObject::AC_DIE && attacker->setHpUnlessOutdated(hp, msg.number)) attacker->Mp = mp;
    const auto effect = in.readShort();
    const auto count = in.readByte();
    if (count < 1) return;
    const auto hits = make<mVector<Object_Effect_Skill>>();
    for (int i = 0; i < count; i++) hits->addElement(readHit(msg));
    attacker->addSkillFire(make<MainSkill>(int16_t(-1), effect), hits);
}

}  // namespace

void GameScreen::readVecFire() {
    while (LoadMapScreen::isNextMap && vecObjFire->size() > 0) {
        const auto msg = vecObjFire->firstElement();
        vecObjFire->removeElementAt(0);
        guarded("an attack", [&] { readAttack(*msg); });
    }
}
