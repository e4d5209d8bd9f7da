#pragma once
#include "events/TierInfo.h"
#include "events/TierList.h"

// The rewards for topping up with real money.
class NapTheScreen : public TierList {
public:
    void create(const Ref<mVector<InfoMemList>>& rows, int total);

    inline static ofHero<Ref<NapTheScreen>> instance;

private:
    const std::string& currency() const override;
    std::string requirement(const QuaNapThe& tier) const override;
    void claim(const InfoMemList& row) override;
    void view(const Ref<InfoMemList>& row) override;
};

// Shows the gifts of one tier of these rewards.
class NapTheInfo : public TierInfo {
public:
    inline static ofHero<Ref<NapTheInfo>> instance;
};
