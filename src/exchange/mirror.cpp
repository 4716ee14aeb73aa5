// Mirrors images: the order of the rows, of the pixels in every row, or of both is reversed.
#include <q3/exchange/mirror.h>

#include "exchange/mirror.h"
#include "frame/pixel.h"

namespace ovk {
namespace {

// Mirrors from one image into another, while the overload further down mirrors within one image by
// exchanging pairs. The public functions enter through mirrorInto or mirrorInPlace, which check
// the arguments and pick the overload; neither overload checks anything itself. Source and
// destination must be different images here, since rows are written before later ones are read.
template <class Layout, class T> void mirror(Image<const T> src, Image<T> dst, OvkSize2D roi, OvkMirrorAxis axis) {
    const Interleaved<T, Layout::channels> result{dst};
    if (axis == ovkMirrorLeftRight) return reverseRows<Layout>(result.row(0), roi, src);
    if (axis == ovkMirrorBoth) {
        // Starts at the last row and steps upwards, so that reverseRows, which reads the source
        // from the top, turns the order of the rows round as well. With four rows, source row 0
        // lands in row 3 and row 1 in row 2.
        PixelRow<T, Layout::channels> fromBelow = result.row(roi.height - 1);
        fromBelow.step = -fromBelow.step;
        return reverseRows<Layout>(fromBelow, roi, src);
    }
    for (int y = 0; y < roi.height; ++y)
        copyPixels(asPixels<Layout>(dst).line(roi.height - 1 - y), asPixels<Layout>(src).line(y), roi.width);
}

// Exchanges as many pixels at a as at b, which do not overlap. `reversed` gives both the opposite order.
template <class Layout, bool reversed, class T>
[[gnu::noinline, gnu::flatten]] void exchange(T* a, T* b, std::ptrdiff_t count) {
    // Each step takes n pixels, which fill one vector per channel.
    constexpr int channels = Layout::channels, n = lanes<T>;
    using Destination = PixelRow<T, channels>;
    using Source = std::conditional_t<reversed, ReversedRow<T, channels>, Destination>;
    // A reversed row needs its width to find the pixel it begins with; a plain one needs only its
    // start.
    const auto sourceOn = [](T* row, int width) {
        if constexpr (reversed) return Source{row, width};
        else return Source{{row}};
    };
    // Where alpha is kept, it is taken from the pixels being overwritten: colours change places,
    // but each alpha stays where it is.
    const auto result = [](const auto& old, const auto& pixels) {
        if constexpr (Layout::keepsAlpha) return keepingAlpha<T>(std::identity())(old, pixels);
        else return pixels;
    };
    const Destination toA{{a}}, toB{{b}};
    const Source fromA = sourceOn(a, count), fromB = sourceOn(b, count);
    std::ptrdiff_t i = 0;
    for (; i <= count - n; i += n) {
        // When reversed, the front of a belongs to the back of b. With 40 pixels and n = 16, a's 0
        // to 15 change with b's 24 to 39, then a's 16 to 31 with b's 8 to 23, which leaves a's 32
        // to 39 and b's 0 to 7 for the rest.
        const std::ptrdiff_t partner = reversed ? count - i - n : i;
        // Both results have to be worked out before either is stored, because each store
        // overwrites what the other side reads.
        const auto ofA = result(toA.template at<n>(i), fromB.template at<n>(i));
        const auto ofB = result(toB.template at<n>(partner), fromA.template at<n>(partner));
        toA.template store<n>(i, ofA), toB.template store<n>(partner, ofB);
    }
    if (const int rest = count - i; rest > 0) {
        // The rest lies at the end of a, but at the start of b when reversed. Only `rest` pixels
        // are loaded and stored: those next to them may have been exchanged already, or be the
        // middle pixel of a row.
        const Destination endA = toA.from(i), endB = toB.from(reversed ? 0 : i);
        const auto ofA = result(endA.template head<n>(rest), sourceOn(endB.plane[0], rest).template head<n>(rest));
        const auto ofB = result(endB.template head<n>(rest), sourceOn(endA.plane[0], rest).template head<n>(rest));
        endA.template storeHead<n>(rest, ofA), endB.template storeHead<n>(rest, ofB);
    }
}

template <class Layout, class T> void mirror(Image<T> image, OvkSize2D roi, OvkMirrorAxis axis) {
    const std::ptrdiff_t half = roi.width / 2;
    // Exchanges the two halves of a row. With five pixels, half is 2, so 0 and 1 change with 4 and
    // 3, and pixel 2 stays. The offset is multiplied by the channels because row counts elements,
    // not pixels.
    const auto reverseRow = [&](T* row) {
        exchange<Layout, true>(row, row + (roi.width - half) * Layout::channels, half);
    };
    if (axis == ovkMirrorLeftRight) {
        for (int y = 0; y < roi.height; ++y) reverseRow(image.line(y));
        return;
    }
    // Stops before the middle, as going on would exchange each pair back again.
    for (int y = 0; y < roi.height / 2; ++y) {
        T *const upper = image.line(y), *const lower = image.line(roi.height - 1 - y);
        if (axis == ovkMirrorBoth) exchange<Layout, true>(upper, lower, roi.width);
        else exchange<Layout, false>(upper, lower, roi.width);
    }
    // With an odd height the middle row has no partner. It stays as it is for ovkMirrorTopBottom,
    // but still has to be reversed when both orders are: of five rows, that is row 2.
    if (axis == ovkMirrorBoth && roi.height % 2) reverseRow(image.line(roi.height / 2));
}

// What there is to reverse needs two rows or two pixels in a row.
OvkResult check(OvkSize2D roi, OvkMirrorAxis axis) {
    if (isEmpty(roi)) return ovkErrSize;
    // Relies on the values of the enumeration lying together, with ovkMirrorTopBottom the lowest
    // and ovkMirrorBoth the highest.
    if (axis < ovkMirrorTopBottom || axis > ovkMirrorBoth) return ovkErrMirrorAxis;
    // ovkMirrorBoth has to pass this test and the next, so a single row of ten pixels is refused
    // for it but accepted for ovkMirrorLeftRight.
    if (axis != ovkMirrorLeftRight && roi.height < 2) return ovkErrSize;
    if (axis != ovkMirrorTopBottom && roi.width < 2) return ovkErrSize;
    return ovkOk;
}

template <class Layout, class T> OvkResult mirrorInPlace(Image<T> image, OvkSize2D roi, OvkMirrorAxis axis) {
    // Null is reported ahead of a wrong size or axis, as in mirrorInto.
    if (anyNull(image.data)) return ovkErrNullPointer;
    const OvkResult result = check(roi, axis);
    using As = Moved<Layout, T>;
    if (result == ovkOk) mirror<typename As::Pixels>(As::view(image), roi, axis);
    return result;
}

template <class Layout, class T>
OvkResult mirrorInto(Image<const T> src, Image<T> dst, OvkSize2D roi, OvkMirrorAxis axis) {
    if (roi.height == 1) src.step = dst.step;  // the steps of a single row mean nothing
    // The same image on both sides must go this way, or source rows would be overwritten before
    // they are read. mirrorInPlace does its own checks, so nothing has to be tested before.
    if (isInPlace(src, dst)) return mirrorInPlace<Layout>(dst, roi, axis);
    if (anyNull(src.data, dst.data)) return ovkErrNullPointer;
    const OvkResult result = check(roi, axis);
    using As = Moved<Layout, T>;
    if (result == ovkOk) mirror<typename As::Pixels>(As::view(src), As::view(dst), roi, axis);
    return result;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define MIRROR(name, T, L)                                                                                    \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize, OvkMirrorAxis axis) { \
        return mirrorInto<L, T>({pSrc, srcStep}, {pDst, dstStep}, roiSize, axis);                             \
    }
#define IN_PLACE(name, T, L)                                                            \
    OvkResult name(T* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkMirrorAxis axis) { \
        return mirrorInPlace<L, T>({pSrcDst, srcDstStep}, roiSize, axis);               \
    }

// Each element type and layout has a pair of functions, one into another image and one in place.
MIRROR(q3_ovkiMirror_8u_C1R, uint8_t, C1)
IN_PLACE(q3_ovkiMirror_8u_C1IR, uint8_t, C1)
MIRROR(q3_ovkiMirror_8u_C3R, uint8_t, C3)
IN_PLACE(q3_ovkiMirror_8u_C3IR, uint8_t, C3)
MIRROR(q3_ovkiMirror_8u_C4R, uint8_t, C4)
IN_PLACE(q3_ovkiMirror_8u_C4IR, uint8_t, C4)
MIRROR(q3_ovkiMirror_8u_AC4R, uint8_t, AC4)
IN_PLACE(q3_ovkiMirror_8u_AC4IR, uint8_t, AC4)
MIRROR(q3_ovkiMirror_16u_C1R, uint16_t, C1)
IN_PLACE(q3_ovkiMirror_16u_C1IR, uint16_t, C1)
MIRROR(q3_ovkiMirror_16u_C3R, uint16_t, C3)
IN_PLACE(q3_ovkiMirror_16u_C3IR, uint16_t, C3)
MIRROR(q3_ovkiMirror_16u_C4R, uint16_t, C4)
IN_PLACE(q3_ovkiMirror_16u_C4IR, uint16_t, C4)
MIRROR(q3_ovkiMirror_16u_AC4R, uint16_t, AC4)
IN_PLACE(q3_ovkiMirror_16u_AC4IR, uint16_t, AC4)
MIRROR(q3_ovkiMirror_16s_C1R, int16_t, C1)
IN_PLACE(q3_ovkiMirror_16s_C1IR, int16_t, C1)
MIRROR(q3_ovkiMirror_16s_C3R, int16_t, C3)
IN_PLACE(q3_ovkiMirror_16s_C3IR, int16_t, C3)
MIRROR(q3_ovkiMirror_16s_C4R, int16_t, C4)
IN_PLACE(q3_ovkiMirror_16s_C4IR, int16_t, C4)
MIRROR(q3_ovkiMirror_16s_AC4R, int16_t, AC4)
IN_PLACE(q3_ovkiMirror_16s_AC4IR, int16_t, AC4)
MIRROR(q3_ovkiMirror_32s_C1R, int32_t, C1)
IN_PLACE(q3_ovkiMirror_32s_C1IR, int32_t, C1)
MIRROR(q3_ovkiMirror_32s_C3R, int32_t, C3)
IN_PLACE(q3_ovkiMirror_32s_C3IR, int32_t, C3)
MIRROR(q3_ovkiMirror_32s_C4R, int32_t, C4)
IN_PLACE(q3_ovkiMirror_32s_C4IR, int32_t, C4)
MIRROR(q3_ovkiMirror_32s_AC4R, int32_t, AC4)
IN_PLACE(q3_ovkiMirror_32s_AC4IR, int32_t, AC4)
MIRROR(q3_ovkiMirror_32f_C1R, float, C1)
IN_PLACE(q3_ovkiMirror_32f_C1IR, float, C1)
MIRROR(q3_ovkiMirror_32f_C3R, float, C3)
IN_PLACE(q3_ovkiMirror_32f_C3IR, float, C3)
MIRROR(q3_ovkiMirror_32f_C4R, float, C4)
IN_PLACE(q3_ovkiMirror_32f_C4IR, float, C4)
MIRROR(q3_ovkiMirror_32f_AC4R, float, AC4)
IN_PLACE(q3_ovkiMirror_32f_AC4IR, float, AC4)
