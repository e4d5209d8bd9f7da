#pragma once
#include "items/MainTabShop.h"

// A page with the bag, the clan's store, the badges or the pets. The bag may stand beside a shop, the chest or the
// market.
class TabInventory : public MainTabShop {
public:
    // `typeInventory` is one of INVENTORY ... INVENTORY_PET.
    void create(const std::string& name, const Ref<mVector<MainItem>>& vec, int typeInventory, int xWindow);
    // Makes the page's commands. Must be called once after `create`.
    void initCmd();
    void setTypeInven(int type) { typeInventory = type; }
    // Marks the badge with this icon, or the pet with this id, as the one in use.
    void Use(int16_t idIcon);

    void commandPointer(int index, int subIndex) override;
    Commands getMenuActionItem() override;
    void addButtonPlus() override;
    void resize(int max) override;

    // Opens a menu in which the player chooses a hot key for the selected potion.
    void getMenuHotKey();
    // Asks the player whether to sell the white equipment in `vec`.
    static void Sell_W(const Ref<mVector<MainItem>>& vec);
    // Asks the player whether to sell the white and the green equipment in `vec`.
    static void Sell_W_G(const Ref<mVector<MainItem>>& vec);
    // Called when the player has agreed. Sells that equipment.
    static void SellMore();

    // The player can have many boxes opened one after the other. This opens the first of them.
    static void showQuickOpenPotion();
    // Called once per tick. Opens the next box when its time has come.
    static void cShowQuickOpenPotion();
    // Stops opening boxes. If any were left, tells the player.
    static void stopQuickOpen();
    // Returns true if the bag has too little room for the gifts of a box. Then it also tells the player.
    static bool checkFullItem();

    // The description of a piece of equipment can show it at the upgrade level of the piece that the hero wears. Then
    // the two can be compared as if they were upgraded alike. This makes the button for that, which sends `action` to
    // the page. The button lies off the screen when the levels are the same, or when the hero wears no such piece.
    static Ref<iCommand> makeButtonPlus(const Ref<MainTab>& page, const Ref<MainItem>& item, int action);
    // Called by the page when that button is pressed. Switches between the item's own level and the other one. Returns
    // how the item then differs from the piece that the hero wears.
    static Ref<mVector<infoShow>> switchLevelAndCompare(const Ref<iCommand>& button, const Ref<MainItem>& item);

    // What the page shows: one of INVENTORY ... INVENTORY_PET.
    int typeInventory = 0;
    // The commands that items offer here.
    Ref<iCommand> cmdUsePotion, cmdSetHotKey, cmdUseItem, cmdRemoveItem, cmdSellItem, cmdSetChestItem,
        cmdSetChestPotion, cmdSellAll, cmdUpgradeItem, cmdAutoMaterial, cmdAllMaterial, cmdChucnang, cmdMenuMaterial,
        cmdMenuSellShop, cmdSellMarket, cmdAllDiamond, cmdSellPeso, cmdDonotUse, cmdUseFastPotion;

    inline static ofRun<Ref<iCommand>> cmdSellWhite, cmdSell_W_G, cmdSellMore;
    // What a shop pays.
    inline static ofRun<int16_t> priceItemSell = 0;     // for equipment; its level and colour raise this price
    inline static ofRun<int16_t> maxPriceItemSell = 0;  // the most for one piece of equipment
    inline static ofRun<int16_t> pricePotionSell = 0;   // for one potion
    // The boxes that are opened one after the other.
    inline static ofHero<int> numPotionTemp = 0;     // how many are still to be opened; 0 stops the opening
    inline static ofHero<int> numPotionInput = -1;   // how many the player has asked for
    inline static ofHero<int16_t> focusIDItem = -1;  // the id that they share
    // How many pieces of an item are being sold or thrown away.
    inline static ofHero<int16_t> numSell = 1;
    // The equipment that Sell_W or Sell_W_G has asked about.
    inline static ofHero<Ref<mVector<MainItem>>> vecsell;
    // The upgrade level at which a description shows its item; 0 for the item's own level.
    inline static ofHero<int> LvUpgradeSS = 0;

private:
    bool performOnBag(int index, int subIndex);
    bool performAnswerAboutItem(int index, int subIndex);
    void performOnItem(int index, int subIndex);
    void askToConfirmSale(int way);  // `way`: whether to sell the item or to throw it away
    void offerPeso();                // sells so many million peso on the market as the player has typed
    // Ask which materials shall go into the chest by themselves, and carry out the player's choice.
    void askAutoMaterial();
    void setAutoMaterial(int choice);
    void compare();  // called at a press of the button of makeButtonPlus
    void beginQuickOpen();

    inline static ofHero<int64_t> timeNextOpen = 0;  // when the next box may be opened
};
