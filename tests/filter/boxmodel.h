// The sums of the box filters in plain loops, for one channel.
#pragma once

#include <functional>

#include "tests/kit/contents.h"

namespace boxmodel {

// Counted from the top-left pixel of the first window.
using Samples = std::function<double(int x, int y)>;
using Sums = std::vector<std::vector<double>>;  // [y][x]

// Floats of mixed magnitude, and under a large mask bright integers, whose sums outgrow floats.
template <class T> void makeTelling(const Picture<T>& picture, OvkSize2D mask) {
    // Integers under smaller masks stay as they are. Under larger ones v & 7 keeps neighbours
    // different, so a uint8_t becomes 248 to 255.
    if constexpr (std::is_floating_point_v<T>) changeEach(picture, [](T v) { return std::ldexp(v, randomBelow(12)); });
    else if (mask.width * mask.height > 60000)
        changeEach(picture, [](T v) { return std::numeric_limits<T>::max() - (v & 7); });
}

// Row 0 and column 0 of the table stay zero, so windows at the edge need no special case. Integer
// samples add up without rounding below 2^53.
inline Sums exactSums(const Samples& s, OvkSize2D roi, OvkSize2D mask) {
    Sums corner(roi.height + mask.height, std::vector<double>(roi.width + mask.width));  // of all above and to the left
    for (std::size_t y = 1; y < corner.size(); ++y)
        for (std::size_t x = 1; x < corner[y].size(); ++x)
            corner[y][x] = s(x - 1, y - 1) + corner[y - 1][x] + corner[y][x - 1] - corner[y - 1][x - 1];
    Sums sums(roi.height);
    // The part above and to the left is subtracted twice and so added back once. Under a mask 3
    // wide, x = 0 subtracts column 0 from column 3, which leaves samples 0 to 2.
    for (int y = 0; y < roi.height; ++y)
        for (int x = 0, right = mask.width; x < roi.width; ++x, ++right)
            sums[y].push_back(corner[y + mask.height][right] - corner[y + mask.height][x] - corner[y][right] +
                              corner[y][x]);
    return sums;
}

enum class First { fromLeft, inLanes, inEights, inPairs };

// The orders differ only in how the floats round. Of 11 terms, inEights puts 0 to 7 into partial
// sums, then adds 10, 9 and 8 from the end, which leaves nothing for the last loop. Fewer than 32
// terms in lanes are added from the left.
inline float firstSum(const std::vector<float>& term, int count, First order) {
    float p[32] = {}, sum = 0;
    int k = 0;
    if (order == First::inEights) {
        for (; k < count / 8 * 8; ++k) p[k % 8] += term[k];
        for (int i = 0; i < 8; ++i) sum += p[i];
        while (count > k) sum += term[--count];
    } else if (order == First::inPairs) {
        for (; k < count / 2 * 2; ++k) p[k % 2] += term[k];
        sum = p[0] + p[1];
    } else if (order == First::inLanes && count >= 32) {
        for (; k < count / 32 * 32; ++k) p[k % 32] += term[k];
        // Folding by 4, 8 and 16 leaves in p[0] to p[3] the sums of the lanes with the same
        // remainder by 4.
        for (int distance : {4, 8, 16})
            for (int i = 0; i < 32; ++i)
                if (i % (2 * distance) < distance) p[i] += p[i + distance];
        float rest[4] = {(p[0] + p[2]) + (p[1] + p[3])};
        for (; k < count / 4 * 4; ++k) rest[k % 4] += term[k];
        sum = (rest[0] + rest[2]) + (rest[1] + rest[3]);
    }
    for (; k < count; ++k) sum += term[k];
    return sum;
}

// Rounding errors travel down the columns and along each row, because both sums are updated and
// not taken anew.
inline Sums runningSums(const Samples& s, OvkSize2D roi, OvkSize2D mask, First order, bool entersFirst) {
    std::vector<float> column(roi.width + mask.width);
    Sums sums(roi.height);
    for (int y = 0; y < roi.height; ++y) {
        for (int x = 0; x < roi.width + mask.width - 1; ++x) {
            for (int k = 0; y == 0 && k < mask.height; ++k) column[x] += float(s(x, k));
            if (y == 0) continue;
            const float in = s(x, y + mask.height - 1), out = s(x, y - 1);
            column[x] = entersFirst ? (column[x] + in) - out : (in - out) + column[x];
        }
        float sum = firstSum(column, mask.width, order);
        // The update after the last pixel reads the final, never filled element of column; its
        // result is not stored.
        for (int x = 0; x < roi.width; sum = (sum + column[x + mask.width]) - column[x], ++x) sums[y].push_back(sum);
    }
    return sums;
}

inline std::string describe(OvkSize2D roi, OvkSize2D mask, Layout layout, bool inPlace) {
    return (testing::Message() << roi.width << " x " << roi.height << " under " << mask.width << " x " << mask.height
                               << ", " << layout.colours() << " of " << layout.channels << " channels"
                               << (inPlace ? ", in place" : ""))
        .GetString();
}

}  // namespace boxmodel
