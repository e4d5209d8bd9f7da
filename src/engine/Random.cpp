#include "engine/Random.h"

#include <random>

namespace engine {

namespace {
std::mt19937& generator() {
    static std::mt19937 one{std::random_device{}()};
    return one;
}
}  // namespace

void Random::seed(uint64_t value) { generator().seed(std::mt19937::result_type(value ^ value >> 32)); }

uint32_t Random::next() { return uint32_t(generator()()); }

int Random::below(int n) {
    // The distributions of the standard library differ between systems, but a seed must give the same run on all.
    return n < 2 ? 0 : int(uint64_t(next()) * uint64_t(n) >> 32);
}

}  // namespace engine
