/*
 * Chooses how the results are cut into tiles: the sides of a tile, the block of results it gives,
 * the stride of its rows, and whether it is summed directly or transformed. Sides are powers of
 * two, and for each pair of them the block follows from the kernel, the time is estimated and the
 * memory is added up. The quickest candidate within the budget wins. The bytes counted here have
 * to keep step with what Tiles and WindowEnergies take from their workspace.
 */
#include "match/tiles/tiling.h"

#include <bit>
#include <cmath>

#include "filter/taps/floats.h"
#include "match/tiles/energies.h"
#include "transform/fourier/image.h"

namespace ovk::match {
namespace {

constexpr int longestSide = 1 << 28, largestDirectTile = 1 << 14;

// The larger blocks of tiles that wrap around may need more room for their energies than there is.
enum class Way { direct, transformed, wrapping };

// One direction of the placements.
struct Axis {
    int source, kernel, result, anchor;

    // The least power of two that holds the kernel, so a block has at least one place: 8 for a
    // kernel of 5.
    int64_t shortestTile() const { return std::bit_ceil(unsigned(kernel)); }
    bool isCoveredBy(int64_t tile) const { return tile - kernel + 1 >= result; }

    // The transform is circular. Where a tile holds all of the source, the windows that pass its end find the zeros at
    // its start, and so give results too.
    int block(int tile, bool mayWrap) const {
        // With a source of 100, a kernel of 29, an anchor of 28 and 128 results, a tile of 128
        // gives 100 results without wrapping and all 128 with it.
        return mayWrap && tile - anchor >= source ? result : std::min(tile - kernel + 1, result);
    }
    // Rounded up: 10 results in blocks of 4 make 9 / 4 + 1 = 3. There must be at least one result,
    // or the block would be 0.
    double blocks(int block) const { return (result - 1) / block + 1; }
};

template <class Real> Size bytesOf(const Tiling& tiling, OvkSize2D kernel, bool withEnergies) {
    using Transform = fourier::RealTransform<Real>;
    constexpr int roomToAlign = 4 * 64;
    const Size tiles = (Size(tiling.stride) + tiling.tile.width) * tiling.tile.height * sizeof(Real);
    const Size transform = Transform::tableBytes(tiling.tile) + Transform::workBytes(tiling.tile);
    if (!withEnergies) return tiles + transform + roomToAlign;
    const Size energies = WindowEnergies<Real>::resultBytes(tiling.block);
    const Size work = Transform::tableBytes(tiling.tile) + WindowEnergies<Real>::workBytes(tiling.block, kernel);
    // The transforms and the sums of columns use the same spare memory in turn, so only the larger
    // need counts.
    return tiles + energies + larger(transform, work) + roomToAlign;
}

// Measured times, in units of about half a cycle.
constexpr double forEveryRow = 100, forEveryTap = 0.25, forEveryDirectElement = 4;

double timeOfTransforms(OvkSize2D tile) {
    constexpr int largestInCache = 16, fewestLines = 8;
    const unsigned width = std::max(tile.width, fewestLines), height = std::max(tile.height, fewestLines);
    // Both sides are powers of two, so this is the logarithm of the area. A tile of 256 x 256 has
    // order 16 and costs 20 for every element; one of 512 x 512 has order 18 and costs 18 + 4 + 8
    // = 30.
    const int order = std::countr_zero(width) + std::countr_zero(height);
    const int forEveryElement = order + 4 + 4 * std::max(order - largestInCache, 0);
    return (double(width) * forEveryElement + forEveryRow) * height;
}

double timeOf(const Tiling& tiling, Axis across, Axis down) {
    const double tiles = across.blocks(tiling.block.width) * down.blocks(tiling.block.height);
    if (!tiling.isDirect) return (tiles + 0.5) * timeOfTransforms(tiling.tile);  // half a tile for the kernel
    // A narrower last block is charged like a full one.
    const double summedWidth = across.blocks(tiling.block.width) * roundUp(tiling.block.width, widestOrder).value();
    return summedWidth * down.result * across.kernel * down.kernel * forEveryTap +
           tiles * (tiling.tile.width * forEveryDirectElement + forEveryRow) * tiling.tile.height;
}

}  // namespace

template <class Real> Tiling chooseTiling(const Placements& placements, bool withEnergies, Size budget) {
    const auto [source, kernel, result, anchor] = placements;
    const Axis across{source.width, kernel.width, result.width, anchor.x};
    const Axis down{source.height, kernel.height, result.height, anchor.y};
    // This is what comes back if nothing fits the budget: an empty tile that needs INT64_MAX
    // bytes.
    Tiling best{{}, {}, 0, false, INT64_MAX};
    double bestTime = INFINITY;
    const auto consider = [&](OvkSize2D tile, Way way) {
        const OvkSize2D block{across.block(tile.width, way == Way::wrapping),
                              down.block(tile.height, way == Way::wrapping)};
        Tiling tiling{tile, block, 0, way == Way::direct, 0};
        const double time = timeOf(tiling, across, down);
        // Rows that lie a power of two apart crowd each other out of the cache.
        for (const int padding : {int(64 / sizeof(Real)), 0}) {
            // Once the padded stride fits, its time is the best and ends the loop here, so rows go
            // unpadded only where the budget forbids padding. Among equal times the earlier
            // candidate stays.
            if (time >= bestTime) return;
            tiling.stride = tile.width + padding;
            tiling.bytes = bytesOf<Real>(tiling, placements.kernel, withEnergies);
            if (tiling.bytes.value() <= budget.value()) best = tiling, bestTime = time;
        }
    };
    for (int64_t width = across.shortestTile(); width <= longestSide; width *= 2) {
        // The bound on taps also keeps the kernel within the fixed array `directTaps` of Tiles.
        const bool maySumDirectly = areaOf(kernel) <= mostDirectTaps && width - kernel.width + 1 >= widestOrder;
        for (int64_t height = down.shortestTile(); height <= longestSide; height *= 2) {
            const OvkSize2D tile{int(width), int(height)};
            consider(tile, Way::transformed), consider(tile, Way::wrapping);
            if (maySumDirectly && areaOf(tile) <= largestDirectTile) consider(tile, Way::direct);
            if (down.isCoveredBy(height)) break;
        }
        // Longer tiles would give no more results once one covers them all, but short widths go on
        // a little to leave room for direct sums.
        if (across.isCoveredBy(width) && width >= 2 * widestOrder) break;
    }
    return best;
}

template Tiling chooseTiling<float>(const Placements&, bool, Size);
template Tiling chooseTiling<double>(const Placements&, bool, Size);

}  // namespace ovk::match
