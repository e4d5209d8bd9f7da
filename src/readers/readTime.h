#pragma once
#include <algorithm>

#include "platform/myReader.h"

// Reads a moment by the server's clock, in milliseconds since 1970. It is limited so that no sum of a few overflows.
inline int64_t readTime(myReader& in) {
    constexpr int64_t farthest = int64_t(1) << 56;
    return std::clamp(in.readLong(), -farthest, farthest);
}
