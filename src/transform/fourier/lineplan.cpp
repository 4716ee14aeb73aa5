/*
 * Prepares what the transform of a line needs before it runs: roots of unity and, for lengths that
 * don't go by their factors, a chirp and its spectrum. The constructors take these tables from the
 * workspace one after the other, and tableBytes() adds up the same tables under the same
 * conditions, so the two must change together. Plans keep pointers into that memory, which has to
 * outlive them.
 */
#include "transform/fourier/lineplan.h"

#include "frame/rounding.h"

#include <array>

namespace ovk::fourier {
namespace {

// The roots of the usual lengths, for which the smallest plans have no room.
constexpr int commonPeriod = 1024;
template <class T>
constexpr auto commonRoots = [] {
    std::array<Complex<T>, commonPeriod> roots{};
    for (int k = 0; k < commonPeriod; ++k) roots[k] = rootOfUnity<T>(k, commonPeriod);
    return roots;
}();

// Zero means that commonRoots serves, as for 256, which divides 1024. A folded table of period
// 4096 holds entries 0 to 1024, both ends of the quarter included.
int rootCount(int period, bool isFolded) { return commonPeriod % period == 0 ? 0 : isFolded ? period / 4 + 1 : period; }

// A table with room to put it on its boundary.
template <class T> Size bytesOfTable(Size count) { return count.value() ? count * sizeof(Complex<T>) + 16 : 0; }

template <class T> [[gnu::noinline]] Roots<T> makeRoots(int period, bool isFolded, Workspace& tables) {
    const int count = rootCount(period, isFolded);
    // The period stays 1024 here whatever was asked for, so users must step by period / length.
    if (count == 0) return {commonRoots<T>.data(), commonPeriod, false};
    const RoundingMode mode(RoundingMode::nearestEven);
    Complex<T>* const table = tables.take<Complex<T>>(count);
    const int quarter = period % 4 == 0 ? period / 4 : count;
    // For period 12, entry 3 is entry 0 turned by a quarter, and entry 6 is entry 3 turned.
    for (int k = 0; k < count; ++k) table[k] = k < quarter ? rootOfUnity<T>(k, period) : turned(table[k - quarter], 1);
    return {table, period, isFolded};
}

template <class T> void makeChirp(ComplexPlan<T>& plan, Workspace& tables) {
    const RoundingMode mode(RoundingMode::nearestEven);
    const int64_t length = plan.length, points = plan.passes.length;
    Complex<T>* const chirp = tables.take<Complex<T>>(length);
    Complex<T>* const spectrum = tables.take<Complex<T>>(points);
    std::fill_n(spectrum, points, Complex<T>{});
    for (int64_t n = 0; n < length; ++n) {
        // The root repeats after 2 * length: for length 53, n = 11 takes root 121 % 106 = 15. The
        // square needs 64 bits.
        chirp[n] = rootOfUnity<T>(n * n % (2 * length), 2 * length);
        // The convolution is cyclic, so index -n lies at points - n, and the remainder keeps n = 0
        // in range. With at least 2 * length - 1 points the two halves don't overlap.
        spectrum[n] = spectrum[(points - n) % points] = conjugate(chirp[n]);
    }
    splitPasses(plan.passes, spectrum);
    // Splitting and joining multiply by points, which is made up for here.
    for (int64_t k = 0; k < points; ++k) spectrum[k] = {spectrum[k].re / points, spectrum[k].im / points};
    plan.chirp = chirp, plan.chirpSpectrum = spectrum;
}

// Beside a chirp, which has its own, a real line needs only the first quarter of its roots.
bool foldsRealRoots(int length) { return needsChirp(length / 2) || needsFolding(length / 2); }

}  // namespace

template <class T>
ComplexPlan<T>::ComplexPlan(int length, Workspace& tables)
    : ComplexPlan(points(length), makeRoots<T>(points(length), needsFolding(points(length)), tables)) {
    // Until here it is that of the convolution, 128 for a line of 53, but makeChirp reads the
    // line's own.
    this->length = length;
    if constexpr (takesAnyLength<T>)
        if (needsChirp(length)) makeChirp(*this, tables);
}

template <class T> Size ComplexPlan<T>::tableBytes(int length) {
    const Size roots = bytesOfTable<T>(rootCount(points(length), needsFolding(points(length))));
    return needsChirp(length) ? roots + bytesOfTable<T>(length) + bytesOfTable<T>(points(length)) : roots;
}

template <class T> RealPlan<T>::RealPlan(int length, Workspace& tables) : length(length), turn(0), roots(nullptr) {
    if (!goesInPairs(length)) {
        complex = {length, tables};
        return;
    }
    const Roots<T> own = makeRoots<T>(length, foldsRealRoots(length), tables);
    // Length 64 on the common roots gives 1024 / 64 = 16, a table of its own gives 1.
    turn = own.period / length, roots = own.table;
    complex = needsChirp(length / 2) ? ComplexPlan<T>(length / 2, tables) : ComplexPlan<T>(length / 2, own);
}

template <class T> Size RealPlan<T>::tableBytes(int length) {
    if (!goesInPairs(length)) return ComplexPlan<T>::tableBytes(length);
    const Size own = bytesOfTable<T>(rootCount(length, foldsRealRoots(length)));
    return needsChirp(length / 2) ? own + ComplexPlan<T>::tableBytes(length / 2) : own;
}

template struct ComplexPlan<float>;
template struct ComplexPlan<double>;
template struct RealPlan<float>;
template struct RealPlan<double>;

}  // namespace ovk::fourier
