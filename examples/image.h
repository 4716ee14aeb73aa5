// What the examples share: an image that owns its pixels, and the check of a status.
#pragma once

#include <ovki.h>

#include <cstdio>
#include <cstdlib>
#include <vector>

// No example expects an error or a warning. The place is that of the call; clang 14 has no std::source_location.
inline void check(OvkResult result, const char* file = __builtin_FILE(), int line = __builtin_LINE()) {
    if (result == ovkOk) return;
    std::fprintf(stderr, "%s:%d: status %d\n", file, line, (int)result);
    std::exit(1);
}

// It stands for the address of its first pixel. The margin is for filters, which read around their region.
template <class T, int channels> class Image {
public:
    explicit Image(OvkSize2D size, int margin = 0)
        : size(size),
          margin(margin),
          step(rowLength() * sizeof(T)),
          elements(rowLength() * (size.height + 2 * margin)) {}

    T* at(int x, int y) { return &elements[indexOf(x, y)]; }
    const T* at(int x, int y) const { return &elements[indexOf(x, y)]; }
    operator T*() { return at(0, 0); }
    operator const T*() const { return at(0, 0); }

    OvkRect2D whole() const { return {0, 0, size.width, size.height}; }
    OvkSize2D sizeWithMargin() const { return {size.width + 2 * margin, size.height + 2 * margin}; }
    T* corner() { return elements.data(); }  // of the margin
    const T* corner() const { return elements.data(); }

    OvkSize2D size;
    int margin, step;

private:
    int rowLength() const { return (size.width + 2 * margin) * channels; }
    int indexOf(int x, int y) const { return (y + margin) * rowLength() + (x + margin) * channels; }

    std::vector<T> elements;
};

using Picture = Image<uint8_t, 3>;  // red, green, blue
using Grey = Image<uint8_t, 1>;
using Floats = Image<float, 1>;
using Bytes = std::vector<uint8_t>;  // for plans and buffers

inline Grey channel(const Picture& picture, int index) {
    Grey grey(picture.size, picture.margin);
    check(ovkiCopy_8u_C3C1R(picture.corner() + index, picture.step, grey.corner(), grey.step, grey.sizeWithMargin()));
    return grey;
}

inline Floats toFloats(const Grey& grey) {
    Floats floats(grey.size, grey.margin);
    check(ovkiConvert_8u32f_C1R(grey.corner(), grey.step, floats.corner(), floats.step, grey.sizeWithMargin()));
    return floats;
}

// From black for the least value to white for the greatest.
inline Grey stretched(const Floats& floats) {
    float least, greatest;
    check(ovkiMinMax_32f_C1R(floats, floats.step, floats.size, &least, &greatest));
    Grey grey(floats.size);
    check(ovkiScale_32f8u_C1R(floats, floats.step, grey, grey.step, grey.size, least, greatest));
    return grey;
}

inline Grey rounded(const Floats& floats) {
    Grey grey(floats.size);
    check(ovkiConvert_32f8u_C1R(floats, floats.step, grey, grey.step, grey.size, ovkRoundNearestEven));
    return grey;
}
