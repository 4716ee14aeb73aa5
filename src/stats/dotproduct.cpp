// Dot products of images, and sums of rows with coefficients.
#include <q3/stats/dotproduct.h>

#include "vector/add.h"
#include "vector/multiply.h"
#include "vector/sum.h"

namespace ovk {
namespace {

// The sums are made in double precision, pixel after pixel. Products of 8- and 16-bit integers and their sums are exact
// there up to 2^53, so that as many rows as can't get beyond it are summed as integers. Returns their number.
template <class Layout, class T>
int addRowsExactly(double (&sum)[colours<Layout>], Image<const T> a, Image<const T> b, OvkSize2D roi) {
    // The largest magnitude an element can have. For signed types it comes from the minimum:
    // int8_t gives 128, not 127, since -128 * -128 = 16384 is the largest product.
    constexpr int64_t largest =
        std::max<int64_t>(std::numeric_limits<T>::max(), -int64_t{std::numeric_limits<T>::min()});
    int y = 0;
    while (y < roi.height) {
        // What the fullest channel can still take before its magnitude passes 2^53. It is worked
        // out anew for each batch from the real sums, which mostly stay below the worst case, so
        // another batch may still fit.
        int64_t left = int64_t{1} << 53;
        for (const double s : sum) left = std::min(left, (int64_t{1} << 53) - int64_t(std::abs(s)));
        // The worst case is that every product in a row is largest * largest. With uint16_t and a
        // width of 1000 a row can add 65535 * 65535 * 1000, about 4.29e12, so 2097 rows fit into
        // an empty sum.
        const int rows = std::min<int64_t>(roi.height - y, left / (largest * largest * roi.width));
        // Not even one row is sure to fit; without this the loop would never advance. The caller
        // goes on from y in double precision.
        if (rows == 0) break;
        const auto totals = totalsOf<Layout>(ProductSums<Layout, T>{}, {roi.width, rows}, a.from(0, y), b.from(0, y));
        for (int c = 0; c < colours<Layout>; ++c) sum[c] += totals[c];
        y += rows;
    }
    return y;
}

template <class Layout, class T> OvkResult dotProduct(Image<const T> a, Image<const T> b, OvkSize2D roi, double* pDp) {
    if (anyNull(a.data, b.data, pDp)) return ovkErrNullPointer;
    // An empty region has to be turned away before addRowsExactly, which divides by the width.
    if (isEmpty(roi) || a.step == 0 || b.step == 0) return ovkErrSize;
    double sum[colours<Layout>]{};
    int y = 0;
    // Products of 32-bit integers can need 64 bits, more than a double holds exactly, so those
    // types and floats start the ordered loop at row 0.
    if constexpr (sizeof(T) <= 2) y = addRowsExactly<Layout>(sum, a, b, roi);
    for (; y < roi.height; ++y) {
        // The pointers advance by all channels but only the first colours<Layout> are summed, so
        // any channel beyond those is skipped.
        const T *pixelA = a.line(y), *pixelB = b.line(y);
// Unrolled, or the time of so short a loop would hang on where it lies in memory.
#pragma GCC unroll 2
        for (int x = 0; x < roi.width; ++x, pixelA += Layout::channels, pixelB += Layout::channels)
            for (int c = 0; c < colours<Layout>; ++c) sum[c] += double(pixelA[c]) * double(pixelB[c]);
    }
    std::copy_n(sum, colours<Layout>, pDp);
    return ovkOk;
}

// Three rows at a time, each element in the order of the rows; what is there already comes last.
template <class T> OvkResult addRows(const T* const* row, const T* factor, int rowCount, T* dst, int width) {
    if (anyNull(row, factor, dst)) return ovkErrNullPointer;
    if (width < 1 || rowCount < 1) return ovkErrSize;
    // Every row pointer is checked before the first write, so a null one leaves dst untouched. The
    // count must be known to be positive by then.
    if (std::count(row, row + rowCount, nullptr) > 0) return ovkErrNullPointer;
    int i = 0;
    // One or two rows make no group of three, so the first product overwrites dst here and the
    // last loop adds the other.
    if (rowCount < 3) multiplyByConstant(dst, width, row[i], factor[i]), ++i;
    for (; i <= rowCount - 3; i += 3) {
        // The grouping decides the rounding. With float products 1e8, -1e8 and 0 and an old value
        // of 1, the group gives 0 and the result is 1; adding them to the old value in turn would
        // give 0.
        const auto three = [f0 = factor[i], f1 = factor[i + 1], f2 = factor[i + 2]](auto x, auto y, auto z) {
            return (x * f0 + y * f1) + z * f2;
        };
        const Row<T> x{row[i]}, y{row[i + 1]}, z{row[i + 2]};
        // The first group overwrites dst, whose old content is never read; later groups read it
        // back as a fourth source.
        if (i == 0) mapRow(dst, width, three, x, y, z);
        else
            mapRow(
                dst, width, [=](auto old, auto... rows) { return three(rows...) + old; }, Row<T>{dst}, x, y, z);
    }
    // One or two rows are left over: of five, rows 0 to 2 went as a group and rows 3 and 4 are
    // added singly.
    for (; i < rowCount; ++i) addProduct(dst, width, row[i], factor[i]);
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define DOT_PRODUCT(name, T, L)                                                                                  \
    OvkResult name(const T* pSrc1, int src1Step, const T* pSrc2, int src2Step, OvkSize2D roiSize, double* pDp) { \
        return dotProduct<L, T>({pSrc1, src1Step}, {pSrc2, src2Step}, roiSize, pDp);                             \
    }

DOT_PRODUCT(q3_ovkiDotProd_8u64f_C1R, uint8_t, C1)
DOT_PRODUCT(q3_ovkiDotProd_8u64f_C3R, uint8_t, C3)
DOT_PRODUCT(q3_ovkiDotProd_8u64f_C4R, uint8_t, C4)
DOT_PRODUCT(q3_ovkiDotProd_8u64f_AC4R, uint8_t, AC4)
DOT_PRODUCT(q3_ovkiDotProd_8s64f_C1R, int8_t, C1)
DOT_PRODUCT(q3_ovkiDotProd_8s64f_C3R, int8_t, C3)
DOT_PRODUCT(q3_ovkiDotProd_8s64f_C4R, int8_t, C4)
DOT_PRODUCT(q3_ovkiDotProd_8s64f_AC4R, int8_t, AC4)
DOT_PRODUCT(q3_ovkiDotProd_16u64f_C1R, uint16_t, C1)
DOT_PRODUCT(q3_ovkiDotProd_16u64f_C3R, uint16_t, C3)
DOT_PRODUCT(q3_ovkiDotProd_16u64f_C4R, uint16_t, C4)
DOT_PRODUCT(q3_ovkiDotProd_16u64f_AC4R, uint16_t, AC4)
DOT_PRODUCT(q3_ovkiDotProd_16s64f_C1R, int16_t, C1)
DOT_PRODUCT(q3_ovkiDotProd_16s64f_C3R, int16_t, C3)
DOT_PRODUCT(q3_ovkiDotProd_16s64f_C4R, int16_t, C4)
DOT_PRODUCT(q3_ovkiDotProd_16s64f_AC4R, int16_t, AC4)
DOT_PRODUCT(q3_ovkiDotProd_32u64f_C1R, uint32_t, C1)
DOT_PRODUCT(q3_ovkiDotProd_32u64f_C3R, uint32_t, C3)
DOT_PRODUCT(q3_ovkiDotProd_32u64f_C4R, uint32_t, C4)
DOT_PRODUCT(q3_ovkiDotProd_32u64f_AC4R, uint32_t, AC4)
DOT_PRODUCT(q3_ovkiDotProd_32s64f_C1R, int32_t, C1)
DOT_PRODUCT(q3_ovkiDotProd_32s64f_C3R, int32_t, C3)
DOT_PRODUCT(q3_ovkiDotProd_32s64f_C4R, int32_t, C4)
DOT_PRODUCT(q3_ovkiDotProd_32s64f_AC4R, int32_t, AC4)
DOT_PRODUCT(q3_ovkiDotProd_32f64f_C1R, float, C1)
DOT_PRODUCT(q3_ovkiDotProd_32f64f_C3R, float, C3)
DOT_PRODUCT(q3_ovkiDotProd_32f64f_C4R, float, C4)
DOT_PRODUCT(q3_ovkiDotProd_32f64f_AC4R, float, AC4)

OvkResult q3_ovkiDotProdCol_32f_L2(const float* const* ppSrcRows, const float* pCoefs, int rowCount, float* pDst,
                                   int width) {
    // Each row has its own pointer, so the rows need no common step and may repeat or come in any
    // order.
    return addRows(ppSrcRows, pCoefs, rowCount, pDst, width);
}
OvkResult q3_ovkiDotProdCol_64f_L2(const double* const* ppSrcRows, const double* pCoefs, int rowCount, double* pDst,
                                   int width) {
    return addRows(ppSrcRows, pCoefs, rowCount, pDst, width);
}
