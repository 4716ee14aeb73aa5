/*
 * Checks the conversion of rows between number types: lengths that leave a remainder, the rounding
 * rules with values beyond the range, and a conversion within one buffer.
 */
#include "vector/convert.h"

#include "tests/kit/picture.h"

namespace {

using ovk::convertRow;

TEST(ConvertRow, TakesExactlyItsElements) {
    for (int length : {1, 3, 4, 7, 16, 100}) {
        const Picture<int8_t> bytes(length, 1);
        const Picture<int16_t> words(length, 1);
        const Picture<double> doubles(length, 1);
        const Picture<int32_t> integers(length, 1);
        convertRow<int8_t, int16_t>(words, length, bytes);
        // The scale factor -1 doubles the values before they are rounded, and std::round takes
        // halves away from 0 like the rule asked for.
        convertRow<double, int32_t>(integers, length, doubles, ovkRoundHalfAway, -1);
        for (int i = 0; i < length; ++i) {
            ASSERT_EQ(words.at(i, 0), bytes.at(i, 0));
            ASSERT_EQ(integers.at(i, 0), std::round(2 * doubles.at(i, 0)));
        }
    }
}

TEST(ConvertRow, DoublesToIntegers) {
    // Adding 0.5 to 0.49999999999999994 gives 1 in a double, so rounding by adding a half and
    // cutting off would fail here.
    const double source[] = {2.5, -2.5, 0.49999999999999994, 2147483647.3, 1e10, -2147483648.4, -1e10, NAN};
    // The rounding constant is the index of the row, so the rows must follow the constants'
    // values. NaN becomes 0 under two rules but INT32_MAX under half away.
    const int32_t wanted[][8] = {{2, -2, 0, INT32_MAX, INT32_MAX, INT32_MIN, INT32_MIN, 0},
                                 {2, -2, 0, INT32_MAX, INT32_MAX, INT32_MIN, INT32_MIN, 0},
                                 {3, -3, 0, INT32_MAX, INT32_MAX, INT32_MIN, INT32_MIN, INT32_MAX}};
    for (int rounding : {ovkRoundTowardZero, ovkRoundNearestEven, ovkRoundHalfAway}) {
        int32_t result[8];
        convertRow(result, 8, source, rounding, 0);
        for (int i = 0; i < 8; ++i) EXPECT_EQ(result[i], wanted[rounding][i]) << source[i] << " by rule " << rounding;
    }
}

TEST(ConvertRow, TakesThePlaceOfItsSource) {
    const std::vector<float> source = {1, -2, 3e9f, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, -3e9f};
    const std::vector<int32_t> wanted = {1, -2, INT32_MAX, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, INT32_MIN};
    std::vector<int32_t> row(source.size());
    std::memcpy(row.data(), source.data(), source.size() * sizeof(float));
    // Both types take four bytes, so result i covers source i alone.
    convertRow(row.data(), 16, (const float*)row.data(), ovkRoundNearestEven, 0);
    EXPECT_EQ(row, wanted);
}

}  // namespace
