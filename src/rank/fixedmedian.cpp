// Medians of a fixed shape: lines, crosses, the square with a weighted middle, and three planes.
#include <q3/rank/fixedmedian.h>

#include "rank/medians/small.h"

namespace ovk {
namespace {

// The tens are the width and the units the height: 51 is 5 by 1.
OvkSize2D sizeOfCode(OvkMaskSizeCode mask) { return {mask / 10, mask % 10}; }
// The same split at compile time, since the sides are template arguments of the network.
template <class T, OvkMaskSizeCode mask> constexpr auto networkOfCode = networkOf<T, mask / 10, mask % 10>();

// The middle row and the middle column of a square window; the corners between them are loaded
// with the window but take no part.
template <class T, int size> struct CrossMedian : WholeWindow<T, size, size> {
    static Vec<T> down(const auto& rows) {
        constexpr int middle = size / 2;
        const auto sample = [&](int i) {
            if (i < size) return comparable(rows[middle](i));
            // After the middle row come the samples of the middle column, without the centre,
            // which that row has given already. For size 3, i = 3 gives row 0 and i = 4 skips row
            // 1 and gives row 2.
            return comparable(rows[i - size < middle ? i - size : i - size + 1](middle));
        };
        // The two arms share one sample, so there are 5 or 9 of them, an odd number with a true
        // middle.
        return fromComparable<T>(medianOf(arrayOfTerms<2 * size - 1>(sample)));
    }
};

template <OvkMaskSizeCode small, OvkMaskSizeCode large, class Layout, class T>
OvkResult medianOfShape(Image<const T> src, Image<T> dst, OvkSize2D roi, OvkMaskSizeCode mask) {
    if (const OvkResult error = checkRegionFirst(roi, src, dst)) return error;
    if (mask != small && mask != large) return ovkErrMaskSize;
    const WindowRegion<T> region = windowRegion<Layout>(src, centred(sizeOfCode(mask)), dst, roi);
    // Crosses go by the codes of the squares around them, so the small code tells at compile time
    // which family this is, and only the loops of that family are instantiated.
    if constexpr (small != ovkMaskW3H3) (mask == small ? networkOfCode<T, small> : networkOfCode<T, large>)(region);
    else if (mask == small) mapStrips<CrossMedian<T, 3>>(region);
    else mapStrips<CrossMedian<T, 5>>(region);
    return ovkOk;
}

// With its weight the middle wins unless it lies beyond all but a few of its neighbours: it is held between two ranks.
template <int weight> struct WeightedMedian : SquareWindow<uint8_t, 3> {
    using V = Vec<uint8_t>;
    // A row of the source is in turn the bottom, the middle and the top of a window. As an outer
    // row it gives all three samples in order, as the middle one only its ends, with the centre
    // kept apart.
    struct SortedRow {
        std::array<V, 2> ends;
        std::array<V, 3> whole;
        V middle;
    };
    static SortedRow along(WindowRow<uint8_t> row) {
        const auto ends = sorted(std::array{row(0), row(2)});
        return {ends, merged(ends, std::array{row(1)}), row(1)};
    }
    static V down(const auto& rows) {
        // With weight 3 there are 11 votes and the sixth decides. If the eight neighbours are 1 to
        // 8 and the middle is 9, the sixth is 6, which is neighbours[5], the upper bound for
        // beyond = 2. Weights 5 and 7 give 1 and 0, so the bounds move outwards.
        constexpr int beyond = (7 - weight) / 2;
        const auto neighbours = merged(merged(rows[0].whole, rows[2].whole), rows[1].ends);
        return min(max(rows[1].middle, neighbours[beyond]), neighbours[7 - beyond]);
    }
};

}  // namespace
}  // namespace ovk

using namespace ovk;

OvkResult q3_ovkiFilterMedianWeightedCenter3x3_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep,
                                                      OvkSize2D roiSize, int weight) {
    const Image<const uint8_t> src{pSrc, srcStep};
    const Image<uint8_t> dst{pDst, dstStep};
    if (const OvkResult error = checkRegionFirst(roiSize, src, dst)) return error;
    if (weight < 1) return ovkErrWeight;
    const WindowRegion<uint8_t> region = windowRegion<C1>(src, centred({3, 3}), dst, roiSize);
    // An even weight would make the number of votes even, so it counts as the odd one below: 4 is
    // filtered as 3. From 9 on the middle has at least 9 of 17 votes and always wins, so the
    // source is copied.
    if (weight < 3) mapStrips<NetworkMedian<uint8_t, 3, 3>>(region);
    else if (weight < 5) mapStrips<WeightedMedian<3>>(region);
    else if (weight < 7) mapStrips<WeightedMedian<5>>(region);
    else if (weight < 9) mapStrips<WeightedMedian<7>>(region);
    else windowRegion<C1>(src, Margins{}, dst, roiSize).copyFirstOfWindows();
    // The warning comes with a finished result, so callers mustn't take it for a failure.
    return weight % 2 ? ovkOk : ovkWarnEvenWeightLowered;
}

OvkResult q3_ovkiMedian_8u_P3C1R(const uint8_t* const pSrc[3], int srcStep, uint8_t* pDst, int dstStep,
                                 OvkSize2D roiSize) {
    if (const OvkResult error = checkWithAnyStep(roiSize, pSrc, pDst)) return error;
    // The entries are read only after the array itself has gone through the check above.
    if (anyNull(pSrc[0], pSrc[1], pSrc[2])) return ovkErrNullPointer;
    const auto plane = [&](int i) { return Image<const uint8_t>{pSrc[i], srcStep}; };
    // There is no window here: the three samples at one place of the planes are compared, so 10,
    // 200 and 30 give 30.
    const auto median = [](auto... x) { return medianOf(std::array{x...}); };
    mapImage<C1>(Image<uint8_t>{pDst, dstStep}, roiSize, median, plane(0), plane(1), plane(2));
    return ovkOk;
}

// Both codes are fixed for a function, and the mask of the call only chooses between them. A
// horizontal filter given ovkMaskW1H3 returns ovkErrMaskSize.
#define SHAPE(name, small, large, T, L)                                                                         \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask) { \
        return medianOfShape<small, large, L, T>({pSrc, srcStep}, {pDst, dstStep}, roiSize, mask);              \
    }
#define HORIZONTAL(name, T, L) SHAPE(name, ovkMaskW3H1, ovkMaskW5H1, T, L)
#define VERTICAL(name, T, L) SHAPE(name, ovkMaskW1H3, ovkMaskW1H5, T, L)
// It is ovkMaskW3H3 as the small code that makes medianOfShape take the crosses.
#define CROSS(name, T, L) SHAPE(name, ovkMaskW3H3, ovkMaskW5H5, T, L)

// The lines come in all four layouts for each type, the crosses without C4.
HORIZONTAL(q3_ovkiFilterMedianHoriz_8u_C1R, uint8_t, C1)
HORIZONTAL(q3_ovkiFilterMedianHoriz_8u_C3R, uint8_t, C3)
HORIZONTAL(q3_ovkiFilterMedianHoriz_8u_C4R, uint8_t, C4)
HORIZONTAL(q3_ovkiFilterMedianHoriz_8u_AC4R, uint8_t, AC4)
HORIZONTAL(q3_ovkiFilterMedianHoriz_16u_C1R, uint16_t, C1)
HORIZONTAL(q3_ovkiFilterMedianHoriz_16u_C3R, uint16_t, C3)
HORIZONTAL(q3_ovkiFilterMedianHoriz_16u_C4R, uint16_t, C4)
HORIZONTAL(q3_ovkiFilterMedianHoriz_16u_AC4R, uint16_t, AC4)
HORIZONTAL(q3_ovkiFilterMedianHoriz_16s_C1R, int16_t, C1)
HORIZONTAL(q3_ovkiFilterMedianHoriz_16s_C3R, int16_t, C3)
HORIZONTAL(q3_ovkiFilterMedianHoriz_16s_C4R, int16_t, C4)
HORIZONTAL(q3_ovkiFilterMedianHoriz_16s_AC4R, int16_t, AC4)

VERTICAL(q3_ovkiFilterMedianVert_8u_C1R, uint8_t, C1)
VERTICAL(q3_ovkiFilterMedianVert_8u_C3R, uint8_t, C3)
VERTICAL(q3_ovkiFilterMedianVert_8u_C4R, uint8_t, C4)
VERTICAL(q3_ovkiFilterMedianVert_8u_AC4R, uint8_t, AC4)
VERTICAL(q3_ovkiFilterMedianVert_16u_C1R, uint16_t, C1)
VERTICAL(q3_ovkiFilterMedianVert_16u_C3R, uint16_t, C3)
VERTICAL(q3_ovkiFilterMedianVert_16u_C4R, uint16_t, C4)
VERTICAL(q3_ovkiFilterMedianVert_16u_AC4R, uint16_t, AC4)
VERTICAL(q3_ovkiFilterMedianVert_16s_C1R, int16_t, C1)
VERTICAL(q3_ovkiFilterMedianVert_16s_C3R, int16_t, C3)
VERTICAL(q3_ovkiFilterMedianVert_16s_C4R, int16_t, C4)
VERTICAL(q3_ovkiFilterMedianVert_16s_AC4R, int16_t, AC4)

CROSS(q3_ovkiFilterMedianCross_8u_C1R, uint8_t, C1)
CROSS(q3_ovkiFilterMedianCross_8u_C3R, uint8_t, C3)
CROSS(q3_ovkiFilterMedianCross_8u_AC4R, uint8_t, AC4)
CROSS(q3_ovkiFilterMedianCross_16u_C1R, uint16_t, C1)
CROSS(q3_ovkiFilterMedianCross_16u_C3R, uint16_t, C3)
CROSS(q3_ovkiFilterMedianCross_16u_AC4R, uint16_t, AC4)
CROSS(q3_ovkiFilterMedianCross_16s_C1R, int16_t, C1)
CROSS(q3_ovkiFilterMedianCross_16s_C3R, int16_t, C3)
CROSS(q3_ovkiFilterMedianCross_16s_AC4R, int16_t, AC4)
