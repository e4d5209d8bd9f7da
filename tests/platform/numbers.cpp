// Angles, roots, chance and sorting.
#include <gtest/gtest.h>

#include "engine/Random.h"
#include "platform/CRes.h"
#include "ui/T.h"

namespace {

TEST(Numbers, AnglesAndRoots) {
    // Sines are whole numbers scaled by 1024 and rounded: 1 degree gives 17.87, hence 18. Negative
    // angles and those beyond a full turn wrap, so 400 is read as 40.
    const int sines[][2] = {{0, 0},      {1, 18},      {30, 512}, {87, 1023}, {90, 1024}, {180, 0},
                            {-30, -512}, {270, -1024}, {360, 0},  {-360, 0},  {400, 658}};
    for (const auto [angle, sine] : sines) {
        EXPECT_EQ(CRes::getsin(angle), sine) << angle;
        // The cosine of an angle less 90 degrees is its sine, so one table checks both functions.
        EXPECT_EQ(CRes::getcos(angle - 90), sine) << angle;
    }
    // Degrees grow from the x axis towards positive y. Fractions go up to the next degree: 3, 4
    // lies at 53.13 and gives 54. That is why 2000, -1 gives 360 and not 0. A vector without
    // length gives 270.
    const int vectors[][3] = {{0, 0, 270},  {10, 0, 0},     {-10, 0, 180},   {0, 5, 90},
                              {10, 10, 45}, {-10, 10, 135}, {-10, -10, 225}, {10, -10, 315},
                              {100, 1, 1},  {3, 4, 54},     {2000, -1, 360}};
    for (const auto [dx, dy, angle] : vectors) EXPECT_EQ(CRes::angle(dx, dy), angle) << dx << ", " << dy;
    // Roots go to the nearest whole number for 8 and 24, but 1 gives 0, and the largest int gives
    // 46340 although its root is 46340.95.
    const int roots[][2] = {{-4, 0},
                            {0, 0},
                            {1, 0},
                            {8, 3},
                            {9, 3},
                            {24, 5},
                            {100, 10},
                            {144, 12},
                            {1'000'000, 1000},
                            {2'147'483'647, 46340}};
    for (const auto [number, root] : roots) EXPECT_EQ(CRes::sqrt(number), root) << number;
    EXPECT_EQ(CRes::fixangle(-360), 360);
    EXPECT_EQ(CRes::fixangle(720), 0);
    const int tangents[][2] = {{0, 0}, {45, 1024}, {135, -1024}, {225, 1024}, {315, -1024}, {-360, 0}};
    for (const auto [angle, tangent] : tangents) EXPECT_EQ(CRes::gettan(angle), tangent) << angle;
    // The shorter way round is taken, with its sign: from 350 to 10 is 20 through zero, not -340.
    // For exactly half a turn the sign follows the order of the two angles.
    const int turns[][3] = {{10, 30, 20}, {350, 10, 20}, {10, 350, -20}, {0, 180, 180}, {180, 0, -180}};
    for (const auto [from, to, turn] : turns) EXPECT_EQ(CRes::subangle(from, to), turn) << from << " to " << to;
}

TEST(Numbers, ChanceKeepsItsBounds) {
    engine::Random::seed(7);
    std::array<int, 9> seen{};
    for (int i = 0; i < 2000; i++) {
        // Results from -4 to 4 are moved to the places 0 to 8, and at() throws for anything
        // outside. The check after the loop wants place 4 empty, since zero must not occur.
        seen.at(size_t(CRes::random_Am_0(5) + 4))++;
        const int far = CRes::random_Am(24, 48);
        EXPECT_TRUE(CRes::abs(far) >= 24 && CRes::abs(far) < 48);
        const int near = CRes::random(3, 5);
        EXPECT_TRUE(near == 3 || near == 4);
    }
    for (size_t i = 0; i < seen.size(); i++) EXPECT_EQ(seen[i] > 0, i != 4) << int(i) - 4;
    EXPECT_EQ(CRes::random(1), 0);
    // With the bounds in reverse order the first one is returned.
    EXPECT_EQ(CRes::random(7, 3), 7);
    EXPECT_EQ(CRes::abs(CRes::random_Am(3, 3)), 3);
}

struct Figure : Object {
    void create(int y, int number) {
        ySort = y;
        name = char('A' + number);
    }
    int ySort = 0;
    char name = 0;
};

std::string sorted(std::initializer_list<int> keys) {
    const auto list = make<mVector<Figure>>();
    // The size is read before the figure is added, so names follow the order of insertion: A, B, C
    // and so on.
    for (const int key : keys) list->addElement(make<Figure>(key, list->size()));
    CRes::quickSort(list);
    std::string names;
    for (int i = 0; i < list->size(); i++) names += list->elementAt(i)->name;
    return names;
}

TEST(Numbers, SortingPutsEqualKeysInAKnownOrder) {
    // The keys belong to A3 B1 C3 D2 E1. B and E keep their order but A and C change places, so
    // the sort is not stable, though its order can be relied on.
    EXPECT_EQ(sorted({3, 1, 3, 2, 1}), "BEDCA");
    EXPECT_EQ(sorted({2, 2, 2}), "ABC");
    EXPECT_EQ(sorted({}), "");
}

TEST(Numbers, SortingALongListThatIsNearlyInOrder) {
    const auto list = make<mVector<Figure>>();
    for (int i = 1; i <= 5000; i++) list->addElement(make<Figure>(i, 0));
    // The smallest key comes last in a list that is otherwise in order. Such input can drive a
    // quicksort into very deep recursion. The keys are 0 to 5000, so each figure must end at the
    // place equal to its key.
    list->addElement(make<Figure>(0, 0));
    CRes::quickSort(list);
    for (int i = 0; i < list->size(); i++) ASSERT_EQ(list->elementAt(i)->ySort, i);
}

TEST(Numbers, AMissingEntryLeavesTheListUnsorted) {
    const auto list = make<mVector<Figure>>();
    list->addElement(make<Figure>(2, 0));
    list->addElement(nullptr);
    list->addElement(make<Figure>(1, 0));
    // The empty entry does not make the sort throw; the figure with key 2 stays in front of the
    // one with key 1.
    CRes::quickSort(list);
    EXPECT_EQ(list->elementAt(0)->ySort, 2);
}

TEST(Numbers, TextsAndRectangles) {
    // A number is one that fits 32 bits: 2147483648 is one too many. A leading space and a single
    // sign are accepted.
    const std::pair<const char*, bool> texts[] = {{" 42", true},  {"-7", true}, {"+7", true},   {"-2147483648", true},
                                                  {"4.2", false}, {"", false},  {"+-7", false}, {"2147483648", false}};
    for (const auto& [text, isNumber] : texts) EXPECT_EQ(CRes::checkNumber(text), isNumber) << text;
    T::loadT_E();
    // Minutes become the largest unit, cut to whole numbers. A day starts at exactly 1440, but an
    // hour needs more than 60.
    EXPECT_EQ(CRes::getDay(1440), "1 " + T::day);
    EXPECT_EQ(CRes::getDay(1439), "23 " + T::hour);
    EXPECT_EQ(CRes::getDay(61), "1 " + T::hour);
    EXPECT_EQ(CRes::getDay(60), "60 " + T::minute);
    EXPECT_TRUE(CRes::setVaCham(0, 0, 10, 10, 10, 10, 5, 5));
    // These are the rectangles of the line above in the other order, and the answer changes:
    // touching at the far edge of the first counts, touching at its near edge does not.
    EXPECT_FALSE(CRes::setVaCham(10, 10, 5, 5, 0, 0, 10, 10));
    EXPECT_FALSE(CRes::setVaCham(0, 0, 10, 10, 11, 0, 5, 5));
}

}  // namespace
