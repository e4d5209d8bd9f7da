// Whatever a server's messages put on the screen, the player can leave with the device's own means.
#include <set>

#include "character/ScreenUpgrade.h"
#include "events/RoomWantedScreen.h"
#include "map/LoadMapScreen.h"
#include "tests/support/Playing.h"
#include "ui/iCommand.h"
#include "ui/MainDialog.h"
#include "ui/MsgDialog.h"
#include "ui/T.h"

namespace {

using C = GameCanvas;
using namespace engine;

using Deliveries = std::vector<std::pair<int, std::string>>;

using WaysOutOfLoading = Playing;

// The device is set in a callback handed to Playing, so that the parameter of the suite decides
// the platform and the screen size of the game under test. The tests put a state on the screen
// with receive() and then try to get back to the world through closeFront().
struct WaysOut : Playing, testing::WithParamInterface<TestDevice> {
    WaysOut()
        : Playing(1, server::Options().world, [] {
              Device::platform = GetParam().platform;
              Device::width = GetParam().w;
              Device::height = GetParam().h;
          }) {
        // A test begins once the hero's figures have come, as the states below are laid over a
        // running world.
        until([] { return GameScreen::player->isInfo; });
    }

    // Presses and releases with a tick after both, so that the game handles the two as separate
    // events.
    void press(int key) {
        for (const bool isDown : {true, false}) {
            App::key(key, isDown);
            tick();
        }
    }
    // Closes what is in front: on a PC with Escape, on a keypad with these keys, and on a phone with the button that
    // closes, as not every phone has a key for going back.
    void closeFront(const std::vector<int>& keypad) {
        // Read before any input, so that the button to be tapped belongs to what is in front now.
        const auto front = C::frontReceiver();
        if (Device::platform == Device::Pc) {
            press(KeyEscape);
        } else if (Device::platform == Device::Keypad) {
            // An open dialog takes Return in place of the state's keys. The choice is made once,
            // before the first key, so a dialog that closes halfway does not change the sequence.
            for (const int key : C::currentDialog ? std::vector<int>{KeyReturn} : keypad) press(key);
        } else {
            // A workshop has its closing button in cmdClose, other receivers in backCMD. If there
            // is no button, nothing is tapped and the caller finds the state still open.
            const auto workshop = as<ScreenUpgrade>(front);
            if (const auto close = workshop ? workshop->cmdClose : front->backCMD) tap(close->xCmd, close->yCmd);
        }
        wait(8);
    }
    // Being in the world is not enough: the world must also show its commands again.
    static bool isFree() { return isInWorld() && C::getShowCmd(); }
};

TEST_P(WaysOut, NoStateThatMessagesMakeIsADeadEnd) {
    // Keypad sequences for leaving a window once no dialog lies over it.
    const std::vector<int> secondButton{KeyRight, KeyReturn}, closeInMenu{KeyF2, KeyReturn};
    // It has no space, as spaces part the fields of a payload.
    const std::string longText(3000, 'w');
    // In a row stand the messages that build the state and the keys that leave it on a keypad. The
    // last two rows have no keys, because closeFront() presses Return for a dialog.
    const struct {
        const char* name;
        Deliveries messages;
        std::vector<int> keypad;
    } states[] = {
        {"a duel called off", {{Op::PVP, "B0 S0"}, {Op::PVP, "B4 B0"}, {Op::PVP, "B5"}}, secondButton},
        {"an unknown step of the duel finder", {{Op::PVP, "B0 S0"}, {Op::PVP, "B9"}}, secondButton},
        {"a failure in crafting", {{Op::REBUILD_ITEM, "B0 B12"}, {Op::REBUILD_ITEM, "B32 UBroke"}}, closeInMenu},
        {"a failure in splitting", {{Op::SPLIT_ITEM, "B0 B3"}, {Op::REBUILD_ITEM, "B32 UBroke"}}, closeInMenu},
        {"a verdict in an unknown workshop",
         {{Op::REBUILD_ITEM, "B0 B99"}, {Op::CHUYEN_HOA, "B3 UDone B1"}},
         closeInMenu},
        {"a recipe taller than the screen",
         {{Op::SPLIT_ITEM, "B1 B0 U" + longText + " B1 S1 B7 S1"}},
         {KeyRight, KeyRight, KeyReturn}},
        {"a recipe whose name is wider than the screen",
         {{Op::RELIC_UPGRADE, "B20 U" + longText + " B1 S0 S3 B7 S0 I100 S0 I0 S1 S1 B7 S1 B80"}},
         {KeyF2, KeyDown, KeyReturn}},
        {"a countdown without buttons", {{Op::DIALOG_SERVER, "S0 B3 U UWait B0 I327680"}}, {}},
        {"gifts without buttons", {{Op::DIALOG_SERVER, "S0 B4 UGifts UYours B0 B0"}}, {}},
    };
    const Outbox silence;
    for (const auto& state : states) {
        SCOPED_TRACE(state.name);
        for (const auto& [opcode, payload] : state.messages) receive(opcode, payload);
        wait(60);
        // Proves that the messages did open something. Otherwise the check after the loop would
        // pass without a single key.
        ASSERT_FALSE(isFree());
        // Two closings are allowed, for example Return for a dialog and then the state's own keys
        // for the window behind it.
        for (int layers = 2; layers > 0 && !isFree(); layers--) closeFront(state.keypad);
        EXPECT_TRUE(isFree());
        // Brings back the world even if this row failed, so that the next one does not start in
        // its window.
        C::gameScr->Show();
    }
}

// In these windows the player has to wait for a message of the server.
TEST_P(WaysOut, AWaitForTheServerEndsWithTheConnection) {
    // The second message carries a step that the screen does not know, and the button for closing
    // must still be among its commands.
    receive(Op::ROOM_WANTED, "B0");
    receive(Op::ROOM_WANTED, "B99");
    EXPECT_TRUE(RoomWantedScreen::instance->vecCmd->contains(RoomWantedScreen::instance->cmdClose));
    // The same two messages as in the duel called off above, but without the third one that ends
    // the wait. What ends it here is the lost connection, whose dialog must offer the exit.
    receive(Op::PVP, "B0 S0");
    receive(Op::PVP, "B4 B0");
    server.disconnect();
    until([] { return bool(C::currentDialog); });
    EXPECT_TRUE(as<MsgDialog>(C::currentDialog)->cmdList->contains(C::gameScr->cmdExit));
}

// The three platforms take the three branches of closeFront(): a tap, the keypad's keys and
// Escape.
INSTANTIATE_TEST_SUITE_P(Devices, WaysOut,
                         testing::Values(TestDevice{"phone", Device::Android, 480, 270, 0, "en"},
                                         TestDevice{"keypad", Device::Keypad, 240, 320, 0, "en"},
                                         TestDevice{"pc", Device::Pc, 600, 355, 0, "en"}),
                         nameOf);

TEST_F(WaysOutOfLoading, NoMessageOpensTheWorldWhileItsMapLoadsOrWithoutAHero) {
    // These messages may change the screen by right, so their examples are skipped.
    const std::set<int> leadOn{Op::LIST_CHAR,   Op::CHANGE_MAP,     Op::CHANGE_MAP_NON_DATA,
                               Op::CHANGE_AREA, Op::MAIN_CHAR_INFO, Op::OPEN_MESSENGER};
    const Outbox silence;
    for (const auto& screen : {Ref<MainScreen>(C::loadMapScr), Ref<MainScreen>(C::loginScr)}) {
        screen->Show();
        for (const auto& example : server::examples()) {
            if (leadOn.contains(example.opcode)) continue;
            receive(example.opcode, example.payload);
            // An assertion, not an expectation: after a change of screen the remaining examples
            // would be tried in the wrong place.
            ASSERT_TRUE(C::currentScreen == screen) << example.name;
        }
    }
}

TEST_F(WaysOutOfLoading, AWindowThatComesWhileAMapLoadsOpensOnArrivalUnlessItIsTakenBack) {
    const auto whileLoading = [&](const Deliveries& messages) {
        C::loadMapScr->Show();
        LoadMapScreen::isNextMap = true;
        for (const auto& [opcode, payload] : messages) receive(opcode, payload);
        // The messages themselves must not end the loading. Only after this check does the test
        // wait for the arrival.
        EXPECT_TRUE(isLoading());
        until([] { return !isLoading(); });
    };
    whileLoading({{Op::ROOM_WANTED, "B0"}});
    // The window must have the world behind it, not the loading screen, or closing it would lead
    // back to a load that is over.
    EXPECT_TRUE(C::currentScreen == RoomWantedScreen::instance && C::currentScreen->lastScreen == C::gameScr);
    // The second message takes the waiting window back, so the arrival ends in the plain world.
    whileLoading({{Op::PVP, "B0 S0"}, {Op::NEW_DIALOG, "B2 UClosed"}});
    EXPECT_TRUE(isInWorld());
}

TEST_F(WaysOutOfLoading, AMapThatKeepsComingWithoutItsDataIsNotAskedForWithoutEnd) {
    Outbox outbox;
    int answers = 0;
    // An answer is counted when the message drew another request for the map. Three deliveries
    // draw one, the fourth draws none and ends the loop with answers at 3. The limit of 50 stops
    // the test if the requests go on.
    do receive(Op::CHANGE_MAP_NON_DATA, "S777");
    while (!outbox.take(Op::NEXT_MAP).empty() && ++answers < 50);
    EXPECT_EQ(answers, 3);
    EXPECT_TRUE(C::currentDialog);
}

}  // namespace
