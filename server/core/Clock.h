#pragma once
#include <cstdint>
#include <optional>

namespace server {

// Returns the world's date and time, in milliseconds since 1970.
int64_t milliseconds();
inline int64_t seconds() { return milliseconds() / 1000; }
// Stops the world's clock at the given time, as a stepped server does. Without a time the clock follows the machine's.
void setClock(std::optional<int64_t> milliseconds);

}  // namespace server
