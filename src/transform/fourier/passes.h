// A transform of many points as passes of butterflies over a line in working memory. The line starts in scrambled
// order, as transforms of one point each; a pass joins `radix` neighbouring transforms into one.
#pragma once

#include "transform/fourier/lengths.h"
#include "transform/fourier/roots.h"

namespace ovk::fourier {

// Up to here the results for a power of two are fixed to the bit, and a plan has room for all its roots.
inline constexpr int longestUnfolded = 1 << 17;
constexpr bool needsFolding(int length) { return length > longestUnfolded && isPowerOfTwo(length); }

// The radices of the passes, from the first to the last. None is above largestRadix.
struct Radices {
    uint8_t count = 0, radix[31] = {};

    constexpr Radices() = default;
    explicit Radices(int length);
};

template <class T> struct Passes {
    int length;
    Radices radices;
    Roots<T> roots;  // their period is a multiple of the length
};

// The place of a point in the scrambled line is its number with the digits reversed, the radices being their bases.
// Points whose numbers differ only in the lowest digit are a run. Without radices the order is the natural one.
class PlaceCounter {
public:
    PlaceCounter(const Radices& radices, int length);

    std::ptrdiff_t run, step;  // the points of a run, and the distance of their places

    // From the place of a run's first point to that of the next run's.
    std::ptrdiff_t after(std::ptrdiff_t place) {
#pragma GCC unroll 1
        for (int i = radices.count - 2; i >= 0; --i) {
            place += span[i];
            if (++digit[i] < radices.radix[i]) break;
            digit[i] = 0, place -= span[i + 1];
        }
        return place;
    }

private:
    const Radices& radices;
    int digit[sizeof Radices::radix], span[sizeof Radices::radix];
};

// Calls visit(n, place) for the points n = 0 .. count - 1 in turn.
template <class Visit>
inline void forEachPlace(const Radices& radices, int length, std::ptrdiff_t count, const Visit& visit) {
    PlaceCounter counter(radices, length);
    const std::ptrdiff_t run = counter.run, step = counter.step;
    for (std::ptrdiff_t n = 0, start = 0; n < count; start = counter.after(start)) {
        const std::ptrdiff_t end = std::min(n + run, count);
        for (std::ptrdiff_t place = start; n < end; ++n, place += step) visit(n, place);
    }
}

// From the scrambled line to its transform in natural order. This makes the passes first .. end - 1.
template <class V> void joinPasses(const Passes<Lane<V>>& passes, Complex<V>* line, int first, int end);
// The same passes from the last to the first: from a line in natural order to its scrambled transform.
template <class V> void splitPasses(const Passes<float>& passes, Complex<V>* line);

}  // namespace ovk::fourier
