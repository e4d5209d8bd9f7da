#pragma once
#include "items/MainItem.h"

// A material for the workshops.
class MainMaterial : public MainItem {
public:
    static constexpr int8_t MATERIAL_UPGRADE = 0, MATERIAL_SPLIT = 1, MATERIAL_LUCKY = 2, MATERIAL_PROTECT = 3,
                            MATERIAL_LUCKY_VIP = 4, MATERIAL_PROTECT_VER_2 = 7;

    // Makes the template of a kind of material.
    void create(int8_t Id, const std::string& name, int8_t type, int8_t idicon, int price, int16_t priceRuby,
                int8_t isTrade);
    // Makes a stack of `num` pieces of a material.
    void create(int8_t typeObj, int8_t Id, const std::string& name, int8_t type, int8_t idicon, int16_t num, int price,
                int16_t priceRuby, int8_t isTrade);
    void getInfo();
    bool canSell();

    using MainItem::paint;
    void paint(mGraphics& g, int x, int y, int w) override;
    Ref<MainImage> getImage() override;
    Commands getActionInven(int8_t type) override;
    Commands getActionShop(int8_t typeShop) override;
    Commands getActionChest() override;
    Commands getActionUpgrade() override;
    bool getStar() override { return typeMaterial == MATERIAL_LUCKY || typeMaterial == MATERIAL_LUCKY_VIP; }
};
