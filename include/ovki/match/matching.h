/* Template matching: a template T (tw x th) is laid on every place of a source (sw x sh), and each place gets a score, every
   channel by itself. With W the window of the source under it, |.| the L2 norm and ' for "less its own mean":

       CrossCorr               sum of W * T                    grows with the brightness; for patterns whose mean is 0
       CrossCorr, Norm         that / (|W| |T|)                1 where W is T times a gain
       CrossCorr, NormLevel    sum of W' * T' / (|W'| |T'|)    1 where W is T times a gain, plus a level: the usual choice
       SqrDistance             |W - T|^2                       0 where W is T
       SqrDistance, Norm       that / (|W| |T|)

       shape    size of the result                result (x, y) has the template's first pixel on
       Full     (sw + tw - 1) x (sh + th - 1)     (x - tw + 1, y - th + 1)
       Same     sw x sh                           (x - tw / 2, y - th / 2)
       Valid    (sw - tw + 1) x (sh - th + 1)     (x, y)

   For the motion of whole frames, see phase correlation in complex/mulpack.h.

   Nothing is read around the source: zeros lie there, and count in a window's mean. The destination may overlap neither image.

   The scores are computed in tiles of floats (64f: doubles), and are right up to a rounding that follows the largest values nearby.
   They are not clamped: a coefficient may pass 1, a distance fall below 0. A NaN or an infinity can spoil the scores of its whole
   tile, and many are NaN or 0 then: fill holes first (compare/threshold.h). Integers give the bits that the same values give as
   32f, but for the exceptions of NormLevel below. 8u results are the score times 2^-scaleFactor, rounded half to even and held
   within 0 and 255.

   A window without energy is no error. A correlation is 0 there, and a normalised distance is its numerator times 2^23, whatever
   the scale factor.
   - Norm: |W|^2 has to reach 2^-23; for a correlation 2^-23 |T|^2, if that is less. The |T| of a distance counts as 2^-23 at least.
   - NormLevel: |W'|^2 has to reach e * |T'|^2 of the first channel, times 4^scaleFactor. e is 2^-46; but 2^-23 in the
     NormLevel_8u_*Sfs forms and in ovkiCrossCorrValid_NormLevel_16u32f_C1R, and 2^-104 for 64f. A flat template gives 0 everywhere.
   - An energy below 2^-42 (64f: 2^-50) of the largest |W|^2 in its tile may count as none: it can't be told from rounding. Where
     tw + th is above 4096, that share grows in proportion.

   Returns ovkErrNullPointer, ovkErrSize (a side below 1; a template wider or higher than the source, in every shape), ovkErrStep (a
   step below 1), ovkErrNullPointer (the buffer), ovkErrMethodWord, ovkErrSize (a side of the result or the size of the working
   memory beyond an int), ovkErrNoMemory. */
#ifndef OVKI_MATCHING_H
#define OVKI_MATCHING_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

/* With a method word and a buffer, at any address; these allocate nothing.

       OvkMethodWord word = ovkShapeValid | ovkCorrNormLevel;
       int size;
       CHECK(ovkiCrossCorrNormGetBufferSize(srcSize, tplSize, word, &size));
       uint8_t* buffer = malloc(size);
       ovkiCrossCorrNorm_8u32f_C1R(src, srcStep, srcSize, tpl, tplStep, tplSize, dst, dstStep, word, buffer);

   The normalised distances lose small differences on a high level: take what is common off both images, and the plain distance.

   The word has a shape and a normalisation (for distances not ovkCorrNormLevel). The three methods are accepted and give the same
   bits; the top byte is ignored. The queries return ovkErrNullPointer, ovkErrSize, ovkErrMethodWord; or ovkErrSize for what is
   beyond an int, and only then store 0. */
OvkResult ovkiCrossCorrNorm_32f_C1R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep, OvkMethodWord algType, uint8_t* pBuffer);
/* The plain correlation of bytes can outgrow the 24 bits of a float: a 32 x 32 template and window
   all at 255 give 255 * 255 * 1024 = 66585600, where neighbouring floats lie 4 apart. Scores that
   differ by less than that cannot be told apart, whatever the tiles add in rounding. */
OvkResult ovkiCrossCorrNorm_8u32f_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep, OvkMethodWord algType, uint8_t* pBuffer);
/* With 16 bits a single product already passes what a float holds exactly: 65535 * 65535 =
   4294836225 is stored as 4294836224. Treat plain sums as approximate and compare them with a
   tolerance, not for equality. */
OvkResult ovkiCrossCorrNorm_16u32f_C1R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep, OvkMethodWord algType, uint8_t* pBuffer);
/* The scale factor has to fit the kind of score. A plain correlation with a 16 x 16 template
   reaches 255 * 255 * 256 = 16646400, and a factor of 16 brings that to 254; with 15 it would be
   held at 255. A coefficient near 1 needs a negative factor instead: -7 turns 1 into 128. */
OvkResult ovkiCrossCorrNorm_8u_C1RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor, OvkMethodWord algType, uint8_t* pBuffer);
/* Ask before the call that uses the buffer, with the same two sizes and the same word, since the
   shape in the word changes the size of the result. The query takes no pixel type and no scale
   factor, so one answer serves the four correlation forms above. Check the result before
   allocating. */
OvkResult ovkiCrossCorrNormGetBufferSize(OvkSize2D srcRoiSize, OvkSize2D tplRoiSize, OvkMethodWord algType, int* pBufferSize);

/* The best place is the minimum here, not the maximum as for a correlation. A gain is not
   cancelled and 1 is no upper limit: W = 2T gives |T|^2 / (2 |T|^2) = 0.5, and W = -T gives 4.
   Code that looks for a peak can't be switched from one family to the other by the name of the
   call alone. */
OvkResult ovkiSqrDistanceNorm_32f_C1R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep, OvkMethodWord algType, uint8_t* pBuffer);
/* An example of the loss on a high level: a 16 x 16 window at 200 under a template at 201 has a
   distance of 256, beside energies of 10240000 and 10342656. Normalised that is about 0.000025, so
   a small rounding of the energies is already large next to the score. */
OvkResult ovkiSqrDistanceNorm_8u32f_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep, OvkMethodWord algType, uint8_t* pBuffer);
/* An empty window stands out by its size: a window of zeros under a one-pixel template of 2 has
   the numerator 4, and the normalised score is 4 * 8388608 = 33554432. Under a black template the
   numerator is about 0 as well, so black on black still counts as a match. */
OvkResult ovkiSqrDistanceNorm_16u32f_C1R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep, OvkMethodWord algType, uint8_t* pBuffer);
/* At a scale factor of -7 a distance of 0.5 becomes 64, and from about 1.99 upwards the byte stays
   at 255. Good matches are the low bytes. dstStep and scaleFactor are neighbouring ints, so the
   compiler won't notice when they are swapped. */
OvkResult ovkiSqrDistanceNorm_8u_C1RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor, OvkMethodWord algType, uint8_t* pBuffer);
/* The distances have a query of their own. Don't size their buffer with the query of the
   correlation: nothing in this interface promises that the two agree, even for equal sizes and an
   equal word. */
OvkResult ovkiSqrDistanceNormGetBufferSize(OvkSize2D srcRoiSize, OvkSize2D tplRoiSize, OvkMethodWord algType, int* pBufferSize);

/* All others allocate their memory. The plain correlation: */
OvkResult ovkiCrossCorrValid_32f_C1R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* There is no parameter for the size of the destination, so the function can't check it; the
   caller has to provide the room. A source of 640 x 480 and a template of 32 x 16 give 609 x 465
   floats. */
OvkResult ovkiCrossCorrValid_8u32f_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* Signed bytes can hold a template whose mean is 0. With T = (-1, 0, 1) a flat window (100, 100,
   100) gives 0, and a ramp (0, 50, 100) gives 100. The template is laid on as it is, not mirrored;
   for a convolution the caller has to reverse it in both directions first. */
OvkResult ovkiCrossCorrValid_8s32f_C1R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* Unsigned templates can't have a mean of 0 unless they are all 0, so the highest sum need not be
   the match: T = (1, 3) scores 10 on itself, but 40 on the flat window (10, 10). To search for a
   pattern, take a normalised form. */
OvkResult ovkiCrossCorrValid_16u32f_C1R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);

/* The normalised correlation. */
OvkResult ovkiCrossCorrFull_Norm_32f_C1R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* The channels are scored apart and not merged, so the destination has three scores for a place,
   and the caller decides how to join them. For 640 x 480 and a template of 32 x 16 the Full shape
   needs 671 x 495 places, more than the source has. */
OvkResult ovkiCrossCorrFull_Norm_32f_C3R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* The C4R and AC4R forms in this header take the same parameter types. Calling one for the other
   compiles without a warning, and the name alone tells them apart. */
OvkResult ovkiCrossCorrFull_Norm_32f_C4R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrFull_Norm_32f_AC4R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* Scores fall towards the rim, since the zeros outside belong to the window. With a source and a 2
   x 2 template all of 1, the corner has one covered pixel and scores 1 / (1 * 2) = 0.5; an edge
   with two covered pixels scores 2 / (1.414 * 2) = 0.71; inside it is 1. */
OvkResult ovkiCrossCorrFull_Norm_8u32f_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* On data without negative values this score is high even for poor matches: T = (1, 3) over the
   flat window (2, 2) gives 8 / (2.83 * 3.16) = 0.89. A threshold chosen for NormLevel doesn't
   carry over to Norm. */
OvkResult ovkiCrossCorrFull_Norm_8u32f_C3R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrFull_Norm_8u32f_C4R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrFull_Norm_8u32f_AC4R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* With signed data the score can be negative, and W = -T gives -1. To find a pattern in either
   polarity, search for the largest absolute value; to find it as it is, keep the sign. */
OvkResult ovkiCrossCorrFull_Norm_8s32f_C1R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrFull_Norm_8s32f_C3R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrFull_Norm_8s32f_C4R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrFull_Norm_8s32f_AC4R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* An integer window that is not all 0 has an energy of 1 or more and so passes the fixed limit of
   Norm, but not always the share of its tile. With a 64 x 64 template a saturated window has about
   2^32 * 4096 = 2^44, and 2^-42 of that is 4: a window with a few pixels of 1 near it may score 0. */
OvkResult ovkiCrossCorrFull_Norm_16u32f_C1R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrFull_Norm_16u32f_C3R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrFull_Norm_16u32f_C4R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrFull_Norm_16u32f_AC4R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* A coefficient needs a negative scale factor to use the range of a byte. With 0 the results are
   just 0 and 1; with -7 a perfect match gives 128; with -8 it would be 256 and is held at 255,
   while 0.5 gives 128. */
OvkResult ovkiCrossCorrFull_Norm_8u_C1RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
OvkResult ovkiCrossCorrFull_Norm_8u_C3RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
OvkResult ovkiCrossCorrFull_Norm_8u_C4RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
OvkResult ovkiCrossCorrFull_Norm_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);

/* The result has the size of the source and its places point to the middle of the template, not to
   its corner. A template of 5 x 3 begins at (x - 2, y - 1). One of 4 x 4 covers x - 2 to x + 1, so
   with even sides the middle is the pixel right of and below the true centre. */
OvkResult ovkiCrossCorrSame_Norm_32f_C1R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* A channel whose window has no energy gives 0, which looks like a poor match and not like a
   missing one. Scores of 0.9, 0.9 and 0 have a mean of 0.6; leave such a channel out when joining
   if that matters. */
OvkResult ovkiCrossCorrSame_Norm_32f_C3R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrSame_Norm_32f_C4R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrSame_Norm_32f_AC4R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* The places whose window lies wholly inside the source run from tw / 2 to sw - tw + tw / 2. For a
   width of 640 and a template of 32 that is 16 to 624, the 609 columns of the Valid shape. Outside
   this range zeros take part in the score. */
OvkResult ovkiCrossCorrSame_Norm_8u32f_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrSame_Norm_8u32f_C3R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrSame_Norm_8u32f_C4R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrSame_Norm_8u32f_AC4R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* A window of signed bytes may have a mean of 0 and still have energy, since the test is on
   squares: (-5, 5) has 50. For such data the zeros around the source are also a natural
   continuation, and the rim disturbs the scores less than with unsigned data. */
OvkResult ovkiCrossCorrSame_Norm_8s32f_C1R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrSame_Norm_8s32f_C3R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrSame_Norm_8s32f_C4R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrSame_Norm_8s32f_AC4R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrSame_Norm_16u32f_C1R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrSame_Norm_16u32f_C3R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrSame_Norm_16u32f_C4R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrSame_Norm_16u32f_AC4R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* Ties in rounding go to the even byte: with a factor of -7 a score of 0.50390625 is 64.5 and
   gives 64, and 0.51171875 is 65.5 and gives 66. A threshold on bytes should leave room for a step
   of 1. */
OvkResult ovkiCrossCorrSame_Norm_8u_C1RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
OvkResult ovkiCrossCorrSame_Norm_8u_C3RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
OvkResult ovkiCrossCorrSame_Norm_8u_C4RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
OvkResult ovkiCrossCorrSame_Norm_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);

/* A place in this result is directly the position of the template's first pixel. The same window
   is at (x + tw - 1, y + th - 1) in the Full shape: for a template of 32 x 16, Valid (0, 0) is
   Full (31, 15). The two agree up to rounding, not bit for bit, so don't compare them for
   equality. */
OvkResult ovkiCrossCorrValid_Norm_32f_C1R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* If template and source have the same size, one place remains, and the result is a single score
   for each channel. This is a way to compare two whole images of equal size. */
OvkResult ovkiCrossCorrValid_Norm_32f_C3R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrValid_Norm_32f_C4R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrValid_Norm_32f_AC4R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* As the scores are not clamped, a perfect match can come out slightly above 1. Test against a
   threshold below 1, and hold the value within -1 and 1 before giving it to acos, which returns
   NaN outside that range. */
OvkResult ovkiCrossCorrValid_Norm_8u32f_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrValid_Norm_8u32f_C3R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrValid_Norm_8u32f_C4R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrValid_Norm_8u32f_AC4R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrValid_Norm_8s32f_C1R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrValid_Norm_8s32f_C3R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrValid_Norm_8s32f_C4R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrValid_Norm_8s32f_AC4R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* A level common to both images hides the pattern, as with the black level of a camera. T = (1000,
   1010) and W = (1010, 1000) are opposites, yet the score is 2020000 / 2020100 = 0.99995.
   NormLevel gives -1 for the same pair. */
OvkResult ovkiCrossCorrValid_Norm_16u32f_C1R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrValid_Norm_16u32f_C3R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrValid_Norm_16u32f_C4R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrValid_Norm_16u32f_AC4R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* Bytes are too coarse to rank very good matches. With a factor of -8 all scores from about 0.994
   upwards give 255, so the maximum may be shared by several places. Take a 32f form when the exact
   peak matters, for instance to interpolate between places. */
OvkResult ovkiCrossCorrValid_Norm_8u_C1RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
OvkResult ovkiCrossCorrValid_Norm_8u_C3RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
OvkResult ovkiCrossCorrValid_Norm_8u_C4RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
OvkResult ovkiCrossCorrValid_Norm_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);

/* The correlation coefficient.

   The valid shape of one channel, but for 16u, sums directly and allocates nothing where the template has fewer than 32512 pixels
   and the result is at most 64 wide (27, if the template is wider than 10 and the source wider than 44). That way has rules of its
   own. It works in the caller's rounding mode, from sums of values and of squares in single precision (64f: double). Where that
   loses a window, as in bright data of low contrast, bytes are scored in double precision; a result of 32f comes from tiles after
   all, if there is memory for them. The score of a window that is nearly lost can be 0.1 off for 32f, and 0.01 for bytes; the form
   with a method word has it right.
   For 64f, |T'|^2 counts as 2^-104 at least, and |W'|^2 has to reach 2^-104 |T'|. 8u results mostly round halves up. */
OvkResult ovkiCrossCorrFull_NormLevel_32f_C1R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* The limit for the energy of a window is taken from the first channel of the template and used
   for the others too. If the channels are reordered, faint windows close to the limit can change
   between 0 and a real score, although each channel is otherwise scored by itself. */
OvkResult ovkiCrossCorrFull_NormLevel_32f_C3R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrFull_NormLevel_32f_C4R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrFull_NormLevel_32f_AC4R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* A worked score: T = (1, 3) and W = (12, 16), which is T times 2 plus 10. Less their means they
   are (-1, 1) and (-2, 2); the sum is 4 and the norms are 1.414 and 2.828, so the score is 1. With
   W = (16, 12) it is -1. */
OvkResult ovkiCrossCorrFull_NormLevel_8u32f_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrFull_NormLevel_8u32f_C3R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrFull_NormLevel_8u32f_C4R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrFull_NormLevel_8u32f_AC4R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* Adding 128 to both images to make unsigned bytes of them keeps the scores of windows inside the
   source, as a level cancels. At the rim it does not: the zeros outside stay 0 and are then 128
   below their old place relative to the data. Don't exchange the 8s and 8u forms that way in the
   Full and Same shapes. */
OvkResult ovkiCrossCorrFull_NormLevel_8s32f_C1R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrFull_NormLevel_8s32f_C3R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrFull_NormLevel_8s32f_C4R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrFull_NormLevel_8s32f_AC4R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrFull_NormLevel_16u32f_C1R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrFull_NormLevel_16u32f_C3R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrFull_NormLevel_16u32f_C4R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrFull_NormLevel_16u32f_AC4R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* The scale factor also moves the limit for windows without energy. A 64 x 64 template, half 0 and
   half 255, has |T'|^2 = 66585600. With a factor of 0 a window has to reach 2^-23 of that, about
   7.9; with -8 the limit is 65536 times smaller. Negative scores are held at 0, so opposite
   contrast can't be seen in bytes. */
OvkResult ovkiCrossCorrFull_NormLevel_8u_C1RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
OvkResult ovkiCrossCorrFull_NormLevel_8u_C3RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
OvkResult ovkiCrossCorrFull_NormLevel_8u_C4RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
OvkResult ovkiCrossCorrFull_NormLevel_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
/* Doubles come in the Full and Valid shapes, but there is no Same form for them. Cut it out of
   this result: Same (x, y) is Full (x + tw - 1 - tw / 2, y + th - 1 - th / 2), with integer
   division. For a template of 5 x 5 that is (x + 2, y + 2), for 4 x 4 it is (x + 1, y + 1). */
OvkResult ovkiCrossCorrFull_NormLevel_64f_C1R(const double* pSrc, int srcStep, OvkSize2D srcRoiSize, const double* pTpl, int tplStep, OvkSize2D tplRoiSize, double* pDst, int dstStep);

/* The rim can look like a pattern. With T = (0, 1), an edge, and a flat source of 100, the window
   at x = 0 is (0, 100), because its first pixel lies outside; that scores a full 1. Ignore peaks
   at the rim, or take the level off the source first so that the zeros outside lie near its mean. */
OvkResult ovkiCrossCorrSame_NormLevel_32f_C1R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrSame_NormLevel_32f_C3R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrSame_NormLevel_32f_C4R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrSame_NormLevel_32f_AC4R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* Unsigned bytes leave no room to take the level off beforehand, so the false edge at the rim
   stays. Where that does harm, take the Valid form and add (tw / 2, th / 2) to its positions to
   get those of this shape. */
OvkResult ovkiCrossCorrSame_NormLevel_8u32f_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrSame_NormLevel_8u32f_C3R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrSame_NormLevel_8u32f_C4R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrSame_NormLevel_8u32f_AC4R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrSame_NormLevel_8s32f_C1R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrSame_NormLevel_8s32f_C3R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrSame_NormLevel_8s32f_C4R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrSame_NormLevel_8s32f_AC4R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrSame_NormLevel_16u32f_C1R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrSame_NormLevel_16u32f_C3R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrSame_NormLevel_16u32f_C4R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrSame_NormLevel_16u32f_AC4R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* The bytes lie on the same grid as the source and can be used as a mask over it. With a factor of
   -7 a threshold of 0.8 is 102.4, so a test for 103 or more accepts scores from about 0.801.
   Places with a score of 0 or less can't be told from those without energy. */
OvkResult ovkiCrossCorrSame_NormLevel_8u_C1RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
OvkResult ovkiCrossCorrSame_NormLevel_8u_C3RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
OvkResult ovkiCrossCorrSame_NormLevel_8u_C4RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
OvkResult ovkiCrossCorrSame_NormLevel_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);

/* The way chosen depends on the sizes, so a wider search can change the last bits of scores it
   shares with a narrower one. With a template 50 wide, a source of 76 gives a result 27 wide and
   is summed directly; a source of 77 gives 28 and goes through tiles. A template of 180 x 180 has
   32400 pixels and qualifies, one of 181 x 181 has 32761 and does not. */
OvkResult ovkiCrossCorrValid_NormLevel_32f_C1R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* Several channels do not take the direct way, even for small sizes. These forms need working
   memory, so a caller has to be ready for ovkErrNoMemory where the form for one channel might have
   done without. */
OvkResult ovkiCrossCorrValid_NormLevel_32f_C3R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrValid_NormLevel_32f_C4R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrValid_NormLevel_32f_AC4R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* Why bright data of low contrast is hard: 1024 pixels near 250 have a sum of squares around
   64000000, where floats lie 4 apart. If they vary by 1 about the mean, |W'|^2 is just 1024, the
   small difference of two such large numbers. */
OvkResult ovkiCrossCorrValid_NormLevel_8u32f_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrValid_NormLevel_8u32f_C3R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrValid_NormLevel_8u32f_C4R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrValid_NormLevel_8u32f_AC4R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrValid_NormLevel_8s32f_C1R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrValid_NormLevel_8s32f_C3R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrValid_NormLevel_8s32f_C4R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrValid_NormLevel_8s32f_AC4R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* The higher limit of this form matters for 16 bits. A template half 0 and half 65535 has about
   2^30 per pixel in |T'|^2, and 2^-23 of that is 128: a window that strays less than about 11 from
   its mean scores 0. Faint structure needs a template of similar contrast, or another form. */
OvkResult ovkiCrossCorrValid_NormLevel_16u32f_C1R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* The limit here is 2^-46 and not 2^-23, so in the example above a window needs about 2^-16 per
   pixel instead of 128. The same channel can therefore have a score here and 0 in the form for one
   channel. */
OvkResult ovkiCrossCorrValid_NormLevel_16u32f_C3R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrValid_NormLevel_16u32f_C4R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiCrossCorrValid_NormLevel_16u32f_AC4R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* On the direct way a half mostly goes up: a score of 0.50390625 with a factor of -7 is 64.5 and
   gives 65, where tiles give 64. Tests that compare bytes across different sizes should allow a
   difference of 1. */
OvkResult ovkiCrossCorrValid_NormLevel_8u_C1RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
OvkResult ovkiCrossCorrValid_NormLevel_8u_C3RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
OvkResult ovkiCrossCorrValid_NormLevel_8u_C4RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
OvkResult ovkiCrossCorrValid_NormLevel_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
/* The two ways have different limits for doubles. With |T'|^2 = 2^20, tiles ask for |W'|^2 of
   2^-104 * 2^20 = 2^-84, the direct way for 2^-104 * 2^10 = 2^-94. This shows just in windows that
   are all but flat. */
OvkResult ovkiCrossCorrValid_NormLevel_64f_C1R(const double* pSrc, int srcStep, OvkSize2D srcRoiSize, const double* pTpl, int tplStep, OvkSize2D tplRoiSize, double* pDst, int dstStep);

/* The normalised squared distance. Where |T'|^2 is below 2^-13 |T|^2, as on a high level, it is computed in doubles, if there is
   memory for them. */
OvkResult ovkiSqrDistanceFull_Norm_32f_C1R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* Each channel is divided by its own energies, so a dark channel weighs as much as a bright one.
   The sum of the three scores is not the normalised distance of the colours taken as one vector. */
OvkResult ovkiSqrDistanceFull_Norm_32f_C3R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceFull_Norm_32f_C4R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceFull_Norm_32f_AC4R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* The change to doubles comes when the template strays from its mean by less than about 1 / 90 of
   its level, as 90.5^2 is 8192. At a level of 200 that is a deviation below 2.2. Such templates
   take more time and memory than others of the same size. */
OvkResult ovkiSqrDistanceFull_Norm_8u32f_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceFull_Norm_8u32f_C3R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceFull_Norm_8u32f_C4R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceFull_Norm_8u32f_AC4R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* A level changes the normalised distance although it cancels in the numerator. T = (1, 3) and W =
   (3, 1) give 8 / 10 = 0.8; with 100 added to both it is 8 / 20810 = 0.0004. Thresholds hold for
   one level of the data and don't carry over from unsigned to shifted signed bytes. */
OvkResult ovkiSqrDistanceFull_Norm_8s32f_C1R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceFull_Norm_8s32f_C3R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceFull_Norm_8s32f_C4R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceFull_Norm_8s32f_AC4R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* The score depends on the ratio of the norms in both directions alike: W = 10 T gives 81 / 10 =
   8.1, and so does W = T / 10. It has no upper limit, so don't turn it into a likeness with 1 -
   score without holding it first. */
OvkResult ovkiSqrDistanceFull_Norm_16u32f_C1R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceFull_Norm_16u32f_C3R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceFull_Norm_16u32f_C4R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceFull_Norm_16u32f_AC4R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* With a factor of -7 distances below about 0.004 all become 0, so the best matches can share the
   lowest byte. A more negative factor separates them, at the price that poor matches reach 255
   earlier: with -10 that happens from about 0.25. */
OvkResult ovkiSqrDistanceFull_Norm_8u_C1RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
OvkResult ovkiSqrDistanceFull_Norm_8u_C3RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
OvkResult ovkiSqrDistanceFull_Norm_8u_C4RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
OvkResult ovkiSqrDistanceFull_Norm_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);

/* At the rim the zeros outside raise the distance: T = (1, 1) over a source of 1 gives 0 inside,
   but 1 / (1 * 1.414) = 0.71 where one of the two pixels lies outside. A pattern cut by the rim is
   therefore easily missed. */
OvkResult ovkiSqrDistanceSame_Norm_32f_C1R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceSame_Norm_32f_C3R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceSame_Norm_32f_C4R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceSame_Norm_32f_AC4R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* Noise in a dark window can outweigh a real difference in a bright one, because the energies
   divide it. A difference of 2 in one pixel is large at a level of 5 and vanishes at 200. Compare
   scores between places of similar brightness. */
OvkResult ovkiSqrDistanceSame_Norm_8u32f_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceSame_Norm_8u32f_C3R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceSame_Norm_8u32f_C4R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceSame_Norm_8u32f_AC4R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceSame_Norm_8s32f_C1R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceSame_Norm_8s32f_C3R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceSame_Norm_8s32f_C4R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceSame_Norm_8s32f_AC4R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceSame_Norm_16u32f_C1R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceSame_Norm_16u32f_C3R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceSame_Norm_16u32f_C4R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceSame_Norm_16u32f_AC4R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* A search for the lowest byte has to expect ties and settle them by a rule of its own, such as
   the first place or the middle of the group. A 32f form of the same shape gives the values before
   scaling and rounding. */
OvkResult ovkiSqrDistanceSame_Norm_8u_C1RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
OvkResult ovkiSqrDistanceSame_Norm_8u_C3RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
OvkResult ovkiSqrDistanceSame_Norm_8u_C4RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
OvkResult ovkiSqrDistanceSame_Norm_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);

/* If window and template have equal energy, the score is 2 - 2c, with c the Norm coefficient: c =
   0.95 gives 0.1. Where the energies differ the distance is higher, so it also punishes a change
   of gain that the coefficient ignores. */
OvkResult ovkiSqrDistanceValid_Norm_32f_C1R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceValid_Norm_32f_C3R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceValid_Norm_32f_C4R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceValid_Norm_32f_AC4R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, const float* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceValid_Norm_8u32f_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceValid_Norm_8u32f_C3R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceValid_Norm_8u32f_C4R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceValid_Norm_8u32f_AC4R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceValid_Norm_8s32f_C1R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceValid_Norm_8s32f_C3R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceValid_Norm_8s32f_C4R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceValid_Norm_8s32f_AC4R(const int8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const int8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* Even an empty window stays finite in a float. Its numerator is at most about 2^32 per pixel,
   which times 2^23 is 2^55 per pixel, far below the 2^128 where floats end. Sums and means over
   the whole result are still ruined by such values; leave them out. */
OvkResult ovkiSqrDistanceValid_Norm_16u32f_C1R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceValid_Norm_16u32f_C3R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceValid_Norm_16u32f_C4R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
OvkResult ovkiSqrDistanceValid_Norm_16u32f_AC4R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint16_t* pTpl, int tplStep, OvkSize2D tplRoiSize, float* pDst, int dstStep);
/* The scale factor comes last here, while the forms with a method word put the word and the buffer
   after it. Keep that in mind when moving a call from one kind to the other. */
OvkResult ovkiSqrDistanceValid_Norm_8u_C1RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
OvkResult ovkiSqrDistanceValid_Norm_8u_C3RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
OvkResult ovkiSqrDistanceValid_Norm_8u_C4RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
OvkResult ovkiSqrDistanceValid_Norm_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, const uint8_t* pTpl, int tplStep, OvkSize2D tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);

#ifdef __cplusplus
}
#endif

#endif
