// The orders of the general filters on 32f and 64f.
#include "filter/taps/brackets.h"
#include "filter/taps/general.h"
#include "filter/taps/loops.h"
#include "filter/taps/orders.h"
#include "frame/cases.h"
#include "frame/window.h"

namespace ovk {
namespace {

// The groups of eight columns through all rows, then the remaining columns through all rows.
FLATTENED auto addInEights(const auto& terms, const auto& form) {
    // With 11 columns, 0 to 7 go through all rows first, then 8 to 10 as a group of three. Below 8
    // columns inEights is 0 and each whole row is the remainder.
    const int inEights = terms.width() / 8 * 8;
    auto sum = terms.nothing();
    if (inEights > 0)
        for (int y = 0; y < terms.height(); ++y)
            for (int x = 0; x < inEights; x += 8) sum = terms.template across<8>(sum, x, y, form);
    withCount<7>(terms.width() % 8, [&]<int count>() FLATTENED {
        for (int y = 0; y < terms.height(); ++y) sum = terms.template across<count>(sum, inEights, y, form);
    });
    return sum;
}

template <int channels> struct Bracketed {
    static constexpr int vectors = 8;
    template <class Terms> auto operator()(const Terms& terms) const {
        // The widths known at compile time are 2, 5 and 7, so one group holds a whole row and both
        // branches add in the same order.
        if constexpr (Terms::known.width > 0) return terms.rowByRow(RowBrackets<channels>{});
        else return addInEights(terms, RowBrackets<channels>{});
    }
};

// The same for 3 x 3 taps, which stay in registers. Loads take the time, so several rows of outputs share theirs.
template <int channels> struct BracketedThreeByThree {
    static constexpr int rowsAtOnce = channels == 1 ? 2 : 4;  // longer rows outgrow the first-level cache
    // This operation doesn't get its neutral zero from filterInOrder() but reads the rounding mode
    // when it is built, so it has to be built in the mode in which it sums.
    Vec<float> taps[3][3], nothing = all(neutralZero<float>());

    explicit BracketedThreeByThree(const Taps<float>& kernel) {
        for (int i = 0; i < 9; ++i) taps[i / 3][i % 3] = all(kernel(i % 3, i / 3));
    }
    template <int rows> FLATTENED auto slab(const auto& window) const {
        std::array<Vec<float>, rows> sums;
        sums.fill(nothing);
#pragma GCC unroll 8
        // Four rows of outputs read 6 source rows, which takes 18 loads instead of 36.
        for (int y = 0; y < rows + 2; ++y) {
            const Vec<float> a = asWritten(window(0, y)), b = asWritten(window(channels, y)),
                             c = asWritten(window(2 * channels, y));
            // Source row y meets tap row y - row. With two output rows, source row 1 meets tap row
            // 1 for output 0 and tap row 0 for output 1. As y rises, each output gets its tap rows
            // in the order 0, 1, 2.
            for (int row = std::max(y - 2, 0); row <= std::min(y, rows - 1); ++row) {
                const Vec<float>* const tap = taps[y - row];
                const Vec<float> products[] = {a * tap[0], b * tap[1], c * tap[2]};
                sums[row] = asWritten(RowBrackets<channels>{}(sums[row], products));
            }
        }
        return sums;
    }
};

template <int channels> void filterBracketed(const WindowRegion<float>& region, const Taps<float>& taps) {
    // This path writes straight to the destination, without finishSums(), so regions that keep
    // their alpha must not come here.
    if (isSquare(taps.size, 3))
        return mapWindows<C1>(region.dst, {int(region.length), region.height}, BracketedThreeByThree<channels>(taps),
                              windowsOn<C1>(region.windows));
    constexpr CommonKernel two{2, 2, channels}, five{5, 5, channels}, seven{7, 7, channels};
    constexpr CommonKernel others{.channels = channels, .vectors = 5};  // eight taps leave no registers for more
    filterInOrder(region, taps, orderOf<Singles, Bracketed<channels>, two, five, seven, others>());
}

// The last pixel of an odd width in three channels: the sum so far joins each group last.
struct LastOfThreeChannels {
    static constexpr int vectors = 1;
    auto operator()(const auto& terms) const {
        const Vec<float> nothing = all(terms.row.neutral);
        return addInEights(terms, [=](Vec<float> sum, const auto& p) { return sum + RowBrackets<3>{}(nothing, p); });
    }
};

// The even and the odd columns are two sums through all rows.
struct EvenAndOddColumns {
    static constexpr int vectors = 4;
    auto operator()(const auto& terms) const {
        auto even = isSquare({terms.width(), terms.height()}, 3) ? terms.nothing() : terms.zero(), odd = even;
        for (int y = 0; y < terms.height(); ++y) {
            int x = 0;
            // Both sums run on from row to row and meet only at the end. In a width of 5, columns
            // 0, 2 and 4 are even, and the last has no partner.
            for (; x + 1 < terms.width(); x += 2) even = even + terms(x, y), odd = odd + terms(x + 1, y);
            if (x < terms.width()) even = even + terms(x, y);
        }
        return even + odd;
    }
};

struct LastOfThreeByThree {
    static constexpr int vectors = 2;
    auto operator()(const auto& terms) const {
        // Columns 0 and 2 are added to each other before they join other rows, whereas
        // EvenAndOddColumns adds each to its running sum. The roundings can differ.
        const auto sides = [&](int y) { return terms(0, y) + terms(2, y); };
        const auto middle = [&](int y) { return terms(1, y) + terms.zero(); };
        return ((sides(0) + sides(1)) + sides(2)) + ((middle(0) + middle(1)) + middle(2));
    }
};

}  // namespace

void filterGenerally(const WindowRegion<float>& region, const Taps<float>& taps) {
    // For a kernel 5 wide, one channel needs a region at least 14 wide, and several channels need
    // 6.
    const bool isWide = region.width() - taps.size.width > (region.layout.channels == 1 ? 8 : 0);
    if (region.layout.keepsAlpha || !isWide) return filterInOrder(region, taps, inSequence<Singles>());
    if (region.layout.channels == 1) return filterBracketed<1>(region, taps);
    if (region.layout.channels == 4) return filterBracketed<4>(region, taps);
    const std::ptrdiff_t inPairsOfPixels = region.length / 6 * 6;
    // Of 5 pixels, or 15 values, the first 12 are pairs. The last pixel goes first, because
    // restBehind() may begin within the pairs, whose order then writes over the excess.
    filterInOrder(restBehind(region, inPairsOfPixels), taps, orderOf<Singles, LastOfThreeChannels>());
    filterBracketed<3>(region.part(0, 0, inPairsOfPixels, region.height), taps);
}

void filterGenerally(const WindowRegion<double>& region, const Taps<double>& taps) {
    if (taps.size.width < 3 || region.length < 16) return filterInOrder(region, taps, inSequence<Doubles>());
    const auto lastOneToFour = isSquare(taps.size, 3) ? orderOf<Doubles, LastOfThreeByThree>() : inSequence<Doubles>();
    // The last order gets 1 to 4 outputs and never none: 16 outputs split into 12 and 4, and 17
    // into 16 and 1.
    filterInTwoOrders(region, taps, (region.length - 1) / 4 * 4,
                      orderOf<Doubles, EvenAndOddColumns, CommonKernel{3, 3, 1}, CommonKernel{5, 5, 1}>(),
                      lastOneToFour);
}

}  // namespace ovk
