// Whoever comes into the world finds nothing of the hero before him.
#include <gtest/gtest.h>

#include <map>
#include <optional>
#include <sstream>

#include "fields.h"
#include "game/GameScreenCommands.h"
#include "tests/support/Errors.h"
#include "tests/support/Playing.h"

namespace {

using Findings = std::map<std::string, std::string>;

// Writes what a field holds: of an object only whether there is one, and of a list of objects how many it has.
template <class T>
void tell(std::ostream& out, const T& field) {
    if constexpr (requires { out << +field; })
        out << +field;
    else if constexpr (requires { out << field; })
        out << field;
    else if constexpr (requires { field->size(); })
        out << (field ? int(field->size()) : 0) << " entries";
    else if constexpr (requires { field.begin()->begin(); })
        for (const auto& row : field) tell(out << "(", row), out << ")";
    else if constexpr (requires { field.begin(); })
        for (const auto& entry : field) tell(out << " ", entry);
    else if constexpr (requires { field.get(); })
        out << bool(field.get());
    else if constexpr (requires { bool(field); })
        out << bool(field);
}

struct Newcomers : Playing {
    static Findings lookAround() {
        Findings found;
        visitFields([&](spans::Span span, const char* name, const auto& field, auto) {
            // Fields that are `ofRun` may differ, as pictures are loaded meanwhile. ALL=1 ./test Newcomers lists them
            // too, for whoever looks for one that should start over with the hero.
            if (span == spans::Run && !getenv("ALL")) return;
            std::ostringstream text;
            tell(text, field);
            found[name] = text.str();
        });
        return found;
    }
    void logOut() {
        ListChar_Screen::vecListChar->removeAllElements();
        GameCanvas::gameScr->commandPointer(playing::CMD_LOG_OUT, 0);
        wait(10);
    }
    void logIn(const std::string& account) {
        engine::Random::seed(1);
        GameCanvas::loginScr->doLogin(true, 0, account, "anchor12");
        until([] { return ListChar_Screen::vecListChar->size() > 0; });
        GlobalService::gI()->Select_Char(ListChar_Screen::vecListChar->elementAt(0)->ID, 0, -1);
        arrive(1);
        wait(100);
    }
};

// The same hero comes twice. In between, another hero plays and receives every message that there is.
TEST_F(Newcomers, FindNothingOfTheHeroBefore) {
    wait(100);
    const auto first = lookAround();
    logOut();
    logIn("sample2");
    const int me = GameScreen::player->ID;
    for (const auto& example : server::examples(
             "server/world",
             {{"me", me}, {"x", 300}, {"y", 300}, {"hp", 50}, {"maxHp", 100}, {"mp", 50}, {"maxMp", 100}})) {
        errorsOf([&] { receive(example.opcode, example.payload); });
        if (GameScreen::player) errorsOf([&] { wait(1); });
    }
    const auto shown = lookAround();
    int changed = 0;
    for (const auto& [name, value] : first) changed += shown.at(name) != value;
    EXPECT_GT(changed, 100) << "the messages tell him much";
    logOut();
    logIn("sample1");
    const auto again = lookAround();
    for (const auto& [name, value] : first) EXPECT_EQ(again.at(name), value) << name;
}

}  // namespace
