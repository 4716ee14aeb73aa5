// Plans as the caller hands them in.
#pragma once

#include <ovki/types.h>

#include <cstdint>

#include "simd/number.h"

namespace ovk {

// A plan in the caller's memory begins at the first boundary there.
inline constexpr int planBoundary = 64;
template <class Plan, int boundary = planBoundary> Plan* planIn(const void* memory) {
    return reinterpret_cast<Plan*>((reinterpret_cast<uintptr_t>(memory) + boundary - 1) & -uintptr_t{boundary});
}

// A plan begins with a word that tells its kind. What is no plan may lie at any address.
template <class Identifier> OvkResult checkPlan(const void* plan, Identifier wanted) {
    if (!plan) return ovkErrNullPointer;
    return loadAs<Identifier>(plan) == wanted ? ovkOk : ovkErrObjectMismatch;
}

}  // namespace ovk
