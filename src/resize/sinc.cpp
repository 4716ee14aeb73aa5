// Resizes bytes with a windowed sinc in integers, one destination row at a time: down the columns to bytes, then along
// that row.
#include <q3/resize/sinc.h>

#include <new>

#include "frame/plan.h"
#include "frame/rows.h"
#include "frame/size.h"
#include "resize/plans/sinctaps.h"
#include "simd/convert.h"

namespace ovk::resizing {
namespace {

using Words = Vec<int16_t>;
using Sums = Vec<int32_t>;

// Two source rows, and their taps in every pair of lanes.
struct RowPair {
    // sumColumns interleaves the two rows byte by byte, so upper has to go with the first tap of
    // the pair and lower with the second.
    const uint8_t *upper, *lower;
    Words taps;
};

// It begins at the first multiple of 16 in the caller's memory. Its tables follow, and then what a call works in.
struct SincPlan {
    static constexpr uint32_t firstId = 0x4b617378;
    uint32_t id;  // firstId and the window
    // The vertical axis stands first, and the braces in q3_ovkiResizeFilterInit_8u_C1R follow this
    // order.
    SincAxis y, x;
    RowPair* rowPairs = nullptr;
    uint8_t* bytes = nullptr;    // a row that has the source's width
    int16_t* words = nullptr;    // the same, with its edges drawn out
    int before = 0, behind = 0;  // by so many pixels
};

// This also tests a plan's id: what remains once firstId is taken away must be one of these two
// windows.
bool isWindow(OvkResizeFilterWindow window) { return window == ovkWindowHannSinc || window == ovkWindowLanczos3; }

// What the query reports. The tables and rows that are laid out in it take far less.
Size sincPlanSize(const SincAxis& x, const SincAxis& y) {
    const auto tables = [](const SincAxis& axis) {
        return Size(axis.dstPeriod) * 704 + (Size(axis.tapCount()) * 4 + 15) * axis.dstPeriod / 16 * 32;
    };
    const auto bordered = [](const SincAxis& axis) { return roundUp(Size(axis.srcLength) + axis.tapCount() + 1, 16); };
    return tables(x) + tables(y) + roundUp(x.srcLength, 16) * (bordered(y) + y.dstLength) + bordered(x) * y.dstLength +
           400;
}

// Both axes must be built before this, for it reads their phases and mostTaps. The length is
// rounded up because filterRow loads whole vectors of eight words: 6 taps read 8 pixels.
void layOutWork(SincPlan& plan, Workspace memory) {
    const int length = int(roundUp(plan.x.mostTaps, 8).value());
    // A phase can begin before its period and end behind it. With first = -2, 6 taps and a
    // srcPeriod of 3, before must be at least 2 and behind at least -2 + 8 - 3 = 3. Both start
    // from 0, so neither becomes negative.
    for (int i = 0; i < plan.x.dstPeriod; ++i) {
        plan.before = std::max(plan.before, -plan.x.phases[i].first);
        plan.behind = std::max(plan.behind, plan.x.phases[i].first + length - plan.x.srcPeriod);
    }
    // An odd last tap still needs a pair of its own: 5 taps take 3 pairs.
    plan.rowPairs = memory.take<RowPair>((plan.y.mostTaps + 1) / 2);
    plan.bytes = memory.take<uint8_t>(plan.x.srcLength);
    // The pointer is moved on to pixel 0, so the memory begins at words[-before].
    plan.words = memory.take<int16_t>(std::ptrdiff_t{plan.before} + plan.x.srcLength + plan.behind) + plan.before;
}

constexpr int half = 1 << (SincAxis::fractionBits - 1);
// Adding half before the shift rounds to the nearest whole, and halves go up: 2.5 becomes 3. The
// narrowing saturates, so a sum that overshoots is clamped and doesn't wrap.
Words toWholes(Sums low, Sums high) {
    return narrowSat(Widened<int16_t>{(low + half) >> SincAxis::fractionBits, (high + half) >> SincAxis::fractionBits});
}

// Sixteen columns, of which loadRow(row) gives the pixels.
template <class LoadRow> Vec<uint8_t> sumColumns(const RowPair* pairs, int count, const LoadRow& loadRow) {
    // Four vectors of four 32-bit sums make the sixteen columns.
    Sums sums[4] = {};
    for (const RowPair* pair = pairs; pair < pairs + count; ++pair) {
        const Vec<uint8_t> upper = loadRow(pair->upper), lower = loadRow(pair->lower);
        // Once interleaved, the two pixels of a column lie side by side, and one multiplyPairs
        // gives upper * first tap + lower * second tap for each column. left.lo holds columns 0 to
        // 3, right.hi holds 12 to 15.
        const Widened<uint8_t> left = widen(interleaveLow(upper, lower)), right = widen(interleaveHigh(upper, lower));
        sums[0] += multiplyPairs(left.lo, pair->taps), sums[1] += multiplyPairs(left.hi, pair->taps);
        sums[2] += multiplyPairs(right.lo, pair->taps), sums[3] += multiplyPairs(right.hi, pair->taps);
    }
    return narrowSat(Widened<uint8_t>{toWholes(sums[0], sums[1]), toWholes(sums[2], sums[3])});
}

void filterColumns(uint8_t* dst, int width, const RowPair* pairs, int count) {
    // A row narrower than a vector goes through a vector on the stack, so that only width bytes of
    // dst are written.
    if (width < 16) {
        const Vec<uint8_t> row = sumColumns(pairs, count, [=](const uint8_t* p) { return loadSome(p, width); });
        std::memcpy(dst, &row, width);
        return;
    }
    for (int next = 0; next < width; next += 16) {
        // The last vector is moved back to end with the row. At a width of 20 the steps begin at 0
        // and 4, so columns 4 to 15 are done twice and nothing is stored beyond column 19.
        const int x = std::min(next, width - 16);
        store(dst + x, sumColumns(pairs, count, [=](const uint8_t* p) { return load(p + x); }));
    }
}

// Destination row y at the source's width: in `room`, or where it lies in the source.
const uint8_t* filteredRow(const SincPlan& plan, Image<const uint8_t> src, int y, uint8_t* room) {
    // With equal heights no row is filtered, and the result points into the source. The caller
    // must compare it with the room it gave.
    if (plan.y.srcLength == plan.y.dstLength) return src.line(y);
    // The phases repeat every dstPeriod rows. With a srcPeriod of 3 and a dstPeriod of 2, row 5
    // takes phase 1 and counts from source row 5 / 2 * 3 = 6.
    const SincPhase& phase = plan.y.phases[y % plan.y.dstPeriod];
    const int first = y / plan.y.dstPeriod * plan.y.srcPeriod + phase.first, count = (phase.count + 1) / 2;
    // Taps that reach above the first row or below the last one use that edge row again.
    const auto row = [&](int t) { return src.line(std::clamp(first + t, 0, plan.y.srcLength - 1)); };
    // The pairs are written into the plan's own memory although the plan is const, so a plan can
    // serve only one call at a time. An odd count also uses the tap after the last, which has to
    // be 0.
    for (int i = 0; i < count; ++i)
        plan.rowPairs[i] = {row(2 * i), row(2 * i + 1),
                            interleaveLow(all(phase.taps[2 * i]), all(phase.taps[2 * i + 1]))};
    filterColumns(room, plan.x.srcLength, plan.rowPairs, count);
    return room;
}

// Eight destination pixels, of which phaseOf(i) gives the taps: so many vectors of them.
template <class PhaseOf> Vec<uint8_t> sumNeighbours(const int16_t* period, int vectors, const PhaseOf& phaseOf) {
    const auto sumsOf = [&](int i) {
        // phaseOf may return a copy. This reference keeps it alive until the sums are done.
        const SincPhase& phase = phaseOf(i);
        const Words* const taps = reinterpret_cast<const Words*>(phase.taps);
        Sums sums{};
        // Each phase runs through the same number of vectors, so its taps must be filled up with
        // zeros to a multiple of eight.
        for (int k = 0; k < vectors; ++k) sums += multiplyPairs(load(period + phase.first + 8 * k), taps[k]);
        return sums;
    };
    const auto four = [&](int i) {
        // Two rounds of adding neighbours turn the four lanes of each pixel into one sum, with the
        // four pixels in order.
        return addPairs(addPairs(sumsOf(i), sumsOf(i + 1)), addPairs(sumsOf(i + 2), sumsOf(i + 3)));
    };
    // Only eight pixels exist, so both halves of the result are the same and callers store no more
    // than the first half.
    const Words wholes = toWholes(four(0), four(4));
    return narrowSat(Widened<uint8_t>{wholes, wholes});
}

// With a number of vectors that is known, or 0.
template <int knownVectors>
[[gnu::noinline, gnu::flatten]] void filterRow(uint8_t* dst, const int16_t* row, const SincAxis axis) {
    constexpr int n = SincAxis::phasesAtOnce;
    const int vectors = knownVectors ? knownVectors : dividedUp(axis.mostTaps, 8);
    // After n pixels the phase moves by the remainder and the row by whole periods. With n = 8, a
    // dstPeriod of 3 and a srcPeriod of 5, pixel 8 has phase 2 and row offset 10; pixel 16 has
    // phase 4 - 3 = 1 and offset 10 + 10 + 5 = 25.
    const std::ptrdiff_t phaseStep = n % axis.dstPeriod, rowStep = std::ptrdiff_t{n} / axis.dstPeriod * axis.srcPeriod;
    const SincPhase *phases = axis.phases, *const end = phases + axis.dstPeriod;
    int left = axis.dstLength;
    for (; left >= n; left -= n, dst += n) {
        // phases[i] can run past the end of the period, so the table must go on there with phases
        // that count from the same row.
        storeFirst<n>(dst, sumNeighbours(row, vectors, [=](int i) { return phases[i]; }));
        phases += phaseStep, row += rowStep;
        // One subtraction is enough, since phaseStep is less than dstPeriod.
        if (phases >= end) phases -= axis.dstPeriod, row += axis.srcPeriod;
    }
    if (left == 0) return;
    // The lanes beyond the row repeat its last pixel, so they read no source pixels further on
    // than that one does.
    const Vec<uint8_t> last = sumNeighbours(row, vectors, [=](int i) { return phases[std::min(i, left - 1)]; });
    std::memcpy(dst, &last, left);
}

void resizeRow(const SincPlan& plan, Image<const uint8_t> src, int y, uint8_t* dst) {
    const int width = plan.x.srcLength;
    const bool keepsWidth = width == plan.x.dstLength;
    // If the width stays, the columns are filtered straight into the destination and no second
    // pass follows.
    const uint8_t* const row = filteredRow(plan, src, y, keepsWidth ? dst : plan.bytes);
    if (keepsWidth) {
        // The row is already in place if it was filtered into dst. Otherwise it lies in the
        // source, which may overlap dst, hence memmove.
        if (row != dst) std::memmove(dst, row, width);
        return;
    }
    // Repeating the edge pixels on both sides lets filterRow load without any clamping.
    std::fill_n(plan.words - plan.before, plan.before, row[0]);
    mapRow(
        plan.words, width, [](Vec<uint8_t> v) { return convert<int16_t>(v); }, Row<uint8_t>{row});
    std::fill_n(plan.words + width, plan.behind, row[width - 1]);
    // Up to 24 taps the number of vectors is a constant of the template; beyond that filterRow
    // works it out from mostTaps.
    if (plan.x.mostTaps <= 8) filterRow<1>(dst, plan.words, plan.x);
    else if (plan.x.mostTaps <= 16) filterRow<2>(dst, plan.words, plan.x);
    else if (plan.x.mostTaps <= 24) filterRow<3>(dst, plan.words, plan.x);
    else filterRow<0>(dst, plan.words, plan.x);
}

}  // namespace
}  // namespace ovk::resizing

using namespace ovk;
using namespace ovk::resizing;

OvkResult q3_ovkiResizeFilterGetSize_8u_C1R(OvkSize2D srcSize, OvkSize2D dstSize, OvkResizeFilterWindow window,
                                            int* pSize) {
    // Sizes and window are judged before the pointer, so a null pSize is reported only if they are
    // valid.
    if (isEmpty(srcSize) || isEmpty(dstSize)) return ovkErrSize;
    if (!isWindow(window)) return ovkErrNotSupported;
    if (!pSize) return ovkErrNullPointer;
    return sincPlanSize({srcSize.width, dstSize.width}, {srcSize.height, dstSize.height}).report(pSize);
}

OvkResult q3_ovkiResizeFilterInit_8u_C1R(OvkResizeFilterPlan* pSpec, OvkSize2D srcSize, OvkSize2D dstSize,
                                         OvkResizeFilterWindow window) {
    if (!pSpec) return ovkErrNullPointer;
    int size;
    // The query does the remaining checks and gives the size that the workspace is laid out by.
    if (const OvkResult error = q3_ovkiResizeFilterGetSize_8u_C1R(srcSize, dstSize, window, &size)) return error;
    Workspace memory(pSpec, size);
    // The plan has to be the first thing taken, because the resize looks for it at the first
    // boundary of the buffer. Its pointers lead into this same buffer, so the finished plan can't
    // be copied elsewhere as bytes.
    SincPlan& plan = *new (memory.take<SincPlan>(1)) SincPlan{
        SincPlan::firstId + window, {srcSize.height, dstSize.height}, {srcSize.width, dstSize.width}};
    plan.y.build(window, memory);
    plan.x.build(window, memory);
    // This comes last, as it depends on what both builds have found.
    layOutWork(plan, memory);
    return ovkOk;
}

OvkResult q3_ovkiResizeFilter_8u_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D srcSize, uint8_t* pDst, int dstStep,
                                     OvkSize2D dstSize, OvkResizeFilterPlan* pSpec) {
    if (anyNull(pSrc, pDst, pSpec)) return ovkErrNullPointer;
    const Image<const uint8_t> src{pSrc, srcStep};
    const Image<uint8_t> dst{pDst, dstStep};
    if (const OvkResult error = checkImages(srcSize, src)) return error;
    if (const OvkResult error = checkImages(dstSize, dst)) return error;
    const SincPlan& plan = *planIn<SincPlan, 16>(pSpec);
    // An id that startPlan or anything else wrote differently leaves no known window after the
    // subtraction, which is unsigned and may wrap.
    if (!isWindow(OvkResizeFilterWindow(plan.id - SincPlan::firstId))) return ovkErrObjectMismatch;
    // The tables hold for these lengths only, so a call must repeat the sizes given at
    // initialization.
    if (srcSize.width != plan.x.srcLength || srcSize.height != plan.y.srcLength || dstSize.width != plan.x.dstLength ||
        dstSize.height != plan.y.dstLength)
        return ovkErrSize;
    for (int y = 0; y < dstSize.height; ++y) resizeRow(plan, src, y, dst.line(y));
    return ovkOk;
}
