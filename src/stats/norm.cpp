// Norms of an image, of the difference of two, and of the difference relative to the second.
#include <q3/stats/norm.h>
#include <q3/stats/sum.h>

#include <cmath>
#include <concepts>

#include "stats/accurate.h"
#include "stats/pieces.h"
#include "vector/extreme.h"
#include "vector/sum.h"

namespace ovk {
namespace {

// |x - y| beside |x|, exactly: of signed integers as unsigned ones.
using ovk::magnitude;
// The using declaration above is needed because this overload would otherwise hide the
// one-argument magnitude of the enclosing namespace, which the float branch calls. For int16_t the
// subtraction is done after both extremes are cast to unsigned: 32767 and -32768 become 32767 and
// 32768, whose difference wraps to 65535, the exact distance, which no signed 16-bit element could
// hold.
template <class V> inline auto magnitude(V x, V y) {
    // V is a vector, so the element type has to be read off x[0], stripped of any reference or
    // const. Float differences are rounded like every float subtraction; the other two branches
    // are the exact ones.
    if constexpr (std::is_floating_point_v<std::remove_cvref_t<decltype(x[0])>>) return magnitude(x - y);
    else if constexpr (std::is_same_v<V, Vec<int16_t>>) return (Vec<uint16_t>)max(x, y) - (Vec<uint16_t>)min(x, y);
    else return absoluteDifference(x, y);
}

// The kinds of norm: what is gathered of every element (for floats), how it is joined, and what is made of the result.
struct Inf {
    // One argument gives the magnitude of an element, two give that of the difference, so the same
    // gathering code serves both a single image and a pair.
    static auto term(auto... x) { return magnitude(x...); }
    static auto join(auto a, auto b) { return max(a, b); }
    static double finish(double largest) { return largest; }
};
// Differs from Inf only in how values are joined: the sum is already the norm, so finish passes it
// through and may be applied before or after a division.
struct L1 {
    static auto term(auto... x) { return magnitude(x...); }
    static auto join(auto a, auto b) { return a + b; }
    static double finish(double sum) { return sum; }
};
// Until finish is called the value is a sum of squares. Callers must therefore know which of the
// two they hold: gather leaves the sum, norm returns the root.
struct L2 {
    static auto term(auto x) { return x * x; }
    // Squares the difference through the one-argument overload. Gathering integers doesn't come
    // this way but multiplies magnitudes in OfMagnitudes, as a square would not fit the element
    // type.
    static auto term(auto x, auto y) { return term(x - y); }
    static auto join(auto a, auto b) { return a + b; }
    static double finish(double sum) { return std::sqrt(sum); }
};

// What is gathered of one image, or of the difference of two: for every channel the largest magnitude, or the sum of
// the magnitudes or of their squares. Integers are exact.
template <class Kind, class F> struct OfMagnitudes : F {
    // For L2 the magnitude is handed over twice, as both factors of a product sum: a 16s
    // difference of -65535 arrives as 65535 times 65535, or 4294836225. ByteSums gets the elements
    // themselves, one or two, in place of their magnitude.
    void take(int k, auto... x) {
        const auto m = magnitude(x...);
        if constexpr (std::is_same_v<Kind, L2>) F::take(k, m, m);
        else if constexpr (std::is_same_v<F, ByteSums>) F::take(k, x...);
        else F::take(k, m);
    }
    // The inherited one would take signed elements for magnitudes: g++ refuses that conversion, but clang doesn't.
    // Without it a row ends with zeros, which change nothing.
    void takePart() = delete;
};

// Chosen for integer elements, with one image or two. The hint and the relative flag are unnamed
// because exact integer results depend on neither; they are accepted so that norm and relativeNorm
// can call this and the float overload alike. For L2 the result is still the sum of squares.
template <class Kind, class Layout, std::integral T, class... More>
void gather(double* result, OvkSize2D roi, OvkPrecisionHint, bool, Image<const T> first, More... more) {
    using Magnitude = std::make_unsigned_t<T>;
    if constexpr (std::is_same_v<Kind, Inf>) {
        // The extremes are kept in the unsigned type, since the magnitude of -32768 is 32768, one
        // more than int16_t can hold.
        OfMagnitudes<Kind, Extremes<Magnitude, Layout::channels, Highest>> largest;
        foldImage<Layout>(largest, roi, first, more...);
        for (int c = 0; c < colours<Layout>; ++c) result[c] = largest.template best<Highest>(c);
    } else {
        using Exact =
            std::conditional_t<std::is_same_v<Kind, L1>, Sums<Layout, Magnitude>, ProductSums<Layout, Magnitude>>;
        // The totals are read as unsigned 64-bit numbers before they become doubles, or one beyond
        // 2^63 would come out negative. The largest 16-bit square is 4294836225, so even 2^32 of
        // them in one channel stay below 2^64.
        const auto totals = totalsOf<Layout>(OfMagnitudes<Kind, Exact>{}, roi, first, more...);  // may be beyond 2^63
        // Clang makes -0 of an unsigned 0 where the caller rounds downwards.
        for (int c = 0; c < colours<Layout>; ++c) result[c] = std::abs(asWritten(double(uint64_t(totals[c]))));
    }
}

// Floats are gathered in single precision, in an order that is part of the result.
template <class Kind, int channels> struct FloatNorm : Fold {
    // A vector holds four floats. With one channel that is four pixels; with three channels it
    // takes three vectors to hold four whole pixels; with four channels one vector is one pixel.
    // The indexing in of() relies on this arrangement.
    static constexpr Order order = channels == 1   ? Order{1, {{2, 0}, {1, 0}}}
                                   : channels == 3 ? Order{3, {{6, 0}, {3, 0}}}
                                                   : Order{1};
    // Zero is the neutral start for both ways of joining, because magnitudes and squares are not
    // negative.
    Vec<float> place[order.vectors]{};

    // The accumulated value is the first operand and the new one the second. Keep it so: a maximum
    // need not treat its operands alike when one is NaN.
    void take(int k, auto... x) { place[k] = Kind::join(place[k], Kind::term(x...)); }
    // A zero in place of a missing element turns a NaN into 0, but a single last element leaves other places alone.
    void takePart(int k, int count, auto... x) requires(channels == 1 && std::is_same_v<Kind, Inf>) {
        // With a count of 3, the fourth place is joined with 0. With a count of 1, the three
        // places without an element are joined with their own present values, and so stay as they
        // are, NaN included.
        const Vec<float> zeros{};
        take(k, fillPart<float>(Kind::term(x...), count, count == 1 ? place[k] : zeros));
    }
    // Joins the places that belong to one channel into its final value. The pairing is fixed
    // because float addition is not associative: other pairs could round differently.
    float of(int channel) const {
        const auto join = [&](int a, int b, int c, int d) {
            // Finds the value of this channel in the i-th of the four pixels. With three channels,
            // channel 2 of pixel 3 is element 3 * 3 + 2 = 11, which is place[2][3].
            const auto at = [&](int i) { return place[(i * channels + channel) / 4][(i * channels + channel) % 4]; };
            return Kind::join(Kind::join(at(a), at(b)), Kind::join(at(c), at(d)));
        };
        // Four channels have one place each, with nothing to join. Sums of one channel pair
        // neighbours, (0 + 1) + (2 + 3); the remaining cases pair 0 with 2 and 1 with 3. The swap
        // of 3 and 1 after channel 0 leaves a sum of numbers unchanged, so it can matter only
        // where NaNs meet.
        if constexpr (channels == 4) return place[0][channel];
        else if (channels == 1 && !std::is_same_v<Kind, Inf>) return join(0, 1, 2, 3);
        else return channel == 0 ? join(0, 2, 1, 3) : join(0, 2, 3, 1);
    }
};

// With ovkPreferAccuracy they are summed in double precision, in orders that differ from norm to norm.
template <class Kind, class Layout, class... Images>
void gatherAccurately(double* result, OvkSize2D roi, bool isRelative, Images... image) {
    // A second image is what makes this a difference; both flags are known at compile time, while
    // isRelative is not.
    constexpr bool squares = std::is_same_v<Kind, L2>, difference = sizeof...(Images) == 2;
    // Wrapped in a lambda because an overloaded function template such as Kind::term can't itself
    // be passed as an argument.
    const auto term = [](auto... x) { return Kind::term(x...); };
    if constexpr (Layout::channels == 1) {
        // None of the conditions in the loop depends on the row, so a call fills either apart or
        // total for the whole image and leaves the other as it started.
        EvensAndOdds apart;
        double total = 0;
        for (int y = 0; y < roi.height; ++y) {
            // The branches are tried in order, and each relies on the earlier ones having failed.
            // Relative L2 norms take the first, the second image of a relative L1 norm the next,
            // and its difference the third, together with the plain L2 norm of a difference. What
            // is left for apart is the plain L1 norms and the plain L2 norm of one image.
            if (isRelative && squares) addPairs<1, 2>(total, roi.width, term, image.line(y)...);
            else if (isRelative && !difference) addPairs<1, 8>(total, roi.width, term, image.line(y)...);
            else if (isRelative || (squares && difference)) addPairs<2, 8>(total, roi.width, term, image.line(y)...);
            else apart.add<difference ? 1 : 2>(roi.width, term, image.line(y)...);
        }
        *result = total + (apart.odds + apart.evens);
    } else {
        // L2 always takes 2 and the L1 norm of a difference 0; L1 of one image takes 8 with three
        // colours, otherwise 2. The relative flag plays no part here: relativeNorm sets it for
        // several channels only when accuracy wasn't asked for.
        constexpr int run = squares ? 2 : difference ? 0 : colours<Layout> == 3 ? 8 : 2;
        sumPixels<Layout, run>(result, roi, term, image...);
    }
}

// The float counterpart of the integer gather. Here the hint does change the result, and again L2
// leaves the sum of squares without its root.
template <class Kind, class Layout, class... More>
void gather(double* result, OvkSize2D roi, OvkPrecisionHint hint, bool isRelative, Image<const float> first,
            More... more) {
    // A maximum involves no accumulated rounding, so Inf ignores the hint and goes on below.
    if constexpr (!std::is_same_v<Kind, Inf>)
        if (hint == ovkPreferAccuracy) return gatherAccurately<Kind, Layout>(result, roi, isRelative, first, more...);
    // Single precision would lose the last places of a large image's sum.
    OvkSize2D most = roi;
    // A region of exactly 65536 pixels is still taken whole. Above that a piece has at most 4096
    // pixels: a width of 1000 gives pieces of 1000 by 4, a width of 10000 gives 4096 by 1, where
    // max keeps the height from becoming 0. The area test comes first, so the width is not 0 when
    // it divides. These limits shape the rounding and are part of the result.
    if (!std::is_same_v<Kind, Inf> && areaOf(roi) > 65536)
        most = {std::min(roi.width, 4096), std::max(4096 / roi.width, 1)};
    // Inf and smaller regions arrive with most equal to the region, which asks for no split.
    foldPieces<Layout, FloatNorm<Kind, Layout::channels>>(result, roi, most, first, more...);
}

// The norm of one image, or of the difference of two.
template <class Kind, class Layout, class T, class... More>
void norm(double* result, OvkSize2D roi, OvkPrecisionHint hint, Image<const T> first, More... more) {
    // Applies to L2 of byte images alone. Single-channel relative norms call gather directly and
    // so are not cut into strips, however wide they are.
    constexpr int widest = 32768;
    if constexpr (std::is_same_v<Kind, L2> && sizeof(T) == 1) {
        if (roi.width > widest) {  // strips, whose norms are rounded before they are squared again
            double total[4]{}, value[4];
            const auto addStrip = [&](OvkRect2D strip, auto... image) {
                // The recursion is one level deep, because a strip is no wider than the limit. It
                // returns a root, which is why the value is squared before it is added: a strip
                // whose squares sum to 2 contributes the square of the rounded root of 2, not
                // exactly 2.
                norm<Kind, Layout>(value, sizeOf(strip), hint, image...);
                for (int c = 0; c < colours<Layout>; ++c) total[c] += value[c] * value[c];
            };
            forPieces<Layout>(roi, {widest, roi.height}, addStrip, first, more...);
            for (int c = 0; c < colours<Layout>; ++c) result[c] = std::sqrt(total[c]);
            return;
        }
    }
    // The flag is false because relativeNorm, when it comes through here, wants two ordinary norms
    // to divide.
    gather<Kind, Layout>(result, roi, hint, false, first, more...);
    // Only the colours are finished, matching what gather has written; further entries of result
    // are not touched.
    for (int c = 0; c < colours<Layout>; ++c) result[c] = Kind::finish(result[c]);
}

// 16u images have their steps checked before the region.
template <class T> OvkResult check(OvkSize2D roi, const double* pValue, auto... image) {
    // A null pointer outranks every other error, whichever image or result it belongs to.
    if (anyNull(image.data..., pValue)) return ovkErrNullPointer;
    // One step below 1 among the images is enough.
    const bool badStep = ((image.step < 1) || ...);
    // With a step of 0 and an empty region, 16u images report the step and other types the size.
    // With a region that isn't empty, both report the step.
    if (badStep && (std::is_same_v<T, uint16_t> || !isEmpty(roi))) return ovkErrStep;
    return isEmpty(roi) ? ovkErrSize : ovkOk;
}

// T is named explicitly by the macros below, which lets the first image be passed as a bare braced
// list.
template <class Kind, class Layout, class T, class... More>
OvkResult normOf(OvkSize2D roi, double* pValue, OvkPrecisionHint hint, Image<const T> first, More... more) {
    // Relies on ovkOk being the result that converts to false. On an error pValue is left
    // unwritten.
    if (const OvkResult error = check<T>(roi, pValue, first, more...)) return error;
    norm<Kind, Layout>(pValue, roi, hint, first, more...);
    return ovkOk;
}

// The norm of the difference divided by that of the second image; where a channel of that is all 0, no channel is. The
// L2 norms of some members are the root of one quotient, those of the others a quotient of two roots.
template <class Kind, class Layout, class T>
OvkResult relativeNorm(OvkSize2D roi, double* pValue, OvkPrecisionHint hint, Image<const T> a, Image<const T> b) {
    if (const OvkResult error = check<T>(roi, pValue, a, b)) return error;
    // Decides between the two formulas. With L2 sums of 50 and 2, roots last gives the root of 25,
    // while otherwise two rounded roots are divided, which can differ in the last place. For Inf
    // and L1 finish changes nothing, but the choice still selects the strips and the summing
    // order.
    const bool rootsLast =
        Layout::channels == 1 || (Layout::channels == 4 && std::is_same_v<T, float> && hint != ovkPreferAccuracy);
    // Kept apart from pValue, which holds the norm of the difference until the division.
    double divisor[4];
    if (rootsLast) {
        // These are unfinished values, so L2 has sums of squares in both places, and finish must
        // follow below.
        gather<Kind, Layout>(pValue, roi, hint, true, a, b);
        gather<Kind, Layout>(divisor, roi, hint, true, b);
    } else {
        // These are finished norms, whose roots must not be taken again.
        norm<Kind, Layout>(pValue, roi, hint, a, b);
        norm<Kind, Layout>(divisor, roi, hint, b);
    }
    // Only the colours are counted, as the other entries of divisor are never set. A negative zero
    // would count too, but a NaN would not.
    const bool canDivide = std::count(divisor, divisor + colours<Layout>, 0) == 0;
    for (int c = 0; c < colours<Layout>; ++c) {
        // The division has to come before finish, which takes the root of the quotient. Without it
        // pValue keeps the norm of the difference.
        if (canDivide) pValue[c] /= divisor[c];
        // Runs even when nothing was divided, or L2 would return a bare sum of squares: a sum of 9
        // against an all-zero second image yields 3 along with the warning.
        if (rootsLast) pValue[c] = Kind::finish(pValue[c]);
    }
    // The warning is returned with pValue filled in, unlike the errors above.
    return canDivide ? ovkOk : ovkWarnZeroDivisor;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

// For functions without a hint parameter. The default matters only to floats, and of those only
// Inf comes through here, which ignores it.
#define ONE(name, Kind, T, L)                                                          \
    OvkResult name(const T* pSrc, int srcStep, OvkSize2D roiSize, double* pValue) {    \
        return normOf<Kind, L, T>(roiSize, pValue, ovkPreferDefault, {pSrc, srcStep}); \
    }
// The operation is normOf or relativeNorm. The second image needs its type spelled out, because
// normOf deduces it as part of a parameter pack, which a bare braced list can't supply.
#define TWO(name, operation, Kind, T, L)                                                                            \
    OvkResult name(const T* pSrc1, int src1Step, const T* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue) { \
        return operation<Kind, L, T>(roiSize, pValue, ovkPreferDefault, {pSrc1, src1Step},                          \
                                     Image<const T>{pSrc2, src2Step});                                              \
    }
// Used for the L1 and L2 norms of floats, the ones whose result depends on the hint; the element
// type is therefore fixed.
#define ONE_WITH_HINT(name, Kind, L)                                                                           \
    OvkResult name(const float* pSrc, int srcStep, OvkSize2D roiSize, double* pValue, OvkPrecisionHint hint) { \
        return normOf<Kind, L, float>(roiSize, pValue, hint, {pSrc, srcStep});                                 \
    }
// As TWO, but with floats only and the caller's hint passed on.
#define TWO_WITH_HINT(name, operation, Kind, L)                                                           \
    OvkResult name(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, \
                   double* pValue, OvkPrecisionHint hint) {                                               \
        return operation<Kind, L, float>(roiSize, pValue, hint, {pSrc1, src1Step},                        \
                                         Image<const float>{pSrc2, src2Step});                            \
    }

// The sum of 16u elements, which are their own magnitudes, with the step checked before anything else.
#define SUM(name, L)                                                                             \
    OvkResult name(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue) {       \
        return srcStep < 1 ? ovkErrStep : q3_ovkiSum_16u_##L##R(pSrc, srcStep, roiSize, pValue); \
    }

// The kind, layout and operation don't appear in a function's signature, so an entry that
// disagrees with its name would still compile; check them against the name when adding one. Float
// Inf entries use the macros without a hint, and L1 of a single 16u image uses SUM, while its
// differences take the ordinary path.
ONE(q3_ovkiNorm_Inf_8u_C1R, Inf, uint8_t, C1)
ONE(q3_ovkiNorm_Inf_8u_C3R, Inf, uint8_t, C3)
ONE(q3_ovkiNorm_Inf_8u_C4R, Inf, uint8_t, C4)
ONE(q3_ovkiNorm_Inf_8u_AC4R, Inf, uint8_t, AC4)
ONE(q3_ovkiNorm_Inf_16u_C1R, Inf, uint16_t, C1)
ONE(q3_ovkiNorm_Inf_16u_C3R, Inf, uint16_t, C3)
ONE(q3_ovkiNorm_Inf_16u_C4R, Inf, uint16_t, C4)
ONE(q3_ovkiNorm_Inf_16u_AC4R, Inf, uint16_t, AC4)
ONE(q3_ovkiNorm_Inf_16s_C1R, Inf, int16_t, C1)
ONE(q3_ovkiNorm_Inf_16s_C3R, Inf, int16_t, C3)
ONE(q3_ovkiNorm_Inf_16s_C4R, Inf, int16_t, C4)
ONE(q3_ovkiNorm_Inf_16s_AC4R, Inf, int16_t, AC4)
ONE(q3_ovkiNorm_Inf_32s_C1R, Inf, int32_t, C1)
ONE(q3_ovkiNorm_Inf_32f_C1R, Inf, float, C1)
ONE(q3_ovkiNorm_Inf_32f_C3R, Inf, float, C3)
ONE(q3_ovkiNorm_Inf_32f_C4R, Inf, float, C4)
ONE(q3_ovkiNorm_Inf_32f_AC4R, Inf, float, AC4)

ONE(q3_ovkiNorm_L1_8u_C1R, L1, uint8_t, C1)
ONE(q3_ovkiNorm_L1_8u_C3R, L1, uint8_t, C3)
ONE(q3_ovkiNorm_L1_8u_C4R, L1, uint8_t, C4)
ONE(q3_ovkiNorm_L1_8u_AC4R, L1, uint8_t, AC4)
SUM(q3_ovkiNorm_L1_16u_C1R, C1)
SUM(q3_ovkiNorm_L1_16u_C3R, C3)
SUM(q3_ovkiNorm_L1_16u_C4R, C4)
SUM(q3_ovkiNorm_L1_16u_AC4R, AC4)
ONE(q3_ovkiNorm_L1_16s_C1R, L1, int16_t, C1)
ONE(q3_ovkiNorm_L1_16s_C3R, L1, int16_t, C3)
ONE(q3_ovkiNorm_L1_16s_C4R, L1, int16_t, C4)
ONE(q3_ovkiNorm_L1_16s_AC4R, L1, int16_t, AC4)
ONE_WITH_HINT(q3_ovkiNorm_L1_32f_C1R, L1, C1)
ONE_WITH_HINT(q3_ovkiNorm_L1_32f_C3R, L1, C3)
ONE_WITH_HINT(q3_ovkiNorm_L1_32f_C4R, L1, C4)
ONE_WITH_HINT(q3_ovkiNorm_L1_32f_AC4R, L1, AC4)

ONE(q3_ovkiNorm_L2_8u_C1R, L2, uint8_t, C1)
ONE(q3_ovkiNorm_L2_8u_C3R, L2, uint8_t, C3)
ONE(q3_ovkiNorm_L2_8u_C4R, L2, uint8_t, C4)
ONE(q3_ovkiNorm_L2_8u_AC4R, L2, uint8_t, AC4)
ONE(q3_ovkiNorm_L2_16u_C1R, L2, uint16_t, C1)
ONE(q3_ovkiNorm_L2_16u_C3R, L2, uint16_t, C3)
ONE(q3_ovkiNorm_L2_16u_C4R, L2, uint16_t, C4)
ONE(q3_ovkiNorm_L2_16u_AC4R, L2, uint16_t, AC4)
ONE(q3_ovkiNorm_L2_16s_C1R, L2, int16_t, C1)
ONE(q3_ovkiNorm_L2_16s_C3R, L2, int16_t, C3)
ONE(q3_ovkiNorm_L2_16s_C4R, L2, int16_t, C4)
ONE(q3_ovkiNorm_L2_16s_AC4R, L2, int16_t, AC4)
ONE_WITH_HINT(q3_ovkiNorm_L2_32f_C1R, L2, C1)
ONE_WITH_HINT(q3_ovkiNorm_L2_32f_C3R, L2, C3)
ONE_WITH_HINT(q3_ovkiNorm_L2_32f_C4R, L2, C4)
ONE_WITH_HINT(q3_ovkiNorm_L2_32f_AC4R, L2, AC4)

TWO(q3_ovkiNormDiff_Inf_8u_C1R, normOf, Inf, uint8_t, C1)
TWO(q3_ovkiNormDiff_Inf_8u_C3R, normOf, Inf, uint8_t, C3)
TWO(q3_ovkiNormDiff_Inf_8u_C4R, normOf, Inf, uint8_t, C4)
TWO(q3_ovkiNormDiff_Inf_8u_AC4R, normOf, Inf, uint8_t, AC4)
TWO(q3_ovkiNormDiff_Inf_16u_C1R, normOf, Inf, uint16_t, C1)
TWO(q3_ovkiNormDiff_Inf_16u_C3R, normOf, Inf, uint16_t, C3)
TWO(q3_ovkiNormDiff_Inf_16u_C4R, normOf, Inf, uint16_t, C4)
TWO(q3_ovkiNormDiff_Inf_16u_AC4R, normOf, Inf, uint16_t, AC4)
TWO(q3_ovkiNormDiff_Inf_16s_C1R, normOf, Inf, int16_t, C1)
TWO(q3_ovkiNormDiff_Inf_16s_C3R, normOf, Inf, int16_t, C3)
TWO(q3_ovkiNormDiff_Inf_16s_C4R, normOf, Inf, int16_t, C4)
TWO(q3_ovkiNormDiff_Inf_16s_AC4R, normOf, Inf, int16_t, AC4)
TWO(q3_ovkiNormDiff_Inf_32f_C1R, normOf, Inf, float, C1)
TWO(q3_ovkiNormDiff_Inf_32f_C3R, normOf, Inf, float, C3)
TWO(q3_ovkiNormDiff_Inf_32f_C4R, normOf, Inf, float, C4)
TWO(q3_ovkiNormDiff_Inf_32f_AC4R, normOf, Inf, float, AC4)

TWO(q3_ovkiNormDiff_L1_8u_C1R, normOf, L1, uint8_t, C1)
TWO(q3_ovkiNormDiff_L1_8u_C3R, normOf, L1, uint8_t, C3)
TWO(q3_ovkiNormDiff_L1_8u_C4R, normOf, L1, uint8_t, C4)
TWO(q3_ovkiNormDiff_L1_8u_AC4R, normOf, L1, uint8_t, AC4)
TWO(q3_ovkiNormDiff_L1_16u_C1R, normOf, L1, uint16_t, C1)
TWO(q3_ovkiNormDiff_L1_16u_C3R, normOf, L1, uint16_t, C3)
TWO(q3_ovkiNormDiff_L1_16u_C4R, normOf, L1, uint16_t, C4)
TWO(q3_ovkiNormDiff_L1_16u_AC4R, normOf, L1, uint16_t, AC4)
TWO(q3_ovkiNormDiff_L1_16s_C1R, normOf, L1, int16_t, C1)
TWO(q3_ovkiNormDiff_L1_16s_C3R, normOf, L1, int16_t, C3)
TWO(q3_ovkiNormDiff_L1_16s_C4R, normOf, L1, int16_t, C4)
TWO(q3_ovkiNormDiff_L1_16s_AC4R, normOf, L1, int16_t, AC4)
TWO_WITH_HINT(q3_ovkiNormDiff_L1_32f_C1R, normOf, L1, C1)
TWO_WITH_HINT(q3_ovkiNormDiff_L1_32f_C3R, normOf, L1, C3)
TWO_WITH_HINT(q3_ovkiNormDiff_L1_32f_C4R, normOf, L1, C4)
TWO_WITH_HINT(q3_ovkiNormDiff_L1_32f_AC4R, normOf, L1, AC4)

TWO(q3_ovkiNormDiff_L2_8u_C1R, normOf, L2, uint8_t, C1)
TWO(q3_ovkiNormDiff_L2_8u_C3R, normOf, L2, uint8_t, C3)
TWO(q3_ovkiNormDiff_L2_8u_C4R, normOf, L2, uint8_t, C4)
TWO(q3_ovkiNormDiff_L2_8u_AC4R, normOf, L2, uint8_t, AC4)
TWO(q3_ovkiNormDiff_L2_16u_C1R, normOf, L2, uint16_t, C1)
TWO(q3_ovkiNormDiff_L2_16u_C3R, normOf, L2, uint16_t, C3)
TWO(q3_ovkiNormDiff_L2_16u_C4R, normOf, L2, uint16_t, C4)
TWO(q3_ovkiNormDiff_L2_16u_AC4R, normOf, L2, uint16_t, AC4)
TWO(q3_ovkiNormDiff_L2_16s_C1R, normOf, L2, int16_t, C1)
TWO(q3_ovkiNormDiff_L2_16s_C3R, normOf, L2, int16_t, C3)
TWO(q3_ovkiNormDiff_L2_16s_C4R, normOf, L2, int16_t, C4)
TWO(q3_ovkiNormDiff_L2_16s_AC4R, normOf, L2, int16_t, AC4)
TWO_WITH_HINT(q3_ovkiNormDiff_L2_32f_C1R, normOf, L2, C1)
TWO_WITH_HINT(q3_ovkiNormDiff_L2_32f_C3R, normOf, L2, C3)
TWO_WITH_HINT(q3_ovkiNormDiff_L2_32f_C4R, normOf, L2, C4)
TWO_WITH_HINT(q3_ovkiNormDiff_L2_32f_AC4R, normOf, L2, AC4)

TWO(q3_ovkiNormRel_Inf_8u_C1R, relativeNorm, Inf, uint8_t, C1)
TWO(q3_ovkiNormRel_Inf_8u_C3R, relativeNorm, Inf, uint8_t, C3)
TWO(q3_ovkiNormRel_Inf_8u_C4R, relativeNorm, Inf, uint8_t, C4)
TWO(q3_ovkiNormRel_Inf_8u_AC4R, relativeNorm, Inf, uint8_t, AC4)
TWO(q3_ovkiNormRel_Inf_16u_C1R, relativeNorm, Inf, uint16_t, C1)
TWO(q3_ovkiNormRel_Inf_16u_C3R, relativeNorm, Inf, uint16_t, C3)
TWO(q3_ovkiNormRel_Inf_16u_C4R, relativeNorm, Inf, uint16_t, C4)
TWO(q3_ovkiNormRel_Inf_16u_AC4R, relativeNorm, Inf, uint16_t, AC4)
TWO(q3_ovkiNormRel_Inf_16s_C1R, relativeNorm, Inf, int16_t, C1)
TWO(q3_ovkiNormRel_Inf_16s_C3R, relativeNorm, Inf, int16_t, C3)
TWO(q3_ovkiNormRel_Inf_16s_C4R, relativeNorm, Inf, int16_t, C4)
TWO(q3_ovkiNormRel_Inf_16s_AC4R, relativeNorm, Inf, int16_t, AC4)
TWO(q3_ovkiNormRel_Inf_32f_C1R, relativeNorm, Inf, float, C1)
TWO(q3_ovkiNormRel_Inf_32f_C3R, relativeNorm, Inf, float, C3)
TWO(q3_ovkiNormRel_Inf_32f_C4R, relativeNorm, Inf, float, C4)
TWO(q3_ovkiNormRel_Inf_32f_AC4R, relativeNorm, Inf, float, AC4)

TWO(q3_ovkiNormRel_L1_8u_C1R, relativeNorm, L1, uint8_t, C1)
TWO(q3_ovkiNormRel_L1_8u_C3R, relativeNorm, L1, uint8_t, C3)
TWO(q3_ovkiNormRel_L1_8u_C4R, relativeNorm, L1, uint8_t, C4)
TWO(q3_ovkiNormRel_L1_8u_AC4R, relativeNorm, L1, uint8_t, AC4)
TWO(q3_ovkiNormRel_L1_16u_C1R, relativeNorm, L1, uint16_t, C1)
TWO(q3_ovkiNormRel_L1_16u_C3R, relativeNorm, L1, uint16_t, C3)
TWO(q3_ovkiNormRel_L1_16u_C4R, relativeNorm, L1, uint16_t, C4)
TWO(q3_ovkiNormRel_L1_16u_AC4R, relativeNorm, L1, uint16_t, AC4)
TWO(q3_ovkiNormRel_L1_16s_C1R, relativeNorm, L1, int16_t, C1)
TWO(q3_ovkiNormRel_L1_16s_C3R, relativeNorm, L1, int16_t, C3)
TWO(q3_ovkiNormRel_L1_16s_C4R, relativeNorm, L1, int16_t, C4)
TWO(q3_ovkiNormRel_L1_16s_AC4R, relativeNorm, L1, int16_t, AC4)
TWO_WITH_HINT(q3_ovkiNormRel_L1_32f_C1R, relativeNorm, L1, C1)
TWO_WITH_HINT(q3_ovkiNormRel_L1_32f_C3R, relativeNorm, L1, C3)
TWO_WITH_HINT(q3_ovkiNormRel_L1_32f_C4R, relativeNorm, L1, C4)
TWO_WITH_HINT(q3_ovkiNormRel_L1_32f_AC4R, relativeNorm, L1, AC4)

TWO(q3_ovkiNormRel_L2_8u_C1R, relativeNorm, L2, uint8_t, C1)
TWO(q3_ovkiNormRel_L2_8u_C3R, relativeNorm, L2, uint8_t, C3)
TWO(q3_ovkiNormRel_L2_8u_C4R, relativeNorm, L2, uint8_t, C4)
TWO(q3_ovkiNormRel_L2_8u_AC4R, relativeNorm, L2, uint8_t, AC4)
TWO(q3_ovkiNormRel_L2_16u_C1R, relativeNorm, L2, uint16_t, C1)
TWO(q3_ovkiNormRel_L2_16u_C3R, relativeNorm, L2, uint16_t, C3)
TWO(q3_ovkiNormRel_L2_16u_C4R, relativeNorm, L2, uint16_t, C4)
TWO(q3_ovkiNormRel_L2_16u_AC4R, relativeNorm, L2, uint16_t, AC4)
TWO(q3_ovkiNormRel_L2_16s_C1R, relativeNorm, L2, int16_t, C1)
TWO(q3_ovkiNormRel_L2_16s_C3R, relativeNorm, L2, int16_t, C3)
TWO(q3_ovkiNormRel_L2_16s_C4R, relativeNorm, L2, int16_t, C4)
TWO(q3_ovkiNormRel_L2_16s_AC4R, relativeNorm, L2, int16_t, AC4)
TWO_WITH_HINT(q3_ovkiNormRel_L2_32f_C1R, relativeNorm, L2, C1)
TWO_WITH_HINT(q3_ovkiNormRel_L2_32f_C3R, relativeNorm, L2, C3)
TWO_WITH_HINT(q3_ovkiNormRel_L2_32f_C4R, relativeNorm, L2, C4)
TWO_WITH_HINT(q3_ovkiNormRel_L2_32f_AC4R, relativeNorm, L2, AC4)
