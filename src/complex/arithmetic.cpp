// Adds, subtracts, multiplies and divides complex images and constants.
#include <q3/complex/arithmetic.h>

#include "complex/elements.h"
#include "complex/numbers.h"
#include "vector/add.h"

namespace ovk {
namespace {

// A sum or difference of 32sc without a scale factor.
template <class Op> struct Saturated {
    // Works in 32-bit integers throughout. This serves just the case of scale factor 0, where the
    // result is a whole number and needs no rounding, so the detour through double in
    // withScaledSum would gain nothing.
    Vec<int32_t> operator()(Vec<int32_t> a, Vec<int32_t> b) const { return Op::saturated(a, b); }
};

// Sums and differences of 32 bits are exact in double.
template <class Op, OvkRounding rounding, class Run> void withScaledSum(int scaleFactor, const Run& run) {
    // A named local, so that the mode holds until `run` has returned. The results are rounded
    // inside the loop that `run` starts, so a mode that ended before this call would have no
    // effect on them.
    const RoundingMode mode(modeFor(rounding));
    // Prepared once before the loop. The lambda below copies it, so that the function handed to
    // `run` holds its own scale.
    const ScaledDoubles scaled(scaleFactor);
    run(notRepeated([=](Vec<int32_t> a, Vec<int32_t> b) {
        // The sum of two 32-bit integers needs at most 33 bits and a double holds 53: 2147483647 +
        // 2147483647 = 4294967294 is kept exactly. The only rounding is therefore the one after
        // scaling, and no result is rounded twice.
        const auto exact = [](Vec<double> x, Vec<double> y) { return Op::exact(x, y); };
        // The four integers of a vector become two vectors of doubles, which eachVector adds or
        // subtracts one after the other. The template argument is settled at compile time, so the
        // loop has no branch on the rounding.
        return scaled.of<rounding == ovkRoundHalfAway>(eachVector(convert<double>(a), convert<double>(b), exact));
    }));
}

// dst = Op(a, b). Only 32sc heeds `rounding`.
template <class Op, class Layout, OvkRounding rounding = ovkRoundNearestEven, class Z, class Second>
[[gnu::noinline]] OvkResult compute(Image<const Z> a, const Second& b, Image<Z> dst, OvkSize2D roi, int scaleFactor) {
    // The loop over the region, still without its operation. Each branch below picks a function
    // object to suit the type and scale factor and has it passed in here. The order a, b matters
    // to Subtract and Divide.
    const auto run = [&](const auto& op) { mapElements<Layout>(dst, roi, op, a, b); };
    // Shared with the Divide operation below, which reports a divisor of 0 through it. It must
    // outlive the loop, as it is read only after `run` is done.
    bool zeroDivisor = false;
    // This test has to stay first: Divide needs the flag, so it cannot be made by `Op{}` as in the
    // next branch, and 32sc quotients are meant to come here too rather than to the 32sc branches
    // further down.
    if constexpr (std::is_same_v<Op, Divide>) {
        withScale<Z>(scaleFactor, Divide{zeroDivisor}, run);
    } else if constexpr (!std::is_same_v<Z, Ovk32sc>) {
        // Here Z is 16sc or 32fc. For floats the scale factor is 0, from the default argument of
        // the callers or from divideByConstant.
        withScale<Z>(scaleFactor, Op{}, run);
    } else if constexpr (std::is_same_v<Op, Multiply>) {
        // A part of a 32sc product can reach 2^63, as in the square of -2^31 - 2^31i, whose
        // imaginary part is 2 * 2^62. A double would lose low bits of such values, so the scaling
        // is done on 64-bit integers, and the rounding is a template argument instead of a
        // RoundingMode. With scale factor 1 an exact 5 is 2.5: to nearest even it gives (5 + 0 +
        // 0) >> 1 = 2, away from zero (5 + 1) >> 1 = 3.
        constexpr ScaledTo nearest =
            rounding == ovkRoundHalfAway ? ScaledTo::nearestAwayFromZero : ScaledTo::nearestEven;
        // Scale factors up to 0 take no rounding at all in there: the product is narrowed to 32
        // bits and then shifted up, by 32 at most. From 1 on, ExactScaleDown divides by the power
        // of two.
        withExactScale<int32_t, nearest>(scaleFactor, ExactComplexProduct{}, run);
    } else {
        // Without scaling, both roundings would give the same sum, so `rounding` matters only in
        // the other case.
        if (scaleFactor == 0) run(Saturated<Op>{});
        else withScaledSum<Op, rounding>(scaleFactor, run);
    }
    // The warning comes after the whole region has been worked through, so a divisor of 0 does not
    // stop the remaining elements. For operations other than Divide the flag stays false.
    return zeroDivisor ? ovkWarnZeroDivisor : ovkOk;
}

// The region as one of a single channel: empty where it was, and where no step could describe its rows.
template <class Layout> OvkSize2D inElements(OvkSize2D roi) { return isEmpty(roi) ? roi : asOneChannel<Layout>(roi); }

// Takes two images. A layout whose channels are all treated alike is turned into C1 with wider
// rows and sent through this function again, so C1 and C3 share one loop. That ends only because
// areAllAlike does not hold for C1 itself. AC4 needs its own loop, which leaves the fourth element
// alone.
template <class Op, class Layout, class Z>
[[gnu::noinline]] OvkResult combine(Image<const Z> a, Image<const Z> b, Image<Z> dst, OvkSize2D roi,
                                    int scaleFactor = 0) {
    if constexpr (areAllAlike<Layout>) {
        // Add, Subtract and Multiply answer a width below 1 here, before the images are looked at.
        // Divide leaves it to checkRegionFirst in the inner call, so the two may report different
        // errors when several arguments are bad. The height is left to the inner call in both
        // cases.
        if (roi.width < 1 && !std::is_same_v<Op, Divide>) return ovkErrSize;
        // Only the width changes: a C3 region 10 pixels wide becomes 30 elements wide. The steps
        // between rows stay as they are.
        return combine<Op, C1>(a, b, dst, inElements<Layout>(roi), scaleFactor);
    } else {
        // Nothing is written before this has passed.
        if (const OvkResult error = checkRegionFirst(roi, a, b, dst)) return error;
        // The second image is wrapped so that it has the same type as the constant pixel in
        // computeWithConstant. Both then use one instance of compute, except for 32sc, where
        // constants round differently.
        if constexpr (Layout::keepsAlpha) return compute<Op, AC4>(a, ImageOrPixel<Z>(b), dst, roi, scaleFactor);
        else return compute<Op, C1>(a, b, dst, roi, scaleFactor);
    }
}

// Constants as an operand. One is taken for three equal ones, so that both layouts share their loops.
template <class Layout, class Z> auto constantsFor(const Z* value) {
    // The loop over constants repeats them every three elements. With {v, v, v} each element meets
    // v wherever it stands in the row, so a C1 row of any length works with the loop made for C3.
    if constexpr (Layout::channels == 1) return constantsOf<C3>(std::array{*value, *value, *value}.data());
    else return constantsOf<Layout>(value);
}

// Adds, subtracts, multiplies or divides by constants that combineWithConstant has already
// checked. The result of compute is dropped: its only message is the divisor of 0, which was
// refused before.
template <class Op, class Layout, class Z>
void computeWithConstant(Image<const Z> src, const Z* value, Image<Z> dst, OvkSize2D roi, int scaleFactor) {
    // 32sc with three constants rounds halves away from zero, while 32sc with one constant, or
    // with two images, rounds them to even. A sum of 5 with scale factor 1 is 2.5, which becomes 3
    // for C3 and AC4 but 2 for C1.
    constexpr bool halfAway = std::is_same_v<Z, Ovk32sc> && Layout::channels > 1;
    // The other types get the default of compute, so that they don't create further instances of
    // its loops.
    constexpr OvkRounding rounding = halfAway ? ovkRoundHalfAway : ovkRoundNearestEven;
    if constexpr (Layout::keepsAlpha) {
        // The caller gives three constants, but the loop loads four elements at a time, so a full
        // pixel is needed. The 0 in fourth place is never used as an operand: OnComplexColours
        // puts the third colour there and keeps the old alpha of the destination.
        Z pixel[4] = {};
        std::memcpy(pixel, value, 3 * sizeof(Z));
        // ImageOrPixel keeps a pointer to `pixel` and masks each position to 0, so it reads this
        // same pixel at every step and in every row. `pixel` must therefore live until compute
        // returns.
        compute<Op, AC4, rounding>(src, ImageOrPixel<Z>(pixel), dst, roi, scaleFactor);
    } else {
        // The region is counted in elements here: 5 pixels of C3 are 15 elements, and the three
        // constants go round five times.
        compute<Op, C1, rounding>(src, constantsFor<Layout>(value), dst, inElements<Layout>(roi), scaleFactor);
    }
}

// The quotient of 32sc by a constant: the product with its reciprocal.
struct TimesDoubles {
    // A vector of four integers holds two complex elements. As this is not 4, OnComplexColours
    // calls the operation twice for an AC4 pixel: for the first two colours, then for the third
    // one doubled.
    static constexpr int atOnce = 2;
    ScaledDoubles scaled;
    // The integers convert to double exactly, but the reciprocal and the product are rounded, so
    // this is not an exact quotient. The final rounding depends on the mode that the caller keeps
    // set during the loop.
    Vec<int32_t> operator()(Vec<int32_t> x, const Parts<double, 4>& factors) const {
        return scaled.of(eachVector(convert<double>(x), factors, complexProduct<Vec<double>>));
    }
};

// One of three overloads, chosen by the element type. They expect constants other than 0, which
// combineWithConstant makes sure of.
template <class Layout>
void divideByConstant(Image<const Ovk16sc> src, const Ovk16sc* value, Image<Ovk16sc> dst, OvkSize2D roi,
                      int scaleFactor) {
    // A single constant has a function of its own, built once from the divisor and the scale
    // factor. Three constants go through the general Divide, as if they were a second image.
    if constexpr (Layout::channels == 1) mapImage<C1>(dst, roi, divideBy(*value, scaleFactor), src);
    else computeWithConstant<Divide, Layout>(src, value, dst, roi, scaleFactor);
}

// Divides once per constant and then only multiplies per element, in double.
template <class Layout>
void divideByConstant(Image<const Ovk32sc> src, const Ovk32sc* value, Image<Ovk32sc> dst, OvkSize2D roi,
                      int scaleFactor) {
    // Has to be set before the loop and last until it ends, since TimesDoubles does not set a mode
    // itself. Unlike sums and products with three constants, these quotients use nearest even for
    // all layouts.
    const RoundingMode mode(RoundingMode::nearestEven);
    Ovk64fc factor[colours<Layout>];
    // Both parts fit a double exactly. For 3 + 4i the reciprocal is (3 - 4i) / 25 = 0.12 - 0.16i.
    for (int c = 0; c < colours<Layout>; ++c) factor[c] = reciprocal(Ovk64fc{(double)value[c].re, (double)value[c].im});
    // The region stays in pixels here, as the layout is passed on unchanged; widening it with
    // inElements as well would count the channels twice.
    mapElements<Layout>(dst, roi, TimesDoubles{ScaledDoubles(scaleFactor)}, src, constantsFor<Layout>(factor));
}

// The unnamed last parameter is there so that combineWithConstant can call all three overloads
// alike; floats are not scaled.
template <class Layout>
void divideByConstant(Image<const Ovk32fc> src, const Ovk32fc* value, Image<Ovk32fc> dst, OvkSize2D roi, int) {
    Ovk32fc factor[colours<Layout>];
    // Multiplying by a rounded reciprocal can differ from a direct division in the last bits.
    std::transform(value, value + colours<Layout>, factor, reciprocal<Ovk32fc>);
    computeWithConstant<Multiply, Layout>(src, factor, dst, roi, 0);
}

// A float whose square underflows is 0 too.
template <class Z> bool isZero(Z z) { return (float)z.re * (float)z.re + (float)z.im * (float)z.im == 0; }

// Checks the arguments, then hands over to the loops. Unlike combine, it never returns the warning
// about a zero divisor: such a constant is an error, found before anything is written.
template <class Op, class Layout, class Z>
[[gnu::noinline]] OvkResult combineWithConstant(Image<const Z> src, const Z* value, Image<Z> dst, OvkSize2D roi,
                                                int scaleFactor = 0) {
    // Comes before the check of region and images, so a null constant is reported even if those
    // are bad too.
    if (anyNull(value)) return ovkErrNullPointer;
    // The region is checked in elements. Where the width times the channels is too large for any
    // step, inElements gives an empty region, so this check also catches a C3 width that cannot be
    // handled.
    if (const OvkResult error = checkRegionFirst(inElements<Layout>(roi), src, dst)) return error;
    if constexpr (std::is_same_v<Op, Divide>) {
        // One zero is enough to refuse the call: {2, 0, 5} fails as a whole. For floats this
        // includes tiny values such as 1e-23, whose square of 1e-46 is 0 as a float.
        if (std::any_of(value, value + colours<Layout>, isZero<Z>)) return ovkErrZeroConstDivisor;
        divideByConstant<Layout>(src, value, dst, roi, scaleFactor);
    } else {
        computeWithConstant<Op, Layout>(src, value, dst, roi, scaleFactor);
    }
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

// The sources are swapped on purpose: pSrc2 is the first operand and pSrc1 the second. Subtract
// gives pSrc2 - pSrc1 and Divide pSrc2 / pSrc1, so 3 in pSrc1 and 10 in pSrc2 give 7.
#define IMAGES(name, Op, Z, L)                                                                                 \
    OvkResult name(const Z* pSrc1, int src1Step, const Z* pSrc2, int src2Step, Z* pDst, int dstStep,           \
                   OvkSize2D roiSize, int scaleFactor) {                                                       \
        return combine<Op, L, Z>({pSrc2, src2Step}, {pSrc1, src1Step}, {pDst, dstStep}, roiSize, scaleFactor); \
    }
// The image that is overwritten is also the first operand: pSrcDst - pSrc, or pSrcDst / pSrc.
#define IN_PLACE(name, Op, Z, L)                                                                           \
    OvkResult name(const Z* pSrc, int srcStep, Z* pSrcDst, int step, OvkSize2D roiSize, int scaleFactor) { \
        return combine<Op, L, Z>({pSrcDst, step}, {pSrc, srcStep}, {pSrcDst, step}, roiSize, scaleFactor); \
    }
// The constant is the second operand, so Subtract gives pSrc - value and Divide pSrc / value.
#define CONSTANT(name, Op, Z, L)                                                                                      \
    OvkResult name(const Z* pSrc, int srcStep, Constants<L, Z> value, Z* pDst, int dstStep, OvkSize2D roiSize,        \
                   int scaleFactor) {                                                                                 \
        return combineWithConstant<Op, L, Z>({pSrc, srcStep}, arrayOf(value), {pDst, dstStep}, roiSize, scaleFactor); \
    }
#define CONSTANT_IN_PLACE(name, Op, Z, L)                                                                             \
    OvkResult name(Constants<L, Z> value, Z* pSrcDst, int step, OvkSize2D roiSize, int scaleFactor) {                 \
        return combineWithConstant<Op, L, Z>({pSrcDst, step}, arrayOf(value), {pSrcDst, step}, roiSize, scaleFactor); \
    }
// As IMAGES, with the same swapped sources, but without a scale factor; the default of 0 applies.
#define FLOAT_IMAGES(name, Op, L)                                                                                      \
    OvkResult name(const Ovk32fc* pSrc1, int src1Step, const Ovk32fc* pSrc2, int src2Step, Ovk32fc* pDst, int dstStep, \
                   OvkSize2D roiSize) {                                                                                \
        return combine<Op, L, Ovk32fc>({pSrc2, src2Step}, {pSrc1, src1Step}, {pDst, dstStep}, roiSize);                \
    }
#define FLOAT_IN_PLACE(name, Op, L)                                                                   \
    OvkResult name(const Ovk32fc* pSrc, int srcStep, Ovk32fc* pSrcDst, int step, OvkSize2D roiSize) { \
        return combine<Op, L, Ovk32fc>({pSrcDst, step}, {pSrc, srcStep}, {pSrcDst, step}, roiSize);   \
    }
#define FLOAT_CONSTANT(name, Op, L)                                                                            \
    OvkResult name(const Ovk32fc* pSrc, int srcStep, Constants<L, Ovk32fc> value, Ovk32fc* pDst, int dstStep,  \
                   OvkSize2D roiSize) {                                                                        \
        return combineWithConstant<Op, L, Ovk32fc>({pSrc, srcStep}, arrayOf(value), {pDst, dstStep}, roiSize); \
    }
#define FLOAT_CONSTANT_IN_PLACE(name, Op, L)                                                                   \
    OvkResult name(Constants<L, Ovk32fc> value, Ovk32fc* pSrcDst, int step, OvkSize2D roiSize) {               \
        return combineWithConstant<Op, L, Ovk32fc>({pSrcDst, step}, arrayOf(value), {pSrcDst, step}, roiSize); \
    }

// Each row defines one public function. Nothing ties its name to the operation: a row named Sub
// that passes Add would still compile, because both have the same signature.
IMAGES(q3_ovkiAdd_16sc_C1RSfs, Add, Ovk16sc, C1)
IMAGES(q3_ovkiAdd_16sc_C3RSfs, Add, Ovk16sc, C3)
IMAGES(q3_ovkiAdd_16sc_AC4RSfs, Add, Ovk16sc, AC4)
IN_PLACE(q3_ovkiAdd_16sc_C1IRSfs, Add, Ovk16sc, C1)
IN_PLACE(q3_ovkiAdd_16sc_C3IRSfs, Add, Ovk16sc, C3)
IN_PLACE(q3_ovkiAdd_16sc_AC4IRSfs, Add, Ovk16sc, AC4)
IMAGES(q3_ovkiAdd_32sc_C1RSfs, Add, Ovk32sc, C1)
IMAGES(q3_ovkiAdd_32sc_C3RSfs, Add, Ovk32sc, C3)
IMAGES(q3_ovkiAdd_32sc_AC4RSfs, Add, Ovk32sc, AC4)
IN_PLACE(q3_ovkiAdd_32sc_C1IRSfs, Add, Ovk32sc, C1)
IN_PLACE(q3_ovkiAdd_32sc_C3IRSfs, Add, Ovk32sc, C3)
IN_PLACE(q3_ovkiAdd_32sc_AC4IRSfs, Add, Ovk32sc, AC4)
FLOAT_IMAGES(q3_ovkiAdd_32fc_C1R, Add, C1)
FLOAT_IMAGES(q3_ovkiAdd_32fc_C3R, Add, C3)
FLOAT_IMAGES(q3_ovkiAdd_32fc_AC4R, Add, AC4)
FLOAT_IN_PLACE(q3_ovkiAdd_32fc_C1IR, Add, C1)
FLOAT_IN_PLACE(q3_ovkiAdd_32fc_C3IR, Add, C3)
FLOAT_IN_PLACE(q3_ovkiAdd_32fc_AC4IR, Add, AC4)

IMAGES(q3_ovkiSub_16sc_C1RSfs, Subtract, Ovk16sc, C1)
IMAGES(q3_ovkiSub_16sc_C3RSfs, Subtract, Ovk16sc, C3)
IMAGES(q3_ovkiSub_16sc_AC4RSfs, Subtract, Ovk16sc, AC4)
IN_PLACE(q3_ovkiSub_16sc_C1IRSfs, Subtract, Ovk16sc, C1)
IN_PLACE(q3_ovkiSub_16sc_C3IRSfs, Subtract, Ovk16sc, C3)
IN_PLACE(q3_ovkiSub_16sc_AC4IRSfs, Subtract, Ovk16sc, AC4)
IMAGES(q3_ovkiSub_32sc_C1RSfs, Subtract, Ovk32sc, C1)
IMAGES(q3_ovkiSub_32sc_C3RSfs, Subtract, Ovk32sc, C3)
IMAGES(q3_ovkiSub_32sc_AC4RSfs, Subtract, Ovk32sc, AC4)
IN_PLACE(q3_ovkiSub_32sc_C1IRSfs, Subtract, Ovk32sc, C1)
IN_PLACE(q3_ovkiSub_32sc_C3IRSfs, Subtract, Ovk32sc, C3)
IN_PLACE(q3_ovkiSub_32sc_AC4IRSfs, Subtract, Ovk32sc, AC4)
FLOAT_IMAGES(q3_ovkiSub_32fc_C1R, Subtract, C1)
FLOAT_IMAGES(q3_ovkiSub_32fc_C3R, Subtract, C3)
FLOAT_IMAGES(q3_ovkiSub_32fc_AC4R, Subtract, AC4)
FLOAT_IN_PLACE(q3_ovkiSub_32fc_C1IR, Subtract, C1)
FLOAT_IN_PLACE(q3_ovkiSub_32fc_C3IR, Subtract, C3)
FLOAT_IN_PLACE(q3_ovkiSub_32fc_AC4IR, Subtract, AC4)

IMAGES(q3_ovkiMul_16sc_C1RSfs, Multiply, Ovk16sc, C1)
IMAGES(q3_ovkiMul_16sc_C3RSfs, Multiply, Ovk16sc, C3)
IMAGES(q3_ovkiMul_16sc_AC4RSfs, Multiply, Ovk16sc, AC4)
IN_PLACE(q3_ovkiMul_16sc_C1IRSfs, Multiply, Ovk16sc, C1)
IN_PLACE(q3_ovkiMul_16sc_C3IRSfs, Multiply, Ovk16sc, C3)
IN_PLACE(q3_ovkiMul_16sc_AC4IRSfs, Multiply, Ovk16sc, AC4)
IMAGES(q3_ovkiMul_32sc_C1RSfs, Multiply, Ovk32sc, C1)
IMAGES(q3_ovkiMul_32sc_C3RSfs, Multiply, Ovk32sc, C3)
IMAGES(q3_ovkiMul_32sc_AC4RSfs, Multiply, Ovk32sc, AC4)
IN_PLACE(q3_ovkiMul_32sc_C1IRSfs, Multiply, Ovk32sc, C1)
IN_PLACE(q3_ovkiMul_32sc_C3IRSfs, Multiply, Ovk32sc, C3)
IN_PLACE(q3_ovkiMul_32sc_AC4IRSfs, Multiply, Ovk32sc, AC4)
FLOAT_IMAGES(q3_ovkiMul_32fc_C1R, Multiply, C1)
FLOAT_IMAGES(q3_ovkiMul_32fc_C3R, Multiply, C3)
FLOAT_IMAGES(q3_ovkiMul_32fc_AC4R, Multiply, AC4)
FLOAT_IN_PLACE(q3_ovkiMul_32fc_C1IR, Multiply, C1)
FLOAT_IN_PLACE(q3_ovkiMul_32fc_C3IR, Multiply, C3)
FLOAT_IN_PLACE(q3_ovkiMul_32fc_AC4IR, Multiply, AC4)

IMAGES(q3_ovkiDiv_16sc_C1RSfs, Divide, Ovk16sc, C1)
IMAGES(q3_ovkiDiv_16sc_C3RSfs, Divide, Ovk16sc, C3)
IMAGES(q3_ovkiDiv_16sc_AC4RSfs, Divide, Ovk16sc, AC4)
IN_PLACE(q3_ovkiDiv_16sc_C1IRSfs, Divide, Ovk16sc, C1)
IN_PLACE(q3_ovkiDiv_16sc_C3IRSfs, Divide, Ovk16sc, C3)
IN_PLACE(q3_ovkiDiv_16sc_AC4IRSfs, Divide, Ovk16sc, AC4)
IMAGES(q3_ovkiDiv_32sc_C1RSfs, Divide, Ovk32sc, C1)
IMAGES(q3_ovkiDiv_32sc_C3RSfs, Divide, Ovk32sc, C3)
IMAGES(q3_ovkiDiv_32sc_AC4RSfs, Divide, Ovk32sc, AC4)
IN_PLACE(q3_ovkiDiv_32sc_C1IRSfs, Divide, Ovk32sc, C1)
IN_PLACE(q3_ovkiDiv_32sc_C3IRSfs, Divide, Ovk32sc, C3)
IN_PLACE(q3_ovkiDiv_32sc_AC4IRSfs, Divide, Ovk32sc, AC4)
FLOAT_IMAGES(q3_ovkiDiv_32fc_C1R, Divide, C1)
FLOAT_IMAGES(q3_ovkiDiv_32fc_C3R, Divide, C3)
FLOAT_IMAGES(q3_ovkiDiv_32fc_AC4R, Divide, AC4)
FLOAT_IN_PLACE(q3_ovkiDiv_32fc_C1IR, Divide, C1)
FLOAT_IN_PLACE(q3_ovkiDiv_32fc_C3IR, Divide, C3)
FLOAT_IN_PLACE(q3_ovkiDiv_32fc_AC4IR, Divide, AC4)

CONSTANT(q3_ovkiAddC_16sc_C1RSfs, Add, Ovk16sc, C1)
CONSTANT(q3_ovkiAddC_16sc_C3RSfs, Add, Ovk16sc, C3)
CONSTANT(q3_ovkiAddC_16sc_AC4RSfs, Add, Ovk16sc, AC4)
CONSTANT_IN_PLACE(q3_ovkiAddC_16sc_C1IRSfs, Add, Ovk16sc, C1)
CONSTANT_IN_PLACE(q3_ovkiAddC_16sc_C3IRSfs, Add, Ovk16sc, C3)
CONSTANT_IN_PLACE(q3_ovkiAddC_16sc_AC4IRSfs, Add, Ovk16sc, AC4)
CONSTANT(q3_ovkiAddC_32sc_C1RSfs, Add, Ovk32sc, C1)
CONSTANT(q3_ovkiAddC_32sc_C3RSfs, Add, Ovk32sc, C3)
CONSTANT(q3_ovkiAddC_32sc_AC4RSfs, Add, Ovk32sc, AC4)
CONSTANT_IN_PLACE(q3_ovkiAddC_32sc_C1IRSfs, Add, Ovk32sc, C1)
CONSTANT_IN_PLACE(q3_ovkiAddC_32sc_C3IRSfs, Add, Ovk32sc, C3)
CONSTANT_IN_PLACE(q3_ovkiAddC_32sc_AC4IRSfs, Add, Ovk32sc, AC4)
FLOAT_CONSTANT(q3_ovkiAddC_32fc_C1R, Add, C1)
FLOAT_CONSTANT(q3_ovkiAddC_32fc_C3R, Add, C3)
FLOAT_CONSTANT(q3_ovkiAddC_32fc_AC4R, Add, AC4)
FLOAT_CONSTANT_IN_PLACE(q3_ovkiAddC_32fc_C1IR, Add, C1)
FLOAT_CONSTANT_IN_PLACE(q3_ovkiAddC_32fc_C3IR, Add, C3)
FLOAT_CONSTANT_IN_PLACE(q3_ovkiAddC_32fc_AC4IR, Add, AC4)

CONSTANT(q3_ovkiSubC_16sc_C1RSfs, Subtract, Ovk16sc, C1)
CONSTANT(q3_ovkiSubC_16sc_C3RSfs, Subtract, Ovk16sc, C3)
CONSTANT(q3_ovkiSubC_16sc_AC4RSfs, Subtract, Ovk16sc, AC4)
CONSTANT_IN_PLACE(q3_ovkiSubC_16sc_C1IRSfs, Subtract, Ovk16sc, C1)
CONSTANT_IN_PLACE(q3_ovkiSubC_16sc_C3IRSfs, Subtract, Ovk16sc, C3)
CONSTANT_IN_PLACE(q3_ovkiSubC_16sc_AC4IRSfs, Subtract, Ovk16sc, AC4)
CONSTANT(q3_ovkiSubC_32sc_C1RSfs, Subtract, Ovk32sc, C1)
CONSTANT(q3_ovkiSubC_32sc_C3RSfs, Subtract, Ovk32sc, C3)
CONSTANT(q3_ovkiSubC_32sc_AC4RSfs, Subtract, Ovk32sc, AC4)
CONSTANT_IN_PLACE(q3_ovkiSubC_32sc_C1IRSfs, Subtract, Ovk32sc, C1)
CONSTANT_IN_PLACE(q3_ovkiSubC_32sc_C3IRSfs, Subtract, Ovk32sc, C3)
CONSTANT_IN_PLACE(q3_ovkiSubC_32sc_AC4IRSfs, Subtract, Ovk32sc, AC4)
FLOAT_CONSTANT(q3_ovkiSubC_32fc_C1R, Subtract, C1)
FLOAT_CONSTANT(q3_ovkiSubC_32fc_C3R, Subtract, C3)
FLOAT_CONSTANT(q3_ovkiSubC_32fc_AC4R, Subtract, AC4)
FLOAT_CONSTANT_IN_PLACE(q3_ovkiSubC_32fc_C1IR, Subtract, C1)
FLOAT_CONSTANT_IN_PLACE(q3_ovkiSubC_32fc_C3IR, Subtract, C3)
FLOAT_CONSTANT_IN_PLACE(q3_ovkiSubC_32fc_AC4IR, Subtract, AC4)

CONSTANT(q3_ovkiMulC_16sc_C1RSfs, Multiply, Ovk16sc, C1)
CONSTANT(q3_ovkiMulC_16sc_C3RSfs, Multiply, Ovk16sc, C3)
CONSTANT(q3_ovkiMulC_16sc_AC4RSfs, Multiply, Ovk16sc, AC4)
CONSTANT_IN_PLACE(q3_ovkiMulC_16sc_C1IRSfs, Multiply, Ovk16sc, C1)
CONSTANT_IN_PLACE(q3_ovkiMulC_16sc_C3IRSfs, Multiply, Ovk16sc, C3)
CONSTANT_IN_PLACE(q3_ovkiMulC_16sc_AC4IRSfs, Multiply, Ovk16sc, AC4)
CONSTANT(q3_ovkiMulC_32sc_C1RSfs, Multiply, Ovk32sc, C1)
CONSTANT(q3_ovkiMulC_32sc_C3RSfs, Multiply, Ovk32sc, C3)
CONSTANT(q3_ovkiMulC_32sc_AC4RSfs, Multiply, Ovk32sc, AC4)
CONSTANT_IN_PLACE(q3_ovkiMulC_32sc_C1IRSfs, Multiply, Ovk32sc, C1)
CONSTANT_IN_PLACE(q3_ovkiMulC_32sc_C3IRSfs, Multiply, Ovk32sc, C3)
CONSTANT_IN_PLACE(q3_ovkiMulC_32sc_AC4IRSfs, Multiply, Ovk32sc, AC4)
FLOAT_CONSTANT(q3_ovkiMulC_32fc_C1R, Multiply, C1)
FLOAT_CONSTANT(q3_ovkiMulC_32fc_C3R, Multiply, C3)
FLOAT_CONSTANT(q3_ovkiMulC_32fc_AC4R, Multiply, AC4)
FLOAT_CONSTANT_IN_PLACE(q3_ovkiMulC_32fc_C1IR, Multiply, C1)
FLOAT_CONSTANT_IN_PLACE(q3_ovkiMulC_32fc_C3IR, Multiply, C3)
FLOAT_CONSTANT_IN_PLACE(q3_ovkiMulC_32fc_AC4IR, Multiply, AC4)

CONSTANT(q3_ovkiDivC_16sc_C1RSfs, Divide, Ovk16sc, C1)
CONSTANT(q3_ovkiDivC_16sc_C3RSfs, Divide, Ovk16sc, C3)
CONSTANT(q3_ovkiDivC_16sc_AC4RSfs, Divide, Ovk16sc, AC4)
CONSTANT_IN_PLACE(q3_ovkiDivC_16sc_C1IRSfs, Divide, Ovk16sc, C1)
CONSTANT_IN_PLACE(q3_ovkiDivC_16sc_C3IRSfs, Divide, Ovk16sc, C3)
CONSTANT_IN_PLACE(q3_ovkiDivC_16sc_AC4IRSfs, Divide, Ovk16sc, AC4)
CONSTANT(q3_ovkiDivC_32sc_C1RSfs, Divide, Ovk32sc, C1)
CONSTANT(q3_ovkiDivC_32sc_C3RSfs, Divide, Ovk32sc, C3)
CONSTANT(q3_ovkiDivC_32sc_AC4RSfs, Divide, Ovk32sc, AC4)
CONSTANT_IN_PLACE(q3_ovkiDivC_32sc_C1IRSfs, Divide, Ovk32sc, C1)
CONSTANT_IN_PLACE(q3_ovkiDivC_32sc_C3IRSfs, Divide, Ovk32sc, C3)
CONSTANT_IN_PLACE(q3_ovkiDivC_32sc_AC4IRSfs, Divide, Ovk32sc, AC4)
FLOAT_CONSTANT(q3_ovkiDivC_32fc_C1R, Divide, C1)
FLOAT_CONSTANT(q3_ovkiDivC_32fc_C3R, Divide, C3)
FLOAT_CONSTANT(q3_ovkiDivC_32fc_AC4R, Divide, AC4)
FLOAT_CONSTANT_IN_PLACE(q3_ovkiDivC_32fc_C1IR, Divide, C1)
FLOAT_CONSTANT_IN_PLACE(q3_ovkiDivC_32fc_C3IR, Divide, C3)
FLOAT_CONSTANT_IN_PLACE(q3_ovkiDivC_32fc_AC4IR, Divide, AC4)
