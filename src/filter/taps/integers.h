// Exact sums of integer taps on 8u, 16u and 16s, of any size, and their quotients:
//
//     filterExactly(windowRegion<C3>(src, margins, dst, roi), Taps<int16_t>{kernel, size},
//                   {Division::exact, double(divisor), SumRounding::of(roundMode)});
#pragma once

#include <algorithm>

#include "filter/taps/finish.h"
#include "filter/taps/taps.h"

namespace ovk {

// Taps of any integer type. They are read once a call, or once a row, so that no loop is made for each type.
class IntegerTaps {
public:
    template <class Tap> IntegerTaps(const Taps<Tap>& taps) : size(taps.size), taps(&taps), read(readAs<Tap>) {}
    int32_t operator()(int column, int row) const {
        const int32_t tap = read(taps, column, row);
        if (lowBits == 0) return tap;
        const int32_t low = tap << (32 - lowBits) >> (32 - lowBits);  // with the sign of its highest bit
        return isLow ? low : int32_t((int64_t{tap} - low) >> lowBits);
    }

    const OvkSize2D size;

    // The halves of all taps: each is high * 2^bits + low.
    IntegerTaps highHalves(int bits) const { return {*this, bits, false}; }
    IntegerTaps lowHalves(int bits) const { return {*this, bits, true}; }

private:
    IntegerTaps(const IntegerTaps& whole, int lowBits, bool isLow) : IntegerTaps(whole) {
        this->lowBits = lowBits, this->isLow = isLow;
    }
    template <class Tap> static int32_t readAs(const void* taps, int column, int row) {
        return (*static_cast<const Taps<Tap>*>(taps))(column, row);
    }
    const void* taps;
    int32_t (*read)(const void*, int, int);
    int lowBits = 0;
    bool isLow = false;
};

// Integer taps that are "common" in the sense of the manuals: only with those, and in a region that is wide enough, do
// the general filters divide in single precision. Some ask for a bound on their weight too.
template <class Tap> bool areCommon(const Taps<Tap>& taps) {
    const Tap* const end = taps.data + taps.stride * taps.size.height;
    const auto isShort = [](int tap) { return tap > INT16_MIN && tap < INT16_MAX; };
    return taps.size.width >= 3 && std::all_of(taps.data, end, isShort);
}
template <class Tap> bool areCommonAndLight(const Taps<Tap>& taps) {
    return areCommon(taps) && taps.template weight<int64_t>() <= 65534;
}

// The step of the source is a whole number of elements.
template <class T> void filterExactly(const WindowRegion<T>& region, IntegerTaps taps, Division division);

}  // namespace ovk
