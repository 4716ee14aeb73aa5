// A template laid on every place of a source, and the score of each place.
#pragma once

#include "match/tiles/channels.h"
#include "match/tiles/tiling.h"

namespace ovk::match {

enum class Score { correlation, normalised, coefficient, distance, normalisedDistance };

inline bool needsEnergies(Score score) { return score != Score::correlation; }

// Source and template are read as Sample, and scores are computed as Real.
template <class Sample> struct Matching {
    using Real = RealOf<Sample>;

    ChannelReader<Sample> src, pattern;
    ChannelWriter<Real> dst;
    Placements placements;
    unsigned channels;  // a bit for each that is scored
    bool givesBytes;
    int scaleFactor;

    // What the scores are divided by. Beyond these bounds every byte is 0 or saturated anyway.
    Real divisor() const { return std::ldexp(Real{1}, std::clamp(scaleFactor, -100, 100)); }
};

// For coefficients, a window with less than the share `least` of the template's energy is flat.
template <class Real>
void scoreInTiles(const Matching<Real>& call, Score score, double least, const Tiling& tiling, Workspace memory);

// Whether the energy of a template is so much that of its mean that floats can't tell its distances apart.
bool isNearlyLevel(const ChannelReader<float>& pattern, OvkSize2D size, int channel);

// The coefficients of one channel in the valid shape are summed directly where a row of them is short. That shows in
// the results. Bytes are read as int16_t. Returns false where single precision has lost a window.
bool isForDirectSums(const Placements& placements);
template <class Sample> bool scoreDirectly(const Matching<Sample>& call);

}  // namespace ovk::match
