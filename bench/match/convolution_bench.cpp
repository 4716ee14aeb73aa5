/*
 * Times convolutions over element types, channel layouts and kernel sizes. measureConvolution
 * makes a source, a kernel and a destination, lets fillTaps replace the kernel's random elements
 * with small taps, and then times the call alone. The benchmarks differ in scale: small kernels on
 * the full region, small regions and tiles, and large kernels.
 */
#include "bench/kit/tiles.h"

namespace {

// Taps from 1 to 8, the same in all channels or not.
template <class T> void fillTaps(const Picture<T>& kernel, int side, int channels, bool alike) {
    // In row 1 of a three-channel kernel, the elements 3, 4 and 5 of the second pixel become 5, 5,
    // 5 when alike and 7, 8, 1 otherwise. The step counts bytes and is divided by sizeof(T) to
    // index elements.
    for (int y = 0; y < side; ++y)
        for (int x = 0; x < side * channels; ++x)
            kernel.data[y * kernel.step / sizeof(T) + x] = T(1 + (3 * y + (alike ? x / channels : x)) % 8);
}

// Divisor is deduced from the function passed in: empty where the signature ends with the
// destination step, otherwise the type of the trailing argument.
template <class T, class... Divisor>
using Allocating = OvkResult (*)(const T*, int, OvkSize2D, const T*, int, OvkSize2D, T*, int, Divisor...);

// The destination is larger than the region by side each way, enough for a full result: 1920 + 5 -
// 1 = 1924 columns fit into 1925. A valid result needs less.
template <class T, class... Divisor>
void measureConvolution(const char* name, Allocating<T, Divisor...> convolve, OvkSize2D roi, int channels, int side,
                        bool alike = false) {
    const Picture<T> src(roi, channels), kernel({side, side}, channels),
        dst({roi.width + side, roi.height + side}, channels);
    fillTaps(kernel, side, channels, alike);
    measure(name, [&] {
        // The pack expands to nothing for functions without a divisor. Taps average about 4.5, so
        // 5 for each tap keeps results in range: the 5x5 taps of one channel sum to 113 and the
        // divisor is 125, which turns an even 255 into about 230.
        convolve(src, src.step, roi, kernel, kernel.step, {side, side}, dst, dst.step, Divisor(side * side * 5)...);
    });
}

}  // namespace

BENCHMARK(convolutionDirect) {
    measureConvolution("convolution valid 5x5 8u", ovkiConvValid_8u_C1R, roi, 1, 5);
    measureConvolution("convolution full 5x5 8u", ovkiConvFull_8u_C1R, roi, 1, 5);
    // Paired with the next call, which differs only in its taps, to show what equal channels are
    // worth.
    measureConvolution("convolution valid 5x5 8u C3, channels alike", ovkiConvValid_8u_C3R, roi, 3, 5, true);
    measureConvolution("convolution valid 5x5 8u C3", ovkiConvValid_8u_C3R, roi, 3, 5);
    measureConvolution("convolution full 3x3 8u AC4", ovkiConvFull_8u_AC4R, roi, 4, 3);
    measureConvolution("convolution valid 5x5 16s", ovkiConvValid_16s_C1R, roi, 1, 5);
    measureConvolution("convolution full 5x5 16s", ovkiConvFull_16s_C1R, roi, 1, 5);
    measureConvolution("convolution full 5x5 16s C3", ovkiConvFull_16s_C3R, roi, 3, 5);
    measureConvolution("convolution valid 5x5 16s AC4", ovkiConvValid_16s_AC4R, roi, 4, 5);
    measureConvolution("convolution valid 5x5 32f", ovkiConvValid_32f_C1R, roi, 1, 5);
    measureConvolution("convolution full 3x3 32f", ovkiConvFull_32f_C1R, roi, 1, 3);
    measureConvolution("convolution full 5x5 32f", ovkiConvFull_32f_C1R, roi, 1, 5);
    measureConvolution("convolution full 9x9 32f", ovkiConvFull_32f_C1R, roi, 1, 9);
    measureConvolution("convolution valid 5x5 32f C3", ovkiConvValid_32f_C3R, roi, 3, 5);
    measureConvolution("convolution full 5x5 32f C3", ovkiConvFull_32f_C3R, roi, 3, 5);
    measureConvolution("convolution valid 5x5 32f AC4", ovkiConvValid_32f_AC4R, roi, 4, 5);
    measureConvolution("convolution full 5x5 32f AC4", ovkiConvFull_32f_AC4R, roi, 4, 5);
}

BENCHMARK(convolutionSmall) {
    // The region is fixed, so both sizes time the same work, but the ratio refers to a copy of the
    // current size.
    measureConvolution("convolution full 10x10 32f on 40x40", ovkiConvFull_32f_C1R, {40, 40}, 1, 10);
    measureConvolution("convolution full 10x10 8u on 40x40", ovkiConvFull_8u_C1R, {40, 40}, 1, 10);

    const Picture<uint8_t> src(roi), kernel({7, 7}), dst(roi);
    fillTaps(kernel, 7, 1, true);
    // A 7x7 kernel fits into a tile at 14 x 14 places, so each call yields few results and its
    // fixed cost weighs more. The divisor is 7 * 7 * 5 = 245.
    measureInTiles("convolution valid 7x7 8u in tiles", roi, [&](const auto& at) {
        ovkiConvValid_8u_C1R(at(src), src.step, tile, kernel, kernel.step, {7, 7}, at(dst), dst.step, 245);
    });
}

// Larger kernels, where summing directly would take up to 63 * 63 = 3969 products for each result.
BENCHMARK(convolutionTiles) {
    measureConvolution("convolution full 11x11 32f", ovkiConvFull_32f_C1R, roi, 1, 11);
    measureConvolution("convolution valid 15x15 32f", ovkiConvValid_32f_C1R, roi, 1, 15);
    measureConvolution("convolution valid 31x31 32f", ovkiConvValid_32f_C1R, roi, 1, 31);
    measureConvolution("convolution valid 63x63 8u", ovkiConvValid_8u_C1R, roi, 1, 63);
    measureConvolution("convolution full 31x31 8u C3", ovkiConvFull_8u_C3R, roi, 3, 31);
}
