// Dilation and erosion by the square of 3 x 3 pixels.
#include <q3/rank/morphology3x3.h>

#include "frame/sides.h"
#include "rank/checks.h"
#include "rank/extremes/rectangle.h"

namespace ovk {
namespace {

// The orders in which three floats meet, which tell which NaN or zero comes out: the first two, then the third; or the
// first against the best of the other two.
template <class Pick, class T, int first, int second, int third> Vec<T> inTurn(Vec<T> a, Vec<T> b, Vec<T> c) {
    // The numbers are places in the row or column of three, so <2, 0, 1> compares c with a, and
    // what comes out of that with b.
    const Vec<T> x[] = {a, b, c};
    return Pick::of(Pick::of(x[first], x[second]), x[third]);
}
template <class Pick, class T, int first, int second, int third> Vec<T> againstPair(Vec<T> a, Vec<T> b, Vec<T> c) {
    const Vec<T> x[] = {a, b, c};
    // Here <2, 1, 0> compares b with a first, then c with the result, c standing on the left.
    // Sides count as much as order does, since equal zeros or a NaN may give another result when
    // swapped.
    return Pick::of(x[first], Pick::of(x[second], x[third]));
}

// Integers that count as equal are the same in every bit, so no order of comparison can show, and
// one operation serves all layouts.
template <class Pick, std::integral T> void square(const WindowRegion<T>& region) {
    mapStrips<SmallSquareExtreme<Pick, T>>(region);
}

// The first formula stays the same for floats of three and four channels; only the one given as
// `ofRow` changes with the place in the row.
template <class Pick, auto ofRow> using FloatSquare = ColumnsFirst<float, 3, inTurn<Pick, float, 0, 1, 2>, ofRow>;

// Takes the region by value, because take and takeBlocksOf cut their part off its front and leave
// the rest in it for the next call.
template <class Pick> void square(WindowRegion<float> region) {
    constexpr auto plain = inTurn<Pick, float, 0, 1, 2>;
    using Plain = FloatSquare<Pick, plain>;
    if (region.layout.channels == 1) {
        mapStrips<SharedColumnsFirst<3, 3, plain, plain>>(region);
    } else if (region.layout.channels == 3) {
        // Blocks of eight have an order of their own while four more elements follow, in rows of at least 16.
        const std::ptrdiff_t body = region.length < 16 ? 0 : (region.length - 4) / 8 * 8;
        // With 30 elements the body is 26 / 8 * 8 = 24 and 6 are left. Rows of 12 to 15 would also
        // yield a block of eight by this formula, hence the separate test for 16.
        mapStrips<FloatSquare<Pick, againstPair<Pick, float, 2, 1, 0>>>(region.take(body));
        // Gets 4 to 11 elements after a body, or the whole of a row shorter than 16.
        mapStrips<Plain>(region);
    } else {
        // A pair of pixels with a kept alpha, else three of them, have an order each.
        using OfPairs = ByTurns<FloatSquare<Pick, againstPair<Pick, float, 0, 1, 2>>, Plain>;
        using OfThrees = ByTurns<Plain, FloatSquare<Pick, inTurn<Pick, float, 2, 0, 1>>,
                                 FloatSquare<Pick, inTurn<Pick, float, 1, 2, 0>>>;
        if (region.layout.keepsAlpha) {
            mapStrips<OfPairs>(region.takeBlocksOf(OfPairs::atOnce));
            // A last pixel without a partner takes the order of the second of a pair, not of the
            // first, so OfPairs can't do it.
            mapStrips<Plain>(region);
        } else {
            // Of 8 pixels two threes are done here. The other two begin the turns anew below, with
            // the first and the second order.
            mapStrips<OfThrees>(region.takeBlocksOf(OfThrees::atOnce));
            mapStrips<OfThrees>(region);  // apart, since a last block that overlaps would be out of turn
        }
    }
}

// Vectors of two doubles alternate between two orders along the row, while the caller chooses the
// one for columns. Of 11 elements, 0-1 and 4-5 go by First, 2-3 and 6-7 by Second, and the last
// three by First again.
template <class Pick, auto ofColumn> void squareOfDoubles(WindowRegion<double> region) {
    using First = RowsFirst<double, 3, inTurn<Pick, double, 0, 2, 1>, ofColumn>;
    using Second = RowsFirst<double, 3, againstPair<Pick, double, 1, 0, 2>, ofColumn>;
    mapStrips<ByTurns<First, Second>>(region.takeBlocksOf(4));
    mapStrips<First>(region);
}

// The first row of doubles has an order of its own, and another if it is the only one.
template <class Pick> void square(const WindowRegion<double>& region) {
    // Must be asked before the split below, which would give a single row the order meant for the
    // first of several.
    if (region.height == 1)
        return mapStrips<RowsFirst<double, 3, inTurn<Pick, double, 0, 1, 2>, againstPair<Pick, double, 2, 1, 0>>>(
            region);
    squareOfDoubles<Pick, inTurn<Pick, double, 1, 0, 2>>(region.part(0, 0, region.length, 1));
    // The height asked for is one too many from row 1 on; part cuts it to the rows that are left.
    squareOfDoubles<Pick, inTurn<Pick, double, 0, 1, 2>>(region.part(0, 1, region.length, region.height));
}

// Outputs pass through a ring of rows, since the windows of later rows still need source samples
// that they would overwrite.
template <class Pick, class T> OvkResult squareInPlace(const WindowRegion<T>& region) {
    constexpr int atOnce = 8;
    // A region lower than the ring needs no more rows than it has outputs.
    const int rows = std::min(rowsForInPlace(centred({3, 3}), atOnce), region.height);
    const Buffer<T> memory(region.length * rows);
    // Nothing has been written yet, so the image is still as it was.
    if (!memory) return ovkErrNoMemory;
    // Cutting into slabs keeps the results of floats only because their orders depend on the place
    // in the row, not on the row itself.
    filterInPlace(region, Ring<T>{memory, region.length, rows}, atOnce,
                  [](const WindowRegion<T>& slab) { square<Pick>(slab); });
    return ovkOk;
}

template <class Pick, class Layout, class T> OvkResult morphology(Image<const T> src, Image<T> dst, OvkSize2D roi) {
    if (const OvkResult error = checkImages(roi, src, dst)) return error;
    // When several arguments are wrong, the earlier check decides which error is returned.
    if (const OvkResult error = checkRowsFit<Layout>(src, dst, roi, 3)) return error;
    // Stands after the checks, so that they judge the images as the caller gave them.
    if constexpr (std::is_same_v<T, double>) src = inWholeElements<C1>(src), dst = inWholeElements<C1>(dst);
    // A roi of 10 x 4 pixels reads 12 x 6, one more on each side, which the caller must have in
    // memory.
    const WindowRegion<T> region = windowRegion<Layout>(src, centred({3, 3}), dst, roi);
    // Doubles are left out at compile time: in slabs, the special order of their first row would
    // come back at the top of each.
    if constexpr (!std::is_same_v<T, double>)
        if (isInPlace(src, dst)) return squareInPlace<Pick>(region);
    square<Pick>(region);
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

// T is passed explicitly, as it can't be deduced from images written in braces.
#define SQUARE(name, Pick, T, L)                                                          \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize) { \
        return morphology<Pick, L, T>({pSrc, srcStep}, {pDst, dstStep}, roiSize);         \
    }
// Giving the same pointer and step twice is what leads to squareInPlace; there is no separate
// flag.
#define IN_PLACE(name, Pick, T, L)                                                            \
    OvkResult name(T* pSrcDst, int srcDstStep, OvkSize2D roiSize) {                           \
        return morphology<Pick, L, T>({pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize); \
    }

SQUARE(q3_ovkiDilate3x3_8u_C1R, Highest, uint8_t, C1)
SQUARE(q3_ovkiDilate3x3_8u_C3R, Highest, uint8_t, C3)
SQUARE(q3_ovkiDilate3x3_8u_C4R, Highest, uint8_t, C4)
SQUARE(q3_ovkiDilate3x3_8u_AC4R, Highest, uint8_t, AC4)
IN_PLACE(q3_ovkiDilate3x3_8u_C1IR, Highest, uint8_t, C1)
IN_PLACE(q3_ovkiDilate3x3_8u_C3IR, Highest, uint8_t, C3)
IN_PLACE(q3_ovkiDilate3x3_8u_C4IR, Highest, uint8_t, C4)
IN_PLACE(q3_ovkiDilate3x3_8u_AC4IR, Highest, uint8_t, AC4)
SQUARE(q3_ovkiDilate3x3_16u_C1R, Highest, uint16_t, C1)
SQUARE(q3_ovkiDilate3x3_16u_C3R, Highest, uint16_t, C3)
SQUARE(q3_ovkiDilate3x3_16u_C4R, Highest, uint16_t, C4)
SQUARE(q3_ovkiDilate3x3_16u_AC4R, Highest, uint16_t, AC4)
IN_PLACE(q3_ovkiDilate3x3_16u_C1IR, Highest, uint16_t, C1)
IN_PLACE(q3_ovkiDilate3x3_16u_C3IR, Highest, uint16_t, C3)
IN_PLACE(q3_ovkiDilate3x3_16u_C4IR, Highest, uint16_t, C4)
IN_PLACE(q3_ovkiDilate3x3_16u_AC4IR, Highest, uint16_t, AC4)
SQUARE(q3_ovkiDilate3x3_32f_C1R, Highest, float, C1)
SQUARE(q3_ovkiDilate3x3_32f_C3R, Highest, float, C3)
SQUARE(q3_ovkiDilate3x3_32f_C4R, Highest, float, C4)
SQUARE(q3_ovkiDilate3x3_32f_AC4R, Highest, float, AC4)
IN_PLACE(q3_ovkiDilate3x3_32f_C1IR, Highest, float, C1)
IN_PLACE(q3_ovkiDilate3x3_32f_C3IR, Highest, float, C3)
IN_PLACE(q3_ovkiDilate3x3_32f_C4IR, Highest, float, C4)
IN_PLACE(q3_ovkiDilate3x3_32f_AC4IR, Highest, float, AC4)
SQUARE(q3_ovkiDilate3x3_64f_C1R, Highest, double, C1)

SQUARE(q3_ovkiErode3x3_8u_C1R, Lowest, uint8_t, C1)
SQUARE(q3_ovkiErode3x3_8u_C3R, Lowest, uint8_t, C3)
SQUARE(q3_ovkiErode3x3_8u_C4R, Lowest, uint8_t, C4)
SQUARE(q3_ovkiErode3x3_8u_AC4R, Lowest, uint8_t, AC4)
IN_PLACE(q3_ovkiErode3x3_8u_C1IR, Lowest, uint8_t, C1)
IN_PLACE(q3_ovkiErode3x3_8u_C3IR, Lowest, uint8_t, C3)
IN_PLACE(q3_ovkiErode3x3_8u_C4IR, Lowest, uint8_t, C4)
IN_PLACE(q3_ovkiErode3x3_8u_AC4IR, Lowest, uint8_t, AC4)
SQUARE(q3_ovkiErode3x3_16u_C1R, Lowest, uint16_t, C1)
SQUARE(q3_ovkiErode3x3_16u_C3R, Lowest, uint16_t, C3)
SQUARE(q3_ovkiErode3x3_16u_C4R, Lowest, uint16_t, C4)
SQUARE(q3_ovkiErode3x3_16u_AC4R, Lowest, uint16_t, AC4)
IN_PLACE(q3_ovkiErode3x3_16u_C1IR, Lowest, uint16_t, C1)
IN_PLACE(q3_ovkiErode3x3_16u_C3IR, Lowest, uint16_t, C3)
IN_PLACE(q3_ovkiErode3x3_16u_C4IR, Lowest, uint16_t, C4)
IN_PLACE(q3_ovkiErode3x3_16u_AC4IR, Lowest, uint16_t, AC4)
SQUARE(q3_ovkiErode3x3_32f_C1R, Lowest, float, C1)
SQUARE(q3_ovkiErode3x3_32f_C3R, Lowest, float, C3)
SQUARE(q3_ovkiErode3x3_32f_C4R, Lowest, float, C4)
SQUARE(q3_ovkiErode3x3_32f_AC4R, Lowest, float, AC4)
IN_PLACE(q3_ovkiErode3x3_32f_C1IR, Lowest, float, C1)
IN_PLACE(q3_ovkiErode3x3_32f_C3IR, Lowest, float, C3)
IN_PLACE(q3_ovkiErode3x3_32f_C4IR, Lowest, float, C4)
IN_PLACE(q3_ovkiErode3x3_32f_AC4IR, Lowest, float, AC4)
SQUARE(q3_ovkiErode3x3_64f_C1R, Lowest, double, C1)
