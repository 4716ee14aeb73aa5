// Pixels as units of so many bytes, for what moves them and never looks inside: one code serves all types of a size.
#pragma once

#include <cstring>
#include <type_traits>

#include "image.h"

namespace ovk {

template <int bytes> struct Pixel { char byte[bytes]; };

// The same region as pixels of a layout.
template <class Layout, class T> inline auto asPixels(Image<T> image) {
    using P = Pixel<Layout::channels * sizeof(T)>;
    using Q = std::conditional_t<std::is_const_v<T>, const P, P>;
    return Image<Q>{reinterpret_cast<Q*>(image.data), image.step};
}

}  // namespace ovk
