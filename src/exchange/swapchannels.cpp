// Puts every pixel together anew from the channels of its source pixel.
#include <q3/exchange/swapchannels.h>

#include "frame/pixelrows.h"

namespace ovk {
namespace {

// What a channel can receive besides a source channel, which goes by its number.
enum : int { constant = -1, oldValue = -2 };

// Makes blocks of pixels with `to` channels from blocks with `from`: every vector is shuffled together out of those
// that hold its pixels.
template <class T, int from, int to> class Rearrange {
    // Lanes per vector and bytes per element. A vector has 16 bytes, so n is 16, 8 or 4 for the
    // element types used here.
    static constexpr int n = lanes<T>, size = sizeof(T);
    // One shuffle for each pair of vectors: i counts the new ones, k the source ones. An entry of
    // -1 marks a byte that source vector k doesn't supply.
    __m128i order[to][from];     // of the bytes that new vector [i] takes from source vector [k]
    Vec<T> constants{}, kept{};  // only in pixels of four channels, which are the same in every vector

    // Whether there are pixels of source vector k in new vector i.
    static constexpr bool takes(int i, int k) {
        // New vector i holds elements i * n to (i + 1) * n - 1. The test turns them into whole
        // pixels, then into source elements, and looks for an overlap with vector k. For bytes
        // from 4 to 3 channels, vector 1 has elements 16 to 31, so pixels 5 to 10, so source
        // elements 20 to 43: it takes from vectors 1 and 2, but not from 0 or 3.
        return i * n / to * from < (k + 1) * n && (((i + 1) * n - 1) / to + 1) * from > k * n;
    }

public:
    // source[c] tells what channel c receives.
    Rearrange(const int (&source)[to], T value = {}) {
        // Builds the shuffles once per call, so that each block afterwards costs only shuffles and
        // ORs.
        for (int i = 0; i < to; ++i)
            for (int k = 0; k < from; ++k) {
                int8_t bytes[16];
                for (int b = 0; b < 16; ++b) {
                    // Several bytes share an element when size is above 1; b % size below keeps
                    // their order within it.
                    const int element = i * n + b / size, channel = source[element % to];
                    // The place of the byte in the source block, counted from the start of vector
                    // k. With 16-bit samples from 3 to 4 channels, byte 3 of vector 1 is in
                    // element 9, so pixel 2, channel 1. If that receives source channel 1, the
                    // byte is (2 * 3 + 1) * 2 + 1 = 15 of vector 0.
                    const int byte = (element / to * from + channel) * size + b % size - 16 * k;
                    // The channel has to be tested too: for a negative one the sum above can still
                    // fall between 0 and 15 and would pick a wrong byte.
                    bytes[b] = channel >= 0 && byte >= 0 && byte < 16 ? byte : -1;
                }
                order[i][k] = bits(load(bytes));
            }
        // n is a multiple of 4, so each vector begins with channel 0 and one pattern serves them
        // all. With three channels the pattern would shift from vector to vector.
        for (int i = 0; i < n && to == 4; ++i) {
            if (source[i % to] == constant) constants[i] = value;
            // Sets all bits of the element, also for floats, because select() needs a mask and not
            // a number.
            if (source[i % to] == oldValue) std::memset((char*)&kept + i * size, -1, size);
        }
    }

    // Channels that get a constant or the old value have -1 in every shuffle. The ORs therefore
    // leave the constant as it is, and an old value is still zero here.
    Block<T, n * to> operator()(const Block<T, n * from>& pixels) const {
        Block<T, n * to> out;
        for (int i = 0; i < to; ++i) {
            __m128i built = bits(constants);
            // The parts from different source vectors fill different bytes, so their order doesn't
            // matter.
            for (int k = 0; k < from; ++k)
                if (takes(i, k)) built |= shuffleBytes(bits(part(pixels, k)), order[i][k]);
            part(out, i) = (Vec<T>)built;
        }
        return out;
    }
    // The form for pixels that keep some channels: what the first form left as zero is filled in
    // from the destination.
    Block<T, n * to> operator()(const Block<T, n * from>& pixels, const Block<T, n * to>& old) const {
        Block<T, n* to> out = (*this)(pixels);
        for (int i = 0; i < to; ++i) part(out, i) = select(kept, part(old, i), part(out, i));
        return out;
    }
};

// Callers name only `from`; T follows from the images and `to` from the length of the list.
template <int from, class T, int to>
void rearrange(Image<const T> src, Image<T> dst, OvkSize2D roi, const int (&source)[to], T value = {}) {
    const Rearrange<T, from, to> op(source, value);
    const Interleaved<const T, from> pixels{src.data, src.step};
    const Interleaved<T, to> result{dst.data, dst.step};
    // The destination is read only if some channel keeps its old value. Otherwise its former
    // content has no influence.
    if (to == 4 && std::count(source, source + to, oldValue)) mapPixels(result, roi, op, pixels, result);
    else mapPixels(result, roi, op, pixels);
}

// The upper bound is included. Negative numbers must not get through, as they would be taken for
// `constant` or `oldValue`.
bool areWithin(int highest, const int* order, int count) {
    return std::all_of(order, order + count, [=](int channel) { return 0 <= channel && channel <= highest; });
}

// Serves three channels and four with a kept alpha. Only three entries of order are read in both
// cases, and a channel may be named twice: {0, 0, 0} spreads the first over all colours.
template <class Layout, class T>
OvkResult swapColours(Image<const T> src, Image<T> dst, OvkSize2D roi, const int* order) {
    if (anyNull(order)) return ovkErrNullPointer;
    if (const OvkResult error = checkRegionFirst(roi, src, dst)) return error;
    if (!areWithin(2, order, 3)) return ovkErrChannelOrder;
    // In place there is one image, so the step of dst holds for both.
    if (src.data == dst.data) src.step = dst.step;
    // The fourth channel is marked as old, which makes rearrange() read dst as well.
    if constexpr (Layout::keepsAlpha) rearrange<4>(src, dst, roi, {order[0], order[1], order[2], oldValue});
    else rearrange<3>(src, dst, roi, {order[0], order[1], order[2]});
    return ovkOk;
}

// The source has four channels, so order may also name channel 3 and bring alpha among the
// colours.
template <class T> OvkResult takeThree(Image<const T> src, Image<T> dst, OvkSize2D roi, const int* order) {
    if (const OvkResult error = checkWithAnyStep(roi, src.data, dst.data, order)) return error;
    if (!areWithin(3, order, 3)) return ovkErrChannelOrder;
    rearrange<4>(src, dst, roi, {order[0], order[1], order[2]});
    return ovkOk;
}

template <class T> OvkResult makeFour(Image<const T> src, Image<T> dst, OvkSize2D roi, const int* order, T value) {
    if (const OvkResult error = checkWithAnyStep(roi, src.data, dst.data, order)) return error;
    // Only negative entries are refused, since any number above 3 has a meaning here.
    if (!areWithin(INT_MAX, order, 4)) return ovkErrChannelOrder;
    int source[4];
    // 0 to 2 name a source channel, 3 asks for the value and anything higher leaves dst as it was.
    // {2, 1, 0, 3} with 255 reverses the colours and writes 255 to the fourth channel; {2, 1, 0,
    // 4} leaves that channel alone.
    for (int k = 0; k < 4; ++k) source[k] = order[k] < 3 ? order[k] : order[k] == 3 ? constant : oldValue;
    rearrange<3>(src, dst, roi, source, value);
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

// Entry c of dstOrder names the source channel that goes to channel c of the result, not the
// reverse. L decides whether a fourth channel is kept.
#define SWAP(name, T, L)                                                                                       \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize, const int* dstOrder) { \
        return swapColours<L, T>({pSrc, srcStep}, {pDst, dstStep}, roiSize, dstOrder);                         \
    }
#define FOUR_TO_THREE(name, T)                                                                                 \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize, const int* dstOrder) { \
        return takeThree<T>({pSrc, srcStep}, {pDst, dstStep}, roiSize, dstOrder);                              \
    }
// val reaches only those channels whose entry in dstOrder is 3.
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
    // Equal pointers and steps make this the in-place case of swapColours().
    return swapColours<C3, uint8_t>({pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize, dstOrder);
}
// Unlike the AC4 forms, this one reads four entries and moves the fourth channel like the others,
// so nothing of the old pixel is kept by itself.
OvkResult q3_ovkiSwapChannels_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int* dstOrder) {
    const Image<uint8_t> image{pSrcDst, srcDstStep};
    if (anyNull(dstOrder)) return ovkErrNullPointer;
    if (const OvkResult error = checkImages(roiSize, image)) return error;
    if (!areWithin(3, dstOrder, 4)) return ovkErrChannelOrder;
    rearrange<4>({pSrcDst, srcDstStep}, image, roiSize, {dstOrder[0], dstOrder[1], dstOrder[2], dstOrder[3]});
    return ovkOk;
}
