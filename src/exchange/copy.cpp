// Copies images. Elements are moved as bits: types of one size share their code.
#include <q3/copy.h>

#include "../frame/rows.h"

namespace ovk {
namespace {

template <class Layout, class T> OvkResult copy(const T* src, int srcStep, T* dst, int dstStep, OvkSize2D roi) {
    if (anyNull(src, dst)) return ovkErrNullPointer;
    if (isEmpty(roi)) return ovkErrSize;
    using Bits = std::conditional_t<sizeof(T) == 1, uint8_t, std::conditional_t<sizeof(T) == 2, uint16_t, uint32_t>>;
    mapImage<Layout>(
        Image<Bits>{(Bits*)dst, dstStep}, roi, [](auto x) { return x; }, Image<const Bits>{(const Bits*)src, srcStep});
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define COPY(name, T, L)                                                                  \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize) { \
        return copy<L>(pSrc, srcStep, pDst, dstStep, roiSize);                            \
    }

COPY(q3_ovkiCopy_8u_C1R, uint8_t, C1)
COPY(q3_ovkiCopy_8u_C3R, uint8_t, C3)
COPY(q3_ovkiCopy_8u_C4R, uint8_t, C4)
COPY(q3_ovkiCopy_8u_AC4R, uint8_t, AC4)
COPY(q3_ovkiCopy_16u_C1R, uint16_t, C1)
COPY(q3_ovkiCopy_16u_C3R, uint16_t, C3)
COPY(q3_ovkiCopy_16u_C4R, uint16_t, C4)
COPY(q3_ovkiCopy_16u_AC4R, uint16_t, AC4)
COPY(q3_ovkiCopy_16s_C1R, int16_t, C1)
COPY(q3_ovkiCopy_16s_C3R, int16_t, C3)
COPY(q3_ovkiCopy_16s_C4R, int16_t, C4)
COPY(q3_ovkiCopy_16s_AC4R, int16_t, AC4)
COPY(q3_ovkiCopy_32s_C1R, int32_t, C1)
COPY(q3_ovkiCopy_32s_C3R, int32_t, C3)
COPY(q3_ovkiCopy_32s_C4R, int32_t, C4)
COPY(q3_ovkiCopy_32s_AC4R, int32_t, AC4)
COPY(q3_ovkiCopy_32f_C1R, float, C1)
COPY(q3_ovkiCopy_32f_C3R, float, C3)
COPY(q3_ovkiCopy_32f_C4R, float, C4)
COPY(q3_ovkiCopy_32f_AC4R, float, AC4)
