/*
 * Checks functions that replace an element by what a table gives for the interval of levels it
 * lies in: a constant, a straight line or a cubic. The broad tests compare whole pictures with
 * modelOf(), which finds the interval, hands it to step(), line() or cubic() and rounds the
 * outcome to the element type. Cases the model doesn't settle, such as levels that fall back,
 * infinite ends, errors and lack of memory, have expected results worked out by hand, mostly
 * through lookedUp().
 */
#include <cfenv>

#include "tests/kit/nomemory.h"
#include "tests/kit/pixels.h"

namespace {

// The levels of four channels and the values that belong to them. Levels lie powers of two apart, so that all points on
// the lines between them are exact.
template <class W> struct Table {
    const W level[4][6] = {{-32776, -8, 56, 184, 4280, 69816},
                           {10, 11, 27, 59, 4155, 4156},
                           {-300, -44, 212, 32980, 0, 0},
                           {100, 102, 134, 65670, 65671, 65673}};
    // Some values lie outside the 8-bit and 16-bit types, such as -50000 and 70000, so the results
    // also show the clamping.
    const W value[4][6] = {{-50000, 3, 250, 100, 300, 100},
                           {-1, 100, 50, 260, 40000, 7},
                           {0, 300, -20, 70000, 0, 0},
                           {1, 2, 65535, -32768, 128, 7}};
    // The third channel has four levels, the fewest that cubic() can take; the zeros that fill up
    // its rows are never read.
    const int count[4] = {6, 6, 4, 6};
};

// As functions take them: those of one channel by themselves, those of several in an array.
template <class T> struct PerChannel {
    T channel[4];
    operator T() const { return channel[0]; }
    operator const T*() const { return channel; }
};
// The pointers lead into the caller's table, which has to outlive the call that uses them.
template <class W> PerChannel<const W*> rows(const W (&table)[4][6]) {
    return {{table[0], table[1], table[2], table[3]}};
}

// What stands at x in interval k.
template <class W> double step(W, const W*, const W* value, int k, int) { return value[k]; }
template <class W> double line(W x, const W* level, const W* value, int k, int) {
    // For x = 24 in the first channel, k is 1: 32 * 247 / 64 + 3 = 126.5, which modelOf() then
    // rounds to 127.
    return (x - level[k]) * ((double)value[k + 1] - value[k]) / (level[k + 1] - level[k]) + value[k];
}
template <class W> double cubic(W x, const W* level, const W* value, int k, int count) {
    // The four points are the interval's two ends and a neighbour on each side, shifted inwards at
    // the ends of the table: with six levels, k = 0 starts at 0 and k = 4 at 2. Fewer than four
    // levels would give clamp() an upper bound below its lower one.
    const int first = std::clamp(k - 1, 0, count - 4);
    const long double place = (long double)(x - level[first + 1]) + level[first + 1];  // the distance is a W
    long double sum = 0;
    for (int i = first; i < first + 4; ++i) {
        long double term = value[i];
        // Each factor is 0 at level j and 1 at level i, so the sum passes through all four values.
        for (int j = first; j < first + 4; ++j)
            if (j != i) term *= (place - level[j]) / ((long double)level[i] - level[j]);
        sum += term;
    }
    return sum;
}

template <class T, class W, class Curve> auto modelOf(const Table<W>& table, Curve curve) {
    // The table is captured by copy, so the model doesn't depend on the caller's one.
    return [=](T x, Channel c) {
        const W *level = table.level[c.index], *value = table.value[c.index];
        const int count = table.count[c.index];
        // k stops at count - 1 if no interval holds x: below the first level, from the last level
        // on, or for NaN, which fails both comparisons. Such elements stay as they are.
        int k = 0;
        while (k < count - 1 && !(level[k] <= x && x < level[k + 1])) ++k;
        if (k == count - 1) return x;
        const double result = curve(W(x), level, value, k, count);
        if constexpr (std::is_floating_point_v<T>) return T(result);
        else return held<T>(std::floor(result + 0.5));
    };
}

// The layout is pasted into the function names, so it has to be the bare name of a constant such
// as C3. Each function runs in its form with two images and in its form in place.
#define CHECK(name, T, W, curve, layout)                                                              \
    {                                                                                                 \
        SCOPED_TRACE(#name "_" #layout);                                                              \
        const Table<W> table;                                                                         \
        const PerChannel<int> count{{6, 6, 4, 6}};                                                    \
        const auto model = modelOf<T>(table, curve<W>);                                               \
        checkImages(name##_##layout##R, layout, model, rows(table.value), rows(table.level), count);  \
        checkImages(name##_##layout##IR, layout, model, rows(table.value), rows(table.level), count); \
    }

TEST(Lut, Steps) {
    EACH_LAYOUT(CHECK, ovkiLUT_8u, uint8_t, int32_t, step);
    EACH_LAYOUT(CHECK, ovkiLUT_16u, uint16_t, int32_t, step);
    EACH_LAYOUT(CHECK, ovkiLUT_16s, int16_t, int32_t, step);
    EACH_LAYOUT(CHECK, ovkiLUT_32f, float, float, step);
}
TEST(Lut, Lines) {
    EACH_LAYOUT(CHECK, ovkiLUT_Linear_8u, uint8_t, int32_t, line);
    EACH_LAYOUT(CHECK, ovkiLUT_Linear_16u, uint16_t, int32_t, line);
    EACH_LAYOUT(CHECK, ovkiLUT_Linear_16s, int16_t, int32_t, line);
    EACH_LAYOUT(CHECK, ovkiLUT_Linear_32f, float, float, line);
}
TEST(Lut, Cubics) {
    EACH_LAYOUT(CHECK, ovkiLUT_Cubic_8u, uint8_t, int32_t, cubic);
    EACH_LAYOUT(CHECK, ovkiLUT_Cubic_16u, uint16_t, int32_t, cubic);
    EACH_LAYOUT(CHECK, ovkiLUT_Cubic_16s, int16_t, int32_t, cubic);
    EACH_LAYOUT(CHECK, ovkiLUT_Cubic_32f, float, float, cubic);
}

// Larger images of 16 bits go another way.
template <class T, class W, class Function, class Curve> void checkLarge(Layout layout, Function f, Curve curve) {
    const Table<W> table;
    const PerChannel<int> count{{6, 6, 4, 6}};
    const int pixels = 50000, width = pixels * layout.channels;
    const Picture<T> src(width, 1), dst(width, 1);
    ASSERT_EQ(f(src, src.step, dst, dst.step, {pixels, 1}, rows(table.value), rows(table.level), count), ovkOk);
    // dst also stands in for the old destination. That works because the model doesn't ask for old
    // elements and the layouts used here keep no alpha; with AC4, alpha would be compared with
    // itself.
    compare(layout, dst, dst, modelOf<T>(table, curve), same<T>, src);
}
TEST(Lut, LargeImages) {
    checkLarge<uint16_t, int32_t>(C1, ovkiLUT_16u_C1R, step<int32_t>);
    checkLarge<uint16_t, int32_t>(C3, ovkiLUT_16u_C3R, step<int32_t>);
    checkLarge<int16_t, int32_t>(C1, ovkiLUT_16s_C1R, step<int32_t>);
    checkLarge<int16_t, int32_t>(C3, ovkiLUT_Linear_16s_C3R, line<int32_t>);
    checkLarge<uint16_t, int32_t>(C4, ovkiLUT_Cubic_16u_C4R, cubic<int32_t>);
}

// What becomes of x in an image of so many of it.
template <class T, class W>
T lookedUp(OvkResult (*f)(T*, int, OvkSize2D, const W*, const W*, int), T x, std::vector<W> levels,
           std::vector<W> values, int width = 1) {
    std::vector<T> image(width, x);
    EXPECT_EQ(f(image.data(), width * sizeof(T), {width, 1}, values.data(), levels.data(), (int)levels.size()), ovkOk);
    return image[0];
}
TEST(Lut, LevelsThatDoNotIncrease) {
    // The last level belongs to no interval, so 20 stays.
    EXPECT_EQ(lookedUp(ovkiLUT_16u_C1IR, uint16_t(20), {0, 10, 20}, {100, 200, 0}), 20);
    const std::vector<int32_t> fallingBack = {10, 5, 20}, values = {100, 200, 0};
    EXPECT_EQ(lookedUp(ovkiLUT_8u_C1IR, uint8_t(7), fallingBack, values), 200);
    // The expected result depends on the size of the image: up to 4096 pixels 7 stays, from 4097
    // on it gets the value of the interval from 5 to 20.
    EXPECT_EQ(lookedUp(ovkiLUT_16u_C1IR, uint16_t(7), fallingBack, values, 4096), 7);
    EXPECT_EQ(lookedUp(ovkiLUT_16u_C1IR, uint16_t(7), fallingBack, values, 4097), 200);
    EXPECT_EQ(lookedUp(ovkiLUT_8u_C1IR, uint8_t(7), {0, 10, 5}, values), 7);
    // With the same levels as in the line before, floats do take the interval from 0 to 10.
    EXPECT_EQ(lookedUp(ovkiLUT_32f_C1IR, 7.0f, {0, 10, 5}, {100, 200, 0}), 100);
    EXPECT_EQ(lookedUp(ovkiLUT_Linear_16u_C1IR, uint16_t(49), {0, 100, 50, 60}, {0, 1000, 500, 600}), 490);
    // Both the line from 0 to 100 and the one from 50 to 60 cover 55. The later one counts: 5 / 10
    // * 100 = 50, where the first would give 550.
    EXPECT_EQ(lookedUp(ovkiLUT_Linear_16u_C1IR, uint16_t(55), {0, 100, 50, 60}, {0, 1000, 0, 100}), 50);
    EXPECT_EQ(lookedUp(ovkiLUT_Linear_16u_C1IR, uint16_t(60), {0, 100, 50, 60}, {0, 1000, 500, 600}), 60);
    EXPECT_EQ(lookedUp(ovkiLUT_Linear_8u_C1IR, uint8_t(50), {50, 50}, {1, 2}), 50);
    // Of two equal levels the second gives the value.
    EXPECT_EQ(lookedUp(ovkiLUT_Cubic_8u_C1IR, uint8_t(10), {10, 10, 11, 12}, {1, 2, 3, 4}), 2);
    EXPECT_EQ(lookedUp(ovkiLUT_Linear_32f_C1IR, 0.5f, {0, 0, 1}, {7, 0, 100}), 50);
}

// A caller may have unmasked the exception.
TEST(Lut, NoLineBetweenEqualLevelsDividesByZero) {
    // The flag stays set until it is cleared, so an earlier division could otherwise fail this
    // test.
    std::feclearexcept(FE_DIVBYZERO);
    EXPECT_EQ(lookedUp(ovkiLUT_Linear_16u_C1IR, uint16_t(15), {0, 10, 10, 20}, {0, 10, 50, 100}), 75);
    EXPECT_EQ(lookedUp(ovkiLUT_Linear_32f_C1IR, 15.0f, {0, 10, 10, 20}, {0, 10, 50, 100}), 75);
    EXPECT_FALSE(std::fetestexcept(FE_DIVBYZERO));
}

TEST(Lut, LinesToInfinity) {
    const std::vector<float> levels = {-INFINITY, 0, 8, INFINITY}, values = {5, 10, 20, 30};
    // The formula in line() would give NaN here, infinity divided by infinity. What is expected is
    // the value at the finite end, as for 9 below.
    EXPECT_EQ(lookedUp(ovkiLUT_Linear_32f_C1IR, -3.0f, levels, values), 10);
    EXPECT_EQ(lookedUp(ovkiLUT_Linear_32f_C1IR, 4.0f, levels, values), 15);
    EXPECT_EQ(lookedUp(ovkiLUT_Linear_32f_C1IR, 9.0f, levels, values), 20);
}

TEST(Lut, IntervalsThatBeginBelowTheRange) {
    // The line starts at -5 although no element can be that low: 5 / 6 * 60 = 50.
    EXPECT_EQ(lookedUp(ovkiLUT_Linear_8u_C1IR, uint8_t(0), {-5, 1, 9}, {0, 60, 70}), 50);
}

// They are found by halving, also where many are equal.
TEST(Lut, ManyLevelsOfFloats) {
    for (int count : {95, 96, 97, 500}) {
        std::vector<float> levels, values;
        // The division is one of integers, so the first levels are all 0: ten of them for a count
        // of 95. Each value names its index and so tells which of the equal levels was chosen.
        for (int k = 0; k < count; ++k) levels.push_back(k * k / count), values.push_back(-k);
        // The last level is count - 2, so all five of these lie outside the table and have to
        // stay, NaN included.
        std::vector<float> src = {NAN, INFINITY, -INFINITY, -0.5f, float(count)};
        for (float level : levels) src.insert(src.end(), {level, level + 0.5f});
        std::vector<float> dst(src.size());
        const OvkSize2D roi{(int)src.size(), 1};
        ASSERT_EQ(ovkiLUT_32f_C1R(src.data(), 1, dst.data(), 1, roi, values.data(), levels.data(), count), ovkOk);
        for (int i = 0; i < roi.width; ++i) {
            float wanted = src[i];
            // Equal levels enclose nothing, so at most one interval matches: for 0 among 95 levels
            // it is k = 9, the last of the zeros.
            for (int k = 0; k < count - 1; ++k)
                if (levels[k] <= src[i] && src[i] < levels[k + 1]) wanted = values[k];
            ASSERT_PRED2(same<float>, dst[i], wanted) << src[i] << " among " << count << " levels";
        }
    }
}

TEST(Lut, FewerThanFourLevelsAreLinear) {
    const uint8_t src[] = {10, 10, 10};
    uint8_t dst[3];
    const int32_t levels[] = {0, 20, 40, 80}, values[] = {0, 40, 0, 0};
    const int32_t *const levels3[] = {levels, levels, levels}, *const values3[] = {values, values, values};
    const int four[] = {4, 4, 4}, oneShort[] = {4, 4, 3};
    EXPECT_EQ(ovkiLUT_Cubic_8u_C3R(src, 3, dst, 3, {1, 1}, values3, levels3, oneShort), ovkOk);
    // One channel with three levels makes the others linear too: this one has four, yet gets 10 /
    // 20 * 40 = 20.
    EXPECT_EQ(dst[0], 20);
    EXPECT_EQ(ovkiLUT_Cubic_8u_C3R(src, 3, dst, 3, {1, 1}, values3, levels3, four), ovkOk);
    // Only the value 40 contributes to the cubic: 40 * (10 * -30 * -70) / (20 * -20 * -60) = 35.
    EXPECT_EQ(dst[0], 35);
}

TEST(Lut, ChecksLevelsOfSeveralChannelsBeforeTheSize) {
    uint16_t image[3] = {1, 2, 3};
    const int32_t levels[] = {0, 20}, *const levels3[] = {levels, levels, nullptr};
    const int tooFew[] = {2, 1, 2}, enough[] = {2, 2, 2};
    // With one channel, size and step are reported before the number of levels; with several, the
    // levels come first, even for an empty region.
    EXPECT_EQ(ovkiLUT_16u_C1IR(image, 6, {0, 1}, levels, levels, 1), ovkErrSize);
    EXPECT_EQ(ovkiLUT_16u_C1IR(image, 0, {3, 1}, levels, levels, 1), ovkErrStep);
    EXPECT_EQ(ovkiLUT_16u_C1IR(image, 6, {3, 1}, levels, levels, 1), ovkErrLutLevels);
    EXPECT_EQ(ovkiLUT_16u_C3IR(image, 6, {0, 1}, levels3, levels3, tooFew), ovkErrLutLevels);
    // Once the counts are enough, the third channel's null pointer is reported, still ahead of the
    // width of 0.
    EXPECT_EQ(ovkiLUT_16u_C3IR(image, 6, {0, 1}, levels3, levels3, enough), ovkErrNullPointer);
}

TEST(Lut, OutOfMemory) {
    uint16_t words[4097] = {5};
    float floats[] = {5};
    const int32_t levels[] = {0, 10}, values[] = {9, 9};
    const float floatLevels[] = {0, 10}, floatValues[] = {9, 9};
    const NoMemory none;
    // This function needs memory from 4097 pixels on; the call with 4096 below succeeds without
    // any.
    EXPECT_EQ(ovkiLUT_16u_C1IR(words, 2, {4097, 1}, values, levels, 2), ovkErrNoMemory);
    EXPECT_EQ(ovkiLUT_Linear_16u_C1IR(words, 2, {1, 1}, values, levels, 2), ovkErrNoMemory);
    EXPECT_EQ(ovkiLUT_Linear_32f_C1IR(floats, 4, {1, 1}, floatValues, floatLevels, 2), ovkErrNoMemory);
    // A failed call leaves the image alone. This has to be checked before the calls that succeed,
    // since they turn 5 into 9.
    EXPECT_EQ(words[0], 5);
    EXPECT_EQ(floats[0], 5);
    EXPECT_EQ(ovkiLUT_16u_C1IR(words, 2, {4096, 1}, values, levels, 2), ovkOk);
    EXPECT_EQ(ovkiLUT_32f_C1IR(floats, 4, {1, 1}, floatValues, floatLevels, 2), ovkOk);
}

}  // namespace
