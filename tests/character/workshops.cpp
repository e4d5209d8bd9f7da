// The workshops on the client: what they ask of the server, and what its answers do to their slots.
#include <algorithm>

#include "character/MainDataUpgrade.h"
#include "character/MsgUpdateHeart.h"
#include "character/ScreenJoinItem.h"
#include "character/ScreenUpgradeSkillRelic.h"
#include "character/Skill_Info.h"
#include "character/SkinUpgradeScreen.h"
#include "character/SplitScreen.h"
#include "engine/Leaving.h"
#include "game/InfoShowNotify.h"
#include "game/Interface_Game.h"
#include "items/Item.h"
#include "items/MainMaterial.h"
#include "items/Potion.h"
#include "platform/MyHashTable.h"
#include "tests/support/Fields.h"
#include "tests/support/Gallery.h"
#include "tests/support/Wire.h"
#include "tests/support/World.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/Menu.h"
#include "ui/MsgDialog.h"
#include "ui/T.h"
#include "ui/TField.h"

namespace {

using C = GameCanvas;
using Requests = std::vector<std::string>;

// The order in which the constructor fills the bag must match the enum: a piece added in between
// would move the cells behind it. The helpers act as the player, receive() as the server, and the
// outbox keeps what the game has asked for.
struct Workshops : testing::Test, World {
    // The cells of the bag.
    enum { SABRE, HAT, IRON, CLOVER, SHELL, SHIELD, STONE, CHARM };

    Workshops() {
        T::loadT_E();
        C::isTouch = false;
        // Cell SABRE gets id 7 at level 1 and cell HAT id 8 at level 2, since LvUpgrade is the id
        // less 6. Both have four sockets, which is what lets the box for the charm appear.
        for (const int16_t id : {int16_t(7), int16_t(8)}) {
            const auto piece = make<Item>(int8_t(3), id, int16_t(1), "Sabre", int8_t(0));
            piece->LvUpgrade = int8_t(id - 6);
            piece->numLoKham = 4;
            bag->addElement(piece);
        }
        // The pairs are id and kind. Each template is registered before 3 of its material go into
        // the bag. Replies and requests name the materials by these ids: 0 for IRON, 20 for
        // CLOVER, 22 for SHELL and 23 for SHIELD.
        for (const auto& [id, kind] : {std::pair<int8_t, int8_t>{0, 0}, {20, 2}, {22, 3}, {23, 7}}) {
            MainItem::hashMaterialTem->put(id, make<MainMaterial>(id, "Stuff", kind, id, 0, int16_t(0), int8_t(0)));
            bag->addElement(make<MainMaterial>(int8_t(7), id, "Stuff", kind, id, int16_t(3), 0, int16_t(0), int8_t(0)));
        }
        for (const int16_t id : {int16_t(47), ScreenUpgrade::CHARM}) {
            bag->addElement(make<Potion>(int8_t(4), id, id, "Pebble", int8_t(0)));
            bag->lastElement()->numPotion = 12;
        }
    }
    static Ref<ScreenUpgrade> screen() { return as<ScreenUpgrade>(C::currentScreen); }
    // getItemCurNew() has to follow the change of IdSelect: it sets up the command of the new
    // cell, which put() then presses as center.
    static void choose(int cell) {
        screen()->IdSelect = cell;
        screen()->getItemCurNew();
    }
    static void put(int cell) {
        choose(cell);
        // A failed ASSERT leaves just this helper, so the test that called it runs on.
        ASSERT_TRUE(screen()->center) << "no command for cell " << cell;
        screen()->center->perform();
    }
    static void answer(int button) { as<MsgDialog>(C::currentDialog)->cmdList->elementAt(button)->perform(); }
    static void type(const std::string& text) {
        const auto input = screen()->input.get();
        input->tfInput->setText(text);
        input->center->perform();
    }
    // Joins the lines of the open dialog with spaces, and gives an empty text when there is no
    // dialog. Comparing with the empty text therefore checks that the player has been told
    // nothing.
    static std::string told() {
        std::string all;
        for (const auto& line : C::currentDialog ? C::currentDialog->strinfo : Array<std::string>())
            all += (all.empty() ? "" : " ") + line;
        return all;
    }
    // One tick is 33 ms, so 20 ticks are 660 ms. The screen is looked up anew at each tick and
    // must be a workshop; where it may have closed, the caller has to check first.
    void run(int ticks) {
        for (; ticks > 0; ticks--) {
            engine::Clock::advance(33);
            screen()->lastScreen = nullptr;
            screen()->update();
        }
    }
    // The server refuses a request, and the player reads the refusal and closes it.
    static void refuse() {
        receive(Op::REBUILD_ITEM, "B3 UNo");
        engine::Clock::advance(1000);
        C::end_Dialog();
    }
    // The first check makes sure that an animation is under way. Without it the loop could end at
    // once and prove nothing. The limit is 200 ticks, or 6.6 seconds.
    void playOut() {
        ASSERT_NE(screen()->Step, ScreenUpgrade::STEP_REST);
        for (int i = 0; i < 200 && screen()->Step != ScreenUpgrade::STEP_REST; i++) run(1);
        ASSERT_EQ(screen()->Step, ScreenUpgrade::STEP_REST);
    }
    // Takes the requests with this opcode out of the outbox and compares the whole list in order.
    // One request too many fails like a missing one, an empty list means that nothing was sent,
    // and a later call sees just what came afterwards.
    void expectSent(int opcode, const Requests& requests) {
        std::vector<Bytes> expected;
        for (const auto& one : requests) expected.push_back(fields(one));
        EXPECT_EQ(outbox.take(opcode), expected) << testing::PrintToString(requests);
    }

    // This is the player's own vector and no copy, so what a test changes here is what the screens
    // find.
    Ref<mVector<MainItem>> bag = Player::vecInventory;
};

TEST_F(Workshops, EachUpgradeAsksForWhatGoesInAndOutInItsOwnWay) {
    // The request in puts the piece of the cell into a slot, placed is the server's reply, and out
    // is the request of a second press. A null typed means that no amount is asked for. An amount
    // has to fit a signed byte and be at least 1: 200 becomes 127, and both abc and -5 become 1.
    struct Case {
        int opcode, cell;
        const char *typed, *in, *placed, *out;
    };
    for (const auto& c :
         std::vector<Case>{{Op::UPGRADE_ITEM, SABRE, nullptr, "B4 S7 B0", "B4 S7", "B4 S7 B0"},
                           {Op::UPGRADE_ITEM, CLOVER, nullptr, "B5 S20 B1", "B5 B1 S20", "B5 S20 B0"},
                           {Op::UPGRADE_ITEM, SHELL, nullptr, "B6 S22 B1", "B6 B1 S22", "B6 S22 B0"},
                           {Op::UPGRADE_SUPER_ITEM, CLOVER, nullptr, "B5 S20 B1 B1", "B5 B1 S20", "B5 S20 B0 B1"},
                           {Op::UPGRADE_SUPER_ITEM, SHELL, "200", "B6 S22 B1 B127", "B6 B1 S22 B2", "B6 S22 B0 B0"},
                           {Op::UPGRADE_SUPER_ITEM, SHIELD, nullptr, "B14 S23 B1 B1", "B14 B1 S23", "B14 S23 B0 B1"},
                           {Op::UPGRADE_DIAL, CLOVER, "abc", "B5 S20 B1 B1", "B5 B1 S20 B1 B9", "B5 S20 B0 B0"},
                           {Op::UPGRADE_DIAL, SHELL, "-5", "B6 S22 B1 B1", "B6 B1 S22 B1 B9", "B6 S22 B0 B0"}}) {
        receive(c.opcode, "B7");
        put(c.cell);
        if (c.typed) type(c.typed);
        expectSent(c.opcode, {c.in});
        receive(c.opcode, c.placed);
        // The cell is not chosen again: the reply alone has turned its command from putting in to
        // taking out. For the sabre the two requests are alike.
        screen()->center->perform();
        expectSent(c.opcode, {c.out});
    }
}

TEST_F(Workshops, TheSlotsShowTheMaterialsOfTheItemsColourAndLevel) {
    const auto row = make<MainDataUpgrade>();
    // Each entry is a material, the number needed and the colour of the item, where -1 suits any
    // colour. Material 23 is for colour 2 and 99 has no template, so both are passed over and the
    // slots get 0 and 20. The bag holds 3 of each: too few for the 5 of material 0, which turns
    // red, and enough for the 3 of material 20, which is yellow.
    row->mMaterial = {{23, 1, 2}, {0, 5, -1}, {99, 1, -1}, {20, 3, 0}, {22, 1, -1}};
    // The index is the level of the item. Item 7 at level 1 finds the row, while item 8 at level 2
    // lies past the end of the table.
    ScreenUpgrade::mTemMaterialUpgrade = {nullptr, row};
    receive(Op::UPGRADE_ITEM, "B7");
    receive(Op::UPGRADE_ITEM, "B4 S7");
    EXPECT_EQ(ScreenUpgrade::slot(3)->ID, 0);
    EXPECT_EQ(ScreenUpgrade::slot(3)->colorName, AvMain::COLOR_RED);
    EXPECT_EQ(ScreenUpgrade::slot(4)->ID, 20);
    EXPECT_EQ(ScreenUpgrade::slot(4)->colorName, AvMain::COLOR_YELLOW);
    // The table has no row for the level of this item.
    receive(Op::UPGRADE_ITEM, "B4 S8");
    EXPECT_EQ(ScreenUpgrade::slot(0)->ID, 8);
    EXPECT_FALSE(ScreenUpgrade::slot(3));
}

TEST_F(Workshops, TheRiskOfLosingALevelFollowsTheSlots) {
    bag->elementAt(HAT)->LvUpgrade = 10;
    struct Case {
        int opcode;
        const char* reply;
        int risk;
    };
    // The rows build on one another, since each reply changes slots that earlier ones have filled,
    // so their order matters. Item 8, now at level 10, has no risk and item 7 at level 1 has 80.
    // Two shells bring 80 to 50 and the shield brings 50 to 30; six shells would take more than is
    // left, and the risk stops at 0. With the dial, four shells take 10 to 6.
    for (const auto& c : std::vector<Case>{{Op::UPGRADE_SUPER_ITEM, "B7", 80},
                                           {Op::UPGRADE_SUPER_ITEM, "B4 S8 S0 S1 S0 S1", 0},
                                           {Op::UPGRADE_SUPER_ITEM, "B4 S7 S0 S1 S0 S1", 80},
                                           {Op::UPGRADE_SUPER_ITEM, "B6 B1 S22 B2", 50},
                                           {Op::UPGRADE_SUPER_ITEM, "B14 B1 S23", 30},
                                           {Op::UPGRADE_SUPER_ITEM, "B6 B1 S22 B6", 0},
                                           {Op::UPGRADE_DIAL, "B7", 0},
                                           {Op::UPGRADE_DIAL, "B4 S7 B1 S0 S2 I1 I2 I3 B10", 10},
                                           {Op::UPGRADE_DIAL, "B6 B1 S22 B1 B4", 6},
                                           {Op::UPGRADE_DIAL, "B14 B1 S23", 0}}) {
        receive(c.opcode, c.reply);
        EXPECT_EQ(ScreenUpgrade::valueRotCap, c.risk) << c.reply;
    }
    EXPECT_EQ(ScreenUpgrade::slot(6)->numPotion, 2);
}

TEST_F(Workshops, AFailedUpgradeIsRepeatedUntilTheLuckMaterialRunsOut) {
    // The replies open the workshop, place item 7 and the clover, and ask whether to pay for item
    // 7.
    for (const char* reply : {"B7", "B4 S7", "B5 B1 S20", "B1 UPay? I200 S3 S7"}) receive(Op::UPGRADE_ITEM, reply);
    ScreenUpgrade::isClickUpgradeItemToSucess = true;
    // The second button ends its request with 2 and the first with 1. The repeated attempt pays in
    // the way chosen here, without a new question.
    answer(1);
    expectSent(Op::UPGRADE_ITEM, {"B2 S7 B2"});
    receive(Op::UPGRADE_ITEM, "B3 UAlas");
    playOut();
    // The failure is not told while attempts go on. The sabre and the clover are asked for again
    // first, and the payment follows some ticks later.
    EXPECT_EQ(told(), "");
    run(20);
    expectSent(Op::UPGRADE_ITEM, {"B4 S7 B0", "B5 S20 B1"});
    run(20);
    expectSent(Op::UPGRADE_ITEM, {"B2 S7 B2"});

    // With the clover gone from the bag, the game still asks for the sabre but then stops: it says
    // what is lacking and sends no payment.
    bag->removeElementAt(CLOVER);
    receive(Op::UPGRADE_ITEM, "B3 UAlas");
    playOut();
    run(40);
    EXPECT_EQ(told(), T::luckyStar + T::notEnoughItemUpgrade);
    expectSent(Op::UPGRADE_ITEM, {"B4 S7 B0"});
}

TEST_F(Workshops, NoUpgradeIsRepeatedOnceAnotherWorkshopHasOpened) {
    for (const auto& [opcode, opening] : {std::pair{Op::REBUILD_ITEM, "B0 B1"}, {Op::RELIC_UPGRADE, "B8"}}) {
        for (const char* reply : {"B7", "B4 S7", "B1 UPay? I200 S3 S7"}) receive(Op::UPGRADE_ITEM, reply);
        ScreenUpgrade::isClickUpgradeItemToSucess = true;
        answer(0);
        receive(Op::UPGRADE_ITEM, "B3 UAlas");
        playOut();
        // Drops what the first attempt and its failure have sent, so the list below can show just
        // an attempt made after the other workshop has opened.
        outbox.sent.clear();
        receive(opcode, opening);
        run(40);
        expectSent(Op::UPGRADE_ITEM, {});
    }
}

TEST_F(Workshops, RepeatedUpgradesStopWhenTheirConditionsChangeAndSaySo) {
    // Ways in which a run of attempts ends while the next one is due. The last lets 340 ticks
    // pass, about 11.2 seconds, without a reply from the server.
    const std::pair<const char*, std::function<void()>> ends[] = {
        {"closed", [] { screen()->cmdClose->perform(); }},
        {"another map", [] { C::loadMapScr->Show(); }},
        {"no connection", [] { C::stopAndShowDisconnect(); }},
        {"another piece", [] { receive(Op::UPGRADE_ITEM, "B4 S8"); }},
        {"another price", [] { receive(Op::UPGRADE_ITEM, "B1 UPay? I200 S3 S8"); }},
        {"no answer", [this] { run(340); }},
    };
    for (const auto& [name, end] : ends) {
        SCOPED_TRACE(name);
        for (const char* reply : {"B7", "B4 S7", "B1 UPay? I200 S3 S7"}) receive(Op::UPGRADE_ITEM, reply);
        ScreenUpgrade::isClickUpgradeItemToSucess = true;
        answer(1);
        receive(Op::UPGRADE_ITEM, "B3 UAlas");
        playOut();
        // Older words are cleared, so the notice checked next must come from end().
        Interface_Game::infoPlayer->strShow.clear();
        end();
        EXPECT_EQ(Interface_Game::infoPlayer->strShow, T::offAutoUpgrade);
        outbox.sent.clear();
        // Closing the workshop or changing the map leaves no workshop on the screen, and run()
        // needs one.
        if (screen()) run(40);
        expectSent(Op::UPGRADE_ITEM, {});
        // No workshop opens while a map loads.
        if (C::currentScreen == C::loadMapScr) C::currentScreen = C::gameScr;

        // This upgrade is not repeated: the player ticks "Auto" only after he has chosen to pay in peso, and the
        // rubies of the last run are forgotten.
        for (const char* reply : {"B7", "B4 S7 S0 S1 S0 S1", "B1 UPay? I200 S3 S7"})
            receive(Op::UPGRADE_SUPER_ITEM, reply);
        EXPECT_FALSE(ScreenUpgrade::isClickUpgradeItemToSucess);
        answer(0);
        ScreenUpgrade::isClickUpgradeSuperItemToSucess = true;
        receive(Op::UPGRADE_SUPER_ITEM, "B3 UAlas");
        playOut();
        run(40);
        // The sabre is put back but no second payment follows. The verdict is told as well, which
        // a repeated attempt would have kept back.
        expectSent(Op::UPGRADE_SUPER_ITEM, {"B2 S7 B1 B0", "B4 S7 B0 B0"});
        EXPECT_EQ(told(), "Alas");
    }
}

TEST_F(Workshops, TheUpgradeButtonAndAnAutomaticAttemptNeverBothSendARequest) {
    for (const char* reply : {"B7", "B4 S7", "B1 UPay? I200 S3 S7"}) receive(Op::UPGRADE_ITEM, reply);
    ScreenUpgrade::isClickUpgradeItemToSucess = true;
    answer(0);
    const auto fail = [this] {
        receive(Op::UPGRADE_ITEM, "B3 UAlas");
        playOut();
        outbox.sent.clear();
    };
    // Here the wait is over and the automatic payment has gone out before the button is pressed,
    // so the press adds nothing.
    fail();
    run(40);
    screen()->cmdUpgrade->perform();
    expectSent(Op::UPGRADE_ITEM, {"B2 S7 B1"});
    // Now the button comes first. It asks for the price, and the 40 ticks after it bring no
    // payment.
    fail();
    screen()->cmdUpgrade->perform();
    run(40);
    expectSent(Op::UPGRADE_ITEM, {"B1 S7 B0"});
}

TEST_F(Workshops, AnswersToOtherWorkshopsLeaveTheSlotsAlone) {
    const std::pair<int, const char*> strays[] = {{Op::UPGRADE_ITEM, "B5 B0 S20"},
                                                  {Op::UPGRADE_ITEM, "B4 S8"},
                                                  {Op::UPGRADE_SUPER_ITEM, "B4 S8 S0 S1 S0 S1"},
                                                  {Op::UPGRADE_DIAL, "B14 B0 S23"},
                                                  {Op::CHUYEN_HOA, "B1 B0 S8"},
                                                  {Op::SPLIT_ITEM, "B0 B0 S8 B3 S1"},
                                                  {Op::TRADE, "B3 B0"}};
    // The slots are static and shared by the workshops. An answer for the smith must not reach
    // them whether or not his workshop has been opened before.
    for (const bool wasAtTheSmith : {false, true}) {
        if (wasAtTheSmith) receive(Op::UPGRADE_ITEM, "B7");
        for (const char* reply : {"B0 B1", "B1 S7 B3 S1", "B1 S47 B4 S9"}) receive(Op::REBUILD_ITEM, reply);
        const auto before = ScreenUpgrade::mItemUpgrade.list();
        for (const auto& [opcode, reply] : strays) {
            receive(opcode, reply);
            // The check follows each stray reply, and ASSERT stops at the first that changes a
            // slot, so the message names the reply at fault.
            ASSERT_EQ(ScreenUpgrade::mItemUpgrade.list(), before) << opcode << ": " << reply;
        }
    }
    // The workshop that takes items apart has the same kind of screen as the one for sockets.
    for (const char* reply : {"B0 B3", "B0 B0 S8 B3 S1"}) receive(Op::SPLIT_ITEM, reply);
    receive(Op::REBUILD_ITEM, "B1 S7 B3 S1");
    EXPECT_EQ(ScreenUpgrade::slot(0)->ID, 8);
}

TEST_F(Workshops, AClosedWorkshopAsksNothingAndTellsItsVerdictAtOnce) {
    const struct {
        int opcode;
        const char *opening, *question, *verdict;
    } workshops[] = {
        {Op::UPGRADE_ITEM, "B7", "B1 UPay? I200 S3 S7", "B3 UDone"},
        {Op::UPGRADE_SUPER_ITEM, "B7", "B1 UPay? I200 S3 S7", "B3 UDone"},
        {Op::UPGRADE_DIAL, "B7", "B1 UPay? S7", "B3 UDone"},
        {Op::UPGRADE_SKIN, "B0 B0 B0 B0", "B4 UPay? S1", "B3 B1 S0 B0 UDone"},
        {Op::CHUYEN_HOA, "B0", "B2 S5", "B3 UDone B2"},
        {Op::REBUILD_ITEM, "B0 B1", nullptr, "B4 UDone"},
        {Op::REBUILD_ITEM, "B0 B14", nullptr, "B32 UDone"},
        {Op::SPLIT_ITEM, "B0 B3", nullptr, "B0 B1 UDone S47 B4 S1"},
        {Op::RELIC_UPGRADE, "B8", nullptr, "B12 B0 UDone"},
        {Op::RELIC_UPGRADE, "B13", nullptr, "B17 B0 UDone"},
        {Op::RELIC_UPGRADE, "B20 UHeart B1 S0 S2 B7 S0 I5 S0 I0 S242 S1 B3 S242 B80", nullptr, "B21 B0 UDone"},
        {Op::UPGRADE_ITEM, "B15", nullptr, "B17 UDone"},
    };
    for (const auto& [opcode, opening, question, verdict] : workshops) {
        SCOPED_TRACE(std::to_string(opcode) + " " + opening);
        // The workshop is closed either before its verdict comes or during the animation, when the
        // player has not been told yet. In the second case closing it brings out the verdict; in
        // the first the verdict is told as it arrives.
        for (const bool isInTheMiddle : {false, true}) {
            receive(opcode, opening);
            // Kept because screen() no longer finds the workshop after keyBack().
            const auto left = screen();
            if (isInTheMiddle) {
                receive(opcode, verdict);
                run(3);
                EXPECT_EQ(told(), "");
            }
            left->keyBack();
            ASSERT_EQ(C::currentScreen, C::gameScr);
            // A question that comes after closing must open no dialog, and must not replace a
            // verdict that has been told. Workshops without a question have null here.
            if (question) receive(opcode, question);
            EXPECT_EQ(told(), isInTheMiddle ? "Done" : "");
            if (!isInTheMiddle) receive(opcode, verdict);
            EXPECT_EQ(told(), "Done");
        }
        // When it is opened again, the workshop begins anew.
        receive(opcode, opening);
        // These 200 ticks, 6.6 seconds, give a verdict left over from the earlier visits time to
        // show itself.
        run(200);
        EXPECT_EQ(told(), "");
    }
    receive(Op::SPLIT_ITEM, "B1 B0 UIngots B2 S20 B7 S1 S0 B7 S3");
    screen()->keyBack();
    receive(Op::SPLIT_ITEM, "B1 B1 UDone S20 B7 S4");
    EXPECT_EQ(told(), "Done");
}

// The server sends an item anew when it has changed, and items before it in the bag may come and go.
TEST_F(Workshops, TheSelectionStaysWithItsPieceAndShowsItAsItIsNow) {
    receive(Op::RELIC_UPGRADE, "B13");
    choose(HAT);
    for (const char* reply : {"B14 B0 S8 B3 S1", "B14 B1 S47 B4 S1"}) receive(Op::RELIC_UPGRADE, reply);
    // A new object with the id of the old one. The selection has to recognise the piece by what it
    // is, since the pointer it held is no longer in the bag.
    const auto better = make<Item>(int8_t(3), int16_t(8), int16_t(1), "Sabre", int8_t(0));
    bag->set(HAT, better);
    receive(Op::RELIC_UPGRADE, "B17 B1 UDone");
    playOut();
    C::end_Dialog();
    run(1);
    EXPECT_EQ(screen()->itemCur, better);
    // With the sabre gone the chosen piece moves from cell 1 to cell 0, and IdSelect has to go
    // with it.
    bag->removeElementAt(SABRE);
    run(1);
    EXPECT_EQ(screen()->itemCur, better);
    EXPECT_EQ(screen()->IdSelect, HAT - 1);
    // Now the chosen piece itself leaves. The cell stays chosen and shows the piece that has moved
    // into it.
    bag->removeElementAt(HAT - 1);
    run(1);
    EXPECT_EQ(screen()->itemCur, bag->elementAt(HAT - 1));
}

TEST_F(Workshops, AScreenThatAskedForAnAmountIsDestroyedOnceAnotherIsShown) {
    receive(Op::UPGRADE_SUPER_ITEM, "B7");
    put(SHELL);
    type("2");
    // A Weak does not keep the screen alive. If something else still held it, such as a command of
    // the input dialog, the pointer would still be set after destroyAll().
    const Weak<ScreenUpgrade> asked = screen();
    receive(Op::UPGRADE_ITEM, "B7");
    engine::Leaving::destroyAll();
    EXPECT_FALSE(asked.get());
}

TEST_F(Workshops, ASuperUpgradeGetsItsMaterialsBackForEachAttempt) {
    for (const char* reply : {"B7", "B4 S7 S0 S1 S0 S1", "B6 B1 S22 B3", "B14 B1 S23", "B1 UPay? I200 S0 S7"})
        receive(Op::UPGRADE_SUPER_ITEM, reply);
    // The player ticks the box "Auto", unticks it and ticks it again.
    ScreenUpgrade::stopUpgradeSuperItemAuto();
    ScreenUpgrade::isClickUpgradeSuperItemToSucess = true;
    answer(0);
    receive(Op::UPGRADE_SUPER_ITEM, "B3 UAlas");
    playOut();
    run(30);
    // The first entry is the payment made by answer(0). The other four are the repeated attempt:
    // the sabre, three shells and the shield go back in, and the same payment closes it.
    expectSent(Op::UPGRADE_SUPER_ITEM, {"B2 S7 B1 B0", "B4 S7 B0 B0", "B6 S22 B1 B3", "B14 S23 B1 B1", "B2 S7 B1 B0"});

    // Three shells are needed and two are left. Here the lack is found before anything is sent, so
    // not even the sabre is asked for.
    bag->elementAt(SHELL)->numPotion = 2;
    receive(Op::UPGRADE_SUPER_ITEM, "B3 UAlas");
    playOut();
    run(30);
    expectSent(Op::UPGRADE_SUPER_ITEM, {});
    EXPECT_EQ(told(), T::tortoiseshell + T::notEnoughItemUpgrade);
}

TEST_F(Workshops, TheButtonOfEachModeSendsItsRequestOnceTheSlotsAreFilled) {
    // The replies in placed fill the slots one by one, and request is what the button must send
    // when the last of them has arrived.
    struct Case {
        int mode;
        Requests placed;
        const char* request;
    };
    const std::string sabre = "B1 S7 B3 S1", stone = "B1 S47 B4 S9";
    for (const auto& c : std::vector<Case>{{1, {sabre, stone}, "B1 B4 S0 B0 S0 S-1"},
                                           {2, {sabre}, "B2 B7 S7 B3 S1 S-1"},
                                           {3, {sabre}, "B3 B6 S7 B3 S1 S-1"},
                                           {4, {stone}, "B4 B5 S47 B4 S9 S-1"},
                                           {10, {stone, sabre}, "B10 B20 S0 B0 S0 S-1"},
                                           {11, {sabre, stone}, "B11 B22 S0 B0 S0 S-1"},
                                           {12, {sabre}, "B12 B24 S0 B0 S0 S-1"},
                                           {13, {"B28 S47 B4 S1 B5", "B29 S47 B4 S1 B5"}, "B13 B26 S0 B0 S0 S-1"},
                                           {14, {sabre}, "B14 B31 S0 B0 S0 S-1"},
                                           {15, {sabre}, "B15 B7 S7 B3 S1 S-1"},
                                           {19, {sabre}, "B19 B7 S7 B3 S1 S-1"}}) {
        receive(Op::REBUILD_ITEM, "B0 B" + std::to_string(c.mode));
        for (const auto& reply : c.placed) {
            // With a slot still empty, the button has to say what is lacking. That it sends
            // nothing shows after the loop, where the list holds a single request.
            screen()->cmdUpgrade->perform();
            EXPECT_NE(told(), "") << c.mode;
            C::end_Dialog();
            receive(Op::REBUILD_ITEM, reply);
        }
        screen()->cmdUpgrade->perform();
        expectSent(Op::REBUILD_ITEM, {c.request});
        // The refusal answers the request, so the next mode does not begin with one pending.
        refuse();
    }
}

TEST_F(Workshops, ACharmGoesInAndOutOfItsBoxAndFliesWithTheItem) {
    receive(Op::REBUILD_ITEM, "B0 B2");
    receive(Op::REBUILD_ITEM, "B1 S7 B3 S1");
    EXPECT_TRUE(SplitScreen::instance->isPaintrectPlus);
    // Pressing the cell of the charm puts it in and, the next time, takes it out. The request
    // therefore has 33, then 7 as without a charm, then 33 again.
    for (const char* request : {"B2 B33 S7 B3 S1 S-1", "B2 B7 S7 B3 S1 S-1", "B2 B33 S7 B3 S1 S-1"}) {
        put(CHARM);
        screen()->cmdUpgrade->perform();
        expectSent(Op::REBUILD_ITEM, {request});
        refuse();
    }
    receive(Op::REBUILD_ITEM, "B7 UDone");
    playOut();
    // After the animation the item has gone from slot 0 to slot 1, and the box of the charm is
    // empty.
    EXPECT_FALSE(ScreenUpgrade::slot(0) || SplitScreen::instance->potionBua);
    EXPECT_EQ(ScreenUpgrade::slot(1)->ID, 7);
    EXPECT_EQ(told(), "Done");

    C::end_Dialog();
    SplitScreen::instance->getMenu();
    EXPECT_EQ(C::menuCur->menuItems->size(), 6) << "two ways out, three other workshops and the shop";
}

TEST_F(Workshops, NoMoreStonesAreOfferedThanTheBagHolds) {
    receive(Op::REBUILD_ITEM, "B0 B4");
    // The bag holds 12 pebbles, so 20 is cut to 12, 5 stays as it is, and an empty field counts as
    // 1. The second button of the dialog leads to the field for the number.
    for (const auto& [typed, count] : {std::pair{"20", "12"}, {"5", "5"}, {"", "1"}}) {
        put(STONE);
        answer(1);
        type(typed);
        expectSent(Op::REBUILD_ITEM, {std::string("B4 B1 S47 B4 S") + count + " S-1"});
    }
}

TEST_F(Workshops, EquipmentGoesBackIntoItsSlotWhileItHasAFreeSocket) {
    receive(Op::REBUILD_ITEM, "B0 B1");
    for (const int stones : {3, 4}) {
        for (const char* reply : {"B1 S7 B3 S1", "B1 S47 B4 S1", "B4 USet"}) receive(Op::REBUILD_ITEM, reply);
        // The item changes while the animation runs, so its sockets have to be counted at the end.
        // With 3 of 4 filled the sabre is asked for again and keeps its slot; with 4 of 4 nothing
        // is sent and slot 0 is empty.
        bag->elementAt(SABRE)->mDaKham = Array<int16_t>(stones, 47);
        playOut();
        expectSent(Op::REBUILD_ITEM, stones < 4 ? Requests{"B1 B1 S7 B3 S1 S-1"} : Requests{});
        EXPECT_EQ(bool(ScreenUpgrade::slot(0)), stones < 4);
    }
}

TEST_F(Workshops, ALevelMovesFromLeftToRight) {
    // An item that comes into a slot while the question is open has no part in the transfer.
    for (const char* reply : {"B0", "B1 B0 S8", "B1 B1 S7", "B2 S5", "B1 B0 S7"}) receive(Op::CHUYEN_HOA, reply);
    // The request names 8 and 7, the pair that was in the slots when the question came, although a
    // reply has since named item 7 for the left slot.
    answer(0);
    expectSent(Op::CHUYEN_HOA, {"B3 S8 S7"});
    receive(Op::CHUYEN_HOA, "B1 B0 S8");
    // Item 8 had level 2 and item 7 level 1. The left one ends at 0 and the right one at 2, the
    // level at the end of the verdict.
    receive(Op::CHUYEN_HOA, "B3 UMoved B2");
    playOut();
    EXPECT_EQ(ScreenUpgrade::slot(0)->LvUpgrade, 0);
    EXPECT_EQ(ScreenUpgrade::slot(1)->LvUpgrade, 2);
    // The item that has received the level gives it next, so it goes into the left slot.
    receive(Op::CHUYEN_HOA, "B1 B0 S7");
    EXPECT_EQ(ScreenUpgrade::slot(0)->ID, 7);
    EXPECT_FALSE(ScreenUpgrade::slot(1));
}

// While the player presses a button, the server's answers may be on their way that put other items into the slots.
TEST_F(Workshops, WhatComesIntoASlotMeanwhileIsNotPaidFor) {
    const auto answerAll = [](int opcode, const Requests& replies) {
        for (const auto& reply : replies) receive(opcode, reply);
    };
    answerAll(Op::CHUYEN_HOA, {"B0", "B1 B0 S7", "B1 B1 S8"});
    screen()->cmdUpgrade->perform();
    // These replies name the pieces the other way round, one before the question and one after it.
    // The slots keep 7 and 8 as they were when the button was pressed, and the payment names the
    // same two.
    answerAll(Op::CHUYEN_HOA, {"B1 B0 S8", "B2 S5", "B1 B1 S7"});
    EXPECT_EQ(ScreenUpgrade::slot(0)->ID, 7);
    EXPECT_EQ(ScreenUpgrade::slot(1)->ID, 8);
    answer(0);
    expectSent(Op::CHUYEN_HOA, {"B2 S7 S8", "B3 S7 S8"});

    // An outfit is never paid for at the price of another: the game asks for its own price first.
    engine::Clock::advance(5000);
    answerAll(Op::UPGRADE_SKIN,
              {"B0 B0 B2 S1 UCoat UWarm S1 B5 S2 UCape UThin S1 B0 B0", "B1 B105 S1 B0 B0 B1 I9 S0 I0"});
    screen()->cmdUpgrade->perform();
    // The question is about 9 for outfit 1, while outfit 2 with a price of 100 has come into the
    // slot. The player's yes therefore sends a question about outfit 2 and no payment.
    answerAll(Op::UPGRADE_SKIN, {"B1 B105 S2 B0 B0 B1 I100 S0 I0", "B4 UPay_9? S1"});
    engine::Clock::advance(1000);
    answer(0);
    expectSent(Op::UPGRADE_SKIN, {"B4 S1", "B4 S2"});

    // Repeated upgrades go on with the item whose price was accepted, or not at all.
    answerAll(Op::UPGRADE_SUPER_ITEM, {"B7", "B4 S7 S0 S1 S0 S1", "B1 UPay? I200 S0 S7", "B4 S8 S0 S1 S0 S1"});
    ScreenUpgrade::isClickUpgradeSuperItemToSucess = true;
    answer(0);
    receive(Op::UPGRADE_SUPER_ITEM, "B3 UAlas");
    playOut();
    run(40);
    // The accepted price was that of item 7. Item 8, which came into the slot meanwhile, is put
    // back, but no second payment follows.
    expectSent(Op::UPGRADE_SUPER_ITEM, {"B2 S7 B1 B0", "B4 S8 B0 B0"});
}

TEST_F(Workshops, NoCharmGoesIntoABoxThatIsNotShown) {
    // One socket fewer than the fixture gives, and the box does not appear. Pressing the charm
    // then changes nothing in the request, which keeps its 7 instead of 33.
    bag->elementAt(SABRE)->numLoKham = 3;
    receive(Op::REBUILD_ITEM, "B0 B2");
    receive(Op::REBUILD_ITEM, "B1 S7 B3 S1");
    put(CHARM);
    screen()->cmdUpgrade->perform();
    expectSent(Op::REBUILD_ITEM, {"B2 B7 S7 B3 S1 S-1"});
}

TEST_F(Workshops, ARecipeMayMakeAPotion) {
    receive(Op::SPLIT_ITEM, "B1 B0 UStones B2 S47 B4 S1 S0 B7 S3");
    const auto join = ScreenJoinItem::instance;
    // The recipe has arrived before the template of potion 47. CheckAddDataTemplate() completes
    // the product that is already on the screen, which now has icon 12.
    MainItem::hashPotionTem->put(47, Potion::Update_Potion_Tem(4, 47, 12, "Pebble", "", 0, 0, 0, 0, 0, 0, 0, ""));
    Potion::CheckAddDataTemplate();
    EXPECT_EQ(join->mItem[0]->idIcon, 12);
    join->cmdOk->perform();
    expectSent(Op::SPLIT_ITEM, {"B1 B1 S47 B4 S1"});
    receive(Op::SPLIT_ITEM, "B1 B1 U S47 B4 S1");
    // The limit of 40 ticks keeps the test from hanging if the step is not reached.
    for (int i = 0; i < 40 && join->Step != ScreenJoinItem::STEP_DONE; i++) run(1);
    EXPECT_EQ(join->Step, ScreenJoinItem::STEP_DONE);
    receive(Op::SPLIT_ITEM, "B1 B0 UStones B2 S47 B4 S1 S0 B7 S3");
    EXPECT_EQ(join->vecEff->size(), 0) << "the burst around the last product";
}

TEST_F(Workshops, RecipesShowWhatWasUsed) {
    receive(Op::SPLIT_ITEM, "B1 B0 UIngots B2 S20 B7 S1 S0 B7 S3");
    const auto join = ScreenJoinItem::instance;
    join->cmdInputNum->perform();
    type("5");
    join->cmdOk->perform();
    expectSent(Op::SPLIT_ITEM, {"B1 B1 S20 B7 S5"});
    receive(Op::SPLIT_ITEM, "B1 B1 U S20 B7 S4");
    run(40);
    EXPECT_EQ(join->Step, ScreenJoinItem::STEP_DONE);
    // Each product takes 3 of material 0. Five were asked for but the answer carries 4, so the
    // amount used is 4 * 3 = 12 and not 15.
    EXPECT_EQ(join->mItem[1]->numPotion, 12);
    EXPECT_FALSE(join->mItem[0]->isRemove);

    receive(Op::RELIC_UPGRADE, "B20 UHeart B2 S0 S2 B7 S0 S99 S1 B7 S0 I5 S0 I0 S242 S1 B3 S242 B80");
    // A slot shows what the bag holds and not what the recipe needs: 3 of material 0 where 2 are
    // enough, and 0 of material 99, which is not in the bag.
    EXPECT_EQ(ScreenUpgrade::slot(0)->numPotion, 3);
    EXPECT_EQ(ScreenUpgrade::slot(1)->numPotion, 0);
    screen()->cmdUpgrade->perform();
    expectSent(Op::RELIC_UPGRADE, {"B20 S242 B3 S0"});
    // The bag changes before the verdict comes. Once the animation is over, the slot has to show
    // the 1 that is left and be drawn again.
    bag->elementAt(IRON)->numPotion = 1;
    receive(Op::RELIC_UPGRADE, "B21 B0 UAlas");
    playOut();
    EXPECT_EQ(ScreenUpgrade::slot(0)->numPotion, 1);
    EXPECT_TRUE(ScreenUpgrade::slot(0)->isPaint);
}

TEST_F(Workshops, AnOutfitAndItsStonesAreChosenAndPutIn) {
    receive(Op::UPGRADE_SKIN, "B0 B0 B1 S1 UCoat UWarm S1 B5 B1 B4 S47 S12 UPebble S47");
    put(0);
    expectSent(Op::UPGRADE_SKIN, {"B1 B105 S1 B0 B1"});
    receive(Op::UPGRADE_SKIN, "B1 B105 S1 B0 B0 B1 I100 S0 I0");
    constexpr int down = 8;
    // The key moves the choice from the outfit to the pebble, so the central command now sends
    // stone 47, into slot 2.
    C::keyMyHold[down] = true;
    screen()->updatekey();
    screen()->center->perform();
    expectSent(Op::UPGRADE_SKIN, {"B1 B4 S47 B2 B1"});
}

TEST_F(Workshops, AnOutfitShowsItsRateAndRepeatsItsUpgrade) {
    MainItem::hashMaterialTem->put(17, MainItem::hashMaterialTem->get(0));
    receive(Op::UPGRADE_SKIN, "B0 B0 B1 S1 UCoat UWarm S1 B5 B2 B4 S47 S12 UPebble S47 B7 S17 S1 URope S17");
    // Builds a reply about one piece with its prices at 0. The last byte of what is 1 when the
    // piece goes in and 0 when it comes out.
    const auto place = [](const std::string& what) { receive(Op::UPGRADE_SKIN, "B1 " + what + " I0 S0 I0"); };
    receive(Op::UPGRADE_SKIN, "B1 B105 S1 B0 B0 B1 I100 S0 I0");
    EXPECT_EQ(ScreenUpgrade::valueTile, 0);
    for (const std::string slot : {"2", "3", "4", "5"}) place("B4 S47 B10 B" + slot + " B1");
    expectSent(Op::UPGRADE_SKIN, {"B6 S1 B4 S47 S47 S47 S47"});
    place("B7 S17 B10 B1 B1");
    // The four stones at 10 each make 40. The price is still the 100 that came with the outfit,
    // since the replies for the materials carry 0.
    EXPECT_EQ(ScreenUpgrade::valueTile, 40);
    EXPECT_EQ(ScreenUpgrade::valueMonney_1, 100);
    // Three stones come out again, while the stone in slot 2 and the rope stay. A repeated upgrade
    // therefore needs the rope once more.
    for (const std::string slot : {"3", "4", "5"}) place("B4 S47 B0 B" + slot + " B0");

    // A potion with the number of the rope does not count as a rope.
    bag->addElement(make<Potion>(int8_t(4), int16_t(17), int16_t(0), "Noodles", int8_t(0)));
    ScreenUpgrade::isClickUpgradeSkinToSucess = true;
    receive(Op::UPGRADE_SKIN, "B3 B1 S0 B0 UIt_failed");
    playOut();
    EXPECT_EQ(told(), T::materialSkin + T::notEnoughItemUpgradeSkin);

    place("B105 S1 B0 B0 B1");
    place("B4 S47 B10 B2 B1");
    outbox.sent.clear();
    ScreenUpgrade::isClickUpgradeSkinToSucess = true;
    receive(Op::UPGRADE_SKIN, "B3 B1 S0 B0 UIt_failed");
    playOut();
    run(30);
    // The outfit goes back, then the stone into the same slot 2, and the payment follows without a
    // press from the player.
    const Requests again{"B1 B105 S1 B0 B1", "B1 B4 S47 B2 B1", "B2 B2 S1 B105 S47 B4"};
    expectSent(Op::UPGRADE_SKIN, again);
    // The game tries again when the text speaks of failing or the attempt has cost something. Anything else is a
    // refusal.
    for (const auto& [words, cost] : {std::pair{"Upgrade_Failed", 0}, {"Alas", 100}}) {
        // Each of the two signs is enough alone: Upgrade Failed costs nothing but speaks of
        // failing, with a capital letter, and Alas does not speak of it but leaves the hero 100
        // peso poorer.
        hero->peso -= cost;
        receive(Op::UPGRADE_SKIN, std::string("B3 B1 S0 B0 U") + words);
        playOut();
        run(30);
        expectSent(Op::UPGRADE_SKIN, again);
    }
    receive(Op::UPGRADE_SKIN, "B3 B1 S0 B0 UNo_money");
    playOut();
    run(30);
    EXPECT_EQ(told(), "No money");
    // After a refusal just the outfit is put back, with neither stone nor payment.
    expectSent(Op::UPGRADE_SKIN, {"B1 B105 S1 B0 B1"});
}

TEST_F(Workshops, TheSurgeonWaitsAWhileAndTellsTheVerdictLast) {
    receive(Op::UPGRADE_ITEM, "B15");
    const auto panel = MsgUpdateHeart::instance;
    panel->cmdUpgrade->perform();
    expectSent(Op::UPGRADE_ITEM, {"B15 S-1 B0"});
    // The wait lasts 80 ticks, 2.64 seconds: it still holds after 79 and ends with the next, even
    // though no answer has come.
    run(79);
    EXPECT_EQ(panel->stepUpgrade, MsgUpdateHeart::STEP_WAIT_UPGRADE);
    run(1);
    EXPECT_EQ(panel->stepUpgrade, MsgUpdateHeart::STEP_NORMAL);
    receive(Op::UPGRADE_ITEM, "B16 UHealed");
    // The verdict is told on tick 178 after the answer, about 5.9 seconds, and not one tick
    // earlier.
    run(177);
    EXPECT_EQ(told(), "");
    run(1);
    EXPECT_EQ(told(), "Healed");
}

struct Benches : Gallery {
    Benches() { GameScreen::player = make<Player>(); }
};

TEST_P(Benches, SlotsLieInTheWindowBesideTheBagAndEachOther) {
    std::vector<std::pair<int, std::string>> openings = {{Op::UPGRADE_ITEM, "B7"},
                                                         {Op::UPGRADE_SUPER_ITEM, "B7"},
                                                         {Op::UPGRADE_DIAL, "B7"},
                                                         {Op::UPGRADE_SKIN, "B0 B0 B0 B0"},
                                                         {Op::RELIC_UPGRADE, "B8"}};
    for (const int mode : {0, 7, 12, 19, 21}) openings.push_back({Op::REBUILD_ITEM, "B0 B" + std::to_string(mode)});
    std::string parts;
    for (int n = 1; n <= 6; n++) {
        // The text grows with each pass, so opening n has n parts behind its count, and the layout
        // is checked for one to six of them.
        parts += " S0 S1 B7 S0";
        openings.push_back(
            {Op::RELIC_UPGRADE, "B20 UDial B" + std::to_string(n) + parts + " I1 S1 I1 S1 S1 B3 S1 B50"});
    }
    for (const auto& [opcode, payload] : openings) {
        receive(opcode, payload);
        const auto screen = as<ScreenUpgrade>(C::currentScreen);
        ASSERT_TRUE(screen) << payload;
        screen->lastScreen = sea;
        run(1);
        SCOPED_TRACE(std::to_string(opcode) + " " + payload);
        const int side = screen->wItem;
        for (int i = 0; i < screen->posUp.size(); i++) {
            const auto at = screen->posUp[i];
            // A slot may touch the right edge of the bag but not reach over it, and must end at
            // least 6 pixels inside the window.
            EXPECT_GE(at.x, screen->xInven + screen->wInven) << i;
            EXPECT_LE(at.x + side, screen->x + screen->w - 6) << i;
            // Two squares of equal side overlap only when they are nearer than that side in both
            // directions, so one distance of at least side is enough. With side 20, slots at x 100
            // and 120 in one row just touch and pass.
            for (int k = 0; k < i; k++)
                EXPECT_GE(std::max(std::abs(at.x - screen->posUp[k].x), std::abs(at.y - screen->posUp[k].y)), side)
                    << i << " on " << k;
        }
    }
}

TEST_P(Benches, FingerAndKeysChooseFromTheBag) {
    Outbox outbox;
    for (const int16_t id : {int16_t(7), int16_t(8)})
        Player::vecInventory->addElement(make<Item>(int8_t(3), id, int16_t(1), "Sabre", int8_t(0)));
    receive(Op::UPGRADE_ITEM, "B7");
    const auto screen = ScreenUpgrade::instance;
    screen->lastScreen = sea;
    if (C::isTouch) {
        const auto tapCell = [&](int i) { tap(screen->xInven + i * screen->wItem + 9, screen->yInven + 9); };
        // The bag has two pieces, so cell 3 is empty and a tap there must send nothing. The first
        // tap on cell 1 chooses it and the second puts its piece in.
        for (const int cell : {3, 1, 1}) tapCell(cell);
        tap(screen->x + screen->w - 30, screen->y + 6);
        EXPECT_TRUE(ScreenUpgrade::isClickUpgradeItemToSucess);
    } else {
        constexpr int rightKey = 6;
        // Two presses to the right and the centre key lead to cell 1, so the keys end in the same
        // single request for item 8 as the finger.
        for (const int key : {rightKey, rightKey, C::NEW_CENTER}) {
            C::keyMyHold[key] = C::keyMyPressed[key] = true;
            run(1);
        }
    }
    EXPECT_EQ(outbox.take(Op::UPGRADE_ITEM), std::vector<Bytes>{fields("B4 S8 B0")});
}

INSTANTIATE_TEST_SUITE_P(Everywhere, Benches, testing::ValuesIn(testDevices()), nameOf);

struct RelicSkills : Benches {
    // Compares whole texts, so a longer line that contains the words does not count.
    static bool isShown(const std::string& text) {
        return std::ranges::any_of(engine::video::texts(), [&](const auto& shown) { return shown.text == text; });
    }
    // Makes a skill with this relic level the only skill of the hero. Its power is 10% for each level.
    static void know(int level) {
        const auto skill = make<Skill_Info>();
        skill->ID = 9;
        skill->typeSkill = Skill_Info::SKILL_ACTIVE;
        skill->Lv_RQ = 1;
        skill->name = "Broadside";
        skill->LvRelicSkill = int8_t(level);
        skill->phanTramRelicSkill = int8_t(10 * level);
        // The old object goes out of the list, so a screen that held on to it would keep showing
        // the old level.
        Player::vecListSkill->removeAllElements();
        Player::vecListSkill->addElement(skill);
    }
};

INSTANTIATE_TEST_SUITE_P(, RelicSkills, testing::Values(testDevices()[0]), nameOf);

TEST_P(RelicSkills, ASkillInTheSlotGrowsAndShowsItsNewPower) {
    Outbox outbox;
    know(2);
    receive(Op::RELIC_UPGRADE, "B8");
    const auto screen = ScreenUpgradeSkillRelic::instance;
    screen->lastScreen = sea;
    run(1);
    EXPECT_TRUE(isShown("Broadside") && isShown(T::lvRelic + "2 + 20%"));
    tap(screen->xInven + 20, screen->yInven + 20);
    EXPECT_EQ(outbox.take(Op::RELIC_UPGRADE), std::vector<Bytes>{fields("B9 S9 B104 S0")});
    for (const char* placed : {"B9 B0 S9 B104 S1", "B9 B1 S9 B104 S1"}) receive(Op::RELIC_UPGRADE, placed);
    tap(screen->cmdUpgrade->xCmd, screen->cmdUpgrade->yCmd);
    EXPECT_EQ(outbox.take(Op::RELIC_UPGRADE), std::vector<Bytes>{fields("B12 S9 B104 S0")});

    // The new level arrives before the verdict. The skill was placed at level 2, yet the line must
    // read 3 + 30% when the animation is over.
    know(3);
    receive(Op::RELIC_UPGRADE, "B12 B1 UStronger");
    run(100);
    EXPECT_TRUE(isShown("Stronger"));
    EXPECT_TRUE(isShown(T::lvRelic + "3 + 30%"));
    EXPECT_EQ(outbox.take(Op::RELIC_UPGRADE), std::vector<Bytes>{fields("B9 S9 B104 S1")}) << "it goes in again";
}

}  // namespace
