#pragma once
#include "character/ScreenUpgrade.h"

// Shows a recipe of the server: the materials on the left are joined into the product on the right, as often as the
// player likes. This screen has no bag, and keeps its items in mItem instead of the slots that the workshops share.
class ScreenJoinItem : public ScreenUpgrade {
public:
    static constexpr int STEP_JOINING = 1, STEP_DONE = 2;
    static constexpr int hItem = 40;

    void create();
    // Shows a recipe: the product, followed by its ingredients.
    void setInfoJoin(const std::string& info, const Slots& recipe);
    // Shows how the ingredients become `item`, the product that the server has sent. `ishardcode`: the recipe makes
    // several pieces of this product at a time.
    void setItemJoin(const Ref<MainItem>& item, bool ishardcode);

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;

    Slots mItem;
    Array<std::string> strinfo;
    Ref<iCommand> cmdOk, cmdInputNum, cmdAgain;
    // The button that the keys have chosen.
    int idCommand = 0;
    int16_t numJoin = 1;  // how often the player wants to use the recipe
    inline static ofMap<Ref<ScreenJoinItem>> instance;

private:
    void showButtons(const Commands& buttons);
    void choose(int button);
    void updateStep();
    void showProduct();
};
