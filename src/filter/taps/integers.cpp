// Exact sums have no order, so the taps other than 0 go two by two through a multiply-add, from wherever they lie in
// the window. The sums are as narrow as the taps allow: 16 or 32 bits, 32 for either half of every tap, or 64.
#include "filter/taps/integers.h"

#include <bit>
#include <span>

#include "frame/buffer.h"
#include "frame/window.h"
#include "simd/convert.h"

namespace ovk {
namespace {

// What decides how wide the sums have to be.
struct TapRange {
    int64_t positive = 0, negative = 0;  // the magnitudes of the taps of either sign, added up
    int32_t lowest = 0, highest = 0;
    int64_t count = 0;  // of those other than 0

    explicit TapRange(IntegerTaps taps) {
        for (int row = 0; row < taps.size.height; ++row)
            for (int column = 0; column < taps.size.width; ++column) {
                const int32_t tap = taps(column, row);
                (tap > 0 ? positive : negative) += std::abs(int64_t{tap});
                lowest = std::min(lowest, tap), highest = std::max(highest, tap);
                count += tap != 0;
            }
    }
    int64_t pairs() const { return (count + 1) / 2; }
    template <class Tap> bool fit() const { return lowest == Tap(lowest) && highest == Tap(highest); }
    template <class T> double largestSum() const {
        if constexpr (std::is_signed_v<T>) return 32768. * double(positive + negative);
        else return ovk::highest<T> * double(std::max(positive, negative));
    }
    // Whether a multiply-add takes the taps, and 32 bits their sums.
    template <class T> bool fitPairs() const { return fit<int16_t>() && largestSum<T>() <= INT32_MAX; }
};

struct TapPair {
    Vec<int16_t> taps;             // both by turns, as bytes or as words
    std::ptrdiff_t first, second;  // their places in the window, in elements
};

// Calls use(pairs) with room for so many, and tells whether there was memory for them. Inlined, it would keep that room
// on the stack for as long as its caller runs.
[[gnu::noinline]] bool withPairs(int64_t count, bool mayAllocate, const auto& use) {
    constexpr int few = 768;
    if (count <= few) {
        TapPair pairs[few];
        use(pairs);
        return true;
    }
    if (!mayAllocate) return false;
    const Buffer<TapPair> pairs(count);
    if (pairs) use(pairs);
    return bool(pairs);
}

// The byte multiply-add holds the sum of two products within 16 bits, so heavy bytes go without a partner.
constexpr int heaviestBytePair = 128;

template <class Tap, class T>
std::span<const TapPair> pairUp(TapPair* pairs, const WindowRegion<T>& region, IntegerTaps taps) {
    const std::ptrdiff_t stride = region.windows.step / int(sizeof(T));
    int count = 0, single = 0;  // the tap of the last pair while it has only one
    for (int row = 0; row < taps.size.height; ++row)
        for (int column = 0; column < taps.size.width; ++column) {
            const int tap = taps(column, row);
            if (tap == 0) continue;
            const std::ptrdiff_t place = row * stride + std::ptrdiff_t{column} * region.layout.channels;
            const auto both = [](int a, int b) { return (Vec<int16_t>)interleaveLow(all(Tap(a)), all(Tap(b))); };
            if (single != 0 && (sizeof(Tap) > 1 || std::abs(single) + std::abs(tap) <= heaviestBytePair)) {
                pairs[count - 1] = {both(single, tap), pairs[count - 1].first, place};
                single = 0;
            } else {
                pairs[count++] = {both(tap, 0), place, place};
                single = tap;
            }
        }
    return {pairs, std::size_t(count)};
}

// Bytes times bytes. The sums begin at `raised`, so that they are never below 0 in the end.
struct ByteSums {
    static constexpr int atOnce = 64;
    std::span<const TapPair> pairs;
    uint16_t raised;

    auto operator()(const auto& window) const {
        return eachVector(convert<int32_t>(raisedSums(window)), [this](Vec<int32_t> v) { return v - raised; });
    }
    template <int n, bool whole> auto raisedSums(const Window<uint8_t, 1, n, whole>& window) const {
        auto sums = eachVector(Block<uint16_t, n>{}, [this](Vec<uint16_t>) { return all(raised); });
        for (const TapPair& pair : pairs)
            for (int v = 0; v < n / 16; ++v) {
                const Vec<uint8_t> a = window.vector(v, pair.first, 0), b = window.vector(v, pair.second, 0);
                part(sums, 2 * v) += (Vec<uint16_t>)multiplyPairs(interleaveLow(a, b), (Vec<int8_t>)pair.taps);
                part(sums, 2 * v + 1) += (Vec<uint16_t>)multiplyPairs(interleaveHigh(a, b), (Vec<int8_t>)pair.taps);
            }
        return sums;
    }
};

// The commonest kernels of all have a divisor from 2 to 256 that is a power of two. Their sums never leave 16 bits:
// what saturates there gives 255 anyway.
class ShiftedByteSums {
public:
    static constexpr int atOnce = ByteSums::atOnce;

    static bool takes(const Division& division) {
        const bool isShift = division.kind == Division::exact && isPowerOfTwo(int64_t(division.divisor));
        const RoundingMode::Field mode = division.rounding.mode;
        return isShift && division.divisor >= 2 && division.divisor <= 256 &&
               (mode == RoundingMode::nearestEven || mode == RoundingMode::towardZero);
    }
    ShiftedByteSums(ByteSums sums, int divisor, SumRounding rounding)
        : sums(sums),
          shift(shiftCount(std::countr_zero(unsigned(divisor)))),
          toEven(rounding.mode == RoundingMode::nearestEven),
          bias(toEven || rounding.halfAway ? divisor / 2 - toEven : 0) {}

    template <int n, bool whole> auto operator()(const Window<uint8_t, 1, n, whole>& window) const {
        const auto quotients = [this](Vec<uint16_t> raisedSum) {
            const Vec<uint16_t> sum = subSat(raisedSum, all(sums.raised));
            return (Vec<int16_t>)shiftRight(addSat(sum, bias + (shiftRight(sum, shift) & toEven)), shift);
        };
        const auto raisedSums = sums.raisedSums(window);
        Block<int16_t, n> results;
        for (int v = 0; v < n / lanes<int16_t>; ++v) part(results, v) = quotients(part(raisedSums, v));
        return convert<uint8_t>(results);
    }

private:
    ByteSums sums;
    __m128i shift;
    uint16_t toEven, bias;  // 1 or 0, and what is added to a sum whose quotient is even
};

// Words times words. 16u is taken as 16s that is 32768 too low, for which the sums begin at `start`.
template <class T> struct WordSums {
    static constexpr int atOnce = 32;
    std::span<const TapPair> pairs;
    uint32_t start;

    template <int n, bool whole> auto operator()(const Window<T, 1, n, whole>& window) const {
        auto sums = eachVector(Block<int32_t, n>{}, [this](Vec<int32_t>) { return all(int32_t(start)); });
        for (const TapPair& pair : pairs) {
            const auto add = [&](int i, auto samples) {  // may wrap around on the way
                const Vec<uint32_t> products = (Vec<uint32_t>)multiplyPairs((Vec<int16_t>)samples, pair.taps);
                part(sums, i) = (Vec<int32_t>)((Vec<uint32_t>)part(sums, i) + products);
            };
            for (int v = 0; v < n / lanes<T>; ++v) {
                Vec<T> a = window.vector(v, pair.first, 0), b = window.vector(v, pair.second, 0);
                if constexpr (std::is_same_v<T, uint16_t>) a ^= 0x8000, b ^= 0x8000;
                if constexpr (sizeof(T) == 1) {
                    const Widened<T> low = widen(interleaveLow(a, b)), high = widen(interleaveHigh(a, b));
                    add(4 * v, low.lo), add(4 * v + 1, low.hi), add(4 * v + 2, high.lo), add(4 * v + 3, high.hi);
                } else {
                    add(2 * v, interleaveLow(a, b)), add(2 * v + 1, interleaveHigh(a, b));
                }
            }
        }
        return sums;
    }
};

// An operation for rows that are shorter than its blocks: it takes them vector by vector.
template <class Op> struct VectorByVector : Op { static constexpr int atOnce = 1; };

template <class D, class T, class Op>
void mapRowsOfAnyLength(Image<D> dst, OvkSize2D size, const Op& op, Image<const T> windows) {
    if (size.width < Op::atOnce) mapWindows<C1>(dst, size, VectorByVector<Op>{op}, windowsOn<C1>(windows));
    else mapWindows<C1>(dst, size, op, windowsOn<C1>(windows));
}

// Has sum(sums, windows, count) fill pieces of rows, and finishes them.
template <class Sum, class T, class Form>
void sumAndDivide(const WindowRegion<T>& region, const Division& division, const Form& sum) {
    alignas(64) Sum sums[sumsAtMost<Sum>];
    for (int y = 0; y < region.height; ++y)
        for (std::ptrdiff_t x = 0; x < region.length; x += sumsAtMost<Sum>) {
            const int count = int(std::min<std::ptrdiff_t>(region.length - x, sumsAtMost<Sum>));
            sum(sums, region.windows.from(x, y), count);
            finishQuotients(region.dst.line(y) + x, sums, count, region.layout.keepsAlpha, division);
        }
}

template <class T> void sumRow(int32_t* sums, Image<const T> windows, int count, const auto& op) {
    mapRowsOfAnyLength(Image<int32_t>{sums, 0}, {count, 1}, op, windows);
}

template <class T>
WordSums<T> sumsOfWords(TapPair* pairs, const WindowRegion<T>& region, IntegerTaps taps, const TapRange& range) {
    const uint32_t start = std::is_same_v<T, uint16_t> ? uint32_t(32768 * (range.positive - range.negative)) : 0;
    return {pairUp<int16_t>(pairs, region, taps), start};
}

template <class T>
[[gnu::noinline]] void filterInPairs(const WindowRegion<T>& region, IntegerTaps taps, const TapRange& range,
                                     const Division& division, TapPair* pairs) {
    const auto run = [&](const auto& op) {
        sumAndDivide<int32_t>(region, division, [&](int32_t* sums, Image<const T> windows, int count) {
            sumRow(sums, windows, count, op);
        });
    };
    if constexpr (sizeof(T) == 1) {
        if (range.fit<int8_t>() && (range.positive + range.negative) * UINT8_MAX <= UINT16_MAX) {
            const ByteSums sums{pairUp<int8_t>(pairs, region, taps), uint16_t(range.negative * UINT8_MAX)};
            if (!ShiftedByteSums::takes(division) || region.layout.keepsAlpha) return run(sums);
            const ShiftedByteSums quotients(sums, int(division.divisor), division.rounding);
            return mapRowsOfAnyLength(region.dst, {int(region.length), region.height}, quotients, region.windows);
        }
    }
    run(sumsOfWords(pairs, region, taps, range));
}

// Both halves of heavy taps, if there are such as fit.
template <class T>
[[gnu::noinline]] bool filterInHalves(const WindowRegion<T>& region, IntegerTaps taps, const Division& division) {
    for (int bits = 8; bits < 16; ++bits) {
        const IntegerTaps high = taps.highHalves(bits), low = taps.lowHalves(bits);
        const TapRange ofHigh(high), ofLow(low);
        if (!ofHigh.fitPairs<T>() || !ofLow.fitPairs<T>()) continue;
        return withPairs(ofHigh.pairs() + ofLow.pairs(), region.mayAllocate, [&](TapPair* pairs) {
            const WordSums<T> highSums = sumsOfWords(pairs, region, high, ofHigh);
            const WordSums<T> lowSums = sumsOfWords(pairs + ofHigh.pairs(), region, low, ofLow);
            const auto join = [unit = all(double(1 << bits))](const auto& x, const auto& y) {
                return eachVector(convert<double>(x), convert<double>(y), [=](auto a, auto b) { return a * unit + b; });
            };
            sumAndDivide<double>(region, division, [&](double* sums, Image<const T> windows, int count) {
                int32_t ofHighs[sumsAtMost<double>], ofLows[sumsAtMost<double>];
                sumRow(ofHighs, windows, count, highSums);
                sumRow(ofLows, windows, count, lowSums);
                mapRow(sums, count, join, Row<int32_t>{ofHighs}, Row<int32_t>{ofLows});
            });
        });
    }
    return false;
}

// sums += tap * samples in 64 bits. The processor multiplies only what has no sign, so 16s counts from its lowest
// value.
template <class T> void addProducts(uint64_t* sums, const T* samples, int count, int32_t tap) {
    const Vec<uint64_t> size = all<uint64_t>(std::abs(int64_t{tap})), sign = all<uint64_t>(tap < 0 ? -1 : 0);
    const auto add = [=](auto wideSums, const auto& x) {
        const auto from0 =
            eachVector(convert<int32_t>(x), [](Vec<int32_t> v) { return v - std::numeric_limits<T>::min(); });
        for (int v = 0; v < lanes<T> / 2; ++v) {
            const Widened<uint32_t> wide = widen((Vec<uint32_t>)part(from0, v / 2));
            const Vec<uint64_t> product = (Vec<uint64_t>)_mm_mul_epu32(bits(v % 2 ? wide.hi : wide.lo), bits(size));
            part(wideSums, v) += (product ^ sign) - sign;
        }
        return wideSums;
    };
    mapRow(sums, count, add, Row<uint64_t>{sums}, Row<T>{samples});
}

// A sum that a double can't hold gives a quotient far beyond every range.
template <class T>
[[gnu::noinline]] void filterWidely(const WindowRegion<T>& region, IntegerTaps taps, const TapRange& range,
                                    const Division& division) {
    const uint64_t start = uint64_t(range.positive - range.negative) * uint64_t(int64_t{std::numeric_limits<T>::min()});
    sumAndDivide<double>(region, division, [&](double* sums, Image<const T> windows, int count) {
        uint64_t wide[sumsAtMost<double>];
        std::fill_n(wide, count, start);
        for (int row = 0; row < taps.size.height; ++row)
            for (int column = 0; column < taps.size.width; ++column)
                if (const int32_t tap = taps(column, row))
                    addProducts(wide, windows.line(row) + std::ptrdiff_t{column} * region.layout.channels, count, tap);
        for (int i = 0; i < count; ++i) sums[i] = double(int64_t(wide[i]));
    });
}

}  // namespace

template <class T> void filterExactly(const WindowRegion<T>& region, IntegerTaps taps, Division division) {
    const TapRange range(taps);
    division.rounding.isBounded = range.largestSum<T>() < 0x1p30 * std::abs(division.divisor);
    const auto inPairs = [&](TapPair* pairs) {
        withLongRows(region, taps.size, ByteSums::atOnce,
                     [&](const WindowRegion<T>& rows) { filterInPairs(rows, taps, range, division, pairs); });
    };
    if (range.fitPairs<T>() && withPairs(range.pairs(), region.mayAllocate, inPairs)) return;
    constexpr int manyOutputs = 4096;  // the search for halves takes as long as a hundred
    if (region.length * region.height >= manyOutputs && filterInHalves(region, taps, division)) return;
    filterWidely(region, taps, range, division);
}

template void filterExactly(const WindowRegion<uint8_t>&, IntegerTaps, Division);
template void filterExactly(const WindowRegion<uint16_t>&, IntegerTaps, Division);
template void filterExactly(const WindowRegion<int16_t>&, IntegerTaps, Division);

}  // namespace ovk
