// The orders of the general filters on 32f and 64f.
#include "filter/tapbrackets.h"
#include "filter/tapgeneral.h"
#include "filter/taploops.h"
#include "filter/taporders.h"

namespace ovk {
namespace {

// The groups of eight columns through all rows, then the remaining columns through all rows.
auto addInEights(const auto& terms, const auto& form) {
    // At a width of 11, columns 0 to 7 are added through every row before columns 8 to 10 begin.
    // Float sums depend on their order, so swapping the loops would change results.
    const int inEights = terms.width() / 8 * 8;
    auto sum = terms.nothing();
    if (inEights > 0)
        for (int y = 0; y < terms.height(); ++y)
            for (int x = 0; x < inEights; x += 8) sum = terms.template across<8>(sum, x, y, form);
    // The count is a template argument of across, so a remainder of up to 7 columns must become a
    // constant first.
    withCount<7>(terms.width() % 8, [&](auto count) {
        for (int y = 0; y < terms.height(); ++y) sum = terms.template across<count()>(sum, inEights, y, form);
    });
    return sum;
}

template <int channels> struct Bracketed {
    static constexpr int vectors = 8;
    auto operator()(const auto& terms) const { return addInEights(terms, RowBrackets<channels>{}); }
};
template <int channels> TapOrder<Singles> bracketed() {
    using K = CommonKernel;
    // The fourth number is how many vectors are summed at once, and may not exceed the 8 of
    // Bracketed. It changes the size of the blocks, not the order of additions.
    return orderOf<Singles, Bracketed<channels>, K{3, 3, channels, 4}, K{5, 5, channels, channels == 1 ? 6 : 4},
                   K{7, 7, channels, 5}>();
}

// The last pixel of an odd width in three channels: the sum so far joins each group last.
struct LastOfThreeChannels {
    static constexpr int vectors = 1;
    // Two columns give sum + ((p[0] + nothing) + p[1]) here, where Bracketed gives (p[0] + sum) +
    // p[1].
    auto operator()(const auto& terms) const {
        const Vec<float> nothing = all(terms.row.neutral);
        return addInEights(terms, [=](Vec<float> sum, const auto& p) { return sum + RowBrackets<3>{}(nothing, p); });
    }
};

bool isThreeByThree(OvkSize2D size) { return size.width == 3 && size.height == 3; }

// The even and the odd columns are two sums through all rows.
struct EvenAndOddColumns {
    static constexpr int vectors = 4;
    auto operator()(const auto& terms) const {
        auto even = isThreeByThree({terms.width(), terms.height()}) ? terms.nothing() : terms.zero(), odd = even;
        for (int y = 0; y < terms.height(); ++y) {
            int x = 0;
            for (; x + 1 < terms.width(); x += 2) even = even + terms(x, y), odd = odd + terms(x + 1, y);
            if (x < terms.width()) even = even + terms(x, y);
        }
        return even + odd;
    }
};

struct LastOfThreeByThree {
    static constexpr int vectors = 2;
    // Rows and columns 0 to 2 are written out without a look at the size, so this order fits 3x3
    // kernels alone.
    auto operator()(const auto& terms) const {
        const auto sides = [&](int y) { return terms(0, y) + terms(2, y); };
        const auto middle = [&](int y) { return terms(1, y) + terms.zero(); };
        return ((sides(0) + sides(1)) + sides(2)) + ((middle(0) + middle(1)) + middle(2));
    }
};

}  // namespace

void filterGenerally(const Filtering<float>& filtering, const Taps<float>& taps) {
    // Widths are in pixels: with 5 taps across, one channel needs at least 14 pixels for the
    // brackets, three or four channels need 6.
    const bool isWide = filtering.width() - taps.size.width > (filtering.channels == 1 ? 8 : 0);
    if (filtering.keepsAlpha || !isWide) return filterInOrder(filtering, taps, inSequence<Singles>());
    if (filtering.channels == 1) return filterInOrder(filtering, taps, bracketed<1>());
    if (filtering.channels == 4) return filterInOrder(filtering, taps, bracketed<4>());
    // The split is in elements: 7 pixels give 7 / 2 * 6 = 18, which leaves the 3 elements of the
    // last pixel to the second order.
    filterInTwoOrders(filtering, taps, filtering.width() / 2 * 6, bracketed<3>(),
                      orderOf<Singles, LastOfThreeChannels>());
}

void filterGenerally(const Filtering<double>& filtering, const Taps<double>& taps) {
    if (taps.size.width < 3 || filtering.length < 16) return filterInOrder(filtering, taps, inSequence<Doubles>());
    const auto lastOneToFour =
        isThreeByThree(taps.size) ? orderOf<Doubles, LastOfThreeByThree>() : inSequence<Doubles>();
    // Subtracting 1 keeps the rest from being empty: a length of 17 splits into 16 and 1, a length
    // of 20 into 16 and 4.
    filterInTwoOrders(filtering, taps, (filtering.length - 1) / 4 * 4,
                      orderOf<Doubles, EvenAndOddColumns, CommonKernel{3, 3, 1}, CommonKernel{5, 5, 1}>(),
                      lastOneToFour);
}

}  // namespace ovk
