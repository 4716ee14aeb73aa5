/*
 * Checks copies that change the number or arrangement of channels. For interleaved pictures, check
 * takes a list that names the source channel of each destination channel and compares every
 * element with it. checkPlanes splits an image into planes and joins these again, so the output of
 * the first function is the input of the second. Fixed tests then cover a large picture and the
 * order of error checks.
 */
#include <memory>

#include "tests/kit/cachesize.h"

namespace {

// What a destination's channel gets: the number of a source channel, or nothing.
constexpr int kept = -1;

// Where single channels are copied, the pictures end with that channel of their last pixel: nothing behind it may be
// touched.
template <class T>
void check(OvkResult (*f)(const T*, int, T*, int, OvkSize2D), int from, std::vector<int> source,
           bool singleChannels = false) {
    // The list has one entry for each destination channel, so its length is the destination's
    // channel count.
    const int to = source.size();
    forManyShapes(C1, [&](int width, OvkSize2D roi, Gaps gaps) {
        const auto make = [&](int channels, int padding) {
            // Five pixels of three channels become 13 elements instead of 15. The 2 missing ones
            // go into the padding, so the rows still have room for whole pixels.
            const int missing = singleChannels ? channels - 1 : 0;
            return std::make_unique<Picture<T>>(width * channels - missing, roi.height, padding + missing);
        };
        // The destination's gap is doubled, so that source and destination steps can differ. old
        // must take its copy before the call.
        const auto src = make(from, gaps.next()), dst = make(to, 2 * gaps.next()), old = make(to, 0);
        old->copyFrom(*dst);
        ASSERT_EQ(f(*src, src->step, *dst, dst->step, roi), ovkOk);
        for (int y = 0; y < roi.height; ++y)
            for (int i = 0; i < dst->width; ++i) {
                const int channel = source[i % to];
                // From four channels to three, element 7 is channel 1 of pixel 2, so it comes from
                // source element 2 * 4 + 1 = 9.
                const T wanted = channel == kept ? old->at(i, y) : src->at(i / to * from + channel, y);
                ASSERT_TRUE(same(dst->at(i, y), wanted)) << "element " << i << ", " << y << " of " << dst->width;
            }
    });
}

// An image into planes, and back.
template <class T>
void checkPlanes(int channels, OvkResult (*split)(const T*, int, T* const*, int, OvkSize2D),
                 OvkResult (*join)(const T* const*, int, T*, int, OvkSize2D)) {
    forManyShapes(C1, [&](int width, OvkSize2D roi, int padding) {
        const Picture<T> image(width * channels, roi.height, padding), back(width * channels, roi.height, padding);
        const Picture<T> r(width, roi.height, padding), g(width, roi.height, padding), b(width, roi.height, padding),
            a(width, roi.height, padding);
        const Picture<T>* pictures[] = {&r, &g, &b, &a};
        // With three channels the fourth entry is null, so a function that used it would fail. The
        // cast gives both branches one pointer type.
        T* planes[] = {r, g, b, channels == 4 ? (T*)a : nullptr};
        ASSERT_EQ(split(image, image.step, planes, r.step, roi), ovkOk);
        // Reads the planes that split has just written, so it must come second.
        ASSERT_EQ(join(planes, r.step, back, back.step, roi), ovkOk);
        for (int y = 0; y < roi.height; ++y)
            for (int i = 0; i < image.width; ++i) {
                // Checking the planes as well as the round trip matters: a split and a join that
                // swapped the same two channels would still restore the image.
                ASSERT_TRUE(same(pictures[i % channels]->at(i / channels, y), image.at(i, y))) << i << ", " << y;
                ASSERT_TRUE(same(back.at(i, y), image.at(i, y))) << i << ", " << y;
            }
    });
}

#define CHECK(type)                                                   \
    check(ovkiCopy_##type##_C1C3R, 1, {0, kept, kept}, true);         \
    check(ovkiCopy_##type##_C1C4R, 1, {0, kept, kept, kept}, true);   \
    check(ovkiCopy_##type##_C3C1R, 3, {0}, true);                     \
    check(ovkiCopy_##type##_C4C1R, 4, {0}, true);                     \
    check(ovkiCopy_##type##_C3CR, 3, {0, kept, kept}, true);          \
    check(ovkiCopy_##type##_C4CR, 4, {0, kept, kept, kept}, true);    \
    check(ovkiCopy_##type##_AC4C3R, 4, {0, 1, 2});                    \
    check(ovkiCopy_##type##_C3AC4R, 3, {0, 1, 2, kept});              \
    checkPlanes(3, ovkiCopy_##type##_C3P3R, ovkiCopy_##type##_P3C3R); \
    checkPlanes(4, ovkiCopy_##type##_C4P4R, ovkiCopy_##type##_P4C4R)

TEST(Layout, Copies) {
    CHECK(8u);
    CHECK(16u);
    CHECK(16s);
    CHECK(32s);
    CHECK(32f);
}

TEST(Layout, Duplicates) {
    check(ovkiDup_8u_C1C3R, 1, {0, 0, 0});
    check(ovkiDup_8u_C1C4R, 1, {0, 0, 0, 0});
}

TEST(Layout, PastTheCache) {
    const Picture<uint8_t> r(6000, 31), g(6000, 31), b(6000, 31);
    const uint8_t* const planes[] = {r, g, b};
    // Three planes of 6000 make rows of 18000 elements, the width given to checkPastCache.
    const auto join = [&](auto& dst) { return ovkiCopy_8u_P3C3R(planes, r.step, dst, dst.step, {6000, 31}); };
    checkPastCache<uint8_t>(18000, 31, join);
}

TEST(Layout, ChecksEveryPlaneBeforeTheSize) {
    uint8_t image[4] = {}, plane[1] = {};
    // The null is the last plane for three channels but not for four. The width of 0 is wrong too,
    // yet the pointer must be reported first.
    uint8_t* const planes[] = {plane, plane, nullptr, plane};
    EXPECT_EQ(ovkiCopy_8u_C3P3R(image, 4, planes, 1, {0, 1}), ovkErrNullPointer);
    EXPECT_EQ(ovkiCopy_8u_P4C4R(planes, 1, image, 4, {0, 1}), ovkErrNullPointer);
}

}  // namespace
