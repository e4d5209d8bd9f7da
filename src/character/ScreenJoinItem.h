#pragma once
#include "character/ScreenUpgrade.h"

// A recipe of the server: materials on the left become the one on the right, as many times as the player likes.
// Of a workshop it uses the effects and the way out; it has no bag, and slots of its own.
class ScreenJoinItem : public ScreenUpgrade {
public:
    static constexpr int STEP_JOINING = 1, STEP_DONE = 2;
    static constexpr int hItem = 40;

    void create();
    // The product, then its ingredients.
    void setInfoJoin(const std::string& info, const Slots& recipe);
    // What came of it. With `ishardcode` its count does not tell how often the recipe was used.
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
    int16_t numJoin = 1;
    inline static ofMap<Ref<ScreenJoinItem>> instance;

private:
    void offer(const Commands& buttons);
    void choose(int button);
    void updateStep();
    void showProduct();
};
