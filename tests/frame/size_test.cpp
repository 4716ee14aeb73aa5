/*
 * Checks the arithmetic of buffer sizes, which may pass the largest int on the way as long as the
 * reported result fits.
 */
#include "frame/size.h"

#include <gtest/gtest.h>

namespace {

using ovk::Size;

TEST(Size, IsReportedUpToTheLargestInt) {
    int size = 0;
    // 400 bytes round up to 448, and one more makes 449.
    EXPECT_EQ((roundUp(Size(100) * sizeof(float), 64) + 1).report(&size), ovkOk);
    EXPECT_EQ(size, 449);
    EXPECT_EQ((Size(INT_MAX) + 3 - 3).report(&size), ovkOk);
    EXPECT_EQ(size, INT_MAX);
}

TEST(Size, NeverWraps) {
    // 2^64 would be 0 in 64 bits, and even its half must still count as too large.
    const Size twoTo64 = Size(65536) * 65536 * 65536 * 65536;
    for (const Size tooLarge : {Size(INT_MAX) + 1, ovk::roundUp(INT_MAX, 2), Size(65536) * 65536, twoTo64, 1 + twoTo64,
                                twoTo64 / 2, larger(5, twoTo64)}) {
        int size = 7;
        EXPECT_EQ(tooLarge.report(&size), ovkErrSize);
        EXPECT_EQ(size, 7);
    }
}

}  // namespace
