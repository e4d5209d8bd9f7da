// What the games and gifts of the local server take and give.
#include <set>

#include "events/MsgShowGift.h"
#include "events/TaiXiuScreen.h"
#include "items/MainItem.h"
#include "readers/ReadMessenge.h"
#include "server/core/Accounts.h"
#include "tests/support/Playing.h"
#include "tests/support/RichWorld.h"
#include "tests/support/Wire.h"
#include "ui/MsgDialog.h"
#include "world/Item_Drop.h"

namespace {

// Sends requests for gifts, wheel spins and dice rounds straight through GlobalService and checks
// the dialogs, tickets and money that come back. In GamesOfChance a request is usually followed by
// isGranted(), which waits for a dialog, tells a gift from a refusal by its type and closes it, so
// that the next answer is not mistaken for the last. BadgeDraws starts from a hero of its own and
// borrows the static carried() to follow his coins.
struct GamesOfChance : Playing {
    GamesOfChance() : Playing(100) {}
    // A potion that is not in the bag has no stack, which counts as 0.
    static int carried(int16_t potion) {
        const auto stack = MainItem::getItemVec(MainObject::CAT_POTION, potion, Player::vecInventory);
        return stack ? stack->numPotion : 0;
    }
    // Waits for the answer and closes it. Returns true for a gift, false for a refusal.
    bool isGranted() {
        until([] { return bool(GameCanvas::currentDialog); });
        const bool isGift = bool(as<MsgShowGift>(GameCanvas::currentDialog));
        GameCanvas::end_Dialog();
        return isGift;
    }
};

TEST_F(GamesOfChance, TheDaysGiftComesOnceAndItsTicketsTurnTheWheelUntilTheyAreGone) {
    auto& service = *GlobalService::gI();
    service.Daily_Login(0);
    EXPECT_TRUE(isGranted());
    service.Daily_Login(0);
    EXPECT_FALSE(isGranted());
    EXPECT_EQ(carried(LuckyScreen::WHEEL_TICKET), 5);

    const auto wheel = LuckyScreen::instance = make<LuckyScreen>();
    service.Quayso(2);
    // The spin has used three of the five tickets, so two are left and the same request is refused
    // next.
    until([&] { return wheel->mItemShow.size() == 9; });
    EXPECT_EQ(wheel->updateNumve(), 2);
    service.Quayso(2);
    EXPECT_FALSE(isGranted());

    // Three spins of the wheel are one of the day's deeds, which has a reward.
    service.Archi_Daily(2, 1);
    EXPECT_TRUE(isGranted());
    service.Archi_Daily(2, 1);
    // This request is sure to be refused, and so marks the end of the wait: had the deed been
    // rewarded twice, the gift's dialog would come first and isGranted() would return true.
    service.Daily_Login(0);
    EXPECT_FALSE(isGranted());
    constexpr int8_t claim = 1, smallest = 0;
    for (const bool isFirst : {true, false}) {
        service.Send_Nhan_NapTheScr(claim, smallest);
        EXPECT_EQ(isGranted(), isFirst) << "the gift for topping up";
    }
    // What is left goes from 120 to 70 and then to 20, too little for a third gift.
    for (const bool isPaidFor : {true, true, false}) {
        service.Send_Nhan_TichLuyCongDon(claim, 50);
        EXPECT_EQ(isGranted(), isPaidFor) << "120 were topped up, and each gift uses up 50";
    }
}

TEST_F(GamesOfChance, NoChestOfTheHuntersWaitsLongerWhenTheClockIsSetBack) {
    constexpr int64_t longAhead = 4'000'000'000;  // in seconds since 1970
    // The stored time is in the year 2096, as if the clock had been ahead when it was written. The
    // chest must open all the same.
    server.hero(GameScreen::player->name)->numbers["room.chest1"] = longAhead;
    GlobalService::gI()->Chest_Wanted(0, 1);
    EXPECT_TRUE(isGranted());
}

TEST_F(GamesOfChance, TheDiceTakeTheStakeAndPayItTwiceToTheSideThatWins) {
    auto& service = *GlobalService::gI();
    const auto& hero = GameScreen::player;
    service.TaiXiu(0, 0);
    // The purse is read next, so the wait covers the money as well as the table.
    until([&] { return TaiXiuScreen::instance && hero->peso > 0; });
    auto expected = hero->peso;
    service.TaiXiu(0, 1, int(expected) + 1, TaiXiuScreen::BIG, 0);
    EXPECT_FALSE(isGranted());
    // Chance decides each round, so the loop goes on until the set holds both a win and a loss.
    for (std::set<bool> outcomes; outcomes.size() < 2;) {
        const auto table = TaiXiuScreen::instance;
        service.TaiXiu(0, 1, 100, TaiXiuScreen::BIG, 0);
        until([&] { return table->daCuoc == 100; });
        EXPECT_EQ(hero->peso, expected - 100);

        service.TaiXiu(0, 2);
        until([&] { return table->isEffKq; });
        // A sum of 11, such as 3, 4 and 4, is big; 10 is still small.
        const bool isWon = table->x1 + table->x2 + table->x3 > 10;
        EXPECT_EQ(table->kq, isWon ? TaiXiuScreen::BIG : TaiXiuScreen::SMALL);
        service.TaiXiu(0, 0);
        // A new round brings a new screen. `table` still holds the old one, so the two can be told
        // apart.
        until([&] { return !(TaiXiuScreen::instance == table); });
        // Measured from before the stake: a win gives -100 + 200 = 100. The sum is checked after
        // the stake of the following round.
        expected += isWon ? 100 : -100;
        outcomes.insert(isWon);
    }
    // The last round has no successor in the loop, so a stake of 1 checks its payment.
    service.TaiXiu(0, 1, 1, TaiXiuScreen::SMALL, 0);
    until([] { return TaiXiuScreen::instance->daCuoc == 1; });
    EXPECT_EQ(hero->peso, expected - 1);
}

struct BadgeDraws : RichWorld, Playing {
    // RichWorld stands first among the bases because its folder must exist before Playing starts
    // in it. The bag holds 500 pieces of potion 442.
    BadgeDraws()
        : RichWorld(R"("peso": 0, "ruby": 0, "bagSize": 42, "bag": [[4, 442, 500]])"), Playing(1, folder.path) {}
};

TEST_F(BadgeDraws, WhoOwnsEveryBadgeKeepsHisCoins) {
    constexpr int16_t coin = 442;
    const auto draw = [&] {
        GlobalService::gI()->Huy_hieu(ReadMessenge::ACTION_MO_HH, ReadMessenge::TYPE_MO_HH_OPEN, coin);
        wait(3);
        return GamesOfChance::carried(coin);
    };
    until([] { return GamesOfChance::carried(coin) > 0; });
    receive(Op::HUY_HIEU_CLAN_VIP, "B3 B0 S442 S500 B4 S1");  // opens the draw
    // Draws until the server answers with a dialog. Running out of coins also ends the loop, and
    // then fails the check below.
    until([&] { return draw() == 0 || GameCanvas::currentDialog; });
    const int left = GamesOfChance::carried(coin);
    EXPECT_GT(left, 0);
    EXPECT_EQ(draw(), left);
}

}  // namespace
