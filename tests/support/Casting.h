#pragma once
#include <gtest/gtest.h>

#include "character/MainSkill.h"
#include "effects/EffectNum.h"
#include "skills/Object_Effect_Skill.h"
#include "skills/SkillKit.h"
#include "tests/support/World.h"
#include "world/Other_Player.h"

using M = MainObject;
using E = Effect_Skill;
using End = Effect_End;
using People = std::vector<Ref<M>>;
using Numbers = std::vector<int>;

inline void resetAt(const Ref<M>& who, int x, int y) {
    who->x = who->toX = x;
    who->y = who->toY = y;
    who->vx = who->vy = who->dx = who->dy = 0;
    who->isRemove = who->isTanHinh = false;
    who->isInfo = true;
    who->Action = M::AC_STAND;
    who->Hp = who->maxHp = 100;
    who->hOne = 48;
}

// Adds a player to the world.
inline Ref<M> person(int id, int x, int y) {
    const auto made = make<Other_Player>(int16_t(id), M::CAT_PLAYER, "", x, y);
    resetAt(made, x, y);
    GameScreen::addPlayer(made);
    return made;
}

// Makes a skill that hits these targets. Each is left with 60 of its 100 hit points.
inline Ref<E> makeSkill(int type, const Ref<M>& caster, const People& targets) {
    const auto hits = make<mVector<Object_Effect_Skill>>();
    for (const auto& target : targets) {
        hits->addElement(make<Object_Effect_Skill>(target->ID, target->typeObject));
        hits->lastElement()->setHP(40, 60, 0);
    }
    return make<E>(type, 0, caster, hits);
}

// A caster, `ann`, and four targets to the right.
struct Casting : testing::Test, World {
    Casting() {
        LoadMapScreen::isNextMap = true;
        resetAt(hero, 300, 200);
        ann = person(7, 300, 200);
        for (int i = 0; i < 4; i++) foes.push_back(person(10 + i, 400 + 10 * i, 200));
    }
    ~Casting() override {
        ann = nullptr;
        foes.clear();
    }

    Ref<E> cast(int type, const Ref<M>& caster, size_t targets = 1) {
        GameScreen::vecEffTam->removeAllElements();
        resetAt(caster, 300, 200);
        for (size_t i = 0; i < foes.size(); i++) resetAt(foes[i], 400 + 10 * int(i), 200);
        const auto skill = makeSkill(type, caster, People(foes.begin(), foes.begin() + long(targets)));
        EXPECT_TRUE(skill->CreateEffectSkill());
        return skill;
    }
    // Runs a skill to its end, and calls `watch` after each tick. Returns the last tick.
    template <class Watch>
    static int run(const Ref<E>& skill, Watch watch) {
        int tick = 0;
        for (; !skill->isStop && tick < 300; tick++) {
            GameScreen::vecEffTam->removeAllElements();
            skill->update();
            watch(tick);
        }
        return tick - 1;
    }
    static int run(const Ref<E>& skill) {
        return run(skill, [](int) {});
    }
    // Returns how many end effects of this type the last tick has made.
    static int shown(int type) {
        int count = 0;
        for (int i = 0; i < GameScreen::vecEffTam->size(); i++)
            count += GameScreen::vecEffTam->elementAt(i)->typeEffect == type;
        return count;
    }
    static int countNumbersShown() { return GameScreen::VecNum->size(); }

    Ref<M> ann;
    People foes;

    // On which ticks the skill `type` shows the end effect `look`, and the skill's last tick.
    struct Blows {
        int type;
        size_t targets;
        int look;
        Numbers ticks;
        int last;
    };
    void expectBlows(const Blows& row) {
        Numbers ticks;
        const int last = run(cast(row.type, ann, row.targets), [&](int tick) {
            if (shown(row.look) > 0) ticks.push_back(tick);
        });
        EXPECT_EQ(ticks, row.ticks) << row.type;
        EXPECT_EQ(last, row.last) << row.type;
    }
};
