/*
 * Plays a new player's first visit and a second one against a server living inside the test, and
 * checks which requests reach that server. Each visit is a script written to a file, a separate
 * game process that reads it, and that process's output and exit status gathered into one string.
 * Server and data folder outlive the first process, so the second visit starts from what the first
 * one left behind. The order of the visits matters, as does looking at the tables between them.
 */
#include <gtest/gtest.h>
#include <unistd.h>

#include <array>
#include <cstdio>
#include <filesystem>
#include <map>
#include <set>

#include "server/Server.h"

namespace {

namespace fs = std::filesystem;

// A game server, a data folder, and the game itself as a program of its own: each start is a real one.
class FirstSteps : public testing::Test {
protected:
    FirstSteps() {
        // mkdtemp replaces the six X in place, so it needs a writable string that ends in them.
        std::string name = (fs::temp_directory_path() / "skerrow-login-XXXXXX").string();
        folder = mkdtemp(name.data());
    }
    ~FirstSteps() override { fs::remove_all(folder); }

    // Plays these lines; what failed comes back.
    std::string play(const std::string& lines, const std::string& device = "android --size 1280x720") {
        const std::string script = folder + "/tour";
        std::FILE* const file = std::fopen(script.c_str(), "w");
        std::fputs(lines.c_str(), file);
        // Closing flushes the buffered script to the file, so the game finds all of it when it
        // starts.
        std::fclose(file);
        // The game is looked for beside the running test program, so both must be built into one
        // folder.
        const std::string game = fs::read_symlink("/proc/self/exe").parent_path() / "skerrow";
        const std::string command = game + " --tour " + script + " --shots " + folder + " --data " + folder +
                                    "/data --language en --device " + device + " --server 127.0.0.1:" +
                                    std::to_string(server.port(1)) + " 2>" + folder + "/log";
        std::string errors;
        std::FILE* const out = popen(command.c_str(), "r");
        // A line of over 999 characters arrives in pieces, each tested by itself. Reading on to
        // the end also keeps the game from stalling on a full pipe.
        for (std::array<char, 1000> line{}; std::fgets(line.data(), line.size(), out);)
            if (std::string(line.data()).starts_with("error")) errors += line.data();
        // A crash or a non-zero exit counts as a failure even when no error line was printed.
        if (pclose(out) != 0) errors += "the game failed\n";
        return errors;
    }
    // The data tables that clients have asked for since the last look, by kind.
    std::map<int, int> tables() {
        std::map<int, int> kinds;
        const auto all = server.requests(-7);
        // The position is kept between calls: if the first look ends after ten requests, the next
        // one starts with the eleventh.
        for (; seen < all.size(); seen++) kinds[int(all[seen].number("kind"))]++;
        return kinds;
    }
    // Counts from the server's start, not since the last look, hence 1 after the first visit and 2
    // after the second.
    int chosen() const { return int(server.requests(-9).size()); }

    std::string folder;
    server::Server server;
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
                   "tap 640 540\n"
                   "wait 60\n"),
              "");
    EXPECT_EQ(chosen(), 1);
    const auto first = tables();
    // On a map count gives 0 or 1, so this asks whether the kind was requested at all, not how
    // many times.
    for (const int kind : versioned) EXPECT_EQ(first.count(kind), 1u) << kind;

    EXPECT_EQ(play("until Delete\n"
                   "tap 640 540\n"
                   "wait 60\n"),
              "");
    EXPECT_EQ(chosen(), 2);
    for (const auto& [kind, times] : tables()) EXPECT_FALSE(versioned.count(kind)) << kind;
}

}  // namespace
