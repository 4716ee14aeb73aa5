/*
 * Times the product of two packed spectra, plain and conjugate, for float and integer elements. A
 * template deduces the element type from the library function and allocates both sources and the
 * destination.
 */
#include "bench/kit/bench.h"

namespace {

// Packed spectra are stored as plain real elements, so the pictures need no doubled channels. The
// trailing pack is empty for float functions and carries the scale factor for integer ones.
template <class T, class... Scale>
void measureProduct(const char* name, OvkResult (*f)(const T*, int, const T*, int, T*, int, OvkSize2D, Scale...),
                    OvkSize2D roi, int channels, Scale... scaleFactor) {
    const Picture<T> a(roi, channels), b(roi, channels), dst(roi, channels);
    measure(name, [&] { f(a, a.step, b, b.step, dst, dst.step, roi, scaleFactor...); });
}

}  // namespace

BENCHMARK(mulPack) {
    measureProduct("packed product 32f", ovkiMulPack_32f_C1R, roi, 1);
    measureProduct("packed product 32f, conjugate", ovkiMulPackConj_32f_C1R, roi, 1);
    measureProduct("packed product 32f C3", ovkiMulPack_32f_C3R, roi, 3);
    measureProduct("packed product 32f AC4", ovkiMulPack_32f_AC4R, roi, 4);
    measureProduct("packed product 16s", ovkiMulPack_16s_C1RSfs, roi, 1, 15);
    measureProduct("packed product 16s C3", ovkiMulPack_16s_C3RSfs, roi, 3, 15);
    measureProduct("packed product 32s", ovkiMulPack_32s_C1RSfs, roi, 1, 31);
    measureProduct("packed product 32s C4", ovkiMulPack_32s_C4RSfs, roi, 4, 31);
}
