// What a border word puts around a region, one pixel at a time. Places count from the region's first pixel.
//
//     BorderModel(roi, border).at(x, y, value, [&](int column, int row) { return src.at(left + column, top + row); })
#pragma once

#include <ovki.h>

#include <algorithm>
#include <vector>

// Short names for the sides that go on in memory, for tables of border words, and bits that mean nothing.
namespace borders {
inline constexpr OvkBorderKind top = ovkBorderInMemTop, bottom = ovkBorderInMemBottom, left = ovkBorderInMemLeft,
                               right = ovkBorderInMemRight, allSides = top | bottom | left | right;
inline constexpr OvkBorderKind constant = ovkBorderConstant, replicate = ovkBorderReplicate,
                               mirror = ovkBorderMirrorSkipEdge, mirrorWithEdge = ovkBorderMirrorWithEdge,
                               inMemory = ovkBorderInMemory, unknownBit = 0x100;

// What all filters with a constant and a replicated border take, and what else one of them takes.
inline std::vector<OvkBorderKind> usualAnd(std::initializer_list<OvkBorderKind> others) {
    std::vector<OvkBorderKind> words = {constant,
                                        replicate,
                                        inMemory,
                                        constant | top,
                                        replicate | bottom,
                                        replicate | top | left,
                                        constant | bottom | right,
                                        replicate | top | bottom,
                                        constant | left | right};
    words.insert(words.end(), others);
    return words;
}
}  // namespace borders

// The rows of a region, or its columns.
struct BorderAxis {
    int length, kind;
    bool before, after;  // whether it goes on in memory

    bool holds(int i) const { return (i >= 0 || before) && (i < length || after); }
    int sourceOf(int i) const {
        if (holds(i)) return i;
        if (kind == ovkBorderReplicate || (length == 1 && !before && !after)) return std::clamp(i, 0, length - 1);
        const int edge = kind == ovkBorderMirrorWithEdge;
        return sourceOf(i < 0 ? -i - edge : 2 * length - 2 + edge - i);
    }
};

struct BorderModel {
    const int kind;
    const BorderAxis columns, rows;

    BorderModel(OvkSize2D roi, OvkBorderKind border)
        : kind(kindOf(border)),
          columns{roi.width, kind, isInMemory(border, ovkBorderInMemLeft), isInMemory(border, ovkBorderInMemRight)},
          rows{roi.height, kind, isInMemory(border, ovkBorderInMemTop), isInMemory(border, ovkBorderInMemBottom)} {}

    static int kindOf(OvkBorderKind border) { return border & 15; }
    static bool isInMemory(OvkBorderKind border, OvkBorderKind side) {
        return kindOf(border) == ovkBorderInMemory || border & side;
    }
    bool holds(int x, int y) const { return columns.holds(x) && rows.holds(y); }
    bool isAllInMemory() const { return holds(-1, -1) && holds(columns.length, rows.length); }

    // read(x, y) is asked only for what lies in memory.
    template <class T> T at(int x, int y, T constant, const auto& read) const {
        return kind == ovkBorderConstant && !holds(x, y) ? constant : read(columns.sourceOf(x), rows.sourceOf(y));
    }

    // The picture that has margins for a window only on the sides in memory: the region's place in it, and its size.
    OvkRect2D pictureFor(OvkSize2D window, OvkPoint2D anchor) const {
        const int left = columns.before * anchor.x, top = rows.before * anchor.y;
        return {left, top, left + columns.length + columns.after * (window.width - 1 - anchor.x),
                top + rows.length + rows.after * (window.height - 1 - anchor.y)};
    }
};
