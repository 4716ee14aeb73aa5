// Template matching: the checks, and the way from a name or a method word to a score.
//   scores/direct.cpp  valid coefficients of one channel in the forms that allocate, where isForDirectSums; not 16u
//   scores/tiles.cpp   all others, through spectra
#include <q3/match/matching.h>

#include "frame/buffer.h"
#include "match/plans/reportedsizes.h"
#include "match/scores/scores.h"

namespace ovk::match {
namespace {

// The scores that a method word chooses from.
enum class Kind { correlation, distance };

// Sizes have to pass this for every shape, even the full one, where a larger pattern could still
// overlap the source. A 4 x 4 source holds a 4 x 1 pattern but not a 5 x 1 one. Since the pattern
// is not empty, a source that holds it is not empty either.
bool holds(OvkSize2D source, OvkSize2D pattern) {
    return !isEmpty(pattern) && source.width >= pattern.width && source.height >= pattern.height;
}

// Each part of the word is held against its last allowed value, so the test rests on the constants
// being numbered in order. A constant added behind one of these limits is refused until the limit
// moves.
bool isAccepted(OvkMethodWord word, Kind kind) {
    // Distances stop one step earlier: they have no form with the level taken off. This is why
    // scoreOf may answer ovkCorrNormLevel without a look at the kind.
    const int lastNormalisation = kind == Kind::correlation ? ovkCorrNormLevel : ovkCorrNorm;
    // The method is checked like the rest, but it does not choose the way of scoring: matchByWord
    // goes through tiles for every accepted method, and at most the reported size can depend on
    // it.
    return methodOf(word) <= ovkMethodFft && shapeOf(word) <= ovkShapeSame &&
           normalisationOf(word) <= lastNormalisation;
}

// Expects a word that isAccepted has passed for the same kind. A distance with ovkCorrNormLevel
// would come out as a coefficient here.
Score scoreOf(OvkMethodWord word, Kind kind) {
    if (normalisationOf(word) == ovkCorrNormLevel) return Score::coefficient;
    if (normalisationOf(word) == ovkCorrNorm)
        return kind == Kind::correlation ? Score::normalised : Score::normalisedDistance;
    // What is left after the two tests above is a word without normalisation, which gives the raw
    // sums.
    return kind == Kind::correlation ? Score::correlation : Score::distance;
}

// The size queries and matchByWord both take their number from here. They have to agree, because
// the caller allocates by the one and the tiles are laid out by the other.
Size reportedBytes(OvkSize2D source, OvkSize2D pattern, OvkMethodWord word, Kind kind) {
    return kind == Kind::correlation ? correlationBytes(source, pattern, word) : distanceBytes(source, pattern, word);
}

// Common body of the two size queries. The order of the tests decides which error a call with
// several mistakes gets: the pointer first, then the sizes, then the word. After any of these
// errors *pSize still has its old value; once the arguments are accepted it is zeroed before the
// report is made.
OvkResult reportSize(OvkSize2D source, OvkSize2D pattern, OvkMethodWord word, Kind kind, int* pSize) {
    if (!pSize) return ovkErrNullPointer;
    if (!holds(source, pattern)) return ovkErrSize;
    if (!isAccepted(word, kind)) return ovkErrMethodWord;
    *pSize = 0;
    // The size can be too large to be told even for good arguments, so the outcome of report is
    // the outcome of the query. matchByWord meets the same case with its test of fits().
    return reportedBytes(source, pattern, word, kind).report(pSize);
}

// The arguments that all forms share.
template <class From, class To> struct Operands {
    // The order of these fields matters: the macros at the end of the file fill them by position,
    // the first five from OPERANDS, then the scale factor and the layout.
    Image<const From> src;
    OvkSize2D srcSize;
    Image<const From> pattern;
    OvkSize2D patternSize;
    Image<To> dst;
    // Only the forms with byte results take this from their caller; those with floating-point
    // results pass 0.
    int scaleFactor;
    // The forms with a method word leave this out and so work with the default layout. A change to
    // the defaults of PixelLayout would change how they read their pixels.
    PixelLayout layout = {};

    // Both ways of matching call this before anything else and do not compare the pattern with the
    // source again.
    OvkResult check() const {
        // A pattern that does not fit is passed on as an empty region, so that one check covers
        // bad sizes and bad images in one fixed order of errors. With a 4 x 4 source and a 5 x 3
        // pattern, the region handed over is 0 x 0.
        return checkRegionFirst(holds(srcSize, patternSize) ? srcSize : OvkSize2D{}, src, pattern, dst);
    }

    // Describes the same images as a call that computes with Sample, which need not be the stored
    // type From: bytes can be read as int16_t for direct sums, and as float or double for tiles.
    // One set of operands can therefore give several calls, as in scoreDistances.
    template <class Sample> Matching<Sample> readAs(const Placements& placements) const {
        const int channels = layout.channels;
        // The mask has one bit for each colour to score: three colours give (1 << 3) - 1 = 7, bits
        // 0 to 2. It counts colours while the images are stepped by channels, so a channel that is
        // not a colour gets no bit. The flag after it tells that results are bytes. All of this is
        // by position and has to follow the fields of Matching.
        return {{src, channels}, {pattern, channels}, {dst, channels}, placements, (1u << layout.colours()) - 1,
                sizeof(To) == 1, scaleFactor};
    }
};

// The floor of a template's energy for coefficients: the square of the precision of the tiles.
template <class Real>
constexpr double usualFloor = double(std::numeric_limits<Real>::epsilon()) * std::numeric_limits<Real>::epsilon();
// This is the epsilon of float itself, not its square: about 1.2e-7, against 2^-46 or about
// 1.4e-14 for usualFloor<float>. matchAllocating takes it for byte results and for valid
// coefficients of one uint16_t channel. matchByWord keeps to the usual floor, for byte results
// too.
constexpr double highFloor = 0x1p-23;

// Scores in memory that the caller brings. The buffer needs at least the bytes that the size query
// reports for the same sizes, word and kind; its length is not an argument, so it cannot be
// compared here. Whatever the stored type, the work is done in floats.
template <class From, class To>
OvkResult matchByWord(const Operands<From, To>& operands, Kind kind, OvkMethodWord word, uint8_t* buffer) {
    if (const OvkResult error = operands.check()) return error;
    if (!buffer) return ovkErrNullPointer;
    // The word must be checked before shapeOf and scoreOf take it apart below, as neither of them
    // has an answer for values out of range.
    if (!isAccepted(word, kind)) return ovkErrMethodWord;
    const Size bytes = reportedBytes(operands.srcSize, operands.patternSize, word, kind);
    // The size query fails for such sizes too, but nothing forces a caller to have asked it, so
    // the test is made again before the tiles are laid out.
    if (!bytes.fits()) return ovkErrSize;
    const Placements placements(operands.srcSize, operands.patternSize, shapeOf(word));
    const Score score = scoreOf(word, kind);
    // The layout of the tiles follows from the same `bytes` that the caller was told, not from a
    // fresh choice as in scoreInOwnTiles. Whether energies are needed depends on the score and has
    // a say in how the memory is divided.
    withTilesIn(buffer, bytes, placements, needsEnergies(score), [&](const Tiling& tiling, Workspace memory) {
        // The word `template` is needed because the type of operands depends on From and To;
        // without it the < would be read as a comparison.
        scoreInTiles(operands.template readAs<float>(placements), score, usualFloor<float>, tiling, memory);
    });
    return ovkOk;
}

// Scores in memory of its own, with tiles in the precision Real. Both errors are returned before
// scoreInTiles runs, so a failed call has written no scores. matchAllocating depends on this where
// it already has direct scores in the destination.
template <class Real> OvkResult scoreInOwnTiles(const Matching<Real>& call, Score score, double least) {
    const Tiling tiling = chooseTiling<Real>(call.placements, needsEnergies(score), INT_MAX);
    // This has to come before value(), which is only meaningful for a size that fits.
    if (!tiling.bytes.fits()) return ovkErrSize;
    const Buffer<uint8_t> buffer(tiling.bytes.value());
    if (!buffer) return ovkErrNoMemory;
    scoreInTiles(call, score, least, tiling, Workspace(buffer, tiling.bytes));
    return ovkOk;
}

// Nearly level channels are scored in doubles while there is memory for them. The other channels then make do with that
// memory: a second request could fail after the first scores are written.
template <class From, class To>
OvkResult scoreDistances(const Operands<From, To>& operands, const Placements& placements) {
    // Works on two descriptions of the same images, one in floats and one in doubles, and shares
    // out the channels between their masks. Each colour is scored by exactly one of them. The
    // floor passed along is 0 throughout, as it is a matter of coefficients.
    constexpr Score score = Score::normalisedDistance;
    auto inFloats = operands.template readAs<float>(placements);
    auto inDoubles = operands.template readAs<double>(placements);
    // readAs has set the bits of all colours; the doubles start with none and get theirs in the
    // loop below.
    inDoubles.channels = 0;
    // Say that of three colours only channel 1 is nearly level: the mask of the doubles becomes 1
    // << 1 = 2, and that of the floats later 7 & ~2 = 5. The loop runs over colours, so it never
    // picks a channel that readAs has left out.
    for (int channel = 0; channel < operands.layout.colours(); ++channel)
        if (isNearlyLevel(inFloats.pattern, placements.kernel, channel)) inDoubles.channels |= 1u << channel;
    if (inDoubles.channels) {
        // Both tilings are chosen before the request for memory, because one buffer has to be
        // large enough for either of them.
        const Tiling ofFloats = chooseTiling<float>(placements, needsEnergies(score), INT_MAX);
        const Tiling ofDoubles = chooseTiling<double>(placements, needsEnergies(score), INT_MAX);
        // Without this buffer the block is skipped while inFloats still has all its channels, and
        // the call below scores every one of them in floats.
        if (const Buffer<uint8_t> buffer(larger(ofFloats.bytes, ofDoubles.bytes).value()); buffer) {
            // The two passes use the same buffer from its beginning, each as long as its own
            // tiling asks. They must therefore run one after the other, and nothing in the
            // workspace outlives its pass.
            scoreInTiles(inDoubles, score, 0, ofDoubles, Workspace(buffer, ofDoubles.bytes));
            // The channels may only be taken from the floats here, once the doubles have scored
            // them. Done before the buffer is known to exist, it would leave them without any
            // scores in the fallback.
            inFloats.channels &= ~inDoubles.channels;
            // If every colour is nearly level, for instance 7 & ~7 = 0, nothing is left for the
            // floats.
            if (inFloats.channels) scoreInTiles(inFloats, score, 0, ofFloats, Workspace(buffer, ofFloats.bytes));
            return ovkOk;
        }
    }
    // Reached when no channel is nearly level, and also when there was no memory for the larger
    // buffer. In the second case the tiles of floats alone may need less, so this request can
    // still succeed; if not, its error is the result.
    return scoreInOwnTiles(inFloats, score, 0);
}

// The shape and the score are ordinary arguments, so that all exported names with the same pair of
// types share one instance. Without noinline each of those many small functions could get a copy
// of the whole body.
template <class From, class To>
[[gnu::noinline]] OvkResult matchAllocating(const Operands<From, To>& operands, int shape, Score score) {
    using Real = typename Matching<From>::Real;
    // Placements are worked out only from sizes that have passed this check.
    if (const OvkResult error = operands.check()) return error;
    const Placements placements(operands.srcSize, operands.patternSize, shape);
    // Settled before any way of scoring is chosen, so that neither the direct sums nor the tiles
    // have to deal with a result without elements.
    if (isEmpty(placements.result)) return ovkErrSize;

    // scoreDistances has floats as its usual precision and doubles for the hard channels, which
    // makes sense only where Real is float. With another Real this is not compiled, and a
    // normalised distance would take the last line like any other score.
    if constexpr (std::is_same_v<Real, float>)
        if (score == Score::normalisedDistance) return scoreDistances(operands, placements);
    // Byte results get the high floor whatever the shape and the number of channels. For the
    // others it is the square of the epsilon of Real: 2^-46 for float, 2^-104 for double.
    double least = sizeof(To) == 1 ? highFloor : usualFloor<Real>;
    // All three conditions are needed for the direct sums. A layout of several channels, another
    // shape or another score goes on to the tiles with the floor chosen above.
    if (score == Score::coefficient && shape == ovkShapeValid && operands.layout.channels == 1) {
        // This must be `if constexpr`: for uint16_t the branch with the direct sums is then not
        // instantiated at all. Such a call only has its floor raised here, and goes on to the
        // tiles at the end.
        if constexpr (std::is_same_v<From, uint16_t>) {
            least = highFloor;
        } else if (isForDirectSums(placements)) {
            using Sample = std::conditional_t<sizeof(From) == 1, int16_t, From>;
            // Without memory for tiles, the direct scores stay.
            if (!scoreDirectly(operands.template readAs<Sample>(placements)))
                scoreInOwnTiles(operands.template readAs<Real>(placements), score, least);
            // The result of scoreInOwnTiles is dropped on purpose: it fails before it writes, so
            // the destination then still has the direct scores, and the call counts as a success.
            // If it succeeds, its scores take their place.
            return ovkOk;
        }
    }
    // The general way, for every combination that has not returned above. Here a lack of memory is
    // an error, since there are no earlier scores to fall back on.
    return scoreInOwnTiles(operands.template readAs<Real>(placements), score, least);
}

}  // namespace
}  // namespace ovk::match

using namespace ovk;
using namespace ovk::match;

// One query serves all sample types, as matchByWord computes in floats for each of them. The word
// must be the one that is later passed for the scores, because the size is worked out from it.
OvkResult q3_ovkiCrossCorrNormGetBufferSize(OvkSize2D srcRoiSize, OvkSize2D tplRoiSize, OvkMethodWord algType,
                                            int* pBufferSize) {
    return reportSize(srcRoiSize, tplRoiSize, algType, Kind::correlation, pBufferSize);
}
// Distances have a size of their own, so a buffer measured for a correlation need not do for a
// distance of the same sizes. A word with ovkCorrNormLevel gets ovkErrMethodWord here.
OvkResult q3_ovkiSqrDistanceNormGetBufferSize(OvkSize2D srcRoiSize, OvkSize2D tplRoiSize, OvkMethodWord algType,
                                              int* pBufferSize) {
    return reportSize(srcRoiSize, tplRoiSize, algType, Kind::distance, pBufferSize);
}

// The parameters that all exported scores begin with. Their names are a contract with OPERANDS,
// which refers to them without being given them; rename one here and it must be renamed there.
#define PARAMETERS(From, To)                                                                                  \
    const From *pSrc, int srcStep, OvkSize2D srcRoiSize, const From *pTpl, int tplStep, OvkSize2D tplRoiSize, \
        To *pDst, int dstStep
// The first five fields of Operands, without braces around the whole, so that the macros below can
// add the scale factor and the layout behind them.
#define OPERANDS \
    {pSrc, srcStep}, srcRoiSize, {pTpl, tplStep}, tplRoiSize, { pDst, dstStep }

// `kind` is pasted in as an enumerator of Kind, so only correlation and distance will do. The
// results are floats for every From, and the shape and normalisation are left to the word at run
// time.
#define BY_WORD(name, From, kind)                                                      \
    OvkResult name(PARAMETERS(From, float), OvkMethodWord algType, uint8_t* pBuffer) { \
        return matchByWord<From, float>({OPERANDS, 0}, Kind::kind, algType, pBuffer);  \
    }
// Byte results are offered for byte sources only, which is why this macro has no type among its
// arguments.
#define SCALED_BY_WORD(name, kind)                                                                           \
    OvkResult name(PARAMETERS(uint8_t, uint8_t), int scaleFactor, OvkMethodWord algType, uint8_t* pBuffer) { \
        return matchByWord<uint8_t, uint8_t>({OPERANDS, scaleFactor}, Kind::kind, algType, pBuffer);         \
    }
// The destination has the type Matching<From>::Real, so the tiles compute in the type of the
// results. L names a layout and `score` an enumerator of Score; both are fixed for each name, as
// is the shape.
#define MATCH(name, From, L, shape, score)                                                                   \
    OvkResult name(PARAMETERS(From, Matching<From>::Real)) {                                                 \
        return matchAllocating<From, Matching<From>::Real>({OPERANDS, 0, layoutOf<L>}, shape, Score::score); \
    }
// As To is uint8_t here while Real still comes from From, the scores are computed in floating
// point and turned to bytes at the end, and the high floor applies.
#define SCALED(name, L, shape, score)                                                                        \
    OvkResult name(PARAMETERS(uint8_t, uint8_t), int scaleFactor) {                                          \
        return matchAllocating<uint8_t, uint8_t>({OPERANDS, scaleFactor, layoutOf<L>}, shape, Score::score); \
    }

// In these tables the name and the arguments have to be kept in step by hand: layout, shape and
// score are not part of a signature, so the compiler accepts a wrong one.
// CrossCorrFull_Norm_8u32f_C3R, for example, goes with uint8_t, C3, ovkShapeFull and normalised.
// Among the names with a fixed shape, raw correlations exist only for one channel in the valid
// shape, and raw distances not at all; those are reached through a method word.
BY_WORD(q3_ovkiCrossCorrNorm_32f_C1R, float, correlation)
BY_WORD(q3_ovkiCrossCorrNorm_8u32f_C1R, uint8_t, correlation)
BY_WORD(q3_ovkiCrossCorrNorm_16u32f_C1R, uint16_t, correlation)
SCALED_BY_WORD(q3_ovkiCrossCorrNorm_8u_C1RSfs, correlation)

BY_WORD(q3_ovkiSqrDistanceNorm_32f_C1R, float, distance)
BY_WORD(q3_ovkiSqrDistanceNorm_8u32f_C1R, uint8_t, distance)
BY_WORD(q3_ovkiSqrDistanceNorm_16u32f_C1R, uint16_t, distance)
SCALED_BY_WORD(q3_ovkiSqrDistanceNorm_8u_C1RSfs, distance)

MATCH(q3_ovkiCrossCorrValid_32f_C1R, float, C1, ovkShapeValid, correlation)
MATCH(q3_ovkiCrossCorrValid_8u32f_C1R, uint8_t, C1, ovkShapeValid, correlation)
MATCH(q3_ovkiCrossCorrValid_8s32f_C1R, int8_t, C1, ovkShapeValid, correlation)
MATCH(q3_ovkiCrossCorrValid_16u32f_C1R, uint16_t, C1, ovkShapeValid, correlation)

MATCH(q3_ovkiCrossCorrFull_Norm_32f_C1R, float, C1, ovkShapeFull, normalised)
MATCH(q3_ovkiCrossCorrFull_Norm_32f_C3R, float, C3, ovkShapeFull, normalised)
MATCH(q3_ovkiCrossCorrFull_Norm_32f_C4R, float, C4, ovkShapeFull, normalised)
MATCH(q3_ovkiCrossCorrFull_Norm_32f_AC4R, float, AC4, ovkShapeFull, normalised)
MATCH(q3_ovkiCrossCorrFull_Norm_8u32f_C1R, uint8_t, C1, ovkShapeFull, normalised)
MATCH(q3_ovkiCrossCorrFull_Norm_8u32f_C3R, uint8_t, C3, ovkShapeFull, normalised)
MATCH(q3_ovkiCrossCorrFull_Norm_8u32f_C4R, uint8_t, C4, ovkShapeFull, normalised)
MATCH(q3_ovkiCrossCorrFull_Norm_8u32f_AC4R, uint8_t, AC4, ovkShapeFull, normalised)
MATCH(q3_ovkiCrossCorrFull_Norm_8s32f_C1R, int8_t, C1, ovkShapeFull, normalised)
MATCH(q3_ovkiCrossCorrFull_Norm_8s32f_C3R, int8_t, C3, ovkShapeFull, normalised)
MATCH(q3_ovkiCrossCorrFull_Norm_8s32f_C4R, int8_t, C4, ovkShapeFull, normalised)
MATCH(q3_ovkiCrossCorrFull_Norm_8s32f_AC4R, int8_t, AC4, ovkShapeFull, normalised)
MATCH(q3_ovkiCrossCorrFull_Norm_16u32f_C1R, uint16_t, C1, ovkShapeFull, normalised)
MATCH(q3_ovkiCrossCorrFull_Norm_16u32f_C3R, uint16_t, C3, ovkShapeFull, normalised)
MATCH(q3_ovkiCrossCorrFull_Norm_16u32f_C4R, uint16_t, C4, ovkShapeFull, normalised)
MATCH(q3_ovkiCrossCorrFull_Norm_16u32f_AC4R, uint16_t, AC4, ovkShapeFull, normalised)
SCALED(q3_ovkiCrossCorrFull_Norm_8u_C1RSfs, C1, ovkShapeFull, normalised)
SCALED(q3_ovkiCrossCorrFull_Norm_8u_C3RSfs, C3, ovkShapeFull, normalised)
SCALED(q3_ovkiCrossCorrFull_Norm_8u_C4RSfs, C4, ovkShapeFull, normalised)
SCALED(q3_ovkiCrossCorrFull_Norm_8u_AC4RSfs, AC4, ovkShapeFull, normalised)

MATCH(q3_ovkiCrossCorrSame_Norm_32f_C1R, float, C1, ovkShapeSame, normalised)
MATCH(q3_ovkiCrossCorrSame_Norm_32f_C3R, float, C3, ovkShapeSame, normalised)
MATCH(q3_ovkiCrossCorrSame_Norm_32f_C4R, float, C4, ovkShapeSame, normalised)
MATCH(q3_ovkiCrossCorrSame_Norm_32f_AC4R, float, AC4, ovkShapeSame, normalised)
MATCH(q3_ovkiCrossCorrSame_Norm_8u32f_C1R, uint8_t, C1, ovkShapeSame, normalised)
MATCH(q3_ovkiCrossCorrSame_Norm_8u32f_C3R, uint8_t, C3, ovkShapeSame, normalised)
MATCH(q3_ovkiCrossCorrSame_Norm_8u32f_C4R, uint8_t, C4, ovkShapeSame, normalised)
MATCH(q3_ovkiCrossCorrSame_Norm_8u32f_AC4R, uint8_t, AC4, ovkShapeSame, normalised)
MATCH(q3_ovkiCrossCorrSame_Norm_8s32f_C1R, int8_t, C1, ovkShapeSame, normalised)
MATCH(q3_ovkiCrossCorrSame_Norm_8s32f_C3R, int8_t, C3, ovkShapeSame, normalised)
MATCH(q3_ovkiCrossCorrSame_Norm_8s32f_C4R, int8_t, C4, ovkShapeSame, normalised)
MATCH(q3_ovkiCrossCorrSame_Norm_8s32f_AC4R, int8_t, AC4, ovkShapeSame, normalised)
MATCH(q3_ovkiCrossCorrSame_Norm_16u32f_C1R, uint16_t, C1, ovkShapeSame, normalised)
MATCH(q3_ovkiCrossCorrSame_Norm_16u32f_C3R, uint16_t, C3, ovkShapeSame, normalised)
MATCH(q3_ovkiCrossCorrSame_Norm_16u32f_C4R, uint16_t, C4, ovkShapeSame, normalised)
MATCH(q3_ovkiCrossCorrSame_Norm_16u32f_AC4R, uint16_t, AC4, ovkShapeSame, normalised)
SCALED(q3_ovkiCrossCorrSame_Norm_8u_C1RSfs, C1, ovkShapeSame, normalised)
SCALED(q3_ovkiCrossCorrSame_Norm_8u_C3RSfs, C3, ovkShapeSame, normalised)
SCALED(q3_ovkiCrossCorrSame_Norm_8u_C4RSfs, C4, ovkShapeSame, normalised)
SCALED(q3_ovkiCrossCorrSame_Norm_8u_AC4RSfs, AC4, ovkShapeSame, normalised)

MATCH(q3_ovkiCrossCorrValid_Norm_32f_C1R, float, C1, ovkShapeValid, normalised)
MATCH(q3_ovkiCrossCorrValid_Norm_32f_C3R, float, C3, ovkShapeValid, normalised)
MATCH(q3_ovkiCrossCorrValid_Norm_32f_C4R, float, C4, ovkShapeValid, normalised)
MATCH(q3_ovkiCrossCorrValid_Norm_32f_AC4R, float, AC4, ovkShapeValid, normalised)
MATCH(q3_ovkiCrossCorrValid_Norm_8u32f_C1R, uint8_t, C1, ovkShapeValid, normalised)
MATCH(q3_ovkiCrossCorrValid_Norm_8u32f_C3R, uint8_t, C3, ovkShapeValid, normalised)
MATCH(q3_ovkiCrossCorrValid_Norm_8u32f_C4R, uint8_t, C4, ovkShapeValid, normalised)
MATCH(q3_ovkiCrossCorrValid_Norm_8u32f_AC4R, uint8_t, AC4, ovkShapeValid, normalised)
MATCH(q3_ovkiCrossCorrValid_Norm_8s32f_C1R, int8_t, C1, ovkShapeValid, normalised)
MATCH(q3_ovkiCrossCorrValid_Norm_8s32f_C3R, int8_t, C3, ovkShapeValid, normalised)
MATCH(q3_ovkiCrossCorrValid_Norm_8s32f_C4R, int8_t, C4, ovkShapeValid, normalised)
MATCH(q3_ovkiCrossCorrValid_Norm_8s32f_AC4R, int8_t, AC4, ovkShapeValid, normalised)
MATCH(q3_ovkiCrossCorrValid_Norm_16u32f_C1R, uint16_t, C1, ovkShapeValid, normalised)
MATCH(q3_ovkiCrossCorrValid_Norm_16u32f_C3R, uint16_t, C3, ovkShapeValid, normalised)
MATCH(q3_ovkiCrossCorrValid_Norm_16u32f_C4R, uint16_t, C4, ovkShapeValid, normalised)
MATCH(q3_ovkiCrossCorrValid_Norm_16u32f_AC4R, uint16_t, AC4, ovkShapeValid, normalised)
SCALED(q3_ovkiCrossCorrValid_Norm_8u_C1RSfs, C1, ovkShapeValid, normalised)
SCALED(q3_ovkiCrossCorrValid_Norm_8u_C3RSfs, C3, ovkShapeValid, normalised)
SCALED(q3_ovkiCrossCorrValid_Norm_8u_C4RSfs, C4, ovkShapeValid, normalised)
SCALED(q3_ovkiCrossCorrValid_Norm_8u_AC4RSfs, AC4, ovkShapeValid, normalised)

MATCH(q3_ovkiCrossCorrFull_NormLevel_32f_C1R, float, C1, ovkShapeFull, coefficient)
MATCH(q3_ovkiCrossCorrFull_NormLevel_32f_C3R, float, C3, ovkShapeFull, coefficient)
MATCH(q3_ovkiCrossCorrFull_NormLevel_32f_C4R, float, C4, ovkShapeFull, coefficient)
MATCH(q3_ovkiCrossCorrFull_NormLevel_32f_AC4R, float, AC4, ovkShapeFull, coefficient)
MATCH(q3_ovkiCrossCorrFull_NormLevel_8u32f_C1R, uint8_t, C1, ovkShapeFull, coefficient)
MATCH(q3_ovkiCrossCorrFull_NormLevel_8u32f_C3R, uint8_t, C3, ovkShapeFull, coefficient)
MATCH(q3_ovkiCrossCorrFull_NormLevel_8u32f_C4R, uint8_t, C4, ovkShapeFull, coefficient)
MATCH(q3_ovkiCrossCorrFull_NormLevel_8u32f_AC4R, uint8_t, AC4, ovkShapeFull, coefficient)
MATCH(q3_ovkiCrossCorrFull_NormLevel_8s32f_C1R, int8_t, C1, ovkShapeFull, coefficient)
MATCH(q3_ovkiCrossCorrFull_NormLevel_8s32f_C3R, int8_t, C3, ovkShapeFull, coefficient)
MATCH(q3_ovkiCrossCorrFull_NormLevel_8s32f_C4R, int8_t, C4, ovkShapeFull, coefficient)
MATCH(q3_ovkiCrossCorrFull_NormLevel_8s32f_AC4R, int8_t, AC4, ovkShapeFull, coefficient)
MATCH(q3_ovkiCrossCorrFull_NormLevel_16u32f_C1R, uint16_t, C1, ovkShapeFull, coefficient)
MATCH(q3_ovkiCrossCorrFull_NormLevel_16u32f_C3R, uint16_t, C3, ovkShapeFull, coefficient)
MATCH(q3_ovkiCrossCorrFull_NormLevel_16u32f_C4R, uint16_t, C4, ovkShapeFull, coefficient)
MATCH(q3_ovkiCrossCorrFull_NormLevel_16u32f_AC4R, uint16_t, AC4, ovkShapeFull, coefficient)
SCALED(q3_ovkiCrossCorrFull_NormLevel_8u_C1RSfs, C1, ovkShapeFull, coefficient)
SCALED(q3_ovkiCrossCorrFull_NormLevel_8u_C3RSfs, C3, ovkShapeFull, coefficient)
SCALED(q3_ovkiCrossCorrFull_NormLevel_8u_C4RSfs, C4, ovkShapeFull, coefficient)
SCALED(q3_ovkiCrossCorrFull_NormLevel_8u_AC4RSfs, AC4, ovkShapeFull, coefficient)
MATCH(q3_ovkiCrossCorrFull_NormLevel_64f_C1R, double, C1, ovkShapeFull, coefficient)

MATCH(q3_ovkiCrossCorrSame_NormLevel_32f_C1R, float, C1, ovkShapeSame, coefficient)
MATCH(q3_ovkiCrossCorrSame_NormLevel_32f_C3R, float, C3, ovkShapeSame, coefficient)
MATCH(q3_ovkiCrossCorrSame_NormLevel_32f_C4R, float, C4, ovkShapeSame, coefficient)
MATCH(q3_ovkiCrossCorrSame_NormLevel_32f_AC4R, float, AC4, ovkShapeSame, coefficient)
MATCH(q3_ovkiCrossCorrSame_NormLevel_8u32f_C1R, uint8_t, C1, ovkShapeSame, coefficient)
MATCH(q3_ovkiCrossCorrSame_NormLevel_8u32f_C3R, uint8_t, C3, ovkShapeSame, coefficient)
MATCH(q3_ovkiCrossCorrSame_NormLevel_8u32f_C4R, uint8_t, C4, ovkShapeSame, coefficient)
MATCH(q3_ovkiCrossCorrSame_NormLevel_8u32f_AC4R, uint8_t, AC4, ovkShapeSame, coefficient)
MATCH(q3_ovkiCrossCorrSame_NormLevel_8s32f_C1R, int8_t, C1, ovkShapeSame, coefficient)
MATCH(q3_ovkiCrossCorrSame_NormLevel_8s32f_C3R, int8_t, C3, ovkShapeSame, coefficient)
MATCH(q3_ovkiCrossCorrSame_NormLevel_8s32f_C4R, int8_t, C4, ovkShapeSame, coefficient)
MATCH(q3_ovkiCrossCorrSame_NormLevel_8s32f_AC4R, int8_t, AC4, ovkShapeSame, coefficient)
MATCH(q3_ovkiCrossCorrSame_NormLevel_16u32f_C1R, uint16_t, C1, ovkShapeSame, coefficient)
MATCH(q3_ovkiCrossCorrSame_NormLevel_16u32f_C3R, uint16_t, C3, ovkShapeSame, coefficient)
MATCH(q3_ovkiCrossCorrSame_NormLevel_16u32f_C4R, uint16_t, C4, ovkShapeSame, coefficient)
MATCH(q3_ovkiCrossCorrSame_NormLevel_16u32f_AC4R, uint16_t, AC4, ovkShapeSame, coefficient)
SCALED(q3_ovkiCrossCorrSame_NormLevel_8u_C1RSfs, C1, ovkShapeSame, coefficient)
SCALED(q3_ovkiCrossCorrSame_NormLevel_8u_C3RSfs, C3, ovkShapeSame, coefficient)
SCALED(q3_ovkiCrossCorrSame_NormLevel_8u_C4RSfs, C4, ovkShapeSame, coefficient)
SCALED(q3_ovkiCrossCorrSame_NormLevel_8u_AC4RSfs, AC4, ovkShapeSame, coefficient)

MATCH(q3_ovkiCrossCorrValid_NormLevel_32f_C1R, float, C1, ovkShapeValid, coefficient)
MATCH(q3_ovkiCrossCorrValid_NormLevel_32f_C3R, float, C3, ovkShapeValid, coefficient)
MATCH(q3_ovkiCrossCorrValid_NormLevel_32f_C4R, float, C4, ovkShapeValid, coefficient)
MATCH(q3_ovkiCrossCorrValid_NormLevel_32f_AC4R, float, AC4, ovkShapeValid, coefficient)
MATCH(q3_ovkiCrossCorrValid_NormLevel_8u32f_C1R, uint8_t, C1, ovkShapeValid, coefficient)
MATCH(q3_ovkiCrossCorrValid_NormLevel_8u32f_C3R, uint8_t, C3, ovkShapeValid, coefficient)
MATCH(q3_ovkiCrossCorrValid_NormLevel_8u32f_C4R, uint8_t, C4, ovkShapeValid, coefficient)
MATCH(q3_ovkiCrossCorrValid_NormLevel_8u32f_AC4R, uint8_t, AC4, ovkShapeValid, coefficient)
MATCH(q3_ovkiCrossCorrValid_NormLevel_8s32f_C1R, int8_t, C1, ovkShapeValid, coefficient)
MATCH(q3_ovkiCrossCorrValid_NormLevel_8s32f_C3R, int8_t, C3, ovkShapeValid, coefficient)
MATCH(q3_ovkiCrossCorrValid_NormLevel_8s32f_C4R, int8_t, C4, ovkShapeValid, coefficient)
MATCH(q3_ovkiCrossCorrValid_NormLevel_8s32f_AC4R, int8_t, AC4, ovkShapeValid, coefficient)
MATCH(q3_ovkiCrossCorrValid_NormLevel_16u32f_C1R, uint16_t, C1, ovkShapeValid, coefficient)
MATCH(q3_ovkiCrossCorrValid_NormLevel_16u32f_C3R, uint16_t, C3, ovkShapeValid, coefficient)
MATCH(q3_ovkiCrossCorrValid_NormLevel_16u32f_C4R, uint16_t, C4, ovkShapeValid, coefficient)
MATCH(q3_ovkiCrossCorrValid_NormLevel_16u32f_AC4R, uint16_t, AC4, ovkShapeValid, coefficient)
SCALED(q3_ovkiCrossCorrValid_NormLevel_8u_C1RSfs, C1, ovkShapeValid, coefficient)
SCALED(q3_ovkiCrossCorrValid_NormLevel_8u_C3RSfs, C3, ovkShapeValid, coefficient)
SCALED(q3_ovkiCrossCorrValid_NormLevel_8u_C4RSfs, C4, ovkShapeValid, coefficient)
SCALED(q3_ovkiCrossCorrValid_NormLevel_8u_AC4RSfs, AC4, ovkShapeValid, coefficient)
MATCH(q3_ovkiCrossCorrValid_NormLevel_64f_C1R, double, C1, ovkShapeValid, coefficient)

MATCH(q3_ovkiSqrDistanceFull_Norm_32f_C1R, float, C1, ovkShapeFull, normalisedDistance)
MATCH(q3_ovkiSqrDistanceFull_Norm_32f_C3R, float, C3, ovkShapeFull, normalisedDistance)
MATCH(q3_ovkiSqrDistanceFull_Norm_32f_C4R, float, C4, ovkShapeFull, normalisedDistance)
MATCH(q3_ovkiSqrDistanceFull_Norm_32f_AC4R, float, AC4, ovkShapeFull, normalisedDistance)
MATCH(q3_ovkiSqrDistanceFull_Norm_8u32f_C1R, uint8_t, C1, ovkShapeFull, normalisedDistance)
MATCH(q3_ovkiSqrDistanceFull_Norm_8u32f_C3R, uint8_t, C3, ovkShapeFull, normalisedDistance)
MATCH(q3_ovkiSqrDistanceFull_Norm_8u32f_C4R, uint8_t, C4, ovkShapeFull, normalisedDistance)
MATCH(q3_ovkiSqrDistanceFull_Norm_8u32f_AC4R, uint8_t, AC4, ovkShapeFull, normalisedDistance)
MATCH(q3_ovkiSqrDistanceFull_Norm_8s32f_C1R, int8_t, C1, ovkShapeFull, normalisedDistance)
MATCH(q3_ovkiSqrDistanceFull_Norm_8s32f_C3R, int8_t, C3, ovkShapeFull, normalisedDistance)
MATCH(q3_ovkiSqrDistanceFull_Norm_8s32f_C4R, int8_t, C4, ovkShapeFull, normalisedDistance)
MATCH(q3_ovkiSqrDistanceFull_Norm_8s32f_AC4R, int8_t, AC4, ovkShapeFull, normalisedDistance)
MATCH(q3_ovkiSqrDistanceFull_Norm_16u32f_C1R, uint16_t, C1, ovkShapeFull, normalisedDistance)
MATCH(q3_ovkiSqrDistanceFull_Norm_16u32f_C3R, uint16_t, C3, ovkShapeFull, normalisedDistance)
MATCH(q3_ovkiSqrDistanceFull_Norm_16u32f_C4R, uint16_t, C4, ovkShapeFull, normalisedDistance)
MATCH(q3_ovkiSqrDistanceFull_Norm_16u32f_AC4R, uint16_t, AC4, ovkShapeFull, normalisedDistance)
SCALED(q3_ovkiSqrDistanceFull_Norm_8u_C1RSfs, C1, ovkShapeFull, normalisedDistance)
SCALED(q3_ovkiSqrDistanceFull_Norm_8u_C3RSfs, C3, ovkShapeFull, normalisedDistance)
SCALED(q3_ovkiSqrDistanceFull_Norm_8u_C4RSfs, C4, ovkShapeFull, normalisedDistance)
SCALED(q3_ovkiSqrDistanceFull_Norm_8u_AC4RSfs, AC4, ovkShapeFull, normalisedDistance)

MATCH(q3_ovkiSqrDistanceSame_Norm_32f_C1R, float, C1, ovkShapeSame, normalisedDistance)
MATCH(q3_ovkiSqrDistanceSame_Norm_32f_C3R, float, C3, ovkShapeSame, normalisedDistance)
MATCH(q3_ovkiSqrDistanceSame_Norm_32f_C4R, float, C4, ovkShapeSame, normalisedDistance)
MATCH(q3_ovkiSqrDistanceSame_Norm_32f_AC4R, float, AC4, ovkShapeSame, normalisedDistance)
MATCH(q3_ovkiSqrDistanceSame_Norm_8u32f_C1R, uint8_t, C1, ovkShapeSame, normalisedDistance)
MATCH(q3_ovkiSqrDistanceSame_Norm_8u32f_C3R, uint8_t, C3, ovkShapeSame, normalisedDistance)
MATCH(q3_ovkiSqrDistanceSame_Norm_8u32f_C4R, uint8_t, C4, ovkShapeSame, normalisedDistance)
MATCH(q3_ovkiSqrDistanceSame_Norm_8u32f_AC4R, uint8_t, AC4, ovkShapeSame, normalisedDistance)
MATCH(q3_ovkiSqrDistanceSame_Norm_8s32f_C1R, int8_t, C1, ovkShapeSame, normalisedDistance)
MATCH(q3_ovkiSqrDistanceSame_Norm_8s32f_C3R, int8_t, C3, ovkShapeSame, normalisedDistance)
MATCH(q3_ovkiSqrDistanceSame_Norm_8s32f_C4R, int8_t, C4, ovkShapeSame, normalisedDistance)
MATCH(q3_ovkiSqrDistanceSame_Norm_8s32f_AC4R, int8_t, AC4, ovkShapeSame, normalisedDistance)
MATCH(q3_ovkiSqrDistanceSame_Norm_16u32f_C1R, uint16_t, C1, ovkShapeSame, normalisedDistance)
MATCH(q3_ovkiSqrDistanceSame_Norm_16u32f_C3R, uint16_t, C3, ovkShapeSame, normalisedDistance)
MATCH(q3_ovkiSqrDistanceSame_Norm_16u32f_C4R, uint16_t, C4, ovkShapeSame, normalisedDistance)
MATCH(q3_ovkiSqrDistanceSame_Norm_16u32f_AC4R, uint16_t, AC4, ovkShapeSame, normalisedDistance)
SCALED(q3_ovkiSqrDistanceSame_Norm_8u_C1RSfs, C1, ovkShapeSame, normalisedDistance)
SCALED(q3_ovkiSqrDistanceSame_Norm_8u_C3RSfs, C3, ovkShapeSame, normalisedDistance)
SCALED(q3_ovkiSqrDistanceSame_Norm_8u_C4RSfs, C4, ovkShapeSame, normalisedDistance)
SCALED(q3_ovkiSqrDistanceSame_Norm_8u_AC4RSfs, AC4, ovkShapeSame, normalisedDistance)

MATCH(q3_ovkiSqrDistanceValid_Norm_32f_C1R, float, C1, ovkShapeValid, normalisedDistance)
MATCH(q3_ovkiSqrDistanceValid_Norm_32f_C3R, float, C3, ovkShapeValid, normalisedDistance)
MATCH(q3_ovkiSqrDistanceValid_Norm_32f_C4R, float, C4, ovkShapeValid, normalisedDistance)
MATCH(q3_ovkiSqrDistanceValid_Norm_32f_AC4R, float, AC4, ovkShapeValid, normalisedDistance)
MATCH(q3_ovkiSqrDistanceValid_Norm_8u32f_C1R, uint8_t, C1, ovkShapeValid, normalisedDistance)
MATCH(q3_ovkiSqrDistanceValid_Norm_8u32f_C3R, uint8_t, C3, ovkShapeValid, normalisedDistance)
MATCH(q3_ovkiSqrDistanceValid_Norm_8u32f_C4R, uint8_t, C4, ovkShapeValid, normalisedDistance)
MATCH(q3_ovkiSqrDistanceValid_Norm_8u32f_AC4R, uint8_t, AC4, ovkShapeValid, normalisedDistance)
MATCH(q3_ovkiSqrDistanceValid_Norm_8s32f_C1R, int8_t, C1, ovkShapeValid, normalisedDistance)
MATCH(q3_ovkiSqrDistanceValid_Norm_8s32f_C3R, int8_t, C3, ovkShapeValid, normalisedDistance)
MATCH(q3_ovkiSqrDistanceValid_Norm_8s32f_C4R, int8_t, C4, ovkShapeValid, normalisedDistance)
MATCH(q3_ovkiSqrDistanceValid_Norm_8s32f_AC4R, int8_t, AC4, ovkShapeValid, normalisedDistance)
MATCH(q3_ovkiSqrDistanceValid_Norm_16u32f_C1R, uint16_t, C1, ovkShapeValid, normalisedDistance)
MATCH(q3_ovkiSqrDistanceValid_Norm_16u32f_C3R, uint16_t, C3, ovkShapeValid, normalisedDistance)
MATCH(q3_ovkiSqrDistanceValid_Norm_16u32f_C4R, uint16_t, C4, ovkShapeValid, normalisedDistance)
MATCH(q3_ovkiSqrDistanceValid_Norm_16u32f_AC4R, uint16_t, AC4, ovkShapeValid, normalisedDistance)
SCALED(q3_ovkiSqrDistanceValid_Norm_8u_C1RSfs, C1, ovkShapeValid, normalisedDistance)
SCALED(q3_ovkiSqrDistanceValid_Norm_8u_C3RSfs, C3, ovkShapeValid, normalisedDistance)
SCALED(q3_ovkiSqrDistanceValid_Norm_8u_C4RSfs, C4, ovkShapeValid, normalisedDistance)
SCALED(q3_ovkiSqrDistanceValid_Norm_8u_AC4RSfs, AC4, ovkShapeValid, normalisedDistance)
