// A call that is refused memory, at its first request or a later one, returns ovkErrNoMemory, has written nothing and
// leaks nothing. Or it does without, and gives the same bits.
#include <gtest/gtest.h>

#include <climits>

#include "calls/call.h"
#include "kit/nomemory.h"

namespace {

using namespace calls;

// Runs a call whose requests from `first` to `last` are refused, counted from 0.
struct Rationed {
    OvkResult status;
    int requests = 0;

    Rationed(Call& call, int first, int last) {
        const ScarceMemory memory([&](std::size_t) {
            const int request = requests++;
            return first <= request && request <= last;
        });
        status = call.run();
    }
};

// As their manuals tell: an allocator has stored the step by then, and a histogram its levels and counts of 0.
bool writesBeforeItAsks(const Export& function) {
    return function.name.starts_with("Malloc") || function.name.starts_with("Histogram");
}

void expectSoundRefusal(Case& one, int first, int last, const Call& served, OvkResult servedStatus) {
    SCOPED_TRACE(testing::Message() << one << ", refused from request " << first << " to " << last);
    const int blocksBefore = blocksInUse;
    {
        Call call(one);
        const std::list<Bytes> before = call.outputs();
        const bool hadPlan = call.hasPlan();
        const OvkResult status = Rationed(call, first, last).status;
        if (status == ovkErrNoMemory) {
            EXPECT_TRUE(call.outputs() == before || writesBeforeItAsks(one.function)) << "has written";
            EXPECT_EQ(call.hasPlan(), hadPlan);
        } else {
            EXPECT_EQ(status, servedStatus);
            EXPECT_TRUE(call.outputs() == served.outputs()) << "has gone on, to another result";
        }
    }
    EXPECT_EQ(blocksInUse, blocksBefore) << "leaks";
}

void refuseEachRequest(Case& one) {
    Call served(one);
    const Rationed plenty(served, INT_MAX, INT_MAX);
    for (int request = 0; request < plenty.requests; ++request)
        for (const int last : {request, INT_MAX}) expectSoundRefusal(one, request, last, served, plenty.status);
}

TEST(Allocations, MayEachBeRefused) {
    for (const Export& function : allExports())
        forEachCase(function, [](Case& one) {
            const int blocksBefore = blocksInUse;
            refuseEachRequest(one);
            EXPECT_EQ(blocksInUse, blocksBefore) << one << " leaks";
        });
}

}  // namespace
