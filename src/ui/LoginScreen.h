#pragma once
#include <cstdint>
#include <optional>
#include <string>

#include "ui/MainScreen.h"

class Effect_End;
class InputDialog;
class MainObject;
class Other_Player;
class TField;

// The screen on which a player with an account logs in.
class LoginScreen : public MainScreen {
public:
    void create();

    using MainScreen::Show;
    void Show() override;
    void Show(const Ref<MainScreen>& last) override { Show(); }
    void setxyPlus12() override;
    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    void keyPress(int keyCode) override;
    bool keyBack() override;

    // Connects, asks for the data tables if `isGetData` is true, and logs in. If the versions of the data have not been
    // checked yet, or tables are missing, the login asks for the tables in any case and waits for the check.
    // `typeLogin`: GlobalService::LOGIN_WITH_ACCOUNT or LOGIN_WITHOUT_ACCOUNT.
    void doLogin(bool isGetData, int8_t typeLogin, const std::string& user, const std::string& pass);
    // Goes on with a login that has waited for the check of the data versions.
    void continueLogin();
    // Logs in again after a lost connection.
    void logInAgain();
    // Starts a new game, without name and password (a quick account). It replaces the stored quick account, so the
    // player is asked first if there is one.
    void startNewGame();
    // Stores the account for the next start, after a successful login.
    void saveAccount();
    // Makes this the account of the current login. A quick account has an empty password.
    void useAccount(const std::string& user, const std::string& pass);
    // Returns the name of the quick account that logged in last, which is empty until the server has made it. Returns
    // nothing after a login with a password.
    std::optional<std::string> quickAccount() const;
    // Tells the player, once for each login, if the device could not store the name of the quick account.
    void warnAccountNotStored();
    static void setData();
    static void saveLvGraphicPC();
    static void readSpeedUpRMS();
    void setIndexServer(int index);
    void setCmd();
    void setCmdClear();
#ifdef DEVELOPER_WORDS
    // Stores the address of another game server, as host-port.
    void saveIP_New();
#endif

    // The other screens before the game use these as well.
    static void prepareBackground();
    static void paintBackground(mGraphics& g);
    static void paintLogo(mGraphics& g, int x);
    static void updateYPaintLogo(int y);
    static void updateBanhLai();
    static void addEffectEnd(int16_t type, int subtype, int x, int y, int8_t dir, const Ref<MainObject>& objEff);
    // The figures that walk along the lower edge of these screens.
    static void beginShowChar();
    static void updateCharShow();
    static void paintShowchar(mGraphics& g);
    static void addObjShow(bool isNew);
    static void loadCharPart();

    static constexpr int8_t LOGIN = 0;
    static constexpr int8_t REGISTER = 1;
    int8_t type = LOGIN;
    Ref<TField> tfUser;
    Ref<TField> tfPass;
    Ref<iCommand> cmdLogin, cmdMenu, cmdRegister, cmdSwitch, cmdExitGame, cmdLowGraphic, cmdFristLogin, cmdHelp,
        cmdLastLogin, cmdDelRMS, cmdOffBg, cmdTaitho, cmdOnLowGraphicPc;
    int hItem = 32;
    // What is selected: 0 the text fields, -2 the server box, 2 its open list, -1 nothing.
    int idSelect = 0;
    int sizeListServer = 0;
    int yLechNameServer = 0;
    Ref<InputDialog> input;
    // In pixels: how wide the paper has unrolled, its full width, and by how much it unrolls in a tick.
    int wShowPaper = 0;
    int maxWShow = 180;
    int vShow = 6;
    int hShowPaper = 85;

    inline static ofRun<bool> isCheckData = false;  // the versions of the data have been checked
    inline static ofRun<Ref<iCommand>> cmdSound;
    inline static ofRun<int> yBeginPaint = 0;
    inline static ofRun<Made<mVector<Effect_End>>> vecEff;
    inline static ofRun<Made<mVector<Other_Player>>> vecOBJ;
    inline static ofRun<bool> isNewShow = false;  // the next tick adds three figures at once
    // Figures may walk along the lower edge.
    inline static ofRun<bool> isLoadDataCharShowOk = true;
    inline static ofRun<int> yPaintLogo = 0;
    inline static ofRun<int> hLogo = 50;
    // How many pixels lower than the closed box the open list of servers is; below 0 when it is higher.
    inline static ofRun<int> dy = 0;
    inline static ofRun<int> frameBanhlai = 0;
    inline static ofRun<int> tickBanhLai = 0;
    inline static ofRun<int16_t> idRan = 0;

private:
    void placeForTouch();
    bool connect();
    void sendLogin();
    bool hasNameAndPassword();
    void openMenu();
    void openHelp();
    void registerAccount();
    void toggle(bool& setting, const char* record);
    void moveFocus(int by);
    void setFocus(int row);
    int xServer() const;
    int yServer() const;
    void paintServer(mGraphics& g);
    void paintServerList(mGraphics& g);
    void offerReconnect();

    // The login that was asked for last.
    struct {
        int8_t type = 0;
        std::string user, pass;
        // The login waits for the check of the data versions.
        bool isWaiting = false;
        // warnAccountNotStored has told the player.
        bool isWarned = false;
    } login;
};
