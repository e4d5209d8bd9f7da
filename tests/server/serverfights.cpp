// The server's side of fights, as two clients see it.
#include <gtest/gtest.h>

#include "server/core/Accounts.h"
#include "server/net/Opcodes.h"
#include "tests/support/RawClient.h"

namespace {

using namespace server;

// A new swordman on Gorse Field, at the home of its first boar.
struct Rival : RawClient {
    static constexpr int slash = 21;

    // Walks out through the village's first exit, confirms the new map and steps onto the spot
    // named in the first monster message, so that later strikes find the boar in reach.
    Rival(Server& server, const std::string& name) : RawClient(server, 1) {
        const auto village = play(*this, name);
        send(OBJ_MOVE, payload(S(village.exits.at(0).first), S(village.exits.at(0).second)));
        const auto field = readMap(await(CHANGE_MAP));
        exit = field.exits.at(0);
        send(CHANGE_MAP, payload(S(field.map), B(0)));
        auto boar = await(MONSTER_INFO);
        boar.readInt();
        send(OBJ_MOVE, payload(boar.readInt()));
        // The answer to a change of flag carries the hero's number, so setting -1, under which
        // Ann's blows do not touch Bob, is also how the number is learnt.
        id = raise(-1);
    }
    // Returns the hero's number.
    int raise(int flag) {
        send(PK, payload(B(flag), B(0)));
        return await(PK).readShort();
    }
    // Category 1 strikes a monster and 0 a hero. The target is named twice, so a server that
    // struck once per name would be caught.
    void strike(int category, int target, int skill = slash) {
        send(PLAYER_FIRE, payload(S(skill), B(category), B(2), S(target), S(target)));
    }
    // Returns the hit points that each target has left after the next attack of a hero.
    std::vector<int> sees() {
        // Attacks whose first byte after the number is not 0 are passed over. Behind each target's
        // points comes a count of 6-byte records, so a count of 2 skips 12 bytes. An attack that
        // hit nobody gives an empty list.
        for (;;) {
            auto in = await(FIRE_NEW);
            in.readShort();
            if (in.readByte() != 0) continue;
            in.readBytes(10);
            std::vector<int> left(size_t(in.readByte()));
            for (auto& hp : left) {
                in.readBytes(11);
                hp = in.readInt();
                in.readBytes(6 * in.readByte());
            }
            return left;
        }
    }

    int id = 0;
    std::pair<int, int> exit;
};

struct ServerFights : testing::Test {
    static Options quick() {
        auto options = optionsFor("");
        options.worldSpeed = 3;
        return options;
    }
    // Ann strikes, but the result is read from Bob's connection, so the tests judge what an
    // onlooker is told.
    std::vector<int> blow(int category, int target) {
        ann.strike(category, target);
        return bob.sees();
    }

    // Stands before the two clients because they are built with a reference to it and must be gone
    // before it is.
    Server server{quick()};
    Rival ann{server, "Ann"}, bob{server, "Bob"};
};

TEST_F(ServerFights, OthersSeeTheKillButTheLootIsTheKillers) {
    for (int hp = 150; hp > 0;) {
        const auto left = blow(1, 0);
        ASSERT_EQ(left.size(), 1u) << "naming a target twice strikes it once";
        EXPECT_LE(left[0], hp);
        hp = left[0];
    }
    auto loot = bob.await(ITEM_DROP);
    loot.readByte();
    const auto coins = payload(loot.readShort(), B(4));
    bob.send(GET_ITEM_MAP, coins);
    // Waiting for this answer gives the server time to deal with Bob's request before Ann's is
    // sent. Otherwise her success might just mean that she came first.
    bob.raise(-1);
    ann.send(GET_ITEM_MAP, coins);
    auto taken = bob.await(GET_ITEM_MAP);
    taken.readBytes(3);
    EXPECT_EQ(taken.readShort(), ann.id);
    EXPECT_EQ(bob.await(MONSTER_NONE_FOCUS).readShort(), 0) << "the boar returns";
}

TEST_F(ServerFights, AKillCountsOnceHoweverSoonTheHeroLeaves) {
    const auto experienceOf = [](const Hero& hero) { return hero.number("experience"); };
    const auto& annsHero = *server.hero("Ann");
    const auto& bobsHero = *server.hero("Bob");
    while (blow(1, 0).at(0) > 0) {
    }
    ann.send(OBJ_MOVE, payload(S(ann.exit.first), S(ann.exit.second)));
    const auto gained = experienceOf(annsHero);
    EXPECT_GT(gained, 0);

    bob.await(MONSTER_NONE_FOCUS);
    EXPECT_EQ(experienceOf(annsHero), gained);
    // Bob's total must equal one kill, so Ann's boar brought him nothing, and logging in again at
    // once neither loses nor doubles his own.
    do bob.strike(1, 0);
    while (bob.sees().at(0) > 0);
    login(bob, "", "", 1);
    EXPECT_EQ(experienceOf(bobsHero), gained);
}

TEST_F(ServerFights, NoExitTakesTheDeadAndWhoLivesIsTold) {
    ann.raise(0);
    while (blow(0, bob.id).at(0) > 0) {
    }
    // The second request is a marker that is answered whether or not the exit works. If its answer
    // comes before a change of map, the hero has stayed, and the test need not wait for a message
    // that never comes.
    const auto stays = [&](int x, int y) {
        bob.send(OBJ_MOVE, payload(S(x), S(y)));
        bob.send(UPDATE_PK_POINT);
        for (;;) {
            const int opcode = bob.receive().first;
            if (opcode == CHANGE_MAP || opcode == CHANGE_MAP_NON_DATA) return false;
            if (opcode == UPDATE_PK_POINT) return true;
        }
    };
    const auto [x, y] = bob.exit;
    EXPECT_TRUE(stays(x, y));
    bob.send(PLAYER_REVICE, payload(B(1)));
    bob.await(DIALOG_SERVER);
    bob.send(DIALOG_SERVER, payload(S(100), B(0)));
    bob.await(PLAYER_REVICE);
    // A client that asks to revive a hero who is alive learns that he is.
    bob.send(PLAYER_REVICE, payload(B(0)));
    auto points = bob.await(UPDATE_MP_HP_NEW);
    points.readBytes(7);
    EXPECT_GT(points.readInt(), 0);
    EXPECT_FALSE(stays(x, y));
}

TEST_F(ServerFights, HeroesHurtEachOtherOnlyUnderAFlag) {
    EXPECT_TRUE(blow(0, bob.id).empty());
    ann.raise(0);
    EXPECT_EQ(blow(0, bob.id).size(), 1u);
}

}  // namespace
