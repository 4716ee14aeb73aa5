// Eight threads that share a plan, each with its own buffer and its own image or tile, give the bits of one thread.
// That holds for every export that takes its plan as a constant: transforms, resizes, filters.
#include <gtest/gtest.h>

#include <barrier>
#include <thread>

#include "calls/call.h"

namespace {

using namespace calls;

constexpr int threadCount = 8, rounds = 2;

bool sharesItsPlan(const Export& function) {
    const Parameter* const plan = function.find(&Parameter::isPlan);
    const auto isDestination = [](const Parameter& parameter) { return contains(parameter.name, "Dst"); };
    return plan && plan->isConstant && function.find(isDestination);
}

// Several times, so that the threads meet. A call in place goes on from its own result.
void runRounds(Call& call) {
    for (int round = 0; round < rounds; ++round) EXPECT_TRUE(hasWorked(call.run()));
}

// Tells whether the export takes this case.
bool compareThreads(Case& one) {
    Call owner(one);
    if (!hasWorked(owner.run())) return false;
    std::list<Call> alone, together;
    for (int i = 0; i < threadCount; ++i) {
        one.scene.picture = i;
        one.scene.tile = {6 * (i % 4), 10 * (i / 4)};
        runRounds(alone.emplace_back(one, &owner));
        together.emplace_back(one, &owner);
    }
    std::barrier start(threadCount);
    std::vector<std::jthread> threads;
    for (Call& call : together)
        threads.emplace_back([&] {
            start.arrive_and_wait();
            runRounds(call);
        });
    threads.clear();
    EXPECT_TRUE(std::ranges::equal(together, alone, {}, &Call::outputs, &Call::outputs)) << one;
    return true;
}

TEST(Threads, ShareAPlan) {
    const Scene shrinking = {{70, 40}, {44, 26}, {5, 3}};
    for (const Export& function : allExports()) {
        if (!sharesItsPlan(function)) continue;
        bool compared = false;
        forEachCase(function, shrinking, [&](Case& one) { compared |= compareThreads(one); });
        EXPECT_TRUE(compared) << "ovki" << function.name << " has refused every call";
    }
}

}  // namespace
