// What the player can do on the login screen, and how a login goes.
#include "ui/LoginScreen.h"

#include <algorithm>

#include "character/ScreenUpgrade.h"
#include "engine/Device.h"
#include "game/DataTable.h"
#include "game/GameMidlet.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "game/Main.h"
#include "game/SaveRms.h"
#include "items/Potion.h"
#include "map/LoadMap.h"
#include "map/MapBackGround.h"
#include "net/GlobalLogicHandler.h"
#include "net/GlobalService.h"
#include "net/Session_ME.h"
#include "platform/CRes.h"
#include "platform/DataOutputStream.h"
#include "platform/mSound.h"
#include "platform/MyHashTable.h"
#include "platform/Rms.h"
#include "platform/Sound_Key.h"
#include "platform/Util.h"
#include "ui/ChangeLanguage.h"
#include "ui/FristLoginScreen.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/ListChar_Screen.h"
#include "ui/LoadImageStatic.h"
#include "ui/LoginScreenCommands.h"
#include "ui/Menu.h"
#include "ui/MsgDialog.h"
#include "ui/MsgSound.h"
#include "ui/T.h"
#include "ui/TField.h"
#include "world/Player.h"

using namespace entering;

namespace {

// The values are positions in the `pages` array under CMD_OPEN_PAGE. A new page needs an entry at
// the same place there and a higher upper bound in the clamp.
enum Page { HOME, FORUM, PASSWORD, FORGOTTEN, FANS, RATE };  // the sub-index of CMD_OPEN_PAGE
// The rows through which the arrow keys go.
constexpr int rowAccount = 0, rowPassword = 1, rowServer = 2, rowCount = 3;
// For the first parameter of doLogin. Even withoutData leads to requests when the data is
// unchecked or incomplete.
constexpr bool withData = true, withoutData = false;

// Centres a field that is 140 wide: with `hw` 160 it reaches from 90 to 230.
Ref<TField> makeField(int y, const std::string& hint) {
    const auto field = make<TField>(MotherCanvas::hw - 70, y, 140);
    field->setStringNull(hint);
    return field;
}

// Returns the caption of a switch, such as "Off low graphics" while these are on.
std::string switchCaption(bool isOn, const std::string& what) { return (isOn ? T::off : T::on) + what; }

// Drops the placeholders for item data that was requested over the last connection but never came. The game requests
// this data again when it needs it.
void dropItemPlaceholders() {
    // Entries that did arrive are kept, so only the unanswered ones are requested anew.
    Potion::hashPotionTem->removeIf([](const auto& potion) { return !potion->isUpdateTem; });
    const auto isUnknown = [](const auto& text) { return text->str.empty(); };
    Potion::hashInfoPotion->removeIf(isUnknown);
    MainItem::hashAttriKichAn->removeIf(isUnknown);
}

}  // namespace

// Computes the layout from the screen size, then makes the fields and the commands. The size, the
// touch setting, the language and the logo's height must be known by now. The fields have to exist
// before the focus is set near the end.
void LoginScreen::create() {
    const bool isTouch = GameCanvas::isTouch;
    yLechNameServer = isTouch ? 4 : 0;
    hItem = isTouch ? 40 : 32;
    // The paper is 154 high with touch and 119 without. On a touch screen with `h` 240 and `hh`
    // 120, centring gives 120 - 77 + 23 = 66, while the room for the wheel allows 240 - 154 - 28 =
    // 58, so the paper begins at 58.
    hShowPaper = 32 + (isTouch ? 122 : 87);
    const bool isEnglish = GameCanvas::language == 1;
    sizeListServer = int(GameCanvas::strListServer().at(isEnglish).size());
    // The lower half of the ship's wheel hangs below the paper, and needs room as well.
    yBeginPaint = std::min(MotherCanvas::hh - hShowPaper / 2 + 23, MotherCanvas::h - hShowPaper - 28);
    // The password field lies one row lower than the name. With a paper that begins at 58 and rows
    // of 40, the fields are at 75 and 115.
    tfUser = makeField(yBeginPaint + 17, T::tfUserNull);
    tfPass = makeField(yBeginPaint + hItem + 17, T::tfPassNull);
    tfPass->setIputType(TField::INPUT_TYPE_PASSWORD);

    // Each command carries this screen and one index, and performing it leads to commandPointer
    // with that index.
    const auto me = self(this);
    const auto command = [&](const std::string& caption, int index) { return make<iCommand>(caption, index, me); };
    cmdLogin = setPosCMD(command(T::login, CMD_LOG_IN), POS_CENTER);
    cmdMenu = setPosCMD(command(T::menu, CMD_MENU), POS_LEFT);
    cmdSwitchForm = command(T::register_, CMD_SWITCH_FORM);
    cmdRegister = setPosCMD(command(T::register_, CMD_REGISTER), POS_CENTER);
    cmdExitGame = command(T::exit, CMD_ASK_EXIT);
    // The caption names what a press would do, not the present state, so it must be renewed after
    // each switch.
    cmdLowGraphic = command(switchCaption(GameCanvas::lowGraphic, T::lowGraphic), CMD_SWITCH_LOW_GRAPHICS);
    cmdFristLogin = command(T::newGame, CMD_ASK_NEW_GAME);
    cmdHelp = command(T::hotro, CMD_HELP);
    cmdLastLogin = command(T::loadGame, CMD_CONTINUE);
    cmdSound = command(T::amthanh, CMD_SOUND);
    cmdDelRMS = command(T::delRMS, CMD_ASK_DELETE_RECORDS);
    // isOffBg is true while the background is hidden, hence the negation: a visible background
    // gives the caption that starts with "off".
    cmdOffBg = command(switchCaption(!GameCanvas::isOffBg, T::offBg), CMD_SWITCH_BACKGROUND);
    cmdTaitho = command(switchCaption(GameCanvas::isTaiTho, T::taitho), CMD_SWITCH_NOTCH);
    cmdOnLowGraphicPc = command(T::lowGraphic, CMD_ASK_PC_GRAPHICS);
    left = menuCMD = cmdMenu;
    if (GameCanvas::isTouchNoOrPC()) backCMD = cmdExitGame;
    if (isTouch) placeForTouch();
    // The focus comes before setCmdClear, which takes the right command from the focused field.
    // With touch setCmdClear does nothing, and `right` stays the help button from placeForTouch.
    if (GameCanvas::isTouchNoOrPC()) tfUser->setFocus(true);
    setCmdClear();
#ifdef DEVELOPER_TOOLS
    guarded("address", [] {
        if (const auto data = CRes::loadRMS("Main_IPNEW")) GameCanvas::strIP = myReader(*data).readUTF();
    });
#endif
    // Sets the start of the logo's movement only once. When the screen is created again, the logo
    // goes on from where it is.
    if (yPaintLogo == 0) yPaintLogo = hLogo;
}

// Runs at creation and again when the notch setting changes, since the buttons in the lower
// corners then move from 15 to 30 pixels off the edge, or back.
void LoginScreen::placeForTouch() {
    const int edge = GameCanvas::isTaiTho ? 30 : 15;
    const int yPaperEnd = yBeginPaint + hShowPaper;
    cmdMenu->setPos(edge, MotherCanvas::h - 15, fraIconMenu, "");
    cmdHelp->setPos(MotherCanvas::w - edge, MotherCanvas::h - 15, fraIconHome, "");
    right = cmdHelp;
    cmdLogin->setPos(MotherCanvas::hw, yPaperEnd, fraBtLogin, "");
    cmdLogin->isPlayframe = true;
    // Puts the button beside the paper but keeps it on the screen. With `hw` 160, `w` 320, a paper
    // 200 wide and a button 70 wide, the place beside the paper is 310 and the limit 285, so 285
    // is used.
    const int xSwitch = std::min(MotherCanvas::hw + maxWShow / 2 + 50, MotherCanvas::w - iCommand::wButtonCmd / 2);
    cmdSwitchForm->setPos(xSwitch, yPaperEnd - 15, nullptr, T::register_);
    // Lies almost where the login button is. That is no conflict, since setCmd makes only one of
    // the two the centre command.
    cmdRegister->setPos(MotherCanvas::hw, yPaperEnd - 8, nullptr, T::register_);
}

// Returns to a state without hero or connection, with the login form in front. Closing the session
// here ends any login that is still under way.
void LoginScreen::Show() {
    if (GameScreen::vecHelp) GameScreen::vecHelp->removeAllElements();
    prepareBackground();
    GameScreen::forgetHero();
    Session_ME::gI()->close();
    type = LOGIN;
    setCmd();
    // After a quick account, which has no place in the form, this shows the login with which the next start begins.
    if (quickAccount() && tfUser->getText().empty()) SaveRms::loadUserPass();
    // The paper starts almost rolled up, and update widens it tick by tick.
    wShowPaper = 5;
    // `last` is a reference to the global handle, so it has to be examined before the current
    // screen changes. At the first start, or when coming from this screen or the first login
    // screen, beginShowChar is left out.
    const auto& last = GameCanvas::currentScreen;
    if (last && !(last == self(this)) && !(last == GameCanvas::fristLoginScr)) beginShowChar();
    MainScreen::Show();
    mSound::playMus(Sound_Key::MUSIC_LOGIN, mSound::volumeMusic, true);
    isNewShow = true;
}

void LoginScreen::setxyPlus12() { GameCanvas::xPlus12 = GameCanvas::yPlus12 = 2; }

// Must follow each change of `type`. The centre command performs the visible form, while the
// caption of the switch names the other one.
void LoginScreen::setCmd() {
    center = type == LOGIN ? cmdLogin : cmdRegister;
    cmdSwitchForm->caption = type == LOGIN ? T::register_ : T::login;
}

void LoginScreen::setCmdClear() {
    if (GameCanvas::isTouch) return;
    for (const auto& field : {tfUser, tfPass})
        if (field->isFocused()) {
            // The first focused field provides the command. On the server row neither field has
            // the focus, and `right` stays as it was.
            right = field->setCmdClear();
            return;
        }
}

// -- Logging in ------------------------------------------------------------------------------------------------------

// Always makes a new connection. The old one may be dead, or still bring the answer to a login that was given up.
bool LoginScreen::connect() {
    Session_ME::gI()->close();
    GameCanvas::connect();
    // There is no connection when the chosen server does not exist. The player has been told so.
    return Session_ME::gI()->isConnected();
}

// The common way of all logins: remember the account, connect, fetch data, then log in. When the
// data has not been checked or a table is missing, it stops after asking for the versions, and
// continueLogin sends the login later. Otherwise the login goes out at once. If there is no
// connection, nothing is sent, but `login` already holds the new account.
void LoginScreen::doLogin(bool isGetData, int8_t typeLogin, const std::string& user, const std::string& pass) {
    // Callers may pass `login.user` itself. The braces make a complete new value before the old
    // one is overwritten.
    login = {typeLogin, user, pass};
    if (!connect()) return;
    dropItemPlaceholders();
    login.isWaiting = !isCheckData || !DataTable::areAllPresent();
    // Missing data overrules a caller who asked for none, as the login could not go on without it.
    if (isGetData || login.isWaiting) setData();
    if (login.isWaiting) {
        GlobalService::gI()->CheckVersion();
        // This wait has no close button, unlike the one in sendLogin.
        GameCanvas::Start_Waiting_Connect_DiaLog(T::checkVersion, GameCanvas::withoutCloseButton);
        return;
    }
    sendLogin();
}

void LoginScreen::sendLogin() {
    GlobalService::gI()->Login(login.user, login.pass, login.type);
    GameCanvas::Start_Waiting_Connect_DiaLog(T::doingLogin, GameCanvas::withCloseButton);
    // Negative login types leave the reconnect step as it is.
    if (login.type >= 0) Player::StepAutoRe = Player::AUTO_RE_DISCONECT;
}

void LoginScreen::continueLogin() {
    const auto& screen = GameCanvas::currentScreen;
    // Clears the flag while reading it, so a second call cannot send the login twice.
    if (!std::exchange(login.isWaiting, false)) return;
    // If the player has gone to some other screen meanwhile, the waiting login is dropped for
    // good, because the flag is already cleared.
    if (!(screen == self(this)) && !(screen == GameCanvas::fristLoginScr)) return;
    sendLogin();
}

// Repeats the last login after Show has reset the screen. A quick account comes from `login`, as
// it is not in the form. Another account is read from the text fields, and with an empty name
// field the first login screen's start command takes over.
void LoginScreen::logInAgain() {
    // Noted before Show and put back below, so a quick account returns to the server it was on.
    const int server = GameCanvas::IndexServer;
    Show();
    if (quickAccount()) {
        useAccount(login.user, "");  // empties the form
        GameCanvas::IndexServer = server;
        ListChar_Screen::IndexCharSelected = -1;
        return doLogin(withData, login.type, login.user, "");
    }
    if (tfUser->getText().empty()) return GameCanvas::fristLoginScr->cmdBegin->perform();
    // Unlike the login button, this leaves ListChar_Screen::IndexCharSelected alone, so the chosen
    // place in the list of heroes is kept.
    doLogin(withoutData, GlobalService::LOGIN_WITH_ACCOUNT, tfUser->getText(), tfPass->getText());
}

// Sends requests over the open connection without waiting for answers, so connect must have
// succeeded. The requests at the top go out each time; those with a condition at the end only
// while their data is still lacking.
void LoginScreen::setData() {
    auto& service = *GlobalService::gI();
    for (const auto kind : {GlobalService::DATA_LOCK_MAP, GlobalService::DATA_MAP_LANG, GlobalService::DATA_SELL_SHOP,
                            GlobalService::DATA_END_TT, GlobalService::UP_DATE_DATA_SKILL})
        service.get_DATA(kind);
    service.Send_Data_List_Server(GlobalService::DATA_LIST_POTION_OPEN);
    service.Send_Data_List_Server(GlobalService::DATA_LIST_MONSTER_CRITTER);
    service.get_DATA(GlobalService::DATA_EFF_HAIR);
    readSpeedUpRMS();
    if (!GlobalService::isGetKichAn) service.get_DATA(GlobalService::DATA_ATTRI_KICH_AN);
    if (!GlobalService::isGetMaterial) service.get_DATA(GlobalService::DATA_MATERIAL);
    if (LoadMap::mSea.empty()) service.get_DATA(GlobalService::DATA_SEA);
    if (ScreenUpgrade::mTileUpdate.empty()) service.get_DATA(GlobalService::DATA_TILE_CUONGHOA);
    // A clock of 0 counts as not yet received.
    if (GameCanvas::clockServer == 0) service.get_DATA(GlobalService::DATA_CLOCK_SERVER);
}

// Stores the account that has logged in. The text fields may hold another one by now, so they are filled again first.
void LoginScreen::saveAccount() {
    // Skipped only if the remembered login has an account type but no name; then the fields are
    // stored as they stand. A quick account with its empty password leaves both fields empty.
    if (quickAccount() || !login.user.empty()) useAccount(login.user, login.pass);
    SaveRms::saveUserPass(tfUser->getText(), tfPass->getText());
}

// The password decides the type: "abc" with an empty password is a quick account and leaves both
// fields empty, while "abc" with "x1" fills both. The name of a quick account is then found only
// in `login.user`.
void LoginScreen::useAccount(const std::string& user, const std::string& pass) {
    login.type = pass.empty() ? GlobalService::LOGIN_WITHOUT_ACCOUNT : GlobalService::LOGIN_WITH_ACCOUNT;
    login.user = user;
    login.pass = pass;
    tfUser->setText(pass.empty() ? "" : user);
    tfPass->setText(pass);
}

// Test whether there is a value, not whether the text is empty: a new game logs in with an empty
// name, and that is a quick account too.
std::optional<std::string> LoginScreen::quickAccount() const {
    if (login.type == GlobalService::LOGIN_WITHOUT_ACCOUNT) return login.user;
    return {};
}

void LoginScreen::warnAccountNotStored() {
    // The order matters. Storing is tried on each call, and isWarned is set only when the other
    // two tests have passed, so the one warning is not used up for an account that needs none.
    if (SaveRms::ensureQuickAccountStored() || !quickAccount() || std::exchange(login.isWarned, true)) return;
    GameCanvas::Start_Normal_Only_CmdClose_DiaLog(T::heroNotStored);
}

void LoginScreen::askOrStartNewGame() {
    // Lets CMD_NEW_GAME check that no other running game has stored an account in the meantime.
    SaveRms::noteStoredAccount();
    if (SaveRms::hasQuickAccount())
        return GameCanvas::Start_Normal_DiaLog(T::askNewGame, make<iCommand>(T::newGame, CMD_NEW_GAME, self(this)),
                                               GameCanvas::withCloseButton);
    // With no quick account to lose, the question is skipped and the same command runs directly.
    commandPointer(CMD_NEW_GAME, 0);
}

bool LoginScreen::requireNameAndPassword() {
    // Trimming serves only this test, so a field of blanks counts as empty. The login and the
    // registration send the text as typed.
    if (!Util::trim(tfUser->getText()).empty() && !Util::trim(tfPass->getText()).empty()) return true;
    GameCanvas::Start_Normal_Only_CmdClose_DiaLog(T::checkRegister1);
    return false;
}

// Makes its own connection but bypasses doLogin: no versions are checked, and `login` keeps its
// earlier account.
void LoginScreen::registerAccount() {
    if (!connect()) return;
    GlobalService::gI()->Register(tfUser->getText(), tfPass->getText());
    GameCanvas::clearAll();
    GameCanvas::Start_Waiting_Connect_DiaLog(T::pleaseWaiting, GameCanvas::withCloseButton);
}

void LoginScreen::setIndexServer(int index) {
    // Ignoring a bad index lets moveFocus simply add or subtract 1. With five servers, going down
    // from index 4 asks for 5 and changes nothing, so the list does not wrap round.
    if (index < 0 || index >= sizeListServer || index == GameCanvas::IndexServer) return;
    GameCanvas::IndexServer = index;
    // An open connection still leads to the former server. The next login or registration opens
    // one to the new server.
    if (Session_ME::gI()->isConnected()) Session_ME::gI()->close();
}

// -- Settings --------------------------------------------------------------------------------------------------------

void LoginScreen::toggle(bool& setting, const char* record) {
    // Changes the caller's variable through the reference and stores it as one byte, 0 or 1, under
    // `record`.
    setting = !setting;
    Rms::saveSetting(record, {int8_t(setting)});
}

void LoginScreen::saveLvGraphicPC() { Rms::saveRMSInt2("RMS_Graphics_PC", GameCanvas::lv); }

void LoginScreen::readSpeedUpRMS() {
    guarded("speed", [] {
        const auto data = Rms::loadSetting(engine::Device::machineName() + "SPEED_UP");
        // Without a record both speed values stay as they are.
        if (!data) return;
        GameCanvas::percent = myReader(*data).readInt();
        // The percentage only decides between off and on: 0 switches the speed-up off, and other
        // values give the same fixed amount.
        GameCanvas::hardcodeSpeedUp = GameCanvas::percent != 0 ? GameCanvas::hardcodeSpeedUpFinal : 0;
    });
}

// -- Commands --------------------------------------------------------------------------------------------------------

void LoginScreen::openMenu() {
    // Builds the menu afresh at each opening, so the captions and the choice of entries follow the
    // current settings and stored accounts.
    const auto items = make<mVector<iCommand>>();
    const bool isTouch = GameCanvas::isTouch;
    const auto add = [&](const Ref<iCommand>& cmd, bool isShown = true) {
        if (isShown) items->addElement(cmd);
    };
    // Must come first, as it brings userLast up to date for the caption and for the condition of
    // the first entry.
    SaveRms::loadUserLast();
    cmdLastLogin->caption = T::loadGame + (SaveRms::userLast.empty() ? "" : " " + SaveRms::userLast);
    cmdOnLowGraphicPc->caption = switchCaption(GameCanvas::lv == 0, T::lowGraphic);
    cmdOffBg->caption = switchCaption(!GameCanvas::isOffBg, T::offBg);
    cmdTaitho->caption = switchCaption(GameCanvas::isTaiTho, T::taitho);

    add(cmdLastLogin, SaveRms::hasQuickAccount() || (!SaveRms::userLast.empty() && !SaveRms::has("MAIN_user_pass")));
    add(cmdFristLogin);
    // With touch the form switch and the help have buttons on the screen, so they are listed only
    // without it.
    add(cmdSwitchForm, !isTouch);
    add(cmdLowGraphic, GameMidlet::DEVICE == GameMidlet::JAVA && !GameCanvas::isSuperLowGraphic);
    add(cmdHelp, !isTouch);
    add(cmdSound);
    add(ChangeLanguage::cmd());
    add(cmdOnLowGraphicPc, GameMidlet::DEVICE == GameMidlet::PC);
    add(cmdOffBg);
    add(cmdDelRMS);
    add(cmdTaitho, isTouch);
    add(cmdExitGame, GameMidlet::DEVICE == GameMidlet::JAVA || GameCanvas::isAndroid());
#ifdef DEVELOPER_TOOLS
    add(make<iCommand>("NHAP IP", CMD_ASK_ADDRESS, self(this)));
    add(make<iCommand>("XOA IP", CMD_CLEAR_ADDRESS, self(this)), !GameCanvas::strIP.empty());
#endif
    GameCanvas::menu->startAt(items, 0, T::menu);  // at the bottom left
}

void LoginScreen::openHelp() {
    const auto items = make<mVector<iCommand>>();
    const auto add = [&](const std::string& caption, int page) {
        // All entries share one command; the page travels as its sub-index.
        items->addElement(make<iCommand>(caption, CMD_OPEN_PAGE, page, self(this)));
    };
    add(T::home, HOME);
    add(T::forum, FORUM);
    add(T::fanpage, FANS);
    add(T::changePassword, PASSWORD);
    add(T::getPassword, FORGOTTEN);
    if (GameMidlet::DEVICE == GameMidlet::IOS_STORE) add(T::rate, RATE);
    GameCanvas::menu->startAt(items, Menu::CENTRED, T::hotro);
}

void LoginScreen::commandPointer(int index, int subIndex) {
    using C = GameCanvas;
    const auto me = self(this);
    // Opens a question whose button runs the command `then`. This makes the pairs such as
    // CMD_ASK_EXIT and CMD_EXIT, where only the second one acts.
    const auto ask = [&](const std::string& question, const std::string& answer, int then) {
        C::Start_Normal_DiaLog(question, make<iCommand>(answer, then, me), C::withCloseButton);
    };
    switch (index) {
        case CMD_LOG_IN:
            if (!requireNameAndPassword()) return;
            // Forgets the place of the hero chosen earlier, which may belong to another account.
            ListChar_Screen::IndexCharSelected = -1;
            return doLogin(withData, GlobalService::LOGIN_WITH_ACCOUNT, tfUser->getText(), tfPass->getText());
        case CMD_MENU:
            return openMenu();
        case CMD_SWITCH_FORM:
            type = type == LOGIN ? REGISTER : LOGIN;
            return setCmd();
        case CMD_REGISTER:
            if (requireNameAndPassword()) registerAccount();
            return;
        case CMD_ASK_EXIT:
            return ask(T::hoiThoat, T::exit, CMD_EXIT);
        case CMD_EXIT:
            return GameMidlet::destroy();
        case CMD_SWITCH_LOW_GRAPHICS:
            toggle(C::lowGraphic, "SUB_LOWGRAPHIC");
            cmdLowGraphic->caption = switchCaption(C::lowGraphic, T::lowGraphic);
            // Has an effect only when low graphics were just turned off. Turned on, the pictures
            // already loaded remain.
            return LoadImageStatic::LoadLowGraphic();
        case CMD_ASK_NEW_GAME:
            return askOrStartNewGame();
        case CMD_HELP:
            return openHelp();
        case CMD_OPEN_PAGE: {
            // The order must match the enum Page; the clamp keeps a wrong sub-index inside the
            // array.
            static const char* const pages[] = {"", "forum", "password", "forgotten", "fans", "rate"};
            return GameMidlet::openUrl("https://skerrow.example/" + std::string(pages[std::clamp(subIndex, 0, 5)]));
        }
        case CMD_CONTINUE:
            return C::fristLoginScr->cmdBegin->perform();
        case CMD_SOUND: {
            const auto dialog = make<MsgSound>();
            dialog->setinfoSound();
            return C::Start_Current_Dialog(dialog);
        }
        case CMD_ASK_DELETE_RECORDS:
            // Records the stored account as it is at the time of the question, for the comparison
            // in CMD_DELETE_RECORDS.
            SaveRms::noteStoredAccount();
            return ask(SaveRms::hasQuickAccount() ? T::askNewGame : T::closeDelRMS, T::del, CMD_DELETE_RECORDS);
        case CMD_DELETE_RECORDS:
            // Another running game may have stored an account since the question. Then the player is asked again.
            if (!SaveRms::mayReplaceStoredAccount()) return commandPointer(CMD_ASK_DELETE_RECORDS, 0);
            // Makes a further login wait for the version check again, since the stored data is
            // about to go.
            isCheckData = false;
            GameMidlet::delAllRms();
            C::end_Dialog();
            return Main::exit();
        case CMD_SWITCH_BACKGROUND:
            // The caption is not renewed here, because openMenu does so at the next opening.
            return toggle(C::isOffBg, "SUB_OFFBG");
        case CMD_SWITCH_NOTCH:
            toggle(C::isTaiTho, "SUB_TAITHO");
            // The corner buttons depend on the notch setting, so they are placed again at once.
            placeForTouch();
            return GameScreen::interfaceGame->setPosMenu_TaiTho();
        case CMD_ASK_PC_GRAPHICS:
            return ask(T::confirmChangeGraphicsPC, T::confirmYes, CMD_SWITCH_PC_GRAPHICS);
        case CMD_SWITCH_PC_GRAPHICS:
            // Any level other than 0 goes to 0, and 0 goes to 1.
            C::lv = C::lv == 0 ? 1 : 0;
            // Has to be stored before the game ends below, or the choice would be lost.
            saveLvGraphicPC();
            C::end_Cur_Dialog();
            return GameMidlet::destroy();
        case CMD_NEW_GAME:
            // Another running game may have stored an account since the question. Then the player is asked again.
            if (!SaveRms::mayReplaceStoredAccount()) return askOrStartNewGame();
            C::end_Dialog();
            ListChar_Screen::IndexCharSelected = -1;
            // Empty name and password with this type ask for a game without an account.
            return doLogin(withData, GlobalService::LOGIN_WITHOUT_ACCOUNT, "", "");
#ifdef DEVELOPER_TOOLS
        case CMD_ASK_ADDRESS:
            input = C::Start_Input_Dialog("NHAP IP", make<iCommand>("OK", CMD_SET_ADDRESS, me), false, "IP-PORT");
            return C::Start_Current_Dialog(input);
        case CMD_SET_ADDRESS:
            C::strIP = Util::trim(input->tfInput->getText());
            return saveIP_New();
        case CMD_CLEAR_ADDRESS:
            C::strIP.clear();
            return saveIP_New();
#endif
    }
}

#ifdef DEVELOPER_TOOLS
// Expects the host and the port with a dash between them: "HOST-1234" is shown as HOST and 1234,
// and without a dash the port is shown empty. The whole text is stored as one string, which create
// reads back. An empty text deletes the record.
void LoginScreen::saveIP_New() {
    const auto& address = GameCanvas::strIP;
    if (address.empty()) return GameMidlet::delRMS("Main_IPNEW");
    const auto dash = address.find('-');
    const auto port = dash == std::string::npos ? "" : address.substr(dash + 1);
    GameCanvas::Start_Normal_Only_CmdClose_DiaLog("IP:" + address.substr(0, dash) + "\nPORT:" + port);
    DataOutputStream out;
    out.writeUTF(address);
    CRes::saveRMS("Main_IPNEW", out.toByteArray());
}
#endif

// -- Keys and touches ------------------------------------------------------------------------------------------------

void LoginScreen::setFocus(int row) {
    // At most one row is selected: on the server row both fields lose the focus, and on a field's
    // row the server box is left.
    idSelect = row == rowServer ? SERVER_BOX : TEXT_FIELDS;
    tfUser->setFocus(row == rowAccount);
    tfPass->setFocus(row == rowPassword);
    setCmdClear();
}

// Selects the next row (`by` is 1) or the previous one (-1). While the list of servers is open, selects a server.
void LoginScreen::moveFocus(int by) {
    if (idSelect == SERVER_LIST) return setIndexServer(GameCanvas::IndexServer + by);
    // Without a selected row the start lies just outside the range, so down leads to row 0 and up
    // from 3 to row 2. Adding rowCount before the remainder keeps it from going negative: up from
    // row 0 gives (0 - 1 + 3) % 3 = 2.
    const int field = tfPass->isFocused() ? rowPassword : tfUser->isFocused() ? rowAccount : by > 0 ? -1 : rowCount;
    const int row = idSelect == SERVER_BOX ? rowServer : field;
    setFocus((row + by + rowCount) % rowCount);
}

void LoginScreen::updatekey() {
    // Clears the key once it is seen, so a held key moves one step and AvMain::updatekey no longer
    // finds it. The centre key is taken only on the server row; elsewhere it is left for the
    // centre command. Opening and closing there just flips the sign, so SERVER_LIST and SERVER_BOX
    // must stay each other's negatives.
    const auto takeKey = [](int slot) {
        const bool isHeld = GameCanvas::keyMyHold[slot];
        if (isHeld) GameCanvas::clearKeyHold(slot);
        return isHeld;
    };
    // Opens or closes the list of servers.
    if ((idSelect == SERVER_LIST || idSelect == SERVER_BOX) && takeKey(GameCanvas::NEW_CENTER)) idSelect = -idSelect;
    if (takeKey(GameCanvas::keyDown)) moveFocus(1);
    if (takeKey(GameCanvas::keyUp)) moveFocus(-1);
    AvMain::updatekey();
    updatekeyPC();
}

void LoginScreen::updatePointer() {
    if (GameCanvas::isPointerSelect) {
        // The server box has the size of the password field, and so has each row of the open list.
        const int x = xServer(), y = yServer(), w = tfPass->width, h = tfPass->height;
        const bool isOpen = idSelect == SERVER_LIST;
        for (int i = 0; isOpen && i < sizeListServer; i++)
            if (GameCanvas::isPointSelect(x, y + dy + i * h, w, h - 1)) setIndexServer(i);
        // An open list closes on a tap anywhere, whether or not a row was hit. A closed one opens
        // only by a tap on its box.
        if (isOpen || GameCanvas::isPointSelect(x, y, w, h)) {
            idSelect = isOpen ? NOTHING : SERVER_LIST;
            // Uses up the tap before the buttons and fields below are asked, so whatever lies
            // under the list does not react as well.
            GameCanvas::isPointerSelect = false;
        }
    }
    // This button is none of the left, centre and right commands, so it gets the touches
    // separately.
    if (GameCanvas::isTouch) cmdSwitchForm->updatePointer();
    AvMain::updatePointer();
    TField::updatePointers({tfUser, tfPass});
}

void LoginScreen::keyPress(int keyCode) {
    // The key goes to the focused field; with the server row selected it has no effect.
    for (const auto& field : {tfUser, tfPass})
        if (field->isFocused()) {
            field->keyPressed(keyCode);
            return;
        }
}

bool LoginScreen::keyBack() {
    // Performing cmdExitGame only opens the question whether to leave. The back key does this when
    // MainScreen::keyBack has returned false, but not on WP.
    if (!MainScreen::keyBack() && GameMidlet::DEVICE != GameMidlet::WP) cmdExitGame->perform();
    return false;
}

// -- Each tick -------------------------------------------------------------------------------------------------------

void LoginScreen::update() {
    updateYPaintLogo(yBeginPaint / 2);
    updateBanhLai();
    // Unrolls the paper ever faster, by 15 more per tick up to 100. With a full width of 200 and
    // vShow at 30, the width goes 5, 35, 80, 140 and then 215, which is cut to 200. Going beyond
    // the full width also puts vShow back to 30 for the next showing.
    if (wShowPaper < maxWShow) {
        wShowPaper += vShow;
        vShow = wShowPaper > maxWShow ? 30 : std::min(vShow + 15, 100);
        wShowPaper = std::min(wShowPaper, maxWShow);
    }
    if (GameCanvas::mapBack) GameCanvas::mapBack->updateCloudLogin();
    tfUser->update();
    tfPass->update();
    updateCharShow();
    offerReconnect();
}

// While the game reconnects by itself, opens the dialog that makes the next attempt after some seconds. In this dialog
// the player can also reconnect at once or leave.
void LoginScreen::offerReconnect() {
    // Looks only at every hundredth tick, so a closed dialog does not come back at once.
    if (!MsgDialog::isAuroReconect || GameCanvas::gameTick % 100 != 0) return;
    const auto& dialog = GameCanvas::currentDialog;
    // Keeps a running countdown from being replaced by a new one. A dialog of another type does
    // not hold the offer back.
    if (dialog && dialog->type == MsgDialog::RE_CONNECT) return;
    const auto commands = make<mVector<iCommand>>();
    // Either command may not exist yet, and the dialog then simply lacks that button.
    if (GameScreen::cmdReConnect) commands->addElement(GameScreen::cmdReConnect);
    if (GameCanvas::gameScr->cmdExit) commands->addElement(GameCanvas::gameScr->cmdExit);
    GameCanvas::Start_ReConect_DiaLog(GlobalLogicHandler::takeNoticeOr(T::disconnect), commands,
                                      GameCanvas::withoutCloseButton);
}
