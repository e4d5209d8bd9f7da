// Records in the data folder, and the stored login.
#include <gtest/gtest.h>
#include <signal.h>
#include <sys/ptrace.h>
#include <sys/wait.h>
#include <unistd.h>

#include <thread>

#include "engine/Secret.h"
#include "game/GameMidlet.h"
#include "game/SaveRms.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/DataOutputStream.h"
#include "platform/mGraphics.h"
#include "platform/Rms.h"
#include "tests/support/Home.h"
#include "ui/GameCanvas.h"
#include "ui/ListChar_Screen.h"
#include "ui/LoginScreen.h"
#include "ui/TField.h"

namespace {

// Every test gets a Home of its own. TearDown runs before that member is destroyed and resets the
// zoom level, which would otherwise leak into later tests.
class Records : public testing::Test {
protected:
    void TearDown() override { mGraphics::zoomLevel = 1; }
    Home home;
};

TEST_F(Records, BelongToTheirZoomLevel) {
    Rms::saveRMS("a", {1});
    // The functions with a 2 keep one record for all zoom levels, the others one for each level.
    Rms::saveRMS2("b", {2});
    mGraphics::zoomLevel = 2;
    EXPECT_FALSE(Rms::loadRMS("a"));
    EXPECT_EQ(Rms::loadRMS2("b"), Bytes{2});
    mGraphics::zoomLevel = 1;
    EXPECT_EQ(Rms::loadRMS("a"), Bytes{1});
    Rms::deleteRecord("a");
    // Deleting a record that is already gone must do nothing.
    Rms::deleteRecord("a");
    EXPECT_FALSE(Rms::loadRMS("a"));

    EXPECT_EQ(Rms::loadRMSInt2("level"), -1);
    Rms::saveRMSInt2("level", 3);
    EXPECT_EQ(Rms::loadRMSInt2("level"), 3);
    // An empty record reads as -1, just like a missing one.
    Rms::saveRMS2("level", {});
    EXPECT_EQ(Rms::loadRMSInt2("level"), -1);
}

// These three ask fileOf for the name at each call and must not keep it, since the answer depends
// on the current zoom level and on the records that exist.
std::optional<Bytes> loadAccount(const std::string& name) { return Rms::loadRMS2(SaveRms::fileOf(name)); }
void saveAccount(const std::string& name, const Bytes& data) { Rms::saveRMS2(SaveRms::fileOf(name), data); }
void deleteAccount(const std::string& name) { Rms::DeleteStorage(SaveRms::fileOf(name)); }

// Older versions stored these records for one zoom level. They are found at every level all the same.
TEST_F(Records, OfAccountsAndSettingsAreFoundAtEveryZoomLevel) {
    for (const std::string name : {"MAIN_frist_login", "MAIN_user_pass", "Main_Language", "MAIN_SOUND"}) {
        SCOPED_TRACE(name);
        const bool isAccount = name.ends_with("login") || name.ends_with("pass");
        const auto save = isAccount ? saveAccount : Rms::saveSetting;
        const auto remove = isAccount ? deleteAccount : Rms::deleteAtEveryZoom;
        // This also leaves the game at the zoom level it was asked for, so the next save or remove
        // happens there. The value 4 is written at level 1 and read at level 3, where the old copy
        // with 3 must no longer win.
        const auto at = [&](int zoom) {
            mGraphics::zoomLevel = zoom;
            return (isAccount ? loadAccount : Rms::loadSetting)(name).value_or(Bytes());
        };
        Rms::saveRMS2("x3" + name, {3});
        EXPECT_EQ(at(1), Bytes{3});
        save(name, {4});
        EXPECT_EQ(at(3), Bytes{4});
        remove(name);
        // Removing must also take the old copy of level 3 away, or the value 3 would come back.
        for (const int zoom : {1, 2, 3, 4}) EXPECT_EQ(at(zoom), Bytes());
        save(name, {5});
        EXPECT_EQ(at(2), Bytes{5});
        remove(name);
    }
}

TEST_F(Records, OfAccountsStayApartWhereEachZoomLevelHasItsOwn) {
    const char *const quick = "MAIN_frist_login", *const named = "MAIN_user_pass";
    // The second letter of the file name, the digit of its zoom level, is stored as the content. A
    // loaded '1' thus shows that the record came from level 1.
    for (const char* file : {"x1MAIN_frist_login", "x2MAIN_frist_login", "x3MAIN_user_pass"})
        Rms::saveRMS2(file, {file[1]});
    mGraphics::zoomLevel = 2;
    EXPECT_FALSE(loadAccount(named)) << "here the game goes on with the hero of this level";
    // The player begins a new game at this zoom level, and then registers its account.
    saveAccount(quick, {7});
    saveAccount(named, {8});
    deleteAccount(quick);
    // What was done at level 2 must not touch the others. Level 1 keeps its own quick record and
    // is not offered the named accounts. Level 3 has a named account of its own and finds the
    // quick record of level 1.
    mGraphics::zoomLevel = 1;
    EXPECT_EQ(loadAccount(quick), Bytes{'1'});
    EXPECT_FALSE(loadAccount(named));
    mGraphics::zoomLevel = 3;
    EXPECT_EQ(loadAccount(quick), Bytes{'1'}) << "nobody else would offer him";
    EXPECT_EQ(loadAccount(named), Bytes{'3'});
}

TEST_F(Records, DownloadsStopWhenTheFolderIsFull) {
    const std::string filler = engine::Files::folder() + "/x1filler";
    Rms::saveRMS("filler", {});
    // The filler is stretched until 50,000 bytes are left below the limit. This happens behind the
    // back of Files, so the folder is opened again afterwards to take the new size into account.
    std::filesystem::resize_file(filler, Rms::mostOnDisk - 50'000);
    engine::Files::open(home.path);
    // Three times 20,000 would not fit into 50,000, so saving under the same name must count the
    // record once. The second name then fails at 20,000 + 40,000 and fits after the first is
    // deleted.
    for (int i = 0; i < 3; i++) EXPECT_TRUE(Rms::saveDownload("first", Bytes(20'000))) << "it takes its own place";
    EXPECT_FALSE(Rms::saveDownload("second", Bytes(40'000)));
    Rms::deleteRecord("first");
    EXPECT_TRUE(Rms::saveDownload("second", Bytes(40'000)));
}

TEST_F(Records, AFolderThatCannotBeChangedIsNoReasonToStop) {
    Rms::saveRMS("file", {});
    // The path is that of an ordinary file, so no folder can be made there. Opening it must not
    // throw; a later download reports false instead.
    EXPECT_NO_THROW(engine::Files::open(engine::Files::folder() + "/x1file"));
    EXPECT_FALSE(Rms::saveDownload("picture", {1}));
}

TEST_F(Records, HoldATextOrASmallNumber) {
    Rms::saveIP("đảo:1");
    // One byte is kept, so 0x103 comes back as 3. A text starts with a length of two bytes, which
    // this record can't hold.
    Rms::saveRMSInt("level", 0x103);
    EXPECT_EQ(Rms::loadIP(), "đảo:1");
    EXPECT_EQ(Rms::loadRMSInt("level"), 3);
    EXPECT_EQ(Rms::loadRMSString("level"), "") << "too short for a text";
    mGraphics::zoomLevel = 2;
    EXPECT_EQ(Rms::loadRMSInt("level"), -1);
}

TEST_F(Records, AreNotSealedAnewWhileTheirKeyCannotBeRead) {
    const auto sealed = engine::Secret::seal("grog");
    const std::string key = home.path + "/skerrow-key", aside = home.path + "/aside";
    std::filesystem::rename(key, aside);
    // A folder in place of the key means that something is there but can't be read. Sealing must
    // throw then: a fresh key would leave the text sealed above closed for good, even after the
    // old key is back.
    std::filesystem::create_directory(key);
    EXPECT_ANY_THROW(engine::Secret::seal("rum"));
    std::filesystem::remove(key);
    std::filesystem::rename(aside, key);
    EXPECT_EQ(engine::Secret::unseal(sealed), "grog");

    std::filesystem::resize_file(key, 3);
    EXPECT_ANY_THROW(engine::Secret::seal("rum"));
    // This removes the damaged key together with the records, so the next call may make a new one.
    GameMidlet::delAllRms();
    EXPECT_NO_THROW(engine::Secret::seal("rum")) << "nothing is left that the damaged key could have opened";
}

TEST_F(Records, AreSpeltInHexadecimal) {
    EXPECT_EQ(Rms::ByteArrayToString({0, 10, -1}), "000AFF");
    EXPECT_EQ(Rms::StringToByteArray("000aFF"), (Bytes{0, 10, -1}));
    // An odd number of digits, a letter beyond F and a sign are refused. The sign matters because
    // a general number parser would accept "-1".
    for (const auto* wrong : {"0", "0G", "-1"}) EXPECT_ANY_THROW(Rms::StringToByteArray(wrong)) << wrong;
}

TEST_F(Records, NeverLeaveTheirFolder) {
    EXPECT_ANY_THROW(Rms::saveRMS2("../outside", {1}));
    // This way of saving swallows the failure that saveRMS2 throws, so the check is that no file
    // has appeared outside.
    CRes::saveRMS("/../outside", {1});
    EXPECT_FALSE(std::filesystem::exists(home.path + "/outside"));
    EXPECT_FALSE(Rms::loadRMS2("../outside"));
}

// The game is killed at the first system call of a write, in the next round at the second, and so on, until a write is
// done before that call.
TEST_F(Records, AreOldOrNewWheneverTheGameIsKilled) {
    // Old and new differ in length and in every byte, so a mixture of the two could not pass for
    // either.
    const Bytes old(30'000, 1), fresh(20'000, 2);
    int round = 0;
    for (bool isThrough = false; !isThrough;) {
        SCOPED_TRACE(++round);
        Rms::saveRMS2("a", old);
        const pid_t game = fork();
        if (game == 0) {
            // The child asks to be traced by its parent and then stops itself, which gives the
            // parent a fixed point to count from.
            if (ptrace(PTRACE_TRACEME, 0, nullptr, nullptr) != 0) _exit(1);
            raise(SIGSTOP);
            // _exit skips destructors and the rest of the test program. A normal end of the child
            // could remove the folder that the parent still uses.
            _exit(guarded("save", [&] { Rms::saveRMS2("a", fresh); }) ? 0 : 1);
        }
        ASSERT_GT(game, 0);
        int state = 0;
        waitpid(game, &state, 0);
        // Each step lets the child run until it enters or leaves a system call, so round 3 halts
        // at the third such point. The loop also ends when the child has exited.
        for (int calls = 0; calls < round && WIFSTOPPED(state); calls++) {
            ptrace(PTRACE_SYSCALL, game, nullptr, nullptr);
            waitpid(game, &state, 0);
        }
        // If the child came to its end within the allowed steps, the write was not interrupted and
        // this is the last round.
        isThrough = WIFEXITED(state);
        if (!isThrough) {
            kill(game, SIGKILL);
            // Waiting makes sure the child is gone before its files are looked at, and leaves no
            // zombie behind.
            waitpid(game, nullptr, 0);
        }
        const auto kept = Rms::loadRMS2("a");
        // The old content is accepted only if the child was killed. After a write that went
        // through, the record must be new.
        ASSERT_TRUE(kept == fresh || (kept == old && !isThrough));
        // A file left half written must not show up as a record, even before the folder is opened
        // again.
        ASSERT_EQ(engine::Files::list(), std::vector<std::string>{"a"});
        // The next start deletes the file that was half written.
        engine::Files::open(home.path);
        const std::filesystem::directory_iterator files(engine::Files::folder());
        ASSERT_EQ(std::distance(begin(files), end(files)), 1);
    }
}

TEST_F(Records, OfAnotherThreadAreReadAndWrittenByTheMainThread) {
    // The other thread hands its write over, so the main thread must run requested work until the
    // record appears. Joining first would block both. Reading works the same way below.
    std::thread other([] { Rms::saveRMS("far", {7}); });
    while (!Rms::loadRMS("far")) engine::MainThread::runRequestedWork();
    other.join();
    std::optional<Bytes> loaded;
    std::atomic<bool> done = false;
    std::thread reader([&] {
        loaded = Rms::loadRMS("far");
        done = true;
    });
    while (!done) engine::MainThread::runRequestedWork();
    reader.join();
    EXPECT_EQ(loaded, Bytes{7});
}

TEST_F(Records, ANewPictureVersionDropsThePicturesOnly) {
    // Two of the names begin with SUB_, but one alone is a picture. That prefix is not enough for
    // deletion: SUB_SPAM has to outlive delRMS and goes with delAllRms.
    for (const char* name : {"SUB_image1005", "SUB_SPAM", "MAIN_user_last"}) Rms::saveRMS(name, {1});
    GameMidlet::delRMS();
    EXPECT_FALSE(Rms::loadRMS("SUB_image1005"));
    EXPECT_TRUE(Rms::loadRMS("SUB_SPAM"));
    GameMidlet::delAllRms();
    EXPECT_FALSE(Rms::loadRMS("SUB_SPAM"));
    EXPECT_TRUE(std::filesystem::exists(home.path));
}

TEST_F(Records, TablesAndTheirVersions) {
    EXPECT_EQ(SaveRms::loadVer("VerdataMon"), -1);
    // 300 does not fit into one byte, so a version cut down to a byte would be noticed. A record
    // of a single byte then counts as no version at all.
    SaveRms::saveVer(300, "VerdataMon");
    EXPECT_EQ(SaveRms::loadVer("VerdataMon"), 300);
    Rms::saveRMS("MAIN_VerdataMon", {1});
    EXPECT_EQ(SaveRms::loadVer("VerdataMon"), -1) << "cut short";

    EXPECT_FALSE(SaveRms::loadData("dataMon"));
    SaveRms::saveData({1, 2}, "dataMon");
    // Numbers are read with the high byte first: 1, 2 gives 0x0102.
    EXPECT_EQ(SaveRms::loadData("dataMon")->readShort(), 0x0102);
}

TEST_F(Records, TheLastCharacterIsShownWithNineLetters) {
    SaveRms::saveUserLast("Đặng Thuỷ Thủ");
    SaveRms::saveUserLast("");
    SaveRms::loadUserLast();
    // The cut counts characters, including the space, and not bytes. Saving the empty name in
    // between has not replaced the stored one.
    EXPECT_EQ(SaveRms::userLast, "Đặng Thuỷ");
    // The record announces nine bytes and holds one, so the name loaded earlier has to stay.
    saveAccount("MAIN_user_last", {0, 9, 'A'});
    SaveRms::loadUserLast();
    EXPECT_EQ(SaveRms::userLast, "Đặng Thuỷ") << "a damaged record changes nothing";
}

class Login : public Records {
protected:
    Login() {
        // Loading a login writes straight into the two text fields, so they must exist beforehand.
        // A bare screen with these fields is enough; the destructor removes it and resets the
        // chosen server and character, which are shared by the whole program.
        GameCanvas::loginScr = Ref<LoginScreen>(std::make_shared<LoginScreen>());
        GameCanvas::loginScr->tfUser = Ref<TField>(std::make_shared<TField>());
        GameCanvas::loginScr->tfPass = Ref<TField>(std::make_shared<TField>());
    }
    ~Login() override {
        GameCanvas::loginScr = nullptr;
        GameCanvas::IndexServer = 0;
        ListChar_Screen::IndexCharSelected = -1;
    }
    static std::string user() { return GameCanvas::loginScr->tfUser->getText(); }
    static std::string pass() { return GameCanvas::loginScr->tfPass->getText(); }
};

TEST_F(Login, ComesBackAfterARestart) {
    EXPECT_FALSE(SaveRms::loadUserPass());
    ListChar_Screen::IndexCharSelected = 2;
    SaveRms::saveUserPass("anna", "grog and gold");
    // Saving the same user with an empty password keeps the one stored before.
    SaveRms::saveUserPass("anna", "");
    const auto record = loadAccount("MAIN_user_pass").value();
    EXPECT_EQ(std::string(record.begin(), record.end()).find("grog"), std::string::npos);

    // Other values are set as after a restart, so the checks below can't pass on what was left in
    // memory. Loading has to bring back both the character and the server.
    ListChar_Screen::IndexCharSelected = -1;
    GameCanvas::IndexServer = 99;
    EXPECT_TRUE(SaveRms::loadUserPass());
    EXPECT_EQ(user(), "anna");
    EXPECT_EQ(pass(), "grog and gold");
    EXPECT_EQ(ListChar_Screen::IndexCharSelected, 2);
    EXPECT_EQ(GameCanvas::IndexServer, 0);
}

TEST_F(Login, ADamagedRecordGivesWhatIsLeft) {
    DataOutputStream out;
    out.writeUTF("anna");
    // This text was not sealed with the key of this folder, so it can't be opened and the password
    // field stays empty. The name before it and the two numbers after it are still read: first the
    // character, then the server.
    out.writeUTF("sealed elsewhere");
    out.writeByte(1);
    out.writeByte(99);
    saveAccount("MAIN_user_pass", out.toByteArray());
    EXPECT_TRUE(SaveRms::loadUserPass());
    EXPECT_EQ(user(), "anna");
    EXPECT_EQ(pass(), "");
    EXPECT_EQ(GameCanvas::IndexServer, 0) << "there is no such server";

    // The record ends within the length of the password. The name is taken over, and the character
    // keeps the 1 from the record before, since no number follows here to replace it.
    saveAccount("MAIN_user_pass", {0, 3, 'b', 'o', 'b', 0});
    EXPECT_TRUE(SaveRms::loadUserPass());
    EXPECT_EQ(user(), "bob");
    EXPECT_EQ(ListChar_Screen::IndexCharSelected, 1);
}

}  // namespace
