/*
 * Checks the planned float cosine transforms of any size against sums in double taken straight
 * from the definition. Dct makes the plan and asks for its buffer size, checkCosines runs it with
 * and without a buffer of its own, and cosines supplies the expected grid. The last tests fix the
 * reported buffer sizes and the order in which errors are found.
 */
#include "tests/kit/exactmemory.h"
#include "tests/kit/nomemory.h"
#include "tests/transform/directsums.h"

using namespace directsums;

namespace {

Grid cosines(const Grid& grid, bool isInverse) {
    return alongBoth(grid, [&](int length) {
        // The table holds a full turn in 4 * length steps, so the index wraps at that period. For
        // length 8, k = 1 and n = 0 give 0.5 * cos(pi / 16). Swapping k and n transposes the
        // matrix, which inverts it because its rows are orthonormal.
        return [=, table = roots(4 * length, std::sqrt(2.0 / length))](int k, int n) {
            if (isInverse) std::swap(k, n);
            return k == 0 ? std::sqrt(1.0 / length) : table[(2 * n + 1) * k % (4 * length)].real();
        };
    });
}

// Owns its plan and frees it with the function of the same direction, as the other one refuses it.
// Pass it by reference, since a copy would free the plan again.
struct Dct {
    OvkDctPlan2D* plan = nullptr;
    const bool isInverse;
    int bytes = 0;

    Dct(OvkSize2D size, bool isInverse) : isInverse(isInverse) {
        EXPECT_EQ((isInverse ? ovkiDCTInvInitAlloc_32f : ovkiDCTFwdInitAlloc_32f)(&plan, size, 0), ovkOk);
        EXPECT_EQ((isInverse ? ovkiDCTInvGetBufSize_32f : ovkiDCTFwdGetBufSize_32f)(plan, &bytes), ovkOk);
    }
    ~Dct() { EXPECT_EQ((isInverse ? ovkiDCTInvFree_32f : ovkiDCTFwdFree_32f)(plan), ovkOk); }
};

void checkCosines(Layout layout, OvkSize2D size, const Dct& dct, auto transform) {
    const int width = size.width * layout.channels;
    const Picture<float> src(width, size.height, 1), dst(width, size.height), before(width, size.height),
        both(width, size.height, 2);
    // The copy of dst has to be taken before the transform, or the alpha check would compare the
    // result with itself.
    before.copyFrom(dst), both.copyFrom(src);
    ASSERT_EQ(transform(src, src.step, dst, dst.step, dct.plan, ExactMemory(dct.bytes)), ovkOk);
    ASSERT_EQ(transform(both, both.step, both, both.step, dct.plan, nullptr), ovkOk);
    for (int c = 0; c < layout.colours(); ++c) {
        const Grid result = channelOf(dst, layout.channels, c);
        EXPECT_LT(error(result, cosines(channelOf(src, layout.channels, c), dct.isInverse)), 1e-6);
        EXPECT_TRUE(channelOf(both, layout.channels, c).numbers == result.numbers);
    }
    EXPECT_TRUE(!layout.keepsAlpha || haveSameAlpha(dst, before));
}

TEST(Cosine, EqualsTheSums) {
    constexpr OvkSize2D sizes[] = {{1, 1},   {2, 4},   {4, 8},    {8, 2},  {8, 8},    {1, 16},  {3, 6},   {18, 1},
                                   {35, 36}, {64, 32}, {53, 106}, {7, 67}, {1031, 1}, {43, 60}, {512, 40}};
    for (const OvkSize2D size : sizes) {
        SCOPED_TRACE(testing::Message() << size.width << " x " << size.height);
        const Dct forward(size, false), inverse(size, true);
#define CHECK(L) \
    checkCosines(L, size, forward, ovkiDCTFwd_32f_##L##R), checkCosines(L, size, inverse, ovkiDCTInv_32f_##L##R);
        EACH_LAYOUT(CHECK)
    }
}

TEST(Cosine, ReportsItsBuffer) {
    const struct {
        OvkSize2D size;
        int bytes;
    } cases[] = {{{1920, 1080}, 67520}, {{8, 8}, 1088}, {{1, 1}, 96}, {{16, 1}, 448}, {{35, 1}, 828}, {{36, 1}, 1792}};
    for (const auto& [size, bytes] : cases) EXPECT_EQ(Dct(size, false).bytes, bytes);
}

TEST(Cosine, RefusesInOrder) {
    OvkDctPlan2D* plan = nullptr;
    // The size is wrong too, so this shows that the pointer is checked first.
    EXPECT_EQ(ovkiDCTFwdInitAlloc_32f(nullptr, {0, 1}, 0), ovkErrNullPointer);
    for (const OvkSize2D size : {OvkSize2D{0, 1}, {(1 << 25) + 1, 1}, {1 << 30, 1}, {1, 1 << 26}})
        EXPECT_EQ(ovkiDCTInvInitAlloc_32f(&plan, size, 0), ovkErrSize);
    const Dct dct({5, 5}, false);
    const Picture<float> image(5, 5);
    EXPECT_EQ(ovkiDCTInvFree_32f(dct.plan), ovkErrObjectMismatch);
    EXPECT_EQ(ovkiDCTInv_32f_C1R(nullptr, 0, image, 0, dct.plan, nullptr), ovkErrObjectMismatch);
    EXPECT_EQ(ovkiDCTFwd_32f_C1R(image, 0, nullptr, 0, dct.plan, nullptr), ovkErrNullPointer);
    EXPECT_EQ(ovkiDCTFwd_32f_C1R(image, image.step, image, 0, dct.plan, nullptr), ovkErrStep);
    // Declared after dct and image, which need memory, and destroyed before them.
    const NoMemory none;
    EXPECT_EQ(ovkiDCTFwd_32f_C1R(image, image.step, image, image.step, dct.plan, nullptr), ovkErrNoMemory);
    EXPECT_EQ(ovkiDCTFwdInitAlloc_32f(&plan, {5, 5}, 0), ovkErrNoMemory);
    EXPECT_EQ(plan, nullptr);
}

}  // namespace
