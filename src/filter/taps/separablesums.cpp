/*
 * Chooses, for each call of a row or column filter, the order in which products are added and how
 * integer results are rounded. The formulas at the top fix how the products are grouped, and the
 * functions below pick among them and the shared orders by the number of taps, the size of the
 * region and the type. Some calls use two orders: a leading run of whole blocks in each row takes
 * the first, and the elements after it take the second. The limits in these choices are therefore
 * part of the result, down to its last bits.
 */
#include "filter/taps/separablesums.h"

#include "filter/taps/brackets.h"
#include "filter/taps/general.h"
#include "filter/taps/loops.h"
#include "filter/taps/orders.h"
#include "frame/cases.h"

namespace ovk {
namespace {

// Columns of 32f: groups of eight, then the rest, each bracketed by itself and then added.
struct ColumnInEights {
    static constexpr int vectors = 8;

    auto operator()(const auto& terms) const {
        const auto addGroup = [](auto sum, const auto& p) { return sum + RowBrackets<4>{}(NoSum{}, p); };
        auto sum = terms.nothing();
        int y = 0;
        for (; y + 8 <= terms.height(); y += 8) sum = terms.template down<8>(sum, 0, y, addGroup);
        // At most seven taps are left, and withCount turns their number into the constant that
        // down needs. A column of 19 taps is added as 8, 8 and 3.
        withCount<7>(terms.height() - y,
                     [&]<int count>() FLATTENED { sum = terms.template down<count>(sum, 0, y, addGroup); });
        return sum;
    }
};

// Columns of at least three taps: those three, then groups of `largest`, of two and of one as far as they fit. Each is
// summed in sequence and then added.
template <int largest> struct ColumnAfterThree {
    static constexpr int vectors = 8;

    // Reads three taps unconditionally, so callers must not give it outputs for shorter columns.
    // With `largest` 4, ten taps go as rows 0-2, 3-6, 7-8 and 9.
    auto operator()(const auto& terms) const {
        const auto addGroup = [](auto sum, const auto& p) { return InTurnWithoutSum{}(sum, p) + sum; };
        auto sum = terms.template down<3>(terms.zero(), 0, 0, InTurnWithoutSum{});
        int y = 3;
        for (; y + largest <= terms.height(); y += largest) sum = terms.template down<largest>(sum, 0, y, addGroup);
        // With `largest` 2 the loop above has already taken every pair.
        if (largest > 2 && y + 2 <= terms.height()) sum = terms.template down<2>(sum, 0, y, addGroup), y += 2;
        return y < terms.height() ? terms(0, y) + sum : sum;
    }
};

template <int partials, int block> struct ColumnInPartialSums {
    static constexpr int vectors = 4;

    // The taps of the column itself are split here; PartialSums would see rows of one tap and add
    // them in turn.
    auto operator()(const auto& terms) const {
        return addInPartialSums<partials, block>(terms.zero(), terms.height(), [&](int y) { return terms(0, y); });
    }
};

// Rows of 64f. An odd number of taps begins with three and may end with two; all the others go in fours.
struct RowInFours {
    static constexpr int vectors = 8;
    // Takes 3, 4, 5, 7, 8, 9, 11, 12, 13 and 15 taps.
    static bool takes(int taps) { return taps >= 3 && taps < 16 && taps % 4 != 2; }

    auto operator()(const auto& terms) const {
        const auto three = [](auto, const auto& p) { return (p[0] + p[2]) + p[1]; };
        const auto addFour = [](auto sum, const auto& p) { return sum + ((p[0] + p[1]) + (p[2] + p[3])); };
        const auto addTwo = [](auto sum, const auto& p) { return sum + (p[0] + p[1]); };
        auto sum = terms.nothing();
        int x = 0;
        if (terms.width() % 2 == 1) sum = terms.template across<3>(sum, 0, 0, three), x = 3;
        for (; x + 4 <= terms.width(); x += 4) sum = terms.template across<4>(sum, x, 0, addFour);
        // For the widths that takes() admits, either nothing or exactly two taps remain. Nine taps
        // give three, then four, then two.
        return x < terms.width() ? terms.template across<2>(sum, x, 0, addTwo) : sum;
    }
};

// Heights 3, 5, 7 and 9 get loops of four vectors for any number of channels; other heights use
// the general loop with the formula's own number.
template <class Formula> TapOrder<Singles> columnOrder() {
    using K = CommonKernel;
    return orderOf<Singles, Formula, K{1, 3, 0, 4}, K{1, 5, 0, 4}, K{1, 7, 0, 4}, K{1, 9, 0, 4}>();
}

// Most special orders and roundings begin with three taps and so many outputs side by side.
constexpr int wideEnough = 16;

}  // namespace

void filterAlongRows(const WindowRegion<float>& region, const Taps<float>& taps) {
    // Three taps begin with their first product, in whole blocks of eight outputs.
    const bool keepsMinusZero = taps.size.width == 3 && region.width() >= wideEnough;
    // A row of 21 elements has 16 in the first order and 5 in the second. A count of 0 leaves the
    // whole row to the second, where a sum of only -0 becomes +0.
    filterInTwoOrders(region, taps, keepsMinusZero ? region.length / 8 * 8 : 0, inSequenceFromFirst<Singles>(),
                      inSequence<Singles>());
}

void filterAlongRows(const WindowRegion<double>& region, const Taps<double>& taps) {
    filterInOrder(region, taps,
                  RowInFours::takes(taps.size.width) ? orderOf<Doubles, RowInFours>() : inSequenceFromFirst<Doubles>());
}

template <std::integral T> void filterAlongRows(const WindowRegion<T>& region, const Taps<float>& taps) {
    // Decides the rounding alone; the order of additions is the same either way.
    const bool followsCaller = taps.size.width >= 3 && region.width() >= wideEnough && areLight<T>(taps);
    filterInOrder(region, taps, inSequenceFromFirst<Singles>(),
                  followsCaller ? SumRounding::byCallersMode() : SumRounding{});
}

void filterAlongColumns(const WindowRegion<float>& region, const Taps<float>& taps) {
    if (!region.layout.keepsAlpha)
        return filterInOrder(region, taps, region.length >= 8 ? columnOrder<ColumnInEights>() : inSequence<Singles>());
    // Zero for fewer than three taps, which keeps ColumnAfterThree from reading past a short
    // column. Otherwise 40 elements split into 32 and 8.
    const std::ptrdiff_t inGroups = taps.size.height >= 3 ? region.length / wideEnough * wideEnough : 0;
    filterInTwoOrders(region, taps, inGroups, columnOrder<ColumnAfterThree<2>>(), inSequence<Singles>());
}

void filterAlongColumns(const WindowRegion<double>& region, const Taps<double>& taps) {
    if (taps.size.height >= 3 && region.length >= wideEnough)
        return filterInOrder(region, taps, inSequenceFromFirst<Doubles>());
    // Reached with one or two taps, or with fewer than 16 elements. For 14 elements, 12 use two
    // partial sums and the last 2 use four.
    filterInTwoOrders(region, taps, region.length / 4 * 4, orderOf<Doubles, ColumnInPartialSums<2, 2>>(),
                      orderOf<Doubles, ColumnInPartialSums<4, 8>>());
}

template <std::integral T> void filterAlongColumns(const WindowRegion<T>& region, const Taps<float>& taps) {
    const bool isSpecial = taps.size.height >= 3 && region.length >= wideEnough && areLight<T>(taps);
    // Bytes keep one order throughout, and being special changes only how they treat NaN. The
    // 16-bit types change both order and rounding, and only with the three taps that
    // ColumnAfterThree needs.
    if (sizeof(T) == 1 || !isSpecial)
        return filterInOrder(region, taps, inSequenceFromFirst<Singles>(), {.nanIsHighest = isSpecial});
    filterInTwoOrders(region, taps, region.length / wideEnough * wideEnough, columnOrder<ColumnAfterThree<4>>(),
                      inSequenceFromFirst<Singles>(), SumRounding::byCallersMode());
}

// The header only declares these templates, so another integer type would compile in a caller but
// not link.
template void filterAlongRows(const WindowRegion<uint8_t>&, const Taps<float>&);
template void filterAlongRows(const WindowRegion<uint16_t>&, const Taps<float>&);
template void filterAlongRows(const WindowRegion<int16_t>&, const Taps<float>&);
template void filterAlongColumns(const WindowRegion<uint8_t>&, const Taps<float>&);
template void filterAlongColumns(const WindowRegion<uint16_t>&, const Taps<float>&);
template void filterAlongColumns(const WindowRegion<int16_t>&, const Taps<float>&);

}  // namespace ovk
