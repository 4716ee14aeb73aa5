/*
 * Takes pieces from a deliberately misaligned buffer until it is full.
 */
#include "frame/workspace.h"

#include <gtest/gtest.h>

namespace {

TEST(Workspace, HandsOutAlignedPiecesUpToItsEnd) {
    alignas(64) char bytes[128];
    ovk::Workspace memory(bytes + 1, 100);
    EXPECT_EQ((char*)memory.take<float>(5), bytes + 16);
    EXPECT_EQ(memory.room<double>(64), 4);
    // From byte 64 to the end at byte 101 four doubles fit. The refused fifth uses up nothing, so
    // the next call still gets byte 64.
    EXPECT_EQ(memory.take<double>(5, 64), nullptr);
    EXPECT_EQ((char*)memory.take<double>(4, 64), bytes + 64);
    EXPECT_EQ(memory.take<char>(5, 1), bytes + 96);
    EXPECT_EQ(memory.take<char>(1), nullptr);
}

}  // namespace
