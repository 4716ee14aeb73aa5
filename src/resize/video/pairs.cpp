// Linear resampling of rows Y U Y V in floats. The filtered rows keep the order of the bytes, so that the pass down the
// columns is the ordinary one.
#include "resize/video/pairs.h"

namespace ovk::resizing {
namespace {

constexpr int mostPairs = 320;  // of a strip; a pair fills a vector of floats

// Eight elements from their two taps each. The differences reach 32 bits by way of the upper halves, which keeps their
// sign: so the weights come divided by this.
constexpr float differenceScale = 1 << 16;
void alongRow(Vec<float>* row, Vec<uint8_t> taps, const Vec<float>* weights) {
    const Vec<int16_t> first = (Vec<int16_t>)taps & 0xFF, zero{};
    const Vec<int16_t> difference = multiplyPairs(taps, interleaveLow(all<int8_t>(-1), all<int8_t>(1)));
    const auto floats = [](Vec<int16_t> halves) { return convert<float>((Vec<int32_t>)halves); };
    row[0] = floats(interleaveLow(first, zero)) + floats(interleaveLow(zero, difference)) * weights[0];
    row[1] = floats(interleaveHigh(first, zero)) + floats(interleaveHigh(zero, difference)) * weights[1];
}

// Fills the first strip of some columns, and returns its width.
[[gnu::noinline]] int resampleStrip(const PairResampling& job, Range columns, ColumnPass<uint8_t> topAndBottom) {
    const ByteGather gather(job.x, {columns.begin, columns.begin + std::min(columns.size(), mostPairs)}, 4, job.luma);
    Vec<float> weights[mostPairs + 1];
    weights[gather.width] = Vec<float>{};
    job.weightsOfPairs<float>({columns.begin, columns.begin + gather.width},
                              [&](int i, float weight) { weights[i / 4][i % 4] = weight / differenceScale; });

    Vec<float> memory[2][mostPairs + vectorsInBlock];
    for (auto& row : memory) std::fill_n(row + gather.width, vectorsInBlock, Vec<float>{});  // read, not used
    FilteredRows<Vec<float>, 2, 1> filtered(job.y, {0, job.y.count}, (Vec<float>*)memory, std::size(memory[0]));
    const auto filter = [&](Vec<float>* const* to, const int* number) {
        gather.run(job.src.line(*number), [&weights, row = *to](std::ptrdiff_t i, Vec<uint8_t> taps) {
            alongRow(row + 2 * i, taps, weights + 2 * i);
        });
    };
    for (int y = 0; y < job.y.count; ++y) {
        const Reach reach = job.y.reach(y);
        Vec<float>* const* const inSource = filtered.tapsOf(y, filter);
        const Vec<float>* const taps[] = {inSource[0], inSource[reach.last - reach.first]};
        const ColumnPass<uint8_t> blend = reach.first == reach.last ? topAndBottom : blendRows<uint8_t, 2, Linear>;
        blend(job.dst.line(y) + job.element(columns.begin), 4 * gather.width, taps, job.y.weightsOf<float>(y), reach);
    }
    return gather.width;
}

// The sides of the rim have a formula of their own, which doesn't round the lower row before it takes the difference.
template <class Rounding> void blendSidePair(const PairResampling& job, int x, Range rows) {
    std::ptrdiff_t places[2][4];
    for (int k = 0; k < 2; ++k)
        for (int i = 0; i < 4; ++i)
            places[k][i] =
                i % 2 ? job.element(job.x.pixel(x, k)) + i : 2 * std::ptrdiff_t{job.luma->pixel(2 * x + i / 2, k)};
    Vec<float> fraction{};
    job.weightsOfPairs<float>({x, x + 1}, [&](int i, float weight) { fraction[i] = weight; });
    const auto tap = [&](int row, int k) {
        const uint8_t* const p = job.src.line(row);
        return convert<float>(Vec<int32_t>{p[places[k][0]], p[places[k][1]], p[places[k][2]], p[places[k][3]]});
    };
    for (int y = rows.begin; y < rows.end; ++y) {
        const int row = job.y.index[y];
        const Vec<float> upper = between(tap(row, 0), tap(row, 1), fraction), lowerLeft = tap(row + 1, 0);
        const Vec<float> difference = (lowerLeft - upper) + (tap(row + 1, 1) - lowerLeft) * fraction;
        const Parts<float, 16> sums{upper + difference * *job.y.weightsOf<float>(y)};
        storeFirst<4>(job.dst.line(y) + job.element(x), finishBlock<uint8_t, Rounding>(sums));
    }
}

}  // namespace

template <class RimRounding> void resampleLinearPairs(const PairResampling& job, Range columns) {
    for (int x = 0; x < job.x.count;)
        x += resampleStrip(job, {x, job.x.count}, blendRows<uint8_t, 2, Linear, RimRounding>);
    const Range rows = job.y.inside();
    for (const Range side : {Range{0, columns.begin}, Range{columns.end, job.x.count}})
        for (int x = side.begin; x < side.end; ++x) blendSidePair<RimRounding>(job, x, rows);
}

template void resampleLinearPairs<ByMode>(const PairResampling&, Range);
template void resampleLinearPairs<HalvesAway<double>>(const PairResampling&, Range);

}  // namespace ovk::resizing
