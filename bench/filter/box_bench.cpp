/*
 * Times the box filter for several element types, channel counts and mask sizes, also in place. A
 * template allocates a source with a margin for the largest mask, then runs one measurement for
 * each mask side. A wide mask of a single row is measured separately at the end.
 */
#include <string>

#include "bench/kit/bench.h"

namespace {

// Sets the margin of each source, so no side in the lists below may exceed it.
constexpr int largestMask = 201;

template <class T> using Box = OvkResult (*)(const T*, int, T*, int, OvkSize2D, OvkSize2D, OvkPoint2D);

template <class T>
void measureBox(const std::string& name, Box<T> box, int channels, OvkSize2D roi, std::initializer_list<int> sides,
                bool inPlace = false) {
    // With the anchor at 0, 0 a mask reaches right and down from its pixel. The last one ends side
    // - 1 elements beyond roi, at most 200, which the margin of 201 covers.
    Picture<T> src({roi.width + largestMask, roi.height + largestMask}, channels), dst(roi, channels);
    // In place, the output is the source itself, so its step must be used too; out.step follows
    // the choice.
    const Picture<T>& out = inPlace ? src : dst;
    for (const int side : sides) {
        const std::string mask = std::to_string(side) + "x" + std::to_string(side);
        // The joined string lives only until this statement ends, which is why measure is called
        // within it.
        measure(("box " + mask + " " + name).c_str(), [&] {
            box(src, src.step, out, out.step, roi, {side, side}, {0, 0});
        });
    }
}

}  // namespace

BENCHMARK(box) {
    measureBox("8u", ovkiFilterBox_8u_C1R, 1, roi, {3, 5, 15, 31, 101});
    measureBox("8u in place", ovkiFilterBox_8u_C1R, 1, roi, {5}, true);
    measureBox("8u C3", ovkiFilterBox_8u_C3R, 3, roi, {3, 5, 15});
    measureBox("8u C4", ovkiFilterBox_8u_C4R, 4, roi, {9});
    measureBox("8u AC4", ovkiFilterBox_8u_AC4R, 4, roi, {9});
    measureBox("16u", ovkiFilterBox_16u_C1R, 1, roi, {3, 9, largestMask});
    measureBox("16s C3", ovkiFilterBox_16s_C3R, 3, roi, {9});
    measureBox("16s C4", ovkiFilterBox_16s_C4R, 4, roi, {9, 17});
    measureBox("32f", ovkiFilterBox_32f_C1R, 1, roi, {3, 5, 9, 15});
    measureBox("32f in place", ovkiFilterBox_32f_C1R, 1, roi, {9}, true);
    measureBox("32f C3", ovkiFilterBox_32f_C3R, 3, roi, {9});
    measureBox("32f C4", ovkiFilterBox_32f_C4R, 4, roi, {3, 9});
    measureBox("64f", ovkiFilterBox_64f_C1R, 1, roi, {9});

    // A mask of 9 columns and one row reaches 8 columns past roi and no row below it.
    const Picture<float> src({roi.width + 8, roi.height}), dst(roi);
    measure("box 9x1 32f", [&] { ovkiFilterBox_32f_C1R(src, src.step, dst, dst.step, roi, {9, 1}, {0, 0}); });
}
