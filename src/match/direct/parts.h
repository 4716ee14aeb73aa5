// The parts of the result of a direct convolution. In the full shape the kernel hangs over the source in a rim around
// the inside, and the loops are several times slower at the ends of a row than in between.
#pragma once

#include "match/direct/loops.h"
#include "vector/memory.h"

namespace ovk::match {

// The results that have all their terms, as far as they leave whole vectors to both sides. It may be empty.
inline OvkRect2D insideOf(const Placements& placements) {
    const auto [source, kernel, result, anchor] = placements;
    const int side = int(roundUp(anchor.x, 4).value());
    return {side, anchor.y, result.width - side - side, source.height - kernel.height + 1};
}

// The four rectangles of a result around a fifth. If that is OvkRect2D{}, the last of them is all of the result.
// Unlike in cutIntoBands the sides take the corners, so that only they meet the ends of the rows.
inline std::array<OvkRect2D, 4> around(OvkRect2D inside, OvkSize2D result) {
    const int right = inside.x + inside.width, bottom = inside.y + inside.height;
    return {{{inside.x, 0, inside.width, inside.y},
             {inside.x, bottom, inside.width, result.height - bottom},
             {0, 0, inside.x, result.height},
             {right, 0, result.width - right, result.height}}};
}

// Writes rectangles of the destination.
template <class T> struct ConvolutionParts {
    // The sums of integers are multiplied and added to before they are rounded.
    struct Finish {
        float scale = 1, addend = 0;
        SumRounding rounding = {};
    };

    const Convolution<T>& call;
    ConvolutionOrder<T> order;
    Finish finish = {};

    void write(OvkRect2D rect) const {
        const OvkSize2D kernel = call.placements.kernel;
        writeFrom(call, call.isFull ? OvkPoint2D{} : OvkPoint2D{kernel.width - 1, kernel.height - 1}, rect);
    }

    // For an order to which a missing term is the same as a product with 0. Where the stack holds a copy of the source
    // with zeros beside its rows, all columns go through the quick loops.
    [[gnu::noinline]] void writeOverZeros(OvkRect2D rect) const {
        constexpr int room = 32 * 1024 / sizeof(T);
        const auto [source, kernel, result, anchor] = call.placements;
        // The quick loops keep a pixel away from the start of a row, and less than a vector of pixels from its end.
        const int64_t width = int64_t{kernel.width} + rect.width + lanes<T>;
        const int64_t rowsAtOnce = room / (width * call.layout.channels) - kernel.height;
        if (!call.isFull || rect.width == 0 || rowsAtOnce < 1) return write(rect);

        alignas(64) T copy[room];
        const int stride = int(width) * call.layout.channels, left = rect.x - kernel.width;
        const int first = std::max(left, 0), end = std::min(rect.x + rect.width, source.width);
        zero(copy, std::min<int64_t>(rowsAtOnce + kernel.height, source.height) * stride);
        Convolution<T> padded = call;
        padded.src = {copy, stride * int(sizeof(T))};
        for (OvkRect2D slab = rect; slab.y < rect.y + rect.height; slab.y += slab.height) {
            slab.height = std::min(int(rowsAtOnce), rect.y + rect.height - slab.y);
            // One row more than the slab needs, or its first would be taken to meet the top of the source.
            const int top = std::max(slab.y - kernel.height, 0), bottom = std::min(slab.y + slab.height, source.height);
            for (int y = top; y < bottom; ++y)
                std::memcpy(copy + (y - top) * stride + (first - left) * call.layout.channels,
                            call.src.line(y) + std::ptrdiff_t{first} * call.layout.channels,
                            (end - first) * call.layout.channels * sizeof(T));
            padded.placements.source = {int(width), bottom - top};
            writeFrom(padded, {-left, -top}, slab);
        }
    }

private:
    // The first pixel of the destination is that at `origin` in the full shape of these operands.
    [[gnu::noinline]] void writeFrom(const Convolution<T>& operands, OvkPoint2D origin, OvkRect2D rect) const {
        constexpr int piece = sumsAtMost<float> / 96 * 96;  // whole blocks of every order
        if (rect.width == 0) return;
        const float neutral = neutralZero<float>();
        const std::ptrdiff_t begin = (std::ptrdiff_t{origin.x} + rect.x) * call.layout.channels;
        const std::ptrdiff_t length = std::ptrdiff_t{rect.width} * call.layout.channels;
        for (int y = rect.y; y < rect.y + rect.height; ++y) {
            T* const dst = call.dst.line(y) + std::ptrdiff_t{rect.x} * call.layout.channels;
            if (std::is_same_v<T, float> && !call.layout.keepsAlpha) {
                order((float*)dst, operands, origin.y + y, begin, begin + length, neutral);
                continue;
            }
            for (std::ptrdiff_t x = 0; x < length; x += piece) {
                alignas(64) float sums[piece];
                const int count = int(std::min<std::ptrdiff_t>(length - x, piece));
                order(sums, operands, origin.y + y, begin + x, begin + x + count, neutral);
                if constexpr (std::is_integral_v<T>) scale(sums, count);
                finishSums(dst + x, sums, count, call.layout.keepsAlpha, finish.rounding);
            }
        }
    }

    void scale(float* sums, int count) const {
        const auto scaled = [finish = finish](Vec<float> sum) { return sum * finish.scale + finish.addend; };
        mapRow(sums, count, scaled, Row<float>{sums});
    }
};

}  // namespace ovk::match
