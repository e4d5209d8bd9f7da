#pragma once
#include "events/FestivalDialog.h"
#include "platform/myReader.h"

// A festival's picture with slots, which the players fill with things that they bring. The server sends the slots.
class MsgDialogTrangTri : public FestivalDialog {
public:
    static constexpr int8_t TT_BANH_TET = 0, TT_LO_SUOI = 4;  // values of typeTrangTri: a cake, a fireplace
    // The numbers that describe a slot in `mpos`, by their index.
    enum {
        PICTURE,
        FRAMES,
        X,  // X and Y count from the middle of the dialog
        Y,
        ANCHOR,
        NEEDED,   // how many things the slot takes
        COUNT_X,  // where a text like "2/5" stands, counted from X and Y
        COUNT_Y
    };

    void create(int8_t typeTrangTri = TT_BANH_TET);
    void setInfoTrangTri(const Array<Array<int16_t>>& mpos);
    // Puts into the slots what the players have brought: `mvalue[i]` things with the picture `mId[i]`.
    void updateDataTrangTri(const Array<int16_t>& mId, const Bytes& mvalue);

    void paint(mGraphics& g) override;
    void update() override;

    int8_t typeTrangTri = TT_BANH_TET;
    Array<Array<int16_t>> mpos;
    // How many things lie in each slot.
    Array<int8_t> mSoLuong;
    bool isFullEvent = false;       // the picture is complete
    Ref<mVector<MainEffect>> meff;  // fireworks over the complete picture

private:
    void request(int8_t action) override;
    void paintSlot(mGraphics& g, int i);
};
