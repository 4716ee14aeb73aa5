// The filters with Border in their names make up what lies around the region. The others read it: the scene has a
// margin.
#include "sheet.h"

namespace {

// The calls below ask for a colour for the border, but with ovkBorderReplicate the edge pixels are
// repeated instead.
constexpr uint8_t black[3] = {};

// The buffer depends on the size of the region, the mask, the type and the channels, so these must
// be the same in the query and in the filter call.
Picture boxed(const Picture& in, OvkSize2D mask) {
    int bufferSize;
    check(ovkiFilterBoxBorderGetBufferSize(in.size, mask, ovkType8u, 3, &bufferSize));
    Bytes buffer(bufferSize);
    Picture out(in.size);
    check(ovkiFilterBoxBorder_8u_C3R(in, in.step, out, out.step, in.size, mask, ovkBorderReplicate, black,
                                     buffer.data()));
    return out;
}

Picture embossed(const Picture& in) {
    // The weights add up to 1, so even areas keep their level. Opposite signs across the diagonal
    // brighten slopes that rise towards one corner and darken those that fall.
    const int16_t kernel[9] = {-2, -1, 0, -1, 1, 1, 0, 1, 2};
    const OvkSize2D kernelSize{3, 3};
    int planSize, bufferSize;
    check(ovkiFilterBorderGetSize(kernelSize, in.size, ovkType8u, ovkType16s, 3, &planSize, &bufferSize));
    Bytes planMemory(planSize), buffer(bufferSize);
    // The plan is only a view of planMemory, which therefore has to live until the filter has run.
    // It must be initialised before that, for the same kernel size and types as in the query.
    const auto plan = (OvkFilterBorderPlan*)planMemory.data();
    check(ovkiFilterBorderInit_16s(kernel, kernelSize, 1, ovkType8u, 3, ovkRoundNearestEven, plan));
    Picture out(in.size);
    check(ovkiFilterBorder_8u_C3R(in, in.step, out, out.step, in.size, ovkBorderReplicate, black, plan, buffer.data()));
    return out;
}

// Slopes have a sign, so they are computed as floats and then stretched. If they run from -100 to
// 300, a slope of 0 becomes 255 * 100 / 400, about 64, and not black.
Grey verticalEdges(const Floats& in) {
    int bufferSize;
    check(ovkiFilterSobelVertBorderGetBufferSize(in.size, ovkMaskW3H3, ovkType32f, ovkType32f, 1, &bufferSize));
    Bytes buffer(bufferSize);
    Floats slopes(in.size);
    check(ovkiFilterSobelVertBorder_32f_C1R(in, in.step, slopes, slopes.step, in.size, ovkMaskW3H3,
                                            ovkBorderMirrorSkipEdge, 0, buffer.data()));
    return stretched(slopes);
}

}  // namespace

void showFilters(Sheet& sheet) {
    const Picture in = scene();
    Picture out(tile);
    sheet.startRow("filtered");

    // This reads two pixels around the tile, and the sharpening and the dilation below read one;
    // the margin of the scene supplies them.
    check(ovkiFilterGauss_8u_C3R(in, in.step, out, out.step, tile, ovkMaskW5H5));
    sheet.show(out, "ovkiFilterGauss", "5 x 5");

    sheet.show(boxed(in, {9, 9}), "ovkiFilterBoxBorder", "9 x 9");

    check(ovkiFilterSharpen_8u_C3R(in, in.step, out, out.step, tile));
    sheet.show(out, "ovkiFilterSharpen", "3 x 3");

    sheet.show(embossed(in), "ovkiFilterBorder", "a kernel of your own");
    sheet.show(verticalEdges(toFloats(channel(in, 1))), "ovkiFilterSobelVertBorder", "vertical edges");

    // Each channel takes the greatest of its nine neighbouring values, so bright shapes gain a
    // pixel on every side.
    check(ovkiDilate3x3_8u_C3R(in, in.step, out, out.step, tile));
    sheet.show(out, "ovkiDilate3x3", "bright shapes grow");
}
