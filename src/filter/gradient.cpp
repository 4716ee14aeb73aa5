// The masks that find edges: Prewitt, Sobel, Scharr and Roberts. Their weights are in masks/gradientmasks.h.
//   masks/gradientmasks.h  Roberts, as the difference of two images
//   masks/exactmask.h      all other masks on integers
//   masks/lines.h          all other masks on floats, in the order that each states
#include <q3/filter/gradient.h>

#include "filter/masks/gradientmasks.h"

namespace ovk {
namespace {

// The Sobel filters of floats take every code but that of 3 x 3 for 5 x 5.
OvkMaskSizeCode smallOrLarge(OvkMaskSizeCode mask) { return mask == ovkMaskW3H3 ? mask : ovkMaskW5H5; }

// Makes each result from two pixels: the one at its own place and one from the row above,
// Mask::neighbour pixels to the side. No border is made up here, so the caller's image must have a
// readable row above the region and a readable column on the side that the mask points to. Source
// and destination share one type, so there is no second type parameter as with the other masks.
template <class Mask, class Layout, class T> OvkResult roberts(Image<const T> src, Image<T> dst, OvkSize2D roi) {
    // Has to come first, because the lines below already compute addresses from src.data and
    // src.step. On an error nothing has been written to dst.
    if (const OvkResult error = checkRegionFirst(roi, src, dst)) return error;
    // Goes one row up by the step rounded down to whole elements. The sizes here are 1, 2 and 4,
    // so the negated size is a mask that clears the low bits: a step of 403 bytes on floats
    // becomes 400, and on 8u the mask is -1 and changes nothing. A negative step is rounded away
    // from zero, -403 to -404. The cast to int keeps the arithmetic signed; with a bare sizeof the
    // offset would be unsigned, and its negation a huge number.
    const T* const above = offsetBytes(src.data, -(src.step & -(int)sizeof(T)));
    // Mask::neighbour counts pixels, while the pointer moves by elements, hence the factor: one
    // pixel to the side in C3 is three elements. The step is handed on as given; the rounding
    // above concerns just the first offset.
    const Image<const T> neighbours{above + Mask::neighbour * Layout::channels, src.step};
    // Both operands have the same step and the same region, so pixel x of row y in one belongs to
    // pixel x of row y in the other. The shift between them lies wholly in the two starting
    // pointers.
    gradient::subtractImages<Layout>(src, neighbours, dst, roi);
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;
using namespace ovk::gradient;

// For floats of one channel, with both types and the layout fixed here. The caller's code passes
// through smallOrLarge first, so filterWithMask sees one of two codes: W3H3 picks Small, and any
// other value, even one that names no mask, picks Large. These entries therefore don't report a
// wrong mask code, and a caller who passes one gets the 5 x 5 result.
#define ANY_CODE(name, Small, Large)                                                                     \
    OvkResult name(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize,          \
                   OvkMaskSizeCode mask) {                                                               \
        return filterWithMask<Small, Large, C1, float, float>({pSrc, srcStep}, {pDst, dstStep}, roiSize, \
                                                              smallOrLarge(mask));                       \
    }
// The macro takes the type before the layout, but roberts wants the layout first; it is the macro
// that turns them round. No mask code is taken, since the neighbour is settled by Mask at compile
// time.
#define ROBERTS(name, Mask, T, L)                                                         \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize) { \
        return roberts<Mask, L, T>({pSrc, srcStep}, {pDst, dstStep}, roiSize);            \
    }

// In ONE_MASK the source and destination types are the third and fourth arguments, in TWO_MASKS
// the fourth and fifth, after the small and the large mask. They differ where 8u or 8s goes to
// 16s, which leaves room for sums that are negative or exceed 8 bits. Where 8u stays 8u, a
// negative sum has no place in the result type. The name of an entry states types and layout once
// more, so a new line has to change both together.
ONE_MASK(q3_ovkiFilterPrewittVert_8u_C1R, PrewittVert, uint8_t, uint8_t, C1)
ONE_MASK(q3_ovkiFilterPrewittVert_8u_C3R, PrewittVert, uint8_t, uint8_t, C3)
ONE_MASK(q3_ovkiFilterPrewittVert_8u_C4R, PrewittVert, uint8_t, uint8_t, C4)
ONE_MASK(q3_ovkiFilterPrewittVert_8u_AC4R, PrewittVert, uint8_t, uint8_t, AC4)
ONE_MASK(q3_ovkiFilterPrewittVert_16s_C1R, PrewittVert, int16_t, int16_t, C1)
ONE_MASK(q3_ovkiFilterPrewittVert_16s_C3R, PrewittVert, int16_t, int16_t, C3)
ONE_MASK(q3_ovkiFilterPrewittVert_16s_C4R, PrewittVert, int16_t, int16_t, C4)
ONE_MASK(q3_ovkiFilterPrewittVert_16s_AC4R, PrewittVert, int16_t, int16_t, AC4)
ONE_MASK(q3_ovkiFilterPrewittVert_32f_C1R, PrewittVert, float, float, C1)
ONE_MASK(q3_ovkiFilterPrewittVert_32f_C3R, PrewittVert, float, float, C3)
ONE_MASK(q3_ovkiFilterPrewittVert_32f_C4R, PrewittVert, float, float, C4)
ONE_MASK(q3_ovkiFilterPrewittVert_32f_AC4R, PrewittVert, float, float, AC4)

ONE_MASK(q3_ovkiFilterPrewittHoriz_8u_C1R, PrewittHoriz, uint8_t, uint8_t, C1)
ONE_MASK(q3_ovkiFilterPrewittHoriz_8u_C3R, PrewittHoriz, uint8_t, uint8_t, C3)
ONE_MASK(q3_ovkiFilterPrewittHoriz_8u_C4R, PrewittHoriz, uint8_t, uint8_t, C4)
ONE_MASK(q3_ovkiFilterPrewittHoriz_8u_AC4R, PrewittHoriz, uint8_t, uint8_t, AC4)
ONE_MASK(q3_ovkiFilterPrewittHoriz_16s_C1R, PrewittHoriz, int16_t, int16_t, C1)
ONE_MASK(q3_ovkiFilterPrewittHoriz_16s_C3R, PrewittHoriz, int16_t, int16_t, C3)
ONE_MASK(q3_ovkiFilterPrewittHoriz_16s_C4R, PrewittHoriz, int16_t, int16_t, C4)
ONE_MASK(q3_ovkiFilterPrewittHoriz_16s_AC4R, PrewittHoriz, int16_t, int16_t, AC4)
ONE_MASK(q3_ovkiFilterPrewittHoriz_32f_C1R, PrewittHoriz, float, float, C1)
ONE_MASK(q3_ovkiFilterPrewittHoriz_32f_C3R, PrewittHoriz, float, float, C3)
ONE_MASK(q3_ovkiFilterPrewittHoriz_32f_C4R, PrewittHoriz, float, float, C4)
ONE_MASK(q3_ovkiFilterPrewittHoriz_32f_AC4R, PrewittHoriz, float, float, AC4)

ONE_MASK(q3_ovkiFilterSobelVert_8u_C1R, SobelVert3, uint8_t, uint8_t, C1)
ONE_MASK(q3_ovkiFilterSobelVert_8u_C3R, SobelVert3, uint8_t, uint8_t, C3)
ONE_MASK(q3_ovkiFilterSobelVert_8u_C4R, SobelVert3, uint8_t, uint8_t, C4)
ONE_MASK(q3_ovkiFilterSobelVert_8u_AC4R, SobelVert3, uint8_t, uint8_t, AC4)
TWO_MASKS(q3_ovkiFilterSobelVert_8u16s_C1R, SobelVert3, SobelVert5, uint8_t, int16_t, C1)
TWO_MASKS(q3_ovkiFilterSobelVert_8s16s_C1R, SobelVert3, SobelVert5, int8_t, int16_t, C1)
ONE_MASK(q3_ovkiFilterSobelVert_16s_C1R, SobelVert3, int16_t, int16_t, C1)
ONE_MASK(q3_ovkiFilterSobelVert_16s_C3R, SobelVert3, int16_t, int16_t, C3)
ONE_MASK(q3_ovkiFilterSobelVert_16s_C4R, SobelVert3, int16_t, int16_t, C4)
ONE_MASK(q3_ovkiFilterSobelVert_16s_AC4R, SobelVert3, int16_t, int16_t, AC4)
ONE_MASK(q3_ovkiFilterSobelVert_32f_C1R, SobelVert3, float, float, C1)
ONE_MASK(q3_ovkiFilterSobelVert_32f_C3R, SobelVert3, float, float, C3)
ONE_MASK(q3_ovkiFilterSobelVert_32f_C4R, SobelVert3, float, float, C4)
ONE_MASK(q3_ovkiFilterSobelVert_32f_AC4R, SobelVert3, float, float, AC4)
ANY_CODE(q3_ovkiFilterSobelVertMask_32f_C1R, SobelVert3, SobelVert5)

ONE_MASK(q3_ovkiFilterSobelHoriz_8u_C1R, SobelHoriz3, uint8_t, uint8_t, C1)
ONE_MASK(q3_ovkiFilterSobelHoriz_8u_C3R, SobelHoriz3, uint8_t, uint8_t, C3)
ONE_MASK(q3_ovkiFilterSobelHoriz_8u_C4R, SobelHoriz3, uint8_t, uint8_t, C4)
ONE_MASK(q3_ovkiFilterSobelHoriz_8u_AC4R, SobelHoriz3, uint8_t, uint8_t, AC4)
TWO_MASKS(q3_ovkiFilterSobelHoriz_8u16s_C1R, SobelHoriz3, SobelHoriz5, uint8_t, int16_t, C1)
TWO_MASKS(q3_ovkiFilterSobelHoriz_8s16s_C1R, SobelHoriz3, SobelHoriz5, int8_t, int16_t, C1)
ONE_MASK(q3_ovkiFilterSobelHoriz_16s_C1R, SobelHoriz3, int16_t, int16_t, C1)
ONE_MASK(q3_ovkiFilterSobelHoriz_16s_C3R, SobelHoriz3, int16_t, int16_t, C3)
ONE_MASK(q3_ovkiFilterSobelHoriz_16s_C4R, SobelHoriz3, int16_t, int16_t, C4)
ONE_MASK(q3_ovkiFilterSobelHoriz_16s_AC4R, SobelHoriz3, int16_t, int16_t, AC4)
ONE_MASK(q3_ovkiFilterSobelHoriz_32f_C1R, SobelHoriz3, float, float, C1)
ONE_MASK(q3_ovkiFilterSobelHoriz_32f_C3R, SobelHoriz3, float, float, C3)
ONE_MASK(q3_ovkiFilterSobelHoriz_32f_C4R, SobelHoriz3, float, float, C4)
ONE_MASK(q3_ovkiFilterSobelHoriz_32f_AC4R, SobelHoriz3, float, float, AC4)
ANY_CODE(q3_ovkiFilterSobelHorizMask_32f_C1R, SobelHoriz3, SobelHoriz5)

TWO_MASKS(q3_ovkiFilterSobelVertSecond_8u16s_C1R, SobelVertSecond3, SobelVertSecond5, uint8_t, int16_t, C1)
TWO_MASKS(q3_ovkiFilterSobelVertSecond_8s16s_C1R, SobelVertSecond3, SobelVertSecond5, int8_t, int16_t, C1)
ANY_CODE(q3_ovkiFilterSobelVertSecond_32f_C1R, SobelVertSecond3, SobelVertSecond5)

TWO_MASKS(q3_ovkiFilterSobelHorizSecond_8u16s_C1R, SobelHorizSecond3, SobelHorizSecond5, uint8_t, int16_t, C1)
TWO_MASKS(q3_ovkiFilterSobelHorizSecond_8s16s_C1R, SobelHorizSecond3, SobelHorizSecond5, int8_t, int16_t, C1)
ANY_CODE(q3_ovkiFilterSobelHorizSecond_32f_C1R, SobelHorizSecond3, SobelHorizSecond5)

TWO_MASKS(q3_ovkiFilterSobelCross_8u16s_C1R, SobelCross3, SobelCross5, uint8_t, int16_t, C1)
TWO_MASKS(q3_ovkiFilterSobelCross_8s16s_C1R, SobelCross3, SobelCross5, int8_t, int16_t, C1)
ANY_CODE(q3_ovkiFilterSobelCross_32f_C1R, SobelCross3, SobelCross5)

ONE_MASK(q3_ovkiFilterScharrVert_8u16s_C1R, ScharrVert, uint8_t, int16_t, C1)
ONE_MASK(q3_ovkiFilterScharrVert_8s16s_C1R, ScharrVert, int8_t, int16_t, C1)
ONE_MASK(q3_ovkiFilterScharrVert_32f_C1R, ScharrVert, float, float, C1)

ONE_MASK(q3_ovkiFilterScharrHoriz_8u16s_C1R, ScharrHoriz, uint8_t, int16_t, C1)
ONE_MASK(q3_ovkiFilterScharrHoriz_8s16s_C1R, ScharrHoriz, int8_t, int16_t, C1)
ONE_MASK(q3_ovkiFilterScharrHoriz_32f_C1R, ScharrHoriz, float, float, C1)

ROBERTS(q3_ovkiFilterRobertsDown_8u_C1R, RobertsDown, uint8_t, C1)
ROBERTS(q3_ovkiFilterRobertsDown_8u_C3R, RobertsDown, uint8_t, C3)
ROBERTS(q3_ovkiFilterRobertsDown_8u_AC4R, RobertsDown, uint8_t, AC4)
ROBERTS(q3_ovkiFilterRobertsDown_16s_C1R, RobertsDown, int16_t, C1)
ROBERTS(q3_ovkiFilterRobertsDown_16s_C3R, RobertsDown, int16_t, C3)
ROBERTS(q3_ovkiFilterRobertsDown_16s_AC4R, RobertsDown, int16_t, AC4)
ROBERTS(q3_ovkiFilterRobertsDown_32f_C1R, RobertsDown, float, C1)
ROBERTS(q3_ovkiFilterRobertsDown_32f_C3R, RobertsDown, float, C3)
ROBERTS(q3_ovkiFilterRobertsDown_32f_AC4R, RobertsDown, float, AC4)

ROBERTS(q3_ovkiFilterRobertsUp_8u_C1R, RobertsUp, uint8_t, C1)
ROBERTS(q3_ovkiFilterRobertsUp_8u_C3R, RobertsUp, uint8_t, C3)
ROBERTS(q3_ovkiFilterRobertsUp_8u_AC4R, RobertsUp, uint8_t, AC4)
ROBERTS(q3_ovkiFilterRobertsUp_16s_C1R, RobertsUp, int16_t, C1)
ROBERTS(q3_ovkiFilterRobertsUp_16s_C3R, RobertsUp, int16_t, C3)
ROBERTS(q3_ovkiFilterRobertsUp_16s_AC4R, RobertsUp, int16_t, AC4)
ROBERTS(q3_ovkiFilterRobertsUp_32f_C1R, RobertsUp, float, C1)
ROBERTS(q3_ovkiFilterRobertsUp_32f_C3R, RobertsUp, float, C3)
ROBERTS(q3_ovkiFilterRobertsUp_32f_AC4R, RobertsUp, float, AC4)
