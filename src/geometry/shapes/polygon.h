// Convex polygons: the quadrangles of the warps, and what is left of them within a region.
#pragma once

#include <array>
#include <cmath>

#include "geometry/shapes/box.h"

namespace ovk::geometry {

// The image of a box has its vertices in the order of cornersOf.
using Quad = std::array<Point, 4>;

inline Quad cornersOf(const Box& b) {
    return {{{b.left, b.top}, {b.right, b.top}, {b.right, b.bottom}, {b.left, b.bottom}}};
}
inline Quad quadOf(const double (*v)[2]) {
    return {{{v[0][0], v[0][1]}, {v[1][0], v[1][1]}, {v[2][0], v[2][1]}, {v[3][0], v[3][1]}}};
}

// Where a map, which is a function of a point, puts the corners of a box.
template <class Map> Quad imageOf(const Box& box, const Map& map) {
    Quad quad = cornersOf(box);
    for (Point& p : quad) p = map(p);
    return quad;
}

// The cross product of the sides that meet at a vertex.
double turnAt(const Quad& quad, int k);
// Whether it turns the same way at all vertices, and by a finite amount other than 0.
bool isConvex(const Quad& quad);
// Of a convex one, on a screen where y grows downward.
bool isClockwise(const Quad& quad);
bool liesWithin(const Quad& quad, const Box& box);

class Polygon {
public:
    Polygon(const Quad& quad) : count(4) { std::copy(quad.begin(), quad.end(), vertices); }
    // Only the vertices: all of the room would take longer to copy than a small image to fill.
    Polygon(const Polygon& polygon) { *this = polygon; }
    Polygon& operator=(const Polygon& polygon) {
        count = polygon.count;
        std::copy(polygon.begin(), polygon.end(), vertices);
        return *this;
    }

    int size() const { return count; }
    const Point& operator[](int i) const { return vertices[i]; }
    Point& operator[](int i) { return vertices[i]; }
    Point* begin() { return vertices; }
    Point* end() { return vertices + count; }
    const Point* begin() const { return vertices; }
    const Point* end() const { return vertices + count; }
    // The neighbours of vertex i.
    int before(int i) const { return (i > 0 ? i : count) - 1; }
    int after(int i) const { return i + 1 < count ? i + 1 : 0; }

    // Of one that has vertices.
    Box bound() const;
    // Rounding may have moved a side just off the row or column that it is meant to lie on. Such sides lie there again.
    Polygon withSidesOnPixels() const;
    // Nothing may be left; all vertices that are left are finite.
    Polygon cutTo(const Box& box) const;

private:
    Polygon() = default;
    template <double Point::*across, double Point::*along, int inward> Polygon cutAt(double line) const;
    void append(Point p) {
        if (count < capacity) vertices[count++] = p;
    }

    // Every cut adds a vertex at most, unless rounding has spoilt the polygon.
    static constexpr int capacity = 16;
    Point vertices[capacity];
    int count = 0;
};

inline Box boundOf(const Quad& quad) { return Polygon(quad).bound(); }

// What Polygon::withSidesOnPixels gives for the corners, in less time.
Box withSidesOnPixels(const Box& box);

// As a ratio, or as a distance in pixels.
inline constexpr double negligible = 1e-10;

// Whether b is as good as a: the test for determinants that vanish and for sides that are parallel.
inline constexpr double asGoodAsZero = 1e-200;
inline bool isCloseTo(double a, double b) {
    return std::abs(std::abs(a) <= asGoodAsZero ? b : (a - b) / a) <= negligible;
}

}  // namespace ovk::geometry
