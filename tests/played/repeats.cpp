// What is played twice goes the same way twice, on a busy machine too.
#include <array>
#include <atomic>
#include <thread>

#include "engine/Random.h"
#include "tests/support/Playing.h"

namespace {

// A login and two seconds in the village. The outcome is the time at their end, and the next random number.
struct Login : Playing {
    void TestBody() override {}
    std::pair<int64_t, uint32_t> outcome() {
        wait(60);
        return {now, engine::Random::next()};
    }
};

// Keeps eight threads busy, as other programs might do.
struct Load {
    Load() {
        for (auto& one : threads)
            one = std::thread([this] {
                while (!isOver) {
                }
            });
    }
    ~Load() {
        isOver = true;
        for (auto& one : threads) one.join();
    }
    std::atomic<bool> isOver = false;
    std::array<std::thread, 8> threads;
};

TEST(Repeats, ALoginTakesTheSameTicksAndRandomNumbers) {
    const auto first = Login().outcome();
    const Load load;
    for (int i = 0; i < 2; i++) EXPECT_EQ(Login().outcome(), first);
}

}  // namespace
