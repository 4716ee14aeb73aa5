#include "geometry/shapes/polygon.h"

#include <utility>

namespace ovk::geometry {
namespace {

bool isFinite(Point p) { return std::isfinite(p.x) && std::isfinite(p.y); }

// A vertex on the horizon of a perspective lies so far out that a point computed from it has no digit left.
bool isTooFarToStartFrom(Point vertex, Point otherEnd) {
    const auto distance = [](Point p) { return std::abs(p.x) + std::abs(p.y); };
    return distance(vertex) > 0x1p36 && distance(vertex) > distance(otherEnd);
}

// Takes a vertex to a row or a column along one of its sides, so that this side still leads through the same pixels.
template <double Point::*across, double Point::*along> void slide(Point& vertex, Point otherEnd, double line) {
    const double way = line - vertex.*across;
    const double shift = way * (vertex.*along - otherEnd.*along) / (vertex.*across - otherEnd.*across);
    if (std::abs(way) > negligible && std::abs(shift) < 1) vertex.*along += shift;
    vertex.*across = line;
}

// If both ends of a side are as good as on the same row or column, they go there.
template <double Point::*across, double Point::*along> void snapSide(Polygon& polygon, int i, double tolerance) {
    const int next = polygon.after(i);
    Point &from = polygon[i], &to = polygon[next];
    if (std::abs(from.*across - to.*across) > 2 * tolerance) return;  // as for most sides, which saves the floor
    const double line = std::floor(from.*across + 0.5);
    const auto isNear = [=](Point p) { return std::abs(p.*across - line) <= tolerance; };
    if (!isNear(from) || !isNear(to)) return;
    slide<across, along>(from, polygon[polygon.before(i)], line);
    slide<across, along>(to, polygon[polygon.after(next)], line);
}

double doubledAreaOf(const Polygon& polygon) {
    double doubledArea = 0;
    for (int i = 0; i < polygon.size(); ++i)
        doubledArea += cross(polygon[i] - polygon[0], polygon[polygon.after(i)] - polygon[0]);
    return doubledArea;
}

// How far rounding may have moved a side. Coefficients are often floats, or come from an angle with a few digits. But
// the two sides of a polygon that is thinner than half a pixel must not go to the same row.
double toleranceFor(const Box& bound, double doubledArea) {
    const auto [left, top, right, bottom] = bound;
    if (!(std::abs(doubledArea) >= std::max(right - left, bottom - top))) return negligible;
    const double farthest = std::max({-left, -top, right, bottom});
    return std::clamp(farthest * 0x1p-22, negligible, 1e-3);
}

}  // namespace

double turnAt(const Quad& quad, int k) { return cross(quad[k] - quad[(k + 3) % 4], quad[(k + 1) % 4] - quad[k]); }

bool isClockwise(const Quad& quad) { return turnAt(quad, 3) > 0; }

bool isConvex(const Quad& quad) {
    for (int k = 0; k < 4; ++k) {
        const double turn = turnAt(quad, k);
        if (!std::isfinite(turn) || turn == 0 || (turn > 0) != isClockwise(quad)) return false;
    }
    return true;
}

bool liesWithin(const Quad& quad, const Box& box) {
    return std::all_of(quad.begin(), quad.end(), [&](Point p) { return box.contains(p); });
}

Box Polygon::bound() const {
    Box box{vertices[0].x, vertices[0].y, vertices[0].x, vertices[0].y};
    for (int i = 1; i < count; ++i) {
        const auto [x, y] = vertices[i];
        box = {std::min(box.left, x), std::min(box.top, y), std::max(box.right, x), std::max(box.bottom, y)};
    }
    return box;
}

Polygon Polygon::withSidesOnPixels() const {
    const double tolerance = toleranceFor(bound(), doubledAreaOf(*this));
    Polygon snapped = *this;
    for (int i = 0; i < count; ++i) {
        snapSide<&Point::x, &Point::y>(snapped, i, tolerance);
        snapSide<&Point::y, &Point::x>(snapped, i, tolerance);
    }
    return snapped;
}

Box withSidesOnPixels(const Box& box) {
    const double tolerance = toleranceFor(box, 2 * box.width() * box.height());
    const auto moved = [=](double side) {
        const double line = std::floor(side + 0.5);
        return std::abs(side - line) <= tolerance ? line : side;
    };
    return {moved(box.left), moved(box.top), moved(box.right), moved(box.bottom)};
}

// Keeps the side of a line to which `inward` points. The result begins with what the first edge leads to.
template <double Point::*across, double Point::*along, int inward> Polygon Polygon::cutAt(double line) const {
    const auto isInside = [=](Point p) { return inward * (p.*across) > inward * line; };
    const auto isOutside = [=](Point p) { return inward * (p.*across) < inward * line; };
    Polygon kept;
    for (int i = 0; i < count; ++i) {
        const Point p = vertices[i], q = vertices[after(i)];
        if ((isInside(p) && isOutside(q)) || (isOutside(p) && isInside(q))) {
            const auto [from, to] = isTooFarToStartFrom(p, q) ? std::pair(q, p) : std::pair(p, q);
            Point crossing;
            crossing.*across = line;
            crossing.*along =
                (line - from.*across) * (to.*along - from.*along) / (to.*across - from.*across) + from.*along;
            kept.append(crossing);
        }
        if (!isOutside(q)) kept.append(q);
    }
    return kept;
}

Polygon Polygon::cutTo(const Box& box) const {
    const Box whole = bound();
    if (count == 0 || whole.misses(box)) return {};
    Polygon cut = *this;
    if (whole.top < box.top) cut = cut.cutAt<&Point::y, &Point::x, 1>(box.top);
    if (whole.bottom > box.bottom) cut = cut.cutAt<&Point::y, &Point::x, -1>(box.bottom);
    if (whole.left < box.left) cut = cut.cutAt<&Point::x, &Point::y, 1>(box.left);
    if (whole.right > box.right) cut = cut.cutAt<&Point::x, &Point::y, -1>(box.right);
    cut.count = int(std::unique(cut.begin(), cut.end()) - cut.begin());
    return std::all_of(cut.begin(), cut.end(), isFinite) ? cut : Polygon{};
}

}  // namespace ovk::geometry
