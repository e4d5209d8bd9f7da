#pragma once
#include "items/MainTabShop.h"

// The page with what a trader offers. If he sells outfits, hair, heads or parts of ships, the page also shows a figure
// or a ship on which the selected thing is tried.
class TabShop : public MainTabShop {
public:
    void create(const std::string& name, const Ref<mVector<MainItem>>& vec, int8_t typeShop, int xTab);
    void initCmd();

    void commandPointer(int index, int subIndex) override;
    Commands getMenuActionItem() override;
    void paintItemCur(mGraphics& g, const Ref<MainItem>& item, int x, int y) override;
    void paintShowBoat(mGraphics& g, int x, int y) override;
    void updateInshop() override;
    Ref<iCommand> getCmdLeft() override;
    // Marks an item as bought: it is the player's own from now on.
    void updateBuyItem(int16_t id, int8_t type) override;
    // Marks anew which of the player's own things is worn.
    void updateTrangBi() override;

    // Shows hair or a head on the figure. `type` is WEAR_HAIR or WEAR_HEAD; -1 gives the figure the hero's own look.
    void addWearingHair(int type, int16_t value);
    void addWearingFashion(int type, const Array<int16_t>& mwearing);
    void getMenuDaKham();

    // False where things can only be looked at, not chosen.
    bool isSelect = true;
    // The quantities from which askQuantity lets the player choose.
    Array<int> mNumBuyRuby{1, 10};
    // The hair that is being tried on (-1 for the hero's own). One kind of hair changes between three colours:
    // demhairEff is the number of the next colour.
    int16_t hairEff = -1, demhairEff = 0;

    // These commands belong to the shop that was made last.
    inline static ofRun<Ref<iCommand>> cmdBuyItem, cmdBuyPotion, cmdShip, cmdChangeShip, cmdUse, cmdDonotUse,
        cmdBuyHair, cmdBuyIconClan, cmdOpenRebuildItem, cmdOpenMenuDaKham;
    inline static ofHero<Ref<MainObject>> objPaint;

private:
    bool sellsOutfits() const;
    bool hasFigure() const { return sellsOutfits() || typeNPCShop == SHOP_HAIR || typeNPCShop == SHOP_HEAD; }
    bool isExchange() const { return typeNPCShop == SHOP_GIFTS || typeNPCShop == SHOP_POINTS; }
    void tryOn(const Ref<MainItem>& item);
    void askToConfirmPurchase(int what);
    void askQuantity();
    void buy(int count);
};
