// Which lengths are transformed by their factors, and which as a convolution with a chirp. The sizes that the queries
// report follow the same choice, so it can't be made anew.
#pragma once

#include <bit>
#include <cstdint>
#include <type_traits>

#include "frame/size.h"

namespace ovk::fourier {

// Doubles serve only the tiles of a correlation, which have one channel and sides that are powers of two.
template <class T> inline constexpr bool takesAnyLength = std::is_same_v<T, float>;

inline constexpr int largestSmallPrime = 47, largestRadix = 149;

// What is left of n without its prime factors up to largestSmallPrime.
constexpr int roughPart(int n) {
    n >>= std::countr_zero(unsigned(n));
    for (int divisor = 3; divisor <= largestSmallPrime && n > 1; divisor += 2)
        while (n % divisor == 0) n /= divisor;
    return n;
}

// A multiple of 4 may have one larger prime among its factors.
[[gnu::noinline]] constexpr bool needsChirp(int length) {
    return roughPart(length) > (length % 4 == 0 ? largestRadix : 1);
}

// The length of the convolution: at least 2 length - 1.
[[gnu::noinline]] constexpr int chirpLength(int length) {
    constexpr int handy[] = {128,  144,  160,  192,  200,  256,  288,  320,  384,  400,  512,  576,  640,  768,  800,
                             1024, 1152, 1280, 1536, 1600, 2048, 2304, 2560, 3072, 3200, 4096, 4608, 5120, 6144, 6400};
    for (const int candidate : handy)
        if (candidate >= 2 * length - 1) return candidate;
    return std::bit_ceil(2u * length - 1);
}

}  // namespace ovk::fourier
