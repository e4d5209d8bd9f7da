// The hero who takes the board's quests by himself, against the server.
#include <algorithm>

#include "effects/Point.h"
#include "engine/Video.h"
#include "game/GameScreenCommands.h"
#include "readers/ReadMessenge.h"
#include "tests/support/Playing.h"
#include "ui/MainDialog.h"
#include "ui/T.h"
#include "world/AutoRepeatQuest.h"

namespace {

// Lets the automatic hero work on the board's quests and follows him through the requests that the
// server has logged. beginAtTheBoard brings him to the map of the board and starts the routine; a
// test that needs a silent server sets that up first. One test plays a full round up to the second
// taking, and the others send questions and refusals as dialog messages to see when he agrees,
// waits or gives up. The routine's state is static, so the tests read it directly between ticks.
class Routines : public Playing {
protected:
    // Counts from the login on, so a test that waits for a further request compares with a count
    // taken earlier.
    int asked(int action) const {
        return int(std::ranges::count_if(server.requests(Cmd_Message::QUEST),
                                         [&](auto& request) { return request.number("action") == action; }));
    }
    template <class Condition>
    void play(Condition condition) {
        // The comma runs a tick before each check, so the condition sees the state after that
        // tick.
        until([&] { return tick(), condition(); });
    }
    void beginAtTheBoard() {
        GlobalService::gI()->get_DATA(GlobalService::DATA_SKILL);
        const auto exit = LoadMap::vecPointChange->firstElement();
        GlobalService::gI()->Obj_Move(int16_t(exit->x), int16_t(exit->y));
        arrive(2);
        // The routine is started only when the board's NPC has been loaded and the hero may move.
        play([] { return MainObject::get_Object(-5, MainObject::CAT_NPC) && Player::isSendMove; });
        GameCanvas::gameScr->commandPointer(playing::CMD_BEGIN_AUTO_QUESTS, 0);
    }
    static std::string told() {
        std::string all;
        // Joins the lines with spaces, so that the expected texts do not depend on where the
        // dialog breaks them. Without a dialog the result is empty.
        for (const auto& line : GameCanvas::currentDialog ? GameCanvas::currentDialog->strinfo : Array<std::string>())
            all += (all.empty() ? "" : " ") + line;
        return all;
    }
    static constexpr int take = 1, handIn = 4;
};

TEST_F(Routines, TheQuestOfTheBoardIsTakenHuntedForHandedInAndTakenAgain) {
    beginAtTheBoard();
    delay(18);
    const auto before = GameScreen::player->peso;
    // Also ends when the routine stops by itself. The check of isOnRepeatQuest below then fails
    // with the dialog's words instead of the wait going on.
    play([&] { return !GameScreen::isOnRepeatQuest || AutoRepeatQuest::isCheckFinish; });
    if (screenshotFolder) engine::video::screenshot(std::string(screenshotFolder) + "/routine.png");
    // The hunted monster is suddenly too far away for an attack.
    play([] { return bool(AutoRepeatQuest::objectFocus); });
    // Both the position and the goal are moved, or he would still be walking to the old goal.
    GameScreen::player->x = GameScreen::player->toX = AutoRepeatQuest::objectFocus->x - 600;
    play([&] { return !GameScreen::isOnRepeatQuest || asked(handIn) > 0; });
    // Counted after the handing in, so that the next wait ends only with a second taking.
    const int taken = asked(take);
    play([&] { return !GameScreen::isOnRepeatQuest || asked(take) > taken; });
    EXPECT_TRUE(GameScreen::isOnRepeatQuest) << told();
    EXPECT_GE(GameScreen::player->peso, before + 30);
    EXPECT_EQ(taken, 1);
    EXPECT_EQ(asked(handIn), 1);

    // A routine that is switched off does nothing of what it had planned.
    GameCanvas::gameScr->commandPointer(playing::CMD_SWITCH_AUTO_QUESTS, 0);
    // Time enough for a step still planned to run and set isCheckFinish.
    for (int i = 0; i < 100; i++) tick(100);
    EXPECT_FALSE(AutoRepeatQuest::isCheckFinish);
}

TEST_F(Routines, TheRunnerLeavesAQuestionToThePlayer) {
    beginAtTheBoard();
    play([&] { return asked(take) > 0; });
    wait(2);
    receive(Op::DIALOG_SERVER, Fields().S(77).B(ReadMessenge::DIALOG_NORMAL).U("").U("Duel?").B(1).U("Yes").B(1).B(-1));
    play([] { return AutoRepeatQuest::isCheckFinish; });
    EXPECT_EQ(told(), "Duel?");
    EXPECT_TRUE(server.requests(Op::DIALOG_SERVER).empty());
}

TEST_F(Routines, TheRunnerAgreesOnlyToAQuestionThatAnswersItsRequest) {
    server::Faults deaf;
    // With both opcodes silent, the only questions are those the test sends, and the requests are
    // still counted.
    deaf.silent = {Op::QUEST, Op::DIALOG_SERVER};
    server.set(deaf);
    const auto question = [](int id, const std::string& text) {
        receive(Op::DIALOG_SERVER,
                Fields().S(id).B(ReadMessenge::DIALOG_NORMAL).U("").U(text).B(1).U("Yes").B(1).B(-1));
    };
    beginAtTheBoard();
    // This question is there before the first request, so it cannot be an answer to it. The
    // routine must leave it open and keep asking.
    question(75, "Give up another quest?");
    play([&] { return asked(take) == 1; });
    play([&] { return asked(take) == 2; });
    EXPECT_EQ(told(), "Give up another quest?");
    question(76, "Accept Ann's request?");
    play([&] { return asked(take) == 3; });
    EXPECT_TRUE(server.requests(Op::DIALOG_SERVER).empty());

    // The question comes before the routine looks for one for the first time, and after that.
    size_t agreed = 0;
    // Each round lasts 100 ticks in all: 2 + 98, then 40 + 60.
    for (const int ticks : {2, 40}) {
        GameCanvas::gameScr->commandPointer(playing::CMD_SWITCH_AUTO_QUESTS, 0);
        GameCanvas::gameScr->commandPointer(playing::CMD_BEGIN_AUTO_QUESTS, 0);
        // The count is captured once, when the condition is made, so the wait ends with the first
        // request of this round.
        play([&, before = asked(take)] { return asked(take) > before; });
        wait(ticks);
        question(77, "Take this quest for 3 bread?");
        wait(100 - ticks);
        const auto answers = server.requests(Op::DIALOG_SERVER);
        // The log keeps earlier answers: one is expected after the first round and two after the
        // second.
        ASSERT_EQ(answers.size(), ++agreed);
        EXPECT_EQ(answers.back().number("id"), 77);
        EXPECT_TRUE(GameScreen::isOnRepeatQuest);
    }
}

TEST_F(Routines, TheRunnerGivesUpAfterARefusalOrThreeTriesAndSaysWhy) {
    server::Faults deaf;
    deaf.silent = {Op::QUEST};
    server.set(deaf);
    beginAtTheBoard();
    play([&] { return asked(take) > 0; });
    receive(Op::DIALOG_SERVER, "S0 B0 U UNot_today. B0");
    play([] { return !GameScreen::isOnRepeatQuest; });
    EXPECT_EQ(told(), "Not today. " + T::notifyOffAutoRepeatQuest);
    // A refusal ends the routine at once, without a second try.
    EXPECT_EQ(asked(take), 1);

    GameCanvas::gameScr->commandPointer(playing::CMD_BEGIN_AUTO_QUESTS, 0);
    play([] { return !GameScreen::isOnRepeatQuest; });
    EXPECT_EQ(told(), T::offAutoRepeatNoAnswer);
    // One request from the refused run and three unanswered ones from this run.
    EXPECT_EQ(asked(take), 1 + 3);
}

}  // namespace
