// Wheels, gifts, tiers and bounties, as the server's messages drive them.
#include <gtest/gtest.h>

#include <algorithm>

#include "events/FestivalDialog.h"
#include "events/HuyHieuClanScreen.h"
#include "events/InfoArchi.h"
#include "events/MsgArchiDaily.h"
#include "events/MsgDialogEvent.h"
#include "events/MsgDialogTrangTri.h"
#include "events/MsgGiftLogin.h"
#include "events/MsgShowGift.h"
#include "events/NapTheScreen.h"
#include "events/PvPScreen.h"
#include "events/QuaNapThe.h"
#include "events/QuayOcSenScreen.h"
#include "events/RoomWantedScreen.h"
#include "events/TaiXiuScreen.h"
#include "events/TaiXiuScreenCommands.h"
#include "events/TichLuyCongDonScr.h"
#include "events/TichTieuScreen.h"
#include "events/WantedList.h"
#include "events/WantedPoster.h"
#include "game/DelaySkill.h"
#include "game/Interface_Game.h"
#include "items/Item.h"
#include "items/Potion.h"
#include "net/OnePress.h"
#include "platform/MyHashTable.h"
#include "social/InfoMemList.h"
#include "tests/support/World.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/T.h"
#include "ui/TField.h"
#include "world/Item_Drop.h"

namespace {

using C = GameCanvas;

struct Events : testing::Test, World {
    Events() {
        T::loadT_E();
        C::isTouch = true;
        // The tests count ticks, and percent makes some stages shorter, so each test starts with
        // the speed at its slowest.
        C::percent = C::percentTemp = C::hardcodeSpeedUp = 0;
        C::clearAll();
    }
    ~Events() override {
        C::isTouch = wasTouch;
        C::hardcodeSpeedUp = C::hardcodeSpeedUpFinal;
    }
    // Runs the open dialog and the current screen, without the world behind them.
    void run(int ticks) {
        for (; ticks > 0; ticks--) {
            // The game reads its time from three places. They have to move together, 33 ms to a
            // tick, or a wait that uses one of them would never end.
            engine::Clock::advance(33);
            C::timeNow += 33;
            C::gameTick++;
            if (const auto dialog = C::currentDialog) dialog->update();
            if (!C::currentScreen) continue;
            C::currentScreen->lastScreen = nullptr;
            C::currentScreen->update();
        }
    }
    static void selectAt(const Ref<AvMain>& front, int x, int y) {
        C::px = x;
        C::py = y;
        // The tap is there for this one call only. If the flag stayed up, a later update could
        // take it for another tap.
        C::isPointerSelect = true;
        front->updatePointer();
        C::isPointerSelect = false;
    }
    static void typeIn(const std::string& text) {
        // Needs the input dialog to be open already; the caller presses the button that opens it.
        const auto dialog = as<InputDialog>(C::subDialog);
        dialog->tfInput->setText(text);
        dialog->okCMD->perform();
    }
    // Appends a gift and returns the same message, so calls can be nested. The innermost gift is
    // the first in the message.
    static Fields& gift(Fields& f, const std::string& name) { return f.B(4).U(name).S(1).I(3).B(0); }
    static Ref<MsgShowGift> shown() { return as<MsgShowGift>(C::currentDialog); }
    // What is returned is also taken out, so a second call sees only what was sent in between.
    std::vector<Bytes> sent(int opcode) { return outbox.take(opcode); }
    static std::vector<Bytes> one(const Fields& fields) { return {fields.bytes()}; }

    void openShells(const std::vector<int>& won) {
        receive(Op::QUAY_OC_SEN, Fields().B(0).U("Shells"));
        Fields state;
        state.B(1).B(int(won.size()));
        // A flag of 1 marks a prize that has been won already.
        for (const int flag : won) state.B(0).B(4).S(1).I(1).B(flag);
        receive(Op::QUAY_OC_SEN, state);
    }
    void beginDraws(int coins, const std::string& count) {
        receive(Op::HUY_HIEU_CLAN_VIP, Fields().B(3).B(0).S(7).S(coins).B(4).S(1));
        HuyHieuClanScreen::instance->cmdQuay->perform();
        // The count is handed over as text, so that a test can also try none at all or one that is
        // too large.
        typeIn(count);
    }

    // Members are initialised before the constructor's body runs, so this still sees the value
    // that the destructor has to restore.
    const bool wasTouch = C::isTouch;
};

TEST_F(Events, TheWheelTakesNoTapsWhileItTurnsAndShowsItsPrizesLastFirst) {
    receive(Op::QUAY_SO, Fields().B(0));
    EXPECT_EQ(sent(Op::QUAY_SO), one(Fields().B(3)));
    const auto wheel = LuckyScreen::instance;
    selectAt(wheel, wheel->cmdQuay->xCmd, wheel->cmdQuay->yCmd);
    EXPECT_EQ(sent(Op::QUAY_SO), one(Fields().B(1)));

    receive(Op::QUAY_SO, gift(gift(Fields().B(1).B(2), "first"), "second"));
    // The prizes are due on tick 179 after the result: 72 ticks pass here, 106 after the tap that
    // is ignored, and one more brings them.
    run(33 + 40 - 1);
    EXPECT_EQ(wheel->indexOffPaint, 13);
    selectAt(wheel, wheel->cmdQuay->xCmd, wheel->cmdQuay->yCmd);
    EXPECT_TRUE(sent(Op::QUAY_SO).empty());
    run(1 + 105);
    EXPECT_FALSE(shown());
    run(1);
    ASSERT_TRUE(shown());
    // The message named "first" before "second"; the wheel shows them from the end.
    EXPECT_EQ(shown()->mItemgift[0]->name, "second");
    run(4);
    EXPECT_EQ(wheel->StepQuaySo, LuckyScreen::STEP_WAIT_BEGIN);
}

TEST_F(Events, TheLastTicketIsNotCountedOnceItHasLeftTheBag) {
    receive(Op::QUAY_SO, Fields().B(0));
    Player::vecInventory->addElement(make<Potion>(int8_t(4), LuckyScreen::WHEEL_TICKET, int16_t(1), false));
    EXPECT_EQ(LuckyScreen::instance->updateNumve(), 1);
    // With no ticket left there is nothing in the bag to take a number from, so the count must not
    // stay at its last value of 1.
    Player::vecInventory->removeAllElements();
    EXPECT_EQ(LuckyScreen::instance->updateNumve(), 0);
}

TEST_F(Events, TheLightOfTheShellsSkipsWhatIsWonAndAlwaysComesToRest) {
    // The server names a prize that is still there, one that is already won, and one that does not exist.
    for (const int stop : {4, 2, 9}) {
        openShells({0, 0, 1, 1, 0});
        const auto wheel = QuayOcSenScreen::instance;
        wheel->isClockwise = true;
        wheel->indexShowPotion = 1;
        // From 1 the light goes clockwise. Prizes 2 and 3 are won, so the next place where it may
        // stand is 4.
        wheel->IncreaseIndexShowPotion();
        EXPECT_EQ(wheel->indexShowPotion, 4);

        // Only for 4 can the light rest on the prize that is named. For 2 and 9 the spin has to
        // end as well and show its gift, but prize 4 must not be marked as won.
        receive(Op::QUAY_OC_SEN, gift(Fields().B(3).B(1), "pearl").B(stop));
        run(320);
        EXPECT_EQ(wheel->StepQuaySo, LuckyScreen::STEP_WAIT_BEGIN) << stop;
        EXPECT_TRUE(shown()) << stop;
        EXPECT_EQ(wheel->mNhan[4], stop == 4);
        // Each state of the shells has the remaining gifts counted anew.
        wheel->SetmNhan({0, 1, 0});
        EXPECT_EQ(wheel->countRemainGift, 2);
    }
}

TEST_F(Events, TheShellsShowTheGiftsOfThisSpinOnly) {
    openShells({0, 0, 0, 0});
    // A second message that names the same prize does not take its gift away.
    receive(Op::QUAY_OC_SEN, gift(Fields().B(3).B(1), "pearl").B(2));
    // Names prize 2 again but brings no gift. The pearl of the message before has to survive this.
    receive(Op::QUAY_OC_SEN, Fields().B(2).B(2));
    run(320);
    ASSERT_TRUE(shown());
    EXPECT_LT(shown()->cmdClose->yCmd, shown()->yDia + shown()->hDia);
    C::end_Dialog();

    // The new spin has no gift at all. Prize 1 is marked, but the pearl of the last spin must not
    // be shown once more.
    receive(Op::QUAY_OC_SEN, Fields().B(2).B(1));
    run(320);
    EXPECT_EQ(QuayOcSenScreen::instance->mNhan[1], 1);
    EXPECT_FALSE(shown());
}

TEST_F(Events, TheShellsMayStopOnTheSamePrizeTwice) {
    openShells({0, 0, 0, 0});
    const auto wheel = QuayOcSenScreen::instance;
    wheel->isHideItem = false;
    for (const int spin : {1, 2}) {
        // The second spin names the very prize on which the first one stopped, and has to begin
        // all the same.
        receive(Op::QUAY_OC_SEN, "B2 B1");
        EXPECT_EQ(wheel->StepQuaySo, LuckyScreen::STEP_BEGIN) << spin;
        run(320);
    }
}

TEST_F(Events, AResultThatIsCutShortTurnsNoWheel) {
    for (const int opcode : {Op::QUAY_SO, Op::QUAY_WC, Op::QUAY_OC_SEN}) {
        receive(opcode, "B0 UWheel");
        // The message promises two gifts and ends after the first. The wheel has to notice that
        // before it starts to turn, since a turning wheel would have no complete result to stop
        // at.
        receive(opcode, gift(Fields().B(opcode == Op::QUAY_OC_SEN ? 3 : 1).B(2), "half"));
        EXPECT_EQ(as<LuckyScreen>(C::currentScreen)->StepQuaySo, LuckyScreen::STEP_WAIT_BEGIN) << opcode;
    }
}

TEST_F(Events, TheDiceTakeRoundStakesOnly) {
    receive(Op::EVENT, Fields().B(0).B(0).U("Dice").S(20).I(100).I(200).I(0).B(-1).B(1).B(4).B(5).B(6));
    const auto table = TaiXiuScreen::instance;
    EXPECT_EQ(table->tongTienTai, 200);
    // A typed stake has to be a multiple of 1000 between 1000 and 500000; 0 stands here for a
    // refusal. The last text is a number that does not fit into 32 bits.
    const std::pair<const char*, int> typed[] = {
        {"1000", 1000}, {"500000", 500000}, {"999", 0}, {"1500", 0}, {"501000", 0}, {"", 0}, {"99999999999", 0}};
    for (const auto& [text, stake] : typed) {
        table->commandPointer(betting::CMD_ASK_STAKE_ON_SMALL, 0);
        typeIn(text);
        EXPECT_EQ(sent(Op::EVENT), stake ? one(Fields().B(0).B(1).I(stake).B(0).B(0)) : std::vector<Bytes>()) << text;
        // Exactly the stakes that are refused leave a message on the screen, and those that are
        // accepted leave none.
        EXPECT_EQ(bool(C::currentDialog), stake == 0) << text;
        C::end_Dialog();
    }
    constexpr int highestStake = 6;
    // The buttons with fixed stakes are numbered in a row from the first. The one at 6 stakes 20
    // million, far above the limit for typed stakes.
    table->commandPointer(betting::CMD_FIRST_STAKE_ON_BIG + highestStake, 0);
    EXPECT_EQ(sent(Op::EVENT), one(Fields().B(0).B(1).I(20'000'000).B(1).B(1)));
}

TEST_F(Events, TheDiceAskForTheResultOnceAndThenForTheNextTable) {
    receive(Op::EVENT, Fields().B(0).B(0).U("Dice").S(2).I(0).I(0).I(0).B(-1).B(1).B(4).B(5).B(6));
    // Compares whole requests and empties the outbox each time, so every check covers only the
    // ticks since the one before.
    const auto asked = [&](int action) { return std::ranges::count(sent(Op::EVENT), Fields().B(0).B(action).bytes()); };
    // 145 ticks are about 4.8 seconds, which is too early to ask. After 300 more there must be one
    // request, not one per tick.
    run(145);
    EXPECT_EQ(asked(2), 0);
    run(300);
    EXPECT_EQ(asked(2), 1);
    // The dice show 1 + 2 + 3 = 6, which counts as small.
    receive(Op::EVENT, Fields().B(0).B(2).B(0).B(1).B(2).B(3));
    run(170);
    EXPECT_EQ(TaiXiuScreen::instance->StepQuaySo, LuckyScreen::STEP_KETQUA);
    EXPECT_EQ(TaiXiuScreen::instance->indexShowKq, TaiXiuScreen::SMALL);
    run(200);
    EXPECT_EQ(asked(0), 1);
}

TEST_F(Events, ASeriesOfBadgeDrawsEndsWithItsCountItsCoinsOrAWin) {
    // An empty count means one draw. In 16 bits 40000 would turn negative and 65537 would turn
    // into 1, but both series have to go on until the coins are used up, after 10 and 3 draws.
    const struct {
        int coins;
        const char* count;
        int winsAt, draws;
    } series[] = {{10, "5", 0, 5}, {3, "5", 0, 3},       {10, "5", 2, 2},
                  {10, "", 0, 1},  {10, "40000", 0, 10}, {3, "65537", 0, 3}};
    for (const auto& row : series) {
        beginDraws(row.coins, row.count);
        run(1);
        int draws = 0;
        // Each round takes the request for one draw out of the outbox and answers it. The limit of
        // 20 stops a series that would not end by itself.
        while (!sent(Op::HUY_HIEU_CLAN_VIP).empty() && draws < 20) {
            draws++;
            receive(Op::HUY_HIEU_CLAN_VIP,
                    Fields().B(3).B(1).S(row.coins - draws).S(draws == row.winsAt ? 5 : -1).B(107));
            run(200);
        }
        EXPECT_EQ(draws, row.draws) << row.coins << " " << row.count;
        EXPECT_FALSE(HuyHieuClanScreen::isRunningOpenXu);
    }
}

TEST_F(Events, AFasterGameNeverShowsABadgesOutcomeLonger) {
    beginDraws(1, "0");
    C::end_Dialog();
    const auto draw = HuyHieuClanScreen::instance;
    // The time falls from 100 ticks to 60 and 40. At 60 percent it is the same as at 50, so 40
    // ticks always remain to read the outcome.
    for (const auto& [percent, ticks] : {std::pair{0, 100}, {25, 60}, {50, 40}, {60, 40}}) {
        C::percent = percent;
        // Puts the draw directly into the stage that shows the outcome, so that the loop below
        // counts the ticks of this stage alone.
        draw->StepQuaySo = LuckyScreen::STEP_QUAY + 1;
        draw->tickAction = 0;
        int shownFor = 0;
        for (; draw->StepQuaySo != LuckyScreen::STEP_WAIT_BEGIN && shownFor < 200; shownFor++) run(1);
        EXPECT_EQ(shownFor, ticks) << percent;
    }
    C::percent = 0;
}

TEST_F(Events, TheFireKeyEndsASeriesOfBadgeDraws) {
    beginDraws(10, "5");
    run(1);
    EXPECT_EQ(sent(Op::HUY_HIEU_CLAN_VIP).size(), 1u);
    receive(Op::HUY_HIEU_CLAN_VIP, Fields().B(3).B(1).S(9).S(-1));
    // The up key chooses the button, and the key that confirms presses it.
    for (const int key : {2, 5}) {
        // Each key gets an updatekey of its own, because the button has to be chosen before it can
        // be pressed.
        C::keyMyHold[key] = true;
        HuyHieuClanScreen::instance->updatekey();
    }
    // Outside a series this button asks for a count. During one it only ends the series, so no
    // dialog may open.
    EXPECT_FALSE(C::subDialog);
    run(300);
    EXPECT_TRUE(sent(Op::HUY_HIEU_CLAN_VIP).empty());
}

TEST_F(Events, ClosingTheBadgeDrawHalfWayBringsTheNewsBack) {
    beginDraws(10, "5");
    receive(Op::HUY_HIEU_CLAN_VIP, Fields().B(3).B(1).S(9).S(-1));
    // The server's news is hidden while a series runs, so every way out of it has to bring the
    // news back.
    EXPECT_FALSE(Interface_Game::isPaintInfoServer);
    HuyHieuClanScreen::instance->cmdClose->perform();
    EXPECT_TRUE(Interface_Game::isPaintInfoServer);
    EXPECT_FALSE(HuyHieuClanScreen::isRunningOpenXu);
}

TEST_F(Events, ASeriesOfBadgeDrawsEndsWithItsScreenOrWithoutAnAnswer) {
    beginDraws(10, "5");
    receive(Op::HUY_HIEU_CLAN_VIP, Fields().B(3).B(1).S(9).S(-1));
    // Another screen comes up without the close button being used, and that has to end the series
    // too.
    C::gameScr->Show();
    EXPECT_TRUE(Interface_Game::isPaintInfoServer);
    EXPECT_FALSE(HuyHieuClanScreen::isRunningOpenXu);

    beginDraws(10, "5");
    run(1);
    // The request has gone out in the tick before. Ten seconds without an answer end the series,
    // which would otherwise wait forever.
    engine::Clock::advance(10'000);
    run(1);
    EXPECT_FALSE(HuyHieuClanScreen::isRunningOpenXu);
}

TEST_F(Events, ABoxShowsItsGiftsOneByOneAndOffersTheNextWhileThereIsOne) {
    const auto box = make<Potion>(int8_t(4), int16_t(45), int16_t(1), false);
    box->Hp_Mp_Other = Potion::POTION_RUONG;
    Player::vecInventory->addElement(box);
    const auto come = [&] { receive(Op::SHOW_GIFT, gift(gift(Fields().B(1).U("Box").U("").B(2), "a"), "b")); };
    const auto use = [&] {
        // The wait lets the next press through, and clearing the delays allows the box to be used
        // again at once. The request itself is thrown away, so that later checks see only what the
        // dialog's buttons send.
        engine::Clock::advance(OnePress::timeToWait);
        Player::delaySkill->clear();
        box->Use_Item();
        outbox.sent.clear();
    };
    const auto open = [&] { use(), come(), engine::Clock::advance(OnePress::timeToWait); };
    open();
    // The only box has just been used, so the dialog has nothing but its close button.
    EXPECT_EQ(shown()->cmdList->size(), 1);
    // The dialog shows one more gift every ten ticks: none after 5, one after 10 and 15, both from
    // 20 on.
    for (const int rows : {0, 1, 1, 2, 2, 2}) {
        run(5);
        EXPECT_EQ(shown()->indexShowItemBox, rows);
    }
    box->numPotion = 2;
    open();
    // The first button uses the next box straight from the dialog: it sends the box's number, 45,
    // and closes the dialog.
    shown()->cmdList->elementAt(0)->perform();
    EXPECT_EQ(sent(Op::USE_POTION), one(Fields().S(45)));
    EXPECT_FALSE(shown());
    come();
    EXPECT_EQ(shown()->cmdList->size(), 2) << "the next one";

    // Gifts that came out of no box do not offer to open another one.
    come();
    EXPECT_EQ(shown()->cmdList->size(), 1) << "the gift of the day";
    use();
    // A refusal means that the box stays shut, so the gifts that arrive next are not its own.
    receive(Op::DIALOG_SERVER, "S0 B0 U UYour_bag_is_full B0");
    come();
    EXPECT_EQ(shown()->cmdList->size(), 1) << "after a refusal";
    use();
    // Gifts of a quest, with a 0 in front, come between the use of the box and its gifts. They
    // must not be taken for the box's answer.
    receive(Op::SHOW_GIFT, gift(Fields().B(0).U("Quest").U("").B(1), "a"));
    come();
    EXPECT_EQ(shown()->cmdList->size(), 2) << "a quest ended meanwhile";
}

TEST_F(Events, TheGreatChestTakesNoTapsBeforeItHasOpenedAndOtherKindsLieOnTheGround) {
    receive(Op::SHOW_GIFT, gift(Fields().B(21).S(810).U("Chest").U("").B(1), "a"));
    const auto dialog = shown();
    // Up to tick 40 the chest is still opening and a tap on the close button does nothing. From
    // tick 41 on it closes.
    run(38 + 2);
    selectAt(dialog, dialog->cmdClose->xCmd, dialog->cmdClose->yCmd);
    EXPECT_TRUE(shown());
    run(1);
    selectAt(dialog, dialog->cmdClose->xCmd, dialog->cmdClose->yCmd);
    EXPECT_FALSE(shown());

    // For this kind there is no dialog. The gift is put into the world as an object that holds one
    // item.
    receive(Op::SHOW_GIFT, gift(Fields().B(24).U("").U("").B(1), "a"));
    EXPECT_FALSE(shown());
    EXPECT_EQ(GameScreen::vecPlayers->lastElement()->IdIcon, 326);
    EXPECT_EQ(GameScreen::vecPlayers->lastElement()->mItemDrop.size(), 1);
}

TEST_F(Events, AChoiceFromABoxIsSentOnlyWhenItIsMadeAndConfirmed) {
    Fields box;
    box.U("Box").U("Take").B(6);
    for (int i = 0; i < 6; i++) box.B(4).U("gift").S(1).B(0).S(1).B(0);
    receive(Op::USE_ITEM_SELECT_ONE_ON_MORE, box.S(443).B(4));
    const auto grid = as<MsgGiftLogin>(C::subDialog);
    const auto buttons = [] { return as<MsgDialog>(C::currentDialog)->cmdList; };
    // Nothing has been chosen yet, so the message that comes up has a single button and offers no
    // confirmation.
    grid->cmdList->elementAt(0)->perform();
    EXPECT_EQ(buttons()->size(), 1);
    C::end_Cur_Dialog();

    // The cells are 46 wide and high, and 20 leads into the inside of one. This is the second cell
    // of the second row; with four in a row its index is 4 + 1 = 5, the last number of the
    // request.
    selectAt(grid, grid->xDia + 16 + 46 + 20, grid->yDia + 37 + 46 + 20);
    grid->cmdList->elementAt(0)->perform();
    buttons()->elementAt(0)->perform();
    EXPECT_EQ(sent(Op::USE_ITEM_SELECT_ONE_ON_MORE), one(Fields().S(443).B(4).B(5)));
    EXPECT_TRUE(C::getShowCmd());
}

TEST_F(Events, OnlyAnAchievementThatIsReadyIsClaimed) {
    receive(Op::ARCHI_DAILY,
            Fields().B(0).U("Today").B(2).U("a").U("").I(0).I(1).S(1).B(0).U("b").U("").I(1).I(1).S(1).B(1));
    const auto dialog = C::subDialog;
    const auto tapRow = [&](int row) { selectAt(dialog, MotherCanvas::hw, dialog->yDia + 38 + 46 * row + 20); };
    tapRow(0);
    EXPECT_TRUE(sent(Op::ARCHI_DAILY).empty());
    tapRow(1);
    EXPECT_EQ(sent(Op::ARCHI_DAILY), one(Fields().B(1).B(1)));
    // Rows -1 and 2 lie outside the list of two and must change nothing. Row 1 is marked as
    // received, after which a tap on it sends no further request.
    for (const int row : {-1, 2, 1}) receive(Op::ARCHI_DAILY, Fields().B(1).B(row).B(InfoArchi::REWARD_GOT));
    tapRow(1);
    EXPECT_TRUE(sent(Op::ARCHI_DAILY).empty());
    EXPECT_EQ(MsgArchiDaily::vecArchi->elementAt(0)->typeReward, InfoArchi::REWARD_DOING);
}

TEST_F(Events, TheTreeHasNoLightsWhenItsWindowIsOpenedAnew) {
    receive(Op::CMD_EVENT, "B2 B2 B1 B1");
    EXPECT_TRUE(C::EventDialog->isFullEventCM);
    receive(Op::CMD_EVENT, "B3");
    EXPECT_FALSE(C::EventDialog->isFullEventCM);
}

TEST_F(Events, AFestivalThatIsOpenedAnewTakesNoAnswerAtOnce) {
    for (const auto& [opcode, open] : {std::pair{Op::CMD_EVENT, "B3"}, {Op::TRANG_TRI, "B0 B3 S0"}}) {
        receive(opcode, open);
        const auto festival = as<FestivalDialog>(C::subDialog);
        // Pretends that the window has been open for long. Opening it anew uses the same object,
        // so its age has to start again, or the press right after the opening would count.
        festival->age = 100;
        C::end_Dialog();
        receive(opcode, open);
        ASSERT_TRUE(C::subDialog == festival);
        festival->cmdTrangTri->performByPlayer();
        EXPECT_TRUE(sent(opcode).empty()) << opcode;
    }
}

TEST_F(Events, DecorationsFillTheirSlotsInTurn) {
    // Tells how many pieces of decoration 7 the player has now: the whole number, not an addition.
    const auto bring = [&](int count) { receive(Op::TRANG_TRI, Fields().B(1).B(2).B(1).S(7).B(count)); };
    bring(6);
    EXPECT_FALSE(C::TrangTriDialog->isFullEvent);
    Fields open;
    open.B(2).B(3).S(3);
    // The first two slots need three pieces of decoration 7 each. The third holds another
    // decoration and needs -1, which keeps it out of the question whether all is full.
    for (const int needs : {3, 3, -1}) open.S(8).S(needs < 0 ? 8 : 7).S(2).S(0).S(0).S(3).S(needs).S(0).S(0);
    receive(Op::TRANG_TRI, open);
    bring(5);
    // The first slot takes 3 of the 5 pieces and the second gets the 2 that remain. With 6 both
    // are full, and so is the festival.
    EXPECT_EQ(C::TrangTriDialog->mSoLuong, (Array<int8_t>{3, 2, 0}));
    EXPECT_FALSE(C::TrangTriDialog->isFullEvent);
    bring(6);
    EXPECT_TRUE(C::TrangTriDialog->isFullEvent);
    C::TrangTriDialog->cmdDoiQua->perform();
    EXPECT_EQ(sent(Op::TRANG_TRI), one(Fields().B(2).B(1))) << "for the festival that was opened last";
}

TEST_F(Events, AStripOfFourGiftsRunsToItsEndRestsAndComesBack) {
    EXPECT_FALSE(make<QuaNapThe>(1, int8_t(0), int16_t(3))->isRun);
    const auto strip = make<QuaNapThe>(1, int8_t(0), int16_t(4));
    // The strip moves by one each tick: 33 ticks out, 20 at rest, 34 back from 33 to -1, 20 at
    // rest again, and the next tick takes it to 0.
    const std::pair<int, int> stages[] = {{10, 0}, {33, 33}, {20, 33}, {34, -1}, {20, -1}, {1, 0}};
    for (const auto& [ticks, shift] : stages) {
        for (int i = 0; i < ticks; i++) strip->update();
        EXPECT_EQ(strip->xplus, shift);
    }
}

TEST_F(Events, EachListOfTiersClaimsAndIsUpdatedByItself) {
    const auto tiers = [] {
        Fields f;
        f.B(0).I(250).B(4);
        // The numbers of the tiers start at 10, so a claim that sent the row instead of the number
        // would be noticed.
        for (int i = 0; i < 4; i++) f.B(10 + i).I(100).B(1).S(0);
        return f;
    };
    receive(Op::TICH_LUY_NAP_THE, tiers());
    receive(Op::TICH_TIEU, tiers());
    const auto spending = TichTieuScreen::instance;
    const auto tapButton = [&](int row) {
        selectAt(spending, spending->vecCmd->elementAt(row)->xCmd, spending->vecCmd->elementAt(row)->yCmd);
    };
    // The third button lies below the edge of the list.
    tapButton(2);
    tapButton(1);
    EXPECT_EQ(sent(Op::TICH_TIEU), one(Fields().B(1).B(11)));
    // A claim names the tier by its number, but the update names it by its position. Positions 4
    // and -1 are outside the list of four and must do nothing.
    for (const int position : {1, 4, -1}) receive(Op::TICH_TIEU, Fields().B(2).B(position));
    EXPECT_EQ(spending->vecCmd->elementAt(1)->caption, T::daNhan);
    EXPECT_EQ(NapTheScreen::instance->vecCmd->elementAt(1)->caption, T::nhanQuest);

    // Both savings have the number 300. An update changes only the first one that it finds, so the
    // second keeps its 2.
    receive(Op::TICH_LUY_CONG_DON, Fields().B(0).B(2).S(300).I(1).B(0).S(300).I(2).B(0));
    receive(Op::TICH_LUY_CONG_DON, Fields().B(2).S(300).I(9));
    const auto savings = TichLuyCongDonScr::instance;
    EXPECT_EQ(savings->vecPlayer->elementAt(0)->quaNapThe->rubyDaNap, 9);
    EXPECT_EQ(savings->vecPlayer->elementAt(1)->quaNapThe->rubyDaNap, 2);
    run(20);
    savings->vecCmd->elementAt(1)->perform();
    EXPECT_EQ(sent(Op::TICH_LUY_CONG_DON), one(Fields().B(1).S(300)));
}

TEST_F(Events, TheBoardAsksForThePosterOfTheRowOnItsPage) {
    Fields list;
    list.B(0).S(25);
    for (int i = 0; i < 25; i++) list.S(100 + i).U("by").I(5).U("who").S(1).S(0).S(1).S(-1).B(1);
    receive(Op::LENH_TRUY_NA, list);
    const auto board = WantedList::instance;
    // There are 25 rows, ten to a page. Two presses reach the last page, number 2, with 5 rows;
    // the third finds no further page and brings a message.
    for (int i = 0; i < 3; i++) board->cmdNext->perform();
    EXPECT_TRUE(C::currentDialog);
    EXPECT_EQ(board->page, 2);
    EXPECT_EQ(board->listSize, 5);
    board->idSelect = 3;
    board->doMenuTouchPlayer();
    board->cmdInfoPlayer->perform();
    // Row 3 of page 2 is entry 2 * 10 + 3 = 23 of the list, whose number is 100 + 23.
    EXPECT_EQ(sent(Op::LENH_TRUY_NA), one(Fields().B(1).S(123).B(0)));
}

TEST_F(Events, APosterOffersWhatItsWarrantAllows) {
    // Each row gives the kind of warrant, whether the wanted one is caught, whether the reward is
    // paid, and what the first button then sends. In the last row it sends nothing.
    const struct {
        int kind, caught, paid;
        std::vector<Bytes> request;
    } posters[] = {{1, 0, 0, one(Fields().B(2).S(9))},      {4, 0, 0, one(Fields().B(4).S(9).B(1))},
                   {4, 1, 0, one(Fields().B(4).S(9).B(2))}, {5, 0, 0, one(Fields().B(5).S(9).B(1))},
                   {5, 1, 1, one(Fields().B(5).S(9).B(3))}, {5, 1, 0, {}}};
    for (const auto& row : posters) {
        Fields poster;
        poster.B(row.kind).S(9).U("who").I(5).S(1).S(0).S(1).B(6);
        for (int part = 0; part < 6; part++) poster.S(3);
        receive(Op::LENH_TRUY_NA, poster.B(row.caught).B(row.paid));
        EXPECT_EQ(WantedPoster::instance->hCharShow, 82);
        WantedPoster::instance->vecMenu->elementAt(0)->perform();
        EXPECT_EQ(sent(Op::LENH_TRUY_NA), row.request) << row.kind << row.caught << row.paid;
    }
}

TEST_F(Events, TheHuntersChestCountsDownByItselfAndOpensOnATap) {
    // News about the room must not create its screen as long as nobody has opened it.
    receive(Op::ROOM_WANTED, Fields().B(4).I(7));
    EXPECT_FALSE(RoomWantedScreen::instance);
    receive(Op::CHEST_WANTED, Fields().B(0).B(1).S(33).S(811).B(109).U("Chest").S(90).S(1).S(0));
    receive(Op::ROOM_WANTED, Fields().B(0));
    const auto room = RoomWantedScreen::instance;
    // At 33 ms a tick these are 56.1 seconds, and the 200 ticks below make it 62.7. The chest's
    // time has to run out in between, with no message from the server.
    run(1700);
    EXPECT_GT(Player::mChestWanted[1]->timeUse, 0);
    run(200);
    EXPECT_EQ(Player::mChestWanted[1]->timeUse, 0);
    // Taps every place for a chest. Only one holds a chest, and its time is over, so there is
    // exactly one request.
    for (const auto& [x, y] : RoomWantedScreen::posChest) selectAt(room, room->x + x, room->y + y);
    EXPECT_EQ(sent(Op::CHEST_WANTED), one(Fields().B(0).S(33)));
    receive(Op::CHEST_WANTED, Fields().B(1).B(1));
    EXPECT_FALSE(Player::mChestWanted[1]);
}

TEST_F(Events, TheDuellistWhoIsReadyCannotBackOut) {
    const auto finder = make<PvPScreen>();
    for (const auto action : {PvPScreen::PVP_OPEN, PvPScreen::PVP_FIND, PvPScreen::PVP_FIND_OK})
        finder->setAction(action);
    run(160);
    EXPECT_EQ(finder->xMoveEff, 45);
    EXPECT_EQ(finder->timeReady, 25);
    finder->okCMD->perform();
    EXPECT_EQ(sent(Op::PVP), one(Fields().B(4)));
    finder->isMeReady = true;
    // The same stage as before, but now the player has already agreed. Both the list of commands
    // and the two separate buttons have to be emptied, since either would still let the player
    // act.
    finder->setAction(PvPScreen::PVP_READY);
    EXPECT_EQ(finder->vecCmd->size(), 0);
    EXPECT_FALSE(finder->okCMD || finder->backCMD);
}

}  // namespace
