// Plans and buffers as the most sparing caller hands them in.
//
//     const ExactMemory buffer(reportedSize);
//     EXPECT_EQ(call(buffer), ovkOk);
#pragma once

#include <algorithm>

#include "picture.h"

// Exactly so many bytes of rubbish at an odd address. They end at a page that can't be read, or one byte before it
// where their number is even; that byte and those before the start are checked when the memory goes.
class ExactMemory {
public:
    explicit ExactMemory(std::size_t bytes)
        : size(bytes), memory(margin + size + 1), start((uint8_t*)memory.end() - (size | 1)) {
        std::memset(start - margin, rubbish, margin + (size | 1));
    }
    ~ExactMemory() {
        const auto isRubbish = [](uint8_t byte) { return byte == rubbish; };
        EXPECT_TRUE(std::all_of(start - margin, start, isRubbish)) << "written before " << size << " bytes";
        EXPECT_TRUE(size % 2 || isRubbish(start[size])) << "written behind " << size << " bytes";
    }
    template <class T> operator T*() const { return (T*)start; }

private:
    static constexpr std::size_t margin = 64;
    static constexpr uint8_t rubbish = 0xFF;  // NaN in floats
    const std::size_t size;
    GuardedMemory memory;
    uint8_t* const start;
};
