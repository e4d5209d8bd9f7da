#pragma once
#include <initializer_list>

#include "platform/handles.h"
#include "platform/myReader.h"

class CountDownTicket;
class DataInputStream;
class Effect_UpLv_Item;
class FrameImage;
class Item;
class MainImage;
class MainInfoItem;
class MainMaterial;
class Potion;
class iCommand;
class infoShow;
class mGraphics;
class mImage;
template <class V>
class MyHashTable;

// Anything that lies in a bag, a shop or a list of rewards. typeObject and ID together say what it is; the categories
// are those of MainObject.
class MainItem : public Object {
public:
    // The states of an offer on the market (typeMarket).
    static constexpr int8_t MARKET_NORMAL = 0, MARKET_SELLING = 1, MARKET_SELLED = 2, MARKET_SELL_END = 3,
                            MARKET_BUY_COMPLETE = 4;
    static constexpr int8_t SPEC_HEART = 1;
    using Commands = Ref<mVector<iCommand>>;

    void create();
    // Mind the order: the two forms that follow take the icon before the item's id.
    void create(int8_t type, int16_t idIcon, int16_t id, int num);
    void create(int8_t type, int16_t IdIcon, int16_t ID);
    // The forms with a name or a colour take the item's id before the icon.
    void create(int8_t typeItem, int16_t ID, int16_t idIcon, const std::string& name, int8_t isTrade);
    void create(int8_t typeItem, int16_t ID, int16_t idIcon, int16_t num, int8_t color, int8_t lvUp);

    virtual void setInfoItem(const Array<Ref<MainInfoItem>>& mInfoItem) {}
    virtual void addInfo(const std::string& str, int8_t color) { addInfo(str, color, -1); }
    virtual void addInfo(const std::string& str, int8_t color, int8_t colorMain);
    // All functions that paint take the middle of a cell as (x, y), and its side as w.
    virtual void paint(mGraphics& g, int x, int y, int w);
    virtual void paintNumPotion(mGraphics& g, int x, int y, int w, int16_t num);
    virtual void paintQuay(mGraphics& g, int x, int y, int w) {}
    virtual void paintNumPotionQuay(mGraphics& g, int x, int y, int w, int16_t num);  // shows a 1 as well
    virtual void paintPotion(mGraphics& g, int x, int y, int w) { paintNumPotion(g, x, y, w, numPotion); }
    virtual void paintHotkey(mGraphics& g, int x, int y, int w, int yLech) {
        paintAllItem(g, x, y, w, 0, 5, numPotion, true);
    }
    // Returns the item's picture; may be empty while that is on its way.
    virtual Ref<MainImage> getImage() { return getImageAll(); }
    virtual void Use_Item() {}
    // Return the commands that the item offers in the bag, a shop, the chest and the workshops; may be empty.
    virtual Commands getActionInven(int8_t type);
    virtual Commands getActionShop(int8_t typeShop);
    virtual Commands getActionChest() { return {}; }
    virtual Commands getActionUpgrade() { return {}; }
    virtual Commands getActionSplit() { return {}; }
    virtual bool getStar() { return false; }
    virtual void setTimeMarket(int time);
    Commands getActionTrade();

    void addInfo(int16_t id, int value, int8_t colorMain) { addInfo(id, value, colorMain, -1); }
    void addInfo(int16_t id, int value, int8_t colorMain, int8_t percent);
    void addInfoFrist(const std::string& str, int8_t color);
    void addInfoSell(int16_t id, int value);
    void setInfoPotion(const std::string& info);
    // Adds the description with this number. Returns false while its text is on its way.
    bool getInfoPotion(int16_t index);
    static std::string GetInfoPotion(int16_t index);
    void updateHInfo();

    // Writes a value in the unit `isPer`, which is one of MainInfoItem::ispercent.
    static std::string strGetPercent(int value, int8_t isPer);
    // Writes `value` in the unit of the attribute `id`, or without a unit if this device does not know the attribute.
    static std::string valueOfAttribute(int id, int value);
    static std::string getInfoEveryWhere(const Ref<MainInfoItem>& info);
    // Returns an attribute's name, and its value converted from the upgrade level valueLvCur to valueLvUp.
    static std::string getInfoAttriSS(int16_t id, int value, int valueLvUp, int valueLvCur);
    static int valueSameUpgrade(int value, int cur, int up);
    static std::string getTimeDelay(int value);
    static void LoadNameAttribute(const Ref<DataInputStream>& iss, bool isSave);
    static std::string getDataKichAn(const Ref<Item>& item);

    // Return how an item differs from the one that the hero wears in its place; empty when there is nothing to compare.
    // The second form compares the item as it would be at the upgrade level `Plus`.
    static Ref<mVector<infoShow>> getInfoSS(const Ref<MainItem>& itemSet);
    static Ref<mVector<infoShow>> getInfoSS(const Ref<MainItem>& itemSet, int Plus);

    static Ref<MainItem> getItemVec(int8_t type, int16_t id, const Ref<mVector<MainItem>>& vec);
    // Removes all items of a category.
    static void removeUpdateItemVec(int8_t type, const Ref<mVector<MainItem>>& vec);
    static Ref<mVector<MainItem>> SortVecItem(const Ref<mVector<MainItem>>& vec);
    // Sorts a list of one kind of item in the same way.
    template <class I>
    static Ref<mVector<I>> SortVecItem(const Ref<mVector<I>>& vec) {
        const auto all = make<mVector<MainItem>>();
        for (int i = 0; i < vec->size(); i++) all->addElement(vec->elementAt(i));
        SortVecItem(all);
        for (int i = 0; i < vec->size(); i++) vec->set(i, as<I>(all->elementAt(i)));
        return vec;
    }
    static void swapItem(const Ref<mVector<MainItem>>& actors, int dex1, int dex2);

    void CheckTimeSell();
    int16_t getIdMarket() const { return IDMarket; }

    void paint(mGraphics& g, int x, int y, int w, int lech);
    void paintEffSub(mGraphics& g, int x, int y, int w, int lech);
    void paintImgItem(mGraphics& g, const Ref<MainImage>& img, int x, int y);
    void paintEff_LvUp(mGraphics& g, int x, int y, int w, int lech);
    void paintColor(mGraphics& g, int x, int y, int w);
    Ref<MainImage> getImageAll();
    void paintAllItem(mGraphics& g, int x, int y, int w, int lech, int8_t color, int16_t numpaint, bool typePaintNum);
    void paintAllItem(mGraphics& g, int x, int y, int w, int lech, int8_t color) {
        paintAllItem(g, x, y, w, lech, color, numPotion, true);
    }
    void paintAllItem_Num1(mGraphics& g, int x, int y, int w, int lech, int8_t color, int16_t numPaint) {
        paintAllItem(g, x, y, w, lech, color, numPaint, true);
    }
    void setFraImageVip(const Ref<MainImage>& img);
    // Paints a picture, or a turning wheel until the picture has arrived. Returns whether the picture is there.
    static bool paintPicture(mGraphics& g, const Ref<MainImage>& entry, int x, int y);

    static bool contains(const Array<int16_t>& ids, int16_t id);

    int8_t typeObject = 0;
    int16_t ID = 0;
    int16_t idIcon = -1;
    std::string name;
    // The name and, if the item has been upgraded, " +" and its level.
    std::string namepaint;
    std::string info;
    // The caption of the command that uses the item.
    std::string nameUse;
    int8_t colorName = 0;
    int16_t numPotion = 1;
    int numInt = 1;  // how many pieces a prize of the wheel of shells has
    int16_t numPotionNeed = 0;
    int price = 0, priceVND = 0;  // priceVND is the price on the market
    int16_t priceRuby = 0;
    int16_t Lv_RQ = 0;  // the level that equipment asks for
    int8_t charClass = 0;
    int8_t typeEquip = 0;
    int8_t LvUpgrade = 0;
    // 0 if the item may be traded.
    int8_t isTrade = 0;
    int8_t typelock = 0;  // 1 if the item is shown with a lock
    int8_t typeMaterial = 0;
    int8_t Hp_Mp_Other = 0;  // what a potion does: one of Potion's POTION_ values
    int16_t timeDelayPotion = 0;
    int16_t indexHotKey = 0;  // the number of its cooldown (DelaySkill)
    int16_t value = 0;
    int16_t indexInfoPotion = 0;
    bool isQuickOpen = false;
    bool isIconClan = false;
    bool isShop = false;
    // The group by which lists are sorted: 0 potions, 1 materials, 2 quest items, 3 equipment.
    int8_t indexSort = 0;

    // The number of sockets, how many of them were punched, and the stones in them.
    int8_t numLoKham = 0, numHoleDaDuc = 0;
    Array<int16_t> mDaKham;
    int16_t valueCheTac = 0;
    int8_t isHoanMy = 0;
    int8_t valueKickAn = 0;  // the item's hidden power; below 0 for none
    int8_t typeSpec = 0;
    // The recorded set (Uniform) to which the item belongs; 2 for several, -1 for none.
    int8_t indexUniform = -1;
    int8_t perSuc = 0;  // percent that it adds to the chance of an outfit's upgrade
    int8_t LvRelicSkill = 0, phanTramRelicSkill = 0;
    Array<int16_t> mWearing;
    int8_t typeBoat = 0;
    int16_t idPart = 0;
    int timeUse = 0;
    int16_t maxTimeUse = 0;
    int8_t typeMarket = MARKET_NORMAL;
    int16_t IDMarket = 0;
    Ref<CountDownTicket> marketTime;

    Ref<mVector<infoShow>> vecInfo;
    // The size of the description in pixels, and by how much it must scroll to be read to its end.
    int wInfo = 140, hInfo = 40, hRunInfo = 0;
    bool isRemove = false;
    bool isPaint = true;
    int x = 0, y = 0;
    Ref<FrameImage> fraImgVip;  // the frames of an animated picture
    bool isloadfra = false;
    int lastTick = 0, framepaint = 0;

    inline static ofRun<Array<Ref<MainInfoItem>>> mNameAttributes;
    inline static ofRun<Made<MyHashTable<Potion>>> hashPotionTem, hashPotionClan;
    inline static ofRun<Made<MyHashTable<MainMaterial>>> hashMaterialTem;
    // A text in a table of descriptions. It is empty when the server has been asked for it but has not answered yet.
    struct Text : Object {
        void create(const std::string& str) { this->str = str; }
        std::string str;
    };
    inline static ofRun<Made<MyHashTable<Text>>> hashAttriKichAn;
    inline static ofRun<Ref<mImage>> imgColorItem;
    inline static ofRun<Made<Effect_UpLv_Item>> eff_UpLv, eff_UpLv_Clan, eff_UpLv_Sub;
    inline static ofRun<Array<int16_t>> ID_POTION_CAN_SELL, ID_MATERIAL_CAN_SELL;
    // How much an item's attributes have grown at each upgrade level, in percent.
    static constexpr int mValueUpgrade[17] = {0,   10,  20,  30,  45,  60,  75,  90, 110,
                                              130, 150, 150, 150, 150, 150, 150, 150};
};
