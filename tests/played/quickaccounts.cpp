// A hero whose account has no password: its name, which only this device knows, is the one key to him.
#include <filesystem>
#include <fstream>
#include <functional>
#include <iterator>

#include "engine/Files.h"
#include "game/SaveRms.h"
#include "platform/Rms.h"
#include "tests/support/GameProcess.h"
#include "tests/support/Playing.h"
#include "tests/support/RawClient.h"
#include "ui/CreateChar_Screen.h"
#include "ui/FristLoginScreen.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/LoginScreenCommands.h"
#include "ui/Menu.h"
#include "ui/MsgDialog.h"
#include "ui/T.h"
#include "ui/TField.h"

namespace {

namespace fs = std::filesystem;

// Plays the real program, which is started again and again.
class QuickAccounts : public testing::Test {
protected:
    // The lines are a script for the running program and are played strictly in turn.
    static void play(GameProcess& game, std::initializer_list<const char*> lines) {
        for (const auto* line : lines) game.play(line);
    }
    // Expects a game that has no hero yet and stands at its first screen. The word Delete serves
    // these tests as the sign that the list with the hero is shown.
    static void makeHero(GameProcess& game) {
        play(game, {"until New Game", "tap New Game", "until Character Name", "tap Character Name", "type Anna",
                    "key enter", "tap Create", "until Delete"});
    }
    // Returns the account names of all logins that the server was asked for.
    std::vector<std::string> logins() const {
        // The names come in the order of the requests. An empty one belongs to a login that asks
        // for a new account.
        std::vector<std::string> names;
        for (const auto& login : server.requests(Op::LOGIN)) names.push_back(login.text("user"));
        return names;
    }

    // Members are destroyed in reverse order, so the server is gone before the folder.
    Folder folder;
    server::Server server{optionsFor("")};
};

TEST_F(QuickAccounts, AreFoundAtEverySizeAndLeftAloneWhileTheyCannotBeRead) {
    const std::string data = folder.path + "/data", key = data + "/skerrow-key";
    {
        // The block ends this game before the next one opens the same folder.
        GameProcess game(server, data, "854x480");
        makeHero(game);
    }
    {
        GameProcess game(server, data, "480x270");
        game.play("until Delete");
    }
    ASSERT_EQ(logins().size(), 2u);
    // The second start had nothing but the stored record to go by, so a name here shows that it
    // was read.
    const auto name = logins().back();
    EXPECT_NE(name, "");

    const auto record = data + "/skerrow-records/MAIN_frist_login";
    const auto content = [&] {
        std::ifstream in(record, std::ios::binary);
        return std::string(std::istreambuf_iterator<char>(in), {});
    };
    // The good bytes are kept, since the record is emptied below and has to be restored.
    const auto whole = content();
    // Starts the game on a damaged store. The player must be told at the start and again when he
    // taps Continue, while the record keeps its bytes and no third login reaches the server.
    const auto expectToldAndKept = [&] {
        const auto before = content();
        GameProcess game(server, data, "480x270");
        play(game, {"until cannot be read", "tap Close", "tap Continue", "until cannot be read", "wait 30"});
        EXPECT_EQ(content(), before);
        EXPECT_EQ(logins().size(), 2u);
    };
    // First the record is whole but its key is missing. Then the key is back and the record is
    // empty.
    fs::rename(key, key + "-aside");
    expectToldAndKept();
    fs::rename(key + "-aside", key);
    fs::resize_file(record, 0);
    expectToldAndKept();
    // The temporary stream closes at the end of this statement, so the bytes are written before
    // the game starts.
    std::ofstream(record, std::ios::binary) << whole;

    GameProcess game(server, data, "854x480");
    game.play("until Delete");
    // The same name as before the damage means that the old account was found and no new one made.
    EXPECT_EQ(logins().back(), name);
}

TEST_F(QuickAccounts, OutliveALostConnectionWhereNothingCanBeStored) {
    // A plain file stands where the data folder's parent should be, so no folder can be created
    // below it.
    std::ofstream(folder.path + "/file") << "no folder";
    GameProcess game(server, folder.path + "/file/data", "480x270");
    play(game, {"until New Game", "tap New Game", "until lost when the game closes", "tap Close"});
    for (int times = 0; times < 2; times++) {
        server.disconnect();
        // The warning comes again after each new login, as the name still lives in memory alone.
        play(game, {"until Retry", "tap Retry", "until lost when the game closes", "tap Close"});
    }
    const auto names = logins();
    ASSERT_EQ(names.size(), 3u);
    // The first login asks for an account and so has no name. Both retries must carry the name
    // that the server gave, or the hero would be lost with the connection.
    EXPECT_EQ(names[0], "");
    EXPECT_NE(names[1], "");
    EXPECT_EQ(names[2], names[1]);
}

// Neither of two games on one folder knows of the other's hero when its player begins.
TEST_F(QuickAccounts, TheFirstAccountIsKeptWhenTwoGamesMakeOneAtOnce) {
    const std::string data = folder.path + "/data";
    server::Faults slow;
    // Slow answers keep both requests under way together.
    slow.delay = 300;
    server.set(slow);
    {
        GameProcess first(server, data, "480x270"), second(server, data, "480x270");
        // Both games reach the button before either is tapped. Playing one script after the other
        // would let the second game find the first one's account.
        for (auto* game : {&first, &second}) game->play("until New Game");
        for (auto* game : {&first, &second}) game->play("tap New Game");
        play(first,
             {"until Character Name", "tap Character Name", "type Anna", "key enter", "tap Create", "until Delete"});
        // The second game finds the place taken and must say that its own hero won't be kept.
        play(second, {"until lost when the game closes"});
    }
    GameProcess game(server, data, "480x270");
    // A third start shows whose account is in the folder: Anna belongs to the first game.
    play(game, {"until Delete", "until Anna"});
}

// Here the game runs inside the test, so its screens, records and messages can be reached
// directly.
class QuickAccountsAndOthers : public Playing {
protected:
    // Joins the dialog's lines with blanks, so that a phrase is found even where it was wrapped:
    // "unregistered" and "hero" on two lines become "unregistered hero". Without a dialog the
    // result is empty.
    static std::string told() {
        std::string all;
        for (const auto& line : GameCanvas::currentDialog ? GameCanvas::currentDialog->strinfo : Array<std::string>())
            all += (all.empty() ? "" : " ") + line;
        return all;
    }
    void logIn(int8_t type, const std::string& name, const std::string& password) {
        GameCanvas::loginScr->Show();
        // Afterwards the list holds no hero of the login before, so what the tests find in it came
        // with this one.
        ListChar_Screen::vecListChar->removeAllElements();
        GameCanvas::loginScr->doLogin(true, type, name, password);
        const size_t before = server.requests(Op::LOGIN).size();
        until([&] { return server.requests(Op::LOGIN).size() > before; });
        wait(10);
    }
    static std::string continueCaption() {
        // The menu is opened before the caption is read, and hidden again so that it doesn't stay
        // in the way of the test.
        GameCanvas::loginScr->commandPointer(entering::CMD_MENU, 0);
        const auto caption = GameCanvas::loginScr->cmdLastLogin->caption;
        GameCanvas::menuCur->isShowMenu = false;
        return caption;
    }
};

TEST_F(QuickAccountsAndOthers, OnlyTheirOwnLoginAndANewGameTouchThem) {
    const auto& login = GameCanvas::loginScr;
    // No name means that the server is asked for a new account, whose name is then stored.
    logIn(GlobalService::LOGIN_WITHOUT_ACCOUNT, "", "");
    const auto name = SaveRms::loadQuickAccount();
    ASSERT_NE(name, "");
    SaveRms::saveUserLast("Anna");

    // A hero of another account plays, and the server says what it was not asked for.
    logIn(GlobalService::LOGIN_WITH_ACCOUNT, "sample1", "anchor12");
    SaveRms::saveUserLast("Bob");
    // Neither message may touch the stored account, as the hero who plays now belongs to another
    // one. The second still leaves bob and secret12 as the login of the form, which is checked
    // further down.
    receive(Op::FRIST_LOGIN, "Uother");
    receive(Op::UPDATE_CREATE_USER_OK, "Ubob Usecret12");
    EXPECT_EQ(SaveRms::loadQuickAccount(), name);
    login->Show();
    EXPECT_EQ(continueCaption(), "Continue Anna");

    // Each command that would lose the unregistered hero asks first.
    for (const int command : {entering::CMD_ASK_NEW_GAME, entering::CMD_ASK_DELETE_RECORDS}) {
        login->commandPointer(command, 0);
        EXPECT_NE(told().find("unregistered hero"), std::string::npos) << command;
        EXPECT_NE(told().find("Clerk Cockle"), std::string::npos) << command;
        GameCanvas::end_Dialog();
    }
    // Now the account without a password plays itself. Even so, a name that nobody asked for must
    // not replace its own.
    login->cmdLastLogin->perform();
    wait(10);
    receive(Op::FRIST_LOGIN, "Uother");
    EXPECT_EQ(SaveRms::loadQuickAccount(), name);

    // After a lost connection it is still this account that logs in. The form has the login of the next start.
    for (int times = 0; times < 2; times++) {
        login->logInAgain();
        wait(10);
        EXPECT_EQ(server.requests(Op::LOGIN).back().text("user"), name);
    }
    login->Show();
    EXPECT_EQ(login->tfUser->getText(), "bob");
    EXPECT_EQ(login->tfPass->getText(), "secret12");
    // The same kind of message as for bob, but this time the account without a password is logged
    // in. It has become a registered one, so its record goes and anna takes its place in the form.
    receive(Op::UPDATE_CREATE_USER_OK, "Uanna Usecret12");
    EXPECT_FALSE(SaveRms::hasQuickAccount());
    EXPECT_TRUE(SaveRms::loadUserPass());
    EXPECT_EQ(login->tfUser->getText(), "anna");
}

TEST_F(QuickAccountsAndOthers, TheirFirstHeroIsTheChosenOneWhoeverWasBefore) {
    const auto list = ListChar_Screen::gI();
    logIn(GlobalService::LOGIN_WITH_ACCOUNT, "sample3", "anchor12");
    for (const int place : {1, 2}) {
        // Leaves a choice from the longer list behind. In the new account the first hero stands at
        // place 0, so an old 1 or 2 would miss him.
        list->selectChar = place;
        GameCanvas::loginScr->Show();
        GameCanvas::loginScr->askOrStartNewGame();
        // From the second round on there is an unregistered hero, so the game asks first. The
        // first command of the dialog agrees.
        if (GameCanvas::currentDialog) as<MsgDialog>(GameCanvas::currentDialog)->cmdList->elementAt(0)->perform();
        until([] { return GameCanvas::currentScreen == CreateChar_Screen::instance; });
        GlobalService::gI()->Create_Char("Zoe" + std::to_string(place), 1, 0, 0);
        until([&] { return GameCanvas::currentScreen == list; });
        list->cmdSelect->perform();
        EXPECT_EQ(GameCanvas::currentScreen, list);
        EXPECT_EQ(ListChar_Screen::IDChar, ListChar_Screen::vecListChar->elementAt(0)->ID);
    }
}

// Clerk Cockle takes a name and a password for him.
TEST_F(QuickAccountsAndOthers, WhoeverGetsAPasswordIsFoundAgainWithIt) {
    const auto& login = GameCanvas::loginScr;
    logIn(GlobalService::LOGIN_WITHOUT_ACCOUNT, "", "");
    // The blank at the end is dropped on the way, as the list below shows plain "Zoe".
    GlobalService::gI()->Create_Char("Zoe ", 1, 0, 0);
    until([] { return GameCanvas::currentScreen == ListChar_Screen::gI(); });
    ListChar_Screen::gI()->cmdSelect->perform();
    until([] { return isInWorld(); });
    // Serves both as the condition to wait for and as the way to the dialog, which is a new one in
    // each round.
    const auto form = [] { return as<InputDialog>(GameCanvas::currentDialog); };
    GlobalService::gI()->shop_NPC(-2);
    // Two refusals and a success. Blanks alone are no password, and a name may have none inside.
    // "Anna " becomes anna, while the blanks and foreign letters of the third password have to
    // survive as typed.
    for (const auto& [name, password, answer] : {std::tuple{"anna", "      ", "not just blanks"},
                                                 {"an na", "secret12", "4 to 40 letters"},
                                                 {"Anna ", " mật mã 🐙 ", "Account: anna"}}) {
        until(form);
        form()->mtfInput[0]->setText(name);
        form()->mtfInput[1]->setText(password);
        form()->cmdInputServer->perform();
        until([&] { return told().find(answer) != std::string::npos; });
        // Closing a refusal leads back to the form, for which the next round waits.
        as<MsgDialog>(GameCanvas::currentDialog)->cmdList->elementAt(0)->perform();
    }
    // The first round logs in from the form of the running game. The second starts a new program,
    // which can know the name and password from storage alone.
    for (const bool isRestarted : {false, true}) {
        if (isRestarted) {
            engine::App::stop();
            program = make<Main>();
            start();
            until([] { return GameCanvas::loginScr && ListChar_Screen::vecListChar->size() > 0; });
        } else {
            login->Show();
            login->cmdLogin->perform();
        }
        until([] { return GameCanvas::currentScreen == ListChar_Screen::gI(); });
        EXPECT_EQ(ListChar_Screen::vecListChar->elementAt(0)->name, "Zoe");
        EXPECT_EQ(server.requests(Op::LOGIN).back().text("pass"), " mật mã 🐙 ");
    }
}

// While the player reads the question, another game stores a hero.
TEST_F(QuickAccountsAndOthers, AnAnswerHoldsOnlyForTheHeroWhoWasAskedAbout) {
    const auto& login = GameCanvas::loginScr;
    login->Show();
    login->commandPointer(entering::CMD_ASK_DELETE_RECORDS, 0);
    for (const auto& [answer, hero] :
         {std::pair(entering::CMD_NEW_GAME, 1), {entering::CMD_DELETE_RECORDS, 2}, {entering::CMD_NEW_GAME, 3}}) {
        SCOPED_TRACE(answer);
        // The record is filled with 1, then 2, then 3, so each time it differs from the one that
        // the last question was about.
        engine::Files::write("MAIN_frist_login", Bytes(60, int8_t(hero)));
        login->commandPointer(answer, 0);
        // An outdated answer must lead to a new question and leave the record in place.
        EXPECT_NE(told().find("unregistered hero"), std::string::npos);
        EXPECT_TRUE(engine::Files::exists("MAIN_frist_login"));
        GameCanvas::end_Dialog();
    }
}

// Whoever closes "Logging in" and tries again gets one answer more than he waits for.
TEST_F(QuickAccountsAndOthers, AnImpatientPlayerStaysInTheAccountWhoseNameIsKept) {
    const auto& login = GameCanvas::loginScr;
    // After this many ticks the login has left, and its answer has not come yet.
    constexpr int onTheWay = 50;
    const auto newGame = [&] {
        login->askOrStartNewGame();
        wait(onTheWay);
    };
    const auto logInAs = [&](const std::string& name, const std::string& password) {
        login->tfUser->setText(name);
        login->tfPass->setText(password);
        login->commandPointer(entering::CMD_LOG_IN, 0);
        wait(onTheWay);
    };
    const std::function<void()> triesAgain[] = {newGame, [&] { logInAs("sample1", "wrong"); }};
    for (const auto& tryAgain : triesAgain) {
        // Removes what an earlier round stored, so that each round begins without an account.
        SaveRms::deleteQuickAccount(SaveRms::loadQuickAccount());
        login->Show();
        wait(5);
        delay(20);
        newGame();
        // The player closes the dialog while the first request is under way, and the second try
        // goes out before its answer.
        GameCanvas::end_Dialog();
        tryAgain();
        GameCanvas::end_Dialog();
        wait(100);
        delay(0);
        const bool creates = GameCanvas::currentScreen == CreateChar_Screen::instance;
        // Whichever answer wins, the screen for a new hero and a stored name must go together.
        EXPECT_EQ(creates, SaveRms::hasQuickAccount());
        if (!creates) continue;
        GlobalService::gI()->Create_Char("Zoe", 1, 0, 0);
        wait(20);
        // Logging in with the stored name must show the hero just made. An empty list would mean
        // that he was created in the other account.
        logIn(GlobalService::LOGIN_WITHOUT_ACCOUNT, SaveRms::loadQuickAccount(), "");
        EXPECT_EQ(ListChar_Screen::vecListChar->size(), 1);
    }
    // loadUserPass() fills the form, so it has to run before the field is read.
    EXPECT_FALSE(SaveRms::loadUserPass() && login->tfPass->getText() == "wrong");

    // A name that is typed while the answer is under way was not part of the login, so it is not stored.
    login->Show();
    delay(20);
    logInAs("sample1", "anchor12");
    // The answer is still delayed here, so the form and the login under way differ when it comes.
    login->tfUser->setText("somebody");
    wait(100);
    EXPECT_TRUE(SaveRms::loadUserPass());
    EXPECT_EQ(login->tfUser->getText(), "sample1");
}

}  // namespace
