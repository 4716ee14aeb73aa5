/*
 * Predicts the results of the box filter with borders and compares whole pictures. piecesOf splits
 * the region into a centre and four edge strips, because sums in floats depend on where they
 * begin; model then computes each piece on its own, and check feeds it samples through the border
 * rule, so windows may reach beyond the region. The buffer size comes from the query function.
 * Other tests single out exact means of signed words, huge masks, sums that drift too high, a
 * border value that the filter itself overwrites, odd steps and the order of checks.
 */
#include "boxmodel.h"
#include "tests/kit/bordermodel.h"
#include "tests/kit/exactmemory.h"
#include "tests/kit/nomemory.h"
#include "tests/kit/rounding.h"

namespace {

using namespace boxmodel;

template <class T>
using Box = OvkResult (*)(const T*, int, T*, int, OvkSize2D, OvkSize2D, OvkBorderKind, const T*, uint8_t*);

struct Call {
    Layout layout;
    OvkSize2D roi, mask;
    OvkBorderKind border;
    bool inPlace;

    // The region stays whole if the kind itself is ovkBorderInMemory or if all four side bits are
    // set, which makes border / 16 equal to 15.
    bool isOnePiece() const { return border % 16 == ovkBorderInMemory || border / 16 == 15; }
    bool inMemory(OvkBorderKind side) const { return BorderModel::isInMemory(border, side); }
};

struct Piece {
    OvkRect2D rect;
    bool byRulesInPlace = false;
};

std::vector<Piece> piecesOf(const Call& call) {
    const auto [width, height] = call.roi;
    if (call.isOnePiece()) return {{{0, 0, width, height}, call.inPlace}};
    // An even mask reaches one further to the right and down: a width of 4 gives left = 1 and
    // right = 2. Together they make mask.width - 1.
    const int left = (call.mask.width - 1) / 2, top = (call.mask.height - 1) / 2;
    const int right = call.mask.width / 2, bottom = call.mask.height / 2;
    const int columns = width - left - right, rows = height - top - bottom;
    const bool above = call.inMemory(ovkBorderInMemTop), below = call.inMemory(ovkBorderInMemBottom);
    const int first = above ? 0 : top, end = below ? height : height - bottom;
    // The five pieces cover each pixel once. Under a 3 x 3 mask a 10 x 8 region gives 8 x 6 in the
    // centre, two rows of 10 and two columns of 6, 80 pixels in all. The corners belong to the top
    // and bottom strips, except at a side that lies in memory, where the left and right strips
    // take them.
    return {{{left, top, columns, rows}, call.inPlace && rows > call.mask.width && rows > call.mask.height},
            {{above ? left : 0, 0, above ? columns : width, top}},
            {{below ? left : 0, height - bottom, below ? columns : width, bottom}},
            {{0, first, left, end - first}},
            {{width - right, first, right, end - first}}};
}

float sum7x7(const Samples& s, int x, int y, int width) {
    // The first columnsFirst windows add up seven column sums, the others all 49 samples row by
    // row. A width of 27 gives 16 + 8 = 24 of the first kind, a width of 20 gives 8 + 4 = 12, and
    // below 16 there are none.
    const int columnsFirst = width < 16 ? 0 : (width - 8) / 8 * 8 + (width & 8 ? 8 : width & 4 ? 4 : 0);
    float sum = 0;
    for (int i = 0; i < 7; ++i) {
        float column = 0;
        for (int j = 0; j < 7; ++j) x < columnsFirst ? column += float(s(x + i, y + j)) : sum += float(s(x + j, y + i));
        sum += column;
    }
    return sum;
}

// Calls put(x, y, mean) for a piece.
template <class T, class Put> void model(const Call& call, Piece piece, const Samples& s, Put put) {
    const OvkSize2D size{piece.rect.width, piece.rect.height}, mask = call.mask;
    if (size.width == 0 || size.height == 0) return;
    const bool isFloat = std::is_same_v<T, float>, isC1 = call.layout.channels == 1;
    // Zero switches off the special cases for 3 x 3 and 7 x 7 below, which hold only for one
    // channel outside the in-place rules.
    const int square = isC1 && !piece.byRulesInPlace && mask.width == mask.height ? mask.width : 0;
    const First order = isC1 ? First::inLanes : First::inEights;
    const Sums sums = sizeof(T) == 2 ? exactSums(s, size, mask)
                                     : runningSums(s, size, mask, order, isFloat && call.layout.colours() == 4);
    const int area = mask.width * mask.height;
    const float r = 1.f / area;
    for (int y = 0; y < size.height; ++y)
        for (int x = 0; x < size.width; ++x) {
            const float sum = sums[y][x];
            // An area of 1 copies the sample. Bytes under a 3 x 3 square are truncated, so a sum
            // of 17 gives 1, where the last branch would give trunc(1.89 + 0.5) = 2. Signed words
            // are cut towards 0.
            if (r == 1) put(x, y, T(s(x, y)));
            else if constexpr (std::is_same_v<T, float>)
                put(x, y, r * (square == 7 ? sum7x7(s, x, y, size.width) : sum));
            else if (sizeof(T) == 1 && square == 3) put(x, y, T(sum / 9));
            else if (std::is_signed_v<T>) put(x, y, T(sums[y][x] / area));
            else put(x, y, held<T>(std::trunc(r * sum + 0.5f)));
        }
}

template <class T> void check(Box<T> box, const Call& call) {
    const Layout layout = call.layout;
    const OvkSize2D roi = call.roi, mask = call.mask;
    const int channels = layout.channels, anchorX = (mask.width - 1) / 2, anchorY = (mask.height - 1) / 2;
    const BorderModel border(roi, call.border);
    const OvkRect2D whole = border.pictureFor(mask, {anchorX, anchorY});
    const int left = whole.x, top = whole.y, width = whole.width, height = whole.height;
    const Picture<T> src(width * channels, height, 1), dst(width * channels, height, 2),
        wanted(width * channels, height);
    const Constants<T> value(layout);
    makeTelling(src, mask);
    const Picture<T>& result = call.inPlace ? src : dst;
    wanted.copyFrom(result);
    for (int c = 0; c < layout.colours(); ++c)
        for (const Piece& piece : piecesOf(call)) {
            const int x0 = left + piece.rect.x, y0 = top + piece.rect.y;
            // model counts from the top left sample of the first window, so the anchor is taken
            // off here before the border rule is asked for the sample.
            const auto sample = [&](int x, int y) {
                const auto read = [&](int u, int v) { return src.at((left + u) * channels + c, top + v); };
                return border.at(piece.rect.x + x - anchorX, piece.rect.y + y - anchorY, value[Channel{c}], read);
            };
            model<T>(call, piece, sample,
                     [&](int x, int y, T mean) { wanted.at((x0 + x) * channels + c, y0 + y) = mean; });
        }
    int size = 0;
    // The size is asked for ovkType8u whatever T is, so the filters of wider types are expected to
    // succeed with the size reported for bytes.
    ASSERT_EQ(ovkiFilterBoxBorderGetBufferSize(roi, mask, ovkType8u, channels, &size), ovkOk);
    // In place both image pointers are equal, and the source step of 1 must then have no effect.
    ASSERT_EQ(box(&src.at(left * channels, top), call.inPlace ? 1 : src.step, &result.at(left * channels, top),
                  result.step, roi, mask, call.border, value, ExactMemory(size)),
              ovkOk);
    ASSERT_TRUE(areSame(result, wanted)) << describe(roi, mask, layout, call.inPlace) << ", border " << call.border;
}

template <class T> void checkMember(Box<T> box, Layout layout) {
    const NoMemory none;
    const OvkSize2D masks[] = {{1, 1}, {2, 1}, {1, 2}, {2, 2},  {3, 3},   {4, 6},
                               {5, 5}, {7, 7}, {9, 4}, {41, 2}, {15, 16}, {37, 9}};
    const OvkSize2D beyondMask[] = {{1, 1}, {2, 11}, {15, 3}, {27, 18}, {131, 5}};
    using namespace borders;
    static const auto kinds = usualAnd({mirror | allSides, constant | allSides | unknownBit});
    // Kinds are dealt out in turn, not tried with every size. Each size comes round twice in place
    // and twice not, to meet more of them.
    int turn = 0;
    for (const OvkSize2D mask : masks)
        for (const OvkSize2D more : beyondMask)
            for (const bool inPlace : {false, true, false, true}) {
                // The region must exceed the mask in both directions, or the answer is
                // ovkErrMaskSize.
                const OvkSize2D roi{mask.width + more.width, mask.height + more.height};
                ASSERT_NO_FATAL_FAILURE(check(box, {layout, roi, mask, kinds[turn++ % std::size(kinds)], inPlace}));
            }
}

#define CHECK_BOX(type, T, L) checkMember<T>(ovkiFilterBoxBorder_##type##_##L##R, L);
TEST(BoxBorder, BytesMatchTheModel) { EACH_LAYOUT(CHECK_BOX, 8u, uint8_t); }
TEST(BoxBorder, UnsignedWordsMatchTheModel) { EACH_LAYOUT(CHECK_BOX, 16u, uint16_t); }
TEST(BoxBorder, SignedWordsMatchTheModel) { EACH_LAYOUT(CHECK_BOX, 16s, int16_t); }
TEST(BoxBorder, FloatsMatchTheModel) { EACH_LAYOUT(CHECK_BOX, 32f, float); }

// One pixel is nearer to 0 than all others, so the means around it fall barely short of their level.
TEST(BoxBorder, SignedWordsGiveExactMeans) {
    const auto check = [](Box<int16_t> box, int channels, OvkSize2D mask, int level) {
        const OvkSize2D roi{mask.width + 20, mask.height + 2};
        const Picture<int16_t> src(roi.width * channels, roi.height), dst(src.width, src.height),
            wanted(src.width, src.height);
        // The odd pixel must stay off the edges, since ovkBorderReplicate would repeat it. For
        // level -1 it is 0, and a 3 x 5 window that holds it has a mean of -14 / 15, which must be
        // cut to 0.
        const int column = roi.width / 2, row = roi.height / 2, nearer = level - (level > 0) + (level < 0);
        fill(src, [&](int x, int y) { return x / channels == column && y == row ? nearer : level; });
        fill(wanted, [&](int x, int y) {
            // This is the place of the odd pixel inside the window of the current output pixel;
            // outside the mask's range the window sees only the level.
            const int right = column - x / channels + (mask.width - 1) / 2, down = row - y + (mask.height - 1) / 2;
            return right >= 0 && right < mask.width && down >= 0 && down < mask.height ? nearer : level;
        });
        int size = 0;
        ovkiFilterBoxBorderGetBufferSize(roi, mask, ovkType16s, channels, &size);
        box(src, src.step, dst, dst.step, roi, mask, ovkBorderReplicate, src, ExactMemory(size));
        ASSERT_TRUE(areSame(dst, wanted)) << level << " under " << mask.width << " x " << mask.height;
    };
    // The largest mask has 255 * 257 = 65535 samples, so at level 1000 the mean is about
    // 999.999985, which a float would round to 1000. The rounding mode must not matter either.
    for (const OvkSize2D mask : {OvkSize2D{3, 5}, {11, 11}, {21, 11}, {22, 22}, {25, 15}, {255, 257}})
        for (const int level : {-32768, -1, 1000})
            for (const int mode : {FE_TONEAREST, FE_UPWARD})
                inMode(mode, [&] {
                    check(ovkiFilterBoxBorder_16s_C1R, 1, mask, level);
                    check(ovkiFilterBoxBorder_16s_C4R, 4, mask, level);
                });
}

// There four channels are summed from the lowest level on, so that floats hold the sums of what is near it.
TEST(BoxBorder, FourSignedWordsKeepALowLevelUnderAHugeMask) {
    const OvkSize2D roi{303, 245}, mask{300, 240};
    const Picture<int16_t> src(4 * roi.width, roi.height), dst(src.width, src.height);
    // Counted from INT16_MIN every sample is 1 and a window sums to 300 * 240 = 72000, which a
    // float holds exactly. The plain sum, -2359224000, is not a float.
    changeEach(src, [](int16_t) { return INT16_MIN + 1; });
    int size = 0;
    ovkiFilterBoxBorderGetBufferSize(roi, mask, ovkType16s, 4, &size);
    ovkiFilterBoxBorder_16s_C4R(src, src.step, dst, dst.step, roi, mask, ovkBorderReplicate, src, ExactMemory(size));
    EXPECT_TRUE(areSame(dst, src));
}

TEST(BoxBorder, SumsOfBytesRunInFloatsUnderAHugeMask) {
    // Here a sum can reach 255 * 72000 = 18360000, beyond 16777216, up to which floats hold every
    // whole number.
    check<uint8_t>(ovkiFilterBoxBorder_8u_C1R, {C1, {303, 245}, {300, 240}, ovkBorderReplicate, false});
}

// Bytes take their means in integers where that gives the same: try every sum of every such area.
TEST(BoxBorder, EverySumOfBytesGivesTheMeanOfFloats) {
    for (int area = 2; area <= 258; ++area) {
        // Each window has one more than the one before it.
        const int count = 255 * area + 1;
        std::vector<uint8_t> ramp(count + area + 1), dst(2 * count);
        // Window x of this ramp has the sum x: for area 2 it runs 0 0 1 1 2 2, and its windows add
        // up to 0, 1, 2, 3, 4.
        for (std::size_t x = 0; x < ramp.size(); ++x) ramp[x] = std::min<int>(x / area, 255);
        int size = 0;
        ovkiFilterBoxBorderGetBufferSize({count, 2}, {area, 1}, ovkType8u, 1, &size);
        // The region has two rows because it must be higher than the mask. With a source step of 1
        // the second row starts one byte further along the ramp, and only the first is compared.
        ASSERT_EQ(ovkiFilterBoxBorder_8u_C1R(&ramp[(area - 1) / 2], 1, dst.data(), count, {count, 2}, {area, 1},
                                             ovkBorderInMemory, ramp.data(), std::vector<uint8_t>(size).data()),
                  ovkOk);
        int sum = 0;
        while (sum < count && dst[sum] == int(1.f / area * sum + 0.5f)) ++sum;
        ASSERT_EQ(sum, count) << "area " << area;
    }
}

TEST(BoxBorder, WhiteStaysWhiteWhereSumsDriftBeyondIt) {
    const OvkSize2D roi{32800, 2}, mask{32769, 1};
    const Picture<uint16_t> src(roi.width + mask.width - 1, roi.height), dst(roi.width, roi.height);
    fill(src, [&](int x, int) { return x < mask.width ? 65308 : 65535; });  // so that every step rounds up
    const Sums sums = runningSums([&](int x, int y) { return src.at(x, y); }, roi, mask, First::inLanes, false);
    int size = 0, beyond = 0;
    ovkiFilterBoxBorderGetBufferSize(roi, mask, ovkType16u, 1, &size);
    ovkiFilterBoxBorder_16u_C1R(&src.at(mask.width / 2, 0), src.step, dst, dst.step, roi, mask, ovkBorderInMemory, src,
                                ExactMemory(size));
    for (int y = 0; y < roi.height; ++y)
        for (int x = 0; x < roi.width; ++x) {
            // From a mean of 65535.5 on, adding 0.5 and truncating gives 65536, which would wrap
            // to 0 in a word. The limit here is a little higher to keep clear of the boundary.
            if (sums[y][x] / mask.width < 65535.6) continue;
            ++beyond;
            ASSERT_EQ(dst.at(x, y), 65535);
        }
    // Without this the test would pass even if no sum had drifted that far.
    EXPECT_GT(beyond, 0);
}

// In a region that is large enough to be filtered in several bands.
TEST(BoxBorder, ValueMayLieInTheDestination) {
    const OvkSize2D roi{200, 100}, mask{5, 5};
    const Picture<uint8_t> src(roi.width, roi.height), dst(roi.width, roi.height), wanted(roi.width, roi.height);
    int size = 0;
    ovkiFilterBoxBorderGetBufferSize(roi, mask, ovkType8u, 1, &size);
    const auto filter = [&](const Picture<uint8_t>& dst, const uint8_t* value) {
        return ovkiFilterBoxBorder_8u_C1R(src, src.step, dst, dst.step, roi, mask, ovkBorderConstant, value,
                                          ExactMemory(size));
    };
    // The value is copied before any filtering, as the second call passes dst itself for it and
    // then overwrites that pixel.
    const uint8_t value = dst.at(0, 0);
    ASSERT_EQ(filter(wanted, &value), ovkOk);
    ASSERT_EQ(filter(dst, dst), ovkOk);
    EXPECT_TRUE(areSame(dst, wanted));
}

TEST(BoxBorder, StepsAreBytesWhateverTheType) {
    const OvkSize2D roi{30, 16}, mask{7, 7};
    const Picture<float> image(roi.width, roi.height);
    const int oddStep = image.step + 1;
    const auto withOddStep = [&] {
        // The spare byte after each row starts as 0 in every vector made here, so the comparison
        // at the end also shows that the filter left those bytes alone.
        std::vector<char> bytes(oddStep * roi.height);
        for (int y = 0; y < roi.height; ++y) std::memcpy(&bytes[y * oddStep], &image.at(0, y), image.step);
        return bytes;
    };
    int size = 0;
    ovkiFilterBoxBorderGetBufferSize(roi, mask, ovkType32f, 1, &size);
    const auto filterInPlace = [&](float* data, int step) {
        return ovkiFilterBoxBorder_32f_C1R(data, step, data, step, roi, mask, ovkBorderReplicate, image,
                                           ExactMemory(size));
    };
    std::vector<char> odd = withOddStep();
    ASSERT_EQ(filterInPlace((float*)odd.data(), oddStep), ovkOk);
    ASSERT_EQ(filterInPlace(image, image.step), ovkOk);
    EXPECT_EQ(odd, withOddStep());
}

TEST(BoxBorder, QueryReportsItsSizes) {
    const auto query = [](OvkSize2D roi, OvkSize2D mask, OvkDataTypeCode type, int channels) {
        int size = 0;
        const OvkResult result = ovkiFilterBoxBorderGetBufferSize(roi, mask, type, channels, &size);
        return result == ovkOk ? size : result;
    };
    EXPECT_EQ(query({100, 50}, {5, 3}, ovkType8u, 1), 6228);
    EXPECT_EQ(query({100, 50}, {5, 3}, ovkType32f, 3), 18652);
    EXPECT_EQ(query({10, 5}, {3, 3}, ovkType16s, 1), 456 + 52 + 336 + 16);
    EXPECT_EQ(query({10, 6}, {3, 3}, ovkType16u, 1), 480 + 52 + 80 + 16);
    // From here on most calls have a second fault that is checked later, which settles the order:
    // region, mask, type, channel count, and last the huge region.
    EXPECT_EQ(query({0, 6}, {0, 3}, 2, 2), ovkErrSize);
    EXPECT_EQ(query({10, 6}, {10, 3}, 2, 2), ovkErrMaskSize);
    EXPECT_EQ(query({10, 6}, {3, 3}, 2, 2), ovkErrDataType);
    EXPECT_EQ(query({INT32_MAX, 6}, {3, 3}, ovkType8u, 2), ovkErrChannelCount);
    EXPECT_EQ(query({INT32_MAX, 6}, {3, 3}, ovkType8u, 1), ovkErrSize);
}

TEST(BoxBorder, ChecksInOrderAndWritesNothing) {
    const Picture<uint8_t> src(8, 8), dst(8, 8), before(8, 8);
    before.copyFrom(dst);
    const ExactMemory buffer(1000);
    const auto box = ovkiFilterBoxBorder_8u_C1R;
    EXPECT_EQ(box(src, 0, dst, 8, {}, {}, 3, nullptr, buffer), ovkErrNullPointer);
    EXPECT_EQ(box(src, 0, dst, 8, {}, {}, 3, src, buffer), ovkErrStep);
    EXPECT_EQ(box(src, 8, dst, 8, {}, {}, 3, src, buffer), ovkErrSize);
    EXPECT_EQ(box(src, 8, dst, 8, {8, 8}, {3, 8}, 3, src, buffer), ovkErrMaskSize);
    EXPECT_EQ(box(src, 8, dst, 8, {8, 8}, {3, 3}, 3, src, buffer), ovkErrBorderType);
    EXPECT_EQ(box(src, 8, dst, 8, {8, 8}, {1, 1}, 2 | borders::bottom | borders::left | borders::right, src, buffer),
              ovkErrBorderType);
    // No refused call may have touched the destination, so it must still equal the copy taken at
    // the start.
    EXPECT_TRUE(areSame(dst, before));
}

}  // namespace
