// Loads from four places into the four lanes.
#pragma once

#include <array>

#include "geometry/sampling/fours.h"
#include "simd/channels.h"

namespace ovk::geometry {

template <int bytes> inline void gatherInto(Ints* words, const uint8_t* base, const std::ptrdiff_t* offsets) {
    const auto at = [&]<class T>(T, int lane) { return loadAs<T>(base + offsets[lane]); };
    if constexpr (bytes >= 8) {
        const Vec<double> low{at(double{}, 0), at(double{}, 1)}, high{at(double{}, 2), at(double{}, 3)};
        words[0] = (Ints)everySecond<0>((Floats)low, (Floats)high);
        words[1] = (Ints)everySecond<1>((Floats)low, (Floats)high);
        gatherInto<bytes - 8>(words + 2, base + 8, offsets);
    } else if constexpr (bytes >= 4) {
        words[0] = Ints{at(int{}, 0), at(int{}, 1), at(int{}, 2), at(int{}, 3)};
        gatherInto<bytes - 4>(words + 1, base + 4, offsets);
    } else if constexpr (bytes == 2) {
        Vec<uint16_t> halves{};
        for (int lane = 0; lane < 4; ++lane) halves[2 * lane] = at(uint16_t{}, lane);
        words[0] = (Ints)halves;
    }
}

// An even number of bytes from each of four offsets, in words of 32 bits: lane i of every word is from offset i.
template <int bytes> inline auto gatherWords(const uint8_t* base, const std::ptrdiff_t* offsets) {
    std::array<Ints, (bytes + 3) / 4> words;
    gatherInto<bytes>(words.data(), base, offsets);
    return words;
}

// Eight bytes from each of four entries of a table on.
template <class Table> inline std::array<Ints, 2> lookUpPairs(const Table& table, Ints indices) {
    const Ints bytes = indices * int(sizeof table[0]);
    const std::ptrdiff_t offsets[] = {bytes[0], bytes[1], bytes[2], bytes[3]};
    return gatherWords<8>(reinterpret_cast<const uint8_t*>(&table), offsets);
}

}  // namespace ovk::geometry
