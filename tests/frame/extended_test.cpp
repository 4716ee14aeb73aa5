/*
 * Writes one row of letters with two more pixels at each end and compares it with a string for
 * each border word. The region lies inside a longer row, so letters read from memory stand out
 * from constant or mirrored ones.
 */
#include "frame/extended.h"

#include <string>

#include "tests/kit/picture.h"

namespace {

// A row of letters, of which the capitals are the region, with two more pixels on each side.
TEST(ExtendedSource, ContinuesARowAsItsBorderWordSays) {
    const struct {
        OvkBorderKind border;
        int width;
        const char* extended;
    } cases[] = {
        {ovkBorderConstant, 3, "..ABC.."},
        {ovkBorderConstant | ovkBorderInMemLeft, 3, "yzABC.."},
        {ovkBorderReplicate | ovkBorderInMemRight, 3, "AAABCde"},
        {ovkBorderMirrorSkipEdge, 3, "CBABCBA"},
        {ovkBorderMirrorSkipEdge, 2, "ABABAB"},
        {ovkBorderMirrorSkipEdge, 1, "AAAAA"},
        {ovkBorderMirrorSkipEdge | ovkBorderInMemLeft, 1, "yzAzy"},
        {ovkBorderMirrorWithEdge, 3, "BAABCCB"},
        {ovkBorderMirrorWithEdge | ovkBorderInMemRight, 1, "BAABC"},
        {ovkBorderInMemory, 3, "yzABCde"},
    };
    for (const auto& [border, width, extended] : cases) {
        // The region starts at the A, so column -2 is the y in memory. With a width of 2, column
        // -1 mirrors to B and column -2 back to A.
        const ovk::ExtendedSource source(ovk::C1{}, ovk::Image<const char>{&"yzABCde"[2], 7}, {width, 1}, border, ".");
        std::string row(width + 4, ' ');
        source.write(row.data(), {-2, 0, width + 4, 1});
        EXPECT_EQ(row, extended);
    }
}

}  // namespace
