/*
 * Checks rotation by an angle with a shift and about a centre. Right angles with whole shifts are
 * compared with pixels moved one by one, other cases with the positions a turn gives, and the two
 * families with each other, which works because shifting and centred list their members in the
 * same order. The last tests fix the statuses and the helper functions in numbers.
 */
#include <climits>

#include "warps.h"

namespace geometry_test {
namespace {

using Rotate = WarpMember<double, double, double>;
const Rotate shifting[] = {COMMON_MEMBERS(Rotate) SIX_MEMBERS(Rotate, 64f, f64)};
const Rotate centred[] = {COMMON_MEMBERS(RotateCenter) SIX_MEMBERS(RotateCenter, 64f, f64)};

TEST(Rotate, ExactTurnsMovePixels) {
    struct Turn {
        double angle, cosine, sine, x, y;
    };
    for (const Rotate& member : shifting)
        for (const Turn turn : {Turn{450, 0, 1, -3, 75}, {-180, -1, 0, 88, 72}, {-90, 0, -1, 70, -9}})
            for (const bool upsideDown : {false, true}) {
                const Scene src(member.kind, {85, 70}, upsideDown), dst(member.kind, {80, 80}, upsideDown), wanted(dst);
                const OvkRect2D from{1, 0, 84, 70}, to{0, 1, 80, 79};
                wanted.forEach([&](int x, int y, int c) {
                    const double dx = x - turn.x, dy = y - turn.y;
                    // Leads from the destination back to the source. At 450 degrees, a quarter
                    // turn, destination (0, 5) has dx = 3 and dy = -70, so it takes source (70,
                    // 3).
                    const Position p{turn.cosine * dx - turn.sine * dy, turn.sine * dx + turn.cosine * dy};
                    if (c < src.kind.colours() && contains(from, p) && y >= to.y)
                        wanted.set(x, y, c, src.at(int(p.x), int(p.y), c));
                });
                ASSERT_EQ(member.call(src, src.size, src.step, from, dst, dst.step, to, turn.angle, turn.x, turn.y, 0),
                          ovkOk);
                ASSERT_TRUE(areAlike(dst, wanted)) << turn.angle;
            }
}

TEST(Rotate, ExactTurnsTakeTheLowestStep) {
    constexpr std::size_t apart = std::size_t{1} << 31, bytes = apart + 4;
    void* const memory =
        mmap(nullptr, bytes, PROT_READ | PROT_WRITE, MAP_PRIVATE | MAP_ANONYMOUS | MAP_NORESERVE, -1, 0);
    ASSERT_NE(memory, MAP_FAILED);
    // Row 1 begins at upper + INT_MIN, which is lower; no int holds that step negated. The source
    // reads 1 2 over 3 4, and the destination lies two bytes beside it.
    uint8_t *const lower = static_cast<uint8_t*>(memory), *const upper = lower + apart;
    upper[0] = 1, upper[1] = 2, lower[0] = 3, lower[1] = 4;
    const OvkRect2D all{0, 0, 2, 2};
    const auto turned = [&](double angle, double x, double y) {
        EXPECT_EQ(ovkiRotate_8u_C1R(upper, {2, 2}, INT_MIN, all, upper + 2, INT_MIN, all, angle, x, y, 0), ovkOk);
        return std::vector<int>{upper[2], upper[3], lower[2], lower[3]};
    };
    EXPECT_EQ(turned(90, 0, 1), (std::vector{2, 4, 1, 3}));
    EXPECT_EQ(turned(180, 1, 1), (std::vector{4, 3, 2, 1}));
    EXPECT_EQ(turned(270, 1, 0), (std::vector{3, 1, 4, 2}));
    munmap(memory, bytes);
}

TEST(Rotate, OtherAnglesAndShiftsInterpolate) {
    for (const double angle : {0.0, 33.0, -100.0, 90.0, 180.0, 270.0, 360e9 + 33})
        for (const Position centre : {Position{20.25, 18}, {20, 18.25}}) {
            const Stage stage(centred[colour32f].kind);
            showPositions(stage);
            EXPECT_EQ(stage.warp(centred[colour32f], ovkInterpLinear, angle, centre.x, centre.y), ovkOk);
            // The remainder is exact, so 360e9 + 33 turns by just 33 degrees.
            const double radians = std::remainder(angle, 360) * std::numbers::pi / 180, c = std::cos(radians),
                         s = std::sin(radians);
            const auto turned = [&](Position p) {
                const double dx = p.x - centre.x, dy = p.y - centre.y;
                return Position{centre.x + c * dx + s * dy, centre.y - s * dx + c * dy};
            };
            EXPECT_GT(checkPositions(stage, turned), 1000) << angle;
        }
}

TEST(Rotate, ACentreIsAShift) {
    double x = NAN, y = NAN;
    ovkiGetRotateShift(20, 18, 33, &x, &y);
    for (std::size_t i = 0; i < std::size(centred); ++i) {
        const Stage stage(centred[i].kind), twin(stage);
        EXPECT_EQ(stage.warp(centred[i], ovkInterpCubic, 33, 20, 18), ovkOk);
        twin.warp(shifting[i], ovkInterpCubic, 33, x, y);
        EXPECT_TRUE(areAlike(stage.dst, twin.dst));
    }
}

TEST(Rotate, Statuses) {
    Stage stage(shifting[grey8u].kind);
    const auto rotate = [&](double angle, double shift) {
        return stage.warp(shifting[grey8u], ovkInterpNearest, angle, shift, 40);
    };
    // At a quarter turn, a shift that isn't whole is reported as a quad outside the destination, a
    // whole or infinite one as a region outside.
    EXPECT_EQ(rotate(90, 900.5), ovkWarnQuadOutsideDst);
    for (const double shift : {900.0, 0x1p32, -HUGE_VAL, HUGE_VAL}) EXPECT_EQ(rotate(90, shift), ovkWarnSrcRoiOutside);
    EXPECT_EQ(rotate(90, NAN), ovkErrDegenerateTransform);
    stage.srcRoi.height = 1;
    // A single row can be moved by a quarter turn, but is too small at 0 degrees.
    EXPECT_EQ(rotate(90, 5), ovkOk);
    EXPECT_EQ(rotate(0, 5), ovkErrSrcRoiTooSmall);
    stage.srcRoi.height = 0;
    EXPECT_EQ(rotate(90, 5), ovkErrSize);
    // The height is still 0 here: an infinite angle is reported first.
    EXPECT_EQ(rotate(INFINITY, 5), ovkErrOutOfRange);
}

TEST(Rotate, Queries) {
    double x = 5, y = -5, quad[4][2], bound[2][2];
    EXPECT_EQ(ovkiAddRotateShift(10, 20, 90, &x, &y), ovkOk);
    // About (10, 20) the shift is (10 - 20, 20 + 10) = (-10, 30), added to (5, -5).
    EXPECT_EQ(std::pair(x, y), std::pair(-5.0, 25.0));
    EXPECT_EQ(ovkiGetRotateBound({0, 0, 3, 1}, bound, 90, 0, 0), ovkOk);
    // Column 2 of the region turns to y = -2, and its only row to x = 0.
    EXPECT_EQ(std::pair(bound[0][1], bound[1][0]), std::pair(-2.0, 0.0));
    EXPECT_EQ(ovkiGetRotateQuad({0, 0, 3, 2}, quad, NAN, 0, 0), ovkOk);
    EXPECT_TRUE(std::isnan(quad[0][0]));
}

}  // namespace
}  // namespace geometry_test
