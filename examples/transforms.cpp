/*
 * Takes the green channel of the scene through Fourier, cosine, block and wavelet transforms and
 * shows the coefficients. Spectra span too wide a range for a picture, so they pass through a
 * logarithm first. Two of the parts also go back to an image after dropping high frequencies, to
 * show what the remaining coefficients hold.
 */
#include "sheet.h"

namespace {

// Magnitudes, of which the small ones can be seen too.
Grey logarithmic(Floats values) {
    check(ovkiAbs_32f_C1IR(values, values.step, values.size));
    // Adding 1 keeps the logarithm defined at 0 and maps 0 to 0, while 999 becomes about 6.9. The
    // absolute value comes before it because cosine coefficients can be negative.
    check(ovkiAddC_32f_C1IR(1, values, values.step, values.size));
    check(ovkiLn_32f_C1IR(values, values.step, values.size));
    return stretched(values);
}

// A spectrum repeats itself: this shifts the frequency 0 from the corner to the middle.
Floats centred(const Floats& in) {
    const int width = in.size.width, height = in.size.height;
    Floats twice({2 * width, 2 * height});
    // The border moves pixel (0, 0) to (80, 60) and fills the space before it with the repeated
    // right and lower parts.
    check(ovkiCopyWrapBorder_32f_C1R(in, in.step, in.size, twice, twice.step, twice.size, height / 2, width / 2));
    // Narrowing the size keeps just the upper left quarter, one whole period; the step stays that
    // of the wide image.
    twice.size = in.size;
    return twice;
}

void showFourier(Sheet& sheet, const Floats& in) {
    OvkDftPlan2D* plan;
    int bufferSize;
    // One plan serves both directions. With the scaling on the inverse, the way there and back
    // needs no further factor.
    check(ovkiDFTInitAlloc_R_32f(&plan, tile, ovkFftScaleInv, ovkPreferDefault));
    check(ovkiDFTGetBufSize_R_32f(plan, &bufferSize));
    Bytes buffer(bufferSize);

    Floats spectrum(tile), out(tile);
    check(ovkiDFTFwd_RToPack_32f_C1R(in, in.step, spectrum, spectrum.step, plan, buffer.data()));
    // Spreads the packed half out to a full tile. It goes to out because the inverse still needs
    // the spectrum.
    check(ovkiMagnitudePack_32f_C1R(spectrum, spectrum.step, out, out.step, tile));
    sheet.show(logarithmic(centred(out)), "ovkiDFTFwd_RToPack", "the spectrum");

    // The columns of a packed spectrum go by the frequency across the image.
    constexpr int kept = 21;
    // Column 0 holds frequency 0, and each further one takes two columns, real and imaginary: 1 +
    // 2 * 10 = 21 stay.
    check(ovkiSet_32f_C1R(0, spectrum.at(kept, 0), spectrum.step, {tile.width - kept, tile.height}));
    check(ovkiDFTInv_PackToR_32f_C1R(spectrum, spectrum.step, out, out.step, plan, buffer.data()));
    sheet.show(rounded(out), "ovkiDFTInv_PackToR", "10 waves across at most");
    check(ovkiDFTFree_R_32f(plan));
}

Grey cosineSpectrum(const Floats& in) {
    OvkDctPlan2D* plan;
    Floats spectrum(in.size);
    check(ovkiDCTFwdInitAlloc_32f(&plan, in.size, ovkPreferDefault));
    check(ovkiDCTFwd_32f_C1R(in, in.step, spectrum, spectrum.step, plan, nullptr));  // it allocates its buffer
    check(ovkiDCTFwdFree_32f(plan));
    return logarithmic(spectrum);
}

void showBlocks(Sheet& sheet, const Grey& in) {
    Floats spectra(tile);
    Grey coarse(tile);
    // A tile is 20 x 15 whole blocks, so nothing is left over at the edges.
    for (int y = 0; y < tile.height; y += 8)
        for (int x = 0; x < tile.width; x += 8) {
            int16_t block[64];
            constexpr int blockStep = 8 * sizeof *block;
            check(ovkiDCT8x8Fwd_8u16s_C1R(in.at(x, y), in.step, block));
            // The coefficients have to be saved before the inverse, which overwrites the block
            // with pixels.
            check(ovkiConvert_16s32f_C1R(block, blockStep, spectra.at(x, y), spectra.step, {8, 8}));
            // Uses just the 2 x 2 lowest frequencies and still gives 8 x 8 pixels.
            check(ovkiDCT8x8Inv_2x2_16s_C1I(block));
            check(ovkiConvert_16s8u_C1R(block, blockStep, coarse.at(x, y), coarse.step, {8, 8}));
        }
    sheet.show(logarithmic(spectra), "ovkiDCT8x8Fwd", "block by block");
    sheet.show(coarse, "ovkiDCT8x8Inv_2x2", "from 4 numbers of 64");
}

// The 5/3 wavelet, which reads two pixels around the image.
Grey waveletBands(const Floats& in) {
    // The low taps add up to 1 and the high ones to 0: an even area of 100 stays 100 in the low
    // band and gives 0 in the details.
    const float low[5] = {-0.125f, 0.25f, 0.75f, 0.25f, -0.125f}, high[3] = {-0.5f, 1, -0.5f};
    OvkWaveletPlan* plan;
    int bufferSize;
    check(ovkiWTFwdInitAlloc_32f_C1R(&plan, low, 5, 2, high, 3, 2));
    check(ovkiWTFwdGetBufSize_C1R(plan, &bufferSize));
    Bytes buffer(bufferSize);

    Floats out(in.size);
    const OvkSize2D band{in.size.width / 2, in.size.height / 2};
    // The bands are written as the four quarters of one image, the low one at the upper left, so
    // width and height have to be even.
    check(ovkiWTFwd_32f_C1R(in, in.step, out, out.step, out.at(0, band.height), out.step, out.at(band.width, 0),
                            out.step, out.at(band.width, band.height), out.step, band, plan, buffer.data()));
    check(ovkiWTFwdFree_32f_C1R(plan));

    // The three bands of details are shown around a middle grey.
    check(ovkiAddC_32f_C1IR(128, out, out.step, out.size));
    // Takes the 128 back from the low band, which is bright already. A detail of -20 shows as 108
    // instead of being lost below 0.
    check(ovkiSubC_32f_C1IR(128, out, out.step, band));
    return rounded(out);
}

}  // namespace

void showTransforms(Sheet& sheet) {
    const Grey green = channel(scene(), 1);
    const Floats in = toFloats(green);
    sheet.startRow("transformed");
    showFourier(sheet, in);
    sheet.show(cosineSpectrum(in), "ovkiDCTFwd", "the cosine spectrum");
    showBlocks(sheet, green);
    sheet.show(waveletBands(in), "ovkiWTFwd", "four wavelet bands");
}
