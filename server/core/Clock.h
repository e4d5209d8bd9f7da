#pragma once
#include <cstdint>
#include <optional>

namespace server {

// The date that the world goes by, since 1970.
int64_t milliseconds();
inline int64_t seconds() { return milliseconds() / 1000; }
// A stepped server stops it at a date of its own; none: back to the machine's.
void setClock(std::optional<int64_t> milliseconds);

}  // namespace server
