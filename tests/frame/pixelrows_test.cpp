#include "frame/pixelrows.h"

#include "tests/kit/picture.h"

namespace {

// What is moved past the cache piece by piece equals what is written at once, in every plane.
TEST(PixelRows, PastTheCache) {
    constexpr int len = 5000;
    const auto split = [](auto pixels) { return ovk::splitChannels<3>(pixels); };
    const Picture<int16_t> source(len * 3, 1), a(len, 1), b(len, 1), c(len, 1), d(len, 1), e(len, 1), f(len, 1);
    const ovk::PixelRow<const int16_t, 3> row{{source}};
    const ovk::PixelRow<int16_t, 1, 3> atOnce{{a, b, c}}, inPieces{{d, e, f}};
    ovk::mapPixelRow(atOnce, len, split, row);
    ovk::mapPixelRowsPastCache(inPieces, len, 1, split, row);
    for (int i = 0; i < 3; ++i) EXPECT_EQ(std::memcmp(atOnce.plane[i], inPieces.plane[i], len * 2), 0);
}

}  // namespace
