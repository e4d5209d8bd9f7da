#pragma once
#include "social/MemberTab.h"

// The master and the disciples.
class Sudo_Mem : public MemberTab {
public:
    // Replaced whenever the server sends it.
    inline static ofHero<Made<mVector<InfoMemList>>> vecSudo;
    inline static ofHero<int> tickupdate = 0;

protected:
    const Ref<mVector<InfoMemList>>& rows() const override { return vecSudo; }
    int hRow() const override { return 48; }
    int& ticksToWait() override { return tickupdate; }
    void askForList() override;
    Ref<MainDialog> dialogAbout(const Ref<InfoMemList>& mem) override;
    void paintRow(mGraphics& g, InfoMemList& mem, int y, bool isSelected) override;
};
