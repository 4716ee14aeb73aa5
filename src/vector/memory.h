// Rows and work buffers moved and filled. Bits stay as they are: every NaN and -0 arrives as it was.
#pragma once

#include <algorithm>
#include <cstddef>
#include <cstring>

namespace ovk {

template <class T> inline void copy(T* dst, std::ptrdiff_t len, const T* src) {
    std::memcpy(dst, src, len * sizeof(T));
}
// The same for rows that may overlap.
template <class T> inline void move(T* dst, std::ptrdiff_t len, const T* src) {
    std::memmove(dst, src, len * sizeof(T));
}
template <class T> inline void set(T* dst, std::ptrdiff_t len, T value) { std::fill_n(dst, len, value); }
template <class T> inline void zero(T* dst, std::ptrdiff_t len) { std::memset(dst, 0, len * sizeof(T)); }

}  // namespace ovk
