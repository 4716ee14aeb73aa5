// Resizes with a plan: which engine takes which interpolation.
//   separable/gather.h  the nearest pixel
//   linear/linear.h     linear
//   separable/zones.h   cubic and Lanczos
#include <q3/resize/interpolate.h>

#include "resize/linear/linear.h"
#include "resize/plans/tables.h"
#include "resize/separable/gather.h"
#include "resize/separable/zones.h"
#include "vector/cubic.h"

namespace ovk::resizing {
namespace {

// What is asked of an initialiser.
struct Request {
    // A plan's id and method are stored by startPlan and size the memory too, so check and
    // writePlan must pass the same ones to planSize.
    PlanId id;
    OvkSize2D srcSize, dstSize;
    OvkInterpolation method;
    // Half the number of taps: 0 for the nearest pixel, 1 for linear, 2 for cubic, and the number
    // of lobes for Lanczos.
    uint32_t halfWidth;
    OvkResizePlan* pSpec;

    // Runs before anything is written, so a refused request leaves the caller's plan as it was.
    // The sizes are checked before planSize works with them.
    [[gnu::noinline]] OvkResult check() const {
        if (!pSpec) return ovkErrNullPointer;
        if (const OvkResult status = checkPlannedSizes(srcSize, dstSize)) return status;
        // The number of lobes comes from the caller as any unsigned value. It has to be limited
        // here, before the next line casts it to int and doubles it.
        if (method == ovkInterpLanczos && halfWidth != 2 && halfWidth != 3) return ovkErrNotSupported;
        // Each side of the source must hold all the taps of one pixel: 2 for linear, 4 for cubic,
        // 6 for Lanczos with three lobes. A source of 5 x 100 thus does for cubic, but not for
        // three lobes. The nearest pixel asks for nothing here.
        if (std::min(srcSize.width, srcSize.height) < 2 * (int)halfWidth) return ovkErrSize;
        return planSize(id, srcSize, dstSize, method).fits() ? ovkOk : ovkErrSize;
    }
};

// Without a filter, the plan is one for the nearest pixel.
template <class Weight = float, class... Filter> OvkResult writePlan(const Request& r, const Filter&... filter) {
    // The plan is built in the caller's memory at pSpec: first its head by startPlan, then the
    // tables of both axes out of the same workspace. The weights are stored as type Weight, and
    // whoever reads them later must ask for that same type.
    if (const OvkResult status = r.check()) return status;
    Workspace memory(r.pSpec, planSize(r.id, r.srcSize, r.dstSize, r.method));
    ResizePlan& plan = startPlan(memory, r.id, r.srcSize, r.dstSize, r.method, r.halfWidth);
    // Only linear plans for bytes have integer weights. Cubic and Lanczos plans keep floats even
    // when bytes are resized with them, so this stays false there, and Tile::check compares it for
    // linear alone.
    plan.forBytes = std::is_integral_v<Weight>;
    for (PlannedAxis* axis : {&plan.y, &plan.x}) {
        if constexpr (sizeof...(filter) == 0) planNearest(memory, *axis);
        else planWeights<Weight>(memory, *axis, 2 * r.halfWidth, filter...);
    }
    return ovkOk;
}

// No element type comes in, because a plan without weights doesn't depend on one.
OvkResult initNearest(OvkSize2D srcSize, OvkSize2D dstSize, OvkResizePlan* pSpec) {
    return writePlan({PlanId::upTo32Bits, srcSize, dstSize, ovkInterpNearest, 0, pSpec});
}

// The weight type settles the id, the form of the tables and forBytes together, so the three can't
// disagree.
template <class Weight> OvkResult initLinear(OvkSize2D srcSize, OvkSize2D dstSize, OvkResizePlan* pSpec) {
    return writePlan<Weight>({planIdOf<Weight>, srcSize, dstSize, ovkInterpLinear, 1, pSpec}, linearWeight<Weight>);
}

[[gnu::noinline]] OvkResult initCubic(OvkSize2D srcSize, OvkSize2D dstSize, float b, float c, OvkResizePlan* pSpec,
                                      const float* pInit) {
    // The buffer is only tested for null; nothing is read from it or written to it.
    if (!pInit) return ovkErrNullPointer;
    // The comparisons are exact, and in floats: 0.3f must keep its suffix, as a float c never
    // equals the double 0.3. Any pair not listed, such as b = 1/3 and c = 1/3, goes to the general
    // formula.
    const auto cubic = [=](double distance) {
        if (b == 0 && c == 0.5f) return catmullRomCubic(distance);
        if (b == 1 && c == 0) return bSplineCubic(distance);
        return b == 0.5f && c == 0.3f ? softCubic(distance) : generalCubic(distance, b, c);
    };
    // The plan is marked with this one method whatever b and c are, since they matter only for the
    // weights. The resize then needs neither of them, and asks for the same method.
    return writePlan({PlanId::upTo32Bits, srcSize, dstSize, ovkInterpCubicB0C05, 2, pSpec},
                     [=](double fraction, float* weights) { cubicWeights(float(fraction), weights, cubic); });
}

OvkResult initLanczos(OvkSize2D srcSize, OvkSize2D dstSize, unsigned lobes, OvkResizePlan* pSpec, const float* pInit) {
    if (!pInit) return ovkErrNullPointer;
    // Any number other than 2 selects the weights for three lobes, but that does no harm: with 5,
    // say, check returns ovkErrNotSupported before a weight is computed.
    return writePlan({PlanId::upTo32Bits, srcSize, dstSize, ovkInterpLanczos, lobes, pSpec},
                     lobes == 2 ? plannedLanczosWeights<2> : plannedLanczosWeights<3>);
}

// The arguments of a resize.
template <class T> struct Tile {
    Image<const T> src;
    Image<T> dst;
    OvkPoint2D at;
    OvkSize2D size;
    OvkBorderKind border;
    const OvkResizePlan* pSpec;
    // Goes to checkTile and is not used as working memory by the resize below.
    const uint8_t* pBuffer;

    [[gnu::noinline]] OvkResult check(OvkInterpolation method) const {
        // Has to come first, because the lines after it read the plan.
        if (const OvkResult status = checkTile(src, dst, at, size, pSpec, pBuffer, method)) return status;
        const ResizePlan& plan = planAt(pSpec);
        // Without this, the integer weights of a byte plan would be read as floats, or the other
        // way round.
        if (method == ovkInterpLinear && plan.forBytes != (sizeof(T) == 1)) return ovkErrObjectMismatch;
        if (!isBorderWord(border)) return ovkErrBorderType;
        // A known kind of border that isn't offered gets another error than a word that is no
        // border at all.
        if (kindOf(border) != ovkBorderReplicate && kindOf(border) != ovkBorderInMemory) return ovkErrNotSupported;
        // resizeTile takes every half width but 2 for six taps, so a Lanczos plan with any other
        // than 2 or 3 must stop here.
        return method == ovkInterpLanczos && plan.halfWidth != 2 && plan.halfWidth != 3 ? ovkErrNotSupported : ovkOk;
    }

    // Weight must be the type the plan was written with, and taps the number its tables hold for
    // each pixel.
    template <class Weight> [[gnu::noinline]] Resampling<T> job(int channels, int taps) const {
        const ResizePlan& plan = planAt(pSpec);
        const OvkPoint2D origin = plan.srcOffset(at);
        const OvkSize2D cut = plan.cut(at, size);
        const auto has = [this](OvkBorderKind side) { return isInMemory(border, side); };
        // The caller's pointer stands at the source pixel where the tile begins, while the plan
        // counts from the start of the whole source. So it is moved back: for an origin of (10, 4)
        // and three channels, by 30 elements and 4 rows. The destination stays, as its pixels are
        // counted from the corner of the tile.
        return {src.from(-std::ptrdiff_t{origin.x} * channels, -origin.y),
                dst,
                axisOfTile<Weight>(plan.x, taps, at.x, cut.width, has(ovkBorderInMemLeft), has(ovkBorderInMemRight)),
                axisOfTile<Weight>(plan.y, taps, at.y, cut.height, has(ovkBorderInMemTop), has(ovkBorderInMemBottom)),
                {channels}};
    }
};

// Cubic and Lanczos with two lobes both have four taps, so isCubic is what tells their loops
// apart.
template <int taps, int channels, bool isCubic, class T> void convolveTile(const Tile<T>& tile) {
    const Resampling<T> job = tile.template job<float>(channels, taps);
    resampleZones<taps>(job, plannedZones<T, taps, channels, isCubic>(), job.x.inside());
}

// The method and channels are fixed at compile time, so each exported function holds only its own
// engine. Only Lanczos looks into the plan for its width, because two and three lobes share one
// entry point.
template <OvkInterpolation method, int channels, class T> OvkResult resizeTile(const Tile<T>& tile) {
    if (const OvkResult status = tile.check(method)) return status;
    const ResizePlan& plan = planAt(tile.pSpec);
    // One tap is passed although the plan's half width is 0, and float merely fills the place of
    // the weight type.
    if constexpr (method == ovkInterpNearest) resampleNearest(tile.template job<float>(channels, 1));
    else if constexpr (method == ovkInterpLinear)
        resampleLinear<channels, ByMode, ByMode>(tile.template job<LinearWeight<T>>(channels, 2));
    else if constexpr (method == ovkInterpCubicB0C05) convolveTile<4, channels, true>(tile);
    else if (plan.halfWidth == 2) convolveTile<4, channels, false>(tile);
    else convolveTile<6, channels, false>(tile);
    // Computed from the size asked for, not from the cut one, and only after the engine has run.
    // Whatever it says, the destination has been written by then.
    return plan.statusFor(tile.size);
}

}  // namespace
}  // namespace ovk::resizing

using namespace ovk;
using namespace ovk::resizing;

// The exported names differ by element type, but all of them write the same plan.
#define NEAREST_INIT(name)                                                       \
    OvkResult name(OvkSize2D srcSize, OvkSize2D dstSize, OvkResizePlan* pSpec) { \
        return initNearest(srcSize, dstSize, pSpec);                             \
    }
// T serves only to find the type of the weights. Bytes get integers, so their plan can't be used
// for the other types.
#define LINEAR_INIT(name, T)                                                     \
    OvkResult name(OvkSize2D srcSize, OvkSize2D dstSize, OvkResizePlan* pSpec) { \
        return initLinear<LinearWeight<T>>(srcSize, dstSize, pSpec);             \
    }
#define CUBIC_INIT(name)                                                                                   \
    OvkResult name(OvkSize2D srcSize, OvkSize2D dstSize, float valueB, float valueC, OvkResizePlan* pSpec, \
                   float* pInitBuf) {                                                                      \
        return initCubic(srcSize, dstSize, valueB, valueC, pSpec, pInitBuf);                               \
    }
#define LANCZOS_INIT(name)                                                                            \
    OvkResult name(OvkSize2D srcSize, OvkSize2D dstSize, unsigned int numLobes, OvkResizePlan* pSpec, \
                   float* pInitBuf) {                                                                 \
        return initLanczos(srcSize, dstSize, numLobes, pSpec, pInitBuf);                              \
    }
// The nearest pixel has no border argument. Replicate is passed because Tile::check refuses most
// other kinds.
#define NEAREST(name, T, channels)                                                                            \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, \
                   const OvkResizePlan* pSpec, uint8_t* pBuffer) {                                            \
        return resizeTile<ovkInterpNearest, channels, T>(                                                     \
            {{pSrc, srcStep}, {pDst, dstStep}, dstOffset, dstSize, ovkBorderReplicate, pSpec, pBuffer});      \
    }
// The unnamed pointer is accepted for the sake of the signature and ignored, as no border with a
// value of its own gets past Tile::check.
#define INTERPOLATE(name, method, T, channels)                                                                \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, \
                   OvkBorderKind border, const T*, const OvkResizePlan* pSpec, uint8_t* pBuffer) {            \
        return resizeTile<method, channels, T>(                                                               \
            {{pSrc, srcStep}, {pDst, dstStep}, dstOffset, dstSize, border, pSpec, pBuffer});                  \
    }

// From here on, each group has its initialisers first and then one function for each element type
// and number of channels. Doubles are offered for linear only. A new linear type needs its own
// LINEAR_INIT with the same T as its INTERPOLATE lines, or the weights won't match.
NEAREST_INIT(q3_ovkiResizeNearestInit_8u)
NEAREST_INIT(q3_ovkiResizeNearestInit_16u)
NEAREST_INIT(q3_ovkiResizeNearestInit_16s)
NEAREST_INIT(q3_ovkiResizeNearestInit_32f)
NEAREST(q3_ovkiResizeNearest_8u_C1R, uint8_t, 1)
NEAREST(q3_ovkiResizeNearest_8u_C3R, uint8_t, 3)
NEAREST(q3_ovkiResizeNearest_8u_C4R, uint8_t, 4)
NEAREST(q3_ovkiResizeNearest_16u_C1R, uint16_t, 1)
NEAREST(q3_ovkiResizeNearest_16u_C3R, uint16_t, 3)
NEAREST(q3_ovkiResizeNearest_16u_C4R, uint16_t, 4)
NEAREST(q3_ovkiResizeNearest_16s_C1R, int16_t, 1)
NEAREST(q3_ovkiResizeNearest_16s_C3R, int16_t, 3)
NEAREST(q3_ovkiResizeNearest_16s_C4R, int16_t, 4)
NEAREST(q3_ovkiResizeNearest_32f_C1R, float, 1)
NEAREST(q3_ovkiResizeNearest_32f_C3R, float, 3)
NEAREST(q3_ovkiResizeNearest_32f_C4R, float, 4)

LINEAR_INIT(q3_ovkiResizeLinearInit_8u, uint8_t)
LINEAR_INIT(q3_ovkiResizeLinearInit_16u, uint16_t)
LINEAR_INIT(q3_ovkiResizeLinearInit_16s, int16_t)
LINEAR_INIT(q3_ovkiResizeLinearInit_32f, float)
LINEAR_INIT(q3_ovkiResizeLinearInit_64f, double)
INTERPOLATE(q3_ovkiResizeLinear_8u_C1R, ovkInterpLinear, uint8_t, 1)
INTERPOLATE(q3_ovkiResizeLinear_8u_C3R, ovkInterpLinear, uint8_t, 3)
INTERPOLATE(q3_ovkiResizeLinear_8u_C4R, ovkInterpLinear, uint8_t, 4)
INTERPOLATE(q3_ovkiResizeLinear_16u_C1R, ovkInterpLinear, uint16_t, 1)
INTERPOLATE(q3_ovkiResizeLinear_16u_C3R, ovkInterpLinear, uint16_t, 3)
INTERPOLATE(q3_ovkiResizeLinear_16u_C4R, ovkInterpLinear, uint16_t, 4)
INTERPOLATE(q3_ovkiResizeLinear_16s_C1R, ovkInterpLinear, int16_t, 1)
INTERPOLATE(q3_ovkiResizeLinear_16s_C3R, ovkInterpLinear, int16_t, 3)
INTERPOLATE(q3_ovkiResizeLinear_16s_C4R, ovkInterpLinear, int16_t, 4)
INTERPOLATE(q3_ovkiResizeLinear_32f_C1R, ovkInterpLinear, float, 1)
INTERPOLATE(q3_ovkiResizeLinear_32f_C3R, ovkInterpLinear, float, 3)
INTERPOLATE(q3_ovkiResizeLinear_32f_C4R, ovkInterpLinear, float, 4)
INTERPOLATE(q3_ovkiResizeLinear_64f_C1R, ovkInterpLinear, double, 1)
INTERPOLATE(q3_ovkiResizeLinear_64f_C3R, ovkInterpLinear, double, 3)
INTERPOLATE(q3_ovkiResizeLinear_64f_C4R, ovkInterpLinear, double, 4)

CUBIC_INIT(q3_ovkiResizeCubicInit_8u)
CUBIC_INIT(q3_ovkiResizeCubicInit_16u)
CUBIC_INIT(q3_ovkiResizeCubicInit_16s)
CUBIC_INIT(q3_ovkiResizeCubicInit_32f)
INTERPOLATE(q3_ovkiResizeCubic_8u_C1R, ovkInterpCubicB0C05, uint8_t, 1)
INTERPOLATE(q3_ovkiResizeCubic_8u_C3R, ovkInterpCubicB0C05, uint8_t, 3)
INTERPOLATE(q3_ovkiResizeCubic_8u_C4R, ovkInterpCubicB0C05, uint8_t, 4)
INTERPOLATE(q3_ovkiResizeCubic_16u_C1R, ovkInterpCubicB0C05, uint16_t, 1)
INTERPOLATE(q3_ovkiResizeCubic_16u_C3R, ovkInterpCubicB0C05, uint16_t, 3)
INTERPOLATE(q3_ovkiResizeCubic_16u_C4R, ovkInterpCubicB0C05, uint16_t, 4)
INTERPOLATE(q3_ovkiResizeCubic_16s_C1R, ovkInterpCubicB0C05, int16_t, 1)
INTERPOLATE(q3_ovkiResizeCubic_16s_C3R, ovkInterpCubicB0C05, int16_t, 3)
INTERPOLATE(q3_ovkiResizeCubic_16s_C4R, ovkInterpCubicB0C05, int16_t, 4)
INTERPOLATE(q3_ovkiResizeCubic_32f_C1R, ovkInterpCubicB0C05, float, 1)
INTERPOLATE(q3_ovkiResizeCubic_32f_C3R, ovkInterpCubicB0C05, float, 3)
INTERPOLATE(q3_ovkiResizeCubic_32f_C4R, ovkInterpCubicB0C05, float, 4)

LANCZOS_INIT(q3_ovkiResizeLanczosInit_8u)
LANCZOS_INIT(q3_ovkiResizeLanczosInit_16u)
LANCZOS_INIT(q3_ovkiResizeLanczosInit_16s)
LANCZOS_INIT(q3_ovkiResizeLanczosInit_32f)
INTERPOLATE(q3_ovkiResizeLanczos_8u_C1R, ovkInterpLanczos, uint8_t, 1)
INTERPOLATE(q3_ovkiResizeLanczos_8u_C3R, ovkInterpLanczos, uint8_t, 3)
INTERPOLATE(q3_ovkiResizeLanczos_8u_C4R, ovkInterpLanczos, uint8_t, 4)
INTERPOLATE(q3_ovkiResizeLanczos_16u_C1R, ovkInterpLanczos, uint16_t, 1)
INTERPOLATE(q3_ovkiResizeLanczos_16u_C3R, ovkInterpLanczos, uint16_t, 3)
INTERPOLATE(q3_ovkiResizeLanczos_16u_C4R, ovkInterpLanczos, uint16_t, 4)
INTERPOLATE(q3_ovkiResizeLanczos_16s_C1R, ovkInterpLanczos, int16_t, 1)
INTERPOLATE(q3_ovkiResizeLanczos_16s_C3R, ovkInterpLanczos, int16_t, 3)
INTERPOLATE(q3_ovkiResizeLanczos_16s_C4R, ovkInterpLanczos, int16_t, 4)
INTERPOLATE(q3_ovkiResizeLanczos_32f_C1R, ovkInterpLanczos, float, 1)
INTERPOLATE(q3_ovkiResizeLanczos_32f_C3R, ovkInterpLanczos, float, 3)
INTERPOLATE(q3_ovkiResizeLanczos_32f_C4R, ovkInterpLanczos, float, 4)
