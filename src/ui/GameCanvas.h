#pragma once
#include <atomic>
#include <cstdint>
#include <string>
#include <vector>

#include "platform/handles.h"
#include "platform/MotherCanvas.h"

class AvMain;
class ChatTabScreen;
class Clan_Screen;
class FristLoginScreen;
class GameScreen;
class InfoArchi;
class InfoMatch;
class InputDialog;
class ListChar_Screen;
class LoadMap;
class LoadMapScreen;
class LoginScreen;
class MainDialog;
class MainEvent;
class MainScreen;
class MapBackGround;
class Menu;
class MsgArchiDaily;
class MsgDialogEvent;
class MsgDialogTrangTri;
class MsgTableMatch;
class ReadMessenge;
struct SaveRms;
class ScreenPairing;
class Sudo_Screen;
class TabInventory;
class TabScreen;
class UpdateImageScreen;
class iCommand;
class mGraphics;

// The hub of the client: the current screen, its dialogs and the menu, keys and pointer, clocks, settings, and the
// screens that exist once.
class GameCanvas : public MotherCanvas {
public:
    // Makes the canvas and starts the game with it.
    void create();

    // -- Start-up ------------------------------------------------------------------------------------------------
    // Makes the lists and objects that must be there before the first screen.
    static void start();
    // Drops every screen and list, before the window closes or the game starts anew.
    static void stop();
    // Sets up language, layout and fonts. Goes on with beginGame, or downloads the pictures first.
    void initGame();
    void beginGame();
    static void loadRMSGAME();  // loads the settings
    static void addTabStart();  // makes the hero's window with its pages: bag, equipment and so on
    static const Ref<GameCanvas>& gI() { return instance; }
    static void readGraphicsPC();                 // on a PC: loads whether the window is large or small
    void randomPairing();                         // for developers: shows ScreenPairing
    static void addTest(const std::string& str);  // for developers: adds a line to vecTest

    // -- The device ----------------------------------------------------------------------------------------------
    static bool isTouchAndKey();  // a PC, or a touch phone with a full keyboard
    static bool isTouchNoOrPC();  // any device with keys
    static bool isIos();
    static bool isAndroid();
    static bool isDeviceStore();     // a phone whose game comes from the device's store
    static bool isLowGraOrWP_PvP();  // whether to draw less than usual

    // -- Tick and paint ------------------------------------------------------------------------------------------
    void update() override;
    void paint(mGraphics& gx) override;
    static void resetTrans(mGraphics& g);
    static void updateSpeed();  // adapts the speeds of the figures when `percent` has changed
    // Reports a lost connection. Any thread may call this. The main thread opens the dialog after its next tick.
    static void dialogDisconect();
    // Ends automatic play, and opens the dialog of a lost connection. There the player can connect again or leave.
    static void stopAndShowDisconnect();
    // Called after each tick. Keeps the dialog of a lost connection open until the game is connected again or shows a
    // login screen.
    static void checkDisconnect();
    // Returns whether the current screen is one that exists only with a connection.
    static bool isPastLogin();
    static int64_t getTime() { return timeNow; }
    static int8_t get_Day_Night();
    // These return the time in Vietnam, whatever the device's time zone: the hour, and a text such as 9h 5'.
    static int getHourTime();
    static std::string getTextTime();

    // -- Keys and pointer ----------------------------------------------------------------------------------------
    void keyPressed(int keyCode) override;
    void keyReleased(int keyCode) override;
    void mapKeyPress(int keyCode);
    void mapKeyRelease(int keyCode);
    virtual void onPointerPressed(int x, int y);
    virtual void onPointerDragged(int x, int y);
    virtual void onPointerReleased(int x, int y);

    // Whether a key for this direction is down. `Dir` is 0 for left, 1 for up, 2 for right and 3 for down.
    static bool keyMove(int Dir);
    static void ClearkeyMove(int Dir);
    // A key is known by its slot, see keySlots.
    static bool isKeyPressed(int index);   // whether it was pressed
    static bool UseKey(int value);         // whether it is down or was pressed
    static bool AnyKey();                  // the same for all keys
    static bool keyActionUni(int action);  // the same for the keys of an action, such as ACTION_UNI_CHAT
    static void ClearActionUni(int action);
    // Clearing a key also ends the current touch.
    static void clearKeyHold(int keycode);
    static void clearKeyPressed(int keycode);
    static void clearKeyHold();
    static void clearKeyPressed();
    static void clearKeyReleased();
    static void clearAll();
    static void clearMove();  // also stops the hero
    static void clearAllPointerEvent() {}
    // These return whether the pointer is in a rectangle, which includes its edges.
    static bool isPoint(int x, int y, int w, int h);        // at any time
    static bool isPointer(int x, int y, int w, int h);      // false unless isPointerDown or isPointerRelease is set
    static bool isPointSelect(int x, int y, int w, int h);  // false unless the player has tapped
    static bool isPointLast(int x, int y, int w, int h);    // whether the last touch began in the rectangle

    // The arrays keyMyHold, keyMyPressed and keyMyReleased have a slot for each key. The arrow keys have the slots 2
    // (up), 4 (left), 6 (right) and 8 (down).
    static constexpr int keySlots = 55;  // the length of these arrays
    // Actions that have keys of their own. Those with a digit are the hot keys.
    static constexpr int8_t ACTION_UNI_TAB_SCREEN = 0;
    static constexpr int8_t ACTION_UNI_1 = 1;
    static constexpr int8_t ACTION_UNI_NEXT_FOCUS = 2;
    static constexpr int8_t ACTION_UNI_3 = 3;
    static constexpr int8_t ACTION_UNI_QUICK_MENU = 4;
    static constexpr int8_t ACTION_UNI_5 = 5;
    static constexpr int8_t ACTION_UNI_CHANGE_SKILL = 6;
    static constexpr int8_t ACTION_UNI_7 = 7;
    static constexpr int8_t ACTION_UNI_EVENT = 8;
    static constexpr int8_t ACTION_UNI_9 = 9;
    static constexpr int8_t ACTION_UNI_CHAT = 10;
    static constexpr int8_t ACTION_UNI_INVENTORY = 11;
    static constexpr int8_t ACTION_UNI_QUEST = 12;
    static constexpr int8_t ACTION_UNI_INFO = 13;
    static constexpr int8_t ACTION_UNI_SKILL = 14;
    static constexpr int8_t ACTION_UNI_FRIEND_LIST = 15;
    static constexpr int8_t ACTION_UNI_EQUIP = 16;
    // The slots of the keys for the buttons along the lower edge of the screen.
    static constexpr int OLD_LEFT = 12;   // the left key of a keypad
    static constexpr int OLD_RIGHT = 13;  // the right key of a keypad
    static constexpr int NEW_LEFT = 40;   // F1
    static constexpr int NEW_RIGHT = 41;  // F2 or Escape
    static constexpr int NEW_CENTER = 5;  // the key that confirms
    // The slots of the arrow keys.
    static constexpr int keyUp = 2, keyLeft = 4, keyRight = 6, keyDown = 8;

    // -- Dialogs and menu ----------------------------------------------------------------------------------------
    // Values of `isCmdClose`, which says whether a dialog gets a button that closes it.
    static constexpr bool withCloseButton = true, withoutCloseButton = false;
    // These make a dialog and show it as the current one.
    static void Start_Normal_DiaLog(const std::string& info, const Ref<mVector<iCommand>>& vecCmd, bool isCmdClose);
    static void Start_Normal_DiaLog(const std::string& info, const Ref<iCommand>& cmd, bool isCmdClose);
    static void Start_Normal_Only_CmdClose_DiaLog(const std::string& info);
    static void Start_ReConect_DiaLog(const std::string& info, const Ref<mVector<iCommand>>& vecCmd, bool isCmdClose);
    static void Start_Normal_DiaLog_New(const std::string& info, const Ref<mVector<iCommand>>& vecCmd, bool isCmdClose,
                                        const std::string& name);
    static void Start_Waiting_DiaLog(const std::string& info, bool isCmdClose);
    static void Start_Waiting_Connect_DiaLog(const std::string& info, bool isCmdClose);
    static void Start_Time_DiaLog(const std::string& info, bool isCmdClose, int time,
                                  const Ref<mVector<iCommand>>& vec);
    // These only make a dialog; the caller shows it.
    static Ref<InputDialog> Start_Input_Dialog(const std::string& info, const Ref<iCommand>& cmd, bool isNum,
                                               const std::string& name);
    static Ref<InputDialog> Start_Input_Dialog_Server(const Array<std::string>& info, const std::string& name,
                                                      int16_t Id);
    static Ref<InputDialog> Start_Input_Dialog_Server(const Array<std::string>& info, const std::string& name,
                                                      const Ref<iCommand>& cmd);
    static Ref<InputDialog> Start_ShopInput_Dialog(const std::string& info, const Ref<iCommand>& cmd, bool isNum,
                                                   int defValue, int price, const std::string& name,
                                                   const std::string& xuluong);
    static Ref<MsgArchiDaily> Start_Archi_Dialog(const std::string& name, const Ref<mVector<InfoArchi>>& vec);
    static Ref<MsgTableMatch> Start_Match_Dialog(const Ref<mVector<InfoMatch>>& vec);

    // These show a dialog as currentDialog or subDialog. A dialog whose `isShowable` returns false is not shown.
    static void Start_Current_Dialog(const Ref<MainDialog>& dgl);
    static void Start_Sub_Dialog(const Ref<MainDialog>& dgl);
    static void end_Dialog();      // closes both
    static void end_Cur_Dialog();  // closes currentDialog
    static void ShowMenu(const Ref<Menu>& menu);
    static bool isMenuShow();
    static bool getShowCmd();  // whether the screen shows its buttons: no dialog and no menu is open
    static bool isDialogOrMenuShow() { return !getShowCmd(); }
    // Returns the first of these that is open: the dialog, the sub-dialog, the chat line, the screen. It gets the
    // commands without an owner, and the keys and taps that no menu takes.
    static Ref<AvMain> frontReceiver();
    virtual void perform(int idAction, const Ref<Object>& p) {}

    // -- Connection ----------------------------------------------------------------------------------------------
    static void connect();
    static void connectDownload();
    // Names of the game servers, by language and server index.
    static const std::vector<std::vector<std::string>>& strListServer();
    inline static ofRun<int> IndexServer = 0;
    // Whether the connection serves to download the pictures, not to play.
    inline static ofRun<bool> isLoadImage = false;
    inline static ofRun<std::atomic<bool>> isDisConnect = false;  // set by dialogDisconect, for checkDisconnect
    // What the next dialog about a lost or failed connection says. A text of up to 10 characters is ignored.
    inline static ofRun<std::string> infoDisConnect;
    // The address of a game server, such as 127.0.0.1-14444, that was typed or given at the start. While it is empty,
    // the game connects to the server `IndexServer`.
    inline static ofProgram<std::string> strIP;
    // How often the download of the pictures has been started anew.
    inline static ofRun<int> indexdownload = 0;

    // -- Settings and measures -----------------------------------------------------------------------------------
    inline static const std::string VERSION = "1.2.9";
    static constexpr int8_t VIETNAMESE = 0, ENGLISH = 1;
    inline static ofRun<int8_t> language = VIETNAMESE;
    inline static ofRun<bool> lowGraphic = false;
    inline static ofProgram<bool> isSuperLowGraphic = false;
    inline static ofRun<bool> isTouch = false;
    inline static ofRun<bool> isSmallScreen = false;
    inline static ofRun<bool> isShortH = false;  // a touch screen of less than 220 pixels' height
    inline static ofRun<bool> isOffBg = false;   // maps have a plainer background
    // The player has chosen the layout for a screen with a notch.
    inline static ofRun<bool> isTaiTho = false;
    // On a PC: 1 for the large window, 0 for the small one, which the login screen's menu calls low graphics.
    inline static ofProgram<int> lv = 1;
    // 1 when the player has been told how items are compared.
    inline static ofRun<int8_t> isSSItem = 0;
    // 1 when the dialog MsgSpamSetup is to open by itself in the world.
    inline static ofRun<int8_t> isTypeSpam = 0;
    static constexpr int8_t DAY = 0;
    static constexpr int8_t NIGHT = 1;
    inline static ofRun<int8_t> Day_Night = DAY;
    inline static ofRun<int> hCommand = 25;
    inline static ofRun<int> hText = 15;
    inline static ofRun<int> wCommand = 0;  // roughly from the screen's side to the middle of a soft key
    // Set after a change of map, and lowered in each tick. The screen is black while it is above 0.
    inline static ofRun<int> hLoad = 0;
    inline static ofRun<int> xPlus12 = 0;  // where the warning about playing for too long stands in the bar at the top
    inline static ofRun<int> yPlus12 = 0;  // not used

    // -- Clocks --------------------------------------------------------------------------------------------------
    // Counts the ticks from 0 to 12000, then starts again.
    inline static ofRun<int> gameTick = 0;
    // A quarter of gameTick.
    inline static ofRun<int> gameTickChia4 = 0;
    // The time in milliseconds, refreshed every 5 ticks.
    inline static ofRun<int64_t> timeNow = 0;
    // The server's clock minus `timeNow`. 0 until the server has sent its time.
    inline static ofRun<int64_t> clockServer = 0;
    // How many ticks are left until a player who does nothing counts as idle.
    inline static ofRun<int> tickAction = 0;
    // How many ticks are left until a hero can be chosen again.
    inline static ofRun<int> tickSelectChar = 0;
    // How much faster figures walk and many animations run, in percent. The player chooses this.
    inline static ofRun<int> percent = 0;
    inline static ofRun<int> percentTemp = 0;  // the `percent` at the last updateSpeed
    static constexpr int hardcodeSpeedUpFinal = 300;
    // Added to `percent` for some animations. It is either hardcodeSpeedUpFinal or 0.
    inline static ofRun<int> hardcodeSpeedUp = hardcodeSpeedUpFinal;

    // -- Input of this tick --------------------------------------------------------------------------------------
    inline static ofRun<Array<bool>> keyMyHold = Array<bool>(keySlots);      // the keys that are down
    inline static ofRun<Array<bool>> keyMyPressed = Array<bool>(keySlots);   // those whose press is not cleared yet
    inline static ofRun<Array<bool>> keyMyReleased = Array<bool>(keySlots);  // never set
    // With a full keyboard: the character that was typed last, or 0 after any key has been released.
    inline static ofRun<int> keyAsciiPress = 0;
    // Set when the chat line closes, so that the key that has closed it does nothing else.
    inline static ofHero<bool> isSendChatpopup = false;
    inline static ofRun<int> px = 0;  // where the pointer is
    inline static ofRun<int> py = 0;
    inline static ofRun<int> pxLast = 0;  // where the last touch began
    inline static ofRun<int> pyLast = 0;
    inline static ofRun<bool> isPointerDown = false;
    // The last touch has ended. This stays set until the next touch begins or a key is cleared.
    inline static ofRun<bool> isPointerRelease = false;
    // The player has tapped. Whoever uses the tap clears this.
    inline static ofRun<bool> isPointerSelect = false;
    // The pointer has been dragged by 15 pixels or more, so this touch is no tap.
    inline static ofRun<bool> isPointerMove = false;
    // A touch has ended since the last tick, with or without a drag.
    inline static ofRun<bool> isPointerClick = false;
    // A menu has used this touch already, so its end is no tap.
    inline static ofRun<bool> isPointerEnd = false;

    // -- Screens and dialogs -------------------------------------------------------------------------------------
    inline static ofRun<Ref<GameCanvas>> instance;
    inline static ofRun<Ref<MainScreen>> currentScreen;
    inline static ofRun<Ref<MainDialog>> currentDialog;
    // A second dialog, below `currentDialog` and the menu. It gets keys and taps while neither of them is open.
    inline static ofRun<Ref<MainDialog>> subDialog;
    // A dialog that the world itself draws and updates.
    inline static ofHero<Ref<MainDialog>> showDialog;
    inline static ofHero<Ref<MsgDialogEvent>> EventDialog;
    inline static ofHero<Ref<MsgDialogTrangTri>> TrangTriDialog;
    // The menu that was opened last: `menu` or the quick menu.
    inline static ofRun<Made<Menu>> menuCur;  // Made<T>: a Ref<T> to an object that the game makes when it starts
    inline static ofRun<Made<Menu>> menu;
    inline static ofRun<Made<ReadMessenge>> readMess;
    inline static ofRun<Ref<ChatTabScreen>> chatTabScr;
    inline static ofRun<Ref<GameScreen>> gameScr;
    inline static ofRun<Ref<LoginScreen>> loginScr;
    inline static ofRun<Ref<LoadMap>> loadmap;
    inline static ofRun<Ref<LoadMapScreen>> loadMapScr;
    inline static ofRun<Ref<TabScreen>> tabAllScr;
    inline static ofRun<Ref<TabInventory>> tabInven;
    inline static ofRun<Ref<SaveRms>> saveRms;
    inline static ofRun<Ref<FristLoginScreen>> fristLoginScr;
    inline static ofRun<Ref<MainEvent>> eventScr;
    inline static ofRun<Ref<UpdateImageScreen>> updateImageAndroidScr;
    inline static ofRun<Ref<MapBackGround>> mapBack;
    inline static ofRun<Ref<MapBackGround>> mapLogin;
    inline static ofRun<Ref<ListChar_Screen>> listCharScr;
    inline static ofHero<Ref<TabScreen>> tabShopScr;
    inline static ofHero<Ref<TabInventory>> tabInvenClan;
    inline static ofHero<Ref<TabScreen>> tabMarketScr;
    inline static ofHero<Ref<TabInventory>> tabInvenMarket;
    inline static ofHero<Ref<Clan_Screen>> ClanScr;
    inline static ofHero<Ref<Sudo_Screen>> SudoScr;
    inline static ofRun<std::vector<std::string>> vecTest;  // lines for developers, see addTest

    // All drawing goes through this object.
    Ref<mGraphics> g;
    bool isLoadFont = false;
    Ref<ScreenPairing> pairing;

private:
    void updateInput();
    static void paintTopBar(mGraphics& gr);
    static void paintTest(mGraphics& gr);
    static void noteActivity();
    static void openDisconnectDialog();

    // The text of the dialog of a lost connection. Empty when no such dialog is needed.
    inline static ofRun<std::string> textDisconnect;
    inline static ofRun<Weak<MainDialog>> disconnectDialog;
};
