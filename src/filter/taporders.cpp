/*
 * Builds the orders of addition that don't depend on the layout: term after term, or row by row in
 * partial sums. Each formula is written once over abstract terms, and orderOf turns it into the
 * loops that a TapOrder carries.
 */
#include "filter/taporders.h"

#include "filter/tapterms.h"

namespace ovk {
namespace {

template <bool fromFirst> struct Sequence {
    static constexpr int vectors = 8;

    auto operator()(const auto& terms) const {
        auto sum = fromFirst ? terms(0, 0) : terms.zero();
        // From the first term, row 0 starts at column 1, since terms(0, 0) is already in the sum;
        // later rows start at column 0. This needs a kernel of at least one tap.
        for (int y = 0, x = fromFirst; y < terms.height(); ++y, x = 0)
            for (; x < terms.width(); ++x) sum = sum + terms(x, y);
        return sum;
    }
};

template <int partials, int block> struct PartialSums {
    static constexpr int vectors = 4;

    auto operator()(const auto& terms) const {
        auto sum = terms.zero();
        // The sum of the rows above is handed to each row as its start.
        for (int y = 0; y < terms.height(); ++y)
            sum = addInPartialSums<partials, block>(sum, terms.width(), [&](int x) { return terms(x, y); });
        return sum;
    }
};

}  // namespace

template <class Arithmetic> TapOrder<Arithmetic> inSequence() { return orderOf<Arithmetic, Sequence<false>>(); }
template <class Arithmetic> TapOrder<Arithmetic> inSequenceFromFirst() { return orderOf<Arithmetic, Sequence<true>>(); }
template <class Arithmetic, int partials, int block> TapOrder<Arithmetic> inPartialSums() {
    return orderOf<Arithmetic, PartialSums<partials, block>>();
}

// The definitions above are seen in this file alone, so a new combination needs a line here.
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
