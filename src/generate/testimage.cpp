// Test images: pixels computed from their column and row.
#include <q3/generate/testimage.h>

#include <functional>
#include <numbers>

#include "frame/buffer.h"
#include "frame/pixelrows.h"
#include "frame/places.h"
#include "frame/views.h"
#include "vector/convert.h"
#include "vector/sine.h"

namespace ovk {
namespace {

// All channels alike.
template <class Layout>
constexpr auto inEveryChannel = [](const auto& value) { return repeatChannel<Layout::channels>(value); };

// offset + slope * t as an element: halves go away from zero, and NaN is the lowest 32s or else 0.
template <class T> struct Ramp {
    // Both are spread over a whole vector once, when ramp builds the object, so that a call only
    // multiplies and adds.
    Vec<float> offset, slope;
    // The value is worked out in float for every type, and only its way into T differs. With
    // offset 10 and slope 0.5, t = 5 gives 12.5: a float keeps it, and a byte becomes 13.
    template <class B> auto operator()(const B& t) const {
        const auto value = eachVector(t, [this](Vec<float> t) { return t * slope + offset; });
        // Floats are neither rounded nor limited, so infinities and NaN reach the image as they
        // are.
        if constexpr (std::is_same_v<T, float>) {
            return value;
        } else if constexpr (sizeof(T) == 4) {
            // This relies on cutOff giving the lowest value, 0x80000000, for what is too large.
            // From 2^31 on the comparison yields all ones, and the xor turns that value into
            // 0x7fffffff. NaN compares as false and stays the lowest. The test can look at v
            // without the half, as floats just below 2^31 are 128 apart and have no fraction.
            return eachVector(cutOff(eachVector(value, addHalf<T, Vec<float>>)), value,
                              [](Vec<int32_t> whole, Vec<float> v) { return whole ^ (v >= 0x1p31f); });
        } else {
            // The upper limit has to be applied before the conversion to whole numbers, where a
            // value too large for 32 bits would lose its sign. For bytes 300 is first lowered to
            // 255, and cutting off then drops the half that was added. NaN is replaced before min
            // sees it.
            return convert<T>(cutOff(eachVector(
                value, [](Vec<float> v) { return addHalf<T>(min(zeroForNaN(v), all<float>(highest<T>))); })));
        }
    }
};

// Each axis does as little work as it can: along x one row is calculated and repeated, along y one
// element per row, and only the product of both needs a calculation for each pixel.
template <class Layout, class T>
OvkResult ramp(Image<T> dst, OvkSize2D roi, float offset, float slope, OvkRampAxis axis) {
    if (const OvkResult error = checkImages(roi, dst)) return error;
    // Rounds the step down to a whole number of elements: for elements of 4 bytes, 1030 & -4 is
    // 1028. It comes after checkImages, which therefore judges the step as the caller gave it.
    dst.step &= -(int)sizeof(T);
    const Ramp<T> value{all(offset), all(slope)};
    if (axis == ovkRampAlongX) {
        // Holds one element per column, whatever the number of channels; they are only repeated
        // when the row is copied into the image.
        const Buffer<T> row(roi.width);
        if (!row) return ovkErrNoMemory;
        mapRow((T*)row, roi.width, [=](const auto& x) { return value(convert<float>(x)); }, Columns{});
        // The step of 0 makes every row of the image read the same buffer again.
        mapPixels<Layout>(dst, roi, inEveryChannel<Layout>, Interleaved<const T, 1>{row, 0});
    } else if (axis == ovkRampAlongY) {
        // Goes through the same Ramp as the other axes, so that an element is rounded alike
        // whichever way the ramp runs.
        const auto ofRow = [=](int y) {
            // not 0 * slope + offset, which is NaN for an infinite slope
            if (std::is_same_v<T, float> && Layout::channels == 1 && y == 0) return T(offset);
            T result;
            // A row of a single element whose column number is y, which lets the code for columns
            // work out the value of a row.
            mapRow(
                &result, 1, [=](const auto& y) { return value(convert<float>(y)); }, Columns{y});
            return result;
        };
        mapImage<Layout>(dst, roi, std::identity(), EveryRow{ofRow});
    } else if (axis == ovkRampAlongXY) {
        // Exact is the type in which x and y are multiplied, and the argument serves only to name
        // it. Floats hold all whole numbers up to 2^24 = 16777216 but not 16777217, hence the
        // choice by the longer side below.
        const auto draw = [&]<class Exact>(Exact) {
            const auto product = [=](const auto& x, const auto& y) {
                const auto t = eachVector(convert<Exact>(x), y, std::multiplies<>());
                return inEveryChannel<Layout>(value(convert<float>(t)));
            };
            // The row number is converted once per row, the column numbers for every block of
            // pixels.
            mapPixels<Layout>(dst, roi, product, Columns{}, EveryRow{[](int y) { return Exact(y); }});
        };
        // Floats round the product as they should, if only x and y themselves are exact.
        if (std::max(roi.width, roi.height) <= 1 << 24) draw(float{});
        else draw(double{});
    }
    return ovkOk;
}

// A sine from -1 to 1 spread over the range of a type.
template <class T> Vec<double> spread(Vec<double> sine) {
    // just below a power of two, so that 1 stays within the range
    constexpr double scale = std::is_same_v<T, float> ? 0.49999
                             : sizeof(T) == 1         ? 127.99999
                             : sizeof(T) == 2         ? 32767.99999
                                                      : 2147483647.99999;
    // Signed types are centred on 0, the others begin at 0. The fraction is cut off later, so
    // bytes run from 0 to 255.99998, thus 255, with 127 for a sine of 0, and signed bytes run from
    // -127 to 127. Floats end just below 1.
    return std::is_integral_v<T> && std::is_signed_v<T> ? sine * scale : (sine + 1) * scale;
}

// The rings by the column and the square of the distance in y from their centre. The formula is long, and the loop
// would hold it several times.
template <class Layout, class T> struct Rings {
    static constexpr int atOnce = 16;
    // The centre may lie between two columns: rings passes 0.5 * (width - 1), which is 2 for 5
    // columns and 1.5 for 4.
    double centreX, divisor;
    [[gnu::noinline]] auto operator()(const auto& x, const auto& squareY) const {
        const auto phase = eachVector(convert<double>(x), squareY, [this](auto x, auto squareY) {
            // The sine completes a turn whenever the squared distance grows by the divisor, 4 *
            // height. For a height of 100 that is at distances 20, 28.3, 34.6 and so on, so the
            // rings get narrower outwards. Straight above the centre, at the upper edge, one takes
            // about four pixels.
            return ((x - centreX) * (x - centreX) + squareY) * (2 * std::numbers::pi) / divisor;
        });
        // Sine and scaling stay in double, since a float could not hold the fractions of the scale
        // for 32s.
        const auto value = eachVector(sine(phase), spread<T>);
        if constexpr (std::is_same_v<T, float>) return inEveryChannel<Layout>(convert<T>(value));
        else return inEveryChannel<Layout>(convert<T>(cutOff(value)));
    }
};

// Only the upper left quarter has to be calculated; the other pixels are copies of it, which works
// because the pattern is symmetric about both middles.
template <class Layout, class T> OvkResult rings(Image<T> dst, OvkSize2D roi) {
    if (const OvkResult error = checkImages(roi, dst)) return error;
    constexpr int channels = Layout::channels;
    const double centreY = 0.5 * (roi.height - 1.0);
    // Rows y and height - 1 - y have the same square, which is what allows the lower half to be
    // copied. It is worked out once per row.
    const EveryRow squareY{[=](int y) { return (y - centreY) * (y - centreY); }};
    const Rings<Layout, T> value{0.5 * (roi.width - 1.0), 4.0 * roi.height};
    // The upper left quarter is mirrored to the right, and then downwards; but not where rows overlap in memory.
    const bool isMirrored = dst.step >= std::ptrdiff_t{roi.width} * channels * (int)sizeof(T);
    // The halves are rounded down, so a middle column or row belongs to the calculated part: 5
    // columns give right = 2 and left = 3. Without mirroring both are 0, and the first pass draws
    // the whole image.
    const int right = isMirrored ? roi.width / 2 : 0, lower = isMirrored ? roi.height / 2 : 0;
    const int left = roi.width - right, upper = roi.height - lower;
    // Has to run before the two copies, which read its pixels back from the destination.
    mapPixels<Layout>(dst, {left, upper}, value, Columns{}, squareY);
    // Column 0 goes to the last column, column 1 to the one before it, and so on.
    if (right > 0)
        mapPixels<Layout>(dst.from(std::ptrdiff_t{left} * channels, 0), {right, upper}, std::identity(),
                          Reversed<T, channels>{{dst.data, dst.step}, right});
    // The destination starts at the last row and steps upwards while the source runs down from row
    // 0. This comes last because it copies whole rows, whose right part must be filled by then.
    mapPixels<Layout>(Image<T>{dst.line(roi.height - 1), -dst.step}, {roi.width, lower}, std::identity(),
                      Interleaved<const T, channels>{dst.data, dst.step});
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

// Defines one exported function for element type T and layout L. The braces turn pointer and step
// into the Image that ramp takes.
#define RAMP(name, T, L)                                                                                   \
    OvkResult name(T* pDst, int dstStep, OvkSize2D roiSize, float offset, float slope, OvkRampAxis axis) { \
        return ramp<L, T>({pDst, dstStep}, roiSize, offset, slope, axis);                                  \
    }
#define RINGS(name, T, L) \
    OvkResult name(T* pDst, int dstStep, OvkSize2D roiSize) { return rings<L, T>({pDst, dstStep}, roiSize); }

// The suffix of each name repeats the type and the layout behind it. Nothing compares them, so a
// new line has to keep the two in agreement.
RAMP(q3_ovkiImageRamp_8u_C1R, uint8_t, C1)
RAMP(q3_ovkiImageRamp_8u_C3R, uint8_t, C3)
RAMP(q3_ovkiImageRamp_8u_C4R, uint8_t, C4)
RAMP(q3_ovkiImageRamp_8u_AC4R, uint8_t, AC4)
RAMP(q3_ovkiImageRamp_8s_C1R, int8_t, C1)
RAMP(q3_ovkiImageRamp_8s_C3R, int8_t, C3)
RAMP(q3_ovkiImageRamp_8s_C4R, int8_t, C4)
RAMP(q3_ovkiImageRamp_8s_AC4R, int8_t, AC4)
RAMP(q3_ovkiImageRamp_16u_C1R, uint16_t, C1)
RAMP(q3_ovkiImageRamp_16u_C3R, uint16_t, C3)
RAMP(q3_ovkiImageRamp_16u_C4R, uint16_t, C4)
RAMP(q3_ovkiImageRamp_16u_AC4R, uint16_t, AC4)
RAMP(q3_ovkiImageRamp_16s_C1R, int16_t, C1)
RAMP(q3_ovkiImageRamp_16s_C3R, int16_t, C3)
RAMP(q3_ovkiImageRamp_16s_C4R, int16_t, C4)
RAMP(q3_ovkiImageRamp_16s_AC4R, int16_t, AC4)
RAMP(q3_ovkiImageRamp_32s_C1R, int32_t, C1)
RAMP(q3_ovkiImageRamp_32s_C3R, int32_t, C3)
RAMP(q3_ovkiImageRamp_32s_C4R, int32_t, C4)
RAMP(q3_ovkiImageRamp_32s_AC4R, int32_t, AC4)
RAMP(q3_ovkiImageRamp_32f_C1R, float, C1)
RAMP(q3_ovkiImageRamp_32f_C3R, float, C3)
RAMP(q3_ovkiImageRamp_32f_C4R, float, C4)
RAMP(q3_ovkiImageRamp_32f_AC4R, float, AC4)
RINGS(q3_ovkiImageJaehne_8u_C1R, uint8_t, C1)
RINGS(q3_ovkiImageJaehne_8u_C3R, uint8_t, C3)
RINGS(q3_ovkiImageJaehne_8u_C4R, uint8_t, C4)
RINGS(q3_ovkiImageJaehne_8u_AC4R, uint8_t, AC4)
RINGS(q3_ovkiImageJaehne_8s_C1R, int8_t, C1)
RINGS(q3_ovkiImageJaehne_8s_C3R, int8_t, C3)
RINGS(q3_ovkiImageJaehne_8s_C4R, int8_t, C4)
RINGS(q3_ovkiImageJaehne_8s_AC4R, int8_t, AC4)
RINGS(q3_ovkiImageJaehne_16u_C1R, uint16_t, C1)
RINGS(q3_ovkiImageJaehne_16u_C3R, uint16_t, C3)
RINGS(q3_ovkiImageJaehne_16u_C4R, uint16_t, C4)
RINGS(q3_ovkiImageJaehne_16u_AC4R, uint16_t, AC4)
RINGS(q3_ovkiImageJaehne_16s_C1R, int16_t, C1)
RINGS(q3_ovkiImageJaehne_16s_C3R, int16_t, C3)
RINGS(q3_ovkiImageJaehne_16s_C4R, int16_t, C4)
RINGS(q3_ovkiImageJaehne_16s_AC4R, int16_t, AC4)
RINGS(q3_ovkiImageJaehne_32s_C1R, int32_t, C1)
RINGS(q3_ovkiImageJaehne_32s_C3R, int32_t, C3)
RINGS(q3_ovkiImageJaehne_32s_C4R, int32_t, C4)
RINGS(q3_ovkiImageJaehne_32s_AC4R, int32_t, AC4)
RINGS(q3_ovkiImageJaehne_32f_C1R, float, C1)
RINGS(q3_ovkiImageJaehne_32f_C3R, float, C3)
RINGS(q3_ovkiImageJaehne_32f_C4R, float, C4)
RINGS(q3_ovkiImageJaehne_32f_AC4R, float, AC4)
