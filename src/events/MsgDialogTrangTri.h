#pragma once
#include "events/FestivalDialog.h"
#include "platform/myReader.h"

// A festival's picture that players complete. The server sends its pieces, and what each of them needs.
class MsgDialogTrangTri : public FestivalDialog {
public:
    static constexpr int8_t TT_BANH_TET = 0, TT_LO_SUOI = 4;
    // Indexes of the numbers that describe a slot. When the picture is complete, only slots with a negative NEEDED are
    // shown; until then, only the others.
    enum { PICTURE, FRAMES, X, Y, ANCHOR, NEEDED, X_COUNT, Y_COUNT };

    void create(int8_t typeTrangTri = TT_BANH_TET);
    void setInfoTrangTri(const Array<Array<int16_t>>& mpos);
    // Takes how many things (`mvalue`) have been brought for each picture (`mId`).
    void updateDataTrangTri(const Array<int16_t>& mId, const Bytes& mvalue);

    void paint(mGraphics& g) override;
    void update() override;

    int8_t typeTrangTri = TT_BANH_TET;
    Array<Array<int16_t>> mpos;
    // How many things lie in each slot.
    Array<int8_t> mSoLuong;
    bool isFullEvent = false;
    Ref<mVector<MainEffect>> meff;

private:
    void request(int8_t action) override;
    void paintSlot(mGraphics& g, int i);
};
