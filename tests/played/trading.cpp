// Buying, keeping, selling and swapping against the local server.
#include <gtest/gtest.h>

#include "character/TradeScreen.h"
#include "effects/Point.h"
#include "events/MsgShowGift.h"
#include "items/AuctionScreen.h"
#include "items/Item.h"
#include "items/MainInfoItem.h"
#include "items/MsgListItem.h"
#include "items/ScreenMarket.h"
#include "items/TabChest.h"
#include "items/TabEquip.h"
#include "items/TabInventory.h"
#include "items/TabShop.h"
#include "platform/MyHashTable.h"
#include "server/core/Accounts.h"
#include "social/InfoMemList.h"
#include "tests/support/Gallery.h"
#include "tests/support/Playing.h"
#include "tests/support/RawClient.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/Menu.h"
#include "ui/PaintListScreen.h"
#include "ui/T.h"
#include "ui/TabScreen.h"
#include "ui/TField.h"

namespace {

using C = GameCanvas;
// An item is named by its category and its id together, so the same id can stand for two things:
// id 1 under potion and id 1 under material are separate stacks in the hero's bag. The three
// persons are the numbers that shop_NPC and the menu messages take.
constexpr int grocer = -81, outfitter = -82, keeper = -83;
constexpr int potion = 4, material = 7;
constexpr int bread = 140;

// With SHOTS=folder in the environment these tests run on several kinds of screens, and leave pictures in that folder.
class Trading : public Playing, public testing::WithParamInterface<TestDevice> {
protected:
    // The device of the test parameter is applied only when pictures are wanted. Without a folder
    // the parameter has no effect on the screen, which is why screens() then supplies just one.
    Trading()
        : Playing(1, server::Options().world, [] {
              if (screenshotFolder) useDevice(GetParam());
          }) {}

    // Without a folder this returns at once, so a test must not count on it for waiting. With one,
    // the predicate has to be asked 46 times before the picture is taken, which gives the screen
    // time to settle. Device name and language go into the file name, so runs on different devices
    // do not overwrite each other.
    void shot(const std::string& name) {
        if (!screenshotFolder) return;
        int ticks = 0;
        until([&] { return ++ticks > 45; });
        engine::video::screenshot(std::string(screenshotFolder) + "/" + name + "-" + GetParam().name + "-" +
                                  GetParam().language + ".png");
    }
    void choose(int entry) {
        // The menu comes from the server, so it is not there yet when the request has just been
        // sent. The selected row is set as well as performed, to leave the menu in the state that
        // a real choice would.
        until([] { return C::isMenuShow(); });
        C::menuCur->menuSelectedItem = entry;
        C::menuCur->perform(C::menuCur->menuItems->elementAt(entry));
    }
    void visit(int person, int entry) {
        // The world is shown first because shop() waits for it to be left. If an earlier shop were
        // still on the screen, that wait would end at once and return the old page.
        C::gameScr->Show();
        GlobalService::gI()->shop_NPC(int16_t(person));
        choose(entry);
    }
    // Returns the page that opens with this entry of the person's menu, and selects that cell.
    template <class Page = TabShop>
    Ref<Page> shop(int person, int entry, int cell) {
        visit(person, entry);
        // The page is taken from the window that is current after this wait. Page must be the real
        // type of the tab that opens: TabShop for goods, TabChest for the keeper's chest,
        // ScreenMarket for the market.
        until([] { return !isInWorld(); });
        return select(as<Page>(as<TabScreen>(C::currentScreen)->tabCurrent), cell);
    }
    template <class Page>
    static Ref<Page> select(const Ref<Page>& page, int cell) {
        // The page must be a tab of the window that is open now, as its position in vecTabs
        // decides which tab is selected. C::tabInven therefore has to be picked after the shop,
        // chest or bag window has been opened.
        const auto window = as<TabScreen>(C::currentScreen);
        window->idSelect = window->vecTabs->indexOf(page);
        window->setTabSelect();
        window->typeCurrent = TabScreen::INFO;
        page->beginFocus();
        // The cell is set after beginFocus and before getItemCurNew, so that the current item is
        // looked up for the new cell. The commands that tests perform next act on that item.
        page->IdSelect = cell;
        // Decided when the template is compiled: page types without getItemCurNew skip the call,
        // so select works for them too.
        if constexpr (requires { page->getItemCurNew(); }) page->getItemCurNew();
        return page;
    }
    static int cellOf(int category, int id) {
        // The place in the inventory vector serves as the cell number. It changes whenever an
        // earlier entry goes away, so it should be asked for right before use, and only for an
        // item that is in the bag.
        return Player::vecInventory->indexOf(MainItem::getItemVec(int8_t(category), int16_t(id), Player::vecInventory));
    }
    static int count(int category, int id, const Ref<mVector<MainItem>>& in = Player::vecInventory) {
        // Counts the pieces in the stack, not the cells. A missing item gives 0, which lets a test
        // wait for a stack to disappear with count(...) == 0.
        const auto item = MainItem::getItemVec(int8_t(category), int16_t(id), in);
        return item ? item->numPotion : 0;
    }
    void agree() {
        // Two or more commands mark a question. A notice or a waiting dialog with a single command
        // is passed over, so this can be called straight after the action that leads to the
        // question. The first command is the one that consents.
        until([] { return as<MsgDialog>(C::currentDialog) && as<MsgDialog>(C::currentDialog)->cmdList->size() > 1; });
        as<MsgDialog>(C::currentDialog)->cmdList->elementAt(0)->perform();
    }
    void answer(const std::string& text) {
        // A form with several fields keeps them in mtfInput, a simple one has only tfInput, and
        // the confirming command differs between touch and key devices. Both choices are made here
        // so that the tests read the same on each kind of screen.
        until([] { return bool(as<InputDialog>(C::frontReceiver())); });
        const auto form = as<InputDialog>(C::frontReceiver());
        (form->isMore ? form->mtfInput[0] : form->tfInput)->setText(text);
        (C::isTouch ? form->okCMD : form->center)->perform();
    }
    void untilPeso(int64_t peso) {
        // The amount must match exactly, so this wait is also the check of the price: with a wrong
        // price the condition never comes true.
        until([&] { return GameScreen::player->peso == peso; });
    }
    // Closes the dialog and returns what it said.
    std::string dismiss() {
        // A dialog of type WAITING only covers the time until the server answers, so it does not
        // count as a message.
        until([] { return as<MsgDialog>(C::currentDialog) && C::currentDialog->type != MsgDialog::WAITING; });
        std::string said;
        // The text is broken into lines to fit the screen. Joining them with spaces lets a test
        // search for a phrase wherever the breaks fall; the result ends with a space.
        for (const auto& line : C::currentDialog->strinfo) said += line + " ";
        C::end_Dialog();
        return said;
    }
    // Has the other player invite the hero to a trade, and accepts.
    Ref<TradeScreen> tradeWith(RawClient& other) {
        // The other player needs a hero in the world before he can invite anyone.
        play(other, "Barnacle");
        other.send(Op::TRADE, payload(B(6), S(GameScreen::player->ID), B(0), 0));
        until([] { return bool(InfoMemList::getEvent("Barnacle", InfoMemList::ADD_TRADE)); });
        const auto invitation = InfoMemList::getEvent("Barnacle", InfoMemList::ADD_TRADE);
        // Accepting is done by inviting back: the same kind, 6, goes to the one who invited. The
        // id has to come from the received event, hence the wait for it above.
        GlobalService::gI()->Trade(6, int16_t(invitation->id), 0, 1, "");
        until([] { return C::currentScreen == TradeScreen::instance; });
        return TradeScreen::instance;
    }
};

TEST_P(Trading, WhatIsBoughtCanBeWornKeptAndSold) {
    const auto hero = GameScreen::player;
    shop(grocer, 0, 0);
    shot("shop");
    TabShop::cmdBuyPotion->perform();
    agree();
    // The hero starts with 500 peso and 10 loaves; one more costs 20, which leaves 480 and makes
    // 11.
    untilPeso(480);
    EXPECT_EQ(count(potion, bread), 11);
    shot("quantity");

    shop(outfitter, 0, 5);
    shot("arms");
    shop(outfitter, 1, 0);
    TabShop::cmdBuyItem->perform();
    agree();
    // The ring costs 90: 480 - 90 = 390.
    untilPeso(390);
    dismiss();
    C::tabInven->setTypeInven(MainTabShop::INVENTORY);
    C::tabAllScr->Show(C::gameScr);
    // A new piece goes to the end of the bag, so the last cell is the ring that was just bought.
    select(C::tabInven, Player::vecInventory->size() - 1);
    shot("bag");
    const auto worn = select(as<TabEquip>(C::tabAllScr->vecTabs->elementAt(1)), MainObject::WEAR_RING);
    worn->itemCur = nullptr;
    shot("equipment");
    worn->cmdChangeWear->perform();
    // The list is there as soon as the command has run, so no wait is needed. updateInfo has to
    // follow the change of idSelect to bring the dialog in line with the chosen row.
    const auto choice = as<MsgListItem>(C::currentDialog);
    choice->idSelect = 0;
    choice->updateInfo();
    shot("pick");
    choice->cmdChangeEquip->perform();
    until([&] { return bool(hero->hashEquip->get(MainObject::WEAR_RING)); });
    // Wearing the ring takes it out of the bag, which leaves the three stacks the hero began with.
    EXPECT_EQ(Player::vecInventory->size(), 3);

    const auto chest = shop<TabChest>(keeper, 0, 0);
    select(C::tabInven, cellOf(material, 1));
    C::tabInven->cmdSetChestPotion->perform();
    agree();
    // The whole stack moves at once: the bag has none left and the chest holds all 3.
    until([] { return count(material, 1) == 0; });
    EXPECT_EQ(count(material, 1, Player::vecChest), 3);
    // Sent directly in order to move part of a stack, 3 of 11 loaves, which leaves 8. Here the id
    // comes before the category, the reverse of count and cellOf.
    GlobalService::gI()->Chest(GlobalService::SET_INVEN_TO_CHEST, bread, potion, 3);
    until([] { return count(potion, bread, Player::vecChest) == 3; });
    EXPECT_EQ(count(potion, bread), 8);
    TabChest::cmdUpgrade->perform();
    agree();
    until([&] { return chest->maxSize == 24; });
    select(chest, 0);
    shot("chest");

    shop(grocer, 0, 0);
    select(C::tabInven, cellOf(potion, 1));
    C::tabInven->cmdSellItem->perform();
    // Selling a stack asks twice: first how many pieces, then whether to go ahead. Two of the five
    // pieces go, and using one afterwards leaves 2.
    answer("2");
    agree();
    untilPeso(400);
    EXPECT_EQ(count(potion, 1), 3);
    GlobalService::gI()->Use_Potion(1);
    until([] { return count(potion, 1) == 2; });
}

// The prices come with the tables of the login, before any hero.
TEST_P(Trading, ASaleBringsWhatItsQuestionNames) {
    const auto sell = [&](int category, int id, const char* pieces) {
        shop(grocer, 0, 0);
        select(C::tabInven, cellOf(category, id));
        C::tabInven->cmdSellItem->perform();
        // Only potions ask for a number. For other things the question opens at once and pieces is
        // ignored.
        if (category == potion) answer(pieces);
        std::string question;
        // The question is read before agree(), which closes it, and the purse is noted at the same
        // moment, so that the promise can be compared with the real change.
        for (const auto& line : C::currentDialog->strinfo) question += line + " ";
        const auto before = GameScreen::player->peso;
        agree();
        // Waits for any change and not for a given amount, since the amount is what is being
        // tested.
        until([&] { return GameScreen::player->peso != before; });
        const auto paid = std::to_string(GameScreen::player->peso - before);
        // The space in front keeps a short number from matching the end of a longer one: a payment
        // of 5 must not be found in "15 peso". Three loaves at 5 each must be announced as " 15 ".
        EXPECT_NE(question.find(" " + paid + " " + T::peso), std::string::npos) << question << "brings " << paid;
    };
    const auto enter = [&] {
        until([] { return C::currentScreen == ListChar_Screen::gI(); });
        GlobalService::gI()->Select_Char(ListChar_Screen::vecListChar->elementAt(0)->ID, 0, -1);
        // Being in the world is not enough, because cellOf looks through the inventory, which
        // arrives separately.
        until([] { return isInWorld() && Player::vecInventory->size() > 0; });
    };
    // The ways run in this order in one running program, so the second and third start with
    // whatever tables the earlier login has left. The first does nothing, as the fixture has
    // already brought the hero into the world.
    const std::pair<const char*, std::function<void()>> ways[] = {{"the first login", [] {}},
                                                                  {"a lost connection",
                                                                   [&] {
                                                                       server.disconnect();
                                                                       until([] { return bool(C::currentDialog); });
                                                                       GameScreen::cmdReConnect->perform();
                                                                       enter();
                                                                   }},
                                                                  {"another account", [&] {
                                                                       C::loginScr->Show();
                                                                       C::loginScr->doLogin(false, 0, "sample2",
                                                                                            "anchor12");
                                                                       enter();
                                                                   }}};
    for (const auto& [name, come] : ways) {
        SCOPED_TRACE(name);
        come();
        sell(potion, bread, "1");
        sell(potion, bread, "3");
        shop(outfitter, 1, 0);
        TabShop::cmdBuyItem->perform();
        agree();
        // The notice of the purchase must have come before lastElement is read, or the sale would
        // pick whatever was last in the bag before.
        dismiss();
        sell(MainObject::CAT_ITEM, Player::vecInventory->lastElement()->ID, "");
    }
}

TEST_P(Trading, LooksAreBoughtOnceAndPetsFollow) {
    const auto hero = GameScreen::player;
    const int ownBody = hero->body;
    shop(outfitter, 2, 0);
    shot("outfits");
    TabShop::cmdBuyHair->perform();
    agree();
    // What is bought here is put on at once, so the changed look is the sign that the purchase
    // went through.
    until([&] { return hero->body == 79; });
    dismiss();
    TabShop::cmdDonotUse->perform();
    until([&] { return hero->body == ownBody; });

    shop(outfitter, 3, 5);
    shot("hair");
    TabShop::cmdBuyHair->perform();
    agree();
    until([&] { return hero->hair == 88; });
    // Looking at the same cell again shows the price 0, because the hero now owns that hair.
    EXPECT_EQ(shop(outfitter, 3, 5)->itemCur->price, 0);
    shop(outfitter, 4, 8);
    shot("faces");
    shop(outfitter, 5, 7);
    TabShop::cmdBuyItem->perform();
    agree();
    until([&] { return hero->myBoat == Array<int16_t>{0, 1, 10, 3}; });
    dismiss();
    shot("ships");

    visit(grocer, 2);
    // Entry 2 of the grocer leads to a second menu, and the pet is chosen there.
    choose(1);
    agree();
    until([&] { return bool(MainObject::getPet(hero->ID)); });
    // All the purchases of this test together have taken 460 of the 500 peso.
    EXPECT_EQ(hero->peso, 40);
    shot("pet");
    GlobalService::gI()->Send_Pet(3);
    until([] { return !isInWorld(); });
    select(C::tabInvenClan, 0);
    shot("pets");
    C::tabInvenClan->cmdDonotUse->perform();
    // A pet that is sent away may stay in the list for a while, marked with isRemove, so either
    // state counts as gone.
    until([&] { return !MainObject::getPet(hero->ID) || MainObject::getPet(hero->ID)->isRemove; });
}

TEST_P(Trading, MarketAndAuctionTakeTheirOwnCurrencies) {
    const auto hero = GameScreen::player;
    // Entry 2 buys topaz and entry 3 medals, both for peso; together they cost 400. The client
    // keeps topaz in vnd and medals in bua. Each notice is closed before the next visit.
    for (const auto& [entry, amount] : {std::pair{2, "20"}, {3, "30"}}) {
        visit(keeper, entry);
        answer(amount);
        dismiss();
    }
    EXPECT_EQ(hero->peso, 100);
    shop<ScreenMarket>(keeper, 1, 0);
    const auto page = [](int i) { return as<ScreenMarket>(C::tabMarketScr->vecTabs->elementAt(i)); };
    until([&] { return bool(page(5)->vecList); });
    select(page(0), 1);
    shot("market");
    select(page(3), 0)->cmdBuy->perform();
    agree();
    dismiss();
    // The offer costs 15 of the 20 topaz, and the peso stay untouched.
    EXPECT_EQ(hero->vnd, 5);
    EXPECT_EQ(count(material, 13), 3);

    select(C::tabInvenMarket, cellOf(material, 13));
    C::tabInvenMarket->cmdSellMarket->perform();
    // The first form asks for the number of pieces, the second for the price.
    answer("2");
    answer("9");
    until([&] { return page(5)->vecList->size() == 1; });
    EXPECT_NE(dismiss().find(page(5)->nameTab), std::string::npos) << "it tells where to find the offer";
    EXPECT_EQ(count(material, 13), 1);
    select(page(5), 0);
    wait(20);
    shot("stall");
    // Taking an offer back needs two steps. Cancelling leaves it in the stall as MARKET_NORMAL,
    // and only cmdGet returns the 2 pieces to the bag, which then holds 1 + 2 = 3 again.
    page(5)->cmdCancleSell->perform();
    until([&] { return page(5)->vecList->elementAt(0)->typeMarket == MainItem::MARKET_NORMAL; });
    wait(20);
    // Selected anew so that the page takes up the entry as it is after the cancelling.
    select(page(5), 0)->cmdGet->perform();
    until([] { return count(material, 13) == 3; });

    visit(keeper, 4);
    until([] { return !isInWorld(); });
    const auto auction = AuctionScreen::instance;
    auction->vecCmdDauGia->elementAt(1)->perform();
    until([&] { return auction->vecCmdDauGia->elementAt(1)->typeButton == iCommand::BTT_RED; });
    shot("auction");
    auction->cmdInfoPlayer->perform();
    shot("lot");
    auction->vecCmdGiaChot->elementAt(0)->perform();
    // The lot costs all 30 medals that were bought above.
    until([&] { return hero->bua == 0; });
    EXPECT_EQ(count(potion, 155), 1);
}

TEST_P(Trading, ABoxOffersTheNextUntilNoneIsLeft) {
    constexpr int box = 82;
    shop(grocer, 0, 0);
    GlobalService::gI()->Buy_Item_Potion(0, box, 2, potion);
    untilPeso(500 - 2 * 30);
    EXPECT_EQ(count(potion, box), 2);
    C::tabInven->setTypeInven(MainTabShop::INVENTORY);
    C::tabAllScr->Show(C::gameScr);
    EXPECT_TRUE(select(C::tabInven, cellOf(potion, box))->itemCur->isQuickOpen);
    C::tabInven->cmdUsePotion->perform();
    until([] { return count(potion, box) == 1; });
    shot("box");
    // While another box is left, the first command of the gift dialog opens it. After the second
    // box only one command remains.
    const auto next = as<MsgShowGift>(C::currentDialog)->cmdList->elementAt(0);
    ASSERT_EQ(next->caption, T::openNext);
    wait(20);
    next->perform();
    until([] { return count(potion, box) == 0; });
    EXPECT_EQ(as<MsgShowGift>(C::currentDialog)->cmdList->size(), 1);
    // The boxes themselves are gone, so whatever exceeds the three stacks from the start came out
    // of them.
    EXPECT_GT(Player::vecInventory->size(), 3);
}

TEST_P(Trading, TheHomewardScrollIsSpentOnlyAwayFromHome) {
    constexpr int scroll = 167;
    shop(grocer, 0, 0);
    GlobalService::gI()->Buy_Item_Potion(0, scroll, 1, potion);
    // Sent without waiting for the purchase: messages on one connection are handled in order, so
    // the scroll is in the bag by then. At home the use is refused with a notice and the scroll
    // stays.
    GlobalService::gI()->Use_Potion(scroll);
    dismiss();
    EXPECT_EQ(count(potion, scroll), 1);
    C::gameScr->Show();
    const auto exit = LoadMap::vecPointChange->elementAt(0);
    // Stepping on the exit leads to map 2. From there the scroll brings the hero back to map 1 and
    // is used up.
    GlobalService::gI()->Obj_Move(int16_t(exit->x), int16_t(exit->y));
    arrive(2);
    C::tabAllScr->Show(C::gameScr);
    GlobalService::gI()->Use_Potion(scroll);
    arrive(1);
    EXPECT_EQ(count(potion, scroll), 0);
    shot("home");
}

TEST_P(Trading, AGameThatStartsAgainLearnsTheNamesOfAttributesAgain) {
    // mNameAttributes is static and so outlives the program object that is replaced below. The
    // name is taken now to be compared with what the second login provides.
    const auto name = MainItem::mNameAttributes[0]->name;
    engine::App::stop();
    program = make<Main>();
    start();
    until([] { return bool(C::loginScr); });
    C::loginScr->Show();
    C::loginScr->doLogin(true, 0, "sample2", "anchor12");
    until([] { return ListChar_Screen::vecListChar->size() > 0; });
    // Must hold before element 0 is touched in the next line.
    ASSERT_FALSE(MainItem::mNameAttributes.empty());
    EXPECT_EQ(MainItem::mNameAttributes[0]->name, name);
}

TEST_P(Trading, NothingHidesTheTableOfATradeThatBeginsUnderAMenu) {
    RawClient other(server, 1);
    play(other, "Barnacle");
    const auto invite = [](int id) { return payload(B(6), S(id), B(0), 0); };
    // The hero invites first, so the invitation that the other sends later counts as acceptance
    // and opens the table without another step from the hero.
    GlobalService::gI()->Trade(6, int16_t(server.hero("Barnacle")->id), 0, 1, "");
    GlobalService::gI()->shop_NPC(grocer);
    until([] { return C::isMenuShow(); });
    other.send(Op::TRADE, invite(GameScreen::player->ID));
    until([] { return C::currentScreen == TradeScreen::instance; });
    EXPECT_FALSE(C::isMenuShow());
    // What the player has asked for just before the table came.
    GlobalService::gI()->Dynamic_Menu(grocer, int8_t(C::menuCur->IdMenu), 0);
    // Gives a late answer to that choice time to arrive; it must not replace the table.
    wait(9);
    EXPECT_EQ(C::currentScreen, TradeScreen::instance);
    // Two lists are requested in a row, so the second arrives while the first may be open. Going
    // back must lead to the table and not to the other list.
    for (const auto list : {PaintListScreen::BLACK_LIST, PaintListScreen::FRIEND_LIST})
        GlobalService::gI()->ListFromServer(GlobalService::LIST_OPEN, list, 0);
    until([] { return bool(as<PaintListScreen>(C::currentScreen)); });
    wait(9);
    C::currentScreen->backCMD->perform();
    EXPECT_EQ(C::currentScreen, TradeScreen::instance);
    // Calling a person from the table, on the other hand, leaves the trade: the world and the menu
    // appear, and the other side gets the message of kind 5.
    GlobalService::gI()->shop_NPC(grocer);
    until([] { return isInWorld() && C::isMenuShow(); });
    while (other.await(Op::TRADE).readByte() != 5) continue;  // until he is told that the trade is over
}

TEST_P(Trading, TwoPlayersTrade) {
    const auto hero = GameScreen::player;
    RawClient other(server, 1);
    const auto table = tradeWith(other);
    EXPECT_EQ(table->objTrade->name, "Barnacle");
    table->IdSelect = cellOf(potion, bread);
    table->getItemCurNew();
    table->cmdBovao->perform();
    // The hero has only 10 loaves, so 99 offers all of them, and none is left at the end.
    answer("99");
    // In an offer, the id and category are followed by the amount: 2 of material 1, then 70 peso,
    // which go under category 6 with id 0.
    other.send(Op::TRADE, payload(B(1), S(1), B(material), 2));
    other.send(Op::TRADE, payload(B(1), S(0), B(6), 70));
    other.send(Op::TRADE, payload(B(2), "A fair swap?"));
    other.send(Op::TRADE, payload(B(3)));
    other.send(Op::TRADE, payload(B(1), S(0), B(6), 0));  // too late: the offer is locked
    until([&] { return table->objTrade->isTrade == TradeScreen::LOCKED && table->objMain->vecTrade->size() == 1; });
    shot("trade");
    table->cmdLock->perform();
    until([&] { return table->objMain->isTrade == TradeScreen::LOCKED; });
    other.send(Op::TRADE, payload(B(4)));
    until([&] { return table->objTrade->isTrade == TradeScreen::CONFIRMED; });
    // Nothing changes hands while one side has yet to confirm, even if both have locked.
    EXPECT_EQ(hero->peso, 500);
    shot("trade-locked");
    table->cmdTrade->perform();
    until(isInWorld);
    // 500 + 70: the late attempt to lower the offer to 0 has had no effect. The 2 pieces of wood
    // join the hero's 3.
    EXPECT_EQ(hero->peso, 570);
    EXPECT_EQ(count(potion, bread), 0);
    EXPECT_EQ(count(material, 1), 5);
}

// The other player takes his offer back, locks and agrees before the hero's player can see it.
TEST_P(Trading, NobodyAgreesToAnOfferThatHeHasNotSeen) {
    const auto hero = GameScreen::player;
    RawClient other(server, 1);
    const auto table = tradeWith(other);
    // The same message works as a switch: the first time it puts the 2 pieces on the table, the
    // second time it removes them.
    const auto offerOrTakeBack = [&] { other.send(Op::TRADE, payload(B(1), S(1), B(material), 2)); };
    offerOrTakeBack();
    GlobalService::gI()->Trade(1, 0, 6, 100, "");
    table->cmdLock->perform();
    until([&] { return table->objMain->isTrade == TradeScreen::LOCKED && table->objTrade->vecTrade->size() == 1; });
    // From here on the news reaches the hero late, so his table still shows what the other side
    // has already withdrawn.
    delay(9);
    offerOrTakeBack();
    for (const int step : {3, 4}) other.send(Op::TRADE, payload(B(step)));
    wait(12);
    // Makes sure that the situation under test exists: the withdrawn pieces must still be visible
    // when the hero presses.
    ASSERT_EQ(table->objTrade->vecTrade->size(), 1);
    table->cmdTrade->perform();
    // The agreement to the outdated table is refused with a notice.
    EXPECT_NE(dismiss().find("not locked"), std::string::npos);
    until([&] { return table->objTrade->isTrade == TradeScreen::CONFIRMED; });
    table->cmdTrade->perform();  // this press began before the offer had changed
    wait(40);
    EXPECT_EQ(hero->peso, 500);
    // Now the hero has seen the empty offer, so the same press counts and he gives his 100 peso
    // for nothing.
    table->cmdTrade->perform();
    until(isInWorld);
    EXPECT_EQ(hero->peso, 400) << "on purpose";
}

// Two questions are under way at once, and the first is answered before the second is seen.
TEST_P(Trading, AnAnswerCountsForTheQuestionThatWasShown) {
    const auto hero = GameScreen::player;
    // This hides the fixture's server: within this test the name means the client's own sender of
    // messages.
    const auto server = GlobalService::gI();
    const int ruby = hero->gem;
    delay(9);
    // Both requests lead to a question, and the delay keeps the first from being answered before
    // the second has been asked. The answer to the first must then be dropped and not be taken for
    // the second, which costs one gem.
    server->Chest(GlobalService::UPGRADE_CHEST, 0, 0, 0);
    wait(5);
    server->World_Chanel(GlobalService::WORLD_CHANEL_OWN, "Ahoy");
    agree();
    until([] { return bool(C::currentDialog); });
    wait(25);
    EXPECT_EQ(hero->gem, ruby) << "nobody has agreed to what stands there now";
    agree();
    until([&] { return hero->gem == ruby - 1; });

    const auto sell = [&](int category, int id, int count) {
        server->Market(GlobalService::MARKET_SELL_ANY_ITEM_FORM_INVEN, 3, int16_t(id), int8_t(category),
                       int16_t(count));
    };
    // The same with forms: the price typed for the first piece must not put the 10 loaves on sale.
    sell(material, 1, 1);
    wait(5);
    sell(potion, bread, 10);
    answer("1");
    wait(40);
    EXPECT_EQ(count(potion, bread), 10) << "that price was for the wood";
}

std::vector<TestDevice> screens() {
    auto all = testDevices();
    // Devices with a notch are removed before the list is cut, so the single one that remains
    // without a folder has none either.
    std::erase_if(all, [](const TestDevice& device) { return device.notch > 0; });
    all.resize(screenshotFolder ? all.size() : 1);
    return all;
}
INSTANTIATE_TEST_SUITE_P(On, Trading, testing::ValuesIn(screens()), nameOf);

// -- The server alone ------------------------------------------------------------------------------------------------

// Waits for the next message about the hero's money, and returns his peso.
int64_t nextPeso(RawClient& client) {
    // Messages of this opcode come in several kinds. Those other than 3 are used up and dropped,
    // so a caller sees only the next change that is still unread.
    for (;;)
        if (auto in = client.await(-12); in.readByte() == 3) {
            in.readByte();
            return in.readLong();
        }
}

void talk(RawClient& client, int person, int entry) {
    // Both messages go out without waiting for the menu; 100 is given as its number and not read
    // from the reply. Whatever the entry leads to is left for the caller to await.
    client.send(-19, payload(S(person)));
    client.send(-20, payload(S(person), B(100), B(entry)));
}

TEST(Stalls, AnOfferOutlivesItsSellersVisitAndIsSoldOnce) {
    constexpr int MARKET = 44, FORM = -58, DIALOG = -11, question = 100, materials = 5;
    const Folder folder;
    {
        // This server ends with the block, and the next one starts on the same folder. The offer
        // can reach the buyers only by having been saved there.
        server::Server before(optionsFor(folder.path));
        RawClient seller(before, 1);
        play(seller, "Seller");
        seller.send(MARKET, payload(B(10), B(-1), S(1), B(material), S(3)));
        seller.send(FORM, payload(S(question), B(1), "1"));
        // Without this wait the server could be gone before the offer has been made.
        seller.await(MARKET);
    }
    server::Server server(optionsFor(folder.path));
    RawClient quick(server, 1), slow(server, 1);
    // Both buyers get as far as the question before either agrees, so both hold a valid question
    // about the same offer. Each buys one topaz first to be able to pay.
    for (auto* buyer : {&quick, &slow}) {
        play(*buyer, buyer == &quick ? "Quick" : "Slow");
        talk(*buyer, keeper, 2);
        buyer->send(FORM, payload(S(question), B(1), "1"));
        buyer->send(MARKET, payload(B(9), B(materials), S(0), B(0), S(1)));
        auto page = buyer->await(MARKET);
        // Five bytes come before the id of the first offer in the page.
        page.readBytes(5);
        buyer->send(MARKET, payload(B(0), B(materials), page.readShort(), B(material), S(1)));
        EXPECT_EQ(dialogText(buyer->await(DIALOG)), "Buy Driftwood for 1 topaz?");
    }
    quick.send(DIALOG, payload(S(question), B(0)));
    EXPECT_EQ(dialogText(quick.await(DIALOG)), "You have bought: Driftwood.");
    slow.send(DIALOG, payload(S(question), B(0)));
    EXPECT_EQ(dialogText(slow.await(DIALOG)), "That offer is gone.");
}

TEST(Stalls, WhoeverSellsAPieceAgainIsToldWhatBecameOfIt) {
    constexpr int MARKET = 44, FORM = -58, DIALOG = -11, question = 100, stall = 3;
    enum Wish { takeBack = 5, stop = 6, sell = 10, sellAgain = 11 };
    server::Server server(optionsFor(""));
    RawClient seller(server, 1);
    play(seller, "Seller");
    const auto ask = [&](Wish wish, int id) {
        seller.send(MARKET, payload(B(wish), B(stall), S(id), B(material), S(1)));
    };
    const auto namePrice = [&] {
        seller.send(FORM, payload(S(question), B(1), "9"));
        return dialogText(seller.await(DIALOG));
    };
    ask(sell, 1);
    const auto isOnSale = namePrice();
    // In both rounds the form for the new price is already open. In the second the piece is taken
    // back before the price is named, so the answer has to be judged by the state at that moment
    // and not by the one when the form opened.
    for (const bool isGone : {false, true}) {
        auto page = seller.await(MARKET);
        page.readBytes(5);
        const int offer = page.readShort();
        ask(stop, offer);
        ask(sellAgain, offer);
        if (isGone) ask(takeBack, offer);
        EXPECT_EQ(namePrice(), isGone ? "That offer is gone." : isOnSale);
    }
}

TEST(Stalls, APriceIsReadToItsEndAndTheSellerSeesTheSale) {
    constexpr int MARKET = 44, FORM = -58, DIALOG = -11, question = 100, materials = 5;
    server::Server server(optionsFor(""));
    RawClient seller(server, 1), buyer(server, 1);
    play(seller, "Seller");
    play(buyer, "Buyer");
    const auto sellFor = [&](const char* price) {
        seller.send(MARKET, payload(B(10), B(-1), S(1), B(material), S(1)));
        seller.send(FORM, payload(S(question), B(1), price));
        return dialogText(seller.await(DIALOG));
    };
    // Parsing must not stop at the first odd character: "1.000" and "5 000" would otherwise be
    // taken for 1 and 5. The limit is tested one above, at 1000001, and with a number too large
    // for 32 bits. Digits of another script are refused as well.
    for (const char* price : {"", "1.000", "1,000", "5 000", "1e6", "0", "-5", "1000001", "99999999999", "５００"})
        EXPECT_EQ(sellFor(price), "Please name a number from 1 to 1000000.") << price;
    // Spaces around the number and a plus sign are allowed.
    for (const char* price : {" 500 ", "+5", "1"}) EXPECT_TRUE(sellFor(price).starts_with("It is on sale")) << price;
    const auto stateOfNewestOffer = [&] {
        auto page = seller.await(MARKET);
        // The state is the last byte of the page, so everything before it is skipped whatever the
        // length of the list.
        page.readBytes(page.available() - 1);
        return page.readByte();
    };
    constexpr int selling = 1, sold = 2;
    EXPECT_EQ(stateOfNewestOffer(), selling);

    talk(buyer, keeper, 2);
    buyer.send(FORM, payload(S(question), B(1), "1"));
    buyer.send(MARKET, payload(B(9), B(materials), S(0), B(0), S(1)));
    auto page = buyer.await(MARKET);
    page.readBytes(5);
    buyer.send(MARKET, payload(B(0), B(materials), page.readShort(), B(material), S(1)));
    buyer.send(DIALOG, payload(S(question), B(0)));
    EXPECT_EQ(stateOfNewestOffer(), sold);
}

TEST(Stalls, WhoeverWasInvitedCanTradeUntilHeSails) {
    constexpr int TRADE = -49, money = 6, temple = 56;
    // The values are the first byte of a trade message: opens 0, offer 1, lock 3, agree 4, ends 5,
    // invite 6. The 2 left out is the chat line.
    enum { opens, offer, lock = 3, agree, ends, invite };
    server::Server server(optionsFor(""));
    RawClient host(server, 1), first(server, 1), second(server, 1);
    for (const auto& [client, name] : {std::pair{&host, "Host"}, {&first, "First"}, {&second, "Second"}})
        play(*client, name);
    const auto inviteBy = [&](RawClient& from, const char* guest) {
        from.send(TRADE, payload(B(invite), S(server.hero(guest)->id), B(0), 0));
    };
    const auto hostIsTold = [&](int what) {
        // Messages of other kinds are dropped on the way. Only the opening and the end carry a
        // text that is read here; for the rest the result is empty.
        auto in = host.await(TRADE);
        while (in.readByte() != what) in = host.await(TRADE);
        in.readByte();
        return what == opens || what == ends ? in.readUTF() : "";
    };
    for (const char* guest : {"First", "Second"}) inviteBy(host, guest);
    for (auto* guest : {&first, &second}) guest->await(TRADE);
    inviteBy(first, "Host");
    EXPECT_EQ(host.await(TRADE).readByte(), opens);
    first.send(TRADE, payload(B(offer), S(0), B(money), 70));
    hostIsTold(offer);
    // One peso less than the 70 on the table, set behind the back of the trade. The offer was good
    // when made, so the purse has to be checked again when both agree.
    server.hero("First")->peso = 69;
    for (const int step : {lock, agree})
        for (auto* one : {&host, &first}) {
            one->send(TRADE, payload(B(step)));
            // Waiting after each step fixes the order across the two connections: both have locked
            // before anyone agrees.
            hostIsTold(step);
        }
    EXPECT_TRUE(hostIsTold(ends).starts_with("No deal"));

    // The invitation from the beginning still holds after the trade with the first guest has
    // ended.
    inviteBy(second, "Host");
    EXPECT_EQ(hostIsTold(opens), "Second");
    server.bring("Second", temple);
    second.await(RawClient::CHANGE_MAP);
    // The client confirms the new map; after that the open trade is called off for the host.
    second.send(RawClient::CHANGE_MAP, payload(S(temple), B(0)));
    EXPECT_EQ(hostIsTold(ends), "The other side has called the trade off.");
}

TEST(Stalls, TheWinnerOfALotPaysHisBidWhenItHasEnded) {
    constexpr int AUCTION = -91, FORM = -58, DIALOG = -11, NOTICE = -31, question = 100, bid = 1, collect = 2;
    auto options = optionsFor("");
    options.worldSpeed = 40;
    server::Server server(options);
    RawClient client(server, 1);
    play(client, "Bidder");
    talk(client, keeper, 3);
    client.send(FORM, payload(S(question), B(1), "7"));
    client.await(DIALOG);
    int medals = 7;
    // The bidder bids at each visit, as his last bid may have come after the end of the lot.
    std::string said, notice;
    // The limit on visits makes a lot that never ends a failed test and not an endless one.
    for (int visits = 0; visits < 1000 && !said.starts_with("You have bought"); visits++) {
        server.step(100);
        client.send(AUCTION, payload(B(bid), B(0)));
        client.send(AUCTION, payload(B(collect), B(0)));
        // Each visit ends with the reply to the collecting, which has one of these two texts.
        // Other dialogs, such as the reply to the bid, are read over.
        for (said = ""; !said.starts_with("You have bought") && said != "You have not won this lot.";) {
            auto [opcode, in] = client.receive();
            if (opcode == DIALOG) said = dialogText(in);
            if (opcode == NOTICE && in.readByte() == 0) notice = in.readUTF();
            if (opcode != -12 || in.readByte() != 3) continue;
            // In a money message of kind 3 the medals stand 25 bytes after the kind.
            in.readBytes(25);
            medals = in.readInt();
        }
    }
    // The winning bid was 5 of the 7 medals, and it was taken once.
    EXPECT_EQ(medals, 2);
    EXPECT_TRUE(notice.starts_with("You have won this lot")) << notice;
}

TEST(Stalls, ABidThatReachesThePriceOfBuyingWinsAtOnce) {
    constexpr int AUCTION = -91, NOTICE = -31, bid = 1;
    server::Server server(optionsFor(""));
    RawClient first(server, 1), second(server, 1);
    play(first, "First");
    play(second, "Second");
    for (const char* name : {"First", "Second"}) server.hero(name)->numbers["medals"] = 30;
    // The two take turns, and First makes the 1st and the 21st bid. The last one reaches the price
    // of buying, so First wins without waiting for the end.
    for (size_t bids = 0; bids < 21; bids++) {
        (bids % 2 ? second : first).send(AUCTION, payload(B(bid), B(0)));
        while (server.requests(AUCTION).size() <= bids) server.step(0);
    }
    auto notice = first.await(NOTICE);
    notice.readByte();
    EXPECT_EQ(notice.readUTF(), "You have won this lot: Golden Chest. Collect it at the auction within 10 minutes.");
}

TEST(Stalls, ARowOfTheLastMenuOpensNothingInTheNext) {
    constexpr int FORM = -58, topaz = 2, medals = 3;
    server::Server server(optionsFor(""));
    RawClient client(server, 1);
    play(client, "Ann");
    const auto menuOf = [&](int person) {
        client.send(-19, payload(S(person)));
        auto menu = client.await(-20);
        // The number of the menu is the fourth byte. It has to be sent back with the chosen row.
        menu.readBytes(3);
        return menu.readByte();
    };
    const int last = menuOf(grocer), next = menuOf(keeper);
    // Both choices are sent at once. If the row of the old menu still counted, its form for topaz
    // would come first, and the one read below would not be "Buy medals".
    client.send(-20, payload(S(grocer), B(last), B(topaz)));
    client.send(-20, payload(S(keeper), B(next), B(medals)));
    auto form = client.await(FORM);
    form.readShort();
    EXPECT_EQ(form.readUTF(), "Buy medals");
}

TEST(Stalls, AnOldMenuSellsNoPetTwice) {
    constexpr int DIALOG = -11, SELL = -21, question = 100, pets = 2, firstPet = 1, pricePerPotion = 5;
    server::Server server(optionsFor(""));
    RawClient client(server, 1);
    play(client, "Ann");
    const auto choosePet = [&] { client.send(-20, payload(S(grocer), B(question), B(firstPet))); };
    const auto agree = [&] { client.send(DIALOG, payload(S(question), B(0))); };
    talk(client, grocer, pets);
    choosePet();
    // The pet menu is opened again while the question about the pet is still unanswered, so a menu
    // is left over after the purchase.
    talk(client, grocer, pets);
    agree();
    int64_t peso = 500;
    while (peso == 500) peso = nextPeso(client);
    choosePet();
    agree();
    // The small sale serves as a probe: had a second pet been sold, the next money message would
    // show its price and not a gain of 5.
    client.send(SELL, payload(B(0), S(bread), B(potion), S(1)));
    EXPECT_EQ(nextPeso(client), peso + pricePerPotion);
}

TEST(Stalls, NobodyPaysMoreThanThePriceThatEndsTheBidding) {
    constexpr int AUCTION = -91, FORM = -58, DIALOG = -11, question = 100, bid = 1, collect = 2, buy = 3, price = 30;
    server::Server server(optionsFor(""));
    RawClient ann(server, 1), bob(server, 1);
    for (auto* one : {&ann, &bob}) {
        play(*one, one == &ann ? "Ann" : "Bob");
        talk(*one, keeper, 3);
        one->send(FORM, payload(S(question), B(1), "40"));
        one->await(DIALOG);
    }
    talk(ann, keeper, 4);
    ann.await(AUCTION);
    int offered = 0, seconds = 1;
    auto *last = &bob, *next = &ann;
    while (seconds > 0) {
        // The swap comes before the bid, so Ann begins, and after the loop last is the winner and
        // next the one who was outbid.
        std::swap(last, next);
        last->send(AUCTION, payload(B(bid), B(0)));
        auto news = ann.await(AUCTION);
        news.readBytes(4);
        offered = news.readInt();
        seconds = news.readInt();
        // Checked at every bid, as the price must not be passed on the way either.
        ASSERT_LE(offered, price);
    }
    EXPECT_EQ(offered, price);
    next->send(AUCTION, payload(B(buy), B(0)));
    EXPECT_EQ(dialogText(next->await(DIALOG)), "The bidding on this lot is over.");
    last->send(AUCTION, payload(B(collect), B(0)));
    for (;;)
        if (auto purse = last->await(-12); purse.readByte() == 3) {
            purse.readBytes(25);
            // The winner pays the 30 of his last bid and keeps 10; his earlier bids cost him
            // nothing more.
            EXPECT_EQ(purse.readInt(), 40 - price);
            break;
        }
}

TEST(Stalls, ANeighbourPaysOnlyForWhatIsStillInTheBag) {
    constexpr int TRADE = -49, SELL = -21;
    auto options = optionsFor("");
    options.neighbours = true;
    options.worldSpeed = 20;
    server::Server server(options);
    RawClient client(server, 1);
    play(client, "Lonely");
    const auto trade = [&](bool isCheating) {
        // Invites the neighbour who walks by. He may have left before the invitation comes; then the next one is
        // invited.
        for (bool isOpen = false; !isOpen;) {
            auto step = client.await(1);
            step.readByte();
            // The id comes from the message about a neighbour who is moving, so he was there a
            // moment ago.
            client.send(TRADE, payload(B(6), step.readShort(), B(0), 0));
            int opcode = 0;
            while (opcode != TRADE && opcode != -11) opcode = client.receive().first;
            // A dialog in place of an opened trade means that the invitation failed, and the loop
            // tries the next neighbour who moves.
            isOpen = opcode == TRADE;
        }
        client.send(TRADE, payload(B(1), S(isCheating ? bread : 1), B(potion), 5));
        // Of the 10 loaves 8 are sold after 5 have been offered. Only 2 remain, so the trade must
        // fail when it is agreed.
        if (isCheating) client.send(SELL, payload(B(1), S(bread), B(potion), S(8)));
        for (const int step : {3, 4}) client.send(TRADE, payload(B(step)));
    };
    trade(true);
    auto end = client.await(TRADE);
    while (end.readByte() != 5) end = client.await(TRADE);
    end.readByte();
    EXPECT_EQ(end.readUTF(), "No deal: something that was offered has changed.");
    trade(false);
    EXPECT_EQ(nextPeso(client), 550);
}

}  // namespace
