// What it costs to draw a busy screen.
#include "copies.h"
#include "engine/Files.h"
#include "engine/Video.h"
#include "game/Camera.h"
#include "game/GameScreen.h"
#include "holiday.h"
#include "map/Effect_Map.h"
#include "map/LoadMap.h"
#include "map/LoadMapScreen.h"
#include "map/MapBackGround.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "ui/GameCanvas.h"

using namespace holiday;

bool crowd() {
    mGraphics::zoomLevel = zoom;
    engine::Resources::open("build/res");
    MotherCanvas::w = w;
    MotherCanvas::h = h;
    engine::video::open(w * zoom, h * zoom, "bench");
    mFont::loadmFont();
    GameCanvas::makeStatics();
    MainObject::imgShadow = plain(24, 8, 0x303030);
    auto people = makePeople();
    // In the heaviest weather, before the hills.
    MainScreen::cameraMain = make<Camera>();
    GameCanvas::loadmap = make<LoadMap>();
    GameCanvas::loadmap->maxWMap = 2 * w;
    GameCanvas::loadmap->maxHMap = h;
    GameScreen::effMap = make<Effect_Map>(Effect_Map::RAIN_THUNDER, int8_t(4));
    const auto back = GameCanvas::mapBack = make<MapBackGround>();
    back->setBackGround(0, h - 60);
    back->setSkyDragon();
    for (int i = 0; i < 100; i++) {
        back->update();
        GameScreen::effMap->update();
    }
    for (const auto& one : people) GameScreen::addPlayer(one);
    LoadMapScreen::isNextMap = true;
    std::vector<Ref<Effect_Skill>> skills;
    for (size_t i = 0; i < casters; i++) {
        const auto skill = makeSkill(people, i);
        if (!skill->CreateEffectSkill()) continue;
        while (skill->f < skill->fRemove / 2) skill->update();
        skills.push_back(skill);
    }
    const auto g = make<mGraphics>();
    const auto name =
        "300 people and " + std::to_string(skills.size()) + " skills in a thunderstorm / the same copies bare";
    const bool good = againstBareCopies(name.c_str(), 1.5, [&] {
        g->reset();
        back->paint(*g);
        for (const auto& one : people) one->paint(*g);
        for (const auto& skill : skills) skill->paint(*g);
        GameScreen::effMap->paintLast(*g);
    });
    skills.clear();
    people.clear();
    MainScreen::cameraMain = nullptr;
    MainObject::imgShadow = nullptr;
    GameCanvas::stop();
    engine::video::close();
    return good;
}
