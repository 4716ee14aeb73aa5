// Which pixels of the destination a warp writes: in every row those between the two sides of a convex polygon.
#pragma once

#include <cstdint>

#include "geometry/shapes/polygon.h"

namespace ovk::geometry {

struct Span {
    int64_t first;
    int count;
};

// All of them lie within the region, whatever the polygon is.
class Spans {
public:
    Spans(const Polygon& whole, bool clockwise, const Box& region);
    // All pixels of a box.
    explicit Spans(const Box& box);

    // Whether there is no row or no column in the part of the polygon that lies in the region.
    bool isEmpty() const { return pixels.isEmpty(); }
    int64_t firstRow() const { return int64_t(pixels.top); }
    int64_t lastRow() const { return int64_t(pixels.bottom); }
    Span of(int64_t row) const;

private:
    struct Edge {
        Point top;
        double slope;
        double at(double y) const { return (y - top.y) * slope + top.x; }
    };
    // The rows down to `bottom` that no section before it has.
    struct Section {
        double bottom;
        Edge left, right;
    };
    class Side;

    void walkDown(const Polygon& polygon, bool clockwise);
    void addUpright(double bottom, double left, double right);

    Box region, pixels{0, 0, -1, -1};
    static constexpr int capacity = 16;
    Section sections[capacity];
    int count = 0;
};

}  // namespace ovk::geometry
