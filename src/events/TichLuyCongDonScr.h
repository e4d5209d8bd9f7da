#pragma once
#include "events/TierList.h"

// Tiers that can be claimed again and again: each tier counts for itself how much has been topped up.
class TichLuyCongDonScr : public TierList {
public:
    void create(const Ref<mVector<InfoMemList>>& rows);
    // Sets how much the player has topped up for one tier. The tier is found by `cost`, the sum that it asks for.
    void setUpdateCostRuby(int16_t cost, int toppedUp);

    inline static ofHero<Ref<TichLuyCongDonScr>> instance;

private:
    const std::string& currency() const override;
    std::string requirement(const QuaNapThe& tier) const override;
    void claim(const InfoMemList& row) override;
    void view(const Ref<InfoMemList>& row) override;
    void paintTotal(mGraphics& g) override {}
    void paintProgress(mGraphics& g, const QuaNapThe& tier, int y) override;
};
