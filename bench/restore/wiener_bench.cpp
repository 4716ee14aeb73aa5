/*
 * Times the Wiener filter for several windows, value types and channel counts. The helper makes a
 * source with a margin around it, since the window reaches beyond the roi, and has the library
 * state the buffer size.
 */
#include <vector>

#include "bench/kit/inset.h"

// T and the trailing parameters are deduced from the filter, so one helper takes them all.
template <class T, class... More>
static void measureWiener(const char* name, OvkResult (*filter)(const T*, int, T*, int, More...), OvkSize2D roi,
                          int channels, int side, float level = 0.01f) {
    // A window of 5 anchored at its centre, 2, reads two pixels beyond the roi on each side.
    const bench::Inset<T> src(roi, channels, side / 2);
    const Picture<T> dst(roi, channels);
    int size = 0;
    ovkiFilterWienerGetBufferSize(roi, {side, side}, channels, &size);
    std::vector<uint8_t> buffer(size);
    measure(name, [&] {
        // Filling the levels in each call gives every run the same input, even if the filter
        // writes to the array. Four entries cover up to four channels.
        float noise[] = {level, level, level, level};
        filter(src.data, src.step, dst, dst.step, roi, {side, side}, {side / 2, side / 2}, noise, buffer.data());
    });
}

BENCHMARK(wiener) {
    measureWiener("Wiener 5x5 8u", ovkiFilterWiener_8u_C1R, roi, 1, 5);
    // A level of 0 replaces the default of 0.01 for the estimated case.
    measureWiener("Wiener 5x5 8u, estimated", ovkiFilterWiener_8u_C1R, roi, 1, 5, 0);
    measureWiener("Wiener 3x3 8u C3", ovkiFilterWiener_8u_C3R, roi, 3, 3);
    measureWiener("Wiener 3x3 8u AC4", ovkiFilterWiener_8u_AC4R, roi, 4, 3);
    measureWiener("Wiener 5x5 16s", ovkiFilterWiener_16s_C1R, roi, 1, 5);
    measureWiener("Wiener 5x5 16s C4", ovkiFilterWiener_16s_C4R, roi, 4, 5);
    measureWiener("Wiener 3x3 32f", ovkiFilterWiener_32f_C1R, roi, 1, 3);
    measureWiener("Wiener 5x5 32f", ovkiFilterWiener_32f_C1R, roi, 1, 5);
    measureWiener("Wiener 7x7 32f", ovkiFilterWiener_32f_C1R, roi, 1, 7);
    measureWiener("Wiener 5x5 32f C3", ovkiFilterWiener_32f_C3R, roi, 3, 5);
}
