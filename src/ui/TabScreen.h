#pragma once
#include <cstdint>
#include <string>

#include "ui/MainScreen.h"

class MainItem;
class MainTab;
class EffectNum;

// A window of pages with a column of icons: the hero, the shop, the market.
class TabScreen : public MainScreen {
public:
    void create(int xbegin, int8_t type);

    void addVecTab(const Ref<mVector<MainTab>>& vec);
    void setTabSelect();
    using MainScreen::Show;
    void Show(const Ref<MainScreen>& screen) override;
    // Sets the soft keys that apply while `typeCurrent` is TAB.
    void endInfoTab();
    void updateInfo();
    void updateVecDataMarket(int8_t index, const Ref<mVector<MainItem>>& vec);
    // Returns the `indexMarket` of the page at which the player looks in the market, or -1.
    static int8_t shownMarket();
    static void addEffectNumImage(const std::string& content, int x, int y, int8_t typeColor,
                                  const Ref<FrameImage>& fra, int frame);

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    bool keyBack() override;
    void stopRoutines() override;

    // The hero's data has changed, so the open page is brought up to date in the next tick.
    inline static ofHero<bool> isRefresh = false;
    // Values of `typeCurrent`. TAB: the arrow keys choose a page. INFO: the open page handles the keys.
    static constexpr int8_t TAB = 0;
    static constexpr int8_t INFO = 1;
    Ref<mVector<MainTab>> vecTabs;
    // The amounts by which the hero's money has just changed. They float over whichever window of this kind is open.
    inline static ofRun<Made<mVector<EffectNum>>> vecEff;
    Ref<MainTab> tabCurrent;
    Ref<iCommand> cmdClose;
    int8_t typeCurrent = TAB;
    // The paper on which the window is drawn: MainTab::PAPER_NORMAL or PAPER_MARKET.
    int8_t typeMarket = 0;
    int idSelect = 0;
    bool isShopClan = false;  // shows the clan's money, not the hero's
    int xbeginPaintTab = 0;

private:
    void select(int page);
    void updateTabKeys();
};
