// A server that repeats itself: nothing that its messages leave behind grows without an end.
#include <gtest/gtest.h>

#include <algorithm>

#include "character/MainQuest.h"
#include "character/Skill_Info.h"
#include "engine/Leaving.h"
#include "events/MsgShowGift.h"
#include "readers/ReadMessenge.h"
#include "tests/support/World.h"
#include "world/MainObject.h"

// Of the tests' sanitizer: the bytes that are in use.
extern "C" size_t __sanitizer_get_current_allocated_bytes();

namespace {

const std::string longest(30'000, 'a');

// A number in front makes each text another one.
std::string text(int n) { return std::to_string(n) + longest; }

struct Flood {
    const char* name;
    int opcode;
    int times;
    void (*write)(Fields& out, int n);
};

const Flood floods[] = {
    {"purchases without a dialog", Op::BUY_POTION_OK, 300, [](Fields& out, int n) { out.U(text(n)); }},
    {"friends", Op::FRIEND, 300,
     [](Fields& out, int n) {
         out.B(GlobalService::FRIEND_ACCEPT).I(n).U(text(n)).S(1).S(0).S(0).S(0).B(1).U(longest).S(0);
     }},
    {"skills", Op::LEARN_SKILL, 300,
     [](Fields& out, int n) {
         out.B(ReadMessenge::SKILL_ADD).S(n).S(n).S(0).B(Skill_Info::SKILL_PASSIVE).B(0).U(text(n)).S(0).S(0);
         out.B(1).S(0).I(0).S(0).I(0).B(0).U(longest).B(2).S(0).B(0).B(0).B(0).B(0).B(0);
     }},
    {"quests", Op::QUEST, 200,
     [](Fields& out, int n) {
         out.B(ReadMessenge::QUEST_ADD).B(MainQuest::STATUSQUEST_FINISH).S(n).B(0).B(0).U(text(n)).S(1).S(1);
         out.U(longest).B(0).U(longest).U(longest).U(longest);
     }},
    {"large maps", Op::CHANGE_MAP, 40,
     [](Fields& out, int n) {
         out.S(n).B(0).B(0).S(20).S(20).I(9).I(9).I(9).I(9).B(1).B(0).data({1, 1, 0, 1}).data(Bytes(300'000));
         out.B(1).U(longest).S(5).S(5).B(1).S(0).B(-1).B(0).B(1).U("Harbour");
     }},
    {"a strait lost on land", Op::STRAIT, 40'000, [](Fields& out, int) { out.B(ReadMessenge::CAPCHAR_STRAIT_FAIL); }},
    {"equipment with a power that nobody describes", Op::UPDATE_INVENTORY, 8000,
     [](Fields& out, int) {
         out.B(ReadMessenge::ADD_REPLACE).B(MainObject::CAT_ITEM).S(1).U("Sword").B(1).B(0).S(1).S(1).B(0).B(0).B(0);
         out.B(0).B(0).I(0).S(0).B(0).B(77).B(0).B(0).B(0).B(0);
     }},
    {"chests of many gifts", Op::SHOW_GIFT, 200,
     [](Fields& out, int) {
         out.B(MsgShowGift::OPEN_BOX_TYPE_ITEM_DROP).U("").U("").B(20);
         for (int i = 0; i < 20; i++) out.B(MainObject::CAT_POTION).U("Tea").S(1).I(1).B(0);
     }},
    {"chests of gifts with long names", Op::SHOW_GIFT, 20,
     [](Fields& out, int) {
         out.B(MsgShowGift::OPEN_BOX_TYPE_ITEM_DROP).U("").U("").B(20);
         for (int i = 0; i < 20; i++) out.B(MainObject::CAT_POTION).U(longest).S(1).I(1).B(0);
     }},
};

struct Floods : testing::TestWithParam<Flood>, World {};

TEST_P(Floods, LeaveLittleBehind) {
    // Without a limit it would be twice as much, and more with every further message.
    constexpr int most = 4 << 20;
    engine::Leaving::sweep();
    const auto before = __sanitizer_get_current_allocated_bytes();
    testing::internal::CaptureStderr();
    for (int n = 0; n < GetParam().times; n++) {
        Fields payload;
        GetParam().write(payload, n);
        const auto message = receive(GetParam().opcode, payload);
        ASSERT_EQ(message->reader().available(), 0);
        // What a message let go of leaves with the tick, as in play.
        if (n % 100 == 0) engine::Leaving::sweep();
    }
    engine::Leaving::sweep();
    testing::internal::GetCapturedStderr();
    EXPECT_LT(int64_t(__sanitizer_get_current_allocated_bytes()) - int64_t(before), most);
}

// One lantern rains hundreds of sparks, long after it was lit.
TEST(Feasts, BurnWithinBoundsHoweverManyAreLitAtOnce) {
    constexpr int most = 32 << 20;
    for (const int kind : {ReadMessenge::EFF_THA_DEN, ReadMessenge::EFF_THA_PHAO_HOA}) {
        World world;
        GameCanvas::loadmap->loadmap(World::plain(40, 30));
        LoadMapScreen::isNextMap = true;
        GameCanvas::gameScr->Show();
        for (int i = 0; i < 3000; i++) receive(Op::EFF_OBJ, Fields().B(kind).S(world.hero->ID).B(0).S(0));
        size_t before = 0, peak = 0;
        for (int ticks = 0; ticks < 200; ticks++) {
            world.tick();
            engine::Leaving::sweep();
            const auto used = __sanitizer_get_current_allocated_bytes();
            if (ticks == 2) before = used;
            peak = std::max(peak, used);
        }
        EXPECT_LT(peak - before, most) << kind;
    }
}

INSTANTIATE_TEST_SUITE_P(, Floods, testing::ValuesIn(floods), [](const auto& info) {
    std::string name = info.param.name;
    std::replace(name.begin(), name.end(), ' ', '_');
    return name;
});

}  // namespace
