// The two ways in which a caller chooses a rounding: the processor's mode, and an argument.
#pragma once

#include <cfenv>

#include "pixels.h"

// The processor's rounding mode until the end of a scope.
class CallersMode {
public:
    explicit CallersMode(int mode) { std::fesetround(mode); }
    ~CallersMode() { std::fesetround(before); }
    CallersMode(const CallersMode&) = delete;

private:
    const int before = std::fegetround();
};

// Makes one call in that mode, so that a model and the checks around it keep the usual one.
template <class Call> auto inMode(int mode, const Call& call) {
    const CallersMode scope(mode);
    return call();
}

template <class To> To roundedTo(long double x, OvkRounding rounding = ovkRoundNearestEven) {
    return held<To>(rounding == ovkRoundTowardZero ? std::trunc(x)
                    : rounding == ovkRoundHalfAway ? std::round(x)
                                                   : std::nearbyint(x));
}
