// A password that was typed at the login is seen by nobody else.
#include "engine/InputLine.h"
#include "net/GlobalMessageHandler.h"
#include "social/ChatTextField.h"
#include "social/Clan_Chat.h"
#include "social/Clan_Screen.h"
#include "social/InfoMemList.h"
#include "social/MainClan.h"
#include "tests/support/Playing.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/T.h"
#include "ui/TField.h"

namespace {

using C = GameCanvas;
using engine::App;
using engine::Device;

// Types this password into the login form as each device does, then opens one window with a text
// field after another and checks that none brings it back. At the end it searches everything the
// server received, where the password may occur in logins alone. The order matters: logInByHand()
// has to come first, so that the text was really typed before the other fields get the focus.
const std::string password = "anchor12";

class Passwords : public Playing, public testing::WithParamInterface<Device::Platform> {
protected:
    Passwords() : Playing(1, server::Options().world, [] { Device::platform = GetParam(); }) {}

    // Press and release get a tick each, so the game sees the key go down before it comes up.
    void stroke(int key) {
        App::key(key, true);
        tick();
        App::key(key, false);
        tick();
    }
    // Types the password as one does on this device: with a keyboard, or with the digits of a keypad.
    void typePassword() {
        if (GetParam() != Device::Keypad) return App::type(password);
        // Repeated digits pick the letter: 2 is a, 66 n, 222 c, 44 h, 666 o and 777 r. Then 1
        // stands for itself, and 2222 goes past a, b and c to the digit 2.
        for (const char key : std::string("2662224466677712222")) stroke(key);
    }
    void focus(TField& field) {
        if (C::isTouch)
            tap(field.x + field.width / 2, field.y + field.height / 2);
        else
            for (int i = 0; i < 3 && !field.isFocus; i++) stroke(engine::KeyDown);
        ASSERT_TRUE(field.isFocus);
    }
    void logInByHand() {
        const auto login = C::loginScr;
        login->Show();
        wait(20);
        login->tfUser->setText("sample1");
        login->tfPass->setText("");
        focus(*login->tfPass);
        typePassword();
        // On a phone this closes the keyboard.
        if (GetParam() == Device::Android || GetParam() == Device::Ios) stroke(engine::KeyReturn);
        wait(1);
        ASSERT_EQ(login->tfPass->getText(), password);
        // Going up to the name and down again must not carry the password into the other field.
        stroke(engine::KeyUp);
        ASSERT_EQ(login->tfUser->getText(), "sample1");
        stroke(engine::KeyDown);
        login->cmdLogin->perform();
        // The heroes of the earlier login are still listed and would end the wait below before the
        // answer comes.
        ListChar_Screen::vecListChar->removeAllElements();
        until([] { return ListChar_Screen::vecListChar->size() > 0; });
        GlobalService::gI()->Select_Char(ListChar_Screen::vecListChar->elementAt(0)->ID, 0, -1);
        arrive(1);
        until([] { return !C::currentDialog; });
    }
    // Presses keys before the window's first tick, and expects its field not to bring the password back.
    void expectEmpty(const char* window, const Ref<TField>& field) {
        SCOPED_TRACE(window);
        ASSERT_TRUE(field);
        // All three keys are pressed and released before a single tick, when the window has had no
        // chance yet to set up its field.
        for (const int key : {int(engine::KeyLeft), int('5'), int(engine::KeyReturn)}) {
            App::key(key, true);
            App::key(key, false);
        }
        tick();
        // The 5 may be typed into the field, so one character is allowed.
        EXPECT_LE(field->getText().size(), 1u) << field->getText();
        C::end_Dialog();
        C::subDialog = nullptr;
        C::gameScr->Show();
        tick();
    }
};

TEST_P(Passwords, GoNowhereButIntoTheLogin) {
    logInByHand();
    ChatTextField::gI()->setChat();
    expectEmpty("chat line", ChatTextField::gI()->tfChat);
    C::gameScr->ShowChatTab("Marrow");
    expectEmpty("private chat", C::chatTabScr->tabCur->tfchat);

    const auto ask = C::Start_Input_Dialog("To all", make<iCommand>(T::chat, 0), false, "World channel");
    C::Start_Current_Dialog(ask);
    expectEmpty("question", ask->tfInput);
    const auto form = C::Start_Input_Dialog_Server(Array<std::string>(2, "Answer"), "Form", 7);
    C::Start_Sub_Dialog(form);
    // The second field is chosen, so that a field other than the first is tried too.
    form->mtfInput[1]->setFocus(true);
    expectEmpty("form", form->mtfInput[1]);

    // The hero gets a clan on this side only, as the window needs one.
    GameScreen::player->clan = make<MainClan>();
    C::ClanScr = make<Clan_Screen>(GameScreen::player->clan);
    C::ClanScr->Show(C::gameScr);
    expectEmpty("clan's chat", C::ClanScr->clanchat->tfchat);

    int logins = 0;
    for (const auto& request : server.requests()) {
        // The raw bytes are searched, so the password is found in whatever part of a message it
        // stands.
        const std::string payload(request.payload.begin(), request.payload.end());
        if (payload.find(password) == std::string::npos) continue;
        EXPECT_EQ(request.opcode, int(Op::LOGIN)) << request.line();
        logins++;
    }
    // One is the login by hand, the other the one that brought the hero into the world before. Any
    // other number means that a login lacked the password or that it was sent once too often.
    EXPECT_EQ(logins, 2);
}

std::string nameOfDevice(const testing::TestParamInfo<Device::Platform>& info) {
    // The platform's value is the index, so the names must stand in the order of the enumeration,
    // and a new platform needs one here.
    const char* const names[] = {"keypad", "android", "pc", "ios", "windows"};
    return names[info.param];
}

INSTANTIATE_TEST_SUITE_P(Devices, Passwords,
                         testing::Values(Device::Android, Device::Ios, Device::Keypad, Device::Pc,
                                         Device::WindowsPhone),
                         nameOfDevice);

}  // namespace
