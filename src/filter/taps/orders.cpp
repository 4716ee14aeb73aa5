/*
 * Turns formulas for adding products into TapOrder tables, through orderOf() and orderWithBytes()
 * in loops.h. A formula gets the terms of one block of outputs and returns their sums; the loops
 * call it block by block, with constant sizes for the kernels listed here and a general version
 * for the rest. Each addition rounds, so regrouping the same products can change the last bits of
 * a result.
 */
#include "filter/taps/orders.h"

#include "filter/taps/loops.h"

namespace ovk {
namespace {

struct Sequence {
    static constexpr int vectors = 8;

    // Adding +0 last gives the same bits as beginning with it.
    auto operator()(const auto& terms) const {
        const auto sum = fromFirst(terms);
        // Read at run time, so that both sequential orders share one set of loops. If all products
        // are -0, their sum is -0, and this makes it +0.
        return terms.row.addsPlusZero ? sum + terms.zero() : sum;
    }

    template <class Terms> FLATTENED static auto fromFirst(const Terms& terms) {
        constexpr CommonKernel known = Terms::known;
        if constexpr (known.width == 1) {
            return terms.template down<known.height>(terms.zero(), 0, 0, InTurnWithoutSum{});
        } else if constexpr (known.width > 1) {
            return terms.rowByRow(InTurn{});
        } else {
            auto sum = terms(0, 0);
            if (terms.width() == 1) {  // a column would spend its time on entering and leaving the inner loop
                for (int y = 1; y < terms.height(); ++y) sum = sum + terms(0, y);
                return sum;
            }
            // Only the first row starts at column 1, as terms(0, 0) is already in the sum.
            for (int y = 0, x = 1; y < terms.height(); ++y, x = 0)
                for (; x < terms.width(); ++x) sum = sum + terms(x, y);
            return sum;
        }
    }
};

template <int partials, int block> struct PartialSums {
    static constexpr int vectors = 4;

    // The sum passes from row to row. With 4 partial sums and blocks of 8, a row of 11 columns
    // adds eight through the partial sums and three singly.
    auto operator()(const auto& terms) const {
        auto sum = terms.zero();
        for (int y = 0; y < terms.height(); ++y)
            sum = addInPartialSums<partials, block>(sum, terms.width(), [&](int x) { return terms(x, y); });
        return sum;
    }
};

}  // namespace

// The first kernel that fits is taken, so K{5, 5, 1} must stand before K{5, 5}, which fits any
// number of channels. A fourth number of 4 halves the formula's eight vectors a block.
template <class Arithmetic> TapOrder<Arithmetic> inSequenceFromFirst() {
    using K = CommonKernel;  // width, height, channels, vectors
    if constexpr (std::is_same_v<Arithmetic, Doubles>) return orderOf<Doubles, Sequence>();
    else
        return orderWithBytes<Sequence,                                                       //
                              K{2, 2, 0, 4}, K{3, 3, 0, 4}, K{5, 5, 1}, K{5, 5}, K{7, 7, 1},  // squares
                              K{3, 1, 0, 4}, K{5, 1, 1, 4}, K{5, 1, 0, 4},                    // rows
                              K{7, 1, 1, 4}, K{7, 1, 0, 4}, K{9, 1, 1, 4}, K{9, 1, 0, 4},     //
                              K{1, 3, 0, 4}, K{1, 5, 0, 4}, K{1, 7}, K{1, 9, 0, 4}>();        // columns
}
template <class Arithmetic> TapOrder<Arithmetic> inSequence() {
    TapOrder<Arithmetic> order = inSequenceFromFirst<Arithmetic>();
    order.addsPlusZero = true;
    return order;
}
template <class Arithmetic, int partials, int block> TapOrder<Arithmetic> inPartialSums() {
    using Formula = PartialSums<partials, block>;
    if constexpr (std::is_same_v<Arithmetic, Singles> && partials == 2)  // 32f C3 with a border
        return orderOf<Singles, Formula, CommonKernel{3, 3, 3}, CommonKernel{5, 5, 3}>();
    else return orderOf<Arithmetic, Formula>();
}

// The bodies are visible only in this file, so a combination that is not listed here fails to
// link.
template TapOrder<Singles> inSequence();
template TapOrder<Doubles> inSequence();
template TapOrder<Singles> inSequenceFromFirst();
template TapOrder<Doubles> inSequenceFromFirst();
template TapOrder<Singles> inPartialSums<Singles, 2>();
template TapOrder<Singles> inPartialSums<Singles, 4>();
template TapOrder<Singles> inPartialSums<Singles, 8>();
template TapOrder<DoubleSums> inPartialSums<DoubleSums, 2>();
template TapOrder<DoubleSums> inPartialSums<DoubleSums, 4, 8>();
template TapOrder<DoubleProducts> inPartialSums<DoubleProducts, 2>();
template TapOrder<DoubleProducts> inPartialSums<DoubleProducts, 4, 8>();

}  // namespace ovk
