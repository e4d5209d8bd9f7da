#pragma once
#include "items/MainItem.h"

// Any stackable thing except materials and quest items; also a clan's flag or badge in a shop. Some objects are
// templates: they hold what all potions of one kind have in common.
class Potion : public MainItem {
public:
    // The first of these numbers say what a potion does (Hp_Mp_Other). The others are the colours of a bar, for
    // Interface_Game::PaintHPMP. POTION_HP and POTION_MP serve as both.
    static constexpr int8_t POTION_OTHER = 0, POTION_HP = 1, POTION_MP = 2, POTION_RUONG = 3, POTION_RUONG_THAN_BI = 4,
                            POTION_DA_KHAM = 12, POTION_CATCH = 40, POTION_THA_DEN = 84, POTION_DOT_PHAO = 100,
                            /* colours: */ POTION_HP_MAXLV_PVP_NEW = 96, POTION_MP_PVP_NEW = 97, POTION_HP_PVP_NEW = 98,
                            POTION_EFF_HP = 99, POTION_EFF_HP_2 = 100, POTION_EFF_HP_MAX = 101, POTION_HP_FOCUS = 102,
                            POTION_ATT_CLAN = 103, POTION_HP_FOCUS_LOW = 104, POTION_THONG_THAO = 105,
                            POTION_HP_FOCUS_MAX_LEVEL = 106;

    // Makes a clan's flag or badge for a shop.
    void create(int16_t Id, int16_t idImage, const std::string& name, const std::string& info, int16_t priceRuby);
    // Makes a placeholder for a template that has not arrived yet.
    void create(int16_t Id);
    void create(int8_t cat, int16_t Id, int16_t num, bool isShop);
    void create(int8_t typeItem, int16_t ID, int16_t idIcon, const std::string& name, int8_t isTrade) {
        MainItem::create(typeItem, ID, idIcon, name, isTrade);
    }
    void setdata(int price, int16_t priceRuby, int16_t value, int16_t timeActive, int16_t timedelay, int8_t hp_mp,
                 const std::string& nameUse);
    static Ref<Potion> Update_Potion_Tem(int8_t typeItem, int16_t ID, int16_t idIcon, const std::string& name,
                                         const std::string& info, int8_t isTrade, int price, int16_t priceRuby,
                                         int8_t Hp_Mp_Other, int16_t timeDelay, int16_t value, int16_t timeactive,
                                         const std::string& nameUse);

    // Reads the table of CAT_POTION or CAT_POTION_CLAN. If `iss` is empty, asks the server for the table.
    static void UpdateDataPotion(const Ref<DataInputStream>& iss, bool isSave, int8_t typePotion);
    // Reads a single template.
    static void LoadDataPotionTemplate(const Ref<DataInputStream>& iss, int8_t typePotion);
    // Returns the template with that id, or a placeholder until the server has sent it; never empty.
    static Ref<Potion> getTemplatePotion(int16_t IdP);
    static void CheckAddDataTemplate();  // completes the items that have waited for their template
    // Completes the items that have waited for the description with the number `index`.
    static void checkVecNonInfo(int16_t index, const std::string& infonew);
    bool canSell();  // at the market

    // Return the small or the big picture of a clan's flag or badge; an empty handle for -1. `img` in it is empty until
    // the picture has arrived.
    static Ref<MainImage> getIconClan(int16_t Id);
    static Ref<MainImage> getIconClanBig(int16_t Id);

    using MainItem::paint;
    void paint(mGraphics& g, int x, int y, int w) override;
    void paintQuay(mGraphics& g, int x, int y, int w) override;
    void paintHotkey(mGraphics& g, int x, int y, int w, int yLech) override;
    Ref<MainImage> getImage() override;
    void Use_Item() override;
    // Add the price as the first line of an item's description. The second form returns whether there is a price.
    static void addPrice(MainItem& item, int amount, const std::string& currency);
    static bool addPrice(MainItem& item);
    Commands getActionInven(int8_t type) override;
    Commands getActionShop(int8_t typeShop) override;
    Commands getActionChest() override;
    Commands getActionSplit() override;

    int16_t timeActive = 0;
    bool isUpdateTem = false;  // whether this is a template whose data has arrived

    inline static ofRun<Made<MyHashTable<Text>>> hashInfoPotion;  // the descriptions by their number
    // The items that wait for their template, and those that wait for their description.
    inline static ofRun<Made<mVector<MainItem>>> vecPotionDonotData, vecPotionDonotInfo;
    static constexpr int mostWaiting = 2000;  // in each of these lists
    static constexpr int mostKinds = 10'000;  // in each table of templates, and in that of descriptions

private:
    void paintWithCount(mGraphics& g, int x, int y, int w, bool isAlwaysCounted);
};
