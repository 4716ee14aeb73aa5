// The complex conjugate of a row.
#pragma once

#include "../frame/rows.h"

namespace ovk {

// dst = re - i im for `len` complex elements; only the sign bits of the imaginary parts change.
inline void conjugate(Ovk32fc* dst, std::ptrdiff_t len, const Ovk32fc* src) {
    const float sign[] = {0.0f, -0.0f};
    const auto flip = [](Vec<float> x, Vec<float> y) { return (Vec<float>)_mm_xor_si128(bits(x), bits(y)); };
    mapRow(&dst->re, 2 * len, flip, Row<float>{&src->re}, PerChannel<float, 2>(sign));
}

}  // namespace ovk
