/*
 * Measures pictures into a moment state and compares what the getters read back with plain models
 * summing pixel * x^m * y^n for m + n up to 3. Kind and State let one check run on double and
 * integer states, which the library keeps strictly apart. A state is first initialised, then
 * measured, then read, and a new measurement replaces the last. Results are compared exactly where
 * the order of additions is promised or the numbers are whole, and within a tolerance elsewhere.
 * The last test walks through refused arguments and depends on the order of its calls.
 */
#include <memory>

#include "tests/kit/contents.h"
#include "tests/kit/pixels.h"

namespace {

// The kinds of state: doubles and integers, each with the functions that take it.
template <class N> struct Kind;
// The readers begin with -1 and check the status without stopping the test, so a call that fails
// and writes nothing shows up as -1 in the comparison that follows.
template <> struct Kind<double> {
    static constexpr auto make = ovkiMomentInitAlloc_64f;
    static constexpr auto free = ovkiMomentFree_64f;
    static double spatial(const OvkMomentState* state, int m, int n, int channel, OvkPoint2D offset = {0, 0}) {
        double value = -1;
        EXPECT_EQ(ovkiGetSpatialMoment_64f(state, m, n, channel, offset, &value), ovkOk);
        return value;
    }
    static double central(const OvkMomentState* state, int m, int n, int channel) {
        double value = -1;
        EXPECT_EQ(ovkiGetCentralMoment_64f(state, m, n, channel, &value), ovkOk);
        return value;
    }
};
template <> struct Kind<int64_t> {
    static constexpr auto make = ovkiMomentInitAlloc_64s;
    static constexpr auto free = ovkiMomentFree_64s;
    static int64_t spatial(const OvkMomentState* state, int m, int n, int channel, OvkPoint2D offset = {0, 0}) {
        int64_t value = -1;
        // The last argument is a scale factor that divides the result by 2^factor, so 0 reads the
        // moment itself.
        EXPECT_EQ(ovkiGetSpatialMoment_64s(state, m, n, channel, offset, &value, 0), ovkOk);
        return value;
    }
    // A negative scaleFactor keeps fraction bits: -20 returns the moment times 2^20, which callers
    // undo with std::ldexp(value, -20).
    static int64_t central(const OvkMomentState* state, int m, int n, int channel, int scaleFactor = 0) {
        int64_t value = -1;
        EXPECT_EQ(ovkiGetCentralMoment_64s(state, m, n, channel, &value, scaleFactor), ovkOk);
        return value;
    }
};
// Owns a state and releases it with the free function of the same Kind. The pairing matters,
// because freeing a double state as an integer one is refused with ovkErrObjectMismatch and would
// leak it.
template <class N> struct State : std::unique_ptr<OvkMomentState, OvkResult (*)(OvkMomentState*)> {
    State() : unique_ptr(nullptr, Kind<N>::free) {
        OvkMomentState* made = nullptr;
        // A constructor can't use ASSERT_EQ, which returns from a void function. If nothing was
        // made, the pointer stays null and the deleter is not called.
        EXPECT_EQ(Kind<N>::make(&made, ovkPreferDefault), ovkOk);
        reset(made);
    }
    // Yields a mutable pointer even from a const State, so the tests can declare their states
    // const and still measure into them.
    operator OvkMomentState*() const { return get(); }
};

// The sum of pixel * x^m * y^n. Doubles are added in the order that is promised: of every row, whole groups of four
// pixels at even and odd places apart, and the others to the even ones.
template <class T> double momentOf(double, const Picture<T>& src, int channels, int channel, int m, int n) {
    const int width = src.width / channels;
    double total = 0;
    for (int y = 0; y < src.height; ++y) {
        double sum[2] = {};
        for (int x = 0; x < width; ++x) {
            double term = src.at(x * channels + channel, y);
            for (int i = 0; i < m; ++i) term *= x;
            // With a width of 7, places 0 and 2 go to sum[0], 1 and 3 to sum[1], and the leftover
            // 4, 5 and 6 to sum[0].
            sum[x < width / 4 * 4 ? x % 2 : 0] += term;
        }
        double row = sum[0] + sum[1];
        // The row is joined before it is multiplied by y. Multiplying each term instead would
        // round differently and break the exact comparison.
        for (int i = 0; i < n; ++i) row *= y;
        total += row;
    }
    return total;
}
template <class T> double exactMoment(const Picture<T>& src, int channels, int channel, int m, int n) {
    // In 128 bits the sums for these integer pictures can't overflow, so the conversion to double
    // at the end is the one place that rounds.
    unsigned __int128 total = 0;
    for (int y = 0; y < src.height; ++y)
        for (int x = 0; x < src.width / channels; ++x) {
            unsigned __int128 term = src.at(x * channels + channel, y);
            for (int i = 0; i < m; ++i) term *= x;
            for (int i = 0; i < n; ++i) term *= y;
            total += term;
        }
    return double(total);
}
// The unnamed first parameter only selects the overload, through N{} in checkMoments. The expected
// integer has passed through a double, so above 2^53 it carries 53 significant bits, and from 2^63
// on it becomes INT64_MIN.
template <class T> int64_t momentOf(int64_t, const Picture<T>& src, int channels, int channel, int m, int n) {
    const double moment = exactMoment(src, channels, channel, m, n);
    return moment < 0x1p63 ? int64_t(moment) : INT64_MIN;
}

template <class N, class T>
void checkMoments(Layout layout, OvkResult (*f)(const T*, int, OvkSize2D, OvkMomentState*)) {
    // One state serves all the widths, so a measurement that added to the previous one instead of
    // replacing it would fail from the second width on.
    const State<N> state;
    for (int width : {1, 2, 3, 4, 7, 8, 9, 23, 24, 26, 257, 861, 862, 1024, 1025, 3444, 3445, 6003}) {
        const int height = width == 3 ? 300 : 4;
        Picture<T> src(width * layout.channels, height, width % 3);
        // At width 6003 two such rows of 16-bit pixels give a moment of order 3, 0 of about
        // 4.3e19. That is beyond 2^63, so the INT64_MIN case of momentOf is reached.
        if (width > 1000 && std::is_integral_v<T>)  // as large as the sums can become
            for (int x = 0; x < src.width; ++x) src.at(x, 1) = src.at(x, 2) = std::numeric_limits<T>::max();
        ASSERT_EQ(f(src, src.step, {width, src.height}, state), ovkOk);
        // The two inner loops visit the ten orders with m + n <= 3; higher ones are refused by the
        // getters.
        for (int channel = 0; channel < layout.colours(); ++channel)
            for (int n = 0; n <= 3; ++n)
                for (int m = 0; m <= 3 - n; ++m)
                    ASSERT_PRED2(same<N>, Kind<N>::spatial(state, m, n, channel),
                                 momentOf(N{}, src, layout.channels, channel, m, n))
                        << "of order " << m << ", " << n << " in channel " << channel << ", width " << width;
    }
}

TEST(Moments, AreSums) {
    checkMoments<double>(C1, ovkiMoments64f_8u_C1R);
    checkMoments<double>(C3, ovkiMoments64f_8u_C3R);
    checkMoments<double>(AC4, ovkiMoments64f_8u_AC4R);
    checkMoments<double>(C1, ovkiMoments64f_16u_C1R);
    checkMoments<double>(C3, ovkiMoments64f_16u_C3R);
    checkMoments<double>(AC4, ovkiMoments64f_16u_AC4R);
    checkMoments<double>(C1, ovkiMoments64f_32f_C1R);
    checkMoments<double>(C3, ovkiMoments64f_32f_C3R);
    checkMoments<double>(AC4, ovkiMoments64f_32f_AC4R);
    checkMoments<int64_t>(C1, ovkiMoments64s_8u_C1R);
    checkMoments<int64_t>(C3, ovkiMoments64s_8u_C3R);
    checkMoments<int64_t>(AC4, ovkiMoments64s_8u_AC4R);
    checkMoments<int64_t>(C1, ovkiMoments64s_16u_C1R);
    checkMoments<int64_t>(C3, ovkiMoments64s_16u_C3R);
    checkMoments<int64_t>(AC4, ovkiMoments64s_16u_AC4R);
}

TEST(Moments, OfLargeImagesAreBeyondIntegers) {
    const Picture<uint16_t> src(3 * 5000, 70);
    fill(src, 65535);
    const State<int64_t> integers;
    const State<double> doubles;
    ASSERT_EQ(ovkiMoments64s_16u_C3R(src, src.step, {5000, 70}, integers), ovkOk);
    ASSERT_EQ(ovkiMoments64f_16u_C3R(src, src.step, {5000, 70}, doubles), ovkOk);
    for (int n = 0; n <= 3; ++n)
        for (int m = 0; m <= 3 - n; ++m) {
            int64_t scaled;
            // Dividing by 2^12 brings the largest moment, about 7.2e20, down to about 1.7e17,
            // which fits 64 bits. The fraction is cut, as the cast in the expected value does.
            ASSERT_EQ(ovkiGetSpatialMoment_64s(integers, m, n, 2, {0, 0}, &scaled, 12), ovkOk);
            EXPECT_EQ(scaled, int64_t(std::ldexp(exactMoment(src, 3, 2, m, n), -12))) << "of order " << m << ", " << n;
            double value;
            ASSERT_EQ(ovkiGetNormalizedSpatialMoment_64f(doubles, m, n, 2, {0, 0}, &value), ovkOk);
            // Normalised moments are at most 1 here (order 0, 0), so a factor of -50 leaves room
            // in 64 bits. One unit is then 2^-50, about 8.9e-16, which the 1e-15 in the tolerance
            // covers.
            ASSERT_EQ(ovkiGetNormalizedSpatialMoment_64s(integers, m, n, 2, {0, 0}, &scaled, -50), ovkOk);
            EXPECT_NEAR(std::ldexp(scaled, -50), value, 1e-15 + 1e-9 * value) << "of order " << m << ", " << n;
        }
    // Proves that the case is as large as intended: order 3, 0 is roughly 65535 * 70 * 5000^4 / 4.
    EXPECT_GT(exactMoment(src, 3, 2, 3, 0), 0x1p64);
}

// The moment about any point, straight from its definition.
double momentAbout(const Picture<uint8_t>& src, double left, double top, int m, int n) {
    double total = 0;
    // std::pow(0, 0) is 1, so order 0, 0 stays the plain sum even for a pixel that lies on the
    // point itself.
    for (int y = 0; y < src.height; ++y)
        for (int x = 0; x < src.width; ++x) total += src.at(x, y) * std::pow(x - left, m) * std::pow(y - top, n);
    return total;
}

TEST(Moments, AreReadAboutAnyPoint) {
    const Picture<uint8_t> src(9, 7);
    const OvkPoint2D offset{5, -3};
    const State<double> doubles;
    const State<int64_t> integers;
    ASSERT_EQ(ovkiMoments64f_8u_C1R(src, src.step, {9, 7}, doubles), ovkOk);
    ASSERT_EQ(ovkiMoments64s_8u_C1R(src, src.step, {9, 7}, integers), ovkOk);
    const double sum = momentAbout(src, 0, 0, 0, 0);
    // The centre of gravity, about which central moments are taken. It needs a sum other than 0.
    const double x = momentAbout(src, 0, 0, 1, 0) / sum, y = momentAbout(src, 0, 0, 0, 1) / sum;
    double e[4][4];
    for (int n = 0; n <= 3; ++n)
        for (int m = 0; m <= 3 - n; ++m) {
            SCOPED_TRACE("order " + std::to_string(m) + ", " + std::to_string(n));
            // The normalising power grows with the order: sum^-1 for order 0, sum^-2 for order 2
            // and sum^-2.5 for order 3.
            const double norm = std::pow(sum, -(m + n + 2) / 2.0), tolerance = 1e-9 * sum * 1000;
            // The library adds the offset to the coordinates while momentAbout subtracts its
            // point, hence the minus signs. With {5, -3} the pixel at (2, 1) counts as (7, -2).
            const double spatial = momentAbout(src, -offset.x, -offset.y, m, n), central = momentAbout(src, x, y, m, n);
            // These are whole numbers far below 2^53, so doubles hold them exactly and no
            // tolerance is needed.
            EXPECT_EQ(Kind<double>::spatial(doubles, m, n, 0, offset), spatial);
            EXPECT_EQ(Kind<int64_t>::spatial(integers, m, n, 0, offset), spatial);
            EXPECT_NEAR(Kind<double>::central(doubles, m, n, 0), central, tolerance);
            EXPECT_NEAR(std::ldexp(Kind<int64_t>::central(integers, m, n, 0, -20), -20), central, 1e-5);

            double value;
            ASSERT_EQ(ovkiGetNormalizedSpatialMoment_64f(doubles, m, n, 0, offset, &value), ovkOk);
            EXPECT_NEAR(value, spatial * norm, 1e-12 * std::abs(spatial * norm));
            ASSERT_EQ(ovkiGetNormalizedCentralMoment_64f(doubles, m, n, 0, &value), ovkOk);
            EXPECT_NEAR(value, central * norm, tolerance * norm);
            // Entries with m + n > 3 stay unset. The invariants below read orders 2 and 3 only.
            e[m][n] = value;

            int64_t scaled;
            ASSERT_EQ(ovkiGetNormalizedSpatialMoment_64s(integers, m, n, 0, offset, &scaled, -30), ovkOk);
            EXPECT_NEAR(std::ldexp(scaled, -30), spatial * norm, 1e-8);
            ASSERT_EQ(ovkiGetNormalizedCentralMoment_64s(integers, m, n, 0, &scaled, -30), ovkOk);
            // An integer state normalises the central moment after its fraction has been cut, so
            // the expected value starts from the cut integer and not from `central`.
            EXPECT_NEAR(std::ldexp(scaled, -30), Kind<int64_t>::central(integers, m, n, 0) * norm, 1e-8);
        }

    const double p = e[3][0] + e[1][2], q = e[2][1] + e[0][3], a = e[3][0] - 3 * e[1][2], b = 3 * e[2][1] - e[0][3];
    const double d = e[2][0] - e[0][2];
    // Mirroring the picture changes the sign of the seventh value alone, so a swapped sign in a or
    // b shows there.
    const double wanted[] = {e[2][0] + e[0][2],
                             d * d + 4 * e[1][1] * e[1][1],
                             a * a + b * b,
                             p * p + q * q,
                             a * p * (p * p - 3 * q * q) + b * q * (3 * p * p - q * q),
                             d * (p * p - q * q) + 4 * e[1][1] * p * q,
                             b * p * (p * p - 3 * q * q) - a * q * (3 * p * p - q * q)};
    double hu[7];
    int64_t scaled[7];
    ASSERT_EQ(ovkiGetHuMoments_64f(doubles, 0, hu), ovkOk);
    // With a factor of -60 an int64_t holds values below 8 in units of 2^-60, about 8.7e-19. The
    // extra 1e-17 allowed below is some eleven units.
    ASSERT_EQ(ovkiGetHuMoments_64s(integers, 0, scaled, -60), ovkOk);
    for (int i = 0; i < 7; ++i) {
        EXPECT_NEAR(hu[i], wanted[i], 1e-9 * std::abs(wanted[i])) << "Hu moment " << i;
        EXPECT_NEAR(std::ldexp(scaled[i], -60), wanted[i], 1e-9 * std::abs(wanted[i]) + 1e-17) << "Hu moment " << i;
    }
}

TEST(Moments, AreCutToIntegers) {
    const std::vector<uint8_t> ones(6, 1);
    // A state may lie at any address.
    int bytes;
    ASSERT_EQ(ovkiMomentGetStateSize_64s(ovkPreferDefault, &bytes), ovkOk);
    EXPECT_EQ(bytes, 400);
    const GuardedMemory memory(bytes);
    // One byte before the last place where the state would fit, so an aligned end of the memory
    // gives an odd address. The memory belongs to the test, which is why the state is set up by
    // Init and never passed to Free.
    auto* state = (OvkMomentState*)(memory.end() - bytes - 1);
    ASSERT_EQ(ovkiMomentInit_64s(state, ovkPreferDefault), ovkOk);
    ASSERT_EQ(ovkiMoments64s_8u_C1R(ones.data(), 3, {3, 2}, state), ovkOk);
    // Six ones in two rows have their centre at y = 0.5, so each adds 0.25. The 1.5 is cut to 1,
    // while a factor of -1 doubles it first and gives 3.
    EXPECT_EQ(Kind<int64_t>::central(state, 0, 2, 0), 1);  // of 1.5
    EXPECT_EQ(Kind<int64_t>::central(state, 0, 2, 0, -1), 3);
    EXPECT_EQ(Kind<int64_t>::central(state, 0, 0, 0, 1), 3);
    // 6 * 2^62 is about 2.8e19 and passes 2^63. The next line takes the smallest factor, whose
    // negation doesn't fit an int.
    EXPECT_EQ(Kind<int64_t>::central(state, 0, 0, 0, -62), INT64_MIN);  // too large
    EXPECT_EQ(Kind<int64_t>::central(state, 0, 0, 0, INT32_MIN), INT64_MIN);
}

TEST(Moments, RefuseWhatDoesNotFit) {
    const uint8_t pixels[32] = {};
    const State<double> doubles;
    const State<int64_t> integers;
    // A marker: the getters that fail below must leave it alone until the check for 7.
    double value = 7;
    EXPECT_EQ(ovkiGetSpatialMoment_64f(doubles, 0, 0, 0, {0, 0}, &value), ovkErrChannelRange);  // nothing measured yet

    // The kind of the state is checked before the step, since the same step of 0 with a matching
    // state gives ovkErrStep further down. The refused free must leave the state usable, as the
    // later calls need it.
    EXPECT_EQ(ovkiMoments64f_8u_C1R(pixels, 0, {0, 0}, integers), ovkErrObjectMismatch);
    EXPECT_EQ(ovkiMoments64s_8u_C1R(pixels, 0, {0, 0}, doubles), ovkErrObjectMismatch);
    EXPECT_EQ(ovkiMomentFree_64s(doubles), ovkErrObjectMismatch);
    EXPECT_EQ(ovkiMoments64f_8u_C3R(pixels, 0, {0, 0}, doubles), ovkErrStep);
    // Three pixels of three bytes need a step of 9. The call with 9 succeeds and leaves three
    // channels of zeros, which the getters below read.
    EXPECT_EQ(ovkiMoments64f_8u_C3R(pixels, 8, {3, 2}, doubles), ovkErrStepTooShort);
    EXPECT_EQ(ovkiMoments64f_8u_C3R(pixels, 9, {3, 2}, doubles), ovkOk);

    // Order 2 + 2 exceeds 3 and channel 3 doesn't exist either; the order is reported first.
    EXPECT_EQ(ovkiGetSpatialMoment_64f(doubles, 2, 2, 3, {0, 0}, &value), ovkErrSize);
    EXPECT_EQ(ovkiGetSpatialMoment_64f(doubles, -1, 2, 0, {0, 0}, &value), ovkErrSize);
    EXPECT_EQ(ovkiGetSpatialMoment_64f(doubles, 0, 0, 3, {0, 0}, &value), ovkErrChannelRange);
    EXPECT_EQ(ovkiGetSpatialMoment_64s(doubles, 0, 0, 0, {0, 0}, (int64_t*)&value, 0), ovkErrObjectMismatch);
    // The centre can't be found when the sum is 0, so central and Hu moments fail without writing.
    EXPECT_EQ(ovkiGetCentralMoment_64f(doubles, 1, 0, 2, &value), ovkErrZeroMoment);
    EXPECT_EQ(ovkiGetHuMoments_64f(doubles, 0, &value), ovkErrZeroMoment);
    EXPECT_EQ(value, 7);
    EXPECT_EQ(ovkiGetNormalizedSpatialMoment_64f(doubles, 0, 0, 0, {0, 0}, &value), ovkErrZeroMoment);
    EXPECT_EQ(value, 0);  // the moment as it is

    // Measuring one channel replaces the three from before, so channel 1 is out of range now.
    EXPECT_EQ(ovkiMoments64f_8u_C1R(pixels, 1, {1, 1}, doubles), ovkOk);
    EXPECT_EQ(ovkiGetSpatialMoment_64f(doubles, 0, 0, 1, {0, 0}, &value), ovkErrChannelRange);
}

}  // namespace
