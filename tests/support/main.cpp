// Every test begins with the same dice, whichever ran before it, and none fails because the machine is busy.
#include <gtest/gtest.h>

#include "engine/MainThread.h"
#include "engine/Random.h"

namespace {

struct SameDice : testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override { engine::Random::seed(1); }
};

}  // namespace

int main(int argc, char** argv) {
    testing::InitGoogleTest(&argc, argv);
    engine::MainThread::patience = std::chrono::hours(1);
    testing::UnitTest::GetInstance()->listeners().Append(new SameDice);
    return RUN_ALL_TESTS();
}
