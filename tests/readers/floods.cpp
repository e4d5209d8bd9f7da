// A server that repeats itself: nothing that its messages leave behind grows without an end.
#include <gtest/gtest.h>

#include <algorithm>

#include "character/MainQuest.h"
#include "character/Skill_Info.h"
#include "engine/Files.h"
#include "engine/Leaving.h"
#include "events/MsgShowGift.h"
#include "readers/ReadMessenge.h"
#include "tests/support/World.h"
#include "world/MainObject.h"

// A function of the tests' sanitizer. Returns how many bytes are in use.
extern "C" size_t __sanitizer_get_current_allocated_bytes();

namespace {

// `many` messages with short texts, then `some` with the longest. The short ones show a list without a limit to its
// entries, the long ones a list that keeps its texts whole.
struct Flood {
    const char* name;
    int opcode;
    int many, some;
    void (*write)(Fields& out, int n, const std::string& text);
    // How many more bytes may be in use after the messages than before.
    int most = 4 << 20;
};

template <int size>
void writeMap(Fields& out, int n, const std::string& text) {
    out.S(n).B(0).B(0).S(20).S(20).I(9).I(9).I(9).I(9).B(1).B(0).data({1, 1, 0, 1}).data(Bytes(size));
    out.B(1).U(text).S(5).S(5).B(1).S(0).B(-1).B(0).B(1).U(text);
}

const Flood floods[] = {
    {"purchases without a dialog", Op::BUY_POTION_OK, 12'000, 100,
     [](Fields& out, int, const std::string& text) { out.U(text); }, 1 << 20},
    {"friends", Op::FRIEND, 8000, 300,
     [](Fields& out, int n, const std::string& text) {
         out.B(GlobalService::FRIEND_ACCEPT).I(n).U(text).S(1).S(0).S(0).S(0).B(1).U(text).S(0);
     },
     1 << 20},
    {"skills", Op::LEARN_SKILL, 2000, 200,
     [](Fields& out, int n, const std::string& text) {
         out.B(ReadMessenge::SKILL_ADD).S(n).S(n).S(0).B(Skill_Info::SKILL_PASSIVE).B(0).U(text).S(0).S(0);
         out.B(1).S(0).I(0).S(0).I(0).B(0).U(text).B(2).S(0).B(0).B(0).B(0).B(0).B(0);
     },
     2 << 20},
    {"quests", Op::QUEST, 6000, 200,
     [](Fields& out, int n, const std::string& text) {
         out.B(ReadMessenge::QUEST_ADD).B(MainQuest::STATUSQUEST_FINISH).S(n).B(0).B(0).U(text).S(1).S(1);
         out.U(text).B(0).U(text).U(text).U(text);
     }},
    {"small maps", Op::CHANGE_MAP, 8000, 150, writeMap<0>, 1 << 20},
    {"large maps", Op::CHANGE_MAP, 40, 0, writeMap<300'000>},
    {"a strait lost on land", Op::STRAIT, 40'000, 0,
     [](Fields& out, int, const std::string&) { out.B(ReadMessenge::CAPCHAR_STRAIT_FAIL); }},
    {"equipment with a power that nobody describes", Op::UPDATE_INVENTORY, 8000, 0,
     [](Fields& out, int n, const std::string&) {
         out.B(ReadMessenge::ADD_REPLACE).B(MainObject::CAT_ITEM).S(n).U("Sword").B(1).B(0).S(1).S(1).B(0).B(0).B(0);
         out.B(0).B(0).I(0).S(0).B(0).B(77).B(0).B(0).B(0).B(0);
     }},
    {"chests of gifts", Op::SHOW_GIFT, 200, 20,
     [](Fields& out, int, const std::string& text) {
         out.B(MsgShowGift::OPEN_BOX_TYPE_ITEM_DROP).U("").U("").B(20);
         for (int i = 0; i < 20; i++) out.B(MainObject::CAT_POTION).U(text).S(1).I(1).B(0);
     }},
};

struct Floods : testing::TestWithParam<Flood>, World {};

TEST_P(Floods, LeaveLittleBehind) {
    const std::string shortest = "Tea", longest(30'000, 'a');
    const auto& flood = GetParam();
    engine::Leaving::destroyAll();
    const auto before = __sanitizer_get_current_allocated_bytes();
    testing::internal::CaptureStderr();
    for (int n = 0; n < flood.many + flood.some; n++) {
        Fields payload;
        flood.write(payload, n, n < flood.many ? shortest : longest);
        const auto message = receive(flood.opcode, payload);
        ASSERT_EQ(message->reader().available(), 0);
        // Destroys the objects that have no handle any more, as the engine does after each tick.
        if (n % 100 == 0) engine::Leaving::destroyAll();
    }
    engine::Leaving::destroyAll();
    testing::internal::GetCapturedStderr();
    EXPECT_LT(int64_t(__sanitizer_get_current_allocated_bytes()) - int64_t(before), flood.most);
}

// One lantern rains hundreds of sparks, long after it was lit.
TEST(Feasts, BurnWithinBoundsHoweverManyAreLitAtOnce) {
    constexpr int most = 48 << 20;
    for (const int kind : {ReadMessenge::EFF_THA_DEN, ReadMessenge::EFF_THA_PHAO_HOA}) {
        World world;
        GameCanvas::loadmap->loadmap(World::plainMap(40, 30));
        LoadMapScreen::isNextMap = true;
        GameCanvas::gameScr->Show();
        for (int i = 0; i < 3000; i++) receive(Op::EFF_OBJ, Fields().B(kind).S(world.hero->ID).B(0).S(0));
        size_t before = 0, peak = 0;
        for (int ticks = 0; ticks < 200; ticks++) {
            world.tick();
            engine::Leaving::destroyAll();
            const auto used = __sanitizer_get_current_allocated_bytes();
            if (ticks == 2) before = used;
            peak = std::max(peak, used);
        }
        EXPECT_LT(peak - before, most) << kind;
    }
}

// Each kick of a ball shows a goal, which is a large picture.
TEST(Feasts, ManyGoalsShareTheirPictures) {
    engine::Resources::open("build/res");
    World world;
    GameCanvas::loadmap->loadmap(World::plainMap(40, 30));
    const auto kick = [&] { receive(Op::EFF_OBJ, Fields().B(ReadMessenge::EFF_GOAL).S(world.hero->ID).B(0).S(0)); };
    kick();
    const auto before = __sanitizer_get_current_allocated_bytes();
    for (int i = 0; i < 300; i++) kick();
    EXPECT_LT(__sanitizer_get_current_allocated_bytes(), before + (4 << 20));
}

INSTANTIATE_TEST_SUITE_P(, Floods, testing::ValuesIn(floods), [](const auto& info) {
    std::string name = info.param.name;
    std::replace(name.begin(), name.end(), ' ', '_');
    return name;
});

}  // namespace
