// What holds for all warps. Above all, no map makes one touch memory that is not its own.
#include "warps.h"

namespace geometry_test {
namespace {

// Returns usual in 24 of 40 cases, rounded in 8, scaled by up to 10^18 either way in 5, by up to
// 10^300 in 2, and something strange in 1. A single bad term thus often comes along with plausible
// ones.
double hostile(double usual) {
    const double strange[] = {NAN, INFINITY, -INFINITY, 0, 1, -1};
    const int choice = randomBelow(40);
    if (choice == 0) return strange[randomBelow(6)];
    if (choice < 3) return usual * std::pow(10, randomBetween(-300, 300));
    if (choice < 8) return usual * std::pow(10, randomBetween(-18, 18));
    return choice < 16 ? std::round(usual) : usual;
}

// Any quadrangle, and often a sliver.
void makeHostile(double (*quad)[2]) {
    // One quad in three is pressed flat, by a factor down to 10^-16; the slope then tilts it, so
    // that a sliver need not be level.
    const double height = randomBelow(3) ? 1 : std::pow(10, randomBetween(-16, 0)),
                 slope = hostile(randomBetween(-1, 1));
    for (int i = 0; i < 4; ++i) {
        // The corners lie around (0, 0), (20, 0), (20, 20) and (0, 20), up to 8 away in x and y
        // before hostile changes them.
        quad[i][0] = hostile((i == 1 || i == 2) * 20 + randomBetween(-8, 8));
        quad[i][1] = hostile(i / 2 * 20 + randomBetween(-8, 8)) * height + quad[i][0] * slope;
    }
}

// Half of the regions are the whole image. The others begin inside it and hold at least one pixel
// without reaching beyond it, so size must be at least 1 x 1.
OvkRect2D randomRegion(OvkSize2D size) {
    if (randomBelow(2)) return {0, 0, size.width, size.height};
    const int x = randomBelow(size.width), y = randomBelow(size.height);
    return {x, y, 1 + randomBelow(size.width - x), 1 + randomBelow(size.height - y)};
}

// Calls one of nine 8u C3 warps with random arguments and returns its status. All maps and quads
// are drawn, even those that the chosen warp does not use.
OvkResult warpAtRandom(const Scene& src, const Scene& dst, OvkRect2D dstRoi, OvkInterpolation how) {
    double three[3][3], four[2][4], from[4][2], to[4][2];
    for (auto& row : three)
        row[0] = hostile(randomBetween(-2, 2)), row[1] = hostile(randomBetween(-2, 2)),
        row[2] = hostile(randomBetween(-9, 20));
    // A bilinear row is the coefficient of x * y, then those of x, y and 1, so the affine rows can
    // be copied behind a small first term.
    for (int i = 0; i < 2; ++i) four[i][0] = hostile(randomBetween(-0.03, 0.03)), std::copy_n(three[i], 3, four[i] + 1);
    // The third row is the denominator of a perspective map; its x and y terms come to at most 2 /
    // 16 in the usual case.
    for (double& term : three[2]) term /= 16;
    makeHostile(from), makeHostile(to);
    const OvkRect2D srcRoi = randomRegion(src.size);
    // src and dst would need two conversions to become pointers, hence the Address.
    const Scene::Address in = src, out = dst;
    const auto byMap = [&](auto warp, const auto& map) {
        return warp(in, src.size, src.step, srcRoi, out, dst.step, dstRoi, map, how);
    };
    const std::array withThree{ovkiWarpAffine_8u_C3R, ovkiWarpAffineBack_8u_C3R, ovkiWarpPerspective_8u_C3R,
                               ovkiWarpPerspectiveBack_8u_C3R};
    const std::array withQuads{ovkiWarpAffineQuad_8u_C3R, ovkiWarpPerspectiveQuad_8u_C3R, ovkiWarpBilinearQuad_8u_C3R};
    // 0 to 3 take withThree, 4 to 6 withQuads, 7 and 8 the bilinear maps.
    const int family = randomBelow(9);
    if (family < 4) return byMap(withThree[family], three);
    if (family < 7) return withQuads[family - 4](in, src.size, src.step, srcRoi, from, out, dst.step, dstRoi, to, how);
    return byMap(family == 7 ? ovkiWarpBilinear_8u_C3R : ovkiWarpBilinearBack_8u_C3R, four);
}

// The source is 200 throughout and the destination 9, so the value of a pixel tells where it came
// from. Access past the end of a plane that lies against an unreadable page stops the test at
// once.
TEST(Warps, HostileMapsStayWithinTheImages) {
    constexpr OvkInterpolation methods[] = {ovkInterpNearest, ovkInterpLinear, ovkInterpCubic, ovkInterpCubicB0C05};
    int done = 0;
    for (int scene = 0; scene < 200; ++scene) {
        const Scene src({Type::u8, "C3"}, {1 + randomBelow(24), 1 + randomBelow(24)}), dst(src.kind, {14, 12});
        src.fill([](int, int, int) { return 200; });
        for (int call = 0; call < 300; ++call) {
            std::memset(dst.planes[0], 9, dst.step * dst.size.height);
            const OvkRect2D dstRoi = randomRegion(dst.size);
            const bool smooth = randomBelow(2);
            const OvkResult result =
                warpAtRandom(src, dst, dstRoi, methods[randomBelow(4)] | (smooth ? ovkInterpSmoothEdge : 0));
            // With any other status no pixel may have changed.
            const bool writes = result == ovkOk || result == ovkWarnQuadNotAffine;
            int wrong = 0;
            dst.forEach([&](int x, int y, int c) {
                const double value = dst.at(x, y, c);
                // Only smooth edges may mix the two values.
                const bool isOfSource = value == 200 || (smooth && value > 9 && value < 200);
                wrong += value != 9 && !(writes && isOfSource && contains(dstRoi, {double(x), double(y)}));
            });
            ASSERT_EQ(wrong, 0) << "scene " << scene << ", call " << call << ", status " << result;
            done += writes;
        }
    }
    // Out of 60000 calls; if nearly all were refused, the test would show little.
    EXPECT_GT(done, 3000);
}

OvkRect2D whole(OvkSize2D size) { return {0, 0, size.width, size.height}; }

// How many pixels a warp from one whole image to another leaves as they are.
int unwrittenBy(OvkSize2D from, OvkSize2D to, auto warp, const auto& map) {
    const Picture<uint8_t> src(from.width, from.height), dst(to.width, to.height);
    fill(src, 255), fill(dst, 0);
    EXPECT_EQ(warp(src, from, src.step, whole(from), dst, dst.step, whole(to), map, ovkInterpNearest), ovkOk);
    return int(std::count(&dst.at(0, 0), &dst.at(0, 0) + to.width * to.height, 0));
}

// The centres of the four corner pixels, in the order of a walk around the image: a width of 9
// ends at 8.
struct Corners {
    double quad[4][2];
    explicit Corners(OvkSize2D size)
        : quad{{0, 0}, {size.width - 1.0, 0}, {size.width - 1.0, size.height - 1.0}, {0, size.height - 1.0}} {}
};

TEST(Warps, FromCornersToCornersNoSideIsLost) {
    constexpr OvkSize2D pairs[][2] = {{{1920, 9}, {1920, 9}},
                                      {{9, 480}, {9, 480}},
                                      {{640, 480}, {320, 240}},
                                      {{224, 224}, {720, 576}},
                                      {{640, 480}, {1280, 720}}};
    for (const auto& pair : pairs) {
        const OvkSize2D from = pair[0], to = pair[1];
        SCOPED_TRACE(testing::Message() << from.width << " x " << from.height);
        // Tests a family in both directions. The map for forward leads from the source to the
        // destination, the one for back from the destination to the source, hence the swapped
        // sizes in the second findMap.
        const auto check = [&](const char* family, auto& map, auto findMap, auto forward, auto back) {
            // Rounding to float can move the sides of the quad slightly off the border pixels,
            // which must still be written.
            const auto holdInFloats = [&] {
                for (auto& row : map)
                    for (double& coefficient : row) coefficient = float(coefficient);
            };
            findMap(whole(from), Corners(to).quad, map);
            EXPECT_EQ(unwrittenBy(from, to, forward, map), 0) << family;
            holdInFloats();
            EXPECT_EQ(unwrittenBy(from, to, forward, map), 0) << family << ", in floats";
            findMap(whole(to), Corners(from).quad, map);
            EXPECT_EQ(unwrittenBy(from, to, back, map), 0) << family << ", back";
            holdInFloats();
            EXPECT_EQ(unwrittenBy(from, to, back, map), 0) << family << ", back, in floats";
        };
        double three[3][3], four[2][4];
        check("affine", three, ovkiGetAffineTransform, ovkiWarpAffine_8u_C1R, ovkiWarpAffineBack_8u_C1R);
        check("perspective", three, ovkiGetPerspectiveTransform, ovkiWarpPerspective_8u_C1R,
              ovkiWarpPerspectiveBack_8u_C1R);
        check("bilinear", four, ovkiGetBilinearTransform, ovkiWarpBilinear_8u_C1R, ovkiWarpBilinearBack_8u_C1R);
    }
}

TEST(Warps, NoSideIsLostWhereTheRegionCutsAnAffineQuad) {
    // Both quadrangles reach twice as far as their images.
    const Picture<uint8_t> src(50, 50), dst(100, 100);
    fill(src, 255), fill(dst, 0);
    // The source quad ends at 98, the destination quad at 198, so source column 49 goes to 49 *
    // 198 / 98 = 99, the last one of the destination.
    EXPECT_EQ(ovkiWarpAffineQuad_8u_C1R(src, {50, 50}, src.step, {0, 0, 50, 50}, Corners({99, 99}).quad, dst, dst.step,
                                        {0, 0, 100, 100}, Corners({199, 199}).quad, ovkInterpNearest),
              ovkOk);
    EXPECT_EQ(std::count(&dst.at(0, 0), &dst.at(100, 99), 0), 0);
}

TEST(Warps, ALevelSideIsKeptWhereItsCornerIsCutOff) {
    // The left end of the top comes out just left of column 0.
    const Picture<uint8_t> src(5, 29), dst(16, 44);
    fill(src, 255), fill(dst, 0);
    // Leads back to the source: on row 0 the source column is 4 and the source row 7 + 1.4 * x,
    // from 7 at x = 0 to 28 at x = 15, just the rows of the region.
    const double map[2][3] = {{0, -0.081632653061224497, 4}, {1.4000000000000004, -0.20000000000000004, 7}};
    EXPECT_EQ(ovkiWarpAffineBack_8u_C1R(src, {5, 29}, src.step, {0, 7, 5, 22}, dst, dst.step, {0, 0, 16, 44}, map,
                                        ovkInterpNearest),
              ovkOk);
    // The end is exclusive, so columns 0 to 14 are counted.
    EXPECT_EQ(std::count(&dst.at(0, 0), &dst.at(15, 0), 255), 15);
}

TEST(Warps, ARegionThatBeginsAtACornerKeepsItsFirstRow) {
    const Picture<uint8_t> src(38, 26), dst(10, 11);
    fill(src, 255);
    const auto firstRowBy = [&](auto warp, OvkSize2D size, OvkRect2D srcRoi, OvkRect2D dstRoi, const auto&... map) {
        fill(dst, 0);
        EXPECT_EQ(warp(src, size, src.step, srcRoi, dst, dst.step, dstRoi, map..., ovkInterpNearest), ovkOk);
        return std::count(&dst.at(0, dstRoi.y), &dst.at(9, dstRoi.y) + 1, 255);
    };
    // Where the region cuts the sides next to the corner, a vertex comes out just above the row, or just below it
    // between two that lie on it.
    const double map[2][3] = {{11 / 3.0, 9 / 4.0, 1}, {1 / 3.0, 5.5, 1}};
    // Along row 3 the source position runs from (2, 3) to (5.5, 9.06), within the region, so all 8
    // pixels count.
    EXPECT_EQ(firstRowBy(ovkiRotateCenter_8u_C1R, {10, 11}, {2, 3, 8, 8}, {2, 3, 8, 8}, 60, 2, 3), 8);
    // At (9, 0) the source position is (34, 4), also inside.
    EXPECT_EQ(firstRowBy(ovkiWarpAffineBack_8u_C1R, {38, 26}, {1, 1, 37, 25}, {0, 0, 10, 5}, map), 10);
}

TEST(Warps, OnlyASideWithBothEndsNearARowOrAColumnLiesOnIt) {
    // Near is 2^-22 of the largest coordinate, here 1.9e-6.
    const double cosine = std::cos(std::numbers::pi / 2), sine = std::sin(std::numbers::pi);
    // cosine and sine are about 1e-16 instead of 0, as for a turn by a rounded angle. A shift of
    // 1.8e-6 is near, one of 2e-6 loses a row or column of 9. In the last two cases a side starts
    // 1e-6 off, but its other end is 1e-6 + 8 * 2e-7 = 2.6e-6 off, so it does not lie on its row
    // or column.
    const struct {
        double map[2][3];
        int unwritten;
    } cases[] = {{{{cosine, 1, 0}, {-1, cosine, 8}}, 0}, {{{-1, sine, 8}, {-sine, -1, 8}}, 0},
                 {{{1, 0, 1.8e-6}, {0, 1, -1.8e-6}}, 0}, {{{1, 0, -1.8e-6}, {0, 1, 1.8e-6}}, 0},
                 {{{1, 0, 2e-6}, {0, 1, 0}}, 9},         {{{1, 0, 0}, {0, 1, -2e-6}}, 9},
                 {{{1, 2e-7, 1e-6}, {0, 1, 0}}, 9},      {{{1, 0, 0}, {2e-7, 1, 1e-6}}, 9}};
    for (const auto& c : cases)
        EXPECT_EQ(unwrittenBy({9, 9}, {9, 9}, ovkiWarpAffine_8u_C1R, c.map), c.unwritten) << "case " << &c - cases;
}

TEST(Warps, AThinQuadBetweenTwoRowsFillsNeither) {
    const Picture<uint8_t> src(9, 9), dst(9, 9);
    // The quad reaches from row 3.0000005 to 3.0000013: no row passes through it, and its nearness
    // to row 3 does not count.
    const double map[2][3] = {{1, 0, 0}, {0, 1e-7, 3 + 5e-7}};
    EXPECT_EQ(ovkiWarpAffine_8u_C1R(src, {9, 9}, src.step, whole({9, 9}), dst, dst.step, whole({9, 9}), map,
                                    ovkInterpNearest),
              ovkWarnQuadOutsideDst);
}

TEST(Warps, ASideGoesToItsColumnAlongTheSlantedOnes) {
    // They lead through the corner (16, 7), which a column moved straight to the left would leave just outside.
    const Picture<uint8_t> src(28, 32), dst(30, 50);
    fill(src, 255), fill(dst, 0);
    // Source corner (27, 0) goes to (27 / 3 + 7, 27 / 27 + 6) = (16, 7); the float nearest to 1 /
    // 3 is larger, which puts it slightly to the right.
    const double map[2][3] = {{float(1 / 3.0), 0, 7}, {float(1 / 27.0), 1, 6}};
    EXPECT_EQ(ovkiWarpAffine_8u_C1R(src, {28, 32}, src.step, whole({28, 32}), dst, dst.step, whole({30, 50}), map,
                                    ovkInterpNearest),
              ovkOk);
    EXPECT_EQ(dst.at(16, 7), 255);
}

TEST(Warps, ATurnByARoundedAngleEqualsTheTurnedPicture) {
    constexpr double pi = std::numbers::pi;
    const Picture<uint8_t> src(30, 20), dst(70, 70), wanted(70, 70);
    for (const double angle : {double(float(pi / 2)), 3.14159265, double(float(pi * 3 / 2))})
        for (const OvkInterpolation edge : {OvkInterpolation(0), OvkInterpolation(ovkInterpSmoothEdge)}) {
            const double c = std::cos(angle), s = std::sin(angle), map[2][3] = {{c, s, 35}, {-s, c, 35}};
            // Pixels outside the turned picture must keep what dst holds, so wanted starts from it
            // in each round.
            wanted.copyFrom(dst);
            // Rounding the positions gives the exact turn, in which each source pixel lands on one
            // destination pixel.
            for (int y = 0; y < 20; ++y)
                for (int x = 0; x < 30; ++x)
                    wanted.at(int(std::lround(c * x + s * y + 35)), int(std::lround(c * y - s * x + 35))) =
                        src.at(x, y);
            EXPECT_EQ(ovkiWarpAffine_8u_C1R(src, {30, 20}, src.step, whole({30, 20}), dst, dst.step, whole({70, 70}),
                                            map, ovkInterpLinear | edge),
                      ovkOk);
            EXPECT_TRUE(areSame(dst, wanted)) << angle << ", " << edge;
        }
}

TEST(Warps, WherePositionsAreTestedRow0AndColumn0AreKept) {
    // Rounding takes some of their positions below 0.
    const double leaning[4][2] = {{0, 51}, {6, 0}, {26, 0}, {32, 51}};
    double map[2][4];
    ovkiGetBilinearTransform(whole({35, 47}), leaning, map);
    EXPECT_EQ(unwrittenBy({33, 52}, {35, 47}, ovkiWarpBilinearBack_8u_C1R, map), 0);

    const double beyond[4][2] = {{-4, -4}, {2, -4}, {2, 2}, {-4, 2}},
                 turned[4][2] = {{12, 12}, {0, 12}, {0, 0}, {12, 0}};
    const Picture<uint8_t> src(3, 3), dst(13, 13);
    fill(src, 255), fill(dst, 0);
    EXPECT_EQ(ovkiWarpBilinearQuad_8u_C1R(src, {3, 3}, src.step, whole({3, 3}), beyond, dst, dst.step, whole({13, 13}),
                                          turned, ovkInterpNearest),
              ovkOk);
    // Source position 2 - x / 2 falls to 0 at column 4, so 5 columns and 5 rows are inside, the
    // last of them just on the edge.
    EXPECT_EQ(std::count(&dst.at(0, 0), &dst.at(12, 12) + 1, 255), 5 * 5);
}

TEST(Warps, ASideNearTheRegionIsCutFromItsFirstVertex) {
    // The counts are those of exact arithmetic. Cut from their nearer ends, each map loses a pixel on a slanted side.
    const double first[2][3] = {{-1.5, -1.3, 5}, {-1.2, 0.4, 7}}, second[2][3] = {{1, 1.6, 0}, {0.8, -0.6, 5}};
    EXPECT_EQ(unwrittenBy({9, 9}, {9, 9}, ovkiWarpAffine_8u_C1R, first), 63);
    EXPECT_EQ(unwrittenBy({9, 9}, {9, 9}, ovkiWarpAffine_8u_C1R, second), 44);
}

TEST(Warps, AnEdgeThatRoundsBeyondTheRegionIsNotSmoothedThere) {
    // 25 * (7 / 25) > 7, and the pixel after (7, 25) can't be read.
    const Picture<uint8_t> src(9, 9), dst(8, 26);
    // The side from (0, 0) to (7, 25) ends in the last pixel of the 8 x 26 image. Where its x in
    // row 25 comes out above 7, smoothing must not go on to column 8.
    const double from[4][2] = {{0, 0}, {8, 0}, {8, 8}, {0, 8}}, to[4][2] = {{0, 0}, {7, 25}, {1, 25}, {0, 20}};
    EXPECT_EQ(ovkiWarpPerspectiveQuad_8u_C1R(src, {9, 9}, src.step, {0, 0, 9, 9}, from, dst, dst.step, {0, 0, 8, 26},
                                             to, ovkInterpLinear | ovkInterpSmoothEdge),
              ovkOk);
}

TEST(Warps, AnEdgeThatOnlyCutsOffACornerIsSmoothedThere) {
    // It leads past the first pixel at a distance that would count as rounding between the ends of a longer one.
    constexpr double y = 5 + 1e-11;
    const Picture<uint8_t> src(9, 9), dst(9, 9);
    fill(src, 255), fill(dst, 0);
    // Along the upper left side the coordinates sum to 1e-11, so pixel (0, 0) lies outside by less
    // than that and gets almost the full edge value.
    const double from[4][2] = {{0, 0}, {8, 0}, {8, 8}, {0, 8}}, to[4][2] = {{-5, y}, {5, y - 10}, {15, y}, {5, y + 10}};
    EXPECT_EQ(ovkiWarpAffineQuad_8u_C1R(src, {9, 9}, src.step, whole({9, 9}), from, dst, dst.step, whole({9, 9}), to,
                                        ovkInterpLinear | ovkInterpSmoothEdge),
              ovkOk);
    EXPECT_EQ(dst.at(0, 0), 255);
}

TEST(Warps, NoRowOrColumnOfAQuadIsLostToRounding) {
    constexpr OvkRect2D all{0, 0, 30, 30}, column8{8, 0, 1, 30};
    // Both round to the double next to the whole number, the smallest error there is.
    const double nearly8 = 8 - 1e-15, near3 = 3 + 4e-16;
    const struct {
        decltype(&ovkiWarpAffineQuad_8u_C1R) warp;
        OvkRect2D srcRoi, dstRoi;
        double from[4][2], to[4][2];
        int written;
    } cases[] = {
        // An upright box, and a turned one, whose sides end just before column 8; then the tile that begins there.
        {ovkiWarpBilinearQuad_8u_C1R,
         all,
         all,
         {{0, 0}, {9, 0}, {9, 9}, {0, 9}},
         {{4e-16, 0}, {nearly8, 0}, {nearly8, 8}, {4e-16, 8}},
         81},
        {ovkiWarpBilinearQuad_8u_C1R,
         all,
         column8,
         {{0, 0}, {9, 0}, {9, 9}, {0, 9}},
         {{0, 0}, {nearly8, 0}, {nearly8, 8}, {0, 8}},
         9},
        {ovkiWarpBilinearQuad_8u_C1R,
         all,
         column8,
         {{0, 0}, {9, 0}, {9, 9}, {0, 9}},
         {{nearly8, 0}, {nearly8, 8}, {0, 8}, {0, 0}},
         9},
        // One row is left of the source; then a quadrangle that has only one.
        {ovkiWarpAffineQuad_8u_C1R,
         {0, 0, 24, 1},
         all,
         {{0, 0}, {23, 0}, {23, 7}, {0, 7}},
         {{0, 0}, {23, 0}, {23, 6}, {0, 6}},
         24},
        {ovkiWarpAffineQuad_8u_C1R,
         all,
         all,
         {{0, 0}, {9, 0}, {9, 9}, {0, 9}},
         {{0, 3}, {14, 3}, {20, near3}, {6, near3}},
         21}};
    const Picture<uint8_t> src(30, 30), dst(30, 30);
    fill(src, 255);
    for (const auto& c : cases) {
        fill(dst, 0);
        EXPECT_EQ(c.warp(src, {30, 30}, src.step, c.srcRoi, c.from, dst, dst.step, c.dstRoi, c.to, ovkInterpNearest),
                  ovkOk);
        // The counts are 9 x 9, 9 rows of column 8 twice, the 24 columns of row 0, and columns 0
        // to 20 of row 3.
        EXPECT_EQ(std::count(&dst.at(0, 0), &dst.at(29, 29) + 1, 255), c.written) << "case " << &c - cases;
    }
}

TEST(Warps, ATileBeginsAtTheLastSourceColumn) {
    // 25 * 0.28 > 7: in the whole destination column 25 counts as column 7.
    const double bilinear[2][4] = {{0, 0.28, 0, 0}, {0.001, 0, 0.25, 0}},
                 perspective[3][3] = {{0, 0, 25 * 0.28}, {0, 0.25, 0}, {-0.01, 0, 1.25}};
    const Picture<uint8_t> src(8, 8), dst(40, 9);
    fill(src, 255);
    const auto writtenBy = [&](auto warp, const auto& map, OvkRect2D srcRoi, OvkRect2D dstRoi, OvkResult status) {
        fill(dst, 0);
        EXPECT_EQ(warp(src, {8, 8}, src.step, srcRoi, dst, dst.step, dstRoi, map, ovkInterpNearest), status);
        return std::count(&dst.at(0, 0), &dst.at(39, 8) + 1, 255);
    };
    EXPECT_EQ(writtenBy(ovkiWarpBilinearBack_8u_C1R, bilinear, whole({8, 8}), {25, 0, 9, 9}, ovkOk), 9);
    EXPECT_EQ(writtenBy(ovkiWarpPerspectiveBack_8u_C1R, perspective, {7, 0, 1, 8}, {25, 0, 9, 9}, ovkOk), 9);
    // Nearly as near, but not sampled.
    const double beyond[2][4] = {{0, 0.28, 0, 2e-6}, {0.001, 0, 0.25, 0}};
    EXPECT_EQ(writtenBy(ovkiWarpBilinearBack_8u_C1R, beyond, whole({8, 8}), {25, 0, 9, 9}, ovkWarnQuadOutsideDst), 0);
}

TEST(Warps, RoundingDoesNotDecideWhichEdgesAreSmooth) {
    const Picture<uint8_t> src(9, 9), dst(40, 40), wanted(40, 40), hard(40, 40);
    const double exact[4][2] = {{0, 0}, {8, 0}, {8, 8}, {0, 8}}, rounded[4][2] = {{0, 0}, {8, 0}, {8, 8}, {-1e-17, 8}};
    const double slanted[4][2] = {{2, 3}, {30, 7}, {34, 35}, {6, 31}};
    for (const auto warp : {ovkiWarpAffineQuad_8u_C1R, ovkiWarpPerspectiveQuad_8u_C1R, ovkiWarpBilinearQuad_8u_C1R}) {
        const auto fillBy = [&](const Picture<uint8_t>& image, Vertices from, Vertices to, OvkInterpolation how) {
            fill(image, 0);
            EXPECT_EQ(warp(src, {9, 9}, src.step, whole({9, 9}), from, image, image.step, whole({40, 40}), to, how),
                      ovkOk);
        };
        fillBy(dst, rounded, slanted, ovkInterpLinear | ovkInterpSmoothEdge);
        fillBy(wanted, exact, slanted, ovkInterpLinear | ovkInterpSmoothEdge);
        fillBy(hard, exact, slanted, ovkInterpLinear);
        EXPECT_TRUE(areSame(dst, wanted));
        // Without this the comparison above would also pass if smoothing did nothing.
        EXPECT_FALSE(areSame(dst, hard));
        // An upright rectangle has no edge to smooth, not even where an angle was rounded.
        for (double left = 2.1; left < 5; left += 0.1) {
            // The upright sides lean by 1e-14 over 32 rows; smoothed and unsmoothed results must
            // still agree.
            const double upright[4][2] = {{left, 3}, {30.3, 3}, {30.3 + 1e-14, 35}, {left + 1e-14, 35}};
            fillBy(dst, exact, upright, ovkInterpLinear | ovkInterpSmoothEdge);
            fillBy(wanted, exact, upright, ovkInterpLinear);
            EXPECT_TRUE(areSame(dst, wanted)) << left;
        }
    }
}

TEST(Warps, RowsMayLieGigabytesApart) {
    // Row 3 begins at byte 3,000,000,003, past what an int holds, so offsets have to be computed
    // in a wider type. The mapping is made without reserving memory, and only the pages touched
    // take any.
    constexpr int side = 9, step = 1'000'000'001;
    constexpr std::size_t bytes = std::size_t{side} * step;
    void* memory = mmap(nullptr, bytes, PROT_READ | PROT_WRITE, MAP_PRIVATE | MAP_ANONYMOUS | MAP_NORESERVE, -1, 0);
    if (memory == MAP_FAILED) GTEST_SKIP();
    // Both images share the rows: 9 bytes of the source, then 9 of the destination.
    uint8_t *src = (uint8_t*)memory, *dst = src + side;
    const auto at = [](uint8_t* image, int x, int y) -> uint8_t& { return image[std::ptrdiff_t{y} * step + x]; };
    // Values 0 to 80 tell the pixels apart, and none equals the 255 that marks an unwritten one.
    for (int i = 0; i < side * side; ++i) at(src, i % side, i / side) = uint8_t(i);
    const OvkRect2D whole{0, 0, side, side};
    // By moving pixels, and with a shift that is not whole by every method.
    for (const double shift : {0.0, 0x1p-50})
        for (const OvkInterpolation method : {ovkInterpNearest, ovkInterpLinear, ovkInterpCubic, ovkInterpCubicB0C05})
            for (const int angle : {0, 90}) {
                for (int y = 0; y < side; ++y) std::memset(&at(dst, 0, y), 255, side);
                ovkiRotate_8u_C1R(src, {side, side}, step, whole, dst, step, whole, angle, shift, angle ? side - 1 : 0,
                                  method);
                for (int i = 0, x = 0, y = 0; i < side * side; ++i, x = i % side, y = i / side)
                    ASSERT_EQ(angle ? at(dst, y, side - 1 - x) : at(dst, x, y), i) << angle << ", " << method;
            }
    munmap(memory, bytes);
}

TEST(Warps, LongRowsGoOnFromBlockToBlock) {
    const Scene src({Type::f32, "C1"}, {9, 9}), dst(src.kind, {1037, 3}), wanted(dst);
    src.fill([](int x, int, int) { return x; });
    // Source columns 1 to 8 are spread over 0 to 1036, so one step is 7 / 1036 = 1 / 148.
    wanted.fill([](int x, int, int) { return 1 + x / 148.0; });
    const double from[4][2] = {{1, 1}, {8, 1}, {8, 8}, {1, 8}}, level[4][2] = {{0, -1}, {1036, -1}, {1036, 9}, {0, 9}};
    // Both long sides slant alike, so the source column still depends on x alone, while rows 0 to
    // 2 stay inside.
    const double slanted[4][2] = {{0, -1}, {1036, -3}, {1036, 7}, {0, 9}};
    for (const auto warp : {ovkiWarpAffineQuad_32f_C1R, ovkiWarpPerspectiveQuad_32f_C1R, ovkiWarpBilinearQuad_32f_C1R})
        for (const Vertices to : {level, slanted}) {
            dst.fill([](int, int, int) { return 0; });
            warp(Scene::Address(src), src.size, src.step, src.whole(), from, Scene::Address(dst), dst.step, dst.whole(),
                 to, ovkInterpLinear);
            EXPECT_TRUE(areAlike(dst, wanted, 1e-5));
        }
}

}  // namespace
}  // namespace geometry_test
