// Which rectangles have a network for their median (networks.h).
#pragma once

#include "rank/networks.h"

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

template <int width, int height, class T> bool medianIfOfSize(const WindowRegion<T>& region, OvkSize2D mask) {
    if (mask.width != width || mask.height != height) return false;
    if constexpr (std::is_same_v<T, float> && (width == 1 || height == 1))
        mapStrips<FloatLineMedian<width, height>>(region);
    else mapStrips<NetworkMedian<T, width, height>>(region);
    return true;
}

// These tell whether they had a network for the mask.
template <class T> bool lineMedian(const WindowRegion<T>& region, OvkSize2D mask) {
    return medianIfOfSize<3, 1>(region, mask) || medianIfOfSize<5, 1>(region, mask) ||
           medianIfOfSize<1, 3>(region, mask) || medianIfOfSize<1, 5>(region, mask);
}
template <int height, int... widths, class T> bool medianOfHeight(const WindowRegion<T>& region, OvkSize2D mask) {
    return (medianIfOfSize<widths, height>(region, mask) || ...);
}
template <class T> bool smallMedian(const WindowRegion<T>& region, OvkSize2D mask) {
    if constexpr (std::is_integral_v<T>)
        return medianOfHeight<1, 3, 5, 7>(region, mask) || medianOfHeight<3, 1, 3, 5, 7>(region, mask) ||
               medianOfHeight<5, 1, 3, 5, 7>(region, mask) || medianOfHeight<7, 1, 3, 5, 7>(region, mask);
    else return lineMedian(region, mask) || medianIfOfSize<3, 3>(region, mask) || medianIfOfSize<5, 5>(region, mask);
}

}  // namespace ovk
