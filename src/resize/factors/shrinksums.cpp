/*
 * Adds up the source pixels that each destination pixel covers when an image shrinks. One path
 * walks the footprints of a row over woven vectors and stores their sums undivided; footprintSums
 * chooses its loop once by layout and number type, so the order of adding is settled at compile
 * time. The other, meansOfSquares, reads one-channel floats straight from the source and writes
 * finished means. Both fix the order of the additions, because floating-point sums grouped in
 * another way can differ in their last bits.
 */
#include "resize/factors/shrinksums.h"

#include "resize/area/halves.h"
#include "resize/area/rows.h"
#include "resize/weave/weave.h"
#include "vector/orders.h"

namespace ovk::resizing {
namespace {

// In what order the whole pixels of a footprint are added to its leading part.
enum class WholeOrder {
    blocked,        // from left to right; long runs as if in eight vectors
    evenAndOdd,     // in two sums, as far as there are pairs
    evenAndOddBy8,  // in two sums, as far as there are eight
    eightSums,      // only for blocks
};

// The unit must be at least 2, as term(1) is read once count reaches it. With unit 2 and five
// terms, one sum takes the start, 0 and 2, the other 1 and 3, and term 4 follows when they are
// joined. With unit 8 the same five are added in order.
template <int unit, class Sum, class Term> Sum addEvenAndOdd(Sum sum, int count, const Term& term) {
    if (count < unit) return addInOrder(sum, 0, count, term);
    Sum sums[2] = {sum + term(0), term(1)};
    const int rest = addByTurns(sums, 2, count / unit * unit, term);
    return addInOrder(sums[0] + sums[1], rest, count, term);
}

template <class Sum, int channels, WholeOrder order>
[[gnu::flatten]] void eachFootprint(Vec<Sum>* sums, const Footprint* footprints, int count, const Vec<Sum>* woven) {
    using Pixel = WovenPixel<Vec<Sum>, channels>;
    // Read before count is looked at, so there must be at least one footprint.
    const int origin = footprints[0].begin();
    for (int i = 0; i < count; ++i) {
        const auto [lead, trail, first, wholes] = footprints[i];
        const Vec<Sum>* const pixels = woven + std::ptrdiff_t{first - origin} * channels;
        const auto whole = [=](std::ptrdiff_t k) { return Pixel::of([=](int c) { return pixels[k * channels + c]; }); };
        const auto partOf = [=](int k, double weight) {
            const Pixel pixel = whole(k);
            return Pixel::of([=](int c) { return weighIn<Sum>(pixel.channel[c], all(weight)); });
        };
        // Pixel -1 is the partly covered one before the whole pixels. It is read only if it has a
        // weight, as is the trailing one, since the weave need not reach that far.
        Pixel sum = lead > 0 ? partOf(-1, lead) : Pixel{};
        // eightSums takes no starting sum and would drop a leading part, which blocks don't have.
        if constexpr (order == WholeOrder::blocked) sum = addBlocked<lanes<Sum>>(sum, first, wholes, whole);
        else if constexpr (order == WholeOrder::eightSums) sum = eightSums(wholes, whole);
        else if constexpr (order == WholeOrder::evenAndOdd) sum = addEvenAndOdd<2>(sum, wholes, whole);
        else sum = addEvenAndOdd<8>(sum, wholes, whole);
        if (trail > 0) sum = sum + partOf(wholes, trail);
        sum.storeAt(sums + i * channels);
    }
}

// The columns of a square, folded into one vector. Two at a time, those of 4 x 4 add their rows in pairs.
template <int side> float sumOfSquare(Image<const float> square, bool hasPartner) {
    // A side of 2 loads only 8 bytes, so nothing to the right of the square is read.
    constexpr int bytes = std::min(side, lanes<float>) * sizeof(float);
    const auto columns = [&](int i) {
        const auto row = [&](int y) { return (Vec<float>)loadFirst<bytes>(square.line(y) + 4 * i); };
        return side == 4 && hasPartner ? (row(0) + row(1)) + (row(2) + row(3)) : leftToRight(side, row);
    };
    Vec<float> v = columns(0);
    if constexpr (side >= 8) v += columns(1);
    if constexpr (side == 16) v += columns(2) + columns(3);
    if (side == 4 && hasPartner) return (v[0] + v[1]) + (v[2] + v[3]);
    return foldLanes<std::min(side, 4)>([=](int lane) { return v[lane]; });
}

template <int side> [[gnu::flatten]] void eachSquare(Image<const float> src, Image<float> dst, OvkSize2D size) {
    for (int y = 0; y < size.height; ++y) {
        const auto write = [&](int x, bool hasPartner) {
            const float mean = sumOfSquare<side>(src.from(x * side, y * side), hasPartner) * (1.f / (side * side));
            storeNumber(dst.line(y) + x, mean);
        };
        int x = 0;
        if constexpr (side == 2)
            for (; x + 4 <= size.width; x += 4)
                store(dst.line(y) + x,
                      sumsOfFour<1>(loadPairs<1>(src.line(2 * y) + 2 * x), loadPairs<1>(src.line(2 * y + 1) + 2 * x)) *
                          0.25f);
        // A square of 4 x 4 is summed in another order if it is the last of an odd width. With
        // side 2 and width 7, pixels 0 to 3 come from the vector loop, 4 and 5 from here, and 6 is
        // written alone.
        for (; x + 1 < size.width; x += 2) write(x, true), write(x + 1, true);
        if (size.width % 2) write(size.width - 1, false);
    }
}

}  // namespace

template <class Sum> FootprintSums<Sum> footprintSums(PixelLayout layout, bool areBlocks) {
    constexpr WholeOrder ofColours = sizeof(Sum) == 4 ? WholeOrder::evenAndOdd : WholeOrder::evenAndOddBy8;
    constexpr WholeOrder ofBlocks = sizeof(Sum) == 4 ? WholeOrder::eightSums : WholeOrder::evenAndOddBy8;
    if (layout.channels == 1) return eachFootprint<Sum, 1, WholeOrder::blocked>;
    if (layout.channels == 3) return eachFootprint<Sum, 3, ofColours>;
    if (layout.keepsAlpha) return eachFootprint<Sum, 4, ofColours>;
    return areBlocks ? eachFootprint<Sum, 4, ofBlocks> : eachFootprint<Sum, 4, WholeOrder::evenAndOdd>;
}
template FootprintSums<float> footprintSums<float>(PixelLayout, bool);
template FootprintSums<double> footprintSums<double>(PixelLayout, bool);

// The size is that of the destination. Any other side writes nothing.
void meansOfSquares(Image<const float> src, Image<float> dst, OvkSize2D size, int side) {
    if (side == 2) eachSquare<2>(src, dst, size);
    if (side == 4) eachSquare<4>(src, dst, size);
    if (side == 8) eachSquare<8>(src, dst, size);
    if (side == 16) eachSquare<16>(src, dst, size);
}

}  // namespace ovk::resizing
