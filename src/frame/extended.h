// The source of a filter with border: a region that goes on beyond its sides, as a border word says.
#pragma once

#include <optional>

#include "frame/pixel.h"

namespace ovk {

inline constexpr OvkBorderKind allSidesInMemory =
    ovkBorderInMemTop | ovkBorderInMemBottom | ovkBorderInMemLeft | ovkBorderInMemRight;

// A border word without its flags.
inline OvkBorderKind kindOf(OvkBorderKind border) { return border & 15; }
// Whether all the sides are in memory whose flags are given.
inline bool isInMemory(OvkBorderKind border, OvkBorderKind sides = allSidesInMemory) {
    return kindOf(border) == ovkBorderInMemory || (border & sides) == sides;
}

// The rows of an extended source, or its columns.
struct ExtendedAxis {
    OvkBorderKind kind;
    int length;
    int begin, end;  // of what is in memory

    static ExtendedAxis rows(OvkBorderKind border, int height) {
        return between(ovkBorderInMemTop, ovkBorderInMemBottom, border, height);
    }
    static ExtendedAxis columns(OvkBorderKind border, int width) {
        return between(ovkBorderInMemLeft, ovkBorderInMemRight, border, width);
    }

    bool holds(int first, int count) const { return first >= begin && count <= int64_t{end} - first; }

    // The position in memory that stands for position i; none in a constant border. What a mirror throws beyond the
    // other side is mirrored again, unless that side is in memory.
    std::optional<int> sourceOf(int i) const {
        if (holds(i, 1)) return i;
        if (kind == ovkBorderConstant) return std::nullopt;
        if (kind == ovkBorderReplicate || (begin == 0 && end == 1)) return i < 0 ? 0 : length - 1;
        const int edge = kind == ovkBorderMirrorWithEdge;
        while (!holds(i, 1)) i = i < 0 ? -i - edge : length - 1 - (i - length + 1) + edge;
        return i;
    }

private:
    static ExtendedAxis between(OvkBorderKind before, OvkBorderKind after, OvkBorderKind border, int length) {
        return {kindOf(border), length, isInMemory(border, before) ? INT_MIN : 0,
                isInMemory(border, after) ? INT_MAX : length};
    }
};

// The value of a constant border. Filters that ask for it several times take this copy, since the caller's may lie in
// the destination.
template <class T> struct BorderValue {
    T channel[4] = {};
    BorderValue(OvkBorderKind border, const T* value, int colours) {
        if (kindOf(border) == ovkBorderConstant) std::copy_n(value, colours, channel);
    }
};

// The row of a pixel is found first, then its column. The border word has been checked.
template <class T, int channels> class ExtendedSource {
public:
    // `value` is read for a constant border only, and has no element for a kept alpha.
    template <class Layout>
    ExtendedSource(Layout, Image<const T> image, OvkSize2D roi, OvkBorderKind border, const T* value)
        : image(image),
          rows(ExtendedAxis::rows(border, roi.height)),
          columns(ExtendedAxis::columns(border, roi.width)) {
        if (kindOf(border) == ovkBorderConstant && value) std::memcpy(&constant, value, colours<Layout> * sizeof(T));
    }

    // Whether a rectangle can be read where it lies, and where that is.
    bool holds(OvkRect2D rect) const { return columns.holds(rect.x, rect.width) && rows.holds(rect.y, rect.height); }
    Image<const T> from(int x, int y) const { return image.from(std::ptrdiff_t{x} * channels, y); }

    // Writes `width` pixels of row y from column x on.
    void writeRow(T* dst, int x, int y, int width) const {
        P* const out = reinterpret_cast<P*>(dst);
        const std::optional<int> source = rows.sourceOf(y);
        if (!source) return fillPixels(out, width, constant);
        const P* const row = reinterpret_cast<const P*>(image.line(*source));
        const int first = std::clamp(columns.begin, x, x + width), last = std::clamp(columns.end, x, x + width);
        writeSide(out, row, x, first - x);
        if (first < last) copyPixels(out + (first - x), row + first, last - first);
        writeSide(out + (last - x), row, last, x + width - last);
    }

    // Writes a rectangle into memory of as many pixels, and gives it as an image.
    [[gnu::noinline]] Image<const T> write(T* memory, OvkRect2D rect) const {
        const Image<T> copy{memory, rect.width * (int)sizeof(P)};
        for (int y = 0; y < rect.height; ++y) writeRow(copy.line(y), rect.x, rect.y + y, rect.width);
        return toRead(copy);
    }

private:
    using P = Pixel<channels * sizeof(T)>;

    void writeSide(P* out, const P* row, int x, int count) const {
        if (count == 0) return;
        if (columns.kind == ovkBorderConstant) return fillPixels(out, count, constant);
        if (columns.kind == ovkBorderReplicate) return fillPixels(out, count, row[*columns.sourceOf(x)]);
        for (int i = 0; i < count; ++i) out[i] = row[*columns.sourceOf(x + i)];
    }

    Image<const T> image;
    ExtendedAxis rows, columns;
    P constant{};
};
template <class Layout, class T>
ExtendedSource(Layout, Image<const T>, OvkSize2D, OvkBorderKind, const T*) -> ExtendedSource<T, Layout::channels>;

}  // namespace ovk
