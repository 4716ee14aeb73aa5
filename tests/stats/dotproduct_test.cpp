/*
 * Checks dot products of two images and weighted sums of rows against sums computed here in a set
 * order. `check` compares each layout with a sum in double, channel by channel, and
 * `checkLargeSum` goes on to sizes where rounding shows. `checkRows` repeats the grouping by
 * threes in which rows are added, because its results are compared exactly.
 */
#include "tests/kit/numbers.h"

namespace {

template <class T> using DotProduct = OvkResult (*)(const T*, int, const T*, int, OvkSize2D, double*);

template <class T> void check(Layout layout, DotProduct<T> f) {
    checkNumbers<double, T, T>(
        layout, [=](auto& a, auto& b, OvkSize2D roi, double* result) { return f(a, a.step, b, b.step, roi, result); },
        [=](Channel channel, auto& a, auto& b) {
            // Elements arrive as double, so products of large integers don't overflow their own
            // type.
            double sum = 0;
            forChannel(
                layout, channel, [&](double x, double y) { sum += x * y; }, a, b);
            return sum;
        });
}

TEST(DotProduct, AddsPixelAfterPixel) {
#define TYPE(type, T)                       \
    check<T>(C1, ovkiDotProd_##type##_C1R); \
    check<T>(C3, ovkiDotProd_##type##_C3R); \
    check<T>(C4, ovkiDotProd_##type##_C4R); \
    check<T>(AC4, ovkiDotProd_##type##_AC4R);
    TYPE(8u64f, uint8_t)
    TYPE(8s64f, int8_t)
    TYPE(16u64f, uint16_t)
    TYPE(16s64f, int16_t)
    TYPE(32u64f, uint32_t)
    TYPE(32s64f, int32_t)
    TYPE(32f64f, float)
}

// Beyond 2^53, sums of integers are rounded at every step.
template <class T> void checkLargeSum(DotProduct<T> f, T value) {
    // Ten million products: 65535 squared adds up to about 4.3e16, beyond 2^53, which is about
    // 9e15. The bytes reach just 1.6e11, which is exact but too large for 32 bits.
    const OvkSize2D size{4000, 2500};
    // With a step of one element, row y starts at element y, so 6500 elements serve all 2500 rows.
    const std::vector<T> src(size.width + size.height, value);
    double sum = 0, result;
    // Adding one by one is needed, since a single multiplication by the count would round
    // differently.
    for (int i = 0; i < size.width * size.height; ++i) sum += double(value) * value;
    ASSERT_EQ(f(src.data(), sizeof(T), src.data(), sizeof(T), size, &result), ovkOk);
    EXPECT_EQ(result, sum);
}

TEST(DotProduct, LargeSums) {
    checkLargeSum<uint16_t>(ovkiDotProd_16u64f_C1R, 65535);
    checkLargeSum<int16_t>(ovkiDotProd_16s64f_C1R, -32767);
    checkLargeSum<int16_t>(ovkiDotProd_16s64f_C1R, -32768);  // of which two products fit 32 bits only without a sign
    checkLargeSum<int8_t>(ovkiDotProd_8s64f_C1R, -128);
}

TEST(DotProduct, RefusesStepsOfZero) {
    const float a = 2;
    double result;
    EXPECT_EQ(ovkiDotProd_32f64f_C1R(&a, 0, &a, 4, {1, 1}, &result), ovkErrSize);
    EXPECT_EQ(ovkiDotProd_32f64f_C1R(&a, 4, &a, 0, {1, 1}, &result), ovkErrSize);
    // Negative steps pass, and a single row needs nothing before `a`.
    EXPECT_EQ(ovkiDotProd_32f64f_C1R(&a, -4, &a, -4, {1, 1}, &result), ovkOk);
}

template <class T> void checkRows(OvkResult (*f)(const T* const*, const T*, int, T*, int)) {
    // These counts leave 0, 1 and 2 rows over after groups of three.
    for (int rowCount : {1, 2, 3, 4, 5, 6, 8, 11})
        for (int width : {1, 3, 17, 100}) {
            SCOPED_TRACE(std::to_string(rowCount) + " rows of " + std::to_string(width));
            const Picture<T> src(width, rowCount), factor(rowCount, 1), dst(width, 1);
            std::vector<const T*> rows;
            for (int i = 0; i < rowCount; ++i) rows.push_back(&src.at(0, i));
            ASSERT_EQ(f(rows.data(), factor, rowCount, dst, width), ovkOk);
            for (int x = 0; x < width; ++x) {
                const auto product = [&](int i) { return src.at(x, i) * factor.at(i, 0); };
                const auto three = [&](int i) { return (product(i) + product(i + 1)) + product(i + 2); };
                // Eight rows give (0 + 1) + 2, then the group 3 to 5, then rows 6 and 7 singly.
                // Fewer than three rows start from the first product alone.
                T sum = rowCount < 3 ? product(0) + T(0) : three(0);
                int i = rowCount < 3 ? 1 : 3;
                for (; i + 3 <= rowCount; i += 3) sum = three(i) + sum;
                for (; i < rowCount; ++i) sum = product(i) + sum;
                ASSERT_EQ(dst.at(x, 0), sum);
            }
        }
}

TEST(DotProduct, RowsWithCoefficients) {
    checkRows(ovkiDotProdCol_32f_L2);
    checkRows(ovkiDotProdCol_64f_L2);

    // Infinity or NaN times zero would be NaN. The expected 0 shows that a row with coefficient
    // zero adds nothing, even when the zero is negative.
    const float row[] = {INFINITY, NAN}, zero = -0.f;
    const float* rows[] = {row, nullptr};
    float dst[] = {1, 1};
    ASSERT_EQ(ovkiDotProdCol_32f_L2(rows, &zero, 1, dst, 2), ovkOk);
    EXPECT_EQ(dst[0], 0);
    EXPECT_EQ(dst[1], 0);
    // The second row is null, which counts as soon as two rows are asked for; a width of 0 is
    // reported before it.
    EXPECT_EQ(ovkiDotProdCol_32f_L2(rows, row, 2, dst, 2), ovkErrNullPointer);
    EXPECT_EQ(ovkiDotProdCol_32f_L2(rows, row, 2, dst, 0), ovkErrSize);
}

}  // namespace
