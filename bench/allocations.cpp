/*
 * Replaces the global new and delete with malloc and free and counts the requests in a
 * thread-local counter, which allocations() reads.
 */
#include "allocations.h"

#include <algorithm>
#include <cstdlib>
#include <new>

static thread_local long count = 0;

long allocations() { return count; }

void* operator new(size_t size, const std::nothrow_t&) noexcept {
    count++;
    // malloc(0) may return null, which the throwing new would take for exhausted memory.
    return std::malloc(std::max<size_t>(size, 1));
}

void* operator new(size_t size) {
    if (void* const block = operator new(size, std::nothrow)) return block;
    throw std::bad_alloc();
}

void operator delete(void* block) noexcept { std::free(block); }
void operator delete(void* block, size_t) noexcept { std::free(block); }
