// Moments of images: the state that gathers them, and what can be read from it.
#include <q3/stats/moments.h>

#include <algorithm>
#include <bit>
#include <cmath>
#include <limits>

#include "frame/buffer.h"
#include "frame/cases.h"
#include "frame/pixelrows.h"
#include "frame/size.h"
#include "frame/views.h"
#include "stats/pieces.h"

// The sums of x^m * y^n * pixel stand at m + 4 n, for every channel: doubles or integers, as the kind says. The state
// may lie at any address.
struct [[gnu::packed]] OvkMomentState {
    uint32_t kind;
    OvkPrecisionHint hint;
    int32_t channels, unused;
    char moments[3][16 * sizeof(double)];
};
static_assert(sizeof(OvkMomentState) == 400);

namespace ovk {
namespace {

template <class N> constexpr uint32_t kindOf = std::is_same_v<N, double> ? 33 : 34;

// Sums of integers are never negative, so the state holds those from 2^63 on as the bits of their negated doubles. 128
// bits are enough for any row of up to 2^28 pixels.
__extension__ typedef unsigned __int128 Wide;
inline uint64_t toPlace(Wide sum) { return sum >> 63 ? std::bit_cast<uint64_t>(-double(sum)) : uint64_t(sum); }
inline double fromPlace(int64_t place) { return place < 0 ? -std::bit_cast<double>(place) : double(place); }
inline double fromPlace(double place) { return place; }

// The sums of pixel * x^m over a row, m up to 3.
template <class N> using RowSums = N[4];

// In double precision the order is part of the result: whole groups of four pixels are summed at even and odd places
// apart, and the pixels after them join the even ones.
struct SumsInOrder {
    Vec<double> sums[4]{}, x{0, 1};

    void take(Vec<double> pixels) {
        for (Vec<double>& sum : sums) sum += pixels, pixels *= x;
    }
    void take(const float* row, int width) {
        for (; width >= 4; row += 4, width -= 4) {
            const Widened<float> pixels = widen(load(row));
            take(pixels.lo), x += 2;
            take(pixels.hi), x += 2;
        }
        for (; width > 0; ++row, --width) take(Vec<double>{*row, 0}), x += 1;
    }
};
template <int channels, class T> void sumInOrder(RowSums<double>& result, const T* row, int width) {
    constexpr std::ptrdiff_t size = 256;
    float piece[size];
    SumsInOrder sums;
    for (std::ptrdiff_t x = 0; x < width; x += size) {
        const int n = std::min(size, width - x);
        mapPixelRow(
            PixelRow<float, 1>{{piece}}, n, [](auto pixels) { return convert<float>(pixels); },
            ChannelRow<T, channels>{row + x * channels});
        sums.take(piece, n);
    }
    for (int m = 0; m < 4; ++m) result[m] = sums.sums[m][0] + sums.sums[m][1];
}

// Makes sums of pixel * x^m, m up to 3, those of pixel * (x + d)^m. They stand `apart` places from each other.
template <class N> inline void moveSums(N* sum, N d, int apart = 1) {
    N &s0 = sum[0], &s1 = sum[apart], &s2 = sum[2 * apart], &s3 = sum[3 * apart];
    s3 += d * (3 * s2 + d * (3 * s1 + d * s0));
    s2 += d * (2 * s1 + d * s0);
    s1 += d * s0;
}

// Makes four such sums of sums those of pixel * (t * d)^m, where t counts the steps from a pixel to the end.
inline void countSteps(uint64_t (&sum)[4], uint64_t d) {
    sum[3] = d * d * d * (6 * (sum[3] - sum[2]) + sum[1]), sum[2] = d * d * (2 * sum[2] - sum[1]), sum[1] *= d;
}

// Integers are summed without a multiplication. The sum of all the sums that a row has had so far counts every pixel
// as often as there were steps since it; the sum of those sums gives the square, and so on. A step takes eight elements
// side by side, each to a place of its own, which always holds the same channel.
template <class T> struct SumsOfSums {
    static constexpr int room = sizeof(T) == 1 ? 128 : 32;  // steps, so that (room + 3 over 4) * highest value < 2^32
    Parts<uint32_t, 8> order[4]{};

    void take(Vec<uint16_t> pixels) {
        const Widened<uint16_t> x = widen(pixels);
        Vec<uint32_t> lo = (Vec<uint32_t>)x.lo, hi = (Vec<uint32_t>)x.hi;
        for (Parts<uint32_t, 8>& sum : order) lo = sum.part[0] += lo, hi = sum.part[1] += hi;
    }
    // Adds the sums of every place to those of its channel. The first place is of channel `first`, and its next pixel
    // would lie at x = end.
    template <int first, int channels> void addTo(RowSums<uint64_t> (&result)[channels], uint64_t end) const {
        constexpr uint64_t d = -uint64_t{channels == 3 ? 8 : 8 / channels};  // for a step back
        RowSums<uint64_t> sums[channels]{};
// Unrolled, so that channels and distances are known.
#pragma GCC unroll 8
        for (int k = 0; k < 8; ++k) {
            uint64_t s[4];
            for (int n = 0; n < 4; ++n) s[n] = order[n].part[k / 4][k % 4];
            countSteps(s, d);
            moveSums<uint64_t>(s, (first + k) / channels);
            for (int m = 0; m < 4; ++m) sums[(first + k) % channels][m] += s[m];
        }
        for (int c = 0; c < channels; ++c) {
            moveSums(sums[c], end);
            for (int m = 0; m < 4; ++m) result[c][m] += sums[c][m];
        }
    }
};

inline Vec<uint16_t> loadEight(const uint16_t* p) { return load(p); }
inline Vec<uint16_t> loadEight(const uint8_t* p) { return (Vec<uint16_t>)widen(loadFirst<8>(p)).lo; }
// Where there are only `count` of them, zeros follow.
inline Vec<uint16_t> loadEight(const uint16_t* p, int count) { return loadStart(p, count); }
inline Vec<uint16_t> loadEight(const uint8_t* p, int count) { return (Vec<uint16_t>)widen(loadStart(p, count)).lo; }

// The exact sums of every channel of a row.
template <class Layout, class T>
void sumRow(RowSums<uint64_t> (&result)[Layout::channels], const T* row, std::ptrdiff_t width) {
    constexpr int channels = Layout::channels, step = channels == 3 ? 24 : 8;
    constexpr int most = SumsOfSums<T>::room * step;
    const std::ptrdiff_t len = width * channels;
    for (RowSums<uint64_t>& sums : result) std::fill_n(sums, 4, 0);
    for (std::ptrdiff_t start = 0; start < len; start += most) {
        const std::ptrdiff_t end = std::min(start + most, len);
        for (std::ptrdiff_t first = start; first < std::min(start + step, end); first += 8) {
            SumsOfSums<T> sums;
            std::ptrdiff_t i = first;
// Unrolled, or the time of so short a loop would hang on where it lies in memory.
#pragma GCC unroll 2
            for (; i <= end - 8; i += step) sums.take(loadEight(row + i));
            if (i < end) sums.take(loadEight(row + i, end - i)), i += step;
            const auto add = [&]<int first>() { sums.template addTo<first>(result, i / channels); };
            if constexpr (channels == 3) withCase<0, 1, 2>(i % channels, add);
            else add.template operator()<0>();
        }
    }
}

// The same in doubles, which are as exact as long as no sum can reach 2^53.
template <class Layout, class T>
void sumRow(RowSums<double> (&result)[Layout::channels], const T* row, std::ptrdiff_t width) {
    constexpr int channels = Layout::channels, exactWidth = sizeof(T) == 1 ? 3444 : 861;
    if constexpr (std::is_integral_v<T>)
        if (width <= exactWidth) {
            RowSums<uint64_t> exact[channels];
            sumRow<Layout>(exact, row, width);
            for (int c = 0; c < colours<Layout>; ++c)
                for (int m = 0; m < 4; ++m) result[c][m] = int64_t(exact[c][m]);
            return;
        }
    for (int c = 0; c < colours<Layout>; ++c) sumInOrder<channels>(result[c], row + c, width);
}

// The same of columns: up to eight elements of every row, from the top down.
template <class T> [[gnu::noinline]] SumsOfSums<T> sumDown(Image<const T> src, int count, int rows) {
    SumsOfSums<T> sums;
// Unrolled for the same reason as the loop over a row.
#pragma GCC unroll 2
    for (; rows > 0; --rows, src = src.from(0, 1))
        sums.take(count < 8 ? loadEight(src.data, count) : loadEight(src.data));
    return sums;
}

// The exact moments of a region that is not too wide for its height.
template <class Layout, class T>
void sumColumns(int64_t (&moments)[colours<Layout>][16], Image<const T> src, OvkSize2D roi) {
    constexpr int channels = Layout::channels;
    const int len = roi.width * channels;
    for (int top = 0, rows; top < roi.height; top += rows) {
        rows = std::min(SumsOfSums<T>::room, roi.height - top);
        uint64_t sums[channels][16]{};  // of x^m * order n
        int x = 0, c = 0;
        for (int i = 0; i < len; i += 8) {
            const int first = std::max(std::min(i, len - 8), 0);
            const SumsOfSums<T> strip = sumDown(src.from(first, top), len, rows);
            for (int k = i - first; k < std::min(8, len); ++k) {
                for (int n = 0; n < 4; ++n) {
                    uint64_t sum = strip.order[n].part[k / 4][k % 4];
                    for (int m = 0; m < 4 - n; ++m) sums[c][m + 4 * n] += sum, sum *= x;
                }
                if (++c == channels) c = 0, ++x;
            }
        }
        for (int c = 0; c < colours<Layout>; ++c)
            for (int m = 0; m < 4; ++m) {
                uint64_t s[] = {sums[c][m], sums[c][m + 4], sums[c][m + 8], sums[c][m + 12]};
                countSteps(s, -1);
                moveSums<uint64_t>(s, top + rows);
                for (int n = 0; n < 4 - m; ++n) moments[c][m + 4 * n] += s[n];
            }
    }
}

// Adds a row's sums to the moments, times every power of y.
template <class N> void addRow(N (&moments)[16], RowSums<N>& row, N y) {
    for (int n = 0; n < 4; ++n)
        for (int m = 0; m < 4 - n; ++m) moments[m + 4 * n] += row[m], row[m] *= y;
}

template <class Layout, class N, class T> void sumRows(N (&moments)[3][16], Image<const T> src, OvkSize2D roi) {
    for (int y = 0; y < roi.height; ++y) {
        RowSums<N> row[Layout::channels];
        sumRow<Layout>(row, src.line(y), roi.width);
        for (int c = 0; c < colours<Layout>; ++c) addRow<N>(moments[c], row[c], y);
    }
}

// Integers are summed in pieces in which no sum can reach 2^64, and which are then moved to their places.
template <class Layout, class T> void sumPieces(uint64_t (&moments)[3][16], Image<const T> src, OvkSize2D roi) {
    constexpr OvkSize2D most = sizeof(T) == 1 ? OvkSize2D{4096, 1024} : OvkSize2D{2048, 64};
    Wide total[colours<Layout>][16]{};
    const auto addPiece = [&](OvkRect2D piece, Image<const T> image) {
        uint64_t sums[3][16]{};
        sumRows<Layout>(sums, image, sizeOf(piece));
        for (int c = 0; c < colours<Layout>; ++c) {
            Wide s[16];
            std::copy_n(sums[c], 16, s);
            for (int n = 0; n < 4; ++n) moveSums<Wide>(s + 4 * n, piece.x);
            for (int m = 0; m < 4; ++m) moveSums<Wide>(s + m, piece.y, 4);
            for (int n = 0; n < 4; ++n)
                for (int m = 0; m < 4 - n; ++m) total[c][m + 4 * n] += s[m + 4 * n];
        }
    };
    forPieces<Layout>(roi, most, addPiece, src);
    for (int c = 0; c < colours<Layout>; ++c) std::transform(total[c], total[c] + 16, moments[c], toPlace);
}

template <class Layout, class N, class T> void sumRegion(N (&moments)[3][16], Image<const T> src, OvkSize2D roi) {
    if constexpr (std::is_integral_v<T>) {
        const double longest = std::max(roi.width, roi.height);
        const bool isExact = longest * longest * longest * areaOf(roi) * highest<T> <= 0x1p53;  // in doubles, too
        // What takes the time are the last steps from sums of sums to moments: once for every eight columns and some
        // rows, or for every row, which is measured to be a little quicker.
        constexpr int channels = Layout::channels;
        const double ofColumns = (roi.width * channels + 7.0) / 8 * dividedUp(roi.height, SumsOfSums<T>::room);
        const double ofRows = double(roi.height) * (channels == 3 ? 3 : 1);
        if (isExact && ofColumns < 0.75 * ofRows) {
            int64_t exact[colours<Layout>][16]{};
            sumColumns<Layout>(exact, src, roi);
            for (int c = 0; c < colours<Layout>; ++c) std::copy_n(exact[c], 16, moments[c]);
            return;
        }
    }
    if constexpr (std::is_integral_v<N>) sumPieces<Layout>(moments, src, roi);
    else sumRows<Layout>(moments, src, roi);
}

template <class N, class Layout, class T>
OvkResult gatherMoments(Image<const T> src, OvkSize2D roi, OvkMomentState* pState) {
    if (anyNull(src.data, pState)) return ovkErrNullPointer;
    if (pState->kind != kindOf<N>) return ovkErrObjectMismatch;
    if (src.step < 1) return ovkErrStep;
    if (isEmpty(roi)) return ovkErrSize;
    if (src.step < int64_t{roi.width} * Layout::channels * (int)sizeof(T)) return ovkErrStepTooShort;

    N moments[3][16]{};
    sumRegion<Layout>(moments, src, roi);
    std::memcpy(pState->moments, moments, sizeof moments);
    pState->channels = colours<Layout>;
    return ovkOk;
}

template <class N> void initialize(OvkMomentState* pState, OvkPrecisionHint hint) {
    pState->kind = kindOf<N>, pState->hint = hint, pState->channels = -1;
}
template <class N> OvkResult allocate(OvkMomentState** ppState, OvkPrecisionHint hint) {
    if (!ppState) return ovkErrNullPointer;
    auto* pState = static_cast<OvkMomentState*>(ovkMalloc(sizeof(OvkMomentState)));
    if (!pState) return ovkErrNoMemory;
    initialize<N>(pState, hint);
    *ppState = pState;
    return ovkOk;
}
template <class N> OvkResult release(OvkMomentState* pState) {
    if (!pState) return ovkErrNullPointer;
    if (pState->kind != kindOf<N>) return ovkErrObjectMismatch;
    ovkFree(pState);
    return ovkOk;
}

// The moments of one channel: M(power of x, power of y). The order of the arithmetic is part of the result.
struct Moments {
    double value[16];
    double operator()(int m, int n) const { return value[m + 4 * n]; }

    double spatial(int m, int n, OvkPoint2D offset) const {
        const Moments& M = *this;
        const double x = offset.x, y = offset.y;
        const auto second = [](double d, double m0, double m1, double m2) { return ((d + d) * m1 + m2) + d * d * m0; };
        const auto third = [](double d, double m0, double m1, double m2, double m3) {
            return ((m1 * d + m2) * 3 + d * d * m0) * d + m3;
        };
        const double moments[4][4] = {
            {M(0, 0), y * M(0, 0) + M(0, 1), second(y, M(0, 0), M(0, 1), M(0, 2)),
             third(y, M(0, 0), M(0, 1), M(0, 2), M(0, 3))},
            {x * M(0, 0) + M(1, 0), (M(0, 0) * y + M(0, 1)) * x + (y * M(1, 0) + M(1, 1)),
             ((M(0, 0) * x + M(1, 0)) * y + (x + x) * M(0, 1)) * y + ((x * M(0, 2) + M(1, 2)) + (y + y) * M(1, 1))},
            {second(x, M(0, 0), M(1, 0), M(2, 0)),
             second(x, M(0, 0), M(1, 0), M(2, 0)) * y + second(x, M(0, 1), M(1, 1), M(2, 1))},
            {third(x, M(0, 0), M(1, 0), M(2, 0), M(3, 0))}};
        return moments[m][n];
    }

    double central(int m, int n) const {
        const Moments& M = *this;
        const double r = 1 / M(0, 0), x = M(1, 0) * r, y = r * M(0, 1);
        const double moments[4][4] = {
            {M(0, 0), 0, M(0, 2) - y * M(0, 1), ((y + y) * M(0, 1) - 3 * M(0, 2)) * y + M(0, 3)},
            {0, M(1, 1) - x * M(0, 1), (M(1, 0) * y - M(1, 1)) * (y + y) + (M(1, 2) - x * M(0, 2))},
            {M(2, 0) - x * M(1, 0), (M(0, 1) * x - M(1, 1)) * (x + x) + (M(2, 1) - y * M(2, 0))},
            {((x + x) * M(1, 0) - 3 * M(2, 0)) * x + M(3, 0)}};
        return moments[m][n];
    }

    // r2 and r3 normalize moments of the second and third order.
    void hu(double (&h)[7], double r2, double r3) const {
        const double e20 = central(2, 0) * r2, e11 = central(1, 1) * r2, e02 = central(0, 2) * r2;
        const double e30 = central(3, 0) * r3, e21 = central(2, 1) * r3, e12 = central(1, 2) * r3,
                     e03 = central(0, 3) * r3;
        const double p = e30 + e12, q = e21 + e03, a = e30 - 3 * e12, b = 3 * e21 - e03, d = e20 - e02;
        h[0] = e20 + e02;
        h[1] = e11 * (4 * e11) + d * d;
        h[2] = a * a + b * b;
        h[3] = p * p + q * q;
        h[4] = (a * p) * (p * p - (3 * q) * q) + (b * q) * ((3 * p) * p - q * q);
        h[5] = d * (p * p - q * q) + ((4 * e11) * p) * q;
        h[6] = (b * p) * (p * p - (3 * q) * q) - (a * q) * ((3 * p) * p - q * q);
    }
};

template <class N> bool isZero(const Moments& M) {
    return std::is_integral_v<N> ? M(0, 0) == 0 : !(std::abs(M(0, 0)) > std::numeric_limits<double>::epsilon());
}

// Takes the moments of a channel out of a state, if it has them and the order is one of them.
template <class N>
OvkResult read(Moments& M, const OvkMomentState* pState, const void* pResult, int channel, int m = 0, int n = 0) {
    if (anyNull(pState, pResult)) return ovkErrNullPointer;
    if (pState->kind != kindOf<N>) return ovkErrObjectMismatch;
    if (m < 0 || n < 0 || m > 3 - n) return ovkErrSize;
    if (channel < 0 || channel >= pState->channels) return ovkErrChannelRange;
    N value[16];
    std::memcpy(value, pState->moments[channel], sizeof value);
    for (int i = 0; i < 16; ++i) M.value[i] = fromPlace(value[i]);
    return ovkOk;
}

// Doubles are results as they are; integers are scaled, and what doesn't fit becomes the lowest.
inline void put(double* pResult, double value, int) { *pResult = value; }
inline void put(int64_t* pResult, double value, int scaleFactor) {
    *pResult = _mm_cvttsd_si64(_mm_set_sd(std::ldexp(value, -std::max(scaleFactor, -INT_MAX))));
}

// The result is of the state's type, or a double.
template <class Result, class N = Result>
OvkResult spatialMoment(const OvkMomentState* pState, int m, int n, int channel, OvkPoint2D offset, Result* pValue,
                        int scaleFactor = 0) {
    Moments M;
    if (const OvkResult error = read<N>(M, pState, pValue, channel, m, n)) return error;
    put(pValue, M.spatial(m, n, offset), scaleFactor);
    return ovkOk;
}
template <class Result, class N = Result>
OvkResult centralMoment(const OvkMomentState* pState, int m, int n, int channel, Result* pValue, int scaleFactor = 0) {
    Moments M;
    if (const OvkResult error = read<N>(M, pState, pValue, channel, m, n)) return error;
    if (isZero<N>(M)) return ovkErrZeroMoment;
    put(pValue, M.central(m, n), scaleFactor);
    return ovkOk;
}
template <class N>
OvkResult normalize(double moment, const OvkMomentState* pState, int order, int channel, N* pValue,
                    int scaleFactor = 0) {
    Moments M;
    if (const OvkResult error = read<N>(M, pState, pValue, channel)) return error;
    if (isZero<N>(M)) return ovkErrZeroMoment;
    put(pValue, moment * std::pow(M(0, 0), (order + 2) * -0.5), scaleFactor);
    return ovkOk;
}
template <class N> OvkResult huMoments(const OvkMomentState* pState, int channel, N* pHm, int scaleFactor = 0) {
    Moments M;
    if (const OvkResult error = read<N>(M, pState, pHm, channel)) return error;
    if (isZero<N>(M)) return ovkErrZeroMoment;
    const double m = M(0, 0), r = 1 / m;
    double h[7];
    if constexpr (std::is_integral_v<N>) M.hu(h, r * r, (std::sqrt(r) * r) * r);
    else M.hu(h, 1 / (m * m), 1 / ((std::sqrt(m) * m) * m));
    for (int i = 0; i < 7; ++i) put(pHm + i, h[i], scaleFactor);
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

OvkResult q3_ovkiMomentInitAlloc_64f(OvkMomentState** ppState, OvkPrecisionHint hint) {
    return allocate<double>(ppState, hint);
}
OvkResult q3_ovkiMomentInitAlloc_64s(OvkMomentState** ppState, OvkPrecisionHint hint) {
    return allocate<int64_t>(ppState, hint);
}
OvkResult q3_ovkiMomentFree_64f(OvkMomentState* pState) { return release<double>(pState); }
OvkResult q3_ovkiMomentFree_64s(OvkMomentState* pState) { return release<int64_t>(pState); }
OvkResult q3_ovkiMomentGetStateSize_64s(OvkPrecisionHint, int* pSize) {
    if (!pSize) return ovkErrNullPointer;
    *pSize = sizeof(OvkMomentState);
    return ovkOk;
}
OvkResult q3_ovkiMomentInit_64s(OvkMomentState* pState, OvkPrecisionHint hint) {
    if (!pState) return ovkErrNullPointer;
    initialize<int64_t>(pState, hint);
    return ovkOk;
}

#define MOMENTS(name, N, T, L)                                                              \
    OvkResult name(const T* pSrc, int srcStep, OvkSize2D roiSize, OvkMomentState* pState) { \
        return gatherMoments<N, L, T>({pSrc, srcStep}, roiSize, pState);                    \
    }
MOMENTS(q3_ovkiMoments64f_8u_C1R, double, uint8_t, C1)
MOMENTS(q3_ovkiMoments64f_8u_C3R, double, uint8_t, C3)
MOMENTS(q3_ovkiMoments64f_8u_AC4R, double, uint8_t, AC4)
MOMENTS(q3_ovkiMoments64f_16u_C1R, double, uint16_t, C1)
MOMENTS(q3_ovkiMoments64f_16u_C3R, double, uint16_t, C3)
MOMENTS(q3_ovkiMoments64f_16u_AC4R, double, uint16_t, AC4)
MOMENTS(q3_ovkiMoments64f_32f_C1R, double, float, C1)
MOMENTS(q3_ovkiMoments64f_32f_C3R, double, float, C3)
MOMENTS(q3_ovkiMoments64f_32f_AC4R, double, float, AC4)
MOMENTS(q3_ovkiMoments64s_8u_C1R, uint64_t, uint8_t, C1)
MOMENTS(q3_ovkiMoments64s_8u_C3R, uint64_t, uint8_t, C3)
MOMENTS(q3_ovkiMoments64s_8u_AC4R, uint64_t, uint8_t, AC4)
MOMENTS(q3_ovkiMoments64s_16u_C1R, uint64_t, uint16_t, C1)
MOMENTS(q3_ovkiMoments64s_16u_C3R, uint64_t, uint16_t, C3)
MOMENTS(q3_ovkiMoments64s_16u_AC4R, uint64_t, uint16_t, AC4)

OvkResult q3_ovkiGetSpatialMoment_64f(const OvkMomentState* pState, int mOrd, int nOrd, int nChannel,
                                      OvkPoint2D roiOffset, double* pValue) {
    return spatialMoment(pState, mOrd, nOrd, nChannel, roiOffset, pValue);
}
OvkResult q3_ovkiGetSpatialMoment_64s(const OvkMomentState* pState, int mOrd, int nOrd, int nChannel,
                                      OvkPoint2D roiOffset, int64_t* pValue, int scaleFactor) {
    return spatialMoment(pState, mOrd, nOrd, nChannel, roiOffset, pValue, scaleFactor);
}
OvkResult q3_ovkiGetCentralMoment_64f(const OvkMomentState* pState, int mOrd, int nOrd, int nChannel, double* pValue) {
    return centralMoment(pState, mOrd, nOrd, nChannel, pValue);
}
OvkResult q3_ovkiGetCentralMoment_64s(const OvkMomentState* pState, int mOrd, int nOrd, int nChannel, int64_t* pValue,
                                      int scaleFactor) {
    return centralMoment(pState, mOrd, nOrd, nChannel, pValue, scaleFactor);
}
OvkResult q3_ovkiGetNormalizedSpatialMoment_64f(const OvkMomentState* pState, int mOrd, int nOrd, int nChannel,
                                                OvkPoint2D roiOffset, double* pValue) {
    const OvkResult result = spatialMoment(pState, mOrd, nOrd, nChannel, roiOffset, pValue);
    return result != ovkOk ? result : normalize(*pValue, pState, mOrd + nOrd, nChannel, pValue);
}
OvkResult q3_ovkiGetNormalizedSpatialMoment_64s(const OvkMomentState* pState, int mOrd, int nOrd, int nChannel,
                                                OvkPoint2D roiOffset, int64_t* pValue, int scaleFactor) {
    if (!pValue) return ovkErrNullPointer;
    double moment;
    const OvkResult result = spatialMoment<double, int64_t>(pState, mOrd, nOrd, nChannel, roiOffset, &moment);
    return result != ovkOk ? result : normalize(std::trunc(moment), pState, mOrd + nOrd, nChannel, pValue, scaleFactor);
}
OvkResult q3_ovkiGetNormalizedCentralMoment_64f(const OvkMomentState* pState, int mOrd, int nOrd, int nChannel,
                                                double* pValue) {
    const OvkResult result = centralMoment(pState, mOrd, nOrd, nChannel, pValue);
    return result != ovkOk ? result : normalize(*pValue, pState, mOrd + nOrd, nChannel, pValue);
}
OvkResult q3_ovkiGetNormalizedCentralMoment_64s(const OvkMomentState* pState, int mOrd, int nOrd, int nChannel,
                                                int64_t* pValue, int scaleFactor) {
    if (!pValue) return ovkErrNullPointer;
    double moment;
    const OvkResult result = centralMoment<double, int64_t>(pState, mOrd, nOrd, nChannel, &moment);
    return result != ovkOk ? result : normalize(std::trunc(moment), pState, mOrd + nOrd, nChannel, pValue, scaleFactor);
}
OvkResult q3_ovkiGetHuMoments_64f(const OvkMomentState* pState, int nChannel, double* pHm) {
    return huMoments(pState, nChannel, pHm);
}
OvkResult q3_ovkiGetHuMoments_64s(const OvkMomentState* pState, int nChannel, int64_t* pHm, int scaleFactor) {
    return huMoments(pState, nChannel, pHm, scaleFactor);
}
