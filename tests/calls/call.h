// A call of any export with sound arguments, made from the types and the names of its parameters. Its plan is made as
// the manual says, and plan and buffer have exactly the sizes that the queries report.
#pragma once

#include <array>
#include <list>

#include "../kit/exactmemory.h"
#include "case.h"

namespace calls {

using Bytes = std::vector<uint8_t>;

// The memory of each image of a call: enough for every region of the scene, and a margin of pixels around it.
struct Canvas {
    explicit Canvas(const Case& one);
    std::ptrdiff_t pixelBytes, margin, step, height;

    std::ptrdiff_t origin() const { return margin * (step + pixelBytes); }
};

class Call {
public:
    // Larger plans take too long to make: a call that needs one is not ready.
    static constexpr int largestPlan = 1 << 18;

    // With `planOwner`, a call of the same case, it uses the plan of that one.
    explicit Call(Case& one, const Call* planOwner = nullptr);
    ~Call();
    Call(const Call&) = delete;

    // Whether all steps before the export have succeeded.
    bool isReady() const { return preparationStatus >= ovkOk; }
    // Calls the export and nothing else; where it is not ready, tells why.
    OvkResult run();
    // All that the export can write, but for plans and buffers: images with their surroundings, and results.
    const std::list<Bytes>& outputs() const { return written; }
    // What the parameters of a size query point to, in their order.
    std::vector<int> reportedSizes() const;
    bool hasPlan() const { return plan != nullptr; }
    // Those that it hands to the export, and those in arrays of planes or channels. A test can take one away.
    std::vector<const void**> pointers();

private:
    OvkResult prepare(const Export& step);
    std::vector<Argument> argumentsOf(const Export& function);
    const void* pointerFor(const Export& function, const Parameter& parameter);
    const void* elementsFor(const Parameter& parameter);
    uint8_t* writableCopy(std::span<const uint8_t> bytes);
    int& sizeFor(const Parameter& parameter);
    void* exactly(int bytes) { return memories.emplace_back(std::max(bytes, 0)); }

    Case& one;
    const Canvas canvas;
    OvkResult preparationStatus = ovkOk;
    int planSize = -1, initSize = -1, bufferSize = -1;
    void* plan = nullptr;
    const Export* release = nullptr;
    const bool freesItsPlan;
    std::list<ExactMemory> memories;
    std::list<Bytes> written;
    static inline std::list<Bytes> spare;  // of earlier calls: under the sanitizers fresh memory is slow
    std::list<std::array<const void*, 4>> planes;
    std::vector<Argument> arguments;
};

// Success, or a warning after which the work is done.
inline bool hasWorked(OvkResult status) {
    return status >= ovkOk && status != ovkWarnNothingToDo && status != ovkWarnSrcRoiOutside &&
           status != ovkWarnQuadOutsideDst;
}

}  // namespace calls
