/*
 * Times super-sampling at fixed ratios, from 2:1 to 30:11, for several value types and channel
 * counts. The helper derives the destination from the roi and the ratio, lets the library state
 * the buffer size for that pair of sizes, and hands only the reduction to the measurement.
 */
#include <vector>

#include "bench/kit/bench.h"

namespace {

// Both sides shrink from `from` to `to`.
template <class T>
void timeSampling(const char* name, int channels, OvkSize2D roi, int from, int to,
                  OvkResult (*reduce)(const T*, int, OvkSize2D, T*, int, OvkSize2D, uint8_t*)) {
    // Multiplying before dividing loses less to rounding: a width of 1000 at 30:11 gives 366,
    // where dividing first would give 363. A width of 1920 gives exactly 704.
    const OvkSize2D size{roi.width * to / from, roi.height * to / from};
    int bufferSize;
    ovkiSuperSamplingGetBufSize(roi, size, channels, &bufferSize);
    // The buffer belongs to this call of the helper and is shared by all runs of the lambda.
    std::vector<uint8_t> buffer(bufferSize);
    Picture<T> src(roi, channels), dst(size, channels);
    measure(name, [&] { reduce(src, src.step, roi, dst, dst.step, size, buffer.data()); });
}

}  // namespace

BENCHMARK(superSampling) {
    timeSampling("super-sampling 8u 2:1", 1, roi, 2, 1, ovkiSuperSampling_8u_C1R);
    timeSampling("super-sampling 8u 4:3", 1, roi, 4, 3, ovkiSuperSampling_8u_C1R);
    timeSampling("super-sampling 8u 30:11", 1, roi, 30, 11, ovkiSuperSampling_8u_C1R);
    timeSampling("super-sampling 8u C3 3:2", 3, roi, 3, 2, ovkiSuperSampling_8u_C3R);
    // AC4 pixels hold four values, so the pictures are made with four channels.
    timeSampling("super-sampling 8u AC4 2:1", 4, roi, 2, 1, ovkiSuperSampling_8u_AC4R);
    timeSampling("super-sampling 8u AC4 30:11", 4, roi, 30, 11, ovkiSuperSampling_8u_AC4R);
    timeSampling("super-sampling 16u C3 3:2", 3, roi, 3, 2, ovkiSuperSampling_16u_C3R);
    timeSampling("super-sampling 16s 30:11", 1, roi, 30, 11, ovkiSuperSampling_16s_C1R);
    timeSampling("super-sampling 32f 2:1", 1, roi, 2, 1, ovkiSuperSampling_32f_C1R);
    timeSampling("super-sampling 32f 30:11", 1, roi, 30, 11, ovkiSuperSampling_32f_C1R);
}
