#pragma once

// How often this thread has asked for memory with new, lists and texts included.
long allocations();
