// Shrinking along one axis by a fixed fraction: a table of phases, and one sum for rows and columns.
#include <q3/filter/decimate.h>

#include "frame/window.h"

namespace ovk {
namespace {

constexpr int tapPairs = 5;

// One output of a group: its weights in 256ths, for the samples from `first` on, counted from the start of the group.
struct Phase {
    int first;
    int weights[2 * tapPairs];

    int lastWeight() const {
        int last = 2 * tapPairs - 1;
        while (weights[last] == 0) --last;
        return last;
    }
};
struct Fraction {
    int in, out;
    Phase phases[7];
};

// In the order of OvkDecimateFraction. The magnitudes in the even pairs of a phase, and those in the odd pairs, add up
// to 252 at most; the last phase begins with a 0 for that.
// clang-format off
constexpr Fraction fractions[] = {
    {2, 1, {{-4, {2, -6, -15, 33, 114, 114, 33, -15, -6, 2}}}},
    {5, 3, {{-4, {1, -2, -18, 49, 151, 92, -10, -9, 2}},
            {-2, {2, -9, -10, 92, 151, 49, -18, -2, 1}},
            {0, {1, -16, 13, 130, 130, 13, -16, 1}}}},
    {3, 2, {{-3, {2, -18, 27, 163, 102, -16, -5, 1}},
            {-2, {1, -5, -16, 102, 163, 27, -18, 2}}}},
    {10, 7, {{-3, {3, -17, 25, 171, 94, -20, -1, 1}},
             {-2, {1, -5, -15, 119, 160, 7, -13, 2}},
             {0, {2, -21, 46, 180, 70, -22, 1}},
             {1, {2, -9, -6, 141, 141, -6, -9, 2}},
             {3, {1, -22, 70, 180, 46, -21, 2}},
             {4, {2, -13, 7, 160, 119, -15, -5, 1}},
             {5, {1, -1, -20, 94, 171, 25, -17, 3}}}},
    {4, 3, {{-3, {2, -15, 22, 187, 81, -23, 2}},
            {-2, {1, -4, -14, 145, 145, -14, -4, 1}},
            {-1, {0, 2, -23, 81, 187, 22, -15, 2}}}},
};
// clang-format on

// The sums of eight outputs, each with a phase of its own. The byte multiply-add takes the weights without a sign and
// the samples with one: x - 128, or 127 - x under a negative weight. Then the even pairs and the odd pairs each fit 16
// bits, and their saturated sum is the output held within its range.
class PhaseSums {
public:
    static constexpr int count = lanes<int16_t>;

    void setPhase(int output, const Phase& phase) {
        start[output] = 128;  // the half that rounds
        for (int k = 0; k < 2 * tapPairs; ++k) {
            const int weight = phase.weights[k], byte = 2 * output + k % 2;
            magnitudes[k / 2][byte] = std::abs(weight);
            flips[k / 2][byte] = weight < 0 ? 0x7F : 0x80;
            start[output] += std::max(-weight, 0);
        }
    }
    // pair(k) gives the samples 2 k and 2 k + 1 of every output.
    Vec<int16_t> operator()(const auto& pair) const {
        Vec<int16_t> sums[2] = {start, {}};
#pragma GCC unroll tapPairs
        for (int k = 0; k < tapPairs; ++k)
            sums[k % 2] += (Vec<int16_t>)_mm_maddubs_epi16(bits(magnitudes[k]), bits(pair(k) ^ flips[k]));
        return (addSat(sums[0], sums[1]) >> 8) + 128;
    }

private:
    Vec<uint8_t> magnitudes[tapPairs] = {}, flips[tapPairs] = {};
    Vec<int16_t> start = {};
};

// As many whole groups at a time as give eight outputs at most.
class RowDecimator {
public:
    explicit RowDecimator(const Fraction& fraction)
        : fraction(fraction), groups(PhaseSums::count / fraction.out), first(fraction.phases[0].first) {
        for (int output = 0; output < groups * fraction.out; ++output) {
            const Phase& phase = fraction.phases[output % fraction.out];
            const int place = output / fraction.out * fraction.in + phase.first - first;
            sums.setPhase(output, phase);
            places[2 * output] = place, places[2 * output + 1] = place + 1;
        }
    }

    void operator()(uint8_t* dst, const uint8_t* src, int groupCount) const {
        const Phase& last = fraction.phases[fraction.out - 1];
        const std::ptrdiff_t samples =
            std::ptrdiff_t{groupCount - 1} * fraction.in + last.first + last.lastWeight() + 1 - first;
        const std::ptrdiff_t outputs = std::ptrdiff_t{groupCount} * fraction.out;
        const std::ptrdiff_t steps = samples < readAtOnce ? 0 : (samples - readAtOnce) / (groups * fraction.in) + 1;
        run(dst, src + first, steps);

        // The end of the row goes through copies that have room for whole steps.
        const std::ptrdiff_t read = steps * groups * fraction.in, written = steps * groups * fraction.out;
        uint8_t lastSamples[2 * readAtOnce] = {}, lastOutputs[readAtOnce];
        std::memcpy(lastSamples, src + first + read, samples - read);
        run(lastOutputs, lastSamples, (outputs - written + groups * fraction.out - 1) / (groups * fraction.out));
        std::memcpy(dst + written, lastOutputs, outputs - written);
    }

private:
    static constexpr int readAtOnce = 16 + 2 * (tapPairs - 1);

    // Every step stores eight bytes. Where there are samples for it, there are that many outputs left.
    void run(uint8_t* dst, const uint8_t* src, std::ptrdiff_t steps) const {
        const PhaseSums weigh = sums;  // copies, which no store can be taken to change
        const __m128i order = bits(places);
        for (const int in = groups * fraction.in, out = groups * fraction.out; steps > 0;
             --steps, src += in, dst += out) {
            const Vec<int16_t> results = weigh([&](int k) { return shuffleBytes(load(src + 2 * k), order); });
            storeFirst<PhaseSums::count>(dst, narrowSat(Widened<uint8_t>{results, results}));
        }
    }

    const Fraction& fraction;
    const int groups, first;
    PhaseSums sums;
    Vec<uint8_t> places = {};  // of the first pair of every output
};

// One phase down the columns.
struct ColumnPhase {
    PhaseSums sums;
    int rows[2 * tapPairs];  // those without a weight may not be there

    ColumnPhase() = default;
    explicit ColumnPhase(const Phase& phase) {
        for (int output = 0; output < PhaseSums::count; ++output) sums.setPhase(output, phase);
        for (int k = 0; k < 2 * tapPairs; ++k) rows[k] = phase.first + std::min(k, phase.lastWeight());
    }
    Vec<uint8_t> operator()(const auto& window) const {
        const auto low = [&](int k) { return interleaveLow(window(0, rows[2 * k]), window(0, rows[2 * k + 1])); };
        const auto high = [&](int k) { return interleaveHigh(window(0, rows[2 * k]), window(0, rows[2 * k + 1])); };
        return narrowSat(Widened<uint8_t>{sums(low), sums(high)});
    }
};

void decimateRows(Image<const uint8_t> src, OvkSize2D roi, Image<uint8_t> dst, const Fraction& fraction) {
    const RowDecimator decimate(fraction);
    if (const int groups = roi.width / fraction.in)
        for (int y = 0; y < roi.height; ++y) decimate(dst.line(y), src.line(y), groups);
}

void decimateColumns(Image<const uint8_t> src, OvkSize2D roi, Image<uint8_t> dst, const Fraction& fraction) {
    ColumnPhase phases[std::size(Fraction{}.phases)];
    for (int k = 0; k < fraction.out; ++k) phases[k] = ColumnPhase(fraction.phases[k]);
    for (int group = 0; group < roi.height / fraction.in; ++group)
        for (int k = 0; k < fraction.out; ++k)
            mapWindows<C1>(dst.from(0, group * fraction.out + k), {roi.width, 1}, phases[k],
                           windowsOn<C1>(src.from(0, group * fraction.in)));
}

OvkResult decimate(Image<const uint8_t> src, OvkSize2D roi, Image<uint8_t> dst, OvkDecimateFraction fraction,
                   const auto& along) {
    if (const OvkResult error = checkImages(roi, src, dst)) return error;
    if (fraction < ovkKeep1of2 || fraction > ovkKeep3of4) return ovkErrDecimateFraction;
    along(src, roi, dst, fractions[fraction]);
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define DECIMATE(name, along)                                                                          \
    OvkResult name(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, uint8_t* pDst, int dstStep, \
                   OvkDecimateFraction fraction) {                                                     \
        return decimate({pSrc, srcStep}, srcRoiSize, {pDst, dstStep}, fraction, along);                \
    }

DECIMATE(q3_ovkiDecimateFilterRow_8u_C1R, decimateRows)
DECIMATE(q3_ovkiDecimateFilterColumn_8u_C1R, decimateColumns)
