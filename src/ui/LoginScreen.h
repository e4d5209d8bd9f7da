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

    // Connects and logs in. `typeLogin`: GlobalService::LOGIN_WITH_ACCOUNT or LOGIN_WITHOUT_ACCOUNT. With `isGetData`,
    // calls setData first. The login may have to wait for a check of the data versions.
    void doLogin(bool isGetData, int8_t typeLogin, const std::string& user, const std::string& pass);
    // Goes on with a login that has waited for the check of the data versions.
    void continueLogin();
    void logInAgain();  // after a lost connection
    // Starts a new game with a new quick account, which has no password. If a quick account is stored, the new one will
    // replace it, so the player is asked first.
    void askOrStartNewGame();
    // Stores the account for the next start, after a successful login.
    void saveAccount();
    // Makes this the account of the current login. A quick account has an empty password.
    void useAccount(const std::string& user, const std::string& pass);
    // Returns the name of the quick account of the last login; nothing if that was a login with a password. The name is
    // empty until the server has made the account.
    std::optional<std::string> quickAccount() const;
    // Tells the player, once for each login, if the device could not store the name of the quick account.
    void warnAccountNotStored();
    static void setData();  // asks the server for data that is not stored on the device
    static void saveLvGraphicPC();
    static void readSpeedUpRMS();  // loads the speed that the player has chosen for figures and animations
    void setIndexServer(int index);
    void setCmd();       // sets the buttons of the form `type`
    void setCmdClear();  // without touch: gives a soft key to the selected text field, to delete characters
#ifdef DEVELOPER_TOOLS
    // Stores GameCanvas::strIP for later starts. While `strIP` is empty, this deletes the stored address.
    void saveIP_New();
#endif

    // The other screens that come before the world use these as well.
    static void prepareBackground();
    static void paintBackground(mGraphics& g);
    static void paintLogo(mGraphics& g, int x);
    static void updateYPaintLogo(int y);  // moves the logo 2 pixels towards its place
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
    int8_t type = LOGIN;  // the form that is shown
    Ref<TField> tfUser;
    Ref<TField> tfPass;
    Ref<iCommand> cmdLogin, cmdMenu, cmdRegister, cmdSwitchForm, cmdExitGame, cmdLowGraphic, cmdFristLogin, cmdHelp,
        cmdLastLogin, cmdDelRMS, cmdOffBg, cmdTaitho, cmdOnLowGraphicPc;
    int hItem = 32;
    // What is selected. SERVER_LIST is the open list of the server box.
    static constexpr int TEXT_FIELDS = 0, SERVER_BOX = -2, SERVER_LIST = 2, NOTHING = -1;
    int idSelect = TEXT_FIELDS;
    int sizeListServer = 0;  // the number of servers
    int yLechNameServer = 0;
    Ref<InputDialog> input;
    int wShowPaper = 0;   // how much of the paper behind the form has unrolled
    int maxWShow = 180;   // the paper's full width
    int vShow = 6;        // how many pixels it unrolls in a tick
    int hShowPaper = 85;  // its height

    inline static ofRun<bool> isCheckData = false;  // the versions of the data have been checked
    inline static ofRun<Ref<iCommand>> cmdSound;
    inline static ofRun<int> yBeginPaint = 0;  // the upper edge of the paper
    inline static ofRun<Made<mVector<Effect_End>>> vecEff;
    inline static ofRun<Made<mVector<Other_Player>>> vecOBJ;
    inline static ofRun<bool> isNewShow = false;  // the next tick adds three figures at once
    // Figures may walk along the lower edge. Nothing changes this.
    inline static ofRun<bool> isLoadDataCharShowOk = true;
    inline static ofRun<int> yPaintLogo = 0;  // the middle of the logo
    inline static ofRun<int> hLogo = 50;      // half its height
    inline static ofRun<int> dy = 0;          // the y of the open list of servers, counted from the closed box
    inline static ofRun<int> frameBanhlai = 0;
    inline static ofRun<int> tickBanhLai = 0;
    inline static ofRun<int16_t> idRan = 0;  // the number of the next figure

private:
    void placeForTouch();
    bool connect();
    void sendLogin();
    bool requireNameAndPassword();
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
        bool isWaiting = false;  // the login waits for the check of the data versions
        bool isWarned = false;   // warnAccountNotStored has told the player
    } login;
};
