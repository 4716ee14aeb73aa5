// Box filters on sums of floats, columns first. The order of every addition is part of the result.
#include "filter/box/columnsums.h"
#include "filter/box/engines.h"
#include "frame/cases.h"
#include "frame/window.h"
#include "simd/number.h"
#include "vector/orders.h"

namespace ovk::box {
namespace {

// The tile is also the stride of the prefetching in fetchAhead.
constexpr int tileWidth = 128;  // pixels whose sums wait for their mean at a time

// A pixel of three channels takes a whole vector, and with it the first channel of the next.
template <int channels> auto pixelAt(const float* sums, std::ptrdiff_t x) {
    if constexpr (channels == 1) return sums[x];
    else return load(sums + x * channels);
}

// The windows of some rows. Each step waits for the two additions of the one before: several rows fill that time.
template <int channels, int rows> class RunningWindows {
public:
    using Tile = float[rows][tileWidth * channels + 4];

    // Each row starts with the complete sum of its first window, as slide() stores a total before
    // it moves on. The order given applies to several channels; a single one is added in blocks of
    // a vector's lanes.
    RunningWindows(const Ring<float>& columns, int maskWidth, FirstSum order) : maskWidth(maskWidth) {
        for (int row = 0; row < rows; ++row) {
            sums[row] = columns.line(row);
            const auto column = [&](int x) { return pixelAt<channels>(sums[row], x); };
            if constexpr (channels == 1) totals[row] = addBlocked<lanes<float>>(0.f, 0, maskWidth, column);
            else if (order == FirstSum::fromLeft) totals[row] = leftToRight(maskWidth, column);
            else totals[row] = eightSums(maskWidth, column);
        }
    }

    // The sums of the next windows.
    [[gnu::noinline]] void slide(Tile& tile, int count) {
        Sum total[rows];
        for (int row = 0; row < rows; ++row) total[row] = totals[row];
        // The loop reads from a copy of the pointers and keeps its totals in locals. Both members
        // are brought up to date at the end, so that the next call goes on where this one stopped.
        const auto leaving = sums;
        const std::ptrdiff_t width = maskWidth;
        for (std::ptrdiff_t x = 0; x < count; ++x) {
#pragma GCC unroll 4
            for (int row = 0; row < rows; ++row) {
                // For three channels the store spills one float, which the next pixel overwrites;
                // the spare elements of Tile take the last one.
                if constexpr (channels == 1) tile[row][x] = total[row];
                else store(tile[row] + x * channels, total[row]);
                // The new column is added before the old one is taken away, and swapping the two
                // would change the rounding. The step after the last window reads one pixel behind
                // the sums, which filterByRunningSums has set to zero.
                total[row] =
                    (total[row] + pixelAt<channels>(leaving[row], x + width)) - pixelAt<channels>(leaving[row], x);
            }
        }
        for (int row = 0; row < rows; ++row) totals[row] = total[row], sums[row] += count * channels;
    }

private:
    using Sum = decltype(pixelAt<channels>(nullptr, 0));
    std::array<const float*, rows> sums;
    std::array<Sum, rows> totals;
    int maskWidth;
};

// The column sums of row y, from those of the row above.
template <class T> void sumColumns(const Job<T>& job, const Ring<float>& columns, int y, int bias) {
    // Row 0 is summed from scratch and every later row needs the sums of the one above, so the
    // calls must come in rising order of y. In a ring of one row both slots are the same and the
    // sums change in place.
    const std::ptrdiff_t len = job.windowsLength();
    if (y == 0) return startColumns<float>(columns.slot(0), len, job.windows, job.mask.height, bias);
    const T* const leaving = job.windows.line(y - 1);
    const T* const entering = job.windows.from(0, y - 1).line(job.mask.height);
    if constexpr (std::is_same_v<T, float>) {
        // The order shows in the results: with a sum of 1, where 1e8 enters and 1e8 leaves, (1 +
        // 1e8) - 1e8 is 0 in floats, but 1 + (1e8 - 1e8) is 1.
        const auto enterFirst = [](Vec<float> sum, Vec<float> in, Vec<float> out) { return (sum + in) - out; };
        if (job.layout.channels == 4 && !job.layout.keepsAlpha)
            return mapRow(columns.slot(y), len, enterFirst, Row<T>{columns.slot(y - 1)}, Row<T>{entering},
                          Row<T>{leaving});
    }
    moveColumns(columns.slot(y), len, columns.slot(y - 1), entering, leaving);
}

// Asks for a tile of the source row that will complete the windows of row y: the memory is idle while windows slide.
template <class T> void fetchAhead(const Job<T>& job, std::ptrdiff_t x, int y) {
    constexpr int cacheLine = 64;
    // This is the last source row under the window of row y. The final tile may reach past the end
    // of the row, which is harmless, as a prefetch does not fault.
    const T* const tile = job.windows.from(x * job.layout.channels, y).line(job.mask.height - 1);
    for (std::size_t byte = 0; byte < tileWidth * job.layout.channels * sizeof(T); byte += cacheLine)
        _mm_prefetch((const char*)offsetBytes(tile, byte), _MM_HINT_T1);
}

// Some rows from y on.
template <int channels, int rows, class T>
void filterRows(const Job<T>& job, LateRows<T>& dst, const Ring<float>& columns, int y, FloatMean mean,
                FirstSum order) {
    // All the column sums have to be ready first, because the windows of these rows slide
    // together.
    for (int row = 0; row < rows; ++row) sumColumns(job, columns, y + row, mean.bias);
    T* lines[rows];
    for (int row = 0; row < rows; ++row) lines[row] = dst.line(y + row);
    RunningWindows<channels, rows> windows(columns.from(0, y), job.mask.width, order);
    alignas(16) typename RunningWindows<channels, rows>::Tile tile;
    for (std::ptrdiff_t x = 0; x < job.roi.width; x += tileWidth) {
        const int count = std::min<std::ptrdiff_t>(tileWidth, job.roi.width - x);
        // Asks only for rows that exist. With 10 rows, y = 4 and four at a time, min(4, 10 - 4 -
        // 4) = 2 leaves rows 8 and 9; a negative count skips the loop.
        for (int row = 0; row < std::min(rows, job.roi.height - y - rows); ++row) fetchAhead(job, x, y + rows + row);
        windows.slide(tile, count);
        withMeanOfFloats<T>(mean, [&](auto op) {
            for (int row = 0; row < rows; ++row)
                mapRow(lines[row] + x * channels, count * channels, op, Row<float>{tile[row]});
        });
    }
}

struct Mean3x3 {
    static constexpr int rowsAtOnce = 4;
    template <int rows> auto slab(const auto& window) const {
        Vec<float> rowSums[rows + 2];
        // A row sum serves up to three means, so four rows of output need six of them. Adding
        // along the row first and then down is part of the result.
        for (int y = 0; y < rows + 2; ++y) rowSums[y] = (window(0, y) + window(1, y)) + window(2, y);
        std::array<Vec<float>, rows> means;
        for (int y = 0; y < rows; ++y) means[y] = ((rowSums[y] + rowSums[y + 1]) + rowSums[y + 2]) * (1.f / 9);
        return means;
    }
};

// How many pixels of a row of 7 x 7 means add their columns first.
int addingColumnsFirst(int width) {
    if (width < 16) return 0;
    // Widths of 16, 20, 24 and 28 give 8, 12, 24 and 24. The two ways of adding round differently,
    // so this border shows in the output.
    return width / 8 * 8 - 8 + (width & 8 ? 8 : width & 4);
}

float sumRowByRow(Image<const float> window, int side) {
    // Negative zero is the start that changes no number: from +0, a window full of -0 would come
    // out as +0.
    float sum = -0.f;
    for (int y = 0; y < side; ++y)
        for (int x = 0; x < side; ++x) sum += loadNumber(window.line(y) + x);
    return sum;
}

}  // namespace

template <class T> void filterByRunningSums(Job<T> job, FloatMean mean, FirstSum order) {
    withChannels(job.layout.channels, [&]<int channels>() {
        constexpr int rows = channels == 1 ? rowsSideBySide : rowsSideBySide / 2;
        // The extra element leaves room for reading behind the sums, and rounding up to whole
        // vectors gives every row of the ring the same alignment.
        const std::ptrdiff_t stride = roundUp(job.sumsLength() + 1, lanes<float>).value();
        // Room for the ring of finished rows and for the column sums of all rows side by side. If
        // the memory is too small, or the image has fewer rows than that, the rows go one by one,
        // with the same additions in the same order.
        const Size wanted = Size(job.ringRows(rows)) * job.length() * sizeof(T) + (rows * stride + 1) * sizeof(float);
        const bool sideBySide = job.roi.height >= rows && wanted.value() <= job.memory.template room<char>();

        LateRows<T> dst = job.destination(sideBySide ? rows : 1);
        float* const sums = job.template takeSums<float>(sideBySide ? rows * stride : job.sumsLength() + 1);
        const Ring<float> columns{sums, stride, sideBySide ? rows : 1};
        // That step loads channels + 1 floats at most: one pixel, and for three channels one float
        // more.
        for (int row = 0; row < columns.count; ++row)  // the last step of a row reads behind its sums
            std::fill_n(columns.line(row) + job.windowsLength(), channels + 1, 0.f);
        int y = 0;
        for (; sideBySide && y <= job.roi.height - rows; y += rows)
            filterRows<channels, rows>(job, dst, columns, y, mean, order);
        // The rows left over from the groups continue from the same ring, whose slot y - 1 still
        // holds the sums above.
        for (; y < job.roi.height; ++y) filterRows<channels, 1>(job, dst, columns, y, mean, order);
    });
}

template void filterByRunningSums(Job<uint8_t>, FloatMean, FirstSum);
template void filterByRunningSums(Job<uint16_t>, FloatMean, FirstSum);
template void filterByRunningSums(Job<int16_t>, FloatMean, FirstSum);
template void filterByRunningSums(Job<float>, FloatMean, FirstSum);

void filter3x3OfFourChannels(Job<float> job) {
    mapWindows<C4>(job.destination(), job.roi, Mean3x3{}, windowsOn<C4>(job.windows));
}

void filter7x7OfOneChannel(Job<float> job) {
    constexpr int side = 7;
    constexpr float reciprocal = 1.f / (side * side);
    const auto down = [](const auto& window) { return leftToRight(side, [&](int y) { return window(0, y); }); };
    const auto across = [](const auto& window) {
        return leftToRight(side, [&](int x) { return window(x, 0); }) * reciprocal;
    };
    LateRows<float> dst = job.destination();
    // One row of column sums is enough, since each row of the image adds its seven source rows
    // afresh.
    const Image<float> columns{job.takeSums<float>(job.sumsLength()), 0};
    const int first = addingColumnsFirst(job.roi.width);
    for (int y = 0; y < job.roi.height; ++y) {
        const Image<float> line{dst.line(y), 0};
        if (first > 0) {
            // The first windows together cover first + 6 columns, 14 of them for a first of 8.
            mapWindows<C1>(columns, {first + side - 1, 1}, down, windowsOn<C1>(job.windows.from(0, y)));
            mapWindows<C1>(line, {first, 1}, across, windowsOn<C1>(toRead(columns)));
        }
        // The remaining pixels add all 49 samples row by row, without the column sums.
        for (int x = first; x < job.roi.width; ++x)
            storeNumber(line.data + x, sumRowByRow(job.windows.from(x, y), side) * reciprocal);
    }
}

}  // namespace ovk::box
