// Effects: how they fly, push and end, the numbers that float up, and the buffs, states and beams around the figures.
#include <gtest/gtest.h>

#include "character/MainSkill.h"
#include "effects/Effect_End.h"
#include "effects/Effect_Spec.h"
#include "effects/EffectNum.h"
#include "effects/EndKind.h"
#include "effects/Lazer.h"
#include "effects/MainBuff.h"
#include "effects/NumberDam.h"
#include "effects/Point.h"
#include "effects/Point_Focus.h"
#include "engine/Video.h"
#include "items/Potion.h"
#include "platform/FrameImage.h"
#include "platform/MainImage.h"
#include "tests/support/Playing.h"
#include "tests/support/World.h"
#include "world/CatalogyMonster.h"
#include "world/MainMonster.h"

namespace {

using M = MainObject;

// Sets one other player with ID 7 at (300, 200) in the bare world and registers it through
// addPlayer. Effects are handed this ID or the reference itself, so a test can aim at it without
// loading a map.
struct Effects : testing::Test, World {
    Effects() {
        who = make<Other_Player>(int16_t(7), M::CAT_PLAYER, "Ann", 300, 200);
        who->isInfo = true;
        who->Hp = who->maxHp = 100;
        GameScreen::addPlayer(who);
    }
    ~Effects() override { who = nullptr; }

    // The time is in milliseconds and runs from GameCanvas::timeNow, which the tests move by hand.
    // The returned reference lets a test check which of two equal buffs was kept.
    Ref<MainBuff> buff(int id, int time) {
        const auto made = make<MainBuff>(int16_t(id));
        made->setTimeBuff(time);
        who->AddBuff(made);
        return made;
    }
    // Each comparison adds 0 or 1, so the sum is the number of running states of this type.
    int states(int type) {
        int count = 0;
        for (int i = 0; i < who->vecEffspec->size(); i++) count += who->vecEffspec->elementAt(i)->typeEffect == type;
        return count;
    }

    Ref<Other_Player> who;
};

// The step count is the distance divided by the speed, and at least 1. For (10, 0) at speed 4 that
// is 10 / 4 = 2 steps of 5. For (-3, 4) the distance 5 is less than the speed 9, so one step
// covers it all. No distance at all still gives the speed (1, 1) for one step.
TEST_F(Effects, StraightFlightsGoInEqualSteps) {
    struct {
        int dx, dy, speed, vx, vy, steps;
    } const rows[] = {{0, 0, 9, 1, 1, 1}, {10, 0, 4, 5, 0, 2}, {-3, 4, 9, -3, 4, 1}, {-100, 0, 10, -10, 0, 10}};
    for (const auto& row : rows) {
        const auto effect = make<MainEffect>();
        effect->vMax = row.speed;
        // Without a point the result is an empty reference, and the speed and step count are
        // written into the effect itself.
        EXPECT_FALSE(effect->create_Speed(row.dx, row.dy, {}));
        EXPECT_EQ(effect->vx, row.vx) << &row - rows;
        EXPECT_EQ(effect->vy, row.vy) << &row - rows;
        EXPECT_EQ(effect->fRemove, row.steps) << &row - rows;
        // With a point, the same speed and step count go into that point, which is returned. Its
        // step count is called fRe, and the last of the four extra numbers ends up in toY.
        const auto point = effect->create_Speed(row.dx, row.dy, make<Point_Focus>(), 1, 2, 3, 4);
        EXPECT_EQ(point->vx, row.vx);
        EXPECT_EQ(point->fRe, row.steps);
        EXPECT_EQ(point->toY, 4);
    }
}

// The arrow starts 300 to the right of its target and 30 above it, but heads right at angle 0. It
// therefore has to turn round before it can get closer.
TEST_F(Effects, AFlightTurnsToItsTargetAndArrives) {
    struct Arrow : MainEffect {
        // Counts the calls, so the test can tell that the end of the flight is reported exactly
        // once.
        void stopUpdateNormal() override { arrived++; }
        int arrived = 0;
    };
    const auto arrow = make<Arrow>();
    arrow->setPosition(600, 170, 0, 0);
    arrow->vMax = 10'000;
    arrow->fRemove = 200;
    who->Dir = M::DIR_RIGHT;
    arrow->setInfoNormal(who);
    EXPECT_EQ(arrow->goc_Arc, 0);
    EXPECT_FALSE(arrow->updateAngleNormal(who, 0));
    // The arrow may turn either way: 15 and 345 are both 165 away from 180.
    EXPECT_EQ(CRes::abs(arrow->goc_Arc - 180), 165) << "one turn of 15 degrees";
    int ticks = 0;
    while (!arrow->updateAngleNormal(who, 0) && ticks < 300) ticks++;
    // fRemove allows 200 ticks, so fewer than 190 means the flight ended by reaching the target
    // and not by running out of time.
    EXPECT_LT(ticks, 190) << "it found its target before its time was up";
    EXPECT_LT(CRes::abs(arrow->x - who->x), 10);
    EXPECT_EQ(arrow->arrived, 1);
    EXPECT_TRUE(arrow->updateAngleNormal({}, 0)) << "nobody is left to follow";

    // Picture 12 spans the zero angle: 346 and 15 both give 12, while their neighbours 345 and 16
    // give 13 and 11.
    for (const auto& [angle, direction] : {std::pair{15, 12}, {16, 11}, {90, 6}, {180, 0}, {345, 13}, {346, 12}})
        EXPECT_EQ(arrow->setFrameAngle(angle), direction) << angle;
}

TEST_F(Effects, ABlowPushesWhoeverCanBePushed) {
    // Registers a monster kind in the shared template table and creates a monster of it. One
    // number serves both as the way of moving and as the key of the kind, so the two beasts do not
    // overwrite each other.
    const auto beast = [](int moves) {
        const auto kind =
            make<CatalogyMonster>(moves, 1, 100, int8_t(moves), "Crab", int8_t(0), int16_t(52), int8_t(0));
        kind->isTemplate = true;
        MainMonster::hashMonsterTemplate->put(moves, kind);
        return MainMonster::createMonster(7, 300, 200, moves);
    };
    const Ref<M> crab = beast(1), tree = beast(MainMonster::MONSTER_MOVE_0MOVE), hero = who;
    // The first numbers set up the figure and the last three are expected. Levels 0, 1 and 2 hop
    // 12, 16 and 20 high, and levels 1 and 2 push by -4 and -6. A figure that is attacking or has
    // no health keeps its action and is not moved. The tree hops without being pushed aside, and
    // the player ends up standing where a monster goes into AC_AVA.
    struct {
        Ref<M> who;
        int level, action, hp, push, hop, after;
    } const rows[] = {{crab, 0, M::AC_STAND, 9, 7, 12, M::AC_AVA}, {crab, 1, M::AC_STAND, 9, -4, 16, M::AC_AVA},
                      {crab, 2, M::AC_MOVE, 9, -6, 20, M::AC_AVA}, {crab, -1, M::AC_STAND, 9, 0, 0, M::AC_AVA},
                      {crab, 2, M::AC_FIRE, 9, 0, 0, M::AC_FIRE},  {crab, 2, M::AC_STAND, 0, 0, 0, M::AC_STAND},
                      {tree, 2, M::AC_STAND, 9, 0, 20, M::AC_AVA}, {hero, 2, M::AC_MOVE, 9, -6, 20, M::AC_STAND}};
    const auto effect = make<MainEffect>();
    for (const auto& row : rows) {
        row.who->Action = row.action;
        row.who->Hp = row.hp;
        // The push starts at 7 so that an expected 0 proves setAva cleared it. The first row
        // expects 7 again: a blow of level 0 leaves this value as it was.
        row.who->vXEffAva = 7;
        row.who->dy = 0;
        effect->setAva(row.level, row.who);
        EXPECT_EQ(row.who->vXEffAva, row.push) << &row - rows;
        EXPECT_EQ(row.who->dy, row.hop) << &row - rows;
        EXPECT_EQ(row.who->Action, row.after) << &row - rows;
    }
    // The player is alive and the level is 2, which gave a push of -6 in the last row, so only the
    // kind of map can make the difference.
    LoadMap::specMap = LoadMap::MAP_SEA;
    who->Hp = 9;
    effect->setAva(2, who);
    EXPECT_EQ(who->vXEffAva, 0) << "ships are not pushed";
}

TEST_F(Effects, BlowAfterBlowFliesAnotherWay) {
    // The counter is static and shared by all numbers. Starting it at a fixed value keeps the
    // sequence below independent of numbers made earlier.
    EffectNum::numPaintDam = 8;
    struct {
        int vx, slows;
    } const rows[] = {{0, 6}, {-3, 6}, {3, 6}, {0, 7}, {3, 7}};
    // The five constructor calls are the same, so the order of creation alone decides the sideways
    // speed and the slowing time. The rows must stay in this order.
    for (const auto& row : rows) {
        const auto number = make<EffectNum>(5, 0, 0, 0, int(EffectNum::COLOR_BIG_NUMBER_SMALL_Y));
        EXPECT_EQ(number->vx, row.vx) << &row - rows;
        EXPECT_EQ(number->timeStop, row.slows) << &row - rows;
    }
}

// Values below a million are shown at once, larger ones start at 500,000 and are counted up. For
// 1,000,000 that takes ten steps of 50,000. For 2,100,500,000, close to the largest 32-bit number,
// it takes thirty steps of 70,000,000.
TEST_F(Effects, AGreatBlowCountsUpToItsValue) {
    struct {
        int value, from, step;
    } const rows[] = {{999'999, 999'999, 0},
                      {1'000'000, 500'000, 50'000},
                      {4'000'000, 500'000, 300'000},
                      {2'100'500'000, 500'000, 70'000'000}};
    for (const auto& row : rows) {
        const auto number = make<EffectNum>(row.value, 0, 0, 100, int(EffectNum::COLOR_BIG_CRI));
        EXPECT_EQ(number->valuePaintDam, row.from);
        EXPECT_EQ(number->stepSuperDam, row.step);
        int ticks = 0;
        // The limit of 100 ticks keeps the test from hanging if a number never stops.
        for (; !number->isStop && ticks < 100; ticks++) number->update();
        // The steps need not fit evenly. From 500,000, eleven steps of 300,000 reach 3,800,000 and
        // a twelfth would pass 4,000,000, yet the number must end at exactly its value.
        EXPECT_EQ(number->valuePaintDam, row.value);
        // Two truth values are compared, so this also demands that a number which does not count
        // is over before 46 ticks.
        EXPECT_EQ(ticks >= 46, row.step > 0) << "it stays longer when it counts";
        // y grows downwards, so a smaller y means the number has risen.
        EXPECT_LT(number->y, 100);
    }
    const auto words = make<EffectNum>("+5 XP", 10, 100, int(EffectNum::COLOR_XP));
    // Plain words live for 16 ticks and rise by 2 in each, which takes them from 100 to 68.
    for (int i = 0; i < 15; i++) words->update();
    EXPECT_FALSE(words->isStop);
    words->update();
    EXPECT_TRUE(words->isStop);
    EXPECT_EQ(words->y, 100 - 2 * 16);
}

// Adding a buff of a kind that is already running takes the old one out and puts the new one at
// the end of the list. The new time counts even when it is shorter: 1000 replaces 10,000 here.
TEST_F(Effects, OneBuffOfAKindRunsAtATime) {
    buff(MainBuff::BUFF_1, 10'000);
    buff(MainBuff::BUFF_0, 1000);
    const auto renewed = buff(MainBuff::BUFF_1, 1000);
    ASSERT_EQ(who->vecBuffCur->size(), 2);
    EXPECT_EQ(who->vecBuffCur->elementAt(1), renewed);
    GameCanvas::timeNow += 1000;
    who->updateBuff();
    EXPECT_EQ(who->vecBuffCur->size(), 2) << "to the last millisecond";
    // A buff still runs when exactly its full time has passed and ends one millisecond later. Both
    // end in the same call, so removing the first must not make the loop skip the second.
    GameCanvas::timeNow++;
    who->updateBuff();
    EXPECT_EQ(who->vecBuffCur->size(), 0) << "both at once";
}

TEST_F(Effects, ATransformationEndsWithItsBuff) {
    // The fields ending in Main hold the figure's own looks, to which it returns. The others hold
    // what is worn now, and both start out equal here.
    who->headMain = who->head = 1;
    who->bodyMain = who->body = 2;
    who->legMain = who->leg = 3;
    const auto relic = buff(9, 500);
    relic->setRelicBuff(70, 71, 72);
    // The new looks are put on by this call, so it has to come after setRelicBuff has stored them.
    who->checkBuffRelic();
    EXPECT_TRUE(who->isBuffRelic);
    EXPECT_EQ(who->body, 71);
    // One millisecond past the 500 of the buff, since a buff still runs at its exact end.
    GameCanvas::timeNow += 501;
    who->updateBuff();
    EXPECT_FALSE(who->isBuffRelic);
    EXPECT_EQ(who->head, 1);
    EXPECT_EQ(who->body, 2);
    EXPECT_EQ(who->leg, 3);
}

// Times of states are given in tenths of a second, unlike those of buffs. A second state of the
// same type never stands beside the first: 30 is dropped in favour of 50, and 60 takes its place.
TEST_F(Effects, OfTwoEqualStatesTheLongerOneStays) {
    who->addEffSpec(Effect_Spec::CHOANG, 50);
    who->addEffSpec(Effect_Spec::CHOANG, 30);
    ASSERT_EQ(states(Effect_Spec::CHOANG), 1);
    EXPECT_EQ(who->vecEffspec->elementAt(0)->getTimeEff(), 50);
    who->addEffSpec(Effect_Spec::CHOANG, 60);
    ASSERT_EQ(states(Effect_Spec::CHOANG), 1);
    // A time of 60 means 6000 milliseconds. Being alive at 5999 also proves that the 60 was taken,
    // because the state of 50 would have ended at 5000. Unlike a buff, a state is over as soon as
    // its full time is reached.
    GameCanvas::timeNow += 5999;
    who->updateEffSpec();
    EXPECT_EQ(states(Effect_Spec::CHOANG), 1);
    GameCanvas::timeNow++;
    who->updateEffSpec();
    EXPECT_EQ(states(Effect_Spec::CHOANG), 0);

    // The marks of two states that lessen damage stand side by side.
    for (const int time : {10, 20})
        who->vecEffspec->addElement(make<Effect_Spec>(who, int16_t(Effect_Spec::DEC_DAMAGE), int16_t(time)));
    // Both states went straight into the list, because addEffSpec would have kept only one of
    // them. This call then spreads them 7 to each side.
    who->SetXlechEffectBongToi();
    // Both are held by reference because the second one moves to index 0 once the first is
    // removed.
    const auto first = who->vecEffspec->elementAt(0), second = who->vecEffspec->elementAt(1);
    EXPECT_EQ(first->dx, -7);
    EXPECT_EQ(second->dx, 7);
    // This ends the state of 10 and leaves the one of 20, whose mark moves back to the middle.
    GameCanvas::timeNow += 1000;
    who->updateEffSpec();
    EXPECT_EQ(states(Effect_Spec::DEC_DAMAGE), 1);
    EXPECT_EQ(second->dx, 0);
}

TEST_F(Effects, ABeamThinsOutAndIsGone) {
    engine::video::open(40, 40, "beam");
    // One beam runs down column 20 and the other along row 20, so both ways of drawing are
    // measured.
    const auto down = make<Lazer>(int8_t(0), 20, 0, 20, 39), across = make<Lazer>(int8_t(0), 0, 20, 39, 20);
    // Returns how many black and how many white pixels lie across the middle of the beam.
    const auto widths = [&](const Ref<Lazer>& beam) {
        engine::video::begin();
        // The ground is green, so every black or white pixel counted below belongs to the beam.
        engine::video::fill({0, 0, 40, 40}, 0xFF00FF00);
        beam->paint(*canvas->g);
        const auto pixels = engine::video::pixels();
        std::pair<int, int> lines;
        for (int i = 0; i < 40; i++) {
            // Pixels are stored row by row, 40 to a row. The downward beam is cut along row 20 and
            // the other one along column 20.
            const auto pixel = pixels[size_t(beam == down ? 20 * 40 + i : i * 40 + 20)];
            lines.first += pixel == 0xFF000000;
            lines.second += pixel == engine::WHITE;
        }
        return lines;
    };
    for (const auto& beam : {down, across}) {
        EXPECT_EQ(widths(beam), std::pair(10, 9));
        for (int tick = 1; tick <= 19; tick++) {
            EXPECT_FALSE(beam->isStop) << tick;
            beam->update();
            // The width value lim stays 10 for nine ticks, then falls by one per tick: 9 at tick
            // 10, 1 at tick 18 and 0 at tick 19, when the beam stops. The drawn beam is 2 * lim -
            // 1 pixels wide, which gives 19 at first and 1 at tick 18.
            EXPECT_EQ(beam->lim, tick < 10 ? 10 : 19 - tick) << tick;
            if (tick == 18) EXPECT_EQ(widths(beam), std::pair(1, 0));
        }
        EXPECT_TRUE(beam->isStop);
    }
    engine::video::close();
}

// One update is enough to decide. A dead figure goes over to AC_FIRE at frame 10, while one that
// moves keeps both its action and its frame 3.
TEST_F(Effects, AFallenGluttonRisesAndALivingOneIsLeftAlone) {
    for (const auto& [before, after] : {std::pair{M::AC_DIE, M::AC_FIRE}, {M::AC_MOVE, M::AC_MOVE}}) {
        who->Action = before;
        who->frame = 3;
        make<Effect_End>(Effect_End::END_GLUTTON, int8_t(0), 0, 0, who->ID, who->typeObject, int8_t(0), who, 0)
            ->update();
        EXPECT_EQ(who->Action, after);
        EXPECT_EQ(who->frame, before == M::AC_DIE ? 10 : 3);
    }
}

TEST_F(Effects, EndEffectsOfEveryKindComeToAnEnd) {
    // The range starts at -1 and goes up to 180, so numbers at its edges must also yield an effect
    // that ends by itself.
    for (int type = -1; type <= 180; type++)
        for (const int subtype : {0, 1, 2}) {
            // Some effects pull the figure away from its place.
            who->x = 300;
            const auto effect = make<Effect_End>(int16_t(type), int8_t(subtype), 10, 20, who->ID, who->typeObject,
                                                 int8_t(0), Ref<MainObject>(who), 0);
            // The effect starts at x 10 and the figure stands at 300, so the target lies to its
            // right.
            EXPECT_EQ(effect->Dir, M::DIR_RIGHT) << "it faces its target";
            int ticks = 0;
            for (; !effect->isStop && ticks < 300; ticks++) {
                // Some effects may end by the clock and not by counting ticks, so time moves on
                // with each update.
                GameCanvas::timeNow += 33;
                ASSERT_NO_THROW(effect->update()) << type;
            }
            // The light of an elite monster lasts as long as the monster.
            EXPECT_EQ(ticks < 300, type != Effect_End::END_EFFECT_ELITE) << type;
        }
    // No figure has ID 77 and no reference is given, so the effect is already stopped when its
    // constructor returns.
    const auto lost = make<Effect_End>(Effect_End::END_CHEF_1, int8_t(0), 0, 0, int16_t(77), M::CAT_PLAYER, int8_t(0),
                                       Ref<MainObject>(), 0);
    EXPECT_TRUE(lost->isStop) << "nobody is there to fly to";
    // This effect lives for four ticks.
    const auto spark = make<Effect_End>(Effect_End::END_CHEF_1, int8_t(0), 0, 0, int8_t(0));
    for (int i = 0; i < 3; i++) spark->update();
    EXPECT_FALSE(spark->isStop);
    spark->update();
    EXPECT_TRUE(spark->isStop);
}

TEST_F(Effects, AWreckIsGoneAfterEightyTicks) {
    // Made with the short constructor, which takes no figure, so the wreck's length of life
    // depends on nothing but its updates.
    const auto wreck = make<Effect_End>(Effect_End::END_EFF_BI_BE, int8_t(0), 0, 0, int8_t(0));
    int ticks = 0;
    for (; !wreck->isStop && ticks < 200; ticks++) wreck->update();
    EXPECT_NEAR(ticks, 80, 1);
}

TEST_F(Effects, AStateWithoutALookShowsNothingAndABountyKeepsAllItsDigits) {
    who->addEffSpec(0, 50);
    who->updateEffSpec();
    EXPECT_EQ(GameScreen::VecNum->size(), 0);
    // This value does not fit into 32 bits, so a narrower parameter would cut it and give another
    // number of digits.
    EXPECT_EQ(NumberDam::checkLenght(150'000'000'000), 12);
}

// -- On the map ------------------------------------------------------------------------------------------------------

struct EffectsOnTheMap : Playing {
    // Writes a picture only when a folder for screenshots is set, so an ordinary run leaves no
    // files behind.
    static void shot(const std::string& name) {
        if (screenshotFolder) engine::video::screenshot(std::string(screenshotFolder) + "/" + name + ".png");
    }
    // Adds a player in the hero's clothes, at this place of a grid around the hero.
    Ref<Other_Player> person(int column, int row) {
        const auto& hero = GameScreen::player;
        // The ID is unique as long as the column stays below 10: row 2, column 8 gives 928. Column
        // 4 of row 1 is the hero's own place.
        const auto made = make<Other_Player>(int16_t(900 + 10 * row + column), M::CAT_PLAYER, "", 0, 0);
        // The goal is set along with the position, so the figure has nowhere to walk and stays in
        // its place of the grid.
        made->x = made->toX = hero->x + (column - 4) * 44;
        made->y = made->toY = hero->y + (row - 1) * 66;
        made->resetXY();
        made->isInfo = true;
        made->hOne = hero->hOne;
        made->Hp = made->maxHp = 100;
        made->head = hero->head;
        made->hair = hero->hair;
        made->body = hero->body;
        made->leg = hero->leg;
        GameScreen::addPlayer(made);
        return made;
    }
};

TEST_F(EffectsOnTheMap, NumbersFloatUpInTheirOwnDigits) {
    const auto& hero = GameScreen::player;
    struct {
        int value, second;
        int8_t type;
    } const rows[] = {{1234, 56, EffectNum::COLOR_BIG_NUMBER_SMALL_Y},
                      {-305, 0, EffectNum::COLOR_BIG_NUMBER_SMALL_R},
                      {78, 0, EffectNum::COLOR_BIG_NUMBER_SMALL_W},
                      {9012, 34, EffectNum::COLOR_BIG_CRI},
                      {0, 0, EffectNum::COLOR_BIG_MISS},
                      {250, 0, EffectNum::COLOR_BIG_NUMBER_SMALL_G},
                      {2'345'678, 0, EffectNum::COLOR_BIG_CRI},
                      {640, 0, EffectNum::COLOR_HAP_THU}};
    // The pictures of the digits are loaded when the first number of a kind is drawn, so all are shown twice.
    for (int round = 0; round < 2; round++) {
        // The numbers of the first round are thrown away, so the pictures show only the second.
        GameScreen::VecNum->removeAllElements();
        for (int i = 0; i < 8; i++)
            GameScreen::addEffectNumBig_NEW_AP(rows[i].value, rows[i].second, hero->x + (i % 4 - 2) * 90 + 40,
                                               hero->y + i / 4 * 60, rows[i].type);
        GameScreen::addEffectNum("+120 XP", hero->x, hero->y - 90, EffectNum::COLOR_XP);
        GameScreen::addEffectNum("+30", hero->x - 60, hero->y - 90, EffectNum::COLOR_PLUS_HP);
        GameScreen::addEffectNum("+15", hero->x + 60, hero->y - 90, EffectNum::COLOR_PLUS_MP);
        // Twelve ticks leave the numbers in mid-flight, which is the moment the first picture
        // should show.
        for (int i = 0; i < 12; i++) tick();
    }
    shot("numbers");
    for (const auto& row : rows)
        if (row.type != EffectNum::COLOR_BIG_MISS) {
            // Asked for only after the kind has been drawn, since drawing is what loads its
            // digits. The kind for a miss is left out of this check.
            const auto digits = NumberDam::getFraNum(row.type);
            ASSERT_TRUE(digits) << int(row.type);
            EXPECT_EQ(digits->nFrame, 15) << int(row.type);
        }
    for (int i = 0; i < 20; i++) tick();
    shot("numbers-later");
    for (int i = 0; i < 40; i++) tick();
    // By now 72 ticks have passed since the last numbers were added. Stopped numbers may still be
    // in the list, so isStop is checked and not the size.
    for (int i = 0; i < GameScreen::VecNum->size(); i++) EXPECT_TRUE(GameScreen::VecNum->elementAt(i)->isStop) << i;
}

TEST_F(EffectsOnTheMap, AnEffectThatAWindowOrFigureDrawsItselfIsSeen) {
    for (const int16_t type : {Effect_End::END_BIG_BOSS, Effect_End::END_EFFECT_ELITE, Effect_End::END_LINE_IN_BIG}) {
        SCOPED_TRACE(type);
        const auto effect = GameScreen::CreateEffectEnd(type, 0, 0, 0, 0, nullptr);
        // Waits for the picture to arrive, and goes straight on for an effect that uses none.
        until([&] { return !effect->fraImgEff || effect->fraImgEff->getImageFrame(); });
        mGraphics& g = *GameCanvas::instance->g;
        // Clears any shift left over from drawing the map, so that (100, 100) is a place on the
        // screen.
        GameCanvas::resetTrans(g);
        const auto before = engine::video::pixels();
        effect->paint(g, 100, 100);
        EXPECT_TRUE(engine::video::pixels() != before);
    }
}

TEST_F(EffectsOnTheMap, AThrownPotionLooksLikeItselfWhateverTheBagHolds) {
    const auto& hero = GameScreen::player;
    const auto target = person(6, 1);
    const auto potion = [] { return Potion::getTemplatePotion(1); };
    until([&] { return potion()->isUpdateTem && potion()->getImage()->img; });
    // With an empty bag the thrown potion can only get its picture from the template with number
    // 1, which is also the number given to the effect.
    Player::vecInventory->removeAllElements();
    const auto thrown = make<Effect_End>(Effect_End::END_EVENT_CATCH, int8_t(10), hero->x, hero->y, target->ID,
                                         target->typeObject, int16_t(1), int8_t(0), Ref<M>(hero), 0);
    // One update puts the effect into flight. Its position is then overwritten, so the expected
    // picture can be drawn at a known place.
    thrown->update();
    thrown->x = thrown->y = 100;
    mGraphics& g = *GameCanvas::instance->g;
    GameCanvas::resetTrans(g);
    // Blackens the whole screen before each drawing, so two results can be compared pixel by
    // pixel.
    const auto drawn = [&](const auto& draw) {
        g.setColor(0);
        g.fillRect(0, 0, MotherCanvas::w, MotherCanvas::h);
        draw();
        return engine::video::pixels();
    };
    const auto wanted = drawn([&] {
        // The potion is drawn centred and lifted by the height that mposy holds for the current
        // step f, so the same lift goes into the expected picture.
        g.drawImage(potion()->getImage()->img, 100, 100 - thrown->mposy[thrown->f],
                    mGraphics::HCENTER | mGraphics::VCENTER);
    });
    EXPECT_TRUE(drawn([&] { thrown->paint(g); }) == wanted);
}

TEST_F(EffectsOnTheMap, ImpactsShowAndMakeRoomForOthers) {
    using E = Effect_End;
    const int types[] = {E::END_FIGHTER_2,
                         E::END_CHEF_1,
                         E::END_GUNNER_2,
                         E::END_SWORDMAN_2,
                         E::END_SWORDMAN_3,
                         E::END_SMOKE_1,
                         E::END_CRI,
                         E::END_XUYEN_GIAP,
                         E::END_UP_LV,
                         E::END_LINE_IN,
                         E::END_MACE_2,
                         E::END_CHAR_TELEPORT_REMOVE,
                         E::END_STOMP_1,
                         E::END_UPGRADE_THANH_CONG,
                         E::END_CHAR_TELEPORT_NEW,
                         E::END_HP_MP,
                         E::END_FIREWORK,
                         E::END_GUNNER_11};
    const auto& hero = GameScreen::player;
    // Lays the 18 effects out in three rows of six around the hero, so that the picture shows them
    // side by side.
    const auto raise = [&] {
        for (int i = 0; i < int(std::size(types)); i++)
            GameScreen::addEffectEnd(int16_t(types[i]), 0, hero->x + (i % 6 - 3) * 68 + 34, hero->y + (i / 6 - 1) * 70,
                                     int8_t(0), hero);
    };
    // Finished effects can stay in the list until their places are reused, so the size of the list
    // would count too many.
    const auto running = [] {
        int count = 0;
        for (int i = 0; i < GameScreen::VecEffect->size(); i++) count += !GameScreen::VecEffect->elementAt(i)->isStop;
        return count;
    };
    raise();
    for (int i = 0; i < 60; i++) tick();
    EXPECT_EQ(running(), 0);
    // The size of the list after one full round, with nothing running any more. The second round
    // is measured against it.
    const int places = GameScreen::VecEffect->size();
    raise();
    for (int i = 0; i < 4; i++) tick();
    shot("impacts");
    // Some effects are very short, so after four ticks only half of them, 9 of 18, have to be
    // running.
    EXPECT_GE(running(), int(std::size(types)) / 2);
    for (int i = 0; i < 60; i++) tick();
    EXPECT_LE(GameScreen::VecEffect->size(), places + 2) << "those that are over give their places away";

    // Painted without the guard that would hide their errors.
    mGraphics& g = *GameCanvas::instance->g;
    for (int type = 0; type < 180; type++)
        for (const int subtype : {0, 1, 2, 3}) {
            const auto effect = make<Effect_End>(int16_t(type), int8_t(subtype), hero->x, hero->y, hero->ID,
                                                 hero->typeObject, int8_t(0), Ref<MainObject>(hero), 0);
            const auto* kind = EndKind::find(type);
            // A type without an entry, or without a way of painting, is passed over. Painting
            // comes before updating, so the state straight after the constructor is drawn too.
            for (int i = 0; kind && kind->paint && i < 60 && !effect->isStop && !effect->isRemove; i++) {
                ASSERT_NO_THROW(kind->paint(*effect, g)) << type << " " << subtype << " " << i;
                effect->update();
            }
        }
    // One of them begins the scene in which a hero receives a great power, and was not played to its end.
    GameScreen::isPaintNormal();
    Player::isSendMove = true;
}

TEST_F(EffectsOnTheMap, EveryBuffAndStateRunsToItsEnd) {
    const int buffs[] = {1002, 1003, 1010, 1011, 1012, 1013, 1014, 1019, 1023, 2004, 2008, 2010, 2017,
                         2018, 2028, 2032, 2035, 2042, 2043, 2053, 2054, 2059, 2060, 2067, 2070};
    const int states[] = {-2, -1, 0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 15, 18, 99};
    std::vector<Ref<Other_Player>> people;
    // The 27 figures in three rows of nine are enough for 25 buffs or 18 states, so each figure
    // carries just one at a time and a picture shows them apart.
    for (int i = 0; i < 27; i++) people.push_back(person(i % 9, i / 9));
    // A failed ASSERT leaves only this lambda, not the test. The steps after the call still run.
    const auto run = [&](int ticks) {
        for (int i = 0; i < ticks; i++) {
            tick();
            mGraphics& g = *GameCanvas::instance->g;
            // Called without the guard that would hide their errors.
            for (const auto& one : people) {
                ASSERT_NO_THROW(one->updateBuff());
                ASSERT_NO_THROW(one->updateEffSpec());
                // Buffs are painted far outside the screen, so these extra calls check for errors
                // without spoiling the pictures.
                ASSERT_NO_THROW(one->paintBuffFirst(g, -900, -900));
                ASSERT_NO_THROW(one->paintBuffLast(g, -900, -900));
                ASSERT_NO_THROW(one->paintBuffLastNew(g, -900, -900));
                ASSERT_NO_THROW(one->paintEffSpecFirst(g));
                ASSERT_NO_THROW(one->paintEffSpecLast(g));
            }
        }
    };
    for (size_t i = 0; i < std::size(buffs); i++) {
        const auto made = make<MainBuff>(int16_t(buffs[i]));
        made->obj = people[i];
        made->setTimeBuff(2500);
        people[i]->AddBuff(made);
    }
    run(40);
    // Taken while the buffs are still running; the next 60 ticks must carry them past their 2500
    // milliseconds.
    shot("buffs");
    run(60);
    for (const auto& one : people) EXPECT_EQ(one->vecBuffCur->size(), 0);
    // 25 tenths of a second last as long as the 2500 milliseconds of the buffs, so the same 100
    // ticks are enough. The list includes numbers such as -2 and 99 at its edges, which must run
    // out like the rest.
    for (size_t i = 0; i < std::size(states); i++) people[i]->addEffSpec(int8_t(states[i]), 25);
    run(40);
    shot("states");
    run(60);
    for (const auto& one : people) EXPECT_EQ(one->vecEffspec->size(), 0);
}

}  // namespace
