// What the skills of monsters, bosses and special powers do, and when.
#include "effects/DataSkillEff.h"
#include "effects/EffectData.h"
#include "effects/MainBuff.h"
#include "engine/Leaving.h"
#include "platform/MyHashTable.h"
#include "tests/support/Casting.h"

namespace {

// Casts the skills of monsters and bosses one at a time and compares their course with tables: the
// ticks of the blows, heights, hidden ticks, places and lengths. cast() aims at targets and
// castAt() at bare places, and run() then plays the skill and shows each tick to a function that
// takes the measurements. Lengths can hang on the game's time, on the engine's clock or on the
// effect packages that havePackage() stores in a table shared by the whole game, so a test has to
// prepare the one that its skill reads.
struct BeastSkills : Casting {
    BeastSkills() { GameCanvas::loadmap->loadmap(plainMap(40, 20)); }

    // Casts a skill at places that the server names: so many spots to the right, `higher` pixels above the caster's
    // feet.
    Ref<E> castAt(int type, int milliseconds, int spots, int higher = 0) {
        // An earlier skill may have left the caster elsewhere, and the spots below are meant to
        // lie 100 pixels and more from x 300.
        resetAt(ann, 300, 200);
        const auto skill = make<MainSkill>(int16_t(1), int16_t(type));
        skill->setTypeBuff(MainSkill::BUFF_SPEC, 0, int16_t(milliseconds));
        skill->Dirbuff = M::DIR_RIGHT;
        const auto places = make<mVector<Point_Focus>>();
        // y grows downwards, so a higher spot has a smaller y. Two spots lie at 400 and 420.
        for (int i = 0; i < spots; i++) places->addElement(make<Point_Focus>(400 + 20 * i, 200 - higher));
        const auto effect = make<E>(skill, ann, 300, 200, places);
        // This cannot be an ASSERT, which returns without a value, because the function has to
        // return the effect.
        EXPECT_TRUE(effect->CreateEffectSkill());
        return effect;
    }
    // A package without rectangles and frames, that plays so many ticks.
    static void havePackage(int id, int ticks) {
        // The counts of rectangles and frames are zero, and after the number of ticks one entry
        // follows for each of them. So the package lasts a known time without needing a picture.
        Fields out;
        out.B(0).S(0).B(ticks);
        for (int i = 0; i < ticks; i++) out.S(0);
        const auto package = make<EffectData>();
        package->data = out.I(0).bytes();
        DataSkillEff::ALL_EFF_DATA->put(id, package);
    }
};

// The targets stand 100 to 130 pixels to the right.
TEST_F(BeastSkills, BlowsFallOnTheirTicks) {
    // A row gives the skill, the number of targets, the end effect of its blows, their ticks and
    // the tick of the end: EFF_MON_9 strikes at 2, 7 and 12 and is over at 14. EFF_AGENT3_1 has
    // two rows because its timing depends on the targets: one is struck at 14, two at 15 and 16.
    const Blows rows[] = {
        {E::EFF_MON_9, 1, End::END_CHEF_1, {2, 7, 12}, 14},
        {E::EFF_MON_16, 1, End::END_MON_CHEM, {1, 5}, 6},
        {E::EFF_MON_17, 1, End::END_MON_CHEM, {1, 5, 10}, 10},
        {E::EFF_MON_26, 1, End::END_THUY_QUAI_1, {9}, 9},
        {E::EFF_CADET_1, 1, End::END_GUNNER_1, {2}, 2},
        {E::EFF_CATPAIR_1, 1, End::END_GUNNER_1, {2, 8}, 11},
        {E::EFF_JUGGLER_1, 1, End::END_CHEF_1, {8}, 14},
        {E::EFF_JUGGLER_2, 3, End::END_GUNNER_9, {30, 32, 34}, 49},
        {E::EFF_WARLORD_3, 1, End::END_WARLORD_3, {19, 21, 23, 25, 27}, 30},
        {E::EFF_AGENT3_1, 1, End::END_AGENT3_1, {14}, 20},
        {E::EFF_AGENT3_1, 2, End::END_AGENT3_1, {15, 16}, 25},
        {E::EFF_AGENT4_2, 1, End::END_GUNNER_2, {7}, 7},
        {E::EFF_THUNDERER_3, 4, End::END_NAVIGATOR_8, {4}, 8},
        {E::EFF_LANCER_1, 1, End::END_SUPER_ATTACK, {20}, 30},
        {E::EFF_TRU_1, 1, End::END_FIGHTER_6, {5}, 9},
        {E::EFF_FIRE_1, 1, End::END_FIRE_1, {20, 22, 24, 26, 28}, 30},
        {E::EFF_SAND_1, 1, End::END_SAND_1, {15}, 20},
        {E::EFF_BIRD_1, 1, End::END_CHEF_1, {14}, 26},
        {E::EFF_NHAM_THACH_2, 4, End::END_LAVA_1, {12, 15, 18, 21}, 24},
        {E::EFF_DONG_DAT_1, 4, End::END_DONG_DAT_2, {22, 24, 26, 28, 30, 32}, 50},
        {E::EFF_DAO_2, 2, End::END_SWORDMAN_3, {9, 12, 15, 18}, 22},
        {E::EFF_KILO_1, 1, End::END_KILO_L1, {19}, 23},
        {E::EFF_RELIC_HO_DEN_VU_TRU_3, 1, End::END_EF_FASHION_DARK_RING_2, {1, 3}, 4},
        {800, 1, End::END_BIG_NO_DAT, {30}, 40},
        {801, 1, End::END_BIG_NO_DAT, {24}, 48},
    };
    for (const auto& row : rows) expectBlows(row);
}

TEST_F(BeastSkills, VolleysAreFilledUpWithShotsAtNobody) {
    struct {
        int type;
        size_t targets;
        int tick, shots, aimed;
    } const rows[] = {
        {E::EFF_WARLORD_1, 1, 10, 8, 1}, {E::EFF_WARLORD_1, 4, 10, 8, 4}, {E::EFF_SPHERE_1, 1, 8, 5, 1},
        {E::EFF_FENCER_2, 4, 10, 5, 4},  {E::EFF_SWAMPER_1, 2, 11, 5, 2}, {E::EFF_FENCER_1, 2, 12, 3, 2},
        {E::EFF_SPITTER_2, 1, 16, 3, 1},
    };
    for (const auto& row : rows) {
        // The skill is stepped by hand instead of with run(), so that it can be stopped on the
        // tick at which the volley is counted.
        const auto skill = cast(row.type, ann, row.targets);
        while (skill->f < row.tick) skill->update();
        int aimed = 0;
        // A shot at nobody has no target object. EFF_WARLORD_1 against one target fires 8 shots,
        // of which 1 is aimed and 7 are not.
        skillkit::each<Point_Focus>(skill->VecEff, [&](const auto& shot) { aimed += bool(shot->objMain); });
        EXPECT_EQ(skill->VecEff->size(), row.shots) << row.type;
        EXPECT_EQ(aimed, row.aimed) << row.type;
    }
}

TEST_F(BeastSkills, LeapsRiseAndFall) {
    struct {
        int type, first;
        // The heights are those of consecutive ticks from `first` on. EFF_CATPAIR_3 leaps twice
        // and so has two rows, one from tick 0 up to 30 and one from tick 18 up to 20.
        Numbers heights;
    } const rows[] = {
        {E::EFF_ACROBAT_2, 3, {210, 280, 330, 330, 330, 330, 330, 330, 220, 110, 0}},
        {E::EFF_STOMP_2, 4, {160, 200, 480, 480, 480, 480, 480, 480, 480, 480, 360, 240, 120, 0, 0}},
        {E::EFF_CATPAIR_3, 0, {0, 10, 20, 30, 20, 10, 0}},
        {E::EFF_CATPAIR_3, 18, {5, 10, 15, 20, 15, 10, 5, 0}},
        {E::EFF_FINMAN_2, 10, {0, 10, 20, 30, 20, 10, 0}},
        {E::EFF_FIRE_1_L2, 7, {40, 80, 120, 160, 200, 240}},
        {E::EFF_FIRE_1, 27, {80, 60, 40, 20}},
        {E::EFF_KILO_1, 14, {400, 320, 240, 160, 80, 0}},
    };
    for (const auto& row : rows) {
        Numbers heights;
        run(cast(row.type, ann), [&](int tick) {
            // Only as many ticks are gathered as the row lists, so what comes later is not
            // compared. A skill that ends too early gives a shorter list and fails.
            if (tick >= row.first && heights.size() < row.heights.size()) heights.push_back(ann->dy);
        });
        EXPECT_EQ(heights, row.heights) << row.type;
    }
}

TEST_F(BeastSkills, WhoVanishesComesBackWholeAndInTheRightPlace) {
    struct {
        int type, hiddenTicks, x;
    } const rows[] = {
        {E::EFF_TAMER_1, 14, 300}, {E::EFF_CATPAIR_2, 8, 400},   {E::EFF_MOLE_1, 28, 300},
        {E::EFF_SPHERE_2, 8, 300}, {E::EFF_SWAMPER_2, 4, 370},   {E::EFF_FIRE_1_L2, 13, 300},
        {E::EFF_SMOKE_2, 16, 300}, {E::EFF_MON_SMOKE_1, 7, 300}, {E::EFF_SAND_1, 12, 352},
        {E::EFF_BIRD_1, 24, 300},  {E::EFF_DAO_1, 2, 370},       {E::EFF_STOMP_2, 7, 400},
        {E::EFF_TONFA_2, 0, 300},  {E::EFF_FENCER_1, 0, 300},    {811, 6, 300},
    };
    for (const auto& row : rows) {
        int hidden = 0;
        // EFF_MOLE_1 leaves the legs unpainted, and the same caster serves all rows, so they are
        // switched on again before each cast.
        ann->isPaintLeg = true;
        run(cast(row.type, ann), [&](int) { hidden += ann->isTanHinh; });
        // Rows with 0 hidden ticks state that the skill never hides its caster at all.
        EXPECT_EQ(hidden, row.hiddenTicks) << row.type;
        EXPECT_EQ(ann->x, row.x) << row.type;
        EXPECT_FALSE(ann->isTanHinh) << row.type;
        EXPECT_TRUE(ann->isPaintWeapon) << row.type;
        EXPECT_EQ(ann->isPaintLeg, row.type != E::EFF_MOLE_1) << row.type;
        EXPECT_EQ(ann->vx, 0) << row.type;
    }
}

TEST_F(BeastSkills, PlacedSpellsLastAsTheServerSays) {
    // Time moves by 100 milliseconds a tick, so a spell of 1000 must last 1000 / 100 = 10 ticks.
    const auto ticksOf = [&](const Ref<E>& skill) { return run(skill, [](int) { GameCanvas::timeNow += 100; }); };
    for (const int type : {E::EFF_STOMP_1, E::EFF_LOBBER_2, E::EFF_SWAYER_2, E::EFF_MONSTER_HUT_MAU}) {
        EXPECT_EQ(ticksOf(castAt(type, 0, 0)), 0) << type;
        EXPECT_EQ(ticksOf(castAt(type, 1000, 2)), 10) << type;
    }
    EXPECT_EQ(ticksOf(castAt(E::EFF_NO_NANG_LUONG_3, 0, 0)), 0);
    // This one is given no time and still lasts 7 ticks with three spots, so its length does not
    // come from the server's milliseconds.
    EXPECT_EQ(ticksOf(castAt(E::EFF_NO_NANG_LUONG_3, 0, 3)), 7);
    // The caster's middle is 24 pixels above its feet.
    for (const auto& [higher, flight] : {std::pair{108, 5}, {104, 6}, {24, 11}, {-8000, 5}})
        EXPECT_EQ(castAt(E::EFF_LOBBER_3, 0, 1, higher)->fRemove, flight) << higher;
}

TEST_F(BeastSkills, BlastsKeepTimeWithTheirPackages) {
    // This has to run before the packages are stored below, as it is about a skill that finds
    // none.
    EXPECT_GT(run(cast(404, ann)), 10) << "also before those have come";
    for (const auto& [id, ticks] :
         {std::pair{16, 20}, {17, 8}, {19, 5}, {20, 6}, {21, 7}, {22, 8}, {29, 10}, {30, 12}, {33, 5}})
        havePackage(id, ticks);
    struct {
        int type;
        size_t targets;
        Numbers begun;
        int last;
    } const rows[] = {{404, 1, {12}, 21}, {405, 2, {0, 5, 6, 11, 13, 18, 21, 26}, 34}, {407, 1, {25}, 31}};
    for (const auto& row : rows) {
        Numbers begun;
        GameScreen::vecHighDataEff->removeAllElements();
        const int last = run(cast(row.type, ann, row.targets), [&](int tick) {
            if (GameScreen::vecHighDataEff->size() > 0) begun.push_back(tick);
            // The list is emptied after each look, so whatever is in it at the next tick has begun
            // since. Two blasts that begin in the same tick are noted once.
            GameScreen::vecHighDataEff->removeAllElements();
        });
        EXPECT_EQ(begun, row.begun) << row.type;
        EXPECT_EQ(last, row.last) << row.type;
    }
}

TEST_F(BeastSkills, TheStormWaitsForTheClock) {
    const auto storm = cast(E::EFF_THUNDER_FALLS_2, ann);
    EXPECT_EQ(run(storm), 299);
    EXPECT_EQ(storm->indexImg, 1);
    // The engine's clock stood still during the first run, however many ticks went by. Now it
    // moves 300 milliseconds a tick, and the same storm comes to its end.
    run(storm, [](int) { engine::Clock::advance(300); });
    EXPECT_TRUE(storm->isStop);
}

TEST_F(BeastSkills, TheFireBurstLetsTheHeroGoHoweverItEnds) {
    // The hero is held up to tick 53 and must be free at 54, when the skill ends by itself.
    EXPECT_EQ(run(cast(E::EFF_FIRE_EXPLORE, ann), [](int tick) { EXPECT_EQ(Player::isBlock, tick < 54); }), 54);
    for (const bool casterFalls : {true, false}) {
        // The list holds the only reference to the effect, so that taking it out of the list
        // really ends its life.
        GameScreen::VecEffect->addElement(cast(E::EFF_FIRE_EXPLORE, ann));
        EXPECT_TRUE(Player::isBlock);
        if (casterFalls) {
            ann->Action = M::AC_DIE;
            GameScreen::VecEffect->lastElement()->update();
        } else {
            GameScreen::VecEffect->removeAllElements();
        }
        // In the second case the effect never gets another update, so the hero can only be freed
        // when it is destroyed, and that may wait until this call.
        engine::Leaving::destroyAll();
        EXPECT_FALSE(Player::isBlock) << casterFalls;
    }
}

TEST_F(BeastSkills, TheBeastTakesTheFirstShapeThatItsCasterHas) {
    EXPECT_EQ(cast(E::EFF_BEAST_1, ann)->frame, 0);
    // The caster has all three shapes at once, so the frame tells which of them the skill has
    // chosen.
    for (const auto id : {MainBuff::BUFF_BIRD, MainBuff::BUFF_SOI, MainBuff::BUFF_BEAST})
        ann->vecBuffCur->addElement(make<MainBuff>(id));
    EXPECT_EQ(cast(E::EFF_BEAST_1, ann)->frame, 3);
    EXPECT_EQ(cast(E::EFF_BIRD_1, ann)->frame, 1);
}

}  // namespace
