#include <algorithm>

#include "sheet.h"

void showMeasurement(Sheet& sheet) {
    const Picture in = scene();
    constexpr OvkSize2D size = Sheet::tile;
    sheet.startRow();

    // How often every value of a channel occurs, as columns.
    int counts[3][size.width], levels[3][size.width + 1];
    int* const count[3] = {counts[0], counts[1], counts[2]};
    int* const level[3] = {levels[0], levels[1], levels[2]};
    const int levelCounts[3] = {size.width + 1, size.width + 1, size.width + 1}, from[3] = {}, to[3] = {256, 256, 256};
    ovkiHistogramEven_8u_C3R(in, in.step, size, count, level, levelCounts, from, to);
    Picture out = sheet.next();
    const uint8_t black[3] = {};
    ovkiSet_8u_C3R(black, out, out.step, size);
    for (int c = 0; c < 3; ++c)
        for (int x = 0; x < size.width; ++x) {
            const int height = std::min(counts[c][x] / 4, size.height);
            if (height > 0)
                ovkiSet_8u_C3CR(255, out + (size.height - height) * out.step + x * 3 + c, out.step, {1, height});
        }

    // The smallest and the greatest red of every block of 8 x 8 pixels, each block drawn as one colour.
    const std::vector<uint8_t> red = channel(in, 0);
    constexpr OvkSize2D block{8, 8}, blocks{size.width / 8, size.height / 8};
    std::vector<uint8_t> smallest(blocks.width * blocks.height), greatest(smallest.size()), picture(red.size());
    uint8_t least, most;
    ovkiBlockMinMax_8u_C1R(red.data(), size.width, size, smallest.data(), blocks.width, greatest.data(), blocks.width,
                           block, &least, &most);
    for (const auto& values : {smallest, greatest}) {
        for (int i = 0; i < blocks.width * blocks.height; ++i) {
            uint8_t* corner = &picture[i / blocks.width * 8 * size.width + i % blocks.width * 8];
            ovkiSet_8u_C1R(values[i], corner, size.width, block);
        }
        showGrey(picture, sheet.next());
    }
}
