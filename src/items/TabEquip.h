#pragma once
#include "ui/MainTab.h"

// The page with what the hero wears: his figure between two columns of slots, his tickets, and six of his attributes.
class TabEquip : public MainTab {
public:
    void create(const std::string& name);

    using MainTab::paint;
    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    void beginFocus() override;
    using MainTab::setPosInfo;
    void setPosInfo() override;
    void updateInfo() override;
    // Returns the items in the bag that fit the selected slot.
    Ref<mVector<MainItem>> getListItem();

    // A third of the page's height, and a fifth of its width.
    int hCur3 = 0, wCur5 = 0;
    int maxInfo = 0;     // how many lines a column of attributes has
    int maxNumItem = 2;  // how many slots a row has
    int maxCol = 1;      // how many columns of attributes there are
    // The places from which the slots (xE, yE) and the attributes (xIn, yIn) are laid out.
    int xE = 0, yE = 0, xIn = 0, yIn = 0;
    int hTextCur = 0;     // the height of a line of attributes
    int hTextTicket = 0;  // the height of a line of tickets
    int hsaiso = 0;       // how many pixels the slots are moved up
    Ref<MainItem> itemCur;
    Ref<iCommand> cmdChangeWear, cmdSetUniform, cmdDelUniform;
    // The kind of equipment that each empty slot takes.
    Array<int8_t> valueEquip{0, 1, 2, 3, 4, 5, 6, 7, 8};

    // The number of slots. The last two can be selected only while something is worn there.
    static constexpr int maxEquip = 10;
    // The left and the top of each slot.
    inline static ofRun<Array<Array<int>>> mposEquip;

private:
    void placeSlots();
    void countColumns();
    void select(int slot);
    void moveSelection(int dir);
    // Lets the player choose another item for the selected slot.
    void change();
    // Records what the hero wears now as a set of equipment (Uniform). The two sets have the numbers 0 and 1.
    void record(int8_t number);
    void paintCounters(mGraphics& g, int x, int y);
    void paintSlot(mGraphics& g, int slot);
    void paintAttributes(mGraphics& g);
};
