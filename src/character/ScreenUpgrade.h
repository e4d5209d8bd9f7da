#pragma once
#include <cstdint>
#include <string>

#include "ui/MainScreen.h"

class InputDialog;
class ListNew;
class MainDataUpgrade;
class MainEffect;
class MainItem;

// A workshop: the bag on the left, slots on the right. It asks the server for everything, even to put an item into a
// slot, and shows the server's verdict by an animation. This class upgrades equipment and joins many things into one;
// the other workshops and the trade derive from it.
class ScreenUpgrade : public MainScreen {
public:
    // The kinds of workshop, as the server numbers them. RE_SIEU_NANGCAPITEM stands for two workshops: the super
    // upgrade and, in SplitScreen, one that punches sockets.
    static constexpr int8_t RE_SPLIT = 0, RE_KHAM = 1, RE_DUT = 2, RE_LAY = 3, RE_NANGCAPDA = 4, RE_NANGCAPITEM = 5,
                            RE_TRADE = 6, RE_CHUYEN_HOA = 7, RE_RELIC_CHEST = 8, RE_RELIC_SKILL = 9, RE_HOAN_MY = 10,
                            RE_KICH_AN = 11, RE_CONG_CHE_TAC = 12, RE_DA_SIEU_CAP = 13, RE_DO_9X = 14,
                            RE_SIEU_NANGCAPITEM = 15, RE_CUONG_HOA_DIAL = 18, RE_DUC_LO_DIAL = 19,
                            RE_GHEP_NHIEU_NGLIEU_THANH_1 = 20, RE_HANH_TRINH = 21, RE_CUONG_HOA_SKIN = 22;
    // Which items of the bag a workshop takes; the others are darkened.
    static constexpr int8_t SHOWITEM_ONLY_DA_KHAM = 1, SHOWITEM_ONLY_DA_KHAM_ITEM = 2, SHOWITEM_ONLY_ITEM = 3,
                            SHOWITEM_ONLY_ITEM_AND_BUA = 4, SHOWITEM_ONLY_ITEM_AND_HAMMER_DIAL = 5;
    // Potions that help to punch sockets.
    static constexpr int16_t CHARM_VIP = 323, CHARM = 339, DIAL_HAMMER = 457;
    // Luck raises the chance to succeed. Insurance and a shield lower the risk that a failure costs a level.
    static constexpr int SLOT_MAIN = 0, SLOT_LUCKY = 1, SLOT_INSURANCE = 2, SLOT_SHIELD = 3;
    // Values of Step while the verdict of an upgrade is played (setStep of this class).
    static constexpr int STEP_REST = 0, STEP_SUCCESS = 1, STEP_FAILURE = 2, STEP_SHOW_RESULT = 3;
    // In workshops with two slots the last two values are swapped.
    static constexpr int STEP_SHOW_RESULT_TWO_SLOTS = 2, STEP_FAILURE_TWO_SLOTS = 3;
    static constexpr int CMD_CLOSE = -1;

    using Commands = Ref<mVector<iCommand>>;
    using Items = Ref<mVector<MainItem>>;
    using Slots = Array<Ref<MainItem>>;
    struct Spot {
        int x = 0, y = 0;
    };

    // Makes only the common parts, for derived screens that place everything themselves.
    void create();
    // Makes the whole workshop: with a ring of slots if `size` is below 0, otherwise with that many slots for
    // ingredients and one for their product.
    void create(int8_t typeRebuild, int size);

    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    bool keyBack() override;
    void stopRoutines() override;
    void paintSuper(mGraphics& g) { MainScreen::paint(g); }
    void updatekeySuper() { AvMain::updatekey(); }
    void updatePointerSuper() { AvMain::updatePointer(); }

    // -- The window ----------------------------------------------------------------------------------------------
    // Places the slots and makes their commands.
    virtual void setStart(int8_t typeRebuild, int size);
    void setTitle(const std::string& title);
    virtual void paintTiLe(mGraphics& g);  // the upgrade's chances and prices
    virtual void paintTrade(mGraphics& g) {}
    virtual void paintChat(mGraphics& g) {}
    virtual void paintBackGr(mGraphics& g);
    virtual void paintPosItem(mGraphics& g);     // the slots
    virtual void paintRectPlus(mGraphics& g) {}  // the box for a charm or hammer

    // -- The bag -------------------------------------------------------------------------------------------------
    virtual void paintInven(mGraphics& g);
    // Marks an item of the bag if it also lies in a slot; (x, y) is the bottom left of its cell in the bag.
    virtual void paintIconUpgrade(mGraphics& g, int x, int y, const Ref<MainItem>& item);
    // These darken a cell whose middle is (x, y): paintlockShow if the workshop does not take the item, paintlockTrade
    // if the item may not be traded.
    virtual void paintlockShow(mGraphics& g, const Ref<MainItem>& item, int x, int y);
    virtual void paintlockTrade(mGraphics& g, const Ref<MainItem>& item, int x, int y) {}
    virtual void setPosInfo();
    void setPosInfo(const Ref<MainItem>& item, int x, int y);
    void updateShowInfo();
    // Moves the selection back into the bag if it lies outside, and shows the commands of the selected item. On devices
    // with keys, also scrolls to this item.
    virtual void getItemCurNew();
    // Sets itemCur to the selected item, and returns the commands that this item offers; may be empty.
    virtual Commands getMenuActionItem();
    virtual void setPosCmd(const Commands& commands);
    // Returns the touch button for the shop or the menu; may be empty.
    virtual Ref<iCommand> getCmdShopMore() { return cmdShop; }
    // Returns whether an item lies in one of the slots around the main slot.
    virtual bool isGetItemUpgrade(int16_t id, int8_t category);
    void getMenushop();

    // -- Rates and prices ----------------------------------------------------------------------------------------
    // Shows the materials that the item in the main slot needs.
    virtual void setDataUpgrade();
    void setRotCap();  // works out valueRotCap, the chance to lose a level
    void setInfo_money(int tile, int peso, int ruby, int topaz);
    // Fills the slots: the last one with the product, those before it with the ingredients.
    void setInfo(const Slots& listItem);
    // Returns the copy of an item of the bag that is shown in a slot.
    static Ref<MainItem> slotCopy(const Ref<MainItem>& item, int16_t count);
    // Returns the item in a slot; empty also when there is no such slot.
    static Ref<MainItem> slot(int i) { return i >= 0 && i < mItemUpgrade.size() ? mItemUpgrade[i] : nullptr; }
    // All workshops share the slots. They belong to the workshop that was opened last; the server's answers to other
    // workshops come too late.
    bool ownsSlots() { return slotOwner.get() == self(this); }
    // Returns whether this workshop is of that kind, was opened last and is still shown.
    bool isOpenAs(int8_t kind);
    static void clearSlots() { mItemUpgrade = Slots(mItemUpgrade.size()); }

    // -- The verdict ---------------------------------------------------------------------------------------------
    // Plays the server's verdict in a workshop of that kind. When the player has left the workshop, only the verdict's
    // text is shown.
    static void showVerdict(const Ref<ScreenUpgrade>& workshop, int8_t kind, const std::string& text, int step);
    virtual void setStep();  // plays the verdict of an upgrade, tick by tick
    // Updates the selection after an upgrade has changed the bag, and puts luck and insurance back into their slots.
    virtual void updateNewUpgrade();
    // Plays how the item in the second slot flies into the first slot, and then the verdict.
    void updateKHAM();
    void updateEff();  // adds new effects during an upgrade
    // Paints the effects that lie behind the slots (`level` -1), or all of them (0).
    void paintEff(mGraphics& g, int level);
    void createEff(int16_t type, int subtype, int x, int y, int xTo, int yTo);
    void createEff(int16_t type, int subtype, int x, int y, int time);

    // -- Repeating an upgrade until it succeeds ------------------------------------------------------------------
    // Called when the player has accepted a price while the box "Auto" was ticked. Repeated upgrades may spend only
    // this currency and what lies in the slots now.
    static void beginRepeating(int8_t currency);
    // Ends repeated upgrades when the player does something else or is asked for a new price. "Auto" stays ticked.
    static void endRepeating();
    void startUpgradeItemAuto();
    void startUpgradeSuperItemAuto();
    static void stopUpgradeItemAuto();
    static void stopUpgradeSuperItemAuto();
    static bool checkExistMaterialByIdAndNum(int16_t id, int n);
    // Looks in the bag for the luck, insurance and shield of the last attempt. Returns for each: -1 if none was used, 1
    // if the bag lacks it, 0 if it is there.
    static Array<int> checkExistArrMaterialByIdAndNum();
    static std::string getNameMaterialLost(const Array<int>& check);

    int x = 0, y = 0, w = 0, h = 0;
    int wItem = 24;  // the side of a cell of the bag and of a slot, in pixels
    int lech = 10;   // the window's margin, in pixels
    int xInven = 0, yInven = 0, wInven = 0, hInven = 0;
    int maxNumItemW = 1;  // the number of the bag's columns
    int xTiLe = 0;        // where the line with the rate begins
    Array<Spot> posUp;    // the top left of each slot
    std::string nameScreen;
    int8_t typeRebuild = 0;
    int8_t typeShowItem = 0;  // a SHOWITEM_ constant, or 0 if the workshop takes every item

    // The items in the bag. In most workshops this is the hero's own list, not a copy.
    Items vecInventory;
    Ref<ListNew> list;
    int IdSelect = 0;          // the selected cell; -1 for none
    int indexAreaSellect = 0;  // where that cell is. 0: in the bag; 1: in the slots, which only a trade allows
    Ref<MainItem> itemCur;
    bool isShowInfo = false;
    int8_t timeShowInfo = 0;  // counts the ticks until the box about the selected item opens
    int xInfo = 0, yInfo = 0;

    // The buttons of a touch screen.
    Commands vecCmd;
    // Puts the selected item into its slot (sub-index 1) or takes it out (0).
    Ref<iCommand> cmdBovao;
    Ref<iCommand> cmdClose, cmdUpgrade, cmdBoVaoAll, cmdShop, cmdMenu;
    // The last dialog that asked for an amount or a text. It is Weak because the dialog holds this screen.
    Weak<InputDialog> input;

    // The text of the server's verdict, shown when its animation is over.
    std::string showServer;
    int Step = STEP_REST;
    int tickStep = 0;   // the present tick of the verdict's animation
    int tickStop = 0;   // the tick of that animation in which the last flying item arrives
    int indexStep = 1;  // the next slot whose item flies to the target
    Ref<mVector<MainEffect>> vecEff;
    int frameEff = 0;       // the frame of the hammering smith
    int frameEndEff = 0;    // the frame after which he rests
    bool isRunEff = false;  // whether he is at work
    // The time at which the pause before the next automatic attempt began.
    int64_t timeStartUpgradeItemAuto = 0, timeStartUpgradeSuperItemAuto = 0;
    int valueTileRotCap = 0;  // a dial's chance to lose a level without insurance or shield, in percent
    int valueBaoHiem = 0;     // by how many percent insurance lowers that chance
    int valueMayMan = 0;      // the luck of a dial or an outfit, in percent

    inline static ofMap<Ref<ScreenUpgrade>> instance;
    // The kind of workshop that was opened last. It decides to which workshop the shop for materials leads back.
    inline static ofHero<int8_t> curTypeShop = -1;
    inline static ofHero<Slots> mItemUpgrade;  // the items in the slots of the workshop that was opened last
    static constexpr int savedSlots = 6;
    inline static ofHero<Slots> mItemUpgradeSaveTemp = Slots(savedSlots);  // what the next automatic attempt needs

    // Tables of the server. The first two have an entry for each level of the item that is upgraded.
    inline static ofRun<Array<Ref<MainDataUpgrade>>> mTemMaterialUpgrade;  // the materials that an upgrade takes
    inline static ofRun<Array<int16_t>> mTileUpdate;  // its chance to succeed, in tenths of a percent
    inline static ofRun<Array<int16_t>> mTileGhepDa;  // the chance to join stones, in percent, by their strength
    // The kind of luck in SLOT_LUCKY. 10: it doubles the chance; 20: it adds half of the chance; 1: neither.
    inline static ofHero<int> valueLucky = 1;
    // The chance to lose a level, in percent. Insurance or a shield in the slots lowers it.
    inline static ofHero<int> valueRotCap = 0;
    inline static ofHero<int> valueTile = 0;  // the chance to succeed, in percent
    // The prices in peso, ruby and topaz.
    inline static ofHero<int> valueMonney_1 = 0, valueMonney_2 = 0, valueMonney_3 = 0;

    // An item's upgrade, plain or super, can repeat itself until it succeeds. isClick...: the player has ticked the box
    // for that; isContinue...: the next attempt is due; isUpgrade...Sucess: the last attempt succeeded.
    inline static ofHero<bool> isClickUpgradeItemToSucess = false, isContinueUpgradeItem = false,
                               isUpgradeItemSucess = false;
    inline static ofHero<bool> isClickUpgradeSuperItemToSucess = false, isContinueUpgradeSuperItem = false,
                               isUpgradeSuperItemSucess = false;
    // The upgrade of an outfit repeats itself too. isNextStepUpgradeSkin: the stones for the next attempt have been
    // sent back to their slots, and the request follows after a pause.
    inline static ofHero<bool> isClickUpgradeSkinToSucess = false, isContinueUpgradeSkin = false,
                               isNextStepUpgradeSkin = false;
    // The currency that repeated upgrades of items may spend: peso (1) or ruby (2); -1 for none.
    inline static ofHero<int8_t> pesoOrRuby = -1;

protected:
    static constexpr int CMD_PUT_SKIN = 13, CMD_ASK_SKIN = 14;

    // Makes this workshop the owner of the shared slots, which are made anew: an empty slot for each place in posUp.
    void makeEmptySlots();

    // Makes a command that belongs to this screen.
    Ref<iCommand> command(const std::string& caption, int index, int subIndex = -1);
    // Closes this screen and shows the one below.
    void leave();
    // Makes the scroller for a grid of that many cells.
    Ref<ListNew> scrollerFor(int top, int cells) const;
    // The width that is left for the slots.
    int wSlots() const { return w - wInven - 3 * lech; }
    Spot middleOf(int slot) const { return {posUp[slot].x + wItem / 2, posUp[slot].y + wItem / 2}; }

    // Paints the bag or, while a verdict is played, a hammering smith.
    virtual void paintLeft(mGraphics& g);
    void paintHammering(mGraphics& g, int yMiddle);
    void paintGrid(mGraphics& g, const Items& items, int cells, int top, int scroll, int selected);
    // Paints the white frame of the selected cell, whose top left corner is (x, y).
    void paintSelected(mGraphics& g, int x, int y);
    void paintRate(mGraphics& g, const std::string& text, int line = 0);
    void paintPrices(mGraphics& g, int top);

    // Returns the flag that the box "Auto" sets; nullptr in a workshop without that box.
    virtual bool* autoFlag();
    void updatePointerCheckBox();
    void updatePointerCommands();
    // Returns the cell under the finger, in a grid as wide as the bag.
    int cellAtPointer(int top, int scroll) const;
    void setPosInfoUnder(int top, int scroll, int cell);
    // Scrolls a grid. Returns true while it moves or the finger holds it.
    static bool moveGrid(ListNew& scroller);
    void setPutOrTakeCommand(bool isIn);
    // Makes a dialog in which the player types an answer. The dialog is stored in `input`; the caller shows it.
    Ref<InputDialog> newInput(const std::string& prompt, const Ref<iCommand>& confirm, bool isNumber,
                              const std::string& title);
    // Returns the number that was typed into `input`; 1 if it is negative or no number.
    int typedAmount() const;

    void burstAt(int16_t type, Spot at, int subtype = 0) { createEff(type, subtype, at.x, at.y, at.x, at.y); }
    void flyBetween(Spot from, Spot to);
    // Plays a sound, and shows the word "success" or "failure" at `at`, with stars or smoke. After a success, a
    // green burst also appears at `burst`.
    void playVerdict(bool isSuccess, Spot at, Spot burst);
    void playGreenBurst(Spot at);
    static void playHammerSounds();
    // Returns how many ticks an item flies between two slots. `room` is the width of the area that holds both.
    static int flightTicks(int room) { return room / 6 * 4 / 5 + 11; }
    // Counts the ticks for which the result is shown. When they are over, sets Step back to STEP_REST and returns true.
    bool endResultIfTimeIsUp(int ticks = 20);
    // Called when the verdict of an upgrade (setStep) has been played.
    virtual void afterUpgrade();
    // Called when updateKHAM has played a verdict.
    virtual void afterKHAM() {}
    // Returns whether the pause between two automatic attempts, which began at `since`, is over.
    static bool isPauseOver(int64_t since);
    // Returns whether the player may ask for the price now. He may not while the server works on an attempt. If he may,
    // this ends repeated upgrades.
    static bool prepareToAskForPrice();
    void awaitVerdict();
    // The time at which the game began to wait for an automatic attempt's verdict; 0 while it does not wait.
    int64_t timeAttempt = 0;

private:
    void layRing();
    void layColumns(int size);
    int wTitlePlate() const;
    Spot autoBox() const;
    void paintAutoBox(mGraphics& g);
    void tapBag();
    void keepSelection();
    void putOrTake(int subIndex);
    void askAmount(int8_t step);
    // Sends a step of this workshop's upgrade to the server.
    void request(int8_t step, int16_t id, int8_t flag, int8_t count);
    bool joinsMaterials() const { return typeRebuild == RE_GHEP_NHIEU_NGLIEU_THANH_1; }
    // These workshops have ornaments in their corners and a circle around the main slot.
    bool isSuperOrDialOrSkin() const {
        return typeRebuild == RE_SIEU_NANGCAPITEM || typeRebuild == RE_CUONG_HOA_DIAL ||
               typeRebuild == RE_CUONG_HOA_SKIN;
    }
    void updateSmith();
    void updateRepeating();
    void flyNext(int target);

    inline static ofHero<Weak<ScreenUpgrade>> slotOwner;
    Ref<mImage> imghoavan, imgtron;
    Ref<FrameImage> fraEffUpgrade;
};
