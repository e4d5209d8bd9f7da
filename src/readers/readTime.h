#pragma once
#include <algorithm>

#include "platform/myReader.h"

// A moment by the server's clock, in milliseconds since 1970. It is kept so small that no sum of a few can overflow.
inline int64_t readTime(myReader& in) {
    constexpr int64_t farthest = int64_t(1) << 56;
    return std::clamp(in.readLong(), -farthest, farthest);
}
