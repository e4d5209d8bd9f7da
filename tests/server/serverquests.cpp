// The server's quests and teachers, without a network.
#include <gtest/gtest.h>

#include <algorithm>

#include "server/core/Game.h"
#include "server/heroes/Experience.h"
#include "server/heroes/Training.h"
#include "server/net/Opcodes.h"
#include "tests/support/Fields.h"

namespace {

using namespace server;

// Requests written as short texts are decoded and handed straight to the game, and a client that
// merely records the answers stands in for a connection. The fixture puts a hero into play without
// a login, and the tests then move him, fill his bag or set his numbers directly. Results are read
// from the hero, from the count of messages per opcode or from the latest message of an opcode.
// The counts run on through a whole test, so expectations on them are totals. Work that the game
// puts off is dropped, so what happens at once is all that can be seen.
struct Listener : Client {
    void send(int opcode, const myWriter& message) override {
        heard[opcode]++;
        last[opcode] = message.getData();
    }
    void close() override {}
    void later(int, std::function<void()>) override {}
    std::map<int, int> heard;
    std::map<int, Bytes> last;
};

// A new fighter, in one of the two languages.
struct ServerQuests : testing::TestWithParam<int> {
    // The hero, his map and the playing flag are set before the game hears of the client, so it
    // meets somebody who is already in play.
    ServerQuests() {
        client.language = GetParam();
        client.account = game.accounts.make("anna", "");
        client.hero = std::make_shared<Hero>();
        client.hero->map = 1;
        client.playing = true;
        game.connected(client);
    }
    // Handled within the call, so the effects can be checked on the next line.
    void ask(int opcode, const std::string& text) { game.handle(client, decode(opcode, fields(text)), {}); }
    // Action 1 on quest 20, for example, becomes the request "B1 S20".
    void quest(int action, const Data& which) {
        ask(QUEST, "B" + std::to_string(action) + " S" + std::to_string(which["id"]));
    }
    // Puts the hero on the person's map without walking there. If the person stands on several
    // maps the last one counts, and if on none the hero stays where he is.
    void visit(int64_t person) {
        for (const auto& map : game.world["maps"])
            for (const auto& one : game.world.map(int(map["id"]))->people)
                if ((*one.about)["id"] == person) client.hero->map = int(map["id"]);
    }

    Game game{Options{}};
    Listener client;
};

// Plays the quests in their stored order with one hero, so the rewards of the earlier ones must
// carry him to the level of the next. A failed ASSERT ends the run, because what follows would
// build on it.
TEST_P(ServerQuests, EveryQuestCanBeDoneWhereItSaysAndIsPaidOnlyThen) {
    constexpr int accept = 1, handIn = 4, bandana = 4;
    auto& hero = *client.hero;
    int paid = 0;
    for (const auto& one : game.world["quests"]) {
        SCOPED_TRACE(one["name"].text(1));
        ASSERT_GE(hero.level, one.number("level", 1)) << "the story alone brings the levels that it asks for";
        visit(one["from"]);
        quest(accept, one);
        for (int i = 0; one.has("goals") && i < one["goals"].size(); i++) {
            const auto& goal = one["goals"][i];
            // Beating is reported directly to the game below, wherever the hero is, so whether the
            // monster lives on the quest's map has to be checked by itself.
            const auto& there = game.world.map(int(one["map"]))->monsters;
            EXPECT_TRUE(
                std::ranges::any_of(there, [&](auto& m) { return int64_t((*m.about)["kind"]) == goal["monster"]; }));
            // Tries to hand in before each monster: a goal of 3 is tried with 0, 1 and 2 beaten.
            // None of these may pay, which the count of gifts shows later.
            for (int n = 0; n < goal["count"]; n++) {
                quest(handIn, one);
                game.monsterBeaten(client, *game.world.find("monsters", int(goal["monster"])));
            }
        }
        // A full bag has room for the reward where the quest's own things have been.
        if (std::ranges::count(hero.bag, Item::QuestItem, &Item::category) > 0) hero.bag.resize(42, {.kind = bandana});
        // By now the goals are met, so the place is the one reason left to refuse.
        hero.map = 3;
        quest(handIn, one);
        EXPECT_EQ(client.heard[SHOW_GIFT], paid) << "not before it is done, and not from afar";
        // Without a "to" the quest ends with the person who gave it.
        visit(one.number("to", one["from"]));
        quest(handIn, one);
        // The second request must add nothing, as the total may rise by just one.
        quest(handIn, one);
        ASSERT_EQ(client.heard[SHOW_GIFT], ++paid);
        EXPECT_TRUE(std::ranges::none_of(hero.bag, [](auto& item) { return item.category == Item::QuestItem; }));
        // Clears the filling, or the next quest would begin with a full bag.
        std::erase_if(hero.bag, [](auto& item) { return item.kind == bandana; });
    }
}

TEST_P(ServerQuests, AFinishedQuestWithItsRewardIsGivenUpOnlyAfterAQuestion) {
    constexpr int accept = 1, cancel = 2, handIn = 4, boar = 20;
    const auto& tracks = *game.world.find("quests", 20);
    // Quest 20 follows on quest 2, which is marked as done here instead of being played.
    client.hero->numbers["quests.done.2"] = 1;
    const auto isTaken = [&] { return client.hero->number("quests.taken.20") == 1; };
    // Leaves the quest complete, still taken and with the question about giving it up open. It can
    // run again once the quest has been given up.
    const auto finish = [&] {
        quest(accept, tracks);
        for (int n = 0; n < tracks["goals"][0]["count"]; n++)
            game.monsterBeaten(client, *game.world.find("monsters", boar));
        quest(cancel, tracks);
        EXPECT_TRUE(isTaken());
    };
    visit(tracks["from"]);
    quest(accept, tracks);
    quest(cancel, tracks);
    EXPECT_FALSE(isTaken()) << "one that has only begun goes at once";
    finish();
    ask(DIALOG_SERVER, "S100 B0");
    EXPECT_FALSE(isTaken());
    finish();
    // The reward is fetched while the question is still open. The late yes must then neither take
    // the quest back nor pay again.
    quest(handIn, tracks);
    ask(DIALOG_SERVER, "S100 B0");
    EXPECT_EQ(client.heard[SHOW_GIFT], 1);
    EXPECT_EQ(client.hero->number("quests.done.20"), 1);
}

TEST_P(ServerQuests, WhatHasBeenCountedIsGivenUpOnlyAfterAQuestionAboutIt) {
    constexpr int accept = 1, cancel = 2, handIn = 4, gull = 1;
    const auto& road = *game.world.find("quests", 23);  // comes again, and asks for two gulls
    const auto isTaken = [&] { return client.hero->number("quests.taken.23") == 1; };
    const auto beatGull = [&] { game.monsterBeaten(client, *game.world.find("monsters", gull)); };
    const auto agree = [&] { ask(DIALOG_SERVER, "S100 B0"); };
    // One gull of two is beaten, so there is progress to lose but no reward yet, and cancelling
    // leaves a question open.
    const auto beginAndCancel = [&] {
        quest(accept, road);
        beatGull();
        quest(cancel, road);
        ASSERT_TRUE(isTaken());
    };
    visit(road["from"]);
    beginAndCancel();
    agree();
    EXPECT_FALSE(isTaken());

    beginAndCancel();
    beatGull();
    agree();
    EXPECT_TRUE(isTaken()) << "by now there is a reward, for which he is asked anew";
    agree();
    EXPECT_FALSE(isTaken());

    beginAndCancel();
    beatGull();
    // Handing in and accepting again starts a new round of the same quest. The yes that follows
    // belongs to the old round and must not end the new one.
    quest(handIn, road);
    quest(accept, road);
    agree();
    EXPECT_TRUE(isTaken()) << "the question was about the last time";
}

TEST_P(ServerQuests, WhoeverStandsBesideAHeroSeesWhatBecomesOfHim) {
    constexpr int bandana = 4, spend = -16;
    auto& hero = *client.hero;
    Listener other;
    other.account = game.accounts.make("bob", "");
    other.hero = std::make_shared<Hero>();
    // Both heroes are made by hand, so the second gets a number of its own to be told apart by.
    other.hero->id = hero.id + 1;
    other.hero->map = hero.map;
    other.playing = other.hero->arrived = hero.arrived = true;
    game.connected(other);
    // Checks the latest news that the bystander got against the hero himself. The points are
    // forgotten afterwards, so the next call fails unless the change in between was told anew.
    const auto sees = [&](const char* what) {
        SCOPED_TRACE(what);
        ASSERT_TRUE(other.heard[CHAR_INFO] > 0 && other.heard[UPDATE_MP_HP_NEW] > 0);
        myReader about(other.last[CHAR_INFO]), points(other.last[UPDATE_MP_HP_NEW]);
        about.readBytes(8);
        about.readUTF();
        EXPECT_EQ(about.readShort(), hero.level);
        about.readBytes(8);
        EXPECT_EQ(about.readShort(), hero.level / 5) << "his mastery";
        points.readBytes(3);
        EXPECT_EQ(points.readInt(), game.maxOf(hero, "hp"));
        other.heard.erase(UPDATE_MP_HP_NEW);
    };
    game.feature<Experience>().gain(client, 3000);
    // Below level 5 the mastery would be 0 and prove little: 4 / 5 is 0, while 5 / 5 is 1.
    ASSERT_GE(hero.level, 5);
    sees("levels");
    myReader own(client.last[MAIN_CHAR_INFO]);
    own.readBytes(2);
    own.readUTF();
    own.readBytes(20);
    EXPECT_EQ(own.readShort(), hero.level / 5) << "clients show it from level 100 on";
    EXPECT_EQ(own.readShort(), hero.progress);
    ASSERT_TRUE(game.give(client, {.category = Item::Equipment, .kind = bandana}));
    ask(USE_ITEM, "S" + std::to_string(hero.bag.back().id) + " B3");
    sees("a hat that strengthens");
    ask(spend, "B2 S5");
    sees("what he has learnt");

    ask(PAINT_CLIENT, "B0 B1");
    // Forgets earlier news, so that what is read next must be the answer to the request below.
    other.last.erase(PK);
    game.handle(other, decode(CHAR_INFO, fields("S" + std::to_string(hero.id))), {});
    // The size is looked at first, since a message that never came is an empty one here and has no
    // fifth byte.
    EXPECT_EQ(other.last[PK].size() > 4 && other.last[PK][4], true) << "who comes later sees no hidden hat either";
}

TEST_P(ServerQuests, PointsAndLessonsCostWhatTheHeroHasAndNoMore) {
    constexpr int spend = -16, attack = 0, whirlKick = 5;
    auto& hero = *client.hero;
    hero.level = 3;
    const int before = game.attributeTotals(hero)[attack];
    // At level 3 there are 6 points. Asking for 7, for -3 or for attribute 9 changes nothing, the
    // first 4 are spent, and the second 4 are refused whole because 2 are left. Attack gains 2 for
    // each point, hence 8.
    for (const auto* request : {"B0 S7", "B0 S-3", "B9 S1", "B0 S4", "B0 S4"}) ask(spend, request);
    EXPECT_EQ(Training::freePoints(game.world, hero), 2);
    EXPECT_EQ(game.attributeTotals(hero)[attack], before + 8);

    const auto& skill = *game.world.find("skills", whirlKick);
    // The lesson costs 120, so 119 is one too few. Later 1000 - 120 = 880 shows that one of the
    // four requests was paid for.
    hero.peso = 119;
    ask(LEARN_SKILL, "B0 S5");
    EXPECT_FALSE(Training::knows(hero, skill));
    hero.peso = 1000;
    for (const auto* request : {"B0 S5", "B0 S5", "B0 S2", "B0 S21"}) ask(LEARN_SKILL, request);
    EXPECT_TRUE(Training::knows(hero, skill));
    EXPECT_EQ(hero.peso, 880) << "neither twice, nor too early, nor of another class";
}

INSTANTIATE_TEST_SUITE_P(BothLanguages, ServerQuests, testing::Values(0, 1));

}  // namespace
