// Rows, columns or channels of an image, read and written a few at a time, each in its own lane of a vector. Every
// kind of bundle has value(n) and setValue(n, v) for number n of its lines, and pair(n) and setPair(n, z) for that
// number and its partner; they differ in what they know of where the lines lie.
#pragma once

#include "frame/image.h"
#include "simd/channels.h"
#include "simd/number.h"
#include "transform/fourier/roots.h"

namespace ovk::fourier {

// Lines in memory. The distances are in bytes: from a line to the next, from a point of a line to the next, and from a
// number to its partner, which is the imaginary part in a complex line and the next point in a real one.
template <class T> struct Lines {
    T* first;
    std::ptrdiff_t across, along, partner;

    T* at(std::ptrdiff_t line, std::ptrdiff_t n) const { return offsetBytes(first, line * across + n * along); }
    Lines from(std::ptrdiff_t line) const { return {at(line, 0), across, along, partner}; }
};

// Lines that lie anywhere: `count` of them, or as many as V has lanes. Spare lanes repeat the last line.
template <class V, class T> struct Apart {
    using Vector = V;
    static constexpr int width = sizeof(V) / sizeof(T);
    T* start[width];
    std::ptrdiff_t along, partner;

    Apart(const Lines<T>& lines, int count) : along(lines.along), partner(lines.partner) {
        for (int lane = 0; lane < width; ++lane) start[lane] = lines.at(std::min(lane, count - 1), 0);
    }
    V value(std::ptrdiff_t n) const { return gather(n * along); }
    void setValue(std::ptrdiff_t n, V v) const { scatter(n * along, v); }
    Complex<V> pair(std::ptrdiff_t n) const { return {value(n), gather(n * along + partner)}; }
    void setPair(std::ptrdiff_t n, Complex<V> z) const { setValue(n, z.re), scatter(n * along + partner, z.im); }

private:
    V gather(std::ptrdiff_t offset) const {
        const auto number = [&](int lane) { return loadNumber(offsetBytes(start[lane], offset)); };
        if constexpr (width == 1) return number(0);
        else if constexpr (width == 2) return V{number(0), number(1)};
        else return V{number(0), number(1), number(2), number(3)};
    }
    void scatter(std::ptrdiff_t offset, V v) const {
        if constexpr (width == 1) storeNumber(offsetBytes(start[0], offset), v);
        else
            for (int lane = 0; lane < width; ++lane) storeNumber<T>(offsetBytes(start[lane], offset), v[lane]);
    }
};

// Two vectors of complex numbers as they lie in memory.
template <class V> inline Complex<V> partsOf(V low, V high) {
    return {everySecond<0>(low, high), everySecond<1>(low, high)};
}
template <class V> inline V lowNumbers(Complex<V> z) { return interleaveLow(z.re, z.im); }
template <class V> inline V highNumbers(Complex<V> z) { return interleaveHigh(z.re, z.im); }

// The same where partners are neighbours in memory, as in rows of one channel.
template <class V, class T> struct ApartInPairs : Apart<V, T> {
    using Apart<V, T>::Apart;

    Complex<V> pair(std::ptrdiff_t n) const { return partsOf(loadHalf(0, n), loadHalf(this->width / 2, n)); }
    void setPair(std::ptrdiff_t n, Complex<V> z) const {
        storeHalf(0, n, lowNumbers(z)), storeHalf(this->width / 2, n, highNumbers(z));
    }

private:
    T* at(int lane, std::ptrdiff_t n) const { return offsetBytes(this->start[lane], n * this->along); }
    V loadHalf(int lane, std::ptrdiff_t n) const {
        if constexpr (sizeof(T) == 8) return load(at(lane, n));
        else return (V)Vec<double>{loadNumber((const double*)at(lane, n)), loadNumber((const double*)at(lane + 1, n))};
    }
    void storeHalf(int lane, std::ptrdiff_t n, V v) const {
        if constexpr (sizeof(T) == 8) return store(at(lane, n), v);
        else
            for (int i = 0; i < 2; ++i) storeNumber((double*)at(lane + i, n), ((Vec<double>)v)[i]);
    }
};

// Neighbouring columns of complex numbers, as many as V has lanes.
template <class V, class T> struct ComplexColumns {
    using Vector = V;
    Lines<T> lines;

    ComplexColumns(const Lines<T>& lines, int) : lines(lines) {}
    Complex<V> pair(std::ptrdiff_t n) const { return partsOf(load(lines.at(0, n)), load(lines.at(0, n) + lanes<T>)); }
    void setPair(std::ptrdiff_t n, Complex<V> z) const {
        store(lines.at(0, n), lowNumbers(z)), store(lines.at(0, n) + lanes<T>, highNumbers(z));
    }
};

// Lines that are neighbours at every point: the channels of pixels, or real columns. They fill a vector, or are three
// floats.
template <class V, class T, bool areThree> struct Neighbours {
    using Vector = V;
    Lines<T> lines;

    Neighbours(const Lines<T>& lines, int) : lines(lines) {}
    V value(std::ptrdiff_t n) const { return read(lines.at(0, n)); }
    void setValue(std::ptrdiff_t n, V v) const { write(lines.at(0, n), v); }
    Complex<V> pair(std::ptrdiff_t n) const { return {value(n), read(offsetBytes(lines.at(0, n), lines.partner))}; }
    void setPair(std::ptrdiff_t n, Complex<V> z) const {
        setValue(n, z.re), write(offsetBytes(lines.at(0, n), lines.partner), z.im);
    }

private:
    static V read(const T* p) {
        if constexpr (!areThree) return load(p);
        else return shuffle<0, 1, 4, 5>((V)loadFirst<8>(p), V{loadNumber(p + 2)});
    }
    static void write(T* p, V v) {
        if constexpr (!areThree) store(p, v);
        else storeFirst<8>(p, v), storeNumber(p + 2, v[2]);
    }
};
template <class V, class T> using Abreast = Neighbours<V, T, false>;
template <class V, class T> using ThreeAbreast = Neighbours<V, T, true>;

// Three channels whose partners are the next pixel. The six floats are two vectors that overlap.
template <class V, class T> struct ThreeInPairs : ThreeAbreast<V, T> {
    using Neighbours<V, T, true>::Neighbours;

    Complex<V> pair(std::ptrdiff_t n) const {
        const V last = load(this->lines.at(0, n) + 2);
        return {load(this->lines.at(0, n)), shuffle<1, 2, 3, 3>(last)};
    }
    void setPair(std::ptrdiff_t n, Complex<V> z) const {
        const V seam = shuffle<2, 2, 4, 4>(z.re, z.im);
        store(this->lines.at(0, n), z.re);
        store(this->lines.at(0, n) + 2, shuffle<0, 2, 5, 6>(seam, z.im));
    }
};

}  // namespace ovk::fourier
