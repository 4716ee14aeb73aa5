// Deconvolution by the iteration of Lucy and Richardson.
#include <ovkcore.h>
#include <q3/restore/deconvlr.h>

#include <new>

#include "filter/taps/general.h"
#include "frame/size.h"
#include "restore/deconvolution/common.h"
#include "vector/memory.h"

namespace ovk::deconvolution {
namespace {

struct Quotient {
    Vec<float> threshold;
    Vec<float> operator()(Vec<float> observed, Vec<float> blurred) const {
        return onlyWhere(isAbove(blurred, threshold), observed / blurred);
    }
};

// Estimates that are on their way to 0 get there before they become subnormal.
struct Corrected {
    Vec<float> operator()(Vec<float> estimate, Vec<float> correction) const {
        const Vec<float> least = all(1.1754943e-15f);
        return onlyWhere(isAbove(estimate, least), onlyWhere(isAbove(correction, least), estimate * correction));
    }
};

// A grid with room for the windows of a kernel on every side. Its rows begin on cache lines.
struct PaddedGrid {
    OvkSize2D grid;
    int reach;

    int lead() const { return dividedUp(reach, 16) * 16; }
    int stride() const { return paddedLength(lead() + grid.width + reach); }
    std::ptrdiff_t area() const { return std::ptrdiff_t{stride()} * (grid.height + 2 * reach); }

    Image<float> take(Workspace& memory) const {
        return Image<float>{memory.take<float>(area(), 64), stride() * int(sizeof(float))}.from(lead(), reach);
    }
    void clearAround(Image<float> image) const {
        for (int y = -reach; y < grid.height + reach; ++y) {
            const bool isInGrid = y >= 0 && y < grid.height;
            if (isInGrid) zero(image.line(y) - reach, reach), zero(image.line(y) + grid.width, reach);
            else zero(image.line(y) - reach, grid.width + 2 * reach);
        }
    }
};

class Iteration {
public:
    static Size bytes(const Blur& blur) {
        const PaddedGrid largest{blur.largestGrid, blur.margins().left};
        return (Size(largest.area()) * 3 + largest.grid.width + Size(blur.side) * blur.side) * sizeof(float) + 5 * 64;
    }

    Iteration(const Blur& blur, OvkSize2D roi, Workspace memory)
        : blur(blur),
          layout{blur.gridOf(roi), blur.margins().left},
          observed(layout.take(memory)),
          estimate(layout.take(memory)),
          quotients(layout.take(memory)),
          filtered(memory.take<float>(layout.grid.width, 64)),
          turnedTaps(memory.take<float>(std::ptrdiff_t{blur.side} * blur.side)) {
        for (const Image<float> image : {observed, estimate, quotients}) layout.clearAround(image);
    }

    void run(const Call& call, int channel, int rounds) const {
        const float* const taps = blur.taps[channel];
        std::reverse_copy(taps, taps + std::ptrdiff_t{blur.side} * blur.side, turnedTaps);
        blur.readGrid(call, channel, observed);
        for (int64_t done = 0; done < rounds; done += roundsAtOnce)
            improve(std::min<int>(rounds - done, roundsAtOnce), done == 0 ? observed : estimate, taps);
        blur.writeResult(call, channel, estimate.from(blur.margins().left, blur.margins().top));
    }

private:
    static constexpr int roundsAtOnce = 4;

    // Several rounds go down the grid together while its rows are in the cache, each just far enough behind the other.
    void improve(int rounds, Image<float> start, const float* taps) const {
        const int lag = blur.side - 1;
        for (int y = -layout.reach; y < layout.grid.height + (rounds - 1) * lag; ++y)
            for (int round = 0; round < rounds; ++round)
                improveRow(y - round * lag, round == 0 ? start : estimate, taps);
    }

    // A row is corrected as soon as its quotients are there. By then no blur needs it any more.
    void improveRow(int y, Image<float> last, const float* taps) const {
        const auto [width, height] = layout.grid;
        const int before = blur.margins().left, after = blur.margins().right;
        if (const int ahead = y + before; ahead >= 0 && ahead < height) {
            filterRow(last.from(-before, y), taps);
            mapRow(quotients.line(ahead), width, Quotient{all(blur.threshold)}, observed.row(ahead),
                   Row<float>{filtered});
        }
        if (y >= 0 && y < height) {
            filterRow(quotients.from(-after, y - after), turnedTaps);
            mapRow(estimate.line(y), width, Corrected{}, last.row(y), Row<float>{filtered});
        }
    }
    void filterRow(Image<float> windows, const float* taps) const {
        filterGenerally(WindowRegion<float>{toRead(windows), {filtered, 0}, layout.grid.width, 1},
                        Taps<float>{taps, {blur.side, blur.side}});
    }

    const Blur& blur;
    PaddedGrid layout;
    Image<float> observed, estimate, quotients;
    float *filtered, *turnedTaps;
};

struct State : Blur {
    Workspace work;
};

OvkResult initAlloc(OvkDeconvLrState** ppState, const float* pKernel, int side, OvkSize2D largestGrid, float threshold,
                    int channels) {
    if (anyNull(ppState, pKernel)) return ovkErrNullPointer;
    if (side < 1 || side > largestGrid.width || side > largestGrid.height) return ovkErrSize;
    if (threshold < 0) return ovkErrBadArgument;
    const Size pixels = (Size(largestGrid.width) + side) * (Size(largestGrid.height) + side);
    if (!(pixels * channels * sizeof(float)).fits()) return ovkErrNoMemory;

    Blur blur{Method::lucyRichardson, channels, side, threshold, largestGrid};
    const Size bytes = blur.bytes() + Iteration::bytes(blur);
    State* const state = static_cast<State*>(ovkMalloc(sizeof(State) + bytes.value()));
    if (!state) return ovkErrNoMemory;
    Workspace memory(state + 1, bytes);
    blur.takeKernel(pKernel, memory);
    *ppState = reinterpret_cast<OvkDeconvLrState*>(new (state) State{blur, memory});
    return ovkOk;
}

OvkResult deconvolve(const Call& call, int rounds, OvkDeconvLrState* pState) {
    const Blur* const blur = reinterpret_cast<Blur*>(pState);
    if (const OvkResult error = check(call, blur, Method::lucyRichardson)) return error;
    if (rounds < 1) return ovkErrBadArgument;
    const Iteration iteration(*blur, call.roi, static_cast<const State*>(blur)->work);
    for (int c = 0; c < call.channels; ++c) iteration.run(call, c, rounds);
    return ovkOk;
}

}  // namespace
}  // namespace ovk::deconvolution

using namespace ovk;
using namespace ovk::deconvolution;

#define INIT_ALLOC(name, channels)                                                                         \
    OvkResult name(OvkDeconvLrState** ppState, const float* pKernel, int kernelSize, OvkSize2D maxRoiSize, \
                   float threshold) {                                                                      \
        return initAlloc(ppState, pKernel, kernelSize, maxRoiSize, threshold, channels);                   \
    }
#define DECONVOLVE(name, channels)                                                                           \
    OvkResult name(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, int numIter, \
                   OvkDeconvLrState* pState) {                                                               \
        return deconvolve({{pSrc, srcStep}, {pDst, dstStep}, roiSize, channels}, numIter, pState);           \
    }
#define FREE(name) \
    OvkResult name(OvkDeconvLrState* pState) { return release(reinterpret_cast<Blur*>(pState)); }

INIT_ALLOC(q3_ovkiDeconvLRInitAlloc_32f_C1R, 1)
INIT_ALLOC(q3_ovkiDeconvLRInitAlloc_32f_C3R, 3)
DECONVOLVE(q3_ovkiDeconvLR_32f_C1R, 1)
DECONVOLVE(q3_ovkiDeconvLR_32f_C3R, 3)
FREE(q3_ovkiDeconvLRFree_32f_C1R)
FREE(q3_ovkiDeconvLRFree_32f_C3R)
