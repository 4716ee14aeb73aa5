/*
 * Times a linear shear that shifts each row by 0.05 pixels more.
 */
#include "warps.h"

BENCHMARK(shear) { timeWarp("shear linear 8u C1", ovkiShear_8u_C1R, 1, roi, ovkInterpLinear, 0.05, 0.0, 0.0, 0.0); }
