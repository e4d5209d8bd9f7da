// The local server's world as a bare client sees it: ways, neighbours and weather.
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <set>
#include <sstream>
#include <vector>

#include "server/core/Accounts.h"
#include "server/core/Data.h"
#include "tests/support/RawClient.h"
#include "tests/support/Wire.h"

namespace {

// Options for a world that runs at the given speed. The crossings run at 200 and the neighbours at
// 100, while the tests that need no haste pass 1.
server::Options hurried(int worldSpeed) {
    auto options = optionsFor("");
    options.worldSpeed = worldSpeed;
    return options;
}

// A client that remembers the maps, and leaves them by the names of the next ones.
struct Traveller : RawClient {
    using RawClient::RawClient;
    // A map that arrives as a bare number adds nothing here, so leaving one relies on an earlier
    // visit that brought its data.
    std::map<int, ReceivedMap> atlas;  // maps that came with their data
    int here = 0;

    void begin(const std::string& name) {
        const auto first = play(*this, name);
        atlas[here = first.map] = first;
    }
    // Loads the map that comes next and tells the server so. Returns true when the map came without its data, because
    // the client has them already.
    bool enter() {
        // Other messages may arrive before the map. They are dropped here, so a test that needs
        // one of them must await it before calling this.
        auto [opcode, in] = receive();
        while (opcode != 0 && opcode != 35) std::tie(opcode, in) = receive();
        if (opcode == 0) {
            const auto map = readMap(in);
            atlas[here = map.map] = map;
        } else {
            here = in.readShort();
        }
        // The server waits for this answer before it treats the hero as arrived. Reading on to
        // message 16 keeps the next step from starting halfway through the change of maps.
        send(0, payload(S(here), B(0)));
        await(16);
        return opcode == 35;
    }
    // Walks onto the exit whose destination has the given name and loads what follows.
    // Destinations and exits are parallel lists, so the index found in one picks the position in
    // the other. An unknown name gives the index past the end, and at() throws instead of walking
    // somewhere else.
    bool leaveFor(const std::string& next) {
        const auto& map = atlas.at(here);
        const auto way = std::find(map.destinations.begin(), map.destinations.end(), next) - map.destinations.begin();
        send(1, payload(S(map.exits.at(size_t(way)).first), S(map.exits.at(size_t(way)).second)));
        return enter();
    }
};

// Reads a whole file as raw bytes. A file that can't be opened gives empty bytes, which then match
// no picture received. Paths are relative, so the tests have to run from the directory that holds
// build and server.
Bytes file(const std::string& path) {
    std::ifstream in(path, std::ios::binary);
    return Bytes(std::istreambuf_iterator<char>(in), {});
}

// Waits for a row of arrows, and returns the arrows that its pictures show.
std::vector<int> readRow(RawClient& client, int kind) {
    auto in = client.await(-72);
    EXPECT_EQ(in.readByte(), kind);
    std::vector<int> keys;
    for (int n = in.readByte(); n > 0; n--) {
        const auto png = in.readBytes(in.readInt());
        // The arrow is known only by its picture: its bytes are compared with key0.png to
        // key3.png. The search stops at 4 when none matches, a value that stands for no arrow.
        int key = 0;
        while (key < 4 && png != file("build/res/x2/crossing/key" + std::to_string(key) + ".png")) key++;
        keys.push_back(key);
    }
    EXPECT_GE(keys.size(), 4u);
    EXPECT_GE(in.readInt(), 3000);
    // Nothing may be left over, or the layout read here differs from the one the server writes.
    EXPECT_EQ(in.available(), 0);
    return keys;
}

// Each crossing is tried twice, first with wrong arrows and then with the right ones. The order
// matters: failing leads back to the harbour, where the same captain can be asked again, while
// success moves the client on to where the next crossing begins.
TEST(ServerWorld, LeadsFromTheFirstMapOverEachCrossing) {
    server::Server server(hurried(200));
    Traveller client(server, 1);
    client.begin("Ann");
    for (const char* next : {"Gorse Field", "Wreck Beach", "Kettle Harbour"}) EXPECT_FALSE(client.leaveFor(next));

    // `captain` sails to the map `to`. `row` is the type of the messages with a row of arrows, `key` that of the
    // answers to an arrow.
    const struct {
        int captain, kind, row, key, to;
    } crossings[] = {{-14, 5, 0, 0, 49}, {-15, 8, 3, 3, 41}, {-16, 12, 3, 3, 33}};
    for (const auto& crossing : crossings) {
        const int home = client.here;
        for (const bool well : {false, true}) {
            SCOPED_TRACE(testing::Message() << "kind " << crossing.kind << (well ? ", well" : ", badly"));
            client.send(-19, payload(S(crossing.captain)));
            auto sea = client.await(0);
            const int id = sea.readShort();
            // Skips 24 bytes of the map's head, to reach the count of tiles and the kind of the
            // map. A sea is read by hand here because the test looks at fields in the middle of
            // the message.
            sea.readBytes(1 + 1 + 2 + 2 + 4 * 4);
            EXPECT_EQ(sea.readByte(), 0);  // no tiles
            EXPECT_EQ(sea.readByte(), crossing.kind);
            sea.readBytes(1 + 2 + 3);
            EXPECT_FALSE(sea.readUTF().empty());
            EXPECT_EQ(sea.available(), 0);
            // This answer comes before the client has even confirmed the map. It must not count as
            // an answer to the first row, which is still expected in full below.
            if (crossing.kind == 5) client.send(-72, payload(B(0), B(10)));  // early: nothing has been asked yet
            client.send(0, payload(S(id), B(0)));

            // Three rows passed make a crossing, and one row answered wrongly ends it. The wrong
            // answer is the next arrow round: for key 3 it is (3 + 1) % 4 = 0, so every answer in
            // that row is wrong.
            for (int row = 0; row < (well ? 3 : 1); row++)
                for (const int key : readRow(client, crossing.row))
                    client.send(-72, payload(B(crossing.key), B(well ? key : (key + 1) % 4)));
            // The verdict follows from the type of the row. For type 0 it is 2 when passed and 1
            // when failed, for type 3 it is 5 and 4.
            EXPECT_EQ(client.await(-72).readByte(), crossing.row + (well ? 2 : 1));
            if (crossing.kind == 5 && !well) client.send(-72, payload(B(1), B(0)));  // the wreck is out of sight
            // A new shore comes with its data, the old one from the cache.
            EXPECT_EQ(client.enter(), !well);
            EXPECT_EQ(client.here, well ? crossing.to : home);
        }
        // Only the first crossing ends at 49. From there the client goes back to Kettle Harbour,
        // where the second captain is asked. The third crossing starts right from 41, where the
        // second one ends.
        if (client.here != 49) continue;
        client.leaveFor("Teapot Sound");
        // The harbour's data came at the start of the test, so now the server sends just its
        // number.
        EXPECT_TRUE(client.leaveFor("Kettle Harbour"));
    }
}

TEST(ServerWorld, AMenuNamesAllThatAWorkshopTakes) {
    server::Server server(hurried(1));
    Traveller client(server, 1);
    client.begin("Ann");
    for (const char* next : {"Gorse Field", "Wreck Beach", "Kettle Harbour"}) client.leaveFor(next);
    std::set<std::string> captions;
    // The captions of both smiths go into one set, so the test doesn't depend on which of them
    // offers which work.
    for (const int smith : {-93, -94}) {
        client.send(Op::SHOP_NPC, payload(S(smith)));
        auto in = client.await(Op::DYNAMIC_MENU);
        in.readBytes(4);
        in.readUTF();
        for (int n = in.readByte(); n > 0; n--) captions.insert(in.readUTF());
    }
    for (const char* caption :
         {"Combine Equipment (200 peso, 2 Iron Ingot)", "Increase Power Boost Points (60 peso)",
          "Heart surgery (200 peso, 1 Everlasting Ice)", "Upgrade Relic (100 peso, 2 Old Coin Piece)"})
        EXPECT_TRUE(captions.contains(caption)) << caption;
}

TEST(ServerWorld, AWorkshopTakesNothingForWhatFindsNoRoom) {
    constexpr int diamond = 44, bestDiamond = 49, superStones = 13, putFirst = 28, putSecond = 29, press = 26,
                  refused = 3;
    server::Server server(hurried(1));
    Traveller client(server, 1);
    client.begin("Ann");
    // This refers to the server's own hero, so the test can fill his bag and purse directly
    // instead of earning everything through messages.
    auto& hero = *server.hero("Ann");
    // Sends one step of the work and returns the first byte of the reply. Each reply has to be
    // read, even if its value is ignored, or the next call would take it for its own.
    const auto answer = [&](int action, int stone) {
        client.send(Op::REBUILD_ITEM, payload(B(superStones), B(action), S(stone), B(4), S(1), S(0)));
        return client.await(Op::REBUILD_ITEM).readByte();
    };
    // Chance decides whether an attempt succeeds, so several are made.
    for (int attempt = 0; attempt < 18; attempt++) {
        const bool leavesRoom = attempt % 2;  // when the attempt succeeds, the last stone of a kind leaves its cell
        // All 42 cells are filled with copies of a worn item, then the first two are replaced by
        // the stones. No cell is free unless a stack is used up.
        hero.bag.assign(42, {.kind = hero.worn[0].kind});
        // On odd attempts the single stone can leave its cell to the result. On even ones 99 of
        // them keep the cell occupied, so the workshop has to refuse.
        hero.bag[0] = {.category = 4, .kind = bestDiamond, .count = leavesRoom ? 1 : 99};
        hero.bag[1] = {.category = 4, .kind = diamond, .count = 99};
        answer(putFirst, bestDiamond);
        answer(putSecond, diamond);
        // Set anew each time, as an accepted attempt takes all 500, whether it succeeds or not.
        hero.peso = 500;
        EXPECT_EQ(answer(press, 0) == refused, !leavesRoom);
        EXPECT_EQ(hero.peso, leavesRoom ? 0 : 500);
        // The bag stays exactly full after a refusal, a success or a failed attempt, so nothing is
        // lost and nothing is squeezed in.
        EXPECT_EQ(hero.bag.size(), 42);
    }
}

TEST(ServerWorld, TheLastBoxOrTicketLeavesItsCellToTheGift) {
    constexpr int box = 82, wishes = 443, shell = 441, turnForShell = 4, potion = 4;
    server::Server server(hurried(1));
    Traveller client(server, 1);
    client.begin("Ann");
    auto& hero = *server.hero("Ann");
    // Three ways to open something, each with its own opcode and request. As the opcodes differ,
    // the wait below can't be ended by the request of an earlier round.
    for (const auto& [kind, opcode, request] :
         {std::tuple{box, Op::USE_POTION, payload(S(box))},
          {wishes, Op::USE_ITEM_SELECT_ONE_ON_MORE, payload(S(wishes), B(potion), B(0))},
          {shell, Op::QUAY_OC_SEN, payload(B(turnForShell))}}) {
        // A full bag whose first cell holds a single box or ticket: the gift fits only if that one
        // is taken out first.
        hero.bag.assign(42, {.kind = hero.worn[0].kind});
        hero.bag[0] = {.category = potion, .kind = kind};
        client.send(opcode, request);
        while (server.requests(opcode).empty()) server.step(0);
        EXPECT_EQ(hero.bag.size(), 42);
        // Together with the size this proves the exchange: a refused gift would leave the old kind
        // here, and a lost one would leave 41 cells.
        EXPECT_NE(hero.bag[0].kind, kind);
    }
}

// A hero who has passed the last row of arrows lands on the far shore, even if the connection is lost before that.
TEST(ServerWorld, LandsWhoeverIsThroughACrossingAfterHisNextLogin) {
    auto options = hurried(1);
    options.samplePassword = "anchor12";
    server::Server server(options);
    // Goes all the way from the key to the first map and confirms it, then returns the hero's name
    // and the map he is on. The map tells where the server has kept him. Inside, ::login names the
    // helper from the support files, since this lambda hides it.
    const auto login = [](RawClient& client) {
        client.askForKey();
        ::login(client, "sample1", "anchor12");
        const auto hero = heroes(client.await(Op::LIST_CHAR)).at(0);
        client.send(Op::SELECT_CHAR, payload(S(hero.id), B(1), S(0)));
        const auto map = readMap(client.await(Op::CHANGE_MAP)).map;
        client.send(Op::CHANGE_MAP, payload(S(map), B(0)));
        return std::pair(hero.name, map);
    };
    // Each row holds the sea, the shore beyond it and the type of its rows of arrows.
    for (const auto& [sea, shore, kind] : {std::array{54, 49, 0}, {55, 41, 3}}) {
        RawClient sails(server, 1), comesBack(server, 1);
        // Puts the hero straight onto the sea, without a captain. The loop after it passes over
        // other maps, since the crossing must be confirmed for the sea itself.
        server.bring(login(sails).first, sea);
        while (sails.await(Op::CHANGE_MAP).readShort() != sea) continue;
        sails.send(Op::CHANGE_MAP, payload(S(sea), B(0)));
        for (int row = 0; row < 3; row++)
            for (const int key : readRow(sails, kind)) sails.send(Op::STRAIT, payload(B(kind), B(key)));
        // The client stops reading after the verdict and confirms no shore. The second login with
        // the same account must therefore find the hero landed already.
        EXPECT_EQ(sails.await(Op::STRAIT).readByte(), kind + 2);
        EXPECT_EQ(login(comesBack).second, shore);
    }
}

TEST(ServerWorld, KeepsThePlaceOfWhoeverWasInTheHuntersRoom) {
    server::Server server(hurried(1));
    Traveller client(server, 1);
    client.begin("Ann");
    // Moves the hero first, so the map that comes back can be checked against a place the client
    // chose.
    client.send(Op::OBJ_MOVE, payload(S(700), S(300)));
    client.send(Op::ROOM_WANTED, payload(B(-1)));
    auto map = client.await(Op::CHANGE_MAP_NON_DATA);
    EXPECT_EQ(map.readShort(), client.here);
    map.readBytes(2);
    EXPECT_EQ(map.readShort(), 700);
    EXPECT_EQ(map.readShort(), 300);
}

// Without its parts no ship is seen.
TEST(ServerWorld, TellsWhatTheShipsOfOthersAreMadeOf) {
    server::Server server(hurried(1));
    Traveller ann(server, 1), ben(server, 1);
    ann.begin("Ann");
    ben.begin("Ben");
    // Ben learns Ann's number from the first movement he receives, and asks about her ship by it.
    auto step = ben.await(Op::OBJ_MOVE);
    step.readByte();
    const int other = step.readShort();
    ben.send(Op::CHAR_INFO, payload(S(other)));
    auto ship = ben.await(Op::UPDATE_PART_BOAT);
    while (ship.readShort() != other) ship = ben.await(Op::UPDATE_PART_BOAT);
    ship.readByte();
    EXPECT_EQ(ship.readByte(), 4);
}

TEST(ServerWorld, NamesWhoStandsStillAgainToWhoWalks) {
    server::Server server(hurried(1));
    Traveller stands(server, 1), walks(server, 1);
    stands.begin("Ann");
    walks.begin("Ben");
    // Waits for a movement whose first byte is 0, passing over the others, and returns the number
    // of whoever it names.
    const auto named = [&] {
        auto in = walks.await(Op::OBJ_MOVE);
        while (in.readByte() != 0) in = walks.await(Op::OBJ_MOVE);
        return in.readShort();
    };
    const int ann = named();
    // Ann sends nothing after she has entered. Her second naming must therefore come from Ben's
    // step, not from one of her own.
    walks.send(Op::OBJ_MOVE, payload(S(700), S(300)));
    EXPECT_EQ(named(), ann);
}

TEST(ServerWorld, HasNeighboursWhoWalkTalkAndLeave) {
    auto options = hurried(100);
    options.neighbours = true;
    server::Server server(options);
    Traveller client(server, 1);
    client.begin("Ann");
    std::map<int, std::vector<std::pair<int, int>>> steps;
    std::set<std::string> names, looks;
    const auto inhabitants = server::Data::read("server/world/inhabitants.json");
    int said = 0, gone = 0;
    // Chance drives the neighbours, so the test reads on until enough has happened: four numbers
    // met, three names, three remarks and three departures.
    while (steps.size() < 4 || names.size() < 3 || said < 3 || gone < 3) {
        auto [opcode, in] = client.receive();
        if (opcode == 1) {
            in.readByte();
            const int id = in.readShort();
            const int x = in.readShort();
            const int y = in.readShort();
            // An empty path means that this neighbour has just appeared, for the first time or
            // after leaving. That is the moment to ask for the name and to check the distance: 48
            // across and 24 down add up to 72, which is just far enough from Ann.
            if (steps[id].empty()) {
                client.send(-5, payload(S(id)));
                EXPECT_GE(std::abs(x - client.atlas[1].x) + std::abs(y - client.atlas[1].y), 3 * 24) << "covers Ann";
            }
            steps[id].emplace_back(x, y);
        } else if (opcode == -5) {
            in.readBytes(8);
            names.insert(in.readUTF());
        } else if (opcode == 19) {
            const auto all = in.readBytes(in.available());
            // The first three bytes are left out, so that the set compares what follows them.
            looks.insert(std::string(all.begin() + 3, all.end()));
        } else if (opcode == 17) {
            // Positions become cells of 24 below. Being three cells away in one direction is
            // enough, and a speaker whose place isn't known passes.
            const auto& places = steps[in.readShort()];
            in.readByte();
            said += !in.readUTF().empty();
            // Nobody talks right in front of the village's people.
            for (const auto& person : inhabitants["1"]["people"])
                EXPECT_TRUE(places.empty() || std::abs(places.back().first / 24 - person["x"]) >= 3 ||
                            std::abs(places.back().second / 24 - person["y"]) >= 3)
                    << person["name"].text(1);
        } else if (opcode == 3) {
            const int id = in.readShort();
            EXPECT_TRUE(steps.count(id));
            // The path is emptied but the number stays known. If the neighbour comes back
            // elsewhere, the jump isn't measured as a step.
            steps[id].clear();
            gone++;
        }
    }
    EXPECT_GE(looks.size(), 3u);
    // Neighbours report short steps, as clients show them walking in a straight line from place to place.
    for (const auto& [_, places] : steps)
        for (size_t i = 1; i < places.size(); i++) {
            // The distance is the sum across and down, at most 72 from one report to the next. A
            // path emptied by a departure has nothing left to compare.
            const int far =
                std::abs(places[i].first - places[i - 1].first) + std::abs(places[i].second - places[i - 1].second);
            EXPECT_LE(far, 3 * 24) << i;
        }
}

TEST(ServerWorld, NobodyWearsBootsOnTheHead) {
    // Maps each piece of equipment to the slot it belongs in. In the lists below the position in
    // worn is the slot, and a negative number means that nothing is worn there.
    std::map<int, int> slots;
    for (const auto& item : server::Data::read("server/world/equipment.json"))
        slots[int(item["id"])] = int(item["slot"]);
    for (const char* people : {"classes", "neighbours"})
        for (const auto& somebody : server::Data::read(std::string("server/world/") + people + ".json"))
            if (const auto* worn = somebody.find("worn"))
                for (int slot = 0; slot < worn->size(); slot++)
                    if (const int id = int((*worn)[slot]); id >= 0) {
                        // An id that the equipment doesn't have makes at() throw, so a mistyped
                        // one fails the test too.
                        EXPECT_EQ(slots.at(id), slot) << people << ' ' << id;
                    }
}

TEST(ServerWorld, ChangesItsSkyAtAWord) {
    server::Server server(hurried(1));
    RawClient client(server);
    const auto map = play(client, "Ann");
    // Commands travel as ordinary chat. The server acts on a line that fits a command exactly and
    // passes other lines on to the players nearby.
    client.send(17, payload("weather 8 4"));
    auto weather = client.await(-47);
    EXPECT_EQ(weather.readByte(), 8);
    EXPECT_EQ(weather.readByte(), 4);
    client.send(17, payload("sky 12"));
    auto area = client.await(21);
    area.readBytes(2);
    EXPECT_EQ(area.readShort(), map.x);
    area.readBytes(2 + 4 * 4);
    EXPECT_EQ(area.readByte(), 12);
    EXPECT_GT(area.readShort(), 0);
    EXPECT_EQ(area.available(), 0);
    client.send(17, payload("show TIME_SHOW 2"));
    auto time = client.await(-73);
    EXPECT_EQ(time.readByte(), 1);
    EXPECT_EQ(time.available(), 8);

    RawClient friendly(server);
    play(friendly, "Bob");
    // Each line begins like a command but doesn't fit one: a word where a number belongs, no
    // number at all, or more text after it. Bob must hear them unchanged, down to the space at the
    // end of "sky ".
    for (const std::string line : {"weather is nice today", "sky is blue", "sky ", "show TRADE to Bob", "sky 1 or 2"}) {
        client.send(17, payload(line));
        auto heard = friendly.await(17);
        heard.readBytes(3);
        EXPECT_EQ(heard.readUTF(), line);
    }
}

// A world of two maps, written here: a quay, and an exit that asks first.
TEST(ServerWorld, HasShipsAtTheQuayAndMonstersThatSpreadOut) {
    Folder folder;
    // The test changes a copy, so the world that the other tests load stays as it is.
    std::filesystem::copy("server/world", folder.path, std::filesystem::copy_options::recursive);
    const auto write = [&](const char* name, const std::string& text) {
        std::ofstream(folder.path + "/" + name) << text;
    };
    // One row of 20 cells. Six of them make each map, and the exits below lie at its right and
    // left edges.
    const std::string row = "\"....................\"";
    const std::string rows = "\"rows\": [" + row + "," + row + "," + row + "," + row + "," + row + "," + row + "]}";
    write("maps-test.json",
          R"([{"id": 70, "name": "Quay", "tiles": 0, "sky": [3, -1, 0], "start": [10, 3],
               "exits": [{"x": 19, "y": 2, "to": 71, "ship": 2}, {"x": 0, "y": 4, "to": 71, "asks": 1}], )" +
              rows + R"(, {"id": 71, "name": "Island", "tiles": 0, "sky": [3, -1, 0], "start": [10, 3], )" + rows +
              "]");
    write("inhabitants.json", R"({"70": {"monsters": [{"kind": 2, "count": 5}]}})");
    write("quests.json", "[]");  // nobody in this world gives quests
    std::stringstream rules;
    rules << std::ifstream("server/world/rules.json").rdbuf();
    auto changed = rules.str();
    // Both texts are matched by the length 8 of the old one. New heroes then start on the quay. If
    // the rules no longer hold this text, replace throws, and the test doesn't run on the wrong
    // map.
    changed.replace(changed.find("\"map\": 1"), 8, "\"map\": 70");
    write("rules.json", changed);
    auto options = optionsFor("");
    options.world = folder.path;
    server::Server server(options);
    RawClient client(server);
    client.askForKey();
    client.send(-7, payload(B(13)));
    auto routes = client.await(-7);
    EXPECT_EQ(routes.readByte(), 13);
    std::set<std::vector<int>> quays;
    for (int n = routes.readByte(); n > 0; n--) {
        std::vector<int> quay;
        for (int i = 0; i < 6; i++) quay.push_back(routes.readShort());
        quays.insert(quay);
    }
    // The position is the middle of the exit's cell: 19 * 24 + 12 = 468 across and 2 * 24 + 12 =
    // 60 down. The exit that asks has no ship, and isn't looked for here.
    EXPECT_TRUE(quays.count({70, 71, 2, 19 * 24 + 12, 2 * 24 + 12, -2}));

    login(client, "", "", 1);
    // The first list has to be read before the hero is made, or the await below would return it
    // instead of the one that holds Ann.
    client.await(-4);
    client.send(-8, payload("Ann", B(2), S(0), S(24)));
    const auto hero = heroes(client.await(-4)).at(0);
    client.send(-9, payload(S(hero.id), B(1), S(0)));
    client.send(0, payload(S(70), B(0)));
    auto ships = client.await(-56);
    EXPECT_EQ(ships.readByte(), 1);
    EXPECT_EQ(ships.readShort(), hero.id);
    std::set<std::pair<int, int>> places;
    for (int i = 0; i < 5; i++) {
        auto monster = client.await(4);
        EXPECT_EQ(monster.readShort(), i);
        EXPECT_EQ(monster.readShort(), 2);
        // Read into a variable first, because C++ doesn't fix the order in which the arguments of
        // one call are evaluated, and x comes before y in the message.
        const int x = monster.readShort();
        places.emplace(x, monster.readShort());
    }
    // A set drops equal pairs, so five entries mean that no two monsters share a place.
    EXPECT_EQ(places.size(), 5u);

    // The middle of column 0, row 4, is (12, 108), the exit that asks. The server first sends its
    // question as message 30, and the map changes once the client has answered with the same
    // opcode.
    client.send(1, payload(S(12), S(4 * 24 + 12)));
    client.await(30);
    client.send(30);
    EXPECT_EQ(client.await(0).readShort(), 71);
}

// The client's own table says which messages it reads.
TEST(ServerWorld, HasASmallExampleOfEveryMessage) {
    std::set<int> shown;
    for (const auto& example : server::examples()) {
        EXPECT_LE(example.payload.size(), 300u) << example.name;
        shown.insert(example.opcode);
    }
    std::ifstream table("src/net/opcodes.inc");
    int readers = 0;
    for (std::string line; std::getline(table, line);) {
        int opcode = 0;
        // Skips lines that aren't entries, and entries with nullptr, which have no reader and so
        // need no example.
        if (std::sscanf(line.c_str(), "OPCODE( %d", &opcode) != 1 || line.find("nullptr") != std::string::npos)
            continue;
        EXPECT_TRUE(shown.count(opcode)) << line;
        readers++;
    }
    // Guards against an empty check: if the table can't be opened or its format changes, the loop
    // finds no readers and would otherwise pass.
    EXPECT_GT(readers, 100);
}

}  // namespace
