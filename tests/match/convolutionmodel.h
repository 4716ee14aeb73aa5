// Direct convolutions as passes of a few taps over a row of sums, one number at a time.
#pragma once

#include <array>

#include "tests/kit/pixels.h"

// One channel of the two images, and one output.
template <class T> struct ConvolutionModel {
    const Picture<T>&src, &kernel;
    int channels, channel;
    int x, y;  // as in the full shape
    int sw = src.width / channels, kw = kernel.width / channels;

    bool hasRow(int row) const { return y - row >= 0 && y - row < src.height; }
    bool has(int column) const { return column >= 0 && column < kw && x - column >= 0 && x - column < sw; }
    // A tap beyond the source counts as -0, since adding -0 changes no float, while -0 + 0 would
    // become 0. Doubles hold the product of two floats or words exactly, so the callers decide
    // where it is rounded.
    double product(int column, int row) const {
        if (!has(column)) return -0.;
        return double(src.at((x - column) * channels + channel, y - row)) * kernel.at(column * channels + channel, row);
    }
    // Rounded once, after both products are added; b = -1 makes it a single tap.
    float pair(int a, int b, int row) const { return float(product(a, row) + product(b, row)); }
    // With direction -1 it walks the kernel backwards and so the source forwards. Places from
    // count on are -0 and change no sum.
    std::array<float, 8> products(int column, int direction, int count, int row) const {
        std::array<float, 8> p;
        for (int k = 0; k < 8; ++k) p[k] = k < count ? float(product(column + k * direction, row)) : -0.f;
        return p;
    }
    // The last kernel row meets the highest source row, so counting down goes through the source
    // from top to bottom.
    void downTheSource(const auto& pass) const {
        for (int row = kernel.height - 1; row >= 0; --row)
            if (hasRow(row)) pass(row);
    }
    // For a kernel 19 wide each row adds its blocks at 0 and 8; only after all rows does a second
    // pass add the last 3 columns.
    void inEights(const auto& pass) const {
        downTheSource([&](int row) {
            for (int b = 0; b + 8 <= kw; b += 8) pass(b, 8, row);
        });
        if (kw % 8) downTheSource([&](int row) { pass(kw / 8 * 8, kw % 8, row); });
    }

    double exact() const {
        double sum = 0;
        downTheSource([&](int row) {
            for (int column = 0; column < kw; ++column) sum += product(column, row);
        });
        return sum;
    }

    float fullFloats() const {
        float d = 0;
        // Four channels take the kernel rows upwards from 0, so the source from bottom to top.
        if (channels == 4) {
            for (int row = 0; row < kernel.height; ++row)
                for (int b = 0, n = sw < 4 ? 1 : 4; hasRow(row) && b < kw; b += n) {
                    const auto p = products(b, 1, n, row);
                    // At x - b = 2 the fourth tap would read source column -1, so three are added.
                    if (b + 4 <= kw && x - b == 2) d = ((d + p[0]) + p[1]) + p[2];
                    else if (b + 4 <= kw && x - b == 3) d = (((p[0] + p[1]) + p[2]) + p[3]) + d;
                    else d = (p[0] + d) + ((p[1] + p[2]) + p[3]);
                }
            return d;
        }
        if (y < kernel.height && x <= sw + 6) d = -0.f;
        inEights([&](int b, int n, int row) {
            const auto p = products(b, 1, n, row);
            const float high = n == 7 ? (p[4] + p[5]) + p[6] : (p[4] + p[5]) + (p[6] + p[7]);
            const auto with = [&](float sum) { return (((high + sum) + p[0]) + p[3]) + (p[1] + p[2]); };
            // Where the block's first tap falls, counted from the column behind the source: -1 is
            // the last source pixel. At 4 only taps 5 to 7 still reach the source, at 5 only 6 and
            // 7.
            const int beyond = x - b - sw;
            // with(-0.f) sums the block by itself before it meets d, which can round differently
            // from passing d through.
            if (channels == 1 ? n == 4 && beyond >= 0 : sw % 2 && beyond == -1) d = d + with(-0.f);
            else if (channels == 3 && n == 8 && beyond == 4) d = (d + p[5]) + (p[6] + p[7]);
            else if (channels == 3 && n == 8 && beyond == 5 && channel > 0) d = (d + p[6]) + p[7];
            else d = with(d);
        });
        return d;
    }

    // One channel only where it goes by rows.
    float validFloats() const {
        const int width = sw - kw + 1;
        float d = channels == 3 ? -0.f : 0.f;
        if (channels == 3) {
            inEights([&](int b, int n, int row) {
                const auto p = products(kw - 1 - b, -1, n, row);
                const auto with = [&](float v) {
                    if (n == 5) return (((v + p[0]) + p[4]) + p[3]) + (p[1] + p[2]);
                    return (((((v + p[0]) + p[3]) + (p[1] + p[2])) + p[4]) + p[5]) + (p[6] + p[7]);
                };
                d = width % 2 && x == sw - 1 ? d + with(-0.f) : with(d);
            });
            return d;
        }
        downTheSource([&](int row) {
            if (channels == 1 || width < 8) {
                float t = 0;
                for (int column = kw - 1; column >= 0; --column) t += float(product(column, row));
                d += t;
                return;
            }
            // Goes from the right end in fours: 7 columns are 4 and then 3, whose fourth place is
            // -0.
            for (int left = kw; left > 0; left -= 4) {
                const auto p = products(left - 1, -1, 4, row);
                if (left >= 4) d = ((p[2] + p[1]) + p[0]) + (p[3] + d);
                else d = left == 3 ? (p[1] + p[0]) + (p[2] + d) : (d + p[1]) + p[0];
            }
        });
        return d;
    }

    float fullWords() const {
        float d = 0;
        downTheSource([&](int row) {
            for (int column = 0; sw < 4 && column < kw; ++column) d += float(product(column, row));
            for (int b = 0; sw >= 4 && b < kw; b += 4) {
                const int p = x - b;
                const bool secondFirst =
                    channels == 1 ? p == sw && sw % 4 == 0 : p >= 3 || (channels == 3 && p == 2 && channel == 2);
                const float first = pair(b, b + 1, row), second = pair(b + 2, b + 3, row);
                d = secondFirst ? (d + second) + first : (d + first) + second;
            }
        });
        return d;
    }

    // One channel only where it goes by rows.
    float validWords() const {
        float d = 0;
        downTheSource([&](int row) {
            if (channels == 1) {
                d += rowInFourSums(row);
            } else if (channels == 3 && sw + 1 < 12) {
                // The row is summed on its own before it joins d: 7 columns are two pairs and
                // three single taps.
                float t = 0;
                for (int j = 0; j < kw / 4 * 4; j += 2) t += pair(kw - 1 - j, kw - 2 - j, row);
                for (int j = kw / 4 * 4; j < kw; ++j) t += float(product(kw - 1 - j, row));
                d += t;
            } else {
                // An odd width ends with columns 0 and -1, which is a single tap.
                for (int column = kw - 1; column >= 0; column -= 2) d += pair(column, column - 1, row);
            }
        });
        return d;
    }

    float rowInFourSums(int row) const {
        float sums[4] = {};
        int left = kw;
        const auto step = [&](int n) {
            // Takes n taps from the right end, one pair for each sum: 8 taps reach all four sums,
            // a single one goes into the first.
            for (int l = 0; 2 * l < n; ++l) sums[l] += pair(left - 1 - 2 * l, n > 1 ? left - 2 - 2 * l : -1, row);
            left -= n;
        };
        const auto byBits = [&](int count) {
            for (int n : {8, 4, 2, 1})
                if (count & n) step(n);
        };
        // Single steps lead to an output column that is a multiple of 8, so column 3 takes 5. A
        // width of 23 then has 18 left: byBits(11) takes 8, 2 and 1, and byBits(7) the rest.
        const int singles = kw >= 16 ? (8 - (x - kw + 1) % 8) % 8 : 0;
        for (int i = 0; i < singles; ++i) step(1);
        while (left > kw % 16 + (singles ? 16 : 0)) step(8), step(8);
        if (singles) byBits(16 - singles);
        byBits(kw % 16);
        return (sums[0] + sums[2]) + (sums[1] + sums[3]);
    }

    float bytes(bool rowsAsFloats) const {
        float d = 0;
        downTheSource([&](int row) {
            double sum = 0;
            for (int column = 0; column < kw; ++column) sum += product(column, row);
            // Rounds after each row, so above 2^24 a row that adds 1 can vanish; exact() is
            // rounded only once, at the end.
            d += float(sum);
        });
        return rowsAsFloats ? d : float(exact());
    }
};
