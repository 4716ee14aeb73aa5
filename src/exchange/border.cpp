// Copies images into larger ones and fills what lies around them.
#include <q3/exchange/border.h>

#include "exchange/borderkinds.h"

namespace ovk {
namespace {

// Where an image lies in the region that its border fills.
struct Placement {
    // The image and the whole region it lies in, both in pixels. Only the border above and on the
    // left is stored; what remains on the right and below follows from the two sizes.
    OvkSize2D size, around;
    int top, left;
    // True if the image lies wholly within the region; it may touch the edges. The comparison uses
    // differences because left + size.width could overflow, while around.width - left cannot once
    // left is known not to be negative. With a width of 4 in a region of 10, left = 6 fits and
    // leaves nothing on the right, but left = 7 fails as 4 > 3. An empty image is not refused
    // here.
    bool fits() const {
        return !isEmpty(around) && top >= 0 && left >= 0 && size.width <= around.width - left &&
               size.height <= around.height - top;
    }
};

// Goes through the region from its top row to its bottom row, so dst must be the region's corner
// and not the place of the image. It needs a placement that fits(), or the count on the right
// could be negative.
template <class P, class Border>
void fill(Image<const P> src, Image<P> dst, const Placement& place, const Border& border) {
    const std::ptrdiff_t right = place.around.width - place.left - place.size.width;
    // y - top is the row as the image counts it: negative above, size.height or more below. With
    // top = 2 and three image rows, y = 0 asks for row -2, which is row 0 when replicated and row
    // 1 when wrapped. In place, the rows above are made from image rows that have no sides yet;
    // that works because only the image's own pixels are read, and no border covers them.
    for (int y = 0; y < place.around.height; ++y)
        writeRowWithBorder(dst.line(y), src, place.size, y - place.top, place.left, right, border);
}

// Adds a border to an image that stays where it is. The pointer names the image's first pixel, so
// the region's corner lies left pixels and top rows before it, in memory that the caller must own.
// The image's own rows then have the same address as source and destination, and
// writeRowWithBorder adds only their sides.
template <class Border, class P> OvkResult surround(Image<P> image, const Placement& place) {
    if (const OvkResult error = checkImages(place.size, image)) return error;
    if (!place.fits()) return ovkErrSize;
    fill(toRead(image), image.from(-place.left, -place.top), place, Border());
    return ovkOk;
}

// What dst means depends on src: with a different start it is the corner of the region, with the
// same start it is the image itself, and the border reaches out before it.
template <class Border, class P> OvkResult copy(Image<const P> src, Image<P> dst, const Placement& place) {
    // One image is surrounded where it is. Only the wrapped border looks at the first step all the same.
    const bool inPlace = src.data == dst.data;
    // Leaves before the check below, so src.step plays no part: surround reads and writes with
    // dst.step.
    if (inPlace && std::is_same_v<Border, ReplicatedBorder>) return surround<Border>(dst, place);
    if (const OvkResult error = checkImages(place.size, src, dst)) return error;
    if (!place.fits()) return ovkErrSize;
    if (inPlace) return surround<Border>(dst, place);
    fill(src, dst, place, Border());
    return ovkOk;
}

// The border carries a value known only at run time, so it cannot go through copy, which makes its
// border with Border(). Here dst is the corner of the region.
template <class Layout, class T>
OvkResult copyIntoConstant(Image<const T> src, Image<T> dst, const Placement& place, const T* value) {
    if (const OvkResult error = checkImages(place.size, src, dst)) return error;
    if (!place.fits()) return ovkErrSize;
    // Has to come before the memcpy that reads the value. As the last check, it reports a null
    // constant only if images and placement are good.
    if (anyNull(value)) return ovkErrNullPointer;
    ConstantBorder<PixelOf<Layout, T>> border{};
    // Copies just the colours, so the caller's array need not hold more than these: three of
    // uint16_t make 6 bytes. The braces above keep the rest of the pixel, if there is any, from
    // being left unset.
    std::memcpy((char*)&border.value, value, colours<Layout> * sizeof(T));
    fill(asPixels<Layout>(src), asPixels<Layout>(dst), place, border);
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define CONSTANT(name, T, L)                                                                                       \
    OvkResult name(const T* pSrc, int srcStep, OvkSize2D srcRoiSize, T* pDst, int dstStep, OvkSize2D dstRoiSize,   \
                   int topBorderHeight, int leftBorderWidth, Constants<L, T> value) {                              \
        return copyIntoConstant<L, T>({pSrc, srcStep}, {pDst, dstStep},                                            \
                                      {srcRoiSize, dstRoiSize, topBorderHeight, leftBorderWidth}, arrayOf(value)); \
    }
#define COPY(name, Border, T, L)                                                                                 \
    OvkResult name(const T* pSrc, int srcStep, OvkSize2D srcRoiSize, T* pDst, int dstStep, OvkSize2D dstRoiSize, \
                   int topBorderHeight, int leftBorderWidth) {                                                   \
        return copy<Border>(asPixels<L>(Image<const T>{pSrc, srcStep}), asPixels<L>(Image<T>{pDst, dstStep}),    \
                            {srcRoiSize, dstRoiSize, topBorderHeight, leftBorderWidth});                         \
    }
// The pointer is that of the image, not of the region. With three uint8_t channels, a top border
// of 1 and a left one of 2, writing begins one step and 6 bytes before pSrcDst.
#define IN_PLACE(name, Border, T, L)                                                                            \
    OvkResult name(T* pSrcDst, int srcDstStep, OvkSize2D srcRoiSize, OvkSize2D dstRoiSize, int topBorderHeight, \
                   int leftBorderWidth) {                                                                       \
        return surround<Border>(asPixels<L>(Image<T>{pSrcDst, srcDstStep}),                                     \
                                {srcRoiSize, dstRoiSize, topBorderHeight, leftBorderWidth});                    \
    }

CONSTANT(q3_ovkiCopyConstBorder_8u_C1R, uint8_t, C1)
CONSTANT(q3_ovkiCopyConstBorder_8u_C3R, uint8_t, C3)
CONSTANT(q3_ovkiCopyConstBorder_8u_C4R, uint8_t, C4)
CONSTANT(q3_ovkiCopyConstBorder_8u_AC4R, uint8_t, AC4)
CONSTANT(q3_ovkiCopyConstBorder_16u_C1R, uint16_t, C1)
CONSTANT(q3_ovkiCopyConstBorder_16u_C3R, uint16_t, C3)
CONSTANT(q3_ovkiCopyConstBorder_16u_C4R, uint16_t, C4)
CONSTANT(q3_ovkiCopyConstBorder_16u_AC4R, uint16_t, AC4)
CONSTANT(q3_ovkiCopyConstBorder_16s_C1R, int16_t, C1)
CONSTANT(q3_ovkiCopyConstBorder_16s_C3R, int16_t, C3)
CONSTANT(q3_ovkiCopyConstBorder_16s_C4R, int16_t, C4)
CONSTANT(q3_ovkiCopyConstBorder_16s_AC4R, int16_t, AC4)
CONSTANT(q3_ovkiCopyConstBorder_32s_C1R, int32_t, C1)
CONSTANT(q3_ovkiCopyConstBorder_32s_C3R, int32_t, C3)
CONSTANT(q3_ovkiCopyConstBorder_32s_C4R, int32_t, C4)
CONSTANT(q3_ovkiCopyConstBorder_32s_AC4R, int32_t, AC4)
CONSTANT(q3_ovkiCopyConstBorder_32f_C1R, float, C1)
CONSTANT(q3_ovkiCopyConstBorder_32f_C3R, float, C3)
CONSTANT(q3_ovkiCopyConstBorder_32f_C4R, float, C4)
CONSTANT(q3_ovkiCopyConstBorder_32f_AC4R, float, AC4)

COPY(q3_ovkiCopyReplicateBorder_8u_C1R, ReplicatedBorder, uint8_t, C1)
IN_PLACE(q3_ovkiCopyReplicateBorder_8u_C1IR, ReplicatedBorder, uint8_t, C1)
COPY(q3_ovkiCopyReplicateBorder_8u_C3R, ReplicatedBorder, uint8_t, C3)
IN_PLACE(q3_ovkiCopyReplicateBorder_8u_C3IR, ReplicatedBorder, uint8_t, C3)
COPY(q3_ovkiCopyReplicateBorder_8u_C4R, ReplicatedBorder, uint8_t, C4)
IN_PLACE(q3_ovkiCopyReplicateBorder_8u_C4IR, ReplicatedBorder, uint8_t, C4)
COPY(q3_ovkiCopyReplicateBorder_8u_AC4R, ReplicatedBorder, uint8_t, AC4)
IN_PLACE(q3_ovkiCopyReplicateBorder_8u_AC4IR, ReplicatedBorder, uint8_t, AC4)
COPY(q3_ovkiCopyReplicateBorder_16u_C1R, ReplicatedBorder, uint16_t, C1)
IN_PLACE(q3_ovkiCopyReplicateBorder_16u_C1IR, ReplicatedBorder, uint16_t, C1)
COPY(q3_ovkiCopyReplicateBorder_16u_C3R, ReplicatedBorder, uint16_t, C3)
IN_PLACE(q3_ovkiCopyReplicateBorder_16u_C3IR, ReplicatedBorder, uint16_t, C3)
COPY(q3_ovkiCopyReplicateBorder_16u_C4R, ReplicatedBorder, uint16_t, C4)
IN_PLACE(q3_ovkiCopyReplicateBorder_16u_C4IR, ReplicatedBorder, uint16_t, C4)
COPY(q3_ovkiCopyReplicateBorder_16u_AC4R, ReplicatedBorder, uint16_t, AC4)
IN_PLACE(q3_ovkiCopyReplicateBorder_16u_AC4IR, ReplicatedBorder, uint16_t, AC4)
COPY(q3_ovkiCopyReplicateBorder_16s_C1R, ReplicatedBorder, int16_t, C1)
IN_PLACE(q3_ovkiCopyReplicateBorder_16s_C1IR, ReplicatedBorder, int16_t, C1)
COPY(q3_ovkiCopyReplicateBorder_16s_C3R, ReplicatedBorder, int16_t, C3)
IN_PLACE(q3_ovkiCopyReplicateBorder_16s_C3IR, ReplicatedBorder, int16_t, C3)
COPY(q3_ovkiCopyReplicateBorder_16s_C4R, ReplicatedBorder, int16_t, C4)
IN_PLACE(q3_ovkiCopyReplicateBorder_16s_C4IR, ReplicatedBorder, int16_t, C4)
COPY(q3_ovkiCopyReplicateBorder_16s_AC4R, ReplicatedBorder, int16_t, AC4)
IN_PLACE(q3_ovkiCopyReplicateBorder_16s_AC4IR, ReplicatedBorder, int16_t, AC4)
COPY(q3_ovkiCopyReplicateBorder_32s_C1R, ReplicatedBorder, int32_t, C1)
IN_PLACE(q3_ovkiCopyReplicateBorder_32s_C1IR, ReplicatedBorder, int32_t, C1)
COPY(q3_ovkiCopyReplicateBorder_32s_C3R, ReplicatedBorder, int32_t, C3)
IN_PLACE(q3_ovkiCopyReplicateBorder_32s_C3IR, ReplicatedBorder, int32_t, C3)
COPY(q3_ovkiCopyReplicateBorder_32s_C4R, ReplicatedBorder, int32_t, C4)
IN_PLACE(q3_ovkiCopyReplicateBorder_32s_C4IR, ReplicatedBorder, int32_t, C4)
COPY(q3_ovkiCopyReplicateBorder_32s_AC4R, ReplicatedBorder, int32_t, AC4)
IN_PLACE(q3_ovkiCopyReplicateBorder_32s_AC4IR, ReplicatedBorder, int32_t, AC4)
COPY(q3_ovkiCopyReplicateBorder_32f_C1R, ReplicatedBorder, float, C1)
IN_PLACE(q3_ovkiCopyReplicateBorder_32f_C1IR, ReplicatedBorder, float, C1)
COPY(q3_ovkiCopyReplicateBorder_32f_C3R, ReplicatedBorder, float, C3)
IN_PLACE(q3_ovkiCopyReplicateBorder_32f_C3IR, ReplicatedBorder, float, C3)
COPY(q3_ovkiCopyReplicateBorder_32f_C4R, ReplicatedBorder, float, C4)
IN_PLACE(q3_ovkiCopyReplicateBorder_32f_C4IR, ReplicatedBorder, float, C4)
COPY(q3_ovkiCopyReplicateBorder_32f_AC4R, ReplicatedBorder, float, AC4)
IN_PLACE(q3_ovkiCopyReplicateBorder_32f_AC4IR, ReplicatedBorder, float, AC4)

COPY(q3_ovkiCopyWrapBorder_32s_C1R, WrappedBorder, int32_t, C1)
IN_PLACE(q3_ovkiCopyWrapBorder_32s_C1IR, WrappedBorder, int32_t, C1)
COPY(q3_ovkiCopyWrapBorder_32f_C1R, WrappedBorder, float, C1)
IN_PLACE(q3_ovkiCopyWrapBorder_32f_C1IR, WrappedBorder, float, C1)
