#pragma once
#include <optional>

#include "character/ScreenUpgrade.h"

// Where an outfit gains a level, from one material and four stones. In place of the bag it shows two lists of the
// server: the hero's outfits above, and below what can be used on them.
class SkinUpgradeScreen : public ScreenUpgrade {
public:
    // Answers the server's question with yes.
    static constexpr int CMD_CONFIRM = 15;

    void create(int8_t typeRebuild, int size, const Items& skins, const Items& stones);

    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    void paintTiLe(mGraphics& g) override;
    void paintIconUpgrade(mGraphics& g, int x, int y, const Ref<MainItem>& item) override;
    void paintInven(mGraphics& g) override;
    using ScreenUpgrade::setPosInfo;
    void setPosInfo() override;
    void getItemCurNew() override;
    Commands getMenuActionItem() override;

    // Works out the rate from what lies in the slots. Three noughts keep the prices that are shown.
    void setInfo_money(int peso, int16_t ruby, int topaz);
    // Asks what luck four stones bring together.
    void SetValueMayMan();
    // The slot around the outfit that holds it; -1 for none.
    int8_t GetItemUpgrade(int16_t id, int8_t category);
    void setLvUpgradeItem(int16_t idItem, int8_t level);
    // Plays a verdict, and decides whether the next attempt follows by itself.
    void setVerdict(bool isSuccess, const std::string& text);
    // Is everything that the last attempt used still in the bag? Otherwise it notes the name of what is not.
    bool checkNextStepFunc();
    void continueUpgradeSkin();
    static void stopUpgradeSkin();

    // The lower grid.
    Ref<ListNew> listDa;
    int yInven2 = 0;
    // Only one of the grids has a selection.
    int idSelect2 = -1;
    int64_t timeStartAddItemUpgradeSkin = 0;
    std::string nameItemUpgradeSkinNotEnough;

    inline static ofHero<Ref<SkinUpgradeScreen>> instance;
    inline static ofHero<Items> vecSkin, vecDa;

protected:
    void paintLeft(mGraphics& g) override;
    void afterUpgrade() override;

private:
    void moveSelection(int direction);
    void tapGrid(ListNew& scroller, const Items& items, int& selected);
    void putOrTake(bool isPut);
    bool isRefused() const;

    // What the hero owned when the last automatic attempt was sent.
    std::optional<int64_t> ownedBefore;
};
