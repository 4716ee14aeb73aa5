/*
 * Runs a mixed-radix transform in place on a line of scalar or vector complex numbers. joinPasses
 * climbs from single points to the whole length and multiplies by twiddles before the butterflies;
 * splitPasses goes back down and multiplies after them. Both hand each pass to passOfRadix, which
 * turns the run-time radix into a butterfly type for pass. The passes share the line and the
 * roots, and the span must equal the product of the radices of all earlier passes.
 */
#include "transform/fourierpasses.h"

#include "transform/butterflies.h"

namespace ovk::fourier {
namespace {

enum class Way { join, split };

// Only single lines are so long that their roots are folded.
template <class V> Complex<V> twiddle(const Roots<Lane<V>>& roots, std::ptrdiff_t k) {
    // Vectors index the table directly, so folded roots must not come here with a vector V.
    if constexpr (std::is_floating_point_v<V>)
        if (roots.isFolded) return roots.unfolded(k);
    return spread<V>(roots.table[k]);
}

// One pass between transforms of `span` points and transforms of radix * span. Butterflies that share their twiddles
// run one after the other.
template <Way way, class V, class Butterfly>
[[gnu::noinline, gnu::flatten]] void pass(const Passes<Lane<V>>& passes, Complex<V>* line, std::ptrdiff_t span,
                                          const Butterfly butterfly) {
    const Roots<Lane<V>> roots = passes.roots;
    // Point k of part q takes root q * k * turn. With period 16, span 4 and radix 4, turn is 1,
    // and k = 3, q = 2 take root 6.
    const std::ptrdiff_t joined = span * butterfly.radix, turn = roots.period / joined;
    const Complex<V>* const end = line + passes.length;
    const auto run = [&](Complex<V>* point, const auto& twiddleOf) {
        const auto in = [&](int q) {
            const Complex<V> z{point[q * span].re, point[q * span].im};
            return way == Way::join && q ? z * twiddleOf(q) : z;
        };
        // Input and output share their places, so a butterfly must have read a point before it
        // writes there.
        butterfly(in, [&](int q, Complex<V> z) { point[q * span] = way == Way::split && q ? z * twiddleOf(q) : z; });
    };
    // The widest pass has a single group, so a stored set of twiddles would never be used again.
    if (!std::is_floating_point_v<V> && joined == passes.length) {
        for (std::ptrdiff_t k = 0; k < span; ++k) run(line + k, [&](int q) { return twiddle<V>(roots, q * k * turn); });
        return;
    }
    for (std::ptrdiff_t k = 0; k < span; ++k) {
        Complex<V> twiddles[Butterfly::capacity];
        for (int q = 1; q < butterfly.radix; ++q) twiddles[q] = twiddle<V>(roots, q * k * turn);
        for (Complex<V>* group = line; group < end; group += joined) run(group + k, [&](int q) { return twiddles[q]; });
    }
}

template <Way way, class V> void passOfRadix(const Passes<Lane<V>>& passes, Complex<V>* line, int span, int radix) {
    const auto run = [&](const auto& butterfly) { pass<way>(passes, line, span, butterfly); };
    if (radix == 2) run(Radix2{});
    else if (radix == 4) run(Radix4{});
    else if (radix == 8 && way == Way::join && passes.length <= longestShortLine) run(Radix8<SumFirst>{});
    else if (radix == 8) run(Radix8<ProductFirst>{});
    else if (radix == 3) run(OddRadix<V, 3>(passes.roots, radix));
    else if (radix == 5) run(OddRadix<V, 5>(passes.roots, radix));
    else if constexpr (way == Way::join) {  // only the chirp splits, and its lengths have no other factors
        if (radix == 7) run(OddRadix<V, 7>(passes.roots, radix));
        else run(OddRadix<V, 0>(passes.roots, radix));
    }
}

}  // namespace

template <class V> void joinPasses(const Passes<Lane<V>>& passes, Complex<V>* line, int first) {
    const Radices& radices = passes.radices;
    // The span grows over skipped passes too: with radices 4 and 8 and first = 1, the pass of
    // radix 8 still gets span 4.
    for (int i = 0, span = 1; i < radices.count; span *= radices.radix[i++])
        if (i >= first) passOfRadix<Way::join>(passes, line, span, radices.radix[i]);
}

template <class V> void splitPasses(const Passes<Lane<V>>& passes, Complex<V>* line) {
    const Radices& radices = passes.radices;
    for (int i = radices.count - 1, span = passes.length; i >= 0; --i) {
        span /= radices.radix[i];
        passOfRadix<Way::split>(passes, line, span, radices.radix[i]);
    }
}

#define PASSES(V)                                                       \
    template void joinPasses(const Passes<Lane<V>>&, Complex<V>*, int); \
    template void splitPasses(const Passes<Lane<V>>&, Complex<V>*);

PASSES(float)
PASSES(double)
PASSES(Vec<float>)
PASSES(Vec<double>)

}  // namespace ovk::fourier
