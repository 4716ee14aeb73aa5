// The area mean in one call: the tables that a plan would hold are built in the caller's buffer.
#include <q3/resize/supersampling.h>

#include "frame/arguments.h"
#include "resize/area/coverage.h"
#include "resize/area/mean.h"

namespace ovk::resizing {
namespace {

// Growth in one direction is enough: 8 x 8 to 4 x 9 enlarges, while 8 x 8 to 8 x 4 doesn't.
bool enlarges(OvkSize2D srcSize, OvkSize2D dstSize) {
    return srcSize.width < dstSize.width || srcSize.height < dstSize.height;
}

// An interleaved image is one plane.
template <class T>
[[gnu::noinline]] OvkResult superSample(int planes, PixelLayout layout, const T* const* pSrc, int srcStep,
                                        OvkSize2D srcSize, T* const* pDst, int dstStep, OvkSize2D dstSize,
                                        uint8_t* pBuffer) {
    // The arrays are tested before their entries are read. For an interleaved image the array is
    // the address of a parameter, so its null pointer is found by the loop.
    if (anyNull(pSrc, pDst, pBuffer)) return ovkErrNullPointer;
    for (int i = 0; i < planes; ++i)
        if (anyNull(pSrc[i], pDst[i])) return ovkErrNullPointer;
    if (srcStep < 1 || dstStep < 1) return ovkErrStep;
    // The source needs no test of its own for emptiness: a destination of at least 1 x 1 that
    // isn't larger than the source implies one.
    if (isEmpty(dstSize) || enlarges(srcSize, dstSize)) return ovkErrSize;
    // The axes live on the stack and only their tables in pBuffer, so nothing in the buffer has to
    // outlast the call.
    PlannedAxis x(srcSize.width, dstSize.width), y(srcSize.height, dstSize.height);
    // The query uses the same function, which keeps its answer in step with what is laid out here.
    const Size size = oneCallAreaSize(x, y, layout.channels);
    if (!size.fits()) return ovkErrSize;

    Workspace memory(pBuffer, size);
    // Both builds draw on one workspace, x before y, and must be done before the mean uses the
    // axes.
    buildCoverage(x, memory);
    buildCoverage(y, memory);
    const AreaMean mean{x, y, AreaRules::oneCall, layout};
    // All planes share the tables and the steps. The offset is 0, 0 because one call covers the
    // whole destination, and T is named because braces can't give it.
    for (int i = 0; i < planes; ++i) mean.reduce<T>({pSrc[i], srcStep}, {pDst[i], dstStep}, {0, 0}, dstSize);
    return ovkOk;
}

}  // namespace
}  // namespace ovk::resizing

using namespace ovk;
using namespace ovk::resizing;

// Unlike in the call, an empty source is tested for directly, and enlarging is reported only after
// a null pBufSize.
OvkResult q3_ovkiSuperSamplingGetBufSize(OvkSize2D srcRoiSize, OvkSize2D dstRoiSize, int nChannels, int* pBufSize) {
    if (isEmpty(srcRoiSize) || isEmpty(dstRoiSize)) return ovkErrSize;
    if (!pBufSize) return ovkErrNullPointer;
    if (enlarges(srcRoiSize, dstRoiSize)) return ovkErrSize;
    if (!isChannelCount(nChannels)) return ovkErrChannelCount;
    // The braces make the two axes, x first, as superSample does. For planes the call counts the
    // channels of one plane, since the tables are shared.
    return oneCallAreaSize({srcRoiSize.width, dstRoiSize.width}, {srcRoiSize.height, dstRoiSize.height}, nChannels)
        .report(pBufSize);
}

// The address of the pointer parameter makes the single image an array of one plane.
#define PIXELS(name, T, L)                                                                                       \
    OvkResult name(const T* pSrc, int srcStep, OvkSize2D srcRoiSize, T* pDst, int dstStep, OvkSize2D dstRoiSize, \
                   uint8_t* pBuffer) {                                                                           \
        return superSample<T>(1, layoutOf<L>, &pSrc, srcStep, srcRoiSize, &pDst, dstStep, dstRoiSize, pBuffer);  \
    }
// The n in the parameters is only a note to the reader, as arrays decay to pointers; the n passed
// to superSample is what counts the planes.
#define PLANES(name, T, n)                                                                                     \
    OvkResult name(const T* const pSrc[n], int srcStep, OvkSize2D srcRoiSize, T* const pDst[n], int dstStep,   \
                   OvkSize2D dstRoiSize, uint8_t* pBuffer) {                                                   \
        return superSample<T>(n, layoutOf<C1>, pSrc, srcStep, srcRoiSize, pDst, dstStep, dstRoiSize, pBuffer); \
    }

// The interleaved forms differ in their layout, the planar ones in the number of planes, and all
// of them end in the same function for their type.
PIXELS(q3_ovkiSuperSampling_8u_C1R, uint8_t, C1)
PIXELS(q3_ovkiSuperSampling_8u_C3R, uint8_t, C3)
PIXELS(q3_ovkiSuperSampling_8u_C4R, uint8_t, C4)
PIXELS(q3_ovkiSuperSampling_8u_AC4R, uint8_t, AC4)
PLANES(q3_ovkiSuperSampling_8u_P3R, uint8_t, 3)
PLANES(q3_ovkiSuperSampling_8u_P4R, uint8_t, 4)

PIXELS(q3_ovkiSuperSampling_16u_C1R, uint16_t, C1)
PIXELS(q3_ovkiSuperSampling_16u_C3R, uint16_t, C3)
PIXELS(q3_ovkiSuperSampling_16u_C4R, uint16_t, C4)
PIXELS(q3_ovkiSuperSampling_16u_AC4R, uint16_t, AC4)
PLANES(q3_ovkiSuperSampling_16u_P3R, uint16_t, 3)
PLANES(q3_ovkiSuperSampling_16u_P4R, uint16_t, 4)

PIXELS(q3_ovkiSuperSampling_16s_C1R, int16_t, C1)
PIXELS(q3_ovkiSuperSampling_16s_C3R, int16_t, C3)
PIXELS(q3_ovkiSuperSampling_16s_C4R, int16_t, C4)
PIXELS(q3_ovkiSuperSampling_16s_AC4R, int16_t, AC4)
PLANES(q3_ovkiSuperSampling_16s_P3R, int16_t, 3)
PLANES(q3_ovkiSuperSampling_16s_P4R, int16_t, 4)

PIXELS(q3_ovkiSuperSampling_32f_C1R, float, C1)
PIXELS(q3_ovkiSuperSampling_32f_C3R, float, C3)
PIXELS(q3_ovkiSuperSampling_32f_C4R, float, C4)
PIXELS(q3_ovkiSuperSampling_32f_AC4R, float, AC4)
PLANES(q3_ovkiSuperSampling_32f_P3R, float, 3)
PLANES(q3_ovkiSuperSampling_32f_P4R, float, 4)
