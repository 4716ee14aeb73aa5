// The loops of a separable resampler. Along the rows, every lane of a vector is another row: so a tap is one load and a
// sum is formed in its stated order, whatever the channels. Down the columns, the lanes are neighbours again.
#pragma once

#include "resize/separable/sums.h"
#include "resize/weave/weave.h"

namespace ovk::resizing {

// Where a destination column finds its taps in a line.
struct ColumnTaps {
    int32_t offset;       // of tap 0, in bytes
    int16_t first, last;  // its Reach
};

// Each of n weights in all lanes.
template <int n, class Real> inline void spreadWeights(Vec<Real>* spread, const Real* weights) {
    for (int k = 0; k < n; ++k) {
        if constexpr (n < lanes<Real>) {
            spread[k] = all(weights[k]);
        } else {  // from whole vectors, since there is more to load than to shuffle
            const int from = std::min(k - k % lanes<Real>, n - lanes<Real>);
            spread[k] = all(asWritten(load(weights + from))[k - from]);
        }
    }
}

// Filters a line, and writes `count` pixels to each of its rows, and up to three more.
template <class Real>
using RowPass = void (*)(Vec<Real>* const* rows, int count, const Vec<Real>* line, const ColumnTaps* columns,
                         const Real* weights);

// Only a pass for the rim looks for taps beyond the source.
template <class Real, int taps, int channels, class Sum, bool inRim = false>
[[gnu::flatten]] void filterRows(Vec<Real>* const* rows, int count, const Vec<Real>* line, const ColumnTaps* columns,
                                 const Real* weights) {
    constexpr int n = lanes<Real>;
    const auto filterPixel = [&](Vec<Real>* sums, std::ptrdiff_t x) {
        const Vec<Real>* const samples = offsetBytes(line, columns[x].offset);
        Terms<Vec<Real>, taps> terms;
        terms.reach = inRim ? Reach{columns[x].first, columns[x].last} : Reach{0, taps - 1};
        spreadWeights<weightsFor(taps)>(terms.weight, weights + x * weightsFor(taps));
        for (int c = 0; c < channels; ++c) {
            for (int k = 0; k < taps; ++k)
                terms.sample[k] = samples[std::clamp(k, terms.reach.first, terms.reach.last) * channels + c];
            sums[c] = Sum::of(terms);
        }
    };
    Vec<Real>* out[n];  // a copy, so that no store can be taken to change it
    std::copy_n(rows, n, out);
    Vec<Real> sums[n * channels];
    const auto unweave = [&](std::size_t x) {
        for (int c = 0; c < channels; ++c) {
            Parts<Real, n * n> square;
            for (int i = 0; i < n; ++i) square.part[i] = sums[c * n + i];
            square = joinChannels<n>(square);
            for (int r = 0; r < n; ++r) out[r][x / n * channels + c] = square.part[r];
        }
    };
    std::ptrdiff_t x = 0;
    for (; !inRim && x + n <= count; x += n) {
#pragma GCC unroll 4
        for (int i = 0; i < n; ++i) filterPixel(sums + i * channels, x + i);
        unweave(x);
    }
    for (; x < count; x += n) {  // the rim and the last pixels, for which short code matters more
#pragma GCC unroll 1
        for (int i = 0; i < n; ++i) filterPixel(sums + i * channels, std::min<std::ptrdiff_t>(x + i, count - 1));
        unweave(x);
    }
}

// Writes `count` elements from blocks of n: blockAt(i) begins with element i. Of the last block, some may be left over.
template <int n, class T, class BlockAt> inline void writeBlocks(T* dst, int count, const BlockAt& blockAt) {
    const int whole = count - count % n;
    for (std::ptrdiff_t i = 0; i < whole; i += n) storeBlock<T, n>(dst + i, blockAt(i));
    if (whole == count) return;
    const Block<T, n> last = blockAt(whole);
    std::memcpy(dst + whole, &last, (count - whole) * sizeof(T));
}

// Makes `count` elements of a destination row of the filtered rows of its taps, which are read in blocks.
template <class T>
using ColumnPass = void (*)(T* dst, int count, const Vec<RealOf<T>>* const* rows, const RealOf<T>* weights,
                            Reach reach);
constexpr int vectorsInBlock = 4;

template <class T, int taps, class Sum, class Rounding = ByMode>
[[gnu::flatten]] void blendRows(T* dst, int count, const Vec<RealOf<T>>* const* rows, const RealOf<T>* weights,
                                Reach reach) {
    using Real = RealOf<T>;
    constexpr int n = vectorsInBlock * lanes<Real>;
    Terms<Vec<Real>, taps> terms;
    terms.reach = reach;
    spreadWeights<weightsFor(taps)>(terms.weight, weights);
    const Vec<Real>* row[taps];
    std::copy_n(rows, taps, row);
    writeBlocks<n>(dst, count, [&](std::size_t i) FLATTENED {
        Parts<Real, n> sums;
        for (int v = 0; v < vectorsInBlock; ++v) {
            for (int k = 0; k < taps; ++k) terms.sample[k] = offsetBytes(row[k], i * sizeof(Real))[v];
            sums.part[v] = Sum::of(terms);
        }
        return finishBlock<T, Rounding>(sums);
    });
}

template <class T> struct Passes {
    RowPass<RealOf<T>> row;
    ColumnPass<T> column;
};

}  // namespace ovk::resizing
