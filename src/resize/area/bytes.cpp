#include "resize/area/bytes.h"

#include "frame/cases.h"
#include "frame/rounding.h"
#include "frame/size.h"
#include "resize/area/coverage.h"
#include "resize/area/within.h"
#include "simd/channels.h"

namespace ovk::resizing {
namespace {

// Weights that add up to a power of two are raised until they add up to this.
constexpr int fullWeight = 128;

// One load holds the taps of a few destination elements. They are shuffled so that those of an element are neighbours,
// two or four of them, with three channels spread out as if they were four. The last load of a block begins sooner
// where it would reach beyond the block.
template <int channels, Ratio ratio, bool arePairs = false> struct Taps {
    static constexpr int perElement = ratio.from <= 2 * ratio.to ? 2 : 4;
    static constexpr int slots = channels == 3 ? 4 : channels;
    static constexpr int pixelsPerBlock = 16 / slots;
    static constexpr int bytesPerLoad = pixelsPerBlock / perElement * ratio.from / ratio.to * channels;
    static constexpr int beyond = 16 - bytesPerLoad;

    static constexpr int pixel(int i) { return i / perElement / slots; }
    static constexpr int channel(int i) { return i / perElement % slots; }
    static constexpr int column(int i) { return pixel(i) * ratio.from / ratio.to + i % perElement; }
    static constexpr int weight(int i) { return int(overlapOf(column(i), pixel(i), ratio.from, ratio.to)); }
    static constexpr int byte(int i) {
        if (arePairs && weight(i) && channel(i) % 2 == 0)
            return (4 * pixel(i) + channel(i)) * ratio.from + 2 * (i % perElement);
        return weight(i) && channel(i) < channels ? column(i) * channels + channel(i) : -1;
    }

    static Vec<int8_t> weights(int ofRow) {
        constexpr auto ofColumns = [] {
            std::array<int8_t, 16> table{};
            for (int i = 0; i < 16; ++i) table[i] = int8_t(weight(i));
            return table;
        }();
        return load(ofColumns.data()) * int8_t(ofRow);
    }
    static constexpr int byteOfLast(int i) { return byte(i) < 0 ? -1 : byte(i) + beyond; }

    static constexpr bool isLast(int k) { return k == perElement - 1; }
    static constexpr int start(int k) { return k * bytesPerLoad - isLast(k) * beyond; }
    static Vec<int16_t> pairSums(Vec<uint8_t> loaded, int k, Vec<int8_t> weights) {
        return multiplyPairs(isLast(k) ? reorder<16, byteOfLast>(loaded) : reorder<16, byte>(loaded), weights);
    }
};

// The lower byte of a sum of 128ths is 64 for a half above an even number, and only then. One less rounds down.
Vec<int16_t> halvesDownToEven(Vec<int16_t> sums) {
    const Vec<int8_t> bytes = (Vec<int8_t>)sums, half = (Vec<int8_t>)all<uint16_t>(0xFF00 | fullWeight / 2);
    return (Vec<int16_t>)(bytes + (bytes == half));
}

// Shorter, for four samples of weight 7. The bit of value 4 in their sum is set for a half above an even number, and
// clear for one above an odd number. Flipped, it moves the mean by 1 / 7: from a half towards even, never across one.
constexpr int weightOfFour = 7;
Vec<int16_t> halvesOfFourToEven(Vec<int16_t> sums) { return sums ^ 4; }

template <int channels> Vec<uint8_t> withoutGaps(Vec<uint8_t> means) {
    if constexpr (channels != 3) return means;
    else return reorder<16, [](int i) { return i < 12 ? i / 3 * 4 + i % 3 : -1; }>(means);
}
template <int channels> void storeMeans(uint8_t* dst, Vec<uint8_t> means, bool keepsAlpha) {
    if constexpr (channels == 3) {
        const auto packed = (Vec<uint32_t>)withoutGaps<3>(means);
        storeFirst<8>(dst, packed), storeFirst<4>(dst + 8, packed[2]);
    } else {
        store(dst, channels == 4 && keepsAlpha ? select(colourBits<uint8_t>(), means, load(dst)) : means);
    }
}

// `knownRows` is the number of source rows that a destination row touches, or 0 for any.
template <int channels, Ratio ratio, int knownRows, bool toEven, bool arePairs = false>
[[gnu::noinline, gnu::flatten]] void reduceRows(const ByteMeans how, Image<const uint8_t> src, Image<uint8_t> dst,
                                                OvkSize2D size, int place) {
    using Of = Taps<channels, ratio, arePairs>;
    constexpr int loads = Of::perElement, pixels = Of::pixelsPerBlock;
    constexpr bool isHalving = ratio.from == 2 && knownRows == 2;
    const int area = ratio.from * how.y.from, raised = isHalving && toEven ? weightOfFour : fullWeight / area;
    const int scale = ratio.from == 3 ? 1 : raised, total = area * scale;
    const Vec<int16_t> reciprocal = all(int16_t(((1 << 15) + total / 2) / total));
    const auto means = [=](Vec<int16_t> sums) {
        if constexpr (toEven) sums = isHalving ? halvesOfFourToEven(sums) : halvesDownToEven(sums);
        return multiplyFractions(sums, reciprocal);
    };

    // At 3:2 the whole row and the half row change places from one destination row to the next.
    const bool alternates = how.y.to == 2;
    const int rows = knownRows ? knownRows : how.y.from;
    Vec<int8_t> firstWeights = Of::weights(scale * how.y.to), otherWeights = Of::weights(scale);
    if (place) std::swap(firstWeights, otherWeights);

    const int last = size.width - pixels;
    for (int y = 0; y < size.height; ++y) {
        const auto blockAt = [=](std::ptrdiff_t x, const auto& loadFrom) {
            const Image<const uint8_t> from = src.from(x / ratio.to * ratio.from * channels, 0);
            if constexpr (isHalving)  // the processor's own guess comes too late for so short a loop
                for (const int r : {2, 3}) _mm_prefetch((const char*)from.line(r), _MM_HINT_T0);
            Vec<int16_t> sums[loads];
            for (int k = 0; k < loads; ++k) sums[k] = Of::pairSums(loadFrom(from.data, Of::start(k)), k, firstWeights);
            for (int r = 1; r < rows; ++r)
                for (int k = 0; k < loads; ++k)
                    sums[k] += Of::pairSums(loadFrom(from.line(r), Of::start(k)), k, otherWeights);
            if constexpr (loads == 4) sums[0] = addPairs(sums[0], sums[1]), sums[1] = addPairs(sums[2], sums[3]);
            return narrowSat(Widened<uint8_t>{means(sums[0]), means(sums[1])});
        };
        uint8_t* const to = dst.line(y);
        if (last < 0) {
            // Half a block at either end, or whatever there is.
            constexpr int half = loads == 2 ? pixels / 2 : pixels;
            const int srcBytes = size.width / ratio.to * ratio.from * channels, length = size.width * channels;
            const bool hasHalves = size.width >= half && srcBytes >= 16;
            const auto block = withoutGaps<channels>(blockAt(0, [=](const uint8_t* row, int start) {
                if (hasHalves) return load(start == 0 ? row : row + srcBytes - 16);
                return loadWithin(row, start, srcBytes);
            }));
            const bool keepsAlpha = how.layout.keepsAlpha;
            if (hasHalves) {
                constexpr int ofHalf = half * channels;
                storeWithin(to, ofHalf, block, keepsAlpha);
                storeWithin(to + length - ofHalf, ofHalf, shuffleBytes(block, lastToStart<uint8_t>(16 - ofHalf)),
                            keepsAlpha);
            } else {
                storeWithin(to, length, block, keepsAlpha);
            }
        } else {
            // As in mapRow, the last block overlaps the one before it, is computed first and stored last.
            const auto loadWhole = [](const uint8_t* row, int start) { return load(row + start); };
            const Vec<uint8_t> lastBlock = blockAt(last, loadWhole);
            for (std::ptrdiff_t x = 0; x < last; x += pixels)
                storeMeans<channels>(to + x * channels, blockAt(x, loadWhole), how.layout.keepsAlpha);
            storeMeans<channels>(to + std::ptrdiff_t{last} * channels, lastBlock, how.layout.keepsAlpha);
        }
        src.data = src.line(alternates ? 1 + (place + y) % 2 : rows);
        if (alternates) std::swap(firstWeights, otherWeights);
    }
}

template <int channels, Ratio ratio>
void reduceColumns(const ByteMeans& how, Image<const uint8_t> src, Image<uint8_t> dst, OvkSize2D size, int place) {
    constexpr bool areThirds = ratio.from == 3;
    const auto run = [&]<bool toEven, bool arePairs>() {
        if (!areThirds && how.y.from == 1) return reduceRows<channels, ratio, !areThirds, toEven, arePairs>;
        return how.y.from <= 2 * how.y.to ? reduceRows<channels, ratio, 2, toEven, arePairs>
                                          : reduceRows<channels, ratio, 0, toEven, arePairs>;
    };
    if constexpr (channels == 4 && ratio.to == 1)
        if (how.arePairs) return run.template operator()<false, true>()(how, src, dst, size, place);
    if (how.halvesToEven && !areThirds) run.template operator()<!areThirds, false>()(how, src, dst, size, place);
    else run.template operator()<false, false>()(how, src, dst, size, place);
}

}  // namespace

bool ByteMeans::hasLoop() const {
    const bool areHalves = (x == Ratio{2, 1} || x == Ratio{4, 1}) && y.to == 1 && y.from <= 32 && isPowerOfTwo(y.from);
    return (areHalves || (x.from == 3 && y.from == 3)) && RoundingMode::current() == RoundingMode::nearestEven;
}

void ByteMeans::reduce(Image<const uint8_t> src, Image<uint8_t> dst, OvkSize2D size, int place) const {
    withCase<1, 2, 3, 4>(layout.channels, [&]<int n>() {
        if (x == Ratio{2, 1}) reduceColumns<n, Ratio{2, 1}>(*this, src, dst, size, place);
        else if (x == Ratio{4, 1}) reduceColumns<n, Ratio{4, 1}>(*this, src, dst, size, place);
        else if (x == Ratio{3, 1}) reduceColumns<n, Ratio{3, 1}>(*this, src, dst, size, place);
        else reduceColumns<n, Ratio{3, 2}>(*this, src, dst, size, place);
    });
}

}  // namespace ovk::resizing
