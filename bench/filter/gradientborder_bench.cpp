/*
 * Times the gradient filters that make up the pixels beyond the edge, first with one picture as
 * both source and destination, then through measureOnWindows. All of them work in the same scratch
 * buffer, which is sized once at the top and must outlive every measurement. The calls run one
 * after another, so sharing it does not mix their data.
 */
#include <vector>

#include "bench/kit/inset.h"

BENCHMARK(gradientborder) {
    int size = 0;
    // The size is asked for the 32f Sobel filter with the 5x5 mask and the whole roi, and then
    // serves the narrower pixel types and the 3x3 masks too. A line with a larger mask or roi
    // needs a query of its own.
    ovkiFilterSobelVertGetBufferSize_32f_C1R(roi, ovkMaskW5H5, &size);
    std::vector<uint8_t> buffer(size);
    const Picture<int16_t> image(roi);
    // Source and destination are the same memory, so the filter has to keep the rows it still
    // needs before it overwrites them. Every run also starts from the result of the run before.
    measure("Sobel vert 3x3 16s in place", [&] {
        ovkiFilterSobelVertBorder_16s_C1R(image, image.step, image, image.step, roi, ovkMaskW3H3, ovkBorderReplicate, 0,
                                          buffer.data());
    });
    // The reach is 0 for these filters, also with the 5x5 mask further down: they need no readable
    // pixels outside the roi, since the border kind says what to use there.
    measureOnWindows("Sobel vert 3x3 8u16s, replicated", ovkiFilterSobelVertBorder_8u16s_C1R, roi, 1, 0, ovkMaskW3H3,
                     ovkBorderReplicate, 0, buffer.data());
    measureOnWindows("Sobel vert 3x3 16s, replicated", ovkiFilterSobelVertBorder_16s_C1R, roi, 1, 0, ovkMaskW3H3,
                     ovkBorderReplicate, 0, buffer.data());
    measureOnWindows("Sobel vert 3x3 32f, replicated", ovkiFilterSobelVertBorder_32f_C1R, roi, 1, 0, ovkMaskW3H3,
                     ovkBorderReplicate, 0, buffer.data());
    measureOnWindows("Sobel vert 5x5 8u16s, replicated", ovkiFilterSobelVertBorder_8u16s_C1R, roi, 1, 0, ovkMaskW5H5,
                     ovkBorderReplicate, 0, buffer.data());
    measureOnWindows("Sobel vert 5x5 16s, replicated", ovkiFilterSobelVertBorder_16s_C1R, roi, 1, 0, ovkMaskW5H5,
                     ovkBorderReplicate, 0, buffer.data());
    measureOnWindows("Sobel vert 5x5 32f, replicated", ovkiFilterSobelVertBorder_32f_C1R, roi, 1, 0, ovkMaskW5H5,
                     ovkBorderReplicate, 0, buffer.data());
    measureOnWindows("Sobel horiz 3x3 8u16s, replicated", ovkiFilterSobelHorizBorder_8u16s_C1R, roi, 1, 0, ovkMaskW3H3,
                     ovkBorderReplicate, 0, buffer.data());
    measureOnWindows("Sobel horiz 3x3 16s, replicated", ovkiFilterSobelHorizBorder_16s_C1R, roi, 1, 0, ovkMaskW3H3,
                     ovkBorderReplicate, 0, buffer.data());
    measureOnWindows("Sobel horiz 3x3 32f, replicated", ovkiFilterSobelHorizBorder_32f_C1R, roi, 1, 0, ovkMaskW3H3,
                     ovkBorderReplicate, 0, buffer.data());
    measureOnWindows("Sobel horiz 5x5 8u16s, replicated", ovkiFilterSobelHorizBorder_8u16s_C1R, roi, 1, 0, ovkMaskW5H5,
                     ovkBorderReplicate, 0, buffer.data());
    measureOnWindows("Sobel horiz 5x5 16s, replicated", ovkiFilterSobelHorizBorder_16s_C1R, roi, 1, 0, ovkMaskW5H5,
                     ovkBorderReplicate, 0, buffer.data());
    measureOnWindows("Sobel horiz 5x5 32f, replicated", ovkiFilterSobelHorizBorder_32f_C1R, roi, 1, 0, ovkMaskW5H5,
                     ovkBorderReplicate, 0, buffer.data());
    // The Scharr filters take the same mask argument as the others but are measured with a
    // mirrored border instead of a replicated one.
    measureOnWindows("Scharr vert 3x3 32f, mirrored", ovkiFilterScharrVertMaskBorder_32f_C1R, roi, 1, 0, ovkMaskW3H3,
                     ovkBorderMirrorSkipEdge, 0, buffer.data());
    measureOnWindows("Scharr horiz 3x3 32f, mirrored", ovkiFilterScharrHorizMaskBorder_32f_C1R, roi, 1, 0, ovkMaskW3H3,
                     ovkBorderMirrorSkipEdge, 0, buffer.data());
    measureOnWindows("Roberts 3x3 8u16s, replicated", ovkiFilterRobertsUpBorder_8u16s_C1R, roi, 1, 0, ovkMaskW3H3,
                     ovkBorderReplicate, 0, buffer.data());
}
