// The loops of an order of additions: orderOf<Singles, Formula>() for a formula as in terms.h.
#pragma once

#include "filter/taps/terms.h"

namespace ovk {
namespace detail {

// Samples for TapTerms: from rows of floats or doubles, and from anything.
template <class Sample, bool hasOffsets> struct SamplesInRows {
    Ring<const Sample> rows;
    const std::ptrdiff_t* offsets;  // of the rows, where their number is known

    const Sample* operator()(std::ptrdiff_t element, int y) const {
        return (hasOffsets ? rows.data + offsets[y] : rows.line(y)) + element;
    }
    static const Sample* at(const Sample* place, std::ptrdiff_t offset) { return place + offset; }
};
template <class Sample> struct FewSamples {
    const FewWindows<Sample>& windows;

    PlaceInWindows operator()(std::ptrdiff_t element, int y) const { return {element, y}; }
    auto at(PlaceInWindows place, std::ptrdiff_t offset) const { return windows(place.element + offset, place.y); }
};

template <class Arithmetic, class Formula> struct OrderLoops {
    using Sample = typename Arithmetic::Sample;
    using Sum = typename Arithmetic::Sum;
    using Rows = Ring<const Sample>;

    // The last block overlaps the one before it.
    template <class To, CommonKernel known, int n>
    [[gnu::noinline, gnu::flatten]] static void sumBlocks(const SummedOutputs<To>& outputs, Rows rows,
                                                          const SummedRow<Arithmetic>& given) {
        const std::ptrdiff_t length = outputs.length;
        Image<To> dst = outputs.rows;
        SummedRow<Arithmetic> row = given;  // a copy, which no store can be taken to change
        Vec<Sample> spreadTaps[std::max(known.width * known.height, 1)];
        std::ptrdiff_t offsets[std::max(known.height, 1)];
        for (int y = 0; y < known.height; ++y) {
            offsets[y] = rows.line(y) - rows.data;
            for (int x = 0; x < known.width; ++x) spreadTaps[y * known.width + x] = all(Sample(row.taps(x, y)));
        }
        using Terms = TapTerms<Arithmetic, n, SamplesInRows<Sample, (known.height > 0)>, known>;
        for (int left = outputs.height;; ++row.y, rows.data += rows.stride, dst = dst.from(0, 1)) {
            for (std::ptrdiff_t i = 0;; i = std::min(i + n, length - n)) {
                const auto sums = Formula{}(Terms{{rows.from(i, 0), offsets}, row, spreadTaps}).block;
                if constexpr (std::is_same_v<To, Sum>) storeBlock<To, n>(dst.data + i, sums);
                else storeBlock<To, n>(dst.data + i, QuicklyRounded<To, false>{}(sums));
                if (i == length - n) break;
            }
            if (--left == 0) return;
        }
    }

    // By the first of the kernels that fits; one without a size fits all. Rows that are shorter than a block go vector
    // by vector.
    template <class To, CommonKernel known, CommonKernel... others>
    static void sumRows(const SummedOutputs<To>& dst, Rows rows, const SummedRow<Arithmetic>& row) {
        if constexpr (known.width > 0) {
            const bool fits = row.taps.size.width == known.width && row.taps.size.height == known.height &&
                              (known.channels == 0 || row.channels == known.channels);
            if (!fits) return sumRows<To, others...>(dst, rows, row);
        }
        constexpr int vectors = known.vectors > 0 ? known.vectors : Formula::vectors;
        static_assert(vectors <= Formula::vectors);
        constexpr int one = std::max(lanes<Sample>, lanes<To>), n = vectors * lanes<Sum> / one * one;
        if (dst.length < n) sumBlocks<To, known, one>(dst, rows, row);
        else sumBlocks<To, known, n>(dst, rows, row);
    }

    static void sumFew(Sum* dst, const FewWindows<Sample>& windows, const SummedRow<Arithmetic>& row) {
        constexpr int n = FewWindows<Sample>::atMost;
        storeBlock<Sum, n>(dst, Formula{}(TapTerms<Arithmetic, n, FewSamples<Sample>>{{windows}, row}).block);
    }
};

}  // namespace detail

template <class Arithmetic, class Formula, CommonKernel... common> TapOrder<Arithmetic> orderOf() {
    using Loops = detail::OrderLoops<Arithmetic, Formula>;
    using Sum = typename Arithmetic::Sum;
    static_assert(widestOrder % (Formula::vectors * lanes<Sum>) == 0);
    return {Loops::template sumRows<Sum, common..., CommonKernel{}>, Loops::sumFew};
}

// The same for an order that serves 8u often enough to have loops that finish it too.
template <class Formula, CommonKernel... common> TapOrder<Singles> orderWithBytes() {
    TapOrder<Singles> order = orderOf<Singles, Formula, common...>();
    order.sumRowsToBytes = detail::OrderLoops<Singles, Formula>::template sumRows<uint8_t, common..., CommonKernel{}>;
    return order;
}

}  // namespace ovk
