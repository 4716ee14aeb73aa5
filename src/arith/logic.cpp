// Combines images bit by bit.
#include <q3/arith/logic.h>

#include <functional>

#include "arith/plain.h"

namespace ovk {
namespace {

using And = std::bit_and<>;
using Or = std::bit_or<>;
using Xor = std::bit_xor<>;

// Flips each bit of 8-bit images, so a byte v becomes 255 - v: 15 (0x0F) turns into 240 (0xF0),
// and a second pass gives 15 again. It stands beside combinePlain from plain.h because that one
// needs two operands and this has one; the checks and their order are the same, so the Not exports
// report errors in the way the And, Or and Xor image exports do.
template <class Layout> OvkResult invert(Image<const uint8_t> src, Image<uint8_t> dst, OvkSize2D roi) {
    // This test comes first so that, for layouts whose channels are all treated alike, an empty
    // region gives ovkErrSize whatever else is wrong with the arguments. For other layouts the
    // left side is false at compile time and the region is left to checkImages. Moving the line
    // below the next one would change which error a caller sees when several apply.
    if (areAllAlike<Layout> && isEmpty(roi)) return ovkErrSize;
    // The error is declared inside the condition, so any code that converts to true ends the call
    // here, and ovkOk has to convert to false for the work to go on. Nothing has been written to
    // dst up to this point, so a refused call leaves the image as it was.
    if (const OvkResult error = checkImages(roi, src, dst)) return error;
    // mapImage takes the destination first and the sources last, the reverse of this function's
    // own parameters. The empty brackets of std::bit_not matter: that form deduces its operand's
    // type, so it can be applied to whole vectors of pixels, where a form fixed to uint8_t would
    // accept a single byte. Each result depends on the one element in the same place, which is
    // what lets src and dst be the same image.
    mapImage<Layout>(dst, roi, std::bit_not<>{}, src);
    // No status is taken from mapImage, so an error that callers should hear about has to be found
    // by the checks above it.
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

// Expands to a whole function definition, which is why the rows below end without a semicolon. The
// braces build the two Image views from a pointer and its step. Only the layout varies, as the
// element type is fixed to uint8_t by invert. Nothing ties the layout in the exported name to L: a
// row named C3R but given C4 would still compile, so the two have to be kept in step by hand.
#define COMPLEMENT(name, L)                                                                           \
    OvkResult name(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize) { \
        return invert<L>({pSrc, srcStep}, {pDst, dstStep}, roiSize);                                  \
    }
// The same pointer and step serve as source and destination; the source view merely adds const.
// With AC4 the alpha bytes keep their values, since the layout leaves the destination's alpha
// alone and here that is also the source's.
#define COMPLEMENT_IN_PLACE(name, L)                                             \
    OvkResult name(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize) {        \
        return invert<L>({pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize); \
    }

// Each row defines one exported function through the macros of plain.h. With operands 12 and 10,
// And gives 8, Or gives 14 and Xor gives 6. Such results always fit the element type, so no scale
// factor is needed, and in 32s the sign bit is treated like the other bits. Operand order does not
// matter for these three, so the in-place rows may pass the source first and the old destination
// second. The constant rows further down go through combinePlainConstant, which tests the
// constants for null before the images; XorC with 255 on 8u equals Not.
PLAIN_IMAGES(q3_ovkiAnd_8u_C1R, And, uint8_t, C1)
PLAIN_IMAGES(q3_ovkiAnd_8u_C3R, And, uint8_t, C3)
PLAIN_IMAGES(q3_ovkiAnd_8u_C4R, And, uint8_t, C4)
PLAIN_IMAGES(q3_ovkiAnd_8u_AC4R, And, uint8_t, AC4)
PLAIN_IN_PLACE(q3_ovkiAnd_8u_C1IR, And, uint8_t, C1)
PLAIN_IN_PLACE(q3_ovkiAnd_8u_C3IR, And, uint8_t, C3)
PLAIN_IN_PLACE(q3_ovkiAnd_8u_C4IR, And, uint8_t, C4)
PLAIN_IN_PLACE(q3_ovkiAnd_8u_AC4IR, And, uint8_t, AC4)
PLAIN_IMAGES(q3_ovkiAnd_16u_C1R, And, uint16_t, C1)
PLAIN_IMAGES(q3_ovkiAnd_16u_C3R, And, uint16_t, C3)
PLAIN_IMAGES(q3_ovkiAnd_16u_C4R, And, uint16_t, C4)
PLAIN_IMAGES(q3_ovkiAnd_16u_AC4R, And, uint16_t, AC4)
PLAIN_IN_PLACE(q3_ovkiAnd_16u_C1IR, And, uint16_t, C1)
PLAIN_IN_PLACE(q3_ovkiAnd_16u_C3IR, And, uint16_t, C3)
PLAIN_IN_PLACE(q3_ovkiAnd_16u_C4IR, And, uint16_t, C4)
PLAIN_IN_PLACE(q3_ovkiAnd_16u_AC4IR, And, uint16_t, AC4)
PLAIN_IMAGES(q3_ovkiAnd_32s_C1R, And, int32_t, C1)
PLAIN_IMAGES(q3_ovkiAnd_32s_C3R, And, int32_t, C3)
PLAIN_IMAGES(q3_ovkiAnd_32s_C4R, And, int32_t, C4)
PLAIN_IMAGES(q3_ovkiAnd_32s_AC4R, And, int32_t, AC4)
PLAIN_IN_PLACE(q3_ovkiAnd_32s_C1IR, And, int32_t, C1)
PLAIN_IN_PLACE(q3_ovkiAnd_32s_C3IR, And, int32_t, C3)
PLAIN_IN_PLACE(q3_ovkiAnd_32s_C4IR, And, int32_t, C4)
PLAIN_IN_PLACE(q3_ovkiAnd_32s_AC4IR, And, int32_t, AC4)

PLAIN_IMAGES(q3_ovkiOr_8u_C1R, Or, uint8_t, C1)
PLAIN_IMAGES(q3_ovkiOr_8u_C3R, Or, uint8_t, C3)
PLAIN_IMAGES(q3_ovkiOr_8u_C4R, Or, uint8_t, C4)
PLAIN_IMAGES(q3_ovkiOr_8u_AC4R, Or, uint8_t, AC4)
PLAIN_IN_PLACE(q3_ovkiOr_8u_C1IR, Or, uint8_t, C1)
PLAIN_IN_PLACE(q3_ovkiOr_8u_C3IR, Or, uint8_t, C3)
PLAIN_IN_PLACE(q3_ovkiOr_8u_C4IR, Or, uint8_t, C4)
PLAIN_IN_PLACE(q3_ovkiOr_8u_AC4IR, Or, uint8_t, AC4)
PLAIN_IMAGES(q3_ovkiOr_16u_C1R, Or, uint16_t, C1)
PLAIN_IMAGES(q3_ovkiOr_16u_C3R, Or, uint16_t, C3)
PLAIN_IMAGES(q3_ovkiOr_16u_C4R, Or, uint16_t, C4)
PLAIN_IMAGES(q3_ovkiOr_16u_AC4R, Or, uint16_t, AC4)
PLAIN_IN_PLACE(q3_ovkiOr_16u_C1IR, Or, uint16_t, C1)
PLAIN_IN_PLACE(q3_ovkiOr_16u_C3IR, Or, uint16_t, C3)
PLAIN_IN_PLACE(q3_ovkiOr_16u_C4IR, Or, uint16_t, C4)
PLAIN_IN_PLACE(q3_ovkiOr_16u_AC4IR, Or, uint16_t, AC4)
PLAIN_IMAGES(q3_ovkiOr_32s_C1R, Or, int32_t, C1)
PLAIN_IMAGES(q3_ovkiOr_32s_C3R, Or, int32_t, C3)
PLAIN_IMAGES(q3_ovkiOr_32s_C4R, Or, int32_t, C4)
PLAIN_IMAGES(q3_ovkiOr_32s_AC4R, Or, int32_t, AC4)
PLAIN_IN_PLACE(q3_ovkiOr_32s_C1IR, Or, int32_t, C1)
PLAIN_IN_PLACE(q3_ovkiOr_32s_C3IR, Or, int32_t, C3)
PLAIN_IN_PLACE(q3_ovkiOr_32s_C4IR, Or, int32_t, C4)
PLAIN_IN_PLACE(q3_ovkiOr_32s_AC4IR, Or, int32_t, AC4)

PLAIN_IMAGES(q3_ovkiXor_8u_C1R, Xor, uint8_t, C1)
PLAIN_IMAGES(q3_ovkiXor_8u_C3R, Xor, uint8_t, C3)
PLAIN_IMAGES(q3_ovkiXor_8u_C4R, Xor, uint8_t, C4)
PLAIN_IMAGES(q3_ovkiXor_8u_AC4R, Xor, uint8_t, AC4)
PLAIN_IN_PLACE(q3_ovkiXor_8u_C1IR, Xor, uint8_t, C1)
PLAIN_IN_PLACE(q3_ovkiXor_8u_C3IR, Xor, uint8_t, C3)
PLAIN_IN_PLACE(q3_ovkiXor_8u_C4IR, Xor, uint8_t, C4)
PLAIN_IN_PLACE(q3_ovkiXor_8u_AC4IR, Xor, uint8_t, AC4)
PLAIN_IMAGES(q3_ovkiXor_16u_C1R, Xor, uint16_t, C1)
PLAIN_IMAGES(q3_ovkiXor_16u_C3R, Xor, uint16_t, C3)
PLAIN_IMAGES(q3_ovkiXor_16u_C4R, Xor, uint16_t, C4)
PLAIN_IMAGES(q3_ovkiXor_16u_AC4R, Xor, uint16_t, AC4)
PLAIN_IN_PLACE(q3_ovkiXor_16u_C1IR, Xor, uint16_t, C1)
PLAIN_IN_PLACE(q3_ovkiXor_16u_C3IR, Xor, uint16_t, C3)
PLAIN_IN_PLACE(q3_ovkiXor_16u_C4IR, Xor, uint16_t, C4)
PLAIN_IN_PLACE(q3_ovkiXor_16u_AC4IR, Xor, uint16_t, AC4)
PLAIN_IMAGES(q3_ovkiXor_32s_C1R, Xor, int32_t, C1)
PLAIN_IMAGES(q3_ovkiXor_32s_C3R, Xor, int32_t, C3)
PLAIN_IMAGES(q3_ovkiXor_32s_C4R, Xor, int32_t, C4)
PLAIN_IMAGES(q3_ovkiXor_32s_AC4R, Xor, int32_t, AC4)
PLAIN_IN_PLACE(q3_ovkiXor_32s_C1IR, Xor, int32_t, C1)
PLAIN_IN_PLACE(q3_ovkiXor_32s_C3IR, Xor, int32_t, C3)
PLAIN_IN_PLACE(q3_ovkiXor_32s_C4IR, Xor, int32_t, C4)
PLAIN_IN_PLACE(q3_ovkiXor_32s_AC4IR, Xor, int32_t, AC4)

PLAIN_CONSTANT(q3_ovkiAndC_8u_C1R, And, uint8_t, C1)
PLAIN_CONSTANT(q3_ovkiAndC_8u_C3R, And, uint8_t, C3)
PLAIN_CONSTANT(q3_ovkiAndC_8u_C4R, And, uint8_t, C4)
PLAIN_CONSTANT(q3_ovkiAndC_8u_AC4R, And, uint8_t, AC4)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiAndC_8u_C1IR, And, uint8_t, C1)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiAndC_8u_C3IR, And, uint8_t, C3)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiAndC_8u_C4IR, And, uint8_t, C4)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiAndC_8u_AC4IR, And, uint8_t, AC4)
PLAIN_CONSTANT(q3_ovkiAndC_16u_C1R, And, uint16_t, C1)
PLAIN_CONSTANT(q3_ovkiAndC_16u_C3R, And, uint16_t, C3)
PLAIN_CONSTANT(q3_ovkiAndC_16u_C4R, And, uint16_t, C4)
PLAIN_CONSTANT(q3_ovkiAndC_16u_AC4R, And, uint16_t, AC4)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiAndC_16u_C1IR, And, uint16_t, C1)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiAndC_16u_C3IR, And, uint16_t, C3)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiAndC_16u_C4IR, And, uint16_t, C4)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiAndC_16u_AC4IR, And, uint16_t, AC4)
PLAIN_CONSTANT(q3_ovkiAndC_32s_C1R, And, int32_t, C1)
PLAIN_CONSTANT(q3_ovkiAndC_32s_C3R, And, int32_t, C3)
PLAIN_CONSTANT(q3_ovkiAndC_32s_C4R, And, int32_t, C4)
PLAIN_CONSTANT(q3_ovkiAndC_32s_AC4R, And, int32_t, AC4)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiAndC_32s_C1IR, And, int32_t, C1)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiAndC_32s_C3IR, And, int32_t, C3)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiAndC_32s_C4IR, And, int32_t, C4)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiAndC_32s_AC4IR, And, int32_t, AC4)

PLAIN_CONSTANT(q3_ovkiOrC_8u_C1R, Or, uint8_t, C1)
PLAIN_CONSTANT(q3_ovkiOrC_8u_C3R, Or, uint8_t, C3)
PLAIN_CONSTANT(q3_ovkiOrC_8u_C4R, Or, uint8_t, C4)
PLAIN_CONSTANT(q3_ovkiOrC_8u_AC4R, Or, uint8_t, AC4)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiOrC_8u_C1IR, Or, uint8_t, C1)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiOrC_8u_C3IR, Or, uint8_t, C3)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiOrC_8u_C4IR, Or, uint8_t, C4)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiOrC_8u_AC4IR, Or, uint8_t, AC4)
PLAIN_CONSTANT(q3_ovkiOrC_16u_C1R, Or, uint16_t, C1)
PLAIN_CONSTANT(q3_ovkiOrC_16u_C3R, Or, uint16_t, C3)
PLAIN_CONSTANT(q3_ovkiOrC_16u_C4R, Or, uint16_t, C4)
PLAIN_CONSTANT(q3_ovkiOrC_16u_AC4R, Or, uint16_t, AC4)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiOrC_16u_C1IR, Or, uint16_t, C1)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiOrC_16u_C3IR, Or, uint16_t, C3)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiOrC_16u_C4IR, Or, uint16_t, C4)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiOrC_16u_AC4IR, Or, uint16_t, AC4)
PLAIN_CONSTANT(q3_ovkiOrC_32s_C1R, Or, int32_t, C1)
PLAIN_CONSTANT(q3_ovkiOrC_32s_C3R, Or, int32_t, C3)
PLAIN_CONSTANT(q3_ovkiOrC_32s_C4R, Or, int32_t, C4)
PLAIN_CONSTANT(q3_ovkiOrC_32s_AC4R, Or, int32_t, AC4)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiOrC_32s_C1IR, Or, int32_t, C1)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiOrC_32s_C3IR, Or, int32_t, C3)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiOrC_32s_C4IR, Or, int32_t, C4)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiOrC_32s_AC4IR, Or, int32_t, AC4)

PLAIN_CONSTANT(q3_ovkiXorC_8u_C1R, Xor, uint8_t, C1)
PLAIN_CONSTANT(q3_ovkiXorC_8u_C3R, Xor, uint8_t, C3)
PLAIN_CONSTANT(q3_ovkiXorC_8u_C4R, Xor, uint8_t, C4)
PLAIN_CONSTANT(q3_ovkiXorC_8u_AC4R, Xor, uint8_t, AC4)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiXorC_8u_C1IR, Xor, uint8_t, C1)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiXorC_8u_C3IR, Xor, uint8_t, C3)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiXorC_8u_C4IR, Xor, uint8_t, C4)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiXorC_8u_AC4IR, Xor, uint8_t, AC4)
PLAIN_CONSTANT(q3_ovkiXorC_16u_C1R, Xor, uint16_t, C1)
PLAIN_CONSTANT(q3_ovkiXorC_16u_C3R, Xor, uint16_t, C3)
PLAIN_CONSTANT(q3_ovkiXorC_16u_C4R, Xor, uint16_t, C4)
PLAIN_CONSTANT(q3_ovkiXorC_16u_AC4R, Xor, uint16_t, AC4)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiXorC_16u_C1IR, Xor, uint16_t, C1)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiXorC_16u_C3IR, Xor, uint16_t, C3)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiXorC_16u_C4IR, Xor, uint16_t, C4)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiXorC_16u_AC4IR, Xor, uint16_t, AC4)
PLAIN_CONSTANT(q3_ovkiXorC_32s_C1R, Xor, int32_t, C1)
PLAIN_CONSTANT(q3_ovkiXorC_32s_C3R, Xor, int32_t, C3)
PLAIN_CONSTANT(q3_ovkiXorC_32s_C4R, Xor, int32_t, C4)
PLAIN_CONSTANT(q3_ovkiXorC_32s_AC4R, Xor, int32_t, AC4)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiXorC_32s_C1IR, Xor, int32_t, C1)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiXorC_32s_C3IR, Xor, int32_t, C3)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiXorC_32s_C4IR, Xor, int32_t, C4)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiXorC_32s_AC4IR, Xor, int32_t, AC4)

COMPLEMENT(q3_ovkiNot_8u_C1R, C1)
COMPLEMENT(q3_ovkiNot_8u_C3R, C3)
COMPLEMENT(q3_ovkiNot_8u_C4R, C4)
COMPLEMENT(q3_ovkiNot_8u_AC4R, AC4)
COMPLEMENT_IN_PLACE(q3_ovkiNot_8u_C1IR, C1)
COMPLEMENT_IN_PLACE(q3_ovkiNot_8u_C3IR, C3)
COMPLEMENT_IN_PLACE(q3_ovkiNot_8u_C4IR, C4)
COMPLEMENT_IN_PLACE(q3_ovkiNot_8u_AC4IR, AC4)
