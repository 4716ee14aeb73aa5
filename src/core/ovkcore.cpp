#include <cpuid.h>
#include <ovkcore.h>

#include <algorithm>
#include <atomic>
#include <climits>
#include <cstdint>
#include <cstdlib>

void* ovkMalloc(size_t size) {
    constexpr size_t line = 64;
    if (size == 0 || size > PTRDIFF_MAX - line) return nullptr;
    return std::aligned_alloc(line, (size + line - 1) / line * line);
}

void ovkFree(void* p) { std::free(p); }

// The processor describes its caches one by one, as a single core sees them: some in leaf 4, others in leaf
// 0x8000001D. The C library's figure can be the sum over all cores.
static int largestCache() {
    int64_t largest = 0;
    for (unsigned leaf : {4u, 0x8000001Du}) {
        unsigned a, b, c, d;
        for (unsigned i = 0; i < 8 && __get_cpuid_count(leaf, i, &a, &b, &c, &d) && (a & 0x1F) != 0; ++i) {
            const int64_t ways = (b >> 22) + 1, partitions = (b >> 12 & 0x3FF) + 1, lineBytes = (b & 0xFFF) + 1;
            largest = std::max(largest, ways * partitions * lineBytes * (int64_t{c} + 1));
        }
    }
    return std::min<int64_t>(largest, INT_MAX);
}

// Asking takes microseconds in a virtual machine, so the answer is kept. Threads that ask at once store the same one.
int ovkGetMaxCacheSizeB(int* pSize) {
    static constinit std::atomic<int> known = -1;
    if (known < 0) known = largestCache();
    if (!pSize || known == 0) return -1;
    *pSize = known;
    return 0;
}
