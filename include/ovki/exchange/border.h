/* Copies an image into a larger one and fills what lies around it.

   CopyConstBorder       with one pixel value
   CopyReplicateBorder   with the nearest pixel of the image
   CopyWrapBorder        with the image repeated in every direction, like a tile

   The destination region, dstRoiSize, is image and border together: the image lies topBorderHeight rows below its top and
   leftBorderWidth pixels from its left, and what remains on the right and at the bottom is border too. For a mirrored border, copy
   with ovkiRemap (geometry/remap.h), ovkInterpNearest and maps of the mirrored positions.

   CopyReplicateBorder and CopyWrapBorder also work in place (I). There pSrcDst is the first pixel of an image that lies inside a
   larger one already: the border around it is written, from topBorderHeight rows above pSrcDst and leftBorderWidth pixels left of
   it, and the image only read. The same happens where their pSrc and pDst are equal. Otherwise source and destination may not
   overlap. To put black bars around such an image, fill them with set.h.

   Elements are moved as bits. AC4 leaves the alpha of the whole destination region as it is; its value has three elements.

   Returns ovkErrNullPointer, ovkErrStep (a step below 1) or ovkErrSize (a size below 1, a negative border, or a region that
   does not hold the image at its place); CopyConstBorder looks at the value's pointer last. */
#ifndef OVKI_BORDER_H
#define OVKI_BORDER_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

/* The right and bottom borders have no parameters of their own; they are what the sizes leave
   over. An image of 4 x 3 in a region of 10 x 8, with 2 rows above and 3 pixels on the left, gets
   10 - 3 - 4 = 3 pixels on the right and 8 - 2 - 3 = 3 rows below. Where nothing is left over,
   that side has no border, and with equal sizes and no offsets this is a plain copy. Equal pSrc
   and pDst do not mean in place here, as they do for the other two borders. */
OvkResult ovkiCopyConstBorder_8u_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth, uint8_t value);
/* The value holds one element for each channel, and every border pixel gets all three. As its
   pointer is looked at last, a null value together with a step of 0 gives ovkErrStep;
   ovkErrNullPointer for it shows only once the other arguments are right. */
OvkResult ovkiCopyConstBorder_8u_C3R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth, const uint8_t value[3]);
OvkResult ovkiCopyConstBorder_8u_C4R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth, const uint8_t value[4]);
/* Neither the image's alpha nor a border alpha is written, so a new destination needs its alpha
   filled separately. To carry the alpha over as well, use C4 with a fourth element in the value. */
OvkResult ovkiCopyConstBorder_8u_AC4R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth, const uint8_t value[3]);
OvkResult ovkiCopyConstBorder_16u_C1R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth, uint16_t value);
OvkResult ovkiCopyConstBorder_16u_C3R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth, const uint16_t value[3]);
OvkResult ovkiCopyConstBorder_16u_C4R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth, const uint16_t value[4]);
OvkResult ovkiCopyConstBorder_16u_AC4R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth, const uint16_t value[3]);
/* Negative border values are allowed, but the constant is converted to int16_t before the call, so
   one outside -32768 to 32767 does not arrive as it was given. */
OvkResult ovkiCopyConstBorder_16s_C1R(const int16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth, int16_t value);
OvkResult ovkiCopyConstBorder_16s_C3R(const int16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth, const int16_t value[3]);
OvkResult ovkiCopyConstBorder_16s_C4R(const int16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth, const int16_t value[4]);
OvkResult ovkiCopyConstBorder_16s_AC4R(const int16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth, const int16_t value[3]);
OvkResult ovkiCopyConstBorder_32s_C1R(const int32_t* pSrc, int srcStep, OvkSize2D srcRoiSize, int32_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth, int32_t value);
OvkResult ovkiCopyConstBorder_32s_C3R(const int32_t* pSrc, int srcStep, OvkSize2D srcRoiSize, int32_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth, const int32_t value[3]);
OvkResult ovkiCopyConstBorder_32s_C4R(const int32_t* pSrc, int srcStep, OvkSize2D srcRoiSize, int32_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth, const int32_t value[4]);
OvkResult ovkiCopyConstBorder_32s_AC4R(const int32_t* pSrc, int srcStep, OvkSize2D srcRoiSize, int32_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth, const int32_t value[3]);
/* Since the elements are not computed with, NaN, infinities and -0 in the image arrive as they
   were, and any of them may serve as the border value, for instance NaN to mark pixels outside the
   image. */
OvkResult ovkiCopyConstBorder_32f_C1R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, float* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth, float value);
OvkResult ovkiCopyConstBorder_32f_C3R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, float* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth, const float value[3]);
OvkResult ovkiCopyConstBorder_32f_C4R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, float* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth, const float value[4]);
OvkResult ovkiCopyConstBorder_32f_AC4R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, float* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth, const float value[3]);

/* Destination pixel (x, y) comes from source pixel (x - leftBorderWidth, y - topBorderHeight),
   with each coordinate held between 0 and the image's last column or row. A row a b c d with 3
   pixels on the left in a region 10 wide becomes a a a a b c d d d d. The corners of the border
   repeat the image's corner pixels. pDst is the first pixel of the border, unless it equals pSrc:
   then it is the first pixel of the image, and writing begins before it. */
OvkResult ovkiCopyReplicateBorder_8u_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
/* pSrcDst points into the middle of the memory, not to its beginning. With 2 rows above and 3
   pixels on the left, the first pixel written lies two steps and three pixels before it. The
   function sees only a pointer and sizes, so it cannot tell whether that memory belongs to the
   caller; all of dstRoiSize around the image must be there. One step serves both, as the image and
   its border lie in the same rows. */
OvkResult ovkiCopyReplicateBorder_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D srcRoiSize, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
/* Border widths count pixels and not elements: a leftBorderWidth of 2 covers 6 elements of a row
   here. */
OvkResult ovkiCopyReplicateBorder_8u_C3R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
/* As the image is only read, the call can be repeated: after a change to the image, another call
   with the same arguments brings the border up to date. */
OvkResult ovkiCopyReplicateBorder_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D srcRoiSize, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_8u_C4R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D srcRoiSize, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_8u_AC4R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
/* Border pixels take the three colours of the nearest image pixel but keep their own alpha, so
   opaque image pixels may end up beside transparent border pixels. Use C4 if the alpha is to be
   repeated too. */
OvkResult ovkiCopyReplicateBorder_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D srcRoiSize, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_16u_C1R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D srcRoiSize, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_16u_C3R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D srcRoiSize, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_16u_C4R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D srcRoiSize, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_16u_AC4R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D srcRoiSize, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
/* The border may be wider than the image, since every position beyond an edge falls back on the
   same edge pixel. An image of one pixel fills the whole region with it. */
OvkResult ovkiCopyReplicateBorder_16s_C1R(const int16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_16s_C1IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D srcRoiSize, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_16s_C3R(const int16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_16s_C3IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D srcRoiSize, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_16s_C4R(const int16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_16s_C4IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D srcRoiSize, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_16s_AC4R(const int16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D srcRoiSize, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
/* Integers are not converted or scaled on the way, so the full 32 bits arrive, such as labels or
   indices that a float could not hold exactly. */
OvkResult ovkiCopyReplicateBorder_32s_C1R(const int32_t* pSrc, int srcStep, OvkSize2D srcRoiSize, int32_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_32s_C1IR(int32_t* pSrcDst, int srcDstStep, OvkSize2D srcRoiSize, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_32s_C3R(const int32_t* pSrc, int srcStep, OvkSize2D srcRoiSize, int32_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_32s_C3IR(int32_t* pSrcDst, int srcDstStep, OvkSize2D srcRoiSize, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_32s_C4R(const int32_t* pSrc, int srcStep, OvkSize2D srcRoiSize, int32_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_32s_C4IR(int32_t* pSrcDst, int srcDstStep, OvkSize2D srcRoiSize, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_32s_AC4R(const int32_t* pSrc, int srcStep, OvkSize2D srcRoiSize, int32_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_32s_AC4IR(int32_t* pSrcDst, int srcDstStep, OvkSize2D srcRoiSize, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
/* A NaN at the edge of the image is repeated through all the border pixels that take their value
   from it, and reaches every corner pixel if it lies in a corner. */
OvkResult ovkiCopyReplicateBorder_32f_C1R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, float* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_32f_C1IR(float* pSrcDst, int srcDstStep, OvkSize2D srcRoiSize, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_32f_C3R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, float* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_32f_C3IR(float* pSrcDst, int srcDstStep, OvkSize2D srcRoiSize, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_32f_C4R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, float* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_32f_C4IR(float* pSrcDst, int srcDstStep, OvkSize2D srcRoiSize, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_32f_AC4R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, float* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
OvkResult ovkiCopyReplicateBorder_32f_AC4IR(float* pSrcDst, int srcDstStep, OvkSize2D srcRoiSize, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);

/* Destination column x comes from source column (x - leftBorderWidth) modulo the image's width,
   and rows likewise. A row a b c d with 3 pixels on the left in a region 10 wide becomes b c d a b
   c d a b c: column 0 is -3, which is 1 modulo 4. In C, -3 % 4 is -3, so code that works out the
   same position has to add the width to a negative remainder. The tiles are anchored at the image,
   not at the region's corner. */
OvkResult ovkiCopyWrapBorder_32s_C1R(const int32_t* pSrc, int srcStep, OvkSize2D srcRoiSize, int32_t* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
/* The pointer is the image's first pixel, as for ovkiCopyReplicateBorder_32s_C1IR, and the same
   memory around it must exist. A border wider than the image takes up further repeats, and the
   image itself stays as it was. */
OvkResult ovkiCopyWrapBorder_32s_C1IR(int32_t* pSrcDst, int srcDstStep, OvkSize2D srcRoiSize, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
/* Opposite edges meet in the border: the pixel just left of the image is the last of its row, and
   the one just above is from the bottom row. A filter that reads into this border therefore treats
   the image as periodic. */
OvkResult ovkiCopyWrapBorder_32f_C1R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, float* pDst, int dstStep, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);
/* The border does not follow later changes to the image. A pixel changed at the right edge has its
   copy in the left border, so call this again before anything reads the border. */
OvkResult ovkiCopyWrapBorder_32f_C1IR(float* pSrcDst, int srcDstStep, OvkSize2D srcRoiSize, OvkSize2D dstRoiSize, int topBorderHeight, int leftBorderWidth);

#ifdef __cplusplus
}
#endif

#endif
