#pragma once
#include "ui/MsgDialog.h"

class InfoMatch;

// The pairings of a tournament, and who has won them.
class MsgTableMatch : public MsgDialog {
public:
    void create();
    // Without pairings there is nothing to show.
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
