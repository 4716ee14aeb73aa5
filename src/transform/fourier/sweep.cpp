#include "transform/fourier/sweep.h"

#include "transform/fourier/bundles.h"
#include "transform/fourier/butterflies.h"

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
            T* const cell = inRegister(offsetBytes(row, byte));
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

template <Direction direction, template <class, class> class Between, template <class, class> class After, class T>
void sweepOfRadix(const Cells<T>& cells, const Roots<T>& roots, int radix, int top, int span, T factor) {
    withCommonRadix<Vec<T>>(roots, radix, [&](const auto& butterfly) {
        sweep<direction, Between, After>(cells, roots, top, span, butterfly, factor);
    });
}

// The loops for one kind of cell. Cells come and go in the form Outside, and have the form Between from the first pass
// to the last.
template <class T> struct Loops {
    void (*first)(Cells<T>, FirstRows<T>, int top);
    void (*middle)(const Cells<T>&, const Roots<T>&, int radix, int top, int span, T factor);
    decltype(middle) last;
};
template <Direction direction, class T, template <class, class> class Outside,
          template <class, class> class Between = Outside>
Loops<T> loopsFor(bool isInPlace) {
    return {isInPlace ? sweepFirst<direction, Outside, Between, true, T>
                      : sweepFirst<direction, Outside, Between, false, T>,
            sweepOfRadix<Direction::forward, Between, Between, T>, sweepOfRadix<direction, Between, Outside, T>};
}
template <Direction direction, class T> Loops<T> loopsFor(PixelLayout layout, bool isInPlace) {
    if constexpr (std::is_same_v<T, float>) {
        if (layout.channels == 3) return loopsFor<direction, T, ThreeInPairs>(isInPlace);
        if (layout.colours() == 3) return loopsFor<direction, T, ThreeAbreast>(isInPlace);
        if (layout.colours() == 4) return loopsFor<direction, T, Abreast>(isInPlace);
    }
    return loopsFor<direction, T, ComplexColumns, Abreast>(isInPlace);
}

template <class T> struct Sweeps {
    const Passes<T>& passes;
    Cells<T> cells;
    Loops<T> loops;
    T factor;
    RowFinder<T>* finder;  // null where the first pass has been made

    // Makes the passes up to `pass` on so many rows from `top` on. Depth first, so that the early ones stay in the
    // cache.
    [[gnu::noinline]] void join(int pass, int top, int rows) const {
        const int radix = passes.radices.radix[pass], span = rows / radix;
        for (int part = top; part < top + rows; part += span) {
            if (pass > 1) join(pass - 1, part, span);
            else if (finder) loops.first(cells, finder->take(part), part);
        }
        if (rows < passes.length) loops.middle(cells, passes.roots, radix, top, span, 1);
        else loops.last(cells, passes.roots, radix, top, span, factor);
    }
};

}  // namespace

bool canBeSwept(int length) {
    if (length <= longestShortLine || needsChirp(length)) return false;
    const Radices radices(length);  // the largest prime comes last
    return radices.radix[0] == 4 && isCommonRadix(radices.radix[radices.count - 1]);
}

template <class T>
void sweepColumns(const ComplexPlan<T>& plan, Direction direction, T factor, Image<const T> src, Image<T> dst,
                  int count, PixelLayout layout, Begun begun, Workspace work) {
    const std::ptrdiff_t columnBytes = 2 * layout.channels * sizeof(T);
    const Cells<T> cells{dst, count * columnBytes, layout.channels == 1 ? lanes<T> * columnBytes : columnBytes};
    RowFinder<T> finder(plan.passes, src, dst, work);
    const Loops<T> loops = direction == Direction::forward
                               ? loopsFor<Direction::forward, T>(layout, finder.isInPlace())
                               : loopsFor<Direction::inverse, T>(layout, finder.isInPlace());
    const Sweeps<T> sweeps{plan.passes, cells, loops, factor, begun == Begun::yes ? nullptr : &finder};
    sweeps.join(plan.passes.radices.count - 1, 0, plan.length);
}

template void sweepColumns(const ComplexPlan<float>&, Direction, float, Image<const float>, Image<float>, int,
                           PixelLayout, Begun, Workspace);
template void sweepColumns(const ComplexPlan<double>&, Direction, double, Image<const double>, Image<double>, int,
                           PixelLayout, Begun, Workspace);

}  // namespace ovk::fourier
