// The exact sums of windows of bytes. On the way down a window gains one row and loses another, and what that changes
// slides along the row.
#include "filter/box/slidingsums.h"
#include "frame/cases.h"
#include "frame/size.h"
#include "restore/wiener/sums.h"

namespace ovk::wiener {
namespace {

constexpr int block = lanes<uint8_t>;

// A row that enters the windows and one that leaves them. While they are filled at first, the latter has the weight 0.
struct Exchange {
    const uint8_t *entering, *leaving;
    int8_t weightOfLeaving;
};

struct Changes {
    Block<int32_t, block> values, squares;
};

// By how much more the column that enters a window on the right has changed than the one that leaves it on the left.
// Squares change by the difference times the sum.
Changes changesOf(const auto& entering, const auto& leaving, int maskWidth, int8_t weightOfLeaving) {
    const Vec<int8_t> plus = interleaveLow(all<int8_t>(1), all(weightOfLeaving));
    const Vec<int8_t> minus = interleaveLow(all<int8_t>(1), all<int8_t>(-weightOfLeaving));
    Changes changes;
    for (int half = 0; half < 2; ++half) {
        const auto column = [&](int x) {
            return half ? interleaveHigh(entering(x, 0), leaving(x, 0)) : interleaveLow(entering(x, 0), leaving(x, 0));
        };
        const Vec<uint8_t> right = column(maskWidth), left = column(0);
        const Vec<int16_t> gain = multiplyPairs(right, minus), loss = multiplyPairs(left, -minus);
        const Vec<int16_t> rightSum = multiplyPairs(right, plus), leftSum = multiplyPairs(left, plus);
        for (int i = 0; i < 2; ++i) {
            const Vec<int16_t> differences = i ? interleaveHigh(gain, loss) : interleaveLow(gain, loss);
            const Vec<int16_t> sums = i ? interleaveHigh(rightSum, leftSum) : interleaveLow(rightSum, leftSum);
            part(changes.values, 2 * half + i) = multiplyPairs(differences, all<int16_t>(1));
            part(changes.squares, 2 * half + i) = multiplyPairs(differences, sums);
        }
    }
    return changes;
}

template <int channels>
[[gnu::noinline, gnu::flatten]] void exchangeRows(SumRows<int32_t> sums, int length, int maskWidth, Exchange rows) {
    std::array<int32_t, channels> firstValues{}, firstSquares{};
    for (int c = 0; c < channels; ++c) {
        for (int x = 0; x < maskWidth; ++x) {
            const int in = rows.entering[x * channels + c], out = rows.leaving[x * channels + c] * rows.weightOfLeaving;
            firstValues[c] += in - out, firstSquares[c] += in * in - out * out;
        }
        sums.values[c] += firstValues[c], sums.squares[c] += firstSquares[c];
    }

    box::RunningTotals<int32_t, channels> values(firstValues), squares(firstSquares);
    const auto add = [&](std::ptrdiff_t i, int vectors, const auto& entering, const auto& leaving) {
        const Changes changes = changesOf(entering, leaving, maskWidth, rows.weightOfLeaving);
        for (int v = 0; v < vectors; ++v) {
            const std::ptrdiff_t place = channels + i + 4 * v;
            store(sums.values + place, load(sums.values + place) + values(part(changes.values, v)));
            store(sums.squares + place, load(sums.squares + place) + squares(part(changes.squares, v)));
        }
    };
    const Windows<uint8_t, channels> entering{{rows.entering, 0}}, leaving{{rows.leaving, 0}};
    std::ptrdiff_t i = 0;
    for (; i + block <= length - channels; i += block)
        add(i, block / 4, entering.template at<block>(i), leaving.template at<block>(i));
    if (const int rest = length - channels - i)
        add(i, dividedUp(rest, 4), entering.from(i).template head<block>(rest),
            leaving.from(i).template head<block>(rest));
}

}  // namespace

void sumRow(const WindowRows<uint8_t>& windows, int y, SumRows<int32_t> sums, SumRows<int32_t>) {
    const auto exchange = [&](Exchange rows) {
        withChannels(windows.channels,
                     [&]<int channels>() { exchangeRows<channels>(sums, windows.length, windows.mask.width, rows); });
    };
    if (y > 0) {
        const Image<const uint8_t> above = windows.first.from(0, y - 1);
        return exchange({above.line(windows.mask.height), above.data, 1});
    }
    for (int32_t* row : {sums.values, sums.squares}) std::fill_n(row, windows.length + 3, 0);
    for (int row = 0; row < windows.mask.height; ++row) exchange({windows.first.line(row), windows.first.data, 0});
}

}  // namespace ovk::wiener
