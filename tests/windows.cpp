// Every window in which the player types, pages or scrolls, with made-up contents, on every kind of screen.
#include <functional>

#include "Gallery.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/T.h"
#include "ui/TField.h"

namespace {

using C = GameCanvas;

struct Exhibit {
    std::string name;
    std::function<void()> open;
};

// Binds the command to the screen showing at the time of the call, so the exhibits call it as they
// open and a screen must be up by then.
Ref<iCommand> ok() { return make<iCommand>(T::select, 1, C::currentScreen); }

const std::vector<Exhibit>& dialogs() {
    // Even positions are user names and odd ones passwords, so fields(2) has its password at index
    // 1, where the form below sets the password type.
    const auto fields = [](int n) {
        Array<std::string> labels(n);
        for (int i = 0; i < n; i++) labels[i] = i % 2 == 0 ? T::username : T::password;
        return labels;
    };
    // Lives on after the call, which is why the lambdas hold a copy of fields. Texts of T are read
    // when a dialog opens.
    static const std::vector<Exhibit> all{
        {"input",
         [] {
             const auto dialog = C::Start_Input_Dialog(T::hoiMuaItem, ok(), false, T::info);
             dialog->tfInput->setText("Đường ra biển");
             C::Start_Current_Dialog(dialog);
         }},
        {"input-empty",
         [] {
             const auto dialog = C::Start_Input_Dialog(T::hoiRevice, ok(), true, T::select);
             dialog->tfInput->setStringNull(T::chat);
             C::Start_Current_Dialog(dialog);
         }},
        {"input-long",
         [] {
             const auto dialog = C::Start_Input_Dialog(T::chat, ok(), false, T::chat);
             // Joins two messages to get a text that may outgrow its field; the test does not
             // complain when this one is cut.
             dialog->tfInput->setText(T::hoiRevice + T::pleaseWaiting);
             C::Start_Current_Dialog(dialog);
         }},
        {"form",
         [fields] {
             const auto dialog = C::Start_Input_Dialog_Server(fields(2), T::login, 1);
             dialog->mtfInput[1]->setIputType(TField::INPUT_TYPE_PASSWORD);
             dialog->setNameDefaul({"anne", "secret"});
             C::Start_Sub_Dialog(dialog);
         }},
        {"form-note",
         [] {
             const auto dialog = make<InputDialog>();
             dialog->setinfo(T::registerNew, T::info, 0, ok(), T::registerCaution);
             C::Start_Sub_Dialog(dialog);
         }},
        {"form-nine", [fields] { C::Start_Sub_Dialog(C::Start_Input_Dialog_Server(fields(9), T::info, 1)); }},
        {"quantity",
         [] {
             C::Start_Current_Dialog(
                 C::Start_ShopInput_Dialog(T::hoiMua, ok(), true, 12, 50, T::cmdBuy, C::language == 1 ? "beri" : "beri"));
         }},
    };
    return all;
}

class Windows : public Gallery {};
// Runs the test once for each entry of places().
INSTANTIATE_TEST_SUITE_P(, Windows, testing::ValuesIn(places()), nameOf);

TEST_P(Windows, EveryInputDialogCanBeRead) {
    for (const auto& [name, open] : dialogs()) {
        // One test goes through all dialogs, so the name is added to any failure.
        SCOPED_TRACE(name);
        // Must come before open(), or ok() would bind its command to another screen.
        sea->Show();
        run(1);
        open();
        // Gives the dialog 15 ticks before the picture is taken and its texts are checked.
        run(15);
        shot(name);
        for (const auto& shown : engine::video::texts())
            if (name != "input-long") EXPECT_FALSE(shown.isCut) << shown.text;
    }
}

}  // namespace
