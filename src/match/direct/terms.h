// The terms of a direct convolution, of which its orders of additions are formulas. As in filter/taps/terms.h the lanes
// are neighbouring outputs. Everything is counted as in the full shape, of which the valid one is a part: the tap in
// `column` and `row` of the kernel meets the source so far left of its output and above it.
#pragma once

#include "filter/taps/terms.h"
#include "match/direct/sums.h"
#include "simd/partial.h"

namespace ovk::match {

// The shuffle that makes element source(i) of a vector of T element i of a vector of To, which may be wider.
template <class To, class T> constexpr std::array<int8_t, 16> picking(auto source) {
    std::array<int8_t, 16> order{};
    for (unsigned i = 0; i < 16; ++i)
        order[i] = i % sizeof(To) < sizeof(T) ? int8_t(source(i / sizeof(To)) * sizeof(T) + i % sizeof(To)) : -1;
    return order;
}

// So many vectors of four outputs, from element x of row y on. They lie so far apart that all begin with the same
// channel and share their taps. Only a single vector may be `nearEnd`, where terms are missing and orders have
// exceptions.
template <class T, int channels, int vectors, bool nearEnd> class ConvolutionTerms {
public:
    using Sums = TapSums<float, 4 * vectors>;
    using Integers = TapSums<int32_t, 4 * vectors>;
    static constexpr int spacing = channels == 3 ? 12 : 4;

    const Convolution<T>& call;
    const std::ptrdiff_t x;
    const int y;
    const int width = call.placements.kernel.width;
    const std::ptrdiff_t length = std::ptrdiff_t{call.placements.source.width} * channels;  // of a source row
    // The rows of the kernel that meet the source.
    const int firstRow = std::max(y - call.placements.source.height + 1, 0);
    const int lastRow = std::min(y, call.placements.kernel.height - 1);
    const Vec<float> neutral;  // the zero that changes no sum

    ConvolutionTerms(const Convolution<T>& call, std::ptrdiff_t x, int y, float neutral)
        : call(call), x(x), y(y), neutral(all(neutral)), tapOrder(bits(load(tapOrders[x % channels].data()))) {}

    static Sums filledWith(Vec<float> value) {
        return {eachVector(Block<float, 4 * vectors>{}, [=](Vec<float>) { return value; })};
    }

    // Lane by lane: `unusual` where the tap in that column lies on the elements first .. end - 1 of the source's row,
    // which may be beyond its end; else `usual`.
    Vec<float> except(int column, std::ptrdiff_t first, std::ptrdiff_t end, Vec<float> unusual,
                      Vec<float> usual) const {
        const std::ptrdiff_t place = placeOf(column);
        if (!nearEnd || place + 4 <= first || place >= end) return usual;
        const Vec<int32_t> lane = {0, 1, 2, 3};
        const int from = int(std::max<std::ptrdiff_t>(first - place, 0)),
                  to = int(std::min<std::ptrdiff_t>(end - place, 4));
        return select((Vec<float>)((lane >= from) & (lane < to)), unusual, usual);
    }

    // Floats: form(sum, p) for every vector of the sums, where p[k] is the product of column + k * direction.
    template <int count, int direction> FLATTENED Sums across(Sums sums, int column, int row, const auto& form) const {
        Vec<float> p[count];
        if constexpr (nearEnd) {
#pragma GCC unroll 1
            for (int k = 0; k < count; ++k) p[k] = productNearEnd(column + k * direction, row);
            return {form(sums.block, p)};
        }
        constexpr int next = direction * channels;
        const float *const firstTap = inRegister(tapsAt(column, row)), *samples = samplesAt(column, row);
        Vec<float> taps[count];
        for (int k = 0; k < count; ++k) taps[k] = spread(firstTap + k * next);
#pragma GCC unroll 16
        for (int v = 0; v < vectors; ++v) {
            samples = inRegister(samples);
            for (int k = 0; k < count; ++k) p[k] = load(samples + v * spacing - k * next) * taps[k];
            part(sums.block, v) = asWritten(form(part(sums.block, v), p));
        }
        return sums;
    }

    // Integers: the products of a column, and those of a column and the next together. Only 2^31 wraps around.
    Integers single(int column, int row) const {
        return inPairs(column, row,
                       (Vec<uint8_t>)_mm_slli_si128(bits(loadFirst<pixelBytes>(tapsAt(column, row))), pixelBytes));
    }
    Integers pair(int column, int row) const {
        return inPairs(column + 1, row, loadFirst<2 * pixelBytes>(tapsAt(column, row)));
    }
    // A pair, as far as the kernel has it.
    Integers upToTwo(int column, int row) const { return column + 1 < width ? pair(column, row) : single(column, row); }

private:
    // For every channel that a vector may begin with. Integers go in pairs of words, the later column first.
    static constexpr auto tapOrders = [] {
        std::array<std::array<int8_t, 16>, channels> orders{};
        for (int first = 0; first < channels; ++first) {
            if constexpr (std::is_same_v<T, float>)
                orders[first] = picking<T, T>([=](int i) { return (first + i) % channels; });
            else
                orders[first] =
                    picking<int16_t, T>([=](int i) { return (first + i / 2) % channels + (1 - i % 2) * channels; });
        }
        return orders;
    }();
    static constexpr int pixelBytes = channels * sizeof(T);
    const __m128i tapOrder;

    std::ptrdiff_t placeOf(int column) const { return x - std::ptrdiff_t{column} * channels; }

    const T* tapsAt(int column, int row) const { return call.kernel.line(row) + std::ptrdiff_t{column} * channels; }
    const T* samplesAt(int column, int row) const { return call.src.line(y - row) + placeOf(column); }
    Vec<T> samplesNearEnd(int column, int row) const {
        return loadAround(call.src.line(y - row), length, placeOf(column));
    }

    Vec<float> spread(const float* pixel) const {
        if constexpr (channels == 4) return load(pixel);
        else if constexpr (channels == 3) return (Vec<float>)shuffleBytes(loadFirst<pixelBytes>(pixel), tapOrder);
        else return all(loadNumber(pixel));
    }
    Vec<float> productNearEnd(int column, int row) const {
        const std::ptrdiff_t place = placeOf(column);
        if (place <= -4 || place >= length) return neutral;
        const Vec<float> products = samplesNearEnd(column, row) * spread(tapsAt(column, row));
        return place >= 0 && place <= length - 4 ? products : except(column, 0, length, products, neutral);
    }
    Integers inPairs(int laterColumn, int row, Vec<uint8_t> twoPixels) const {
        static constexpr auto withNextPixel = picking<int16_t, T>([](int i) { return i / 2 + i % 2 * channels; });
        const Vec<int16_t> taps = (Vec<int16_t>)shuffleBytes(twoPixels, tapOrder);
        const T* const first = nearEnd ? nullptr : inRegister(samplesAt(laterColumn, row));
        Integers sums;
        for (int v = 0; v < vectors; ++v) {
            const Vec<T> samples = nearEnd ? samplesNearEnd(laterColumn, row) : load(first + v * spacing);
            const Vec<T> both = shuffleBytes(samples, bits(load(withNextPixel.data())));
            part(sums.block, v) = multiplyPairs((Vec<int16_t>)both, taps);
        }
        return sums;
    }
};

}  // namespace ovk::match
