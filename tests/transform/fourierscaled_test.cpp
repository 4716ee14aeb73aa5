/*
 * Checks the real transforms between 8-bit images and 32-bit integer spectra by running the float
 * transform on the same numbers and rounding its result. Each layout of the FFT and DFT functions
 * goes through one template, which a macro calls for both directions. The integer plan and the
 * float plan must describe the same size and scale flag, since the results have to agree exactly.
 */
#include "tests/kit/contents.h"
#include "tests/kit/exactmemory.h"
#include "tests/transform/directsums.h"

using namespace directsums;

namespace {

// The integer form is the form for floats, rounded.
template <class From, class To>
void checkAgainstFloats(Layout layout, OvkSize2D size, auto transform, auto plan, int bytes, auto inFloats,
                        const OvkDftPlan2D* floatPlan, int scaleFactor) {
    const int width = size.width * layout.channels;
    const Picture<From> src(width, size.height, 1);
    const Picture<To> dst(width, size.height, 2), before(width, size.height);
    const Picture<float> floats(width, size.height);
    fill(floats, [&](int x, int y) { return src.at(x, y); });
    // Keeps the destination's first contents, which the alpha channel must still show afterwards.
    before.copyFrom(dst);
    ASSERT_EQ(inFloats(floats, floats.step, floatPlan, nullptr), ovkOk);
    ASSERT_EQ(transform(src, src.step, dst, dst.step, plan, scaleFactor, ExactMemory(bytes)), ovkOk);
    for (int y = 0; y < size.height; ++y)
        for (int x = 0; x < width; ++x) {
            // With four channels, every fourth number of a row is alpha: x = 3, 7, 11.
            const bool isAlpha = layout.keepsAlpha && x % 4 == 3;
            ASSERT_EQ(dst.at(x, y), isAlpha ? before.at(x, y) : scaled<To>(floats.at(x, y), scaleFactor))
                << x << ", " << y;
        }
}

// Uses size, plan, bytes and floatPlan from the place where it expands. The reference is the float
// DFT even when T is ovkiFFT. Forward runs with no scaling, a positive and a negative scale
// factor, the inverse with 19 alone.
#define CHECK(T, L)                                                                                   \
    for (const int scaleFactor : {0, 3, -20})                                                         \
        checkAgainstFloats<uint8_t, int32_t>(L, size, T##Fwd_RToPack_8u32s_##L##RSfs, plan, bytes,    \
                                             ovkiDFTFwd_RToPack_32f_##L##IR, floatPlan, scaleFactor); \
    checkAgainstFloats<int32_t, uint8_t>(L, size, T##Inv_PackToR_32s8u_##L##RSfs, plan, bytes,        \
                                         ovkiDFTInv_PackToR_32f_##L##IR, floatPlan, 19);

TEST(FourierScaled, RoundsTheTransformOfFloats) {
    for (const OvkSize2D size : {OvkSize2D{1, 1}, {16, 32}, {53, 45}}) {
        OvkDftPlan2D* floatPlan;
        int bytes, floatBytes;
        ASSERT_EQ(ovkiDFTInitAlloc_R_32f(&floatPlan, size, ovkFftScaleInv, 0), ovkOk);
        ovkiDFTGetBufSize_R_32f(floatPlan, &floatBytes);
        if (size.width == 16) {
            OvkFftPlan2D_32s* plan;
            // Orders 4 and 5 are the 16 x 32 of the list; changing that size means changing these
            // too.
            ASSERT_EQ(ovkiFFTInitAlloc_R_32s(&plan, 4, 5, ovkFftScaleInv, 0), ovkOk);
            ASSERT_EQ(ovkiFFTGetBufSize_R_32s(plan, &bytes), ovkOk);
            EACH_LAYOUT(CHECK, ovkiFFT)
            EXPECT_EQ(ovkiFFTFree_R_32s(plan), ovkOk);
        } else {
            OvkDftPlan2D_32s* plan;
            ASSERT_EQ(ovkiDFTInitAlloc_R_32s(&plan, size, ovkFftScaleInv, 0), ovkOk);
            ASSERT_EQ(ovkiDFTGetBufSize_R_32s(plan, &bytes), ovkOk);
            EACH_LAYOUT(CHECK, ovkiDFT)
            EXPECT_EQ(ovkiDFTFree_R_32s(plan), ovkOk);
        }
        // Beyond the float buffer, 16 x 32 needs 8192 + 64 + 64 = 8320 bytes.
        EXPECT_EQ(bytes, floatBytes + 16 * size.width * size.height + 4 * size.width + 64);
        // The refused Free must leave the float plan whole, as the next line frees it properly.
        EXPECT_EQ(ovkiDFTFree_R_32s((OvkDftPlan2D_32s*)floatPlan), ovkErrObjectMismatch);
        ovkiDFTFree_R_32f(floatPlan);
    }
}

// 2^28 pixels at 16 bytes each come to 2^32, more than an int can hold. The FFT blames the order
// and the DFT the size, but a bad flag is reported before either.
TEST(FourierScaled, RefusesABufferThatNoIntHolds) {
    OvkFftPlan2D_32s* fft;
    OvkDftPlan2D_32s* dft;
    EXPECT_EQ(ovkiFFTInitAlloc_R_32s(&fft, 14, 14, ovkFftScaleInv, 0), ovkErrFftOrder);
    EXPECT_EQ(ovkiDFTInitAlloc_R_32s(&dft, {16384, 16384}, ovkFftScaleInv, 0), ovkErrSize);
    EXPECT_EQ(ovkiDFTInitAlloc_R_32s(&dft, {16384, 16384}, 3, 0), ovkErrFftScaleFlag);
}

}  // namespace
