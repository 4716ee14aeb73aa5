/*
 * Checks the bilateral filter against a direct weighted mean in doubles, taken over the same
 * window of source pixels. A Setting feeds the size query, the initialisation of the plan and the
 * model alike, and the plan must be initialised before it filters. Square kernels of 3 to 9 with a
 * step of 1 or 2 round their weights once the region is 16 wide, so the model is told the unit of
 * rounding or 0 for none. Further tests cover the rounding mode, extreme variances, reported sizes
 * and the order of checks.
 */
#include <climits>

#include "tests/kit/exactmemory.h"
#include "tests/kit/footprint.h"
#include "tests/kit/rounding.h"

namespace {

struct Setting {
    OvkBilateralKind kind;
    OvkSize2D kernel;
    int step = 1;
    float valueVariance = 900, positionVariance = 9;

    OvkSize2D window() const {
        // The radius is cut to a multiple of the step, so that stepping from the edge meets the
        // centre: a kernel of 7 with step 2 has radius 3, cut to 2, and a window of 5.
        return {kernel.width / 2 / step * step * 2 + 1, kernel.height / 2 / step * step * 2 + 1};
    }
};

int planSize(const Setting& setting) {
    int size = 0;
    // The region is given as 1 by 1, yet plans of this size go on to filter regions up to 5000
    // wide, so the size must not depend on it.
    EXPECT_EQ(ovkiFilterBilateralGetBufSize_8u_C1R(setting.kind, {1, 1}, setting.kernel, &size), ovkOk);
    return size;
}
OvkResult init(const Setting& s, uint8_t* plan) {
    return ovkiFilterBilateralInit_8u_C1R(s.kind, s.kernel, s.valueVariance, s.positionVariance, s.step, plan);
}

// With weights rounded to 1 / unit, unless that is 0.
double meanOf(const WindowAt<uint8_t>& window, const Setting& s, double unit) {
    // Samples beyond this limit are dropped, not just weighted low. A variance of 900 and a 5 by 5
    // kernel give sqrt(900 * 1.42 * (3.22 + 6.3)), about 110.
    const double cutOff = std::sqrt(s.valueVariance * 1.42 * (std::log(s.kernel.width * s.kernel.height) + 6.3));
    const int radiusX = window.size.width / 2, radiusY = window.size.height / 2;
    double sum = 0, total = 0;
    for (int y = 0; y < window.size.height; y += s.step)
        for (int x = 0; x < window.size.width; x += s.step) {
            const double d = std::abs(window(x, y) - window(radiusX, radiusY));
            // Distance is the larger of the two offsets, not their root of squares, and it is held
            // against the limit of the values too. At variance 1 a 9 by 9 kernel has a limit of
            // 3.9, which drops the ring at distance 4.
            const double k = std::max(std::abs(x - radiusX), std::abs(y - radiusY));
            if (d > cutOff || k > cutOff) continue;
            const double exact = std::exp(-d * d / (2 * s.valueVariance) - k * k / (2 * s.positionVariance));
            // With a unit of 16 a weight below 1 / 32 becomes 0. The centre weighs 1 in either
            // case, so the total cannot be 0.
            const double weight = unit ? std::nearbyint(exact * unit) : exact;
            sum += weight * window(x, y), total += weight;
        }
    return sum / total;
}

void checkAgainstModel(const Setting& setting, OvkSize2D roi, double unit) {
    const ExactMemory plan(planSize(setting));
    ASSERT_EQ(init(setting, plan), ovkOk);
    const Footprint<uint8_t> src(C1, roi, setting.window());
    // The tolerance used below is half a unit for rounding to a byte and 0.002 for the arithmetic.
    const Picture<uint8_t> dst(roi.width, roi.height, 3);
    ASSERT_EQ(ovkiFilterBilateral_8u_C1R(src.origin, src.step, dst, dst.step, roi, setting.kernel, plan), ovkOk);
    for (int y = 0; y < roi.height; ++y)
        for (int x = 0; x < roi.width; ++x)
            ASSERT_NEAR(dst.at(x, y), meanOf(src.windowAt(x, y), setting, unit), 0.502)
                << x << ", " << y << " of " << roi.width << " with a kernel of " << setting.kernel.width << ", step "
                << setting.step << ", variance " << setting.valueVariance << ", kind " << setting.kind;
}

TEST(Bilateral, UsualWindowsRoundTheirWeightsFromAWidthOf16On) {
    for (const auto& [kind, unit] : {std::pair{ovkBilateralGauss, 16384}, {ovkBilateralGaussFast, 16}})
        for (const auto& [side, step] : {std::pair{3, 1}, {5, 1}, {5, 2}, {7, 1}, {7, 2}, {9, 1}, {9, 2}})
            for (const float variance : {1.f, 100.f, 900.f, 2300.f, 2700.f, 1e5f})
                for (const OvkSize2D roi : {OvkSize2D{15, 2}, {16, 1}, {17, 7}, {115, 6}, {250, 2}})
                    checkAgainstModel({kind, {side, side}, step, variance}, roi, roi.width < 16 ? 0 : unit);
}

TEST(Bilateral, WideRegionsHaveNoSeams) {
    checkAgainstModel({ovkBilateralGauss, {5, 5}}, {2000, 4}, 16384);
    checkAgainstModel({ovkBilateralGaussFast, {3, 3}}, {5000, 3}, 16);
}

TEST(Bilateral, OtherWindowsDoNotRoundTheirWeights) {
    // The last setting shows the limit acting on distance alone: variance 4 and 21 columns give
    // about 7.3, so offsets 8 to 10 drop out although their position weights are still near 1.
    const Setting settings[] = {{ovkBilateralGaussFast, {1, 1}},    {ovkBilateralGaussFast, {5, 3}},
                                {ovkBilateralGaussFast, {7, 7}, 3}, {ovkBilateralGaussFast, {9, 9}, 4},
                                {ovkBilateralGauss, {11, 11}},      {ovkBilateralGauss, {21, 1}, 1, 4, 1e4f}};
    for (const Setting& setting : settings)
        for (const int width : {1, 15, 16, 17, 50}) checkAgainstModel(setting, {width, 4}, 0);
}

TEST(Bilateral, NarrowRegionsDoNotFollowTheRoundingMode) {
    const Setting setting{ovkBilateralGauss, {3, 1}, 1, INFINITY, INFINITY};  // every weight is 1
    const ExactMemory plan(planSize(setting));
    ASSERT_EQ(init(setting, plan), ovkOk);
    const auto roundingDown = [&](auto... images) {
        const CallersMode down(FE_DOWNWARD);
        return ovkiFilterBilateral_8u_C1R(images..., setting.kernel, plan);
    };
    // Adding 1 before dividing by 3 rounds to nearest, and leaving it out rounds down. A sum of 5
    // must give 2 at width 15 and 1 at width 16.
    for (const int width : {15, 16})
        checkWindows<uint8_t>(
            Footprint<uint8_t>(C1, {width, 3}, setting.kernel), roundingDown,
            [=](const auto& window) { return (window(0, 0) + window(1, 0) + window(2, 0) + (width < 16)) / 3; });
}

TEST(Bilateral, VariancesThatAreTinyOrNaNKeepTheSource) {
    // These are accepted, unlike the position variance of 0 that ChecksInOrder has refused. The
    // widths lie on both sides of 16, where the method changes.
    for (const auto& [value, position] : {std::pair{1e-44f, 9.f}, {900.f, 1e-44f}, {NAN, 9.f}, {900.f, NAN}})
        for (const int width : {9, 20}) {
            const Setting setting{ovkBilateralGauss, {3, 3}, 1, value, position};
            const ExactMemory plan(planSize(setting));
            ASSERT_EQ(init(setting, plan), ovkOk);
            checkWindows<uint8_t>(Footprint<uint8_t>(C1, {width, 3}, {3, 3}),
                                  withArguments(ovkiFilterBilateral_8u_C1R, setting.kernel, (uint8_t*)plan),
                                  [](const auto& window) { return window(1, 1); });
        }
}

TEST(Bilateral, ReportsItsSize) {
    int size = 0;
    const auto query = ovkiFilterBilateralGetBufSize_8u_C1R;
    EXPECT_EQ(query(ovkBilateralGauss, {640, 480}, {5, 5}, &size), ovkOk);
    EXPECT_EQ(size, 11321);
    EXPECT_EQ(query(ovkBilateralGaussFast, {9, 1}, {6, 3}, &size), ovkOk);
    EXPECT_EQ(size, 2 * 16 + 12 * 12 + 2229 + 4 * (5 + 20));
    // Each of these three calls mends the first fault of the one before, so the order is region,
    // kernel, kind.
    EXPECT_EQ(query(0, {0, 1}, {0, 1}, &size), ovkErrSize);
    EXPECT_EQ(query(0, {1, 1}, {0, 1}, &size), ovkErrMaskSize);
    EXPECT_EQ(query(0, {1, 1}, {1, 1}, &size), ovkErrNotSupported);
    // The area of this kernel is 2^32, more than an int can hold.
    EXPECT_EQ(query(ovkBilateralGauss, {1, 1}, {65536, 65536}, &size), ovkErrSize);
    EXPECT_EQ(query(ovkBilateralGauss, {INT_MAX, 1}, {3, 3}, &size), ovkErrSize);
}

TEST(Bilateral, ChecksInOrder) {
    const ExactMemory plan(planSize({ovkBilateralGauss, {513, 1}}));
    const Picture<uint8_t> src(3, 3), dst(1, 1);
    const auto filter = [&](int step, OvkSize2D kernel) {
        return ovkiFilterBilateral_8u_C1R(&src.at(1, 1), step, dst, dst.step, {1, 1}, kernel, plan);
    };
    EXPECT_EQ(init({0, {0, 3}, 0}, plan), ovkErrMaskSize);
    EXPECT_EQ(init({0, {513, 1}, 0}, plan), ovkErrBadArgument);
    EXPECT_EQ(init({0, {513, 1}, 1, 900, 0}, plan), ovkErrBadArgument);
    EXPECT_EQ(init({0, {513, 1}}, plan), ovkErrNotSupported);
    // The limit is on steps, not pixels: 513 columns reach 256 steps to each side at step 1, but
    // only 85 at step 3, which is accepted below.
    EXPECT_EQ(init({ovkBilateralGauss, {513, 1}}, plan), ovkErrMaskSize);
    EXPECT_EQ(filter(0, {0, 3}), ovkErrStep);
    EXPECT_EQ(filter(3, {0, 3}), ovkErrMaskSize);
    // No initialisation has succeeded yet, so the memory does not count as a plan.
    EXPECT_EQ(filter(3, {3, 3}), ovkErrObjectMismatch);

    EXPECT_EQ(init({ovkBilateralGauss, {513, 1}, 3}, plan), ovkOk);
    EXPECT_EQ(init({ovkBilateralGauss, {4, 4}}, plan), ovkOk);
    // The plan was made for 4 by 4, yet the filter refuses even that size and takes 3 by 3.
    for (const OvkSize2D larger : {OvkSize2D{4, 4}, {4, 3}, {3, 4}}) EXPECT_EQ(filter(3, larger), ovkErrMaskSize);
    EXPECT_EQ(filter(3, {3, 3}), ovkOk);
    uint8_t* const block = plan;
    // Changing one byte, at a place found through the first, must be enough for the plan to be no
    // longer recognised.
    block[block[0] + 3] = 0;
    EXPECT_EQ(filter(3, {3, 3}), ovkErrObjectMismatch);
}

}  // namespace
