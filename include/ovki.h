/* Image processing on regions in the caller's memory. Every function does one thing to an image, checks its arguments before
   it writes, and returns an OvkResult.

   A name tells what a function takes: ovkiAdd_8u_C3RSfs adds (Add) unsigned bytes (8u) of three interleaved channels (C3) in a
   region (R), with an integer result that is scaled (Sfs).

   element types  8u 8s 16u 16s 32u 32s 64s 32f 64f, complex 16uc 16sc 32sc 32fc, 1u bits, 24u three bytes; 16u8u: from 16u to 8u.
                  A type behind the name of a filter, as in ovkiFilter32f_8u_C1R, is that of its kernel.
   layouts        C1 to C4 interleaved channels; AC4 four channels of which the fourth, alpha, is left as it is; P2 to P4 planes;
                  AP4 planes with alpha; AC1 alpha alone; C3P3: from C3 to P3; C3C: one channel of three
   endings        R region, I in place, M under a mask, Sfs result times 2^-scaleFactor, Rs a conversion that saturates: negative
                  values become 0; C after the operation: with a constant
   transforms     Fwd, Inv the direction; R real, C complex, Pack the packed spectrum of a real image, as in RToPack
   memory         GetSize, GetBufSize and GetBufferSize tell how many bytes you have to provide for a plan (pSpec) or a buffer.
                  Init makes a plan in that memory; InitAlloc allocates one, which Free releases.

   An image is the address of its first pixel, a size in pixels, and a step, also called stride or pitch: the distance from the
   start of one row to that of the next in bytes, whatever the type. Most functions can't notice a step that counts elements
   instead: they return ovkOk and a wrong picture.

   The comment at the top of a family's header is its manual. There a result that is "held within" a range saturates, and one that
   is "cut off" is truncated. In its examples, CHECK(call) stands for giving up after an error, or after one of the three warnings
   that leave nothing done (types.h): there is no size and no plan to go on with then. What a manual doesn't say otherwise holds for
   all functions:

   An alpha that is left as it is may be written back with the value it had: nobody else may write it meanwhile.
   A constant is one value for one channel, and an array with one for each channel otherwise, three for AC4.
   In C, planes that a call has filled take a cast where the next one reads them: (const uint8_t* const*)planes.
   Where the work goes pixel by pixel, a destination may be the very same image as a source, and may not overlap it in another way.
   Other functions work in place only where their names or their manuals say so.
   Filters, resizes and warps read around their region, as far as their manuals say, and those pixels have to exist; a call that
   takes an OvkBorderKind can supply them instead. An image that comes with an OvkRect2D is given by its pixel (0, 0).
   An anchor is the cell of a mask that lies on the pixel. A convolution turns its kernel by 180 degrees, the anchor with it.
   A plan is only read after its initialiser, and threads may share it; resize/sinc.h is the one exception. A buffer or a state
   serves one call at a time.
   A plan may hold its own address: don't move or copy it. Languages that move or copy their arrays have to keep plans in native
   memory.
   Keep images and buffers from call to call: the first write to fresh memory can take longer than the work, the more so on several
   threads. So pass a buffer also to a call that could allocate its own.
   Several steps on a large image are quicker strip by strip, with all steps on 16 rows, say, before the next 16: a strip stays in
   the cache. On eight threads that can take less than half the time. A filter also needs the rows around its strip, so the steps
   before it have to be ahead.
   Of several errors, the one that the manual names first is returned. Where it doesn't name ovkErrStep, a step is used as it is,
   0 and negative ones too.
   A call leaves the processor's rounding mode and exception masks as it found them, and takes at most 64 KB of stack. */
#ifndef OVKI_H
#define OVKI_H

#include "ovki/types.h"

/* Moving images: set, copy, convert, add a border, mirror, transpose. */
#include "ovki/exchange/set.h"
#include "ovki/exchange/copy.h"
#include "ovki/exchange/border.h"
#include "ovki/exchange/masked.h"
#include "ovki/exchange/layout.h"
#include "ovki/exchange/swapchannels.h"
#include "ovki/exchange/convert.h"
#include "ovki/exchange/mirror.h"
#include "ovki/exchange/scale.h"
#include "ovki/exchange/bits.h"
#include "ovki/exchange/transpose.h"

/* Arithmetic, logic and composition, pixel by pixel. */
#include "ovki/arith/add.h"
#include "ovki/arith/multiply.h"
#include "ovki/arith/divide.h"
#include "ovki/arith/mulscale.h"
#include "ovki/arith/maxevery.h"
#include "ovki/arith/abs.h"
#include "ovki/arith/elementary.h"
#include "ovki/arith/logic.h"
#include "ovki/arith/shift.h"
#include "ovki/arith/premultiply.h"
#include "ovki/arith/compose.h"
#include "ovki/arith/colorkey.h"

/* Comparison, thresholds and counting. */
#include "ovki/compare/compare.h"
#include "ovki/compare/threshold.h"
#include "ovki/compare/otsu.h"
#include "ovki/compare/count.h"

/* Numbers that describe an image: sums, extrema, norms, moments, histograms, similarity. */
#include "ovki/stats/sum.h"
#include "ovki/stats/minmax.h"
#include "ovki/stats/minmaxindx.h"
#include "ovki/stats/blockminmax.h"
#include "ovki/stats/dotproduct.h"
#include "ovki/stats/norm.h"
#include "ovki/stats/moments.h"
#include "ovki/stats/histogram.h"
#include "ovki/stats/quality.h"

/* Lookup tables and palettes. */
#include "ovki/lut/lut.h"
#include "ovki/lut/palette.h"

/* Test images, noise and weighting windows. */
#include "ovki/generate/testimage.h"
#include "ovki/generate/noise.h"
#include "ovki/generate/window.h"

/* Filters: means, sums and the named masks; kernels of your own; decimation and resampling. smooth.h tells which smoothing to
   take, general.h which convolution. */
#include "ovki/filter/box.h"
#include "ovki/filter/boxborder.h"
#include "ovki/filter/windowsum.h"
#include "ovki/filter/smooth.h"
#include "ovki/filter/gradient.h"
#include "ovki/filter/gradientborder.h"
#include "ovki/filter/general.h"
#include "ovki/filter/generalborder.h"
#include "ovki/filter/generalround.h"
#include "ovki/filter/separable.h"
#include "ovki/filter/decimate.h"
#include "ovki/filter/resamplerow.h"

/* Ranks among the neighbours: medians, minimum and maximum, morphology, binary patterns. */
#include "ovki/rank/median.h"
#include "ovki/rank/fixedmedian.h"
#include "ovki/rank/colormedian.h"
#include "ovki/rank/extremes.h"
#include "ovki/rank/morphology3x3.h"
#include "ovki/rank/morphology.h"
#include "ovki/rank/patterns.h"

/* Transforms: Fourier, cosine, blocks of 8 x 8, wavelets. */
#include "ovki/transform/fourier.h"
#include "ovki/transform/fourierscaled.h"
#include "ovki/transform/cosine.h"
#include "ovki/transform/block.h"
#include "ovki/transform/wavelet.h"

/* Complex images and packed spectra. */
#include "ovki/complex/arithmetic.h"
#include "ovki/complex/polar.h"
#include "ovki/complex/pack.h"
#include "ovki/complex/mulpack.h"

/* Convolution of two images, and template matching. */
#include "ovki/match/convolution.h"
#include "ovki/match/matching.h"

/* Taking noise, blur and interlacing out of an image. */
#include "ovki/restore/bilateral.h"
#include "ovki/restore/wiener.h"
#include "ovki/restore/deconvfft.h"
#include "ovki/restore/deconvlr.h"
#include "ovki/restore/deinterlace.h"

/* Resizing. interpolate.h tells which family to take. */
#include "ovki/resize/plan.h"
#include "ovki/resize/interpolate.h"
#include "ovki/resize/squarepixel.h"
#include "ovki/resize/super.h"
#include "ovki/resize/supersampling.h"
#include "ovki/resize/sinc.h"
#include "ovki/resize/yuv420plan.h"
#include "ovki/resize/yuv420.h"
#include "ovki/resize/yuv422plan.h"
#include "ovki/resize/ycbcr422.h"
#include "ovki/resize/yuv422.h"

/* Pixels from other positions: by maps, by affine, perspective and bilinear warps, by rotation and shear. affine.h tells
   which to take. */
#include "ovki/geometry/remap.h"
#include "ovki/geometry/affine.h"
#include "ovki/geometry/rotate.h"
#include "ovki/geometry/shear.h"
#include "ovki/geometry/perspective.h"
#include "ovki/geometry/bilinear.h"

/* The version of the library, and memory for images. */
#include "ovki/frame/memory.h"

#endif
