#include "resize/area/bytes.h"

#include "frame/cases.h"
#include "frame/rounding.h"
#include "frame/rows.h"
#include "frame/size.h"
#include "resize/area/coverage.h"
#include "simd/channels.h"

namespace ovk::resizing {
namespace {

// Weights that add up to a power of two are raised until they add up to this.
constexpr int fullWeight = 128;

// One load holds the taps of a few destination elements. They are shuffled so that those of an element are neighbours,
// two or four of them, with three channels spread out as if they were four.
template <int channels, Ratio ratio, bool arePairs = false> struct Taps {
    static constexpr int perElement = ratio.from <= 2 * ratio.to ? 2 : 4;
    static constexpr int slots = channels == 3 ? 4 : channels;
    static constexpr int pixelsPerBlock = 16 / slots;
    static constexpr int bytesPerLoad = pixelsPerBlock / perElement * ratio.from / ratio.to * channels;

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
    static Vec<int16_t> pairSums(const uint8_t* block, int k, Vec<int8_t> weights) {
        return multiplyPairs(reorder<16, byte>(load(block + k * bytesPerLoad)), weights);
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

template <int channels> void storeMeans(uint8_t* dst, Vec<uint8_t> means, bool keepsAlpha) {
    if constexpr (channels == 3) {
        const auto packed = (Vec<uint32_t>)reorder<16, [](int i) { return i < 12 ? i / 3 * 4 + i % 3 : -1; }>(means);
        storeFirst<8>(dst, packed), storeFirst<4>(dst + 8, packed[2]);
    } else {
        store(dst, channels == 4 && keepsAlpha ? select(colourBits<uint8_t>(), means, load(dst)) : means);
    }
}

// The loop can be so short that it loses a quarter by where it lies in memory, so it begins on a cache line.
template <int channels, Ratio ratio, bool hasTwoRows, bool toEven, bool arePairs = false>
[[gnu::noinline, gnu::flatten, gnu::aligned(64)]] void reduceBlocks(const ByteMeans how, Image<const uint8_t> src,
                                                                    Image<uint8_t> dst, int blocks, int height,
                                                                    int place) {
    using Of = Taps<channels, ratio, arePairs>;
    constexpr int loads = Of::perElement;
    constexpr bool isHalving = ratio.from == 2 && hasTwoRows;
    const int area = ratio.from * how.y.from, raised = isHalving && toEven ? weightOfFour : fullWeight / area;
    const int scale = ratio.from == 3 ? 1 : raised, total = area * scale;
    const Vec<int16_t> reciprocal = all(int16_t(((1 << 15) + total / 2) / total));
    const auto means = [=](Vec<int16_t> sums) {
        if constexpr (toEven) sums = isHalving ? halvesOfFourToEven(sums) : halvesDownToEven(sums);
        return multiplyFractions(sums, reciprocal);
    };

    // At 3:2 the whole row and the half row change places from one destination row to the next.
    const bool alternates = how.y.to == 2;
    const int rows = hasTwoRows ? 2 : how.y.from;
    Vec<int8_t> firstWeights = Of::weights(scale * how.y.to), otherWeights = Of::weights(scale);
    if (place) std::swap(firstWeights, otherWeights);
    for (int y = 0; y < height; ++y) {
        Image<const uint8_t> from = src;
        uint8_t* to = dst.line(y);
        for (int left = blocks; left > 0;
             --left, from.data += loads * Of::bytesPerLoad, to += Of::pixelsPerBlock * channels) {
            if constexpr (isHalving)  // the processor's own guess comes too late for so short a loop
                for (const int r : {2, 3}) _mm_prefetch((const char*)from.line(r), _MM_HINT_T0);
            Vec<int16_t> sums[loads];
            for (int k = 0; k < loads; ++k) sums[k] = Of::pairSums(from.data, k, firstWeights);
            for (int r = 1; r < rows; ++r)
                for (int k = 0; k < loads; ++k) sums[k] += Of::pairSums(from.line(r), k, otherWeights);
            if constexpr (loads == 4) sums[0] = addPairs(sums[0], sums[1]), sums[1] = addPairs(sums[2], sums[3]);
            storeMeans<channels>(to, narrowSat(Widened<uint8_t>{means(sums[0]), means(sums[1])}),
                                 how.layout.keepsAlpha);
        }
        src.data = src.line(alternates ? 1 + (place + y) % 2 : rows);
        if (alternates) std::swap(firstWeights, otherWeights);
    }
}

template <int channels, Ratio ratio>
int reduceRows(const ByteMeans& how, Image<const uint8_t> src, Image<uint8_t> dst, OvkSize2D size, int place) {
    using Of = Taps<channels, ratio>;
    constexpr int overreach = 16 - Of::bytesPerLoad;
    const int64_t srcBytes = int64_t{size.width} / ratio.to * ratio.from * channels;
    int blocks = int(std::max<int64_t>(srcBytes - overreach, 0) / (Of::perElement * Of::bytesPerLoad));
    // What is left to the floats has to begin with one of their blocks, as it does after a multiple of 16 pixels.
    if (blocks * Of::pixelsPerBlock < size.width) blocks -= blocks % Of::slots;

    if constexpr (channels == 4 && ratio.to == 1)
        if (how.arePairs) {
            const auto run = how.y.from == 2 ? reduceBlocks<4, ratio, true, false, true>
                                             : reduceBlocks<4, ratio, false, false, true>;
            run(how, src, dst, blocks, size.height, place);
            return blocks * Of::pixelsPerBlock;
        }
    constexpr bool hasHalves = ratio.from != 3;
    const auto run = [&](auto toEven, auto upwards) {
        (how.halvesToEven ? toEven : upwards)(how, src, dst, blocks, size.height, place);
    };
    if (how.y.from <= 2 * how.y.to)
        run(reduceBlocks<channels, ratio, true, hasHalves>, reduceBlocks<channels, ratio, true, false>);
    else run(reduceBlocks<channels, ratio, false, hasHalves>, reduceBlocks<channels, ratio, false, false>);
    return blocks * Of::pixelsPerBlock;
}

template <int channels>
int reduceAtRatio(const ByteMeans& how, Image<const uint8_t> src, Image<uint8_t> dst, OvkSize2D size, int place) {
    const bool rowsAreHalves = how.y.to == 1 && how.y.from >= 2 && how.y.from <= 32 && isPowerOfTwo(how.y.from);
    const bool rowsAreThirds = how.y.from == 3;
    if (rowsAreHalves && how.x == Ratio{2, 1}) return reduceRows<channels, Ratio{2, 1}>(how, src, dst, size, place);
    if (rowsAreHalves && how.x == Ratio{4, 1}) return reduceRows<channels, Ratio{4, 1}>(how, src, dst, size, place);
    if (rowsAreThirds && how.x == Ratio{3, 1}) return reduceRows<channels, Ratio{3, 1}>(how, src, dst, size, place);
    if (rowsAreThirds && how.x == Ratio{3, 2}) return reduceRows<channels, Ratio{3, 2}>(how, src, dst, size, place);
    return 0;
}

}  // namespace

int ByteMeans::reduce(Image<const uint8_t> src, Image<uint8_t> dst, OvkSize2D size, int place) const {
    if (RoundingMode::current() != RoundingMode::nearestEven) return 0;
    return withCase<1, 2, 3, 4>(layout.channels,
                                [&]<int n>() { return reduceAtRatio<n>(*this, src, dst, size, place); });
}

}  // namespace ovk::resizing
