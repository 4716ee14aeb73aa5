/*
 * Times resizing by a factor, with the interpolation chosen by a word at run time. TIME turns its
 * arguments into a label and a function name; timeResize derives the destination from the factor,
 * gets a buffer and times the call alone. The benchmarks cover the usual methods, rarer types and
 * layouts, antialiased shrinking and area means.
 */
#include <vector>

#include "bench/kit/bench.h"

namespace {

template <class T, class Resize>
void timeResize(const char* name, Resize resize, int channels, OvkInterpolation word, double factor, OvkSize2D size) {
    // The destination size is cut off to whole pixels: 512 x 256 by 1.3 gives 665 x 332 out of
    // 665.6 x 332.8.
    const OvkRect2D srcRoi{0, 0, size.width, size.height},
        dstRoi{0, 0, int(size.width * factor), int(size.height * factor)};
    const Picture<T> src(size, channels), dst({dstRoi.width, dstRoi.height}, channels);
    // The word may combine a method with flags, so the flag is tested as a bit; with it both
    // shifts are half a pixel.
    const double shift = word & ovkInterpSmoothEdge ? 0.5 : 0;
    int bytes = 0;
    // The 64f query serves every element type, and the buffer is allocated before timing starts.
    ovkiResizeGetBufSize_64f(srcRoi, dstRoi, channels, word, &bytes);
    std::vector<uint8_t> buffer(bytes);
    measure(name, [&] {
        resize(src, size, src.step, srcRoi, dst, dst.step, dstRoi, factor, factor, shift, shift, word, buffer.data());
    });
}

}  // namespace

// The name has to be a string literal, since it is joined with its neighbours, and roi comes from
// the benchmark body around the macro. The factor appears as written, so 1. / 3 is labelled by 1.
// / 3.
#define TIME(name, word, type, T, layout, channels, factor)                                                     \
    timeResize<T>("resize " name " " #type " " #layout " by " #factor, ovkiResizeSqrPixel_##type##_##layout##R, \
                  channels, word, factor, roi)

// Factors on both sides of 1, so that enlarging and shrinking are both timed.
BENCHMARK(resizeByFactors) {
    TIME("nearest", ovkInterpNearest, 8u, uint8_t, C1, 1, 1.3);
    TIME("linear", ovkInterpLinear, 8u, uint8_t, C1, 1, 0.7);
    TIME("linear", ovkInterpLinear, 8u, uint8_t, C3, 3, 1.3);
    TIME("cubic", ovkInterpCubic, 8u, uint8_t, C3, 3, 1.3);
    TIME("cubic", ovkInterpCubic, 32f, float, C1, 1, 0.7);
    TIME("Lanczos", ovkInterpLanczos, 8u, uint8_t, C1, 1, 0.7);
}

BENCHMARK(resizeByFactorsCorners) {
    TIME("nearest", ovkInterpNearest, 64f, double, AC4, 4, 0.7);
    TIME("linear", ovkInterpLinear, 8u, uint8_t, AC4, 4, 0.7);
    TIME("linear", ovkInterpLinear, 16s, int16_t, C1, 1, 0.7);
    TIME("linear", ovkInterpLinear, 8u, uint8_t, C4, 4, 0.5);
    TIME("linear", ovkInterpLinear, 32f, float, C4, 4, 0.5);
    // The one call here with ovkInterpSmoothEdge, and so the one with shifts of 0.5.
    TIME("smooth edge", ovkInterpLinear | ovkInterpSmoothEdge, 8u, uint8_t, C1, 1, 0.7);
    TIME("cubic", ovkInterpCubic, 16u, uint16_t, AC4, 4, 0.7);
    TIME("Lanczos", ovkInterpLanczos, 64f, double, C1, 1, 0.7);
}

BENCHMARK(shrinkAntialiased) {
    TIME("antialiased linear", ovkInterpLinear | ovkInterpAntialias, 8u, uint8_t, C3, 3, 0.3);
    TIME("antialiased linear", ovkInterpLinear | ovkInterpAntialias, 8u, uint8_t, C1, 1, 0.3);
    TIME("antialiased linear", ovkInterpLinear | ovkInterpAntialias, 16u, uint16_t, AC4, 4, 0.3);
    TIME("antialiased linear", ovkInterpLinear | ovkInterpAntialias, 64f, double, C1, 1, 0.3);
    TIME("antialiased cubic", ovkInterpCubic | ovkInterpAntialias, 8u, uint8_t, C3, 3, 0.3);
    TIME("antialiased cubic", ovkInterpCubic | ovkInterpAntialias, 32f, float, C1, 1, 0.3);
    TIME("antialiased Lanczos", ovkInterpLanczos | ovkInterpAntialias, 8u, uint8_t, C1, 1, 0.3);
    // At 0.05 a step of one result pixel spans 20 source pixels each way, against about 3.3 at
    // 0.3.
    TIME("antialiased Lanczos", ovkInterpLanczos | ovkInterpAntialias, 8u, uint8_t, C3, 3, 0.05);
}

// With 0.5, 0.25 and 0.2 a result pixel covers whole source pixels, 2x2, 4x4 and 5x5. With 0.3 and
// 0.7 it covers fractions: 1 / 0.3 is about 3.33, so pixels at the rim count in part.
BENCHMARK(shrinkToMeans) {
    TIME("area mean", ovkInterpSuper, 8u, uint8_t, C1, 1, 0.25);
    TIME("area mean", ovkInterpSuper, 8u, uint8_t, C3, 3, 0.3);
    TIME("area mean", ovkInterpSuper, 8u, uint8_t, C3, 3, 0.5);
    TIME("area mean", ovkInterpSuper, 8u, uint8_t, C3, 3, 1. / 3);
    TIME("area mean", ovkInterpSuper, 8u, uint8_t, C1, 1, 0.2);
    TIME("area mean", ovkInterpSuper, 8u, uint8_t, C1, 1, 0.7);
    TIME("area mean", ovkInterpSuper, 16s, int16_t, AC4, 4, 0.3);
    TIME("area mean", ovkInterpSuper, 16u, uint16_t, C1, 1, 0.05);
    TIME("area mean", ovkInterpSuper, 16u, uint16_t, C1, 1, 0.5);
    TIME("area mean", ovkInterpSuper, 32f, float, C1, 1, 0.5);
    TIME("area mean", ovkInterpSuper, 32f, float, C3, 3, 0.5);
    TIME("area mean", ovkInterpSuper, 32f, float, C1, 1, 0.25);
    TIME("area mean", ovkInterpSuper, 64f, double, C3, 3, 0.3);
}
