// Tables: every element is replaced by the entry that it selects.
#pragma once

#include <array>
#include <concepts>
#include <numeric>

#include "frame/pixelrows.h"

namespace ovk {

// The entries of 16 bytes. The general registers look them up, which is quicker than shuffles of all parts of a table.
inline Vec<uint8_t> lookUp(const uint8_t* entry, Vec<uint8_t> x) {
    Vec<uint64_t> out;
    for (int half : {0, 1}) {
        const uint64_t places = ((Vec<uint64_t>)x)[half];
        out[half] = 0;
        for (int i = 0; i < 64; i += 8) out[half] |= uint64_t{entry[uint8_t(places >> i)]} << i;
    }
    return (Vec<uint8_t>)out;
}

// The results of a function of bytes that takes longer than looking them up.
class ByteTable {
public:
    template <std::invocable<Vec<uint8_t>> Op> explicit ByteTable(const Op& op) {
        std::iota(entry, entry + 256, 0);
        mapRow(entry, 256, op, Row<uint8_t>{entry});
    }
    Vec<uint8_t> operator()(Vec<uint8_t> x) const { return lookUp(entry, x); }

private:
    uint8_t entry[256];
};

// What to call for a function of integers that takes long: for bytes a table of it, else the function.
template <class T, class Op> using ByTable = std::conditional_t<sizeof(T) == 1, ByteTable, Op>;

// A table in memory; `zero` points at the entry of 0. Only the bits of the mask select an entry.
template <class T> struct Table {
    const T* zero;
    int mask = -1;
    void operator()(const T* in, T* out) const { storeNumber(out, zero[loadNumber(in) & mask]); }
};

// Calls pixel(in, out) for every pixel of a region, with pointers at its first elements. This suits tables, whose
// entries are loaded one by one: vectors would only have to be taken apart and put together again.
template <int from, int to, class S, class D, class Function>
[[gnu::noinline]] void eachPixel(Image<const S> src, Image<D> dst, OvkSize2D roi, Function pixel) {
    for (int y = 0; y < roi.height; ++y) {
        const S* const in = src.line(y);
        D* const out = dst.line(y);
#pragma GCC unroll 4
        for (std::ptrdiff_t x = 0; x < roi.width; ++x) pixel(in + x * from, out + x * to);
    }
}

// One channel of bytes: of long rows, sixteen are looked up and stored at a time, which is quicker.
inline void lookUpLongRows(Image<const uint8_t> src, Image<uint8_t> dst, OvkSize2D roi, Table<uint8_t> table) {
    uint8_t repeated[256];  // for all values, where the table is shorter
    const bool isWhole = (table.mask & 0xFF) == 0xFF;
    for (int i = 0; !isWhole && i < 256; ++i) repeated[i] = table.zero[i & table.mask];
    const auto op = [entry = isWhole ? table.zero : repeated](Vec<uint8_t> x) { return lookUp(entry, x); };
    mapPixels<C1>(dst, roi, op, Interleaved<const uint8_t, 1>{src});
}

// Every channel through a table of its own.
template <class Layout, class T>
void lookUpChannels(Image<const T> src, Image<T> dst, OvkSize2D roi, const Table<T>* tables) {
    if constexpr (sizeof(T) * Layout::channels == 1)
        if (roi.width >= 64) return lookUpLongRows(src, dst, roi, *tables);
    std::array<Table<T>, colours<Layout>> table;
    std::copy_n(tables, colours<Layout>, table.begin());
    eachPixel<Layout::channels, Layout::channels>(src, dst, roi, [=](const T* in, T* out) {
        for (int c = 0; c < colours<Layout>; ++c) table[c](in + c, out + c);
    });
}

}  // namespace ovk
