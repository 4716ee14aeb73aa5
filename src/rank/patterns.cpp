// Local binary patterns, and the correlation of two images of them.
#include <q3/rank/patterns.h>

#include "frame/sides.h"
#include "frame/stripformulas.h"
#include "simd/convert.h"

namespace ovk {
namespace {

// Every kind of border that is not in memory repeats the edge.
OvkBorderKind replicating(OvkBorderKind border) {
    // The flags for sides in memory survive while the kind changes: a constant border with its top
    // in memory becomes a replicated one with its top in memory.
    return kindOf(border) == ovkBorderInMemory ? ovkBorderInMemory : (border & allSidesInMemory) | ovkBorderReplicate;
}

// The neighbours of a pixel, from the lowest bit of its code on.
constexpr OvkPoint2D adjacent[] = {{-1, -1}, {0, -1}, {1, -1}, {1, 0}, {1, 1}, {0, 1}, {-1, 1}, {-1, 0}};
constexpr OvkPoint2D diamond[] = {{-1, -1}, {0, -2}, {1, -1}, {2, 0}, {1, 1}, {0, 2}, {-1, 1}, {-2, 0}};
// The index is the bit, so the first eight entries fill the low byte of a code and the others the
// high one: {2, 1} at index 8 adds 256.
constexpr OvkPoint2D circle[] = {{-2, -1}, {-1, -1}, {-1, -2}, {0, -2}, {1, -2}, {1, -1}, {2, -1}, {2, 0},
                                 {2, 1},   {1, 1},   {1, 2},   {0, 2},  {-1, 2}, {-1, 1}, {-2, 1}, {-2, 0}};

// Ones for each of 16 neighbours that sets its bit.
Vec<uint8_t> isNotBelow(const uint8_t* neighbours, const uint8_t* pixels) {
    // The maximum equals the neighbour exactly where the neighbour is at least the pixel, in
    // unsigned order: 5 against 5 sets the byte to 255, 4 against 5 leaves 0.
    return equal(max(load(neighbours), load(pixels)), load(neighbours));
}
Vec<uint8_t> isNotBelow(const float* neighbours, const float* pixels) {
    Block<int32_t, 16> set;
    // The sign of the difference decides, so a NaN on either side leaves the bit clear, as do two
    // equal infinities, whose difference is NaN.
    for (int v = 0; v < 4; ++v) part(set, v) = 0 <= load(neighbours + 4 * v) - load(pixels + 4 * v);
    // A lane is 0 or -1, which fits a signed byte, so -1 arrives as 255 like the result for bytes.
    return (Vec<uint8_t>)convert<int8_t>(set);
}

template <class S, class D, int size, const OvkPoint2D* neighbour> struct Pattern : WholeWindow<S, size, size> {
    static constexpr int atOnce = 16, reach = size / 2;

    // Builds eight bits from the highest down, doubling the code before each new one. With bits 7
    // and 0 set, the first step gives 1, seven doublings make it 128, and the last step adds 1 for
    // 129.
    static Vec<uint8_t> byteOf(const auto& rows, int firstBit) {
        Vec<uint8_t> code{};
#pragma GCC unroll 8
        for (int bit = 7; bit >= 0; --bit) {
            const OvkPoint2D at = neighbour[firstBit + bit];
            // Rows point at the left column of the window, so adding `reach` gives the centre. No
            // offset in a table may exceed `reach`, or this would leave the window.
            const Vec<uint8_t> isSet = isNotBelow(rows[reach + at.y].first + reach + at.x, rows[reach].first + reach);
            // A set mask is 255, and subtracting it adds 1 modulo 256.
            code = asWritten(code + code) - isSet;
        }
        return code;
    }
    static Block<D, 16> down(const auto& rows) {
        if constexpr (sizeof(D) == 1) {
            return byteOf(rows, 0);
        } else {
            const Vec<uint8_t> low = byteOf(rows, 0), high = byteOf(rows, 8);
            // The low byte comes first in memory, which makes it the lower half of a little-endian
            // code. The two vectors hold pixels 0 to 7 and 8 to 15.
            return {(Vec<D>)interleaveLow(low, high), (Vec<D>)interleaveHigh(low, high)};
        }
    }
};

template <int size, const OvkPoint2D* neighbours, class S, class D>
OvkResult patterns(Image<const S> src, Image<D> dst, OvkSize2D roi, OvkBorderKind border, const S* value) {
    if (const OvkResult error = checkWithAnyStep(roi, src.data, dst.data, value)) return error;
    const auto filter = mapStrips<Pattern<S, D, size, neighbours>, S, D>;
    const ExtendedSource source(C1{}, src, roi, replicating(border), value);
    const Margins margins = centred({size, size});
    filterWithBands(source, margins, dst, roi, bandsWithBorder(roi, margins, replicating(border)), 16, filter, filter);
    return ovkOk;
}

template <class T> Vec<T> differingBits(Vec<T> a, Vec<T> b) {
    constexpr Vec<uint8_t> ofFourBits = {0, 1, 1, 2, 1, 2, 2, 3, 1, 2, 2, 3, 2, 3, 3, 4};
    const Vec<uint8_t> x = (Vec<uint8_t>)(a ^ b);
    // Counts the set bits of each half byte by table. For a difference of 0xB5 the halves 5 and 11
    // give 2 + 3 = 5.
    const Vec<uint8_t> ofBytes = shuffleBytes(ofFourBits, bits(x & 15)) + shuffleBytes(ofFourBits, bits(x >> 4));
    // For 16 bits the counts of the two bytes are added, each times 1, so 0xFFFF gives 8 + 8 = 16.
    if constexpr (sizeof(T) == 1) return ofBytes;
    else return (Vec<T>)multiplyPairs(ofBytes, all<int8_t>(1));
}

// Sixteen counts fit into T without overflow: at most 16 * 8 = 128 for bytes and 16 * 16 = 256 for
// 16 bits.
template <class T> Vec<T> sumOfFour(Vec<T> a, Vec<T> b, Vec<T> c, Vec<T> d) { return (a + b) + (c + d); }

// The outputs of a tile: the differing bits of all that its windows cover, and then their sums.
template <class T> struct Correlation {
    // With the pixel itself these make windows of 4 by 4. The three extra rows and columns of the
    // arrays in ofTile depend on them.
    static constexpr Margins margins{2, 2, 1, 1};
    static constexpr OvkSize2D tile{512 / sizeof(T), 32};

    ExtendedSource<T, 1> first, second;
    int shift;

    void ofTile(OvkRect2D outputs, Image<T> dst) const {
        const auto differ = [](Vec<T> a, Vec<T> b) { return differingBits<T>(a, b); };
        const OvkRect2D covered = margins.around(outputs);
        // The extra lanes have room for the three columns of margin and keep a row a whole number
        // of vectors. The table takes about 18 KB of stack for either type.
        T counts[tile.height + 3][tile.width + lanes<T>], ofFirst[tile.width + 3], ofSecond[tile.width + 3];
        for (int i = 0; i < covered.height; ++i)
            mapRow(counts[i], covered.width, differ,
                   rowOf(first, {covered.x, covered.y + i, covered.width, 1}, ofFirst),
                   rowOf(second, {covered.x + shift, covered.y + i, covered.width, 1}, ofSecond));
        // The table begins with the margin, so the window of the first output starts at
        // counts[0][0].
        mapStrips<RowsFirst<T, 4, sumOfFour<T>, sumOfFour<T>>>(WindowRegion<T>{
            {counts[0], sizeof counts[0]}, dst.from(outputs.x, outputs.y), outputs.width, outputs.height});
    }
    // Where it lies, or else written out into `memory`.
    static Row<T> rowOf(const ExtendedSource<T, 1>& source, OvkRect2D row, T* memory) {
        // The result may point into `memory`, which must therefore live as long as the row is
        // read. The two images need separate buffers, as both rows may be written out.
        return (source.holds(row) ? source.from(row.x, row.y) : source.write(memory, row)).row(0);
    }
};

template <class T>
OvkResult correlate(Image<const T> first, Image<const T> second, Image<T> dst, OvkSize2D roi, int shift,
                    OvkBorderKind border, const T* value) {
    if (const OvkResult error = checkWithAnyStep(roi, first.data, second.data, dst.data, value)) return error;
    const auto extended = [&](Image<const T> src) {
        return ExtendedSource(C1{}, src, roi, replicating(border), value);
    };
    // A shift of 250 in a region 100 wide counts as 100. The limit also keeps the sum of column
    // and shift small enough for an int.
    const Correlation<T> correlation{extended(first), extended(second), std::clamp(shift, -roi.width, roi.width)};
    // The body sets `height` before the step uses it. 70 rows are taken as 32, 32 and 6.
    for (int y = 0, height; y < roi.height; y += height) {
        height = std::min(correlation.tile.height, roi.height - y);
        for (int x = 0, width; x < roi.width; x += width) {
            width = std::min(correlation.tile.width, roi.width - x);
            correlation.ofTile({x, y, width, height}, dst);
        }
    }
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define PATTERNS(name, size, neighbours, S, D)                                                                        \
    OvkResult name(const S* pSrc, int srcStep, D* pDst, int dstStep, OvkSize2D roiSize, OvkBorderKind borderType,     \
                   const S* pBorderValue) {                                                                           \
        return patterns<size, neighbours, S, D>({pSrc, srcStep}, {pDst, dstStep}, roiSize, borderType, pBorderValue); \
    }
#define CORRELATION(name, T)                                                                                      \
    OvkResult name(const T* pSrc1, int src1Step, const T* pSrc2, int src2Step, T* pDst, int dstStep,              \
                   OvkSize2D roiSize, int horShift, OvkBorderKind borderType, const T* pBorderValue) {            \
        return correlate<T>({pSrc1, src1Step}, {pSrc2, src2Step}, {pDst, dstStep}, roiSize, horShift, borderType, \
                            pBorderValue);                                                                        \
    }

// A table of eight neighbours goes with codes of 8 bits, and `circle` with its sixteen goes with
// 16 bits.
PATTERNS(q3_ovkiLBPImage3x3_8u_C1R, 3, adjacent, uint8_t, uint8_t)
PATTERNS(q3_ovkiLBPImage3x3_32f8u_C1R, 3, adjacent, float, uint8_t)

PATTERNS(q3_ovkiLBPImage5x5_8u_C1R, 5, diamond, uint8_t, uint8_t)
PATTERNS(q3_ovkiLBPImage5x5_8u16u_C1R, 5, circle, uint8_t, uint16_t)
PATTERNS(q3_ovkiLBPImage5x5_32f8u_C1R, 5, diamond, float, uint8_t)
PATTERNS(q3_ovkiLBPImage5x5_32f16u_C1R, 5, circle, float, uint16_t)

CORRELATION(q3_ovkiLBPImageHorizCorr_8u_C1R, uint8_t)
CORRELATION(q3_ovkiLBPImageHorizCorr_16u_C1R, uint16_t)
