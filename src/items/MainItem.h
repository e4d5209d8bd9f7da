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

// Anything that lies in a bag, a shop or a list of rewards. A skill and the icon of a buff are items too. typeObject
// (one of MainObject's CAT_ values) and ID together say which item it is.
class MainItem : public Object {
public:
    // The states of an offer on the market (typeMarket).
    static constexpr int8_t MARKET_NORMAL = 0, MARKET_SELLING = 1, MARKET_SELLED = 2, MARKET_SELL_END = 3,
                            MARKET_BUY_COMPLETE = 4;
    static constexpr int8_t SPEC_HEART = 1;  // the value of typeSpec for a heart, a special piece of equipment
    using Commands = Ref<mVector<iCommand>>;

    void create();
    // These two take the icon before the item's id.
    void create(int8_t type, int16_t idIcon, int16_t id, int num);
    void create(int8_t type, int16_t IdIcon, int16_t ID);
    // These two take the item's id before the icon.
    void create(int8_t typeItem, int16_t ID, int16_t idIcon, const std::string& name, int8_t isTrade);
    void create(int8_t typeItem, int16_t ID, int16_t idIcon, int16_t num, int8_t color, int8_t lvUp);

    virtual void setInfoItem(const Array<Ref<MainInfoItem>>& mInfoItem) {}
    // Add a line of text in the colour `color` to the item's description. `colorMain` is no colour here. It marks a
    // line with a special meaning (infoShow's HARDCODE_ values); other lines have -1.
    virtual void addInfo(const std::string& str, int8_t color) { addInfo(str, color, -1); }
    virtual void addInfo(const std::string& str, int8_t color, int8_t colorMain);
    // For all functions that paint, (x, y) is the middle of the item's cell, and w is the cell's side. The lights
    // around an upgraded item are moved left and up by `lech` pixels.
    virtual void paint(mGraphics& g, int x, int y, int w);
    virtual void paintNumPotion(mGraphics& g, int x, int y, int w, int16_t num);  // writes a count above 1
    virtual void paintQuay(mGraphics& g, int x, int y, int w) {}
    virtual void paintNumPotionQuay(mGraphics& g, int x, int y, int w, int16_t num);  // writes any count
    virtual void paintPotion(mGraphics& g, int x, int y, int w) { paintNumPotion(g, x, y, w, numPotion); }
    virtual void paintHotkey(mGraphics& g, int x, int y, int w, int yLech);
    // Returns the item's entry in a picture cache; may be empty. The entry's `img` is empty until the picture has come.
    virtual Ref<MainImage> getImage() { return getImageAll(); }
    virtual void Use_Item() {}
    // Return the commands that the item offers in the bag, a shop, the chest, a ScreenUpgrade and a SplitScreen; may be
    // empty.
    virtual Commands getActionInven(int8_t type);
    virtual Commands getActionShop(int8_t typeShop);
    virtual Commands getActionChest() { return {}; }
    virtual Commands getActionUpgrade() { return {}; }
    virtual Commands getActionSplit() { return {}; }
    virtual bool getStar() { return false; }  // returns whether the item raises an upgrade's chance
    virtual void setTimeMarket(int time);
    Commands getActionTrade();

    // Add a line with an attribute to the description. MainInfoItem explains `colorMain` and the units (`percent`); -1
    // stands for the attribute's own colour or unit.
    void addInfo(int16_t id, int value, int8_t colorMain) { addInfo(id, value, colorMain, -1); }
    void addInfo(int16_t id, int value, int8_t colorMain, int8_t percent);
    void addInfoFrist(const std::string& str, int8_t color);  // adds a text as the first line
    void addInfoSell(int16_t id, int value);                  // adds an attribute of an item in a shop
    void setInfoPotion(const std::string& info);              // adds a text of several lines, and the count
    // Adds the text with this number from the server's table. If this device does not know the text yet, the server is
    // asked for it, and this returns false.
    bool getInfoPotion(int16_t index);
    static std::string GetInfoPotion(int16_t index);  // returns that text; empty if the server has been asked for it
    void updateHInfo();                               // works out hInfo and hRunInfo

    // Writes a value in a unit, such as tenths of a percent. `isPer` is a value of MainInfoItem::ispercent.
    static std::string strGetPercent(int value, int8_t isPer);
    // Writes `value` in the unit of the attribute `id`, or without a unit if this device does not know the attribute.
    static std::string valueWithUnit(int id, int value);
    static std::string getInfoEveryWhere(const Ref<MainInfoItem>& info);
    // Converts `value` from the upgrade level valueLvCur to the level valueLvUp. Returns the attribute's name, followed
    // by the converted value.
    static std::string getInfoAttriSS(int16_t id, int value, int valueLvUp, int valueLvCur);
    static int valueSameUpgrade(int value, int cur, int up);
    static std::string getTimeDelay(int value);  // writes milliseconds as seconds
    static void LoadNameAttribute(const Ref<DataInputStream>& iss, bool isSave);
    // Returns the text about an item's hidden power; empty until the server has sent it.
    static std::string getDataKichAn(const Ref<Item>& item);

    // Return how an item's attributes differ from those of what the hero wears in the same slot; empty if he wears
    // nothing there. The second function compares the item as it would be at the upgrade level `Plus`.
    static Ref<mVector<infoShow>> getInfoSS(const Ref<MainItem>& itemSet);
    static Ref<mVector<infoShow>> getInfoSS(const Ref<MainItem>& itemSet, int Plus);

    static Ref<MainItem> getItemVec(int8_t type, int16_t id, const Ref<mVector<MainItem>>& vec);
    // Removes all items of a category, which is a value of typeObject.
    static void removeUpdateItemVec(int8_t type, const Ref<mVector<MainItem>>& vec);
    // Sorts a list by indexSort, and returns it.
    static Ref<mVector<MainItem>> SortVecItem(const Ref<mVector<MainItem>>& vec);
    // Does the same for a list of a derived class.
    template <class I>
    static Ref<mVector<I>> SortVecItem(const Ref<mVector<I>>& vec) {
        const auto all = make<mVector<MainItem>>();
        for (int i = 0; i < vec->size(); i++) all->addElement(vec->elementAt(i));
        SortVecItem(all);
        for (int i = 0; i < vec->size(); i++) vec->set(i, as<I>(all->elementAt(i)));
        return vec;
    }
    static void swapItem(const Ref<mVector<MainItem>>& actors, int dex1, int dex2);

    void CheckTimeSell();  // ends an offer on the market when its time is over
    int16_t getIdMarket() const { return IDMarket; }

    void paint(mGraphics& g, int x, int y, int w, int lech);
    void paintEffSub(mGraphics& g, int x, int y, int w, int lech);  // paints only the picture and the lights
    void paintImgItem(mGraphics& g, const Ref<MainImage>& img, int x, int y);
    void paintEff_LvUp(mGraphics& g, int x, int y, int w, int lech);
    void paintColor(mGraphics& g, int x, int y, int w);  // paints the cell in the item's colour
    Ref<MainImage> getImageAll();
    // Paints the item. Equipment also shows its level, in the colour `color`. Other items show the count `numpaint` if
    // `typePaintNum` is true.
    void paintAllItem(mGraphics& g, int x, int y, int w, int lech, int8_t color, int16_t numpaint, bool typePaintNum);
    void paintAllItem(mGraphics& g, int x, int y, int w, int lech, int8_t color) {
        paintAllItem(g, x, y, w, lech, color, numPotion, true);
    }
    void paintAllItem_Num1(mGraphics& g, int x, int y, int w, int lech, int8_t color, int16_t numPaint) {
        paintAllItem(g, x, y, w, lech, color, numPaint, true);
    }
    void setFraImageVip(const Ref<MainImage>& img);  // cuts an animated picture into frames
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
    // The caption of the command that uses the item; "null" if the item cannot be used.
    std::string nameUse;
    int8_t colorName = 0;
    int16_t numPotion = 1;        // how many pieces of the item there are
    int numInt = 1;               // the same for a prize of the wheel of shells
    int16_t numPotionNeed = 0;    // how many pieces a workshop asks for; 0 if it does not matter
    int price = 0, priceVND = 0;  // priceVND is the price on the market
    int16_t priceRuby = 0;
    int16_t Lv_RQ = 0;  // the level that a hero needs to wear it; for a skill, the skill's own level
    int8_t charClass = 0;
    int8_t typeEquip = 0;
    int8_t LvUpgrade = 0;
    int8_t isTrade = 0;   // 0 if the item may be traded
    int8_t typelock = 0;  // 1 if the item is shown with a lock
    int8_t typeMaterial = 0;
    int8_t Hp_Mp_Other = 0;  // what a potion does: one of Potion's POTION_ values
    int16_t timeDelayPotion = 0;
    int16_t indexHotKey = 0;  // DelaySkill::getDelay(indexHotKey) is its cooldown, or a buff's remaining time
    int16_t value = 0;
    int16_t indexInfoPotion = 0;  // the number of its description, see getInfoPotion
    bool isQuickOpen = false;     // the player can use many pieces with one command
    bool isIconClan = false;      // the item is a clan's flag
    bool isShop = false;
    // Lists are sorted by this number. In the bag, 0: potions, 1: materials, 2: quest items, 3: equipment.
    int8_t indexSort = 0;

    int8_t numLoKham = 0;     // the number of sockets
    int8_t numHoleDaDuc = 0;  // how many of them a player has added
    Array<int16_t> mDaKham;   // the stones in the sockets
    int16_t valueCheTac = 0;
    int8_t isHoanMy = 0;
    int8_t valueKickAn = 0;  // the hidden power of a piece of equipment; below 0 for none
    int8_t typeSpec = 0;
    // The player can record two sets of equipment (Uniform). This is 0 or 1 if the item belongs to one of them, 2 if it
    // belongs to both, and -1 otherwise.
    int8_t indexUniform = -1;
    int8_t perSuc = 0;  // by how many percent it raises the chance of an outfit's upgrade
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
    int wInfo = 140, hInfo = 40;  // the size of the description in pixels
    int hRunInfo = 0;             // by how many pixels the description must scroll to be read to its end
    bool isRemove = false;
    bool isPaint = true;
    int x = 0, y = 0;
    Ref<FrameImage> fraImgVip;  // the frames of an animated picture
    bool isloadfra = false;
    int lastTick = 0, framepaint = 0;

    inline static ofRun<Array<Ref<MainInfoItem>>> mNameAttributes;
    // The templates of potions, of the potions that clans use, and of materials, by their ids.
    inline static ofRun<Made<MyHashTable<Potion>>> hashPotionTem, hashPotionClan;
    inline static ofRun<Made<MyHashTable<MainMaterial>>> hashMaterialTem;
    // A text in a table of descriptions; empty until the server has sent it.
    struct Text : Object {
        void create(const std::string& str) { this->str = str; }
        std::string str;
    };
    inline static ofRun<Made<MyHashTable<Text>>> hashAttriKichAn;
    inline static ofRun<Ref<mImage>> imgColorItem;
    inline static ofRun<Made<Effect_UpLv_Item>> eff_UpLv, eff_UpLv_Clan, eff_UpLv_Sub;
    inline static ofRun<Array<int16_t>> ID_POTION_CAN_SELL, ID_MATERIAL_CAN_SELL;
    // By how many percent the attributes of an item are higher than at level 0, for each upgrade level.
    static constexpr int mValueUpgrade[17] = {0,   10,  20,  30,  45,  60,  75,  90, 110,
                                              130, 150, 150, 150, 150, 150, 150, 150};
};
