#pragma once

// Returns how often this thread has asked for memory with new, also for lists and texts.
long allocations();
