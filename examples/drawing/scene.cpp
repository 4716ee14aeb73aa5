// Smooth slopes, sharp edges and fine detail, so that every filter has something to show.
#include <array>
#include <cmath>

#include "drawing/font.h"
#include "sheet.h"

namespace {

using Colour = std::array<double, 3>;

Colour wall(double x, double y) {
    const int course = int(y / 8);
    // Odd courses are shifted by half a brick. The 32 keeps the sum positive in the left margin,
    // where x goes down to -24; a negative remainder would count as mortar.
    const double along = x + 32 + course % 2 * 8;
    if (std::fmod(y, 8) < 1 || std::fmod(along, 16) < 1) return {225, 215, 195};
    // One of five shades from 0 to 48: brick 3 of course 11 gives (21 + 143) % 5 * 12 = 48.
    const int shade = (int(along / 16) * 7 + course * 13) % 5 * 12;
    return {140. + shade, 55. + shade / 2, 40};
}

// The first shape that holds the point wins, so the order is that of depth: the wall hides the
// lower half of the fan, whose centre lies on its upper edge.
Colour colourAt(double x, double y) {
    // Without floor, a point just left of the text would be truncated to dot 0 and could be inked.
    if (isInked("ovki", (int)std::floor((x - 80) / 3), (int)std::floor((y - 8) / 3))) return {255, 255, 255};
    if (const double radius = std::hypot(x - 42, y - 42); radius < 34) {  // rings that grow finer
        const double wave = std::cos(radius * radius / 36);
        return {215 + 40 * wave, 140 + 90 * wave, 40 + 30 * wave};
    }
    if (y >= 88) return wall(x, y);
    if (std::hypot(x - 120, y - 88) < 46 && std::sin(26 * std::atan2(88 - y, x - 120)) > 0)
        return {15, 90, 35};  // a fan
    return {40 + 1.3 * y, 85 + 1.4 * y, 190 + 0.6 * y};
}

// The mean of 4 x 4 points of a pixel.
void paint(uint8_t* pixel, int x, int y) {
    Colour sum{};
    for (int point = 0; point < 16; ++point) {
        const Colour colour = colourAt(x + (point % 4 + 0.5) / 4, y + (point / 4 + 0.5) / 4);
        for (int c = 0; c < 3; ++c) sum[c] += colour[c];
    }
    // Nothing is clamped, so colourAt must stay within 0 to 255, also in the margin: at y = -24
    // the red of the sky is still 40 - 31.2 = 8.8.
    for (int c = 0; c < 3; ++c) pixel[c] = uint8_t(sum[c] / 16 + 0.5);
}

}  // namespace

Picture scene() {
    constexpr int margin = 24;
    Picture picture(tile, margin);
    for (int y = -margin; y < tile.height + margin; ++y)
        for (int x = -margin; x < tile.width + margin; ++x) paint(picture.at(x, y), x, y);
    return picture;
}
