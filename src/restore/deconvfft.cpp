// Deconvolution by the inverse of the kernel's spectrum.
#include <ovkcore.h>
#include <q3/restore/deconvfft.h>

#include <new>

#include "complex/packed/product.h"
#include "restore/deconvolution/common.h"
#include "transform/fourier/image.h"
#include "vector/memory.h"

namespace ovk::deconvolution {
namespace {

using Transform = fourier::RealTransform<float>;

struct State : Blur {
    Transform transform;
    Image<float> plane{};       // an image, and its spectrum in its place
    Image<float> inverse[3]{};  // of each channel, with the factor of the way back; null without a tap that counts
    Workspace work{nullptr, 0};

    int length() const { return largestGrid.width; }

    // Transforms the top-left part of the plane, with zeros around it.
    void forward(OvkSize2D filled, Image<float> spectrum) const {
        for (int y = 0; y < filled.height; ++y) zero(plane.line(y) + filled.width, length() - filled.width);
        transform.forward(toRead(plane), spectrum, work, {.rows = {0, filled.height}});
    }

    // Puts those taps into the plane that are above the threshold, and tells whether there are any.
    bool placeKernel(int channel) const {
        bool anyCounts = false;
        const float* tap = taps[channel];
        for (int y = 0; y < side; ++y)
            for (int x = 0; x < side; ++x, ++tap) {
                const bool counts = std::abs(*tap) > threshold;
                plane.line(y)[x] = counts ? *tap : 0;
                anyCounts |= counts;
            }
        return anyCounts;
    }

    void invertValue(float& re, float& im) const {
        const double x = std::abs(re) < threshold ? 0 : re, y = std::abs(im) < threshold ? 0 : im;
        const double wayBack = 1 / (double(length()) * length());
        if (std::abs(x) > threshold || std::abs(y) > threshold) {
            const double factor = wayBack / (x * x + y * y);
            re = x * factor, im = -y * factor;
        } else {
            re = wayBack, im = 0;
        }
    }
    void invertSpectrum(Image<float> spectrum) const {
        const auto real = [&](int x, int y, int, int) {
            float none = 0;
            invertValue(spectrum.line(y)[x], none);
        };
        const auto pair = [&](int x, int y, int, int) { invertValue(spectrum.line(y)[x], spectrum.line(y + 1)[x]); };
        packed::walk(largestGrid, real, pair, [&](int y) {
            float* const run = spectrum.line(y) + 1;
            for (int i = 0; i < packed::pairsIn(length()); ++i) invertValue(run[2 * i], run[2 * i + 1]);
        });
    }

    // The kernel lies in the corner and not around it, so that dividing by it moves the region there too.
    void deconvolve(const Call& call, int channel) const {
        readGrid(call, channel, plane);
        if (!inverse[channel].data) return writeResult(call, channel, plane.from(margins().left, margins().top));
        const Image<const float> spectrum = toRead(plane), factors = toRead(inverse[channel]);
        forward(gridOf(call.roi), plane);
        multiplySpectra<C1, float>(spectrum, factors, plane, largestGrid, SpectrumProduct{});
        transform.inverse(spectrum, plane, work, {.rows = {0, call.roi.height}});
        writeResult(call, channel, plane);
    }
};

// Null where there is no memory.
State* makeState(const Blur& blur, const float* pKernel) {
    const OvkSize2D size = blur.largestGrid;
    const int stride = paddedLength(size.width);
    const std::ptrdiff_t area = std::ptrdiff_t{stride} * size.height;
    const Size workBytes = Transform::workBytes(size);
    const Size bytes = blur.bytes() + Transform::tableBytes(size) + workBytes +
                       (Size(area) * sizeof(float) + 64) * (1 + blur.channels);
    State* const state = static_cast<State*>(ovkMalloc(sizeof(State) + bytes.value()));
    if (!state) return nullptr;

    Workspace memory(state + 1, bytes);
    const auto takePlane = [&] { return Image<float>{memory.take<float>(area, 64), stride * int(sizeof(float))}; };
    new (state) State{blur, Transform(size, memory)};
    state->takeKernel(pKernel, memory);
    state->plane = takePlane();
    state->work = {memory.take<char>(workBytes.value()), workBytes};
    for (int c = 0; c < blur.channels; ++c) {
        if (!state->placeKernel(c)) continue;
        state->inverse[c] = takePlane();
        state->forward({blur.side, blur.side}, state->inverse[c]);
        state->invertSpectrum(state->inverse[c]);
    }
    return state;
}

OvkResult initAlloc(OvkDeconvFftState** ppState, const float* pKernel, int side, int order, float threshold,
                    int channels) {
    constexpr int highestOrder = 28;
    const int length = order < 0 ? 0 : order > 30 ? INT_MAX : 1 << order;
    if (anyNull(ppState, pKernel)) return ovkErrNullPointer;
    if (side < 1 || side > length) return ovkErrSize;
    if (threshold < 0) return ovkErrBadArgument;
    if (order > highestOrder) return ovkErrFftOrder;
    if (!(Size(length) * length * channels * sizeof(Ovk32fc)).fits()) return ovkErrNoMemory;
    Blur* const state = makeState({Method::fourier, channels, side, threshold, {length, length}}, pKernel);
    if (!state) return ovkErrNoMemory;
    *ppState = reinterpret_cast<OvkDeconvFftState*>(state);
    return ovkOk;
}

OvkResult deconvolve(const Call& call, OvkDeconvFftState* pState) {
    const Blur* const blur = reinterpret_cast<Blur*>(pState);
    if (const OvkResult error = check(call, blur, Method::fourier)) return error;
    for (int c = 0; c < call.channels; ++c) static_cast<const State*>(blur)->deconvolve(call, c);
    return ovkOk;
}

}  // namespace
}  // namespace ovk::deconvolution

using namespace ovk;
using namespace ovk::deconvolution;

#define INIT_ALLOC(name, channels)                                                                                     \
    OvkResult name(OvkDeconvFftState** ppState, const float* pKernel, int kernelSize, int fftOrder, float threshold) { \
        return initAlloc(ppState, pKernel, kernelSize, fftOrder, threshold, channels);                                 \
    }
#define DECONVOLVE(name, channels)                                                              \
    OvkResult name(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, \
                   OvkDeconvFftState* pState) {                                                 \
        return deconvolve({{pSrc, srcStep}, {pDst, dstStep}, roiSize, channels}, pState);       \
    }
#define FREE(name) \
    OvkResult name(OvkDeconvFftState* pState) { return release(reinterpret_cast<Blur*>(pState)); }

INIT_ALLOC(q3_ovkiDeconvFFTInitAlloc_32f_C1R, 1)
INIT_ALLOC(q3_ovkiDeconvFFTInitAlloc_32f_C3R, 3)
DECONVOLVE(q3_ovkiDeconvFFT_32f_C1R, 1)
DECONVOLVE(q3_ovkiDeconvFFT_32f_C3R, 3)
FREE(q3_ovkiDeconvFFTFree_32f_C1R)
FREE(q3_ovkiDeconvFFTFree_32f_C3R)
