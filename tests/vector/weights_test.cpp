// The models of the resizes take their weights from the library, so the bits of the weights are held here. The numbers
// were worked out apart from the library, rounding by rounding: where one differs, results have changed.
#include <gtest/gtest.h>

#include "vector/cubic.h"
#include "vector/lanczos.h"

namespace {

constexpr double fraction = 0.2181;

// The fraction is narrowed to Real before the weights are computed, so the float weights are not
// just the double ones rounded.
template <class Real> std::array<Real, 4> weightsOf(const auto& cubic) {
    std::array<Real, 4> weights;
    ovk::cubicWeights(Real(fraction), weights.data(), cubic);
    return weights;
}

TEST(Weights, OfTheCubicsKeepTheirBits) {
    const struct {
        OvkInterpolation method;
        std::array<double, 4> weights;
    } cubics[] = {
        {ovkInterpCubic, {-0x1.9ee2d862df6ap-5, 0x1.b277b83610919p-1, 0x1.e4c12a1f9373cp-3, -0x1.1b9d537c777ap-5}},
        {ovkInterpCubicB1C0, {0x1.465581a5e06fp-4, 0x1.3fa2745aa7d8fp-1, 0x1.2d60721bf0805p-2, 0x1.c544c547b2p-10}},
        {ovkInterpCubicB0C05, {-0x1.11142ea4a3acp-4, 0x1.cb14c121440e8p-1, 0x1.824d0672c58p-3, -0x1.30af9d2c1f2p-6}},
        {ovkInterpCubicB05C03, {-0x1.5c4fec7d9p-13, 0x1.864f5a6ee60cap-1, 0x1.fc2e5e10c1d6p-3, -0x1.514b3d13aa3p-7}},
    };
    for (const auto& one : cubics)
        EXPECT_EQ(weightsOf<double>([&](double a) { return ovk::cubicOf(one.method, a); }), one.weights) << one.method;

    // The parameters are floats: 0.4f and 0.35f differ slightly from the doubles 0.4 and 0.35, and
    // writing those instead would change the weights.
    const auto general = [](double a) { return ovk::generalCubic(a, 0.4f, 0.35f); };
    EXPECT_EQ(weightsOf<double>(general),
              (std::array{-0x1.e4f8fd3394ep-7, 0x1.94412eda434aap-1, 0x1.e6892e51d6764p-3, -0x1.93e59e7aa52p-7}));
    EXPECT_EQ(weightsOf<float>(general), (std::array{-0x1.e4f8e6p-7f, 0x1.94413p-1f, 0x1.e68928p-3f, -0x1.93e594p-7f}));
}

TEST(Weights, OfLanczosKeepTheirBits) {
    std::array<float, 4> twoLobes;
    // These weights add up to about 1.008, so they are the samples as they come, not scaled to a
    // sum of 1.
    ovk::sampleLanczos<2>(float(fraction), twoLobes.data());
    EXPECT_EQ(twoLobes, (std::array{-0x1.4d6716p-4f, 0x1.cfaadep-1f, 0x1.949e36p-3f, -0x1.bc9ed6p-7f}));

    std::array<float, 6> fromTable;
    // The type of the fraction picks the overload. The float weights part from the double ones
    // below by the fifth hexadecimal digit, more than rounding to float explains, so neither set
    // can be derived from the other.
    ovk::lanczosWeights(float(fraction), fromTable.data());
    EXPECT_EQ(fromTable, (std::array{0x1.d4e3ccp-6f, -0x1.fd3618p-4f, 0x1.d5ea28p-1f, 0x1.d7c6b8p-3f, -0x1.dbfd6cp-5f,
                                     0x1.71d20ap-8f}));

    std::array<double, 6> bySine;
    ovk::lanczosWeights(fraction, bySine.data());
    EXPECT_EQ(bySine, (std::array{0x1.d4f88da6e4d63p-6, -0x1.fd484c2397fecp-4, 0x1.d5ed3ccd285abp-1,
                                  0x1.d7c1107788735p-3, -0x1.dbfaa7cb8ec8bp-5, 0x1.71b754752713p-8}));
}

}  // namespace
