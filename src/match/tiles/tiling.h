// How a result is cut into blocks, each of which comes out of one tile of the source.
#pragma once

#include "frame/workspace.h"
#include "match/plans/placements.h"

namespace ovk::match {

// Up to so many taps, summing a tile directly may be quicker than transforming it.
inline constexpr int mostDirectTaps = 128;

struct Tiling {
    OvkSize2D tile;   // powers of two
    OvkSize2D block;  // the results of a tile
    int stride;       // from row to row of a tile, in elements
    bool isDirect;
    Size bytes;  // of all working memory, at any address; beyond an int where no tiling was found
};

// The quickest tiling within a budget of bytes. It depends on nothing but the arguments, so neither do the results.
template <class Real> Tiling chooseTiling(const Placements& placements, bool withEnergies, Size budget);

// The buffers that are reported for small kernels would allow only tiles so small that they are slow.
inline constexpr int tileBytesOnStack = 52 * 1024;

// Calls run(tiling, memory) with the caller's buffer, or with the stack where that has more room.
template <class Run>
[[gnu::noinline]] void withTilesIn(uint8_t* buffer, Size bytes, const Placements& placements, bool withEnergies,
                                   const Run& run) {
    uint8_t stack[tileBytesOnStack];
    if (bytes.value() < tileBytesOnStack) buffer = stack, bytes = tileBytesOnStack;
    run(chooseTiling<float>(placements, withEnergies, bytes), Workspace(buffer, bytes));
}

}  // namespace ovk::match
