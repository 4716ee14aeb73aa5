/*
 * Compares the lowest and highest value of a row, and the place where the lowest first occurs,
 * with the standard algorithms; std::min_element also returns the first of equals.
 */
#include "vector/extreme.h"

#include "tests/kit/picture.h"

namespace {

using namespace ovk;

TEST(Extreme, BestOfARowAndItsPlace) {
    for (int len : {1, 3, 4, 5, 16, 37}) {
        const Picture<float> row(len, 1);
        const float* data = row;
        const float* lowest = std::min_element(data, data + len);
        const float* highest = std::max_element(data, data + len);
        EXPECT_EQ(bestOf<Lowest>(data, len), *lowest);
        EXPECT_EQ(bestOf<Highest>(data, len), *highest);
        EXPECT_EQ(firstPlace<1>(data, len, 0, *lowest), lowest - data);
    }
}

}  // namespace
