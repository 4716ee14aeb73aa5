// Every source row is summed along its windows, and these sums run down the columns. The destination is the memory for
// that: its last row holds the column sums, and each other row the sums of its own source row until they leave them.
#include "filter/box/rowsfirst.h"

#include "filter/box/roworders.h"
#include "simd/number.h"
#include "simd/vec.h"

namespace ovk::box {
namespace {

// V is a number or a vector.
template <class V, class T> auto samplesFrom(const T* p) {
    return [p](std::ptrdiff_t k) { return loadAs<V>(p + k); };
}

// What becomes of the sums of one source row. Of rows that are the same, the one written last counts.
template <class T> struct Columns {
    T* waiting;  // where they wait
    T* sums;
    T* output;  // whose windows they complete, if any; it holds the sums that leave then
    T reciprocal;

    template <class V> void take(std::ptrdiff_t x, V entering) const {
        const V total = loadAs<V>(sums + x) + entering;
        if (!output) return storeAs(waiting + x, entering), storeAs(sums + x, total);
        const V leaving = loadAs<V>(output + x);
        storeAs(waiting + x, entering);
        storeAs(sums + x, total - leaving);
        storeAs(output + x, total * reciprocal);
    }
};

// V has a lane for each running sum of the order.
template <class V, class Order, class T>
[[gnu::noinline, gnu::flatten]] void sumRow(Order order, const T* row, int width, bool isLast, Columns<T> columns) {
    constexpr int n = sizeof(V) / sizeof(T);
    V sum{};
    std::ptrdiff_t x = 0;
    if (width >= n) {
        columns.take(0, sum = order.sum(order.start(samplesFrom<V>(row)), samplesFrom<V>(row)));
        for (x = n; x <= width - n; x += n) {
            sum = order.sum(order.advance(sum, samplesFrom<V>(row + x - n)), samplesFrom<V>(row + x));
            columns.take(x, sum);
        }
    }
    if constexpr (n > 1) {
        for (int lane = 0; x < width; ++x, ++lane) {
            const auto s = samplesFrom<T>(row + x);
            const T base = x < n ? order.start(s) : order.advance(sum[lane], samplesFrom<T>(row + x - n));
            const PlaceAtTheEnd place{x == width - 1 && width % 2, lane == 2, isLast};
            if constexpr (requires { order.sum(base, s, place); }) columns.take(x, order.sum(base, s, place));
            else columns.take(x, order.sum(base, s));
        }
    }
}

// Under a mask one row high nothing runs down, and every sum waits for the one before it: several rows fill that time.
template <int rows, class T>
[[gnu::noinline]] void meansAlongRows(Image<const T> windows, Image<T> dst, int width, OneByOne order) {
    const T reciprocal = 1 / T(order.width);
    T base[rows];
    for (int y = 0; y < rows; ++y) base[y] = order.start(samplesFrom<T>(windows.line(y)));
    for (std::ptrdiff_t x = 0; x < width; ++x) {
#pragma GCC unroll 4
        for (int y = 0; y < rows; ++y) {
            const auto s = samplesFrom<T>(windows.line(y) + x);
            const T sum = order.sum(base[y], s);
            base[y] = order.advance(sum, s);
            storeAs(dst.line(y) + x, sum * reciprocal);
        }
    }
}

template <class T> struct Filter {
    Image<const T> windows;
    Image<T> dst;
    OvkSize2D roi, mask;

    template <class V = Vec<T>, class Order> void run(Order order) const { run<V>(order, order); }

    template <class V = Vec<T>, class Order, class LastOrder> void run(Order order, LastOrder lastOrder) const {
        const int64_t last = int64_t{roi.height} + mask.height - 2;
        const T* row = windows.data;
        for (int64_t y = 0; y < last; ++y, row = offsetBytes(row, windows.step))
            sumRow<V>(order, row, roi.width, false, columnsFor(y));
        sumRow<V>(lastOrder, row, roi.width, true, columnsFor(last));
    }

    void runAlongRows() const {
        constexpr int rows = 4;
        int y = 0;
        for (; y <= roi.height - rows; y += rows)
            meansAlongRows<rows>(windows.from(0, y), dst.from(0, y), roi.width, {mask.width});
        for (; y < roi.height; ++y) meansAlongRows<1>(windows.from(0, y), dst.from(0, y), roi.width, {mask.width});
    }

    // For row y of the source.
    Columns<T> columnsFor(int64_t y) const {
        T* const output = y >= mask.height - 1 ? dst.line(y - (mask.height - 1)) : nullptr;
        T* const sums = dst.line(roi.height - 1);
        if (y == 0)
            for (int x = 0; x < roi.width; ++x) storeAs(sums + x, -T{0});  // the one number that changes no other
        return {y < roi.height - 1 ? dst.line(y) : sums, sums, output, 1 / (T(mask.width) * T(mask.height))};
    }
};

}  // namespace

void filterRowsFirst(Image<const float> windows, Image<float> dst, OvkSize2D roi, OvkSize2D mask) {
    const Filter<float> filter{windows, dst, roi, mask};
    const int width = mask.width, rest = width % 4;
    if (mask.height == 1) filter.runAlongRows();
    else if (width == 1) filter.run(OneColumn{});
    else if (roi.width <= 4 || roi.height == 1) filter.run<float>(OneByOne{width});
    else if (width == 3) filter.run(ThreeFloats{});
    else if (width == 5) filter.run(FiveFloats{});
    else if (width == 7) filter.run(SevenFloats{});
    else if (rest == 0) filter.run(FourByFour<0>{width});
    else if (rest == 1) filter.run(FourByFour<1>{width - 1}, FourByFourInLastRow{width - 4});
    else if (rest == 2) filter.run(FourByFour<2>{width - 2});
    else filter.run(FourByFour<3>{width - 3});
}

void filterRowsFirst(Image<const double> windows, Image<double> dst, OvkSize2D roi, OvkSize2D mask) {
    const Filter<double> filter{windows, dst, roi, mask};
    if (mask.height == 1) filter.runAlongRows();
    else if (mask.width < 3) filter.run<double>(OneByOne{mask.width});
    else if (mask.width == 3) filter.run(ThreeDoubles{});
    else if (mask.width == 5) filter.run(FiveDoubles{});
    else filter.run(TwoByTwo{mask.width});
}

}  // namespace ovk::box
