// The sizes that the queries of the Fourier and cosine transforms report, and of which those of convolution and
// matching are made. Callers may have stored them, so they are formulas of their own: the transforms live inside them.
#pragma once

#include "frame/size.h"

namespace ovk::fourier {

enum class Numbers { real, complex };

// Bytes, with the room to reach a boundary of 64.
struct Sizes {
    Size plan, scratch, work;
    Size workAfterInit, workAfterInitAlloc;  // what GetBufSize reports; at most `work`
    OvkResult status = ovkOk;  // for a side that is too long; `scratch` then counts what comes before that side

    constexpr bool fit() const { return plan.fits() && scratch.fits() && work.fits(); }
};

// What ovkiFFTGetSize and ovkiDFTGetSize report, for orders from 0 to 30 and for sides from 1 on.
Sizes fftSizes(Numbers numbers, int orderX, int orderY);
Sizes dftSizes(Numbers numbers, OvkSize2D size);

// The buffer of a cosine transform; one that doesn't fit for a side that is too long.
Size dctWork(OvkSize2D size);

}  // namespace ovk::fourier
