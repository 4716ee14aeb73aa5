// Tables as functions of vectors: every element is replaced by the entry that it selects.
#pragma once

#include "../frame/pixelrows.h"
#include "../vector/table.h"

namespace ovk {

// A table for elements of 16 bits; `zero` points at the entry of 0. Only the bits of the mask select an entry.
template <class T> struct WordTable {
    const T* zero;
    T mask = T(-1);
    Vec<T> operator()(Vec<T> x) const {
        x &= mask;
        Vec<T> out;
        for (int i = 0; i < lanes<T>; ++i) out[i] = zero[x[i]];
        return out;
    }
};

// Sends every channel through a function of its own.
template <class Layout, class T, class Function>
void mapChannels(Image<const T> src, Image<T> dst, OvkSize2D roi, const Function* function) {
    constexpr int channels = Layout::channels;
    const auto op = [=](const auto& pixels) {
        auto parted = splitChannels<channels>(pixels);
        for (int c = 0; c < colours<Layout>; ++c) part(parted, c) = function[c](part(parted, c));
        return joinChannels<channels>(parted);
    };
    mapPixels<Layout>(dst, roi, op, Interleaved<const T, channels>{src});
}

}  // namespace ovk
