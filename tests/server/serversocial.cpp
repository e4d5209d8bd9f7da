// Several players on the server: who hears whom, who may do what, and what outlasts a restart.
#include <fstream>

#include "server/core/Accounts.h"
#include "server/society/Clan.h"
#include "tests/support/Fields.h"
#include "tests/support/RawClient.h"

namespace {

// Several clients talk to a whole server over raw connections, with requests written as short
// texts and answers awaited by opcode. Building a Pirate registers, logs in, makes a hero if there
// is none and enters the world, so the same step also brings back a hero after a restart. Requests
// name heroes by number, so the order in which a test builds its clients matters. Tests of what
// lasts keep their data in a folder, let the server go at the end of a block, change the stored
// files and start another server on them.
constexpr int CHAT_TAB = 18, PARTY = -25, FRIEND = -29, CLAN = -52, SUDO = -108, DIALOG = -11, STRAIT = -72,
              TRADE = -49;

// A client with an account and a hero of its own. The heroes get the numbers 1, 2, 3 in the order in which they come.
struct Pirate : RawClient {
    // Serves newcomers and returning heroes alike: a hero is made only if the account's list is
    // empty, and the list that follows gives his number. Registering an account that exists
    // already does no harm to the login after it.
    Pirate(server::Server& server, const std::string& name, int language = 1) : RawClient(server, language) {
        askForKey();
        send(-26, payload(name + "acc", "anchor12"));
        login(*this, name + "acc", "anchor12");
        auto known = heroes(await(-4));
        if (known.empty()) {
            send(-8, payload(name, B(2), S(0), S(24)));
            known = heroes(await(-4));
        }
        send(-9, payload(S(known.at(0).id), B(1), S(0)));
        arrive();
    }
    // Needed after a change of map: it keeps the new map, whose exits the tests walk to, and
    // confirms it to the server.
    void arrive() {
        map = readMap(await(0));
        ask(0, "S" + std::to_string(map.map) + " B0");
        await(16);
    }
    void ask(int opcode, const std::string& text) {
        myWriter out;
        out.write(fields(text));
        send(opcode, out);
    }
    // Waits for a message with this opcode whose first byte is `first`, and returns the rest of it.
    myReader news(int opcode, int first) {
        // Messages with another first byte are dropped for good, so several calls for one opcode
        // must follow the order in which the server sends them.
        for (;;)
            if (auto in = await(opcode); in.readByte() == first) return in;
    }
    // Takes the next dialog, whatever it is about. A test must therefore read even the dialogs
    // that it does not check, or a later call would get them.
    std::string told() { return dialogText(await(DIALOG)); }
    ReceivedMap map;
};

server::Options world(const std::string& data = "") {
    auto options = optionsFor(data);
    options.worldSpeed = 50;
    return options;
}

// The numbers are fixed: the leader must be hero 1 and the other hero 2. The invitation is awaited
// before it is accepted, and both must then be told of a party of two.
void formParty(Pirate& leader, Pirate& other) {
    leader.ask(PARTY, "B0 S2");
    other.news(PARTY, 0);
    other.ask(PARTY, "B4 S1");
    for (auto* one : {&leader, &other}) EXPECT_EQ(one->news(PARTY, 5).readByte(), 2);
}

// Talks to the person, picks the first entry of the menu and fills in the form. The order counts,
// as a form that was not sent to the client is refused.
void nameClan(Pirate& captain, const std::string& name) {
    captain.ask(-19, "S-131");
    captain.ask(-20, "S-131 B100 B0");
    captain.ask(-58, "S100 B1 U" + name);
}

// Naming alone founds nothing; the purchase does. Waiting for the news makes sure that the clan
// exists before the test goes on.
void foundClan(Pirate& captain) {
    nameClan(captain, "Gulls");
    captain.ask(-18, "B107 S3 S1");
    captain.news(CLAN, 21);
}

std::string contentOf(const std::filesystem::path& path) {
    std::ifstream in(path);
    return {std::istreambuf_iterator<char>(in), {}};
}

// Gives a field another number, wherever it stands in a stored file.
void edit(const std::filesystem::path& path, const std::string& field, const std::string& number) {
    // With "level" and "10", the text "level": 1 becomes "level": 10 at each place where it
    // occurs, be it one hero or several. A field that is not found leaves the text as it was,
    // without an error. The server that owns the file should be gone by then, or it could write
    // over the change.
    auto text = contentOf(path);
    const auto key = "\"" + field + "\": ";
    for (size_t at = 0; (at = text.find(key, at)) != std::string::npos;) {
        // Moving past the name keeps the search from finding the same place again.
        at += key.size();
        text.replace(at, text.find_first_not_of("0123456789", at) - at, number);
    }
    // The stream is a temporary, so the file is written and closed before the next server reads
    // it.
    std::ofstream(path) << text;
}

// Looks for the hero's name in the text of the account files. The ending keeps clans.txt out of
// the search.
std::filesystem::path accountOf(const std::string& hero, const std::string& folder) {
    for (const auto& file : std::filesystem::directory_iterator(folder))
        if (file.path().extension() == ".json" &&
            contentOf(file).find("\"name\": \"" + hero + "\"") != std::string::npos)
            return file;
    throw std::runtime_error("no account of " + hero);
}

// Reads the files anew, so it shows what a server started now would know and not what the running
// one has in memory. An unknown hero comes back as an empty one, not as an error.
server::Hero stored(const std::string& hero, const std::string& folder) {
    const server::Accounts accounts(folder);
    for (const auto& [_, account] : accounts.byName())
        for (const auto& one : account->heroes)
            if (one->name == hero) return *one;
    return {};
}

TEST(ServerSocial, WordsReachWhomTheyAreForInTheirLanguage) {
    server::Server server(world());
    Pirate ann(server, "Ann"), bob(server, "Bob", 0), cid(server, "Cid");
    cid.ask(PARTY, "B4 S1");
    EXPECT_EQ(cid.told(), "This invitation no longer holds.");
    formParty(ann, bob);
    ann.ask(CHAT_TAB, "UGroup U{0}_ahoy");
    ann.ask(CHAT_TAB, "UCid Upsst");
    auto heard = bob.await(CHAT_TAB);
    // Bob plays in the other language, so the group's name is translated for him. The braces must
    // come through untouched, though they look like a gap in a translated sentence.
    EXPECT_EQ(heard.readUTF(), "Nhóm");
    EXPECT_EQ(heard.readUTF(), "Ann: {0} ahoy");
    std::string asLongAsAClientLetsHimType;
    // Each of these signs takes 4 bytes in UTF-8, so the text is 2000 bytes long and must arrive
    // uncut.
    for (int i = 0; i < 500; i++) asLongAsAClientLetsHimType += "🐙";
    ann.ask(CHAT_TAB, "UBob U" + asLongAsAClientLetsHimType);
    heard = bob.await(CHAT_TAB);
    heard.readUTF();
    EXPECT_EQ(heard.readUTF(), asLongAsAClientLetsHimType);
    EXPECT_EQ(cid.await(CHAT_TAB).readUTF(), "Ann") << "only what was for him";

    cid.ask(-46, "B0 UAhoy");
    EXPECT_EQ(cid.told(), "Say it on the World Channel for 1 ruby?");
    cid.ask(DIALOG, "S100 B0");
    EXPECT_EQ(bob.news(-31, 1).readUTF(), "Cid: Ahoy");

    // Only the leader sends somebody away; who leaves the game leaves the party.
    bob.ask(PARTY, "B2 S1");
    // Bob can still speak to the group, so his attempt to send the leader away has changed
    // nothing.
    bob.ask(CHAT_TAB, "UNhóm Ustill_here");
    EXPECT_EQ(ann.await(CHAT_TAB).readUTF(), "Group");
    server.disconnect(2);
    ann.news(PARTY, 3);
}

TEST(ServerSocial, TwoWhoInviteEachOtherAreOneParty) {
    server::Server server(world());
    Pirate ann(server, "Ann"), bob(server, "Bob");
    ann.ask(PARTY, "B0 S2");
    bob.ask(PARTY, "B0 S1");
    // By the second acceptance the party may already stand. It must neither make another party nor
    // bring a complaint.
    ann.ask(PARTY, "B4 S2");
    bob.ask(PARTY, "B4 S1");
    for (auto* one : {&ann, &bob}) {
        EXPECT_EQ(one->news(PARTY, 5).readByte(), 2);
        // Nobody has the number 9, so this is sure to be refused. As it is the first dialog that
        // either of them gets, the crossed invitations caused none.
        one->ask(PARTY, "B4 S9");
        EXPECT_EQ(one->told(), "This invitation no longer holds.") << "and nothing before that";
    }
}

TEST(ServerSocial, WhoeverIsBlockedCannotAskForAnything) {
    server::Server server(world());
    Pirate ann(server, "Ann"), bob(server, "Bob"), cid(server, "Cid");
    foundClan(bob);
    bob.ask(PARTY, "B0 S3");
    cid.news(PARTY, 0);
    cid.ask(PARTY, "B4 S2");
    bob.news(PARTY, 5);
    // With his request open, the same request from her would start the trade, so the block has to
    // count against that too.
    bob.ask(TRADE, "B6 S1 B0 I0");  // Bob asks Ann before he blocks her
    ann.news(TRADE, 6);
    bob.ask(-19, "S-131");
    bob.ask(-20, "S-131 B100 B4");
    bob.ask(-58, "S100 B1 UAnn");
    // Waits until the block holds before Ann tries anything.
    bob.news(-30, 2);
    // The wishes reach Bob by different ways: by his number, by his name, through his party and
    // through his clan. Each way must run into the block.
    for (const auto& [wish, request] : {std::pair{TRADE, "B6 S2 B0 I0"},
                                        {PARTY, "B0 S2"},
                                        {PARTY, "B0 S3"},  // Cid, whose party Bob leads
                                        {FRIEND, "B0 I2"},
                                        {SUDO, "B19 I2"},
                                        {CLAN, "B11 I1"},
                                        {CHAT_TAB, "UBob Upsst"}}) {
        ann.ask(wish, request);
        EXPECT_EQ(ann.told(), "Bob does not want to hear from you.") << wish << " " << request;
    }
}

TEST(ServerSocial, RanksHoldAndClansFriendsAndCrewsOutlastTheServer) {
    const Folder folder;
    {
        server::Server server(world(folder.path));
        Pirate ann(server, "Ann"), bob(server, "Bob");
        foundClan(ann);
        ann.ask(CLAN, "B10 I2");
        bob.news(CLAN, 7);
        bob.ask(CLAN, "B12 I1");
        EXPECT_EQ(bob.told(), "Welcome to Gulls!");
        // Bob is a plain member here, and each of these wishes needs a higher rank.
        for (const char* wish : {"B1 UAnn B0", "B3 UAnn B10", "B5 UMine B0", "B13"}) {
            bob.ask(CLAN, wish);
            EXPECT_EQ(bob.told(), "You cannot do that.") << wish;
        }
        ann.ask(CLAN, "B3 UBob B0");
        EXPECT_EQ(ann.told(), "You cannot do that.") << "one captain is enough";
        bob.ask(CLAN, "B2 UAnn B0");
        bob.told();
        // The first gift was accepted, so the second one at once must be told to wait.
        bob.ask(CLAN, "B2 UAnn B0");
        EXPECT_TRUE(bob.told().starts_with("You can send the next gift"));

        bob.ask(FRIEND, "B0 I1");
        bob.ask(SUDO, "B19 I1");
        ann.news(SUDO, 7);
        ann.ask(FRIEND, "B3 I2");
        ann.ask(SUDO, "B18 UBob I2");
        EXPECT_EQ(bob.told(), "Bob is the disciple of Ann now.");
        // Ann goes on to another map first, so that Bob's arrival beside her cannot be mistaken
        // for his having stayed.
        const auto [x, y] = ann.map.exits.back();
        ann.send(1, payload(S(x), S(y)));
        ann.arrive();
        bob.ask(-36, "I1");
        bob.arrive();
        EXPECT_EQ(std::pair(bob.map.map, bob.map.x), std::pair(ann.map.map, ann.map.x)) << "he goes to his friend";

        // Nobody can follow a friend to the drill yard, where heroes train by themselves.
        constexpr int drillYard = 22;
        server.bring("Ann", drillYard);
        ann.await(0);
        ann.ask(0, "S" + std::to_string(drillYard) + " B0");
        bob.ask(-36, "I1");
        EXPECT_EQ(bob.told(), "There is no way to Ann just now.");
    }
    // Puts the time of the next gift far ahead. The server must cut the wait down to 120, or Bob
    // could hardly ever give again.
    edit(folder.path + "/clans.txt", "nextGift", "4000000000");
    server::Server server(world(folder.path));
    Pirate bob(server, "Bob");
    bob.ask(CLAN, "B9");
    // The calls below follow the order in which the answer's parts are sent: the two members, the
    // wait, then the entries.
    EXPECT_EQ(bob.news(CLAN, 3).readByte(), 2);
    EXPECT_EQ(bob.news(CLAN, 13).readInt(), 120) << "as if the clock had been set back since his gift";
    EXPECT_EQ(bob.news(CLAN, 9).readShort(), 2) << "he came, and he gave";
    bob.ask(FRIEND, "B2 I0");
    EXPECT_EQ(bob.news(FRIEND, 2).readByte(), 1);
    bob.ask(SUDO, "B3");
    EXPECT_EQ(bob.news(SUDO, 3).readByte(), 2);
}

TEST(ServerSocial, WhoIsGoneLeavesHisPlacesToOthersAndHisNumberToNobody) {
    const Folder folder;
    {
        server::Server server(world(folder.path));
        // Bob comes first here, so he is hero 1 and Ann is hero 2.
        Pirate bob(server, "Bob"), ann(server, "Ann");
        foundClan(ann);
        ann.ask(CLAN, "B10 I1");
        bob.news(CLAN, 7);
        bob.ask(CLAN, "B12 I2");
        bob.told();
        bob.ask(SUDO, "B19 I2");
        ann.news(SUDO, 7);
        ann.ask(SUDO, "B18 UBob I1");
        bob.told();
        bob.ask(FRIEND, "B0 I2");
        ann.ask(FRIEND, "B3 I1");
        bob.news(FRIEND, 3);
        ann.ask(-37, "B0 S2");
        // The answer shows that the deletion has been noted before the server goes.
        ann.await(-37);
    }
    // Ann's hero is deleted when her time is over, or the file of the whole account is gone, and her number with it.
    for (const bool isDeleted : {true, false}) {
        // Both cases start from a copy, so the first leaves no trace in the second, and the
        // original is kept for the last part.
        const Folder copy;
        std::filesystem::copy(folder.path, copy.path, std::filesystem::copy_options::recursive);
        const auto account = accountOf("Ann", copy.path);
        if (isDeleted)
            edit(account, "leaves", "1");
        else
            std::filesystem::remove(account);
        server::Server server(world(copy.path));
        Pirate cid(server, "Cid"), bob(server, "Bob");
        // While Ann's account file exists her number 2 stays taken and Cid gets 3. Without the
        // file nothing tells of it, and Cid becomes 2. Then he must not be taken for Ann, which
        // the clan's answer to him checks.
        EXPECT_EQ(stored("Cid", copy.path).id, isDeleted ? 3 : 2);
        cid.ask(CLAN, "B9");
        EXPECT_TRUE(cid.told().starts_with("You are in no crew."));
        auto label = bob.news(CLAN, 5);
        label.readBytes(6);
        // The captain is gone, so the one member left has moved up.
        EXPECT_EQ(label.readByte(), server::Clan::Captain);
        bob.ask(SUDO, "B3");
        EXPECT_EQ(bob.news(SUDO, 3).readByte(), 0);
        bob.ask(FRIEND, "B2 I0");
        EXPECT_EQ(bob.news(FRIEND, 2).readByte(), 0);
    }
    edit(accountOf("Ann", folder.path), "leaves", "4000000000");
    server::Server server(world(folder.path));
    // A plain client is enough, since the list of heroes is all that is looked at and nobody
    // enters the world.
    RawClient ann(server);
    ann.askForKey();
    login(ann, "Annacc", "anchor12");
    // The stored time lies far beyond 2880 minutes, which are two days. Unlike the wait for a gift
    // it is told as it stands and not cut.
    EXPECT_GT(heroes(ann.await(-4)).at(0).minutes, 2880) << "a clock that was set back may be right again tomorrow";
}

TEST(ServerSocial, WhoeverIsCutOffComesBackWhereAWayLeadsOn) {
    server::Server server(world());
    auto ann = std::make_unique<Pirate>(server, "Ann");
    while (ann->map.map != 3) {
        const auto [x, y] = ann->map.exits.back();
        ann->send(1, payload(S(x), S(y)));
        ann->arrive();
    }
    constexpr int islet[] = {1259, 506}, lane[] = {708, 300}, edge[] = {5, 400}, start = 1596, inside = 36;
    // From the lane he comes back where he was, at 708. From the islet he is put at the start,
    // 1596, and from 5, at the edge, he is moved in to 36.
    for (const auto& [place, xBack] : {std::pair{lane, lane[0]}, {islet, start}, {edge, inside}}) {
        ann->send(1, payload(S(place[0]), S(place[1])));
        // The new client is built before the old one is destroyed, so the login comes while the
        // first connection is still there.
        ann = std::make_unique<Pirate>(server, "Ann");
        EXPECT_EQ(ann->map.x, xBack);
    }
}

TEST(ServerSocial, WhatIsGivenIsStoredWithWhatItCost) {
    const Folder folder;
    server::Server server(world(folder.path));
    Pirate ann(server, "Ann"), bob(server, "Bob");
    foundClan(ann);
    // Read after the founding, so that its price does not blur the sum below.
    const int had = stored("Ann", folder.path).ruby;
    ann.ask(CLAN, "B15");
    ann.ask(-58, "S100 B1 U2");
    ann.told();
    // The file is read while the server is running, so the gift must have been written at once and
    // not when the server ends.
    std::ifstream clans(folder.path + "/clans.txt");
    EXPECT_EQ(server::Clan::fromJson(clans).at(0).ruby, 2);
    EXPECT_EQ(stored("Ann", folder.path).ruby, had - 2) << "a server that is killed now has doubled nothing";
    {
        // Cid joins and goes at the end of this block, and the gift must then reach a member who
        // is not there.
        Pirate cid(server, "Cid");
        ann.ask(CLAN, "B10 I3");
        cid.news(CLAN, 7);
        cid.ask(CLAN, "B12 I1");
        cid.told();
    }
    const auto before = stored("Cid", folder.path).peso;
    ann.ask(CLAN, "B2 UCid B0");
    EXPECT_TRUE(ann.told().starts_with("Your gift to Cid"));
    EXPECT_EQ(stored("Cid", folder.path).peso, before + 100) << "though he is away";

    // Ann's account cannot be written while she trades with Bob.
    const auto obstacle = accountOf("Ann", folder.path).string() + ".new";
    std::filesystem::create_directory(obstacle);
    ann.ask(TRADE, "B6 S2 B0 I0");
    bob.ask(TRADE, "B6 S1 B0 I0");
    ann.ask(TRADE, "B1 S0 B6 I100");
    // Both take the first step before either takes the second, as a trade needs the agreement of
    // the two.
    for (const char* step : {"B3", "B4"})
        for (auto* one : {&ann, &bob}) one->ask(TRADE, step);
    for (auto* one : {&ann, &bob}) one->news(TRADE, 5);
    std::filesystem::remove(obstacle);
    // Gives the server time to write once more. Each had 500, and 100 went from Ann to Bob, so 400
    // and 600 show that neither half of the trade was lost.
    server.step(1000);
    EXPECT_EQ(stored("Ann", folder.path).peso, 400);
    EXPECT_EQ(stored("Bob", folder.path).peso, 600);
}

TEST(ServerSocial, ABountyThatIsEarnedIsNotGivenUpUnseen) {
    constexpr int BOUNTY = -89;
    const Folder folder;
    {
        server::Server server(world(folder.path));
        Pirate ann(server, "Ann");
        // The second round proves that the warrant was really given up in the first, as it can be
        // taken again. It ends with a warrant in hand, which the parts below start from.
        for (int i = 0; i < 2; i++) {
            ann.ask(BOUNTY, "B2 S1 B0");
            EXPECT_TRUE(ann.told().starts_with("The trail of"));
            if (i == 0) ann.ask(BOUNTY, "B4 S1 B1");  // nothing has been done for it yet
        }
    }
    // Stands for work done on the trail, so giving up now leads to a question. The copy keeps this
    // part's ending away from the last one.
    edit(accountOf("Ann", folder.path), "warrant.trail", "1");
    {
        const Folder copy;
        std::filesystem::copy(folder.path, copy.path, std::filesystem::copy_options::recursive);
        server::Server server(world(copy.path));
        Pirate ann(server, "Ann");
        ann.ask(BOUNTY, "B4 S1 B1");
        EXPECT_TRUE(ann.told().ends_with("Give it up all the same?"));
        ann.ask(BOUNTY, "B4 S1 B0");
        ann.news(BOUNTY, 4);
        ann.ask(DIALOG, "S100 B0");
        ann.ask(BOUNTY, "B4 S1 B0");
        EXPECT_EQ(ann.told(), "You hold no warrant.");
    }
    // The same warrant with nothing done for it. No question may come now: the next dialog read is
    // the last refusal.
    edit(accountOf("Ann", folder.path), "warrant.trail", "0");
    server::Server server(world(folder.path));
    Pirate ann(server, "Ann");
    ann.ask(BOUNTY, "B4 S1 B1");
    ann.news(BOUNTY, 4);
    ann.ask(BOUNTY, "B4 S1 B2");
    ann.ask(BOUNTY, "B4 S1 B0");
    EXPECT_EQ(ann.told(), "You hold no warrant.");
}

TEST(ServerSocial, AClanBeginsAnewOnlyWhenItsCaptainAgrees) {
    const Folder folder;
    {
        server::Server server(world(folder.path));
        Pirate ann(server, "Ann");
        foundClan(ann);
    }
    // A clan at the top is written into the file, as earning it by play would take long.
    edit(folder.path + "/clans.txt", "level", "10");
    edit(folder.path + "/clans.txt", "xp", "1000");
    edit(folder.path + "/clans.txt", "peso", "100");
    server::Server server(world(folder.path));
    Pirate ann(server, "Ann");
    const auto serveFeast = [&] { ann.ask(CLAN, "B14 S0 B0"); };
    ann.ask(-18, "B110 S0 S1");
    ann.told();
    serveFeast();
    EXPECT_TRUE(ann.told().starts_with("The crew has all the experience")) << "the feast would be wasted";
    // Asks the server each time instead of relying on older news. The level is the second short,
    // behind the name.
    const auto level = [&] {
        ann.ask(CLAN, "B9");
        auto figures = ann.news(CLAN, 2);
        figures.readShort();
        figures.readUTF();
        return figures.readShort();
    };
    ann.ask(CLAN, "B13");
    EXPECT_TRUE(ann.told().starts_with("The crew has reached the highest level."));
    // The question alone changes nothing; the level falls from 10 to 1 after the yes.
    EXPECT_EQ(level(), 10);
    ann.ask(DIALOG, "S100 B0");
    EXPECT_EQ(level(), 1);
    // The first feast is served without a dialog and the second is refused. So the feast that was
    // turned down at the highest level had not been used up.
    for (int i = 0; i < 2; i++) serveFeast();
    EXPECT_EQ(ann.told(), "You cannot do that.") << "there was one feast, and now it was of use";
}

TEST(ServerSocial, ARequestToJoinWaitsForItsAnswer) {
    const Folder folder;
    {
        server::Server server(world(folder.path));
        Pirate ann(server, "Ann"), bob(server, "Bob");
        foundClan(ann);
        bob.ask(CLAN, "B11 I1");
        EXPECT_EQ(ann.news(CLAN, 8).readByte(), server::Clan::Entry::Request);
        std::string longest;
        for (int i = 0; i < 500; i++) longest += "🐙";
        // Buries the request under 40 entries of 2000 bytes each. It must still be there to answer
        // after the restart, though the list that is sent holds 30.
        for (int i = 0; i < 40; i++) {
            ann.ask(CLAN, "B0 U" + longest + " B0");
            server.step(10);  // nobody may speak faster
        }
    }
    edit(folder.path + "/clans.txt", "level", "-8");  // now the clan has room for one
    server::Server server(world(folder.path));
    Pirate ann(server, "Ann");
    ann.ask(CLAN, "B9");
    EXPECT_EQ(ann.news(CLAN, 9).readShort(), 30);
    // Ann herself fills the one place, so accepting Bob fails. The request outlives that and can
    // still be turned down.
    ann.ask(CLAN, "B7 U I2");
    EXPECT_EQ(ann.told(), "This crew is full.");
    ann.ask(CLAN, "B16 U I2");
    EXPECT_EQ(ann.news(CLAN, 11).readShort(), 2);
}

TEST(ServerSocial, ACaptainLeavesLastAndMayBeginAnew) {
    server::Server server(world());
    Pirate ann(server, "Ann"), bob(server, "Bob");
    const auto askToLeave = [&] {
        ann.ask(-19, "S-131");
        ann.ask(-20, "S-131 B100 B2");
    };
    foundClan(ann);
    // The underscores become spaces around the name, which must not make it count as another one.
    nameClan(bob, "_Gulls_");
    EXPECT_EQ(bob.told(), "Another crew has this name.");
    ann.ask(CLAN, "B10 I2");
    bob.ask(CLAN, "B12 I1");
    EXPECT_EQ(bob.told(), "Welcome to Gulls!");
    askToLeave();
    EXPECT_TRUE(ann.told().starts_with("A captain leaves last."));
    // Once Bob has left, Ann is the last one and may go, though only after a question.
    bob.ask(CLAN, "B4");
    bob.news(CLAN, 10);
    askToLeave();
    EXPECT_TRUE(ann.told().starts_with("You are the last of Gulls."));
    ann.ask(DIALOG, "S100 B0");
    ann.news(CLAN, 10);
    // The same name and the same founder again: this waits for the news of a founding, so the old
    // clan must have set both free.
    foundClan(ann);
}

TEST(ServerSocial, WhatCannotBeHadHereIsAnsweredAllTheSame) {
    server::Server server(world());
    Pirate ann(server, "Ann"), bob(server, "Bob");
    const struct {
        int opcode;
        const char *request, *answer;
    } wishes[] = {
        {-35, "B0 S2 B0", "The arena of this server is closed."},  // a friendly match
        {-35, "B0 S2 B1", "The arena of this server is closed."},  // a challenge
        {59, "B2 S2 B0", "This server passes no rubies on."},
        {-68, "U1234 U5678", "This server takes no payments."},
        {-18, "B1 S1 S1", "That is not for sale here."},  // from a shop where he is not
        {23, "B0 B9", "That cannot be done now."},        // an area that is not there
        {-58, "S100 B1 U5", "That cannot be done now."},  // a form that nobody has sent
    };
    // A refusal in silence would leave nothing for the dialog to show, so each wish has to bring
    // its own sentence.
    for (const auto& [opcode, request, answer] : wishes) {
        ann.ask(opcode, request);
        EXPECT_EQ(ann.told(), answer);
    }
}

TEST(ServerSocial, AShipHasOneHelmAndOneFate) {
    server::Server server(world());
    Pirate ann(server, "Ann"), bob(server, "Bob");
    formParty(ann, bob);
    for (auto* one : {&ann, &bob})
        while (one->map.map != 9) {
            const auto [x, y] = one->map.exits.back();
            one->send(1, payload(S(x), S(y)));
            one->arrive();
        }
    ann.ask(-19, "S-15");
    // Ann alone asked for the crossing, yet both are brought to map 55. They confirm it by hand,
    // as arriving in the usual way would wait for a further message.
    for (auto* one : {&bob, &ann}) {
        EXPECT_EQ(one->await(0).readShort(), 55);
        one->ask(0, "S55 B0");
    }
    ann.news(STRAIT, 3);
    // Ann answers the arrows blindly, and soon wrongly.
    for (int i = 0; i < 12; i++) ann.ask(STRAIT, "B3 B" + std::to_string(i / 3));
    // Takes Bob's first message about the crossing, whatever it is. Waiting for a 4 would pass
    // over a question that he should not get.
    EXPECT_EQ(bob.await(STRAIT).readByte(), 4) << "he is asked nothing, and falls with her";
    for (auto* one : {&ann, &bob}) {
        EXPECT_EQ(one->await(35).readShort(), 9);
        one->ask(0, "S9 B0");
    }

    // The next crossing is over before Bob's client has loaded the sky, and Bob asks for that map again.
    ann.ask(-19, "S-15");
    ann.await(0);
    ann.ask(0, "S55 B0");
    ann.news(STRAIT, 3);
    for (int i = 0; i < 12; i++) ann.ask(STRAIT, "B3 B" + std::to_string(i / 3));
    bob.news(STRAIT, 4);
    bob.ask(34, "S55");
    EXPECT_EQ(bob.await(0).readShort(), 55);
    bob.ask(0, "S55 B0");
    // Though he confirms the map after the crossing has ended, he must be taken back to map 9 and
    // not be left behind.
    EXPECT_EQ(bob.await(35).readShort(), 9);
}

}  // namespace
