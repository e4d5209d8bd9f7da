#pragma once
#include "ui/MsgDialog.h"

class infoShow;

// A column of the items that fit a slot, beside it. The one that is picked is put on.
class MsgListItem : public MsgDialog {
public:
    // `dir` 0 opens it to the left of x, any other to the right.
    void setinfoListItem(const Ref<mVector<MainItem>>& vec, int x, int y, int wItem, int dir);

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    // Takes the item of the highlighted row, and places its box.
    void updateInfo();

    Ref<mVector<MainItem>> listItem;
    Ref<MainItem> itemCur;
    Ref<mVector<infoShow>> vecInfoSS;
    int xInfo = 0, yInfo = 0, wInfo = 100, hInfo = 40;
    int dir = 0;

private:
    void paintRow(mGraphics& g, int row);
};
