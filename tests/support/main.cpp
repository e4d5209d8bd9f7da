// Every test begins with the same random numbers, and with the first value of each static field that has a span
// (src/platform/spans.h), whichever test ran before it.
#include <gtest/gtest.h>

#include "engine/Leaving.h"
#include "engine/MainThread.h"
#include "engine/Random.h"
#include "platform/spans.h"

namespace {

struct FreshStart : testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        engine::Random::seed(1);
        engine::Leaving::destroyAll();
        spans::end(spans::Program);
    }
};

}  // namespace

int main(int argc, char** argv) {
    testing::InitGoogleTest(&argc, argv);
    engine::MainThread::timeToWait = std::chrono::hours(1);  // so that no test fails because the machine is busy
    testing::UnitTest::GetInstance()->listeners().Append(new FreshStart);
    return RUN_ALL_TESTS();
}
