// What the transform of lines of one length knows beforehand. A plan is a small value that points to its tables; these
// are taken from `tables`, which has to hold tableBytes(). Powers of two up to 1024 need none.
#pragma once

#include "frame/workspace.h"
#include "transform/fourier/passes.h"

namespace ovk::fourier {

// Complex lines.
template <class T> struct ComplexPlan {
    int length;
    Passes<T> passes;                 // of that length, or of the convolution with the chirp
    const Complex<T>* chirp;          // exp(-pi i n^2 / length); null where the length goes by its factors
    const Complex<T>* chirpSpectrum;  // of its conjugate, scrambled, over the length of the convolution

    ComplexPlan() = default;
    ComplexPlan(int length, Workspace& tables);
    // For a length without a chirp, on roots that are there already.
    ComplexPlan(int length, Roots<T> roots)
        : length(length), passes{length, Radices(length), roots}, chirp{}, chirpSpectrum{} {}

    static Size tableBytes(int length);
    // How many points of working memory a line needs.
    static constexpr int points(int length) { return needsChirp(length) ? chirpLength(length) : length; }
};

// A real line of even length is a complex one of half the length, unless it is short. Any other is a complex line.
constexpr bool goesInPairs(int length) { return length % 2 == 0 && length > 16; }

template <class T> struct RealPlan {
    int length;
    int turn;                 // roots[k * turn] is exp(-2 pi i k / length), for k up to length / 4
    const Complex<T>* roots;  // only for a line that goes in pairs
    ComplexPlan<T> complex;

    RealPlan() = default;
    RealPlan(int length, Workspace& tables);

    static Size tableBytes(int length);
    static constexpr int points(int length) {
        return ComplexPlan<T>::points(goesInPairs(length) ? length / 2 : length);
    }
};

}  // namespace ovk::fourier
