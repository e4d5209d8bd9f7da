#pragma once
#include <cstdint>
#include <optional>

namespace server {

// The world's date and time, since 1970.
int64_t milliseconds();
inline int64_t seconds() { return milliseconds() / 1000; }
// Stops that clock at a time, as a stepped server does; without one it follows the machine's again.
void setClock(std::optional<int64_t> milliseconds);

}  // namespace server
