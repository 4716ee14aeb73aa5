// Palettes: the low bits of every channel value select an entry of the caller's table.
#include <q3/lut/palette.h>

#include "frame/pixel.h"
#include "frame/pixelrows.h"
#include "vector/table.h"

namespace ovk {
namespace {

// Three bits give 8 - 1 = 7. Callers run check() first, which keeps bits between 1 and 16 here.
constexpr int maskOf(int bits) { return (1 << bits) - 1; }

// The caller's tables of 2^bits entries. Those of bytes are copied where the destination may lie on them.
template <class T, int count> class Tables {
public:
    // The length counts channel values in a row of the destination, not pixels. The bits must have
    // passed check(), since they set the size of the copy.
    Tables(const T* const* entries, int bits, Image<T> dst, std::ptrdiff_t length, int height) {
        for (int c = 0; c < count; ++c) {
            table[c] = {entries[c], maskOf(bits)};
            if constexpr (sizeof(T) == 1)
                if (liesOn(entries[c], 1 << bits, dst, length, height))
                    table[c].zero = (const T*)std::memcpy(copy[c], entries[c], 1 << bits);
        }
    }
    // An entry pointer may lead into this object's own copy, so the object has to outlive every
    // use of these tables, including copies of the array.
    std::array<Table<T>, count> table;

private:
    // Eight bits select at most 256 byte entries. Wider types never use the copy, and keep a
    // single byte for each table.
    uint8_t copy[count][sizeof(T) == 1 ? 256 : 1];
};

// pTable is the argument as the caller gave it: the only table, or the array of them.
template <class S, int from, class D, int to, class Entry>
OvkResult check(const Interleaved<const S, from>& src, const Interleaved<D, to>& dst, OvkSize2D roi, const void* pTable,
                const Entry* const* tables, int count, int bits) {
    // The caller's pointer goes through this check before std::find reads from the tables, since
    // it may itself be the array.
    if (const OvkResult error = checkWithAnyStep(roi, src.data, dst.data, pTable)) return error;
    if (std::find(tables, tables + count, nullptr) != tables + count) return ovkErrNullPointer;
    // An index cannot have more bits than a source value: 1 to 8 for bytes, 1 to 16 for words.
    if (bits < 1 || bits > 8 * (int)sizeof(S)) return ovkErrOutOfRange;
    // Ten pixels of 6 bytes need a step of at least 60, and a negative step fails for any positive
    // width. The wide type keeps the product from overflowing.
    const auto holdsRow = [&](auto& image) { return image.step >= std::ptrdiff_t{roi.width} * image.pixelBytes; };
    return holdsRow(src) && holdsRow(dst) ? ovkOk : ovkErrStep;
}

// Every channel into itself.
template <class Layout, class T>
OvkResult recolour(Image<const T> src, Image<T> dst, OvkSize2D roi, const void* pTable, const T* const* tables,
                   int bits) {
    // AC4 has four channels but fewer colours, so only the tables of its colours are checked and
    // read.
    constexpr int channels = Layout::channels, count = colours<Layout>;
    if (const OvkResult error =
            check(Interleaved<const T, channels>{src}, Interleaved<T, channels>{dst}, roi, pTable, tables, count, bits))
        return error;
    // This stays a named local, because the look-up below may read from the copies it holds.
    const Tables<T, count> copies(tables, bits, dst, std::ptrdiff_t{roi.width} * channels, roi.height);
    lookUpChannels<Layout>(src, dst, roi, copies.table.data());
    return ovkOk;
}

// Three channels into four: behind alpha, or before it in reverse order.
template <bool reversed, class T>
OvkResult recolourWithAlpha(Interleaved<const T, 3> src, int alpha, Interleaved<T, 4> dst, OvkSize2D roi,
                            const T* const* tables, int bits) {
    // Here the caller's argument is the array of tables, so it is passed in both roles.
    if (const OvkResult error = check(src, dst, roi, tables, tables, 3, bits)) return error;
    // The destination has four values to a pixel, and its full width counts in the test for
    // overlap.
    const Tables<T, 3> copies(tables, bits, dst, std::ptrdiff_t{roi.width} * 4, roi.height);
    // Each channel keeps its own table and only its place changes. Results A, B, C land in places
    // 1, 2, 3, or in 2, 1, 0 when reversed. The captured array is a copy, but its pointers still
    // need `copies` alive.
    const auto colours = [table = copies.table](const T* in, T* out) {
        for (int c = 0; c < 3; ++c) table[c](in + c, out + (reversed ? 2 - c : c + 1));
    };
    // Alpha takes the place that the colours leave free: 3 when reversed, otherwise 0.
    const auto withAlpha = [=](const T* in, T* out) {
        colours(in, out), storeNumber(out + (reversed ? 3 : 0), T(alpha));
    };
    // An alpha that T cannot hold means that none is stored. As unsigned, -1 is 4294967295 and
    // fails for both types, while 256 fails for bytes but is stored for words.
    if (unsigned(alpha) <= std::numeric_limits<T>::max()) eachPixel<3, 4>(src, dst, roi, withAlpha);
    else eachPixel<3, 4>(src, dst, roi, colours);
    return ovkOk;
}

// One channel into pixels of so many bytes.
template <int bytes, class S>
OvkResult expand(Interleaved<const S, 1> src, Interleaved<uint8_t, bytes> dst, OvkSize2D roi, const void* pTable,
                 int bits) {
    using Entry = Pixel<bytes>;
    // Indexing goes by whole pixels: with three bytes to an entry, entry 5 begins at byte 15.
    const auto* table = static_cast<const Entry*>(pTable);
    if (const OvkResult error = check(src, dst, roi, pTable, &table, 1, bits)) return error;
    // The table is read where the caller keeps it, without a copy. With 4 bits the value 0x25
    // selects entry 5.
    const auto replace = [=, mask = maskOf(bits)](const S* in, Entry* out) { *out = table[loadNumber(in) & mask]; };
    // Each destination pixel counts as one element of type Entry, hence one channel on both sides.
    eachPixel<1, 1>(src, Image<Entry>{reinterpret_cast<Entry*>(dst.data), dst.step}, roi, replace);
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

// The table argument is passed twice: as given for the null check, and as an array for the
// look-ups, so that one table and several take the same path.
#define PALETTE(name, T, L)                                                                                            \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize, Constants<L, const T*> pTable, \
                   int nBitSize) {                                                                                     \
        return recolour<L, T>({pSrc, srcStep}, {pDst, dstStep}, roiSize, pTable, arrayOf<const T*>(pTable), nBitSize); \
    }
#define WITH_ALPHA(name, T, reversed)                                                                            \
    OvkResult name(const T* pSrc, int srcStep, int alphaValue, T* pDst, int dstStep, OvkSize2D roiSize,          \
                   const T* const* pTable, int nBitSize) {                                                       \
        return recolourWithAlpha<reversed, T>({{pSrc, srcStep}}, alphaValue, {{pDst, dstStep}}, roiSize, pTable, \
                                              nBitSize);                                                         \
    }
// D only shapes the public signature. The destination is handled as bytes, so 8-bit triples and
// 32-bit entries share one template.
#define EXPAND(name, S, D, bytes)                                                                           \
    OvkResult name(const S* pSrc, int srcStep, D* pDst, int dstStep, OvkSize2D roiSize, const D* pTable,    \
                   int nBitSize) {                                                                          \
        return expand<bytes, S>({{pSrc, srcStep}}, {{(uint8_t*)pDst, dstStep}}, roiSize, pTable, nBitSize); \
    }

PALETTE(q3_ovkiLUTPalette_8u_C1R, uint8_t, C1)
PALETTE(q3_ovkiLUTPalette_8u_C3R, uint8_t, C3)
PALETTE(q3_ovkiLUTPalette_8u_C4R, uint8_t, C4)
PALETTE(q3_ovkiLUTPalette_8u_AC4R, uint8_t, AC4)
PALETTE(q3_ovkiLUTPalette_16u_C1R, uint16_t, C1)
PALETTE(q3_ovkiLUTPalette_16u_C3R, uint16_t, C3)
PALETTE(q3_ovkiLUTPalette_16u_C4R, uint16_t, C4)
PALETTE(q3_ovkiLUTPalette_16u_AC4R, uint16_t, AC4)
WITH_ALPHA(q3_ovkiLUTPalette_8u_C3A0C4R, uint8_t, false)
WITH_ALPHA(q3_ovkiLUTPalette_16u_C3A0C4R, uint16_t, false)
WITH_ALPHA(q3_ovkiLUTPaletteSwap_8u_C3A0C4R, uint8_t, true)
WITH_ALPHA(q3_ovkiLUTPaletteSwap_16u_C3A0C4R, uint16_t, true)
EXPAND(q3_ovkiLUTPalette_8u24u_C1R, uint8_t, uint8_t, 3)
EXPAND(q3_ovkiLUTPalette_8u32u_C1R, uint8_t, uint32_t, 4)
EXPAND(q3_ovkiLUTPalette_16u8u_C1R, uint16_t, uint8_t, 1)
EXPAND(q3_ovkiLUTPalette_16u24u_C1R, uint16_t, uint8_t, 3)
EXPAND(q3_ovkiLUTPalette_16u32u_C1R, uint16_t, uint32_t, 4)
