// Exact sums of a window that slides along a row, at a cost that its width doesn't change. Each sum is the one before
// it plus what enters less what leaves, so a vector of sums is the prefix sum of a vector of such changes.
//
// A rule says what is summed and what becomes of it:
//   Total                       the type of the sums, which may wrap around on the way
//   change(entering, leaving)   of blocks of samples, a block of Total
//   rule(totals)                the block of results
#pragma once

#include "frame/window.h"
#include "simd/channels.h"

namespace ovk::box {

// Every element plus those of its channel that stand before it in the vector.
template <int distance, class V> inline V prefixSums(V v) {
    constexpr int n = BlockOf<V>::count;
    if constexpr (distance >= n) return v;
    else return prefixSums<2 * distance>(v + reorder<n, [](int i) { return i - distance; }>(v));
}

// Takes the changes of a row vector by vector, and gives the sums.
template <class Total, int channels> class RunningTotals {
public:
    explicit RunningTotals(const std::array<Total, channels>& before) {
        for (int i = 0; i < n; ++i) carry[i] = before[i % channels];
    }
    Vec<Total> operator()(Vec<Total> changes) {
        const Vec<Total> within = prefixSums<channels>(changes), totals = within + carry;
        // Where the channels keep their lanes, the next vector has to wait for one addition only.
        if constexpr (n % channels == 0) carry += lastPixel(within);
        else carry = lastPixel(totals);
        return totals;
    }

private:
    static constexpr int n = lanes<Total>;
    static Vec<Total> lastPixel(Vec<Total> v) {
        return reorder<n, [](int i) { return n - channels + i % channels; }>(v);
    }

    Vec<Total> carry{};  // for every lane of the next vector, the last sum of its channel
};

// `len` results. `before` holds the sums of the window before the first, which begins with `samples`.
template <int channels, class Rule, class D, class S>
[[gnu::noinline, gnu::flatten]] void slideAlongRow(D* dst, std::ptrdiff_t len, const S* samples, int maskWidth,
                                                   const std::array<typename Rule::Total, channels>& before,
                                                   Rule rule) {
    constexpr int n = std::max(lanes<D>, lanes<S>);
    const Windows<S, channels> windows{{samples, 0}};
    RunningTotals<typename Rule::Total, channels> running(before);
    const auto results = [&](const auto& window) {
        const auto changes = rule.change(window(maskWidth, 0), window(0, 0));
        return rule(eachVector(changes, [&](auto v) { return running(v); }));
    };
    std::ptrdiff_t i = 0;
    for (; i <= len - n; i += n) storeBlock<D, n>(dst + i, results(windows.template at<n>(i)));
    if (i == len) return;
    D last[n];
    storeBlock<D, n>(last, results(windows.from(i).template head<n>(len - i)));
    std::memcpy(dst + i, last, (len - i) * sizeof(D));
}

}  // namespace ovk::box
