// The area mean of the resize by factors.
#include <climits>

#include "shrinkkit.h"

namespace {

// After the source size and the destination rectangle come the factors and then the shifts, both
// across before down.
constexpr Shrink mappings[] = {
    {{70, 9}, {0, 0, 35, 5}, 0.5, 0.5},
    {{140, 13}, {0, 0, 36, 4}, 0.25, 0.25, 0.5, 0.25},  // blocks that leave the source on all sides
    {{111, 9}, {0, 0, 37, 3}, 1 / 3., 1 / 3.},
    {{40, 8}, {0, 0, 20, 4}, 0.5, 0.5, 0.5, 0.5},                  // begins at -1
    {{40, 8}, {0, 0, 20, 4}, 0.5, 0.5, 1e-13, 1e-13},              // at a residue below 0
    {{40, 8}, {1, 1, 19, 3}, 0.5, 0.5, 2e-8, 2e-8},                // just short of a whole pixel
    {{30, 30}, {0, 0, 10, 10}, 0.33333333, 0.33333333},            // a ratio just above 3
    {{30, 30}, {0, 0, 10, 10}, double{1 / 3.f}, double{1 / 3.f}},  // and just below
    {{50, 23}, {2, 1, 13, 6}, 0.3, 0.31, -0.2, 0.4},
    {{1000, 3}, {0, 0, 900, 3}, 0.9, 1},
    {{20, 5}, {0, 0, 20, 5}, 1, 1, 0.25},
    {{1700, 5}, {0, 0, 2, 1}, 0.0011, 0.17},
    {{2, 1}, {0, 0, 1, 1}, 1 / 764., 0.1, 0.499, 0.45},
    {{4, 24}, {12, 3, 1, 23}, 0.5, 1, 10.5, 2},  // a single column, whose blocks leave the source
};

template <class T> void checkMeans(ByFactors<T> resize, Layout layout) {
    for (const Shrink& c : mappings) {
        const Shrunk<T> run(resize, layout, ovkInterpSuper, c);
        // A destination pixel covers 1 / factor source pixels from (pixel - shift) / factor on. In
        // the second mapping, pixel 0 begins at (0 - 0.5) / 0.25 = -2 and ends at 2, so half of it
        // lies outside the source.
        const auto mean = [&](int x, int y, int channel) {
            return meanOver(run.src, layout.channels, channel, (c.dst.x + x - c.xShift) / c.xFactor,
                            (c.dst.y + y - c.yShift) / c.yFactor, 1 / c.xFactor, 1 / c.yFactor);
        };
        // Integers may be off by the half that rounding takes and a share of their range: 0.501 in
        // all for bytes, 0.762 for words.
        run.compare(mean, std::is_integral_v<T> ? 0.5 + std::ldexp(4e-6, 8 * sizeof(T)) : 4e-3);
    }
}

TEST(ShrinkToMeans, GivesTheMeanOfTheArea) {
    // The same noise whatever ran before: on some, the 764 floats of the last mapping add up beyond the tolerance.
    randomBits().seed();
    EACH_SHRINKING(checkMeans);
}

// The parts of a footprint in one direction, as they are carried from pixel to pixel.
struct Parts {
    double lead, trail;
    int first, wholes;
};
// Each footprint starts with what the one before left of its last pixel. With ratio 2.5, pixel 0
// has wholes 0 and 1 and a trail of 0.5; pixel 1 has a lead of 0.5 from source pixel 2, then
// wholes 3 and 4, and no trail. The 1e-7 keeps a count that rounding left just below a whole
// number from losing a pixel.
Parts partsOf(int pixel, double ratio, bool areBlocks) {
    if (areBlocks) return {0, 0, pixel * int(ratio), int(ratio)};
    Parts p{0, ratio - int(ratio), 0, int(ratio)};
    for (int i = 0; i < pixel; ++i) {
        const double lead = 1 - p.trail;
        const int wholes = int(ratio - lead + 1e-7);
        p = {lead, ratio - lead - wholes, p.first + p.wholes + 1, wholes};
    }
    return p;
}

// p[0] is the leading part; the whole pixels follow, the first of them at `position`.
template <class Real> Real addWholes(std::vector<Real> p, int position, Layout layout, bool areBlocks) {
    // n is how many values fit in 16 bytes, and single is how many pixels come before the first
    // position divisible by n: 1 for position 3 and n = 4.
    const int wholes = int(p.size()) - 1, n = 16 / sizeof(Real), single = (n - position % n) % n;
    if (layout.colours() == 4 && areBlocks && n == 4) return eightSumsOf(std::vector(p.begin() + 1, p.end()));
    if (layout.channels > 1) {
        const bool byEight = n == 2 && (areBlocks || layout.colours() == 3);
        return byTurns(p, 2, 1, "s0+s1", byEight ? wholes / 8 * 4 : INT_MAX);
    }
    if (wholes < 8 * n + single) return std::accumulate(p.begin(), p.end(), Real{});
    std::string join = n == 4 ? "(A+C)+(B+D)" : "A+B";
    // Each letter becomes the sum of one lane over eight groups of n. For floats, A turns into
    // ((s0+s4)+(s8+s12))+((s16+s20)+(s24+s28)).
    for (int lane = 0; lane < n; ++lane) {
        const auto two = [&](int v) {
            return "(s" + std::to_string(v * n + lane) + "+s" + std::to_string((v + 1) * n + lane) + ")";
        };
        join.replace(join.find(char('A' + lane)), 1,
                     "((" + two(0) + "+" + two(2) + ")+(" + two(4) + "+" + two(6) + "))");
    }
    // What is left after the full turns of 8 * n is added in groups of n, with the sum so far in
    // front. Of 77 floats from position 1, 3 are single and (77 - 3) % 32 = 10 are left.
    std::vector<Real> rest(p.end() - (wholes - single) % (8 * n), p.end());
    p.resize(p.size() - rest.size());
    rest.insert(rest.begin(), byTurns(p, 8 * n, 1 + single, join.c_str()));
    return byTurns(rest, n, 1, n == 4 ? "(s0+s2)+(s1+s3)" : "s0+s1");
}

template <class T> void checkBits(ByFactors<T> resize, Layout layout) {
    for (const double ratio : {1.7, 2.5, 3.0, 5.3, 10.0, 11.6, 17.0, 33.0, 34.4, 77.7}) {
        const bool areBlocks = ratio == int(ratio);
        // The blocks path needs whole ratios in both directions, hence 2 rows with a whole ratio
        // across and 1 / 0.42 rows otherwise.
        const Shrink c{{int(ratio * 7) + 1, 13}, {0, 0, 7, 5}, 1 / ratio, areBlocks ? 0.5 : 0.42};
        const Shrunk<T> run(resize, layout, ovkInterpSuper, c);
        using Real = std::conditional_t<sizeof(T) == 8, double, float>;
        // The leading part goes in first and the trailing one is added after all else. Neither
        // pixel is read unless it has a share: the first footprint has no pixel before it, and a
        // trail up to 1e-7 is a rounding residue.
        const auto sumOver = [](Parts parts, const auto& valueAt, const auto& add) {
            std::vector<Real> p{parts.lead > 0 ? Real(valueAt(parts.first - 1) * parts.lead) : 0};
            for (int k = 0; k < parts.wholes; ++k) p.push_back(valueAt(parts.first + k));
            return add(p) + (parts.trail > 1e-7 ? Real(valueAt(parts.first + parts.wholes) * parts.trail) : 0);
        };
        run.compare([&](int x, int y, int channel) {
            const Parts across = partsOf(x, 1 / c.xFactor, areBlocks), down = partsOf(y, 1 / c.yFactor, areBlocks);
            const auto column = [&](int i) {
                return sumOver(
                    down, [&](int row) { return run.source(i, row, channel); },
                    [](auto p) { return std::accumulate(p.begin(), p.end(), Real{}); });
            };
            const double mean =
                sumOver(across, column, [&](auto p) { return addWholes(p, across.first, layout, areBlocks); }) *
                (c.xFactor * c.yFactor);
            // Halves go away from zero: the cast cuts 2.5 + 0.5 to 3 and -2.5 - 0.5 to -3.
            return T(std::is_integral_v<T> ? mean + std::copysign(0.5, mean) : mean);
        });
    }
}

TEST(ShrinkToMeans, HasTheBitsOfItsOrders) { EACH_SHRINKING(checkBits); }

TEST(ShrinkToMeans, SquaresOfFloatsHaveOrdersOfTheirOwn) {
    for (const int side : {2, 4, 8, 16}) {
        const Shrunk<float> run(ovkiResizeSqrPixel_32f_C1R, C1, ovkInterpSuper,
                                {{7 * side, 9 * side}, {0, 0, 7, 9}, 1. / side, 1. / side});
        run.compare([&](int x, int y, int) {
            // Only blocks of 4 are added in pairs, and of the seven in a row the last is not.
            const bool inPairs = side == 4 && x < 6;
            // Columns from side up to 15 stay 0, so the sum into lanes below serves all four
            // sides.
            std::vector<float> columns(16), rows(side), lanes(4);
            for (int k = 0; k < side; ++k) {
                for (int r = 0; r < side; ++r) rows[r] = run.source(x * side + k, y * side + r, 0);
                columns[k] =
                    inPairs ? valueOf("(s0+s1)+(s2+s3)", rows) : std::accumulate(rows.begin(), rows.end(), 0.f);
            }
            for (int k = 0; k < 4; ++k) lanes[k] = (columns[k] + columns[k + 4]) + (columns[k + 8] + columns[k + 12]);
            return valueOf(inPairs ? "(s0+s1)+(s2+s3)" : "(s0+s2)+(s1+s3)", lanes) / float(side * side);
        });
    }
}

TEST(ShrinkToMeans, HalvesGoAwayFromZeroUnlessTheFactorIsALittleLow) {
    // Columns of 2 and 3 alternate, so a block of two has the mean 2.5, which becomes 3. With
    // 0.49999999 a block is slightly longer than 2 pixels and takes in a sliver of the next 2,
    // which brings the mean below the half.
    const auto meanOfStripes = [](double factor) {
        return Shrunk<uint8_t>(ovkiResizeSqrPixel_8u_C1R, C1, ovkInterpSuper, {{64, 2}, {0, 0, 32, 1}, factor, 0.5},
                               [](int x, int) { return 2 + x % 2; })
            .dst.at(0, 0);
    };
    EXPECT_EQ(meanOfStripes(0.5), 3);
    EXPECT_EQ(meanOfStripes(0.49999999), 2);
}

TEST(ShrinkToMeans, LargeBlocksOfIntegersAreSummedExactly) {
    // Half of the 2^18 pixels would be 65535, but the one at x = 1, y = 0 is not, so the mean is
    // 65534 + 131071 / 262144. The sum is near 2^34, too much for 32 bits and for a float to hold
    // exactly.
    const Shrunk<uint16_t> run(ovkiResizeSqrPixel_16u_C1R, C1, ovkInterpSuper,
                               {{512, 512}, {0, 0, 1, 1}, 1. / 512, 1. / 512},
                               [](int x, int y) { return 65534 + (x % 2 && x + y > 1); });
    EXPECT_EQ(run.dst.at(0, 0), 65534);  // one short of a half
}

TEST(ShrinkToMeans, TakesAnyStepAndIgnoresAntialiasing) {
    // With a step of 5 the second row begins at an odd address, and the 99 between the rows must
    // not be read. The pixels are 0x101, 0x103, 0x105 and 0x107, whose mean is 0x104.
    alignas(2) uint8_t bytes[] = {1, 1, 3, 1, 99, 5, 1, 7, 1}, buffer[200];
    uint16_t dst = 0;
    EXPECT_EQ(ovkiResizeSqrPixel_16u_C1R((uint16_t*)bytes, {2, 2}, 5, {0, 0, 2, 2}, &dst, 2, {0, 0, 1, 1}, 0.5, 0.5, 0,
                                         0, ovkInterpSuper | ovkInterpAntialias, buffer),
              ovkWarnAntialiasIgnored);
    EXPECT_EQ(dst, 0x104);
}

TEST(ShrinkToMeans, TinyFactorsNeedMemoryOrAreRefused) { checkTinyFactors(ovkInterpSuper); }

TEST(ShrinkToMeans, PlanesAreImagesOfOneChannel) { checkShrunkPlanes(ovkInterpSuper); }

}  // namespace
