/*
 * Checks the affine warps against a scalar model, in three forms: by the forward map, by the map
 * back to the source, and by a pair of quads. In the main tests `sampled` computes what a
 * destination pixel should hold at its source position, the library warps the same pictures, and
 * the two results are compared. Other tests expose the positions themselves, through ramps or
 * through positions a hair from a rounding limit. The rest cover smoothed edges, the
 * floating-point control register, the order in which faults are reported, and the helper queries.
 */
#include <xmmintrin.h>

#include "warps.h"

namespace geometry_test {
namespace {

using Affine = WarpMember<const double (*)[3]>;
// The 64f members stand behind the common ones, so an index into the common ones means the same in
// all three tables.
const Affine forwards[] = {COMMON_MEMBERS(WarpAffine) SIX_MEMBERS(WarpAffine, 64f, f64)},
             backs[] = {COMMON_MEMBERS(WarpAffineBack)};
const QuadMember quads[] = {COMMON_MEMBERS(WarpAffineQuad)};

// Gives the value expected in channel c at source position p. Halves round differently by type: at
// x = 2.5 nearest takes pixel 2 for doubles, as nearbyint goes to the even one, and pixel 3 for
// the rest, as 0.5 is added and the sum cut.
double sampled(const Scene& src, OvkInterpolation method, Position p, int c) {
    const OvkPoint2D last{src.size.width - 1, src.size.height - 1};
    if (src.kind.type == Type::f64) {
        if (method == ovkInterpNearest) return src.at(int(std::nearbyint(p.x)), int(std::nearbyint(p.y)), c);
        return SamplingModel<double>{src, Family::affine, last, c}(method, p.x, p.y);
    }
    const SamplingModel<float> model{src, Family::affine, last, c};
    if (method == ovkInterpNearest) return src.at(int(p.x + 0.5), int(p.y + 0.5), c);
    if (method == ovkInterpCubicB0C05) {
        // The nudge lifts a position that rounding left just under a pixel: 2.99999995 becomes
        // 3.00000005, which is cell 3 with fraction 0. The fraction comes from the nudged position
        // here, unlike in the model's own operator, so catmullRom is called directly.
        const double x = p.x + 1e-7, y = p.y + 1e-7;
        return model.catmullRom(int(x), int(y), float(x) - int(x), float(y) - int(y));
    }
    // Narrowing the position to float first costs bits of the fraction, so only cubic and grey
    // bytes do it. The other linear cases pass doubles, and the model subtracts the whole pixel
    // before it narrows.
    const bool atFloats = method == ovkInterpCubic || (src.kind.type == Type::u8 && src.kind.layout == "C1");
    return atFloats ? model(method, float(p.x), float(p.y)) : model.linear(p.x, p.y);
}

// Both maps and all sums are exact in doubles, but not in floats.
constexpr double shift = 0x1.23456p-10;
// `shift` has bits down to 2^-29, so a sum near 20 needs 34 bits: a double holds them, a float
// drops the end.
constexpr double forward[2][3] = {{4, 1.375, -20 - shift}, {0, -1, 40.25 + shift}};
// Solves for the row first, as x depends on it. Source (8, 0) goes to (12 - shift, 40.25 + shift);
// from there row is 0 and x is (12 + 20) / 4 = 8 again. Dividing by 4 loses nothing.
Position backOfForward(double x, double y) {
    const double row = forward[1][2] - y;
    return {(x - forward[0][2] - 1.375 * row) / 4, row};
}

TEST(WarpAffine, ForwardFollowsTheModel) {
    for (const Affine& member : forwards)
        for (const OvkInterpolation method : {ovkInterpNearest, ovkInterpLinear, ovkInterpCubic, ovkInterpCubicB0C05}) {
            Stage stage(member.kind, method == ovkInterpLinear);
            // The region reaches past the right border of the source, so the warp must cut it
            // before use.
            stage.srcRoi = {8, 0, 99, 33};
            const auto wanted = warpedByModel(stage, backOfForward,
                                              [&](Position p, int c) { return sampled(stage.src, method, p, c); });
            ASSERT_EQ(stage.warp(member, method, forward), ovkOk);
            ASSERT_TRUE(areAlike(stage.dst, *wanted)) << method;
        }
}

TEST(WarpAffine, BackFollowsTheModel) {
    // Its terms are short enough for exact sums.
    const double map[2][3] = {{0x1.23456789p-2, 0x1.3579bdfp-3, -3.25 - shift},
                              {-0x1.fedcba9p-4, 0x1.2468acep0, 3.5 + shift}};
    const auto back = [&](double x, double y) {
        return Position{map[0][0] * x + map[0][1] * y + map[0][2], map[1][0] * x + map[1][1] * y + map[1][2]};
    };
    for (const Affine& member : backs)
        for (const OvkInterpolation method : {ovkInterpNearest, ovkInterpLinear, ovkInterpCubic}) {
            const Stage stage(member.kind, method == ovkInterpCubic);
            const auto wanted =
                warpedByModel(stage, back, [&](Position p, int c) { return sampled(stage.src, method, p, c); });
            // The model knows no smoothing, yet the plain picture is expected: on a warp by the
            // back map the flag is accepted and changes nothing.
            ASSERT_EQ(stage.warp(member, method | ovkInterpSmoothEdge, map), ovkOk);
            ASSERT_TRUE(areAlike(stage.dst, *wanted)) << method;
        }
}

TEST(WarpAffine, PositionsAreRunningSums) {
    // Where a ramp of doubles is sampled, every bit of the position shows. The steps are 1 / scale.
    const Scene src({Type::f64, "C3"}, {257, 129}), dst(src.kind, {700, 1});
    // Linear sampling of a ramp returns the coordinate itself, so channel 0 of the result holds
    // the source x.
    src.fill([](int x, int y, int c) { return c == 0 ? x : y; });
    for (const double scale : {3, -3, 7, -10}) {
        // Destination column 0 comes from source column `first`: 1 when x grows, 255 when it
        // falls. Over 700 columns the steepest case, scale 3, reaches 234, so no position leaves
        // the 257 columns. The -5 puts source row 5 on the only destination row.
        const double first = scale > 0 ? 1 : 255, map[2][3] = {{scale, 0, -scale * first}, {0, 1, -5}};
        forwards[colour64f].call(src, src.size, src.step, src.whole(), dst, dst.step, dst.whole(), map,
                                 ovkInterpLinear);
        double position = dst.at(0, 0, 0);
        // The sum is built by repeated addition because first + x / scale rounds differently.
        // Equality is exact, so a changed order of additions in the library shows here.
        for (int x = 0; x < dst.size.width; ++x, position += 1 / scale) ASSERT_EQ(dst.at(x, 0, 0), position) << x;
    }
}

TEST(WarpAffine, SumsRoundToEvenAndCrossPowersOfTwo) {
    // From 64 to 128 a step ends on half a unit. All positions are nearly halves, so single units decide the row.
    constexpr double unit = 0x1p-46;
    const Scene src({Type::u8, "C1"}, {9, 200}), dst(src.kind, {130, 1}), wanted(dst);
    // The value is the row number, so a result tells which row nearest chose.
    src.fill([](int, int y, int) { return y; });
    // In that range both rising steps lose 2 units per pixel from an even position: 1 - 1.5 units
    // and 1 - 2.5 units end on a tie, and the tie goes to the even neighbour. Exact sums would
    // lose 1.5 and 2.5.
    for (const double step : {1 - 1.5 * unit, 1 - 2.5 * unit, -1 + 1.5 * unit})
        for (int units = 0; units < 200; ++units) {
            // The rising path runs from 47.5 to about 176.5 and the falling one from 143.5 to
            // about 14.5, so both cross 128 and 64 and stay within the 200 rows.
            const double first = step > 0 ? 47.5 + units * unit : 143.5 - units * unit;
            const double map[2][3] = {{0, 1, 4}, {step, 0, first}};
            // The half for rounding is added once, before the steps, and not to each position.
            // Added later, it would change where the sums round. After it the positions are nearly
            // whole, and a single unit too few gives the row before.
            double position = first + 0.5;
            for (int x = 0; x < dst.size.width; ++x, position += step) wanted.set(x, 0, 0, int(position));
            backs[grey8u].call(src, src.size, src.step, src.whole(), dst, dst.step, dst.whole(), map, ovkInterpNearest);
            ASSERT_TRUE(areAlike(dst, wanted)) << units;
        }
}

TEST(WarpAffine, BytesKeepTheirFractionsFarFromTheOrigin) {
    const Scene src({Type::u8, "C3"}, {140000, 2}), dst(src.kind, {300, 1}), wanted(dst);
    // At 135000 floats are 1/64 apart, while the weights of bytes have steps of 1/16384. A
    // position narrowed to float would keep only six bits of its fraction.
    const double map[2][3] = {{0x1.23456p0, 0, 135000 + shift}, {0, 1, 0.3}};
    wanted.fill([&](int x, int, int c) { return sampled(src, ovkInterpLinear, {map[0][0] * x + map[0][2], 0.3}, c); });
    backs[1].call(src, src.size, src.step, src.whole(), dst, dst.step, dst.whole(), map, ovkInterpLinear);
    EXPECT_TRUE(areAlike(dst, wanted));
}

TEST(WarpAffine, OnSmallImagesCubicBecomesLinearButCatmullRomStays) {
    const Scene src({Type::f32, "C1"}, {3, 2}), dst(src.kind, {9, 5}), wanted(dst);
    // Destination pixel (8, 4) falls exactly on the last source pixel (2, 1), so the whole
    // destination is filled.
    const double map[2][3] = {{4, 0, 0}, {0, 4, 0}};
    for (const OvkInterpolation method : {ovkInterpCubic, ovkInterpCubicB0C05}) {
        // Cubic needs a block of four by four real pixels, which 3 by 2 cannot give. Catmull-Rom
        // repeats the border pixels instead and so works at this size.
        const OvkInterpolation used = method == ovkInterpCubic ? ovkInterpLinear : method;
        wanted.fill([&](int x, int y, int c) { return sampled(src, used, {x / 4.0, y / 4.0}, c); });
        forwards[grey32f].call(src, src.size, src.step, src.whole(), dst, dst.step, dst.whole(), map, method);
        EXPECT_TRUE(areAlike(dst, wanted)) << method;
    }
}

TEST(WarpAffine, QuadIsTheWarpOfWhatLiesInTheRegion) {
    for (const QuadMember& member : quads)
        for (const OvkRect2D part : {OvkRect2D{8, 0, 33, 33}, {0, 0, 65, 65}}) {
            Stage stage(member.kind);
            stage.srcRoi = {8, 0, 99, 33};
            const double identity[2][3] = {{1, 0, 0}, {0, 1, 0}};
            double from[4][2], to[4][2];
            // Under the identity the quad of a rectangle is its own corners, so `from` and `to`
            // are the same corners before and after the map.
            ovkiGetAffineQuad(part, from, identity), ovkiGetAffineQuad(part, to, forward);
            const auto wanted = warpedByModel(
                stage, backOfForward, [&](Position p, int c) { return sampled(stage.src, ovkInterpLinear, p, c); });
            ASSERT_EQ(stage.between(member, ovkInterpLinear, from, to), ovkOk);
            ASSERT_TRUE(areAlike(stage.dst, *wanted));
        }
}

TEST(WarpAffine, QuadWarnsOfAFourthVertexButNotOfRounding) {
    const Scene src({Type::u8, "C1"}, {20, 13}), dst(src.kind, {1100, 13});
    src.fill([](int, int, int) { return 1; });
    const double from[4][2] = {{0, 0}, {19, 0}, {19, 12}, {0, 12}};
    // Only (0, 12) completes the parallelogram. The other two must give the warning, and for (0,
    // 12) the inexact ratio width / 19 must not.
    for (const Position fourth : {Position{0, 12}, {5, 12}, {0, 7}})
        for (double width = 1030; width < 1040; ++width) {
            const double to[4][2] = {{0, 0}, {width, 0}, {width, 12}, {fourth.x, fourth.y}};
            const bool isAffine = fourth.x == 0 && fourth.y == 12;
            dst.fill([](int, int, int) { return 0; });
            EXPECT_EQ(quads[grey8u].call(src, src.size, src.step, src.whole(), from, dst, dst.step, dst.whole(), to,
                                         ovkInterpNearest),
                      isAffine ? ovkOk : ovkWarnQuadNotAffine);
            // The map comes from the first three vertices, even after the warning. With the fourth
            // at (5, 12) the left side of the given quad would pass row 11 at about 4.6, so a
            // filled column 1 shows that the parallelogram was drawn instead. For a true one
            // column 0 must not be lost to rounding.
            EXPECT_EQ(dst.at(isAffine ? 0 : 1, 11, 0), 1) << width;
        }
}

TEST(WarpAffine, RegionsOfOneRowOrColumnAreFilled) {
    const double map[2][3] = {{4, 0.5, -30}, {-0.25, 2, -5}};
    for (const OvkRect2D roi : {OvkRect2D{20, 9, 60, 1}, {20, 9, 1, 20}, {20, 9, 1, 1}}) {
        Stage stage(forwards[colour32f].kind);
        stage.dstRoi = roi;
        showPositions(stage);
        EXPECT_EQ(stage.warp(forwards[colour32f], ovkInterpLinear, map), ovkOk);
        // The lambda sends the source position found in a pixel forward again, and it must return
        // to that pixel. The count then demands that no pixel of the region was left out.
        EXPECT_EQ(checkPositions(stage,
                                 [](Position p) {
                                     return Position{4 * p.x + 0.5 * p.y - 30, 2 * p.y - 0.25 * p.x - 5};
                                 }),
                  roi.width * roi.height);
    }
}

TEST(WarpAffine, SmoothEdgeBlendsThePixelsJustOutside) {
    // The left and right edges pass row y at 2.5 + y / 4 and 10.5 + y / 4; then the same with x and y exchanged.
    const double maps[2][2][3] = {{{1, 0.25, 2.5}, {0, 1, 0}}, {{0, 1, 0}, {1, 0.25, 2.5}}};
    for (const Affine& member : forwards)
        for (const bool turned : {false, true}) {
            const Scene src(member.kind, {9, 9}), dst(member.kind, {16, 16}), wanted(dst);
            src.fill([](int, int, int) { return 200; }), dst.fill([](int, int, int) { return 40; });
            wanted.fill([&](int x, int y, int c) {
                if (turned) std::swap(x, y);
                // The distance in pixels beyond the nearer edge, cut to 0 to 1. The middle lies at
                // 6.5 + y / 4 and the edges 4 to each side: in row 0 column 2 is 0.5 outside and
                // gets 200 - 80 = 120, and column 1 is 1.5 outside and keeps 40.
                const double outside = std::clamp(std::abs(x - 6.5 - y / 4.0) - 4, 0.0, 1.0);
                // Row 9 is a whole pixel past the edge at 8, so it gets no share. Channels past
                // colours() keep what the destination had.
                return y > 8 || c >= member.kind.colours() ? 40 : 200 - 160 * outside;
            });
            member.call(src, src.size, src.step, src.whole(), dst, dst.step, dst.whole(), maps[turned],
                        ovkInterpNearest | ovkInterpSmoothEdge);
            ASSERT_TRUE(areAlike(dst, wanted)) << turned;
        }
}

TEST(WarpAffine, SmoothEdgeAtFortyFiveDegreesGoesByColumns) {
    const Scene src(forwards[grey8u].kind, {9, 9}), dst(src.kind, {16, 16});
    src.fill([](int, int, int) { return 200; }), dst.fill([](int, int, int) { return 40; });
    // The source corner (8, 0) lands on (8.5, 0), between two pixels, so row 0 has no pixel
    // inside. Column 8 meets the upper edge at row 0.5, which puts pixel (8, 0) half a pixel
    // outside: (200 + 40) / 2 = 120.
    const double map[2][3] = {{1, 1, 0.5}, {-1, 1, 8}};
    forwards[grey8u].call(src, src.size, src.step, src.whole(), dst, dst.step, dst.whole(), map,
                          ovkInterpNearest | ovkInterpSmoothEdge);
    EXPECT_EQ(dst.at(8, 0, 0), 120);  // half covered, with nothing inside beside it
}

TEST(WarpAffine, UnderflowNeitherTrapsNorLeavesItsFlag) {
    const Stage stage(forwards[grey32f].kind);
    // Just above the smallest normal float, so that a product with a weight below one half
    // underflows.
    stage.src.fill([](int, int, int) { return randomBetween(1.2e-38, 2e-38); });
    // A cleared mask bit lets the exception trap, and a cleared flag shows whether one was raised.
    const unsigned saved = _mm_getcsr(), trapping = saved & ~(_MM_MASK_UNDERFLOW | _MM_EXCEPT_UNDERFLOW);
    _mm_setcsr(trapping);
    stage.warp(forwards[grey32f], ovkInterpLinear, forward);
    const unsigned after = _mm_getcsr();
    // Restored before the check, so that code after the warp does not run with the trap armed. The
    // check wants both bits still 0: the caller's setting is back and no flag remains.
    _mm_setcsr(saved);
    EXPECT_EQ(after & (_MM_MASK_UNDERFLOW | _MM_EXCEPT_UNDERFLOW), 0u);
}

TEST(WarpAffine, ChecksInOrder) {
    // The stage is changed step by step and never reset, so the lines depend on their order. Most
    // calls have more than one fault, and the status tells which is looked for first.
    Stage stage({Type::u8, "P3"});
    const Affine &member = forwards[4], &back = backs[4];
    const double singular[2][3] = {{1, 1, 0}, {1, 1, 0}}, endless[2][3] = {{1, 0, NAN}, {0, 1, 0}},
                 far[2][3] = {{1, 0, 900}, {0, 1, 0}};
    const double crossed[4][2] = {{0, 0}, {9, 0}, {0, 5}, {9, 5}};
    EXPECT_EQ(stage.warp(member, ovkInterpLinear, far), ovkWarnQuadOutsideDst);
    // One column is left: too few for a forward warp, and a degenerate case for a warp by the back
    // map.
    stage.srcRoi.x = 40;
    EXPECT_EQ(stage.warp(member, ovkInterpLinear, far), ovkErrSrcRoiTooSmall);
    EXPECT_EQ(stage.warp(back, ovkInterpLinear, far), ovkErrDegenerateTransform);
    stage.srcRoi.x = 41;
    EXPECT_EQ(stage.warp(member, ovkInterpLinear, far), ovkWarnSrcRoiOutside);
    // A singular map is reported before a source region that lies outside.
    EXPECT_EQ(stage.warp(member, ovkInterpLinear, singular), ovkErrDegenerateTransform);
    EXPECT_EQ(stage.warp(back, ovkInterpLinear, endless), ovkErrDegenerateTransform);
    EXPECT_EQ(stage.between(quads[4], ovkInterpLinear, crossed, crossed), ovkErrBadQuad);
    // From here a missing plane outranks a singular map, but a method the member does not take
    // outranks the plane.
    stage.dst.planes[2] = nullptr;
    EXPECT_EQ(stage.warp(member, ovkInterpCubicB0C05, singular), ovkErrNullPointer);
    EXPECT_EQ(stage.warp(member, ovkInterpLanczos, singular), ovkErrInterpolation);
    EXPECT_EQ(stage.warp(back, ovkInterpCubicB0C05, singular), ovkErrInterpolation);
    stage.dstRoi.y = -1;
    // A bad region comes before the method, and a null map or quad before the region.
    EXPECT_EQ(stage.warp(member, ovkInterpLanczos, singular), ovkErrSize);
    EXPECT_EQ(stage.warp(member, ovkInterpLanczos, nullptr), ovkErrNullPointer);
    EXPECT_EQ(stage.between(quads[4], ovkInterpLanczos, crossed, nullptr), ovkErrNullPointer);
}

TEST(WarpAffine, Queries) {
    double quad[4][2] = {{5, 1}, {25, 1}, {28, 11}, {8, 11}}, map[2][3], bound[2][2];
    EXPECT_EQ(ovkiGetAffineTransform({2, 3, 11, 6}, quad, map), ovkOk);
    EXPECT_EQ(ovkiGetAffineBound({2, 3, 11, 6}, bound, map), ovkOk);
    // Both coordinates are checked in one number: 5 + 100 * 1 here, and 28 + 100 * 11 below.
    EXPECT_DOUBLE_EQ(bound[0][0] + 100 * bound[0][1], 105);
    EXPECT_DOUBLE_EQ(bound[1][0] + 100 * bound[1][1], 1128);
    // A parallelogram needs 8 here. The map is still written from the first three vertices, and
    // the last query of it below relies on that.
    quad[3][0] = 9;
    EXPECT_EQ(ovkiGetAffineTransform({2, 3, 11, 6}, quad, map), ovkWarnQuadNotAffine);
    EXPECT_EQ(ovkiGetAffineTransform({2, 3, 11, 1}, quad, map), ovkErrSrcRoiTooSmall);
    EXPECT_EQ(ovkiGetAffineQuad({2, 3, 1, 6}, quad, map), ovkErrDegenerateTransform);
    // The quad is filled in despite the error. With one column its third corner is (2, 8), which
    // goes to 2 * 2 + 0.6 * 8 - 0.8 = 8.
    EXPECT_DOUBLE_EQ(quad[2][0], 8);
    // Parallelograms but for rounding: one almost along the axes, and one in twelve digits.
    ovkiGetRotateQuad({0, 0, 640, 480}, quad, 1e-5, 0, 0);
    EXPECT_EQ(ovkiGetAffineTransform({2, 3, 11, 6}, quad, map), ovkOk);
    // The exact fourth vertex would be (-600, 0), so the last coordinate is off by 5e-9 in a
    // figure about 1000 across.
    const double inTwelveDigits[4][2] = {{0, 250}, {1000, 1000}, {400, 750}, {-600, 5e-9}};
    EXPECT_EQ(ovkiGetAffineTransform({2, 3, 11, 6}, inTwelveDigits, map), ovkOk);
    quad[2][0] = NAN;
    // The height of 1 is a fault too, but the vertex that is not a number is reported first.
    EXPECT_EQ(ovkiGetAffineTransform({2, 3, 11, 1}, quad, map), ovkErrBadQuad);
}

}  // namespace
}  // namespace geometry_test
