/*
 * Times conversions between bytes, 16-bit and 32-bit integers and floats, some with a rounding
 * mode or scale factor. The pictures are shared, so a run may read what an earlier one wrote.
 */
#include "bench/kit/bench.h"

BENCHMARK(convert) {
    Picture<uint8_t> bytes(roi);
    Picture<int16_t> words(roi);
    Picture<int32_t> integers(roi);
    Picture<float> floats(roi);
    measure("convert 8u to 16s", [&] { ovkiConvert_8u16s_C1R(bytes, bytes.step, words, words.step, roi); });
    measure("convert 8u to 32f", [&] { ovkiConvert_8u32f_C1R(bytes, bytes.step, floats, floats.step, roi); });
    // The words come from the first run and so lie between 0 and 255, which means that each of
    // them fits a byte here.
    measure("convert 16s to 8u", [&] { ovkiConvert_16s8u_C1R(words, words.step, bytes, bytes.step, roi); });
    measure("convert 32s to 16s, scale factor 4", [&] {
        ovkiConvert_32s16s_C1RSfs(integers, integers.step, words, words.step, roi, ovkRoundNearestEven, 4);
    });
    // Runs the same conversion once for each rounding mode. They differ only for ties: 2.5 becomes
    // 2 to even, but 3 half away.
    for (const OvkRounding rounding : {ovkRoundNearestEven, ovkRoundHalfAway})
        measure(rounding == ovkRoundHalfAway ? "convert 32f to 8u, half away" : "convert 32f to 8u, half to even",
                [&] { ovkiConvert_32f8u_C1R(floats, floats.step, bytes, bytes.step, roi, rounding); });
    measure("convert 32f to 8u, scale factor 4",
            [&] { ovkiConvert_32f8u_C1RSfs(floats, floats.step, bytes, bytes.step, roi, ovkRoundNearestEven, 4); });
}
