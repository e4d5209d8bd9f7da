#pragma once
#include "events/FestivalDialog.h"
#include "platform/myReader.h"

// The tree of the winter festival, with its twelve ornaments.
class MsgDialogEvent : public FestivalDialog {
public:
    // Anew, without any ornament.
    void setInfoMerryCM();
    // 1 for each ornament that hangs.
    void updateDataCM(const Bytes& mvalue);
    void paint(mGraphics& g) override;

    // The frame of each piece: the tree, the ornaments, the lights.
    Array<int> mvalueCM;
    bool isFullEventCM = false;

private:
    void request(int8_t action) override;
};
