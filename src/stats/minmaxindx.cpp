// The smallest or the largest element of every channel, and where it stands first.
#include <q3/stats/minmaxindx.h>

#include "vector/extreme.h"

namespace ovk {
namespace {

// Of a NaN and another element, the other one, wherever the NaN comes second.
template <class Pick> struct PassingOverNaN : Pick {
    template <class V> static V of(V a, V b) { return Pick::of(b, a); }
};

// One pass finds the first few rows that hold the extreme; then only these are searched for its place. Nothing is read
// back from the results, as a caller who needs no place may give one variable for both.
template <class Pick, class Layout, class T>
OvkResult findExtreme(Image<const T> src, OvkSize2D roi, T* pBest, int* pX, int* pY) {
    if (const OvkResult error = checkWithAnyStep(roi, src.data, pBest, pX, pY)) return error;
    constexpr int channels = Layout::channels, n = colours<Layout>;

    using Better = std::conditional_t<std::is_integral_v<T>, Pick, PassingOverNaN<Pick>>;
    using Found = Extremes<T, channels, Better>;
    Found found(Pick::template infinite<T>), before = found;
    T best[n];
    int rowOf[n]{};
    std::fill_n(best, n, Pick::template infinite<T>);
    const std::ptrdiff_t len = std::ptrdiff_t{roi.width} * channels;
    const int rows = 512 / len + 1;  // few, since they are searched again
    for (int64_t y = 0; y < roi.height; y += rows) {
        foldRows(found, len, std::min<int64_t>(rows, roi.height - y), src.from(0, y));
        if (std::memcmp(&found, &before, sizeof found) == 0) continue;
        before = found;
        for (int c = 0; c < n; ++c) {
            const T soFar = found.template best<Better>(c);
            if (Pick::isBetter(soFar, best[c])) best[c] = soFar, rowOf[c] = y;
        }
        if (std::is_integral_v<T> && std::count(best, best + n, Pick::template utmost<T>) == n) break;
    }
    int columnOf[n];
    for (int c = 0; c < n; ++c) {
        int& y = rowOf[c];
        const auto place = [&] { return firstPlace<channels>(src.line(y), roi.width, c, best[c]); };
        int x = place();
        // Where no element is better than the value that the search began with, that stands in any row, or nowhere.
        while (x == roi.width && ++y < roi.height) x = place();
        if (y == roi.height) x = y = 0;
        best[c] = src.line(y)[std::ptrdiff_t{x} * channels + c], columnOf[c] = x;
    }
    for (int c = 0; c < n; ++c) pBest[c] = best[c], pX[c] = columnOf[c], pY[c] = rowOf[c];
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define EXTREME(name, Pick, T, L)                                                                         \
    OvkResult name(const T* pSrc, int srcStep, OvkSize2D roiSize, T* pBest, int* pIndexX, int* pIndexY) { \
        return findExtreme<Pick, L, T>({pSrc, srcStep}, roiSize, pBest, pIndexX, pIndexY);                \
    }

EXTREME(q3_ovkiMinIndx_8u_C1R, Lowest, uint8_t, C1)
EXTREME(q3_ovkiMinIndx_8u_C3R, Lowest, uint8_t, C3)
EXTREME(q3_ovkiMinIndx_8u_C4R, Lowest, uint8_t, C4)
EXTREME(q3_ovkiMinIndx_8u_AC4R, Lowest, uint8_t, AC4)
EXTREME(q3_ovkiMinIndx_16u_C1R, Lowest, uint16_t, C1)
EXTREME(q3_ovkiMinIndx_16u_C3R, Lowest, uint16_t, C3)
EXTREME(q3_ovkiMinIndx_16u_C4R, Lowest, uint16_t, C4)
EXTREME(q3_ovkiMinIndx_16u_AC4R, Lowest, uint16_t, AC4)
EXTREME(q3_ovkiMinIndx_16s_C1R, Lowest, int16_t, C1)
EXTREME(q3_ovkiMinIndx_16s_C3R, Lowest, int16_t, C3)
EXTREME(q3_ovkiMinIndx_16s_C4R, Lowest, int16_t, C4)
EXTREME(q3_ovkiMinIndx_16s_AC4R, Lowest, int16_t, AC4)
EXTREME(q3_ovkiMinIndx_32f_C1R, Lowest, float, C1)
EXTREME(q3_ovkiMinIndx_32f_C3R, Lowest, float, C3)
EXTREME(q3_ovkiMinIndx_32f_C4R, Lowest, float, C4)
EXTREME(q3_ovkiMinIndx_32f_AC4R, Lowest, float, AC4)
EXTREME(q3_ovkiMaxIndx_8u_C1R, Highest, uint8_t, C1)
EXTREME(q3_ovkiMaxIndx_8u_C3R, Highest, uint8_t, C3)
EXTREME(q3_ovkiMaxIndx_8u_C4R, Highest, uint8_t, C4)
EXTREME(q3_ovkiMaxIndx_8u_AC4R, Highest, uint8_t, AC4)
EXTREME(q3_ovkiMaxIndx_16u_C1R, Highest, uint16_t, C1)
EXTREME(q3_ovkiMaxIndx_16u_C3R, Highest, uint16_t, C3)
EXTREME(q3_ovkiMaxIndx_16u_C4R, Highest, uint16_t, C4)
EXTREME(q3_ovkiMaxIndx_16u_AC4R, Highest, uint16_t, AC4)
EXTREME(q3_ovkiMaxIndx_16s_C1R, Highest, int16_t, C1)
EXTREME(q3_ovkiMaxIndx_16s_C3R, Highest, int16_t, C3)
EXTREME(q3_ovkiMaxIndx_16s_C4R, Highest, int16_t, C4)
EXTREME(q3_ovkiMaxIndx_16s_AC4R, Highest, int16_t, AC4)
EXTREME(q3_ovkiMaxIndx_32f_C1R, Highest, float, C1)
EXTREME(q3_ovkiMaxIndx_32f_C3R, Highest, float, C3)
EXTREME(q3_ovkiMaxIndx_32f_C4R, Highest, float, C4)
EXTREME(q3_ovkiMaxIndx_32f_AC4R, Highest, float, AC4)
