#include "transform/fouriersweep.h"

#include "transform/bundles.h"
#include "transform/butterflies.h"

namespace ovk::fourier {
namespace {

// The part of an image that is swept. A cell is what a bundle takes of a row: two vectors, or two pixels.
template <class T> struct Cells {
    Image<T> image;
    std::ptrdiff_t rowBytes, cellBytes;
};

// The cell that lies so many bytes into a row, as point 0 of a bundle.
template <template <class, class> class Bundle, class T>
auto cellAt(T* row, std::ptrdiff_t byte, std::ptrdiff_t along = 0) {
    using V = Vec<std::remove_const_t<T>>;
    return Bundle<V, T>({offsetBytes(row, byte), 0, along, sizeof(V)}, 0);
}

// Left to itself the compiler keeps a pointer for every point of a butterfly, and runs out of registers.
template <class T> T* asOnePointer(T* p) {
    asm("" : "+r"(p));
    return p;
}

template <template <class, class> class Form, class T>
[[gnu::noinline]] void scaleRow(const Cells<T> cells, int y, T factor) {
    for (std::ptrdiff_t byte = 0; byte < cells.rowBytes; byte += cells.cellBytes) {
        const auto cell = cellAt<Form>(cells.image.line(y), byte);
        cell.setPair(0, cell.pair(0) * all(factor));
    }
}

// The butterflies that join transforms of `span` rows from row `top` on. They read cells of the form Between, and write
// the form After, facing `direction` and multiplied by `factor`.
template <Direction direction, template <class, class> class Between, template <class, class> class After, class T,
          class Butterfly>
[[gnu::noinline, gnu::flatten]] void sweep(const Cells<T> cells, const Roots<T> roots, int top, int span,
                                           const Butterfly butterfly, T factor) {
    const int turn = roots.period / (span * butterfly.radix);
    const std::ptrdiff_t along = std::ptrdiff_t{span} * cells.image.step;
    for (int k = 0; k < span; ++k) {
        Complex<Vec<T>> twiddles[Butterfly::capacity];
        for (int q = 1; q < butterfly.radix; ++q) twiddles[q] = spread<Vec<T>>(roots.table[q * k * turn]);
        T* const row = cells.image.line(top + k);
        for (std::ptrdiff_t byte = 0; byte < cells.rowBytes; byte += cells.cellBytes) {
            T* const cell = asOnePointer(offsetBytes(row, byte));
            const auto before = cellAt<Between>(cell, 0, along);
            const auto after = cellAt<After>(cell, 0, along);
            butterfly([&](int q) { return q ? before.pair(q) * twiddles[q] : before.pair(q); },
                      [&](int q, Complex<Vec<T>> z) { after.setPair(q, facing<direction>(z)); });
        }
        for (int q = 0; q < butterfly.radix && factor != 1; ++q) scaleRow<Between>(cells, top + k + q * span, factor);
    }
}

// The first pass takes four rows from anywhere to four neighbouring ones. In place, those may hold points that are
// still to come: they move to the rows that have just been read.
template <class T> struct FirstRows {
    const T* source[4];
    T* refuge[4];  // for what the destination rows held; the row itself if that is not needed
};

template <Direction direction, template <class, class> class Outside, template <class, class> class Between,
          bool isInPlace, class T>
[[gnu::noinline, gnu::flatten]] void sweepFirst(const Cells<T> cells, const FirstRows<T> rows, int top) {
    for (std::ptrdiff_t byte = 0; byte < cells.rowBytes; byte += cells.cellBytes) {
        const auto dst = cellAt<Between>(cells.image.line(top), byte, cells.image.step);
        Radix4{}([&](int q) { return facing<direction>(cellAt<Outside>(rows.source[q], byte).pair(0)); },
                 [&](int q, Complex<Vec<T>> z) {
                     if (isInPlace) cellAt<Between>(rows.refuge[q], byte).setPair(0, dst.pair(q));
                     dst.setPair(q, z);
                 });
    }
}

// Knows in which row the point for each place of the scrambled order lies.
template <class T> class RowFinder {
public:
    RowFinder(const Passes<T>& passes, Image<const T> src, Image<T> dst, Workspace work)
        : src(src), dst(dst), rowOf(work.take<int>(passes.length)), placeOf(work.take<int>(passes.length)) {
        forEachPlace(passes.radices, passes.length, passes.length,
                     [&](int n, int place) { rowOf[place] = n, placeOf[n] = place; });
    }
    bool isInPlace() const { return src.data == dst.data; }

    // For the places from `top` on. All before them have been taken.
    FirstRows<T> take(int top) {
        FirstRows<T> rows;
        for (int q = 0; q < 4; ++q) rows.source[q] = src.line(rowOf[top + q]), rows.refuge[q] = dst.line(top + q);
        for (int q = 0, next = top; q < 4 && isInPlace(); ++q) {
            const int place = placeOf[top + q];
            if (place < top + 4) continue;
            while (rowOf[next] < top + 4) ++next;
            const int vacant = rowOf[next++];
            rowOf[place] = vacant, placeOf[vacant] = place, rows.refuge[q] = dst.line(vacant);
        }
        return rows;
    }

private:
    const Image<const T> src;
    const Image<T> dst;
    int *const rowOf, *const placeOf;
};

// Cells come and go in the form Outside, and have the form Between from the first pass to the last.
template <Direction direction, template <class, class> class Outside, template <class, class> class Between, class T>
struct Sweeps {
    const Passes<T>& passes;
    Cells<T> cells;
    RowFinder<T> finder;

    void run(T factor) { join<direction, Outside>(passes.radices.count - 1, 0, passes.length, factor); }

private:
    // Makes the passes up to `pass` on so many rows from `top` on. Depth first, so that the early ones stay in the
    // cache.
    template <Direction facingAfter, template <class, class> class After>
    [[gnu::noinline]] void join(int pass, int top, int rows, T factor) {
        const int radix = passes.radices.radix[pass], span = rows / radix;
        for (int part = top; part < top + rows; part += span) {
            if (pass > 1) join<Direction::forward, Between>(pass - 1, part, span, 1);
            else if (finder.isInPlace()) sweepFirst<direction, Outside, Between, true>(cells, finder.take(part), part);
            else sweepFirst<direction, Outside, Between, false>(cells, finder.take(part), part);
        }
        withCommonRadix<Vec<T>>(passes.roots, radix, [&](const auto& butterfly) {
            sweep<facingAfter, Between, After>(cells, passes.roots, top, span, butterfly, factor);
        });
    }
};

template <class T> bool canBeSwept(const ComplexPlan<T>& plan) {
    const auto& radices = plan.passes.radices.radix;
    return plan.length > longestShortLine && !plan.chirp && radices[0] == 4 &&
           std::ranges::all_of(radices, isCommonRadix);
}

}  // namespace

template <Direction direction, class T> int sweepColumns(const ComplexPlan<T>& plan, T factor, Image<const T> src,
                                                         Image<T> dst, int count, Channels channels, Workspace work) {
    constexpr int fewestCells = 4;
    const auto [pixel, transformed] = channels;
    const int cellCount = pixel == 1 ? count / lanes<T> : count;
    if (cellCount < fewestCells || !canBeSwept(plan)) return 0;

    const std::ptrdiff_t cellBytes = 2 * (pixel == 1 ? sizeof(Vec<T>) : pixel * sizeof(T));
    const Cells<T> cells{dst, cellCount * cellBytes, cellBytes};
    const RowFinder<T> finder(plan.passes, src, dst, work);
    if (pixel == 1) {
        Sweeps<direction, ComplexColumns, Abreast, T>{plan.passes, cells, finder}.run(factor);
        return cellCount * lanes<T>;
    }
    if constexpr (std::is_same_v<T, float>) {
        if (pixel == 3) Sweeps<direction, ThreeInPairs, ThreeInPairs, T>{plan.passes, cells, finder}.run(factor);
        else if (transformed == 3)
            Sweeps<direction, ThreeAbreast, ThreeAbreast, T>{plan.passes, cells, finder}.run(factor);
        else Sweeps<direction, Abreast, Abreast, T>{plan.passes, cells, finder}.run(factor);
        return count;
    }
    return 0;
}

#define SWEEP(direction, T) \
    template int sweepColumns<direction>(const ComplexPlan<T>&, T, Image<const T>, Image<T>, int, Channels, Workspace);

SWEEP(Direction::forward, float)
SWEEP(Direction::inverse, float)
SWEEP(Direction::forward, double)
SWEEP(Direction::inverse, double)

}  // namespace ovk::fourier
