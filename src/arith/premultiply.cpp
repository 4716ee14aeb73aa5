// Multiplies colours by their opacity.
#include <q3/arith/premultiply.h>

#include <functional>

#include "arith/compose.h"
#include "frame/pixelrows.h"

namespace ovk {
namespace {

// By each pixel's own alpha.
template <class T> OvkResult multiplyPixels(Image<const T> src, Image<T> dst, OvkSize2D roi) {
    // Only the data pointers are handed over, so the steps play no part in this check.
    if (const OvkResult error = checkWithAnyStep(roi, src.data, dst.data)) return error;
    const auto multiply = [](Vec<T> pixels) {  // the alphas themselves by the highest value, which stands for 1
        // The mask is all ones in the alpha channel, and OR turns the factor there into the
        // highest value. An 8u pixel (200, 100, 50, 128) is multiplied by (128, 128, 128, 255) and
        // becomes about (100, 50, 25, 128).
        return multiplyShares(pixels, alphaOfPixels<T>(pixels) | ~colourBits<T>());
    };
    // Mapped as C4 so that the alpha is written too; AC4 would leave the destination's old alpha
    // in place.
    mapImage<C4>(dst, roi, multiply, src);
    return ovkOk;
}
// Planes 0 to 2 hold the colours and plane 3 the alpha that multiplies them.
template <class T> OvkResult multiplyPlanes(Planar<const T, 4> src, Planar<T, 4> dst, OvkSize2D roi) {
    // Null is tested before size, so a call with both faults reports the null pointer.
    if (src.isNull() || dst.isNull()) return ovkErrNullPointer;
    if (isEmpty(roi)) return ovkErrSize;
    // Plane 3 is read in all three rounds and is not a target in any, so working in place does not
    // spoil the factors.
    for (int i = 0; i < 3; ++i) mapImage<C1>(dst.plane(i), roi, MultiplyShares(), src.plane(i), src.plane(3));
    if (dst.data == src.data) return ovkOk;  // in place, the alphas are only read
    mapImage<C1>(dst.plane(3), roi, std::identity(), src.plane(3));
    return ovkOk;
}

// By one alpha for all pixels, which becomes theirs.
template <class Layout, class T> OvkResult multiplyImage(Image<const T> src, T alpha, Image<T> dst, OvkSize2D roi) {
    if (const OvkResult error = checkWithAnyStep(roi, src.data, dst.data)) return error;
    // One value that serves as the factor for every channel.
    const PerChannel<T, 1> constant(alpha);
    // AC4 multiplies the colours and stores the constant as alpha, while the other layouts
    // multiply all their channels. With alpha 128, the 8u pixel (200, 100, 50, 30) becomes about
    // (100, 50, 25, 128) in AC4, but its last channel becomes about 15 in C4.
    if constexpr (Layout::keepsAlpha) {
        const auto multiply = [](Vec<T> pixels, Vec<T> alpha) {
            // The mask takes the products for the colours and the constant itself for the alpha.
            // The source's alpha is multiplied along with the rest and then dropped.
            return select(colourBits<T>(), multiplyShares(pixels, alpha), alpha);
        };
        mapImage<C4>(dst, roi, multiply, src, constant);
    } else {
        mapImage<Layout>(dst, roi, MultiplyShares(), src, constant);
    }
    return ovkOk;
}
// Told apart from the overload above by the extra alpha argument.
template <class T> OvkResult multiplyPlanes(Planar<const T, 4> src, T alpha, Planar<T, 4> dst, OvkSize2D roi) {
    if (src.isNull() || dst.isNull()) return ovkErrNullPointer;
    if (isEmpty(roi)) return ovkErrSize;
    // The status is not looked at here; the tests above have already dealt with null and empty
    // input.
    for (int i = 0; i < 3; ++i) multiplyImage<C1, T>(src.plane(i), alpha, dst.plane(i), roi);
    // Fills the plane with the constant, and does so in place as well, because the old alphas must
    // be replaced. The source's alpha plane is not read.
    mapImage<C1>(dst.plane(3), roi, std::identity(), PerChannel<T, 1>(alpha));
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define PIXELS(name, T)                                                                   \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize) { \
        return multiplyPixels<T>({pSrc, srcStep}, {pDst, dstStep}, roiSize);              \
    }
#define PIXELS_IN_PLACE(name, T)                                                         \
    OvkResult name(T* pSrcDst, int srcDstStep, OvkSize2D roiSize) {                      \
        return multiplyPixels<T>({pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize); \
    }
#define PLANES(name, T)                                                                                     \
    OvkResult name(const T* const pSrc[4], int srcStep, T* const pDst[4], int dstStep, OvkSize2D roiSize) { \
        return multiplyPlanes<T>({pSrc, srcStep}, {pDst, dstStep}, roiSize);                                \
    }
// Both views are built from the one array of planes, so multiplyPlanes finds their data equal and
// skips copying the alpha.
#define PLANES_IN_PLACE(name, T)                                                         \
    OvkResult name(T* const pSrcDst[4], int srcDstStep, OvkSize2D roiSize) {             \
        return multiplyPlanes<T>({pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize); \
    }
#define CONSTANT(name, T, L)                                                                       \
    OvkResult name(const T* pSrc, int srcStep, T alpha, T* pDst, int dstStep, OvkSize2D roiSize) { \
        return multiplyImage<L, T>({pSrc, srcStep}, alpha, {pDst, dstStep}, roiSize);              \
    }
// The constant comes first in the in-place forms, but between source and destination in the
// others.
#define CONSTANT_IN_PLACE(name, T, L)                                                             \
    OvkResult name(T alpha, T* pSrcDst, int srcDstStep, OvkSize2D roiSize) {                      \
        return multiplyImage<L, T>({pSrcDst, srcDstStep}, alpha, {pSrcDst, srcDstStep}, roiSize); \
    }
#define CONSTANT_PLANES(name, T)                                                                                     \
    OvkResult name(const T* const pSrc[4], int srcStep, T alpha, T* const pDst[4], int dstStep, OvkSize2D roiSize) { \
        return multiplyPlanes<T>({pSrc, srcStep}, alpha, {pDst, dstStep}, roiSize);                                  \
    }
#define CONSTANT_PLANES_IN_PLACE(name, T)                                                       \
    OvkResult name(T alpha, T* const pSrcDst[4], int srcDstStep, OvkSize2D roiSize) {           \
        return multiplyPlanes<T>({pSrcDst, srcDstStep}, alpha, {pSrcDst, srcDstStep}, roiSize); \
    }

// The forms that use the pixels' own alpha exist only for four channels or planes, as the alpha
// has to come from the image. Those with a constant also cover C1 and C3.
PIXELS(q3_ovkiAlphaPremul_8u_AC4R, uint8_t)
PIXELS_IN_PLACE(q3_ovkiAlphaPremul_8u_AC4IR, uint8_t)
PLANES(q3_ovkiAlphaPremul_8u_AP4R, uint8_t)
PLANES_IN_PLACE(q3_ovkiAlphaPremul_8u_AP4IR, uint8_t)
PIXELS(q3_ovkiAlphaPremul_16u_AC4R, uint16_t)
PIXELS_IN_PLACE(q3_ovkiAlphaPremul_16u_AC4IR, uint16_t)
PLANES(q3_ovkiAlphaPremul_16u_AP4R, uint16_t)
PLANES_IN_PLACE(q3_ovkiAlphaPremul_16u_AP4IR, uint16_t)

CONSTANT(q3_ovkiAlphaPremulC_8u_C1R, uint8_t, C1)
CONSTANT_IN_PLACE(q3_ovkiAlphaPremulC_8u_C1IR, uint8_t, C1)
CONSTANT(q3_ovkiAlphaPremulC_8u_C3R, uint8_t, C3)
CONSTANT_IN_PLACE(q3_ovkiAlphaPremulC_8u_C3IR, uint8_t, C3)
CONSTANT(q3_ovkiAlphaPremulC_8u_C4R, uint8_t, C4)
CONSTANT_IN_PLACE(q3_ovkiAlphaPremulC_8u_C4IR, uint8_t, C4)
CONSTANT(q3_ovkiAlphaPremulC_8u_AC4R, uint8_t, AC4)
CONSTANT_IN_PLACE(q3_ovkiAlphaPremulC_8u_AC4IR, uint8_t, AC4)
CONSTANT_PLANES(q3_ovkiAlphaPremulC_8u_AP4R, uint8_t)
CONSTANT_PLANES_IN_PLACE(q3_ovkiAlphaPremulC_8u_AP4IR, uint8_t)
CONSTANT(q3_ovkiAlphaPremulC_16u_C1R, uint16_t, C1)
CONSTANT_IN_PLACE(q3_ovkiAlphaPremulC_16u_C1IR, uint16_t, C1)
CONSTANT(q3_ovkiAlphaPremulC_16u_C3R, uint16_t, C3)
CONSTANT_IN_PLACE(q3_ovkiAlphaPremulC_16u_C3IR, uint16_t, C3)
CONSTANT(q3_ovkiAlphaPremulC_16u_C4R, uint16_t, C4)
CONSTANT_IN_PLACE(q3_ovkiAlphaPremulC_16u_C4IR, uint16_t, C4)
CONSTANT(q3_ovkiAlphaPremulC_16u_AC4R, uint16_t, AC4)
CONSTANT_IN_PLACE(q3_ovkiAlphaPremulC_16u_AC4IR, uint16_t, AC4)
CONSTANT_PLANES(q3_ovkiAlphaPremulC_16u_AP4R, uint16_t)
CONSTANT_PLANES_IN_PLACE(q3_ovkiAlphaPremulC_16u_AP4IR, uint16_t)
