/*
 * Times addition, multiplication and division of complex pictures, with pictures or constants as
 * the second operand. Two templates take the library function as a pointer, deduce the element
 * type from it, allocate the pictures and run the measurement. The benchmark body is therefore a
 * table of functions, channel counts and scale factors.
 */
#include "bench/complex/pictures.h"

namespace {

// The pack is empty for the float functions and holds one int for those with a scale factor. It is
// deduced from the function and from the trailing arguments, and both must agree, so a scale
// factor of another type would not compile.
template <class Z, class... Scale>
void measureImages(const char* name, OvkResult (*f)(const Z*, int, const Z*, int, Z*, int, OvkSize2D, Scale...),
                   OvkSize2D roi, int channels, Scale... scaleFactor) {
    const ComplexPicture<Z> a(roi, channels), b(roi, channels), dst(roi, channels);
    measure(name, [&] { f(a, a.step, b, b.step, dst, dst.step, roi, scaleFactor...); });
}

// Like the template above, but the second operand is a pointer without a step.
template <class Z, class... Scale>
void measureConstants(const char* name, OvkResult (*f)(const Z*, int, const Z*, Z*, int, OvkSize2D, Scale...),
                      OvkSize2D roi, int channels, Scale... scaleFactor) {
    const ComplexPicture<Z> src(roi, channels), dst(roi, channels);
    // Three constants serve functions of up to three channels; one that reads four would run past
    // the end.
    const Z value[] = {{3, 4}, {-5, 6}, {7, 1}};
    measure(name, [&] { f(src, src.step, value, dst, dst.step, roi, scaleFactor...); });
}

}  // namespace

BENCHMARK(complexArithmetic) {
    measureImages("multiply 32fc", ovkiMul_32fc_C1R, roi, 1);
    measureImages("multiply 32fc AC4", ovkiMul_32fc_AC4R, roi, 4);
    measureImages("multiply 16sc", ovkiMul_16sc_C1RSfs, roi, 1, 0);
    measureImages("multiply 16sc, scaled", ovkiMul_16sc_C1RSfs, roi, 1, 15);
    measureImages("multiply 32sc, scaled", ovkiMul_32sc_C1RSfs, roi, 1, 31);
    measureImages("add 32sc, scaled", ovkiAdd_32sc_C1RSfs, roi, 1, 2);
    measureImages("add 16sc AC4", ovkiAdd_16sc_AC4RSfs, roi, 4, 0);
    measureImages("divide 32fc", ovkiDiv_32fc_C1R, roi, 1);
    measureImages("divide 16sc", ovkiDiv_16sc_C1RSfs, roi, 1, -8);
    measureImages("divide 32sc", ovkiDiv_32sc_C1RSfs, roi, 1, -8);
    measureConstants("add constants 32sc C3", ovkiAddC_32sc_C3RSfs, roi, 3, 0);
    measureConstants("divide by constants 32sc C3", ovkiDivC_32sc_C3RSfs, roi, 3, 0);
}
