#pragma once
#include "character/ScreenUpgrade.h"

// Shows a recipe of the server, which joins the materials on the left into the product on the right as many times as
// the player likes. From ScreenUpgrade this screen uses only the effects and the way to close it: it has no bag, and
// slots of its own.
class ScreenJoinItem : public ScreenUpgrade {
public:
    static constexpr int STEP_JOINING = 1, STEP_DONE = 2;
    static constexpr int hItem = 40;

    void create();
    // Shows a recipe, which is the product followed by its ingredients.
    void setInfoJoin(const std::string& info, const Slots& recipe);
    // Takes the server's product. The recipe was used as often as the product's count says or, if `ishardcode` is set,
    // `numJoin` times.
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
    void offer(const Commands& buttons);
    void choose(int button);
    void updateStep();
    void showProduct();
};
