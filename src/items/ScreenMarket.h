#pragma once
#include "ui/MainTab.h"

class ListNew;
class TabScreen;

// One page of the market: what other players offer of one kind of thing, or the player's own stall.
class ScreenMarket : public MainTab {
public:
    // The pages: WEA for weapons and hats, AO for clothes, SUC for jewellery, CHEST for the player's stall.
    static constexpr int8_t INDEX_MARKET_WEA = 0, INDEX_MARKET_AO = 1, INDEX_MARKET_SUC = 2, INDEX_MARKET_CHEST = 3,
                            INDEX_MARKET_INVEN = 4, INDEX_MARKET_NGUYEN_LIEU = 5, INDEX_MARKET_POTION = 6;

    void create(const std::string& nameTab, const Ref<mVector<MainItem>>& vec, const Ref<TabScreen>& tab,
                int8_t indexMarket);

    using MainTab::paint;
    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    void beginFocus() override;
    void updateShowInfo() override;
    using MainTab::setPosInfo;
    void setPosInfo() override;
    void updateInfo() override;
    void setData(const Ref<mVector<MainItem>>& vec) override;

    void setIconTab();
    void setCreateCmd();
    void getItemCurNew();
    // Shows the buttons of the player's stall, which depend on the state of the selected offer.
    void getCmd();
    // Adds the button that compares the selected item with what the hero wears, as if both had the same upgrade level.
    void addButtonPlus();
    void setClip(mGraphics& g);
    int8_t getIndexMarket() const { return indexMarket; }

    // The offers on this page; null until the server has sent them.
    Ref<mVector<MainItem>> vecList;
    Ref<ListNew> list;
    Ref<MainItem> itemCur;
    Ref<mVector<iCommand>> vecCmd;
    // How the selected item differs from what the hero wears in its place.
    Ref<mVector<infoShow>> vecInfoSS;
    Ref<iCommand> cmdBuy, cmdSelectPage, cmdUpdate, cmdGet, cmdSell, cmdCancleSell, cmdPlusItem;
    Weak<TabScreen> ScrTab;

private:
    bool isOwnStall() const { return indexMarket == INDEX_MARKET_CHEST; }
    int count() const { return vecList ? vecList->size() : 0; }
    void placeScroller();
    void showButtons(const Ref<iCommand>& middle, const Ref<iCommand>& beside);
    void paintRow(mGraphics& g, int row);
};
