/*
 * Times the "over" composition for each element type, mostly through one lambda that takes the
 * library function as an argument. Random signed pictures can hold negative alphas, so a second
 * lambda changes those in place before the signed runs, save for one 8-bit run that goes first to
 * keep them.
 */
#include "bench/kit/bench.h"

BENCHMARK(compose) {
    // The generic function argument lets one lambda serve every element type whose call has this
    // argument list. The call with constant alphas has two more arguments and is therefore written
    // out below.
    const auto over = [=](const char* name, auto compose, const auto& a, const auto& b, const auto& dst, int op) {
        measure(name, [&] { compose(a, a.step, b, b.step, dst, dst.step, roi, op); });
    };
    const auto makeAlphasPositive = [=](const auto& image) {
        const auto size = image.step / sizeof *image.data * roi.height;
        // Starts at the fourth element and steps by four through row padding as well, so it stays
        // on the alphas only while a row's step is a multiple of four elements. The complement
        // maps -1 to 0 and -128 to 127, whereas the lowest value has no positive counterpart to
        // negate to.
        for (std::size_t i = 3; i < size; i += 4)
            if (image.data[i] < 0) image.data[i] = ~image.data[i];
    };
    Picture<uint8_t> a8(roi, 4), b8(roi, 4), d8(roi, 4);
    over("over 8u AC4", ovkiAlphaComp_8u_AC4R, a8, b8, d8, ovkComposeOver);
    over("over 8u AC4, multiplied colours", ovkiAlphaComp_8u_AC4R, a8, b8, d8, ovkComposeOverPremul);
    over("over 8u AC1", ovkiAlphaComp_8u_AC1R, a8, b8, d8, ovkComposeOver);
    measure("over 8u C1, constant alphas",
            [&] { ovkiAlphaCompC_8u_C1R(a8, a8.step, 100, b8, b8.step, 200, d8, d8.step, roi, ovkComposeOver); });
    Picture<int8_t> aS8(roi, 4), bS8(roi, 4), dS8(roi, 4);
    // Must come before the next line, which rewrites the alphas of both sources.
    over("over 8s AC4, alphas below 0", ovkiAlphaComp_8s_AC4R, aS8, bS8, dS8, ovkComposeOver);
    makeAlphasPositive(aS8), makeAlphasPositive(bS8);
    over("over 8s AC4", ovkiAlphaComp_8s_AC4R, aS8, bS8, dS8, ovkComposeOver);
    Picture<uint16_t> a16(roi, 4), b16(roi, 4), d16(roi, 4);
    over("over 16u AC4", ovkiAlphaComp_16u_AC4R, a16, b16, d16, ovkComposeOver);
    Picture<int16_t> aS16(roi, 4), bS16(roi, 4), dS16(roi, 4);
    makeAlphasPositive(aS16), makeAlphasPositive(bS16);
    over("over 16s AC4", ovkiAlphaComp_16s_AC4R, aS16, bS16, dS16, ovkComposeOver);
    Picture<int32_t> a32(roi, 4), b32(roi, 4), d32(roi, 4);
    makeAlphasPositive(a32), makeAlphasPositive(b32);
    over("over 32s AC4", ovkiAlphaComp_32s_AC4R, a32, b32, d32, ovkComposeOver);
    Picture<float> aF(roi, 4), bF(roi, 4), dF(roi, 4);
    over("over 32f AC4", ovkiAlphaComp_32f_AC4R, aF, bF, dF, ovkComposeOver);
}
