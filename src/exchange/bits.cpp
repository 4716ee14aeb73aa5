// Images of one bit per pixel, and negative numbers as sign and magnitude.
#include <q3/exchange/bits.h>

#include "frame/rows.h"
#include "simd/convert.h"

namespace ovk {
namespace {

enum class First { lowestBit, highestBit };

// A row of bits as an operand: all ones for a set bit. It begins `offset` bits after the first bit of p[0], and no byte
// is read that holds none of its bits.
template <First first> struct BitRow {
    using Element = int8_t;
    const uint8_t* p;
    std::ptrdiff_t offset;
    std::ptrdiff_t step = 0;

    template <int n> Vec<int8_t> at(std::ptrdiff_t i) const {
        static_assert(n == 16);
        const std::size_t begin = offset + i, last = begin + 15;
        uint32_t bytes = p[last / 8] << 16;  // where the first bit begins a byte, the last byte is the second
        std::memcpy(&bytes, p + begin / 8, 2);
        return spread(bytes, begin % 8);
    }
    template <int n, int k> Vec<int8_t> group(std::ptrdiff_t i) const { return at<n>(i); }
    template <int n> Vec<int8_t> head(int count) const {
        const std::size_t begin = offset / 8, last = (offset + count - 1) / 8;
        return spread(p[begin] | p[std::min(begin + 1, last)] << 8 | p[last] << 16, offset % 8);
    }
    BitRow from(std::ptrdiff_t i) const { return {p, offset + i, step}; }
    void moveDown() { p = offsetBytes(p, step); }

private:
    // Of the 16 bits after the first `shift` ones.
    static Vec<int8_t> spread(uint32_t bytes, unsigned shift) {
        constexpr bool highestFirst = first == First::highestBit;
        const uint32_t bits16 = highestFirst ? __builtin_bswap32(bytes) >> (16 - shift) : bytes >> shift;
        const __m128i eightOfEach =
            highestFirst ? _mm_set_epi64x(0, 0x0101010101010101) : _mm_set_epi64x(0x0101010101010101, 0);
        const auto bit = (Vec<int8_t>)_mm_set1_epi64x(highestFirst ? 0x0102040810204080 : 0x8040201008040201);
        return (shuffleBytes((Vec<int8_t>)_mm_cvtsi32_si128(bits16), eightOfEach) & bit) == bit;
    }
};
template <First first> struct BitImage {
    Image<const uint8_t> bytes;
    int offset;
    BitRow<first> row(int y) const { return {bytes.line(y), offset, bytes.step}; }
    bool isDense(std::ptrdiff_t) const { return false; }
};

template <First first, class T>
OvkResult expand(Image<const uint8_t> src, int bitOffset, Image<T> dst, OvkSize2D roi, T clear, T set) {
    if (const OvkResult error = checkRegionFirst(roi, src, dst)) return error;
    if (bitOffset < 0) return ovkErrSize;
    // With the lowest bit first, rows begin in their first byte whatever the offset.
    const BitImage<first> bits{src, first == First::lowestBit ? bitOffset % 8 : bitOffset};
    using B = Bits<T>;
    const auto low = (Vec<B>)all(clear), difference = low ^ (Vec<B>)all(set);
    const auto choose = [=](Vec<int8_t> isSet) {
        return eachVector(convert<B>(isSet), [=](Vec<B> mask) { return low ^ (mask & difference); });
    };
    mapImage<C1>(Image<B>{(B*)dst.data, dst.step}, roi, choose, bits);
    return ovkOk;
}

// Puts the lowest `count` bits of `bits` into a row from bit `position` on, and keeps the bits around them.
void putBits(uint8_t* row, std::ptrdiff_t position, int count, unsigned bits) {
    const int shift = position % 8;
    unsigned mask = ((1u << count) - 1) << shift;
    bits <<= shift;
    for (uint8_t* p = row + position / 8; mask != 0; ++p, mask >>= 8, bits >>= 8) *p = (*p & ~mask) | (bits & mask);
}

// The first step leads to the first bit of a byte; from there on, 16 pixels are two whole bytes.
template <class T> void packRow(const T* src, int width, uint8_t* dst, std::ptrdiff_t position, T threshold) {
    for (int i = 0, count; i < width; i += count, position += count) {
        const Row<T> row{src + i};
        const auto x = width - i >= 16 ? row.template at<16>(0) : row.template head<16>(width - i);
        Block<Bits<T>, 16> above;
        for (int k = 0; k < (int)sizeof(T); ++k) part(above, k) = part(x, k) > threshold;
        const int bits = byteMask(convert<int8_t>(above));
        count = std::min<int>(16 - position % 8, width - i);
        if (count == 16) std::memcpy(dst + position / 8, &bits, 2);
        else putBits(dst, position, count, bits);
    }
}

template <class T> OvkResult pack(Image<const T> src, Image<uint8_t> dst, int bitOffset, OvkSize2D roi, T threshold) {
    if (const OvkResult error = checkRegionFirst(roi, src, dst)) return error;
    if (bitOffset < 0) return ovkErrSize;
    for (int y = 0; y < roi.height; ++y) packRow(src.line(y), roi.width, dst.line(y), bitOffset, threshold);
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define BIN_TO_GRAY(name, T)                                                                                       \
    OvkResult name(const uint8_t* pSrc, int srcStep, int srcBitOffset, T* pDst, int dstStep, OvkSize2D roiSize,    \
                   T loVal, T hiVal) {                                                                             \
        return expand<First::lowestBit, T>({pSrc, srcStep}, srcBitOffset, {pDst, dstStep}, roiSize, loVal, hiVal); \
    }
#define GRAY_TO_BIN(name, T)                                                                                    \
    OvkResult name(const T* pSrc, int srcStep, uint8_t* pDst, int dstStep, int dstBitOffset, OvkSize2D roiSize, \
                   T threshold) {                                                                               \
        return pack<T>({pSrc, srcStep}, {pDst, dstStep}, dstBitOffset, roiSize, threshold);                     \
    }

OvkResult q3_ovkiConvert_1u8u_C1R(const uint8_t* pSrc, int srcStep, int srcBitOffset, uint8_t* pDst, int dstStep,
                                  OvkSize2D roiSize) {
    return expand<First::highestBit, uint8_t>({pSrc, srcStep}, srcBitOffset, {pDst, dstStep}, roiSize, 0, 255);
}
BIN_TO_GRAY(q3_ovkiBinToGray_1u8u_C1R, uint8_t)
BIN_TO_GRAY(q3_ovkiBinToGray_1u16u_C1R, uint16_t)
BIN_TO_GRAY(q3_ovkiBinToGray_1u16s_C1R, int16_t)
BIN_TO_GRAY(q3_ovkiBinToGray_1u32f_C1R, float)
GRAY_TO_BIN(q3_ovkiGrayToBin_8u1u_C1R, uint8_t)
GRAY_TO_BIN(q3_ovkiGrayToBin_16u1u_C1R, uint16_t)
GRAY_TO_BIN(q3_ovkiGrayToBin_16s1u_C1R, int16_t)
GRAY_TO_BIN(q3_ovkiGrayToBin_32f1u_C1R, float)

OvkResult q3_ovkiComplement_32s_C1IR(int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize) {
    const Image<int32_t> image{pSrcDst, srcDstStep};
    if (const OvkResult error = checkImages(roiSize, image)) return error;
    const auto op = [](Vec<int32_t> x) {
        const auto negative = (Vec<uint32_t>)(x >> 31);
        return (Vec<int32_t>)(((Vec<uint32_t>)x ^ negative) - negative) | (x & INT32_MIN);
    };
    mapImage<C1>(image, roiSize, op, image);
    return ovkOk;
}
