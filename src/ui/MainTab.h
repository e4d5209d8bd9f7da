#pragma once
#include <cstdint>
#include <string>

#include "ui/AvMain.h"

class CountDownTicket;
class MainItem;
class MainObject;
class infoShow;

// One page of a tabbed window.
class MainTab : public AvMain {
public:
    void create();
    // Calculates the place and size of the tabbed windows, once per run.
    void createValue();

    void paint(mGraphics& g) override;
    void update() override {}
    void updatekey() override;
    void updatePointer() override;
    virtual void resize(int max) {}  // gives the bag `max` cells
    virtual void beginFocus();
    virtual void paint(mGraphics& g, int xbegin) { paint(g); }
    virtual void updateShowInfo();  // opens the box about the selected item when it is due
    virtual void setPosInfo() {}    // places this box
    virtual void setPosInfo(const Ref<MainItem>& item, int xbe, int ybe);
    virtual void updateInfo() {}                            // called when the hero's things or skills have changed
    virtual void updateBuyItem(int16_t id, int8_t type) {}  // called when the hero has bought an item
    virtual void updateTrangBi() {}                         // called when the hero's look has changed
    virtual void updateChangeTabInfo() {}                   // opens the other view of a page that has two
    virtual Ref<iCommand> setCmdEndInfo() { return {}; }    // the left soft key while the player chooses a page
    virtual void setData(const Ref<mVector<MainItem>>& vec) {}

    // Draws the box about an item. `infoSS`: how its attributes differ from those of what the hero wears. `isLv`: its
    // name is followed by its level. `lvUpPlus`: if above 0, it is shown in place of the item's upgrade level.
    void ShowInfo(mGraphics& g, const Ref<MainItem>& itemCur, const Ref<mVector<infoShow>>& infoSS, int8_t typeborder,
                  int x, int y, bool isLv, const Ref<MainObject>& obj, int lvUpPlus);
    static void paintInfoEveryWhere(mGraphics& g, const Ref<MainItem>& itemCur, const Ref<mVector<infoShow>>& infoSS,
                                    int8_t typeborder, int x, int y, int w, int h, bool isLv,
                                    const Ref<MainObject>& obj, int lvUpPlus);
    static void paintBgTab(mGraphics& g, int xpaint, bool isClan, int8_t typePaper);
    static void paintPaperTab(mGraphics& g, int x, int y, int w, int h);
    static void paintMoney(mGraphics& g, int x, int y, bool isClan);
    static void paintMoney(mGraphics& g, int x, int y);
    static void paintListTab(mGraphics& g, int xpaint, const Ref<mVector<MainTab>>& vec, int idSelect);
    static void updateTimeCountDownTicket();
    static bool hasFocus();  // whether the keys move in the open page, not between the pages
    void endFocusInfo();
    // Returns the y of the middle of the first page's icon, in a window with `n` pages.
    static int yFirstIcon(int n);
    // Returns the distance between the icons of two pages. It is smaller when `n` icons would not fit the window.
    static int iconPitch(int n);

    std::string nameTab;
    int IdSelect = 0;  // which item is selected; -1 for none
    // Values of indexIconTab. The pages of the market also have others.
    enum : int8_t {
        BAG_ICON,
        EQUIPMENT_ICON,
        HERO_ICON,
        SKILL_ICON,
        QUEST_ICON,
        MENU_ICON = 6,
        CHEST_ICON,
        MATERIALS_ICON
    };
    int8_t indexIconTab = BAG_ICON;  // which icon stands for the page
    int maxSize = 0;                 // how many cells the page has
    // The box about the selected item.
    int wInfo = 100;
    int hInfo = 40;
    int xInfo = 0;
    int yInfo = 0;
    int wItemCur = 0;  // the size of a cell, or the height of a row
    // The area of the page's content.
    int xCurBegin = 0;
    int yCurBegin = 0;
    int wCur = 0;
    int hCur = 0;
    int miniItem = 5;         // a margin
    int levelTab = 0;         // which of the page's two views is open, in TabInfo and TabSuDo
    int8_t indexMarket = -1;  // which page of the market this is; -1 for the bag, and outside the market
    bool isShowInfo = true;   // the box about the selected item is open
    bool isBigScreen = false;
    int8_t timeShowInfo = 0;  // for how many ticks the box about the item has been hidden

    inline static ofRun<int> wItem = 0;
    inline static ofRun<int> xTab = 0;
    inline static ofRun<int> yTab = 0;
    inline static ofRun<int> wTab = 225;
    inline static ofRun<int> hTab = 194;
    inline static ofRun<int> hItemTab = 0;  // the usual distance between the icons of two pages
    inline static ofRun<int> bigInfo = 0;   // always 0; 1 would hide the buttons for items and skills
    inline static ofRun<int8_t> limitTimeShow = 0;
    inline static ofRun<int> xMoney = 0;
    inline static ofRun<int> yMoney = 0;
    // The pictures of the window's side strip and corner.
    inline static ofRun<Pictures> mImgTab;
    inline static ofRun<Ref<FrameImage>> fraCloseTab, fraCloseTab2, fraCmdMo, fraCloseTab3;
    inline static ofHero<Made<CountDownTicket>> CDTicket, CDPvP, CDKeyBoss, CDx2XP, CDDonateClan;
    // For a text that is too long for the box about an item, and so scrolls.
    inline static ofRun<int> xRun = 0;     // how many steps it has moved; -1 for a text that fits
    inline static ofRun<int> timeRun = 0;  // counts repaints, for its pauses
    static constexpr int COLOR_BORDER = 0x6A5131;
    static constexpr int COLOR_NEN = 0xF9E5AE;
    static constexpr int8_t PAPER_NORMAL = 0;
    static constexpr int8_t PAPER_MARKET = 1;
    inline static ofRun<int> timenhapnhay = 0;  // ticks since a page was selected; its icon blinks by this count
    // Counts from 0 to 119 again and again. During the first half TabEquip shows how many tickets the hero has, during
    // the second how long he must wait for the next one.
    inline static ofRun<int> valuephantram = 0;
};
