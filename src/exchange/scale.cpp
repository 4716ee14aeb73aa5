// Scales the range of one element type to that of another.
#include <q3/exchange/scale.h>

#include <cfloat>
#include <cmath>

#include "vector/convert.h"

namespace ovk {
namespace {

// From bytes to a wider type: every byte of an element becomes the same, but where it has a sign, that is turned round.
template <class To> struct Filled {
    // Turns 16 bytes into 16 elements in the same order.
    Block<To, 16> operator()(Vec<uint8_t> x) const {
        Block<To, 16> out;
        for (int i = 0; i < 2; ++i) {
            // Interleaving x with itself doubles each byte: 0xAB becomes 0xABAB, which is 0xAB *
            // 257, so 0 and 255 reach both ends of the range exactly.
            const auto twice = (Vec<uint16_t>)(i == 0 ? interleaveLow(x, x) : interleaveHigh(x, x));
            if constexpr (sizeof(To) == 2) {
                part(out, i) = (Vec<To>)twice;
            } else {
                // Doubles the pairs once more, to 0xABABABAB. Each half of x yields two vectors
                // here, hence the places 2 * i and 2 * i + 1.
                part(out, 2 * i) = (Vec<To>)interleaveLow(twice, twice);
                part(out, 2 * i + 1) = (Vec<To>)interleaveHigh(twice, twice);
            }
        }
        // The lowest value is 0 for unsigned types, which changes nothing, and the sign bit alone
        // for signed ones. For int16_t, byte 0 becomes -32768, 128 becomes 128 and 255 becomes
        // 32767.
        return eachVector(out, [](Vec<To> v) { return v ^ std::numeric_limits<To>::min(); });
    }
};

// From a wider type to bytes: x * 255 / 256, of which the highest byte is left.
template <class From> struct HighestByte {
    Vec<uint8_t> operator()(const Block<From, 16>& x) const {
        return convert<uint8_t>(eachVector(x, [](Vec<From> v) {
            using Signed = std::make_signed_t<From>;
            // Unsigned values are shifted to lie around 0, as signed ones do already, so that one
            // formula serves both. Taking off a 256th brings a value nearer to 0 and so cannot
            // overflow.
            const auto centred = (Vec<Signed>)(v ^ From(std::is_signed_v<From> ? 0 : 0x8000));
            // The shift must be done on signed elements to keep the sign; it leaves -128 to 127,
            // and 128 is added to get a byte. For uint16_t, 65535 gives 32767, less 127 is 32640,
            // whose high byte is 127, and the result is 255. In the same way 0 gives 0 and 32768
            // gives 128.
            return (Vec<From>)((centred - (centred >> 8)) >> (8 * sizeof(From) - 8)) + 128;
        }));
    }
};

// The same to the nearest.
template <class From> struct NearestByte {
    Vec<uint8_t> operator()(const Block<From, 16>& x) const {
        using Number = std::conditional_t<sizeof(From) == 2, float, double>;
        // Held as double because highest - lowest does not fit into From: for int32_t it is
        // 4294967295. The calculation itself uses float only for 16 bits, as its 24 bits of
        // precision cannot hold every int32_t.
        constexpr double lowest = std::numeric_limits<From>::min(), highest = std::numeric_limits<From>::max();
        // Rounding is left to the conversion, so the caller has to set the mode. For int16_t, 0
        // becomes 32768 * 255 / 65535, about 127.502, and ends as 128.
        return convert<uint8_t>(eachVector(
            convert<Number>(x), [](Vec<Number> v) { return (v - Number(lowest)) * Number(255 / (highest - lowest)); }));
    }
};

// From bytes to floats from vMin to vMax.
auto toRange(float vMin, float vMax) {
    // Byte 0 gives vMin itself, and 255 gives vMax but for rounding.
    const float step = (vMax - vMin) / 255;
    return [=](Vec<uint8_t> x) { return eachVector(convert<float>(x), [=](Vec<float> v) { return v * step + vMin; }); };
}

// Whether vMax lies above vMin, and no farther than the largest float. NaN passes. Halves are subtracted because not
// every rounding mode tells by an infinite result that a difference is too large.
bool isRange(float vMin, float vMax) { return !(vMax - vMin <= 0) && !(vMax / 2 - vMin / 2 > FLT_MAX / 2); }

template <class Layout, class To> OvkResult scaleUp(Image<const uint8_t> src, Image<To> dst, OvkSize2D roi) {
    if (const OvkResult error = checkRegionFirst(roi, src, dst)) return error;
    mapImage<Layout>(dst, roi, Filled<To>{}, src);
    return ovkOk;
}

template <class Layout, class From>
OvkResult scaleDown(Image<const From> src, Image<uint8_t> dst, OvkSize2D roi, OvkPrecisionHint hint) {
    if (const OvkResult error = checkRegionFirst(roi, src, dst)) return error;
    // Any other hint takes the faster way through integers, which needs no rounding mode.
    if (hint == ovkPreferAccuracy) {
        // Has to be a named object: a temporary would be gone before mapImage runs.
        const RoundingMode mode(RoundingMode::nearestEven);
        mapImage<Layout>(dst, roi, NearestByte<From>{}, src);
    } else {
        mapImage<Layout>(dst, roi, HighestByte<From>{}, src);
    }
    return ovkOk;
}

template <class Layout>
OvkResult scaleToFloat(Image<const uint8_t> src, Image<float> dst, OvkSize2D roi, float vMin, float vMax) {
    // The range is judged before the images, so ovkErrScaleRange wins over their errors. It also
    // keeps out equal ends, which scaleFromFloat would divide by.
    if (!isRange(vMin, vMax)) return ovkErrScaleRange;
    if (const OvkResult error = checkRegionFirst(roi, src, dst)) return error;
    mapImage<Layout>(dst, roi, toRange(vMin, vMax), src);
    return ovkOk;
}

// And back. Only NaN and what leaves 32 bits has to be held within the range: all else beyond it ends at 0 or 255.
template <class Layout>
OvkResult scaleFromFloat(Image<const float> src, Image<uint8_t> dst, OvkSize2D roi, float vMin, float vMax) {
    // Set before scale and offset are calculated, so that these do not depend on the caller's
    // rounding mode either.
    const RoundingMode mode(RoundingMode::nearestEven);
    if (!isRange(vMin, vMax)) return ovkErrScaleRange;
    if (const OvkResult error = checkRegionFirst(roi, src, dst)) return error;

    // Chosen so that vMin goes to 0 and vMax to 255. From -1 to 1 both are 127.5, and a value of 0
    // gives 127.5, which rounds to the even 128.
    const float scale = 255 / (vMax - vMin), offset = 0 - scale * vMin;
    const auto held = [=](Vec<float> v) { return max(min(v, all(vMax)), all(vMin)); };
    const auto scaled = [=](Vec<float> v) { return v * scale + offset; };
    // Runs the whole image with one way of scaling, so that it can be tried and, if need be,
    // repeated with another.
    const auto run = [&](const auto& op) {
        const auto toBytes = [=](const auto& x) { return convert<uint8_t>(toIntegers(eachVector(x, op))); };
        mapImage<Layout>(dst, roi, toBytes, src);
    };
    // From 1000000 to 1000001 the offset is -255000000, where neighbouring floats are 16 apart,
    // far too coarse for bytes. Subtracting vMin first avoids this: 1000000.5 leaves exactly 0.5,
    // which gives 127.5 and then 128.
    const bool isFarFromZero = std::abs(offset) > 0x1p22f;  // where products have no places left for the bytes
    // In place, a first try would overwrite the source that a second one needs, so the values are
    // held from the start.
    const bool inPlace = (const void*)src.data == dst.data;
    // Otherwise the quick way without limits goes first. If it meets an invalid operation, such as
    // turning NaN into an integer, the whole image is done again with held values, which replaces
    // all that the first try wrote.
    if (isFarFromZero) run([=](Vec<float> v) { return (held(v) - vMin) * scale; });
    else if (inPlace || mode.findsInvalid([&] { run(scaled); })) run([=](Vec<float> v) { return scaled(held(v)); });
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define UP(name, D, L)                                                                          \
    OvkResult name(const uint8_t* pSrc, int srcStep, D* pDst, int dstStep, OvkSize2D roiSize) { \
        return scaleUp<L, D>({pSrc, srcStep}, {pDst, dstStep}, roiSize);                        \
    }
// Only this direction takes a hint, because only here can an integer result be either cut off or
// rounded.
#define DOWN(name, S, L)                                                                                               \
    OvkResult name(const S* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkPrecisionHint hint) { \
        return scaleDown<L, S>({pSrc, srcStep}, {pDst, dstStep}, roiSize, hint);                                       \
    }
#define TO_FLOAT(name, L)                                                                                     \
    OvkResult name(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, float vMin, \
                   float vMax) {                                                                              \
        return scaleToFloat<L>({pSrc, srcStep}, {pDst, dstStep}, roiSize, vMin, vMax);                        \
    }
#define FROM_FLOAT(name, L)                                                                                   \
    OvkResult name(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, float vMin, \
                   float vMax) {                                                                              \
        return scaleFromFloat<L>({pSrc, srcStep}, {pDst, dstStep}, roiSize, vMin, vMax);                      \
    }

// The AC4 functions scale the three colours and leave the alpha of dst alone.
UP(q3_ovkiScale_8u16u_C1R, uint16_t, C1)
UP(q3_ovkiScale_8u16u_C3R, uint16_t, C3)
UP(q3_ovkiScale_8u16u_C4R, uint16_t, C4)
UP(q3_ovkiScale_8u16u_AC4R, uint16_t, AC4)
UP(q3_ovkiScale_8u16s_C1R, int16_t, C1)
UP(q3_ovkiScale_8u16s_C3R, int16_t, C3)
UP(q3_ovkiScale_8u16s_C4R, int16_t, C4)
UP(q3_ovkiScale_8u16s_AC4R, int16_t, AC4)
UP(q3_ovkiScale_8u32s_C1R, int32_t, C1)
UP(q3_ovkiScale_8u32s_C3R, int32_t, C3)
UP(q3_ovkiScale_8u32s_C4R, int32_t, C4)
UP(q3_ovkiScale_8u32s_AC4R, int32_t, AC4)
TO_FLOAT(q3_ovkiScale_8u32f_C1R, C1)
TO_FLOAT(q3_ovkiScale_8u32f_C3R, C3)
TO_FLOAT(q3_ovkiScale_8u32f_C4R, C4)
TO_FLOAT(q3_ovkiScale_8u32f_AC4R, AC4)
DOWN(q3_ovkiScale_16u8u_C1R, uint16_t, C1)
DOWN(q3_ovkiScale_16u8u_C3R, uint16_t, C3)
DOWN(q3_ovkiScale_16u8u_C4R, uint16_t, C4)
DOWN(q3_ovkiScale_16u8u_AC4R, uint16_t, AC4)
DOWN(q3_ovkiScale_16s8u_C1R, int16_t, C1)
DOWN(q3_ovkiScale_16s8u_C3R, int16_t, C3)
DOWN(q3_ovkiScale_16s8u_C4R, int16_t, C4)
DOWN(q3_ovkiScale_16s8u_AC4R, int16_t, AC4)
DOWN(q3_ovkiScale_32s8u_C1R, int32_t, C1)
DOWN(q3_ovkiScale_32s8u_C3R, int32_t, C3)
DOWN(q3_ovkiScale_32s8u_C4R, int32_t, C4)
DOWN(q3_ovkiScale_32s8u_AC4R, int32_t, AC4)
FROM_FLOAT(q3_ovkiScale_32f8u_C1R, C1)
FROM_FLOAT(q3_ovkiScale_32f8u_C3R, C3)
FROM_FLOAT(q3_ovkiScale_32f8u_C4R, C4)
FROM_FLOAT(q3_ovkiScale_32f8u_AC4R, AC4)
