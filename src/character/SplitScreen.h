#pragma once
#include "character/ScreenUpgrade.h"

class MainDialog;

// The workshops of one or two slots: where things are taken apart, drilled, set with stones and remade.
class SplitScreen : public ScreenUpgrade {
public:
    void create(int8_t typeRebuild, int size);

    void commandPointer(int index, int subIndex) override;
    void setStart(int8_t typeRebuild, int size) override;
    void paintBackGr(mGraphics& g) override;
    void paintTiLe(mGraphics& g) override;
    void paintRectPlus(mGraphics& g) override;
    void paintIconUpgrade(mGraphics& g, int x, int y, const Ref<MainItem>& item) override;
    Commands getMenuActionItem() override;
    Ref<iCommand> getCmdShopMore() override;
    // Only the server takes things out.
    bool isGetItemUpgrade(int16_t id, int8_t category) override { return false; }
    void updateNewUpgrade() override { getItemCurNew(); }
    void setStep() override;

    // The menu that leads to the other workshops for stones.
    void getMenu();
    void sendUpgradeDa(int t);
    // An item has come in: does it need the box for a charm?
    void setSetItem();
    // The journey: a stone leaves the grid; the button sets a stone or takes it out.
    void XoaDa(int16_t id);
    void ChangeCmd();

    // The charm or hammer in the box above the first slot.
    Ref<MainItem> potionBua;
    bool isPaintrectPlus = false;
    // What combining equipment has made.
    int16_t idItem9x = -1;
    // In ruby.
    int PriceChuyenHoa = 0;
    // The slots whose fee was asked for, and the question that names it.
    Slots askedTransfer;
    Weak<MainDialog> transferQuestion;
    // The chance of a relic or a super stone, in percent.
    int8_t tile = 0;
    // The stones in the badge of the journey, and its map.
    Items vecDaKhamHanhTrinh;
    int16_t idMinimap = -1;
    std::string nameMinimap;
    inline static ofMap<Ref<SplitScreen>> instance;

protected:
    bool* autoFlag() override { return nullptr; }
    void afterSocketing() override;

private:
    void putIn(int16_t count);
    void putToDrill(int16_t count);
    void work(int index);
    void drill();
    // True when it is filled; otherwise the player is told.
    static bool needs(int slot, const std::string& complaint);
    void rebuild(int8_t action, const Ref<MainItem>& item = nullptr, int16_t count = 0);
    void paintJourney(mGraphics& g);
    void updateHold();
    void updateSplit();
    void updateLAY();
    void showResult();
    void updateCONG_CHE_TAC();
};
