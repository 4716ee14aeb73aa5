/*
 * Turns the sums of a weave into means, one destination pixel at a time. The call operator fixes
 * the number of channels, and reduce() picks the order of addition and whether weight 0 is
 * skipped, so that the loop in eachPixel() tests neither the channels nor the rule for zeros. The
 * order has to be kept, since it decides the last bits of a float sum. The caller's coverage cell
 * is left as it was: a copy moves along with the pixels.
 */
#include "resize/area/table.h"

#include "frame/cases.h"
#include "resize/weave/weave.h"

namespace ovk::resizing {
namespace {

template <int channels, bool skipsZero, class Sum>
[[gnu::noinline, gnu::flatten]] void eachPixel(Vec<float>* means, int pixels, Coverage cell, const Vec<float>* sums,
                                               Sum sum) {
    // Taken before the cell advances, because the sums begin with the first tap of the first
    // pixel. If that is source 10, source 12 with three channels begins at vector 6.
    const std::ptrdiff_t first = cell.source(0);
    const auto term = [&](int tap) {
        const Vec<float>* const column = sums + (cell.source(tap) - first) * channels;
        const float weight = cell.weight(tap);
        return WovenPixel<Vec<float>, channels>::of([&](int c) { return weighted(column[c], weight, skipsZero); });
    };
    for (int i = 0; i < pixels; ++i, cell.advance()) sum(cell, term).storeAt(means + i * channels);
}

// Short sums are unrolled.
template <int taps> struct FewTaps {
    auto operator()(const Coverage&, const auto& term) const { return leftToRight(taps, term); }
};
template <int taps> struct FewTapsBackwards {
    auto operator()(const Coverage&, const auto& term) const { return eightSums(taps, term); }
};
struct AnyTaps {
    Order order;
    auto operator()(const Coverage& cell, const auto& term) const {
        return sumOfTaps(order, cell.taps, cell.placeInPeriod(), term);
    }
};

template <int channels>
void reduce(Vec<float>* means, int pixels, const Coverage& cell, const Vec<float>* sums, const TableSums& how) {
    const auto run = [&](auto sum) {
        if (how.skipsZero) eachPixel<channels, true>(means, pixels, cell, sums, sum);
        else eachPixel<channels, false>(means, pixels, cell, sums, sum);
    };
    if constexpr (channels == 1) {  // where the height stays
        if (cell.taps == 3 && how.order == Order::eightSums) return run(FewTapsBackwards<3>{});
        if (cell.taps == 4 && how.order == Order::eightSums) return run(FewTapsBackwards<4>{});
    }
    const bool isInOrder = how.order == Order::leftToRight;
    // Two terms give the same sum either way round, so the order need not be asked for.
    if (cell.taps == 2) run(FewTaps<2>{});
    else if (cell.taps == 3 && isInOrder) run(FewTaps<3>{});
    else if (cell.taps == 4 && isInOrder) run(FewTaps<4>{});
    else run(AnyTaps{how.order});
}

}  // namespace

void TableSums::operator()(Vec<float>* means, int pixels, const Coverage& cell, const Vec<float>* sums) const {
    withCase<1, 2, 3, 4>(channels, [&]<int n>() { reduce<n>(means, pixels, cell, sums, *this); });
}

}  // namespace ovk::resizing
