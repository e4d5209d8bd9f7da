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
// slot, and plays the server's verdict. This class upgrades equipment and joins many things into one; the other
// workshops and the trade derive from it.
class ScreenUpgrade : public MainScreen {
public:
    // The kinds of workshop, as the server numbers them. RE_SIEU_NANGCAPITEM is the super upgrade here, but on
    // SplitScreen it means that sockets are punched with a dial's hammer.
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
    static constexpr int SLOT_MAIN = 0, SLOT_LUCKY = 1, SLOT_INSURANCE = 2, SLOT_SHIELD = 3;
    // Values of Step while the verdict of an upgrade is played (setStep of this class).
    static constexpr int STEP_REST = 0, STEP_SUCCESS = 1, STEP_FAILURE = 2, STEP_HOLD = 3;
    // In workshops with two slots the values of Step for holding the result and for a failure are swapped.
    static constexpr int STEP_PAIR_HOLD = 2, STEP_PAIR_FAILURE = 3;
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
    virtual void paintTiLe(mGraphics& g);  // the rate and the prices
    virtual void paintTrade(mGraphics& g) {}
    virtual void paintChat(mGraphics& g) {}
    virtual void paintBackGr(mGraphics& g);
    virtual void paintPosItem(mGraphics& g);     // the slots
    virtual void paintRectPlus(mGraphics& g) {}  // the box for a charm or hammer

    // -- The bag -------------------------------------------------------------------------------------------------
    virtual void paintInven(mGraphics& g);
    // Marks an item of the bag that lies in a slot; (x, y) is the bottom left of its cell in the bag.
    virtual void paintIconUpgrade(mGraphics& g, int x, int y, const Ref<MainItem>& item);
    // paintlockShow darkens the cell of an item that the workshop does not take, paintlockTrade the cell of an item
    // that may not be traded. (x, y) is the middle of the cell.
    virtual void paintlockShow(mGraphics& g, const Ref<MainItem>& item, int x, int y);
    virtual void paintlockTrade(mGraphics& g, const Ref<MainItem>& item, int x, int y) {}
    virtual void setPosInfo();
    void setPosInfo(const Ref<MainItem>& item, int x, int y);
    void updateShowInfo();
    // Keeps the selection in the bag, scrolls to it and shows its commands.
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
    void setRotCap();  // works out valueRotCap
    void setInfo_money(int tile, int peso, int ruby, int topaz);
    // Fills the slots with the ingredients, then their product.
    void setInfo(const Slots& listItem);
    // Returns the copy of an item of the bag that is shown in a slot.
    static Ref<MainItem> slotCopy(const Ref<MainItem>& item, int16_t count);
    // Returns the item in a slot; empty also when there is no such slot.
    static Ref<MainItem> slot(int i) { return i >= 0 && i < mItemUpgrade.size() ? mItemUpgrade[i] : nullptr; }
    // Returns whether this workshop owns the slots, which all workshops share. The workshop that was opened last owns
    // them; the server's answer to another workshop comes too late.
    bool hasSlots() { return opened.get() == self(this); }
    // Returns whether this workshop is of that kind, was opened last and is still shown.
    bool isOpenAs(int8_t kind);
    static void emptySlots() { mItemUpgrade = Slots(mItemUpgrade.size()); }

    // -- The verdict ---------------------------------------------------------------------------------------------
    // Plays the server's verdict in a workshop of that kind. When the player has left the workshop, only the verdict's
    // text is shown.
    static void showVerdict(const Ref<ScreenUpgrade>& workshop, int8_t kind, const std::string& text, int step);
    virtual void setStep();
    // Looks at the bag again after an upgrade, and puts luck and insurance back into their slots.
    virtual void updateNewUpgrade();
    // Plays how the item in the second slot flies into the first slot, and then the verdict.
    void updateKHAM();
    void updateEff();
    // Paints the effects that lie behind the slots (`level` -1), or all of them (0).
    void paintEff(mGraphics& g, int level);
    void createEff(int16_t type, int subtype, int x, int y, int xTo, int yTo);
    void createEff(int16_t type, int subtype, int x, int y, int time);

    // -- Repeating an upgrade until it succeeds ------------------------------------------------------------------
    // Called when the player has accepted a price while the box "Auto" was ticked. Repeated upgrades may spend only
    // this currency and what lies in the slots now.
    static void beginRepeating(int8_t currency);
    // Ends repeated upgrades, as the player does something else or is asked for a new price. "Auto" stays ticked.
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
    // The side of a cell of the bag and of a slot, in pixels.
    int wItem = 24;
    int lech = 10;  // the window's margin, in pixels
    int xInven = 0, yInven = 0, wInven = 0, hInven = 0;
    int maxNumItemW = 1;  // the number of the bag's columns
    // Where the line with the rate begins.
    int xTiLe = 0;
    // The top left of each slot.
    Array<Spot> posUp;
    std::string nameScreen;
    int8_t typeRebuild = 0;
    int8_t typeShowItem = 0;  // a SHOWITEM_ constant, or 0 if the workshop takes every item

    // The items in the bag. In most workshops this is the hero's own list, not a copy.
    Items vecInventory;
    Ref<ListNew> list;
    // The selected cell; -1 for none.
    int IdSelect = 0;
    // Where the selection is: 0 in the bag, 1 in the slots, which only a trade allows.
    int indexAreaSellect = 0;
    Ref<MainItem> itemCur;
    bool isShowInfo = false;
    // Counts the ticks until the box about the selected item opens.
    int8_t timeShowInfo = 0;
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
    // The present tick of the verdict's animation, and the tick in which the last flying item arrives.
    int tickStep = 0, tickStop = 0;
    // The next slot whose item flies to the target.
    int indexStep = 1;
    Ref<mVector<MainEffect>> vecEff;
    // The frame of the hammering smith, the frame after which he rests, and whether he is at work.
    int frameEff = 0, frameEndEff = 0;
    bool isRunEff = false;
    // When the pause before the next automatic attempt began.
    int64_t timeStartUpgradeItemAuto = 0, timeStartUpgradeSuperItemAuto = 0;
    // In percent: a dial's chance to lose a level, how much insurance lowers that, and the luck of a dial or a skin.
    int valueTileRotCap = 0, valueBaoHiem = 0, valueMayMan = 0;

    inline static ofMap<Ref<ScreenUpgrade>> instance;
    // The kind of workshop that was opened last: the shop for materials leads back to it.
    inline static ofHero<int8_t> curTypeShop = -1;
    // The items in the slots of the open workshop, and those that the next automatic attempt needs again.
    inline static ofHero<Slots> mItemUpgrade;
    inline static ofHero<Slots> mItemUpgradeSaveTemp = Slots(6);

    // Tables of the server. By the item's level: what an upgrade takes, and its rate in tenths of a percent. By the
    // strength of the stones, from 1 on: the rate of joining them, in percent.
    inline static ofRun<Array<Ref<MainDataUpgrade>>> mTemMaterialUpgrade;
    inline static ofRun<Array<int16_t>> mTileUpdate;
    inline static ofRun<Array<int16_t>> mTileGhepDa;
    // Luck adds mTileUpdate / valueLucky percent to an upgrade's chance: 10 doubles the chance, 20 adds half of it.
    inline static ofHero<int> valueLucky = 1;
    // The chances to lose a level and to succeed, in percent.
    inline static ofHero<int> valueRotCap = 0, valueTile = 0;
    // The prices in peso, ruby and topaz.
    inline static ofHero<int> valueMonney_1 = 0, valueMonney_2 = 0, valueMonney_3 = 0;

    // An item's upgrade, plain or super, can repeat itself until it succeeds. isClick...: the player has ticked the box
    // for that; isContinue...: the next attempt is due; isUpgrade...Sucess: the last attempt succeeded.
    inline static ofHero<bool> isClickUpgradeItemToSucess = false, isContinueUpgradeItem = false,
                               isUpgradeItemSucess = false;
    inline static ofHero<bool> isClickUpgradeSuperItemToSucess = false, isContinueUpgradeSuperItem = false,
                               isUpgradeSuperItemSucess = false;
    // A skin's upgrade repeats itself too. isNextStepUpgradeSkin: the stones for the next attempt have been sent back
    // to their slots, and the request follows after a pause.
    inline static ofHero<bool> isClickUpgradeSkinToSucess = false, isContinueUpgradeSkin = false,
                               isNextStepUpgradeSkin = false;
    // The currency that repeated upgrades of items may spend: peso (1) or ruby (2); -1 for none.
    inline static ofHero<int8_t> pesoOrRuby = -1;

protected:
    static constexpr int CMD_PUT_SKIN = 13, CMD_ASK_SKIN = 14;

    // Makes this workshop the owner of the shared slots, which are made anew: an empty slot for each place in posUp.
    void takeSlots();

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
    void setPutOrTake(bool isIn);
    // Makes a dialog in which the player types an answer, and keeps it in `input`. The caller shows it.
    Ref<InputDialog> newInput(const std::string& prompt, const Ref<iCommand>& confirm, bool isNumber,
                              const std::string& title);
    // Returns the number that was typed into `input`; 1 if it is negative or no number.
    int typedAmount() const;

    void updateEffects();
    void burstAt(int16_t type, Spot at, int subtype = 0) { createEff(type, subtype, at.x, at.y, at.x, at.y); }
    void flyBetween(Spot from, Spot to);
    // Starts the effects of a verdict: the word for it, a sound, and stars or smoke. A success also opens a box.
    void playVerdict(bool isSuccess, Spot at, Spot box);
    void playOpening(Spot at);
    static void playHammerSounds();
    // Returns how many ticks an item flies from the first of two slots to the second; `room` is the width for both.
    static int pairTicks(int room) { return room / 6 * 4 / 5 + 11; }
    // Counts the ticks for which the result is shown. When they are over, sets Step back to STEP_REST and returns true.
    bool holdIsOver(int ticks = 20);
    // Called when the verdict of an upgrade (setStep) has been played.
    virtual void afterUpgrade();
    // Called when the verdict of a socketing (updateKHAM) has been played.
    virtual void afterSocketing() {}
    // Returns whether the pause between two automatic attempts, which began at `since`, is over.
    static bool isPauseOver(int64_t since);
    // Returns whether a press that asks for the price is accepted. While the server works on an attempt, none is. An
    // accepted press ends repeated upgrades.
    static bool acceptPriceRequest();
    void awaitVerdict();
    // When the automatic attempt that has no verdict yet was sent; 0 for none.
    int64_t timeAttempt = 0;

private:
    void layRing();
    void layColumns(int size);
    int wPlate() const;
    Spot autoBox() const;
    void paintAutoBox(mGraphics& g);
    void tapBag();
    void keepSelection();
    void putIn(int subIndex);
    void askAmount(int8_t step);
    // Sends a step of the upgrade that this screen serves.
    void request(int8_t step, int16_t id, int8_t flag, int8_t count);
    bool joinsMany() const { return typeRebuild == RE_GHEP_NHIEU_NGLIEU_THANH_1; }
    // Returns whether the workshop has ornaments in its corners and a circle around the main slot.
    bool isOrnate() const {
        return typeRebuild == RE_SIEU_NANGCAPITEM || typeRebuild == RE_CUONG_HOA_DIAL ||
               typeRebuild == RE_CUONG_HOA_SKIN;
    }
    void updateSparkle();
    void updateRepeating();
    void flyNext(int target);

    inline static ofHero<Weak<ScreenUpgrade>> opened;
    Ref<mImage> imghoavan, imgtron;
    Ref<FrameImage> fraEffUpgrade;
};
