#pragma once
#include "events/TierInfo.h"
#include "events/TierList.h"

// The rewards for spending rubies.
class TichTieuScreen : public TierList {
public:
    void create(const Ref<mVector<InfoMemList>>& rows, int total);

    inline static ofHero<Ref<TichTieuScreen>> instance;

private:
    const std::string& currency() const override;
    std::string requirement(const QuaNapThe& tier) const override;
    void claim(const InfoMemList& row) override;
    void view(const Ref<InfoMemList>& row) override;
};

// Shows the gifts of one tier of these rewards.
class TichTieuInfo : public TierInfo {
public:
    inline static ofHero<Ref<TichTieuInfo>> instance;
};
