// Duels and battles with their timers and scores, as the server's messages set them, and the giants of the glade.
#include <gtest/gtest.h>

#include <algorithm>
#include <set>

#include "engine/Video.h"
#include "events/ListDungeon.h"
#include "events/ScreenPairing.h"
#include "game/Interface_Game.h"
#include "social/InfoMemList.h"
#include "social/MsgTableMatch.h"
#include "tests/support/World.h"
#include "ui/CountDownTicket.h"
#include "ui/iCommand.h"
#include "ui/Menu.h"
#include "ui/T.h"
#include "world/BigBossGlade.h"

namespace {

using C = GameCanvas;
using HUD = Interface_Game;

// Gives each test a loaded map, a hero and the game screen on show. Tests then feed in messages
// through receive() and look at the static state of the game, or at what landed in the outbox.
struct Arena : testing::Test, World {
    Arena() {
        T::loadT_E();
        C::loadmap->loadmap(plainMap(30, 20));
        // The messages in these tests mean the hero when they carry the number 1.
        hero->ID = 1;
        C::gameScr->Show();
    }
    // Paints the screen once on a picture of its own and returns the texts as a set, so order and
    // repeats are lost. They are copied out before the video closes.
    std::set<std::string> textsOf(MainScreen& screen) const {
        engine::video::open(427, 240, "arena");
        engine::video::keepTexts(true);
        engine::video::begin();
        screen.paint(*canvas->g);
        std::set<std::string> texts;
        for (const auto& shown : engine::video::texts()) texts.insert(shown.text);
        engine::video::keepTexts(false);
        engine::video::close();
        return texts;
    }
};

TEST_F(Arena, TheBannerSlidesInStandsAndLeaves) {
    MotherCanvas::w = 320;
    MotherCanvas::hw = 160;
    receive(Op::PVP_TYPE, Fields().B(0));
    std::vector<int> places;
    // Each place is noted before the update that moves on from it, so the starting point, minus
    // half the width, is included.
    for (; HUD::typeShowPvP == 0; HUD::updateTypePvP()) places.push_back(HUD::xShowEffPvP);
    std::vector<int> expected{-160, -110, -60, -10};
    // Resizing fills up with zeros: four places on the way in, then 17 ticks standing at 0. The
    // banner enters and leaves in steps of 50, but stops at 0 where a full step from -10 would
    // reach 40.
    expected.resize(21);
    expected.insert(expected.end(), {50, 100, 150, 200});
    EXPECT_EQ(places, expected);
}

TEST_F(Arena, ADuelHasItsPanelOnlyWhereItFits) {
    // The two widths lie on either side of the limit: at 299 the type 5 that was sent becomes 4,
    // at 300 it stays.
    for (const int w : {299, 300}) {
        MotherCanvas::w = w;
        // Reset for each width, so that the 3 found afterwards must come from this message.
        HUD::maxWin = -1;
        receive(Op::TIME_SHOW, Fields().B(5).S(90).B(2).B(1).B(3));
        EXPECT_EQ(GameScreen::isPvPNew, w == 300);
        const auto& watch = *HUD::watchMap;
        EXPECT_EQ(
            (std::vector<int>{watch.typeTime, watch.timeCountDown, watch.valueLeft, watch.valueright, HUD::maxWin}),
            (std::vector{w == 300 ? 5 : 4, 90, 2, 1, 3}));
    }
}

TEST_F(Arena, TheRankGivesTheScoreItsColour) {
    // The pairs probe the limits: rank 10 still has colour 4 while 11 falls to 0, and rank 0 is
    // coloured like rank 10.
    for (const auto& [rank, colour] : {std::pair{1, 6}, {3, 1}, {0, 4}, {10, 4}, {11, 0}}) {
        receive(Op::UPDATE_XP_ARENA, Fields().S(1).I(500).B(rank));
        EXPECT_EQ(hero->colorXPArena, colour) << rank;
    }
}

TEST_F(Arena, TowersBeyondThePanelAreLeftUnread) {
    Fields twelve;
    twelve.B(0).B(12);
    for (int i = 0; i < 12; i++) twelve.B(i == 8 ? 0 : 1);
    receive(Op::UPDATE_TOWER, twelve);
    EXPECT_EQ(HUD::mValueTower[8], (std::array<int16_t, 2>{2, 0}));
    // Two messages differing only in their phrase number may add just one entry, so a number
    // without a phrase must be dropped quietly.
    for (const int phrase : {4, 99}) receive(Op::UPDATE_TOWER, Fields().B(2).B(phrase).B(3).U("Dab"));
    EXPECT_EQ(HUD::vecQuickChatTower->size(), 1);
}

TEST_F(Arena, AMatchTableThatIsCutOffShowsTheMatchesThatAreWhole) {
    // Three matches are announced. The first has two names and the second four, each with a
    // closing byte; the third breaks off after its first name and must not be kept.
    receive(Op::TABLE_MATCH, Fields().B(3).B(0).U("a").U("b").B(1).B(1).U("c").U("d").U("e").U("f").B(0).B(2).U("g"));
    EXPECT_EQ(as<MsgTableMatch>(C::subDialog)->vecMatch->size(), 2);
}

TEST_F(Arena, AClanIsChallengedFromAMenuOfShortNames) {
    receive(Op::CLAN_FIGHT,
            Fields().B(0).B(2).S(300).U("Những Cướp Biển").S(1).S(3).S(7).U("Fourteen signs").S(1).S(9));
    const auto entries = C::menuCur->menuItems;
    // The limit counts letters, not bytes: 15 letters are cut to 12 and three dots, while 14 stay
    // whole. The level is the second number after the name.
    EXPECT_EQ(entries->elementAt(0)->caption, "Những Cướp B... Lv 3");
    EXPECT_EQ(entries->elementAt(1)->caption, "Fourteen signs Lv 9");
    entries->elementAt(0)->perform();
    const auto sent = outbox.take(Op::CLAN_FIGHT);
    ASSERT_EQ(sent.size(), 1u);
    // Only the start of the answer is compared: the action 5 in one byte, then the clan's number
    // 300 in two.
    EXPECT_EQ(Bytes(sent[0].begin(), sent[0].begin() + 3), Fields().B(5).S(300).bytes());
}

TEST_F(Arena, ThePartyAnswersBeforeADungeonAndTheListEndsWithTheMap) {
    receive(Op::CHECK_LIST_PHO_BANG,
            Fields().B(0).S(44).U("Cave").B(3).S(1).U("Me").S(2).S(8).U("Dab").S(2).S(9).U("Twill").S(2));
    EXPECT_TRUE(ListDungeon::isKey);
    EXPECT_EQ(C::currentScreen, ListDungeon::instance);
    // Member 8 accepts and 9 declines; 77 is not in the party and must change no row. The hero's
    // own row is expected to be 1 without an answer being sent.
    for (const auto& [action, id] : {std::pair{1, 8}, {3, 9}, {3, 77}})
        receive(Op::CHECK_LIST_PHO_BANG, Fields().B(action).S(44).S(id));
    for (const auto& [row, answer] : {std::pair{0, 1}, {1, 1}, {2, 2}})
        EXPECT_EQ(ListDungeon::vecDungeon->elementAt(row)->typeOnline, answer);
    receive(Op::CHECK_LIST_PHO_BANG, Fields().B(2).S(44).U("Twill stays at home."));
    EXPECT_EQ(C::currentScreen, C::gameScr);
    EXPECT_TRUE(C::currentDialog);
    // The list is still held after the game screen has returned; this call is what lets go of it.
    LoadMapScreen::checkDelInstance();
    EXPECT_FALSE(ListDungeon::instance);
}

TEST_F(Arena, AGiantLungesHitsOnTheThirdTickAndSinksForGood) {
    const auto olaf = make<BigBossGlade>(int8_t(0)), knut = make<BigBossGlade>(int8_t(1));
    for (const auto& giant : {olaf, knut}) GameScreen::vecBigBossGlade->addElement(giant);
    knut->setActionBigBoss(BigBossGlade::ACTION_BIG_BOSS_FIRE);
    std::vector<int> lunge, effects;
    while (knut->action == BigBossGlade::ACTION_BIG_BOSS_FIRE) {
        // The action is asked for again on each tick and must not start over, or this loop would
        // never end.
        knut->setActionBigBoss(BigBossGlade::ACTION_BIG_BOSS_FIRE);
        knut->update();
        lunge.push_back(MotherCanvas::hw - knut->x);
        effects.push_back(olaf->vecEff->size());
    }
    // Distances are from the middle of the screen: 16 a tick out to 80, four ticks there, then
    // back to 0.
    EXPECT_EQ(lunge, (std::vector{16, 32, 48, 64, 80, 80, 80, 80, 64, 48, 32, 16, 0}));
    // Indices start at 0, so nothing has hit the other giant after the second tick, and three
    // effects are on him after the third.
    EXPECT_EQ(std::pair(effects[1], effects[2]), std::pair(0, 3));
    olaf->setActionBigBoss(BigBossGlade::ACTION_BIG_BOSS_DIE);
    // Standing up is asked for right after dying and must be ignored: the giant still sinks, and
    // his effects run out.
    olaf->setActionBigBoss(BigBossGlade::ACTION_BIG_BOSS_STAND);
    for (int i = 0; i < 100; i++) olaf->update();
    EXPECT_EQ(olaf->y, 40);
    EXPECT_EQ(olaf->vecEff->size(), 0);
}

TEST_F(Arena, TheToolDrawsTeamsWithOneSeedAtMost) {
    // The list is shared by all tools and kept in alphabetical order, because the sorted draws are
    // compared with it below.
    ScreenPairing::strListPlayer = {"a", "b", "c", "d", "e", "f", "g", "h", "i", "j"};
    const auto tool = make<ScreenPairing>();
    tool->commandPointer(ScreenPairing::CMD_DRAW, 0);
    EXPECT_TRUE(tool->strLe.ends_with("5/10"));
    // Makes the first four players, a to d, the seeds, which is why the check below takes names
    // before "e".
    tool->applyActionTo(4);
    for (int round = 0; round < 50; round++) {
        tool->commandPointer(ScreenPairing::CMD_DRAW, 0);
        // A copy, as sorting the tool's own slots would destroy the pairs. Neighbouring slots form
        // a team, and the sorted copy proves that nobody was lost or drawn twice.
        auto slots = tool->stListPlayerFight;
        for (size_t i = 0; i < slots.size(); i += 2) ASSERT_FALSE(slots[i] < "e" && slots[i + 1] < "e");
        std::ranges::sort(slots);
        ASSERT_EQ(slots, ScreenPairing::strListPlayer);
    }
    EXPECT_NE(tool->strRMS.find("\nDoi le "), std::string::npos);
    // Five teams cannot all be matched, so the last two slots form the team left over, shown with
    // its names the other way round.
    const auto& slots = tool->stListPlayerFight;
    const auto shown = textsOf(*tool);
    for (const auto& text : {slots[0] + "-" + slots[1] + " VS", " " + slots[6] + "-" + slots[7],
                             "Đội lẻ " + slots[9] + "-" + slots[8], std::string("Số Top: 4")})
        EXPECT_TRUE(shown.contains(text)) << text;
    tool->commandPointer(ScreenPairing::CMD_REMOVE_WIN, 0);
    tool->applyActionTo(9);
    // A newly made tool must come up with the same record, the removal just made included.
    EXPECT_EQ(make<ScreenPairing>()->strRMS, tool->strRMS);
    EXPECT_EQ(ScreenPairing::valueWin[9], -1);
    // Takes the first player out, leaving nine. An odd number cannot be paired, so the next draw
    // gives a message with the count in place of teams.
    tool->commandPointer(ScreenPairing::CMD_TAKE_PART, 0);
    tool->applyActionTo(0);
    tool->commandPointer(ScreenPairing::CMD_DRAW, 0);
    EXPECT_EQ(tool->strLe, "Danh sach nguoi choi le: 9");
    EXPECT_TRUE(textsOf(*tool).contains(tool->strLe));
}

}  // namespace
