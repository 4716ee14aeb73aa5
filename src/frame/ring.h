// The last few rows of an image that is never whole in memory: results of a first pass, or samples in a wider type.
//
//     const Ring<float> ring{memory.take<float>(length * mask.height), length, mask.height};
//     ... write row y to ring.slot(y), and read the rows from y on as ring.from(0, y).line(0), line(1) ...
#pragma once

#include <cstddef>

namespace ovk {

template <class T> struct Ring {
    T* data;
    std::ptrdiff_t stride;  // in elements
    int count;
    int first = 0;  // the slot of row 0

    // Any row from 0 on. It shares its slot with those `count` above and below it.
    T* slot(int y) const { return data + (unsigned(first) + y) % count * stride; }

    // Like the rows of an Image. line() takes only the first `count` rows, and needs no division for them.
    T* line(int y) const { return data + (first + y < count ? first + y : first + y - count) * stride; }
    Ring from(std::ptrdiff_t x, int y) const {
        return {data + x, stride, count, y == 0 ? first : int((unsigned(first) + y) % count)};
    }
};

}  // namespace ovk
