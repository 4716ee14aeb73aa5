// The orders in which the box filters of one channel of floats and doubles sum a window along a row.
//
// s(k) is the k-th sample of a window: a number, or a vector with those of neighbouring windows. Every lane carries a
// base from one of its windows to the next, a vector's width further right:
//   start(s)              the base of a lane's first window
//   sum(base, s)          the sum of a window
//   advance(sum, s)       from a window and its sum, the base of the lane's next window
//   sum(base, s, place)   where an order has it, the sum of a window behind the last whole vector of a row
#pragma once

#include "vector/orders.h"

namespace ovk::box {

// The windows behind the last whole vector are a pair, a single one, or a pair and a single one.
struct PlaceAtTheEnd {
    bool isSingle, followsPair;
    bool inLastRow;  // of the source
};

inline auto quad(const auto& s, int k) { return (s(k) + s(k + 1)) + (s(k + 2) + s(k + 3)); }

// The quads of the first samples, whose number is a multiple of 4.
inline auto quads(const auto& s, int count) {
    decltype(s(0)) sum{};
    for (int k = 0; k < count; k += 4) sum += quad(s, k);
    return sum;
}

struct WithoutBase {
    auto start(const auto& s) const { return decltype(s(0)){}; }
    auto advance(auto sum, const auto&) const { return sum; }
};

struct OneColumn : WithoutBase {
    auto sum(auto, const auto& s) const { return s(0); }
};

struct ThreeDoubles : WithoutBase {
    auto sum(auto, const auto& s) const { return (s(0) + s(1)) + s(2); }
};

struct FiveDoubles : WithoutBase {
    auto sum(auto, const auto& s) const { return quad(s, 0) + s(4); }
};

struct ThreeFloats : ThreeDoubles {
    using ThreeDoubles::sum;
    float sum(float base, const auto& s, PlaceAtTheEnd place) const {
        return place.inLastRow ? (s(1) + s(2)) + s(0) : sum(base, s);
    }
};

struct FiveFloats : WithoutBase {
    auto sum(auto, const auto& s) const { return (s(0) + s(1)) + ((s(2) + s(3)) + s(4)); }
    float sum(float base, const auto& s, PlaceAtTheEnd place) const {
        return place.isSingle ? quad(s, 0) + s(4) : sum(base, s);
    }
};

struct SevenFloats {
    auto start(const auto& s) const { return quad(s, 0); }
    auto sum(auto base, const auto& s) const { return base + ((s(4) + s(5)) + s(6)); }
    auto advance(auto, const auto& s) const { return ((s(4) + s(5)) + s(6)) + s(7); }
    float sum(float base, const auto& s, PlaceAtTheEnd place) const {
        return place.isSingle && place.inLastRow ? base + (s(4) + (s(5) + s(6))) : sum(base, s);
    }
};

// One running sum, without vectors.
struct OneByOne {
    int width;
    auto start(const auto& s) const { return width == 1 ? 0 : leftToRight(width - 1, s); }
    auto sum(auto base, const auto& s) const { return base + s(width - 1); }
    auto advance(auto sum, const auto& s) const { return sum - s(0); }
};

struct TwoByTwo {
    int width;
    auto start(const auto& s) const { return leftToRight(width - 1, s); }
    auto sum(auto base, const auto& s) const { return base + s(width - 1); }
    auto advance(auto sum, const auto& s) const { return (sum + s(width)) - (s(0) + s(1)); }
};

// Floats under a mask of whole quads and a rest: the base holds the quads.
template <int rest> struct FourByFour {
    int k;  // where the rest begins

    auto start(const auto& s) const { return quads(s, k); }
    auto sum(auto base, const auto& s) const {
        if constexpr (rest == 0) return base;
        else if constexpr (rest == 3) return (base + s(k + 2)) + (s(k) + s(k + 1));
        else return base + sumOfRest(s);
    }
    auto advance(auto sum, const auto& s) const {
        if constexpr (rest == 0) return (sum - quad(s, 0)) + quad(s, k);
        if constexpr (rest == 1) return (sum - quad(s, 0)) + ((s(k + 2) + s(k + 3)) + s(k + 1));
        if constexpr (rest == 2) return (sum + (s(k + 2) + s(k + 3))) - quad(s, 0);
        if constexpr (rest == 3) return (sum + s(k + 3)) - quad(s, 0);
    }
    float sum(float base, const auto& s, PlaceAtTheEnd place) const requires(rest > 0) {
        if (place.followsPair) base = (base + sumOfRest(s)) - sumOfRest(s);
        return place.isSingle && place.inLastRow ? sum(base, s) : base + sumOfRest(s);
    }

private:
    auto sumOfRest(const auto& s) const {
        return leftToRight(rest, [&](int i) { return s(k + i); });
    }
};

// What takes the place of FourByFour<1> in the last row of the source: the base lacks the last four samples.
struct FourByFourInLastRow {
    int k;  // where those begin

    auto start(const auto& s) const { return quads(s, k - 1) + s(k - 1); }
    auto sum(auto base, const auto& s) const { return base + ((s(k) + s(k + 3)) + (s(k + 1) + s(k + 2))); }
    auto advance(auto sum, const auto& s) const { return sum - quad(s, 0); }
};

}  // namespace ovk::box
