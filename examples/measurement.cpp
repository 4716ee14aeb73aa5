/*
 * Measures the scene and then fills tiles with made patterns. The measurements are numbers, not
 * pictures, so two helpers draw them: the histogram as columns, and the extrema of the blocks as
 * squares of the size they were measured on. The made pictures share one tile, which is shown
 * before the next call overwrites it.
 */
#include <algorithm>

#include "sheet.h"

namespace {

// How often the values of each channel occur, as columns.
Picture histogramOf(const Picture& in) {
    // A bin covers 256 / 32 = 8 values and is drawn 160 / 32 = 5 pixels wide.
    constexpr int bins = 32, barWidth = tile.width / bins;
    int counts[3][bins], levels[3][bins + 1];
    int* const count[3] = {counts[0], counts[1], counts[2]};
    int* const level[3] = {levels[0], levels[1], levels[2]};
    // Levels are the limits between bins, hence one more than there are bins. The upper limit is
    // 256 so that the value 255 still falls into the last bin.
    const int levelCounts[3] = {bins + 1, bins + 1, bins + 1}, from[3] = {}, to[3] = {256, 256, 256};
    check(ovkiHistogramEven_8u_C3R(in, in.step, in.size, count, level, levelCounts, from, to));
    Picture out(tile);
    for (int c = 0; c < 3; ++c)
        for (int bin = 0; bin < bins; ++bin) {
            // 25 pixels make one row of height, so 3000 or more fill the 120 rows. An empty bin
            // still shows a line of 1.
            const int height = std::clamp(counts[c][bin] / 25, 1, tile.height);
            // Adding c to the address picks the channel, and the other two stay as they are. Where
            // columns overlap their colours mix, red and green to yellow.
            check(ovkiSet_8u_C3CR(255, out.at(bin * barWidth, tile.height - height) + c, out.step, {barWidth, height}));
        }
    return out;
}

// Every pixel as a block.
Grey asBlocks(const Grey& values, OvkSize2D block) {
    Grey out(tile);
    // The blocks must fit into the tile: 20 x 15 values of 8 x 8 fill it exactly, and value (3, 2)
    // starts at (24, 16).
    for (int y = 0; y < values.size.height; ++y)
        for (int x = 0; x < values.size.width; ++x)
            check(ovkiSet_8u_C1R(*values.at(x, y), out.at(x * block.width, y * block.height), out.step, block));
    return out;
}

}  // namespace

void showMeasurement(Sheet& sheet) {
    const Picture in = scene();
    const Grey red = channel(in, 0);
    sheet.startRow("measured and made");

    sheet.show(histogramOf(in), "ovkiHistogramEven", "red, green and blue");

    constexpr OvkSize2D block{8, 8}, blocks{tile.width / block.width, tile.height / block.height};
    Grey least(blocks), greatest(blocks);
    uint8_t leastOfAll, greatestOfAll;
    check(ovkiBlockMinMax_8u_C1R(red, red.step, tile, least, least.step, greatest, greatest.step, block, &leastOfAll,
                                 &greatestOfAll));
    sheet.show(asBlocks(least, block), "ovkiBlockMinMax", "the least red of 8 x 8");
    sheet.show(asBlocks(greatest, block), "ovkiBlockMinMax", "the greatest");

    Grey out(tile);
    // The slope is 255 / 160, about 1.59 a pixel, so the last column reaches about 253.
    check(ovkiImageRamp_8u_C1R(out, out.step, tile, 0, 255.f / tile.width, ovkRampAlongX));
    sheet.show(out, "ovkiImageRamp", "along x");

    check(ovkiImageJaehne_8u_C1R(out, out.step, tile));
    sheet.show(out, "ovkiImageJaehne", "rings of all frequencies");

    unsigned int seed = 1;
    // The noise is added to what is there, so the rings have to be cleared first.
    check(ovkiSet_8u_C1R(0, out, out.step, tile));
    check(ovkiAddRandUniform_Direct_8u_C1IR(out, out.step, tile, 90, 170, &seed));
    sheet.show(out, "ovkiAddRandUniform_Direct", "from 90 to 170");
}
