// The inside of a full convolution of one channel of floats, where no term is missing. Loads take the time there, so
// two rows of outputs share theirs, and go through a narrow kernel tap by tap. The order is that of FullInEights.
#include "match/convolutionterms.h"

namespace ovk::match {
namespace {

using V = Vec<float>;
constexpr int vectors = 4, atOnce = 4 * vectors, widest = 7, mostTaps = 128;

// Which of the two rows of outputs a row of the source reaches.
enum class Reach { upper, both, lower };

struct Band {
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
        V sum = a[0] * b[0];
        for (std::size_t k = 1; k < n; ++k) sum += a[k] * b[k];
        return sum;
    }

    template <Reach reach, int width> void addRow(const float* samples, const V* forUpper, const V* forLower) {
        if constexpr (width == 5) add<reach, 4>(samples, forUpper, forLower);
        if constexpr (width == 6) add<reach, 4, 5>(samples, forUpper, forLower);
        if constexpr (width == 7) add<reach, 4, 5, 6>(samples, forUpper, forLower);
        add<reach, 0>(samples, forUpper, forLower);
        if constexpr (width > 3) add<reach, 3>(samples, forUpper, forLower);
        if constexpr (width == 2) add<reach, 1>(samples, forUpper, forLower);
        if constexpr (width > 2) add<reach, 1, 2>(samples, forUpper, forLower);
    }
};

// Two rows of at least atOnce outputs; `src` begins under the last row of the kernel. The last block overlaps the one
// before it.
template <int width> [[gnu::noinline, gnu::flatten]] void sumBand(Image<float> dst, int length, Image<const float> src,
                                                                  const V* taps, int height) {
    for (int x = 0;; x = std::min(x + atOnce, length - atOnce)) {
        Band band;
        const V* row = taps + (height - 1) * width;
        band.addRow<Reach::upper, width>(src.line(0) + x, row, row);
        for (int y = 1; y < height; ++y, row -= width)
            band.addRow<Reach::both, width>(src.line(y) + x, row - width, row);
        band.addRow<Reach::lower, width>(src.line(height) + x, taps, taps);
        for (int v = 0; v < vectors; ++v)
            store(dst.line(0) + x + 4 * v, band.upper[v]), store(dst.line(1) + x + 4 * v, band.lower[v]);
        if (x == length - atOnce) return;
    }
}

}  // namespace

OvkRect2D convolveInBands(const Convolution<float>& call) {
    const auto [source, kernel, result, anchor] = call.placements;
    // The first row that has all its terms begins with another zero, and is left out.
    const int left = (anchor.x + 3) / 4 * 4, top = kernel.height;
    const OvkRect2D inside{left, top, source.width - left, (source.height - top) / 2 * 2};
    if (kernel.width > widest || areaOf(kernel) > mostTaps || inside.width < atOnce || inside.height < 2) return {};

    V taps[mostTaps];
    for (int i = 0; i < areaOf(kernel); ++i)
        taps[i] = all(((V)loadExactly<4>(call.kernel.line(i / kernel.width) + i % kernel.width))[0]);
    withCount<widest>(kernel.width, [&, height = kernel.height](auto width) {
        for (int y = top; y < top + inside.height; y += 2)
            sumBand<width()>(call.dst.from(left, y), inside.width, call.src.from(left, y - height + 1), taps, height);
    });
    return inside;
}

}  // namespace ovk::match
