/*
 * Checks conversions between element types a block at a time, 200 random blocks for each pair of
 * types, against a conversion of single elements.
 */
#include "simd/convert.h"

#include "tests/kit/pixels.h"

namespace {

// Every conversion of a block gives what the plain conversion of each of its elements gives, held within the target's
// range.
template <class From, class To> void check() {
    // The larger lane count, so that the block fills at least one vector of either type.
    constexpr int n = std::max(ovk::lanes<From>, ovk::lanes<To>);
    for (int turn = 0; turn < 200; ++turn) {
        From from[n];
        To to[n];
        for (From& x : from) {
            x = randomElement<From>();
            // Factors from 2^-16 to 2^47 bring in fractions as well as values beyond the integer
            // targets, which have to be held within range.
            if constexpr (std::is_floating_point_v<From>) x = std::ldexp(x, int(randomBits()() % 64) - 16);
        }
        ovk::storeBlock<To, n>(to, ovk::convert<To>(ovk::loadBlock<From, n>(from)));
        for (int i = 0; i < n; ++i) {
            // A double holds each of the source types listed below exactly.
            const double x = from[i];
            const To wanted = std::is_integral_v<To> ? scaled<To>(x, 0) : To(from[i]);
            ASSERT_EQ(to[i], wanted) << "from " << x;
        }
    }
}
template <class From, class... To> void checkAll() { (check<From, To>(), ...); }

TEST(Convert, Blocks) {
    checkAll<uint8_t, int8_t, uint16_t, int16_t, uint32_t, int32_t, float, double>();
    checkAll<int8_t, uint8_t, uint16_t, int16_t, uint32_t, int32_t, float, double>();
    checkAll<uint16_t, uint8_t, int8_t, int16_t, uint32_t, int32_t, float, double>();
    checkAll<int16_t, uint8_t, int8_t, uint16_t, uint32_t, int32_t, float, double>();
    checkAll<uint32_t, uint8_t, int8_t, uint16_t, int16_t, int32_t, float>();
    checkAll<int32_t, uint8_t, int8_t, uint16_t, int16_t, uint32_t, float, double>();
    checkAll<float, uint8_t, int8_t, uint16_t, int16_t, uint32_t, int32_t, double>();
    checkAll<double, uint8_t, int8_t, uint16_t, int16_t, int32_t, float>();
}

}  // namespace
