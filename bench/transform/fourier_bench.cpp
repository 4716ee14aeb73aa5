/*
 * Times Fourier transforms, real and complex: FFTs whose sides are powers of two, and DFTs of any
 * size. Each helper allocates a plan, asks it for the buffer size, measures the transform and
 * frees the plan. The value type of the transform selects the real or the complex set of plan
 * functions, so it must match the number of floats per pixel.
 */
#include "bench/kit/bench.h"

namespace {

// Times a transform of an image with so many floats in a pixel. In the cache, the sides of an FFT are a quarter as
// long.
template <class T>
void measureFft(const char* name, OvkResult (*transform)(const T*, int, T*, int, const OvkFftPlan2D*, uint8_t*),
                int order, int floats, OvkSize2D roi, OvkFftScaleFlag flag = ovkFftScaleNone) {
    // T is deduced from the transform, so a caller cannot pair it with the wrong plan functions.
    constexpr bool isReal = std::is_same_v<T, float>;
    // Order 10 becomes 8, so 1024 x 1024 turns into 256 x 256. The name still gives the full size.
    if (roi.width < 1024) order -= 2;
    OvkFftPlan2D* plan;
    int bytes;
    (isReal ? ovkiFFTInitAlloc_R_32f : ovkiFFTInitAlloc_C_32fc)(&plan, order, order, flag, ovkPreferDefault);
    (isReal ? ovkiFFTGetBufSize_R_32f : ovkiFFTGetBufSize_C_32fc)(plan, &bytes);
    // Pictures hold floats even for complex data, where a pixel is two of them, the real and the
    // imaginary part.
    Picture<float> src({1 << order, 1 << order}, floats), dst({1 << order, 1 << order}, floats);
    Picture<uint8_t> buffer({bytes, 1});
    // For complex transforms the casts let the library see pairs of floats as single values.
    measure(name, [&] { transform((T*)src.data, src.step, (T*)dst.data, dst.step, plan, buffer); });
    (isReal ? ovkiFFTFree_R_32f : ovkiFFTFree_C_32fc)(plan);
}

// Unlike the helper above, this one uses the size as given, so the sides may differ and need not
// be powers of two.
template <class T>
void measureDft(const char* name, OvkResult (*transform)(const T*, int, T*, int, const OvkDftPlan2D*, uint8_t*),
                int floats, OvkSize2D size) {
    constexpr bool isReal = std::is_same_v<T, float>;
    OvkDftPlan2D* plan;
    int bytes;
    (isReal ? ovkiDFTInitAlloc_R_32f : ovkiDFTInitAlloc_C_32fc)(&plan, size, ovkFftScaleNone, ovkPreferDefault);
    (isReal ? ovkiDFTGetBufSize_R_32f : ovkiDFTGetBufSize_C_32fc)(plan, &bytes);
    Picture<float> src(size, floats), dst(size, floats);
    Picture<uint8_t> buffer({bytes, 1});
    measure(name, [&] { transform((T*)src.data, src.step, (T*)dst.data, dst.step, plan, buffer); });
    (isReal ? ovkiDFTFree_R_32f : ovkiDFTFree_C_32fc)(plan);
}

}  // namespace

BENCHMARK(fourierOneChannel) {
    measureFft("real FFT forward 256x256", ovkiFFTFwd_RToPack_32f_C1R, 8, 1, roi);
    measureFft("real FFT inverse 256x256", ovkiFFTInv_PackToR_32f_C1R, 8, 1, roi);
    measureFft("real FFT forward 1024x1024", ovkiFFTFwd_RToPack_32f_C1R, 10, 1, roi);
    measureFft("real FFT inverse 1024x1024", ovkiFFTInv_PackToR_32f_C1R, 10, 1, roi);
    measureFft("complex FFT inverse 512x512", ovkiFFTInv_CToC_32fc_C1R, 9, 2, roi);
    // This repeats the row above with scaling of the inverse result, to show what the scaling
    // costs.
    measureFft("complex FFT inverse 512x512, scaled", ovkiFFTInv_CToC_32fc_C1R, 9, 2, roi, ovkFftScaleInv);
    measureDft("real DFT forward", ovkiDFTFwd_RToPack_32f_C1R, 1, roi);
    measureDft("real DFT inverse", ovkiDFTInv_PackToR_32f_C1R, 1, roi);
    measureDft("complex DFT forward", ovkiDFTFwd_CToC_32fc_C1R, 2, roi);
}

BENCHMARK(fourierChannels) {
    measureFft("real FFT forward 512x512 C3", ovkiFFTFwd_RToPack_32f_C3R, 9, 3, roi);
    measureFft("real FFT inverse 512x512 C3", ovkiFFTInv_PackToR_32f_C3R, 9, 3, roi);
    measureFft("real FFT forward 512x512 C4", ovkiFFTFwd_RToPack_32f_C4R, 9, 4, roi);
    // AC4 has four floats per pixel like C4, so both rows use pictures of the same layout.
    measureFft("real FFT forward 512x512 AC4", ovkiFFTFwd_RToPack_32f_AC4R, 9, 4, roi);
}

// These sizes are fixed and do not follow the roi. The first ones have larger prime factors or are
// primes themselves.
BENCHMARK(fourierAwkwardSizes) {
    measureDft("real DFT forward 1001x1001 (7 11 13)", ovkiDFTFwd_RToPack_32f_C1R, 1, {1001, 1001});
    measureDft("real DFT forward 509x509 (a prime)", ovkiDFTFwd_RToPack_32f_C1R, 1, {509, 509});
    measureDft("real DFT forward 1021x509 (primes)", ovkiDFTFwd_RToPack_32f_C1R, 1, {1021, 509});
    // This and the next row transform the same number of values, 1048576, but swap the long and
    // the short side.
    measureDft("complex DFT forward 512x2048", ovkiDFTFwd_CToC_32fc_C1R, 2, {512, 2048});
    measureDft("complex DFT forward 2048x512", ovkiDFTFwd_CToC_32fc_C1R, 2, {2048, 512});
    // A height of 1 leaves a single row to transform.
    measureDft("complex DFT forward 4096x1", ovkiDFTFwd_CToC_32fc_C1R, 2, {4096, 1});
}
