// The formulas of the fixed ratios. s[j] is the sum of source column j of a period; the result has the sums under its
// destination pixels. Additions without parentheses go from left to right.
#include "resize/area/formulas.h"

namespace ovk::resizing {
namespace {

// One channel of the columns of a period.
struct Period {
    const Vec<float>* first;
    // In vectors, and equal to the number of channels, since the channels of a column are
    // neighbours. With three channels, column 2 of channel 1 is sums[1 + 2 * 3].
    std::ptrdiff_t stride;
    // Matters to fiveToTwoC3, where the order of additions depends on the channel.
    int channel;
    Vec<float> operator[](int column) const { return first[column * stride]; }
    // Moves by whole columns and stays in the same channel, so formulas for several periods can
    // reuse those for one.
    Period from(int column) const { return {first + column * stride, stride, channel}; }
};
template <int pixels> using Sums = std::array<Vec<float>, pixels>;

// Powers of two, so a product with them is exact short of underflow, and the additions alone
// round.
constexpr float half = 0.5f, quarter = 0.25f, eighth = 0.125f;
// Doubling is exact, so both constants are low by the same proportion: together they make 1 -
// 2^-24. A column split by them loses that much, where rest() subtracts the neighbour's share from
// the column instead.
constexpr float third = 0x1.555554p-2f, twoThirds = 2 * third;  // one unit below the nearest floats
constexpr float fifths(int n) { return float(n) / 5; }
constexpr float sevenths(int n) { return float(n) / 7; }

// What is left of a column when the neighbour has taken its share.
Vec<float> rest(Vec<float> column, float share) { return column - asWritten(share * column); }

// The formulas add and do not divide: columns of 10 and 20 give 30, not the mean 15. The shares of
// each source column add up to 1, apart from rounding.
Sums<1> twoToOne(Period s) { return {s[0] + s[1]}; }
Sums<1> threeToOne(Period s) { return {s[0] + s[1] + s[2]}; }
// A destination pixel covers one and a half columns, so the middle one is halved. Columns 1, 2, 3
// give 2 and 4.
Sums<2> threeToTwo(Period s) { return {s[0] + half * s[1], half * s[1] + s[2]}; }

// Grouping is part of the result, because additions of floats round. For 2^24, 1, 1, 1 this gives
// 2^24 + 2, while fourToOneAlone loses each 1 and stays at 2^24. Formulas with equal weights must
// not be merged or reordered.
Sums<1> fourToOne(Period s) { return {(s[0] + s[1]) + (s[2] + s[3])}; }
Sums<1> fourToOneAlone(Period s) { return {s[0] + s[1] + s[2] + s[3]}; }
Sums<1> fourToOneC2(Period s) { return {(s[0] + s[2]) + (s[1] + s[3])}; }

Sums<3> fourToThree(Period s) {
    return {s[0] + third * s[1], twoThirds * s[1] + twoThirds * s[2], third * s[2] + s[3]};
}
// The outer pixels are those of fourToThree. The middle one adds first and multiplies once, which
// rounds differently from two products.
Sums<3> fourToThreeAlone(Period s) { return {fourToThree(s)[0], (s[1] + s[2]) * twoThirds, fourToThree(s)[2]}; }

Sums<2> fiveToTwo(Period s) { return {s[0] + s[1] + half * s[2], s[3] + s[4] + half * s[2]}; }
Sums<2> fiveToTwoC3(Period s) {
    // Channel 0 adds the shared half column last, the other two channels begin with it.
    return {fiveToTwo(s)[0], s.channel == 0 ? fiveToTwo(s)[1] : half * s[2] + s[3] + s[4]};
}

Sums<3> fiveToThree(Period s) {
    // Each pixel covers 5/3 columns: 1 + 2/3, then 1/3 + 1 + 1/3, then 2/3 + 1.
    return {s[0] + twoThirds * s[1], third * s[1] + s[2] + third * s[3], twoThirds * s[3] + s[4]};
}
Sums<3> fiveToThreeAlone(Period s) { return {fiveToThree(s)[0], (s[1] + s[3]) * third + s[2], fiveToThree(s)[2]}; }
Sums<3> fiveToThreeC4(Period s) {
    // The larger part of a shared column is what remains after the third given to the middle
    // pixel, instead of a product with twoThirds.
    return {s[0] + rest(s[1], third), third * s[1] + third * s[3] + s[2], rest(s[3], third) + s[4]};
}

Sums<4> fiveToFour(Period s) {
    return {s[0] + quarter * s[1], 0.75f * s[1] + half * s[2], half * s[2] + 0.75f * s[3], quarter * s[3] + s[4]};
}
Sums<4> fiveToFourC4(Period s) {
    const Sums<4> d = fiveToFour(s);
    return {d[0], rest(s[1], quarter) + half * s[2], half * s[2] + rest(s[3], quarter), d[3]};
}

Sums<5> sixToFive(Period s) {
    // Each pixel covers 6/5 columns, so the share taken from the left column falls by a fifth from
    // pixel to pixel while that from the right one grows: 5 + 1, 4 + 2, 3 + 3, 2 + 4, 1 + 5
    // fifths.
    return {s[0] + fifths(1) * s[1], fifths(4) * s[1] + fifths(2) * s[2], fifths(3) * s[2] + fifths(3) * s[3],
            fifths(2) * s[3] + fifths(4) * s[4], fifths(1) * s[4] + s[5]};
}
Sums<5> sixToFiveAlone(Period s) {
    const Sums<5> d = sixToFive(s);
    return {d[0], d[1], (s[2] + s[3]) * fifths(3), d[3], d[4]};
}
Sums<5> sixToFiveC4(Period s) {
    const Sums<5> d = sixToFive(s);
    return {d[0], rest(s[1], fifths(1)) + fifths(2) * s[2], rest(s[2], fifths(2)) + rest(s[3], fifths(2)),
            fifths(2) * s[3] + rest(s[4], fifths(1)), d[4]};
}

Sums<2> sevenToTwo(Period s) { return {(s[0] + s[1]) + (s[2] + half * s[3]), (s[4] + s[5]) + (s[6] + half * s[3])}; }
// The second sum begins with columns 5 and 6 and takes 4 after them, unlike sevenToTwoC4, which
// goes in order.
Sums<2> sevenToTwoAlone(Period s) { return {s[0] + s[1] + s[2] + half * s[3], s[5] + s[6] + s[4] + half * s[3]}; }
Sums<2> sevenToTwoC2(Period s) { return {(s[0] + s[2]) + (s[1] + half * s[3]), (s[4] + s[6]) + (s[5] + half * s[3])}; }
Sums<2> sevenToTwoC4(Period s) { return {sevenToTwoAlone(s)[0], s[4] + s[5] + s[6] + half * s[3]}; }

Sums<3> sevenToThree(Period s) {
    return {s[0] + s[1] + third * s[2], twoThirds * s[2] + s[3] + twoThirds * s[4], third * s[4] + s[5] + s[6]};
}
Sums<3> sevenToThreeAlone(Period s) {
    return {sevenToThree(s)[0], (s[2] + s[4]) * twoThirds + s[3], s[5] + s[6] + third * s[4]};
}
// Differs from sevenToThree in the last pixel alone, where column 6 is added before column 5.
Sums<3> sevenToThreeC2(Period s) { return {sevenToThree(s)[0], sevenToThree(s)[1], third * s[4] + s[6] + s[5]}; }
Sums<3> sevenToThreeC4(Period s) {
    return {sevenToThree(s)[0], rest(s[2], third) + s[3] + rest(s[4], third), sevenToThreeAlone(s)[2]};
}

Sums<1> eightToOneAlone(Period s) { return {s[0] + s[1] + s[2] + s[3] + s[4] + s[5] + s[6] + s[7]}; }
Sums<1> eightToOne(Period s) { return {((s[0] + s[2]) + (s[4] + s[6])) + ((s[1] + s[3]) + (s[5] + s[7]))}; }
// Takes 32 columns for four pixels. The first two pair each column with the one four further on,
// the last two with the one two further on, so the place in the block decides the last bits.
Sums<4> eightToOneFourTimes(Period block) {
    const auto folded = [](Period s) { return ((s[0] + s[4]) + (s[2] + s[6])) + ((s[1] + s[5]) + (s[3] + s[7])); };
    return {folded(block), folded(block.from(8)), eightToOne(block.from(16))[0], eightToOne(block.from(24))[0]};
}

Sums<3> eightToThreeAlone(Period s) {
    return {s[0] + s[1] + twoThirds * s[2], s[3] + s[4] + (s[2] + s[5]) * third, s[6] + s[7] + twoThirds * s[5]};
}
Sums<6> eightToThreeTwice(Period s) {
    // The second period has the same weights, but its middle and last pixels group their additions
    // in another way than those of the first.
    const Period t = s.from(8);
    return {eightToThreeAlone(s)[0], (s[3] + s[4]) + (third * s[2] + third * s[5]), eightToThreeAlone(s)[2],
            eightToThreeAlone(t)[0], (third * t[2] + t[3]) + (t[4] + third * t[5]), twoThirds * t[5] + t[6] + t[7]};
}
Sums<3> eightToThreeC2(Period s) {
    return {eightToThreeAlone(s)[0], s[3] + s[4] + third * s[5] + third * s[2], twoThirds * s[5] + s[7] + s[6]};
}
Sums<3> eightToThreeC4(Period s) {
    const Sums<3> d = eightToThreeAlone(s);
    // The rest after two thirds is the third that the middle pixel takes from columns 2 and 5.
    return {d[0], s[3] + s[4] + rest(s[2], twoThirds) + rest(s[5], twoThirds), d[2]};
}

Sums<4> nineToFour(Period s) {
    // Each pixel covers 9/4 columns: 1 + 1 + 1/4, 3/4 + 1 + 1/2, and the same mirrored.
    return {s[0] + s[1] + quarter * s[2], 0.75f * s[2] + s[3] + half * s[4], half * s[4] + s[5] + 0.75f * s[6],
            quarter * s[6] + s[7] + s[8]};
}
Sums<4> nineToFourAlone(Period s) {
    return {nineToFour(s)[0], nineToFour(s)[1], 0.75f * s[6] + s[5] + half * s[4], s[7] + s[8] + quarter * s[6]};
}
Sums<4> nineToFourC4(Period s) {
    const Sums<4> d = nineToFourAlone(s);
    return {d[0], rest(s[2], quarter) + s[3] + half * s[4], rest(s[6], quarter) + s[5] + half * s[4], d[3]};
}

Sums<8> nineToEight(Period s) {
    Sums<8> d;
    // The two weights add up to 9/8, as for j = 2 with 6/8 and 3/8. All are exact floats, and j +
    // 1 ends at 8, the last column of the period.
    for (int j = 0; j < 8; ++j) d[j] = float(8 - j) * eighth * s[j] + float(j + 1) * eighth * s[j + 1];
    return d;
}
Sums<8> nineToEightC4(Period s) {
    Sums<8> d = nineToEight(s);
    for (int j = 1; j < 4; ++j) {
        d[j] = rest(s[j], float(j) * eighth) + float(j + 1) * eighth * s[j + 1];
        // The mirror image of the line above: j = 1 gives pixel 6 as the rest of column 7 after an
        // eighth, plus two eighths of column 6. Pixels 0 and 7 keep their first values.
        d[7 - j] = rest(s[8 - j], float(j) * eighth) + float(j + 1) * eighth * s[7 - j];
    }
    return d;
}

Sums<7> tenToSeven(Period s) {
    // Each pixel covers 10/7 columns. Where a whole column lies between two parts, as in pixels 2
    // and 4, it is added last here and in the middle in tenToSevenC2.
    return {s[0] + sevenths(3) * s[1],
            sevenths(4) * s[1] + sevenths(6) * s[2],
            sevenths(1) * s[2] + sevenths(2) * s[4] + s[3],
            sevenths(5) * s[4] + sevenths(5) * s[5],
            sevenths(2) * s[5] + sevenths(1) * s[7] + s[6],
            sevenths(6) * s[7] + sevenths(4) * s[8],
            sevenths(3) * s[8] + s[9]};
}
Sums<7> tenToSevenC2(Period s) {
    Sums<7> d = tenToSeven(s);
    d[2] = sevenths(1) * s[2] + s[3] + sevenths(2) * s[4];
    d[4] = sevenths(2) * s[5] + s[6] + sevenths(1) * s[7];
    return d;
}
Sums<7> tenToSevenC4(Period s) {
    return {tenToSeven(s)[0],
            rest(s[1], sevenths(3)) + sevenths(6) * s[2],
            rest(s[2], sevenths(6)) + s[3] + sevenths(2) * s[4],
            rest(s[4], sevenths(2)) + rest(s[5], sevenths(2)),
            sevenths(2) * s[5] + s[6] + rest(s[7], sevenths(6)),
            sevenths(6) * s[7] + rest(s[8], sevenths(3)),
            tenToSeven(s)[6]};
}

// A formula that takes so many columns, all along a weave.
template <int columns, auto formula>
[[gnu::flatten]] void along(Vec<float>* means, int pixels, int channels, const Vec<float>* sums) {
    // The operand of sizeof is not evaluated, so the empty Period is never read. The size of the
    // returned array tells how many pixels one call makes.
    constexpr int count = sizeof(formula(Period{})) / sizeof(Vec<float>);
    for (int c = 0; c < channels; ++c) {
        Period period{sums + c, channels, c};
        Vec<float>* to = means + c;
        // Each turn writes `count` pixels, so `pixels` must be a multiple of it. For 3:2 and four
        // pixels, the first turn reads columns 0 to 2 for pixels 0 and 1, the second columns 3 to
        // 5 for pixels 2 and 3.
        for (int left = pixels; left > 0; left -= count, period = period.from(columns)) {
            const Sums<count> results = formula(period);
            for (int j = 0; j < count; ++j, to += channels) *to = results[j];
        }
    }
}

// The stages of a ratio that takes every period by itself, and of one that takes blocks before it takes the rest alone.
template <int columns, auto formula> Stages single() { return {{{1, along<columns, formula>}}}; }
template <int columns, auto inBlocks, auto alone = inBlocks> Stages blocks(int periods) {
    // The number of periods describes the stage, while the formula still takes `columns` columns
    // per call. The stage of 1 can take whatever number of periods the blocks leave.
    return {{{periods, along<columns, inBlocks>}, {1, along<columns, alone>}}};
}

// Keys are distinct while dstPeriod is below 16. The ratio must be in lowest terms: 4:2 gives 66,
// which matches no case, while 2:1 gives 33.
constexpr int ratio(int srcPeriod, int dstPeriod) { return srcPeriod * 16 + dstPeriod; }

Stages forOneChannel(int key) {
    switch (key) {
        case ratio(2, 1): return blocks<2, twoToOne>(8);
        case ratio(3, 1): return blocks<3, threeToOne>(4);
        case ratio(3, 2): return blocks<3, threeToTwo>(4);
        case ratio(4, 1): return blocks<4, fourToOne, fourToOneAlone>(4);
        case ratio(4, 3): return blocks<4, fourToThree, fourToThreeAlone>(4);
        case ratio(5, 2): return blocks<5, fiveToTwo>(2);
        case ratio(5, 3): return blocks<5, fiveToThree, fiveToThreeAlone>(2);
        case ratio(5, 4): return blocks<5, fiveToFour>(2);
        case ratio(6, 5): return blocks<6, sixToFive, sixToFiveAlone>(2);
        case ratio(7, 2): return blocks<7, sevenToTwo, sevenToTwoAlone>(2);
        case ratio(7, 3): return blocks<7, sevenToThree, sevenToThreeAlone>(2);
        case ratio(8, 1):
            // The 32 columns of the first formula are the four periods of its stage, so those two
            // numbers belong together. Seven periods can be split into 4, 2 and 1.
            return {{{4, along<32, eightToOneFourTimes>}, {2, along<8, eightToOne>}, {1, along<8, eightToOneAlone>}}};
        case ratio(8, 3): return {{{2, along<16, eightToThreeTwice>}, {1, along<8, eightToThreeAlone>}}};
        case ratio(9, 4): return blocks<9, nineToFour, nineToFourAlone>(2);
        case ratio(9, 8): return single<9, nineToEight>();
        case ratio(10, 7): return single<10, tenToSeven>();
        // Empty stages mean that there is no formula for the ratio.
        default: return {};
    }
}

// Also the fallback for two and four channels, so a case added or changed here reaches them too
// unless they have their own.
Stages forThreeChannels(int key) {
    switch (key) {
        case ratio(2, 1): return blocks<2, twoToOne>(4);
        case ratio(3, 1): return blocks<3, threeToOne>(2);
        case ratio(3, 2): return blocks<3, threeToTwo>(2);
        case ratio(4, 1): return blocks<4, fourToOne, fourToOneAlone>(2);
        case ratio(4, 3): return single<4, fourToThree>();
        case ratio(5, 2): return single<5, fiveToTwoC3>();
        case ratio(5, 3): return single<5, fiveToThree>();
        case ratio(5, 4): return single<5, fiveToFour>();
        case ratio(6, 5): return single<6, sixToFive>();
        case ratio(7, 3): return single<7, sevenToThree>();
        case ratio(9, 8): return single<9, nineToEight>();
        default: return {};
    }
}

Stages forTwoChannels(int key) {
    switch (key) {
        case ratio(3, 1): return blocks<3, threeToOne>(4);
        case ratio(4, 1): return single<4, fourToOneC2>();
        // Needed although three channels have this ratio too: their formula would give channel 1 a
        // different order of additions.
        case ratio(5, 2): return single<5, fiveToTwo>();
        case ratio(7, 2): return single<7, sevenToTwoC2>();
        case ratio(7, 3): return single<7, sevenToThreeC2>();
        case ratio(8, 3): return single<8, eightToThreeC2>();
        case ratio(9, 4): return single<9, nineToFour>();
        case ratio(10, 7): return single<10, tenToSevenC2>();
        default: return forThreeChannels(key);
    }
}

Stages forFourChannels(int key) {
    switch (key) {
        case ratio(2, 1): return blocks<2, twoToOne>(2);
        case ratio(5, 2): return single<5, fiveToTwo>();
        case ratio(5, 3): return single<5, fiveToThreeC4>();
        case ratio(5, 4): return single<5, fiveToFourC4>();
        case ratio(6, 5): return single<6, sixToFiveC4>();
        case ratio(7, 2): return single<7, sevenToTwoC4>();
        case ratio(7, 3): return single<7, sevenToThreeC4>();
        case ratio(8, 3): return single<8, eightToThreeC4>();
        case ratio(9, 4): return single<9, nineToFourC4>();
        case ratio(9, 8): return single<9, nineToEightC4>();
        case ratio(10, 7): return single<10, tenToSevenC4>();
        // Reached by 3:1, 3:2, 4:1 and 4:3, which share the formulas and block sizes of three
        // channels.
        default: return forThreeChannels(key);
    }
}

}  // namespace

Stages stagesFor(int srcPeriod, int dstPeriod, int channels) {
    // Comes before the key is made. The longest period in the tables is 10, so no formula is lost.
    if (srcPeriod >= 16) return {};
    const int key = ratio(srcPeriod, dstPeriod);
    if (channels == 1) return forOneChannel(key);
    if (channels == 2) return forTwoChannels(key);
    return channels == 3 ? forThreeChannels(key) : forFourChannels(key);
}

}  // namespace ovk::resizing
