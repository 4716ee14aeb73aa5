/*
 * Checks the resize of interleaved 4:2:2 frames, where Y, U and V share each row, against the
 * models in videokit.h. resize allocates a work buffer for the destination size and method, and
 * the tests compare each component with double sums, with exact halves or with float sums in a
 * fixed order. They also cover cut regions, negative steps, odd widths, buffer sizes and statuses.
 */
#include <climits>

#include "vector/cubic.h"
#include "videokit.h"

namespace {
using namespace video;

// SizesAndStatuses matches its expected buffer sizes to these methods by index, so the order has
// to stay.
constexpr OvkInterpolation methods[] = {ovkInterpNearest, ovkInterpLinear, ovkInterpCubic, ovkInterpCubicB0C05,
                                        ovkInterpLanczos};

// It asks with the smallest region whatever the real one is, so the tests rely on a size that
// depends on the destination and the method alone.
int bufferSize(OvkSize2D dstSize, OvkInterpolation method) {
    int size = 0;
    ovkiResizeYCbCr422GetBufSize({0, 0, 2, 1}, dstSize, method, &size);
    return size;
}

OvkResult resize(const Frame422& src, OvkRect2D roi, const Frame422& dst, OvkSize2D dstSize, OvkInterpolation method) {
    return ovkiResizeYCbCr422_8u_C2R(src, src.size, src.step, roi, dst, dst.step, dstSize, method,
                                     ExactMemory(bufferSize(dstSize, method)));
}

TEST(YCbCr422, FollowsTheModel) {
    const struct {
        Sizes sizes;
        OvkRect2D roi;
    } cases[] = {{{{2, 1}, {4, 3}}, {0, 0, 2, 1}},  {{{4, 3}, {644, 5}}, {0, 0, 4, 3}},
                 {{{9, 5}, {31, 7}}, {0, 0, 9, 5}}, {{{60, 30}, {90, 11}}, {7, 4, 41, 20}},
                 {{{40, 9}, {8, 9}}, {0, 0, 2, 9}}, {{{40, 9}, {8, 9}}, {38, 0, 2, 9}},
                 {{{9, 9}, {6, 4}}, {8, 3, 1, 6}},  {{{1500, 14}, {1202, 17}}, {0, 0, 1500, 14}},
                 {{{9, 5}, {30, 7}}, {0, 0, 8, 5}}, {{{2600, 70}, {90, 5}}, {0, 0, 2600, 70}}};
    for (const auto& [sizes, roi] : cases)
        for (const OvkInterpolation method : methods) {
            const Frame422 src(sizes.src), dst({sizes.dst.width & ~1, sizes.dst.height});
            // A region width of 1 is what the frame leaves over. The call gets 2 instead, and at x
            // = 8 in a frame 9 wide only one column of it is inside.
            const OvkRect2D given{roi.x, roi.y, std::max(roi.width, 2), roi.height};
            const bool isOdd = (sizes.src.width | roi.width) % 2;
            ASSERT_EQ(resize(src, given, dst, sizes.dst, method), isOdd ? ovkWarnOddSizeTrimmed : ovkOk);
            // Nearest keeps odd widths and the other methods drop the last column, so 9 to 31 has
            // the ratio 9 / 31 for nearest and 8 / 30 otherwise.
            const int even = method == ovkInterpNearest ? ~0 : ~1;
            const double ratio = double(roi.width & even) / (sizes.dst.width & even);
            // U and V begin at half the region's x, and Y at the first pixel of that pair: x = 7
            // gives 3 and 6. Taps may leave the region but not the frame.
            for (int c = 0; c < 3; ++c)
                expectResized(src[c], dst[c],
                              c ? centred(method, ratio, roi.x / 2, 0, src[c].width - 1)
                                : centred(method, ratio, roi.x & ~1, 0, (src[c].width & even) - 1),
                              centred(method, double(roi.height) / dst.height, roi.y, 0, src.height - 1),
                              method == ovkInterpLanczos ? lanczosTableError : floatError);
        }
}

// At these ratios every sum is exact. With few different values many are halves.
TEST(YCbCr422, HalvesGoUpWhereTheTapsOfThePairLeaveTheFrame) {
    for (const Sizes sizes : {Sizes{{80, 400}, {40, 200}}, {{20, 100}, {40, 100}}, {{100, 12}, {100, 24}}})
        for (const OvkInterpolation method : {ovkInterpLinear, ovkInterpCubicB0C05}) {
            const Frame422 src(sizes.src), dst(sizes.dst);
            // The mask allows neighbours that differ by 2, and with the linear weights 3 / 4 and 1
            // / 4 of a doubled length such a difference gives a half.
            for (int y = 0; y < src.height; ++y)
                for (int i = 0; i < src.width; ++i) src.at(i, y) &= 0xF2;
            ASSERT_EQ(resize(src, {0, 0, sizes.src.width, sizes.src.height}, dst, sizes.dst, method), ovkOk);
            const auto taps = [=](int from, int to) { return centred(method, double(from) / to, 0, 0, from - 1); };
            // Both Y of a pair follow the taps of their U and V sample, so Y 2 and 3 ask for
            // sample 1.
            const TapsOf ofPairs = taps(src[1].width, dst[1].width), down = taps(src.height, dst.height);
            for (int c = 0; c < 3; ++c)
                expectResized(src[c], dst[c], taps(src[c].width, dst[c].width), down, 0,
                              [&](int x, int y) { return ofPairs(c ? x : x / 2).inRim() || down(y).inRim(); });
        }
}

// Between multiples of 40 and at tenths of the way, one sum in 50 is a half but for its last bits.
TEST(YCbCr422, CubicsSumInPairs) {
    const auto cubic = [](float t, float* weights) { ovk::cubicWeights(t, weights, ovk::catmullRomCubic); };
    const auto model = [](const FloatSum& sum) { return roundedToEven(sum.inOrder("(01)(23)", "(01)(23)")); };
    for (const OvkSize2D size : {OvkSize2D{250, 60}, {100, 150}}) {
        const Frame422 src({100, 60}), dst(size);
        for (int y = 0; y < src.height; ++y)
            for (int i = 0; i < src.width; ++i) src.at(i, y) -= src.at(i, y) % 40;
        ASSERT_EQ(resize(src, {0, 0, 100, 60}, dst, size, ovkInterpCubicB0C05), ovkOk);
        // The margin leaves out the rim, where halves go upwards and not to even as in the model.
        for (int c = 0; c < 3; ++c) expectSums(src[c], dst[c], 4, cubic, model, 8);
    }
}

TEST(YCbCr422, NegativeStepsAndARegionThatOverhangs) {
    const Frame422 src({20, 14}), flipped(src.size), dst({26, 9}), expected(dst.size);
    for (int y = 0; y < 14; ++y) std::memcpy(&flipped.at(0, 13 - y), &src.at(0, y), src.width);
    for (const OvkInterpolation method : methods) {
        ASSERT_EQ(resize(src, {0, 2, 6, 12}, expected, dst.size, method), ovkOk);
        // The flipped frame read upwards equals src. The region is cut to columns 0 to 5 and to
        // the 12 rows from y = 2, though y + INT_MAX would overflow an int. The remaining width of
        // 6 is even, so there is no warning.
        ASSERT_EQ(ovkiResizeYCbCr422_8u_C2R(&flipped.at(0, 13), src.size, -flipped.step, {-3, 2, 9, INT_MAX}, dst,
                                            dst.step, dst.size, method, ExactMemory(bufferSize(dst.size, method))),
                  ovkOk);
        for (int c = 0; c < 3; ++c) expectEqual(dst[c], expected[c]);
    }
}

TEST(YCbCr422, SizesAndStatuses) {
    const int even[] = {640, 2368, 7104, 7104, 10432}, odd[] = {256, 960, 2752, 2752, 4160};
    for (int i = 0; i < 5; ++i) {
        EXPECT_EQ(bufferSize({64, 48}, methods[i]), even[i]);
        EXPECT_EQ(bufferSize({7, 3}, methods[i]), odd[i]);
    }
    int size;
    // Sizes are checked before the method, and the method before the null pointer.
    EXPECT_EQ(ovkiResizeYCbCr422GetBufSize({0, 0, 1, 1}, {2, 1}, 5, nullptr), ovkErrSize);
    EXPECT_EQ(ovkiResizeYCbCr422GetBufSize({0, 0, 2, 1}, {1, 1}, 5, nullptr), ovkErrSize);
    EXPECT_EQ(ovkiResizeYCbCr422GetBufSize({0, 0, 2, 1}, {2, 0}, 5, nullptr), ovkErrSize);
    EXPECT_EQ(ovkiResizeYCbCr422GetBufSize({0, 0, 2, 1}, {2, 1}, 5, nullptr), ovkErrInterpolation);
    EXPECT_EQ(ovkiResizeYCbCr422GetBufSize({0, 0, 2, 1}, {1 << 29, 1}, ovkInterpNearest, &size), ovkErrSize);
    EXPECT_EQ(ovkiResizeYCbCr422GetBufSize({-1, 0, 2, 1}, {2, 1}, ovkInterpNearest, &size), ovkWarnOddSizeTrimmed);
    const Frame422 src({8, 4}), dst({4, 4});
    // A method that is not supported is reported before a region outside the frame.
    EXPECT_EQ(resize(src, {8, 0, 2, 2}, dst, dst.size, ovkInterpSuper), ovkErrInterpolation);
    EXPECT_EQ(resize(src, {8, 0, 2, 2}, dst, dst.size, ovkInterpLinear), ovkWarnSrcRoiOutside);
    EXPECT_EQ(resize(src, {0, -2, 2, 2}, dst, dst.size, ovkInterpLinear), ovkWarnSrcRoiOutside);
}

}  // namespace
