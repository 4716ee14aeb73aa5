// Sums of columns go down the tile, and along every row the sums of windows slide over them, all in double precision.
#include "match/tiles/energies.h"

#include <cmath>

#include "frame/rows.h"
#include "match/plans/placements.h"
#include "simd/convert.h"
#include "vector/memory.h"

namespace ovk::match {
namespace {

// Two neighbouring windows on a row of column sums.
class SlidingPair {
public:
    SlidingPair(const double* columns, int width) : leaving(columns), entering(columns + width) {
        Vec<double> odd{};
        for (int x = 0; x + 1 < width; x += 2) sums += load(columns + x), odd += load(columns + x + 1);
        if (width % 2) sums += load(columns + width - 1);
        sums += odd;
    }
    // Their sums. Then they move on by two.
    Vec<double> next() {
        const Vec<double> before = sums;
        sums += (load(entering) - load(leaving)) + (load(entering + 1) - load(leaving + 1));
        entering += 2, leaving += 2;
        return before;
    }

private:
    const double *leaving, *entering;
    Vec<double> sums{};
};

template <class Real, bool aboutMean> struct RunningSums {
    double *values, *squares;  // of the columns; the values only if the mean is wanted
    int filled;                // the columns after these stay 0
    OvkSize2D window;
    Vec<double> largest{};  // of the windows' sums of squares since the sums of columns began

    // The columns of the first windows, which keep their sums in registers.
    void begin(const auto& row) const {
        int x = 0;
        for (; x <= filled - 8; x += 8) begin<8>(x, row);
        for (; x <= filled - 4; x += 4) begin<4>(x, row);
        for (; x < filled; ++x) {
            values[x] = squares[x] = 0;
            for (int y = 0; y < window.height; ++y) values[x] += row(y)[x], squares[x] += double(row(y)[x]) * row(y)[x];
        }
    }
    template <int columns> void begin(int x, const auto& row) const {
        Vec<double> value[columns / 2]{}, square[columns / 2]{};
        for (int y = 0; y < window.height; ++y) {
            const auto entering = convert<double>(loadBlock<Real, columns>(row(y) + x));
            for (int v = 0; v < columns / 2; ++v) {
                const Vec<double> a = part(entering, v);
                value[v] += a, square[v] += a * a;
            }
        }
        for (int v = 0; v < columns / 2; ++v) {
            if constexpr (aboutMean) store(values + x + 2 * v, value[v]);
            store(squares + x + 2 * v, square[v]);
        }
    }

    void moveDown(const Real* entering, const Real* leaving) const {
        const auto update = [=, *this](int x, const auto& in, const auto& out) {
            for (int v = 0; v < 2; ++v) {
                const Vec<double> a = part(in, v), b = part(out, v);
                double *const value = values + x + 2 * v, *const square = squares + x + 2 * v;
                if constexpr (aboutMean) store(value, load(value) + (a - b));
                store(square, load(square) + (a * a - b * b));
            }
        };
        int x = 0;
        for (const int last = filled - 4; x <= last; x += 4)
            update(x, convert<double>(loadBlock<Real, 4>(entering + x)),
                   convert<double>(loadBlock<Real, 4>(leaving + x)));
        for (; x < filled; ++x) {
            const double a = entering[x], b = leaving[x];
            values[x] += a - b, squares[x] += a * a - b * b;
        }
    }

    // Large squares leave their rounding behind in the sums, and energies of that size are dropped.
    void storeRow(Real* energies, int count) {
        SlidingPair sums(values, aboutMean ? window.width : 0), sumsOfSquares(squares, window.width);
        const double share = 1 / double(areaOf(window));
        // In a flat window all additions round the same way, which begins to show along sides of a thousand pixels.
        const double noise = std::is_same_v<Real, float>
                                 ? 0x1p-45 * std::max((double(window.width) + window.height) / 512, 1.)
                                 : 0x1p-50;
        Vec<double> level = largest;
        const auto energyOf = [&](Vec<double> energy) {
            if constexpr (aboutMean) {
                const Vec<double> sum = sums.next();
                energy -= share * sum * sum;
            }
            return (Vec<double>)(bits(energy) & ~bits(energy < level * noise));
        };
        for (int x = 0; x < count; x += 4) {
            const Block<double, 4> four{sumsOfSquares.next(), sumsOfSquares.next()};
            Vec<double> high = max(part(four, 0), part(four, 1));
            if constexpr (std::is_same_v<Real, double>) high = onlyWhere(high < INFINITY, high);
            level = max(max(high, Vec<double>{high[1], high[0]}), level);
            storeBlock<Real, 4>(energies + x, convert<Real>(eachVector(four, energyOf)));
        }
        largest = level;
    }

    // Returns the largest sum of squares of all.
    double run(Image<Real> energies, Image<const Real> tile, int tileHeight, OvkSize2D block, int columns) {
        // With doubles the rounding of the sums shows in the results, so it is not left to grow.
        const int rowsInSlab = std::is_same_v<Real, float> ? block.height : std::max(window.height / 16, 4);
        const auto row = [=](int y) { return tile.line(y & (tileHeight - 1)); };  // the zeros below are those above
        double largestOfAll = 0;
        zero(values, columns), zero(squares, columns);
        for (int y = 0; y < block.height; ++y) {
            if (y % rowsInSlab == 0) {
                largest = Vec<double>{};
                begin([=](int i) { return row(y + i); });
            } else {
                moveDown(row(y + window.height - 1), row(y - 1));
            }
            storeRow(energies.line(y), block.width);
            largestOfAll = std::max(largestOfAll, largest[0]);
        }
        return largestOfAll;
    }
};

}  // namespace

template <class Real>
WindowEnergies<Real>::WindowEnergies(OvkSize2D largestBlock, OvkSize2D window, bool aboutMean, Workspace& memory)
    : window(window),
      aboutMean(aboutMean),
      energies{memory.take<Real>(resultBytes(largestBlock).value() / sizeof(Real)),
               int(resultBytes({largestBlock.width, 1}).value())} {}

template <class Real>
double WindowEnergies<Real>::measure(Image<const Real> tile, OvkSize2D tileSize, OvkSize2D block,
                                     Workspace work) const {
    const int columns = int(columnsOf(block, window).value());
    const int filled = std::min(int(roundUp(block.width + window.width - 1, atOnce).value()), tileSize.width);
    double *const values = work.take<double>(columns), *const squares = work.take<double>(columns);
    const auto run = [&](auto sums) { return sums.run(energies, tile, tileSize.height, block, columns); };
    return aboutMean ? run(RunningSums<Real, true>{values, squares, filled, window})
                     : run(RunningSums<Real, false>{values, squares, filled, window});
}

template class WindowEnergies<float>;
template class WindowEnergies<double>;

}  // namespace ovk::match
