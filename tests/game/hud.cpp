// The display over the world: where its parts stand, its texts, notices and panels, and its commands; also the hot keys
// and settings that the server stores.
#include <gtest/gtest.h>

#include "character/MainSkill.h"
#include "character/Skill_Info.h"
#include "game/DelaySkill.h"
#include "game/GameScreenCommands.h"
#include "game/Hotkey.h"
#include "game/InfoShowNotify.h"
#include "game/Interface_Game.h"
#include "game/SaveRms.h"
#include "items/Potion.h"
#include "social/MainClan.h"
#include "tests/support/World.h"
#include "ui/iCommand.h"
#include "ui/T.h"
#include "world/MsgAutoMPHP.h"

namespace {

using C = GameCanvas;
using HUD = Interface_Game;
using XY = std::array<int, 2>;

// Much of the display's state is static and outlives a test, so the destructor puts back the
// layout flags and the player's settings, even after a failed ASSERT has left the body of a test
// early.
struct Hud : testing::Test, World {
    ~Hud() override {
        C::isTouch = C::isTaiTho = C::isSmallScreen = false;
        HUD::typeTouch = HUD::TOUCH;
        GameScreen::h12plus = 0;
        Player::isMPHP = Player::isGetItem = true;
        Player::idFashion = -1;
    }
    // The sizes and the layout have to be set before load_Image_Pointer, which works out the
    // places. Flags such as h12plus and isTaiTho are left as they are, so a test sets them before
    // the call.
    static void layOut(int w, int h, bool isTouch, int8_t layout = HUD::TOUCH) {
        MotherCanvas::w = w;
        MotherCanvas::h = h;
        MotherCanvas::hw = w / 2;
        C::isTouch = isTouch;
        HUD::typeTouch = layout;
        GameScreen::interfaceGame->load_Image_Pointer();
    }
    // The id, the icon and the hot key index lie 100 apart, so a test can tell which of them came
    // through: skill 12 gets icon 112 and index 212.
    static Ref<Skill_Info> learn(int id, int kind) {
        const auto skill = make<Skill_Info>();
        skill->ID = int16_t(id);
        skill->idIcon = int16_t(id + 100);
        skill->indexHotKey = int16_t(id + 200);
        skill->typeSkill = int8_t(kind);
        Player::vecListSkill->addElement(skill);
        return skill;
    }
    // Returns the data that the game has last asked the server to store, and forgets all that was sent.
    Bytes stored() {
        Bytes data;
        for (const auto& payload : outbox.take(GlobalService::SAVE_RMS)) data = payload;
        return data;
    }
};

// -- Places ----------------------------------------------------------------------------------------------------------

TEST_F(Hud, NoticesStandBetweenThePanelsOrBelowThemOnNarrowScreens) {
    // Between the panels the strip is centred: at width 331, x is (331 - 140) / 2 = 95, rounded
    // down. Below them it ends 3 short of the right edge: at width 280, 157 + 120 = 277.
    struct {
        int w, x, y, width;
        bool isAside;
    } const rows[] = {{480, 170, 3, 140, false}, {331, 95, 3, 140, false},  {330, 105, 3, 120, false},
                      {320, 100, 3, 120, false}, {280, 157, 48, 120, true}, {240, 117, 48, 120, true},
                      {200, 97, 48, 100, true}};
    for (const auto& row : rows) {
        SCOPED_TRACE(row.w);
        layOut(row.w, 240, false);
        EXPECT_EQ(HUD::xInfoServer, row.x);
        EXPECT_EQ(HUD::yInfoServer, row.y);
        EXPECT_EQ(HUD::wInfoServer, row.width);
        EXPECT_EQ(HUD::isSmallInfoServer, row.isAside);
    }
}

// The places checked in mPosKillSub lie beyond the screen: x is 502 on a width of 480 in the first
// layout, and y is 294 on a height of 270 in the second.
TEST_F(Hud, EachLayoutHasItsButtonsWhereTheThumbIs) {
    GameScreen::h12plus = 12;
    layOut(480, 270, true, HUD::KEYPAD);
    EXPECT_EQ(HUD::mPosKillCur,
              (HUD::Places<6>{{{458, 171}, {428, 172}, {445, 220}, {404, 191}, {394, 220}, {404, 249}}}));
    EXPECT_EQ(HUD::mPosKillSub[0], (XY{502, 171}));
    EXPECT_EQ(HUD::mPosKillBuff[5], (XY{362, 258}));
    EXPECT_EQ(HUD::mPosOther[0], (XY{3, 15}));
    EXPECT_EQ(HUD::mPosOther[3], (XY{450, 125}));
    EXPECT_EQ(HUD::mPosEffCurrent[7], (XY{32, 112}));
    EXPECT_EQ(HUD::yNumMess, 62);

    C::isTaiTho = true;
    layOut(480, 270, true, HUD::TOUCH);
    EXPECT_EQ(HUD::mPosKillCur[5], (XY{432, 246}));
    EXPECT_EQ(HUD::mPosKillSub[5], (XY{432, 294}));
    EXPECT_EQ(HUD::mPosKillBuff[4], (XY{58, 214}));
    EXPECT_EQ(HUD::mPosOther[2], (XY{450, 233}));
    EXPECT_EQ(HUD::mPosOther[4], (XY{30, 115}));
    EXPECT_EQ(HUD::mPosOther[5], (XY{71, 57}));

    layOut(240, 320, false);
    EXPECT_EQ(HUD::mPosKillCur[5], (XY{190, 320 - C::hCommand - 5}));
    EXPECT_EQ(HUD::mSizeImgOther[1], (XY{0, 0})) << "without a touch screen there is nothing to tap";
}

// -- Texts and bars --------------------------------------------------------------------------------------------------

TEST_F(Hud, NumbersAndTimesAreShort) {
    // Digits are cut, not rounded: 999999 gives 999k. Millions keep two decimals and billions one,
    // and negative numbers stay in full.
    const std::pair<int, std::string> numbers[] = {{-25000, "-25000"},     {999, "999"},         {1000, "1k"},
                                                   {999999, "999k"},       {1000000, "1,00M"},   {1050000, "1,05M"},
                                                   {999999999, "999,99M"}, {1000000000, "1,0B"}, {2147483647, "2,1B"}};
    for (const auto& [number, text] : numbers) EXPECT_EQ(HUD::ConvertNumToStr(number), text);
    const std::pair<int, std::string> times[] = {
        {-1, "00:00:00"}, {59, "00:00:59"}, {3725, "01:02:05"}, {35999, "09:59:59"}, {360000, "100:00:00"}};
    for (const auto& [time, text] : times) EXPECT_EQ(HUD::ConvertTimeToStr(time), text);
}

// -- Notices ---------------------------------------------------------------------------------------------------------

TEST_F(Hud, UrgentNoticesOvertakeTheOthersAndEachLineShowsOneAtATime) {
    layOut(480, 270, true);
    const auto send = [](const std::string& text, int8_t kind) {
        const auto info = make<InfoShowNotify>(text, kind);
        info->setFont(nullptr);
        HUD::addInfoServer(info);
    };
    // All five wait before the first update, so only kind and arrival decide the order. An
    // INFO_SPE notice goes ahead even of an earlier one of its kind, hence d before c, while the
    // INFO_IMP ones keep their order, a before b. The INFO_NOR one has a line of its own,
    // infoNormal.
    for (const auto* text : {"a", "b"}) send(text, InfoShowNotify::INFO_IMP);
    for (const auto* text : {"c", "d"}) send(text, InfoShowNotify::INFO_SPE);
    send("n", InfoShowNotify::INFO_NOR);
    std::string order;
    // The normal notice must not run out while isPaintInfoServer is false, in the passes 0 to 400.
    // The other 399 are enough for it, since a short notice lives 151 updates, as the next test
    // shows.
    for (int i = 0; i < 800; i++) {
        HUD::isPaintInfoServer = i > 400;
        HUD::updateInfoServer();
        const std::string now = HUD::infoSpec ? HUD::infoSpec->strShow : "";
        if (!now.empty() && (order.empty() || order.substr(order.size() - 1) != now)) order += now;
        ASSERT_TRUE(i != 400 || HUD::infoNormal) << "it waits while its line stands still";
    }
    EXPECT_EQ(order, "dcab");
    EXPECT_FALSE(HUD::infoNormal);
}

TEST_F(Hud, LongNoticesRunThroughTheirLineAndShortOnesStand) {
    layOut(480, 270, true);
    const auto live = [](const std::string& text) {
        const auto info = make<InfoShowNotify>(text, InfoShowNotify::INFO_NOR);
        info->setValue(nullptr);
        int ticks = 0;
        for (; !info->isRemove && ticks < 1000; ticks++) info->update();
        return std::pair{info->speed, ticks};
    };
    EXPECT_EQ(live("land"), (std::pair{0, 151}));
    const auto [speed, ticks] = live(std::string(60, 'w'));
    EXPECT_EQ(speed, 2);
    // At speed 2 a text needs wInfoServer / 2 ticks to cross the strip once, so a smaller number
    // would mean that it was removed on its way.
    EXPECT_GT(ticks, HUD::wInfoServer / 2);
    EXPECT_LE(ticks, 501);
}

TEST_F(Hud, TheNameOfTheMapDipsAndFliesAway) {
    C::isSmallScreen = true;
    HUD::timeShowNameMap = 0;
    std::vector<int> ys;
    // Pass 0 gives the first 50, and the passes 80 to 91 give the rest. The step starts at 6 and
    // falls by 2 a pass: 56, 60, 62, 62, then back up until 6 - 16 = -10, where the time turns
    // negative and ends the loop.
    for (int i = 0; i < 200 && HUD::timeShowNameMap >= 0; i++) {
        GameScreen::interfaceGame->updateShowNameMap();
        if (ys.empty() || i >= 80) ys.push_back(HUD::yShowNameMap);
    }
    EXPECT_EQ(ys, (std::vector{50, 56, 60, 62, 62, 60, 56, 50, 42, 32, 20, 6, -10}));
}

// -- Panels ----------------------------------------------------------------------------------------------------------

TEST_F(Hud, TheDamageOfTheClansSlidesInAtATapAndOutAtTheNext) {
    layOut(480, 270, true);
    C::gameScr->Show();
    HUD::vecClanDam->addElement(make<MainClan>());
    const auto& hud = GameScreen::interfaceGame;
    // Taps, then updates until the panel has stopped, and returns its place: 0 is in, 75 is out.
    // No canvas update runs here to clear the pointer's flags, so the loop does it, or one tap
    // could count again in the next pass.
    const auto tapAt = [&](int x, int y) {
        canvas->onPointerPressed(x, y);
        hud->updateShowTime();
        canvas->onPointerReleased(x, y);
        int passes = 0;
        do {
            hud->updateShowTime();
            C::isPointerDown = C::isPointerClick = false;
            passes++;
        } while (hud->beginShow && passes < 100);
        return int(hud->xShow);
    };
    EXPECT_EQ(tapAt(470, 110), 0);
    EXPECT_EQ(tapAt(200, 110), 75);
    EXPECT_EQ(tapAt(200, 110), 75) << "only its handle brings it in";
}

TEST_F(Hud, WhatWorksOnTheHeroIsListedOnceAndPotionsComeFirst) {
    // The three potions differ only in indexHotKey, so it is the index that marks the third as a
    // repeat of the first. The newer object takes the place of the older, and a null adds nothing.
    const auto potion = [](int index) {
        const auto item = make<Potion>(int16_t(1));
        item->typeObject = MainObject::CAT_POTION;
        item->indexHotKey = int16_t(index);
        return item;
    };
    const auto& hud = GameScreen::interfaceGame;
    const auto first = potion(501), second = potion(502), again = potion(501);
    for (const auto& item : {first, second, again}) hud->addEffCurrent(item);
    hud->addEffCurrent(nullptr);
    ASSERT_EQ(HUD::vecEffCurrent->size(), 2);
    EXPECT_TRUE(HUD::vecEffCurrent->elementAt(0) == again);
    EXPECT_TRUE(HUD::vecEffCurrent->elementAt(1) == second);
}

// -- Hot keys and settings on the server -----------------------------------------------------------------------------

TEST_F(Hud, HotKeysGoToTheServerAndComeBack) {
    const auto first = learn(3, Skill_Info::SKILL_ACTIVE), buff = learn(12, Skill_Info::SKILL_BUFF);
    const auto potion = make<Potion>(int16_t(7));
    potion->typeObject = MainObject::CAT_POTION;
    Player::vecInventory->addElement(potion);
    auto& row = Player::hotkeyPlayer[0];
    row[0]->setPotion(potion);
    row[1]->setSkill(make<MainSkill>(buff->ID, int16_t(-1)), buff->idIcon);
    SaveRms::saveHotKey();
    const auto sent = stored();
    // A header of four bytes comes first: 1, the number of the setting, and the length in two
    // bytes. Then each key takes three bytes, 0 for a potion or 1 for a skill and the id in two
    // bytes, or a single -1 if it is empty. Two filled keys and ten empty ones make 3 + 3 + 10 =
    // 16.
    const Bytes begin{1, 0, 0, 16, 0, 0, 7, 1, 0, 12, -1};
    ASSERT_GE(sent.size(), begin.size());
    EXPECT_EQ(Bytes(sent.begin(), sent.begin() + long(begin.size())), begin);

    for (const auto& hot : row) hot->itemcur = nullptr, hot->skill = nullptr;
    SaveRms::setLoadRMSServer(SaveRms::RMS_SER_SKILL, Bytes(sent.begin() + 4, sent.end()));
    EXPECT_TRUE(row[0]->itemcur == potion);
    ASSERT_TRUE(row[1]->skill);
    EXPECT_TRUE(row[1]->skill->isBuff);
    // The stored bytes hold only the id 12, so the index 212 has to come from the skill in the
    // player's list.
    EXPECT_EQ(row[1]->getIndexDelay(), 212);
    for (const auto& keys : Player::hotkeyPlayer) {
        ASSERT_TRUE(keys[2]->skill) << "the first skill is always at hand";
        EXPECT_EQ(keys[2]->skill->ID, first->ID);
    }
}

// When the list of skills comes, the game asks the server for the stored hot keys, and the player may change one before
// the answer comes.
TEST_F(Hud, AnAnswerFromBeforeAChangeDoesNotUndoIt) {
    learn(3, Skill_Info::SKILL_ACTIVE);
    const auto hook = learn(4, Skill_Info::SKILL_ACTIVE);
    const auto& key = Player::hotkeyPlayer[0][1];
    const Bytes old{1, 0, 4, 1, 0, 3};
    const auto bringSkills = [&] {
        receive(Op::GET_DATA, "B3 B0");
        learn(3, Skill_Info::SKILL_ACTIVE);
        learn(4, Skill_Info::SKILL_ACTIVE);
    };
    bringSkills();
    hero->setHotKey(1, hook->forHotKey(), nullptr);
    // The old data has skill 4 on key 0 and skill 3 on key 1. Key 1 was changed after the request,
    // so it keeps skill 4, while key 0 takes its skill from the answer. The mixed row then goes
    // back to the server.
    SaveRms::setLoadRMSServer(SaveRms::RMS_SER_SKILL, old);
    EXPECT_EQ(key->skill->ID, hook->ID);
    ASSERT_TRUE(Player::hotkeyPlayer[0][0]->skill) << "the other keys are not lost";
    const auto now = stored();
    EXPECT_EQ(Bytes(now.begin() + 4, now.begin() + 10), (Bytes{1, 0, 4, 1, 0, 4}));
    // Without a change after this second request, the same answer applies in full.
    bringSkills();
    SaveRms::setLoadRMSServer(SaveRms::RMS_SER_SKILL, old);
    EXPECT_EQ(key->skill->ID, 3);

    SaveRms::requestSetting(SaveRms::RMS_SER_AUTO_MP_HP);
    MsgAutoMPHP::hp = 30;
    SaveRms::SaveAutoMp_Hp();
    // The change made after the request outweighs one answer only: the first leaves hp at 30, the
    // second sets 70.
    for (const int expected : {30, 70}) {
        SaveRms::setLoadRMSServer(SaveRms::RMS_SER_AUTO_MP_HP, Bytes{1, 70, 70, 0});
        EXPECT_EQ(MsgAutoMPHP::hp, expected);
    }
}

TEST_F(Hud, TheShipsWeaponIsNeverStoredAndLeavesTheHotKeysAtTheLanding) {
    learn(3, Skill_Info::SKILL_ACTIVE);
    const auto cannon = learn(90, Skill_Info::SKILL_ACTIVE_SEA);
    // These calls set up and store the keys before the cannon takes one. Clearing the outbox then
    // lets the check below see only what is sent at sea.
    SaveRms::loadHotKey({});
    SaveRms::saveHotKey();
    outbox.sent.clear();
    LoadMap::specMap = LoadMap::MAP_SEA;
    Player::hotkeyPlayer[0][1]->setSkill(make<MainSkill>(cannon->ID, int16_t(1)), cannon->idIcon);
    SaveRms::saveHotKey();
    EXPECT_TRUE(outbox.sent.empty());
    SaveRms::setLoadRMSServer(SaveRms::RMS_SER_SKILL, SaveRms::datahotKeySkill);
    EXPECT_TRUE(Player::hotkeyPlayer[0][1]->skill) << "at sea it stays";
    LoadMap::specMap = LoadMap::MAP_NORMAL;
    // The data stored on land knows nothing of the cannon, so loading it after the sea empties key
    // 1.
    SaveRms::loadHotKey(SaveRms::datahotKeySkill);
    EXPECT_FALSE(Player::hotkeyPlayer[0][1]->skill);
}

TEST_F(Hud, ASettingThatBreaksOffKeepsWhatCameBefore) {
    SaveRms::setLoadRMSServer(SaveRms::RMS_SER_AUTO_FIRE, Bytes{2, 3, 0, 12});
    EXPECT_EQ(Player::typeAutoFireMain, 2);
    SaveRms::setLoadRMSServer(SaveRms::RMS_SER_AUTO_MP_HP, Bytes{0});
    EXPECT_FALSE(Player::isMPHP);
    SaveRms::setLoadRMSServer(SaveRms::RMS_SER_AUTO_MP_HP, {});
    EXPECT_FALSE(Player::isMPHP) << "no data is not the same as off or on";
    SaveRms::SaveAutoMp_Hp();
    // Off is stored as a single 0. Before it stand the 1, the number of the setting, which is 1
    // here and 0 for the hot keys, and the length 1 in two bytes.
    EXPECT_EQ(stored(), (Bytes{1, 1, 0, 1, 0}));
    SaveRms::setLoadRMSServer(99, Bytes{1});
}

// -- Commands --------------------------------------------------------------------------------------------------------

TEST_F(Hud, MenusFollowTheHero) {
    const auto& world = C::gameScr;
    EXPECT_EQ(world->getMenu()->size(), 13);
    hero->clan = make<MainClan>();
    EXPECT_EQ(world->getMenu()->size(), 14);
    EXPECT_TRUE(world->getMenu()->elementAt(9) == world->cmdClan);

    // getMenuGameNew refreshes the caption, so it has to run before the caption is read. The
    // command carries the state to change to: with isDonotShowHat at 0 its subIndex is 1, and the
    // other way round.
    const auto captionOfHat = [&] { return world->getMenuGameNew() ? world->cmdDonotShowHat->caption : ""; };
    EXPECT_EQ(captionOfHat(), T::off + T::showHat);
    EXPECT_EQ(world->cmdDonotShowHat->subIndex, 1);
    hero->isDonotShowHat = 1;
    EXPECT_EQ(captionOfHat(), T::on + T::showHat);
    EXPECT_EQ(world->cmdDonotShowHat->subIndex, 0);
}

TEST_F(Hud, CommandsAskTheServer) {
    const auto& world = C::gameScr;
    const auto other = make<MainObject>();
    other->ID = 41;
    other->clan = make<MainClan>(int16_t(77), int16_t(1), int8_t(0));
    hero->Hp = 10;
    // An empty payload means that nothing may be sent. The id 41 travels as two bytes, 0 and 41,
    // and the clan's 77 as four. For a revival, sub 1 sends 1, sub 2 sends 0 and sub 3 sends
    // nothing.
    struct {
        int index, sub;
        int opcode;
        Bytes payload;
    } const rows[] = {
        {playing::CMD_REVIVE, 1, GlobalService::PLAYER_REVICE, {1}},
        {playing::CMD_REVIVE, 2, GlobalService::PLAYER_REVICE, {0}},
        {playing::CMD_REVIVE, 3, GlobalService::PLAYER_REVICE, {}},
        {playing::CMD_SET_FLAG, -1, GlobalService::PK, {-1, 0}},
        {playing::CMD_SWITCH_PK_MODE, 0, GlobalService::PK, {0, 0}},
        {playing::CMD_INVITE_TO_PARTY, 0, GlobalService::PARTY, {0, 0, 41}},
        {playing::CMD_APPLY_TO_CLAN, 0, GlobalService::CLAN, {11, 0, 0, 0, 77}},
        {playing::CMD_CHALLENGE, 1, GlobalService::FIGHT, {0, 0, 41, 1}},
        {playing::CMD_SAY_PHRASE, 99, GlobalService::CHAT_POPUP, {}},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.index);
        // Whom the menu was opened on counts, not whom the player looks at now.
        GameScreen::objGiaotiep = other;
        GameScreen::objFocus = nullptr;
        outbox.sent.clear();
        world->commandPointer(row.index, row.sub);
        const auto sent = outbox.take(row.opcode);
        ASSERT_EQ(sent.size(), row.payload.empty() ? 0u : 1u);
        EXPECT_EQ(sent.empty() ? Bytes{} : sent[0], row.payload);
        GameScreen::objGiaotiep = nullptr;
        world->commandPointer(row.index, row.sub);
    }
    // The rows stand on both sides of each step: status 1 runs from 63 to 65, status 2 from 66 to
    // 87, and outside them it is 0.
    const std::pair<int, int> cakes[] = {{62, 0}, {63, 1}, {65, 1}, {66, 2}, {87, 2}, {88, 0}};
    for (const auto& [ticks, status] : cakes) {
        hero->tickNauBanh = ticks;
        outbox.sent.clear();
        world->commandPointer(playing::CMD_TAKE_CAKE_OUT, 0);
        EXPECT_EQ(outbox.take(GlobalService::EVENT), (std::vector<Bytes>{Bytes{1, 1, int8_t(status)}})) << ticks;
    }
}

}  // namespace
