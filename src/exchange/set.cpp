// Fills images with a constant.
#include <q3/exchange/set.h>

#include <functional>

#include "frame/rows.h"
#include "vector/memory.h"

namespace ovk {
namespace {

// Long rows are left to the standard library, whose functions are written for the processor they run on, and store
// faster than the vectors of rows.h: it fills an image with one byte, as with 0, or copies one piece of a row, laid out
// once.
template <class Layout, class T> void fill(const T* value, Image<T> dst, OvkSize2D roi) {
    std::ptrdiff_t len = std::ptrdiff_t{roi.width} * Layout::channels;
    if (dst.isDense(len)) len *= roi.height, roi.height = 1;
    const bool pastCache = outgrowsCache(len * roi.height * (std::ptrdiff_t)sizeof(T));

    const PerChannel<T, Layout::channels> pixels(value);
    if (len * sizeof(T) <= 256) return mapRows(dst, len, roi.height, std::identity(), pixels);

    const char* const bytes = reinterpret_cast<const char*>(value);
    if (!pastCache && std::equal(bytes + 1, bytes + Layout::channels * sizeof(T), bytes)) {
        for (int y = 0; y < roi.height; ++y) std::memset(dst.line(y), *bytes, len * sizeof(T));
        return;
    }

    constexpr std::ptrdiff_t size = 12 * 1024 / sizeof(T);  // whole pixels of every layout
    T piece[size];
    mapRow(piece, std::min(len, size), std::identity(), pixels);
    for (int y = 0; y < roi.height; ++y)
        for (std::ptrdiff_t i = 0; i < len; i += size) {
            const std::ptrdiff_t n = std::min(size, len - i);
            if (pastCache) copyPastCache(dst.line(y) + i, piece, n * sizeof(T));
            else copy(dst.line(y) + i, n, piece);
        }
    if (pastCache) fencePastCache();
}

template <class Layout, class T> OvkResult set(const T* value, Image<T> dst, OvkSize2D roi) {
    if (const OvkResult error = checkWithAnyStep(roi, value, dst.data)) return error;
    if constexpr (Layout::keepsAlpha) {
        mapImage<Layout>(dst, roi, std::identity(), constantsOf<Layout>(value));
    } else {
        fill<Layout>(value, dst, roi);
    }
    return ovkOk;
}

// One channel, the one that dst points at. Nothing else is written: another thread may set another channel meanwhile.
template <int channels, class T> OvkResult setChannel(T value, Image<T> dst, OvkSize2D roi) {
    if (const OvkResult error = checkWithAnyStep(roi, dst.data)) return error;
    for (int y = 0; y < roi.height; ++y) {
        T* row = dst.line(y);
#pragma GCC unroll 8  // a loop turns once a cycle at most, and the processor stores more often
        for (std::ptrdiff_t x = 0; x < roi.width; ++x) row[x * channels] = value;
    }
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define SET(name, T, L)                                                              \
    OvkResult name(Constants<L, T> value, T* pDst, int dstStep, OvkSize2D roiSize) { \
        return set<L, T>(arrayOf(value), {pDst, dstStep}, roiSize);                  \
    }
#define SET_CHANNEL(name, T, channels)                                   \
    OvkResult name(T value, T* pDst, int dstStep, OvkSize2D roiSize) {   \
        return setChannel<channels, T>(value, {pDst, dstStep}, roiSize); \
    }

SET(q3_ovkiSet_8u_C1R, uint8_t, C1)
SET(q3_ovkiSet_8u_C3R, uint8_t, C3)
SET(q3_ovkiSet_8u_C4R, uint8_t, C4)
SET(q3_ovkiSet_8u_AC4R, uint8_t, AC4)
SET_CHANNEL(q3_ovkiSet_8u_C3CR, uint8_t, 3)
SET_CHANNEL(q3_ovkiSet_8u_C4CR, uint8_t, 4)
SET(q3_ovkiSet_16u_C1R, uint16_t, C1)
SET(q3_ovkiSet_16u_C3R, uint16_t, C3)
SET(q3_ovkiSet_16u_C4R, uint16_t, C4)
SET(q3_ovkiSet_16u_AC4R, uint16_t, AC4)
SET_CHANNEL(q3_ovkiSet_16u_C3CR, uint16_t, 3)
SET_CHANNEL(q3_ovkiSet_16u_C4CR, uint16_t, 4)
SET(q3_ovkiSet_16s_C1R, int16_t, C1)
SET(q3_ovkiSet_16s_C3R, int16_t, C3)
SET(q3_ovkiSet_16s_C4R, int16_t, C4)
SET(q3_ovkiSet_16s_AC4R, int16_t, AC4)
SET_CHANNEL(q3_ovkiSet_16s_C3CR, int16_t, 3)
SET_CHANNEL(q3_ovkiSet_16s_C4CR, int16_t, 4)
SET(q3_ovkiSet_32s_C1R, int32_t, C1)
SET(q3_ovkiSet_32s_C3R, int32_t, C3)
SET(q3_ovkiSet_32s_C4R, int32_t, C4)
SET(q3_ovkiSet_32s_AC4R, int32_t, AC4)
SET_CHANNEL(q3_ovkiSet_32s_C3CR, int32_t, 3)
SET_CHANNEL(q3_ovkiSet_32s_C4CR, int32_t, 4)
SET(q3_ovkiSet_32f_C1R, float, C1)
SET(q3_ovkiSet_32f_C3R, float, C3)
SET(q3_ovkiSet_32f_C4R, float, C4)
SET(q3_ovkiSet_32f_AC4R, float, AC4)
SET_CHANNEL(q3_ovkiSet_32f_C3CR, float, 3)
SET_CHANNEL(q3_ovkiSet_32f_C4CR, float, 4)
