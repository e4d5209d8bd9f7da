/*
 * Shows the start screen, on which the player continues with a hero, starts a new game, changes
 * the account or picks a server. create makes the commands that last, and getVecBegin fills
 * `vecCmd` with the buttons to show. showServers replaces that list with one button per server,
 * and choosing one brings the start buttons back. Keys, taps and painting all work on `vecCmd`,
 * while `idCommand` is the button the keys have reached. The commands come back through
 * commandPointer, which hands most of the work to the login screen.
 */
#include "ui/FristLoginScreen.h"

#include <algorithm>

#include "game/GameScreen.h"
#include "game/SaveRms.h"
#include "map/MapBackGround.h"
#include "net/GlobalService.h"
#include "net/Session_ME.h"
#include "platform/mGraphics.h"
#include "platform/mSound.h"
#include "platform/Sound_Key.h"
#include "ui/ChangeLanguage.h"
#include "ui/FristLoginScreenCommands.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/ListChar_Screen.h"
#include "ui/LoginScreen.h"
#include "ui/T.h"
#include "ui/TField.h"
#include "ui/WindowKit.h"

using namespace welcoming;

namespace {

// Used when no last user is stored, and when the stored index does not fit the list.
constexpr int defaultServer = 0;

const std::vector<std::string>& serverNames() {
    const auto& lists = GameCanvas::strListServer();
    // Corrects the language itself, not just a copy, so later readers of GameCanvas::language see
    // 0 as well.
    if (GameCanvas::language < 0 || size_t(GameCanvas::language) >= lists.size()) GameCanvas::language = 0;
    return lists.at(size_t(GameCanvas::language));
}

// Each language has its own list, so an index that fits one may be too large for another.
void ensureKnownServer() {
    auto& index = GameCanvas::IndexServer;
    if (index < 0 || index >= int(serverNames().size())) index = defaultServer;
}

// at() throws for an index outside the list, so ensureKnownServer has to run before this is called
// with a stored index.
std::string serverCaption(int index) { return T::server + "\n" + serverNames().at(size_t(index)); }

}  // namespace

void FristLoginScreen::create() {
    const auto me = self(this);
    vecCmd = make<mVector<iCommand>>();
    cmdBegin = make<iCommand>(T::loadGame, CMD_CONTINUE, 0, me);
    // Emptied first, so that no name from an earlier visit remains if nothing is loaded.
    SaveRms::userLast.clear();
    SaveRms::loadUserLast();
    if (!SaveRms::has("MAIN_user_last")) GameCanvas::IndexServer = defaultServer;
    ensureKnownServer();
    cmdRegister = make<iCommand>(T::register_, CMD_REGISTER, me);
    cmdServer = make<iCommand>(serverCaption(GameCanvas::IndexServer), CMD_SHOW_SERVERS, me);
    // Half the distance between the first and the last server button, which stand 76 apart. Three
    // servers give 76, so showServers puts them at -76, 0 and +76 from the middle.
    valueBegin = 38 * (int(serverNames().size()) - 1);
    // Places cmdBegin and cmdServer, so both have to exist by now.
    getVecBegin();
    left = menuCMD = setPosCMD(ChangeLanguage::cmd(), POS_LEFT);
    if (LoginScreen::yPaintLogo == 0) LoginScreen::yPaintLogo = LoginScreen::hLogo;
}

// Places three buttons in a row, or four in two rows when there is a hero to continue with.
void FristLoginScreen::getVecBegin() {
    const int hw = MotherCanvas::hw, h = MotherCanvas::h;
    vecCmd->removeAllElements();
    ensureKnownServer();
    cmdNewGame = make<iCommand>(T::newGame, CMD_NEW_GAME, self(this));
    cmdChangeAcc = make<iCommand>(T::changeAcc, CMD_CHANGE_ACCOUNT, self(this));
    const auto place = [&](const Ref<iCommand>& cmd, int x, int y, const std::string& caption) {
        // The commands for continuing and for the server are used again, so their captions are set
        // anew each time in case the hero or the server has changed.
        cmd->caption = caption;
        cmd->setTypeSpec();
        cmd->setPos(x, y, nullptr, caption);
        vecCmd->addElement(cmd);
    };
    const auto server = serverCaption(GameCanvas::IndexServer);
    const auto& hero = SaveRms::userLast;
    // A stored quick account is enough for the button that continues, even if the name of the last
    // hero is not known.
    if (hero.empty() && !SaveRms::hasQuickAccount()) {
        place(cmdNewGame, hw - 76, h - 60, T::newGame);
        place(cmdChangeAcc, hw, h - 60, T::changeAcc);
        place(cmdServer, hw + 76, h - 60, server);
    } else {
        // On a narrow screen the button that switches the language is just below the lower row.
        const int low = h - (GameCanvas::isTouch ? 46 : 50);
        place(cmdBegin, hw - 38, low - 52, hero.empty() ? T::loadGame : T::loadGame + "\n " + hero);
        place(cmdNewGame, hw + 38, low - 52, T::newGame);
        place(cmdChangeAcc, hw - 38, low, T::changeAcc);
        place(cmdServer, hw + 38, low, server);
    }
    // The list is new, so the choice goes back to its first button.
    idCommand = 0;
    markChosenButton();
}

void FristLoginScreen::markChosenButton() {
    // The mark shows where the keys are, so it is left out where the game is played by touch
    // alone.
    if (!GameCanvas::isTouchNoOrPC()) return;
    for (int i = 0; i < vecCmd->size(); i++) vecCmd->elementAt(i)->isSelect = i == idCommand;
}

void FristLoginScreen::Show() {
    if (GameScreen::vecHelp) GameScreen::vecHelp->removeAllElements();
    LoginScreen::prepareBackground();
    GameScreen::forgetHero();
    Session_ME::gI()->close();
    idCommand = 0;
    markChosenButton();
    const auto& last = GameCanvas::currentScreen;
    // The figures start anew only when the player comes from a screen other than the login screen
    // or this one. Between those two they simply go on.
    if (last && !(last == GameCanvas::loginScr) && !(last == self(this))) LoginScreen::beginShowChar();
    MainScreen::Show();
    mSound::playMus(Sound_Key::MUSIC_LOGIN, mSound::volumeMusic, true);
}

void FristLoginScreen::setBeginGame() {
    if (SaveRms::has("MAIN_user_pass")) {
        const auto& login = GameCanvas::loginScr;
        // Both texts are copied before the login screen is shown, so the check and the login use
        // what the fields held at this moment.
        const auto user = login->tfUser->getText(), pass = login->tfPass->getText();
        login->Show();
        if (user.empty() || pass.empty()) return GameCanvas::Start_Normal_Only_CmdClose_DiaLog(T::loginNotRead);
        return login->doLogin(true, GlobalService::LOGIN_WITH_ACCOUNT, user, pass);
    }
    // With false, a missing quick account is passed over without a message, and the start buttons
    // are simply placed again.
    setNewAcc(false);
    getVecBegin();
}

// Logs in with the stored quick account, which has no password. The account's name must be known: for a login without a
// name the server makes a new account, and the old hero would be lost.
void FristLoginScreen::setNewAcc(bool isCheckDataOK) {
    if (!SaveRms::hasQuickAccount()) {
        // Only a player who asked to continue is sent to the login screen. Other callers get no
        // reaction.
        if (!isCheckDataOK) return;
        // The account of the last hero has a name and a password, so the player logs in on the login screen.
        GameCanvas::loginScr->Show();
        return GameCanvas::Start_Normal_Only_CmdClose_DiaLog(T::checkRegister1);
    }
    userNew = SaveRms::loadQuickAccount();
    if (userNew.empty()) return GameCanvas::Start_Normal_Only_CmdClose_DiaLog(T::heroNotRead);
    ListChar_Screen::IndexCharSelected = -1;
    GameCanvas::loginScr->doLogin(true, GlobalService::LOGIN_WITHOUT_ACCOUNT, userNew, "");
}

void FristLoginScreen::commandPointer(int index, int subIndex) {
    switch (index) {
        case CMD_CONTINUE:
            return setNewAcc(true);
        case CMD_CHANGE_ACCOUNT:
            return GameCanvas::loginScr->Show();
        case CMD_NEW_GAME:
            return GameCanvas::loginScr->askOrStartNewGame();
        case CMD_REGISTER: {
            std::vector<std::string> answers;
            // The answers are sent in the order of the input fields, so that order must not change
            // on its own.
            for (const auto& field : input->mtfInput) answers.push_back(field->getText());
            return GlobalService::gI()->RegisterNew(answers);
        }
        case CMD_SHOW_SERVERS:
            return showServers();
        case CMD_SET_SERVER:
            GameCanvas::loginScr->setIndexServer(subIndex);
            // Replaces the server buttons with the start buttons, whose caption then names the new
            // server.
            return getVecBegin();
    }
}

void FristLoginScreen::showServers() {
    const int n = int(serverNames().size());
    // With a single server there is nothing to choose, so the start buttons stay.
    if (n == 1) return;
    vecCmd->removeAllElements();
    for (int i = 0; i < n; i++) {
        // The `i` comes back to commandPointer as `subIndex` and tells which server was chosen.
        const auto cmd = make<iCommand>(serverCaption(i), CMD_SET_SERVER, i, self(this));
        cmd->setTypeSpec();
        cmd->setPos(MotherCanvas::hw - valueBegin + 76 * i, MotherCanvas::h - 60, nullptr, cmd->caption);
        vecCmd->addElement(cmd);
    }
}

void FristLoginScreen::updatekey() {
    const int n = vecCmd->size();
    if (n > 0 && GameCanvas::isTouchNoOrPC()) {
        const int last = idCommand;
        // n - 1 is the last valid index. The marks are set again only if the choice has really
        // moved.
        idCommand = resetSelect(idCommand + arrows::leftRight(), n - 1, false);
        if (idCommand != last) markChosenButton();
    }
    if (GameCanvas::keyMyHold[GameCanvas::NEW_CENTER]) {
        // Cleared before the command runs and before AvMain::updatekey, so that one press does not
        // count twice.
        GameCanvas::clearKeyHold(GameCanvas::NEW_CENTER);
        if (const auto cmd = vecCmd->elementAt(idCommand)) cmd->perform();
    }
    AvMain::updatekey();
    updatekeyPC();
}

void FristLoginScreen::updatePointer() {
    for (int i = 0; i < vecCmd->size(); i++) {
        // The command of a button may replace the whole list, so the loop holds the button by a handle of its own.
        const auto cmd = vecCmd->elementAt(i);
        cmd->updatePointer();
    }
    AvMain::updatePointer();
}

void FristLoginScreen::paint(mGraphics& g) {
    guarded("login background", [&] { LoginScreen::paintBackground(g); });
    LoginScreen::paintShowchar(g);
    LoginScreen::paintLogo(g, MotherCanvas::hw);
    GameCanvas::resetTrans(g);
    // The buttons come after the background, the figures and the logo, so none of these can cover
    // them.
    for (int i = 0; i < vecCmd->size(); i++) {
        const auto& cmd = vecCmd->elementAt(i);
        cmd->paint(g, cmd->xCmd, cmd->yCmd);
    }
    MainScreen::paint(g);
}

void FristLoginScreen::update() {
    LoginScreen::updateYPaintLogo(LoginScreen::hLogo);
    if (GameCanvas::mapBack) GameCanvas::mapBack->updateCloudLogin();
    LoginScreen::updateCharShow();
}

void FristLoginScreen::setxyPlus12() { GameCanvas::xPlus12 = GameCanvas::yPlus12 = 2; }
