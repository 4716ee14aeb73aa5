// A mask of the morphology as few loads: every run of set elements in a row is one span of neighbouring pixels, or two
// that overlap, whose extremes are made once for every row of the source.
#pragma once

#include <span>

#include "rank/extremes/combinerows.h"
#include "rank/scratch.h"

namespace ovk {

// The caller's bytes, row after row.
struct MaskBytes {
    const uint8_t* bytes;
    OvkSize2D size;

    std::size_t area() const { return areaOf(size); }
    bool isSet(int x, int y) const { return bytes[std::size_t(y) * size.width + x]; }
    [[gnu::noinline]] std::size_t countSet() const { return area() - std::count(bytes, bytes + area(), 0); }

    // Calls use(x, y, length) in the order of the rows.
    template <class Use> void forEachRun(const Use& use) const {
        for (int y = 0; y < size.height; ++y)
            for (int x = 0, first = 0; x < size.width; ++x) {
                if (!isSet(x, y)) first = x + 1;
                else if (x + 1 == size.width || !isSet(x + 1, y)) use(first, y, x + 1 - first);
            }
    }
};

class MaskRuns {
public:
    // The span of a level that begins at this place of the mask.
    struct Tap {
        int level, x, y;
    };

    [[gnu::noinline]] explicit MaskRuns(MaskBytes mask)
        : numbers(2 * (std::size_t(mask.size.width) + 1)), tapMemory(mask.countSet()) {
        if (!*this) return;
        int* const ofLength = numbers + mask.size.width + 1;  // how many runs have a length, and then its level
        std::fill_n(ofLength, mask.size.width + 1, 0);
        mask.forEachRun([&](int, int, int length) { ++ofLength[length]; });
        numbers[0] = 1;
        for (int length = 1; length <= mask.size.width; ++length) {
            // A level of its own costs as much as three more taps.
            if (ofLength[length] >= 3 || (ofLength[length] > 0 && length > 2 * int64_t{spanOf(levels - 1)}))
                for (; spanOf(levels - 1) < length; ++levels) numbers[levels] = nextSpan(spanOf(levels - 1), length);
            ofLength[length] = levels - 1;
        }
        mask.forEachRun([&](int x, int y, int length) {
            const int level = ofLength[length], rest = length - spanOf(level);
            tapMemory[tapCount++] = {level, x, y};
            if (rest > 0) tapMemory[tapCount++] = {level, x + rest, y};
        });
    }
    // Whether there was memory for it.
    explicit operator bool() const { return numbers && tapMemory; }

    // Level 0 is the source itself, and every other is made of the one before it.
    int levelCount() const { return levels; }
    int spanOf(int level) const { return numbers[level]; }
    // In the order of the rows.
    std::span<const Tap> taps() const { return {(const Tap*)tapMemory, tapCount}; }

private:
    Scratch<int, 64> numbers;
    Scratch<Tap, 64> tapMemory;
    int levels = 1;
    std::size_t tapCount = 0;
};

}  // namespace ovk
