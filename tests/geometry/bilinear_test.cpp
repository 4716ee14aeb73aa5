/*
 * Checks the bilinear warps by the forward map, by the back map and by quads. For the forward
 * forms the source shows its own positions, so each written pixel can be sent through the ideal
 * quad and must come back to where it is; for the back form the scalar model gives the expected
 * picture. `Shape` supplies the ideal mapping and the area, and `manyShapes` the quads near the
 * limits between the solving cases. The remaining tests pin the order of the running sums, the
 * agreement of the forms and the statuses.
 */
#include "warps.h"

namespace geometry_test {
namespace {

using Bilinear = WarpMember<const double (*)[4]>;
const Bilinear forwards[] = {COMMON_MEMBERS(WarpBilinear)}, backs[] = {COMMON_MEMBERS(WarpBilinearBack)};
const QuadMember quads[] = {COMMON_MEMBERS(WarpBilinearQuad)};

// Each row holds the factors of x * y, x, y and 1, in that order.
Position through(const double (*c)[4], Position p) {
    return {c[0][0] * p.x * p.y + c[0][1] * p.x + c[0][2] * p.y + c[0][3],
            c[1][0] * p.x * p.y + c[1][1] * p.x + c[1][2] * p.y + c[1][3]};
}

// A quad whose vertices go round: v[0] belongs to (s, t) = (0, 0), v[1] to (1, 0), v[2] to (1, 1)
// and v[3] to (0, 1).
struct Shape {
    double v[4][2];
    // The point that divides the sides in these ratios.
    Position at(double s, double t) const {
        const auto mix = [&](int i) {
            return (v[0][i] * (1 - s) + v[1][i] * s) * (1 - t) + (v[3][i] * (1 - s) + v[2][i] * s) * t;
        };
        return {mix(0), mix(1)};
    }
    // Half the cross product of the diagonals. For `region` these are (38, 34) and (-38, 34),
    // which gives (1292 + 1292) / 2 = 1292 = 38 * 34. The absolute value makes the sense of
    // turning irrelevant.
    double area() const {
        return std::abs((v[2][0] - v[0][0]) * (v[3][1] - v[1][1]) - (v[2][1] - v[0][1]) * (v[3][0] - v[1][0])) / 2;
    }
};
// The pixel centres at the corners of the rectangle {2, 0, 39, 35}, hence 38 and 34 and not 39 and
// 35.
constexpr Shape region{{{2, 0}, {40, 0}, {40, 34}, {2, 34}}};

// No parallel sides, either pair, both, and a box; each in both senses, and moved by ever more.
std::vector<Shape> manyShapes() {
    std::vector<Shape> shapes;
    for (const Shape& shape : {Shape{{{9, 7}, {120, 3}, {140, 40}, {20, 33}}},
                               {{{9, 4}, {130, 4}, {100, 39}, {30, 39}}},
                               {{{9, 3}, {130, 12}, {130, 30}, {9, 40}}},
                               {{{9, 3}, {110, 8}, {130, 40}, {29, 35}}},
                               {{{9.5, 3.5}, {130.5, 3.5}, {130.5, 39.5}, {9.5, 39.5}}}})
        for (const double noise : {0.0, 1e-14, 1e-11, 1e-9, 1e-7, 1e-5, 1e-3}) {
            Shape moved = shape;
            // Every coordinate moves by itself, so sides that were parallel are only nearly so.
            // The factor of x * y, or the leading term when solving back, then comes close to zero
            // without vanishing, where digits are easily lost.
            for (auto& [x, y] : moved.v) x += randomBetween(-noise, noise), y += randomBetween(-noise, noise);
            shapes.push_back(moved);
            // Exchanging two opposite vertices keeps the outline and reverses the sense.
            std::swap(moved.v[1], moved.v[3]);
            shapes.push_back(moved);
        }
    // Triangles but for rounding: each side has collapsed once.
    const Shape triangle{{{9, 7}, {120, 3}, {140, 40}, {9, 7 + 1e-11}}};
    for (int first = 0; first < 4; ++first) {
        Shape& turned = shapes.emplace_back();
        // Starting from another vertex moves the short side to another pair of indices while the
        // outline stays.
        for (int i = 0; i < 4; ++i) std::copy_n(triangle.v[(first + i) % 4], 2, turned.v[i]);
    }
    return shapes;
}

TEST(WarpBilinear, ForwardAndQuadInvertTheMap) {
    // A box that fills the region, and one that is turned, so that the way leads through the unit square.
    const Shape turned{{{40, 0}, {40, 34}, {2, 34}, {2, 0}}};
    const Stage stage(forwards[colour32f].kind);
    for (const Shape& shape : manyShapes())
        for (const int way : {0, 1, 2}) {
            showPositions(stage);
            double map[2][4];
            ASSERT_EQ(ovkiGetBilinearTransform(stage.cutSrcRoi(), shape.v, map), ovkOk);
            if (way == 0) ASSERT_EQ(stage.warp(forwards[colour32f], ovkInterpLinear, map), ovkOk);
            else
                ASSERT_EQ(stage.between(quads[colour32f], ovkInterpLinear, way == 1 ? region.v : turned.v, shape.v),
                          ovkOk);
            const int written = checkPositions(stage, [&](Position p) {
                const double s = (p.x - 2) / 38, t = p.y / 34;
                // The turned box starts at (40, 0), where s = 1 and t = 0, and this must give
                // vertex 0 of the shape: at(t, 1 - s) = at(0, 0). Its next corner, (40, 34), gives
                // at(1, 0), vertex 1.
                return way == 2 ? shape.at(t, 1 - s) : shape.at(s, t);
            });
            // Pixels on the border may fall on either side, so the count matches the area only to
            // about the length of the outline. This catches a warp that leaves pixels out, which
            // the positions alone would not.
            EXPECT_NEAR(written, shape.area(), 130);
        }
}

TEST(WarpBilinear, BackFollowsTheModel) {
    // One stays within the source region, one leaves it. Their terms are short enough for exact sums.
    const double inside[2][4] = {{0x1.357p-10, 0x1.468ap-3, 0x1.9p-5, 2.25},
                                 {-0x1.123p-11, 0x1.bcdp-6, 0x1.579p-1, 0.75}};
    const double beyond[2][4] = {{0x1.357p-9, 0x1.468ap-2, 0x1.9p-5, -4.25},
                                 {-0x1.123p-11, 0x1.bcdp-6, 0x1.579p0, -7.75}};
    for (const Bilinear& member : backs)
        for (const OvkInterpolation method : {ovkInterpNearest, ovkInterpLinear, ovkInterpCubic})
            for (const auto& map : {inside, beyond}) {
                const Stage stage(member.kind);
                const auto wanted = warpedByModel(
                    stage,
                    [&](double x, double y) {
                        return through(map, {x, y});
                    },
                    atFloats(stage.src, method));
                // As with the affine back warps, the flag is taken and the expected picture stays
                // unsmoothed.
                ASSERT_EQ(stage.warp(member, method | ovkInterpSmoothEdge, map), ovkOk);
                ASSERT_TRUE(areAlike(stage.dst, *wanted)) << method;
            }
}

TEST(WarpBilinear, BackHasTwoSumsThroughBlocksOfEightAndThenOne) {
    Stage stage(backs[colour32f].kind);
    // 71 columns are eight blocks of eight and seven single pixels, so the columns tested lie on
    // both sides of 64.
    stage.srcRoi = stage.src.whole(), stage.dstRoi = {0, 0, 71, 2};
    for (int column = 58; column < 71; ++column) {
        // `first` makes x almost zero at the tested column. The rounding errors gathered on the
        // way are then a visible share of the value, even as a float. The 0.01 keeps the map from
        // being affine; in row 0 its term is zero.
        const double step = -0.3, first = 1e-12 - step * column, map[2][4] = {{0, step, 0, first}, {0.01, 0, 1, 9}};
        // For column 66 this is the alternating sum at 64, and the loop adds the two single steps.
        double position = byAlternatingSums(first, step, std::min(column, 64));
        for (int x = 64; x < column; ++x) position += step;
        showPositions(stage);
        stage.warp(backs[colour32f], ovkInterpLinear, map);
        EXPECT_EQ(stage.dst.at(column, 0, 0), float(position)) << column;
    }
}

TEST(WarpBilinear, EveryMemberOfQuadIsTheForwardWarp) {
    const Shape shape{{{9.1, 7.2}, {120.3, 3.4}, {140.5, 40.6}, {20.7, 33.8}}};
    const OvkInterpolation how = ovkInterpCubic | ovkInterpSmoothEdge;
    double map[2][4], quad[4][2], bound[2][2];
    ovkiGetBilinearTransform({2, 0, 39, 35}, shape.v, map);
    // The quad computed from the map is used below instead of the shape, after a check that it is
    // the same to 1e-10.
    ASSERT_EQ(ovkiGetBilinearQuad({2, 0, 39, 35}, quad, map), ovkOk);
    for (int i = 0; i < 8; ++i) EXPECT_NEAR(quad[i / 2][i % 2], shape.v[i / 2][i % 2], 1e-10);
    ASSERT_EQ(ovkiGetBilinearBound({2, 0, 39, 35}, bound, map), ovkOk);
    // In the order least x, least y, greatest x, greatest y.
    for (int i = 0; i < 4; ++i) EXPECT_NEAR(bound[i / 2][i % 2], (std::array{9.1, 3.4, 140.5, 40.6}[i]), 1e-10);
    for (std::size_t i = 0; i < std::size(quads); ++i) {
        const Stage stage(quads[i].kind), twin(stage), hard(stage);
        EXPECT_EQ(stage.between(quads[i], how, region.v, quad), ovkOk);
        EXPECT_EQ(twin.warp(forwards[i], how, map), ovkOk);
        hard.warp(forwards[i], ovkInterpCubic, map);
        EXPECT_TRUE(areAlike(stage.dst, twin.dst));
        // Without the flag the picture must differ, or the equality above would hold even if
        // smoothing did nothing.
        EXPECT_FALSE(areAlike(stage.dst, hard.dst));
    }
}

// By a quarter and by half a turn. The edges need no smoothing.
TEST(WarpBilinear, TurnedBoxesAreNotTakenForUprightOnes) {
    // The deviations of 1e-13 and 1e-14 make the sides upright but for rounding. Each box covers
    // 90 by 33 pixel centres, 2970 in all, so the limit below allows for few losses.
    for (const Shape& turned : {Shape{{{100.5, 5.5}, {100.5 + 1e-13, 38.5}, {10.5, 38.5}, {10.5, 5.5 + 1e-14}}},
                                {{{100.5, 38.5}, {10.5, 38.5 + 1e-13}, {10.5, 5.5}, {100.5 + 1e-14, 5.5}}}}) {
        const Stage stage(quads[colour32f].kind);
        showPositions(stage);
        // Copied after the positions are drawn, so that both warps start from the same pictures.
        const Stage smooth(stage);
        EXPECT_EQ(stage.between(quads[colour32f], ovkInterpLinear, region.v, turned.v), ovkOk);
        EXPECT_GT(checkPositions(stage, [&](Position p) { return turned.at((p.x - 2) / 38, p.y / 34); }), 2900);
        smooth.between(quads[colour32f], ovkInterpLinear | ovkInterpSmoothEdge, region.v, turned.v);
        EXPECT_TRUE(areAlike(smooth.dst, stage.dst));
    }
}

TEST(WarpBilinear, Statuses) {
    Stage stage(forwards[grey8u].kind);
    const Stage upsideDown(stage.src.kind, true);
    const Bilinear &forward = forwards[grey8u], &back = backs[grey8u];
    // A factor of -0.0 for x * y counts as zero. Such a map is affine, which opens a method and a
    // direction of the rows that the twisted one is refused.
    const double affine[2][4] = {{-0.0, 1, 0, 0}, {0, 0, 1, 0}}, twisted[2][4] = {{0.01, 1, 0, 0}, {0, 0, 1, 0}};
    // The x and y factors of both rows are equal, so their determinant is zero although the x * y
    // term is not.
    const double singular[2][4] = {{0.5, 1, 1, 0}, {0, 1, 1, 0}}, endless[2][4] = {{NAN, 1, 0, 0}, {0, 0, 1, 0}};
    EXPECT_EQ(stage.warp(forward, ovkInterpCubicB0C05, affine), ovkOk);
    EXPECT_EQ(stage.warp(forward, ovkInterpCubicB0C05, twisted), ovkErrInterpolation);
    EXPECT_EQ(upsideDown.warp(forward, ovkInterpLinear, affine), ovkErrStep);
    EXPECT_EQ(upsideDown.warp(back, ovkInterpLinear, affine), ovkOk);
    EXPECT_EQ(upsideDown.warp(back, ovkInterpLinear, twisted), ovkErrStep);
    EXPECT_EQ(stage.warp(forward, ovkInterpLinear, endless), ovkErrDegenerateTransform);
    EXPECT_EQ(stage.warp(back, ovkInterpLinear, endless), ovkErrDegenerateTransform);
    // Lies between columns 10 and 11 and so covers no pixel centre.
    const Shape sliver{{{10.2, 5}, {10.8, 5}, {10.8, 9}, {10.2, 9}}};
    EXPECT_EQ(stage.between(quads[grey8u], ovkInterpLinear, region.v, sliver.v), ovkWarnQuadOutsideDst);
    // In column 100 the source x is at least 100, far to the right of the picture.
    stage.dstRoi = {100, 2, 9, 9};
    EXPECT_EQ(stage.warp(back, ovkInterpLinear, twisted), ovkWarnQuadOutsideDst);
    // The region still lies beside the image, but the single column is reported first. Below, a
    // source region outside outranks that, and a singular map outranks both.
    stage.dstRoi.width = 1;
    EXPECT_EQ(stage.warp(back, ovkInterpLinear, twisted), ovkErrDegenerateTransform);
    stage.srcRoi.x = 41;
    EXPECT_EQ(stage.warp(back, ovkInterpLinear, twisted), ovkWarnSrcRoiOutside);
    EXPECT_EQ(stage.warp(back, ovkInterpLinear, singular), ovkErrDegenerateTransform);
}

}  // namespace
}  // namespace geometry_test
