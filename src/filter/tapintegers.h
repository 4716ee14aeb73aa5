// Exact sums of integer taps on 8u, 16u and 16s, of any size, and their quotients:
//
//     filterExactly(Filtering<uint8_t>::of<C3>(firstWindow<C3>(src, margins), dst, roi), Taps<int16_t>{kernel, size},
//                   {Division::exact, double(divisor), SumRounding::of(roundMode)});
#pragma once

#include "filter/tapfinish.h"
#include "filter/taps.h"

namespace ovk {

// Taps of any integer type. They are read once a call, or once a row, so that no loop is made for each type.
class IntegerTaps {
public:
    template <class Tap> IntegerTaps(const Taps<Tap>& taps) : size(taps.size), taps(&taps), read(readAs<Tap>) {}
    int32_t operator()(int column, int row) const { return read(taps, column, row); }

    const OvkSize2D size;

private:
    template <class Tap> static int32_t readAs(const void* taps, int column, int row) {
        return (*static_cast<const Taps<Tap>*>(taps))(column, row);
    }
    const void* taps;
    int32_t (*read)(const void*, int, int);
};

template <class T> void filterExactly(const Filtering<T>& filtering, IntegerTaps taps, Division division);

}  // namespace ovk
