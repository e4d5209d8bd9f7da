// The hero left to itself, against the server.
#include <algorithm>

#include "effects/Point.h"
#include "engine/Video.h"
#include "tests/support/Playing.h"
#include "world/AutoRepeatQuest.h"

namespace {

class Routines : public Playing {
protected:
    int asked(int action) const {
        return int(std::ranges::count_if(server.requests(Cmd_Message::QUEST),
                                         [&](auto& request) { return request.number("action") == action; }));
    }
    template <class Condition>
    void play(Condition condition) {
        until([&] { return tick(), condition(); });
    }
};

TEST_F(Routines, TheQuestOfTheBoardIsTakenHuntedForHandedInAndTakenAgain) {
    constexpr int take = 1, handIn = 4;
    GlobalService::gI()->get_DATA(GlobalService::DATA_SKILL);
    const auto exit = LoadMap::vecPointChange->firstElement();
    GlobalService::gI()->Obj_Move(int16_t(exit->x), int16_t(exit->y));
    arrive(2);
    play([] { return MainObject::get_Object(-5, MainObject::CAT_NPC) && Player::isSendMove; });
    const auto before = GameScreen::player->peso;
    GameCanvas::gameScr->commandPointer(100, 0);
    play([&] { return !GameScreen::isOnRepeatQuest || AutoRepeatQuest::isCheckFinish; });
    if (shots) engine::video::screenshot(std::string(shots) + "/routine.png");
    // Its prey gets away, too far for a cast.
    play([] { return bool(AutoRepeatQuest::objectFocus); });
    GameScreen::player->x = GameScreen::player->toX = AutoRepeatQuest::objectFocus->x - 600;
    play([&] { return !GameScreen::isOnRepeatQuest || asked(handIn) > 0; });
    const int taken = asked(take);
    play([&] { return !GameScreen::isOnRepeatQuest || asked(take) > taken; });
    EXPECT_TRUE(GameScreen::isOnRepeatQuest);
    EXPECT_GE(GameScreen::player->peso, before + 30);

    // Switched off, it does nothing of what it had planned.
    GameCanvas::gameScr->commandPointer(99, 0);
    for (int i = 0; i < 100; i++) tick(100);
    EXPECT_FALSE(AutoRepeatQuest::isCheckFinish);
}

}  // namespace
