#pragma once
#include "items/MainTabShop.h"

// The bag, alone or beside a shop, the chest or the market; also the clan's store, the badges and the pets.
class TabInventory : public MainTabShop {
public:
    // Whoever makes the page must call initCmd next.
    void create(const std::string& name, const Ref<mVector<MainItem>>& vec, int typeInventory, int xTab);
    void initCmd();
    void setTypeInven(int type) { typeInventory = type; }
    // Marks the badge with this icon, or the pet with this id, as the one in use.
    void Use(int16_t idIcon);

    void commandPointer(int index, int subIndex) override;
    Commands getMenuActionItem() override;
    void addButtonPlus() override;
    void resize(int max) override;

    void getMenuHotKey();
    // Offer to sell all white, or all white and green equipment.
    static void Sell_W(const Ref<mVector<MainItem>>& vec);
    static void Sell_W_G(const Ref<mVector<MainItem>>& vec);
    static void SellMore();

    // Opens numPotionTemp boxes, the first at once.
    static void showQuickOpenPotion();
    // Once per tick: opens the next box when its time has come.
    static void cShowQuickOpenPotion();
    // Stops opening boxes, and tells the player if any were left.
    static void stopQuickOpen();
    // Returns whether the bag has too little room for the gifts of a box, and then tells the player.
    static bool checkFullItem();

    // Makes the button at the corner of an item's description, which shows the item at the upgrade level of what the
    // hero wears in its place. The button stands off the screen when he wears nothing there, or an item of the same
    // level.
    static Ref<iCommand> makeButtonPlus(const Ref<MainTab>& page, const Ref<MainItem>& item, int action);
    // Switches the description between the level of what the hero wears and the item's own level, and returns how the
    // item then differs from what he wears.
    static Ref<mVector<infoShow>> turnButtonPlus(const Ref<iCommand>& button, const Ref<MainItem>& item);

    // Where the items lie: one of INVENTORY ... INVENTORY_PET.
    int typeInventory = 0;
    // The commands that items offer here.
    Ref<iCommand> cmdUsePotion, cmdSetHotKey, cmdUseItem, cmdRemoveItem, cmdSellItem, cmdSetChestItem,
        cmdSetChestPotion, cmdSellAll, cmdUpgradeItem, cmdAutoMaterial, cmdAllMaterial, cmdChucnang, cmdMenuMaterial,
        cmdMenuSellShop, cmdSellMarket, cmdAllDiamond, cmdSellPeso, cmdDonotUse, cmdUseFastPotion;

    inline static ofRun<Ref<iCommand>> cmdSellWhite, cmdSell_W_G, cmdSellMore;
    // What a shop pays: the base price and the highest price of equipment, and the price of a potion.
    inline static ofRun<int16_t> priceItemSell = 0, maxPriceItemSell = 0, pricePotionSell = 0;
    // How many boxes are still to be opened (0 stops the opening), how many the player has asked for, and their id.
    inline static ofHero<int> numPotionTemp = 0, numPotionInput = -1;
    inline static ofHero<int16_t> focusIDItem = -1;
    // How many pieces of an item are being sold or thrown away.
    inline static ofHero<int16_t> numSell = 1;
    // The equipment that the player is offered to sell all at once.
    inline static ofHero<Ref<mVector<MainItem>>> vecsell;
    // The upgrade level at which a description shows its item; 0 for the item's own level.
    inline static ofHero<int> LvUpgradeSS = 0;

private:
    bool performOnBag(int index, int subIndex);
    bool performOnAsked(int index, int subIndex);
    void performOnItem(int index, int subIndex);
    void confirmSale(int way);
    void askAutoMaterial();
    void setAutoMaterial(int choice);
    void compare();
    void beginQuickOpen();

    inline static ofHero<int64_t> timeNextOpen = 0;
};
