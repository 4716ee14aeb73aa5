#include "geometry/shapes/spans.h"

namespace ovk::geometry {
namespace {

// A column this near to a side counts as inside. Of the rows, only the first has such a tolerance.
constexpr double tolerance = 1e-13;

// A cut rounds, and may take vertices just off the row on which the polygon begins. The walk down begins at the highest
// vertex, and would miss that row, or end it at the next one.
void straightenTop(Polygon& cut, const Polygon& whole, const Box& region) {
    const double top = std::max(whole.bound().top, region.top);
    if (top != std::floor(top)) return;
    for (Point& p : cut)
        if (p.y <= top + tolerance) p.y = top;
}

Box pixelsWithin(const Box& b) {
    return {std::ceil(b.left), std::ceil(b.top), std::floor(b.right), std::floor(b.bottom)};
}

}  // namespace

// One of the two ways from the top of a polygon to its bottom.
class Spans::Side {
public:
    Side(const Polygon& polygon, int top, int direction) : polygon(polygon), direction(direction), vertex(top) {}

    double bottom() const { return polygon[vertex].y; }
    bool meets(const Side& other) const { return vertex == other.vertex; }

    // On to the next edge that is not level. False if level ones lead to the other side.
    bool advance(const Side& other) {
        while (true) {
            const Point from = polygon[vertex];
            vertex = direction > 0 ? polygon.after(vertex) : polygon.before(vertex);
            const Point way = polygon[vertex] - from;
            if (way.y != 0) return edge = {from, way.x / way.y}, true;
            if (meets(other)) return false;
        }
    }
    Edge edge{};

private:
    const Polygon& polygon;
    const int direction;
    int vertex;
};

Spans::Spans(const Box& box) : region(pixelsWithin(box)), pixels(region) {
    addUpright(pixels.bottom, pixels.left, pixels.right);
}

Spans::Spans(const Polygon& whole, bool clockwise, const Box& region) : region(region) {
    Polygon polygon = whole.cutTo(region);
    if (polygon.size() == 0) return;
    straightenTop(polygon, whole, region);
    const Box bound = polygon.bound();
    pixels = pixelsWithin(bound).cutTo(region);
    if (polygon.size() > 1) walkDown(polygon, clockwise);
    // A polygon without height has no sides to walk along.
    addUpright(pixels.top, bound.left, bound.right);
}

void Spans::addUpright(double bottom, double left, double right) {
    sections[count++] = {bottom, {{left, 0}, 0}, {{right, 0}, 0}};
}

void Spans::walkDown(const Polygon& polygon, bool clockwise) {
    int top = 0;
    for (int i = 1; i < polygon.size(); ++i)
        if (polygon[i].y < polygon[top].y) top = i;
    Side backward(polygon, top, -1), forward(polygon, top, 1);
    do {
        // The side that ends first goes on; both, where they end at the same height.
        const double backwardEnd = backward.bottom(), forwardEnd = forward.bottom();
        if (backwardEnd <= forwardEnd && !backward.advance(forward)) return;
        if (forwardEnd <= backwardEnd && !forward.advance(backward)) return;
        const Side &left = clockwise ? backward : forward, &right = clockwise ? forward : backward;
        sections[count++] = {std::min(left.bottom(), right.bottom()), left.edge, right.edge};
    } while (!backward.meets(forward) && count < capacity - 1);
}

Span Spans::of(int64_t row) const {
    const double y = double(row);
    const Section* section = std::find_if(sections, sections + count, [=](const Section& s) { return y <= s.bottom; });
    if (section == sections + count) return {};
    const double start = section->left.at(y), end = section->right.at(y);
    double first = std::ceil(start), last = std::floor(end);
    if (start + 1 - first < tolerance) first -= 1;
    if (1 - end + last < tolerance) last += 1;
    first = std::max(first, region.left), last = std::min(last, region.right);
    return first <= last ? Span{int64_t(first), int(last - first + 1)} : Span{};
}

}  // namespace ovk::geometry
