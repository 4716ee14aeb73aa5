/*
 * Times a real Fourier transform from 8-bit pictures to 32-bit spectra and back; one plan, and one
 * buffer of the size it asks for, serve both directions, so the plan is freed last.
 */
#include "bench/kit/bench.h"

BENCHMARK(fourierScaled) {
    OvkDftPlan2D_32s* plan;
    int bytes;
    ovkiDFTInitAlloc_R_32s(&plan, roi, ovkFftScaleInv, ovkPreferDefault);
    ovkiDFTGetBufSize_R_32s(plan, &bytes);
    Picture<uint8_t> image(roi), buffer({bytes, 1});
    Picture<int32_t> spectrum(roi);
    measure("real DFT forward 8u32s",
            [&] { ovkiDFTFwd_RToPack_8u32s_C1RSfs(image, image.step, spectrum, spectrum.step, plan, 0, buffer); });
    measure("real DFT inverse 32s8u",
            [&] { ovkiDFTInv_PackToR_32s8u_C1RSfs(spectrum, spectrum.step, image, image.step, plan, 0, buffer); });
    ovkiDFTFree_R_32s(plan);
}
