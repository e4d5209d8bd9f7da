// Who lives on the maps: people with their menus, marks and bubbles, and beasts that roam, fall and come back.
#include <gtest/gtest.h>

#include <fstream>
#include <iterator>

#include "character/MainQuest.h"
#include "character/MainSkill.h"
#include "game/Interface_Game.h"
#include "game/ObjectData.h"
#include "platform/CRes.h"
#include "skills/Object_Effect_Skill.h"
#include "tests/support/Gallery.h"
#include "tests/support/World.h"
#include "ui/iCommand.h"
#include "ui/Menu.h"
#include "world/CatalogyMonster.h"
#include "world/MainObjectCommands.h"
#include "world/MonsterHuman.h"
#include "world/MonsterWalk.h"
#include "world/NPC.h"
#include "world/PopupChat.h"

namespace {

using C = GameCanvas;

// Puts a kind of monster into the shared template table, as if the server had described it. With
// isTemplate set, createMonster can build the monster at once and asks the server for nothing. A
// kind added under a number already in use replaces the earlier one.
Ref<CatalogyMonster> kind(int id, int moves, bool isHuman = false) {
    const auto cata = make<CatalogyMonster>(id, 1, 100, int8_t(moves), "Crab", int8_t(isHuman), int16_t(52), int8_t(0));
    cata->isTemplate = true;
    MainMonster::hashMonsterTemplate->put(id, cata);
    return cata;
}

// Gives each test a map, a camera at 200, 200 and a living hero far from 400, 300, where the
// others stand by default. The canvas, the camera and the quest list are static and outlive a
// test, so each test has to set up what it depends on.
struct Inhabitants : testing::Test, World {
    Inhabitants() {
        C::loadmap->loadmap(plainMap(40, 30));
        MainScreen::cameraMain->setAll(C::loadmap->limitW, C::loadmap->limitH, 200, 200);
        // The hero stands out of every monster's way.
        hero->x = 900;
        hero->y = 600;
        hero->Hp = hero->maxHp = 100;
        C::gameScr->Show();
        // Drops what the setup itself may have sent, so that a test counts only its own messages.
        outbox.sent.clear();
    }
    ~Inhabitants() override { C::clearAll(); }

    // The number of the kind is the way of moving plus 1000, so way 12 is kind 1012 and way -5 is
    // kind 995, and no two ways share a template. The monster itself always gets the ID 7, so a
    // test that makes several has to work with the returned references.
    Ref<MainMonster> monster(int moves, int x = 400, int y = 300, bool isHuman = false) {
        kind(moves + 1000, moves, isHuman);
        const auto beast = MainMonster::createMonster(7, x, y, moves + 1000);
        beast->Hp = beast->maxHp = 100;
        beast->timeRevice = 5;
        beast->isInfo = true;
        beast->wOne = beast->hOne = 30;
        GameScreen::addPlayer(beast);
        return beast;
    }
    Ref<NPC> person(int id, int isPerson = 1) {
        const auto npc = make<NPC>("Old Damson", "Ask", int16_t(id), 400, 300, 0, 0, NPC::NPC_THING);
        npc->isPerson = int8_t(isPerson);
        GameScreen::addPlayer(npc);
        return npc;
    }
    // Adds a quest with the numbers of its first and its second person, and with this status.
    static void quest(int main, int side, int status) {
        // The current size of the list serves as the quest's number. The numbers stay distinct as
        // long as quests are only added or the whole list is emptied.
        const auto quest = make<MainQuest>(int16_t(Player::vecQuest->size()));
        quest->idNPC = main;
        quest->idNPC_Sub = side;
        quest->statusQuest = int8_t(status);
        Player::vecQuest->addElement(quest);
    }
};

// -- People ----------------------------------------------------------------------------------------------------------

TEST_F(Inhabitants, ThePersonShowsTheMostUrgentOfItsQuests) {
    enum { TO_TAKE = 0, UNDER_WAY = 1, DONE = 2 };
    struct Quest {
        int main, side, status;
    };
    // The marks rank 3, 1, 2, 0, so the greatest number isn't simply the winner. For person -1, a
    // finished quest with it as first person gives 3, a quest to take gives 1, and one under way
    // gives 2. A finished quest that names it second also gives 2, which is why the fourth row
    // ends at 1. Quests of other people leave 0.
    struct {
        std::vector<Quest> quests;
        int mark;
    } const rows[] = {{{}, 0},
                      {{{-2, -3, DONE}}, 0},
                      {{{-1, -3, TO_TAKE}, {-1, -3, DONE}, {-1, -3, UNDER_WAY}}, 3},
                      {{{-1, -3, UNDER_WAY}, {-1, -3, TO_TAKE}, {-2, -1, DONE}}, 1},
                      {{{-1, -3, UNDER_WAY}}, 2},
                      {{{-2, -1, DONE}}, 2}};
    const auto npc = person(-1);
    for (const auto& row : rows) {
        Player::vecQuest->removeAllElements();
        for (const auto& [main, side, status] : row.quests) quest(main, side, status);
        npc->setTypeQuest();
        EXPECT_EQ(npc->typeQuest, row.mark) << &row - rows;
    }
}

TEST_F(Inhabitants, PeopleOpenAMenuAndThingsActAtOnce) {
    const auto npc = person(-1);
    Player::vecQuest->removeAllElements();
    npc->Giaotiep();
    ASSERT_TRUE(C::isMenuShow());
    EXPECT_EQ(C::menuCur->menuItems->size(), 2) << "to talk and to close";
    EXPECT_TRUE(outbox.take(GlobalService::SHOP_NPC).empty());
    // Choosing to talk closes the menu and sends the person's number. It goes out as a short, so
    // -1 shows up as two bytes of -1.
    npc->commandPointer(talking::CMD_TALK, -1);
    EXPECT_FALSE(C::isMenuShow());
    EXPECT_EQ(outbox.take(GlobalService::SHOP_NPC), (std::vector<Bytes>{{-1, -1}}));

    // With several people in reach the player chooses first.
    const auto sign = person(-2, NPC::NPC_AREA);
    Interface_Game::vecfocus->addElement(npc);
    Interface_Game::vecfocus->addElement(sign);
    sign->setTouchPoint();
    EXPECT_TRUE(outbox.take(GlobalService::SHOP_NPC).empty());
    Interface_Game::vecfocus->removeAllElements();
    sign->setTouchPoint();
    EXPECT_EQ(outbox.take(GlobalService::SHOP_NPC).size(), 1u);

    // While no clan holds the island, its keeper has nothing to say.
    GameScreen::ClanDao = nullptr;
    person(-3, NPC::NPC_CLAN_DAO)->Giaotiep();
    EXPECT_TRUE(outbox.take(GlobalService::SHOP_NPC).empty());
}

TEST_F(Inhabitants, PeopleTalkPageByPage) {
    person(-1);
    // Nobody on the map has the number -9, so the text is dropped and no menu opens.
    receive(GlobalService::HELP_SERVER, Fields().S(-9).U("Nobody"));
    EXPECT_FALSE(C::isMenuShow());
    receive(GlobalService::HELP_SERVER, Fields().S(-1).U("Hello.\bGo east.\bFarewell."));
    // The button to close comes last.
    std::vector<int> buttons;
    for (int page = 0; page < 3; page++) {
        ASSERT_TRUE(C::isMenuShow());
        // Keeps hold of this page's buttons, because performing the first one puts the next page's
        // menu in place. The text has two separators and so three pages. The last has only the
        // button to close, which must not be pressed here, or the menu checked below would be
        // gone.
        const auto entries = C::menuCur->menuItems;
        buttons.push_back(entries->size());
        if (entries->size() > 1) entries->elementAt(0)->perform();
    }
    EXPECT_EQ(buttons, (std::vector<int>{2, 2, 1}));
    receive(GlobalService::HELP_SERVER, Fields().S(-1).U("That is all."));
    EXPECT_EQ(C::menuCur->menuItems->size(), 1);

    receive(GlobalService::CHAT_POPUP, Fields().S(-1).B(MainObject::CAT_NPC).U("Ahoy"));
    const auto npc = MainObject::get_Object(-1, MainObject::CAT_NPC);
    npc->update();
    EXPECT_TRUE(npc->chat);
}

TEST_F(Inhabitants, BubblesFitTheirWordsAndEnd) {
    const auto npc = person(-1);
    // The width has a lower and an upper bound: one letter still gets 20, and a long text stops at
    // 100 and breaks into lines instead.
    npc->addChat(" a ", true);
    EXPECT_EQ(npc->chat->w, 20);
    npc->addChat("The lamps burn all night for those at sea, and for whoever looks for them.", true);
    EXPECT_EQ(npc->chat->w, 100);
    EXPECT_GE(npc->chat->strChat.size(), 3);
    for (const auto& line : npc->chat->strChat) EXPECT_LE(mFont::sans_7_black->getWidth(line), 100) << line;
    // This text is a code and not words: the bubble turns into an emotion with a picture of its
    // own.
    npc->addChat("et5", true);
    EXPECT_EQ(npc->chat->isEmotion, PopupChat::E_EMOTION);
    EXPECT_EQ(npc->chat->idEmotion, 25);

    npc->strChatPopup = "Ahoy";
    // A passing bubble lasts a fixed number of updates, not a span of time: it is still there
    // after 99 calls and gone at the hundredth.
    for (int i = 0; i < 99; i++) npc->updateChatPopup(30);
    EXPECT_TRUE(npc->chat);
    npc->updateChatPopup(30);
    EXPECT_FALSE(npc->chat);

    // With false as the second argument the bubble has no end, so five times the usual life
    // doesn't remove it.
    npc->addChat("I stay", false);
    for (int i = 0; i < 500; i++) npc->updateChatPopup(30);
    EXPECT_TRUE(npc->chat);

    const auto beast = monster(MainMonster::MONSTER_MOVE_12);
    beast->addChat("Grr", true);
    // Death cuts a bubble short: the very next update removes it, though its time has hardly
    // begun.
    beast->beginDie(nullptr);
    beast->updateChatPopup(30);
    EXPECT_FALSE(beast->chat);
}

// -- Beasts ----------------------------------------------------------------------------------------------------------

TEST_F(Inhabitants, AMissingTemplateIsAskedForAgainAfterAWhile) {
    // Taking messages also removes them from the outbox, so each count covers only what was sent
    // since the last one.
    const auto asked = [this] { return outbox.take(GlobalService::CMD_GET_TEMPLATE).size(); };
    EXPECT_FALSE(MainMonster::createMonster(7, 400, 300, 55));
    EXPECT_EQ(asked(), 1u);
    // The wait between two requests is 21000 milliseconds. One millisecond earlier nothing is
    // sent, and at 21000 the first call asks and starts the wait anew, so the second call stays
    // silent.
    C::timeNow += 20999;
    // An unknown kind still yields an object, with isTemplate unset. Callers have to look at that
    // flag, not for a null reference.
    EXPECT_FALSE(MainMonster::getCatalogyMonster(55)->isTemplate);
    EXPECT_EQ(asked(), 0u);
    C::timeNow += 1;
    MainMonster::getCatalogyMonster(55);
    MainMonster::getCatalogyMonster(55);
    EXPECT_EQ(asked(), 1u);
    C::gameTick = 20;
    make<MainMonster>(int16_t(8), 400, 300)->getInfo();
    EXPECT_EQ(asked(), 0u) << "one that was only seen moving has no kind to ask for";
    kind(55, 0);
    EXPECT_TRUE(MainMonster::createMonster(7, 400, 300, 55));
    EXPECT_EQ(asked(), 0u);
}

// Tries every way of moving, and two that the client doesn't know, with the hero far away and near.
TEST_F(Inhabitants, BeastsRoamAroundTheirHome) {
    for (const bool isHeroNear : {false, true})
        for (const int moves : {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21, 99, -5}) {
            SCOPED_TRACE(moves);
            hero->x = isHeroNear ? 430 : 900;
            hero->y = isHeroNear ? 310 : 600;
            const auto beast = monster(moves);
            int farthest = 0;
            for (int i = 0; i < 1500; i++) {
                // No game loop runs here, so the tick has to be advanced by hand before each
                // update.
                C::gameTick++;
                beast->update();
                farthest = std::max(farthest, MainObject::getDistance(beast->x, beast->y, 400, 300));
                beast->paint(*canvas->g);
            }
            // These five ways never leave their place, not even with the hero 30 pixels away. All
            // others, the two unknown ones included, must get more than 20 from home but no
            // farther than 90.
            const bool isFixed = moves == 8 || moves == 9 || moves == 14 || moves == 19 || moves == 20;
            if (isFixed)
                EXPECT_EQ(farthest, 0);
            else
                EXPECT_GT(farthest, 20);
            EXPECT_LE(farthest, 90);
            beast->isRemove = true;
        }
}

TEST_F(Inhabitants, WhatIsPushedFromItsPlaceGoesBack) {
    // The first way tolerates being 50 pixels off and stays there, but at 52 it is back home
    // within a single update. The other doesn't even tolerate 2.
    struct {
        int moves, pushed, stays;
    } const rows[] = {{MainMonster::MONSTER_MOVE_0MOVE, 50, 50},
                      {MainMonster::MONSTER_MOVE_0MOVE, 52, 0},
                      {MainMonster::MONSTER_MOVE_TRU, 2, 0}};
    for (const auto& row : rows) {
        const auto beast = monster(row.moves);
        beast->x += row.pushed;
        beast->update();
        EXPECT_EQ(beast->x - 400, row.stays) << row.moves;
    }
}

TEST_F(Inhabitants, ABeastStopsWhereItStrikes) {
    hero->x = 320;
    hero->y = 300;
    hero->isInfo = true;
    const auto beast = monster(MainMonster::MONSTER_MOVE_12);
    const auto hits = make<mVector<Object_Effect_Skill>>();
    hits->addElement(make<Object_Effect_Skill>(hero->ID, hero->typeObject));
    beast->addSkillFire(make<MainSkill>(int16_t(-1), int16_t(81)), hits);
    // The beast starts 80 pixels from the hero and has to walk up before it strikes. The limit of
    // 40 updates keeps the test from hanging if it never does.
    for (int i = 0; i < 40 && beast->Action != MainMonster::AC_FIRE; i++) beast->update();
    ASSERT_EQ(beast->Action, MainMonster::AC_FIRE);
    for (int i = 0; i < 20; i++) beast->update();
    // It moves in steps of up to vMax, so it may stop that much off its exact reach.
    EXPECT_NEAR(beast->x - hero->x, beast->limitAttack, beast->vMax);
}

TEST_F(Inhabitants, ABeastFallsAwayFromItsKillerAndComesBack) {
    const auto beast = monster(MainMonster::MONSTER_MOVE_12);
    hero->x = 300;
    hero->y = 300;
    beast->beginDie(hero);
    std::vector<int> steps;
    for (int i = 0; i < 6; i++) {
        const int before = beast->x;
        beast->update();
        steps.push_back(beast->x - before);
    }
    // The killer stands to the left, so the body slides to the right, and each step is half the
    // one before: 31 pixels in all, from 400 to 431.
    EXPECT_EQ(steps, (std::vector<int>{16, 8, 4, 2, 1, 0}));
    for (int i = 0; i < 4; i++) beast->update();
    EXPECT_TRUE(beast->isDie);

    // Moves the clock in one jump and then runs ten updates, which see the new time but let none
    // pass themselves.
    const auto wait = [&](int seconds) {
        C::timeNow += seconds * 1000;
        for (int i = 0; i < 10; i++) {
            C::gameTick++;
            beast->update();
        }
    };
    // The delay of 5 seconds must be exceeded: after exactly 5 the beast still lies there, and
    // after 6 it is back with full hit points.
    wait(5);
    EXPECT_EQ(beast->Action, MainObject::AC_DIE);
    wait(1);
    EXPECT_NE(beast->Action, MainObject::AC_DIE);
    EXPECT_EQ(beast->Hp, 100);
    EXPECT_FALSE(beast->isDie);

    // A monster without hit points falls even if no message tells of its death. When it returns is up to the server.
    beast->timeRevice = -2;
    beast->Hp = 0;
    for (int i = 0; i < 40; i++) beast->update();
    EXPECT_TRUE(beast->isDie);
    wait(100);
    EXPECT_TRUE(beast->isDie);
    // While the delay was -2, even 100 seconds changed nothing. With 0 the beast doesn't rise
    // again but is marked for removal, without any time passing.
    beast->timeRevice = 0;
    wait(0);
    EXPECT_TRUE(beast->isRemove);
}

TEST_F(Inhabitants, EnemiesOfHumanShapeWalkInWhenThePlayerSeesIt) {
    const auto enemy = monster(0, 400, 300, true);
    ASSERT_TRUE(as<MonsterHuman>(enemy));
    enemy->beginDie(nullptr);
    enemy->Reveive();
    // The camera's left edge is at 200, so the enemy starts 30 pixels outside the view on either
    // side, at 170 or just past the right edge, and walks home from there.
    EXPECT_TRUE(enemy->x == 170 || enemy->x == 200 + MotherCanvas::w + 30) << enemy->x;
    for (int i = 0; i < 60; i++) enemy->update();
    EXPECT_FALSE(enemy->isXuatHien);
    EXPECT_LE(MainObject::getDistance(enemy->x, enemy->y, 400, 300), 80);
    EXPECT_EQ(enemy->vMax, 5);

    // With the view far away nobody could see a walk, so the enemy appears near its home at once.
    MainScreen::cameraMain->xCam = MainScreen::cameraMain->yCam = -5000;
    enemy->Reveive();
    EXPECT_FALSE(enemy->isXuatHien);
    EXPECT_LE(MainObject::getDistance(enemy->x, enemy->y, 400, 300), 70);
}

// -- Their looks -----------------------------------------------------------------------------------------------------

struct Row : Sea {
    void paint(mGraphics& g) override {
        g.setColor(0x8FCB5E);
        g.fillRect(0, 0, MotherCanvas::w, MotherCanvas::h);
        for (const auto& one : all) {
            one->paint(g);
            if (one->chat) one->chat->paint(g);
        }
    }
    // Only the bubbles are updated. The figures themselves stand still, so the picture doesn't
    // depend on how they roam.
    void update() override {
        for (const auto& one : all) one->updateChatPopup(one->dhCharPopup);
    }
    std::vector<Ref<MainObject>> all;
};

struct Portraits : Gallery {
    // Hands a picture from the build directory to the game as if the server had sent it. The path
    // depends on the zoom level, so the device must be set up first, and it is relative to the
    // working directory. A missing file ends only this function, not the test that called it.
    static void fetch(int number) {
        std::ifstream in(
            "build/res/x" + std::to_string(mGraphics::zoomLevel) + "/server/" + std::to_string(number) + ".png",
            std::ios::binary);
        const std::vector<char> data{std::istreambuf_iterator<char>(in), {}};
        ASSERT_FALSE(data.empty()) << number;
        ObjectData::SetImage(number, Bytes(data.begin(), data.end()));
    }
};

// The server tells how many frames a person's picture has. 0 stands for one.
TEST_P(Portraits, EverybodyIsDrawnWhateverTheFramesAre) {
    const auto row = make<Row>();
    if (!C::loadmap) C::loadmap = make<LoadMap>();
    for (const int number : {1000, 1001, 1002, 1013, 5001, 9025}) fetch(number);
    const int w = MotherCanvas::w, h = MotherCanvas::h;
    int i = 0;
    for (const int frames : {0, 1, 2}) {
        // Counting from 1 puts the three people at a quarter, a half and three quarters of the
        // width, at 60, 120 and 180 on a screen of 240, with the numbers -10 to -12.
        i++;
        const auto npc = make<NPC>(frames ? "A name that is long" : "Sign", "Talk", int16_t(-9 - i), w * i / 4, h / 2,
                                   0, 0, NPC::NPC_THING);
        npc->isPerson = 2;
        npc->setDataFrame(1, frames);
        // The marks are derived from the number of frames, so each person shows a different set:
        // quest marks 1, 2 and 3 for 0, 1 and 2 frames.
        npc->typeIconNPC = int8_t(frames - 1);
        npc->typeQuest = int8_t(frames + 1);
        npc->typeNpcEvent = int8_t(frames);
        npc->setPosEvent();
        npc->addChat(frames == 0 ? "Ahoy!" : frames == 1 ? "The lamps burn all night for those at sea." : "et5", false);
        row->all.push_back(npc);
    }
    i = 0;
    // Each pair is a picture and a way of moving. Each beast gets a kind of its own, from 900 on,
    // so changing a template below affects no other beast.
    for (const auto& [picture, moves] : {std::pair{0, 0}, {1, 12}, {2, 1}, {13, 0}, {2, 7}}) {
        const auto cata = kind(900 + i, moves);
        cata->idIcon = int16_t(picture);
        cata->hOne = 36;
        cata->typeMonster = int8_t(picture == 13);
        const auto beast = MainMonster::createMonster(int16_t(i), w * (i + 1) / 6, h - 20, 900 + i);
        beast->Dir = i % 2 * 2;
        beast->timeSafe = 0;
        row->all.push_back(beast);
        i++;
    }
    row->Show();
    run(12);
    shot("inhabitants");
    // The test gives the people no height, so theirs has to come from the game, even where the
    // frame count is 0.
    for (const auto& one : row->all) EXPECT_GT(one->hOne, 0) << one->name;
}

INSTANTIATE_TEST_SUITE_P(, Portraits,
                         testing::Values(TestDevice{"phone", engine::Device::Android, 1280, 720, 0, "en"},
                                         TestDevice{"keypad", engine::Device::Keypad, 240, 320, 0, "vi"}),
                         nameOf);

}  // namespace
