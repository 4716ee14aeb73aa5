// The version record, and the memory of images.
#include <q3/frame/memory.h>

#include <ovkcore.h>

#include <climits>

#include "frame/size.h"

namespace ovk {
namespace {

constexpr OvkVersionRecord version{8, 0, 0, 40040, "q3", "ovkIP SSSE3 (q3)", "8.0.0 (r40040)", "May 22 2013"};

void* allocateImage(int width, int height, int pixelBytes, int* pStep) {
    if (!pStep) return nullptr;
    *pStep = 0;
    if (width < 1 || height < 1) return nullptr;
    const int64_t step = roundUp(Size(width) * pixelBytes, 64).value();
    if (step > INT_MAX) return nullptr;
    *pStep = static_cast<int>(step);
    return ovkMalloc(step * height);
}

}  // namespace
}  // namespace ovk

const OvkVersionRecord* q3_ovkiGetLibVersion() { return &ovk::version; }

void q3_ovkiFree(void* p) { ovkFree(p); }

#define MALLOC(layout, type, T, channels)                                                       \
    T* q3_ovkiMalloc_##type##_##layout(int width, int height, int* pStep) {                     \
        return static_cast<T*>(ovk::allocateImage(width, height, channels * sizeof(T), pStep)); \
    }
#define MALLOCS(type, T)   \
    MALLOC(C1, type, T, 1) \
    MALLOC(C2, type, T, 2) \
    MALLOC(C3, type, T, 3) \
    MALLOC(C4, type, T, 4) \
    MALLOC(AC4, type, T, 4)

MALLOCS(8u, uint8_t)
MALLOCS(16u, uint16_t)
MALLOCS(16s, int16_t)
MALLOCS(32s, int32_t)
MALLOCS(32f, float)
MALLOCS(32sc, Ovk32sc)
MALLOCS(32fc, Ovk32fc)
