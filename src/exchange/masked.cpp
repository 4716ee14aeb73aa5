// Sets and copies the pixels that a mask selects.
#include <q3/exchange/masked.h>

#include "frame/pixel.h"
#include "frame/pixelrows.h"
#include "frame/views.h"

namespace ovk {
namespace {

// What a mask selects often lies in one place: a row of so many pixels is worked on from there to there.
constexpr int leastToSearch = 64;

// Trims unselected pixels from both ends in blocks of 64, so the result may still hold some, and
// the mask has to be applied within it as well. With 200 pixels of which only 130 is selected,
// begin goes to 128 and stops, then end goes from 200 to 136, and 8 pixels are left.
Range selectedRange(const uint8_t* mask, int width) {
    constexpr int n = leastToSearch;
    const auto selectsNone = [](const uint8_t* m) {
        return allOf((load(m) | load(m + 16) | load(m + 32) | load(m + 48)) == 0);
    };
    // A block is tested only while at least 64 pixels remain, which keeps the loads inside the row
    // and begin from passing end.
    Range range{0, width};
    while (range.size() >= n && selectsNone(mask + range.begin)) range.begin += n;
    while (range.size() >= n && selectsNone(mask + range.end - n)) range.end -= n;
    return range;
}

// Puts the pixels of `source` in the place of those that the mask selects.
template <class Layout, class T, class Source>
void replaceSelected(Image<T> image, OvkSize2D roi, const Source& source, Image<const uint8_t> selection) {
    const Interleaved<T, Layout::channels> dst{image};
    const Mask<T, Layout::channels> mask{selection};
    // Works on one vector per channel count, with `selected` already widened to the elements of
    // the image. For a layout that keeps alpha, the mask is cleared in the alpha elements first,
    // so that these count as unselected and come from old.
    const auto replace = [](auto old, const auto& pixels, auto selected) {
        for (int i = 0; i < Layout::channels; ++i) {
            if constexpr (Layout::keepsAlpha) part(selected, i) = select(colourBits<T>(), part(selected, i), Vec<T>{});
            part(old, i) = select(part(selected, i), part(pixels, i), part(old, i));
        }
        return old;
    };
    // Below 64 pixels selectedRange could never drop a block, so the rows go through in one call
    // and the mask alone decides.
    if (roi.width < leastToSearch)
        return mapPixelRows(dst.row(0), roi.width, roi.height, replace, dst.row(0), source.row(0), mask.row(0));
    for (int y = 0; y < roi.height; ++y) {
        const Range range = selectedRange(mask.row(y).p, roi.width);
        // Only a width that is a multiple of 64 can end up empty. With 200 pixels and none
        // selected, 192 to 200 remains and is written back unchanged.
        if (range.begin == range.end) continue;
        // Destination, source and mask must all start at range.begin, or pixels would be paired
        // with the wrong mask bytes.
        const auto old = dst.row(y).from(range.begin);
        mapPixelRow(old, range.size(), replace, old, source.row(y).from(range.begin), mask.row(y).from(range.begin));
    }
}

template <class Layout, class T>
OvkResult setSelected(const T* value, Image<T> dst, OvkSize2D roi, Image<const uint8_t> mask) {
    if (const OvkResult error = checkWithAnyStep(roi, value, dst.data, mask.data)) return error;
    // The zeros matter for AC4, where only the colours are copied from value: the fourth element
    // is then defined, though the mask keeps it from being stored.
    T pixel[Layout::channels] = {};
    std::copy_n(value, colours<Layout>, pixel);
    using As = Moved<Layout, T>;
    using Pixels = typename As::Pixels;
    // The value goes through the same As::view as the image, so that both have the same element
    // type. This is possible because replaceSelected only picks elements and never calculates with
    // them. The step of 0 stands for a single row, and only the pointer is used.
    const EveryPixel<typename As::Element, Pixels::channels> everywhere(As::view(Image<const T>{pixel, 0}).data);
    replaceSelected<Pixels>(As::view(dst), roi, everywhere, mask);
    return ovkOk;
}

// Differs from setSelected only in the source, which here has rows of its own that advance along
// with those of dst and the mask.
template <class Layout, class T>
OvkResult copySelected(Image<const T> src, Image<T> dst, OvkSize2D roi, Image<const uint8_t> mask) {
    if (const OvkResult error = checkWithAnyStep(roi, src.data, dst.data, mask.data)) return error;
    using As = Moved<Layout, T>;
    using Pixels = typename As::Pixels;
    const Interleaved<const typename As::Element, Pixels::channels> source{As::view(src)};
    replaceSelected<Pixels>(As::view(dst), roi, source, mask);
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

// The type of value depends on the layout, and arrayOf turns it into the pointer that setSelected
// reads its channels from.
#define SET(name, T, L)                                                                                  \
    OvkResult name(Constants<L, T> value, T* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, \
                   int maskStep) {                                                                       \
        return setSelected<L, T>(arrayOf(value), {pDst, dstStep}, roiSize, {pMask, maskStep});           \
    }
#define COPY(name, T, L)                                                                                      \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, \
                   int maskStep) {                                                                            \
        return copySelected<L, T>({pSrc, srcStep}, {pDst, dstStep}, roiSize, {pMask, maskStep});              \
    }

// Every element type comes with the same four layouts, for setting and for copying. The AC4
// functions take three values or colours and leave the fourth channel of dst untouched.
SET(q3_ovkiSet_8u_C1MR, uint8_t, C1)
SET(q3_ovkiSet_8u_C3MR, uint8_t, C3)
SET(q3_ovkiSet_8u_C4MR, uint8_t, C4)
SET(q3_ovkiSet_8u_AC4MR, uint8_t, AC4)
SET(q3_ovkiSet_16u_C1MR, uint16_t, C1)
SET(q3_ovkiSet_16u_C3MR, uint16_t, C3)
SET(q3_ovkiSet_16u_C4MR, uint16_t, C4)
SET(q3_ovkiSet_16u_AC4MR, uint16_t, AC4)
SET(q3_ovkiSet_16s_C1MR, int16_t, C1)
SET(q3_ovkiSet_16s_C3MR, int16_t, C3)
SET(q3_ovkiSet_16s_C4MR, int16_t, C4)
SET(q3_ovkiSet_16s_AC4MR, int16_t, AC4)
SET(q3_ovkiSet_32s_C1MR, int32_t, C1)
SET(q3_ovkiSet_32s_C3MR, int32_t, C3)
SET(q3_ovkiSet_32s_C4MR, int32_t, C4)
SET(q3_ovkiSet_32s_AC4MR, int32_t, AC4)
SET(q3_ovkiSet_32f_C1MR, float, C1)
SET(q3_ovkiSet_32f_C3MR, float, C3)
SET(q3_ovkiSet_32f_C4MR, float, C4)
SET(q3_ovkiSet_32f_AC4MR, float, AC4)
COPY(q3_ovkiCopy_8u_C1MR, uint8_t, C1)
COPY(q3_ovkiCopy_8u_C3MR, uint8_t, C3)
COPY(q3_ovkiCopy_8u_C4MR, uint8_t, C4)
COPY(q3_ovkiCopy_8u_AC4MR, uint8_t, AC4)
COPY(q3_ovkiCopy_16u_C1MR, uint16_t, C1)
COPY(q3_ovkiCopy_16u_C3MR, uint16_t, C3)
COPY(q3_ovkiCopy_16u_C4MR, uint16_t, C4)
COPY(q3_ovkiCopy_16u_AC4MR, uint16_t, AC4)
COPY(q3_ovkiCopy_16s_C1MR, int16_t, C1)
COPY(q3_ovkiCopy_16s_C3MR, int16_t, C3)
COPY(q3_ovkiCopy_16s_C4MR, int16_t, C4)
COPY(q3_ovkiCopy_16s_AC4MR, int16_t, AC4)
COPY(q3_ovkiCopy_32s_C1MR, int32_t, C1)
COPY(q3_ovkiCopy_32s_C3MR, int32_t, C3)
COPY(q3_ovkiCopy_32s_C4MR, int32_t, C4)
COPY(q3_ovkiCopy_32s_AC4MR, int32_t, AC4)
COPY(q3_ovkiCopy_32f_C1MR, float, C1)
COPY(q3_ovkiCopy_32f_C3MR, float, C3)
COPY(q3_ovkiCopy_32f_C4MR, float, C4)
COPY(q3_ovkiCopy_32f_AC4MR, float, AC4)
