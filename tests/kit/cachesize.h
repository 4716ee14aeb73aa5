// The way that the library takes for images larger than the cache, with images that are not.
//
//     checkPastCache<uint8_t>(3000, 200, [](auto& dst) { return ovkiSet_8u_C1R(7, dst, dst.step, {3000, 200}); });
#pragma once

#include <dlfcn.h>
#include <ovkcore.h>

#include <climits>

#include "contents.h"

// While it lives, the largest cache has so many bytes.
class CacheSize {
public:
    explicit CacheSize(int bytes) { told = bytes; }
    ~CacheSize() { told = 0; }
    CacheSize(const CacheSize&) = delete;
    static inline int told = 0;
};

// This stands before the companion's own function, which it calls.
extern "C" [[gnu::used]] inline int ovkGetMaxCacheSizeB(int* pSize) {
    static const auto ask = (int (*)(int*))dlsym(RTLD_NEXT, "ovkGetMaxCacheSizeB");
    if (CacheSize::told == 0) return ask(pSize);
    *pSize = CacheSize::told;
    return 0;
}

// Whether draw(picture) writes the same past the cache as into it. `width` counts elements; the rows have to be longer
// than a piece that is moved at once.
template <class T> void checkPastCache(int width, int height, const auto& draw) {
    ASSERT_GT(width * height * sizeof(T), 512u * 1024) << "less is never written past the cache";
    const Picture<T> within(width, height), past(width, height);
    const auto drawWithCacheOf = [&](int bytes, const Picture<T>& picture) {
        const CacheSize size(bytes);
        return draw(picture);
    };
    ASSERT_EQ(drawWithCacheOf(INT_MAX, within), ovkOk);
    ASSERT_EQ(drawWithCacheOf(1, past), ovkOk);
    EXPECT_TRUE(areSame(past, within));
}
