/*
 * Times a forward and an inverse wavelet transform of float pictures, with one channel and with
 * three. A Scene holds a large picture and its four bands of half the width and height. The
 * forward run reads the picture and writes the bands, and the inverse run does the opposite on a
 * Scene of its own. Each expansion of MEASURE allocates, uses and frees its own two plans, while
 * the work buffer is shared.
 */
#include <ovki/transform/wavelet.h>

#include <vector>

#include "bench/kit/bench.h"

namespace {

// The four bands lie one below the other in one picture, and all have room for a border.
struct Scene {
    static constexpr int border = 16;
    // Members are initialised in the order of their declaration: bands needs band, and image needs
    // whole, so these lines must stay in this order.
    const OvkSize2D band;
    const Picture<float> whole, bands;
    float* const image = (float*)((char*)whole.data + border * whole.step) + border;
    Scene(OvkSize2D roi, int channels)
        : band{roi.width / 2, roi.height / 2},
          whole({roi.width + 2 * border, roi.height + 2 * border}, channels),
          bands({band.width + 2 * border, 4 * band.height + 2 * border}, channels) {}
    // A step counts bytes, hence the detour over char*. With bands 50 rows high, band 2 starts at
    // row 16 + 2 * 50 = 116.
    float* at(int i) const { return (float*)((char*)bands.data + (border + i * band.height) * bands.step) + border; }
};

// These weights add up to about 1 and those of high to about 0, so an even area keeps its level
// under the first and vanishes under the second.
constexpr float low[] = {0.027f, -0.017f, -0.078f, 0.267f, 0.603f, 0.267f, -0.078f, -0.017f, 0.027f};
constexpr float high[] = {0.091f, -0.058f, -0.591f, 1.115f, -0.591f, -0.058f, 0.091f};

}  // namespace

// L is pasted into the function names, so C3 gives ovkiWTFwd_32f_C3R, and channels must agree with
// it. The inverse plan takes the two kernels in swapped places.
#define MEASURE(L, channels)                                                                                        \
    {                                                                                                               \
        const Scene s(roi, channels);                                                                               \
        const int step = s.bands.step;                                                                              \
        OvkWaveletPlan *forward, *inverse;                                                                          \
        ovkiWTFwdInitAlloc_32f_##L##R(&forward, low, 9, 4, high, 7, 4);                                             \
        ovkiWTInvInitAlloc_32f_##L##R(&inverse, high, 7, 3, low, 9, 3);                                             \
        measure("wavelet 9/7 32f " #L, [&] {                                                                        \
            ovkiWTFwd_32f_##L##R(s.image, s.whole.step, s.at(0), step, s.at(1), step, s.at(2), step, s.at(3), step, \
                                 s.band, forward, buffer.data());                                                   \
        });                                                                                                         \
        const Scene t(roi, channels);                                                                               \
        measure("inverse wavelet 9/7 32f " #L, [&] {                                                                \
            ovkiWTInv_32f_##L##R(t.at(0), step, t.at(1), step, t.at(2), step, t.at(3), step, t.band, t.image,       \
                                 t.whole.step, inverse, buffer.data());                                             \
        });                                                                                                         \
        ovkiWTFwdFree_32f_##L##R(forward), ovkiWTInvFree_32f_##L##R(inverse);                                       \
    }

BENCHMARK(wavelet) {
    std::vector<uint8_t> buffer(1 << 14);
    MEASURE(C1, 1)
    MEASURE(C3, 3)
}
