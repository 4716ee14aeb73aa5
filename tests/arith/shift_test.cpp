/*
 * Compares shifts by one count per channel with models in 64-bit arithmetic. CHECK hands an export
 * and its in-place twin, for each of four layouts, to check, which fills the counts from every row
 * of the table and tests both on images.
 */
#include <array>

#include "tests/kit/pixels.h"

namespace {

const std::array<unsigned, 4> countsOfChannels[] = {{0, 0, 0, 0},     {1, 1, 1, 2},         {7, 7, 7, 7},
                                                    {31, 31, 31, 31}, {~0u, ~0u, ~0u, ~0u}, {0, 8, 3, 1},
                                                    {15, 16, 1, 32},  {~0u, 2, 0, 6},       {3, 3, 1, 3}};

template <class Shift, class InPlace, class Model>
void check(Shift shift, InPlace shiftInPlace, Layout layout, Model model) {
    for (const auto& given : countsOfChannels) {
        SCOPED_TRACE("channels " + std::to_string(layout.channels) + ", first count " + std::to_string(given[0]));
        const Constants<unsigned> counts(layout);
        for (int i = 0; i < layout.colours(); ++i) counts[Channel{i}] = given[i];
        const auto shifted = [&](auto x, Channel channel) { return model(x, counts[channel]); };
        checkImages(shift, layout, shifted, counts);
        checkImages(shiftInPlace, layout, shifted, counts);
    }
}

#define CHECK(shift, model)                                  \
    check(ovki##shift##_C1R, ovki##shift##_C1IR, C1, model); \
    check(ovki##shift##_C3R, ovki##shift##_C3IR, C3, model); \
    check(ovki##shift##_C4R, ovki##shift##_C4IR, C4, model); \
    check(ovki##shift##_AC4R, ovki##shift##_AC4IR, AC4, model);

TEST(Shift, Left) {
    // A shift by 64 or more is undefined even in 64 bits, so counts from 32 up, ~0u among them,
    // give 0 without shifting.
    const auto left = [](auto x, unsigned count) { return count < 32 ? uint64_t(x) << count : 0; };
    CHECK(LShiftC_8u, left)
    CHECK(LShiftC_16u, left)
    CHECK(LShiftC_32s, left)
}

TEST(Shift, Right) {
    // Clamping to 32 is enough: by then a value of up to 32 bits has only its sign left, so 200
    // gives 0 and -5 gives -1.
    const auto right = [](auto x, unsigned count) { return int64_t(x) >> std::min(count, 32u); };
    CHECK(RShiftC_8u, right)
    CHECK(RShiftC_8s, right)
    CHECK(RShiftC_16u, right)
    CHECK(RShiftC_16s, right)
    CHECK(RShiftC_32s, right)
}

}  // namespace
