// The turn from rows to columns in one go. The first pass of the columns joins four rows that are a quarter of the
// height apart. Transformed as one bundle, those rows make that pass on their way out of working memory, which saves a
// trip through the image. The results land in other rows than those they come from, so this can't be done in place.
#pragma once

#include "transform/fourier/line.h"

namespace ovk::fourier {

// Transforms all rows of an image of one channel, and makes the first pass of sweepColumns on the complex columns that
// it takes. Where that is not possible, it does nothing and returns false.
template <class RowTransform>
bool turnCorner(const RowTransform& rows, const ComplexPlan<float>& columns, Image<const float> src, Image<float> dst,
                Workspace work);

}  // namespace ovk::fourier
