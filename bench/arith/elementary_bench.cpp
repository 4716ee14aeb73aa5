/*
 * Times squares, square roots, exponentials and logarithms. The float runs depend on their order:
 * the logarithms become the input of the first exponential, and the float source is rescaled in
 * place only after the other runs have read it.
 */
#include "bench/kit/bench.h"

BENCHMARK(elementary) {
    Picture<uint8_t> a8(roi), d8(roi);
    Picture<uint16_t> a16(roi), d16(roi);
    Picture<float> a32(roi), logarithms(roi), d32(roi);
    measure("square 8u", [&] { ovkiSqr_8u_C1RSfs(a8, a8.step, d8, d8.step, roi, 8); });
    measure("square root 8u", [&] { ovkiSqrt_8u_C1RSfs(a8, a8.step, d8, d8.step, roi, -4); });
    measure("square root 16u", [&] { ovkiSqrt_16u_C1RSfs(a16, a16.step, d16, d16.step, roi, 0); });
    measure("square root 32f", [&] { ovkiSqrt_32f_C1R(a32, a32.step, d32, d32.step, roi); });
    measure("exponential 8u", [&] { ovkiExp_8u_C1RSfs(a8, a8.step, d8, d8.step, roi, 0); });
    measure("logarithm 8u", [&] { ovkiLn_8u_C1RSfs(a8, a8.step, d8, d8.step, roi, -5); });
    measure("logarithm 32f", [&] { ovkiLn_32f_C1R(a32, a32.step, logarithms, logarithms.step, roi); });
    // Needs the logarithms from the run before. Their exponentials lead back to about the values
    // of a32, so nothing overflows.
    measure("exponential 32f", [&] { ovkiExp_32f_C1R(logarithms, logarithms.step, d32, d32.step, roi); });
    // A float exponential overflows above about 88.7. Values spread evenly below 256 are brought
    // below 100 here, and about 11.3 of each 100 then lie above that limit, which is one in nine.
    for (std::size_t i = 0; i < a32.step / sizeof(float) * roi.height; ++i) a32.data[i] *= 100 / 256.f;
    measure("exponential 32f, one in nine overflows", [&] { ovkiExp_32f_C1R(a32, a32.step, d32, d32.step, roi); });
}
