// What skills leave behind on the figures when the whole world ticks: every result once, and everybody on their feet.
#include <map>

#include "effects/Point.h"
#include "map/Ground.h"
#include "platform/DataInputStream.h"
#include "skills/Effect_Skill.h"
#include "skills/Object_Effect_Skill.h"
#include "skills/Plash.h"
#include "skills/SkillKind.h"
#include "tests/support/Fighting.h"
#include "world/Start_Skill.h"

namespace {

using S = GameScreen;
using E = Effect_Skill;
using Figure = Ref<MainObject>;

// Plays skills in the ticking world, with the server's part taken by messages that the tests hand
// to the game, and checks that every result counts once and the figures come to rest. stage()
// comes first, since it picks caster and targets and clears the tallies. order() then delivers an
// attack, or swing() begins the hero's own, watch() ticks the world and fills losses and shown,
// settle() waits for rest, and expectOnce() reads the tallies. The two monster casters must stay
// last in the enum, because stage() takes whoever is not below MAN for a monster.
enum Caster { HERO, PLAYER, MAN, BEAST };
// What happens to an attack. LATE is about the middle of most skills.
enum Fate { NOTHING, TARGET_LEAVES, CASTER_LEAVES, CASTER_DIES_EARLY, CASTER_DIES_LATE, ANOTHER_FOLLOWS };

struct Aftermath : Fighting {
    // An attack reports 60 hit points left, so a target that takes it falls below 100 whatever the
    // damage is, and that is what watch() looks for. Number 99 belongs to none of the figures that
    // stage() makes.
    static constexpr int stranger = 99, full = 100, left = 60;

    // This switch is static and outlives the fixture, so the next test must find it on.
    ~Aftermath() override { Player::isSendMove = true; }

    // Template 8 is written anew on each call, as a man and a beast differ in it, and it has to be
    // in the table before createMonster() is given its number.
    static Ref<MainMonster> roamer(int id, int dx, bool isHuman) {
        const auto kind = make<CatalogyMonster>(8, 1, full, MainMonster::MONSTER_MOVE_234, "Rogue", int8_t(isHuman),
                                                int16_t(48), int8_t(0));
        kind->isTemplate = true;
        MainMonster::hashMonsterTemplate->put(8, kind);
        const auto made = MainMonster::createMonster(int16_t(id), xHero + dx, yHero, 8);
        made->hOne = 48;
        made->timeRevice = 600;
        made->Skilldefault = make<MainSkill>(int16_t(-1), int16_t(E::EFF_MON_1));
        return enter(made);
    }
    // Empties the field, and puts a caster and three targets on it: a man, a beast, and a player or the hero.
    void stage(Caster who) {
        // The figures drop their references while the list can still reach them. After the next
        // line this loop would find nobody.
        for (int i = 0; i < S::vecPlayers->size(); i++) S::vecPlayers->elementAt(i)->releaseReferences();
        S::vecPlayers->removeAllElements();
        S::VecEffect->removeAllElements();
        S::vecEffTam->removeAllElements();
        S::vecHighDataEff->removeAllElements();
        outbox.sent.clear();
        // The hero is the same object in every round, and the skill before may have moved him, so
        // his place is restored before he enters the emptied list again.
        hero->x = xHero;
        hero->y = yHero;
        hero->resetXY();
        enter(hero);
        if (who == HERO) caster = hero;
        if (who == PLAYER) caster = other(2, -20);
        if (who >= MAN) caster = roamer(2, -20, who == MAN);
        // A monster has the hero as its third target, while the hero and the other player get
        // player 12 instead. The caster is therefore never among its own targets.
        targets = {roamer(10, 25, true), roamer(11, 60, false), who >= MAN ? Figure(hero) : other(12, 80)};
        losses.clear();
        shown.clear();
    }
    // Receives an attack of the caster on these targets, and first on somebody whom the game does not know.
    void order(int type, int damage, const std::vector<Figure>& struck) {
        Fields attack;
        // The count includes the stranger who is written first, so three targets are announced as
        // four.
        attack.S(caster->ID).B(caster->typeObject).I(caster->Hp).I(0).S(type).B(int(struck.size()) + 1);
        attack.S(stranger).B(M::CAT_MONSTER).I(damage).I(0).I(left).B(0);
        // Adding the target's number makes its damage unique: with a damage of 20, target 10 shows
        // 30 and target 11 shows 31. That is how expectOnce() tells whose number it was.
        for (const auto& one : struck) attack.S(one->ID).B(one->typeObject).I(damage + one->ID).I(0).I(left).B(0);
        receive(Op::FIRE_NEW, attack);
    }
    // Has the hero begin a skill against two of the three targets.
    void swing(int type) {
        // The third target is not picked here, yet the result that order() delivers later may name
        // it as well.
        const auto picked = make<mVector<Object_Effect_Skill>>();
        for (const auto& one : {targets[0], targets[1]})
            picked->addElement(make<Object_Effect_Skill>(one->ID, one->typeObject));
        hero->setDataBeginSkill(make<MainSkill>(int16_t(1), int16_t(type)), picked);
    }
    // Beside the one who falls, the message names the stranger, who is not on the field.
    void kill(const Figure& who) {
        receive(Op::PLAYER_DIE, Fields().S(stranger).B(M::CAT_PLAYER).S(who->ID).B(who->typeObject).S(0));
    }
    // Runs the world, and counts losses and numbers. Whoever loses hit points is healed at once, so that a result which
    // comes again is seen again.
    void watch(int ticks = 1) {
        for (; ticks > 0; ticks--) {
            tick();
            // Whatever was let go during the tick is destroyed before the counting, so that
            // anything its end still does belongs to this tick.
            engine::Leaving::destroyAll();
            for (const auto& one : targets) {
                // This counts ticks with a loss, not points: a drop from 100 to 60 adds one, and
                // after the healing a quiet tick adds nothing. Two results within the same tick
                // would add only one here.
                losses[one->ID] += one->Hp < full;
                one->Hp = full;
            }
            // The sign is dropped, so a text of -30 is counted under 30. A text that does not
            // begin with a number is counted under 0.
            for (const auto& number : numbers()) shown[std::abs(std::atoi(number.first.c_str()))]++;
        }
    }
    // Both lists can hold skills. Effects of other types are passed over, so an end effect that
    // still plays does not count as unrest.
    static bool isSkillRunning() {
        for (const auto& list : {S::VecEffect, S::vecEffTam})
            for (int i = 0; i < list->size(); i++)
                if (as<E>(list->elementAt(i)) && !list->elementAt(i)->isStop) return true;
        return false;
    }
    // Returns what is not at rest yet, or an empty text.
    std::string unrest() const {
        if (isSkillRunning()) return "a skill runs";
        for (int i = 0; i < S::vecPlayers->size(); i++) {
            const auto& one = S::vecPlayers->elementAt(i);
            const std::string name = one == caster ? "the caster " : "a target ";
            // A fallen figure counts as at rest however it lies. Otherwise settle() could not
            // succeed while the caster is dead.
            if (one->Action == M::AC_DIE) continue;
            if (one->Action != M::AC_STAND && one->Action != M::AC_MOVE)
                return name + "is in action " + std::to_string(one->Action);
            if (one->skillCurrent || one->vecSkillFires->size() > 0) return name + "has an attack waiting";
            if (one->dy != 0) return name + "is lifted by " + std::to_string(one->dy);
            if (one->dx != 0) return name + "is off centre";
            if (one->isTanHinh) return name + "is hidden";
            if (!one->isPaintLeg || !one->isPaintWeapon) return name + "lacks a part";
            // Speed is held only against those who stand, as a walking figure rightly has some.
            if (one->Action == M::AC_STAND && (one->vx != 0 || one->vy != 0)) return name + "slides";
        }
        return Player::isBlock ? "the hero is held" : "";
    }
    void settle() {
        // A few ticks pass before the first look, so that an attack just received can begin.
        // Without them the field could seem at rest too early.
        watch(3);
        for (int ticks = 0; ticks < 400 && !unrest().empty(); ticks++) watch();
        // The text is compared instead of a flag, so that a failure after the 400 further ticks
        // names what is still restless.
        EXPECT_EQ(unrest(), "");
    }
    void expectOnce(int damage, const std::vector<Figure>& struck) {
        for (const auto& one : struck) {
            // Who has left the field is owed no result. For the others a missing entry reads as 0
            // and fails, just as a second result does.
            if (one->isRemove) continue;
            EXPECT_EQ(losses[one->ID], 1) << "losses of " << one->ID;
            EXPECT_EQ(shown[damage + one->ID], 1) << "numbers over " << one->ID;
        }
    }

    void play(Caster who, int type, Fate fate) {
        // The ticks add up to `late`: 3 before the fate, then 14 - 3 - 2 = 9, then 2 after the
        // hero's result has come.
        constexpr int damage = 20, early = 3, late = 14;
        stage(who);
        const bool isSplit = fate == ANOTHER_FOLLOWS;
        // Subtracting the flag leaves out the last target when another attack follows: two of the
        // three are struck first, and the third by the second order.
        const std::vector<Figure> first(targets.begin(), targets.end() - isSplit);
        if (who == HERO)
            swing(type);
        else
            order(type, damage, first);
        watch(early);
        if (fate == TARGET_LEAVES) targets[0]->isRemove = true;
        if (fate == CASTER_LEAVES) caster->isRemove = true;
        if (fate == CASTER_DIES_EARLY) kill(caster);
        if (fate == ANOTHER_FOLLOWS) order(type, damage, {targets.back()});
        watch(late - early - 2);
        // The hero has only begun his skill so far. His result arrives at tick 12, even if he fell
        // at tick 3.
        if (who == HERO) order(type, damage, first);
        watch(2);
        if (fate == CASTER_DIES_LATE) kill(caster);
        settle();
        // The results must have landed while the caster still lies there, and it must not have
        // stood up by itself. The second check after its revival uses the same tallies, so a
        // result that was held back and repeated would show as 2.
        if (fate == CASTER_DIES_EARLY || fate == CASTER_DIES_LATE) {
            EXPECT_EQ(caster->Action, M::AC_DIE);
            expectOnce(damage, targets);
            caster->Reveive();
            settle();
        }
        expectOnce(damage, targets);
        // watch() heals only targets, so a loss of the caster's would still be seen here.
        EXPECT_EQ(caster->Hp, full);
    }

    Figure caster;
    std::vector<Figure> targets;
    // How often each target has lost hit points, by its number, and how often each damage was shown.
    std::map<int, int> losses, shown;
};

struct AftermathOfEveryKind : Aftermath, testing::WithParamInterface<Caster> {};

TEST_P(AftermathOfEveryKind, EachResultCountsOnceAndEverybodyEndsOnTheGround) {
    const Caster who = GetParam();
    for (const auto* kind : SkillKind::all()) {
        const int type = kind->type;
        // These strike nobody.
        if (type == E::EFF_BUFF || type == E::EFF_BUFF_2 || type == E::EFF_END_BUFF_2 || type == E::EFF_GET_MONEY)
            continue;
        for (const Fate fate :
             {NOTHING, TARGET_LEAVES, CASTER_LEAVES, CASTER_DIES_EARLY, CASTER_DIES_LATE, ANOTHER_FOLLOWS}) {
            // The hero goes through the remaining four fates.
            if (who == HERO && (fate == CASTER_LEAVES || fate == ANOTHER_FOLLOWS)) continue;
            SCOPED_TRACE("type " + std::to_string(type) + ", fate " + std::to_string(fate));
            play(who, type, fate);
        }
    }
}

INSTANTIATE_TEST_SUITE_P(, AftermathOfEveryKind, testing::Values(HERO, PLAYER, MAN, BEAST));

// A meadow between two walls, with an exit on either side of the hero.
TEST_F(Aftermath, NoSkillLeavesTheHeroBehindAWallOrTakesItToAnExit) {
    // These are columns of tiles 24 pixels wide, and this `left` hides the fixture's 60 hit
    // points. Between the walls x runs from 15 * 24 = 360 to 26 * 24 - 1 = 623.
    constexpr int left = 14, right = 26, reach = 36;
    std::vector<std::string> rows(30, std::string(40, 'a'));
    for (auto& row : rows) row[left] = row[right] = 'k';
    GameCanvas::loadmap->loadmap(tiles(0, rows));
    for (const int x : {xHero - 70, xHero + 70}) LoadMap::vecPointChange->addElement(make<Point>(x, yHero));
    for (const auto* kind : SkillKind::all()) {
        SCOPED_TRACE("type " + std::to_string(kind->type));
        stage(HERO);
        hero->moves.setMayLeaveMap(true);
        // Only what the skill itself reports shall be looked at below.
        outbox.sent.clear();
        swing(kind->type);
        settle();
        // The hero is watched beyond the end of the skill, in case something still carries him on.
        watch(30);
        EXPECT_GT(hero->x / 24, left);
        EXPECT_LT(hero->x / 24, right);
        EXPECT_FALSE(Ground::isAtExit(hero->x, hero->y)) << hero->x - xHero;
        for (const auto& report : outbox.take(GlobalService::OBJ_MOVE)) {
            myReader in(report);
            // The two reads are carried out in the order in which they are written, which is the
            // order of the message.
            const int x = in.readShort(), y = in.readShort();
            // The outer difference covers both exits at once. A report 40 pixels to either side is
            // 30 from an exit and fails, while one at 30 pixels is 40 away and passes.
            EXPECT_FALSE(std::abs(std::abs(x - xHero) - 70) <= reach && std::abs(y - yHero) <= reach) << x - xHero;
        }
    }
    // The list is static, and the exits would otherwise stay for later tests.
    LoadMap::vecPointChange->removeAllElements();
}

TEST_F(Aftermath, APlacedSpellHasItsSpotsAndItsTimeAndCostsItsCasterNothing) {
    for (const Caster who : {PLAYER, MAN, BEAST})
        for (const auto* kind : SkillKind::all()) {
            // The placed spells are chosen by their numbers, so a kind added within this span is
            // tested here as well.
            if (kind->type < E::EFF_STOMP_1 || kind->type > E::EFF_MONSTER_KHONG_DANH_2) continue;
            // These two are end effects.
            if (kind->type == E::EFF_SWAYER_2 || kind->type == E::EFF_SWAYER_4) continue;
            SCOPED_TRACE("type " + std::to_string(kind->type) + ", caster " + std::to_string(who));
            stage(who);
            Fields spell;
            spell.S(caster->ID).B(caster->typeObject).S(kind->type).S(900).B(M::DIR_RIGHT).S(caster->x).S(caster->y);
            receive(Op::BUFF_SPEC, spell.B(1).S(xHero + 70).S(yHero));
            Ref<E> begun;
            // The spell need not begin in the tick in which its message arrives, so it gets up to
            // twenty.
            for (int ticks = 0; ticks < 20 && !begun; ticks++) {
                watch();
                for (int i = 0; i < S::VecEffect->size() && !begun; i++) begun = as<E>(S::VecEffect->elementAt(i));
            }
            ASSERT_TRUE(begun);
            EXPECT_EQ(begun->timeEnd, 900);
            EXPECT_EQ(begun->vecPos->size(), 1);
            settle();
            EXPECT_EQ(caster->Hp, full);
            // The message names no damage, so not a single number may appear over anybody.
            EXPECT_TRUE(shown.empty());
        }
}

TEST_F(Aftermath, HitsLandHoweverTheirCastIsCutShort) {
    constexpr int damage = 20;
    const auto shortScript = [] {
        // The script is loaded for the whole game and not for one figure, which is why the rows
        // that use it stand last.
        Plash::readDataPlash(make<DataInputStream>(Fields().S(Plash::FIG_SUNGLIENTHANH).B(2).B(8).B(9).bytes()));
    };
    const struct {
        const char* why;
        Caster who;
        // The first step runs before the attack is ordered, the second two ticks after it. Both
        // reach the caster through the fixture, so they act on the one that stage() has chosen for
        // their row.
        std::function<void()> before, meanwhile;
    } rows[] = {
        {"out of sight", PLAYER, [&] { caster->x = caster->toX = caster->toXNew = 20; }, [] {}},
        {"ordered while dead", PLAYER, [&] { kill(caster); }, [] {}},
        {"ordered while dead", MAN, [&] { kill(caster); }, [] {}},
        {"ordered while dead", BEAST, [&] { kill(caster); }, [] {}},
        {"nobody tells of its death", MAN, [&] { as<MainMonster>(caster)->timezombie = 20; }, [&] { caster->Hp = 0; }},
        {"it loses interest", MAN, [] {}, [&] { receive(Op::MONSTER_NONE_FOCUS, Fields().S(caster->ID)); }},
        {"the script ends before the blow", PLAYER, shortScript, [] {}},
        {"the script ends before the blow", MAN, shortScript, [] {}},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(std::string(row.why) + ", caster " + std::to_string(row.who));
        stage(row.who);
        watch(30);
        row.before();
        order(E::EFF_FIGHTER_S3_L1, damage, targets);
        watch(2);
        row.meanwhile();
        settle();
        expectOnce(damage, targets);
        // The tallies are kept across the revival, so the second check proves that no result was
        // saved up for the moment when the caster is back.
        caster->Reveive();
        watch(40);
        expectOnce(damage, targets);
    }
}

TEST_F(Aftermath, AHeroWhoIsHealedBeforeItFallsIsFreeAgain) {
    stage(HERO);
    swing(E::EFF_FIGHTER_S3_L1);
    tick(2);
    // The hit points are taken away directly and no message of a death comes, so the hero is
    // without them but has not been told to fall.
    hero->Hp = 0;
    tick(10);
    hero->Hp = 50;
    tick(2);
    EXPECT_EQ(hero->Action, M::AC_STAND);
}

TEST_F(Aftermath, NothingButTheServerStandsAFallenHeroUp) {
    stage(HERO);
    // He is given a place to walk to before he dies, so that the last check can tell whether the
    // walk goes on without him.
    hero->setXtoYto(xHero + 200, yHero + 100);
    tick(3);
    kill(hero);
    const int x = hero->x;
    // A buff that reaches a fallen hero must not put him back on his feet either.
    hero->addEffBuff(MainSkill::BUFF_SHOW, E::EFF_END_BUFF_2, 0);
    for (int ticks = 0; ticks < 30; ticks++) {
        tick();
        ASSERT_EQ(hero->Action, M::AC_DIE) << ticks;
    }
    EXPECT_EQ(hero->x, x);
}

}  // namespace
