// Sums of a window that slides along the rows or down the columns, as floats.
//   box/slidingsums.h  along the rows
//   box/columnsums.h   down the columns
#include <q3/filter/windowsum.h>

#include "filter/box/columnsums.h"
#include "filter/box/slidingsums.h"
#include "simd/number.h"
#include "vector/orders.h"

namespace ovk::box {
namespace {

// The longest window whose sums are exact in floats. Along rows 16u has no float sums, and is exact in 31 bits.
template <class T>
constexpr int longestExact = (1 << 24) / (std::is_signed_v<T> ? -std::numeric_limits<T>::min() : highest<T>);
// For 16u this is 2147483647 / 65535 = 32768, for 8u 16777216 / 255 = 65793, and for 16s 16777216
// / 32768 = 512.
template <class T> constexpr int widestExact = std::is_same_v<T, uint16_t> ? INT32_MAX / UINT16_MAX : longestExact<T>;

// The totals stay int32_t from window to window and become floats only as they are written, so no
// rounding is carried along the row.
struct PlainSum {
    using Total = int32_t;
    template <class B> auto change(const B& entering, const B& leaving) const {
        return differences<Total>(entering, leaving);
    }
    template <class B> auto operator()(const B& totals) const { return convert<float>(totals); }
};

// Needs a width of at least 1 and a mask of at most widestExact<T>, or the int32_t totals could
// overflow or lose exactness as floats.
template <int channels, class T> void sumRowExactly(float* dst, const T* src, int width, int mask) {
    std::array<int32_t, channels> first{};
    for (int x = 0; x < mask; ++x)
        for (int c = 0; c < channels; ++c) first[c] += loadNumber(src + x * channels + c);
    for (int c = 0; c < channels; ++c) storeNumber(dst + c, float(first[c]));
    // The first pixel is already stored, so the slide starts one pixel later with `first` as its
    // state. 1LL keeps the count of elements from overflowing an int.
    if (width > 1) slideAlongRow<channels>(dst + channels, (width - 1LL) * channels, src, mask, first, PlainSum{});
}

// One channel under a wider window.
template <int channels, class T> void sumWideWindows(float* dst, const T* src, int width, int mask) {
    using Sum = std::conditional_t<std::is_same_v<T, uint16_t>, double, float>;
    const auto sample = [&](std::ptrdiff_t x) { return Sum(loadNumber(src + x * channels)); };
    Sum sum;
    // Beyond longestExact a float sum depends on the order of its additions, so each layout keeps
    // its own. In double every 16u sum is exact, and rounding happens only when it is stored.
    if constexpr (std::is_same_v<Sum, double> || channels == 4) sum = leftToRight(mask, sample);
    else if constexpr (channels == 3) sum = evenAndOdd(mask, sample);
    else sum = addBlocked<lanes<float>>(0.f, 0, mask, sample);
    for (std::ptrdiff_t x = 0; x < width; ++x) {
        // With a mask of 3, output 1 adds sample 3 and drops sample 0. The difference is exact and
        // is taken first, so each step rounds at most once. In floats that rounding stays in all
        // later sums of the row.
        if (x > 0) sum += sample(x - 1 + mask) - sample(x - 1);
        storeNumber(dst + x * channels, float(sum));
    }
}

// The mask is judged first, so a mask of 0 gives ovkErrMaskSize whatever the anchor is.
OvkResult checkWindow(int mask, int anchor) {
    if (mask < 1) return ovkErrMaskSize;
    return anchor < 0 || anchor >= mask ? ovkErrAnchor : ovkOk;
}

template <class Layout, class T>
OvkResult sumRows(Image<const T> src, Image<float> dst, OvkSize2D roi, int mask, int anchor) {
    constexpr int channels = Layout::channels;
    if (anyNull(src.data, dst.data)) return ovkErrNullPointer;
    // An empty region is an error for 16u, even before the mask is checked. The other types get to
    // the mask and anchor checks and then succeed without writing.
    if (std::is_same_v<T, uint16_t> && isEmpty(roi)) return ovkErrSize;
    if (const OvkResult error = checkWindow(mask, anchor)) return error;
    if (isEmpty(roi)) return ovkOk;
    // From here on a window begins at its own first pixel, so the row functions need no anchor.
    const Image<const T> windows = firstWindow<Layout>(src, Margins::ofMask({mask, 1}, {anchor, 0}));
    for (int y = 0; y < roi.height; ++y) {
        // A 16s mask of 512 still takes the integer way, and 513 goes channel by channel through
        // the wide one.
        if (mask <= widestExact<T>) sumRowExactly<channels>(dst.line(y), windows.line(y), roi.width, mask);
        else
            for (int c = 0; c < channels; ++c)
                sumWideWindows<channels>(dst.line(y) + c, windows.line(y) + c, roi.width, mask);
    }
    return ovkOk;
}

// Every row of the destination is made from the one above it.
template <class Layout, class T>
OvkResult sumColumns(Image<const T> src, Image<float> dst, OvkSize2D roi, int mask, int anchor) {
    // Only this combination reports an empty region ahead of null pointers.
    if (Layout::channels == 3 && sizeof(T) == 2 && isEmpty(roi)) return ovkErrSize;
    if (anyNull(src.data, dst.data)) return ovkErrNullPointer;
    if (const OvkResult error = checkWindow(mask, anchor)) return error;
    // Width is looked at before height, so a region of 0 by 0 ends here and not with ovkOk.
    if (roi.width < 1) return ovkErrNoMemory;
    if (roi.height < 1) return ovkOk;
    const Image<const T> windows = firstWindow<Layout>(src, Margins::ofMask({1, mask}, {0, anchor}));
    const std::ptrdiff_t len = std::ptrdiff_t{roi.width} * Layout::channels;
    // The limit is longestExact and not widestExact, because the running sums are the floats in
    // the destination itself. For 16u that is 256 rows.
    startColumns<float>(dst.data, len, windows, mask, 0, mask <= longestExact<T>);
    // Row 0 of the destination must be complete by now. Going down by one, the source row `mask`
    // enters and row 0 leaves.
    moveColumns(dst.from(0, 1), len, roi.height - 1, dst.row(0), windows.row(mask), windows.row(0));
    return ovkOk;
}

}  // namespace
}  // namespace ovk::box

using namespace ovk;

// The sample type comes before the layout here, but after it in the template arguments.
#define SUM(name, along, T, L)                                                                               \
    OvkResult name(const T* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, int maskSize, \
                   int anchor) {                                                                             \
        return box::along<L, T>({pSrc, srcStep}, {pDst, dstStep}, dstRoiSize, maskSize, anchor);             \
    }

SUM(q3_ovkiSumWindowRow_8u32f_C1R, sumRows, uint8_t, C1)
SUM(q3_ovkiSumWindowRow_8u32f_C3R, sumRows, uint8_t, C3)
SUM(q3_ovkiSumWindowRow_8u32f_C4R, sumRows, uint8_t, C4)
SUM(q3_ovkiSumWindowRow_16u32f_C1R, sumRows, uint16_t, C1)
SUM(q3_ovkiSumWindowRow_16u32f_C3R, sumRows, uint16_t, C3)
SUM(q3_ovkiSumWindowRow_16u32f_C4R, sumRows, uint16_t, C4)
SUM(q3_ovkiSumWindowRow_16s32f_C1R, sumRows, int16_t, C1)
SUM(q3_ovkiSumWindowRow_16s32f_C3R, sumRows, int16_t, C3)
SUM(q3_ovkiSumWindowRow_16s32f_C4R, sumRows, int16_t, C4)
SUM(q3_ovkiSumWindowColumn_8u32f_C1R, sumColumns, uint8_t, C1)
SUM(q3_ovkiSumWindowColumn_8u32f_C3R, sumColumns, uint8_t, C3)
SUM(q3_ovkiSumWindowColumn_8u32f_C4R, sumColumns, uint8_t, C4)
SUM(q3_ovkiSumWindowColumn_16u32f_C1R, sumColumns, uint16_t, C1)
SUM(q3_ovkiSumWindowColumn_16u32f_C3R, sumColumns, uint16_t, C3)
SUM(q3_ovkiSumWindowColumn_16u32f_C4R, sumColumns, uint16_t, C4)
SUM(q3_ovkiSumWindowColumn_16s32f_C1R, sumColumns, int16_t, C1)
SUM(q3_ovkiSumWindowColumn_16s32f_C3R, sumColumns, int16_t, C3)
SUM(q3_ovkiSumWindowColumn_16s32f_C4R, sumColumns, int16_t, C4)
