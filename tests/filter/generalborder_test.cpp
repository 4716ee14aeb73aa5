/*
 * Compares the filters that supply their own border with models computed one element at a time. A
 * Call describes a job; run() asks for the sizes, initialises a plan and then filters with it, in
 * that order. check() repeats the job through BorderModel and either the integer or the float
 * model, and checkMember() feeds it many kernels, regions and borders. The tests after that fix
 * single rules, such as how steps are cut, what happens to extreme sums and which bad argument is
 * reported first.
 */
#include <functional>

#include "tests/kit/bordermodel.h"
#include "tests/kit/contents.h"
#include "tests/kit/exactmemory.h"
#include "tests/kit/nomemory.h"
#include "tests/kit/pixels.h"
#include "tests/kit/rounding.h"

namespace {

template <class T>
using Filter = OvkResult (*)(const T*, int, T*, int, OvkSize2D, OvkBorderKind, const T*, const OvkFilterBorderPlan*,
                             uint8_t*);

template <class T>
constexpr OvkDataTypeCode codeOf = sizeof(T) == 1        ? ovkType8u
                                   : sizeof(T) == 4      ? ovkType32f
                                   : std::is_signed_v<T> ? ovkType16s
                                                         : ovkType16u;

struct Call {
    int channels;
    OvkSize2D roi, kernel;
    OvkBorderKind border;
    OvkRounding rounding;
    int divisor;  // 0 for float taps
    std::vector<int16_t> taps;
    // The plan may be made for another number of channels than the filter has, and this number
    // decides which arithmetic 16s uses.
    int plannedChannels = channels;

    // Float taps come from the same integers, so without a divisor a tap of 700 stands for 1.
    float floatTap(int i) const { return taps[i] * (1.0 / (divisor ? divisor : 700)); }

    // Returns the width of the piece in which a pixel is filtered, because short pieces use other
    // arithmetic. Rows whose window leaves the region at the top or bottom are whole pieces; the
    // rows between are split into left, middle and right. A 5 x 5 kernel on 20 x 10 has bands at
    // rows 0, 1, 8 and 9, and pieces of 2, 16 and 2 between them.
    int pieceWidth(int x, int y) const {
        const int left = kernel.width / 2, right = kernel.width - 1 - left, top = kernel.height / 2;
        const bool isInBand = y < top || y - top + kernel.height > roi.height;
        // The remainder by 16 strips the flags for sides that lie in memory and leaves the kind of
        // border.
        if (border % 16 == ovkBorderInMemory || isInBand || roi.width <= kernel.width) return roi.width;
        return x < left ? left : x >= roi.width - right ? right : roi.width - left - right;
    }
};

using Window = std::function<float(int column, int row)>;

// Finds the exact sum, then divides it in one of two ways. The quick way rounds halves to even
// whatever the call asks for; the other obeys call.rounding. A sum of 10 over 4 is thus 2 on the
// quick way, but 3 on the other with ovkRoundHalfAway.
template <class T> T withIntegerTaps(const Call& call, const Window& window, int pieceWidth) {
    int64_t sum = 0, weight = 0;
    // A piece must be at least 16 pixels wide for one channel and 5 for more, so the narrow strips
    // at the sides may round differently from the middle of the same row.
    bool isQuick = call.kernel.width >= 3 && pieceWidth >= (call.channels == 1 ? 16 : 5);
    for (int i = 0, last = call.taps.size() - 1; i <= last; ++i) {
        // Taps are taken from the end, since the window is read from its top left corner and the
        // kernel is applied mirrored.
        const int tap = call.taps[last - i];
        sum += tap * int64_t(window(i % call.kernel.width, i / call.kernel.width));
        weight += std::abs(tap);
        // A single tap at either limit of int16_t rules out the quick way for the whole kernel.
        isQuick &= tap != INT16_MIN && tap != INT16_MAX;
    }
    // Two-byte samples are quick in one channel only, and only up to a weight of 65534.
    if (sizeof(T) == 2 && (call.channels > 1 || weight > 65534)) isQuick = false;
    const bool isPowerOfTwo = call.divisor > 0 && (call.divisor & (call.divisor - 1)) == 0;
    // Multiplying by a rounded reciprocal can miss the true quotient slightly, so the model has to
    // do the same. Powers of two need no reciprocal and are divided directly.
    if (isQuick && !isPowerOfTwo) return roundedTo<T>(float(sum) * (1 / float(call.divisor)), ovkRoundNearestEven);
    return roundedTo<T>((long double)sum / call.divisor, isQuick ? ovkRoundNearestEven : call.rounding);
}

// The sum so far enters each row as the start of the first partial sum. With one channel and a
// kernel 11 wide, columns 0 to 7 go into eight partial sums, these are folded, and columns 8 to 10
// are added singly.
template <class T> T withFloatTaps(const Call& call, const Window& window) {
    const int width = call.kernel.width;
    const int partials = call.channels == 1 && width >= 8 ? 8 : call.channels == 3 && sizeof(T) == 4 ? 2 : 1;
    float sum = 0;
    for (int row = 0; row < call.kernel.height; ++row) {
        const auto product = [&](int x) {
            return window(x, row) * call.floatTap(call.taps.size() - 1 - row * width - x);
        };
        float p[8] = {sum};
        int x = 0;
        for (; x < width / partials * partials; ++x) p[x % partials] += product(x);
        // With one or two partial sums the others are zero, and this comes down to p[0] or p[0] +
        // p[1].
        sum = ((p[0] + p[4]) + (p[2] + p[6])) + ((p[1] + p[5]) + (p[3] + p[7]));
        for (; x < width; ++x) sum += product(x);
    }
    if constexpr (std::is_same_v<T, float>) return sum;
    else return roundedTo<T>(sum, call.rounding);
}

template <class T>
void run(Filter<T> filter, const Call& call, const T* src, int srcStep, const Picture<T>& dst, const T* value) {
    int planSize = 0, bufferSize = 0, unused;
    const OvkDataTypeCode kernelType = call.divisor ? ovkType16s : ovkType32f;
    // The plan is sized for the planned channels and the buffer for those of the filter, hence two
    // queries that each discard one answer.
    ovkiFilterBorderGetSize(call.kernel, call.roi, codeOf<T>, kernelType, call.plannedChannels, &planSize, &unused);
    ovkiFilterBorderGetSize(call.kernel, call.roi, codeOf<T>, kernelType, call.channels, &unused, &bufferSize);
    const ExactMemory plan(planSize);
    std::vector<float> floats;
    for (std::size_t i = 0; i < call.taps.size(); ++i) floats.push_back(call.floatTap(i));
    ASSERT_EQ(call.divisor ? ovkiFilterBorderInit_16s(call.taps.data(), call.kernel, call.divisor, codeOf<T>,
                                                      call.plannedChannels, call.rounding, plan)
                           : ovkiFilterBorderInit_32f(floats.data(), call.kernel, codeOf<T>, call.plannedChannels,
                                                      call.rounding, plan),
              ovkOk);
    // Created after the plan is ready, so that only the filter call has to do without memory.
    const NoMemory none;
    ASSERT_EQ(filter(src, srcStep, dst, dst.step, call.roi, call.border, value, plan, ExactMemory(bufferSize)), ovkOk);
}

template <class T> void check(Filter<T> filter, const Call& call) {
    const OvkSize2D roi = call.roi, kernel = call.kernel;
    const int channels = call.channels;
    const BorderModel border(roi, call.border);
    // The region together with the neighbours that this kind of border reads from memory; left and
    // top lead from its corner to the region.
    const OvkRect2D whole = border.pictureFor(kernel, {kernel.width / 2, kernel.height / 2});
    const int left = whole.x, top = whole.y;
    const Picture<T> src(whole.width * channels, whole.height, roi.height % 2),
        dst(roi.width * channels, roi.height, 2);
    const Constants<T> value(Layout{channels});
    run<T>(filter, call, &src.at(left * channels, top), src.step, dst, value);

    // Integer arithmetic is expected for bytes, and for int16_t planned for one or two channels.
    // Everything else, uint16_t included, is filtered with float taps even if a divisor was given.
    const bool isExact = call.divisor && (sizeof(T) == 1 || (std::is_same_v<T, int16_t> && call.plannedChannels < 3));
    for (int y = 0; y < roi.height; ++y)
        for (int i = 0; i < dst.width; ++i) {
            // Turns a place in the window into a place relative to the region. The kernel is
            // centred at width / 2 and height / 2, so one of even size reaches one further to the
            // left and up. BorderModel decides whether to read a sample or take the constant of
            // the channel.
            const Window window = [&](int column, int row) {
                const int c = i % channels;
                const auto read = [&](int u, int v) { return src.at((left + u) * channels + c, top + v); };
                return border.at(column + i / channels - kernel.width / 2, row + y - kernel.height / 2,
                                 value[Channel{c}], read);
            };
            const T wanted = isExact ? withIntegerTaps<T>(call, window, call.pieceWidth(i / channels, y))
                                     : withFloatTaps<T>(call, window);
            ASSERT_PRED2(same<T>, dst.at(i, y), wanted)
                << "element " << i << ", " << y << " of " << roi.width << " x " << roi.height << " x " << channels
                << " under " << kernel.width << " x " << kernel.height << " / " << call.divisor << ", border "
                << call.border;
        }
}

template <class Choices> auto oneOf(const Choices& choices) { return choices[randomBelow(std::size(choices))]; }

template <class T> void checkMember(Filter<T> filter, int channels, bool integerTaps, int plannedChannels = 0) {
    const OvkSize2D kernels[] = {{1, 1}, {2, 2}, {3, 3}, {4, 3},  {1, 6}, {5, 1},
                                 {5, 5}, {7, 7}, {8, 2}, {11, 3}, {33, 2}};
    using namespace borders;
    static const auto kinds = usualAnd({replicate | allSides, inMemory | top | unknownBit});
    const int divisors[] = {1, 2, 4, 6, 10, 64, 300, -6};
    for (const OvkSize2D kernel : kernels)
        for (const int beyond : {-3, 0, 1, 3, 4, 14, 15, 70})
            for (const int height : {1, 3, 4, 9}) {
                Call call{channels,
                          {std::max(kernel.width + beyond, 1), height},
                          kernel,
                          oneOf(kinds),
                          randomBelow(3),
                          integerTaps * oneOf(divisors),
                          {},
                          plannedChannels ? plannedChannels : channels};
                // About as heavy as the divisor, so that most results are in range and many are halves.
                const int count = kernel.width * kernel.height,
                          scale = (integerTaps ? std::abs(call.divisor) : 700) / count + 1;
                // The shift makes some taps negative while the positive ones outweigh them. A
                // divisor of 10 with a single tap has scale 11 and draws randomBelow(24) - 6.
                for (int i = 0; i < count; ++i) call.taps.push_back(randomBelow(2 * scale + 2) - scale / 2 - 1);
                // A failed ASSERT only leaves the function it stands in, so this is what stops the
                // loops at the first mismatch.
                ASSERT_NO_FATAL_FAILURE(check(filter, call));
            }
}

#define CHECK_LAYOUTS(type, T, integerTaps)                        \
    checkMember<T>(ovkiFilterBorder_##type##_C1R, 1, integerTaps); \
    checkMember<T>(ovkiFilterBorder_##type##_C3R, 3, integerTaps); \
    checkMember<T>(ovkiFilterBorder_##type##_C4R, 4, integerTaps);

// The last member runs a three-channel filter on a plan for two channels, which keeps int16_t in
// integer arithmetic.
TEST(GeneralBorder, IntegerTapsMatchTheModel) {
    CHECK_LAYOUTS(8u, uint8_t, true)
    CHECK_LAYOUTS(16u, uint16_t, true)
    CHECK_LAYOUTS(16s, int16_t, true) checkMember<int16_t>(ovkiFilterBorder_16s_C3R, 3, true, 2);
}

TEST(GeneralBorder, FloatTapsMatchTheModel){CHECK_LAYOUTS(8u, uint8_t, false) CHECK_LAYOUTS(16u, uint16_t, false)
                                                CHECK_LAYOUTS(16s, int16_t, false) CHECK_LAYOUTS(32f, float, false)}

TEST(GeneralBorder, HighStripsGoInSeveralParts) {
    // The kernel is 5 wide and 1 high, so there are no bands, and both side strips are 2 wide and
    // 700 high.
    check<uint8_t>(ovkiFilterBorder_8u_C3R,
                   {3, {9, 700}, {5, 1}, ovkBorderReplicate, ovkRoundHalfAway, 10, {1, 2, 4, 2, 1}});
    check<float>(ovkiFilterBorder_32f_C1R, {1, {9, 700}, {3, 2}, ovkBorderConstant, 0, 0, {1, 2, 3, 4, 5, 6}});
}

TEST(GeneralBorder, HeavyTapsNeitherWrapNorScaleQuicklyBeyondTheirLimits) {
    // The first taps weigh exactly 65534 and the second 65535, the two sides of the limit for
    // int16_t. The other two are light but contain an extreme tap. Rounding toward zero differs
    // from the quick way, so a wrong choice shows in the results.
    for (const int divisor : {1 << 16, 1 << 30, 65533, INT32_MIN})
        for (const std::vector<int16_t>& taps :
             {std::vector<int16_t>{32766, 32766, 2}, {32766, -32766, 3}, {32767, 1, 1}, {-32768, 1, 1}}) {
            const Call call{1, {40, 2}, {3, 1}, ovkBorderReplicate, ovkRoundTowardZero, divisor, taps};
            check<uint8_t>(ovkiFilterBorder_8u_C1R, call);
            check<int16_t>(ovkiFilterBorder_16s_C1R, call);
        }
    // The 575 taps weigh 18840450; over white pixels the sum is 4804314750, more than even 32
    // unsigned bits hold. The region leaves a middle piece 23 wide, enough for the quick way.
    for (const int divisor : {1 << 24, 23 * 25 * 32766})
        check<uint8_t>(ovkiFilterBorder_8u_C1R, {1,
                                                 {45, 26},
                                                 {23, 25},
                                                 ovkBorderReplicate,
                                                 ovkRoundTowardZero,
                                                 divisor,
                                                 std::vector<int16_t>(23 * 25, 32766)});
}

// One pixel through a kernel of one float, planned for 32f.
template <class T> T timesTap(Filter<T> filter, T pixel, float tap, OvkRounding rounding) {
    const ExactMemory plan(319), buffer(1000);
    ovkiFilterBorderInit_32f(&tap, {1, 1}, ovkType32f, 1, rounding, plan);
    // A value that none of the callers expects, so a result that was not written is noticed.
    T result = 99;
    EXPECT_EQ(filter(&pixel, 2, &result, 2, {1, 1}, ovkBorderConstant, &pixel, plan, buffer), ovkOk);
    return result;
}

TEST(GeneralBorder, StrangeSumsBecomeIntegers) {
    // Adding 0.5 to this float gives 1 after rounding, so rounding by adding a half and truncating
    // would return 1.
    EXPECT_EQ(timesTap<uint8_t>(ovkiFilterBorder_8u_C1R, 1, 0.49999997f, ovkRoundHalfAway), 0);
    // -2.5 goes away from zero to -3.
    EXPECT_EQ(timesTap<int16_t>(ovkiFilterBorder_16s_C1R, -5, 0.5f, ovkRoundHalfAway), -3);
    EXPECT_EQ(timesTap<int16_t>(ovkiFilterBorder_16s_C1R, 1, NAN, ovkRoundNearestEven), 0);
    // The product is negative infinity, which ends at the lowest int16_t, just as 1e20 below ends
    // at the highest uint16_t.
    EXPECT_EQ(timesTap<int16_t>(ovkiFilterBorder_16s_C1R, -1, INFINITY, ovkRoundTowardZero), -32768);
    EXPECT_EQ(timesTap<uint16_t>(ovkiFilterBorder_16u_C1R, 1, 1e20f, ovkRoundNearestEven), 65535);
}

TEST(GeneralBorder, StepsAreCutToWholeElements) {
    const Picture<int16_t> src(12, 6), dst(10, 4), wanted(10, 4);
    const Call call{1, {10, 4}, {3, 3}, ovkBorderInMemory, 0, 9, std::vector<int16_t>(9, 1)};
    run<int16_t>(ovkiFilterBorder_16s_C1R, call, &src.at(1, 1), src.step, wanted, src);
    // With elements of two bytes the odd extra byte is dropped, so both runs must read the same
    // rows.
    run<int16_t>(ovkiFilterBorder_16s_C1R, call, &src.at(1, 1), src.step + 1, dst, src);
    EXPECT_TRUE(areSame(dst, wanted));
}

// In a region that is large enough to be filtered in several bands.
TEST(GeneralBorder, ValueMayLieInTheDestination) {
    const Picture<float> src(200, 100), dst(200, 100), wanted(200, 100);
    const Call call{1, {200, 100}, {3, 3}, ovkBorderConstant, 0, 0, std::vector<int16_t>(9, 1)};
    // Copied now, because the second run overwrites the element it is given as the value. A filter
    // that read the value again after writing the first pixel would fill the remaining border with
    // a result.
    const float value = dst.at(0, 0);
    run<float>(ovkiFilterBorder_32f_C1R, call, src, src.step, wanted, &value);
    run<float>(ovkiFilterBorder_32f_C1R, call, src, src.step, dst, dst);
    EXPECT_TRUE(areSame(dst, wanted));
}

TEST(GeneralBorder, SidesAreReadByTheStepInBytes) {
    const Picture<int16_t> src(12, 6), dst(10, 5);
    // The only tap is the centre one and the divisor is 1, so each result is the very sample that
    // was read and shows its address.
    run<int16_t>(ovkiFilterBorder_16s_C1R, {1, {10, 5}, {3, 3}, ovkBorderReplicate, 0, 1, {0, 0, 0, 0, 1, 0, 0, 0, 0}},
                 src, src.step + 1, dst, src);
    const auto late = [&](int x, int y, int bytes) {
        int16_t sample;
        // These samples may start at an odd address, so they are copied byte by byte.
        std::memcpy(&sample, (const char*)&src.at(x, y) + bytes, sizeof sample);
        return sample;
    };
    // The middle cuts the step to whole elements and finds row 3 in its place.
    EXPECT_EQ(dst.at(4, 3), src.at(4, 3));
    // The left strip goes down by the uncut step, one byte more per row, and is 3 bytes late in
    // row 3.
    EXPECT_EQ(dst.at(0, 3), late(0, 3, 3));
    EXPECT_EQ(dst.at(4, 4), late(4, 4, 1));  // the bottom band begins with the row above
}

// One pixel at the end of the readable memory, under rows that are a byte more than a pixel apart. The kernel picks
// one.
template <class T> void checkRowsAbove(Filter<T> filter, int kernelHeight) {
    const int above = kernelHeight / 2;
    const Picture<T> column(1, above + 1), dst(1, 1);
    const Picture<uint8_t> src(sizeof(T), above + 1, 1);
    for (int y = 0; y <= above; ++y)
        column.at(0, y) = T(1000 + 300 * y), std::memcpy(&src.at(0, y), &column.at(0, y), sizeof(T));
    for (int y = 0; y <= above; ++y) {
        std::vector<int16_t> taps(kernelHeight);
        // Taps are mirrored, so this one picks row y of the window, which is row y of the column.
        taps[kernelHeight - 1 - y] = 700;  // as a float, 1
        const Call call{1, {1, 1}, {1, kernelHeight}, ovkBorderReplicate | ovkBorderInMemTop, 0, 0, taps};
        // The region is the last row of src, and the rows above it are read from memory because of
        // ovkBorderInMemTop.
        run<T>(filter, call, (const T*)&src.at(0, above), src.step, dst, column);
        EXPECT_EQ(dst.at(0, 0), column.at(0, y)) << kernelHeight;
    }
}

TEST(GeneralBorder, RowsAboveTheRegionAreFoundByTheStepInBytes) {
    for (const int kernelHeight : {2, 3, 7}) {
        checkRowsAbove(ovkiFilterBorder_16u_C1R, kernelHeight);
        checkRowsAbove(ovkiFilterBorder_16s_C1R, kernelHeight);
        checkRowsAbove(ovkiFilterBorder_32f_C1R, kernelHeight);
    }
}

// For 16s data the plan grows from one channel to three and then has the size of the float plans,
// in line with the change of arithmetic in check(). The buffer does not simply grow with the
// channels: bytes need less for two than for one.
TEST(GeneralBorder, QueryReportsItsSizes) {
    const struct {
        OvkDataTypeCode data, taps;
        int channels, plan, buffer;
    } cases[] = {{ovkType8u, ovkType16s, 1, 639, 4095},  {ovkType8u, ovkType16s, 2, 639, 3647},
                 {ovkType8u, ovkType16s, 3, 639, 8191},  {ovkType8u, ovkType16s, 4, 639, 11071},
                 {ovkType16s, ovkType16s, 1, 639, 4479}, {ovkType16s, ovkType16s, 3, 703, 15807},
                 {ovkType16u, ovkType16s, 1, 703, 5887}, {ovkType32f, ovkType16s, 1, 639, 7231},
                 {ovkType8u, ovkType32f, 4, 703, 14335}, {ovkType32f, ovkType32f, 1, 703, 8383},
                 {ovkType32f, ovkType32f, 3, 703, 21119}};
    for (const auto& c : cases) {
        int plan = 0, buffer = 0;
        EXPECT_EQ(ovkiFilterBorderGetSize({7, 5}, {203, 11}, c.data, c.taps, c.channels, &plan, &buffer), ovkOk);
        EXPECT_EQ(std::pair(plan, buffer), std::pair(c.plan, c.buffer))
            << c.data << ", " << c.taps << ", " << c.channels;
    }
}

TEST(GeneralBorder, QueryAndInitialisersCheckInOrder) {
    int size = 0;
    // As in the other two tests of checks, each call mends the fault reported before it: size,
    // data type, channels, null results, and last the sizes that would overflow.
    EXPECT_EQ(ovkiFilterBorderGetSize({0, 1}, {1, 1}, 2, 1, 5, nullptr, &size), ovkErrSize);
    EXPECT_EQ(ovkiFilterBorderGetSize({1, 1}, {1, 1}, ovkType8u, ovkType8u, 5, nullptr, &size), ovkErrDataType);
    EXPECT_EQ(ovkiFilterBorderGetSize({1, 1}, {1, 1}, ovkType8u, ovkType16s, 5, nullptr, &size), ovkErrChannelRange);
    EXPECT_EQ(ovkiFilterBorderGetSize({1, 1}, {1, INT32_MAX}, ovkType8u, ovkType16s, 1, &size, nullptr),
              ovkErrNullPointer);
    EXPECT_EQ(ovkiFilterBorderGetSize({1, 1}, {1, INT32_MAX}, ovkType8u, ovkType16s, 1, &size, &size), ovkErrSize);
    EXPECT_EQ(ovkiFilterBorderGetSize({16000, 16000}, {1, 1}, ovkType8u, ovkType16s, 2, &size, &size), ovkErrSize);
    // Queries that fail leave their results untouched.
    EXPECT_EQ(size, 0);

    const int16_t tap = 1;
    const ExactMemory plan(319);
    EXPECT_EQ(ovkiFilterBorderInit_16s(&tap, {0, 1}, 0, ovkType32f, 0, 3, nullptr), ovkErrNullPointer);
    EXPECT_EQ(ovkiFilterBorderInit_16s(&tap, {0, 1}, 0, ovkType32f, 0, 3, plan), ovkErrSize);
    // The integer initialiser refuses 32f data, although the query above gives sizes for that
    // pair.
    EXPECT_EQ(ovkiFilterBorderInit_16s(&tap, {1, 1}, 0, ovkType32f, 0, 3, plan), ovkErrDataType);
    EXPECT_EQ(ovkiFilterBorderInit_16s(&tap, {1, 1}, 0, ovkType8u, 0, 3, plan), ovkErrChannelRange);
    EXPECT_EQ(ovkiFilterBorderInit_16s(&tap, {1, 1}, 0, ovkType8u, 2, 3, plan), ovkErrRoundMode);
    EXPECT_EQ(ovkiFilterBorderInit_16s(&tap, {1, 1}, 0, ovkType8u, 2, 2, plan), ovkErrZeroDivisor);
}

TEST(GeneralBorder, FiltersCheckInOrder) {
    const int16_t tap = 1;
    const ExactMemory plan(319), buffer(1000);
    ovkiFilterBorderInit_16s(&tap, {1, 1}, 1, ovkType8u, 1, 0, plan);
    const Picture<int16_t> src(24, 1), dst(24, 1);
    const auto filter = ovkiFilterBorder_16s_C3R;
    EXPECT_EQ(filter(src, 48, dst, 15, {0, 1}, 7, nullptr, plan, buffer), ovkErrNullPointer);
    EXPECT_EQ(filter(src, 48, dst, 15, {0, 1}, 7, src, plan, buffer), ovkErrSize);
    EXPECT_EQ(filter(src, 48, dst, 15, {8, 1}, 7, src, plan, buffer), ovkErrStep);
    for (const OvkBorderKind border :
         {2, 7, borders::mirror | borders::top, borders::mirrorWithEdge | borders::allSides})
        EXPECT_EQ(filter(src, 48, dst, 16, {8, 1}, border, src, plan, buffer), ovkErrBorderType);
    // The plan was made for bytes, and this is found only after all other arguments have passed.
    EXPECT_EQ(filter(src, 48, dst, 16, {8, 1}, 1, src, plan, buffer), ovkErrObjectMismatch);
}

}  // namespace
