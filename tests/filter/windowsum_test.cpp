/*
 * Checks sums of a window sliding along rows or columns against a model that slides in the same
 * way. check takes a picture apart into lines of one channel, lets sumsOf compute the sums of each
 * line and writes them into a wanted picture, which must agree with the output of the filter. The
 * first sum has an order of its own, and later ones add the change, so rounding errors travel
 * along the line.
 */
#include "boxmodel.h"

namespace {

using namespace boxmodel;

template <class T> using WindowSum = OvkResult (*)(const T*, int, float*, int, OvkSize2D, int, int);

// The sums along one row or column.
std::vector<float> sumsOf(const std::vector<float>& line, int mask, First order, bool exactly) {
    double exact = 0;
    for (int k = 0; k < mask; ++k) exact += line[k];
    std::vector<float> sums{exactly ? float(exact) : firstSum(line, mask, order)};
    for (std::size_t k = mask; k < line.size(); ++k) {
        const float change = line[k] - line[k - mask];
        // In the exact case the double carries the sum and just the stored copy is rounded;
        // otherwise the rounded float itself is carried on.
        sums.push_back(exactly ? float(exact += change) : sums.back() + change);
    }
    return sums;
}

template <class T> void check(WindowSum<T> sum, int channels, bool inRows, OvkSize2D roi, int mask) {
    const int anchor = randomBelow(mask), len = roi.width * channels;
    const Picture<T> src(len + inRows * (mask - 1) * channels, roi.height + !inRows * (mask - 1), 1);
    const Picture<float> dst(len, roi.height, 3), wanted(len, roi.height);
    // Large masks get the top eight values of the type, so that the sums grow past what a float
    // holds exactly.
    if (mask > 500) changeEach(src, [](T v) { return std::numeric_limits<T>::max() - (v & 7); });
    const First order = !inRows || channels == 4 ? First::fromLeft : channels == 3 ? First::inPairs : First::inLanes;
    // One i stands for one line: in rows of three channels, i = 7 is channel 1 of row 2. In
    // columns every element of the width is a line.
    for (int i = 0; i < (inRows ? roi.height * channels : len); ++i) {
        const auto at = [&](const auto& picture, int k) -> auto& {
            return inRows ? picture.at(k * channels + i % channels, i / channels) : picture.at(i, k);
        };
        std::vector<float> line(inRows ? src.width / channels : src.height);
        for (std::size_t k = 0; k < line.size(); ++k) line[k] = at(src, k);
        const std::vector<float> sums = sumsOf(line, mask, order, inRows && std::is_same_v<T, uint16_t>);
        for (std::size_t k = 0; k < sums.size(); ++k) at(wanted, k) = sums[k];
    }
    // The region starts anchor samples inside the picture, so the first window begins exactly at
    // its edge.
    const T* const region = inRows ? &src.at(anchor * channels, 0) : &src.at(0, anchor);
    ASSERT_EQ(sum(region, src.step, dst, dst.step, roi, mask, anchor), ovkOk);
    ASSERT_TRUE(areSame(dst, wanted)) << roi.width << " pixels of " << channels << " under " << mask;
}

template <class T> void checkMember(WindowSum<T> sum, int channels, bool inRows) {
    // A float holds all whole numbers up to 2^24 = 16777216. Full 16-bit samples can pass that
    // from a mask of 257 on when unsigned (257 * 65535 = 16842495), and of 513 when signed (513 *
    // 32767 = 16809471).
    for (const int mask : {1, 2, 7, 257, 512, 513})
        for (const int width : {1, 2, 6, 17, 40}) check(sum, channels, inRows, {width, 4}, mask);
    // Bytes need a far longer mask to pass that limit: 70023 * 255 is 17855865.
    if (inRows) check(sum, channels, inRows, {21, 1}, 70'023);
}

// The macro reads a variable named inRows, which the test using it has to define.
#define CHECK_SUMS(along, type, T)                                     \
    checkMember<T>(ovkiSumWindow##along##_##type##32f_C1R, 1, inRows); \
    checkMember<T>(ovkiSumWindow##along##_##type##32f_C3R, 3, inRows); \
    checkMember<T>(ovkiSumWindow##along##_##type##32f_C4R, 4, inRows);

TEST(WindowSum, RowsMatchTheModel) {
    const bool inRows = true;
    CHECK_SUMS(Row, 8u, uint8_t) CHECK_SUMS(Row, 16u, uint16_t) CHECK_SUMS(Row, 16s, int16_t)
}

TEST(WindowSum, ColumnsMatchTheModel) {
    const bool inRows = false;
    CHECK_SUMS(Column, 8u, uint8_t) CHECK_SUMS(Column, 16u, uint16_t) CHECK_SUMS(Column, 16s, int16_t)
}

TEST(WindowSum, EmptyRegionsHaveTheirOwnStatuses) {
    const int16_t* const none = nullptr;
    const int16_t src[4] = {};
    const uint16_t words[4] = {};
    float dst = 7;
    EXPECT_EQ(ovkiSumWindowRow_16s32f_C1R(none, 0, &dst, 0, {}, 0, 0), ovkErrNullPointer);
    EXPECT_EQ(ovkiSumWindowRow_16s32f_C1R(src, 0, &dst, 0, {}, 0, 0), ovkErrMaskSize);
    EXPECT_EQ(ovkiSumWindowRow_16s32f_C1R(src, 0, &dst, 0, {}, 2, 2), ovkErrAnchor);
    EXPECT_EQ(ovkiSumWindowRow_16s32f_C1R(src, 0, &dst, 0, {0, 1}, 2, 0), ovkOk);
    // Unsigned rows refuse the empty region before looking at the mask of 0, while signed rows
    // test mask and anchor first and then accept it.
    EXPECT_EQ(ovkiSumWindowRow_16u32f_C1R(words, 0, &dst, 0, {0, 1}, 0, 0), ovkErrSize);
    EXPECT_EQ(ovkiSumWindowColumn_16s32f_C3R(none, 0, &dst, 0, {1, 0}, 0, 0), ovkErrSize);
    EXPECT_EQ(ovkiSumWindowColumn_16s32f_C1R(src, 0, &dst, 0, {0, 1}, 2, -1), ovkErrAnchor);
    // A column sum of width 0 reports missing memory, yet one of height 0 succeeds.
    EXPECT_EQ(ovkiSumWindowColumn_16s32f_C1R(src, 0, &dst, 0, {0, 1}, 2, 0), ovkErrNoMemory);
    EXPECT_EQ(ovkiSumWindowColumn_16s32f_C1R(src, 0, &dst, 0, {1, 0}, 2, 0), ovkOk);
    EXPECT_EQ(dst, 7);
}

}  // namespace
