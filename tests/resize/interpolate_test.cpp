/*
 * Holds the resizes that work from a prepared plan against a slow model that computes one element
 * at a time. For a method, element type and channel count, checkCase makes a Plan, asks it for the
 * buffer size and each tile's source offset, resizes tile by tile and compares the result with
 * modelElement, whose sums are added in the order expected of the library. planning<T> supplies
 * the functions for a type. The other tests fix exact values, sizes, and which error is told when
 * several apply.
 */
#include "resampling.h"
#include "tests/kit/bordermodel.h"
#include "tests/kit/rounding.h"
#include "vector/cubic.h"
#include "vector/lanczos.h"

namespace {
using namespace borders;
using namespace resampling;

// By their taps, but for the cubic.
enum Method { nearest = 1, bilinear = 2, bicubic = 3, lanczos2 = 4, lanczos3 = 6 };
// The value 4 already names lanczos2, so bicubic, which is 3, has its 4 taps told here.
int tapsOf(Method method) { return method == bicubic ? 4 : method; }

// Plan passes these to the cubic initialiser by default and filterOf computes the model's weights
// from them, so both must go on sharing them.
constexpr float valueB = 0.3f, valueC = 0.4f;

// What makes a plan for the elements of a type, and asks about it.
struct Planning {
    // The other types' functions must have the signatures of the 8u ones to be stored here. The
    // fields are filled by position, so their order must stay that of FOR_LINEAR and FOR_ALL.
    decltype(&ovkiResizeGetSize_8u) getSize;
    decltype(&ovkiResizeGetBufferSize_8u) getBufferSize;
    decltype(&ovkiResizeGetSrcOffset_8u) getSrcOffset;
    decltype(&ovkiResizeGetSrcRoi_8u) getSrcRoi;
    decltype(&ovkiResizeGetBorderSize_8u) getBorderSize;
    decltype(&ovkiResizeLinearInit_8u) initLinear, initNearest = nullptr;
    decltype(&ovkiResizeCubicInit_8u) initCubic = nullptr;
    decltype(&ovkiResizeLanczosInit_8u) initLanczos = nullptr;
};
#define FOR_LINEAR(type)                                                                     \
    ovkiResizeGetSize_##type, ovkiResizeGetBufferSize_##type, ovkiResizeGetSrcOffset_##type, \
        ovkiResizeGetSrcRoi_##type, ovkiResizeGetBorderSize_##type, ovkiResizeLinearInit_##type
#define FOR_ALL(type) \
    FOR_LINEAR(type), ovkiResizeNearestInit_##type, ovkiResizeCubicInit_##type, ovkiResizeLanczosInit_##type

template <class T> constexpr Planning planning{};
template <> constexpr Planning planning<uint8_t>{FOR_ALL(8u)};
template <> constexpr Planning planning<uint16_t>{FOR_ALL(16u)};
template <> constexpr Planning planning<int16_t>{FOR_ALL(16s)};
template <> constexpr Planning planning<float>{FOR_ALL(32f)};
template <> constexpr Planning planning<double>{FOR_LINEAR(64f)};

template <class T> class Plan {
public:
    Plan(Method method, OvkSize2D src, OvkSize2D dst, float b = valueB, float c = valueC)
        : memory(sizeFor(method, src, dst)) {
        const ExactMemory init(initSize);
        // Half the taps are the lobes: lanczos2 is 4 and passes 2, lanczos3 is 6 and passes 3.
        // ASSERT_EQ can't be used in a constructor.
        EXPECT_EQ(method == nearest    ? planning<T>.initNearest(src, dst, memory)
                  : method == bilinear ? planning<T>.initLinear(src, dst, memory)
                  : method == bicubic  ? planning<T>.initCubic(src, dst, b, c, memory, init)
                                       : planning<T>.initLanczos(src, dst, method / 2, memory, init),
                  ovkOk);
    }
    operator OvkResizePlan*() const { return memory; }

private:
    // The enum's own values 1 and 2 are passed on as the library's words, so they can't be
    // renumbered. The cubic's size is asked for with one fixed word, whatever b and c the
    // initialiser gets.
    int sizeFor(Method method, OvkSize2D src, OvkSize2D dst) {
        const OvkInterpolation word = method <= bilinear  ? int(method)
                                      : method == bicubic ? ovkInterpCubicB0C05
                                                          : ovkInterpLanczos;
        int size = 0;
        EXPECT_EQ(planning<T>.getSize(src, dst, word, 0, &size, &initSize), ovkOk);
        return size;
    }
    // Set by sizeFor while memory is being initialised and read in the constructor's body, so it
    // stands before memory and has no initialiser.
    int initSize;
    const ExactMemory memory;
};

template <class T>
using Resize = OvkResult (*)(const T*, int, T*, int, OvkPoint2D, OvkSize2D, OvkBorderKind, const T*,
                             const OvkResizePlan*, uint8_t*);

template <auto resize, class T>
OvkResult withoutBorder(const T* src, int srcStep, T* dst, int dstStep, OvkPoint2D at, OvkSize2D size, OvkBorderKind,
                        const T*, const OvkResizePlan* plan, uint8_t* buffer) {
    return resize(src, srcStep, dst, dstStep, at, size, plan, buffer);
}

// The model takes the library's filters, which a test of their own holds against the formulas.
template <class Real> Filter<Real> filterOf(Method method) {
    // tapsAt skips an empty filter and leaves the weights at 0; modelElement needs only the pixels
    // and the fraction for these methods.
    if (method <= bilinear) return {};
    return [=](Real t, Real* weights) {
        if (method == bicubic)
            return ovk::cubicWeights(t, weights, [](double a) { return ovk::generalCubic(a, valueB, valueC); });
        float v[6];
        const float sum = method == lanczos2 ? ovk::sampleLanczos<2>(t, v) : ovk::sampleLanczos<3>(t, v), r = 1 / sum;
        // The first four weights are multiplied by the reciprocal after a Newton step, 2r - sum *
        // r * r, while the last two of lanczos3 are divided by the sum. The two ways can differ in
        // the last bit, so they are kept apart.
        for (int k = 0; k < method; ++k) weights[k] = k < 4 ? v[k] * (2 * r - sum * r * r) : v[k] / sum;
    };
}

// Floating-point sums depend on the order of their additions, so the model has to name it; a digit
// is a tap's number. inRim is asked before inTail, so a rim pixel keeps the rim's order even if
// checkCase passes inTail as true.
template <class T> const char* rowOrder(Method method, int channels, bool inRim, bool inTail) {
    if (method == lanczos3 && channels > 1) return inRim ? "012345" : "(01)(23)(45)";
    if (method == lanczos3) return inRim ? "051423" : inTail ? "(042)(153)" : "(04)(15)(23)";
    if (inRim) return channels == 4 && std::is_integral_v<T> ? "0123" : "0312";
    if (channels == 1) return inTail ? "(02)(13)" : "(01)(23)";
    return method == bicubic ? "(03)(12)" : "(01)(23)";
}

template <class T, class Sample>
T modelElement(Method method, int channels, const Taps<RealOf<T>>& x, const Taps<RealOf<T>>& y, bool inTail,
               const Sample& sample) {
    if (method == nearest) return sample(x.pixels[0], y.pixels[0]);
    const bool inRim = x.inRim() || y.inRim();
    const char* const column = method == lanczos3 ? (inRim ? "012345" : "(01)(23)(45)") : inRim ? "0123" : "(01)(23)";
    auto sum = method == bilinear ? linear<T>(x, y, sample)
                                  : convolve(x, y, rowOrder<T>(method, channels, inRim, inTail), column, sample);
    // Changes no value but -0, which becomes +0.
    if (method == lanczos3 && channels == 1 && !inRim) sum += 0;
    // The sum is in units of 1/16384. After an odd whole part, one unit less than a half already
    // rounds up: 16384 + 8191 = 24575 gives (24575 + 1 + 8192) / 16384 = 2, but 8191 gives (8191 +
    // 0 + 8192) / 16384 = 0.
    if (method == bilinear && sizeof(T) == 1 && inRim) return (int(sum) + int(sum) / 16384 % 2 + 8192) / 16384;
    if constexpr (std::is_integral_v<T>) return held<T>(std::nearbyint(sum));
    else return sum;
}

struct Case {
    OvkSize2D src, dst, tile;
    OvkBorderKind border = ovkBorderReplicate;
    bool bottomUp = false;
};
constexpr Case cases[] = {
    {{6, 6}, {23, 17}, {23, 17}},
    {{2, 2}, {7, 5}, {3, 2}},
    {{4, 4}, {9, 9}, {1, 4}},
    {{41, 30}, {29, 19}, {29, 19}},
    {{21, 9}, {21, 9}, {10, 4}},
    {{30, 14}, {47, 19}, {13, 7}, replicate, true},
    {{20, 9}, {33, 14}, {33, 14}, replicate | top | left},
    {{20, 9}, {33, 14}, {17, 5}, replicate | bottom | right},
    {{9, 7}, {14, 12}, {14, 12}, inMemory},
    {{900, 7}, {1330, 6}, {1330, 6}, replicate | left | right},
    {{1500, 6}, {650, 2}, {650, 2}},
    {{6000, 6}, {150, 1}, {150, 1}},
    {{70, 90}, {9, 11}, {9, 11}, replicate, true},
    {{9, 9}, {1, 1}, {1, 1}},
    {{50, 6}, {8300, 1}, {8300, 1}},
    {{70, 10}, {35, 5}, {35, 5}},
    {{5, 4}, {10, 8}, {10, 8}},
    {{1100, 4}, {2200, 8}, {2200, 8}},
};

// Taps beyond the pixels in memory are clamped to the outermost one. From 2 pixels to 7, pixel 0
// lies at 0.5 * 2 / 7 - 0.5 = -0.357, so its bilinear taps -1 and 0 both become 0 and it belongs
// to the rim.
template <class Real> std::vector<Taps<Real>> modelAxis(Method method, int from, int to, int before, int behind) {
    std::vector<Taps<Real>> axis;
    for (int i = 0; i < to; ++i) {
        const double centre = (i + 0.5) * (double(from) / to);
        axis.push_back(tapsAt<Real>(centre - 0.5, tapsOf(method), -before, from - 1 + behind, filterOf<Real>(method)));
        // A centre on the boundary of two pixels takes the lower one: from 70 to 35, pixel 0 has
        // its centre at 1, and 1 - 1e-10 is cut to 0.
        if (method == nearest) axis.back().pixels = {int(centre - 1e-10)};
    }
    return axis;
}

template <class T> void checkCase(Resize<T> resize, Method method, int channels, const Case& c) {
    // Half the taps on a side that is in memory, hence 0 for nearest and 3 for lanczos3. The
    // source picture grows by as much, so that taps beyond the image find pixels of their own.
    const auto margin = [&](int flag) {
        return c.border == ovkBorderInMemory || c.border & flag ? tapsOf(method) / 2 : 0;
    };
    const int left = margin(ovkBorderInMemLeft), right = margin(ovkBorderInMemRight);
    const int top = margin(ovkBorderInMemTop), bottom = margin(ovkBorderInMemBottom);
    const Picture<T> src((left + c.src.width + right) * channels, top + c.src.height + bottom);
    const Picture<T> dst(c.dst.width * channels, c.dst.height, 3);
    // Counts elements across and rows down from the image's corner inside the margins; negative
    // arguments reach into them. With bottomUp, row 0 is the lowest stored row, which fits the
    // negative step passed to the resize.
    const auto source = [&](int x, int y) -> T& {
        return src.at(left * channels + x, c.bottomUp ? src.height - 1 - top - y : top + y);
    };
    if constexpr (std::is_floating_point_v<T>)
        source(0, c.src.height / 2) = INFINITY;  // tells a tap of weight 0 from none
    const auto xs = modelAxis<RealOf<T>>(method, c.src.width, c.dst.width, left, right);
    const auto ys = modelAxis<RealOf<T>>(method, c.src.height, c.dst.height, top, bottom);

    const Plan<T> plan(method, c.src, c.dst);
    int size = 0;
    ASSERT_EQ(planning<T>.getBufferSize(plan, c.tile, channels, &size), ovkOk);
    const ExactMemory buffer(size);
    // The last tile may reach past the destination, as 3 columns from column 6 of 7 do, and ovkOk
    // is still expected. The source pointer has to be the pixel that getSrcOffset tells for the
    // tile's corner.
    for (OvkPoint2D at{}, from; at.y < c.dst.height; at.y += c.tile.height)
        for (at.x = 0; at.x < c.dst.width; at.x += c.tile.width) {
            ASSERT_EQ(planning<T>.getSrcOffset(plan, at, &from), ovkOk);
            ASSERT_EQ(resize(&source(from.x * channels, from.y), c.bottomUp ? -src.step : src.step,
                             &dst.at(at.x * channels, at.y), dst.step, at, c.tile, c.border, nullptr, plan, buffer),
                      ovkOk);
        }

    for (int x = 0; x < c.dst.width; ++x) {
        // The tail is the remainder by 4 of a tile's columns outside the rim, so it is found for
        // each tile anew. From 6 to 23 pixels with four taps, columns 6 to 16 are inside; 11 % 4 =
        // 3, so 14 to 16 are the tail.
        const int tileStart = x - x % c.tile.width, tileEnd = std::min(tileStart + c.tile.width, c.dst.width);
        int begin = tileStart, end = tileEnd;
        while (begin < end && xs[begin].inRim()) ++begin;
        while (begin < end && xs[end - 1].inRim()) --end;
        for (int y = 0; y < c.dst.height; ++y)
            for (int k = 0; k < channels; ++k) {
                const auto sample = [&](int column, int row) { return source(column * channels + k, row); };
                const T wanted = modelElement<T>(method, channels, xs[x], ys[y], x >= end - (end - begin) % 4, sample);
                ASSERT_PRED2(same<T>, dst.at(x * channels + k, y), wanted) << "at " << x << ", " << y;
            }
    }
}

template <class T> void check(Resize<T> resize, Method method, int channels) {
    for (const Case& c : cases) {
        SCOPED_TRACE(testing::Message() << "method " << method << ", C" << channels << ", case " << &c - cases);
        // Initialisers refuse a source with fewer pixels than taps in a direction, such as {9, 3}
        // for the cubic.
        if (std::min(c.src.width, c.src.height) >= tapsOf(method)) checkCase(resize, method, channels, c);
    }
}

// Both kinds of Lanczos go through one function, as the number of lobes is known to the plan
// alone.
#define CHECK(type, T, n)                                                    \
    check<T>(withoutBorder<ovkiResizeNearest_##type##_C##n##R>, nearest, n); \
    check<T>(ovkiResizeLinear_##type##_C##n##R, bilinear, n);                \
    check<T>(ovkiResizeCubic_##type##_C##n##R, bicubic, n);                  \
    check<T>(ovkiResizeLanczos_##type##_C##n##R, lanczos2, n);               \
    check<T>(ovkiResizeLanczos_##type##_C##n##R, lanczos3, n);
#define CHECK_TYPE(type, T) CHECK(type, T, 1) CHECK(type, T, 3) CHECK(type, T, 4)

TEST(ResizeWithPlan, Bytes) { CHECK_TYPE(8u, uint8_t); }
TEST(ResizeWithPlan, Words) { CHECK_TYPE(16u, uint16_t); }
TEST(ResizeWithPlan, SignedWords) { CHECK_TYPE(16s, int16_t); }
TEST(ResizeWithPlan, Floats) { CHECK_TYPE(32f, float); }
TEST(ResizeWithPlan, Doubles) {
    check<double>(ovkiResizeLinear_64f_C1R, bilinear, 1);
    check<double>(ovkiResizeLinear_64f_C3R, bilinear, 3);
    check<double>(ovkiResizeLinear_64f_C4R, bilinear, 4);
}

uint8_t anyBuffer[4096];

TEST(ResizeWithPlan, ASmallPictureByHand) {
    const uint8_t src[] = {10, 20, 30, 40};
    std::vector<uint8_t> dst(16);
    const Plan<uint8_t> plan(bilinear, {2, 2}, {4, 4});
    // A width of 5 exceeds the whole destination, which earns a warning, yet the picture is
    // written. Column 1 of row 0 lies at 0.25 between 10 and 20: 12.5, a half that goes up to 13.
    EXPECT_EQ(ovkiResizeLinear_8u_C1R(src, 2, dst.data(), 4, {}, {5, 4}, 1, nullptr, plan, anyBuffer),
              ovkWarnSizeAdjusted);
    EXPECT_EQ(dst, (std::vector<uint8_t>{10, 13, 18, 20, 15, 18, 23, 25, 25, 28, 33, 35, 30, 33, 38, 40}));
}

// A bright column among dark ones is resized into the filter itself.
TEST(ResizeWithPlan, WeightsFollowTheFormulas) {
    const struct {
        Method method;
        float b = 0, c = 0;
    } filters[] = {{bicubic, 0, 0.5},     {bicubic, 1, 0}, {bicubic, 0.5, 0.3f},
                   {bicubic, 0.2f, 0.7f}, {lanczos2},      {lanczos3}};
    for (const auto [method, b, c] : filters) {
        // A step of 0 repeats this row 6 times, enough for lanczos3. Equal rows leave only the
        // weights along the row visible, and clamped taps fall on dark pixels at the ends.
        float row[13] = {}, dst[200];
        row[6] = 1;
        const Plan<float> plan(method, {13, 6}, {200, 1}, b, c);
        const auto resize = method == bicubic ? ovkiResizeCubic_32f_C1R : ovkiResizeLanczos_32f_C1R;
        ASSERT_EQ(resize(row, 0, dst, 0, {}, {200, 1}, 1, nullptr, plan, ExactMemory(8192)), ovkOk);
        for (int x = 0; x < 200; ++x) {
            // From the centre of pixel 6, which is 6.5: column 100 has its centre at 100.5 * 13 /
            // 200 = 6.5325, so the distance is 0.0325.
            const double distance = (x + 0.5) * 13 / 200 - 6.5;
            if (method == bicubic) ASSERT_NEAR(dst[x], cubic(distance, b, c), 1e-6);
            else ASSERT_NEAR(dst[x], lanczos(distance, method / 2), 6e-5);
        }
    }
}

// Row 3 of 6 begins at 3 * (8 / 6), which is a little less than 4 if it is rounded down.
TEST(ResizeWithPlan, ATileBeginsWhereItsQueryTold) {
    // Each element is its row's number, so dst tells which row was read. The centre of row 3 is at
    // 3.5 * 8 / 6 = 4.67, inside row 4.
    const uint8_t src[] = {0, 1, 2, 3, 4, 5, 6, 7};
    const Plan<uint8_t> plan(nearest, {1, 8}, {1, 6});
    const int modes[] = {FE_TONEAREST, FE_DOWNWARD, FE_UPWARD, FE_TOWARDZERO};
    for (const int queried : modes)
        for (const int called : modes) {
            constexpr OvkPoint2D at{0, 3};
            OvkPoint2D from;
            uint8_t dst = 0;
            // The query and the call must agree on the tile's first row under different rounding
            // modes, or the pointer would be a row off.
            inMode(queried, [&] { return ovkiResizeGetSrcOffset_8u(plan, at, &from); });
            inMode(called, [&] {
                return ovkiResizeNearest_8u_C1R(src + from.y, 1, &dst, 1, at, {1, 1}, plan, anyBuffer);
            });
            EXPECT_EQ(dst, 4) << "modes " << queried << " and " << called;
        }
}

// Some calls are wrong in two ways and fix what is told first: a null pointer before an empty
// source, an empty destination before a negative source, and a wrong number of lobes before a
// source that is too small.
TEST(ResizeWithPlan, InitialisersThatRefuseWriteNothing) {
    std::vector<uint8_t> memory(2048, 7);
    OvkResizePlan* const plan = (OvkResizePlan*)memory.data();
    float init[128];
    EXPECT_EQ(ovkiResizeCubicInit_8u({0, 4}, {4, 4}, 0, 0, plan, nullptr), ovkErrNullPointer);
    EXPECT_EQ(ovkiResizeNearestInit_8u({-1, 4}, {4, 0}, plan), ovkWarnNothingToDo);
    EXPECT_EQ(ovkiResizeLanczosInit_8u({-1, 4}, {4, 4}, 4, plan, init), ovkErrSize);
    EXPECT_EQ(ovkiResizeLanczosInit_8u({1, 1}, {4, 4}, 4, plan, init), ovkErrNotSupported);
    EXPECT_EQ(ovkiResizeLanczosInit_8u({5, 9}, {4, 4}, 3, plan, init), ovkErrSize);
    EXPECT_EQ(ovkiResizeCubicInit_8u({9, 3}, {4, 4}, 0, 0, plan, init), ovkErrSize);
    EXPECT_EQ(ovkiResizeLinearInit_64f({9, 1}, {4, 4}, plan), ovkErrSize);
    EXPECT_EQ(memory, std::vector<uint8_t>(2048, 7));
}

TEST(ResizeWithPlan, ChecksInTheirOrder) {
    const Picture<uint16_t> src(4, 4), dst(4, 4);
    const Plan<uint16_t> good(bilinear, {4, 4}, {4, 4}), other(nearest, {4, 4}, {4, 4});
    const Plan<uint8_t> forBytes(bilinear, {4, 4}, {4, 4});
    const Plan<double> forDoubles(bilinear, {4, 4}, {4, 4});
    const auto call = [&](OvkResizePlan* plan, int width, int step, int x, OvkBorderKind border) {
        return ovkiResizeLinear_16u_C1R(src, step, dst, dst.step, {x, 0}, {width, 4}, border, nullptr, plan, anyBuffer);
    };
    // From call to call the fault just told is mended, so that the next one shows. A plan for
    // doubles is refused before a negative width, but a plan for nearest only after width, step
    // and offset.
    EXPECT_EQ(call(nullptr, 0, 7, 4, 8), ovkErrNullPointer);
    EXPECT_EQ(call(forDoubles, 0, 7, 4, 8), ovkWarnNothingToDo);
    EXPECT_EQ(call(forDoubles, -1, 7, 4, 8), ovkErrObjectMismatch);
    EXPECT_EQ(call(other, -1, 7, 4, 8), ovkErrSize);
    EXPECT_EQ(call(other, 4, 7, 4, 8), ovkErrStep);
    EXPECT_EQ(call(other, 4, 8, 4, 8), ovkErrOutOfRange);
    EXPECT_EQ(call(other, 4, 8, 0, 8), ovkErrObjectMismatch);
    EXPECT_EQ(call(forBytes, 4, 8, 0, 8), ovkErrObjectMismatch);
    EXPECT_EQ(call(good, 4, 8, 0, unknownBit), ovkErrBorderType);
    EXPECT_EQ(call(good, 4, 8, 0, allSides), ovkErrNotSupported);
}

TEST(ResizeWithPlan, RowsBeyondTwoGigabytes) {
    constexpr int step = 1 << 30;
    const GuardedMemory memory(std::size_t{3} * step + 2);  // of which four pages are touched
    // Row 3 begins 3 * 2^30 bytes on, more than an int holds, and its second byte is the last of
    // the memory. The second result lies midway between rows 2 and 3: (20 + 30) / 2 = 25.
    uint8_t* const src = (uint8_t*)memory.end() - std::size_t{3} * step - 2;
    for (std::size_t y = 0; y < 4; ++y) std::memset(src + y * step, 10 * y, 2);
    uint8_t dst[2];
    ASSERT_EQ(ovkiResizeLinear_8u_C1R(src, step, dst, 1, {}, {1, 2}, 1, nullptr,
                                      Plan<uint8_t>(bilinear, {2, 4}, {1, 2}), anyBuffer),
              ovkOk);
    EXPECT_EQ(dst[1], 25);
}

TEST(ResizePlan, Sizes) {
    const std::vector<Planning> doubles{planning<double>},
        others{planning<uint8_t>, planning<uint16_t>, planning<int16_t>, planning<float>};
    const struct {
        const std::vector<Planning>& types;
        OvkInterpolation method;
        OvkSize2D dst;
        int plan, init;
    } examples[] = {{others, ovkInterpNearest, {33, 33}, 768, 64},      {others, ovkInterpLinear, {33, 10}, 1024, 64},
                    {others, ovkInterpCubicB0C05, {33, 10}, 2304, 448}, {others, ovkInterpLanczos, {16, 16}, 2816, 320},
                    {others, ovkInterpSuper, {40, 40}, 560, 64},        {doubles, ovkInterpLinear, {100, 50}, 2544, 64},
                    {doubles, ovkInterpLanczos, {16, 16}, 4592, 576}};
    for (const auto& e : examples)
        for (const Planning& type : e.types) {
            int plan = 0, init = 0;
            EXPECT_EQ(type.getSize({100, 100}, e.dst, e.method, 0, &plan, &init), ovkOk);
            EXPECT_EQ(std::pair(plan, init), std::pair(e.plan, e.init)) << e.method;
        }
    // Must still be -1 after the refused calls; the one that only warns does write it.
    int size = -1;
    EXPECT_EQ(ovkiResizeGetSize_8u({9, 9}, {9, 9}, ovkInterpCubic, 1, &size, &size), ovkErrInterpolation);
    EXPECT_EQ(ovkiResizeGetSize_8u({1, 9}, {9, 9}, ovkInterpLinear, 1, &size, &size), ovkErrNotSupported);
    EXPECT_EQ(ovkiResizeGetSize_8u({3, 9}, {9, 9}, ovkInterpLanczos, 0, &size, &size), ovkErrSize);
    EXPECT_EQ(ovkiResizeGetSize_64f({9, 9}, {1 << 28, 9}, ovkInterpLinear, 0, &size, &size), ovkErrSize);
    const Plan<double> plan(bilinear, {9, 9}, {100, 50});
    EXPECT_EQ(ovkiResizeGetBufferSize_64f(plan, {-1, 50}, 2, &size), ovkErrChannelCount);
    EXPECT_EQ(size, -1);
    EXPECT_EQ(ovkiResizeGetBufferSize_64f(plan, {200, 50}, 1, &size), ovkWarnSizeAdjusted);
    EXPECT_EQ(size, 2880);
    EXPECT_EQ(ovkiResizeGetBufferSize_8u(Plan<float>(lanczos3, {9, 9}, {100, 50}), {10, 5}, 3, &size), ovkOk);
    EXPECT_EQ(size, 12 * 224 + 256 + 64);
}

template <class T> void checkNeedsOfATile(Method method, unsigned margin) {
    const Planning& type = planning<T>;
    const Plan<T> plan(method, {200, 4}, {100, 8});
    OvkPoint2D from{};
    OvkSize2D size{};
    OvkBorderSize border{};
    int bufferSize = 0;
    EXPECT_EQ(type.getSrcRoi(plan, {100, 0}, {1, 1}, &from, &size), ovkErrOutOfRange);
    // The tile would end at column 110 of 100, so 40 columns remain. They cover 80 source pixels
    // from 60 * 2 = 120 on, but the width told is 79, and the height for one row of half a source
    // pixel is 0.
    ASSERT_EQ(type.getSrcRoi(plan, {60, 0}, {50, 1}, &from, &size), ovkOk);
    EXPECT_EQ(std::tuple(from.x, from.y, size.width, size.height), std::tuple(120, 0, 79, 0));
    ASSERT_EQ(type.getBorderSize(plan, &border), ovkOk);
    EXPECT_EQ(std::tuple(border.left, border.top, border.right, border.bottom),
              std::tuple(margin, margin, margin, margin));
    ASSERT_EQ(type.getBufferSize(plan, {50, 1}, 1, &bufferSize), ovkOk);
    EXPECT_EQ(bufferSize, 1728);
}

TEST(ResizePlan, WhatATileNeeds) {
    checkNeedsOfATile<uint8_t>(bicubic, 2);
    checkNeedsOfATile<uint16_t>(bicubic, 2);
    checkNeedsOfATile<int16_t>(bicubic, 2);
    checkNeedsOfATile<float>(bicubic, 2);
    checkNeedsOfATile<double>(bilinear, 1);
}

}  // namespace
