// Every size query, given sizes up to INT_MAX, returns an error or a size that has not wrapped. Sizes are doubled again
// and again: one that wraps turns negative, falls, or comes back after it was refused. That the sizes are enough shows
// in all other tests of calls/call.h, whose plans and buffers have not a byte more.
#include <gtest/gtest.h>

#include <climits>

#include "calls/call.h"
#include "kit/nomemory.h"

namespace {

using namespace calls;

// Which sides of a scene grow.
enum Sides { none, width, height, both };
struct Growth {
    Sides source, destination, mask;
};
constexpr Growth growths[] = {
    {width, none, none}, {height, none, none},   {both, none, none},       {none, width, none},   {none, height, none},
    {none, both, none},  {none, none, width},    {none, none, height},     {none, none, both},    {width, width, none},
    {both, both, none},  {height, height, none}, {height, height, height}, {width, width, width}, {both, both, both},
};

OvkSize2D grown(OvkSize2D size, Sides sides, int length) {
    return {sides & width ? length : size.width, sides & height ? length : size.height};
}

// Transforms change their method with the length, and then may need less. That happens far from where an int wraps.
bool mayFall(const Export& query, int from) {
    return (contains(query.name, "FT") || query.name.starts_with("Conv")) && from < 1 << 27;
}

// Powers of two wrap to nothing; one less is odd, and ends at INT_MAX.
testing::AssertionResult neverWraps(Case& one, Growth growth, int belowPowerOfTwo) {
    std::vector<int> largest;
    bool outgrown = false;
    for (int64_t power = 64; power - belowPowerOfTwo <= INT_MAX; power *= 2) {
        const int length = power - belowPowerOfTwo;
        one.scene = {grown({32, 32}, growth.source, length), grown({16, 16}, growth.destination, length),
                     grown({3, 3}, growth.mask, length)};
        Call query(one);
        if (!query.isReady()) continue;
        if (query.run() < ovkOk) {
            outgrown = !largest.empty();
            continue;
        }
        const std::vector<int> sizes = query.reportedSizes();
        largest.resize(sizes.size());
        for (std::size_t i = 0; i < sizes.size(); ++i) {
            const int least = mayFall(one.function, largest[i]) ? 0 : largest[i];
            if (outgrown || sizes[i] < least)
                return testing::AssertionFailure() << one << " reports " << sizes[i] << " after " << largest[i]
                                                   << (outgrown ? " and a refusal" : "");
            largest[i] = std::max(largest[i], sizes[i]);
        }
    }
    return testing::AssertionSuccess();
}

TEST(SizeQueries, NeverWrap) {
    const ScarceMemory memory([](std::size_t bytes) { return bytes > Call::largestPlan; });
    for (const Export& function : allExports()) {
        if (!function.find(&Parameter::isReportedSize)) continue;
        forEachCase(function, Scene{}, [](Case& one) {
            for (const Growth growth : growths)
                for (const int belowPowerOfTwo : {0, 1}) EXPECT_TRUE(neverWraps(one, growth, belowPowerOfTwo));
        });
    }
}

}  // namespace
