// The scores of the colour median: for every pixel of a window the sum of its distances to all the others. They are
// carried along the row, so that a step computes only the distances of the column that enters. With floats the order of
// these additions is part of the result; the lanes are windows above one another.
#pragma once

#include "simd/vec.h"

namespace ovk {

// The place of a pixel in its window is so many times its row, plus its column.
inline constexpr unsigned placesInRow = 8;

// One column of the windows of a vector, channel by channel.
template <class Score, int n> struct ColourColumn {
    static constexpr int rows = lanes<Score> + n - 1;
    Score channel[3][rows];
};

template <class Score, int n> class ColourScores {
public:
    using V = Vec<Score>;
    using Column = ColourColumn<Score, n>;

    // Takes all columns of the first window but its last.
    explicit ColourScores(const Column* window) {
        if constexpr (n == 3) startOfThree(window);
        else startOfFive(window);
    }

    // Takes the last column of a window, and tells the place of the lowest score, the first in the order of the
    // rows. The next call is for the window one column further.
    Vec<Bits<Score>> step(const Column* window) {
        takeLastColumn(window);
        const auto best = lowest();
        dropFirstColumn();
        return best;
    }

private:
    static constexpr int last = n - 1;

    // The sum of the differences of two pixels, given by column and row.
    static V distance(const Column& a, int i, const Column& b, int k) {
        const auto of = [&](int c) { return (V)magnitude(load(a.channel[c] + i) - load(b.channel[c] + k)); };
        return (of(0) + of(1)) + of(2);
    }

    void addWithinColumn(const Column* window, int x) {
        constexpr int pairs[10][2] = {{0, 1}, {0, 2}, {0, 4}, {0, 3}, {1, 2}, {1, 3}, {1, 4}, {2, 3}, {2, 4}, {3, 4}};
#pragma GCC unroll 10
        for (const auto& [i, k] : pairs) {
            if (k >= n) continue;
            const V between = distance(window[x], i, window[x], k);
            score[x][i] += between, score[x][k] += between;
        }
    }

    void startOfThree(const Column* window) {
        // Pixel p is in row p / 2 and column p % 2.
        const auto d = [&](int p, int q) { return distance(window[p % 2], p / 2, window[q % 2], q / 2); };
        for (const int p : {0, 1, 2, 4})
            for (int q = 0; q < 6; ++q)
                if (q != p) score[p % 2][p / 2] += d(p, q);
        for (int i = 0; i < 3; ++i) share[0][1][i] = (d(0, 2 * i + 1) + d(2, 2 * i + 1)) + d(4, 2 * i + 1);
        score[1][1] = (share[0][1][1] + d(1, 3)) + d(3, 5);
        score[1][2] = (d(1, 5) + d(3, 5)) + share[0][1][2];
    }

    void startOfFive(const Column* window) {
        for (int x = 0; x < last; ++x)
            for (int i = 0; i < n; ++i) {
                V fromLeft{}, toRight{};
                for (int left = 0; left < x; ++left) fromLeft += share[left][x][i];
                for (int k = 0; k < n; ++k)
                    for (int right = x + 1; right < last; ++right) {
                        const V between = distance(window[x], i, window[right], k);
                        toRight += between, share[x][right][k] += between;
                    }
                score[x][i] = fromLeft + toRight;
            }
        for (int x = 0; x < last; ++x) addWithinColumn(window, x);
    }

    void takeLastColumn(const Column* window) {
        for (V& fresh : score[last]) fresh = V{};
        if (n == 3) addWithinColumn(window, last);
        for (int x = 0; x < last; ++x)
            for (int i = 0; i < n; ++i) {
                V sum{};
                for (int k = 0; k < n; ++k) {
                    const V between = distance(window[last], i, window[x], k);
                    score[x][k] += between, sum = k == 0 ? between : sum + between;
                }
                share[x][last][i] = sum, score[last][i] += sum;
            }
        if (n == 5) addWithinColumn(window, last);
    }

    Vec<Bits<Score>> lowest() const {
        V best = score[0][0];
        Vec<int16_t> place{};  // a later one is larger
        for (int i = 0; i < n; ++i)
            for (int x = 0; x < n; ++x) {
                place = max(place, (Vec<int16_t>)((score[x][i] < best) & all<Bits<Score>>(placesInRow * i + x)));
                best = min(score[x][i], best);
            }
        return (Vec<Bits<Score>>)place;
    }

    void dropFirstColumn() {
        for (int x = 0; x < last; ++x)
            for (int i = 0; i < n; ++i) score[x][i] = score[x + 1][i] - share[0][x + 1][i];
        for (int left = 0; left < last; ++left)
            for (int x = left + 1; x < last; ++x)
                for (int i = 0; i < n; ++i) share[left][x][i] = share[left + 1][x + 1][i];
    }

    V score[n][n] = {};        // by column and row
    V share[last][n][n] = {};  // [left][x][i]: what a column to its left adds to the score of the pixel (x, i)
};

}  // namespace ovk
