/*
 * Checks the quality index, one number per channel of two pictures, and the similarity computed
 * for single pixels. The index model takes the means from the library, subtracts them from each
 * row and adds products and squares in the library's order, since single precision makes that
 * order visible. Constant channels have no index and must give NaN together with
 * ovkErrConstantImage. For the similarity, two spellings of one formula stand for pixels in whole
 * groups of four and for the rest.
 */
#include <cfloat>

#include "tests/kit/numbers.h"
#include "tests/kit/rounding.h"

namespace {

// One channel of a row without its mean.
template <class T>
std::vector<float> differences(const Picture<T>& src, Layout layout, Channel channel, int y, float mean) {
    std::vector<float> row;
    // The subtraction is done in float, and the mean, a double in checkIndex, has been rounded to
    // float on the way in.
    for (int x = channel.index; x < src.width; x += layout.channels) row.push_back(float(src.at(x, y)) - mean);
    return row;
}

// The sums over a row in the order that is promised. Whole groups have a sum for every place. What is left goes to the
// first of these, but a single last product of a row of fewer than 16 to the second.
float dotProduct(const std::vector<float>& a, const std::vector<float>& b) {
    const int length = a.size(), inGroups = length / 16 * 16, inPairs = length / 2 * 2;
    float s[16] = {}, t[4];
    // In a row of 19, places 0 to 15 have a sum each, 16 and 17 go to s[0] and s[1], and 18 to
    // s[0]. In a row of 7, place 6 goes to s[1], because length < 16 is then 1.
    for (int x = 0; x < length; ++x) s[x < inGroups ? x % 16 : x < inPairs ? x % 2 : length < 16] += a[x] * b[x];
    for (int i = 0; i < 4; ++i) t[i] = (s[i] + s[i + 4]) + (s[i + 8] + s[i + 12]);
    return (t[1] + t[3]) + (t[0] + t[2]);
}
float squaredNorm(const std::vector<float>& a) {
    const int length = a.size(), inGroups = length / 8 * 8, inFours = length / 4 * 4;
    float s[8] = {};
    // In a row of 7, places 0 to 3 go to s[0] to s[3], and 4, 5 and 6 to s[0], s[1] and s[0].
    for (int x = 0; x < length; ++x) s[x < inGroups ? x % 8 : x < inFours ? x % 4 : x % 2] += a[x] * a[x];
    const float norm = std::sqrt(((s[0] + s[4]) + (s[2] + s[6])) + ((s[1] + s[5]) + (s[3] + s[7])));
    // Squaring the root again need not give the sum back, and this rounding is part of the
    // expected result.
    return norm * norm;
}

template <class T, class Mean>
void checkIndex(Layout layout, OvkResult (*f)(const T*, int, const T*, int, OvkSize2D, float*), Mean meanOf) {
    const auto model = [&](Channel channel, const Picture<T>& a, const Picture<T>& b) {
        double m[4], n[4];
        // meanOf takes the size in pixels and fills in the means of all channels, of which the
        // model uses one.
        const OvkSize2D roi{a.width / layout.channels, a.height};
        meanOf(a, roi, m), meanOf(b, roi, n);
        const double meanA = m[channel.index], meanB = n[channel.index];
        float products = 0, squaresA = 0, squaresB = 0;
        for (int y = 0; y < a.height; ++y) {
            const std::vector<float> rowA = differences(a, layout, channel, y, meanA),
                                     rowB = differences(b, layout, channel, y, meanB);
            // Each row is finished before it joins the totals, so rounding depends on the division
            // into rows. The totals stay in float.
            products += dotProduct(rowA, rowB), squaresA += squaredNorm(rowA), squaresB += squaredNorm(rowB);
        }
        // The squares are added in float and widened afterwards. If both pictures are constant
        // this is 0, and 0 / 0 gives the NaN that the tests below expect.
        const double divisor = double(squaresA + squaresB) * (meanA * meanA + meanB * meanB);
        // One channel multiplies the means first, several channels multiply them in one after the
        // other. The results can differ in the last bit.
        if (layout.channels == 1) return (meanA * meanB) * (4 * products) / divisor;
        return ((4 * double(products)) * meanA) * meanB / divisor;
    };
    const auto call = [=](auto& a, auto& b, OvkSize2D roi, float* index) {
        return f(a, a.step, b, b.step, roi, index);
    };
    checkNumbers<float, T, T>(layout, call, model);
}

TEST(Quality, IndexOfEveryChannel) {
// Wraps a mean function of the library as meanOf. ##__VA_ARGS__ drops the comma where there is no
// hint.
#define MEAN(name, ...) [](auto& src, OvkSize2D roi, double* mean) { name(src, src.step, roi, mean, ##__VA_ARGS__); }
    checkIndex<uint8_t>(C1, ovkiQualityIndex_8u32f_C1R, MEAN(ovkiMean_8u_C1R));
    checkIndex<uint8_t>(C3, ovkiQualityIndex_8u32f_C3R, MEAN(ovkiMean_8u_C3R));
    checkIndex<uint8_t>(AC4, ovkiQualityIndex_8u32f_AC4R, MEAN(ovkiMean_8u_AC4R));
    checkIndex<uint16_t>(C1, ovkiQualityIndex_16u32f_C1R, MEAN(ovkiMean_16u_C1R));
    checkIndex<uint16_t>(C3, ovkiQualityIndex_16u32f_C3R, MEAN(ovkiMean_16u_C3R));
    checkIndex<uint16_t>(AC4, ovkiQualityIndex_16u32f_AC4R, MEAN(ovkiMean_16u_AC4R));
    checkIndex<float>(C1, ovkiQualityIndex_32f_C1R, MEAN(ovkiMean_32f_C1R, ovkPreferSpeed));
    checkIndex<float>(C3, ovkiQualityIndex_32f_C3R, MEAN(ovkiMean_32f_C3R, ovkPreferSpeed));
    checkIndex<float>(AC4, ovkiQualityIndex_32f_AC4R, MEAN(ovkiMean_32f_AC4R, ovkPreferSpeed));
}

TEST(Quality, IndexOfEqualAndOfConstantChannels) {
    Picture<uint8_t> a(3 * 20, 10);
    for (int y = 0; y < 10; ++y)
        for (int x = 1; x < a.width; x += 3) a.at(x, y) = 77;
    float index[3];
    // One constant channel makes the whole call an error, yet the other two still receive their
    // index. A picture compared with itself has equal products and squares, so the fraction is 4 /
    // (2 * 2) = 1.
    EXPECT_EQ(ovkiQualityIndex_8u32f_C3R(a, a.step, a, a.step, {20, 10}, index), ovkErrConstantImage);
    EXPECT_NEAR(index[0], 1, 1e-6);
    EXPECT_TRUE(std::isnan(index[1]));
    EXPECT_NEAR(index[2], 1, 1e-6);
}

TEST(Quality, IndexOfDarkImages) {
    const auto indexWithItself = [](float low, float high) {
        const float src[] = {low, high, high, low, high, low, low, low};
        float index = -1;
        const OvkResult result = ovkiQualityIndex_32f_C1R(src, 16, src, 16, {4, 2}, &index);
        // The status and the NaN have to agree: neither may occur without the other.
        EXPECT_EQ(result, std::isnan(index) ? ovkErrConstantImage : ovkOk);
        return index;
    };
    EXPECT_NEAR(indexWithItself(1 / 255.f, 2 / 255.f), 1, 1e-6);
    // The deviations are 5e-10 and their squares 2.5e-19. The index must still be 1, so a dark
    // picture isn't to be taken for a constant one.
    EXPECT_NEAR(indexWithItself(0, 1e-9f), 1, 1e-6);
    EXPECT_TRUE(std::isnan(indexWithItself(0, 0)));
    EXPECT_TRUE(std::isnan(indexWithItself(0.1f, 0.1f)));
}

// The fast mean of so many equal floats is another one.
TEST(Quality, IndexOfFlatImages) {
    const std::vector<float> a(3 * 640 * 480, 100.1f), b(3 * 640 * 480, 80.08f);
    const int step = 3 * 640 * sizeof(float);
    // Rounding upward changes the sums behind a mean. Flat channels must be recognised as constant
    // all the same.
    for (const int mode : {FE_TONEAREST, FE_UPWARD}) {
        float index[3] = {};
        const auto call = [&] { return ovkiQualityIndex_32f_C3R(a.data(), step, b.data(), step, {640, 480}, index); };
        EXPECT_EQ(inMode(mode, call), ovkErrConstantImage);
        EXPECT_TRUE(std::isnan(index[0]) && std::isnan(index[1]) && std::isnan(index[2]));
    }
}

// Patterns that have nothing in common, on a bright ground. A mean that is a little wrong would make them alike.
TEST(Quality, IndexOfLongRows) {
    const int width = 300'000;
    std::vector<float> a, b;
    // About their means the patterns are -, +, -, + and -, -, +, + times 0.5, so the products of
    // four pixels cancel. An error in both means would add its square to each product and lift the
    // index above 0.
    for (int x = 0; x < width; ++x) a.push_back(1000.7f + x % 2), b.push_back(1000.7f + x / 2 % 2);
    float index;
    ASSERT_EQ(ovkiQualityIndex_32f_C1R(a.data(), 4 * width, b.data(), 4 * width, {width, 1}, &index), ovkOk);
    EXPECT_NEAR(index, 0, 1e-3);
}

// Of the two orders of the arithmetic, whole groups of four floats have the second one.
template <class T> float similarity(T a, T b, T c, T d, T e, T c1, T c2) {
    // t is twice the product of a and b, written as a sum of two products because that is how it
    // is rounded.
    const T t = a * b + a * b, s = a * a + b * b;
    return (c1 + t) * (c2 - t + e + e) / ((c1 + s) * (c2 - s + c + d));
}
float similarityOfFour(float a, float b, float c, float d, float e, float c1, float c2) {
    const float t = a * b + a * b, s = a * a + b * b;
    // The same factors as above, but the second starts from e + e and ends with c2. This is equal
    // in exact arithmetic and not in float.
    return (e + e - t + c2) * (t + c1) / ((c + d - s + c2) * (s + c1));
}

TEST(Quality, SimilarityOfEveryPixel) {
    const float c1 = 6.5f, c2 = 58.5f;
    forManyShapes(C1, [&](int width, OvkSize2D roi, int padding) {
        // The pictures differ in padding and so in step; using one picture's step for another
        // would read the wrong pixels.
        const Picture<float> a(width, 3, padding), b(width, 3), c(width, 3, 1), d(width, 3), e(width, 3, 2);
        const Picture<float> dst(width, 3, padding);
        for (int hint : {0, 1, 2}) {
            ASSERT_EQ(ovkiSSIM_32f_C1R(a, a.step, b, b.step, c, c.step, d, d.step, e, e.step, dst, dst.step, roi, c1,
                                       c2, hint),
                      ovkOk);
            for (int y = 0; y < 3; ++y)
                for (int x = 0; x < width; ++x) {
                    // The type of `zero` sets the precision: adding 0. turns the arguments into
                    // doubles, and 0.f leaves them floats.
                    const auto with = [&](auto f, auto zero) {
                        return f(a.at(x, y) + zero, b.at(x, y) + zero, c.at(x, y) + zero, d.at(x, y) + zero,
                                 e.at(x, y) + zero, c1 + zero, c2 + zero);
                    };
                    // Hint 2 computes in double and rounds once at the end. Otherwise, with a
                    // width of 7, pixels 0 to 3 use similarityOfFour and 4 to 6 use similarity.
                    const float wanted = hint == 2           ? with(similarity<double>, 0.)
                                         : x < width / 4 * 4 ? with(similarityOfFour, 0.f)
                                                             : with(similarity<float>, 0.f);
                    ASSERT_PRED2(same<float>, dst.at(x, y), wanted) << x << ", " << y << " of " << width;
                }
        }
    });
}

TEST(Quality, SimilarityRefusesConstantsAndHints) {
    // One float is all five sources and the destination at once, so finding 1 in it later shows
    // that no refused call wrote a result.
    float x = 1;
    const auto call = [&](int step, float c1, float c2, int hint) {
        return ovkiSSIM_32f_C1R(&x, 4, &x, 4, &x, 4, &x, 4, &x, 4, &x, step, {1, 1}, c1, c2, hint);
    };
    // The step is reported before the bad constants and the bad hint.
    EXPECT_EQ(call(0, 0, 0, 3), ovkErrStep);
    // Both constants must be greater than FLT_EPSILON. The value itself is refused, and twice the
    // value is accepted at the end.
    EXPECT_EQ(call(4, FLT_EPSILON, 1, 0), ovkErrBadArgument);
    EXPECT_EQ(call(4, 1, FLT_EPSILON, 0), ovkErrBadArgument);
    EXPECT_EQ(call(4, 1, 1, 3), ovkErrBadArgument);
    EXPECT_EQ(call(4, 1, 1, -1), ovkErrBadArgument);
    EXPECT_EQ(x, 1);
    EXPECT_EQ(call(4, 2 * FLT_EPSILON, 1, 0), ovkOk);
}

}  // namespace
