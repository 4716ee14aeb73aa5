/*
 * Times the conversion between packed and full spectra. A full picture holds two real numbers for
 * each element of a packed one, so each side passes its own step.
 */
#include "bench/complex/pictures.h"

BENCHMARK(pack) {
    const Picture<float> packed(roi), packed3(roi, 3);
    const ComplexPicture<Ovk32fc> full(roi), full3(roi, 3);
    measure("unpack a spectrum 32f",
            [&] { ovkiPackToCplxExtend_32f32fc_C1R(packed, roi, packed.step, full, full.step); });
    measure("pack a spectrum 32f",
            [&] { ovkiCplxExtendToPack_32fc32f_C1R(full, full.step, roi, packed, packed.step); });
    measure("pack a spectrum 32f C3",
            [&] { ovkiCplxExtendToPack_32fc32f_C3R(full3, full3.step, roi, packed3, packed3.step); });
}
