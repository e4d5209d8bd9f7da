#pragma once
#include "items/MainItem.h"

// A piece of equipment, or a chest that a bounty hunter has won.
class Item : public MainItem {
public:
    void create(int8_t typeItem, int16_t ID, int16_t idIcon, const std::string& name, int8_t isTrade);
    // Makes a chest. `timeUse` is the time until the player can open it, or -1 if that time has not begun to run;
    // `maxTimeUse` is the whole time. Both are given in minutes, but the field `timeUse` holds seconds.
    void create(int8_t typeItem, int16_t ID, int16_t idIcon, const std::string& name, int16_t timeUse,
                int16_t maxTimeUse, int16_t ruby);
    void setDataItem(int16_t Lv, int8_t charClass, int8_t colorName, int timeUse, int8_t typeEquip, int8_t LvUp,
                     int8_t numLoKham, const Array<int16_t>& mdakham, int16_t valueChetac, int8_t isHoanMy,
                     int8_t valueKichAn);
    // Writes the description. The first `sizeMainInfo` attributes are the item's own, the others those of its stones.
    void setInfoItem(const Array<Ref<MainInfoItem>>& mInfoItem, int sizeMainInfo);
    using MainItem::setInfoItem;
    void setInfoItemSell(const Array<Ref<MainInfoItem>>& mInfoItem);
    // Called when a text about a hidden power has arrived. Adds it to the descriptions of the items that wait for it.
    static void CheckAddDataKichAn();

    using MainItem::paint;
    void paint(mGraphics& g, int x, int y, int w) override { MainItem::paint(g, x, y, w); }
    Ref<MainImage> getImage() override;
    Ref<MainImage> getImageRuong();
    void paintRuong(mGraphics& g, int x, int y, int w);
    Commands getActionInven(int8_t type) override;
    Commands getActionShop(int8_t typeShop) override;
    Commands getActionChest() override;
    Commands getActionUpgrade() override;
    Commands getActionSplit() override;
    void setTimeMarket(int time) override;

    // What setInfoItem was given: it is called again when the text of the item's hidden power arrives.
    Array<Ref<MainInfoItem>> mInfoItemSave;
    int sizeMainInfoSave = 0;
    // The items that wait for the text of their hidden power.
    inline static ofHero<Made<mVector<Item>>> vecItemKichAnCheckInfo;
};
