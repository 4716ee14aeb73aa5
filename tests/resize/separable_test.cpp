/*
 * Runs the separable resampler on two channels that are interleaved with others, and compares it
 * with the plain model. Elements 1 and 3 of each four are resampled from 500 pixels to 700. The
 * even elements must keep what they held before, which is why the destination is copied first.
 */
#include "resize/separable.h"

#include "resampling.h"

namespace {
using namespace ovk::resizing;

// Blends into a row of its own and then spreads it, so the elements between are not written.
void everySecond(uint8_t* dst, int count, const ovk::Vec<float>* const* rows, const float* weights, Reach reach) {
    std::vector<uint8_t> row(count);
    blendRows<uint8_t, 4, InPairs>(row.data(), count, rows, weights, reach);
    for (int i = 0; i < count; ++i) dst[2 * i] = row[i];
}

// As the chroma of a row Y U Y V has them.
TEST(SeparableResampler, TwoChannelsWithAnotherPlaneBetweenThem) {
    constexpr int from = 500, to = 700;
    const Picture<uint8_t> src(4 * from, 1), dst(4 * to, 1), old(4 * to, 1);
    old.copyFrom(dst);
    std::vector<int32_t> index(to);
    std::vector<float> weights(4 * to);
    const auto position = [](int i) { return (i + 0.5) * from / to - 0.5; };
    const auto filter = [](float t, float* w) {
        for (int k = 0; k < 4; ++k) w[k] = resampling::cubic(k - 1 - t, 0, 0.5);
    };
    tableWeights(index.data(), weights.data(), to, 4, from, position, filter);
    const int32_t row = 0;
    // There is one source row, so the whole weight lies on the second tap, the one at distance 0.
    const float onlySecond[] = {0, 1, 0, 0};
    const Axis x{index.data(), weights.data(), to, 4, 0, from - 1}, y{&row, onlySecond, 1, 4, 0, 0};

    const Resampling<uint8_t> job{{src + 1, 0}, {dst + 1, 0}, x, y, 2, false, 2};
    resampleRectangle<4, uint8_t>(job, {0, to}, {0, 1}, {filterRows<float, 4, 2, EvenAndOdd, true, 2>, everySecond});
    for (int i = 0; i < 4 * to; ++i) {
        const auto taps = resampling::tapsAt<float>(position(i / 4), 4, 0, from - 1, filter);
        const float sum = resampling::weigh(taps, "(02)(13)", [&](int pixel) { return src.at(4 * pixel + i % 4, 0); });
        ASSERT_EQ(dst.at(i, 0), i % 2 ? held<uint8_t>(std::nearbyint(sum)) : old.at(i, 0)) << i;
    }
}

}  // namespace
