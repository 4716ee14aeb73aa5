// A sheet of small pictures with captions, one row for each part of the library.
#pragma once

#include <string_view>

#include "image.h"

inline constexpr OvkSize2D tile{160, 120};

class Sheet {
public:
    void startRow(std::string_view title);

    // A picture of at most the size of a tile, above the name of the function that made it and a remark.
    void show(const Picture& picture, std::string_view function, std::string_view remark);
    void show(const Grey& grey, std::string_view function, std::string_view remark);

    Picture whole() const;

private:
    std::vector<Picture> rows;
    int column = 0;
};

// The picture that most rows work on, of the size of a tile and with a margin.
Picture scene();

// The rows, in the order in which they stand on the sheet.
void showExchange(Sheet& sheet);
void showArithmetic(Sheet& sheet);
void showSelection(Sheet& sheet);
void showMeasurement(Sheet& sheet);
void showMapping(Sheet& sheet);
void showFilters(Sheet& sheet);
void showCleaning(Sheet& sheet);
void showTransforms(Sheet& sheet);
void showMatching(Sheet& sheet);
void showEnlarging(Sheet& sheet);
void showReducing(Sheet& sheet);
void showWarps(Sheet& sheet);
