/*
 * Checks the library's template matching against slow definitions of its five scores. A Case owns
 * a source, a pattern and a destination whose size follows from the shape; run hands them to a
 * library function, and check compares what was written with model, which sums the window in
 * double and also tells how much rounding to allow. DirectModel goes further and repeats the order
 * of additions, so that results must agree to the last bit. The remaining tests shape the pictures
 * before the call, for instance by cutting the pattern from the source, and then look at chosen
 * results, buffer sizes, refused memory or error codes.
 */
#include <cfenv>
#include <climits>
#include <functional>

#include "tests/kit/contents.h"
#include "tests/kit/exactmemory.h"
#include "tests/kit/nomemory.h"
#include "tests/kit/pixels.h"
#include "tests/kit/rounding.h"

namespace {

// The order matters: comparisons with distance split the correlations from the distances, and
// checkByWord uses the value as an index into its table.
enum Score { correlation, normalised, coefficient, distance, normalisedDistance };
constexpr int full = ovkShapeFull, sameShape = ovkShapeSame, valid = ovkShapeValid;

// The members are initialised from top to bottom, and the later ones are computed from size, shape
// and channels, so their order must stay. The pictures can be written through a const Case, which
// is how the tests fill them.
template <class From, class To = float> struct Case {
    OvkSize2D source, size;
    int shape = valid;
    Layout layout = C1;
    int channels = layout.channels;
    // The pattern pixel that lies on the source pixel with the same index as the result. For a
    // pattern 4 wide it is 3 in the full shape, so the first window covers columns -3 to 0; it is
    // 2 in the same shape, with columns -2 to 1, and 0 in the valid one.
    OvkPoint2D anchor = shape == full    ? OvkPoint2D{size.width - 1, size.height - 1}
                        : shape == valid ? OvkPoint2D{}
                                         : OvkPoint2D{size.width / 2, size.height / 2};
    // The sign with which the pattern's size less 1 enters the result's size. A source 81 wide and
    // a pattern 4 wide give 84, 81 or 78 results for full, same and valid.
    int grows = shape == full ? 1 : shape == valid ? -1 : 0;
    // Widths of pictures count elements, not pixels, so the channels are multiplied in here, while
    // source and size stay in pixels for the library.
    Picture<From> src{source.width * channels, source.height, 1}, pattern{size.width * channels, size.height, 2};
    Picture<To> dst{(source.width + grows * (size.width - 1)) * channels, source.height + grows*(size.height - 1), 3};

    // The extra arguments go behind the destination: nothing, a scale factor, a method word with
    // its buffer, or all three in that order.
    OvkResult run(auto f, auto... more) const {
        return f(src, src.step, source, pattern, pattern.step, size, dst, dst.step, more...);
    }

    // The definition, and by how much a rounding of the correlation is magnified in it.
    std::pair<double, double> model(Score score, int i, int y) const {
        double products = 0, w = 0, ww = 0, t = 0, tt = 0;
        for (int row = 0; row < size.height; ++row)
            for (int column = 0; column < size.width; ++column) {
                // Here i counts elements. Moving by whole pixels, that is by multiples of
                // channels, keeps u in the channel of i.
                const int u = i + (column - anchor.x) * channels, v = y + row - anchor.y;
                // Source pixels beyond the border count as 0, which the full and same shapes need
                // at their edges.
                const double a = u >= 0 && u < src.width && v >= 0 && v < src.height ? src.at(u, v) : 0;
                const double b = pattern.at(column * channels + i % channels, row);
                products += a * b, w += a, ww += a * a, t += b, tt += b * b;
            }
        // Takes the means out of the three sums, so that what follows is the same for both kinds
        // of correlation. A pattern of 0 and 2 has t = 2 and tt = 4, and keeps 4 - 2 * 2 / 2 = 2.
        if (const int n = size.width * size.height; score == coefficient)
            products -= w * t / n, ww -= w * w / n, tt -= t * t / n;
        // The squared distance comes from the expanded square, the sum of (a - b)^2 being ww - 2 *
        // products + tt.
        const double top = score >= distance ? ww - 2 * products + tt : products;
        if (score == correlation || score == distance) return {top, std::sqrt(tt) + 1e-3 * tt};
        // Keeps the division below from dividing by 0 for an empty pattern. It comes after top is
        // computed, so the distance itself still has the true energy.
        if (score == normalisedDistance) tt = std::max(tt, 0x1p-46);
        // A window or pattern without energy scores 0 in the normalised correlations. A normalised
        // distance is multiplied by 2^23 instead when the window is empty, so it becomes large
        // unless the pattern is empty as well.
        if (ww < 1e-7 || (tt < 1e-7 && score != normalisedDistance))
            return score == normalisedDistance ? std::pair{top * 0x1p23, 0x1p23 * (tt + ww)} : std::pair{0., 0.};
        // An error in the products grows with the pattern's norm, which the division cancels,
        // leaving 1 / sqrt(ww). In a distance the rounding of both energies counts too, hence the
        // additional (tt + ww) / tt.
        return {top / std::sqrt(ww * tt), (1 + (score == normalisedDistance) * (tt + ww) / tt) / std::sqrt(ww)};
    }

    void check(Score score, const std::function<OvkResult()>& call, int scaleFactor = 0) const {
        // The destination gets known contents before the call, so that elements which the library
        // must leave alone can be recognised afterwards.
        const Picture<To> before(dst.width, dst.height);
        dst.copyFrom(before);
        ASSERT_EQ(call(), ovkOk);
        const double range = std::is_integral_v<From> ? std::numeric_limits<From>::max() : 1000;
        // The error is taken to grow with the largest input and the root of the number of pixels.
        // For bytes and a pattern of 4 x 3 it is 2e-6 * 255 * sqrt(12), about 0.0018, before
        // model's factor is applied.
        const double rounding = (sizeof(To) == 8 ? 1e-14 : 2e-6) * range * std::sqrt(size.width * size.height);
        for (int y = 0; y < dst.height; ++y)
            for (int i = 0; i < dst.width; ++i) {
                auto [wanted, magnified] = model(score, i, y);
                double tolerance =
                    rounding * magnified + (sizeof(To) < 8 ? 1e-6 * std::abs(wanted) : 1e-7 * (wanted == 0));
                // The energy of a faint window has the rounding of its bright neighbours' too.
                if (sizeof(To) == 8) tolerance += 1e-10 + 1e14 * std::pow(rounding * magnified, 2);
                // Results in bytes are scaled by 2^-scaleFactor and saturated; with -7 a score of
                // 0.5 becomes 64. The tolerance is scaled likewise, and 0.5 is added for rounding
                // to a whole number. This has to follow the tolerance above, which is relative to
                // the unscaled score.
                if (sizeof(To) == 1)
                    wanted = std::clamp(std::ldexp(wanted, -scaleFactor), 0., 255.),
                    tolerance = std::ldexp(tolerance, -scaleFactor) + 0.5;
                // Channels behind the colours must keep their old contents exactly. It stands last
                // because it overrides both the score and the tolerance.
                if (i % channels >= layout.colours()) wanted = before.at(i, y), tolerance = 0;
                ASSERT_NEAR(dst.at(i, y), wanted, tolerance)
                    << "element " << i << " of row " << y << ": " << size.width << " x " << size.height << " in "
                    << source.width << " x " << source.height << ", " << channels << " channels, score " << score
                    << ", shape " << std::hex << shape;
            }
    }
};

// The function pointer's type decides everything: From and To are deduced from it, and More is
// empty or the one int of the forms with a scale factor. Those get -7, so that scores up to 1
// spread over 0 to 128 instead of being rounded to 0 or 1.
template <class From, class To, class... More>
void checkForm(OvkResult (*f)(const From*, int, OvkSize2D, const From*, int, OvkSize2D, To*, int, More...),
               Layout layout, int shape, Score score) {
    const Case<From, To> c{{81, 9}, {4, 3}, shape, layout};
    c.check(
        score, [&] { return c.run(f, More(-7)...); }, sizeof...(More) ? -7 : 0);
}

// Pastes the names together: the family ovkiCrossCorrFull_Norm and the layout C1 give
// ovkiCrossCorrFull_Norm_32f_C1R and its four companions for other types. L is used both as part
// of a name and as the Layout object, so the two must be called the same.
#define IN_LAYOUT(family, shape, score, L)              \
    checkForm(family##_32f_##L##R, L, shape, score);    \
    checkForm(family##_8u32f_##L##R, L, shape, score);  \
    checkForm(family##_8s32f_##L##R, L, shape, score);  \
    checkForm(family##_16u32f_##L##R, L, shape, score); \
    checkForm(family##_8u_##L##RSfs, L, shape, score);
#define IN_SHAPES(kind, normalisation, score)                            \
    EACH_LAYOUT(IN_LAYOUT, kind##Full_##normalisation, full, score)      \
    EACH_LAYOUT(IN_LAYOUT, kind##Same_##normalisation, sameShape, score) \
    EACH_LAYOUT(IN_LAYOUT, kind##Valid_##normalisation, valid, score)

// The correlation without normalisation is called by name just in the valid shape with one
// channel. In the other shapes it is reached through a method word, as is the plain distance.
TEST(Matching, EveryFormGivesItsScore) {
    IN_SHAPES(ovkiCrossCorr, Norm, normalised)
    IN_SHAPES(ovkiCrossCorr, NormLevel, coefficient)
    IN_SHAPES(ovkiSqrDistance, Norm, normalisedDistance)
    checkForm(ovkiCrossCorrValid_32f_C1R, C1, valid, correlation);
    checkForm(ovkiCrossCorrValid_8u32f_C1R, C1, valid, correlation);
    checkForm(ovkiCrossCorrValid_8s32f_C1R, C1, valid, correlation);
    checkForm(ovkiCrossCorrValid_16u32f_C1R, C1, valid, correlation);
}

// Tests the functions that take shape and normalisation in one word and work in the caller's
// buffer. Both are passed in, and the score selects which one is called and which size query
// belongs to it.
template <class From, class To>
void checkByWord(const Case<From, To>& c, Score score, auto correlate, auto measureDistance, auto... scaleFactor) {
    // Indexed by Score, so the entries follow the order of that enumeration.
    const int normalisation[] = {ovkCorrNone, ovkCorrNorm, ovkCorrNormLevel, ovkCorrNone, ovkCorrNorm};
    // The low bits take one of the values 0 to 2 at random, and the expected scores do not depend
    // on which. The value 3 is refused, as ReportsItsSizes shows.
    const OvkMethodWord word = c.shape | normalisation[score] | randomBelow(3);
    int size;
    ASSERT_EQ((score < distance ? ovkiCrossCorrNormGetBufferSize : ovkiSqrDistanceNormGetBufferSize)(c.source, c.size,
                                                                                                     word, &size),
              ovkOk);
    // The buffer has exactly the reported size, and with NoMemory in force the call must still
    // succeed, so it has to manage with this buffer alone.
    const ExactMemory buffer(size);
    const NoMemory none;
    c.check(
        score,
        [&] { return c.run(score < distance ? correlate : measureDistance, scaleFactor..., word, (uint8_t*)buffer); },
        scaleFactor...);
}

TEST(Matching, GivesTheScoresAcrossTheSeamsOfTiles) {
    // Among the sizes are a single pixel, a pattern as large as its source, which has one valid
    // result, and sources of one or two rows or columns with long patterns.
    const OvkSize2D cases[][2] = {{{1, 1}, {1, 1}},    {{200, 90}, {3, 4}},  {{110, 70}, {13, 12}},
                                  {{20, 20}, {5, 5}},  {{33, 17}, {33, 17}}, {{1200, 2}, {530, 1}},
                                  {{2, 300}, {1, 128}}};
    for (const auto& [source, size] : cases)
        for (int shape : {full, sameShape, valid})
            for (Score score : {correlation, normalised, coefficient, distance, normalisedDistance})
                checkByWord(Case<float>{source, size, shape}, score, ovkiCrossCorrNorm_32f_C1R,
                            ovkiSqrDistanceNorm_32f_C1R);
    for (const auto& [source, size] : cases)
        for (int shape : {full, valid}) {
            const Case<double, double> c{source, size, shape};
            c.check(coefficient, [&] {
                return c.run(shape == full ? ovkiCrossCorrFull_NormLevel_64f_C1R
                                           : ovkiCrossCorrValid_NormLevel_64f_C1R);
            });
        }
    const Case<uint8_t> colours{{150, 140}, {14, 13}, sameShape, AC4};
    colours.check(coefficient, [&] { return colours.run(ovkiCrossCorrSame_NormLevel_8u32f_AC4R); });
}

TEST(Matching, TakesIntegersWithAMethodWord) {
    for (Score score : {correlation, normalised, coefficient, distance, normalisedDistance}) {
        checkByWord(Case<uint8_t>{{40, 30}, {6, 5}, sameShape}, score, ovkiCrossCorrNorm_8u32f_C1R,
                    ovkiSqrDistanceNorm_8u32f_C1R);
        checkByWord(Case<uint16_t>{{40, 30}, {6, 5}, full}, score, ovkiCrossCorrNorm_16u32f_C1R,
                    ovkiSqrDistanceNorm_16u32f_C1R);
        // Plain sums need the factor 12: 30 products of bytes reach 30 * 255 * 255 = 1950750,
        // which is 476 after division by 4096 and saturates, while average pixels land in the
        // middle of the range. Normalised scores need -7 to be more than 0 or 1.
        checkByWord(Case<uint8_t, uint8_t>{{40, 30}, {6, 5}}, score, ovkiCrossCorrNorm_8u_C1RSfs,
                    ovkiSqrDistanceNorm_8u_C1RSfs, score == correlation || score == distance ? 12 : -7);
    }
}

// Whatever the sizes, the call stays within its buffer, and finds a template that is cut from the source.
TEST(Matching, FitsTheReportedBuffer) {
    for (OvkSize2D size : {OvkSize2D{128, 128}, {4096, 1}, {1, 4096}, {2048, 2}, {64, 65}, {1025, 33}})
        for (int more : {0, 1, 70})
            for (int shape : {full, valid}) {
                const Case<uint8_t> c{{size.width + more, size.height + more / 2}, size, shape};
                // The pattern is cut from the source's last columns, so its window starts at
                // column more in row 0. A result's index is the window's start plus the anchor,
                // which is where the 1 is looked for below.
                fill(c.pattern, [&](int x, int y) { return c.src.at(x + more, y); });
                int bytes;
                ASSERT_EQ(ovkiCrossCorrNormGetBufferSize(c.source, size, shape | ovkCorrNormLevel, &bytes), ovkOk);
                // The temporary ExactMemory lives until the end of the full expression, and so
                // outlasts the call that works in it.
                ASSERT_EQ(c.run(ovkiCrossCorrNorm_8u32f_C1R, shape | ovkCorrNormLevel, (uint8_t*)ExactMemory(bytes)),
                          ovkOk);
                EXPECT_NEAR(c.dst.at(c.anchor.x + more, c.anchor.y), 1, 1e-4) << size.width << " x " << size.height;
            }
}

template <class To> bool isAll(const Picture<To>& picture, To value, int fromRow = 0) {
    for (int y = fromRow; y < picture.height; ++y)
        for (int x = 0; x < picture.width; ++x)
            if (!same(picture.at(x, y), value)) return false;
    return true;
}

TEST(Matching, IntegersGiveTheBitsOfFloatsInEveryChannel) {
    const Case<int8_t> bytes{{150, 90}, {15, 12}, sameShape, C3};
    // The fill reads the picture that it writes, so channels 0 and 1 keep their values and just
    // channel 2 becomes 120 or 121.
    for (const auto* picture : {&bytes.src, &bytes.pattern})  // the last channel is nearly level
        fill(*picture, [=](int x, int y) { return x % 3 == 2 ? 120 + randomBelow(2) : picture->at(x, y); });
    bytes.run(ovkiSqrDistanceSame_Norm_8s32f_C3R);
    for (int channel : {1, 2}) {
        const Case<float> floats{{150, 90}, {15, 12}, sameShape};
        fill(floats.src, [&](int x, int y) { return bytes.src.at(3 * x + channel, y); });
        fill(floats.pattern, [&](int x, int y) { return bytes.pattern.at(3 * x + channel, y); });
        floats.run(ovkiSqrDistanceSame_Norm_32f_C1R);
        // The result is overwritten with its own comparison: 1 where the two runs differ, 0 where
        // they have the same value. A NaN counts as a difference.
        fill(floats.dst, [&](int x, int y) { return floats.dst.at(x, y) != bytes.dst.at(3 * x + channel, y); });
        EXPECT_TRUE(isAll(floats.dst, 0.f)) << channel;
    }
}

template <class T> void checkZeros(int side, auto coefficientOf, auto... others) {
    const Case<T, T> afterLarge{{120, 50}, {side, side}};
    // Rows 0 to 8 are large and the rest is 0. From result row 9 on a window contains zeros alone,
    // so whatever is left of the large rows in sums carried downwards would show as a score other
    // than 0.
    fill(afterLarge.src, [](int, int y) { return y < 9 ? randomElement<float>() * 1234.5f : 0; });
    const auto check = [&](auto f) {
        afterLarge.run(f);
        EXPECT_TRUE(isAll<T>(afterLarge.dst, 0, 9));
    };
    check(coefficientOf), (check(others), ...);

    for (int width : {30, 120}) {
        const Case<T, T> flat{{width, 30}, {side, side}};
        // A flat pattern has no variation, so its coefficient is 0 whatever the source holds. As
        // 0.1 has no exact binary form, its mean and energy are rounded, which must not show. The
        // plain normalised correlation is left out, since it is not 0 here.
        fill(flat.pattern, 0.1);
        flat.run(coefficientOf);
        EXPECT_TRUE(isAll<T>(flat.dst, 0));
    }
}

TEST(Matching, FlatWindowsAndFlatTemplatesGiveZero) {
    for (int side : {7, 21}) {
        for (int width : {30, 120})
            for (int contrast : {0, 1}) {
                // With contrast 0 the pattern is flat at 100 and the source is not. With contrast
                // 1 the source is flat at 201, and four pixels of the pattern, those with x + y =
                // 3, are 101. Either way the score has to be exactly 0.
                const Case<uint8_t> level{{width, 50}, {side, side}};
                if (contrast) fill(level.src, 201);
                fill(level.pattern, [=](int x, int y) { return 100 + contrast * (x + y == 3); });
                // Rounding upwards pushes errors to one side instead of letting them cancel, and
                // the zeros must survive that too.
                inMode(FE_UPWARD, [&] { return level.run(ovkiCrossCorrValid_NormLevel_8u32f_C1R); });
                EXPECT_TRUE(isAll(level.dst, 0.f)) << width << " columns, template of contrast " << contrast;
            }

        checkZeros<float>(side, ovkiCrossCorrValid_NormLevel_32f_C1R, ovkiCrossCorrValid_Norm_32f_C1R);
        checkZeros<double>(side, ovkiCrossCorrValid_NormLevel_64f_C1R);
    }
}

TEST(Matching, FlatWindowsOfLongTemplatesGiveZero) {
    for (OvkSize2D size : {OvkSize2D{5000, 1}, {1, 5000}})
        for (int level = 1; level <= 12; ++level) {
            const Case<float> c{{size.width + 80, size.height}, size};
            // The quotient is not a number that a float holds exactly, so sums over 5000 such
            // pixels and their squares are rounded, although the window is perfectly flat.
            fill(c.src, level / 0.977);
            fill(c.pattern, [](int, int) { return randomBelow(3); });
            c.run(ovkiCrossCorrValid_NormLevel_32f_C1R);
            EXPECT_TRUE(isAll(c.dst, 0.f)) << size.width << " columns, level " << level;
        }
}

// The pattern is the 13 x 13 window at (9, 20), so that result must be 1, and by the
// Cauchy-Schwarz inequality no other may exceed 1 beyond rounding. The source has to be filled
// first because the pattern is read from it.
template <class From, class To> void checkPerfectMatch(auto f, int width, double tolerance, const auto& value) {
    const Case<From, To> c{{width, 40}, {13, 13}};
    fill(c.src, value), fill(c.pattern, [&](int x, int y) { return c.src.at(x + 9, y + 20); });
    ASSERT_EQ(c.run(f), ovkOk);
    EXPECT_NEAR(c.dst.at(9, 20), 1, tolerance);
    for (int y = 0; y < c.dst.height; ++y)
        for (int x = 0; x < c.dst.width; ++x) ASSERT_LE(c.dst.at(x, y), 1 + tolerance) << x << ", " << y;
}

TEST(Matching, FindsAPerfectMatchInDataOfAnySize) {
    // The variation is tiny beside the level: 169 pixels near 40000 have squares summing to about
    // 2.7e11, of which roughly 6200 remain once the mean is removed. That share of 2.3e-8 is less
    // than a float resolves.
    checkPerfectMatch<uint16_t, float>(ovkiCrossCorrValid_NormLevel_16u32f_C1R, 90, 2e-3,
                                       [](int, int) { return 40000 + randomBelow(21); });
    checkPerfectMatch<float, float>(ovkiCrossCorrValid_NormLevel_32f_C1R, 90, 1e-5,
                                    [](int, int) { return 1e10 * randomBelow(99); });
    checkPerfectMatch<double, double>(ovkiCrossCorrValid_NormLevel_64f_C1R, 30, 1e-9,
                                      [](int, int) { return 1e-10 * randomBelow(10); });
    // The saturated rows 0 to 14 lie above the pattern's rows 20 to 32, whose values are 0 to 3,
    // so nothing of the bright part may linger in the sums further down.
    checkPerfectMatch<uint16_t, float>(ovkiCrossCorrValid_NormLevel_16u32f_C1R, 90, 0.02,
                                       [](int, int y) { return y < 15 ? 65535 : randomBelow(4); });
    for (int depth : {1, 3, 5}) {
        // The pixel (15, 26) is the centre of the pattern, as 15 - 9 and 26 - 20 are both 6.
        // Making it a stroke regardless of chance guards against a blank pattern, unless chance
        // makes strokes of all its pixels.
        const auto isStroke = [](int x, int y) { return (x == 15 && y == 26) || randomBelow(20) == 0; };
        checkPerfectMatch<uint8_t, float>(ovkiCrossCorrValid_NormLevel_8u32f_C1R, 40, 1e-6,
                                          [=](int x, int y) { return 255 - depth * isStroke(x, y); });
    }
    const auto onALevel = [](int, int) { return 22000 + randomBelow(200); };
    checkPerfectMatch<float, float>(ovkiCrossCorrValid_NormLevel_32f_C1R, 40, 1e-3, onALevel);
    for (double unit : {1e-5, 1e-9}) {
        const auto small = [=](int, int) { return unit * randomBelow(99) / 99; };
        checkPerfectMatch<float, float>(ovkiCrossCorrValid_NormLevel_32f_C1R, 40, 1e-5, small);
        checkPerfectMatch<float, float>(ovkiCrossCorrValid_NormLevel_32f_C1R, 90, 1e-5, small);
        checkPerfectMatch<float, float>(ovkiCrossCorrValid_Norm_32f_C1R, 90, 1e-5, small);
    }
    // A spot centred on the pattern's middle that fades without a floor. At the far corner of a
    // source 90 wide the exponent is -0.05 * (74 * 74 + 26 * 26) = -307.6, so the energies of the
    // windows span an enormous range.
    const auto spot = [](int x, int y) {
        return 65535 * std::exp(-0.05 * ((x - 15) * (x - 15) + (y - 26) * (y - 26)));
    };
    checkPerfectMatch<float, float>(ovkiCrossCorrValid_Norm_32f_C1R, 90, 1e-5, spot);
    checkPerfectMatch<double, double>(ovkiCrossCorrValid_NormLevel_64f_C1R, 90, 1e-9, spot);
}

TEST(Matching, FindsAFaintCopyOfAStrongTemplate) {
    const Case<uint8_t> c{{30, 15}, {15, 15}};
    // The source varies by a single grey level and the pattern by 255. The window at column 15
    // puts pixel 22 on the pattern's centre, 7, and the coefficient disregards both level and
    // contrast, so it is 1.
    fill(c.src, [](int x, int y) { return 200 + (x == 22 && y == 7); });
    fill(c.pattern, [](int x, int y) { return x == 7 && y == 7 ? 255 : 0; });
    ASSERT_EQ(c.run(ovkiCrossCorrValid_NormLevel_8u32f_C1R), ovkOk);
    EXPECT_NEAR(c.dst.at(15, 0), 1, 1e-6);
}

TEST(Matching, FindsDarkGroundFarBelowABrightSky) {
    const Case<float> c{{58, 1080}, {32, 32}};
    fill(c.src, [](int, int y) { return y < 540 ? 200 + randomBelow(50) : randomBelow(8); });
    fill(c.pattern, [&](int x, int y) { return c.src.at(x + 9, y + 1000); });
    // Without memory the call must still succeed, though with a much coarser result; with memory
    // it has to be accurate. The flag is shared by the whole program, so it is cleared before the
    // result is examined.
    for (const bool hasMemory : {false, true}) {
        NoMemory::isOut = !hasMemory;
        EXPECT_EQ(c.run(ovkiCrossCorrValid_NormLevel_32f_C1R), ovkOk);
        NoMemory::isOut = false;
        EXPECT_NEAR(c.dst.at(9, 1000), 1, hasMemory ? 1e-4 : 0.2);
    }
}

// As one from the far end of a soft shadow: the product of its norm and that of a dark window is no float.
TEST(Matching, ATemplateWhoseSquaresAreNoFloatsMatchesNothing) {
    const Case<float> c{{90, 50}, {13, 13}};
    fill(c.src, [](int x, int y) { return std::exp(-0.05 * (x * x + y * y)); });
    // The squares are below 1e-56, less than the smallest positive float of about 1.4e-45, so in
    // single precision the pattern would have no energy at all.
    fill(c.pattern, [](int, int) { return 1e-30 * randomBelow(99); });
    for (auto f : {ovkiCrossCorrValid_Norm_32f_C1R, ovkiCrossCorrValid_NormLevel_32f_C1R}) {
        ASSERT_EQ(c.run(f), ovkOk);
        for (int y = 0; y < c.dst.height; ++y)
            for (int x = 0; x < c.dst.width; ++x) ASSERT_NEAR(c.dst.at(x, y), 0, 1e-9) << x << ", " << y;
    }
}

// Flat windows are what single precision loses, and tiles would spread the NaN.
TEST(Matching, ANaNBesideFlatWindowsSpoilsOnlyItsOwn) {
    const Case<float> c{{30, 30}, {13, 13}};
    fill(c.src, [](int, int y) { return y < 15 ? 0.3 : randomBelow(99); });
    // Of the 18 x 18 windows just the one at (17, 17) reaches this pixel, since 17 + 12 = 29. The
    // windows of the first three rows lie wholly in the flat part.
    c.src.at(29, 29) = NAN;
    c.run(ovkiCrossCorrValid_NormLevel_32f_C1R);
    for (int y = 0; y < 18; ++y)
        for (int x = 0; x < 18; ++x) EXPECT_EQ(std::isnan(c.dst.at(x, y)), x == 17 && y == 17) << x << ", " << y;
}

TEST(Matching, FindsTheLeastDistanceOnAHighLevel) {
    const Case<float> c{{60, 50}, {16, 16}};
    // 256 squares near 101325 sum to about 2.6e12, where neighbouring floats are 262144 apart.
    // Windows that do not match are around 430000 away from the pattern, so sums in floats could
    // hardly tell them from the match.
    fill(c.src, [](int, int) { return 101325 + randomBelow(100); });
    fill(c.pattern, [&](int x, int y) { return c.src.at(x + 9, y + 20); });
    ASSERT_EQ(c.run(ovkiSqrDistanceValid_Norm_32f_C1R), ovkOk);
    const float least = c.dst.at(9, 20);
    EXPECT_NEAR(least, 0, 1e-12);
    // The match has been saved in least. Replacing it by 1 lets the loop demand of the whole
    // picture that the other distances are clearly greater.
    c.dst.at(9, 20) = 1;
    for (int y = 0; y < c.dst.height; ++y)
        for (int x = 0; x < c.dst.width; ++x) ASSERT_GT(c.dst.at(x, y), 1e-8) << x << ", " << y;

    // Where there is memory for floats alone, they do.
    int requests = 0;
    // The counter singles out the first request from those that follow. The call must still
    // succeed, and the tolerance afterwards is 1e-5 instead of 1e-12.
    const ScarceMemory scarce([&](std::size_t) { return requests++ == 0; });
    ASSERT_EQ(c.run(ovkiSqrDistanceValid_Norm_32f_C1R), ovkOk);
    EXPECT_NEAR(c.dst.at(9, 20), 0, 1e-5);
}

TEST(Matching, WithoutMemoryNoChannelIsWritten) {
    const Case<float> c{{60, 50}, {16, 16}, valid, C3};
    // Channel 0 becomes level while the other two keep their contents, so the channels differ in
    // what they demand of the calculation.
    fill(c.pattern, [&](int i, int y) { return i % 3 ? c.pattern.at(i, y) : 101325; });  // a level channel
    const Picture<float> before(c.dst.width, c.dst.height);
    before.copyFrom(c.dst);
    for (const int granted : {0, 1}) {
        int requests = 0;
        const ScarceMemory scarce([&](std::size_t) { return requests++ >= granted; });
        // Two outcomes are allowed: success, or a destination that is wholly unchanged. A failure
        // after some channels have been written is not.
        EXPECT_TRUE(c.run(ovkiSqrDistanceValid_Norm_32f_C3R) == ovkOk || areSame(c.dst, before)) << granted;
    }
}

TEST(Matching, TheFirstChannelSetsTheLevelOfFlatWindows) {
    const Case<float> c{{9, 9}, {2, 2}, valid, C3};
    fill(c.src, [](int x, int y) { return 1e-3 * ((x / 3 + y) % 2); });
    for (int strong : {0, 1}) {
        // A window has the centred energy 1e-6. It counts as flat below 2^-23 times the first
        // channel's norm. If channel 0 is the strong one, that is 1e5 / 2^23, about 0.012, and the
        // three channels give 0; otherwise it is 1.2e-7 and they give 1, even in the channel with
        // the strong pattern.
        fill(c.pattern, [=](int x, int y) { return (x % 3 == strong ? 1e5 : 1) * ((x / 3 + y) % 2); });
        c.run(ovkiCrossCorrValid_NormLevel_32f_C3R);
        for (int channel = 0; channel < 3; ++channel) EXPECT_NEAR(c.dst.at(channel, 0), strong, 1e-4);
    }
}

TEST(Matching, ScaleFactorsAreBoundedAndSpareEmptyWindows) {
    const Case<uint8_t, uint8_t> c{{5, 5}, {1, 1}, full};
    fill(c.src, 3), c.pattern.at(0, 0) = 2;
    // The score is 3 * 2 / (3 * 2) = 1, so the factor -3 gives 8. The extremes must saturate or
    // vanish, even INT_MIN, whose negation does not fit an int.
    for (const auto& [scaleFactor, wanted] : {std::pair{-127, 255}, {INT_MIN, 255}, {-3, 8}, {128, 0}, {INT_MAX, 0}}) {
        c.run(ovkiCrossCorrFull_Norm_8u_C1RSfs, scaleFactor);
        EXPECT_TRUE(isAll<uint8_t>(c.dst, wanted)) << scaleFactor;
    }
    // Empty windows are not scaled. A distance of 4 * 2^23 divided by 2^40 would round to 0, yet
    // 255 is expected.
    fill(c.src, 0);
    c.run(ovkiSqrDistanceFull_Norm_8u_C1RSfs, 40);
    EXPECT_TRUE(isAll<uint8_t>(c.dst, 255));
}

// The direct sums, one number at a time. Sum is int for bytes.
template <class Sum, class From, class To> struct DirectModel {
    // A reference, so the Case must outlive the model.
    const Case<From, To>& c;
    int tw = c.size.width, th = c.size.height, count = c.dst.width;
    std::vector<Sum> values = std::vector<Sum>(count), squares = values;

    Sum at(int x, int y) const { return c.src.at(x, y); }

    // Prepares the sums for the top row of windows. With 8 or more results the first 4 are summed
    // in full, and the others collect what enters less what leaves, row by row, before their left
    // neighbour is added. This needs x to ascend, as that neighbour must be complete.
    void begin() {
        const int summed = count >= 8 ? 4 : count;
        for (int x = 0; x < count; ++x) {
            for (int y = 0; y < th; ++y) {
                for (int t = 0; x < summed && t < tw; ++t)
                    values[x] += at(x + t, y), squares[x] += at(x + t, y) * at(x + t, y);
                if (x < summed) continue;
                // For result 4 of a pattern 7 wide, column 3 leaves and column 10 enters.
                const Sum out = at(x - 1, y), in = at(x - 1 + tw, y);
                values[x] = (values[x] - out) + in;
                // Both forms are equal in exact arithmetic but round differently in floats.
                // Results after the last full group of four take the second one: with 27 results,
                // these are 24 to 26.
                squares[x] =
                    x < count / 4 * 4 ? (squares[x] - out * out) + in * in : (in * in - out * out) + squares[x];
            }
            if (x >= summed) values[x] += values[x - 1], squares[x] += squares[x - 1];
        }
    }
    // Changes the stored sums from row y - 1 to row y, so it must run once per column and row,
    // with y rising by one. Columns do not affect each other. The grouping again differs behind
    // the last full four.
    void moveDown(int x, int y) {
        for (int t = 0; t < tw; ++t) {
            const Sum out = at(x + t, y - 1), in = at(x + t, y + th - 1);
            if (x < count / 4 * 4) values[x] += in - out, squares[x] += in * in - out * out;
            else values[x] = (values[x] - out) + in, squares[x] = (squares[x] - out * out) + in * in;
        }
    }
    Sum products(int x, int y) const {
        Sum sum = 0;
        for (int row = 0; row < th; ++row)
            for (int g = 0; g < tw; g += 4) {
                // Products behind the pattern's end count as 0, so a row of 7 columns is treated
                // as two groups of four.
                const auto p = [&](int k) {
                    return g + k < tw ? c.pattern.at(g + k, row) * at(x + g + k, y + row) : Sum{};
                };
                // The nesting is the point: the running sum meets p(0) first, then p(3), and the
                // pair p(1) + p(2) comes last. Another order can change the last bit.
                sum = (p(1) + p(2)) + (p(3) + (sum + p(0)));
            }
        return sum;
    }
    std::pair<float, float> meanAndNorm() const {
        Sum s[4] = {}, q[4] = {};
        for (int y = 0; y < th; ++y)
            for (int x = 0; x < tw; ++x) {
                const Sum tap = c.pattern.at(x, y);
                // Columns are dealt to four partial sums, and those behind the last full four go
                // to the first. With 7 columns, 4 to 6 are added to number 0.
                s[x < tw / 4 * 4 ? x % 4 : 0] += tap, q[x < tw / 4 * 4 ? x % 4 : 0] += tap * tap;
            }
        const double sum = (s[0] + s[2]) + (s[1] + s[3]), share = 1. / (tw * th);
        // Rounding can make the difference slightly negative for a flat pattern, and the maximum
        // keeps the root from being NaN. The floor on the next line then keeps matches from
        // dividing by 0.
        const float norm = std::sqrt(std::max(0., (q[0] + q[2]) + (q[1] + q[3]) - sum * sum * share));
        return {sum * share, norm * norm < 0x1p-23f ? std::sqrt(0x1p-23f) : norm};
    }

    // Of 8u results the scale factor is -7.
    bool matches() {
        // The order of calls is fixed: begin sets up row 0, and moveDown then precedes the use of
        // a sum in each later row.
        const auto [mean, norm] = meanAndNorm();
        begin();
        for (int y = 0; y < c.dst.height; ++y)
            for (int x = 0; x < count; ++x) {
                if (y > 0) moveDown(x, y);
                const float s = values[x], v = float(squares[x]) - (1.f / (tw * th) * s) * s;
                // A window whose energy is below the threshold is flat and gives 0. The threshold
                // grows with the pattern's norm, except for results in bytes.
                const float r = v < 0x1p-23f * (sizeof(To) == 1 ? 1 : norm)
                                    ? 0
                                    : (float(products(x, y)) - mean * s) / (std::sqrt(v) * norm);
                // Bytes are 128 times the score, clamped, with 0.5 added before truncation, so
                // halves go up.
                if (!same(c.dst.at(x, y), sizeof(To) == 1 ? To(std::clamp(128. * r, 0., 255.) + 0.5) : To(r)))
                    return false;
            }
        return true;
    }
};

template <class Sum, class From, class To>
bool sumsDirectly(OvkSize2D source, OvkSize2D size, auto f, auto... scaleFactor) {
    const Case<From, To> c{source, size};
    EXPECT_EQ(c.run(f, scaleFactor...), ovkOk);
    return DirectModel<Sum, From, To>{c}.matches();
}

TEST(Matching, SumsShortRowsOfCoefficientsDirectly) {
    // Without memory a success shows that the call needed none, which is how these sizes are known
    // to be summed directly.
    const NoMemory none;
    for (int width : {1, 2, 3, 4, 7, 10, 11, 262})
        for (int count : {1, 3, 4, 6, 8, 11, 27, 34, 64}) {
            // Beyond 10 columns and 27 results, the two together may not exceed 45: 11 columns
            // with 34 results are tested, 262 with 34 are skipped.
            if (width > 10 && count > 27 && width + count > 45) continue;
            const OvkSize2D size{width, 3}, source{width + count - 1, 6};
            SCOPED_TRACE(testing::Message() << count << " results of " << width << " columns");
            EXPECT_TRUE((sumsDirectly<float, float, float>(source, size, ovkiCrossCorrValid_NormLevel_32f_C1R)));
            EXPECT_TRUE((sumsDirectly<int, uint8_t, float>(source, size, ovkiCrossCorrValid_NormLevel_8u32f_C1R)));
            EXPECT_TRUE((sumsDirectly<int, int8_t, float>(source, size, ovkiCrossCorrValid_NormLevel_8s32f_C1R)));
            EXPECT_TRUE(
                (sumsDirectly<int, uint8_t, uint8_t>(source, size, ovkiCrossCorrValid_NormLevel_8u_C1RSfs, -7)));
            const Case<double, double> c{source, size};
            c.check(coefficient, [&] { return c.run(ovkiCrossCorrValid_NormLevel_64f_C1R); });
        }
    // One step past the limits: 35 results of 11 columns, 28 of 18, 65 of 10, and a single very
    // large window. These need memory, so they fail while none is to be had.
    const OvkSize2D justBeyond[][2] = {
        {{45, 3}, {11, 3}}, {{45, 3}, {18, 3}}, {{74, 3}, {10, 3}}, {{128, 254}, {128, 254}}};
    for (const auto& [source, size] : justBeyond)
        EXPECT_EQ((Case<uint8_t>{source, size}.run(ovkiCrossCorrValid_NormLevel_8u32f_C1R)), ovkErrNoMemory);
}

// A flat window may divide 0 by 0. None of these is flat: they have too many random pixels.
TEST(Matching, DividesNothingBehindTheEndOfARow) {
    for (int count = 1; count <= 8; ++count) {
        const Case<float> c{{count + 3, 6}, {4, 3}};
        // The flag is sticky, so it is cleared before the call. The counts 1 to 8 include rows
        // that do not fill a group of four, where a division on the unused places could raise it.
        std::feclearexcept(FE_ALL_EXCEPT);
        ASSERT_EQ(c.run(ovkiCrossCorrValid_NormLevel_32f_C1R), ovkOk);
        EXPECT_FALSE(std::fetestexcept(FE_INVALID)) << count << " results";
    }
}

// The window sums move down in any order, and the template's are free too: whole numbers make those exact.
TEST(Matching, SumsDoublesDirectlyInTheirOrder) {
    for (const bool isFirstRow : {false, true}) {
        // Three rows make a single row of results, where no sum moves down, so the source may keep
        // its fractions. With 8 rows it gets whole numbers, whose sums of at most 21 * 999 * 999
        // are exact in a double in whatever order they are added.
        const Case<double, double> c{{27, isFirstRow ? 3 : 8}, {7, 3}};
        fill(c.pattern, [](int, int) { return randomBelow(1000); });
        if (!isFirstRow) fill(c.src, [](int, int) { return randomBelow(1000); });
        ASSERT_EQ(c.run(ovkiCrossCorrValid_NormLevel_64f_C1R), ovkOk);
        for (int y = 0; y < c.dst.height; ++y)
            for (int x = 0; x < c.dst.width; ++x) {
                const int n = 7 * 3;
                double products = 0, w = 0, ww = 0, t = 0, tt = 0;
                for (int i = 0; i < n; ++i) {
                    const double a = c.src.at(x + i % 7, y + i / 7), b = c.pattern.at(i % 7, i / 7);
                    products += a * b, w += a, ww += a * a, t += b, tt += b * b;
                }
                const double mean = t / n, norm = std::sqrt(tt - t * mean);
                // Equality is exact here, so the grouping of this expression and of the norm above
                // is part of what is tested.
                ASSERT_EQ(c.dst.at(x, y), (products - mean * w) / (std::sqrt(ww - 1. / n * w * w) * norm));
            }
    }
}

TEST(Matching, RoundsHalvesUpOnlyInDirectSums) {
    // The score is exactly 1 and the factor 1 halves it to 0.5. A source 8 wide is summed directly
    // and gives 1, one of 80 gives 0.
    for (int width : {8, 80}) {
        const Case<uint8_t, uint8_t> c{{width, 2}, {2, 2}};
        fill(c.src, [](int, int y) { return 2 * y; }), fill(c.pattern, [](int, int y) { return 2 * y; });
        c.run(ovkiCrossCorrValid_NormLevel_8u_C1RSfs, 1);
        EXPECT_TRUE(isAll<uint8_t>(c.dst, width == 8)) << width;
    }
}

TEST(Matching, ReportsItsSizes) {
    // Rebuilds the reported size from its parts. The transform has 2^orderX by 2^orderY points,
    // and a block of results is that less the pattern plus 1: 64 - 10 + 1 = 55. It is no larger
    // than the full result, hence 24 for a source of 20 and a pattern of 5.
    const auto bytes = [](int orderX, int orderY, OvkSize2D block, int sums) {
        int plan, scratch, work;
        ovkiFFTGetSize_R_32f(orderX, orderY, ovkFftScaleInv, ovkPreferDefault, &plan, &scratch, &work);
        // Rounds up to a multiple of 64, so 1 becomes 64 while 0 stays 0.
        const auto whole = [](int n) { return (n + 63) / 64 * 64; };
        return plan + scratch + std::max(work, 8 * sums * block.width) + whole(4 * block.width * block.height) +
               2 * whole(4 << (orderX + orderY)) + 64;
    };
    const auto correlations = ovkiCrossCorrNormGetBufferSize, distances = ovkiSqrDistanceNormGetBufferSize;
    const int untouched = -1;
    // Refused arguments leave the output at -1, whereas sizes too large to handle set it to 0. The
    // row with both a bad size and a bad word expects the size error, so that is tested first.
    // High bits such as 0x7F000000 are accepted without effect.
    const struct {
        decltype(correlations) query;
        OvkSize2D source, size;
        int word, bytes;
        OvkResult status = ovkOk;
    } cases[] = {
        {correlations, {100, 100}, {10, 10}, full, bytes(6, 6, {}, 0)},
        {correlations, {100, 100}, {10, 10}, full | ovkCorrNormLevel | 0x7F000002, bytes(6, 6, {55, 55}, 2)},
        {correlations, {20, 20}, {5, 5}, full | ovkCorrNorm, bytes(5, 5, {24, 24}, 1)},
        {correlations, {100, 50}, {100, 50}, valid | ovkCorrNorm, bytes(7, 7, {29, 79}, 1)},
        {distances, {100, 50}, {100, 50}, valid, bytes(8, 7, {157, 79}, 1)},
        {distances, {300, 16}, {40, 8}, sameShape | ovkCorrNorm, bytes(7, 4, {89, 9}, 1)},
        {correlations, {9, 9}, {10, 9}, 3, untouched, ovkErrSize},
        {correlations, {9, 9}, {3, 3}, 3, untouched, ovkErrMethodWord},
        {correlations, {9, 9}, {3, 3}, 0x300, untouched, ovkErrMethodWord},
        {correlations, {9, 9}, {3, 3}, 0x30000, untouched, ovkErrMethodWord},
        {distances, {9, 9}, {3, 3}, ovkCorrNormLevel, untouched, ovkErrMethodWord},
        {correlations, {INT_MAX, 9}, {3, 3}, full, 0, ovkErrSize},
        {distances, {65536, 65536}, {8000, 8000}, valid, 0, ovkErrSize},
    };
    for (const auto& c : cases) {
        int size = untouched;
        EXPECT_EQ(c.query(c.source, c.size, c.word, &size), c.status) << &c - cases;
        EXPECT_EQ(size, c.bytes) << &c - cases;
    }
}

TEST(Matching, ChecksInOrder) {
    float image[16] = {};
    uint8_t buffer[1];
    // The word 3 is invalid, so no call gets as far as the images. The calls below remove one
    // fault at a time, from size over step and null pointer to the word, and each error shows
    // which test comes first.
    const auto call = [&](OvkSize2D size, int step, uint8_t* memory) {
        return ovkiSqrDistanceNorm_32f_C1R(image, 16, {4, 4}, image, step, size, image, 16, 3, memory);
    };
    EXPECT_EQ(call({5, 4}, 0, nullptr), ovkErrSize);
    EXPECT_EQ(call({4, 4}, 0, nullptr), ovkErrStep);
    EXPECT_EQ(call({4, 4}, 1, nullptr), ovkErrNullPointer);
    EXPECT_EQ(call({4, 4}, 1, buffer), ovkErrMethodWord);
    EXPECT_EQ(ovkiCrossCorrFull_Norm_32f_C1R(image, 16, {4, 4}, image, 16, {2, 5}, image, 16), ovkErrSize);
    // The full result would be INT_MAX + 1 wide, which does not fit an int.
    EXPECT_EQ(ovkiCrossCorrFull_Norm_32f_C1R(image, 16, {INT_MAX, 1}, image, 16, {2, 1}, image, 16), ovkErrSize);
}

}  // namespace
