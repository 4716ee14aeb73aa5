// Sums of float taps, on data of any type, in an order that is part of the result:
//
//     filterInOrder(windowRegion<C3>(src, margins, dst, roi), Taps<float>{kernel, size},
//                   inSequence<Singles>(), SumRounding::of(roundMode));
//
// The orders that several families share are in orders.h, and terms.h tells how to make another. An order knows
// only rows of floats or doubles: other samples are converted once, into a ring, strip by strip. It lies on the stack
// unless the kernel is too large for that.
#pragma once

#include <array>

#include "filter/taps/finish.h"
#include "filter/taps/taps.h"
#include "frame/buffer.h"
#include "frame/ring.h"
#include "frame/size.h"
#include "vector/convert.h"

namespace ovk {

// The types of the taps, of the samples and their products, and of the sums.
template <class TapType, class SampleType, class SumType> struct TapArithmetic {
    using Tap = TapType;
    using Sample = SampleType;
    using Sum = SumType;
};
using Singles = TapArithmetic<float, float, float>;
using DoubleSums = TapArithmetic<float, float, double>;
using DoubleProducts = TapArithmetic<float, double, double>;
using Doubles = TapArithmetic<double, double, double>;

// The zero that changes no sum, not even the sign of another zero: -0, but +0 where the processor rounds down.
template <class Sum> Sum neutralZero() { return RoundingMode::current() == RoundingMode::down ? 0. : -0.; }

// What an order knows of the row that it sums.
template <class Arithmetic> struct SummedRow {
    Taps<typename Arithmetic::Tap> taps;
    int channels;
    int y;                             // in the region
    typename Arithmetic::Sum neutral;  // neutralZero()
    bool addsPlusZero;
};

// The windows of a few outputs, for a large kernel where there is no memory for a ring: samples are converted for every
// tap.
template <class Sample> struct FewWindows {
    static constexpr int atMost = 4 * lanes<Sample>;
    using Samples = std::array<Sample, atMost>;

    template <class T>
    FewWindows(Image<const T> windows, int count)
        : windows{(const char*)windows.data, windows.step}, count(count), read(readAs<T>) {}
    Samples operator()(std::ptrdiff_t element, int y) const { return read(windows.line(y), element, count); }

private:
    template <class T> static Samples readAs(const char* line, std::ptrdiff_t element, int count) {
        constexpr int n = std::max(atMost, lanes<T>);
        const Row<T> row{(const T*)line + element};
        const auto converted = convert<Sample>(count == n ? row.template at<n>(0) : row.template head<n>(count));
        Samples samples;
        std::memcpy(&samples, &converted, sizeof samples);
        return samples;
    }
    Image<const char> windows;
    int count;
    Samples (*read)(const char*, std::ptrdiff_t, int);
};

// Where sums go: some rows, each of at least a vector of samples.
template <class To> struct SummedOutputs {
    Image<To> rows;
    std::ptrdiff_t length;
    int height = 1;
};

// An order of additions as machine code.
template <class Arithmetic> struct TapOrder {
    using Sample = typename Arithmetic::Sample;
    using Sum = typename Arithmetic::Sum;

    // Of the windows in a ring only one row at a time; others may lie as they do in an image.
    void (*sumRows)(const SummedOutputs<Sum>&, Ring<const Sample> windows, const SummedRow<Arithmetic>&);
    void (*sumFew)(Sum* dst, const FewWindows<Sample>&, const SummedRow<Arithmetic>&);
    // May be null. It rounds in the processor's mode, and only sums that are bounded.
    void (*sumRowsToBytes)(const SummedOutputs<uint8_t>&, Ring<const Sample> windows,
                           const SummedRow<Arithmetic>&) = nullptr;
    bool addsPlusZero = false;  // for an order that has both forms
};
inline constexpr int widestOrder = 32;  // outputs that go together, at most

namespace detail {

template <class From, class To, class Arithmetic> struct OrderedFiltering {
    using Sample = typename Arithmetic::Sample;
    using Sum = typename Arithmetic::Sum;
    static constexpr int ringSize = 36 * 1024 / sizeof(Sample), slabSize = 20 * 1024 / sizeof(Sample);

    WindowRegion<From, To> region;
    TapOrder<Arithmetic> order;
    SummedRow<Arithmetic> row;
    SumRounding rounding;

    void run() {
        if constexpr (std::is_same_v<From, Sample>)
            if (region.length >= lanes<Sample> && region.windows.step % int(sizeof(From)) == 0) return whereTheyLie();
        if (rowsOfSlab() >= std::min<int64_t>(int64_t{4} * row.taps.size.height, region.height)) return inSlabs();
        const std::ptrdiff_t room = ringSize / row.taps.size.height - reach() - lanes<Sample>;
        if (room >= widestOrder) return throughStack(room / widestOrder * widestOrder);
        if (region.mayAllocate) {
            const Buffer<Sample> memory(row.taps.size.height * (sumsAtMost<Sum> + reach() + lanes<Sample>));
            if (memory) return throughRing(memory, sumsAtMost<Sum>);
        }
        fewAtATime();
    }

private:
    std::ptrdiff_t reach() const { return std::ptrdiff_t{row.taps.size.width - 1} * region.layout.channels; }

    // Strips of about the same width.
    void inStrips(std::ptrdiff_t widest, const auto& filterStrip) {
        const std::ptrdiff_t strips = dividedUp(region.length, widest);
        const std::ptrdiff_t width = roundUp(dividedUp(region.length, strips), widestOrder).value();
        for (std::ptrdiff_t x = 0; x < region.length; x += width)
            filterStrip(x, int(std::min(width, region.length - x)));
    }
    void finish(std::ptrdiff_t x, const Sum* sums, int count) const {
        finishSums(region.dst.line(row.y) + x, sums, count, region.layout.keepsAlpha, rounding);
    }

    // Samples that need no conversion are read where they lie. Their sums need no finish, and go straight home unless
    // an alpha is kept there.
    [[gnu::noinline]] void whereTheyLie() requires std::is_same_v<From, Sample> {
        const auto windowsAt = [this](std::ptrdiff_t x) {
            return Ring<const Sample>{region.windows.line(row.y) + x, region.windows.step / int(sizeof(Sample)),
                                      INT_MAX};
        };
        if (!region.layout.keepsAlpha)
            return order.sumRows({region.dst, region.length, region.height}, windowsAt(0), row);
        const int atOnce = int(std::max<std::ptrdiff_t>(sumsAtMost<Sum> / region.length, 1));
        for (int height; row.y < region.height; row.y += height) {
            height = std::min(atOnce, region.height - row.y);
            inStrips(sumsAtMost<Sum>, [&](std::ptrdiff_t x, int count) {
                alignas(64) Sum sums[sumsAtMost<Sum>];
                const Image<Sum> aside{sums, count * int(sizeof(Sum))};
                order.sumRows({aside, count, height}, windowsAt(x), row);
                region.part(x, row.y, count, height).put(toRead(aside));
            });
        }
    }

    // The sums of a row that are formed: at least a vector.
    std::ptrdiff_t summed() const { return std::max<std::ptrdiff_t>(region.length, lanes<Sample>); }
    std::ptrdiff_t rowsOfSlab() const {
        return std::min(slabSize / (summed() + reach()) - (row.taps.size.height - 1), sumsAtMost<Sum> / summed());
    }

    // The rows of a narrow region are converted, summed and finished many at a time, since each of the three takes long
    // to get going.
    [[gnu::noinline]] void inSlabs() {
        alignas(64) Sample samples[slabSize];
        alignas(64) Sum sums[sumsAtMost<Sum>];
        To results[sumsAtMost<Sum>];
        const std::ptrdiff_t length = summed(), stride = length + reach(), present = region.length + reach();
        for (int height; row.y < region.height; row.y += height) {
            height = int(std::min<std::ptrdiff_t>(rowsOfSlab(), region.height - row.y));
            for (int y = 0; y < height + row.taps.size.height - 1; ++y) {
                convertRow(samples + y * stride, present, region.windows.line(row.y + y));
                std::fill(samples + y * stride + present, samples + (y + 1) * stride, 0);
            }
            const Ring<const Sample> windows{samples, stride, INT_MAX};
            if (givesBytes(region.length)) {
                order.sumRowsToBytes({{(uint8_t*)region.dst.line(row.y), region.dst.step}, length, height}, windows,
                                     row);
                continue;
            }
            order.sumRows({{sums, int(length * sizeof(Sum))}, length, height}, windows, row);
            finishSums(results, sums, int(height * length), false, rounding);
            region.part(0, row.y, region.length, height).put({results, int(length * sizeof(To))});
        }
    }

    bool givesBytes(std::ptrdiff_t count) const {
        return std::is_same_v<To, uint8_t> && order.sumRowsToBytes && count >= lanes<uint8_t> &&
               !region.layout.keepsAlpha && rounding.isPlainConversion();
    }

    [[gnu::noinline]] void throughStack(std::ptrdiff_t widest) {
        alignas(64) Sample memory[ringSize];
        throughRing(memory, std::min<std::ptrdiff_t>(widest, sumsAtMost<Sum>));
    }
    void throughRing(Sample* memory, std::ptrdiff_t widest) {
        inStrips(widest, [=, this](std::ptrdiff_t x, int count) { filterStrip(memory, x, count); });
    }

    // The rows of the ring are filled up with zeros, so that even the narrowest strip has whole blocks of outputs.
    [[gnu::noinline]] void filterStrip(Sample* memory, std::ptrdiff_t x, int count) {
        alignas(64) Sum sums[sumsAtMost<Sum>];
        const int rows = row.taps.size.height;
        const std::ptrdiff_t summed = roundUp(count, lanes<Sample>).value(), present = count + reach();
        const Ring<Sample> ring{memory, roundUp(summed + reach(), lanes<Sample>).value(), rows};
        for (int y = 0; y < rows; ++y) std::fill(ring.line(y) + present, ring.line(y) + ring.stride, 0);
        const auto fetch = [&](int y) { convertRow(ring.slot(y), present, region.windows.line(y) + x); };
        for (int y = 0; y < rows - 1; ++y) fetch(y);
        const bool isInBytes = givesBytes(count);
        for (row.y = 0; row.y < region.height; ++row.y) {
            fetch(row.y + rows - 1);
            const Ring<const Sample> windows{memory, ring.stride, rows, row.y % rows};
            if (isInBytes) {
                order.sumRowsToBytes({{(uint8_t*)region.dst.line(row.y) + x, 0}, count}, windows, row);
            } else {
                order.sumRows({{sums, 0}, summed}, windows, row);
                finish(x, sums, count);
            }
        }
    }

    void fewAtATime() {
        constexpr int n = FewWindows<Sample>::atMost;
        for (row.y = 0; row.y < region.height; ++row.y)
            for (std::ptrdiff_t x = 0; x < region.length; x += n) {
                Sum sums[n];
                const int count = int(std::min<std::ptrdiff_t>(n, region.length - x));
                order.sumFew(sums, {region.windows.from(x, row.y), count}, row);
                finish(x, sums, count);
            }
    }
};

}  // namespace detail

// A region without outputs is welcome: it is what take() and its kin often leave.
template <class From, class To, class Arithmetic>
[[gnu::noinline]] void filterInOrder(const WindowRegion<From, To>& region, const Taps<typename Arithmetic::Tap>& taps,
                                     const TapOrder<Arithmetic>& order, SumRounding rounding = {}) {
    if (region.length < 1 || region.height < 1) return;
    if constexpr (sizeof(From) < 4) rounding.isBounded = taps.template weight<double>() * highest<From> < 0x1p29;
    const auto neutral = neutralZero<typename Arithmetic::Sum>();
    detail::OrderedFiltering<From, To, Arithmetic>{
        region, order, {taps, region.layout.channels, 0, neutral, order.addsPlusZero}, rounding}
        .run();
}

// The outputs behind the first `count` of every row, for which another order holds. They begin early enough to fill a
// vector, which is faster than fewer: they are summed first, and then the others write over what is too much.
template <class From, class To>
WindowRegion<From, To> restBehind(const WindowRegion<From, To>& region, std::ptrdiff_t count) {
    const std::ptrdiff_t lastVector = std::max<std::ptrdiff_t>(region.length - lanes<float>, 0);
    const std::ptrdiff_t first = count < region.length ? std::min(count, lastVector) : count;
    return region.part(first, 0, region.length, region.height);
}

// The first `count` outputs of every row in one order, and the others in another.
template <class From, class To, class Tap, class First, class Second>
void filterInTwoOrders(const WindowRegion<From, To>& region, const Taps<Tap>& taps, std::ptrdiff_t count,
                       const TapOrder<First>& first, const TapOrder<Second>& second, SumRounding rounding = {}) {
    filterInOrder(restBehind(region, count), taps, second, rounding);
    filterInOrder(region.part(0, 0, count, region.height), taps, first, rounding);
}

}  // namespace ovk
