// Complex columns transformed where they lie. The rows are the points: the first pass scrambles them, and every
// butterfly sweeps along the rows that it joins. Its twiddles stay the same all the way, and memory is read in its own
// order, whereas a bundle of columns takes a few bytes of every row, which at the usual steps all fight for one place
// in the cache. The results are those of bundles, to the bit.
#pragma once

#include "transform/fourierplan.h"

namespace ovk::fourier {

// How many of `count` columns, each of two pixels, are swept: all that fill vectors, or none where the columns are few
// or short, or their length is no multiple of 4 or has a prime factor above 5.
template <class T> int sweptColumns(const ComplexPlan<T>& plan, int count, Channels channels);

// Whether the first pass has been made together with the rows (fouriercorner.h).
enum class Begun { no, yes };

// Transforms as many columns as that.
template <class T> void sweepColumns(const ComplexPlan<T>& plan, Direction direction, T factor, Image<const T> src,
                                     Image<T> dst, int count, Channels channels, Begun begun, Workspace work);

}  // namespace ovk::fourier
