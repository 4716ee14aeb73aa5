// The correlation of one channel of a source with a kernel, block by block (overlap-save). Zeros lie around the source.
//
//     Tiles<float> tiles(placements, tiling, memory);
//     tiles.takeKernel(kernel, channel, [](Image<float> taps) { ... may change them ... });
//     tiles.forEachBlock([&](OvkRect2D block) {
//         tiles.fill(source, channel, block);
//         const Image<float> sums = tiles.correlate(block);
//     });
#pragma once

#include "match/tiles/channels.h"
#include "match/tiles/tiling.h"
#include "transform/fourier/image.h"

namespace ovk::match {

template <class Real> class Tiles {
public:
    Tiles(const Placements& placements, const Tiling& tiling, Workspace memory);

    void takeKernel(const ChannelReader<Real>& reader, int channel, const auto& change) {
        for (int y = 0; y < placements.kernel.height; ++y)
            reader(tile.line(y), placements.kernel.width, {0, y}, channel);
        change(tile);
        keepKernel();
    }

    void forEachBlock(const auto& run) const {
        const auto [width, height] = placements.result;
        for (OvkRect2D block{}; block.y < height; block.y += block.height) {
            block.height = std::min(tiling.block.height, height - block.y);
            for (block.x = 0; block.x < width; block.x += block.width) {
                block.width = std::min(tiling.block.width, width - block.x);
                run(block);
            }
        }
    }

    // The tile, which begins with the window of the block's first result. Windows that pass its end have zeros there.
    Image<const Real> fill(const ChannelReader<Real>& reader, int channel, OvkRect2D block);
    // The sums of the block. The tile is gone.
    Image<Real> correlate(OvkRect2D block);

    // Working memory that is free between these calls.
    Workspace spareMemory() const { return work; }

private:
    void keepKernel();
    Image<Real> sumDirectly(OvkRect2D block);

    const Placements placements;
    const Tiling tiling;
    Workspace work;
    const Image<Real> tile, other;  // the other has the kernel's spectrum, or the direct sums
    const fourier::RealTransform<Real> transform;
    Range filledRows{};
    Real directTaps[mostDirectTaps];
};

}  // namespace ovk::match
