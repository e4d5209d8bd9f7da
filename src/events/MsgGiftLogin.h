#pragma once
#include "ui/MsgDialog.h"

class Item_Drop;

// A grid of gifts: one gift for each day on which the player logs in, or the gifts of a box, of which he may take one.
class MsgGiftLogin : public MsgDialog {
public:
    static constexpr int8_t TYPE_DAILY_GIFT = 0, TYPE_BOX_CHOICE = 1;

    void setinfoShow_GiftLogin(int8_t type, const std::string& name, const std::string& info,
                               const Array<Ref<Item_Drop>>& mitem, int8_t action, const std::string& nameCmd,
                               const Ref<MainItem>& itemMain);

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;

    Array<Ref<Item_Drop>> mItemgift;
    // The grid begins wItemInterface + 15 pixels below the dialog's top edge.
    int wItemInterface = 22;
    // The box that is being opened.
    Ref<MainItem> itemMain;

private:
    int xCell(int k) const;
    int yCell(int k) const;
    void askToConfirm();
    void clipCells(mGraphics& g, int x, int w);
    void paintCell(mGraphics& g, int k);
    void paintName(mGraphics& g, const std::string& name, int x, int y, bool isLit);
};
