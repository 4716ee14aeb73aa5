// Box filters on exact integer sums, in the narrowest lanes that hold them.
#include <bit>
#include <functional>

#include "filter/box/columnsums.h"
#include "filter/box/engines.h"
#include "filter/box/slidingsums.h"
#include "frame/cases.h"
#include "frame/rounding.h"
#include "frame/windowregion.h"

namespace ovk::box {
namespace {

// The rules (slidingsums.h) also name the type of the Column sums, and the weight with which these enter a total.

// The highest mask for which the difference of two columns of bytes fits 16 signed bits.
constexpr int highestShortColumn = INT16_MAX / UINT8_MAX;

// The subtraction runs in unsigned 16 bits and may wrap; the cast then reads the result as signed.
// This holds for masks of up to highestShortColumn = 128 rows: a column sum is at most 128 * 255 =
// 32640, so a difference lies between -32640 and 32640. Under a taller mask a large difference
// could come out with the wrong sign.
template <class B> auto shortDifferences(const B& entering, const B& leaving) {
    return std::bit_cast<Block<int16_t, 16>>(eachVector(entering, leaving, std::minus()));
}

// A FixedMean wholly in 16 bits: the upper half of a product, and the rest of the shift.
struct ShortRule {
    using Column = uint16_t;
    using Total = uint16_t;
    // Changes enter the totals unscaled, since the multiplier is applied when the mean is taken.
    static constexpr Total weight = 1;

    // Moving the multiplier up by its leading zeros keeps as many digits as possible in the upper
    // half of the product. In ninthRoundedDown, 29128 has one such zero and becomes 58256; of its
    // shift by 18 there remain 18 + 1 - 16 = 3.
    static int spareBits(FixedMean mean) { return std::countl_zero(uint16_t(mean.multiplier)); }
    static int restOfShift(FixedMean mean) { return mean.shift + spareBits(mean) - 16; }
    static bool serves(FixedMean mean, OvkSize2D mask) {
        // 65535 / 255 = 257 samples are the most whose sum is sure to fit a total. The rest of the
        // shift must not be negative, and where half is added it must be at least 1, or half a
        // unit would not be a whole number.
        return areaOf(mask) <= UINT16_MAX / UINT8_MAX && restOfShift(mean) >= mean.addsHalf;
    }
    // With a rest of 3, half is (1 << 3) / 2 = 4, or 0 without addsHalf. The bits that
    // multiplyHigh drops can't alter the result, because half is a whole number of the units that
    // remain.
    explicit ShortRule(FixedMean mean)
        : multiplier(all<uint16_t>(mean.multiplier << spareBits(mean))),
          half(all<uint16_t>((mean.addsHalf << restOfShift(mean)) / 2)),
          shift(shiftCount(restOfShift(mean))) {}

    // Differences may wrap, as the total wraps back: 255 + (0 - 255) is 255 + 65281 = 65536, which
    // is 0 in 16 bits. It is enough that the true totals fit.
    template <class B> B change(const B& entering, const B& leaving) const {
        return eachVector(entering, leaving, std::minus());
    }
    Vec<uint8_t> operator()(const Block<Total, 16>& totals) const {
        const auto mean = [&](int i) {
            // For nine samples of 255 under ninthRoundedDown, 2295 * 58256 has the upper half
            // 2040, and 2040 >> 3 = 255. The lanes stay unsigned until after the shift, since the
            // upper half may use the top bit.
            return (Vec<int16_t>)shiftRight(multiplyHigh(part(totals, i), multiplier) + half, shift);
        };
        return narrowSat(Widened<uint8_t>{mean(0), mean(1)});
    }

    Vec<uint16_t> multiplier, half;
    __m128i shift;
};

// A FixedMean in 32 bits. The changes are multiplied in place of the totals: short ones need one instruction for that.
template <class ColumnSum> struct FixedRule {
    using Column = ColumnSum;
    using Total = uint32_t;

    // The shift has to be at least 1 here, for half of the last unit is 1 << (shift - 1).
    explicit FixedRule(FixedMean mean)
        : weight(mean.multiplier), half(mean.addsHalf << (mean.shift - 1)), shift(shiftCount(mean.shift)) {}

    Block<Total, 16> change(const Block<Column, 16>& entering, const Block<Column, 16>& leaving) const {
        Block<Total, 16> weighed;
        if constexpr (sizeof(Column) == 2) {
            const auto differences = shortDifferences(entering, leaving);
            // Every 32-bit lane becomes the pair (multiplier, 0), and every difference d is
            // doubled to (d, d), so that the sum of the two products is d * multiplier in 32 bits.
            // A difference of -3 with 29128 gives -87384. The multiplier must stay below 32768, as
            // its half of the pair is read as signed.
            const Vec<int16_t> weightAndZero = (Vec<int16_t>)all(weight);
            for (int i = 0; i < 2; ++i) {
                const Vec<int16_t> v = part(differences, i);
                part(weighed, 2 * i) = (Vec<Total>)multiplyPairs(interleaveLow(v, v), weightAndZero);
                part(weighed, 2 * i + 1) = (Vec<Total>)multiplyPairs(interleaveHigh(v, v), weightAndZero);
            }
        } else {
            // Negative differences wrap around in unsigned lanes, and so do their products; the
            // total comes out right modulo 2^32.
            for (int i = 0; i < 4; ++i) part(weighed, i) = (Vec<Total>)(part(entering, i) - part(leaving, i)) * weight;
        }
        return weighed;
    }
    Vec<uint8_t> operator()(const Block<Total, 16>& totals) const {
        const auto means = eachVector(totals, [&](Vec<Total> total) { return shiftRight(total + half, shift); });
        // A shift by at least 1 has cleared the top bit, so reading the lanes as signed changes no
        // mean.
        return convert<uint8_t>(std::bit_cast<Block<int32_t, 16>>(means));
    }

    // Totals carry this factor from the start: totalsBefore multiplies the first ones by it and
    // change() every later step. Both have to use the same weight, or the sliding total would mix
    // two scales.
    Total weight, half;
    __m128i shift;
};

template <class ColumnSum, class Mean> struct FloatRule {
    using Column = ColumnSum;
    using Total = int32_t;
    static constexpr Total weight = 1;

    // Short differences must be taken as signed before they are widened; widened as unsigned, -1
    // would enter the total as 65535.
    template <class B> auto change(const B& entering, const B& leaving) const {
        if constexpr (sizeof(Column) == 2) return convert<Total>(shortDifferences(entering, leaving));
        else return eachVector(entering, leaving, std::minus());
    }
    // The totals stay exact integers along the row, and become floats afresh for each mean, so no
    // rounding is carried from one pixel to the next.
    template <class B> auto operator()(const B& totals) const { return mean(convert<float>(totals)); }

    Mean mean;
};

// Up to 65535 samples of 16s fit the signed totals, but on the way from one to another these may wrap around.
struct DoubleRule {
    using Column = int32_t;
    using Total = uint32_t;
    static constexpr Total weight = 1;

    template <class B> auto change(const B& entering, const B& leaving) const {
        using Wrapping = Block<Total, BlockOf<B>::count>;
        // Signed and unsigned subtraction give the same bits, but in unsigned lanes wrapping is
        // well defined.
        return eachVector(std::bit_cast<Wrapping>(entering), std::bit_cast<Wrapping>(leaving), std::minus());
    }
    Vec<int16_t> operator()(const Block<Total, 8>& totals) const {
        // The totals have to be read as signed again before the conversion: the bits of -1 would
        // otherwise count as 4294967295. Doubles hold every 32-bit integer exactly.
        const auto sums = convert<double>(std::bit_cast<Block<Column, 8>>(totals));
        return convert<int16_t>(cutOff(eachVector(sums, [&](Vec<double> sum) { return sum * mean.reciprocal; })));
    }

    DoubleMean mean;
};

// Calls writeRow(destination, column sums) for every row. A pixel of zeros stands before the sums.
template <class Column, class T, class WriteRow>
void forEachRowOfSums(Job<T>& job, int bias, const WriteRow& writeRow) {
    LateRows<T> dst = job.destination();
    // The one element more is for slidePixels, whose last load of four takes in one behind the
    // sums.
    Column* const zeros = job.template takeSums<Column>(job.sumsLength() + 1, job.layout.channels);
    Column* const sums = std::fill_n(zeros, job.layout.channels, Column{0});
    startColumns<Column>(sums, job.windowsLength(), job.windows, job.mask.height, bias);
    for (int y = 0; y < job.roi.height; ++y) {
        if (y > 0) {
            const Image<const T> above = job.windows.from(0, y - 1);
            moveColumns(sums, job.windowsLength(), sums, above.line(job.mask.height), above.line(0));
        }
        writeRow(dst.line(y), sums);
    }
}

// The sums of the window before the first of a row, whose first column is the zeros.
template <int channels, class Total, class Column>
[[gnu::noinline]] std::array<Total, channels> totalsBefore(const Column* sums, int maskWidth, Total weight) {
    std::array<Total, channels> totals{};
    // These are the first maskWidth - 1 columns. For a width of 3 they are columns 0 and 1; the
    // first step of the slide then adds column 2 and takes away the zeros.
    for (int x = 1; x < maskWidth; ++x, sums += channels)
        for (int c = 0; c < channels; ++c) totals[c] += sums[c];
    for (Total& total : totals) total *= weight;
    return totals;
}

// A narrow mask is quicker to add up than to slide.
template <int width, class T, class Rule> void addUpRows(Job<T>& job, const Rule& rule, int bias) {
    using Column = typename Rule::Column;
    // Windows are counted in single elements here, whatever the channels, so the next column lies
    // channels elements further on.
    const auto op = [rule, channels = job.layout.channels](const auto& window) {
        auto totals = window(0, 0);
        for (int x = 1; x < width; ++x) totals = eachVector(totals, window(x * channels, 0), std::plus());
        return rule(totals);
    };
    forEachRowOfSums<Column>(job, bias, [&](T* dst, const Column* sums) {
        mapWindows<C1>(Image<T>{dst, 0}, {int(job.length()), 1}, op, windowsOn<C1>(Image<const Column>{sums, 0}));
    });
}

// Nine bytes are added up afresh for every pixel, which needs no row of sums to begin with.
struct NineBytes {
    static constexpr int atOnce = 16, rowsAtOnce = 4;
    ShortRule mean;
    std::ptrdiff_t channels;

    template <int rows> auto slab(const auto& window) const {
        std::array<Block<uint16_t, 16>, rows> sums{};
        std::array<Vec<uint8_t>, rows> means;
#pragma GCC unroll 8
        for (int y = 0; y < rows + 2; ++y) {
            const auto line = sumOfThree(window(0, y), window(channels, y), window(2 * channels, y));
            for (int row = std::max(y - 2, 0); row <= std::min(y, rows - 1); ++row)
                sums[row] = eachVector(sums[row], line, std::plus());
            // Line y is the last one of row y - 2, whose sum is complete now.
            if (y >= 2) means[y - 2] = mean(sums[y - 2]);
        }
        return means;
    }
    static Block<uint16_t, 16> sumOfThree(Vec<uint8_t> a, Vec<uint8_t> b, Vec<uint8_t> c) {
        const Vec<int8_t> ones = all<int8_t>(1);
        const Widened<uint8_t> last = widen(c);
        // Each pair a, b is added by a multiplication with ones, which also widens it to 16 bits.
        // Three bytes make at most 765 and nine 2295, far from overflowing.
        return {(Vec<uint16_t>)(multiplyPairs(interleaveLow(a, b), ones) + last.lo),
                (Vec<uint16_t>)(multiplyPairs(interleaveHigh(a, b), ones) + last.hi)};
    }
};

// Three channels don't fill a vector, and are quicker to slide pixel by pixel. The last one takes the element behind it
// along.
template <class T, class Rule>
[[gnu::noinline]] void slidePixels(T* dst, std::ptrdiff_t len, const typename Rule::Column* samples, int maskWidth,
                                   const std::array<typename Rule::Total, 3>& before, const Rule& rule) {
    using Total = typename Rule::Total;
    // A multiple of 3, so that every tile begins with a whole pixel.
    constexpr std::ptrdiff_t tileLength = 3 * 128;
    // Each store writes four totals for three channels. The fourth is overwritten by the next
    // pixel, and behind the last pixel it needs this extra element.
    Total tile[tileLength + 1];
    Vec<Total> total{before[0], before[1], before[2]};
    for (; len > 0; dst += tileLength, samples += tileLength, len -= tileLength) {
        const std::ptrdiff_t count = std::min(tileLength, len);
        for (std::ptrdiff_t i = 0; i < count; i += 3) {
            // samples begins one pixel before the sums, at the zeros. So the first step takes away
            // nothing and adds column maskWidth - 1, which completes the first window.
            total += rule.change(load(samples + i + 3 * std::ptrdiff_t{maskWidth}), load(samples + i));
            store(tile + i, total);
        }
        mapRow(dst, count, rule, Row<Total>{tile});
    }
}

template <class T, class Rule> void filterByRule(Job<T>& job, const Rule& rule, int bias = 0) {
    using Column = typename Rule::Column;
    // addUpRows hands plain sums of columns to the rule. That suits rules whose totals are of the
    // column type and have weight 1; FixedRule expects totals already multiplied, and its
    // differing types keep it out.
    if constexpr (std::is_same_v<Column, typename Rule::Total>) {
        const bool fitsRegion = job.length() <= INT_MAX;  // as which a row goes to mapWindows
        if (job.mask.width == 3 && fitsRegion) return addUpRows<3>(job, rule, bias);
        if (job.mask.width == 5 && fitsRegion) return addUpRows<5>(job, rule, bias);
    }
    forEachRowOfSums<Column>(job, bias, [&](T* dst, const Column* sums) {
        withChannels(job.layout.channels, [&]<int channels>() {
            const auto before = totalsBefore<channels>(sums, job.mask.width, rule.weight);
            if constexpr (channels == 3 && sizeof(T) == 2)
                slidePixels(dst, job.length(), sums - channels, job.mask.width, before, rule);
            else slideAlongRow<channels>(dst, job.length(), sums - channels, job.mask.width, before, rule);
        });
    });
}

}  // namespace

void filterByExactSums(Job<uint8_t> job, FixedMean mean) {
    // NineBytes writes to job.dst itself and not through job.destination(), so it is taken only if
    // no ring of rows is needed.
    const bool goesStraightHome = job.ringRows(1) == 0 && job.length() <= INT_MAX;
    const auto addUp = [&](const WindowRegion<uint8_t>& region) {
        mapWindows<C1>(region.dst, {int(region.length), region.height}, NineBytes{ShortRule(mean), job.layout.channels},
                       windowsOn<C1>(region.windows));
    };
    // The cases go from the narrowest lanes to the widest. A mask of 15 x 17 has 255 samples and
    // can pass ShortRule, 20 x 20 has 400 and takes short columns with 32-bit totals, and one 200
    // rows high needs 32-bit columns too.
    if (isSquare(job.mask, 3) && goesStraightHome && ShortRule::serves(mean, job.mask))
        withLongRows(WindowRegion<uint8_t>{job.windows, job.dst, job.length(), job.roi.height, job.layout}, job.mask,
                     NineBytes::atOnce, addUp);
    else if (ShortRule::serves(mean, job.mask)) filterByRule(job, ShortRule(mean));
    else if (job.mask.height <= highestShortColumn) filterByRule(job, FixedRule<uint16_t>(mean));
    else filterByRule(job, FixedRule<int32_t>(mean));
}

template <class T> void filterByExactSums(Job<T> job, FloatMean mean) {
    withMeanOfFloats<T>(mean, [&]<class Mean>(Mean op) {
        if constexpr (sizeof(T) == 1) {
            if (job.mask.height <= highestShortColumn) return filterByRule(job, FloatRule<uint16_t, Mean>{op});
        }
        // The bias goes into every sample of the column sums, and the mean takes the excess off
        // again for signed images.
        filterByRule(job, FloatRule<int32_t, Mean>{op}, mean.bias);
    });
}

// The mask may have at most 65535 samples, or the final totals could leave 32 signed bits.
void filterByExactSums(Job<int16_t> job, DoubleMean mean) { filterByRule(job, DoubleRule{mean}); }

template <class T> void filterHugeMask(Job<T> job) {
    // The mode has to be in force while rows are written, since it governs the division too:
    // toward zero, a quotient just below an integer can't be rounded up to it.
    const RoundingMode rounding(sizeof(T) == 1 ? RoundingMode::towardZero : RoundingMode::nearestEven);
    const auto mean = [area = double(areaOf(job.mask))](const auto& totals) {
        return convert<T>(eachVector(totals, [&](Vec<double> total) { return total / area; }));
    };
    forEachRowOfSums<double>(job, 0, [&](T* dst, const double* sums) {
        withChannels(job.layout.channels, [&]<int channels>() {
            // 1LL makes the product 64 bits wide, which a huge mask with several channels may
            // need.
            const std::ptrdiff_t span = (job.mask.width - 1LL) * channels;
            auto totals = totalsBefore<channels>(sums, job.mask.width, 1.0);
            constexpr std::ptrdiff_t tileLength = 256 * channels;
            double tile[tileLength];
            for (std::ptrdiff_t i = 0; i < job.length(); i += tileLength) {
                const std::ptrdiff_t count = std::min(tileLength, job.length() - i);
                for (std::ptrdiff_t x = 0; x < count; x += channels)
                    for (int c = 0; c < channels; ++c)
                        tile[x + c] = totals[c] += sums[i + x + c + span] - sums[i + x + c - channels];
                mapRow(dst + i, count, mean, Row<double>{tile});
            }
        });
    });
}

template void filterByExactSums(Job<uint8_t>, FloatMean);
template void filterByExactSums(Job<uint16_t>, FloatMean);
template void filterByExactSums(Job<int16_t>, FloatMean);
template void filterHugeMask(Job<uint8_t>);
template void filterHugeMask(Job<uint16_t>);
template void filterHugeMask(Job<int16_t>);

}  // namespace ovk::box
