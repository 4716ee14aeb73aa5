// The smallest and the largest element of every block of an image, and of the whole.
#include <q3/stats/blockminmax.h>

#include "frame/rows.h"
#include "vector/extreme.h"

namespace ovk {
namespace {

// One row of blocks. Of integers the rows are first combined into one, a piece at a time, which is then cut into
// blocks.
template <class Pick, class T> void scanBlocks(Image<const T> src, OvkSize2D size, OvkSize2D block, T* pBlock) {
    constexpr int pieceSize = 4096;
    T piece[pieceSize];
    int64_t blockStart = 0;
    for (int64_t start = 0; start < size.width; start += pieceSize) {
        const int n = std::min<int64_t>(pieceSize, size.width - start);
        std::copy_n(src.data + start, n, piece);
        for (int y = 1; y < size.height; ++y) mapRow(piece, n, Pick(), Row<T>{piece}, Row<T>{src.line(y) + start});
        for (int x = 0; x < n;) {
            const int64_t blockEnd = blockStart + block.width;
            const int end = std::min<int64_t>(n, blockEnd - start);
            const T best = bestOf<Pick>(piece + x, end - x);
            *pBlock = start + x == blockStart ? best : Pick::of(*pBlock, best);
            if (start + end == blockEnd) blockStart = blockEnd, ++pBlock;
            x = end;
        }
    }
}

template <std::integral T>
void scanBlocks(Image<const T> src, OvkSize2D size, OvkSize2D block, T* pLowest, T* pHighest) {
    scanBlocks<Lowest>(src, size, block, pLowest), scanBlocks<Highest>(src, size, block, pHighest);
}

// The best floats so far, one of each or four.
template <class V> struct LowAndHigh {
    V lowest, highest;
    void take(V x, V y) { lowest = Lowest::of(lowest, x), highest = Highest::of(highest, y); }
    void take(V x) { take(x, x); }
};

// Floats meet in a given order. In a row of a block, groups of eight go to four lanes that all start from the best so
// far; they begin at a 16-byte boundary of an image that lies on one itself.
LowAndHigh<float> scanRow(LowAndHigh<float> best, const float* row, int width, int beforeGroups) {
    const float *const end = row + width, *const firstGroup = row + beforeGroups;
    if (beforeGroups + 8 <= width) {
        while (row < firstGroup) best.take(*row++);
        LowAndHigh<Vec<float>> lanes{all(best.lowest), all(best.highest)};
        // Two at a time, or the time of narrow blocks would hang on where the linker puts so short a loop.
        const auto takeGroup = [&] { lanes.take(load(row)), lanes.take(load(row + 4)), row += 8; };
        while (end - row >= 16) takeGroup(), takeGroup();
        if (end - row >= 8) takeGroup();
        const auto upper = [](Vec<float> v) { return (Vec<float>)_mm_movehl_ps((__m128)v, (__m128)v); };
        lanes.take(upper(lanes.lowest), upper(lanes.highest));
        best = {lanes.lowest[0], lanes.highest[0]};
        best.take(lanes.lowest[1], lanes.highest[1]);
    }
    while (row < end) best.take(*row++);
    return best;
}

// Beside blocks of 16 x 16, the narrow last one has its elements after the last group of eight taken from the end.
LowAndHigh<float> scanNarrowRow(LowAndHigh<float> best, const float* row, int width) {
    const int groups = width / 8 * 8;
    for (int x = 0; x < groups; ++x) best.take(row[x]);
    for (int x = width - 1; x >= groups; --x) best.take(row[x]);
    return best;
}

void scanBlocks(Image<const float> src, OvkSize2D size, OvkSize2D block, float* pLowest, float* pHighest) {
    for (int y = 0; y < size.height; ++y) {
        const float* row = src.line(y);
        for (int64_t x = 0, i = 0; x < size.width; x += block.width, ++i) {
            const int width = std::min<int64_t>(block.width, size.width - x);
            const bool isNarrow = block.width == 16 && block.height == 16 && width < 16;
            LowAndHigh<float> best{pLowest[i], pHighest[i]};
            if (y == 0) best = {row[x], row[x]};
            best = isNarrow ? scanNarrowRow(best, row + x, width) : scanRow(best, row + x, width, -x & 3);
            pLowest[i] = best.lowest, pHighest[i] = best.highest;
        }
    }
}

template <class T>
OvkResult blockMinMax(Image<const T> src, OvkSize2D size, Image<T> blockMin, Image<T> blockMax, OvkSize2D block,
                      T* pMin, T* pMax) {
    if (anyNull(src.data, blockMin.data, blockMax.data, pMin, pMax)) return ovkErrNullPointer;
    if (isEmpty(size) || isEmpty(block)) return ovkErrSize;
    const int columns = (size.width - 1) / block.width + 1;
    const auto holds = [](int step, int64_t width) { return step >= width * (int)sizeof(T); };
    if (!holds(src.step, size.width) || !holds(blockMin.step, columns) || !holds(blockMax.step, columns))
        return ovkErrStep;

    T low = *src.data, high = low;
    for (int64_t y = 0, j = 0; y < size.height; y += block.height, ++j) {
        const Image<const T> rows = src.from(0, y);
        const OvkSize2D part{size.width, (int)std::min<int64_t>(block.height, size.height - y)};
        T *lows = blockMin.line(j), *highs = blockMax.line(j);
        scanBlocks(rows, part, block, lows, highs);
        for (int i = 0; i < columns; ++i) low = Lowest::of(low, lows[i]), high = Highest::of(high, highs[i]);
    }
    *pMin = low, *pMax = high;
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define BLOCKS(name, T)                                                                                         \
    OvkResult name(const T* pSrc, int srcStep, OvkSize2D srcSize, T* pBlockMin, int blockMinStep, T* pBlockMax, \
                   int blockMaxStep, OvkSize2D blockSize, T* pMin, T* pMax) {                                   \
        return blockMinMax<T>({pSrc, srcStep}, srcSize, {pBlockMin, blockMinStep}, {pBlockMax, blockMaxStep},   \
                              blockSize, pMin, pMax);                                                           \
    }

BLOCKS(q3_ovkiBlockMinMax_8u_C1R, uint8_t)
BLOCKS(q3_ovkiBlockMinMax_16u_C1R, uint16_t)
BLOCKS(q3_ovkiBlockMinMax_16s_C1R, int16_t)
BLOCKS(q3_ovkiBlockMinMax_32f_C1R, float)
