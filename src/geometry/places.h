// The first stage of sampling: positions become offsets into the source, and fractions of a pixel.
#pragma once

#include "geometry/box.h"
#include "geometry/fours.h"

namespace ovk::geometry {

// So many pixels of a row go through the stages together.
inline constexpr int blockSize = 256;

// A source of positions is a small object whose next() gives those of the next four pixels.
template <class V> struct Positions { V x, y; };

// A rule tells the pixel that belongs to a coordinate, and with fraction() how far the coordinate lies beyond it.
namespace rules {

struct Rounded {
    template <class V> static Ints index(V x) { return rounded(x); }
};
struct Truncated {
    template <class V> static Ints index(V x) { return truncated(x); }
};
struct HalfUp {
    template <class V> static Ints index(V x) { return truncated(x + RealOf<V>(0.5)); }
};

struct Linear : Truncated {
    template <class V> static V fraction(V x, Ints index) { return x - fromInts<V>(index); }
};
// The first of four pixels, so that the fraction goes from 0 to 3.
struct Cubic : Linear {
    template <class V> static Ints index(V x) { return truncated(x - RealOf<V>(1)); }
};
// A coordinate a hair below a whole number counts as that number.
struct Nudged : Linear {
    static constexpr double nudge = 1e-7;
    template <class V> static Ints index(V x) { return truncated(x + RealOf<V>(nudge)); }
};

}  // namespace rules

template <class Rule>
concept HasFraction = std::is_base_of_v<rules::Linear, Rule>;

// What may be sampled. Whatever the positions are, no index leaves these limits.
struct Limits {
    Box accepted;                // other positions are not sampled
    OvkPoint2D lowest, highest;  // of the indices
    bool repeatsEdge;            // beyond them the window stays where it is; otherwise it moves inward
    float largestFraction;       // if not 0, fractions are held between 0 and this
    int pixelBytes, step;
};

// A pixel that the second stage does not serve.
struct OddPixel {
    int at;         // in its block
    bool accepted;  // then its window reaches over the edge
    OvkPoint2D index;
    Point position;
};

// A block after the first stage. It is filled up to a multiple of four pixels, and all offsets lie within the limits,
// those of odd pixels too.
template <class Real> struct Places {
    alignas(16) std::ptrdiff_t offsets[blockSize];
    alignas(16) Real fractions[2][blockSize];  // along x, along y
    OddPixel odd[blockSize];
    int oddCount;
    bool usesFirstColumn;
};

template <class Real> class Locator {
public:
    explicit Locator(const Limits& limits) : limits(limits), core(coreOf(limits)) {}

    template <class Rule, class Source> void locate(Source& source, int count, Places<Real>& places) const {
        const Core quick = core;  // copies, which stay in registers
        Source positions = source;
        places.oddCount = 0;
        places.usesFirstColumn = false;
        for (std::ptrdiff_t i = 0; i < count; i += 4) {
            const auto [x, y] = positions.next();
            const Ints columns = Rule::index(x), rows = Rule::index(y);
            const Vec<int16_t> indices = narrowSat(Widened<int16_t>{columns, rows});
            if (!quick.holds(indices)) [[unlikely]] {
                locateWithCare<Rule>(asWritten(x), asWritten(y), i, count, places);  // spilled only here
                continue;
            }
            const Widened<int32_t> offsets = widen(quick.offsetsOf(indices));
            store(places.offsets + i, offsets.lo), store(places.offsets + i + 2, offsets.hi);
            if constexpr (HasFraction<Rule>) {
                storeFour(places.fractions[0] + i, Rule::fraction(x, columns));
                storeFour(places.fractions[1] + i, Rule::fraction(y, rows));
            }
        }
        source = positions;
    }

private:
    // The indices, four columns and four rows, that need no second look: their positions are accepted under every rule,
    // nothing has to be held, none is 0, they fit 16 bits and their offsets 32.
    struct Core {
        Vec<uint16_t> shift{};  // takes the lowest index to -2^15, so that one comparison tests both ends
        Vec<int16_t> end;
        Vec<int16_t> lowStrides{}, highStrides{};  // the halves of the pixel's size and of the step, by turns

        bool holds(Vec<int16_t> indices) const { return allOf((Vec<int16_t>)((Vec<uint16_t>)indices + shift) < end); }
        Ints offsetsOf(Vec<int16_t> indices) const {
            const Vec<int16_t> pairs = __builtin_shufflevector(indices, indices, 0, 4, 1, 5, 2, 6, 3, 7);
            return multiplyPairs(pairs, lowStrides) + (Ints)((Vec<uint16_t>)pairs * (Vec<uint16_t>)highStrides);
        }
    };

    static Core coreOf(const Limits& limits) {
        const Box& box = limits.accepted;
        const double lastNearRow = 0x1p29 / (std::abs(double(limits.step)) + 1);
        const Box core =
            Box{box.left + 1, box.top + 1, box.right - 2, box.bottom - 2}
                .cutTo({0.0 + limits.lowest.x, 0.0 + limits.lowest.y, 0.0 + limits.highest.x, 0.0 + limits.highest.y})
                .cutTo({1, 1, INT16_MAX - 1, std::min(INT16_MAX - 1.0, lastNearRow)});
        if (core.isEmpty()) return {.end = all<int16_t>(INT16_MIN)};
        const auto both = [](double column, double row) {
            return narrowSat(Widened<int16_t>{all(int(column)), all(int(row))});
        };
        const Vec<int16_t> lowest = both(core.left, core.top), count = both(core.right, core.bottom) - lowest + 1;
        const int16_t lowStep = int16_t(limits.step), highStep = int16_t((int64_t{limits.step} - lowStep) >> 16);
        return {0x8000 - (Vec<uint16_t>)lowest, count + int16_t{INT16_MIN},
                interleaveLow(all(int16_t(limits.pixelBytes)), all(lowStep)),
                interleaveLow(Vec<int16_t>{}, all(highStep))};
    }

    template <class Rule, class V>
    [[gnu::noinline]] void locateWithCare(V x, V y, int i, int count, Places<Real>& places) const {
        const Box& box = limits.accepted;
        const Ints accepted = isWithin(x, box.left, box.right) & isWithin(y, box.top, box.bottom);
        const V safeX = onlyWhere(accepted, x), safeY = onlyWhere(accepted, y);
        const Ints columns = Rule::index(safeX), rows = Rule::index(safeY);
        const Ints heldColumns = max(min(columns, all(limits.highest.x)), all(limits.lowest.x));
        const Ints heldRows = max(min(rows, all(limits.highest.y)), all(limits.lowest.y));
        if constexpr (HasFraction<Rule>) {
            keepFractions(places.fractions[0] + i, Rule::fraction(safeX, limits.repeatsEdge ? columns : heldColumns));
            keepFractions(places.fractions[1] + i, Rule::fraction(safeY, limits.repeatsEdge ? rows : heldRows));
        }
        places.usesFirstColumn |= anyOf(heldColumns == 0);
        Ints plain = accepted;
        if (limits.repeatsEdge)
            plain &= (columns >= limits.lowest.x) & (columns <= limits.highest.x) & (rows >= limits.lowest.y) &
                     (rows <= limits.highest.y);
        for (int k = 0; k < 4; ++k) {
            places.offsets[i + k] = int64_t{heldRows[k]} * limits.step + int64_t{heldColumns[k]} * limits.pixelBytes;
            if (!plain[k] && i + k < count)
                places.odd[places.oddCount++] = {i + k, accepted[k] != 0, {columns[k], rows[k]}, {x[k], y[k]}};
        }
    }

    template <class V> void keepFractions(Real* place, V fractions) const {
        storeFour(place, fractions);
        if constexpr (std::is_same_v<Real, float>)
            if (limits.largestFraction) store(place, min(max(load(place), Floats{}), all(limits.largestFraction)));
    }

    const Limits limits;
    const Core core;
};

}  // namespace ovk::geometry
