/*
 * Correlates blocks of a source with a kernel, through Fourier transforms or by summing over taps.
 * The kernel is kept first, as a spectrum in `other` or as taps in `directTaps`; then fill and
 * correlate take turns for each block. The kernel passes through `tile` too, and the transforms
 * leave their sums there, so the tile has to be filled anew before each correlation.
 */
#include "match/tiles/tiles.h"

#include "complex/packed/product.h"
#include "filter/taps/orders.h"
#include "vector/memory.h"

namespace ovk::match {
namespace {

// The pairs of a packed spectrum begin with the second element of a row, so that one is put on a boundary.
template <class Real> Image<Real> takeTile(Workspace& memory, int stride, int height) {
    constexpr int before = 32 / sizeof(Real) - 1;
    // With floats, 7 elements go before the first row, so that its second element lies 8 floats,
    // or 32 bytes, past an aligned address.
    return {memory.take<Real>(before + std::ptrdiff_t{stride} * height, 32) + before, stride * int(sizeof(Real))};
}

// The places of a tile's side that lie on the source, if the tile begins at `start`.
Range overlap(int start, int tile, int source) {
    // A tile of 16 that starts at -3 holds a source of 10 in its places 3 to 12, which gives {3,
    // 13}. The difference takes 64 bits because a far negative start would overflow an int.
    return {std::max(-start, 0), int(std::min<int64_t>(tile, int64_t{source} - start))};
}

}  // namespace

template <class Real>
Tiles<Real>::Tiles(const Placements& placements, const Tiling& tiling, Workspace memory)
    : placements(placements),
      tiling(tiling),
      work(memory),
      tile(takeTile<Real>(work, tiling.stride, tiling.tile.height)),
      other(takeTile<Real>(work, tiling.tile.width, tiling.tile.height)),
      transform(tiling.tile, work) {}

template <class Real> void Tiles<Real>::keepKernel() {
    const auto [width, height] = placements.kernel;
    if (tiling.isDirect) {  // the sums over taps turn their kernel round
        // Taps a b above c d are kept as d c b a.
        for (int y = 0; y < height; ++y)
            std::reverse_copy(tile.line(y), tile.line(y) + width, directTaps + (height - 1 - y) * width);
        return;
    }
    // The tile may still hold a block of the channel before, so the rest of the kernel's rows is
    // cleared. The rows below are left out of the transform instead.
    for (int y = 0; y < height; ++y) zero(tile.line(y) + width, tiling.tile.width - width);
    const Real thereAndBack = Real(areaOf(tiling.tile));
    // The way there and back multiplies by the tile's area. Dividing the kernel's spectrum once
    // spares every block that step.
    transform.forward(toRead(tile), other, work, {.rows = {0, height}, .columnFactor = 1 / thereAndBack});
}

template <class Real>
Image<const Real> Tiles<Real>::fill(const ChannelReader<Real>& reader, int channel, OvkRect2D block) {
    const int left = block.x - placements.anchor.x, top = block.y - placements.anchor.y, width = tiling.tile.width;
    const auto [first, end] = overlap(left, width, placements.source.width);
    filledRows = overlap(top, tiling.tile.height, placements.source.height);
    for (int y = 0; y < tiling.tile.height; ++y) {
        Real* const row = tile.line(y);
        const bool isFilled = y >= filledRows.begin && y < filledRows.end;
        // A row that the source covers from end to end needs no zeros first.
        if (!isFilled || end - first < width) zero(row, width);
        if (isFilled) reader(row + first, end - first, {left + first, top + y}, channel);
    }
    return toRead(tile);
}

template <class Real> Image<Real> Tiles<Real>::correlate(OvkRect2D block) {
    if (tiling.isDirect) return sumDirectly(block);
    transform.forward(toRead(tile), tile, work, {.rows = filledRows});
    // The conjugate makes this a correlation rather than a convolution.
    multiplySpectra<C1, Real>(toRead(tile), toRead(other), tile, tiling.tile, ConjugateSpectrumProduct{});
    transform.inverse(toRead(tile), tile, work, {.rows = {0, block.height}});
    return tile;
}

template <class Real> Image<Real> Tiles<Real>::sumDirectly(OvkRect2D block) {
    using Arithmetic = TapArithmetic<Real, Real, Real>;
    const TapOrder<Arithmetic> order = inSequence<Arithmetic>();
    const SummedRow<Arithmetic> row{{directTaps, placements.kernel}, 1, 0, neutralZero<Real>(), order.addsPlusZero};
    // A block narrower than a vector is summed a whole vector wide, so rows of `other` may hold
    // more sums than the block has.
    order.sumRows({other, std::max(block.width, lanes<Real>), block.height}, {tile.data, tiling.stride, INT_MAX}, row);
    return other;
}

template class Tiles<float>;
template class Tiles<double>;

}  // namespace ovk::match
