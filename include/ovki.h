/* Image processing on regions in the caller's memory. Every function does one thing to an image, checks its arguments before
   it writes, and returns an OvkResult.

   A name tells what a function takes: ovkiAdd_8u_C3RSfs adds (Add) unsigned bytes (8u) of three interleaved channels (C3) in a
   region (R), with an integer result that is scaled (Sfs).

   element types  8u 8s 16u 16s 32u 32s 32f 64f, complex 16sc 32sc 32fc; 16u8u: from 16u to 8u
   layouts        C1 to C4 interleaved channels; AC4 four channels of which the fourth, alpha, is left as it is; P3, P4 planes
   endings        R region, I in place, M under a mask, Sfs result times 2^-scaleFactor; C after the operation: with a constant

   The comment at the top of a family's header is its manual. What it doesn't say otherwise holds for all functions:

   An alpha that is left as it is may be written back with the value it had: nobody else may write it meanwhile.
   A constant is one value for one channel, and an array with one for each channel otherwise, three for AC4.
   A destination may be the very same image as a source, and may not overlap it in another way.
   Of several errors, the one that the manual names first is returned. Where it doesn't name ovkErrStep, a step is used as it is,
   0 and negative ones too. */
#ifndef OVKI_H
#define OVKI_H

#include "ovki/types.h"
#include "ovki/memory.h"
#include "ovki/set.h"
#include "ovki/copy.h"
#include "ovki/border.h"
#include "ovki/masked.h"
#include "ovki/layout.h"
#include "ovki/swapchannels.h"
#include "ovki/convert.h"
#include "ovki/mirror.h"
#include "ovki/scale.h"
#include "ovki/bits.h"
#include "ovki/transpose.h"
#include "ovki/add.h"
#include "ovki/multiply.h"
#include "ovki/divide.h"
#include "ovki/mulscale.h"
#include "ovki/maxevery.h"
#include "ovki/abs.h"
#include "ovki/elementary.h"
#include "ovki/logic.h"
#include "ovki/shift.h"
#include "ovki/premultiply.h"
#include "ovki/compose.h"
#include "ovki/colorkey.h"
#include "ovki/compare.h"
#include "ovki/threshold.h"
#include "ovki/otsu.h"
#include "ovki/sum.h"
#include "ovki/minmax.h"
#include "ovki/minmaxindx.h"
#include "ovki/blockminmax.h"
#include "ovki/count.h"
#include "ovki/dotproduct.h"
#include "ovki/norm.h"
#include "ovki/moments.h"
#include "ovki/lut.h"
#include "ovki/histogram.h"
#include "ovki/quality.h"
#include "ovki/palette.h"
#include "ovki/testimage.h"
#include "ovki/noise.h"
#include "ovki/window.h"

#endif
