/*
 * Checks the median filters of rectangular masks, which are sorted or counted in different ways
 * depending on type, layout and mask. checkMedian is the common path: it asks for the buffer size,
 * builds a source, lets prepare change its samples and compares the windows with a model. For
 * ordinary numbers that model is plainMedian. With NaNs the result depends on the order of
 * comparisons, so aroundNaNs and ofLine imitate particular orders. The remaining tests cover large
 * masks, denormals, overlapping rows, lack of memory and the order of the status checks.
 */
#include <xmmintrin.h>

#include <algorithm>
#include <iterator>

#include "rankmodel.h"
#include "tests/kit/exactmemory.h"

namespace {

using namespace ranks;

// Hands a buffer of exactly the reported size to the functions that take one.
template <class T, class... Buffer, class Model>
void checkMedian(OvkResult (*f)(const T*, int, T*, int, OvkSize2D, OvkSize2D, OvkPoint2D, Buffer...), Layout layout,
                 OvkSize2D roi, OvkSize2D mask, auto prepare, Model model) {
    // The size is asked for even if f takes no buffer, so roi and mask must suit the size
    // functions as well.
    int size = 0;
    ASSERT_EQ(
        (sizeof(T) == 8 ? ovkiFilterMedianGetBufferSize_64f : ovkiFilterMedianGetBufferSize_32f)(roi, mask, 1, &size),
        ovkOk);
    const ExactMemory buffer(size);
    const OvkPoint2D anchor = randomAnchor(mask);
    const Footprint<T> src(layout, roi, mask, anchor);
    prepare(src);
    // The pack Buffer is deduced from the signature of f. It is empty for functions without a
    // buffer, and then the last argument vanishes.
    checkWindows<T>(src, withArguments(f, mask, anchor, Buffer(buffer)...), model);
}

// Adding 0 turns -0 into +0 and leaves other numbers alone, so the sign of a zero median cannot
// depend on the method.
const auto withOneZero = [](const auto& src) { changeEach(src, [](auto x) { return x + 0; }); };
// The values 126 to 129 lie on both sides of the middle of the byte range, and a window holds many
// equal ones.
const auto withManyTies = [](const auto& src) { changeEach(src, [](auto) { return 126.0 + randomBelow(4); }); };

// A mask for every engine, on both sides of where one takes over from another.
void checkMasks(auto f, Layout layout) {
    const std::vector<OvkSize2D> networks = {{1, 1}, {3, 1}, {5, 1}, {1, 3},  {1, 5},  {3, 3},
                                             {5, 5}, {7, 7}, {9, 1}, {1, 11}, {13, 1}, {1, 15}};
    const std::vector<OvkSize2D> others = {{3, 5},   {35, 1},  {89, 1},  {1, 7},  {11, 11},
                                           {19, 13}, {27, 27}, {1, 751}, {3, 257}};
    for (const auto& masks : {networks, others})
        for (const OvkSize2D mask : masks)
            for (const OvkSize2D roi : {OvkSize2D{1, 1}, {3, 18}, {19, 3}}) {
                checkMedian(f, layout, roi, mask, withOneZero, plainMedian);
                checkMedian(f, layout, roi, mask, withManyTies, plainMedian);
            }
}
#define CHECK(type, layout)                                        \
    {                                                              \
        SCOPED_TRACE(#type " " #layout);                           \
        checkMasks(ovkiFilterMedian_##type##_##layout##R, layout); \
    }

TEST(Median, EveryTypeAndLayout) {
    EACH_LAYOUT(CHECK, 8u);
    EACH_LAYOUT(CHECK, 16u);
    EACH_LAYOUT(CHECK, 16s);
    CHECK(32f, C1) CHECK(32f, C3) CHECK(32f, C4) CHECK(64f, C1);
}

TEST(Median, RegionsOfSeveralTiles) {
    for (const OvkSize2D mask : {OvkSize2D{9, 3}, {17, 15}, {21, 23}})
        for (const OvkSize2D roi : {OvkSize2D{330, 3}, {5, 210}}) {
            checkMedian(ovkiFilterMedian_8u_AC4R, AC4, roi, mask, withOneZero, plainMedian);
            checkMedian(ovkiFilterMedian_16s_C1R, C1, roi, mask, withOneZero, plainMedian);
            checkMedian(ovkiFilterMedian_32f_C3R, C3, roi, mask, withOneZero, plainMedian);
        }
}

TEST(Median, MasksOfManySamples) {
    // These masks hold 32041, 66521 and 66165 samples, so the last two exceed what an unsigned
    // 16-bit count can reach.
    for (const OvkSize2D mask : {OvkSize2D{179, 179}, {301, 221}, {1203, 55}}) {
        checkMedian(ovkiFilterMedian_8u_C1R, C1, {20, 3}, mask, withOneZero, plainMedian);
        checkMedian(ovkiFilterMedian_16s_C3R, C3, {3, 3}, mask, withOneZero, plainMedian);
        checkMedian(ovkiFilterMedian_32f_C1R, C1, {3, 3}, mask, withOneZero, plainMedian);
    }
    // More equal bytes than 16 bits count.
    checkMedian(
        ovkiFilterMedian_8u_C1R, C1, {3, 3}, {259, 255}, [](auto& src) { fill(src, 100); }, plainMedian);
}

// A network is right if it is for zeros and ones; those near half and half decide.
TEST(Median, NetworksOnZerosAndOnes) {
    const auto zerosAndOnes = [](const auto& src) { changeEach(src, [](auto) { return randomBelow(2); }); };
    for (int width = 1; width <= 7; width += 2)
        for (int height = 1; height <= 7; height += 2)
            checkMedian(ovkiFilterMedian_8u_C1R, C1, {256, 128}, {width, height}, zerosAndOnes, plainMedian);
}

// Their lists take every length that has a network.
TEST(Median, MergedMasksOfEverySize) {
    for (int width = 1; width <= 25; width += 2)
        for (int height = 1; height <= 25; height += 2)
            checkMedian(ovkiFilterMedian_16u_C1R, C1, {8, 19}, {width, height}, withOneZero, plainMedian);
}

// Every NaN keeps its place in the list, and the numbers are sorted around it.
float aroundNaNs(const WindowAt<float>& window) {
    std::vector<float> list = window.values(), numbers;
    const auto isNumber = [](float x) { return x == x; };
    // The NaNs must go before the sort, since comparisons with them are false and would give it no
    // valid order.
    std::ranges::copy_if(list, std::back_inserter(numbers), isNumber);
    // A negative zero goes before a positive one, although the two compare as equal.
    std::ranges::sort(numbers, [](float a, float b) { return a < b || (a == b && std::signbit(a) > std::signbit(b)); });
    const auto middle = list.begin() + list.size() / 2;
    // The count of numbers before the middle is the rank to look up. In 3, NaN, 1, 2, 5 the middle
    // is a number with one number before it, so the result is the second smallest, 2.
    return isNumber(*middle) ? numbers[std::count_if(list.begin(), middle, isNumber)] : *middle;
}
// For lines of three or five samples. Each pass moves the largest of the first samples to the end
// if it is greater than the one there. From 5, 1, 4 one pass makes 4, 1, 5, and the larger of the
// first two is the median. Five samples take three passes, after which a[2] is the median. A NaN
// makes the comparisons false, so the order of the steps is part of the expected result.
float ofLine(const WindowAt<float>& window) {
    std::vector<float> a = window.values();
    for (int end = a.size() - 1; end >= 2; --end) {
        // Written as a negation so that a NaN in either place selects index 1.
        int k = !(a[1] < a[0]);
        for (int i = 2; i < end; ++i) k = a[i] > a[k] ? i : k;
        if (a[k] > a[end]) std::swap(a[k], a[end]);
    }
    return a.size() == 5 ? a[2] : maximum(a[0], a[1]);
}

TEST(Median, NaNsAndZeros) {
    // About one sample in 150 becomes a NaN, with the sign of the number it replaces, so that many
    // windows have none.
    const auto rare = [](const auto& src) {
        changeEach(src, [](auto x) { return randomBelow(150) ? x : std::copysign(NAN, x); });
    };
    // Multiplying by 0 keeps the sign, so the zeros are of both kinds.
    const auto zeros = [](const auto& src) { changeEach(src, [](auto x) { return randomBelow(2) ? x : 0 * x; }); };
    const auto check = [&](auto f, Layout layout, OvkSize2D mask, auto model) {
        checkMedian(f, layout, {30, 20}, mask, makeStrange, model);
        checkMedian(f, layout, {30, 20}, mask, rare, model);
        checkMedian(f, layout, {30, 20}, mask, zeros, model);
    };
    // The same NaNs give different medians by layout and mask, so each group below comes with the
    // model of its own order.
    for (const OvkSize2D line : {OvkSize2D{3, 1}, {5, 1}, {1, 3}, {1, 5}})
        check(ovkiFilterMedian_32f_C3R, C3, line, ofLine);
    for (const OvkSize2D mask : {OvkSize2D{7, 1}, {3, 5}, {7, 7}}) {
        check(ovkiFilterMedian_32f_C1R, C1, mask, plainMedian);
        check(ovkiFilterMedian_32f_C4R, C4, mask, aroundNaNs);
        checkMedian(ovkiFilterMedian_64f_C1R, C1, {30, 20}, mask, rare, plainMedian);
    }
    check(ovkiFilterMedian_32f_C1R, C1, {1, 7}, aroundNaNs);
    // One NaN, near which a piece of the image takes another way than the others.
    for (const bool isBelow : {false, true}) {
        const auto single = [=](const auto& src) { withOneZero(src), src.at(1, isBelow ? src.height - 1 : 0) = NAN; };
        for (const OvkSize2D mask : {OvkSize2D{5, 1}, {1, 5}})
            checkMedian(ovkiFilterMedian_32f_C1R, C1, {150, 110}, mask, single, ofLine);
        checkMedian(ovkiFilterMedian_64f_C1R, C1, {150, 110}, {3, 5}, single, plainMedian);
    }
    // Declared last, so that the checks above still run with memory.
    const NoMemory none;
    check(ovkiFilterMedian_32f_C3R, C3, {5, 7}, aroundNaNs);
}

// Programs that were built with -ffast-math take denormals for zeros.
TEST(Median, DenormalsThatCountAsZeros) {
    constexpr unsigned asZeros = 0x8040;
    for (const OvkSize2D mask : {OvkSize2D{3, 5}, {9, 1}}) {
        const Footprint<float> src(C1, {30, 20}, mask);
        // The largest value is about 1e-41, far below the smallest normal float of about 1.2e-38.
        // Once denormals count as zeros, these samples would all compare as equal.
        changeEach(src, [](float) { return randomBelow(100) * 1e-43f; });
        const auto call = [=](auto... images) {
            const unsigned before = _mm_getcsr();
            // The mode is set for the call alone. The model has to see the denormals as different
            // numbers, and the filter must still return the same bits.
            _mm_setcsr(before | asZeros);
            const OvkResult result =
                ovkiFilterMedian_32f_C1R(images..., mask, OvkPoint2D{mask.width / 2, mask.height / 2});
            _mm_setcsr(before);
            return result;
        };
        checkWindows<float>(src, call, plainMedian);
    }
}

// No median of the first row is a zero, though one of its windows holds one. Those of the second row are zeros, and
// overwrite the first's.
TEST(Median, DestinationWhoseRowsOverlap) {
    // A row holds the 64 pixels of the region and 8 more for the mask of 9 columns, with three
    // channels each.
    constexpr int page = 4096, length = 3 * (64 + 8);
    const GuardedMemory memory(page);
    float* const src = (float*)(memory.end() - page);
    // The first 215 samples are -1. The last sample of the first row and the whole second row are
    // -0.
    std::fill_n(src, length - 1, -1.f), std::fill_n(src + length - 1, length + 1, -0.f);
    float dst[3 * 64 + 1];
    mprotect((char*)src - page, page, PROT_NONE);  // nothing before the source can be read
    // The destination step is one float, so the second row starts at dst[1] and replaces what the
    // first wrote, except dst[0].
    EXPECT_EQ(
        ovkiFilterMedian_32f_C3R(src, length * sizeof(float), dst, sizeof(float), {64, 2}, {9, 1}, {0, 0}, nullptr),
        ovkOk);
    mprotect((char*)src - page, page, PROT_READ | PROT_WRITE);
    EXPECT_EQ(dst[0], -1);  // only the ends are those of one row alone
    EXPECT_EQ(dst[3 * 64], 0);
}

TEST(Median, OneNaNChangesOnlyTheSquaresThatHoldIt) {
    for (const int size : {3, 5}) {
        const Footprint<float> src(C1, {12, 12}, {size, size});
        withOneZero(src);
        src.at(6, 7) = NAN;
        const Picture<float> dst(12, 12);
        ASSERT_EQ(
            ovkiFilterMedian_32f_C1R(src.origin, src.step, dst, dst.step, src.roi, src.window, {size / 2, size / 2}),
            ovkOk);
        for (int i = 0; i < 144; ++i) {
            const std::vector<float> values = src.windowAt(i % 12, i / 12).values();
            const float median = dst.at(i % 12, i / 12);
            // Nine windows of size 3, or 25 of size 5, hold the NaN. They may return a NaN or one
            // of their own samples, while the others must be exact.
            if (std::ranges::any_of(values, [](float x) { return std::isnan(x); }))
                EXPECT_TRUE(std::isnan(median) || std::ranges::count(values, median));
            else EXPECT_EQ(median, medianOf(values));
        }
    }
}

TEST(Median, BytesAndFloatsNeedNoMemoryBeyondTheBuffer) {
    const NoMemory none;
    checkMedian(ovkiFilterMedian_8u_C3R, C3, {4, 3}, {15, 15}, withOneZero, plainMedian);
    checkMedian(ovkiFilterMedian_8u_C1R, C1, {4, 3}, {3, 5}, withOneZero, plainMedian);
    checkMedian(ovkiFilterMedian_32f_C3R, C3, {4, 3}, {35, 33}, withOneZero, plainMedian);
    checkMedian(ovkiFilterMedian_64f_C1R, C1, {4, 3}, {7, 3}, withOneZero, plainMedian);
    checkMedian(ovkiFilterMedian_32f_C1R, C1, {4, 3}, {31, 33}, withOneZero, plainMedian);
    float pixel[3] = {};
    // Without a buffer the function has to allocate one itself, which fails here.
    EXPECT_EQ(ovkiFilterMedian_32f_C3R(pixel, 999, pixel, 12, {1, 1}, {35, 33}, {0, 0}, nullptr), ovkErrNoMemory);
}

TEST(Median, Statuses) {
    float x[3] = {};
    const auto median = ovkiFilterMedian_32f_C3R;
    // Each call up to the anchor's shows which of several faults is reported first.
    EXPECT_EQ(median(x, 0, x, 24, {0, 1}, {2, 3}, {5, 1}, nullptr), ovkErrSize);
    EXPECT_EQ(median(x, 0, x, 24, {2, 1}, {2, 3}, {5, 1}, nullptr), ovkErrStep);
    EXPECT_EQ(median(x, 47, x, 24, {2, 1}, {2, 3}, {5, 1}, nullptr), ovkErrMaskSize);
    EXPECT_EQ(median(x, 47, x, 24, {2, 1}, {3, -3}, {5, 1}, nullptr), ovkErrMaskSize);
    EXPECT_EQ(median(x, 47, x, 24, {2, 1}, {3, 3}, {5, 1}, nullptr), ovkErrAnchor);
    // A source row takes (2 + 3 - 1) * 3 floats, or 48 bytes, so 47 is too short. This is found
    // after the mask and the anchor are accepted.
    EXPECT_EQ(median(x, 47, x, 24, {2, 1}, {3, 3}, {1, 1}, nullptr), ovkErrStep);
    // The mask has 65537 * 65537 samples, which in 32 bits would wrap to a harmless-looking
    // 131073.
    EXPECT_EQ(ovkiFilterMedian_32f_C1R(x, 4, x, 4, {1, 1}, {65537, 65537}, {0, 0}), ovkErrNoMemory);
    double y = 0;
    // The double version insists on a buffer, and says so even before it looks at the empty
    // region.
    EXPECT_EQ(ovkiFilterMedian_64f_C1R(&y, 8, &y, 8, {0, 1}, {1, 1}, {0, 0}, nullptr), ovkErrNullPointer);

    int size = 0;
    EXPECT_EQ(ovkiFilterMedianGetBufferSize_32f({1, 1}, {7, 9}, 3, &size), ovkOk);
    // This is the room for 7 * 9 = 63 floats, though three channels were asked for.
    EXPECT_EQ(size, 252);
    EXPECT_EQ(ovkiFilterMedianGetBufferSize_64f({1, 1}, {7, 9}, 4, &size), ovkOk);
    EXPECT_EQ(size, 8768);
    // The even height is reported before the unsupported two channels, and those in the next call
    // before the size.
    EXPECT_EQ(ovkiFilterMedianGetBufferSize_64f({1, 1}, {7, 8}, 2, &size), ovkErrMaskSize);
    EXPECT_EQ(ovkiFilterMedianGetBufferSize_64f({1, 1}, {4001, 4001}, 2, &size), ovkErrChannelCount);
    EXPECT_EQ(ovkiFilterMedianGetBufferSize_64f({1, 1}, {4001, 4001}, 1, &size), ovkErrSize);
}

}  // namespace
