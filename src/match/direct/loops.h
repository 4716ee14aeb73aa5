// The loops of a direct convolution: orderBy<T, Formula> for a function of the terms in terms.h.
#pragma once

#include "match/direct/terms.h"

namespace ovk::match {

// A formula names its `channels`, and how many `vectors` go together.
template <class T, class Formula> struct ConvolutionRow {
    static constexpr int channels = Formula::channels;
    using NearEnd = ConvolutionTerms<T, channels, 1, true>;
    static constexpr int spacing = NearEnd::spacing;

    const Convolution<T> call;
    const int y;
    const float neutral;

    // The elements begin .. end - 1 of row y.
    static void sum(float* sums, const Convolution<T>& call, int y, std::ptrdiff_t begin, std::ptrdiff_t end,
                    float neutral) {
        // With several channels the outermost pixels that have all their terms may be exceptions, and the vectors
        // from which integers are picked reach further than their four outputs.
        constexpr int margin = channels > 1 ? channels : 0, reach = lanes<T> - 4;
        const std::ptrdiff_t left = std::ptrdiff_t{call.placements.kernel.width - 1} * channels + margin;
        std::ptrdiff_t first = begin + (std::max<std::ptrdiff_t>(left - begin, 0) + 3) / 4 * 4;
        std::ptrdiff_t last = std::min(end, std::ptrdiff_t{call.placements.source.width} * channels - margin - reach);
        if (last - first < spacing) first = last = end;
        const ConvolutionRow row{call, y, neutral};
        row.sumNearEnd(sums, begin, first);
        constexpr int many = Formula::vectors, few = many > 4 ? 3 : 1;  // for short rows
        if (last - first >= many * spacing) row.sumInside<many>(sums + (first - begin), first, last);
        else if (last - first >= few * spacing) row.sumInside<few>(sums + (first - begin), first, last);
        else if (first < last) row.sumInside<1>(sums + (first - begin), first, last);
        row.sumNearEnd(sums + (last - begin), last, end);
    }

    [[gnu::noinline, gnu::flatten]] void sumNearEnd(float* sums, std::ptrdiff_t x, std::ptrdiff_t end) const {
        for (; x < end; x += 4, sums += 4) {
            const Vec<float> four = Formula{}(NearEnd(call, x, y, neutral)).block;
            if (end - x >= 4) store(sums, four);
            else std::memcpy(sums, &four, (end - x) * sizeof(float));
        }
    }

    // The last block overlaps the one before it.
    template <int vectors>
    [[gnu::noinline, gnu::flatten]] void sumInside(float* sums, std::ptrdiff_t begin, std::ptrdiff_t end) const {
        using Inside = ConvolutionTerms<T, channels, vectors, false>;
        constexpr int atOnce = vectors * spacing;
        const ConvolutionRow own = *this;  // which no store can change
        for (std::ptrdiff_t x = begin;; x = std::min(x + atOnce, end - atOnce)) {
#pragma GCC unroll 1
            for (int offset = 0; offset < spacing; offset += 4) {
                const auto block = Formula{}(Inside(own.call, x + offset, own.y, own.neutral)).block;
                for (int v = 0; v < vectors; ++v) store(sums + (x - begin) + offset + v * spacing, part(block, v));
            }
            if (x == end - atOnce) return;
        }
    }
};

// An order of additions as machine code.
template <class T>
using ConvolutionOrder = void (*)(float*, const Convolution<T>&, int, std::ptrdiff_t, std::ptrdiff_t, float);
template <class T, class Formula> inline constexpr ConvolutionOrder<T> orderBy = ConvolutionRow<T, Formula>::sum;

}  // namespace ovk::match
