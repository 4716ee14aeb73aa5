// A tile is cut into runs of columns that are reduced alike. A run goes through the cache in strips of four destination
// rows: from rows of sums to a weave of sums (weave/weave.h), to a weave of means, to the rows of the destination.
#include "resize/area/mean.h"

#include "frame/pixel.h"
#include "resize/area/bytes.h"
#include "resize/area/finish.h"
#include "resize/area/formulas.h"
#include "resize/area/halves.h"
#include "resize/area/rows.h"
#include "resize/area/table.h"
#include "resize/weave/weave.h"

namespace ovk::resizing {
namespace {

constexpr int wovenHeight = lanes<float>;
constexpr int stripLength = 768;  // source elements

struct Run {
    int first, end;  // destination columns
    Order order = Order::leftToRight;
    Stage stage = {};  // with a formula, in place of the table and its order
    bool isInBlocks = false;
};

// Adds the weighted source rows under a destination row. `src` begins with source row `top`.
template <class T>
[[gnu::noinline]] void sumRows(float* to, int count, Image<const T> src, std::ptrdiff_t top, const Coverage& row) {
    RowSums<T, float> sums(to, count);
    for (int t = 0; t < row.taps; ++t)
        if (row.weight(t) != 0) sums.add(src.line(int(row.source(t) - top)), row.weight(t));
    sums.finish();
}

template <class T> class TileMean {
public:
    TileMean(const AreaMean& how, Image<const T> src, Image<T> dst, OvkPoint2D at, int height)
        : how(how),
          src(src),
          dst(dst),
          at(at),
          height(height),
          left(Coverage(how.x, at.x).source(0)),
          top(Coverage(how.y, at.y).source(0)) {}

    [[gnu::noinline]] void reduce(Run run) {
        if (run.first == run.end) return;
        // A strip can reach one pixel beyond its share at either end, and the table may be off by as much.
        const int fitting = int(int64_t{stripLength / how.layout.channels - 4} * how.x.dstPeriod / how.x.srcPeriod);
        const int unit = run.stage.formula ? run.stage.periods * how.x.dstPeriod : 1;
        const int perStrip = std::max(fitting / unit * unit, 1);
        const MeanFinish<T> finish(how, run.isInBlocks);
        for (int y = 0; y < height; y += wovenHeight) {
            const int rows = std::min(wovenHeight, height - y);
            for (int x = run.first, pixels; x < run.end; x += pixels) {
                pixels = std::min(perStrip, run.end - x);
                if (fitting > 0) reduceStrip(run, x, y, pixels, rows);
                else reduceWidePixel(run.order, x, y, rows);
                storeWoven(wovenRowsOf<wovenHeight>(dstFrom(x, y), rows), pixels * how.layout.channels,
                           how.layout.keepsAlpha, scratch, finish);
            }
        }
    }

private:
    void reduceStrip(const Run& run, int x, int y, int pixels, int rows) {
        const Coverage first(how.x, x), last(how.x, x + pixels - 1);
        const int count = int(last.source(last.taps - 1) + 1 - first.source(0)) * how.layout.channels;
        Coverage row(how.y, at.y + y);
        for (int r = 0; r < rows; ++r, row.advance())
            sumRows(scratch + r * stripLength, count, srcFrom(first.source(0)), top, row);
        const Image<const float> rowsOfSums{scratch, stripLength * sizeof(float)};
        weaveRows(sums, wovenRowsOf<wovenHeight>(rowsOfSums, rows).data(), 0, count);

        if (run.stage.formula) run.stage.formula(means(), pixels, how.layout.channels, sums);
        else TableSums{how.layout.channels, run.order, skipsZero()}(means(), pixels, first, sums);
    }

    // A pixel that is wider than a strip. The lanes are its channels, and its columns are summed as they are asked for.
    void reduceWidePixel(Order order, int x, int y, int rows) {
        const Coverage cell(how.x, x);
        const std::ptrdiff_t end = cell.source(cell.taps - 1) + 1, window = stripLength / how.layout.channels;
        float* const columns = scratch + stripLength;
        std::fill_n(columns, stripLength + lanes<float>, 0.f);
        Coverage row(how.y, at.y + y);
        for (int r = 0; r < rows; ++r, row.advance()) {
            std::ptrdiff_t held = end;
            const auto term = [&](int tap) __attribute__((noinline)) {
                const std::ptrdiff_t column = cell.source(tap);
                if (column < held || column >= held + window) {
                    held = column - (column - cell.source(0)) % window;
                    sumRows(columns, int(std::min(window, end - held)) * how.layout.channels, srcFrom(held), top, row);
                }
                return weighted(load(columns + (column - held) * how.layout.channels), cell.weight(tap), skipsZero());
            };
            const Vec<float> sum = sumOfTaps(order, cell.taps, cell.placeInPeriod(), term);
            for (int c = 0; c < how.layout.channels; ++c)
                std::fill_n(scratch + c * wovenHeight + r, wovenHeight - r, sum[c]);
        }
    }

    Image<const T> srcFrom(std::ptrdiff_t column) const { return src.from((column - left) * how.layout.channels, 0); }
    Image<T> dstFrom(int x, int y) const { return dst.from(std::ptrdiff_t{x - at.x} * how.layout.channels, y); }
    bool skipsZero() const { return std::is_same_v<T, float> && how.rules == AreaRules::oneCall; }
    Vec<float>* means() { return reinterpret_cast<Vec<float>*>(scratch); }

    const AreaMean how;
    const Image<const T> src;
    const Image<T> dst;
    const OvkPoint2D at;
    const int height;
    const std::ptrdiff_t left, top;                        // where `src` stands in the source
    alignas(64) float scratch[wovenHeight * stripLength];  // the rows of sums, and then the weave of means
    Vec<float> sums[stripLength];
};

// The orders of the table: in the rest of the period in which a tile begins, in whole periods, and in the part of the
// period in which it ends.
struct Orders {
    Order head, whole, tail;
};
Orders ordersOf(const AreaMean& how, bool hasFormulas) {
    const auto everywhere = [](Order order) { return Orders{order, order, order}; };
    const int taps = how.x.areaTaps();
    const bool keepsHeight = how.y.srcPeriod == 1;
    if (hasFormulas) {
        if (how.x.dstPeriod == 2) return everywhere(Order::leftToRight);
        if (how.layout.channels > 1) return everywhere(Order::firstTermLast);
        return everywhere(taps == 4 ? Order::inPairs : Order::leftToRight);
    }
    if (how.layout.channels == 1) return everywhere(taps > 4 || keepsHeight ? Order::eightSums : Order::leftToRight);
    if (how.layout.channels == 4 || taps <= 3) return everywhere(Order::leftToRight);
    const Order plain = how.layout.channels == 2 ? Order::evenAndOdd : Order::leftToRight;
    if (how.rules == AreaRules::oneCall) return everywhere(plain);
    return {plain, keepsHeight ? plain : Order::fourSums, Order::fourSums};
}

// Hands `use` the runs of the columns from `first` to `end`, of which some are empty.
template <class Use> void forEachRun(const AreaMean& how, int first, int end, const Use& use) {
    const int period = how.x.dstPeriod;
    const Stages stages = how.y.srcPeriod == 1 ? Stages{} : stagesFor(how.x.srcPeriod, period, how.layout.channels);
    const Orders orders = ordersOf(how, stages[0].formula);
    if (!stages[0].formula && orders.head == orders.tail) return use(Run{first, end, orders.whole});

    const int wholeEnd = end - end % period;
    int x = first + std::min((period - first % period) % period, end - first);
    use(Run{first, x, orders.head});
    const auto takeBlocks = [&](Stage stage, int pixels, bool isInBlocks) {
        const int blocksEnd = x + std::max(wholeEnd - x, 0) / pixels * pixels;
        use(Run{std::exchange(x, blocksEnd), blocksEnd, orders.whole, stage, isInBlocks});
    };
    for (const Stage& stage : stages) {
        const bool isLeftOver = stage.periods < stages[0].periods && stage.periods == 1;
        if (stage.formula) takeBlocks(stage, stage.periods * period, !isLeftOver);
    }
    takeBlocks({}, period, false);
    use(Run{x, end, orders.tail});
}

// Where the width stays, a row of sums is finished as it is, and a block has four of its elements.
template <class T>
void reduceHeight(const AreaMean& how, Image<const T> src, Image<T> dst, int firstRow, OvkSize2D tile) {
    const std::ptrdiff_t length = std::ptrdiff_t{tile.width} * how.layout.channels, blocksEnd = length / 4 * 4;
    const MeanFinish<T> inBlocks(how, true), elsewhere(how, false);
    Coverage row(how.y, firstRow);
    const std::ptrdiff_t top = row.source(0);
    float sums[stripLength];
    for (int y = 0; y < tile.height; ++y, row.advance())
        for (std::ptrdiff_t i = 0, count; i < length; i += count) {
            count = i < blocksEnd ? std::min<std::ptrdiff_t>(stripLength, blocksEnd - i) : length - i;
            sumRows(sums, int(count), src.from(i, 0), top, row);
            T* const to = dst.line(y) + i;
            if (how.layout.keepsAlpha) mapRow(to, count, keepingAlpha<T>(inBlocks), Row<T>{to}, Row<float>{sums});
            else mapRow(to, count, i < blocksEnd ? inBlocks : elsewhere, Row<float>{sums});
        }
}

// The part of some columns that consists of whole periods.
Range wholePeriods(Range columns, int period) {
    const int begin = columns.begin + std::min((period - columns.begin % period) % period, columns.size());
    return {begin, std::max(columns.end - columns.end % period, begin)};
}

}  // namespace

template <class T> void AreaMean::reduce(Image<const T> src, Image<T> dst, OvkPoint2D at, OvkSize2D tile) const {
    if (x.srcPeriod == 1 && y.srcPeriod == 1) return copyRegion(src, dst, tile, layout);
    const bool halvesToEven = rules == AreaRules::planned;
    const auto isAtMostHalved = [](const PlannedAxis& axis) { return axis.dstPeriod == 1 && axis.srcPeriod <= 2; };
    if (isAtMostHalved(x) && isAtMostHalved(y) &&
        halveSides({x.srcPeriod == 2, y.srcPeriod == 2}, src, dst, tile, layout, halvesToEven))
        return;
    if (x.srcPeriod == 1) return reduceHeight(*this, src, dst, at.y, tile);

    const auto reduceByTables = [&](int begin, int end) {
        if (begin == end) return;
        TileMean<T> mean(*this, src, dst, at, tile.height);
        forEachRun(*this, begin, end, [&](const Run& run) { mean.reduce(run); });
    };
    const int end = at.x + tile.width;
    if constexpr (std::is_same_v<T, uint8_t>) {
        const ByteMeans bytes{{x.srcPeriod, x.dstPeriod}, {y.srcPeriod, y.dstPeriod}, layout, halvesToEven};
        const Range whole = wholePeriods({at.x, end}, x.dstPeriod);
        if (whole.size() > 0 && bytes.hasLoop()) {
            reduceByTables(at.x, whole.begin);
            const std::ptrdiff_t skipped = Coverage(x, whole.begin).source(0) - Coverage(x, at.x).source(0);
            bytes.reduce(src.from(skipped * layout.channels, 0), dst.from((whole.begin - at.x) * layout.channels, 0),
                         {whole.size(), tile.height}, at.y % y.dstPeriod);
            return reduceByTables(whole.end, end);
        }
    }
    reduceByTables(at.x, end);
}

template void AreaMean::reduce(Image<const uint8_t>, Image<uint8_t>, OvkPoint2D, OvkSize2D) const;
template void AreaMean::reduce(Image<const uint16_t>, Image<uint16_t>, OvkPoint2D, OvkSize2D) const;
template void AreaMean::reduce(Image<const int16_t>, Image<int16_t>, OvkPoint2D, OvkSize2D) const;
template void AreaMean::reduce(Image<const float>, Image<float>, OvkPoint2D, OvkSize2D) const;

}  // namespace ovk::resizing
