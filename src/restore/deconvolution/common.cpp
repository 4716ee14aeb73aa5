#include "restore/deconvolution/common.h"

#include <ovkcore.h>

#include "frame/views.h"
#include "vector/memory.h"

namespace ovk::deconvolution {
namespace {

void readChannel(float* plane, std::ptrdiff_t width, const float* pixels, int channels, int channel) {
    if (channels == 1) return copy(plane, width, pixels);
    const auto same = [](const auto& x) { return x; };
    mapPixelRow(PixelRow<float, 1>{{plane}}, width, same, ChannelRow<float, 3>{pixels + channel});
}

}  // namespace

void Blur::takeKernel(const float* pKernel, Workspace& memory) {
    const std::ptrdiff_t area = std::ptrdiff_t{side} * side;
    for (int c = 0; c < channels; ++c) {
        float* const plane = memory.take<float>(area);
        readChannel(plane, area, pKernel, channels, c);
        taps[c] = plane;
        extension[c] = {plane, side, threshold, memory};
    }
}

void Blur::readGrid(const Call& call, int channel, Image<float> grid) const {
    const Image<float> region = grid.from(margins().left, margins().top);
    for (int y = 0; y < call.roi.height; ++y)
        readChannel(region.line(y), call.roi.width, call.src.line(y), channels, channel);
    extension[channel].extend(region, call.roi);
}

void Blur::writeResult(const Call& call, int channel, Image<float> plane) const {
    const auto kept = [limit = all(threshold)](Vec<float> x) { return onlyWhere(isAbove(x, limit), x); };
    if (channels == 1) return mapImage<C1>(call.dst, call.roi, kept, plane);

    Block<int32_t, 12> isChannel;
    for (int i = 0; i < 12; ++i) part(isChannel, i / 4)[i % 4] = i % 3 == channel ? -1 : 0;
    const auto put = [=](Block<float, 12> pixels, Vec<float> x) {
        const Block<float, 12> repeated = repeatChannel<3>(kept(x));
        for (int v = 0; v < 3; ++v)
            part(pixels, v) = select((Vec<float>)part(isChannel, v), part(repeated, v), part(pixels, v));
        return pixels;
    };
    const Interleaved<float, 3> dst{call.dst};
    mapPixels(dst, call.roi, put, dst, Interleaved<float, 1>{plane});
}

OvkResult check(const Call& call, const Blur* state, Method method) {
    if (anyNull(call.src.data, call.dst.data, state)) return ovkErrNullPointer;
    if (state->method != method || state->channels != call.channels) return ovkErrObjectMismatch;
    const OvkSize2D largest{state->largestGrid.width - state->side + 1, state->largestGrid.height - state->side + 1};
    if (isEmpty(call.roi) || call.roi.width > largest.width || call.roi.height > largest.height) return ovkErrSize;
    const auto isShort = [&](int step) {
        return step >= 0 && step / int(sizeof(float)) / call.channels < call.roi.width;
    };
    if (isShort(call.src.step) || isShort(call.dst.step)) return ovkErrStep;
    return (call.src.step | call.dst.step) % int(sizeof(float)) ? ovkErrStepAlignment : ovkOk;
}

OvkResult release(Blur* state) {
    if (!state) return ovkErrNullPointer;
    ovkFree(state);
    return ovkOk;
}

}  // namespace ovk::deconvolution
