// Spectra of real images into the packed layout, and out of it.
#include <q3/complex/pack.h>

#include "complex/packed/unpacked.h"
#include "vector/memory.h"

namespace ovk {
namespace {

using namespace packed;

// The source is taken as the parts of its elements.
template <class Layout, class T> OvkResult pack(Image<const T> src, Image<T> dst, OvkSize2D size) {
    // Counts the numbers in a packed pixel; a source pixel has twice as many, a real and an
    // imaginary part for each channel.
    constexpr int channels = Layout::channels;
    if (const OvkResult error = checkRegionFirst(size, src, dst)) return error;
    // Part 0 is real and 1 imaginary. For c = 2 and part = 1, number 5 of the source pixel becomes
    // number 2 of the packed one.
    const auto copyPart = [&](int part, int x, int y, int u, int v) {
        for (int c = 0; c < channels; ++c) write<channels>(dst, x, y, c, read<2 * channels>(src, u, v, 2 * c + part));
    };
    // The imaginary part of these values is dropped unread, whatever it holds.
    const auto real = [&](int x, int y, int u, int v) { copyPart(0, x, y, u, v); };
    // Fills two rows at once, which is why walk skips the lower one: at height 4, F(0,1) goes to
    // rows 1 and 2.
    const auto pair = [&](int x, int y, int u, int v) { copyPart(0, x, y, u, v), copyPart(1, x, y + 1, u, v); };
    walk(size, real, pair, [&](int y) {
        // Both pointers skip the first column, which belongs to an edge.
        T* const to = dst.line(y) + channels;
        const T* const from = src.line(y) + 2 * channels;
        const int pairs = pairsIn(size.width);
        // With one channel, a pair already looks like a complex element. With three, re im re im
        // re im has to become re re re im im im.
        if constexpr (channels == 1) copy(to, 2 * pairs, from);
        else pixelsToPairs<channels>(to, pairs, from);
    });
    return ovkOk;
}

template <class Z> OvkResult unpack(Image<const Scalar<Z>> src, Image<Z> dst, OvkSize2D size) {
    if (const OvkResult error = checkRegionFirst(size, src, dst)) return error;
    // Stored values are copied, and each run also fills its mirror image with conjugates: at 4 x
    // 4, F(3,1) comes from F(1,3). Row 1 thus writes to the last row before that is read, so src
    // and dst must not overlap.
    mapUnpacked<1, Z, Mirrored::isConjugate>(
        dst, size, [](const auto& z) { return z; }, src);
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define PACK(name, Z, L)                                                                          \
    OvkResult name(const Z* pSrc, int srcStep, OvkSize2D srcSize, Scalar<Z>* pDst, int dstStep) { \
        return pack<L, Scalar<Z>>({(const Scalar<Z>*)pSrc, srcStep}, {pDst, dstStep}, srcSize);   \
    }
#define UNPACK(name, Z)                                                                           \
    OvkResult name(const Scalar<Z>* pSrc, OvkSize2D srcSize, int srcStep, Z* pDst, int dstStep) { \
        return unpack<Z>({pSrc, srcStep}, {pDst, dstStep}, srcSize);                              \
    }

PACK(q3_ovkiCplxExtendToPack_16sc16s_C1R, Ovk16sc, C1)
PACK(q3_ovkiCplxExtendToPack_16sc16s_C3R, Ovk16sc, C3)
PACK(q3_ovkiCplxExtendToPack_32sc32s_C1R, Ovk32sc, C1)
PACK(q3_ovkiCplxExtendToPack_32sc32s_C3R, Ovk32sc, C3)
PACK(q3_ovkiCplxExtendToPack_32fc32f_C1R, Ovk32fc, C1)
PACK(q3_ovkiCplxExtendToPack_32fc32f_C3R, Ovk32fc, C3)

UNPACK(q3_ovkiPackToCplxExtend_32s32sc_C1R, Ovk32sc)
UNPACK(q3_ovkiPackToCplxExtend_32f32fc_C1R, Ovk32fc)
