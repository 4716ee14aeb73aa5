// Working memory for the length of a call.
#pragma once

#include <ovkcore.h>

#include <cstddef>
#include <cstdint>

namespace ovk {

// `length` elements that start on a 64-byte boundary; false when there is no memory for them (ovkErrNoMemory).
template <class T> class Buffer {
public:
    explicit Buffer(std::size_t length)
        : p(length <= PTRDIFF_MAX / sizeof(T) ? (T*)ovkMalloc(length * sizeof(T)) : nullptr) {}
    ~Buffer() { ovkFree(p); }
    Buffer(const Buffer&) = delete;
    Buffer& operator=(const Buffer&) = delete;
    explicit operator bool() const { return p != nullptr; }
    operator T*() const { return p; }

private:
    T* p;
};

}  // namespace ovk
