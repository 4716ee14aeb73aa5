// One channel of a picture as numbers of high precision, for the models that work on a whole image.
#pragma once

#include "picture.h"

template <class Number> struct GridOf {
    int width, height;
    std::vector<Number> numbers = std::vector<Number>(std::size_t(width) * height);

    static GridOf from(OvkSize2D size, const auto& valueAt) {
        GridOf grid{size.width, size.height};
        for (int y = 0; y < size.height; ++y)
            for (int x = 0; x < size.width; ++x) grid.at(x, y) = valueAt(x, y);
        return grid;
    }
    template <class T> static GridOf ofChannel(const Picture<T>& picture, int channels, int channel) {
        return from({picture.width / channels, picture.height},
                    [&](int x, int y) { return picture.at(x * channels + channel, y); });
    }

    Number& at(int x, int y) { return numbers[std::size_t(y) * width + x]; }
    Number at(int x, int y) const { return numbers[std::size_t(y) * width + x]; }
    // 0 outside.
    Number operator()(int x, int y) const { return x >= 0 && x < width && y >= 0 && y < height ? at(x, y) : 0; }
};
