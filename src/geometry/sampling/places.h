// The first stage of sampling: positions become offsets into the source, and fractions of a pixel.
#pragma once

#include <climits>

#include "geometry/sampling/interior.h"

namespace ovk::geometry {

// So many pixels of a row go through the stages together.
inline constexpr int blockSize = 256;

// A source of positions is a small object whose next() gives those of the next four pixels.
template <class V> struct Positions { V x, y; };
inline Ints isWithin(const auto& positions, const Box& box) {
    return isWithin(positions.x, box.left, box.right) & isWithin(positions.y, box.top, box.bottom);
}

// Or it hands out some of them in stretches (maps/stretches.h), which are such sources.
template <class Source>
concept ComesInStretches = requires(Source source) {
    source.stretch;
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
    template <class V> static Ints index(V x) { return truncated(x + Lane<V>(0.5)); }
};

struct Linear : Truncated {
    template <class V> static V fraction(V x, Ints index) { return x - fromInts<V>(index); }
};
// The first of four pixels, so that the fraction goes from 0 to 3.
struct Cubic : Linear {
    template <class V> static Ints index(V x) { return truncated(x - Lane<V>(1)); }
};
// A coordinate a hair below a whole number counts as that number.
struct Nudged : Linear {
    static constexpr double nudge = 1e-7;
    template <class V> static Ints index(V x) { return truncated(x + Lane<V>(nudge)); }
};

}  // namespace rules

template <class Rule>
concept HasFraction = std::is_base_of_v<rules::Linear, Rule>;

// A pixel that the second stage does not serve, or a run of pixels that stay as they are.
struct OddPixel {
    enum class Kind : uint8_t {
        atEdge,    // its window reaches over the edge of the image
        inFringe,  // of the smooth edge
        skipped,
    };
    int16_t first, end;  // in its block
    Kind kind;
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
    int plainCount;  // of all other pixels
    bool usesFirstColumn;

    void add(const OddPixel& pixel) {
        const auto goesOnFrom = [&](const OddPixel& last) {
            return pixel.kind == OddPixel::Kind::skipped && last.kind == pixel.kind && last.end == pixel.first;
        };
        if (oddCount > 0 && goesOnFrom(odd[oddCount - 1])) odd[oddCount - 1].end = pixel.end;
        else odd[oddCount++] = pixel;
        plainCount -= pixel.end - pixel.first;
    }
};

template <class Real> class Locator {
public:
    explicit Locator(const Limits& limits) : limits(limits), interior(limits) {}

    template <class Rule, class Source> void locate(Source& source, int count, Places<Real>& places) const {
        places.oddCount = 0;
        places.plainCount = count;
        places.usesFirstColumn = false;
        if constexpr (ComesInStretches<Source>) locateStretches<Rule>(source, count, places);
        else locatePart<Rule, true>(source, 0, count, places);
    }

private:
    // Stretches lie in the interior and need no test. The few pixels between them are summed one by one.
    template <class Rule, class Source> void locateStretches(Source& source, int count, Places<Real>& places) const {
        constexpr int betweenStretches = 16;
        for (int first = 0, end; first < count; first = end) {
            if (source.stretch.count > 0) {
                end = std::min(first + source.stretch.count, count);
                source.stretch.count -= end - first;
                locatePart<Rule, false>(source.stretch, first, end, places);
            } else {
                end = std::min(first + betweenStretches, count);
                locatePart<Rule, true>(source.sums, first, end, places);
                if (count - end > betweenStretches) source.takeStretch(interior.inside);
            }
        }
    }

    // Pixels `first` to `end` of the block. Without `tests` they have to lie in the interior.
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

    // Four pixels from i on, of which at least one lies outside the interior.
    template <class Rule, class V>
    [[gnu::noinline]] void locateWithCare(V x, V y, int i, int end, Places<Real>& places) const {
        const Ints accepted = isWithin(Positions<V>{x, y}, limits.accepted);
        const Ints near = limits.hasFringe ? isWithin(Positions<V>{x, y}, limits.accepted.grownBy(1)) : accepted;
        if (!anyOf(near)) return skipFour(i, end, places);
        const V safeX = onlyWhere(accepted, x), safeY = onlyWhere(accepted, y);
        const Ints columns = indexOf<Rule>(safeX), rows = indexOf<Rule>(safeY);
        const Ints heldColumns = max(min(columns, all(limits.highest.x)), all(limits.lowest.x));
        const Ints heldRows = max(min(rows, all(limits.highest.y)), all(limits.lowest.y));
        if constexpr (HasFraction<Rule>) {
            keepFractions(places.fractions[0] + i, Rule::fraction(safeX, limits.repeatsEdge ? columns : heldColumns));
            keepFractions(places.fractions[1] + i, Rule::fraction(safeY, limits.repeatsEdge ? rows : heldRows));
        }
        places.usesFirstColumn |= anyOf(heldColumns == 0);
        for (int k = 0; k < 4; ++k) places.offsets[i + k] = limits.offsetOf({heldColumns[k], heldRows[k]});

        Ints plain = accepted;
        if (limits.repeatsEdge)
            plain &= (columns >= limits.lowest.x) & (columns <= limits.highest.x) & (rows >= limits.lowest.y) &
                     (rows <= limits.highest.y);
        if (allOf(plain)) return;
        for (int k = 0; k < std::min(4, end - i); ++k) {
            using enum OddPixel::Kind;
            if (plain[k]) continue;
            const OddPixel::Kind kind = accepted[k] ? atEdge : near[k] ? inFringe : skipped;
            places.add({int16_t(i + k), int16_t(i + k + 1), kind, {columns[k], rows[k]}, {x[k], y[k]}});
        }
    }

    // The last of 2^31 columns or rows may lie on 2^31 as floats, which is no int.
    template <class Rule, class V> static Ints indexOf(V accepted) {
        const Ints index = Rule::index(accepted);
        return index ^ (index == INT_MIN);
    }

    // The kernel may go over them all the same, so they get a harmless place.
    void skipFour(int i, int end, Places<Real>& places) const {
        std::fill_n(places.offsets + i, 4, limits.offsetOf(limits.highest));
        for (auto& fractions : places.fractions) std::fill_n(fractions + i, 4, 0);
        places.usesFirstColumn |= limits.highest.x == 0;
        places.add({int16_t(i), int16_t(std::min(i + 4, end)), OddPixel::Kind::skipped, {}, {}});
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
