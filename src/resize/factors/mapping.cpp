// The geometry of a resize by factors, and the size of its buffer.
#include "resize/factors/mapping.h"

#include <cmath>

#include "frame/arguments.h"
#include "resize/separable/tables.h"

namespace ovk::resizing {
namespace {

// A NaN fails the comparison and infinity fails the second test, so both are refused along with
// zero and negative factors; the way back divides by the factor.
bool isFactor(double factor) { return factor > 0 && std::isfinite(factor); }

// Holding the value to int's range comes before the cast, since converting a double that an int
// can't hold is undefined.
int asCoordinate(double x) { return int(heldWithin(x, 0, INT_MAX)); }

// The pixels between two bounds: by their centres, those wholly covered, and all that are touched.
Range centresWithin(double low, double high) {
    // Pixel p counts if p + 0.5 lies between the bounds, both included: 2.5 to 5.5 gives begin 2
    // and end 6, so pixels 2 to 5.
    return {asCoordinate(low + 0.4999999999), asCoordinate(high + 0.5000000001)};
}
Range wholeWithin(double low, double high) {
    // From 2.3 to 7.8 this gives begin 3 and end 7. The tolerance keeps a pixel whose edge is
    // missed by rounding alone.
    return {asCoordinate(std::ceil(low - boundTolerance)), asCoordinate(high + boundTolerance)};
}
Range touchedBy(double low, double high) {
    // From 2.3 to 7.8 this gives begin 2 and end 8. Here the tolerance works inwards, so a sliver
    // from rounding adds no pixel.
    return {asCoordinate(low + boundTolerance), asCoordinate(std::ceil(high - boundTolerance))};
}

// A region's start and length in one direction.
struct Extent {
    int start, length;
};

// Clips the source region to its image, maps it forward and cuts it to the destination region.
// With factor 0.5, no shift, source start 10 and length 100 in 50 pixels, the bounds are 5 and 25;
// a destination starting at 8 leaves 8 to 25. With a ring, partly covered pixels are left out.
MappedAxis mapAxis(Scaling scaling, int srcLength, Extent src, Extent dst, bool hasRing) {
    // Subtracting first avoids overflow in start + length; it needs a start inside the image,
    // which prepareMapping checks beforehand.
    const int srcEnd = src.start + std::min(src.length, srcLength - src.start);
    const double dstEnd = std::min<double>(double(dst.start) + dst.length, INT_MAX);
    // NaN stays, and gives no pixels.
    const double low = std::max<double>(scaling.forward(src.start), dst.start);
    // The mapped value must come first in both calls, because std::max and std::min return their
    // first argument when a comparison with NaN fails.
    const double high = std::min(scaling.forward(srcEnd), dstEnd);
    return {scaling, srcLength, low, high, hasRing ? wholeWithin(low, high) : centresWithin(low, high)};
}

// The filter widens only when shrinking: 300 pixels to 100 with 4 taps give a support of 2 * 300 /
// 100 = 6, hence 14 slots per destination pixel.
Size antialiasingBytes(OvkRect2D src, OvkRect2D dst, int channels, int taps, int realSize) {
    const auto slots = [&](int from, int to) {
        const int64_t support = dividedUp(int64_t{taps / 2} * std::max(from, to), to);
        return roundUp((Size(support) * 2 + 2) * to, 16);
    };
    const Size row = Size(dst.width) * channels, tables = slots(src.width, dst.width) + slots(src.height, dst.height);
    return roundUp(row * src.height, 16) * 2 * realSize + roundUp(row, 16) * realSize + tables * (4 + realSize);
}

// Fractions, weights and filtered rows.
Size interpolationReals(OvkRect2D dst, int channels, int taps) {
    const Size width = dst.width, height = dst.height;
    if (taps == 1) return 0;
    if (taps == 2) return roundUp(width, 64) + roundUp(height, 64) + (roundUp(width * 2, 64) + 64) * channels;
    const auto weights = [&](Size length) { return roundUp(length * taps, 32) + 32 * (taps - 1); };
    const Size rows = taps == 4 ? roundUp(width * 4, 64) + 192 : weights(width);
    return roundUp(width, 32) + roundUp(height, 32) + weights(width) + weights(height) + rows * channels;
}

// Nearest needs index tables alone, even with the antialias flag: for 100 x 100 pixels, (112 +
// 112) * 4 + 16 = 912 bytes.
Size bufferSize(OvkRect2D src, OvkRect2D dst, int channels, InterpolationWord word, int realSize) {
    constexpr int forAlignment = 16;
    if (word.method == ovkInterpSuper) return roundUp(src.width, 16) * 2 * channels * realSize + forAlignment;
    if (word.antialiases()) return antialiasingBytes(src, dst, channels, word.taps(), realSize) + forAlignment;
    const Size indices = roundUp(dst.width, 16) + roundUp(dst.height, 16);
    return indices * 4 + interpolationReals(dst, channels, word.taps()) * realSize + forAlignment;
}

OvkResult checkScalings(Scaling x, Scaling y, InterpolationWord word) {
    if (!isFactor(x.factor) || !isFactor(y.factor)) return ovkErrResizeFactor;
    return word.isValid() ? ovkOk : ovkErrInterpolation;
}

}  // namespace

OvkResult getBufferSize(OvkRect2D src, OvkRect2D dst, int channels, InterpolationWord word, int realSize, int* pSize) {
    if (!pSize) return ovkErrNullPointer;
    if (!isRegion(src) || !isRegion(dst)) return ovkErrSize;
    if (!isChannelCount(channels)) return ovkErrChannelCount;
    if (!word.isValid()) return ovkErrInterpolation;
    *pSize = 0;
    if (const OvkResult error = bufferSize(src, dst, channels, word, realSize).report(pSize)) return error;
    // The size is already written here, even if the result is the warning that antialiasing is
    // ignored.
    return word.success();
}

OvkResult getRectangle(OvkRect2D src, Scaling x, Scaling y, InterpolationWord word, OvkRect2D* pDstRect) {
    if (!pDstRect) return ovkErrNullPointer;
    if (!isRegion(src)) return ovkErrSize;
    if (const OvkResult error = checkScalings(x, y, word)) return error;
    // A width of 9 at factor 0.25 ends at 2.25: three columns with a ring, two without.
    const auto pixelsOf = word.hasRing() ? touchedBy : centresWithin;
    const Range columns = pixelsOf(x.forward(src.x), x.forward(double(src.x) + src.width));
    const Range rows = pixelsOf(y.forward(src.y), y.forward(double(src.y) + src.height));
    if (columns.size() < 1 || rows.size() < 1) return ovkWarnNothingToDo;
    *pDstRect = {columns.begin, rows.begin, columns.size(), rows.size()};
    return ovkOk;
}

OvkResult prepareMapping(Mapping& mapping, const MappingRequest& request, int channels, int realSize) {
    const auto& [srcSize, src, dst, x, y, interpolation] = request;
    InterpolationWord word(interpolation);
    if (isEmpty(srcSize) || !isRegion(src) || !isRegion(dst)) return ovkErrSize;
    if (const OvkResult error = checkScalings(x, y, word)) return error;
    if (word.method == ovkInterpSuper && (x.factor > 1 || y.factor > 1)) return ovkErrResizeFactor;
    if (src.x >= srcSize.width || src.y >= srcSize.height) return ovkWarnSrcRoiOutside;

    // Taken before the method is lowered below, so that it agrees with getBufferSize for the same
    // arguments.
    mapping.bufferSize = bufferSize(src, dst, channels, word, realSize);
    // Lanczos on a shorter side of 5 becomes cubic, on 3 linear. The floor of 2 ends the loop at
    // linear, even for a single pixel.
    while (word.taps() > std::max(2, std::min(srcSize.width, srcSize.height)))
        word.method = word.method == ovkInterpLanczos ? ovkInterpCubic : ovkInterpLinear;
    mapping.word = word;
    mapping.x = mapAxis(x, srcSize.width, {src.x, src.width}, {dst.x, dst.width}, word.hasRing());
    mapping.y = mapAxis(y, srcSize.height, {src.y, src.height}, {dst.y, dst.height}, word.hasRing());
    // Bounds that don't overlap can put the end before the begin, so negative sizes count as empty
    // too.
    return mapping.x.pixels.size() < 1 || mapping.y.pixels.size() < 1 ? ovkWarnNothingToDo : ovkOk;
}

}  // namespace ovk::resizing
