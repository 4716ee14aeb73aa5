/*
 * Converts rows of single bits to elements and back and compares them bit by bit through bitAt().
 * forRowsOfBits() supplies pairs of bit offset and width, and each check builds pictures just
 * large enough for them. The functions differ in how they count: ovkiConvert starts at a byte's
 * highest bit, the BinToGray and GrayToBin functions at its lowest.
 */
#include "tests/kit/cachesize.h"

namespace {

constexpr int offsets[] = {0, 1, 3, 7, 8, 13};

// The bit `position` bits after the lowest or the highest bit of a row's first byte.
bool bitAt(const Picture<uint8_t>& image, int y, int position, bool highestFirst) {
    // Position 10 is in byte 1, which is shifted by 5 when the highest bit comes first and by 2
    // otherwise.
    return image.at(position / 8, y) >> (highestFirst ? 7 - position % 8 : position % 8) & 1;
}

// The widths are those at which rows end within a byte, within a vector and after it.
template <class Check> void forRowsOfBits(Check check) {
    for (int offset : offsets)
        for (int width : {1, 2, 5, 8, 15, 16, 17, 31, 33, 49, 200}) {
            SCOPED_TRACE("offset " + std::to_string(offset) + ", width " + std::to_string(width));
            check(offset, width);
            // A fatal assertion only leaves the lambda it stands in, so the loops have to be
            // stopped here.
            if (testing::Test::HasFatalFailure()) return;
        }
}

TEST(Bits, ToBytes) {
    forRowsOfBits([](int offset, int width) {
        // The offset counts from the start of the row and may pass whole bytes: offset 13 and
        // width 5 need 18 bits, so three bytes.
        const Picture<uint8_t> source((offset + width + 7) / 8, 3), result(width, 3, 2);
        ASSERT_EQ(ovkiConvert_1u8u_C1R(source, source.step, offset, result, result.step, {width, 3}), ovkOk);
        for (int y = 0; y < 3; ++y)
            for (int x = 0; x < width; ++x)
                ASSERT_EQ(result.at(x, y), bitAt(source, y, offset + x, true) ? 255 : 0) << x << ", " << y;
    });
}

template <class T> void checkBinToGray(OvkResult (*f)(const uint8_t*, int, int, T*, int, OvkSize2D, T, T)) {
    forRowsOfBits([=](int offset, int width) {
        // These functions use only the offset within a byte: 13 starts at bit 5 of the first byte,
        // and 8 at bit 0. The source is sized for that and has no byte to skip.
        const int firstBit = offset % 8;
        const Picture<uint8_t> source((firstBit + width + 7) / 8, 3, 1);
        const Picture<T> result(width, 3, 2);
        const T low = randomElement<T>(), high = randomElement<T>();
        ASSERT_EQ(f(source, source.step, offset, result, result.step, {width, 3}, low, high), ovkOk);
        for (int y = 0; y < 3; ++y)
            for (int x = 0; x < width; ++x)
                ASSERT_EQ(result.at(x, y), bitAt(source, y, firstBit + x, false) ? high : low) << x << ", " << y;
    });
}

TEST(Bits, ToGray) {
    checkBinToGray(ovkiBinToGray_1u8u_C1R);
    checkBinToGray(ovkiBinToGray_1u16u_C1R);
    checkBinToGray(ovkiBinToGray_1u16s_C1R);
    checkBinToGray(ovkiBinToGray_1u32f_C1R);
}

TEST(Bits, ToAnImageLargerThanTheCache) {
    const Picture<uint8_t> source(500, 200);
    checkPastCache<uint8_t>(3990, 200, [&](auto& dst) {
        return ovkiBinToGray_1u8u_C1R(source, source.step, 3, dst, dst.step, {3990, 200}, 0, 255);
    });
}

template <class T> void checkGrayToBin(OvkResult (*f)(const T*, int, uint8_t*, int, int, OvkSize2D, T)) {
    forRowsOfBits([=](int offset, int width) {
        const Picture<T> source(width, 3, 1);
        // Taking the threshold from the picture makes sure that one element equals it, and that
        // one has to give 0. It is read from row 1, so the NaN put into row 0 can't become the
        // threshold.
        const T threshold = source.at(width / 2, 1);
        if (std::is_floating_point_v<T>) source.at(0, 0) = T(NAN);
        const Picture<uint8_t> result((offset + width + 7) / 8, 3, 2), old(result.width, 3);
        // The copy has to be taken before the call, as bits outside the row must keep their
        // values. With offset 3 and width 2 only bits 3 and 4 may change; with offset 13 the whole
        // first byte stays.
        old.copyFrom(result);
        ASSERT_EQ(f(source, source.step, result, result.step, offset, {width, 3}, threshold), ovkOk);
        for (int y = 0; y < 3; ++y)
            for (int i = 0; i < 8 * result.width; ++i) {
                const int x = i - offset;
                const bool inside = x >= 0 && x < width;
                ASSERT_EQ(bitAt(result, y, i, false), inside ? source.at(x, y) > threshold : bitAt(old, y, i, false))
                    << x << ", " << y;
            }
    });
}

TEST(Bits, FromGray) {
    checkGrayToBin(ovkiGrayToBin_8u1u_C1R);
    checkGrayToBin(ovkiGrayToBin_16u1u_C1R);
    checkGrayToBin(ovkiGrayToBin_16s1u_C1R);
    checkGrayToBin(ovkiGrayToBin_32f1u_C1R);
}

TEST(Bits, NegativeOffsetsAfterSteps) {
    uint8_t source = 0, result = 0;
    EXPECT_EQ(ovkiConvert_1u8u_C1R(&source, 0, -1, &result, 1, {1, 1}), ovkErrStep);
    EXPECT_EQ(ovkiConvert_1u8u_C1R(&source, 1, -1, &result, 1, {1, 1}), ovkErrSize);
    // An offset of -8 leaves no remainder modulo 8, so only a check of the offset itself finds it.
    EXPECT_EQ(ovkiBinToGray_1u8u_C1R(&source, 1, -8, &result, 1, {1, 1}, 0, 1), ovkErrSize);
    EXPECT_EQ(ovkiGrayToBin_8u1u_C1R(&source, 1, &result, 1, -1, {1, 1}, 0), ovkErrSize);
}

TEST(Bits, Complement) {
    // Negative numbers become a sign bit and a magnitude: -5 gives 0x80000005. Negating in 64 bits
    // keeps INT32_MIN from overflowing, and it maps to itself.
    checkImages(ovkiComplement_32s_C1IR, C1,
                [](int32_t x) { return x < 0 ? int32_t(0x80000000u | uint32_t(-int64_t{x})) : x; });
    int32_t value = 0;
    EXPECT_EQ(ovkiComplement_32s_C1IR(&value, 0, {0, 1}), ovkErrStep);
}

}  // namespace
