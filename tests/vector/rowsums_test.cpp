/*
 * Checks dot products, squared norms and fast means bit for bit against plain loops. Float
 * addition depends on its order, so each model spells out which partial sum an element joins and
 * how the partial sums are joined at the end. A change to that order in the library needs the same
 * change here.
 */
#include "vector/rowsums.h"

#include "tests/kit/picture.h"

namespace {

using std::vector;

// Every sum as it is promised, one element after the other, for rows that start anywhere.
template <class Model, class F> void check(Model model, F f) {
    for (int len : {1, 2, 3, 7, 8, 15, 16, 17, 31, 33, 64, 100, 32768, 32769, 70'003}) {
        const Picture<float> a(len, 1), b(len, 1);
        EXPECT_EQ(f(a, b, len), model((const float*)a, (const float*)b, len)) << "of " << len;
    }
}

float dotProductModel(const float* a, const float* b, int len) {
    float sum[16] = {};
    const int whole = len < 16 ? 0 : len / 16 * 16;
    for (int i = 0; i < whole; ++i) sum[i % 16] += a[i] * b[i];
    // The last element of an odd row goes to sum[1] in a row shorter than 16 and to sum[0] in a
    // longer one: element 2 of 3 joins element 1, while element 16 of 17 joins the even ones.
    for (int i = whole; i < len; ++i) sum[(i == len - 1 && len % 2 ? len < 16 : i % 2)] += a[i] * b[i];
    if (len < 16) return sum[1] + sum[0];
    float t[4];
    for (int k = 0; k < 4; ++k) t[k] = (sum[k] + sum[k + 4]) + (sum[k + 8] + sum[k + 12]);
    return (t[1] + t[3]) + (t[0] + t[2]);
}

float squaredNormModel(const float* a, const float*, int len) {
    float sum[8] = {};
    int i = 0;
    for (; i <= len - 8; i += 8)
        for (int k = 0; k < 8; ++k) sum[k] += a[i + k] * a[i + k];
    // Each piece starts at sum[0] again: of 15 elements, 8 to 11 go to sums 0 to 3, 12 and 13 to
    // sums 0 and 1, and 14 to sum 0.
    for (int piece : {4, 2, 1})
        if (len - i >= piece)
            for (int k = 0; k < piece; ++k, ++i) sum[k] += a[i] * a[i];
    for (int k = 0; k < 4; ++k) sum[k] += sum[k + 4];
    const float norm = std::sqrt((sum[0] + sum[2]) + (sum[1] + sum[3]));
    // Rounding the root and squaring it again can change the last bits, so the plain sum would not
    // match.
    return norm * norm;
}

float fastMeanModel(const float* a, const float*, int len) {
    double even = 0, odd = 0;
    for (int start = 0; start < len; start += 32768) {
        const int end = std::min(len, start + 32768);
        float sum[16] = {};
        int i = start;
        for (; i <= end - 16; i += 16)
            for (int k = 0; k < 16; ++k) sum[k] += a[i + k];
        // The sixteen sums become four before the rest is added, as the groups of four below
        // continue in these.
        for (int k = 0; k < 4; ++k) sum[k] = (sum[k] + sum[k + 8]) + (sum[k + 4] + sum[k + 12]);
        for (; i <= end - 4; i += 4)
            for (int k = 0; k < 4; ++k) sum[k] += a[i + k];
        if (i <= end - 2) sum[0] += a[i], sum[1] += a[i + 1], i += 2;
        if (i < end) sum[0] += a[i];
        even += sum[0] + sum[2], odd += sum[1] + sum[3];
    }
    // The total is rounded to a float before the division, which is done in double.
    return double(float(even + odd)) / len;
}

TEST(RowSums, AddInTheirOrder) {
    using namespace ovk;
    const auto totalOfRow = [](auto sums, int len, const auto*... row) {
        foldRow(sums, len, row...);
        sums.endRow();
        return sums.total;
    };
    check(dotProductModel, [=](const float* a, const float* b, int len) {
        DotProducts products;
        // Dot products must know the length before the first element, since short rows add their
        // last element differently.
        products.startRows(len);
        return totalOfRow(products, len, a, b);
    });
    check(squaredNormModel, [=](const float* a, const float*, int len) { return totalOfRow(SquaredNorms(), len, a); });
    check(fastMeanModel, [](const float* a, const float*, int len) { return fastMean(a, len); });
}

TEST(RowSums, FastMeanOfManyOnes) {
    // A single float sum of ones would stop at 2^24 = 16777216 and give a mean of about 0.84.
    const vector<float> ones(20'000'000, 1);
    EXPECT_EQ(ovk::fastMean(ones.data(), ones.size()), 1);
}

}  // namespace
