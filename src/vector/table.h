// Tables as functions of vectors: every element is replaced by the entry that it selects.
#pragma once

#include <concepts>
#include <numeric>

#include "frame/rows.h"

namespace ovk {

// A table of 256 bytes. The general registers look the entries up, which is quicker than shuffles of all its parts.
class ByteTable {
public:
    ByteTable() = default;
    explicit ByteTable(const uint8_t* entries) { std::copy_n(entries, 256, entry); }
    // The results of a function that takes longer than looking them up.
    template <std::invocable<Vec<uint8_t>> Op> explicit ByteTable(const Op& op) {
        std::iota(entry, entry + 256, 0);
        mapRow(entry, 256, op, Row<uint8_t>{entry});
    }

    Vec<uint8_t> operator()(Vec<uint8_t> x) const {
        Vec<uint64_t> out;
        for (int half : {0, 1}) {
            const uint64_t places = ((Vec<uint64_t>)x)[half];
            out[half] = 0;
            for (int i = 0; i < 64; i += 8) out[half] |= uint64_t{entry[uint8_t(places >> i)]} << i;
        }
        return (Vec<uint8_t>)out;
    }

private:
    uint8_t entry[256];
};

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

// What to call for a function of integers that takes long: for bytes a table of it, else the function.
template <class T, class Op> using ByTable = std::conditional_t<sizeof(T) == 1, ByteTable, Op>;

}  // namespace ovk
