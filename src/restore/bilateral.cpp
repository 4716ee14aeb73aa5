// The bilateral filter: its plan, and which engine a call takes.
//   bilateral/fixed.cpp   the usual windows, in fixed point
//   bilateral/floats.cpp  any window, in floats
#include <q3/restore/bilateral.h>

#include "frame/rows.h"
#include "frame/size.h"
#include "restore/bilateral/plan.h"
#include "vector/exponential.h"

namespace ovk::bilateral {
namespace {

// Sizes and writes the plan of a bilateral filter and sends each call to one of two engines. Init
// stores two tables of Gaussian weights, by difference of value and by distance, behind a leading
// byte in the caller's block. The filter call finds the plan through that byte, so Init has to
// come first, and it may use a smaller window than planned but not a larger one.
bool isKind(OvkBilateralKind kind) { return kind == ovkBilateralGauss || kind == ovkBilateralGaussFast; }

// Rounds the radius down to a multiple of the step: a width of 9 with step 3 gives 4, then 3.
Reach reachOf(int width, int height, int step) { return {width / 2 / step * step, height / 2 / step * step, step}; }

// From this difference on, and from this distance, weights are 0.
int cutOffOf(float valueVariance, float positionVariance, OvkSize2D kernel) {
    // A NaN passes the comparisons in Init and would spread through its table. A cut-off of 1
    // leaves only entry 0 of each table above zero.
    if (std::isnan(valueVariance) || std::isnan(positionVariance)) return 1;
    // A 7 by 7 window with a value variance of 100 gives a root of about 38.04 and a cut-off of
    // 39.
    const double root = std::sqrt(valueVariance * 1.42 * (std::log(double(kernel.width) * kernel.height) + 6.3));
    // Compared before the conversion, because a huge or infinite root does not fit an int.
    return root < tableLength - 1 ? int(root) + 1 : tableLength;
}

void tabulateGaussian(float* table, int cutOff, float variance) {
    const float factor = -0.5f / variance;
    std::fill_n(table, tableLength, 0.f);
    // Starts at 1: entry 0 is already 0, and 0 times a factor that a tiny variance made infinite
    // would be NaN.
    for (int i = 1; i < cutOff; ++i) table[i] = float(i * i) * factor;
    // Only the entries below the cut-off go through the exponential, which would turn the zeros
    // after them into 1.
    mapRow(table, cutOff, Exponential<float>(), Row<float>{table});
}

// The first byte of the caller's block tells where the plan begins.
constexpr int planAlignment = 8;
// Gives 1 to 8, never 0, so the plan cannot overlap the first byte. An address that leaves 5 gives
// 3, a multiple of 8 gives 8.
int distanceToPlan(const uint8_t* block) { return planAlignment - reinterpret_cast<uintptr_t>(block) % planAlignment; }
Plan& planBehind(uint8_t* block) { return *reinterpret_cast<Plan*>(block + block[0]); }

}  // namespace
}  // namespace ovk::bilateral

using namespace ovk;
using namespace ovk::bilateral;

// Callers may have stored these sizes. The plan takes less than the constant alone.
OvkResult q3_ovkiFilterBilateralGetBufSize_8u_C1R(OvkBilateralKind kind, OvkSize2D maxDstRoiSize,
                                                  OvkSize2D maxKernelSize, int* pBufferSize) {
    if (const OvkResult error = checkWithAnyStep(maxDstRoiSize, pBufferSize)) return error;
    if (isEmpty(maxKernelSize)) return ovkErrMaskSize;
    if (!isKind(kind)) return ovkErrNotSupported;
    constexpr int constant = 2229;
    static_assert(planAlignment + sizeof(Plan) <= constant);
    const Size forRegion = roundUp(maxDstRoiSize.width, 8) * 2 + roundUp(maxDstRoiSize.width, 4) * 12;
    // The largest odd number not above the side: 7 and 8 both give 7.
    const Size oddSide = (std::max(maxKernelSize.width, maxKernelSize.height) - 1) | 1;
    const Size area = roundUp(Size(maxKernelSize.width) * maxKernelSize.height, 4);
    return (forRegion + (oddSide + area) * sizeof(float) + constant).report(pBufferSize);
}

OvkResult q3_ovkiFilterBilateralInit_8u_C1R(OvkBilateralKind kind, OvkSize2D kernelSize, float valSquareSigma,
                                            float posSquareSigma, int stepInKernel, uint8_t* pSpec) {
    if (!pSpec) return ovkErrNullPointer;
    if (isEmpty(kernelSize)) return ovkErrMaskSize;
    if (valSquareSigma <= 0 || posSquareSigma <= 0 || stepInKernel <= 0) return ovkErrBadArgument;
    if (!isKind(kind)) return ovkErrNotSupported;
    const Reach reach = reachOf(kernelSize.width - 1, kernelSize.height - 1, stepInKernel);
    // A radius is used as an index into byDistance, so it must stay below the table's length.
    if (std::max(reach.radiusX, reach.radiusY) >= tableLength) return ovkErrMaskSize;

    // Must be stored before planBehind, which reads it.
    pSpec[0] = distanceToPlan(pSpec);
    Plan& plan = planBehind(pSpec);
    plan.id = kind == ovkBilateralGauss ? Plan::gauss : Plan::gaussFast;
    plan.reach = reach;
    const int cutOff = cutOffOf(valSquareSigma, posSquareSigma, kernelSize);
    tabulateGaussian(plan.byDifference, cutOff, valSquareSigma);
    tabulateGaussian(plan.byDistance, cutOff, posSquareSigma);
    return ovkOk;
}

OvkResult q3_ovkiFilterBilateral_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep,
                                        OvkSize2D dstRoiSize, OvkSize2D kernelSize, uint8_t* pSpec) {
    const Region region{{pSrc, srcStep}, {pDst, dstStep}, dstRoiSize};
    if (!pSpec) return ovkErrNullPointer;
    if (const OvkResult error = checkRegionFirst(dstRoiSize, region.src, region.dst)) return error;
    if (isEmpty(kernelSize)) return ovkErrMaskSize;
    // Fails for a block that was moved to an address of another alignment, and is tested before
    // the plan is read through that byte.
    if (pSpec[0] != distanceToPlan(pSpec)) return ovkErrObjectMismatch;
    const Plan& plan = planBehind(pSpec);
    if (plan.id != Plan::gauss && plan.id != Plan::gaussFast) return ovkErrObjectMismatch;
    const Reach reach = reachOf(kernelSize.width, kernelSize.height, plan.reach.step);
    if (reach.radiusX > plan.reach.radiusX || reach.radiusY > plan.reach.radiusY) return ovkErrMaskSize;

    if (goesInFixedPoint(dstRoiSize, reach)) filterInFixedPoint(region, reach, plan);
    else filterInFloats(region, reach, plan);
    return ovkOk;
}
