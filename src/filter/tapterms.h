// Orders of additions, and how one is made a loop. A formula is a function of the terms of a window:
//
//     struct Corners {
//         static constexpr int vectors = 4;
//         auto operator()(const auto& terms) const { return terms(0, 0) + terms(terms.width() - 1, terms.height() - 1);
//         }
//     };
//     TapOrder<Singles> corners() { return orderOf<Singles, Corners>(); }
//
// The lanes of a term are neighbouring outputs, so that every order is plain vector code. `vectors` says how many
// vectors of them go together: eight where the formula holds one sum at a time, fewer where it holds several.
#pragma once

#include <utility>

#include "filter/tapfloats.h"
#include "frame/window.h"

namespace ovk {

// Sums or products of n neighbouring outputs.
template <class Sum, int n> struct TapSums {
    Block<Sum, n> block;
    friend TapSums operator+(const TapSums& a, const TapSums& b) {
        return {eachVector(a.block, b.block, [](Vec<Sum> x, Vec<Sum> y) { return x + y; })};
    }
};

// samples(element, row) gives something that is indexed like a pointer to the n samples from there on.
template <class Arithmetic, int n, class Samples> struct TapTerms {
    using Sample = typename Arithmetic::Sample;
    using Sum = typename Arithmetic::Sum;
    using Sums = TapSums<Sum, n>;

    Samples samples;
    SummedRow<Arithmetic> row;

    int width() const { return row.taps.size.width; }
    int height() const { return row.taps.size.height; }

    static Sums zero() { return {Block<Sum, n>{}}; }
    // The zero that changes no sum, not even the sign of another zero: -0, but +0 where the processor rounds down.
    Sums nothing() const {
        return {eachVector(Block<Sum, n>{}, [this](Vec<Sum>) { return all(row.neutral); })};
    }

    // The products of the pixel in column x and row y of the windows with its tap.
    Sums operator()(int x, int y) const {
        const auto source = samples(std::ptrdiff_t{x} * row.channels, y);
        const Vec<Sample> tap = all(Sample(row.taps(x, y)));
        return {convert<Sum>(eachVector(loadBlock<Sample, n>(&source[0]), [=](Vec<Sample> v) { return v * tap; }))};
    }

    // form(sum, p) for every vector of the sums, where p[0] to p[count - 1] are the products from (x, y) on to the
    // right, or downwards. Vector by vector, even a deep form needs few registers beside those of its taps.
    template <int count> Sums across(const Sums& sums, int x, int y, const auto& form) const {
        return group<1, 0>(sums, x, y, form, std::make_integer_sequence<int, count>());
    }
    template <int count> Sums down(const Sums& sums, int x, int y, const auto& form) const {
        return group<0, 1>(sums, x, y, form, std::make_integer_sequence<int, count>());
    }

private:
    template <int right, int below, int... k>
    Sums group(Sums sums, int x, int y, const auto& form, std::integer_sequence<int, k...>) const {
        const decltype(samples(0, 0)) sources[] = {
            samples(std::ptrdiff_t{x + k * right} * row.channels, y + k * below)...};
        const Vec<Sum> taps[] = {all(Sum(row.taps(x + k * right, y + k * below)))...};
#pragma GCC unroll 16
        for (int v = 0; v < n / lanes<Sum>; ++v) {
            const Vec<Sum> products[] = {load(&sources[k][0] + v * lanes<Sum>) * taps[k]...};
            part(sums.block, v) = form(part(sums.block, v), products);
        }
        return sums;
    }
};

// Calls run(std::integral_constant<int, count>), if count is one from 1 to `most`.
template <int most> inline void withCount(int count, const auto& run) {
    if constexpr (most > 0) {
        if (count == most) run(std::integral_constant<int, most>());
        else withCount<most - 1>(count, run);
    }
}

// sum + term(0) + ... + term(count - 1), where whole blocks of terms go by turns into several partial sums. The first
// of those begins with `sum`, the others with 0, and they are joined by halves. The remaining terms follow one by one.
template <int partials, int block, class Sums> inline Sums addInPartialSums(Sums sum, int count, const auto& term) {
    const int inBlocks = count / block * block;
    const auto joined = [&]<int first, int apart>(const auto& self) -> Sums {
        if constexpr (apart < partials) {
            const Sums half = self.template operator()<first, 2 * apart>(self);
            return half + self.template operator()<first + apart, 2 * apart>(self);
        } else {
            Sums partial = first == 0 ? sum : Sums{decltype(sum.block){}};
            for (int k = first; k < inBlocks; k += partials) partial = partial + term(k);
            return partial;
        }
    };
    if (inBlocks > 0) sum = joined.template operator()<0, 1>(joined);
    for (int k = inBlocks; k < count; ++k) sum = sum + term(k);
    return sum;
}

namespace steps {

template <class Arithmetic, class Formula> struct OrderLoops {
    using Sample = typename Arithmetic::Sample;
    using Sum = typename Arithmetic::Sum;
    static constexpr int atOnce = Formula::vectors * lanes<Sum>;

    SummedRow<Arithmetic> row;

    template <int n> auto sums(const auto& samples) const {
        TapTerms<Arithmetic, n, std::remove_cvref_t<decltype(samples)>> terms{samples, row};
        if constexpr (requires { Formula::channels; }) terms.row.channels = Formula::channels;  // a constant now
        return Formula{}(terms).block;
    }
    auto operator()(const auto& window) const {
        return sums<atOnce>([&](std::ptrdiff_t element, int y) { return window.rows.line(y) + element; });
    }

    static void sumRow(Sum* dst, std::ptrdiff_t length, Ring<const Sample> rows, const SummedRow<Arithmetic>& row) {
        mapBand<false, atOnce>(std::array{dst}, length, OrderLoops{row}, windowsOn<C1>(rows));
    }
    static void sumFew(Sum* dst, const FewWindows<Sample>& windows, const SummedRow<Arithmetic>& row) {
        constexpr int n = FewWindows<Sample>::atMost;
        storeBlock<Sum, n>(dst, OrderLoops{row}.template sums<n>(windows));
    }
};

}  // namespace steps

// A formula that serves only one layout may name its `channels`.
template <class Arithmetic, class Formula> TapOrder<Arithmetic> orderOf() {
    using Loops = steps::OrderLoops<Arithmetic, Formula>;
    static_assert(widestOrder % Loops::atOnce == 0);
    return {Loops::atOnce, Loops::sumRow, Loops::sumFew};
}

}  // namespace ovk
