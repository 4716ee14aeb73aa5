// The plan of an FFT or a DFT: the transform of an image, and the factors that its flag asks for.
#pragma once

#include <cmath>

#include "frame/rounding.h"
#include "transform/fourier/image.h"
#include "transform/fourier/planhead.h"

namespace ovk::fourier {

template <class Transform> struct FourierPlan : PlanHead {
    OvkFftScaleFlag flag;
    Transform transform;

    [[gnu::noinline]] FourierPlan(PlanHead head, OvkSize2D size, OvkFftScaleFlag flag, Workspace& tables)
        : PlanHead(head), flag(flag), transform(size, tables) {
        // The initialisers above have already built the transform, so the mode can bear on nothing
        // but the two factors.
        const RoundingMode mode(RoundingMode::nearestEven);
        rowFactor = factorOf(size.width), columnFactor = factorOf(size.height);
    }

    [[gnu::noinline]] void run(Direction direction, Image<const float> src, Image<float> dst, PixelLayout layout,
                               Workspace work) const {
        const bool isForward = direction == Direction::forward;
        Options<float> options{.layout = layout};
        // A flag that names the other direction leaves the options at their defaults, as
        // ovkFftScaleNone does in both directions.
        if (flag == ovkFftScaleSqrt || flag == (isForward ? ovkFftScaleFwd : ovkFftScaleInv))
            options.rowFactor = rowFactor, options.columnFactor = columnFactor;
        if (isForward) transform.forward(src, dst, work, options);
        else transform.inverse(src, dst, work, options);
    }

private:
    // Each side brings its own share: with ovkFftScaleSqrt 4 by 16 points get 1/2 and 1/4,
    // together 1/8, the inverse root of 64; otherwise they get 1/4 and 1/16.
    float factorOf(int length) const { return flag == ovkFftScaleSqrt ? 1 / std::sqrt(double(length)) : 1.f / length; }

    float rowFactor, columnFactor;
};

}  // namespace ovk::fourier
