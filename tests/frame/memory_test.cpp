/*
 * Pins down what the allocators give: a start aligned to 64 bytes, rows a multiple of 64 bytes
 * apart, and null for sizes that do not fit. One generic check allocates, fills and frees an image
 * for each pixel type. The last test compares the version record field by field.
 */
#include <gtest/gtest.h>
#include <ovki.h>

#include <climits>
#include <cstdint>
#include <cstring>
#include <tuple>

#include "tests/kit/nomemory.h"

namespace {

TEST(Memory, ImagesHaveRowsOf64Bytes) {
    const auto check = [](auto allocate, int width, int wantedStep) {
        int step = -1;
        auto* image = allocate(width, 3, &step);
        ASSERT_NE(image, nullptr);
        EXPECT_EQ(step, wantedStep);
        EXPECT_EQ(reinterpret_cast<uintptr_t>(image) % 64, 0u);
        // Filling three whole steps writes the gap after each row too, which has to belong to the
        // block.
        std::memset((void*)image, 1, 3 * step);
        ovkiFree(image);
    };
    check(ovkiMalloc_8u_C1, 1, 64);
    check(ovkiMalloc_8u_C1, 64, 64);
    // A row of 65 bytes takes the next multiple of 64, which is 128. Below, 22 pixels of 3 bytes
    // make 66.
    check(ovkiMalloc_8u_C1, 65, 128);
    check(ovkiMalloc_8u_C3, 22, 128);
    check(ovkiMalloc_8u_AC4, 16, 64);
    check(ovkiMalloc_16s_C2, 17, 128);
    check(ovkiMalloc_32fc_C3, 3, 128);
    // Rows of 64 pixels have no gap, so the step tells the size of a pixel.
#define CHECK_TYPE(type, bytes)                     \
    check(ovkiMalloc_##type##_C1, 64, 64 * bytes);  \
    check(ovkiMalloc_##type##_C2, 64, 128 * bytes); \
    check(ovkiMalloc_##type##_C3, 64, 192 * bytes); \
    check(ovkiMalloc_##type##_C4, 64, 256 * bytes); \
    check(ovkiMalloc_##type##_AC4, 64, 256 * bytes);
    CHECK_TYPE(8u, 1)
    CHECK_TYPE(16u, 2)
    CHECK_TYPE(16s, 2)
    CHECK_TYPE(32s, 4)
    CHECK_TYPE(32f, 4)
    CHECK_TYPE(32sc, 8)
    CHECK_TYPE(32fc, 8)
}

TEST(Memory, RefusesSizesThatDoNotFit) {
    // At 16 bytes a pixel, a width of 1 << 29 makes 2^33 bytes, which would wrap to 0 in 32 bits.
    const OvkSize2D sizes[] = {{0, 1}, {1, -1}, {INT_MAX, 1}, {1 << 29, 1}};
    for (const OvkSize2D size : sizes) {
        int step = -1;
        EXPECT_EQ(ovkiMalloc_32f_C4(size.width, size.height, &step), nullptr);
        EXPECT_EQ(step, 0);
    }
    EXPECT_EQ(ovkiMalloc_8u_C1(1, 1, nullptr), nullptr);
    std::size_t requested = 0;
    const ScarceMemory none([&](std::size_t bytes) { return requested = bytes; });
    int step;
    EXPECT_EQ(ovkiMalloc_8u_C1(65536, 65537, &step), nullptr);
    // The product is 2^32 + 65536, so arithmetic in 32 bits would request only 65536 bytes.
    EXPECT_EQ(requested, 65536ull * 65537);
    ovkiFree(nullptr);
}

TEST(Memory, Core) {
    EXPECT_EQ(ovkMalloc(0), nullptr);
    // This close to the largest size, adding room for alignment would wrap to a small request.
    EXPECT_EQ(ovkMalloc(SIZE_MAX - 10), nullptr);
    ovkFree(nullptr);
    int size = 0;
    // The call either succeeds with a positive size or fails with a size of 0.
    EXPECT_TRUE(ovkGetMaxCacheSizeB(&size) == 0 ? size > 0 : size == 0);
    EXPECT_NE(ovkGetMaxCacheSizeB(nullptr), 0);
}

TEST(Memory, VersionRecord) {
    const OvkVersionRecord* version = ovkiGetLibVersion();
    EXPECT_EQ(version, ovkiGetLibVersion());
    EXPECT_EQ(std::tuple(version->major, version->minor, version->update, version->revision),
              std::tuple(8, 0, 0, 40040));
    EXPECT_STREQ(version->cpuCode, "q3");
    EXPECT_STREQ(version->name, "ovkIP SSSE3 (q3)");
    EXPECT_STREQ(version->versionText, "8.0.0 (r40040)");
    EXPECT_STREQ(version->buildDate, "May 22 2013");
}

}  // namespace
