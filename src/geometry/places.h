// The first stage of sampling: positions become offsets into the source, and fractions of a pixel.
#pragma once

#include "geometry/interior.h"

namespace ovk::geometry {

// So many pixels of a row go through the stages together.
inline constexpr int blockSize = 256;

// A source of positions is a small object whose next() gives those of the next four pixels.
template <class V> struct Positions { V x, y; };
inline Ints isWithin(const auto& positions, const Box& box) {
    return isWithin(positions.x, box.left, box.right) & isWithin(positions.y, box.top, box.bottom);
}

// Or it comes in stretches (stretches.h), each of which is such a source.
template <class Source>
concept ComesInStretches = requires(Source source, Box box) {
    source.stretch(box);
};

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
    explicit Locator(const Limits& limits) : limits(limits), interior(limits) {}

    template <class Rule, class Source> void locate(Source& source, int count, Places<Real>& places) const {
        places.oddCount = 0;
        places.usesFirstColumn = false;
        if constexpr (ComesInStretches<Source>) {
            for (int first = 0, end; first < count; first = end) {
                auto& stretch = source.stretch(interior.inside);
                end = std::min(first + stretch.count, count);
                stretch.count -= end - first;
                if (stretch.isInside) locatePart<Rule, false>(stretch, first, end, places);
                else locatePart<Rule, true>(stretch, first, end, places);
            }
        } else {
            locatePart<Rule, true>(source, 0, count, places);
        }
    }

private:
    template <class Rule, bool tests, class Source>
    void locatePart(Source& source, int first, int end, Places<Real>& places) const {
        const Interior quick = interior;  // copies, which stay in registers
        Source positions = source;
        for (std::ptrdiff_t i = first; i < end; i += 4) {
            const auto [x, y] = positions.next();
            const Ints columns = Rule::index(x), rows = Rule::index(y);
            const Vec<int16_t> indices = narrowSat(Widened<int16_t>{columns, rows});
            if (tests && !quick.holds(indices)) [[unlikely]] {
                locateWithCare<Rule>(asWritten(x), asWritten(y), i, end, places);  // spilled only here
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

    template <class Rule, class V>
    [[gnu::noinline]] void locateWithCare(V x, V y, int i, int end, Places<Real>& places) const {
        const Ints accepted = isWithin(Positions<V>{x, y}, limits.accepted);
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
            if (!plain[k] && i + k < end)
                places.odd[places.oddCount++] = {i + k, accepted[k] != 0, {columns[k], rows[k]}, {x[k], y[k]}};
        }
    }

    template <class V> void keepFractions(Real* place, V fractions) const {
        storeFour(place, fractions);
        if constexpr (std::is_same_v<Real, float>)
            if (limits.largestFraction) store(place, min(max(load(place), Floats{}), all(limits.largestFraction)));
    }

    const Limits limits;
    const Interior interior;
};

}  // namespace ovk::geometry
