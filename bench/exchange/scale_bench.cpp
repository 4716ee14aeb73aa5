/*
 * Times scaling between the ranges of element types. The float calls take the bounds of the float
 * range as their last two arguments, while the conversion from 16s to 8u takes a hint.
 */
#include "bench/kit/bench.h"

BENCHMARK(scale) {
    Picture<uint8_t> bytes(roi);
    Picture<int16_t> words(roi);
    Picture<float> floats(roi);
    measure("scale 8u to 16s", [&] { ovkiScale_8u16s_C1R(bytes, bytes.step, words, words.step, roi); });
    measure("scale 8u to 32f", [&] { ovkiScale_8u32f_C1R(bytes, bytes.step, floats, floats.step, roi, 0, 1); });
    measure("scale 16s to 8u",
            [&] { ovkiScale_16s8u_C1R(words, words.step, bytes, bytes.step, roi, ovkPreferDefault); });
    // Same source and destination as the run before, so only the hint differs.
    measure("scale 16s to 8u, accurate",
            [&] { ovkiScale_16s8u_C1R(words, words.step, bytes, bytes.step, roi, ovkPreferAccuracy); });
    measure("scale 32f to 8u", [&] { ovkiScale_32f8u_C1R(floats, floats.step, bytes, bytes.step, roi, 0, 256); });
}
