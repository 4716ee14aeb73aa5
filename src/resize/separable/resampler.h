// The separable resampler: rows first, then columns. It knows tables (axis.h) and passes (passes.h), but no filter. It
// works on strips of columns, so that all it keeps lies on the stack and in the first cache.
#pragma once

#include "resize/separable/filteredrows.h"
#include "resize/separable/passes.h"

namespace ovk::resizing {

// Some neighbouring columns of the destination, and the source elements that they need, woven into a line.
template <class T> class Strip {
public:
    using Real = RealOf<T>;
    static constexpr int mostElements = 2304 / sizeof(Real);

    // As many of the columns as there is room for.
    Strip(const Resampling<T>& job, Range wanted) : readable(job.tapsOf(0, job.x.count - 1)) {
        const int most = std::min(wanted.size(), mostElements / job.layout.channels);
        while (width < most && add(job, wanted.begin + width)) ++width;
        if (width < wanted.size()) width -= width % 16;  // whole blocks for the column pass
    }

    template <class Take> void weave(const T* const* rows) {
        for (int i = 0; i < runCount; ++i) weaveRows<T, Take>(line + runs[i].to, rows, runs[i].from, runs[i].count);
    }

    static constexpr int lineLength = 1024, mostRuns = 128;
    int width = 0;
    ColumnTaps columns[mostElements];
    Vec<Real> line[lineLength];

private:
    // Elements that lie side by side in the source and in the line. A strong reduction leaves gaps between runs.
    struct Run {
        std::ptrdiff_t from;
        int to, count;
    };

    bool add(const Resampling<T>& job, int x) {
        const Span taps = job.tapsOf(x, x);
        const Run last = runCount > 0 ? runs[runCount - 1] : Run{};
        const bool isNew = runCount == 0 || taps.begin > last.from + last.count + lanes<T>;
        Run run = last;
        if (isNew) {  // where the row has them, it takes enough elements for a whole vector
            const std::ptrdiff_t from = std::max(std::min(taps.begin, readable.end - lanes<T>), readable.begin);
            run = {from, last.to + last.count, int(std::min<std::ptrdiff_t>(lanes<T>, readable.end - from))};
        }
        run.count = std::max(run.count, int(taps.end - run.from));
        if (run.to + run.count > lineLength || runCount + isNew > mostRuns) return false;
        runCount += isNew;
        runs[runCount - 1] = run;

        const std::ptrdiff_t firstTap = run.to + job.element(job.x.firstTap(x)) - run.from;
        const Reach reach = job.x.reach(x);
        columns[width] = {int32_t(firstTap * sizeof line[0]), int16_t(reach.first), int16_t(reach.last)};
        return true;
    }

    const Span readable;
    int runCount = 0;
    Run runs[mostRuns];
};

// Asks for the next row of a strip whose alpha will be read: the processor's own guess fails on rows as short as these.
template <class T> inline void fetchAhead(const T* row, int elements) {
    constexpr int cacheLine = 64;
    for (std::size_t byte = 0; byte < elements * sizeof(T); byte += cacheLine)
        _mm_prefetch((const char*)offsetBytes(row, byte), _MM_HINT_T0);
}

// Fills the first strip of a rectangle of the destination, and returns its width.
template <int taps, class T, class Take>
[[gnu::noinline]] int resampleStrip(const Resampling<T>& job, Range columns, Range rows, Passes<T> passes) {
    using Real = RealOf<T>;
    using Filtered = FilteredRows<Vec<Real>, taps, weaveHeight<T>>;
    Strip<T> strip(job, columns);
    const int elements = strip.width * job.layout.channels;

    Vec<Real> memory[Filtered::count][Strip<T>::mostElements / lanes<Real> + vectorsInBlock];
    for (auto& row : memory) std::fill_n(row + elements / lanes<Real>, vectorsInBlock, Vec<Real>{});  // read, not used
    Filtered filtered(job.y, rows, (Vec<Real>*)memory, std::size(memory[0]));
    const auto filter = [&](Vec<Real>* const* to, const int* numbers) {
        const T* from[weaveHeight<T>];
        for (int r = 0; r < weaveHeight<T>; ++r) from[r] = job.src.line(numbers[r]);
        strip.template weave<Take>(from);
        passes.row(to, strip.width, strip.line, strip.columns, job.x.template weightsOf<Real>(columns.begin));
    };

    for (int y = rows.begin; y < rows.end; ++y) {
        const Reach reach = job.y.reach(y);
        Vec<Real>* const* const inSource = filtered.tapsOf(y, filter);
        const Vec<Real>* tapRows[taps];
        for (int k = 0; k < taps; ++k) tapRows[k] = inSource[std::clamp(k, reach.first, reach.last) - reach.first];

        T withAlpha[Strip<T>::mostElements];
        T* const dst = job.dst.line(y) + job.element(columns.begin);
        if (job.layout.keepsAlpha) fetchAhead(offsetBytes(dst, job.dst.step), elements);
        passes.column(job.layout.keepsAlpha ? withAlpha : dst, elements, tapRows, job.y.template weightsOf<Real>(y),
                      reach);
        if (job.layout.keepsAlpha) job.put(dst, withAlpha, strip.width);
    }
    return strip.width;
}

template <int taps, class T, class Take = std::identity>
void resampleRectangle(const Resampling<T>& job, Range columns, Range rows, Passes<T> passes) {
    while (columns.size() > 0 && rows.size() > 0)
        columns.begin += resampleStrip<taps, T, Take>(job, columns, rows, passes);
}

}  // namespace ovk::resizing
