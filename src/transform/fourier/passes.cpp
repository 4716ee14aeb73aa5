#include "transform/fourier/passes.h"

#include "transform/fourier/butterflies.h"
#include "transform/fourier/points.h"

namespace ovk::fourier {
namespace {

enum class Way { join, split };

// The pass that starts from single points has no twiddles.
template <class V, class Butterfly>
[[gnu::noinline, gnu::flatten]] void startPass(Complex<V>* line, std::ptrdiff_t length, Butterfly butterfly) {
    for (Complex<V>* point = line; point < line + length; point = inRegister(point + butterfly.radix))
        butterfly([&](int q) { return point[q]; }, [&](int q, Complex<V> z) { point[q] = z; });
}

// One pass between transforms of `span` points and transforms of radix * span. Each of these takes `span` butterflies,
// of which it makes those from `first` on, as many at a time as Points says (points.h) and as far as there are so many.
template <Way way, class Points, class Line, class Butterfly>
[[gnu::noinline, gnu::flatten]] void pass(const Passes<Lane<Line>>& passes, Complex<Line>* line, std::ptrdiff_t first,
                                          std::ptrdiff_t span, const Butterfly butterfly) {
    using V = typename Points::V;
    const Roots<Lane<Line>> roots = passes.roots;
    const std::ptrdiff_t joined = span * butterfly.radix, turn = roots.period / joined;
    const auto twiddle = [&](std::ptrdiff_t k, int q) -> Complex<V> {
        if constexpr (std::is_floating_point_v<V>)
            if (roots.isFolded) return roots.unfolded(q * k * turn);  // only lone lines are so long
        return Points::inTable(roots.table + q * k * turn, q * turn);
    };
    const auto run = [&](Complex<Line>* point, const auto& twiddleOf) {
        const auto in = [&](int q) {
            const Complex<V> z = Points::load(point + q * span);
            return way == Way::join && q ? z * twiddleOf(q) : z;
        };
        butterfly(in, [&](int q, Complex<V> z) {
            Points::store(point + q * span, way == Way::split && q ? z * twiddleOf(q) : z);
        });
    };
    // In the last pass no two butterflies share their twiddles. In the others, those that do run one after the other.
    if (way == Way::join && !std::is_floating_point_v<V> && joined == passes.length) {
        for (std::ptrdiff_t k = first; k <= span - Points::atOnce; k += Points::atOnce)
            run(line + k, [&](int q) { return twiddle(k, q); });
        return;
    }
    const Complex<Line>* const end = line + passes.length;
    for (std::ptrdiff_t k = first; k <= span - Points::atOnce; k += Points::atOnce) {
        Complex<V> twiddles[Butterfly::capacity];
        for (int q = 1; q < butterfly.radix; ++q) twiddles[q] = twiddle(k, q);
        for (Complex<Line>* group = line; group < end; group += joined)
            run(group + k, [&](int q) { return twiddles[q]; });
    }
}

// This butterfly is some kilobytes large. Kept apart, it takes no stack from the transforms that don't need it.
template <class Points, class Line>
[[gnu::noinline]] void passOfAnyRadix(const Passes<Lane<Line>>& passes, Complex<Line>* line, int first, int span,
                                      int radix) {
    pass<Way::join, Points>(passes, line, first, span, OddRadix<typename Points::V, 0>(passes.roots, radix));
}

template <Way way, class Points, class Line>
void passOfRadix(const Passes<Lane<Line>>& passes, Complex<Line>* line, int first, int span, int radix) {
    using V = typename Points::V;
    const auto run = [&](const auto& butterfly) { pass<way, Points>(passes, line, first, span, butterfly); };
    if constexpr (way == Way::join && takesAnyLength<Lane<V>>) {  // only the chirp splits, and its factors are small
        if constexpr (std::is_same_v<V, Vec<float>>)
            if (radix == 7) return run(OddRadix<V, 7>(passes.roots, radix));
        if (!isCommonRadix(radix)) return passOfAnyRadix<Points>(passes, line, first, span, radix);
    }
    withCommonRadix<V>(passes.roots, radix, run);
}

template <Way way, class V> void wholePass(const Passes<Lane<V>>& passes, Complex<V>* line, int span, int radix) {
    if (span == 1 && radix == 2) return startPass(line, passes.length, Radix2{});
    if (span == 1 && radix == 4) return startPass(line, passes.length, Radix4{});
    if (span == 1 && radix == 8) return startPass(line, passes.length, Radix8<SumFirst>{});
    int done = 0;
    if constexpr (std::is_same_v<V, float>)
        if (span >= FourPoints::atOnce && !passes.roots.isFolded) {
            done = span - span % FourPoints::atOnce;
            passOfRadix<way, FourPoints>(passes, line, 0, span, radix);
        }
    if (done < span) passOfRadix<way, SinglePoints<V>>(passes, line, done, span, radix);
}

}  // namespace

Radices::Radices(int length) {
    int twos = std::countr_zero(unsigned(length)), odd = length >> twos;
    const auto takeTwos = [&](int n) { radix[count++] = 1 << n, twos -= n; };
    // With nothing but twos, scrambling exchanges pairs of points, and the longest lines need no working memory.
    while (needsFolding(length) && twos > 0) takeTwos(1);
    if (twos >= 2) takeTwos(length == 8 ? 3 : 2);
    while (twos > 0) takeTwos(twos % 3 == 0 ? 3 : std::min(twos, 2));
    for (int prime = 3; odd > 1; prime += 2)
        for (; odd % prime == 0; odd /= prime) radix[count++] = prime;
}

PlaceCounter::PlaceCounter(const Radices& radices, int length) : run(length), step(1), radices(radices) {
    for (int i = 0, points = 1; i < radices.count; points *= radices.radix[i++]) {
        digit[i] = 0, span[i] = points;
        run = radices.radix[i], step = points;
    }
}

template <class V> void joinPasses(const Passes<Lane<V>>& passes, Complex<V>* line, int first, int end) {
    const Radices& radices = passes.radices;
    for (int i = 0, span = 1; i < end; span *= radices.radix[i++])
        if (i >= first) wholePass<Way::join>(passes, line, span, radices.radix[i]);
}

template <class V> void splitPasses(const Passes<float>& passes, Complex<V>* line) {
    const Radices& radices = passes.radices;
    for (int i = radices.count - 1, span = passes.length; i >= 0; --i) {
        span /= radices.radix[i];
        wholePass<Way::split>(passes, line, span, radices.radix[i]);
    }
}

template void joinPasses(const Passes<float>&, Complex<float>*, int, int);
template void joinPasses(const Passes<float>&, Complex<Vec<float>>*, int, int);
template void joinPasses(const Passes<double>&, Complex<double>*, int, int);
template void joinPasses(const Passes<double>&, Complex<Vec<double>>*, int, int);
template void splitPasses(const Passes<float>&, Complex<float>*);
template void splitPasses(const Passes<float>&, Complex<Vec<float>>*);

}  // namespace ovk::fourier
