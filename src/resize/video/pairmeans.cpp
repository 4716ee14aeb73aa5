// The rows under a destination row are added first. Then a weave of such sums (weave/weave.h) is added along its
// length.
#include "resize/video/pairmeans.h"

#include "frame/buffer.h"
#include "frame/workspace.h"
#include "resize/area/bytes.h"
#include "resize/area/rows.h"
#include "resize/factors/footprints.h"
#include "resize/separable/passes.h"
#include "resize/weave/weave.h"
#include "vector/orders.h"

namespace ovk::resizing {
namespace {

// An end that falls short of an edge by a hair more than the tolerance can still be rounded onto it. Then the sample
// beyond the edge counts too, with the negative distance as its weight.
struct LumaFootprint : Footprint {
    double beyond = 0;
    int end() const { return Footprint::end() + (beyond < 0); }
};

// How many source samples lie under one of the destination, in one direction.
struct Reduction {
    double ratio;
    int srcLength;

    bool isWhole() const { return ratio - std::floor(ratio) < positionTolerance; }
    bool hasBlocks(int count) const { return isWhole() && std::floor(ratio) * count <= srcLength; }
    Footprints footprints() const {
        const double length = std::min<double>(ratio, srcLength);
        return isWhole() ? Footprints::ofBlocks(int(length)) : Footprints(length, 0, positionTolerance, true);
    }
    // Without what lies beyond the source, or is too little to count.
    Footprint cut(Footprint f) const {
        if (f.firstWhole > srcLength || f.lead <= positionTolerance) f.lead = 0;
        f.firstWhole = std::min(f.firstWhole, srcLength);
        if (f.wholes >= srcLength - f.firstWhole) f.wholes = srcLength - f.firstWhole, f.trail = 0;
        return f;
    }
    // The Y don't carry a part from one to the next: each computes its own ends.
    LumaFootprint ofLuma(int i) const {
        if (isWhole()) {
            const double block = std::floor(ratio);
            return {cut({0, 0, int(std::min<double>(i * block, srcLength)), int(std::min<double>(block, srcLength))})};
        }
        const double start = std::min<double>(i * ratio, srcLength);
        const double end = std::min<double>((i + 1) * ratio, srcLength);
        const int first = int(start + positionTolerance), last = int(end + positionTolerance);
        const double lead = 1 - (start - first), over = end - last;
        const int wholes = std::max(last - first - 1, 0);
        if (over < -positionTolerance && wholes > 0)
            return {cut({lead, 1 + over, first + 1, wholes - 1}), last < srcLength ? over : 0};
        return {cut({lead, over > positionTolerance ? over : 0, first + 1, wholes})};
    }
};

Reduction acrossOf(const PairShrinking& job) { return {1 / job.xFactor, job.srcSize.width}; }
Reduction downOf(const PairShrinking& job) { return {1 / job.yFactor, job.srcSize.height}; }

// The samples of a weave lie `spacing` apart.
template <int spacing, class Sum> Vec<Sum> sumUnder(const Footprint& f, const Vec<Sum>* samples) {
    const auto whole = [&](std::ptrdiff_t k) { return samples[(f.firstWhole + k) * spacing]; };
    Vec<Sum> sum = f.lead > 0 ? weighIn<Sum>(whole(-1), all(f.lead)) : Vec<Sum>{};
    sum = addInOrder(sum, 0, f.wholes, whole);
    return f.trail > 0 ? sum + weighIn<Sum>(whole(f.wholes), all(f.trail)) : sum;
}

template <class Sum> Vec<Sum> sumOfLuma(const LumaFootprint& f, const Vec<Sum>* samples) {
    const Vec<Sum> sum = sumUnder<2, Sum>(f, samples);
    return f.beyond < 0 ? sum + weighIn<Sum>(samples[2 * std::ptrdiff_t{f.end() - 1}], all(f.beyond)) : sum;
}

template <class Sum> class PairMeans {
public:
    static constexpr int wovenHeight = lanes<Sum>;

    // A weave has room for a vector of bytes more, and each of the five pieces begins on a boundary.
    static Size bytesFor(const PairShrinking& job) {
        const Size vectors = (Size(job.srcSize.width) * 2 + 16) * 2 + Size(job.dstSize.width) * 2 + 16;
        return vectors * 16 + Size(job.dstSize.width / 2) * 3 * sizeof(LumaFootprint) + 5 * 16;
    }

    PairMeans(const PairShrinking& job, Workspace memory) : job(job), pairs(job.dstSize.width / 2) {
        const std::ptrdiff_t elements = 2 * std::ptrdiff_t{job.srcSize.width} + 16;
        rowsOfSums = memory.take<Sum>(elements * wovenHeight);
        woven = memory.take<Vec<Sum>>(elements);
        sums = memory.take<Vec<Sum>>(4 * pairs + 16);
        luma = memory.take<LumaFootprint>(2 * pairs);
        chroma = memory.take<Footprint>(pairs);

        const Reduction ofLuma = acrossOf(job), ofChroma{ofLuma.ratio, job.srcSize.width / 2};
        Footprints footprints = ofChroma.footprints();
        for (int i = 0; i < 2 * pairs; ++i) luma[i] = ofLuma.ofLuma(i);
        for (int i = 0; i < pairs; ++i) chroma[i] = ofChroma.cut(footprints.next());
        length = std::max((luma[2 * pairs - 1].end() + 1) / 2, chroma[pairs - 1].end()) * std::ptrdiff_t{4};
    }

    void reduce() const {
        const Reduction down = downOf(job);
        Footprints footprints = down.footprints();
        for (int y = 0; y < job.dstSize.height; y += wovenHeight) {
            const int height = std::min(wovenHeight, job.dstSize.height - y);
            const Sum* rows[wovenHeight];
            for (int r = 0; r < wovenHeight; ++r) {
                rows[r] = rowsOfSums + std::min(r, height - 1) * length;
                if (r < height) sumRows(rowsOfSums + r * length, down.cut(footprints.next()));
            }
            weaveRows(woven, rows, 0, int(length));
            sumColumns();
            storeWoven(wovenRowsOf<wovenHeight>(job.dst.from(0, y), height), int(4 * pairs), false, (Sum*)sums,
                       [factor = job.xFactor * job.yFactor](const auto& block) {
                           const auto means = weighIn<double>(block, all(factor));
                           return convert<uint8_t>(cutOff(eachVector(means, [](auto v) { return v + 0.5; })));
                       });
        }
    }

private:
    void sumRows(Sum* to, const Footprint& f) const {
        if (f.begin() == f.end()) std::fill_n(to, length, Sum{});
        RowSums<uint8_t, Sum> adder(to, length);
        f.forEachPixel([&](int y, double weight) { adder.add(job.src.line(y), weight); });
        adder.finish();
    }

    [[gnu::flatten]] void sumColumns() const {
        const PairMeans own = *this;  // a copy, so that no store can be taken to change it
        for (std::ptrdiff_t i = 0; i < own.pairs; ++i)
            for (int half = 0; half < 2; ++half) {
                own.sums[4 * i + 2 * half] = sumOfLuma<Sum>(own.luma[2 * i + half], own.woven);
                own.sums[4 * i + 2 * half + 1] = sumUnder<4, Sum>(own.chroma[i], own.woven + 2 * half + 1);
            }
    }

    const PairShrinking& job;
    const std::ptrdiff_t pairs;
    std::ptrdiff_t length;  // of a source row, as far as it is covered
    Sum* rowsOfSums;
    Vec<Sum>*woven, *sums;
    LumaFootprint* luma;
    Footprint* chroma;
};

// The most used reductions stay in 16 bits. Returns whether this is one.
bool reduceBlocks(const PairShrinking& job) {
    const Reduction across = acrossOf(job), down = downOf(job);
    if (!across.hasBlocks(job.dstSize.width) || !down.hasBlocks(job.dstSize.height)) return false;
    const int width = int(across.ratio), height = int(down.ratio);
    // A factor that is all but a power of two takes the halves down.
    if (width != 3 && job.xFactor * job.yFactor * width * height != 1) return false;
    const ByteMeans means{{width, 1}, {height, 1}, layoutOf<C4>, false, true};
    if (!means.hasLoop()) return false;
    means.reduce(job.src, job.dst, {job.dstSize.width / 2, job.dstSize.height}, 0);
    return true;
}

template <class Sum> OvkResult reduceIn(const PairShrinking& job) {
    const Size bytes = PairMeans<Sum>::bytesFor(job);
    const Buffer<uint8_t> memory(bytes.fits() ? bytes.value() : SIZE_MAX);
    if (!memory) return ovkErrNoMemory;
    if (!reduceBlocks(job)) PairMeans<Sum>(job, {memory, bytes}).reduce();
    return ovkOk;
}

}  // namespace

OvkResult shrinkPairs(const PairShrinking& job) {
    // The sums of whole samples are exact: in floats as long as they can be.
    const Reduction across = acrossOf(job), down = downOf(job);
    const bool outgrowsFloats = across.isWhole() && down.isWhole() && across.ratio * down.ratio > 1 << 16;
    return outgrowsFloats ? reduceIn<double>(job) : reduceIn<float>(job);
}

}  // namespace ovk::resizing
