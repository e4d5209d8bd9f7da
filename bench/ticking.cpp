// Measures a tick of the whole game on a phone, amid a crowd: once when all are busy, once when all stand still.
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

bool standingStill() {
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
bool busy(const People& people) {
    constexpr int second = App::ticksPerSecond;
    std::vector<Ref<Effect_Skill>> skills(casters);
    double fastest = 1e9;
    int effects = 0;
    for (int round = 0; round < 8; round++) {
        double spent = 0;
        int effectsInAll = 0;
        for (size_t tick = 0; tick < second; tick++) {
            for (size_t i = 0; i < casters; i++)
                if (!skills[i] || skills[i]->isStop)
                    GameScreen::vecEffTam->addElement(skills[i] = makeSkill(people, i));
            for (size_t i = casters + tick; i < people.size(); i += second) {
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
        if (round == 0 || spent / second >= fastest) continue;
        fastest = spent / second;
        effects = effectsInAll / second;
    }
    const double share = fastest / tickMillis;
    const auto name = "300 people and " + std::to_string(effects) + " effects: a tick / its 33 ms";
    std::printf("%-60s %5.2f   at most 0.10   (%.2f ms)%s\n", name.c_str(), share, fastest,
                share > .1 ? "   TOO SLOW" : "");
    return share <= .1;
}

}  // namespace

bool ticking(const People& people) {
    const bool isStill = standingStill();
    return busy(people) && isStill;
}
