// The whole game on a phone, amid a crowd: what a tick costs when all are busy, and when all stand still.
#include <cstdio>
#include <ctime>

#include "tests/support/Home.h"
#include "allocations.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/Device.h"
#include "engine/Random.h"
#include "game/GameScreen.h"
#include "game/Main.h"
#include "game/ObjectData.h"
#include "holiday.h"
#include "map/Effect_Map.h"
#include "map/LoadMap.h"
#include "map/LoadMapScreen.h"
#include "platform/CRes.h"
#include "platform/MainImage.h"
#include "platform/mGraphics.h"
#include "platform/myWriter.h"
#include "ui/GameCanvas.h"
#include "world/ObjMove.h"
#include "world/Player.h"

namespace {

using namespace holiday;
using engine::App;

constexpr int tickMillis = 33;

// Without the time that the machine gave to others.
double millisAtWork() {
    timespec now{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return double(now.tv_sec) * 1e3 + double(now.tv_nsec) / 1e6;
}

void play(int ticks) {
    for (; ticks > 0; ticks--) {
        engine::Clock::advance(tickMillis);
        App::tick();
        App::repaint();
    }
}

void start(Main& program) {
    using engine::Device;
    Device::platform = Device::Android;
    Device::width = w * zoom;
    Device::height = h * zoom;
    Device::isSizeFixed = true;
    engine::Resources::open("build/res");
    engine::Random::seed(1);
    engine::Clock::set(1'750'000'000'000);
    myWriter version;
    version.writeUTF(GameCanvas::VERSION);
    engine::Files::write("x" + std::to_string(zoom) + "Main_Load_Image_Android_OK", version.getData());
    App::start(program, "bench");
    play(20);
}

// A lawn of the screen's size, under falling leaves.
void enterMap() {
    constexpr int columns = w / LoadMap::wTile, rows = h / LoadMap::wTile + 1;
    const auto hero = GameScreen::player = make<Player>();
    hero->isInfo = true;
    GameScreen::addPlayer(hero);
    GameCanvas::loadMapScr->Show();
    LoadMap::mLockMap = {8, 11};
    Bytes tiles{columns, rows, 0};
    tiles.resize(tiles.size() + columns * rows, 1);
    GameCanvas::loadmap->loadmap(tiles);
    GameScreen::effMap = make<Effect_Map>(Effect_Map::GREEN_LEAF, int8_t(4));
    LoadMapScreen::isNextMap = LoadMapScreen::isLoadDataMon = true;
    play(20);
    for (const int sheet : {ObjectData::OTHER_TILE, ObjectData::OTHER_TILE_WATER})
        ObjectData::HashImageOtherNew->put(sheet, make<MainImage>(plain(24, 240, 0x60A050)));
}

bool standingStill() {
    constexpr int ticks = 60;
    play(150);  // the map's name has flown away, and every letter has been drawn once
    const long before = allocations();
    play(ticks);
    const long made = allocations() - before;
    std::printf("%-60s %5ld   at most 0      (in %d ticks and repaints)%s\n", "300 people stand about: allocations",
                made, ticks, made > 0 ? "   TOO MANY" : "");
    return made == 0;
}

// Every caster begins anew when the last skill is over, and everybody else is sent somewhere once a second.
bool busy(const People& people) {
    constexpr int second = App::ticksPerSecond;
    std::vector<Ref<Effect_Skill>> skills(casters);
    double best = 1e9;
    int effects = 0;
    for (int round = 0; round < 8; round++) {
        double spent = 0;
        int alive = 0;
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
            alive += GameScreen::numEff;
            App::repaint();
        }
        // The first second only warms up. Of the others the one counts that the machine disturbed least.
        if (round == 0 || spent / second >= best) continue;
        best = spent / second;
        effects = alive / second;
    }
    const double share = best / tickMillis;
    const auto name = "300 people and " + std::to_string(effects) + " effects: a tick / its 33 ms";
    std::printf("%-60s %5.2f   at most 0.10   (%.2f ms)%s\n", name.c_str(), share, best,
                share > .1 ? "   TOO SLOW" : "");
    return share <= .1;
}

}  // namespace

bool ticking() {
    const Home home;
    const auto program = make<Main>();
    start(*program);
    enterMap();
    bool good = GameCanvas::currentScreen == GameCanvas::gameScr && mGraphics::zoomLevel == zoom;
    if (good) {
        const auto people = makePeople();
        for (const auto& one : people) GameScreen::addPlayer(one);
        good &= standingStill();
        good &= busy(people);
    } else {
        std::printf("the hero did not reach the map\n");
    }
    App::stop();
    engine::Clock::release();
    return good;
}
