// Complex columns transformed where they lie. The rows are the points: the first pass scrambles them, and every
// butterfly sweeps along the rows that it joins. Its twiddles stay the same all the way, and memory is read in its own
// order, whereas a bundle of columns takes a few bytes of every row, which at the usual steps all fight for one place
// in the cache. The results are those of bundles, to the bit.
#pragma once

#include "frame/image.h"
#include "transform/fourier/lineplan.h"

namespace ovk::fourier {

// Columns that are not short, and whose length is a multiple of 4 without a prime factor above 5.
bool canBeSwept(int length);

// How many of `count` columns, each of two pixels, are swept: all that fill vectors, unless they are few.
template <class T> int sweptColumns(int length, int count, PixelLayout layout) {
    constexpr int fewestCells = 4;
    const int inCell = layout.channels == 1 ? lanes<T> : 1;
    return count >= fewestCells * inCell && canBeSwept(length) ? count - count % inCell : 0;
}

// Whether the first pass has been made together with the rows (corner.h).
enum class Begun { no, yes };

// Transforms as many columns as that.
template <class T>
void sweepColumns(const ComplexPlan<T>& plan, Direction direction, T factor, Image<const T> src, Image<T> dst,
                  int count, PixelLayout layout, Begun begun, Workspace work);

}  // namespace ovk::fourier
