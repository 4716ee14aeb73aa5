// Linear resampling of bytes, all in 16 bits, and the shorter way to half the size, which words and floats have too.
#include "resize/linear/linear.h"

#include "resize/area/bytes.h"
#include "resize/area/halves.h"
#include "resize/separable/gather.h"

namespace ovk::resizing {
namespace {

using Words = Vec<int16_t>;
constexpr int rowBits = 6;  // of the fraction, in a filtered row

// Of every pair of bytes, first * a + second * b.
Words weighPairs(Vec<uint8_t> pairs, int8_t a, int8_t b) { return multiplyPairs(pairs, interleaveLow(all(a), all(b))); }

// 2^15 fits 16 bits only below zero. So both passes take their weight negated, and the difference the other way round.
// Here the weight is doubled.
Words alongRow(Vec<uint8_t> pairs, Words weights) {
    constexpr int one = 1 << rowBits;
    return weighPairs(pairs, one, 0) + multiplyFractions(weighPairs(pairs, one, -one), weights);
}

// The weight of the farther row is at most a half, and comes times four. What the product loses is below the last bit
// of a filtered row, and can't change the rounding.
Words downColumn(Words nearer, Words farther, Words weight) {
    nearer = asWritten(nearer);  // or it is loaded twice
    return multiplyFractions(nearer + multiplyHigh(nearer - farther, weight), all<int16_t>(1 << (15 - rowBits)));
}

// With blocks of 16 bytes the loop is so short that it can lose a fifth by where it happens to lie in memory.
constexpr int blockBytes = 32, blockVectors = blockBytes / lanes<int16_t>;

// Makes `count` elements of a destination row of the filtered rows of its two taps, which are read in blocks.
void blendFilteredRows(uint8_t* dst, int count, const Words* const* taps, int fraction) {
    const bool isLower = fraction > fixedOne / 2;
    const Words *const nearer = taps[isLower], *const farther = taps[!isLower];
    const Words weight = all<int16_t>(-4 * (isLower ? fixedOne - fraction : fraction));
    writeBlocks<blockBytes>(dst, count, [=](std::size_t i) {
        const Words *const a = offsetBytes(nearer, 2 * i), *const b = offsetBytes(farther, 2 * i);
        const auto blended = [&](int v) { return downColumn(a[v], b[v], weight); };
        Parts<uint8_t, blockBytes> block;
        for (int v = 0; v < blockVectors; v += 2)
            block.part[v / 2] = narrowSat(Widened<uint8_t>{blended(v), blended(v + 1)});
        return block;
    });
}

// Fills the first strip of a rectangle, and returns its width.
[[gnu::noinline]] int resampleStrip(const Resampling<uint8_t>& job, Range columns, Range rows) {
    constexpr int mostVectors = ByteGather::mostVectors, mostElements = mostVectors * lanes<int16_t>;
    const ByteGather gather(job.x, columns, job.layout.channels, job.luma);
    const int elements = gather.width * job.layout.channels;

    alignas(16) int16_t weights[mostElements + lanes<int16_t>];
    for (int x = 0; x < gather.width; ++x)  // the next pixel writes over what is too much
        store(weights + x * job.layout.channels, all<int16_t>(-2 * *job.x.weightsOf<int16_t>(columns.begin + x)));
    if (job.luma)
        job.weightsOfPairs<int16_t>({columns.begin, columns.begin + gather.width},
                                    [&](int i, int weight) { weights[i] = int16_t(-2 * weight); });

    Words memory[2][mostVectors + blockVectors];
    for (auto& row : memory) std::fill_n(row + elements / lanes<int16_t>, blockVectors, Words{});  // read, not used
    FilteredRows<Words, 2, 1> filtered(job.y, rows, (Words*)memory, std::size(memory[0]));
    const auto filter = [&](Words* const* to, const int* number) {
        gather.run(job.src.line(*number), [&weights, row = *to](std::ptrdiff_t i, Vec<uint8_t> pairs) {
            row[i] = alongRow(pairs, load(weights + i * lanes<int16_t>));
        });
    };

    for (int y = rows.begin; y < rows.end; ++y) {
        Words* const* const taps = filtered.tapsOf(y, filter);
        uint8_t withAlpha[mostElements];
        uint8_t* const dst = job.dst.line(y) + job.element(columns.begin);
        blendFilteredRows(job.layout.keepsAlpha ? withAlpha : dst, elements, taps, *job.y.weightsOf<int16_t>(y));
        if (job.layout.keepsAlpha) job.put(dst, withAlpha, gather.width);
    }
    return gather.width;
}

// Whether each of these pixels lies in the middle of two source pixels of its own.
template <class Weight> bool isHalving(const Axis& axis, Range pixels) {
    const Weight half = std::is_integral_v<Weight> ? fixedOne / 2 : 0.5f;
    const int first = axis.index[pixels.begin] - 2 * pixels.begin;
    for (int i = pixels.begin; i < pixels.end; ++i)
        if (axis.index[i] != first + 2 * i || *axis.weightsOf<Weight>(i) != half) return false;
    return true;
}

// The floats between neighbours in a source row: one for each pair of neighbours, or two.
template <class T> void blendNeighbours(float* to, int count, const T* from, const float* weights) {
    const auto blend = [](const auto& first, const auto& second, auto sums) {
        const auto a = convert<float>(first), b = convert<float>(second);
        for (int v = 0; v < int(sizeof sums / 16); ++v) part(sums, v) = between(part(a, v), part(b, v), part(sums, v));
        return sums;
    };
    mapRow(to, count, blend, Row<T>{from}, Row<T>{from + 1}, Row<float>{weights});
}
template <class T> void blendNeighboursTwice(float* to, int count, const T* from, const float* weights) {
    using Two = Ovk32fc;
    const auto blend = [](const auto& first, const auto& second, auto sums) {
        const auto a = convert<float>(first), b = convert<float>(second);
        for (int v = 0; v < int(sizeof a / 16); ++v) {
            const Vec<float> left = part(a, v), right = part(b, v);
            Vec<float>&low = part(sums, 2 * v), &high = part(sums, 2 * v + 1);
            low = between(interleaveLow(left, left), interleaveLow(right, right), low);
            high = between(interleaveHigh(left, left), interleaveHigh(right, right), high);
        }
        return sums;
    };
    mapRow((Two*)to, count / 2, blend, Row<T>{from}, Row<T>{from + 1}, Row<Two>{(const Two*)weights});
}

}  // namespace

template <class T> bool halveInside(const Resampling<T>& job, Range columns, Range rows, bool halvesToEven) {
    using Weight = LinearWeight<T>;
    if (columns.size() == 0 || rows.size() == 0 || job.luma) return false;
    if (!isHalving<Weight>(job.x, columns) || !isHalving<Weight>(job.y, rows)) return false;
    const Image<const T> src = job.src.from(job.element(job.x.index[columns.begin]), job.y.index[rows.begin]);
    const Image<T> dst = job.dst.from(job.element(columns.begin), rows.begin);
    const OvkSize2D size{columns.size(), rows.size()};
    if constexpr (sizeof(T) == 1) {
        const ByteMeans means{{2, 1}, {2, 1}, job.layout, halvesToEven};
        if (!means.hasLoop()) return false;
        means.reduce(src, dst, size, 0);
    } else if constexpr (sizeof(T) == 2) {
        return halveSides({true, true}, src, dst, size, job.layout, halvesToEven);
    } else {
        halveLinearly(src, dst, size, job.layout);
    }
    return true;
}
template bool halveInside(const Resampling<uint16_t>&, Range, Range, bool);
template bool halveInside(const Resampling<int16_t>&, Range, Range, bool);
template bool halveInside(const Resampling<float>&, Range, Range, bool);

template <class T> bool resampleNeighbours(const Resampling<T>& job, Range columns, Range rows, ColumnPass<T> blend) {
    const bool areDoubled = job.x.areNeighbours(columns, 2);
    if (!areDoubled && !job.x.areNeighbours(columns, 1)) return false;
    constexpr int mostVectors = 512;
    Vec<float> memory[2][mostVectors + vectorsInBlock];
    for (int width; columns.size() > 0; columns.begin += width) {
        width = std::min(columns.size(), mostVectors * lanes<float>);
        for (auto& row : memory)
            std::fill_n(row + width / lanes<float>, vectorsInBlock, Vec<float>{});  // read, not used
        FilteredRows<Vec<float>, 2, 1> filtered(job.y, rows, (Vec<float>*)memory, std::size(memory[0]));
        const auto filter = [&](Vec<float>* const* to, const int* number) {
            const T* const from = job.src.line(*number) + job.x.index[columns.begin];
            const float* const weights = job.x.template weightsOf<float>(columns.begin);
            (areDoubled ? blendNeighboursTwice<T> : blendNeighbours<T>)((float*)*to, width, from, weights);
        };
        for (int y = rows.begin; y < rows.end; ++y)
            blend(job.dst.line(y) + columns.begin, width, filtered.tapsOf(y, filter),
                  job.y.template weightsOf<float>(y), {0, 1});
    }
    return true;
}
template bool resampleNeighbours(const Resampling<uint16_t>&, Range, Range, ColumnPass<uint16_t>);
template bool resampleNeighbours(const Resampling<int16_t>&, Range, Range, ColumnPass<int16_t>);
template bool resampleNeighbours(const Resampling<float>&, Range, Range, ColumnPass<float>);

void resampleLinearBytes(const Resampling<uint8_t>& job, Range columns, Range rows) {
    if (halveInside(job, columns, rows, false)) return;
    while (columns.size() > 0 && rows.size() > 0) columns.begin += resampleStrip(job, columns, rows);
}

}  // namespace ovk::resizing
