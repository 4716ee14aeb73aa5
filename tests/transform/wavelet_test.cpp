/*
 * Compares the forward and inverse wavelet transforms, for one and three channels, with
 * two-dimensional convolutions written out directly. A family bundles the library's functions for
 * one direction and channel count, a plan made from it owns the library's object, and bordered
 * regions carry images and bands with just the margin the filters reach. The forward test takes
 * the model at even pixels; the inverse test adds up four bands spread over even pixels. Further
 * tests hold an exact round trip, the buffer sizes and which error is reported when several
 * arguments are wrong.
 */
#include <ovki/transform/wavelet.h>

#include <climits>

#include "tests/kit/contents.h"
#include "tests/kit/exactmemory.h"
#include "tests/kit/nomemory.h"
#include "tests/kit/pixels.h"

namespace {

// Small whole numbers, so that every order of the additions gives the same sum.
float smallNumber() { return randomBelow(15) - 7; }

// taps[j] weights the sample at distance anchor - j, and a plan is made only for anchors from 0 to
// length - 1.
struct Filter {
    std::vector<float> taps;
    int length, anchor;
    Filter(int length, int anchor) : taps(length), length(length), anchor(anchor) {
        std::generate(taps.begin(), taps.end(), smallNumber);
    }
};

// A region with exactly the border that may be read; a NaN in it reaches some of the sums.
struct Bordered {
    const int channels, left, top;
    const Picture<float> all;
    Bordered(int channels, OvkSize2D size, int left = 0, int right = 0, int top = 0, int bottom = 0)
        : channels(channels),
          left(left),
          top(top),
          all((left + size.width + right) * channels, top + size.height + bottom, 1) {
        fill(all, [](int, int) { return smallNumber(); });
        // Regions of at most 30 elements a row stay free of NaN, so their sums compare as plain
        // numbers.
        if (all.width > 30) all.at(randomBits()() % all.width, randomBits()() % all.height) = NAN;
    }
    // Counts from the first pixel inside the border, so negative x and y reach the left and top
    // margins.
    float& at(int x, int y, int c = 0) const { return all.at((left + x) * channels + c, top + y); }
    operator float*() const { return &at(0, 0); }
    int step() const { return all.step; }

    // The model gets coordinates counted from the corner of the whole picture, so this suits
    // regions without a border. Adding 0 turns -0 into 0, because the model's sums start at 0 and
    // never end as -0. A mismatch returns from here alone, and the caller goes on.
    template <class Model> void expect(const Model& model) const {
        for (int y = 0; y < all.height; ++y)
            for (int x = 0; x < all.width; ++x)
                ASSERT_PRED2(same<float>, all.at(x, y) + 0.f, model(x / channels, y, x % channels))
                    << "element " << x << ", " << y << " of " << all.width;
    }
};

// The type of the transform is a parameter because the forward call takes the image before the
// bands and the inverse call takes it after the size.
template <class Transform> struct Family {
    int channels;
    decltype(ovkiWTFwdInitAlloc_32f_C1R)* make;
    decltype(ovkiWTFwdGetBufSize_C1R)* bufferSize;
    decltype(ovkiWTFwdFree_32f_C1R)* release;
    Transform* transform;
};
#define FAMILY(Way, L)                                                                                               \
    Family<decltype(ovkiWT##Way##_32f_C1R)> {                                                                        \
        L.channels, ovkiWT##Way##InitAlloc_32f_##L##R, ovkiWT##Way##GetBufSize_##L##R, ovkiWT##Way##Free_32f_##L##R, \
            ovkiWT##Way##_32f_##L##R                                                                                 \
    }

// Makes the plan, asks for its buffer size and releases the plan at the end of the scope. A copy
// would release the same plan twice, so hand it on through the conversion to a pointer.
template <class F> struct Plan {
    const F family;
    OvkWaveletPlan* plan = nullptr;
    int size = 0;
    Plan(F family, const Filter& low, const Filter& high) : family(family) {
        EXPECT_EQ(
            family.make(&plan, low.taps.data(), low.length, low.anchor, high.taps.data(), high.length, high.anchor),
            ovkOk);
        EXPECT_EQ(family.bufferSize(plan, &size), ovkOk);
    }
    ~Plan() { EXPECT_EQ(family.release(plan), ovkOk); }
    operator OvkWaveletPlan*() const { return plan; }
};

// Calls check(low, high, the size of a band).
template <class Check> void forManyFilters(const Check& check) {
    // Length and anchor of the low filter, then of the high one; the anchors include both ends,
    // such as 0 of 9 and 3 of 4.
    const int cases[][4] = {{9, 4, 7, 3}, {2, 0, 2, 0}, {2, 1, 2, 1}, {9, 0, 3, 1}, {4, 3, 5, 4}, {3, 2, 12, 5}};
    for (const auto& c : cases)
        for (int width : {1, 3, 8, 43, 256, 257}) check(Filter(c[0], c[1]), Filter(c[2], c[3]), OvkSize2D{width, 3});
}

// The sum of f[i] g[j] value(x + g.anchor - j, y + f.anchor - i).
template <class Value> float convolved(const Filter& g, const Filter& f, int x, int y, const Value& value) {
    // g runs along x and f along y. With at most 12 by 12 taps and factors no larger than 7, a sum
    // stays within 144 * 343 = 49392, which a float holds exactly.
    float sum = 0;
    for (int i = 0; i < f.length; ++i)
        for (int j = 0; j < g.length; ++j) sum += f.taps[i] * g.taps[j] * value(x + g.anchor - j, y + f.anchor - i);
    return sum;
}

TEST(Wavelet, BandsAreDecimatedConvolutions) {
    for (const auto family : {FAMILY(Fwd, C1), FAMILY(Fwd, C3)})
        forManyFilters([&](const Filter& low, const Filter& high, OvkSize2D roi) {
            // The last even pixel, 2 * width - 2, reads up to anchor pixels further, which is
            // anchor - 1 beyond the edge. Filters 9, 4 and 7, 3 need 3 pixels after and 4 before.
            // With both anchors 0 this is -1: the last column and row are not even provided.
            const int n = family.channels, after = std::max(low.anchor, high.anchor) - 1;
            const int before = std::max(low.length - low.anchor, high.length - high.anchor) - 1;
            const Bordered src(n, {2 * roi.width, 2 * roi.height}, before, after, before, after);
            const Bordered ll(n, roi), lh(n, roi), hl(n, roi), hh(n, roi);
            const Plan plan(family, low, high);
            ASSERT_EQ(family.transform(src, src.step(), ll, ll.step(), lh, lh.step(), hl, hl.step(), hh, hh.step(), roi,
                                       plan, ExactMemory(plan.size)),
                      ovkOk);
            const auto check = [&](const Bordered& band, const Filter& g, const Filter& f) {
                band.expect([&](int x, int y, int c) {
                    return convolved(g, f, 2 * x, 2 * y, [&](int u, int v) { return src.at(u, v, c); });
                });
            };
            // The first letter of a band names its filter along x, the second the one along y.
            check(ll, low, low), check(lh, low, high), check(hl, high, low), check(hh, high, high);
        });
}

TEST(Wavelet, ImageIsTheSumOfConvolvedBands) {
    for (const auto family : {FAMILY(Inv, C1), FAMILY(Inv, C3)})
        forManyFilters([&](const Filter& low, const Filter& high, OvkSize2D roi) {
            // Only even positions carry band pixels, so the reach is halved. Length 9 with anchor
            // 4 needs 4 / 2 = 2 pixels before and 5 / 2 = 2 after; length 7 with anchor 3 needs 1
            // and 2.
            const auto band = [&](const Filter& g, const Filter& f) {
                return Bordered(family.channels, roi, (g.length - g.anchor - 1) / 2, (g.anchor + 1) / 2,
                                (f.length - f.anchor - 1) / 2, (f.anchor + 1) / 2);
            };
            const Bordered ll = band(low, low), lh = band(low, high), hl = band(high, low), hh = band(high, high);
            const Bordered dst(family.channels, {2 * roi.width, 2 * roi.height});
            const Plan plan(family, low, high);
            ASSERT_EQ(family.transform(ll, ll.step(), lh, lh.step(), hl, hl.step(), hh, hh.step(), roi, dst, dst.step(),
                                       plan, ExactMemory(plan.size)),
                      ovkOk);
            dst.expect([&](int x, int y, int c) {
                const auto share = [&](const Bordered& from, const Filter& g, const Filter& f) {
                    // u | v is odd if either is odd, also for negative numbers. What remains is
                    // even, so the division is exact: -2 reads band pixel -1.
                    return convolved(g, f, x, y,
                                     [&](int u, int v) { return (u | v) & 1 ? 0 : from.at(u / 2, v / 2, c); });
                };
                return share(ll, low, low) + share(lh, low, high) + share(hl, high, low) + share(hh, high, high);
            });
        });
}

TEST(Wavelet, HaarComesBackExactly) {
    Filter sum(2, 1), difference(2, 1), mean(2, 0), halfDifference(2, 0);
    // For the rows 1 2 and 4 8, ll is the sum 15, lh is 12 - 3 = 9, hl is (2 - 1) + (8 - 4) = 5
    // and hh is 4 - 1 = 3. Back again, the first pixel is (15 - 9 - 5 + 3) / 4 = 1. These anchors
    // need no border on either way.
    sum.taps = {1, 1}, difference.taps = {1, -1}, mean.taps = {0.5, 0.5}, halfDifference.taps = {-0.5, 0.5};
    const Plan forward(FAMILY(Fwd, C1), sum, difference);
    const Plan inverse(FAMILY(Inv, C1), mean, halfDifference);
    const std::vector<float> image{1, 2, 4, 8};
    std::vector<float> bands(4), back(4);
    float* const b = bands.data();
    ovkiWTFwd_32f_C1R(image.data(), 8, b, 4, b + 1, 4, b + 2, 4, b + 3, 4, {1, 1}, forward, ExactMemory(forward.size));
    EXPECT_EQ(bands, (std::vector<float>{15, 9, 5, 3}));
    ovkiWTInv_32f_C1R(b, 4, b + 1, 4, b + 2, 4, b + 3, 4, {1, 1}, back.data(), 8, inverse, ExactMemory(inverse.size));
    EXPECT_EQ(back, image);
}

// The size is asked of the plan without any image size, so one buffer has to do for every width.
TEST(Wavelet, BufferSizes) {
    const Filter nine(9, 4), seven(7, 3), two(2, 0);
    EXPECT_EQ(Plan(FAMILY(Fwd, C1), nine, seven).size, 4156);
    EXPECT_EQ(Plan(FAMILY(Fwd, C3), nine, seven).size, 12468);
    EXPECT_EQ(Plan(FAMILY(Inv, C1), nine, seven).size, 2092);
    EXPECT_EQ(Plan(FAMILY(Inv, C3), nine, seven).size, 6244);
    EXPECT_EQ(Plan(FAMILY(Fwd, C1), two, two).size, 4096);
    EXPECT_EQ(Plan(FAMILY(Inv, C1), two, two).size, 2048);
}

TEST(Wavelet, Checks) {
    float p[4] = {};
    // A pointer that is neither null nor a plan shows that the refused calls below leave the
    // result alone.
    OvkWaveletPlan *const untouched = (OvkWaveletPlan*)p, *made = untouched;
    EXPECT_EQ(ovkiWTFwdInitAlloc_32f_C1R(&made, p, 1, 5, nullptr, 2, 0), ovkErrNullPointer);
    // The first anchor is wrong too: the lengths of both filters are checked before any anchor.
    EXPECT_EQ(ovkiWTFwdInitAlloc_32f_C1R(&made, p, 2, 5, p, 1, 0), ovkErrSize);
    EXPECT_EQ(ovkiWTFwdInitAlloc_32f_C1R(&made, p, 2, 2, p, 2, 0), ovkErrAnchor);
    EXPECT_EQ(ovkiWTInvInitAlloc_32f_C3R(&made, p, 2, 0, p, 2, -1), ovkErrAnchor);
    // p holds four floats, so these lengths must be refused before any taps are read.
    EXPECT_EQ(ovkiWTFwdInitAlloc_32f_C1R(&made, p, 1 << 28, 0, p, 2, 0), ovkErrSize);
    EXPECT_EQ(ovkiWTInvInitAlloc_32f_C1R(&made, p, 2, 0, p, INT_MAX, INT_MAX - 1), ovkErrSize);
    EXPECT_EQ(made, untouched);

    const Plan plan(FAMILY(Fwd, C1), Filter(2, 0), Filter(2, 0));
    const Plan other(FAMILY(Inv, C1), Filter(2, 0), Filter(2, 0));
    const ExactMemory buffer(plan.size);
    EXPECT_EQ(ovkiWTFwdGetBufSize_C1R(plan, nullptr), ovkErrNullPointer);
    // The size pointer is null here as well, yet the wrong kind of plan is reported first.
    EXPECT_EQ(ovkiWTFwdGetBufSize_C3R(plan, nullptr), ovkErrObjectMismatch);
    // A refused release must leave the plan whole, since its destructor still expects to release
    // it.
    EXPECT_EQ(ovkiWTInvFree_32f_C1R(plan), ovkErrObjectMismatch);
    // The order differs by channel count: with a wrong plan and no buffer, C1 reports the plan and
    // C3 the missing buffer.
    EXPECT_EQ(ovkiWTFwd_32f_C1R(p, 8, p, 4, p, 4, p, 4, p, 4, {1, 1}, other, nullptr), ovkErrObjectMismatch);
    EXPECT_EQ(ovkiWTFwd_32f_C3R(p, 8, p, 4, p, 4, p, 4, p, 4, {1, 1}, other, nullptr), ovkErrNullPointer);
    EXPECT_EQ(ovkiWTFwd_32f_C1R(p, 8, p, 4, p, 4, p, 4, p, 4, {1, 1}, plan, nullptr), ovkErrNullPointer);
    // An empty size is reported before the step of 0, which the next call shows by itself.
    EXPECT_EQ(ovkiWTFwd_32f_C1R(p, 8, p, 4, p, 0, p, 4, p, 4, {0, 1}, plan, buffer), ovkErrSize);
    EXPECT_EQ(ovkiWTFwd_32f_C1R(p, 8, p, 4, p, 0, p, 4, p, 4, {1, 1}, plan, buffer), ovkErrStep);
    EXPECT_EQ(ovkiWTInv_32f_C1R(p, 4, p, 4, p, 4, p, 4, {1, 1}, nullptr, 8, plan, buffer), ovkErrObjectMismatch);
    EXPECT_EQ(ovkiWTInv_32f_C1R(p, 4, p, 4, p, 4, p, 0, {1, 1}, p, 8, other, buffer), ovkErrStep);

    // Declared after the plans and the buffer, which need memory themselves. Unlike the refusals
    // above, this failure sets the result to null.
    const NoMemory none;
    EXPECT_EQ(ovkiWTFwdInitAlloc_32f_C1R(&made, p, 2, 0, p, 2, 0), ovkErrNoMemory);
    EXPECT_EQ(made, nullptr);
}

}  // namespace
