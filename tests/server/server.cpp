// The local server as a bare client sees it: connections, accounts and heroes.
#include <gtest/gtest.h>
#include <sys/resource.h>

#include <array>
#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>
#include <optional>
#include <set>
#include <tuple>

#include "server/core/Accounts.h"
#include "server/core/Clock.h"
#include "server/events/EventFeature.h"
#include "tests/support/RawClient.h"

namespace {

// A count byte, then pairs of a one-byte number and a value, which takes four bytes if wide and
// two otherwise. The values are dropped: what matters to the callers is that the reader ends up in
// the right place.
void readPairs(myReader& in, bool wide) {
    for (int n = in.readByte(); n > 0; n--) {
        in.readByte();
        if (wide)
            in.readInt();
        else
            in.readShort();
    }
}

// Steps over one piece of equipment field by field. Only the name is checked; a wrong length
// anywhere would show in the caller, which expects no bytes to be left over.
void readEquipment(myReader& in) {
    in.readShort();
    EXPECT_FALSE(in.readUTF().empty());
    in.readBytes(1 + 1 + 2 + 2 + 5 + 4 + 2 + 2);
    readPairs(in, false);
    readPairs(in, false);
    in.readByte();
    for (int n = in.readByte(); n > 0; n--) in.readShort();
}

// Reads the skills, the hero and his belongings by their layouts. The check that nothing remains
// after the last field is what catches a field too many, while one too few makes a later read go
// wrong.
TEST(Server, SendsTheWholeHero) {
    server::Server server(optionsFor(""));
    RawClient client(server);
    play(client, "Ann");
    client.send(-7, payload(B(3)));
    auto skills = client.await(-7);
    skills.readByte();
    for (int n = skills.readByte(); n > 0; n--) {
        skills.readBytes(2 + 2 + 2 + 1 + 1);
        EXPECT_FALSE(skills.readUTF().empty());
        skills.readBytes(2 + 2 + 1 + 2 + 4 + 2 + 4 + 1);
        skills.readUTF();
        skills.readBytes(1 + 2 + 1);
        readPairs(skills, false);
        // The four bytes are there only when the byte before them is above 0.
        if (skills.readByte() > 0) skills.readInt();
        skills.readBytes(2);
    }
    EXPECT_EQ(skills.available(), 0);

    RawClient second(server);
    second.askForKey();
    login(second, "", "", 1);
    second.send(-8, payload("Bob", B(1), S(0), S(1)));
    // The first list answers the login and does not have Bob yet. The second answers the making of
    // the hero.
    second.await(-4);
    const auto bob = heroes(second.await(-4)).at(0);
    second.send(-9, payload(S(bob.id), B(1), S(0)));
    auto hero = second.await(-10);
    hero.readShort();
    EXPECT_EQ(hero.readUTF(), "Bob");
    hero.readBytes(4 * 4 + 4 * 2 + 4 + 1 + 4 + 2 + 4);
    for (int n = hero.readByte(); n > 0; n--) {
        EXPECT_FALSE(hero.readUTF().empty());
        hero.readInt();
        readPairs(hero, true);
    }
    hero.readShort();
    hero.readBytes(2 * hero.readByte());
    readPairs(hero, true);
    EXPECT_EQ(hero.available(), 0);

    int potions = 0;
    auto [opcode, in] = second.receive();
    // Between the hero and what he wears only his belongings may come, as messages of opcode -12.
    // The loop stops at 19 and leaves that message in the reader for the checks below.
    for (; opcode != 19; std::tie(opcode, in) = second.receive()) {
        ASSERT_EQ(opcode, -12);
        const int action = in.readByte();
        const int category = in.readByte();
        // The action decides what follows: 3 has a fixed block of 32 bytes, 6 a single short, and
        // 0 a list whose entries take three bytes in category 7 and four in the others. After any
        // other action the message has to end.
        if (action == 3) in.readBytes(8 + 4 + 2 + 2 + 4 + 3 * 4);
        if (action == 6) in.readShort();
        if (action == 0)
            for (int n = in.readByte(); n > 0; n--) {
                in.readBytes(category == 7 ? 3 : 4);
                // Adds one per entry of category 4, so this counts kinds of potion and not how
                // many he has of each.
                potions += category == 4;
            }
        EXPECT_EQ(in.available(), 0);
    }
    EXPECT_EQ(potions, 2);
    // What the hero wears: each thing with its body part.
    in.readBytes(2 + 1 + 2 + 2);
    std::vector<int> parts;
    for (int n = in.readByte(); n > 0; n--) {
        // A 1 announces a piece of equipment. The body part follows whether the place is filled or
        // not, so it is read outside the condition. Of the eight places the fourth and the sixth
        // have a part other than -1.
        if (in.readByte() == 1) readEquipment(in);
        parts.push_back(in.readShort());
    }
    EXPECT_EQ(in.available(), 0);
    EXPECT_EQ(parts, (std::vector{-1, -1, -1, 3, -1, 4, -1, -1}));
    second.await(0);
}

// Each case gives a request's bytes and the line that describes it. Names, passwords and tags of a
// login appear as ***, so that they do not get into a log. Control characters in a text become
// blanks, or a player could start a line of his own with a line break.
TEST(Server, TakesRequestsApart) {
    // Many layouts depend on what they have read so far: BUY_ITEM_POTION has a category for shop
    // 116 but none for shop 3, and TRADE ends after action 4. The last two cases show how a
    // payload too short or too long is reported, after the fields that could be read.
    const struct {
        int opcode;
        myWriter payload;
        const char* line;
    } cases[] = {
        {-2, payload(B(0), "wev", "secret", B(1), "1.2.9", B(2), B(-1), "", "tag"),
         "LOGIN type=0 user=*** pass=*** zoom=1 version=\"1.2.9\" device=2 index=-1 extra=\"\" tag=***"},
        {-103, payload("a", ""), "REGISTER_NEW text=*** text=\"\""},
        {-33, payload(B(1), B(8), S(2), B(1), B(2)), "SAVE_RMS type=1 id=8 data=2 bytes"},
        {-33, payload(B(0), B(8)), "SAVE_RMS type=0 id=8"},
        {-18, payload(B(116), S(1), S(2), B(4)), "BUY_ITEM_POTION shop=116 id=1 num=2 cat=4"},
        {-18, payload(B(3), S(1), S(2)), "BUY_ITEM_POTION shop=3 id=1 num=2"},
        {-49, payload(B(1), S(7), B(3), 9), "TRADE action=1 id=7 cat=3 num=9"},
        {-49, payload(B(4)), "TRADE action=4"},
        {-52, payload(B(6), B(1), B(3)), "CLAN type=6 rank=1 id=3"},
        {-52, payload(B(7), "ann", 42), "CLAN type=7 text=\"ann\" id=42"},
        {-52, payload(B(7), "ann\nserver: #2\x7f", 42), "CLAN type=7 text=\"ann server: #2 \" id=42"},
        {-108, payload(B(2)), "SUDO type=2"},
        {-108, payload(B(2), "ann", B(0)), "SUDO type=2 text=\"ann\" rank=0"},
        {2, payload(S(1), B(1), B(2), S(5), S(6)), "PLAYER_FIRE skill=1 cat=1 n=2 id=5 id=6"},
        {46, payload(S(5), S(6)), "CHECK_PLAYER_IN_MAP id=5 id=6"},
        {46, payload(), "CHECK_PLAYER_IN_MAP"},
        {80, payload(B(0), B(1), 500, B(2), B(1)), "EVENT type=0 action=1 stake=500 side=2 all=1"},
        {80, payload(B(1), B(1), B(2)), "EVENT type=1 action=1 status=2"},
        {81, payload(B(6), S(9), B(1), S(4)), "UPGRADE_SKIN type=6 item=9 n=1 id=4"},
        {1, payload(S(1), B(1)), "OBJ_MOVE x=1  [ends inside y]"},
        {1, payload(S(1), S(1), B(0)), "OBJ_MOVE x=1 y=1  [1 bytes too many]"},
    };
    for (const auto& c : cases) EXPECT_EQ(server::decode(c.opcode, c.payload.getData()).line(), c.line);
}

TEST(Server, ABadConnectionEndsAlone) {
    server::Server server(optionsFor(""));
    RawClient good(server);
    good.askForKey();
    RawClient stranger(server);
    stranger.sendRaw({1, 2, 3});
    EXPECT_TRUE(stranger.isClosed());
    RawClient garbled(server);
    garbled.askForKey();
    garbled.send(127);
    EXPECT_TRUE(garbled.isClosed());
    {
        // The client goes out of scope with its frame unfinished, so the server meets the end of a
        // connection in the middle of reading.
        RawClient cut(server);
        cut.askForKey();
        cut.sendRaw({1, 2});  // a frame that never ends
    }
    // A request that does not fit its layout is ignored, and a frame of the greatest length does no harm.
    good.send(-7);
    good.send(17, payload(Bytes(0xFFFF)));
    good.send(-7, payload(B(8)));
    // The first answer to arrive is for table 8, so neither of the two requests before it was
    // answered.
    EXPECT_EQ(good.receive().second.readByte(), 8);
    // The request that did not fit is recorded all the same, with the field at which its bytes ran
    // out.
    EXPECT_EQ(server.requests(-7).at(0).fault, "ends inside kind");
}

TEST(Server, GoesOnAcceptingWhenFilesHaveRunOut) {
    server::Server server(optionsFor(""));
    RawClient early(server);
    rlimit usual{};
    getrlimit(RLIMIT_NOFILE, &usual);
    // With a soft limit of 0 the process can open no further descriptor, but those already open
    // keep working. The hard limit has to stay as it was, because an ordinary process could not
    // raise it again.
    const rlimit none{0, usual.rlim_max};
    setrlimit(RLIMIT_NOFILE, &none);
    server.step(500);
    // This must come before the next client, whose socket takes a descriptor from this same
    // process.
    setrlimit(RLIMIT_NOFILE, &usual);
    RawClient late(server);
    EXPECT_NO_THROW(early.askForKey());
    EXPECT_NO_THROW(late.askForKey());
}

TEST(Server, KeepsAndRelaysOnlySoMuchOfOneClient) {
    server::Server server(optionsFor(""));
    RawClient ann(server), bob(server);
    play(ann, "Ann");
    play(bob, "Bob");
    // Together these lines are about 9.6 million bytes. The server may hold fewer than half of the
    // 300 requests.
    for (int i = 0; i < 300; i++) ann.send(17, payload(std::string(32000, 'a')));
    server.step(1000);
    EXPECT_LT(server.requests(17).size(), 150u);
    // Short lines sent faster than anybody would talk. Bob may hear fewer than 50 lines, although
    // 200 are sent.
    for (int i = 0; i < 200; i++) ann.send(17, payload("again"));
    server.step(1000);
    // This line marks the end for the loop below, so it must be relayed itself. That is why a
    // second passes first.
    ann.send(17, payload("over"));
    std::vector<std::string> heard;
    while (heard.empty() || heard.back() != "over") {
        auto line = bob.await(17);
        line.readBytes(3);
        heard.push_back(line.readUTF());
    }
    // The first line Bob hears is a short one, so none of the long lines was passed on to him.
    EXPECT_EQ(heard.front(), "again");
    EXPECT_LT(heard.size(), 50u);

    for (int i = 0; i < 50; i++) login(ann, "", "", 1);
    // Answers to the first logins may still be waiting. They are read away, so that the next check
    // looks at the end of the connection.
    ann.readToEnd();
    EXPECT_TRUE(ann.isClosed()) << "one account after another";
}

TEST(Server, DoesNotHashOnePasswordAfterAnother) {
    server::Server server(optionsFor(""));
    RawClient guest(server), guesser(server);
    guest.askForKey();
    guest.send(-26, payload("guest", "anchor12"));
    guesser.askForKey();
    // The guesses run from anchor0 to anchor29 and pass the right password at i = 12. Even so the
    // connection has to be ended by the time they are through.
    for (int i = 0; i < 30; i++) login(guesser, "guest", "anchor" + std::to_string(i));
    guesser.readToEnd();
    EXPECT_TRUE(guesser.isClosed());
}

// Runs a shell command and returns the first line of its output, errors included, with its line
// break and at most 199 characters. Without output the result is an empty string, because the
// buffer starts zeroed. pclose waits until the command has ended, so a command that may run on
// needs a timeout of its own.
std::string firstLineOf(const std::string& command) {
    auto* const output = popen((command + " 2>&1").c_str(), "r");
    std::array<char, 200> line{};
    std::fgets(line.data(), line.size(), output);
    pclose(output);
    return line.data();
}

TEST(Server, ASwitchWithAWrongNumberNamesTheRightOnes) {
    const Folder folder;
    for (const auto& [command, limits] : {std::pair{"skerrow-server --port 70000", "from 0 to 65534"},
                                          {"skerrow-server --delay 5s", "from 0 to 3600000"},
                                          {"skerrow-server --haste 0", "from 1 to 300"},
                                          {"skerrow --server 127.0.0.1:70000", "from 1 to 65535"}}) {
        // Should a program accept its number after all and start, timeout ends it after 9 seconds
        // and the test fails instead of hanging.
        const auto line = firstLineOf("timeout 9 " + programs() + "/" + command + " --data " + folder.path);
        EXPECT_NE(line.find(limits), std::string::npos) << command << ": " << line;
    }
}

// Each connection to this server ends after 3 seconds. It must not end earlier because the process was stopped
// meanwhile, as by Ctrl-Z.
TEST(Server, LetsNoTimePassWhileItIsStopped) {
    const Folder folder;
    // The script takes the folder of the programs and that of the data. The port is the fifth word
    // of the server's first line, and \345 is the byte -27 in octal. The stop of 3.5 seconds is
    // longer than the 3 allowed, so a server that counted it would close at once. timeout returns
    // 124 when cat was still waiting, which means that the connection is open.
    std::ofstream(folder.path + "/script") << R"(
        coproc $1/skerrow-server --alone --port 0 --close-after 3000 --data $2 2>/dev/null
        read -r -u ${COPROC[0]} _ _ _ _ port _
        exec 3<>/dev/tcp/127.0.0.1/$port
        printf '\345\0\0' >&3  # asks for the session key
        head -c 3 <&3 >/dev/null
        kill -STOP $COPROC_PID; sleep 3.5; kill -CONT $COPROC_PID
        timeout 0.3 cat <&3 >/dev/null
        [ $? = 124 ] && echo open
        kill $COPROC_PID; wait)";  // it still stores what it knows
    EXPECT_EQ(firstLineOf("bash " + folder.path + "/script " + programs() + " " + folder.path), "open\n");
}

TEST(Server, WithoutAHomeItStoresNothingWhereItWasStarted) {
    const auto line = firstLineOf("env -u HOME -u XDG_DATA_HOME timeout 9 " + programs() + "/skerrow-server --port 0");
    EXPECT_NE(line.find("say --data DIR"), std::string::npos) << line;
}

// If the server started all the same, its next save would wipe the damaged file.
TEST(Server, RefusesToStartWhenItCannotReadAFile) {
    const Folder folder;
    { server::Accounts(folder.path).make("ann", ""); }
    // The account is the only thing stored so far, so the first entry of the folder is its file.
    // This has to be read before the other files appear.
    const auto account = std::filesystem::directory_iterator(folder.path)->path();
    // In turn: JSON cut off in the middle, a clan file without content, attributes of the wrong
    // type, a word where a number belongs, and a pair that lacks its second number.
    const std::pair<std::string, const char*> damaged[] = {
        {account, "{\"name\": \"ann\", \"pass"},
        {folder.path + "/clans.txt", ""},
        {folder.path + "/clans.txt", "[{\"name\": \"Gulls\", \"attributes\": [1]}]"},
        {folder.path + "/friends.txt", "1 2\n3 x\n"},
        {folder.path + "/crews.txt", "1 2\n3"},
    };
    for (const auto& [path, text] : damaged) {
        const auto whole = folder.path + "/whole";
        // The account's file is set aside and put back afterwards, since the later cases need a
        // sound account. The other files did not exist before and are just removed.
        if (path == account) std::filesystem::copy_file(path, whole);
        std::ofstream(path) << text;
        // This stays empty if the server starts, and then the search for the path below fails, as
        // it should.
        std::string why;
        try {
            server::Server server(optionsFor(folder.path));
        } catch (const std::exception& e) {
            why = e.what();
        }
        EXPECT_NE(why.find(path), std::string::npos) << path << ": " << why;
        std::ifstream in(path);
        // The damaged file must still hold exactly what was written, so that it can be repaired by
        // hand.
        EXPECT_EQ(std::string(std::istreambuf_iterator<char>(in), {}), text);
        std::filesystem::remove(path);
        if (path == account) std::filesystem::rename(whole, path);
    }
    // This server keeps the folder until the end of the test, and the second one must refuse to
    // share it.
    const server::Server only(optionsFor(folder.path));
    EXPECT_THROW(server::Server second(optionsFor(folder.path)), std::runtime_error)
        << "each would save over the other";
}

// A client that met such a hero would end the server for everybody.
TEST(Server, NamesTheFileOfAHeroWhoHasWhatIsNotInItsWorld) {
    using nlohmann::json;
    const Folder folder;
    {
        server::Accounts accounts(folder.path);
        const auto account = accounts.make("ann", "");
        account->heroes.push_back(std::make_shared<server::Hero>());
        accounts.save(*account);
    }
    const std::string path = std::filesystem::directory_iterator(folder.path)->path();
    std::ifstream in(path);
    const auto whole = json::parse(in);
    // Writes the account to its file and tries to start a server on it. The result is the message
    // of the failure, or nothing if the server started.
    const auto start = [&](const json& account) -> std::string {
        std::ofstream(path) << account;
        try {
            server::Server server(optionsFor(folder.path));
            return "";
        } catch (const std::exception& e) {
            return e.what();
        }
    };
    // The undamaged account has to start first. Otherwise the failures below could have another
    // cause than the damage.
    EXPECT_EQ(start(whole), "");
    // The names are paths inside the first hero: "worn/0/kind" becomes /heroes/0/worn/0/kind. The
    // values are of the wrong type, out of range, or numbers of things the world does not have.
    const std::pair<const char*, const char*> damages[] = {
        {"clazz", "0"},
        {"clazz", "99"},
        {"worn", "5"},
        {"worn", "[]"},
        {"worn/0/kind", "9999"},
        {"bag", "5"},
        {"bag", "[[4, 9999, 1]]"},
        {"chest", "[{\"category\": 3, \"kind\": 9999}]"},
        {"stall", "[{\"category\": 4, \"kind\": 1}]"},
        {"lists/pets", "[-1]"},
        {"lists/journey", "[-1, 9999]"},
    };
    for (const auto& [field, value] : damages) {
        // A fresh copy for each case, so that the damages do not add up and hide one another.
        auto account = whole;
        account[json::json_pointer("/heroes/0/" + std::string(field))] = json::parse(value);
        EXPECT_NE(start(account).find(path), std::string::npos) << field << " " << value;
    }
}

// The account is as a kill leaves it after the first of two steps: it has its new name, but still its old file.
TEST(Server, AnAccountThatWasBeingRenamedIsThereOnce) {
    const Folder folder;
    const auto files = [&] {
        std::set<std::filesystem::path> all;
        for (const auto& entry : std::filesystem::directory_iterator(folder.path)) all.insert(entry.path());
        return all;
    };
    std::filesystem::path before;
    {
        server::Accounts accounts(folder.path);
        const auto account = accounts.make("quick", "");
        account->heroes.push_back(std::make_shared<server::Hero>());
        account->heroes.back()->id = accounts.newHeroId(*account);
        accounts.save(*account);
        // The path of the old file has to be noted now, because the renaming below moves the
        // account to another one.
        before = *files().begin();
        accounts.rename(*account, "silver", "parrot");
    }
    ASSERT_EQ(files().size(), 1u);
    const auto after = *files().begin();
    // The renaming was carried out in full. Moving the file back to its old path gives the state
    // between the two steps: new name inside, old file outside.
    std::filesystem::rename(after, before);
    const server::Accounts accounts(folder.path);
    EXPECT_EQ(accounts.byName().size(), 1u);
    EXPECT_TRUE(accounts.open("silver", "parrot"));
    // Loading has completed the second step, so the file is again where the finished renaming had
    // put it.
    EXPECT_EQ(*files().begin(), after);
}

TEST(Server, SavesAHeroWhoIsStillPlaying) {
    const Home home;
    const auto folder = home.path + "/accounts";
    server::Server server(optionsFor(folder));
    RawClient ann(server);
    const auto village = play(ann, "Ann");
    ann.send(1, payload(S(village.x + 7), S(village.y)));
    // Ann stays connected during these five seconds. What is found in the folder afterwards was
    // therefore not saved because she left.
    server.step(5000);
    const server::Accounts stored(folder);
    EXPECT_EQ(stored.byName().begin()->second->heroes.at(0)->x, village.x + 7);
}

// Two servers use the same folder one after the other. The first has to be gone before its files
// are searched and the second one starts, hence the block around it.
TEST(Server, KeepsAccountsHeroesAndSettings) {
    Folder folder;
    int id = 0;
    {
        server::Server server(optionsFor(folder.path));
        // The 1 asks for English. Without it the texts come in Vietnamese, as in the tests further
        // down.
        RawClient client(server, 1);
        client.askForKey();
        client.send(-26, payload("Wev", "secret"));
        EXPECT_EQ(
            dialogText(client.await(-11)),
            "An account name is an e-mail address, a phone number, or 4 to 40 letters and digits, without accents.");
        client.send(-26, payload("Wev Vellomar", "secret"));
        client.await(-11);
        // Six blanks would be long enough, so this shows that length alone does not make a
        // password.
        client.send(-26, payload("WevVellomar", "      "));
        EXPECT_EQ(dialogText(client.await(-11)), "A password has 6 to 64 characters, not just blanks.");
        // The blank in front is dropped and the case of letters does not count: the next
        // registration, in small letters, finds the name taken, and a login with a blank at the
        // end works.
        client.send(-26, payload(" WevVellomar", "secret"));
        EXPECT_EQ(client.await(-26).readByte(), 0);
        client.send(-26, payload("wevvellomar", "another"));
        EXPECT_EQ(dialogText(client.await(-11)), "This account name is taken.");
        login(client, "wevvellomar", "another");
        EXPECT_EQ(dialogText(client.await(-11)), "Wrong account name or password.");

        login(client, "wevvellomar ", "secret");
        EXPECT_TRUE(heroes(client.await(-4)).empty());
        client.send(-8, payload("Wev", B(9), S(0), S(1)));
        client.await(-11);
        // Nobody here has made a hero of this name, yet it counts as taken.
        client.send(-8, payload("Events", B(4), S(0), S(32)));
        EXPECT_EQ(dialogText(client.await(-11)), "This hero's name is taken.");
        client.send(-8, payload("Béo", B(4), S(0), S(32)));
        EXPECT_EQ(dialogText(client.await(-11)), "A hero's name has 3 to 12 letters or digits, without accents.");
        client.send(-8, payload("Wev ", B(4), S(0), S(32)));
        const auto hero = heroes(client.await(-4)).at(0);
        EXPECT_EQ(hero.name, "Wev");
        EXPECT_EQ(hero.clazz, 4);
        EXPECT_EQ(hero.body, 34);
        id = hero.id;
        // With 0 the hero is put down to leave. He gets the state 1 and 2880 minutes, which are 48
        // hours, to think it over.
        client.send(-37, payload(B(0), S(id)));
        auto leaving = client.await(-37);
        EXPECT_EQ(leaving.readShort(), id);
        EXPECT_EQ(leaving.readByte(), 1);
        EXPECT_EQ(leaving.readInt(), 2880);
        // A hero who is leaving cannot enter the game, so a dialog comes instead. With 1 the
        // leaving is called off, and the same request then succeeds.
        client.send(-9, payload(S(id), B(1), S(0)));
        client.await(-11);
        client.send(-37, payload(B(1), S(id)));
        client.await(-37);
        client.send(-9, payload(S(id), B(1), S(0)));
        client.await(-10);
        client.send(-33, payload(B(1), B(8), S(3), B(7), B(0), B(-1)));
        // The slot is asked for so that its answer can be awaited. Once it is here, the request to
        // store has been handled too, and the server may be destroyed.
        client.send(-33, payload(B(0), B(8)));
        client.await(-33);
    }
    for (const auto& file : std::filesystem::directory_iterator(folder.path)) {
        std::ifstream in(file.path());
        const std::string text(std::istreambuf_iterator<char>(in), {});
        // The password must not stand in readable form in any file of the folder.
        EXPECT_EQ(text.find("secret"), std::string::npos);
    }
    server::Server server(optionsFor(folder.path));
    RawClient client(server);
    client.askForKey();
    login(client, "wevvellomar", "secret", 0, 0);
    EXPECT_EQ(heroes(client.await(-4)).at(0).id, id);
    client.send(-33, payload(B(0), B(8)));
    auto slot = client.await(-33);
    EXPECT_EQ(slot.readByte(), 8);
    EXPECT_EQ(slot.readBytes(slot.readShort()), (Bytes{7, 0, -1}));
    // Nothing was stored in slot 1. The answer still comes, with a length of 0.
    client.send(-33, payload(B(0), B(1)));
    slot = client.await(-33);
    slot.readByte();
    EXPECT_EQ(slot.readShort(), 0);
}

// The machine's time zone and the server's clock, as a test sets them until its end.
struct Calendar {
    explicit Calendar(const char* zone) {
        // The value is copied, because the setenv that follows may invalidate the pointer from
        // getenv. If TZ was not set, usualZone stays without a value and the destructor removes
        // the variable.
        if (const char* usual = std::getenv("TZ")) usualZone = usual;
        setenv("TZ", zone, 1);
        tzset();
    }
    ~Calendar() {
        usualZone ? setenv("TZ", usualZone->c_str(), 1) : unsetenv("TZ");
        tzset();
        server::setClock({});
    }
    // Sets the clock to a local time in 2026: tm_year counts from 1900, hence 126, and tm_mon from
    // 0. With -1 for tm_isdst, mktime finds out by itself whether summer time applies. The clock
    // takes milliseconds.
    static void show(int month, int day, int hour, int minute) {
        std::tm time{};
        std::tie(time.tm_year, time.tm_mon, time.tm_mday) = std::tuple(126, month - 1, day);
        std::tie(time.tm_hour, time.tm_min, time.tm_isdst) = std::tuple(hour, minute, -1);
        server::setClock(int64_t(std::mktime(&time)) * 1000);
    }
    std::optional<std::string> usualZone;
};

TEST(Server, ADayOfGiftsEndsAtMidnightWhereThePlayerIs) {
    // The using declaration makes the inherited function callable from the test.
    struct Days : server::EventFeature {
        using EventFeature::countOfToday;
    };
    // Saigon, New York, Kiritimati and Greenwich. In New York summer time begins on the 8th of March.
    for (const char* zone : {"ICT-7", "EST5EDT,M3.2.0,M11.1.0", "LINT-14", "UTC0"}) {
        SCOPED_TRACE(zone);
        const Calendar calendar(zone);
        server::Hero hero;
        for (const int day : {7, 8, 9}) {
            calendar.show(3, day, 0, 1);
            // The function returns a reference, so this checks that a new day starts at 0 and then
            // counts one gift. It must stay at 1 until 23:59, also on the day that has only 23
            // hours.
            EXPECT_EQ(Days::countOfToday(hero, "gifts")++, 0);
            for (const int hour : {1, 6, 12, 18, 23}) {
                calendar.show(3, day, hour, 59);
                EXPECT_EQ(Days::countOfToday(hero, "gifts"), 1) << hour;
            }
        }
        // Records used to hold the day at Greenwich.
        for (int hour = 0; hour < 24; hour++) {
            calendar.show(3, 10, hour, 20);
            // An old record is made for the current moment, with the day as whole days since 1970
            // at Greenwich. At 00:20 in Kiritimati it is still 10:20 of the day before there, so
            // this day can differ from the player's own.
            hero.numbers = {{"today.gifts", 1}, {"day.gifts", server::seconds() / 86'400}};
            // Twenty minutes later the old record must still count, and after the local midnight
            // it must not.
            calendar.show(3, 10, hour, 40);
            EXPECT_EQ(Days::countOfToday(hero, "gifts"), 1) << hour;
            calendar.show(3, 11, 0, 1);
            EXPECT_EQ(Days::countOfToday(hero, "gifts"), 0) << hour;
        }
    }
}

TEST(Server, HasSampleAccountsForTheListOfHeroes) {
    auto options = optionsFor("");
    options.samplePassword = "password";
    server::Server server(options);
    server::Faults faults;
    // This makes the server send -103 after the list of heroes, which is awaited for each account
    // below.
    faults.personalDataForm = 1;
    server.set(faults);
    RawClient client(server);
    client.askForKey();
    for (int count = 0; count <= 3; count++) {
        login(client, "sample" + std::to_string(count), "password");
        const auto all = heroes(client.await(-4));
        EXPECT_EQ(all.size(), size_t(count));
        for (int i = 0; i < count; i++) {
            // The number in the account's name is the number of its heroes. Only the three of
            // sample3 differ in state: 0, 1 and 2. Those with a state other than 0 have 2880
            // minutes.
            EXPECT_EQ(all[size_t(i)].state, count == 3 ? i : 0);
            EXPECT_EQ(all[size_t(i)].minutes, all[size_t(i)].state ? 2880 : 0);
        }
        EXPECT_EQ(client.await(-103).readByte(), 1);
        if (count < 3) continue;
        client.send(-37, payload(B(0), S(all[2].id)));
        EXPECT_EQ(dialogText(client.await(-11)), "Bây giờ chưa làm được việc này.") << "who is locked stays";
    }
}

TEST(Server, AQuickAccountGetsANameOfItsOwn) {
    server::Server server(optionsFor(""));
    RawClient client(server);
    client.askForKey();
    login(client, "", "", 1);
    const auto quick = client.await(-57).readUTF();
    EXPECT_GE(quick.size(), 20u);
    client.await(-4);
    client.send(-58, payload(S(1), B(2), "silver", "parrot"));
    auto renamed = client.await(-59);
    EXPECT_EQ(renamed.readUTF(), "silver");
    EXPECT_EQ(renamed.readUTF(), "parrot");

    RawClient other(server);
    other.askForKey();
    // The name the account had at first still leads to an explanation, since its owner may know no
    // other.
    login(other, quick, "", 1);
    EXPECT_NE(dialogText(other.await(-11)).find("đã đặt mật khẩu"), std::string::npos)
        << "the news may not have reached him";
    login(other, "silver", "parrot");
    other.await(-4);
    // The first client learns why its connection ends, and that it must not reconnect by itself.
    client.await(-84);
    client.await(-88);
    EXPECT_TRUE(client.isClosed());
}

TEST(Server, HeroesMeetAndWalkFromMapToMap) {
    server::Server server(optionsFor(""));
    RawClient ann(server, 1), bob(server);
    const auto village = play(ann, "Ann");
    EXPECT_EQ(village.name, "Lantern Cove");
    EXPECT_EQ(play(bob, "Bob").name, "Vịnh Đèn Lồng");

    // Bob's number is taken from the message that shows him to Ann. The requests about him below
    // need it.
    auto seen = ann.await(1);  // Bob appears
    seen.readByte();
    const int idOfBob = seen.readShort();
    ann.send(-5, payload(S(idOfBob)));
    auto about = ann.await(-5);
    about.readShort();
    for (int i = 0; i < 6; i++) about.readByte();
    EXPECT_EQ(about.readUTF(), "Bob");
    auto look = ann.await(19);
    // The two values have different widths: the number of the hero is a short and the 0 after it a
    // byte.
    for (const int expected : {idOfBob, 0}) EXPECT_EQ(expected == 0 ? look.readByte() : look.readShort(), expected);
    look.readShort();
    EXPECT_EQ(look.readShort(), 24);
    ann.send(17, payload("ahoy"));
    auto heard = bob.await(17);
    heard.readShort();
    heard.readByte();
    EXPECT_EQ(heard.readUTF(), "ahoy");

    const auto [x, y] = village.exits.at(0);
    // Bob first steps near the exit and then onto it, which takes him to the next map.
    bob.send(1, payload(S(x + 200), S(y)));
    bob.send(1, payload(S(x), S(y)));
    auto gone = ann.await(3);
    EXPECT_EQ(gone.readShort(), idOfBob);
    const auto field = readMap(bob.await(0));
    EXPECT_EQ(field.map, 2);
    // He comes out less than 100 pixels from the right edge. The map's width is its columns times
    // 24.
    EXPECT_GT(field.x, field.columns * 24 - 100);
    bob.send(0, payload(S(2), B(0)));
    bob.await(4);
    // Bob's client has the village already, so the map comes without its data, until the client asks for them.
    bob.send(1, payload(S(field.exits.at(0).first), S(field.exits.at(0).second)));
    EXPECT_EQ(bob.await(35).readShort(), village.map);
    bob.send(34, payload(S(village.map)));
    EXPECT_EQ(readMap(bob.await(0)).map, village.map);
    // Bob has the data of the village but has not yet sent opcode 0 for it, and the answer to Ann
    // is still that he is gone.
    ann.send(46, payload(S(idOfBob)));
    EXPECT_EQ(ann.await(3).readShort(), idOfBob);
}

// While a hero boards a ship, his client still shows the harbour, where he can ask for another area.
TEST(Server, TakesNobodyToAnotherAreaWhileHeBoards) {
    server::Server server(optionsFor(""));
    RawClient ann(server);
    auto map = play(ann, "Ann");
    // Taking the last exit of each map leads to map 21. A change of the exits or their order in
    // the world's data could make this loop run on without end.
    while (map.map != 21) {
        ann.send(0, payload(S(map.map), B(0)));
        const auto [x, y] = map.exits.back();
        ann.send(1, payload(S(x), S(y)));
        map = readMap(ann.await(0));
    }
    ann.send(23, payload(B(0), B(1)));
    ann.send(0, payload(S(21), B(0)));
    // The request for an area goes out right after the boarding. Up to message 16 no answer of
    // opcode 21 may come. The 0 at the start is only a value that is neither of the two.
    for (int opcode = 0; opcode != 16; opcode = ann.receive().first) EXPECT_NE(opcode, 21);
}

TEST(Server, SendsEveryTableAndTemplate) {
    server::Server server(optionsFor(""));
    RawClient client(server);
    client.askForKey();
    client.send(-6);
    auto versions = client.await(-6);
    EXPECT_EQ(versions.available(), 20);
    const int version = versions.readShort();
    // Table 23 comes without being asked for, right after the versions. It has to be taken first,
    // or the loop would mistake it for the answer to its first request.
    EXPECT_EQ(client.await(-7).readByte(), 23);
    for (const int kind : {2, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 15, 17, 18, 19, 21, 23, 25, 26, 28, 29, 30, 31}) {
        client.send(-7, payload(B(kind)));
        auto table = client.await(-7);
        EXPECT_EQ(table.readByte(), kind);
        if (kind == 15) {
            const auto all = table.readBytes(table.available());
            // Table 15 ends with the version that the versions message gave first. Only its last
            // two bytes are looked at.
            myReader end(Bytes(all.end() - 2, all.end()));
            EXPECT_EQ(end.readShort(), version);
        }
    }
    for (const auto& [kind, id] : {std::pair(1, 0), {4, 1}, {97, 13}, {98, 100}}) {
        client.send(48, payload(B(kind), S(id)));
        auto record = client.await(48);
        EXPECT_EQ(record.readByte(), kind);
        EXPECT_EQ(record.readShort(), id);
    }
    client.send(-82, payload(S(26)));
    EXPECT_EQ(client.await(-82).available(), 3 + 20 * 4);

    server::Faults faults;
    faults.versions = 1;
    server.set(faults);
    client.send(-6);
    // The fault changes the version while the server runs, as if its tables had been renewed.
    EXPECT_NE(client.await(-6).readShort(), version);
}

TEST(Server, SendsPicturesByNumberAndThePackOfTheFirstStart) {
    Folder folder;
    std::filesystem::create_directories(folder.path + "/x2/server");
    std::filesystem::create_directories(folder.path + "/x2/bg");
    std::ofstream(folder.path + "/x2/server/5.png") << "small";
    // 70,000 bytes are more than a two-byte length can say, so this picture must take the other
    // opcode, which has a length of four bytes.
    std::ofstream(folder.path + "/x2/server/23020.png") << std::string(70'000, 'x');
    std::ofstream(folder.path + "/x2/bg/login0.png") << "sea";
    for (const char* list : {"parts", "tiles"})
        std::filesystem::copy(std::string("build/res/") + list + ".json", folder.path);
    server::Server server(optionsFor("", folder.path));
    server::Faults faults;
    // Picture 6 is kept silent on purpose, while 7 has no file. Neither gets an answer, so the
    // first picture to arrive below is 5 although it was asked for third.
    faults.silentPictures = {6};
    server.set(faults);
    RawClient client(server);
    client.askForKey();
    client.send(-38, payload(B(2)));
    int pictures = 0;
    for (auto [opcode, in] = client.receive(); opcode != -40; std::tie(opcode, in) = client.receive()) {
        // Other messages may come between the pictures of the pack. The pack ends with -40, and it
        // holds only the picture from bg, not those from server.
        if (opcode != -39) continue;
        pictures++;
        EXPECT_EQ(in.readUTF(), "bg_login0.png");
        EXPECT_EQ(in.available(), 3);
    }
    EXPECT_EQ(pictures, 1);
    for (const int number : {6, 7, 5, 23020}) client.send(-51, payload(S(number)));
    auto [small, first] = client.receive();
    EXPECT_EQ(small, -51);
    EXPECT_EQ(first.readShort(), 5);
    auto [big, second] = client.receive();
    EXPECT_EQ(big, -101);
    // The picture and the two bytes of its number.
    EXPECT_EQ(second.available(), 70'002);
}

TEST(Server, HasFaultsWhenATestWantsThem) {
    server::Server server(optionsFor(""));
    server::Faults faults;
    faults.closeAfter = 0;
    server.set(faults);
    EXPECT_TRUE(RawClient(server).isClosed());

    faults = {};
    faults.keyEmpty = true;
    server.set(faults);
    RawClient keyless(server);
    // Sent by hand, because the test wants to see the byte that gives the key's length, and here
    // it is 0.
    keyless.sendRaw({-27, 0, 0});
    EXPECT_EQ(keyless.receive().second.readByte(), 0);

    faults = {};
    faults.keyLate = 20;
    // The answer to -7 is broken off, so reading it throws. The request -107 gets no answer but is
    // still recorded.
    faults.cut = {-7};
    faults.silent = {-107};
    server.set(faults);
    RawClient client(server);
    client.askForKey();
    client.send(-107, payload(B(1)));
    client.send(-7, payload(B(10)));
    EXPECT_THROW(client.receive(), std::runtime_error);
    EXPECT_EQ(server.requests(-107).size(), 1u);
}

TEST(Server, ShowsANoticeOverHttp) {
    server::Server server(optionsFor(""));
    // The port that serves the game also answers HTTP. The whole reply is read up to the end of
    // the connection, status line and heads included.
    const auto get = [&](const std::string& path) {
        RawClient client(server);
        const std::string head = "GET " + path + " HTTP/1.1\r\nHost: localhost\r\n\r\n";
        client.sendRaw(Bytes(head.begin(), head.end()));
        return client.readToEnd();
    };
    EXPECT_NE(get("/service/thongbao.txt").find("\r\n\r\nThe server is taking a rest."), std::string::npos);
    EXPECT_EQ(get("/services/sk/t.txt").rfind("HTTP/1.1 200", 0), 0u);
    // A path that climbs out of the served folder is answered like one that does not exist.
    EXPECT_EQ(get("/../server/world/rules.json").rfind("HTTP/1.1 404", 0), 0u);
}

TEST(Server, ADelayHoldsBothWaysBackAndNothingOvertakes) {
    server::Server server(optionsFor(""));
    RawClient client(server);
    client.askForKey();
    const auto ask = [&](int delay, int table) {
        server::Faults faults;
        faults.delay = delay;
        server.set(faults);
        client.send(-7, payload(B(table)));
    };
    const auto begin = server::milliseconds();
    ask(600, 6);
    // One millisecond short of the delay the server must not have seen the request. The next step
    // completes the 600.
    server.step(599);
    EXPECT_TRUE(server.requests().empty());
    server.step(1);
    // Without a delay the second request is handled at once, while the answer to the first is
    // still on its way. It must wait for that answer nevertheless.
    ask(0, 7);
    EXPECT_EQ(server.requests().size(), 2u);
    EXPECT_EQ(client.await(-7).readByte(), 6);
    EXPECT_EQ(client.await(-7).readByte(), 7);
    // 600 milliseconds there and 600 back.
    EXPECT_NEAR(server::milliseconds() - begin, 1200, 10);
}

}  // namespace
