// The smallest and the largest element of every block of an image, and of the whole.
#include <q3/blockminmax.h>

#include "../frame/rows.h"
#include "../vector/extreme.h"

namespace ovk {
namespace {

// One row of blocks. Of integers the rows are first combined into one, a piece at a time, which is then cut into
// blocks.
template <class Pick, std::integral T> void scanBlocks(Image<const T> src, OvkSize2D size, OvkSize2D block, T* pBlock) {
    constexpr int pieceSize = 4096;
    T piece[pieceSize];
    int64_t blockStart = 0;
    for (int64_t start = 0; start < size.width; start += pieceSize) {
        const int n = std::min<int64_t>(pieceSize, size.width - start);
        std::copy_n(src.data + start, n, piece);
        for (int y = 1; y < size.height; ++y)
            mapRow(
                piece, n, [](auto a, auto b) { return Pick::of(a, b); }, Row<T>{piece}, Row<T>{src.line(y) + start});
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

// Floats meet in a given order. In a row of a block, groups of eight go to four lanes that all start from the best so
// far; they begin at a 16-byte boundary of an image that lies on one itself.
template <class Pick> float scanRow(float best, const float* row, int width, int beforeGroups) {
    int x = 0;
    const auto takeUpTo = [&](int end) {
        for (; x < end; ++x) best = Pick::of(best, row[x]);
    };
    if (beforeGroups + 8 <= width) {
        takeUpTo(beforeGroups);
        Vec<float> lane = all(best);
        for (; x + 8 <= width; x += 8) lane = Pick::of(Pick::of(lane, load(row + x)), load(row + x + 4));
        lane = Pick::of(lane, (Vec<float>)_mm_movehl_ps((__m128)lane, (__m128)lane));
        best = Pick::of(lane[0], lane[1]);
    }
    takeUpTo(width);
    return best;
}

// Beside blocks of 16 x 16, the narrow last one has its elements after the last group of eight taken from the end.
template <class Pick> float scanNarrowRow(float best, const float* row, int width) {
    const int groups = width / 8 * 8;
    for (int x = 0; x < groups; ++x) best = Pick::of(best, row[x]);
    for (int x = width - 1; x >= groups; --x) best = Pick::of(best, row[x]);
    return best;
}

template <class Pick> void scanBlocks(Image<const float> src, OvkSize2D size, OvkSize2D block, float* pBlock) {
    for (int y = 0; y < size.height; ++y) {
        const float* row = src.line(y);
        for (int64_t x = 0, i = 0; x < size.width; x += block.width, ++i) {
            const int width = std::min<int64_t>(block.width, size.width - x);
            const bool isNarrow = block.width == 16 && block.height == 16 && width < 16;
            const float best = y == 0 ? row[x] : pBlock[i];
            pBlock[i] =
                isNarrow ? scanNarrowRow<Pick>(best, row + x, width) : scanRow<Pick>(best, row + x, width, -x & 3);
        }
    }
}

template <class T> OvkResult blockMinMax(Image<const T> src, OvkSize2D size, Image<T> blockMin, Image<T> blockMax,
                                         OvkSize2D block, T* pMin, T* pMax) {
    if (anyNull(src.data, blockMin.data, blockMax.data, pMin, pMax)) return ovkErrNullPointer;
    if (isEmpty(size) || isEmpty(block)) return ovkErrSize;
    const int columns = (size.width - 1) / block.width + 1;
    const auto holds = [](int step, int64_t width) { return step >= width * (int)sizeof(T); };
    if (!holds(src.step, size.width) || !holds(blockMin.step, columns) || !holds(blockMax.step, columns))
        return ovkErrStep;

    T low = *src.data, high = low;
    for (int64_t y = 0, j = 0; y < size.height; y += block.height, ++j) {
        const Image<const T> rows{src.line(y), src.step};
        const OvkSize2D part{size.width, (int)std::min<int64_t>(block.height, size.height - y)};
        T *lows = blockMin.line(j), *highs = blockMax.line(j);
        scanBlocks<Lowest>(rows, part, block, lows), scanBlocks<Highest>(rows, part, block, highs);
        for (int i = 0; i < columns; ++i) low = Lowest::of(low, lows[i]), high = Highest::of(high, highs[i]);
    }
    *pMin = low, *pMax = high;
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define MEMBER(name, T)                                                                                         \
    OvkResult name(const T* pSrc, int srcStep, OvkSize2D srcSize, T* pBlockMin, int blockMinStep, T* pBlockMax, \
                   int blockMaxStep, OvkSize2D blockSize, T* pMin, T* pMax) {                                   \
        return blockMinMax<T>({pSrc, srcStep}, srcSize, {pBlockMin, blockMinStep}, {pBlockMax, blockMaxStep},   \
                              blockSize, pMin, pMax);                                                           \
    }

MEMBER(q3_ovkiBlockMinMax_8u_C1R, uint8_t)
MEMBER(q3_ovkiBlockMinMax_16u_C1R, uint16_t)
MEMBER(q3_ovkiBlockMinMax_16s_C1R, int16_t)
MEMBER(q3_ovkiBlockMinMax_32f_C1R, float)
