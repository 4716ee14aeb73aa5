/*
 * Runs the gradient filters that take a border kind against a model, for byte, word and float
 * input. The members table gives each filter its mask and the orders in which its float terms are
 * added, and checkTypes takes one entry through checkBorder for the three type pairs. There
 * BorderModel supplies the pixels around the region, the filter gets a buffer of the reported
 * size, and equal types also run in place. Further tests cover negative steps, buffer sizes and
 * the order of argument checks.
 */
#include "maskmodel.h"
#include "tests/kit/bordermodel.h"
#include "tests/kit/exactmemory.h"
#include "tests/kit/nomemory.h"

namespace {

using namespace named;

template <class S, class D>
using Filter = OvkResult (*)(const S*, int, D*, int, OvkSize2D, OvkMaskSizeCode, OvkBorderKind, S, uint8_t*);
using Formula = float (*)(Line);
struct Member {
    Filter<uint8_t, int16_t> ofBytes;
    Filter<int16_t, int16_t> ofWords;
    Filter<float, float> ofFloats;
    // A reference to the named mask itself: checkBorder compares its address with that of
    // robertsUp, so a copy would not do.
    const Mask& mask;
    // All four are set or none: the model looks at nearRow alone and takes null for a Roberts
    // filter.
    Formula nearRow = nullptr, nearColumn = nullptr, innerColumn = nullptr, innerRow = nullptr;
};
#define TYPES(name) \
    ovkiFilter##name##Border_8u16s_C1R, ovkiFilter##name##Border_16s_C1R, ovkiFilter##name##Border_32f_C1R

float smoothFromLeft(Line x) { return 2 * x[1] + x[0] + x[2]; }
float endsFirst(Line x) { return x[0] + x[2] + x[1]; }
float middleLast(Line x) { return x[0] + x[4] + 4 * (x[1] + x[3]) + 6 * x[2]; }
// Weights 1, 2, 0, -2, -1, with the double term added in two steps: 2^24 + 1 + 1 stays 2^24 in
// float, where adding 2 at once gives 2^24 + 2.
float fallInSteps(Line x) { return x[0] - x[4] + (x[1] - x[3]) + (x[1] - x[3]); }
float riseInSteps(Line x) { return x[4] - x[0] + (x[3] - x[1]) + (x[3] - x[1]); }

// Two orders for the same mask: first row and column for outputs near a border, then column and
// row for inner ones. Both entries of a Sobel filter hold the same functions, and the mask sets
// the size.
const Member members[] = {
    {TYPES(SobelVert), sobelVert3, fall, smoothFromLeft, smooth, fall},
    {TYPES(SobelHoriz), sobelHoriz3, smooth, rise, rise, smooth},
    {TYPES(SobelVert), sobelVert5, fallInSteps, middleLast, smooth5, fall5},
    {TYPES(SobelHoriz), sobelHoriz5, middleLast, riseInSteps, rise5, smooth5},
    {TYPES(ScharrVertMask), scharrVert, rise, scharr, scharr, rise},
    {TYPES(ScharrHorizMask), scharrHoriz, scharr, rise, rise, scharr},
    {TYPES(PrewittVert), prewittVert, fall, endsFirst, ones, fall},
    {TYPES(PrewittHoriz), prewittHoriz, ones, rise, rise, ones},
    {TYPES(RobertsDown), robertsDown},
    {TYPES(RobertsUp), robertsUp},
};

template <class S, class D>
void checkBorder(const Member& member, Filter<S, D> filter, OvkSize2D roi, OvkBorderKind border) {
    SCOPED_TRACE(testing::Message() << "member " << &member - members << ", border " << border);
    const int size = member.mask.size(), k = size / 2;
    const BorderModel sides(roi, border);
    const Footprint<S> src(C1, roi, {size, size});
    const S value = randomElement<S>();
    const auto model = [&](const WindowAt<S>& at) -> D {
        // Column and row count from the top left of the window, so column 0 of size 5 at x = 0
        // asks for x = -2. The picture begins k pixels before the region, hence x + k.
        const auto window = [&](int column, int row) {
            return sides.at(at.x + column - k, at.y + row - k, value,
                            [&](int x, int y) { return src.at(x + k, y + k); });
        };
        // Integer sums do not depend on the order, so the mask is enough.
        if constexpr (std::is_integral_v<S>) return member.mask.of<D>(window);
        // The centre minus the upper right pixel for robertsUp, minus the upper left for the
        // other.
        if (!member.nearRow) return window(1, 1) - window(&member.mask == &robertsUp ? 2 : 0, 0);
        const bool isInner = sides.holds(at.x - k, at.y - k) && sides.holds(at.x + k, at.y + k);
        // With k = 2 a region under 4 pixels either way is small and takes the near order
        // throughout, unless all sides are in memory.
        const bool isSmall = !sides.isAllInMemory() && std::min(roi.width, roi.height) < 2 * k;
        if (isInner && !isSmall && src.step >= 16)
            return columnsFirst(window, size, member.innerColumn, member.innerRow);
        return rowsFirst(window, size, member.nearRow, member.nearColumn);
    };

    int bytes = 0;
    const OvkDataTypeCode dstType = sizeof(D) == 2 ? ovkType16s : ovkType32f;
    // 11 * size makes the mask code: 33 for 3, 55 for 5. The Sobel query sizes the buffer for all
    // members.
    ASSERT_EQ(ovkiFilterSobelVertBorderGetBufferSize(roi, 11 * size, sizeof(S) == 1 ? ovkType8u : dstType, dstType, 1,
                                                     &bytes),
              ovkOk);
    const ExactMemory buffer(bytes);
    const auto call = withArguments(filter, 11 * size, border, value, (uint8_t*)buffer);
    checkWindows<D>(src, call, model);
    if constexpr (std::is_same_v<S, D>)
        checkAsWithTwoImages(src, call,
                             [&](S* image, int step, OvkSize2D) { return call(image, step, image, step, roi); });
}

void checkTypes(const Member& member, OvkSize2D roi, OvkBorderKind border) {
    checkBorder(member, member.ofBytes, roi, border);
    checkBorder(member, member.ofWords, roi, border);
    checkBorder(member, member.ofFloats, roi, border);
}

TEST(GradientBorder, EveryKindAndEverySetOfSidesInMemory) {
    const NoMemory none;
    // Steps of top reach every set of sides only if top is the lowest side flag and the others
    // follow without gaps. Some regions are smaller than the window, so that opposite borders meet
    // in it.
    for (const Member& member : members)
        for (const int kind :
             {borders::constant, borders::replicate, borders::mirror, borders::mirrorWithEdge, borders::inMemory})
            for (int sides = 0; sides <= borders::allSides; sides += borders::top)
                for (const OvkSize2D roi : {OvkSize2D{1, 1}, {2, 2}, {1, 6}, {6, 1}, {3, 5}, {5, 3}, {4, 4}, {6, 5}})
                    ASSERT_NO_FATAL_FAILURE(checkTypes(member, roi, kind | sides));
}

TEST(GradientBorder, RegionsOfSeveralTiles) {
    for (const Member& member : members)
        for (const OvkSize2D roi : {OvkSize2D{37, 41}, {530, 7}, {6, 420}})
            for (const int border : {borders::mirror, borders::replicate | borders::top | borders::left})
                ASSERT_NO_FATAL_FAILURE(checkTypes(member, roi, border));
}

TEST(GradientBorder, NegativeStepsTurnTheImageOver) {
    const OvkSize2D roi{20, 12};
    const Picture<uint8_t> src(20, 12);
    const Picture<int16_t> upright(20, 12), turned(20, 12);
    uint8_t buffer[128];
    const auto filter =
        withArguments(ovkiFilterSobelHorizBorder_8u16s_C1R, roi, ovkMaskW3H3, ovkBorderReplicate, 0, buffer);
    ASSERT_EQ(filter(&src.at(0, 0), src.step, &upright.at(0, 0), upright.step), ovkOk);
    // Starting at row 11 with negative steps turns source and result over alike. The rows come in
    // reverse, so the vertical difference changes its sign; it is at most 4 * 255 = 1020, so the
    // negation fits 16 bits.
    ASSERT_EQ(filter(&src.at(0, 11), -src.step, &turned.at(0, 11), -turned.step), ovkOk);
    for (int i = 0; i < 240; ++i) ASSERT_EQ(turned.at(i % 20, i / 20), -upright.at(i % 20, i / 20));
}

TEST(GradientBorder, BufferSizes) {
    const auto sizeFor = [](OvkSize2D roi, OvkMaskSizeCode mask, OvkDataTypeCode src, OvkDataTypeCode dst,
                            int channels = 1) {
        int size = 0;
        const OvkResult result = ovkiFilterSobelHorizBorderGetBufferSize(roi, mask, src, dst, channels, &size);
        return result == ovkOk ? size : result;
    };
    EXPECT_EQ(sizeFor({1, 1}, 33, ovkType32f, ovkType32f), 192);
    EXPECT_EQ(sizeFor({100, 50}, 33, ovkType32f, ovkType32f), 3328);
    EXPECT_EQ(sizeFor({100, 50}, 55, ovkType32f, ovkType32f), 7008);
    EXPECT_EQ(sizeFor({100, 50}, 33, ovkType8u, ovkType16s), 352);
    EXPECT_EQ(sizeFor({100, 50}, 33, ovkType16s, ovkType16s), 2112);
    // Each call from here drops the fault just reported and keeps a later one: mask, types,
    // channels, then size.
    EXPECT_EQ(sizeFor({100, 50}, 35, ovkType8u, ovkType32f), ovkErrMaskSize);
    EXPECT_EQ(sizeFor({100, 50}, 33, ovkType8u, ovkType32f, 3), ovkErrDataType);
    EXPECT_EQ(sizeFor({INT32_MAX, 1}, 33, ovkType8u, ovkType16s, 3), ovkErrChannelCount);
    EXPECT_EQ(sizeFor({INT32_MAX, 1}, 33, ovkType8u, ovkType16s), ovkErrSize);
    for (const auto getSize :
         {ovkiFilterPrewittHorizBorderGetBufferSize, ovkiFilterPrewittVertBorderGetBufferSize,
          ovkiFilterRobertsDownBorderGetBufferSize, ovkiFilterRobertsUpBorderGetBufferSize,
          ovkiFilterScharrHorizMaskBorderGetBufferSize, ovkiFilterScharrVertMaskBorderGetBufferSize}) {
        int size = 0;
        // These refuse 55, and do so before they look at the null pointer; the Sobel query below
        // takes 55 and so gets to the pointer.
        EXPECT_EQ(getSize({1, 1}, 55, ovkType8u, ovkType16s, 1, nullptr), ovkErrMaskSize);
        EXPECT_EQ(getSize({100, 50}, 33, ovkType32f, ovkType32f, 1, &size), ovkOk);
        EXPECT_EQ(size, 3328);
    }
    for (const auto& [getSize, wanted] : {std::pair{&ovkiFilterSobelVertGetBufferSize_8u16s_C1R, 768},
                                          {&ovkiFilterSobelHorizGetBufferSize_8u16s_C1R, 768},
                                          {&ovkiFilterSobelVertGetBufferSize_32f_C1R, 7008},
                                          {&ovkiFilterSobelHorizGetBufferSize_32f_C1R, 7008}}) {
        int size = 0;
        EXPECT_EQ(getSize({100, 50}, 55, &size), ovkOk);
        EXPECT_EQ(size, wanted);
    }
    EXPECT_EQ(ovkiFilterSobelVertBorderGetBufferSize({1, 1}, 55, ovkType8u, ovkType16s, 1, nullptr), ovkErrNullPointer);
}

TEST(GradientBorder, Statuses) {
    float in = 0, out;
    uint8_t buffer[192];
    const auto prewitt = ovkiFilterPrewittVertBorder_32f_C1R;
    // One fault is mended at a time: buffer, size, step (6 is no multiple of a float's 4 bytes),
    // mask, border kind.
    EXPECT_EQ(prewitt(&in, 6, &out, 4, {0, 1}, 55, 2, 0, nullptr), ovkErrNullPointer);
    EXPECT_EQ(prewitt(&in, 6, &out, 4, {0, 1}, 55, 2, 0, buffer), ovkErrSize);
    EXPECT_EQ(prewitt(&in, 6, &out, 4, {1, 1}, 55, 2, 0, buffer), ovkErrStepAlignment);
    EXPECT_EQ(prewitt(&in, 4, &out, 4, {1, 1}, 55, 2, 0, buffer), ovkErrMaskSize);
    for (const int border : {2, 5, 7, 0x106, -255})
        EXPECT_EQ(prewitt(&in, 4, &out, 4, {1, 1}, 33, border, 0, buffer), ovkErrBadArgument);
}

}  // namespace
