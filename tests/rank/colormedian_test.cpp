/*
 * Checks the colour median filters against a model that scores the pixels of a window by their
 * summed distance to the others and takes the first with the lowest score. checkExactly computes
 * the scores from scratch, for values whose sums are exact. Floats that round need the additions
 * in one particular order, which CarriedScores reproduces while it slides along a row. Both ways
 * end in checkChoice, which turns the scores into the expected pixel.
 */
#include <array>
#include <map>

#include "rankmodel.h"

namespace {

using namespace ranks;

// The distance of two pixels of the source, by row and column.
template <class Sum, class T> Sum distance(const Footprint<T>& src, int y0, int x0, int y1, int x1) {
    const auto of = [&](int c) {
        return std::abs(Sum(src.at(x0 * src.layout.channels + c, y0)) - Sum(src.at(x1 * src.layout.channels + c, y1)));
    };
    // The sum stops at three channels, so the fourth sample of an AC4 pixel has no say in the
    // choice.
    return of(0) + of(1) + of(2);
}

template <class T> using Filter = OvkResult (*)(const T*, int, T*, int, OvkSize2D, OvkMaskSizeCode);

// scores(x, y) gives those of a window, row by row.
template <class T> void checkChoice(Filter<T> f, const Footprint<T>& src, auto scores) {
    const int n = src.window.width;
    checkWindows<T>(src, withArguments(f, 11 * n), [&](const WindowAt<T>& window) {
        const auto all = scores(window.x / src.layout.channels, window.y);
        // min_element returns the first of equal minima, which settles ties. With n = 3 a best of
        // 7 is column 1 of row 2.
        const int best = std::min_element(all.begin(), all.end()) - all.begin();
        return window(best % n, best / n);
    });
}

template <class T> void checkExactly(Filter<T> f, Layout layout, auto value) {
    for (const int n : {3, 5})
        for (const OvkSize2D roi : {OvkSize2D{1, 1}, {5, 11}, {70, 2}}) {
            const Footprint<T> src(layout, roi, {n, n});
            changeEach(src, value);
            checkChoice(f, src, [&](int x, int y) {
                std::vector<int> scores(n * n);
                for (int p = 0; p < n * n; ++p)
                    for (int q = 0; q < n * n; ++q)
                        scores[p] += distance<int>(src, y + p / n, x + p % n, y + q / n, x + q % n);
                return scores;
            });
        }
}

TEST(ColorMedian, TheFirstOfTheNearestPixels) {
    const auto any = [](auto x) { return x; };
    const auto manyTies = [](auto) { return randomBelow(2); };
    const auto check = [](auto value) {
        checkExactly(ovkiFilterMedianColor_8u_C3R, C3, value);
        checkExactly(ovkiFilterMedianColor_8u_AC4R, AC4, value);
        checkExactly(ovkiFilterMedianColor_16s_C3R, C3, value);
        checkExactly(ovkiFilterMedianColor_16s_AC4R, AC4, value);
    };
    check(any), check(manyTies);
    // Zeros and ones keep the float scores at small whole numbers, which are exact in whatever
    // order they are added.
    checkExactly(ovkiFilterMedianColor_32f_AC4R, AC4, manyTies);
}

// The scores of floats along one row of windows. Columns count from the left of the source.
class CarriedScores {
public:
    CarriedScores(const Footprint<float>& src, int y) : src(src), y(y), n(src.window.width) {
        n == 3 ? startOfThree() : startOfFive();
    }

    // Must be called with x = 0, 1, 2 and so on, since it leaves in score what the next window
    // starts from. The entering column exchanges distances with the n - 1 older ones, the finished
    // scores are copied, and the distances to column x, which leaves, are subtracted again.
    std::vector<float> next(int x) {
        const int fresh = x + n - 1;
        // The pairs within the new column are added first for n = 3 and last for n = 5, because
        // the rounding depends on it.
        if (n == 3) withinColumn(fresh);
        for (int i = 0; i < n; ++i)
            for (int a = x; a < fresh; ++a) {
                for (int k = 0; k < n; ++k)
                    score[{k, a}] += d(i, fresh, k, a), share[{a, fresh, i}] += d(i, fresh, k, a);
                score[{i, fresh}] += share[{a, fresh, i}];
            }
        if (n == 5) withinColumn(fresh);
        std::vector<float> all;
        for (int p = 0; p < n * n; ++p) {
            all.push_back(score[{p / n, x + p % n}]);
            score[{p / n, x + p % n}] -= share[{x, x + p % n, p / n}];
        }
        return all;
    }

private:
    float d(int i, int a, int k, int b) const { return distance<float>(src, y + i, a, y + k, b); }
    float d(int p, int q) const { return d(p / 10, p % 10, q / 10, q % 10); }
    void withinColumn(int x) {
        // The two digits are two rows. With n = 3 the pairs 1, 2 and 12 remain.
        for (const int pair : {1, 2, 4, 3, 12, 13, 14, 23, 24, 34})
            if (const int i = pair / 10, k = pair % 10; k < n)
                score[{i, x}] += d(i, x, k, x), score[{k, x}] += d(i, x, k, x);
    }
    void startOfThree() {
        score[{0, 0}] = d(0, 1) + d(0, 10) + d(0, 11) + d(0, 20) + d(0, 21);
        score[{0, 1}] = d(0, 1) + d(1, 10) + d(1, 11) + d(1, 20) + d(1, 21);
        score[{1, 0}] = d(0, 10) + d(1, 10) + d(10, 11) + d(10, 20) + d(10, 21);
        score[{2, 0}] = d(0, 20) + d(1, 20) + d(10, 20) + d(11, 20) + d(20, 21);
        share[{0, 1, 0}] = d(0, 1) + d(1, 10) + d(1, 20);
        share[{0, 1, 1}] = d(0, 11) + d(10, 11) + d(11, 20);
        share[{0, 1, 2}] = d(0, 21) + d(10, 21) + d(20, 21);
        score[{1, 1}] = share[{0, 1, 1}] + d(1, 11) + d(11, 21);
        score[{2, 1}] = d(1, 21) + d(11, 21) + share[{0, 1, 2}];
    }
    void startOfFive() {
        for (int a = 0; a < 4; ++a)
            for (int i = 0; i < 5; ++i) {
                float sum = 0;
                for (int k = 0; k < 5; ++k)
                    for (int b = a + 1; b < 4; ++b) sum += d(i, a, k, b), share[{a, b, k}] += d(i, a, k, b);
                score[{i, a}] = share[{0, a, i}] + share[{1, a, i}] + share[{2, a, i}] + sum;
            }
        for (int a = 0; a < 4; ++a) withinColumn(a);
    }

    const Footprint<float>& src;
    const int y, n;
    std::map<std::array<int, 2>, float> score;
    // share[{a, b, i}] sums the distances from the pixel in row i of column b to the pixels of
    // column a, where a < b. Other keys read as 0.
    std::map<std::array<int, 3>, float> share;
};

// Few different colours, so that rounding decides between many scores that would be equal.
TEST(ColorMedian, FloatsCarryTheirScores) {
    for (const int n : {3, 5}) {
        const Footprint<float> src(C3, {6, 150}, {n, n});
        // The 3e-8f still changes 0.1f, but floats just above 1 lie about 1.2e-7 apart, so in a
        // larger sum the order of additions decides whether it counts.
        changeEach(src, [](float) { return randomBelow(2) * 0.1f + randomBelow(2) * 3e-8f; });
        std::vector<std::vector<float>> scores;
        for (int y = 0; y < 150; ++y) {
            CarriedScores row(src, y);
            for (int x = 0; x < 6; ++x) scores.push_back(row.next(x));
        }
        checkChoice(ovkiFilterMedianColor_32f_C3R, src, [&](int x, int y) { return scores[6 * y + x]; });
    }
}

TEST(ColorMedian, NaNGivesTheFirstPixel) {
    const Footprint<float> src(C3, {1, 1}, {3, 3});
    // Column 4 is a sample of pixel 1. Its NaN gets into the distance to that pixel, so no score
    // is less than another.
    src.at(4, 2) = NAN;
    checkWindows<float>(src, withArguments(ovkiFilterMedianColor_32f_C3R, 33),
                        [](const auto& window) { return window(0, 0); });
    EXPECT_EQ(ovkiFilterMedianColor_32f_C3R(src.origin, src.step, src, 12, {1, 1}, 31), ovkErrMaskSize);
}

}  // namespace
