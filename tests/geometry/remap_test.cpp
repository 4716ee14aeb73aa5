/*
 * Runs each Remap member over coordinate maps and compares the destination with a reference
 * computed pixel by pixel. checkAgainstModel does the broad work: it draws maps that lie on,
 * beside and beyond the source region, calls the member through remap and asks expected for the
 * value of every channel, including those that must stay as they were. The other tests fix single
 * results in numbers, rounding modes, huge images and the order of the argument checks.
 */
#include <climits>

#include "model.h"
#include "tests/kit/rounding.h"

namespace geometry_test {
namespace {

using Address = Scene::Address;
using Remap =
    Member<Address, OvkSize2D, int, OvkRect2D, Address, int, Address, int, Address, int, OvkSize2D, OvkInterpolation>;
// Each type has six members, so the types begin at 0, 6, 12, 18 and 24. The indices below, and
// members[6] and members[24] in the tests, depend on this order.
const Remap members[] = {COMMON_MEMBERS(Remap) SIX_MEMBERS(Remap, 16s, s16) SIX_MEMBERS(Remap, 64f, f64)};
const Remap &grey8u = members[0], &grey32f = members[12], &grey16s = members[18];
constexpr OvkInterpolation methods[] = {ovkInterpNearest, ovkInterpLinear, ovkInterpCubic, ovkInterpCubicB0C05,
                                        ovkInterpLanczos};

struct Maps {
    Scene x, y;
    // Images of doubles take maps of doubles, all other types maps of floats. y copies x, so x has
    // to be declared first.
    Maps(const Kind& kind, OvkSize2D size) : x({kind.type == Type::f64 ? Type::f64 : Type::f32, "C1"}, size), y(x) {}
};

OvkResult remap(const Remap& member, const Scene& src, OvkRect2D roi, const Maps& maps, const Scene& dst,
                OvkInterpolation how) {
    return member.call(src, src.size, src.step, roi, maps.x, maps.x.step, maps.y, maps.y.step, dst, dst.step, dst.size,
                       how);
}

// Draws a coordinate for a region from first to last. The whole numbers run from first - 1 to last
// + 1: for 0 to 6, randomBelow(9) gives -1 to 7. Their neighbours and halves hit the places where
// a comparison or a rounding tips over.
template <class Real> Real awkwardCoordinate(int first, int last) {
    const Real whole = Real(first - 1 + randomBelow(last - first + 3)),
               strange[] = {NAN, INFINITY, -INFINITY, 1e30f, -1e30f};
    const Real choices[] = {whole,
                            whole + Real(0.5),
                            std::nextafter(whole, Real(-9)),
                            std::nextafter(whole, Real(1e9)),
                            Real(randomBetween(first - 1.2, last + 1.2)),
                            strange[randomBelow(5)]};
    const int choice = randomBelow(16);
    return choice < 6 ? choices[choice] : Real(randomBetween(first, last));
}

// Gives the value that one channel must have when the map points to (x, y). old is what it held
// before and comes back wherever the member may not write. first and last are the corners of the
// clipped region, both inclusive.
template <class Real>
double expected(const Scene& src, OvkPoint2D first, OvkPoint2D last, OvkInterpolation method, bool smooth, Real x,
                Real y, int c, Real old) {
    const Kind& kind = src.kind;
    const int side = std::min(src.size.width, src.size.height);
    // The whole source decides, not the region, and the order counts: with a side of 3, Lanczos
    // becomes cubic here and linear on the next line.
    if (side < 6 && method == ovkInterpLanczos) method = ovkInterpCubic;
    if (side < 4 && method != ovkInterpNearest) method = side == 1 ? ovkInterpNearest : ovkInterpLinear;
    const auto isWithin = [&](int by) {
        // A NaN fails each comparison, so such a pixel counts as outside and keeps its old value.
        return x >= first.x - by && x <= last.x + by && y >= first.y - by && y <= last.y + by;
    };
    // smooth counts as 1 here and widens the region by a pixel on each side. The fourth channel of
    // AC4 is no colour and stays.
    if (c >= kind.colours() || !isWithin(smooth)) return old;
    if (!isWithin(0)) {
        // The nearest edge pixel fades into the old value, whose share is w. With dx = 0.25 and dy
        // = 0.5 it is 1 - 0.75 * 0.5 = 0.625. The position along the edge is cut to a whole pixel,
        // not interpolated.
        const Real edgeX = std::clamp<Real>(x, first.x, last.x), edgeY = std::clamp<Real>(y, first.y, last.y);
        const Real dx = std::abs(x - edgeX), dy = std::abs(y - edgeY), w = dx && dy ? 1 - (1 - dx) * (1 - dy) : dx + dy;
        const Real edge = Real(src.at(int(edgeX), int(edgeY), c)), v = edge + (old - edge) * w;
        return !kind.isInteger() ? v : kind.isPlanar() ? std::trunc(v) : std::nearbyint(v);
    }
    if (method == ovkInterpNearest) return src.at(int(x + Real(0.5)), int(y + Real(0.5)), c);
    // These cases get the last pixel of the whole source as their limit, the others below that of
    // the region.
    if (smooth || kind.type == Type::s16 || kind.type == Type::f64)
        return SamplingModel<Real>{
            src, smooth ? Family::smoothEdge : Family::plain, {src.size.width - 1, src.size.height - 1}, c}(method, x,
                                                                                                            y);
    return SamplingModel<Real>{src, Family::plain, last, c}(method, x, y, {first.x < last.x, first.y < last.y});
}

// The model does not follow Lanczos to the last bit.
double toleranceOf(OvkInterpolation method, Type type) {
    if (method != ovkInterpLanczos) return 0;
    return type == Type::f64 ? 1e-11 : type == Type::f32 ? 2e-3 : 1;
}

// The ASSERTs leave only this function, so a caller that goes on to further cases has to ask
// HasFatalFailure.
template <class Real> void checkAgainstModel(const Remap& member, OvkSize2D size, OvkRect2D roi, int width) {
    const Scene src(member.kind, size), old(member.kind, {width, 3}), dst(old), wanted(old);
    // A region may reach beyond the image and is clipped: {0, 0, 99, 99} on 3 x 7 gives last = {2,
    // 6}.
    const OvkPoint2D first{roi.x, roi.y},
        last{std::min(roi.x + roi.width, size.width) - 1, std::min(roi.y + roi.height, size.height) - 1};
    const Maps maps(member.kind, old.size);
    // The second row lies inside, so that whole blocks have no pixel to leave out; the third leaves out long runs.
    const auto coordinate = [](int x, int y, int first, int last) -> double {
        if (y == 0) return awkwardCoordinate<Real>(first, last);
        // Ten positions inside are followed by 19 at last + 1.5, out of reach even with smooth
        // edges.
        return y == 2 && x % 29 > 9 ? last + 1.5 : randomBetween(first, last);
    };
    maps.x.fill([&](int x, int y, int) { return coordinate(x, y, first.x, last.x); });
    maps.y.fill([&](int x, int y, int) { return coordinate(x, y, first.y, last.y); });
    for (const OvkInterpolation method : methods)
        for (const bool smooth : {false, true}) {
            // Each call may change dst, so it is reset to the contents that expected is given as
            // old.
            dst.fill([&](int x, int y, int c) { return old.at(x, y, c); });
            wanted.fill([&](int x, int y, int c) {
                return expected<Real>(src, first, last, method, smooth, Real(maps.x.at(x, y, 0)),
                                      Real(maps.y.at(x, y, 0)), c, Real(old.at(x, y, c)));
            });
            ASSERT_EQ(remap(member, src, roi, maps, dst, method | (smooth ? ovkInterpSmoothEdge : 0)), ovkOk);
            ASSERT_TRUE(areAlike(dst, wanted, toleranceOf(method, member.kind.type)))
                << "method " << method << (smooth ? " smooth" : "") << " on " << size.width << " x " << size.height;
        }
}

TEST(Remap, EveryMemberFollowsTheModel) {
    for (const Remap& member : members) {
        const auto check = member.kind.type == Type::f64 ? checkAgainstModel<double> : checkAgainstModel<float>;
        // Sides 1 to 7 pass both limits, 4 and 6, at which expected changes the method.
        for (int side = 1; side <= 7; ++side)
            check(member, {side, 7}, {0, 0, 99, 99}, 40 + side), check(member, {8, side}, {0, 0, 8, side}, side);
        for (const OvkRect2D roi :
             {OvkRect2D{0, 0, 23, 19}, {3, 2, 14, 11}, {0, 0, 1, 19}, {22, 3, 1, 9}, {2, 0, 9, 1}})
            check(member, {23, 19}, roi, 261);
        if (HasFatalFailure()) return;
    }
}

TEST(Remap, LanczosAtAnEdgeHasTheSameBitsFromEveryCompiler) {
    float src[6][6] = {};
    // Only column 0 holds ones, so each result is the sum of the weights that fall on it. 6 is the
    // smallest side at which Lanczos is kept.
    for (auto& row : src) row[0] = 1;
    std::vector<float> dst(4);
    const float x[] = {0.4375f, 0.875f, 1.5f, 1.75f}, y[] = {2, 2, 2, 2};
    ASSERT_EQ(
        ovkiRemap_32f_C1R(src[0], {6, 6}, 24, {0, 0, 6, 6}, x, 16, y, 16, dst.data(), 16, {4, 1}, ovkInterpLanczos),
        ovkOk);
    EXPECT_EQ(dst, (std::vector<float>{0.575967908f, 0.0918910354f, -0.111413039f, -0.0606189966f}));
}

TEST(Remap, ServesRowsAndColumnsBeyond16Bits) {
    // A row of 9000 floats takes 36000 bytes, and the 8u positions go up to 39999, both past
    // 32767, the most that a signed 16-bit number holds.
    checkAgainstModel<float>(grey32f, {9000, 8}, {0, 0, 9000, 8}, 200);
    checkAgainstModel<float>(grey8u, {40000, 8}, {30000, 0, 10000, 8}, 200);
    checkAgainstModel<float>(grey8u, {8, 40000}, {0, 30000, 8, 10000}, 200);
}

// Next to a half, where the last bits of the arithmetic decide.
TEST(Remap, LinearMeansInNumbers) {
    const auto sampled = [](const Remap& member, const std::vector<int>& pixels, float x, float y) {
        const Scene src(member.kind, {2, int(pixels.size()) / 2}), dst(member.kind, {1, 1});
        const Maps maps(member.kind, dst.size);
        src.fill([&](int column, int row, int) { return pixels[2 * row + column]; });
        maps.x.set(0, 0, 0, x), maps.y.set(0, 0, 0, y);
        EXPECT_EQ(remap(member, src, {0, 0, 2, 2}, maps, dst, ovkInterpLinear), ovkOk);
        return dst.at(0, 0, 0);
    };
    EXPECT_EQ(sampled(grey8u, {165, 125, 25, 204}, 1528 / 16384.f, 5517 / 16384.f), 121);
    // Words take the row behind the region, with a weight of 0.
    EXPECT_EQ(sampled(grey16s, {-17213, 22492, -14091, -1744, 0, 0}, 0x1.d86b4ep-1f, 1), -2699);
}

TEST(Remap, FollowsTheRoundingMode) {
    const Scene src({Type::u16, "C1"}, {2, 2}), dst(src.kind, {1, 1});
    const Maps maps(src.kind, dst.size);
    src.fill([](int x, int, int) { return x; });
    maps.x.set(0, 0, 0, 0.25), maps.y.set(0, 0, 0, 0);
    inMode(FE_UPWARD, [&] { remap(members[6], src, src.whole(), maps, dst, ovkInterpLinear); });
    // The mean is 0.25: upwards it becomes 1, to nearest it would be 0.
    EXPECT_EQ(dst.at(0, 0, 0), 1);
}

TEST(Remap, CubicWeightsAreRoundedInTheCallersDirection) {
    // A column of ones brings out the weight of its tap. A product with -1/6 is not minus that with 1/6 here.
    const Scene src(grey32f.kind, {4, 4}), dst(src.kind, {255, 1}), wanted(dst);
    const Maps maps(src.kind, dst.size);
    maps.x.fill([](int, int, int) { return randomBetween(1, 2); }), maps.y.fill([](int, int, int) { return 1; });
    // The compiler can't work out products with volatile terms beforehand, so they are rounded in
    // the mode set below. The rows are the weights of columns 0 and 3 as polynomials in f, by
    // falling powers.
    const volatile float terms[2][3] = {{-1.f / 6, 0.5f, -1.f / 3}, {1.f / 6, 0, -1.f / 6}};
    for (const int last : {0, 1}) {
        src.fill([&](int x, int, int) { return x == 3 * last; });
        inMode(FE_UPWARD, [&] {
            wanted.fill([&](int x, int, int) {
                const float f = float(maps.x.at(x, 0, 0)) - 1;
                return f * f * f * terms[last][0] + f * f * terms[last][1] + f * terms[last][2];
            });
            remap(grey32f, src, src.whole(), maps, dst, ovkInterpCubic);
        });
        EXPECT_TRUE(areAlike(dst, wanted));
    }
}

TEST(Remap, CubicsReproducePolynomials) {
    const Remap& member = members[24];
    const Scene src(member.kind, {9, 8}), dst(member.kind, {200, 1}), wanted(dst);
    const Maps maps(member.kind, dst.size);
    for (const bool lagrange : {true, false}) {
        // Weights through four points reproduce third powers, those of B0C05 only second ones, so
        // the cubic terms are dropped for them.
        const auto polynomial = [=](double x, double y) {
            return lagrange * (x * x * x - y * y * y * x) + 3 * x * x * y - y * y;
        };
        // B0C05 needs a pixel on both sides of the cell, so its positions keep 1 away from the
        // edge.
        const int margin = !lagrange;
        src.fill([&](int x, int y, int) { return polynomial(x, y); });
        maps.x.fill([&](int, int, int) { return randomBetween(margin, 8 - margin); });
        maps.y.fill([&](int, int, int) { return randomBetween(margin, 7 - margin); });
        wanted.fill([&](int x, int y, int) { return polynomial(maps.x.at(x, y, 0), maps.y.at(x, y, 0)); });
        remap(member, src, src.whole(), maps, dst, lagrange ? ovkInterpCubic : ovkInterpCubicB0C05);
        EXPECT_TRUE(areAlike(dst, wanted, 1e-10));
    }
}

TEST(Remap, WholePositionsGiveThePixel) {
    for (const Remap& member : members) {
        const Scene src(member.kind, {11, 9}), dst(src);
        const Maps maps(member.kind, src.size);
        maps.x.fill([](int x, int, int) { return x; }), maps.y.fill([](int, int y, int) { return y; });
        for (const OvkInterpolation method : methods) {
            // Colours start at 0 and so must be written; the fourth channel of AC4 starts at its
            // wanted value, as the member leaves it alone.
            dst.fill([&](int x, int y, int c) { return c < member.kind.colours() ? 0 : src.at(x, y, c); });
            remap(member, src, src.whole(), maps, dst, method);
            EXPECT_TRUE(areAlike(dst, src, 1e-3)) << method;
        }
    }
}

TEST(Remap, ARegionOfOneColumnTakesNothingFromItsNeighbours) {
    const Scene src(grey32f.kind, {3, 3}), dst(src.kind, {1, 1});
    const Maps maps(src.kind, dst.size);
    // Even a weight of 0 times NaN is NaN, so taking any neighbour into the sum shows.
    src.fill([](int x, int y, int) { return x == 1 && y == 1 ? 7 : NAN; });
    maps.x.set(0, 0, 0, 1), maps.y.set(0, 0, 0, 1);
    remap(grey32f, src, {1, 1, 1, 1}, maps, dst, ovkInterpLinear);
    EXPECT_EQ(dst.at(0, 0, 0), 7);
}

TEST(Remap, ABoundThatRoundsUpAsAFloatStillGivesTheLastPixel) {
    // The last column is 2^24 + 3. Floats there are 2 apart, and the tie goes to 2^24 + 4, which
    // is the width itself. The row ends where the memory ends.
    const int width = (1 << 24) + 4;
    const GuardedMemory memory(width);
    uint8_t *row = (uint8_t*)memory.end() - width, result = 0;
    row[width - 1] = 9;
    const float x = float(width - 1), y = 0;
    ovkiRemap_8u_C1R(row, {width, 1}, width, {0, 0, width, 1}, &x, 4, &y, 4, &result, 1, {1, 1}, ovkInterpNearest);
    EXPECT_EQ(result, 9);
}

TEST(Remap, TheLastOfNearly2To31RowsIsReached) {
    // As a float its number is 2^31. Rows overlap, and only the last ones are in memory.
    constexpr OvkSize2D size{8, INT_MAX};
    const GuardedMemory memory(64);
    std::memset(memory.end() - 64, 7, 64);
    // With a step of 1, row INT_MAX - 1 begins 8 bytes before the end. The 64 bytes hold the last
    // 57 rows; src itself points far before them.
    const auto src = (const uint8_t*)memory.end() - size.width - (size.height - 1);
    const float x[] = {3, 3, 3, 3}, y[] = {0x1p31f, 0x1p31f, 0x1p31f, 0x1p31f};
    for (const OvkInterpolation method : methods) {
        uint8_t result[4] = {};
        ovkiRemap_8u_C1R(src, size, 1, {0, 0, size.width, size.height}, x, 16, y, 16, result, 4, {4, 1}, method);
        EXPECT_EQ(result[0], 7) << method;
    }
}

TEST(Remap, ChecksInOrder) {
    uint8_t pixel = 0, *const planes[] = {&pixel, &pixel, nullptr};
    const float map = 0;
    const auto call = [&](const float* x, int left, OvkInterpolation method, int xStep, int yStep = 4) {
        return ovkiRemap_8u_P3R(planes, {1, 1}, 1, {left, 0, 1, 1}, x, xStep, &map, yStep, planes, 1, {1, 1}, method);
    };
    // Each call mends an earlier fault and leaves later ones, so the status shows which check
    // comes next. The null among the planes is found last: a region outside the source is reported
    // before it.
    EXPECT_EQ(call(nullptr, -1, 5, 0), ovkErrNullPointer);
    EXPECT_EQ(call(&map, -1, 5, 0), ovkErrSize);
    EXPECT_EQ(call(&map, 1, 5, 0), ovkErrInterpolation);
    EXPECT_EQ(call(&map, 1, ovkInterpLinear | ovkInterpSubpixelEdge, 0), ovkErrInterpolation);
    EXPECT_EQ(call(&map, 1, ovkInterpLinear, 0), ovkErrStep);
    EXPECT_EQ(call(&map, 1, ovkInterpLinear, 4, 0), ovkErrStep);
    EXPECT_EQ(call(&map, 1, ovkInterpLinear, 4), ovkWarnSrcRoiOutside);
    EXPECT_EQ(call(&map, 0, ovkInterpLinear, 4), ovkErrNullPointer);
}

}  // namespace
}  // namespace geometry_test
