// The windows to which the local server leads nobody: each is opened, read, worked once and left.
#include <gtest/gtest.h>

#include <algorithm>

#include "character/Skill_Info.h"
#include "effects/MainEffect.h"
#include "events/MsgDialogEvent.h"
#include "events/QuayWCScreen.h"
#include "events/ScreenDoiQua.h"
#include "events/TierList.h"
#include "game/Interface_Game.h"
#include "platform/mSound.h"
#include "platform/Rms.h"
#include "readers/ReadMessenge.h"
#include "tests/support/Errors.h"
#include "tests/support/Playing.h"
#include "ui/iCommand.h"
#include "ui/Menu.h"
#include "ui/MsgSound.h"
#include "ui/T.h"

namespace {

using C = GameCanvas;

// Opens windows by a server message or directly, works each once by touch or key, checks what came
// of it and leaves. The fixture logs in on the device given as the parameter and silences two
// opcodes, so that the test's own messages decide what those windows show. A table holds for each
// window how to open it, the text to look for, the action, the check and the keys that close it.
// One loop goes through the rows in order, and each row must leave a clear world for the next.
struct RareWindows : Playing, testing::WithParamInterface<TestDevice> {
    RareWindows() : Playing(1, server::Options().world, [] { useDevice(GetParam()); }) {
        // isShown and work search the texts that were drawn, so they have to be kept before the
        // first window opens.
        engine::video::keepTexts(true);
        // The server would only refuse these requests.
        server::Faults faults;
        // A silent opcode gets no reply, but its requests are still logged, and wasAsked depends
        // on that.
        faults.silent = {Op::CMD_EVENT, Op::QUAY_WC};
        server.set(faults);
        GlobalService::gI()->get_DATA(GlobalService::DATA_SKILL);
        wait(30);
        C::end_Dialog();
    }
    // The switch belongs to the engine and not to the fixture, so it would stay on for later
    // tests.
    ~RareWindows() override { engine::video::keepTexts(false); }

    // A part of a drawn text is enough, but each text is searched by itself: words split over two
    // lines are not found.
    static bool isShown(const std::string& words) {
        return std::ranges::any_of(engine::video::texts(),
                                   [&](const auto& shown) { return shown.text.find(words) != std::string::npos; });
    }
    // Compares only the latest request of this opcode. Without any request the answer is false,
    // and back() is not called on an empty list.
    bool wasAsked(int opcode, const std::string& payload) const {
        const auto requests = server.requests(opcode);
        return !requests.empty() && requests.back().payload == fields(payload);
    }
    void press(int key) {
        // Down and up get a tick each, so that the game sees the key held before it is released.
        for (const bool isDown : {true, false}) {
            engine::App::key(key, isDown);
            tick();
        }
    }
    // Taps the text or, on a device without touch, presses the key instead.
    void work(const std::string& words, int key) {
        if (!C::isTouch) return press(key);
        // The whole text must match here, unlike in isShown, so that a longer text with the same
        // words is not tapped.
        for (const auto& [text, area, isCut] : engine::video::texts())
            if (text == words) {
                // The areas are in screen pixels and a tap is in game units. With x 100, width 40
                // and zoom 2 the tap goes to (100 + 20) / 2 = 60.
                const int zoom = mGraphics::zoomLevel;
                return tap((area.x + area.w / 2) / zoom, (area.y + area.h / 2) / zoom);
            }
        ADD_FAILURE() << "not to be seen: " << words;
    }
    void work(const Ref<iCommand>& button, int key) {
        if (!C::isTouch) return press(key);
        // A button's position is already in game units, so the zoom plays no part.
        tap(button->xCmd, button->yCmd);
    }
    static bool isClear() { return isInWorld() && !C::currentDialog && !C::subDialog && !C::isMenuShow(); }
};

TEST_P(RareWindows, OpenWorkAndClose) {
    using engine::KeyF1, engine::KeyF2, engine::KeyReturn, engine::KeyRight;
    // The leading space lets this follow a name directly. In these messages an underscore in a
    // text stands for a space.
    const std::string poster = " S0 S57 S37 S59 S60 S185 I1 I500";
    // Read before any row runs, because the sound row switches the music and the last check needs
    // the old value.
    const bool hadMusic = mSound::isMusic;
    const struct {
        const char* name;
        std::function<void()> open;
        std::string seen;
        std::function<void()> work;
        std::function<bool()> then;
        std::vector<int> wayOut{engine::KeyF2};  // the keys that close the window on a keypad
    } rows[] = {
        {"journey", [] { receive(Op::HANH_TRINH, "B4 UThe_long_way B2 UFirst_stop S1 USecond_stop S-1"); },
         "The long way", [&] { press(KeyReturn); }, [] { return isShown("First stop") && isShown("Second stop"); }},
        {"world cup",
         [] {
             for (const char* message : {"B0", "B3 B2 B4 S0 B4 S1", "B4 S1 S3 S37"}) receive(Op::QUAY_WC, message);
         },
         "37", [&] { work(QuayWCScreen::instance->cmdQuay, KeyReturn); }, [&] { return wasAsked(Op::QUAY_WC, "B1"); }},
        {"posters",
         [&] {
             receive(Op::LIST_FROM_SERVER, "B9 UWanted B0 B2 I5 UFirst_rogue" + poster + " I6 USecond_rogue" + poster);
         },
         "First rogue", [&] { C::isTouch ? tap(MotherCanvas::w - 20, MotherCanvas::hh) : press(KeyRight); },
         [] { return isShown("Second rogue") && !isShown("First rogue"); }},
        {"collection",
         [] {
             for (const char* message : {"B3", "B2 B3 B1 B0 B1"}) receive(Op::CMD_EVENT, message);
         },
         T::doiqua, [&] { work(C::EventDialog->cmdTrangTri, KeyF1); }, [&] { return wasAsked(Op::CMD_EVENT, "B0"); }},
        {"gift exchange",
         [] { ScreenDoiQua::instance()->Show(C::gameScr); },
         T::doiqua,
         [&] { work(ScreenDoiQua::instance()->cmdNhan, KeyF2); },
         [] { return ScreenDoiQua::instance()->vecEff->size() > 0; },
         {KeyF1}},
        {"tier",
         [] { receive(Op::TICH_LUY_CONG_DON, "B0 B1 S100 I40 B1 UGinger_Tea B4 S1 S5 B1"); },
         "40K",
         [&] { as<TierList>(C::currentScreen)->cmdInfoPlayer->perform(); },
         [] { return isShown("5 Ginger Tea"); },
         {KeyReturn, KeyRight, KeyReturn}},
        {"sound",
         [] {
             const auto dialog = make<MsgSound>();
             dialog->setinfoSound();
             C::Start_Current_Dialog(dialog);
         },
         T::amthanh,
         [&] { work(T::nhacnen, KeyRight); },
         [&] { return mSound::isMusic != hadMusic; },
         {engine::KeyEscape}},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        // The visit is a function so that errorsOf can run all of it and return the errors as one
        // text, which must be empty.
        const auto visit = [&] {
            row.open();
            wait(20);
            EXPECT_TRUE(isShown(row.seen));
            row.work();
            wait(5);
            if (screenshotFolder)
                engine::video::screenshot(std::string(screenshotFolder) + "/" + row.name + "-" + GetParam().name +
                                          ".png");
            EXPECT_TRUE(row.then());
            // The keys are tried only until the world is clear. On a touch device Escape takes the
            // place of each, so the tier row allows up to three Escapes.
            for (const int key : row.wayOut) {
                if (isClear()) break;
                press(C::isTouch ? engine::KeyEscape : key);
                wait(20);
            }
        };
        EXPECT_EQ(errorsOf(visit), "");
        // A window left open would cover the following ones, so the test stops here instead of
        // failing in each later row.
        ASSERT_TRUE(isClear());
    }
    // The choice must also reach the storage, as two bytes: music, then sound. If music was on
    // before, the first byte is now 0.
    EXPECT_EQ(Rms::loadSetting("MAIN_SOUND"), (Bytes{!hadMusic, mSound::isSound}));
}

TEST_P(RareWindows, DevelopersSeeTheirLinesAndTryOtherLooks) {
    GlobalService::gI()->chatPopup("test");
    wait(20);
    EXPECT_TRUE(isShown("Off Interface"));
    // The same command switches the lines on and, performed again below, off.
    ReadMessenge::cmdShowSysout->perform();
    C::vecTest.push_back("A line for developers");
    tick();
    EXPECT_TRUE(isShown("A line for developers"));
    ReadMessenge::cmdShowSysout->perform();
    tick();
    EXPECT_FALSE(isShown("A line for developers"));

    const auto& hud = C::gameScr->interfaceGame;
    std::set<int> looks;
    // Two rounds of two calls give four looks. The set drops repeats, so a look that comes twice
    // leaves fewer than 4.
    for (int i = 0; i < 2; i++)
        for (const auto next : {&Interface_Game::setskillClass, &Interface_Game::setSkillRelic}) {
            ((*hud).*next)();
            looks.insert(Player::vecListSkill->firstElement()->typeEffSkill);
        }
    EXPECT_EQ(looks.size(), 4u);
    C::menu->isShowMenu = false;
    hud->addInfo();
    wait(20);
    EXPECT_TRUE(isShown("Đổi quà"));
}

// The devices are picked by position, so reordering testDevices() changes what is tested, and
// index 7 needs at least eight entries.
INSTANTIATE_TEST_SUITE_P(, RareWindows, testing::Values(testDevices()[0], testDevices()[2], testDevices()[7]), nameOf);

}  // namespace
