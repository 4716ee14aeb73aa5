// The complex conjugate of a row.
#pragma once

#include "../frame/rows.h"

namespace ovk {

// dst = re - i im for `len` complex elements; only the sign bits of the imaginary parts change.
inline void conjugate(Ovk32fc* dst, std::ptrdiff_t len, const Ovk32fc* src) {
    const auto flip = [](Vec<float> x, Vec<float> sign) { return (Vec<float>)_mm_xor_si128(bits(x), bits(sign)); };
    mapRow(dst, len, flip, Row<Ovk32fc>{src}, PerChannel<Ovk32fc, 1>({0.0f, -0.0f}));
}

}  // namespace ovk
