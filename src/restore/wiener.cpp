// The Wiener filter: the noise, given or estimated, and what it makes of a sample and its window.
//   wiener/exact.cpp   the sums of bytes, in windows up to `largestExactArea`
//   wiener/floats.cpp  all other sums
#include <q3/restore/wiener.h>

#include <array>
#include <cfloat>

#include "frame/arguments.h"
#include "frame/margins.h"
#include "frame/workspace.h"
#include "restore/wiener/sums.h"
#include "vector/convert.h"
#include "vector/extreme.h"
#include "vector/rowsums.h"

namespace ovk::wiener {
namespace {

// Variances stand for the area of the mask times themselves here; that of the noise is its power.
using Powers = std::array<float, 4>;

// For the samples 1, 1, 3, 3 this is 20 - 8 * 8 / 4 = 4, the area 4 times the variance 1. The
// lower bound also catches differences that rounding has pushed below 0.
inline Vec<float> varianceOf(Vec<float> sum, Vec<float> squares, Vec<float> inverseArea, Vec<float> atLeast) {
    return max(squares - sum * sum * inverseArea, atLeast);
}

template <class T> struct Denoised {
    static constexpr int atOnce = 16;
    Vec<float> inverseArea;
    bool hasPowerOfZero;

    auto operator()(const auto& samples, const auto& sums, const auto& squares, const auto& powers) const {
        auto result = convert<float>(samples);
        for (int i = 0; i < atOnce / 4; ++i) {
            const Vec<float> sample = part(result, i), sum = convert<float>(part(sums, i)), power = part(powers, i);
            const Vec<float> variance = varianceOf(sum, convert<float>(part(squares, i)), inverseArea, power);
            // The variance is at least the power, so the gain lies between 0 and 1: a window no
            // livelier than the noise becomes its mean. With sample 3, mean 2, variance 4 and
            // power 1, the result is 2 + 1 * 0.75 = 2.75.
            const Vec<float> mean = sum * inverseArea, gain = (variance - power) / variance;
            part(result, i) = mean + (sample - mean) * gain;
            // Only a power of 0 lets the variance be 0, in a flat window, where the gain is 0 / 0.
            // The sample then stays as it is.
            if (hasPowerOfZero) [[unlikely]]
                part(result, i) = select(equal(variance, Vec<float>{}), sample, part(result, i));
        }
        if constexpr (std::is_integral_v<T>) return QuicklyRounded<T, false>{}(result);
        else return result;
    }
};

// The first operand is the old row of the destination, from which the alpha comes; the others go
// on to Denoised.
template <class T> struct DenoisedColours : Denoised<T> {
    auto operator()(const auto&... operands) const { return keepingAlpha<T, Denoised<T>>(*this)(operands...); }
};

// The mean of every channel, as the fast means of a row and of an image give it.
template <int channels> void addMeans(double* totals, const float* row, int width) {
    if constexpr (channels == 1) {
        *totals += fastMean(row, width);
    } else {
        // The row holds interleaved channels, so the fold runs over width * channels floats, and
        // endRow() has to come before the sums are read.
        FastSum<channels> sum;
        foldRow(sum, width * channels, row);
        sum.endRow();
        for (int c = 0; c < channels; ++c) totals[c] += sum.of(c) * (1. / width);
    }
}

// Of the floats in `height` rows: all channels alike, or the three colours of four.
template <int channels> float rangeOf(Image<const float> src, std::ptrdiff_t length, int64_t height) {
    Extremes<float, channels, Lowest, Highest> found;
    for (; height > 0; --height, src = src.from(0, 1)) foldRow(found, length, src.data);
    float lowest = found.template best<Lowest>(0), highest = found.template best<Highest>(0);
    // With four channels this takes in 1 and 2 but leaves out 3, the alpha. With one it doesn't
    // run at all.
    for (int c = 1; c < channels - 1; ++c) {
        lowest = std::min(lowest, found.template best<Lowest>(c));
        highest = std::max(highest, found.template best<Highest>(c));
    }
    return highest - lowest;
}

// Rounds up to whole vectors of four with at least three elements to spare, since sumRow() writes
// up to three past the length. One channel needs more, as the changes of its columns take width +
// mask width - 1 places. A width of 10 and a mask width of 3 give (13 + 6) / 4 * 4 = 16.
Size rowLength(OvkSize2D roi, OvkSize2D mask, int channels) {
    return ((channels == 1 ? Size(roi.width) + mask.width : Size(roi.width) * channels) + 6) / 4 * 4;
}
// Four rows: the sums of values and of squares, and a spare one for each. Elements are 4 bytes
// wide whether the sums are int32_t or float.
Size bufferSize(OvkSize2D roi, OvkSize2D mask, int channels) {
    return rowLength(roi, mask, channels) * 4 * sizeof(float) + 15;
}

// A call behind its checks.
template <class T> struct Call {
    Image<const T> src;
    Image<T> dst;
    OvkSize2D roi;
    WindowRows<T> windows;
    PixelLayout layout;
    uint8_t* buffer;

    int64_t area() const { return areaOf(windows.mask); }
    float inverseArea() const { return 1 / float(area()); }

    // Levels are relative to this. Integers take the full range of their type, 255 for bytes and
    // 65535 for int16_t, whatever the image holds; floats take the range found in the source.
    float squaredRange() const {
        if constexpr (std::is_integral_v<T>) {
            constexpr float range = std::numeric_limits<std::make_unsigned_t<T>>::max();
            return range * range;
        } else {
            // Covers every sample that some window covers, margins included: a width of 10 with a
            // mask width of 3 and three channels gives 30 + 9 - 3 = 36 floats, or 12 pixels.
            const std::ptrdiff_t length = windows.length + windows.span() - windows.channels;
            const int64_t height = int64_t{roi.height} + windows.mask.height - 1;
            const float range = (layout.keepsAlpha ? rangeOf<4> : rangeOf<1>)(windows.first, length, height);
            return range * range;
        }
    }

    // Calls use(y, sums, a row to spare) from the top down.
    template <class Sum> void forRowsOf(const auto& use) const {
        // Every pass takes its rows from the start of the same buffer, so one pass has to end
        // before the next begins.
        Workspace memory(buffer, bufferSize(roi, windows.mask, windows.channels));
        const auto row = [&] { return memory.take<Sum>(rowLength(roi, windows.mask, windows.channels).value()); };
        const SumRows<Sum> sums{row(), row()}, spare{row(), row()};
        // The order is fixed: below the first row, sumRow() makes the sums out of those of the row
        // above. `use` must therefore leave the sums alone, but may overwrite the spare row, which
        // carries nothing over to the next y.
        for (int y = 0; y < roi.height; ++y) {
            sumRow(windows, y, sums, spare);
            use(y, sums, reinterpret_cast<float*>(spare.values));
        }
    }
    void forRows(const auto& use) const {
        // A squared byte is up to 65025, so an int32_t holds the sum of at most 33025 of them; the
        // limit must not go beyond that.
        if constexpr (sizeof(T) == 1)
            if (area() <= largestExactArea) return forRowsOf<int32_t>(use);
        forRowsOf<float>(use);
    }

    // The mean variance of the windows.
    Powers estimatePowers() const {
        // Like the powers, these variances are still multiplied by the area, so the mean needs no
        // scaling before denoise() uses it.
        const auto variance = [inverse = all(inverseArea())](auto sum, auto squares) {
            return varianceOf(convert<float>(sum), convert<float>(squares), inverse, Vec<float>{});
        };
        const auto add = windows.channels == 1 ? addMeans<1> : windows.channels == 3 ? addMeans<3> : addMeans<4>;
        double totals[4] = {};
        forRows([&]<class Sum>(int, SumRows<Sum> sums, float* variances) {
            // The variances go into the spare row, which is free until the next call of sumRow().
            mapRow(variances, windows.length, variance, Row<Sum>{sums.values}, Row<Sum>{sums.squares});
            add(totals, variances, roi.width);
        });
        Powers powers;
        // Channels that the layout lacks have totals of 0, and so powers of 0.
        for (int c = 0; c < 4; ++c) powers[c] = totals[c] / roi.height;
        return powers;
    }

    // From the levels, or the levels from them.
    Powers settlePowers(float* levels) const {
        const float squared = squaredRange();
        // A single level below FLT_EPSILON has all of them estimated, and the caller's array
        // overwritten with the results, including levels that were given.
        if (*std::min_element(levels, levels + layout.colours()) < FLT_EPSILON) {
            const Powers powers = estimatePowers();
            // A squared range of 0 means a constant image, whose level is set to 0 instead of
            // dividing by 0. For bytes, a 3 x 3 mask and a power of 5852.25, the level is 5852.25
            // / 9 / 65025 = 0.01.
            for (int c = 0; c < layout.colours(); ++c)
                levels[c] = squared == 0 ? 0 : inverseArea() * powers[c] / squared;
            return powers;
        }
        Powers powers{};
        // The same conversion backwards: 0.01 * 65025 * 3 * 3 = 5852.25. Multiplying from the left
        // keeps it in floats, so the area can't overflow an int. An alpha channel keeps the power
        // 0.
        for (int c = 0; c < layout.colours(); ++c)
            powers[c] = levels[c] * squared * windows.mask.width * windows.mask.height;
        return powers;
    }

    void denoise(const Powers& powers) const {
        // 12 is a multiple of 1, 3 and 4 channels and of the four lanes of a vector, so the
        // pattern repeats without a break.
        constexpr int period = 12;  // whole pixels of every layout
        float pattern[period];
        for (int i = 0; i < period; ++i) pattern[i] = powers[i % windows.channels];
        const PerChannel<float, period> power(pattern);
        // Only the colours are searched for a power of 0. That of an alpha doesn't matter, since
        // its result is dropped.
        const Denoised<T> denoised{all(inverseArea()), std::count(pattern, pattern + layout.colours(), 0.f) > 0};
        forRows([&]<class Sum>(int y, SumRows<Sum> sums, float*) {
            const auto run = [&](const auto& op, const auto&... old) {
                mapRow(dst.line(y), windows.length, op, old..., src.row(y), Row<Sum>{sums.values},
                       Row<Sum>{sums.squares}, power);
            };
            if (layout.keepsAlpha) run(DenoisedColours<T>{denoised}, dst.row(y));
            else run(denoised);
        });
    }
};

bool isTooSmall(OvkSize2D mask) { return mask.width < 2 || mask.height < 2; }

template <class Layout, class T>
OvkResult filter(Image<const T> src, Image<T> dst, OvkSize2D roi, OvkSize2D mask, OvkPoint2D anchor, float* levels,
                 uint8_t* pBuffer) {
    if (const OvkResult error = checkWithAnyStep(roi, src.data, dst.data, levels, pBuffer)) return error;
    if (isTooSmall(mask)) return ovkErrMaskSize;
    if (!isInside(anchor, mask)) return ovkErrAnchor;
    if (src.step < 1 || dst.step < 1) return ovkErrStep;
    // Written as a negated condition on the valid range, so that NaN is refused too.
    if (!std::all_of(levels, levels + colours<Layout>, [](float level) { return level >= 0 && level < 1; }))
        return ovkErrNoiseRange;
    // The size is computed in the checked type, so that dimensions whose buffer size doesn't fit
    // are refused before any row is taken.
    if (!bufferSize(roi, mask, Layout::channels).fits()) return ovkErrSize;

    const WindowRows<T> windows{firstWindow<Layout>(src, Margins::ofKernel(mask, anchor)), mask, Layout::channels,
                                roi.width * Layout::channels};
    const Call<T> call{src, dst, roi, windows, layoutOf<Layout>, pBuffer};
    // The powers have to be settled first, as an estimate makes a whole pass of its own over the
    // image and the buffer.
    call.denoise(call.settlePowers(levels));
    return ovkOk;
}

}  // namespace
}  // namespace ovk::wiener

using namespace ovk;
using namespace ovk::wiener;

// Uses the same bufferSize() and mask limit as filter(), so the two have to change together.
OvkResult q3_ovkiFilterWienerGetBufferSize(OvkSize2D dstRoiSize, OvkSize2D maskSize, int channels, int* pBufferSize) {
    if (const OvkResult error = checkWithAnyStep(dstRoiSize, pBufferSize)) return error;
    if (!isChannelCount(channels)) return ovkErrChannelCount;
    if (isTooSmall(maskSize)) return ovkErrMaskSize;
    return bufferSize(dstRoiSize, maskSize, channels).report(pBufferSize);
}

// `noise` is read and, after an estimate, written. Its bound is only a note to the reader, since
// an array parameter is a pointer; the caller must supply one level for each colour.
#define WIENER(name, T, L)                                                                                     \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D dstRoiSize, OvkSize2D maskSize, \
                   OvkPoint2D anchor, float noise[colours<L>], uint8_t* pBuffer) {                             \
        return filter<L, T>({pSrc, srcStep}, {pDst, dstStep}, dstRoiSize, maskSize, anchor, noise, pBuffer);   \
    }

WIENER(q3_ovkiFilterWiener_8u_C1R, uint8_t, C1)
WIENER(q3_ovkiFilterWiener_8u_C3R, uint8_t, C3)
WIENER(q3_ovkiFilterWiener_8u_C4R, uint8_t, C4)
WIENER(q3_ovkiFilterWiener_8u_AC4R, uint8_t, AC4)
WIENER(q3_ovkiFilterWiener_16s_C1R, int16_t, C1)
WIENER(q3_ovkiFilterWiener_16s_C3R, int16_t, C3)
WIENER(q3_ovkiFilterWiener_16s_C4R, int16_t, C4)
WIENER(q3_ovkiFilterWiener_16s_AC4R, int16_t, AC4)
WIENER(q3_ovkiFilterWiener_32f_C1R, float, C1)
WIENER(q3_ovkiFilterWiener_32f_C3R, float, C3)
WIENER(q3_ovkiFilterWiener_32f_C4R, float, C4)
WIENER(q3_ovkiFilterWiener_32f_AC4R, float, AC4)
