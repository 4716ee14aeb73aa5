// A fixed mask on integers, as an operation of mapStrips (frame/strips.h): the exact sum, divided to nearest with
// halves to even, and held within the range of the destination.
#pragma once

#include <bit>

#include "frame/stripformulas.h"
#include "simd/convert.h"

namespace ovk {

// A square of 3 or 5 weights a side, as the sum of up to three products of a column and a row. It lies on the image as
// it is written, and the row and the column of a term are symmetric or antisymmetric.
struct FixedMask {
    struct Term {
        int column[5], row[5];
    };
    int size;
    Term term[3];
    int divisor = 1;

    constexpr int total() const {
        int sum = 0;
        for (const Term& one : term)
            for (const int y : one.column)
                for (const int x : one.row) sum += x * y;
        return sum;
    }
};

// 16-bit sources need the processor to round to nearest.
template <const FixedMask& mask, class S, class D> class ExactMask {
    // The instructions multiply bytes without a sign and words with one. The other two types are moved by half their
    // range: a mask whose weights add up to 0 doesn't see that, and one that takes a mean hands it on.
    static constexpr bool isMoved = std::is_signed_v<S> == (sizeof(S) == 1);
    static_assert(!isMoved || mask.total() == (sizeof(S) == 1 ? 0 : mask.divisor));
    static constexpr S topBit = S(1 << (8 * sizeof(S) - 1));
    static constexpr int last = mask.size - 1, middle = mask.size / 2;

    using Sum = ElementOf<2 * sizeof(S)>;  // may wrap around on the way
    using Signed = std::make_signed_t<Sum>;
    using Terms = std::array<Vec<Sum>, 3>;  // what the row of each term makes of a row of the source

public:
    static constexpr OvkSize2D window = {mask.size, mask.size};
    static constexpr int atOnce = lanes<S>;

    // The lower and the upper half of the block.
    static std::array<Terms, 2> along(WindowRow<S> row) {
        const auto x = arrayOfTerms<mask.size>([&](int i) { return isMoved ? row(i) ^ topBit : row(i); });
        return arrayOfTerms<2>([&](int half) {
            const auto pairs = arrayOfTerms<middle + 1>(
                [&](int i) { return half ? interleaveHigh(x[i], x[last - i]) : interleaveLow(x[i], x[last - i]); });
            return Terms{rowSum<0>(pairs), rowSum<1>(pairs), rowSum<2>(pairs)};
        });
    }

    static Block<D, atOnce> down(const auto& rows) {
        const auto result = [&](int half) {
            return divided(columnSum<0>(rows, half), columnSum<1>(rows, half), columnSum<2>(rows, half));
        };
        if constexpr (sizeof(D) > sizeof(S)) return {result(0), result(1)};
        else if constexpr (isMoved) return (Vec<D>)narrowSat(Widened<int16_t>{result(0), result(1)}) ^ topBit;
        else return narrowSat(Widened<D>{result(0), result(1)});
    }

private:
    // pairs[i] holds by turns the elements of column i and of the one opposite it.
    template <int t, int i = 0> static Vec<Sum> rowSum(const auto& pairs) {
        constexpr int left = mask.term[t].row[i], right = i == middle ? 0 : mask.term[t].row[last - i];
        using Weight = std::make_signed_t<S>;
        const Vec<Weight> weights = interleaveLow(all<Weight>(left), all<Weight>(right));
        Vec<Sum> sum{};
        if constexpr (left != 0 || right != 0) {
            if constexpr (sizeof(S) == 1) sum = (Vec<Sum>)multiplyPairs((Vec<uint8_t>)pairs[i], weights);
            else sum = (Vec<Sum>)multiplyPairs((Vec<int16_t>)pairs[i], weights);
        }
        if constexpr (i < middle) sum += rowSum<t, i + 1>(pairs);
        return sum;
    }

    template <int t, int i = 0> static Vec<Sum> columnSum(const auto& rows, int half) {
        constexpr int above = mask.term[t].column[i], below = mask.term[t].column[last - i];
        static_assert(above == below || above == -below);
        const Vec<Sum> top = rows[i][half][t], bottom = rows[last - i][half][t];
        if constexpr (i == middle) return times<above>(top);
        else if constexpr (above == below) return times<above>(top + bottom) + columnSum<t, i + 1>(rows, half);
        else return times<below>(bottom - top) + columnSum<t, i + 1>(rows, half);
    }
    // One multiplication of words is faster than the shifts and additions that the compiler would make of it.
    template <int weight> static Vec<Sum> times(Vec<Sum> x) {
        if constexpr (sizeof(Sum) == 2 && weight > 4) return x * asWritten(all<Sum>(weight));
        else return x * Sum(weight);
    }

    // The sum of the three terms, divided.
    static Vec<Signed> divided(Vec<Sum> a, Vec<Sum> b, Vec<Sum> c) {
        constexpr int divisor = mask.divisor, shift = std::bit_width(unsigned{divisor}) - 1;
        const Vec<Signed> sum = (Vec<Signed>)(a + b + c);
        if constexpr (divisor == 1) {
            return sum;
        } else if constexpr (divisor == 1 << shift) {
            const Vec<Signed> roundsDown = (sum & (2 * divisor - 1)) == divisor / 2;
            if constexpr (sizeof(Sum) == 4) return (sum + roundsDown + divisor / 2) >> shift;
            else return multiplyFractions(sum + roundsDown, all<Signed>(32768 / divisor));
        } else if constexpr (sizeof(Sum) == 4) {
            return wideQuotient(sum);
        } else if constexpr (divisor * 255 < 32768) {
            return (Vec<Signed>)smallQuotient((Vec<Sum>)sum);
        } else {
            // The sum has wrapped around, but not its two larger terms. They tell enough of the quotient to leave a
            // remainder that fits.
            const Vec<Sum> most = multiplyHigh(meanUp(b, c), all<Sum>(2 * 65536 / divisor));
            return (Vec<Signed>)(most + smallQuotient((Vec<Sum>)sum - times<divisor>(most)));
        }
    }

    // By an odd divisor, of sums from 0 to about 20000.
    static Vec<uint16_t> smallQuotient(Vec<uint16_t> sum) {
        constexpr int divisor = mask.divisor, shift = std::bit_width(unsigned{divisor}) - 1;
        return multiplyHigh(sum + uint16_t{divisor / 2}, all<uint16_t>((65536 << shift) / divisor + 1)) >> shift;
    }

    // By an odd divisor. With a large one, single precision can be wrong by one, which the remainder shows.
    static Vec<int32_t> wideQuotient(Vec<int32_t> sum) {
        constexpr int divisor = mask.divisor;
        const Vec<int32_t> quotient = toIntegers(convert<float>(sum) * (1.f / divisor));
        if constexpr (divisor < 64) return quotient;
        const Vec<int32_t> remainder = sum - multiplyPairs((Vec<int16_t>)quotient, (Vec<int16_t>)all<int32_t>(divisor));
        return quotient - (remainder > divisor / 2) + (remainder < -divisor / 2);
    }
};

}  // namespace ovk
