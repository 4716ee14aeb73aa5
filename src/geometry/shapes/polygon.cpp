#include "geometry/shapes/polygon.h"

#include <utility>

namespace ovk::geometry {
namespace {

double turnAt(const Quad& quad, int k) { return cross(quad[k] - quad[(k + 3) % 4], quad[(k + 1) % 4] - quad[k]); }

bool isFinite(Point p) { return std::isfinite(p.x) && std::isfinite(p.y); }

// A vertex on the horizon of a perspective lies so far out that a point computed from it has no digit left.
bool isTooFarToStartFrom(Point vertex, Point otherEnd) {
    const auto distance = [](Point p) { return std::abs(p.x) + std::abs(p.y); };
    return distance(vertex) > 0x1p36 && distance(vertex) > distance(otherEnd);
}

}  // namespace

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
