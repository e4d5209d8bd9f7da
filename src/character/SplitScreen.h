#pragma once
#include "character/ScreenUpgrade.h"

class MainDialog;

// A workshop with one or two slots. Its kind (typeRebuild) says what is done there: it takes an item apart, punches a
// socket into it, sets a stone into a socket, or improves or combines items.
class SplitScreen : public ScreenUpgrade {
public:
    void create(int8_t typeRebuild, int size);  // `size` is not used

    void commandPointer(int index, int subIndex) override;
    void setStart(int8_t typeRebuild, int size) override;
    void paintBackGr(mGraphics& g) override;
    void paintTiLe(mGraphics& g) override;
    void paintRectPlus(mGraphics& g) override;
    void paintIconUpgrade(mGraphics& g, int x, int y, const Ref<MainItem>& item) override;
    Commands getMenuActionItem() override;
    Ref<iCommand> getCmdShopMore() override;
    // Nothing calls this for a SplitScreen.
    bool isGetItemUpgrade(int16_t id, int8_t category) override { return false; }
    void updateNewUpgrade() override { getItemCurNew(); }
    void setStep() override;

    // Opens the menu that leads to the other workshops for stones.
    void getMenu();
    // Asks the server to put at most `t` of the selected stones into the slot.
    void sendUpgradeDa(int t);
    // Shows the box for a charm or hammer if the item in the first slot can use one, and hides it otherwise.
    void setSetItem();
    // Removes a stone from the list on the left. Only for RE_HANH_TRINH, the workshop of the journey's chart.
    void XoaDa(int16_t id);
    // Lets the button take out the stone in the slot or, if the slot is empty, set one. Only for RE_HANH_TRINH.
    void ChangeCmd();

    // The charm or hammer in the box above the first slot.
    Ref<MainItem> potionBua;
    bool isPaintrectPlus = false;  // whether that box is shown; RE_DUC_LO_DIAL always shows it
    // The id of the item that was made by combining equipment.
    int16_t idItem9x = -1;
    // The fee for the transfer of one item's upgrade level to another, in ruby.
    int PriceChuyenHoa = 0;
    Slots askedTransfer;                // what lay in the slots when the player asked for that fee
    Weak<MainDialog> transferQuestion;  // the dialog that names the fee
    // The chance to upgrade a relic or a super stone, in percent.
    int8_t tile = 0;
    // The next three fields describe the stop of the journey's chart that this workshop belongs to.
    Items vecDaKhamHanhTrinh;  // the stone that is set there; empty if there is none
    int16_t idMinimap = -1;    // the number of the stop's picture
    std::string nameMinimap;
    inline static ofMap<Ref<SplitScreen>> instance;  // the one that was opened last

protected:
    bool* autoFlag() override { return nullptr; }  // no check box "Auto" for repeated upgrades
    void afterKHAM() override;

private:
    void putIn(int16_t count);       // puts the selected item into a slot
    void putToPunch(int16_t count);  // the same in a workshop that punches sockets
    void workOnSlots(int index);     // runs the command `index` of the button under the slots
    void punchSocket();
    // Returns whether a slot is filled; if not, shows the player the complaint.
    static bool requireItem(int slot, const std::string& complaint);
    void sendRebuild(int8_t action, const Ref<MainItem>& item = nullptr, int16_t count = 0);
    void paintJourney(mGraphics& g);

    // The server's verdict, which setStep plays tick by tick.
    void showTextAfterResult();
    void updateSplit();
    void updateLAY();
    void showResult();
    void updateCONG_CHE_TAC();
};
