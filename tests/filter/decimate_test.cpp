/*
 * Compares the 8-bit decimation filters with weighted sums taken one output at a time. fractions()
 * lists the weights of each phase and completes symmetric groups by mirroring, and checkBothAxes()
 * gives the same samples to the row filter and, transposed, to the column filter. The remaining
 * tests cover regions shorter than a group and the order in which bad arguments are reported.
 */
#include "tests/kit/pixels.h"

namespace {

// The first half of the phases of a group, the middle one included; the others are their mirror images.
struct Fraction {
    OvkDecimateFraction code;
    // A group of `in` samples gives `out` results, and its filters reach `before` samples ahead of
    // the first group and `behind` past the last.
    int in, out, before, behind;
    // Each phase holds the position of its first weight, relative to the start of the group, and
    // the weights, which add up to 256.
    std::vector<std::pair<int, std::vector<int>>> phases;
};
std::vector<Fraction> fractions() {
    std::vector<Fraction> all = {
        {ovkKeep1of2, 2, 1, 4, 4, {{-4, {2, -6, -15, 33, 114, 114, 33, -15, -6, 2}}}},
        {ovkKeep2of3, 3, 2, 3, 3, {{-3, {2, -18, 27, 163, 102, -16, -5, 1}}}},
        {ovkKeep3of4, 4, 3, 3, 3, {{-3, {2, -15, 22, 187, 81, -23, 2}}, {-2, {1, -4, -14, 145, 145, -14, -4, 1}}}},
        {ovkKeep7of10,
         10,
         7,
         3,
         3,
         {{-3, {3, -17, 25, 171, 94, -20, -1, 1}},
          {-2, {1, -5, -15, 119, 160, 7, -13, 2}},
          {0, {2, -21, 46, 180, 70, -22, 1}},
          {1, {2, -9, -6, 141, 141, -6, -9, 2}}}},
        // This one has no symmetry within its group.
        {ovkKeep3of5,
         5,
         3,
         4,
         3,
         {{-4, {1, -2, -18, 49, 151, 92, -10, -9, 2}},
          {-2, {2, -9, -10, 92, 151, 49, -18, -2, 1}},
          {0, {1, -16, 13, 130, 130, 13, -16, 1}}}}};
    for (Fraction& f : all)
        for (int k = int(f.phases.size()); k < f.out; ++k) {
            // This has to be a copy, since push_back below may move the phases. For 2 of 3, the
            // phase at -3 with 8 weights is mirrored to 3 + 3 - 8 = -2.
            const auto [first, weights] = f.phases[f.out - 1 - k];
            const int mirrored = f.in - first - int(weights.size());
            f.phases.push_back({mirrored, {weights.rbegin(), weights.rend()}});
        }
    return all;
}

// `length` samples along the axis and `lines` across it, with exactly the neighbours that may be read.
void checkBothAxes(const Fraction& f, int length, int lines, bool isBlackAndWhite) {
    // Samples after the last whole group give no output: a length of 10 at 2 of 3 makes 3 groups
    // and 6 outputs.
    const int groups = length / f.in, read = f.before + groups * f.in + f.behind, outputs = groups * f.out;
    const Picture<uint8_t> rows(read, lines, 2), columns(lines, read, 2), narrower(outputs, lines, 2),
        lower(lines, outputs, 2);
    for (int line = 0; line < lines; ++line)
        for (int i = 0; i < read; ++i) {
            // Extreme samples drive sums out of range: the first phase of 2 of 3 can reach 294
            // before it is limited.
            if (isBlackAndWhite) rows.at(i, line) = rows.at(i, line) < 128 ? 0 : 255;
            columns.at(line, i) = rows.at(i, line);
        }
    ASSERT_EQ(ovkiDecimateFilterRow_8u_C1R(&rows.at(f.before, 0), rows.step, {length, lines}, narrower, narrower.step,
                                           f.code),
              ovkOk);
    ASSERT_EQ(ovkiDecimateFilterColumn_8u_C1R(&columns.at(0, f.before), columns.step, {lines, length}, lower,
                                              lower.step, f.code),
              ovkOk);
    for (int line = 0; line < lines; ++line)
        for (int i = 0; i < outputs; ++i) {
            const auto& [first, weights] = f.phases[i % f.out];
            // The 128 rounds the division by 256. Output 5 of 2 of 3 lies in the group that starts
            // at 6 and has phase 1, so its first sample is 3 + 6 - 2 = 7.
            int sum = 128, place = f.before + i / f.out * f.in + first;
            for (const int weight : weights) sum += weight * rows.at(place++, line);
            ASSERT_EQ(narrower.at(i, line), held<uint8_t>(sum >> 8))
                << i << " of " << length << ", fraction " << f.code;
            ASSERT_EQ(lower.at(line, i), held<uint8_t>(sum >> 8)) << i << " of " << length << ", fraction " << f.code;
        }
}

TEST(Decimate, RowsAndColumnsAreTheWeightedSums) {
    for (const Fraction& fraction : fractions())
        for (int length = fraction.in; length < 70; ++length)
            checkBothAxes(fraction, length, 1 + length * 7 % 40, length % 2);
}

TEST(Decimate, TouchesNothingWithoutAWholeGroup) {
    const GuardedMemory memory(1);
    uint8_t* const nowhere = (uint8_t*)memory.end() + 2000;
    // Nine columns are less than a group of ten, and one row less than a group of two, so success
    // is due without any access.
    EXPECT_EQ(ovkiDecimateFilterRow_8u_C1R(nowhere, 20, {9, 20}, nowhere, 20, ovkKeep7of10), ovkOk);
    EXPECT_EQ(ovkiDecimateFilterColumn_8u_C1R(nowhere, 20, {20, 1}, nowhere, 20, ovkKeep1of2), ovkOk);
}

TEST(Decimate, Checks) {
    uint8_t p[1] = {};
    // Each call mends the fault reported by the one before, which fixes the order: pointers,
    // steps, size, fraction.
    EXPECT_EQ(ovkiDecimateFilterRow_8u_C1R(p, 0, {0, 1}, nullptr, 1, 5), ovkErrNullPointer);
    EXPECT_EQ(ovkiDecimateFilterRow_8u_C1R(p, 0, {0, 1}, p, 1, 5), ovkErrStep);
    EXPECT_EQ(ovkiDecimateFilterRow_8u_C1R(p, 1, {0, 1}, p, 1, 5), ovkErrSize);
    EXPECT_EQ(ovkiDecimateFilterRow_8u_C1R(p, 1, {1, 1}, p, 1, 5), ovkErrDecimateFraction);
    EXPECT_EQ(ovkiDecimateFilterColumn_8u_C1R(p, 1, {1, 1}, p, 1, -1), ovkErrDecimateFraction);
}

}  // namespace
