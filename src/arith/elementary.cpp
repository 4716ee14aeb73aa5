// Elementary functions of every element: squares, square roots, exponentials and logarithms.
#include <q3/arith/elementary.h>

#include "frame/places.h"
#include "frame/rounding.h"
#include "frame/rows.h"
#include "vector/exponential.h"
#include "vector/logarithm.h"
#include "vector/multiply.h"
#include "vector/root.h"
#include "vector/table.h"

namespace ovk {
namespace {

// Squares by giving the scaled multiplication the same vector twice. There is no warning, so the
// result after the check is always ovkOk. The default scaleFactor serves the float functions,
// which have no such parameter.
template <class Layout, class T>
OvkResult square(Image<const T> src, Image<T> dst, OvkSize2D roi, int scaleFactor = 0) {
    if (const OvkResult error = checkRegionFirst(roi, src, dst)) return error;
    // Done after the check, so that the check judges the images with the steps that the caller
    // gave.
    src = inWholeElements<Layout>(src), dst = inWholeElements<Layout>(dst);
    // The operation that withScale hands over has the scale built in. It is captured by value in
    // the inner lambda, whose parameter is generic because the type of the vectors depends on what
    // inWholeElements makes of the image.
    withScale<T>(scaleFactor, Multiply{}, [&](auto multiply) {
        mapImage<Layout>(
            dst, roi, [=](auto x) { return multiply(x, x); }, src);
    });
    return ovkOk;
}

// A negative element does not end the work: it is noted in a flag while the rows are computed, and
// the flag becomes a warning at the end.
template <class Layout, class T>
OvkResult squareRoot(Image<const T> src, Image<T> dst, OvkSize2D roi, int scaleFactor = 0) {
    if (const OvkResult error = checkRegionFirst(roi, src, dst)) return error;
    // Stands before the construction of root, so that whatever its constructor computes is rounded
    // in the same way as what is computed during the rows. It has a name so that it lives until
    // the return.
    const RoundingMode mode(RoundingMode::nearestEven);
    bool negative = false;
    // One bit for each of the 16 bytes of a vector. Where the alpha is kept, its bytes are left
    // out of the mask, so that a negative alpha, which is not replaced by a root, does not cause
    // the warning. Otherwise every byte counts.
    const NegativeNotice notice{negative, Layout::keepsAlpha ? byteMask(colourBits<T>()) : 0xFFFF};
    // The notice goes into the function that ByTable wraps, so the flag has to be declared before
    // root and outlive it.
    const ByTable<T, SquareRoot<T>> root(SquareRoot<T>(scaleFactor, notice));
    mapImage<Layout>(inWholeElements<Layout>(dst), roi, root, inWholeElements<Layout>(src));
    // Has to be read after mapImage, as nothing sets the flag before the rows are computed.
    return negative ? ovkWarnSqrtOfNegative : ovkOk;
}

// Has neither a flag nor a warning: an exponential is defined for every element, and one too large
// for the type is no error here.
template <class Layout, class T>
OvkResult exponential(Image<const T> src, Image<T> dst, OvkSize2D roi, int scaleFactor = 0) {
    if (const OvkResult error = checkRegionFirst(roi, src, dst)) return error;
    const RoundingMode mode(RoundingMode::nearestEven);
    // The functor is built in this statement, after the rounding mode has been set, and the same
    // mode holds for all the rows.
    mapImage<Layout>(dst, roi, Exponential<T>(scaleFactor), src);
    return ovkOk;
}

// Follows the pattern of squareRoot, with an object in place of the flag, since its result is a
// whole OvkResult. Only C1 and C3 are used with it below, so there is no kept alpha that would
// have to be left out of the warning.
template <class Layout, class T>
OvkResult logarithm(Image<const T> src, Image<T> dst, OvkSize2D roi, int scaleFactor = 0) {
    if (const OvkResult error = checkRegionFirst(roi, src, dst)) return error;
    const RoundingMode mode(RoundingMode::nearestEven);
    // Declared outside the functor, so that what is noted during the rows can still be read when
    // the functor is gone.
    LogarithmWarning warning;
    // Place{} is passed after the image as a further source, so the functor gets an argument for
    // it beside the elements.
    mapImage<Layout>(dst, roi, Logarithm<T>(scaleFactor, warning), src, Place{});
    return warning.result;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

// The function is a parameter, so each template named in the lists below has to take source,
// destination, region and scaleFactor in this order.
#define IMAGES(name, function, T, L)                                                                       \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor) { \
        return function<L, T>({pSrc, srcStep}, {pDst, dstStep}, roiSize, scaleFactor);                     \
    }
// The same address and step serve as source and destination, so these functions share all checks
// and arithmetic with those above.
#define IN_PLACE(name, function, T, L)                                                             \
    OvkResult name(T* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor) {               \
        return function<L, T>({pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize, scaleFactor); \
    }
// Leaves out the scaleFactor, so each function used here needs its default of 0.
#define FLOATS(name, function, L)                                                                 \
    OvkResult name(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize) { \
        return function<L, float>({pSrc, srcStep}, {pDst, dstStep}, roiSize);                     \
    }
#define FLOATS_IN_PLACE(name, function, L)                                                \
    OvkResult name(float* pSrcDst, int srcDstStep, OvkSize2D roiSize) {                   \
        return function<L, float>({pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize); \
    }

// The lists differ in their layouts. Squares have all four, for each type. Square roots have C4
// only for floats in place, and exponentials and logarithms have just C1 and C3. A new AC4 entry
// for logarithm would first need a mask like the one in squareRoot, if alphas are not to count for
// its warning.
IMAGES(q3_ovkiSqr_8u_C1RSfs, square, uint8_t, C1)
IN_PLACE(q3_ovkiSqr_8u_C1IRSfs, square, uint8_t, C1)
IMAGES(q3_ovkiSqr_8u_C3RSfs, square, uint8_t, C3)
IN_PLACE(q3_ovkiSqr_8u_C3IRSfs, square, uint8_t, C3)
IMAGES(q3_ovkiSqr_8u_C4RSfs, square, uint8_t, C4)
IN_PLACE(q3_ovkiSqr_8u_C4IRSfs, square, uint8_t, C4)
IMAGES(q3_ovkiSqr_8u_AC4RSfs, square, uint8_t, AC4)
IN_PLACE(q3_ovkiSqr_8u_AC4IRSfs, square, uint8_t, AC4)
IMAGES(q3_ovkiSqr_16u_C1RSfs, square, uint16_t, C1)
IN_PLACE(q3_ovkiSqr_16u_C1IRSfs, square, uint16_t, C1)
IMAGES(q3_ovkiSqr_16u_C3RSfs, square, uint16_t, C3)
IN_PLACE(q3_ovkiSqr_16u_C3IRSfs, square, uint16_t, C3)
IMAGES(q3_ovkiSqr_16u_C4RSfs, square, uint16_t, C4)
IN_PLACE(q3_ovkiSqr_16u_C4IRSfs, square, uint16_t, C4)
IMAGES(q3_ovkiSqr_16u_AC4RSfs, square, uint16_t, AC4)
IN_PLACE(q3_ovkiSqr_16u_AC4IRSfs, square, uint16_t, AC4)
IMAGES(q3_ovkiSqr_16s_C1RSfs, square, int16_t, C1)
IN_PLACE(q3_ovkiSqr_16s_C1IRSfs, square, int16_t, C1)
IMAGES(q3_ovkiSqr_16s_C3RSfs, square, int16_t, C3)
IN_PLACE(q3_ovkiSqr_16s_C3IRSfs, square, int16_t, C3)
IMAGES(q3_ovkiSqr_16s_C4RSfs, square, int16_t, C4)
IN_PLACE(q3_ovkiSqr_16s_C4IRSfs, square, int16_t, C4)
IMAGES(q3_ovkiSqr_16s_AC4RSfs, square, int16_t, AC4)
IN_PLACE(q3_ovkiSqr_16s_AC4IRSfs, square, int16_t, AC4)
FLOATS(q3_ovkiSqr_32f_C1R, square, C1)
FLOATS_IN_PLACE(q3_ovkiSqr_32f_C1IR, square, C1)
FLOATS(q3_ovkiSqr_32f_C3R, square, C3)
FLOATS_IN_PLACE(q3_ovkiSqr_32f_C3IR, square, C3)
FLOATS(q3_ovkiSqr_32f_C4R, square, C4)
FLOATS_IN_PLACE(q3_ovkiSqr_32f_C4IR, square, C4)
FLOATS(q3_ovkiSqr_32f_AC4R, square, AC4)
FLOATS_IN_PLACE(q3_ovkiSqr_32f_AC4IR, square, AC4)

IMAGES(q3_ovkiSqrt_8u_C1RSfs, squareRoot, uint8_t, C1)
IN_PLACE(q3_ovkiSqrt_8u_C1IRSfs, squareRoot, uint8_t, C1)
IMAGES(q3_ovkiSqrt_8u_C3RSfs, squareRoot, uint8_t, C3)
IN_PLACE(q3_ovkiSqrt_8u_C3IRSfs, squareRoot, uint8_t, C3)
IMAGES(q3_ovkiSqrt_8u_AC4RSfs, squareRoot, uint8_t, AC4)
IN_PLACE(q3_ovkiSqrt_8u_AC4IRSfs, squareRoot, uint8_t, AC4)
IMAGES(q3_ovkiSqrt_16u_C1RSfs, squareRoot, uint16_t, C1)
IN_PLACE(q3_ovkiSqrt_16u_C1IRSfs, squareRoot, uint16_t, C1)
IMAGES(q3_ovkiSqrt_16u_C3RSfs, squareRoot, uint16_t, C3)
IN_PLACE(q3_ovkiSqrt_16u_C3IRSfs, squareRoot, uint16_t, C3)
IMAGES(q3_ovkiSqrt_16u_AC4RSfs, squareRoot, uint16_t, AC4)
IN_PLACE(q3_ovkiSqrt_16u_AC4IRSfs, squareRoot, uint16_t, AC4)
IMAGES(q3_ovkiSqrt_16s_C1RSfs, squareRoot, int16_t, C1)
IN_PLACE(q3_ovkiSqrt_16s_C1IRSfs, squareRoot, int16_t, C1)
IMAGES(q3_ovkiSqrt_16s_C3RSfs, squareRoot, int16_t, C3)
IN_PLACE(q3_ovkiSqrt_16s_C3IRSfs, squareRoot, int16_t, C3)
IMAGES(q3_ovkiSqrt_16s_AC4RSfs, squareRoot, int16_t, AC4)
IN_PLACE(q3_ovkiSqrt_16s_AC4IRSfs, squareRoot, int16_t, AC4)
FLOATS(q3_ovkiSqrt_32f_C1R, squareRoot, C1)
FLOATS_IN_PLACE(q3_ovkiSqrt_32f_C1IR, squareRoot, C1)
FLOATS(q3_ovkiSqrt_32f_C3R, squareRoot, C3)
FLOATS_IN_PLACE(q3_ovkiSqrt_32f_C3IR, squareRoot, C3)
FLOATS(q3_ovkiSqrt_32f_AC4R, squareRoot, AC4)
FLOATS_IN_PLACE(q3_ovkiSqrt_32f_AC4IR, squareRoot, AC4)
FLOATS_IN_PLACE(q3_ovkiSqrt_32f_C4IR, squareRoot, C4)

IMAGES(q3_ovkiExp_8u_C1RSfs, exponential, uint8_t, C1)
IN_PLACE(q3_ovkiExp_8u_C1IRSfs, exponential, uint8_t, C1)
IMAGES(q3_ovkiExp_8u_C3RSfs, exponential, uint8_t, C3)
IN_PLACE(q3_ovkiExp_8u_C3IRSfs, exponential, uint8_t, C3)
IMAGES(q3_ovkiExp_16u_C1RSfs, exponential, uint16_t, C1)
IN_PLACE(q3_ovkiExp_16u_C1IRSfs, exponential, uint16_t, C1)
IMAGES(q3_ovkiExp_16u_C3RSfs, exponential, uint16_t, C3)
IN_PLACE(q3_ovkiExp_16u_C3IRSfs, exponential, uint16_t, C3)
IMAGES(q3_ovkiExp_16s_C1RSfs, exponential, int16_t, C1)
IN_PLACE(q3_ovkiExp_16s_C1IRSfs, exponential, int16_t, C1)
IMAGES(q3_ovkiExp_16s_C3RSfs, exponential, int16_t, C3)
IN_PLACE(q3_ovkiExp_16s_C3IRSfs, exponential, int16_t, C3)
FLOATS(q3_ovkiExp_32f_C1R, exponential, C1)
FLOATS_IN_PLACE(q3_ovkiExp_32f_C1IR, exponential, C1)
FLOATS(q3_ovkiExp_32f_C3R, exponential, C3)
FLOATS_IN_PLACE(q3_ovkiExp_32f_C3IR, exponential, C3)

IMAGES(q3_ovkiLn_8u_C1RSfs, logarithm, uint8_t, C1)
IN_PLACE(q3_ovkiLn_8u_C1IRSfs, logarithm, uint8_t, C1)
IMAGES(q3_ovkiLn_8u_C3RSfs, logarithm, uint8_t, C3)
IN_PLACE(q3_ovkiLn_8u_C3IRSfs, logarithm, uint8_t, C3)
IMAGES(q3_ovkiLn_16u_C1RSfs, logarithm, uint16_t, C1)
IN_PLACE(q3_ovkiLn_16u_C1IRSfs, logarithm, uint16_t, C1)
IMAGES(q3_ovkiLn_16u_C3RSfs, logarithm, uint16_t, C3)
IN_PLACE(q3_ovkiLn_16u_C3IRSfs, logarithm, uint16_t, C3)
IMAGES(q3_ovkiLn_16s_C1RSfs, logarithm, int16_t, C1)
IN_PLACE(q3_ovkiLn_16s_C1IRSfs, logarithm, int16_t, C1)
IMAGES(q3_ovkiLn_16s_C3RSfs, logarithm, int16_t, C3)
IN_PLACE(q3_ovkiLn_16s_C3IRSfs, logarithm, int16_t, C3)
FLOATS(q3_ovkiLn_32f_C1R, logarithm, C1)
FLOATS_IN_PLACE(q3_ovkiLn_32f_C1IR, logarithm, C1)
FLOATS(q3_ovkiLn_32f_C3R, logarithm, C3)
FLOATS_IN_PLACE(q3_ovkiLn_32f_C3IR, logarithm, C3)
