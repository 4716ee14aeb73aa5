// Tables of bytes as functions of vectors.
#pragma once

#include <concepts>
#include <numeric>

#include "../frame/rows.h"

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

// What to call for a function of integers that takes long: for bytes a table of it, else the function.
template <class T, class Op> using ByTable = std::conditional_t<sizeof(T) == 1, ByteTable, Op>;

}  // namespace ovk
