/*
 * Checks the ovkiConv functions against ConvolutionModel, mostly down to the last bit, which
 * depends on the order in which floats are added. A Case owns both images and the result; run
 * calls one entry point, and check puts each output before a predicate together with the model for
 * that place. Many contents are chosen so that another order, a wrapped sum or a tap beyond the
 * source shows in the result. The tests of tiles allow a tolerance instead, and the last ones
 * cover steps, buffer sizes and the order of errors.
 */
#include <climits>
#include <functional>

#include "tests/kit/contents.h"
#include "tests/kit/exactmemory.h"
#include "tests/kit/nomemory.h"
#include "tests/kit/rounding.h"
#include "tests/match/convolutionmodel.h"

namespace {

constexpr int full = ovkShapeFull, valid = ovkShapeValid;
// The value 0xFF isn't passed on as a method: run takes it as the sign to call the ovkiConvFull or
// ovkiConvValid form, which gets neither a method word nor a buffer.
constexpr int automatic = ovkMethodAuto, direct = ovkMethodDirect, fft = ovkMethodFft, allocating = 0xFF;

template <class T> struct Forms;
// The arrays are indexed by channels / 2, which turns 1, 3 and 4 into 0, 1 and 2.
#define FORMS(T, t, code)                                                                                            \
    template <> struct Forms<T> {                                                                                    \
        static constexpr OvkDataTypeCode type = code;                                                                \
        static constexpr std::array withWord{ovkiConv_##t##_C1R, ovkiConv_##t##_C3R, ovkiConv_##t##_C4R};            \
        static constexpr std::array inFull{ovkiConvFull_##t##_C1R, ovkiConvFull_##t##_C3R, ovkiConvFull_##t##_AC4R}; \
        static constexpr std::array inValid{ovkiConvValid_##t##_C1R, ovkiConvValid_##t##_C3R,                        \
                                            ovkiConvValid_##t##_AC4R};                                               \
    };
FORMS(uint8_t, 8u, ovkType8u)
FORMS(int16_t, 16s, ovkType16s)
FORMS(float, 32f, ovkType32f)

template <class T> struct Case {
    OvkSize2D source, kernelSize;
    int channels, shape, divisor = 1;
    // Members are initialised from top to bottom, so the sizes must stand before the pictures made
    // from them. A source 20 wide and a kernel 5 wide give 24 columns in the full shape and 16 in
    // the valid one.
    OvkSize2D result = shape == full
                           ? OvkSize2D{source.width + kernelSize.width - 1, source.height + kernelSize.height - 1}
                           : OvkSize2D{source.width - kernelSize.width + 1, source.height - kernelSize.height + 1};
    Picture<T> src{source.width * channels, source.height, 1},
        kernel{kernelSize.width * channels, kernelSize.height, 2};
    Picture<T> dst{result.width * channels, result.height, 3};

    // Convolution gives the same sums with its images exchanged, so with kernelFirst the result is
    // still held against the same model.
    OvkResult run(int method, bool kernelFirst = false) const {
        const Picture<T>&a = kernelFirst ? kernel : src, &b = kernelFirst ? src : kernel;
        const OvkSize2D aSize = kernelFirst ? kernelSize : source, bSize = kernelFirst ? source : kernelSize;
        const auto call = [&](const auto& forms, auto... more) {
            const auto f = forms[channels / 2];
            if constexpr (std::is_integral_v<T>)
                return f(a, a.step, aSize, b, b.step, bSize, dst, dst.step, divisor, more...);
            else return f(a, a.step, aSize, b, b.step, bSize, dst, dst.step, more...);
        };
        if (method == allocating) return call(shape == full ? Forms<T>::inFull : Forms<T>::inValid);
        int size = 0;
        EXPECT_EQ(ovkiConvGetBufferSize(aSize, bSize, Forms<T>::type, channels, method | shape, &size), ovkOk);
        const ExactMemory buffer(size);
        return call(Forms<T>::withWord, method | shape, (uint8_t*)buffer);
    }

    // isRight(got, model) for every output; a kept alpha stays as it is.
    void check(int method, const std::function<bool(T, const ConvolutionModel<T>&)>& isRight,
               bool kernelFirst = false) const {
        const Picture<T> before(dst.width, dst.height);
        dst.copyFrom(before);
        ASSERT_EQ(run(method, kernelFirst), ovkOk);
        // The model counts in the full shape, where the valid result starts at the first place
        // with the whole kernel on the source: for a kernel 15 wide that is column 14.
        const int left = shape == full ? 0 : kernelSize.width - 1, top = shape == full ? 0 : kernelSize.height - 1;
        for (int y = 0; y < dst.height; ++y)
            for (int i = 0; i < dst.width; ++i) {
                const bool isKept = method == allocating && i % channels == 3;
                ASSERT_TRUE(
                    isKept ? same(dst.at(i, y), before.at(i, y))
                           : isRight(dst.at(i, y), {src, kernel, channels, i % channels, left + i / channels, top + y}))
                    << "element " << i << " of row " << y << ": " << source.width << " x " << source.height << " with "
                    << kernelSize.width << " x " << kernelSize.height << ", " << channels << " channels, word "
                    << std::hex << (method | shape);
            }
    }
    // Multiplies by the rounded reciprocal instead of dividing, and nearbyint follows the current
    // rounding mode: by default 32.5 becomes 32.
    T divided(float sum) const { return held<T>(std::nearbyint(sum * (1 / float(divisor)))); }
};

// Kernels of every width up to 19, on sources of every remainder that are too narrow for a block of vectors or wide
// enough.
void forManySizes(int shape, const std::function<void(OvkSize2D, OvkSize2D, int)>& run) {
    for (int channels : {1, 3, 4})
        for (int width = 1; width <= 19; ++width)
            for (int more : {0, 1, 2, 6, 7, 49, 72}) {
                // Kernels have 1 to 3 rows. Narrow sources in the full shape have 2, so they may
                // be lower than the kernel; the others are at least one row higher than it. Width
                // 19 with 72 more gives 91 x 6 and 19 x 2.
                const int height = 1 + (width + more) % 3;
                run({width + more, shape == full && more < 49 ? 2 : height + 1 + more / 24}, {width, height}, channels);
            }
}

// Products with zeros beside the source may change the sign of a zero.
bool isFullSum(float got, const ConvolutionModel<float>& model) {
    // With a kernel 3 wide, output 1 hangs over, as column 2 would need source column -1. There ==
    // lets 0 and -0 pass as equal.
    const bool hangsOver = !model.has(0) || !model.has(model.kw - 1);
    return model.channels == 1 && hangsOver ? got == model.fullFloats() : same(got, model.fullFloats());
}

TEST(Convolution, AddsFloatsInItsOrders) {
    for (int shape : {full, valid})
        forManySizes(shape, [=](OvkSize2D source, OvkSize2D kernel, int channels) {
            // One channel in the valid shape is compared with the general filter in a later test;
            // the model covers it only where it goes by rows.
            if (shape == valid && channels == 1) return;
            Case<float>{source, kernel, channels, shape}.check(
                source.width % 2 ? direct : allocating, [=](float got, const auto& model) {
                    return shape == full ? isFullSum(got, model) : same(got, model.validFloats());
                });
        });
    // Sides that are higher than one copy with zeros beside it.
    Case<float>{{80, 900}, {4, 3}, 1, full}.check(direct, isFullSum);
    for (OvkSize2D source : {OvkSize2D{15, 15}, {44, 18}})
        Case<float>{source, {15, 15}, 1, valid}.check(
            automatic, [](float got, const auto& model) { return same(got, model.validFloats()); });
}

// Sums of full-range products that cancel, so that a small divisor shows their last bits.
void makeCancelling(const Case<int16_t>& c) {
    // Products come near 983 million, where neighbouring floats are 64 apart, so additions round.
    // A kernel 5 wide has two columns near 30000, a middle one below 8 and two near -30000: the
    // large parts cancel and the rounding errors remain.
    fill(c.src, [](int, int) { return 32767 - randomBelow(64); });
    fill(c.kernel, [&](int x, int) {
        const int column = x / c.channels, width = c.kernelSize.width;
        return randomBelow(8) + (column < width / 2 ? 30000 : column >= (width + 1) / 2 ? -30000 : 0);
    });
}

TEST(Convolution, AddsWordsInItsOrders) {
    const auto check = [](const Case<int16_t>& c, int method) {
        c.check(method, [&](int16_t got, const auto& model) {
            return got == c.divided(c.shape == full ? model.fullWords() : model.validWords());
        });
    };
    for (int shape : {full, valid})
        forManySizes(shape, [=](OvkSize2D source, OvkSize2D kernel, int channels) {
            if (shape == valid && channels == 1) return;
            check({source, kernel, channels, shape, -150001}, source.width % 2 ? direct : allocating);
            // One step of 64 between floats moves the quotient by 0.256, enough to show another
            // order of additions.
            const Case<int16_t> cancelling{source, kernel, channels, shape, 250};
            makeCancelling(cancelling);
            check(cancelling, direct);
        });
    // The heights bring each kernel just above 400 taps, such as 7 x 58 or 47 x 9. Widths from 16
    // on also reach the single steps of rowInFourSums, as not all of the 11 output columns are
    // multiples of 8.
    for (int width : {7, 15, 16, 23, 47}) {
        const Case<int16_t> byRows{{width + 10, 400 / width + 5}, {width, 400 / width + 1}, 1, valid, 2000};
        makeCancelling(byRows);
        check(byRows, automatic);
    }
}

// Just behind the source's row the sum so far is large, the first pair 1, and the second pair cancels the sum.
TEST(Convolution, ExchangesThePairsOfWordsBehindARowOfWholeFours) {
    for (int width : {8, 9}) {
        const Case<int16_t> c{{width, 2}, {4, 2}, 1, full};
        fill(c.src, 0), fill(c.kernel, 0);
        c.src.at(width - 1, 0) = c.kernel.at(1, 1) = c.src.at(width - 2, 1) = INT16_MAX;
        // At output (width, 1) the source's first row gives 32767 * 32767, as a float 1073676288.
        // Adding the 1 next changes nothing, and the second pair then leaves 0; with the second
        // pair first, the 1 survives. Only width 8 is a multiple of four and expects it.
        c.src.at(width - 1, 1) = c.kernel.at(1, 0) = 1, c.kernel.at(2, 0) = -INT16_MAX;
        ASSERT_EQ(c.run(direct), ovkOk);
        EXPECT_EQ(c.dst.at(width, 1), width == 8);
    }
}

TEST(Convolution, TakesThePairThatWrapsAroundAsPositive) {
    // Two products of -32768 with itself make 2^31, one more than an int holds, and a wrapped int
    // would be negative. Divided by 131072 it is 16384.
    const Case<int16_t> c{{40, 1}, {2, 1}, 4, valid, 131072};
    fill(c.src, INT16_MIN), fill(c.kernel, INT16_MIN);
    c.check(direct, [](int16_t got, const auto&) { return got == 16384; });
}

TEST(Convolution, SumsBytesAndLightWordsExactly) {
    for (int shape : {full, valid})
        forManySizes(shape, [=](OvkSize2D source, OvkSize2D kernel, int channels) {
            // With at most 57 taps of 0 to 7 for bytes and -3 to 4 for words, sums stay below
            // 2^24: for words 57 * 32768 * 4 = 7471104. Floats hold them exactly, so the order of
            // additions can't matter.
            const int taps = kernel.width * kernel.height, method = source.width % 2 ? direct : allocating;
            // For bytes of such narrow sources 2.5 becomes 3, where the other sizes give the even
            // 2.
            const bool halvesGoUp = shape == full && source.width < 4;
            const Case<uint8_t> bytes{source, kernel, channels, shape, 4 * taps};
            const Case<int16_t> words{source, kernel, channels, shape, 2 * taps};
            const auto tap = [=](int x, int y) { return (5 * y + 3 * (kernel.width % 2 ? x / channels : x)) % 8; };
            fill(bytes.kernel, tap), fill(words.kernel, [=](int x, int y) { return tap(x, y) - 3; });
            bytes.check(method, [&](uint8_t got, const auto& model) {
                const float sum = model.exact();
                return got == (halvesGoUp ? held<uint8_t>(std::floor(sum * (1.f / bytes.divisor) + 0.5f))
                                          : bytes.divided(sum));
            });
            if (shape == full || channels > 1)
                words.check(method,
                            [&](int16_t got, const auto& model) { return got == words.divided(model.exact()); });
        });
}

TEST(Convolution, CarriesHeavySumsOfBytes) {
    // Both sums are 40000 * 255 * 255 = 2601000000, above INT_MAX, and divided by 2^24 they are
    // 155.03. In the second, one row alone passes that limit.
    const Case<uint8_t> beyond32Bits{{201, 200}, {200, 200}, 3, valid, 1 << 24},
        oneLongRow{{40001, 1}, {40000, 1}, 1, valid, 1 << 24};
    for (const Case<uint8_t>* c : {&beyond32Bits, &oneLongRow}) {
        fill(c->src, 255), fill(c->kernel, 255);
        c->check(automatic, [](uint8_t got, const auto&) { return got == 155; });
    }
}

// The sum is 2^24 + 2^18 + 2, a little above a half; as floats, the last two rows add nothing.
TEST(Convolution, AddsTheRowsOfBytesAsFloatsUnlessItIsAFilter) {
    const Case<uint8_t> c{{3 + 15, 100}, {3, 100}, 1, valid, 1 << 19};
    int rest = (1 << 24) + (1 << 18);
    std::vector<std::array<int, 2>> factors;
    // Splits 2^24 + 2^18 into products of bytes: 262 times 255 * 255, then 255 * 11 and 1 * 5.
    // Zeros fill up the 300 pairs, except for a 1 * 1 at the end of each of the last two rows.
    for (; rest >= 255 * 255; rest -= 255 * 255) factors.push_back({255, 255});
    factors.push_back({255, rest / 255}), factors.push_back({1, rest % 255});
    factors.resize(300), factors[296] = factors[299] = {1, 1};
    fill(c.src, [&](int x, int y) { return x < 3 ? factors[3 * y + x][0] : 0; });
    // Reversed, because convolution turns the kernel: for the first output, source (x, y) meets
    // kernel (2 - x, 99 - y), which holds the other factor of the same pair.
    fill(c.kernel, [&](int x, int y) { return factors[299 - 3 * y - x][1]; });
    c.check(automatic, [&](uint8_t got, const auto& model) { return got == c.divided(model.bytes(true)); });
    // Above 2^24 floats are 2 apart, so each added 1 is a tie that rounds back; 32.5 is left and
    // goes to the even 32. The allocating form must keep the 2, which lifts it above the half to
    // 33.
    EXPECT_EQ(c.dst.at(0, 0), 32);
    ASSERT_EQ(c.run(allocating), ovkOk);
    EXPECT_EQ(c.dst.at(0, 0), 33);
}

TEST(Convolution, RoundsDirectSumsInTheCallersModeAndTilesToEven) {
    const Case<uint8_t> c{{80, 2}, {1, 1}, 1, full, 4};
    fill(c.src, 3), fill(c.kernel, 3);
    // The quotient is 9 / 4 = 2.25: upward gives 3, to nearest gives 2. The caller's mode must
    // still be set after both calls.
    const CallersMode up(FE_UPWARD);
    c.check(direct, [](uint8_t got, const auto&) { return got == 3; });
    c.check(fft, [](uint8_t got, const auto&) { return got == 2; });
    EXPECT_EQ(std::fegetround(), FE_UPWARD);
}

TEST(Convolution, IsTheGeneralFilterForOneChannelInTheValidShape) {
    const Case<float> floats{{50, 9}, {9, 4}, 1, valid};
    const Case<int16_t> words{{50, 9}, {9, 4}, 1, valid, 99999};
    // The result is 50 - 9 + 1 = 42 by 9 - 4 + 1 = 6. The anchor {8, 3} is the kernel's last
    // column and row, the same offsets that check adds to its coordinates and the lambdas below
    // subtract again.
    const Picture<float> taps(9, 4), filteredFloats(42, 6);
    const Picture<int16_t> filteredWords(42, 6);
    taps.copyFrom(floats.kernel);
    ovkiFilter_32f_C1R(floats.src, floats.src.step, filteredFloats, filteredFloats.step, {42, 6}, taps, {9, 4}, {8, 3});
    // The divisor goes into the taps as a reciprocal. The float taps are overwritten, so their
    // filter has to run first.
    fill(taps, [&](int x, int y) { return words.kernel.at(x, y) * (1.f / 99999); });
    ovkiFilter32f_16s_C1R(words.src, words.src.step, filteredWords, filteredWords.step, {42, 6}, taps, {9, 4}, {8, 3});
    for (int method : {direct, allocating}) {
        floats.check(method,
                     [&](float got, const auto& at) { return same(got, filteredFloats.at(at.x - 8, at.y - 3)); });
        words.check(method, [&](int16_t got, const auto& at) { return got == filteredWords.at(at.x - 8, at.y - 3); });
    }
}

template <class T> void checkTiles(OvkSize2D source, OvkSize2D kernel, int channels, int shape, int method) {
    const double taps = kernel.width * kernel.height;
    // Bytes spread evenly over their range give a quotient near 127.5 * 127.5 / 150 = 108 however
    // many taps there are; sums of mixed signs grow about with the square root of the taps, hence
    // the root for words.
    const Case<T> c{source, kernel, channels, shape, int(sizeof(T) == 1 ? 150 * taps : 30000 * std::sqrt(taps))};
    c.check(
        method,
        [&](T got, const auto& model) {
            // Rounding alone may be off by 0.5; the other 0.03 is room for the errors of the
            // transforms. The model's quotient is clamped because the result saturates at the ends
            // of T.
            if constexpr (std::is_integral_v<T>)
                return std::abs(got - std::clamp<double>(model.exact() / c.divisor, std::numeric_limits<T>::min(),
                                                         std::numeric_limits<T>::max())) < 0.53;
            else return std::abs(got - model.exact()) < std::sqrt(taps);
        },
        source.width > kernel.width && channels == 3);
}

TEST(Convolution, GivesTheSumsAcrossTheSeamsOfTiles) {
    const struct {
        OvkSize2D source, kernel;
        int method;
    } cases[] = {{{1, 1}, {1, 1}, fft},      {{300, 70}, {3, 2}, fft},          {{30, 30}, {12, 12}, fft},
                 {{33, 17}, {33, 17}, fft},  {{130, 75}, {21, 20}, allocating}, {{4200, 2}, {600, 1}, automatic},
                 {{3, 1500}, {2, 700}, fft}, {{1200, 2}, {400, 1}, fft}};
    for (const auto& [source, kernel, method] : cases)
        for (int shape : {full, valid})
            for (int channels : {1, 3, 4}) {
                if (channels > 1 && kernel.width * kernel.height > 500) continue;
                checkTiles<float>(source, kernel, channels, shape, method);
                if (channels != 3) checkTiles<uint8_t>(source, kernel, channels, shape, method);
                if (channels != 4) checkTiles<int16_t>(source, kernel, channels, shape, method);
            }
    checkTiles<float>({40, 1}, {5, 128}, 1, full, fft);
}

// With one channel that is promised only above and below the source.
TEST(Convolution, LeavesOutTapsBeyondTheSource) {
    for (const auto& [channels, width] : {std::pair{1, 1}, {4, 3}}) {
        const Case<float> c{{5, 2}, {width, 3}, channels, full};
        fill(c.src, 1);
        // Infinity times zero is NaN, so an output fails if zeros beside the source are multiplied
        // with this tap. With one channel the kernel is one column wide and hangs over only at the
        // top and bottom.
        fill(c.kernel, [&](int x, int y) { return x / c.channels == c.kernelSize.width / 2 && y == 1 ? INFINITY : 1; });
        c.check(allocating, [](float got, const auto& model) { return got == model.exact(); });
    }
}

TEST(Convolution, KeepsAlphaOutOfTheColoursAndAsItIs) {
    for (int shape : {full, valid})
        for (int side : {5, 16}) {  // direct sums, and tiles
            const Case<float> c{{60, 30}, {side, side}, 4, shape};
            // An infinite or NaN alpha that got into a colour's sum would make the comparison
            // false.
            const auto colourOrAlpha = [](int x, int y) { return x % 4 < 3 ? 1 : y % 2 ? INFINITY : NAN; };
            fill(c.src, colourOrAlpha), fill(c.kernel, colourOrAlpha);
            c.check(allocating, [](float got, const auto& model) { return std::abs(got - model.exact()) < 0.01; });
        }
}

TEST(Convolution, CountsStepsInBytes) {
    for (int channels : {1, 3})
        for (int word : {direct | full, direct | valid, fft | valid}) {
            const Case<float> c{{60, 5}, {3, 3}, channels, word & valid};
            ASSERT_EQ(c.run(word & 0xFF), ovkOk);
            const auto withOddStep = [](const Picture<float>& picture) {
                // The gaps between rows are zero here and in dst, so comparing whole vectors also
                // shows a write past the end of a row.
                std::vector<char> bytes((picture.step + 1) * picture.height);
                for (int y = 0; y < picture.height; ++y)
                    std::memcpy(&bytes[y * (picture.step + 1)], &picture.at(0, y), picture.width * 4);
                return bytes;
            };
            const std::vector<char> src = withOddStep(c.src), kernel = withOddStep(c.kernel),
                                    wanted = withOddStep(c.dst);
            std::vector<char> dst(wanted.size());
            int size;
            ovkiConvGetBufferSize(c.source, {3, 3}, ovkType32f, channels, word, &size);
            ASSERT_EQ(Forms<float>::withWord[channels / 3]((const float*)src.data(), c.src.step + 1, c.source,
                                                           (const float*)kernel.data(), c.kernel.step + 1, {3, 3},
                                                           (float*)dst.data(), c.dst.step + 1, word, ExactMemory(size)),
                      ovkOk);
            EXPECT_EQ(dst, wanted) << channels << " channels, word " << word;
        }
}

TEST(Convolution, ReportsItsSizes) {
    const auto tiles = [](int orderX, int orderY, int channels) {
        int plan, scratch, work;
        ovkiFFTGetSize_R_32f(orderX, orderY, ovkFftScaleInv, ovkPreferDefault, &plan, &scratch, &work);
        const auto whole = [](int n) { return (n + 63) / 64 * 64; };
        return whole(plan) + whole(scratch) + whole(work) + whole(8 * channels << (orderX + orderY)) + 64;
    };
    const int untouched = -1;
    // Rows with several faults show which check comes first. The first three errors leave size at
    // -1, the later ones set it to 0. With an 11 x 11 kernel, 53 x 37 becomes 63 x 47 and fits a
    // transform of 64 x 64; 64 x 30 becomes 74 wide and doesn't.
    const struct {
        OvkSize2D first, second;
        int type, channels, word, size;
        OvkResult status = ovkOk;
    } cases[] = {
        {{20, 20}, {5, 5}, ovkType32f, 1, full, 64},
        {{8, 9}, {3, 3}, ovkType8u, 3, full, 192},
        {{24, 28}, {15, 15}, ovkType32f, 1, valid, 960},
        {{15, 15}, {24, 28}, ovkType16s, 1, valid | 0x7F00FF00, 1024},
        {{24, 28}, {15, 15}, ovkType16s, 3, valid, 192},
        {{100, 64}, {57, 7}, ovkType16s, 1, valid, 1664},
        {{24, 28}, {15, 15}, ovkType32f, 3, valid, 64},
        {{30, 30}, {20, 19}, ovkType8u, 1, valid, tiles(6, 6, 1)},
        {{64, 30}, {11, 11}, ovkType32f, 1, full, 64},
        {{53, 37}, {11, 11}, ovkType32f, 1, full, tiles(6, 6, 1)},
        {{26, 26}, {15, 15}, ovkType32f, 4, valid, tiles(5, 5, 4)},
        {{30, 30}, {12, 12}, ovkType8u, 1, fft, tiles(6, 6, 1)},
        {{300, 300}, {128, 2}, ovkType16s, 3, fft | valid, tiles(8, 3, 3)},
        {{9, 9}, {0, 1}, 0, 2, 3, untouched, ovkErrSize},
        {{9, 9}, {3, 3}, 0, 2, 3, untouched, ovkErrMethodWord},
        {{9, 9}, {3, 3}, 0, 2, ovkShapeSame, untouched, ovkErrChannelCount},
        {{9, 9}, {3, 3}, 0, 1, ovkShapeSame, 0, ovkErrMethodWord},
        {{9, 2}, {3, 3}, ovkType16u, 1, valid, 0, ovkErrDataType},
        {{9, 2}, {3, 3}, ovkType8u, 1, valid, 0, ovkErrSize},
        {{INT_MAX, 1}, {2, 1}, ovkType32f, 1, direct, 0, ovkErrSize},
        {{1 << 29, 1}, {1, 1}, ovkType8u, 1, direct, 0, ovkErrSize},
        {{65536, 65536}, {9000, 9000}, ovkType8u, 1, valid, 0, ovkErrSize},
        {{INT_MAX, INT_MAX}, {INT_MAX, INT_MAX}, ovkType8u, 1, valid | fft, 0, ovkErrSize},
    };
    for (const auto& c : cases) {
        int size = untouched;
        EXPECT_EQ(ovkiConvGetBufferSize(c.first, c.second, c.type, c.channels, c.word, &size), c.status) << &c - cases;
        EXPECT_EQ(size, c.size) << &c - cases;
    }
}

TEST(Convolution, ChecksInOrderAndWritesNothing) {
    int16_t words[64] = {}, dst[64] = {7};
    uint8_t buffer[1024];
    const auto call = [&](OvkSize2D second, int step, int divisor, int word, uint8_t* memory) {
        return ovkiConv_16s_C1R(words, step, {6, 4}, words, 16, second, dst, 16, divisor, word, memory);
    };
    // Each call mends the fault reported before it and keeps later ones. Five kernel rows are too
    // many for a source of 4 in the valid shape. A step of 11 is refused for words, while 10
    // passes although a row takes 12 bytes.
    EXPECT_EQ(call({0, 5}, 0, 0, 3, nullptr), ovkErrSize);
    EXPECT_EQ(call({3, 5}, 0, 0, 3, nullptr), ovkErrStep);
    EXPECT_EQ(call({3, 5}, 11, 0, 3, nullptr), ovkErrNullPointer);
    EXPECT_EQ(call({3, 5}, 11, 0, 3, buffer), ovkErrZeroDivisor);
    EXPECT_EQ(call({3, 5}, 11, 1, ovkShapeSame, buffer), ovkErrMethodWord);
    EXPECT_EQ(call({3, 5}, 11, 1, valid, buffer), ovkErrSize);
    EXPECT_EQ(call({3, 3}, 11, 1, valid, buffer), ovkErrStep);
    EXPECT_EQ(dst[0], 7);
    EXPECT_EQ(call({3, 3}, 10, 1, full, buffer), ovkOk);

    const Case<float> byRows{{16, 16}, {15, 15}, 1, valid}, tiled{{60, 60}, {15, 15}, 3, full};
    byRows.dst.at(0, 0) = 7;
    EXPECT_EQ(ovkiConvValid_32f_C1R(byRows.src, 60, {16, 16}, byRows.kernel, 60, {15, 15}, byRows.dst, 8), ovkErrStep);
    // While this object lives, the allocating forms report ovkErrNoMemory and byRows must keep its
    // 7; with a buffer from the caller the tiled sums still have to work.
    const NoMemory none;
    EXPECT_EQ(byRows.run(allocating), ovkErrNoMemory);
    EXPECT_EQ(byRows.dst.at(0, 0), 7);
    EXPECT_EQ(tiled.run(allocating), ovkErrNoMemory);
    EXPECT_EQ(tiled.run(automatic), ovkOk);
}

}  // namespace
