// The region of a source that a resize of 4:2:2 frames works on.
#pragma once

#include <algorithm>

#include "frame/image.h"

namespace ovk::resizing {

// What lies in the image; its width or height is 0 where that is nothing.
inline OvkRect2D cutToImage(OvkRect2D roi, OvkSize2D image) {
    const int x = std::max(roi.x, 0), y = std::max(roi.y, 0);
    const auto length = [](int first, int64_t end, int limit) {
        return int(std::max<int64_t>(std::min<int64_t>(end, limit) - first, 0));
    };
    return {x, y, length(x, int64_t{roi.x} + roi.width, image.width),
            length(y, int64_t{roi.y} + roi.height, image.height)};
}

}  // namespace ovk::resizing
