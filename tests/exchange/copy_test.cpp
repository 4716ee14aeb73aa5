/*
 * Checks that the copy functions change nothing but the pixels they should, by running them
 * through checkImages with a model that returns its input. Further tests cover flags, a large
 * picture and the exact bits of NaNs.
 */
#include "tests/kit/cachesize.h"

namespace {

const auto unchanged = [](auto x) { return x; };

#define CHECK(type)                                    \
    checkImages(ovkiCopy_##type##_C1R, C1, unchanged); \
    checkImages(ovkiCopy_##type##_C3R, C3, unchanged); \
    checkImages(ovkiCopy_##type##_C4R, C4, unchanged); \
    checkImages(ovkiCopy_##type##_AC4R, AC4, unchanged)

TEST(Copy, Images) {
    CHECK(8u);
    CHECK(16u);
    CHECK(16s);
    CHECK(32s);
    CHECK(32f);
}

TEST(Copy, ManagedWithAnyFlags) {
    for (OvkCopyFlags flags : {0, (int)ovkCopyNonTemporal, 2, -1})
        checkImages(ovkiCopyManaged_8u_C1R, C1, unchanged, flags);
}

TEST(Copy, PastTheCache) {
    const Picture<uint8_t> src(18000, 31, 5);
    const auto copy = [&](auto& dst) { return ovkiCopy_8u_C1R(src, src.step, dst, dst.step, {18000, 31}); };
    checkPastCache<uint8_t>(18000, 31, copy);
}

TEST(Copy, KeepsNaNPayloads) {
    // Compared as bytes, since NaN equals nothing. The AC4 call skips elements 3 and 7, which the
    // first call has already filled, so all 32 bytes must still agree.
    const uint32_t signalling = 0x7F800001, quiet = 0xFFC12345;
    float from[8], to[8] = {};
    for (int i = 0; i < 8; ++i) std::memcpy(from + i, i % 2 ? &signalling : &quiet, 4);
    EXPECT_EQ(ovkiCopy_32f_C1R(from, 32, to, 32, {8, 1}), ovkOk);
    EXPECT_EQ(std::memcmp(from, to, 32), 0);
    EXPECT_EQ(ovkiCopy_32f_AC4R(from, 32, to, 32, {2, 1}), ovkOk);
    EXPECT_EQ(std::memcmp(from, to, 32), 0);
}

}  // namespace
