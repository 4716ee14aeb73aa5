// Rows and work buffers moved and filled. Bits stay as they are: every NaN and -0 arrives as it was.
#pragma once

#include <algorithm>
#include <cstddef>
#include <cstring>

namespace ovk {

template <class T> inline void copy(const T* src, T* dst, std::ptrdiff_t len) {
    std::memcpy(dst, src, len * sizeof(T));
}
// The same for arrays that may overlap.
template <class T> inline void move(const T* src, T* dst, std::ptrdiff_t len) {
    std::memmove(dst, src, len * sizeof(T));
}
template <class T> inline void set(T value, T* dst, std::ptrdiff_t len) { std::fill_n(dst, len, value); }
template <class T> inline void zero(T* dst, std::ptrdiff_t len) { std::memset(dst, 0, len * sizeof(T)); }

}  // namespace ovk
