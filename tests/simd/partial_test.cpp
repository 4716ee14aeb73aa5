#include "simd/block.h"
#include "tests/kit/picture.h"

namespace {

// A row of each length below n in a block and back: the last pixel repeats behind it, and nothing around it is touched.
template <class T, int n, int pixel> void checkShortRows() {
    for (int count = pixel; count < n; count += pixel) {
        const Picture<T> row(count, 1), copy(count, 1);
        const auto block = ovk::loadShortBlock<T, n, pixel>(row, count);
        T elements[n], expected[n];
        ovk::storeBlock<T, n>(elements, block);
        for (int i = 0; i < n; ++i) expected[i] = row.at(i < count ? i : count - pixel + i % pixel, 0);
        EXPECT_EQ(std::memcmp(elements, expected, sizeof expected), 0) << count << " elements";
        ovk::storeShortBlock<T, n>(copy, count, block);
        EXPECT_EQ(std::memcmp(copy, row, count * sizeof(T)), 0) << count << " elements";
    }
}

TEST(Partial, RowsShorterThanABlock) {
    checkShortRows<uint8_t, 16, 1>();
    checkShortRows<uint8_t, 48, 3>();
    checkShortRows<uint8_t, 64, 4>();
    checkShortRows<uint16_t, 8, 1>();
    checkShortRows<int16_t, 24, 3>();
    checkShortRows<int16_t, 32, 4>();
    checkShortRows<float, 16, 1>();
    checkShortRows<float, 12, 3>();
    checkShortRows<float, 32, 8>();
    checkShortRows<double, 2, 1>();
}

}  // namespace
