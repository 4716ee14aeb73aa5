// Floats that show in which order they are compared: a NaN beside a number, or two that count as equal but aren't the
// same, as -0 beside +0. In programs that take denormals for zeros, those too.
#pragma once

#include "frame/windowregion.h"
#include "simd/partial.h"

namespace ovk {

inline Vec<int32_t> areUnordered(Vec<float> a, Vec<float> b) {
    return (Vec<int32_t>)_mm_cmpunord_ps((__m128)a, (__m128)b);
}
inline Vec<int64_t> areUnordered(Vec<double> a, Vec<double> b) {
    return (Vec<int64_t>)_mm_cmpunord_pd((__m128d)a, (__m128d)b);
}

// What to look for in two vectors.
struct NaN {
    template <class T> static Vec<Bits<T>> isIn(Vec<T> a, Vec<T> b) { return areUnordered(a, b); }
};
template <bool areDenormalsZeros> struct NaNOrOtherZero {
    template <class T> static Vec<Bits<T>> isIn(Vec<T> a, Vec<T> b) {
        const auto isOtherZero = [](Vec<T> x) {
            using Pattern = Vec<ElementOf<sizeof(T)>>;
            if constexpr (!areDenormalsZeros) return (Vec<Bits<T>>)equal((Pattern)x, (Pattern)all(T{-0.0}));
            else return (Vec<Bits<T>>)(asWritten(x) == 0) & ~(Vec<Bits<T>>)equal((Pattern)x, Pattern{});
        };
        return areUnordered(a, b) | isOtherZero(a) | isOtherZero(b);
    }
};

template <class Sought, class T> bool has(const T* row, std::ptrdiff_t length) {
    if constexpr (std::is_integral_v<T>) {
        return false;
    } else {
        constexpr int n = lanes<T>;
        const auto isIn = [=](Vec<T> a, Vec<T> b) { return Sought::template isIn<T>(a, b); };
        if (length < n) return anyOf(isIn(loadSome(row, length), loadSome(row, length)));
        // The last two vectors may overlap those before them.
        const std::ptrdiff_t last = length - 2 * n;
        Vec<Bits<T>> found = isIn(load(row + std::max<std::ptrdiff_t>(last, 0)), load(row + last + n));
#pragma GCC unroll 2
        for (std::ptrdiff_t i = 0; i < last; i += 2 * n) found |= isIn(load(row + i), load(row + i + n));
        return anyOf(found);
    }
}

// The same for all rows that the windows of a region cover.
template <class Sought, class T> bool has(const WindowRegion<T>& region, OvkSize2D mask) {
    for (int y = 0; y < region.height + mask.height - 1; ++y)
        if (has<Sought>(region.windows.line(y), region.covered(mask.width))) return true;
    return false;
}

// Looks the rows of a region through and filters them by turns, while they are in the cache. Tells whether none had a
// NaN or a zero that isn't +0.
template <class T> bool filterOrdinary(const WindowRegion<T>& region, OvkSize2D mask, const auto& filter) {
    constexpr int rows = 16;
    const bool areDenormalsZeros = _MM_GET_DENORMALS_ZERO_MODE() == _MM_DENORMALS_ZERO_ON;  // which takes longer
    const auto isOrdinary = [&, length = region.covered(mask.width)](const T* row) {
        return !(areDenormalsZeros ? has<NaNOrOtherZero<true>>(row, length) : has<NaNOrOtherZero<false>>(row, length));
    };
    for (int y = 0, next = 0; y < region.height; y += rows) {
        const WindowRegion<T> slab = region.part(0, y, region.length, rows);
        for (; next < y + slab.height + mask.height - 1; ++next)
            if (!isOrdinary(region.windows.line(next))) return false;
        filter(slab);
    }
    return true;
}

// Filters a region piece by piece: by `quick`, which compares floats in an order of its own, or by `exact` where that
// would show. The latter tells whether it had memory. Pieces begin in rows that are multiples of the mask's height.
template <class T>
bool filterInPieces(const WindowRegion<T>& region, OvkSize2D mask, const auto& quick, const auto& exact) {
    const std::ptrdiff_t length = 128 * region.layout.channels;
    const int rows = 96 / mask.height * mask.height;
    for (int y = 0; y < region.height; y += std::min(rows, region.height - y))
        for (std::ptrdiff_t x = 0; x < region.length; x += length) {
            const WindowRegion<T> piece = region.part(x, y, length, rows);
            if (!filterOrdinary(piece, mask, quick) && !exact(piece)) return false;
        }
    return true;
}

}  // namespace ovk
