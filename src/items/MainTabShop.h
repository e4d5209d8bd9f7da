#pragma once
#include "items/MainItem.h"
#include "ui/MainTab.h"

class ListNew;
class Scroll;
class TField;

// A page with a grid of items. Each item names the commands that it offers; the derived classes carry them out.
class MainTabShop : public MainTab {
public:
    // Values of TabInventory::typeInventory, which says what the page shows. INVENTORY is the bag alone. With SHOP,
    // CHEST or MARKET it is the bag beside such a page. CLAN is the clan's store, HUYHIEU the badges, PET the pets.
    // UPGRADE is not used.
    static constexpr int8_t INVENTORY = 0, INVENTORY_SHOP = 1, INVENTORY_CHEST = 2, INVENTORY_UPGRADE = 3,
                            INVENTORY_CLAN = 4, INVENTORY_MARKET = 5, INVENTORY_HUYHIEU = 6, INVENTORY_PET = 7;
    // Values of typeNPCShop, as the server numbers its shops. The shops that are not named here all work alike.
    static constexpr int8_t SHOP_MATERIALS = 6, SHOP_CARGO = 101, SHOP_BOAT = 102, SHOP_HAIR = 103, SHOP_FASHION = 105,
                            SHOP_STONES = 111, SHOP_HEAD = 112, SHOP_FASHION_EVENT = 113, SHOP_FASHION_GIFT = 114,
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

    // Marks the item if it is the cargo that the hero is to carry. (x, y) is the lower right corner of its cell.
    virtual void paintItemCur(mGraphics& g, const Ref<MainItem>& item, int x, int y) {}
    // Paints the hero or his ship with what is selected, at the lower left of the window.
    virtual void paintShowBoat(mGraphics& g, int x, int y) {}
    virtual void updateInshop() {}  // animates that picture, once per tick
    // Sets itemCur to the item in the selected cell, and returns the commands that this item offers; may be empty.
    virtual Commands getMenuActionItem() { return {}; }
    // Shows the commands: one or two as buttons, more than two in a menu, which the button cmdMenu opens.
    virtual void setPosCmd(const Commands& vec);
    // Returns a command that every item of this page offers, after its own ones; may be empty.
    virtual Ref<iCommand> getCmdLeft() { return {}; }
    virtual void addButtonPlus() {}  // makes cmdPlusItem for the selected item
    // Scrolls to the selected item and shows its commands. If the list has become shorter than that, selects its last
    // item.
    virtual void getItemCurNew();
    virtual void updateItemShip();  // selects the cargo that the hero is to carry

    Ref<mVector<MainItem>> vecShop;
    // How the selected item differs from what the hero wears in its place.
    Ref<mVector<infoShow>> vecInfoSS;
    Ref<mVector<iCommand>> vecCmd;
    Ref<MainItem> itemCur;
    int8_t typeNPCShop = 0;
    // cmdPlusItem compares the selected item with the worn one as if both had the same upgrade level.
    Ref<iCommand> cmdMenu, cmdPlusItem;
    // The field in which an amount was typed last. Keep no Ref to its dialog here, as the dialog holds this page.
    Ref<TField> input;
    Ref<ListNew> list;
    Ref<Scroll> scrShop;
    // Ticks until the shop's buttons "x1" and "x10" work again after a press.
    int tickbuy = 0;

    // The cargo that the hero is to carry. The server chooses it.
    inline static ofHero<Ref<MainItem>> itemShipCur;
    inline static ofHero<bool> isUpdateItemShip = false;
    // The grid that was made last.
    inline static ofHero<Weak<MainTabShop>> instance;
    // Columns and rows that fit this screen.
    inline static ofRun<int> maxNumItemW = 5;
    inline static ofRun<int> maxNumItemH = 6;
    // Whether a new item has come. The grid at which the player looks next then sorts its items.
    inline static ofHero<bool> isSortInven = false;

protected:
    static constexpr int CMD_MENU = 10;  // what cmdMenu does
    Ref<iCommand> command(const std::string& caption, int action, int subIndex = -1);
    static void showMenu(const Commands& entries, const std::string& title);
    void placeScroller();

    // These ask the player to type an amount, and perform `confirm` when he has done so. The first one asks how many
    // pieces of itemInQuestion he means.
    void askAmount(const Ref<iCommand>& confirm);
    void askAmount(const Ref<iCommand>& confirm, const std::string& prompt, const std::string& title);
    // Returns the amount that was typed; `otherwise` if no valid amount was typed.
    int typedAmount(int otherwise = 1) const;

    // Moves the selected item from the bag into the chest or back; `way` is the action of GlobalService::Chest. A
    // single piece goes at once. For more pieces a dialog opens: `all` is the command of its button for all pieces,
    // `amount` that of its button for some of them.
    void moveOrAsk(int8_t way, const std::string& question, int all, int amount);
    // Called for `amount`. Asks how many pieces to move. If only one is left by now, moves that one without asking.
    void askAmountToMove(int8_t way, const Ref<iCommand>& confirm);
    // Moves so many pieces of itemInQuestion, or all if there are fewer by now.
    void moveItemInQuestion(int8_t way, int amount);

    // The item that the open dialog is about. Meanwhile itemCur may become another item, as the server changes the
    // list.
    Ref<MainItem> itemInQuestion;

    // The width of the window's left border, in pixels.
    static constexpr int wLeftBorder = 9;

private:
    // Returns the distance of the grid's right edge from the window's left edge.
    static int rightOfGrid();
    // Returns the number of columns. The shipyard may have fewer, as it shows the ship at the left of its grid.
    int columns() const;
    int rows() const { return (maxSize - 1) / columns() + 1; }
    int scrollLimit() const { return miniItem + wItem * rows() - hCur; }
    void tapCell(int cell);
    void paintCell(mGraphics& g, int i);
    void paintLines(mGraphics& g);
};
