// Square roots.
#pragma once

#include <algorithm>
#include <cmath>
#include <limits>

#include "simd/convert.h"

namespace ovk {

inline Vec<float> exactRoot(Vec<float> x) { return (Vec<float>)_mm_sqrt_ps((__m128)x); }
inline Vec<double> exactRoot(Vec<double> x) { return (Vec<double>)_mm_sqrt_pd((__m128d)x); }

// The roots of whole numbers times 2^-scaleFactor, rounded half to even. The results have to be below 2^31.
class ScaledRoot {
public:
    explicit ScaledRoot(int scaleFactor) : scale(std::ldexp(1, -scaleFactor)) {}

    Vec<int32_t> operator()(Vec<int32_t> x) const {
        const Vec<float> root = exactRoot(convert<float>(x)) * (float)scale;
        const Vec<int32_t> nearest = toIntegers(root);
        const Vec<float> rest = root - convert<float>(nearest), error = root * 0x1p-23f;
        if (anyOf(rest * rest > 0.25f - error)) [[unlikely]]  // it may have come out on the wrong side of a half
            return convert<int32_t>(eachVector(convert<double>(x), [&](auto y) { return exactRoot(y) * scale; }));
        return nearest;
    }

private:
    double scale;
};

// Makes `found` true when one of the elements that it is called with is below 0. Bytes that are not counted, those of
// an alpha, may be.
struct NegativeNotice {
    bool& found;
    int countedBytes;
    template <class V> void operator()(V x) const {
        if (byteMask(x < 0) & countedBytes) found = true;
    }
};

// The square roots of elements times 2^-scaleFactor. What is below 0 gives 0, a float NaN.
template <class T> class SquareRoot {
public:
    SquareRoot(int scaleFactor, NegativeNotice notice)
        : root(std::clamp(scaleFactor, -std::numeric_limits<T>::digits, 17)), notice(notice) {}

    Vec<T> operator()(Vec<T> x) const {
        if constexpr (std::is_signed_v<T>) {
            notice(x);
            x = max(x, Vec<T>{});
        }
        return convert<T>(eachVector(convert<int32_t>(x), root));
    }

private:
    ScaledRoot root;
    NegativeNotice notice;
};

template <> class SquareRoot<float> {
public:
    SquareRoot(int, NegativeNotice notice) : notice(notice) {}
    Vec<float> operator()(Vec<float> x) const {
        notice(x);
        return exactRoot(x);
    }

private:
    NegativeNotice notice;
};

}  // namespace ovk
