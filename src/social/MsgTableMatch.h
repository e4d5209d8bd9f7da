#pragma once
#include "ui/MsgDialog.h"

class InfoMatch;

// The dialog with the pairings of a tournament and their winners.
class MsgTableMatch : public MsgDialog {
public:
    void create();
    // Leaves the dialog empty, so that it is not shown, when there are no pairings.
    void setinfo(const Ref<mVector<InfoMatch>>& vec);

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;

    Ref<mVector<InfoMatch>> vecMatch;

private:
    void paintMatch(mGraphics& g, const InfoMatch& match, int y);
};
