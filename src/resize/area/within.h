// What is left of a short row, for loops that take whole vectors.
#pragma once

#include "frame/rows.h"
#include "simd/partial.h"

namespace ovk::resizing {

// The vector from element `start` on of a row of `length` elements, with zeros behind its end.
template <class T> inline Vec<T> loadWithin(const T* row, int start, int length) {
    const int count = length - start;
    if (count >= lanes<T>) return load(row + start);
    if (count <= 0) return Vec<T>{};
    return loadStart(row + start, count);
}

// `length` elements of a vector to a short row, but no alpha that is to be kept.
template <class T> inline void storeWithin(T* row, int length, Vec<T> v, bool keepsAlpha) {
    if (keepsAlpha) v = select(colourBits<T>(), v, loadWithin(row, 0, length));
    storeSome(row, length, v);
}

}  // namespace ovk::resizing
