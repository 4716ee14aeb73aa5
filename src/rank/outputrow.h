// A row of outputs, which may have an alpha to keep.
#pragma once

#include "frame/rows.h"

namespace ovk {

// Functions take it by reference: a copy for a call would be read in other pieces than it was just written in, and the
// processor waits for that, which took a third of the time of a short row.
template <class T> struct OutputRow {
    T* data;
    std::ptrdiff_t length;
    bool keepsAlpha = false;

    void put(std::ptrdiff_t i, Vec<T> v) const {
        if constexpr (sizeof(T) < 8)  // doubles have only one channel
            if (keepsAlpha) v = select(colourBits<T>(), v, load(data + i));
        store(data + i, v);
    }
};

}  // namespace ovk
