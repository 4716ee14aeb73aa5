/*
 * Tests the multiplication of colours by alpha, either each pixel's own or one constant, for
 * interleaved pixels and for separate planes. The expected values come from one integer formula.
 * The two families treat the alpha channel differently: a pixel's own alpha stays as it is, while
 * a constant replaces it in the layouts that have one. Two further tests cover an alpha plane that
 * can't be written and a null pointer in the last plane.
 */
#include "tests/kit/planes.h"

namespace {

// The product is widened to avoid overflow and the quotient is cut off: for bytes, 100 * 128 =
// 12800 divided by 255 gives 50.
template <class T> T multiplied(T colour, T alpha) {
    return T(uint64_t{colour} * alpha / std::numeric_limits<T>::max());
}

// Every pixel by its own alpha.
template <class T>
void checkOwnAlpha(OvkResult (*f)(const T*, int, T*, int, OvkSize2D), OvkResult (*inPlace)(T*, int, OvkSize2D),
                   OvkResult (*planes)(const T* const*, int, T* const*, int, OvkSize2D),
                   OvkResult (*planesInPlace)(T* const*, int, OvkSize2D)) {
    forManyShapes(C4, [=](int elements, OvkSize2D roi, int padding) {
        const Picture<T> src(elements, roi.height, padding), dst(elements, roi.height), image(elements, roi.height);
        const Planes<T> srcPlanes(src), dstPlanes(dst), imagePlanes(src);
        // The in-place functions overwrite their input, so image and imagePlanes start with the
        // source's contents, and the expected values are read from src.
        image.copyFrom(src);
        ASSERT_EQ(f(src, src.step, dst, dst.step, roi), ovkOk);
        ASSERT_EQ(inPlace(image, image.step, roi), ovkOk);
        ASSERT_EQ(planes(srcPlanes, srcPlanes.step, dstPlanes, dstPlanes.step, roi), ovkOk);
        ASSERT_EQ(planesInPlace(imagePlanes, imagePlanes.step, roi), ovkOk);
        for (int y = 0; y < roi.height; ++y)
            for (int x = 0; x < elements; ++x) {
                // x counts elements, four to a pixel, and x | 3 is the index of the pixel's alpha:
                // 4, 5, 6 and 7 all lead to 7.
                const T alpha = src.at(x | 3, y), wanted = x % 4 == 3 ? alpha : multiplied(src.at(x, y), alpha);
                ASSERT_EQ(dst.at(x, y), wanted);
                ASSERT_EQ(image.at(x, y), wanted);
                ASSERT_EQ(dstPlanes.at(x, y), wanted);
                ASSERT_EQ(imagePlanes.at(x, y), wanted);
            }
    });
}

// All pixels by one alpha, which becomes theirs where they have one.
template <class T>
void checkConstant(OvkResult (*f)(const T*, int, T, T*, int, OvkSize2D), OvkResult (*inPlace)(T, T*, int, OvkSize2D),
                   Layout layout) {
    for (int i = 0; i < 4; ++i) {
        const T alpha = randomElement<T>();
        // The fourth channel becomes the constant only if the layout has an alpha. In C4 it is
        // multiplied like a colour.
        const auto model = [=](T x, Channel c) {
            return layout.keepsAlpha && c.index == 3 ? alpha : multiplied(x, alpha);
        };
        // Hands on the channel count without keepsAlpha. These functions do write the alpha of
        // AC4, so the model has to judge that channel too.
        checkImages(f, {layout.channels}, model, alpha);
        checkImages(inPlace, {layout.channels}, model, alpha);
    }
}
// Overload for planes, told apart by its pointers to pointers. It takes no layout because the
// fourth plane is always the alpha and must be filled with the constant.
template <class T>
void checkConstant(OvkResult (*f)(const T* const*, int, T, T* const*, int, OvkSize2D),
                   OvkResult (*inPlace)(T, T* const*, int, OvkSize2D)) {
    forManyShapes(C4, [=](int elements, OvkSize2D roi, int padding) {
        const T alpha = randomElement<T>();
        const Picture<T> src(elements, roi.height, padding);
        const Planes<T> srcPlanes(src), dst(src), image(src);
        ASSERT_EQ(f(srcPlanes, srcPlanes.step, alpha, dst, dst.step, roi), ovkOk);
        ASSERT_EQ(inPlace(alpha, image, image.step, roi), ovkOk);
        for (int y = 0; y < roi.height; ++y)
            for (int x = 0; x < elements; ++x) {
                const T wanted = x % 4 == 3 ? alpha : multiplied(src.at(x, y), alpha);
                ASSERT_EQ(dst.at(x, y), wanted);
                ASSERT_EQ(image.at(x, y), wanted);
            }
    });
}

// T is deduced from the function pointers, so the type's suffix is enough. The last call passes no
// layout and thereby picks the overload for planes.
#define CHECK(type)                                                                                             \
    checkOwnAlpha(ovkiAlphaPremul_##type##_AC4R, ovkiAlphaPremul_##type##_AC4IR, ovkiAlphaPremul_##type##_AP4R, \
                  ovkiAlphaPremul_##type##_AP4IR);                                                              \
    checkConstant(ovkiAlphaPremulC_##type##_C1R, ovkiAlphaPremulC_##type##_C1IR, C1);                           \
    checkConstant(ovkiAlphaPremulC_##type##_C3R, ovkiAlphaPremulC_##type##_C3IR, C3);                           \
    checkConstant(ovkiAlphaPremulC_##type##_C4R, ovkiAlphaPremulC_##type##_C4IR, C4);                           \
    checkConstant(ovkiAlphaPremulC_##type##_AC4R, ovkiAlphaPremulC_##type##_AC4IR, AC4);                        \
    checkConstant(ovkiAlphaPremulC_##type##_AP4R, ovkiAlphaPremulC_##type##_AP4IR)

TEST(Premultiply, Bytes) { CHECK(8u); }
TEST(Premultiply, Words) { CHECK(16u); }

TEST(Premultiply, OnlyReadsTheAlphasInPlace) {
    static const uint8_t alphas[] = {0, 255};  // in memory that can't be written
    uint8_t colours[] = {9, 9};
    // One buffer serves as all three colour planes. This does no harm with these alphas, as
    // multiplying repeatedly by 0 or by 255 / 255 gives the same as doing it once: 9 becomes 0 or
    // stays 9. The cast is needed because the function takes pointers to writable planes.
    uint8_t* const planes[] = {colours, colours, colours, const_cast<uint8_t*>(alphas)};
    EXPECT_EQ(ovkiAlphaPremul_8u_AP4IR(planes, 2, {2, 1}), ovkOk);
    EXPECT_EQ(colours[0], 0);
    EXPECT_EQ(colours[1], 9);
}

TEST(Premultiply, ChecksEveryPlaneBeforeTheSize) {
    uint8_t pixel = 0;
    // Only the alpha plane is null and the width is 0 as well, so a check that stopped after the
    // colours or began with the size would return something else.
    uint8_t* const planes[] = {&pixel, &pixel, &pixel, nullptr};
    EXPECT_EQ(ovkiAlphaPremulC_8u_AP4IR(1, planes, 1, {0, 1}), ovkErrNullPointer);
}

}  // namespace
