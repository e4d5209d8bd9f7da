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
    // Calculates the geometry of the tabbed windows for this screen, once per run.
    void createValue();

    void paint(mGraphics& g) override;
    void update() override {}
    void updatekey() override;
    void updatePointer() override;
    virtual void resize(int max) {}
    virtual void beginFocus();
    virtual void paint(mGraphics& g, int xbegin) { paint(g); }
    virtual void updateShowInfo();
    virtual void setPosInfo() {}
    virtual void setPosInfo(const Ref<MainItem>& item, int xbe, int ybe);
    virtual void updateInfo() {}
    virtual void updateBuyItem(int16_t id, int8_t type) {}
    virtual void updateTrangBi() {}
    virtual void updateChangeTabInfo() {}
    virtual Ref<iCommand> setCmdEndInfo() { return {}; }
    virtual void setData(const Ref<mVector<MainItem>>& vec) {}

    // Draws the box with an item's name, marks, sockets and attributes. `infoSS` has the differences to what the hero
    // wears. A `lvUpPlus` above 0 takes the place of the item's upgrade level.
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
    void endFocusInfo();
    // Returns the y of the middle of the first of `n` icons in the column.
    static int firstIcon(int n);
    // Returns the distance between two icons. It is smaller when `n` icons would not fit the window.
    static int iconPitch(int n);

    std::string nameTab;
    int IdSelect = 0;
    int8_t indexIconTab = 0;
    int maxSize = 0;
    int wInfo = 100;
    int hInfo = 40;
    int xInfo = 0;
    int yInfo = 0;
    int wItemCur = 0;
    // The area of the page's content.
    int xCurBegin = 0;
    int yCurBegin = 0;
    int wCur = 0;
    int hCur = 0;
    int miniItem = 5;
    int levelTab = 0;         // which of the page's two views is open, in TabInfo and TabSuDo
    int8_t indexMarket = -1;  // which of the market's pages this is; -1 outside the market
    bool isShowInfo = true;   // the box about the selected item is open
    bool isBigScreen = false;
    // Counts the ticks until the box about the selected item opens.
    int8_t timeShowInfo = 0;

    inline static ofRun<int> wItem = 0;
    inline static ofRun<int> xTab = 0;
    inline static ofRun<int> yTab = 0;
    inline static ofRun<int> wTab = 225;
    inline static ofRun<int> hTab = 194;
    inline static ofRun<int> hItemTab = 0;
    inline static ofRun<int> bigInfo = 0;
    inline static ofRun<int8_t> limitTimeShow = 0;
    inline static ofRun<int> xMoney = 0;
    inline static ofRun<int> yMoney = 0;
    // The pictures of the window's side strip and corner.
    inline static ofRun<Pictures> mImgTab;
    inline static ofRun<Ref<FrameImage>> fraCloseTab, fraCloseTab2, fraCmdMo, fraCloseTab3;
    inline static ofHero<Made<CountDownTicket>> CDTicket, CDPvP, CDKeyBoss, CDx2XP, CDDonateClan;
    // The scrolling of a long text in the box about an item: the steps that the text has moved (-1 when it fits), and a
    // counter of frames that times its pauses.
    inline static ofRun<int> xRun = 0;
    inline static ofRun<int> timeRun = 0;
    static constexpr int COLOR_BORDER = 0x6A5131;
    static constexpr int COLOR_NEN = 0xF9E5AE;
    static constexpr int8_t PAPER_NORMAL = 0;
    static constexpr int8_t PAPER_MARKET = 1;
    // Counts the ticks since a page was selected. Its icon blinks by this count.
    inline static ofRun<int> timenhapnhay = 0;
    // Counts from 0 to 119 again and again. From 60 on, TabEquip shows countdowns in place of counts.
    inline static ofRun<int> valuephantram = 0;
};
