// The taps of some neighbouring columns, fetched from a source row by byte shuffles. For each byte of each destination
// pixel it gives that byte of all its taps, one after another. Only the taps of pairs may lie outside the source.
#pragma once

#include "frame/cases.h"
#include "frame/size.h"
#include "resize/separable/axis.h"

namespace ovk::resizing {

class ByteGather {
public:
    static constexpr int mostVectors = 512;

    // As many of the columns as there is room for. With `luma` they are pairs Y U Y V, as in a Resampling.
    ByteGather(const Axis& axis, Range wanted, int pixelBytes, const Axis* luma = nullptr);

    int width;  // in pixels

    // Calls use(i, vector) for every 16 bytes. What the last has beyond the strip means nothing.
    template <class Use> void run(const void* sourceRow, const Use& use) const {
        const uint8_t* row = static_cast<const uint8_t*>(sourceRow) + readable.begin;
        uint8_t shortRow[16] = {};
        if (const std::ptrdiff_t length = readable.end - readable.begin; length < 16)
            row = static_cast<const uint8_t*>(std::memcpy(shortRow, row, length));
        if (loads == 1) runWith(1, row, use);
        else if (loads == 2) runWith(2, row, use);
        else if (loads == 3) runWith(3, row, use);
        else runWith(loads, row, use);
    }

private:
    static constexpr int mostLoads = 2 * mostVectors;

    template <class Use> [[gnu::always_inline]] void runWith(int each, const uint8_t* row, Use use) const {
        const std::ptrdiff_t count = vectors;
#pragma GCC unroll 2
        for (std::ptrdiff_t i = 0; i < count; ++i) {
            Vec<uint8_t> bytes{};
            for (int k = 0; k < each; ++k)
                bytes |= shuffleBytes(load(row + offsets[i * each + k]), bits(orders[i * each + k]));
            use(i, bytes);
        }
    }

    bool tableVector(const std::ptrdiff_t (&sources)[16]);

    Span readable;
    int vectors = 0;
    int loads = 1;  // for each vector: as many as the one needs whose bytes lie furthest apart
    std::ptrdiff_t offsets[mostLoads];
    Vec<int8_t> orders[mostLoads];
};

// The nearest pixels, moved as a whole: for large ones that is faster than byte by byte.
template <class P> [[gnu::noinline]] void pickPixels(Image<const P> src, Image<P> dst, const Axis& x, const Axis& y) {
    const std::ptrdiff_t width = x.count;
    const int32_t* const index = x.index;
    for (int row = 0; row < y.count; ++row) {
        P* const to = dst.line(row);
        const P* const from = src.line(y.index[row]);
        if (row > 0 && y.index[row] == y.index[row - 1]) {
            copyPixels(to, dst.line(row - 1), width);
            continue;
        }
        std::ptrdiff_t i = 0;
        if constexpr (sizeof(P) == 12)  // as whole vectors: the next pixel writes over what is too much
            for (const int last = index[width - 1]; index[i] < last; ++i) storeBits(to + i, loadBits(from + index[i]));
        for (; i < width; ++i) to[i] = from[index[i]];
    }
}

// Inlined, its tables would stay on the stack under those of other methods.
template <class T> [[gnu::noinline]] void gatherPixels(const Resampling<T>& job) {
    for (int x = 0; x < job.x.count;) {
        const ByteGather gather(job.x, {x, job.x.count}, job.layout.channels * sizeof(T), job.luma);
        Vec<uint8_t> row[ByteGather::mostVectors];
        for (int y = 0; y < job.y.count; ++y) {
            if (y == 0 || job.y.index[y] != job.y.index[y - 1])
                gather.run(job.src.line(job.y.index[y]), [&](std::ptrdiff_t i, Vec<uint8_t> v) { row[i] = v; });
            job.put(job.dst.line(y) + job.element(x), reinterpret_cast<const T*>(row), gather.width);
        }
        x += gather.width;
    }
}

// The same for rows Y U Y V, whose tables may lead beyond the source.
inline void pickPairs(const Resampling<uint8_t>& job) {
    const Axis luma = *job.luma, chroma = job.x;  // copies, so that no store can be taken to change them
    for (int y = 0; y < job.y.count; ++y) {
        const uint8_t* const from = job.src.line(job.y.index[y]);
        uint8_t* const to = job.dst.line(y);
        for (int i = 0; i < chroma.count; ++i) {
            const uint8_t* const pair = from + std::ptrdiff_t{4} * chroma.firstPixel(i);
            const auto lumaAt = [&](int x) { return from[std::ptrdiff_t{2} * luma.firstPixel(x)]; };
            const uint8_t samples[] = {lumaAt(2 * i), pair[1], lumaAt(2 * i + 1), pair[3]};
            std::memcpy(to + std::ptrdiff_t{4} * i, samples, sizeof samples);
        }
    }
}

// Each pixel of a row twice.
template <class T> inline void doublePixels(T* dst, const T* src, std::ptrdiff_t count) {
    constexpr int n = lanes<T>;
    if (count < n) {
        const Vec<T> pixels = loadSome(src, int(count));
        const int second = 2 * int(count) - n;
        storeSome(dst, 2 * int(count), interleaveLow(pixels, pixels));
        if (second > 0) storeSome(dst + n, second, interleaveHigh(pixels, pixels));
        return;
    }
    for (std::ptrdiff_t next = 0; next < count; next += n) {
        const std::ptrdiff_t i = std::min(next, count - n);
        const Vec<T> pixels = load(src + i);
        store(dst + 2 * i, interleaveLow(pixels, pixels)), store(dst + 2 * i + n, interleaveHigh(pixels, pixels));
    }
}

// The widths that need no table: the source's own, and twice as much. Returns whether this is one.
template <class Layout, class T> [[gnu::noinline]] bool copyOrDoublePixels(const Resampling<T>& job) {
    constexpr int bytes = Layout::channels * sizeof(T);
    constexpr bool canDouble = isPowerOfTwo(bytes) && bytes <= 8 && !Layout::keepsAlpha;
    const Range columns{0, job.x.count};
    const bool areCopies = job.x.areNeighbours(columns, 1);
    if (!areCopies && !(canDouble && job.x.areNeighbours(columns, 2))) return false;
    for (int y = 0; y < job.y.count; ++y) {
        const T* const from = job.src.line(job.y.index[y]) + job.element(job.x.index[0]);
        T* const to = job.dst.line(y);
        if (areCopies) {
            job.put(to, from, job.x.count);
        } else if constexpr (canDouble) {
            using Pixel = ElementOf<bytes>;
            doublePixels((Pixel*)to, (const Pixel*)from, job.x.count / 2);
        }
    }
    return true;
}

// The nearest pixel, for an axis of one tap. The tables for the shuffles of small pixels pay only after some rows.
template <class T> void resampleNearest(const Resampling<T>& job) {
    const bool areFew = job.x.count <= 4;  // pixels in a row, which are moved before a table is made
    if constexpr (sizeof(T) == 1)
        if (job.luma) return job.y.count > (areFew ? 32 : 6) ? gatherPixels(job) : pickPairs(job);
    const int bytes = job.layout.channels * sizeof(T);
    const int rows = std::min(job.y.count, job.y.index[job.y.count - 1] - job.y.index[0] + 1);
    withLayout(job.layout, [&]<class Layout>(Layout) {
        if (!areFew && copyOrDoublePixels<Layout>(job)) return;
        if (!areFew && bytes < 8 && rows > 8 * bytes) gatherPixels(job);
        else pickPixels(asPixels<Layout>(job.src), asPixels<Layout>(job.dst), job.x, job.y);
    });
}

}  // namespace ovk::resizing
