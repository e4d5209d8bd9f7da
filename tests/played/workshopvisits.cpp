// The workshops of the local server, played through their screens: the bag and the purse really change.

#include "character/MsgUpdateHeart.h"
#include "character/ScreenJoinItem.h"
#include "character/SkinUpgradeScreen.h"
#include "character/SplitScreen.h"
#include "items/Item.h"
#include "items/MainInfoItem.h"
#include "items/TabChest.h"
#include "items/TabInventory.h"
#include "readers/ReadMessenge.h"
#include "server/core/Accounts.h"
#include "tests/support/Playing.h"
#include "tests/support/RichWorld.h"
#include "tests/support/Wire.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/Menu.h"
#include "ui/MsgDialog.h"

namespace {

using C = GameCanvas;

// The numbers by which shop_NPC() calls the people of the workshops and shops.
constexpr int outfitter = -82, keeper = -83, smith = -91, jeweller = -92;
// The first number of a bag row is one of these categories, followed by the id, the amount and,
// for some equipment, the level. So [4, 50, 7] is seven pieces of potion 50.
constexpr int8_t EQUIPMENT = 3, POTION = 4, MATERIAL = 7;

// Heroes begin with two pairs of red gloves, some stones and materials.
constexpr auto riches = R"("peso": 1000, "ruby": 5, "bagSize": 42,
    "bag": [[3, 7, 1], [3, 7, 1], [4, 50, 7], [7, 0, 7], [7, 1, 3], [7, 9, 5], [7, 13, 2]])";

// RichWorld stands before Playing in the list of bases because bases are built in that order, and
// Playing needs the path of the folder that RichWorld holds.
struct WorkshopVisits : RichWorld, Playing {
    explicit WorkshopVisits(const char* belongings = riches) : RichWorld(belongings), Playing(1, folder.path) {
        // The bag has arrived when these two things are in it. So the belongings of a derived
        // fixture must contain material 13 and potion 50, even if its tests have no use for them.
        until([] { return count(MATERIAL, 13) > 0 && count(POTION, 50) > 0; });
        // Keeps the numbers of the equipment in the order of the bag. The tests name pieces by
        // their place in this list.
        for (int i = 0; i < Player::vecInventory->size(); i++)
            if (const auto& item = Player::vecInventory->elementAt(i); item->typeObject == EQUIPMENT)
                gloves.push_back(item->ID);
    }
    // Gives an empty reference if the bag has no such thing, which the callers use as a test.
    static Ref<MainItem> inBag(int8_t category, int id) {
        return MainItem::getItemVec(category, int16_t(id), Player::vecInventory);
    }
    static int count(int8_t category, int id) { return inBag(category, id) ? inBag(category, id)->numPotion : 0; }
    // Looks the piece up anew at each call, so it shows the present state of the bag and is empty
    // once the piece is gone. An index outside the list throws.
    Ref<Item> piece(size_t which) { return as<Item>(inBag(EQUIPMENT, gloves.at(which))); }
    // Empty while another kind of screen is in front, so it also tells whether a workshop is open.
    static Ref<ScreenUpgrade> screen() { return as<ScreenUpgrade>(C::currentScreen); }

    // Chooses by caption and sends the place of the entry to the server, so a test does not depend
    // on the order of the menu.
    void pick(const std::string& entry) {
        until([] { return C::isMenuShow(); });
        const auto entries = C::menuCur->menuItems;
        // Hidden before the choice is sent. Otherwise the next pick() would find this old menu and
        // not wait for the one that the server sends.
        C::menuCur->isShowMenu = false;
        for (int i = 0; i < entries->size(); i++)
            if (entries->elementAt(i)->caption == entry)
                return GlobalService::gI()->Dynamic_Menu(0, int8_t(C::menuCur->IdMenu), int8_t(i));
        FAIL() << "no entry " << entry;
    }
    // Goes through the server's menus to a workshop, with a second menu if a recipe is given.
    void visit(int person, const std::string& workshop, const std::string& recipe = "") {
        // Leaves the former workshop first, because the last wait of this method would be content
        // with a screen that is still open.
        C::gameScr->Show();
        wait(20);
        GlobalService::gI()->shop_NPC(int16_t(person));
        pick(workshop);
        if (!recipe.empty()) pick(recipe);
        until([] { return bool(screen()); });
    }
    // Chooses a thing in the bag and presses the button that puts it in, without waiting for the
    // server. Tests use it alone when the piece should still be on its way at the next step.
    static void offer(int8_t category, int id) {
        screen()->IdSelect = Player::vecInventory->indexOf(inBag(category, id));
        // Must follow the new selection and come before the button, as it makes the selected thing
        // the current one.
        screen()->getItemCurNew();
        screen()->cmdBovao->perform();
    }
    // Like offer(), but returns only when the slot shows the piece. The slot is a condition to
    // wait for, not a request: the workshop decides where the piece goes.
    void put(int8_t category, int id, int slot) {
        offer(category, id);
        until([=] { return ScreenUpgrade::slot(slot) && ScreenUpgrade::slot(slot)->ID == id; });
    }
    // The first button of a question is the yes. The last one is the no.
    void agree() {
        until([] { return bool(C::currentDialog); });
        as<MsgDialog>(C::currentDialog)->cmdList->elementAt(0)->perform();
    }
    // Joins the lines with spaces, so that a phrase is found even where the dialog has broken it.
    // A dialog must be open.
    static std::string told() {
        std::string all;
        for (const auto& line : C::currentDialog->strinfo) all += line + " ";
        return all;
    }
    // Presses the workshop's button, agrees if the server asks first, and waits for the result.
    void work(bool isAsked = false) {
        screen()->cmdUpgrade->perform();
        if (isAsked) agree();
        until([] { return bool(C::currentDialog); });
        // Closes the result, so that the next wait for a dialog is not met by this one.
        C::end_Dialog();
    }

    // Stays as it was at the start: a piece that is melted down keeps its entry here, and piece()
    // then gives nothing.
    std::vector<int> gloves;
};

TEST_F(WorkshopVisits, ALevelIsForgedMovedAndMeltedDown) {
    // Saved as a number, because the piece in the bag changes with the upgrade.
    const int attack = piece(0)->mInfoItemSave[0]->value;
    visit(smith, "Enhance");
    put(EQUIPMENT, gloves[0], 0);
    work(true);
    EXPECT_EQ(piece(0)->LvUpgrade, 1);
    EXPECT_GT(piece(0)->mInfoItemSave[0]->value, attack);
    // One of three pieces of material 1 is used up, and 40 of 1000 peso are paid.
    EXPECT_EQ(count(MATERIAL, 1), 2);
    EXPECT_EQ(GameScreen::player->peso, 960);

    visit(smith, "Transform");
    // The piece without a level goes to slot 1 although slot 0 is still empty. Slot 0 is for the
    // piece that gives its level away.
    put(EQUIPMENT, gloves[1], 1);
    put(EQUIPMENT, gloves[0], 0);
    work(true);
    EXPECT_EQ(piece(0)->LvUpgrade, 0);
    EXPECT_EQ(piece(1)->LvUpgrade, 1);
    // Moving one level costs one of the five rubies.
    EXPECT_EQ(GameScreen::player->gem, 4);

    visit(smith, "Split Item");
    put(EQUIPMENT, gloves[1], 0);
    work(true);
    EXPECT_FALSE(piece(1));
    // A piece gives one more ingot than it has levels: two for +1 here, one for a plain piece in
    // FullBag, and ten for +9 in Bargains.
    EXPECT_EQ(count(MATERIAL, 3), 2);

    // A request for more than the materials allow is refused as a whole.
    visit(smith, "Combine Materials", "Iron Ingot");
    const auto join = ScreenJoinItem::instance;
    // There are seven pieces of material 0 and one ingot takes three. Three ingots would need
    // nine, so nothing is made; two take six and leave one.
    for (const int16_t times : {int16_t(3), int16_t(2)}) {
        join->numJoin = times;
        join->cmdOk->perform();
        // Waits for a change of dialog, not just for a dialog, since the answer to the first
        // request may still be open when the second is sent.
        const auto waiting = C::currentDialog;
        until([&] { return !(C::currentDialog == waiting); });
        wait(20);
    }
    EXPECT_EQ(count(MATERIAL, 3), 4);
    EXPECT_EQ(count(MATERIAL, 0), 1);

    visit(smith, "Make a curiosity", "Gale Dial");
    work();
    EXPECT_EQ(count(MATERIAL, 9), 0);
    // The seven rows of the bag have the numbers n to n + 6. The second gloves are n + 1, so the
    // new piece is n + 7, which is six more.
    EXPECT_TRUE(inBag(EQUIPMENT, gloves[1] + 6)) << "the next number after those of the first bag";
}

TEST_F(WorkshopVisits, AStoneNeedsASocketAndComesOutAgain) {
    // The first round tries the stone without a socket and must leave piece and stones as they
    // were. The second drills one first.
    for (const bool isDrilled : {false, true}) {
        if (isDrilled) {
            visit(jeweller, "Item socketing (50 peso)");
            put(EQUIPMENT, gloves[0], 0);
            work();
        }
        visit(jeweller, "Enhance Item (20 peso)");
        put(EQUIPMENT, gloves[0], 0);
        put(POTION, 50, 1);
        work();
        // The flag serves as a number: no stone set and seven left in the first round, one set and
        // six left in the second.
        EXPECT_EQ(piece(0)->mDaKham.size(), isDrilled);
        EXPECT_EQ(count(POTION, 50), 7 - isDrilled);
    }
    // The stone adds one line to the attributes of its piece.
    EXPECT_EQ(piece(0)->mInfoItemSave.size(), piece(1)->mInfoItemSave.size() + 1);
    // A stone makes its piece dearer at the market, too.
    for (const auto& [glove, worth] : {std::pair{gloves[0], "168"}, {gloves[1], "144"}}) {
        GlobalService::gI()->Market(GlobalService::MARKET_SELL_ANY_ITEM_FORM_INVEN, 3, int16_t(glove), EQUIPMENT, 1);
        until([] { return bool(C::subDialog); });
        EXPECT_EQ(C::subDialog->strinfo[0], std::string("Price in topaz (worth about ") + worth + ")");
        // Without this the wait in the second round would end at once with the first price.
        C::end_Dialog();
    }

    visit(jeweller, "Take Stone (40 peso)");
    put(EQUIPMENT, gloves[0], 0);
    work();
    EXPECT_TRUE(piece(0)->mDaKham.empty());

    visit(jeweller, "Combine Stone (10 peso per 3)");
    // Not put(), because the server asks a question before it fills the slot.
    offer(POTION, 50);
    agree();
    until([] { return bool(ScreenUpgrade::slot(0)); });
    work();
    // The stone that was taken out is back in the bag, which makes seven again. Two groups of
    // three become two better stones, and one is left.
    EXPECT_EQ(count(POTION, 50), 1);
    EXPECT_EQ(count(POTION, 51), 2);
    // The setting costs 20 once, so the attempt without a socket was free. The last 20 are for two
    // groups at 10 each.
    EXPECT_EQ(GameScreen::player->peso, 1000 - 50 - 20 - 40 - 20);
}

// Six rows in a bag of six places: nothing new fits in unless something else goes.
struct FullBag : WorkshopVisits {
    FullBag()
        : WorkshopVisits(R"("peso": 1000, "ruby": 5, "bagSize": 6,
              "bag": [[3, 7, 1], [3, 7, 1], [4, 50, 3], [7, 6, 1], [7, 9, 5], [7, 13, 2]])") {}
};

// What a workshop takes leaves its place to what comes out.
TEST_F(FullBag, HasRoomForWhatIsMadeOfItsThings) {
    visit(smith, "Split Item");
    put(EQUIPMENT, gloves[1], 0);
    // No question is expected here, unlike for the piece with a level in the test above.
    work();
    EXPECT_EQ(count(MATERIAL, 3), 1);

    visit(jeweller, "Combine Stone (10 peso per 3)");
    offer(POTION, 50);
    agree();
    until([] { return bool(ScreenUpgrade::slot(0)); });
    work();
    // The three stones are used up together, so their place is free for the new one.
    EXPECT_EQ(count(POTION, 51), 1);

    visit(smith, "Combine Materials", "Rope");
    ScreenJoinItem::instance->numJoin = 1;
    ScreenJoinItem::instance->cmdOk->perform();
    // Waits for the product itself instead of a dialog, so the rope is surely in the bag.
    until([] { return count(MATERIAL, 17) == 1; });
    wait(60);

    visit(smith, "Make a curiosity", "Gale Dial");
    work();
    EXPECT_EQ(count(MATERIAL, 9), 0);
    EXPECT_EQ(Player::vecInventory->size(), 5);
}

// One heart below +10 and one above, at +9 and +12. The other two rows are there because the base
// waits for them.
struct Hearts : WorkshopVisits {
    Hearts()
        : WorkshopVisits(R"("peso": 1000, "ruby": 5, "bagSize": 42,
              "bag": [[3, 242, 1, 9], [3, 242, 1, 12], [4, 50, 1], [7, 13, 1]])") {}
};

// From the level +10 on a heart has another colour.
TEST_F(Hearts, TheirSaleBringsWhatItsQuestionNames) {
    C::tabInven->setTypeInven(MainTabShop::INVENTORY_SHOP);
    for (const int heart : gloves) {
        C::tabInven->IdSelect = Player::vecInventory->indexOf(inBag(EQUIPMENT, heart));
        C::tabInven->getItemCurNew();
        C::tabInven->cmdSellItem->perform();
        // Read before the yes, which closes the question.
        const auto question = told();
        const auto before = GameScreen::player->peso;
        agree();
        // The sale is known by the change of the purse, so the price is measured and not taken
        // from a message.
        until([&] { return GameScreen::player->peso != before; });
        const auto paid = std::to_string(GameScreen::player->peso - before);
        // The space before the number keeps a price of 50 from being found in 150.
        EXPECT_NE(question.find(" " + paid + " Peso"), std::string::npos) << question << "brings " << paid;
    }
}

// Two pairs of gloves for each of three workshops, and materials for many upgrades.
struct RepeatedUpgrades : WorkshopVisits {
    // The order of the first six rows matters: the test tells the three workshops apart by the
    // index of the gloves.
    RepeatedUpgrades()
        : WorkshopVisits(R"("peso": 900000, "ruby": 5, "bagSize": 42, "bag": [[3, 7, 1, 9], [3, 7, 1, 9], [3, 7, 1, 13],
              [3, 7, 1, 13], [3, 7, 1, 9], [3, 7, 1, 9], [4, 50, 1], [7, 3, 900], [7, 4, 900], [7, 5, 900], [7, 13, 1],
              [7, 22, 99], [7, 24, 900]])") {}
};

TEST_F(RepeatedUpgrades, OneYesLastsUntilTheLevelChanges) {
    constexpr int charm = 22;
    int falls = 0;
    for (size_t i = 0; i < gloves.size(); i++) {
        // Halving the index gives the pair: 0 and 1 are enhanced, 2 and 3 get the super upgrade, 4
        // and 5 are enhanced under a charm.
        const bool isSuper = i / 2 == 1, isGuarded = i / 2 == 2;
        visit(smith, isSuper ? "Super Upgrade" : "Enhance");
        put(EQUIPMENT, gloves[i], ScreenUpgrade::SLOT_MAIN);
        if (isGuarded) put(MATERIAL, charm, ScreenUpgrade::SLOT_INSURANCE);
        // Both switches for going on until success are set, whichever workshop is open.
        ScreenUpgrade::isClickUpgradeItemToSucess = ScreenUpgrade::isClickUpgradeSuperItemToSucess = true;
        const int before = piece(i)->LvUpgrade;
        screen()->cmdUpgrade->perform();
        agree();
        // There is just one yes before this wait. Further attempts at the same level must run
        // without another question.
        until([] { return bool(C::currentDialog); });
        const int after = piece(i)->LvUpgrade;
        // A guarded piece must end one level higher. Another one ends one higher or one lower, so
        // +9 becomes +10 or +8.
        EXPECT_EQ(after, isGuarded || after > before ? before + 1 : before - 1);
        if (after > before) continue;
        falls++;
        // After a fall to +8 the yes no longer holds, so a new question must name the step from +8
        // to +9.
        EXPECT_NE(told().find("+" + std::to_string(after) + " to +" + std::to_string(before)), std::string::npos);
        wait(20);
        as<MsgDialog>(C::currentDialog)->cmdList->lastElement()->performByPlayer();
        wait(60);
        EXPECT_FALSE(C::currentDialog) << "a no ends it";
        EXPECT_EQ(piece(i)->LvUpgrade, after);
    }
    // If no piece had fallen, the part about the new question and the no would not have been
    // tested.
    EXPECT_GT(falls, 0);
    // Two guarded pieces that succeed at once would leave 97 charms. Fewer show that an attempt
    // was repeated.
    EXPECT_LT(count(MATERIAL, charm), 99 - 2) << "under a charm some attempts were repeated";
}

// Gloves of several levels, and a server that is far away.
struct Bargains : WorkshopVisits {
    // Places in the list of gloves, in the order of the bag. The pieces begin at +0, +2, +9 and
    // +15.
    enum { PLAIN, LOW, HIGH, HIGHEST };
    Bargains()
        : WorkshopVisits(R"("peso": 9000, "ruby": 50, "bagSize": 42, "bag": [[3, 7, 1], [3, 7, 1, 2], [3, 7, 1, 9],
              [3, 7, 1, 15], [4, 50, 7], [4, 221, 1], [7, 0, 9], [7, 1, 9], [7, 3, 99], [7, 13, 2], [7, 20, 2]])") {
        // Slows the server down after the bag has arrived, so that a test can act while an answer
        // is still on its way.
        delay(9);
    }
    // A piece that is gone counts as -1, which keeps it apart from a plain piece at 0.
    int level(size_t which) { return piece(which) ? piece(which)->LvUpgrade : -1; }
    std::vector<int> levels() { return {level(PLAIN), level(LOW), level(HIGH), level(HIGHEST)}; }
    void press() {
        wait(20);
        screen()->cmdUpgrade->perform();
    }
    // Waits for certain words, so another dialog that comes first does not end the wait. The
    // dialog is checked before told() reads it.
    void untilAsked(const std::string& words) {
        until([&] { return C::currentDialog && told().find(words) != std::string::npos; });
    }
};

TEST_F(Bargains, AFeeIsForThePiecesThatWereAskedAbout) {
    for (const bool isEarlier : {true, false}) {
        // The second round moves the level back. So in both rounds the giving piece is at +2 and
        // the other at +0, and the price is 2 rubies.
        const int from = isEarlier ? LOW : PLAIN, to = isEarlier ? PLAIN : LOW;
        visit(smith, "Transform");
        put(EQUIPMENT, gloves[from], 0);
        put(EQUIPMENT, gloves[to], 1);
        wait(20);
        // The third piece is sent just before the button or just after it. Neither may bring it
        // into the bargain.
        if (isEarlier) offer(EQUIPMENT, gloves[HIGH]);
        screen()->cmdUpgrade->perform();
        if (!isEarlier) offer(EQUIPMENT, gloves[HIGH]);
        untilAsked(" 2 Ruby");
        // Gives the late piece time to arrive before the slot is checked.
        wait(30);
        EXPECT_EQ(ScreenUpgrade::slot(0)->ID, gloves[from]) << "what is seen behind the question";
        const int ruby = GameScreen::player->gem;
        agree();
        until([&] { return level(to) == 2; });
        EXPECT_EQ(GameScreen::player->gem, ruby - 2);
        EXPECT_EQ(level(HIGH), 9);
        untilAsked("Success");
        C::end_Dialog();
    }
}

TEST_F(Bargains, NoPriceIsTakenThatWasNotTold) {
    auto& service = *GlobalService::gI();
    const auto& purse = *GameScreen::player;
    const auto id = int16_t(gloves[PLAIN]);
    visit(smith, "Enhance");
    // Speaks to the server directly, without the window, so that it is the server's own check that
    // counts.
    service.Upgrade_Item(ReadMessenge::UPGRADE_STEP_HOI, id, 0);
    untilAsked("Red Gloves to +1? It takes 1 Driftwood.");
    agree();
    until([&] { return level(PLAIN) == 1; });
    EXPECT_EQ(purse.peso, 9000 - 40);
    // A second yes to the same question meets the price of the next level.
    service.Upgrade_Item(ReadMessenge::UPGRADE_STEP_THANH_CONG, id, 1);
    untilAsked("Red Gloves +1 to +2?");
    C::end_Dialog();
    // Asks for the end of a transfer that no question came before. It must be answered with one,
    // too.
    service.ChuyenHoa(ReadMessenge::CHUYENHOA_END, int16_t(gloves[HIGH]), id);
    untilAsked("loses the level");
    EXPECT_EQ(purse.peso, 9000 - 40);
    EXPECT_EQ(purse.gem, 50);
    // Only the first upgrade has happened.
    EXPECT_EQ(levels(), (std::vector{1, 2, 9, 15}));
}

TEST_F(Bargains, AnUpgradeTakesNoCharmThatCameAfterTheQuestion) {
    constexpr int clover = 20;
    visit(smith, "Enhance");
    put(EQUIPMENT, gloves[LOW], 0);
    wait(20);
    screen()->cmdUpgrade->perform();
    // The charm is sent right after the press, so the question under way does not name it.
    GlobalService::gI()->Upgrade_Item(ReadMessenge::UPGRADE_STEP_LUCKY, clover, 1);
    untilAsked("Red Gloves +2 to +3?");
    EXPECT_EQ(told().find("Clover"), std::string::npos);
    wait(30);
    agree();
    // The first yes covered no clover, so a second question names it. Until that is answered, both
    // clovers and the 9000 peso are still there.
    untilAsked("1 Four-leaf Clover");
    EXPECT_EQ(count(MATERIAL, clover), 2);
    EXPECT_EQ(GameScreen::player->peso, 9000);
    agree();
    // With the price complete, the yes takes one of the two clovers.
    until([] { return count(MATERIAL, clover) == 1; });
}

TEST_F(Bargains, APieceThatIsTappedDuringThePressChangesNothing) {
    const auto slots = [] {
        std::vector<int> ids;
        // An empty slot is given as -1, so the list has two entries in any case.
        for (const int i : {0, 1}) ids.push_back(ScreenUpgrade::slot(i) ? ScreenUpgrade::slot(i)->ID : -1);
        return ids;
    };
    for (const bool isEarlier : {true, false}) {
        visit(smith, "Transform");
        put(EQUIPMENT, gloves[LOW], 0);
        put(EQUIPMENT, gloves[PLAIN], 1);
        wait(20);
        if (isEarlier) offer(EQUIPMENT, gloves[HIGH]);
        screen()->cmdUpgrade->perform();
        if (!isEarlier) offer(EQUIPMENT, gloves[HIGH]);
        untilAsked(" 2 Ruby");
        C::end_Dialog();
        // Offers the piece that is in slot 0 already, after the question was closed. The two slots
        // must still hold the first pair.
        offer(EQUIPMENT, gloves[LOW]);
        wait(30);
        EXPECT_EQ(slots(), (std::vector{gloves[LOW], gloves[PLAIN]})) << isEarlier;
    }
    // In this workshop the server works on the item that it has heard of last. So the button does nothing until the
    // player can see that item in the slot.
    visit(jeweller, "Item socketing (50 peso)");
    receive(Op::REBUILD_ITEM, "B0 B12");
    put(EQUIPMENT, gloves[LOW], 0);
    offer(EQUIPMENT, gloves[HIGH]);
    const auto asked = server.requests(Op::REBUILD_ITEM).size();
    screen()->cmdUpgrade->perform();
    wait(30);
    // One more request is allowed, for the piece that was offered. A second one would mean that
    // the button had started work on it unseen.
    EXPECT_EQ(server.requests(Op::REBUILD_ITEM).size(), asked + 1) << "the piece, and no work";
    EXPECT_EQ(slots()[0], gloves[HIGH]);

    visit(smith, "Split Item");
    put(EQUIPMENT, gloves[PLAIN], 0);
    offer(EQUIPMENT, gloves[LOW]);
    screen()->cmdUpgrade->perform();
    wait(30);
    // A split of the first piece would show here as -1.
    EXPECT_EQ(levels(), (std::vector{0, 2, 9, 15})) << "the player means the piece that he has put in last";
}

TEST_F(Bargains, AWindowThatIsClosedAsksNothing) {
    const auto expectNoQuestion = [this] {
        // The world is shown while the answer is under way, and then there is time for it to
        // arrive. Neither kind of dialog may open.
        C::gameScr->Show();
        wait(60);
        EXPECT_FALSE(C::currentDialog || C::subDialog);
    };
    for (const char* workshop : {"Enhance", "Transform", "Split Item"}) {
        SCOPED_TRACE(workshop);
        visit(smith, workshop);
        put(EQUIPMENT, gloves[HIGH], 0);
        // A transfer needs two pieces before the button has something to ask.
        if (workshop == std::string("Transform")) put(EQUIPMENT, gloves[LOW], 1);
        press();
        expectNoQuestion();
    }
    GlobalService::gI()->shop_NPC(keeper);
    pick("Chest");
    until([] { return C::currentScreen == C::tabShopScr; });
    TabChest::cmdUpgrade->perform();
    expectNoQuestion();
    GlobalService::gI()->shop_NPC(keeper);
    pick("Market");
    until([] { return C::currentScreen == C::tabMarketScr; });
    C::tabInvenMarket->IdSelect = Player::vecInventory->indexOf(inBag(POTION, 50));
    C::tabInvenMarket->getItemCurNew();
    C::tabInvenMarket->cmdSellMarket->perform();
    as<InputDialog>(C::subDialog)->okCMD->perform();
    expectNoQuestion();
    EXPECT_EQ(levels(), (std::vector{0, 2, 9, 15}));
}

TEST_F(Bargains, AWorkshopNamesItsPriceWhereverOneComesFrom) {
    const auto follow = [this](const Ref<iCommand>& menu, const std::string& entry, const std::string& price) {
        // Goes from one workshop to the next through the window's own menu, not through the
        // people. The price must be told on this way, too.
        menu->perform();
        const auto entries = C::menu->menuItems;
        C::menu->isShowMenu = false;
        for (int i = 0; i < entries->size(); i++)
            if (entries->elementAt(i)->caption == entry) entries->elementAt(i)->perform();
        untilAsked(entry + " (" + price + ")");
        C::end_Dialog();
    };
    visit(jeweller, "Item socketing (50 peso)");
    follow(screen()->cmdMenu, "Take Stone", "40 peso");
    follow(screen()->cmdMenu, "Combine Stone", "10 peso per 3");
    follow(screen()->cmdMenu, "Enhance Item", "20 peso");
    follow(screen()->cmdMenu, "Item socketing", "50 peso");
}

TEST_F(Bargains, AnOutfitIsRaisedForItsOwnPrice) {
    auto& service = *GlobalService::gI();
    const auto& purse = *GameScreen::player;
    service.shop_NPC(outfitter);
    pick("Outfits");
    until([] { return C::currentScreen == C::tabShopScr; });
    for (const int16_t id : {int16_t(1), int16_t(2)}) service.Buy_Item_Potion(105, id, 1, 105);
    // Read before a tick can bring in the purchases, so it is the purse to expect after them: 9000
    // - 250 - 450 = 8300.
    const auto before = purse.peso - 250 - 450;
    until([&] { return purse.peso == before; });
    wait(30);
    C::end_Dialog();

    visit(jeweller, "Upgrade fashion");
    const auto take = [](int outfit) {
        screen()->IdSelect = outfit;
        screen()->getItemCurNew();
        screen()->cmdBovao->perform();
    };
    take(0);
    wait(30);
    press();
    // Taken while the question about the first outfit is on its way.
    take(1);
    const auto window = as<SkinUpgradeScreen>(C::currentScreen);
    // Stones are chosen in a list of their own, so the selection in the bag is cleared first.
    window->IdSelect = -1;
    window->idSelect2 = window->vecDa->indexOf(MainItem::getItemVec(POTION, 50, window->vecDa));
    window->getItemCurNew();
    window->cmdBovao->perform();  // a stone that comes too late
    untilAsked("Raise Fisher's Gear to +1 for 100 Peso?");
    wait(30);
    agree();
    // The yes was for the first outfit, but another one lies in the workshop now. So it brings a
    // new question with the new name.
    untilAsked("Raise Feast-day Dress to +1 for 100 Peso?");
    wait(20);
    agree();
    untilAsked("It takes more stones");
    // Two yeses were given, and neither has cost a peso.
    EXPECT_EQ(purse.peso, before);

    wait(60);
    C::end_Dialog();
    // Sets the level in the server's own record, which saves the test ten upgrades. The next press
    // must meet the limit.
    server.hero(purse.name)->numbers["workshops.outfit.1"] = 10;
    take(0);
    wait(30);
    press();
    untilAsked("It cannot be made any better here.");
}

TEST_F(Bargains, LevelsAreLostOnlyAfterAYes) {
    // Closes the question once, checks that levels and peso are as before, and presses again. It
    // returns with the question open, so the caller can go on with a yes.
    const auto refuse = [this](const std::string& words) {
        const auto before = levels();
        const auto peso = GameScreen::player->peso;
        press();
        untilAsked(words);
        C::end_Dialog();
        wait(30);
        EXPECT_EQ(levels(), before) << words;
        EXPECT_EQ(GameScreen::player->peso, peso) << words;
        press();
        untilAsked(words);
    };
    visit(smith, "Transform");
    put(EQUIPMENT, gloves[HIGH], 0);
    put(EQUIPMENT, gloves[LOW], 1);
    // Here the receiving piece has a level itself. So there are two questions: one about the +2
    // that is lost, then one about the fee of 9 rubies for +9.
    refuse("Red Gloves +2 loses the level");
    agree();
    untilAsked(" 9 Ruby");
    agree();
    until([&] { return level(LOW) == 9; });

    visit(smith, "Split Item");
    put(EQUIPMENT, gloves[LOW], 0);
    refuse("Red Gloves +9 will be gone for good. You get 10 ");
    wait(20);
    agree();
    // The second half of a double click meets the button behind the question.
    const auto asked = server.requests(Op::SPLIT_ITEM).size();
    screen()->cmdUpgrade->perform();
    until([&] { return !piece(LOW); });
    // The press behind the question must not send a second request to split.
    EXPECT_EQ(server.requests(Op::SPLIT_ITEM).size(), asked);

    receive(Op::REBUILD_ITEM, "B0 B14");
    const auto icon = piece(HIGHEST)->idIcon;
    put(EQUIPMENT, gloves[HIGHEST], 0);
    refuse("Red Gloves +15 becomes ");
    // The question did not speak of this item.
    offer(EQUIPMENT, gloves[PLAIN]);
    agree();
    // An attempt may fail, so it is repeated up to 20 times. A success is known by the level
    // falling from 15 to 0.
    for (int tries = 0; tries < 20 && level(HIGHEST) == 15; tries++) {
        wait(150);
        C::end_Dialog();
        if (level(HIGHEST) == 0) break;
        press();
        agree();
    }
    EXPECT_EQ(level(HIGHEST), 0);
    EXPECT_NE(piece(HIGHEST)->idIcon, icon);
    EXPECT_EQ(piece(PLAIN)->idIcon, icon);

    put(EQUIPMENT, gloves[PLAIN], 0);
    // Even without a level to lose there is a question, because the hero could not wear the new
    // piece yet.
    refuse("Red Gloves becomes Iron Knuckles. You need level 18 to wear it.");
    EXPECT_EQ(piece(PLAIN)->idIcon, icon);
}

TEST_F(Bargains, AFailureToMakeAPiecePerfectTellsWhatItHasCost) {
    // The points are gathered up to this number first, so that a loss has enough to take from.
    constexpr int tideStone = 221, pointsItMayCost = 30;
    const auto work = [&] {
        press();
        untilAsked("Power Boost points");
        // Read after the answer has come, so the text is compared with the new number of points.
        // The space in front keeps 7 from being found in 17.
        const auto points = " " + std::to_string(piece(PLAIN)->valueCheTac) + " Power Boost points";
        EXPECT_NE(told().find(points), std::string::npos) << told();
        C::end_Dialog();
    };
    receive(Op::REBUILD_ITEM, "B0 B12");
    put(EQUIPMENT, gloves[PLAIN], 0);
    while (piece(PLAIN)->valueCheTac < pointsItMayCost) work();
    // Another workshop for the same piece, so it has to be put in again together with the stone.
    receive(Op::REBUILD_ITEM, "B0 B10");
    put(EQUIPMENT, gloves[PLAIN], 0);
    put(POTION, tideStone, 1);
    work();
}

}  // namespace
