// Fails if fast arithmetic has reached the library's code, or its start-up.
#include <float.h>
#include <math.h>
#include <ovki.h>
#include <stdio.h>

static OvkResult centralMoment(const float* row, int width, int order, double* pMoment) {
    OvkMomentState* state;
    if (ovkiMomentInitAlloc_64f(&state, ovkPreferDefault) != ovkOk) return ovkErrNoMemory;
    ovkiMoments64f_32f_C1R(row, width * (int)sizeof *row, (OvkSize2D){width, 1}, state);
    const OvkResult result = ovkiGetCentralMoment_64f(state, order, 0, 0, pMoment);
    ovkiMomentFree_64f(state);
    return result;
}

int main(void) {
    volatile float smallest = FLT_MIN;
    if (smallest / 2 == 0) return puts("loading the library has set flush-to-zero"), 1;

    // A mass that is NaN counts as none, unless the compiler may assume that there is no NaN.
    const float nothing[] = {NAN}, pixel[] = {0, 49};
    double moment = 0;
    if (centralMoment(nothing, 1, 0, &moment) != ovkErrZeroMoment) return puts("the library has overlooked a NaN"), 1;

    // 49 * (1 / 49) is a little less than 1. The product of that and 49 is rounded before it is taken from 49.
    if (centralMoment(pixel, 2, 2, &moment) != ovkOk || moment != 0x1p-47)
        return puts("the library has not rounded a product"), 1;
    return 0;
}
