// A call that lacks one of its pointers returns ovkErrNullPointer and has written nothing. Or it has no use for that
// one, as a transform that allocates its own buffer, and gives the same bits.
#include <gtest/gtest.h>

#include <csignal>
#include <iostream>

#include "calls/call.h"

namespace {

using namespace calls;

// Tells which call has crashed, and leaves the rest to whoever handles it otherwise.
class CrashReport {
public:
    CrashReport() {
        struct sigaction action = {};
        action.sa_handler = [](int signal) {
            std::cerr << *call << " crashes without pointer " << missing << std::endl;
            sigaction(signal, &before, nullptr);
        };
        sigaction(SIGSEGV, &action, &before);
    }
    ~CrashReport() { sigaction(SIGSEGV, &before, nullptr); }
    static inline const Case* call;
    static inline std::size_t missing;

private:
    static inline struct sigaction before;
};

// Tells whether the export takes this case.
bool takeAwayEachPointer(Case& one) {
    Call whole(one);
    const OvkResult wholeStatus = whole.run();
    if (!hasWorked(wholeStatus)) return false;
    // An allocator has no other way to refuse.
    const OvkResult refusal = one.function.name.starts_with("Malloc") ? ovkErrNoMemory : ovkErrNullPointer;
    for (std::size_t i = 0; i < whole.pointers().size(); ++i) {
        Call call(one);
        const std::list<Bytes> before = call.outputs();
        *call.pointers()[i] = nullptr;
        CrashReport::call = &one, CrashReport::missing = i;
        const OvkResult status = call.run();
        EXPECT_TRUE(status == refusal ? call.outputs() == before
                                      : status == wholeStatus && call.outputs() == whole.outputs())
            << one << " returns " << status << " without pointer " << i;
    }
    return true;
}

TEST(Pointers, AreMissedWhereTheyAreNeeded) {
    // Some functions take squares alone, and some only enlarge or only shrink.
    constexpr Scene enlarging = {{24, 24}, {36, 32}, {3, 3}}, shrinking = {{24, 24}, {16, 12}, {3, 3}};
    const CrashReport report;
    for (const Export& function : allExports()) {
        bool worked = false;
        for (const Scene& scene : {enlarging, shrinking})
            forEachCase(function, scene, [&](Case& one) { worked |= takeAwayEachPointer(one); });
        EXPECT_TRUE(worked) << "ovki" << function.name << " has refused every call";
    }
}

}  // namespace
