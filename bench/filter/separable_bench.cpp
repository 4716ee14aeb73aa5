/*
 * Times filters with a one-dimensional kernel, along rows or columns. measureAlong builds source,
 * destination and kernel for a single filter, while one case in the middle chains a row and a
 * column pass through a picture in between, as a full separable filter would.
 */
#include <vector>

#include "bench/kit/bench.h"

namespace {

template <class T, class Tap, class... More>
void measureAlong(const char* name,
                  OvkResult (*filter)(const T*, int, T*, int, OvkSize2D, const Tap*, int, int, More...), OvkSize2D roi,
                  int channels, int taps, std::type_identity_t<Tap> tap, std::type_identity_t<More>... more) {
    // There are taps - 1 spare pixels both to the right and below, so the same helper suits rows
    // and columns.
    Picture<T> src({roi.width + taps - 1, roi.height + taps - 1}, channels), dst(roi, channels);
    const std::vector<Tap> kernel(taps, tap);
    // With the anchor on the last tap, the window runs from the current pixel towards that spare
    // room.
    measure(name, [&] { filter(src, src.step, dst, dst.step, roi, kernel.data(), taps, taps - 1, more...); });
}

}  // namespace

BENCHMARK(separable) {
    measureAlong("filter rows 8u, 7 float taps", ovkiFilterRow32f_8u_C1R, roi, 1, 7, 0.14f);
    measureAlong("filter columns 8u, 7 float taps", ovkiFilterColumn32f_8u_C1R, roi, 1, 7, 0.14f);

    // The column pass reads 6 rows below its last one, so the row pass has to produce them: 100
    // rows of output need 106 in between.
    const OvkSize2D higher{roi.width, roi.height + 6};
    Picture<float> src({roi.width + 6, higher.height}), between(higher), dst(roi);
    const std::vector<float> kernel(7, 0.14f);
    measure("filter rows, then columns 32f, 7 taps", [&] {
        ovkiFilterRow_32f_C1R(src, src.step, between, between.step, higher, kernel.data(), 7, 6);
        ovkiFilterColumn_32f_C1R(between, between.step, dst, dst.step, roi, kernel.data(), 7, 6);
    });

    measureAlong("filter rows 8u C3, 15 float taps", ovkiFilterRow32f_8u_C3R, roi, 3, 15, 0.06f);
    measureAlong("filter columns 8u, 15 float taps", ovkiFilterColumn32f_8u_C1R, roi, 1, 15, 0.06f);
    measureAlong("filter rows 16s, 7 float taps", ovkiFilterRow32f_16s_C1R, roi, 1, 7, 0.14f);
    measureAlong("filter columns 16u, 7 float taps", ovkiFilterColumn32f_16u_C1R, roi, 1, 7, 0.14f);
    measureAlong("filter rows 8u, 7 integer taps", ovkiFilterRow_8u_C1R, roi, 1, 7, 9, 63);
    // The taps add up to 7 * 9 = 63, here over 64 and above over exactly 63.
    measureAlong("filter columns 8u, 7 integer taps", ovkiFilterColumn_8u_C1R, roi, 1, 7, 9, 64);
    measureAlong("filter columns 32f AC4, 7 taps", ovkiFilterColumn_32f_AC4R, roi, 4, 7, 0.14f);
    measureAlong("filter rows 64f, 7 taps", ovkiFilterRow_64f_C1R, roi, 1, 7, 0.14);
    measureAlong("filter columns 64f, 7 taps", ovkiFilterColumn_64f_C1R, roi, 1, 7, 0.14);
}
