#pragma once
#include <cstdint>
#include <string>

#include "ui/MainScreen.h"

class MainItem;
class MainTab;
class EffectNum;

// A window of pages with a column of icons: the character, the shop, the market.
class TabScreen : public MainScreen {
public:
    void create(int xbegin, int8_t type);

    void addVecTab(const Ref<mVector<MainTab>>& vec);
    void setTabSelect();
    using MainScreen::Show;
    void Show(const Ref<MainScreen>& screen) override;
    void endInfoTab();
    void updateInfo();
    void updateVecDataMarket(int8_t index, const Ref<mVector<MainItem>>& vec);
    // The market that the player looks at; -1 for none.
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

    // The player's things have changed; the page is brought up to date on the next tick.
    inline static ofHero<bool> isRefresh = false;
    // The keys move between the pages, or go to the page.
    static constexpr int8_t TAB = 0;
    static constexpr int8_t INFO = 1;
    Ref<mVector<MainTab>> vecTabs;
    // Gains that float over any tabbed window. Made with the canvas.
    inline static ofRun<Made<mVector<EffectNum>>> vecEff;
    Ref<MainTab> tabCurrent;
    Ref<iCommand> cmdClose;
    int8_t typeCurrent = TAB;
    int8_t typeMarket = 0;
    int idSelect = 0;
    bool isShopClan = false;
    int xbeginPaintTab = 0;

private:
    void select(int page);
    void updateTabKeys();
};
