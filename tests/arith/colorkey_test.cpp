/*
 * Checks that a pixel equal to the key in all its channels is replaced by the pixel of the second
 * image, while others stay as they are or are composed. forKeyedPictures plants the key in random
 * elements, keeps a copy of the first image and runs a check twice, the second time with the first
 * image as destination. The checks therefore take their expectations from the copy, as the call
 * may have overwritten the image.
 */
#include "tests/kit/pixels.h"

namespace {

template <class T> class Key {
public:
    explicit Key(int channels) : value(channels, 1) {}
    T& operator[](int channel) const { return value.at(channel, 0); }
    // Functions for one channel take the key as a value, those for several take a pointer. The two
    // conversions let checkReplacement pass the same object to both: its parameter type K picks
    // one.
    operator T() const { return value.at(0, 0); }
    operator const T*() const { return value; }

private:
    const Picture<T> value;  // nothing behind it is read
};

// Whole and partial matches, so that every channel decides.
template <class T> void plantKey(const Picture<T>& image, const Key<T>& key, int channels) {
    // The width counts elements, not pixels. Each element is given the key's value 7 times out of
    // 8, on its own, so about 59% of the pixels with four channels match as a whole and most
    // others in part.
    for (int y = 0; y < image.height; ++y)
        for (int x = 0; x < image.width; ++x)
            if (randomBits()() % 8) image.at(x, y) = key[x % channels];
}
template <class T> bool hasKey(const Picture<T>& image, int x, int y, const Key<T>& key, int channels) {
    // Here x is an element, and x / channels * channels is the first one of its pixel: with three
    // channels, element 7 leads to 6, and 6 to 8 are compared.
    for (int c = 0; c < channels; ++c)
        if (image.at(x / channels * channels + c, y) != key[c]) return false;
    return true;
}

// Calls check(a, b, dst, a before the call, roi, key) with the destination apart and in the place of a.
template <class T, class Check> void forKeyedPictures(int channels, Check check) {
    forManyShapes({channels}, [&](int elements, OvkSize2D roi, int padding) {
        const Key<T> key(channels);
        const Picture<T> a(elements, roi.height, padding), b(elements, roi.height), dst(elements, roi.height),
            before(elements, roi.height);
        // The copy has to be taken after the key is planted and before any call. The check in
        // place comes last because it destroys a.
        plantKey(a, key, channels);
        before.copyFrom(a);
        check(a, b, dst, before, roi, key);
        check(a, b, a, before, roi, key);
    });
}

template <class T, class K>
void checkReplacement(OvkResult (*f)(const T*, int, const T*, int, T*, int, OvkSize2D, K), int channels) {
    forKeyedPictures<T>(channels, [=](auto& a, auto& b, auto& dst, auto& before, OvkSize2D roi, auto& key) {
        // K follows from the function's own signature, so key is converted to a value or a pointer
        // in this call.
        ASSERT_EQ(f(a, a.step, b, b.step, dst, dst.step, roi, key), ovkOk);
        for (int y = 0; y < roi.height; ++y)
            for (int x = 0; x < dst.width; ++x)
                ASSERT_EQ(dst.at(x, y), hasKey(before, x, y, key, channels) ? b.at(x, y) : before.at(x, y))
                    << "element " << x << ", " << y << " of " << dst.width;
    });
}

TEST(ColorKey, IsReplaced) {
    checkReplacement(ovkiCompColorKey_8u_C1R, 1);
    checkReplacement(ovkiCompColorKey_8u_C3R, 3);
    checkReplacement(ovkiCompColorKey_8u_C4R, 4);
    checkReplacement(ovkiCompColorKey_16u_C1R, 1);
    checkReplacement(ovkiCompColorKey_16u_C3R, 3);
    checkReplacement(ovkiCompColorKey_16u_C4R, 4);
    checkReplacement(ovkiCompColorKey_16s_C1R, 1);
    checkReplacement(ovkiCompColorKey_16s_C3R, 3);
    checkReplacement(ovkiCompColorKey_16s_C4R, 4);
}

// Other pixels are composed, and no alpha changes.
TEST(ColorKey, IsReplacedInAComposition) {
    for (int op = ovkComposeOver; op <= ovkComposePlus; ++op) {
        SCOPED_TRACE("operator " + std::to_string(op));
        forKeyedPictures<uint8_t>(4, [=](auto& a, auto& b, auto& dst, auto& before, OvkSize2D roi, auto& key) {
            const uint8_t alphaA = randomElement<uint8_t>(), alphaB = randomElement<uint8_t>();
            // In place, dst is a itself. Its alpha must be saved, and the plain composition
            // computed from a, before the call under test writes there.
            const Picture<uint8_t> composed(dst.width, roi.height), old(dst.width, roi.height);
            old.copyFrom(dst);
            ASSERT_EQ(ovkiAlphaCompC_8u_C4R(a, a.step, alphaA, b, b.step, alphaB, composed, composed.step, roi, op),
                      ovkOk);
            ASSERT_EQ(ovkiAlphaCompColorKey_8u_AC4R(a, a.step, alphaA, b, b.step, alphaB, dst, dst.step, roi, key, op),
                      ovkOk);
            for (int y = 0; y < roi.height; ++y)
                for (int x = 0; x < dst.width; ++x) {
                    // Alpha is decided first: it stays even where the key matches and the colours
                    // come from b.
                    const auto& wanted = x % 4 == 3 ? old : hasKey(before, x, y, key, 4) ? b : composed;
                    ASSERT_EQ(dst.at(x, y), wanted.at(x, y)) << "element " << x << ", " << y << " of " << dst.width;
                }
        });
    }
    uint8_t pixel[4] = {};
    // The operators for premultiplied colours begin at 6 and are refused here, though the plain
    // composition knows them.
    for (int op : {-1, 6})
        EXPECT_EQ(ovkiAlphaCompColorKey_8u_AC4R(pixel, 4, 0, pixel, 4, 0, pixel, 4, {1, 1}, pixel, op),
                  ovkErrComposeOp);
}

TEST(ColorKey, ChecksTheSizeBeforeTheSteps) {
    uint8_t pixel = 0;
    // A width of 0 hides the step of 0, which is reported once the width is valid.
    EXPECT_EQ(ovkiCompColorKey_8u_C1R(&pixel, 0, &pixel, 1, &pixel, 1, {0, 1}, 0), ovkErrSize);
    EXPECT_EQ(ovkiCompColorKey_8u_C1R(&pixel, 0, &pixel, 1, &pixel, 1, {1, 1}, 0), ovkErrStep);
}

}  // namespace
