// A transform of many points as passes of butterflies over a line in working memory. The line starts in scrambled
// order, as transforms of one point each; a pass joins `radix` neighbouring transforms into one.
#pragma once

#include <bit>

#include "transform/fourierlengths.h"
#include "transform/roots.h"

namespace ovk::fourier {

// Up to here the results for a power of two are fixed to the bit, and a plan has room for all its roots.
inline constexpr int longestUnfolded = 1 << 17;
constexpr bool needsFolding(int length) { return length > longestUnfolded && isPowerOfTwo(length); }

// The radices of the passes, from the first to the last. None is above largestRadix.
struct Radices {
    uint8_t count = 0, radix[31] = {};

    constexpr Radices() = default;
    constexpr explicit Radices(int length) {
        int twos = std::countr_zero(unsigned(length)), odd = length >> twos;
        const auto takeTwos = [&](int n) { radix[count++] = 1 << n, twos -= n; };
        // With nothing but twos, scrambling exchanges pairs of points, and the longest lines need no working memory.
        while (needsFolding(length) && twos > 0) takeTwos(1);
        if (twos >= 2) takeTwos(length == 8 ? 3 : 2);
        while (twos > 0) takeTwos(twos % 3 == 0 ? 3 : std::min(twos, 2));
        for (int prime = 3; odd > 1; prime += 2)
            for (; odd % prime == 0; odd /= prime) radix[count++] = prime;
    }
};

template <class T> struct Passes {
    int length;
    Radices radices;
    Roots<T> roots;  // their period is a multiple of the length
};

// Calls visit(n, place) for the points n = 0 .. count - 1 in turn. The place of a point in the scrambled line is its
// number with the digits reversed, the radices being their bases. Without radices the order is the natural one.
template <class Visit>
inline void forEachPlace(const Radices& radices, int length, std::ptrdiff_t count, const Visit& visit) {
    const int last = radices.count - 1;
    int digit[sizeof radices.radix] = {}, span[sizeof radices.radix];
    for (int i = 0, points = 1; i <= last; points *= radices.radix[i++]) span[i] = points;
    const std::ptrdiff_t run = last < 0 ? length : radices.radix[last], step = last < 0 ? 1 : span[last];

    for (std::ptrdiff_t n = 0, start = 0; n < count;) {
        const std::ptrdiff_t end = std::min(n + run, count);
        for (std::ptrdiff_t place = start; n < end; ++n, place += step) visit(n, place);
        for (int i = last - 1; i >= 0; --i) {
            start += span[i];
            if (++digit[i] < radices.radix[i]) break;
            digit[i] = 0, start -= span[i + 1];
        }
    }
}

// From the scrambled line to its transform in natural order. The passes before `first` have been made already.
template <class V> void joinPasses(const Passes<Lane<V>>& passes, Complex<V>* line, int first = 0);
// The same passes from the last to the first: from a line in natural order to its scrambled transform.
template <class V> void splitPasses(const Passes<Lane<V>>& passes, Complex<V>* line);

}  // namespace ovk::fourier
