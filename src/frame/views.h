// Operands of mapPixels that show memory in another way than it lies: reversed, one channel of it, a mask spread over
// whole pixels, one pixel everywhere. Each row is followed by the region that is made of such rows.
#pragma once

#include "frame/pixelrows.h"

namespace ovk {

// A row of pixels from the last to the first, as an operand.
template <class T, int channels> struct ReversedRow {
    using Element = T;
    const T* p;
    int width, step = 0;  // no longer, so that calls take the row in registers

    template <int n> auto at(std::ptrdiff_t i) const {
        return reversed<n>(loadBlock<T, n * channels>(p + (width - i - n) * channels));
    }
    template <int n> auto head(int count) const {
        // The pixels stand at the end of the block, so that they come first when it is reversed.
        const char* const first = (const char*)(p + std::ptrdiff_t{width - count} * channels);
        const int before = (n - count) * channels * sizeof(T);
        Block<T, n * channels> block{};
        for (int v = 0; v < n * channels / lanes<T>; ++v)
            if (const int end = 16 * (v + 1) - before; end > 0)
                part(block, v) = (Vec<T>)loadAtEnd<sizeof(T)>(first + std::max(end - 16, 0), std::min(end, 16));
        return reversed<n>(block);
    }
    ReversedRow from(std::ptrdiff_t i) const { return {p, int(width - i), step}; }
    void moveDown() { p = offsetBytes(p, step); }

private:
    template <int n> [[gnu::always_inline]] static auto reversed(const Block<T, n * channels>& pixels) {
        return reorder<n * channels, [](int k) { return (n - 1 - k / channels) * channels + k % channels; }>(pixels);
    }
};
template <class T, int channels> struct Reversed : Image<const T> {
    int width;
    bool isDense(int) const { return false; }
    ReversedRow<T, channels> row(int y) const { return {this->line(y), width, this->step}; }
};

// One channel of interleaved pixels as an operand. p points at it in the first pixel, and nothing is read behind it in
// the last one: the last vector of a block ends with the last element wanted.
template <class T, int channels> struct ChannelRow {
    using Element = T;
    const T* p;
    std::ptrdiff_t step = 0;

    template <int n> Block<T, n> at(std::ptrdiff_t i) const {
        constexpr int count = n * channels, last = count - lanes<T>, early = channels - 1;
        Block<T, count> pixels;
        readAhead<count * sizeof(T)>(p + i * channels);
        for (int v = 0; v < count / lanes<T>; ++v)
            part(pixels, v) = load(p + i * channels + v * lanes<T> - (v * lanes<T> == last ? early : 0));
        return reorder<n, [](int k) { return k * channels + (k * channels < last ? 0 : early); }>(pixels);
    }
    template <int n> Block<T, n> head(int count) const {
        T buffer[n];
        for (int i = 0; i < n; ++i) buffer[i] = p[std::min(i, count - 1) * channels];
        return loadBlock<T, n>(buffer);
    }
    ChannelRow from(std::ptrdiff_t i) const { return {p + i * channels, step}; }
    void moveDown() { p = offsetBytes(p, step); }
};
template <class T, int channels> struct OneChannel : Image<const T> {
    bool isDense(int width) const { return Image<const T>::isDense(std::ptrdiff_t{width} * channels); }
    ChannelRow<T, channels> row(int y) const { return {this->line(y), this->step}; }
};

// A mask with a byte for each pixel, as an operand: it gives ones in all bits of the pixels that a byte other than 0
// selects, and zeros in the others.
template <class T, int channels> struct MaskRow {
    using Element = T;
    const uint8_t* p;
    std::ptrdiff_t step = 0;

    template <int n> auto at(std::ptrdiff_t i) const { return spread<n>(loadFirst<n>(p + i)); }
    template <int n> auto head(int count) const { return spread<n>(loadShortBlock<uint8_t, 16>(p, count)); }
    MaskRow from(std::ptrdiff_t i) const { return {p + i, step}; }
    void moveDown() { p = offsetBytes(p, step); }

private:
    template <int n> static Block<T, n * channels> spread(Vec<uint8_t> mask) {
        constexpr int pixelBytes = channels * sizeof(T);
        const auto selected = reorder<n * pixelBytes, [](int i) { return i / pixelBytes; }>(~(Vec<uint8_t>)(mask == 0));
        Block<T, n * channels> block;
        for (int v = 0; v < n * pixelBytes / 16; ++v) part(block, v) = (Vec<T>)part(selected, v);
        return block;
    }
};
template <class T, int channels> struct Mask : Image<const uint8_t> {
    bool isDense(int width) const { return step == width; }
    MaskRow<T, channels> row(int y) const { return {line(y), step}; }
};

// One pixel as an operand: the same everywhere, in every row.
template <class T, int channels> struct EveryPixel {
    using Element = T;
    Vec<T> value{};
    explicit EveryPixel(const T* pixel) { std::memcpy(&value, pixel, channels * sizeof(T)); }

    template <int n> auto at(std::ptrdiff_t) const {
        return reorder<n * channels, [](int i) { return i % channels; }>(value);
    }
    template <int n> auto head(int) const { return at<n>(0); }
    EveryPixel from(std::ptrdiff_t) const { return *this; }
    void moveDown() {}
    EveryPixel row(int) const { return *this; }
    bool isDense(int) const { return true; }
};

}  // namespace ovk
