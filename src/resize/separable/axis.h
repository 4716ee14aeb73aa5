// What a resampler is told: two images, and for each direction a table of source pixels and one of weights.
#pragma once

#include <algorithm>

#include "frame/pixel.h"

namespace ovk::resizing {

// The first and the last of a pixel's taps that lie in the source. The others repeat the nearer of the two.
struct Reach {
    int first, last;
};

// Elements of a source row, without the one at `end`.
struct Span {
    std::ptrdiff_t begin, end;
};

// Two taps need only the weight of the second.
constexpr int weightsFor(int taps) { return taps == 2 ? 1 : taps; }

// One direction. The taps of a destination pixel are neighbours in the source, as many up to its index as behind it.
struct Axis {
    const int32_t* index;  // for each destination pixel; it never falls, and one of its taps lies in the source
    const void* weights;   // weightsFor(taps) for each
    int count;
    int taps;
    int lowest, highest;  // the ends of the source, which stand in for all beyond them

    std::ptrdiff_t firstTap(int i) const { return std::ptrdiff_t{index[i]} - (taps - 1) / 2; }
    int pixel(int i, int tap) const { return int(std::clamp<std::ptrdiff_t>(firstTap(i) + tap, lowest, highest)); }
    int firstPixel(int i) const { return pixel(i, 0); }
    int lastPixel(int i) const { return pixel(i, taps - 1); }
    Reach reach(int i) const { return {int(firstPixel(i) - firstTap(i)), int(lastPixel(i) - firstTap(i))}; }
    template <class Weight> const Weight* weightsOf(int i) const {
        return static_cast<const Weight*>(weights) + std::ptrdiff_t{i} * weightsFor(taps);
    }

    // Whether the indices of some pixels go up by one, each `times` in a row.
    bool areNeighbours(Range pixels, int times) const {
        int differences = pixels.size() % times;
        for (int i = 0; i < pixels.size(); ++i)
            differences |= index[pixels.begin + i] ^ (index[pixels.begin] + i / times);
        return differences == 0;
    }

    // The pixels whose taps all lie in the source. Those before and behind them form the rim.
    Range inside() const {
        Range range{0, count};
        while (range.begin < count && firstTap(range.begin) < lowest) ++range.begin;
        while (range.size() > 0 && firstTap(range.end - 1) + taps - 1 > highest) --range.end;
        return range;
    }
};

template <class T> struct Resampling {
    Image<const T> src;  // the pixel that the indices call (0, 0); of each row only the span of the taps is read
    Image<T> dst;
    Axis x, y;
    PixelLayout layout;
    // In rows Y U Y V a pixel is a pair with four channels, and x holds for its U and V. This table holds for its Y,
    // with two entries for each of x. Only what fetches its taps by gather.h knows of it.
    const Axis* luma = nullptr;

    std::ptrdiff_t element(std::ptrdiff_t pixel) const { return pixel * layout.channels; }
    // The source elements from the first tap of one column to the last of another.
    Span tapsOf(int first, int last) const {
        return {element(x.firstPixel(first)), element(x.lastPixel(last)) + layout.channels};
    }

    // Hands use(i, weight) the weight of element i of some columns, in a resampling of pairs with two taps.
    template <class Weight, class Use> void weightsOfPairs(Range columns, const Use& use) const {
        for (int i = 0; i < 4 * columns.size(); ++i)
            use(i, i % 2 ? *x.weightsOf<Weight>(columns.begin + i / 4)
                         : *luma->weightsOf<Weight>(2 * columns.begin + i / 2));
    }

    // Copies pixels to the destination, but no alpha that is to be kept.
    void put(T* to, const T* from, int pixels) const { copyElements(to, from, element(pixels), layout.keepsAlpha); }
};

}  // namespace ovk::resizing
