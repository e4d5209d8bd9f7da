#pragma once
#include "items/MainItem.h"
#include "ui/MainTab.h"

class ListNew;
class Scroll;
class TField;

// A page with a grid of items. Each item names the commands that it offers; the derived classes carry them out.
class MainTabShop : public MainTab {
public:
    // The places in which an item can lie. What can be done with it depends on its place.
    static constexpr int8_t INVENTORY = 0, INVENTORY_SHOP = 1, INVENTORY_CHEST = 2, INVENTORY_UPGRADE = 3,
                            INVENTORY_CLAN = 4, INVENTORY_MARKET = 5, INVENTORY_HUYHIEU = 6, INVENTORY_PET = 7;
    // The server's numbers for shops that behave in ways of their own.
    static constexpr int8_t SHOP_REBUILD = 6, SHOP_SHIP = 101, SHOP_BOAT = 102, SHOP_HAIR = 103, SHOP_FASHION = 105,
                            SHOP_SOCKETS = 111, SHOP_HEAD = 112, SHOP_FASHION_EVENT = 113, SHOP_FASHION_GIFT = 114,
                            SHOP_GIFTS = 116, SHOP_POINTS = 118;
    using Commands = MainItem::Commands;

    // `vec` is shared with the caller, not copied.
    void create(const std::string& name, const Ref<mVector<MainItem>>& vec, int maxSize, int xbegin);

    using MainTab::paint;
    void paint(mGraphics& g) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;
    void beginFocus() override;
    using MainTab::setPosInfo;
    void setPosInfo() override;
    void updateInfo() override;

    // Paints a mark on a cell whose lower right corner is (x, y).
    virtual void paintItemCur(mGraphics& g, const Ref<MainItem>& item, int x, int y) {}
    // Paints a preview at the lower left of the window.
    virtual void paintShowBoat(mGraphics& g, int x, int y) {}
    virtual void updateInshop() {}  // moves this preview on, once per tick
    // Sets itemCur to the item in the selected cell, and returns the commands that this item offers; may be empty.
    virtual Commands getMenuActionItem() { return {}; }
    // One or two commands become buttons, more go behind cmdMenu.
    virtual void setPosCmd(const Commands& vec);
    // Returns a command that is added to those of every item; may be empty.
    virtual Ref<iCommand> getCmdLeft() { return {}; }
    virtual void addButtonPlus() {}  // see TabInventory::makeButtonPlus
    // Moves the selection back into the list if it lies outside, scrolls to the selected item and shows its commands.
    virtual void getItemCurNew();
    virtual void updateItemShip();  // selects the cargo itemShipCur

    Ref<mVector<MainItem>> vecShop;
    // How the selected item differs from what the hero wears in its place.
    Ref<mVector<infoShow>> vecInfoSS;
    Ref<mVector<iCommand>> vecCmd;
    Ref<MainItem> itemCur;
    int8_t typeNPCShop = 0;
    Ref<iCommand> cmdMenu, cmdPlusItem;
    // The field in which an amount was typed last. The dialog around the field holds this page, so a Ref to the dialog
    // would keep both alive for ever.
    Ref<TField> input;
    Ref<ListNew> list;
    Ref<Scroll> scrShop;
    // Ticks until the shop accepts another quick purchase.
    int tickbuy = 0;

    // The cargo that the server named last.
    inline static ofHero<Ref<MainItem>> itemShipCur;
    inline static ofHero<bool> isUpdateItemShip = false;
    // The grid that was made last.
    inline static ofHero<Weak<MainTabShop>> instance;
    // Columns and rows that fit this screen.
    inline static ofRun<int> maxNumItemW = 5;
    inline static ofRun<int> maxNumItemH = 6;
    // True when a new item has come: the items are sorted when the player looks at them.
    inline static ofHero<bool> isSortInven = false;

protected:
    static constexpr int doMenu = 10;
    Ref<iCommand> command(const std::string& caption, int action, int subIndex = -1);
    static void showMenu(const Commands& entries, const std::string& title);
    void placeScroller();

    // Asks for an amount of itemAsked.
    void askAmount(const Ref<iCommand>& confirm);
    void askAmount(const Ref<iCommand>& confirm, const std::string& prompt, const std::string& title);
    // Returns the amount that was typed; 1 if no valid amount was typed.
    int typedAmount() const;

    // Moves the selected item between bag and chest; `way` is an action of GlobalService::Chest. A single piece goes at
    // once; of a stack, the player chooses between all and an amount.
    void askHowMany(int8_t way, const std::string& question, int doAll, int doAmount);
    void askAmountToMove(int8_t way, const Ref<iCommand>& confirm);
    // Moves this many of itemAsked, but at most as many as still lie here.
    void moveAsked(int8_t way, int amount);

    // The item that the open dialog is about. itemCur may become another item meanwhile, when the server changes the
    // list.
    Ref<MainItem> itemAsked;

    // The width of the rolled edge of the window's paper, in pixels.
    static constexpr int wRoll = 9;

private:
    // Returns the distance of the grid's right edge from the window's left edge.
    static int rightOfGrid();
    // Returns the number of columns. The shipyard has fewer, as it shows the ship at the left of its grid.
    int columns() const;
    int rows() const { return (maxSize - 1) / columns() + 1; }
    int scrollLimit() const { return miniItem + wItem * rows() - hCur; }
    bool hasFocus() const;
    void tapCell(int cell);
    void paintCell(mGraphics& g, int i);
    void paintLines(mGraphics& g);
};
