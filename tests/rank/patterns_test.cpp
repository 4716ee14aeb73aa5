/*
 * Runs the binary pattern and correlation functions over every pairing of a border word with a
 * region size, against slow models that work one pixel at a time. pixelOf supplies source values
 * on either side of the region's edge. The two check templates build the expected result from it
 * in a lambda handed to checkWindows. The tests only choose the functions and, for codes, the
 * string that assigns bits to neighbours.
 */
#include "rankmodel.h"
#include "tests/kit/bordermodel.h"

namespace {

using namespace ranks;

using namespace borders;
const int borderWords[] = {constant,
                           replicate,
                           mirrorWithEdge,
                           inMemory,
                           constant | top,
                           replicate | bottom,
                           mirror | left,
                           constant | right,
                           replicate | top | left,
                           replicate | bottom | right,
                           constant | allSides,
                           inMemory | unknownBit,
                           -15};
// All but 17 x 5 and 40 x 37 have a side of 3 or less, where a 5 x 5 window hangs over two
// opposite edges at once.
const OvkSize2D regions[] = {{1, 1}, {2, 3}, {3, 2}, {17, 5}, {40, 37}, {530, 3}};

// Every kind that is not in memory repeats the edge.
template <class T> T pixelOf(const Footprint<T>& src, int x, int y, int border) {
    const bool isInMemory = BorderModel::kindOf(border) == ovkBorderInMemory;
    const BorderModel sides(src.roi, isInMemory ? border : (border & allSides) | ovkBorderReplicate);
    // The step is in bytes, and rows above the region are negative. Without the cast the division
    // would be unsigned and turn a negative offset into a huge one.
    return sides.at(x, y, T{},
                    [&](int column, int row) { return src.origin[row * src.step / (int)sizeof(T) + column]; });
}

// The bit of every pixel of the window, row by row, as a hexadecimal digit.
template <class S, class D>
void checkCodes(OvkResult (*f)(const S*, int, D*, int, OvkSize2D, OvkBorderKind, const S*), const std::string& bits) {
    const int size = bits.size() == 9 ? 3 : 5;
    const S unread[1] = {};
    for (const int border : borderWords)
        for (const OvkSize2D roi : regions) {
            SCOPED_TRACE(bits + ", border " + std::to_string(border));
            const Footprint<S> src(C1, roi, {size, size});
            if constexpr (std::is_same_v<S, float>)
                if (roi.width == 17) makeStrange(src);
            checkWindows<D>(src, withArguments(f, border, unread), [&](const auto& at) {
                int code = 0;
                for (int i = 0; i < size * size; ++i) {
                    const S neighbour = pixelOf(src, at.x + i % size - size / 2, at.y + i / size - size / 2, border);
                    // The difference is tested, not the two values: for floats, a NaN or two equal
                    // infinities make it NaN, and the bit stays clear. Equal finite values set it,
                    // so a flat 3 x 3 window gives 255.
                    if (bits[i] != '.' && 0 <= neighbour - pixelOf(src, at.x, at.y, border))
                        code |= 1 << std::stoi(bits.substr(i, 1), nullptr, 16);
                }
                return code;
            });
        }
    D code;
    EXPECT_EQ(f(unread, 0, &code, 0, {0, 1}, 1, nullptr), ovkErrNullPointer);
}

TEST(BinaryPatterns, Codes) {
    const NoMemory none;
    // In `diamond` the 1 at index 2 stands for column 2 % 5 - 2 = 0 and row 2 / 5 - 2 = -2, two
    // pixels above the centre.
    const std::string adjacent = "0127.3654", diamond = "..1...0.2.7...3.6.4...5..",
                      circle = ".234.01.56f...7ed.98.cba.";
    checkCodes(ovkiLBPImage3x3_8u_C1R, adjacent);
    checkCodes(ovkiLBPImage3x3_32f8u_C1R, adjacent);
    checkCodes(ovkiLBPImage5x5_8u_C1R, diamond);
    checkCodes(ovkiLBPImage5x5_32f8u_C1R, diamond);
    checkCodes(ovkiLBPImage5x5_8u16u_C1R, circle);
    checkCodes(ovkiLBPImage5x5_32f16u_C1R, circle);
}

template <class T> void checkCorrelation(auto f) {
    for (const int border : borderWords)
        for (const OvkSize2D roi : regions)
            for (const int asked : {0, -3, INT32_MAX}) {
                SCOPED_TRACE(testing::Message() << "border " << border << ", shift " << asked);
                // The function gets the shift as asked, but the model stops it at the width:
                // INT32_MAX counts as 17 over 17 columns. Unlimited, x + shift would overflow.
                const int shift = std::clamp(asked, -roi.width, roi.width);
                // The margin of b grows towards the shift: -3 gives a size of 7 and an offset of
                // 5, which takes in columns -5 to 1.
                const Footprint<T> a(C1, roi, {4, 4}, {2, 2}),
                    b(C1, roi, {4 + std::abs(shift), 4}, {2 - std::min(shift, 0), 2});
                const auto call = [&](const T* first, int step, auto... dst) {
                    return f(first, step, b.origin, b.step, dst..., asked, border, first);
                };
                checkWindows<T>(a, call, [&](const auto& at) {
                    int sum = 0;
                    for (int y = at.y - 2; y < at.y + 2; ++y)
                        for (int x = at.x - 2; x < at.x + 2; ++x)
                            sum += std::popcount(T(pixelOf(a, x, y, border) ^ pixelOf(b, x + shift, y, border)));
                    return sum;
                });
            }
}

TEST(BinaryPatterns, Correlation) {
    checkCorrelation<uint8_t>(ovkiLBPImageHorizCorr_8u_C1R);
    checkCorrelation<uint16_t>(ovkiLBPImageHorizCorr_16u_C1R);
}

}  // namespace
