/*
 * Checks the row and column filters against models that repeat the order in which the products are
 * added, because another bracketing of a float sum can change its last bits. checkAlong treats a
 * line of taps as a kernel of height or width 1, wraps the filter to fit and passes both filter
 * and model to checkFilter. The models pick an order from the number of taps, the size of the
 * region and the place of the element. Separate tests cover the rounding mode, NaN, untouched
 * alpha and the order of the argument checks.
 */
#include "tests/filter/kernelmodel.h"

namespace kernelmodel {
namespace {

// The macros below paste these names into the names of the filters, so their spelling must match.
enum Along { Row, Column };

template <class T, class Tap>
void checkAlong(Along along, Layout layout, auto filter, const auto& makeTap, const auto& model, auto... more) {
    const auto sizeOf = [=](int taps) { return along == Row ? OvkSize2D{taps, 1} : OvkSize2D{1, taps}; };
    std::vector<OvkSize2D> kernels;
    for (int taps = 1; taps <= 17; ++taps) kernels.push_back(sizeOf(taps));
    std::vector<Shape> shapes = shapesFor(kernels);
    // A length of 2053 is 2048 and 5 more, so whole groups of eight or sixteen leave a rest.
    shapes.push_back({{2053, 2}, sizeOf(7)});
    shapes.push_back({{19, 2}, sizeOf(300)});
    const auto call = [&](auto src, int srcStep, auto dst, int dstStep, OvkSize2D roi, auto kernel, OvkSize2D size,
                          OvkPoint2D anchor) {
        // One side of the kernel is 1, so the product is the number of taps; the sum is the anchor
        // along the taps as long as the other anchor is 0.
        return filter(src, srcStep, dst, dstStep, roi, kernel, size.width * size.height, anchor.x + anchor.y, more...);
    };
    checkFilter<T, T, Tap>(layout, shapes, makeTap, call, model);
}

// Three products, then groups of `largest`, of two and of one.
template <class T> float afterThree(const Spot<T, float>& at, int largest) {
    if (at.kernelHeight < 3 || at.element >= at.length() / 16 * 16) return at.template inSequence<float>();
    // Adding to -0 changes no value, not even the sign of a zero, whereas a start at +0 would turn
    // -0 into +0.
    float sum = -0.f;
    for (int row = 0, count = 3; row < at.kernelHeight; count = largest) {
        while (row + count > at.kernelHeight) count /= 2;
        float group = -0.f;
        for (; count > 0; --count) group += at.template product<float>(0, row++);
        sum += group;
    }
    return sum;
}

float rowOfFloats(const Spot<float, float>& at) {
    // The two starts differ only in the sign of a zero result, when all products are -0.
    return at.inSequence(at.kernelWidth == 3 && at.width >= 16 && at.element < at.length() / 8 * 8 ? -0.f : 0.f);
}
float columnOfFloats(const Spot<float, float>& at) {
    if (at.layout.keepsAlpha) return afterThree(at, 2);
    if (at.length() < 8) return at.inSequence<float>();
    const char* const groups[] = {
        "0", "0+1", "0+1+2", "0+1+(2+3)", "0+1+(2+3)+4", "0+1+(2+3)+(4+5)", "0+1+(2+3)+6+(4+5)", "0+1+(2+3)+7+6+(4+5)"};
    float sum = -0.f;
    // Every group of up to eight rows has its own brackets, chosen by the number of rows left: 10
    // rows take the last formula and then \"0+1\" for rows 8 and 9.
    for (int row = 0; row < at.kernelHeight; row += 8)
        sum += bracketed(groups[std::min(7, at.kernelHeight - 1 - row)], 0.f,
                         [&](int k) { return at.product<float>(0, row + k); });
    return sum;
}

TEST(SeparableFilter, FloatsKeepTheirOrder) {
#define CHECK(along, model, L) checkAlong<float, float>(along, L, ovkiFilter##along##_32f_##L##R, tenth<float>, model);
    EACH_LAYOUT(CHECK, Row, rowOfFloats)
    EACH_LAYOUT(CHECK, Column, columnOfFloats)
#undef CHECK
}

double rowOfDoubles(const Spot<double, double>& at) {
    // The letters a to e stand for the taps 10 to 14. Numbers of taps that are not listed, such as
    // 6 or 10, are added in sequence.
    const std::pair<int, const char*> formulas[] = {{3, "0+2+1"},
                                                    {4, "0+1+(2+3)"},
                                                    {5, "0+2+1+(3+4)"},
                                                    {7, "0+2+1+(3+4+(5+6))"},
                                                    {8, "0+1+(2+3)+(4+5+(6+7))"},
                                                    {9, "0+2+1+(3+4+(5+6))+(7+8)"},
                                                    {11, "0+2+1+(3+4+(5+6))+(7+8+(9+a))"},
                                                    {12, "0+1+(2+3)+(4+5+(6+7))+(8+9+(a+b))"},
                                                    {13, "0+2+1+(3+4+(5+6))+(7+8+(9+a))+(b+c)"},
                                                    {15, "0+2+1+(3+4+(5+6))+(7+8+(9+a))+(b+c+(d+e))"}};
    for (const auto& [taps, formula] : formulas)
        if (taps == at.kernelWidth) return bracketed(formula, 0., [&](int k) { return at.product<double>(k, 0); });
    return at.inSequence(-0.);
}
double columnOfDoubles(const Spot<double, double>& at) {
    if (at.kernelHeight >= 3 && at.width >= 16) return at.inSequence(-0.);
    // These are the columns behind the last whole group of four: 4 and 5 in a region 6 wide.
    const bool isAtTheEnd = at.x() >= at.width / 4 * 4;
    return at.addInPartials(0., at.kernelHeight, isAtTheEnd ? 4 : 2, isAtTheEnd ? 8 : 2,
                            [&](int k) { return at.product<double>(0, k); });
}

TEST(SeparableFilter, DoublesKeepTheirOrder) {
    checkAlong<double, double>(Row, C1, ovkiFilterRow_64f_C1R, tenth<double>, rowOfDoubles);
    checkAlong<double, double>(Column, C1, ovkiFilterColumn_64f_C1R, tenth<double>, columnOfDoubles);
}

template <class T> T ofFloatTaps(const Spot<T, float>& at) {
    return roundedTo<T>(sizeof(T) == 2 && at.isLight() ? afterThree(at, 4) : at.template inSequence<float>());
}
template <class T> T ofIntegerTaps(const Spot<T, int32_t>& at, int divisor) {
    // Bytes are summed exactly and scaled once at the end. Wider samples scale each tap first, so
    // their sums round like those of float taps. Both multiply by the reciprocal, which is inexact
    // for 14 but exact for 32.
    if (sizeof(T) == 1) return roundedTo<T>(float(at.template inSequence<int64_t>()) * (1 / float(divisor)));
    std::vector<float> taps;
    for (const int tap : at.kernel) taps.push_back(float(tap) * (1 / float(divisor)));
    return ofFloatTaps<T>(
        {at.src, taps, at.layout, at.width, at.height, at.kernelWidth, at.kernelHeight, at.element, at.y});
}

template <class T> void checkIntegers(Along along, Layout layout, auto withFloatTaps, auto withIntegerTaps) {
    checkAlong<T, float>(along, layout, withFloatTaps, tenth<float>, ofFloatTaps<T>);
    for (const int divisor : {14, 32})
        checkAlong<T, int32_t>(
            along, layout, withIntegerTaps, upTo<int32_t>(7),
            [=](const auto& at) { return ofIntegerTaps(at, divisor); }, divisor);
}

TEST(SeparableFilter, IntegersKeepTheirOrder) {
#define CHECK(along, type, T, L) \
    checkIntegers<T>(along, L, ovkiFilter##along##32f_##type##_##L##R, ovkiFilter##along##_##type##_##L##R);
#define BOTH(...) EACH_LAYOUT(CHECK, Row, __VA_ARGS__) EACH_LAYOUT(CHECK, Column, __VA_ARGS__)
    BOTH(8u, uint8_t)
    BOTH(16s, int16_t)
    BOTH(16u, uint16_t)
#undef CHECK
}

TEST(SeparableFilter, WideRegionsHaveTheirOwnRoundingAndNaN) {
    const Picture<uint8_t> src(18, 3), dst(16, 1);
    const Picture<int16_t> src16(16, 3), dst16(16, 1);
    fill(src, 7), fill(src16, 7);
    const float quarter[] = {0, 0.25f, 0}, notANumber[] = {0, NAN, 0};
    const CallersMode mode(FE_DOWNWARD);
    // A quarter of 7 is 1.75, so 1 shows the caller's downward mode and 2 rounding to nearest.
    // Just one pixel of width decides between them, and between 255 and 0 for NaN; the byte column
    // gives 2 at both widths.
    for (const int width : {15, 16}) {
        ovkiFilterRow32f_8u_C1R(src, src.step, dst, dst.step, {width, 1}, quarter, 3, 2);
        EXPECT_EQ(dst.at(0, 0), width == 16 ? 1 : 2);
        ovkiFilterColumn32f_16s_C1R(src16, src16.step, dst16, dst16.step, {width, 1}, quarter, 3, 2);
        EXPECT_EQ(dst16.at(0, 0), width == 16 ? 1 : 2);
        ovkiFilterColumn32f_8u_C1R(src, src.step, dst, dst.step, {width, 1}, quarter, 3, 2);
        EXPECT_EQ(dst.at(0, 0), 2);
        ovkiFilterColumn32f_8u_C1R(src, src.step, dst, dst.step, {width, 1}, notANumber, 3, 2);
        EXPECT_EQ(dst.at(0, 0), width == 16 ? 255 : 0);
    }
}

TEST(SeparableFilter, AlphaKeepsItsBitsBesideInfinity) {
    const Picture<float> src(32, 5), dst(32, 1);
    // An alpha computed and then cancelled by a product with 0 would be NaN here, and one that had
    // +0 added would lose its sign. Element 3 is the alpha of the first pixel.
    fill(src, INFINITY), fill(dst, -0.f);
    const float kernel[] = {1, 1, 1, 1, 1};
    ovkiFilterColumn_32f_AC4R(src, src.step, dst, dst.step, {8, 1}, kernel, 5, 4);
    EXPECT_PRED2(same<float>, dst.at(3, 0), -0.f);
}

TEST(SeparableFilter, Checks) {
    uint8_t p[16] = {};
    const int32_t k[2] = {};
    // The arguments of the first three calls agree but for the missing source and empty region,
    // and the status still differs between row and column and between layouts.
    EXPECT_EQ(ovkiFilterRow_8u_C3R(nullptr, 0, p, 0, {0, 1}, k, 2, 0, 0), ovkErrNullPointer);
    EXPECT_EQ(ovkiFilterColumn_8u_C3R(nullptr, 0, p, 0, {0, 1}, k, 2, 0, 0), ovkErrSize);
    EXPECT_EQ(ovkiFilterColumn_8u_AC4R(nullptr, 0, p, 0, {0, 1}, k, 2, 0, 0), ovkErrNullPointer);
    EXPECT_EQ(ovkiFilterColumn_32f_C4R(nullptr, 0, nullptr, 0, {0, 1}, nullptr, 2, 0), ovkErrSize);
    EXPECT_EQ(ovkiFilterRow_16s_C1R(nullptr, 0, nullptr, 0, {0, 1}, k, 2, 0, 0), ovkErrZeroDivisor);
    EXPECT_EQ(ovkiFilterRow_8u_C3R(p, 6, p, 3, {1, 1}, k, 0, 0, 0), ovkErrSize);
    EXPECT_EQ(ovkiFilterRow_8u_C3R(p, 5, p, 3, {1, 1}, k, 2, 0, 1), ovkErrStep);
    // A row of 1 << 30 pixels of four bytes has 2^32 bytes, more than an int step can express.
    EXPECT_EQ(ovkiFilterColumn_8u_C4R(p, 4, p, 4, {1 << 30, 1}, k, 2, 0, 1), ovkErrStep);
    EXPECT_EQ(ovkiFilterColumn_8u_C3R(p, 3, p + 8, 3, {1, 1}, k, 2, 1, 1), ovkOk);
}

}  // namespace
}  // namespace kernelmodel
