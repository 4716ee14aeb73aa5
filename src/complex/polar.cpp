// Magnitudes and phases of complex images and packed spectra, and complex images from them.
#include <q3/complex/polar.h>

#include "complex/packed/unpacked.h"
#include "complex/polar.h"
#include "frame/rounding.h"

namespace ovk {
namespace {

// Integer magnitudes go to the nearest whatever the caller's mode is.
template <class T, class Run> void withMagnitude(int scaleFactor, const Run& run) {
    // The branch picks a constructor as well as a mode: Magnitude<float> takes no scale factor, so
    // for floats scaleFactor is dropped.
    if constexpr (std::is_integral_v<T>) {
        // The mode has to stay in force until run returns, because Magnitude rounds while the
        // blocks are converted, not when it is constructed.
        const RoundingMode mode(RoundingMode::nearestEven);
        run(Magnitude<T>(scaleFactor));
    } else {
        run(Magnitude<T>());
    }
}

// For Ovk32sc, 3 + 4i with scaleFactor 1 gives 5 * 0.5 = 2.5, a tie that goes to the even 2.
template <class Layout, class Z, class T = Scalar<Z>>
OvkResult magnitudes(Image<const Z> src, Image<Scalar<Z>> dst, OvkSize2D roi, int scaleFactor = 0) {
    if (const OvkResult error = checkRegionFirst(roi, src, dst)) return error;
    // The whole image is mapped inside the callback, so one change of rounding mode covers all
    // rows. The lambda is generic because the type of op depends on T.
    withMagnitude<T>(scaleFactor, [&](const auto& op) { mapImage<Layout>(dst, roi, op, src); });
    return ovkOk;
}

// Of unsigned elements, those behind the last four of each row have no estimate in their phase.
void writeTruePhases(Image<const Ovk16uc> src, Image<uint16_t> dst, std::ptrdiff_t len, int height, int scaleFactor) {
    // A power of two or, from scaleFactor 3 on, 0, so widening the float to double loses nothing.
    const double scale = phaseScale(scaleFactor);
    // len counts elements, not pixels: three pixels of C3 are 9 elements, of which only x = 8 is
    // redone. A row shorter than four is redone whole, and a multiple of four leaves nothing to
    // do.
    for (int y = 0; y < height; ++y)
        for (std::ptrdiff_t x = len - len % 4; x < len; ++x) {
            const Ovk16uc z = loadNumber(src.line(y) + x);
            // pi / 2 is about 1.57 and would become 1 when the caller rounds down. The blocks give
            // 2 here under every mode, and the tail has to agree with them.
            const bool isWholeRightAngle = scaleFactor == 0 && z.re == 0 && z.im > 0;
            // Both parts are unsigned, so the angle lies between 0 and pi / 2 and needs no lower
            // bound below.
            const double phase = isWholeRightAngle ? 2 : std::atan2((double)z.im, (double)z.re) * scale;
            // Scaled phases pass through float because those of the blocks are floats too. The
            // bound comes before the narrowing, which would wrap: with scaleFactor -16, pi / 2
            // becomes about 102944 and is held at 65535.
            const double held = std::min<double>(scaleFactor == 0 ? phase : (float)phase, UINT16_MAX);
            // lrint follows the caller's rounding mode, as the integer phases of the blocks do.
            storeNumber(dst.line(y) + x, (uint16_t)std::lrint(held));
        }
}

// There is no rounding guard here, unlike for magnitudes: the caller's mode decides how integer
// phases round.
template <class Layout, class Z, class T = Scalar<Z>>
OvkResult phases(Image<const Z> src, Image<Scalar<Z>> dst, OvkSize2D roi, int scaleFactor = 0) {
    if (const OvkResult error = checkRegionFirst(roi, src, dst)) return error;
    mapImage<Layout>(dst, roi, Phase<T>(scaleFactor), src);
    // This must follow mapImage, whose results it overwrites, and it reads src again, so those
    // source elements must still be intact. At scaleFactor 0 it matters for 2 + 1i: the quick
    // phase is 0.524 and rounds to 1, the true one is 0.464 and rounds to 0. The width is widened
    // before the multiplication so that the product cannot overflow an int.
    if constexpr (std::is_unsigned_v<T>)
        writeTruePhases(src, dst, std::ptrdiff_t{roi.width} * Layout::channels, roi.height, scaleFactor);
    return ovkOk;
}

// roi is the size of the full image, while src holds only one value of each conjugate pair.
template <class Layout, class Z, class T = Scalar<Z>>
OvkResult packedMagnitudes(Image<const Scalar<Z>> src, Image<Scalar<Z>> dst, OvkSize2D roi, int scaleFactor = 0) {
    if (const OvkResult error = checkRegionFirst(roi, src, dst)) return error;
    // A conjugate has the same magnitude, so each result of a run is computed once and copied to
    // its mirror: in an 8 x 8 image, that of (1, 1) also goes to (7, 7). Row height - v of dst is
    // thus written before that row of src is read, so the two must not share memory.
    withMagnitude<T>(scaleFactor,
                     [&](const auto& op) { mapUnpacked<Layout::channels, Z, Mirrored::isSame>(dst, roi, op, src); });
    return ovkOk;
}

template <class Layout, class Z, class T = Scalar<Z>>
OvkResult packedPhases(Image<const Scalar<Z>> src, Image<Scalar<Z>> dst, OvkSize2D roi, int scaleFactor = 0) {
    if (const OvkResult error = checkRegionFirst(roi, src, dst)) return error;
    // Integers are not rounded and held alike on both sides of 0.
    constexpr Mirrored mirrored = std::is_integral_v<T> ? Mirrored::differs : Mirrored::follows;
    // For integers the conjugate is formed and its phase computed anew, since negating a result
    // would not do: rounding down takes 0.52 to 0 but -0.52 to -1, and 16-bit results are held at
    // 32767 but -32768.
    mapUnpacked<Layout::channels, Z, mirrored>(dst, roi, Phase<T>(scaleFactor), src);
    return ovkOk;
}

// For example, magnitude 1000 and phase 3 with one fraction bit mean 1.5 radians, which gives 71 +
// 997i to nearest.
template <class Layout, class Z, class T = Scalar<Z>>
OvkResult toCartesian(const T* magnitude, const T* phase, int step, Image<Z> dst, OvkSize2D roi, int fractionBits = 0) {
    // Both planes share one step.
    const Image<const T> lengths{magnitude, step}, angles{phase, step};
    if (const OvkResult error = checkRegionFirst(roi, lengths, angles, dst)) return error;
    // The point must lie within the phase's own bits: 0 to 15 for 16-bit elements, 0 to 31 for
    // 32-bit ones. Floats pass with the default of 0.
    if (fractionBits < 0 || fractionBits >= 8 * (int)sizeof(T)) return ovkErrSize;
    const auto run = [&](const auto& op) { mapImage<Layout>(dst, roi, op, lengths, angles); };
    // The mode is looked up once per call. The second form switches to nearest for the sines and
    // cosines of each block and back again, so that only the products and their conversion follow
    // the caller's mode; the first form is spared the switching.
    if (RoundingMode::current() == RoundingMode::nearestEven) run(PolarToCartesian<T>(fractionBits));
    else run(PolarToCartesian<T, false>(fractionBits));
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define IMAGE(name, function, Z, L)                                                                                \
    OvkResult name(const Z* pSrc, int srcStep, Scalar<Z>* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor) { \
        return function<L, Z>({pSrc, srcStep}, {pDst, dstStep}, roiSize, scaleFactor);                             \
    }
// No scale factor is passed, so the default of 0 applies.
#define FLOAT_IMAGE(name, function, L)                                                              \
    OvkResult name(const Ovk32fc* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize) { \
        return function<L, Ovk32fc>({pSrc, srcStep}, {pDst, dstStep}, roiSize);                     \
    }
#define PACKED(name, function, Z, L)                                                                    \
    OvkResult name(const Scalar<Z>* pSrc, int srcStep, Scalar<Z>* pDst, int dstStep, OvkSize2D roiSize, \
                   int scaleFactor) {                                                                   \
        return function<L, Z>({pSrc, srcStep}, {pDst, dstStep}, roiSize, scaleFactor);                  \
    }
#define FLOAT_PACKED(name, function, L)                                                           \
    OvkResult name(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize) { \
        return function<L, Ovk32fc>({pSrc, srcStep}, {pDst, dstStep}, roiSize);                   \
    }
// One srcStep serves both planes, and phaseFixedPoint moves from the middle of the parameters to
// the end.
#define TO_CARTESIAN(name, Z, L)                                                                            \
    OvkResult name(const Scalar<Z>* pSrcMagn, const Scalar<Z>* pSrcPhase, int srcStep, int phaseFixedPoint, \
                   OvkSize2D roiSize, Z* pDst, int dstStep) {                                               \
        return toCartesian<L, Z>(pSrcMagn, pSrcPhase, srcStep, {pDst, dstStep}, roiSize, phaseFixedPoint);  \
    }
#define FLOAT_TO_CARTESIAN(name, L)                                                                              \
    OvkResult name(const float* pSrcMagn, const float* pSrcPhase, int srcStep, OvkSize2D roiSize, Ovk32fc* pDst, \
                   int dstStep) {                                                                                \
        return toCartesian<L, Ovk32fc>(pSrcMagn, pSrcPhase, srcStep, {pDst, dstStep}, roiSize);                  \
    }

// Z also selects the arithmetic: Ovk16sc gets the 32-bit integer sums of Magnitude<int16_t>, while
// Ovk16uc and Ovk32sc share the general version in doubles.
IMAGE(q3_ovkiMagnitude_16sc16s_C1RSfs, magnitudes, Ovk16sc, C1)
IMAGE(q3_ovkiMagnitude_16sc16s_C3RSfs, magnitudes, Ovk16sc, C3)
IMAGE(q3_ovkiMagnitude_16uc16u_C1RSfs, magnitudes, Ovk16uc, C1)
IMAGE(q3_ovkiMagnitude_16uc16u_C3RSfs, magnitudes, Ovk16uc, C3)
IMAGE(q3_ovkiMagnitude_32sc32s_C1RSfs, magnitudes, Ovk32sc, C1)
IMAGE(q3_ovkiMagnitude_32sc32s_C3RSfs, magnitudes, Ovk32sc, C3)
FLOAT_IMAGE(q3_ovkiMagnitude_32fc32f_C1R, magnitudes, C1)
FLOAT_IMAGE(q3_ovkiMagnitude_32fc32f_C3R, magnitudes, C3)

IMAGE(q3_ovkiPhase_16sc16s_C1RSfs, phases, Ovk16sc, C1)
IMAGE(q3_ovkiPhase_16sc16s_C3RSfs, phases, Ovk16sc, C3)
IMAGE(q3_ovkiPhase_16uc16u_C1RSfs, phases, Ovk16uc, C1)
IMAGE(q3_ovkiPhase_16uc16u_C3RSfs, phases, Ovk16uc, C3)
IMAGE(q3_ovkiPhase_32sc32s_C1RSfs, phases, Ovk32sc, C1)
IMAGE(q3_ovkiPhase_32sc32s_C3RSfs, phases, Ovk32sc, C3)
FLOAT_IMAGE(q3_ovkiPhase_32fc32f_C1R, phases, C1)
FLOAT_IMAGE(q3_ovkiPhase_32fc32f_C3R, phases, C3)

PACKED(q3_ovkiMagnitudePack_16s_C1RSfs, packedMagnitudes, Ovk16sc, C1)
PACKED(q3_ovkiMagnitudePack_16s_C3RSfs, packedMagnitudes, Ovk16sc, C3)
PACKED(q3_ovkiMagnitudePack_32s_C1RSfs, packedMagnitudes, Ovk32sc, C1)
PACKED(q3_ovkiMagnitudePack_32s_C3RSfs, packedMagnitudes, Ovk32sc, C3)
FLOAT_PACKED(q3_ovkiMagnitudePack_32f_C1R, packedMagnitudes, C1)
FLOAT_PACKED(q3_ovkiMagnitudePack_32f_C3R, packedMagnitudes, C3)

PACKED(q3_ovkiPhasePack_16s_C1RSfs, packedPhases, Ovk16sc, C1)
PACKED(q3_ovkiPhasePack_16s_C3RSfs, packedPhases, Ovk16sc, C3)
PACKED(q3_ovkiPhasePack_32s_C1RSfs, packedPhases, Ovk32sc, C1)
PACKED(q3_ovkiPhasePack_32s_C3RSfs, packedPhases, Ovk32sc, C3)
FLOAT_PACKED(q3_ovkiPhasePack_32f_C1R, packedPhases, C1)
FLOAT_PACKED(q3_ovkiPhasePack_32f_C3R, packedPhases, C3)

TO_CARTESIAN(q3_ovkiPolarToCart_16sc_C1R, Ovk16sc, C1)
TO_CARTESIAN(q3_ovkiPolarToCart_16sc_C3R, Ovk16sc, C3)
TO_CARTESIAN(q3_ovkiPolarToCart_32sc_C1R, Ovk32sc, C1)
TO_CARTESIAN(q3_ovkiPolarToCart_32sc_C3R, Ovk32sc, C3)
FLOAT_TO_CARTESIAN(q3_ovkiPolarToCart_32fc_C1R, C1)
FLOAT_TO_CARTESIAN(q3_ovkiPolarToCart_32fc_C3R, C3)
OvkResult q3_ovkiPolarToCart_32f32fc_P2C1R(const float* pSrcMagn, const float* pSrcPhase, int srcStep, Ovk32fc* pDst,
                                           int dstStep, OvkSize2D roiSize) {
    // Only the order of the last parameters differs, so a change to the C1R function reaches this
    // one too.
    return q3_ovkiPolarToCart_32fc_C1R(pSrcMagn, pSrcPhase, srcStep, roiSize, pDst, dstStep);
}
