#pragma once
#include "social/MemberTab.h"

// The tab with the members of the clan: their rank, gifts and level.
class Clan_Mem : public MemberTab {
public:
    // The same list as `vecMem` of the clan's MainClan, not a copy.
    Ref<mVector<InfoMemList>> vecMem;
    inline static ofHero<int> tickupdate = 0;

protected:
    const Ref<mVector<InfoMemList>>& rows() const override { return vecMem; }
    int hRow() const override { return 30; }
    int& ticksToWait() override { return tickupdate; }
    void askForList() override;
    Ref<MainDialog> dialogAbout(const Ref<InfoMemList>& mem) override;
    void paintRow(mGraphics& g, InfoMemList& mem, int y, bool isSelected) override;
};
