// Direct convolutions of 8u and 16s: sums that are exact as far as their order allows, times the reciprocal of the
// divisor.
#include "filter/taps/integers.h"
#include "match/direct/parts.h"
#include "simd/channels.h"

namespace ovk::match {
namespace {

// The only sum of two products that wraps around is 2^31.
Vec<float> unwrapped(Vec<int32_t> pairs) { return convert<float>(pairs ^ (pairs == INT32_MIN)); }

template <int n> TapSums<float, n> asFloats(const TapSums<int32_t, n>& pairs) {
    TapSums<float, n> floats;
    for (int v = 0; v < n / 4; ++v) part(floats.block, v) = unwrapped(part(pairs.block, v));
    return floats;
}

// The columns first .. end - 1 of a row added to an exact sum.
auto addColumns(const auto& terms, auto sum, int first, int end, int row) {
    for (; first + 1 < end; first += 2) sum = sum + terms.pair(first, row);
    return first < end ? sum + terms.single(first, row) : sum;
}

template <int channelCount> struct Exact {
    static constexpr int channels = channelCount, vectors = 8;

    template <class Terms> typename Terms::Sums operator()(const Terms& terms) const {
        typename Terms::Integers sum{};
        for (int row = terms.firstRow; row <= terms.lastRow; ++row) sum = addColumns(terms, sum, 0, terms.width, row);
        return {convert<float>(sum.block)};
    }
};

// In the valid shape, a source with rows this short has the rows of the kernel summed apart.
template <class T> bool hasShortRows(const Convolution<T>& call) { return call.placements.source.width < 11; }

// In the valid shape the exact sums of the kernel's rows are added as floats, with one channel or short rows.
bool addsRowsAsFloats(const Convolution<uint8_t>& call) {
    return !call.isFull && (call.layout.channels == 1 || hasShortRows(call));
}

// Sums that outgrow 32 bits or, where that shows, the 24 of a float.
template <int channelCount> struct HeavyBytes {
    static constexpr int channels = channelCount, vectors = 2, columnsIn32Bits = 1 << 15;

    template <class Terms> typename Terms::Sums operator()(const Terms& terms) const {
        using Doubles = TapSums<double, sizeof(typename Terms::Sums) / sizeof(float)>;
        Doubles exact{};
        typename Terms::Sums rounded{};
        for (int row = terms.lastRow; row >= terms.firstRow; --row) {
            Doubles rowSum{};
            for (int first = 0, end; first < terms.width; first = end) {
                end = first + std::min(terms.width - first, columnsIn32Bits);
                rowSum = rowSum +
                         Doubles{convert<double>(addColumns(terms, typename Terms::Integers{}, first, end, row).block)};
            }
            exact = exact + rowSum;
            rounded = rounded + typename Terms::Sums{convert<float>(rowSum.block)};
        }
        return addsRowsAsFloats(terms.call) ? rounded : typename Terms::Sums{convert<float>(exact.block)};
    }
};

// Groups of four columns, as two pairs. With one channel the first pair is added first, with several the second; but
// the other way round just behind a row of whole fours (one channel), or on the first 8 or 12 elements of a row.
template <int channelCount> struct FullInPairs {
    static constexpr int channels = channelCount, vectors = 4;

    static Vec<float> add(const auto& terms, Vec<float> sum, Vec<float> first, Vec<float> second, int column) {
        const Vec<float> inTurn = (sum + first) + second, exchanged = (sum + second) + first;
        if constexpr (channels > 1) return terms.except(column, 0, channels == 3 ? 8 : 12, inTurn, exchanged);
        else return terms.length % 4 ? inTurn : terms.except(column, terms.length, terms.length + 1, exchanged, inTurn);
    }
    template <class Terms> auto operator()(const Terms& terms) const {
        typename Terms::Sums sum{};
        for (int row = terms.lastRow; row >= terms.firstRow; --row) {
            int column = 0;
            for (; column + 2 < terms.width; column += 4) {
                const auto first = asFloats(terms.pair(column, row)), second = asFloats(terms.upToTwo(column + 2, row));
                for (int v = 0; v < int(sizeof sum / 16); ++v)
                    part(sum.block, v) =
                        add(terms, part(sum.block, v), part(first.block, v), part(second.block, v), column);
            }
            if (column < terms.width) sum = sum + asFloats(terms.upToTwo(column, row));
        }
        return sum;
    }
};

template <int channelCount> struct FullOneByOne {
    static constexpr int channels = channelCount, vectors = 1;

    template <class Terms> auto operator()(const Terms& terms) const {
        typename Terms::Sums sum{};
        for (int row = terms.lastRow; row >= terms.firstRow; --row)
            for (int column = 0; column < terms.width; ++column) sum = sum + asFloats(terms.single(column, row));
        return sum;
    }
};

// A row of the window from left to right: so many columns in pairs, the others one by one.
auto addLeftwards(const auto& terms, auto sum, int paired, int row) {
    int left = terms.width;
    for (; left > terms.width - paired; left -= 2) sum = sum + asFloats(terms.pair(left - 2, row));
    for (; left > 0; --left) sum = sum + asFloats(terms.single(left - 1, row));
    return sum;
}

template <int channelCount> struct ValidInPairs {
    static constexpr int channels = channelCount, vectors = 8;

    template <class Terms> auto operator()(const Terms& terms) const {
        typename Terms::Sums sum{};
        for (int row = terms.lastRow; row >= terms.firstRow; --row)
            sum = addLeftwards(terms, sum, terms.width / 2 * 2, row);
        return sum;
    }
};

struct ValidRowsApart {
    static constexpr int channels = 3, vectors = 1;

    template <class Terms> auto operator()(const Terms& terms) const {
        typename Terms::Sums sum{};
        for (int row = terms.lastRow; row >= terms.firstRow; --row)
            sum = sum + addLeftwards(terms, typename Terms::Sums{}, terms.width / 4 * 4, row);
        return sum;
    }
};

template <class T, template <int> class Formula> ConvolutionOrder<T> inLayout(int channels) {
    return channels == 1 ? orderBy<T, Formula<1>> : channels == 3 ? orderBy<T, Formula<3>> : orderBy<T, Formula<4>>;
}

// What is known of a kernel after one look at every tap.
template <class T> struct Survey {
    static constexpr int mostCopied = 1024;

    double largestSum = 0;
    bool isOneFilter;  // all channels have the same taps, and these are copied
    T taps[mostCopied];

    explicit Survey(const Convolution<T>& call) : isOneFilter(areaOf(call.placements.kernel) <= mostCopied) {
        const auto [width, height] = call.placements.kernel;
        for (int channel = 0; channel < call.layout.colours(); ++channel) {
            int64_t weight = 0;
            for (int y = 0; y < height; ++y)
                for (std::ptrdiff_t x = 0; x < width; ++x) {
                    const T tap = loadNumber(call.kernel.line(y) + x * call.layout.channels + channel);
                    weight += std::abs(int{tap});
                    if (isOneFilter && channel == 0) taps[y * width + x] = tap;
                    isOneFilter = isOneFilter && taps[y * width + x] == tap;
                }
            largestSum = std::max(largestSum, double(weight) * (std::is_signed_v<T> ? -INT16_MIN : UINT8_MAX));
        }
    }
    bool floatsAreExact() const { return largestSum <= 0x1p24; }
};

// A full convolution of a narrow source rounds in ways of its own, whatever the caller's mode.
template <class T> bool isNarrow(const Convolution<T>& call) { return call.isFull && call.placements.source.width < 4; }

template <class T> typename ConvolutionParts<T>::Finish finishOf(const Convolution<T>& call, double largestSum) {
    const bool halvesGoUp = isNarrow(call) && sizeof(T) == 1;
    SumRounding rounding = !isNarrow(call) ? SumRounding::byCallersMode()
                                           : SumRounding::of(halvesGoUp ? ovkRoundTowardZero : ovkRoundNearestEven);
    rounding.isBounded = largestSum < 0x1p30;
    return {call.scale(), halvesGoUp ? 0.5f : 0, rounding};
}

template <class T>
void convolveInOrder(const Convolution<T>& call, const Survey<T>& survey, ConvolutionOrder<T> order) {
    const auto [width, height] = call.placements.result;
    ConvolutionParts<T>{call, order, finishOf(call, survey.largestSum)}.write({0, 0, width, height});
}

// With the same taps in all channels the inside is left to the general filter, which is quicker.
template <class T> void convolveExactly(const Convolution<T>& call, const Survey<T>& survey) {
    // In the full shape, more time goes into the rim around short rows than the filter saves within.
    const int shortestFilteredRow = call.isFull ? 64 : 1;
    OvkRect2D inside = insideOf(call.placements);
    const std::ptrdiff_t length = std::ptrdiff_t{inside.width} * call.layout.channels;
    if (survey.isOneFilter && length >= shortestFilteredRow && inside.height > 0 && call.src.step % sizeof(T) == 0)
        filterExactly(call.asRegion(inside), Taps<T>{survey.taps, call.placements.kernel},
                      {Division::byReciprocal, double(call.divisor), SumRounding::byCallersMode()});
    else inside = {};

    const ConvolutionParts<T> parts{call, inLayout<T, Exact>(call.layout.channels), finishOf(call, survey.largestSum)};
    for (const OvkRect2D side : around(inside, call.placements.result)) parts.writeOverZeros(side);
}

ConvolutionOrder<int16_t> orderFor(const Convolution<int16_t>& call) {
    if (isNarrow(call)) return inLayout<int16_t, FullOneByOne>(call.layout.channels);
    if (call.isFull) return inLayout<int16_t, FullInPairs>(call.layout.channels);
    if (call.layout.channels == 4) return orderBy<int16_t, ValidInPairs<4>>;
    return hasShortRows(call) ? orderBy<int16_t, ValidRowsApart> : orderBy<int16_t, ValidInPairs<3>>;
}

// The products of one row of one window, by turns in four partial sums.
class PartialSums {
public:
    PartialSums(const int16_t* samples, const int16_t* taps, int width) : samples(samples), tapsEnd(taps + width) {}

    // In steps of 8, 4, 2 and 1, each in pairs from the first partial sum on.
    void add(int count) {
        for (; count >= 8; count -= 8) step<8>();
        if (count & 4) step<4>();
        if (count & 2) step<2>();
        if (count & 1) step<1>();
    }
    float total() const { return (sums[0] + sums[2]) + (sums[1] + sums[3]); }

private:
    template <int n> void step() {
        tapsEnd -= n;
        const auto taps = reorder<8, [](int i) { return n - 1 - i; }>((Vec<int16_t>)loadFirst<2 * n>(tapsEnd));
        sums += unwrapped(multiplyPairs((Vec<int16_t>)loadFirst<2 * n>(samples), taps));
        samples += n;
    }
    const int16_t *samples, *tapsEnd;
    Vec<float> sums{};
};

// Long rows begin with single products up to a column of the source that is a multiple of 8, and make up their last
// block of 16 before the rest.
float sumOfRow(const int16_t* row, int x, const int16_t* taps, int width) {
    const int singles = width >= 16 ? -x & 7 : 0;
    PartialSums sums(row + x, taps, width);
    for (int i = 0; i < singles; ++i) sums.add(1);
    sums.add(width / 16 * 16 - singles);
    sums.add(width % 16);
    return sums.total();
}

}  // namespace

void convolveDirectly(const Convolution<uint8_t>& call) {
    const Survey<uint8_t> survey(call);
    const bool isExact = survey.floatsAreExact() || (!addsRowsAsFloats(call) && survey.largestSum <= INT32_MAX);
    if (isExact) convolveExactly(call, survey);
    else convolveInOrder(call, survey, inLayout<uint8_t, HeavyBytes>(call.layout.channels));
}

void convolveDirectly(const Convolution<int16_t>& call) {
    const Survey<int16_t> survey(call);
    if (survey.floatsAreExact()) convolveExactly(call, survey);
    else convolveInOrder(call, survey, orderFor(call));
}

void convolveByRows(const Convolution<int16_t>& call) {
    const auto [source, kernel, result, anchor] = call.placements;
    for (int y = 0; y < result.height; ++y)
        for (int x = 0; x < result.width; ++x) {
            float sum = 0;
            for (int row = 0; row < kernel.height; ++row)
                sum += sumOfRow(call.src.line(y + row), x, call.kernel.line(kernel.height - 1 - row), kernel.width);
            sum *= call.scale();
            finishSums(call.dst.line(y) + x, &sum, 1, false, {});
        }
}

}  // namespace ovk::match
