// The size query of the general filter with border, and the two ways to fill its plan.
#include "filter/generalborderplan.h"

#include <q3/filter/generalborder.h>

#include <algorithm>

#include "filter/taps/integers.h"
#include "frame/arguments.h"

namespace ovk {
namespace {

constexpr int boundary = planBoundary;

OvkResult checkChannels(int channels) { return channels < 1 || channels > 4 ? ovkErrChannelRange : ovkOk; }

// Has to give the same answer to the query and to the 16s initialiser: one reserves the memory for
// the taps, the other writes them.
bool makesFloatsOfIntegerTaps(OvkDataTypeCode dataType, int channels) {
    return dataType == ovkType16u || (dataType == ovkType16s && channels > 2);
}

Size planSize(OvkSize2D kernel, OvkDataTypeCode kernelType) {
    constexpr int header = 128;
    static_assert(sizeof(KernelPlan) <= header);
    // For 3 x 3 float taps this is 4 * 3 * 8 = 96 bytes and the taps are 9 * 4 = 36. Each is
    // rounded up to the boundary by itself before the header is added.
    const Size spare = roundUp(kernel.width, 2) * kernel.height * 8;
    const Size taps = Size(kernel.width) * kernel.height * bytesOf(kernelType);
    // The last boundary - 1 bytes let the plan move up to a boundary wherever the caller's memory
    // begins.
    return roundUp(spare, boundary) + roundUp(taps, boundary) + header + (boundary - 1);
}

// What the query reports beyond the room for windows, in words of 4 bytes. The filters don't need it.
Size spareWords(Size taps, Size width, OvkDataTypeCode dataType, OvkDataTypeCode kernelType, int channels) {
    if (channels == 2) return 0;
    if (kernelType == ovkType16s) {
        if (dataType != ovkType8u) return dataType == ovkType16s ? width : 0;
        // Nine taps and a width of 100 give 9 * 8 + 100 = 172 for one channel, rounded up to 176
        // words, and 9 * 4 + 300 = 336 for three.
        return channels == 1 ? roundUp(taps * 8 + width, 8) : roundUp(taps * 4 + width * channels, 4);
    }
    if (dataType == ovkType32f) return taps * (channels == 1 ? 8 : 4);
    return roundUp(taps * 4 + width * 2 * channels + (channels == 4 ? 0 : 7), 4);
}

OvkResult checkInitialiser(const void* taps, OvkSize2D kernel, bool takesType, int channels, OvkRounding rounding,
                           const OvkFilterBorderPlan* plan) {
    // The order decides which error a caller sees when several arguments are wrong: size and
    // pointers, then type, channels and rounding. A zero divisor is reported after all of these.
    if (const OvkResult error = checkWithAnyStep(kernel, taps, plan)) return error;
    if (!takesType) return ovkErrDataType;
    if (const OvkResult error = checkChannels(channels)) return error;
    return isRounding(rounding) ? ovkOk : ovkErrRoundMode;
}

}  // namespace

// Outside the unnamed namespace because the filters size their workspace with it too.
Size bytesForWindows(OvkSize2D kernel, OvkSize2D roi, int pixelBytes) {
    const Size rowOfBand = roundUp((Size(roi.width) + kernel.width - 1) * pixelBytes, boundary);
    const Size rowOfStrip = roundUp((Size(kernel.width) * 3 - 2) * pixelBytes, boundary);
    return larger(rowOfBand * (Size(kernel.height) * 2 - 2), rowOfStrip * roi.height) + (boundary - 1);
}

}  // namespace ovk

using namespace ovk;

OvkResult q3_ovkiFilterBorderGetSize(OvkSize2D kernelSize, OvkSize2D roiSize, OvkDataTypeCode dataType,
                                     OvkDataTypeCode kernelType, int numChannels, int* pSpecSize, int* pBufferSize) {
    if (isEmpty(kernelSize) || isEmpty(roiSize)) return ovkErrSize;
    if (bytesOf(dataType) == 0 || (kernelType != ovkType16s && kernelType != ovkType32f)) return ovkErrDataType;
    if (const OvkResult error = checkChannels(numChannels)) return error;
    if (anyNull(pSpecSize, pBufferSize)) return ovkErrNullPointer;

    // Must come before anything is counted: nine integer taps for 16u are stored as floats and
    // take 36 bytes, not 18.
    if (makesFloatsOfIntegerTaps(dataType, numChannels)) kernelType = ovkType32f;
    const Size spare = spareWords(areaOf(kernelSize), roiSize.width, dataType, kernelType, numChannels) * 4;
    const Size buffer =
        bytesForWindows(kernelSize, roiSize, numChannels * bytesOf(dataType)) + roundUp(spare, boundary);
    // Tested before either result is written, so a buffer too large to report leaves pSpecSize
    // untouched.
    if (!buffer.fits()) return ovkErrSize;
    if (const OvkResult error = planSize(kernelSize, kernelType).report(pSpecSize)) return error;
    return buffer.report(pBufferSize);
}

OvkResult q3_ovkiFilterBorderInit_16s(const int16_t* pKernel, OvkSize2D kernelSize, int divisor,
                                      OvkDataTypeCode dataType, int numChannels, OvkRounding roundMode,
                                      OvkFilterBorderPlan* pSpec) {
    const bool takesType = bytesOf(dataType) != 0 && dataType != ovkType32f;
    if (const OvkResult error = checkInitialiser(pKernel, kernelSize, takesType, numChannels, roundMode, pSpec))
        return error;
    if (divisor == 0) return ovkErrZeroDivisor;

    KernelPlan& plan = *planIn<KernelPlan>(pSpec) = {kernelSize, roundMode, dataType};
    if (makesFloatsOfIntegerTaps(dataType, numChannels)) {
        // The product is formed in double and rounded to float once. This branch leaves
        // hasIntegerTaps unset and the divisor at 1, so the filters don't divide a second time.
        const auto divided = [reciprocal = 1.0 / divisor](int16_t tap) { return float(tap * reciprocal); };
        std::transform(pKernel, pKernel + areaOf(kernelSize), plan.tapMemory<float>(), divided);
        return ovkOk;
    }
    std::copy_n(pKernel, areaOf(kernelSize), plan.tapMemory<int16_t>());
    plan.hasIntegerTaps = true;
    const Taps<int16_t> taps = plan.taps<int16_t>();
    // Judged once, on the copied taps, so that filter calls needn't scan them. 16s asks for more
    // than 8u does.
    plan.allowsQuickScaling = dataType == ovkType8u ? areCommon(taps) : areCommonAndLight(taps);
    plan.divisor = divisor;
    return ovkOk;
}

OvkResult q3_ovkiFilterBorderInit_32f(const float* pKernel, OvkSize2D kernelSize, OvkDataTypeCode dataType,
                                      int numChannels, OvkRounding roundMode, OvkFilterBorderPlan* pSpec) {
    if (const OvkResult error =
            checkInitialiser(pKernel, kernelSize, bytesOf(dataType) != 0, numChannels, roundMode, pSpec))
        return error;
    // The defaults for the remaining fields mark the taps as floats, which is what the copy below
    // stores.
    KernelPlan& plan = *planIn<KernelPlan>(pSpec) = {kernelSize, roundMode, dataType};
    std::copy_n(pKernel, areaOf(kernelSize), plan.tapMemory<float>());
    return ovkOk;
}
