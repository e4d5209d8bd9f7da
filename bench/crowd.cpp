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
#include "map/LoadMapScreen.h"
#include "map/MapBackGround.h"
#include "platform/MainImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "skills/Effect_Skill.h"
#include "skills/Object_Effect_Skill.h"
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

// A hundred of them are in the middle of a skill.
std::vector<Ref<Effect_Skill>> startSkills(const std::vector<Ref<Other_Player>>& people) {
    using E = Effect_Skill;
    constexpr int types[] = {E::EFF_FIGHTER_S3_L2, E::EFF_SWORDMAN_S3_L2, E::EFF_CHEF_S3_L3, E::EFF_NAVIGATOR_S3_L3,
                             E::EFF_GUNNER_SEA_L3};
    LoadMapScreen::isNextMap = true;
    std::vector<Ref<E>> skills;
    for (size_t i = 0; i < 100; i++) {
        const auto& target = people[i + 100];
        GameScreen::addPlayer(target);
        const auto hits = make<mVector<Object_Effect_Skill>>();
        hits->addElement(make<Object_Effect_Skill>(target->ID, target->typeObject));
        const auto skill = make<E>(types[i % std::size(types)], 0, people[i], hits);
        if (!skill->CreateEffectSkill()) continue;
        while (skill->f < skill->fRemove / 2) skill->update();
        skills.push_back(skill);
    }
    return skills;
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
    auto skills = startSkills(people);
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
