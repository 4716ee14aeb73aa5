// The arguments from which a plan for an FFT or a DFT is made, and their checks.
#pragma once

#include "frame/image.h"
#include "transform/fourier/sizes.h"

namespace ovk::fourier {

constexpr bool isOrder(int order) { return order >= 0 && order <= 30; }
constexpr bool isScaleFlag(OvkFftScaleFlag flag) {
    return flag == ovkFftScaleFwd || flag == ovkFftScaleInv || flag == ovkFftScaleSqrt || flag == ovkFftScaleNone;
}

// The two ways of naming a size. `tooLarge` is the status for bytes beyond an int.
struct Orders {
    static constexpr OvkResult tooLarge = ovkErrFftOrder;
    int x, y;

    OvkResult check() const { return isOrder(x) && isOrder(y) ? ovkOk : ovkErrFftOrder; }
    OvkSize2D size() const { return {1 << x, 1 << y}; }
    Sizes sizes(Numbers numbers) const { return fftSizes(numbers, x, y); }
};
struct Sides {
    static constexpr OvkResult tooLarge = ovkErrSize;
    OvkSize2D sides;

    OvkResult check() const { return isEmpty(sides) ? ovkErrSize : ovkOk; }
    OvkSize2D size() const { return sides; }
    Sizes sizes(Numbers numbers) const { return dftSizes(numbers, sides); }
};

// The sizes for a plan, or in their status what is wrong with the arguments.
Sizes checkedSizes(const auto& shape, Numbers numbers, OvkFftScaleFlag flag) {
    const OvkResult error = shape.check() ? shape.check() : isScaleFlag(flag) ? ovkOk : ovkErrFftScaleFlag;
    return error ? Sizes{0, 0, 0, 0, 0, error} : shape.sizes(numbers);
}

}  // namespace ovk::fourier
