// Every entry of the world's menus leads somewhere, on each kind of device.
#include <algorithm>

#include "engine/Video.h"
#include "game/GameScreenCommands.h"
#include "tests/support/Playing.h"
#include "ui/iCommand.h"
#include "ui/MainDialog.h"
#include "ui/Menu.h"
#include "ui/QuickMenu.h"
#include "ui/TabScreen.h"

namespace {

using C = GameCanvas;
using engine::Device;

// Brings a hero into the world on one kind of device and opens one menu entry after another,
// expecting each to lead to a window. open() first closes what is still up, then performs the
// command and ticks until another screen, a menu or a dialog shows. openEach() does so for a whole
// list, minus the entries whose indexMenu is given. As windows live in the game's static state,
// what one entry leaves open would count for the next.
struct MenuCommands : Playing, testing::WithParamInterface<TestDevice> {
    // The device is set in the function handed to Playing, because the base is constructed before
    // this body runs.
    MenuCommands()
        : Playing(1, server::Options().world, [] {
              Device::platform = GetParam().platform;
              Device::width = GetParam().w;
              Device::height = GetParam().h;
              Device::language = GetParam().language;
          }) {
        until([] { return GameScreen::player->isInfo; });
        look("world");
    }

    static bool isAnythingOpen() { return !isInWorld() || C::isMenuShow() || C::currentDialog || C::subDialog; }
    void look(const std::string& name) {
        // Pictures get 40 ticks for the window to settle, while a run without them needs just two.
        // A file is called phone-world.png, for example.
        for (int i = 0; i < (screenshotFolder ? 40 : 2); i++) tick();
        if (screenshotFolder)
            engine::video::screenshot(std::string(screenshotFolder) + "/" + GetParam().name + "-" + name + ".png");
    }
    // Each kind of window has its own way to close: dialogs are dropped, a menu is hidden by its
    // flag, and another screen gives way to the world.
    void closeAll() {
        C::end_Dialog();
        C::subDialog = nullptr;
        if (C::menuCur) C::menuCur->isShowMenu = false;
        if (!isInWorld()) C::gameScr->Show();
        tick();
        ASSERT_FALSE(isAnythingOpen());
    }
    // Without closeAll() the wait would be over at once, as the window of the entry before would
    // satisfy it.
    void open(const Ref<iCommand>& cmd, const std::string& name) {
        SCOPED_TRACE(cmd->caption);
        closeAll();
        cmd->perform();
        until(isAnythingOpen);
        look(name + "-" + std::to_string(cmd->indexMenu));
    }
    // Opens all entries but those in `acting`, which open nothing.
    void openEach(const Ref<mVector<iCommand>>& rows, const std::string& name, std::initializer_list<int> acting) {
        for (int i = 0; i < rows->size(); i++)
            if (const auto cmd = rows->elementAt(i); std::ranges::find(acting, cmd->indexMenu) == acting.end())
                open(cmd, name);
    }
};

TEST_P(MenuCommands, EveryEntryOfTheMenusOpensSomething) {
    using namespace playing;
    const auto world = C::gameScr;
    if (C::isTouch) {
        QuickMenu::gI()->startAt();
        look("quick");
        openEach(QuickMenu::gI()->menuItems, "quick", {QuickMenu::CMD_LOG_OUT, QuickMenu::CMD_LAYOUT});
    } else {
        GameScreen::player->actionPC(C::ACTION_UNI_QUICK_MENU);
        look("tab");
        openEach(world->getMenu(), "main", {CMD_LOG_OUT});
    }
    for (const auto& cmd : {world->cmdFriendList, world->cmdBlackList, world->cmdSetPk, world->cmdEvent,
                            world->cmdTrochuyen, world->cmdInfoMe})
        open(cmd, "more");
    // Both are off here, as the game asks for the details only when the player switches them on.
    Player::isMPHP = Player::isGetItem = false;
    const auto settings = world->getMenuGameNew();
    // Taken out of the list by the command itself, so openEach() doesn't perform it.
    settings->removeElement(LoginScreen::cmdSound);
    const std::initializer_list<int> whatIsShown = {CMD_SWITCH_NAMES,          CMD_SWITCH_HAT,
                                                    CMD_SWITCH_FASHION_WEAPON, CMD_SWITCH_SHOW_BUFFS,
                                                    CMD_SWITCH_SHOW_SKILLS,    CMD_SWITCH_SHOW_PLAYERS};
    openEach(settings, "settings", whatIsShown);
}

INSTANTIATE_TEST_SUITE_P(On, MenuCommands,
                         testing::Values(TestDevice{"phone", Device::Android, 480, 270, 0, "en"},
                                         TestDevice{"keypad", Device::Keypad, 240, 320, 0, "vi"},
                                         TestDevice{"pc", Device::Pc, 1024, 550, 0, "vi"}),
                         nameOf);

}  // namespace
