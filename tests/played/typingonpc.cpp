// On a PC the keyboard is always at hand: every field takes whole letters, wherever one has clicked before.
#include "engine/Input.h"
#include "engine/InputLine.h"
#include "social/ChatDetail.h"
#include "social/ChatTabScreen.h"
#include "social/Clan_Chat.h"
#include "social/Clan_Screen.h"
#include "social/MainClan.h"
#include "tests/support/Playing.h"
#include "ui/CreateChar_Screen.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/TField.h"

namespace {

using C = GameCanvas;
using engine::App;

// Both tests play in the default world of server::Options, and the lambda sets the platform to Pc,
// since what they expect of clicks and of the escape key is meant for that device.
class TypingOnPc : public Playing {
protected:
    TypingOnPc() : Playing(1, server::Options().world, [] { engine::Device::platform = engine::Device::Pc; }) {}
};

// The same text goes through each window: "Pé" leaves the caret at the end, the left arrow puts it
// between the two letters, and "Ê-_1 " must land there, which gives "PÊ-_1 é". Had the click moved
// the caret or taken the focus, the letters would stand elsewhere or be missing.
TEST_F(TypingOnPc, AClickBesideTheFieldTakesNoLetterAway) {
    const auto form = [](int fields, int field) {
        const auto dialog = C::Start_Input_Dialog_Server(Array<std::string>(fields, "Answer"), "Form", 7);
        C::Start_Current_Dialog(dialog);
        return dialog->mtfInput[field];
    };
    const std::pair<const char*, std::function<Ref<TField>()>> windows[] = {
        {"a new hero",
         [] {
             CreateChar_Screen::gI()->Show(C::gameScr);
             return CreateChar_Screen::gI()->tfNameChar;
         }},
        {"a question",
         [] {
             const auto dialog = C::Start_Input_Dialog("To all", make<iCommand>("OK", 0), false, "World channel");
             C::Start_Current_Dialog(dialog);
             return dialog->tfInput;
         }},
        {"a form", [&] { return form(2, 1); }},
        {"a long form", [&] { return form(9, 0); }},
        {"a private chat",
         [] {
             C::gameScr->ShowChatTab("Marrow");
             return C::chatTabScr->tabCur->tfchat;
         }},
        {"the crew's chat",
         [] {
             GameScreen::player->clan = make<MainClan>();
             C::ClanScr = make<Clan_Screen>(GameScreen::player->clan);
             C::ClanScr->Show(C::gameScr);
             return C::ClanScr->clanchat->tfchat;
         }},
        {"the login",
         [] {
             C::loginScr->Show();
             return C::loginScr->tfUser;
         }},
        {"its password",
         [] {
             C::loginScr->Show();
             return C::loginScr->tfPass;
         }},
    };
    const auto creation = CreateChar_Screen::gI();
    for (const auto& [name, open] : windows) {
        SCOPED_TRACE(name);
        const auto field = open();
        wait(20);
        // A window may open with its field focused already; a tap is needed only where it does
        // not.
        if (!field->isFocused()) tap(field->x + 5, field->y + 5);
        // Text that a field still holds would mix with the typed letters and spoil the comparison.
        field->setText("");
        wait(1);
        App::type("Pé");
        App::key(engine::KeyLeft, true);
        tap(20, 60);  // the third face of a new hero
        App::type("Ê-_1 ");
        wait(1);
        EXPECT_EQ(field->getText(), "PÊ-_1 é");
        C::end_Dialog();
    }
    // The creation screen comes from gI() and outlives the loop, so the face chosen in the first
    // round can still be read after the last.
    EXPECT_EQ(creation->otherPl->clazz, 3) << "the click did what it was for";
}

// As the back button of a phone does.
TEST_F(TypingOnPc, EscapeLeadsFromANewHeroToTheLoginAndAsksBeforeItQuits) {
    const auto press = [&] {
        for (const bool isDown : {true, false}) {
            App::key(engine::KeyEscape, isDown);
            wait(2);
        }
    };
    const auto list = ListChar_Screen::gI();
    list->Show();
    CreateChar_Screen::gI()->Show(list);
    wait(2);
    press();
    EXPECT_TRUE(C::currentScreen == list);
    press();
    EXPECT_TRUE(C::currentScreen == C::loginScr);
    // This name shows at the end that the login was left as it was.
    C::loginScr->tfUser->setText("anna");
    press();
    EXPECT_TRUE(C::currentDialog);
    // A second escape at the login takes the question back instead of confirming it.
    press();
    EXPECT_FALSE(C::currentDialog);
    EXPECT_TRUE(C::currentScreen == C::loginScr);
    EXPECT_EQ(C::loginScr->tfUser->getText(), "anna");
}

}  // namespace
