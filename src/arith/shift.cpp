// Shifts the bits of every element by a constant count.
#include <q3/arith/shift.h>

#include <algorithm>

#include "frame/rows.h"

namespace ovk {
namespace {

// Shifts every colour of an image by a count that the caller gives per channel, to the left or to
// the right. The two small functors hold a prepared count and differ only in the shift they call,
// so the template below them takes either as its direction. That template checks its arguments,
// prepares one functor for each colour, and hands the row loop either a single shift or a blend of
// several. The macros at the end wrap it in the public functions, one for each element type,
// channel layout and choice of separate or shared source and destination.
struct Left {
    __m128i count;
    template <class V> V operator()(V v) const { return shiftLeft(v, count); }
};
// Must keep the same shape as Left, a single count and a call operator, because shift() fills
// either one from a braced count.
struct Right {
    __m128i count;
    template <class V> V operator()(V v) const { return shiftRight(v, count); }
};

// Direction is Left or Right and Layout gives the number of colours. The work is done by mapImage,
// which gets a function of one vector when the counts agree and a function of a vector and its
// channel numbers when they differ.
template <class Direction, class Layout, class T>
OvkResult shift(Image<const T> src, const unsigned* count, Image<T> dst, OvkSize2D roi) {
    // The counts are tested before the images, so a null count is what gets reported even if the
    // region or an image is wrong as well.
    if (anyNull(count)) return ovkErrNullPointer;
    if (const OvkResult error = checkImages(roi, src, dst)) return error;

    // One prepared shift for each colour, so that the conversion of a count is done once here and
    // not again for every vector.
    Direction shift[colours<Layout>];
    for (int k = 0; k < colours<Layout>; ++k) shift[k] = {shiftCount(count[k])};
    // Counts of {2, 2, 2} need one shift per vector, while {1, 2, 3} go to the slower branch. With
    // a single colour the test is always true, which is why the other branch can be left out at
    // compile time.
    if (std::all_of(count, count + colours<Layout>, [=](unsigned other) { return other == count[0]; })) {
        mapImage<Layout>(dst, roi, shift[0], src);
    } else if constexpr (colours<Layout> > 1) {
        // No instruction has a count for each element: the whole vector is shifted once for each channel.
        const T channels[] = {0, 1, 2, 3};
        // Begins with the shift of channel 0 and overwrites the elements of each later channel.
        // With counts {1, 2, 3} an element of channel 2 is first shifted by 1, is left alone at k
        // = 1, and takes the shift by 3 at k = 2. Every shift starts from v and not from out, so
        // the counts do not add up.
        const auto shiftEach = [=](auto v, auto channel) {
            auto out = shift[0](v);
            for (int k = 1; k < colours<Layout>; ++k) out = channel == T(k) ? shift[k](v) : out;
            return out;
        };
        // The channel numbers travel as a second operand that repeats like a pixel constant, so
        // each element meets the number of its own channel. They have type T so that the
        // comparison works lane for lane with the elements.
        mapImage<Layout>(dst, roi, shiftEach, src, constantsOf<Layout>(channels));
    }
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

// The braces build the images from pointer and step, which gives no type to deduce from, so T is
// passed explicitly.
#define SHIFT(name, Direction, T, L)                                                               \
    OvkResult name(const T* pSrc, int srcStep, Constants<L, unsigned> count, T* pDst, int dstStep, \
                   OvkSize2D roiSize) {                                                            \
        return shift<Direction, L, T>({pSrc, srcStep}, arrayOf(count), {pDst, dstStep}, roiSize);  \
    }
// One pointer and step serve as both source and destination, so the row loop reads and writes the
// same memory.
#define SHIFT_IN_PLACE(name, Direction, T, L)                                                                 \
    OvkResult name(Constants<L, unsigned> count, T* pSrcDst, int srcDstStep, OvkSize2D roiSize) {             \
        return shift<Direction, L, T>({pSrcDst, srcDstStep}, arrayOf(count), {pSrcDst, srcDstStep}, roiSize); \
    }

// The left shifts come in 8u, 16u and 32s, the right shifts also in 8s and 16s. Moving bits to the
// left gives the same bits for signed and unsigned elements of one size.
SHIFT(q3_ovkiLShiftC_8u_C1R, Left, uint8_t, C1)
SHIFT(q3_ovkiLShiftC_8u_C3R, Left, uint8_t, C3)
SHIFT(q3_ovkiLShiftC_8u_C4R, Left, uint8_t, C4)
SHIFT(q3_ovkiLShiftC_8u_AC4R, Left, uint8_t, AC4)
SHIFT_IN_PLACE(q3_ovkiLShiftC_8u_C1IR, Left, uint8_t, C1)
SHIFT_IN_PLACE(q3_ovkiLShiftC_8u_C3IR, Left, uint8_t, C3)
SHIFT_IN_PLACE(q3_ovkiLShiftC_8u_C4IR, Left, uint8_t, C4)
SHIFT_IN_PLACE(q3_ovkiLShiftC_8u_AC4IR, Left, uint8_t, AC4)
SHIFT(q3_ovkiLShiftC_16u_C1R, Left, uint16_t, C1)
SHIFT(q3_ovkiLShiftC_16u_C3R, Left, uint16_t, C3)
SHIFT(q3_ovkiLShiftC_16u_C4R, Left, uint16_t, C4)
SHIFT(q3_ovkiLShiftC_16u_AC4R, Left, uint16_t, AC4)
SHIFT_IN_PLACE(q3_ovkiLShiftC_16u_C1IR, Left, uint16_t, C1)
SHIFT_IN_PLACE(q3_ovkiLShiftC_16u_C3IR, Left, uint16_t, C3)
SHIFT_IN_PLACE(q3_ovkiLShiftC_16u_C4IR, Left, uint16_t, C4)
SHIFT_IN_PLACE(q3_ovkiLShiftC_16u_AC4IR, Left, uint16_t, AC4)
SHIFT(q3_ovkiLShiftC_32s_C1R, Left, int32_t, C1)
SHIFT(q3_ovkiLShiftC_32s_C3R, Left, int32_t, C3)
SHIFT(q3_ovkiLShiftC_32s_C4R, Left, int32_t, C4)
SHIFT(q3_ovkiLShiftC_32s_AC4R, Left, int32_t, AC4)
SHIFT_IN_PLACE(q3_ovkiLShiftC_32s_C1IR, Left, int32_t, C1)
SHIFT_IN_PLACE(q3_ovkiLShiftC_32s_C3IR, Left, int32_t, C3)
SHIFT_IN_PLACE(q3_ovkiLShiftC_32s_C4IR, Left, int32_t, C4)
SHIFT_IN_PLACE(q3_ovkiLShiftC_32s_AC4IR, Left, int32_t, AC4)

SHIFT(q3_ovkiRShiftC_8u_C1R, Right, uint8_t, C1)
SHIFT(q3_ovkiRShiftC_8u_C3R, Right, uint8_t, C3)
SHIFT(q3_ovkiRShiftC_8u_C4R, Right, uint8_t, C4)
SHIFT(q3_ovkiRShiftC_8u_AC4R, Right, uint8_t, AC4)
SHIFT_IN_PLACE(q3_ovkiRShiftC_8u_C1IR, Right, uint8_t, C1)
SHIFT_IN_PLACE(q3_ovkiRShiftC_8u_C3IR, Right, uint8_t, C3)
SHIFT_IN_PLACE(q3_ovkiRShiftC_8u_C4IR, Right, uint8_t, C4)
SHIFT_IN_PLACE(q3_ovkiRShiftC_8u_AC4IR, Right, uint8_t, AC4)
SHIFT(q3_ovkiRShiftC_8s_C1R, Right, int8_t, C1)
SHIFT(q3_ovkiRShiftC_8s_C3R, Right, int8_t, C3)
SHIFT(q3_ovkiRShiftC_8s_C4R, Right, int8_t, C4)
SHIFT(q3_ovkiRShiftC_8s_AC4R, Right, int8_t, AC4)
SHIFT_IN_PLACE(q3_ovkiRShiftC_8s_C1IR, Right, int8_t, C1)
SHIFT_IN_PLACE(q3_ovkiRShiftC_8s_C3IR, Right, int8_t, C3)
SHIFT_IN_PLACE(q3_ovkiRShiftC_8s_C4IR, Right, int8_t, C4)
SHIFT_IN_PLACE(q3_ovkiRShiftC_8s_AC4IR, Right, int8_t, AC4)
SHIFT(q3_ovkiRShiftC_16u_C1R, Right, uint16_t, C1)
SHIFT(q3_ovkiRShiftC_16u_C3R, Right, uint16_t, C3)
SHIFT(q3_ovkiRShiftC_16u_C4R, Right, uint16_t, C4)
SHIFT(q3_ovkiRShiftC_16u_AC4R, Right, uint16_t, AC4)
SHIFT_IN_PLACE(q3_ovkiRShiftC_16u_C1IR, Right, uint16_t, C1)
SHIFT_IN_PLACE(q3_ovkiRShiftC_16u_C3IR, Right, uint16_t, C3)
SHIFT_IN_PLACE(q3_ovkiRShiftC_16u_C4IR, Right, uint16_t, C4)
SHIFT_IN_PLACE(q3_ovkiRShiftC_16u_AC4IR, Right, uint16_t, AC4)
SHIFT(q3_ovkiRShiftC_16s_C1R, Right, int16_t, C1)
SHIFT(q3_ovkiRShiftC_16s_C3R, Right, int16_t, C3)
SHIFT(q3_ovkiRShiftC_16s_C4R, Right, int16_t, C4)
SHIFT(q3_ovkiRShiftC_16s_AC4R, Right, int16_t, AC4)
SHIFT_IN_PLACE(q3_ovkiRShiftC_16s_C1IR, Right, int16_t, C1)
SHIFT_IN_PLACE(q3_ovkiRShiftC_16s_C3IR, Right, int16_t, C3)
SHIFT_IN_PLACE(q3_ovkiRShiftC_16s_C4IR, Right, int16_t, C4)
SHIFT_IN_PLACE(q3_ovkiRShiftC_16s_AC4IR, Right, int16_t, AC4)
SHIFT(q3_ovkiRShiftC_32s_C1R, Right, int32_t, C1)
SHIFT(q3_ovkiRShiftC_32s_C3R, Right, int32_t, C3)
SHIFT(q3_ovkiRShiftC_32s_C4R, Right, int32_t, C4)
SHIFT(q3_ovkiRShiftC_32s_AC4R, Right, int32_t, AC4)
SHIFT_IN_PLACE(q3_ovkiRShiftC_32s_C1IR, Right, int32_t, C1)
SHIFT_IN_PLACE(q3_ovkiRShiftC_32s_C3IR, Right, int32_t, C3)
SHIFT_IN_PLACE(q3_ovkiRShiftC_32s_C4IR, Right, int32_t, C4)
SHIFT_IN_PLACE(q3_ovkiRShiftC_32s_AC4IR, Right, int32_t, AC4)
