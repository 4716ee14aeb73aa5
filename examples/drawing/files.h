// The bytes of a picture's file.
#pragma once

#include <string>

#include "image.h"

std::string asPng(const Picture& picture);   // exact, and not compressed
std::string asJpeg(const Picture& picture);  // small, and not exact

inline std::string bigEndian(uint32_t x, int bytes = 4) {
    return std::string{char(x >> 24), char(x >> 16), char(x >> 8), char(x)}.substr(4 - bytes);
}
