/*
 * Warps an image by an affine map: finds where the source region lands, then samples the source
 * for the destination pixels there. Both entries reject bad arguments and degenerate maps before
 * anything is divided by a determinant, then hand fillQuad a quadrangle and a callback that ends
 * in sampleAffine. That picks an instance of sample by method, pixel format and reach of the
 * coordinates, which feeds running sums to sampleSpans row by row.
 */
#include "geometry/warps/affine.h"

#include "frame/rounding.h"
#include "geometry/maps/stretches.h"

namespace ovk::geometry {
namespace {

template <class Sums> struct AffineRows {
    RunningForm x, y;
    double lead;

    InStretches<Sums> along(Span span) const {
        const Vec<double> first{x.at(span.first), y.at(span.first)}, step{x.step(), y.step()};
        return InStretches<Sums>({first + lead, step});
    }
    void advance() { x.advance(), y.advance(); }
};

// The weights of bytes are rounded from the double, so the fraction has to be a multiple of 2^-14 before it is a float.
// Adding this number rounds to such multiples, and leaves their count in the lowest bits.
constexpr double toFixedPoint = 0x1.8p38;
struct LinearInFixedPoint : rules::Linear {
    static Doubles fraction(Doubles x, Ints index) {
        // The sum has to be rounded before the number is taken off again, or the fraction would
        // stay as it was: 0.3 is 4915.2 units of 2^-14 and becomes 4915.
        return asWritten(Linear::fraction(x, index) + toFixedPoint) - toFixedPoint;
    }
};
// The same without converting doubles, for coordinates within `reach`: index and fraction fit 32 bits together.
struct LinearInOneWord : rules::Linear {
    // 100000 * 2^14 is about 1.64e9, which stays below the 2^31 where a signed word overflows.
    static constexpr Box reach{-100000, -100000, 100000, 100000};
    static Ints word(Doubles x) {
        const Doubles sum = x + toFixedPoint;
        return everySecond<0>((Ints)sum.low, (Ints)sum.high);
    }
    // The shift rounds downward below 0 too: -0.25 is -4096 units, which gives index -1 and leaves
    // 12288 units, a fraction of 0.75.
    static Ints index(Doubles x) { return word(x) >> 14; }
    static Floats fraction(Doubles x, Ints index) { return convert<float>(word(x) - (index << 14)) * 0x1p-14f; }
};
// The position is rounded to a float first.
template <class Rule> struct InFloats : Rule {
    // Index and fraction have to start from the same float: 2.99999999 becomes 3, and mixing the
    // two would put them a pixel apart.
    static Ints index(Doubles x) { return Rule::index(toFloats(x)); }
    static Floats fraction(Doubles x, Ints index) { return Rule::fraction(toFloats(x), index); }
};
// The nudge stays in the fraction, as far as a float holds it.
struct NudgedInFloats : rules::Nudged {
    static Floats fraction(Doubles x, Ints index) { return Linear::fraction(toFloats(x + nudge), index); }
};

template <class Rule, class Real = float, class Sums = SingleSums>
void sample(const Sampling& sampling, const Spans& spans, const AffineMap& back) {
    // sampleSpans asks for a row before it advances, so the forms have to start at the first row
    // of the spans.
    const AffineRows<Sums> rows{
        {back.x, spans.firstRow()}, {back.y, spans.firstRow()}, leadsByHalf(sampling) ? 0.5 : 0};
    sampleSpans<Rule, Real>(sampling, spans, rows);
}

using SampleSpans = void (*)(const Sampling&, const Spans&, const AffineMap&);
SampleSpans samplerFor(OvkInterpolation method, Format format, bool isNear) {
    const bool inDoubles = format.holds<double>();
    if (method == ovkInterpNearest) return inDoubles ? sample<rules::Rounded, double> : sample<rules::Truncated>;
    if (method == ovkInterpCubic) return inDoubles ? sample<rules::Cubic, double> : sample<InFloats<rules::Cubic>>;
    if (method == ovkInterpCubicB0C05) return inDoubles ? sample<rules::Nudged, double> : sample<NudgedInFloats>;
    // Any method not named above is sampled as linear. Only bytes that are not grey depend on
    // isNear.
    if (!format.holds<uint8_t>()) return inDoubles ? sample<rules::Linear, double> : sample<rules::Linear>;
    if (format.isGrey()) return sample<InFloats<rules::Linear>, float, AlternatingSums>;
    return isNear ? sample<LinearInOneWord> : sample<LinearInFixedPoint>;
}

// The map that takes a parallelogram back onto a box.
AffineMap backOnto(const Box& box, const Quad& quad) {
    // The first form grows by the box's width along the top side and stays level down the next;
    // the second does the reverse with the height. If a 4 by 2 box at 0 lands on (0,0), (4,0),
    // (5,2), (1,2), the cross product is 8, the first form is x - 0.5 * y, and (5,2) goes back to
    // (4,2).
    const Point along = quad[1] - quad[0], down = quad[2] - quad[1];
    const double perArea = 1 / cross(along, down), wide = box.width() * perArea, high = box.height() * perArea;
    return {formThrough(quad[0], box.left, down.y * wide, -down.x * wide),
            formThrough(quad[0], box.top, -along.y * high, along.x * high)};
}

AffineMap inverseOf(const AffineMap& map) {
    const auto [a, b, c] = map.x;
    const auto [d, e, f] = map.y;
    const double r = 1 / (a * e - b * d);
    return {{e * r, -b * r, (b * f - e * c) * r}, {-d * r, a * r, (d * c - a * f) * r}};
}

bool isDegenerate(const AffineMap& map) { return !isFinite(map.x) || !isFinite(map.y) || map.isSingular(); }

}  // namespace

void sampleAffine(const Warp& warp, const Spans& spans, const AffineMap& back) {
    Sampling sampling = warp.sampling(Arithmetic::affine, false);
    if (warp.method() == ovkInterpCubicB0C05) sampling.method = ovkInterpCubicB0C05;  // on the smallest images too
    // An affine map has its extremes at corners, so the four corners of the destination region
    // answer for all its pixels.
    const bool isNear = liesWithin(imageOf(warp.to(), back), LinearInOneWord::reach);
    samplerFor(sampling.method, warp.src.format, isNear)(sampling, spans, back);
}

OvkResult warpAffine(const Warp& warp, const AffineMap& map) {
    if (const OvkResult error = warp.check({.takesCatmullRom = true})) return error;
    if (isDegenerate(map)) return ovkErrDegenerateTransform;
    const Quad quad = imageOf(warp.from(), map);
    if (const OvkResult status = warp.checkImageOfRegion(quad)) return status;
    // Built from the corners that are filled, so the outline and the positions read agree.
    const AffineMap back = backOnto(warp.from(), quad);
    return fillQuad(warp, quad, true, [&](const Spans& spans) {
        if (warp.src.format.holds<double>()) return sampleAffine(warp, spans, back);
        const QuietUnderflow quiet;
        sampleAffine(warp, spans, back);
    });
}

OvkResult warpAffineBack(const Warp& warp, const AffineMap& back) {
    if (const OvkResult error = warp.check({})) return error;
    if (isDegenerate(back)) return ovkErrDegenerateTransform;
    if (warp.from().isEmpty()) return ovkWarnSrcRoiOutside;
    const Quad quad = imageOf(warp.from(), inverseOf(back));
    // A map that passes isDegenerate can still have an inverse that overflows or flattens the
    // region.
    if (!isConvex(quad)) return ovkErrDegenerateTransform;
    // Positions come from the caller's own coefficients; the inverse only outlines what to fill.
    return fillQuad(warp, quad, false, [&](const Spans& spans) { sampleAffine(warp, spans, back); });
}

}  // namespace ovk::geometry
