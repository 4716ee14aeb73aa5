// Counts the pixels whose value lies in a range.
#include <q3/compare/count.h>

#include <climits>

#include "frame/rows.h"
#include "vector/sum.h"

namespace ovk {
namespace {

// Counts in lanes of an element's size: what is counted has ones in all bits, which is -1.
template <class T> struct Counters : Fold {
    using Count = std::conditional_t<sizeof(T) == 1, uint8_t, uint32_t>;
    // A call of take() adds at most 1 to a lane, so a byte lane can take 255 calls before it might
    // wrap, and the counts must be moved to wider totals by then.
    static constexpr int room = sizeof(T) == 1 ? 255 : INT_MAX;
    // Three vectors hold whole pixels for one, three or four channels: 48 byte lanes are 16 pixels
    // of three channels.
    Vec<Count> counts[3]{};
    // Subtracting -1 adds one where the mask is set, and subtracting 0 changes nothing.
    template <class V> void take(int k, V counted) { counts[k] -= (Vec<Count>)counted; }
    template <int channels> void addTo(uint64_t (&total)[channels]) const {
        if constexpr (channels == 1 && sizeof(T) == 1) {
            ByteSums sums;
            for (const Vec<Count> count : counts) sums.take(0, count);
            return sums.addTo(total);
        }
        // With 16 lanes and three channels, i = 17 is lane 1 of vector 1 and belongs to channel 2.
        for (int i = 0; i < 3 * lanes<T>; ++i) total[i % channels] += counts[i / lanes<T>][i % lanes<T>];
    }
};

template <class Layout, class T> class InRange : public Counters<T> {
    using Counts = Counters<T>;
    using Mask = Bits<T>;
    Vec<T> lowest[3], highest[3];

    // Not below the lowest, rather than at least the lowest: a lower bound of NaN excludes nothing.
    Vec<Mask> contains(int k, Vec<T> x) const { return ~(x < lowest[k]) & (x <= highest[k]); }

public:
    InRange(const T* low, const T* high) {
        for (int k = 0; k < 3; ++k) {
            // Each vector starts where the last one ended in the repeating pattern. With 4 lanes
            // and three channels, vector 1 begins at element 4, which is channel 1.
            lowest[k] = constantsOf<Layout>(low).template at<lanes<T>>(k * lanes<T>);
            highest[k] = constantsOf<Layout>(high).template at<lanes<T>>(k * lanes<T>);
        }
    }
    void take(int k, Vec<T> x) { Counts::take(k, contains(k, x)); }
    void takePart(int k, int count, Vec<T> x) {
        // Lanes marked here are cleared from the mask, so whatever x holds in them is not counted.
        const Vec<Mask> behind = fillPart<Mask>(Vec<Mask>{}, count, all<Mask>(-1));
        Counts::take(k, contains(k, x) & ~behind);
    }
};

template <class Layout, class T>
OvkResult count(Image<const T> src, OvkSize2D roi, int* pCounts, const T* low, const T* high) {
    if (anyNull(pCounts, low, high)) return ovkErrNullPointer;
    if (const OvkResult error = checkImages(roi, src)) return error;
    // Equal bounds are allowed and count exactly that value.
    for (int i = 0; i < colours<Layout>; ++i)
        if (low[i] > high[i]) return ovkErrBoundsOrder;
    const auto totals = totalsOf<Layout>(InRange<Layout, T>(low, high), roi, src);
    // The totals are wider than the result, so a larger count is held at INT_MAX instead of
    // wrapping to a negative number.
    for (int i = 0; i < colours<Layout>; ++i) pCounts[i] = int(std::min<int64_t>(totals[i], INT_MAX));
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define COUNT(name, T, L)                                                                                   \
    OvkResult name(const T* pSrc, int srcStep, OvkSize2D roiSize, int* pCounts, Constants<L, T> lowerBound, \
                   Constants<L, T> upperBound) {                                                            \
        return count<L, T>({pSrc, srcStep}, roiSize, pCounts, arrayOf(lowerBound), arrayOf(upperBound));    \
    }

COUNT(q3_ovkiCountInRange_8u_C1R, uint8_t, C1)
COUNT(q3_ovkiCountInRange_8u_C3R, uint8_t, C3)
COUNT(q3_ovkiCountInRange_8u_AC4R, uint8_t, AC4)
COUNT(q3_ovkiCountInRange_32f_C1R, float, C1)
COUNT(q3_ovkiCountInRange_32f_C3R, float, C3)
COUNT(q3_ovkiCountInRange_32f_AC4R, float, AC4)
