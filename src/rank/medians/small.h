// Which masks have a network for their median.
#pragma once

#include "rank/medians/lines.h"

namespace ovk {

// The medians of three and of five floats in a line. Which comparisons are made decides which NaN or zero comes out.
template <int width, int height> struct FloatLineMedian : WholeWindow<float, width, height> {
    using V = Vec<float>;

    static V down(const auto& rows) {
        auto a = arrayOfTerms<width * height>([&](int i) { return rows[i / width](i % width); });
        if constexpr (width * height == 3) {
            const V isFirst = (V)(a[1] < a[0]);  // the larger one, which the third may replace
            return max(select(isFirst, min(a[2], a[0]), a[0]), select(isFirst, a[1], min(a[2], a[1])));
        } else {
            moveLargestTo<4>(a), moveLargestTo<3>(a), moveLargestTo<2>(a);
            return a[2];
        }
    }

private:
    // Exchanges a[end] for the largest before it, if that is larger.
    template <int end> static void moveLargestTo(std::array<V, 5>& a) {
        V leads[end];  // whether a value was the largest so far
        leads[1] = (V) ~(a[1] < a[0]);
        V largest = select(leads[1], a[1], a[0]);
        for (int i = 2; i < end; ++i) leads[i] = (V)(a[i] > largest), largest = max(a[i], largest);
        V open = (V)(largest > a[end]);  // the exchange is still to be made
        for (int i = end - 1; i > 0; --i) {
            a[i] = select(select(leads[i], open, V{}), a[end], a[i]);
            open = select(leads[i], V{}, open);
        }
        a[0] = select(open, a[end], a[0]);
        a[end] = max(largest, a[end]);
    }
};

template <class T> using MedianFilter = void (*)(const WindowRegion<T>&);

// A network of floats shows in what order it compares: by which zero comes out, and what becomes of a NaN. For lines of
// 5 that takes long, so they have a second one for floats without any. Of large rectangles other medians are as quick.
template <class T, int width, int height, bool isForNaNs = false> constexpr MedianFilter<T> networkOf() {
    constexpr bool isLine = std::min(width, height) == 1;
    if constexpr (std::is_floating_point_v<T> && width * height > 25) return nullptr;
    else if constexpr (std::is_same_v<T, float> && isLine && (isForNaNs || width * height == 3))
        return mapStrips<FloatLineMedian<width, height>>;
    else if constexpr (std::max(width, height) <= 7) return mapStrips<NetworkMedian<T, width, height>>;
    else return lineMedian<T, width, height>;
}
template <class T, bool isForNaNs, int height, int... widths> MedianFilter<T> networkOfWidth(int width) {
    MedianFilter<T> found = nullptr;
    ((width == widths && (found = networkOf<T, widths, height, isForNaNs>())), ...);
    return found;
}

// The network for a mask, or null: one for integers and for floats without a NaN or a -0, and one for all floats.
template <class T> MedianFilter<T> networkFor(OvkSize2D mask) {
    switch (mask.height) {
        case 1: return networkOfWidth<T, false, 1, 3, 5, 7, 9, 11, 13, 15>(mask.width);
        case 3: return networkOfWidth<T, false, 3, 1, 3, 5, 7>(mask.width);
        case 5: return networkOfWidth<T, false, 5, 1, 3, 5, 7>(mask.width);
        case 7: return networkOfWidth<T, false, 7, 1, 3, 5, 7>(mask.width);
        case 9: return networkOfWidth<T, false, 9, 1>(mask.width);
        case 11: return networkOfWidth<T, false, 11, 1>(mask.width);
        case 13: return networkOfWidth<T, false, 13, 1>(mask.width);
        case 15: return networkOfWidth<T, false, 15, 1>(mask.width);
        default: return nullptr;
    }
}
template <std::floating_point T> MedianFilter<T> networkForNaNs(OvkSize2D mask) {
    switch (mask.height) {
        case 1: return networkOfWidth<T, true, 1, 3, 5>(mask.width);
        case 3: return networkOfWidth<T, true, 3, 1, 3>(mask.width);
        case 5: return networkOfWidth<T, true, 5, 1, 5>(mask.width);
        default: return nullptr;
    }
}

}  // namespace ovk
