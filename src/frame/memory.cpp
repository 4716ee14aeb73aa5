// The version record, and the memory of images.
#include <q3/frame/memory.h>

#include <ovkcore.h>

#include <climits>

#include "frame/size.h"

namespace ovk {
namespace {

// Callers compare all of it, so it stays as it is, the date too.
constexpr OvkVersionRecord version{8, 0, 0, 40040, "q3", "ovkIP SSSE3 (q3)", "8.0.0 (r40040)", "May 22 2013"};

// Places all rows in one block, each padded to a multiple of 64 bytes: 22 pixels of 3 bytes take
// 66, so the step is 128.
void* allocateImage(int width, int height, int pixelBytes, int* pStep) {
    if (!pStep) return nullptr;
    *pStep = 0;
    // The step is already 0 here, so a refused size leaves 0 behind and not an old value.
    if (width < 1 || height < 1) return nullptr;
    const int64_t step = roundUp(Size(width) * pixelBytes, 64).value();
    // The step goes out as an int, which the cast below would cut short: 134217728 pixels of 16
    // bytes need 2^31, one more than fits.
    if (step > INT_MAX) return nullptr;
    *pStep = static_cast<int>(step);
    // The step is set before this call, so only the returned pointer tells whether there is
    // memory.
    return ovkMalloc(step * height);
}

}  // namespace
}  // namespace ovk

// Every call gives the address of the same static record, which the caller must not free.
const OvkVersionRecord* q3_ovkiGetLibVersion() { return &ovk::version; }

// Takes back what the functions below return, since their memory comes from ovkMalloc.
void q3_ovkiFree(void* p) { ovkFree(p); }

#define MALLOC(name, T, channels)                                                               \
    T* name(int width, int height, int* pStep) {                                                \
        return static_cast<T*>(ovk::allocateImage(width, height, channels * sizeof(T), pStep)); \
    }

// AC4 reserves as much as C4, because an alpha that is left alone still takes its place in every
// pixel.
MALLOC(q3_ovkiMalloc_8u_C1, uint8_t, 1)
MALLOC(q3_ovkiMalloc_8u_C2, uint8_t, 2)
MALLOC(q3_ovkiMalloc_8u_C3, uint8_t, 3)
MALLOC(q3_ovkiMalloc_8u_C4, uint8_t, 4)
MALLOC(q3_ovkiMalloc_8u_AC4, uint8_t, 4)

MALLOC(q3_ovkiMalloc_16u_C1, uint16_t, 1)
MALLOC(q3_ovkiMalloc_16u_C2, uint16_t, 2)
MALLOC(q3_ovkiMalloc_16u_C3, uint16_t, 3)
MALLOC(q3_ovkiMalloc_16u_C4, uint16_t, 4)
MALLOC(q3_ovkiMalloc_16u_AC4, uint16_t, 4)

MALLOC(q3_ovkiMalloc_16s_C1, int16_t, 1)
MALLOC(q3_ovkiMalloc_16s_C2, int16_t, 2)
MALLOC(q3_ovkiMalloc_16s_C3, int16_t, 3)
MALLOC(q3_ovkiMalloc_16s_C4, int16_t, 4)
MALLOC(q3_ovkiMalloc_16s_AC4, int16_t, 4)

MALLOC(q3_ovkiMalloc_32s_C1, int32_t, 1)
MALLOC(q3_ovkiMalloc_32s_C2, int32_t, 2)
MALLOC(q3_ovkiMalloc_32s_C3, int32_t, 3)
MALLOC(q3_ovkiMalloc_32s_C4, int32_t, 4)
MALLOC(q3_ovkiMalloc_32s_AC4, int32_t, 4)

MALLOC(q3_ovkiMalloc_32f_C1, float, 1)
MALLOC(q3_ovkiMalloc_32f_C2, float, 2)
MALLOC(q3_ovkiMalloc_32f_C3, float, 3)
MALLOC(q3_ovkiMalloc_32f_C4, float, 4)
MALLOC(q3_ovkiMalloc_32f_AC4, float, 4)

MALLOC(q3_ovkiMalloc_32sc_C1, Ovk32sc, 1)
MALLOC(q3_ovkiMalloc_32sc_C2, Ovk32sc, 2)
MALLOC(q3_ovkiMalloc_32sc_C3, Ovk32sc, 3)
MALLOC(q3_ovkiMalloc_32sc_C4, Ovk32sc, 4)
MALLOC(q3_ovkiMalloc_32sc_AC4, Ovk32sc, 4)

MALLOC(q3_ovkiMalloc_32fc_C1, Ovk32fc, 1)
MALLOC(q3_ovkiMalloc_32fc_C2, Ovk32fc, 2)
MALLOC(q3_ovkiMalloc_32fc_C3, Ovk32fc, 3)
MALLOC(q3_ovkiMalloc_32fc_C4, Ovk32fc, 4)
MALLOC(q3_ovkiMalloc_32fc_AC4, Ovk32fc, 4)
