// Multiplies images and constants whose highest value stands for 1.
#include <q3/mulscale.h>

#include "../vector/multiply.h"
#include "plain.h"

using namespace ovk;

IMAGES(q3_ovkiMulScale_8u_C1R, MultiplyShares, uint8_t, C1)
IMAGES(q3_ovkiMulScale_8u_C3R, MultiplyShares, uint8_t, C3)
IMAGES(q3_ovkiMulScale_8u_C4R, MultiplyShares, uint8_t, C4)
IMAGES(q3_ovkiMulScale_8u_AC4R, MultiplyShares, uint8_t, AC4)
IN_PLACE(q3_ovkiMulScale_8u_C1IR, MultiplyShares, uint8_t, C1)
IN_PLACE(q3_ovkiMulScale_8u_C3IR, MultiplyShares, uint8_t, C3)
IN_PLACE(q3_ovkiMulScale_8u_C4IR, MultiplyShares, uint8_t, C4)
IN_PLACE(q3_ovkiMulScale_8u_AC4IR, MultiplyShares, uint8_t, AC4)
IMAGES(q3_ovkiMulScale_16u_C1R, MultiplyShares, uint16_t, C1)
IMAGES(q3_ovkiMulScale_16u_C3R, MultiplyShares, uint16_t, C3)
IMAGES(q3_ovkiMulScale_16u_C4R, MultiplyShares, uint16_t, C4)
IMAGES(q3_ovkiMulScale_16u_AC4R, MultiplyShares, uint16_t, AC4)
IN_PLACE(q3_ovkiMulScale_16u_C1IR, MultiplyShares, uint16_t, C1)
IN_PLACE(q3_ovkiMulScale_16u_C3IR, MultiplyShares, uint16_t, C3)
IN_PLACE(q3_ovkiMulScale_16u_C4IR, MultiplyShares, uint16_t, C4)
IN_PLACE(q3_ovkiMulScale_16u_AC4IR, MultiplyShares, uint16_t, AC4)

CONSTANT(q3_ovkiMulCScale_8u_C1R, MultiplyShares, uint8_t, C1)
CONSTANT(q3_ovkiMulCScale_8u_C3R, MultiplyShares, uint8_t, C3)
CONSTANT(q3_ovkiMulCScale_8u_C4R, MultiplyShares, uint8_t, C4)
CONSTANT(q3_ovkiMulCScale_8u_AC4R, MultiplyShares, uint8_t, AC4)
CONSTANT_IN_PLACE(q3_ovkiMulCScale_8u_C1IR, MultiplyShares, uint8_t, C1)
CONSTANT_IN_PLACE(q3_ovkiMulCScale_8u_C3IR, MultiplyShares, uint8_t, C3)
CONSTANT_IN_PLACE(q3_ovkiMulCScale_8u_C4IR, MultiplyShares, uint8_t, C4)
CONSTANT_IN_PLACE(q3_ovkiMulCScale_8u_AC4IR, MultiplyShares, uint8_t, AC4)
CONSTANT(q3_ovkiMulCScale_16u_C1R, MultiplyShares, uint16_t, C1)
CONSTANT(q3_ovkiMulCScale_16u_C3R, MultiplyShares, uint16_t, C3)
CONSTANT(q3_ovkiMulCScale_16u_C4R, MultiplyShares, uint16_t, C4)
CONSTANT(q3_ovkiMulCScale_16u_AC4R, MultiplyShares, uint16_t, AC4)
CONSTANT_IN_PLACE(q3_ovkiMulCScale_16u_C1IR, MultiplyShares, uint16_t, C1)
CONSTANT_IN_PLACE(q3_ovkiMulCScale_16u_C3IR, MultiplyShares, uint16_t, C3)
CONSTANT_IN_PLACE(q3_ovkiMulCScale_16u_C4IR, MultiplyShares, uint16_t, C4)
CONSTANT_IN_PLACE(q3_ovkiMulCScale_16u_AC4IR, MultiplyShares, uint16_t, AC4)
