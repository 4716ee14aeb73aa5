// The orders in which the products p(0), p(1), ... of a column are added. Each is part of the results, to the last bit.
#include "resize/factors/antialiasrows.h"

#include <bit>

#include "resize/weave/weave.h"
#include "vector/orders.h"

namespace ovk::resizing {
namespace {

// What an order knows of its column besides the products.
struct Column {
    int slots;
    // Counted from the start of the range that a pass is given, not from the image's first column.
    bool isOdd;
};

// The number of slots is odd. Taken in pairs, they are fast wherever the loop lies in memory.
constexpr auto inOrder = [](auto p, Column column) {
    auto sum = p(0);
    // The odd number of slots keeps p(k + 1) within the column: with 5 slots, k is 1 and 3, and
    // the last product is p(4). The additions still go strictly from left to right.
    for (int k = 1; k < column.slots; k += 2) sum = sum + p(k) + p(k + 1);
    return sum;
};
template <int slots> constexpr auto fewInOrder = [](auto p, Column) { return leftToRight(slots, p); };
constexpr auto inTwoSums = [](auto p, Column column) { return evenAndOdd(column.slots, p); };
constexpr auto inEightSums = [](auto p, Column column) { return eightSums(column.slots, p); };

// The products from `from` on, every second one, after a sum.
template <class Sum, class P> Sum addEverySecond(Sum sum, int from, int slots, const P& p) {
    // With `from` at or beyond the number of slots, the sum comes back unchanged; floats::many
    // relies on this for two of its lanes.
    for (int k = from; k < slots; k += 2) sum += p(k);
    return sum;
}

// One channel of floats, by the number of slots. Additions without parentheses go from left to right.
namespace floats {

constexpr auto five = [](auto p, Column) { return (p(0) + p(1)) + (p(2) + p(3)) + p(4); };
// The orders named Alone are for the columns left over behind the last whole step. They add the
// same products as their partners, but may differ in the last bits, so the two must not be merged.
constexpr auto fiveAlone = [](auto p, Column) { return (p(0) + p(4) + p(2)) + (p(1) + p(3)); };
constexpr auto seven = [](auto p, Column) { return (p(0) + p(4)) + (p(2) + p(6)) + (p(1) + p(5) + p(3)); };
constexpr auto nine = [](auto p, Column) {
    return ((p(0) + p(4)) + (p(1) + p(5)) + p(8)) + ((p(2) + p(6)) + (p(3) + p(7)));
};
constexpr auto nineAlone = [](auto p, Column) {
    return ((p(4) + p(8) + p(0)) + (p(2) + p(6))) + ((p(1) + p(5)) + (p(3) + p(7)));
};
constexpr auto eleven = [](auto p, Column) {
    return ((p(0) + p(4) + p(8)) + (p(1) + p(5) + p(9))) + ((p(2) + p(6) + p(10)) + (p(3) + p(7)));
};
constexpr auto elevenAlone = [](auto p, Column) {
    return ((p(4) + p(8) + p(0)) + (p(6) + p(10) + p(2))) + ((p(5) + p(9) + p(1)) + (p(3) + p(7)));
};

// From 13 slots on, every fourth product from k on: three of them, or four in pairs.
constexpr auto threeFrom = [](auto p, int k) { return p(k) + p(k + 4) + p(k + 8); };
constexpr auto fourFrom = [](auto p, int k) { return (p(k) + p(k + 4)) + (p(k + 8) + p(k + 12)); };
constexpr auto thirteen = [](auto p, Column) {
    return (fourFrom(p, 0) + threeFrom(p, 2)) + (threeFrom(p, 1) + threeFrom(p, 3));
};
constexpr auto fifteen = [](auto p, Column) {
    return (fourFrom(p, 0) + fourFrom(p, 2)) + (fourFrom(p, 1) + threeFrom(p, 3));
};
constexpr auto seventeen = [](auto p, Column) {
    return ((p(0) + p(4)) + (p(8) + p(12) + p(16)) + fourFrom(p, 2)) + (fourFrom(p, 1) + fourFrom(p, 3));
};
// Needs at least 17 slots. The lanes share out products 0 to 15, the first also takes 17, 19 and
// so on, the third 18, 20 and so on, and p(16) comes last. With 19 slots, the first lane is ((p(0)
// + p(8)) + p(17)) + (p(4) + p(12)).
constexpr auto many = [](auto p, Column column) {
    const auto lane = [&](int k, int more) {
        return addEverySecond(p(k) + p(k + 8), more, column.slots, p) + (p(k + 4) + p(k + 12));
    };
    return (lane(0, 17) + lane(2, column.slots)) + (lane(1, 18) + lane(3, column.slots)) + p(16);
};

}  // namespace floats

// One channel of doubles. In a step, an even column adds its last product last, and an odd one its first.
namespace doubles {

template <int slots>
constexpr auto inSteps = [](auto p, Column column) {
    const auto others = [&](int from) { return evenAndOdd(slots - 1, [&](int k) { return p(from + k); }); };
    return column.isOdd ? others(1) + p(0) : others(0) + p(slots - 1);
};
constexpr auto threeAlone = [](auto p, Column) { return p(0) + p(2) + p(1); };
constexpr auto fiveAlone = [](auto p, Column) { return (p(0) + p(2) + p(4)) + (p(1) + p(3)); };
constexpr auto sevenAlone = [](auto p, Column) { return (p(0) + p(2)) + (p(4) + p(6)) + (p(1) + p(3) + p(5)); };
constexpr auto nine = [](auto p, Column) {
    return (p(0) + p(2) + p(8)) + (p(4) + p(6)) + ((p(1) + p(3)) + (p(5) + p(7)));
};
// Needs at least 9 slots. The lanes hold products 0 to 7, the even lane goes on with 9, 11 and so
// on, the odd one with 10, 12 and so on, and p(8) is added last.
constexpr auto many = [](auto p, Column column) {
    const auto lane = [&](int k) {
        return addEverySecond(p(k) + p(k + 4), k + 9, column.slots, p) + (p(k + 2) + p(k + 6));
    };
    return lane(0) + lane(1) + p(8);
};

}  // namespace doubles

template <class Real, int channels, const auto& order>
[[gnu::flatten]] void inside(Vec<Real>* sums, const FilterStrip<Real>& given) {
    const FilterStrip<Real> strip = given;  // a copy, so that no store can be taken to change it
    const Real* weights = strip.weights;
    for (int x = 0; x < strip.count; ++x, weights += strip.slots) {
        // The weave begins at source pixel `left`. With left 10, a window from 13 on and 3
        // channels, the column begins at vector 9.
        const Vec<Real>* const pixels = strip.woven + (strip.windows[x].first - strip.left) * channels;
        const Column column{strip.slots, (strip.place + x) % 2 != 0};
        if constexpr (channels == 1) {
            sums[x] = order([=](std::ptrdiff_t k) { return pixels[k] * weights[k]; }, column);
        } else {
            const auto product = [=](std::ptrdiff_t k) {
                return WovenPixel<Vec<Real>, channels>::of(
                    [=](int c) { return pixels[k * channels + c] * weights[k]; });
            };
            order(product, column).storeAt(sums + x * channels);
        }
    }
}

// At the edges the sums are doubles, and begin with +0.
template <class Real, int channels, const auto& order> void atEdge(Vec<Real>* sums, const FilterStrip<Real>& strip) {
    using Doubles = WovenPixel<Vec<double>, lanes<Real> / 2>;
    for (int x = 0; x < strip.count; ++x) {
        const FilterWindow window = strip.windows[x];
        const Real* const weights = strip.weights + std::ptrdiff_t{x} * strip.slots;
        for (int c = 0; c < channels; ++c) {
            const auto product = [&](int k) {
                // The orders run through all slots, so those beyond the window give +0 and the
                // other products keep their places in the order.
                if (k >= window.count) return Doubles{};
                // Positions outside the image repeat its outermost pixel. With a window from -2 on
                // and left 0, taps 0, 1 and 2 read column 0, and tap 3 reads column 1.
                const int64_t column = std::clamp(window.first + k, strip.left, strip.right) - strip.left;
                const auto samples = convert<double>(strip.woven[column * channels + c]);
                return Doubles::of([&](int i) { return part(samples, i) * double{weights[k]}; });
            };
            // Adding +0 changes nothing but a sum of -0, which becomes +0. The orders used at the
            // edges don't ask whether a column is odd.
            const Doubles sum = order(product, Column{strip.slots, false}) + Doubles{};
            // The only rounding to Real, after the whole sum has been formed in doubles.
            sums[x * channels + c] = convert<Real>(std::bit_cast<Block<double, lanes<Real>>>(sum));
        }
    }
}

// Without an order of its own for left-over columns, the same one serves for both. A step of 1
// leaves none over.
template <class Real, const auto& inSteps, const auto& alone = inSteps> StripPasses<Real> oneChannel(int step = 1) {
    if constexpr (sizeof(Real) == 4)
        return {atEdge<Real, 1, inTwoSums>, inside<Real, 1, inSteps>, inside<Real, 1, alone>, step};
    else return {atEdge<Real, 1, inEightSums>, inside<Real, 1, inSteps>, inside<Real, 1, alone>, step};
}

StripPasses<float> oneChannelOfFloats(int slots, bool isFloat) {
    using namespace floats;
    if (slots == 3) return oneChannel<float, fewInOrder<3>>();
    // A step of 4 means that of 11 inner columns, 8 are added by `five` and the last 3 by
    // `fiveAlone`.
    if (slots == 5) return oneChannel<float, five, fiveAlone>(4);
    if (slots == 7) return oneChannel<float, seven>();
    if (slots == 9) return oneChannel<float, nine, nineAlone>(2);
    if (slots == 11) return oneChannel<float, eleven, elevenAlone>(2);
    if (slots == 13) return oneChannel<float, thirteen>();
    if (slots == 15) return oneChannel<float, fifteen>();
    // Only float images have their own order for 17 slots, where p(16) joins the first lane. For
    // other elements summed in floats, `many` adds it at the very end.
    return slots == 17 && isFloat ? oneChannel<float, seventeen>() : oneChannel<float, many>();
}

StripPasses<double> oneChannelOfDoubles(int slots) {
    using namespace doubles;
    if (slots == 3) return oneChannel<double, inSteps<3>, threeAlone>(4);
    if (slots == 5) return oneChannel<double, inSteps<5>, fiveAlone>(2);
    if (slots == 7) return oneChannel<double, inSteps<7>, sevenAlone>(2);
    return slots == 9 ? oneChannel<double, nine>() : oneChannel<double, many>();
}

// Inside, the order is the same for all columns, so the step is 1. The flag matters only for
// doubles, and there only at the edges.
template <class Real, int channels> StripPasses<Real> severalChannels(bool hasThreeColours) {
    const StripPass<Real> pass = inside<Real, channels, inOrder>;
    if constexpr (sizeof(Real) == 8)
        if (hasThreeColours) return {atEdge<Real, channels, inTwoSums>, pass, pass, 1};
    return {atEdge<Real, channels, inOrder>, pass, pass, 1};
}

}  // namespace

template <class Real> StripPasses<Real> stripPasses(PixelLayout layout, int slots, bool isFloat) {
    if (layout.channels == 3) return severalChannels<Real, 3>(true);
    // Four channels count as three colours only where alpha is kept.
    if (layout.channels == 4) return severalChannels<Real, 4>(layout.keepsAlpha);
    if constexpr (sizeof(Real) == 4) return oneChannelOfFloats(slots, isFloat);
    else return oneChannelOfDoubles(slots);
}
template StripPasses<float> stripPasses(PixelLayout, int, bool);
template StripPasses<double> stripPasses(PixelLayout, int, bool);

}  // namespace ovk::resizing
