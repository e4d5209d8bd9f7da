#pragma once
#include "events/FestivalDialog.h"
#include "platform/myReader.h"

// The tree of the winter festival, with its twelve ornaments.
class MsgDialogEvent : public FestivalDialog {
public:
    // Lays out the tree without any ornament.
    void setInfoMerryCM();
    // Takes the state of the ornaments: 1 for each that hangs on the tree.
    void updateDataCM(const Bytes& mvalue);
    void paint(mGraphics& g) override;

    // The frames of the tree and of its ornaments. The last entry, for the lights, is not used.
    Array<int> mvalueCM;
    bool isFullEventCM = false;

private:
    void request(int8_t action) override;
};
