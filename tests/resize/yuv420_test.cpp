/*
 * Checks the resize of two-plane 4:2:0 frames in a single call, with Lanczos and with the area
 * mean. resize queries the size of the work buffer and hands over both planes, and each component
 * is then held against a model: double sums with a tolerance, or float sums whose order and
 * rounding depend on the place in the frame.
 */
#include "vector/lanczos.h"
#include "videokit.h"

namespace {
using namespace video;

int bufferSize(Sizes sizes, OvkInterpolation method) {
    int size = 0;
    ovkiResizeYUV420GetBufSize(sizes.src, sizes.dst, method, &size);
    return size;
}

OvkResult resize(const Frame420& src, const Frame420& dst, Sizes sizes, OvkInterpolation method) {
    return ovkiResizeYUV420_8u_P2R(src.y, src.y.step, src.uv, src.uv.step, sizes.src, dst.y, dst.y.step, dst.uv,
                                   dst.uv.step, sizes.dst, method, ExactMemory(bufferSize(sizes, method)));
}

TEST(Yuv420, BothMethodsFollowTheModel) {
    for (const Sizes sizes : {Sizes{{140, 24}, {70, 12}},
                              {{150, 30}, {100, 20}},
                              {{701, 41}, {323, 17}},
                              {{40, 30}, {40, 14}},
                              {{56, 8}, {40, 8}},
                              {{3, 3}, {2, 2}},
                              {{2, 2}, {10, 6}},
                              {{6, 10}, {30, 4}},
                              {{14, 14}, {686, 30}}})
        for (const OvkInterpolation method : {ovkInterpLanczos, ovkInterpSuper}) {
            const bool byArea = method == ovkInterpSuper;
            // The area mean cannot enlarge. Looking at the width is enough, as the cases that
            // remain do not grow in height either.
            if (byArea && sizes.dst.width > sizes.src.width) continue;
            const Frame420 src(sizes.src), dst(sizes.dst);
            // Cases with an odd size all have an odd source width. The frames hold only the even
            // part, so 701 to 323 is compared as 700 to 322.
            ASSERT_EQ(resize(src, dst, sizes, method), sizes.src.width % 2 ? ovkWarnOddSizeTrimmed : ovkOk);
            const auto taps = [=](int from, int to) {
                return byArea ? covering(double(from) / to, 0, from)
                              : centred(method, double(from) / to, 0, 0, from - 1);
            };
            // At half the width the area mean has to match exactly, with halves going upwards; the
            // version with a plan sends them to even.
            for (int c = 0; c < 3; ++c)
                expectResized(src[c], dst[c], taps(src[c].width, dst[c].width), taps(src[c].height, dst[c].height),
                              lanczosTableError,
                              byArea && sizes.src.width == 2 * sizes.dst.width ? always : HalvesGoUp{});
        }
}

TEST(Yuv420, LanczosSumsAndRoundsByZone) {
    const Sizes sizes{{256, 128}, {128, 96}};
    const Frame420 src(sizes.src), dst(sizes.dst);
    for (int c = 0; c < 3; ++c) drawStripes(src[c]);
    ASSERT_EQ(resize(src, dst, sizes, ovkInterpLanczos), ovkOk);
    const auto lanczos = [](float t, float* weights) { ovk::lanczosWeights(t, weights); };
    for (int c = 0; c < 3; ++c)
        expectSums(src[c], dst[c], 6, lanczos, [=](const FloatSum& sum) {
            // Away from the rim halves go to even. U and V add their even and odd taps apart along
            // the row, while Y adds neighbours in pairs.
            if (!sum.inRim()) return roundedToEven(sum.inOrder(c ? "(024)(135)" : "(01)(23)(45)", "(01)(23)(45)"));
            // In the rim halves go upwards, and the order depends on whether the taps down the
            // column are cut, and at which end.
            return roundedUp(sum.inOrder(sum.y.inRim() ? "012345" : "merged", sum.y.cutAtStart ? "merged" : "012345"));
        });
}

TEST(Yuv420, SizesAndStatuses) {
    EXPECT_EQ(bufferSize({{2, 2}, {640, 480}}, ovkInterpLanczos), 53184);
    EXPECT_EQ(bufferSize({{640, 480}, {320, 240}}, ovkInterpSuper), 5288);
    int size = 0;
    EXPECT_EQ(ovkiResizeYUV420GetBufSize({4, 1}, {4, 4}, ovkInterpCubic, nullptr), ovkErrSize);
    EXPECT_EQ(ovkiResizeYUV420GetBufSize({4, 4}, {4, 1}, ovkInterpCubic, nullptr), ovkErrSize);
    EXPECT_EQ(ovkiResizeYUV420GetBufSize({4, 4}, {4, 4}, ovkInterpCubic, nullptr), ovkErrInterpolation);
    // The null pointer is reported before the enlargement from 4 to 6.
    EXPECT_EQ(ovkiResizeYUV420GetBufSize({4, 4}, {6, 4}, ovkInterpSuper, nullptr), ovkErrNullPointer);
    EXPECT_EQ(ovkiResizeYUV420GetBufSize({4, 4}, {6, 4}, ovkInterpSuper, &size), ovkErrSize);
    EXPECT_EQ(ovkiResizeYUV420GetBufSize({4, 4}, {1 << 27, 4}, ovkInterpLanczos, &size), ovkErrSize);
    EXPECT_EQ(size, 0);
    // The 5 is trimmed to 4 before the comparison, so this is no enlargement. The resize itself
    // refuses the same size below.
    EXPECT_EQ(ovkiResizeYUV420GetBufSize({4, 4}, {5, 5}, ovkInterpSuper, &size), ovkWarnOddSizeTrimmed);

    uint8_t bytes[4] = {};
    const auto withoutBuffer = [&](OvkSize2D dstSize, OvkInterpolation method) {
        return ovkiResizeYUV420_8u_P2R(bytes, 0, bytes, 0, {4, 4}, bytes, 0, bytes, 0, dstSize, method, nullptr);
    };
    EXPECT_EQ(withoutBuffer({4, 4}, ovkInterpNearest), ovkErrInterpolation);
    EXPECT_EQ(withoutBuffer({5, 5}, ovkInterpSuper), ovkErrSize);
    EXPECT_EQ(withoutBuffer({4, 4}, ovkInterpSuper), ovkErrNullPointer);
}

}  // namespace
