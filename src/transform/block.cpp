// Blocks of 8 x 8: how their rows are fetched and stored, and the zigzag scan. The functions are called for every block
// of a picture, so each is one piece of code without a loop or a call.
//   block/forward.h  integers, forward
//   block/inverse.h  integers, back
//   block/floats.h   floats, in both directions
#include <q3/transform/block.h>

#include "transform/block/floats.h"
#include "transform/block/forward.h"
#include "transform/block/inverse.h"

namespace ovk {
namespace {

using namespace fixedblock;

// Rows lie back to back, so the step in bytes is 16 for int16_t and 32 for float.
template <class T> Image<T> asBlock(T* p) { return {p, 8 * sizeof(T)}; }
template <class... T> OvkResult checkBlocks(Image<T>... block) { return checkImages({8, 8}, block...); }

// As many rows as there are, of as many elements each.
template <std::size_t n> void storeRows(Image<int16_t> dst, const std::array<Vec<int16_t>, n>& rows) {
#pragma GCC unroll 8
    // Only n elements of each vector are written: 16 bytes for eight rows, 8 for four, 4 for two.
    // What lies to the right of a smaller block stays as it is.
    for (std::size_t y = 0; y < n; ++y) storeFirst<n * sizeof(int16_t)>(dst.line(y), rows[y]);
}

template <auto transform> OvkResult transformFloats(const float* src, float* dst) {
    if (anyNull(src, dst)) return ovkErrNullPointer;
    transform(asBlock(src), asBlock(dst));
    return ovkOk;
}

// All eight rows are loaded before the first is stored, so dst may be the source. The level counts
// for bytes only; words are taken as they are.
template <class T> [[gnu::flatten]] OvkResult forwardIntegers(Image<const T> src, int16_t* dst, int16_t level = 0) {
    if (const OvkResult error = checkBlocks(src, asBlock(dst))) return error;
    const Rows samples = eachRow([&]<int y>() {
        // The level is added modulo 65536, which gives the right signed sample for negative levels
        // too: 200 with level -128 is 200 + 65408 = 65608, which wraps to 72.
        if constexpr (sizeof(T) == 2) return load(src.line(y));
        else return (Vec<int16_t>)((Vec<uint16_t>)widen(loadFirst<8>(src.line(y))).lo + uint16_t(level));
    });
    storeRows(asBlock(dst), forward(samples));
    return ovkOk;
}

// The number of rows that transform returns sets the size of the block that is stored, so the same
// code serves outputs of 8 x 8, 4 x 4 and 2 x 2. The result is complete before storeRows begins.
template <auto transform> [[gnu::flatten]] OvkResult inverseToWords(const int16_t* src, Image<int16_t> dst) {
    if (const OvkResult error = checkBlocks(asBlock(src), dst)) return error;
    storeRows(dst, transform(src));
    return ovkOk;
}

// toBytes takes two rows of samples to one vector.
template <class ToBytes>
[[gnu::flatten]] OvkResult inverseToBytes(const int16_t* src, Image<uint8_t> dst, const ToBytes& toBytes) {
    if (const OvkResult error = checkBlocks(asBlock(src), dst)) return error;
    const Rows rows = inverse(src);
#pragma GCC unroll 4
    for (int y = 0; y < 8; y += 2) {
        // Two rows of eight bytes fill one vector. Seen as two 64-bit halves, the first is row y
        // and the second row y + 1, and each store writes just the 8 bytes of its row.
        const Vec<uint64_t> both = (Vec<uint64_t>)toBytes(rows[y], rows[y + 1]);
        storeFirst<8>(dst.line(y), both[0]), storeFirst<8>(dst.line(y + 1), both[1]);
    }
    return ovkOk;
}

// The scan goes down the odd diagonals and up the even ones.
struct Zigzag {
    // Two tables that undo each other: element[place] is the number, 8 * row + column, of what the
    // scan meets there, and place[element] is where it meets it.
    int element[64], place[64];
};
constexpr Zigzag zigzag = [] {
    Zigzag scan{};
    for (int diagonal = 0, place = 0; diagonal < 15; ++diagonal)
        for (int i = std::max(diagonal - 7, 0); i <= std::min(diagonal, 7); ++i, ++place) {
            // Row and column add up to the diagonal, and i stays where both are within 0 to 7.
            // Diagonal 1 gives elements 1 and 8, diagonal 2 gives 16, 9 and 2, so the scan starts
            // 0, 1, 8, 16, 9, 2.
            const int y = diagonal % 2 ? i : diagonal - i, element = 8 * y + diagonal - y;
            scan.element[place] = element, scan.place[element] = place;
        }
    return scan;
}();
constexpr int elementInScan(int place) { return zigzag.element[place]; }
constexpr int placeInScan(int element) { return zigzag.place[element]; }

// source(i) names the element of src that goes to position i of dst. It is a template argument, so
// the order is fixed at compile time. The whole block is loaded before it is stored.
template <auto source> [[gnu::flatten]] OvkResult reorderBlock(const int16_t* src, int16_t* dst) {
    if (anyNull(src, dst)) return ovkErrNullPointer;
    storeBlock<int16_t, 64>(dst, reorder<64, source>(loadBlock<int16_t, 64>(src)));
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define FLOATS(name, transform) \
    OvkResult name(const float* pSrc, float* pDst) { return transformFloats<transform>(pSrc, pDst); }
// side must be the number of rows that transform returns: it sets the step, and with a smaller one
// the stored rows would overlap.
#define INVERSE(name, transform, side)                                       \
    OvkResult name(const int16_t* pSrc, int16_t* pDst) {                     \
        return inverseToWords<transform>(pSrc, {pDst, side * sizeof *pDst}); \
    }
// Passes one pointer as both source and destination, so withTwoBlocks must have read the whole
// block before it writes.
#define IN_PLACE(name, T, withTwoBlocks) \
    OvkResult name(T* pSrcDst) { return withTwoBlocks(pSrcDst, pSrcDst); }

FLOATS(q3_ovkiDCT8x8Fwd_32f_C1, forwardDct8x8)
FLOATS(q3_ovkiDCT8x8Inv_32f_C1, inverseDct8x8)
IN_PLACE(q3_ovkiDCT8x8Fwd_32f_C1I, float, q3_ovkiDCT8x8Fwd_32f_C1)
IN_PLACE(q3_ovkiDCT8x8Inv_32f_C1I, float, q3_ovkiDCT8x8Inv_32f_C1)

OvkResult q3_ovkiDCT8x8Fwd_16s_C1(const int16_t* pSrc, int16_t* pDst) { return forwardIntegers(asBlock(pSrc), pDst); }
IN_PLACE(q3_ovkiDCT8x8Fwd_16s_C1I, int16_t, q3_ovkiDCT8x8Fwd_16s_C1)
OvkResult q3_ovkiDCT8x8Fwd_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst) {
    return forwardIntegers<int16_t>({pSrc, srcStep}, pDst);
}
OvkResult q3_ovkiDCT8x8Fwd_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst) {
    return forwardIntegers<uint8_t>({pSrc, srcStep}, pDst);
}
// The level is added, not subtracted: to centre bytes around zero a caller passes -128.
OvkResult q3_ovkiDCT8x8FwdLS_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int16_t level) {
    return forwardIntegers<uint8_t>({pSrc, srcStep}, pDst, level);
}

// The 2x2 and 4x4 variants still write all 64 words. Those named To4x4 and To2x2 write 16 and 4,
// closely packed.
INVERSE(q3_ovkiDCT8x8Inv_16s_C1, inverse<>, 8)
INVERSE(q3_ovkiDCT8x8Inv_A10_16s_C1, inverse<RowPass{.shift = 12}>, 8)
INVERSE(q3_ovkiDCT8x8Inv_2x2_16s_C1, inverse<RowPass{.corner = 2}>, 8)
INVERSE(q3_ovkiDCT8x8Inv_4x4_16s_C1, inverse<RowPass{.corner = 4}>, 8)
INVERSE(q3_ovkiDCT8x8To4x4Inv_16s_C1, inverseToHalf, 4)
INVERSE(q3_ovkiDCT8x8To2x2Inv_16s_C1, inverseToQuarter, 2)
IN_PLACE(q3_ovkiDCT8x8Inv_16s_C1I, int16_t, q3_ovkiDCT8x8Inv_16s_C1)
IN_PLACE(q3_ovkiDCT8x8Inv_A10_16s_C1I, int16_t, q3_ovkiDCT8x8Inv_A10_16s_C1)
IN_PLACE(q3_ovkiDCT8x8Inv_2x2_16s_C1I, int16_t, q3_ovkiDCT8x8Inv_2x2_16s_C1)
IN_PLACE(q3_ovkiDCT8x8Inv_4x4_16s_C1I, int16_t, q3_ovkiDCT8x8Inv_4x4_16s_C1)
IN_PLACE(q3_ovkiDCT8x8To4x4Inv_16s_C1I, int16_t, q3_ovkiDCT8x8To4x4Inv_16s_C1)
IN_PLACE(q3_ovkiDCT8x8To2x2Inv_16s_C1I, int16_t, q3_ovkiDCT8x8To2x2Inv_16s_C1)

OvkResult q3_ovkiDCT8x8Inv_16s_C1R(const int16_t* pSrc, int16_t* pDst, int dstStep) {
    return inverseToWords<inverse<>>(pSrc, {pDst, dstStep});
}
OvkResult q3_ovkiDCT8x8Inv_16s8u_C1R(const int16_t* pSrc, uint8_t* pDst, int dstStep) {
    // Samples beyond a byte are held at its ends: 300 becomes 255, and -5 becomes 0.
    return inverseToBytes(pSrc, {pDst, dstStep}, [](auto a, auto b) { return narrowSat(Widened<uint8_t>{a, b}); });
}
OvkResult q3_ovkiDCT8x8InvLSClip_16s8u_C1R(const int16_t* pSrc, uint8_t* pDst, int dstStep, int16_t addVal,
                                           uint8_t clipDown, uint8_t clipUp) {
    return inverseToBytes(pSrc, {pDst, dstStep}, [=](auto a, auto b) {
        // The sum has to saturate in 16 bits as well: 32700 + 128 would wrap to -32708 and end up
        // as 0 instead of 255.
        const Vec<uint8_t> bytes = narrowSat(Widened<uint8_t>{addSat(a, all(addVal)), addSat(b, all(addVal))});
        // The upper bound is applied last and wins if the two cross: with clipDown 200 and clipUp
        // 100 every byte becomes 100.
        return min(max(bytes, all(clipDown)), all(clipUp));
    });
}

// Position 3 of the result takes element 16, the first of row 2. The inverse below puts it back
// with the other table.
OvkResult q3_ovkiZigzagFwd8x8_16s_C1(const int16_t* pSrc, int16_t* pDst) {
    return reorderBlock<elementInScan>(pSrc, pDst);
}
OvkResult q3_ovkiZigzagInv8x8_16s_C1(const int16_t* pSrc, int16_t* pDst) {
    return reorderBlock<placeInScan>(pSrc, pDst);
}
