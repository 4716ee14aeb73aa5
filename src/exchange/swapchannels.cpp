// Puts every pixel together anew from the channels of its source pixel: as many pixels at a time as fit a vector, by
// one shuffle of its bytes.
#include <q3/swapchannels.h>

#include <algorithm>
#include <iterator>

#include "../frame/pixel.h"

namespace ovk {
namespace {

// What a new channel can receive besides a source channel, which goes by its number.
enum : int { value = -1, oldValue = -2 };

// A vector of new pixels: the source pixels' bytes in this order, joined with a constant and with bytes of the old
// pixels.
struct Recipe {
    __m128i order, constant, kept;
    bool keeps;
};

// source[k] tells what channel k receives.
template <int from, class T, int to> Recipe recipeFor(const int (&source)[to], T constant) {
    uint8_t order[16], kept[16];
    T constants[lanes<T>] = {};
    for (int i = 0; i < 16; ++i) {
        const int element = i / sizeof(T), channel = source[element % to];
        order[i] = channel < 0 ? 0x80 : (element / to * from + channel) * sizeof(T) + i % sizeof(T);
        kept[i] = channel == oldValue ? 0xFF : 0;
        if (channel == value) constants[element] = constant;
    }
    return {loadBits(order), loadBits(constants), loadBits(kept), std::count(source, source + to, oldValue) > 0};
}

// Pixels of `from` bytes into pixels of `to` bytes. A vector may hold some bytes behind its whole pixels; the next one
// is written over them. Only pixels of four channels keep old bytes, and they fill their vector.
template <bool keeps, int from, int to>
[[gnu::noinline]] void buildRow(Pixel<to>* dst, const Pixel<from>* src, std::ptrdiff_t width, Recipe recipe) {
    constexpr int n = 16 / std::max(from, to), span = (15 + std::min(from, to)) / std::min(from, to);
    const auto build = [=](const auto* pixels, const auto* old) {
        const __m128i built = shuffleBytes(loadBits(pixels), recipe.order) | recipe.constant;
        return keeps ? built | (loadBits(old) & recipe.kept) : built;
    };
    std::ptrdiff_t i = 0;
    for (; i <= width - 3 * n - span; i += 4 * n) {
        __m128i built[4];
        for (int k = 0; k < 4; ++k) built[k] = build(src + i + k * n, dst + i + k * n);
        for (int k = 0; k < 4; ++k) storeBits(dst + i + k * n, built[k]);
    }
    for (; i <= width - span; i += n) storeBits(dst + i, build(src + i, dst + i));
    if (i < width) {  // fewer pixels than span a vector: with room behind them
        const int rest = width - i;
        Pixel<from> pixels[2 * span];
        Pixel<to> built[2 * span];
        std::memcpy(pixels, src + i, rest * from);
        if (keeps) std::memcpy(built, dst + i, rest * to);
        for (int k = 0; k < rest; k += n) storeBits(built + k, build(pixels + k, built + k));
        std::memcpy(dst + i, built, rest * to);
    }
}

// In place: from copies of the row, piece by piece.
template <int bytes> void buildRowInPlace(Pixel<bytes>* row, std::ptrdiff_t width, const Recipe& recipe) {
    Pixel<bytes> piece[1024];
    for (std::ptrdiff_t i = 0; i < width; i += std::size(piece)) {
        const std::ptrdiff_t count = std::min<std::ptrdiff_t>(std::size(piece), width - i);
        std::memcpy(piece, row + i, count * bytes);
        buildRow<false>(row + i, piece, count, recipe);
    }
}

// The whole region; rows that touch each other run as one.
template <int from, class T, int to>
void build(Image<const T> src, Image<T> dst, OvkSize2D roi, const int (&source)[to], T constant = {}) {
    using Source = Pixel<from * sizeof(T)>;
    using Built = Pixel<to * sizeof(T)>;
    const Recipe recipe = recipeFor<from>(source, constant);
    std::ptrdiff_t width = roi.width;
    if (src.step == width * (int)sizeof(Source) && dst.step == width * (int)sizeof(Built))
        width *= roi.height, roi.height = 1;
    for (int y = 0; y < roi.height; ++y) {
        auto* built = (Built*)dst.line(y);
        auto* pixels = (const Source*)src.line(y);
        if (recipe.keeps) buildRow<to == 4>(built, pixels, width, recipe);
        else buildRow<false>(built, pixels, width, recipe);
    }
}
template <class T, int channels> void buildInPlace(Image<T> image, OvkSize2D roi, const int (&source)[channels]) {
    const Recipe recipe = recipeFor<channels>(source, T());
    for (int y = 0; y < roi.height; ++y)
        buildRowInPlace((Pixel<channels * sizeof(T)>*)image.line(y), roi.width, recipe);
}

bool areWithin(int highest, const int* order, int count) {
    return std::all_of(order, order + count, [=](int channel) { return 0 <= channel && channel <= highest; });
}

template <class Layout, class T>
OvkResult swapColours(Image<const T> src, Image<T> dst, OvkSize2D roi, const int* order) {
    if (anyNull(src.data, dst.data, order)) return ovkErrNullPointer;
    if (isEmpty(roi)) return ovkErrSize;
    if (src.step < 1 || dst.step < 1) return ovkErrStep;
    if (!areWithin(2, order, 3)) return ovkErrChannelOrder;
    if constexpr (Layout::keepsAlpha) build<4>(src, dst, roi, {order[0], order[1], order[2], oldValue});
    else if (src.data == dst.data) buildInPlace(dst, roi, {order[0], order[1], order[2]});
    else build<3>(src, dst, roi, {order[0], order[1], order[2]});
    return ovkOk;
}

template <class T> OvkResult takeThree(Image<const T> src, Image<T> dst, OvkSize2D roi, const int* order) {
    if (anyNull(src.data, dst.data, order)) return ovkErrNullPointer;
    if (isEmpty(roi)) return ovkErrSize;
    if (!areWithin(3, order, 3)) return ovkErrChannelOrder;
    build<4>(src, dst, roi, {order[0], order[1], order[2]});
    return ovkOk;
}

template <class T> OvkResult makeFour(Image<const T> src, Image<T> dst, OvkSize2D roi, const int* order, T constant) {
    if (anyNull(src.data, dst.data, order)) return ovkErrNullPointer;
    if (isEmpty(roi)) return ovkErrSize;
    if (!areWithin(INT_MAX, order, 4)) return ovkErrChannelOrder;
    int source[4];
    for (int k = 0; k < 4; ++k) source[k] = order[k] < 3 ? order[k] : order[k] == 3 ? value : oldValue;
    build<3>(src, dst, roi, source, constant);
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define SWAP(name, T, L)                                                                                       \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize, const int* dstOrder) { \
        return swapColours<L, T>({pSrc, srcStep}, {pDst, dstStep}, roiSize, dstOrder);                         \
    }
#define FOUR_TO_THREE(name, T)                                                                                 \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize, const int* dstOrder) { \
        return takeThree<T>({pSrc, srcStep}, {pDst, dstStep}, roiSize, dstOrder);                              \
    }
#define THREE_TO_FOUR(name, T)                                                                                        \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize, const int* dstOrder, T val) { \
        return makeFour<T>({pSrc, srcStep}, {pDst, dstStep}, roiSize, dstOrder, val);                                 \
    }

SWAP(q3_ovkiSwapChannels_8u_C3R, uint8_t, C3)
SWAP(q3_ovkiSwapChannels_8u_AC4R, uint8_t, AC4)
SWAP(q3_ovkiSwapChannels_16u_C3R, uint16_t, C3)
SWAP(q3_ovkiSwapChannels_16u_AC4R, uint16_t, AC4)
SWAP(q3_ovkiSwapChannels_16s_C3R, int16_t, C3)
SWAP(q3_ovkiSwapChannels_16s_AC4R, int16_t, AC4)
SWAP(q3_ovkiSwapChannels_32s_C3R, int32_t, C3)
SWAP(q3_ovkiSwapChannels_32s_AC4R, int32_t, AC4)
SWAP(q3_ovkiSwapChannels_32f_C3R, float, C3)
SWAP(q3_ovkiSwapChannels_32f_AC4R, float, AC4)

FOUR_TO_THREE(q3_ovkiSwapChannels_8u_C4C3R, uint8_t)
FOUR_TO_THREE(q3_ovkiSwapChannels_16u_C4C3R, uint16_t)
FOUR_TO_THREE(q3_ovkiSwapChannels_16s_C4C3R, int16_t)
FOUR_TO_THREE(q3_ovkiSwapChannels_32s_C4C3R, int32_t)
FOUR_TO_THREE(q3_ovkiSwapChannels_32f_C4C3R, float)

THREE_TO_FOUR(q3_ovkiSwapChannels_8u_C3C4R, uint8_t)
THREE_TO_FOUR(q3_ovkiSwapChannels_16u_C3C4R, uint16_t)
THREE_TO_FOUR(q3_ovkiSwapChannels_16s_C3C4R, int16_t)
THREE_TO_FOUR(q3_ovkiSwapChannels_32s_C3C4R, int32_t)
THREE_TO_FOUR(q3_ovkiSwapChannels_32f_C3C4R, float)

OvkResult q3_ovkiSwapChannels_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int* dstOrder) {
    return swapColours<C3, uint8_t>({pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize, dstOrder);
}
OvkResult q3_ovkiSwapChannels_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int* dstOrder) {
    if (anyNull(pSrcDst, dstOrder)) return ovkErrNullPointer;
    if (srcDstStep < 1) return ovkErrStep;
    if (isEmpty(roiSize)) return ovkErrSize;
    if (!areWithin(3, dstOrder, 4)) return ovkErrChannelOrder;
    buildInPlace<uint8_t>({pSrcDst, srcDstStep}, roiSize, {dstOrder[0], dstOrder[1], dstOrder[2], dstOrder[3]});
    return ovkOk;
}
