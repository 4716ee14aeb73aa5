// A resize by factors and shifts: its interpolation word, and where its pixels lie in both images.
#pragma once

#include <ovki/types.h>

#include "frame/size.h"
#include "resize/separable/axis.h"

namespace ovk::resizing {

struct InterpolationWord {
    static constexpr OvkInterpolation edgeFlags = ovkInterpSmoothEdge | ovkInterpSubpixelEdge;
    static constexpr OvkInterpolation allFlags = edgeFlags | ovkInterpAntialias;
    OvkInterpolation method, flag;

    explicit InterpolationWord(OvkInterpolation word) : method(word & ~allFlags), flag(word & allFlags) {}

    bool isValid() const {
        const bool isMethod = method == ovkInterpNearest || method == ovkInterpSuper || taps() > 1;
        return isMethod && (flag == 0 || flag == ovkInterpAntialias || flag == ovkInterpSubpixelEdge ||
                            flag == ovkInterpSmoothEdge);
    }
    // In each direction, without antialiasing; 1 for what doesn't interpolate.
    int taps() const {
        if (method >= ovkInterpCubic && method <= ovkInterpCubicB05C03) return 4;
        return method == ovkInterpLanczos ? 6 : method == ovkInterpLinear ? 2 : 1;
    }
    bool hasRing() const { return flag & edgeFlags; }
    bool antialiases() const { return flag == ovkInterpAntialias && taps() > 1; }
    OvkResult success() const { return flag == ovkInterpAntialias && !antialiases() ? ovkWarnAntialiasIgnored : ovkOk; }
};

// One direction of dst = src * factor + shift.
struct Scaling {
    double factor, shift;

    double forward(double src) const { return src * factor + shift; }
    // The way back is src = dst * inverseFactor() + inverseShift().
    double inverseFactor() const { return 1 / factor; }
    double inverseShift() const { return 0 - shift / factor; }
};

// What a bound may miss a pixel's edge or centre by, and still count as lying on it.
constexpr double boundTolerance = 1e-10;

struct MappedAxis : Scaling {
    int srcLength;     // of the whole image
    double low, high;  // the bounds of the source's region in the destination's region
    Range pixels;      // those that the resize proper fills
};

struct Mapping {
    InterpolationWord word{0};  // with the method that the source is large enough for
    MappedAxis x, y;
    Size bufferSize;  // what the query reports for the call's own arguments
};

// The arguments of a resize, but for its memory.
struct MappingRequest {
    OvkSize2D srcSize;
    OvkRect2D srcRoi, dstRoi;
    Scaling x, y;
    OvkInterpolation interpolation;
};

// Checks them, and fills the mapping if it returns ovkOk. Sums have realSize bytes.
OvkResult prepareMapping(Mapping& mapping, const MappingRequest& request, int channels, int realSize);

// The two queries, with their checks.
OvkResult getBufferSize(OvkRect2D src, OvkRect2D dst, int channels, InterpolationWord word, int realSize, int* pSize);
OvkResult getRectangle(OvkRect2D src, Scaling x, Scaling y, InterpolationWord word, OvkRect2D* pDstRect);

}  // namespace ovk::resizing
