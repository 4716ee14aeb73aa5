/*
 * Recomputes antialiased resizing in a plain model that also copies the order of additions,
 * because floats added in another order can differ in the last bit. Slots holds the window and
 * weights of one output row or column. Each column is summed by sumInside, sumAtEdge or in plain
 * order, depending on the layout and on whether its window stays within the source, and these sums
 * are then weighted and added down the rows. The later tests check single properties, some with
 * numbers worked out by hand.
 */
#include <numbers>

#include "shrinkkit.h"
#include "tests/kit/rounding.h"
#include "vector/cubic.h"

namespace {

// The orders of one channel, by the number of slots: for the last columns, and for the even and odd ones of a step.
struct Tree {
    int slots, step;
    // A single formula serves all columns; a second one serves even and odd columns alike.
    const char *alone, *even = alone, *odd = even;
};
const std::vector<Tree> floatTrees = {
    {3, 1, "(s0+s1)+s2"},
    {5, 4, "((s0+s4)+s2)+(s1+s3)", "((s0+s1)+(s2+s3))+s4"},
    {7, 1, "((s0+s4)+(s2+s6))+((s1+s5)+s3)"},
    {9, 2, "((s0+(s4+s8))+(s2+s6))+((s1+s5)+(s3+s7))", "(((s0+s4)+(s1+s5))+s8)+((s2+s6)+(s3+s7))"},
    {11, 2, "((s0+(s4+s8))+(s2+(s6+s10)))+((s1+(s5+s9))+(s3+s7))",
     "(((s0+s4)+s8)+((s1+s5)+s9))+(((s2+s6)+s10)+(s3+s7))"},
    {13, 1, "(((s0+s4)+(s8+s12))+((s2+s6)+s10))+(((s1+s5)+s9)+((s3+s7)+s11))"},
    {15, 1, "(((s0+s4)+(s8+s12))+((s2+s6)+(s10+s14)))+(((s1+s5)+(s9+s13))+((s3+s7)+s11))"},
    {17, 1, "(((s0+s4)+((s8+s12)+s16))+((s2+s6)+(s10+s14)))+(((s1+s5)+(s9+s13))+((s3+s7)+(s11+s15)))"},
};
const std::vector<Tree> doubleTrees = {
    {3, 4, "(s0+s2)+s1", "(s0+s1)+s2", "(s1+s2)+s0"},
    {5, 2, "((s0+s2)+s4)+(s1+s3)", "((s0+s2)+(s1+s3))+s4", "((s1+s3)+(s2+s4))+s0"},
    {7, 2, "((s0+s2)+(s4+s6))+((s1+s3)+s5)", "(((s0+s2)+s4)+((s1+s3)+s5))+s6", "(((s1+s3)+s5)+((s2+s4)+s6))+s0"},
    {9, 1, "(((s0+s2)+s8)+(s4+s6))+((s1+s3)+(s5+s7))"},
};

double kernelOf(OvkInterpolation method, double t) {
    const auto sinc = [](double angle) { return angle == 0 ? 1 : std::sin(angle) / angle; };
    if (method == ovkInterpLanczos) return t < 3 ? sinc(std::numbers::pi * t) * sinc(t / 3 * std::numbers::pi) : 0;
    return method == ovkInterpLinear ? std::max(1 - t, 0.0) : ovk::cubicOf(method, t);
}

template <class Real> struct Slots {
    int first;
    std::vector<Real> weights;
    bool isAtEdge;

    Slots(OvkInterpolation method, int pixel, double factor, double shift, int length) {
        // Only shrinking widens the filter: a factor of 0.35 stretches it about 2.86 times, while
        // 1.3 leaves it as it is.
        const double stretch = std::max(1 / factor, 1.0), scale = 1 / stretch;
        const double support = (method == ovkInterpLinear ? 1 : method == ovkInterpLanczos ? 3 : 2) * stretch;
        const double centre = (pixel + 0.5) * (1 / factor) - shift / factor;
        // A start left of the source is rounded down, so that -0.5 becomes -1 and marks the window
        // as being at the edge. Rounded up it would be 0 and could pass for inside.
        first = int(centre > support ? std::ceil(centre - support) : std::floor(centre - support));
        weights.resize(2 * int(std::ceil(support)) + 1);
        isAtEdge = first < 0 || first + int(weights.size()) > length;
        double sum = 0;
        // The bound on k is needed as well as the one on the distance: centre + support can round
        // up to the next pixel and let in one slot more than the vector holds.
        for (int k = 0; k < int(weights.size()) && first + k <= centre + support; ++k) {
            const double weight = kernelOf(method, std::abs((centre - (first + k)) * scale)) * scale;
            weights[k] = Real(weight), sum += weight;
        }
        // The weights were already rounded to Real when stored, while the sum added them
        // unrounded. This second rounding is part of the expected bits.
        for (Real& weight : weights) weight = Real(weight / sum);
    }
    template <class Product> std::vector<Product> products(const auto& sampleAt) const {
        std::vector<Product> p;
        // p.size() is the number of the slot, being read before push_back. In double, the product
        // of two floats is exact, so rounding is left to whoever adds.
        for (const Real weight : weights) p.push_back(Product(sampleAt(first + int(p.size()))) * weight);
        return p;
    }
};

// Column `place` of the `count` that lie inside.
template <class T, class Real> Real sumInside(const std::vector<Real>& p, int place, int count) {
    const int slots = int(p.size()), n = 16 / sizeof(Real);
    // With a step of 4 and 18 columns inside, places 16 and 17 are left over and take `alone`. A
    // window of 17 slots has its tree only for float pixels; integers go on to the lanes below.
    for (const Tree& tree : n == 4 ? floatTrees : doubleTrees)
        if (tree.slots == slots && (slots != 17 || std::is_same_v<T, float>))
            return valueOf(place >= count - count % tree.step ? tree.alone : place % 2 ? tree.odd : tree.even, p);
    std::vector<Real> lanes(n);
    for (int k = 0; k < n; ++k) lanes[k] = p[k] + p[k + 2 * n];
    // Slots past 4n join the first two lanes before the second and fourth groups of n do, and slot
    // 4n comes last of all. Of 21 float slots, 17 and 19 go to lane 0, 18 and 20 to lane 1, and 16
    // to the total.
    for (int k = 4 * n + 1; k < slots; ++k) lanes[1 - k % 2] += p[k];
    for (int k = 0; k < n; ++k) lanes[k] += p[k + n] + p[k + 3 * n];
    return valueOf(n == 4 ? "(s0+s2)+(s1+s3)" : "s0+s1", lanes) + p[4 * n];
}

template <class T> double sumAtEdge(const std::vector<double>& p, Layout layout) {
    const bool isDouble = sizeof(T) == 8;
    if (layout.channels == 1 && isDouble) return eightSumsOf(p);
    if (layout.colours() == (isDouble ? 3 : 1)) return byTurns(p, 2, 0, "s0+s1");
    return std::accumulate(p.begin(), p.end(), 0.0);
}

template <class T>
void checkAntialiasing(ByFactors<T> resize, Layout layout, OvkInterpolation method, const Shrink& c) {
    using Real = std::conditional_t<sizeof(T) == 8, double, float>;
    const Shrunk<T> run(resize, layout, method | ovkInterpAntialias, c);
    std::vector<Slots<Real>> columns;
    for (int x = 0; x < c.dst.width; ++x) columns.emplace_back(method, c.dst.x + x, c.xFactor, c.xShift, c.src.width);
    // The columns inside are taken to be one unbroken run, so its start and length give each its
    // place.
    const int left = int(std::ranges::find(columns, false, &Slots<Real>::isAtEdge) - columns.begin());
    const int inside = int(std::ranges::count(columns, false, &Slots<Real>::isAtEdge));

    run.compare([&](int x, int y, int channel) {
        const auto filtered = [&](int row) -> Real {
            const auto sampleAt = [&](int column) { return run.source(column, row, channel); };
            // A column at the edge is added up in double and rounded once; one inside is rounded
            // at every addition.
            if (columns[x].isAtEdge) return Real(sumAtEdge<T>(columns[x].template products<double>(sampleAt), layout));
            const std::vector<Real> p = columns[x].template products<Real>(sampleAt);
            return layout.channels == 1 ? sumInside<T>(p, x - left, inside)
                                        : std::accumulate(p.begin(), p.end(), Real{});
        };
        const Slots<Real> rows(method, c.dst.y + y, c.yFactor, c.yShift, c.src.height);
        Real sum = 0;
        // At an edge the addition is done in double and then rounded, elsewhere the product is
        // rounded first. For float sums the two can differ in the last bit.
        for (const double p : rows.template products<double>(filtered))
            sum = rows.isAtEdge ? Real(sum + p) : sum + Real(p);
        if constexpr (std::is_integral_v<T>) return held<T>(std::nearbyint(sum));
        else return sum;
    });
}

template <class T> void checkAntialiasing(ByFactors<T> resize, Layout layout) {
    // 3 to 21 slots, with every number of columns left over after the steps.
    for (int support = 1; support <= 10; ++support)
        for (const int width : {17, 18, 19, 20})
            checkAntialiasing(resize, layout, ovkInterpLinear,
                              {{width * support, 6}, {0, 0, width, 5}, 1 / (support - 0.1), 0.8, 0.2});
    // Across, 1.3 leaves 5 slots for the cubics and 7 for Lanczos; down, 0.35 stretches them to 13
    // and 19.
    for (const OvkInterpolation method :
         {ovkInterpCubic, ovkInterpCubicB1C0, ovkInterpCubicB0C05, ovkInterpCubicB05C03, ovkInterpLanczos})
        checkAntialiasing(resize, layout, method, {{21, 40}, {1, 2, 26, 11}, 1.3, 0.35, -0.4, 0.6});
    checkAntialiasing(resize, layout, ovkInterpLinear, {{1100, 3}, {0, 0, 990, 4}, 0.9, 1.5});
    constexpr double forOneTapTooMany = -0.5 + 0x1p-53;  // the first window begins below 0, and its end rounds up to 2
    checkAntialiasing(resize, layout, ovkInterpLinear,
                      {{5, 5}, {0, 0, 1, 1}, 1, 1, forOneTapTooMany, forOneTapTooMany});
    // The windows reach about 250 columns to each side of 125, 375, 625 and 875, so the middle two
    // lie inside with some 500 slots and the outer two cross an edge.
    checkAntialiasing(resize, layout, ovkInterpLinear, {{900, 2}, {0, 0, 4, 1}, 0.004, 0.5});
    checkAntialiasing(resize, layout, ovkInterpLinear, {{2, 1}, {0, 0, 1, 1}, 0.03, 0.1, 0.48, 0.45});
}

TEST(Antialias, HasTheBitsOfItsOrdersInEveryTypeAndLayout) { EACH_SHRINKING(checkAntialiasing); }

TEST(Antialias, HalvesAnImpulseWithTheStretchedFilter) {
    const Shrink c{{20, 8}, {0, 0, 10, 4}, 0.5, 0.5};
    const Shrunk<float> run(ovkiResizeSqrPixel_32f_C1R, C1, ovkInterpCubicB0C05 | ovkInterpAntialias, c,
                            [](int x, int) { return 32 * (x == 10); });
    // Pixel x is centred on column 2x + 1. Pixels 4 and 5 are 1 away from column 10, which is 0.5
    // in the stretched filter: 32 * 0.5625 / 2 = 9. Pixels 3 and 6 are at 1.5 and get 32 * -0.0625
    // / 2 = -1.
    EXPECT_EQ(std::vector(&run.dst.at(2, 1), &run.dst.at(8, 1)), std::vector<float>({0, -1, 9, 9, -1, 0}));
}

TEST(Antialias, ANaNAtOneEdgeLeavesTheOtherAlone) {
    const Shrunk<float> run(ovkiResizeSqrPixel_32f_C1R, C1, ovkInterpLinear | ovkInterpAntialias,
                            {{20, 20}, {0, 0, 8, 8}, 0.4, 0.4}, [](int x, int y) { return x && y ? 1 : NAN; });
    // The window of pixel 7 begins at 17, clear of the NaNs in row and column 0. Even a zero
    // weight on one of those would make the sum NaN.
    EXPECT_FLOAT_EQ(run.dst.at(7, 7), 1);
}

TEST(Antialias, ALowRegionOfATallImageStaysInItsBuffer) {
    const Shrink c{{3000, 300}, {0, 50, 1500, 4}, 0.5, 0.5, 0, 0, {0, 100, 3000, 8}};
    const NoMemory none;
    checkAntialiasing<uint8_t>(ovkiResizeSqrPixel_8u_C1R, C1, ovkInterpLinear, c);
}

// The filter reaches 11 columns to either side, and a little more if 121 / 33 is rounded up.
TEST(Antialias, ARoundingModeTakesNoMoreOfTheBufferThanAnother) {
    constexpr OvkRect2D from{0, 0, 121, 70}, to{0, 0, 33, 7};
    constexpr OvkInterpolation word = ovkInterpLanczos | ovkInterpAntialias;
    const Picture<double> src(121, 70), dst(33, 7);
    int size = 0;
    // The size is asked for before the rounding mode changes. A resize that then counted 12
    // columns to a side would want 25 slots where 23 were planned.
    ASSERT_EQ(ovkiResizeGetBufSize_64f(from, to, 1, word, &size), ovkOk);
    const ExactMemory buffer(size);
    const auto resize = [&] {
        return ovkiResizeSqrPixel_64f_C1R(src, {121, 70}, src.step, from, dst, dst.step, to, 3. / 11, 0.1, 0, 0, word,
                                          buffer);
    };
    EXPECT_EQ(inMode(FE_UPWARD, resize), ovkOk);
}

TEST(Antialias, TinyFactorsNeedMemoryOrAreRefused) { checkTinyFactors(ovkInterpLinear | ovkInterpAntialias); }

TEST(Antialias, PlanesAreImagesOfOneChannel) { checkShrunkPlanes(ovkInterpLanczos | ovkInterpAntialias); }

}  // namespace
