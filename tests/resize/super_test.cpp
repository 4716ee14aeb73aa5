/*
 * Checks the area-mean shrinking that works from a prepared plan. A plan is sized and initialized
 * first; it then gives the work buffer's size and the source region of a tile, and the tiles are
 * resized one by one. SuperPlan owns the plan's memory and drives these calls. The results are
 * held against expectAreaMean or against exact floats, and the last test pins which bad argument
 * is reported first.
 */
#include "areakit.h"
#include "tests/kit/exactmemory.h"

namespace {

struct SuperPlan {
    const OvkSize2D size;
    const ExactMemory memory;
    SuperPlan(OvkSize2D from, OvkSize2D to, decltype(&ovkiResizeSuperInit_8u) init = ovkiResizeSuperInit_8u)
        : size(to), memory(bytesFor(from, to)) {
        EXPECT_EQ(init(from, to, memory), ovkOk);
    }
    static int bytesFor(OvkSize2D from, OvkSize2D to) {
        int planSize = 0, initSize;
        EXPECT_EQ(ovkiResizeGetSize_8u(from, to, ovkInterpSuper, 0, &planSize, &initSize), ovkOk);
        return planSize;
    }

    // Each tile gets a copy of just the source region that the plan names.
    template <class T, class F>
    void resizeByTiles(F resize, int channels, const Picture<T>& src, const Picture<T>& dst, OvkSize2D tile) const {
        int bufferSize = 0;
        ovkiResizeGetBufferSize_8u(memory, tile, channels, &bufferSize);
        const ExactMemory buffer(bufferSize);
        for (OvkPoint2D at{}; at.y < size.height; at.y += tile.height)
            for (at.x = 0; at.x < size.width; at.x += tile.width) {
                OvkPoint2D from;
                OvkSize2D region;
                ovkiResizeGetSrcRoi_8u(memory, at, tile, &from, &region);
                const Picture<T> part(region.width * channels, region.height, 1);
                fill(part, [&](int x, int y) { return src.at(from.x * channels + x, from.y + y); });
                // The source pointer is the start of the copied region, not of the image, while
                // the destination pointer is the tile's first sample within the image. Statuses
                // above ovkOk pass, since a tile may reach beyond the result.
                ASSERT_GE(resize(part, part.step, &dst.at(at.x * channels, at.y), dst.step, at, tile, memory, buffer),
                          ovkOk);
            }
    }
};

template <class T, class F> void checkSuper(decltype(&ovkiResizeSuperInit_8u) init, F resize, Layout layout) {
    for (const SizeRatio width : widthRatios)
        for (const SizeRatio height : {SizeRatio{1, 1}, {2, 1}, {3, 2}, {17, 3}}) {
            // Wide ratios run once. Otherwise the 2:1 height gets long rows, for example 850 / 3 =
            // 283 periods or 849 source pixels for a width.from of 3, and the other heights get 21
            // periods.
            const int periods = width.from > 20 ? 1 : height.from == 2 ? 850 / width.from : 21;
            const OvkSize2D from{width.from * periods, height.from * 3}, to{width.to * periods, height.to * 3};
            const SuperPlan plan(from, to, init);
            const Picture<T> src(from.width * layout.channels, from.height);
            // The results are 3, 6 or 9 rows high, so the last row of 5-row tiles overhangs them.
            for (const OvkSize2D tile : {to, OvkSize2D{13, 5}}) {
                const Picture<T> dst(to.width * layout.channels, to.height, 2);
                plan.resizeByTiles(resize, layout.channels, src, dst, tile);
                expectAreaMean(src, dst, layout);
            }
        }
}

TEST(ResizeSuper, GivesTheMeanOfTheAreaWholeAndByTiles) {
#define CHECK(type, T)                                                           \
    checkSuper<T>(ovkiResizeSuperInit_##type, ovkiResizeSuper_##type##_C1R, C1); \
    checkSuper<T>(ovkiResizeSuperInit_##type, ovkiResizeSuper_##type##_C3R, C3); \
    checkSuper<T>(ovkiResizeSuperInit_##type, ovkiResizeSuper_##type##_C4R, C4);
    CHECK(8u, uint8_t)
    CHECK(16u, uint16_t)
    CHECK(16s, int16_t)
    CHECK(32f, float)
}

TEST(ResizeSuper, LongPeriodsTakeTheRightPixels) {
    // The two lengths of a pair have no common factor, so the whole row is one period and nothing
    // repeats.
    for (const SizeRatio length : {SizeRatio{3840, 3559}, {3228, 3227}, {16964, 2423}}) {
        const Picture<uint8_t> src(length.from, 2), dst(length.to, 1);
        SuperPlan({length.from, 2}, {length.to, 1}).resizeByTiles(ovkiResizeSuper_8u_C1R, 1, src, dst, {length.to, 1});
        expectAreaMean(src, dst, C1);
    }
}

TEST(ResizeSuper, TakesASourceFromTheBottomUp) {
    const Picture<uint8_t> src(96, 9), dst(64, 6);
    const SuperPlan plan({96, 9}, {64, 6});
    uint8_t buffer[2000];
    // Both images start at their last row and step upwards. Destination row 5 still covers source
    // rows 7.5 to 9, so the model for upright images holds.
    ovkiResizeSuper_8u_C1R(&src.at(0, 8), -src.step, &dst.at(0, 5), -dst.step, {0, 0}, plan.size, plan.memory, buffer);
    expectAreaMean(src, dst, C1);
}

TEST(ResizeSuper, KeepsItsOddities) {
    const auto reduced = [](std::vector<float> row, int width, int srcHeight) {
        const Picture<float> src(int(row.size()), srcHeight), dst(width, 1);
        fill(src, [&](int x, int) { return row[x]; });
        SuperPlan({src.width, srcHeight}, {width, 1}).resizeByTiles(ovkiResizeSuper_32f_C1R, 1, src, dst, {width, 1});
        return dst.at(0, 0);
    };
    EXPECT_EQ(reduced({1, 1, 1, 1}, 3, 2), 0.99999994f);
    // Pixel 0 covers the source from 0 to 5 / 3 and so takes in the infinity, yet the result is
    // NaN and not infinity.
    EXPECT_TRUE(std::isnan(reduced({0, INFINITY, 0, 0, 0}, 3, 1)));
    EXPECT_FALSE(std::signbit(reduced({-0.f, -0.f}, 1, 2)));
}

// The last bits, worked out by hand. The first row repeats `period`, and the second is 0.
TEST(ResizeSuper, BlocksAndLeftOverPeriodsAddOtherwise) {
    const auto reduced = [](std::vector<float> period, int periods, int width, int channels = 1) {
        const int length = int(period.size());
        const Picture<float> src(length * periods * channels, 2), dst(width * channels, 1);
        // All channels of a pixel get the same value, so a difference between them comes from the
        // arithmetic alone.
        fill(src, [&](int i, int y) { return y ? 0 : period[i / channels % length]; });
        const auto resize = channels == 1 ? ovkiResizeSuper_32f_C1R : ovkiResizeSuper_32f_C3R;
        SuperPlan({length * periods, 2}, {width, 1}).resizeByTiles(resize, channels, src, dst, {width, 1});
        return std::vector(&dst.at(0, 0), &dst.at(0, 0) + dst.width);
    };
    constexpr float tiny = 0x1p-24f, up = 1 + 2 * tiny;
    // The zero row halves the mean, so a sum of 8 gives 1. Added one at a time, each 8 * tiny is a
    // tie that rounds back to 8; adding the last two to each other first gives 8 + 16 * tiny,
    // which ends as up.
    EXPECT_EQ(reduced({8, 8 * tiny, 8 * tiny, 8 * tiny}, 5, 5), std::vector<float>({up, up, up, up, 1}));
    EXPECT_EQ(reduced({16, 0, 16 * tiny, 0, 0, 0, 16 * tiny, 0}, 7, 7), std::vector<float>({up, up, 1, 1, 1, 1, 1}));
    // Pixel 1 covers 4 / 3 to 8 / 3, two thirds each of the 1 and the 5, so the exact result is
    // 1.5. Four periods end two float steps below it, three periods one step.
    EXPECT_EQ(reduced({0, 1, 5, 0}, 4, 12)[1], 1.5f - 0x1p-22f);
    EXPECT_EQ(reduced({0, 1, 5, 0}, 3, 9)[1], 1.5f - 0x1p-23f);
    // Pixel 1 covers 2.5 to 5, which gives (0.5 + 0.1 + 0.1) / 2.5 / 2 = 0.14, but its first two
    // channels end one float step apart.
    const std::vector<float> colours = reduced({0, 0, 1, 0.1f, 0.1f}, 1, 2, 3);
    EXPECT_EQ(colours[3], 0.14f);
    EXPECT_EQ(colours[4], std::nextafter(0.14f, 1.f));
}

TEST(ResizeSuper, ChecksItsArguments) {
    const SuperPlan plan({8, 8}, {4, 4}), copy({4, 4}, {4, 4});
    // Where two arguments are bad, the status shows which check comes first: the null pointer,
    // then a zero size, then a negative one.
    EXPECT_EQ(ovkiResizeSuperInit_8u({0, 8}, {4, 4}, nullptr), ovkErrNullPointer);
    EXPECT_EQ(ovkiResizeSuperInit_8u({0, 8}, {4, -4}, plan.memory), ovkWarnNothingToDo);
    EXPECT_EQ(ovkiResizeSuperInit_16s({8, 8}, {4, -4}, plan.memory), ovkErrSize);
    EXPECT_EQ(ovkiResizeSuperInit_32f({8, 8}, {4, 9}, plan.memory), ovkErrSize);
    EXPECT_EQ(ovkiResizeSuperInit_8u({1 << 30, 8}, {1, 4}, plan.memory), ovkErrSize);

    int size = 0;
    EXPECT_EQ(ovkiResizeGetBufferSize_8u(SuperPlan({100, 100}, {40, 40}).memory, {12, 5}, 1, &size), ovkOk);
    EXPECT_EQ(size, 648);
    EXPECT_EQ(ovkiResizeGetBufferSize_8u(SuperPlan({64, 64}, {32, 32}).memory, {32, 32}, 1, &size), ovkOk);
    EXPECT_EQ(size, 368);

    const Picture<uint16_t> src(8, 8), dst(4, 4);
    uint8_t buffer[1000] = {};
    const auto call = [&](const OvkResizePlan* pSpec, OvkPoint2D at, OvkSize2D tile, int step = 16) {
        return ovkiResizeSuper_16u_C1R(src, step, dst, dst.step, at, tile, pSpec, buffer);
    };
    // The order here is null plan, empty tile, foreign plan, negative tile, bad step, and last an
    // offset outside the result.
    EXPECT_EQ(call(nullptr, {0, 0}, {0, 4}), ovkErrNullPointer);
    EXPECT_EQ(call((OvkResizePlan*)buffer, {0, 0}, {0, 4}), ovkWarnNothingToDo);
    EXPECT_EQ(call((OvkResizePlan*)buffer, {0, 0}, {-1, 4}), ovkErrObjectMismatch);
    EXPECT_EQ(call(plan.memory, {0, 0}, {-1, 4}, 15), ovkErrSize);
    EXPECT_EQ(call(plan.memory, {4, 0}, {4, 4}, 15), ovkErrStep);
    EXPECT_EQ(call(plan.memory, {4, 0}, {4, 4}), ovkErrOutOfRange);
    // A tile no larger than the result may overhang it without a warning. A larger one gets
    // ovkWarnSizeAdjusted, but not with the plan that keeps the size.
    EXPECT_EQ(call(plan.memory, {3, 0}, {4, 4}), ovkOk);
    EXPECT_EQ(call(plan.memory, {0, 0}, {5, 4}), ovkWarnSizeAdjusted);
    EXPECT_EQ(call(copy.memory, {0, 0}, {5, 4}), ovkOk);
}

}  // namespace
