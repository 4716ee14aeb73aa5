// The loop of operations on whole pixels, for what the loop over elements (rows.h) can't do: work between images of
// different layouts, under a mask, or where the channels of a pixel depend on one another.
//
//     mapPixels(Interleaved<uint8_t, 3>{pDst, dstStep}, roi, [](auto rgba) { return dropAlpha(rgba); },
//               Interleaved<const uint8_t, 4>{pSrc, srcStep});
//
// The operation is called with a block of as many pixels from every operand, and returns such a block for the
// destination. An interleaved image gives blocks of pixels, a planar one blocks of channels (simd/channels.h).
#pragma once

#include "frame/rows.h"
#include "simd/channels.h"

namespace ovk {

// A row of pixels in memory, with `channels` elements side by side in each of `planes` places. It is an operand
// (operand.h), and as a destination it also stores what an operation returns.
template <class T, int channels, int planes = 1> struct PixelRow {
    using Element = std::remove_const_t<T>;
    template <int n> using Pixels = Block<Element, n * channels * planes>;

    T* plane[planes];
    std::ptrdiff_t step = 0;  // of all planes, to the row below, in bytes

    template <int n> Pixels<n> at(std::ptrdiff_t i) const {
        Pixels<n> block;
        readAhead<n * channels * sizeof(T)>(address<n>(i, 0));
        for (int v = 0; v < vectors<n> * planes; ++v) part(block, v) = load(address<n>(i, v));
        return block;
    }
    template <int n> Pixels<n> head(int count) const {
        Pixels<n> block;
        for (int p = 0; p < planes; ++p) {
            const auto ofPlane = loadShortBlock<Element, n * channels, channels>(plane[p], count * channels);
            for (int v = 0; v < vectors<n>; ++v) part(block, p * vectors<n> + v) = part(ofPlane, v);
        }
        return block;
    }
    PixelRow from(std::ptrdiff_t i) const {
        PixelRow row = *this;
        for (T*& p : row.plane) p += i * channels;
        return row;
    }
    void moveDown() {
        for (T*& p : plane) p = offsetBytes(p, step);
    }

    template <int n> void store(std::ptrdiff_t i, const Pixels<n>& block) const {
        for (int v = 0; v < vectors<n> * planes; ++v) ovk::store(address<n>(i, v), part(block, v));
    }
    template <int n> void storeHead(int count, const Pixels<n>& block) const {
        for (int p = 0; p < planes; ++p) {
            Block<Element, n * channels> ofPlane;
            for (int v = 0; v < vectors<n>; ++v) part(ofPlane, v) = part(block, p * vectors<n> + v);
            storeShortBlock<Element, n * channels>(plane[p], count * channels, ofPlane);
        }
    }

private:
    // A block of n pixels takes so many vectors from every plane, one plane after another.
    template <int n> static constexpr int vectors = (n * channels) / lanes<Element>;
    template <int n> T* address(std::ptrdiff_t i, int v) const {
        return plane[v / vectors<n>] + i * channels + v % vectors<n> * lanes<Element>;
    }
};

// Some rows, whose operands are given for the first. The last block overlaps the one before it; it is computed first
// and stored last, which keeps a destination that is also a source exact.
template <class Destination, class Op, RowOperand... Sources>
[[gnu::noinline]] void mapPixelRows(Destination dst, std::ptrdiff_t len, int height, Op op, Sources... source) {
    constexpr int n =
        std::max({wantedAtOnce<Op>(), lanes<typename Destination::Element>, lanes<typename Sources::Element>...});
    if (len < 1 || height < 1) return;
    const auto moveDown = [&] {
        dst.moveDown();
        (source.moveDown(), ...);
    };
    if (len < n) {
        while (true) {
            dst.template storeHead<n>(len, op(source.template head<n>(len)...));
            if (--height == 0) return;
            moveDown();
        }
    }
    while (true) {
        const auto last = op(source.template at<n>(len - n)...);
#pragma GCC unroll 2
        for (std::ptrdiff_t i = 0; i < len - n; i += n) dst.template store<n>(i, op(source.template at<n>(i)...));
        dst.template store<n>(len - n, last);
        if (--height == 0) return;
        moveDown();
    }
}
template <class Destination, class Op, RowOperand... Sources>
inline void mapPixelRow(const Destination& dst, std::ptrdiff_t len, const Op& op, const Sources&... source) {
    mapPixelRows(dst, len, inRegister(1), op, source...);
}

// The same for a destination that outgrows the cache: computed piece by piece in the cache, and moved out from there.
template <class T, int channels, int planes, class Op, RowOperand... Sources>
void mapPixelRowsPastCache(PixelRow<T, channels, planes> dst, std::ptrdiff_t len, int height, const Op& op,
                           Sources... source) {
    constexpr std::ptrdiff_t size = 1024;
    T piece[planes][size * channels];
    PixelRow<T, channels, planes> inCache;
    for (int p = 0; p < planes; ++p) inCache.plane[p] = piece[p];
    while (true) {
        for (std::ptrdiff_t i = 0; i < len; i += size) {
            const std::ptrdiff_t n = std::min(size, len - i);
            mapPixelRow(inCache, n, op, source.from(i)...);
            for (int p = 0; p < planes; ++p)
                copyPastCache(dst.plane[p] + i * channels, piece[p], n * channels * sizeof(T));
        }
        if (--height == 0) return fencePastCache();
        dst.moveDown();
        (source.moveDown(), ...);
    }
}

// Operands of a whole region. Its pixels have all channels side by side, or each in a plane of its own, with one step
// for all planes.
template <class T, int channels> struct Interleaved : Image<T> {
    static constexpr int pixelBytes = channels * sizeof(T);
    bool isNull() const { return !this->data; }
    bool isDense(int width) const { return Image<T>::isDense(std::ptrdiff_t{width} * channels); }
    PixelRow<T, channels> row(int y) const { return {{this->line(y)}, this->step}; }
};
template <class T, int planes> struct Planar {
    static constexpr int pixelBytes = planes * sizeof(T);
    T* const* data;
    int step;
    bool isNull() const { return !data || std::find(data, data + planes, nullptr) != data + planes; }
    bool isDense(int width) const { return step == std::ptrdiff_t{width} * (int)sizeof(T); }
    Image<T> plane(int p) const { return {data[p], step}; }
    PixelRow<T, 1, planes> row(int y) const {
        PixelRow<T, 1, planes> row;
        row.step = step;
        for (int p = 0; p < planes; ++p) row.plane[p] = plane(p).line(y);
        return row;
    }
};

// Every row of a region; rows that touch each other run as one.
template <RegionOperand Destination, class Op, RegionOperand... Sources>
void mapPixels(const Destination& dst, OvkSize2D roi, const Op& op, const Sources&... source) {
    std::ptrdiff_t len = roi.width;
    if (dst.isDense(roi.width) && (source.isDense(roi.width) && ...)) len *= roi.height, roi.height = 1;
    const bool pastCache = outgrowsCache(len * roi.height * Destination::pixelBytes);
    if (pastCache) mapPixelRowsPastCache(dst.row(0), len, roi.height, op, source.row(0)...);
    else mapPixelRows(dst.row(0), len, roi.height, op, source.row(0)...);
}

// The same for an image of a layout, which may keep its alpha.
template <class Layout, class T, class Op, RegionOperand... Sources>
void mapPixels(Image<T> dst, OvkSize2D roi, const Op& op, const Sources&... source) {
    const Interleaved<T, Layout::channels> pixels{dst.data, dst.step};
    if constexpr (Layout::keepsAlpha) mapPixels(pixels, roi, keepingAlpha<T>(op), pixels, source...);
    else mapPixels(pixels, roi, op, source...);
}

// Every channel of an image through a function of its own, which is called with vectors.
template <class Layout, class T, class Function>
void mapChannels(Image<const T> src, Image<T> dst, OvkSize2D roi, const Function* function) {
    constexpr int channels = Layout::channels;
    const auto op = [=](const auto& pixels) {
        auto parted = splitChannels<channels>(pixels);
        for (int c = 0; c < colours<Layout>; ++c) part(parted, c) = function[c](part(parted, c));
        return joinChannels<channels>(parted);
    };
    mapPixels<Layout>(dst, roi, op, Interleaved<const T, channels>{src});
}

}  // namespace ovk
