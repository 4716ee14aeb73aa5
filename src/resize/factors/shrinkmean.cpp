// The area mean by factors. The source rows under a destination row are added into a row of sums, the sums under each
// pixel in their turn, and the total is multiplied by both factors in a double. Beyond the source its edge goes on.
#include "resize/area/bytes.h"
#include "resize/area/halves.h"
#include "resize/area/rows.h"
#include "resize/factors/shrink.h"
#include "resize/factors/shrinksums.h"
#include "resize/separable/passes.h"
#include "resize/weave/weave.h"
#include "vector/convert.h"

namespace ovk::resizing {
namespace {

constexpr double wholeTolerance = 1e-7;
constexpr int stripLength = 768;  // source elements that go through the cache together
constexpr int spareColumns = 3;   // for the parts of pixels at both ends of a strip, and for rounding
constexpr int panelWidth = 768;   // destination pixels whose footprints are at hand

// Where the rectangle begins in the source, in one direction.
struct Cover {
    double ratio;
    int count, srcLength;
    int64_t origin;  // the source pixel at position 0
    double lead;     // the part of it that is covered; 0 for all of it

    explicit Cover(const MappedAxis& axis)
        : ratio(axis.inverseFactor()), count(axis.pixels.size()), srcLength(axis.srcLength) {
        const double start = axis.pixels.begin * ratio + axis.inverseShift();
        origin = int64_t(std::floor(start + boundTolerance));
        lead = 1 - start + double(origin);
        if (lead >= 1) lead = 0;
        else dropLead(boundTolerance);
    }
    static bool fits(const MappedAxis& axis) { return axis.pixels.size() * axis.inverseFactor() < INT_MAX - 4; }

    void dropLead(double tolerance) {
        if (lead > 0 && lead <= tolerance) lead = 0, ++origin;
    }
    bool isWhole() const { return ratio - std::trunc(ratio) <= wholeTolerance && lead <= wholeTolerance; }
    int pixelAt(int64_t position) const { return int(std::clamp<int64_t>(origin + position, 0, srcLength - 1)); }

    // For whole ratios: the length of a block, and the blocks that lie in the source.
    int block() const { return int(ratio); }
    Range inside() const {
        const int begin = std::min<int>(origin < 0, count);
        return {begin, int(std::clamp<int64_t>((srcLength - origin) / block(), begin, count))};
    }
};

struct Shrinking {
    Cover x, y;
    double factor, snap;
    PixelLayout layout;
    bool areBlocks = x.isWhole() && y.isWhole();

    Footprints footprints(const Cover& cover, int from) const {
        Footprints all = areBlocks ? Footprints::ofBlocks(cover.block()) : Footprints(cover.ratio, cover.lead, snap);
        for (int i = 0; i < from; ++i) all.next();
        return all;
    }
    // The elements of a strip, which holds one footprint at least.
    Size stripRoom() const {
        return larger(stripLength, roundUp((Size(x.block()) + spareColumns) * layout.channels, 16));
    }
};

template <class T, class Sum> class PlaneMean {
public:
    static constexpr int wovenHeight = lanes<Sum>;
    static Size bytesFor(const Shrinking& how) {
        return (how.stripRoom() * 2 + wovenHeight) * sizeof(Vec<Sum>) + panelWidth * sizeof(Footprint);
    }

    PlaneMean(const Shrinking& how, Image<const T> src, Image<T> dst, Workspace memory)
        : how(how),
          src(src),
          dst(dst),
          room(how.stripRoom().value()),
          scratch(memory.take<Sum>(room * wovenHeight)),
          woven(memory.take<Vec<Sum>>(room + wovenHeight)),
          panel(memory.take<Footprint>(panelWidth)) {}

    [[gnu::noinline]] void reduce(Range columns, Range rows) const {
        if (rows.size() == 0) return;
        Footprints across = how.footprints(how.x, columns.begin);
        for (int x = columns.begin, width; x < columns.end; x += width) {
            width = std::min(panelWidth, columns.end - x);
            for (int i = 0; i < width; ++i) panel[i] = across.next();
            Footprints down = how.footprints(how.y, rows.begin);
            for (int y = rows.begin, height; y < rows.end; y += height) {
                height = std::min(wovenHeight, rows.end - y);
                Footprint ofRows[wovenHeight];
                for (int r = 0; r < height; ++r) ofRows[r] = down.next();
                reduceWoven(dst.from(std::ptrdiff_t{x} * how.layout.channels, y), {width, height}, ofRows);
            }
        }
    }

private:
    void reduceWoven(Image<T> to, OvkSize2D size, const Footprint* ofRows) const {
        const int perStrip = std::max(int(double(room / how.layout.channels - spareColumns) / how.x.ratio), 1);
        const FootprintSums<Sum> sumAcross = footprintSums<Sum>(how.layout, how.areBlocks);
        for (int x = 0; x < size.width; x += perStrip) {
            const int pixels = std::min(perStrip, size.width - x);
            weaveSums({panel[x].begin(), panel[x + pixels - 1].end()}, ofRows, size.height);
            sumAcross(reinterpret_cast<Vec<Sum>*>(scratch), panel + x, pixels, woven);
            storeWoven(wovenRowsOf<wovenHeight>(to.from(x * how.layout.channels, 0), size.height),
                       pixels * how.layout.channels, how.layout.keepsAlpha, scratch,
                       [factor = how.factor](const auto& sums) { return finish(sums, factor); });
        }
    }

    // The sums of the columns at some positions. Only those in the source are summed; the others repeat its edge.
    void weaveSums(Range positions, const Footprint* ofRows, int height) const {
        const std::ptrdiff_t channels = how.layout.channels, left = how.x.pixelAt(positions.begin);
        const std::ptrdiff_t length = (how.x.pixelAt(positions.end - 1) + 1 - left) * channels;
        const Sum* rows[wovenHeight];
        for (int r = 0; r < wovenHeight; ++r) {
            rows[r] = scratch + std::min(r, height - 1) * room;
            if (r < height) sumRows(scratch + r * room, length, src.from(left * channels, 0), ofRows[r]);
        }
        const std::ptrdiff_t total = positions.size() * channels;
        const std::ptrdiff_t before =
            std::clamp((left - how.x.origin - positions.begin) * channels, std::ptrdiff_t{0}, total - length);
        weaveRows(woven + before, rows, 0, int(length));
        for (std::ptrdiff_t i = before - 1; i >= 0; --i) woven[i] = woven[i + channels];
        for (std::ptrdiff_t i = before + length; i < total; ++i) woven[i] = woven[i - channels];
    }

    [[gnu::noinline]] void sumRows(Sum* to, std::ptrdiff_t length, Image<const T> columns,
                                   const Footprint& footprint) const {
        RowSums<T, Sum> sums(to, length);
        footprint.forEachPixel([&](int y, double weight) { sums.add(columns.line(how.y.pixelAt(y)), weight); });
        sums.finish();
    }

    template <class B> static auto finish(const B& sums, double factor) {
        const auto means = weighIn<double>(sums, all(factor));
        if constexpr (std::is_floating_point_v<T>) return convert<T>(means);
        else return convert<T>(cutOff(eachVector(means, [](Vec<double> mean) { return addHalf<T>(mean); })));
    }

    const Shrinking& how;
    const Image<const T> src;
    const Image<T> dst;
    const std::ptrdiff_t room;
    Sum* const scratch;  // the rows of sums, and then the weave of their sums
    Vec<Sum>* const woven;
    Footprint* const panel;
};

// Blocks in the source that have loops of their own. Returns whether it has written all that lie inside.
template <class T> bool reduceBlocks(const Shrinking& how, Image<const T> src, Image<T> dst) {
    const Range columns = how.x.inside(), rows = how.y.inside();
    const int width = how.x.block(), height = how.y.block();
    const OvkSize2D size{columns.size(), rows.size()};
    if (isEmpty(size)) return false;
    src = src.from(std::ptrdiff_t{how.x.pixelAt(int64_t{columns.begin} * width)} * how.layout.channels,
                   how.y.pixelAt(int64_t{rows.begin} * height));
    dst = dst.from(columns.begin * how.layout.channels, rows.begin);
    const bool isExact = how.factor * width * height == 1;
    if constexpr (std::is_same_v<T, float>) {
        const bool isAllInside = size.width == how.x.count && size.height == how.y.count;
        if (how.layout.channels == 1 && isAllInside && isSquareOfItsOwn(width, height)) {
            meansOfSquares(src, dst, size, width);
            return true;
        }
    }
    if constexpr (std::is_same_v<T, uint8_t>) {
        // A factor a little below a power of two takes the halves down; at thirds there are none.
        const ByteMeans means{{width, 1}, {height, 1}, how.layout, false};
        if ((width != 3 && !isExact) || !means.hasLoop()) return false;
        means.reduce(src, dst, size, 0);
        return true;
    } else if constexpr (!std::is_same_v<T, double>) {
        return width == 2 && height == 2 && isExact && halveSides({true, true}, src, dst, size, how.layout, false);
    } else {
        return false;
    }
}

template <class T, class Sum>
OvkResult reducePlanes(const Shrinking& how, const Planes<T>& planes, const Mapping& mapping, Workspace callers) {
    if (!how.stripRoom().fits()) return ovkErrSize;
    return withMemory(PlaneMean<T, Sum>::bytesFor(how), callers, [&](Workspace memory) {
        for (int i = 0; i < planes.count; ++i) {
            const Image<T> dst = planes.rectangle(i, mapping);
            const PlaneMean<T, Sum> mean(how, planes.source(i), dst, memory);
            const bool areDone = how.areBlocks && reduceBlocks(how, planes.source(i), dst);
            const Range rows = areDone ? how.y.inside() : Range{0, 0}, columns = how.x.inside();
            // What is left lies above, beside and below them.
            mean.reduce({0, how.x.count}, {0, rows.begin});
            mean.reduce({0, columns.begin}, rows);
            mean.reduce({columns.end, how.x.count}, rows);
            mean.reduce({0, how.x.count}, {rows.end, how.y.count});
        }
    });
}

}  // namespace

template <class T> OvkResult shrinkToMeans(const Planes<T>& planes, const Mapping& mapping, Workspace callers) {
    if (!Cover::fits(mapping.x) || !Cover::fits(mapping.y)) return ovkErrSize;
    const bool snapsFinely = std::is_same_v<T, double> && planes.layout.channels == 4 && !planes.layout.keepsAlpha;
    Shrinking how{Cover(mapping.x), Cover(mapping.y), mapping.x.factor * mapping.y.factor,
                  snapsFinely ? boundTolerance : wholeTolerance, planes.layout};
    if (how.areBlocks) how.x.dropLead(wholeTolerance), how.y.dropLead(wholeTolerance);
    if constexpr (std::is_integral_v<T>) {
        // The sums of blocks are exact: in floats as long as they can be.
        constexpr int mostInFloats = 1 << (std::numeric_limits<float>::digits - 8 * sizeof(T));
        if (how.areBlocks && int64_t{how.x.block()} * how.y.block() > mostInFloats)
            return reducePlanes<T, double>(how, planes, mapping, callers);
    }
    return reducePlanes<T, RealOf<T>>(how, planes, mapping, callers);
}

template OvkResult shrinkToMeans(const Planes<uint8_t>&, const Mapping&, Workspace);
template OvkResult shrinkToMeans(const Planes<uint16_t>&, const Mapping&, Workspace);
template OvkResult shrinkToMeans(const Planes<int16_t>&, const Mapping&, Workspace);
template OvkResult shrinkToMeans(const Planes<float>&, const Mapping&, Workspace);
template OvkResult shrinkToMeans(const Planes<double>&, const Mapping&, Workspace);

}  // namespace ovk::resizing
