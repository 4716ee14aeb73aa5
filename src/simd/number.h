// Single elements at any address: not every step is a multiple of an element's size.
#pragma once

#include <cstring>

namespace ovk {

template <class T> inline T loadAs(const void* p) {
    T x;
    std::memcpy(&x, p, sizeof x);
    return x;
}
template <class T> inline void storeAs(void* p, T x) { std::memcpy(p, &x, sizeof x); }

// The same where the pointer tells the type.
template <class T> inline T loadNumber(const T* p) { return loadAs<T>(p); }
template <class T> inline void storeNumber(T* p, T x) { storeAs(p, x); }

}  // namespace ovk
