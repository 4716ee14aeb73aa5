/*
 * Checks that blocks of interleaved pixels can be split into channels, joined, repeated and given
 * or stripped of a fourth channel, by storing each block and comparing it with plain loops, for
 * pixels of two to four channels.
 */
#include "simd/channels.h"

#include "tests/kit/picture.h"

namespace {

// Pixel x's channel c, in a block of n pixels and in a block of n elements for each channel.
template <class T, int channels> void check() {
    constexpr int n = ovk::lanes<T>, count = n * channels;
    T pixels[count], parted[count], expected[count];
    for (T& x : pixels) x = randomElement<T>();
    for (int x = 0; x < n; ++x)
        for (int c = 0; c < channels; ++c) expected[c * n + x] = pixels[x * channels + c];

    const auto split = ovk::splitChannels<channels>(ovk::loadBlock<T, count>(pixels));
    ovk::storeBlock<T, count>(parted, split);
    // Compares bytes, so that even a NaN has to keep its bits.
    EXPECT_EQ(std::memcmp(parted, expected, sizeof parted), 0);
    ovk::storeBlock<T, count>(parted, ovk::joinChannels<channels>(split));
    EXPECT_EQ(std::memcmp(parted, pixels, sizeof parted), 0);

    T grey[count];
    // One vector of n grey values fills the block of n pixels.
    ovk::storeBlock<T, count>(grey, ovk::repeatChannel<channels>(ovk::load(pixels)));
    for (int i = 0; i < count; ++i) EXPECT_EQ(grey[i], pixels[i / channels]);
}

template <class T> void checkAlpha() {
    constexpr int n = ovk::lanes<T>;
    T rgb[n * 3], rgba[n * 4], back[n * 3];
    for (T& x : rgb) x = randomElement<T>();
    const auto four = ovk::addAlpha(ovk::loadBlock<T, n * 3>(rgb));
    ovk::storeBlock<T, n * 4>(rgba, four);
    // The fourth element of each pixel is 0 and the others close up: rgba 5 is rgb 1 * 3 + 1 = 4.
    for (int i = 0; i < n * 4; ++i) EXPECT_EQ(rgba[i], i % 4 == 3 ? 0 : rgb[i / 4 * 3 + i % 4]);
    ovk::storeBlock<T, n * 3>(back, ovk::dropAlpha(four));
    EXPECT_EQ(std::memcmp(back, rgb, sizeof rgb), 0);
}

template <class... T> void checkTypes() {
    (check<T, 2>(), ...);
    (check<T, 3>(), ...);
    (check<T, 4>(), ...);
    (checkAlpha<T>(), ...);
}

TEST(Channels, Blocks) { checkTypes<uint8_t, int16_t, float, double>(); }

}  // namespace
