// A lone player among the neighbours: every window of chat, friends, party, clan and crew, against the server.
#include <algorithm>

#include "character/Main_Attribute.h"
#include "effects/Point.h"
#include "game/Interface_Game.h"
#include "net/GlobalMessageHandler.h"
#include "net/Message.h"
#include "readers/ReadMessenge.h"
#include "social/BlackList.h"
#include "social/ChatTextField.h"
#include "social/Clan_Chat.h"
#include "social/Clan_Info.h"
#include "social/Clan_Mem.h"
#include "social/Clan_Screen.h"
#include "social/FriendList.h"
#include "social/InfoMemList.h"
#include "social/MainClan.h"
#include "social/MainEvent.h"
#include "social/MainTextChat.h"
#include "social/MsgInfoMemClan.h"
#include "social/MsgSpamSetup.h"
#include "social/PartyScreen.h"
#include "social/PlayerListServer.h"
#include "social/Sudo_Info.h"
#include "social/Sudo_Mem.h"
#include "social/Sudo_Screen.h"
#include "social/TabSuDo.h"
#include "tests/support/Fields.h"
#include "tests/support/Gallery.h"
#include "tests/support/Playing.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/Menu.h"
#include "ui/T.h"
#include "ui/TabScreen.h"
#include "ui/TField.h"
#include "world/Boat.h"

namespace {

using C = GameCanvas;
using Kind = InfoMemList;

// Plays a hero among simulated neighbours and draws the social windows that come of it. A test
// sends a request or performs a button's command, waits until the client's shared state shows the
// server's answer, and then calls look, which draws the window and searches the error log. The
// waits keep the steps in order, since a window opened too early would lack its data. The
// constants are the ids by which requests name the neighbours and the NPC whose menu opens several
// of these windows.
constexpr int marrow = 30001, pimlet = 30002, osk = 30003, twill = 30004, harbourmaster = -131;

class SocialWindows : public Playing, public testing::WithParamInterface<TestDevice> {
protected:
    static server::Options withNeighbours() {
        auto options = serverOptions(20, server::Options().world);
        // The neighbours must be switched on before the login, so the options are finished here
        // and handed to the base class.
        options.neighbours = true;
        return options;
    }
    SocialWindows() : Playing(withNeighbours(), [] { useDevice(GetParam()); }) { C::end_Dialog(); }

    static GlobalService& ask() { return *GlobalService::gI(); }
    // Draws what is in front, and expects no error in it.
    void look(const std::string& name) {
        // Notices still waiting would otherwise be drawn over the window.
        Interface_Game::vecEventShow->removeAllElements();
        testing::internal::CaptureStderr();
        // Two ticks are enough to find errors in painting. A picture gets 45, so that the window
        // can settle.
        for (int i = 0; i < (screenshotFolder ? 45 : 2); i++) tick();
        const auto log = testing::internal::GetCapturedStderr();
        // Only these words count as trouble; other lines in the log are ignored.
        for (const char* trouble : {"screen: ", "input: ", "paint"})
            EXPECT_EQ(log.find(trouble), std::string::npos) << name << "\n" << log;
        const auto& place = GetParam();
        // The parentheses make a string first, because a plain pointer and a literal cannot be
        // added. A name comes out like chat-keypad-en.png.
        if (screenshotFolder)
            engine::video::screenshot(screenshotFolder + ("/" + name) + "-" + place.name + "-" + place.language +
                                      ".png");
    }
    static void press(const Ref<mVector<iCommand>>& buttons, const std::string& caption) {
        // The first button with the caption is performed and ends the search. FAIL leaves only
        // this function, so the calling test goes on.
        for (int i = 0; i < buttons->size(); i++)
            if (const auto cmd = buttons->elementAt(i); cmd->caption == caption) return cmd->perform();
        FAIL() << "no button " << caption;
    }
    static void answer(const std::string& caption) { press(as<MsgDialog>(C::currentDialog)->cmdList, caption); }
    void closeDialog() {
        // The dialog comes with the server's answer. Closing before that would do nothing, and it
        // would then cover the next window.
        until([] { return bool(C::currentDialog); });
        C::end_Dialog();
    }
    void say(const std::string& text) {
        C::gameScr->Show();
        ChatTextField::gI()->setChat();
        ChatTextField::gI()->tfChat->setText(text);
        // Drawn before the input is closed, while the text is still in the field.
        if (text.ends_with("!")) look("speaking");
        TField::closeInput();
    }
    void whisper(const std::string& name, const std::string& text) {
        // Showing the tab makes it the current one, and the two lines below write and send in the
        // current tab.
        C::gameScr->ShowChatTab(name);
        C::chatTabScr->tabCur->tfchat->setText(text);
        C::chatTabScr->cmdChat->perform();
    }
    void open(const std::string& name, int8_t kind) {
        // The invitation arrives some ticks after the request. It is found by sender and kind,
        // because its place in the list depends on what else has come.
        until([&] { return bool(Kind::getEvent(name, kind)); });
        C::eventScr->Show(C::gameScr);
        C::eventScr->idSelect = Player::vecEvent->indexOf(Kind::getEvent(name, kind));
        C::eventScr->cmdSetEvent->perform();
    }
    void atTheHarbourmaster(int entry) {
        C::gameScr->Show();
        // The menu's id is known only once the server has sent the menu, so the entry is chosen
        // after that. Entry 0 asks for a name while the hero has no clan and opens the clan's shop
        // later.
        ask().shop_NPC(harbourmaster);
        until(C::isMenuShow);
        C::menuCur->doCloseMenu();
        ask().Dynamic_Menu(harbourmaster, int8_t(C::menuCur->IdMenu), int8_t(entry));
    }
    void fillIn(const std::string& text) {
        // The cast gives nothing for another kind of dialog, so the wait goes on until the input
        // form is in front.
        until([] { return bool(as<InputDialog>(C::subDialog)); });
        const auto form = as<InputDialog>(C::subDialog);
        form->mtfInput[0]->setText(text);
        form->cmdInputServer->perform();
    }
    template <class Window>
    void await(const Ref<Window>& window) {
        // The window is taken by reference because it may not exist yet at the call. A copy would
        // stay null, and the wait would never end.
        until([&] { return window && C::currentScreen == window; });
    }
    // A reference to the static field, so it follows if the player object is replaced.
    const Ref<Player>& hero = GameScreen::player;
};

TEST_P(SocialWindows, NeighboursTalkBefriendAndJoin) {
    // The exclamation mark at the end makes say draw the open input field.
    say("Anybody for a voyage? Ahoy!");
    whisper("Marrow", "Good morning");
    until([] { return C::chatTabScr->tabCur->vecDetail->size() > 2; });
    whisper("Marrow", "friend");
    whisper("Pimlet", "party");
    whisper("Twill", "crew");
    // The last of the three requests is awaited, so that the inbox below is not drawn without it.
    until([] { return bool(Kind::getEvent("Twill", Kind::ADD_MOI_VAO_CLAN)); });
    C::chatTabScr->getCurTab(C::chatTabScr->indexOfTab("Marrow"));
    look("chat");
    C::chatTabScr->getCurTab(0);
    look("notices");
    C::eventScr->Show(C::gameScr);
    look("inbox");

    open("Marrow", Kind::ADD_FRIEND);
    look("invitation");
    answer(T::addFriend);
    ask().Friend(GlobalService::FRIEND_REQUEST, osk);
    // Marrow, whose invitation was accepted, and the one asked here.
    until([] { return Player::vecFriendList->size() == 2; });
    C::gameScr->cmdFriendList->perform();
    await(FriendList::instance);
    EXPECT_EQ(FriendList::instance->numRow(), 2);
    look("friends");

    open("Pimlet", Kind::ADD_PARTY);
    answer(T::chapnhan);
    until([] { return Player::vecParty->size() == 2; });
    // He joined at another's invitation, so the party is not his to lead.
    EXPECT_FALSE(PartyScreen::isLeader());
    ask().Party(0, twill);
    // The list may grow before the new member is in the world, so both are awaited.
    until([] { return Player::vecParty->size() == 3 && MainObject::get_Object(twill, MainObject::CAT_PLAYER); });
    C::gameScr->cmdParty->perform();
    look("party");
    PartyScreen::instance->cmdLeave->perform();
    until([] { return Player::vecParty->size() == 0; });

    atTheHarbourmaster(2);
    await(PlayerListServer::instance);
    EXPECT_EQ(PlayerListServer::instance->vecPlayer->elementAt(0)->name, "Twill");
    look("strongest");
    PlayerListServer::instance->cmdNext->perform();
    // Pages count from 0, so this is the second.
    until([] { return PlayerListServer::instance->page == 1; });
    atTheHarbourmaster(3);
    fillIn("Nettle");
    await(BlackList::instance);
    EXPECT_EQ(BlackList::instance->numRow(), 1);
    look("blacklist");

    C::gameScr->Show();
    C::gameScr->cmdSpam->perform();
    look("privacy");
    C::end_Dialog();
    receive(Op::TABLE_MATCH, "B3 B0 UAnn UMarrow B0 B1 UAnn UOsk UTwill UJuniper B1 B2 UTidewalkers UCrab_Pot B-1");
    look("matches");
    const auto fighters = Player::vecFriendList;
    // These are the friends themselves and not copies; the ranks 0 and 1 stay on them.
    for (int i = 0; i < fighters->size(); i++) fighters->elementAt(i)->rank = i;
    make<PlayerListServer>(PaintListScreen::LIST_MEM_FIGHT_CLAN, fighters, T::sapxep, 0)->Show(C::gameScr);
    look("lineup");
}

TEST_P(SocialWindows, AClanIsFoundedAndRun) {
    atTheHarbourmaster(0);
    fillIn("Salt Dogs");
    await(C::tabShopScr);
    look("flags");
    // The 4 is the chosen flag and comes back as the clan's icon below.
    ask().Buy_Item_Potion(107, 4, 1, 107);
    await(C::gameScr);
    closeDialog();
    ASSERT_TRUE(hero->clan);
    EXPECT_EQ(hero->clan->idIcon, 4);

    // A neighbour asks to join the new clan.
    C::gameScr->cmdClan->perform();
    await(C::ClanScr);
    const auto window = C::ClanScr;
    const auto clan = hero->clan;
    // The request to join shows up as a line in the clan's chat, and row 0 is then selected to
    // answer it.
    until([&] { return clan->vecChatCLan->size() > 0; });
    look("clanrequest");
    window->clanchat->idSelect = 0;
    window->clanchat->setEvent();
    answer(T::chapnhan);
    until([&] { return clan->vecMem->size() == 2; });
    window->clanchat->tfchat->setText("All hands on deck, we sail with the tide!");
    window->clanchat->cmdChat->perform();
    until([&] {
        // The third line from the end, index 2 of 5, must be Osk's and have turned dark blue.
        const auto answered = clan->vecChatCLan->elementAt(clan->vecChatCLan->size() - 3);
        return answered && answered->IDMem == osk && answered->typeBg == ChatDetail::BG_BLUE_DARK;
    });

    // Opens the details of a member afresh each time, since the previous dialog may have been
    // closed. Row 0 is the hero and row 1 the new member.
    const auto about = [&](int row) {
        window->getCurTab(1);
        window->member->idSelect = row;
        window->member->cmdView->perform();
        return as<MsgInfoMemClan>(C::subDialog);
    };
    about(1);
    look("clanmember");
    about(1)->cmdDonate->perform();
    closeDialog();
    about(0);
    look("clanself");
    about(0)->cmdGopRuby->perform();
    fillIn("2");
    // The type is checked so that only an ordinary message ends the wait, not another dialog in
    // between.
    until([] { return C::currentDialog && C::currentDialog->type == MsgDialog::NORMAL; });
    C::end_Dialog();
    EXPECT_EQ(clan->isLevelUp, 1);
    look("clanmembers");
    window->getCurTab(0);
    look("clanchat");
    window->getCurTab(2);
    look("claninfo");
    window->info->cmdLevelUp->perform();
    until([&] { return clan->pointAttri == 2; });
    // Read before the point is spent, to show that the clan's attribute reaches the hero himself.
    const int before = hero->maxHp;
    window->info->indexFocusAtt = 2;
    window->info->cmdAttri->perform();
    until([&] { return Player::mAttribute[2]->valuePlus == 1; });
    EXPECT_GT(hero->maxHp, before);
    // The key is marked as held anew before each tick, and the comma keeps both in the loop.
    for (int i = 0; i < 6; i++) C::keyMyHold[8] = true, tick();
    look("clanattributes");
    window->getCurTab(3);
    EXPECT_EQ(clan->vecAchi->size(), 6);
    look("clancups");

    atTheHarbourmaster(0);
    await(C::tabShopScr);
    look("clanshop");
    ask().Buy_Item_Potion(110, 0, 1, 8);
    closeDialog();
    // The shop is still in front, so the clan's window is brought back before about uses it.
    C::gameScr->cmdClan->perform();
    about(0)->cmdInven->perform();
    EXPECT_EQ(Player::vecInvenClan->size(), 1);
    look("clanstore");
    ask().Clan_CMD(GlobalService::CLAN_USE_POTION, "", 0, MainObject::CAT_POTION_CLAN);
    // Using the item must both raise the clan's experience to 60 and empty the store.
    until([&] { return clan->xp == 60 && Player::vecInvenClan->size() == 0; });
    atTheHarbourmaster(1);
    await(PlayerListServer::instance);
    EXPECT_EQ(PlayerListServer::instance->numRow(), 3);
    look("clans");
}

TEST_P(SocialWindows, AMasterTakesDisciples) {
    for (const char* name : {"Osk", "Nettle"}) {
        whisper(name, "master");
        open(name, Kind::ADD_BAISU);
        // Counted before the answer, so that the wait ends with this disciple and not an earlier
        // one.
        const int members = Sudo_Mem::vecSudo->size();
        answer(T::chapnhan);
        until([&] { return Sudo_Mem::vecSudo->size() > members; });
    }
    C::gameScr->cmdSudo->perform();
    await(C::SudoScr);
    EXPECT_EQ(Player::ChucInSudo, Kind::CAPTION_SUPHU);
    look("crew");
    C::SudoScr->member->idSelect = 1;
    C::SudoScr->member->cmdView->perform();
    look("crewmember");
    as<MsgInfoMem>(C::subDialog)->cmdKick->perform();
    // Dismissing asks for a confirmation first. The wait below ends when two of the three members
    // are left.
    answer(T::kickClan);
    until([] { return Sudo_Mem::vecSudo->size() == 2; });
    C::SudoScr->getCurTab(1);
    look("crewinfo");
    for (int i = 0; i < 2; i++) C::keyMyHold[8] = true, tick();
    // Set by hand to give a known text: 47 must be drawn as 47,0%, with a comma.
    C::SudoScr->info->exp = 47;
    // Kept only for this one drawing. The texts can still be read after the switch is off.
    engine::video::keepTexts(true);
    look("crewbonuses");
    engine::video::keepTexts(false);
    EXPECT_TRUE(std::ranges::any_of(engine::video::texts(), [](auto& one) { return one.text == "47,0%"; }));

    TabSuDo::vecSudo = Sudo_Mem::vecSudo;
    TabSuDo::vecInfoCanhan = Sudo_Info::vecInfoCanhan;
    // The answers to what the page asks would open the crew's own window.
    C::SudoScr = nullptr;
    const auto page = make<TabSuDo>(T::tabQheSudo);
    C::tabAllScr->vecTabs->addElement(page);
    // The new page was added at the end, so its index is the size less one.
    C::tabAllScr->idSelect = C::tabAllScr->vecTabs->size() - 1;
    C::tabAllScr->Show(C::gameScr);
    look("crewpage");
    page->updateChangeTabInfo();
    look("crewcards");
}

TEST_P(SocialWindows, APartySailsIntoTheSkyOnOneShip) {
    constexpr int harbour = 9, bosun = -15;
    for (const int id : {marrow, pimlet, osk}) ask().Party(0, int16_t(id));
    until([] { return Player::vecParty->size() == 4; });
    // Each map is left by its last exit, and the next exit is looked up only after the arrival,
    // when the list is that of the new map.
    for (const int map : {2, 3, harbour}) {
        const auto& way = LoadMap::vecPointChange->lastElement();
        ask().Obj_Move(int16_t(way->x), int16_t(way->y));
        arrive(map);
    }
    until([] { return Player::isSendMove; });
    ask().shop_NPC(bosun);
    until([] {
        int aboard = 0;
        // Each flag adds 0 or 1. Four means that the details of the whole party have arrived, not
        // just the players' places.
        for (int i = 0; i < GameScreen::vecPlayers->size(); i++) aboard += GameScreen::vecPlayers->elementAt(i)->isInfo;
        return LoadMap::specMap == LoadMap::MAP_GOTO_SKY && isInWorld() && aboard == 4 && Player::boatKeyParty;
    });
    look("sailing");
    until([] { return !ReadMessenge::mImgCapStrait.empty(); });
    look("signs");
    // Twelve answers without a look at the signs: 0, 1, 2 and 3, three times each. The ship ends
    // up back at the harbour.
    for (int blindly = 0; blindly < 12; blindly++) ask().Strait(ReadMessenge::CAPCHAR_GOTO_SKY, int8_t(blindly / 3));
    arrive(harbour);
    EXPECT_EQ(Player::vecParty->size(), 4) << "the party outlasts the wreck";
}

// Pictures are taken on all screens but those with a cut-out. Without pictures one kind of screen is enough.
std::vector<TestDevice> someDevices() {
    auto all = testDevices();
    std::erase_if(all, [](const TestDevice& device) {
        // True drops the device. With pictures those with a notch go; without, all but the English
        // keypad.
        return screenshotFolder ? device.notch > 0 : device.name != "keypad" || device.language != "en";
    });
    return all;
}

INSTANTIATE_TEST_SUITE_P(Screens, SocialWindows, testing::ValuesIn(someDevices()), nameOf);

}  // namespace
