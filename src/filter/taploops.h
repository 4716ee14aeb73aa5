// The loops of an order of additions: orderOf<Singles, Formula>() for a formula as in tapterms.h.
#pragma once

#include "filter/tapterms.h"
#include "frame/window.h"

namespace ovk {
namespace steps {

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
    using Place = std::pair<std::ptrdiff_t, int>;
    const FewWindows<Sample>& windows;

    Place operator()(std::ptrdiff_t element, int y) const { return {element, y}; }
    auto at(Place place, std::ptrdiff_t offset) const { return windows(place.first + offset, place.second); }
};

template <class Arithmetic, class Formula> struct OrderLoops {
    using Sample = typename Arithmetic::Sample;
    using Sum = typename Arithmetic::Sum;
    using Rows = Ring<const Sample>;

    // The formula as an operation on windows. Bytes come by four vectors of sums.
    template <class To, CommonKernel known> struct Operation {
        static constexpr int vectors = known.vectors > 0 ? known.vectors : Formula::vectors;
        static constexpr int atOnce = vectors * lanes<Sum> / lanes<To> * lanes<To>;
        static_assert(vectors <= Formula::vectors);

        SummedRow<Arithmetic> row;
        Vec<Sample> spreadTaps[std::max(known.width * known.height, 1)];
        std::ptrdiff_t offsets[std::max(known.height, 1)];

        Operation(const SummedRow<Arithmetic>& row, Rows rows) : row(row) {
            for (int y = 0; y < known.height; ++y) {
                offsets[y] = rows.line(y) - rows.data;
                for (int x = 0; x < known.width; ++x) spreadTaps[y * known.width + x] = all(Sample(row.taps(x, y)));
            }
        }
        auto operator()(const auto& window) const {
            using Samples = SamplesInRows<Sample, (known.height > 0)>;
            const TapTerms<Arithmetic, atOnce, Samples, known> terms{{window.rows, offsets}, row, spreadTaps};
            if constexpr (std::is_same_v<To, Sum>) return Formula{}(terms).block;
            else return QuicklyRounded<To, false>{}(Formula{}(terms).block);
        }
    };

    // By the first of the kernels that fits; the last is any kernel.
    template <class To, CommonKernel known, CommonKernel... others>
    static void sumRow(To* dst, std::ptrdiff_t length, Rows rows, const SummedRow<Arithmetic>& row) {
        if constexpr (sizeof...(others) > 0) {
            const bool fits = row.taps.size.width == known.width && row.taps.size.height == known.height &&
                              (known.channels == 0 || row.channels == known.channels);
            if (!fits) return sumRow<To, others...>(dst, length, rows, row);
        }
        using Op = Operation<To, known>;
        mapBand<false, Op::atOnce>(std::array{dst}, length, Op(row, rows), windowsOn<C1>(rows));
    }

    static void sumFew(Sum* dst, const FewWindows<Sample>& windows, const SummedRow<Arithmetic>& row) {
        constexpr int n = FewWindows<Sample>::atMost;
        storeBlock<Sum, n>(dst, Formula{}(TapTerms<Arithmetic, n, FewSamples<Sample>>{{windows}, row}).block);
    }
};

}  // namespace steps

template <class Arithmetic, class Formula, CommonKernel... common> TapOrder<Arithmetic> orderOf() {
    using Loops = steps::OrderLoops<Arithmetic, Formula>;
    using Sum = typename Arithmetic::Sum;
    constexpr int atOnce = Formula::vectors * lanes<Sum>;
    static_assert(widestOrder % atOnce == 0);
    return {atOnce, Loops::template sumRow<Sum, common..., CommonKernel{}>, Loops::sumFew};
}

// The same for an order that serves 8u often enough to have loops that finish it too.
template <class Formula, CommonKernel... common> TapOrder<Singles> orderWithBytes() {
    TapOrder<Singles> order = orderOf<Singles, Formula, common...>();
    order.sumRowToBytes = steps::OrderLoops<Singles, Formula>::template sumRow<uint8_t, common..., CommonKernel{}>;
    return order;
}

}  // namespace ovk
