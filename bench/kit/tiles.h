// What small images take: a picture in tiles of 20 x 20 pixels, with a call for each.
#pragma once

#include "bench.h"

namespace bench {

constexpr OvkSize2D tile = {20, 20};

// The operation is called with a function that tells where the tile begins in a picture of one channel.
template <class Operation> void measureInTiles(const char* name, OvkSize2D roi, const Operation& operation) {
    measure(name, [&] {
        for (int y = 0; y <= roi.height - tile.height; y += tile.height)
            for (int x = 0; x <= roi.width - tile.width; x += tile.width)
                operation([=](const auto& picture) {
                    return (decltype(picture.data))((char*)picture.data + std::ptrdiff_t{y} * picture.step) + x;
                });
    });
}

}  // namespace bench

using bench::measureInTiles;
using bench::tile;
