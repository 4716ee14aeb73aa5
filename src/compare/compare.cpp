// Compares images into a mask of one byte for each pixel.
#include <q3/compare/compare.h>

#include <functional>

#include "frame/pixelrows.h"

namespace ovk {
namespace {

// Compares an image with a second image or with a constant pixel, and writes 255 where the
// relation holds for every colour of a pixel and 0 elsewhere. The criterion is either one of five
// ordering relations or a tolerance, and its type selects the overload of compare() that turns it
// into a functor on vectors. relate() then runs that functor over the rows: directly for one
// channel, or in pieces through a small buffer of element results that are combined into one byte
// per pixel. Arguments are checked before this point, so the loops themselves have no way to fail.
struct Within {
    float eps;
    auto operator()(Vec<float> a, Vec<float> b) const { return magnitude(a - b) <= eps; }
};

// Makes the relation of two vectors one of two blocks, which gives a byte for each element.
template <class Relation> auto asBytes(const Relation& relation) {
    // The returned function takes blocks of 16 elements, whatever the element size, so that each
    // call yields exactly one full vector of bytes. The type of the relation's result tells how
    // many elements one part covers.
    return [=](const auto& a, const auto& b) {
        using Holds = BlockOf<decltype(relation(part(a, 0), part(b, 0)))>;
        using Element = std::make_signed_t<typename Holds::Element>;
        // The element is the signed integer as wide as the compared one. A lane that holds has all
        // bits set, which reads as -1, and -1 survives the narrowing to int8_t.
        Block<Element, 16> holds;
        // If a vector has 4 lanes, as for floats in 128 bits, the loop runs 4 times to gather 16
        // results. With 16 byte lanes it runs once.
        for (int i = 0; i < 16 / Holds::count; ++i) part(holds, i) = (Vec<Element>)relation(part(a, i), part(b, i));
        // Read as unsigned, the -1 of a lane that holds becomes 255, and a lane that fails stays
        // 0.
        return (Vec<uint8_t>)convert<int8_t>(holds);
    };
}

// From a byte for each element to one for each pixel.
template <class Layout> struct EveryColour {
    // A pixel whose colours gave 255, 255 and 0 becomes 0, and only 255 in all of them leaves 255.
    template <class B> Vec<uint8_t> operator()(const B& pixels) const {
        // The split goes by channels, since that is how the bytes lie in the buffer, whereas the
        // loop below goes by colours. A channel that is not a colour is therefore separated out
        // but has no say in the result.
        const B channel = splitChannels<Layout::channels>(pixels);
        Vec<uint8_t> all = part(channel, 0);
        for (int c = 1; c < colours<Layout>; ++c) all &= part(channel, c);
        return all;
    }
};

// Several channels are compared as the elements of a wider row, and brought together while they are in the cache.
template <class Layout, class Relation, class T, class B>
void relate(Image<uint8_t> dst, OvkSize2D roi, const Relation& relation, Image<T> a, const B& b) {
    // With one channel a byte for each element is already a byte for each pixel, so the results go
    // straight to the destination without the buffer.
    if constexpr (Layout::channels == 1) {
        mapImage<C1>(dst, roi, asBytes(relation), a, b);
    } else {
        // Counted in pixels, so the buffer takes 3072 bytes for three channels and 4096 for four,
        // small enough for the stack.
        constexpr std::ptrdiff_t channels = Layout::channels, size = 1024;
        uint8_t holds[size * channels];
        for (int y = 0; y < roi.height; ++y)
            for (std::ptrdiff_t x = 0; x < roi.width; x += size) {
                // The last piece of a row may be shorter: a width of 2500 is done as 1024, 1024
                // and 452 pixels.
                const std::ptrdiff_t n = std::min(size, roi.width - x);
                // Whole pixels, so that floats meet only constants of their own channel.
                const Row<std::remove_const_t<T>, channels> pixels{a.line(y) + x * channels};
                // b is an image or a repeating constant, and both are reached through row() and
                // from(). The offset counts elements, hence the factor of channels.
                mapRow(holds, n * channels, asBytes(relation), pixels, b.row(y).from(x * channels));
                // The destination advances by x alone because it has one byte per pixel. The
                // buffer must be used up here, as the next piece overwrites it.
                mapPixelRow(PixelRow<uint8_t, 1>{{dst.line(y) + x}}, n, EveryColour<Layout>(),
                            PixelRow<const uint8_t, channels>{{holds}});
            }
    }
}

// Turns the run-time relation into a type, so that the choice is made once per image and each
// relation gets a loop of its own.
template <class Layout, class A, class B>
OvkResult compare(Image<uint8_t> dst, OvkSize2D roi, OvkCompareOp relation, const A& a, const B& b) {
    // Captures by reference, which is sound because test is called only within this function.
    const auto test = [&](auto relates) { relate<Layout>(dst, roi, relates, a, b); };
    if (relation == ovkCompareLess) test(std::less<>());
    if (relation == ovkCompareLessOrEqual) test(std::less_equal<>());
    if (relation == ovkCompareEqual) test(std::equal_to<>());
    if (relation == ovkCompareGreaterOrEqual) test(std::greater_equal<>());
    if (relation == ovkCompareGreater) test(std::greater<>());
    return ovkOk;
}

// Chosen when the criterion is a float. The bound is inclusive: with eps 0.5 the values 1.0 and
// 1.5 count as equal, and with eps 0 only a difference of zero does.
template <class Layout, class A, class B>
OvkResult compare(Image<uint8_t> dst, OvkSize2D roi, float eps, const A& a, const B& b) {
    // Comes after the image checks of the callers, so a bad image is reported in preference to a
    // negative tolerance.
    if (eps < 0) return ovkErrNegativeEps;
    relate<Layout>(dst, roi, Within{eps}, a, b);
    return ovkOk;
}

// The criterion is a relation or a tolerance.
template <class Layout, class T, class Criterion>
OvkResult compareImages(Image<const T> a, Image<const T> b, Image<uint8_t> dst, OvkSize2D roi, Criterion criterion) {
    if (const OvkResult error = checkImages(roi, a, b, dst)) return error;
    return compare<Layout>(dst, roi, criterion, a, b);
}
template <class Layout, class T, class Criterion>
OvkResult compareConstant(Image<const T> src, const T* value, Image<uint8_t> dst, OvkSize2D roi, Criterion criterion) {
    // Tested before the images, and before constantsOf reads the values.
    if (anyNull(value)) return ovkErrNullPointer;
    if (const OvkResult error = checkImages(roi, src, dst)) return error;
    return compare<Layout>(dst, roi, criterion, src, constantsOf<Layout>(value));
}

}  // namespace
}  // namespace ovk

using namespace ovk;

// Criterion is both the type of the last parameter and what selects the overload of compare().
#define IMAGES(name, T, L, Criterion)                                                                          \
    OvkResult name(const T* pSrc1, int src1Step, const T* pSrc2, int src2Step, uint8_t* pDst, int dstStep,     \
                   OvkSize2D roiSize, Criterion criterion) {                                                   \
        return compareImages<L, T>({pSrc1, src1Step}, {pSrc2, src2Step}, {pDst, dstStep}, roiSize, criterion); \
    }
#define CONSTANT(name, T, L, Criterion)                                                                              \
    OvkResult name(const T* pSrc, int srcStep, Constants<L, T> value, uint8_t* pDst, int dstStep, OvkSize2D roiSize, \
                   Criterion criterion) {                                                                            \
        return compareConstant<L, T>({pSrc, srcStep}, arrayOf(value), {pDst, dstStep}, roiSize, criterion);          \
    }

IMAGES(q3_ovkiCompare_8u_C1R, uint8_t, C1, OvkCompareOp)
IMAGES(q3_ovkiCompare_8u_C3R, uint8_t, C3, OvkCompareOp)
IMAGES(q3_ovkiCompare_8u_C4R, uint8_t, C4, OvkCompareOp)
IMAGES(q3_ovkiCompare_8u_AC4R, uint8_t, AC4, OvkCompareOp)
IMAGES(q3_ovkiCompare_16u_C1R, uint16_t, C1, OvkCompareOp)
IMAGES(q3_ovkiCompare_16u_C3R, uint16_t, C3, OvkCompareOp)
IMAGES(q3_ovkiCompare_16u_C4R, uint16_t, C4, OvkCompareOp)
IMAGES(q3_ovkiCompare_16u_AC4R, uint16_t, AC4, OvkCompareOp)
IMAGES(q3_ovkiCompare_16s_C1R, int16_t, C1, OvkCompareOp)
IMAGES(q3_ovkiCompare_16s_C3R, int16_t, C3, OvkCompareOp)
IMAGES(q3_ovkiCompare_16s_C4R, int16_t, C4, OvkCompareOp)
IMAGES(q3_ovkiCompare_16s_AC4R, int16_t, AC4, OvkCompareOp)
IMAGES(q3_ovkiCompare_32f_C1R, float, C1, OvkCompareOp)
IMAGES(q3_ovkiCompare_32f_C3R, float, C3, OvkCompareOp)
IMAGES(q3_ovkiCompare_32f_C4R, float, C4, OvkCompareOp)
IMAGES(q3_ovkiCompare_32f_AC4R, float, AC4, OvkCompareOp)
CONSTANT(q3_ovkiCompareC_8u_C1R, uint8_t, C1, OvkCompareOp)
CONSTANT(q3_ovkiCompareC_8u_C3R, uint8_t, C3, OvkCompareOp)
CONSTANT(q3_ovkiCompareC_8u_C4R, uint8_t, C4, OvkCompareOp)
CONSTANT(q3_ovkiCompareC_8u_AC4R, uint8_t, AC4, OvkCompareOp)
CONSTANT(q3_ovkiCompareC_16u_C1R, uint16_t, C1, OvkCompareOp)
CONSTANT(q3_ovkiCompareC_16u_C3R, uint16_t, C3, OvkCompareOp)
CONSTANT(q3_ovkiCompareC_16u_C4R, uint16_t, C4, OvkCompareOp)
CONSTANT(q3_ovkiCompareC_16u_AC4R, uint16_t, AC4, OvkCompareOp)
CONSTANT(q3_ovkiCompareC_16s_C1R, int16_t, C1, OvkCompareOp)
CONSTANT(q3_ovkiCompareC_16s_C3R, int16_t, C3, OvkCompareOp)
CONSTANT(q3_ovkiCompareC_16s_C4R, int16_t, C4, OvkCompareOp)
CONSTANT(q3_ovkiCompareC_16s_AC4R, int16_t, AC4, OvkCompareOp)
CONSTANT(q3_ovkiCompareC_32f_C1R, float, C1, OvkCompareOp)
CONSTANT(q3_ovkiCompareC_32f_C3R, float, C3, OvkCompareOp)
CONSTANT(q3_ovkiCompareC_32f_C4R, float, C4, OvkCompareOp)
CONSTANT(q3_ovkiCompareC_32f_AC4R, float, AC4, OvkCompareOp)

IMAGES(q3_ovkiCompareEqualEps_32f_C1R, float, C1, float)
IMAGES(q3_ovkiCompareEqualEps_32f_C3R, float, C3, float)
IMAGES(q3_ovkiCompareEqualEps_32f_C4R, float, C4, float)
IMAGES(q3_ovkiCompareEqualEps_32f_AC4R, float, AC4, float)
CONSTANT(q3_ovkiCompareEqualEpsC_32f_C1R, float, C1, float)
CONSTANT(q3_ovkiCompareEqualEpsC_32f_C3R, float, C3, float)
CONSTANT(q3_ovkiCompareEqualEpsC_32f_C4R, float, C4, float)
CONSTANT(q3_ovkiCompareEqualEpsC_32f_AC4R, float, AC4, float)
