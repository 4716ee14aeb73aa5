// The orders of additions that several families share. Each exists once, for the arithmetics that orders.cpp lists.
#pragma once

#include "filter/taps/floats.h"

namespace ovk {

// One product after another, row by row, added to +0 or to the first of them. That shows only in the sign of a zero.
template <class Arithmetic> TapOrder<Arithmetic> inSequence();
template <class Arithmetic> TapOrder<Arithmetic> inSequenceFromFirst();

// Row by row, from +0. Within a row, whole blocks of columns go by turns into partial sums, of which the first
// continues the sum so far; these are joined by halves, and the remaining columns follow one by one.
template <class Arithmetic, int partials, int block = partials> TapOrder<Arithmetic> inPartialSums();

}  // namespace ovk
