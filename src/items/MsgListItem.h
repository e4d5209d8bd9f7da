#pragma once
#include "ui/MsgDialog.h"

class infoShow;

// A column of the items that fit a slot, shown beside the slot. The hero puts on the one that the player picks.
class MsgListItem : public MsgDialog {
public:
    // Places the column to the left of the slot at x if `dir` is 0, otherwise to the right. The caller opens it.
    void setinfoListItem(const Ref<mVector<MainItem>>& vec, int x, int y, int wItem, int dir);

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    // Sets itemCur to the item in the selected row, and places the box with its description.
    void updateInfo();

    Ref<mVector<MainItem>> listItem;
    Ref<MainItem> itemCur;
    // How the selected item differs from what the hero wears in its place.
    Ref<mVector<infoShow>> vecInfoSS;
    int xInfo = 0, yInfo = 0, wInfo = 100, hInfo = 40;
    int dir = 0;

private:
    void paintRow(mGraphics& g, int row);
};
