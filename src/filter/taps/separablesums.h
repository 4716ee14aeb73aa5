// The filters along rows and columns with float taps, behind their checks: which order a call takes, and how it rounds.
// The taps are one row or one column.
#pragma once

#include <concepts>

#include "filter/taps/taps.h"

namespace ovk {

void filterAlongRows(const WindowRegion<float>& region, const Taps<float>& taps);
void filterAlongRows(const WindowRegion<double>& region, const Taps<double>& taps);
void filterAlongColumns(const WindowRegion<float>& region, const Taps<float>& taps);
void filterAlongColumns(const WindowRegion<double>& region, const Taps<double>& taps);

// 8u, 16u and 16s.
template <std::integral T> void filterAlongRows(const WindowRegion<T>& region, const Taps<float>& taps);
template <std::integral T> void filterAlongColumns(const WindowRegion<T>& region, const Taps<float>& taps);

}  // namespace ovk
