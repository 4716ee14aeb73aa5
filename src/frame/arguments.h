// Arguments that many families take alike. The checks of images themselves are in image.h.
#pragma once

#include <algorithm>

#include "frame/image.h"

namespace ovk {

inline bool isChannelCount(int channels) { return channels == 1 || channels == 3 || channels == 4; }
inline bool isRounding(OvkRounding rounding) { return rounding >= ovkRoundTowardZero && rounding <= ovkRoundHalfAway; }

// Of an element of the types that filters take; 0 for all others.
inline int bytesOf(OvkDataTypeCode type) {
    if (type == ovkType8u) return 1;
    if (type == ovkType16u || type == ovkType16s) return 2;
    return type == ovkType32f ? 4 : 0;
}

// Whether a rectangle has pixels, and none left of an image or above it.
inline bool isRegion(OvkRect2D roi) { return roi.x >= 0 && roi.y >= 0 && !isEmpty(sizeOf(roi)); }

// What lies in the image; its width or height is 0 where that is nothing.
inline OvkRect2D cutToImage(OvkRect2D roi, OvkSize2D image) {
    const int x = std::max(roi.x, 0), y = std::max(roi.y, 0);
    const auto length = [](int first, int64_t end, int limit) {
        return int(std::max<int64_t>(std::min<int64_t>(end, limit) - first, 0));
    };
    return {x, y, length(x, int64_t{roi.x} + roi.width, image.width),
            length(y, int64_t{roi.y} + roi.height, image.height)};
}

}  // namespace ovk
