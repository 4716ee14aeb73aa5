/*
 * Times magnitude and phase of complex pictures and packed spectra, and the way back from polar to
 * Cartesian form. One template serves every function with a single source, and a second serves the
 * fixed-point conversions, which take the number of binary places. The float conversion has no
 * such argument and is written out in the benchmark body.
 */
#include "bench/complex/pictures.h"

namespace {

// The source has complex elements or is a packed spectrum.
template <class S, class T, class... Scale>
void measureFunction(const char* name, OvkResult (*f)(const S*, int, T*, int, OvkSize2D, Scale...), OvkSize2D roi,
                     int channels, Scale... scaleFactor) {
    // The quotient of the sizes is the number of real elements in one source element: 8 / 4 = 2
    // for complex floats, and 1 for a packed spectrum, where both types are the same. The source
    // is thus allocated as real numbers and cast to its own type for the call.
    const Picture<T> src(roi, channels * sizeof(S) / sizeof(T)), dst(roi, channels);
    measure(name, [&] { f((const S*)src.data, src.step, dst, dst.step, roi, scaleFactor...); });
}

template <class T, class Z>
void measureFixedPoint(const char* name, OvkResult (*f)(const T*, const T*, int, int, OvkSize2D, Z*, int),
                       OvkSize2D roi) {
    // The function takes one step for both sources, so they must have the same size and channel
    // count.
    const Picture<T> magnitudes(roi), phases(roi);
    const ComplexPicture<Z> dst(roi);
    // Gives 13 places for 16-bit elements and 29 for 32-bit ones. A signed element then keeps two
    // whole bits beside its sign, so it reaches almost 4 and can hold a phase of pi.
    measure(name, [&] { f(magnitudes, phases, phases.step, 8 * sizeof(T) - 3, roi, dst, dst.step); });
}

}  // namespace

BENCHMARK(polar) {
    measureFunction("magnitude 32fc", ovkiMagnitude_32fc32f_C1R, roi, 1);
    measureFunction("magnitude 16sc", ovkiMagnitude_16sc16s_C1RSfs, roi, 1, 1);
    measureFunction("magnitude 16uc", ovkiMagnitude_16uc16u_C1RSfs, roi, 1, 1);
    measureFunction("magnitude 32sc", ovkiMagnitude_32sc32s_C1RSfs, roi, 1, 1);
    measureFunction("phase 32fc", ovkiPhase_32fc32f_C1R, roi, 1);
    measureFunction("phase 16sc", ovkiPhase_16sc16s_C1RSfs, roi, 1, -12);
    measureFunction("phase 32sc", ovkiPhase_32sc32s_C1RSfs, roi, 1, -12);
    measureFunction("phase 32sc, 29 places", ovkiPhase_32sc32s_C1RSfs, roi, 1, -29);
    measureFunction("packed magnitude 32f", ovkiMagnitudePack_32f_C1R, roi, 1);
    measureFunction("packed magnitude 32f C3", ovkiMagnitudePack_32f_C3R, roi, 3);
    measureFunction("packed phase 32f", ovkiPhasePack_32f_C1R, roi, 1);
    measureFunction("packed phase 16s C3", ovkiPhasePack_16s_C3RSfs, roi, 3, -12);

    const Picture<float> magnitudes(roi), phases(roi);
    const ComplexPicture<Ovk32fc> dst(roi);
    // A single step is passed for magnitudes and phases, which works because both pictures are
    // allocated alike.
    measure("polar to Cartesian 32f",
            [&] { ovkiPolarToCart_32fc_C1R(magnitudes, phases, phases.step, roi, dst, dst.step); });
    measureFixedPoint("polar to Cartesian 16s", ovkiPolarToCart_16sc_C1R, roi);
    measureFixedPoint("polar to Cartesian 32s", ovkiPolarToCart_32sc_C1R, roi);
}
