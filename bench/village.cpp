/*
 * Builds the crowded scene that the measurements share, and drives the game through it. The
 * functions work on the game's own global state, so their order matters: start() first, then
 * enterMap(), then makePeople(), whose people the caller adds to the game screen, and makeSkill()
 * for pairs of them. Time passes in play(), in steps of one tick, and the random numbers have a
 * fixed seed, so that runs resemble each other.
 */
#include "village.h"

#include <ctime>

#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/Device.h"
#include "engine/Files.h"
#include "engine/Random.h"
#include "engine/Video.h"
#include "game/CharPartInfo.h"
#include "game/GameScreen.h"
#include "game/Main.h"
#include "game/ObjectData.h"
#include "map/Effect_Map.h"
#include "map/LoadMap.h"
#include "map/LoadMapScreen.h"
#include "platform/MainImage.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "platform/myWriter.h"
#include "skills/Object_Effect_Skill.h"
#include "ui/GameCanvas.h"
#include "world/Player.h"

namespace village {

using engine::App;

double millisAtWork() {
    timespec now{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return double(now.tv_sec) * 1e3 + double(now.tv_nsec) / 1e6;
}

void play(int ticks) {
    for (; ticks > 0; ticks--) {
        // The clock moves before the tick, so that each tick finds 33 ms gone by.
        engine::Clock::advance(tickMillis);
        App::tick();
        App::repaint();
    }
}

Ref<mImage> plainPicture(int width, int height, unsigned color) {
    // The colour gets a full alpha here, so callers pass only red, green and blue. A picture of 24
    // x 240 becomes 48 x 480 real pixels.
    std::vector<engine::Argb> pixels(size_t(width * height * zoom * zoom), 0xFF000000 | color);
    return make<mImage>(make<Image>(std::make_shared<engine::Texture>(width * zoom, height * zoom, std::move(pixels))));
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
    // The zoom is part of the record's name, here x2Main_Load_Image_Android_OK. It is written
    // before the game starts, so that it is there from the first tick.
    engine::Files::write("x" + std::to_string(zoom) + "Main_Load_Image_Android_OK", version.getData());
    App::start(program, "bench");
    play(20);
}

void enterMap() {
    // The division rounds down, so one more row is needed to reach the screen's lower edge.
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
    // Gives the game time to change screens. The caller checks afterwards that the hero has
    // arrived.
    play(20);
    for (const int sheet : {ObjectData::OTHER_TILE, ObjectData::OTHER_TILE_WATER})
        ObjectData::HashImageOtherNew->put(sheet, make<MainImage>(plainPicture(24, 240, 0x60A050)));
}

// Makes heads, bodies, legs, weapons, hats and hair, ten kinds of each.
static void makeParts() {
    constexpr int sizes[6][2] = {{16, 14}, {17, 18}, {20, 12}, {14, 30}, {24, 12}, {22, 16}};
    // An id holds the kind in id % 6 and the variety in id / 6: id 27 is a weapon, kind 3, of
    // variety 4.
    for (int id = 0; id < 60; id++) {
        const auto part = make<mPart>(id % 6);
        for (auto& slot : part->pi) slot.id = int16_t(id);
        CharPartInfo::hashMyPart->put(id, part);
        const auto& size = sizes[id % 6];
        ObjectData::HashImageCharPart->put(id,
                                           make<MainImage>(plainPicture(size[0], size[1], unsigned(id) * 0x040201)));
    }
}

People makePeople() {
    makeParts();
    People people;
    for (int i = 0; i < 300; i++) {
        const auto one = make<Other_Player>(int16_t(i + 1), MainObject::CAT_PLAYER, "Sailor " + std::to_string(i),
                                            i * 37 % w, 60 + i * 53 % (h - 60));
        // Finds an id of the wanted kind, as makeParts() numbers them. For i = 3, 21 % 10 gives
        // variety 1, so the head is 6 and the hair 11. Ten people in a row get ten different
        // varieties.
        const auto part = [&](int kind) { return int16_t(i * 7 % 10 * 6 + kind); };
        one->clazz = int8_t(1 + i % 5);
        one->sethead(part(0));
        one->sethair(part(5));
        one->setWearing({part(3), part(4), -1, part(1), -1, part(2), -1, -1});
        one->type_left_right = i % 2 * 2;
        one->Hp = one->maxHp = 100;
        one->isInfo = true;
        people.push_back(one);
    }
    return people;
}

Ref<Effect_Skill> makeSkill(const People& people, size_t caster) {
    using E = Effect_Skill;
    constexpr int types[] = {E::EFF_FIGHTER_S3_L2, E::EFF_SWORDMAN_S3_L2, E::EFF_CHEF_S3_L3, E::EFF_NAVIGATOR_S3_L3,
                             E::EFF_GUNNER_SEA_L3};
    // Caster 7 aims at person 107, who casts nothing. So `caster` must be below casterCount, and
    // the list must hold at least twice that many people.
    const auto& target = people[caster + casterCount];
    const auto hits = make<mVector<Object_Effect_Skill>>();
    hits->addElement(make<Object_Effect_Skill>(target->ID, target->typeObject));
    hits->lastElement()->setHP(1, target->Hp, 0);
    return make<E>(types[caster % std::size(types)], 0, people[caster], hits);
}

}  // namespace village
