// The hero plays by himself: he drinks potions, fights near his place, picks up drops, and follows the routines for
// battlefields and great bosses.
#include <gtest/gtest.h>

#include "character/MainSkill.h"
#include "character/Skill_Info.h"
#include "game/DelaySkill.h"
#include "game/GameScreenCommands.h"
#include "game/Hotkey.h"
#include "items/Potion.h"
#include "social/MainClan.h"
#include "tests/support/World.h"
#include "ui/iCommand.h"
#include "ui/T.h"
#include "world/AutoBattlefield.h"
#include "world/AutoSuperBoss.h"
#include "world/MsgAutoFire.h"
#include "world/MsgAutoGetItem.h"
#include "world/MsgAutoMPHP.h"

namespace {

using C = GameCanvas;
using O = MainObject;

// A figure that notes which hot keys the hero uses on it.
struct Dummy : MainObject {
    // Takes no damage, so a target stays alive until a test changes its Hp by hand.
    void setFireObject(int key) override { keys.push_back(key); }
    std::vector<int> keys;
};

struct AutoPlay : testing::Test, World {
    AutoPlay() {
        // Comes first so that dialogs are in English: told() is searched for words such as
        // "defeated".
        T::loadT_E();
        C::loadmap->loadmap(plainMap(60, 30));
        // An ordinary map. Tests switch to 985 or 159 when they need the rules of those maps.
        C::loadmap->idMap = 2;
        hero->ID = 1;
        hero->x = hero->y = 300;
        // With a maximum of 100, points and percentages are the same number, so thresholds can be
        // read straight from the tests.
        hero->Hp = hero->maxHp = hero->Mp = hero->maxMp = 100;
        C::gameScr->Show();
        // Whatever was sent during the preparations is dropped, so a test counts its own messages.
        outbox.sent.clear();
    }
    // Puts a figure dx to the right of the hero, or to the left if dx is negative, at the same
    // height. The ID grows with the list, starting at 10 to stay clear of the hero's 1.
    Ref<Dummy> put(int8_t category, int dx) {
        const auto obj = make<Dummy>();
        obj->typeObject = category;
        obj->ID = int16_t(10 + GameScreen::vecPlayers->size());
        obj->x = hero->x + dx;
        obj->y = hero->y;
        obj->Hp = obj->maxHp = 100;
        obj->isInfo = true;
        GameScreen::addPlayer(obj);
        return obj;
    }
    // Enters the skill both in the hero's list and on a key of the first set. Its ID equals the
    // key, so the keys noted by a Dummy also tell the skill.
    static Ref<Skill_Info> learn(int key, int8_t kind, int mana = 0) {
        const auto skill = make<Skill_Info>();
        skill->ID = skill->indexHotKey = int16_t(key);
        skill->typeSkill = kind;
        skill->manaLost = int16_t(mana);
        Player::vecListSkill->addElement(skill);
        const auto& hot = Player::hotkeyPlayer[0][key];
        hot->skill = make<MainSkill>(skill->ID, int16_t(-1));
        hot->skill->indexHotKey = skill->indexHotKey;
        return skill;
    }
    // Kind 1 restores HP and kind 2 MP; the tests rely on this to tell by the id which need was
    // met.
    static Ref<Potion> carry(int id, int kind, int value) {
        const auto potion = make<Potion>(O::CAT_POTION, int16_t(id), int16_t(0), std::string("Tea"), int8_t(0));
        potion->Hp_Mp_Other = int8_t(kind);
        potion->value = int16_t(value);
        Player::vecInventory->addElement(potion);
        return potion;
    }
    // Returns the potion that the hero drinks in one step of playing by himself; -1 for none.
    int drunk() {
        // The delay of an earlier drink would block this one, so it is cleared before the hero
        // takes his step.
        DelaySkill::getDelay(0)->value = 0;
        hero->setAutoPlayer();
        const auto sent = outbox.take(Cmd_Message::USE_POTION);
        return sent.empty() ? -1 : myReader(sent[0]).readShort();
    }
    void fight(int steps) {
        for (; steps > 0; steps--) {
            // One millisecond more than a second, so the limit of one strike a second never holds
            // back a step.
            C::timeNow += 1001;
            hero->setAutoPlayer();
        }
    }
    static std::string told() {
        // Lines are joined by spaces so that a phrase broken across two lines can still be found.
        // Without a dialog the result is empty.
        std::string text;
        if (C::currentDialog)
            for (const auto& line : C::currentDialog->strinfo) text += line + " ";
        return text;
    }
};

TEST_F(AutoPlay, DrinksAtTheThresholdWhatThePlayerPrefers) {
    const auto small = carry(1, 1, 50), big = carry(2, 1, 100);
    carry(3, 2, 10);
    // 31 of 100 is still enough; at 30 the hero drinks, so the threshold itself counts as low.
    hero->Hp = 31;
    EXPECT_EQ(drunk(), -1);
    hero->Hp = 30;
    EXPECT_EQ(drunk(), 1);
    Player::vecInventory->removeElement(small);
    EXPECT_EQ(drunk(), 2) << "what has left the bag is not drunk";
    Player::vecInventory->addElement(small);
    // A potion with none left is treated like one that is not in the bag, although its entry is
    // still there.
    big->numPotion = 0;
    EXPECT_EQ(drunk(), 1);
    big->numPotion = 1;
    // This setting turns the preference from the potion worth 50 to the one worth 100.
    MsgAutoMPHP::typeUu = 1;
    EXPECT_EQ(hero->getPotionAuto(1), big);

    C::loadmap->idMap = 985;
    // Both HP, still at 30, and MP are now low, yet on map 985 just the MP potion, number 3, is
    // used.
    hero->Mp = 0;
    EXPECT_EQ(drunk(), 3) << "clans fight without healing";
    // Full health at a huge value: Hp times 100 would not fit into 32 bits, and a wrapped result
    // could pass for low health.
    hero->Hp = hero->maxHp = 2'000'000'000;
    C::loadmap->idMap = 2;
    EXPECT_FALSE(hero->isUseMPHP(1));
}

TEST_F(AutoPlay, GoesRoundTheKeysThatCanStrike) {
    for (const int key : {0, 2, 4}) learn(key, Skill_Info::SKILL_ACTIVE);
    learn(1, Skill_Info::SKILL_BUFF);
    // Costs 101 with 100 MP at hand, so key 3 is left out, as is key 1 with its buff.
    learn(3, Skill_Info::SKILL_ACTIVE, 101);
    const auto far = put(O::CAT_MONSTER, 150), near = put(O::CAT_MONSTER, -80);
    put(O::CAT_NPC, 5);
    // The search begins after this key: from 1 it goes to 2, then 4, round to 0, and to 2 again.
    // The nearer monster at -80 is struck, not the one at 150 or the NPC at 5.
    Player::IndexFire = 1;
    Player::setStart_EndAutoFire(true);
    fight(4);
    // The clock has not moved since the last strike, so this step must add nothing to the four.
    hero->setAutoPlayer();
    EXPECT_EQ(near->keys, (std::vector{2, 4, 0, 2})) << "one a second at most";

    near->Hp = 0;
    near->Action = O::AC_DIE;
    // In this mode key 2 alone is used. Once it has a delay the hero waits instead of trying
    // another key, so the last two steps add no strike.
    Player::AutoFireCur = 2;
    fight(2);
    DelaySkill::getDelay(2)->value = 500;
    fight(2);
    EXPECT_EQ(far->keys, (std::vector{2, 2})) << "the basic skill or none";
}

TEST_F(AutoPlay, StraysFurtherOnlyAfterAManWhoIsNearlyBeaten) {
    // Up to 190 from his place the hero stays. At 250 he leaves a monster even at 5 HP, but
    // follows a human at 95 percent; at 350 the human must be far weaker, and at 410 he turns back
    // in any case.
    const struct {
        int distance, isHuman, hp;
        bool goesBack;
    } cases[] = {{190, 0, 100, false}, {250, 0, 5, true},   {250, 1, 96, true}, {250, 1, 95, false},
                 {350, 1, 50, true},   {350, 1, 10, false}, {410, 1, 1, true}};
    GameScreen::objFocus = put(O::CAT_MONSTER, 0);
    for (const auto& row : cases) {
        Player::isBack = false;
        // The place is moved instead of the hero, which gives the distance without any walking.
        Player::xBeginAuto = hero->x + row.distance;
        Player::yBeginAuto = hero->y;
        GameScreen::objFocus->isHumanMonster = int8_t(row.isHuman);
        GameScreen::objFocus->Hp = row.hp;
        hero->setDisAuto();
        EXPECT_EQ(Player::isBack, row.goesBack) << row.distance << " " << row.hp;
    }
    // The last row has left isBack set and the place 410 away, so the walk back can start from
    // here.
    Player::AutoFireCur = 1;
    tick(250);
    EXPECT_LT(std::abs(hero->x - Player::xBeginAuto), 48) << "and walks there";
}

TEST_F(AutoPlay, AsksOnceForTheDropsThatThePlayerWants) {
    // An item needs colour 2 or more, no other owner and a short distance. A potion is wanted at 6
    // but not at 5, while quest and material drops are taken whatever their colour.
    const struct {
        int8_t category;
        int colour, dx;
        std::string owner;
        bool isAsked;
    } cases[] = {{O::CAT_ITEM, 2, 0, "", true},
                 {O::CAT_ITEM, 1, 0, "", false},
                 {O::CAT_ITEM, 3, 0, "Dab", false},
                 {O::CAT_ITEM, 3, 150, "", false},
                 {O::CAT_POTION, 6, 0, "", true},
                 {O::CAT_POTION, 4, 0, "", false},
                 {O::CAT_POTION, 5, 0, "", false},
                 {O::CAT_POTION_QUEST, 0, 0, "", true},
                 {O::CAT_POTION_MATERIAL, 0, 0, "", true},
                 {O::CAT_MONSTER, 6, 0, "", false}};
    MsgAutoGetItem::mValue = {1, 1, 1};
    for (const auto& row : cases) {
        // Drops of earlier rows stay on the map, so asking for one of them a second time would
        // spoil the count of a later row.
        const auto drop = put(row.category, row.dx);
        drop->colorName = int8_t(row.colour);
        drop->namePlayer = row.owner;
        hero->autoGetItem();
        EXPECT_EQ(outbox.take(Cmd_Message::GET_ITEM_MAP).size(), size_t(row.isAsked)) << &row - cases;
    }
}

TEST_F(AutoPlay, AsksForRevivalEvery101Ticks) {
    Player::AutoRevice = 1;
    for (int i = 1; i <= 202; i++) {
        hero->checkAutoRevice();
        // Requests are due at ticks 101 and 202. The outbox is emptied each tick, so one that is
        // early, late or doubled fails at once.
        ASSERT_EQ(outbox.take(Cmd_Message::AUTO_REVICE).size(), size_t(i % 101 == 0)) << i;
    }
}

TEST_F(AutoPlay, TheDialogAboutTheFightKeepsWhatWasChosenBefore) {
    learn(0, Skill_Info::SKILL_BUFF);
    learn(1, Skill_Info::SKILL_BUFF);
    Player::typeAutoFireMain = Player::AutoFireCur = 2;
    MsgAutoFire::value = {Array<int16_t>{1, 0}};
    const auto sheet = make<MsgAutoFire>();
    sheet->setinfoAuto_Fire();
    sheet->cmdOK->perform();
    // The 9 is the length of what follows: 1 + 1 + 2 + 1 + 2 + 1 + 1 bytes. Skill 0 is written
    // with 1 and skill 1 with 0, just as MsgAutoFire::value had them.
    const auto saved = Fields().B(1).B(5).S(9).B(2).B(2).S(0).B(1).S(1).B(0).B(0);
    EXPECT_EQ(outbox.take(Cmd_Message::SAVE_RMS), std::vector<Bytes>{saved.bytes()});

    // From mode 2, a step back gives 1 and a step forward 2 again; one more goes past the last
    // mode to -1.
    for (const auto& [step, mode] : {std::pair{-1, 1}, {1, 2}, {1, -1}}) {
        sheet->setSelect(step);
        sheet->cmdOK->perform();
        EXPECT_EQ(Player::AutoFireCur, mode) << "the running fight follows";
    }
}

TEST_F(AutoPlay, OnABattlefieldOnlyTheOtherSideIsChosen) {
    AutoBattlefield::CheckMapAutoBattlefield();
    EXPECT_FALSE(GameScreen::isOnAutoPB);
    C::loadmap->idMap = 159;
    AutoBattlefield::CheckMapAutoBattlefield();
    // Flags 4 and 5 are opposite sides, and a different clan does not make a foe under the same
    // flag 4. Under flag 3 on both sides the clan decides. theirClan -1 means no clan.
    const struct {
        int mine, theirs, theirClan;
        bool isHostile;
    } cases[] = {{4, 5, -1, true},  {4, 4, 7, false},  {4, -1, -1, false},
                 {0, 5, -1, false}, {3, 3, -1, false}, {3, 3, 7, true}};
    const auto other = put(O::CAT_PLAYER, 300);
    for (const auto& row : cases) {
        hero->typePK = int8_t(row.mine);
        other->typePK = int8_t(row.theirs);
        other->clan = row.theirClan < 0 ? nullptr : make<MainClan>(int16_t(row.theirClan), std::string("Herrings"));
        GameScreen::objFocus = nullptr;
        // Together with the cleared focus this forces a new choice; otherwise the foe of an
        // earlier row could still be in focus.
        AutoBattlefield::isChangeFocus = true;
        AutoBattlefield::StartAutoBattlefield();
        EXPECT_EQ(bool(GameScreen::objFocus), row.isHostile) << &row - cases;
    }
}

TEST_F(AutoPlay, GreatBossesAreHuntedUpToTheTenth) {
    const auto begin = [] { C::gameScr->commandPointer(playing::CMD_BEGIN_AUTO_BOSS, 0); };
    begin();
    tick();
    EXPECT_FALSE(GameScreen::isOnSuperBoss);
    EXPECT_NE(told().find("No super boss"), std::string::npos);

    begin();
    // The number at the end of the name decides: after boss 9 the hunt must still be on when boss
    // 10 appears, and after boss 10 it ends.
    for (const std::string name : {"Squid 9", "Squid 10"}) {
        const auto boss = put(O::CAT_MONSTER, 400);
        boss->name = name;
        boss->typeSpecMonSter = 1;
        boss->typeBossMonster = 2;
        tick(100);
        ASSERT_TRUE(GameScreen::isOnSuperBoss);
        // The boss stood 400 to the right, so the hero must have walked at least 220 towards it.
        EXPECT_LE(boss->x - hero->x, 180);
        boss->Hp = 0;
        boss->beginDie(hero);
        tick(3);
    }
    EXPECT_FALSE(GameScreen::isOnSuperBoss);
    EXPECT_NE(told().find("defeated"), std::string::npos);
}

TEST_F(AutoPlay, AFallenHeroLeavesTheGreatBossAlone) {
    const auto boss = put(O::CAT_MONSTER, 400);
    boss->typeSpecMonSter = 1;
    boss->typeBossMonster = 2;
    C::gameScr->commandPointer(playing::CMD_BEGIN_AUTO_BOSS, 0);
    tick(5);
    hero->Hp = 0;
    hero->beginDie(boss);
    // Taken after the fall, so any step made while he lies there shows.
    const int x = hero->x;
    tick(60);
    EXPECT_EQ(hero->x, x);
    EXPECT_EQ(hero->Action, O::AC_DIE);
    hero->Reveive();
    tick(100);
    EXPECT_LE(boss->x - hero->x, 180) << "the hunt goes on";
    // The hunt is kept in static state and would otherwise run on into other tests.
    AutoSuperBoss::stopAuto();
}

}  // namespace
