#pragma once
#include <cstdint>
#include <optional>

namespace server {

// Returns the server's date and time, in milliseconds since 1970.
int64_t milliseconds();
inline int64_t seconds() { return milliseconds() / 1000; }
// Returns seconds that run on evenly when somebody changes the machine's clock. They are not for what is stored, as
// they begin anew with the machine.
int64_t evenSeconds();
// Returns the number of the day by the machine's calendar, counted from 1 January 1970.
int64_t today();
// Returns how many seconds are left until `end`, a stored time in seconds since 1970. If somebody has set the clock
// back since it was stored, `end` is changed so that nobody waits longer than `most` seconds from now.
int64_t secondsLeft(int64_t& end, int64_t most);
// Sets the server's clock to this time and stops it. Without a time, the clock follows the machine's again.
void setClock(std::optional<int64_t> milliseconds);

}  // namespace server
