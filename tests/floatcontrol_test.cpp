// Every export does its work, and leaves the rounding mode and the exception masks of its caller as it found them.
#include <fpu_control.h>
#include <gtest/gtest.h>
#include <xmmintrin.h>

#include <csignal>

#include "calls/call.h"

namespace {

using namespace calls;

// The control bits of the vector unit and of the x87 unit.
struct FloatControl {
    unsigned vector;
    fpu_control_t x87;

    static FloatControl current() {
        FloatControl control{_mm_getcsr() & ~_MM_EXCEPT_MASK, 0};
        _FPU_GETCW(control.x87);
        return control;
    }
    void set() const {
        asm volatile("fnclex");
        _mm_setcsr(vector);
        _FPU_SETCW(x87);
    }
};

// A call may well raise an exception that its caller has unmasked. Then it goes on with that one masked.
class Traps {
public:
    Traps() {
        struct sigaction action = {};
        action.sa_sigaction = maskAndGoOn;
        action.sa_flags = SA_SIGINFO;
        sigaction(SIGFPE, &action, &before);
    }
    ~Traps() { sigaction(SIGFPE, &before, nullptr); }
    static inline volatile std::sig_atomic_t masked = 0;

private:
    static void maskAndGoOn(int, siginfo_t*, void* context) {
        constexpr int fromFlagToMask = 7;
        auto& control = static_cast<ucontext_t*>(context)->uc_mcontext.fpregs->mxcsr;
        const unsigned raised = (control & _MM_EXCEPT_MASK) << fromFlagToMask & ~control;
        if (!raised) std::abort();  // a division of integers, or the x87 unit
        control |= raised;
        masked = masked | raised;
    }
    struct sigaction before;
};

void expectEveryExportToKeep(FloatControl callers) {
    const FloatControl usual = FloatControl::current();
    const Traps traps;
    for (const Export& function : allExports()) {
        bool worked = false, kept = true;
        const auto check = [&](Case& one) {
            if (!kept) return;
            Call call(one);
            Traps::masked = 0;
            callers.set();
            const OvkResult status = call.run();
            const FloatControl left = FloatControl::current();
            usual.set();
            worked |= hasWorked(status);
            kept = (left.vector | Traps::masked) == (callers.vector | Traps::masked) && left.x87 == callers.x87;
            EXPECT_TRUE(kept) << one << " leaves " << std::hex << left.vector << " and " << left.x87;
        };
        for (const Scene& scene : scenes)
            if (scene.takesEveryMode) forEachCase(function, scene, check);
        EXPECT_TRUE(worked) << "ovki" << function.name << " has refused every call: see calls/case.cpp";
    }
}

constexpr fpu_control_t x87ToNearest = _FPU_DEFAULT;

TEST(FloatControl, StaysTheUsualOne) { expectEveryExportToKeep({_MM_MASK_MASK, x87ToNearest}); }

TEST(FloatControl, StaysUpwardsWithTraps) {
    expectEveryExportToKeep({_MM_ROUND_UP | _MM_MASK_INEXACT, (x87ToNearest | _FPU_RC_UP) & ~_FPU_MASK_ZM});
}

TEST(FloatControl, StaysDownwardsWithoutDenormals) {
    constexpr unsigned denormalsAreZero = 0x40;
    expectEveryExportToKeep(
        {_MM_ROUND_DOWN | _MM_MASK_MASK | _MM_FLUSH_ZERO_ON | denormalsAreZero, x87ToNearest | _FPU_RC_DOWN});
}

}  // namespace
