// A village on a holiday: everybody has a shadow, six parts and a name.
#include "copies.h"
#include "engine/Files.h"
#include "engine/Video.h"
#include "game/Camera.h"
#include "game/CharPartInfo.h"
#include "game/GameScreen.h"
#include "game/ObjectData.h"
#include "map/Effect_Map.h"
#include "map/LoadMap.h"
#include "map/MapBackGround.h"
#include "platform/MainImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "ui/GameCanvas.h"
#include "world/Other_Player.h"

namespace {

constexpr int w = 480, h = 270, zoom = 2;

Ref<mImage> plain(int width, int height, unsigned color) {
    std::vector<engine::Argb> pixels(size_t(width * height * zoom * zoom), 0xFF000000 | color);
    return make<mImage>(make<Image>(std::make_shared<engine::Texture>(width * zoom, height * zoom, std::move(pixels))));
}

// Head, body, legs, weapon, hat and hair in ten kinds each.
void makeParts() {
    constexpr int sizes[6][2] = {{16, 14}, {17, 18}, {20, 12}, {14, 30}, {24, 12}, {22, 16}};
    for (int id = 0; id < 60; id++) {
        const auto part = make<mPart>(id % 6);
        for (auto& slot : part->pi) slot.id = int16_t(id);
        CharPartInfo::hashMyPart->put(id, part);
        const auto& size = sizes[id % 6];
        ObjectData::HashImageCharPart->put(id, make<MainImage>(plain(size[0], size[1], unsigned(id) * 0x040201)));
    }
}

}  // namespace

bool crowd() {
    mGraphics::zoomLevel = zoom;
    engine::Resources::open("build/res");
    MotherCanvas::w = w;
    MotherCanvas::h = h;
    engine::video::open(w * zoom, h * zoom, "bench");
    mFont::loadmFont();
    GameCanvas::makeStatics();
    makeParts();
    MainObject::imgShadow = plain(24, 8, 0x303030);
    std::vector<Ref<Other_Player>> people;
    for (int i = 0; i < 300; i++) {
        const auto one = make<Other_Player>(int16_t(i + 1), MainObject::CAT_PLAYER, "Sailor " + std::to_string(i),
                                            i * 37 % w, 60 + i * 53 % (h - 60));
        const auto part = [&](int kind) { return int16_t(i * 7 % 10 * 6 + kind); };
        one->clazz = int8_t(1 + i % 5);
        one->sethead(part(0));
        one->sethair(part(5));
        one->setWearing({part(3), part(4), -1, part(1), -1, part(2), -1, -1});
        one->type_left_right = i % 2 * 2;
        one->isInfo = true;
        people.push_back(one);
    }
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
    const auto g = make<mGraphics>();
    const bool good = againstBareCopies("300 people in a thunderstorm / the same copies bare", 1.5, [&] {
        g->reset();
        back->paint(*g);
        for (const auto& one : people) one->paint(*g);
        GameScreen::effMap->paintLast(*g);
    });
    people.clear();
    MainScreen::cameraMain = nullptr;
    MainObject::imgShadow = nullptr;
    GameCanvas::stop();
    engine::video::close();
    return good;
}
