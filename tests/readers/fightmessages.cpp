// What the server tells of fights: hits, deaths, buffs, and what is left on the ground.
#include <algorithm>
#include <functional>

#include "effects/Effect_End.h"
#include "effects/Effect_Spec.h"
#include "effects/MainBuff.h"
#include "game/DelaySkill.h"
#include "game/Interface_Game.h"
#include "items/Item_Skill_Eff.h"
#include "readers/ReadMessenge.h"
#include "skills/Effect_Skill.h"
#include "skills/Object_Effect_Skill.h"
#include "social/MainClan.h"
#include "tests/support/Fighting.h"
#include "world/Item_Drop.h"
#include "world/Start_Skill.h"

namespace {

using S = GameScreen;
using Num = EffectNum;
using End = Effect_End;

// Hands the game server messages about attacks, deaths, buffs, pets and loot, and checks what the
// objects, the queued effects and the floating numbers make of them. A test puts monsters and
// players near the hero, passes a payload of Fields to receive, lets time run with tick and then
// reads the state. Some results are there as soon as receive returns, while others need ticks,
// because an attack can wait in a queue before it is carried out. Reading numbers() also empties
// it, so a test that follows them over time has to gather them itself.
struct FightMessages : Fighting {
    // Returns the message about an attack with the plain punch that hits one target.
    static Fields attack(const Ref<M>& by, const Ref<M>& on, int damage, int left) {
        Fields fields;
        // The attacker keeps his present hit points, but the 77 goes to his mana. A test can
        // therefore tell from Mp whether the game has carried the message out.
        fields.S(by->ID).B(by->typeObject).I(by->Hp).I(77).S(21).B(1);
        // After the target come the damage, a second number that is zero here, the hit points that
        // are left and the count of extra effects. The game is told both damage and remainder, so
        // the two need not agree.
        return fields.S(on->ID).B(on->typeObject).I(damage).I(0).I(left).B(0);
    }
    void drop(int count) {
        Fields fields;
        fields.B(count);
        // The ids run from 0 to count - 1, so the tests find each piece again by its number. The
        // tests that call this put no monster 99 into the world, and the loot still finds a place:
        // MuchLootLiesInRings measures it from the hero.
        for (int id = 0; id < count; id++) fields.S(id).B(M::CAT_POTION).S(1).B(6).U("Tea");
        receive(Op::ITEM_DROP, fields.S(99).B(M::CAT_MONSTER).S(me));
    }
};

TEST_F(FightMessages, NumbersTellWhoStruckAndHow) {
    const Ref<M> clam = monster(7, 50), ann = other(2, -50), own = hero;
    // Each row is one hit: who strikes whom, the damage, the codes of extra effects, and then the
    // numbers, queued effects and states that must follow. The same code can end differently: 1010
    // turns a blow of 120 into a critical one with END_CRI, but a blow of 1 keeps its plain number
    // and queues nothing.
    const struct {
        Ref<M> by, on;
        int damage;
        std::vector<int> codes;
        Shown shown;
        std::vector<int> effects;
        int states;
    } rows[] = {
        {own, clam, 30, {}, {{"30", Num::COLOR_BIG_NUMBER_SMALL_Y}}, {}, 0},
        {ann, clam, 30, {1013, 7}, {{"30", Num::COLOR_BIG_NUMBER_SMALL_W}}, {End::END_XUYEN_GIAP}, 1},
        {clam, own, 120, {11, 999}, {{"-120", Num::COLOR_BIG_NUMBER_SMALL_R}}, {}, 0},
        {clam, own, 120, {1010}, {{"-120", Num::COLOR_BIG_CRI}}, {End::END_CRI}, 0},
        {own, ann, 1, {1010, 1}, {{"1", Num::COLOR_BIG_NUMBER_SMALL_Y}}, {}, 0},
        {own, ann, 9, {1058}, {{"9", Num::COLOR_BIG_NUMBER_SMALL_Y}, {"50", Num::COLOR_HAP_THU}}, {End::END_CRI}, 0},
    };
    for (const auto& row : rows) {
        const auto hit = make<Object_Effect_Skill>(row.on->ID, row.on->typeObject);
        hit->setHP(row.damage, 50, 0);
        hit->mEffTypePlus = row.codes;
        // Both lists get one entry of 50 for each code, because they run in step with
        // mEffTypePlus. A row without codes gets empty lists.
        hit->mEff_HP_Plus = hit->mEff_Time_Plus = Array<int>(int(row.codes.size()), 50);
        const auto hits = make<mVector<Object_Effect_Skill>>();
        hits->addElement(hit);
        // The hit is shown by a direct call, without a message or a tick, so no flight or waiting
        // comes between the row and its result.
        make<Effect_Skill>(21, 0, row.by, hits)->AddNumAndEffPlus(hits);
        // The difference of the two addresses is the index of the row, which names it when a check
        // fails.
        EXPECT_EQ(numbers(), row.shown) << &row - rows;
        EXPECT_EQ(takeQueuedEffects(), row.effects) << &row - rows;
        // Nothing here empties vecEffspec between the rows. The clam keeps the state of the second
        // row, so a later row that strikes it again would have to count that one too.
        EXPECT_EQ(row.on->vecEffspec->size(), row.states) << &row - rows;
    }
}

TEST_F(FightMessages, TheResultOfTheHerosCastShowsOnceWheneverItComes) {
    // The clam begins with 100 hit points, and three rounds of 30 take it to 70, 40 and 10. The
    // two messages after the loop rely on that 10.
    const auto clam = monster(7, 40);
    const auto punch = learn(2);
    // The result comes before the skill has left the hero, while it flies, and when it is over.
    for (const int late : {0, 7, 60}) {
        S::objFocus = clam;
        const int left = clam->Hp - 30;
        // Without a cast of his own the hero's result would be just a message, and the rounds
        // would not test how the two meet.
        ASSERT_TRUE(hero->beginPlayerFire(punch));
        Shown shown;
        for (int i = 0; i < 120; i++) {
            if (i == late) receive(Op::FIRE_NEW, attack(hero, clam, 30, left));
            tick();
            // The numbers are gathered after each tick, so a second showing is noticed whenever it
            // comes: once from the cast and once from the message would make two entries.
            for (const auto& number : numbers()) shown.push_back(number);
        }
        EXPECT_EQ(shown, (Shown{{"30", Num::COLOR_BIG_NUMBER_SMALL_Y}})) << late;
        EXPECT_EQ(clam->Hp, left);
    }
    // The message claims that 95 are left while the clam has 10, as if it had been overtaken by
    // newer ones.
    receive(Op::FIRE_NEW, attack(hero, clam, 5, 95));
    tick();
    EXPECT_EQ(clam->Hp, 10) << "a late result heals nobody";
    // No message about a death follows. That zero hit points are left is enough to kill.
    receive(Op::FIRE_NEW, attack(hero, clam, 10, 0));
    tick();
    EXPECT_EQ(clam->Action, M::AC_DIE);
}

TEST_F(FightMessages, OthersRunUpAndStrikeInEitherLayoutAndBadAttacksHoldNothingUp) {
    tick(60);  // the camera finds the hero
    const auto ann = other(2, -100);
    const auto clam = monster(7, 60);
    // The first attack comes from somebody who is not there and ends right after his type.
    receive(Op::FIRE_NEW, Fields().S(99).B(0));
    // The second has a count of -1 effects. It speaks of one hit point left, so the 75 expected
    // below also shows that nothing of it has reached the clam.
    receive(Op::FIRE_NEW, Fields().S(2).B(0).I(100).I(5).S(21).B(1).S(7).B(1).I(1).I(0).I(1).B(-1));
    // The older opcode has no second number between the damage and the remainder: 25 is the damage
    // and 75 is what is left. One effect follows, with code 7 and two values.
    receive(Op::PLAYER_FIRE, Fields().S(2).B(0).I(80).I(6).S(21).B(1).S(7).B(1).I(25).I(75).B(1).S(7).S(0).S(500));
    // She first has to run up, which takes a number of ticks that is not fixed. The bound of 90
    // lets the test fail instead of running on when she does not strike.
    for (int i = 0; i < 90 && ann->Action != M::AC_FIRE; i++) tick();
    EXPECT_LT(std::abs(ann->x - clam->x), 60);
    // The blow lands some time after she has begun to strike, and only then are the clam's hit
    // points and state due.
    tick(30);
    EXPECT_EQ(std::pair(ann->Hp, ann->Mp), std::pair(80, 6));
    EXPECT_EQ(clam->Hp, 75);
    EXPECT_EQ(clam->vecEffspec->size(), 1);
}

TEST_F(FightMessages, SlowDevicesKeepTheFirstAndTheLatestAttacks) {
    GameCanvas::lowGraphic = true;
    // Each message holds only the attacker's ID, which serves as its number in the checks. They
    // stay unread in the queue, because no tick comes in between.
    for (int i = 0; i < 25; i++) receive(Op::FIRE_NEW, Fields().S(i));
    // Of the messages 0 to 24, the first stays and so do the latest twenty, 5 to 24, which makes
    // 21. Numbers 1 to 4 have given way.
    ASSERT_EQ(S::vecObjFire->size(), 21);
    EXPECT_EQ(S::vecObjFire->elementAt(0)->reader().readShort(), 0);
    EXPECT_EQ(S::vecObjFire->elementAt(1)->reader().readShort(), 5);
    // The checks have already read from two of these messages, and none has more than an ID. They
    // must be gone before the tick below works through the queue.
    S::vecObjFire->removeAllElements();

    const auto far = other(2, 240);
    receive(Op::FIRE_NEW, attack(far, hero, 1, 99));
    // While isNextMap is false a map is loading. An attack that comes then is not kept for later,
    // so setting the flag back does not bring it out.
    LoadMapScreen::isNextMap = false;
    receive(Op::FIRE_NEW, attack(hero, far, 1, 99));
    LoadMapScreen::isNextMap = true;
    tick();
    EXPECT_NE(far->Mp, 77);
    EXPECT_NE(hero->Mp, 77) << "it came while the map was loading";
}

TEST_F(FightMessages, WhoIsHealedBackToLifeHasWhatTheServerSays) {
    const auto ann = other(2, 50);
    // The first pair names the killer and the second the dead. The last number is the killer's new
    // pointPk.
    receive(Op::PLAYER_DIE, Fields().S(2).B(0).S(me).B(0).S(3));
    EXPECT_EQ(hero->Action, M::AC_DIE);
    EXPECT_EQ(ann->pointPk, 3);
    // For hit points and then for mana, the message gives the maximum, the new value and the
    // change. The hero gets 30 of 200 and 10 of 90, and the changes +30 and -5 are only shown.
    receive(Op::UPDATE_MP_HP_NEW, Fields().S(me).B(0).I(200).I(30).I(30).I(90).I(10).I(-5));
    EXPECT_EQ(hero->Action, M::AC_STAND);
    EXPECT_EQ((std::array{hero->Hp, hero->maxHp, hero->Mp, hero->maxMp}), (std::array{30, 200, 10, 90}));
    EXPECT_EQ(numbers(), (Shown{{"+30", Num::COLOR_PLUS_HP}, {"-5", Num::COLOR_PLUS_MP}}));
    // The change of hit points is zero, so the 1 that stands before it is ignored and 30 stay. The
    // mana changes by 5, so its 15 is taken.
    receive(Op::UPDATE_MP_HP_EFF, Fields().S(me).B(0).B(0).I(200).I(1).I(0).I(90).I(15).I(5));
    EXPECT_EQ(std::pair(hero->Hp, hero->Mp), std::pair(30, 15)) << "only what changes counts";
}

// A clam that waits for its turn strikes seconds after the server has told of its blow.
TEST_F(FightMessages, ABlowThatWaitedShowsItsNumberAndLeavesNewerHitPointsAlone) {
    const Ref<M> clam = monster(7, 40), own = hero;
    const auto blow = [&](int damage, int left) { receive(Op::FIRE_NEW, attack(clam, own, damage, left)); };
    const auto heal = [&](int hp) {
        // The change is +30 whatever hp is, so a potion always shows "+30" in the rows below, even
        // where the hero ends with 80 or 90.
        receive(Op::UPDATE_MP_HP_NEW, Fields().S(me).B(0).I(100).I(hp).I(30).I(90).I(10).I(0));
    };
    const auto fall = [&] { receive(Op::PLAYER_DIE, Fields().S(7).B(M::CAT_MONSTER).S(me).B(0).S(0)); };
    // Each row sends its news without a tick in between, so the blows are still waiting when later
    // news arrives. The expected hit points are those of the latest news, while the numbers come
    // in the order in which they are shown: a potion at once, the blows when the clam strikes.
    const struct {
        const char* name;
        std::function<void()> news;
        int hp;
        std::vector<std::string> shown;
    } rows[] = {
        {"two blows", [&] { blow(20, 80), blow(30, 50); }, 50, {"-20", "-30"}},
        {"a potion after them", [&] { blow(20, 80), blow(30, 50), heal(80); }, 80, {"+30", "-20", "-30"}},
        {"a potion between them", [&] { blow(40, 60), heal(90), blow(5, 85); }, 85, {"+30", "-40", "-5"}},
        {"the hero's own attack tells them too",
         [&] {
             blow(40, 60);
             // An attack without targets still carries the attacker's own hit points. These 95 are
             // newer than the 60 of the blow that waits.
             receive(Op::FIRE_NEW, Fields().S(me).B(0).I(95).I(10).S(21).B(0));
         },
         95,
         {"-40"}},
        {"up again before the blow that killed",
         [&] {
             // The blow that leaves nothing is still waiting when the hero is revived with 100. It
             // shows its "-100" later, but must not kill him a second time.
             blow(100, 0), fall();
             receive(Op::PLAYER_REVICE, Fields().S(me).B(0).I(100).I(90));
         },
         100,
         {"-100"}},
        {"killed while an attack waits",
         [&] {
             // Here the attack that waits is his own and tells of 45 hit points. The death came
             // after it, so he stays at zero.
             receive(Op::FIRE_NEW, Fields().S(me).B(0).I(45).I(10).S(21).B(0));
             fall();
         },
         0,
         {}},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        own->Reveive();
        // Attacks left over from the row before are ended first, and only then are the hit points
        // set and the old numbers thrown away. In another order they could spill into this row.
        clam->finishAllAttacks();
        own->Hp = own->maxHp = 100;
        numbers();
        row.news();
        std::vector<std::string> shown;
        // The clam strikes its waiting blows one after another, so the numbers are followed for
        // 200 ticks. They are read before each tick, which puts what the news showed at once in
        // front.
        for (int i = 0; i < 200; i++) {
            for (const auto& [text, colour] : numbers()) shown.push_back(text);
            tick();
        }
        EXPECT_EQ(own->Hp, row.hp);
        EXPECT_EQ(own->Action == M::AC_DIE, row.hp == 0);
        EXPECT_EQ(shown, row.shown);
    }
}

TEST_F(FightMessages, AMonsterReturnsUnhurtByTheBlowsOfItsFormerLife) {
    const Ref<M> clam = monster(7, 40), other = monster(8, -40);
    tick(60);  // the camera finds the hero
    for (const bool isSeen : {true, false}) {
        // The bool counts as 0 or 1, so the victim is number 10 near the hero and number 9 far
        // off. Each round has a fresh monster.
        const Ref<M> victim = monster(9 + isSeen, isSeen ? 80 : 450);
        // Three blows of the same attacker cannot all land at once, so some are still waiting when
        // the victim dies.
        for (const int left : {90, 80, 70}) receive(Op::FIRE_NEW, attack(clam, victim, 10, left));
        // The near victim is also struck dead by another monster. The far one dies by the message
        // of its death alone.
        if (isSeen) receive(Op::FIRE_NEW, attack(other, victim, 70, 0));
        receive(Op::DIE_MONSTER, Fields().S(victim->ID));
        for (int i = 0; i < 30 && victim->Action != M::AC_DIE; i++) tick();
        ASSERT_EQ(victim->Action, M::AC_DIE) << isSeen;
        receive(Op::MONSTER_NONE_FOCUS, Fields().S(victim->ID));
        tick(60);
        // A blow from before the death would leave 90, 80 or 70. Full hit points after 60 ticks
        // show that none of them has counted in the new life.
        EXPECT_EQ(victim->Hp, victim->maxHp) << isSeen;
    }
}

// The server may tell of hit points and of a death in any order.
TEST_F(FightMessages, NobodyLiesDeadWithHitPointsOrStandsWithoutAny) {
    constexpr int most = 100;
    const Ref<M> own = hero, ann = other(2, 50), clam = monster(7, 200);
    const auto who = [](const Ref<M>& one) { return Fields().S(one->ID).B(one->typeObject); };
    const auto fall = [&](const Ref<M>& one) {
        receive(Op::PLAYER_DIE, Fields().S(99).B(0).S(one->ID).B(one->typeObject).S(0));
    };
    using Tell = std::function<void(const Ref<M>&, int)>;
    // Each entry tells the same hit points through another message. An entry that does not suit
    // the object returns without sending, and the round still holds because it has a death as
    // well.
    const std::pair<const char*, Tell> tellers[] = {
        {"points",
         [&](auto& one, int hp) { receive(Op::UPDATE_MP_HP_NEW, who(one).I(most).I(hp).I(0).I(90).I(9).I(0)); }},
        {"points with an effect",
         [&](auto& one, int hp) { receive(Op::UPDATE_MP_HP_EFF, who(one).B(0).I(most).I(hp).I(5).I(90).I(9).I(0)); }},
        {"a state", [&](auto& one, int hp) { receive(Op::ADD_HP_EFF, who(one).I(hp).I(most).S(-1).S(0)); }},
        {"an attack of his own", [&](auto& one, int hp) { receive(Op::FIRE_NEW, who(one).I(hp).I(9).S(21).B(0)); }},
        {"who he is",
         [&](auto& one, int hp) {
             if (one->typeObject == M::CAT_MONSTER) return;
             Fields about = who(one);
             about.B(0).B(-1).B(-1).B(0).B(0).U("Ann").S(5).I(most).I(hp).S(0).I(-1).B(0).B(2).B(0).B(0);
             receive(Op::CHAR_INFO, about);
         }},
        {"the hero's record",
         [&](auto& one, int hp) {
             if (one != own) return;
             Fields record;
             record.S(me).U("Anna").I(most).I(90).I(hp).I(9).S(5).S(0).S(0).S(0).I(-1).B(2).I(0).S(0).B(-1).B(0).B(3).B(
                 0);
             receive(Op::MAIN_CHAR_INFO, record.B(0).S(0).B(0).B(0));
         }},
    };
    // Three objects, six ways to tell, two orders and two values make 72 rounds.
    for (const auto& one : {own, ann, clam})
        for (const auto& [name, tell] : tellers)
            for (const bool diesFirst : {true, false})
                for (const int hp : {45, 0}) {
                    SCOPED_TRACE(std::to_string(one->ID) + ", " + name +
                                 (diesFirst ? " after a death: " : " before a death: ") + std::to_string(hp));
                    one->Reveive();
                    one->Hp = one->maxHp = most;
                    if (diesFirst) fall(one);
                    tell(one, hp);
                    tick();
                    if (!diesFirst) fall(one);
                    tick(60);
                    // This must hold in every round, whichever news the game has believed.
                    EXPECT_EQ(one->Action == M::AC_DIE, one->Hp < 1);
                    // With zero points, or with the death told last, the end must be death. After
                    // a death, 45 points may revive or not, depending on the message, so only the
                    // agreement above is asked for then.
                    if (hp == 0 || !diesFirst) {
                        EXPECT_EQ(one->Action, M::AC_DIE);
                    }
                }
    // A message about an attack of the dead hero does not revive him, and the game still asks the server to do so.
    Player::AutoRevice = 1;
    fall(own);
    // What was sent up to the death is dropped, so the request found below was made afterwards,
    // with the attack message already received.
    outbox.sent.clear();
    receive(Op::FIRE_NEW, who(own).I(45).I(10).S(21).B(0));
    tick(200);
    EXPECT_EQ(own->Hp, 0);
    EXPECT_FALSE(outbox.take(Op::AUTO_REVICE).empty());
    // The setting is static and would otherwise stay on for the tests that follow.
    Player::AutoRevice = 0;
}

TEST_F(FightMessages, ABuffReachesThoseWhoAreThereAndReplacesItsKind) {
    const auto ann = other(2, 50);
    for (int times = 0; times < 2; times++) {
        Fields buff;
        buff.B(1).S(MainBuff::BUFF_1).S(2).B(0).S(4).S(46).I(9000).B(0).B(3);
        // Of the three bearers 2, 99 and the hero, 99 is not there and must not keep the hero
        // after him from getting the buff. The same message comes twice, yet he ends with one buff
        // that has one attribute.
        receive(Op::BUFF, buff.S(2).S(99).S(me).B(1).B(0).S(20).B(3).S(8).S(9).S(10));
    }
    ASSERT_EQ(hero->vecBuffCur->size(), 1);
    EXPECT_EQ(hero->vecBuffCur->elementAt(0)->vecInfoAtt->size(), 1);
    // The delay is kept under 1000 plus the buff's number and is 200 longer than the time in the
    // message: 9000 + 200 = 9200.
    EXPECT_EQ(DelaySkill::getDelay(1000 + MainBuff::BUFF_1)->value, 9200);
    EXPECT_EQ(ann->body, 9);
    EXPECT_EQ(ann->vecSkillFires->size(), 2) << "she shows her casts";

    Fields endless;
    // Here the same 200 would pass the largest int, so the delay has to stop at INT32_MAX instead
    // of turning negative.
    receive(Op::BUFF, endless.B(0).S(MainBuff::BUFF_1).S(2).B(0).S(4).S(46).I(INT32_MAX).B(0).B(1).S(me).B(0).B(0));
    EXPECT_EQ(DelaySkill::getDelay(1000 + MainBuff::BUFF_1)->value, INT32_MAX);
}

TEST_F(FightMessages, EachBearerOfABuffWearsItAtItsOwnHeight) {
    const auto tall = other(2, 50), small = other(3, 80);
    tall->hOne = 80;
    small->hOne = 40;
    Fields buff;
    receive(Op::BUFF, buff.B(0).S(MainBuff::BUFF_0).S(2).B(0).S(4).S(46).I(9000).B(0).B(2).S(2).S(3).B(0));
    // Both heights fit half of hOne upwards and 5 back down: -80 / 2 + 5 = -35 and -40 / 2 + 5 =
    // -15. One message names both bearers, so a height worked out once for the whole message would
    // be wrong for one of them.
    EXPECT_EQ(tall->vecBuffCur->elementAt(0)->ylech, -35);
    EXPECT_EQ(small->vecBuffCur->elementAt(0)->ylech, -15);
}

TEST_F(FightMessages, LongTimesAndFarPlacesKeepTheirSize) {
    const auto ann = other(2, 50);
    receive(Op::EFF_OBJ, Fields().B(26).S(2).B(0).S(400));
    // The kind of the second part is power / 2 + 1, which gives 1, 2, 3 and 6. Four different
    // kinds leave four states. The time of 40000 does not fit into 16 bits, where it would read as
    // -25536.
    for (const int power : {0, 2, 5, 10})
        receive(Op::EFF_KICH_AN, Fields().B(power).S(1).S(2).B(0).B(0).I(40000).S(2).B(0).B(power / 2 + 1).I(40000));
    tick(30);
    EXPECT_EQ(ann->vecBuffCurNew->size(), 1);
    EXPECT_EQ(ann->vecEffspec->size(), 4);
    receive(Op::EFF_OBJ, Fields().B(2).S(2).B(0).S(1).S(1400).S(2));
    // The message counts in tiles of 24: 1400 * 24 = 33600, which is beyond the 32767 of a 16-bit
    // place.
    EXPECT_EQ(ann->x, 33600);
}

TEST_F(FightMessages, APetComesAfterAnotherAtOnceAndTakesNoOrdersToAttack) {
    const auto clam = monster(7, 150);
    const auto adopt = [&](int picture) { receive(Op::PET, Fields().B(0).S(5).S(me).S(picture).B(0)); };
    adopt(30);
    tick();
    // The removal and the next pet arrive without a tick in between and have the same number 5, so
    // the new pet must not be taken for the one that leaves.
    receive(Op::PET, Fields().B(ReadMessenge::PET_REMOVE).S(5).S(me));
    adopt(31);
    tick(2);
    const auto pet = M::getPet(me);
    ASSERT_TRUE(pet);
    EXPECT_EQ(pet->IdIcon, 31);
    Fields order;
    // A pet is addressed by its owner's ID together with CAT_PET. The order names the clam as the
    // target, but the pet keeps to the hero.
    receive(Op::FIRE_NEW, order.S(me).B(M::CAT_PET).I(1).I(1).S(21).B(1).S(7).B(1).I(5).I(0).I(95).B(0));
    tick(5);
    EXPECT_EQ(pet->objMainFocus, hero);
}

TEST_F(FightMessages, EachKindOfEffectShowsItsOwn) {
    other(2, 50)->clan = make<MainClan>();
    M::get_Object(2, 0)->clan->ID = 5;
    // Each pair is a kind and the effects that it must queue, in order. Kinds 18 and 30 must queue
    // none of those that count.
    const std::pair<int, std::vector<int>> rows[] = {{0, {28}},        {3, {46}},   {4, {96}},        {6, {101}},
                                                     {8, {104}},       {11, {115}}, {12, {127}},      {14, {130}},
                                                     {16, {149, 149}}, {18, {}},    {19, {80, 152}},  {21, {156}},
                                                     {24, {162}},      {25, {178}}, {27, {179, 159}}, {30, {}}};
    for (const auto& [kind, effects] : rows) {
        receive(Op::EFF_OBJ, Fields().B(kind).S(me).B(0).S(50).S(2).B(0).S(234));
        // Some kinds also show dust and sparks, which do not count here.
        auto shown = takeQueuedEffects();
        std::erase_if(shown, [](int effect) { return effect == 50 || effect == 59 || effect == 163; });
        EXPECT_EQ(shown, effects) << kind;
    }
    receive(Op::EFF_OBJ, Fields().B(17).S(99).B(0).S(55).S(5));
    EXPECT_EQ(takeQueuedEffects(), (std::vector{151, 150})) << "the clan spares its own";
    receive(Op::EFF_OBJ, Fields().B(13).S(me).B(0).S(0).S(2).B(0).S(234));
    EXPECT_EQ(as<End>(S::vecEffTam->elementAt(0))->typeSub, 15);
}

TEST_F(FightMessages, AHiddenPowerEndsTheCooldownsOfSkillsOnlyAndIsCounted) {
    // The two cooldowns differ in their last argument. The one set with true survives the power
    // below, and the one set with false is ended by it.
    hero->setDelaySkill(3, 9000, false, true);
    hero->setDelaySkill(501, 9000, false, false);
    receive(Op::EFF_KICH_AN, Fields().B(8).S(20).S(me).B(0).B(0).I(0).S(99).B(1).B(0).I(0));
    EXPECT_TRUE(DelaySkill::getDelay(3)->isCoolDown());
    EXPECT_FALSE(DelaySkill::getDelay(501)->isCoolDown());
    // The power has a delay of its own under 1500 plus its number, 8. The 20 in the message are
    // seconds: 20 * 1000 + 200 = 20200.
    EXPECT_EQ(DelaySkill::getDelay(1508)->value, 20200);
    // Power 9 comes twice, and its second count replaces the first in the same place. So 3 stands
    // first, the 2 of power 4 second, and the third place stays empty.
    for (const auto& [power, count] : {std::pair(9, 1), {4, 2}, {9, 3}})
        receive(Op::COUNT_KICK_AVA, Fields().B(power).B(count));
    const auto& counters = Interface_Game::mCountKichAn;
    EXPECT_EQ(counters[0]->numPotion, 3);
    EXPECT_EQ(counters[1]->numPotion, 2);
    EXPECT_FALSE(counters[2]);
}

TEST_F(FightMessages, MuchLootLiesInRings) {
    drop(40);
    tick(20);
    // The pairs are taken at the edges of the rings: ids 0 to 7 lie in the first, 8 to 19 in the
    // second, 20 to 35 in the third and the rest in the fourth. That is room for 8, 12 and 16
    // pieces.
    for (const auto& [id, radius] : {std::pair(0, 40), {7, 40}, {8, 60}, {19, 60}, {20, 80}, {35, 80}, {39, 100}}) {
        const auto item = M::get_Object(int16_t(id), M::CAT_POTION);
        EXPECT_NEAR(M::getDistance(item->x, item->y, xHero, yHero), radius - 4, 14) << id;
    }
}

TEST_F(FightMessages, ADropWaitsForTheServerFliesToItsTakerOrRotsAway) {
    drop(3);
    const auto taken = M::get_Object(0, M::CAT_POTION), timed = M::get_Object(1, M::CAT_POTION),
               left = M::get_Object(2, M::CAT_POTION);
    taken->setTouchPoint();
    EXPECT_EQ(outbox.take(Op::GET_ITEM_MAP), std::vector<Bytes>{Fields().S(0).B(4).bytes()});
    // The server does not answer. The request is still open after 40 ticks and is given up with
    // the next one.
    tick(40);
    EXPECT_TRUE(taken->isSend);
    tick();
    EXPECT_FALSE(taken->isSend || taken->isRemove) << "it may be asked for again";

    const auto ann = other(2, 200);
    // Now the answer comes and names player 2 as the taker, so the piece flies to her before it
    // goes.
    receive(Op::GET_ITEM_MAP, Fields().S(0).B(4).S(2));
    receive(Op::TIME_ITEM_DROP, Fields().S(1).B(4).S(5).U("Ann"));
    EXPECT_EQ(numbers().at(0).first, "Tea");
    tick(40);
    EXPECT_TRUE(taken->isRemove);
    EXPECT_NEAR(taken->x, ann->x, 30);
    EXPECT_EQ(timed->timeItemDropEvent, 4);
    tick(80);
    EXPECT_TRUE(timed->isRemove);
    EXPECT_FALSE(left->isRemove);
    // Nobody has taken the last piece and no message has set a time for it. It goes only once it
    // has lain long enough, which the jump of the clock brings about.
    engine::Clock::advance(55'000);
    tick(5);
    EXPECT_TRUE(left->isRemove);
}

TEST_F(FightMessages, EachOfTheThingsThatAreTakenAtOnceHasItsLine) {
    const auto ann = other(2, 200);
    drop(6);
    M::get_Object(2, M::CAT_POTION)->colorName = AvMain::COLOR_YELLOW;  // money
    for (int i = 0; i < 6; i++) receive(Op::GET_ITEM_MAP, Fields().S(i).B(4).S(2));
    const auto& names = GameScreen::VecNum;
    ASSERT_EQ(names->size(), 6);
    EXPECT_EQ(names->elementAt(0)->y, ann->y - ann->hOne / 2);
    // The tick stands in the loop's step, so the first comparison is made before anything has
    // moved. Two names that still move must be 12 or more apart in height, while one that has
    // stopped no longer counts.
    for (int ticks = 0; ticks < 30; ticks++, tick())
        for (int i = 0; i < names->size(); i++)
            for (int j = 0; j < i; j++) {
                const auto a = names->elementAt(i), b = names->elementAt(j);
                EXPECT_TRUE(a->isStop || b->isStop || std::abs(a->y - b->y) >= 12) << i << ", " << j << ": " << ticks;
            }
}

TEST_F(FightMessages, WhatSeveralKillsBringStandsSideBySide) {
    hero->peso = 100;
    const std::function<void()> gains[] = {[] { receive(Op::UPDATE_XP, Fields().S(me).S(0).I(1900)); },
                                           [] { GameCanvas::readMess->updateMoney(1'900, 0, 0); }};
    for (const auto& gain : gains) {
        std::vector<int> places;
        for (int kills = 0; kills < 4; kills++) {
            gain();
            places.push_back(S::VecNum->lastElement()->x);
        }
        EXPECT_EQ(places[0], hero->x);
        // The numbers may be placed to either side of the hero in any order. Sorting makes
        // neighbours of those that stand side by side.
        std::ranges::sort(places);
        for (size_t i = 1; i < places.size(); i++)
            EXPECT_GT(places[i] - places[i - 1], mFont::sans_7b_white->getWidth("+1800"));
        // The numbers of this gain are cleared away, so that the next one finds the place above
        // the hero free again.
        numbers();
    }
}

}  // namespace
