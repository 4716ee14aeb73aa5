/*
 * Rebuilds the noise functions from a plain model and compares them element by element. A
 * Generator turns a seed into 32-bit numbers, and Uniform or Gaussian turns these into noise,
 * which is added to a copy of the image. Because the model keeps state, its numbers must be drawn
 * in the same order as in the function under test. The seed that a call leaves behind is compared
 * with the model's newest word.
 */
#include "tests/kit/pixels.h"

namespace {

// The numbers of a seed, kept simple: all words that there ever were.
struct Generator {
    std::vector<uint32_t> words;
    uint32_t borrow = 1, other = 1131199209;
    explicit Generator(uint32_t seed) {
        const uint32_t second = seed * 69069 + 1013904243;
        // The oldest word comes first and the seed itself last, since next() counts back from the
        // end.
        words = {second * 69069 + 1013904243, second, seed};
    }
    int32_t next() {
        const std::size_t n = words.size();
        // This subtraction is done modulo 2^32 and then read as signed. A negative result sets the
        // borrow for the next number and lowers the stored word by 18.
        const int32_t difference = int32_t(words[n - 2] - words[n - 3] - borrow);
        borrow = difference < 0;
        words.push_back(difference < 0 ? difference - 18 : difference);
        other = other * 69069 + 1013904243;
        return int32_t(words.back() + other);
    }
};

TEST(Noise, FollowsFromTheSeed) {
    Generator generator(0);
    for (int32_t expected : {-2143376656, -1588453546, -1238212167, -415855842}) EXPECT_EQ(generator.next(), expected);

    uint8_t image[4] = {};
    unsigned seed = 0;
    ASSERT_EQ(ovkiAddRandUniform_Direct_8u_C1IR(image, 4, {4, 1}, 0, 255, &seed), ovkOk);
    // The first number, -2143376656, becomes 127.5 - 127.26 = 0.24 and so 0. The second becomes
    // 33.19 and so 33.
    EXPECT_EQ(std::vector<int>(image, image + 4), (std::vector<int>{0, 33, 54, 103}));
    EXPECT_EQ(seed, 3191461505);
}

struct Uniform {
    double low, high;
    double next(Generator& generator) const {
        // The factor is close to 2^-32, so the whole range of int32_t spreads over low to high
        // around their middle. It works with low above high as well.
        return generator.next() * ((high - low) * 2.3283064365387e-10) + (low + high) * 0.5;
    }
    static double whole(double x) { return std::nearbyint(x); }
};
struct Gaussian {
    double mean, deviation;
    std::vector<double> pending = {};
    double next(Generator& generator) {
        // The polar method makes two numbers from a point inside the unit circle. Points outside
        // are drawn again, and so is the centre, where the logarithm and the division have no
        // finite result. The number made from x is handed out first, and the one from y waits for
        // the next call.
        while (pending.empty()) {
            const double x = generator.next() * 4.656612873077e-10, y = generator.next() * 4.656612873077e-10;
            const double square = y * y + x * x;
            if (square >= 1 || square == 0) continue;
            const double factor = std::sqrt(std::log(square) * -2 / square);
            pending = {y * deviation * factor + mean, x * deviation * factor + mean};
        }
        const double number = pending.back();
        pending.pop_back();
        return number;
    }
    // Gaussian noise is cut off towards zero, whereas uniform noise goes to the nearest whole
    // number.
    static double whole(double x) { return std::trunc(x); }
};

template <class Numbers, class T>
void check(OvkResult (*f)(T*, int, OvkSize2D, T, T, unsigned*), Layout layout, std::type_identity_t<T> first,
           std::type_identity_t<T> second) {
    forManyShapes(layout, [&](int elements, OvkSize2D roi, int padding) {
        if (elements == 1) return;  // a column has a rule of its own
        const Picture<T> image(elements, roi.height, padding), before(elements, roi.height);
        before.copyFrom(image);
        unsigned seed = randomBits()();
        Generator generator(seed);
        Numbers numbers{double(first), double(second)};
        ASSERT_EQ(f(image, image.step, roi, first, second, &seed), ovkOk);
        // Every call draws a new number. Floats add the noise in single precision, while integers
        // make it whole before adding it.
        const auto noisy = [&](T x) {
            const double noise = numbers.next(generator);
            if constexpr (std::is_same_v<T, float>) return x + float(noise);
            else return scaled<T>(x + numbers.whole(noise), 0);
        };
        compare(layout, image, before, noisy, same<T>, before);
        // This fails if the function draws even one number more or less than the model.
        EXPECT_EQ(seed, generator.words.back());
    });
}

#define CHECK(type, low, high, mean, deviation, layout)                                          \
    {                                                                                            \
        SCOPED_TRACE(#type "_" #layout);                                                         \
        check<Uniform>(ovkiAddRandUniform_Direct_##type##_##layout##IR, layout, low, high);      \
        check<Gaussian>(ovkiAddRandGauss_Direct_##type##_##layout##IR, layout, mean, deviation); \
    }

TEST(Noise, EveryChannelValueHasItsOwn) {
    EACH_LAYOUT(CHECK, 8u, 3, 130, 0, 200);
    // The bounds may come in reverse, as 60000 and 100 do here.
    EACH_LAYOUT(CHECK, 16u, 60000, 100, 500, 30000);
    EACH_LAYOUT(CHECK, 16s, -32768, 32767, -10, -9000);
    EACH_LAYOUT(CHECK, 32f, -7.5f, 1000, 0.1f, 3.3f);
}

// Among so many numbers are some that lie close to the middle between two floats.
TEST(Noise, ManyNumbersAreExact) {
    std::vector<float> image(100000);
    unsigned seed = 1;
    Generator generator(seed);
    Gaussian numbers{0, 1};
    ASSERT_EQ(ovkiAddRandGauss_Direct_32f_C1IR(image.data(), 400000, {100000, 1}, 0, 1, &seed), ovkOk);
    // Equality is exact, so the noise must be computed in double precision and rounded to float
    // once, as the model does.
    for (float x : image) ASSERT_EQ(x, float(numbers.next(generator)));
}

TEST(Noise, AColumnIsCutOff) {
    uint8_t image[64] = {};
    unsigned seed = 1;
    ASSERT_EQ(ovkiAddRandUniform_Direct_8u_C1IR(image, 1, {1, 64}, 0, 1, &seed), ovkOk);
    // Rounding to the nearest would turn about half of these numbers between 0 and 1 into 1.
    EXPECT_EQ(std::count(image, image + 64, 0), 64);
}

TEST(Noise, OrderOfChecks) {
    uint8_t image[3] = {};
    unsigned seed = 5;
    // Together these calls show the order: width, pointer, height, step. A refused call leaves the
    // seed alone.
    EXPECT_EQ(ovkiAddRandUniform_Direct_8u_C3IR(nullptr, 3, {0, 1}, 0, 1, &seed), ovkErrSize);
    EXPECT_EQ(ovkiAddRandUniform_Direct_8u_C3IR(nullptr, 3, {1, 0}, 0, 1, &seed), ovkErrNullPointer);
    EXPECT_EQ(ovkiAddRandGauss_Direct_8u_C1IR(image, 0, {1, 0}, 0, 1, &seed), ovkErrSize);
    EXPECT_EQ(ovkiAddRandGauss_Direct_8u_C1IR(image, 0, {1, 1}, 0, 1, &seed), ovkErrStep);
    EXPECT_EQ(seed, 5);
}

}  // namespace
