/*
 * Transforms whole images in two passes, one over the rows and one over the columns, the second
 * working on what the first left in dst. Real images go forward rows first, and each row then
 * holds a real number, pairs of real and imaginary parts and, for an even width, a last real
 * number; the inverse takes the columns first. Where turnCorner succeeds, it has done all rows and
 * the first pass of the swept columns, which Begun::yes passes on to the column code. The
 * constructors build the plans out of `tables`, whose size tableBytes gives, and the transforms
 * only read them.
 */
#include "transform/fourier/image.h"

#include "transform/fourier/corner.h"
#include "vector/memory.h"

namespace ovk::fourier {
namespace {

// Columns of complex numbers: `distance` numbers apart, with the imaginary part `partner` numbers after the real one.
template <class T> Lines<T> complexColumns(Image<T> image, int distance, int partner) {
    // Signed, because a product with a size_t would be unsigned and could not be narrowed to
    // ptrdiff_t inside the braces below.
    constexpr std::ptrdiff_t number = sizeof(T);
    return {image.data, distance * number, image.step, partner * number};
}
template <class T> Lines<T> complexRows(Image<T> image) { return {image.data, image.step, 2 * sizeof(T), sizeof(T)}; }

// Sweeps take what they can, and leave the rest to bundles.
template <class T, Direction direction>
[[gnu::noinline]] void transformComplexColumns(const ComplexLine<T, direction>& transform, Image<const T> src,
                                               Image<T> dst, int count, PixelLayout layout, Begun begun,
                                               Workspace work) {
    const int swept = sweptColumns<T>(transform.plan.length, count, layout);
    // `begun` matters to the swept columns alone. The others have had no column pass yet, so the
    // bundles below transform them from the start.
    if (swept > 0) sweepColumns(transform.plan, direction, transform.factor, src, dst, swept, layout, begun, work);
    const int pixel = layout.channels;
    const auto run = [&](std::ptrdiff_t column, int distance, int lines) {
        const std::ptrdiff_t x = 2 * column * pixel;
        // With three channels, column 2 starts at number 12: its real parts are numbers 12 to 14,
        // and their imaginary parts follow three numbers later, at 15 to 17.
        transformLines(transform, complexColumns(src.from(x, 0), distance, pixel),
                       complexColumns(dst.from(x, 0), distance, pixel), lines, work);
    };
    if (pixel == 1) return run(swept, 2, count - swept);
    for (int column = swept; column < count; ++column) run(column, 1, layout.colours());
}

// For the longest rows no caller has working memory, so the row itself is the line.
template <Direction direction> void transformWhereItLies(const ComplexLine<float, direction>& transform, float* row) {
    const ComplexPlan<float>& plan = transform.plan;
    Complex<float>* const line = reinterpret_cast<Complex<float>*>(row);
    for (int n = 0; n < plan.length; ++n) line[n] = facing<direction>(line[n]);
    placePoints(plan, plan.length, [&](std::ptrdiff_t n, std::ptrdiff_t place) {
        // Each exchange is met twice, from either end, and must happen once. If 1 and 4 trade
        // places, n = 1 swaps them and n = 4 leaves them alone. This relies on a placement that is
        // its own inverse.
        if (n < place) std::swap(line[n], line[place]);
    });
    transformPlaced(plan, line, direction, transform.factor);
    for (int k = 0; k < plan.length; ++k) line[k] = facing<direction>(line[k]);
}

}  // namespace

template <class T>
RealTransform<T>::RealTransform(OvkSize2D size, Workspace& tables)
    : rows(size.width, tables),
      outerColumns(size.height == size.width ? rows : RealPlan<T>(size.height, tables)),
      columns(size.height, tables) {}

template <class T> Size RealTransform<T>::tableBytes(OvkSize2D size) {
    const Size outer = size.height == size.width ? 0 : RealPlan<T>::tableBytes(size.height);
    return RealPlan<T>::tableBytes(size.width) + outer + ComplexPlan<T>::tableBytes(size.height);
}

template <class T>
template <Direction direction>
void RealTransform<T>::transformRows(Image<const T> src, Image<T> dst, Workspace work,
                                     const Options<T>& options) const {
    // Rows outside the image are cut off: 10 to 2000 at a height of 480 becomes 470 rows from row
    // 10. An empty range gives a count of zero or less, for which no line runs.
    const int first = std::max(options.rows.begin, 0), end = std::min(options.rows.end, columns.length);
    transformRealRows(RealLine<T, direction>{rows, options.rowFactor}, src.from(0, first), dst.from(0, first),
                      end - first, options.layout, work);
}

// After the rows, the first column and the last of an even width are real. The pairs between them are complex columns.
template <class T>
template <Direction direction>
void RealTransform<T>::transformColumns(Image<const T> src, Image<T> dst, Workspace work, const Options<T>& options,
                                        Begun begun) const {
    const RealLine<T, direction> real{outerColumns, options.columnFactor};
    const ComplexLine<T, direction> complex{columns, options.columnFactor};
    // A width of 8 has real columns 0 and 7 and three pairs between them; a width of 7 has column
    // 0 and three pairs; a width of 1 has no pairs.
    const int width = rows.length, outerCount = 2 - width % 2, pairCount = (width - 1) / 2;
    const int pixel = options.layout.channels;
    // The two outer columns of a single channel are lines of one call, width - 1 numbers apart.
    // With more channels, each outer column is a call of its own, whose lines are the colours.
    if (pixel == 1) transformLines(real, realColumns(src, width - 1), realColumns(dst, width - 1), outerCount, work);
    for (std::ptrdiff_t i = 0; i < outerCount && pixel > 1; ++i) {
        const std::ptrdiff_t x = i * (width - 1) * pixel;
        transformLines(real, realColumns(src.from(x, 0), 1), realColumns(dst.from(x, 0), 1), options.layout.colours(),
                       work);
    }
    transformComplexColumns(complex, src.from(pixel, 0), dst.from(pixel, 0), pairCount, options.layout, begun, work);
}

template <class T>
void RealTransform<T>::forward(Image<const T> src, Image<T> dst, Workspace work, const Options<T>& options) const {
    if constexpr (std::is_same_v<T, float>) {
        const RealLine<T, Direction::forward> row{rows, options.rowFactor};
        const bool hasAllRows = options.rows.begin <= 0 && options.rows.end >= columns.length;
        // turnCorner knows nothing of a range of rows or of channels, so both are checked here. It
        // works out the number of swept columns by itself, and transformColumns must arrive at the
        // same number, or the first pass would be missed or made twice.
        if (hasAllRows && options.layout.channels == 1 && turnCorner(row, columns, src, dst, work))
            return transformColumns<Direction::forward>(toRead(dst), dst, work, options, Begun::yes);
    }
    transformRows<Direction::forward>(src, dst, work, options);
    // Rows outside the range count as zeros, whatever src holds there. Their transform is zero
    // too, and the columns are about to read it.
    for (int y = 0; y < columns.length; ++y)
        if (y < options.rows.begin || y >= options.rows.end)
            zero(dst.line(y), std::ptrdiff_t{rows.length} * options.layout.channels);
    // A single row with a factor of 1 would come out of the column pass unchanged. Any other
    // factor still has to be applied, even at height 1.
    if (columns.length > 1 || options.columnFactor != 1)
        transformColumns<Direction::forward>(toRead(dst), dst, work, options);
}

template <class T>
void RealTransform<T>::inverse(Image<const T> src, Image<T> dst, Workspace work, const Options<T>& options) const {
    if (columns.length > 1 || options.columnFactor != 1) {
        transformColumns<Direction::inverse>(src, dst, work, options);
        // From here on the rows read the result of the columns. When that pass is skipped, they
        // read the caller's source directly.
        src = toRead(dst);
    }
    // Only the rows in options.rows are finished. The others keep whatever dst holds by now, which
    // is no image.
    transformRows<Direction::inverse>(src, dst, work, options);
}

template class RealTransform<float>;
template class RealTransform<double>;

ComplexTransform::ComplexTransform(OvkSize2D size, Workspace& tables)
    : rows(size.width, tables), columns(size.height == size.width ? rows : ComplexPlan<float>(size.height, tables)) {}

Size ComplexTransform::tableBytes(OvkSize2D size) {
    const Size forColumns = size.height == size.width ? 0 : ComplexPlan<float>::tableBytes(size.height);
    return ComplexPlan<float>::tableBytes(size.width) + forColumns;
}

template <Direction direction>
void ComplexTransform::run(Image<const float> src, Image<float> dst, Workspace work,
                           const Options<float>& options) const {
    // Of the options only the two factors are used: every row is transformed, as one channel.
    const ComplexLine<float, direction> row{rows, options.rowFactor}, column{columns, options.columnFactor};
    if (turnCorner(row, columns, src, dst, work))
        return transformComplexColumns(column, toRead(dst), dst, rows.length, {}, Begun::yes, work);
    if (needsFolding(rows.length)) {
        for (int y = 0; y < columns.length; ++y) {
            // The row is transformed in place, so it is first brought to dst, with two floats for
            // each point.
            move(dst.line(y), 2 * std::ptrdiff_t{rows.length}, src.line(y));
            transformWhereItLies(row, dst.line(y));
        }
    } else {
        transformLines(row, complexRows(src), complexRows(dst), columns.length, work);
    }
    if (columns.length > 1 || options.columnFactor != 1)
        transformComplexColumns(column, toRead(dst), dst, rows.length, {}, Begun::no, work);
}

void ComplexTransform::forward(Image<const float> src, Image<float> dst, Workspace work,
                               const Options<float>& options) const {
    run<Direction::forward>(src, dst, work, options);
}
void ComplexTransform::inverse(Image<const float> src, Image<float> dst, Workspace work,
                               const Options<float>& options) const {
    run<Direction::inverse>(src, dst, work, options);
}

}  // namespace ovk::fourier
