// The orders in which direct convolutions of 32f add up their products.
#include "filter/taps/brackets.h"
#include "frame/cases.h"
#include "match/direct/parts.h"

namespace ovk::match {
namespace {

using V = Vec<float>;
constexpr int rightwards = 1, leftwards = -1;  // through the kernel

// The whole groups of eight columns through all rows, from the top of the source down; then the remaining columns
// through all rows. form(sum, p, column) adds a group.
template <int direction> FLATTENED auto addInEights(const auto& terms, auto sum, const auto& form) {
    const int inEights = terms.width / 8 * 8;
    const auto add = [&]<int count>(int taken, int row) FLATTENED {
        const int column = direction == rightwards ? taken : terms.width - 1 - taken;
        sum = terms.template across<count, direction>(sum, column, row,
                                                      [&](V s, const auto& p) { return form(s, p, column); });
    };
    if (inEights > 0)
        for (int row = terms.lastRow; row >= terms.firstRow; --row)
            for (int taken = 0; taken < inEights; taken += 8) add.template operator()<8>(taken, row);
    withCount<7>(terms.width % 8, [&]<int count>() FLATTENED {
        for (int row = terms.lastRow; row >= terms.firstRow; --row) add.template operator()<count>(inEights, row);
    });
    return sum;
}

// One row in groups of four columns and a shorter one.
template <int direction> FLATTENED auto addInFours(const auto& terms, auto sum, int row, const auto& form) {
    const auto add = [&]<int count>(int taken) FLATTENED {
        const int column = direction == rightwards ? taken : terms.width - 1 - taken;
        sum = terms.template across<count, direction>(sum, column, row,
                                                      [&](V s, const auto& p) { return form(s, p, column); });
    };
    const int inFours = terms.width / 4 * 4;
    for (int taken = 0; taken < inFours; taken += 4) add.template operator()<4>(taken);
    withCount<3>(terms.width % 4, [&]<int count>() FLATTENED { add.template operator()<count>(inFours); });
    return sum;
}

template <int channelCount> struct FullInEights {
    static constexpr int channels = channelCount, vectors = 8;

    template <std::size_t count> static V usual(V sum, const V (&p)[count]) {
        if constexpr (count <= 3) return RowBrackets<1>{}(sum, p);
        else {
            if constexpr (count == 5) sum = p[4] + sum;
            if constexpr (count == 6) sum = (p[4] + p[5]) + sum;
            if constexpr (count == 7) sum = ((p[4] + p[5]) + p[6]) + sum;
            if constexpr (count == 8) sum = ((p[4] + p[5]) + (p[6] + p[7])) + sum;
            return ((sum + p[0]) + p[3]) + (p[1] + p[2]);
        }
    }

    // The exceptions lie where the group passes the end of the source's row. The sum so far comes last behind that end
    // in a group of four (one channel), or on the last pixel of an odd width (three). And in three channels a group of
    // eight has other brackets on the fifth pixel behind the end, and on the last two channels of the sixth.
    template <std::size_t count> static V add(const auto& terms, V sum, const V (&p)[count], int column) {
        const std::ptrdiff_t end = terms.length;
        const V sumLast = sum + usual(terms.neutral, p);
        V result = usual(sum, p);
        if constexpr (channels == 1 && count == 4) result = terms.except(column, end, end + 3, sumLast, result);
        if constexpr (channels == 3) {
            if (end % 2) result = terms.except(column, end - 3, end, sumLast, result);
            if constexpr (count == 8) {
                result = terms.except(column, end + 12, end + 15, (sum + p[5]) + (p[6] + p[7]), result);
                result = terms.except(column, end + 16, end + 18, (sum + p[6]) + p[7], result);
            }
        }
        return result;
    }

    auto operator()(const auto& terms) const {
        // Sums begin with +0, but with their first product where the first group meets the first row of the source.
        V start{};
        if (terms.y == terms.lastRow)
            start = terms.except(0, terms.length + 7 * channels, PTRDIFF_MAX, start, terms.neutral);
        return addInEights<rightwards>(terms, terms.filledWith(start),
                                       [&](V sum, const auto& p, int column) { return add(terms, sum, p, column); });
    }
};

// As the general filter; in the last pixel of an odd width the sum so far joins each group last.
struct ValidInEights {
    static constexpr int channels = 3, vectors = 8;

    auto operator()(const auto& terms) const {
        constexpr RowBrackets<3> brackets;
        const std::ptrdiff_t end = terms.length, lastOdd = terms.call.placements.result.width % 2 ? end - 3 : end;
        return addInEights<leftwards>(terms, terms.filledWith(terms.neutral), [&](V sum, const auto& p, int) {
            return terms.except(0, lastOdd, end, sum + brackets(terms.neutral, p), brackets(sum, p));
        });
    }
};

// From the bottom of the source up. A group of four has other orders on the third and the fourth pixel of a source row.
struct FullInFours {
    static constexpr int channels = 4, vectors = 8;

    template <std::size_t count> static V add(const auto& terms, V sum, const V (&p)[count], int column) {
        if constexpr (count < 4) return RowBrackets<1>{}(sum, p);
        else {
            const V usual = (p[0] + sum) + ((p[1] + p[2]) + p[3]);
            const V third = ((sum + p[0]) + p[1]) + p[2], fourth = (((p[0] + p[1]) + p[2]) + p[3]) + sum;
            return terms.except(column, 8, 12, third, terms.except(column, 12, 16, fourth, usual));
        }
    }
    auto operator()(const auto& terms) const {
        auto sum = terms.filledWith(V{});
        for (int row = terms.firstRow; row <= terms.lastRow; ++row)
            sum = addInFours<rightwards>(terms, sum, row,
                                         [&](V s, const auto& p, int column) { return add(terms, s, p, column); });
        return sum;
    }
};

struct ValidInFours {
    static constexpr int channels = 4, vectors = 8;

    template <std::size_t count> static V add(V sum, const V (&p)[count]) {
        if constexpr (count == 1) return sum + p[0];
        else if constexpr (count == 2) return (sum + p[1]) + p[0];
        else if constexpr (count == 3) return (p[1] + p[0]) + (p[2] + sum);
        else return ((p[2] + p[1]) + p[0]) + (p[3] + sum);
    }
    auto operator()(const auto& terms) const {
        auto sum = terms.filledWith(V{});
        for (int row = terms.lastRow; row >= terms.firstRow; --row)
            sum = addInFours<leftwards>(terms, sum, row, [](V s, const auto& p, int) { return add(s, p); });
        return sum;
    }
};

// One product after another, as the kernel is stored.
struct InKernelOrder {
    static constexpr int channels = 4, vectors = 1;

    auto operator()(const auto& terms) const {
        auto sum = terms.filledWith(V{});
        for (int row = terms.firstRow; row <= terms.lastRow; ++row)
            for (int column = 0; column < terms.width; ++column)
                sum = terms.template across<1, rightwards>(sum, column, row, InTurn{});
        return sum;
    }
};

// Every row of the window by itself from left to right, and then added.
template <int channelCount> struct EachRowApart {
    static constexpr int channels = channelCount, vectors = 2;

    auto operator()(const auto& terms) const {
        auto sum = terms.filledWith(V{});
        for (int row = terms.lastRow; row >= terms.firstRow; --row) {
            auto rowSum = terms.filledWith(V{});
            for (int column = terms.width - 1; column >= 0; --column)
                rowSum = terms.template across<1, leftwards>(rowSum, column, row, InTurn{});
            sum = rowSum + sum;
        }
        return sum;
    }
};

ConvolutionOrder<float> orderFor(const Convolution<float>& call) {
    if (call.layout.channels == 3) return call.isFull ? orderBy<float, FullInEights<3>> : orderBy<float, ValidInEights>;
    if (call.isFull)
        return call.placements.source.width < 4 ? orderBy<float, InKernelOrder> : orderBy<float, FullInFours>;
    return call.placements.result.width < 8 ? orderBy<float, EachRowApart<4>> : orderBy<float, ValidInFours>;
}

void convolveOneChannelInFull(const Convolution<float>& call) {
    const auto [source, kernel, result, anchor] = call.placements;
    const ConvolutionParts<float> parts{call, orderBy<float, FullInEights<1>>};
    for (const OvkRect2D side : around(convolveInSlabs(call), result)) parts.writeOverZeros(side);

    // The zeros hide the end of the source's rows, so what depends on it is written again: the sums that begin with +0
    // in the top rows, and the exception of a group of four.
    if (kernel.width > 8) parts.write({source.width + 7, 0, kernel.width - 8, kernel.height});
    if (kernel.width % 8 == 4) parts.write({result.width - 3, 0, 3, result.height});
}

void convolveInOrder(const Convolution<float>& call, ConvolutionOrder<float> order) {
    const auto [width, height] = call.placements.result;
    ConvolutionParts<float>{call, order}.write({0, 0, width, height});
}

}  // namespace

void convolveDirectly(const Convolution<float>& call) {
    if (call.layout.channels == 1) convolveOneChannelInFull(call);
    else convolveInOrder(call, orderFor(call));
}
void convolveByRows(const Convolution<float>& call) { convolveInOrder(call, orderBy<float, EachRowApart<1>>); }

}  // namespace ovk::match
