// Adds random numbers to images. They follow from the caller's seed alone, so that noise can be repeated.
#include <q3/noise.h>

#include <cmath>

#include "../frame/pixelrows.h"

namespace ovk {
namespace {

// The sum of two generators: one subtracts with borrow among its last three words, the other multiplies and adds.
class Random {
public:
    // Each word is next() of the one before it, while borrow and other start from the same
    // constants in every object, so equal seeds give equal sequences.
    explicit Random(uint32_t seed) : last(seed), second(next(seed)), third(next(second)) {}
    int32_t operator()() {
        // The arithmetic wraps modulo 2^32. With second 5, third 7 and borrow 1 the difference is
        // -3, held as 4294967293; its top bit sets the new borrow to 1, and last becomes -21, held
        // as 4294967275.
        const uint32_t difference = second - third - borrow;
        borrow = difference >> 31;
        // The older words must move along before last is overwritten, and borrow is already the
        // new one here.
        third = second, second = last, last = difference - 18 * borrow;
        other = next(other);
        return int32_t(last + other);
    }
    // Only this one word of the state leaves the object. A later call that starts from it builds
    // the other words anew, so two calls on the halves of an image need not give the noise of one
    // call on the whole.
    uint32_t seed() const { return last; }

private:
    static uint32_t next(uint32_t x) { return x * 69069 + 1013904243; }
    // The constructor makes second from last's seed and third from second, which relies on this
    // order of declaration.
    uint32_t last, second, third, borrow = 1, other = 1131199209;
};

// Normally distributed numbers, made in pairs from points that lie within the unit circle.
class Gaussian {
public:
    Gaussian(double mean, double deviation) : mean(mean), deviation(deviation) {}
    double operator()(Random& random) {
        // The number kept from the previous pair is used up first, without drawing from the
        // generator.
        if (isPending) return isPending = false, pending;
        double x, y, square;
        do {
            // The comma fixes that x is drawn before y, which keeps the sequence repeatable.
            x = random() * 4.656612873077e-10, y = random() * 4.656612873077e-10;  // from -1 to 1
            // A point on or outside the circle is thrown away and a new pair drawn. Zero is
            // refused too, because the logarithm and the division below need a positive square.
            square = y * y + x * x;
        } while (square >= 1 || square == 0);
        // This is the polar method. The square is below 1, so its logarithm is negative and the
        // root is real. For x = y = 0.5 the square is 0.5 and the factor about 1.665; a mean of 10
        // and a deviation of 2 then turn both numbers into about 11.665.
        const double factor = std::sqrt(std::log(square) * -2.0 / square);
        pending = y * deviation * factor + mean, isPending = true;
        return x * deviation * factor + mean;
    }

private:
    double mean, deviation, pending = 0;
    bool isPending = false;
};

// What is added: whole numbers to integers, which may lie beyond their range.
template <class T> using Noise = std::conditional_t<std::is_same_v<T, float>, float, int32_t>;

// Adds noise() to one channel value after another.
template <class Layout, class T, class Next> void addNoise(Image<T> image, OvkSize2D roi, Next next) {
    constexpr int channels = Layout::channels, pieceWidth = 256;
    const auto add = [](const auto& x, const auto& noise) {
        if constexpr (std::is_same_v<T, float>) {
            return x + noise;
        } else {
            // The sum is made in 32 bits, so 250 + 20 is 270 until convert<T> takes it back to the
            // channel type. Widening can spread x over several registers, which are added one
            // 16-byte part at a time.
            auto sum = convert<int32_t>(x);
            for (int i = 0; i < (int)(sizeof sum / 16); ++i) part(sum, i) += part(noise, i);
            return convert<T>(sum);
        }
    };
    // The loop below never writes the places of channels beyond colours<Layout>, so their noise
    // stays at this zero.
    Noise<T> noise[pieceWidth * channels] = {};
    for (int y = 0; y < roi.height; ++y)
        for (int x = 0, width; x < roi.width; x += width) {
            // A row is cut into pieces that fit the noise array: 600 pixels become 256, 256 and
            // 88. The loop's step reads width only after it is set here.
            width = std::min(pieceWidth, roi.width - x);
            // Numbers are drawn from left to right and colour by colour, and none is spent on a
            // channel that gets no noise.
            for (int i = 0; i < width * channels; i += channels)
                for (int c = 0; c < colours<Layout>; ++c) noise[i + c] = next();
            const Image<T> piece{image.line(y) + std::ptrdiff_t{x} * channels, image.step};
            // The piece is both source and destination. It is one row high, so the step of the
            // noise is never needed and may be 0.
            mapImage<Layout>(piece, {width, 1}, add, piece, Image<Noise<T>>{noise, 0});
        }
}

template <class Layout, class T> OvkResult addUniform(Image<T> image, OvkSize2D roi, T low, T high, unsigned* pSeed) {
    // The seed is read only after these checks, and an error leaves both it and the image as they
    // were.
    if (anyNull(image.data, pSeed)) return ovkErrNullPointer;
    if (const OvkResult error = checkRegionFirst(roi, image)) return error;
    // The generator's signed 32-bit range is shrunk to the width of the interval and moved to its
    // middle. For low 10 and high 20, the smallest number gives about 15 - 5 = 10 and the largest
    // about 20.
    const double scale = (high - low) * 2.3283064365387e-10, middle = (low + high) * 0.5;
    // A column of single values is cut towards zero, other integer noise is rounded by the current
    // SSE mode: 15.7 becomes 15 in a column, but 16 when rounding to nearest.
    const bool isColumn = Layout::channels == 1 && roi.width == 1;
    Random random(*pSeed);
    addNoise<Layout>(image, roi, [&]() -> Noise<T> {
        const double value = random() * scale + middle;
        if constexpr (std::is_same_v<T, float>) return float(value);
        else return isColumn ? int(value) : _mm_cvtsd_si32(_mm_set_sd(value));
    });
    *pSeed = random.seed();
    return ovkOk;
}

template <class Layout, class T>
OvkResult addGaussian(Image<T> image, OvkSize2D roi, T mean, T deviation, unsigned* pSeed) {
    if (anyNull(image.data, pSeed)) return ovkErrNullPointer;
    if (const OvkResult error = checkRegionFirst(roi, image)) return error;
    Random random(*pSeed);
    // The object lives for one call, so a second number still pending at the end is dropped.
    Gaussian gaussian(mean, deviation);
    // For integer images the cast cuts towards zero, so 2.9 adds 2 and -0.9 adds nothing.
    addNoise<Layout>(image, roi, [&] { return Noise<T>(gaussian(random)); });
    *pSeed = random.seed();
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

// C3 and C4 are one channel of a wider row.
#define NOISE(name, add, T, L)                                                                          \
    OvkResult name(T* pSrcDst, int srcDstStep, OvkSize2D roiSize, T first, T second, unsigned* pSeed) { \
        return add<L, T>({pSrcDst, srcDstStep}, roiSize, first, second, pSeed);                         \
    }
// This works because all channels of C3 and C4 get noise; AC4 has one that must not, and goes
// through NOISE. The width is tested before it is widened, so a width below 1 is reported ahead of
// null pointers.
#define WIDER(name, add, T, L)                                                                          \
    OvkResult name(T* pSrcDst, int srcDstStep, OvkSize2D roiSize, T first, T second, unsigned* pSeed) { \
        if (roiSize.width < 1) return ovkErrSize;                                                       \
        return add<C1, T>({pSrcDst, srcDstStep}, asOneChannel<L>(roiSize), first, second, pSeed);       \
    }

// The two values before the seed are the lower and upper bound for addUniform, and the mean and
// deviation for addGaussian.
NOISE(q3_ovkiAddRandUniform_Direct_8u_C1IR, addUniform, uint8_t, C1)
WIDER(q3_ovkiAddRandUniform_Direct_8u_C3IR, addUniform, uint8_t, C3)
WIDER(q3_ovkiAddRandUniform_Direct_8u_C4IR, addUniform, uint8_t, C4)
NOISE(q3_ovkiAddRandUniform_Direct_8u_AC4IR, addUniform, uint8_t, AC4)
NOISE(q3_ovkiAddRandUniform_Direct_16u_C1IR, addUniform, uint16_t, C1)
WIDER(q3_ovkiAddRandUniform_Direct_16u_C3IR, addUniform, uint16_t, C3)
WIDER(q3_ovkiAddRandUniform_Direct_16u_C4IR, addUniform, uint16_t, C4)
NOISE(q3_ovkiAddRandUniform_Direct_16u_AC4IR, addUniform, uint16_t, AC4)
NOISE(q3_ovkiAddRandUniform_Direct_16s_C1IR, addUniform, int16_t, C1)
WIDER(q3_ovkiAddRandUniform_Direct_16s_C3IR, addUniform, int16_t, C3)
WIDER(q3_ovkiAddRandUniform_Direct_16s_C4IR, addUniform, int16_t, C4)
NOISE(q3_ovkiAddRandUniform_Direct_16s_AC4IR, addUniform, int16_t, AC4)
NOISE(q3_ovkiAddRandUniform_Direct_32f_C1IR, addUniform, float, C1)
WIDER(q3_ovkiAddRandUniform_Direct_32f_C3IR, addUniform, float, C3)
WIDER(q3_ovkiAddRandUniform_Direct_32f_C4IR, addUniform, float, C4)
NOISE(q3_ovkiAddRandUniform_Direct_32f_AC4IR, addUniform, float, AC4)
NOISE(q3_ovkiAddRandGauss_Direct_8u_C1IR, addGaussian, uint8_t, C1)
WIDER(q3_ovkiAddRandGauss_Direct_8u_C3IR, addGaussian, uint8_t, C3)
WIDER(q3_ovkiAddRandGauss_Direct_8u_C4IR, addGaussian, uint8_t, C4)
NOISE(q3_ovkiAddRandGauss_Direct_8u_AC4IR, addGaussian, uint8_t, AC4)
NOISE(q3_ovkiAddRandGauss_Direct_16u_C1IR, addGaussian, uint16_t, C1)
WIDER(q3_ovkiAddRandGauss_Direct_16u_C3IR, addGaussian, uint16_t, C3)
WIDER(q3_ovkiAddRandGauss_Direct_16u_C4IR, addGaussian, uint16_t, C4)
NOISE(q3_ovkiAddRandGauss_Direct_16u_AC4IR, addGaussian, uint16_t, AC4)
NOISE(q3_ovkiAddRandGauss_Direct_16s_C1IR, addGaussian, int16_t, C1)
WIDER(q3_ovkiAddRandGauss_Direct_16s_C3IR, addGaussian, int16_t, C3)
WIDER(q3_ovkiAddRandGauss_Direct_16s_C4IR, addGaussian, int16_t, C4)
NOISE(q3_ovkiAddRandGauss_Direct_16s_AC4IR, addGaussian, int16_t, AC4)
NOISE(q3_ovkiAddRandGauss_Direct_32f_C1IR, addGaussian, float, C1)
WIDER(q3_ovkiAddRandGauss_Direct_32f_C3IR, addGaussian, float, C3)
WIDER(q3_ovkiAddRandGauss_Direct_32f_C4IR, addGaussian, float, C4)
NOISE(q3_ovkiAddRandGauss_Direct_32f_AC4IR, addGaussian, float, AC4)
