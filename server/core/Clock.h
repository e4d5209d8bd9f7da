#pragma once
#include <cstdint>
#include <optional>

namespace server {

// Returns the server's date and time, in milliseconds since 1970.
int64_t milliseconds();
inline int64_t seconds() { return milliseconds() / 1000; }
// Stops the server's clock at the given time, as a server with Options::isStepped does. Without a time the clock
// follows the machine's.
void setClock(std::optional<int64_t> milliseconds);

}  // namespace server
