#pragma once
#include <gtest/gtest.h>

#include "character/MainSkill.h"
#include "character/Skill_Info.h"
#include "effects/EffectNum.h"
#include "game/Hotkey.h"
#include "net/Cmd_Message.h"
#include "platform/CRes.h"
#include "tests/support/World.h"
#include "world/CatalogyMonster.h"
#include "world/MainMonster.h"
#include "world/Other_Player.h"

// An open field without a server, and a hero in its middle who does nothing by himself.
struct Fighting : testing::Test, World {
    using M = MainObject;
    static constexpr int me = 1, xHero = 480, yHero = 360;

    Fighting() {
        GameCanvas::loadmap->loadmap(plainMap(40, 30));
        LoadMapScreen::isNextMap = true;
        hero->ID = me;
        hero->x = hero->toX = xHero;
        hero->y = hero->toY = yHero;
        Player::typeAutoFireMain = Player::AutoFireCur = -1;
        Player::isGetItem = Player::isGhost = false;
        Player::GiamCountDownCur = Player::giamCountDownAtt = Player::TangManaUseSkill = 0;
        GameCanvas::gameScr->Show();
        outbox.sent.clear();
    }
    ~Fighting() override {
        Player::typeAutoFireMain = 1;
        Player::AutoFireCur = 0;
        Player::isGetItem = true;
        Player::isGhost = false;
    }

    // Adds a monster that never leaves its place, `dx` and `dy` pixels from the hero.
    static Ref<MainMonster> monster(int id, int dx, int dy = 0) {
        const auto kind = make<CatalogyMonster>(9, 1, 100, MainMonster::MONSTER_MOVE_0MOVE, "Clam", int8_t(0),
                                                int16_t(30), int8_t(0));
        kind->isTemplate = true;
        MainMonster::hashMonsterTemplate->put(9, kind);
        const auto beast = MainMonster::createMonster(int16_t(id), xHero + dx, yHero + dy, 9);
        beast->timeRevice = 5;
        return enter(beast);
    }
    static Ref<Other_Player> other(int id, int dx, int8_t category = M::CAT_PLAYER) {
        return enter(make<Other_Player>(int16_t(id), category, "Ann", xHero + dx, yHero));
    }
    template <class Kind>
    static Ref<Kind> enter(const Ref<Kind>& obj) {
        obj->Hp = obj->maxHp = 100;
        obj->isInfo = true;
        GameScreen::addPlayer(obj);
        return obj;
    }
    // Puts a punch on a hot key. It reaches 48 pixels and costs 10 mana.
    Ref<Skill_Info> learn(int key, int8_t type = Skill_Info::SKILL_ACTIVE, int8_t typeBuff = 0) {
        const auto id = int16_t(50 + key);
        const auto info =
            make<Skill_Info>(id, id, int16_t(0), type, typeBuff, "Punch", int16_t(21), int16_t(48), int16_t(1));
        info->getData(1, 0, 30, 10, 2000, 1, "", 1, 0, 0);
        info->indexHotKey = id;
        Player::vecListSkill->addElement(info);
        const auto skill = make<MainSkill>(id, int16_t(-1));
        skill->isBuff = type == Skill_Info::SKILL_BUFF;
        hero->setHotKey(key, skill, nullptr);
        outbox.sent.clear();
        return info;
    }
    using Shown = std::vector<std::pair<std::string, int>>;
    // Returns the numbers and words that float up, each with its colour, and removes them.
    static Shown numbers() {
        Shown shown;
        for (int i = 0; i < GameScreen::VecNum->size(); i++) {
            const auto& one = GameScreen::VecNum->elementAt(i);
            shown.emplace_back(one->strContent.empty() ? std::to_string(one->valueNum) : one->strContent, one->typeNum);
        }
        GameScreen::VecNum->removeAllElements();
        return shown;
    }
    // Returns the kinds of the effects that are about to begin, and removes them.
    static std::vector<int> takeQueuedEffects() {
        std::vector<int> kinds;
        for (int i = 0; i < GameScreen::vecEffTam->size(); i++)
            kinds.push_back(GameScreen::vecEffTam->elementAt(i)->typeEffect);
        GameScreen::vecEffTam->removeAllElements();
        return kinds;
    }
};
