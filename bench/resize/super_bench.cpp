/*
 * Times area-mean resizes of a whole picture to a range of smaller sizes and value types. The
 * helper scales the named destination to the roi, asks for the size of the plan, initialises the
 * plan and only then asks for the size of the buffer, since that query takes the plan. The
 * measured lambda holds nothing but the resize, so the set-up stays out of it.
 */
#include <string>
#include <vector>

#include "bench/kit/bench.h"

namespace {

// `to` is the destination for a source of 1920 x 1080.
template <class T>
void timeSuper(const char* type, int channels, OvkSize2D roi, OvkSize2D to,
               OvkResult (*resize)(const T*, int, T*, int, OvkPoint2D, OvkSize2D, const OvkResizePlan*, uint8_t*)) {
    // At a roi of 1920 x 1080 this is `to` itself; at 960 x 540 a `to` of 1280 x 720 becomes 640 x
    // 360. The printed name keeps `to` whatever the roi is.
    const OvkSize2D size{roi.width * to.width / 1920, roi.height * to.height / 1080};
    int planSize, initSize, bufferSize;
    ovkiResizeGetSize_8u(roi, size, ovkInterpSuper, 0, &planSize, &initSize);
    std::vector<uint8_t> memory(planSize);
    OvkResizePlan* const plan = (OvkResizePlan*)memory.data();
    ovkiResizeSuperInit_8u(roi, size, plan);
    ovkiResizeGetBufferSize_8u(plan, size, channels, &bufferSize);
    std::vector<uint8_t> buffer(bufferSize);
    Picture<T> src(roi, channels), dst(size, channels);
    const std::string name = std::string("resize area mean ") + type + " C" + std::to_string(channels) + " to " +
                             std::to_string(to.width) + "x" + std::to_string(to.height);
    measure(name.c_str(), [&] { resize(src, src.step, dst, dst.step, {0, 0}, size, plan, buffer.data()); });
}

}  // namespace

BENCHMARK(superResize) {
    // The ratios are 2:1, 3:2, 3:1, 4:1 and 4:3, then two sizes without a small whole ratio. The
    // first entry has to name its type, because the element type of the list is deduced from it.
    for (const OvkSize2D to :
         {OvkSize2D{960, 540}, {1280, 720}, {640, 360}, {480, 270}, {1440, 810}, {1345, 649}, {200, 113}}) {
        timeSuper("8u", 1, roi, to, ovkiResizeSuper_8u_C1R);
        timeSuper("8u", 3, roi, to, ovkiResizeSuper_8u_C3R);
        timeSuper("8u", 4, roi, to, ovkiResizeSuper_8u_C4R);
    }
    // The first two sizes shrink one side only. At 4 x 5 each result is the mean of 480 x 216
    // source pixels.
    for (const OvkSize2D to : {OvkSize2D{1920, 720}, {1345, 1080}, {700, 400}, {4, 5}})
        timeSuper("8u", 3, roi, to, ovkiResizeSuper_8u_C3R);
    timeSuper("16u", 1, roi, {960, 540}, ovkiResizeSuper_16u_C1R);
    timeSuper("16s", 3, roi, {960, 540}, ovkiResizeSuper_16s_C3R);
    timeSuper("16u", 4, roi, {960, 540}, ovkiResizeSuper_16u_C4R);
    timeSuper("16u", 1, roi, {1345, 649}, ovkiResizeSuper_16u_C1R);
    timeSuper("16s", 3, roi, {1345, 649}, ovkiResizeSuper_16s_C3R);
    timeSuper("32f", 1, roi, {1345, 649}, ovkiResizeSuper_32f_C1R);
    timeSuper("32f", 4, roi, {960, 540}, ovkiResizeSuper_32f_C4R);
}
