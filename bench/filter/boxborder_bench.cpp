/*
 * Times the box filter that supplies its own border, for several element types, channel counts and
 * mask sizes, also in place. For each mask side the template asks for the size of the work buffer,
 * allocates it and then measures the filter with a replicated border.
 */
#include <string>
#include <vector>

#include "bench/kit/bench.h"

namespace {

template <class T>
using BoxWithBorder = OvkResult (*)(const T*, int, T*, int, OvkSize2D, OvkSize2D, OvkBorderKind, const T*, uint8_t*);

// The element type must match in the function and the pictures; it is deduced from the function
// pointer.
template <class T>
void measureBox(const std::string& name, BoxWithBorder<T> box, int channels, OvkSize2D roi,
                std::initializer_list<int> sides, bool inPlace = false) {
    // The source needs no margin, as pixels outside roi are replicated from its edge.
    Picture<T> src(roi, channels), dst(roi, channels);
    const Picture<T>& out = inPlace ? src : dst;
    // Four entries cover the largest channel count used below.
    const T value[4] = {};
    for (const int side : sides) {
        int size;
        ovkiFilterBoxBorderGetBufferSize(roi, {side, side}, ovkType8u, channels, &size);
        // Allocated outside the measured lambda, so its cost stays out of the timing. It is made
        // anew for each side, since the size depends on the mask.
        std::vector<uint8_t> buffer(size);
        const std::string mask = std::to_string(side) + "x" + std::to_string(side);
        measure(("box with border " + mask + " " + name).c_str(), [&] {
            box(src, src.step, out, out.step, roi, {side, side}, ovkBorderReplicate, value, buffer.data());
        });
    }
}

}  // namespace

BENCHMARK(boxborder) {
    measureBox("8u", ovkiFilterBoxBorder_8u_C1R, 1, roi, {3, 9, 31});
    measureBox("8u in place", ovkiFilterBoxBorder_8u_C1R, 1, roi, {9}, true);
    measureBox("8u C3", ovkiFilterBoxBorder_8u_C3R, 3, roi, {5});
    measureBox("16u", ovkiFilterBoxBorder_16u_C1R, 1, roi, {9, 17});
    measureBox("16s AC4", ovkiFilterBoxBorder_16s_AC4R, 4, roi, {9});
    measureBox("32f", ovkiFilterBoxBorder_32f_C1R, 1, roi, {3, 7, 9});
    measureBox("32f in place", ovkiFilterBoxBorder_32f_C1R, 1, roi, {9}, true);
    measureBox("32f C3", ovkiFilterBoxBorder_32f_C3R, 3, roi, {9});
}
