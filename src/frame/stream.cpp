/*
 * Tells whether a destination is too large for the cache, and copies to one with streaming stores,
 * which the caller orders by a fence after its last copy.
 */
#include "frame/stream.h"

#include <ovkcore.h>
#include <tmmintrin.h>

#include <algorithm>
#include <cstdint>
#include <cstring>

namespace ovk {

bool outgrowsCache(std::ptrdiff_t bytes) {
    int cacheSize;
    // Up to 512 KB the size is not queried; a failed query gives false, and cacheSize is read only
    // after success.
    return bytes > 512 * 1024 && ovkGetMaxCacheSizeB(&cacheSize) == 0 && bytes > cacheSize;
}

void copyPastCache(void* dst, const void* src, std::size_t bytes) {
    auto* d = static_cast<char*>(dst);
    auto* s = static_cast<const char*>(src);
    // Streaming stores need a 16-byte aligned destination: an address ending in 0x5 takes 11 bytes
    // first. The minimum keeps bytes from wrapping below zero in a shorter copy.
    const std::size_t head = std::min<std::size_t>(-reinterpret_cast<uintptr_t>(d) & 15, bytes);
    std::memcpy(d, s, head);
    for (d += head, s += head, bytes -= head; bytes >= 16; d += 16, s += 16, bytes -= 16)
        _mm_stream_si128(reinterpret_cast<__m128i*>(d), _mm_loadu_si128(reinterpret_cast<const __m128i*>(s)));
    std::memcpy(d, s, bytes);
}

void fencePastCache() { _mm_sfence(); }

}  // namespace ovk
