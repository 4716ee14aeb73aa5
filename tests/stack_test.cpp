// No call takes more than 64 KB of stack. The compiler watches single frames; this watches their sum.
#include <gtest/gtest.h>
#include <ucontext.h>

#include "calls/call.h"

namespace {

using namespace calls;

constexpr std::size_t allowed = 64 * 1024;

// Runs a call on a stack of its own, and looks whether the paint beyond the allowed part is still there.
bool staysWithinItsStack(Call& call) {
    static const Bytes paint(2 * allowed, 0xA5);
    static Bytes stack(paint.size() + allowed, paint[0]);
    static Call* current;
    current = &call;
    ucontext_t caller, callee;
    getcontext(&callee);
    callee.uc_stack = {.ss_sp = stack.data(), .ss_flags = 0, .ss_size = stack.size()};
    callee.uc_link = &caller;
    makecontext(
        &callee, [] { current->run(); }, 0);
    swapcontext(&caller, &callee);
    if (std::ranges::equal(paint, std::span(stack).first(paint.size()))) return true;
    std::ranges::copy(paint, stack.begin());
    return false;
}

void expectLittleStack(Case& one) {
    Call call(one);
    EXPECT_TRUE(staysWithinItsStack(call)) << one;
}

// Where a region is large enough, integer filters take such taps in two halves, which needs the most room.
constexpr Scene heavyTaps = {
    .source = {136, 100}, .destination = {120, 90}, .mask = {5, 5}, .takesEveryMode = false, .hasHeavyTaps = true};

TEST(Stack, NoCallTakesMoreThan64KB) {
#ifdef OVKI_LARGE_FRAMES
    GTEST_SKIP() << "frames are larger in this build";
#endif
    for (const Export& function : allExports()) {
        forEachCase(function, expectLittleStack);
        forEachCase(function, heavyTaps, expectLittleStack);
    }
}

}  // namespace
