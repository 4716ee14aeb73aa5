#include "transform/fourier/corner.h"

#include "transform/fourier/sweep.h"

namespace ovk::fourier {
namespace {

using V = Vec<float>;

// Where the complex columns that are swept go from a bundle of rows.
struct Corner {
    std::ptrdiff_t columns;
    Image<float> cells;         // four neighbouring rows
    Lines<const float> coming;  // the source of the next bundle, which is fetched meanwhile
};

// The first pass of the columns: its four points are the lanes of the line.
[[gnu::noinline]] void joinLanes(const Complex<V>* line, const Corner corner) {
    constexpr int pointsInCacheLine = 8;
    for (std::ptrdiff_t k = 0; k < corner.columns; k += 4) {
        for (int q = 0; q < 4 && k % pointsInCacheLine == 0; ++q) __builtin_prefetch(corner.coming.at(q, 0) + 2 * k);
        const Complex<V>* const z = line + k;
        const auto re = joinChannels<4>(Block<float, 16>{z[0].re, z[1].re, z[2].re, z[3].re});
        const auto im = joinChannels<4>(Block<float, 16>{z[0].im, z[1].im, z[2].im, z[3].im});
        const Abreast<V, float> cells({corner.cells.data + 2 * k, 0, corner.cells.step, sizeof(V)}, 4);
        Radix4{}(
            [&](int q) {
                return Complex<V>{part(re, q), part(im, q)};
            },
            [&](int q, Complex<V> sum) { cells.setPair(q, sum); });
    }
}

// A destination for real rows that leaves their complex frequencies in the line.
struct ComplexInLine {
    const ApartInPairs<V, float>& rows;
    Complex<V>* line;

    void setValue(std::ptrdiff_t n, V v) const { rows.setValue(n, v); }
    void setPair(std::ptrdiff_t n, Complex<V> z) const { *offsetBytes(line, (n + 1) * sizeof(V)) = z; }
};

// Each of these transforms the rows of a bundle. What is not swept goes to the bundle's own rows in the destination.
template <Direction direction>
void turnBundle(const ComplexLine<float, direction>& transform, const ApartInPairs<V, const float>& src,
                const ApartInPairs<V, float>& dst, Complex<V>* line, Corner corner) {
    transform.intoLine(src, line);
    joinLanes(line, corner);
    for (int k = corner.columns; k < transform.plan.length; ++k) dst.setPair(k, facing<direction>(line[k]));
}
void turnBundle(const RealLine<float, Direction::forward>& transform, const ApartInPairs<V, const float>& src,
                const ApartInPairs<V, float>& dst, Complex<V>* line, Corner corner) {
    transform(src, ComplexInLine{dst, line}, line);
    corner.cells = corner.cells.from(1, 0);
    joinLanes(line + 1, corner);
    for (int k = corner.columns + 1; 2 * k < transform.plan.length; ++k) dst.setPair(2 * k - 1, line[k]);
}

}  // namespace

template <class RowTransform>
[[gnu::flatten]] bool turnCorner(const RowTransform& rows, const ComplexPlan<float>& columns, Image<const float> src,
                                 Image<float> dst, Workspace work) {
    constexpr bool isReal = RowTransform::pairs == Pairs::real;
    const int swept = sweptColumns<float>(columns.length, isReal ? (rows.plan.length - 1) / 2 : rows.plan.length, {});
    Complex<V>* const line = work.take<Complex<V>>(rows.points(), 64);
    if (src.data == dst.data || swept == 0 || !line || !rows.takesVectors()) return false;

    const std::ptrdiff_t quarter = columns.length / 4;
    const auto bundleAt = [&]<class T>(Image<T> image, int y) {
        return Lines<T>{image.line(y), quarter * image.step, (isReal ? 1 : 2) * sizeof(float), sizeof(float)};
    };
    placePoints(columns, quarter, [&](int y, int place) {
        turnBundle(rows, {bundleAt(src, y), 4}, {bundleAt(dst, y), 4}, line,
                   {swept, dst.from(0, place), bundleAt(src, y + 1)});
    });
    return true;
}

template bool turnCorner(const RealLine<float, Direction::forward>&, const ComplexPlan<float>&, Image<const float>,
                         Image<float>, Workspace);
template bool turnCorner(const ComplexLine<float, Direction::forward>&, const ComplexPlan<float>&, Image<const float>,
                         Image<float>, Workspace);
template bool turnCorner(const ComplexLine<float, Direction::inverse>&, const ComplexPlan<float>&, Image<const float>,
                         Image<float>, Workspace);

}  // namespace ovk::fourier
