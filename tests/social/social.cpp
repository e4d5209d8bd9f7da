// Chat, inbox, privacy, clan, crew and lists of people: what messages do to them, and what they send.
#include <gtest/gtest.h>

#include "character/MsgOtherCharInfo.h"
#include "game/InfoShowNotify.h"
#include "game/Interface_Game.h"
#include "items/MainInfoItem.h"
#include "net/OnePress.h"
#include "platform/Rms.h"
#include "readers/ReadMessenge.h"
#include "social/BlackList.h"
#include "social/ChatTextField.h"
#include "social/Clan_Chat.h"
#include "social/Clan_Cup.h"
#include "social/Clan_Info.h"
#include "social/Clan_Mem.h"
#include "social/Clan_Screen.h"
#include "social/FriendList.h"
#include "social/InfoMatch.h"
#include "social/InfoMemList.h"
#include "social/MainClan.h"
#include "social/MainEvent.h"
#include "social/MainTextChat.h"
#include "social/MsgInfoMemClan.h"
#include "social/MsgInfoMemSudo.h"
#include "social/MsgSpamSetup.h"
#include "social/MsgTableMatch.h"
#include "social/PartyScreen.h"
#include "social/PlayerListServer.h"
#include "social/SocialKit.h"
#include "social/Sudo_Chat.h"
#include "social/Sudo_Info.h"
#include "social/Sudo_Mem.h"
#include "social/Sudo_Screen.h"
#include "social/TabSuDo.h"
#include "tests/support/World.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/Menu.h"
#include "ui/T.h"
#include "ui/TField.h"
#include "ui/WindowKit.h"
#include "world/Other_Player.h"

namespace {

using C = GameCanvas;
using Kind = InfoMemList;
using Texts = std::vector<std::string>;
using std::to_string;

// Shared ground for the tests in this file. The game keeps most of its state in statics, which
// outlive a test, so the constructor sets what the tests rely on and the destructor puts it back.
// The hero is Anna with number 1; entries with other numbers, such as Bo with 7, stand for other
// people. Messages are written as typed fields: "B0 S7 UBo" is the same as
// Fields().B(0).S(7).U("Bo").
struct Social : testing::Test, World {
    Social() {
        // The texts come first, because the names of the tabs below are read from T.
        T::loadT_E();
        C::isTouch = true;
        C::hCommand = 25;
        TField::isQwerty = false;
        hero->ID = 1;
        hero->name = "Anna";
        C::chatTabScr = make<ChatTabScreen>();
        C::eventScr = make<MainEvent>(PaintListScreen::EVENT_LIST, Player::vecEvent);
        // The server's tab starts with one line of its own, so it holds two after a first message
        // to it. The chat window has to exist by now.
        C::chatTabScr->addNewChat(T::tabServer, "", T::thongbao, ChatDetail::TYPE_SERVER, false);
        C::currentScreen = C::gameScr;
        Player::isGetDataClan = -1;
    }
    ~Social() override {
        C::clearAll();
        C::isTouch = false;
        TField::isQwerty = true;
        Player::isGetDataClan = -1;
        Player::ChucInCLan = Kind::CAPTION_MEM;
        Player::ChucInSudo = 0;
    }

    // Compares the whole list of requests with this opcode, in order, so an extra request fails as
    // surely as one that was not sent. Taking them empties that part of the outbox: a second call
    // sees only what was sent since the first.
    void expectSent(int opcode, const Texts& texts) {
        std::vector<Bytes> wanted;
        for (const auto& text : texts) wanted.push_back(fields(text));
        EXPECT_EQ(outbox.take(opcode), wanted);
    }
    // Commands without a caption are left out, so a size taken from the result counts only entries
    // with a text.
    static Texts captions(const Ref<mVector<iCommand>>& commands) {
        Texts all;
        for (int i = 0; i < commands->size(); i++)
            if (const auto& caption = commands->elementAt(i)->caption; !caption.empty()) all.push_back(caption);
        return all;
    }
    // Gives an empty reference for a name without a tab, which is how the tests check that a tab
    // was not opened or is gone.
    static Ref<ChatDetail> tab(const std::string& name) {
        return C::chatTabScr->vecTabChat->elementAt(C::chatTabScr->indexOfTab(name));
    }
    // Goes straight to the current screen and not through the canvas. The flag is set before every
    // update, so each of the presses is seen even if the screen clears it.
    static void key(int slot, int times = 1) {
        for (; times > 0; times--) {
            C::keyMyHold[slot] = true;
            C::currentScreen->updatekey();
        }
    }
    // Only the current screen gets the touch here. The input is cleared afterwards so that nothing
    // of this tap is left for the next step.
    void tapScreen(int x, int y) {
        tap(x, y);
        C::currentScreen->updatePointer();
        C::clearAll();
    }
    // One row of a member list. It begins with a space so that rows can be strung together after
    // the count: member(7, "Bo", 10) gives " S7 UBo S5 B10 S0 S0 S0 I0 S0 S1 S-1 B1".
    static std::string member(int id, const std::string& name, int rank) {
        return " S" + to_string(id) + " U" + name + " S5 B" + to_string(rank) + " S0 S0 S0 I0 S0 S1 S-1 B1";
    }
    // One entry of the clan's log. The author's number is 1 for Anna and 7 for everybody else, so
    // Cy and Di share Bo's number and differ from him by name alone.
    static std::string entry(int kind, int id, const std::string& name) {
        return " B" + to_string(kind) + " S" + to_string(id) + " S" + (name == "Anna" ? "1" : "7") + " U" + name +
               " UAhoy L999000000";
    }
    // The window of a clan in which the hero has that rank.
    Ref<Clan_Screen> openClan(int rank, const std::string& name = "Gulls") {
        // The clan has to be known before its window is opened, and the members and details follow
        // as answers. The rank goes into Anna's row, while Bo is always 10. The outbox is emptied
        // at the end, so a test that starts here sees only the requests of its own steps.
        receive(Op::CLAN, "B0 S3 U" + name);
        C::gameScr->cmdClan->perform();
        receive(Op::CLAN, "B3 B2" + member(1, "Anna", rank) + member(7, "Bo", 10));
        receive(Op::CLAN, "B2 S1 UAnna S3 I40 I100 B2 B20 I7 UHello B0 I0");
        outbox.sent.clear();
        return C::ClanScr;
    }
};

// -- Chat ------------------------------------------------------------------------------------------------------------

TEST_F(Social, ALineTellsItsAge) {
    // Ages in milliseconds on both sides of each limit. Less than a minute, or a time that lies
    // ahead, counts as 1 minute; 3'599'999 is still 59 minutes, and one more makes 1 hour 0
    // minutes. From 604'800'000, which is seven days, a fixed text takes the place of the number.
    const std::pair<int64_t, std::string> ages[] = {
        {-5000, "1" + T::phuttruoc},        {59'999, "1" + T::phuttruoc},
        {3'599'999, "59" + T::phuttruoc},   {3'600'000, "1" + T::gio + " 0" + T::phuttruoc},
        {604'799'999, "6 " + T::ngaytruoc}, {604'800'000, T::hon1tuan}};
    for (const auto& [age, text] : ages) {
        const auto line = make<MainTextChat>("", 0);
        // The start is moved back instead of the clock forward, so each row is measured against
        // the same present.
        line->timeBegin = C::timeNow - age;
        line->setTimePaint();
        EXPECT_EQ(line->textTime, text);
    }
}

TEST_F(Social, LinesFindTheirTabsAndTheInbox) {
    // A text without a single letter opens no tab.
    receive(Op::CHAT_TAB, "UBo U___");
    EXPECT_FALSE(tab("Bo"));
    receive(Op::CHAT_TAB, "UĐườngDàiLắm UHi");
    receive(Op::CHAT_TAB, "U" + T::party + " UBo:_Hi");
    receive(Op::CHAT_TAB, "U" + T::tabServer + " UStorm");
    // The name has 11 letters, many of which take two or three bytes in UTF-8. The short forms
    // keep 5 and 9 letters; a cut that counted bytes would split a letter, since the first 5
    // letters alone take 9 bytes.
    const auto talk = tab("ĐườngDàiLắm");
    EXPECT_EQ(talk->shortName, "Đường");
    EXPECT_EQ(talk->shortNameFocus, "ĐườngDàiL...");
    EXPECT_EQ(talk->vecDetail->elementAt(0)->text, "ĐườngDàiLắm: Hi");
    EXPECT_TRUE(talk->isNew && talk->tfchat && tab(T::party)->tfchat);
    // News in the server's tab is not marked as unread, so the counter below stands at 2, for the
    // talk and the party, although three tabs got a line.
    EXPECT_FALSE(tab(T::tabServer)->isNew);
    EXPECT_NE(tab(T::tabServer)->vecDetail->elementAt(0)->color, tab(T::tabServer)->vecDetail->elementAt(1)->color);
    EXPECT_EQ(GameScreen::numMess, 2);

    // The current tab is twice as wide as the others.
    const auto window = C::chatTabScr;
    window->Show(C::gameScr);
    // The talk was opened right after the server's tab and is therefore the second one. Choosing
    // it marks it as read, which takes the counter from 2 to 1.
    tapScreen(window->xBe + 75, window->y + 10);
    EXPECT_EQ(window->tabCur, talk);
    EXPECT_EQ(GameScreen::numMess, 1);
    // Pressed once with nothing typed and once with a text. The expected list has a single
    // request, so the first press must send nothing.
    window->cmdChat->perform();
    talk->tfchat->setText("Yes");
    window->cmdChat->perform();
    expectSent(Op::CHAT_TAB, {"UĐườngDàiLắm UYes"});

    // A player who reads older lines is left there. A long tab is shortened when the window opens again.
    for (int i = 0; i < 40; i++) receive(Op::CHAT_TAB, "UĐườngDàiLắm UHi");
    // A reader at the end of the talk is taken along: the target of the camera is the new limit
    // after each line.
    EXPECT_EQ(window->CamDetailChat->cmtoX, window->CamDetailChat->cmxLim);
    // Stands for scrolling back. The next line may move the limit but not this target.
    window->CamDetailChat->cmtoX = 15;
    receive(Op::CHAT_TAB, "UĐườngDàiLắm UHi");
    EXPECT_EQ(window->CamDetailChat->cmtoX, 15);
    // The window is shown from itself here. It must not remember itself as the screen to go back
    // to, or closing it would lead nowhere.
    window->Show(window);
    EXPECT_EQ(window->lastScreen, C::gameScr);
    EXPECT_EQ(talk->vecDetail->size(), 30);

    // What nobody has read yet is never cut off, in a conversation or in the server's tab.
    window->cmdCloseChat->perform();
    const auto notices = tab(T::tabServer);
    // The talk holds 30 lines after the cut above, and 60 more arrive while the window is closed:
    // 90 in all.
    for (int i = 0; i < 60; i++) {
        receive(Op::CHAT_TAB, "UĐườngDàiLắm UHo");
        window->addNewChat(notices->name, "", "Ahoy", ChatDetail::TYPE_SERVER, false);
    }
    // The size of the notices is read when this list is built, before either tab is opened, so it
    // is the full number of lines and not one already cut.
    for (const auto& [unread, left] : {std::pair{talk, 90}, {notices, notices->vecDetail->size()}}) {
        // The tab is chosen before the window opens, so this Show is the first look at it and
        // leaves all lines in place. The second Show finds them read and cuts the tab to 30.
        window->idSelect = window->vecTabChat->indexOf(unread);
        window->Show(C::gameScr);
        EXPECT_EQ(unread->vecDetail->size(), left);
        window->cmdCloseChat->perform();
        window->Show(C::gameScr);
        EXPECT_EQ(unread->vecDetail->size(), 30) << "by now they have been";
        window->cmdCloseChat->perform();
    }

    // A talk and its entry in the inbox belong together: deleting the entry closes the tab as
    // well.
    C::eventScr->delMem(Kind::getEvent(talk->name, Kind::ADD_CHAT));
    EXPECT_FALSE(tab("ĐườngDàiLắm"));
}

TEST_F(Social, TheCrossClosesTheWindowWhateverWasOpenBeforeIt) {
    const auto window = C::chatTabScr;
    // Sets up the two things that could take the tap in place of the window, an open text field
    // and an open menu. The assertion makes sure that both are really there before the message
    // comes.
    ChatTextField::gI()->setChat();
    C::menu->startAt(commandList({window->cmdChat}), 2, "Menu");
    ASSERT_TRUE(ChatTextField::isShow && C::isMenuShow());
    receive(Op::OPEN_MESSENGER, "");
    canvas->onPointerPressed(window->cmdMenu->xCmd, window->cmdMenu->yCmd);
    canvas->onPointerReleased(window->cmdMenu->xCmd, window->cmdMenu->yCmd);
    ASSERT_FALSE(C::isMenuShow());
    // The touch goes to whatever is in front and not to the window directly. If the text field
    // were still in front, it would take the touch and the window would stay open.
    C::frontReceiver()->updatePointer();
    EXPECT_EQ(C::currentScreen, C::gameScr);
}

// -- Inbox and privacy -----------------------------------------------------------------------------------------------

TEST_F(Social, EachInvitationIsAnsweredWithItsRequest) {
    // For each kind of invitation: the request that the first button sends, and whether the entry
    // stays in the inbox after it. The invitations to a clan, to a clan fight and of the kind
    // ADD_BAISU stay.
    const struct {
        int8_t kind;
        int opcode;
        const char* request;
        bool staysListed;
    } rows[] = {
        {Kind::ADD_FRIEND, Op::FRIEND, "B3 I7", false},           {Kind::ADD_PARTY, Op::PARTY, "B4 S7", false},
        {Kind::ADD_FIGHT, Op::FIGHT, "B1 S7 B1", false},          {Kind::ADD_TRADE, Op::TRADE, "B6 S7 B0 I1", false},
        {Kind::ADD_XIN_VAO_PARTY, Op::PARTY, "B6 S7", false},     {Kind::ADD_MOI_VAO_CLAN, Op::CLAN, "B12 I7", true},
        {Kind::ADD_CLAN_FIGHT, Op::CLAN_FIGHT, "B1 S7 B1", true}, {Kind::ADD_BAISU, Op::SUDO, "B18 UBo I7", true}};
    for (const auto& row : rows) {
        SCOPED_TRACE(int(row.kind));
        // Number 7 and the last argument, 1, come back in the answer to a challenge as "B1 S7 B1".
        Kind::setTypeEvent(7, row.kind, "Bo", "asks", 5, 1);
        const auto invitation = Player::vecEvent->lastElement();
        // ADD_BAISU is the one kind in the table that raises no banner, yet it counts as unread
        // like the others.
        EXPECT_EQ(Interface_Game::vecEventShow->contains(invitation), row.kind != Kind::ADD_BAISU);
        EXPECT_EQ(GameScreen::numMess, 1);
        // The new entry is the last one. Its index is taken anew in each round, because some
        // entries of earlier rounds are still listed.
        C::eventScr->idSelect = Player::vecEvent->size() - 1;
        C::eventScr->cmdSetEvent->perform();
        as<MsgDialog>(C::currentDialog)->cmdList->elementAt(0)->perform();
        expectSent(row.opcode, {row.request});
        EXPECT_EQ(Player::vecEvent->contains(invitation), row.staysListed);
        // Lets the waiting time of OnePress run out before the next row presses the same commands
        // again. By then the counter is back at 0, also for the kinds that stay listed.
        engine::Clock::advance(OnePress::timeToWait);
        EXPECT_EQ(GameScreen::numMess, 0);
    }
}

TEST_F(Social, AnInvitationThatComesAgainIsNewAgainWithoutASecondBanner) {
    receive(Op::FRIEND, "B0 S7 UBo");
    // Marks the first invitation as dealt with. The same one coming again has to undo that, while
    // the banner still waiting is used for both.
    Kind::getEvent("Bo", Kind::ADD_FRIEND)->setAction();
    receive(Op::FRIEND, "B0 S7 UBo");
    EXPECT_EQ(Player::vecEvent->size(), 2);
    EXPECT_EQ(Interface_Game::vecEventShow->size(), 1);
    EXPECT_EQ(GameScreen::numMess, 1);
}

TEST_F(Social, WhoeverAcceptsAChallengeAcceptsTheTermsThatHeWasShown) {
    // The values go out as the last byte of a challenge, 0 or 1, and come back as the last byte of
    // the answer.
    enum { FRIENDLY, FOR_MONEY };
    const auto challenge = [](int fee, int kind) { receive(Op::FIGHT, Fields().B(0).S(7).U("Bo").S(fee).B(kind)); };
    const auto open = [] {
        C::eventScr->idSelect = Player::vecEvent->size() - 1;
        C::eventScr->cmdSetEvent->perform();
    };
    const auto press = [](int button) { as<MsgDialog>(C::currentDialog)->cmdList->elementAt(button)->perform(); };
    // The order matters: the first offer is open on the screen when the second one, for 500 and
    // for money, arrives. The button must still answer with 0, the kind that was shown. If it read
    // the inbox at the moment of the press, the hero would agree to a stake he had never seen.
    challenge(5, FRIENDLY);
    open();
    challenge(500, FOR_MONEY);
    press(0);
    expectSent(Op::FIGHT, {"B1 S7 B0"});
    // The second offer survives the answer to the first, as an entry of its own that has yet to be
    // opened.
    const auto renewed = Kind::getEvent("Bo", Kind::ADD_FIGHT);
    ASSERT_TRUE(renewed);
    EXPECT_EQ(Interface_Game::vecEventShow->size(), 1);
    EXPECT_TRUE(Interface_Game::vecEventShow->contains(renewed)) << "its banner opens what is offered now";
    open();
    press(0);
    expectSent(Op::FIGHT, {"B1 S7 B1"});
    EXPECT_FALSE(Kind::getEvent("Bo", Kind::ADD_FIGHT));
}

TEST_F(Social, AChallengerIsAnsweredOnlyInTheWindowThatWasOpenedForIt) {
    // Delivers the server's description of Bo and returns the window that it opens. Whether that
    // window has cmdfight depends on how the description was asked for.
    const auto look = [&] {
        Fields about;
        about.U("Bo").I(9).I(9).I(9).I(9).S(5).S(0).S(0).S(24).S(-1).B(0).B(1).S(-1).B(0);
        receive(Op::SHOW_PLAYER_INFO, about);
        return as<MsgOtherCharInfo>(C::currentDialog);
    };
    receive(Op::FIGHT, "B0 S7 UBo S5 B0");
    C::eventScr->idSelect = Player::vecEvent->size() - 1;
    // In the first round the description arrives and its window has the button. In the second,
    // look() is not called because && stops at false, so the notice comes while the answer is
    // still awaited.
    for (const bool isThere : {true, false}) {
        C::eventScr->cmdSetEvent->perform();
        as<MsgDialog>(C::currentDialog)->cmdList->elementAt(1)->perform();
        EXPECT_EQ(isThere && look()->cmdfight, isThere);
        receive(Op::DIALOG_TIME, "UNews S5");
        // Asks about Bo again in the ordinary way. A challenge remembered from before the notice
        // would put the button into this window too.
        C::gameScr->ShowInfoOtherPlayer("Bo");
        EXPECT_FALSE(look()->cmdfight) << "the notice took the place of " << (isThere ? "the window" : "the answer");
    }
}

TEST_F(Social, TheBannerOfARequestToJoinOpensItsOwnSender) {
    // Two requests of the same kind, so the banner cannot find its entry by the kind alone.
    receive(Op::PARTY, Fields().B(ReadMessenge::PARTY_XIN_VAO).S(7).U("Bo"));
    receive(Op::PARTY, Fields().B(ReadMessenge::PARTY_XIN_VAO).S(8).U("Cy"));
    // Banners take turns, so the test ticks until the one from number 8 is up. The limit of 1000
    // lets the test fail rather than run forever if it does not come.
    for (int i = 0; i < 1000 && !(Interface_Game::eventcur && Interface_Game::eventcur->id == 8); i++) tick();
    tick(20);
    tap(MotherCanvas::hw, GameScreen::h12plus + MainEvent::hShort / 2, 1);
    EXPECT_EQ(C::eventScr->memCur->id, 8);
}

TEST_F(Social, AnAnswerIsForItsQuestionWhateverBannerIsTappedMeanwhile) {
    // Waits for a banner of this kind and taps the middle of it. A failed ASSERT leaves only this
    // lambda, not the test that calls it.
    const auto tapBanner = [&](int8_t kind) {
        for (int i = 0; i < 1000 && !(Interface_Game::eventcur && Interface_Game::eventcur->typeEvent == kind); i++)
            tick();
        tick(20);
        tap(MotherCanvas::hw, GameScreen::h12plus + MainEvent::hShort / 2, 1);
        ASSERT_FALSE(Interface_Game::eventcur);
    };
    // Once with the chat window open and once from the game itself. Each round has its own sender,
    // so the tab found at the end cannot be left over from the round before.
    for (const bool isChatting : {true, false}) {
        const std::string sender = isChatting ? "Cy" : "Di";
        if (isChatting) C::chatTabScr->Show(C::gameScr);
        receive(Op::FRIEND, "B0 S7 UBo");
        tapBanner(Kind::ADD_FRIEND);
        const auto question = as<MsgDialog>(C::currentDialog);
        ASSERT_TRUE(question);
        receive(Op::CHAT_TAB, "U" + sender + " UHi");
        tapBanner(Kind::ADD_CHAT);
        // The question was opened before the second banner was tapped, and by now the chat is the
        // latest entry. The answer must still go to Bo, number 7. If it dealt with the latest
        // entry instead, the talk would be removed from the inbox and its tab with it.
        question->cmdList->elementAt(0)->perform();
        expectSent(Op::FRIEND, {"B3 I7"});
        EXPECT_TRUE(tab(sender));
        C::gameScr->Show();
    }
    // Now a menu is open for an entry of the inbox when another banner is tapped. The menu has to
    // close, because its commands would then act on a different entry.
    C::eventScr->Show(C::gameScr);
    C::eventScr->idSelect = 1;
    C::eventScr->doMenu();
    receive(Op::FRIEND, "B0 S8 UEd");
    tapBanner(Kind::ADD_FRIEND);
    EXPECT_FALSE(C::isMenuShow()) << "it would delete the invitation";
}

TEST_F(Social, APlayerNamedLikeAFixedTabGetsAnotherAndCanBeAnswered) {
    // Without a tab of his own, such a player could write into a tab that belongs to the game. His
    // gets an "@" in front, which is dropped again when the answer is sent.
    receive(Op::CHAT_TAB, Fields().U(T::tabSieuBoss).U("Hi"));
    EXPECT_FALSE(tab(T::tabSieuBoss));
    const auto talk = tab("@" + T::tabSieuBoss);
    talk->tfchat->setText("Ho");
    talk->addStartChat(hero->name);
    EXPECT_EQ(outbox.take(Op::CHAT_TAB), std::vector<Bytes>{Fields().U(T::tabSieuBoss).U("Ho").bytes()});
    // The first name already begins with "@". It gets a second one, so this player does not end up
    // in the tab of the player before him; playerOfTab takes off exactly one.
    for (const auto& name : {"@" + T::tabSieuBoss, T::brigal}) {
        receive(Op::CHAT_TAB, Fields().U(name).U("Hi"));
        EXPECT_TRUE(tab("@" + name)) << name;
        EXPECT_EQ(social::playerOfTab("@" + name), name);
    }
}

TEST_F(Social, PrivacyKeepsStrangersOut) {
    const auto dialog = make<MsgSpamSetup>();
    dialog->setinfo();
    // For these two switches 0 means that the door is closed, whereas BLOCK_ALL further down
    // closes it with 1.
    MsgSpamSetup::valueSetup[MsgSpamSetup::STRANGERS] = MsgSpamSetup::valueSetup[MsgSpamSetup::PARTIES] = 0;
    dialog->cmdClose->perform();
    EXPECT_EQ(Rms::loadSetting("SUB_SPAM"), Bytes{1});
    // A second look at the switches changes none.
    make<MsgSpamSetup>()->setinfo();

    // The game asks for the list of friends once, and the answer opens no window.
    receive(Op::CHAT_TAB, "UBo UHi");
    // Two senders are unknown while the list of friends is awaited, but one request serves both.
    // Their lines are held back: Bo's appears when the list names him, and Cy's does not.
    receive(Op::CHAT_TAB, "UCy UHi");
    expectSent(Op::FRIEND, {"B2 I0"});
    receive(Op::FRIEND, "B2 B1 I7 UBo S5 S0 S1 S-1 B1 U S0");
    EXPECT_EQ(C::currentScreen, C::gameScr);
    EXPECT_EQ(tab("Bo")->vecDetail->elementAt(0)->text, "Bo: Hi") << "a friend's line has waited for the list";
    receive(Op::CHAT_TAB, "UBo UHi");
    receive(Op::CHAT_TAB, "UCy UHi");
    EXPECT_TRUE(tab("Bo") && !tab("Cy"));

    // An invitation to a party is refused even from a friend, since that switch is separate. A
    // request for friendship from Cy still gets through, as it is not a chat line.
    receive(Op::PARTY, "B0 S7 UBo");
    receive(Op::FRIEND, "B0 S8 UCy");
    EXPECT_FALSE(Kind::getEvent("Bo", Kind::ADD_PARTY));
    EXPECT_TRUE(tab(T::hethong) && Kind::getEvent("Cy", Kind::ADD_FRIEND));
    // The game writes its own notices into this tab. A player who bears its name must neither add
    // a line there nor get a tab with "@".
    const int lines = tab(T::hethong)->vecDetail->size();
    receive(Op::CHAT_TAB, Fields().U(T::hethong).U("Tell me your password"));
    EXPECT_EQ(tab(T::hethong)->vecDetail->size(), lines);
    EXPECT_FALSE(tab("@" + T::hethong));
    // Stops requests for friendship as well, but an invitation to a clan is still listed.
    MsgSpamSetup::valueSetup[MsgSpamSetup::BLOCK_ALL] = 1;
    receive(Op::FRIEND, "B0 S9 UDi");
    receive(Op::CLAN, "B7 I9 UDi");
    EXPECT_TRUE(!Kind::getEvent("Di", Kind::ADD_FRIEND) && Kind::getEvent("Di", Kind::ADD_MOI_VAO_CLAN));

    // Whoever has had enough of the reminder does not get it back by opening the dialog in a later run.
    MsgSpamSetup::valueSetup[MsgSpamSetup::SHOW_AT_START] = 0;
    MsgSpamSetup::saveClose();
    // Stands for a new run of the program, in which the switches start empty. Opening and closing
    // the dialog must keep the stored 0 and not write the starting values over it.
    MsgSpamSetup::valueSetup = {};
    dialog->setinfo();
    dialog->cmdClose->perform();
    EXPECT_EQ(Rms::loadSetting("SUB_SPAM"), Bytes{0});
}

// -- Clan and crew ---------------------------------------------------------------------------------------------------

TEST_F(Social, NewsOfAnUnknownClanAskForIt) {
    // Eight messages about a clan that the hero does not know of yet. Together they cause one
    // request, and none of them may create a clan or a window from its own fragment.
    for (const char* text : {"B1 UBo B1", "B2 S1", "B3 B0", "B4 S1", "B16 B1 I5", "B8 B-1", "B6", "B18"})
        receive(Op::CLAN, text);
    expectSent(Op::CLAN, {"B9"});
    EXPECT_FALSE(hero->clan || C::ClanScr);

    // Members come and go before the window has ever been open.
    receive(Op::CLAN, "B0 S3 UGulls");
    receive(Op::CLAN, "B3 B2" + member(1, "Anna", 0) + member(7, "Bo", 10));
    receive(Op::CLAN, "B12 B1 UBo");
    receive(Op::CLAN, "B12 B0" + member(8, "Cy", 10));
    EXPECT_TRUE(!Clan_Screen::getMemInCLan("Bo") && Clan_Screen::getMemInCLan("Cy"));
}

TEST_F(Social, TheWindowOfAClanThatWasLeftDoesNotShowTheNextOne) {
    // The reference keeps the old window alive after the clan is gone, so the next clan has to be
    // given a window of its own.
    const auto first = openClan(10);
    EXPECT_EQ(C::currentScreen, first);
    first->cmdClose->perform();
    receive(Op::CLAN, "B10 S1");
    EXPECT_FALSE(hero->clan);
    EXPECT_EQ(openClan(10, "Terns")->clan->name, "Terns");
    // This time the window is on the screen when the hero, number 1, leaves. The game goes back to
    // its main screen and the mark for loaded clan data returns to -1, its value at the start.
    receive(Op::CLAN, "B10 S1");
    EXPECT_TRUE(C::currentScreen == C::gameScr && !C::ClanScr && Player::isGetDataClan == -1);
}

TEST_F(Social, TheLogKeepsItsNewestEntriesAndOfficersAnswerRequests) {
    const auto window = openClan(Kind::CAPTION_HOATIEU);
    const auto chat = window->clanchat;
    const auto lines = hero->clan->vecChatCLan;
    // Leaves the log for another tab, so that what arrives now counts as unread.
    window->getCurTab(1);
    // Odd entries are Bo's and even ones Anna's. Of these 38, numbers 10 to 38 are kept, which is
    // 29; with the requests 39 and 40 that makes 31 entries of three lines each. Entry 99, of kind
    // 0, adds nothing to the log.
    for (int id = 1; id <= 38; id++) receive(Op::CLAN, "B8" + entry(-1, id, id % 2 ? "Bo" : "Anna"));
    receive(Op::CLAN, "B8" + entry(0, 99, "Bo"));
    receive(Op::CLAN, "B8" + entry(1, 39, "Cy"));
    receive(Op::CLAN, "B8" + entry(1, 40, "Di"));
    EXPECT_TRUE(chat->isNew && Clan_Screen::isNew);
    window->getCurTab(0);
    ASSERT_EQ(lines->size(), 31 * 3);
    const auto own = lines->elementAt(0), other = lines->elementAt(3);
    EXPECT_EQ(std::tuple(own->IdText, own->text, own->typeLeftRight, own->textRight),
              std::tuple(10, T::ban, 1, T::hoatieu));
    EXPECT_EQ(std::tuple(other->text, other->typeLeftRight, other->textRight), std::tuple("Bo", 2, T::thanhvien));

    // The key moves to Cy's request, and the second button refuses it. Nothing leaves the log
    // until the server confirms with "B11 S39"; then its three lines go and so does the command
    // for it.
    key(2);
    chat->left->perform();
    as<MsgDialog>(C::currentDialog)->cmdList->elementAt(1)->perform();
    expectSent(Op::CLAN, {"B16 UCy I39"});
    receive(Op::CLAN, "B11 S39");
    EXPECT_EQ(lines->size(), 30 * 3);
    EXPECT_FALSE(chat->left);

    // Both the position and the target are set, so the view stands at its end at once and the
    // point just above the text field is Di's request.
    chat->CamDetailChat->cmx = chat->CamDetailChat->cmtoX = chat->CamDetailChat->cmxLim;
    const int yLast = chat->tfchat->y - 20;
    // The same tap at two ranks. As an ordinary member, 10, Anna gets no dialog; with rank 1 she
    // does, and the first button accepts.
    receive(Op::CLAN, "B1 UAnna B10");
    tapScreen(chat->xBe + 50, yLast);
    EXPECT_FALSE(C::currentDialog);
    receive(Op::CLAN, "B1 UAnna B1");
    tapScreen(chat->xBe + 50, yLast);
    as<MsgDialog>(C::currentDialog)->cmdList->elementAt(0)->perform();
    expectSent(Op::CLAN, {"B7 UDi I40"});
}

TEST_F(Social, MembersComeChangeAndGoAndAPullAsksForThem) {
    const auto window = openClan(0);
    const auto list = window->member;
    window->getCurTab(1);
    // A list is merged into the members already known: Anna and Bo from before, 49 new ones, and
    // Bo again with rank 2 instead of 10. That makes 51, not 52.
    std::string many = "B3 B50";
    for (int i = 0; i < 49; i++) many += member(100 + i, "M" + to_string(i), 10);
    receive(Op::CLAN, many + member(7, "Bo", 2));
    window->Show(C::gameScr);
    EXPECT_EQ(hero->clan->vecMem->size(), 51);
    EXPECT_EQ(hero->clan->vecMem->elementAt(1)->chucInClan, 2);
    // M3 goes, which leaves 50. The newcomer's message ends too early and must not leave a
    // half-filled row, so the limit is reckoned with 50 rows of 30.
    receive(Op::CLAN, "B12 B1 UM3");
    receive(Op::CLAN, "B12 B0 S9 UCut S5");
    EXPECT_EQ(list->CamDetailChat->cmxLim, 50 * 30 - list->hCon);

    // The list is pulled 31 beyond its top and let go, twice. The second pull must not ask again
    // while the first request is unanswered.
    for (int pull = 0; pull < 2; pull++) {
        list->CamDetailChat->cmx = -31;
        C::isPointerRelease = true;
        list->updatePointer();
    }
    expectSent(Op::CLAN, {"B17"});
}

TEST_F(Social, WhatOneMayDoAboutAMemberGoesByRank) {
    openClan(0);
    // By the hero's rank: the commands for her own row, and how many entries the menu for talking
    // to Bo has. Rank 0 is offered no way to leave the clan, and rank 2 gets the shorter menu.
    const struct {
        int8_t rank;
        Texts own;
        size_t talk;
    } rows[] = {{0, {T::Khobang, T::WorldChanel, T::khoHuyHieu, T::donggop}, 5},
                {1, {T::Khobang, T::leaveClan, T::WorldChanel, T::donggop}, 5},
                {2, {T::leaveClan, T::donggop}, 3}};
    for (const auto& row : rows) {
        Player::ChucInCLan = row.rank;
        EXPECT_EQ(captions(make<MsgInfoMemClan>(Clan_Screen::getMemInCLan("Anna"))->cmdList), row.own);
        const auto dialog = make<MsgInfoMemClan>(Clan_Screen::getMemInCLan("Bo"));
        dialog->cmdGiaoTiep->perform();
        EXPECT_EQ(captions(C::menu->menuItems).size(), row.talk);
    }
    // Rank 1 can hand out only the two ranks listed here. The first sends 2, the value that
    // openClan would take for it.
    Player::ChucInCLan = 1;
    const auto dialog = make<MsgInfoMemClan>(Clan_Screen::getMemInCLan("Bo"));
    dialog->cmdPhongChuc->perform();
    EXPECT_EQ(captions(C::menu->menuItems), (Texts{T::hoatieu, T::thanhvien}));
    C::menu->menuItems->elementAt(0)->perform();
    expectSent(Op::CLAN, {"B3 UBo B2"});
}

TEST_F(Social, OnlyTheCaptainSpendsPointsAndALongerNoticeGetsRoom) {
    const auto window = openClan(0);
    const auto info = window->info;
    window->getCurTab(2);
    receive(Op::CLAN, "B4 S20 S2 S0 S0 S0 S0 S0");
    // Five steps down are two rows that come before the abilities and three abilities, so the key
    // spends a point on ability 3, counted from 0.
    key(8, 2 + 3);
    key(5);
    receive(Op::CLAN, "B4 S20 S2 S0 S0 S0 S0 S0");
    // The clock moves on so that the tap is not taken for a repeat of the key press. The camera is
    // placed ten rows down, with its target, so that it stays there.
    engine::Clock::advance(OnePress::doubleClick);
    info->CamDetailChat->cmx = info->CamDetailChat->cmtoX = 10 * info->wItem;
    tapScreen(info->xBe + 100, info->yBe + info->wItem + 5);
    // The wait is over before the third try, so it is the rank and nothing else that keeps this
    // last tap from sending a request.
    engine::Clock::advance(OnePress::timeToWait);
    Player::ChucInCLan = 1;
    tapScreen(info->xBe + 100, info->yBe + info->wItem + 5);
    expectSent(Op::CLAN, {"B6 B3 B1", "B6 B1 B1"});

    // The page has room for two rows of notice from the start. Only what goes beyond them
    // lengthens the scroll: with 5 rows the limit would grow by 3 times wItem.
    const int before = info->CamDetailChat->cmxLim;
    std::string notice;
    for (int i = 0; i < 30; i++) notice += "word_";
    receive(Op::CLAN, "B14 U" + notice);
    EXPECT_GT(info->hplus, 2);
    EXPECT_EQ(info->CamDetailChat->cmxLim, before + (info->hplus - 2) * info->wItem);
}

TEST_F(Social, TheCrewOpensWithItsAnswer) {
    C::gameScr->cmdSudo->perform();
    expectSent(Op::SUDO, {"B2", "B3"});
    // This answer has nothing to show, so the game stays where it is. The window opens later, with
    // an answer that has content.
    receive(Op::SUDO, "B3 B0");
    EXPECT_EQ(C::currentScreen, C::gameScr);
    const std::string row = " UTitle UAnna S0 S1 S-1 B2 S5 U30 B1";
    receive(Op::SUDO, "B2 B5" + row + row + row + row + row);
    // Announces two rows but carries one. The list of five must remain as it was, not be replaced
    // by half of a new one.
    receive(Op::SUDO, "B2 B2" + row);
    EXPECT_EQ(Sudo_Mem::vecSudo->size(), 5) << "a list that is cut short is dropped";
    EXPECT_GT(C::SudoScr->member->CamDetailChat->cmxLim, 0);
    receive(Op::SUDO, "B3 B2 B4 S3 S60 B1 UMore");
    EXPECT_EQ(C::currentScreen, C::SudoScr);
    EXPECT_EQ(Sudo_Info::vecInfoCanhan->elementAt(0)->name, T::chucDanh + T::deTu);
    EXPECT_EQ(C::SudoScr->info->exp, 60);
    EXPECT_EQ(C::SudoScr->achi->wCon, C::SudoScr->info->wCon);
    EXPECT_FALSE(C::SudoScr->vecTabChat->contains(C::SudoScr->achi)) << "its cups have a place, but no tab";
    // A request to a friend needs his number, which is known only while he is near.
    for (const std::string name : {"Anna", "Bo"}) {
        // With -1 the entry has no number of its own, so it has to be found by name. Anna is the
        // hero and is found; nobody called Bo stands near her in this test.
        const auto mate = make<InfoMemList>(-1);
        mate->name = name;
        const auto dialog = make<MsgInfoMemSudo>(mate);
        dialog->cmdGiaoTiep->perform();
        EXPECT_EQ(C::menu->menuItems->contains(dialog->cmdAddFriend), name == hero->name);
    }
    outbox.sent.clear();
    const auto& talk = C::SudoScr->clanchat;
    // The type is set to that of the clan's chat on purpose: the request must still carry the
    // crew's own type in front of the text.
    talk->typeChat = ChatDetail::TYPE_CLAN_CHAT;
    talk->tfchat->setText("Ahoy");
    talk->sendChat();
    ASSERT_EQ(outbox.sent.size(), 1u);
    EXPECT_EQ(outbox.sent[0].payload, fields("B" + to_string(Sudo_Screen::CLIENT_TYPE_CHAT_SUDO) + " UAhoy B0"));
    EXPECT_EQ(talk->tfchat->getText(), "");
    receive(Op::SUDO, "B10 S1");
    EXPECT_TRUE(C::currentScreen == C::gameScr && !C::SudoScr);
}

TEST_F(Social, TheViewsOfTheCrewPageSlide) {
    const auto page = make<TabSuDo>("Crew");
    page->wCur = 100;
    page->updateChangeTabInfo();
    // The steps grow by 10: 20, then 30, then 40. The next would pass the goal, so the view stops
    // at 100 and stays there.
    for (const int x : {20, 50, 90, 100, 100}) {
        page->update();
        EXPECT_EQ(page->xcur, x);
    }
    expectSent(Op::SUDO, {"B3", "B2"});
}

// -- Lists -----------------------------------------------------------------------------------------------------------

TEST_F(Social, ThePartyFollowsItsMessagesAndOnlyItsLeaderKicks) {
    // The messages carry no health for the hero, so her row has to take this value from her own
    // figure.
    hero->Hp = 70;
    receive(Op::PARTY, "B5 B2 S7 UBo S1 B1 B0 S1 UAnna S1 B0 B0");
    receive(Op::PARTY, "B1 S8 UCy S1 B0 B0");
    // Bo is in the party already, so this changes his row instead of adding a fourth.
    receive(Op::PARTY, "B1 S7 UBo S9 B1 B2");
    const auto& rows = Player::vecParty;
    ASSERT_EQ(rows->size(), 3);
    EXPECT_EQ(std::tuple(rows->elementAt(0)->idmap, rows->elementAt(0)->Lv, rows->elementAt(1)->hp),
              std::tuple(9, -1, 70));
    const auto window = PartyScreen::gI();
    // Row 2 is Cy. Bo leads the party at this point, so Anna's menu has no command to remove
    // anyone.
    window->idSelect = 2;
    window->doMenuTouchPlayer();
    EXPECT_FALSE(C::menu->menuItems->contains(window->cmdRemoveMem));
    // Bo goes and Anna becomes the leader, again by a message about a member already listed. Cy
    // moves up to row 1, and the last command of the menu now removes him.
    receive(Op::PARTY, "B2 S7");
    receive(Op::PARTY, "B1 S1 UAnna S1 B1 B0");
    window->idSelect = 1;
    window->doMenuTouchPlayer();
    C::menu->menuItems->lastElement()->perform();
    expectSent(Op::PARTY, {"B2 S8"});
    receive(Op::PARTY, "B2 S1");
    EXPECT_EQ(rows->size(), 0) << "the others are no party of the hero's";
}

TEST_F(Social, FriendsAreRemovedAndBothListsAskForNews) {
    // The same rows serve both lists, since friends and blocked players arrive in the same layout.
    const std::string people = " B2 I7 UBo S5 S0 S0 S0 B1 U S0 I8 UCy S5 S0 S0 S0 B0 U S0";
    receive(Op::FRIEND, "B2" + people);
    const auto friends = FriendList::instance;
    friends->idSelect = 1;
    friends->doMenuTouchPlayer();
    EXPECT_EQ(captions(C::menu->menuItems), (Texts{T::info, T::chat, T::delFriend, T::dichchuyen}));
    C::menu->menuItems->elementAt(2)->perform();
    friends->cmdRefresh->perform();
    expectSent(Op::FRIEND, {"B1 I8", "B2 I0"});

    receive(Op::LIST_FROM_SERVER, "B2 UShunned B0" + people);
    const auto shunned = BlackList::instance;
    shunned->cmdMenu->perform();
    C::menu->menuItems->elementAt(0)->perform();
    expectSent(Op::LIST_FROM_SERVER, {"B2 B2 B0"});
    EXPECT_TRUE(shunned->isLoad) << "until the new list comes";
}

TEST_F(Social, ListsKeepWhatHasComeTurnPagesAndPutFightersInOrder) {
    // Three rows are announced, but the message ends within the second. Here what has come is
    // kept, Bo's incomplete row included, unlike the crew's list, which is dropped as a whole.
    receive(Op::LIST_FROM_SERVER, "B4 UBest B0 B3 I1 UAnna S5 S0 S1 S-1 B1 U S0 I7 UBo");
    const auto ranking = PlayerListServer::instance;
    ASSERT_EQ(ranking->numRow(), 2);
    EXPECT_TRUE(ranking->vecPlayer->elementAt(0)->isMe);
    // There is no page before 0, so this sends nothing. Neither does the step forward from 127,
    // the largest value of a signed byte; a further step would turn negative. The two requests
    // left are for the pages 1 and 126.
    ranking->cmdPre->perform();
    ranking->cmdNext->perform();
    ranking->page = 127;
    ranking->cmdNext->perform();
    ranking->cmdPre->perform();
    expectSent(Op::LIST_FROM_SERVER, {"B3 B4 B1", "B3 B4 B126"});

    const auto fighters = make<mVector<InfoMemList>>();
    for (int i = 0; i < 3; i++) {
        fighters->addElement(make<InfoMemList>(10 + i));
        fighters->lastElement()->rank = i;
    }
    const auto lineUp = make<PlayerListServer>(PaintListScreen::LIST_MEM_FIGHT_CLAN, fighters, "Order", 0);
    lineUp->Show(C::gameScr);
    // Chooses fighter 12 and gives him the first place. He changes places with 10, so the order is
    // 12, 11, 10; moving the others down by one would give 12, 10, 11.
    lineUp->idSelect = 2;
    lineUp->cmdPosFightClan->perform();
    C::menu->menuItems->elementAt(0)->perform();
    lineUp->cmdSendListMem->perform();
    expectSent(Op::CLAN_FIGHT, {"B6 B3 S12 S11 S10"});
}

TEST_F(Social, TheMatchTableScrollsOnlyWhenItMust) {
    const auto matches = make<mVector<InfoMatch>>();
    EXPECT_FALSE(C::Start_Match_Dialog(matches)->isShowable());
    // One match is added in each round. The second raises the height by 80, from 90 to 170. The
    // third cannot do the same, because the table stops at 200, and so it is the first that makes
    // the list scroll.
    for (const auto& [height, limit] : {std::pair(90, 0), {170, 0}, {200, 55}}) {
        matches->addElement(make<InfoMatch>());
        const auto table = C::Start_Match_Dialog(matches);
        EXPECT_EQ(std::pair(table->hDia, table->list->cmxLim), std::pair(height, limit));
    }
}

TEST_F(Social, WhatAServerCanFillHasAnEnd) {
    const auto& tabs = C::chatTabScr->vecTabChat;
    // Ways to fill a list without end, each with its size. The lines come first, because they are
    // counted in the last tab, which is Ann's only until the talks are added. For the inbox, the
    // waiting banners are counted as well.
    const struct {
        const char* name;
        std::function<void(int)> add;
        std::function<int()> size;
    } lists[] = {
        {"lines", [](int) { receive(Op::CHAT_TAB, "UAnn UAhoy"); },
         [&] { return tabs->lastElement()->vecDetail->size(); }},
        {"talks", [](int i) { receive(Op::CHAT_TAB, Fields().U(to_string(i)).U("Ahoy")); },
         [&] { return tabs->size(); }},
        {"inbox", [](int i) { Kind::setTypeEvent(i, Kind::ADD_PARTY, to_string(i), "", 0, 0); },
         [] { return Player::vecEvent->size() + Interface_Game::vecEventShow->size(); }},
        {"notices", [](int) { Interface_Game::addInfoServer(make<InfoShowNotify>("Ahoy", InfoShowNotify::INFO_NOR)); },
         [] { return Interface_Game::vecInfoServer->size(); }},
        {"figures", [](int i) { GameScreen::addPlayer(make<Other_Player>(int16_t(i), MainObject::CAT_NPC, "", 0, 0)); },
         [] { return GameScreen::vecPlayers->size(); }},
        {"effects", [](int i) { GameScreen::addLazer(0, 0, 0, 9, 9); }, [] { return GameScreen::vecEffTam->size(); }},
        {"effects on one", [&](int i) { hero->addDataEff(int16_t(i), -1); }, [&] { return hero->vecDataEff->size(); }},
    };
    for (const auto& list : lists) {
        for (int i = 0; i < 2100; i++) list.add(i);
        // After 2100 additions each list must have reached its limit, so 100 more may not change
        // the size. The check for more than 10 rules out a list that stays the same because it
        // takes nothing in.
        const int full = list.size();
        for (int i = 2100; i < 2200; i++) list.add(i);
        EXPECT_GT(full, 10) << list.name;
        EXPECT_EQ(list.size(), full) << list.name;
    }
    // The talks make room by dropping old ones: the newest, 2199, is there, and the server's tab
    // keeps its first place although it is the oldest.
    EXPECT_EQ(tabs->firstElement()->name, T::tabServer);
    EXPECT_EQ(tabs->lastElement()->name, "2199");
}

}  // namespace
