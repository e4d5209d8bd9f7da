// Menus under the finger and the keys.
#include <gtest/gtest.h>

#include <functional>

#include "net/GlobalService.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "tests/support/Wire.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/MainScreen.h"
#include "ui/Menu.h"
#include "ui/QuickMenu.h"
#include "ui/TField.h"
#include "world/Player.h"

namespace {

using C = GameCanvas;
using Offsets = std::vector<int>;

// The tests send pointer and key events into a GameCanvas, run its ticks by hand, and then look at
// the shared menu and at what the screen was told. A chosen row comes back through
// commandPointer(), which notes its index, so `chosen` holds the choices of one test in order. The
// menu and the input flags are statics of GameCanvas, which the fixture sets up before a test and
// clears after it. How many ticks pass between an event and its effect is part of what is tested.
struct Chooser : MainScreen {
    void paint(mGraphics&) override {}
    void commandPointer(int index, int) override {
        chosen.push_back(index);
        // The index is noted first, because the callback may open another menu while this choice
        // is still being delivered.
        if (onChoice) onChoice();
    }
    std::vector<int> chosen;
    std::function<void()> onChoice;
};

// A phone whose screen has 427 by 240 logical pixels.
class Menus : public testing::Test {
protected:
    Menus() {
        MotherCanvas::w = 427;
        MotherCanvas::h = 240;
        MotherCanvas::hw = 213;
        MotherCanvas::hh = 120;
        mFont::loadmFont();
        C::start();
        useKeypad(false);
        canvas->g = make<mGraphics>();
        screen->Show();
    }
    ~Menus() override {
        C::clearAll();
        // These statics outlive the fixture, so a flag left set here would reach the next test.
        C::isPointerRelease = false;
        screen = nullptr;
        C::stop();
        C::isTouch = false;
        TField::isQwerty = true;
    }
    static void useKeypad(bool keys) {
        C::isTouch = !keys;
        TField::isQwerty = false;
    }
    Ref<mVector<iCommand>> rows(int n) {
        const auto list = make<mVector<iCommand>>();
        // Each command carries its place as its index and the screen as its receiver, so a number
        // in `chosen` is a place in this list.
        for (int i = 0; i < n; i++) list->addElement(make<iCommand>("row " + std::to_string(i), i, screen));
        return list;
    }
    // Opens a menu of nine rows, of which four fit on the screen. Each is 32 pixels high, and the first begins at y
    // = 60.
    const Ref<Menu>& longList() {
        C::menu->startAt(rows(9), 2, "Menu");
        // This is the one shared menu, not a copy. Opening it again refills what an earlier
        // reference still names.
        return C::menu;
    }
    void press(int y) {
        canvas->onPointerPressed(210, y);
        canvas->update();
    }
    void move(const std::vector<int>& places) {
        for (const int y : places) {
            // Each place gets one tick, so the gap between two places is the finger's speed in
            // pixels per tick.
            canvas->onPointerDragged(210, y);
            canvas->update();
        }
    }
    void release(int y) {
        canvas->onPointerReleased(210, y);
        // The lift has had its tick when this returns, so offsets() called next begins with the
        // second tick after it.
        canvas->update();
    }
    void key(int code) {
        canvas->keyPressed(code);
        // The tick falls between down and up, so the menu has seen the key when this returns.
        canvas->update();
        canvas->keyReleased(code);
    }
    Offsets offsets(int ticks) {
        Offsets seen;
        for (int i = 0; i < ticks; i++) {
            canvas->update();
            seen.push_back(C::menu->cmx);
        }
        return seen;
    }
    Ref<GameCanvas> canvas{std::make_shared<GameCanvas>()};
    Ref<Chooser> screen = make<Chooser>();
};
using Chosen = std::vector<int>;

TEST_F(Menus, AListStretchesAndCoasts) {
    const auto& menu = longList();
    ASSERT_EQ(menu->menuY, 60);
    ASSERT_EQ(menu->cmxLim, 5 * 32);
    press(100);
    // The list is already at its top, so 30 pixels of finger move it 30 / 2 = 15 past the end.
    move({130});
    EXPECT_EQ(menu->cmx, -15) << "half the way past the end";
    release(130);
    EXPECT_EQ(offsets(8).back(), -1);

    // Both are set, since the list eases from cmx toward cmtoX and would drift away if they
    // differed.
    menu->cmx = menu->cmtoX = 0;
    press(160);
    move({152, 144, 136});
    EXPECT_EQ(menu->cmx, 24);
    release(136);
    // The steps shrink from 10 (24 to 34) down to 0. The list rests at 105, short of its limit of
    // 160, so the end of the list plays no part here.
    EXPECT_EQ(offsets(24), (Offsets{34, 43, 51, 58, 64,  69,  74,  78,  82,  85,  88,  91,
                                    93, 95, 97, 99, 100, 101, 102, 103, 104, 105, 105, 105}));
    EXPECT_EQ(screen->chosen, Chosen{});
    EXPECT_TRUE(C::isMenuShow());
}

TEST_F(Menus, ATouchThatStopsAListChoosesNothing) {
    const auto& menu = longList();
    // Makes the list coast without a flick.
    menu->cmRun = 1000;
    press(100);
    // On a list at rest, a hold this long would choose the row under the finger. Here the touch is
    // spent on stopping the list.
    for (int i = 0; i < 9; i++) canvas->update();
    release(100);
    canvas->update();
    EXPECT_TRUE(C::isMenuShow());
    EXPECT_EQ(screen->chosen, Chosen{});
}

TEST_F(Menus, ATapChoosesARowOneTickLater) {
    const auto& menu = longList();
    menu->cmx = menu->cmtoX = 64;
    press(100);
    // The finger may slip by 4 pixels and it is still a tap. 104 - 60 + 64 = 108, and 108 / 32
    // gives row 3.
    release(104);
    EXPECT_TRUE(C::isMenuShow());
    EXPECT_EQ(screen->chosen, Chosen{});
    canvas->update();
    EXPECT_FALSE(C::isMenuShow());
    EXPECT_EQ(screen->chosen, Chosen{3}) << "44 below the top, 64 scrolled off";

    // The finger goes down and up between two ticks.
    longList()->menuItems->elementAt(0)->isDonotCloseMenu = true;
    // 2 below the top is row 0. With the earlier offset of 64 it would be row 2, so opening the
    // menu also takes it back to its start.
    canvas->onPointerPressed(210, 62);
    canvas->onPointerReleased(210, 62);
    canvas->update();
    canvas->update();
    EXPECT_EQ(screen->chosen, (Chosen{3, 0}));
    EXPECT_TRUE(C::isMenuShow()) << "that row leaves it open";

    canvas->onPointerPressed(20, 20);
    canvas->update();
    canvas->onPointerReleased(20, 20);
    canvas->update();
    EXPECT_FALSE(C::isMenuShow()) << "a tap beside it closes it";
    EXPECT_EQ(screen->chosen, (Chosen{3, 0}));
}

TEST_F(Menus, AFingerHeldStillChoosesWhenItLifts) {
    const auto& menu = longList();
    press(130);
    canvas->update();
    canvas->update();
    // Three ticks have passed since the finger came down, and -1 means that no row is marked. The
    // fourth tick marks row (130 - 60) / 32 = 2.
    EXPECT_EQ(menu->menuSelectedItem, -1);
    canvas->update();
    EXPECT_EQ(menu->menuSelectedItem, 2);
    // Once a row is marked, 3 pixels are enough to drop it, and the lift then chooses nothing.
    move({133});
    EXPECT_EQ(menu->menuSelectedItem, -1) << "moved after all";
    release(133);
    canvas->update();
    EXPECT_EQ(screen->chosen, Chosen{});

    longList();
    press(130);
    for (int i = 0; i < 5; i++) canvas->update();
    release(130);
    canvas->update();
    EXPECT_EQ(screen->chosen, Chosen{2});
    EXPECT_FALSE(C::isMenuShow());
}

TEST_F(Menus, KeysGoRoundAndTheLastRowCloses) {
    useKeypad(true);
    C::menu->startAt(rows(2), 2, "Menu");
    const auto& menu = C::menu;
    // With keys the menu adds a row that closes it. By touch it adds none, as the limit of (9 - 4)
    // * 32 for nine rows shows.
    EXPECT_EQ(menu->menuItems->size(), 3);
    // Row 0 is marked at first. Key -2 goes down and from the last row back to 0; key -1 goes up,
    // from 0 to the last.
    for (const int row : {1, 2, 0}) {
        key(-2);
        EXPECT_EQ(menu->menuSelectedItem, row);
    }
    key(-1);
    EXPECT_EQ(menu->menuSelectedItem, 2);
    // Row 2 is the menu's own, so choosing it closes the menu and tells the screen nothing.
    key(-5);
    EXPECT_FALSE(C::isMenuShow());
    EXPECT_EQ(screen->chosen, Chosen{});
    C::menu->startAt(rows(2), 2, "Menu");
    key(-2);
    key(-5);
    EXPECT_EQ(screen->chosen, Chosen{1});
}

// A row may open the next menu, from the same list even.
TEST_F(Menus, ARowMayFillTheMenuAnew) {
    useKeypad(true);
    auto list = rows(2);
    // This runs inside the choice, so the menu is refilled while it still handles the old row. The
    // same list goes in each time, and the closing rows must not pile up in it.
    screen->onChoice = [&] { C::menu->startAt(list, 2, "again"); };
    C::menu->startAt(list, 2, "Menu");
    for (int times = 1; times <= 3; times++) {
        key(-5);
        EXPECT_EQ(screen->chosen.size(), size_t(times));
        EXPECT_TRUE(C::isMenuShow());
        EXPECT_EQ(C::menu->menuItems->size(), 3) << "two rows and one that closes";
    }
    // A menu without rows is not opened. It would take the input without being seen.
    screen->onChoice = [&] { C::menu->startAt(nullptr, 2, "empty"); };
    key(-5);
    EXPECT_FALSE(C::isMenuShow());
}

TEST_F(Menus, TheServerHearsWhichOfItsRowsWasChosen) {
    Outbox outbox;
    C::menu->setinfoDynamic(rows(3), 4, 9, 300, "Barnaby");
    press(C::menu->menuY + 40);
    release(C::menu->menuY + 40);
    canvas->update();
    C::menu->startAt_NPC(rows(7), "Ahoy!", 301, 2, false, 0, true);
    C::menu->IdMenu = 8;
    // Each row of this menu is a button with its own place, so the tap is aimed at the button and
    // not at a row height.
    const auto button = C::menu->menuItems->elementAt(5);
    canvas->onPointerPressed(button->xCmd, button->yCmd);
    canvas->onPointerReleased(button->xCmd, button->yCmd);
    canvas->update();
    // A message holds the number in two bytes, high byte first (300 = 1 * 256 + 44), then the
    // menu's id, then the row.
    EXPECT_EQ(outbox.take(Op::DYNAMIC_MENU), (std::vector<Bytes>{{1, 44, 9, 1}, {1, 45, 8, 5}}));
    EXPECT_FALSE(C::isMenuShow());
}

TEST_F(Menus, ATalkGoesOnWhereverItsBoxIsTouched) {
    C::menu->startAt_NPC_Quest(rows(1), "Ahoy!", 300, 2, true, 0);
    canvas->onPointerPressed(C::menu->menuX + 5, C::menu->menuY + 5);
    canvas->onPointerReleased(C::menu->menuX + 5, C::menu->menuY + 5);
    canvas->update();
    EXPECT_EQ(screen->chosen, Chosen{0});
}

TEST_F(Menus, TheStripSlidesInAndOut) {
    const auto strip = QuickMenu::gI();
    strip->startAt();
    EXPECT_EQ(strip->menuItems->size(), 12);
    EXPECT_EQ(strip->list->cmxLim, 12 * 50 - 240);
    Offsets seen;
    for (int i = 0; i < 5; i++) {
        // Read before the tick, so the first value is where the strip starts.
        seen.push_back(strip->xEff);
        canvas->update();
    }
    EXPECT_EQ(seen, (Offsets{-40, -30, -20, -10, 0}));
    canvas->onPointerPressed(200, 100);
    canvas->onPointerReleased(200, 100);
    // The tap beside the strip sends it out. It still counts as an open menu for seven ticks and
    // is gone at the eighth.
    for (int i = 0; i < 7; i++) {
        canvas->update();
        EXPECT_TRUE(C::isMenuShow());
    }
    canvas->update();
    EXPECT_FALSE(C::isMenuShow());

    // One entry in the party list, even a null one, adds a row, and it stands at place 9 rather
    // than at the end.
    Player::vecParty->addElement(nullptr);
    strip->startAt();
    EXPECT_EQ(strip->menuItems->size(), 13);
    EXPECT_EQ(strip->menuItems->elementAt(9)->caption, QuickMenu::getTextCmd(QuickMenu::CMD_PARTY));
}

}  // namespace
