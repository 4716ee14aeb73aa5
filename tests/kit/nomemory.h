// Failed allocations: while a NoMemory lives, the library gets no memory from its companion.
//
//     const NoMemory none;
//     EXPECT_EQ(call(), ovkErrNoMemory);
#pragma once

#include <dlfcn.h>
#include <ovkcore.h>

#include <cstddef>

class NoMemory {
public:
    NoMemory() { isOut = true; }
    ~NoMemory() { isOut = false; }
    NoMemory(const NoMemory&) = delete;
    static inline bool isOut = false;
};

// Stands before the companion's own function, which it calls otherwise.
extern "C" [[gnu::used]] inline void* ovkMalloc(std::size_t size) {
    static const auto allocate = (void* (*)(std::size_t))dlsym(RTLD_NEXT, "ovkMalloc");
    return NoMemory::isOut ? nullptr : allocate(size);
}
