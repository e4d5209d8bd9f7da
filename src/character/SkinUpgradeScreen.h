#pragma once
#include <optional>

#include "character/ScreenUpgrade.h"

// The workshop that raises an outfit by a level, with one material and four stones. In place of the bag it shows two
// lists of the server: the hero's outfits above, and what can be used on them below.
class SkinUpgradeScreen : public ScreenUpgrade {
public:
    // The command that accepts the price which the server has named.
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

    // Works out the chance to succeed from what lies in the slots, and shows these prices. If all three are 0, the
    // prices that were shown before stay.
    void setInfo_money(int peso, int16_t ruby, int topaz);
    // Asks the server how much luck the four stones bring together; fewer than four bring none.
    void SetValueMayMan();
    // Returns which of the slots around the outfit holds this item; -1 for none.
    int8_t GetItemUpgrade(int16_t id, int8_t category);
    void setLvUpgradeItem(int16_t idItem, int8_t level);
    // Plays a verdict, and decides whether the next attempt follows by itself.
    void setVerdict(bool isSuccess, const std::string& text);
    // Returns whether everything that the last attempt used is still in the bag. If not, keeps the name of what is
    // missing in nameItemUpgradeSkinNotEnough.
    bool checkNextStepFunc();
    void continueUpgradeSkin();
    static void stopUpgradeSkin();

    // The scroller and the top of the lower grid.
    Ref<ListNew> listDa;
    int yInven2 = 0;
    // The selected cell of the lower grid; -1 while the selection is in the upper grid.
    int idSelect2 = -1;
    // The time at which the pause before the next automatic attempt began.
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
    bool wasAttemptRefused() const;

    // A checksum of the hero's money and things before the last automatic attempt, to tell whether it cost anything.
    std::optional<int64_t> ownedBefore;
};
