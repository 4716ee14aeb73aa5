/*
 * Compares the 4:2:2 resize call with a model that names, for each component and axis, the source
 * pixels behind an output pixel and their weights. A case holds region, factors and the size the
 * call should derive from them; that size shapes the destination, and the results must agree
 * within a small tolerance. Where rounding hangs on the last bits, tests state exact bytes
 * instead. The final test fixes which of several faults is reported first.
 */
#include "tests/kit/contents.h"
#include "tests/kit/nomemory.h"
#include "tests/kit/rounding.h"
#include "videokit.h"

namespace {
using namespace video;

struct Case {
    OvkSize2D srcSize;
    OvkRect2D roi;
    double xFactor, yFactor;
    OvkSize2D written;
};

// The room defaults to more than these cases ever write, so region and factors alone decide the
// size.
OvkResult resize(const Frame422& src, const Frame422& dst, const Case& c, OvkInterpolation method,
                 OvkSize2D room = {9999, 9999}) {
    return ovkiResizeYUV422_8u_C2R(src, src.size, src.step, c.roi, dst, dst.step, room, c.xFactor, c.yFactor, method);
}

// origin and length describe the region but srcLength the whole axis, so linear and cubic may use
// pixels outside the region, though not outside the source. srcLength must be at least 2 for
// linear and 4 for cubic, or the clamp below gets an upper bound under its lower one.
TapsOf tapsOf(OvkInterpolation method, double factor, int origin, int length, int srcLength) {
    if (method == ovkInterpSuper) return covering(1 / factor, origin, length);
    const int count = method == ovkInterpCubic ? 4 : 2;
    // Both ends of the output fall on the ends of the region: 40 pixels by 2.35 give a step of 39
    // / 93. With a product of 1 or less there is no second end to reach.
    const double step = length * factor > 1 ? (length - 1) / (length * factor - 1) : 0;
    return [=](int i) {
        if (method == ovkInterpNearest)
            return Taps{{origin + std::min(int((i + 0.5) / factor + 1e-7), length - 1)}, {1}, 0, false, false};
        const double position = std::min<double>(origin + i * step, srcLength - 1);
        // Near an end the group of pixels shifts inwards instead of shrinking: at position 0 cubic
        // still takes pixels 0 to 3.
        const int first = std::clamp(int(position + 1e-7) + 1 - count / 2, 0, srcLength - count);
        Taps taps{};
        for (int k = first; k < first + count; ++k) {
            // Lagrange weights of the polynomial through these pixels. Midway between its two
            // inner pixels, cubic gets -1/16, 9/16, 9/16 and -1/16.
            double weight = 1;
            for (int other = first; other < first + count; ++other)
                weight *= other == k ? 1 : (position - other) / (k - other);
            taps.pixels.push_back(k), taps.weights.push_back(weight);
        }
        return taps;
    };
}

// The destination has room for what is to be written, and no more.
void expectModel(const Case& c, OvkInterpolation method, OvkInterpolation model, const HalvesGoUp& halves = {}) {
    SCOPED_TRACE(testing::Message() << "method " << method << " by " << c.xFactor << ", " << c.yFactor);
    const Frame422 src(c.srcSize), dst(c.written);
    ASSERT_EQ(resize(src, dst, c, method), ovkOk);
    // Chroma has half the columns, so its step follows from the halved width, while rows are
    // common to all three. The tolerance goes with the model, so a cubic that falls back to linear
    // gets the wider one.
    for (int k = 0; k < 3; ++k)
        expectResized(src[k], dst[k], tapsOf(model, c.xFactor, c.roi.x >> !!k, c.roi.width >> !!k, src[k].width),
                      tapsOf(model, c.yFactor, c.roi.y, c.roi.height, src.height),
                      model == ovkInterpLinear ? 0.04 : 0.003, halves);
}

TEST(Yuv422, FollowsTheModel) {
    const Case cases[] = {{{40, 12}, {0, 0, 40, 12}, 1, 1, {40, 12}},
                          {{40, 12}, {0, 0, 40, 12}, 2.35, 1.7, {94, 20}},
                          {{90, 40}, {6, 3, 70, 30}, 0.4, 0.7, {28, 21}},
                          {{90, 40}, {88, 39, 2, 1}, 3, 3, {6, 3}},
                          {{1800, 9}, {0, 0, 1800, 9}, 0.7, 1. / 3, {1260, 3}},
                          {{96, 23}, {0, 0, 96, 23}, 1 / (3 + 5e-8), 0.31, {30, 7}},
                          {{96, 24}, {0, 0, 96, 24}, 1 / (3 - 5e-8), 1 / (2 - 5e-8), {32, 12}},
                          {{1200, 600}, {0, 0, 1200, 600}, 1. / 300, 1. / 300, {4, 2}},  // more than floats can count
                          {{8, 100}, {0, 0, 8, 100}, 0.1875, 0.01f, {2, 1}},             // both sizes are raised
                          {{12, 4}, {0, 0, 12, 4}, 0.125, 0.125, {2, 1}}};
    for (const Case& c : cases)
        for (const OvkInterpolation method : {ovkInterpNearest, ovkInterpLinear, ovkInterpCubic, ovkInterpSuper})
            if (method != ovkInterpSuper || c.xFactor <= 1) expectModel(c, method, method);
}

TEST(Yuv422, HalvesGoUp) {
    for (const int width : {6, 32, 78})
        for (const auto& [x, y] : {std::pair{2, 2}, {4, 2}, {2, 4}, {3, 3}, {8, 1}}) {
            const Case c{{width * x, 5 * y}, {0, 0, width * x, 5 * y}, 1. / x, 1. / y, {width, 5}};
            expectModel(c, ovkInterpSuper, ovkInterpSuper, always);
        }
    // Rows lie 31 / 62 = 0.5 apart, so each odd row is midway between two source rows, where
    // linear often yields an exact half.
    for (const OvkInterpolation method : {ovkInterpLinear, ovkInterpCubic})
        expectModel({{42, 32}, {0, 0, 42, 32}, 1, 63. / 32, {42, 63}}, method, method, always);
}

// The factor is a little less than 1 / 700, and takes the mean of 100.5 just below the half.
TEST(Yuv422, MeansOfManySamplesKeepTheirLastBits) {
    const Frame422 src({1400, 700}), dst({2, 1});
    fill(src, [](int i, int y) { return 100 + (i / 2 + y) % 2; });
    ASSERT_EQ(resize(src, dst, {{}, {0, 0, 1400, 700}, 1. / 700, 1. / 700, {}}, ovkInterpSuper), ovkOk);
    EXPECT_EQ(dst.at(0, 0), 100);
}

// Every sample spans 1e-7 less than two, and the means are halves but for what that takes away.
TEST(Yuv422, AnEndThatMissesAnEdgeByJustTheTolerance) {
    const double factor = 1 / (2 - 1e-7);
    const Frame422 src({4, 4}), narrow({2, 4}), low({4, 2});
    const int luma[4][4] = {{0, 255, 0, 0}, {255, 0, 255, 0}, {0, 0, 0, 0}, {255, 255, 255, 255}};
    for (int y = 0; y < 4; ++y)
        for (int x = 0; x < 4; ++x) src.at(2 * x, y) = uint8_t(luma[y][x]);
    // The 255 is in the second column of row 0 but in the first of row 1, so the shortened sample
    // is once the bright one and once the dark one.
    ASSERT_EQ(resize(src, narrow, {{}, {0, 0, 4, 4}, factor, 1, {}}, ovkInterpSuper), ovkOk);
    EXPECT_EQ(narrow.at(0, 0), 127);
    EXPECT_EQ(narrow.at(0, 1), 127);
    // The second row misses by as much.
    const Case rows{{}, {0, 0, 4, 4}, 1, 1 / (2 - 5e-8), {}};
    ASSERT_EQ(inMode(FE_DOWNWARD, [&] { return resize(src, low, rows, ovkInterpSuper); }), ovkOk);
    EXPECT_EQ(low.at(6, 1), 127);
}

// Row y lies at y / 10, where many a sum is a half but for its last bits.
TEST(Yuv422, TheCubicIsSummedByDifferences) {
    const Case c{{200, 32}, {0, 0, 200, 32}, 1, 311. / 32, {200, 311}};
    const Frame422 src(c.srcSize), dst(c.written);
    ASSERT_EQ(resize(src, dst, c, ovkInterpCubic), ovkOk);
    double position = 0;
    for (int y = 0; y < dst.height; ++y, position += 0.1) {
        // The four rows from row - 1 to row + 2 must exist among 32. At the ends t therefore
        // leaves 0 to 1: it is -1 at position 0 and about 2 at position 31.
        const int row = std::clamp(int(position + 1e-7), 1, 29);
        const float t = float(position - row), h = 0.5f * t * (1 + t);
        for (int i = 0; i < dst.width; ++i) {
            const auto p = [&](int k) { return float(src.at(i, row - 1 + k)); };
            // Newton's form of the cubic through the four rows. The bytes must match exactly, so
            // the order of these float operations is part of the expectation.
            const float sum = p(0) + (1 + t) * (p(1) - p(0)) + h * (p(2) - 2 * p(1) + p(0)) +
                              (t - 1) * (1.f / 3) * h * (p(3) - 3 * p(2) + 3 * p(1) - p(0));
            ASSERT_EQ(dst.at(i, y), std::clamp(int(sum + 0.5000001f), 0, 255)) << "at " << i << ", " << y;
        }
    }
}

TEST(Yuv422, SmallFramesFallBack) {
    // Cubic needs four pixels per axis in each component, and 6 columns leave chroma with 3. A
    // chroma width of 1 or a single row rules out linear too.
    expectModel({{6, 9}, {0, 0, 6, 9}, 3, 2, {18, 18}}, ovkInterpCubic, ovkInterpLinear);
    expectModel({{8, 3}, {0, 0, 8, 3}, 3, 2, {24, 6}}, ovkInterpCubic, ovkInterpLinear);
    expectModel({{2, 9}, {0, 0, 2, 9}, 3, 2, {6, 18}}, ovkInterpCubic, ovkInterpNearest);
    expectModel({{8, 1}, {0, 0, 8, 1}, 3, 2, {24, 2}}, ovkInterpLinear, ovkInterpNearest);
}

TEST(Yuv422, ASmallDestinationCrops) {
    // The region is cut to the source before scaling: 40 * 0.8 = 32 and 12 * 0.75 = 9. The odd
    // room of 5 columns below is filled up to 4.
    const Case c{{40, 12}, {-4, -1, 98, 99}, 0.8, 0.75, {32, 9}};
    const Frame422 src(c.srcSize), whole(c.written), corner({4, 2});
    for (const OvkInterpolation method : {ovkInterpNearest, ovkInterpLinear, ovkInterpCubic, ovkInterpSuper}) {
        ASSERT_EQ(resize(src, whole, c, method), ovkOk);
        ASSERT_EQ(resize(src, corner, c, method, {5, 2}), ovkOk);
        for (int k = 0; k < 3; ++k) expectEqual(corner[k], whole[k]);
    }
    ASSERT_EQ(resize(src, corner, {{}, c.roi, 1e300, INFINITY, {}}, ovkInterpLinear, corner.size), ovkOk);
    EXPECT_EQ(corner[0](3, 1), src[0](0, 0));
}

TEST(Yuv422, Statuses) {
    const Frame422 src({4, 4}), dst({4, 4});
    const auto call = [&](OvkRect2D roi, double xFactor, double yFactor, OvkInterpolation method) {
        return resize(src, dst, {{}, roi, xFactor, yFactor, {}}, method, dst.size);
    };
    const OvkRect2D whole{0, 0, 4, 4};
    EXPECT_EQ(call({-9, 0, 4, 4}, 0, 0, 3), ovkErrSize);
    EXPECT_EQ(resize(Frame422({5, 4}), dst, {{}, whole, 0, 0, {}}, 3), ovkErrSize);
    EXPECT_EQ(call({-4, 0, 4, 4}, 0, 0, 3), ovkWarnSrcRoiOutside);
    EXPECT_EQ(call(whole, 1, 0, 3), ovkErrResizeFactor);
    EXPECT_EQ(call(whole, NAN, 1, 3), ovkErrResizeFactor);
    EXPECT_EQ(call(whole, 0.35, 1, ovkInterpLanczos), ovkErrInterpolation);
    EXPECT_EQ(call(whole, 0.35, 1.2, ovkInterpSuper), ovkErrEmptyDstRegion);
    EXPECT_EQ(call(whole, 1, 0.12, ovkInterpLinear), ovkErrEmptyDstRegion);
    EXPECT_EQ(call(whole, 1, 1.2, ovkInterpSuper), ovkErrResizeFactor);
    // From here on allocations fail, so this has to come after the checks of the other statuses.
    const NoMemory none;
    EXPECT_EQ(call(whole, 1, 1, ovkInterpLinear), ovkErrNoMemory);
    EXPECT_EQ(call(whole, 1, 1, ovkInterpSuper), ovkErrNoMemory);
}

}  // namespace
