// Writing past the cache. A destination larger than the largest cache would push out everything else in it and be
// pushed out itself before anybody reads it; such a destination is written to memory directly.
#pragma once

#include <cstddef>

namespace ovk {

// The library's one rule for it.
bool outgrowsCache(std::ptrdiff_t bytes);

// Copies bytes that do not overlap, past the cache. The stores of one call are in order with others only after a fence.
void copyPastCache(void* dst, const void* src, std::size_t bytes);
void fencePastCache();

}  // namespace ovk
