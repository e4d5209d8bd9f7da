#pragma once
#include <algorithm>

#include "platform/myReader.h"

// Reads a moment by the server's clock, in milliseconds since 1970. The value is limited so that the sum of a few such
// times cannot overflow.
inline int64_t readTime(myReader& in) {
    constexpr int64_t farthest = int64_t(1) << 56;
    return std::clamp(in.readLong(), -farthest, farthest);
}
