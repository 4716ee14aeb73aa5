#include <ovkcore.h>
#include <unistd.h>

#include <algorithm>
#include <climits>
#include <cstdint>
#include <cstdlib>

void* ovkMalloc(size_t size) {
    constexpr size_t line = 64;
    if (size == 0 || size > PTRDIFF_MAX - line) return nullptr;
    return std::aligned_alloc(line, (size + line - 1) / line * line);
}

void ovkFree(void* p) { std::free(p); }

int ovkGetMaxCacheSizeB(int* pSize) {
    long largest = 0;
    for (int level : {_SC_LEVEL1_DCACHE_SIZE, _SC_LEVEL2_CACHE_SIZE, _SC_LEVEL3_CACHE_SIZE, _SC_LEVEL4_CACHE_SIZE})
        largest = std::max(largest, sysconf(level));
    if (!pSize || largest <= 0) return -1;
    *pSize = std::min<long>(largest, INT_MAX);
    return 0;
}
