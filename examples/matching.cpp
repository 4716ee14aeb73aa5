/*
 * Cuts a small pattern out of the red channel of the scene and searches that channel for it, by
 * squared distance and by normalised correlation. The correlation scores are passed on to find the
 * best place and frame it in a colour copy of the scene. The convolution at the end is independent
 * of that search and starts again from the colour scene.
 */
#include <cmath>

#include "sheet.h"

namespace {

// Result (x, y) has the middle of the pattern on that pixel.
Floats correlation(const Grey& in, const Grey& pattern) {
    const OvkMethodWord word = ovkShapeSame | ovkCorrNormLevel;
    // The size query and the call need the same sizes and the same word, because the buffer is
    // measured for exactly that work.
    int bufferSize;
    check(ovkiCrossCorrNormGetBufferSize(in.size, pattern.size, word, &bufferSize));
    Bytes buffer(bufferSize);
    Floats scores(in.size);
    check(ovkiCrossCorrNorm_8u32f_C1R(in, in.step, in.size, pattern, pattern.step, pattern.size, scores, scores.step,
                                      word, buffer.data()));
    return scores;
}

Floats distances(const Grey& in, const Grey& pattern) {
    const OvkMethodWord word = ovkShapeValid | ovkCorrNone;
    int bufferSize;
    check(ovkiSqrDistanceNormGetBufferSize(in.size, pattern.size, word, &bufferSize));
    Bytes buffer(bufferSize);
    // One score for each place where the pattern lies wholly inside: 18 x 26 in 160 x 120 gives
    // 143 x 95. Here (x, y) is the corner of the pattern, not its middle.
    Floats scores({in.size.width - pattern.size.width + 1, in.size.height - pattern.size.height + 1});
    check(ovkiSqrDistanceNorm_8u32f_C1R(in, in.step, in.size, pattern, pattern.step, pattern.size, scores, scores.step,
                                        word, buffer.data()));
    return scores;
}

// The scene with a frame around the best score.
Picture found(const Floats& scores, OvkSize2D patternSize) {
    float best;
    int x, y;
    check(ovkiMaxIndx_32f_C1R(scores, scores.step, scores.size, &best, &x, &y));
    // From the middle back to the corner: a best score at (122, 19) gives (113, 6) for a pattern
    // of 18 x 26.
    x -= patternSize.width / 2, y -= patternSize.height / 2;
    const Picture in = scene();
    Picture out = in;
    const uint8_t red[3] = {255, 0, 0};
    // The copy starts 2 pixels further up and left and is 4 larger, so the inside lands where it
    // was and only the frame changes.
    check(ovkiCopyConstBorder_8u_C3R(in.at(x, y), in.step, patternSize, out.at(x - 2, y - 2), out.step,
                                     {patternSize.width + 4, patternSize.height + 4}, 2, 2, red));
    return out;
}

// Every point becomes a ring, as in a mirror lens that is out of focus.
void showConvolution(Sheet& sheet, const Picture& in) {
    constexpr int radius = 6;
    Picture ring({2 * radius + 1, 2 * radius + 1});
    const uint8_t white[3] = {255, 255, 255};
    int sum = 0;
    for (int y = -radius; y <= radius; ++y)
        for (int x = -radius; x <= radius; ++x)
            if (std::lround(std::hypot(x, y)) == radius) {
                check(ovkiSet_8u_C3R(white, ring.at(radius + x, radius + y), ring.step, {1, 1}));
                // The sum becomes the divisor of the convolution, which keeps the brightness: 40
                // pixels lie on the ring, so it is 10200.
                sum += 255;
            }
    sheet.show(ring, "ovkiSet", "a ring");

    // Places where the whole ring fits: 160 x 120 shrinks to 148 x 108.
    Picture out({in.size.width - 2 * radius, in.size.height - 2 * radius});
    check(ovkiConvValid_8u_C3R(in, in.step, in.size, ring, ring.step, ring.size, out, out.step, sum));
    sheet.show(out, "ovkiConvValid", "the scene with the ring");
}

}  // namespace

void showMatching(Sheet& sheet) {
    const Picture in = scene();
    const Grey red = channel(in, 0);
    sheet.startRow("matched");

    Grey pattern({18, 26});
    check(ovkiCopy_8u_C1R(red.at(113, 6), red.step, pattern, pattern.step, pattern.size));
    sheet.show(pattern, "ovkiCopy", "a pattern to look for");

    sheet.show(stretched(distances(red, pattern)), "ovkiSqrDistanceNorm", "dark where it fits");
    const Floats scores = correlation(red, pattern);
    sheet.show(stretched(scores), "ovkiCrossCorrNorm", "bright where it fits");
    sheet.show(found(scores, pattern.size), "ovkiMaxIndx", "the best place");
    showConvolution(sheet, in);
}
