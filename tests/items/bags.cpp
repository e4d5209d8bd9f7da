// The pages of items, without a server: what they show, and what they ask for.
#include <gtest/gtest.h>

#include "character/TradeScreen.h"
#include "engine/Video.h"
#include "game/Hotkey.h"
#include "game/SaveRms.h"
#include "items/AuctionScreen.h"
#include "items/Effect_UpLv_Item.h"
#include "items/infoShow.h"
#include "items/Item.h"
#include "items/ItemQuaNT.h"
#include "items/Potion.h"
#include "items/ScreenMarket.h"
#include "items/TabChest.h"
#include "items/TabEquip.h"
#include "items/TabEquipCommands.h"
#include "items/TabInventory.h"
#include "items/TabShop.h"
#include "items/Uniform.h"
#include "net/OnePress.h"
#include "platform/MyHashTable.h"
#include "social/InfoMemList.h"
#include "tests/support/World.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/ListNew.h"
#include "ui/Menu.h"
#include "ui/MsgDialog.h"
#include "ui/T.h"
#include "ui/TabScreen.h"
#include "ui/TField.h"
#include "world/Pet.h"

namespace {

using C = GameCanvas;
using Sent = std::vector<Bytes>;
// The direction keys are the digits of a phone keypad, and press uses them as an index into
// C::keyMyHold.
enum { toLeft = 4, up = 2, toRight = 6, down = 8 };

// Sets up the hero's pages on top of World, which stands in for the server: receive hands the game
// a message, outbox collects what the game sends, and tick lets time pass. A test fills the bag,
// taps cells or presses keys, and then compares the texts on the page or the exact bytes sent.
// Much of this state is static and outlives a test, so a test that changes more than the
// destructor resets has to put it back itself.
struct Bags : testing::Test, World {
    Bags() {
        // The tests compare whole English lines such as "Price: 20 Peso", so the language must be
        // set here.
        T::loadT_E();
        C::isTouch = true;
        TField::isQwerty = false;
        Player::maxInventory = 28;
        make<MainTab>()->createValue();
        C::addTabStart();
        bag = C::tabInven;
        // Class 2 decides which equipment a slot offers him, and the ID tells the auction whether
        // he is the one who leads.
        hero->clazz = 2;
        hero->ID = 5;
        C::tabAllScr->Show(make<MainScreen>());
    }
    // These values are static, so without this the next test would start with touch input and a
    // bag of 28 cells. One test sets idFashion, which is why it is reset here too.
    ~Bags() override {
        C::isTouch = false;
        TField::isQwerty = true;
        Player::maxInventory = 40;
        Player::idFashion = -1;
    }

    // Makes a record of category 3 without any message. Mind the order: the parameters here run
    // slot, level, color, clazz, while setDataItem takes level, clazz, color and, after one more
    // value, slot.
    static Ref<Item> equipment(int id, int slot = 0, int level = 1, int color = 0, int clazz = 0) {
        const auto item = make<Item>(int8_t(3), int16_t(id), int16_t(1), "Sabre", int8_t(0));
        item->setDataItem(int16_t(level), int8_t(clazz), int8_t(color), 0, int8_t(slot), 0, 0, {}, 0, 0, -1);
        return item;
    }
    // Registers the kind of a potion, so that records which arrive later can be described at once
    // instead of waiting for a template. A price of 0 together with a ruby above 0 gives a potion
    // that costs Ruby.
    static void addTemplate(int id, int price = 20, int ruby = 0) {
        MainItem::hashPotionTem->put(id, Potion::Update_Potion_Tem(4, int16_t(id), 1, "Rum", "Strong", 0, price,
                                                                   int16_t(ruby), Potion::POTION_HP, 0, 0, 0, "Drink"));
    }
    // Byte 1 puts a record and byte 4 is the category of potions. The count replaces the old one
    // and is not added to it: after 12 and then 1 there is one potion left. The same message fills
    // the chest when container is Op::CHEST.
    void potions(int id, int count, int container = Op::UPDATE_INVENTORY) {
        addTemplate(id);
        receive(container, Fields().B(1).B(4).S(id).S(count));
    }
    // Appends to the list directly, so the cells follow the order of the arguments and none of the
    // handling of a message takes place.
    static void carry(std::initializer_list<Ref<MainItem>> items) {
        for (const auto& item : items) Player::vecInventory->addElement(item);
    }
    // Cells are counted row by row from 0. With five columns, cell 7 lies in column 2 of row 1.
    // The 9 pixels move the tap from the corner of the cell to its inside.
    void tapCell(const Ref<MainTabShop>& grid, int cell) {
        const int columns = MainTabShop::maxNumItemW, side = MainTab::wItem;
        tap(grid->xCurBegin + cell % columns * side + 9, grid->yCurBegin + cell / columns * side + 9, 1);
    }
    // The key is merely marked as held; the tick is what lets the page see it.
    void press(int key) {
        C::keyMyHold[key] = true;
        tick();
    }
    // The box in front must be an InputDialog when this is called. An empty text is handed over
    // like any other, and the command behind OK decides what it means.
    static void type(const std::string& text) {
        const auto dialog = as<InputDialog>(C::frontReceiver());
        dialog->tfInput->setText(text);
        dialog->okCMD->perform();
    }
    // The current dialog must be a MsgDialog with more than i commands, counted from 0.
    static void button(int i) { as<MsgDialog>(C::currentDialog)->cmdList->elementAt(i)->perform(); }
    // Joins the wrapped lines of the open box. A space follows the last line too, which is why the
    // tests compare with T::checkNumber + " ".
    static std::string said() {
        std::string all;
        for (const auto& line : C::currentDialog->strinfo) all += line + " ";
        return all;
    }
    static std::vector<std::string> captions(const Ref<mVector<iCommand>>& commands) {
        std::vector<std::string> all;
        for (int i = 0; i < commands->size(); i++) all.push_back(commands->elementAt(i)->caption);
        return all;
    }
    // The current screen must be a TabScreen that shows a Page. Opening a shop or the chest can
    // replace that screen, so ask again after such a message.
    template <class Page>
    static Ref<Page> page() {
        return as<Page>(as<TabScreen>(C::currentScreen)->tabCurrent);
    }

    Ref<TabInventory> bag;
};

// A potion in cell 0 and a piece of equipment in cell 1 show that the commands depend on the kind
// of item.
TEST_F(Bags, ATapSelectsAnItemASecondTapOpensItsMenuAndAnEmptyCellSelectsNothing) {
    potions(1, 3);
    carry({equipment(7)});
    tapCell(bag, 0);
    EXPECT_EQ(captions(bag->vecCmd), std::vector{T::select});
    tapCell(bag, 1);
    EXPECT_EQ(captions(bag->vecCmd), (std::vector{T::cmdUse, T::remove}));
    EXPECT_FALSE(bag->isShowInfo);
    // The description does not open with the tap but after limitTimeShow ticks on the same item.
    tick(MainTab::limitTimeShow);
    EXPECT_TRUE(bag->isShowInfo);
    tapCell(bag, 7);
    EXPECT_FALSE(bag->itemCur);
    EXPECT_EQ(bag->vecCmd->size(), 0);
    // Cell 0 was tapped earlier, but the choice has moved since, so this counts as a first tap
    // again and opens no menu.
    tapCell(bag, 0);
    EXPECT_FALSE(C::isMenuShow());
    tapCell(bag, 0);
    EXPECT_TRUE(C::isMenuShow());
}

TEST_F(Bags, KeysWalkTheGridAndLeaveItAtTheLeft) {
    // The IDs equal the cells, so itemCur->ID tells where the selection is.
    for (int id = 0; id < 7; id++) carry({equipment(id)});
    const int columns = MainTabShop::maxNumItemW;
    bag->getItemCurNew();
    // Up in the top row stays at cell 0, and down from cell 6 stays there because no item lies
    // below it.
    for (const auto& [key, cell] : {std::pair{up, 0}, {toRight, 1}, {down, columns + 1}, {toRight, 6}, {down, 6}}) {
        press(key);
        EXPECT_EQ(bag->itemCur->ID, cell);
    }
    // The first step to the left remains in the grid, whose focus is INFO. The second one leaves
    // it for the row of tabs.
    press(toLeft);
    EXPECT_EQ(C::tabAllScr->typeCurrent, TabScreen::INFO);
    press(toLeft);
    EXPECT_EQ(C::tabAllScr->typeCurrent, TabScreen::TAB);
}

TEST_F(Bags, ASaleIsForTheItemThatWasAskedAbout) {
    TabInventory::priceItemSell = 100;
    TabInventory::maxPriceItemSell = 500;
    // The first sabre has level 25 and color 1, which is enough to bring its price to the maximum
    // of 500.
    carry({equipment(7, 0, 25, 1), equipment(8)});
    tapCell(bag, 0);
    bag->cmdSellItem->perform();
    EXPECT_NE(said().find(" 500 Peso"), std::string::npos);
    // Item 7 leaves the bag while the question is open, and the selection moves on to item 8. The
    // answer must still name 7, since that is what the player agreed to sell.
    receive(Op::UPDATE_INVENTORY, Fields().B(2).B(3).S(7));
    ASSERT_EQ(bag->itemCur->ID, 8);
    button(0);
    EXPECT_EQ(outbox.take(Op::SELL_ITEM), Sent{Fields().B(0).S(7).B(3).S(1).bytes()});
}

TEST_F(Bags, TheBoxAboutAnItemKeepsUpWithTheBag) {
    MainItem::hashPotionTem->put(1, Potion::Update_Potion_Tem(4, 1, 1, "Rum", "", 0, 0, 0, 0, 0, 0, 0, "Drink"));
    // The description is looked up in hashInfoPotion by its number, and the amount follows it as a
    // second line.
    Potion::hashInfoPotion->put(0, make<MainItem::Text>("Strong"));
    receive(Op::UPDATE_INVENTORY, Fields().B(1).B(4).S(1).S(3));
    // The second number is what is left after the use, not what was used up.
    receive(Op::USE_POTION, Fields().S(1).S(2));
    const auto& lines = Player::vecInventory->elementAt(0)->vecInfo;
    ASSERT_EQ(lines->size(), 2);
    EXPECT_EQ(lines->elementAt(1)->strShow, "Amount: 2");

    // An item of category 5 brings its own name and becomes the second cell.
    receive(Op::UPDATE_INVENTORY, Fields().B(1).B(5).S(1).U("Letter").S(1));
    tapCell(bag, 1);
    EXPECT_EQ(bag->itemCur->hInfo, 3 * C::hText);
    // Byte 0 replaces a whole category, here by an empty list. The letter vanishes and the
    // selection falls back to the potion.
    receive(Op::UPDATE_INVENTORY, Fields().B(0).B(5).B(0));
    tick();
    EXPECT_EQ(bag->itemCur->name, "Rum");
    // Potion 0 takes its place before potion 1. The selection follows the item and not the cell,
    // so IdSelect grows from 0 to 1.
    potions(0, 1);
    tick();
    EXPECT_EQ(bag->itemCur->ID, 1);
    EXPECT_EQ(bag->IdSelect, 1);
}

TEST_F(Bags, TheSelectionStaysOnItsItemAndItsMenuGoesWithIt) {
    for (const int id : {1, 2, 3, 4}) potions(id, 1);
    tapCell(bag, 2);
    // The second tap on the same cell opens the menu of potion 3.
    tapCell(bag, 2);
    // Potion 1 is used up and potion 2 is taken away, so potion 3 slides from cell 2 to cell 0.
    // Its menu may stay, as it still belongs to the same item.
    receive(Op::USE_POTION, "S1 S0");
    receive(Op::UPDATE_INVENTORY, "B2 B4 S2");
    EXPECT_EQ(bag->itemCur->ID, 3);
    EXPECT_EQ(bag->IdSelect, 0);
    EXPECT_TRUE(C::isMenuShow());
    // Now the item of the menu itself is gone, and an open menu would act on nothing.
    receive(Op::USE_POTION, "S3 S0");
    EXPECT_FALSE(C::isMenuShow());
}

TEST_F(Bags, ButtonsThatAreNotShownTakeNoTaps) {
    potions(90, 1, Op::CHEST);
    receive(Op::SHOP_NPC, "B99 UChest B4 S0");
    const auto chest = page<TabChest>();
    tapCell(chest, 0);
    const auto extend = TabChest::cmdUpgrade;
    // The button belongs to the page, so it answers while the focus is INFO and not while it is on
    // the tabs. The comparison counts true as one message and false as none.
    for (const auto focus : {TabScreen::TAB, TabScreen::INFO}) {
        C::tabShopScr->typeCurrent = focus;
        tap(extend->xCmd, extend->yCmd, 1);
        EXPECT_EQ(outbox.take(Op::CHEST).size(), focus == TabScreen::INFO);
    }
}

TEST_F(Bags, APotionThatAShopNamesBeforeItIsKnownGetsItsPrice) {
    receive(Op::SHOP_NPC, "B0 UInn B4 S1 S1 S1");
    addTemplate(1);
    // This completes the records that came before their template. The price of 20 is the default
    // of addTemplate.
    Potion::CheckAddDataTemplate();
    EXPECT_EQ(page<TabShop>()->vecShop->elementAt(0)->vecInfo->elementAt(0)->strShow, "Price: 20 Peso");
}

TEST_F(Bags, NoMoreIsOfferedOnTheMarketThanIsCarried) {
    potions(310, 3);
    receive(Op::MARKET, "B2");
    C::tabInvenMarket->IdSelect = 0;
    C::tabInvenMarket->getItemCurNew();
    C::tabInvenMarket->cmdSellMarket->perform();
    // Clears what was sent before, so that the message found below is the offer.
    outbox.sent.clear();
    type("500");
    const auto offer = outbox.take(Op::MARKET).at(0);
    // The last five bytes are the ID 310, the category 4 and the count. Of the 500 typed, 3
    // remain, because no more are carried.
    EXPECT_EQ(Bytes(offer.end() - 5, offer.end()), fields("S310 B4 S3"));
}

TEST_F(Bags, PesoAreSoldOnlyByTheMillionsThatWereTyped) {
    potions(310, 1);
    receive(Op::MARKET, "B2");
    // Anything but a whole number above 0 is refused with a message: "0.5" is not rounded and "-5"
    // does not lose its sign.
    for (const auto& [typed, millions] : {std::pair{"", 0}, {"abc", 0}, {"0.5", 0}, {"-5", 0}, {"0", 0}, {"5", 5}}) {
        C::tabInvenMarket->cmdSellPeso->perform();
        outbox.sent.clear();
        type(typed);
        const auto sent = outbox.take(Op::MARKET);
        ASSERT_EQ(sent.size(), millions > 0) << typed;
        if (sent.empty())
            EXPECT_EQ(said(), T::checkNumber + " ");
        else
            EXPECT_EQ(Bytes(sent[0].end() - 5, sent[0].end()), fields("S0 B4 S5"));
        // Closes the refusal or whatever else is open, so that the next round finds its own input
        // box in front.
        C::end_Dialog();
    }
}

TEST_F(Bags, TheRightSoftKeyStopsBoxesFromOpening) {
    C::isTouch = false;
    TabInventory::numPotionTemp = 5;
    receive(Op::SHOW_GIFT, "B1 UBox U B0");
    C::keyMyHold[C::OLD_RIGHT] = true;
    // The dialog is updated directly, with the key held, and must set the number of boxes still to
    // open from 5 to 0.
    C::currentDialog->update();
    EXPECT_EQ(TabInventory::numPotionTemp, 0);
}

TEST_F(Bags, AShopShowsItsGoodsAtTheirOwnUpgradeLevel) {
    addTemplate(1);
    // A level left over from an earlier comparison must not be applied to the goods of a shop.
    // Showing the description resets it.
    TabInventory::LvUpgradeSS = 7;
    receive(Op::SHOP_NPC, Fields().B(0).U("Inn").B(4).S(1).S(1).S(1));
    tapCell(page<TabShop>(), 0);
    tick(MainTab::limitTimeShow);
    EXPECT_EQ(TabInventory::LvUpgradeSS, 0);
}

TEST_F(Bags, AnInvitationToTradeLeavesTheWorkshopAlone) {
    // The screen is not kept here; the test looks at its static slots, which a trade must not
    // clear.
    make<ScreenUpgrade>(int8_t(5), 5);
    const auto sabre = ScreenUpgrade::mItemUpgrade[0] = equipment(1);
    receive(Op::TRADE, Fields().B(6).B(1).S(9).U("Marrow"));
    EXPECT_TRUE(InfoMemList::getEvent("Marrow", InfoMemList::ADD_TRADE));
    EXPECT_EQ(ScreenUpgrade::mItemUpgrade[0], sabre);
}

TEST_F(Bags, SellingManyTakesOnlyPlainClothesAndArms) {
    // Item 1 is plain, item 2 has color 1, item 3 has color 2, and item 4 sits in slot 6. Selling
    // white takes the first, selling white and green the first two, and the others stay.
    carry({equipment(1), equipment(2, 5, 1, 1), equipment(3, 0, 1, 2), equipment(4, 6)});
    // Each vest would be sold for its slot and color, but has one mark that makes it worth
    // keeping. For valueKickAn and indexUniform even 0 is such a mark, because -1 stands for none.
    const auto carryValued = [](auto makeValued) {
        const auto vest = equipment(5, 3);
        makeValued(*vest);
        carry({vest});
    };
    carryValued([](Item& vest) { vest.LvUpgrade = 1; });
    carryValued([](Item& vest) { vest.numLoKham = 1; });
    carryValued([](Item& vest) { vest.valueCheTac = 4; });
    carryValued([](Item& vest) { vest.isHoanMy = 1; });
    carryValued([](Item& vest) { vest.valueKickAn = 0; });
    carryValued([](Item& vest) { vest.indexUniform = 0; });
    for (const auto& [command, sold] : {std::pair{TabInventory::cmdSellWhite, 1u}, {TabInventory::cmdSell_W_G, 2u}}) {
        command->perform();
        button(0);
        EXPECT_EQ(outbox.take(Op::SELL_ITEM).size(), sold);
    }
    // The server tells of the player's sets while the question is open.
    TabInventory::cmdSellWhite->perform();
    // Item 1 is the one that this command would sell. The marks have to be looked at when the
    // answer is given, and not just when the question is asked.
    Player::vecInventory->elementAt(0)->indexUniform = 0;
    button(0);
    EXPECT_TRUE(outbox.take(Op::SELL_ITEM).empty());
}

TEST_F(Bags, TheChestGivesNoMoreThanLiesInItAndGrowsWhileOpen) {
    potions(50, 12, Op::CHEST);
    receive(Op::SHOP_NPC, Fields().B(99).U("Chest").B(4).S(0));
    const auto chest = page<TabChest>();
    tapCell(chest, 0);
    // The second button of the question leads to the box in which a number is typed.
    const auto ask = [] {
        TabChest::cmdGetPotion->perform();
        button(1);
    };
    // Too much is cut to the 12 in the chest, and an empty text means one. 65537 has to give 12 as
    // well; cut to 16 bits first, it would become 1.
    for (const auto& [typed, sent] : {std::pair{"20", 12}, {"", 1}, {"5", 5}, {"65537", 12}}) {
        ask();
        type(typed);
        EXPECT_EQ(outbox.take(Op::CHEST), Sent{Fields().B(2).S(50).B(4).I(sent).bytes()}) << typed;
    }
    // A single potion is taken without a question, but not by the second half of a double click.
    potions(50, 1, Op::CHEST);
    tick();
    TabChest::cmdGetPotion->perform();
    EXPECT_EQ(outbox.take(Op::CHEST), Sent{});
    // The clock of the tests stands still until it is moved, so this is the exact pause after
    // which a press counts again.
    engine::Clock::advance(OnePress::doubleClick);
    TabChest::cmdGetPotion->perform();
    EXPECT_EQ(outbox.take(Op::CHEST).size(), 1u);

    potions(50, 12, Op::CHEST);
    potions(51, 3, Op::CHEST);
    tick();
    ask();
    // Potion 50 leaves the chest after the question was asked. The typed 2 must not be applied to
    // potion 51, which is still there, so nothing is sent.
    receive(Op::CHEST, Fields().B(2).B(4).S(50));
    tick();
    type("2");
    EXPECT_EQ(outbox.take(Op::CHEST), Sent{});

    // maxChest is static and the destructor does not reset it, so the old value is kept here and
    // put back below.
    const int cells = Player::maxChest;
    receive(Op::CHEST, Fields().B(6).B(0).S(90));
    tick();
    // With more cells than fit the page, the open list must get a range to scroll in.
    EXPECT_GT(chest->list->cmxLim, 0);
    Player::maxChest = cells;
}

TEST_F(Bags, ADialogThatHoldsItsPageIsDestroyedWhenItIsAnswered) {
    potions(50, 12, Op::CHEST);
    receive(Op::SHOP_NPC, Fields().B(99).U("Chest").B(4).S(0));
    tapCell(page<TabChest>(), 0);
    TabChest::cmdGetPotion->perform();
    button(1);
    // A weak reference does not keep the box alive. If the box and its commands held each other,
    // it would still be found after the answer.
    const Weak<MainDialog> question = C::subDialog;
    ASSERT_TRUE(question.get());
    type("2");
    EXPECT_FALSE(question.get());
}

TEST_F(Bags, BoxesOpenEveryThreeSecondsWhileThereIsRoom) {
    potions(9, 4);
    // The template made it a healing potion, so the record is turned into a box by hand.
    Player::vecInventory->elementAt(0)->Hp_Mp_Other = Potion::POTION_RUONG;
    tapCell(bag, 0);
    bag->cmdUseFastPotion->perform();
    type("");
    EXPECT_EQ(said(), T::checkNumber + " ");
    // Closes the complaint alone; the input box underneath stays and takes the next number.
    C::end_Cur_Dialog();
    type("3");
    // The first box opens within these 90 ticks, and one more tick brings the second.
    tick(90);
    EXPECT_EQ(outbox.take(Op::USE_POTION).size(), 1u);
    tick(1);
    EXPECT_EQ(outbox.take(Op::USE_POTION).size(), 1u);
    receive(Op::SHOW_GIFT, "B1 UBox U B0");
    EXPECT_EQ(as<MsgDialog>(C::currentDialog)->cmdList->size(), 2) << "offers the next";
    C::end_Dialog();
    // One record in three cells already counts as too little room. No further box is opened, the
    // count falls to 0, and a dialog stays on the screen.
    Player::maxInventory = 3;
    tick(200);
    EXPECT_EQ(outbox.take(Op::USE_POTION).size(), 0u);
    EXPECT_EQ(TabInventory::numPotionTemp, 0);
    EXPECT_TRUE(C::currentDialog);
}

TEST_F(Bags, BoxesOpenOnlyWhileTheBagIsShown) {
    potions(9, 4);
    tapCell(bag, 0);
    bag->cmdUseFastPotion->perform();
    type("3");
    // The first box has been asked for, but 200 ticks on another screen, more than two intervals,
    // bring no second one.
    C::gameScr->Show();
    tick(200);
    EXPECT_EQ(outbox.take(Op::USE_POTION).size(), 1u);
}

TEST_F(Bags, EquipmentSetsThatArriveTwiceOrLateAreAllKeptOnce) {
    // Two stored sets with eight empty slots each, where -1 marks an empty slot. That is one byte
    // for the number of sets and 18 for each set, 37 bytes in all.
    Fields sets;
    sets.B(2);
    for (const int index : {0, 1}) {
        sets.B(index).B(0);
        for (int slot = 0; slot < 8; slot++) sets.S(-1);
    }
    Fields message;
    message.B(SaveRms::RMS_SER_UNIFORM).S(int(sets.bytes().size())).out.write(sets.bytes());
    // The second copy must not double the sets: they are told apart by their index.
    for (int times = 0; times < 2; times++) receive(Op::SAVE_RMS, message);
    EXPECT_EQ(Player::vecUniform->size(), 2);

    // On a slow network the player can record a set before the stored ones come.
    Player::vecUniform->removeAllElements();
    // Set 1 is recorded while the answer is under way. The answer then adds set 0 and must not add
    // set 1 a second time.
    SaveRms::requestSetting(SaveRms::RMS_SER_UNIFORM);
    as<TabEquip>(C::tabAllScr->vecTabs->elementAt(1))->commandPointer(wearing::CMD_RECORD_SET, 1);
    receive(Op::SAVE_RMS, message);
    EXPECT_EQ(Player::vecUniform->size(), 2);
    constexpr size_t placeOfCount = 4;
    // The last message that saves the sets must hold both, or the stored set 0 would be lost on
    // the server.
    EXPECT_EQ(outbox.take(Op::SAVE_RMS).back().at(placeOfCount), 2);
}

TEST_F(Bags, EquipmentSetsRememberWhatWasWornAndAskOnlyForWhatIsInTheBag) {
    const auto worn = as<TabEquip>(C::tabAllScr->vecTabs->elementAt(1));
    const auto sabre = equipment(1), axe = equipment(2), hat = equipment(3, 1);
    hero->hashEquip->put(0, sabre);
    hero->hashEquip->put(1, hat);
    worn->commandPointer(wearing::CMD_RECORD_SET, 0);
    // Recording under the same index replaces the set, so two sets exist in the end and not three.
    worn->commandPointer(wearing::CMD_RECORD_SET, 0);
    hero->hashEquip->put(0, axe);
    carry({sabre});
    worn->commandPointer(wearing::CMD_RECORD_SET, 1);
    ASSERT_EQ(Player::vecUniform->size(), 2);
    // An index of 0 or 1 names the one set an item belongs to, and 2 means both. The hat was worn
    // both times.
    EXPECT_EQ((std::array<int, 3>{sabre->indexUniform, axe->indexUniform, hat->indexUniform}), (std::array{0, 1, 2}));
    // Set 0 is the sabre and the hat. The hat is still worn, so the sabre alone is asked for.
    Player::vecUniform->elementAt(0)->getUniform();
    EXPECT_EQ(outbox.take(Op::USE_ITEM), Sent{Fields().S(1).B(3).bytes()});
    worn->commandPointer(wearing::CMD_FORGET_SETS, 0);
    EXPECT_EQ(hat->indexUniform, -1);
}

TEST_F(Bags, ChangingEquipmentSetsPutsOnTheSetAfterTheWornOne) {
    carry({equipment(0), equipment(1), equipment(2)});
    for (int16_t i = 0; i < 3; i++) {
        const auto set = make<Uniform>();
        set->mIdUniform = Array<int16_t>(1, i);
        set->isSet = 0;
        Player::vecUniform->addElement(set);
    }
    // No set is worn at first, so the round starts with set 0, and after the last one it begins
    // again. The server never answers here, so the order cannot depend on the items really being
    // put on.
    for (const int id : {0, 1, 2, 0}) {
        C::gameScr->cmdUniform->perform();
        EXPECT_EQ(outbox.take(Op::USE_ITEM), Sent{Fields().S(id).B(3).bytes()});
    }
}

TEST_F(Bags, ASlotOffersWhatFitsAndEmptyExtraSlotsAreSkipped) {
    C::tabAllScr->idSelect = 1;
    C::tabAllScr->Show(nullptr);
    const auto worn = page<TabEquip>();
    // The hero has class 2. Item 1 is for class 3 and item 3 for another slot, so the dialog
    // offers item 2, which has class 0 and fits everyone, and then item 4.
    carry({equipment(1, 6, 1, 0, 3), equipment(2, 6), equipment(3, 5), equipment(4, 6, 1, 0, 2)});
    const auto& slot = TabEquip::mposEquip[6];
    tap(slot[0] + 5, slot[1] + 5, 1);
    tap(slot[0] + 5, slot[1] + 5, 1);
    ASSERT_TRUE(C::currentDialog);
    // This point lies one cell below the first, on item 4.
    const int x = C::currentDialog->xDia + 5, y = C::currentDialog->yDia + worn->wItemCur + 5;
    tap(x, y, 1);
    engine::video::open(MotherCanvas::w, MotherCanvas::h, "bags");
    engine::video::begin();
    C::currentDialog->paint(*canvas->g);
    constexpr engine::Argb frame = 0xFFDB0432;
    // y - 5 is the upper edge of the cell, where the frame of the chosen item runs.
    EXPECT_EQ(engine::video::pixels()[size_t((y - 5) * MotherCanvas::w + x)], frame) << "the chosen one is marked";
    engine::video::close();
    tap(x, y, 1);
    EXPECT_EQ(outbox.take(Op::USE_ITEM), Sent{Fields().S(4).B(3).bytes()});
    // Slot 9 is empty and cannot be reached. Once something lies in it, the same key leads there.
    press(down);
    EXPECT_EQ(worn->IdSelect, 6);
    hero->hashEquip->put(9, equipment(9, 9));
    press(down);
    EXPECT_EQ(worn->IdSelect, 9);
}

TEST_F(Bags, QuickPurchasesAreSpacedAndLeaveHotKeysAlone) {
    potions(1, 30);
    const auto key = Player::hotkeyPlayer[0][3];
    key->setPotion(Player::vecInventory->elementAt(0));
    // Gives the same potion a price in Ruby for the shop. Its goods share the ID of the potion on
    // the hot key, which must go on showing the 30 in the bag.
    addTemplate(1, 0, 5);
    receive(Op::SHOP_NPC, Fields().B(0).U("Inn").B(4).S(1).S(1).S(1));
    EXPECT_EQ(key->itemcur->numPotion, 30);
    tapCell(page<TabShop>(), 0);
    TabShop::cmdBuyPotion->perform();
    EXPECT_NE(said().find("(5 Ruby / 1 items)"), std::string::npos);
    // Three presses come after pauses of 0, 4 and 15 ticks, but two orders go out. One that
    // follows too soon is dropped, although the server has confirmed the purchase before it.
    for (const int pause : {0, 4, 15}) {
        tick(pause);
        button(1);
        receive(Op::BUY_POTION_OK, "U+10");
    }
    EXPECT_EQ(outbox.take(Op::BUY_ITEM_POTION), Sent(2, Fields().B(0).S(1).S(10).bytes()));
    potions(1, 50);
    EXPECT_EQ(key->itemcur->numPotion, 50);
}

TEST_F(Bags, AnOutfitSaysWhatItCostsOrWhoseItIs) {
    Player::idFashion = 1;
    const struct {
        int shop, id, peso, ruby;
        // A price in Peso goes before one in Ruby. Values of -1 and -2 are no prices but states,
        // and 0 for both means that the outfit is owned. Outfit 1 is the worn one, as idFashion
        // says, except in shop 114, where no button is offered at all.
        std::string line, button;
    } rows[] = {{105, 2, 300, 9, "Price: 300 Peso", T::select},
                {105, 2, 0, 9, "Price: 9 Ruby", T::select},
                {105, 2, -1, 0, T::chuaban, T::select},
                {105, 2, -2, 0, T::gift, T::select},
                {105, 2, 0, 0, T::dasuhuu, T::cmdUse},
                {105, 1, 0, 0, T::daTrangBi, T::thaora},
                {114, 1, 0, 0, T::dasuhuu, ""}};
    for (const auto& row : rows) {
        Fields f;
        f.B(row.shop).U("Tailor").B(105).S(1).S(row.id).U("Coat").U("Red").S(1).B(0).I(row.peso).S(row.ruby).B(0);
        receive(Op::SHOP_NPC, f);
        const auto shop = page<TabShop>();
        shop->getItemCurNew();
        EXPECT_EQ(shop->itemCur->vecInfo->elementAt(0)->strShow, row.line);
        EXPECT_EQ(shop->okCMD ? shop->okCMD->caption : "", row.button) << row.line;
    }
    const auto before = C::tabShopScr;
    // The message ends after the ID of the outfit. A shop that cannot be read in full must not
    // replace the open one.
    receive(Op::SHOP_NPC, Fields().B(105).U("Tailor").B(105).S(1).S(2));
    EXPECT_EQ(C::tabShopScr, before);
}

TEST_F(Bags, TheButtonsOfTheStallFitTheChosenOfferAndANewListEndsTheChoice) {
    addTemplate(1);
    receive(Op::MARKET, Fields().B(2));
    C::tabMarketScr->idSelect = 5;
    C::tabMarketScr->Show(make<MainScreen>());
    const auto stall = page<ScreenMarket>();
    stall->okCMD->perform();
    EXPECT_EQ(outbox.take(Op::MARKET), Sent{Fields().B(9).B(3).S(0).B(0).S(1).bytes()});
    // The first listing is of a material that the game does not know.
    auto offer = Fields().B(9).B(3).S(2).B(7).S(76).S(999).S(1).I(20).I(2).B(0);
    // This offer can be read correctly only if the unknown one before it was read to its last
    // byte.
    offer.B(4).S(77).S(1).S(5).I(20).I(2).B(MainItem::MARKET_SELLING);
    receive(Op::MARKET, offer);
    tap(stall->xCurBegin + 9, stall->yCurBegin + 100, 1);
    EXPECT_EQ(captions(stall->vecCmd), std::vector{T::stopSell});
    tick(100);
    stall->getItemCurNew();
    stall->okCMD->perform();
    EXPECT_EQ(outbox.take(Op::MARKET), Sent{Fields().B(5).B(3).S(77).B(4).S(1).bytes()});
    // The new list drops the choice, so the command below has no offer to act on.
    receive(Op::MARKET, offer);
    stall->cmdGet->perform();
    EXPECT_EQ(outbox.take(Op::MARKET), Sent{});

    // With keys an offer is always selected. It must not become another one when the list comes anew.
    C::isTouch = false;
    auto offers = Fields().B(9).B(3).S(2);
    for (const int number : {78, 79}) offers.B(4).S(number).S(1).S(5).I(20).I(2).B(MainItem::MARKET_SELLING);
    receive(Op::MARKET, offers);
    // The second offer is chosen, so falling back to the first would show up as 78.
    stall->IdSelect = 1;
    stall->getItemCurNew();
    receive(Op::MARKET, offers);
    EXPECT_EQ(stall->itemCur->getIdMarket(), 79);
}

TEST_F(Bags, ALotTakesBidsUntilItEndsAndThenOnlyItsWinnerMayClaimIt) {
    receive(Op::DAU_GIA, Fields().B(0).B(1).B(9).I(20).I(60).I(0).B(4).U("Rum").S(1).S(5).B(0).B(0));
    const auto auction = AuctionScreen::instance;
    auction->lastScreen = nullptr;
    // Taps the button of the lot and returns what was sent. The menu is closed so that it cannot
    // take the next tap.
    const auto tapButton = [&] {
        const auto& bid = auction->vecCmdDauGia->elementAt(0);
        tap(bid->xCmd, bid->yCmd, 1);
        C::menuCur->isShowMenu = false;
        return outbox.take(Op::DAU_GIA);
    };
    EXPECT_EQ(tapButton(), Sent{Fields().B(1).B(9).bytes()});
    // Another player leads with 25, and the time left runs out during the ticks below. After that
    // the button sends nothing.
    receive(Op::DAU_GIA, Fields().B(1).B(9).S(hero->ID + 1).I(25).I(1));
    tick(70);
    EXPECT_EQ(auction->vecPlayer->elementAt(0)->item->timeRemain, 0);
    EXPECT_EQ(tapButton(), Sent{});
    // Now the hero leads and no time is left, so the same button sends 2 to claim the lot where it
    // sent 1 to bid.
    receive(Op::DAU_GIA, Fields().B(1).B(9).S(hero->ID).I(30).I(0));
    EXPECT_EQ(tapButton(), Sent{Fields().B(2).B(9).bytes()});
}

TEST_F(Bags, InATradeTheKeysReachBothOffersAndTheBackKeyCancelsOnce) {
    hero->name = "Bartholomew13";
    potions(1, 3);
    receive(Op::TRADE, Fields().B(0).B(0).U("Marrow"));
    const auto table = TradeScreen::instance;
    table->lastScreen = make<MainScreen>();
    // Of the 13 letters 8 are kept and three dots are added.
    EXPECT_EQ(table->objMain->name, "Bartholo...");
    // The same potion of the other player arrives twice and must lie on the table once, or
    // removing it below would leave a copy selected.
    for (int i = 0; i < 2; i++) receive(Op::TRADE, Fields().B(1).B(1).B(4).B(1).S(1).S(9));
    table->getItemCurNew();
    press(toRight);
    press(down);
    EXPECT_EQ(table->itemCur->numPotion, 9);
    // The selected potion belongs to the other player, so the hero cannot take it back and no
    // question opens.
    table->cmdBovao->perform();
    EXPECT_FALSE(C::currentDialog);
    receive(Op::TRADE, Fields().B(1).B(1).B(4).B(0).S(1));
    EXPECT_FALSE(table->itemCur);
    press(toLeft);
    table->cmdBovao->perform();
    ASSERT_TRUE(C::currentDialog);
    // The first press closes the question and sends nothing; the second one leaves the trade and
    // tells the server.
    table->keyBack();
    EXPECT_EQ(outbox.take(Op::TRADE), Sent{});
    table->keyBack();
    EXPECT_EQ(outbox.take(Op::TRADE), Sent{Fields().B(5).bytes()});
}

TEST_F(Bags, TheLightsOfAnUpgradeRunAlongItsFrame) {
    const auto glow = make<Effect_UpLv_Item>();
    // The row does not simply grow with the level: 10 gives row 4, but 11 starts again at row 1.
    for (const auto& [level, row] : {std::pair{2, 0}, {3, 1}, {8, 2}, {10, 4}, {11, 1}, {14, 4}, {60, 5}})
        EXPECT_EQ(glow->getValueUpgrade(level), row);
    // A light runs clockwise around a square with sides of 20. Tick 27 is 7 down the right side,
    // and tick 65 is 15 short of the full 80, so 15 from the top on the left. An x of -1 means
    // that this call gives no place.
    for (const auto& [tick, x, y] : {std::array{5, 5, 0}, {27, 20, 7}, {45, -1, 20}, {65, -1, 15}}) {
        EXPECT_EQ(glow->upgradeEffectX(tick, 20), x);
        EXPECT_EQ(glow->upgradeEffectY(tick, 20), y);
    }
    EXPECT_EQ(glow->upgradeEffectX2(45, 20), 5);
    EXPECT_EQ(glow->upgradeEffectX2(65, 20), -1);
    // The same call gave -1 above. The result depends on the calls made before it, so their order
    // here matters.
    EXPECT_EQ(glow->upgradeEffectX(45, 20), 5);
}

TEST_F(Bags, APetWaitsForItsHeroAndHurriesAfterHim) {
    const auto pet = make<Pet>(int16_t(1), int16_t(77), int16_t(53), Pet::PET_GHOST);
    // The pet is updated on its own, so gameTick has to be advanced by hand.
    const auto live = [&](int ticks) {
        for (; ticks > 0; ticks--) C::gameTick++, pet->update();
    };
    hero->ID = 77;
    // The pet was made for number 77 before the hero had that ID, so it finds him by number later
    // on.
    hero->x = hero->y = 100;
    live(100);
    EXPECT_EQ(pet->x, 100);
    EXPECT_EQ(pet->typeShadow, -1);
    // The farther the hero is, the faster the pet sets out: 14 at a distance of 300 and 8 at 200.
    for (const auto& [away, speed] : {std::pair{300, 14}, {200, 8}}) {
        hero->x = pet->x + away;
        pet->setBeginMove();
        EXPECT_EQ(pet->vMax, speed);
    }
    live(200);
    EXPECT_LT(std::abs(pet->x - hero->x), 80);
}

}  // namespace
