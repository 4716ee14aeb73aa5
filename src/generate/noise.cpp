// Adds random numbers to images. They follow from the caller's seed alone, so that noise can be repeated.
#include <q3/generate/noise.h>

#include <cmath>
#include <functional>

#include "frame/pixelrows.h"
#include "vector/logarithm.h"
#include "vector/root.h"

namespace ovk {
namespace {

// The sum of two generators: one subtracts with borrow among its last three words, the other multiplies and adds. Every
// word has to wait for those before it. To shorten that, a difference is made before its borrow is known, and a product
// two words ahead.
class Random {
public:
    explicit Random(uint32_t seed)
        : last(seed), difference(next(seed) - next(next(seed))), nextDifference(seed - next(seed)) {}

    void fill(int32_t* numbers, int count) {
        Random random = *this;  // no store can be taken to change it
#pragma GCC unroll 4
        for (int i = 0; i < count; ++i) numbers[i] = random();
        *this = random;
    }
    uint32_t seed() const { return last; }

private:
    int32_t operator()() {
        const int32_t rest = difference + borrow;
        borrow = rest >> 31;
        const uint32_t correction = borrow & -18;
        difference = nextDifference, nextDifference = rest - last + correction, last = rest + correction;
        const uint32_t added = other;
        other = nextOther, nextOther = next(next(added));
        return int32_t(last + added);
    }
    static uint32_t next(uint32_t x) { return x * 69069 + 1013904243; }

    uint32_t last, difference, nextDifference;
    int32_t borrow = -1;
    uint32_t other = next(1131199209), nextOther = next(other);
};

// What is added: whole numbers to integers, which may lie beyond their range.
template <class T> using Noise = std::conditional_t<std::is_same_v<T, float>, float, int32_t>;
constexpr int atOnce = 1536;  // so many are made at a time: whole pixels and pairs

// Evenly distributed numbers.
template <class T> struct Uniform {
    double scale, middle;
    bool isCutOff;

    void operator()(Random& random, Noise<T>* noise, int count) const {
        int32_t numbers[atOnce];
        random.fill(numbers, count);
        const auto spread = [this](Vec<int32_t> x) {
            const auto value = eachVector(convert<double>(x), [this](auto v) { return v * scale + middle; });
            if constexpr (std::is_integral_v<T>)
                if (isCutOff) return cutOff(value);
            return convert<Noise<T>>(value);
        };
        mapRow(noise, count, spread, Row<int32_t>{numbers});
    }
};

// Points within the unit circle, each as x and y, and the squares of their distances from the centre.
inline void drawPoints(Random& random, double* points, double* squares, int count) {
    for (int found = 0; found < count;) {
        int32_t numbers[atOnce];
        const int drawn = count - found;  // never more than are missing
        random.fill(numbers, 2 * drawn);
        for (int i = 0; i < drawn; ++i) {
            const double x = numbers[2 * i] * 4.656612873077e-10, y = numbers[2 * i + 1] * 4.656612873077e-10;
            const double square = y * y + x * x;
            points[2 * found] = x, points[2 * found + 1] = y, squares[found] = square;
            found += (square > 0) & (square < 1);
        }
    }
}

// By how much such a point is stretched, from its square; and the same but for the last digits.
inline double stretch(double square) { return std::sqrt(std::log(square) * -2.0 / square); }
struct QuickStretch {
    static constexpr int atOnce = 8;
    template <class B> B operator()(const B& square) const {
        return eachVector(quickLogarithm(square), square,
                          [](auto logarithm, auto square) { return exactRoot(logarithm * -2.0 / square); });
    }
};

// Normally distributed numbers: the two of every stretched point.
template <class T> struct Gaussian {
    double mean, deviation;

    void operator()(Random& random, Noise<T>* noise, int count) const {
        double points[atOnce] = {}, squares[atOnce / 2] = {}, factors[atOnce / 2] = {};
        drawPoints(random, points, squares, (count + 1) / 2);
        mapRow(factors, (count + 1) / 2, QuickStretch{}, Row<double>{squares});
        for (int i = 0; i < count; i += 4) {
            const auto stretched = [&](Vec<double> factor) {
                Block<double, 4> value;
                part(value, 0) = load(points + i) * deviation * interleaveLow(factor, factor) + mean;
                part(value, 1) = load(points + i + 2) * deviation * interleaveHigh(factor, factor) + mean;
                if constexpr (std::is_same_v<T, float>) return convert<float>(value);
                else return cutOff(value);
            };
            // A larger factor never brings a number nearer to the mean. So where one below the exact factor and one
            // above it give the same, the exact one does, too.
            const Vec<double> factor = load(factors + i / 2);
            auto result = stretched(factor * (1 - 1e-11));
            if (anyOf(result != stretched(factor * (1 + 1e-11)))) [[unlikely]]
                result = stretched(Vec<double>{stretch(squares[i / 2]), stretch(squares[i / 2 + 1])});
            store(noise + i, result);
        }
    }
};

// Adds numbers to one channel value after another.
template <class Layout, class T, class Numbers>
void addNoise(Image<T> image, OvkSize2D roi, const Numbers& numbers, unsigned* pSeed) {
    constexpr int channels = Layout::channels, noisy = colours<Layout>;
    const auto add = [](const auto& pixels, const auto& numbers) {
        const auto noise = [&] {
            if constexpr (Layout::keepsAlpha) return addAlpha(numbers);
            else return numbers;
        }();
        return convert<T>(eachVector(convert<Noise<T>>(pixels), noise, std::plus<>()));
    };
    Random random(*pSeed);
    Noise<T> noise[atOnce];
    std::ptrdiff_t left = std::ptrdiff_t{roi.width} * roi.height;
    int next = 0, end = 0;  // the pixels that there is noise for
    for (int y = 0, rows = 1; y < roi.height; y += rows)
        for (int x = 0, width; x < roi.width; x += width, next += width * rows) {
            if (next == end) {
                next = 0, end = std::min<std::ptrdiff_t>(atOnce / noisy, left), left -= end;
                numbers(random, noise, end * noisy);
            }
            // A part of a row, or several whole ones.
            width = std::min(end - next, roi.width - x);
            rows = width < roi.width ? 1 : std::min((end - next) / width, roi.height - y);
            const Image<T> piece{image.line(y) + std::ptrdiff_t{x} * channels, image.step};
            const int noiseStep = width * noisy * int(sizeof(Noise<T>));
            mapPixels<Layout>(piece, {width, rows}, add, Interleaved<const T, channels>{piece.data, piece.step},
                              Interleaved<const Noise<T>, noisy>{noise + next * noisy, noiseStep});
        }
    *pSeed = random.seed();
}

template <class Layout, class T> OvkResult addUniform(Image<T> image, OvkSize2D roi, T low, T high, unsigned* pSeed) {
    if (anyNull(image.data, pSeed)) return ovkErrNullPointer;
    if (const OvkResult error = checkRegionFirst(roi, image)) return error;
    const bool isColumn = Layout::channels == 1 && roi.width == 1;
    const Uniform<T> numbers{(high - low) * 2.3283064365387e-10, (low + high) * 0.5, isColumn};
    addNoise<Layout>(image, roi, numbers, pSeed);
    return ovkOk;
}

template <class Layout, class T>
OvkResult addGaussian(Image<T> image, OvkSize2D roi, T mean, T deviation, unsigned* pSeed) {
    if (anyNull(image.data, pSeed)) return ovkErrNullPointer;
    if (const OvkResult error = checkRegionFirst(roi, image)) return error;
    addNoise<Layout>(image, roi, Gaussian<T>{double(mean), double(deviation)}, pSeed);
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
#define WIDER(name, add, T, L)                                                                          \
    OvkResult name(T* pSrcDst, int srcDstStep, OvkSize2D roiSize, T first, T second, unsigned* pSeed) { \
        if (roiSize.width < 1) return ovkErrSize;                                                       \
        return add<C1, T>({pSrcDst, srcDstStep}, asOneChannel<L>(roiSize), first, second, pSeed);       \
    }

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
