// The smallest and the largest element of every block of an image, and of the whole.
#include <q3/stats/blockminmax.h>

#include "frame/rows.h"
#include "vector/extreme.h"

namespace ovk {
namespace {

// The best so far, one of each or a vector.
template <class V> struct LowAndHigh {
    V lowest, highest;
    void take(V x, V y) { lowest = Lowest::of(lowest, x), highest = Highest::of(highest, y); }
    void take(V x) { take(x, x); }
};

// The extremes of every column in a row of blocks, or in a piece of it.
template <class T> class Columns {
public:
    static constexpr int most = 4096 / sizeof(T);

    // Several columns go down side by side, so that their extremes stay in registers.
    [[gnu::noinline]] Columns(Image<const T> src, OvkSize2D size) : width(size.width) {
        int x = 0;
        for (; x <= width - 4 * lanes<T>; x += 4 * lanes<T>) goDown<4>(src, size.height, x);
        for (; x < width; x += lanes<T>) goDown<1>(src, size.height, std::max(std::min(x, width - lanes<T>), 0));
    }

    // The extremes of every block, of which the last may be narrower.
    void cut(int blockWidth, T* pLowest, T* pHighest) {
        cut<Lowest>(lowest, blockWidth, pLowest), cut<Highest>(highest, blockWidth, pHighest);
    }

private:
    template <int vectors> void goDown(Image<const T> src, int height, int x) {
        const auto at = [&](int y, int v) {
            const T* p = src.line(y) + x + v * lanes<T>;
            return width < lanes<T> ? loadStart(p, width) : load(p);
        };
        LowAndHigh<Vec<T>> found[vectors];
        for (int v = 0; v < vectors; ++v) found[v] = {at(0, v), at(0, v)};
        for (int y = 1; y < height; ++y)
            for (int v = 0; v < vectors; ++v) found[v].take(at(y, v));
        for (int v = 0; v < vectors; ++v) {
            store(lowest + x + v * lanes<T>, found[v].lowest);
            store(highest + x + v * lanes<T>, found[v].highest);
        }
    }

    // Narrow blocks grow at all places at once, to twice their width each time.
    template <class Pick> void cut(T* best, int blockWidth, T* pBlock) {
        const bool isNarrow = blockWidth < lanes<T>;
        if (isNarrow) {
            store(best + width, all(best[width - 1]));
            for (int span = 1, wider; span < blockWidth; span = wider) {
                wider = std::min(2 * span, blockWidth);
                for (int x = 0; x < width; x += lanes<T>)
                    store(best + x, Pick::of(load(best + x), load(best + x + wider - span)));
            }
        }
        for (int x = 0; x < width; x += blockWidth)
            *pBlock++ = isNarrow ? best[x] : bestOf<Pick>(best + x, std::min(blockWidth, width - x));
    }

    int width;
    T lowest[most + 2 * lanes<T>], highest[most + 2 * lanes<T>];
};

// One row of blocks, in pieces of whole blocks or of a wide one.
template <class T> void scanColumns(Image<const T> src, OvkSize2D size, OvkSize2D block, T* pLowest, T* pHighest) {
    constexpr int most = Columns<T>::most;
    const int whole = most / block.width * block.width;
    for (int64_t x = 0, end; x < size.width; x = end) {
        const int64_t i = x / block.width, start = i * block.width;
        end = std::min<int64_t>(size.width, whole > 0 ? x + whole : std::min(x + most, start + block.width));
        LowAndHigh<T> found{pLowest[i], pHighest[i]};
        Columns<T>(src.from(x, 0), {int(end - x), size.height}).cut(block.width, pLowest + i, pHighest + i);
        if (x > start) {  // the caller may have given one image for both
            found.take(pLowest[i], pHighest[i]);
            pLowest[i] = found.lowest, pHighest[i] = found.highest;
        }
    }
}

// Floats meet in a given order. In a row of a block, groups of eight go to four lanes that all start from the best so
// far; they begin at a 16-byte boundary of an image that lies on one itself.
LowAndHigh<float> scanRow(LowAndHigh<float> best, const float* row, int width, int beforeGroups) {
    const float *const end = row + width, *const firstGroup = row + beforeGroups;
    if (beforeGroups + 8 <= width) {
        while (row < firstGroup) best.take(*row++);
        LowAndHigh<Vec<float>> lanes{all(best.lowest), all(best.highest)};
        // Two at a time, or the time of narrow blocks would hang on where so short a loop lies.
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

void scanInOrder(Image<const float> src, OvkSize2D size, OvkSize2D block, float* pLowest, float* pHighest) {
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

// Only NaNs and zeros of both signs tell in which order they met.
struct TellingOrder : Fold {
    Vec<int32_t> found{};
    void take(int, Vec<float> x) { found |= (x != x) | ((Vec<int32_t>)x == INT32_MIN); }
};
bool tellsOrder(Image<const float> src, OvkSize2D size) {
    TellingOrder telling;
    foldImage<C1>(telling, size, src);
    return anyOf(telling.found);
}

// Wide blocks are as quick in order. After rows that tell it, the next ones are not asked: `inOrder` stays set.
template <class T>
void scanBlocks(Image<const T> src, OvkSize2D size, OvkSize2D block, T* pLowest, T* pHighest, bool& inOrder) {
    if constexpr (std::is_floating_point_v<T>) {
        inOrder = inOrder || block.width >= 16 || tellsOrder(src, size);
        if (inOrder) return scanInOrder(src, size, block, pLowest, pHighest);
    }
    scanColumns(src, size, block, pLowest, pHighest);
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

    bool inOrder = false;
    T low = *src.data, high = low;
    for (int64_t y = 0, j = 0; y < size.height; y += block.height, ++j) {
        const Image<const T> rows = src.from(0, y);
        const OvkSize2D part{size.width, (int)std::min<int64_t>(block.height, size.height - y)};
        T *lows = blockMin.line(j), *highs = blockMax.line(j);
        scanBlocks(rows, part, block, lows, highs, inOrder);
        if (inOrder) {
            for (int i = 0; i < columns; ++i) low = Lowest::of(low, lows[i]), high = Highest::of(high, highs[i]);
        } else {
            low = Lowest::of(low, bestOf<Lowest>(lows, columns));
            high = Highest::of(high, bestOf<Highest>(highs, columns));
        }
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
