// Powers of two give the same bits in every version: a plain model, one number at a time, holds them.
#include <bit>

#include "tests/transform/directsums.h"

namespace {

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
    const auto nearest = [](long double x) { return std::abs(x) < 1e-15 ? 0.f : float(x); };
    const long double angle = 2 * std::numbers::pi_v<long double> * k / n;
    return {nearest(std::cos(angle)), nearest(-std::sin(angle))};
}

struct Model {
    bool isInverse;
    int length;  // of the whole complex line

    Pair turn(Pair z) const { return isInverse ? Pair{-z.im, z.re} : Pair{z.im, -z.re}; }
    Pair twiddled(Pair y, Pair w) const {
        if (isInverse) return {y.re * w.re + y.im * w.im, w.re * y.im - w.im * y.re};
        return {y.re * w.re - y.im * w.im, w.re * y.im + w.im * y.re};
    }
    Line four(Pair x0, Pair x1, Pair x2, Pair x3) const {
        const Pair a = x0 + x2, b = x0 - x2, c = x1 + x3, d = turn(x1 - x3);
        return {a + c, b + d, a - c, b - d};
    }
    Line eight(const Line& x) const {
        const Line even = four(x[0], x[2], x[4], x[6]);
        Line odd = four(x[1], x[3], x[5], x[7]), out(8);
        const float c = std::bit_cast<float>(length <= 32 ? 0x3F3504F3 : 0x3F3504F4);
        odd[1] = length <= 32 ? (odd[1] + turn(odd[1])) * c : odd[1] * c + turn(odd[1] * c);
        odd[2] = turn(odd[2]);
        odd[3] = length <= 32 ? (odd[3] - turn(odd[3])) * -c : odd[3] * -c - turn(odd[3] * -c);
        for (int q = 0; q < 4; ++q) out[q] = even[q] + odd[q], out[q + 4] = even[q] - odd[q];
        return out;
    }
    // The last pass is of radix 8, but for 4, 16 and 64 points.
    Line transform(const Line& x) const {
        const int n = x.size();
        if (n == 1) return x;
        const int radix = n == 4 || n == 16 || n == 64 ? 4 : 8, span = n / radix;
        std::vector<Line> parts(radix);
        for (int i = 0; i < n; ++i) parts[i % radix].push_back(x[i]);
        for (Line& part : parts) part = transform(part);
        Line out(n), legs(radix);
        for (int k = 0; k < span; ++k) {
            for (int q = 0; q < radix; ++q)
                legs[q] = q && span > 1 ? twiddled(parts[q][k], root(q * k, n)) : parts[q][k];
            legs = radix == 4 ? four(legs[0], legs[1], legs[2], legs[3]) : eight(legs);
            for (int q = 0; q < radix; ++q) out[k + q * span] = legs[q];
        }
        return out;
    }
};

// Lines in a picture: the number at `first`, and every `stride` floats after it.
struct Numbers {
    float* first;
    int stride, length;
    float& operator[](int n) const { return first[n * stride]; }
};

void complexLine(Numbers x, bool isInverse, float factor) {
    Line line(x.length);
    for (int n = 0; n < x.length; ++n) line[n] = {x[n], (&x[n])[1]};
    line = Model{isInverse, x.length}.transform(line);
    for (int n = 0; n < x.length; ++n) x[n] = line[n].re * factor, (&x[n])[1] = line[n].im * factor;
}

void realForward(Numbers x, float factor) {
    const int half = x.length / 2;
    Line z(half);
    for (int n = 0; n < half; ++n) z[n] = {x[2 * n], x[2 * n + 1]};
    z = Model{false, half}.transform(z);
    for (Pair& value : z) value = value * factor;
    const auto set = [&](int k, Pair value) { x[2 * k - 1] = value.re, x[2 * k] = value.im; };
    x[0] = z[0].re + z[0].im, x[x.length - 1] = z[0].re - z[0].im;
    for (int k = 1; k <= half / 2; ++k) {
        const float cosine = 0.5f * root(k, x.length).re, rest = 0.5 + 0.5 * root(k, x.length).im;
        const Pair b = z[half - k].conjugate(), d = z[k] - b,
                   p{rest * d.re + cosine * d.im, rest * d.im - cosine * d.re};
        set(k, b + p), set(half - k, (z[k] - p).conjugate());
    }
}

void realInverse(Numbers x, float factor) {
    const int half = x.length / 2;
    Line z(half);
    z[0] = {x[0] + x[x.length - 1], x[0] - x[x.length - 1]};
    for (int k = 1; k <= half / 2; ++k) {
        const Pair a{x[2 * k - 1], x[2 * k]}, b{x[2 * (half - k) - 1], -x[2 * (half - k)]}, t = root(k, x.length);
        const Pair s = a + b, d = a - b, p{t.im * d.re - t.re * d.im, t.im * d.im + t.re * d.re};
        z[k] = s + p, z[half - k] = (s - p).conjugate();
    }
    z = Model{true, half}.transform(z);
    for (int n = 0; n < half; ++n) x[2 * n] = z[n].re * factor, x[2 * n + 1] = z[n].im * factor;
}

float factorOf(int length) { return 1 / std::sqrt(double(length)); }

void realImage(const Picture<float>& image, bool isInverse) {
    const int width = image.width, height = image.height;
    const auto real = isInverse ? realInverse : realForward;
    for (int y = 0; y < height && !isInverse; ++y) real({&image.at(0, y), 1, width}, factorOf(width));
    for (const int x : {0, width - 1}) real({&image.at(x, 0), width, height}, factorOf(height));
    for (int x = 1; x < width - 1; x += 2) complexLine({&image.at(x, 0), width, height}, isInverse, factorOf(height));
    for (int y = 0; y < height && isInverse; ++y) real({&image.at(0, y), 1, width}, factorOf(width));
}

bool haveSameBits(const Picture<float>& a, const Picture<float>& b) {
    return std::memcmp(a, b, a.step * a.height) == 0;
}

TEST(FourierBits, OfRealImages) {
    for (const OvkSize2D size : {OvkSize2D{128, 256}, {64, 32}, {2048, 64}, {128, 128}}) {
        OvkDftPlan2D* plan;
        ASSERT_EQ(ovkiDFTInitAlloc_R_32f(&plan, size, ovkFftScaleSqrt, 0), ovkOk);
        for (const bool isInverse : {false, true}) {
            const Picture<float> image(size.width, size.height), result(size.width, size.height);
            // The square holds only zeros, whose signs show a multiplication too many.
            if (size.width == size.height)
                std::for_each_n(&image.at(0, 0), size.width * size.height, [](float& x) { x *= 0; });
            (isInverse ? ovkiDFTInv_PackToR_32f_C1R : ovkiDFTFwd_RToPack_32f_C1R)(image, image.step, result,
                                                                                  result.step, plan, nullptr);
            realImage(image, isInverse);
            EXPECT_TRUE(haveSameBits(result, image)) << size.width << (isInverse ? " inverse" : " forward");
        }
        ovkiDFTFree_R_32f(plan);
    }
}

TEST(FourierBits, OfComplexImages) {
    for (const auto& [orderX, orderY] : {std::pair{3, 9}, {5, 4}, {12, 2}}) {
        const int width = 1 << orderX, height = 1 << orderY;
        OvkFftPlan2D* plan;
        ASSERT_EQ(ovkiFFTInitAlloc_C_32fc(&plan, orderX, orderY, ovkFftScaleSqrt, 0), ovkOk);
        for (const bool isInverse : {false, true}) {
            const Picture<float> image(2 * width, height), result(2 * width, height);
            result.copyFrom(image);
            (isInverse ? ovkiFFTInv_CToC_32fc_C1IR : ovkiFFTFwd_CToC_32fc_C1IR)((Ovk32fc*)&result.at(0, 0), result.step,
                                                                                plan, nullptr);
            for (int y = 0; y < height; ++y) complexLine({&image.at(0, y), 2, width}, isInverse, factorOf(width));
            for (int x = 0; x < width; ++x)
                complexLine({&image.at(2 * x, 0), 2 * width, height}, isInverse, factorOf(height));
            EXPECT_TRUE(haveSameBits(result, image)) << width << (isInverse ? " inverse" : " forward");
        }
        ovkiFFTFree_C_32fc(plan);
    }
}

}  // namespace
