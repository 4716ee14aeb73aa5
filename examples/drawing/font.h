// Letters and digits of 5 x 8 dots.
#pragma once

#include <ovki.h>

#include <string_view>

inline constexpr OvkSize2D letterSize{6, 8};  // with the gap to the next

// Whether a line of text has ink at a dot. There is none around it.
bool isInked(std::string_view text, int x, int y);
