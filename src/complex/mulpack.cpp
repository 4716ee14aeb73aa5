// Products of packed spectra.
#include <q3/complex/mulpack.h>

#include "complex/packed/product.h"

namespace ovk {
namespace {

// The product type is stateless, so each call makes its own. It sees the complex values only:
// multiplySpectra multiplies the real values of the edges directly, so that no imaginary zero can
// change the sign of a zero.
template <class Layout, class Product>
OvkResult multiplyFloats(Image<const float> a, Image<const float> b, Image<float> dst, OvkSize2D roi) {
    // An error returns before any element is read or written, so dst is untouched then.
    if (const OvkResult error = checkImages(roi, a, b, dst)) return error;
    // dst may be a or b, because each value or pair is loaded from both before its result is
    // stored.
    multiplySpectra<Layout>(a, b, dst, roi, Product{});
    return ovkOk;
}

// Multiplies without loss in a wider type first and scales afterwards, so that intermediate sums
// aren't cut to the range of T.
template <class Layout, class T>
OvkResult multiplyIntegers(Image<const T> a, Image<const T> b, Image<T> dst, OvkSize2D roi, int scaleFactor) {
    if (const OvkResult error = checkImages(roi, a, b, dst)) return error;
    // The lambda is generic because it is handed a product that already includes the scaling, and
    // passes it on for runs and edges alike. A real value goes through it too, as an element with
    // imaginary part 0. The mode here is ScaledTo::below, whereas withScale multiplies complex
    // integers with nearestEven.
    withExactScale<T, ScaledTo::below>(scaleFactor, ExactComplexProduct{},
                                       [&](const auto& product) { multiplySpectra<Layout>(a, b, dst, roi, product); });
    // Once the images pass the check, no scale factor leads to an error.
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define SPECTRA(name, T, L)                                                                                         \
    OvkResult name(const T* pSrc1, int src1Step, const T* pSrc2, int src2Step, T* pDst, int dstStep,                \
                   OvkSize2D roiSize, int scaleFactor) {                                                            \
        return multiplyIntegers<L, T>({pSrc1, src1Step}, {pSrc2, src2Step}, {pDst, dstStep}, roiSize, scaleFactor); \
    }
// pSrcDst is both the second factor and the destination, with one step for both.
#define IN_PLACE(name, T, L)                                                                                    \
    OvkResult name(const T* pSrc, int srcStep, T* pSrcDst, int step, OvkSize2D roiSize, int scaleFactor) {      \
        return multiplyIntegers<L, T>({pSrc, srcStep}, {pSrcDst, step}, {pSrcDst, step}, roiSize, scaleFactor); \
    }
#define FLOAT_SPECTRA(name, Product, L)                                                                          \
    OvkResult name(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, \
                   OvkSize2D roiSize) {                                                                          \
        return multiplyFloats<L, Product>({pSrc1, src1Step}, {pSrc2, src2Step}, {pDst, dstStep}, roiSize);       \
    }
// The order of the factors matters for ConjugateSpectrumProduct, which conjugates the second, here
// pSrcDst. With 1 + 2i in pSrc and 3 + 4i in pSrcDst, the result is 11 + 2i; exchanged, they would
// give 11 - 2i.
#define FLOAT_IN_PLACE(name, Product, L)                                                               \
    OvkResult name(const float* pSrc, int srcStep, float* pSrcDst, int step, OvkSize2D roiSize) {      \
        return multiplyFloats<L, Product>({pSrc, srcStep}, {pSrcDst, step}, {pSrcDst, step}, roiSize); \
    }

// The element type picks the overload of ExactComplexProduct: int16_t multiplies in vectors to 32
// bits, int32_t in single numbers to 64 bits. The type and layout given here must agree with the
// name, since the macros don't compare them.
SPECTRA(q3_ovkiMulPack_16s_C1RSfs, int16_t, C1)
SPECTRA(q3_ovkiMulPack_16s_C3RSfs, int16_t, C3)
SPECTRA(q3_ovkiMulPack_16s_C4RSfs, int16_t, C4)
SPECTRA(q3_ovkiMulPack_16s_AC4RSfs, int16_t, AC4)
IN_PLACE(q3_ovkiMulPack_16s_C1IRSfs, int16_t, C1)
IN_PLACE(q3_ovkiMulPack_16s_C3IRSfs, int16_t, C3)
IN_PLACE(q3_ovkiMulPack_16s_C4IRSfs, int16_t, C4)
IN_PLACE(q3_ovkiMulPack_16s_AC4IRSfs, int16_t, AC4)
SPECTRA(q3_ovkiMulPack_32s_C1RSfs, int32_t, C1)
SPECTRA(q3_ovkiMulPack_32s_C3RSfs, int32_t, C3)
SPECTRA(q3_ovkiMulPack_32s_C4RSfs, int32_t, C4)
SPECTRA(q3_ovkiMulPack_32s_AC4RSfs, int32_t, AC4)
IN_PLACE(q3_ovkiMulPack_32s_C1IRSfs, int32_t, C1)
IN_PLACE(q3_ovkiMulPack_32s_C3IRSfs, int32_t, C3)
IN_PLACE(q3_ovkiMulPack_32s_C4IRSfs, int32_t, C4)
IN_PLACE(q3_ovkiMulPack_32s_AC4IRSfs, int32_t, AC4)
FLOAT_SPECTRA(q3_ovkiMulPack_32f_C1R, SpectrumProduct, C1)
FLOAT_SPECTRA(q3_ovkiMulPack_32f_C3R, SpectrumProduct, C3)
FLOAT_SPECTRA(q3_ovkiMulPack_32f_C4R, SpectrumProduct, C4)
FLOAT_SPECTRA(q3_ovkiMulPack_32f_AC4R, SpectrumProduct, AC4)
FLOAT_IN_PLACE(q3_ovkiMulPack_32f_C1IR, SpectrumProduct, C1)
FLOAT_IN_PLACE(q3_ovkiMulPack_32f_C3IR, SpectrumProduct, C3)
FLOAT_IN_PLACE(q3_ovkiMulPack_32f_C4IR, SpectrumProduct, C4)
FLOAT_IN_PLACE(q3_ovkiMulPack_32f_AC4IR, SpectrumProduct, AC4)

FLOAT_SPECTRA(q3_ovkiMulPackConj_32f_C1R, ConjugateSpectrumProduct, C1)
FLOAT_SPECTRA(q3_ovkiMulPackConj_32f_C3R, ConjugateSpectrumProduct, C3)
FLOAT_SPECTRA(q3_ovkiMulPackConj_32f_C4R, ConjugateSpectrumProduct, C4)
FLOAT_SPECTRA(q3_ovkiMulPackConj_32f_AC4R, ConjugateSpectrumProduct, AC4)
FLOAT_IN_PLACE(q3_ovkiMulPackConj_32f_C1IR, ConjugateSpectrumProduct, C1)
FLOAT_IN_PLACE(q3_ovkiMulPackConj_32f_C3IR, ConjugateSpectrumProduct, C3)
FLOAT_IN_PLACE(q3_ovkiMulPackConj_32f_C4IR, ConjugateSpectrumProduct, C4)
FLOAT_IN_PLACE(q3_ovkiMulPackConj_32f_AC4IR, ConjugateSpectrumProduct, AC4)
