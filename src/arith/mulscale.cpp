// Multiplies images and constants whose highest value stands for 1.
#include <q3/arith/mulscale.h>

#include "arith/plain.h"
#include "vector/multiply.h"

using namespace ovk;

// The highest value of the type counts as 1, so a product is a * b / 255 in 8u and a * b / 65535
// in 16u. In 8u, 255 times 90 stays 90, 0 gives 0, and 128 times 128 gives about 64. A product is
// never above either factor, so it cannot overflow the type and the rows use plain.h, without a
// scale factor, instead of scaled.h. Image rows run through combinePlain; constant rows run
// through combinePlainConstant, which refuses null constants first. The factors can be swapped, so
// the in-place rows may take the old destination as second operand.
PLAIN_IMAGES(q3_ovkiMulScale_8u_C1R, MultiplyShares, uint8_t, C1)
PLAIN_IMAGES(q3_ovkiMulScale_8u_C3R, MultiplyShares, uint8_t, C3)
PLAIN_IMAGES(q3_ovkiMulScale_8u_C4R, MultiplyShares, uint8_t, C4)
PLAIN_IMAGES(q3_ovkiMulScale_8u_AC4R, MultiplyShares, uint8_t, AC4)
PLAIN_IN_PLACE(q3_ovkiMulScale_8u_C1IR, MultiplyShares, uint8_t, C1)
PLAIN_IN_PLACE(q3_ovkiMulScale_8u_C3IR, MultiplyShares, uint8_t, C3)
PLAIN_IN_PLACE(q3_ovkiMulScale_8u_C4IR, MultiplyShares, uint8_t, C4)
PLAIN_IN_PLACE(q3_ovkiMulScale_8u_AC4IR, MultiplyShares, uint8_t, AC4)
PLAIN_IMAGES(q3_ovkiMulScale_16u_C1R, MultiplyShares, uint16_t, C1)
PLAIN_IMAGES(q3_ovkiMulScale_16u_C3R, MultiplyShares, uint16_t, C3)
PLAIN_IMAGES(q3_ovkiMulScale_16u_C4R, MultiplyShares, uint16_t, C4)
PLAIN_IMAGES(q3_ovkiMulScale_16u_AC4R, MultiplyShares, uint16_t, AC4)
PLAIN_IN_PLACE(q3_ovkiMulScale_16u_C1IR, MultiplyShares, uint16_t, C1)
PLAIN_IN_PLACE(q3_ovkiMulScale_16u_C3IR, MultiplyShares, uint16_t, C3)
PLAIN_IN_PLACE(q3_ovkiMulScale_16u_C4IR, MultiplyShares, uint16_t, C4)
PLAIN_IN_PLACE(q3_ovkiMulScale_16u_AC4IR, MultiplyShares, uint16_t, AC4)

PLAIN_CONSTANT(q3_ovkiMulCScale_8u_C1R, MultiplyShares, uint8_t, C1)
PLAIN_CONSTANT(q3_ovkiMulCScale_8u_C3R, MultiplyShares, uint8_t, C3)
PLAIN_CONSTANT(q3_ovkiMulCScale_8u_C4R, MultiplyShares, uint8_t, C4)
PLAIN_CONSTANT(q3_ovkiMulCScale_8u_AC4R, MultiplyShares, uint8_t, AC4)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiMulCScale_8u_C1IR, MultiplyShares, uint8_t, C1)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiMulCScale_8u_C3IR, MultiplyShares, uint8_t, C3)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiMulCScale_8u_C4IR, MultiplyShares, uint8_t, C4)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiMulCScale_8u_AC4IR, MultiplyShares, uint8_t, AC4)
PLAIN_CONSTANT(q3_ovkiMulCScale_16u_C1R, MultiplyShares, uint16_t, C1)
PLAIN_CONSTANT(q3_ovkiMulCScale_16u_C3R, MultiplyShares, uint16_t, C3)
PLAIN_CONSTANT(q3_ovkiMulCScale_16u_C4R, MultiplyShares, uint16_t, C4)
PLAIN_CONSTANT(q3_ovkiMulCScale_16u_AC4R, MultiplyShares, uint16_t, AC4)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiMulCScale_16u_C1IR, MultiplyShares, uint16_t, C1)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiMulCScale_16u_C3IR, MultiplyShares, uint16_t, C3)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiMulCScale_16u_C4IR, MultiplyShares, uint16_t, C4)
PLAIN_CONSTANT_IN_PLACE(q3_ovkiMulCScale_16u_AC4IR, MultiplyShares, uint16_t, AC4)
