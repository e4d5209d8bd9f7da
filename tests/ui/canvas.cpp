// The canvas: who gets the input of a tick, and what is painted over what.
#include <gtest/gtest.h>

#include <algorithm>
#include <functional>
#include <map>

#include "engine/Clock.h"
#include "game/GameMidlet.h"
#include "game/GameScreen.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "social/ChatTextField.h"
#include "ui/CountDownTicket.h"
#include "ui/GameCanvas.h"
#include "ui/IAction.h"
#include "ui/iCommand.h"
#include "ui/MainDialog.h"
#include "ui/MainScreen.h"
#include "ui/Menu.h"
#include "ui/TField.h"

namespace {

using C = GameCanvas;

// The numbers of these commands mean nothing. A Listener only notes them.
enum Command { CMD_FIRST = 1, CMD_SECOND = 2, CMD_THIRD = 3, CMD_FOURTH = 4, CMD_UNOWNED = 7 };

// A screen or a dialog that notes what reaches it.
template <class Base>
struct Listener : Base {
    // The log is borrowed from the fixture and written through a raw pointer, so a listener must
    // not be told anything after the fixture has gone.
    void create(const std::string& n, std::vector<std::string>* l) {
        name = n;
        log = l;
    }
    void told(const std::string& what) { log->push_back(name + " " + what); }
    void paint(mGraphics&) override {}
    void update() override { told("update"); }
    void updatekey() override { told("keys"); }
    // Adds "tap" as a second entry when the pointer state counts as a tap. It replaces the button
    // handling of the base, so a test that wants buttons pressed calls AvMain::updatePointer
    // itself.
    void updatePointer() override {
        told("pointer");
        if (C::isPointerSelect) told("tap");
    }
    void commandTab(int index, int sub) override { told("tab " + std::to_string(index) + "," + std::to_string(sub)); }
    // The entry is written before onCommand runs, so it stays in the log even when the callback
    // throws or drops the command.
    void commandPointer(int index, int sub) override {
        told("command " + std::to_string(index) + "," + std::to_string(sub));
        if (onCommand) onCommand();
    }
    std::string name;
    std::vector<std::string>* log = nullptr;
    std::function<void()> onCommand;
};
using Screen = Listener<MainScreen>;
using Dialog = Listener<MainDialog>;

// Stands in for a menu that uses its input: updateMenu leaves one entry, and the key handling is
// empty, so nothing closes it from inside.
struct Popup : Menu {
    void create(std::vector<std::string>* l) { log = l; }
    void updateMenu() override { log->push_back("menu"); }
    void updateMenuKey() override {}
    std::vector<std::string>* log = nullptr;
};

// Most of what these tests touch is static state of GameCanvas. The constructor therefore sets the
// values it depends on, and the destructor puts them back for the next test.
class Canvas : public testing::Test {
protected:
    Canvas() {
        MotherCanvas::w = 427;
        MotherCanvas::h = 240;
        MotherCanvas::hw = 213;
        C::isTouch = true;
        TField::isQwerty = false;
        C::start();
        canvas = Ref<GameCanvas>(std::make_shared<GameCanvas>());
        canvas->g = make<mGraphics>();
        screen = make<Screen>("screen", &log);
        screen->Show();
    }
    // The static reference to the screen and the fixture's own are dropped in this body. The log
    // is declared last and so is destroyed before the other members, and the screen writes to it
    // through a raw pointer.
    ~Canvas() override {
        ChatTextField::isShow = false;
        C::clearAll();
        C::isPointerRelease = false;
        C::currentScreen = nullptr;
        screen = nullptr;
        C::stop();
        TField::isQwerty = true;
        C::isTouch = false;
        engine::Clock::release();
    }
    // Queues a whole tap but runs no tick. The pointer state waits for the next tick(), or for a
    // direct call of updatePointer.
    void tap(int x, int y) {
        canvas->onPointerPressed(x, y);
        canvas->onPointerDragged(x, y);
        canvas->onPointerReleased(x, y);
    }
    // Runs a tick, and returns who was told what.
    std::vector<std::string> tick() {
        // Cleared first, so that the result holds the entries of this one tick, in the order in
        // which they were made.
        log.clear();
        canvas->update();
        return log;
    }
    Ref<GameCanvas> canvas;
    Ref<Screen> screen;
    std::vector<std::string> log;
};

using Log = std::vector<std::string>;

// Each step opens something more and leaves the earlier receivers open, so the logs also give the
// precedence: current dialog, menu, sub dialog, chat line, screen. The screen's own update runs in
// every case; what it loses is its keys and pointer.
TEST_F(Canvas, OneReceiverTakesTheInputOfATick) {
    EXPECT_EQ(tick(), (Log{"screen keys", "screen pointer", "screen update"}));

    ChatTextField::isShow = true;
    EXPECT_EQ(tick(), Log{"screen update"}) << "the chat line has it";
    C::Start_Sub_Dialog(make<Dialog>("form", &log));
    EXPECT_EQ(tick(), (Log{"form update", "screen update"}));
    C::ShowMenu(make<Popup>(&log));
    // The flag is set by hand, because Popup does not go through startAt.
    C::menuCur->isShowMenu = true;
    EXPECT_EQ(tick(), (Log{"menu", "screen update"}));
    C::Start_Current_Dialog(make<Dialog>("dialog", &log));
    EXPECT_EQ(tick(), (Log{"dialog update", "screen update"}));

    // Ending the current dialog uncovers the sub dialog that was started before it. end_Dialog
    // then takes the sub dialog away too.
    C::end_Cur_Dialog();
    C::menuCur->isShowMenu = false;
    EXPECT_EQ(tick(), (Log{"form update", "screen update"})) << "only the current dialog has gone";
    C::end_Dialog();
    EXPECT_FALSE(C::subDialog);
}

// A form from the server that comes while the player chats must get its own buttons' clicks.
TEST_F(Canvas, ACommandWithoutOwnerReachesWhatHasTheInput) {
    // The command has no owner, so perform has to find a receiver. It arrives there as commandTab
    // with the index 7 and the sub index -1.
    const auto perform = [&] {
        log.clear();
        make<iCommand>("OK", CMD_UNOWNED)->perform();
        return log;
    };
    EXPECT_EQ(perform(), Log{"screen tab 7,-1"});
    ChatTextField::isShow = true;
    C::Start_Sub_Dialog(make<Dialog>("form", &log));
    EXPECT_EQ(perform(), Log{"form tab 7,-1"});
    C::Start_Current_Dialog(make<Dialog>("dialog", &log));
    // Slot 5 is the fire key. It is set as held before the dialog's command runs, and must be up
    // afterwards.
    C::keyMyHold[5] = true;
    EXPECT_EQ(perform(), Log{"dialog tab 7,-1"});
    EXPECT_FALSE(C::keyMyHold[5]) << "a dialog's command uses the keys up";
}

TEST_F(Canvas, APhonesBackButtonClosesWhatStandsInFront) {
    // The base keyBack returns true when something in front has used the key. The screen is left
    // just when it returns false, which makes "left" the last stage of going back.
    struct Leaving : Screen {
        bool keyBack() override {
            if (!MainScreen::keyBack()) told("left");
            return false;
        }
    };
    make<Leaving>("world", &log)->Show();
    const auto back = [&] {
        log.clear();
        canvas->keyPressed(-27);
        canvas->keyReleased(-27);
        return log;
    };
    const auto dialog = make<Dialog>("dialog", &log);
    C::ShowMenu(make<Popup>(&log));
    C::menuCur->isShowMenu = true;
    C::Start_Current_Dialog(dialog);
    // With isBack off and no backCMD the dialog swallows the key: nothing is performed, and
    // neither the menu nor the screen behind it hears of it.
    dialog->isBack = false;
    EXPECT_EQ(back(), Log{});
    EXPECT_EQ(C::currentDialog, dialog) << "it wants an answer";
    // A backCMD is performed although isBack is still false. The listener would merely note the
    // command, so the callback does the closing.
    dialog->backCMD = make<iCommand>("Close", CMD_SECOND, dialog);
    dialog->onCommand = C::end_Dialog;
    EXPECT_EQ(back(), Log{"dialog command 2,-1"});
    EXPECT_TRUE(C::isMenuShow());
    // The menu closes without an entry in the log, and the press after that is the first to reach
    // the screen.
    EXPECT_EQ(back(), Log{});
    EXPECT_FALSE(C::isMenuShow());
    EXPECT_EQ(back(), Log{"world left"});
}

TEST_F(Canvas, ATapLivesForOneTickAndADragIsNone) {
    struct Move {
        int x, y;
        bool isTap;
    };
    // The limit is 14 pixels on either axis. From 100, a move to 114 or 86 is still a tap, even on
    // both axes at once, while 115 or 85 on one axis makes a drag.
    for (const auto& [x, y, isTap] : {Move{114, 114, true}, {115, 100, false}, {100, 85, false}, {86, 86, true}}) {
        canvas->onPointerPressed(100, 100);
        canvas->onPointerDragged(x, y);
        // The finger returns to its start before it lifts. A check of the release point alone
        // would take all four moves for taps, so the drag has to be remembered.
        canvas->onPointerDragged(100, 100);
        canvas->onPointerReleased(100, 100);
        const auto told = tick();
        EXPECT_EQ(std::ranges::count(told, "screen tap"), isTap) << x << "," << y;
        EXPECT_EQ(std::ranges::count(tick(), "screen tap"), 0) << "the next tick";
    }
    canvas->onPointerPressed(5, 5);
    // Set between press and release. The release still counts as a click, but no longer as a
    // selection.
    C::isPointerEnd = true;  // the menu closed under the finger
    canvas->onPointerReleased(5, 5);
    EXPECT_TRUE(C::isPointerClick);
    EXPECT_FALSE(C::isPointerSelect);
}

// A command that always fails must not keep the screen from its update, nor be performed again and again.
TEST_F(Canvas, AFailureEndsOnlyItsOwnWork) {
    int failures = 0;
    const auto button = make<iCommand>("broken", CMD_FIRST, screen);
    button->setPos(50, 50, nullptr, "");
    // The exception leaves through perform into the tick. The expected log shows that the tick
    // goes on to the screen's update all the same.
    screen->onCommand = [&] {
        failures++;
        throw Failure("nothing there");
    };
    screen->left = button;
    // Listener's own updatePointer presses no buttons, so this one calls the real handling.
    struct Pressing : Screen {
        void updatePointer() override { AvMain::updatePointer(); }
    };
    // Both screens are named "screen". The keys and update entries come from this one, which is
    // current, and the command entry from the fixture's screen, which owns the button.
    const auto pressing = make<Pressing>("screen", &log);
    pressing->left = button;
    pressing->Show();
    tap(50, 50);
    EXPECT_EQ(tick(), (Log{"screen keys", "screen command 1,-1", "screen update"}));
    // The failed command must have used up the tap, or this tick would perform it a second time.
    tick();
    EXPECT_EQ(failures, 1);
}

TEST_F(Canvas, KeysFillTheirSlots) {
    struct Case {
        int code, slot;
        bool isPressedAfterRelease;
    };
    // The codes from -1 to -5, and 10, lose their pressed mark on release. The soft keys, star,
    // hash and digits keep it until something uses it. A digit's slot is its character code less
    // 28, so '0' (48) goes to 20 and '9' (57) to 29. The codes -5 and 10 share slot 5.
    for (const auto& [code, slot, stays] : {Case{-1, 2, false},
                                            {-2, 8, false},
                                            {-3, 4, false},
                                            {-4, 6, false},
                                            {-5, 5, false},
                                            {10, 5, false},
                                            {-6, 12, true},
                                            {-7, 13, true},
                                            {42, 10, true},
                                            {35, 11, true},
                                            {48, 20, true},
                                            {57, 29, true}}) {
        C::clearAll();
        canvas->keyPressed(code);
        EXPECT_TRUE(C::keyMyHold[slot] && C::keyMyPressed[slot]) << code;
        canvas->keyReleased(code);
        EXPECT_FALSE(C::keyMyHold[slot]) << code;
        EXPECT_EQ(C::keyMyPressed[slot], stays) << code;
    }
    C::clearAll();
    // Slot 24 belongs to the digit '4' (52 - 28), and it alone is enough for direction 0. Clearing
    // that direction must clear the digit's slot as well, or AnyKey would still find it.
    C::keyMyHold[24] = true;
    EXPECT_TRUE(C::keyMove(0));
    EXPECT_FALSE(C::keyMove(1) || C::keyMove(4) || C::keyMove(-1));
    C::ClearkeyMove(0);
    EXPECT_FALSE(C::AnyKey());
    EXPECT_FALSE(C::UseKey(55) || C::UseKey(-1));
    // One slot is marked as pressed and another as held, so the clear has to take both kinds away.
    C::keyMyPressed[10] = C::keyMyHold[45] = true;
    EXPECT_TRUE(C::keyActionUni(C::ACTION_UNI_CHAT));
    C::ClearActionUni(C::ACTION_UNI_CHAT);
    EXPECT_FALSE(C::AnyKey());

    // The far edge belongs to the area: 10 + 20 = 30 is inside and 31 is outside.
    C::px = 30;
    C::py = 30;
    EXPECT_TRUE(C::isPoint(10, 10, 20, 20));
    C::px = 31;
    EXPECT_FALSE(C::isPoint(10, 10, 20, 20));
}

// The counter runs from 0 to 12,000. Both ends are multiples of five, so the clock is read on two
// ticks in a row at the wrap. The tick after that has the counter at 1 and keeps the old time,
// although the clock has moved on.
TEST_F(Canvas, TheClockIsReadEveryFifthTickAndWraps) {
    engine::Clock::set(50'000);
    C::gameTick = 11'999;
    C::timeNow = 0;
    tick();
    EXPECT_EQ(C::gameTick, 12'000);
    EXPECT_EQ(C::timeNow, 50'000);
    engine::Clock::advance(1);
    tick();
    EXPECT_EQ(C::gameTick, 0);
    EXPECT_EQ(C::timeNow, 50'001);
    engine::Clock::advance(1);
    tick();
    EXPECT_EQ(C::timeNow, 50'001);

    C::hLoad = 60;
    // The value falls by 24 a tick while it is above zero: 60, 36, 12, -12. There it stays.
    for (const int left : {36, 12, -12, -12}) {
        tick();
        EXPECT_EQ(C::hLoad, left);
    }
    struct Time {
        int64_t utc;
        int hour;
        std::string text;
    };
    constexpr int64_t minute = 60'000, hour = 60 * minute;
    // The hour is seven ahead of UTC: 17 + 7 = 24, shown as 0, and a millisecond earlier it is
    // still 23h 59'. Minutes get no leading zero.
    for (const auto& [utc, h, text] :
         {Time{17 * hour, 0, "0h 0'"}, {17 * hour - 1, 23, "23h 59'"}, {2 * hour + 5 * minute, 9, "9h 5'"}}) {
        engine::Clock::set(utc);
        EXPECT_EQ(C::getHourTime(), h);
        EXPECT_EQ(C::getTextTime(), text);
    }
}

TEST_F(Canvas, ScreensGoBackWithoutRunningInCircles) {
    const auto chat = make<Screen>("chat", &log), list = make<Screen>("list", &log);
    list->Show(screen);
    chat->Show(list);
    list->Show(chat);  // the list again, over the chat that stands over the list
    std::vector<std::string> below;
    // The limit of nine ends the walk even if the screens form a circle, so the test would fail
    // rather than hang. Showing the list over the chat has to relink the chat from the list to
    // what lay below the list.
    for (Ref<MainScreen> s = list; s && below.size() < 9; s = s->lastScreen) below.push_back(as<Screen>(s)->name);
    EXPECT_EQ(below, (Log{"list", "chat", "screen"}));

    C::ShowMenu(make<Popup>(&log));
    C::menuCur->isShowMenu = true;
    // Showing a screen with nullptr keeps the screen it goes back to, and leaves an open menu
    // alone.
    list->Show(nullptr);
    EXPECT_EQ(list->lastScreen, chat);
    EXPECT_TRUE(C::isMenuShow());
    EXPECT_TRUE(list->keyBack());
    EXPECT_FALSE(C::isMenuShow());
    EXPECT_FALSE(list->keyBack());
    const auto dialog = make<Dialog>("dialog", &log);
    dialog->isBack = false;
    C::Start_Current_Dialog(dialog);
    // True means that the key was used, not that something closed: this dialog refuses to go and
    // stays.
    EXPECT_TRUE(list->keyBack());
    EXPECT_EQ(C::currentDialog, dialog);
}

// -- Commands --------------------------------------------------------------------------------------------------------

TEST_F(Canvas, CommandsKeepTheirIndexAsASignedByteButWithOwnerAndSubIndex) {
    struct Case {
        int given, kept;
    };
    // Values outside a signed byte wrap by 256: 200 becomes 200 - 256 = -56, and 1000 leaves 232,
    // which becomes -24. With both a sub index and an owner, the two numbers are kept whole.
    for (const auto& [given, kept] : {Case{127, 127}, {-128, -128}, {200, -56}, {1000, -24}}) {
        EXPECT_EQ(make<iCommand>("x", given)->indexMenu, kept);
        EXPECT_EQ(make<iCommand>("x", given, screen)->indexMenu, kept);
        EXPECT_EQ(make<iCommand>("x", CMD_FIRST, given)->subIndex, kept);
        EXPECT_EQ(make<iCommand>("x", given, given, screen)->indexMenu, given);
        EXPECT_EQ(make<iCommand>("x", given, given, screen)->subIndex, given);
    }
}

TEST_F(Canvas, ACommandMayLoseItsOwnerOrItself) {
    auto owner = make<Screen>("owner", &log);
    auto command = make<iCommand>("gone", CMD_THIRD, owner);
    const Weak<iCommand> seen = command;
    // The callback drops the test's reference to the command while perform is still running on it,
    // so perform must not depend on that reference.
    owner->onCommand = [&] { command = nullptr; };
    log.clear();
    command->perform();
    EXPECT_EQ(log, Log{"owner command 3,-1"});
    EXPECT_FALSE(command);

    command = make<iCommand>("late", CMD_FOURTH, owner);
    // The command does not keep its owner alive. It must remember that it had one, or it would go
    // to the current screen as an ownerless command does.
    owner = nullptr;
    engine::Leaving::destroyAll();
    log.clear();
    command->perform();
    EXPECT_EQ(log, Log{}) << "nobody else gets the command of an owner that has gone";
}

TEST_F(Canvas, ATapPerformsOneCommandInItsHitBox) {
    const auto a = make<iCommand>("a", CMD_FIRST, screen), b = make<iCommand>("b", CMD_SECOND, screen);
    for (const auto& cmd : {a, b}) cmd->setPos(100, 100, nullptr, "");
    // The two buttons share a centre but not a size. The small box of a reaches from x = 100 - 29
    // - 5 = 66 and y = 100 - 15 - 5 = 80, while b begins at x = 60 and ends at y = 120.
    a->levelSmall = 2;
    const auto press = [&](int x, int y) {
        log.clear();
        tap(x, y);
        // Asked first, a takes the tap where the boxes overlap, and b then finds nothing to use. A
        // point outside a falls through to b.
        a->updatePointer();
        b->updatePointer();
        return log;
    };
    EXPECT_EQ(press(100, 100), Log{"screen command 1,-1"});
    EXPECT_EQ(press(66, 80), Log{"screen command 1,-1"}) << "58 wide and 30 high, and 5 more on each side";
    EXPECT_EQ(press(65, 100), Log{"screen command 2,-1"});
    EXPECT_EQ(press(60, 120), Log{"screen command 2,-1"});
    EXPECT_EQ(press(59, 100), Log{});
    EXPECT_EQ(press(100, 121), Log{});

    canvas->onPointerPressed(100, 100);
    a->updatePointer();
    EXPECT_TRUE(a->isSelect);
    // A finger that slides off the button takes the selection back before it lifts.
    canvas->onPointerDragged(300, 100);
    a->updatePointer();
    EXPECT_FALSE(a->isSelect);
}

TEST_F(Canvas, SoftKeysAnswerTheirKeysAndTheBottomCorners) {
    screen->left = make<iCommand>("left", CMD_FIRST, screen);
    screen->right = make<iCommand>("right", CMD_SECOND, screen);
    log.clear();
    C::keyMyHold[5] = C::keyMyHold[12] = true;
    // The qualified call skips Listener's override, which notes the keys without acting on them.
    screen->AvMain::updatekey();
    EXPECT_EQ(log, Log{}) << "fire is held, and there is no centre command";
    C::keyMyHold[5] = false;
    screen->AvMain::updatekey();
    EXPECT_EQ(log, Log{"screen command 1,-1"});
    EXPECT_FALSE(C::keyMyHold[12]);

    log.clear();
    C::wCommand = 40;
    // The point lies on the very edge of the screen, and still counts as the right corner.
    tap(427, 240);
    screen->AvMain::updatePointer();
    EXPECT_EQ(log, Log{"screen command 2,-1"});

    struct Case {
        int select, max;
        bool wraps;
        int kept;
    };
    // Wrapping goes to the opposite end, and otherwise the nearest end is kept. For an empty list
    // (max -1) the results differ too: -1 without wrapping, 0 with it.
    for (const auto& [select, max, wraps, kept] : {Case{-1, 5, true, 5},
                                                   {-1, 5, false, 0},
                                                   {6, 5, true, 0},
                                                   {6, 5, false, 5},
                                                   {0, -1, false, -1},
                                                   {0, -1, true, 0}})
        EXPECT_EQ(AvMain::resetSelect(select, max, wraps), kept);
}

TEST_F(Canvas, CountdownsCatchUpAndEnd) {
    C::timeNow = 10'000;
    const auto ticket = make<CountDownTicket>();
    ticket->setCountDown(10);
    // Six steps reach 11,200, which is 200 late for the first second. The start moves on by
    // exactly 1,000.
    for (int i = 0; i < 6; i++) {
        C::timeNow += 200;
        ticket->updateTimeCountDownTicket();
    }
    EXPECT_EQ(ticket->timeCountDown, 9);
    EXPECT_EQ(ticket->tickBeginCount, 11'000) << "the lateness of a second doesn't delay the next";
    // From 11,000 to 16,500 five whole seconds pass, so 9 becomes 4, and the remaining 500 ms
    // count towards the next second.
    C::timeNow = 16'500;
    EXPECT_EQ(ticket->CheckUpdate(), 1);
    EXPECT_EQ(ticket->timeCountDown, 4);
    C::timeNow = 17'100;
    ticket->updateTimeCountDownTicket();
    EXPECT_EQ(ticket->timeCountDown, 3) << "half of this second had passed before the pause ended";
    C::timeNow = 30'000;
    // The end is reported once as 0, and as -1 after that.
    EXPECT_EQ(ticket->CheckUpdate(), 0);
    EXPECT_EQ(ticket->CheckUpdate(), -1);

    C::gameTick = 0;
    for (const auto& [seconds, text] : std::map<int, std::string>{
             {0, "00:00"}, {60, "01:00"}, {599, "09:59"}, {3599, "59:59"}, {3725, "1:02"}, {36000, "10:00"}})
        EXPECT_EQ(CountDownTicket::timeShow(seconds), text);
    // From an hour upwards the text is hours and minutes: 3725 seconds are 1:02. The colon gives
    // way to a space on some ticks, so it blinks.
    C::gameTick = 20;
    EXPECT_EQ(CountDownTicket::timeShow(3725), "1 02");
}

TEST(Numbers, AreWrittenForMoney) {
    // Dots separate groups of three digits, counted without the sign, so -123 gets none.
    for (const auto& [n, text] : std::map<int64_t, std::string>{
             {0, "0"}, {999, "999"}, {1000, "1.000"}, {-1234, "-1.234"}, {-123, "-123"}, {1002003, "1.002.003"}})
        EXPECT_EQ(AvMain::getDotNumber(n), text);
    // Above a million the text has one decimal, cut off and not rounded: 2,560,000 gives 2,5M. A
    // million itself and the negative amount are written in full.
    for (const auto& [n, text] : std::map<int64_t, std::string>{{1000000, "1.000.000"},
                                                                {1000001, "1,0M"},
                                                                {2560000, "2,5M"},
                                                                {1999999999, "1,9B"},
                                                                {-5000000, "-5.000.000"}})
        EXPECT_EQ(AvMain::getMoneyShortText(n), text);
}

}  // namespace
