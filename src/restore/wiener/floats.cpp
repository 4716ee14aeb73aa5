// The sums of windows in floats. Every result carries the rounding errors of those above it, so every order of
// additions here shows in the image.
#include "frame/rows.h"
#include "restore/wiener/sums.h"
#include "simd/convert.h"
#include "simd/number.h"
#include "vector/memory.h"

namespace ovk::wiener {
namespace {

// What is summed: the samples, or their squares.
template <bool squared> auto term(auto sample) { return squared ? sample * sample : sample; }
template <bool squared> float termAt(const auto* p) { return term<squared>(float(loadNumber(p))); }

// A function of vectors of floats as an operation on rows of any types.
template <class Function> struct OnFloats {
    static constexpr int atOnce = 8;
    Function function;

    auto operator()(const auto& first, const auto&... others) const {
        auto result = convert<float>(first);
        for (int i = 0; i < BlockOf<decltype(result)>::count / 4; ++i)
            part(result, i) = function(part(result, i), part(convert<float>(others), i)...);
        return result;
    }
};
template <class Function, class... T> void mapFloats(float* dst, int length, Function function, const T*... rows) {
    if (length > 0) mapRow(dst, length, OnFloats<Function>{function}, Row<T>{rows}...);
}

// From `first` on, every element becomes itself plus the one of its channel before it. Both rows go together, since
// each addition waits for the last.
void accumulate(SumRows<float> rows, int first, int end, int channels) {
    if (first >= end) return;
    if (channels == 1) {
        float value = rows.values[first - 1], square = rows.squares[first - 1];
        for (std::ptrdiff_t i = first; i < end; ++i)
            rows.values[i] = value += rows.values[i], rows.squares[i] = square += rows.squares[i];
        return;
    }
    // With three channels a store reaches into the next pixel, which is therefore loaded before it.
    Vec<float> value = load(rows.values + first - channels), square = load(rows.squares + first - channels);
    const Vec<float> used = channels == 3 ? colourBits<float>() : (Vec<float>)all(-1);
    const auto pixelAt = [used](const float* p) { return onlyWhere(used, load(p)); };
    std::ptrdiff_t i = first;
    for (; i < end; i += channels) {
        const Vec<float> nextValue = value + pixelAt(rows.values + i), nextSquare = square + pixelAt(rows.squares + i);
        if (i > first) store(rows.values + i - channels, value), store(rows.squares + i - channels, square);
        value = nextValue, square = nextSquare;
    }
    store(rows.values + i - channels, value), store(rows.squares + i - channels, square);
}

// The first row has three parts: samples whose windows are summed directly, samples that add the difference of two
// windows to the one before, and with one channel up to three last ones that move that window themselves.
struct FirstRow {
    int direct, byDifferences;  // where they end

    FirstRow(int length, int channels)
        : direct(channels == 1 ? std::min(length, 4) : channels),
          byDifferences(channels == 1 ? std::max(length / 4 * 4, direct) : length) {}
};

template <bool squared, class T> void beginFirstRow(float* sums, const WindowRows<T>& windows, FirstRow parts) {
    const auto moved = [](auto sum, auto leaving, auto entering) {
        return (sum - term<squared>(leaving)) + term<squared>(entering);
    };
    zero(sums, windows.length + 3);
    for (int y = 0; y < windows.mask.height; ++y) {
        const T* const row = windows.first.line(y);
        for (int i = 0; i < parts.direct; ++i)
            for (std::ptrdiff_t x = 0; x < windows.span(); x += windows.channels)
                sums[i] += termAt<squared>(row + i + x);
        const T* const leaving = row + parts.direct - windows.channels;
        mapFloats(sums + parts.direct, parts.byDifferences - parts.direct, moved, sums + parts.direct, leaving,
                  leaving + windows.span());
    }
}

template <bool squared, class T> void endFirstRow(float* sums, const WindowRows<T>& windows, FirstRow parts) {
    for (int x = parts.byDifferences; x < windows.length; ++x) {
        sums[x] = sums[x - 1];
        for (int y = 0; y < windows.mask.height; ++y) {
            const T* const leaving = windows.first.line(y) + x - 1;
            sums[x] = (sums[x] - termAt<squared>(leaving)) + termAt<squared>(leaving + windows.span());
        }
    }
}

// What the way down changes in the window of the first pixel, and for the others, by how much more than in the window
// before. `top` is the row that leaves, `bottom` the one that enters.
template <bool squared, class T>
void findChanges(float* changes, const WindowRows<T>& windows, const T* top, const T* bottom) {
    const int channels = windows.channels;
    for (int c = 0; c < channels; ++c) {
        float change = 0;
        for (std::ptrdiff_t x = c; x < windows.span(); x += channels)
            change = (change - termAt<squared>(top + x)) + termAt<squared>(bottom + x);
        changes[c] = change;
    }
    const auto difference = [](auto topLeft, auto topRight, auto bottomLeft, auto bottomRight) {
        if (!squared) return ((topLeft - topRight) + bottomRight) - bottomLeft;
        return (bottomRight * bottomRight - bottomLeft * bottomLeft) - (topRight * topRight - topLeft * topLeft);
    };
    mapFloats(changes + channels, windows.length - channels, difference, top, top + windows.span(), bottom,
              bottom + windows.span());
}

// Masks of one channel that are 3 or 5 wide add up the changes of their columns instead.
void addColumns(float* sums, int length, const float* changes, int maskWidth) {
    const auto three = [](auto sum, auto a, auto b, auto c) { return (a + b) + (c + sum); };
    const auto five = [](auto sum, auto a, auto b, auto c, auto d, auto e) { return (e + sum) + ((a + b) + (c + d)); };
    if (maskWidth == 3) mapFloats(sums, length, three, sums, changes, changes + 1, changes + 2);
    else mapFloats(sums, length, five, sums, changes, changes + 1, changes + 2, changes + 3, changes + 4);
}

template <bool squared, class T>
void moveByColumns(float* sums, float* changes, const WindowRows<T>& windows, const T* top, const T* bottom) {
    const auto change = [](auto leaving, auto entering) { return term<squared>(entering) - term<squared>(leaving); };
    mapFloats(changes, windows.length + windows.mask.width - 1, change, top, bottom);
    addColumns(sums, windows.length, changes, windows.mask.width);
}

void addRow(float* sums, int length, const float* changes) {
    mapFloats(
        sums, length, [](auto sum, auto change) { return sum + change; }, sums, changes);
}

}  // namespace

template <class T> void sumRow(const WindowRows<T>& windows, int y, SumRows<float> sums, SumRows<float> spare) {
    if (y == 0) {
        const FirstRow parts(windows.length, windows.channels);
        beginFirstRow<false>(sums.values, windows, parts), beginFirstRow<true>(sums.squares, windows, parts);
        accumulate(sums, parts.direct, parts.byDifferences, windows.channels);
        endFirstRow<false>(sums.values, windows, parts), endFirstRow<true>(sums.squares, windows, parts);
        return;
    }
    const T* const top = windows.first.line(y - 1);
    const T* const bottom = windows.first.from(0, y - 1).line(windows.mask.height);
    if (windows.channels == 1 && (windows.mask.width == 3 || windows.mask.width == 5)) {
        moveByColumns<false>(sums.values, spare.values, windows, top, bottom);
        moveByColumns<true>(sums.squares, spare.squares, windows, top, bottom);
    } else {
        findChanges<false>(spare.values, windows, top, bottom), findChanges<true>(spare.squares, windows, top, bottom);
        accumulate(spare, windows.channels, windows.length, windows.channels);
        addRow(sums.values, windows.length, spare.values), addRow(sums.squares, windows.length, spare.squares);
    }
}

template void sumRow(const WindowRows<uint8_t>&, int, SumRows<float>, SumRows<float>);
template void sumRow(const WindowRows<int16_t>&, int, SumRows<float>, SumRows<float>);
template void sumRow(const WindowRows<float>&, int, SumRows<float>, SumRows<float>);

}  // namespace ovk::wiener
