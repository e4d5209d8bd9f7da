#pragma once
#include "ui/SubScreen.h"

class InfoMemList;
class ListNew;
class Scroll;
class TierList;

// Shows the gifts that a player gets when he has topped up or spent a certain sum. Such a sum with its gifts is a tier.
// Closing the window leads back to the list of tiers.
class TierInfo : public SubScreen {
public:
    void create(const Ref<TierList>& from, const Ref<InfoMemList>& row, const std::string& title,
                const std::string& requirement);

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;

    void paintBg(mGraphics& g);
    void setClip(mGraphics& g);
    void paintInfo(mGraphics& g);

    Ref<TierList> tiers;
    // The window's title, and the line that says what the tier asks for.
    std::string title, requirement;
    Ref<ListNew> list;
    Ref<InfoMemList> mem;
    Ref<iCommand> cmdClose;
    Ref<mVector<iCommand>> vecMenu;
    int idCommand = 0, idSelect = 0;
    int hContent = 0;
    int miniItem = 5;
    Ref<Scroll> scroll;
};
