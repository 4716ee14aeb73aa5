// Sums of floats in double precision. The order of the additions is part of the result: each function here is one, and
// goes through one row of one image or several. `term` makes a vector of terms from a vector of each image.
#pragma once

#include "frame/image.h"
#include "simd/block.h"

namespace ovk {

// Single floats, two neighbours and pixels of three or four, from any address; nothing beyond them is read.
inline Vec<float> loadOne(const float* p) { return (Vec<float>)loadFirst<4>(p); }
inline Vec<float> loadTwo(const float* p) { return (Vec<float>)loadFirst<8>(p); }
template <class Layout> inline Vec<float> loadPixel(const float* p) {
    return (Vec<float>)loadFirst<Layout::channels * sizeof(float)>(p);
}

// Every channel by itself. In whole runs of `run` pixels two sums take turns, the first of which starts as the total;
// the pixels after them are added to the total one by one.
template <class Layout, int run, class Term, class... Row>
void addPixels(Vec<double> (&total)[2], int width, Term term, const Row*... row) {
    const auto add = [&](Vec<double>(&sum)[2], int x) {
        const auto addTerms = [&](auto... pixel) { sum[0] += term(pixel.lo...), sum[1] += term(pixel.hi...); };
        addTerms(widen(loadPixel<Layout>(row + std::ptrdiff_t{x} * Layout::channels))...);
    };
    int x = 0;
    if constexpr (run > 1) {
        Vec<double> other[2] = {};
        for (; x <= width - run; x += run)
            for (int k = 0; k < run; k += 2) add(total, x + k), add(other, x + k + 1);
        total[0] += other[0], total[1] += other[1];
    }
    for (; x < width; ++x) add(total, x);
}

// The same over all rows of a region.
template <class Layout, int run, class Term, class... Images>
void sumPixels(double* result, OvkSize2D roi, Term term, const Images&... image) {
    Vec<double> total[2]{};
    for (int y = 0; y < roi.height; ++y) addPixels<Layout, run>(total, roi.width, term, image.line(y)...);
    for (int c = 0; c < colours<Layout>; ++c) result[c] = total[c / 2][c % 2];
}

// One channel, two neighbours at a time. In whole runs of `run` elements `vectors` sums of two lanes take turns, the
// first lane of which starts as the total.
template <int vectors, int run, class Term, class... Row>
void addPairs(double& total, int width, Term term, const Row*... row) {
    Vec<double> sum[2] = {{total, 0}, {}};
    int x = 0;
    for (; x <= width - run; x += run)
        for (int k = 0; k < run / 2; ++k) sum[k % vectors] += term(widen(loadTwo(row + x + 2 * k)).lo...);
    sum[0] += sum[1];
    total = sum[0][0] + sum[0][1];
    for (; x < width; ++x) total += term(widen(loadOne(row + x)).lo...)[0];
}

// One channel, elements at even and at odd places apart; the sum of a region is that of odds and evens. In whole runs
// `vectors` sums of two lanes take turns for the evens, and one serves the odds.
struct EvensAndOdds {
    double evens = 0, odds = 0;

    template <int vectors, class Term, class... Row> void add(int width, Term term, const Row*... row) {
        constexpr int run = vectors == 1 ? 4 : 16;
        Vec<double> even[4] = {{evens, 0}}, odd = {odds, 0};
        int x = 0;
        for (; x <= width - run; x += run)
            for (int k = 0; k < run / 4; ++k) {
                const auto addFour = [&](auto... four) {
                    const Vec<double> a = term(four.lo...), b = term(four.hi...);
                    even[k % vectors] += interleaveLow(a, b), odd += interleaveHigh(a, b);
                };
                addFour(widen(load(row + x + 4 * k))...);
            }
        const Vec<double> joined = (even[0] + even[1]) + (even[2] + even[3]);
        evens = joined[0] + joined[1], odds = odd[0] + odd[1];
        for (; x < width - 1; x += 2) {
            const Vec<double> two = term(widen(loadTwo(row + x)).lo...);
            evens += two[0], odds += two[1];
        }
        if (x < width) evens += term(widen(loadOne(row + x)).lo...)[0];
    }
};

}  // namespace ovk
