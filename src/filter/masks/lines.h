// The rows and columns of the fixed masks on floats. The order of the additions is part of the result, so a line of
// weights has a formula for each order in which some mask adds it.
#pragma once

#include "simd/vec.h"

namespace ovk::line {

using V = Vec<float>;

// 1 1 1
inline V sum(V a, V b, V c) { return (a + b) + c; }
inline V sumFromRight(V a, V b, V c) { return a + (b + c); }
inline V sumEndsFirst(V a, V b, V c) { return (a + c) + b; }
// 1 2 1
inline V smooth(V a, V b, V c) { return (a + c) + 2 * b; }
inline V smoothFromLeft(V a, V b, V c) { return (a + 2 * b) + c; }
inline V smoothInPairs(V a, V b, V c) { return (a + b) + (b + c); }
// 3 10 3
inline V scharr(V a, V b, V c) { return 3 * (a + c) + 10 * b; }
// -1 0 1, 1 0 -1 and 1 -2 1
inline V rise(V a, V, V c) { return c - a; }
inline V fall(V a, V, V c) { return a - c; }
inline V bend(V a, V b, V c) { return (a + c) - 2 * b; }

// 1 4 6 4 1
inline V smooth5InnerLast(V a, V b, V c, V d, V e) { return (6 * c + (a + e)) + 4 * (b + d); }
inline V smooth5EndsLast(V a, V b, V c, V d, V e) { return (6 * c + 4 * (b + d)) + (a + e); }
inline V smooth5MiddleLast(V a, V b, V c, V d, V e) { return ((a + e) + 4 * (b + d)) + 6 * c; }
// -1 -2 0 2 1 and 1 2 0 -2 -1
inline V rise5(V a, V b, V, V d, V e) { return (e - a) + 2 * (d - b); }
inline V rise5InSteps(V a, V b, V, V d, V e) { return ((e - a) + (d - b)) + (d - b); }
inline V fall5(V a, V b, V c, V d, V e) { return rise5(e, d, c, b, a); }
inline V fall5InSteps(V a, V b, V c, V d, V e) { return rise5InSteps(e, d, c, b, a); }
// 1 0 -2 0 1
inline V bend5(V a, V, V c, V, V e) { return bend(a, c, e); }

// 1 1 1 1 1, one after the other in this order.
template <int... order> inline V sum5(V a, V b, V c, V d, V e) {
    const V x[] = {a, b, c, d, e};
    return (... + x[order]);
}
inline V sum5InPairs(V a, V b, V c, V d, V e) { return ((a + e) + (b + c)) + d; }

}  // namespace ovk::line
