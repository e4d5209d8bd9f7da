// Whom the hero chooses, whom he may attack, and how a key becomes a cast.
#include <algorithm>
#include <functional>

#include "effects/Effect_Spec.h"
#include "effects/Point.h"
#include "game/DelaySkill.h"
#include "items/MainItem.h"
#include "map/Ground.h"
#include "platform/DataInputStream.h"
#include "skills/Object_Effect_Skill.h"
#include "skills/Plash.h"
#include "social/MainClan.h"
#include "tests/support/Fighting.h"
#include "world/Start_Skill.h"

namespace {

using HeroAttacks = Fighting;
using S = GameScreen;
using Sent = std::vector<Bytes>;

TEST_F(HeroAttacks, PeopleComeBeforeMonstersAndTheNearestAmongEquals) {
    // A hero 10 away is nearest of all, but without a flag he is no candidate. The dead monster at
    // 30 drops out as well, and the NPC at 141 is just beyond the reach in which the one at 140 is
    // found.
    other(2, 10);
    monster(3, 120);
    const auto near = monster(4, -100);
    monster(5, 30)->Action = M::AC_DIE;
    const auto person = other(6, 140, M::CAT_NPC);
    other(7, -141, M::CAT_NPC);
    hero->setFocus(false);
    EXPECT_EQ(S::objFocus, person);
    S::objFocus = nullptr;
    // With true the people are passed over, and the monster at -100 wins over the one at 120.
    hero->setFocus(true);
    EXPECT_EQ(S::objFocus, near);

    // A new choice reaches to 140, but one already made still holds at 200 and is given up at 202.
    near->x = xHero - 200;
    hero->setFocus(false);
    EXPECT_EQ(S::objFocus, near) << "a choice is kept a little further than it is made";
    near->x -= 2;
    hero->setFocus(false);
    EXPECT_EQ(S::objFocus, person);
}

TEST_F(HeroAttacks, TheNextChoiceGoesRoundAndAHunterTakesHeroesFirst) {
    const auto first = monster(2, 50), second = monster(3, 60);
    monster(4, 150);
    const auto ann = other(5, 70);
    // The fourth step returns to the first monster, so the one at 150 never gets a turn.
    for (const auto& expected : std::vector<Ref<M>>{first, second, ann, first}) {
        hero->nextFocus();
        EXPECT_EQ(S::objFocus, expected) << expected->ID;
    }
    // From the first monster the next in turn would be the second, but under this flag the other
    // hero comes first.
    hero->typePK = M::PK_DOSAT;
    hero->nextFocus();
    EXPECT_EQ(S::objFocus, ann);
}

TEST_F(HeroAttacks, FlagsSayWhomTheHeroMayAttack) {
    // -1 means no flag or mark. Flag 0 lets its bearer attack and be attacked, whereas flag 1
    // merely exposes him: -1 against 1 may, 1 against -1 may not. Equal flags 3 fight unless they
    // share a clan, equal flags 2 fight even then, and equal flags 4 do not. Marks 0 against 2 and
    // 2 against 1 are hostile, 0 against 1 is not.
    const struct {
        int8_t mine, his, myMark, hisMark;
        bool isClanmate, may;
    } rows[] = {{-1, -1, -1, -1, false, false}, {0, -1, -1, -1, false, true},  {-1, 0, -1, -1, false, true},
                {-1, 1, -1, -1, false, true},   {3, -1, -1, -1, false, false}, {3, 3, -1, -1, false, true},
                {3, 3, -1, -1, true, false},    {2, 2, -1, -1, true, true},    {4, 4, -1, -1, false, false},
                {4, 5, -1, -1, false, true},    {-1, 5, -1, -1, false, false}, {1, -1, -1, -1, false, false},
                {-1, -1, 0, 2, false, true},    {-1, -1, 2, 1, false, true},   {-1, -1, 0, 1, false, false}};
    const auto ann = other(2, 50);
    hero->clan = make<MainClan>();
    for (const auto& row : rows) {
        hero->typePK = row.mine;
        hero->typePirate = row.myMark;
        ann->typePK = row.his;
        ann->typePirate = row.hisMark;
        // Clanmates share the very same clan object; the others have none.
        ann->clan = row.isClanmate ? hero->clan : nullptr;
        EXPECT_EQ(hero->setFightPk(ann), row.may) << &row - rows;
    }
    // The last row has left Ann without a flag and with a mark that is not hostile, so now the
    // list alone decides. It first holds one entry, her ID 2, and is then replaced by an empty
    // one.
    hero->typePK = M::PK_SATNHAN;
    receive(Op::LIST_PK, Fields().B(1).S(2));
    tick();
    EXPECT_TRUE(hero->setFightPk(ann));
    receive(Op::LIST_PK, Fields().B(0));
    tick();
    EXPECT_FALSE(hero->setFightPk(ann));

    const auto clam = monster(3, 50);
    EXPECT_TRUE(hero->setFightPk(clam));
    // Declares the current map a village, which takes away the right that the line above has just
    // shown.
    LoadMap::mMapLang = {int16_t(GameCanvas::loadmap->idMap)};
    EXPECT_FALSE(hero->setFightPk(clam)) << "villages are at peace";
}

TEST_F(HeroAttacks, TheHeroWalksIntoReachPaysOnceAndNamesItsTargets) {
    const auto punch = learn(2);
    // Room for two targets. Monster 9, which is 80 from the chosen one, is taken before the nearer
    // 10 because it comes earlier in the list, and 8 is too far from it at 130.
    punch->nTarget = 2;
    // Raises costs by 500 in a thousand: the 10 MP of the punch become 15, which leaves 85 of 100.
    Player::TangManaUseSkill = 500;
    const auto clam = monster(7, 120, 60);
    monster(8, 120, -70);
    monster(9, 200, 60);
    monster(10, 190, 60);
    S::objFocus = clam;
    // The target is out of reach, so the key does not strike at once but sends the hero walking.
    hero->setActionHotKey(2);
    EXPECT_EQ(hero->Mp, 100) << "nothing is paid on the way";
    // The bound keeps the test from hanging if the blow never comes.
    for (int i = 0; i < 90 && hero->Action != M::AC_FIRE; i++) tick();
    EXPECT_LT(M::getDistance(hero->x, hero->y, clam->x, clam->y), 60);
    // A buff that arrives now must not cast the punch again.
    hero->addEffBuff(MainSkill::BUFF_SHOW, 46, 0);
    // One message for the whole cast: skill 52, which is 50 plus the key, then the count 2 and the
    // IDs 7 and 9. A second cast would add another message to the list.
    EXPECT_EQ(outbox.take(Op::PLAYER_FIRE), Sent{Fields().S(52).B(1).B(2).S(7).S(9).bytes()});
    EXPECT_EQ(hero->Mp, 85);
    EXPECT_EQ(DelaySkill::getDelay(52)->limit, 2200);
}

TEST_F(HeroAttacks, ATapInTheMiddleOfABlowSendsTheHeroAwayAfterIt) {
    learn(2);
    // The hero fights on by himself in this mode, so the tap has to win over the automatic fight.
    Player::typeAutoFireMain = 1;
    const auto exit = make<Point>(xHero - 100, yHero - 60);
    LoadMap::vecPointChange->addElement(exit);
    S::objFocus = monster(7, 40);
    tick();
    hero->setActionHotKey(2);
    tick();
    ASSERT_EQ(hero->Action, M::AC_FIRE);
    // Drops the moves made so far, so the place reported below can only come from the walk after
    // the taps.
    outbox.sent.clear();
    // Taps are given in screen coordinates, so the camera's corner is subtracted. The camera may
    // move, and so it is read anew for every tap.
    const auto tapMap = [this](int x, int y) {
        tap(x - MainScreen::cameraMain->xCam, y - MainScreen::cameraMain->yCam);
        tick();
    };
    // Both taps fall within the blow. The second replaces the first, and neither breaks the blow
    // off.
    tapMap(hero->x + 60, hero->y + 90);
    tapMap(exit->x, exit->y);
    EXPECT_EQ(hero->Action, M::AC_FIRE);
    tick(90);
    EXPECT_LT(M::getDistance(hero->x, hero->y, exit->x, exit->y), 24) << "where the last tap was";
    // The exit's own coordinates are looked for, not the hero's, as he may stop up to 24 short of
    // it.
    const auto places = outbox.take(Op::OBJ_MOVE);
    EXPECT_TRUE(std::ranges::count(places, Fields().S(exit->x).S(exit->y).bytes())) << "he asks to leave";
    // The list of exits is static, so this one would otherwise remain for later tests.
    LoadMap::vecPointChange->removeAllElements();
}

TEST_F(HeroAttacks, WhoeverThenTapsAFoeOrASkillFightsOn) {
    learn(2);
    Player::typeAutoFireMain = 1;
    const auto clam = monster(7, 40);
    const auto tapMap = [this](int x, int y) {
        tap(x - MainScreen::cameraMain->xCam, y - MainScreen::cameraMain->yCam);
        tick();
    };
    // Two ways to ask for the fight again: a tap on the foe's body, half its height above its
    // feet, or the key of the skill.
    const std::function<void()> wishes[] = {[&] { tapMap(clam->x, clam->y - clam->hOne / 2); },
                                            [&] { hero->setActionHotKey(2); }};
    // Returns at once if a blow is already under way, and gives up after 150 ticks so that the
    // caller can report it.
    const auto waitForBlow = [this] {
        for (int i = 0; i < 150 && hero->Action != M::AC_FIRE; i++) tick();
        return hero->Action == M::AC_FIRE;
    };
    S::objFocus = clam;
    hero->setActionHotKey(2);
    // In the same blow, as it ends, and on the way.
    for (int pause = 0; pause < 50; pause++)
        for (const auto& wish : wishes) {
            // Also checks the wish of the round before: had it not led back to the fight, no blow
            // would come now. The wait after both loops does the same for the last round.
            ASSERT_TRUE(waitForBlow()) << pause << " " << &wish - wishes;
            // Every blow costs MP; without a refill the hundred rounds would end for lack of it.
            hero->Mp = 100;
            // A tap on the ground 80 below the foe sends the hero off. The wish must then undo
            // this at any pause from 0 to 49 ticks.
            tapMap(clam->x, clam->y + 80);
            tick(pause);
            wish();
            tick(30);
        }
    const auto ann = other(8, -60);
    // The flag makes Ann someone the hero may attack.
    ann->typePK = M::PK_DOSAT;
    const std::function<void()> choices[] = {[&] { tapMap(ann->x, ann->y - ann->hOne / 2); },
                                             [&] {
                                                 S::objFocus = ann;
                                                 hero->setActionHotKey(2);
                                             }};
    for (const auto& choice : choices)
        for (const bool isGoingBack : {false, true}) {
            SCOPED_TRACE(testing::Message() << &choice - choices << isGoingBack);
            // An earlier round may have moved the place of the fight by 300, so it is set again
            // first.
            hero->setAutoFightPlace();
            S::objFocus = clam;
            ASSERT_TRUE(waitForBlow());
            while (hero->Action == M::AC_FIRE) tick();
            hero->Mp = 100;
            // Now the hero is on his way to a place 300 off. The choice of a new opponent has to
            // win over that walk too.
            if (isGoingBack) Player::xBeginAuto += 300;
            Player::isBack = isGoingBack;
            choice();
            EXPECT_TRUE(waitForBlow());
            EXPECT_EQ(S::objFocus, ann) << "an opponent, not the next monster";
            tick(30);
        }
}

TEST_F(HeroAttacks, WhatCannotBeCastCostsNothing) {
    const auto punch = learn(2);
    S::objFocus = monster(7, 40);
    // Each obstacle must be enough alone: 9 MP where 10 are needed, a skill for the sea used on
    // land, a delay still running on skill 52, and two effects that keep the hero from acting.
    const std::function<void()> obstacles[] = {
        [&] { hero->Mp = 9; },
        [&] { punch->typeSkill = Skill_Info::SKILL_ACTIVE_SEA; },
        [&] { hero->setDelaySkill(52, 500, false, true); },
        [&] { hero->addEffSpec(Effect_Spec::CHOANG, 50); },
        [&] { hero->addEffSpec(Effect_Spec::HOA_MAT, 50); },
    };
    for (const auto& obstacle : obstacles) {
        obstacle();
        // Read after the obstacle, because the first one changes the MP itself.
        const int mana = hero->Mp;
        EXPECT_FALSE(hero->beginPlayerFire(punch)) << &obstacle - obstacles;
        EXPECT_EQ(hero->Mp, mana);
        // From here on all obstacles are undone, so the next one is tested alone.
        hero->Mp = 100;
        punch->typeSkill = Skill_Info::SKILL_ACTIVE;
        Player::delaySkill->clear();
        hero->vecEffspec->removeAllElements();
    }
    // Nothing is wrong with the skill here; the target is simply 470 away, and the cast is given
    // up without a message.
    S::objFocus->x = xHero - 470;
    hero->beginPlayerFire(punch);
    tick(3);
    EXPECT_FALSE(hero->skillCurrent) << "the way is too long";
    EXPECT_EQ(outbox.take(Op::PLAYER_FIRE), Sent{});
}

TEST_F(HeroAttacks, WhoLosesHisTargetOnTheWayPaysNothing) {
    learn(2);
    // A target can be lost by running out of HP, by dying, by leaving the map, or by dropping the
    // flag that made it a foe. All four must call off the cast.
    void (*const losses[])(M&) = {[](M& foe) { foe.Hp = 0; }, [](M& foe) { foe.beginDie(nullptr); },
                                  [](M& foe) { foe.isRemove = true; }, [](M& foe) { foe.typePK = -1; }};
    for (const auto& lose : losses)
        for (const bool isBuffed : {false, true}) {
            SCOPED_TRACE(testing::Message() << &lose - losses << isBuffed);
            const auto ann = other(2, 150);
            ann->typePK = M::PK_DOSAT;
            S::objFocus = ann;
            hero->setActionHotKey(2);
            // Shows that a cast is pending, so its absence at the end really comes from the loss.
            ASSERT_TRUE(hero->skillCurrent);
            lose(*ann);
            // A buff that arrives on the way must not set off the abandoned cast.
            if (isBuffed) hero->addEffBuff(MainSkill::BUFF_SHOW, 46, 0);
            tick(90);
            EXPECT_EQ(hero->Mp, 100);
            EXPECT_EQ(outbox.take(Op::PLAYER_FIRE), Sent{});
            EXPECT_FALSE(hero->skillCurrent);
            // The next round uses ID 2 again, so this figure has to go first; the tick lets the
            // game take it away.
            ann->isRemove = true;
            tick();
            // toX is reset as well, or the hero would set off again for his old goal.
            hero->x = hero->toX = xHero;
        }
}

TEST_F(HeroAttacks, ABuffForFriendsGoesToHeroesOnlyAndAGhostOnlyKnocks) {
    learn(0, Skill_Info::SKILL_BUFF, Skill_Info::BUFF_ME_FRIEND);
    S::objFocus = monster(7, 40);
    hero->setActionHotKey(0);
    // After the skill come a zero, the number of receivers and their IDs. With a monster in focus
    // that is the hero alone; with another hero in focus both are named, the caster first.
    EXPECT_EQ(outbox.take(Op::BUFF), Sent{Fields().S(50).B(0).B(1).S(me).bytes()});
    // Time for the first buff to pass, so that the second can be cast.
    tick(90);
    S::objFocus = other(2, 40);
    hero->setActionHotKey(0);
    EXPECT_EQ(outbox.take(Op::BUFF), Sent{Fields().S(50).B(0).B(2).S(me).S(2).bytes()});

    receive(Op::GHOST, Fields().B(1));
    for (const int key : {0, 1, 2, 3, 4}) hero->setActionHotKey(key);
    // Five keys send five messages, but the list ends up with the last four.
    EXPECT_EQ(Player::vecGhostInput, (std::vector{1, 2, 3, 4}));
    EXPECT_EQ(outbox.take(Op::GHOST).size(), 5u);
}

TEST_F(HeroAttacks, TheSpotToStrikeFromIsFreeAndLevelWithTheTarget) {
    const auto punch = learn(2);
    punch->range = 72;
    const auto ann = other(2, -200);
    const auto clam = monster(7, 12, 12);
    // Builds a cast by Ann at the monster and returns where she would go, measured from the
    // monster. Nobody walks: setMoveFire() just sets toX and toY.
    const auto spot = [&] {
        const auto targets = make<mVector<Object_Effect_Skill>>();
        targets->addElement(make<Object_Effect_Skill>(clam->ID, M::CAT_MONSTER));
        const auto cast = make<Start_Skill>(ann, targets, hero->createSkill(punch));
        cast->skill->range = 72;
        cast->setMoveFire();
        return std::pair(ann->toX - clam->x, ann->toY - clam->y);
    };
    // She comes from the left, so the spot lies 65 to the left, within the range of 72. The 0
    // means that she lines up with the monster, which stands 12 lower than the hero.
    EXPECT_EQ(spot(), std::pair(-65, 0));
    // A reference to the live map, so the changes below apply to the next call of spot().
    auto& ground = GameCanvas::loadmap->mapType;
    // A row has 40 tiles, so i % 40 is the column: this blocks the left half of the map and with
    // it the first spot.
    for (int i = 0; i < ground.size(); i++)
        if (i % 40 < 20) ground[i] = LoadMap::T_MAP_STAND;
    EXPECT_EQ(spot(), std::pair(53, 0)) << "on the other side";
    // With no free tile anywhere there is still an answer, and it is the same as before.
    for (auto& tile : ground) tile = LoadMap::T_MAP_STAND;
    EXPECT_EQ(spot(), std::pair(53, 0));
}

// The target stands at several distances, on either side of the hero.
TEST_F(HeroAttacks, TheHeroLooksForRoomToStrikeButNotAtAnExit) {
    const auto punch = learn(2);
    punch->range = 90;
    const auto exit = make<Point>(xHero - 60, yHero);
    LoadMap::vecPointChange->addElement(exit);
    for (const int clazz : {M::CLASS_GUNNER, M::CLASS_FIGHTER})
        for (const int where : {-75, -40, -10, 0, 10, 30, 45, 200})
            for (int dice = 0; dice < 12; dice++) {
                SCOPED_TRACE(testing::Message() << clazz << ", " << where << ", dice " << dice);
                // The choice of a spot involves chance. A fixed seed for each of the twelve tries
                // makes a failure repeatable.
                engine::Random::seed(unsigned(dice));
                hero->clazz = int8_t(clazz);
                hero->resetForNewMap();
                // Every try starts from the same spot, and with the goal set to it no walk is left
                // over from the one before.
                hero->x = hero->toX = xHero;
                hero->y = hero->toY = yHero;
                const auto clam = S::objFocus = monster(7, where);
                Player::delaySkill->clear();
                hero->Mp = 100;
                hero->beginPlayerFire(punch);
                tick(90);
                // Exactly one cast: he always finds a spot in time and does not strike twice.
                EXPECT_EQ(outbox.take(Op::PLAYER_FIRE).size(), 1u);
                for (const auto& report : outbox.take(GlobalService::OBJ_MOVE)) {
                    myReader in(report);
                    // The first number of a report is x. Comparing x alone is stricter than the
                    // distance, since it ignores any gap in height.
                    EXPECT_GT(std::abs(in.readShort() - exit->x), 36);
                }
                EXPECT_FALSE(Ground::isAtExit(hero->x, hero->y));
                // The next try creates a monster with the same ID 7, so this one must be gone by
                // then.
                clam->isRemove = true;
                tick();
            }
    LoadMap::vecPointChange->removeAllElements();
}

TEST_F(HeroAttacks, ATimelineReleasesItsSkillOnceAndKeepsThePosturesItBeganWith) {
    const auto targets = make<mVector<Object_Effect_Skill>>();
    targets->addElement(make<Object_Effect_Skill>(monster(7, 50)->ID, M::CAT_MONSTER));
    const auto begin = [&] { return make<Plash>(make<MainSkill>(int16_t(-1), int16_t(1)), hero, targets); };
    // Plays a cast. Returns its postures, and at which steps the skill has left the hero.
    const auto play = [](const Ref<Plash>& cast) {
        std::pair<std::vector<int>, std::vector<size_t>> seen;
        // The posture is added after the body has run, so the size noted inside is the index of
        // the current step. Effects are taken from the queue at every step, so each release is
        // seen once.
        for (int posture; (posture = cast->update()) != -1; seen.first.push_back(posture))
            if (!takeQueuedEffects().empty()) seen.second.push_back(seen.first.size());
        return seen;
    };
    const auto early = begin();
    EXPECT_EQ(hero->type_left_right, M::DIR_RIGHT);
    // The timeline for this skill is not known yet, so beginning the cast asks the server for it,
    // while the cast itself runs on common postures.
    EXPECT_EQ(outbox.take(Op::CMD_GET_TEMPLATE), Sent{Fields().B(97).S(0).bytes()});
    // Number 0 gets three postures: 4, 5 and 6. The next message also promises three but holds
    // one, and it must not replace what is already there, as the cast below shows.
    Plash::readDataPlash(make<DataInputStream>(Fields().S(0).B(3).B(4).B(5).B(6).bytes()));
    Plash::readDataPlash(make<DataInputStream>(Fields().S(0).B(3).B(1).bytes()));
    const auto common = play(early);
    // early began before the data arrived and keeps the common postures. The skill leaves at index
    // 9, the first step with posture 13.
    EXPECT_EQ(common.first, (std::vector{8, 8, 8, 9, 9, 9, 10, 10, 10, 13, 13, 17, 18, 17, 17}));
    EXPECT_EQ(common.second, std::vector<size_t>{9});

    const auto held = begin();
    // While stopped, a step returns its posture without moving on, which is why 4 appears again
    // when the cast is played afterwards.
    held->isNextf = Plash::NEXT_STOP;
    EXPECT_EQ(held->update(), 4);
    held->isNextf = Plash::NEXT_NORMAL;
    EXPECT_EQ(play(held), (std::pair{std::vector{4, 5, 6}, std::vector<size_t>{}}));

    M::get_Object(7, M::CAT_MONSTER)->isRemove = true;
    // With its target gone, a new cast is over at its first step.
    EXPECT_EQ(begin()->update(), -1);
}

TEST_F(HeroAttacks, LongCastsEndByTheClock) {
    // A BUFF_SHOW of 5 lasts 6000 ms and a BUFF_SPEC of 3000 lasts 3000, so the unit depends on
    // the kind. The last row shows a ceiling: 999 ends after 31000.
    const struct {
        int16_t effect;
        int8_t kind;
        int16_t time;
        int lasts;
    } rows[] = {{17, MainSkill::BUFF_SHOW, 5, 6000}, {10001, MainSkill::BUFF_SPEC, 3000, 3000}, {17, 3, 999, 31000}};
    for (const auto& row : rows) {
        const auto skill = make<MainSkill>(int16_t(-1), row.effect);
        skill->setTypeBuff(row.kind, 0, row.time);
        const auto cast = make<Plash>(skill, hero, nullptr);
        while (cast->update() != -1) GameCanvas::timeNow += 100;
        // The test moves the clock itself in steps of 100, so the result is exact and does not
        // depend on the speed of the machine.
        EXPECT_EQ(GameCanvas::timeNow - skill->timeBegin, row.lasts) << &row - rows;
    }
}

TEST_F(HeroAttacks, OnTheTrainingMapBlowsAreFreeAndTheServerHearsOfNone) {
    LoadMap::specMap = LoadMap::MAP_TRAIN;
    M::mPosMapTrain = {};
    const auto clam = monster(7, 40);
    S::objFocus = clam;
    hero->beginPlayerFire(learn(2));
    tick(40);
    // The damage is worked out on this side, since no message goes out and none comes in.
    EXPECT_EQ(clam->Hp, 90);
    EXPECT_EQ(hero->Mp, 100);
    EXPECT_EQ(outbox.take(Op::PLAYER_FIRE), Sent{});
}

TEST_F(HeroAttacks, AfterALostConnectionTheHeroWalksBackToItsFight) {
    Player::typeAutoFireMain = 1;
    // The automatic fight is switched off here but its main mode is still 1; on arrival that mode
    // is copied back.
    Player::AutoFireCur = 0;
    Player::xBeginAuto = xHero + 240;
    Player::yBeginAuto = yHero;
    Player::StepAutoRe = Player::AUTO_RE_CHECK_MAP_LANG;
    tick(300);
    EXPECT_NEAR(hero->x, xHero + 240, 24);
    EXPECT_EQ(Player::AutoFireCur, 1);
    EXPECT_EQ(Player::StepAutoRe, Player::AUTO_RE_WAIT);
    // These are static and would otherwise draw the hero of another test to this place.
    Player::xBeginAuto = Player::yBeginAuto = 0;
}

TEST_F(HeroAttacks, WhoLogsInAtSeaHasTheShipsSkillAtHand) {
    learn(0);
    const auto cannon = learn(1, Skill_Info::SKILL_ACTIVE_SEA);
    // learn() has put both skills on keys, so these are emptied to leave the choice to the code
    // under test.
    for (const auto& key : Player::hotkeyPlayer[0]) key->skill = nullptr;
    LoadMap::specMap = LoadMap::MAP_SEA;
    // An answer of length 0 means that no keys were saved, so the hero gets a default: the skill
    // for the sea on key 2.
    receive(Op::SAVE_RMS, Fields().B(0).S(0));
    EXPECT_EQ(Player::hotkeyPlayer[0][2]->skill->ID, cannon->ID);
}

TEST_F(HeroAttacks, OnlyGemsGoToTheChestWithTheGems) {
    // Both numbers count: 79 and 362 of category 4 are gems, while 80 of category 4 and 79 of
    // category 7 stay in the bag.
    for (const auto& [category, id] : {std::pair(4, 79), {4, 80}, {7, 79}, {4, 362}}) {
        const auto item = make<MainItem>(int8_t(category), int16_t(0), int16_t(id));
        item->numPotion = 3;
        Player::vecInventory->addElement(item);
    }
    Player::SetDiamondToChest();
    // One message per kind of gem, in the order of the bag, with the whole count of 3 at its end.
    EXPECT_EQ(outbox.take(Op::CHEST),
              (Sent{Fields().B(1).S(79).B(4).I(3).bytes(), Fields().B(1).S(362).B(4).I(3).bytes()}));
}

}  // namespace
