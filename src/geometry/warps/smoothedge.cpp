// The smooth edge of the warps: along the slanted edges of the quadrangle, each pixel just outside takes on some of its
// neighbour inside, the more the nearer the edge passes it.
#include "geometry/warps/warp.h"

namespace ovk::geometry {
namespace {

void blend(const Raster& image, Point outside, double ofOutside, Point inside, double ofInside) {
    for (int c = 0; c < image.format.colours(); ++c) {
        const auto value = [&](Point p) { return image.read(int64_t(p.x), int64_t(p.y), c); };
        const double blended = value(outside) * ofOutside + value(inside) * ofInside;
        image.write(int64_t(outside.x), int64_t(outside.y), c, image.format.isInteger() ? blended + 0.5 : blended);
    }
}

Point transposed(Point p) { return {p.y, p.x}; }

// An edge is followed column by column. A steep one is transposed first, which also turns its sense.
void smoothAlong(const Raster& image, const Box& region, Point from, Point to, bool clockwise) {
    const bool steep = std::abs(to.y - from.y) > std::abs(to.x - from.x);
    const auto turned = [=](Point p) { return steep ? transposed(p) : p; };
    from = turned(from), to = turned(to);
    const bool insideIsBelow = (to.x > from.x) == (clockwise != steep);
    const double slope = (to.y - from.y) / (to.x - from.x);
    const double first = std::max(std::min(from.x, to.x), steep ? region.top : region.left);
    const double last = std::min(std::max(from.x, to.x), steep ? region.bottom : region.right);
    for (double x = std::ceil(first); x <= last; ++x) {
        const double y = (x - from.x) * slope + from.y;
        const double inside = insideIsBelow ? std::ceil(y) : std::floor(y);
        const double outside = insideIsBelow ? std::floor(y) : std::ceil(y);
        if (inside != outside && region.contains(turned({x, inside})) && region.contains(turned({x, outside})))
            blend(image, turned({x, outside}), std::abs(y - outside), turned({x, inside}), std::abs(y - inside));
    }
}

// Rounding alone makes no edge slanted. The test is a ratio, as a region may cut a slanted one down to almost nothing.
bool isSlanted(Point way) {
    const double width = std::abs(way.x), height = std::abs(way.y);
    return std::min(width, height) > negligible * std::max(width, height);
}

}  // namespace

void smoothEdges(const Raster& image, const Box& region, const Polygon& whole, bool clockwise) {
    const Polygon polygon = whole.cutTo(region);
    if (polygon.size() < 3) return;
    for (int i = 0; i < polygon.size(); ++i) {
        const Point from = polygon[i], to = polygon[polygon.after(i)];
        if (isSlanted(to - from)) smoothAlong(image, region, from, to, clockwise);
    }
}

}  // namespace ovk::geometry
