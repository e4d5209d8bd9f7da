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

    // Entries 1 to 12 say which ornaments hang on the tree. Entry 0 is for the tree itself, and always 0.
    Array<int> mvalueCM;
    bool isFullEventCM = false;

private:
    void request(int8_t action) override;
};
