#pragma once
#include <cstdint>
#include <optional>

namespace server {

// Returns the server's date and time, in milliseconds since 1970.
int64_t milliseconds();
inline int64_t seconds() { return milliseconds() / 1000; }
// Returns the number of the day by the machine's calendar, counted from 1 January 1970.
int64_t today();
// Sets the server's clock to this time and stops it. Without a time, the clock follows the machine's again.
void setClock(std::optional<int64_t> milliseconds);

}  // namespace server
