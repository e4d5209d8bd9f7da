// Measures the whole game on a phone, amid a crowd: how long a tick takes while all are busy, and how often the game
// asks for memory while all stand still.
#include <cstdio>

#include "allocations.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "game/GameScreen.h"
#include "platform/CRes.h"
#include "village.h"
#include "world/ObjMove.h"

namespace {

using namespace village;
using engine::App;

bool measureStandingStill() {
    constexpr int ticks = 60;
    play(150);  // until the map's name is gone and every letter has been drawn once
    const long before = allocations();
    play(ticks);
    const long made = allocations() - before;
    std::printf("%-60s %5ld   at most 0      (in %d ticks and repaints)%s\n", "300 people stand about: allocations",
                made, ticks, made > 0 ? "   TOO MANY" : "");
    return made == 0;
}

// Measures ticks in which all are busy: every caster starts a new skill when his last one is over, and everybody else
// is sent somewhere once a second.
bool measureAllBusy(const People& people) {
    std::vector<Ref<Effect_Skill>> skills(casterCount);
    double fastest = 1e9;
    int averageEffects = 0;
    for (int second = 0; second < 8; second++) {
        double spent = 0;
        int effectsInAll = 0;
        for (size_t tick = 0; tick < App::ticksPerSecond; tick++) {
            for (size_t i = 0; i < casterCount; i++)
                if (!skills[i] || skills[i]->isStop)
                    GameScreen::vecEffTam->addElement(skills[i] = makeSkill(people, i));
            for (size_t i = casterCount + tick; i < people.size(); i += App::ticksPerSecond) {
                const auto x = int16_t(CRes::random(w));
                const auto y = int16_t(CRes::random(60, h));
                GameScreen::vecObjMove->addElement(make<ObjMove>(MainObject::CAT_PLAYER, people[i]->ID, x, y));
            }
            engine::Clock::advance(tickMillis);
            const auto begin = millisAtWork();
            App::tick();
            spent += millisAtWork() - begin;
            effectsInAll += GameScreen::numEff;
            App::repaint();
        }
        // The first second only warms up. Of the others the fastest counts, as the machine disturbed it least.
        if (second == 0 || spent / App::ticksPerSecond >= fastest) continue;
        fastest = spent / App::ticksPerSecond;
        averageEffects = effectsInAll / App::ticksPerSecond;
    }
    const double share = fastest / tickMillis;
    const auto name = "300 people and " + std::to_string(averageEffects) + " effects: a tick / its 33 ms";
    std::printf("%-60s %5.2f   at most 0.10   (%.2f ms)%s\n", name.c_str(), share, fastest,
                share > .1 ? "   TOO SLOW" : "");
    return share <= .1;
}

}  // namespace

bool measureTicks(const People& people) {
    const bool madeNoAllocations = measureStandingStill();
    return measureAllBusy(people) && madeNoAllocations;
}
