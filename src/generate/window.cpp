// Windows: images that fade out towards their edges.
#include <q3/generate/window.h>

#include <functional>

#include "frame/buffer.h"
#include "frame/pixelrows.h"
#include "frame/places.h"
#include "generate/fade.h"
#include "vector/root.h"
#include "vector/sine.h"

namespace ovk {
namespace {

// The weights of a row and of a column. What lies off both middles is weighted by its distance d from the centre, in
// columns, when it is inside of the ellipse.
struct Bartlett {
    // These weights serve the middle row and the middle column of a radial window, and every row
    // and column of a separable one.
    static void fill(float* weights, int len) { bartlettWindow(weights, len); }
    // The inverse of half the width, so that d * scale runs from 0 in the centre to 1 at the rim.
    // For 8 columns it is 0.25, and a distance of 2 weighs 0.5.
    static float scale(int width) { return float(2.0 / width); }
    // The second parameter is unnamed because this slope starts from the centre; it is there since
    // weighRow calls both windows alike. Pixels outside of the ellipse become 0.
    static Vec<float> weight(Vec<float> d, float, float scale, Vec<int32_t> inside) {
        return onlyWhere(inside, 1 - d * scale);
    }
};
// Has the same three members as Bartlett, because the fading functions take either of them as
// their Window.
struct Hamming {
    static void fill(float* weights, int len) { hammingWindow(weights, len); }
    // Makes half the width correspond to an angle of pi.
    static float scale(int width) { return float(2 * std::numbers::pi / width); }
    // The angle falls from pi in the centre to 0 at the rim, so the weight falls from 0.54 + 0.46
    // = 1 to 0.54 - 0.46 = 0.08. Outside the angle is 0 as well, so pixels there keep 0.08 and
    // don't turn black. For 8 columns and d = 2 the angle is pi / 2 and the weight 0.54.
    static Vec<float> weight(Vec<float> d, float halfWidth, float scale, Vec<int32_t> inside) {
        // Or the compiler works out the cosine of the 0 outside, in another rounding mode than the caller's.
        const Vec<float> angle = asWritten(onlyWhere(inside, (halfWidth - d) * scale));
        return 0.54f - asWritten(0.46f * cosineUpToPi(angle));
    }
};

// The weights of row y, and of the row as far from the lower edge, but for the middle column.
template <class Window> void weighRow(float* weights, int y, OvkSize2D size) {
    // The half axes of the ellipse, kept as floats so that 5 columns give 2.5. The ratio turns a
    // squared distance in rows into one in columns.
    const float a = size.width / 2.0f, b = size.height / 2.0f, ratio = a / b * (a / b);
    // Counted from half the height and not from the middle of the pixels, so row 0 lies a full
    // half axis away, on the rim.
    const float fromMiddle = b - float(y), squareY = fromMiddle * fromMiddle;
    // Whatever stays the same along the row is worked out here once, with inverses in place of
    // divisions.
    const float perA = 1 / (a * a), ofY = squareY * (1 / (b * b)), scale = Window::scale(size.width);
    const auto weight = [=](Vec<int32_t> column) {
        const Vec<float> x = a - convert<float>(column), squareX = x * x;
        // In an image of 8 by 4 pixels the ratio is 4, so a row at distance 1 from the middle
        // counts like a column at distance 2. That gives the window the shape of the image.
        const Vec<float> distance = exactRoot(squareX + squareY * ratio);
        // The comparison is that of an ellipse, x^2 / a^2 + y^2 / b^2 < 1, and passes on a mask,
        // one entry per pixel.
        return Window::weight(distance, a, scale, squareX * perA + ofY < 1);
    };
    mapRow(weights, size.width / 2, weight, Columns{});
    // With 5 columns this fills 4 and 3 from 0 and 1 and leaves 2 unset, so the caller has to set
    // it.
    for (int x = 0; x < size.width / 2; ++x) weights[size.width - 1 - x] = weights[x];
}

// Multiplies every pixel by one weight after another.
constexpr auto multiply = [](const auto& pixels, const auto&... weights) {
    // The product is built up in float and in the order of the arguments, and that order can show
    // in the last bit of a float. fadeSeparably makes use of this.
    auto product = convert<float>(pixels);
    ((product = eachVector(product, weights, std::multiplies<>())), ...);
    return convert<typename BlockOf<std::remove_cvref_t<decltype(pixels)>>::Element>(product);
};

// The order decides which error is returned when several apply: null pointers, then the size, then
// the steps. Steps have to be positive, so images can't be passed upside down.
template <class T> OvkResult check(Image<const T> src, Image<T> dst, OvkSize2D roi) {
    if (anyNull(src.data, dst.data)) return ovkErrNullPointer;
    if (roi.width < 3 || roi.height < 3) return ovkErrSize;
    return src.step < 1 || dst.step < 1 ? ovkErrStep : ovkOk;
}

// Works from the outer rows inwards, two at a time, because rows at the same distance from the
// middle share their weights.
template <class Window, class T> OvkResult fadeRadially(Image<const T> src, Image<T> dst, OvkSize2D roi) {
    if (const OvkResult error = check(src, dst, roi)) return error;
    const Buffer<float> ofColumns(roi.width), ofRows(roi.height), weights(roi.width);
    if (!ofColumns || !ofRows || !weights) return ovkErrNoMemory;
    // ofRows is read only when the width is odd and ofColumns only when the height is odd, as only
    // then is there a middle column or row.
    Window::fill(ofColumns, roi.width), Window::fill(ofRows, roi.height);
    // Source and destination are views of a single row, so their steps can be 0. The parameter
    // hides the buffer of the same name, which lets the middle row pass other weights.
    const auto fadeRow = [&](int y, const float* weights) {
        mapPixels<C1>(Image<T>{dst.line(y), 0}, {roi.width, 1}, multiply, Interleaved<const T, 1>{src.line(y), 0},
                      Interleaved<const float, 1>{weights, 0});
    };
    // For 5 rows this pairs 0 with 4 and 1 with 3. Each row is read and written once, so it also
    // works in place.
    for (int y = 0; y < roi.height / 2; ++y) {
        weighRow<Window>(weights, y, roi);
        // Has to stand between weighRow, which leaves this element unset, and the two calls that
        // read it.
        if (roi.width % 2 != 0) weights[roi.width / 2] = ofRows[y];
        fadeRow(y, weights), fadeRow(roi.height - 1 - y, weights);
    }
    if (roi.height % 2 != 0) fadeRow(roi.height / 2, ofColumns);
    return ovkOk;
}

// Every pixel is multiplied by the weight of its row and by that of its column, with no regard to
// the ellipse.
template <class Window, class T> OvkResult fadeSeparably(Image<const T> src, Image<T> dst, OvkSize2D roi) {
    if (const OvkResult error = check(src, dst, roi)) return error;
    // One buffer holds both sets of weights. The sum is formed in size_t, as two large sides could
    // overflow an int.
    const Buffer<float> ofColumns(std::size_t(roi.width) + roi.height);
    if (!ofColumns) return ovkErrNoMemory;
    // Points into the buffer of ofColumns and must not be used longer than that.
    float* const ofRows = ofColumns + roi.width;
    Window::fill(ofColumns, roi.width), Window::fill(ofRows, roi.height);

    const EveryRow everyRow{[&](int y) { return ofRows[y]; }};
    // The step of 0 reads the same weights for every row.
    const Interleaved<const float, 1> everyColumn{ofColumns, 0};
    // Floats are multiplied in the other order in the last columns, which shows in the last bit.
    const int others = std::is_same_v<T, float> ? roi.width % 4 : 0, width = roi.width - others;
    // With 10 columns of floats this pass takes 8 and multiplies by the weight of the row first;
    // the next one takes 2 and begins with the column. With 3 columns nothing is left for this
    // pass.
    if (width > 0)
        mapPixels<C1>(dst, {width, roi.height}, multiply, Interleaved<const T, 1>{src}, everyRow, everyColumn);
    // Integers never get here, since others is 0 for them. Source, destination and weights all
    // have to move on by the same number of columns.
    if (others > 0)
        mapPixels<C1>(dst.from(width, 0), {others, roi.height}, multiply, Interleaved<const T, 1>{src.from(width, 0)},
                      Interleaved<const float, 1>{ofColumns + width, 0}, everyRow);
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define WINDOW(name, fade, Window, T)                                                     \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize) { \
        return fade<Window, T>({pSrc, srcStep}, {pDst, dstStep}, roiSize);                \
    }
// Passes one image as both source and destination, which is possible because a pixel depends on no
// other pixel.
#define IN_PLACE(name, fade, Window, T)                                                \
    OvkResult name(T* pSrcDst, int srcDstStep, OvkSize2D roiSize) {                    \
        return fade<Window, T>({pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize); \
    }

// Each window comes in a radial and a separable form, and each form in place and from one image to
// another.
IN_PLACE(q3_ovkiWinBartlett_8u_C1IR, fadeRadially, Bartlett, uint8_t)
WINDOW(q3_ovkiWinBartlett_8u_C1R, fadeRadially, Bartlett, uint8_t)
IN_PLACE(q3_ovkiWinBartlett_16u_C1IR, fadeRadially, Bartlett, uint16_t)
WINDOW(q3_ovkiWinBartlett_16u_C1R, fadeRadially, Bartlett, uint16_t)
IN_PLACE(q3_ovkiWinBartlett_32f_C1IR, fadeRadially, Bartlett, float)
WINDOW(q3_ovkiWinBartlett_32f_C1R, fadeRadially, Bartlett, float)
IN_PLACE(q3_ovkiWinHamming_8u_C1IR, fadeRadially, Hamming, uint8_t)
WINDOW(q3_ovkiWinHamming_8u_C1R, fadeRadially, Hamming, uint8_t)
IN_PLACE(q3_ovkiWinHamming_16u_C1IR, fadeRadially, Hamming, uint16_t)
WINDOW(q3_ovkiWinHamming_16u_C1R, fadeRadially, Hamming, uint16_t)
IN_PLACE(q3_ovkiWinHamming_32f_C1IR, fadeRadially, Hamming, float)
WINDOW(q3_ovkiWinHamming_32f_C1R, fadeRadially, Hamming, float)
IN_PLACE(q3_ovkiWinBartlettSep_8u_C1IR, fadeSeparably, Bartlett, uint8_t)
WINDOW(q3_ovkiWinBartlettSep_8u_C1R, fadeSeparably, Bartlett, uint8_t)
IN_PLACE(q3_ovkiWinBartlettSep_16u_C1IR, fadeSeparably, Bartlett, uint16_t)
WINDOW(q3_ovkiWinBartlettSep_16u_C1R, fadeSeparably, Bartlett, uint16_t)
IN_PLACE(q3_ovkiWinBartlettSep_32f_C1IR, fadeSeparably, Bartlett, float)
WINDOW(q3_ovkiWinBartlettSep_32f_C1R, fadeSeparably, Bartlett, float)
IN_PLACE(q3_ovkiWinHammingSep_8u_C1IR, fadeSeparably, Hamming, uint8_t)
WINDOW(q3_ovkiWinHammingSep_8u_C1R, fadeSeparably, Hamming, uint8_t)
IN_PLACE(q3_ovkiWinHammingSep_16u_C1IR, fadeSeparably, Hamming, uint16_t)
WINDOW(q3_ovkiWinHammingSep_16u_C1R, fadeSeparably, Hamming, uint16_t)
IN_PLACE(q3_ovkiWinHammingSep_32f_C1IR, fadeSeparably, Hamming, float)
WINDOW(q3_ovkiWinHammingSep_32f_C1R, fadeSeparably, Hamming, float)
