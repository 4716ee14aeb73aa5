/*
 * Checks the resize of two-plane 4:2:0 frames from a prepared plan, with Lanczos of two or three
 * lobes or with the area mean. Plan420 queries the plan's size, initializes it in exact memory and
 * then, for each tile, finds the source offset, sizes a work buffer and calls the resize. Whole
 * images and tiles are held against the models of videokit.h; other tests pin the order of sums,
 * the reported sizes, offsets and borders, and the statuses.
 */
#include "resize/plans/tables.h"
#include "videokit.h"

namespace {
using namespace video;

// For the area mean where it has no lobes.
struct Plan420 {
    const int lobes;
    const ExactMemory memory;

    Plan420(Sizes sizes, int lobes) : lobes(lobes), memory(reported(sizes, lobes)) {
        uint8_t init;
        // Warnings pass here, since odd sizes such as 41 x 33 are trimmed.
        EXPECT_GE(lobes ? ovkiResizeYUV420LanczosInit(sizes.src, sizes.dst, lobes, memory, &init)
                        : ovkiResizeYUV420SuperInit(sizes.src, sizes.dst, memory),
                  ovkOk);
    }
    // It is static because the constructor needs the size before memory exists.
    static int reported(Sizes sizes, int lobes) {
        int size = 0, initSize;
        ovkiResizeYUV420GetSize(sizes.src, sizes.dst, lobes ? ovkInterpLanczos : ovkInterpSuper, 0, &size, &initSize);
        return size;
    }
    int bufferSize(OvkSize2D tile) const {
        int size = 0;
        ovkiResizeYUV420GetBufferSize(memory, tile, &size);
        return size;
    }
    // The source may begin `margin` pixels within its frame.
    OvkResult resize(const Frame420& src, const Frame420& dst, OvkPoint2D at, OvkSize2D tile, int margin = 0) const {
        OvkPoint2D from;
        EXPECT_EQ(ovkiResizeYUV420GetSrcOffset(memory, at, &from), ovkOk);
        from = {from.x + margin, from.y + margin};
        // The U and V plane takes the same x as Y, because each pair of its samples serves two
        // columns, but half the y. Both offsets have to be even for that. The border arguments are
        // a pack because the area mean takes none.
        const auto call = [&](auto function, auto... border) {
            return function(&src.y.at(from.x, from.y), src.y.step, &src.uv.at(from.x, from.y / 2), src.uv.step,
                            &dst.y.at(at.x, at.y), dst.y.step, &dst.uv.at(at.x, at.y / 2), dst.uv.step, at, tile,
                            border..., memory, ExactMemory(bufferSize(tile)));
        };
        if (!lobes) return call(ovkiResizeYUV420Super_8u_P2R);
        // With a margin the filter reads the real pixels around the source; without one it repeats
        // the edge.
        return call(ovkiResizeYUV420Lanczos_8u_P2R, margin ? ovkBorderInMemory : ovkBorderReplicate, nullptr);
    }
};

TEST(Yuv420Plan, LanczosWholeAndInTiles) {
    // At 14 to 686 the Y have one column less in their rim than U and V.
    for (const Sizes sizes :
         {Sizes{{14, 12}, {686, 8}}, {{12, 14}, {6, 686}}, {{700, 20}, {322, 30}}, {{41, 33}, {57, 19}}})
        for (const int lobes : {2, 3})
            for (const int margin : {0, 6})
                for (const OvkSize2D tile : {sizes.dst, OvkSize2D{22, 6}}) {
                    // A margin of six pixels in Y is three in U and V, just as far as three lobes
                    // can reach beyond the edge.
                    const Frame420 src({sizes.src.width + 2 * margin, sizes.src.height + 2 * margin}), dst(sizes.dst);
                    const Plan420 plan(sizes, lobes);
                    forTiles({dst.y.width, dst.y.height}, tile,
                             [&](OvkPoint2D at) { EXPECT_GE(plan.resize(src, dst, at, tile, margin), ovkOk); });
                    for (int c = 0; c < 3; ++c) {
                        // The model's source is shorter than the frame by both margins, while its
                        // taps may use the whole frame. For a width of 41, the frame keeps 52 of
                        // 41 + 12 columns, and 52 - 12 leaves 40.
                        const auto taps = [&, origin = c ? margin / 2 : margin](int from, int to) {
                            return centred(ovkInterpLanczos, double(from - 2 * origin) / to, origin, 0, from - 1,
                                           lobes);
                        };
                        expectResized(src[c], dst[c], taps(src[c].width, dst[c].width),
                                      taps(src[c].height, dst[c].height), lanczosTableError);
                    }
                }
}

// The orders of the Y are those of one channel in interpolate.h.
TEST(Yuv420Plan, LanczosSumsEvenAndOddTapsOfPairsApart) {
    const Sizes sizes{{512, 128}, {256, 96}};
    const Frame420 src(sizes.src), dst(sizes.dst);
    // Halving the width of the stripes brings many sums close to a half, where the order of
    // addition decides the rounding.
    drawStripes(src[1]);
    ASSERT_EQ(Plan420(sizes, 3).resize(src, dst, {}, sizes.dst), ovkOk);
    // The rim rounds to even as well, unlike in the resize without a plan; only the order of the
    // sum changes there.
    expectSums(src[1], dst[1], 6, ovk::resizing::plannedLanczosWeights<3>, [](const FloatSum& sum) {
        return roundedToEven(sum.inRim() ? sum.inOrder("012345", "012345") : sum.inOrder("(024)(135)", "(01)(23)(45)"));
    });
}

TEST(Yuv420Plan, AreaMeanWholeAndInTiles) {
    for (const Sizes sizes : {Sizes{{140, 24}, {70, 12}},
                              {{150, 30}, {100, 20}},
                              {{192, 18}, {64, 6}},
                              {{701, 41}, {323, 17}},
                              {{40, 30}, {40, 14}},
                              {{56, 8}, {40, 8}},
                              {{20, 10}, {20, 10}},
                              {{2, 2}, {2, 2}}})
        for (const OvkSize2D tile : {sizes.dst, OvkSize2D{22, 2}}) {
            const Frame420 src(sizes.src), dst(sizes.dst);
            const Plan420 plan(sizes, 0);
            forTiles({dst.y.width, dst.y.height}, tile,
                     [&](OvkPoint2D at) { EXPECT_GE(plan.resize(src, dst, at, tile), ovkOk); });
            for (int c = 0; c < 3; ++c) {
                const auto taps = [](int from, int to) { return covering(double(from) / to, 0, from); };
                // At half the width exact halves go to even here, where the resize without a plan
                // sends them upwards.
                expectResized(src[c], dst[c], taps(src[c].width, dst[c].width), taps(src[c].height, dst[c].height),
                              0.01, sizes.src.width == 2 * sizes.dst.width ? never : HalvesGoUp{});
            }
        }
}

TEST(Yuv420Plan, Queries) {
    const Sizes to720{{1920, 1080}, {1280, 720}}, to360{{1920, 1080}, {640, 360}};
    int size, initSize;
    EXPECT_EQ(ovkiResizeYUV420GetSize(to720.src, {1281, 720}, ovkInterpLanczos, 0, &size, &initSize),
              ovkWarnSizeAdjusted);
    EXPECT_EQ(size, 57664);
    EXPECT_EQ(initSize, 8128);
    EXPECT_EQ(Plan420::reported(to720, 0), 8416);
    EXPECT_EQ(Plan420::reported(to360, 0), 4440);
    EXPECT_EQ(Plan420(to720, 2).bufferSize({1280, 720}), 28992);
    EXPECT_EQ(Plan420(to720, 3).bufferSize({4000, 721}), 39488);
    EXPECT_EQ(Plan420(to720, 0).bufferSize({1280, 720}), 30816);
    EXPECT_EQ(Plan420(to360, 0).bufferSize({640, 360}), 15444);

    OvkPoint2D from;
    ASSERT_EQ(ovkiResizeYUV420GetSrcOffset(Plan420(to720, 3).memory, {100, 50}, &from), ovkOk);
    // The ratio is 1.5, so 100 becomes 150, while 50 becomes 75 and goes down to 74, an even row
    // that U and V can share.
    EXPECT_EQ(std::pair(from.x, from.y), std::pair(150, 74));
    OvkBorderSize border;
    ASSERT_EQ(ovkiResizeYUV420GetBorderSize(Plan420({{160, 16}, {16, 32}}, 3).memory, &border), ovkOk);
    // Across, the ratio of 10 puts the first sample at 4.5, whose six taps 2 to 7 stay inside.
    // Down, the ratio of 0.5 puts it at -0.25 with taps from -3 on, so three rows are needed
    // above, and likewise below.
    EXPECT_EQ(std::tuple(border.left, border.top, border.right, border.bottom), std::tuple(0u, 3u, 0u, 3u));
}

TEST(Yuv420Plan, Statuses) {
    int size;
    const auto query = [&](OvkSize2D src, OvkSize2D dst, OvkInterpolation method, int antialiasing = 0) {
        return ovkiResizeYUV420GetSize(src, dst, method, antialiasing, &size, &size);
    };
    // A zero size is reported before one that is merely too small.
    EXPECT_EQ(query({1, 0}, {8, 8}, 3), ovkWarnNothingToDo);
    EXPECT_EQ(query({8, 8}, {8, 1}, 3), ovkErrSize);
    EXPECT_EQ(query({8, 8}, {8, 8}, 3, 1), ovkErrInterpolation);
    EXPECT_EQ(query({8, 8}, {8, 8}, ovkInterpLinear), ovkErrNotSupported);
    // Antialiasing is refused before the source height is judged. Without it, 7 rows are too few
    // for Lanczos.
    EXPECT_EQ(query({8, 7}, {8, 8}, ovkInterpLanczos, 1), ovkErrNotSupported);
    EXPECT_EQ(query({8, 7}, {8, 8}, ovkInterpLanczos), ovkErrSize);
    EXPECT_EQ(query({8, 8}, {9, 8}, ovkInterpSuper), ovkErrSize);
    EXPECT_EQ(query({8, 8}, {1 << 27, 8}, ovkInterpLanczos), ovkErrSize);

    const Sizes sizes{{16, 16}, {8, 8}};
    const Plan420 lanczos(sizes, 2), area(sizes, 0);
    uint8_t bytes[256] = {};
    OvkResizePlan* const noPlan = (OvkResizePlan*)bytes;
    EXPECT_EQ(ovkiResizeYUV420LanczosInit({10, 10}, {8, 8}, 4, noPlan, bytes), ovkErrNotSupported);
    // Ten rows leave five of U and V, fewer than the six taps of three lobes. The 12 rows used
    // further up leave six and are accepted.
    EXPECT_EQ(ovkiResizeYUV420LanczosInit({10, 10}, {8, 8}, 3, noPlan, bytes), ovkErrSize);
    const auto resize = [&](const OvkResizePlan* plan, OvkPoint2D at, OvkSize2D tile, OvkBorderKind border) {
        return ovkiResizeYUV420Lanczos_8u_P2R(bytes, 0, bytes, 0, bytes, 0, bytes, 0, at, tile, border, nullptr, plan,
                                              bytes);
    };
    // The tile's size is checked even before the null plan. Then come a foreign plan, an offset
    // outside the result, an odd offset, the kind of plan, and last the border.
    EXPECT_EQ(resize(nullptr, {}, {0, 5}, 0), ovkWarnNothingToDo);
    EXPECT_EQ(resize(nullptr, {}, {1, 5}, 0), ovkErrSize);
    EXPECT_EQ(resize(noPlan, {-1, 0}, {2, 2}, 0), ovkErrObjectMismatch);
    EXPECT_EQ(resize(area.memory, {9, 0}, {2, 2}, 0), ovkErrOutOfRange);
    EXPECT_EQ(resize(area.memory, {0, 3}, {2, 2}, 0), ovkErrOddOffset);
    EXPECT_EQ(resize(area.memory, {}, {2, 2}, 0x108), ovkErrObjectMismatch);
    EXPECT_EQ(resize(lanczos.memory, {}, {2, 2}, 0x108), ovkErrBorderType);
    EXPECT_EQ(resize(lanczos.memory, {}, {2, 2}, 0x16), ovkErrNotSupported);
    EXPECT_EQ(ovkiResizeYUV420Super_8u_P2R(bytes, 0, bytes, 0, bytes, 0, bytes, 0, {}, {2, 2}, lanczos.memory, bytes),
              ovkErrObjectMismatch);

    const Frame420 src(sizes.src), dst(sizes.dst);
    // A tile may overhang the result without a warning as long as it is no larger than the result.
    // A larger tile or one of odd height gets the warning.
    EXPECT_EQ(area.resize(src, dst, {6, 6}, {8, 8}), ovkOk);
    EXPECT_EQ(area.resize(src, dst, {}, {10, 8}), ovkWarnSizeAdjusted);
    EXPECT_EQ(lanczos.resize(src, dst, {}, {4, 3}), ovkWarnSizeAdjusted);
}

}  // namespace
