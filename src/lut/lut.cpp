// Lookup tables by levels and values. Integer images go through a table of all the values that their type has. Floats
// look for their interval, and so do images of 16 bits where that is quicker.
#include <q3/lut/lut.h>

#include <bit>
#include <functional>
#include <limits>
#include <numeric>

#include "frame/buffer.h"
#include "frame/pixelrows.h"
#include "frame/places.h"
#include "vector/table.h"

namespace ovk {
namespace {

// What the levels of an image are made of.
template <class T> using LevelOf = std::conditional_t<std::is_same_v<T, float>, float, int32_t>;

// The levels of one channel and the values that belong to them.
template <class W> struct Points {
    const W* value;
    const W* level;
    int count;
};

// Exact between integers, in single precision between floats.
inline double difference(int32_t a, int32_t b) { return double(a) - b; }
inline float difference(float a, float b) { return a - b; }

// What stands in interval k. Lines and cubics are functions of the distance from their origin; those of integers give
// half more than the result, which is then rounded down, and can also be the same everywhere.
template <class W> struct Step {
    W origin = 0;
    double start;
    explicit Step(W value) : start(value) {}
    Step(const Points<W>& points, int k) : Step(points.value[k]) {}
    auto operator()(auto) const { return start; }
};

template <class W> struct Line {
    W origin = 0;
    double slope, start;
    explicit Line(W value) : slope(0), start(value + 0.5) {}
    Line(const Points<W>& points, int k)
        : slope(difference(points.value[k + 1], points.value[k]) / difference(points.level[k + 1], points.level[k])) {
        if constexpr (std::is_integral_v<W>) {
            start = (points.value[k] + 0.5) - points.level[k] * slope;
        } else {
            if (points.level[k] == -std::numeric_limits<W>::infinity()) ++k;  // a finite distance has to lie behind it
            origin = points.level[k], start = points.value[k];
        }
    }
    auto operator()(auto t) const { return t * slope + start; }
};

// The cubic through four points. Its origin is the second of them, and a, b and c solve a d + b d^2 + c d^3 = e for the
// distances d and e of the other three from there.
template <class W> struct Cubic {
    W origin = 0;
    double a, b, c, start;
    explicit Cubic(W value) : a(0), b(0), c(0), start(value + 0.5) {}
    Cubic(const Points<W>& points, int k) {
        const int first = std::clamp(k - 1, 0, points.count - 4);
        const W *level = points.level + first, *value = points.value + first;
        origin = level[1], start = value[1];
        if constexpr (std::is_integral_v<W>) start += 0.5;

        const double d0 = difference(level[0], level[1]), e0 = difference(value[0], value[1]);
        const double d2 = difference(level[2], level[1]), e2 = difference(value[2], value[1]);
        const double d3 = difference(level[3], level[1]), e3 = difference(value[3], value[1]);
        const double s0 = d0 * d0, s2 = d2 * d2, s3 = d3 * d3;
        const double q0 = d0 * s0, q2 = d2 * s2, q3 = d3 * s3;
        const double m3 = s2 * q0 - s0 * q2, m2 = s0 * q3 - s3 * q0, m0 = s3 * q2 - s2 * q3;
        const double r = 1 / (m3 * d3 + (m2 * d2 + m0 * d0));
        a = (m3 * e3 + (m2 * e2 + m0 * e0)) * r;
        b = ((d3 * q0 - d0 * q3) * e2 + ((d0 * q2 - d2 * q0) * e3 + (d2 * q3 - d3 * q2) * e0)) * r;
        c = ((d2 * s0 - d0 * s2) * e3 + ((d0 * s3 - d3 * s0) * e2 + (d3 * s2 - d2 * s3) * e0)) * r;
    }
    auto operator()(auto t) const {
        const auto u = t * t;
        return (c * u + a) * t + (b * u + start);
    }
};

// The next whole number that is not above x, in every rounding mode.
inline Vec<double> roundDown(Vec<double> x) {
    const Vec<double> whole = (x + 0x1.8p52) - 0x1.8p52;
    return whole - onlyWhere(whole > x, all(1.0));
}

template <class T> inline T held(int x) {
    return T(std::clamp<int>(x, std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
}

// The levels around interval k, held within the values of T and the one behind them.
template <class T> inline Range valuesIn(const Points<int32_t>& points, int k) {
    constexpr int lowest = std::numeric_limits<T>::min(), end = std::numeric_limits<T>::max() + 1;
    return {std::clamp(points.level[k], lowest, end), std::clamp(points.level[k + 1], lowest, end)};
}
// Whether that is only the level itself, to whose value a curve would only come close.
inline bool isPoint(const Points<int32_t>& points, int k, Range values) {
    return values.begin == points.level[k] && values.size() == 1;
}

// Writes the entry of every value of T; `zero` points at that of 0. Where levels fall, later intervals write over
// earlier ones.
template <template <class> class Curve, class T> void fillTable(T* zero, const Points<int32_t>& points) {
    constexpr bool isStep = std::is_same_v<Curve<int32_t>, Step<int32_t>>;
    // A line of the cache at a time, and asked for early, which takes half as long.
    const auto keep = [&](int x, int to) {
        constexpr int n = 64 / sizeof(T);
        T first[n];
        std::iota(first, first + n, T(x));
        for (auto line = loadBlock<T, n>(first); x <= to - n; x += n) {
            _mm_prefetch((const char*)(zero + x + 8 * n), _MM_HINT_T0);
            storeBlock<T, n>(zero + x, line);
            line = eachVector(line, [](Vec<T> values) { return values + T(n); });
        }
        std::iota(zero + x, zero + to, T(x));
    };

    keep(std::numeric_limits<T>::min(), valuesIn<T>(points, 0).begin);
    for (int k = 0; k < points.count - 1; ++k) {
        const auto [from, to] = valuesIn<T>(points, k);
        if (from >= to) continue;
        if (isStep || isPoint(points, k, {from, to})) {
            std::fill(zero + from, zero + to, held<T>(points.value[k]));
        } else if constexpr (!isStep) {
            const Curve<int32_t> curve(points, k);
            const auto valueAt = [&](Vec<double> x) { return roundDown(curve(x - double(curve.origin))); };
            const auto entries = [&](const auto& x) { return convert<T>(eachVector(convert<double>(x), valueAt)); };
            mapRow(zero + from, to - from, entries, Columns{from});
        }
    }
    keep(valuesIn<T>(points, points.count - 2).end, std::numeric_limits<T>::max() + 1);
}

// The interval that holds each element, or -1 for elements in none.
template <class W> class IntervalSearch {
public:
    IntervalSearch() = default;
    explicit IntervalSearch(const Points<W>& points) : level(points.level), count(points.count) {
        neverFalls = std::adjacent_find(level, level + count, std::not_fn(std::less_equal<W>())) == level + count;
        isShort = neverFalls && count < 96;
    }
    // Where levels don't fall, an element is in the interval of the last one it has reached.
    Vec<int32_t> operator()(Vec<W> x) const {
        if (isShort) return intervalAfter(countReached(x));
        if (neverFalls) return intervalAfter(findReached(x));
        if constexpr (std::is_integral_v<W>) return Vec<int32_t>{halve(x[0]), halve(x[1]), halve(x[2]), halve(x[3])};
        Vec<int32_t> interval = all(-1);
        for (int k = count - 2; k >= 0; --k) interval = select((x >= level[k]) & (x < level[k + 1]), all(k), interval);
        return interval;
    }

private:
    Vec<int32_t> intervalAfter(Vec<int32_t> reached) const { return (reached - 1) | (reached == count); }

    // How many levels an element has reached: compared with all, which is faster for few, and by halving.
    Vec<int32_t> countReached(Vec<W> x) const {
        Vec<int32_t> reached{};
#pragma GCC unroll 2
        for (int k = 0; k < count; ++k) reached -= x >= level[k];
        return reached;
    }
    Vec<int32_t> findReached(Vec<W> x) const {
        Vec<uint32_t> reached{};
        for (uint32_t left = count; left > 0; left /= 2) {
            const Vec<uint32_t> middle = reached + (left + 1) / 2;
            const auto levelAt = [&](int i) { return level[std::ptrdiff_t{middle[i]} - 1]; };
            const Vec<W> levels{levelAt(0), levelAt(1), levelAt(2), levelAt(3)};
            reached = select((Vec<uint32_t>)(x >= levels), middle, reached);
        }
        return (Vec<int32_t>)reached;
    }

    // Of several intervals that hold an integer, callers know the one that this finds.
    int halve(int x) const {
        if (x < level[0] || x >= level[count - 1]) return -1;
        int first = 0;
        for (int left = count - 1; left > 1;) {
            const int half = left / 2;
            if (x < level[first + half]) left = half;
            else first += half, left -= half;
        }
        return first;
    }

    const W* level;
    int count;
    bool neverFalls, isShort;
};

// What an interval gives for x: a step is its value, floats to the bit.
inline float valueAt(float step, float) { return step; }
inline double valueAt(int32_t step, int) { return step; }
template <class Curve> inline float valueAt(const Curve& curve, float x) {
    return float(curve(double(x - curve.origin)));
}
template <class Curve> inline double valueAt(const Curve& curve, int x) { return curve(x - double(curve.origin)); }

// The caller's function of one channel, with a curve for each interval.
template <class T, class Curve> class Function {
public:
    Function() = default;
    Function(const Points<LevelOf<T>>& points, const Curve* curve) : intervalOf(points), curve(curve) {}
    Vec<T> operator()(Vec<T> x) const {
        if constexpr (std::is_same_v<T, float>) {
            const Vec<int32_t> interval = intervalOf(x), isInside = interval >= 0, index = interval & isInside;
            const auto result = [&](int i) { return valueAt(curve[index[i]], x[i]); };
            return select((Vec<float>)isInside, Vec<float>{result(0), result(1), result(2), result(3)}, x);
        } else {
            const auto element = convert<int32_t>(x);
            auto value = convert<double>(element);
            for (int v = 0; v < 2; ++v) {
                const Vec<int32_t> four = part(element, v), interval = intervalOf(four), isInside = interval >= 0,
                                   index = interval & isInside;
                const auto result = [&](int i) { return valueAt(curve[index[i]], four[i]); };
                const Widened<int32_t> mask = widen(isInside);
                part(value, 2 * v) =
                    select((Vec<double>)mask.lo, Vec<double>{result(0), result(1)}, part(value, 2 * v));
                part(value, 2 * v + 1) =
                    select((Vec<double>)mask.hi, Vec<double>{result(2), result(3)}, part(value, 2 * v + 1));
            }
            return convert<T>(eachVector(value, roundDown));
        }
    }

private:
    IntervalSearch<LevelOf<T>> intervalOf;
    const Curve* curve;
};

template <template <class> class Curve, class Layout>
OvkResult mapThrough(const Points<int32_t>* points, Image<const uint8_t> src, Image<uint8_t> dst, OvkSize2D roi) {
    uint8_t entries[colours<Layout>][256];
    Table<uint8_t> table[colours<Layout>];
    for (int c = 0; c < colours<Layout>; ++c) {
        fillTable<Curve>(entries[c], points[c]);
        table[c] = {entries[c]};
    }
    lookUpChannels<Layout>(src, dst, roi, table);
    return ovkOk;
}

// Looks for the interval of every element, whose value is all that is needed.
template <class Layout, class T, class W>
OvkResult searchSteps(const Points<W>* points, Image<const T> src, Image<T> dst, OvkSize2D roi) {
    Function<T, W> function[colours<Layout>];
    for (int c = 0; c < colours<Layout>; ++c) function[c] = {points[c], points[c].value};
    mapChannels<Layout>(src, dst, roi, function);
    return ovkOk;
}

// The curve of interval k in an image of T. One without values gets none, which might divide by 0.
template <class Curve, class T> Curve curveOf(const Points<int32_t>& points, int k) {
    const Range values = valuesIn<T>(points, k);
    return values.size() < 1 || isPoint(points, k, values) ? Curve(points.value[k]) : Curve(points, k);
}
template <class Curve, class T> Curve curveOf(const Points<float>& points, int k) {
    return points.level[k] == points.level[k + 1] ? Curve(points.value[k]) : Curve(points, k);
}

// Looks for the interval of every element, where its curve is prepared.
template <class Curve, class Layout, class T, class W>
OvkResult searchCurves(const Points<W>* points, Image<const T> src, Image<T> dst, OvkSize2D roi) {
    std::size_t intervals = 0;
    for (int c = 0; c < colours<Layout>; ++c) intervals += points[c].count - 1;
    const Buffer<Curve> curves(intervals);
    if (!curves) return ovkErrNoMemory;
    Function<T, Curve> function[colours<Layout>];
    Curve* next = curves;
    for (int c = 0; c < colours<Layout>; ++c) {
        function[c] = {points[c], next};
        for (int k = 0; k < points[c].count - 1; ++k) *next++ = curveOf<Curve, T>(points[c], k);
    }
    mapChannels<Layout>(src, dst, roi, function);
    return ovkOk;
}

template <template <class> class Curve, class Layout, class T>
OvkResult lookUpInTables(const Points<int32_t>* points, Image<const T> src, Image<T> dst, OvkSize2D roi) {
    const Buffer<T> entries(colours<Layout> * 65536);
    if (!entries) return ovkErrNoMemory;
    Table<T> table[colours<Layout>];
    for (int c = 0; c < colours<Layout>; ++c) {
        T* zero = entries + 65536 * c - std::numeric_limits<T>::min();
        fillTable<Curve>(zero, points[c]);
        table[c] = {zero};
    }
    lookUpChannels<Layout>(src, dst, roi, table);
    return ovkOk;
}

// How many ns it saves in one channel to look for the interval of every element, instead of making a table of all
// values: the constants are measured. A table needs no curve for an interval that holds a single value.
template <class T, bool areSteps> double savedBySearch(const Points<int32_t>& points, std::ptrdiff_t pixels) {
    const int count = points.count, range = valuesIn<T>(points, count - 2).end - valuesIn<T>(points, 0).begin;
    const double curves = areSteps ? 0 : 5.0 * count, curvesOfTable = range < 2.0 * count ? 0 : curves;
    const double entries = areSteps ? 0.02 * range + 1.5 * std::min(count, range) : range;
    const double ofPixel = std::min(1.7 + 0.1 * count, 2.0 * std::bit_width(unsigned(count)));  // compared, or halved
    return (1300 + entries + curvesOfTable) - (pixels * ofPixel + curves);
}

template <template <class> class Curve, class Layout, class T>
OvkResult mapThrough(const Points<int32_t>* points, Image<const T> src, Image<T> dst, OvkSize2D roi) {
    constexpr bool areSteps = std::is_same_v<Curve<int32_t>, Step<int32_t>>;
    // Small images of steps need no memory, unless they have four channels. That shows in statuses, and in results
    // where levels fall or the destination lies on the points: these images are searched, and the others have a table.
    constexpr bool mayNeedNone = areSteps && Layout::channels < 4;
    const bool needsNone = mayNeedNone && areaOf(roi) <= 4096;

    double saved = 0;
    for (int c = 0; c < colours<Layout>; ++c) saved += savedBySearch<T, areSteps>(points[c], areaOf(roi));
    const auto showsTheWay = [&](const Points<int32_t>& p) {
        const auto isWrittenOver = [&](const int32_t* array) {
            return liesOn(array, p.count, dst, std::ptrdiff_t{roi.width} * Layout::channels, roi.height);
        };
        return isWrittenOver(p.level) || isWrittenOver(p.value) || !std::is_sorted(p.level, p.level + p.count);
    };
    bool searches = saved > 0;
    if (searches != needsNone && std::any_of(points, points + colours<Layout>, showsTheWay)) searches = needsNone;
    if (!searches) {
        const OvkResult result = lookUpInTables<Curve, Layout>(points, src, dst, roi);
        if (result == ovkOk || !needsNone) return result;
    }
    if constexpr (mayNeedNone) return searchSteps<Layout>(points, src, dst, roi);
    else return searchCurves<Curve<int32_t>, Layout>(points, src, dst, roi);
}

template <template <class> class Curve, class Layout>
OvkResult mapThrough(const Points<float>* points, Image<const float> src, Image<float> dst, OvkSize2D roi) {
    if constexpr (std::is_same_v<Curve<float>, Step<float>>) return searchSteps<Layout>(points, src, dst, roi);
    else return searchCurves<Curve<float>, Layout>(points, src, dst, roi);
}

template <template <class> class Curve, class Layout, class T, class W = LevelOf<T>>
OvkResult lookUp(Image<const T> src, Image<T> dst, OvkSize2D roi, const W* const* values, const W* const* levels,
                 const int* counts) {
    if (anyNull(src.data, dst.data, values, levels, counts)) return ovkErrNullPointer;
    Points<W> points[colours<Layout>];
    int fewest = INT_MAX;
    for (int c = 0; c < colours<Layout>; ++c) {
        if (anyNull(values[c], levels[c])) return ovkErrNullPointer;
        if (Layout::channels > 1 && counts[c] < 2) return ovkErrLutLevels;
        points[c] = {values[c], levels[c], counts[c]};
        fewest = std::min(fewest, counts[c]);
    }
    if (const OvkResult error = checkRegionFirst(roi, src, dst)) return error;
    if (fewest < 2) return ovkErrLutLevels;
    if constexpr (std::is_same_v<Curve<W>, Cubic<W>>)
        if (fewest < 4) return mapThrough<Line, Layout>(points, src, dst, roi);
    return mapThrough<Curve, Layout>(points, src, dst, roi);
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define LUT(name, Curve, T, L)                                                                                     \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize,                            \
                   Constants<L, const LevelOf<T>*> pValues, Constants<L, const LevelOf<T>*> pLevels,               \
                   Constants<L, int> nLevels) {                                                                    \
        return lookUp<Curve, L, T>({pSrc, srcStep}, {pDst, dstStep}, roiSize, arrayOf<const LevelOf<T>*>(pValues), \
                                   arrayOf<const LevelOf<T>*>(pLevels), arrayOf<int>(nLevels));                    \
    }
#define IN_PLACE(name, Curve, T, L)                                                                          \
    OvkResult name(T* pSrcDst, int srcDstStep, OvkSize2D roiSize, Constants<L, const LevelOf<T>*> pValues,   \
                   Constants<L, const LevelOf<T>*> pLevels, Constants<L, int> nLevels) {                     \
        return lookUp<Curve, L, T>({pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize,                    \
                                   arrayOf<const LevelOf<T>*>(pValues), arrayOf<const LevelOf<T>*>(pLevels), \
                                   arrayOf<int>(nLevels));                                                   \
    }

LUT(q3_ovkiLUT_8u_C1R, Step, uint8_t, C1)
LUT(q3_ovkiLUT_8u_C3R, Step, uint8_t, C3)
LUT(q3_ovkiLUT_8u_C4R, Step, uint8_t, C4)
LUT(q3_ovkiLUT_8u_AC4R, Step, uint8_t, AC4)
IN_PLACE(q3_ovkiLUT_8u_C1IR, Step, uint8_t, C1)
IN_PLACE(q3_ovkiLUT_8u_C3IR, Step, uint8_t, C3)
IN_PLACE(q3_ovkiLUT_8u_C4IR, Step, uint8_t, C4)
IN_PLACE(q3_ovkiLUT_8u_AC4IR, Step, uint8_t, AC4)
LUT(q3_ovkiLUT_32f_C1R, Step, float, C1)
LUT(q3_ovkiLUT_32f_C3R, Step, float, C3)
LUT(q3_ovkiLUT_32f_C4R, Step, float, C4)
LUT(q3_ovkiLUT_32f_AC4R, Step, float, AC4)
IN_PLACE(q3_ovkiLUT_32f_C1IR, Step, float, C1)
IN_PLACE(q3_ovkiLUT_32f_C3IR, Step, float, C3)
IN_PLACE(q3_ovkiLUT_32f_C4IR, Step, float, C4)
IN_PLACE(q3_ovkiLUT_32f_AC4IR, Step, float, AC4)
LUT(q3_ovkiLUT_Linear_8u_C1R, Line, uint8_t, C1)
LUT(q3_ovkiLUT_Linear_8u_C3R, Line, uint8_t, C3)
LUT(q3_ovkiLUT_Linear_8u_C4R, Line, uint8_t, C4)
LUT(q3_ovkiLUT_Linear_8u_AC4R, Line, uint8_t, AC4)
IN_PLACE(q3_ovkiLUT_Linear_8u_C1IR, Line, uint8_t, C1)
IN_PLACE(q3_ovkiLUT_Linear_8u_C3IR, Line, uint8_t, C3)
IN_PLACE(q3_ovkiLUT_Linear_8u_C4IR, Line, uint8_t, C4)
IN_PLACE(q3_ovkiLUT_Linear_8u_AC4IR, Line, uint8_t, AC4)
LUT(q3_ovkiLUT_Linear_32f_C1R, Line, float, C1)
LUT(q3_ovkiLUT_Linear_32f_C3R, Line, float, C3)
LUT(q3_ovkiLUT_Linear_32f_C4R, Line, float, C4)
LUT(q3_ovkiLUT_Linear_32f_AC4R, Line, float, AC4)
IN_PLACE(q3_ovkiLUT_Linear_32f_C1IR, Line, float, C1)
IN_PLACE(q3_ovkiLUT_Linear_32f_C3IR, Line, float, C3)
IN_PLACE(q3_ovkiLUT_Linear_32f_C4IR, Line, float, C4)
IN_PLACE(q3_ovkiLUT_Linear_32f_AC4IR, Line, float, AC4)
LUT(q3_ovkiLUT_16s_C1R, Step, int16_t, C1)
LUT(q3_ovkiLUT_16s_C3R, Step, int16_t, C3)
LUT(q3_ovkiLUT_16s_C4R, Step, int16_t, C4)
LUT(q3_ovkiLUT_16s_AC4R, Step, int16_t, AC4)
IN_PLACE(q3_ovkiLUT_16s_C1IR, Step, int16_t, C1)
IN_PLACE(q3_ovkiLUT_16s_C3IR, Step, int16_t, C3)
IN_PLACE(q3_ovkiLUT_16s_C4IR, Step, int16_t, C4)
IN_PLACE(q3_ovkiLUT_16s_AC4IR, Step, int16_t, AC4)
LUT(q3_ovkiLUT_16u_C1R, Step, uint16_t, C1)
LUT(q3_ovkiLUT_16u_C3R, Step, uint16_t, C3)
LUT(q3_ovkiLUT_16u_C4R, Step, uint16_t, C4)
LUT(q3_ovkiLUT_16u_AC4R, Step, uint16_t, AC4)
IN_PLACE(q3_ovkiLUT_16u_C1IR, Step, uint16_t, C1)
IN_PLACE(q3_ovkiLUT_16u_C3IR, Step, uint16_t, C3)
IN_PLACE(q3_ovkiLUT_16u_C4IR, Step, uint16_t, C4)
IN_PLACE(q3_ovkiLUT_16u_AC4IR, Step, uint16_t, AC4)
LUT(q3_ovkiLUT_Linear_16s_C1R, Line, int16_t, C1)
LUT(q3_ovkiLUT_Linear_16s_C3R, Line, int16_t, C3)
LUT(q3_ovkiLUT_Linear_16s_C4R, Line, int16_t, C4)
LUT(q3_ovkiLUT_Linear_16s_AC4R, Line, int16_t, AC4)
IN_PLACE(q3_ovkiLUT_Linear_16s_C1IR, Line, int16_t, C1)
IN_PLACE(q3_ovkiLUT_Linear_16s_C3IR, Line, int16_t, C3)
IN_PLACE(q3_ovkiLUT_Linear_16s_C4IR, Line, int16_t, C4)
IN_PLACE(q3_ovkiLUT_Linear_16s_AC4IR, Line, int16_t, AC4)
LUT(q3_ovkiLUT_Linear_16u_C1R, Line, uint16_t, C1)
LUT(q3_ovkiLUT_Linear_16u_C3R, Line, uint16_t, C3)
LUT(q3_ovkiLUT_Linear_16u_C4R, Line, uint16_t, C4)
LUT(q3_ovkiLUT_Linear_16u_AC4R, Line, uint16_t, AC4)
IN_PLACE(q3_ovkiLUT_Linear_16u_C1IR, Line, uint16_t, C1)
IN_PLACE(q3_ovkiLUT_Linear_16u_C3IR, Line, uint16_t, C3)
IN_PLACE(q3_ovkiLUT_Linear_16u_C4IR, Line, uint16_t, C4)
IN_PLACE(q3_ovkiLUT_Linear_16u_AC4IR, Line, uint16_t, AC4)
LUT(q3_ovkiLUT_Cubic_8u_C1R, Cubic, uint8_t, C1)
LUT(q3_ovkiLUT_Cubic_8u_C3R, Cubic, uint8_t, C3)
LUT(q3_ovkiLUT_Cubic_8u_C4R, Cubic, uint8_t, C4)
LUT(q3_ovkiLUT_Cubic_8u_AC4R, Cubic, uint8_t, AC4)
IN_PLACE(q3_ovkiLUT_Cubic_8u_C1IR, Cubic, uint8_t, C1)
IN_PLACE(q3_ovkiLUT_Cubic_8u_C3IR, Cubic, uint8_t, C3)
IN_PLACE(q3_ovkiLUT_Cubic_8u_C4IR, Cubic, uint8_t, C4)
IN_PLACE(q3_ovkiLUT_Cubic_8u_AC4IR, Cubic, uint8_t, AC4)
LUT(q3_ovkiLUT_Cubic_16s_C1R, Cubic, int16_t, C1)
LUT(q3_ovkiLUT_Cubic_16s_C3R, Cubic, int16_t, C3)
LUT(q3_ovkiLUT_Cubic_16s_C4R, Cubic, int16_t, C4)
LUT(q3_ovkiLUT_Cubic_16s_AC4R, Cubic, int16_t, AC4)
IN_PLACE(q3_ovkiLUT_Cubic_16s_C1IR, Cubic, int16_t, C1)
IN_PLACE(q3_ovkiLUT_Cubic_16s_C3IR, Cubic, int16_t, C3)
IN_PLACE(q3_ovkiLUT_Cubic_16s_C4IR, Cubic, int16_t, C4)
IN_PLACE(q3_ovkiLUT_Cubic_16s_AC4IR, Cubic, int16_t, AC4)
LUT(q3_ovkiLUT_Cubic_16u_C1R, Cubic, uint16_t, C1)
LUT(q3_ovkiLUT_Cubic_16u_C3R, Cubic, uint16_t, C3)
LUT(q3_ovkiLUT_Cubic_16u_C4R, Cubic, uint16_t, C4)
LUT(q3_ovkiLUT_Cubic_16u_AC4R, Cubic, uint16_t, AC4)
IN_PLACE(q3_ovkiLUT_Cubic_16u_C1IR, Cubic, uint16_t, C1)
IN_PLACE(q3_ovkiLUT_Cubic_16u_C3IR, Cubic, uint16_t, C3)
IN_PLACE(q3_ovkiLUT_Cubic_16u_C4IR, Cubic, uint16_t, C4)
IN_PLACE(q3_ovkiLUT_Cubic_16u_AC4IR, Cubic, uint16_t, AC4)
LUT(q3_ovkiLUT_Cubic_32f_C1R, Cubic, float, C1)
LUT(q3_ovkiLUT_Cubic_32f_C3R, Cubic, float, C3)
LUT(q3_ovkiLUT_Cubic_32f_C4R, Cubic, float, C4)
LUT(q3_ovkiLUT_Cubic_32f_AC4R, Cubic, float, AC4)
IN_PLACE(q3_ovkiLUT_Cubic_32f_C1IR, Cubic, float, C1)
IN_PLACE(q3_ovkiLUT_Cubic_32f_C3IR, Cubic, float, C3)
IN_PLACE(q3_ovkiLUT_Cubic_32f_C4IR, Cubic, float, C4)
IN_PLACE(q3_ovkiLUT_Cubic_32f_AC4IR, Cubic, float, AC4)
