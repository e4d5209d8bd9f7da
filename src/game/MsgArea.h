#pragma once
#include "ui/MsgDialog.h"

// A dialog in which the player chooses an area of the map, or a page of the market.
class MsgArea : public MsgDialog {
public:
    static constexpr int8_t TYPE_AREA = 0, TYPE_PAGE_MARKET = 1;

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    void setinfoChangeArea(const Array<int8_t>& mstatus, int8_t type);

    // How full each area is, from 0 to 3. The number on the area's button is then green, orange, red or violet. Pages
    // of the market all have 0.
    Array<int8_t> mStatus;
    int maxItemW = 5, hItem = 30, sizeButton = 24, sizeBanner = 120;
    Ref<iCommand> cmdSelect;
    int8_t typePaintArea = TYPE_AREA;
    // Ticks for which a touched button stays lit.
    int timePaintfocus = 0;

private:
    // Returns the area or page under the finger; -1 for none.
    int entryUnderPointer() const;
};
