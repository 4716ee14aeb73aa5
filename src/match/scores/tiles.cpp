// Every score is made of three numbers: the correlation, the energy of the window and that of the template.
#include "match/tiles/tiles.h"
#include "match/scores/scores.h"
#include "match/tiles/energies.h"
#include "vector/root.h"

namespace ovk::match {
namespace {

// Unless the means are removed, the least norm of a template and the least energy of a window that counts.
constexpr double smallest = 0x1p-23;

template <class Real> double sumOf(Image<Real> taps, OvkSize2D size, const auto& term) {
    double sum = 0;
    for (int y = 0; y < size.height; ++y) {
        double row = 0;
        for (int x = 0; x < size.width; ++x) row += term(taps.line(y)[x]);
        sum += row;
    }
    return sum;
}

// The mean is counted from the first tap, so that nothing at all is left of a flat template. Only the differences are
// rounded: what a rounded mean left over would be multiplied by the brightness of every window.
template <class Real> void removeMean(Image<Real> taps, OvkSize2D size) {
    const double first = taps.data[0];
    const double rest = sumOf(taps, size, [=](double tap) { return tap - first; }) / double(areaOf(size));
    for (int y = 0; y < size.height; ++y)
        for (int x = 0; x < size.width; ++x) taps.line(y)[x] = Real((taps.line(y)[x] - first) - rest);
}

// The transforms leave the rounding of a tile's brightest window in all its correlations. Energies below this drown in
// it, so that they would give any score.
template <class Real> Real drownedBelow(double largestSquares) {
    constexpr double epsilon = std::numeric_limits<Real>::epsilon();
    const Real energy = Real(16 * epsilon * epsilon * largestSquares);
    return std::isfinite(energy) ? energy : 0;
}

// The scores of one channel, from vectors of correlations and of the windows' energies.
template <class Real> struct Formulas {
    using V = Vec<Real>;

    Real energy;  // of the template
    Real norm;
    Real flatBelow;
    Real scale;

    // Ones where a window has an energy that counts.
    V counts(V window) const { return (V)(window >= flatBelow); }

    // Adding 0 leaves no negative zero.
    V normalised(V sums, V window) const {
        return select(counts(window), sums / (exactRoot(window) * norm) * scale + 0, V{});
    }
    V distance(V sums, V window) const { return (window - (sums + sums)) + energy; }
    V normalisedDistance(V sums, V window) const {
        const V divisor = select(counts(window), exactRoot(window) * norm, all<Real>(smallest));
        return distance(sums, window) / divisor * select(counts(window), all(scale), all<Real>(1));
    }

    void makeScores(Score score, Real* sums, const Real* windows, int count) const {
        const auto apply = [&](const auto& op) { mapRow(sums, count, op, Row<Real>{sums}, Row<Real>{windows}); };
        const auto scaled = [*this](V s) { return s * scale; };
        switch (score) {
            case Score::correlation:
                if (scale != 1) mapRow(sums, count, scaled, Row<Real>{sums});
                return;
            case Score::normalised:
            case Score::coefficient: return apply([*this](V s, V window) { return normalised(s, window); });
            case Score::distance: return apply([*this](V s, V window) { return distance(s, window) * scale; });
            case Score::normalisedDistance:
                return apply([*this](V s, V window) { return normalisedDistance(s, window); });
        }
    }
};

}  // namespace

template <class Real>
void scoreInTiles(const Matching<Real>& call, Score score, double least, const Tiling& tiling, Workspace memory) {
    const RoundingMode mode(RoundingMode::nearestEven);
    const OvkSize2D size = call.placements.kernel;
    const bool aboutMean = score == Score::coefficient;
    const bool isDistance = score == Score::distance || score == Score::normalisedDistance;
    const bool mayDrown = !isDistance && !tiling.isDirect;
    const WindowEnergies<Real> energies(needsEnergies(score) ? tiling.block : OvkSize2D{}, size, aboutMean, memory);
    Tiles<Real> tiles(call.placements, tiling, memory);
    Formulas<Real> formulas{0, 0, 0, 1 / call.divisor()};
    Real flatBelow = smallest;
    // Smaller energies have lost digits, and the product of two such norms may be 0.
    constexpr Real leastEnergy = std::numeric_limits<Real>::min();

    for (int channel = 0; call.channels >> channel; ++channel) {
        if (!(call.channels >> channel & 1)) continue;
        double energy = 0;
        tiles.takeKernel(call.pattern, channel, [&](Image<Real> taps) {
            if (aboutMean) removeMean(taps, size);
            energy = sumOf(taps, size, [](double tap) { return tap * tap; });
        });
        formulas.energy = Real(energy);
        // Correlations take a template in any unit.
        if (isDistance || energy < leastEnergy) energy = std::max(energy, aboutMean ? least : smallest * smallest);
        formulas.norm = Real(std::sqrt(energy));
        if (score == Score::normalised) flatBelow = Real(smallest * std::min(1., energy));
        // The first channel sets the level for all.
        if (aboutMean && channel == 0) flatBelow = Real(least * energy * call.divisor() * call.divisor());

        tiles.forEachBlock([&](OvkRect2D block) {
            const Image<const Real> tile = tiles.fill(call.src, channel, block);
            const double largestSquares =
                needsEnergies(score) ? energies.measure(tile, tiling.tile, sizeOf(block), tiles.spareMemory()) : 0;
            formulas.flatBelow = std::max({flatBelow, leastEnergy, mayDrown ? drownedBelow<Real>(largestSquares) : 0});
            const Image<Real> sums = tiles.correlate(block);
            for (int y = 0; y < block.height; ++y) {
                formulas.makeScores(score, sums.line(y), energies.line(y), block.width);
                call.dst(sums.line(y), block.width, {block.x, block.y + y}, channel);
            }
        });
    }
}

bool isNearlyLevel(const ChannelReader<float>& pattern, OvkSize2D size, int channel) {
    double sum = 0, squares = 0;
    for (int y = 0; y < size.height; ++y) {
        for (int x = 0; x < size.width; x += channelPiece) {
            float taps[channelPiece];
            const int count = std::min(size.width - x, channelPiece);
            pattern(taps, count, {x, y}, channel);
            for (int i = 0; i < count; ++i) sum += taps[i], squares += double(taps[i]) * taps[i];
        }
        // Whatever the other rows hold, the share of all is at least that of these times rows / height.
        const double rows = y + 1, contrast = squares - sum * sum / (rows * size.width);
        const bool mayBeLevel = contrast <= 0x1p-13 * squares * size.height / rows;
        if (!mayBeLevel) return false;
    }
    return squares > 0;
}

template void scoreInTiles(const Matching<float>&, Score, double, const Tiling&, Workspace);
template void scoreInTiles(const Matching<double>&, Score, double, const Tiling&, Workspace);

}  // namespace ovk::match
