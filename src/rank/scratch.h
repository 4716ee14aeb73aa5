// Working memory for the length of a call, which lies on the stack while it is small: for a small image an allocation
// takes as long as the work.
#pragma once

#include <optional>

#include "frame/buffer.h"

namespace ovk {

template <class T, std::size_t few = 8192 / sizeof(T)> class Scratch {
public:
    explicit Scratch(std::size_t length) {
        if (length > few) large.emplace(length);
    }
    // Whether there was memory for it.
    explicit operator bool() const { return !large || *large; }
    operator T*() const { return large ? *large : (T*)small; }

private:
    alignas(64) mutable char small[few * sizeof(T)];
    std::optional<Buffer<T>> large;
};

}  // namespace ovk
