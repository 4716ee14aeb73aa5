// The bilateral filter for any window, with weights in floats.
#include "frame/window.h"
#include "restore/bilateral/plan.h"
#include "simd/convert.h"

namespace ovk::bilateral {
namespace {

struct WeightedMean {
    using Floats = Block<float, 16>;

    Reach reach;
    const Plan& plan;
    bool roundsHalvesUp;

    Vec<uint8_t> operator()(const auto& window) const {
        const auto [radiusX, radiusY, step] = reach;
        const Vec<uint8_t> centre = window(radiusX, radiusY);
        Floats sum{}, weight{};
        for (int dy = -radiusY; dy <= radiusY; dy += step)
            for (int dx = -radiusX; dx <= radiusX; dx += step) {
                const Vec<uint8_t> neighbour = window(radiusX + dx, radiusY + dy);
                const Floats values = convert<float>(neighbour), found = lookUp(absoluteDifference(neighbour, centre));
                const float byDistance = plan.byDistance[std::max(std::abs(dx), std::abs(dy))];
                for (int i = 0; i < 4; ++i) {
                    const Vec<float> own = part(found, i) * byDistance;
                    part(sum, i) += part(values, i) * own, part(weight, i) += own;
                }
            }
        const Floats mean = eachVector(sum, weight, [](auto a, auto b) { return a / b; });
        if (!roundsHalvesUp) return convert<uint8_t>(toIntegers(mean));
        return convert<uint8_t>(cutOff(eachVector(mean, [](auto v) { return v + 0.5f; })));
    }

    Floats lookUp(Vec<uint8_t> differences) const {
        Floats found;
        for (int i = 0; i < 4; ++i) {
            const uint32_t four = ((Vec<uint64_t>)differences)[i / 2] >> i % 2 * 32;
            const auto entry = [&](int lane) { return plan.byDifference[uint8_t(four >> 8 * lane)]; };
            part(found, i) = Vec<float>{entry(0), entry(1), entry(2), entry(3)};
        }
        return found;
    }
};

// Without the outer rings that have no weight.
Reach trimmed(Reach reach, const Plan& plan) {
    for (int* radius : {&reach.radiusX, &reach.radiusY})
        while (plan.byDistance[*radius] == 0) *radius -= reach.step;
    return reach;
}

}  // namespace

void filterInFloats(const Region& region, Reach reach, const Plan& plan) {
    reach = trimmed(reach, plan);
    const Margins margins{reach.radiusX, reach.radiusY, reach.radiusX, reach.radiusY};
    mapWindows<C1>(region.dst, region.size, WeightedMean{reach, plan, region.size.width < lanes<uint8_t>},
                   windowsOn<C1>(firstWindow<C1>(region.src, margins)));
}

}  // namespace ovk::bilateral
