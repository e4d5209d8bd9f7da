// Measures the time of a busy screen's repaint, divided by the time that its calls to SDL take alone.
#include "baresdl.h"
#include "engine/App.h"
#include "game/GameScreen.h"
#include "map/Effect_Map.h"
#include "map/MapBackGround.h"
#include "ui/GameCanvas.h"
#include "village.h"

using namespace village;

bool measureRepaint(const People& people) {
    // The scene has the heaviest weather, in front of hills.
    GameScreen::effMap = make<Effect_Map>(Effect_Map::RAIN_THUNDER, int8_t(4));
    GameCanvas::mapBack = make<MapBackGround>();
    GameCanvas::mapBack->setBackGround(0, h - 60);
    GameCanvas::mapBack->setSkyDragon();
    play(100);
    for (size_t i = 0; i < casterCount; i++) GameScreen::vecEffTam->addElement(makeSkill(people, i));
    play(10);
    const auto ratioName =
        "300 people, " + std::to_string(GameScreen::numEff) + " effects, storm, HUD / the same calls to SDL alone";
    const bool good =
        compareWithBareSdl(ratioName.c_str(), 1.25, [] { engine::App::sendGuiEvent({engine::Event::Repaint}); });
    play(100);
    return good;
}
