// What the plans behind the Fourier and cosine exports share: how they are found, checked and freed, and how a call
// comes by its working memory.
#pragma once

#include <algorithm>
#include <new>

#include "frame/buffer.h"
#include "frame/image.h"
#include "frame/plan.h"
#include "frame/workspace.h"

namespace ovk::fourier {

// The first word of a plan.
enum class Kind : uint32_t {
    none = 0,
    complexFft = 25,
    realFft,
    complexDft,
    realDft,
    scaledFft,
    scaledDft,
    forwardDct,
    inverseDct
};

// Every plan begins with this, and its tables follow it in the same block.
struct PlanHead {
    Kind kind;
    bool isOnHeap;
    int bufferSize;  // as it is reported, with room to reach a boundary
};

// Builds a Plan from its head, the arguments and the memory for its tables.
template <class Plan, class... Arguments>
Plan* buildPlan(void* place, PlanHead head, Size tableBytes, const Arguments&... arguments) {
    Workspace tables(static_cast<Plan*>(place) + 1, tableBytes);
    return new (place) Plan(head, arguments..., tables);
}
template <class Plan, class Handle, class... Arguments>
OvkResult allocatePlan(Handle** result, Kind kind, Size bufferSize, Size tableBytes, const Arguments&... arguments) {
    void* const place = ovkMalloc((tableBytes + sizeof(Plan)).value());
    if (!place) return ovkErrNoMemory;
    const PlanHead head{kind, true, int(bufferSize.value())};
    *result = reinterpret_cast<Handle*>(buildPlan<Plan>(place, head, tableBytes, arguments...));
    return ovkOk;
}

inline OvkResult freePlan(void* plan, Kind kind) {
    if (const OvkResult error = checkPlan(plan, kind)) return error;
    PlanHead* const head = static_cast<PlanHead*>(plan);
    head->kind = Kind::none;
    if (head->isOnHeap) ovkFree(plan);
    return ovkOk;
}

inline OvkResult reportBufferSize(const void* plan, Kind kind, int* pSize) {
    if (!pSize) return ovkErrNullPointer;
    if (const OvkResult error = checkPlan(plan, kind)) return error;
    *pSize = static_cast<const PlanHead*>(plan)->bufferSize;
    return ovkOk;
}

template <class From, class To> OvkResult checkCall(const void* plan, Kind kind, Image<From> src, Image<To> dst) {
    if (const OvkResult error = checkPlan(plan, kind)) return error;
    return checkImages({1, 1}, src, dst);
}

// The reported size is not always enough for all lanes of a vector, and for short lines not even for one. The stack
// holds 1024 points of four lines.
inline constexpr int spareBytes = 32 * 1024 + 64;
[[gnu::noinline]] void runOnStack(const auto& run) {
    char memory[spareBytes];
    run(Workspace(memory, sizeof memory));
}

// Calls run(Workspace) with the caller's buffer, or with one of its own. It could make use of `wanted` bytes.
OvkResult withBuffer(const PlanHead& plan, uint8_t* pBuffer, Size wanted, const auto& run) {
    if (pBuffer) {
        if (plan.bufferSize < std::min<int64_t>(wanted.value(), spareBytes)) runOnStack(run);
        else run(Workspace(pBuffer, plan.bufferSize));
        return ovkOk;
    }
    const Buffer<uint8_t> own(plan.bufferSize);
    return own ? withBuffer(plan, own, wanted, run) : ovkErrNoMemory;
}

}  // namespace ovk::fourier
