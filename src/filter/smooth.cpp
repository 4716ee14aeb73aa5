// The masks that smooth and sharpen: Gauss, low-pass, Laplace, high-pass and sharpen.
//   masks/exactmask.h   integers, but for 8u where a mask has an `OnBytes`
//   masks/lines.h       floats under the masks of 3 x 3, in the order that each states
//   SymmetricRows       floats under Gauss and Laplace of 5 x 5
//   masks/carriedbox.h  floats under the low-pass and the high-pass of 5 x 5
#include <q3/filter/smooth.h>

#include "filter/masks/carriedbox.h"
#include "filter/masks/namedmask.h"

namespace ovk {
namespace {

using line::V;
using Floats = WindowRegion<float>;

// Floats are multiplied by the nearest float to the reciprocal of the divisor.
template <class Op, int divisor> struct Divided : Op {
    // Hides the `down` of Op and calls it by its qualified name, so everything else of Op is kept
    // and only the scaling is added. For 16 the factor is exact; for 9, 25 or 571 it is rounded,
    // so the product may differ from a true division in the last bit.
    static auto down(const auto& rows) {
        return eachVector(Op::down(rows), [](V sum) { return sum * (1.f / divisor); });
    }
};

// The nine weights add up to 4 * 4 = 16, so a flat area keeps its value.
struct Gauss3 {
    static constexpr FixedMask weights{3, {{{1, 2, 1}, {1, 2, 1}}}, 16};
    // Columns are always formed with line::smooth. Only the formula of the row is left open, for
    // mapWithSmoothRow to choose.
    template <auto row> using With = Divided<ColumnsFirst<float, 3, line::smooth, row>, 16>;
    // The region is taken by value, because takeBlocksOf cuts blocks off it and the caller's
    // region is const.
    static void onFloats(Floats region) {
        using OfOneChannel = Divided<SharedColumnsFirst<3, 2, line::smooth, line::smoothFromLeft>, 16>;
        // With one channel the blocks of eight go first and share their columns. Their row
        // formula, smoothFromLeft, is also the one that mapWithSmoothRow uses for groups of four.
        if (region.layout.channels == 1) mapStrips<OfOneChannel>(region.takeBlocksOf(8));
        // Takes what is left over with one channel, and the whole region with more.
        mapWithSmoothRow<With>(region);
    }

    // Bytes need no wider lanes. Their sum modulo 256 gives the lower four bits of the result, and means that are
    // rounded upwards, which are at most 2 too high, give the others.
    struct OnBytes : SquareWindow<uint8_t, 3> {
        using Bytes = Vec<uint8_t>;
        // `sum` is the weighted sum modulo 256, and `mean` the weighted mean, rounded up at every
        // step.
        struct Line {
            Bytes sum, mean;
        };
        // A single byte is both its own sum and its own mean.
        static Line along(WindowRow<uint8_t> row) {
            return smooth({row(0), row(0)}, {row(1), row(1)}, {row(2), row(2)});
        }
        // Rounds to the nearest, halves to even: 7 is added, and one more where the quotient is
        // odd. With a middle of 10 among zeros the sum is 40 and the mean goes 10, 5, 3. Then (40
        // + 7) >> 4 = 2, and 3 - ((3 - 2) & 15) = 2, which is 2.5 rounded to even. A middle of 6
        // has the sum 24, an odd quotient of 1, and (24 + 7 + 1) >> 4 = 2.
        static Bytes down(const auto& rows) {
            const auto [sum, mean] = smooth(rows[0], rows[1], rows[2]);
            const Bytes rounded = upperFourBits(sum + 7 + (upperFourBits(sum) & 1));
            // Steps down from the mean to the nearest number with the right lower four bits. This
            // needs a mean that is never below the result, which is why the means must round
            // upwards.
            return mean - ((mean - rounded) & 15);
        }
        // Weights 1 2 1, used for the row and then for the column. The sums may wrap, since only
        // bits 4 to 7 of the total are needed. The ends are averaged first, so that the middle
        // gets half the weight.
        static Line smooth(Line a, Line b, Line c) {
            return {a.sum + c.sum + b.sum + b.sum, meanUp(meanUp(a.mean, c.mean), b.mean)};
        }
        // The shift is made in lanes of 16 bits, so bits of the neighbouring byte enter the upper
        // half of one of the two. A caller has to mask the result, or what it computes from it, as
        // `down` does with 1 and 15.
        static Bytes upperFourBits(Bytes x) { return (Bytes)((Vec<uint16_t>)x >> 4); }  // with others above them
    };
};

// The divisor 9 is no power of two, so applyWeights sets the rounding mode to nearest even for
// sources of 16 bits.
struct Lowpass3 {
    static constexpr FixedMask weights{3, {{{1, 1, 1}, {1, 1, 1}}}, 9};
    template <auto row> using With = Divided<ColumnsFirst<float, 3, line::sum, row>, 9>;
    static void onFloats(const Floats& region) { mapWithRowOfOnes<With>(region); }
};

// The ways to take the sums of three columns from a multiple s of the middle.
V oneByOne(V s, V a, V b, V c) { return ((s - a) - b) - c; }
// All five are s - a - b - c in exact arithmetic and differ only in how floats are rounded. They
// share one signature so that `With` can take any of them as its argument.
V leftPairFirst(V s, V a, V b, V c) { return (s - (a + b)) - c; }
V rightPairLast(V s, V a, V b, V c) { return (s - a) - (b + c); }
V sumFromLeft(V s, V a, V b, V c) { return s - line::sum(a, b, c); }
V sumFromRight(V s, V a, V b, V c) { return s - line::sumFromRight(a, b, c); }

// The middle times its weight, less its eight neighbours.
template <int weight, int divisor> struct MiddleLessNeighbours {
    // Two products are added: the outer rows, all -1, and the middle row with the weight. For 8
    // and 1 the weights add up to 0, so a flat area gives 0. For 16 and 8 they add up to 8, and a
    // flat area keeps its value.
    static constexpr FixedMask weights{3, {{{1, 0, 1}, {-1, -1, -1}}, {{0, 1, 0}, {-1, weight, -1}}}, divisor};

    // Takes the window from ColumnsFirst but replaces its `down`, so that the three columns are
    // subtracted and not added up.
    template <auto subtract> struct With : ColumnsFirst<float, 3, line::sum, line::sum> {
        static V down(const auto& rows) {
            const auto column = [&](int x) { return line::sum(rows[0][x], rows[1][x], rows[2][x]); };
            // The columns contain the middle as well, so it is counted once more beforehand. With
            // weight 8, a middle of 5 and neighbours of 1, 9 * 5 - 13 = 32, the same as 8 * 5 - 8.
            const V rest = subtract((weight + 1) * rows[1][1], column(0), column(1), column(2));
            // A divisor of 1 skips the multiplication; 1 / 8 is exact in a float.
            return divisor == 1 ? rest : rest * (1.f / divisor);
        }
    };
    // Only the two halves of a block of eight depend on the layout. The group of four and the
    // single elements have the same formulas in all three calls.
    template <auto firstHalf, auto secondHalf> static void inBlocks(const Floats& region) {
        mapByPlace<With<firstHalf>, With<secondHalf>, With<sumFromLeft>, With<oneByOne>>(region);
    }
    // keepsAlpha is asked after the channel counts 1 and 3, and so parts AC4 from C4.
    static void onFloats(const Floats& region) {
        if (region.layout.channels == 1) mapStrips<With<oneByOne>>(region);
        else if (region.layout.channels == 3) inBlocks<leftPairFirst, oneByOne>(region);
        else if (region.layout.keepsAlpha) inBlocks<rightPairLast, leftPairFirst>(region);
        else inBlocks<sumFromRight, sumFromLeft>(region);
    }
};
using Laplace3 = MiddleLessNeighbours<8, 1>;
using Sharpen3 = MiddleLessNeighbours<16, 8>;

// What a row of the source adds to a window whose outer row, inner row or middle row it is.
struct RowShares {
    // `outer` is for rows 0 and 4, `inner` for rows 1 and 3, `middle` for row 2.
    V outer, inner, middle;
};
// A symmetric mask of 5 x 5 from shares(sum of the ends, sum of the inner two, middle) of every row.
template <auto shares> struct SymmetricRows : SquareWindow<float, 5> {
    // A row holds a different place in each window that it belongs to, so all three shares are
    // formed at once and `down` picks the one that fits.
    static RowShares along(WindowRow<float> row) { return shares(row(0) + row(4), row(1) + row(3), row(2)); }
    // Adds from the first row to the last; another order could change the last bits.
    static V down(const auto& rows) {
        return rows[0].outer + rows[1].inner + rows[2].middle + rows[3].inner + rows[4].outer;
    }
};

// The rows add up to 30, 128, 255, 128 and 30, in all 571, the divisor.
struct Gauss5 {
    static constexpr FixedMask weights{5,
                                       {{{1, 0, 0, 0, 1}, {2, 7, 12, 7, 2}},
                                        {{0, 1, 0, 1, 0}, {7, 31, 52, 31, 7}},
                                        {{0, 0, 1, 0, 0}, {12, 52, 127, 52, 12}}},
                                       571};
    // Each share repeats one row of `weights`, for instance 2 7 12 for the outer rows. The
    // integers use the table and the floats this function, so both must be kept equal.
    static RowShares shares(V ends, V inner, V middle) {
        return {2 * ends + 7 * inner + 12 * middle, 7 * ends + 31 * inner + 52 * middle,
                12 * ends + 52 * inner + 127 * middle};
    }
    static void onFloats(const Floats& region) { mapStrips<Divided<SymmetricRows<shares>, 571>>(region); }
};

// The rows add up to -12, 0, 24, 0 and -12, so a flat area gives 0.
struct Laplace5 {
    static constexpr FixedMask weights{5,
                                       {{{1, 0, 0, 0, 1}, {-1, -3, -4, -3, -1}},
                                        {{0, 1, 0, 1, 0}, {-3, 0, 6, 0, -3}},
                                        {{0, 0, 1, 0, 0}, {-4, 6, 20, 6, -4}}}};
    // Four times a value is three times it and once more, except with one channel.
    template <int channels> static RowShares shares(V ends, V inner, V middle) {
        // The ends have negative weights in all three shares, so they are negated once and then
        // only added.
        const V negated = V{} - ends, ends3 = 3 * negated, inner3 = 3 * inner, middle3 = 3 * middle;
        const V ends4 = channels == 1 ? 4 * negated : ends3 + negated;
        const V middle4 = channels == 1 ? 4 * middle : middle3 + middle, middle6 = 2 * middle3;
        // 6 * inner - 4 * ends, the part of the middle row that lies beside its middle.
        const V sides = 2 * inner3 + ends4;
        // With four channels the middle is subtracted in two steps, once and then three times, and
        // 20 * middle is one product. Below, it is subtracted as one multiple, and 20 is put
        // together as 12 + 8.
        if (channels == 4) return {negated - inner3 - middle - middle3, middle6 + ends3, sides + 20 * middle};
        return {negated - inner3 - middle4, middle6 + ends3, (2 * middle6 + 2 * middle4) + sides};
    }
    // Turns the channel count of the layout into a template argument. C4 and AC4 both take the
    // last branch.
    static void onFloats(const Floats& region) {
        if (region.layout.channels == 1) mapStrips<SymmetricRows<shares<1>>>(region);
        else if (region.layout.channels == 3) mapStrips<SymmetricRows<shares<3>>>(region);
        else mapStrips<SymmetricRows<shares<4>>>(region);
    }
};

struct Lowpass5 {
    static constexpr FixedMask weights{5, {{{1, 1, 1, 1, 1}, {1, 1, 1, 1, 1}}}, 25};
    // Returns a result, unlike the masks above, and filterWithMask sees this from the type and
    // passes it on.
    static OvkResult onFloats(const Floats& region) {
        // The callback gets the sum of the 25 values and the middle one, which is not needed here.
        return mapCarriedBox(region, [](V sum, V) { return sum * (1.f / 25); });
    }
};

// 25 times the middle less the whole box, so the middle counts 24 times. With 3 among ones the sum
// is 27, and 25 * 3 - 27 = 48.
struct Hipass5 {
    static constexpr FixedMask weights{5,
                                       {{{1, 1, 1, 1, 1}, {-1, -1, -1, -1, -1}}, {{0, 0, 1, 0, 0}, {0, 0, 25, 0, 0}}}};
    static OvkResult onFloats(const Floats& region) {
        return mapCarriedBox(region, [](V sum, V middle) { return 25 * middle - sum; });
    }
};

}  // namespace
}  // namespace ovk

using namespace ovk;

// The mask argument chooses between the two types at run time, and other sizes end in
// ovkErrMaskSize. The 3 x 3 high-pass is Laplace3 itself. Gauss3::OnBytes serves only the 8u lines
// with a mask of 3 x 3. Sharpen has one mask, so its exports take no mask argument.
TWO_MASKS(q3_ovkiFilterGauss_8u_C1R, Gauss3, Gauss5, uint8_t, uint8_t, C1)
TWO_MASKS(q3_ovkiFilterGauss_8u_C3R, Gauss3, Gauss5, uint8_t, uint8_t, C3)
TWO_MASKS(q3_ovkiFilterGauss_8u_C4R, Gauss3, Gauss5, uint8_t, uint8_t, C4)
TWO_MASKS(q3_ovkiFilterGauss_8u_AC4R, Gauss3, Gauss5, uint8_t, uint8_t, AC4)
TWO_MASKS(q3_ovkiFilterGauss_16u_C1R, Gauss3, Gauss5, uint16_t, uint16_t, C1)
TWO_MASKS(q3_ovkiFilterGauss_16u_C3R, Gauss3, Gauss5, uint16_t, uint16_t, C3)
TWO_MASKS(q3_ovkiFilterGauss_16u_C4R, Gauss3, Gauss5, uint16_t, uint16_t, C4)
TWO_MASKS(q3_ovkiFilterGauss_16u_AC4R, Gauss3, Gauss5, uint16_t, uint16_t, AC4)
TWO_MASKS(q3_ovkiFilterGauss_16s_C1R, Gauss3, Gauss5, int16_t, int16_t, C1)
TWO_MASKS(q3_ovkiFilterGauss_16s_C3R, Gauss3, Gauss5, int16_t, int16_t, C3)
TWO_MASKS(q3_ovkiFilterGauss_16s_C4R, Gauss3, Gauss5, int16_t, int16_t, C4)
TWO_MASKS(q3_ovkiFilterGauss_16s_AC4R, Gauss3, Gauss5, int16_t, int16_t, AC4)
TWO_MASKS(q3_ovkiFilterGauss_32f_C1R, Gauss3, Gauss5, float, float, C1)
TWO_MASKS(q3_ovkiFilterGauss_32f_C3R, Gauss3, Gauss5, float, float, C3)
TWO_MASKS(q3_ovkiFilterGauss_32f_C4R, Gauss3, Gauss5, float, float, C4)
TWO_MASKS(q3_ovkiFilterGauss_32f_AC4R, Gauss3, Gauss5, float, float, AC4)

TWO_MASKS(q3_ovkiFilterLowpass_8u_C1R, Lowpass3, Lowpass5, uint8_t, uint8_t, C1)
TWO_MASKS(q3_ovkiFilterLowpass_8u_C3R, Lowpass3, Lowpass5, uint8_t, uint8_t, C3)
TWO_MASKS(q3_ovkiFilterLowpass_8u_AC4R, Lowpass3, Lowpass5, uint8_t, uint8_t, AC4)
TWO_MASKS(q3_ovkiFilterLowpass_16u_C1R, Lowpass3, Lowpass5, uint16_t, uint16_t, C1)
TWO_MASKS(q3_ovkiFilterLowpass_16u_C3R, Lowpass3, Lowpass5, uint16_t, uint16_t, C3)
TWO_MASKS(q3_ovkiFilterLowpass_16u_AC4R, Lowpass3, Lowpass5, uint16_t, uint16_t, AC4)
TWO_MASKS(q3_ovkiFilterLowpass_16s_C1R, Lowpass3, Lowpass5, int16_t, int16_t, C1)
TWO_MASKS(q3_ovkiFilterLowpass_16s_C3R, Lowpass3, Lowpass5, int16_t, int16_t, C3)
TWO_MASKS(q3_ovkiFilterLowpass_16s_AC4R, Lowpass3, Lowpass5, int16_t, int16_t, AC4)
TWO_MASKS(q3_ovkiFilterLowpass_32f_C1R, Lowpass3, Lowpass5, float, float, C1)
TWO_MASKS(q3_ovkiFilterLowpass_32f_C3R, Lowpass3, Lowpass5, float, float, C3)
TWO_MASKS(q3_ovkiFilterLowpass_32f_AC4R, Lowpass3, Lowpass5, float, float, AC4)

TWO_MASKS(q3_ovkiFilterLaplace_8u_C1R, Laplace3, Laplace5, uint8_t, uint8_t, C1)
TWO_MASKS(q3_ovkiFilterLaplace_8u_C3R, Laplace3, Laplace5, uint8_t, uint8_t, C3)
TWO_MASKS(q3_ovkiFilterLaplace_8u_C4R, Laplace3, Laplace5, uint8_t, uint8_t, C4)
TWO_MASKS(q3_ovkiFilterLaplace_8u_AC4R, Laplace3, Laplace5, uint8_t, uint8_t, AC4)
TWO_MASKS(q3_ovkiFilterLaplace_8u16s_C1R, Laplace3, Laplace5, uint8_t, int16_t, C1)
TWO_MASKS(q3_ovkiFilterLaplace_8s16s_C1R, Laplace3, Laplace5, int8_t, int16_t, C1)
TWO_MASKS(q3_ovkiFilterLaplace_16s_C1R, Laplace3, Laplace5, int16_t, int16_t, C1)
TWO_MASKS(q3_ovkiFilterLaplace_16s_C3R, Laplace3, Laplace5, int16_t, int16_t, C3)
TWO_MASKS(q3_ovkiFilterLaplace_16s_C4R, Laplace3, Laplace5, int16_t, int16_t, C4)
TWO_MASKS(q3_ovkiFilterLaplace_16s_AC4R, Laplace3, Laplace5, int16_t, int16_t, AC4)
TWO_MASKS(q3_ovkiFilterLaplace_32f_C1R, Laplace3, Laplace5, float, float, C1)
TWO_MASKS(q3_ovkiFilterLaplace_32f_C3R, Laplace3, Laplace5, float, float, C3)
TWO_MASKS(q3_ovkiFilterLaplace_32f_C4R, Laplace3, Laplace5, float, float, C4)
TWO_MASKS(q3_ovkiFilterLaplace_32f_AC4R, Laplace3, Laplace5, float, float, AC4)

TWO_MASKS(q3_ovkiFilterHipass_8u_C1R, Laplace3, Hipass5, uint8_t, uint8_t, C1)
TWO_MASKS(q3_ovkiFilterHipass_8u_C3R, Laplace3, Hipass5, uint8_t, uint8_t, C3)
TWO_MASKS(q3_ovkiFilterHipass_8u_C4R, Laplace3, Hipass5, uint8_t, uint8_t, C4)
TWO_MASKS(q3_ovkiFilterHipass_8u_AC4R, Laplace3, Hipass5, uint8_t, uint8_t, AC4)
TWO_MASKS(q3_ovkiFilterHipass_16s_C1R, Laplace3, Hipass5, int16_t, int16_t, C1)
TWO_MASKS(q3_ovkiFilterHipass_16s_C3R, Laplace3, Hipass5, int16_t, int16_t, C3)
TWO_MASKS(q3_ovkiFilterHipass_16s_C4R, Laplace3, Hipass5, int16_t, int16_t, C4)
TWO_MASKS(q3_ovkiFilterHipass_16s_AC4R, Laplace3, Hipass5, int16_t, int16_t, AC4)
TWO_MASKS(q3_ovkiFilterHipass_32f_C1R, Laplace3, Hipass5, float, float, C1)
TWO_MASKS(q3_ovkiFilterHipass_32f_C3R, Laplace3, Hipass5, float, float, C3)
TWO_MASKS(q3_ovkiFilterHipass_32f_C4R, Laplace3, Hipass5, float, float, C4)
TWO_MASKS(q3_ovkiFilterHipass_32f_AC4R, Laplace3, Hipass5, float, float, AC4)

ONE_MASK(q3_ovkiFilterSharpen_8u_C1R, Sharpen3, uint8_t, uint8_t, C1)
ONE_MASK(q3_ovkiFilterSharpen_8u_C3R, Sharpen3, uint8_t, uint8_t, C3)
ONE_MASK(q3_ovkiFilterSharpen_8u_C4R, Sharpen3, uint8_t, uint8_t, C4)
ONE_MASK(q3_ovkiFilterSharpen_8u_AC4R, Sharpen3, uint8_t, uint8_t, AC4)
ONE_MASK(q3_ovkiFilterSharpen_16s_C1R, Sharpen3, int16_t, int16_t, C1)
ONE_MASK(q3_ovkiFilterSharpen_16s_C3R, Sharpen3, int16_t, int16_t, C3)
ONE_MASK(q3_ovkiFilterSharpen_16s_C4R, Sharpen3, int16_t, int16_t, C4)
ONE_MASK(q3_ovkiFilterSharpen_16s_AC4R, Sharpen3, int16_t, int16_t, AC4)
ONE_MASK(q3_ovkiFilterSharpen_32f_C1R, Sharpen3, float, float, C1)
ONE_MASK(q3_ovkiFilterSharpen_32f_C3R, Sharpen3, float, float, C3)
ONE_MASK(q3_ovkiFilterSharpen_32f_C4R, Sharpen3, float, float, C4)
ONE_MASK(q3_ovkiFilterSharpen_32f_AC4R, Sharpen3, float, float, AC4)
