// The loop of every per-pixel operation: images and constants are operands, an operation is a function of vectors.
//
//     mapImage<C3>(dst, roi, [](auto a, auto b) { return addSat(a, b); }, src1, PerChannel<uint8_t, 3>(value));
//
// The operation is called with a vector from every operand. Where the elements differ in size, it is called with blocks
// of as many elements as one vector of the smallest type holds, and returns such a block for the destination
// (simd/block.h).
#pragma once

#include <algorithm>
#include <iterator>

#include "frame/image.h"
#include "frame/operand.h"
#include "frame/stream.h"
#include "simd/block.h"

namespace ovk {

// Asks for what follows in a source from which every step takes so many bytes: where they are many, the time would go
// into waiting for them.
template <int bytes> inline void readAhead(const void* p) {
    if constexpr (bytes >= 48) _mm_prefetch((const char*)p + 8192, _MM_HINT_T0);
}

// A row in memory as an operand (operand.h), of pixels of so many elements where that is known.
template <class T, int pixel> struct Row {
    using Element = T;
    const T* p;
    std::ptrdiff_t step = 0;  // to the row below, in bytes
    template <int n> Block<T, n> at(std::ptrdiff_t i) const { return loadBlock<T, n>(p + i); }
    template <int n, int k> Block<T, n> group(std::ptrdiff_t i) const {
        readAhead<n * sizeof(T)>(p + i);
        return loadBlock<T, n>(p + i);
    }
    template <int n> Block<T, n> head(int count) const { return loadShortBlock<T, n, pixel>(p, count); }
    Row from(std::ptrdiff_t i) const { return {p + i, step}; }
    void moveDown() { p = offsetBytes(p, step); }
};

// One constant per channel as an operand: it repeats with every pixel, and is the same in every row.
template <class T, int channels> class PerChannel {
public:
    using Element = T;
    explicit PerChannel(const T* value) {
        for (int i = 0; i < (int)std::size(pattern); ++i) pattern[i] = value[i % channels];
    }
    explicit PerChannel(T value) : PerChannel(&value) { static_assert(channels == 1); }
    template <int n> Block<T, n> at(std::ptrdiff_t i) const {
        static_assert(n <= 16, "the pattern is no longer");
        return loadBlock<T, n>(pattern + i % channels);
    }
    template <int n, int k> Block<T, n> group(std::ptrdiff_t) const {
        static_assert(3 * n % channels == 0, "three blocks hold whole pixels");
        return loadBlock<T, n>(pattern + k * n % channels);
    }
    template <int n> Block<T, n> head(int) const { return at<n>(0); }
    PerChannel from(std::ptrdiff_t i) const { return i % channels == 0 ? *this : PerChannel(pattern + i % channels); }
    void moveDown() {}
    const PerChannel& row(int) const { return *this; }
    bool isDense(std::ptrdiff_t) const { return true; }

private:
    T pattern[16 + channels - 1];
};

// The constants of a layout as an operand.
template <class Layout, class T> inline PerChannel<T, Layout::channels> constantsOf(const T* value) {
    if constexpr (Layout::keepsAlpha) {
        const T withAlpha[] = {value[0], value[1], value[2], T{}};
        return PerChannel<T, 4>(withAlpha);
    } else {
        return PerChannel<T, Layout::channels>(value);
    }
}

// An operation that gains by several vectors at a time names the number of elements that it wants: Op::atOnce.
template <class Op> constexpr int wantedAtOnce() {
    if constexpr (requires { Op::atOnce; }) return Op::atOnce;
    else return 1;
}

// dst[i] = op(source[i]...) for some rows, whose operands are given for the first. The last block overlaps the one
// before it, so that op needs no scalar twin; it is computed first and stored last, which keeps a destination that is
// also a source exact. Three blocks a step let the pattern of three-channel constants stay in registers; the arguments
// are copies, so that no store can be taken to change them. Nothing that op calls stays a call, which would take
// vectors through memory.
template <class T, class Op, GroupedRowOperand... Sources>
[[gnu::noinline, gnu::flatten]] void mapRows(Image<T> dst, std::ptrdiff_t len, int height, Op op, Sources... source) {
    constexpr int n = std::max({wantedAtOnce<Op>(), lanes<T>, lanes<typename Sources::Element>...});
    if (len < 1 || height < 1) return;
    const auto moveDown = [&] {
        dst = dst.from(0, 1);
        (source.moveDown(), ...);
    };
    // Short rows have a loop of their own, so that what it keeps in registers is not in the way of the other.
    if (len < n) {
        while (true) {
            storeShortBlock<T, n>(dst.data, len, op(source.template head<n>(len)...));
            if (--height == 0) return;
            moveDown();
        }
    }
    while (true) {
        T* const row = dst.data;
        const Block<T, n> last = op(source.template at<n>(len - n)...);
        std::ptrdiff_t i = 0;
        for (; wantedAtOnce<Op>() == 1 && i < len - 3 * n; i += 3 * n) {
            const Block<T, n> a = op(source.template group<n, 0>(i)...);
            const Block<T, n> b = op(source.template group<n, 1>(i + n)...);
            const Block<T, n> c = op(source.template group<n, 2>(i + 2 * n)...);
            storeBlock<T, n>(row + i, a), storeBlock<T, n>(row + i + n, b), storeBlock<T, n>(row + i + 2 * n, c);
        }
        for (; i < len - n; i += n) storeBlock<T, n>(row + i, op(source.template at<n>(i)...));
        storeBlock<T, n>(row + len - n, last);
        if (--height == 0) return;
        moveDown();
    }
}
template <class T, class Op, GroupedRowOperand... Sources>
inline void mapRow(T* dst, std::ptrdiff_t len, const Op& op, const Sources&... source) {
    // For constants, the compiler would make loops of their own.
    mapRows(Image<T>{dst, inRegister(0)}, len, inRegister(1), op, source...);
}

// The same for a destination that outgrows the cache: computed piece by piece in the cache, and moved out from there.
template <class T, class Op, GroupedRowOperand... Sources>
void mapRowsPastCache(Image<T> dst, std::ptrdiff_t len, int height, const Op& op, Sources... source) {
    constexpr std::ptrdiff_t size = 12 * 256;  // whole pixels of every layout
    T piece[size];
    while (true) {
        for (std::ptrdiff_t i = 0; i < len; i += size) {
            const std::ptrdiff_t n = std::min(size, len - i);
            mapRow(piece, n, op, source.from(i)...);
            copyPastCache(dst.data + i, piece, n * sizeof(T));
        }
        if (--height == 0) return fencePastCache();
        dst = dst.from(0, 1);
        (source.moveDown(), ...);
    }
}

// Ones in the bits of the three colour channels of every pixel, zeros in those of its alpha.
template <class T> inline Vec<T> colourBits() {
    if constexpr (sizeof(T) == 1) return (Vec<T>)_mm_set1_epi32(0x00FFFFFF);
    if constexpr (sizeof(T) == 2) return (Vec<T>)_mm_set1_epi64x(0x0000FFFFFFFFFFFF);
    if constexpr (sizeof(T) == 4) return (Vec<T>)_mm_set_epi32(0, -1, -1, -1);
}

// The operation that gives colours by op and alpha from its first argument, the destination's old elements.
template <class T, class Op> auto keepingAlpha(const Op& op) {
    return [=](const auto& old, const auto&... x) {
        return eachVector(op(x...), old, [](Vec<T> out, Vec<T> kept) { return select(colourBits<T>(), out, kept); });
    };
}

// The same for every row of a region; rows that touch each other run as one. Layout says how many elements a pixel has
// and whether the destination keeps its alpha.
template <class Layout, class T, class Op, RegionOperand... Sources>
void mapImage(Image<T> dst, OvkSize2D roi, const Op& op, const Sources&... source) {
    std::ptrdiff_t len = std::ptrdiff_t{roi.width} * Layout::channels;
    if (dst.isDense(len) && (source.isDense(len) && ...)) len *= roi.height, roi.height = 1;
    const bool pastCache = outgrowsCache(len * roi.height * (std::ptrdiff_t)sizeof(T));
    const auto run = [&](const auto& rowOp, const auto&... row) {
        if (pastCache) mapRowsPastCache(dst, len, roi.height, rowOp, row...);
        else mapRows(dst, len, roi.height, rowOp, row...);
    };
    if constexpr (Layout::keepsAlpha) run(keepingAlpha<T>(op), dst.row(0), source.row(0)...);
    else run(op, source.row(0)...);
}

}  // namespace ovk
