// The linear and the cubic kernel for bytes. Weights have 14 bits behind the point. The sum of a row drops 8 of its
// bits, so that it fits 16 again and both passes multiply and add in pairs.
#include <bit>

#include "geometry/sampling/taps.h"

namespace ovk::geometry {
namespace {

using Bytes = Vec<uint8_t>;
using Shorts = Vec<int16_t>;

constexpr int one = 1 << 14, rowShift = 8, finalShift = 2 * 14 - rowShift;
constexpr int half = 1 << (finalShift - 1);
constexpr int truncatingBias = 33;

// In every lane two bytes as 16-bit numbers: byte `first` and the one `apart` behind it, and so on by `stride`.
template <int first, int apart, int stride> inline Shorts pairsOf(Bytes bytes) {
    return (Shorts)reorder<16, [](int i) { return i % 2 ? -1 : first + i / 4 * stride + i / 2 % 2 * apart; }>(bytes);
}

// The sums of two rows, shortened and side by side.
inline Shorts pairOfRows(Ints upper, Ints lower) {
    static_assert(rowShift == 8);
    return (Shorts)(reorder<16, [](int i) { return i % 4 < 2 ? i + 1 : -1; }>((Bytes)upper) |
                    reorder<16, [](int i) { return i % 4 < 2 ? -1 : i - 1; }>((Bytes)lower));
}

template <int lane> inline Shorts everywhere(Ints pairs) { return (Shorts)shuffle<lane, lane, lane, lane>(pairs); }

// Stores four pixels of several channels, whose sums pixel(lane) gives.
template <int channels, class Sum> inline void storePixels(uint8_t* out, int bias, const Sum& pixel) {
    const auto result = [&]<int lane>(std::integral_constant<int, lane> k) { return (pixel(k) + bias) >> finalShift; };
    const auto two = [&]<int lane>(std::integral_constant<int, lane> k) {
        return narrowSat(Widened<int16_t>{result(k), result(std::integral_constant<int, lane + 1>())});
    };
    const Bytes four =
        narrowSat(Widened<uint8_t>{two(std::integral_constant<int, 0>()), two(std::integral_constant<int, 2>())});
    if constexpr (channels == 4) store(out, four);
    else storeElements<3, 4>(out, reorder<16, [](int i) { return i < 12 ? i / 3 * 4 + i % 3 : -1; }>(four));
}

// The weights of both neighbours, side by side.
inline Ints linearWeights(const float* fractions) {
    constexpr float toFixedPoint = 0x1p9f;  // adding it rounds to multiples of 2^-14, which the lowest bits count
    const Ints weight = (Ints)(load(fractions) + toFixedPoint);
    return (weight << 16) - weight + (one + std::bit_cast<int>(toFixedPoint));
}

// Two neighbouring pixels, channel by channel. Those of three channels take one load only with two bytes before them.
template <int channels, bool looksLeft> inline Shorts neighbours(const uint8_t* p) {
    constexpr int early = 8 - 2 * channels;
    if constexpr (early == 0 || looksLeft) return pairsOf<early, channels, 1>(loadFirst<8>(p - early));
    Vec<uint16_t> six = (Vec<uint16_t>)Ints{loadAs<int32_t>(p)};
    six[2] = loadAs<uint16_t>(p + 4);
    return pairsOf<0, 3, 1>((Bytes)six);
}

template <int channels, int bias, bool looksLeft = false>
[[gnu::flatten, gnu::noinline]] void linear(const Batch<float>& given) {
    if constexpr (channels == 3 && !looksLeft)
        if (given.mayLookLeft) return linear<channels, bias, true>(given);
    const auto batch = given;
    const uint8_t *top = batch.origin, *bottom = top + batch.step;
    for (std::ptrdiff_t i = 0; i < batch.count; i += 4) {
        const Ints across = linearWeights(batch.weights[0][0] + i), down = linearWeights(batch.weights[0][1] + i);
        const std::ptrdiff_t* offsets = batch.offsets + i;
        if constexpr (channels == 1) {
            const auto sum = [&](const uint8_t* row) {
                return multiplyPairs(pairsOf<0, 1, 4>((Bytes)gatherWords<2>(row, offsets)[0]), (Shorts)across);
            };
            const Ints total = multiplyPairs(pairOfRows(sum(top), sum(bottom)), (Shorts)down);
            storeResults<uint8_t>(batch.out + i, (total + bias) >> finalShift);
        } else {
            storePixels<channels>(batch.out + i * channels, bias, [&](auto k) {
                const auto sum = [&](const uint8_t* row) {
                    return multiplyPairs(neighbours<channels, looksLeft>(row + offsets[k]), everywhere<k()>(across));
                };
                return multiplyPairs(pairOfRows(sum(top), sum(bottom)), everywhere<k()>(down));
            });
        }
    }
}

// The four weights of the polynomial through four pixels, at every 1/512 pixel from the first to the last.
constexpr int cubicResolution = 512;
constexpr auto cubicTable = [] {
    std::array<std::array<int16_t, 4>, 3 * cubicResolution + 1> table{};
    for (std::size_t i = 0; i < table.size(); ++i)
        for (int tap = 0; tap < 4; ++tap) {
            double weight = one;
            for (int other = 0; other < 4; ++other)
                if (other != tap) weight *= (double(i) / cubicResolution - other) / (tap - other);
            table[i][tap] = int16_t(weight < 0 ? weight - 0.5 : weight + 0.5);
        }
    return table;
}();

// For four pixels the weights of the first two taps, and those of the last two.
inline std::array<Ints, 2> cubicWeights(const float* offsets) {
    return lookUpPairs(cubicTable, rounded(load(offsets) * float(cubicResolution)));
}

template <class RowSum>
inline Ints sumOfFourRows(const Batch<float>& batch, const RowSum& sum, Shorts upper, Shorts lower) {
    const auto two = [&](const uint8_t* row) { return pairOfRows(sum(row), sum(row + batch.step)); };
    return multiplyPairs(two(batch.origin), upper) + multiplyPairs(two(batch.origin + 2 * batch.step), lower);
}

template <int channels> [[gnu::flatten]] void cubic(const Batch<float>& given) {
    const auto batch = given;
    for (std::ptrdiff_t i = 0; i < batch.count; i += 4) {
        const auto across = cubicWeights(batch.weights[0][0] + i), down = cubicWeights(batch.weights[0][1] + i);
        const std::ptrdiff_t* offsets = batch.offsets + i;
        if constexpr (channels == 1) {
            const auto sum = [&](const uint8_t* row) {
                const Bytes taps = (Bytes)gatherWords<4>(row, offsets)[0];
                return multiplyPairs(pairsOf<0, 1, 4>(taps), (Shorts)across[0]) +
                       multiplyPairs(pairsOf<2, 1, 4>(taps), (Shorts)across[1]);
            };
            const Ints total = sumOfFourRows(batch, sum, (Shorts)down[0], (Shorts)down[1]);
            storeResults<uint8_t>(batch.out + i, (total + half) >> finalShift);
        } else {
            storePixels<channels>(batch.out + i * channels, half, [&](auto k) {
                const auto sum = [&](const uint8_t* row) {
                    // The second load ends with the window.
                    const Bytes left = loadFirst<8>(row + offsets[k]),
                                right = loadFirst<8>(row + offsets[k] + 4 * channels - 8);
                    return multiplyPairs(pairsOf<0, channels, 1>(left), everywhere<k()>(across[0])) +
                           multiplyPairs(pairsOf<8 - 2 * channels, channels, 1>(right), everywhere<k()>(across[1]));
                };
                return sumOfFourRows(batch, sum, everywhere<k()>(down[0]), everywhere<k()>(down[1]));
            });
        }
    }
}

template <int bias> Kernel<float> linearFor(int channels) {
    return channels == 1 ? linear<1, bias> : channels == 3 ? linear<3, bias> : linear<4, bias>;
}

}  // namespace

Method<float> linearInFixedPoint(int channels, bool rounds) {
    return {.kernel = rounds ? linearFor<half>(channels) : linearFor<truncatingBias>(channels), .largestFraction = 1};
}

Method<float> cubicInFixedPoint(int channels) {
    return {.kernel = channels == 1 ? cubic<1> : channels == 3 ? cubic<3> : cubic<4>, .largestFraction = 3};
}

}  // namespace ovk::geometry
