// Images in planes, as the pixels they hold.
#pragma once

#include "pixels.h"

// The four channels of a picture in a plane each. at() finds the elements where the picture has them.
template <class T> class Planes {
public:
    const int step;
    explicit Planes(const Picture<T>& pixels) : Planes(pixels, pixels.width / 4, pixels.height) {}

    T& at(int x, int y) const { return plane[x % 4].at(x / 4, y); }
    operator T* const*() const { return starts; }

private:
    static constexpr int padding = 3;
    Planes(const Picture<T>& pixels, int width, int height)
        : step((width + padding) * (int)sizeof(T)),
          plane{
              {width, height, padding}, {width, height, padding}, {width, height, padding}, {width, height, padding}} {
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < pixels.width; ++x) at(x, y) = pixels.at(x, y);
    }
    const Picture<T> plane[4];
    T* const starts[4] = {plane[0], plane[1], plane[2], plane[3]};
};
