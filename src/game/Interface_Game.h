#pragma once
#include <array>

#include "ui/AvMain.h"

class CountDownTicket;
class Hotkey;
class InfoMemList;
class InfoShowNotify;
class Item_Skill_Eff;
class MainClan;
class MainItem;
class MainObject;
class NumberMess;

// What is shown over the world: bars, buttons, hot keys, notices and timers, and the touches on them.
class Interface_Game : public Object {
public:
    void create() {}

    // --- Layout ---

    // Computes every place from the size of the screen, and loads the pictures of the buttons.
    void load_Image_Pointer();
    static void setPosTouch();
    void setPosMenu_TaiTho();  // moves buttons aside if the screen has a notch
    void loadPosTower();
    void setPosSkill();
    static void setYTouch();
    static void loadImageTOWER();
    static void loadImagePvP();
    static void loadImgPvPNew();

    // --- Touches ---

    void updateInGame();
    void TouchMoveIngame();
    void updateViewKhanGia();  // for a player who only watches
    void updateMoveCamera();
    void selectPointer(int select);
    static void startQuickMenu();
    void checkChangeMapPoint();
    void forgetTouch();  // forgets where the player tapped last, and the walk that was planned
    void forgetWalk();   // forgets only the planned walk
    void moveTypeTouch();
    void moveTypeKeypad();
    Ref<MainObject> setObjectNear(int x, int y);  // returns the figure that a tap there means
    void createShowNear();                        // opens the list of the people near a tap
    static void updateShowNear();
    static void paintShowNear(mGraphics& g);
    void updateTouchVecNear();
    static void setMoveTo(int x, int y);  // puts the mark where the hero is going
    static void updateMoveTo();
    static void paintMoveTo(mGraphics& g);

    // --- Buttons and panels ---

    void paintInGame(mGraphics& g);
    void paintMoveTouch(mGraphics& g, int i);
    bool isPaintIconGiaotiep();          // whether the main attack's hot key shows the sign for talking
    static std::string keyOf(int slot);  // returns what menus call a hot key
    void paintHotKey(mGraphics& g, const Ref<Hotkey>& hot, int x, int y, int w, bool isPaintGiaotiep);
    void paintChangTab(mGraphics& g);  // the row of hot keys that slides in
    void paintComboSkill(mGraphics& g);
    void paintVecBuffCurrent(mGraphics& g);
    void addEffCurrent(const Ref<MainItem>& itemAdd);
    void paintVecEffKickAn(mGraphics& g);
    static void paintNumMess(mGraphics& g, int xlech, int ylech);  // the icon of the inbox
    static void updateNumMess();
    void paintInfoClanDam(mGraphics& g);
    void updateShowTime();             // moves the panel that shows how much damage each clan has done
    void paintShowtime(mGraphics& g);  // the button that opens this panel
    static void paintEffShowMoney(mGraphics& g, int x, int y, bool isShow, int type);
    static void updateEffShowMoney();
    static void paintIconFocus(mGraphics& g);
    static bool checkPaintWatch();  // whether the timer of the map is shown
    static void paintInfoPlayer(mGraphics& g, int x, int y, bool isborder, const Ref<mFont>& fontLv);
    static void paintInfoPlayer_Short(mGraphics& g, int x, int y, bool isborder, const Ref<mFont>& fontLv);
    void paintViewGame(mGraphics& g);
    void paintInfoFocus(mGraphics& g);

    // --- Bars and texts ---

    // The text on a bar. PERCENT: "5%", where `cur` is in tenths of a percent; VALUE: only `cur`; the others: "5/10".
    enum BarText { NO_TEXT = -1, VALUE_OF_MAX, PERCENT, SHADOWED_LEFT, SHADOWED, VALUE };
    // Paints a bar. `type` chooses its colours: POTION_HP, POTION_MP and others. `isNum` is a BarText. Between `cur`
    // and `hpEff` the bar shows what the figure has just lost.
    static void PaintHPMP(mGraphics& g, int8_t type, int cur, int max, int x, int y, int plusHFont, int hrect,
                          int wRect, int isNum, bool isflip = false, int hpEff = 0, bool isUpdateEff = false,
                          int LvHeart = 0);
    static void paintHP_Thong_Thao(mGraphics& g, int x, int y, int maxpaint, int hpEff, int max, bool isFocus);
    static void PaintLoadData(mGraphics& g, int curupdate, int maxupdate, int xp, int yp, int wUpdate, int hUpdate,
                              int hNum);
    static std::string ConvertNumToStr(int num);
    static std::string ConvertTimeToStr(int time);

    // --- Notices ---

    static void addInfoServer(const Ref<InfoShowNotify>& info);
    // Shows a notice in the line below the server's notices, in white if `font` is empty.
    static void addInfoPlayerNormal(const std::string& str, const Ref<mFont>& font);
    static void addShowEvent(const Ref<InfoMemList>& mem);
    static void updateShowEvent();
    static void updateInfoServer();
    static void UpdateShowHelp(mGraphics& g);
    static void paintShowHelp(mGraphics& g, bool isInmap);
    static void paintShowEvent(mGraphics& g);
    static void paintInfoServer(mGraphics& g);
    static void paintBackInfoServer(mGraphics& g, int x, int y, int w);
    // `type` is the mark at the left end of the strip. 0: none; 3: the server's number; 1, 2, 4, 5: other pictures.
    static void paintBackInfoServerNew(mGraphics& g, int x, int y, int type);
    // Called in each tick with the notice that a line shows. Returns what the line shows next: the same notice, or
    // nothing when its time is over. For an empty line, returns the next notice of this type that waits.
    static Ref<InfoShowNotify> setUpdateInfoServer(const Ref<InfoShowNotify>& infoInput, int8_t type);
    void updateShowNameMap();
    void paintShowNameMap(mGraphics& g);
    void paintNameMap(mGraphics& g);
    void paintQuickChatTower(mGraphics& g);
    // Paints a clan's flag. `frame` and `tick` animate it, so the caller keeps them from one call to the next.
    static void paintClanFlag(mGraphics& g, int16_t id, int x, int y, int& frame, int& tick);

    // --- Duels, timers, routines that play the hero ---

    static void setTypePvP(int8_t type);
    static void updateTypePvP();
    void paintShowtypePvP(mGraphics& g, int x, int y);
    static void paintPvPNew(mGraphics& g, const Ref<MainObject>& objLeft, const Ref<MainObject>& objRight);
    void paintWatchMap(mGraphics& g);
    void paintWatchRevice(mGraphics& g);
    void paintInfoTower(mGraphics& g);
    void paintTableScoreLienTiep(mGraphics& g);
    void paintTableScoreNormal(mGraphics& g);
    static void paintAutoRepeatQuest(mGraphics& g);
    static void paintWaitingForMonster(mGraphics& g);
    static void paintAutoSuperBoss(mGraphics& g);

    // For developers.
    void setskillClass();  // gives the skills the looks of the next class
    void setSkillRelic();  // gives the skills the look of the next power
    void addInfo();        // shows a window with gifts
    int indexsetClass = 0, indexsetSkill = 0;

    // Two numbers for each entry: x and y, or width and height.
    template <size_t n>
    using Places = std::array<std::array<int, 2>, n>;

    // How the hero walks: with an arrow pad on the screen (KEYPAD), or to where the player taps (TOUCH). Without a
    // touch screen, typeTouch is KEYPAD.
    static constexpr int8_t KEYPAD = 0, TOUCH = 1;
    inline static ofRun<int8_t> typeTouch = TOUCH;

    inline static ofRun<int> wSkill = 28;  // the side of a hot key, in pixels
    // While there is an arrow pad, the hot keys lie on an arc around the main attack's key.
    inline static ofRun<int> gocBegin = 285;  // the angle of the first key on the arc, in degrees
    inline static ofRun<int> lSkill = 50;     // the radius of the arc
    inline static ofRun<int> xBeginKill = 0, yBeginKill = 0;
    inline static ofRun<Places<6>> mPosKillCur{};   // places of the hot keys in use
    inline static ofRun<Places<6>> mPosKillBuff{};  // places of the buttons that cast buffs
    inline static ofRun<Places<6>> mPosKillSub{};   // places of the other row of hot keys
    // When the rows change: how far each hot key slides in a tick, in hundredths of a pixel.
    inline static ofRun<Places<6>> mVChangTab{};
    int maxTimeChange = 5, timeChangeTab = 0;  // how many ticks the change takes, and which of them this is
    inline static ofRun<std::array<int, 6>> mValueHotKey{1, 3, 5, 7, 9, 0};  // the digit of each hot key
    inline static ofRun<Places<12>> mPosEffCurrent{};                        // for the icons of vecEffCurrent
    inline static ofRun<int> xPointMove = 0, yPointMove = 0, wArrowMove = 30;
    // Places of the pad's arrows: left, right, up, down.
    inline static ofRun<Places<4>> mPosMove{};
    Array<int> mKeyMove{4, 6, 2, 8};                              // the keys of these arrows
    inline static ofRun<Places<6>> mPosOther{}, mSizeImgOther{};  // of the buttons at the sides
    inline static ofRun<int> xNumMess = 0, yNumMess = 0;
    inline static ofRun<int> xChat = 5, yChat = 50;
    inline static ofRun<int> xAutoFire = 0, yAutoFire = 0;
    inline static ofRun<int> xFocus = 0;
    inline static ofRun<int> xInfoServer = 0, yInfoServer = 0, wInfoServer = 0, hInfoServer = 0;
    inline static ofRun<bool> isSmallInfoServer = false;
    int valueSmallScreen = 0;
    inline static ofRun<int> xBeginCombo = 0, yBeginCombo = 0;
    inline static ofRun<int> xTower = 0, yTower = 0, yQuickChat = 0;

    // What selectPointer can perform. The first six are the buttons at the sides, in the order of mPosOther.
    enum ButtonAction { HERO_PANEL, CHAT, OTHER_HOT_KEYS, NEXT_FOCUS, QUICK_MENU, CLAN, AUTO_FIRE, INBOX };
    // The numbers of controls. SIDE_BUTTON is the first side button, BUFF the first button that casts a buff.
    enum { SIDE_BUTTON = 100, INBOX_ICON = 106, BUFF = 200 };
    // The number of the control that is drawn as pressed. Hot keys and arrows have the numbers 0 to 9.
    inline static ofHero<int> keyPoint = 0;
    inline static ofHero<int> timePointer = 0;  // for how many more ticks that control is drawn as pressed
    // False when a button has taken the touch, so that the hero does not walk there.
    inline static ofHero<bool> isMove = true;
    int timeMove = 0;                // ticks until the planned walk begins
    Array<int16_t> posTam;           // its road
    int dirTam = 0;                  // the direction in which the hero will set out
    int xmovetam = 0, ymovetam = 0;  // its goal
    bool isFire = false;             // whether the tap has chosen a foe
    int tickCheckPoint = 0;          // ticks until the hero may ask again to leave by an exit
    // The people near a touch, whom a list at the right edge offers.
    inline static ofHero<Made<mVector<MainObject>>> vecfocus;
    int minDisFocus = 40;  // how near to a figure the player must tap, in pixels
    inline static ofHero<int> xShowNear = 0, speedShowNear = 0, timeShowNear = 0;
    inline static ofHero<int> xMoveTo = 0, yMoveto = 0, timeMoveTo = 0;

    inline static ofHero<int> timePaintIconSkill = 0;  // more than 0 once hot keys have been shown; never counts down
    inline static ofRun<bool> isAutoFireInterface = true;
    inline static ofHero<bool> isPaintInfoFocus = true;             // set but never read
    inline static ofMap<int8_t> typeTitleRoomFight = 0;             // set but never read
    inline static ofHero<Made<NumberMess>> numMess, numClan;        // make two icons hop: the inbox's and the clan's
    inline static ofHero<Made<mVector<MainItem>>> vecEffCurrent;    // potions and effects that work on the hero
    inline static ofHero<Array<Ref<Item_Skill_Eff>>> mCountKichAn;  // counters of the items' hidden powers
    inline static ofRun<int> wComboSkill = 17;
    inline static ofHero<int> timeCombo = 0, indexEffCombo = -1, frameCombo = 0, timeEndCombo = 0;
    inline static ofHero<bool> isCombo = true;  // false while a finished combo blinks
    // While a potion refills the hero's health or mana, a light wanders over the bar.
    inline static ofHero<bool> isEffHP = false, isEffMP = false;
    inline static ofHero<int> vEffHP = 0, vEffMP = 0;  // the light's distance from the bar's left end, in pixels
    static constexpr int mcolorEffHp[] = {0xEB2A43, 0xEE465B, 0xFE6979, 0xEB2A43};
    static constexpr int mcolorEffMp[] = {0x2AA2D4, 0x2FB7E5, 0x6BCBFF, 0x2AA2D4};
    // The hit points of the figure in focus have other colours for each ten levels of its heart, a piece of equipment.
    // Each row has the fill, the background and the blinking fill.
    static constexpr int colorHPHeart[10][3] = {{0xD00020, 0x502A26, 0xD0959E}, {0x6DA704, 0x253801, 0xBEDB89},
                                                {0xB40476, 0x510235, 0xCF95BB}, {0xDF7B04, 0x552F02, 0xDCC8AF},
                                                {0x6F8DB1, 0x022651, 0xB0C5DE}, {0x0351AF, 0x024921, 0xA1C6B1},
                                                {0xE0B202, 0x554919, 0xDCD3B0}, {0x04B0CA, 0x024D59, 0xADCFD4},
                                                {0xBF040F, 0x4D0206, 0xCFAFB1}, {0x3805C8, 0x140248, 0xAA9ECD}};
    inline static ofRun<int> wMoneyEff = 145, mini = 5;  // the width and the margin of the money panel
    inline static ofHero<int> tickeffShowMoney = 0, yEffShowMoney = 0;
    inline static ofHero<int> typeShowMoney = 0;  // what that panel shows. 0: money and gems, 1: tickets
    inline static ofHero<int> frameIconfocus = 0;
    inline static ofHero<bool> isNextFrame = true;
    // The clans in the panel that shows how much damage each has done.
    inline static ofMap<Made<mVector<MainClan>>> vecClanDam;
    // How far this panel is pushed out of the screen; 75 hides it.
    int8_t xShow = 75, speedShow = 0;
    bool beginShow = false, isshowtime = false, isFocusTime = false;
    int timepointer = 0;
    int lastTick = 0, framepaint = 0;  // of the animated flags in this panel, for paintClanFlag

    inline static ofHero<Made<mVector<InfoShowNotify>>> vecInfoServer;  // notices that wait
    // The notice that each line shows now.
    inline static ofHero<Ref<InfoShowNotify>> infoSpec, infoFight, infoNormal;
    inline static ofRun<Ref<InfoShowNotify>> infoPlayer;
    inline static ofHero<bool> isPaintInfoServer = true;
    inline static ofHero<int> wShowInfoPlayer = 0, yEffInfoPlayer = 0;
    inline static ofHero<int> lastTick_2 = 0, framepaint_2 = 0;  // of the animated flags in notices, for paintClanFlag
    inline static ofHero<Made<mVector<InfoMemList>>> vecEventShow;  // new entries of the inbox, still to be announced
    inline static ofHero<Ref<InfoMemList>> eventcur;                // the entry that a banner announces now
    inline static ofHero<int> hShowEvent = 0, timeShowEvent = 0, speedShowEvent = 6, maxTimePaint = 100;
    inline static ofHero<std::string> nameMap;
    inline static ofHero<int> yShowNameMap = 0, speedShowNameMap = 0, timeShowNameMap = 0, wtable = 0;

    // The banner of a duel. 0: ready, 1: countdown, 2: start, 3: won, 4: lost, -1: none.
    inline static ofHero<int8_t> typeShowPvP = -1;
    inline static ofHero<int8_t> tickShowPvP = 0;  // for how many more ticks the banner is shown
    inline static ofHero<int> xShowEffPvP = 0, yShowEffPvP = 0, demShowEffPvP = 0;
    // In the battle of the towers, the kills and the towers of both sides.
    inline static ofHero<int> killLeft = 0, truLeft = 0, killRight = 0, truRight = 0;
    inline static ofHero<int8_t> valueHoiSinhTOWER = 0;
    // For each tower, its sheet and the frame that it shows.
    inline static ofHero<std::array<std::array<int16_t, 2>, 9>> mValueTower{
        {{1, 1}, {3, 1}, {1, 1}, {5, 1}, {0, 1}, {5, 1}, {2, 1}, {4, 1}, {2, 1}}};
    inline static ofHero<Made<CountDownTicket>> watchMap, watchRevice;
    // How many marks are drawn for each fighter of a duel. With each round that he wins, one of them lights up.
    inline static ofHero<int8_t> maxWin = -1;
    inline static ofHero<int> HPMap = -1, maxHPMap = -1;  // a bar that the server fills; -1 hides it
    inline static ofRun<int> wtable2 = 60, hTextWatch = 20;
    inline static ofHero<int> indexPaintTable = 0;  // 0: a score table has red and green numbers; 1: white ones
    inline static ofHero<Made<mVector<InfoShowNotify>>> vecQuickChatTower;

    using Pictures = AvMain::Pictures;
    inline static ofRun<Pictures> imgMove, imgFire, imgOther, mImgPvPType, mImgPvPNew;
    enum DuelPicture { FRAME, WIN_MARKS = 3, TIMER_PLATE };  // indexes of mImgPvPNew
    inline static ofRun<Array<Ref<FrameImage>>> fraTower;
    inline static ofRun<Ref<mImage>> imgbgTower, imgHoiSinhTower, imgRankSkill, imgBorderWW, imgInfoServer, imgInfoNew,
        imgIconMPHP, imgIconMPHP2, imgBorderNoti, imgBorderNoti2, imgInfo, imgHoavan;
    inline static ofRun<Ref<FrameImage>> fraBorderNoti, fraBorderNoti4;

private:
    void paintPad(mGraphics& g);
    void paintHotKeys(mGraphics& g);
    void paintFramedHotKey(mGraphics& g, const Ref<Hotkey>& hot, size_t i, int x, int y, bool isTalk);
    void paintBuffKeys(mGraphics& g);
    void paintSideButtons(mGraphics& g);
    static void paintWorldWar(mGraphics& g);

    void rememberTouch();
    void takeSideButtonTouch();
    void takeHotKeyTouch();
    void slideHotKeys();
    void planWalk();
    void choose(const Ref<MainObject>& pick);
    void beginWalk();

    // Where on the map the player tapped last. `isSet` stays true as long as the tap may still lead to an exit.
    struct Touched {
        int x = 0, y = 0;
        bool isSet = false;
    } touched;
};
