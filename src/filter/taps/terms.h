// Orders of additions as formulas, of which loops.h makes loops. A formula is a function of the terms of a window:
//
//     struct Corners {
//         static constexpr int vectors = 4;
//         auto operator()(const auto& terms) const {
//             return terms(0, 0) + terms(terms.width() - 1, terms.height() - 1);
//         }
//     };
//     TapOrder<Singles> corners() { return orderOf<Singles, Corners>(); }
//
// The lanes of a term are neighbouring outputs, so that every order is plain vector code. `vectors` says how many
// vectors of them go together: eight where the formula holds one sum at a time, fewer where it holds several.
#pragma once

#include <utility>

#include "filter/taps/floats.h"

namespace ovk {

// Sums or products of n neighbouring outputs.
template <class Sum, int n> struct TapSums {
    Block<Sum, n> block;
    friend TapSums operator+(const TapSums& a, const TapSums& b) {
        return {eachVector(a.block, b.block, [](Vec<Sum> x, Vec<Sum> y) { return x + y; })};
    }
};

// A place in windows that are converted for every tap (FewWindows). No register is saved there.
struct PlaceInWindows {
    std::ptrdiff_t element;
    int y;
};
inline PlaceInWindows inRegister(PlaceInWindows place) { return place; }

// What stands for the sum so far before there is one. It costs no addition.
struct NoSum {
    friend auto operator+(NoSum, auto term) { return term; }
    friend auto operator+(auto term, NoSum) { return term; }
};

// A kernel size for which an order gets a loop of its own, with the taps spread over vectors once a row. Where that
// loop knows the channels too, neighbouring vectors of outputs share their loads. One without a size stands for all
// other kernels.
struct CommonKernel {
    int width = 0, height = 0;
    int channels = 0;  // 0 for any
    int vectors = 0;   // 0 for those of the formula
};

// samples(element, y) gives a place in the windows, and samples.at(place, offset) something that is indexed like a
// pointer to the n samples that lie so many elements behind it.
template <class Arithmetic, int n, class Samples, CommonKernel common = CommonKernel{}> struct TapTerms {
    using Sample = typename Arithmetic::Sample;
    using Sum = typename Arithmetic::Sum;
    using Sums = TapSums<Sum, n>;
    static constexpr CommonKernel known = common;

    Samples samples;
    SummedRow<Arithmetic> row;
    const Vec<Sample>* spreadTaps = nullptr;  // of a common kernel

    int width() const { return known.width > 0 ? known.width : row.taps.size.width; }
    int height() const { return known.height > 0 ? known.height : row.taps.size.height; }

    static Sums zero() { return {Block<Sum, n>{}}; }
    // Where a sum begins that is to be its first term exactly.
    Sums nothing() const {
        return {eachVector(Block<Sum, n>{}, [this](Vec<Sum>) { return all(row.neutral); })};
    }

    // The products of the pixel in column x and row y of the windows with its tap.
    Sums operator()(int x, int y) const {
        const auto source = samples.at(samples(0, y), x * channels());
        const Vec<Sample> tap = tapAt(x, y, spreadTaps);
        return {convert<Sum>(eachVector(loadBlock<Sample, n>(&source[0]), [=](Vec<Sample> v) { return v * tap; }))};
    }

    // form(sum, p) for every vector of the sums, where p[0] to p[count - 1] are the products from (x, y) on to the
    // right, or downwards. Vector by vector, even a deep form needs few registers beside those of its taps.
    template <int count> FLATTENED Sums across(const Sums& sums, int x, int y, const auto& form) const {
        const auto first = inRegister(samples(x * channels(), y));
        const auto source = [&](int k) { return samples.at(first, k * channels()); };
        const Vec<Sample>* const spread = spreadTapsFor(first);
        const auto tap = [&](int k) { return tapAt(x + k, y, spread); };
        return group(sums, source, tap, form, std::make_integer_sequence<int, count>());
    }
    template <int count> FLATTENED Sums down(const Sums& sums, int x, int y, const auto& form) const {
        const auto source = [&](int k) { return samples.at(inRegister(samples(0, y + k)), x * channels()); };
        const auto tap = [&](int k) { return tapAt(x, y + k, spreadTaps); };
        return group(sums, source, tap, form, std::make_integer_sequence<int, count>());
    }

    // The same for whole rows of a common kernel, from the top, where the sum is NoSum. They are unrolled because the
    // number of instructions decides the time, and a loop would move the sums from register to register.
    FLATTENED Sums rowByRow(const auto& form, int rows = known.height) const {
        Sums sums = across<known.width>(zero(), 0, 0, [&](auto, const auto& p) { return form(NoSum{}, p); });
#pragma GCC unroll 8
        for (int y = 1; y < rows; ++y) sums = across<known.width>(sums, 0, y, form);
        return sums;
    }

private:
    std::ptrdiff_t channels() const { return known.channels > 0 ? known.channels : row.channels; }
    Vec<Sample> tapAt(int x, int y, const Vec<Sample>* spread) const {
        if constexpr (known.width > 0) return spread[y * known.width + x];
        else return all(Sample(row.taps(x, y)));
    }
    // Where the registers don't hold all taps, those of a row are to be loaded once for its samples. The compiler would
    // load one for every product, if it knew that they are the same for all samples.
    const Vec<Sample>* spreadTapsFor(auto place) const {
        const Vec<Sample>* spread = spreadTaps;
        if constexpr (known.width * known.height > 9) asm("" : "+r"(spread) : "r"(place));
        return spread;
    }
    // The fifth column of a vector is the first of a later one. The compiler would load it again.
    template <int count> static Vec<Sample> loadOnce(const Sample* p) {
        return known.channels > 0 && count > 4 ? asWritten(load(p)) : load(p);
    }

    template <int... k>
    FLATTENED Sums group(Sums sums, const auto& source, const auto& tap, const auto& form,
                         std::integer_sequence<int, k...>) const {
        const decltype(source(0)) sources[] = {source(k)...};
        const Vec<Sum> taps[] = {tap(k)...};
#pragma GCC unroll 16
        for (int v = 0; v < n / lanes<Sum>; ++v) {
            const Vec<Sum> products[] = {loadOnce<sizeof...(k)>(&sources[k][0] + v * lanes<Sum>) * taps[k]...};
            part(sums.block, v) = asWritten(form(part(sums.block, v), products));
        }
        return sums;
    }
};

// The forms of a group whose products come one after another: added to the sum, or by themselves.
struct InTurn {
    template <class V, std::size_t count> V operator()(auto soFar, const V (&p)[count]) const {
        V sum = soFar + p[0];
        for (std::size_t k = 1; k < count; ++k) sum += p[k];
        return sum;
    }
};

struct InTurnWithoutSum {
    auto operator()(auto, const auto& p) const { return InTurn{}(NoSum{}, p); }
};

// sum + term(0) + ... + term(count - 1), where whole blocks of terms go by turns into several partial sums. The first
// of those begins with `sum`, and they are joined by halves. The remaining terms follow one by one.
template <int partials, int block, class Sums>
FLATTENED inline Sums addInPartialSums(Sums sum, int count, const auto& term) {
    const int inBlocks = count / block * block;
    const auto joined = [&]<int first, int apart>(const auto& self) FLATTENED -> Sums {
        if constexpr (apart < partials) {
            const Sums half = self.template operator()<first, 2 * apart>(self);
            return half + self.template operator()<first + apart, 2 * apart>(self);
        } else {
            Sums partial = first == 0 ? sum + term(0) : term(first);
            for (int k = first + partials; k < inBlocks; k += partials) partial = partial + term(k);
            return partial;
        }
    };
    if (inBlocks > 0) sum = joined.template operator()<0, 1>(joined);
    for (int k = inBlocks; k < count; ++k) sum = sum + term(k);
    return sum;
}

}  // namespace ovk
