// The inside of a full convolution of one channel of floats, where no term is missing. Loads take the time there, so
// two rows of outputs share theirs, and go through a narrow kernel tap by tap. The order is that of FullInEights.
#include "frame/cases.h"
#include "match/direct/parts.h"

namespace ovk::match {
namespace {

using V = Vec<float>;
constexpr int vectors = 3, atOnce = 4 * vectors, widest = 11, mostTaps = 128;
constexpr int shortestRow = 64;  // below that, the ends of the rows are quicker together with the inside

// Which of the two rows of outputs a row of the source reaches.
enum class Reach { upper, both, lower };

struct Slab {
    V upper[vectors] = {}, lower[vectors] = {};

    // The products of these columns, added to each other and then to the sums.
    template <Reach reach, int... column> void add(const float* samples, const V* forUpper, const V* forLower) {
        asm volatile("" : : : "memory");  // else the compiler fetches all taps early, and runs out of registers
        const V upperTaps[] = {reach == Reach::lower ? V{} : asWritten(forUpper[column])...};
        const V lowerTaps[] = {reach == Reach::upper ? V{} : asWritten(forLower[column])...};
#pragma GCC unroll 4
        for (int v = 0; v < vectors; ++v) {
            samples = inRegister(samples);
            const V loaded[] = {asWritten(load(samples + 4 * v - column))...};
            if (reach != Reach::lower) upper[v] = asWritten(upper[v] + sumOfProducts(loaded, upperTaps));
            if (reach != Reach::upper) lower[v] = asWritten(lower[v] + sumOfProducts(loaded, lowerTaps));
        }
    }
    template <std::size_t n> static V sumOfProducts(const V (&a)[n], const V (&b)[n]) {
        if constexpr (n == 4) return (a[0] * b[0] + a[1] * b[1]) + (a[2] * b[2] + a[3] * b[3]);
        else if constexpr (n == 3) return (a[0] * b[0] + a[1] * b[1]) + a[2] * b[2];
        else if constexpr (n == 2) return a[0] * b[0] + a[1] * b[1];
        else return a[0] * b[0];
    }

    // One row of a group of `count` columns.
    template <Reach reach, int count> void addRow(const float* samples, const V* forUpper, const V* forLower) {
        if constexpr (count == 5) add<reach, 4>(samples, forUpper, forLower);
        if constexpr (count == 6) add<reach, 4, 5>(samples, forUpper, forLower);
        if constexpr (count == 7) add<reach, 4, 5, 6>(samples, forUpper, forLower);
        if constexpr (count == 8) add<reach, 4, 5, 6, 7>(samples, forUpper, forLower);
        add<reach, 0>(samples, forUpper, forLower);
        if constexpr (count > 3) add<reach, 3>(samples, forUpper, forLower);
        if constexpr (count == 2) add<reach, 1>(samples, forUpper, forLower);
        if constexpr (count > 2) add<reach, 1, 2>(samples, forUpper, forLower);
    }

    // All rows of the group; `src` begins under the last of them.
    template <int count> void addGroup(Image<const float> src, const V* taps, OvkSize2D kernel) {
        const V* row = taps + (kernel.height - 1) * kernel.width;
        addRow<Reach::upper, count>(src.line(0), row, row);
        for (int y = 1; y < kernel.height; ++y, row -= kernel.width)
            addRow<Reach::both, count>(src.line(y), row - kernel.width, row);
        addRow<Reach::lower, count>(src.line(kernel.height), taps, taps);
    }
};

// Two rows of at least atOnce outputs. The last block overlaps the one before it.
template <int width, bool isSquare>
[[gnu::noinline, gnu::flatten]] void sumSlab(Image<float> dst, int length, Image<const float> src, const V* taps,
                                             int height) {
    const OvkSize2D kernel{width, isSquare ? width : height};
    for (int x = 0;; x = std::min(x + atOnce, length - atOnce)) {
        Slab slab;
        slab.addGroup<std::min(width, 8)>(src.from(x, 0), taps, kernel);
        if constexpr (width > 8) slab.addGroup<width - 8>(src.from(x - 8, 0), taps + 8, kernel);
        for (int v = 0; v < vectors; ++v)
            store(dst.line(0) + x + 4 * v, slab.upper[v]), store(dst.line(1) + x + 4 * v, slab.lower[v]);
        if (x == length - atOnce) return;
    }
}

}  // namespace

OvkRect2D convolveInSlabs(const Convolution<float>& call) {
    const OvkSize2D kernel = call.placements.kernel;
    // The first row that has all its terms begins with another zero, and is left out.
    OvkRect2D inside = insideOf(call.placements);
    inside.y += 1, inside.height = (inside.height - 1) / 2 * 2;
    if (kernel.width > widest || areaOf(kernel) > mostTaps || inside.width < shortestRow || inside.height < 2)
        return {};

    V taps[mostTaps];
    for (int i = 0; i < areaOf(kernel); ++i)
        taps[i] = all(loadNumber(call.kernel.line(i / kernel.width) + i % kernel.width));
    withCount<widest>(kernel.width, [&]<int width>() {
        constexpr bool isCommon = width == 3 || width == 5;  // these squares are unrolled
        const auto sum = kernel.height == width ? sumSlab<width, isCommon> : sumSlab<width, false>;
        for (int y = inside.y; y < inside.y + inside.height; y += 2)
            sum(call.dst.from(inside.x, y), inside.width, call.src.from(inside.x, y - kernel.height + 1), taps,
                kernel.height);
    });
    return inside;
}

}  // namespace ovk::match
