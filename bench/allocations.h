#pragma once

// Returns how often this thread has asked for memory with new. Lists and texts do that too.
long allocations();
