// Skills as they run in the world: how they begin and end, and what the heroes' skills do to caster and targets.
#include <gtest/gtest.h>

#include <fstream>
#include <map>
#include <nlohmann/json.hpp>
#include <set>
#include <sstream>

#include "effects/EndKind.h"
#include "engine/Random.h"
#include "game/ObjectData.h"
#include "platform/MainImage.h"
#include "skills/Plash.h"
#include "tests/support/Casting.h"
#include "tests/support/Playing.h"
#include "world/CatalogyMonster.h"
#include "world/MainMonster.h"

namespace {

using Skills = Casting;

// Tests single skills against tables and against the data of the local server, and then plays and
// draws every kind there is. The tests on Casting use cast(), which begins a skill, and run(),
// which plays it to its end, while EverySkill steps and paints the kinds itself so that errors
// reach the test. worldFile() reads the server's data by a relative path, so the tests must be
// started from the directory that holds `server`. It accepts comments in the files, and throws if
// one cannot be parsed.
nlohmann::json worldFile(const std::string& name) {
    return nlohmann::json::parse(std::ifstream("server/world/" + name + ".json"), nullptr, true, true);
}

TEST_F(Skills, NoSkillBeginsWithoutCasterTargetOrMap) {
    EXPECT_FALSE(makeSkill(E::EFF_NORMAL, ann, {})->CreateEffectSkill());
    EXPECT_FALSE(makeSkill(E::EFF_NORMAL, {}, foes)->CreateEffectSkill());
    // This skill is made while both targets are still there, and begun only after the first has
    // left.
    const auto late = makeSkill(E::EFF_NORMAL, ann, foes);
    foes[0]->isRemove = true;
    EXPECT_FALSE(makeSkill(E::EFF_NORMAL, ann, {foes[0]})->CreateEffectSkill());
    // While this flag is off no skill may begin, even with caster and target at hand, and the
    // refused one must not cost the target anything.
    LoadMapScreen::isNextMap = false;
    EXPECT_FALSE(makeSkill(E::EFF_NORMAL, ann, {foes[1]})->CreateEffectSkill());
    EXPECT_EQ(foes[1]->Hp, 100);
    LoadMapScreen::isNextMap = true;
    EXPECT_TRUE(late->CreateEffectSkill()) << "one that is left is enough";
    // The skill turns to the next target that is left, and its hit counts although the skill has
    // not run a single tick.
    EXPECT_EQ(late->objBeFireMain, foes[1]);
    EXPECT_EQ(foes[1]->Hp, 60);
}

TEST_F(Skills, HitsCountAtOnceAndShowOnceAtTheEnd) {
    const auto shot = cast(E::EFF_NORMAL, ann);
    EXPECT_EQ(ann->Dir, M::DIR_RIGHT);
    // The 40 points are gone before the first tick, while the number waits until the skill is
    // removed.
    EXPECT_EQ(foes[0]->Hp, 60);
    EXPECT_EQ(countNumbersShown(), 0);
    EXPECT_LT(run(shot), 20);
    EXPECT_NEAR(shot->x, 400, 8);
    shot->removeEff();
    EXPECT_EQ(countNumbersShown(), 1);

    const auto broken = cast(E::EFF_CHEF_S3_L3, ann);
    // With its caster fallen the skill ends on the spot, and the number it still owes must appear
    // all the same. The counts go on from line to line: 1, 2, 3.
    ann->Action = M::AC_DIE;
    EXPECT_EQ(run(broken), 0);
    EXPECT_EQ(countNumbersShown(), 2) << "also when the caster falls";
    EXPECT_EQ(run(cast(E::EFF_NAVIGATOR_SEA_L4, ann)), 0);
    EXPECT_EQ(countNumbersShown(), 3) << "and when the skill has no look";
}

TEST_F(Skills, TheHerosOwnHitsWaitForTheServerExceptInTraining) {
    run(cast(E::EFF_NORMAL, hero));
    // The hero's hits change nothing by themselves here, because the server's result decides.
    EXPECT_EQ(foes[0]->Hp, 100);
    EXPECT_EQ(countNumbersShown(), 0);
    LoadMap::specMap = LoadMap::MAP_TRAIN;
    run(cast(E::EFF_NORMAL, hero));
    EXPECT_EQ(foes[0]->Hp, 60);
    EXPECT_EQ(countNumbersShown(), 1);
}

TEST_F(Skills, LowGraphicsLeaveOutFarSkillsButNotTheirHits) {
    GameCanvas::lowGraphic = true;
    for (const int far : {120, 121}) {
        // The caster stands at 300, so the two rounds lie on either side of the limit: at 120
        // pixels the skill is still played, at 121 it is stopped at once.
        hero->x = 300 - far;
        EXPECT_EQ(cast(E::EFF_NORMAL, ann)->isStop, far > 120);
        EXPECT_EQ(foes[0]->Hp, 60);
    }
}

TEST_F(Skills, AMonsterTooNearTheHeroIsShovedBack) {
    const auto kind = make<CatalogyMonster>(1, 1, 100, int8_t(1), "Crab", int8_t(0), int16_t(52), int8_t(0));
    kind->isTemplate = true;
    MainMonster::hashMonsterTemplate->put(1, kind);
    const Ref<M> crab = MainMonster::createMonster(7, 0, 0, 1);
    GameScreen::addPlayer(crab);
    // The hero stands at 300. At 31 pixels the crab is moved to 40 pixels on its own side, so 331
    // becomes 340 and 269 becomes 260, while at 32 pixels it stays.
    for (const auto& [from, to] : {std::pair{331, 340}, {269, 260}, {332, 332}}) {
        resetAt(crab, from, 200);
        // The shove belongs to the beginning of the skill, so nothing has to be run.
        makeSkill(E::EFF_NORMAL, hero, {crab})->CreateEffectSkill();
        EXPECT_EQ(crab->x, to);
    }
}

TEST_F(Skills, ALeapOfTheHeroIsReportedInSteps) {
    for (const auto& caster : {Ref<M>(hero), ann}) {
        const auto skill = cast(E::EFF_NORMAL, caster);
        // Casting may have sent something already, and only the reports of the leap are to be
        // counted.
        outbox.sent.clear();
        // The arguments are the old and new x, then the old and new y. Both casters are moved, but
        // only the hero's leap of 60 pixels is told to the server, in four reports of which the
        // last names the goal.
        skill->sendMove(100, 160, 100, 110);
        EXPECT_EQ(caster->x, 160);
        ASSERT_EQ(outbox.sent.size(), caster == hero ? 4u : 0u);
        // Nothing was sent for the other player, and back() must not be called on an empty list.
        if (caster == ann) continue;
        EXPECT_EQ(outbox.sent.back().payload, Fields().S(160).S(110).bytes());
    }
}

// The targets stand 100 to 130 pixels to the right.
TEST_F(Skills, BlowsFallOnTheirTicks) {
    // The columns are the skill, the number of targets, the end effect of its blows, their ticks
    // and the tick of the end. EFF_FIGHTER_S1_L1 strikes one target at 0 and 5 and is over at 8.
    const Blows rows[] = {
        {E::EFF_FIGHTER_S1_L1, 1, End::END_FIGHTER_6, {0, 5}, 8},
        {E::EFF_FIGHTER_S1_L3, 1, End::END_FIGHTER_S1_FINAL, {15}, 16},
        {E::EFF_FIGHTER_S1_L4, 1, End::END_FIGHTER_S1_FINAL, {13, 17}, 20},
        {E::EFF_FIGHTER_S3_L1, 3, End::END_FIGHTER_1, {0, 3, 6}, 15},
        {E::EFF_FIGHTER_S3_L6, 4, End::END_FIGHTER_1, {18, 21, 24, 27}, 30},
        {E::EFF_SWORDMAN_S1_L1, 1, End::END_SWORDMAN_5, {5, 10}, 12},
        {E::EFF_SWORDMAN_S1_L2, 1, End::END_SWORDMAN_5, {5, 10, 15}, 15},
        {E::EFF_SWORDMAN_S2_L2, 1, End::END_SWORDMAN_8, {4}, 4},
        {E::EFF_SWORDMAN_S2_L4, 1, End::END_SWORDMAN_5, {20, 26, 32}, 44},
        {E::EFF_SWORDMAN_S3_L3, 4, End::END_SWORDMAN_14, {30}, 30},
        {E::EFF_CHEF_S2_L3, 1, End::END_PARTICAL_VL, {2, 12, 22}, 24},
        {E::EFF_CHEF_S2_L4, 1, End::END_PARTICAL_VL, {2, 7, 12, 17, 22}, 24},
        {E::EFF_CHEF_S2_L6, 1, End::END_CHEF_4, {6, 11, 15, 20}, 26},
        {E::EFF_NAVIGATOR_S2_L3, 1, End::END_NAVIGATOR_8, {20, 30}, 30},
        {E::EFF_NAVIGATOR_S3_L1, 2, End::END_NAVIGATOR_4, {12, 17}, 21},
        {E::EFF_GUNNER_S1_L5, 1, End::END_CHEF_1, {4, 6, 8, 10, 12}, 18},
        {E::EFF_GUNNER_S2_L6, 1, End::END_GUNNER_2, {18, 24}, 34},
        {E::EFF_GUNNER_S3_L5, 1, End::END_GUNNER_S3_LV4, {21, 23, 25, 27, 29}, 29},
        {E::EFF_BLADES, 1, End::END_SWORDMAN_7, {4}, 27},
        {E::EFF_SOI_L2, 1, End::END_SWORDMAN_7, {3}, 32},
        {E::EFF_DOOR_L2, 1, End::END_TELEPORT, {4, 8, 12, 16, 20, 24, 25}, 26},
    };
    GameCanvas::loadmap->loadmap(plainMap(40, 20));
    for (const auto& row : rows) expectBlows(row);
}

TEST_F(Skills, CasterAndTargetRiseAndFall) {
    struct {
        int type;
        bool ofCaster;
        int first;
        // The heights belong to consecutive ticks from `first` on. EFF_FIGHTER_SEA_L2 lifts its
        // caster by 8 a tick to 32, keeps him there for four ticks and lowers him by 8 again. Some
        // rows stop before the landing, and then the rest is not compared.
        Numbers heights;
    } const rows[] = {
        {E::EFF_FIGHTER_SEA_L2, true, 10, {8, 16, 24, 32, 32, 32, 32, 24, 16, 8, 0}},
        {E::EFF_SWORDMAN_SEA_L3, true, 1, {14, 28, 42, 56, 56, 56, 56, 56, 56, 56, 56, 56, 56, 42, 28, 14, 0}},
        {E::EFF_SWORDMAN_S1_L3, false, 1, {12, 22, 30, 36, 40, 42, 45, 45}},
        {E::EFF_SWORDMAN_S2_L3, false, 17, {8, 12, 14, 20, 20, 20, 20, 20, 20, 30, 30, 30, 30, 30, 30, 40}},
        {E::EFF_CHEF_S1_L3_OLD, false, 40, {105, 110, 95, 75, 50, 20, 0}},
    };
    for (const auto& row : rows) {
        Numbers heights;
        run(cast(row.type, ann), [&](int tick) {
            if (tick >= row.first && heights.size() < row.heights.size())
                heights.push_back((row.ofCaster ? ann : foes[0])->dy);
        });
        EXPECT_EQ(heights, row.heights) << row.type;
    }
}

TEST_F(Skills, DashesLeaveTheCasterSeenAndInTheRightPlace) {
    struct {
        // The place and the direction are those after the end. EFF_FIGHTER_S2_L3 begins at 300,
        // hides its caster for 8 ticks and leaves him at 690, looking back to the left.
        int type, hiddenTicks, x, dir;
    } const rows[] = {
        {E::EFF_FIGHTER_S2_L3, 8, 690, M::DIR_LEFT},  {E::EFF_SWORDMAN_S3_L6, 14, 300, M::DIR_LEFT},
        {E::EFF_CHEF_S1_L3, 0, 370, M::DIR_RIGHT},    {E::EFF_CHEF_S2_L3, 5, 300, M::DIR_RIGHT},
        {E::EFF_CHEF_S2_L3_OLD, 7, 300, M::DIR_LEFT}, {E::EFF_CHEF_S2_L5, 19, 300, M::DIR_RIGHT},
        {E::EFF_CHEF_SEA_L2, 12, 300, M::DIR_RIGHT},  {E::EFF_GUNNER_S1_L3, 5, 300, M::DIR_RIGHT},
        {E::EFF_DOOR, 14, 440, M::DIR_LEFT},
    };
    for (const auto& row : rows) {
        int hidden = 0;
        run(cast(row.type, ann), [&](int) { hidden += ann->isTanHinh; });
        EXPECT_EQ(hidden, row.hiddenTicks) << row.type;
        EXPECT_EQ(ann->x, row.x) << row.type;
        EXPECT_EQ(ann->Dir, row.dir) << row.type;
        EXPECT_FALSE(ann->isTanHinh) << row.type;
        // A speed that is left over would let the caster slide on after the dash.
        EXPECT_EQ(ann->vx, 0) << row.type;
    }
}

TEST_F(Skills, TheSwordmanRunsBackToWhereTheDanceBegan) {
    run(cast(E::EFF_SWORDMAN_S2_L3, ann), [&](int) {
        // This skill steers its caster through his speed, and nothing else moves him here, so the
        // test applies the speed after each tick.
        ann->x += ann->vx;
        ann->y += ann->vy;
    });
    EXPECT_LT(ann->x, 370);
    EXPECT_EQ(ann->y, 200);
}

// The end of a cast stops the caster and shows him if he was hidden, so it must not come while the skill moves him.
TEST_F(Skills, TheLocalServersCastsOutlastTheirDashes) {
    std::map<int, int> lengths;
    for (const auto& row : worldFile("casts")) lengths[row["id"]] = int(row["frames"].size());
    GameCanvas::loadmap->loadmap(plainMap(40, 20));
    for (const auto family : {SkillKind::ofFighters(), SkillKind::ofSwordmen(), SkillKind::ofChefs(),
                              SkillKind::ofNavigators(), SkillKind::ofGunners(), SkillKind::ofTechniques()})
        for (const auto& kind : family) {
            int lastBusy = -1;
            run(cast(kind.type, ann), [&](int tick) {
                // The caster is busy while he is hidden, has a speed, is lifted or has been moved
                // from 300.
                if (ann->isTanHinh || ann->vx != 0 || ann->dy != 0 || ann->x != 300) lastBusy = tick;
                // His place and height are put back after each look, so that a single leap counts
                // for its own tick and not for all that follow.
                ann->x = 300;
                ann->dy = 0;
            });
            // A skill that never touches its caster has nothing that the cast could cut short.
            if (lastBusy < 0) continue;
            const auto timeline = make<Plash>();
            timeline->skill = make<MainSkill>(int16_t(1), int16_t(kind.type));
            // The lookup also prepares `fAddEff` for the comparison below, so it has to come
            // first. A type without a cast in the file gets length 0 and fails.
            const int length = lengths[timeline->getTypePlash(int16_t(kind.type))];
            // The skill starts `fAddEff` ticks into the cast. If that is 5 and the caster is last
            // busy at tick 10, the cast needs more than 5 + 1 + 10 = 16 frames.
            EXPECT_GT(length, timeline->fAddEff + 1 + lastBusy) << kind.type;
        }
}

// A result that comes before the skill has left the hero is shown at once, and a monster that stands without hit
// points for twenty ticks drops by itself: both would give away the end of the blow.
TEST_F(Skills, TheLocalServersResultsComeWhileTheBlowIsSeen) {
    const int usual = worldFile("fights")["swing"];
    GameCanvas::loadmap->loadmap(plainMap(40, 20));
    for (const auto& skill : worldFile("skills")) {
        // Skills without damage send no result that could come too early or too late.
        if (!skill.contains("damage")) continue;
        const auto type = skill["effect"].get<int16_t>();
        const auto timeline = make<Plash>();
        timeline->skill = make<MainSkill>(int16_t(1), type);
        // Only the effect on `fAddEff` is wanted here, so the returned value is dropped.
        timeline->getTypePlash(type);
        // Milliseconds become ticks at 30 a second: 500 gives 500 * 30 / 1000 = 15. The product
        // comes first, because 500 / 1000 would already be 0 in whole numbers.
        const int result = skill.value("swing", usual) * 30 / 1000;
        EXPECT_GT(result, timeline->fAddEff + 1) << type;
        // A result at tick 15 allows the blow to end at tick 35 at the latest, counted from the
        // start of the cast.
        EXPECT_GE(result + 20, timeline->fAddEff + run(cast(type, ann))) << type;
    }
}

TEST(SkillKinds, EveryNumberInUseHasOneRow) {
    std::map<int, int> rows;
    // The counter is raised inside the check, so the second row with the same number fails and
    // names it.
    for (const auto* kind : SkillKind::all()) EXPECT_EQ(++rows[kind->type], 1) << kind->type;
    // Both ends of a span belong to it, and a single number is written as a span of one. Numbers
    // between the spans are not asked for.
    constexpr std::pair<int, int> spans[] = {
        {-1, 7},      {9, 255},       {258, 264},     {266, 283},     {291, 293},    {301, 303},
        {311, 313},   {400, 405},     {407, 407},     {511, 511},     {800, 801},    {810, 811},
        {1998, 2000}, {10001, 10013}, {10015, 10015}, {10017, 10028}, {10030, 10030}};
    for (const auto& [first, last] : spans)
        for (int type = first; type <= last; type++) EXPECT_TRUE(SkillKind::find(type)) << type;
    // A skill without an effect of its own is looked up as 0, which the first span covers.
    for (const auto& skill : worldFile("skills")) EXPECT_TRUE(SkillKind::find(skill.value("effect", 0))) << skill["id"];
}

// -- Every kind, drawn -----------------------------------------------------------------------------------------------

struct EverySkill : Playing {
    EverySkill() { GameCanvas::instance->g->onCutOutside = noteCut; }
    // The hook, the switch and the collected cuts are shared beyond this fixture, so they are put
    // back for the tests that follow.
    ~EverySkill() override {
        GameCanvas::instance->g->onCutOutside = nullptr;
        GameCanvas::lowGraphic = false;
        cutsOutside.clear();
    }

    // The hook is a plain function without a fixture, which is why `drawn` and the collected cuts
    // are static.
    static void noteCut(const Ref<mImage>& img, int x, int y, int w, int h) {
        std::ostringstream cut;
        cut << drawn << " cuts " << w << "x" << h << " at " << x << "," << y << " from " << img->w << "x" << img->h;
        // A picture does not know its own number, so both tables are searched for the sheet that
        // holds this very image.
        for (const auto& table : {ObjectData::HashImageEffClient, ObjectData::HashImageEffClientLow})
            for (int id = 0; id < 1000; id++)
                if (const auto& sheet = table->get(id); sheet && sheet->img == img) cut << ", eff/g" << id;
        // The cuts are kept in a set, so one that is repeated tick after tick is reported only
        // once.
        cutsOutside.insert(cut.str());
    }

    // Nothing here runs behind the guards that keep the game going when a step or a drawing fails.
    void advance(E& skill, const SkillKind& kind) {
        // The fixture's time, the game's time and the engine's clock move together by 33
        // milliseconds. Skills read more than one of them, and would otherwise see them drift
        // apart.
        engine::Clock::set(GameCanvas::timeNow = now += 33);
        // A kind without a step of its own, or a caster whose state ends the skill, goes the usual
        // way through update().
        if (!kind.step || skill.objFireMain->returnAction()) return skill.update();
        // The base class is called by name, which passes over the skill's own update(), and the
        // step is then called directly. An exception from it therefore reaches the test.
        skill.MainEffect::update();
        kind.step(skill);
    }
    // Draws the end effects that a skill has left. Each is drawn a few times, as many choose their pictures by chance.
    void playTraces(mGraphics& g) {
        const auto& queue = GameScreen::vecEffTam;
        // The size is read again on each pass, so end effects that others add while they play are
        // played as well.
        for (int i = 0; i < queue->size(); i++) {
            const auto trace = as<End>(queue->elementAt(i));
            // At most eight are played for each combination of type, subtype and graphics setting.
            // Entries that are no end effects are passed over without being counted.
            if (!trace || ++seen[{trace->typeEffect, trace->typeSub, GameCanvas::lowGraphic}] > tries) continue;
            const auto* kind = EndKind::find(trace->typeEffect);
            drawn = "end effect " + std::to_string(trace->typeEffect) + "/" + std::to_string(trace->typeSub);
            // An end effect that goes on for longer is simply dropped after 200 ticks. The skills
            // themselves are held to their end in play().
            for (int tick = 0; tick < 200 && !trace->isStop && !trace->isRemove; tick++) {
                GameCanvas::gameTick++;
                if (kind && kind->paint) kind->paint(*trace, g);
                trace->update();
            }
        }
        queue->removeAllElements();
    }
    void play(const SkillKind& kind, const Ref<M>& caster, const People& targets, const Ref<M>& leaver) {
        mGraphics& g = *GameCanvas::instance->g;
        const auto skill = makeSkill(kind.type, caster, targets);
        // A monster's skill gets these two from the server.
        skill->timeEnd = 1000;
        skill->vecPos->addElement(make<Point_Focus>(targets[0]->x, targets[0]->y));
        ASSERT_TRUE(skill->CreateEffectSkill());
        drawn = "skill " + std::to_string(kind.type);
        for (int tick = 0; !skill->isStop; tick++) {
            GameCanvas::gameTick++;
            ASSERT_LT(tick, 600) << "it does not end";
            // The leaver goes halfway through, but at tick 12 at the latest: a skill of 10 ticks
            // loses him at 5, one of 40 at 12.
            if (leaver && tick == std::min(skill->fRemove / 2, 12)) leaver->isRemove = true;
            // Painting comes before the step, so the state right after the creation is drawn too.
            if (kind.paint) kind.paint(*skill, g);
            advance(*skill, kind);
        }
        playTraces(g);
    }

    static constexpr int tries = 8;
    std::map<std::tuple<int, int, bool>, int> seen;
    inline static std::string drawn;
    inline static std::set<std::string> cutsOutside;
};

TEST_F(EverySkill, RunsToItsEndWhoeverLeavesAndHasItsPictures) {
    // Many effects choose by chance, and the fixed seed makes a failure come again in the next
    // run.
    engine::Random::seed(7);
    const Ref<M> hero = GameScreen::player;
    const int x = hero->x, y = hero->y;
    const auto ann = person(900, x, y);
    const People foes{person(901, x, y), person(902, x, y), person(903, x, y)};
    // `away` is the distance of the first target from the caster, negative to the left. The rounds
    // cover near and far targets on both sides, a target or the caster leaving, low graphics, and
    // a single target.
    struct {
        Ref<M> caster, leaver;
        int away;
        bool isLow;
        int targets = 3;
    } const rounds[] = {{hero, {}, 100, false}, {ann, {}, -10, false},    {ann, foes[0], -100, false},
                        {ann, ann, 60, false},  {ann, foes[1], 0, false}, {ann, {}, 250, true},
                        {hero, {}, 60, true, 1}};
    for (const auto* kind : SkillKind::all())
        for (const auto& round : rounds) {
            SCOPED_TRACE("type " + std::to_string(kind->type) + ", round " + std::to_string(&round - rounds));
            GameCanvas::lowGraphic = round.isLow;
            // The round before may have moved, hidden or removed anybody, so all figures are put
            // back. The targets stand 15 pixels apart in x and 20 in y.
            resetAt(hero, x, y);
            resetAt(ann, x, y);
            for (int i = 0; i < 3; i++) resetAt(foes[size_t(i)], x + round.away + 15 * i, y + 20 * i);
            EXPECT_NO_THROW(
                play(*kind, round.caster, People(foes.begin(), foes.begin() + round.targets), round.leaver));
        }
    // Draws the end effects that no skill leaves, too.
    for (const bool isLow : {false, true})
        for (int16_t type = 0; type < 180; type++) {
            GameCanvas::lowGraphic = isLow;
            // As many are added as playTraces() accepts for one combination, so effects with a
            // random choice get several chances to show each picture. Those that the skills have
            // already played often enough are skipped there.
            for (int i = 0; i < tries; i++)
                GameScreen::addEffectEnd_ObjTo(type, 0, x, y, foes[0]->ID, M::CAT_PLAYER, 0, hero);
            EXPECT_NO_THROW(playTraces(*GameCanvas::instance->g)) << type;
        }
    // The cuts were only collected so far. Reporting them at the end gives one failure for each
    // different cut.
    for (const auto& cut : cutsOutside) ADD_FAILURE() << cut;
    // This must come after all the drawing, since a sheet without its image is taken for one that
    // nothing has drawn.
    for (int id = 0; id < 1000; id++) {
        const auto& sheet = ObjectData::HashImageEffClient->get(id);
        EXPECT_TRUE(!sheet || sheet->img) << "eff/g" << id << " is not drawn";
    }
    GameScreen::isPaintNormal();
    // The skills were cut off from the world that usually ends them, so these static switches are
    // set back for the tests that follow.
    Player::isSendMove = true;
    Player::isBlock = false;
}

}  // namespace
