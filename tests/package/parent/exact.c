// Fails if fast arithmetic has reached the library's code, or its start-up.
#include <float.h>
#include <math.h>
#include <ovki.h>
#include <stdio.h>

int main(void) {
    volatile float smallest = FLT_MIN;
    if (smallest / 2 == 0) return puts("loading the library has set flush-to-zero"), 1;

    // A mass that is NaN counts as none, unless the compiler may assume that there is no NaN.
    const float pixel = NAN;
    OvkMomentState* state;
    double moment;
    if (ovkiMomentInitAlloc_64f(&state, ovkPreferDefault) != ovkOk) return 1;
    ovkiMoments64f_32f_C1R(&pixel, sizeof pixel, (OvkSize2D){1, 1}, state);
    const OvkResult result = ovkiGetCentralMoment_64f(state, 0, 0, 0, &moment);
    ovkiMomentFree_64f(state);
    if (result != ovkErrZeroMoment) return puts("the library has overlooked a NaN"), 1;
    return 0;
}
