// The connection is cut, wherever the player is: the game tells him, and the next login starts clean.
#include <algorithm>

#include "character/ScreenUpgrade.h"
#include "effects/Point.h"
#include "events/HuyHieuClanScreen.h"
#include "game/GameScreenCommands.h"
#include "game/Interface_Game.h"
#include "items/MainItem.h"
#include "map/LoadMapScreen.h"
#include "readers/ReadMessenge.h"
#include "social/ChatTextField.h"
#include "social/InfoMemList.h"
#include "tests/support/Playing.h"
#include "ui/CreateChar_Screen.h"
#include "ui/iCommand.h"
#include "ui/ListChar_ScreenCommands.h"
#include "ui/LoginScreenCommands.h"
#include "ui/MsgDialog.h"
#include "ui/T.h"
#include "ui/TField.h"

namespace {

using C = GameCanvas;

// Most of the tests bring the player to some state, cut the connection and come back through the
// dialog that reports the loss. What they check is what survives the return and what has been
// cleared. The helpers lean on that dialog, so their order matters: cut() first, then told() or
// button(), then comeBack().
class LostConnections : public Playing {
protected:
    LostConnections() {
        // comeBack() types no name or password, so the game has to know the account and the hero
        // before the first cut.
        C::loginScr->useAccount("sample1", "anchor12");
        ListChar_Screen::IDChar = GameScreen::player->ID;
        wait(20);
    }
    // Gives an empty Ref when no dialog is open, when it is not a MsgDialog, or when no caption
    // matches. Check the result where a button may be missing.
    static Ref<iCommand> button(const std::string& caption) {
        const auto dialog = as<MsgDialog>(C::currentDialog);
        for (int i = 0; dialog && i < dialog->cmdList->size(); i++)
            if (dialog->cmdList->elementAt(i)->caption == caption) return dialog->cmdList->elementAt(i);
        return {};
    }
    // Joins the lines of the open dialog with spaces, so that a message wrapped over several lines
    // still compares equal to its whole text. Without a dialog the result is empty, which the
    // tests read as "nothing is shown".
    static std::string told() {
        std::string all;
        for (const auto& line : C::currentDialog ? C::currentDialog->strinfo : Array<std::string>())
            all += (all.empty() ? "" : " ") + line;
        return all;
    }
    // Tells the server that the hero stands at the exit, without walking him there. It knows the
    // exits of the current map alone, so arrive() must come before the next leg. FAIL ends this
    // helper but not the test that called it.
    static void leaveFor(const std::string& name) {
        for (int i = 0; i < LoadMap::vecPointChange->size(); i++)
            if (const auto& way = LoadMap::vecPointChange->elementAt(i); way->name == name)
                return GlobalService::gI()->Obj_Move(int16_t(way->x), int16_t(way->y));
        FAIL() << "no way to " << name;
    }
    // The wait lets the game notice the loss and put up its dialog, which callers read right
    // afterwards.
    void cut() {
        server.disconnect();
        wait(30);
    }
    // The button is used unchecked, so the dialog must already be open.
    void comeBack() {
        button(T::again)->perform();
        chooseHero();
    }
    void chooseHero() {
        until([] { return C::currentScreen == ListChar_Screen::gI(); });
        ListChar_Screen::gI()->commandPointer(choosing::CMD_SELECT, 0);
        until([] { return isInWorld(); });
        wait(20);
    }
};

TEST_F(LostConnections, AreToldOnEveryScreenUntilThePlayerAnswers) {
    // The places are visited in one session, so each begins in the world where the previous
    // comeBack() ended.
    const std::pair<const char*, std::function<void()>> places[] = {
        {"the world", [] {}},
        {"the bag", [] { C::gameScr->commandPointer(playing::CMD_SHOW_OWN_PAGES, 0); }},
        {"a menu", [] { C::gameScr->commandPointer(playing::CMD_SETTINGS, 0); }},
        {"the chat line", [] { ChatTextField::isShow = bool(ChatTextField::gI()); }},
        {"a wait", [] { C::Start_Waiting_DiaLog(T::pleaseWaiting, false); }},
        {"a trade", [] { receive(Op::TRADE, Fields().B(ReadMessenge::TRADE_OPEN).B(0).U("Ann")); }},
        {"a verdict that ends in a dialog",
         [this] {
             for (const char* reply : {"B7", "B3 UAlas"}) receive(Op::UPGRADE_ITEM, reply);
             // The verdict plays for a while before its dialog opens, and the cut has to fall
             // after that.
             wait(60);
         }},
        {"a badge draw",
         [] {
             for (const char* reply : {"B3 B0 S5 S9 B4 S1", "B3 B1 S8 S-1"}) receive(Op::HUY_HIEU_CLAN_VIP, reply);
             // Makes sure that the draw really hides the server's line; otherwise the check after
             // the return, that it is painted again, would prove nothing.
             ASSERT_FALSE(Interface_Game::isPaintInfoServer);
         }},
        {"the picture between two maps",
         [this] {
             leaveFor("Gorse Field");
             // Stops halfway on purpose: with arrive() the picture would be gone before the cut.
             until([] { return isLoading() && LoadMapScreen::isNextMap; });
         }},
        {"the list of heroes", [] { ListChar_Screen::gI()->Show(); }},
        {"a new hero", [] { CreateChar_Screen::gI()->Show(ListChar_Screen::gI()); }},
    };
    for (const auto& [name, go] : places) {
        SCOPED_TRACE(name);
        go();
        cut();
        EXPECT_EQ(told(), T::disconnect);
        EXPECT_TRUE(button(T::exit));
        // Fatal, unlike the checks above it, because comeBack() dereferences this button.
        ASSERT_TRUE(button(T::again));
        comeBack();
        EXPECT_EQ(told(), "");
        EXPECT_FALSE(C::isMenuShow() || ChatTextField::isShow);
        EXPECT_TRUE(Interface_Game::isPaintInfoServer);
    }
}

TEST_F(LostConnections, WhatCouldNotLeaveIsNotSpentAfterTheNextLogin) {
    const auto& bag = Player::vecInventory;
    ASSERT_GT(bag->size(), 0);
    const auto item = bag->elementAt(0);
    // Looks the item up anew at every call, since the bag may be filled again after a login. An
    // item that is gone counts as -1, so selling the last one, from 1 to -1, still shows as a
    // loss.
    const auto held = [&] {
        const auto now = MainItem::getItemVec(item->typeObject, item->ID, bag);
        return now ? int(now->numPotion) : -1;
    };
    const auto throwAway = [&] { GlobalService::gI()->Sell_Item(1, item->ID, item->typeObject, 1); };
    const int before = held();
    cut();
    // Asked for while there is no connection, so it must be dropped and not kept for the next one.
    throwAway();
    comeBack();
    EXPECT_EQ(held(), before);
    // The same request over a live connection does take one away, which shows that the equality
    // above is not due to a request that has no effect.
    throwAway();
    wait(5);
    EXPECT_LT(held(), before);
}

TEST_F(LostConnections, WhoWasBoardingComesBackAtSea) {
    // The exit to Teapot Sound is looked up on the map that this route ends on.
    for (const auto& [map, name] : {std::pair{2, "Gorse Field"}, {3, "Wreck Beach"}, {9, "Kettle Harbour"}}) {
        leaveFor(name);
        arrive(map);
    }
    leaveFor("Teapot Sound");
    // Cuts while the message is still held back, before the hero has reached the next map.
    until([] { return bool(C::readMess->msgLuu); });
    server.disconnect();
    until([] { return bool(button(T::again)); });
    comeBack();
    EXPECT_EQ(C::loadmap->idMap, 21);
}

TEST_F(LostConnections, OnlyTheSameHeroGoesOnFightingAndNoHeroGoesOnWithQuests) {
    leaveFor("Gorse Field");
    arrive(2);
    until([] { return MainObject::get_Object(-5, MainObject::CAT_NPC) && Player::isSendMove; });
    Player::setStart_EndAutoFire(true);
    for (int times = 0; times < 2; times++) {
        cut();
        comeBack();
        until([] { return Player::AutoFireCur > 0; });
    }
    // Two returns leave two notes with one line break between them. A note written twice for a
    // return would raise the count.
    EXPECT_EQ(std::ranges::count(Player::strHethong, '\n'), 1) << "each return is noted once";

    Player::AutoRevice = 1;
    C::gameScr->commandPointer(playing::CMD_BEGIN_AUTO_QUESTS, 0);
    until([] { return C::isMenuShow(); });
    cut();
    // Leaves through the exit button, so that another account can log in instead of the same hero
    // returning.
    button(T::exit)->perform();
    C::loginScr->doLogin(true, 0, "sample2", "anchor12");
    EXPECT_EQ(Player::xBeginAuto, 0);
    chooseHero();
    // Gives any leftover quest automation time to open a dialog or send a request before the
    // checks.
    wait(60);
    EXPECT_EQ(told(), "");
    EXPECT_EQ(Player::AutoRevice, 0);
    EXPECT_TRUE(server.requests(Op::QUEST).empty());
}

TEST_F(LostConnections, WhoeverHadStoppedFightingComesBackToRest) {
    // Starts the fight while the hero is placed far to the left, then puts him back. With x at 500
    // and far at 300, it begins at 200 and he stands at 500, so a fight that went on around its
    // starting place would draw him away. Setting toX along with x keeps him from walking there by
    // himself.
    const auto fight = [](int far) {
        const auto& hero = GameScreen::player;
        const int x = hero->x;
        hero->x = hero->toX = x - far;
        Player::setStart_EndAutoFire(true);
        hero->x = hero->toX = x;
    };
    const auto expectRest = [this] {
        cut();
        comeBack();
        const int x = GameScreen::player->x;
        wait(200);
        EXPECT_EQ(Player::AutoFireCur, 0);
        // A hero at rest stays within 24 pixels, far less than the 300 that a resumed fight could
        // pull him.
        EXPECT_NEAR(GameScreen::player->x, x, 24);
    };
    leaveFor("Gorse Field");
    arrive(2);
    until([] { return Player::isSendMove; });
    fight(300);
    Player::setStart_EndAutoFire(false);  // as each of the player's steps does
    expectRest();
    fight(300);
    // Nothing stops this fight by hand: the journey to another map has to be enough.
    leaveFor("Wreck Beach");
    arrive(3);
    until([] { return Player::isSendMove; });
    expectRest();
}

TEST_F(LostConnections, TablesThatWereOnTheirWayComeWithTheNextLogin) {
    const auto hasAll = [] {
        return !MainItem::mNameAttributes.empty() && !LoadMap::mNameMap.empty() && !LoadMap::mSea.empty();
    };
    // The next login asks for the tables anew, as with the login button, or does not, as when the game reconnects.
    for (const bool isNew : {true, false}) {
        C::loginScr->Show();
        LoginScreen::isCheckData = false;
        MainItem::mNameAttributes = {};
        LoadMap::mNameMap = {};
        LoadMap::mSea = {};
        server::Faults faults;
        faults.versions = isNew ? 1 : 2;
        // The server takes these requests but does not answer, so the tables are still outstanding
        // when the connection is cut.
        faults.silent = {Op::GET_DATA, Op::LOGIN};
        server.set(faults);
        const auto logins = server.requests(Op::LOGIN).size();
        C::loginScr->doLogin(true, 0, "sample1", "anchor12");
        // Waits until the request has reached the server, not for a reply, as none will come.
        until([&] { return server.requests(Op::LOGIN).size() > logins; });
        // Shows that the tables are still missing, so the last check can credit the second login
        // with them.
        EXPECT_FALSE(hasAll());
        cut();
        faults.silent = {};
        server.set(faults);
        C::end_Dialog();
        C::loginScr->doLogin(isNew, 0, "sample1", "anchor12");
        chooseHero();
        EXPECT_TRUE(hasAll());
    }
}

// A connection that is still open, but on which nothing arrives any more.
TEST_F(LostConnections, ASilentConnectionIsReplacedByTheNextTry) {
    const auto logIn = [] { C::loginScr->doLogin(true, 0, "sample1", "anchor12"); };
    // Holds a name for the trace, the request that the server counts, and the action that causes
    // it. The first two count the same request and differ in whether the data has been checked.
    const std::tuple<const char*, int, std::function<void()>> requests[] = {
        {"the versions of the data", Op::LOGIN,
         [&] {
             LoginScreen::isCheckData = false;
             logIn();
         }},
        {"a login", Op::LOGIN, logIn},
        {"a new account", Op::REGISTER, [] {
             C::loginScr->tfUser->setText("annebonny");
             C::loginScr->tfPass->setText("anchor12");
             C::loginScr->commandPointer(entering::CMD_REGISTER, 0);
         }}};
    for (const auto& [name, opcode, ask] : requests) {
        SCOPED_TRACE(name);
        C::loginScr->Show();
        server::Faults faults;
        // So long a delay outlasts the waits here, which leaves the first attempt on a mute
        // connection.
        faults.keyLate = 1'000'000'000;
        server.set(faults);
        ask();
        wait(30);
        server.set({});
        C::end_Dialog();
        // Counted after the first attempt, so that only the second one can raise the number.
        const auto before = server.requests(opcode).size();
        ask();
        wait(30);
        EXPECT_GT(server.requests(opcode).size(), before);
    }
}

// Only the player changes the lamp for fighting. The row of hot keys is the hero's, as the next one's may be empty.
TEST_F(LostConnections, SwitchesStayAsThePlayerHasLeftThem) {
    for (const int button : {Interface_Game::OTHER_HOT_KEYS, Interface_Game::AUTO_FIRE})
        GameScreen::interfaceGame->selectPointer(button);
    until([] { return Player::currentTab == 1; });
    const auto expectLeft = [](const char* after, int row) {
        EXPECT_FALSE(Interface_Game::isAutoFireInterface) << after;
        EXPECT_EQ(Player::currentTab, row) << after;
    };
    cut();
    comeBack();
    expectLeft("a lost connection", 1);
    // Logging out, unlike losing the connection, brings back row 0, even when the same account
    // returns first.
    for (const char* account : {"sample1", "sample2"}) {
        C::gameScr->commandPointer(playing::CMD_LOG_OUT, 0);
        C::loginScr->doLogin(true, 0, account, "anchor12");
        chooseHero();
        expectLeft(account, 0);
    }
}

// What the server tells about itself does not belong to a hero, and may come before he does.
TEST_F(LostConnections, WhatComesWithTheLoginIsThereForEveryHero) {
    C::loginScr->Show();
    C::loginScr->doLogin(true, 0, "sample2", "anchor12");
    // The messages below arrive while the list is open and no hero is chosen, so clearing these
    // values on entering the world would lose them.
    until([] { return C::currentScreen == ListChar_Screen::gI(); });
    receive(Op::GET_DATA, "B27 B1");
    receive(Op::GIAOTIEP_FORMSERVER, "B1 UWave");
    receive(Op::DONOT_AUTO_RE, "");
    const auto expectKnown = [](const char* when) {
        EXPECT_TRUE(GameScreen::isOpenDao) << when;
        EXPECT_EQ(ReadMessenge::ID_GiaoTiep_Server, 1) << when;
        EXPECT_EQ(ReadMessenge::Str_GiaoTiep_Server, "Wave") << when;
    };
    chooseHero();
    expectKnown("the first hero");
    EXPECT_EQ(Player::StepAutoRe, Player::AUTO_RE_DONOT_AUTO);
    cut();
    comeBack();
    expectKnown("after a lost connection");
}

// If the game stored an empty name or password, it would begin a new account at the next login.
TEST_F(LostConnections, AnAccountWithoutNameOrPasswordIsNotUsedForTheNextLogin) {
    for (const char* account : {"U U", "Uanna U", "U Usecret12", "U_ U_"}) {
        receive(Op::UPDATE_CREATE_USER_OK, account);
        cut();
        comeBack();
        // The latest login is the one made by comeBack(), and it must still carry the fixture's
        // account. After the second reply, for instance, it must not say "anna".
        EXPECT_EQ(server.requests(Op::LOGIN).back().text("user"), "sample1") << account;
    }
}

TEST_F(LostConnections, TheLoginShowsNothingOfTheHeroWhoLeft) {
    ChatTextField::gI()->setChat();
    ChatTextField::gI()->tfChat->setText("Meet me at the old wreck");
    for (const char* friendly : {"Marrow", "Pimlet", "Osk"})
        InfoMemList::setTypeEvent(1, InfoMemList::ADD_CHAT, friendly, "Where is the chest?", 0, 0);
    wait(3);
    // Confirms that there is an event to clear, or its absence later would mean nothing.
    ASSERT_TRUE(Interface_Game::eventcur);
    // A workshop plays its verdict.
    receive(Op::UPGRADE_ITEM, "B7");
    receive(Op::UPGRADE_ITEM, "B3 UBroken");
    // Kept short so that the verdict is still playing when the login screen opens.
    wait(3);
    C::loginScr->Show();
    wait(3);
    EXPECT_FALSE(C::currentDialog);
    EXPECT_FALSE(Interface_Game::eventcur);
    EXPECT_EQ(ChatTextField::gI()->tfChat->getText(), "");
}

TEST_F(LostConnections, TheRefusalOfAnOnlyHeroStaysToBeRead) {
    server::Faults deaf;
    // With the choice unanswered, the game stays on the list with its dialog open, and the refusal
    // can be delivered by hand.
    deaf.silent = {Op::SELECT_CHAR};
    server.set(deaf);
    const auto list = ListChar_Screen::gI();
    list->Show();
    list->commandPointer(choosing::CMD_SELECT, 0);
    until([] { return bool(C::currentDialog); });
    receive(Op::DIALOG_SERVER, "S0 B0 U ULocked B0");
    // Waits long enough to show that the refusal is not closed or replaced by itself.
    wait(90);
    EXPECT_EQ(told(), "Locked");
}

}  // namespace
