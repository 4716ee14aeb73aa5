// The arithmetic of size queries. A query reads as its formula, and what outgrows an int is refused, never wrapped:
//
//     const Size row = roundUp((Size(roi.width) + mask.width - 1) * channels * sizeof(float), 16);
//     return (row * mask.height + 64).report(pBufferSize);
#pragma once

#include <ovki/types.h>

#include <climits>
#include <concepts>
#include <cstdint>

namespace ovk {

// A number of bytes or elements. It is exact in 64 bits, and what has once gone beyond them never fits again.
class Size {
public:
    constexpr Size() = default;
    constexpr Size(std::integral auto n) : count(n) {}

    constexpr bool fits() const { return !lost && count >= 0 && count <= INT_MAX; }
    // The number; the largest there is for one that has gone beyond 64 bits.
    constexpr int64_t value() const { return lost ? INT64_MAX : count; }
    // Hands the size to the caller, or writes nothing where it doesn't fit.
    constexpr OvkResult report(int* pSize) const {
        if (!fits()) return ovkErrSize;
        *pSize = static_cast<int>(count);
        return ovkOk;
    }

    friend constexpr Size operator+(Size a, Size b) {
        a.lost |= __builtin_add_overflow(a.count, b.count, &a.count) || b.lost;
        return a;
    }
    friend constexpr Size operator-(Size a, Size b) {
        a.lost |= __builtin_sub_overflow(a.count, b.count, &a.count) || b.lost;
        return a;
    }
    friend constexpr Size operator*(Size a, Size b) {
        a.lost |= __builtin_mul_overflow(a.count, b.count, &a.count) || b.lost;
        return a;
    }
    friend constexpr Size operator/(Size a, int positive) {
        a.count /= positive;
        return a;
    }
    constexpr Size& operator+=(Size other) { return *this = *this + other; }

private:
    int64_t count = 0;
    bool lost = false;
};

// The next multiple of `unit`.
constexpr Size roundUp(Size size, int unit) { return (size + (unit - 1)) / unit * unit; }
constexpr Size larger(Size a, Size b) { return a.value() < b.value() ? b : a; }

// How many units it takes to hold a count from 0 on, whose sum with the unit is known to fit its type.
constexpr auto dividedUp(std::integral auto count, std::integral auto unit) { return (count + unit - 1) / unit; }
constexpr bool isPowerOfTwo(int64_t n) { return n > 0 && (n & (n - 1)) == 0; }

}  // namespace ovk
