/* What all functions share: results, sizes, elements and the words that select a mode. */
#ifndef OVKI_TYPES_H
#define OVKI_TYPES_H

#include <stdint.h>

/* The result of every operation: 0 for success, a negative error, or a positive warning after which the work is done. */
typedef int32_t OvkResult;
enum {
    ovkOk = 0,

    ovkErrBadArgument = -5,          /* an argument outside its domain with no more specific code */
    ovkErrSize = -6,                 /* a width or height below 1, or a size below the operation's minimum */
    ovkErrBoundsOrder = -7,          /* lower bound above upper bound */
    ovkErrNullPointer = -8,          /* a required pointer is null */
    ovkErrNoMemory = -9,             /* an internal allocation failed */
    ovkErrZeroConstDivisor = -10,    /* division by a constant equal to zero */
    ovkErrOutOfRange = -11,          /* a numeric argument outside its accepted range */
    ovkErrDataType = -12,            /* a data-type code not accepted */
    ovkErrScaleRange = -13,          /* an empty scale range (maximum not above minimum) */
    ovkErrStep = -14,                /* a step below 1, or shorter than the row it must hold */
    ovkErrFftOrder = -15,            /* a transform order out of range */
    ovkErrFftScaleFlag = -16,        /* a normalisation flag other than 1, 2, 4 or 8 */
    ovkErrObjectMismatch = -17,      /* a plan or state object that does not fit the operation */
    ovkErrThresholdOrder = -18,      /* upper threshold below lower threshold */
    ovkErrZeroMoment = -20,          /* the zero-order moment is zero where a normalised or central moment is asked */
    ovkErrMirrorAxis = -21,          /* a mirror axis other than 0, 1 or 2 */
    ovkErrInterpolation = -22,       /* an interpolation value or flag combination not accepted */
    ovkErrResizeFactor = -23,        /* a resize factor not above 0, or super-sampling asked to enlarge */
    ovkErrTapCount = -26,            /* a filter tap count below 1 */
    ovkErrFirPhase = -28,            /* a multi-rate filter phase outside its factor */
    ovkErrFirFactor = -29,           /* a multi-rate up or down factor below 1 */
    ovkErrMaskSize = -33,            /* a mask or kernel size not accepted */
    ovkErrAnchor = -34,              /* an anchor outside the mask */
    ovkErrNegativeEps = -36,         /* a negative tolerance */
    ovkErrStepTooShort = -37,        /* a step shorter than the row (plus margin) it must hold */
    ovkErrChannelRange = -47,        /* a channel count or index outside what the object supports */
    ovkErrComposeOp = -50,           /* an alpha-composition operator not accepted */
    ovkErrZeroDivisor = -51,         /* an integer kernel divisor equal to zero */
    ovkErrChannelCount = -53,        /* a number of channels not supported */
    ovkErrDegenerateTransform = -56, /* degenerate transform coefficients, or a failed quadrangle check */
    ovkErrSrcRoiTooSmall = -57,      /* a usable source region narrower or lower than 2 pixels */
    ovkErrBadQuad = -58,             /* a degenerate or non-convex quadrangle */
    ovkErrEmptyMask = -59,           /* a structuring mask without any set element */
    ovkErrChannelOrder = -60,        /* a channel-order entry out of range */
    ovkErrLutLevels = -106,          /* fewer than 2 lookup-table levels */
    ovkErrHistogramLevels = -107,    /* fewer than 2 histogram levels */
    ovkErrStepAlignment = -108,      /* a step that is not a multiple of the element size */
    ovkErrNoiseRange = -125,         /* a noise level outside [0, 1) */
    ovkErrEmptyDstRegion = -201,     /* a scaled destination region that rounds to nothing */
    ovkErrConstantImage = -210,      /* a denominator below the float epsilon (the result is set to NaN) */
    ovkErrWeight = -211,             /* a centre weight not above 0 */
    ovkErrDecimateFraction = -212,   /* a decimation fraction code other than 0 to 4 */
    ovkErrRoundMode = -213,          /* a rounding mode other than 0, 1 or 2 */
    ovkErrBorderType = -225,         /* a border word not accepted */
    ovkErrOddOffset = -227,          /* an odd destination offset in a 4:2:x resize */
    ovkErrMethodWord = -228,         /* a method word with a field outside its accepted values */
    ovkErrNotSupported = -9999,      /* a mode the operation does not support */

    ovkWarnNothingToDo = 1,       /* a zero width or height, or an empty resulting rectangle */
    ovkWarnSqrtOfNegative = 3,    /* a square root of a negative value was met; it gave 0, or NaN in floats */
    ovkWarnZeroDivisor = 6,       /* a zero divisor was met; those results got the defined substitute */
    ovkWarnLogOfZero = 7,         /* a logarithm of zero was met */
    ovkWarnLogOfNegative = 8,     /* a logarithm of a negative value was met */
    ovkWarnQuadNotAffine = 28,    /* the quadrangle is not a parallelogram; the map of its first three vertices is used */
    ovkWarnSrcRoiOutside = 29,    /* the source region does not meet the source image; nothing done */
    ovkWarnQuadOutsideDst = 30,   /* the mapped quadrangle does not meet the destination region; nothing done */
    ovkWarnOddSizeTrimmed = 35,   /* an odd width or height in a 4:2:x resize; the even part was processed */
    ovkWarnEvenWeightLowered = 39, /* an even centre weight was lowered by one */
    ovkWarnAntialiasIgnored = 46, /* antialiasing asked with nearest or super-sampling; ignored */
    ovkWarnSizeAdjusted = 48      /* a destination size beyond the plan's, or an odd 4:2:x size: the part that fits was processed */
};

/* A region is given by the address of its first pixel, its step (the distance in bytes from the start of a row to the start
   of the next) and its size in pixels. */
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
   Each family says which words it takes. */
typedef int32_t OvkBorderKind;
enum {
    ovkBorderConstant = 0,       /* v v | a b c */
    ovkBorderReplicate = 1,      /* a a | a b c */
    ovkBorderMirrorSkipEdge = 3, /* c b | a b c */
    ovkBorderMirrorWithEdge = 4, /* b a | a b c */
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
