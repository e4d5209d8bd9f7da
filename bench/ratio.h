#pragma once
#include <algorithm>
#include <chrono>
#include <cstdio>
#include <limits>

// Prints the time that `work` takes, divided by the time of `bare`, which serves as a measure. Both run in turn, and
// the fastest run of each counts. So the ratio hardly depends on the machine. Returns false when the ratio is above
// `most`.
template <class Work, class Bare>
bool ratio(const char* name, double most, Work work, Bare bare) {
    using Clock = std::chrono::steady_clock;
    double best[2] = {std::numeric_limits<double>::max(), std::numeric_limits<double>::max()};
    const auto time = [&](int which, auto& f) {
        const auto start = Clock::now();
        f();
        best[which] = std::min(best[which], std::chrono::duration<double>(Clock::now() - start).count());
    };
    for (int i = 0; i < 20; i++) {
        time(0, work);
        time(1, bare);
    }
    const double r = best[0] / best[1];
    std::printf("%-60s %5.2f   at most %.2f   (%.2f ms / %.2f ms)%s\n", name, r, most, best[0] * 1e3, best[1] * 1e3,
                r > most ? "   TOO SLOW" : "");
    return r <= most;
}
