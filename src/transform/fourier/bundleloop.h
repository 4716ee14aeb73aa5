// A transform run over many lines, in the bundles that suit the way they lie.
#pragma once

#include "frame/workspace.h"
#include "transform/fourier/bundles.h"
#include "transform/fourier/lineplan.h"

namespace ovk::fourier {

// Which pairs a transform reads and writes: those of complex lines, neighbours in real lines, or none.
enum class Pairs { complex, real, none };

template <template <class, class> class Bundle, class V, class Transform, class T>
[[gnu::noinline, gnu::flatten]] void runBundle(const Transform transform, const Lines<const T>& src,
                                               const Lines<T>& dst, int count, Complex<V>* line) {
    transform(Bundle<V, const T>(src, count), Bundle<V, T>(dst, count), line);
}

// The first `count` lines, if a vector has so many lanes.
template <class Transform, class T>
void runVector(const Transform& transform, const Lines<const T>& src, const Lines<T>& dst, int count,
               Complex<Vec<T>>* line) {
    const auto areApartBy = [&](std::ptrdiff_t bytes) { return src.across == bytes && dst.across == bytes; };
    const auto arePartnersAfter = [&](std::ptrdiff_t bytes) { return src.partner == bytes && dst.partner == bytes; };
    if constexpr (std::is_same_v<T, float>) {
        if (areApartBy(sizeof(T)) && count >= 4) return runBundle<Abreast>(transform, src, dst, count, line);
        if constexpr (Transform::pairs == Pairs::real)
            if (areApartBy(sizeof(T)) && count == 3 && arePartnersAfter(3 * sizeof(T)))
                return runBundle<ThreeInPairs>(transform, src, dst, count, line);
        if (areApartBy(sizeof(T)) && count == 3) return runBundle<ThreeAbreast>(transform, src, dst, count, line);
    }
    if constexpr (Transform::pairs == Pairs::complex) {  // the parts of a number are neighbours, unless channels are
        if constexpr (std::is_same_v<T, float>)
            if (areApartBy(2 * sizeof(T)) && count >= 4)
                return runBundle<ComplexColumns>(transform, src, dst, count, line);
        runBundle<ApartInPairs>(transform, src, dst, count, line);
    } else {
        if constexpr (Transform::pairs == Pairs::real)
            if (arePartnersAfter(sizeof(T))) return runBundle<ApartInPairs>(transform, src, dst, count, line);
        runBundle<Apart>(transform, src, dst, count, line);
    }
}

// `work` has to hold the points of one line. Where it holds those of a whole vector, most lines are faster.
template <class Transform, class T>
[[gnu::noinline]] void transformLines(const Transform transform, Lines<const T> src, Lines<T> dst, int count,
                                      Workspace work) {
    constexpr int fewest = std::is_same_v<T, float> ? 2 : 1;  // a lone line of floats fills the lanes itself (points.h)
    const int points = transform.points();
    int done = 0;
    if (auto* const line = transform.takesVectors() ? Workspace(work).take<Complex<Vec<T>>>(points, 64) : nullptr)
        for (; count - done >= fewest; done += lanes<T>)
            runVector(transform, src.from(done), dst.from(done), count - done, line);
    Complex<T>* const lone = work.take<Complex<T>>(points);
    for (; done < count; ++done) runBundle<Apart>(transform, src.from(done), dst.from(done), 1, lone);
}

// The rows of a real image, every channel by itself.
template <class Transform, class T>
void transformRealRows(const Transform& transform, Image<const T> src, Image<T> dst, int height, PixelLayout layout,
                       Workspace work) {
    const std::ptrdiff_t number = sizeof(T), pixel = layout.channels * number;
    if (layout.channels == 1)
        return transformLines<Transform, T>(transform, {src.data, src.step, pixel, pixel},
                                            {dst.data, dst.step, pixel, pixel}, height, work);
    for (int y = 0; y < height; ++y)
        transformLines<Transform, T>(transform, {src.line(y), number, pixel, pixel},
                                     {dst.line(y), number, pixel, pixel}, layout.colours(), work);
}

// Real columns, `distance` numbers apart.
template <class T> Lines<T> realColumns(Image<T> image, std::ptrdiff_t distance) {
    return {image.data, distance * std::ptrdiff_t{sizeof(T)}, image.step, image.step};
}

}  // namespace ovk::fourier
