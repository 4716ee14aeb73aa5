/*
 * Checks the perspective warps by the forward map, by its inverse and by quads, mostly against the
 * pictures of the scalar model. One map is turned into all three forms, which must give the same
 * picture. The other tests are about the horizon, the line on which the denominator is zero: maps
 * that cross it between the corners, exactly on a pixel, or along the rim of the region. The last
 * ones pin the order of the running sums, the statuses and the helper queries.
 */
#include "warps.h"

namespace geometry_test {
namespace {

using Perspective = WarpMember<const double (*)[3]>;
const Perspective forwards[] = {COMMON_MEMBERS(WarpPerspective)}, backs[] = {COMMON_MEMBERS(WarpPerspectiveBack)};
const QuadMember quads[] = {COMMON_MEMBERS(WarpPerspectiveQuad)};

constexpr double corners[4][2] = {{2, 0}, {40, 0}, {40, 34}, {2, 34}};
// A quad without parallel sides. Its first two vertices have negative coordinates, so part of it
// lies outside the destination.
constexpr double keystone[4][2] = {{-7.31, 5.17}, {155.13, -3.71}, {131.57, 38.33}, {9.19, 47.93}};

Position through(const double (*c)[3], double x, double y) {
    // On the horizon w is zero and the quotients are infinite or not a number. Behind it w changes
    // sign.
    const double w = c[2][0] * x + c[2][1] * y + c[2][2];
    return {(c[0][0] * x + c[0][1] * y + c[0][2]) / w, (c[1][0] * x + c[1][1] * y + c[1][2]) / w};
}

// Fills `back` with the adjugate and leaves out the division by the determinant, because a common
// factor of all nine terms cancels in the quotients. The indices taken modulo 3 supply the signs:
// back[0][0] is map[1][1] * map[2][2] - map[1][2] * map[2][1]. The two arrays must not be the
// same, as entries are read after others are written.
void invert(const double (*map)[3], double (*back)[3]) {
    for (int i = 0; i < 3; ++i)
        for (int j = 0; j < 3; ++j)
            back[j][i] = map[(i + 1) % 3][(j + 1) % 3] * map[(i + 2) % 3][(j + 2) % 3] -
                         map[(i + 1) % 3][(j + 2) % 3] * map[(i + 2) % 3][(j + 1) % 3];
}

TEST(WarpPerspective, AllFormsFollowTheModel) {
    double map[3][3], back[3][3];
    ASSERT_EQ(ovkiGetPerspectiveTransform({2, 0, 39, 35}, keystone, map), ovkOk);
    invert(map, back);
    for (std::size_t i = 0; i < std::size(forwards); ++i)
        for (const OvkInterpolation method : {ovkInterpNearest, ovkInterpLinear, ovkInterpCubic, ovkInterpCubicB0C05}) {
            // Copies, so that the three forms start from equal pictures.
            const Stage stage(forwards[i].kind), second(stage), third(stage);
            const auto wanted = warpedByModel(
                stage, [&](double x, double y) { return through(back, x, y); }, atFloats(stage.src, method));
            ASSERT_EQ(stage.warp(forwards[i], method, map), ovkOk);
            ASSERT_TRUE(areAlike(stage.dst, *wanted)) << method;
            // This Catmull-Rom method is taken by the forward form alone. The other two must
            // refuse it, and then they have no picture to compare.
            const OvkResult status = method == ovkInterpCubicB0C05 ? ovkErrInterpolation : ovkOk;
            ASSERT_EQ(second.warp(backs[i], method, back), status);
            ASSERT_EQ(third.between(quads[i], method, corners, keystone), status);
            if (status != ovkOk) continue;
            ASSERT_TRUE(areAlike(second.dst, *wanted)) << method;
            ASSERT_TRUE(areAlike(third.dst, *wanted)) << method;
        }
}

TEST(WarpPerspective, AQuadBeyondTheRegionIsClippedAndNotSmoothed) {
    double map[3][3];
    ovkiGetPerspectiveTransform({2, 0, 39, 35}, keystone, map);
    Stage stage(quads[colour32f].kind);
    // Smaller than the source quad `corners`, so the region cuts off parts of the quad on several
    // sides.
    stage.srcRoi = {9, 5, 32, 20};
    showPositions(stage);
    const Stage twin(stage);
    EXPECT_EQ(stage.between(quads[colour32f], ovkInterpLinear | ovkInterpSmoothEdge, corners, keystone), ovkOk);
    // The same warp by coefficients and without the smoothing flag. The edges drawn here are those
    // of the region and not of the quad, and they must stay hard. The two ways derive their
    // coefficients differently, hence the tolerance.
    twin.warp(forwards[colour32f], ovkInterpLinear, map);
    EXPECT_TRUE(areAlike(stage.dst, twin.dst, 1e-4));
}

TEST(WarpPerspective, BackFindsPixelsBetweenCornersThatAHorizonParts) {
    // x = 20 + 30 / (column - 70.3) and y are near 20 and 0 at all four corners; they reach the region only beside the
    // horizon.
    const double map[3][3] = {{20, 0, 30 - 20 * 70.3}, {0, 1, 0.13}, {1, 0, -70.3}};
    for (const int top : {3, 36}) {
        Stage stage(backs[grey32f].kind);
        // Column 72 is 1.7 past the horizon, so x is about 37.6 and y is row / 1.7: rows 5 to 18
        // reach the first region. A test of the four corners alone would find nothing. The second
        // region, a single row at 36, is reached by no pixel and must give the warning.
        stage.srcRoi = {top == 3 ? 15 : 25, top, 99, top == 3 ? 9 : 1};
        const auto wanted = warpedByModel(
            stage, [&](double x, double y) { return through(map, x, y); }, atFloats(stage.src, ovkInterpNearest));
        EXPECT_EQ(stage.warp(backs[grey32f], ovkInterpNearest, map), top == 3 ? ovkOk : ovkWarnQuadOutsideDst);
        EXPECT_TRUE(areAlike(stage.dst, *wanted));
    }
}

TEST(WarpPerspective, APixelOnTheHorizonTakesNoneOfItsNeighbours) {
    // x = 20 + 10 / (column - horizon) and y = 9 + row / (column - horizon): from within the source on both sides.
    for (const int horizon : {70, 71}) {
        const double map[3][3] = {{20, 0, 10 - 20.0 * horizon}, {9, 1, -9.0 * horizon}, {1, 0, -1.0 * horizon}};
        Stage stage(backs[grey32f].kind);
        const auto wanted = warpedByModel(
            stage, [&](double x, double y) { return through(map, x, y); }, atFloats(stage.src, ovkInterpNearest));
        EXPECT_EQ(stage.warp(backs[grey32f], ovkInterpNearest, map), ovkOk);
        EXPECT_TRUE(areAlike(stage.dst, *wanted));
    }
}

// The ground before a level camera, seen from above. The denominator of the region's top corners is rounding noise.
TEST(WarpPerspective, ARegionMayEndOnTheHorizon) {
    // The third row makes w = 45 - y / 10, and for large y the source row tends to 12.4 / 0.1 =
    // 124 and 10.9 / 0.1 = 109: the horizon is the first row of the region.
    const struct {
        int horizon;
        double back[3][3];
    } cameras[] = {{124, {{39.7, -31.950000000000003, 6437.5}, {0, -12.4, 6453.4}, {0, -0.1, 45}}},
                   {109, {{54.6, -31.950000000000003, 3457.5}, {0, -10.9, 5669.4}, {0, -0.1, 45}}}};
    const Picture<uint8_t> src(640, 480), dst(400, 420);
    fill(src, 255);
    for (const auto& camera : cameras)
        for (const bool isForward : {false, true}) {
            const OvkRect2D ground{0, camera.horizon, 640, 480 - camera.horizon};
            double forward[3][3];
            invert(camera.back, forward);
            fill(dst, 0);
            const auto warp = isForward ? ovkiWarpPerspective_8u_C1R : ovkiWarpPerspectiveBack_8u_C1R;
            ASSERT_EQ(warp(src, {640, 480}, src.step, ground, dst, dst.step, {0, 0, 400, 420},
                           isForward ? forward : camera.back, ovkInterpNearest),
                      ovkOk);
            int wrong = 0;
            for (int y = 0; y < dst.height; ++y)
                for (int x = 0; x < dst.width; ++x) {
                    const Position p = through(camera.back, x, y);
                    // The distance to the nearest side of the region, negative outside. As the
                    // source is 255 throughout, a pixel that is not 0 was written. Within 1e-6 of
                    // a side either outcome counts as right.
                    const double inside = std::min({p.x, 639 - p.x, p.y - ground.y, 479 - p.y});
                    wrong += dst.at(x, y) ? inside < -1e-6 : inside > 1e-6;
                }
            EXPECT_EQ(wrong, 0) << "row " << camera.horizon << (isForward ? ", forward" : ", back");
        }
}

TEST(WarpPerspective, EvenAndOddPixelsHaveASumEach) {
    Stage stage(backs[colour32f].kind);
    stage.srcRoi = stage.src.whole(), stage.dstRoi = stage.dst.whole();
    for (int column = 60; column < 70; ++column) {
        // The numerator of x is almost zero at the tested column, so the rounding gathered by the
        // sum shows in the float. The constant denominator 3 keeps the positions evenly spaced
        // while the division is still carried out.
        const double step = -0.3, first = 1e-12 - step * column, map[3][3] = {{step, 0, first}, {0, 1, 9}, {0, 0, 3}};
        showPositions(stage);
        stage.warp(backs[colour32f], ovkInterpLinear, map);
        EXPECT_EQ(stage.dst.at(column, 0, 0), float(byAlternatingSums(first, step, column) / 3)) << column;
    }
}

TEST(WarpPerspective, Statuses) {
    const Stage stage(forwards[grey8u].kind), upsideDown(stage.src.kind, true);
    // Takes the nine coefficients row by row.
    const auto warp = [&](std::array<double, 9> c) {
        return stage.warp(forwards[grey8u], ovkInterpLinear, (const double(*)[3])c.data());
    };
    // The determinant is zero in this case and the next.
    EXPECT_EQ(warp({1, 0, 0, 0, 1, 0, 1, 1, 0}), ovkErrDegenerateTransform);
    EXPECT_EQ(warp({1, 1, 0, 1, 1, 0, 0, 0, 1}), ovkErrDegenerateTransform);
    // The upper left two by two block is singular here, but the whole determinant is 1 - 0.7 =
    // 0.3, so the map can be inverted.
    EXPECT_EQ(warp({1, 1, 0, 1, 1, 30, 0.01, 0, 1}), ovkOk);
    // w = 1 - x / 10 vanishes at x = 10, so the horizon runs through the source region. A forward
    // warp refuses that.
    EXPECT_EQ(warp({1, 0, 0, 0, 1, 0, -0.1, 0, 1}), ovkErrDegenerateTransform);
    EXPECT_EQ(warp({1, 0, 0, 0, 1, 0, NAN, 0, 1}), ovkErrDegenerateTransform);
    EXPECT_EQ(upsideDown.between(quads[grey8u], 0, corners, corners), ovkErrStep);
    // Lies wholly to the right of the source picture, so no pixel is written, and the status is
    // the one for a quad outside the destination.
    const double beside[4][2] = {{50, 0}, {60, 0}, {60, 9}, {50, 9}};
    EXPECT_EQ(stage.between(quads[grey8u], ovkInterpLinear, beside, corners), ovkWarnQuadOutsideDst);
}

TEST(WarpPerspective, TransformAndQuadUndoEachOther) {
    double map[3][3], quad[4][2], bound[2][2];
    ovkiGetPerspectiveTransform({7, 9, 30, 20}, keystone, map);
    EXPECT_EQ(ovkiGetPerspectiveQuad({7, 9, 30, 20}, quad, map), ovkOk);
    // Solving for the map and applying it must return the vertices, here for a rectangle other
    // than the one used above.
    for (int i = 0; i < 8; ++i) EXPECT_NEAR(quad[i / 2][i % 2], keystone[i / 2][i % 2], 1e-10);
    EXPECT_EQ(ovkiGetPerspectiveBound({7, 9, 30, 20}, bound, map), ovkOk);
    // The greatest y belongs to the fourth vertex of the keystone.
    EXPECT_NEAR(bound[1][1], 47.93, 1e-10);
}

}  // namespace
}  // namespace geometry_test
