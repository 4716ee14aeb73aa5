// The smallest and the largest element of every channel of an image.
#include <q3/stats/minmax.h>

#include "vector/extreme.h"

namespace ovk {
namespace {

// Finds one or more extremes of every colour channel in a single pass over the region: the
// arguments are checked, foldImage gathers the whole image into one Extremes object, and only then
// are the results written. The exported functions below are thin wrappers made by two macros,
// which choose the picks, the element type and the layout. Each Pick belongs to the result pointer
// at the same position, so both lists must have the same length and order.
template <class Layout, class... Pick, class T, class... Result>
OvkResult extremes(Image<const T> src, OvkSize2D roi, Result*... pResult) {
    // An error leaves here before any pixel is folded or any result assigned.
    if (const OvkResult error = checkWithAnyStep(roi, src.data, pResult...)) return error;
    // Sized by the channels in memory, which may be more than the colours that are reported.
    Extremes<T, Layout::channels, Pick...> found;
    foldImage<Layout>(found, roi, src);
    // For each channel the picks are assigned from left to right: with Lowest and Highest, pMin[c]
    // is written before pMax[c].
    for (int c = 0; c < colours<Layout>; ++c) ((pResult[c] = found.template best<Pick>(c)), ...);
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

// The type Image<const T> is spelled out because T has to be deduced from it: a further explicit
// template argument would join the Pick pack, and a bare braced list gives nothing to deduce from.
#define ONE(name, Pick, T, L)                                                      \
    OvkResult name(const T* pSrc, int srcStep, OvkSize2D roiSize, T* pResult) {    \
        return extremes<L, Pick>(Image<const T>{pSrc, srcStep}, roiSize, pResult); \
    }
// Lowest and Highest must stand in the order of pMin and pMax.
#define BOTH(name, T, L)                                                                         \
    OvkResult name(const T* pSrc, int srcStep, OvkSize2D roiSize, T* pMin, T* pMax) {            \
        return extremes<L, Lowest, Highest>(Image<const T>{pSrc, srcStep}, roiSize, pMin, pMax); \
    }

// The macros don't compare a name with its arguments, so type and layout must be kept in agreement
// by hand.
ONE(q3_ovkiMin_8u_C1R, Lowest, uint8_t, C1)
ONE(q3_ovkiMin_8u_C3R, Lowest, uint8_t, C3)
ONE(q3_ovkiMin_8u_C4R, Lowest, uint8_t, C4)
ONE(q3_ovkiMin_8u_AC4R, Lowest, uint8_t, AC4)
ONE(q3_ovkiMin_16u_C1R, Lowest, uint16_t, C1)
ONE(q3_ovkiMin_16u_C3R, Lowest, uint16_t, C3)
ONE(q3_ovkiMin_16u_C4R, Lowest, uint16_t, C4)
ONE(q3_ovkiMin_16u_AC4R, Lowest, uint16_t, AC4)
ONE(q3_ovkiMin_16s_C1R, Lowest, int16_t, C1)
ONE(q3_ovkiMin_16s_C3R, Lowest, int16_t, C3)
ONE(q3_ovkiMin_16s_C4R, Lowest, int16_t, C4)
ONE(q3_ovkiMin_16s_AC4R, Lowest, int16_t, AC4)
ONE(q3_ovkiMin_32f_C1R, Lowest, float, C1)
ONE(q3_ovkiMin_32f_C3R, Lowest, float, C3)
ONE(q3_ovkiMin_32f_C4R, Lowest, float, C4)
ONE(q3_ovkiMin_32f_AC4R, Lowest, float, AC4)
ONE(q3_ovkiMax_8u_C1R, Highest, uint8_t, C1)
ONE(q3_ovkiMax_8u_C3R, Highest, uint8_t, C3)
ONE(q3_ovkiMax_8u_C4R, Highest, uint8_t, C4)
ONE(q3_ovkiMax_8u_AC4R, Highest, uint8_t, AC4)
ONE(q3_ovkiMax_16u_C1R, Highest, uint16_t, C1)
ONE(q3_ovkiMax_16u_C3R, Highest, uint16_t, C3)
ONE(q3_ovkiMax_16u_C4R, Highest, uint16_t, C4)
ONE(q3_ovkiMax_16u_AC4R, Highest, uint16_t, AC4)
ONE(q3_ovkiMax_16s_C1R, Highest, int16_t, C1)
ONE(q3_ovkiMax_16s_C3R, Highest, int16_t, C3)
ONE(q3_ovkiMax_16s_C4R, Highest, int16_t, C4)
ONE(q3_ovkiMax_16s_AC4R, Highest, int16_t, AC4)
ONE(q3_ovkiMax_32f_C1R, Highest, float, C1)
ONE(q3_ovkiMax_32f_C3R, Highest, float, C3)
ONE(q3_ovkiMax_32f_C4R, Highest, float, C4)
ONE(q3_ovkiMax_32f_AC4R, Highest, float, AC4)
BOTH(q3_ovkiMinMax_8u_C1R, uint8_t, C1)
BOTH(q3_ovkiMinMax_8u_C3R, uint8_t, C3)
BOTH(q3_ovkiMinMax_8u_C4R, uint8_t, C4)
BOTH(q3_ovkiMinMax_8u_AC4R, uint8_t, AC4)
BOTH(q3_ovkiMinMax_16u_C1R, uint16_t, C1)
BOTH(q3_ovkiMinMax_16u_C3R, uint16_t, C3)
BOTH(q3_ovkiMinMax_16u_C4R, uint16_t, C4)
BOTH(q3_ovkiMinMax_16u_AC4R, uint16_t, AC4)
BOTH(q3_ovkiMinMax_16s_C1R, int16_t, C1)
BOTH(q3_ovkiMinMax_16s_C3R, int16_t, C3)
BOTH(q3_ovkiMinMax_16s_C4R, int16_t, C4)
BOTH(q3_ovkiMinMax_16s_AC4R, int16_t, AC4)
BOTH(q3_ovkiMinMax_32f_C1R, float, C1)
BOTH(q3_ovkiMinMax_32f_C3R, float, C3)
BOTH(q3_ovkiMinMax_32f_C4R, float, C4)
BOTH(q3_ovkiMinMax_32f_AC4R, float, AC4)
