// From an empty folder to a hero: download, accounts, and what may fail on the way.
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <set>
#include <sstream>

#include "server/net/Server.h"
#include "tests/support/GameProcess.h"
#include "tests/support/RawClient.h"
#include "tests/support/Wire.h"

namespace {

namespace fs = std::filesystem;

// A game server, a data folder, and the game itself as a program of its own: each start is a real one.
class FirstSteps : public testing::Test {
protected:
    // Starts the game and plays these lines of a tour. Returns what has failed, or an empty text.
    std::string play(const std::string& lines) {
        GameProcess game(server, folder.path + "/data", "854x480");
        try {
            std::istringstream in(lines);
            for (std::string line; std::getline(in, line);) game.play(line);
        } catch (const std::exception& e) {
            return e.what();
        }
        return game.quit() ? "" : "the game failed";
    }
    // Returns how often clients have asked for each kind of data table since the last call.
    std::map<int, int> tables() {
        std::map<int, int> kinds;
        const auto all = server.requests(Op::GET_DATA);
        for (; seen < all.size(); seen++) kinds[int(all[seen].number("kind"))]++;
        return kinds;
    }
    int chosen() const { return int(server.requests(Op::SELECT_CHAR).size()); }

    Folder folder;
    server::Server server{optionsFor("")};
    size_t seen = 0;
};

const std::set<int> versioned{2, 6, 7, 12, 15, 28, 29};

TEST_F(FirstSteps, ANewPlayerReachesAHeroAndComesBackWithoutAskingForTablesAgain) {
    EXPECT_EQ(play("until New Game\n"
                   "tap New Game\n"
                   "until Character Name\n"
                   "tap Character Name\n"
                   "type Anna\n"
                   "key enter\n"
                   "tap Create\n"
                   "until Delete\n"
                   "tap 427 360\n"
                   "wait 60\n"),
              "");
    EXPECT_EQ(chosen(), 1);
    const auto first = tables();
    for (const int kind : versioned) EXPECT_EQ(first.count(kind), 1u) << kind;

    const auto comeBack = [&] {
        EXPECT_EQ(play("until Delete\ntap 427 360\nwait 60\n"), "");
        std::set<int> asked;
        for (const auto& [kind, times] : tables())
            if (versioned.count(kind)) asked.insert(kind);
        return asked;
    };
    // The clan's potions come anew with each start.
    EXPECT_EQ(comeBack(), std::set<int>{29});
    EXPECT_EQ(chosen(), 2);
    // What was only half written is asked for again, and so is everything that the server has changed.
    for (const auto& file : fs::recursive_directory_iterator(folder.path + "/data"))
        if (file.path().string().ends_with("MAIN_dataPotion")) fs::resize_file(file, file.file_size() / 2);
    EXPECT_EQ(comeBack(), (std::set<int>{28, 29}));
    server::Faults changed;
    changed.versions = 1;
    server.set(changed);
    EXPECT_EQ(comeBack(), versioned);
}

const std::string form = "until New Game\ntap Login\nuntil Email or phone\n";
std::string account(const std::string& name, const std::string& password) {
    return "tap Email or phone\ntype " + name + "\nkey enter\ntap Password\ntype " + password + "\nkey enter\n";
}
const std::string wheel = "tap 427 443\n";  // the button that logs in, a ship's wheel

TEST_F(FirstSteps, ARegisteredPlayerLogsInAndIsRemembered) {
    EXPECT_EQ(play(form + "tap Register\n" + account("anna@sea.vn", "secret12") +
                   "tap Register\nuntil Close\nuntil Your\ntap Close\nwait 30\n" + wheel +
                   "until Character Name\ntap Character Name\ntype Anna\nkey enter\ntap Create\nuntil Delete\n"),
              "");
    // The player need not type the account again, and no file shows the password.
    EXPECT_EQ(play("until Delete\ntap 427 360\nwait 60\n"), "");
    EXPECT_EQ(chosen(), 1);
    for (const auto& file : fs::recursive_directory_iterator(folder.path + "/data")) {
        if (!file.is_regular_file()) continue;
        std::ifstream in(file.path(), std::ios::binary);
        const std::string all(std::istreambuf_iterator<char>(in), {});
        EXPECT_EQ(all.find("secret12"), std::string::npos) << file.path();
    }
}

// The player reads what happened, and can go on from there.
TEST_F(FirstSteps, WhateverFailsIsTold) {
    ASSERT_EQ(play("until New Game\n"), "");
    const auto login = form + account("nobody", "secret12") + wheel;
    const auto hero =
        "until New Game\ntap New Game\nuntil Character Name\ntap Character Name\ntype x\nkey enter\ntap Create\n";
    server::Faults silent, closing;
    silent.silent = {-2};
    closing.closeAfter = 0;
    const struct {
        server::Faults faults;
        std::string lines, told, button, then;
    } rows[] = {
        {{}, login, "Wrong account", "Close", "Register"},
        {{},
         form + "tap Register\n" + account("ab", "secret12") + "tap Register\n",
         "An account name",
         "Close",
         "Login"},
        {closing, login, "Can not connect", "Close", "Register"},
        // The waiting dialog gives up after 40 seconds.
        {silent, login + "until Logging in\nwait 1200\n", "try again", "Exit", "Register"},
        // From now on there is an account, so this comes last.
        {{}, hero, "name has 3", "Close", "Back"},
    };
    for (const auto& row : rows) {
        server.set(row.faults);
        const auto goOn = "\ntap " + row.button + "\nwait 30\nuntil " + row.then + "\n";
        EXPECT_EQ(play(row.lines + "until " + row.told + goOn), "") << row.told;
    }
}

}  // namespace
