/* What all functions share: results, sizes, elements and the words that select a mode. */
#ifndef OVKI_TYPES_H
#define OVKI_TYPES_H

#include <stdint.h>

/* What a call returns: ovkOk, an error, which is negative, or a warning, which is positive. Three of the warnings mean that nothing
   was done, so a status above 0 does not say that there is a result. The manual of a family tells which it returns, and when. */
typedef int32_t OvkResult;
enum {
    ovkOk = 0,

    ovkErrBadArgument = -5,          /* a parameter that has no status of its own, such as a sigma of 0: the manual says which */
    ovkErrSize = -6,                 /* a size is below 1, overflows an int or doesn't suit the call, or a place is negative */
    ovkErrBoundsOrder = -7,          /* the range in which to count ends before it begins */
    ovkErrNullPointer = -8,          /* NULL in place of an image, a plan, a buffer, an array or a result */
    ovkErrNoMemory = -9,             /* the call needs memory of its own and got none */
    ovkErrZeroConstDivisor = -10,    /* the constant of DivC is 0 in some channel */
    ovkErrOutOfRange = -11,          /* an offset, an origin, an angle or a number of bits lies beyond what the call takes */
    ovkErrDataType = -12,            /* the OvkDataTypeCode names a type that this family doesn't have */
    ovkErrScaleRange = -13,          /* vMax has to be greater than vMin */
    ovkErrStep = -14,                /* the family doesn't take this step: mostly 0, negative, or fewer bytes than a row has */
    ovkErrFftOrder = -15,            /* the transform is too large, or its order, the logarithm of a side, is negative */
    ovkErrFftScaleFlag = -16,        /* give one of ovkFftScaleFwd, ovkFftScaleInv, ovkFftScaleSqrt and ovkFftScaleNone */
    ovkErrObjectMismatch = -17,      /* the plan or state was never initialised, or for another function, type or layout */
    ovkErrThresholdOrder = -18,      /* the two thresholds are the wrong way round */
    ovkErrZeroMoment = -20,          /* the pixels add up to 0, and this moment has to be divided by their sum */
    ovkErrMirrorAxis = -21,          /* give ovkMirrorTopBottom, ovkMirrorLeftRight or ovkMirrorBoth */
    ovkErrInterpolation = -22,       /* the family doesn't have this method of OvkInterpolation, or not with these flags */
    ovkErrResizeFactor = -23,        /* factors have to be positive, and with ovkInterpSuper at most 1 */
    ovkErrTapCount = -26,            /* no function returns it */
    ovkErrFirPhase = -28,            /* no function returns it */
    ovkErrFirFactor = -29,           /* no function returns it */
    ovkErrMaskSize = -33,            /* the filter takes no such mask: it is empty, even, too small, too large, or another code */
    ovkErrAnchor = -34,              /* the anchor has to be a cell of the mask or the kernel, counted from 0 */
    ovkErrNegativeEps = -36,         /* eps, by which two floats may differ, is less than 0 */
    ovkErrStepTooShort = -37,        /* rows would overlap: a step has to span the region and what is read beside it */
    ovkErrChannelRange = -47,        /* the moments have no such channel, or FilterBorder was told other than 1 to 4 channels */
    ovkErrComposeOp = -50,           /* no OvkComposeOp, or a premultiplied one where there is a colour key */
    ovkErrZeroDivisor = -51,         /* the divisor that goes with the integers of a filter or a convolution is 0 */
    ovkErrChannelCount = -53,        /* the size query was told a number of channels that the family doesn't have */
    ovkErrDegenerateTransform = -56, /* the coefficients flatten or fold the region, or are not finite */
    ovkErrSrcRoiTooSmall = -57,      /* a warp needs 2 x 2 pixels of the source region within the image */
    ovkErrBadQuad = -58,             /* the four vertices, in their order, enclose no convex area */
    ovkErrEmptyMask = -59,           /* all bytes of the mask of a dilation or an erosion are 0 */
    ovkErrChannelOrder = -60,        /* the order for SwapChannels names a channel that isn't there */
    ovkErrLutLevels = -106,          /* a lookup table needs two levels at least, in every channel */
    ovkErrHistogramLevels = -107,    /* a histogram needs two levels, the ends of one bin, in every channel */
    ovkErrStepAlignment = -108,      /* the step would begin a row in the middle of an element */
    ovkErrNoiseRange = -125,         /* the noise for the Wiener filter has to be at least 0 and less than 1 */
    ovkErrEmptyDstRegion = -201,     /* the factors are so small that no pixel of the 4:2:2 frame is left */
    ovkErrConstantImage = -210,      /* the images are flat or have a mean of 0, and so no quality index: it is NaN */
    ovkErrWeight = -211,             /* the weighted median has to count its middle pixel once at least */
    ovkErrDecimateFraction = -212,   /* give one of ovkKeep1of2 to ovkKeep3of4 (filter/decimate.h) */
    ovkErrRoundMode = -213,          /* give ovkRoundTowardZero, ovkRoundNearestEven or ovkRoundHalfAway */
    ovkErrBorderType = -225,         /* a kind of border that the family doesn't make, or unknown bits, which others ignore */
    ovkErrOddOffset = -227,          /* the tile of a 4:2:0 or 4:2:2 frame would begin between pixels that share U and V */
    ovkErrMethodWord = -228,         /* the OvkMethodWord has a method, normalisation or shape that the call doesn't take */
    ovkErrNotSupported = -9999,      /* the family lacks this border, method, window, comparison, number of lobes or antialiasing */

    /* After these nothing is written, not even the sizes of a query. */
    ovkWarnNothingToDo = 1,          /* a resize has no pixel to write; with the plans of plan.h and of video, a side is 0 */
    ovkWarnSrcRoiOutside = 29,       /* srcRoi lies wholly beside the source, or after quarter turns beside dstRoi */
    ovkWarnQuadOutsideDst = 30,      /* the warp puts nothing of the source into dstRoi */

    /* After these the work is done. */
    ovkWarnSqrtOfNegative = 3,       /* some elements were negative: their roots are 0, in floats NaN */
    ovkWarnZeroDivisor = 6,          /* somewhere the divisor was 0: the manual says what stands for the quotient */
    ovkWarnLogOfZero = 7,            /* some elements were 0: their logarithms are the lowest integer, or -infinity */
    ovkWarnLogOfNegative = 8,        /* some elements were negative: their logarithms are the lowest integer, or NaN */
    ovkWarnQuadNotAffine = 28,       /* no affine map fits all four vertices: the fourth was left out */
    ovkWarnOddSizeTrimmed = 35,      /* a video frame goes by pairs of pixels: an odd size or start was made even */
    ovkWarnEvenWeightLowered = 39,   /* the weighted median takes odd weights: it took the next lower one */
    ovkWarnAntialiasIgnored = 46,    /* ovkInterpAntialias does nothing for ovkInterpNearest and ovkInterpSuper */
    ovkWarnSizeAdjusted = 48         /* the tile was cut to the plan's destination, or an odd size of a video frame made even */
};

/* Sizes and places count pixels; only steps count bytes (ovki.h). */
typedef struct { int32_t width, height; } OvkSize2D;
typedef struct { int32_t x, y; } OvkPoint2D;
typedef struct { int32_t x, y, width, height; } OvkRect2D;

/* Complex elements: the real part first. */
typedef struct { int16_t re, im; } Ovk16sc;
typedef struct { uint16_t re, im; } Ovk16uc;
typedef struct { int32_t re, im; } Ovk32sc;
typedef struct { float re, im; } Ovk32fc;
typedef struct { double re, im; } Ovk64fc;

/* An element type, where a size query or a plan has to be told one. */
typedef int32_t OvkDataTypeCode;
enum { ovkType8u = 1, ovkType16u = 5, ovkType16s = 7, ovkType32f = 13 };

/* How to convolve or match: a method, a normalisation and a shape, joined by |. Every family names those that it takes. */
typedef int32_t OvkMethodWord;
enum {
    ovkMethodAuto = 0, ovkMethodDirect = 1, ovkMethodFft = 2,
    ovkCorrNone = 0, ovkCorrNorm = 0x100, ovkCorrNormLevel = 0x200,
    ovkShapeFull = 0, ovkShapeValid = 0x10000, ovkShapeSame = 0x20000
};

/* The size of a fixed mask: ten times its width, plus its height. */
typedef int32_t OvkMaskSizeCode;
enum { ovkMaskW1H3 = 13, ovkMaskW1H5 = 15, ovkMaskW3H1 = 31, ovkMaskW3H3 = 33, ovkMaskW5H1 = 51, ovkMaskW5H5 = 55 };

/* What lies beyond the sides of a region: a kind in the low four bits, and flags for the sides that go on in memory.
   Each family says which words it takes. Flag a side only where the image goes on for as far as the mask reaches; so no tile may
   be narrower than that. Otherwise memory outside the image is read. */
typedef int32_t OvkBorderKind;
enum {
    ovkBorderConstant = 0,       /* v v | a b c */
    ovkBorderReplicate = 1,      /* a a | a b c */
    ovkBorderMirrorSkipEdge = 3, /* c b | a b c, only in filter/gradientborder.h */
    ovkBorderMirrorWithEdge = 4, /* b a | a b c, only in filter/gradientborder.h */
    ovkBorderInMemory = 6,       /* all four sides */

    ovkBorderInMemTop = 0x10,
    ovkBorderInMemBottom = 0x20,
    ovkBorderInMemLeft = 0x40,
    ovkBorderInMemRight = 0x80
};

/* How a result that lies between two integers is rounded. */
typedef int32_t OvkRounding;
enum { ovkRoundTowardZero = 0, ovkRoundNearestEven = 1, ovkRoundHalfAway = 2 };

/* What matters more to the caller where an operation can be fast or exact. */
typedef int32_t OvkPrecisionHint;
enum { ovkPreferDefault = 0, ovkPreferSpeed = 1, ovkPreferAccuracy = 2 };

/* Which direction of a Fourier transform of N pixels is scaled: the forward one by 1 / N, the inverse by 1 / N, both by
   1 / sqrt(N), or none. */
typedef int32_t OvkFftScaleFlag;
enum { ovkFftScaleFwd = 1, ovkFftScaleInv = 2, ovkFftScaleSqrt = 4, ovkFftScaleNone = 8 };

/* How an element stands to another one, or to a level. */
typedef int32_t OvkCompareOp;
enum {
    ovkCompareLess = 0,
    ovkCompareLessOrEqual = 1,
    ovkCompareEqual = 2,
    ovkCompareGreaterOrEqual = 3,
    ovkCompareGreater = 4
};

/* How two images are laid over one another: compose.h has the formulas. From ovkComposeOverPremul on, the colours are multiplied
   by their alpha already. */
typedef int32_t OvkComposeOp;
enum {
    ovkComposeOver = 0,
    ovkComposeIn = 1,
    ovkComposeOut = 2,
    ovkComposeAtop = 3,
    ovkComposeXor = 4,
    ovkComposePlus = 5,
    ovkComposeOverPremul = 6,
    ovkComposeInPremul = 7,
    ovkComposeOutPremul = 8,
    ovkComposeAtopPremul = 9,
    ovkComposeXorPremul = 10,
    ovkComposePlusPremul = 11
};

/* How a value between the pixels is found: a method, and at most one flag. Every family names those that it takes. */
typedef int32_t OvkInterpolation;
enum {
    ovkInterpNearest = 1,
    ovkInterpLinear = 2,
    ovkInterpCubic = 4,       /* the polynomial through four pixels */
    ovkInterpCubicB1C0 = 5,   /* B-spline */
    ovkInterpCubicB0C05 = 6,  /* Catmull-Rom */
    ovkInterpCubicB05C03 = 7, /* the cubic of the same family with B = 0.5, C = 0.3 */
    ovkInterpSuper = 8,       /* the mean of the covered area */
    ovkInterpLanczos = 16,

    ovkInterpAntialias = 0x20000000,
    ovkInterpSubpixelEdge = 0x40000000,
    ovkInterpSmoothEdge = INT32_MIN /* 0x80000000 */
};

#endif
