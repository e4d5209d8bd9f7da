// Whoever leaves the game, wherever he is, can walk when he comes back.
#include "game/GameScreenCommands.h"
#include "server/core/Accounts.h"
#include "server/core/World.h"
#include "tests/support/Playing.h"
#include "ui/iCommand.h"
#include "ui/ListChar_ScreenCommands.h"
#include "ui/LoginScreen.h"

namespace {

using C = GameCanvas;

// The parameter: true when the connection is lost, false when the player logs out.
class NewLogins : public Playing, public testing::WithParamInterface<bool> {
protected:
    NewLogins() { C::loginScr->useAccount("sample1", "anchor12"); }

    void bring(int map) {
        if (!world.map(map)->isCrossing()) std::tie(his().x, his().y) = world.arrival(*world.map(map), 0);
        server.bring(hero->name, map);
        until([&] { return isInWorld() && C::loadmap->idMap == map && his().arrived; });
        wait(30);
    }
    void comeBack() {
        if (GetParam()) {
            server.disconnect();
            until([] { return bool(C::currentDialog); });
            GameScreen::cmdReConnect->perform();
        } else {
            C::gameScr->commandPointer(playing::CMD_LOG_OUT, 0);
            C::loginScr->doLogin(false, 0, "sample1", "anchor12");
        }
        until([] { return C::currentScreen == ListChar_Screen::gI(); });
        ListChar_Screen::gI()->commandPointer(choosing::CMD_SELECT, 0);
        until([this] { return isInWorld() && his().arrived; });
        wait(30);
        C::end_Dialog();  // a dialog explains a village to whoever is new there
    }
    // Whether a short press of `key` takes the hero a short way in the direction (dx, dy), as the server hears, and a
    // press of `opposite` takes him back.
    bool obeys(int key, int opposite, int dx, int dy) {
        const auto press = [&](int key) {
            const int x = his().x, y = his().y;
            engine::App::key(key, true);
            wait(4);
            engine::App::key(key, false);
            wait(30);
            return (his().x - x) * dx + (his().y - y) * dy;
        };
        const int there = press(key), back = press(opposite);
        return there > 5 && there < 50 && back < -5 && back > -50;
    }
    server::Hero& his() const { return *server.hero(hero->name); }

    const Ref<Player>& hero = GameScreen::player;
    const server::World world{"server/world", "build/res"};
};

TEST_P(NewLogins, LetTheHeroWalkWhateverMapHeLeft) {
    for (const auto& about : world["maps"]) {
        SCOPED_TRACE(about["name"].text(1));
        bring(int(about["id"]));
        comeBack();
        EXPECT_EQ(C::loadmap->idMap, about.number("back", about["id"]));
        EXPECT_TRUE(obeys(engine::KeyUp, engine::KeyDown, 0, -1) || obeys(engine::KeyLeft, engine::KeyRight, -1, 0) ||
                    obeys(engine::KeyDown, engine::KeyUp, 0, 1) || obeys(engine::KeyRight, engine::KeyLeft, 1, 0));
    }
}

INSTANTIATE_TEST_SUITE_P(After, NewLogins, testing::Bool(),
                         [](const auto& info) { return info.param ? "ALostConnection" : "LoggingOut"; });

}  // namespace
