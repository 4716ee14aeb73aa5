// Powers of two give the same bits in every version: a plain model, one number at a time, holds them.
#include <bit>

#include "tests/kit/contents.h"
#include "tests/transform/directsums.h"

namespace {

// Plain floats, one rounding to each operation. The model's results depend on the order in which
// these operators are applied, so equal algebra is not enough when editing it.
struct Pair {
    float re, im;
    Pair operator+(Pair b) const { return {re + b.re, im + b.im}; }
    Pair operator-(Pair b) const { return {re - b.re, im - b.im}; }
    Pair operator*(float f) const { return {re * f, im * f}; }
    Pair conjugate() const { return {re, -im}; }
};
using Line = std::vector<Pair>;

// exp(-2 pi i k / n), with exact zeros.
Pair root(int k, int n) {
    // In long double cos(pi / 2) comes out tiny but not zero. Values below 1e-15 become a positive
    // zero, as does the -0 that -sin(0) gives, because the tests look at the signs of zeros.
    const auto nearest = [](long double x) { return std::abs(x) < 1e-15 ? 0.f : float(x); };
    const long double angle = 2 * std::numbers::pi_v<long double> * k / n;
    return {nearest(std::cos(angle)), nearest(-std::sin(angle))};
}

// Splits a line recursively into interleaved parts and joins them by butterflies of radix 4 or 8.
// The length of the whole line is kept beside the recursion because lines up to 32 round
// differently from longer ones, even in their smallest parts.
struct Model {
    bool isInverse;
    int length;  // of the whole complex line

    // Multiplies by -i forward and by i in the inverse, without rounding: forward, 1 + 2i becomes
    // 2 - i.
    Pair turn(Pair z) const { return isInverse ? Pair{-z.im, z.re} : Pair{z.im, -z.re}; }
    // The inverse multiplies by the conjugate of w, so one set of roots serves both directions.
    Pair twiddled(Pair y, Pair w) const {
        if (isInverse) return {y.re * w.re + y.im * w.im, w.re * y.im - w.im * y.re};
        return {y.re * w.re - y.im * w.im, w.re * y.im + w.im * y.re};
    }
    // Short lines skip most multiplications by 1. In the one that they make, both sines are the same zero.
    Pair leg(Pair y, int q, int k, int n) const {
        if (q == 0 || n <= 8) return y;
        // Long lines multiply even by 1 at k = 0. For finite numbers that can only change the sign
        // of a zero, but an infinity times the zero sine gives NaN.
        if (length > 32 || k > 0) return twiddled(y, root(q * k, n));
        const Pair zeros{y.im * 0.f, y.re * 0.f};
        // Only leg 1 bears the trace of that multiplication; the later legs pass unchanged.
        return q > 1 ? y : isInverse ? y - zeros : y + zeros;
    }
    // The factor goes in between the two rounds of additions. Forward, the real numbers 1, 2, 3, 4
    // give a = 4, b = -2, c = 6, d = 2i, and so 10, -2 + 2i, -2, -2 - 2i.
    Line four(Pair x0, Pair x1, Pair x2, Pair x3, float f = 1) const {
        const Pair a = (x0 + x2) * f, b = (x0 - x2) * f, c = (x1 + x3) * f, d = turn(x1 - x3) * f;
        return {a + c, b + d, a - c, b - d};
    }
    Line eight(const Line& x) const {
        const Line even = four(x[0], x[2], x[4], x[6]);
        Line odd = four(x[1], x[3], x[5], x[7]), out(8);
        // The constants are neighbouring floats, one step apart, on either side of the square root
        // of 1/2. Exchanging them changes the last bits of results.
        const float c = std::bit_cast<float>(length <= 32 ? 0x3F3504F3 : 0x3F3504F4);
        // Short lines add first and multiply once; long lines multiply both terms and then add.
        // The values agree but the rounding does not.
        odd[1] = length <= 32 ? (odd[1] + turn(odd[1])) * c : odd[1] * c + turn(odd[1] * c);
        odd[2] = turn(odd[2]);
        odd[3] = length <= 32 ? (odd[3] - turn(odd[3])) * -c : odd[3] * -c - turn(odd[3] * -c);
        for (int q = 0; q < 4; ++q) out[q] = even[q] + odd[q], out[q + 4] = even[q] - odd[q];
        return out;
    }
    // The last pass is of radix 8, but for 4, 16 and 64 points. A line of 16 is scaled before its last additions.
    Line transform(const Line& x, float factor = 1) const {
        const int n = x.size();
        if (n == 1) return x;
        // So 128 splits as 8 * 16, and 2048 as 8 * 256, then 8 * 32, then 8 * 4. A length of 2
        // would give a span of 0, so callers must avoid it.
        const int radix = n == 4 || n == 16 || n == 64 ? 4 : 8, span = n / radix;
        std::vector<Line> parts(radix);
        for (int i = 0; i < n; ++i) parts[i % radix].push_back(x[i]);
        // Parts are transformed without a factor; only the outermost pass scales.
        for (Line& part : parts) part = transform(part);
        Line out(n), legs(radix);
        for (int k = 0; k < span; ++k) {
            for (int q = 0; q < radix; ++q) legs[q] = leg(parts[q][k], q, k, n);
            // For 16 points the factor goes into the butterfly, and the multiplication below is
            // then by 1.
            legs = radix == 4 ? four(legs[0], legs[1], legs[2], legs[3], n == 16 ? factor : 1) : eight(legs);
            for (int q = 0; q < radix; ++q) out[k + q * span] = legs[q] * (n == 16 ? 1 : factor);
        }
        return out;
    }
};

// Lines in a picture: the number at `first`, and every `stride` floats after it.
struct Numbers {
    // Points into the picture, so writing through operator[] changes the image itself. The stride
    // counts floats, not bytes.
    float* first;
    int stride, length;
    float& operator[](int n) const { return first[n * stride]; }
};

// The imaginary part is the float right after the real one, whatever the stride. That suits rows
// of pairs as well as columns two floats wide.
void complexLine(Numbers x, bool isInverse, float factor) {
    Line line(x.length);
    for (int n = 0; n < x.length; ++n) line[n] = {x[n], (&x[n])[1]};
    line = Model{isInverse, x.length}.transform(line, factor);
    for (int n = 0; n < x.length; ++n) x[n] = line[n].re, (&x[n])[1] = line[n].im;
}

// Real lines of 4 and 8 are scaled after their first additions.
void shortRealForward(Numbers x, float f) {
    if (x.length == 4) {
        // All four results are computed before the first is stored, since input and output share
        // their places. 1, 2, 3, 4 with factor 1 become 10, -2, 2, -2: the first term, the real
        // and imaginary parts of the second, and the last.
        const float s0 = (x[0] + x[2]) * f, s1 = (x[1] + x[3]) * f, re = (x[0] - x[2]) * f, im = (x[3] - x[1]) * f;
        x[0] = s0 + s1, x[1] = re, x[2] = im, x[3] = s0 - s1;
        return;
    }
    const float c = 0.70710677f;
    float s[4], d[4];
    for (int n = 0; n < 4; ++n) s[n] = (x[n] + x[n + 4]) * f, d[n] = (x[n] - x[n + 4]) * f;
    // The sums of a line of 8 form a line of 4 that holds the even terms. They are scaled already,
    // hence the factor 1.
    shortRealForward({s, 1, 4}, 1);
    x[0] = s[0], x[3] = s[1], x[4] = s[2], x[7] = s[3];
    x[1] = d[0] + c * (d[1] - d[3]), x[2] = -d[2] - c * (d[1] + d[3]);
    x[5] = d[0] - c * (d[1] - d[3]), x[6] = d[2] - c * (d[1] + d[3]);
}
// Undoes the packed form of 4 up to a gain of 4: 10, -2, 2, -2 with factor 1 give 4, 8, 12, 16.
void realInverseOf4(Numbers x, float f) {
    const float sum = (x[0] + x[3]) * f, difference = (x[0] - x[3]) * f, re = 2 * x[1] * f, im = 2 * x[2] * f;
    x[0] = sum + re, x[1] = difference - im, x[2] = sum - re, x[3] = difference + im;
}

// Reads the line as half as many complex numbers, transforms those and separates the terms.
// Lengths must be powers of two from 4 up.
void realForward(Numbers x, float factor) {
    if (x.length <= 8) return shortRealForward(x, factor);
    const int half = x.length / 2;
    Line z(half);
    for (int n = 0; n < half; ++n) z[n] = {x[2 * n], x[2 * n + 1]};
    z = Model{false, half}.transform(z, factor);
    const auto set = [&](int k, Pair value) { x[2 * k - 1] = value.re, x[2 * k] = value.im; };
    x[0] = z[0].re + z[0].im, x[x.length - 1] = z[0].re - z[0].im;
    // Terms k and half - k come from the same two numbers. At k = half / 2 they coincide and the
    // second write stays.
    for (int k = 1; k <= half / 2; ++k) {
        // The root's imaginary part is minus the sine, so this is (1 - sine) / 2, rounded to float
        // once.
        const float cosine = 0.5f * root(k, x.length).re, rest = 0.5 + 0.5 * root(k, x.length).im;
        const Pair b = z[half - k].conjugate(), d = z[k] - b,
                   p{rest * d.re + cosine * d.im, rest * d.im - cosine * d.re};
        set(k, b + p), set(half - k, (z[k] - p).conjugate());
    }
}

// Runs the separation backwards, then a complex inverse of half the length. The sums are not
// halved, which makes up for the shorter line: the gain is the full length.
void realInverse(Numbers x, float factor) {
    if (x.length == 4) return realInverseOf4(x, factor);
    const int half = x.length / 2;
    Line z(half);
    z[0] = {x[0] + x[x.length - 1], x[0] - x[x.length - 1]};
    for (int k = 1; k <= half / 2; ++k) {
        const Pair a{x[2 * k - 1], x[2 * k]}, b{x[2 * (half - k) - 1], -x[2 * (half - k)]}, t = root(k, x.length);
        const Pair s = a + b, d = a - b, p{t.im * d.re - t.re * d.im, t.im * d.im + t.re * d.re};
        z[k] = s + p, z[half - k] = (s - p).conjugate();
    }
    z = Model{true, half}.transform(z, factor);
    for (int n = 0; n < half; ++n) x[2 * n] = z[n].re, x[2 * n + 1] = z[n].im;
}

// The factors of a row and a column multiply to 1 / sqrt(width * height), as ovkFftScaleSqrt asks.
float factorOf(int length) { return 1 / std::sqrt(double(length)); }

// Forward does rows and then columns, the inverse columns and then rows; the conditions in the
// loops switch off the one that does not apply.
void realImage(const Picture<float>& image, bool isInverse) {
    const int width = image.width, height = image.height;
    const auto real = isInverse ? realInverse : realForward;
    for (int y = 0; y < height && !isInverse; ++y) real({&image.at(0, y), 1, width}, factorOf(width));
    // In the packed form the first and last columns hold real terms, and those between hold pairs.
    // At width 8, columns 0 and 7 are real lines, and 1-2, 3-4 and 5-6 are complex ones.
    for (const int x : {0, width - 1}) real({&image.at(x, 0), width, height}, factorOf(height));
    for (int x = 1; x < width - 1; x += 2) complexLine({&image.at(x, 0), width, height}, isInverse, factorOf(height));
    for (int y = 0; y < height && isInverse; ++y) real({&image.at(0, y), 1, width}, factorOf(width));
}

void complexImage(const Picture<float>& image, bool isInverse) {
    const int width = image.width / 2, height = image.height;
    for (int y = 0; y < height; ++y) complexLine({&image.at(0, y), 2, width}, isInverse, factorOf(width));
    for (int x = 0; x < width; ++x) complexLine({&image.at(2 * x, 0), 2 * width, height}, isInverse, factorOf(height));
}

// The signs of zeros and the spread of an infinity show a multiplication too many.
enum class Content { noise, zeros, negativeZeros, infinity };
void change(const Picture<float>& image, Content content) {
    // Multiplying by 0 keeps each sign, so this is a mixture of 0 and -0.
    if (content == Content::zeros) changeEach(image, [](float x) { return x * 0; });
    if (content == Content::negativeZeros) fill(image, -0.f);
    // Puts it in the fifth float, which is the start of the second row when the width is 4.
    if (content == Content::infinity) image.at(4 % image.width, 4 / image.width) = INFINITY;
}

// Runs transform(src, dst) and the model on every content.
void expectSameBits(int floats, int height, bool isInverse, auto transform, auto model) {
    for (const Content content : {Content::noise, Content::zeros, Content::negativeZeros, Content::infinity}) {
        const Picture<float> image(floats, height), result(floats, height);
        change(image, content);
        // The library must run first, because the model overwrites the image.
        ASSERT_EQ(transform(image, result), ovkOk);
        model(image, isInverse);
        EXPECT_TRUE(areSame(result, image))
            << floats << " x " << height << (isInverse ? " inverse" : " forward") << ", content " << int(content);
    }
}

TEST(FourierBits, OfRealImages) {
    for (const OvkSize2D size : {OvkSize2D{128, 256}, {64, 32}, {2048, 64}, {32, 4}, {4, 4}, {8, 8}}) {
        OvkDftPlan2D* plan;
        ASSERT_EQ(ovkiDFTInitAlloc_R_32f(&plan, size, ovkFftScaleSqrt, 0), ovkOk);
        for (const bool isInverse : {false, true}) {
            if (isInverse && size.width == 8) continue;  // held only to its accuracy
            const auto transform = [&](const auto& src, const auto& dst) {
                return (isInverse ? ovkiDFTInv_PackToR_32f_C1R : ovkiDFTFwd_RToPack_32f_C1R)(src, src.step, dst,
                                                                                             dst.step, plan, nullptr);
            };
            expectSameBits(size.width, size.height, isInverse, transform, realImage);
        }
        ovkiDFTFree_R_32f(plan);
    }
}

TEST(FourierBits, OfComplexImages) {
    // The sides run through 4, 8, 16, 32, 64, 128, 512 and 4096, which takes in both radices and
    // both sides of the limit of 32. A side of 1 leaves its lines unchanged.
    for (const auto& [orderX, orderY] : {std::pair{3, 9}, {6, 7}, {5, 4}, {12, 2}, {4, 0}, {5, 0}}) {
        OvkFftPlan2D* plan;
        ASSERT_EQ(ovkiFFTInitAlloc_C_32fc(&plan, orderX, orderY, ovkFftScaleSqrt, 0), ovkOk);
        for (const bool isInverse : {false, true}) {
            const auto transform = [&](const auto& src, const auto& dst) {
                return (isInverse ? ovkiFFTInv_CToC_32fc_C1R : ovkiFFTFwd_CToC_32fc_C1R)(
                    (Ovk32fc*)&src.at(0, 0), src.step, (Ovk32fc*)&dst.at(0, 0), dst.step, plan, nullptr);
            };
            // The width is in floats, two to a number: order 3 gives 16.
            expectSameBits(2 << orderX, 1 << orderY, isInverse, transform, complexImage);
        }
        ovkiFFTFree_C_32fc(plan);
    }
}

}  // namespace
