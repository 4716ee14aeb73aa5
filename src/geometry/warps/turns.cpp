// A quarter turn is a transposition that reads or writes its rows upward, a half turn a mirror on both axes.
#include "geometry/warps/turns.h"

#include "exchange/mirror.h"
#include "exchange/transpose.h"

namespace ovk::geometry {
namespace {

template <class P> inline constexpr bool hasAlpha = std::is_same_v<P, ColourPixel<sizeof(P)>>;

// Subtracting from 0u wraps instead of overflowing: a step of 512 becomes -512, but INT_MIN stays
// INT_MIN, which turn() has to allow for.
template <class P> Image<P> upsideDown(Image<P> image, int height) {
    return {image.line(height - 1), int(0u - image.step)};
}

template <class P> void reverseAny(Image<const P> src, Image<P> dst, OvkSize2D size) {
    constexpr int bytes = sizeof(P);
    if constexpr (bytes > 16) {
        for (int y = 0; y < size.height; ++y) std::reverse_copy(src.line(y), src.line(y) + size.width, dst.line(y));
    } else {
        using Plain = std::conditional_t<bytes % 3 == 0, C3, std::conditional_t<bytes <= 4, C1, C4>>;
        using Layout = std::conditional_t<hasAlpha<P>, AC4, Plain>;
        using T = ElementOf<bytes / Layout::channels>;
        // Only the size of a pixel matters for a plain move, so one of 4 bytes passes as a single
        // element, 6 bytes as three of 2, and 16 as four of 4.
        reverseRows<Layout>(PixelRow<T, Layout::channels>{{reinterpret_cast<T*>(dst.data)}, dst.step}, size,
                            Image<const T>{reinterpret_cast<const T*>(src.data), src.step});
    }
}

// Pixels that fill more than a vector go one by one, and those with an alpha by way of a tile.
template <class P> void transposeAny(Image<const P> src, Image<P> dst, OvkSize2D size) {
    // With an alpha, the tile also sizes the buffer on the stack: 64 * 64 pixels of 4 bytes or 32
    // * 32 of 16 both take 16 KiB.
    constexpr int bytes = sizeof(P), tile = bytes > 16 ? 8 : bytes > 4 ? 32 : 64;
    if constexpr (bytes <= 16 && !hasAlpha<P>) return transpose(src, dst, size);
    // The counters have 64 bits because adding a tile to one near INT_MAX would overflow an int.
    for (int64_t top = 0; top < size.height; top += tile)
        for (int64_t left = 0; left < size.width; left += tile) {
            const int width = int(std::min<int64_t>(tile, size.width - left)),
                      height = int(std::min<int64_t>(tile, size.height - top));
            // The offsets trade places between source and destination, just as x and y do within
            // the tile.
            const Image<const P> from = src.from(left, int(top));
            const Image<P> to = dst.from(top, int(left));
            if constexpr (bytes > 16) {
                for (int x = 0; x < width; ++x)
                    for (int y = 0; y < height; ++y) to.line(x)[y] = from.line(y)[x];
            } else if constexpr (hasAlpha<P>) {
                Pixel<bytes> whole[tile][tile];
                // Row x of the buffer receives column x of the source tile. Its step is that of a
                // full row, also for the narrower tiles at the right and bottom.
                transpose<bytes>({reinterpret_cast<const Pixel<bytes>*>(from.data), from.step},
                                 {whole[0], sizeof whole[0]}, {width, height});
                // The destination is written only here and through P, so copyPixels still sees the
                // pixel type that the casts to plain bytes hide.
                for (int x = 0; x < width; ++x) copyPixels(to.line(x), reinterpret_cast<const P*>(whole[x]), height);
            }
        }
}

template <class P> void turn(Image<const P> src, Image<P> dst, OvkSize2D size, int quarters) {
    // No int is the opposite of the step INT_MIN, so the rows of such an image go one by one.
    const int rows = quarters == 1 ? size.width : size.height;
    // The step tested is that of the image turned upside down below: the destination for one
    // quarter, else the source. A single row never needs its negated step.
    const int atOnce = (quarters == 1 ? dst.step : src.step) == INT_MIN ? 1 : rows;
    for (int i = 0; i < rows; i += atOnce) {
        // For one quarter, column x of the source becomes row width - 1 - x: in an image 3 wide,
        // the top left pixel lands at the start of row 2. For three, row y becomes column height -
        // 1 - y.
        if (quarters == 1) transposeAny(src.from(i, 0), upsideDown(dst, rows - i), {atOnce, size.height});
        else if (quarters == 2) reverseAny(upsideDown(src, rows - i), dst.from(0, i), {size.width, atOnce});
        else transposeAny(upsideDown(src, rows - i), dst.from(i, 0), {size.width, atOnce});
    }
}

}  // namespace

void turnExactly(const Raster& src, const Box& from, const Raster& dst, const Box& to, int quarters) {
    // Boxes reach from the first pixel to the last, so one from 0 to 3 holds 4. The size comes
    // from the source box alone; `to` gives just the corner.
    const OvkSize2D size{int(from.width()) + 1, int(from.height()) + 1};
    for (int plane = 0; plane < src.format.planes; ++plane)
        withPixel(src.format, [&]<class P>(P) {
            turn(pixelsFrom<const P>(src, int64_t(from.left), int64_t(from.top), plane),
                 pixelsFrom<P>(dst, int64_t(to.left), int64_t(to.top), plane), size, quarters);
        });
}

}  // namespace ovk::geometry
