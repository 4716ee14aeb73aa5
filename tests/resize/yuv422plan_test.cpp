/*
 * Tests the planned form of the 4:2:2 resize, in which a plan is initialised once and then applied
 * tile by tile. Plan422 allocates the plan and each working buffer at the reported size, asks for
 * the source offset of every tile and checks the status of each call. The tests compare whole
 * frames with a model, tiled output with that of one call, and selected float sums bit for bit.
 * Sizes and the statuses of misuse come last.
 */
#include <climits>

#include "videokit.h"

namespace {
using namespace video;

struct Plan422 {
    const OvkInterpolation method;
    const ExactMemory memory;

    Plan422(Sizes sizes, OvkInterpolation method) : method(method), memory(reported(sizes, method)) {
        const auto init = method == ovkInterpLinear ? ovkiResizeYUV422LinearInit : ovkiResizeYUV422NearestInit;
        // One odd width is enough for the warning, and the plan is usable all the same: 9 | 30 is
        // odd, and such sizes are resized below.
        EXPECT_EQ(init(sizes.src, sizes.dst, memory),
                  (sizes.src.width | sizes.dst.width) & 1 ? ovkWarnSizeAdjusted : ovkOk);
    }
    static int reported(Sizes sizes, OvkInterpolation method) {
        int size = 0, initSize;
        ovkiResizeYUV422GetSize(sizes.src, sizes.dst, method, 0, &size, &initSize);
        return size;
    }
    int bufferSize(OvkSize2D tile) const {
        int size = 0;
        ovkiResizeYUV422GetBufSize(memory, tile, &size);
        return size;
    }
    OvkBorderSize border() const {
        OvkBorderSize size{};
        ovkiResizeYUV422GetBorderSize(memory, &size);
        return size;
    }
    // With a border in memory, the frame has just that border around the source.
    void resize(const Frame422& src, const Frame422& dst, OvkSize2D tile,
                OvkBorderKind kind = ovkBorderReplicate) const {
        // from counts from the corner of the source proper, which lies inside the frame by the
        // margin. Without a border in memory both corners coincide and the margin is zero.
        const OvkBorderSize margin = kind == ovkBorderInMemory ? border() : OvkBorderSize{};
        const ExactMemory buffer(bufferSize(tile));
        forTiles(dst.size, tile, [&](OvkPoint2D at) {
            OvkPoint2D from;
            ASSERT_EQ(ovkiResizeYUV422GetSrcOffset(memory, at, &from), ovkOk);
            // Only the linear function takes a border kind and a pointer, so they travel as a pack
            // that stays empty for nearest. Columns are doubled because a pixel takes two bytes.
            const auto call = [&](auto function, auto... border) {
                return function(&src.at(2 * (from.x + margin.left), from.y + margin.top), src.step,
                                &dst.at(2 * at.x, at.y), dst.step, at, tile, border..., memory, buffer);
            };
            // A tile that is odd in width or larger than the destination still succeeds, with a
            // warning: 26 by 3 does so on a destination of 8 by 4.
            EXPECT_EQ(method == ovkInterpLinear ? call(ovkiResizeYUV422Linear_8u_C2R, kind, nullptr)
                                                : call(ovkiResizeYUV422Nearest_8u_C2R),
                      tile.width % 2 || tile.width > dst.size.width || tile.height > dst.size.height
                          ? ovkWarnSizeAdjusted
                          : ovkOk);
        });
    }
};

// At 4 to 644 the Y have one column less in their rim than the pairs; odd widths end within a pair.
constexpr Sizes manySizes[] = {{{4, 2}, {8, 4}},       {{4, 3}, {644, 5}},   {{80, 12}, {40, 6}}, {{40, 6}, {80, 12}},
                               {{9, 5}, {30, 7}},      {{10, 5}, {31, 11}},  {{7, 4}, {7, 4}},    {{21, 9}, {13, 2}},
                               {{3000, 7}, {1402, 9}}, {{2600, 3}, {150, 2}}};

TEST(Yuv422Plan, FollowsTheModel) {
    for (const Sizes sizes : manySizes)
        for (const auto& [method, kind] : {std::pair{ovkInterpNearest, ovkBorderReplicate},
                                           {ovkInterpLinear, ovkBorderReplicate},
                                           {ovkInterpLinear, ovkBorderInMemory}}) {
            const Plan422 plan(sizes, method);
            const OvkBorderSize m = kind == ovkBorderInMemory ? plan.border() : OvkBorderSize{};
            const Frame422 src({sizes.src.width + int(m.left + m.right), sizes.src.height + int(m.top + m.bottom)}),
                dst(sizes.dst), old(sizes.dst);
            // Keeps the bytes from before the call, to show later that those past the last whole
            // pair stay as they were.
            old.copyFrom(dst);
            plan.resize(src, dst, sizes.dst, kind);
            const double ratio = double(sizes.src.width) / sizes.dst.width;
            for (int c = 0; c < 3; ++c) {
                Component written = dst[c];
                // With an odd width the last luma column belongs to no whole pair and is not
                // written: of 31 columns 30 are compared, and the bytes from 60 on must be
                // unchanged.
                if (c == 0) written.width &= ~1;
                // The limits span the enlarged frame, so pixels of a border in memory take part.
                // The margin counts luma columns, of which chroma has half.
                expectResized(src[c], written, centred(method, ratio, c ? m.left / 2 : m.left, 0, src[c].width - 1),
                              centred(method, double(sizes.src.height) / sizes.dst.height, m.top, 0, src.height - 1),
                              floatError, ratio == 2 || ratio == 0.5 ? never : HalvesGoUp{});
            }
            for (int i = 4 * (sizes.dst.width / 2); i < dst.width; ++i) EXPECT_EQ(dst.at(i, 0), old.at(i, 0));
        }
}

TEST(Yuv422Plan, TilesGiveTheBytesOfOneCall) {
    for (const Sizes sizes : manySizes)
        for (const OvkInterpolation method : {ovkInterpNearest, ovkInterpLinear})
            for (const OvkSize2D tile : {OvkSize2D{2, 1}, {26, 3}}) {
                const Frame422 src(sizes.src), whole(sizes.dst), tiled(sizes.dst);
                // Both frames start with equal bytes, so columns that neither run writes cannot
                // show up as differences.
                tiled.copyFrom(whole);
                const Plan422 plan(sizes, method);
                plan.resize(src, whole, sizes.dst);
                plan.resize(src, tiled, tile);
                for (int c = 0; c < 3; ++c) expectEqual(tiled[c], whole[c]);
            }
}

// Sums that are all but halves are frequent at 1:10, and the grouping decides where they go.
TEST(Yuv422Plan, SidePairsGroupTheirTermsOtherwise) {
    const Sizes sizes{{8, 100}, {80, 1000}};
    const Frame422 src(sizes.src), dst(sizes.dst);
    Plan422(sizes, ovkInterpLinear).resize(src, dst, sizes.dst);
    const TapsOf across = centred(ovkInterpLinear, 0.1, 0, 0, 7), down = centred(ovkInterpLinear, 0.1, 0, 0, 99);
    // Rows 5 to 994 lie between two source rows: (5 + 0.5) * 0.1 - 0.5 = 0.05 and (994 + 0.5) *
    // 0.1 - 0.5 = 98.95.
    for (int y = 5; y < 995; ++y)
        for (int x = 0; x < 80; ++x) {
            const Taps h = across(x), v = down(y);
            const auto tap = [&](int k, int r) { return float(src[0](h.pixels[k], v.pixels[r])); };
            const float upper = tap(0, 0) + (tap(1, 0) - tap(0, 0)) * float(h.fraction),
                        rise = (tap(1, 1) - tap(0, 1)) * float(h.fraction);
            // The limits come from chroma, not luma: 40 chroma columns are made from 4, and those
            // before 5 or from 35 on reach past an edge, which is luma below 10 or from 70 on.
            // Both groupings are equal on paper but differ in the last bits of a float, enough to
            // move a near half to the other side.
            const float difference = x < 10 || x >= 70 ? (tap(0, 1) - upper) + rise : (tap(0, 1) + rise) - upper;
            ASSERT_EQ(dst[0](x, y), std::nearbyint(upper + difference * float(v.fraction))) << x << ", " << y;
        }
}

TEST(Yuv422Plan, SizesAndStatuses) {
    const Sizes sizes{{640, 480}, {320, 240}};
    const Plan422 nearest(sizes, ovkInterpNearest), linear(sizes, ovkInterpLinear);
    // These sizes are fixed to the byte, so a change in the layout of a plan or buffer shows up
    // here.
    EXPECT_EQ(Plan422::reported(sizes, ovkInterpNearest), 3200);
    EXPECT_EQ(Plan422::reported(sizes, ovkInterpLinear), 6144);
    EXPECT_EQ(Plan422::reported({{2, 1}, {321, 240}}, ovkInterpNearest), 3392);
    EXPECT_EQ(nearest.bufferSize(sizes.dst), 3008);
    EXPECT_EQ(linear.bufferSize(sizes.dst), 8512);
    // Doubling the width puts the first column at -0.25, so one more is needed, and chroma makes
    // that a whole pair. Halving the height starts at 0.5 and ends at 2.5, within the four rows.
    const OvkBorderSize border = Plan422({{4, 4}, {8, 2}}, ovkInterpLinear).border();
    EXPECT_EQ(std::tuple(border.left, border.top, border.right, border.bottom), std::tuple(2u, 0u, 2u, 0u));

    int size;
    // The values are of no interest here, so one variable serves both outputs. A width of 1 is
    // refused before the method is looked at, but with a height of 1 the method decides the
    // status.
    EXPECT_EQ(ovkiResizeYUV422GetSize({1, 4}, {4, 4}, ovkInterpCubic, 0, &size, &size), ovkErrSize);
    EXPECT_EQ(ovkiResizeYUV422GetSize({4, 1}, {4, 4}, ovkInterpCubic, 0, &size, &size), ovkErrInterpolation);
    EXPECT_EQ(ovkiResizeYUV422GetSize({4, 1}, {4, 4}, ovkInterpLanczos, 0, &size, &size), ovkErrNotSupported);
    EXPECT_EQ(ovkiResizeYUV422GetSize({4, 1}, {4, 4}, ovkInterpLinear, 0, &size, &size), ovkErrSize);
    EXPECT_EQ(ovkiResizeYUV422GetBufSize(linear.memory, {INT_MAX, 1}, &size), ovkErrSize);
    OvkPoint2D from;
    EXPECT_EQ(ovkiResizeYUV422GetSrcOffset(linear.memory, {3, 5}, &from), ovkErrOddOffset);
    uint8_t bytes[4] = {};
    EXPECT_EQ(ovkiResizeYUV422Nearest_8u_C2R(bytes, 0, bytes, 0, {}, {2, 1}, linear.memory, bytes),
              ovkErrObjectMismatch);
    // Border kind 0 is refused as well, as the next call shows, but the wrong plan is noticed
    // first.
    EXPECT_EQ(ovkiResizeYUV422Linear_8u_C2R(bytes, 0, bytes, 0, {}, {2, 1}, 0, nullptr, nearest.memory, bytes),
              ovkErrObjectMismatch);
    EXPECT_EQ(ovkiResizeYUV422Linear_8u_C2R(bytes, 0, bytes, 0, {}, {2, 1}, 0, nullptr, linear.memory, bytes),
              ovkErrNotSupported);
}

}  // namespace
