// Failed allocations: while a NoMemory lives, the library gets no memory from its companion.
//
//     const NoMemory none;
//     EXPECT_EQ(call(), ovkErrNoMemory);
#pragma once

#include <dlfcn.h>
#include <ovkcore.h>

#include <atomic>
#include <cstddef>
#include <functional>
#include <utility>

class NoMemory {
public:
    NoMemory() { isOut = true; }
    ~NoMemory() { isOut = false; }
    NoMemory(const NoMemory&) = delete;
    static inline bool isOut = false;
};

// While it lives, every request is put to `refuses` first.
class ScarceMemory {
public:
    explicit ScarceMemory(std::function<bool(std::size_t bytes)> rule) { refuses = std::move(rule); }
    ~ScarceMemory() { refuses = nullptr; }
    ScarceMemory(const ScarceMemory&) = delete;
    static inline std::function<bool(std::size_t bytes)> refuses;
};

// How many blocks the companion has handed out and not got back.
inline std::atomic<int> blocksInUse = 0;

// These stand before the companion's own functions, which they call.
extern "C" [[gnu::used]] inline void* ovkMalloc(std::size_t size) {
    static const auto allocate = (void* (*)(std::size_t))dlsym(RTLD_NEXT, "ovkMalloc");
    if (NoMemory::isOut || (ScarceMemory::refuses && ScarceMemory::refuses(size))) return nullptr;
    void* const block = allocate(size);
    if (block) ++blocksInUse;
    return block;
}

extern "C" [[gnu::used]] inline void ovkFree(void* block) {
    static const auto release = (void (*)(void*))dlsym(RTLD_NEXT, "ovkFree");
    if (block) --blocksInUse;
    release(block);
}
