// Images as the functions see them: regions in the caller's memory, and the layouts of their channels.
#pragma once

#include <ovki/types.h>

#include <climits>
#include <cstddef>
#include <cstdint>
#include <cstdlib>
#include <type_traits>

namespace ovk {

// Channel layouts: how many elements a pixel has, and whether the last one is an alpha that the operation leaves alone.
struct C1 {
    static constexpr int channels = 1;
    static constexpr bool keepsAlpha = false;
};
struct C3 {
    static constexpr int channels = 3;
    static constexpr bool keepsAlpha = false;
};
struct C4 {
    static constexpr int channels = 4;
    static constexpr bool keepsAlpha = false;
};
struct AC4 {
    static constexpr int channels = 4;
    static constexpr bool keepsAlpha = true;
};

// How many channels an operation works on.
template <class Layout> inline constexpr int colours = Layout::channels - Layout::keepsAlpha;

// A layout that is known at run time: where it changes no loop, all layouts of one type share their code.
struct PixelLayout {
    int channels = 1;
    bool keepsAlpha = false;
    int colours() const { return channels - keepsAlpha; }
};
template <class Layout> inline constexpr PixelLayout layoutOf = {Layout::channels, Layout::keepsAlpha};

// Whether an operation treats several channels alike. Many functions then check the region before anything else.
template <class Layout> inline constexpr bool areAllAlike = Layout::channels > 1 && !Layout::keepsAlpha;

template <class T> inline T* offsetBytes(T* p, std::ptrdiff_t bytes) {
    return reinterpret_cast<T*>(reinterpret_cast<uintptr_t>(p) + bytes);
}

// How a function takes the constants of a layout: by value where there is one, else as an array without one for a kept
// alpha. arrayOf brings both to an array.
template <class Layout, class T> using Constants = std::conditional_t<Layout::channels == 1, T, const T*>;
template <class T> inline const T* arrayOf(const T& value) { return &value; }
template <class T> inline const T* arrayOf(const T* values) { return values; }

template <class T, int pixel = 0> struct Row;

// A region: its first pixel and the distance in bytes between rows, which may be negative.
template <class T> struct Image {
    T* data;
    int step;
    T* line(int y) const { return offsetBytes(data, std::ptrdiff_t{y} * step); }
    // The part that begins at element x of row y.
    Image from(std::ptrdiff_t x, int y) const { return {line(y) + x, step}; }

    // An image is an operand of the loops (operand.h).
    Row<std::remove_const_t<T>> row(int y) const { return {line(y), step}; }
    bool isDense(std::ptrdiff_t len) const { return step == len * (int)sizeof(T); }
};

template <class T> inline Image<const T> toRead(Image<T> image) { return {image.data, image.step}; }

// Whether rows of so many elements lie on one another. What is written there last shows, so its order has to stay.
template <class T> inline bool rowsOverlap(Image<T> image, std::ptrdiff_t length) {
    return std::abs(std::ptrdiff_t{image.step}) < length * (std::ptrdiff_t)sizeof(T);
}

// Whether two pieces of memory, each with its end, share a byte; and an array with the rows of an image, which go down.
inline bool shareMemory(const void* a, const void* endOfA, const void* b, const void* endOfB) {
    return a < endOfB && b < endOfA;
}
template <class E, class T>
inline bool liesOn(const E* array, int count, Image<T> image, std::ptrdiff_t length, int height) {
    return shareMemory(array, array + count, image.data, image.line(height - 1) + length);
}

// The same region as one channel of a wider row, for what treats all channels alike. A row that no step could describe
// is empty.
template <class Layout> inline OvkSize2D asOneChannel(OvkSize2D roi) {
    return {roi.width <= INT_MAX / Layout::channels ? roi.width * Layout::channels : 0, roi.height};
}

// Rows, columns or taps, without the one at `end`.
struct Range {
    int begin, end;
    int size() const { return end - begin; }
};

inline bool isEmpty(OvkSize2D size) { return size.width < 1 || size.height < 1; }
inline bool isSquare(OvkSize2D size, int side) { return size.width == side && size.height == side; }
inline int64_t areaOf(OvkSize2D size) { return int64_t{size.width} * size.height; }
inline OvkSize2D sizeOf(OvkRect2D rect) { return {rect.width, rect.height}; }

template <class... P> inline bool anyNull(const P*... p) { return ((p == nullptr) || ...); }

// Whether a function with two images was given one.
template <class T> inline bool isInPlace(Image<const T> src, Image<T> dst) {
    return src.data == dst.data && src.step == dst.step;
}

// What functions check before anything else. Those that take any step: the pointers, then the region.
template <class... P> inline OvkResult checkWithAnyStep(OvkSize2D roi, const P*... p) {
    if (anyNull(p...)) return ovkErrNullPointer;
    return isEmpty(roi) ? ovkErrSize : ovkOk;
}

// Most others, in this order: the pointers, the steps, the region.
template <class... T> inline OvkResult checkImages(OvkSize2D roi, const Image<T>&... image) {
    if (anyNull(image.data...)) return ovkErrNullPointer;
    if (((image.step < 1) || ...)) return ovkErrStep;
    return isEmpty(roi) ? ovkErrSize : ovkOk;
}

// The same in the order of some: the pointers, the region, the steps.
template <class... T> inline OvkResult checkRegionFirst(OvkSize2D roi, const Image<T>&... image) {
    if (const OvkResult error = checkWithAnyStep(roi, image.data...)) return error;
    return ((image.step < 1) || ...) ? ovkErrStep : ovkOk;
}

// Some functions use only the whole elements of a step with one and three channels.
template <class Layout, class T> inline Image<T> inWholeElements(Image<T> image) {
    return {image.data, Layout::channels < 4 ? image.step & -(int)sizeof(T) : image.step};
}

}  // namespace ovk
