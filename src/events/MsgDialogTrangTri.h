#pragma once
#include "events/FestivalDialog.h"
#include "platform/myReader.h"

// A festival's picture whose pieces, and what each of them needs, the server tells.
class MsgDialogTrangTri : public FestivalDialog {
public:
    static constexpr int8_t TT_BANH_TET = 0, TT_LO_SUOI = 4;
    // The numbers of a slot. One that needs less than nothing is shown when all others are full.
    enum { PICTURE, FRAMES, X, Y, ANCHOR, NEEDED, X_COUNT, Y_COUNT };

    void create(int8_t typeTrangTri = TT_BANH_TET);
    void setInfoTrangTri(const Array<Array<int16_t>>& mpos);
    // So many things have been brought for each picture.
    void updateDataTrangTri(const Array<int16_t>& mId, const Bytes& mvalue);

    void paint(mGraphics& g) override;
    void update() override;

    int8_t typeTrangTri = TT_BANH_TET;
    Array<Array<int16_t>> mpos;
    // What lies in each slot.
    Array<int8_t> mSoLuong;
    bool isFullEvent = false;
    Ref<mVector<MainEffect>> meff;

private:
    void request(int8_t action) override;
    void paintSlot(mGraphics& g, int i);
};
