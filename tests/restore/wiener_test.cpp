/*
 * Checks a Wiener filter, which pulls each sample towards the mean of its window by an amount that
 * depends on the window's variance and the noise. Scene builds source, destination and work buffer
 * for one call and also computes means and variances in double precision; checkAgainstModel()
 * compares the results within a tolerance. For floats OrderedSums repeats the additions in a fixed
 * order, row after row, and checkToTheLastBit() demands equal results. The remaining tests cover
 * large masks, uniform images, buffer sizes and the order of the argument checks.
 */
#include <climits>

#include "tests/kit/contents.h"
#include "tests/kit/exactmemory.h"
#include "tests/kit/footprint.h"

namespace {

template <class T>
using Filter = OvkResult (*)(const T*, int, T*, int, OvkSize2D, OvkSize2D, OvkPoint2D, float*, uint8_t*);

int bufferSize(OvkSize2D roi, OvkSize2D mask, int channels) {
    int size = 0;
    EXPECT_EQ(ovkiFilterWienerGetBufferSize(roi, mask, channels, &size), ovkOk);
    return size;
}

// One call on a source whose windows lie as the anchor of a convolution has it.
template <class T> struct Scene {
    // Later members are computed from earlier ones, so their order matters: the anchor from the
    // mask, own from both, and the source from own. A caller may give the anchor itself as the
    // fourth value.
    Layout layout;
    OvkSize2D roi, mask;
    OvkPoint2D anchor{mask.width / 2, mask.height / 2};
    // The anchor counts from the opposite corner of the window: in a mask 4 wide, anchor 1 puts
    // the sample at column 2.
    OvkPoint2D own{mask.width - 1 - anchor.x, mask.height - 1 - anchor.y};
    Footprint<T> src{layout, roi, mask, own};
    Picture<T> dst{roi.width * layout.channels, roi.height, 3};

    OvkResult run(Filter<T> filter, float* levels) const {
        const ExactMemory buffer(bufferSize(roi, mask, layout.channels));
        return filter(src.origin, src.step, dst, dst.step, roi, mask, anchor, levels, buffer);
    }
    double squaredRange() const {
        // Integers use the full range of their type, 255 * 255 for bytes, while floats use the
        // span found in the source, over its colours together and without the samples of a channel
        // beyond them.
        if (std::is_integral_v<T>) return std::pow(std::pow(256., sizeof(T)) - 1, 2);
        double lowest = INFINITY, highest = -INFINITY;
        for (int y = 0; y < src.height; ++y)
            for (int x = 0; x < src.width; ++x)
                if (x % layout.channels < layout.colours())
                    lowest = std::min<double>(lowest, src.at(x, y)), highest = std::max<double>(highest, src.at(x, y));
        return std::pow(highest - lowest, 2);
    }
    std::pair<double, double> meanAndVariance(int x, int y) const {
        double sum = 0, squares = 0;
        for (const double value : src.windowAt(x, y).values()) sum += value, squares += value * value;
        const double area = mask.width * mask.height;
        return {sum / area, squares / area - std::pow(sum / area, 2)};
    }
    double meanVariance(int channel) const {
        double total = 0;
        for (int y = 0; y < roi.height; ++y)
            for (int x = channel; x < dst.width; x += layout.channels) total += meanAndVariance(x, y).second;
        return total / roi.width / roi.height;
    }
};

template <class T> void checkAgainstModel(Filter<T> filter, const Scene<T>& scene, bool estimates) {
    const Picture<T> old(scene.dst.width, scene.dst.height);
    old.copyFrom(scene.dst);
    const Picture<float> levels(scene.layout.colours(), 1);
    const double squaredRange = scene.squaredRange();
    std::vector<double> noise;
    for (int c = 0; c < levels.width; ++c) {
        // A single 0, here in the last place, makes the filter estimate the noise of all colours
        // and ignore the other levels. The estimate is the mean of the window variances, and it
        // comes back in levels divided by the squared range.
        levels.at(c, 0) = estimates && c == levels.width - 1 ? 0 : 0.02f * (c + 1);
        noise.push_back(estimates ? scene.meanVariance(c) : levels.at(c, 0) * squaredRange);
    }
    ASSERT_EQ(scene.run(filter, levels), ovkOk);
    for (int c = 0; c < levels.width; ++c) ASSERT_NEAR(levels.at(c, 0), noise[c] / squaredRange, 1e-5);

    // Integers may be off by the rounding of 0.5, and both kinds by a small part of the range,
    // about 0.013 for bytes.
    const double tolerance = 0.5 * std::is_integral_v<T> + 5e-5 * std::sqrt(squaredRange);
    for (int y = 0; y < old.height; ++y)
        for (int x = 0; x < old.width; ++x) {
            const int c = x % scene.layout.channels;
            // Here the pixel has a channel beyond the colours, which the filter has to leave as it
            // was.
            if (c == levels.width) {
                ASSERT_PRED2(same<T>, scene.dst.at(x, y), old.at(x, y));
                continue;
            }
            const auto [mean, variance] = scene.meanAndVariance(x, y);
            // With noise 100 a variance of 400 keeps 0.75 of the sample's distance from the mean;
            // a variance of 100 or less keeps none, which also avoids dividing by 0.
            const double gain = variance > noise[c] ? 1 - noise[c] / variance : 0;
            ASSERT_NEAR(scene.dst.at(x, y), mean + (scene.src.windowAt(x, y)(scene.own.x, scene.own.y) - mean) * gain,
                        tolerance)
                << x << ", " << y << " of " << old.width << " with a mask of " << scene.mask.width;
        }
}

template <class T> void checkMember(Filter<T> filter, Layout layout) {
    for (const OvkSize2D roi : manyRegions())
        for (const OvkSize2D mask : {OvkSize2D{3, 3}, {5, 2}, {2, 4}, {19, 3}})
            checkAgainstModel(filter, Scene<T>{layout, roi, mask}, (roi.width + mask.height) % 2);
    for (int i = 0; i < 8; ++i) checkAgainstModel(filter, Scene<T>{layout, {7, 3}, {4, 2}, {i % 4, i / 4}}, i % 3 == 0);
}

TEST(Wiener, FollowsItsFormula) {
#define CHECK(type, T, L) checkMember<T>(ovkiFilterWiener_##type##_##L##R, L);
    EACH_LAYOUT(CHECK, 8u, uint8_t)
    EACH_LAYOUT(CHECK, 16s, int16_t)
    EACH_LAYOUT(CHECK, 32f, float)
}

TEST(Wiener, LargeMasksOfBytesDoNotOverflow) {
    // 255 * 255 * 181 * 182 is 2142053550 and still fits an int, but the squares under 200 by 200
    // add up to about 2.4e9.
    for (const OvkSize2D mask : {OvkSize2D{181, 182}, {200, 200}}) {
        const Scene<uint8_t> scene{C1, {6, 2}, mask};
        fill(scene.src, [](int x, int y) { return (x + y) % 16 ? 255 : 0; });
        float level = 0;
        ASSERT_EQ(scene.run(ovkiFilterWiener_8u_C1R, &level), ovkOk);
        // 15 of 16 samples are 255, so the variance over 255 squared is 15/16 * 1/16.
        EXPECT_NEAR(level, 15. / 256, 1e-3);
    }
}

// The sums of one channel in floats, of the samples or of their squares, in the order that the results depend on.
struct OrderedSums {
    const Scene<float>& scene;
    int channel;
    bool squared;
    std::vector<float> sums = std::vector<float>(scene.roi.width);

    float at(int x, int y) const {
        const float sample = scene.src.at(x * scene.layout.channels + channel, y);
        return squared ? sample * sample : sample;
    }
    float movedRight(float sum, int x) const {
        for (int y = 0; y < scene.mask.height; ++y) sum = (sum - at(x - 1, y)) + at(x - 1 + scene.mask.width, y);
        return sum;
    }
    void start() {
        const bool isGrey = scene.layout.channels == 1;
        // Float sums depend on their grouping. Grey rows sum four windows afresh, then add the
        // change per window as one number, but after the last multiple of 4 apply each term to the
        // running sum. For a width of 7 the windows 4 to 6 go that last way.
        for (int x = 0; x < scene.roi.width; ++x) {
            if (x < (isGrey ? 4 : 1))
                for (int i = 0; i < scene.mask.width * scene.mask.height; ++i)
                    sums[x] += at(x + i % scene.mask.width, i / scene.mask.width);
            else if (isGrey && x >= scene.roi.width / 4 * 4) sums[x] = movedRight(sums[x - 1], x);
            else sums[x] = sums[x - 1] + movedRight(0, x);
        }
    }
    // Needs the sums of the row at top. change is what the window gains at the bottom less what it
    // loses at the top, carried along from left to right; grey masks 3 or 5 wide add the
    // differences of their columns instead.
    void moveDown(int top) {
        const int width = scene.mask.width, bottom = top + scene.mask.height;
        const auto z = [&](int x) { return at(x, bottom) - at(x, top); };
        float change = 0;
        for (int x = 0; x < width; ++x) change = (change - at(x, top)) + at(x, bottom);
        for (int x = 0; x < scene.roi.width; ++x) {
            const int left = x - 1, right = left + width;
            if (x > 0 && squared) change += (at(right, bottom) - at(left, bottom)) - (at(right, top) - at(left, top));
            else if (x > 0) change += ((at(left, top) - at(right, top)) + at(right, bottom)) - at(left, bottom);
            if (scene.layout.channels > 1 || (width != 3 && width != 5)) sums[x] += change;
            else if (width == 3) sums[x] = (z(x) + z(x + 1)) + (z(x + 2) + sums[x]);
            else sums[x] = (z(x + 4) + sums[x]) + ((z(x) + z(x + 1)) + (z(x + 2) + z(x + 3)));
        }
    }
};

void checkToTheLastBit(Filter<float> filter, const Scene<float>& scene) {
    scene.src.at(0, 0) = -1024, scene.src.at(1, 0) = 1024;  // so that the power of the noise is exact
    float levels[] = {0x1p-6f, 0x1p-6f, 0x1p-6f, 0x1p-6f};
    ASSERT_EQ(scene.run(filter, levels), ovkOk);
    // The range of 2048 squared is 2^22, times 2^-6 gives 2^16. Sums are not divided by the area
    // here, so the noise is multiplied by it.
    const float area = scene.mask.width * scene.mask.height, power = 0x1p16f * area;
    for (int c = 0; c < scene.layout.channels; ++c) {
        OrderedSums values{scene, c, false}, squares{scene, c, true};
        for (int y = 0; y < scene.roi.height; ++y) {
            for (OrderedSums* sums : {&values, &squares}) y == 0 ? sums->start() : sums->moveDown(y - 1);
            for (int x = 0; x < scene.roi.width; ++x) {
                const float sum = values.sums[x], mean = sum * (1 / area),
                            sample = values.at(x + scene.own.x, y + scene.own.y);
                const float variance = std::max(squares.sums[x] - sum * sum * (1 / area), power);
                ASSERT_EQ(scene.dst.at(x * scene.layout.channels + c, y),
                          mean + (sample - mean) * ((variance - power) / variance))
                    << x << ", " << y << " of " << scene.roi.width << " with a mask of " << scene.mask.width;
            }
        }
    }
}

TEST(Wiener, FloatsAreSummedInOneOrder) {
    for (const int width : {1, 3, 4, 7, 8, 30})
        for (const int maskWidth : {2, 3, 5, 6}) {
            checkToTheLastBit(ovkiFilterWiener_32f_C1R, {C1, {width, 5}, {maskWidth, 3}});
            checkToTheLastBit(ovkiFilterWiener_32f_C3R, {C3, {width, 5}, {maskWidth, 3}});
            checkToTheLastBit(ovkiFilterWiener_32f_C4R, {C4, {width, 5}, {maskWidth, 3}});
        }
}

template <class T> void checkUniform(Filter<T> filter, float level) {
    // For floats the range is 0 as well as the variance, yet the level has to come back as given.
    const Scene<T> scene{C1, {20, 3}, {2, 2}};
    for (int y = 0; y < scene.src.height; ++y) std::fill_n(&scene.src.at(0, y), scene.src.width, 100);
    const float given = level;
    ASSERT_EQ(scene.run(filter, &level), ovkOk);
    EXPECT_EQ(level, given);
    for (int y = 0; y < scene.dst.height; ++y)
        EXPECT_EQ(std::count(&scene.dst.at(0, y), &scene.dst.at(20, y), 100), 20);
}

TEST(Wiener, AUniformImageStaysAsItIs) {
    for (const float level : {0.f, 0.5f}) {
        checkUniform(ovkiFilterWiener_8u_C1R, level);
        checkUniform(ovkiFilterWiener_16s_C1R, level);
        checkUniform(ovkiFilterWiener_32f_C1R, level);
    }
}

TEST(Wiener, ReportsItsSize) {
    EXPECT_EQ(bufferSize({10, 1}, {3, 3}, 1), 271);
    EXPECT_EQ(bufferSize({10, 1}, {99, 3}, 3), 591);
    int size = 0;
    // Each call puts right the error reported before: the size, the channel count, then the mask.
    EXPECT_EQ(ovkiFilterWienerGetBufferSize({0, 1}, {1, 3}, 2, &size), ovkErrSize);
    EXPECT_EQ(ovkiFilterWienerGetBufferSize({1, 1}, {1, 3}, 2, &size), ovkErrChannelCount);
    EXPECT_EQ(ovkiFilterWienerGetBufferSize({1, 1}, {1, 3}, 1, &size), ovkErrMaskSize);
    EXPECT_EQ(ovkiFilterWienerGetBufferSize({1 << 26, 1}, {3, 3}, 4, &size), ovkErrSize);
}

TEST(Wiener, ChecksInOrder) {
    const Scene<uint8_t> scene{C3, {1, 1}, {2, 2}};
    const ExactMemory buffer(bufferSize(scene.roi, scene.mask, 3));
    const auto call = [&](OvkSize2D mask, OvkPoint2D anchor, int step, float level) {
        // Only the last of three levels varies, so that one has to be checked as well. 1 is out of
        // range and -0 counts as 0.
        float levels[] = {0, 0.5f, level};
        return ovkiFilterWiener_8u_C3R(scene.src.origin, step, scene.dst, 3, scene.roi, mask, anchor, levels, buffer);
    };
    EXPECT_EQ(call({2, 1}, {2, 1}, 0, 1), ovkErrMaskSize);
    EXPECT_EQ(call({2, 2}, {2, 1}, 0, 1), ovkErrAnchor);
    EXPECT_EQ(call({2, 2}, {1, 1}, 0, 1), ovkErrStep);
    for (const float level : {1.f, -1e-9f, NAN}) EXPECT_EQ(call({2, 2}, {1, 1}, 6, level), ovkErrNoiseRange);
    EXPECT_EQ(call({2, 2}, {1, 1}, 6, -0.f), ovkOk);
}

}  // namespace
