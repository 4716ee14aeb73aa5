// Points and upright rectangles. The centres of pixels lie at whole numbers.
#pragma once

#include <ovki/types.h>

#include <algorithm>

namespace ovk::geometry {

struct Point {
    double x, y;
    bool operator==(const Point&) const = default;
};
inline Point operator+(Point a, Point b) { return {a.x + b.x, a.y + b.y}; }
inline Point operator-(Point a, Point b) { return {a.x - b.x, a.y - b.y}; }
inline double cross(Point a, Point b) { return a.x * b.y - a.y * b.x; }

// Its sides belong to it.
struct Box {
    double left, top, right, bottom;

    double width() const { return right - left; }
    double height() const { return bottom - top; }
    bool isEmpty() const { return !(left <= right && top <= bottom); }
    bool contains(Point p) const { return p.x >= left && p.x <= right && p.y >= top && p.y <= bottom; }
    bool misses(const Box& b) const { return left > b.right || top > b.bottom || right < b.left || bottom < b.top; }
    Box grownBy(double d) const { return {left - d, top - d, right + d, bottom + d}; }
    Box cutTo(const Box& b) const {
        return {std::max(left, b.left), std::max(top, b.top), std::min(right, b.right), std::min(bottom, b.bottom)};
    }
};

// From the centre of the first pixel to that of the last.
inline Box boxOf(OvkRect2D r) { return {double(r.x), double(r.y), r.x + (r.width - 1.0), r.y + (r.height - 1.0)}; }
inline Box boxOf(OvkSize2D size) { return boxOf({0, 0, size.width, size.height}); }

}  // namespace ovk::geometry
