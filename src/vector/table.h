// Functions of bytes by way of a table.
#pragma once

#include <numeric>

#include "../frame/rows.h"

namespace ovk {

// A function of bytes that looks its results up: for what takes longer than that.
class ByteTable {
public:
    template <class Op> explicit ByteTable(const Op& op) {
        std::iota(result, result + 256, 0);
        mapRow(result, 256, op, Row<uint8_t>{result});
    }

    Vec<uint8_t> operator()(Vec<uint8_t> x) const {
        Vec<uint64_t> out;
        for (int half : {0, 1}) {
            const uint64_t bytes = ((Vec<uint64_t>)x)[half];
            out[half] = 0;
            for (int i = 0; i < 64; i += 8) out[half] |= uint64_t{result[uint8_t(bytes >> i)]} << i;
        }
        return (Vec<uint8_t>)out;
    }

private:
    uint8_t result[256];
};

// What to call for a function of integers that takes long: for bytes a table of it, else the function.
template <class T, class Op> using ByTable = std::conditional_t<sizeof(T) == 1, ByteTable, Op>;

}  // namespace ovk
