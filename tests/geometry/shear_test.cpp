/*
 * Compares each shear with the affine warp by the same matrix, without tolerance, and checks the
 * helper functions and the order of the argument checks.
 */
#include "warps.h"

namespace geometry_test {
namespace {

const WarpMember<double, double, double, double> members[] = {COMMON_MEMBERS(Shear) SIX_MEMBERS(Shear, 64f, f64)};
const WarpMember<const double (*)[3]> affine[] = {COMMON_MEMBERS(WarpAffine) SIX_MEMBERS(WarpAffine, 64f, f64)};

TEST(Shear, IsTheAffineWarp) {
    const double map[2][3] = {{1, 0.7, 3.3}, {-0.2, 1, 9.1}};
    const OvkInterpolation how = ovkInterpCubicB0C05 | ovkInterpSmoothEdge;
    for (std::size_t i = 0; i < std::size(members); ++i) {
        const Stage stage(members[i].kind), twin(stage);
        EXPECT_EQ(stage.warp(members[i], how, 0.7, -0.2, 3.3, 9.1), ovkOk);
        twin.warp(affine[i], how, map);
        EXPECT_TRUE(areAlike(stage.dst, twin.dst));
    }
    double quad[4][2], bound[2][2];
    EXPECT_EQ(ovkiGetShearQuad({0, 0, 5, 3}, quad, 2, 0, 1, 7), ovkOk);
    // The far corner (4, 2) goes to 4 + 2 * 2 + 1 = 9.
    EXPECT_EQ(quad[2][0], 9);
    EXPECT_EQ(ovkiGetShearBound({0, 0, 5, 3}, bound, 2, 0.5, 1, 7), ovkErrDegenerateTransform);
    // The shears 2 and 0.5 leave no area, yet the bound is filled: 0.5 * 4 + 2 + 7 = 11.
    EXPECT_EQ(bound[1][1], 11);
}

TEST(Shear, ChecksStepsBeforePointers) {
    EXPECT_EQ(ovkiShear_8u_C1R(nullptr, {}, 0, {}, nullptr, 1, {}, 0, 0, 0, 0, 0), ovkErrStep);
}

}  // namespace
}  // namespace geometry_test
