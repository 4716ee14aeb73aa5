// What the tests of the warps share.
#pragma once

#include "model.h"

namespace geometry_test {

// The members of a family, which has `Map` between the destination region and the method, and of a Quad form.
template <class... Map>
using WarpMember =
    Member<Scene::Address, OvkSize2D, int, OvkRect2D, Scene::Address, int, OvkRect2D, Map..., OvkInterpolation>;
using Vertices = const double (*)[2];
using QuadMember = Member<Scene::Address, OvkSize2D, int, OvkRect2D, Vertices, Scene::Address, int, OvkRect2D, Vertices,
                          OvkInterpolation>;
constexpr int grey8u = 0, grey32f = 12, colour32f = 13, colour64f = 19;  // places among the members

// The images and regions of a call.
struct Stage {
    Scene src, dst;
    OvkRect2D srcRoi, dstRoi;

    explicit Stage(const Kind& kind, bool upsideDown = false)
        : src(kind, {41, 37}, upsideDown),
          dst(kind, {150, 43}, upsideDown),
          srcRoi{2, 0, 99, 35},
          dstRoi{1, 2, 147, 40} {}

    template <class M, class... Map> OvkResult warp(const M& member, OvkInterpolation how, const Map&... map) const {
        return member.call(src, src.size, src.step, srcRoi, dst, dst.step, dstRoi, map..., how);
    }
    OvkResult between(const QuadMember& member, OvkInterpolation how, Vertices from, Vertices to) const {
        return member.call(src, src.size, src.step, srcRoi, from, dst, dst.step, dstRoi, to, how);
    }
    OvkRect2D cutSrcRoi() const { return {srcRoi.x, srcRoi.y, src.size.width - srcRoi.x, srcRoi.height}; }
};

struct Position {
    double x, y;
};
inline bool contains(OvkRect2D r, Position p) {
    return p.x >= r.x && p.y >= r.y && p.x <= r.x + r.width - 1 && p.y <= r.y + r.height - 1;
}

// What a stage's destination has to become: value(position, c) for the pixels whose positions lie in the source region.
inline std::unique_ptr<Scene> warpedByModel(const Stage& stage, const std::function<Position(double, double)>& back,
                                            const std::function<double(Position, int)>& value) {
    auto wanted = std::make_unique<Scene>(stage.dst);
    wanted->forEach([&](int x, int y, int c) {
        if (c < wanted->kind.colours() && contains(stage.dstRoi, {double(x), double(y)}) &&
            contains(stage.cutSrcRoi(), back(x, y)))
            wanted->set(x, y, c, value(back(x, y), c));
    });
    return wanted;
}

// How the perspective and the bilinear warps sample.
inline auto atFloats(const Scene& src, OvkInterpolation method) {
    return [&src, method](Position p, int c) {
        const float x = float(p.x), y = float(p.y);
        if (method == ovkInterpNearest) return src.at(int(std::nearbyint(x)), int(std::nearbyint(y)), c);
        return SamplingModel<float>{src, Family::plain, {src.size.width - 1, src.size.height - 1}, c}(method, x, y);
    };
}

// A 32f C3 source whose pixels hold their own position: linear sampling shows where a warp has looked.
inline void showPositions(const Stage& stage) {
    stage.src.fill([](int x, int y, int c) { return c == 0 ? x : c == 1 ? y : 1; });
    stage.dst.fill([](int, int, int) { return 0; });
}

// Pixel x of a row that has one sum for the even pixels and one for the odd. A float position shows what the sums have
// gathered only where they come to nearly 0.
inline double byAlternatingSums(double first, double step, int x) {
    double sum = x % 2 ? first + step : first;
    for (int pair = 0; pair < x / 2; ++pair) sum += 2 * step;
    return sum;
}

// Checks that `forward` takes each position that shows to its pixel. Returns how many pixels have been written.
inline int checkPositions(const Stage& stage, const std::function<Position(Position)>& forward) {
    int written = 0;
    double worst = 0;
    stage.dst.forEach([&](int x, int y, int c) {
        if (c != 2 || stage.dst.at(x, y, c) == 0) return;
        const Position p = forward({stage.dst.at(x, y, 0), stage.dst.at(x, y, 1)});
        ++written, worst = std::max({std::hypot(p.x - x, p.y - y), worst});
    });
    EXPECT_LT(worst, 1e-3);
    return written;
}

}  // namespace geometry_test
