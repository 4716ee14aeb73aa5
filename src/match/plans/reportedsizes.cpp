/*
 * Works out, from the sizes of two images alone, which path a convolution takes and how many bytes
 * convolution, correlation and distance report. Placements gives the geometry, Orders turns it
 * into a tile with sides that are powers of two, and the transform's own sizes are added to those
 * of the pixel buffers. Byte counts stay in Size until the end, and a case without a result or a
 * possible tile ends as a number beyond an int.
 */
#include "match/plans/reportedsizes.h"

#include <algorithm>
#include <bit>

#include "frame/image.h"
#include "transform/fourier/sizes.h"

namespace ovk::match {
namespace {

constexpr Size tooLarge = INT64_MAX;

Size whole(Size bytes) { return roundUp(bytes, 64); }

// A tile by the exponents of its sides.
struct Orders {
    int x, y;

    // The exponent of the smallest power of two that holds `side`, but at least 1: 8 gives 3, 9
    // gives 4, and 1 gives 1 instead of 0. `side` must be positive.
    static int holding(int64_t side) { return std::max(int(std::bit_width(uint64_t(side - 1))), 1); }
    static Orders holding(OvkSize2D size) { return {holding(size.width), holding(size.height)}; }

    // Twice the kernel, and twice that where the order is below a limit and the result is longer.
    static Orders forKernel(const Placements& placements, int limit) {
        // For a kernel side of 20 and a limit of 8, 40 needs order 6. A result of 100 is longer
        // than 64 and raises it to 7, one of 64 doesn't. Testing the limit first also keeps the
        // shift small.
        const auto order = [limit](int kernel, int result) {
            const int least = holding(2 * int64_t{kernel});
            return least + (least < limit && (1 << least) < result);
        };
        return {order(placements.kernel.width, placements.result.width),
                order(placements.kernel.height, placements.result.height)};
    }

    // A larger one outgrows an int by itself.
    bool isPossible() const { return x + y <= 28; }
    // Ask isPossible() first: it keeps each exponent at 27 or less, so that the shifts fit an int.
    OvkSize2D size() const { return {1 << x, 1 << y}; }
    fourier::Sizes transform() const { return fourier::fftSizes(fourier::Numbers::real, x, y); }
};

// In pixels. Below these, method 0 takes no transform.
struct Thresholds {
    int fullResult, validKernel, validResult;
    static constexpr int fullKernel = 121;

    static Thresholds of(int elementBytes) {
        if (elementBytes == 1) return {4897, 361, 121};
        return elementBytes == 2 ? Thresholds{4425, 400, 144} : Thresholds{2961, 225, 144};
    }
};

// Areas are compared strictly, and the valid limits serve every shape but full. With bytes in one
// channel, a 19 x 19 kernel reaches 361, so 120 results go by rows and 121 into tiles.
Path pathOf(const ConvolutionPlan& plan, int elementBytes, int channels, int method) {
    if (method != ovkMethodAuto) return method == ovkMethodDirect ? Path::direct : Path::tiles;
    const Thresholds below = Thresholds::of(elementBytes);
    const int64_t kernel = areaOf(plan.placements.kernel), result = areaOf(plan.placements.result);
    if (plan.isFull) return result < below.fullResult || kernel < below.fullKernel ? Path::direct : Path::tiles;
    if (kernel < below.validKernel) return Path::direct;
    if (result < below.validResult) return channels == 1 ? Path::byRows : Path::direct;
    return Path::tiles;
}

Size tileBytes(const ConvolutionPlan& plan, int channels) {
    const Placements& placements = plan.placements;
    // A full result goes into one tile if the source has at most seven times the kernel's area.
    // 300 x 20 with 30 x 30 gives 329 x 49, hence a tile of 512 x 64 where forKernel would choose
    // 128 x 64.
    const bool isOneTile = plan.isFull && areaOf(placements.source) <= (Size(areaOf(placements.kernel)) * 7).value();
    const Orders orders = isOneTile ? Orders::holding(placements.result) : Orders::forKernel(placements, 8);
    if (!orders.isPossible()) return tooLarge;
    const fourier::Sizes transform = orders.transform();
    return whole(transform.plan) + whole(transform.scratch) + whole(transform.work) +
           whole(Size(areaOf(orders.size())) * channels * 2 * sizeof(float));
}

Size directBytes(const ConvolutionPlan& plan, int elementBytes, int channels) {
    const OvkSize2D result = plan.placements.result;
    const Size row = whole(Size(result.width) * channels * sizeof(float));
    // Reads plan.path, so the constructor has to set the path before it asks for bytes.
    const bool isFilter = !plan.isFull && plan.path == Path::direct && channels == 1 && elementBytes > 1;
    if (isFilter) return whole(Size(areaOf(plan.placements.kernel)) * sizeof(float));
    if (elementBytes < 4) return row;
    return plan.path == Path::byRows ? row * result.height : 0;
}

// `sums` is the number of running sums for every column of results.
Size matchingBytes(const Placements& placements, Orders orders, int shape, int sums) {
    if (isEmpty(placements.result) || !orders.isPossible()) return tooLarge;
    const OvkSize2D tile = orders.size(), result = placements.result;
    const bool isOneTile = shape == ovkShapeFull && tile.width >= result.width && tile.height >= result.height;
    // A tile yields only the places where the kernel lies wholly inside: 64 with a kernel of 20
    // gives 45.
    const OvkSize2D block =
        isOneTile ? result
                  : OvkSize2D{tile.width - placements.kernel.width + 1, tile.height - placements.kernel.height + 1};
    const fourier::Sizes transform = orders.transform();
    // The transform's work and the running sums are counted as one buffer, as large as the larger
    // of them.
    const Size work = larger(transform.work, Size(block.width) * sums * sizeof(double));
    const Size energies = sums > 0 ? whole(Size(areaOf(block)) * sizeof(float)) : 0;
    return transform.plan + transform.scratch + work + energies + whole(Size(areaOf(tile)) * sizeof(float)) * 2 +
           spareBytes;
}

constexpr int matchingLimit = 7;

}  // namespace

ConvolutionPlan::ConvolutionPlan(OvkSize2D first, OvkSize2D second, int elementBytes, int channels, OvkMethodWord word)
    : isFull(shapeOf(word) == ovkShapeFull),
      isSwapped(first.width < second.width || (!isFull && first.height < second.height)),
      placements(isSwapped ? second : first, isSwapped ? first : second, shapeOf(word)) {
    // Leaves `bytes` beyond an int, as when neither image holds the other in a valid convolution.
    if (isEmpty(placements.result)) return;
    path = pathOf(*this, elementBytes, channels, methodOf(word));
    bytes =
        (path == Path::tiles ? tileBytes(*this, channels) : directBytes(*this, elementBytes, channels)) + spareBytes;
}

Size correlationBytes(OvkSize2D source, OvkSize2D pattern, OvkMethodWord word) {
    const Placements placements(source, pattern, shapeOf(word));
    Orders orders = Orders::forKernel(placements, matchingLimit);
    // A single valid result means that both sizes are equal. The tile then need only hold the
    // source, not twice the kernel: a side of 100 takes 128 instead of 256.
    if (areaOf(placements.result) == 1 && shapeOf(word) == ovkShapeValid) {
        orders = Orders::holding(source);
        orders.x += orders.x < matchingLimit, orders.y += orders.y < matchingLimit;
    }
    const int sums = normalisationOf(word) == ovkCorrNormLevel ? 2 : normalisationOf(word) == ovkCorrNorm;
    return matchingBytes(placements, orders, shapeOf(word), sums);
}

Size distanceBytes(OvkSize2D source, OvkSize2D pattern, OvkMethodWord word) {
    const Placements placements(source, pattern, shapeOf(word));
    return matchingBytes(placements, Orders::forKernel(placements, matchingLimit), shapeOf(word), 1);
}

}  // namespace ovk::match
