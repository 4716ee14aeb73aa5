// The methods side by side: on a small part of the scene that is enlarged, and on fine rings that are reduced.
#include "sheet.h"

namespace {

// The memory of a resize to the size of a tile. The plan is made by the initialiser of its method.
struct Resize {
    // The plan lives inside planMemory, so that must not be resized or moved between the
    // initialiser and the resize. Only the cubic and Lanczos initialisers take initMemory.
    Bytes planMemory, initMemory;

    // Only provides memory of the right size. The method given here has to be of the same family
    // as the initialiser that follows.
    Resize(OvkSize2D from, OvkInterpolation method) {
        int planSize, initSize;
        check(ovkiResizeGetSize_8u(from, tile, method, 0, &planSize, &initSize));
        planMemory.resize(planSize);
        initMemory.resize(initSize);
    }
    OvkResizePlan* plan() { return (OvkResizePlan*)planMemory.data(); }
    float* initBuffer() { return (float*)initMemory.data(); }
    // Call this only after the initialiser, because the size is read from the plan. The 3 is the
    // number of channels.
    Bytes makeBuffer() {
        int bufferSize;
        check(ovkiResizeGetBufferSize_8u(plan(), tile, 3, &bufferSize));
        return Bytes(bufferSize);
    }
};

Picture nearest(const Picture& in) {
    Resize resize(in.size, ovkInterpNearest);
    check(ovkiResizeNearestInit_8u(in.size, tile, resize.plan()));
    Picture out(tile);
    // The temporary buffer lives until the end of the whole statement, and so through the resize.
    // The offset {0, 0} with the size of the tile does the destination in one go.
    check(
        ovkiResizeNearest_8u_C3R(in, in.step, out, out.step, {0, 0}, tile, resize.plan(), resize.makeBuffer().data()));
    return out;
}

Picture linear(const Picture& in) {
    Resize resize(in.size, ovkInterpLinear);
    check(ovkiResizeLinearInit_8u(in.size, tile, resize.plan()));
    Picture out(tile);
    // The border repeats the outermost pixels, so no border value is needed and null stands in its
    // place.
    check(ovkiResizeLinear_8u_C3R(in, in.step, out, out.step, {0, 0}, tile, ovkBorderReplicate, nullptr, resize.plan(),
                                  resize.makeBuffer().data()));
    return out;
}

Picture cubic(const Picture& in, float b, float c) {
    // The initialiser gets b and c but not this constant, so one size query serves the B-spline
    // and Catmull-Rom alike.
    Resize resize(in.size, ovkInterpCubicB0C05);
    check(ovkiResizeCubicInit_8u(in.size, tile, b, c, resize.plan(), resize.initBuffer()));
    Picture out(tile);
    check(ovkiResizeCubic_8u_C3R(in, in.step, out, out.step, {0, 0}, tile, ovkBorderReplicate, nullptr, resize.plan(),
                                 resize.makeBuffer().data()));
    return out;
}

Picture lanczos(const Picture& in, int lobes) {
    Resize resize(in.size, ovkInterpLanczos);
    // The number of lobes enters the plan here and isn't passed again to the resize.
    check(ovkiResizeLanczosInit_8u(in.size, tile, lobes, resize.plan(), resize.initBuffer()));
    Picture out(tile);
    check(ovkiResizeLanczos_8u_C3R(in, in.step, out, out.step, {0, 0}, tile, ovkBorderReplicate, nullptr, resize.plan(),
                                   resize.makeBuffer().data()));
    return out;
}

Picture areaMean(const Picture& in) {
    Resize resize(in.size, ovkInterpSuper);
    check(ovkiResizeSuperInit_8u(in.size, tile, resize.plan()));
    Picture out(tile);
    // No border is given, unlike for linear, cubic and Lanczos: the mean is taken over the area
    // that a destination pixel covers in the source.
    check(ovkiResizeSuper_8u_C3R(in, in.step, out, out.step, {0, 0}, tile, resize.plan(), resize.makeBuffer().data()));
    return out;
}

// This one needs no plan.
Picture antialiased(const Picture& in, OvkInterpolation method) {
    // The flag is joined to the method once, so that the buffer is measured for the same filter
    // that runs.
    const OvkInterpolation interpolation = method | ovkInterpAntialias;
    // One factor serves both directions, so the source needs the proportions of a tile: 160 / 440
    // and 120 / 330 are both 4 / 11.
    const double factor = double(tile.width) / in.size.width;
    Picture out(tile);
    int bufferSize;
    check(ovkiResizeGetBufSize(in.whole(), out.whole(), 3, interpolation, &bufferSize));
    Bytes buffer(bufferSize);
    check(ovkiResizeSqrPixel_8u_C3R(in, in.size, in.step, in.whole(), out, out.step, out.whole(), factor, factor, 0, 0,
                                    interpolation, buffer.data()));
    return out;
}

}  // namespace

void showEnlarging(Sheet& sheet) {
    const Picture whole = scene();
    // 20 x 15 pixels, which a tile shows 8 times as large. Being a copy, the part has borders of
    // its own, and the methods don't see the scene around it.
    Picture in({tile.width / 8, tile.height / 8});
    check(ovkiCopy_8u_C3R(whole.at(92, 48), whole.step, in, in.step, in.size));
    sheet.startRow("enlarged 8 times");
    sheet.show(nearest(in), "ovkiResizeNearest", "");
    sheet.show(linear(in), "ovkiResizeLinear", "");
    // With b = 1 and c = 0 the curve doesn't pass through the pixels and the result is soft; with
    // b = 0 and c = 0.5 it does, and edges stay crisper.
    sheet.show(cubic(in, 1, 0), "ovkiResizeCubic", "B-spline");
    sheet.show(cubic(in, 0, 0.5f), "ovkiResizeCubic", "Catmull-Rom");
    sheet.show(lanczos(in, 2), "ovkiResizeLanczos", "2 lobes");
    sheet.show(lanczos(in, 3), "ovkiResizeLanczos", "3 lobes");
}

void showReducing(Sheet& sheet) {
    // 440 x 330. The multiplication has to come first: 11 / 4 alone would be 2 in integers.
    Picture in({tile.width * 11 / 4, tile.height * 11 / 4});
    check(ovkiImageJaehne_8u_C3R(in, in.step, in.size));
    sheet.startRow("reduced from 11 to 4, where only the rings in the middle are true");
    sheet.show(nearest(in), "ovkiResizeNearest", "");
    // Neighbouring results lie 2.75 source pixels apart, but linear weighs only 2 in each
    // direction, so some are skipped and fine rings turn into false ones. The last three calls
    // widen their reach with the reduction.
    sheet.show(linear(in), "ovkiResizeLinear", "");
    sheet.show(lanczos(in, 3), "ovkiResizeLanczos", "3 lobes");
    sheet.show(areaMean(in), "ovkiResizeSuper", "the area mean");
    sheet.show(antialiased(in, ovkInterpLinear), "ovkiResizeSqrPixel", "linear, antialiased");
    sheet.show(antialiased(in, ovkInterpLanczos), "ovkiResizeSqrPixel", "Lanczos, antialiased");
}
