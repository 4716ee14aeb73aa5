// Every rounding on the way to the taps can change one of them by a unit, which shows in the results.
#include "resize/plans/sinctaps.h"

#include <span>

#include "vector/lanczos.h"

namespace ovk::resizing {
namespace {

constexpr int tapSum = 1 << SincAxis::fractionBits;
constexpr double allButZero = 1e-7;

// Where the phases lie in the source.
struct Positions {
    int64_t from, to;  // the periods
    float step = float(from) / float(to), start = float(from) / (float(to) * 2) - 0.5f;

    int64_t doubledNumerator(int phase) const { return (2 * int64_t{phase} + 1) * from - to; }
    int base(int phase) const { return int(std::floor(float(doubledNumerator(phase)) / (float(to) * 2))); }
    float byProduct(int phase) const { return float(phase) * step + start; }

    // Whether a running sum of the steps stays within an eighth of a pixel of the truth.
    bool canBeSummed() const {
        float sum = start;
        for (int phase = 0; phase < to; ++phase, sum += step)
            if (std::abs(sum - double(doubledNumerator(phase)) / (2 * to)) > 0.125) return false;
        return true;
    }
};

float windowedSinc(OvkResizeFilterWindow window, float angle) {
    if (std::abs(angle) < allButZero) return 1;
    const double x = angle, third = angle / 3;
    return float(window == ovkWindowHannSinc ? std::sin(x) * 0.5 * (std::cos(third) + 1) / x : sinc(x) * sinc(third));
}

// Of the first `candidates` taps, the one that takes a unit more or less: as a rule, the largest.
std::size_t tapToCorrect(std::span<const float> values, std::span<const int16_t> taps, std::size_t candidates,
                         int unit) {
    std::size_t best = 0;
    float bestScore = 100;
    for (std::size_t t = 0; t < candidates; ++t) {
        // The score holds an unscaled value against a tap in 256ths. That is odd, but it decides the results.
        const float corrected = float(taps[t] + unit);
        const float score = values[t] - corrected >= 0 ? values[t] - corrected : -(values[t] + corrected);
        if (score < bestScore) best = t, bestScore = score;
    }
    return best;
}

// Makes the taps add up to 256. Those that are symmetric stay so; an odd number of them has its centre on a pixel, and
// is left alone unless it is symmetric.
void correctSum(std::span<const float> values, std::span<int16_t> taps) {
    int deficit = tapSum - std::accumulate(taps.begin(), taps.end(), 0);
    const int unit = deficit > 0 ? 1 : -1;
    const std::size_t half = taps.size() / 2;
    if (!std::equal(taps.begin(), taps.end(), taps.rbegin())) {
        if (taps.size() % 2) return;
        for (; deficit != 0; deficit -= unit) taps[tapToCorrect(values, taps, taps.size(), unit)] += unit;
        return;
    }
    if (deficit % 2) taps[half] += unit, deficit -= unit;
    for (; deficit != 0; deficit -= 2 * unit) {
        const std::size_t t = tapToCorrect(values, taps, half, unit);
        taps[t] += unit, taps.rbegin()[t] += unit;
    }
}

void roundTaps(std::span<const float> values, std::span<int16_t> taps) {
    const float sum = std::accumulate(values.begin(), values.end(), 0.f);
    for (std::size_t t = 0; t < taps.size(); ++t) {  // by magnitude, which matters in a directed rounding mode
        const int magnitude = int(std::abs(values[t]) * tapSum / sum + 0.5);
        taps[t] = int16_t(values[t] < 0 ? -magnitude : magnitude);
    }
    correctSum(values, taps);
}

// Moves the taps to the start of their row, without the zeros before them.
SincPhase withoutZeros(std::span<int16_t> row, int first) {
    const auto counts = [](int16_t tap) { return tap != 0; };
    const auto begin = std::find_if(row.begin(), row.end(), counts);
    const auto end = std::find_if(row.rbegin(), row.rend(), counts).base();
    std::rotate(row.begin(), begin, row.end());
    return {row.data(), first + int(begin - row.begin()), int(end - begin)};
}

}  // namespace

void SincAxis::build(OvkResizeFilterWindow window, Workspace& memory) {
    const int half = int(halfWidth()), count = int(tapCount());
    const std::size_t stride = roundUp(count, 8).value();
    SincPhase* const table = memory.take<SincPhase>(dstPeriod + phasesAtOnce - 1);
    int16_t* const rows = memory.take<int16_t>(dstPeriod * stride);
    std::fill_n(rows, dstPeriod * std::ptrdiff_t(stride), 0);  // signed, or g++ 16 warns
    float* const values = Workspace(memory).take<float>(count);

    const Positions positions{srcPeriod, dstPeriod};
    const bool isSummed = window == ovkWindowHannSinc && positions.canBeSummed();
    const float stretch = srcLength > dstLength ? float(dstPeriod) / float(srcPeriod) : 1;
    float runningSum = positions.start;
    for (int i = 0; i < dstPeriod; ++i, runningSum += positions.step) {
        const float position = isSummed ? runningSum : positions.byProduct(i);
        const int base = positions.base(i);
        for (int t = 0; t < count; ++t) {
            const float distance = (float(t - half) - position) + float(base);
            values[t] = windowedSinc(window, float(distance * std::numbers::pi) * stretch);
        }
        const std::span row(rows + i * stride, stride);
        const int skipped = std::abs(position - float(base)) <= allButZero ? 0 : 1;  // it lies beyond the window
        roundTaps({values + skipped, values + count}, row.subspan(skipped, count - skipped));
        table[i] = withoutZeros(row, base - half);
        mostTaps = std::max(mostTaps, table[i].count);
    }
    for (int i = dstPeriod; i < dstPeriod + phasesAtOnce - 1; ++i) {
        table[i] = table[i - dstPeriod];
        table[i].first += srcPeriod;
    }
    phases = table;
}

}  // namespace ovk::resizing
