// The box filter of one channel of floats or doubles with two images (rowsfirst.cpp). It needs no memory.
#pragma once

#include "frame/image.h"

namespace ovk::box {

void filterRowsFirst(Image<const float> windows, Image<float> dst, OvkSize2D roi, OvkSize2D mask);
void filterRowsFirst(Image<const double> windows, Image<double> dst, OvkSize2D roi, OvkSize2D mask);

}  // namespace ovk::box
