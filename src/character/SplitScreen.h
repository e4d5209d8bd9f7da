#pragma once
#include "character/ScreenUpgrade.h"

class MainDialog;

// The workshops with one or two slots. They take things apart, punch sockets, set stones into them and remake things.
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
    // The player cannot take an item out of a slot here, so none counts as put in.
    bool isGetItemUpgrade(int16_t id, int8_t category) override { return false; }
    void updateNewUpgrade() override { getItemCurNew(); }
    void setStep() override;

    // Opens the menu that leads to the other workshops for stones.
    void getMenu();
    // Asks the server to put `t` of the selected stones into the slot, or all if the hero has fewer.
    void sendUpgradeDa(int t);
    // Shows the box for a charm or hammer if one can be used on the item in the first slot; otherwise hides the box.
    // In the workshop RE_DUC_LO_DIAL the box is always shown.
    void setSetItem();
    // For the journey's chart: XoaDa takes a stone out of the grid, ChangeCmd makes the button set or take out a stone.
    void XoaDa(int16_t id);
    void ChangeCmd();

    // The charm or hammer in the box above the first slot.
    Ref<MainItem> potionBua;
    bool isPaintrectPlus = false;
    // The id of the item that was made by combining equipment.
    int16_t idItem9x = -1;
    // The fee of a transfer, in ruby.
    int PriceChuyenHoa = 0;
    // What lay in the slots when the player asked for the fee of a transfer, and the dialog that names the fee.
    Slots askedTransfer;
    Weak<MainDialog> transferQuestion;
    // The chance to upgrade a relic or a super stone, in percent.
    int8_t tile = 0;
    // The stone that is set at the open stop of the journey's chart, and that stop's picture and name.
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
    // Returns whether a slot is filled; if not, shows the player the complaint.
    static bool needs(int slot, const std::string& complaint);
    void rebuild(int8_t action, const Ref<MainItem>& item = nullptr, int16_t count = 0);
    void paintJourney(mGraphics& g);
    void updateHold();
    void updateSplit();
    void updateLAY();
    void showResult();
    void updateCONG_CHE_TAC();
};
