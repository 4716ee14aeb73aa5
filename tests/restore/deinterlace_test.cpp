/*
 * Checks a deinterlacing filter for bytes against a model of one pixel: even rows are copied, odd
 * ones are mixed from up to seven rows around them and held within limits that the threshold
 * selects.
 */
#include "tests/kit/pixels.h"

namespace {

int modelAt(const Picture<uint8_t>& src, int x, int y, int threshold) {
    const auto s = [&](int k) -> int {
        // Steps of 2 keep a row outside the picture in its own field: row -2 becomes 0, and row 8
        // of 8 becomes 6.
        int row = y + k;
        while (row < 0) row += 2;
        while (row >= src.height) row -= 2;
        return src.at(x, row);
    };
    if (y % 2 == 0) return s(0);
    const int detail = 8 * s(0) - 4 * s(-2) - 4 * s(2);
    const int value = (s(-3) + 7 * s(-1) + 7 * s(1) + s(3) + detail + 8) >> 4;
    if (std::abs(detail) < threshold) return std::clamp(value, std::min(s(-1), s(1)), std::max(s(-1), s(1)));
    return std::clamp(value, 0, 255);
}

TEST(Deinterlace, FollowsItsFormulaInEveryRow) {
    for (const OvkSize2D roi : {OvkSize2D{1, 8}, {13, 10}, {16, 8}, {203, 40}})
        for (const int threshold : {0, 1, 400, 2040, 2041, 65535}) {
            const Picture<uint8_t> src(roi.width, roi.height, 1), dst(roi.width, roi.height, 3);
            // Row 3 gets a detail of 8 * 255 = 2040, so the threshold 2040 just misses it and 2041
            // catches it.
            src.at(0, 1) = src.at(0, 5) = 0, src.at(0, 3) = 255;  // the highest detail
            ASSERT_EQ(ovkiDeinterlaceFilterCAVT_8u_C1R(src, src.step, dst, dst.step, threshold, roi), ovkOk);
            for (int y = 0; y < roi.height; ++y)
                for (int x = 0; x < roi.width; ++x)
                    ASSERT_EQ(dst.at(x, y), modelAt(src, x, y, threshold)) << x << ", " << y << " at " << threshold;
        }
}

TEST(Deinterlace, TakesOnlyWholeFieldsOfFourRowsOrMore) {
    const Picture<uint8_t> src(4, 9), dst(4, 9);
    for (const OvkSize2D roi : {OvkSize2D{0, 8}, {4, 6}, {4, 9}})
        EXPECT_EQ(ovkiDeinterlaceFilterCAVT_8u_C1R(src, src.step, dst, dst.step, 0, roi), ovkErrSize);
}

}  // namespace
