// Where a kernel or a template is laid on its source.
#pragma once

#include "frame/image.h"
#include "frame/size.h"

namespace ovk::match {

// The fields of a method word.
inline int methodOf(OvkMethodWord word) { return word & 0xFF; }
inline int normalisationOf(OvkMethodWord word) { return word & 0xFF00; }
inline int shapeOf(OvkMethodWord word) { return word & 0xFF0000; }

// Result (x, y) has the kernel's top-left corner on source pixel (x - anchor.x, y - anchor.y).
struct Placements {
    OvkSize2D source, kernel;
    OvkSize2D result;  // empty where the kernel finds no place, or a side is beyond an int
    OvkPoint2D anchor;

    Placements(OvkSize2D source, OvkSize2D kernel, int shape)
        : source(source),
          kernel(kernel),
          result{resultSide(source.width, kernel.width, shape), resultSide(source.height, kernel.height, shape)},
          anchor{anchorOf(kernel.width, shape), anchorOf(kernel.height, shape)} {}

private:
    static int resultSide(int source, int kernel, int shape) {
        if (shape == ovkShapeSame) return source;
        const Size side = shape == ovkShapeFull ? Size(source) + kernel - 1 : Size(source) - kernel + 1;
        return side.fits() ? int(side.value()) : 0;
    }
    static int anchorOf(int kernel, int shape) {
        return shape == ovkShapeFull ? kernel - 1 : shape == ovkShapeSame ? kernel / 2 : 0;
    }
};

}  // namespace ovk::match
