// Puts one image in the place of a key colour in another.
#include <q3/arith/colorkey.h>

#include "arith/compose.h"
#include "frame/pixel.h"
#include "frame/pixelrows.h"
#include "frame/views.h"

namespace ovk {
namespace {

// One channel or four: a pixel is compared like one element of its size.
template <class Pixel, class T>
void replaceKey(Image<const T> a, Image<const T> b, Image<T> dst, OvkSize2D roi, const T* key) {
    Pixel keyPixel;
    // Copying the bytes avoids reading key through a pointer type it may not be aligned for. The
    // copy has the same byte order as a pixel in memory, so the key 1, 2, 3, 4 of uint8_t becomes
    // the 32-bit element that such a pixel is read as.
    std::memcpy(&keyPixel, key, sizeof keyPixel);
    const auto pixels = [](auto image) { return Image<const Pixel>{(const Pixel*)image.data, image.step}; };
    const auto replace = [](auto a, auto b, auto key) { return select(equal(a, key), b, a); };
    // The images are viewed as one channel of Pixel, so roi still counts pixels and needs no
    // widening.
    mapImage<C1>(Image<Pixel>{(Pixel*)dst.data, dst.step}, roi, replace, pixels(a), pixels(b),
                 PerChannel<Pixel, 1>(keyPixel));
}

// Three channels: a pixel is the key where each of them is equal.
template <class T>
void replaceKeyOfThree(Image<const T> a, Image<const T> b, Image<T> dst, OvkSize2D roi, const T* key) {
    const auto replace = [](auto a, const auto& b, const auto& key) {
        auto equal = a;
        // Each lane becomes all ones where the element equals the key's and 0 elsewhere, still in
        // interleaved order.
        for (int i = 0; i < 3; ++i) part(equal, i) = (Vec<T>)(part(a, i) == part(key, i));
        const auto channels = splitChannels<3>(equal);
        // One differing channel must keep the whole pixel. For pixel 5, 6, 7 and key 5, 6, 8 the
        // masks are ones, ones, 0; their AND is 0, and repeating it over three channels keeps all
        // of a.
        const auto isKey = repeatChannel<3>(part(channels, 0) & part(channels, 1) & part(channels, 2));
        for (int i = 0; i < 3; ++i) part(a, i) = select(part(isKey, i), part(b, i), part(a, i));
        return a;
    };
    mapPixels(Interleaved<T, 3>{dst}, roi, replace, Interleaved<const T, 3>{a}, Interleaved<const T, 3>{b},
              EveryPixel<T, 3>(key));
}

template <class Layout, class T>
OvkResult replace(Image<const T> a, Image<const T> b, Image<T> dst, OvkSize2D roi, const T* key) {
    if (anyNull(key)) return ovkErrNullPointer;
    if (const OvkResult error = checkRegionFirst(roi, a, b, dst)) return error;
    // No element type is three channels wide, so those pixels need the function above. Others are
    // compared whole: four channels of uint16_t make an 8-byte element.
    if constexpr (Layout::channels == 3) replaceKeyOfThree(a, b, dst, roi, key);
    else replaceKey<ElementOf<Layout::channels * sizeof(T)>>(a, b, dst, roi, key);
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define REPLACE(name, T, L)                                                                                      \
    OvkResult name(const T* pSrc1, int src1Step, const T* pSrc2, int src2Step, T* pDst, int dstStep,             \
                   OvkSize2D roiSize, Constants<L, T> colorKey) {                                                \
        return replace<L, T>({pSrc1, src1Step}, {pSrc2, src2Step}, {pDst, dstStep}, roiSize, arrayOf(colorKey)); \
    }

REPLACE(q3_ovkiCompColorKey_8u_C1R, uint8_t, C1)
REPLACE(q3_ovkiCompColorKey_8u_C3R, uint8_t, C3)
REPLACE(q3_ovkiCompColorKey_8u_C4R, uint8_t, C4)
REPLACE(q3_ovkiCompColorKey_16u_C1R, uint16_t, C1)
REPLACE(q3_ovkiCompColorKey_16u_C3R, uint16_t, C3)
REPLACE(q3_ovkiCompColorKey_16u_C4R, uint16_t, C4)
REPLACE(q3_ovkiCompColorKey_16s_C1R, int16_t, C1)
REPLACE(q3_ovkiCompColorKey_16s_C3R, int16_t, C3)
REPLACE(q3_ovkiCompColorKey_16s_C4R, int16_t, C4)

// Pixels that have the key colour give b's colours as they are, all others are composed.
OvkResult q3_ovkiAlphaCompColorKey_8u_AC4R(const uint8_t* pSrc1, int src1Step, uint8_t alpha1, const uint8_t* pSrc2,
                                           int src2Step, uint8_t alpha2, uint8_t* pDst, int dstStep, OvkSize2D roiSize,
                                           const uint8_t* pColorKey, OvkComposeOp composeOp) {
    if (const OvkResult error = checkWithAnyStep(roiSize, pSrc1, pSrc2, pDst, pColorKey)) return error;
    // Premultiplied operators are refused, as compose below is built with false for them. The test
    // relies on the enumerators' order.
    if (composeOp < ovkComposeOver || composeOp > ovkComposePlus) return ovkErrComposeOp;
    withOperator(composeOp, [&]<class Op>(Op) {
        const ComposeByConstants<uint8_t, Op, false> compose(alpha1, alpha2);
        const auto composeOthers = [=](Vec<uint8_t> a, Vec<uint8_t> b, Vec<uint8_t> key) {
            // The comparison covers 32 bits, so the alpha in pSrc1 must match the key's fourth
            // byte as well.
            const auto isKey = (Vec<uint8_t>)((Vec<uint32_t>)a == (Vec<uint32_t>)key);
            return select(isKey, b, compose(a, b));
        };
        mapImage<AC4>(Image<uint8_t>{pDst, dstStep}, roiSize, composeOthers, Image<const uint8_t>{pSrc1, src1Step},
                      Image<const uint8_t>{pSrc2, src2Step}, PerChannel<uint8_t, 4>(pColorKey));
    });
    return ovkOk;
}
