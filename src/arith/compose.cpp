// Composes images by their opacity.
#include <q3/arith/compose.h>

#include "arith/compose.h"
#include "frame/pixelrows.h"

namespace ovk {
namespace {

// Composes two images with an operator chosen at run time, taking opacity from a fourth channel, a
// fourth plane, images of alpha alone or one constant per image. Each public function checks
// pointers first, then region and operator here, and only then writes. The operator is next turned
// into a type, so that the functors given to mapImage are fixed at compile time. Colours also
// depend on whether they are multiplied already; alphas don't, and go through mapAlphas where they
// are separate.
OvkResult checkRegion(OvkSize2D roi, OvkComposeOp op) {
    if (isEmpty(roi)) return ovkErrSize;
    // The range test needs the enumerators to lie without gaps between these two. An empty region
    // with a bad operator has already returned ovkErrSize.
    return op < ovkComposeOver || op > ovkComposePlusPremul ? ovkErrComposeOp : ovkOk;
}

// Calls `run` with the operator and whether it takes colours that are multiplied already.
template <class Run> void withColourOperator(OvkComposeOp op, const Run& run) {
    withOperator(op, [&](auto shares) {
        // The premultiplied operators must follow all the others in the enumeration, from
        // ovkComposeOverPremul on. The flag is passed as a type, which lets the callers' lambdas
        // deduce it as a template argument.
        if (op < ovkComposeOverPremul) run(shares, std::false_type{});
        else run(shares, std::true_type{});
    });
}

// The second source where the operator takes colours from it. Where it takes none, the first is read instead: the
// second one may be anything.
template <class Op, class Source> const Source& needed(const Source& a, const Source& b) {
    // The choice depends on Op alone. It returns a reference to one of its arguments, so they must
    // outlive its use. A null b is still rejected by the callers' checks, even where it would not
    // be read.
    return Op::b == Share::none ? a : b;
}

template <class T>
OvkResult composeImages(Image<const T> a, Image<const T> b, Image<T> dst, OvkSize2D roi, OvkComposeOp op) {
    if (anyNull(a.data, b.data, dst.data)) return ovkErrNullPointer;
    if (const OvkResult error = checkRegion(roi, op)) return error;
    withColourOperator(op, [&]<class Op, bool multiplied>(Op, std::bool_constant<multiplied>) {
        // The layout is C4 because the functor also produces the alpha of the result, which is
        // stored with the colours.
        mapImage<C4>(dst, roi, ComposePixels<T, Op, multiplied>{}, a, b);
    });
    return ovkOk;
}

template <class T> void mapAlphas(Image<const T> a, Image<const T> b, Image<T> dst, OvkSize2D roi, OvkComposeOp op) {
    // Only the operator matters here: the multiplied flag concerns colours, so plain and
    // premultiplied forms share this path.
    withOperator(op, [&]<class Op>(Op) {
        mapImage<C1>(dst, roi, ComposeAlphas<T, Op>{}, std::is_same_v<Op, Atop> ? b : a, b);  // Atop doesn't read a
    });
}
template <class T>
OvkResult composeAlphaImages(Image<const T> a, Image<const T> b, Image<T> dst, OvkSize2D roi, OvkComposeOp op) {
    if (anyNull(a.data, b.data, dst.data)) return ovkErrNullPointer;
    if (const OvkResult error = checkRegion(roi, op)) return error;
    mapAlphas(a, b, dst, roi, op);
    return ovkOk;
}

// The alphas come last: they may take the place of those that the colours are composed with.
template <class T>
OvkResult composePlanes(Planar<const T, 4> a, Planar<const T, 4> b, Planar<T, 4> dst, OvkSize2D roi, OvkComposeOp op) {
    if (a.isNull() || b.isNull() || dst.isNull()) return ovkErrNullPointer;
    if (const OvkResult error = checkRegion(roi, op)) return error;
    withColourOperator(op, [&]<class Op, bool multiplied>(Op, std::bool_constant<multiplied>) {
        // Each colour plane is composed on its own with both alpha planes, number 3. Only the
        // colours of b can be replaced by needed; its alpha plane is passed for every operator.
        for (int i = 0; i < 3; ++i)
            mapImage<C1>(dst.plane(i), roi, ComposeColours<T, Op, multiplied>{}, a.plane(i), a.plane(3),
                         needed<Op>(a, b).plane(i), b.plane(3));
    });
    mapAlphas(a.plane(3), b.plane(3), dst.plane(3), roi, op);
    return ovkOk;
}

// The opacities are the two arguments, so no channel is read as alpha for the composition, and the
// channels that Layout covers are composed alike.
template <class Layout, class T>
OvkResult composeConstant(Image<const T> a, T alphaA, Image<const T> b, T alphaB, Image<T> dst, OvkSize2D roi,
                          OvkComposeOp op) {
    if (anyNull(a.data, b.data, dst.data)) return ovkErrNullPointer;
    if (const OvkResult error = checkRegion(roi, op)) return error;
    withColourOperator(op, [&]<class Op, bool multiplied>(Op, std::bool_constant<multiplied>) {
        // Over an opaque b the result is opaque too: with a at 0.25 the opacity is 0.25 + 0.75 =
        // 1, so there is nothing to divide by and a simpler functor will do. The return leaves
        // only the lambda; without it the general mapping would run as well, and in place it would
        // compose the result a second time.
        if constexpr (std::is_same_v<Op, Over> && !multiplied && std::unsigned_integral<T>)
            if (alphaB == Opacity<T>::opaque) return mapImage<Layout>(dst, roi, ComposeOverOpaque<T>(alphaA), a, b);
        mapImage<Layout>(dst, roi, ComposeByConstants<T, Op, multiplied>(alphaA, alphaB), a, needed<Op>(a, b));
    });
    return ovkOk;
}

template <class T>
OvkResult composeConstantPlanes(Planar<const T, 4> a, T alphaA, Planar<const T, 4> b, T alphaB, Planar<T, 4> dst,
                                OvkSize2D roi, OvkComposeOp op) {
    if (a.isNull() || b.isNull() || dst.isNull()) return ovkErrNullPointer;
    if (const OvkResult error = checkRegion(roi, op)) return error;
    // Only the three colour planes are composed; the fourth plane of dst isn't written. The
    // returned codes can be dropped as far as region and operator go, since both have just passed
    // the same check.
    for (int i = 0; i < 3; ++i) composeConstant<C1, T>(a.plane(i), alphaA, b.plane(i), alphaB, dst.plane(i), roi, op);
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

// The compose parameter names the function template to call, so one macro serves both pixels with
// alpha and images of alpha alone.
#define IMAGES(name, T, compose)                                                                      \
    OvkResult name(const T* pSrc1, int src1Step, const T* pSrc2, int src2Step, T* pDst, int dstStep,  \
                   OvkSize2D roiSize, OvkComposeOp alphaType) {                                       \
        return compose<T>({pSrc1, src1Step}, {pSrc2, src2Step}, {pDst, dstStep}, roiSize, alphaType); \
    }
// The four planes of an image share one step.
#define PLANES(name, T)                                                                                            \
    OvkResult name(const T* const pSrc1[4], int src1Step, const T* const pSrc2[4], int src2Step, T* const pDst[4], \
                   int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType) {                                       \
        return composePlanes<T>({pSrc1, src1Step}, {pSrc2, src2Step}, {pDst, dstStep}, roiSize, alphaType);        \
    }
// Each alpha belongs to the image before it in the signature.
#define CONSTANT(name, T, L)                                                                                         \
    OvkResult name(const T* pSrc1, int src1Step, T alpha1, const T* pSrc2, int src2Step, T alpha2, T* pDst,          \
                   int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType) {                                         \
        return composeConstant<L, T>({pSrc1, src1Step}, alpha1, {pSrc2, src2Step}, alpha2, {pDst, dstStep}, roiSize, \
                                     alphaType);                                                                     \
    }
#define CONSTANT_PLANES(name, T)                                                                                     \
    OvkResult name(const T* const pSrc1[4], int src1Step, T alpha1, const T* const pSrc2[4], int src2Step, T alpha2, \
                   T* const pDst[4], int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType) {                       \
        return composeConstantPlanes<T>({pSrc1, src1Step}, alpha1, {pSrc2, src2Step}, alpha2, {pDst, dstStep},       \
                                        roiSize, alphaType);                                                         \
    }

// AC4 functions compose whole pixels, and AC1 functions take images that hold nothing but alphas.
// The element type must match the name.
IMAGES(q3_ovkiAlphaComp_8u_AC4R, uint8_t, composeImages)
IMAGES(q3_ovkiAlphaComp_8u_AC1R, uint8_t, composeAlphaImages)
PLANES(q3_ovkiAlphaComp_8u_AP4R, uint8_t)
IMAGES(q3_ovkiAlphaComp_16u_AC4R, uint16_t, composeImages)
IMAGES(q3_ovkiAlphaComp_16u_AC1R, uint16_t, composeAlphaImages)
PLANES(q3_ovkiAlphaComp_16u_AP4R, uint16_t)
IMAGES(q3_ovkiAlphaComp_8s_AC4R, int8_t, composeImages)
IMAGES(q3_ovkiAlphaComp_8s_AC1R, int8_t, composeAlphaImages)
IMAGES(q3_ovkiAlphaComp_16s_AC4R, int16_t, composeImages)
IMAGES(q3_ovkiAlphaComp_16s_AC1R, int16_t, composeAlphaImages)
IMAGES(q3_ovkiAlphaComp_32s_AC4R, int32_t, composeImages)
IMAGES(q3_ovkiAlphaComp_32s_AC1R, int32_t, composeAlphaImages)
IMAGES(q3_ovkiAlphaComp_32u_AC4R, uint32_t, composeImages)
IMAGES(q3_ovkiAlphaComp_32u_AC1R, uint32_t, composeAlphaImages)
IMAGES(q3_ovkiAlphaComp_32f_AC4R, float, composeImages)
IMAGES(q3_ovkiAlphaComp_32f_AC1R, float, composeAlphaImages)

CONSTANT(q3_ovkiAlphaCompC_8u_C1R, uint8_t, C1)
CONSTANT(q3_ovkiAlphaCompC_8u_C3R, uint8_t, C3)
CONSTANT(q3_ovkiAlphaCompC_8u_C4R, uint8_t, C4)
CONSTANT(q3_ovkiAlphaCompC_8u_AC4R, uint8_t, AC4)
CONSTANT_PLANES(q3_ovkiAlphaCompC_8u_AP4R, uint8_t)
CONSTANT(q3_ovkiAlphaCompC_16u_C1R, uint16_t, C1)
CONSTANT(q3_ovkiAlphaCompC_16u_C3R, uint16_t, C3)
CONSTANT(q3_ovkiAlphaCompC_16u_C4R, uint16_t, C4)
CONSTANT(q3_ovkiAlphaCompC_16u_AC4R, uint16_t, AC4)
CONSTANT_PLANES(q3_ovkiAlphaCompC_16u_AP4R, uint16_t)
CONSTANT(q3_ovkiAlphaCompC_8s_C1R, int8_t, C1)
CONSTANT(q3_ovkiAlphaCompC_16s_C1R, int16_t, C1)
CONSTANT(q3_ovkiAlphaCompC_32s_C1R, int32_t, C1)
CONSTANT(q3_ovkiAlphaCompC_32u_C1R, uint32_t, C1)
CONSTANT(q3_ovkiAlphaCompC_32f_C1R, float, C1)
