// The caller's buffer or plan, handed out piece by piece:
//
//     Workspace memory(pBuffer, bufferSize(roi, mask));
//     float* const sums = memory.take<float>(width);
#pragma once

#include <cstddef>
#include <cstdint>

#include "frame/size.h"

namespace ovk {

// Memory at any address that knows its end, so that an engine can't step outside the size that was reported. A copy
// hands out the same pieces again: pass it by value to what needs memory only until it returns.
class Workspace {
public:
    Workspace(void* memory, Size bytes) : next(reinterpret_cast<uintptr_t>(memory)), end(next + bytes.value()) {}

    // How many elements the next piece may have.
    template <class T> std::ptrdiff_t room(std::size_t alignment = 16) const {
        return aligned(alignment) < end ? (end - aligned(alignment)) / sizeof(T) : 0;
    }
    // The next `count` elements, on a boundary that is a power of two; null where they don't fit, and nothing is taken.
    template <class T> T* take(std::ptrdiff_t count, std::size_t alignment = 16) {
        if (count < 0 || count > room<T>(alignment)) return nullptr;
        const uintptr_t start = aligned(alignment);
        next = start + count * sizeof(T);
        return reinterpret_cast<T*>(start);
    }

private:
    uintptr_t aligned(std::size_t alignment) const { return (next + alignment - 1) & -alignment; }

    uintptr_t next, end;
};

}  // namespace ovk
