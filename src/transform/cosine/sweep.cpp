#include "transform/cosine/sweep.h"

namespace ovk::fourier {
namespace {

using V = Vec<float>;

// Rows of `count` complex cells of the given form.
template <template <class, class> class Form> struct CellRows {
    Image<float> image;
    std::ptrdiff_t count, pixelBytes;

    // Hands change(a, b) the cells of two rows.
    void forEachPair(int first, int second, const auto& change) const {
        const Form<V, float> a({image.line(first), 0, 2 * pixelBytes, pixelBytes}, 0),
            b({image.line(second), 0, 2 * pixelBytes, pixelBytes}, 0);
        for (std::ptrdiff_t n = 0, end = count; n < end; ++n) {
            Complex<V> x = a.pair(n), y = b.pair(n);
            change(x, y);
            a.setPair(n, x), b.setPair(n, y);
        }
    }
};

// From the natural order of the rows to that of the Fourier transform, or back, one cycle of exchanges after the other.
void reorder(const auto& rows, int height, Direction direction, Workspace work) {
    bool* const isInPlace = work.take<bool>(height);
    std::fill_n(isInPlace, height, false);
    for (int start = 0; start < height; ++start)
        for (int y = start; !isInPlace[y];) {
            const int next = evenThenOdd(y, height);
            isInPlace[y] = true;
            if (next != start)
                rows.forEachPair(direction == Direction::forward ? y : start, next,
                                 [](Complex<V>& a, Complex<V>& b) { std::swap(a, b); });
            y = next;
        }
}

// Between frequencies k and height - k, and the coefficients of the same numbers.
void turn(const auto& rows, int height, Direction direction, const Complex<float>* turns) {
    const V single = all(turns[0].re);
    rows.forEachPair(0, height / 2, [=](Complex<V>& a, Complex<V>& b) { a = a * single, b = b * single; });
    for (int k = 1; k < height / 2; ++k) {
        const Complex<V> root = spread<V>(turns[k]), half = root * all(0.5f);
        const auto toCoefficients = [=](Complex<V>& low, Complex<V>& high) {
            const Complex<V> even = low + high, odd = timesMinusI(high - low);
            low = even * half.re + odd * half.im, high = odd * half.re - even * half.im;
        };
        const auto toFrequencies = [=](Complex<V>& low, Complex<V>& high) {
            const Complex<V> even = low * root.re - high * root.im, odd = timesMinusI(low * root.im + high * root.re);
            low = even + odd, high = even - odd;
        };
        if (direction == Direction::forward) rows.forEachPair(k, height - k, toCoefficients);
        else rows.forEachPair(k, height - k, toFrequencies);
    }
}

template <template <class, class> class Form>
[[gnu::flatten]] void sweepCells(const CosineColumnPlan& plan, Direction direction, Image<float> image, int count,
                                 PixelLayout cell, Workspace work) {
    const CellRows<Form> rows{image, count, cell.channels * std::ptrdiff_t{sizeof(float)}};
    const int height = plan.real.length;
    if (direction == Direction::forward) reorder(rows, height, direction, work);
    else turn(rows, height, direction, plan.turns);
    sweepColumns(plan.complex, direction, 1.f, toRead(image), image, count, cell, Begun::no, work);
    if (direction == Direction::forward) turn(rows, height, direction, plan.turns);
    else reorder(rows, height, direction, work);
}

}  // namespace

int sweepCosineColumns(const CosineColumnPlan& plan, Direction direction, Image<float> image, int width,
                       PixelLayout layout, Workspace work) {
    // Bundles fill their lanes with any number of channels. For three that is faster, unless rows crowd the cache.
    constexpr int crowdingWidth = 512;
    if (layout.channels == 3 && width % crowdingWidth != 0) return 0;
    // Four pixels of one channel pass for one of four.
    const PixelLayout cell = layout.channels == 1 ? PixelLayout{4} : layout;
    const int pixelsInCell = 2 * cell.channels / layout.channels;
    const int count = sweptColumns<float>(plan.complex.length, width / pixelsInCell, cell);
    if (count == 0) return 0;
    if (cell.colours() == 4) sweepCells<Abreast>(plan, direction, image, count, cell, work);
    else sweepCells<ThreeAbreast>(plan, direction, image, count, cell, work);
    return count * pixelsInCell;
}

}  // namespace ovk::fourier
