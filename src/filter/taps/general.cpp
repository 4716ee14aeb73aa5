// Float taps on integer data.
#include "filter/taps/general.h"

#include "filter/taps/loops.h"
#include "filter/taps/orders.h"

namespace ovk {
namespace {

// In sequence, for kernels that are 5, 9, 13 ... wide; but the sum so far joins a row's last five products late, after
// the third. Rows of outputs go in pairs, and it does so only in the rows of the source that both of a pair read.
struct LateInFives {
    static constexpr int vectors = 8;

    // The two outputs of a pair share every source row but the upper's first and the lower's last.
    // With five rows of taps, outputs 0 and 1 read source rows 0 to 4 and 1 to 5. Since y counts
    // from the top of the region, the region must hold whole pairs.
    template <class Terms> auto operator()(const Terms& terms) const {
        const auto late = [](auto sum, const auto& p) { return p[0] + p[1] + p[2] + sum + p[3] + p[4]; };
        const bool isUpper = terms.row.y % 2 == 0;
        if constexpr (Terms::known.width == 5) {
            // The upper output's first row needs no exception here: nothing is summed before it,
            // so it doesn't matter where the empty sum joins.
            const int last = terms.height() - 1;
            const auto sum = terms.rowByRow(late, last);
            return isUpper ? terms.template across<5>(sum, 0, last, late)
                           : terms.template across<5>(sum, 0, last, InTurn{});
        } else {
            // Here the columns before the last five are already in the sum, so the first row
            // matters too. A width of 9 gives lastFive = 4: columns 0 to 3 go one by one, 4 to 8
            // as a five.
            const int unshared = isUpper ? 0 : terms.height() - 1, lastFive = terms.width() - 5;
            auto sum = terms.zero();
            for (int y = 0; y < terms.height(); ++y) {
                for (int x = 0; x < lastFive; ++x) sum = sum + terms(x, y);
                sum = y == unshared ? terms.template across<5>(sum, lastFive, y, InTurn{})
                                    : terms.template across<5>(sum, lastFive, y, late);
            }
            return sum;
        }
    }
};

// Every row in sequence by itself, and then added.
struct RowsApart {
    static constexpr int vectors = 1;

    auto operator()(const auto& terms) const {
        auto sum = terms.zero();
        for (int y = 0; y < terms.height(); ++y) {
            auto row = terms.zero();
            for (int x = 0; x < terms.width(); ++x) row = row + terms(x, y);
            sum = row + sum;
        }
        return sum;
    }
};

// The usual order takes unsigned bytes and 16-bit data, unless the kernel or the region is narrow or the taps are
// heavy.
template <class From, class To> bool takesUsualOrder(const WindowRegion<From, To>& region, const Taps<float>& taps) {
    const int narrowest = region.layout.channels == 1 ? 16 : region.layout.channels == 3 ? 6 : 4;
    return taps.size.width >= 3 && region.width() >= narrowest && areLight<From>(taps);
}

template <class From, class To>
void filterInUsualOrder(const WindowRegion<From, To>& region, const Taps<float>& taps, SumRounding rounding) {
    WindowRegion<From, To> inFours = region.part(0, 0, region.length / 4 * 4, region.height);
    // The rest must go first, as restBehind() may begin before inFours ends. With 18 outputs and
    // vectors of four floats it covers 14 to 17, and the orders below write 14 and 15 again.
    filterInOrder(restBehind(region, inFours.length), taps, orderOf<Singles, RowsApart>(), rounding);
    // Of 7 rows, 6 form pairs and the last is left for the order in sequence. For widths other
    // than 5, 9, 13 and so on, lateRows is 0 and that order takes all rows.
    const int lateRows = taps.size.width % 4 == 1 ? region.height / 2 * 2 : 0;
    filterInOrder(inFours.takeRows(lateRows), taps,
                  orderWithBytes<LateInFives, CommonKernel{5, 5, 1}, CommonKernel{5, 5}>(), rounding);
    filterInOrder(inFours, taps, inSequenceFromFirst<Singles>(), rounding);
}

}  // namespace

template <std::integral From, std::integral To>
void filterGenerally(const WindowRegion<From, To>& region, const Taps<float>& taps) {
    // A float's 24 bits of precision can't hold every 32-bit sample, so samples are made doubles.
    if constexpr (sizeof(From) == 4) {
        filterInOrder(
            region, taps,
            region.layout.channels == 1 ? inPartialSums<DoubleProducts, 4, 8>() : inPartialSums<DoubleProducts, 2>());
    } else {
        constexpr bool isSignedByte = std::is_same_v<From, int8_t>;
        if (!isSignedByte && takesUsualOrder(region, taps)) return filterInUsualOrder(region, taps, {});
        if (region.layout.channels > 1 || taps.size.width < 4)
            return filterInOrder(region, taps, inSequenceFromFirst<Singles>());
        // A count of 0 leaves the first part empty, and filterInOrder() returns at once on it, so
        // the second order takes every output.
        const std::ptrdiff_t inFours = isSignedByte || !std::is_same_v<From, To> ? 0 : region.length / 4 * 4;
        filterInTwoOrders(region, taps, inFours, inPartialSums<Singles, 4>(), inPartialSums<Singles, 8>());
    }
}

template <class T> void filterGenerally(const WindowRegion<T>& region, const Taps<float>& taps, OvkRounding roundMode) {
    SumRounding rounding = SumRounding::of(roundMode);
    if (takesUsualOrder(region, taps)) return filterInUsualOrder(region, taps, rounding);
    if (region.layout.channels > 1) {
        if constexpr (sizeof(T) == 1) return filterInOrder(region, taps, inSequenceFromFirst<Singles>(), rounding);
        else return filterInOrder(region, taps, inPartialSums<DoubleSums, 2>(), rounding);
    }
    using AtTheEnd = std::conditional_t<std::is_signed_v<T>, DoubleProducts, DoubleSums>;
    // A near half can become a half in the float: with halves away from 0, 2.4999999999 turns into
    // 2.5 and then 3, not 2.
    rounding.throughFloat = sizeof(T) == 1;
    // For 16s the last outputs have products in double, which hold a 24-bit tap times a 16-bit
    // sample exactly. Unsigned types round their products to float.
    filterInTwoOrders(region, taps, region.length / 4 * 4, inPartialSums<DoubleSums, 2>(),
                      inPartialSums<AtTheEnd, 4, 8>(), rounding);
}

// The templates are defined in this source file, so a pair of types without a line here won't
// link.
template void filterGenerally(const WindowRegion<uint8_t>&, const Taps<float>&);
template void filterGenerally(const WindowRegion<int8_t>&, const Taps<float>&);
template void filterGenerally(const WindowRegion<uint16_t>&, const Taps<float>&);
template void filterGenerally(const WindowRegion<int16_t>&, const Taps<float>&);
template void filterGenerally(const WindowRegion<int32_t>&, const Taps<float>&);
template void filterGenerally(const WindowRegion<uint8_t, int16_t>&, const Taps<float>&);
template void filterGenerally(const WindowRegion<int8_t, int16_t>&, const Taps<float>&);

template void filterGenerally(const WindowRegion<uint8_t>&, const Taps<float>&, OvkRounding);
template void filterGenerally(const WindowRegion<uint16_t>&, const Taps<float>&, OvkRounding);
template void filterGenerally(const WindowRegion<int16_t>&, const Taps<float>&, OvkRounding);

}  // namespace ovk
