/*
 * Turns the settings of a sampling into limits on positions, and blocks of located positions into
 * destination pixels. sampleAt picks a rounding rule by method and arithmetic, and sample then has
 * the locator fill places before fill reads them. From there fill goes plane by plane through
 * fillPlane and compute to the kernel, and afterwards sees to the odd pixels. Places, weights and
 * the pixel buffer are members that the next block overwrites, so one sampler must not work on two
 * blocks at once.
 */
#include "geometry/sampling/sampler.h"

#include <span>

#include "frame/size.h"
#include "geometry/sampling/oddpixels.h"

namespace ovk::geometry {
namespace {

bool repeatsEdge(OvkInterpolation method) { return method == ovkInterpCubicB0C05 || method == ovkInterpLanczos; }

// How many taps lie before the pixel that the method's rule finds, and how many behind it.
int tapsBefore(OvkInterpolation method) { return method == ovkInterpLanczos ? 2 : method == ovkInterpCubicB0C05; }
// With the pixel itself this makes windows of 1 tap for nearest, 2 for linear, 4 for both cubics
// and 6 for Lanczos. ovkInterpCubic counts from its first tap, hence 0 before and 3 behind.
int tapsBehind(OvkInterpolation method) {
    if (method == ovkInterpNearest) return 0;
    return method == ovkInterpCubic ? 3 : tapsBefore(method) + 1;
}

// Windows are held by the image, with this exception.
bool isHeldByRegion(const Sampling& s) {
    const Format format = s.src.format;
    return s.method == ovkInterpLinear && s.clips && s.arithmetic != Arithmetic::smoothRemap &&
           !format.holds<int16_t>() && !format.holds<double>();
}

// Rounding may take the positions that a map has for row or column 0 below it. At the other sides it does no harm: the
// floats nearest to such positions lie on them.
Box acceptedBy(const Sampling& s) {
    // A side at exactly 0 moves to -1e-6; any other side stays as it is.
    const auto low = [](double side) { return side == 0 ? -1e-6 : side; };
    if (s.clips && s.arithmetic == Arithmetic::otherWarps)
        return {low(s.region.left), low(s.region.top), s.region.right, s.region.bottom};
    if (s.clips) return s.region;
    const double lead = leadsByHalf(s) ? 0.5 : 0;
    // For a width of 10 this accepts columns -1 to 10, or -0.5 to 10.5 where the positions carry
    // the half.
    return {lead - 1, lead - 1, lead + s.srcSize.width, lead + s.srcSize.height};
}

// The range for the located pixel keeps its whole window in the image: Lanczos on a width of 10
// gets 2 to 6, whose windows cover columns 0 to 5 and 4 to 9.
Limits limitsOf(const Sampling& s, float largestFraction) {
    const int before = tapsBefore(s.method), behind = tapsBehind(s.method);
    Limits limits{.accepted = acceptedBy(s),
                  .hasFringe = s.arithmetic == Arithmetic::smoothRemap,
                  .lowest = {before, before},
                  .highest = {s.srcSize.width - 1 - behind, s.srcSize.height - 1 - behind},
                  .repeatsEdge = repeatsEdge(s.method),
                  .largestFraction = largestFraction,
                  .pixelBytes = s.src.format.pixelBytes(),
                  .step = s.src.step};
    // The second tap must stay in the region too: sides 2 and 5 give a highest column of 4, with
    // taps 4 and 5. If both sides are 5 the highest is 5, and compute must keep the kernel from
    // column 6.
    if (isHeldByRegion(s))
        limits.highest = {int(std::max(s.region.right - 1, s.region.left)),
                          int(std::max(s.region.bottom - 1, s.region.top))};
    return limits;
}

template <class Real> struct StoredPositions {
    const Real *x, *y;
    Positions<Four<Real>> next() {
        x += 4, y += 4;
        return {loadFour(x - 4), loadFour(y - 4)};
    }
};

// Whole pixels can be copied as bytes only where no alpha is to be kept; otherwise copyColours
// needs the element type.
void copyRun(Format format, uint8_t* dst, const uint8_t* src, int count) {
    if (!format.keepsAlpha) return void(std::memcpy(dst, src, count * format.pixelBytes()));
    withElement(format,
                [&]<class T>(T) { copyColours(reinterpret_cast<T*>(dst), reinterpret_cast<const T*>(src), count); });
}

}  // namespace

// The shorter side decides: a 5 x 100 image turns Lanczos into ovkInterpCubic, a side of 2 or 3
// leaves linear, and a side of 1 nearest.
OvkInterpolation methodThatFits(OvkInterpolation method, OvkSize2D size) {
    const int side = std::min(size.width, size.height);
    if (side == 1) return ovkInterpNearest;
    if (side < 4 && method != ovkInterpNearest) return ovkInterpLinear;
    return side < 6 && method == ovkInterpLanczos ? ovkInterpCubic : method;
}

// Members are initialised in the order of their declaration, so method must stay declared before
// locator, which takes largestFraction from it.
template <class Real>
Sampler<Real>::Sampler(const Sampling& sampling)
    : sampling(sampling),
      method(methodFor<Real>(sampling.method, sampling.src.format, sampling.arithmetic)),
      locator(limitsOf(sampling, method.largestFraction)) {}

// The third test takes both ovkInterpCubicB0C05 and ovkInterpLanczos, and would take any method
// added without a branch of its own.
template <class Real>
void Sampler<Real>::sampleAt(const Real* columns, const Real* rows, int64_t x, int64_t y, int count) {
    StoredPositions<Real> positions{columns, rows};
    if (sampling.method == ovkInterpLinear) sample<rules::Linear>(positions, x, y, count);
    else if (sampling.method == ovkInterpCubic) sample<rules::Cubic>(positions, x, y, count);
    else if (sampling.method != ovkInterpNearest) sample<rules::Nudged>(positions, x, y, count);
    else if (sampling.arithmetic == Arithmetic::otherWarps) sample<rules::Rounded>(positions, x, y, count);
    else sample<rules::HalfUp>(positions, x, y, count);
}

template <class Real> void Sampler<Real>::fill(int64_t x, int64_t y, int count) {
    if (places.plainCount > 0) {
        sampled = true;
        if (method.weigher) method.weigher(places.fractions, count, weights);
        for (int plane = 0; plane < sampling.dst.format.planes; ++plane)
            fillPlane(plane, sampling.dst.pixel(x, y, plane), count);
    }
    const auto isAtEdge = [](const OddPixel& pixel) { return pixel.kind == OddPixel::Kind::atEdge; };
    // The partition changes the order of the odd pixels, which fillPlane relies on, so it has to
    // come after the planes.
    const std::span odd(places.odd, places.oddCount);
    const auto others = std::partition(odd.begin(), odd.end(), isAtEdge);
    if (others != odd.begin()) {
        sampled = true;
        // withElement instantiates this for every element type; the condition drops those that are
        // computed in the other Real.
        withElement(sampling.src.format, [&]<class T>(T) {
            if constexpr (std::is_same_v<RealOf<T>, Real>)
                sampleAtEdge<T>(sampling, {odd.begin(), others}, places.fractions, x, y);
        });
    }
    // Odd pixels of neither kind keep what the destination holds. Fading alone does not set
    // sampled.
    for (const OddPixel& pixel : std::span(others, odd.end()))
        if (pixel.kind == OddPixel::Kind::inFringe)
            fadeOut(sampling, Real(pixel.position.x), Real(pixel.position.y), x + pixel.first, y);
}

// Where a kernel would write more than it may, only the runs between the odd pixels are taken from what it gives.
template <class Real> void Sampler<Real>::fillPlane(int plane, uint8_t* dst, int count) {
    const Format format = sampling.dst.format;
    // Direct output needs a block without gaps, in whole groups of four and with no alpha to keep.
    // A count of 10 therefore goes through the buffer.
    if (places.oddCount == 0 && count % 4 == 0 && !format.keepsAlpha) return compute(plane, dst, count);
    compute(plane, pixels, count);
    int first = 0;
    // Needs the odd pixels in ascending order. With one from 3 up to 5 in a block of 10, pixels 0
    // to 2 and 5 to 9 are copied.
    const auto takeUpTo = [&](int end) {
        const int offset = first * format.pixelBytes();
        if (end > first) copyRun(format, dst + offset, pixels + offset, end - first);
    };
    for (const OddPixel& odd : std::span(places.odd, places.oddCount)) {
        takeUpTo(odd.first);
        first = odd.end;
    }
    takeUpTo(count);
}

template <class Real> void Sampler<Real>::compute(int plane, uint8_t* out, int count) const {
    const int before = tapsBefore(sampling.method);
    // The origin is moved back by the taps before the located pixel, so that its offset leads to
    // the first tap: for Lanczos pixel (2, 2) leads to (0, 0). The origin itself may lie outside
    // the image. Without a weigher the kernel gets the fractions themselves.
    Batch<Real> batch{.origin = sampling.src.pixel(-before, -before, plane),
                      .step = sampling.src.step,
                      .offsets = places.offsets,
                      .weights = method.weigher ? weights : &places.fractions,
                      .count = count,
                      .out = out,
                      .mayLookLeft = !places.usesFirstColumn};
    // A region of one row or one column gives both taps.
    if (isHeldByRegion(sampling)) {
        // With a step of 0 the lower taps are read from the same row. This must precede the next
        // line, as computeFromOneColumn copies by this step.
        if (sampling.region.height() == 0) batch.step = 0;
        if (sampling.region.width() == 0) return computeFromOneColumn(batch);
    }
    method.kernel(batch);
}

// Kernels load the taps of a row together, so they are given windows in which every pixel stands twice.
template <class Real> [[gnu::noinline]] void Sampler<Real>::computeFromOneColumn(const Batch<Real>& batch) const {
    // Each window holds the upper pixel twice and then the lower one twice. With 4-byte pixels
    // window 1 starts at byte 16 and its second row at 24, which is the step of 2 * size. Windows
    // are made up to a multiple of four, so 8 for a count of 5. Room for four floats a pixel is
    // enough, since isHeldByRegion excludes doubles.
    const int size = sampling.src.format.pixelBytes();
    uint8_t windows[blockSize * 4 * sizeof(Floats)];
    std::ptrdiff_t offsets[blockSize];
    for (int i = 0; i < dividedUp(batch.count, 4) * 4; ++i) {
        offsets[i] = 4 * i * size;
        for (int tap = 0; tap < 4; ++tap)
            std::memcpy(windows + offsets[i] + tap * size, batch.origin + batch.offsets[i] + tap / 2 * batch.step,
                        size);
    }
    method.kernel({windows, 2 * size, offsets, batch.weights, batch.count, batch.out});
}

// The member templates defined above are instantiated here for other sources to link to; a further
// Real needs its own line.
template class Sampler<float>;
template class Sampler<double>;

}  // namespace ovk::geometry
