// The bilateral filter for the usual windows, with weights in fixed point and exact sums.
//
// Most of the time goes into looking weights up. Two pixels have the same weight in each other's windows, so it is
// looked up for the first of them, and kept in a ring until the row of the second has come.
#include <functional>
#include <span>

#include "frame/ring.h"
#include "restore/bilateral/weights.h"

namespace ovk::bilateral {
namespace {

constexpr int block = lanes<uint8_t>, largestRadius = 4, mostOffsets = 2 * largestRadius * (largestRadius + 1);
using Integers = Block<int32_t, block>;
using Floats = Block<float, block>;

// For every pixel of a row, two neighbours that lie opposite each other.
template <class Weight> struct Opposites {
    const uint8_t *ahead, *behind;
    const Weight *weightAhead, *weightBehind;
};

// Weights in 1/16384, and sums of 32 bits.
struct Fine {
    using Weight = int16_t;
    static constexpr Weight one = 16384;

    static Floats mean(Vec<uint8_t> centre, std::span<const Opposites<Weight>> neighbours, std::ptrdiff_t x) {
        Integers sum = eachVector(convert<int32_t>(centre), [](auto v) { return v * one; });
        Integers weight = eachVector(sum, [](auto) { return all<int32_t>(one); });
        for (const auto& two : neighbours) {
            const Vec<uint8_t> ahead = load(two.ahead + x), behind = load(two.behind + x);
            const auto values =
                convert<int16_t>(Block<uint8_t, 32>{interleaveLow(ahead, behind), interleaveHigh(ahead, behind)});
            for (int i = 0; i < 4; ++i) {
                const Vec<Weight> a = load(two.weightAhead + x + i / 2 * 8), b = load(two.weightBehind + x + i / 2 * 8);
                const Vec<Weight> weights = i % 2 ? interleaveHigh(a, b) : interleaveLow(a, b);
                part(sum, i) += multiplyPairs(part(values, i), weights);
                part(weight, i) += multiplyPairs(weights, all<Weight>(1));
            }
        }
        return eachVector(convert<float>(sum), reciprocals(convert<float>(weight)),
                          [](auto a, auto b) { return a * b; });
    }

    // Four vectors by one division. Its rounding errors are part of the result.
    static Floats reciprocals(const Floats& divisors) {
        const auto [a, b, c, d] = divisors.part;
        const Vec<float> ofAll = 1.f / ((a * b) * (c * d)), ofFirstTwo = c * d * ofAll, ofLastTwo = a * b * ofAll;
        return {b * ofFirstTwo, a * ofFirstTwo, d * ofLastTwo, c * ofLastTwo};
    }
};

// Weights in 1/16. Those of 15 pixels add up within a byte, and their products within 16 bits.
struct Coarse {
    using Weight = uint8_t;
    static constexpr Weight one = 16;
    static constexpr std::size_t oppositesInGroup = 7;

    struct Group {
        Block<uint16_t, block> sum;
        Vec<uint8_t> weight;

        void add(std::span<const Opposites<Weight>> neighbours, std::ptrdiff_t x) {
            for (const auto& two : neighbours) {
                const Vec<uint8_t> ahead = load(two.ahead + x), behind = load(two.behind + x);
                const Vec<uint8_t> a = load(two.weightAhead + x), b = load(two.weightBehind + x);
                part(sum, 0) +=
                    (Vec<uint16_t>)multiplyPairs(interleaveLow(ahead, behind), (Vec<int8_t>)interleaveLow(a, b));
                part(sum, 1) +=
                    (Vec<uint16_t>)multiplyPairs(interleaveHigh(ahead, behind), (Vec<int8_t>)interleaveHigh(a, b));
                weight += a + b;
            }
        }
    };

    static Floats mean(Vec<uint8_t> centre, std::span<const Opposites<Weight>> neighbours, std::ptrdiff_t x) {
        const std::size_t inFirst = neighbours.size() % oppositesInGroup;
        Group first{eachVector(convert<uint16_t>(centre), [](auto v) { return v * one; }), all(one)};
        first.add(neighbours.first(inFirst), x);
        Integers sum = convert<int32_t>(first.sum);
        Block<uint16_t, block> weight = convert<uint16_t>(first.weight);
        for (std::size_t i = inFirst; i < neighbours.size(); i += oppositesInGroup) {
            Group next{};
            next.add(neighbours.subspan(i, oppositesInGroup), x);
            sum = eachVector(sum, convert<int32_t>(next.sum), std::plus());
            weight = eachVector(weight, convert<uint16_t>(next.weight), std::plus());
        }
        return eachVector(convert<float>(sum), convert<float>(weight), [](auto a, auto b) { return a / b; });
    }
};

template <class Kind>
[[gnu::noinline, gnu::flatten]] void meansOfRow(uint8_t* dst, int width, const uint8_t* centres,
                                                std::span<const Opposites<typename Kind::Weight>> neighbours) {
    for (std::ptrdiff_t x = 0;; x = std::min<std::ptrdiff_t>(x + block, width - block)) {
        store(dst + x, convert<uint8_t>(toIntegers(Kind::mean(load(centres + x), neighbours, x))));
        if (x == width - block) return;
    }
}

template <class Kind> class Filter {
public:
    Filter(Reach reach, const Plan& plan) {
        const int radius = reach.radiusX, step = reach.step;
        for (int distance = step; distance <= radius; distance += step)
            tables[distance - 1].make(plan, distance, Kind::one);
        int rows = 0;
        for (int dy = 0; dy <= radius; dy += step)
            for (int dx = dy == 0 ? step : -radius; dx <= radius; dx += step)
                offsets[count++] = {dx, dy}, rows += dy + 1;
        stride = std::size(memory) / rows / 64 * 64;
    }

    // Strips begin on the borders of blocks, unless one would be narrower than a block.
    void run(const Region& region) {
        const int widest = stride - block;
        for (int64_t next = 0; next < region.size.width; next += widest) {
            const int x = std::min<int>(next, region.size.width - block);
            const OvkSize2D size{std::min(widest, region.size.width - x), region.size.height};
            filterStrip({region.src.from(x, 0), region.dst.from(x, 0), size});
        }
    }

private:
    using Weight = typename Kind::Weight;

    // The pairs of pixels that lie an offset apart, and of which one is in the strip. A row of them belongs to the row
    // of their first pixels.
    struct Pairs {
        OvkPoint2D offset;
        const WeightTable<Weight>* table;
        Ring<Weight> weights;  // begins with the oldest row

        int leftOfStrip() const { return std::max(offset.x, 0); }
        void lookUpRow(const Region& strip, int y) {
            const Image<const uint8_t> first = strip.src.from(-leftOfStrip(), y);
            table->lookUp(weights.line(0), strip.size.width + std::abs(offset.x), first.data,
                          first.line(offset.y) + offset.x);
            weights.first = weights.first == offset.y ? 0 : weights.first + 1;
        }
        Opposites<Weight> neighboursOfLastRow(Image<const uint8_t> centres) const {
            return {centres.line(offset.y) + offset.x, centres.line(-offset.y) - offset.x,
                    weights.line(offset.y) + leftOfStrip(), weights.line(0) + leftOfStrip() - offset.x};
        }
    };

    void filterStrip(const Region& strip) {
        Pairs pairs[mostOffsets];
        Weight* unused = memory;
        for (int i = 0; i < count; ++i) {
            const auto [dx, dy] = offsets[i];
            pairs[i] = {offsets[i], &tables[std::max(std::abs(dx), dy) - 1], {unused, stride, dy + 1}};
            unused += stride * (dy + 1);
            for (int y = -dy; y < 0; ++y) pairs[i].lookUpRow(strip, y);
        }
        for (int y = 0; y < strip.size.height; ++y) {
            Opposites<Weight> neighbours[mostOffsets];
            for (int i = 0; i < count; ++i) {
                pairs[i].lookUpRow(strip, y);
                neighbours[i] = pairs[i].neighboursOfLastRow(strip.src.from(0, y));
            }
            meansOfRow<Kind>(strip.dst.line(y), strip.size.width, strip.src.line(y), {neighbours, std::size_t(count)});
        }
    }

    alignas(64) Weight memory[34 * 1024 / sizeof(Weight)];
    WeightTable<Weight> tables[largestRadius];
    OvkPoint2D offsets[mostOffsets];  // of the half of a window that follows its centre
    int count = 0;
    int stride;
};

template <class Kind> [[gnu::noinline]] void filter(const Region& region, Reach reach, const Plan& plan) {
    Filter<Kind>(reach, plan).run(region);
}

}  // namespace

bool goesInFixedPoint(OvkSize2D size, Reach reach) {
    const bool isUsual = reach.radiusX >= 1 && reach.radiusX <= largestRadius && reach.step <= 2;
    return size.width >= block && reach.radiusX == reach.radiusY && isUsual;
}

void filterInFixedPoint(const Region& region, Reach reach, const Plan& plan) {
    if (plan.id == Plan::gauss) filter<Fine>(region, reach, plan);
    else filter<Coarse>(region, reach, plan);
}

}  // namespace ovk::bilateral
